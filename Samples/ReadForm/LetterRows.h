// Which letters stand in the same line: those that have rows of the image in common.
#pragma once
#include <VellObjects/Rect.h>
#include <vector>

constexpr int LeastLetterHeight = 8;

// Those that have rows in common become one.
std::vector<VObj::CRect> JoinRows( std::vector<VObj::CRect> );
// The middle half of each line, by its letters of about the usual height: tails and commas reach into the next line.
std::vector<VObj::CRect> FindMiddles( const std::vector<VObj::CRect>& letters, int usualHeight );
