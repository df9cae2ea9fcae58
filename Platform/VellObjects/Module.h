// The modules of the process. A module names itself by an address inside it.
#pragma once

namespace VObj {

using TModuleCallback = void ( * )();

// The version that a module is built for, and that of the library that is loaded.
constexpr int VellObjectsVersion = 12014;
int GetVellObjectsVersion() noexcept;

// Enters the module and calls its init; when that fails, the module is not entered. An entered one can't be entered again:
// an internal error.
void RegisterModule( const void* instance, TModuleCallback init, TModuleCallback term );
// Removes the module and calls its term. One that isn't entered is an internal error.
void UnregisterModule( const void* instance );

} // namespace VObj
