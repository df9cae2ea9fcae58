// A lock that its owner may take again.
#pragma once
#include <mutex>

namespace VObj {

using CCriticalSection = std::recursive_mutex;
using CCriticalSectionLock = std::lock_guard<CCriticalSection>;

} // namespace VObj
