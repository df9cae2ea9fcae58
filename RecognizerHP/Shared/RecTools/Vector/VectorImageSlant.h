// Straightens a leaning character.
#pragma once

class CVectorImage;

// Shears a finished image so that the centres of its strokes above and below the middle row come to stand over each
// other, by at most two columns in three rows. The top row stays where it is.
void CorrectVectorImageSlant( CVectorImage& );
