// The two entry points of the module.
#pragma once

// Builds the process-wide tables and enters the module's classes into the object factory. False when a start-up step
// failed: the module can't be used then.
extern "C" bool LoadModule();
// Undoes the steps of LoadModule in reverse order.
extern "C" void UnloadModule();
