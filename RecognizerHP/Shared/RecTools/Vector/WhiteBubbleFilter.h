// Cleans the contours of an image before it is thinned: small holes in the strokes, where the pen skipped, would become loops
// of the skeleton, and specks would become strays.
//
// A hole is filled when it lies close to the edge of its stroke, or to a big hole: there it means nothing. Other small holes
// are joined by white bridges with a near big hole, or with each other, so that they don't make a loop each.
#pragma once
#include <Images/Contour.h>
#include <VellObjects/Array.h>

class CWhiteBubbleFilter {
public:
	// The size is the height of the letters.
	CWhiteBubbleFilter( CContourImage&, int size );

	// Cleans an outer contour of the image and all that lies in it; a speck is deleted. Bridges are not drawn in the image.
	void FilterContour( CContour& );

	TDistance LineThickness() const { return thickness; }
	bool HasBridges() const { return !bridgePoints.empty(); }
	// Black where a bridge is to be white.
	CRLEImage CreateBridgeImage( int width, int height ) const;

private:
	static constexpr int maxHolesCount = 32;

	// Holes that lie close together.
	struct CGroup {
		VObj::CFastArray<CContour*, 4> Holes;		// the one that joined last comes first
		VObj::CRect Rect;
	};

	const int size;
	const TDistance thickness;
	const int nearDistance;
	const int groupMargin;
	const int speckSize;
	const int bridgeReach;
	VObj::CFastArray<CContour*, maxHolesCount> smallHoles;		// of the stroke at hand; so are the next two
	VObj::CFastArray<CContour*, maxHolesCount> bigHoles;
	VObj::CFastArray<CGroup, 4> groups;							// one without holes was merged into another
	VObj::CFastArray<CImagePoint, 32> bridgePoints;				// of all strokes

	void CleanHoles( CContour& );
	void RemoveDenseHoles( CContour& ) const;
	bool HasDenseHoles( const CContour& ) const;
	void GroupSmallHoles();
	bool IsGroupNearContour( const CGroup&, const CContour& ) const;
	bool DrawBridge( const CContour& hole, const CContour& to, int reach );
	void BridgeGroupHoles( const CGroup& );
};
