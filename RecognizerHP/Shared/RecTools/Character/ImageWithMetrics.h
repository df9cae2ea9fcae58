// The image of a character, together with its place in the line and what was measured on it. The rectangle places the
// image: it has the image's size. All rows count from the image's top row, unless they are called absolute.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Rect.h>
#include <algorithm>
#include <climits>

// When a stretch of black at the top or bottom, with white rows between it and the rest, is noise.
struct CNoiseLimits {
	int massRatio = 5;				// noise has at most the black of the rest divided by this
	int density = 5;				// and less than this much black for its distance
	// At the upper and lower edge of a line's image lies what reaches in from its neighbours, and its place decides. Below
	// 1 the image isn't judged as a part of a line.
	int lineHeight = -1;
	bool isWhiteAboveLine = false;	// then nothing reaches in from there
	bool isWhiteBelowLine = false;
};

// Where an image may have noise: only above one row, and only below another one.
struct CNoisePlace {
	int above;
	int below;
};
inline constexpr CNoisePlace NoNoise{ 0, INT_MAX };
inline constexpr CNoisePlace NoiseBelowOnly{ 0, -1 };
inline constexpr CNoisePlace NoiseAnywhere{ INT_MAX, -1 };

// The black pixels of each row of an image, and their sum. What is behind the image's last row is undefined: this is made
// for every piece of every character, and filling it would cost more than counting.
struct CRowPixelCounts {
	static constexpr int MaxRows = 1200;

	int counts[MaxRows];
	int total = 0;
};

class CImageWithMetrics {
public:
	static constexpr int NoJump = 32767;

	// No image, and an empty rectangle.
	CImageWithMetrics() = default;
	CImageWithMetrics( CRLEImage image, int baseLine, int smallLetterHeight, const VObj::CRect& rect, int setIndex = 0 ) :
		image( std::move( image ) ), baseLine( baseLine ), smallLetterHeight( smallLetterHeight ), rect( rect ),
		setIndex( setIndex ) {}
	virtual ~CImageWithMetrics() = default;
	CImageWithMetrics( const CImageWithMetrics& ) = default;
	CImageWithMetrics& operator=( const CImageWithMetrics& ) = default;

	// Empty if there was no black.
	const CRLEImage& Image() const noexcept { return image; }
	int BaseLine() const noexcept { return baseLine; }
	TCoordY AbsoluteBaseLine() const noexcept { return baseLine + rect.top; }
	// The scale of the line: how high a letter without ascender is.
	TDistance SmallLetterHeight() const noexcept { return Px( smallLetterHeight ); }
	int SmallLetterPixels() const noexcept { return smallLetterHeight; }
	const VObj::CRect& Rect() const noexcept { return rect; }
	// Without an image: an internal error.
	TDistance ImageWidth() const { return Px( image->Width() ); }
	TDistance ImageHeight() const { return Px( image->Height() ); }

	// How far above the base line the black widens most sharply downwards, and how far below it narrows so; NoJump if it
	// does neither.
	int UpperJump() const noexcept { return upperJump; }
	int LowerJump() const noexcept { return lowerJump; }
	// The black pixels that were cut off as noise.
	int RemovedBlack() const noexcept { return removedBlack; }
	// There are white rows between the black ones.
	bool HasEmptyRow() const noexcept { return hasEmptyRow; }

	// Which one of each pair of grapheme filters applies to a character that the host delivered by itself.
	int SetIndex() const noexcept { return setIndex; }

	// Cuts off noise and white borders and measures the rest, whose rows are counted. An image without black is dropped; one
	// with more than 1200 rows is an internal error.
	void CalculateMetrics( CNoisePlace, CRowPixelCounts& );
	void CalculateMetrics( CNoisePlace );

	// The steps of it. What cuts rows off keeps their counts in step with the image.

	// False, with a total of 0, for an image with too many rows.
	bool CountRowPixels( CRowPixelCounts& ) const;
	// The rows without the noise, from top up to bottom. False if there is none.
	bool FindCutRows( int& top, int& bottom, CNoisePlace, const CNoiseLimits&, const CRowPixelCounts& ) const;
	// Cuts off the noise. False if there is none, or if too much of the width would go with it.
	bool FindAndCropRows( CNoisePlace, const CNoiseLimits&, CRowPixelCounts& );
	// Reduces the image to the black in the rows from top up to bottom. With the width checked, it refuses to take away
	// too much of it. False if nothing changed.
	bool CropRows( int top, int bottom, bool checksWidth, CRowPixelCounts& );
	void MeasureJumps();

private:
	CRLEImage image;
	int baseLine = 0;
	int smallLetterHeight = 0;
	VObj::CRect rect;
	int upperJump = NoJump;
	int lowerJump = NoJump;
	int removedBlack = 0;
	bool hasEmptyRow = false;
	int setIndex = 0;

	// A letter height of 0, as hosts may give it, must not be divided by.
	int Scale() const noexcept { return std::max( smallLetterHeight, 1 ); }
	bool TouchesLineAbove( const CNoiseLimits& ) const noexcept;
	bool TouchesLineBelow( const CNoiseLimits& ) const noexcept;
	bool IsNoiseAbove( int black, int rest, int end, int gap, const CNoiseLimits& ) const;
	bool IsNoiseBelow( int black, int rest, int start, int gap, const CNoiseLimits& ) const;
};
