// The module as the framework knows it.
#pragma once

namespace Corvane {

// Stands for this module, as an address inside it: for its file name, see VObj::FileSystem::GetModuleFileName.
const void* GetModuleInstance() noexcept;

} // namespace Corvane
