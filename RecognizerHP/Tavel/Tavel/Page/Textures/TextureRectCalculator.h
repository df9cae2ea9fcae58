// Finds out where in its rectangle a texture really is: projects it on both axes and cuts off the ends that are empty, or thin and
// apart from the rest.
#pragma once
#include <ImageStructs/Histogram.h>
#include <Tavel/Page/Textures/TextureObjects.h>

class CTextureRectCalculator {
public:
	// Not more than the margin is cut off at each end. With empty gaps only, any texture at all counts.
	CTextureRectCalculator( const VObj::CRect&, int margin, bool countsAnyTexture );

	// What the texture consists of: small objects, each with as much around it as it is large, or short runs.
	void AddObjects( const CTextureObjects&, const CTextureObjectLimits& );
	void AddShortRuns( const CRLEImage& );

	// Only once.
	VObj::CRect CalculateRect();

private:
	struct CRange {
		int Low;
		int High;
	};

	const VObj::CRect rect;
	const int margin;
	const bool countsAnyTexture;
	CHistogram columns;				// differences, until the rectangle is calculated
	CHistogram rows;

	static void addStep( CHistogram&, int position, int height );
	static void addShortRuns( CHistogram&, const CRLEImage&, const VObj::CRect& );
	CRange findDenseRange( CHistogram& ) const;
};
