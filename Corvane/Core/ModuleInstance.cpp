#include <Core/ModuleInstance.h>

namespace Corvane {

const void* GetModuleInstance() noexcept
{
	static const char place = 0;
	return &place;
}

} // namespace Corvane
