// What doesn't stand straight on a page.
#pragma once
#include "LineFinder.h"

// A page may lie askew in the scanner, so that its lines overlap and no row between them is free of ink. Makes the lines level where
// that parts them.
void LevelLines( CPnmImage& );
// Some people write upright, others lean their letters to the right. The sample data knows those best that lean a little: the
// others are brought near to them. What doesn't belong to the lines becomes white.
void MakeLeanUsual( CPnmImage&, std::vector<CWrittenLine>& );
