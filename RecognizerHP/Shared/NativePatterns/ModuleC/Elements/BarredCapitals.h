// A capital whose stem (1) has a bar (2) from its head to the right, and below that an arch or a bowl on its right. The
// element is the part that is rated.
#pragma once
#include "StrokesAtStem.h"

namespace Native {

// The stem of a capital. The search prefers one of n/1024 of the character's height.
inline void RateCapitalStem( CQualityFrame& q, int preferredLength, int freeLeftBend, int freeWinding )
{
	const auto stem = q.Segment();
	const TDistance length = stem->Length(), span = length + Px( 1 );
	q.ForGenerator().AtLeast( length, 0, preferredLength, q.Height(), 512 );
	q.AtMost( stem->LeftLinearity(), freeLeftBend, 256, length, 204 )
		&& q.AtMost( stem->RightLinearity(), 102, 256, length, 358 )
		&& q.AtMost( stem->RightLocalLinearity( span ) + stem->LeftLocalLinearity( span ), freeWinding, 409, length,
			921 )
		&& ( stem->RightLocalLinearity( span ) <= q.LineThickness()
			|| q.AtMost( stem->LeftLocalLinearity( span ), 102, 153, length, 51 ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 30, 47, 137, 150 );
}

// It crosses the middle height, and reaches left of n/1024 of the width.
inline void RatePlaceOfCapitalStem( CQualityFrame& q, int right )
{
	const auto stem = q.Segment();
	q.Test( RighterBy( stem->Left(), q.Rect().left ) < Part( right, q.Width() ) )
		&& q.Test( LowerBy( stem->Top(), q.Rect().top ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( q.Rect().bottom, stem->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( stem->Length() >= Part( 409, q.Height() ) );
}

// A bent stem and a bar that start together make a corner, not one curve.
inline bool RateCornerOfBar( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	if( stem->SourcePointIndex() != bar->SourcePointIndex() || stem->RightLinearity() <= Part( 122, stem->Length() ) ) {
		return true;
	}
	const CImageSegment cut{ stem->Extremum( NormalizeAngle( stem->Angle() + 90 ) ),
		bar->Extremum( NormalizeAngle( bar->Angle() - 90 ) ) };
	const TDistance depth = NonSignedDistanceFromPointToSegment( stem->First(), cut );
	return stem->RightLinearity() > Part( 163, stem->Length() )
		? q.AtLeast( depth, 256, 512, preciseDistance( cut ), 307 )
		: bar->LeftLinearity() <= 0 || q.Test( depth > Part( 163, preciseDistance( cut ) ) );
}

// What the arch of a capital is allowed.
struct CCapitalArchLimits {
	int White, MaxWhite;		// by its length
	TDirection Flattest;		// the first good direction of its tangent
	int FallBend;				// the least curvature of its falling side, by its height
	int RiseDent;				// the deepest dent of its rising side, by the curvature of that
};

inline void RateCapitalArch( CQualityFrame& q, const CCapitalArchLimits& limits )
{
	const auto arch = q.Arc();
	if( !( q.Test( !arch->SelfCrossAtStart() ) && q.Test( arch->Last().y > arch->Top().y ) ) ) {
		return;
	}
	CCalligraphArc* const fall = arch->GetEndPart( arch->Top() );
	CCalligraphArc* const rise = arch->GetStartPart( arch->Top() );
	( fall->WhiteSegmentsLength() <= 0
			|| q.AtMost( preciseDistance( fall->MaxJump() ), 256, 512, arch->Height(), 512 ) )
		&& q.AtMost( arch->WhiteSegmentsLength(), limits.White, limits.MaxWhite, arch->TotalLength(), 307 )
		&& q.Direction( TangentAngle( arch ), 0, limits.Flattest, 150, 170 )
		&& ( arch->First().y <= arch->Top().y
			|| q.Test( rise->Curvature() + fall->Curvature() > Part( 204, arch->Height() )
				|| ( fall->Curvature() > Part( limits.FallBend, arch->Height() )
					&& rise->AntiCurvature() <= Part( limits.RiseDent, rise->Curvature() ) ) ) );
}

// An arch that runs into itself is a loop that starts at the foot of the stem. Its ends curl in by n/1024 of its
// height.
inline bool RateEndsOfCapitalArch( CQualityFrame& q, int curl, int maxCurl )
{
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	CAny any;
	return ( !arch->SelfCrossAtEnd()
			|| ( q.Test( DistanceBetweenPoints( arch->First(), arch->Last() ) < Part( 153, arch->TotalLength() ) )
				&& q.Test( DistanceBetweenPoints( arch->First(), stem->Last() ) < q.LineThickness() )
				&& q.Test( LowerBy( arch->Bottom(), arch->Last() ) < Part( 204, arch->Height() ) )
				&& q.Test( LowerBy( stem->Last(), arch->Top() ) > Part( 409, stem->Height() ) ) ) )
		&& q.Take( any, any.AtMost( LowerBy( arch->First(), arch->Top() )
				+ min( LowerBy( arch->Bottom(), arch->Last() ), LowerBy( arch->Bottom(), stem->Last() ) ),
				curl, maxCurl, arch->Height() )
			|| any.Constant( 675 ) );
}

// The point of the element that is farthest out at this angle to the stem.
inline CImagePoint ExtremeOfArch( const CQualityFrame& q, TAngle turn )
{
	return q.Arc()->Extremum( NormalizeAngle( q.Segment( 1 )->Angle() + turn ) );
}

// By the depth of the arch's belly: how far out it may end, and how far it may reach behind the stem.
inline bool RateBellyOfCapitalArch( CQualityFrame& q, int end, int maxEnd, int behind, int maxBehind )
{
	const CImagePoint belly = ExtremeOfArch( q, -90 );
	const TDistance depth = -q.Segment( 1 )->SignedDistanceToPoint( belly );
	return q.Test( depth > 0 )
		&& q.AtMost( RightOfStem( q, q.Arc()->Last() ), end, maxEnd, depth )
		&& q.Test( RightOfStem( q, belly ) > 0 )
		&& q.AtMost( -RightOfStem( q, ExtremeOfArch( q, 90 ) ), behind, maxBehind, RightOfStem( q, belly ), 716 );
}

// The arch starts near the stem and clear of the bar.
inline bool RateStartOfCapitalArch( CQualityFrame& q, int barDrop, int startOut, int topDrop )
{
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	return q.Test( !hasCommonPoints( bar, arch ) )
		&& q.AtMost( LowerBy( bar->First(), stem->First() ), barDrop, 1024, LowerBy( arch->First(), q.Rect().top ) )
		&& q.AtLeast( -RightOfStem( q, arch->First() ), -1024, -startOut, stem->Height() )
		&& q.Test( -RightOfStem( q, arch->First() ) > Part( 921, -RightOfStem( q, ExtremeOfArch( q, -90 ) ) ) )
		&& ( arch->SourcePointIndex() == arch->TopExtremum()
			|| q.InRange( LowerBy( arch->Top(), stem->First() ), 0, 102, topDrop, 921, stem->Height() ) );
}

// The bar overhangs the arch by n/1024 of the arch's reach; seen from its end, the arch starts up to an angle below the
// head of the stem.
inline bool RateArchUnderBar( CQualityFrame& q, int overhang, TAngle angle )
{
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 );
	return q.InRange( arch->Height(), 153, 153, 10752, 12288, stem->Length() )
		&& q.InRange( SafeSegmentWidth( { bar->Last(), stem->First() } ), 204, overhang, 4096, 4096,
			SafeSegmentWidth( { arch->Right(), stem->GetMiddlePoint( Ratio( 768 ) ) } ), 0, 1024 )
		&& q.Direction( AngleCounterClockWise( SafeSegmentAngle( { stem->First(), bar->Last() } ),
			SafeSegmentAngle( { arch->First(), bar->Last() } ) ), 0, 0, angle, 95, 1024, 307 )
		&& q.Test( DistanceBetweenPoints( bar->First(), arch->First() )
			> min( Part( 102, stem->Length() ), Part( 2560, q.LineThickness() ) ) );
}

} // namespace Native
