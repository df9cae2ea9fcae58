// Makes the set of checkmarks: patterns of empty fields, marks and dirt, and the planes that decide between them.
#pragma once
#include <string>

// The path of the new files without their extensions.
void TrainCheckmarks( const std::string& files );
