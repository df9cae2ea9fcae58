// What the patterns of combs have in common. A comb is two or three upright stems that rise from one base, printed with
// straight strokes or written as a row of cups, perhaps with a tail at its lower right.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native {

// ---- Printed combs ----

// The way between two points of the left half runs down the left side of the character.
inline bool SpansLeftSide( const CSetupFrame& s, CCalligraphLinearObject* way, CImagePoint top, CImagePoint bottom )
{
	const CImageRect rect = s.Rect();
	return way->IsDefined()
		&& way->Height() > Part( 512, s.Height() )
		&& RighterBy( top, rect.left ) < Part( 307, s.Width() )
		&& RighterBy( bottom, rect.left ) < Part( 307, s.Width() )
		&& LowerBy( top, rect.top ) < Part( 409, s.Height() )
		&& LowerBy( bottom, rect.top ) > Part( 614, s.Height() );
}

// The segment is sought on this way and nowhere else.
inline void LocalizeSegmentOnWay( const CSetupFrame& s, CCalligraphLinearObject* way )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	s.SearchOnlyAlong( generator, way );
	generator->LocalizeMiddle( way->Rect(), CFit() );
}

// Between the extremes of the left half, the lower of which is left in variable 1; or else in regions.
inline void LocalizeLeftStem( const CSetupFrame& s, TDirection toTop, TDirection toBottom )
{
	const CImagePoint top = s.At( s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), toTop ) );
	const CImagePoint bottom = s.At( s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), toBottom ) );
	s.Vars().Set( 1, bottom );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( top, bottom );
	if( SpansLeftSide( s, way, top, bottom ) ) {
		LocalizeSegmentOnWay( s, way );
		return;
	}
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 665, 512 ) );
	generator->LocalizeEndByDirection( Region( s, 0, 512, 409, 1024 ), 135 );
	generator->LocalizeEndByChainEnd( Region( s, 0, 512, 512, 1024 ) );
}

// The base starts at or near the foot of the left stem (1).
inline void LocalizeBaseAtLeftStem( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisEnd( stem, CFit() );
	const CImageRect foot = newRect2( stem->Last(), Part( 307, stem->Length() ), Part( 409, stem->Length() ) );
	generator->LocalizeStartByDirection( foot, 135, CFit( 716 ) );
	generator->LocalizeStartByChainEnd( foot );
}

// The tolerances of every straight stroke; its jumps are bounded by a part of the given length.
inline void SetCombStroke( const CSetupFrame& s, TDirection direction, TDistance jumpScale )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 358, jumpScale ) );
	generator->SetDirection( direction );
}

// The deviations of the segment to both sides together, against its length.
inline bool RateBothDeviations( CMemberships& m, const CSegmentRef& segment, int good, int worst, int quality )
{
	return m.AtMost( segment->LeftLinearity() + segment->RightLinearity(), good, worst, segment->Length(), quality );
}

// The left stem may bend, but not to both sides.
inline bool RateLeftStemBends( CQualityFrame& q )
{
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	return q.AtMost( stem->LeftLinearity(), 179, 307, length, 179 )
		&& q.AtMost( stem->RightLinearity(), 204, 307, length, 378 )
		&& q.AtMost( stem->RightLocalLinearity( length ) + stem->LeftLocalLinearity( length ), 179, 409, length, 921 )
		&& ( stem->RightLocalLinearity( length ) <= q.LineThickness()
			|| q.AtMost( stem->LeftLocalLinearity( length ), 102, 153, length, 51 ) );
}

inline bool RateStemDirection( CQualityFrame& q )
{
	return q.Direction( q.Segment()->Angle(), 45, 56, 138, 150 );
}

// The stem is within 45 degrees of the left one (1).
inline bool RateParallelToLeftStem( CQualityFrame& q )
{
	return q.Direction( AngleClockWise( q.Segment()->Angle(), q.Segment( 1 )->Angle() ), -45, -45, 45, 45, 1024, 1024 );
}

// The right stem ends on the base (2), or level with its end.
inline bool RateFootOnBase( CQualityFrame& q )
{
	const auto stem = q.Segment(), base = q.Segment( 2 );
	return hasCommonPoints( base, stem )
		? q.Test( base->SignedDistanceToPoint( stem->Last() ) == 0 )
		: q.InRange( LowerBy( stem->Last(), base->Last() ), -512, -512, 512, 512, stem->Height(), 1024, 1024 );
}

// The middle stem ends about half way between the ends of the left stem (1) and of the base (2).
inline bool RateFootInMiddle( CQualityFrame& q )
{
	const CImageSegment span = { q.Segment( 1 )->Last(), q.Segment( 2 )->Last() };
	const TDistance width = SafeSegmentWidth( span );
	return q.InRange( RighterBy( q.Segment()->Last(), GetMiddlePoint( span, 512 ) ), -409, -409, 307, 409, width,
		1024 );
}

// The base runs on through what it shares with a stem, without much of a bend.
inline bool RateBaseThroughJoint( CQualityFrame& q, const CSegmentRef& base, CCalligraphLinearObject* common )
{
	const CImagePoint joint = SafeRectCenter( common->Rect() );
	return q.Test( joint != base->First() && joint != base->Last() )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { base->First(), joint } ),
			SafeSegmentAngle( { joint, base->Last() } ) ), -60, -60, 30, 80, 1024, 307 );
}

// The tail of a printed comb is an open clockwise arc that keeps its curvature at the start.
inline void SetCombTail( const CSetupFrame& s, TDistance maxJump )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( maxJump );
	generator->StopAtBadCurvatureAtStart();
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

inline bool RateCombTailShape( CQualityFrame& q )
{
	const auto tail = q.Arc();
	return q.Test( tail->Curvature() < 2 * preciseDistance( tail->Chord() ) )
		&& q.Test( tail->Width() < 5 * tail->TotalLength() );
}

// ---- Rows of cups ----

// An open counter-clockwise arc without a ring.
inline void SetCup( const CSetupFrame& s, int strictness, TDistance maxJump )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetMaxJump( maxJump );
	generator->SetCounterClockwise();
	generator->IgnoreCircle();
}

inline bool RateCupGaps( CQualityFrame& q )
{
	return q.AtMost( q.Arc()->WhiteSegmentsLength(), 0, 409, q.Arc()->TotalLength(), 256 );
}

// The search prefers an arc whose middle is far to the left.
inline void PreferLeftArc( CQualityFrame& q )
{
	q.ForGenerator().AtMost( RighterBy( GetMiddlePoint( q.Arc()->Rect(), 512, 512 ), q.Rect().left ), 0, 512, q.Width(),
		512 );
}

// Of an end of a cup and its top, the one that would overhang the opening is not far from the other.
inline bool RateOverhang( CQualityFrame& q, CImagePoint left, CImagePoint right )
{
	return right.x <= left.x || q.AtMost( DistanceBetweenPoints( right, left ), 1228, 2048, q.LineThickness(), 716 );
}

// The first cup of a row is open, and its start neither curls (up to n/1024 of its height) nor bends inwards.
inline bool RateFirstCupMouth( CQualityFrame& q, int curl )
{
	const auto cup = q.Arc();
	return ( !cup->HasStartCurl() || q.Test( cup->StartCurl()->TotalLength() < Part( curl, cup->Height() ) ) )
		&& q.Test( DistanceBetweenPoints( cup->First(), cup->Last() ) > Part( 307, cup->Width() ) )
		&& RateOverhang( q, cup->Top(), cup->First() );
}

// The last arc of a row may be almost straight.
inline bool RateLastCupDepth( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const TDistance span = preciseDistance( cup->Tangent() );
	return q.Test( cup->Curvature() <= Part( 1228, span ) ) && q.Test( cup->Curvature() >= Part( -102, span ) );
}

// Past its bottom the element is clear of the cup before it.
inline bool RateRiseIsFree( CQualityFrame& q, const CArcRef& previous )
{
	const auto arc = q.Arc();
	return DistanceBetweenPoints( arc->Bottom(), arc->First() ) <= 0
		|| q.Test( !hasCommonPoints( arc->GetEndPart( arc->Bottom() ), previous ) );
}

// The second cup stands right of the first (1) and is of a like size.
inline bool RateSecondCupPlace( CQualityFrame& q )
{
	const auto cup = q.Arc(), first = q.Arc( 1 );
	const CImagePoint start = cup->First(), end = cup->Last();
	const TDistance width = cup->Width(), height = first->Height();
	const TCoordY low = GetMiddlePoint( first->Rect(), 0, 768 ).y;
	return ( !hasCommonPoints( first, cup ) || commonPart( first, cup )->HasOnlyOnePoint()
			|| q.Test( first->HasPoint( start ) ) )
		&& q.InRange( width, 204, 460, 4096, 4096, first->Width(), 0, 1024 )
		&& q.InRange( cup->Height(), 102, 512, 3072, 3072, height, 0, 1024 )
		&& q.Test( low > first->Tangent().dest.y || low > start.y )
		&& q.Test( RighterBy( end, first->Last() ) > Part( 51, width ) )
		&& q.Test( first->DistanceTo( end ) > Part( 102, width ) )
		&& q.AtLeast( RighterBy( start, GetMiddlePoint( first->Rect(), 512, 0 ) ), -256, 0, first->Width() )
		&& q.Test( end.y >= first->First().y - Round( height )
			&& end.y <= first->Bottom().y + Round( Part( 256, height ) ) );
}

// It is open, has its belly at the bottom or on the right, and does not start at the bottom of the first (1).
inline bool RateSecondCupShape( CQualityFrame& q )
{
	const auto cup = q.Arc(), first = q.Arc( 1 );
	const CImagePoint start = cup->First();
	if( !q.Test( DistanceBetweenPoints( start, cup->Last() ) > Part( 337, cup->Width() ) ) ) {
		return false;
	}
	const CImagePoint belly = cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	CAny any;
	return q.Take( any, any.Test( cup->Curvature() < Part( 153, preciseDistance( cup->Tangent() ) ) )
			|| any.AtMost( abs( LowerBy( belly, cup->Bottom() ) ), 460, 512, cup->TotalLength() )
			|| any.AtMost( abs( RighterBy( cup->Right(), belly ) ), 460, 512, cup->TotalLength() ) )
		&& q.Test( start.y != first->Bottom().y, 256 )
		&& ( cup->BottomExtremum() != cup->SourcePointIndex() || q.Test( LowerBy( start, first->Last() ) > 0 ) );
}

// The third arc starts at the right side of the second cup (2) and goes down to the bottoms of both cups. Its start is
// measured against that side if the side is tall and, where this is asked for, touched.
inline bool RateThirdArcPlace( CQualityFrame& q, bool mustTouchSide )
{
	const auto arc = q.Arc(), first = q.Arc( 1 ), second = q.Arc( 2 );
	const CImagePoint start = arc->First();
	if( !( ( DistanceBetweenPoints( start, second->Bottom() ) <= 0
			|| q.Test( !second->GetStartPart( second->Bottom() )->HasPoint( start ) ) )
		&& q.Test( RighterBy( start, second->First() ) > 0 )
		&& q.Test( !hasCommonPoints( first, arc ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const side = second->GetEndPart( second->Bottom() );
	const CImageRect cups = RectUnion( first->Rect(), second->Rect() );
	const TDistance height = second->Height(), cupsWidth = SafeRectWidth( cups ), cupsHeight = SafeRectHeight( cups );
	const TDistance half = Part( 512, height ), highest = -half - Part( 204, cupsHeight );
	const TDistance size = min( cupsWidth, cupsHeight );
	return ( ( !mustTouchSide || hasCommonPoints( arc, side ) ) && side->Height() >= Part( 307, first->Height() )
			? q.InRange( LowerBy( start, GetMiddlePoint( second->Rect(), 0, 512 ) ), highest, highest,
				Part( 409, height ), half, 1024 )
			: q.Test( LowerBy( GetMiddlePoint( cups, 0, 768 ), start ) >= 0 ) )
		&& q.Test( min( arc->DistanceTo( second->Last() ), second->DistanceTo( start ) ) < Part( 512, cupsWidth ) )
		&& q.InRange( arc->Rect().DiagonalLength(), 102, 102, 3072, 3072, first->Rect().DiagonalLength(), 1024, 1024 )
		&& ( arc->Curvature() >= Part( 153, preciseDistance( arc->Tangent() ) )
			? q.InRange( NonSignedDistanceFromPointToSegment( second->Bottom(), { first->Bottom(), arc->Bottom() } ),
				-337, 256, 614, 819, cupsHeight )
			: q.InRange( LowerBy( arc->Bottom(), second->Bottom() ), -half, -half, Part( 256, size ), Part( 512, size ),
				1024 ) );
}

// A lead-in stroke comes from a free start to the first part of the cup.
inline bool RateLeadInOfCup( CQualityFrame& q, const CArcRef& cup )
{
	const auto leadIn = q.Arc();
	return RateOneWayBend( q )
		&& q.Test( cup->HasPoint( leadIn->Last() ) )
		&& q.AtMost( cup->DistanceTo( leadIn->First() ), 870, 1024, cup->Rect().DiagonalLength(), 307 )
		&& q.Test( cup->GetStartPart( leadIn->Last() )->TotalLength() < Part( 665, cup->TotalLength() ) )
		&& q.Test( leadIn->IsBareStart( 0 ) );
}

// ---- Strokes that close a comb ----

// The element joins the tops of two sides that are span apart; corner is where the left one begins, and length how long
// it is.
inline bool RateLid( CQualityFrame& q, CCalligraphLinearObject* left, CCalligraphLinearObject* right, TDistance span,
	CImagePoint corner, TDistance length )
{
	const auto lid = q.Linear();
	const TDistance gap = max( distanceBetweenHypotheses( right, lid ), distanceBetweenHypotheses( left, lid ) );
	CAny any;
	return q.Take( any, any.InRange( gap, 0, 0, 307, 614, span, 1024 )
			|| ( hasCommonPoints( right, lid ) && ( any.Test( hasCommonPoints( left, lid ) )
				|| any.AtMost( DistanceBetweenPoints( corner, lid->First() ), 1024, 2048, q.LineThickness(), 204 ) ) ) )
		&& q.InRange( lid->Width() / length, 51, 102, 3072, 4096, 512, 1024 );
}

} // namespace Native
