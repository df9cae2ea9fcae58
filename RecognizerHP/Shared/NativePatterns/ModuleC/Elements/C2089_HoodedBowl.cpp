// A low bowl (1), a hood that arches over it and comes down at its right side (2), perhaps a tail (3), and an accent
// above (4). Variable 0 is the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C2089_HoodedBowl {

// Finds a low bowl, then the hood over it, an optional tail and the accent, each by a setup
// function followed by ratings. The bowl comes first because everything after it is measured
// against it, and because its rating stores the line thickness that hood, tail and accent read as
// variable 0. A closed bowl, a circle, and an open one take different paths through the hood's
// ratings, since the open one has ends to compare. NativePatternC2100 judges the whole and sets
// the upper base line on the hood.
static void NativePatternC2089( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 250 );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 256, 1024, 1024 ), 145, CFit() );
	generator->LocalizeStartByChainEnd( Region( s, 0, 512, 1024, 1024 ), CFit( 768 ) );
	generator->SetStrictness( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 215, s.Width() ) );
	generator->SetClockwise();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( 45 );
}

// Leaves variable 0.
static void NativePatternC2090( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( q.Rect(), 135 ) );
	const CImagePoint centre = SafeRectCenter( bowl->Rect() );
	const TDistance line = q.LineThickness();
	// Direction 135 points to the lower left. Only when that corner of the image lies below the
	// bowl's centre is the bowl expected to be near it; a higher one belongs to something else.
	if( corner.y > centre.y ) {
		q.ForGenerator().AtMost( bowl->DistanceTo( corner ), 51, 512, q.Width() );
	}
	q.ForGenerator().Test( bowl->IsCircle(), 716 );
	// The order of the last two steps matters. The thickness is stored before a circle leaves the
	// function, so closed bowls provide variable 0 as well; a bowl that fails an earlier check
	// leaves without storing it.
	if( !( q.AtMost( bowl->MaxStrictness(), 102, 307, q.Width(), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 71, 215, q.Width(), 512 )
		&& q.AtLeast( LowerBy( bowl->Extremum( -87 ), q.GetMiddlePoint( 0, 204 ) ), 0, 143, q.Height(), 204 )
		&& q.InRange( bowl->Width(), 153, 409, 2048, 5120, bowl->Height(), 0, 512 )
		&& q.Vars().Set( 0, line )
		&& !bowl->IsCircle() ) )
	{
		return;
	}

	const CImagePoint start = bowl->First(), end = bowl->Last();
	// The rise is positive when the bowl starts lower than it ends. Everything from here on
	// concerns open bowls only.
	const TDistance height = bowl->Height(), rise = LowerBy( start, end );
	const auto isSlight = [&]( CCalligraphArc* curl, CImagePoint tip ) {
		return curl->TotalLength() < 2 * line || NonSignedDistanceFromPointToSegment( tip, bowl->Tangent() ) < line;
	};
	CAny any;
	CAll all;
	// The start must lie lower than the end, and clearly so, or else well to the right of it. For
	// a bowl 100 high, a rise of 30 passes on its own because it exceeds 25. After that, either
	// both ends lie below the centre or the rise itself is graded.
	q.Test( rise > 0 )
		&& q.Test( rise > Part( 256, height ) || RighterBy( start, end ) > Part( 102, bowl->Width() ) )
		&& q.Take( any, any.Take( all, all.AtLeast( LowerBy( start, centre ), 0, 102, height )
				&& all.AtLeast( LowerBy( end, centre ), 0, 102, height ) )
			|| any.AtLeast( rise, 0, 204, height, 512 ) )
		&& q.AtLeast( bowl->Curvature(), 143, 358, q.Width(), 153 )
		&& q.Test( !bowl->HasStartCurl() || isSlight( bowl->StartCurl(), start ) )
		&& q.Test( !bowl->HasEndCurl() || isSlight( bowl->EndCurl(), end ) );
}

static void NativePatternC2091( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The lock covers the search for places only. The hood may still run along the bowl, and
	// NativePatternC2093 limits how much of it does.
	generator->AddImageLockForLocalizationOnly( s.Arc( 1 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 768, 870 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 204, 307, 716, 870 ), CFit( 512 ) );
	generator->SetStrictness( Part( 256, s.Width() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->IgnoreCircle();
}

static void NativePatternC2092( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A free end does not fail here. The hood normally comes down on the bowl, which
	// RateFootOfHood examines later.
	q.ForGenerator().Test( !q.Arc()->IsBareEnd( 0 ), 614 );
}

// The hood begins left of the bowl's right side. Where it runs on into the bowl's start, it has to be bent.
static bool RateReachOfHood( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = hood->First();
	// Checking for a circle first keeps a closed bowl, whose start says nothing about its shape,
	// from counting as continued by the hood.
	const bool runsIntoBowl = !bowl->IsCircle() && hood->DestPointIndex() == bowl->SourcePointIndex();
	CAny any;
	// A circle is compared by its right edge. An open bowl may be compared by its end or by the
	// middle of its right half, whichever suits, so an end that turns back to the left does not
	// rule out the hood.
	return ( bowl->IsCircle()
			? q.AtLeast( RighterBy( bowl->Right(), hood->Tangent().source ), 0, 256, bowl->Width(), 512 )
			: q.Take( any, any.AtLeast( RighterBy( bowl->Last(), start ), -102, 307, bowl->Width(), 512 )
				|| any.AtLeast( RighterBy( SafeRectCenter( bowl->Rect().RightHalf() ), start ), 0, 102,
					bowl->Width(), 512 ) ) )
		&& ( hood->LeftDimentionlessLinearity() >= Ratio( 153 ) || q.Direction( TangentAngle( hood ), 0, 0, 60, 90 ) )
		&& ( !runsIntoBowl || hood->HasStartCurl() || q.AtLeast( hood->LeftDimentionlessLinearity(), 102, 204 ) )
		&& q.Test( !( runsIntoBowl && hood->MaxStrictness() == 0 && bowl->Last().x < start.x ), 256 );
}

// It rises above the bowl, or else begins freely at the left side.
static bool RateRiseOfHood( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = hood->First(), top = hood->Extremum( -90 );
	CAny any;
	CAll all;
	// The gap between the tops is measured against the height from the hood's top to the bowl's
	// bottom. With those at 10 and 90 and the bowl's top at 30, the gap is 20 of 80, or 256 parts,
	// inside the inner limits of 143 and 512. A hood that is no higher can still pass by starting
	// freely near the left side and away from the bowl.
	return q.Take( any, any.InRange( LowerBy( bowl->Extremum( -90 ), top ), 0, 143, 512, 819,
				SafeSegmentHeight( { top, bowl->Extremum( 90 ) } ), 204, 0 )
			|| any.Take( all, all.Test( hood->IsBareStart( 0 ) )
				&& all.AtMost( RighterBy( start, q.Rect().left ), 71, 215, q.Width() )
				&& all.AtLeast( bowl->DistanceTo( start ), 1024, 2560, q.Vars().Distance( 0 ) ) ) )
		&& q.AtLeast( LowerBy( hood->Last(), start ), -102, 102, bowl->Height(), 409 )
		&& q.Test( !bowl->HasPoint( start ), 512 );
}

// The hood closes an open bowl. Its front may touch the bowl only by beginning on it.
static bool RateClosingOfBowl( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	// The front is the part from the hood's start to its summit in the given direction. Callers
	// pass -80 for a circle and -70 for an open bowl.
	const auto frontTouches = [&]( TDirection summit ) {
		return hasCommonPoints( bowl, hood->GetStartPart( hood->Extremum( summit ) ) );
	};
	// A circle needs no closing, so only the contact of the front is tested.
	if( bowl->IsCircle() ) {
		return !frontTouches( -80 ) || q.Test( bowl->HasPoint( hood->First() ) );
	}

	const TDistance size = max( bowl->Height(), bowl->Width() );
	CAny any;
	CAll all;
	// Either the hood passes near both ends of the bowl, or the ends are close to each other
	// anyway. For a bowl whose larger side is 60, the distances are graded between about 6 and 33.
	return q.Take( any, any.Take( all, all.AtMost( hood->DistanceTo( bowl->First() ), 102, 563, size, 716 )
				&& all.AtMost( hood->DistanceTo( bowl->Last() ), 102, 563, size, 716 ) )
			|| any.AtMost( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 102, 665, bowl->TotalLength(), 512 ) )
		&& ( !frontTouches( -70 )
			|| ( q.AtMost( RighterBy( max( bowl->Rect().right, hood->Rect().right ), bowl->Last() ), 307, 512,
					bowl->Width() )
				&& q.Test( bowl->HasPoint( hood->First() ) ) ) );
}

// It ends on a closed bowl, and on the right of an open one's diagonal.
static bool RateFootOfHood( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	// If both extrema are the same point, the diagonal would have no length and no sides. Such a
	// bowl is treated like a circle, and the hood must end on it.
	if( bowl->IsCircle() || bowl->FindExtremum( -50 ) == bowl->FindExtremum( 145 ) ) {
		return q.Test( bowl->HasPoint( hood->Last() ) );
	}
	// The diagonal runs from the upper right to the lower left. The signed distance tells on which
	// side the foot lies, so swapping the two points would turn the test round.
	const CImageSegment diagonal{ bowl->Extremum( -50 ), bowl->Extremum( 145 ) };
	// A foot that is exactly the bowl's upper right extremum or its end is accepted even if the
	// distance fails.
	const auto foot = hood->DestPointIndex();
	CAny any;
	return q.Take( any, any.AtMost( DistanceFromPointToSegment( hood->Last(), diagonal ), -143, 0, q.Width(), 307 )
		|| any.Test( foot == bowl->FindExtremum( -50 ) || foot == bowl->DestPointIndex() ) );
}

static void NativePatternC2093( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const auto vars = q.Vars();
	q.ForGenerator().Test( hasCommonPoints( bowl, hood ), 512 );
	const CImagePoint end = hood->Last();
	const TDistance height = bowl->Height(), width = bowl->Width();
	CAny any;
	q.AtMost( hood->MaxJumpLength(), 71, 143, q.Width(), 307 )
		&& ( !hood->HasStartCurl() || q.Test( hood->StartCurl()->TotalLength() < Part( 3584, vars.Distance( 0 ) ) ) )
		&& q.Test( !hood->HasEndCurl() )
		&& q.Test( LowerBy( hood->Bottom(), end ) < vars.Distance( 0 ) )
		&& q.AtMost( hood->MaxStrictness(), 102, 256, q.Width(), 307 )
		&& q.Test( bowl->HasPoint( end ) || hood->IsBareEnd( 0 ), 512 )
		&& q.InRange( LowerBy( end, bowl->Extremum( -90 ) ), -102, 0, 819, 1228, height, 307, 307 )
		&& q.AtLeast( RighterBy( end, bowl->Extremum( 175 ) ), 0, 870, width )
		&& RateReachOfHood( q )
		&& RateRiseOfHood( q )
		&& RateClosingOfBowl( q )
		&& RateFootOfHood( q )
		&& q.Test( !bowl->HasPoint( hood->Extremum( -70 ) ), 819 )
		&& q.Take( any, any.Test( hood->IsBareStart( Part( 204, hood->Height() ) ) )
			|| any.AtLeast( height, 358, 512, hood->Height(), 307 )
			|| any.Test( LowerBy( bowl->Top(), hood->Top() ) < Part( 716, height ) ) )
		&& q.AtMost( commonPartLength( bowl, hood ), 307, 819, hood->TotalLength() )
		&& q.AtMost( LowerBy( bowl->Extremum( -90 ), hood->Extremum( -90 ) ), 1792, 5120, height )
		&& q.AtMost( RighterBy( bowl->Left(), hood->Left() ), 512, 2048, width );
}

static void NativePatternC2094( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 358, 337, 1024, 1024 ), CFit() );
	// The tail's strictness depends on the length of the bowl, so arc 1 has to exist when this
	// runs.
	generator->SetStrictness( Part( 153, s.Arc( 1 )->TotalLength() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The tail may be missing; the accent and the whole are rated without reading it.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2096( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	// The smaller y is the higher top, so the tail's end is measured from the top of the whole
	// body even when the bowl reaches above the hood.
	const int top = min( hood->Rect().top, bowl->Rect().top );
	q.AtLeast( RighterBy( tail->Extremum( 177 ), SafeRectCenter( bowl->Rect() ) ), 0, 204, bowl->Width(), 102 )
		&& q.AtLeast( LowerBy( tail->Last(), top ), 0, 512, bowl->Height() )
		&& q.AtLeast( bowl->DistanceTo( tail->Last() ), 512, 1536, q.Vars().Distance( 0 ), 921 )
		&& q.Test( bowl->HasPoint( tail->First() ) )
		&& q.Test( !hood->HasPoint( tail->Last() ) )
		&& q.AtMost( tail->Width(), 716, 2560, bowl->Width(), 512 )
		&& q.Test( numberOfIntersections( hood, tail ) < 2 );
}

static void NativePatternC2097( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 512 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 0, 1024, 870 ) );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 1024, 512 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetDirection( 100 );
}

static void NativePatternC2098( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance line = q.LineThickness();
	// An end that is free without tolerance matters to the generator side only. The test that
	// decides allows a line's thickness, and one free end of the two is enough.
	q.ForGenerator().Test( accent->IsBareEnd( 0 ) || accent->IsBareStart( 0 ), 512 );
	q.Test( accent->IsBareEnd( line ) || accent->IsBareStart( line ) );
}

static void NativePatternC2099( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	const TDistance line = q.Vars().Distance( 0 );
	const CImagePoint start = accent->First(), end = accent->Last();
	const CImageRect body = RectUnion( hood->Rect(), bowl->Rect() );
	// An accent free at both ends may lie flatter, with inner limits of 30 and 170 degrees against
	// 40 and 140. It may touch hood or bowl only with its end, so contact anywhere along its
	// length fails. From two pixels up its length is not compared with the line thickness.
	CAny any;
	( accent->IsBareEnd( line ) && accent->IsBareStart( line ) ? q.Direction( accent->Angle(), 10, 30, 170, 190 )
			: q.Direction( accent->Angle(), 20, 40, 140, 160 ) )
		&& q.Test( !bowl->HasPoint( start ) )
		&& q.Test( !hood->HasPoint( start ) )
		&& q.Test( !hasCommonPoints( accent, hood ) || hood->HasPoint( end ) )
		&& q.Test( !hasCommonPoints( accent, bowl ) || bowl->HasPoint( end ) )
		&& q.Test( accent->IsBareEnd( line ) || hood->HasPoint( end ) || bowl->HasPoint( end ), 512 )
		&& q.AtLeast( HigherBy( start, body.top ), -256, 0, SafeRectHeight( body ) )
		&& q.AtMost( LefterBy( accent->Left(), body.left ), 512, 1536, SafeRectWidth( body ) )
		&& q.AtMost( RighterBy( accent->Right(), body.right ), 1024, 2560, SafeRectWidth( body ) )
		&& q.AtMost( LowerBy( end, body.top ), 256, 768, SafeRectHeight( body ) )
		&& ( accent->Length() >= Px( 2 )
			|| q.Take( any, any.AtLeast( accent->Length(), 768, 1536, line ) || any.Constant( 204 ) ) )
		&& q.AtMost( min( accent->RightDimentionlessLinearity(), accent->LeftDimentionlessLinearity() ), 0, 512 );
}

// The whole: no shortcut from the start of the hood to the end of the bowl. The upper base line lies on the hood.
static void NativePatternC2100( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	// Where hood and bowl already meet at these points there is no gap to look across, and the
	// search for a way is skipped.
	if( !bowl->HasPoint( hood->First() ) && !hood->HasPoint( bowl->Last() ) ) {
		CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( hood->First(), bowl->Last() );
		// No way at all is fine, and so is one that follows the hood over its upper right or
		// through its end. Any other way is a link that the letter should not have.
		q.Test( !way->IsDefined() || way->HasPoint( hood->Extremum( -60 ) ) || way->HasPoint( hood->Last() ), 512 );
	}
	// Only contact between accent and hood changes the second argument; an accent that rests on
	// the bowl leaves it true.
	q.PlaceUpperBaseLine( hood->Top(), !hasCommonPoints( q.Segment( 4 ), hood ) );
}

extern const CNativePatterns Patterns = {
	{ 2089, NativePatternC2089 }, { 2090, NativePatternC2090 }, { 2091, NativePatternC2091 },
	{ 2092, NativePatternC2092 }, { 2093, NativePatternC2093 }, { 2094, NativePatternC2094 },
	{ 2095, SameAs( 1552 ) }, { 2096, NativePatternC2096 }, { 2097, NativePatternC2097 },
	{ 2098, NativePatternC2098 }, { 2099, NativePatternC2099 }, { 2100, NativePatternC2100 } };

} // namespace Native::C2089_HoodedBowl
