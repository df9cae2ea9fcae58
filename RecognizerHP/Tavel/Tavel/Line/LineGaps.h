// The white gaps of a text line.
#pragma once
#include <Images/GapFinder.h>

// A gap may be bent by so many columns.
CGapFinder FindLineGaps( const CRLEImage&, int lineHeight, int overlapTolerance );
