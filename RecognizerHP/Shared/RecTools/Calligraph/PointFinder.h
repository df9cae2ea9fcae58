// Finds the small parts of a character: dots, and what hangs on strokes that were found before. A piece is a set of
// segments, collected as the used ones.
#pragma once
#include <Calligraph/Finder.h>

class CPointFinder final : public CFinder {
public:
	CPointFinder( CImageTools&, const CPointFinderParams&, CFoundObjects& );

	void Find();

private:
	const CPointFinderParams& params;
	CVectorImageLock forbiddenSegments;
	CVectorImageLock touchingSegments;		// of the strokes that the point may hang on

	bool IsInRect( CImagePoint p ) const { return params.Rect.PtInRect( p ); }
	void Clear() { usedSegments.Subtract( usedSegments ); }

	void SearchContour( CContour& );
	void CollectContourChains( const CContour& );
	bool BelongsToContour( const CChain&, const CContour& ) const;

	void CollectTouching( const CCalligraphLinearObject& );
	enum TWalk { Failed, CutOff, ReachedEnd };
	TWalk WalkChain( const CVectorLink& );
	bool FloodFromVertex( const CVectorVertex& );
	TWalk CollectAlongChain( const CChain&, int position, int step );
	bool CollectFromChainPoint( TVectorImagePointIndex );

	void AddPointObject( CContour* );
};
