/*
 * Holds the head of the module list and walks it by Next until a stamp matches or the list ends.
 */
#include <Interpreter/NativePatternModule.h>

const NativePatternModule* NativePatternModuleList = nullptr;

const NativePatternModule* FindNativePatternModule( uint32_t stamp )
{
	const NativePatternModule* module = NativePatternModuleList;
	while( module != nullptr && module->Stamp != stamp ) {
		module = module->Next;
	}
	return module;
}
