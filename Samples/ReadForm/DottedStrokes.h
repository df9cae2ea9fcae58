// Many forms have dotted or dashed lines to write on. Each dot is an area of ink by itself.
#pragma once
#include <VellObjects/Rect.h>
#include <vector>

// Those of the areas that stand in a long row or column.
std::vector<VObj::CRect> FindDottedStrokes( const std::vector<VObj::CRect>& areas, int letterHeight );
