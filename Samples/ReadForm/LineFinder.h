// A simple way to find the text lines of a form that holds nothing else: rows with ink between rows without.
#pragma once
#include "PnmImage.h"
#include <VellObjects/Rect.h>
#include <vector>

std::vector<VObj::CRect> FindLines( const CPnmImage& );
