// A pencil and the copy below carbon paper are paler than the print beside them, which has been taken for black.
#pragma once
#include "InkImage.h"

// Makes such writing black, too. The strokes of the form must be gone but for some remains.
void DarkenPaleWriting( CInkImage& );
