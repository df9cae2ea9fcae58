// The two functions that the module exports. All else a host creates by name (VellObjects/Factory.h), between these calls.
//
// The module in turn creates objects of the host by name: regions (IRegion.h), the result text (IRecognizerText.h), the
// morphology engine (IEngine.h, IRecognitionRequestProcessor.h), the compiler of expressions (IRegExpCompiler.h), for gray
// pages the image services (IImageServices.h, IBinarization.h), and copies of the parameter sets (IRecognizerParams.h). The
// host enters these classes before it loads the module; RegisterHostObjects (HostObjects/HostObjects.h) enters ready-made ones.
//
// The binary interface between host and module is the order of the virtual members of each interface. So members keep their
// places: those that mean nothing here are called Unused and by their number.
#pragma once

// Builds the process-wide tables and enters the module's classes into the object factory. False when a start-up step
// failed: the module can't be used then.
extern "C" bool LoadModule();
// Undoes the steps of LoadModule in reverse order. The host has released the module's objects by then.
extern "C" void UnloadModule();
