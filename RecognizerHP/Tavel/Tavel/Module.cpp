/*
 * Entry points for loading and unloading the module; loading only returns true, unloading does
 * nothing.
 */
#include <Tavel/Module.h>

extern "C" bool LoadModule()
{
	return true;
}

extern "C" void UnloadModule()
{
}
