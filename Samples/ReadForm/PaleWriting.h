// Writing may be much paler than the form that it stands on: pencil beside black print, say.
#pragma once
#include "PnmImage.h"

// Makes it black in a normalized image without frames. Where there is little of it, the image stays as it is.
void DarkenPaleWriting( CPnmImage& );
