// A small letter of two arcs: a low clockwise bowl (1), and a hood that comes over it from the left and goes down on
// its right, or a stem in its place.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The element is an open bowl. Both its ends are below its centre, or else it starts below its end.
inline bool RateEndLevelsOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint centre = SafeRectCenter( bowl->Rect() );
	const TDistance height = bowl->Height();
	CAny any;
	CAll all;
	return q.Take( any, any.Take( all, all.AtLeast( LowerBy( bowl->First(), centre ), 0, 102, height )
			&& all.AtLeast( LowerBy( bowl->Last(), centre ), 0, 102, height ) )
		|| any.AtLeast( LowerBy( bowl->First(), bowl->Last() ), 0, 204, height, 512 ) );
}

// The element is the hood. It starts to the left of where the bowl ends.
inline bool RateStartOfHoodOverBowl( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	return bowl->IsCircle() ? q.AtLeast( RighterBy( bowl->Right(), hood->First() ), 153, 409, bowl->Width(), 512 )
		: q.AtLeast( RighterBy( bowl->Last(), hood->First() ), 102, 409, bowl->Width(), 512 );
}

// The bowl meets the hood before its shoulder in that direction.
inline bool MeetsRiseOfHood( const CQualityFrame& q, TDirection shoulder )
{
	const auto hood = q.Arc();
	return hasCommonPoints( q.Arc( 1 ), hood->GetStartPart( hood->Extremum( shoulder ) ) );
}

inline bool RateEndOfBowlNearRightSide( CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	return q.AtMost( RighterBy( max( bowl->Rect().right, q.Arc()->Rect().right ), bowl->Last() ), 307, 512,
		bowl->Width() );
}

// ---- An open bowl as the element ----

// Its curls do not reach far across it.
inline bool RateCurlsOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const TDistance width = bowl->Width(), reach = Part( 665, width );
	return q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 153 )
		&& q.Test( !bowl->HasEndCurl() || SafeSegmentWidth( { bowl->Last(), bowl->Tangent().dest } ) < reach )
		&& q.Test( !bowl->HasStartCurl() || SafeSegmentWidth( { bowl->First(), bowl->Tangent().source } ) < reach );
}

// It should not begin with a curl that runs to the right.
inline bool RateLeadInOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	return q.Test( !( bowl->HasStartCurl() && IsInSector( TangentAngle( bowl->StartCurl() ), -45, 45 )
		&& bowl->StartCurlLength() > Part( 716, q.LineThickness() ) ), 512 );
}

// Up to its upper left it is well bent, if that part is longer than given.
inline bool RateBellyOfOpenBowl( CQualityFrame& q, TDistance minLength )
{
	CCalligraphArc* const belly = q.Arc()->GetStartPart( q.Arc()->Extremum( -130 ) );
	return !belly->IsDefined() || belly->TotalLength() <= minLength || belly->IsCircle()
		|| !belly->Tangent().IsDefined()
		|| q.AtLeast( belly->LeftLinearity(), 102, 307, preciseDistance( belly->Tangent() ), 102 );
}

// ---- The stem beside a bowl as the element ----

// Where the two share a part, it is unbroken.
inline bool RateOneCommonPart( CQualityFrame& q, CCalligraphLinearObject* bowl )
{
	CCalligraphLinearObject* const common = commonPart( bowl, q.Arc() );
	return !common->IsDefined() || q.Test( common->NumberOfParts() == 1 );
}

// The line on which both stand is about level; it may fall up to the given direction, at that quality.
inline bool RateCommonBase( CQualityFrame& q, CCalligraphArc* bowl, TDirection steepest, int quality )
{
	const CImageSegment base = safeOrient( commonTangent( bowl, q.Arc(), 100 ), 0 );
	return !base.IsDefined() || preciseDistance( base ) <= Px( 1 )
		|| q.Direction( SafeSegmentAngle( base ), -45, -15, 50, steepest, 358, quality );
}

// An open bowl that starts on the stem leaves it to the right.
inline bool RateStartOfBowlOnStem( CQualityFrame& q, CCalligraphArc* bowl )
{
	const auto stem = q.Arc();
	return q.Test( bowl->SourcePointIndex() == stem->SourcePointIndex() || !stem->HasPoint( bowl->First() )
		|| bowl->IsTouchedByStartFromRight( stem ) );
}

// The stem does not end inside the open bowl.
inline bool RateFootOutsideBowl( CQualityFrame& q, CCalligraphArc* bowl )
{
	const CImagePoint foot = q.Arc()->Last();
	return q.Test( bowl->SignedDistanceToPoint( foot ) <= 0
		|| DistanceFromPointToSegment( foot, bowl->Tangent() ) >= 0 );
}

// A stem that meets only the end of the open bowl runs past its start.
inline bool RateStemPastStartOfBowl( CQualityFrame& q, CCalligraphArc* bowl )
{
	const auto stem = q.Arc();
	return !( bowl->HasPoint( stem->First() ) || stem->HasPoint( bowl->Last() ) ) || stem->HasPoint( bowl->First() )
		|| ( q.Test( stem->Last().x > bowl->First().x )
			&& q.Test( stem->AntiCurvature() == 0 )
			&& q.Test( stem->Curvature() != 0 || stem->Last().y > bowl->First().y ) );
}

// The angle of its fall, from the start to the lowest point.
inline TAngle FallOfStem( const CQualityFrame& q, CCalligraphArc* stem )
{
	return AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ),
		SafeSegmentAngle( { stem->First(), stem->Extremum( 87 ) } ) );
}

} // namespace Native
