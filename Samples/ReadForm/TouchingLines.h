// Lines stand near each other, and a tail or a comma reaches into the next one: no row between them is free of ink.
#pragma once
#include "InkImage.h"
#include <VellObjects/Rect.h>
#include <vector>

// Parts some rows of an image where the letters of one line end and those of the next begin. A single line stays whole.
std::vector<VObj::CRect> PartTouchingLines( const CInkImage&, const VObj::CRect& rows );
