// A low bowl (1), an ascender on its right (2), perhaps the other side of a loop in the ascender (3), and a bar across
// the ascender (4). Variable 0 is the neck: the span from the ascender's start down to the bowl.
#include "BowlBesideAscender.h"
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2949_BowlAndBarredAscender {

// Finds a glyph made of a low bowl, an ascender beside it, an optional second side of a loop, and
// a bar, searching them in that order. Setup functions place and limit the generators, and the
// ratings judge a stroke first alone and then against the earlier ones. The bar's setup stores the
// neck in variable 0, and the bar's compound ratings read it back, so that setup must have run
// before them. Parts of the bowl, ascender and loop ratings are shared helpers from the included
// header.
static void NativePatternC2949( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Two hints place the middle of the bowl in the lower left. The second goes by direction 135,
	// down and to the left, within a narrower strip, and carries the default fit.
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 512, 1024 ), CFit( 716 ) );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 716, 409, 1024 ), 135, CFit() );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetClockwise();
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 45 );
}

// The ends of the bowl are not far apart along its tangent, unless one of them is at its right side.
static bool RateMouthOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// The mouth stays 0 for a closed bowl and for one without a usable tangent, and the size is
	// then taken from the diameter.
	TDistance mouth = 0, size = 0;
	if( !bowl->IsCircle() && bowl->Tangent().IsDefined() && bowl->Tangent().source != bowl->Tangent().dest ) {
		const CImageSegment tangent = bowl->Tangent();
		const CFixedNumber start = ProjectionPointToSegment( bowl->First(), tangent );
		const CFixedNumber end = ProjectionPointToSegment( bowl->Last(), tangent );
		// The mouth is the stretch of the tangent between the two ends. With a tangent 40 long and
		// ends projecting to 256 and 768, it is 40 * 512 / 1024 = 20. When the start projects
		// beyond the end, the ends overlap and the mouth remains 0.
		if( start <= end ) {
			mouth = MulDistanceFixedNumber( preciseDistance( tangent ), end - start );
		}
		size = TangentExtent( bowl );
	} else {
		size = preciseDistance( bowl->Diameter() );
	}
	q.ForGenerator().AtMost( mouth, 0, 1024, size );
	// An end counts as being at the right side when it lies less than about a tenth of the bowl's
	// width from its rightmost point.
	const auto isAtRight = [&]( CImagePoint end ) {
		return RighterBy( bowl->Right(), end ) < Part( 102, bowl->Width() );
	};
	CAny any;
	// A wide mouth is forgiven when either end is at the right side, where the ascender is
	// expected to close the bowl.
	return q.Take( any, any.AtMost( mouth, 614, 1024, size )
		|| any.Test( isAtRight( bowl->First() ) || isAtRight( bowl->Last() ) ) );
}

// The search prefers a smooth bowl through the lower left corner, with no short cut between its ends.
static void PreferPlainBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	CMemberships& preference = q.ForGenerator();
	// If the ink offers a way between the ends much shorter than the bowl, the bowl is probably a
	// detour. The check is skipped when both ends are one point, where the shortest way would say
	// nothing.
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( bowl->First(), bowl->Last() );
	if( way->IsDefined() && bowl->SourcePointIndex() != bowl->DestPointIndex() ) {
		preference.AtLeast( way->TotalLength(), 0, 819, bowl->TotalLength() );
	}
	// Direction 135 gives the outermost ink at the lower left, which a bowl should pass through.
	preference.Test( bowl->HasPoint( q.At( q.Tools()->VectorExtremumInRect( q.Rect(), 135 ) ) ), 614 );
	preference.AtMost( bowl->TotalStrictness(), 0, 153, q.Height() );
	preference.Test( bowl->IsCircle() || !( bowl->SelfCrossAtStart() || bowl->SelfCrossAtEnd() ), 819 );
	preference.Test( LowerBy( bowl->Last(), bowl->First() ) <= q.LineThickness(), 819 );
}

static void NativePatternC2950( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The mouth can reject the candidate, so it is rated before the preferences, which never
	// reject anything here.
	if( !RateMouthOfBowl( q ) ) {
		return;
	}
	PreferPlainBowl( q );
	const auto bowl = q.Arc();
	const CImageRect rect = q.Rect();
	// The arm is the reach over which sharp points are measured, about 7 percent of the shorter
	// side; a bowl without such a point skips the angle rating. In the chain below, a crossing at
	// the end matters only if the bowl starts lower than it ends. A closed bowl then needs just an
	// empty internal part, while an open one is also rated for its curl, its curvature, its floor
	// and how it closes.
	const TDistance width = q.Width(), height = q.Height(), arm = Part( 71, min( width, height ) );
	( bowl->First().y <= bowl->Last().y || q.Test( !bowl->SelfCrossAtEnd() ) )
		&& q.AtMost( bowl->TotalStrictness(), 102, 153, max( width, height ), 307 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 440, bowl->TotalLength(), 204 )
		&& q.InRange( LowerBy( bowl->Extremum( -87 ), rect.top ), 153, 153, 870, 870, height )
		&& q.AtLeast( LowerBy( bowl->Extremum( 87 ), rect.top ), 563, 870, height, 215 )
		&& q.Test( RighterBy( bowl->SafeRect().left, rect.left ) < Part( 512, width ) )
		&& q.InRange( bowl->Width(), 204, 409, 1914, 3072, bowl->Height(), 337, 409 )
		&& q.AtMost( bowl->TotalLength(), 3072, 3788, max( width, Part( 512, height ) ), 307 )
		&& ( !bowl->HasPointWithCurvature( arm, true )
			|| q.AngleAtMost( bowl->MaxPointCurvature( arm, true ), 100, 170 ) )
		&& ( bowl->IsCircle() ? q.Test( bowl->InternalPartLength() == 0 )
			: q.AtMost( bowl->StartCurlLength(), 307, 716, width, 512 )
				&& q.AtLeast( bowl->Curvature(), 307, 563, preciseDistance( bowl->Tangent() ), 307 )
				&& RateFloorOfOpenBowl( q, bowl, rect.left )
				&& RateClosureOfBowl( q, bowl ) );
}

static void NativePatternC2951( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The full lock on the bowl is taken off before the weaker one is set. The ascender can then
	// run along the bowl's line, which the later ratings allow for, while the bowl still counts in
	// localization.
	generator->RemoveImageLock( s.Arc( 1 ) );
	generator->AddImageLockForLocalizationOnly( s.Arc( 1 ) );
	// There are three ways to place the start, each with its own fit: a bare chain end anywhere in
	// the top 307/1024, ink extreme in direction -83, almost straight up, in the upper right, or
	// any chain end in that same region.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 307 ), CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 307, 0, 1024, 204 ), -83, CFit( 716 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 307, 0, 1024, 204 ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
}

static void NativePatternC2952( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ascender = q.Arc();
	const TDistance height = ascender->Height();
	q.ForGenerator().AtLeast( height, 409, 716, q.Height() );
	// A bare lower end is preferred in the search but not demanded, since the ascender may finish
	// on other ink.
	q.ForGenerator().Test( ascender->IsBareEnd( 0 ), 819 );
	q.Test( !ascender->SelfCrossAtStart() )
		&& q.Test( !ascender->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( ascender->First(), ascender->Last() ), 307, 512, height )
		&& q.Direction( TangentAngle( ascender ), 15, 35, 115, 155, 358, 307 )
		&& q.AtLeast( LowerBy( ascender->Extremum( 87 ), q.Rect().top ), 102, 153, q.Height(), 512 )
		&& q.AtLeast( LowerBy( ascender->Last(), ascender->First() ), 460, 768, height, 665 )
		&& q.InRange( ascender->TotalLength(), 512, 870, 1638, 2355, q.Height(), 102, 307 )
		&& q.AtMost( ascender->MaxStrictness(), 51, 179, height, 716 )
		&& q.AtMost( ascender->MaxJumpLength(), 870, 2560, q.LineThickness(), 440 )
		&& RateLeanOfAscender( q );
}

// The ascender passes the bowl on its right, and rises above it more than it sinks below.
static void NativePatternC2953( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ascender = q.Arc(), bowl = q.Arc( 1 );
	// A closed bowl is exempt from the height comparison. An open one that is very low beside the
	// ascender is dropped before the rest is measured.
	if( !bowl->IsCircle() && !q.AtLeast( bowl->Height(), 102, 256, ascender->Height() ) ) {
		return;
	}
	CCalligraphArc* const shaft = ShaftOfAscender( ascender, bowl );
	// Positive means left of the ascender, where the bowl belongs.
	const auto leftOf = [&]( CImagePoint point ) { return ascender->SignedDistanceToPoint( point ); };
	const CImageRect rect = bowl->SafeRect();
	// The mouth here is a height: positive when the bowl starts lower than it ends, and zero or
	// negative otherwise.
	const TDistance width = bowl->Width(), height = bowl->Height(), mouth = LowerBy( bowl->First(), bowl->Last() );
	// With bowl and ascender tops at y 60 and 20, and their bottoms at 100 and 110, above is 40
	// and below is 10.
	const TDistance above = LowerBy( bowl->Extremum( -90 ), ascender->Extremum( -90 ) );
	const TDistance below = LowerBy( ascender->Extremum( 90 ), bowl->Extremum( 90 ) );
	CAny any;
	// A closed bowl is judged by how far its right side reaches left of the ascender; an open one
	// must have its left side and its last point there. An ascender that ends on the bowl's floor
	// needs the bowl to reach lower, or must itself end in the outermost ink in direction 70. The
	// rise above the bowl is weighed against the sinking only if there is any sinking: 40 against
	// 10 is four times, well past the 1843/1024 asked for.
	q.AtLeast( RighterBy( shaft->Last(), rect.left ), 256, 512, width )
		&& q.AtLeast( LowerBy( shaft->Last(), rect.top ), -102, 307, height, 819 )
		&& q.AtMost( shaft->Curvature(), 153, 307, preciseDistance( shaft->Tangent() ), 256 )
		&& RateKinkOfShaft( q, shaft, Part( 102, q.Width() ) )
		&& ( bowl->IsCircle() ? q.AtMost( leftOf( bowl->Right() ), 512, 819, rect.DiagonalLength() )
			: q.Test( leftOf( bowl->Left() ) > 0 )
				&& q.Test( leftOf( bowl->Last() ) >= 0 )
				&& ( !OnlyEndsOnAscender( bowl, ascender ) || mouth <= 0
					|| q.AtLeast( LowerBy( ascender->Bottom(), bowl->Last() ), -512, 512, mouth ) ) )
		&& q.AtLeast( leftOf( bowl->Extremum( 150 ) ), 102, 256, width, 307 )
		&& ( !EndsOnFloorOfBowl( ascender, bowl )
			|| q.Take( any, any.AtLeast( LowerBy( rect.bottom, ascender->Last() ), 102, 307, height )
				|| any.Test( ascender->DestPointIndex() == q.Tools()->VectorExtremumInRect( q.Rect(), 70 ) ) ) )
		&& q.AtLeast( above, 51, 307, SafeRectHeight( RectUnion( ascender->Rect(), rect ) ) )
		&& ( below <= 0 || q.AtLeast( above, 1024, 1843, below, 307 ) )
		&& q.Test( !OnlyEndsOnAscender( bowl, ascender ) || bowl->IsBareStart( 0 ) || ascender->IsBareEnd( 0 ), 614 );
}

static void NativePatternC2954( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ascender = s.Arc( 2 );
	// The second side of the loop starts where the ascender starts, or at a chain end close to
	// that point, because the two sides part at the top.
	generator->LocalizeStartByChainEnd( newRect3( ascender->First(), Part( 256, s.Height() ) ), CFit() );
	generator->LocalizeStartByHypothesisStart( ascender );
	// It turns the opposite way to the ascender, so that the two can enclose a loop.
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// Most later steps must cope with a missing loop, which is why they ask IsPresent before using
	// element 3.
	s.MakeOptional( generator );
}

static void NativePatternC2955( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	// Curvature both ways is limited by the line thickness, with the limits at about 2.3 and 3
	// thicknesses. This side of the loop may therefore bend only a little, however tall it is.
	q.AtMost( loop->MaxJumpLength(), 51, 153, q.Height() )
		&& q.InRange( loop->Curvature(), 0, 0, 2355, 3072, q.LineThickness(), 512, 102 )
		&& q.InRange( loop->AntiCurvature(), 0, 0, 2355, 3072, q.LineThickness(), 512, 102 )
		&& q.AtLeast( LowerBy( loop->Last(), loop->First() ), 409, 716, loop->Height() )
		&& q.Direction( TangentAngle( loop ), 50, 75, 105, 135, 307, 174 );
}

static void NativePatternC2956( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), bowl = q.Arc( 1 ), ascender = q.Arc( 2 );
	const TDistance fromStart = ascender->DistanceTo( loop->First() );
	// The distances of both ends from the ascender are added, so the search prefers a loop that
	// closes at the top and at the bottom.
	q.ForGenerator().AtMost( ascender->DistanceTo( loop->Last() ) + fromStart, 0, 819, q.Width() );
	q.ForGenerator().AtMost( DistanceBetweenPoints( loop->First(), ascender->First() ), 0, 1024,
		ascender->TotalLength() );
	// Only the start is held firmly to the ascender, within about a tenth of the width; the end
	// was merely preferred to be near.
	q.AtMost( fromStart, 0, 102, q.Width(), 512 )
		&& RateBulgeOfLoop( q, bowl )
		&& q.AtLeast( RighterBy( loop->Tangent().Middle(), bowl->SafeRect().right ), -307, -102, bowl->Width(), 153 );
}

static void NativePatternC2958( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 ), ascender = s.Arc( 2 ), loop = s.Arc( 3 );
	// Where bowl and ascender share line, the neck stops at the top of the shared part, as below
	// that the two cannot be told apart. Otherwise it stops at the height of the bowl's top.
	const bool isJoined = commonPart( bowl, ascender )->IsDefined();
	const CImageSegment neck{ ascender->First(), isJoined ? commonPart( ascender, bowl )->Top() : bowl->Top() };
	// The ratings of the bar read this span for heights and shares, so it has to be stored before
	// any bar is rated.
	s.Vars().Set( 0, neck );
	// The ends are sought as bare chain ends, the last on the right and the first on the upper
	// left. The middle of the neck is a further hint, with the lowest fit of the three.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 0, 1024, 819 ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 614, 614 ), CFit( 768 ) );
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( neck, 512 ), s.Width(), Part( 614, SafeSegmentHeight( neck ) ) ), CFit( 512 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetMaxLength( Part( 1536, s.Width() ) );
	generator->SetDirection( 0 );
	// The bar has to cross the ascender, and the loop if there is one, so their locks are lifted.
	// The bowl keeps its lock, and meeting it is accepted up to 614/1024 of its width.
	generator->RemoveImageLock( ascender );
	generator->AcceptSingleIntersections( bowl, Part( 614, bowl->Width() ), 1 );
	if( loop.IsPresent() ) {
		generator->RemoveImageLock( loop );
	}
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
}

static void NativePatternC2959( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// A bar rising to the right has a negative angle. Tilts from -30 to 45 are rated as good, and
	// the outer limits are -60 and 60.
	q.AtMost( bar->LeftLinearity(), 204, 358, bar->Length(), 512 )
		&& q.AtMost( bar->RightLinearity(), 204, 358, bar->Length(), 512 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 256, bar->Length(), 204 )
		&& q.Direction( bar->Angle(), -60, -30, 45, 60 );
}

// The bar meets the ascender above the bowl, at about the middle of the neck. One that only starts or ends there costs.
static bool RateBarAcrossNeck( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 ), ascender = q.Arc( 2 ), loop = q.Arc( 3 );
	// The shaft is cut off where an open bowl ends on the ascender, or else at the ascender's
	// lowest point, so that a bar touching only the lower part does not count as crossing the
	// neck.
	CCalligraphArc* const shaft = ascender->GetStartPart(
		!bowl->IsCircle() && ascender->HasPoint( bowl->Last() ) ? bowl->Last() : ascender->Bottom() );
	if( !q.Test( hasCommonPoints( shaft, bar ) ) ) {
		return false;
	}
	const CImageSegment neck = q.Vars().Span( 0 );
	const CImagePoint start = bar->First(), end = bar->Last();
	const bool startsOnShaft = shaft->HasPoint( start ), endsOnShaft = shaft->HasPoint( end );
	const TDistance tolerance = Part( 307, q.Width() ), neckHeight = SafeSegmentHeight( neck );
	// Positions are heights above the foot of the neck: for a neck 40 high, a point 20 above its
	// foot is at 512. A bar that merely ends here must keep further from the foot, 307 against 0
	// for a crossing, and also pays the constant.
	const auto rateEndOnShaft = [&]( CImagePoint point ) {
		return q.InRange( LowerBy( neck.dest, point ), -307, 307, 716, 1024, neckHeight ) && q.Constant( 675 );
	};
	// A contact without a defined common part has no centre to measure and passes.
	const auto rateCrossing = [&] {
		CCalligraphLinearObject* const common = commonPart( shaft, bar );
		return !common->IsDefined() || q.InRange( LowerBy( neck.dest, SafeRectCenter( common->Rect() ) ),
			-102, 0, 716, 1024, neckHeight, 204, 819 );
	};
	// The right end may also rest on the loop, which is looked at only when present. The crossing
	// is rated just for a bar with neither end on the shaft, since those ends have had their own
	// rating. A shaft of a single point has no direction, so the side of the bar's start is not
	// asked for.
	return q.Test( startsOnShaft || bar->IsBareStart( tolerance ), 512 )
		&& q.Test( endsOnShaft || bar->IsBareEnd( tolerance ) || ( loop.IsPresent() && loop->HasPoint( end ) ), 512 )
		&& ( !startsOnShaft || rateEndOnShaft( start ) )
		&& ( !endsOnShaft || rateEndOnShaft( end ) )
		&& q.Test( SafeRectCenter( bowl->Rect() ).y > bar->Bottom().y )
		&& q.Test( !hasCommonPoints( ascender->GetEndPart( ascender->Bottom() ), bar ) )
		&& ( startsOnShaft || endsOnShaft || rateCrossing() )
		&& ( shaft->HasOnlyOnePoint()
			|| q.InRange( shaft->SignedDistanceToPoint( start ), -102, 102, 819, 1126, bar->Length(), 512, 512 ) );
}

// A bar that runs into the bowl comes from outside it.
static bool RateBarIntoBowl( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 );
	// If the shared part begins where the bar begins, there is no stretch before the bowl to
	// judge.
	if( !common->IsDefined() || common->SourcePointIndex() == bar->SourcePointIndex() ) {
		return true;
	}
	if( bowl->IsCircle() ) {
		return q.Test( bowl->SignedDistanceToPoint( bar->First() ) >= 0 );
	}
	// The stretch before the bowl shows where the bar comes from. A single point tells nothing and
	// passes.
	CCalligraphSegment* const before = bar->GetStartPart( common->First() );
	// This is the bowl's course from its lowest point to its end. If the bar has nothing in common
	// with it, the position of the bowl's end relative to the incoming stretch can decide instead
	// of the touch.
	CCalligraphArc* const rise = bowl->GetEndPart( bowl->Bottom() );
	return before->HasOnlyOnePoint() || q.Test( before->IsTouchedByEndFromLeft( bowl )
		|| ( !hasCommonPoints( bar, rise )
			&& DistanceFromPointToSegment( bowl->Last(), { bar->First(), common->First() } ) > 0 ) );
}

// The bar shares little with each arc, and sticks out of them all.
static void NativePatternC2960( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 ), ascender = q.Arc( 2 ), loop = q.Arc( 3 );
	// The null check serves the missing loop, and an undefined part means no shared line; both
	// pass without a rating.
	const auto rateShareOfNeck = [&]( CCalligraphLinearObject* common ) {
		return common == nullptr || !common->IsDefined()
			|| q.AtMost( common->TotalLength(), 256, 409, SafeSegmentHeight( q.Vars().Span( 0 ) ) );
	};
	CCalligraphLinearObject* const onLoop = loop.IsPresent() ? commonPart( bar, loop ) : nullptr;
	CCalligraphLinearObject* const onBowl = commonPart( bar, bowl );
	CCalligraphLinearObject* const onAscender = commonPart( bar, ascender );
	const TDistance length = bar->Length(), thickness = q.LineThickness();
	// Length shared with the bowl is held against the bowl's width and again against its whole
	// length, so a small bowl cannot be mostly covered by the bar. At least one end of the bar
	// must be bare.
	if( !( rateShareOfNeck( onLoop )
		&& ( !onBowl->IsDefined() || ( q.AtMost( onBowl->TotalLength(), 307, 614, bowl->Width() )
			&& q.AtMost( onBowl->TotalLength(), 204, 307, bowl->TotalLength() ) ) )
		&& rateShareOfNeck( onAscender )
		&& RateBarAcrossNeck( q )
		&& q.AtMost( length, 1024, 3072, ascender->Height() )
		&& q.AtLeast( length, 1024, 1536, thickness )
		&& q.Test( !bar->HasPoint( ascender->First() ), 512 )
		&& q.Test( bar->IsBareStart( thickness ) || bar->IsBareEnd( thickness ) )
		&& q.Test( !bowl->HasOnlyOnePoint() )
		&& RateBarIntoBowl( q, onBowl ) ) )
	{
		return;
	}
	const auto along = [&]( CImagePoint point ) {
		return ProjectionPointToSegment( point, { bar->First(), bar->Last() } ).Raw();
	};
	// The starting values 1024 and 0 are the far ends of the scale, so when the bowl is not
	// touched the first part found replaces both of them.
	int from = onBowl->IsDefined() ? along( onBowl->First() ) : 1024;
	int to = onBowl->IsDefined() ? along( onBowl->Last() ) : 0;
	// The span grows to take in the shared parts and the gaps between them. With the bowl at 100
	// to 300 and the ascender at 500 to 600 it becomes 100 to 600.
	for( CCalligraphLinearObject* const common : { onAscender, onLoop } ) {
		if( common != nullptr && common->IsDefined() ) {
			from = min( from, along( common->First() ) );
			to = max( to, along( common->Last() ) );
		}
	}
	// What is left belongs to the bar alone. For a span of 100 to 600 that is 1024 - 500 = 524,
	// about half of the bar.
	const int own = 1024 - abs( to - from );
	// The bar's own part must be long enough both in itself, measured against the frame's width,
	// and as a share of the bar. A long bar that hides mostly in other strokes fails the second, a
	// tiny one the first.
	q.AtLeast( Part( own, length ), 0, 204, q.Width() ) && q.AtLeast( Ratio( own ), 204, 307 );
}

// The numbers follow the order of the search: bowl, ascender, loop, bar. Entries 2957 and 2961
// have no function here and refer to the patterns numbered 777 and 778.
extern const CNativePatterns Patterns = {
	{ 2949, NativePatternC2949 }, { 2950, NativePatternC2950 }, { 2951, NativePatternC2951 },
	{ 2952, NativePatternC2952 }, { 2953, NativePatternC2953 }, { 2954, NativePatternC2954 },
	{ 2955, NativePatternC2955 }, { 2956, NativePatternC2956 }, { 2957, SameAs( 777 ) },
	{ 2958, NativePatternC2958 }, { 2959, NativePatternC2959 }, { 2960, NativePatternC2960 },
	{ 2961, SameAs( 778 ) } };

} // namespace Native::C2949_BowlAndBarredAscender
