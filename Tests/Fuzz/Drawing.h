// What scanned forms show, drawn by choices: handwriting, scribbles, rules and combs, blots, noise and screens.
#pragma once
#include <Fuzz/Choices.h>
#include <HostObjects/PageImage.h>
#include <ImageServices/Images.h>

// One of the digits of the sample form, stretched over the rectangle.
void DrawDigit( CPageImage&, const VObj::CRect&, int number, uint8_t darkness = 255 );
// Anything but a digit, within the rectangle.
void DrawClutter( CPageImage&, const VObj::CRect&, CChoices& );
// Up to so many characters from the left on. They stand apart, touch or overlap, and some are only marks or scribbles.
void DrawWriting( CPageImage&, const VObj::CRect& line, int maxCount, CChoices& );

// Rows of runs, as single characters and checkmarks come.
using CRunRows = VObj::CArray<VObj::CArray<uint32_t>>;
CRunRows RunsOf( const CPageImage& );
