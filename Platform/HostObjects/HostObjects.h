// The objects that a host engine brings along, as far as recognition needs them: text results, parameter sets, image
// services, dictionaries. A program that has no such engine of its own enters them into the object factory with this
// call, before it loads the module.
#pragma once

void RegisterHostObjects();
void UnregisterHostObjects();
