// Finds out where in its rectangle a texture really is: projects it on both axes and cuts off the ends that are empty, or thin and
// apart from the rest.
#pragma once
#include <ImageStructs/Histogram.h>
#include <Tavel/Page/Textures/TextureObjects.h>

class CTextureRectCalculator {
public:
	// Only once.
	VObj::CRect CalculateRect();

protected:
	CHistogram columns;				// differences, until the rectangle is calculated
	CHistogram rows;

	// Texture is cut off only within the margin at each end. With empty gaps only, any texture at all counts.
	CTextureRectCalculator( const VObj::CRect&, int margin, bool countsAnyTexture );

	static void AddStep( CHistogram&, int position, int height );

private:
	struct CRange {
		int Low;
		int High;
	};

	const int margin;
	const bool countsAnyTexture;

	CRange FindDenseRange( CHistogram& ) const;
};

// For a texture of small objects: each counts with as much around it as it is large.
class CTextureObjectRectCalculator : public CTextureRectCalculator {
public:
	CTextureObjectRectCalculator( const VObj::CRect&, int margin, const CConnectedObjectsFinder&, const CSmallObjectDeterminant& );
};

// For a dense texture: the short runs of the rows and of the columns count.
class CTextureRunRectCalculator : public CTextureRectCalculator {
public:
	CTextureRunRectCalculator( const VObj::CRect&, int margin, const CRLEImage& );

private:
	static void AddShortRuns( CHistogram&, const CRLEImage&, const VObj::CRect& );
};
