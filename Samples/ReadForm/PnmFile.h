// Files of the netpbm formats: bitmaps (P1, P4) and graymaps (P2, P5).
#pragma once
#include "InkImage.h"
#include <string>

// A file that can't be read, or holds no such image, is a std::runtime_error that says why.
CInkImage ReadPnmFile( const std::string& name );
