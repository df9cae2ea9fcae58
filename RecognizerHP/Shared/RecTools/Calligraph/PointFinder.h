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

	bool isInRect( CImagePoint p ) const { return params.Rect.PtInRect( p ); }
	void clear() { usedSegments.Subtract( usedSegments ); }

	void searchContour( CContour& );
	void collectContourChains( const CContour& );
	bool belongsToContour( const CChain&, const CContour& ) const;

	void collectTouching( const CCalligraphLinearObject& );
	enum TWalk { Failed, CutOff, ReachedEnd };
	TWalk walkChain( const CVectorLink& );
	bool floodFromVertex( const CVectorVertex& );
	TWalk collectAlongChain( const CChain&, int position, int step );
	bool collectFromChainPoint( TVectorImagePointIndex );

	void addPointObject( CContour* );
};
