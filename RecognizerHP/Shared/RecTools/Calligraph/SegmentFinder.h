// Finds strokes that run straight in a given direction.
//
// Toward which end of the segment the search walks is known from the start localization, or, when that lies in the
// middle, as soon as the stroke is long enough to show its direction.
#pragma once
#include <Calligraph/LinearFinder.h>

class CSegmentFinder final : public CLinearFinder {
public:
	CSegmentFinder( CImageTools&, const CSegmentFinderParams&, CFoundObjects& );

private:
	// What a segment needs to know of each point of the stroke.
	struct CSegmentFinderPoint {
		TDirection Direction = INVALID_ANGLE_VALUE;		// from the first point
		// The points that lie farthest from the line through the first point and this one, on either side.
		int NegativeExtreme = 1;
		int PositiveExtreme = 1;
		// Of the longer segments that were found through this point.
		TDirection MinContinuation = INT_MAX;
		TDirection MaxContinuation = INT_MIN;
	};

	const CSegmentFinderParams& params;
	bool isSideKnown;
	VObj::CFastArray<CSegmentFinderPoint, 100> segmentPoints;		// beside the points of the stroke

	CSegmentFinder( const CSegmentFinder& firstHalf, CContinuation );

	bool AddPoint( TVectorImagePointIndex, int edge, bool isClosing ) override;
	void RemoveLastPoint( bool isOffered ) override;
	void EmitCandidate() override;
	bool IsEndPoint( const CChain&, int position ) const override;
	bool OnRevisitVertex( const CVectorVertex& ) override { return false; }
	bool OnLeaveVertex( const CVectorVertex& ) const override { return true; }
	bool ForbidsClosing() const override { return true; }
	int JumpCost( CImagePoint target, CImagePoint next ) const override;
	int TurnSign() const override { return 0; }

	bool IsTrusty( int64_t squaredLength ) const { return squaredLength * 1024 >= params.MinTrustySquaredLength; }
	TAngle Deviation( TDirection direction ) const
		{ return abs( VecTools::NormalizeAngle( direction - params.Direction ) ); }
	int UpdateExtremes( CSegmentFinderPoint& ) const;
	bool ComesBack( const CLinearFinderPoint& ) const;
	bool TurnsAway( CImagePoint ) const;
	bool CheckIndents() const;
	bool RunsInDirection();
	std::unique_ptr<CCalligraphSegment> CheckAndBuild() const;
};
