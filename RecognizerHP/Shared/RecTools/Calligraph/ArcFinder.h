// Finds strokes that keep turning one way, up to rings.
//
// The finder keeps the convex hull of the stroke while this grows: the chord of a point leads back to the last point
// where the stroke turns the right way with it, over the points that violate the convexity. How far these lie off the
// chord is the point's deviation; it must stay below the strictness. The chords from the last point back to the first
// one are the hull.
#pragma once
#include <Calligraph/Arc.h>
#include <Calligraph/LinearFinder.h>

class CArcFinder final : public CLinearFinder {
public:
	CArcFinder( CImageTools&, const CArcFinderParams&, CFoundObjects& );

private:
	// What an arc needs to know of each point of the stroke.
	struct CArcFinderPoint {
		int ChordStart = 0;
		TDirection ChordDirection = 0;				// from the chord's start to this point
		int Deviation = 0;							// in pixels
		int ClosedStrictness = NotMeasured;			// the same for the whole ring that the stroke has closed
		uint32_t Length = 0;						// of the stroke up to here
		bool IsClosing = false;						// the stroke came back to a point of its own
		bool HasPassedStart = false;				// and has gone on through its first point
		bool IsBareEnd = false;						// a jump may close the stroke there
		bool HasRightTurn = false;					// some way on from there turned as the arc does
		bool HasWrongTurn = false;					// or the other way
		bool HasCandidate = false;					// the stroke up to here, or a longer one, could be an element
	};
	static constexpr int NotMeasured = -1;
	static constexpr int TooLarge = 32767;			// a ring that isn't convex at all

	const CArcFinderParams& params;
	const bool isClockwise;							// as the search walks
	VObj::CFastArray<CArcFinderPoint, 100> arcPoints;		// beside the points of the stroke

	CArcFinder( const CArcFinder& firstHalf, CContinuation );

	bool AddPoint( TVectorImagePointIndex, int edge, bool isClosing ) override;
	void RemoveLastPoint( bool isOffered ) override;
	void EmitCandidate() override;
	void OnStartAtBareEnd() override { arcPoints.back().IsBareEnd = true; }
	void ContinueAtVertex( const CVectorVertex&, TDirection incoming ) override;
	bool OnRevisitVertex( const CVectorVertex& ) override;
	bool OnLeaveVertex( const CVectorVertex& vertex ) const override { return !IsFirstPoint( vertex ); }
	bool ForbidsClosing() const override { return false; }
	int JumpCost( CImagePoint target, CImagePoint next ) const override;
	int TurnSign() const override { return isClockwise ? 1 : -1; }

	CImagePoint At( int i ) const { return points[i].Position; }
	// Positive where the stroke turns as the arc does.
	TAngle OrientedTurn( TDirection from, TDirection to ) const
		{ return VecTools::NormalizeAngle( isClockwise ? to - from : from - to ); }
	bool IsStrict( int deviation ) const { return Px( deviation ) < params.Strictness; }
	int FindPoint( CImagePoint, int from ) const;
	int FindLastPoint( CImagePoint, int before ) const;
	int FindSecondVisit() const { return FindPoint( At( 0 ), 1 ); }		// of the first point

	bool CheckTurn( const CLinearFinderPoint&, CArcFinderPoint& );
	bool UpdateChord( const CLinearFinderPoint&, CArcFinderPoint& ) const;
	enum TChordSide { TurnsRight, TurnsWrong, LiesOnStroke };
	TChordSide CheckChordSide( int end, CImagePoint ) const;
	TChordSide TrackWinding( int first, int last, CImagePoint ) const;

	bool CheckClosedStrictness( const CLinearFinderPoint&, CArcFinderPoint& );
	bool AcceptsReturn( const CLinearFinderPoint&, CArcFinderPoint& );
	int ClosedStrictness( int from );

	bool IsEmittable();
	bool HasElementShape() const;
	bool CheckClosure();
	bool IsOverlapping() const;
	bool IsOrientedLoop() const;
	bool IsRingStrict();
	void CloseByJump();
	void BuildObject();
	VObj::CFastArray<int16_t, 10> ChordEnds() const;
};
