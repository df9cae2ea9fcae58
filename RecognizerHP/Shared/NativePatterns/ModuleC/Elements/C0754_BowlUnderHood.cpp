// A bowl in the lower left (1) under a hood (2) that begins freely at the upper left and comes down the bowl's right
// side; a tail may go on from its end. Variable 0 is the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0754_BowlUnderHood {

// Seeds the bowl in the lower left and has it run clockwise. RateClosureOfBowl and RateEndOfHood
// later rely on which end is the first and which the last.
static void NativePatternC754( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 250 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 409, 614, 1024 ), CFit() );
	// The shorter side sets the least length, so a narrow or a flat character lowers it: 40 by 60
	// asks for 40.
	generator->SetMinLength( min( s.Height(), s.Width() ) );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetClockwise();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 45 );
}

static void NativePatternC755( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// 135 is down and to the left, so this asks whether the bowl holds the character's outermost
	// point that way. Like the test for a circle, it does not end the function when it fails.
	q.ForGenerator().Test( bowl->HasPoint( q.At( q.Tools()->VectorExtremumInRect( q.Rect(), 135 ) ) ), 512 );
	q.ForGenerator().Test( bowl->IsCircle(), 716 );
	// Two kinds of bowl leave here: one that fails these ratings, and a closed one that has passed
	// them, since what follows concerns open ends. A start that is free is also compared with the
	// bowl's extremum at 5, about its rightmost point.
	if( !( q.AtMost( bowl->MaxStrictness(), 51, 153, q.Width(), 307 )
			&& q.AtMost( bowl->MaxJumpLength(), 102, 307, q.Width(), 512 )
			&& q.AtLeast( LowerBy( bowl->Extremum( -87 ), q.Rect().top ), 0, 204, q.Height(), 204 )
			&& q.InRange( bowl->Width(), 256, 512, 1740, 3584, bowl->Height(), 0, 512 )
			&& ( !bowl->IsBareStart( 0 ) || q.Test( bowl->SourcePointIndex() == bowl->FindExtremum( 5 ), 675 ) ) )
		|| bowl->IsCircle() )
	{
		return;
	}

	CAny any;
	CAll all;
	// Positive for an end below the bowl's centre. With the centre at y 50 and a height of 80, an
	// end at y 58 just reaches the upper bound of about 8.
	const auto isLow = [&]( CImagePoint end ) {
		return all.AtLeast( LowerBy( end, SafeRectCenter( bowl->Rect() ) ), 0, 102, bowl->Height() );
	};
	// Either both ends lie low, or the start lies well below the end: at a height of 80, by 16 for
	// the full rating. A curl is accepted at one end of the bowl, not at both.
	q.Take( any, any.Take( all, isLow( bowl->First() ) && isLow( bowl->Last() ) )
			|| any.AtLeast( LowerBy( bowl->First(), bowl->Last() ), 0, 204, bowl->Height(), 512 ) )
		&& q.AtLeast( bowl->Curvature(), 204, 409, q.Width(), 153 )
		&& q.Test( !bowl->HasStartCurl() || !bowl->HasEndCurl() );
}

// Only leaves the line thickness in variable 0.
static void NativePatternC756( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Has to run before the ratings of hood and tail, which measure curls and distances by this
	// variable.
	q.Vars().Set( 0, q.LineThickness() );
}

static void NativePatternC757( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	// The hood shares a stretch with the bowl, so the bowl's lock must not stop it from running
	// there. The lock that is put back concerns localization alone.
	generator->RemoveImageLock( bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 716, 512 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 1024, 512 ), CFit( 512 ) );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( 45 );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->IgnoreCircle();
}

// With a thickness of 8, a curl at the hood's start must stay shorter than 20, and no curl is
// accepted at its end. The hood must also finish at its own lowest extremum, which excludes one
// that turns up again.
static bool RateShapeOfHood( CQualityFrame& q )
{
	const auto hood = q.Arc();
	const auto vars = q.Vars();
	return q.AtMost( hood->MaxJumpLength(), 102, 204, q.Width(), 307 )
		&& ( !hood->HasStartCurl() || q.Test( hood->StartCurl()->TotalLength() < Part( 2560, vars.Distance( 0 ) ) ) )
		&& q.Test( !hood->HasEndCurl() )
		&& q.Test( LowerBy( hood->Bottom(), hood->Last() ) < vars.Distance( 0 ) )
		&& q.AtMost( hood->MaxStrictness(), 102, 153, q.Width(), 665 )
		&& q.Test( hood->DestPointIndex() == hood->BottomExtremum() );
}

// The hood ends on the bowl's right side, and rises above the bowl or else begins freely far to the left.
static bool RatePlaceOfHood( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = hood->First(), end = hood->Last();
	CAny any;
	CAll all;
	// Tried when the rise above the bowl does not pass, since || stops at the first success.
	const auto beginsFarLeft = [&] {
		return all.Test( hood->IsBareStart( 0 ) )
			&& all.AtMost( RighterBy( start, q.Rect().left ), 102, 307, q.Width() )
			&& all.AtLeast( bowl->DistanceTo( start ), 1024, 2560, q.Vars().Distance( 0 ) );
	};
	// Positive where the hood's top is the higher one. Tops at y 30 for the bowl and y 12 for the
	// hood give 18, which at a character height of 90 is about the 204 parts wanted.
	const auto rise = [&] { return LowerBy( bowl->Extremum( -87 ), hood->Extremum( -87 ) ); };
	return q.Test( bowl->HasPoint( end ) || hood->IsBareEnd( 0 ), 512 )
		&& q.InRange( LowerBy( end, bowl->Extremum( -90 ) ), 0, 204, 890, 1536, bowl->Height(), 102, 102 )
		&& q.AtLeast( RighterBy( end, bowl->Extremum( 175 ) ), 0, 870, bowl->Width() )
		&& q.AtLeast( RighterBy( q.Rect().right, start ), 102, 440, q.Width() )
		&& q.AtLeast( RighterBy( bowl->Right(), start ), 102, 409, bowl->Width(), 512 )
		&& ( hood->LeftDimentionlessLinearity() >= Ratio( 153 ) || q.Direction( TangentAngle( hood ), 0, 0, 60, 90 ) )
		&& q.Take( any, any.InRange( rise(), 0, 204, 512, 1024, q.Height(), 204, 0 )
			|| any.Take( all, beginsFarLeft() ) )
		&& q.AtLeast( LowerBy( end, start ), 307, 716, bowl->Height(), 440 )
		&& q.AtLeast( DistanceBetweenPoints( bowl->Last(), start ), 307, 512, bowl->Width(), 307 )
		&& q.Test( !bowl->HasPoint( start ), 512 );
}

// The hood closes an open bowl, unless that is nearly closed by itself. Its top meets the bowl only if it begins there.
static bool RateClosureOfBowl( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	// Examines the hood from its start to the given extremum. As the hood runs clockwise, -70
	// comes a little later than -80, so more of it is examined over an open bowl than over a
	// closed one.
	const auto topMeetsBowl = [&]( TDirection shoulder ) {
		return hasCommonPoints( bowl, hood->GetStartPart( hood->Extremum( shoulder ) ) );
	};
	if( bowl->IsCircle() ) {
		return !topMeetsBowl( -80 ) || q.Test( bowl->HasPoint( hood->First() ) );
	}

	// The larger side is the measure, so a flat or narrow bowl does not make the permitted gaps
	// tiny.
	const TDistance size = max( bowl->Width(), bowl->Height() );
	const int right = max( bowl->Rect().right, hood->Rect().right );
	CAny any;
	CAll all;
	// The hood may come near both ends of the bowl, with a tighter limit at the first (204) than
	// at the last (563), or the two ends may lie close together by themselves.
	return q.Take( any, any.Take( all, all.AtMost( hood->DistanceTo( bowl->First() ), 0, 204, size, 716 )
				&& all.AtMost( hood->DistanceTo( bowl->Last() ), 0, 563, size, 256 ) )
			|| any.AtMost( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 204, 512, bowl->TotalLength(), 307 ) )
		&& ( !topMeetsBowl( -70 ) || ( q.AtMost( RighterBy( right, bowl->Last() ), 307, 512, bowl->Width() )
			&& q.Test( bowl->HasPoint( hood->First() ) ) ) );
}

// The hood ends under the bowl's rising diagonal, at its upper end, or where the bowl ends.
static bool RateEndOfHood( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const auto lowerLeft = bowl->FindExtremum( 145 ), upperRight = bowl->FindExtremum( -50 );
	// With both extrema at one point there is no diagonal to measure from, and the rating passes.
	if( lowerLeft == upperRight ) {
		return true;
	}
	// The distance to this segment is signed, and negative values are the ones wanted. Swapping
	// the two points would turn the sides round and with them the test.
	const CImageSegment diagonal{ q.At( upperRight ), q.At( lowerLeft ) };
	CAny any;
	return q.Take( any, any.AtMost( DistanceFromPointToSegment( hood->Last(), diagonal ), -204, 0, q.Width(), 307 )
		|| any.Test( hood->DestPointIndex() == upperRight || hood->DestPointIndex() == bowl->DestPointIndex() ) );
}

static void NativePatternC758( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	CAny any;
	// Each group is reached only if the one before it held. After them come the comparisons of
	// size, among them that the stretch shared with the bowl may not be nearly the whole hood.
	RateShapeOfHood( q )
		&& RatePlaceOfHood( q )
		&& RateClosureOfBowl( q )
		&& RateEndOfHood( q )
		&& q.Test( !bowl->HasPoint( hood->Extremum( -70 ) ), 819 )
		&& q.Take( any, any.Test( hood->IsBareStart( Part( 307, q.Height() ) ) )
			|| any.AtLeast( bowl->Height(), 512, 716, q.Height(), 307 )
			|| any.Test( LowerBy( bowl->Top(), hood->Top() ) < Part( 716, bowl->Height() ) ) )
		&& q.AtMost( commonPartLength( bowl, hood ), 307, 819, hood->TotalLength() )
		&& q.AtMost( LowerBy( bowl->Extremum( -90 ), hood->Extremum( -90 ) ), 1792, 5120, bowl->Height() )
		&& q.AtMost( RighterBy( bowl->Left(), hood->Left() ), 512, 2048, bowl->Width() );
}

static void NativePatternC759( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	// Both strokes are unlocked because the tail has to overlap or meet the hood:
	// NativePatternC761 wants the hood's last point on the tail and the tail's first point on the
	// hood.
	generator->RemoveImageLock( bowl );
	generator->RemoveImageLock( s.Arc( 2 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 409, 409, 1024, 1024 ), CFit() );
	generator->SetStrictness( Part( 153, bowl->TotalLength() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
	// The tail is optional, so the search may yield a null hypothesis.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC760( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.Test( !tail->HasStartCurl() )
		&& q.AtMost( tail->MaxStrictness(), 51, 153, q.Width(), 307 )
		&& q.AtLeast( tail->RightDimentionlessLinearity(), 0, 153, 512 );
}

static void NativePatternC761( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	// y grows downwards, so the minimum is the higher of the two tops: 10 for a hood at 10 and a
	// bowl at 25.
	const int top = min( hood->Rect().top, bowl->Rect().top );
	q.AtLeast( RighterBy( tail->Extremum( 177 ), SafeRectCenter( bowl->Rect() ) ), 0, 204, bowl->Width(), 102 )
		&& q.AtLeast( LowerBy( tail->Last(), top ), 0, 512, bowl->Height() )
		&& q.AtLeast( bowl->DistanceTo( tail->Last() ), 512, 1536, q.Vars().Distance( 0 ), 665 )
		&& q.Test( tail->HasPoint( hood->Last() ) )
		&& q.Test( hood->HasPoint( tail->First() ) )
		&& q.Test( !hood->HasPoint( tail->Last() ) )
		&& q.AtMost( tail->Width(), 716, 2560, bowl->Width(), 512 )
		&& q.Test( numberOfIntersections( hood, tail ) <= 1 );
}

static void NativePatternC762( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Hypothesis( 2 ).IsPresent(), 768 );
}

// Number 3809 is bound to the entry of 756, so a change to NativePatternC756 reaches both.
extern const CNativePatterns Patterns = {
	{ 754, NativePatternC754 }, { 755, NativePatternC755 }, { 756, NativePatternC756 }, { 757, NativePatternC757 },
	{ 758, NativePatternC758 }, { 759, NativePatternC759 }, { 760, NativePatternC760 }, { 761, NativePatternC761 },
	{ 762, NativePatternC762 }, { 3809, SameAs( 756 ) } };

} // namespace Native::C0754_BowlUnderHood
