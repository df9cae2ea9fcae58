// Looks for the base line of handwriting in its image: the lower edge of the rows that are dense with strokes.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <optional>

class CVectorLine;

// By the first stretch of text in the line that is long enough and dense. Nothing when there is none.
std::optional<int> AdjustBaseLineByText( const CVectorLine& );

// By the whole image. The height of the letters and the expected base line are given; the latter is the answer when the
// image hardly has strokes. Refined, the base line is the row above which the ink grows most.
int AdjustBaseLine( const CRLEImage&, int height, int baseLine, bool refine );
