// Columns of writing whose lines stand at different heights: side by side, no row between them is free of ink.
#pragma once
#include <VellObjects/Rect.h>
#include <vector>

// Among the ink of a page. There are none where lines go on from one to the next. Those inside another one come before it.
std::vector<VObj::CRect> FindColumns( std::vector<VObj::CRect> inkAreas, const VObj::CRect& page );
