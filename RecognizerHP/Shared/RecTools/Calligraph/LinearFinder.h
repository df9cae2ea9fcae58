// The search for strokes. It follows the chains of the skeleton from the start localization, depth first, through
// vertices, over a few locked segments and over gaps. The stroke so far is a stack of points; on the way back it is
// offered as an element before each point is taken off, so that longer strokes come before their beginnings, and the
// straighter branch of a vertex before the other ones. What makes a stroke a segment or an arc is up to the subclasses:
// they accept or refuse every point, and decide which strokes become elements.
//
// A search from the middle of an element goes one way first. Every beginning found there is turned round and goes on,
// in a second finder, from the start point the other way.
//
// A segment of the skeleton is free when it is neither part of the stroke nor locked. When a function returns, the
// stroke, the used segments and the visited vertices are as they were before; only the budgets and the virtual segments
// change.
#pragma once
#include <Calligraph/Finder.h>

struct CLinearFinderPoint {
	TVectorImagePointIndex Point;		// canonical
	int Edge;							// the code of the step that reached the point; Break for the first one
	CImagePoint Position;
	bool IsEnd;							// the element may end here, whatever follows
	uint32_t SquaredDistance;			// from the first point, in pixels
	CImageRect Rect;					// around the stroke up to here
	int JumpsCount;						// of the stroke up to here
	int NextKnown[2];					// the known points to pass next toward the element's start and end, or -1
};

class CLinearFinder : public CFinder {
public:
	// The whole search.
	void Find();

protected:
	using CPoints = VObj::CFastArray<CLinearFinderPoint, 100>;

	CLinearFinder( CImageTools&, const CLinearFinderParams&, CFoundObjects&, TStrokeSide firstSide );
	// For the second half of a search from the middle: has the stroke of the first half, turned round.
	CLinearFinder( const CLinearFinder& firstHalf, CContinuation );
	~CLinearFinder() = default;

	// ---- What the kind of element decides
	// Adds a point to the stroke, or refuses it. A closing step reaches a visited vertex or the first point.
	virtual bool AddPoint( TVectorImagePointIndex, int edge, bool isClosing ) = 0;
	// Takes the last point off, after the stroke was offered as an element if that is asked for.
	virtual void RemoveLastPoint( bool isOffered ) = 0;
	// Makes an object of the stroke if it is one.
	virtual void EmitCandidate() = 0;
	virtual void OnStartAtBareEnd() {}
	virtual bool IsEndPoint( const CChain&, int position ) const;
	virtual void ContinueAtVertex( const CVectorVertex&, TDirection incoming );
	virtual bool OnRevisitVertex( const CVectorVertex& ) = 0;		// whether the stroke may go on through it once more
	virtual bool OnLeaveVertex( const CVectorVertex& ) const = 0;	// whether it isn't visited any more on the way back
	virtual bool ForbidsClosing() const = 0;						// no jump or crossing leads back to the stroke
	// Of a jump from the last point to a vertex from which the stroke goes on to the next point; INT_MAX: impossible.
	virtual int JumpCost( CImagePoint target, CImagePoint next ) const = 0;
	// Which branches come first at a vertex: 1 those that turn toward growing angles, -1 the other way, 0 the
	// straightest.
	virtual int TurnSign() const = 0;

	// ---- Services for that
	CLinearFinderPoint InitPoint( TVectorImagePointIndex, int edge ) const;
	// The checks that hold for every kind. The point's squared distance must be known.
	bool CanAddPoint( const CLinearFinderPoint& ) const;
	// All known points are passed, and the element is large enough.
	bool IsCompleteCandidate() const;
	// The second half of a search from the middle.
	void ContinueFromStartPoint();
	// From the last point; undefined when there is none, or when it is the last point itself.
	TDirection DirectionToNextKnownPoint() const;
	// The end of the element is to lie at an extremum, and there is one.
	bool IsAtDirectionStop( const CChain&, int position ) const;
	bool CrossesStroke( int virtualSegment ) const;
	// The price of a jump's length, and of how far it deviates from the stroke's course before and behind it.
	int JumpPrice( int distance, int deviations ) const;
	// In the element's order, whichever way it was searched.
	void AppendStroke( CCalligraphLinearObject& ) const;

	const CLinearFinderPoint& Top() const { return points.back(); }
	bool IsFirstPoint( const CVectorVertex& vertex ) const { return vertex.CanonicalPointIndex() == points[0].Point; }
	void MarkTop() { points.back().IsEnd = true; }
	bool IsFromMiddle() const { return isFromMiddle; }

	CPoints points;
	TStrokeSide side;						// what the search walks toward
	bool isClosureMeasured = false;			// a loop is walked once more to measure it: known points don't count

private:
	// Where a jump lands, and how the stroke goes on from there if that is no vertex: 1 along the chain, -1 against it.
	struct CJumpTarget {
		const CChain* Chain = nullptr;
		int Position = 0;
		int Step = 0;
	};
	// Where a vertex is left or reached by a jump. A locked stroke is in the way when there is a rule: its index.
	struct CJumpLink {
		const CVectorLink* Link = nullptr;
		int Rule = -1;
	};
	class CJumpSearch;

	const CLinearFinderParams& params;
	CVarBitSet visitedVertices;
	bool isFromMiddle;
	int remainingCrossings[2];

	bool IsFree( const CChain& chain, int segment ) const
	{
		const int edge = chain.FirstPointIndex() + segment;
		return !usedSegments.Has( edge ) && !params.ImageLock.Has( edge );
	}
	bool IsFree( const CVectorLink& ) const;
	bool IsStepFree( const CChain&, int position ) const;

	bool Walk( const CChain&, int from, int step );
	bool PassVertex( const CVectorVertex&, bool isClosing, TDirection incoming );
	enum TBranches { NoBranches, BlockedBranches, Walked };
	TBranches ExploreBranches( const CVectorVertex&, TDirection preferred );
	int RankBranch( const CVectorLink&, TDirection preferred ) const;
	void LeaveDeadEnd( const CVectorVertex& );

	void TryLeaveBlockedChain( const CChain&, int position, int step );
	bool IsCrossedBy( const CVectorVertex&, const CCalligraphLinearObject& ) const;
	const CVectorLink* FindSingleIntersection( const CVectorVertex& ) const;
	const CVectorLink* FindShortestCrossing( const CVectorVertex&, int64_t maxSquaredLength ) const;
	bool IsInStroke( const CChain&, int position ) const;
	bool AreCrossingsLeft( int edge ) const;
	void AddCrossings( int edge, int count );
	void PassSingleIntersection( const CChain&, int from, int to );

	void Jump( const CChain&, int position, int rule );
	CJumpTarget FindJumpTarget( const CChain&, int position, int rule ) const;
	int NextKnownStep() const;
	CJumpTarget FindKnownJumpTarget() const;
	CJumpLink FindBlockedJumpLink( const CVectorVertex& ) const;
	int FindFreeStep( const CChain&, int position ) const;

	bool FollowsKnownPoints( const CLinearFinderPoint& ) const;
	bool IsClearOfJumps( const CLinearFinderPoint& ) const;
};
