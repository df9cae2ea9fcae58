// A small letter with a descender, under an acute. Sub-elements: 1 the long stem, followed downwards; 2 the cup on its
// left; 3 a hook at its foot; 4 a stroke that goes on from the cup across the stem; 5 an arc that leads into the cup;
// 6 the acute. Variables: 0 and 1 the upper corners of the character; 2 the line from the cup's start to the stem's,
// 3 how far they are apart, 4 the depth of the cup.
#include "CharacterRegions.h"
#include "StrokesAtStem.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2785_CupOnStemUnderAcute {

static void NativePatternC2785( CProgramState& state, CTypifiedObjectBase* )
{
	// Only the search for the stem is set up here; NativePatternC2786 rates what it finds. Angles
	// are in degrees with 90 pointing down, since y grows downwards. The stem's start is therefore
	// sought in the upper part of the frame, its end in the bottom quarter, and its direction is
	// set to 90.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// With 90 pointing down, -145 looks up and to the left and -40 up and to the right. Variable 1
	// thus gets the left corner and variable 0 the right one, both from the top half of the frame.
	s.Vars().Set( 1, s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -145 ) ) );
	s.Vars().Set( 0, s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -40 ) ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 614 ), CFit( 819 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 80, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 204, 0, 1024, 512 ), -50, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 45, CFit() );
	// Limits are in 1024ths of the frame. In a frame 200 pixels high the least length is 50
	// pixels, the linearity limit about 60 and each indent about 10.
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 90 );
}

static void NativePatternC2786( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// RighterBy and LowerBy give the first argument minus the second. This one is the distance
	// from the stem's start to the right edge of the frame, so a stem further to the right fares
	// better.
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, stem->First() ), 0, 1024, q.Width() );
	q.ForGenerator().AtLeast( stem->Height(), 256, 768, q.Height() );
	const CFixedNumber left = stem->LeftDimentionlessLinearity(), right = stem->RightDimentionlessLinearity();
	// The stem may bow, but to one side: one of the two values has to stay within 51. With 102 on
	// the left and 30 on the right the third step holds; with 102 on both sides it does not,
	// though the sum of 204 is still below 337. The chain stops at the first step that returns
	// false.
	q.AtMost( left, 153, 256 )
		&& q.AtMost( left + right, 102, 337, 512 )
		&& q.Test( left <= Ratio( 51 ) || right <= Ratio( 51 ), 409 )
		&& q.Direction( stem->Angle(), 45, 55, 145, 160, 204, 204 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, stem->Length(), 204 );
}

// ---- The cup ----

static void NativePatternC2787( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The end of the cup is looked for at the stem, so sub-element 1 has to be found before this
	// set-up runs.
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 768 ), CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 768, 768 ), -70, CFit( 512 ) );
	generator->LocalizeEndByHypothesisChainEnd( s.RelativeRect( 204, 0, 1024, 921 ), stem, CFit( 512 ) );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
}

// This looks at the cup by itself, without the stem; NativePatternC2789 calls it before the
// ratings that compare the two.
static bool RateShapeOfCup( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const TDistance length = cup->TotalLength();
	// Gaps are measured twice, against the cup's own length and against the frame height.
	// Strictness counts just where the curvature exceeds the anticurvature. A cup with a right
	// linearity above 153 may have a steeper rising tangent: -40 degrees lies inside the -45
	// window but outside the -30 one. The Px( 1 ) at the end keeps a flat cup from giving a zero
	// unit for its start curl.
	return q.AtMost( cup->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.ForGenerator().AtMost( cup->WhiteSegmentsLength(), 0, 307, q.Height() )
		&& q.Test( !cup->HasEndCurl() )
		&& q.Test( cup->Curvature() < 2 * TangentExtent( cup ) )
		&& q.AtMost( cup->AntiCurvature(), 102, 337, preciseDistance( cup->Tangent() ) )
		&& ( cup->AntiCurvature() >= cup->Curvature()
			|| q.AtMost( cup->TotalStrictness(), 51, 204, cup->Rect().DiagonalLength() ) )
		&& ( cup->RightDimentionlessLinearity() <= Ratio( 153 ) ? q.Direction( TangentAngle( cup ), -30, 10, 120, 150 )
			: q.Direction( TangentAngle( cup ), -45, 0, 120, 150 ) )
		&& q.Test( !cup->SelfCrossAtStart() || cup->GetStartPart( cup->First() )->TotalLength() < Part( 512, length ) )
		&& ( !cup->HasStartCurl() || q.AtMost( cup->StartCurl()->Height(), 307, 512, max( cup->Height(), Px( 1 ) ) ) );
}

// It comes from the left, and ends on the stem or near it.
static bool RateCupLeftOfStem( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	// Distances are taken to the endless line through both ends of the stem, so a cup that starts
	// above the stem's head can still be placed to its left. The result is signed: positive on the
	// left, negative on the right.
	const CImageLine axis = CreateImageLine( stem->First(), stem->Last() );
	const auto leftBy = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, axis ); };
	// The belly is the extreme point across the tangent. For a tangent that runs level to the
	// right, at 0, the search looks along 95, which is nearly straight down.
	const CImagePoint belly = cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 95 ) );
	const TDistance height = stem->Height(), size = cup->Rect().DiagonalLength();
	CAny any;
	// The belly's distance can serve as a unit only while it is positive. Otherwise the start of
	// the tangent is rated against half of the larger size: with a stem 200 high and a cup
	// diagonal of 120 the unit is 100, and the bounds of -204 and 204 are about 20 pixels on
	// either side of the axis. A cup that has no point in common with the stem must have a bare
	// end, and lie close either with that end to the stem or with its part after the belly to the
	// stem's head.
	return ( leftBy( belly ) <= 0
			? q.AtLeast( leftBy( cup->Tangent().source ), -204, 204, Part( 512, max( height, size ) ) )
			: q.AtLeast( leftBy( cup->First() ), 0, 1024, leftBy( belly ) ) )
		&& q.Test( !hasCommonPoints( stem, cup->GetStartPart( belly ) ) )
		&& q.InRange( LowerBy( stem->First(), cup->First() ), -768, -409, 2048, 2560, height )
		&& ( hasCommonPoints( stem, cup ) ? q.Test( cup->IsTouchedByEndFromRight( stem ) )
			: q.Test( cup->IsBareEnd( 0 ) )
				&& q.InRange( leftBy( cup->Last() ), -256, -102, 256, 1024, size )
				&& q.Take( any, any.AtMost( stem->DistanceTo( cup->Last() ), 204, 870, height, 307 )
					|| any.AtMost( cup->GetEndPart( belly )->DistanceTo( stem->First() ), 204, 768, height, 307 ) ) );
}

// The flatter the cup, the lower on the stem it has to end.
static bool RateLevelOfCup( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	// The depth is positive when the cup ends below the head of the stem, zero at its level and
	// negative above it.
	const TDistance depth = LowerBy( cup->Last(), stem->First() ), height = stem->Height();
	const TDistance bulge = cup->Curvature(), slight = Part( 102, TangentExtent( cup ) );
	// In style 1 a cup that ends on the stem has to end below the head or exactly in it. Elsewhere
	// a weakly bent cup needs a positive depth, and one with no bulge needs more: on a stem 200
	// high, a depth over about 10 pixels and an end over about 30 from the head. Last, a cup that
	// bends mainly the wrong way must end more than a quarter of the stem's height down.
	return ( q.Style( 1 ) && stem->ContainsPoint( cup->DestPointIndex() )
			? q.Test( depth > 0 || stem->SourcePointIndex() == cup->DestPointIndex() )
			: q.Test( bulge >= Part( 122, preciseDistance( cup->Tangent() ) ) || depth > 0 )
				&& q.Test( bulge != 0 || ( depth > Part( 51, height )
					&& DistanceBetweenPoints( stem->First(), cup->Last() ) > Part( 153, height ) ) ) )
		&& q.Test( bulge >= slight || cup->AntiCurvature() <= slight || depth > Part( 256, height ) );
}

static void NativePatternC2789( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance length = cup->TotalLength();
	// The shape comes first, then the position, then the proportions. A cup that meets the stem
	// must be shorter than three stem lengths, one that stays apart shorter than five, and its
	// extent along the stem is held tighter in the first case as well.
	if( !( RateShapeOfCup( q )
		&& RateCupLeftOfStem( q )
		&& q.Test( cup->GetStartPart( cup->Tangent().source )->TotalLength() < Part( 256, length ) )
		&& RateLevelOfCup( q )
		&& q.Test( length > Part( 122, stem->Length() ) )
		&& ( hasCommonPoints( stem, cup )
			? q.Test( length < 3 * stem->Length() )
				&& q.AtMost( cup->Extent( stem->Angle() ), 1024, 1536, stem->Length() )
			: q.Test( length < 5 * stem->Length() )
				&& q.AtMost( cup->Extent( stem->Angle() ), 1536, 2048, stem->Length() ) )
		&& q.Direction( AngleClockWise( TangentAngle( cup ), stem->Angle() ), 0, 20, 110, 140 )
		&& q.AtLeast( RighterBy( stem->First(), cup->First() ), -204, 0, q.Width(), 307 ) ) )
	{
		// After a failed step the correction for the head of the stem below must not be applied,
		// as it would rate a cup that is already turned down.
		return;
	}

	// A cup that just falls into the head of the stem is as good as it is bent.
	if( cup->DestPointIndex() == stem->SourcePointIndex() && cup->DestPointIndex() == cup->BottomExtremum()
		&& !( q.Style( 1 ) && cup->LeftDimentionlessLinearity() == 0 && IsAngleMore( TangentAngle( cup ), 0 )
			&& IsAngleLess( TangentAngle( cup ), 30 ) ) )
	{
		// The factor grows with the right linearity and is capped at one. A value of 341 gives 341
		// * 1536 / 1024, about 512 or one half; from about 683 on it stays at 1024. A cup with no
		// bulge to the right gets zero.
		q.Take( SafeQuality( min( cup->RightDimentionlessLinearity() * Ratio( 1536 ), Ratio( 1024 ) ) ) );
	}
}

// No short cut joins the two heads.
static void NativePatternC2790( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto vars = q.Vars();
	// The three variables are set before the test, so they hold their values whatever its outcome.
	vars.Set( 2, CreateImageLine( cup->First(), stem->First() ) );
	// The absolute value makes this a plain distance, whichever of the two heads is further to the
	// right.
	vars.Set( 3, abs( RighterBy( stem->First(), cup->First() ) ) );
	// The depth is never less than the cup's own height. With the stem's top at 40 and the cup's
	// bottom at 100 it is 60 for a cup 35 high, but 80 for a cup 80 high.
	vars.Set( 4, max( LowerBy( cup->SafeRect().bottom, stem->SafeRect().top ), cup->Height() ) );
	// A way between the heads is expected when cup and stem are joined, but then it runs through
	// the cup's end. One that misses that point is another connection and counts against the cup.
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( stem->First(), cup->First() );
	q.Test( !way->IsDefined() || way->HasPoint( cup->Last() ), 307 );
}

// ---- The hook at the foot ----

static void NativePatternC2792( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Without an index the frame gives the element now being rated, here the hook; the index 2
	// gives the cup found earlier.
	const auto hook = q.Arc(), cup = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// The hook may reach neither above the stem's head nor above a point three quarters down the
	// cup: for a cup from y 40 to 120 that is y 100. It must not contain the cup's start. Its own
	// start may lie on the cup only in style 1, and only where the cup ends on the stem.
	const CImagePoint start = hook->First(), end = hook->Last(), foot = stem->Last();
	// The gap between the hook's end and the stem's foot has separate limits for an end that lies
	// on the stem and for one beside it, which must also be bare. The last two steps keep the hook
	// on the left: its left extreme is rated by its distance from the stem, and its right extreme
	// may pass the stem by one pixel at most.
	const TDistance height = stem->Height(), gap = DistanceBetweenPoints( end, foot );
	( q.Style( 1 ) || q.AtMost( LowerBy( hook->SafeRect().bottom, start ), 153, 204,
			SafeRectHeight( RectUnion( hook->Rect(), stem->Rect(), cup->Rect() ) ) ) )
		&& q.AtMost( hook->WhiteSegmentsLength(), 0, 337, hook->TotalLength(), 204 )
		&& q.Test( hook->Curvature() < Part( 1536, TangentExtent( hook ) ) )
		&& q.Test( hook->AntiCurvature() < Part( 337, TangentExtent( hook ) ) )
		&& ( hook->AntiCurvature() != 0 || q.AtMost( hook->MaxStrictness(), 102, 204, cup->Rect().DiagonalLength() ) )
		&& q.Direction( TangentAngle( hook ), -110, -90, 135, 150 )
		&& q.Test( hook->Top().y >= stem->First().y )
		&& q.Test( hook->Top().y >= SafeRectCenter( cup->Rect().BottomHalf() ).y )
		&& q.AtMost( LowerBy( start, foot ), 512, 1024, height )
		&& ( stem->HasPoint( end ) ? q.AtMost( gap, 0, 256, height, 614 )
			: q.Test( hook->IsBareEnd( 0 ) ) && q.AtMost( gap, 0, 307, height, 307 ) )
		&& q.InRange( hook->Width(), 102, 102, 1024, 1536, height )
		&& q.InRange( LowerBy( hook->Bottom(), foot ), -337, -337, 819, 2048, height )
		&& q.Test( !hook->HasPoint( cup->First() ) )
		&& q.Test( !cup->HasPoint( start ) || ( q.Style( 1 ) && cup->DestPointIndex() == hook->SourcePointIndex()
			&& stem->ContainsPoint( cup->DestPointIndex() ) ) )
		&& q.AtLeast( DistanceFromPointToSegment( hook->Extremum( NormalizeAngle( stem->Angle() + 90 ) ),
			stem->GetSegment() ), 0, 512, hook->Width() )
		&& q.Test( stem->SignedDistanceToPoint( hook->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) ) >= -Px( 1 ) );
}

static bool RateDepthOfCupIn( CQualityFrame& q, CImageRect letter )
{
	// The result depends on the rectangle the caller passes. A cup whose bottom is 30 pixels below
	// the top has about 153 in a letter 200 high, but about 102 once a hook has made the letter
	// 300 high.
	return q.AtLeast( LowerBy( q.Arc( 2 )->Bottom(), letter.top ), 102, 204, SafeRectHeight( letter ) );
}

static void RateLetterWithoutHook( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const CImagePoint middle = GetMiddlePoint( stem->GetSegment(), 512 );
	// The sag is positive when the bottom of the cup lies below the middle of the stem, and
	// negative above it.
	const TDistance height = stem->Height(), sag = LowerBy( cup->Bottom(), middle );
	CAny any;
	CAll all;
	// A flat cup may lie equally far above or below the stem's middle, and the stem's right
	// linearity is rated with it. A bent cup may hang less low, and the stem's angle counts
	// instead. On a stem 200 high a sag of 60 is 307: the inner bound for a flat cup, but already
	// past the 204 of a bent one. If neither fits, a style 1 cup that ends in the stem's head
	// still gets 512.
	RateDepthOfCupIn( q, RectUnion( stem->Rect(), cup->Rect() ) )
		&& q.Test( stem->Last().y > cup->Last().y )
		&& q.Take( any, any.Take( all, cup->Curvature() < Part( 204, TangentExtent( cup ) )
				? all.InRange( -sag, -512, -307, 307, 512, height )
					&& all.AtMost( stem->RightDimentionlessLinearity(), 102, 204 )
				: all.InRange( sag, -512, -307, 204, 409, height ) && all.Direction( stem->Angle(), 70, 90, 160, 180 ) )
			|| any.Constant( q.Style( 1 ) && cup->DestPointIndex() == stem->SourcePointIndex() ? 512 : 0 ) )
		&& ( cup->DestPointIndex() == cup->BottomExtremum()
			|| q.InRange( LowerBy( cup->Last(), middle ), -819, -409, 204, 409, height ) )
		&& q.InRange( cup->Rect().DiagonalLength(), 102, 307, 1536, 2560, stem->Length() );
}

// For a cup that rises again towards its end.
static bool RateRisingEndOfCup( CQualityFrame& q, bool isShallow )
{
	const auto stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const TDistance height = stem->Height();
	if( isShallow ) {
		// An end in the stem's head needs the constant. The head lies half a stem above the
		// middle, which is about -512 of the height and so at the outer bound of the window used
		// for other ends.
		return cup->DestPointIndex() == stem->SourcePointIndex() ? q.Constant( 512 )
			: q.InRange( LowerBy( cup->Last(), GetMiddlePoint( stem->GetSegment(), 512 ) ), -512, -307, 307, 512,
				height );
	}
	CAny any;
	// A deeper cup is measured from the stem's head instead of its middle, and a bottom that is
	// low enough can make up for an end outside the window.
	return q.Take( any, any.InRange( LowerBy( cup->Last(), stem->First() ), -1024, -204, 819, 1024, height )
		|| any.AtLeast( LowerBy( cup->Bottom(), stem->First() ), -102, 0, height, 307 ) );
}

// The proportions of cup and stem, with or without the hook.
static void NativePatternC2793( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), cup = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// The hook is optional, so its presence has to be settled before any of its points are read.
	// With a hook, the cup's diagonal is compared with the distance from the stem's head to the
	// hook's bottom; without one, with the stem's length.
	if( !hook.IsPresent() ) {
		RateLetterWithoutHook( q );
		return;
	}
	( ( q.Style( 1 ) && stem->ContainsPoint( hook->SourcePointIndex() ) )
		|| RateDepthOfCupIn( q, RectUnion( cup->Rect(), stem->Rect(), hook->Rect() ) ) )
		&& ( cup->DestPointIndex() == cup->BottomExtremum()
			|| RateRisingEndOfCup( q, cup->Curvature() < Part( 512, TangentExtent( cup ) ) ) )
		&& q.InRange( cup->Rect().DiagonalLength(), 102, 307, 2150, 2560,
			preciseDistance( { stem->First(), hook->Bottom() } ) );
}

// ---- The stroke across the stem ----

static void NativePatternC2794( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 204, 204, 921, 819 ), CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 512, 307, 1024, 819 ), 45, CFit() );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( 45 );
	// The letter can do without this stroke, so NativePatternC2802 asks whether it is present
	// before reading it.
	s.MakeOptional( generator );
}

static void NativePatternC2795( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Style 1 takes any angle from -90 to 90, while the other case rates the angle in a narrower
	// window. In both, the stroke has to end above the bottom of the frame: in one 200 high the
	// bounds are about 10 and 20 pixels.
	const auto stroke = q.Segment();
	( q.Style( 1 ) ? q.Test( IsInSector( stroke->Angle(), -90, 90 ) ) : q.Direction( stroke->Angle(), -10, 0, 90, 91 ) )
		&& q.AtLeast( LowerBy( q.Rect().bottom, stroke->SafeRect().bottom ), 51, 102, q.Height() );
}

static void NativePatternC2796( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const CImagePoint start = stroke->First();
	const TDistance line = q.LineThickness();
	if( !( ( stroke->LeftLinearity() + stroke->RightLinearity() < Part( 512, line )
			|| ( q.AtMost( stroke->LeftDimentionlessLinearity(), 204, 409, 307 )
				&& q.AtMost( stroke->RightDimentionlessLinearity(), 204, 409, 307 ) ) )
		&& q.Test( DistanceFromPointToSegment( start, stem->GetSegment() ) > Part( -204, stem->Height() ) )
		&& q.Test( stem->SignedDistanceToPoint( start ) <= 0 )
		&& q.Test( stem->SignedDistanceToPoint( stroke->Last() ) < 0 )
		&& ( stroke->Length() < Part( 563, q.Width() )
			|| q.AtMost( stroke->Length(), 819, 1228, preciseDistance( cup->Tangent() ) ) )
		&& q.Test( stem->HasPoint( cup->Last() ) )
		&& q.Test( LowerBy( start, cup->Last() ) < 2 * line || LowerBy( stem->Last(), start ) < 2 * line )
		&& q.Test( LowerBy( cup->Last(), start ) < line ) ) )
	{
		return;
	}
	// The stroke should carry on from the last straight piece of the cup, turning by no more than
	// 45 degrees to either side. From a piece at 20 a stroke at 50 passes, one at 80 does not. If
	// no such piece is defined, the angle is left out.
	const auto lead = cup->GetPartFromEndByLinearity( line, line );
	( !lead->IsDefined() || q.Direction( AngleClockWise( TangentAngle( lead ), stroke->Angle() ), -45, -45, 45, 45 ) )
		&& q.Test( stroke->IsBareEnd( 0 ) );
}

// ---- The arc that leads into the cup ----

static void NativePatternC2797( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arc is tied to the cup by its end, so the cup must exist first. It turns clockwise,
	// against the cup's counter-clockwise bend, and may be missing altogether.
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 512 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2798( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Arc(), cup = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	// The arc may bend one way or the other but not both, as one of the two curvatures has to be
	// zero. The last condition is a plain comparison: an arc no higher than the line thickness
	// passes without having its elevation rated.
	if( q.AtMost( leadIn->Curvature(), 1331, 2048, TangentExtent( leadIn ), 307 )
		&& q.Test( leadIn->AntiCurvature() < Part( 307, TangentExtent( leadIn ) ) )
		&& q.Test( leadIn->AntiCurvature() <= 0 || leadIn->Curvature() == 0 )
		&& q.Test( leadIn->Curvature() <= 0 || leadIn->AntiCurvature() == 0 )
		&& q.Direction( TangentAngle( leadIn ), -90, -90, 60, 60 )
		&& q.Test( cup->HasPoint( leadIn->Last() ) )
		&& q.AtMost( cup->DistanceTo( leadIn->First() ), 870, 1024, cup->Rect().DiagonalLength(), 307 )
		&& q.Test( DistanceBetweenPoints( leadIn->Last(), cup->First() ) < Part( 409, cup->TotalLength() ) )
		&& q.Test( leadIn->IsBareStart( 0 ) )
		&& q.Test( leadIn->TotalLength() < cup->TotalLength() )
		&& leadIn->Height() > line )
	{
		// The elevation is positive when the cup's bottom lies below that of the arc. Using at
		// least the line thickness as the unit keeps a nearly flat cup from making it tiny. Style
		// 1 even allows the arc to reach somewhat below the cup, by up to half the unit.
		const TDistance elevation = LowerBy( cup->Bottom(), leadIn->Bottom() ), height = max( line, cup->Height() );
		q.Style( 1 ) ? q.AtLeast( elevation, -512, 102, height, 512 ) : q.AtLeast( elevation, 102, 307, height, 512 );
	}
}

// ---- The acute ----

static void NativePatternC2799( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Not finding an acute is a valid result, which NativePatternC2802 then has to justify by the
	// height and freedom of the two heads.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByBareChainEnd( newRect( SafeRectLeftTop( s.Rect() ), s.GetMiddlePoint( 1024, 614 ) ) );
	generator->LocalizeEndByBareChainEnd( Band( s, 0, 512 ) );
	generator->LocalizeMiddle( Band( s, 0, 768 ), CFit( 512 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 95 );
	generator->SetMaxJump( s.LineThickness() );
}

static void NativePatternC2800( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto acute = q.Segment();
	// The angle window is wide because the acute may lean either way; later patterns narrow it
	// where the acute touches the cup. For a length of 40 pixels the bounds on the summed
	// linearities are about 8 and 20.
	q.Direction( acute->Angle(), 0, 30, 160, 190, 512, 204 )
		&& q.AtMost( acute->LeftLinearity() + acute->RightLinearity(), 204, 512, acute->Length(), 512 );
}

static CImageRect RectOfLetter( const CQualityFrame& q )
{
	// Just the cup and the stem count. The hook, the cross stroke and the arc before the cup do
	// not change the size against which the acute is measured.
	return RectUnion( q.Arc( 2 )->Rect(), q.Segment( 1 )->Rect() );
}

static bool IsAcuteAttached( const CQualityFrame& q )
{
	// The segment without an index must be the acute, so this holds only for patterns that rate
	// the acute itself. NativePatternC2803, where the acute is segment 6, compares the elements on
	// its own.
	return hasCommonPoints( q.Segment(), q.Arc( 2 ) ) || hasCommonPoints( q.Segment(), q.Segment( 1 ) );
}

static bool RateFreedomOfAcute( CQualityFrame& q )
{
	const auto acute = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const TDistance tolerance = Part( 102, q.Height() );
	const TVectorImagePointIndex end = acute->DestPointIndex();
	// Contact with the letter is rated step by step, and an acute bare at neither end gets a lower
	// value than one bare at its end. Its end has to keep away from the cup's bottom, with bounds
	// of one and two line thicknesses. It may lie on a fork if that is the very head of cup or
	// stem, or if the acute contains neither head.
	return q.Test( !stem->HasPoint( acute->First() ), 819 )
		&& q.Test( !IsAcuteAttached( q ), 614 )
		&& q.Test( acute->IsBareStart( tolerance ), acute->IsBareEnd( tolerance ) ? 819 : 716 )
		&& q.AtLeast( DistanceBetweenPoints( acute->Last(), cup->Bottom() ), 1024, 2048, q.LineThickness() )
		&& q.Test( cup->SourcePointIndex() == end || stem->SourcePointIndex() == end || !LiesOnFork( q, acute->Last() )
			|| ( !acute->HasPoint( cup->First() ) && !acute->HasPoint( stem->First() ) ) );
}

// A long straight acute that stands apart may reach low into the letter.
static bool RatePlaceOfAcute( CQualityFrame& q )
{
	const auto acute = q.Segment();
	const CImagePoint start = acute->First(), end = acute->Last();
	const CImageRect letter = RectOfLetter( q );
	const TDistance height = SafeRectHeight( letter ), width = SafeRectWidth( letter );
	// A narrow letter is measured by its height, so that the sideways range does not shrink with
	// it. At 200 high and 90 wide the reach is about 170, and the acute may start up to 170 pixels
	// left of the letter's left edge within the inner bounds.
	const TDistance reach = max( Part( 870, height ), width );
	CAny any;
	// An end that lies too low can still pass through the second alternative. That asks for an end
	// above the letter's bottom, a length over 307 of its height, a right edge less than half a
	// width into the letter, no contact and little bend. The end must lie above the stem's foot in
	// either case.
	return q.InRange( RighterBy( letter.left, start ), -2048, -768, 1024, 2048, reach, 512, 512 )
		&& q.InRange( RighterBy( letter.left, end ), -2048, -512, 1024, 2048, reach, 512, 512 )
		&& q.InRange( LowerBy( letter.top, start ), -716, -204, 1536, 2048, height, 409, 409 )
		&& q.Take( any, any.InRange( LowerBy( letter.top, end ), -819, -716, 1024, 1536, height, 409, 409 )
			|| any.Test( letter.bottom > end.y && acute->Length() > Part( 307, height )
				&& RighterBy( letter.left, acute->SafeRect().right ) > Part( -512, width ) && !IsAcuteAttached( q )
				&& LinearitySum( acute ) <= Ratio( 203 ) ) )
		&& q.Test( q.Segment( 1 )->Last().y > end.y )
		&& q.AtMost( acute->Height() / height, 768, 1536 );
}

// It meets the letter with one end only, or runs through one of its heads.
static bool RateJointOfAcute( CQualityFrame& q )
{
	const auto acute = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const CImagePoint start = acute->First(), end = acute->Last();
	const TDistance line = q.LineThickness();
	// Both heads must lie strictly below the acute's start. This lifts the two later tests on the
	// side from which the acute's end meets the cup or the stem.
	const bool startsAboveHeads = cup->First().y > start.y && stem->First().y > start.y;
	// An attached acute needs more length, with a lower bound of one line thickness instead of
	// zero, and a fork at one end or a head on it. Forks at both ends are refused, since it would
	// then be a link between strokes. Where it ends in the head of the cup or the stem, enough of
	// the cup has to remain below that head.
	return ( IsAcuteAttached( q )
			? q.AtLeast( acute->Length(), 1024, 1536, line, 307 )
				&& q.Test( LiesOnFork( q, end ) || LiesOnFork( q, start ) || acute->HasPoint( cup->First() )
					|| acute->HasPoint( stem->First() ) )
			: q.AtLeast( acute->Length(), 0, 1536, line, 307 ) )
		&& q.Test( !cup->HasPoint( start ) || acute->IsTouchedByStartFromRight( cup ) )
		&& q.Test( !stem->HasPoint( start ) || stem->SignedDistanceToPoint( end ) < 0 )
		&& q.Test( !( LiesOnFork( q, start ) && LiesOnFork( q, end ) ) )
		&& q.Test( !cup->HasPoint( end ) || !acute->IsTouchedByEndFromLeft( cup ) || startsAboveHeads )
		&& q.Test( !stem->HasPoint( end ) || stem->SignedDistanceToPoint( start ) <= 0 || startsAboveHeads )
		&& ( cup->SourcePointIndex() != acute->DestPointIndex() || q.AtLeast( cup->Height(), 1024, 1536, line ) )
		&& ( stem->SourcePointIndex() != acute->DestPointIndex()
			|| q.AtLeast( LowerBy( cup->Bottom(), stem->First() ), 1024, 1536, line ) );
}

// The acute is rather the upper end of this stroke, if a way leads from it down to the stroke's head.
static bool RateAcuteApartFrom( CQualityFrame& q, CCalligraphLinearObject* stroke )
{
	// A bare head has nothing leading into it, so there is no way to look for.
	if( stroke->IsBareStart( 0 ) ) {
		return true;
	}
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( q.Segment()->Last(), stroke->First() );
	// If the lowest point of the way is the stroke's head, the way comes down into it from the
	// acute, which is what counts against the acute here.
	return q.Test( !way->IsDefined() || way->BottomExtremum() != stroke->SourcePointIndex(), 307 );
}

// One that hangs from the cup, or from the arc before it, is steep and starts away from their tip.
static bool RateAcuteHangingFromCup( CQualityFrame& q )
{
	const auto acute = q.Segment();
	const auto cup = q.Arc( 2 ), leadIn = q.Arc( 5 );
	const TVectorImagePointIndex start = acute->SourcePointIndex();
	// Presence is checked before the arc is read, as it may be missing. An acute that starts on
	// neither element is left to the other ratings.
	if( !cup->ContainsPoint( start ) && !( leadIn.IsPresent() && leadIn->ContainsPoint( start ) ) ) {
		return true;
	}
	const TDistance height = SafeRectHeight( RectOfLetter( q ) );
	const bool isShort = acute->Length() < Part( 409, height );
	// The distance is taken from the arc's start if there is one, otherwise from the cup's. For a
	// tangent of 100 pixels and a short acute the bounds are about 5 and 30 without the arc and 15
	// and 30 with it; for a long one about 5 and 15, or 10 and 15.
	return q.Direction( acute->Angle(), 50, 60, 130, 140 )
		&& q.AtLeast( acute->Length(), 102, 204, height )
		&& q.AtLeast( DistanceBetweenPoints( ( leadIn.IsPresent() ? leadIn : cup )->First(), acute->First() ),
			!leadIn.IsPresent() ? 51 : isShort ? 153 : 102, isShort ? 307 : 153, preciseDistance( cup->Tangent() ) );
}

static bool RateAcuteAgainstHeads( CQualityFrame& q )
{
	const auto acute = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 ), leadIn = q.Arc( 5 );
	const int top = acute->SafeRect().top;
	const TDistance height = q.Height(), aside = stem->SignedDistanceToPoint( acute->Left() );
	// An acute can also be traced upwards. Its last point is then the upper one, so the first two
	// steps below compare it with the ends of cup and stem.
	const bool rises = IsInSector( acute->Angle(), -120, -60 );
	// A rising acute that shares its end with one stroke must top the head of the other. One that
	// touches the cup or its arc must stay off the stem and away from its head, by 40 pixels in a
	// frame 200 high, or 20 in style 1. An acute well to the left of the stem or well above its
	// top passes the last step at once; otherwise no way may join its start to the stem's head.
	return ( !rises || acute->DestPointIndex() != cup->DestPointIndex() || leadIn.IsPresent()
			|| q.AtLeast( LowerBy( stem->First(), top ), 102, 307, height ) )
		&& ( !rises || acute->DestPointIndex() != stem->DestPointIndex()
			|| q.AtLeast( LowerBy( cup->First(), top ), 102, 307, height ) )
		&& q.Test( !( hasCommonPoints( acute, cup ) || ( leadIn.IsPresent() && hasCommonPoints( acute, leadIn ) ) )
			|| ( !hasCommonPoints( acute, stem )
				&& acute->DistanceTo( stem->First() ) > Part( q.Style( 1 ) ? 102 : 204, height ) ) )
		&& ( aside > Part( 102, q.Width() ) || LowerBy( top, stem->SafeRect().top ) <= Part( -102, height )
			|| ( ( q.Style( 1 )
					|| ( q.AtMost( aside, -102, 0, q.Width() ) && q.Direction( acute->Angle(), 50, 60, 130, 140 ) ) )
				&& q.Test( !q.Tools()->GetShortestWay( stem->First(), acute->First() )->IsDefined(), 512 ) ) );
}

// It is no spur at the bottom of the cup, nor at the foot of the stem.
static bool RateAcuteAgainstFeet( CQualityFrame& q )
{
	const auto acute = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const CImagePoint start = acute->First(), end = acute->Last();
	const TDistance near = Part( 102, q.Height() );
	// All the signs of a spur must come together to refuse the acute: a way to the cup's end, a
	// start close to the cup, near its bottom and its left edge, and a clear run downwards. If one
	// is missing the test holds.
	if( !q.Test( !q.Tools()->GetShortestWay( start, cup->Last() )->IsDefined() || cup->DistanceTo( start ) >= near
		|| LowerBy( cup->SafeRect().bottom, start ) > Part( 307, cup->Height() )
		|| RighterBy( start, cup->SafeRect().left ) > Part( 307, cup->Width() ) || LowerBy( end, start ) < near ) )
	{
		return false;
	}
	// An end this far above the stem's bottom, about 80 pixels for a stem 200 high, cannot be a
	// spur at the foot, so the way is not examined.
	if( LowerBy( stem->SafeRect().bottom, end ) >= Part( 409, stem->Height() ) ) {
		return true;
	}
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( end, stem->Bottom() );
	// A way is tolerated only as a long detour. If the two points are 30 pixels apart, it has to
	// be longer than 60.
	return q.Test( !way->IsDefined() || 2 * DistanceBetweenPoints( end, stem->Bottom() ) < way->TotalLength() );
}

static void NativePatternC2801( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto acute = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	// One that falls into the head of a stroke starts well above the head of the other.
	const auto rateFallInto = [&]( CCalligraphLinearObject* stroke, CCalligraphLinearObject* other ) {
		// The rule applies when the acute ends near the stroke's head, touches the stroke and runs
		// downwards between 45 and 135. In a frame 200 high, an end within 20 pixels of one head
		// then needs a start above the other head, with bounds of about 20 and 30 pixels.
		return DistanceBetweenPoints( acute->Last(), stroke->First() ) >= Part( 102, q.Height() )
			|| !hasCommonPoints( stroke, acute ) || !IsInSector( acute->Angle(), 45, 135 )
			|| q.AtLeast( LowerBy( other->First(), acute->First() ), 102, 153, q.Height() );
	};
	// The ways to the two heads are looked at only for an acute that touches neither stroke and
	// yet has no bare end. The last rule runs twice with the strokes swapped, so that it covers
	// both heads.
	RateFreedomOfAcute( q )
		&& RatePlaceOfAcute( q )
		&& RateJointOfAcute( q )
		&& ( IsAcuteAttached( q ) || acute->IsBareEnd( 0 )
			|| ( RateAcuteApartFrom( q, cup ) && RateAcuteApartFrom( q, stem ) ) )
		&& RateAcuteHangingFromCup( q )
		&& RateAcuteAgainstHeads( q )
		&& RateAcuteAgainstFeet( q )
		&& rateFallInto( cup, stem )
		&& rateFallInto( stem, cup );
}

// An acute that is not found has merged with one of the two heads, which then stands higher than the other.
static void NativePatternC2802( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 ), stroke = q.Segment( 4 );
	const auto cup = q.Arc( 2 );
	// The current segment may be absent here, so only its presence is asked for.
	const bool hasAcute = q.Segment().IsPresent();
	// Without an acute the cup's head must be the higher one; style 1 also accepts a higher stem,
	// with a larger lower bound. Both heads must then be bare as well. The cross stroke is limited
	// in either case, and more tightly if it slopes down: in a letter 200 high the bounds are
	// about 50 and 100 pixels, against 100 and 120.
	CAny any;
	( hasAcute || ( q.Constant( 307 )
			&& q.Take( any, any.AtLeast( LowerBy( stem->First(), cup->First() ), 51, 307, q.Height() )
				|| ( q.Style( 1 ) && any.AtLeast( LowerBy( cup->First(), stem->First() ), 102, 307, q.Height() ) ) ) ) )
		&& ( !stroke.IsPresent() || ( IsAngleMore( stroke->Angle(), 0 )
			? q.AtMost( stroke->Length(), 256, 512, SafeRectHeight( RectOfLetter( q ) ) )
			: q.AtMost( stroke->Length(), 512, 614, SafeRectHeight( RectOfLetter( q ) ) ) ) )
		&& q.Test( hasAcute || ( stem->IsBareStart( q.LineThickness() ) && cup->IsBareStart( q.LineThickness() ) ) );
}

// The whole letter. Without an acute the upper base line is at the lower of the two heads.
static void NativePatternC2803( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), acute = q.Segment( 6 );
	const auto cup = q.Arc( 2 ), leadIn = q.Arc( 5 );
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( cup->First(), stem->Last() );
	// If a way leads from the cup's head to the stem's foot, the stem has to be straighter on its
	// right than that way is on its left.
	q.Test( !way->IsDefined() || stem->RightLocalLinearity( stem->Length() + Px( 1 ) ) < way->LeftLinearity(), 409 );

	if( acute.IsPresent() ) {
		// The smaller y is the higher point, so the top comes from whichever stroke reaches
		// further up, and the arc replaces it if it is higher still. With the stem at 60, the cup
		// at 50 and the arc at 45 the arc's top is used.
		CImagePoint top = stem->SafeRect().top > cup->SafeRect().top ? cup->Top() : stem->Top();
		if( leadIn.IsPresent() && top.y > leadIn->SafeRect().top ) {
			top = leadIn->Top();
		}
		// The second argument is true only if the acute touches none of the stem, the cup and the
		// arc, where present.
		q.PlaceUpperBaseLine( top, !( hasCommonPoints( stem, acute ) || hasCommonPoints( cup, acute )
			|| ( leadIn.IsPresent() && hasCommonPoints( leadIn, acute ) ) ) );
	} else {
		// The maximum picks the lower head: tops at 30 and 55 give 55. The higher one may contain
		// the merged acute and would put the line too high.
		q.Tools()->SetUpperBaseLine( max( stem->SafeRect().top, cup->SafeRect().top ) );
	}
	// The cup alone sets the lower line, so whatever the stem and the hook have below it counts as
	// the descender.
	q.PlaceLowerBaseLine( cup->SafeRect().bottom );
}

// Each number is tied to its function, and the numbers run on without a gap. 2788 and 2791 have no
// function in this namespace but refer to patterns 946 and 948 through SameAs, so a change to
// either of those also affects the cup or the hook here.
extern const CNativePatterns Patterns = {
	{ 2785, NativePatternC2785 }, { 2786, NativePatternC2786 }, { 2787, NativePatternC2787 },
	{ 2788, SameAs( 946 ) }, { 2789, NativePatternC2789 }, { 2790, NativePatternC2790 },
	{ 2791, SameAs( 948 ) }, { 2792, NativePatternC2792 }, { 2793, NativePatternC2793 },
	{ 2794, NativePatternC2794 }, { 2795, NativePatternC2795 }, { 2796, NativePatternC2796 },
	{ 2797, NativePatternC2797 }, { 2798, NativePatternC2798 }, { 2799, NativePatternC2799 },
	{ 2800, NativePatternC2800 }, { 2801, NativePatternC2801 }, { 2802, NativePatternC2802 },
	{ 2803, NativePatternC2803 } };

} // namespace Native::C2785_CupOnStemUnderAcute
