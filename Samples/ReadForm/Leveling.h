// A page may have been scanned askew. Its rules tell by how much.
#pragma once
#include "InkImage.h"

// Turns a normalized page so that its rules are level.
CInkImage MakeLevel( CInkImage );
