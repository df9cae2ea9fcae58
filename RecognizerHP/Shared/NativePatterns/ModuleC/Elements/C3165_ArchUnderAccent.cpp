// A stem, taken as an arc (1), and an arch beside it (2) under a steep accent (3). Each arc may have a spur on its top
// (4, 5), and the arch an exit stroke.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3165_ArchUnderAccent {

// Sets up the search for the strokes of one accented letter and rates what is found, one numbered
// pattern at a time. Functions with a setup frame narrow a generator to the place, turn and shape
// of a stroke; those with a quality frame rate the stroke, first alone and then against the
// strokes before it. Strokes are reached by index, so the order counts: the arch is placed by the
// stem, and the accent and spurs by the arcs. Ratings are chains of &&, in which the first false
// result skips the rest. Bounds are mostly 1024ths of a measure passed with them.
static void NativePatternC3165( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( Region( s, 0, 0, 358, 1024 ) );
	generator->LocalizeEndByBareChainEnd( Region( s, 0, 768, 256, 1024 ) );
	generator->LocalizeMiddle( Region( s, 0, 512, 512, 1024 ), CFit( 512 ) );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->IgnoreCircle();
}

// Rates the stem alone. The first chain holds for each stem, and after it the rules part by
// whether the arc starts at its top or has a piece before it.
static void NativePatternC3166( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const CImageRect rect = q.Rect();
	// The height is tested above zero before it serves as the measure for how far the start lies
	// below the end. A stem with curvature passes without a look at its slant; only one with zero
	// curvature needs its chord within the direction bounds 35, 70, 110 and 145, and the distance
	// test has by then kept the ends of that chord apart.
	if( !( q.Test( !stem->SelfCrossAtEnd() ) && q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( DistanceBetweenPoints( stem->First(), stem->Last() ) > Part( 51, q.Height() ) )
		&& q.Test( stem->Height() > 0 )
		&& q.ForGenerator().AtMost( RighterBy( stem->First(), rect.left ), 102, 512, q.Width() )
		&& q.ForGenerator().AtMost( stem->TotalStrictness(), 51, 204, q.Height() )
		&& q.ForGenerator().AtMost( HigherBy( stem->Last(), rect.bottom ), 102, 512, q.Height() )
		&& q.ForGenerator().AtMost( LowerBy( stem->Top(), rect.top ), 512, 768, q.Height() )
		&& ( stem->Curvature() != 0
			|| q.Direction( SafeSegmentAngle( { stem->First(), stem->Last() } ), 35, 70, 110, 145 ) )
		&& q.AtMost( stem->TotalStrictness(), 51, 204, q.Height() )
		&& q.Test( stem->Height() / q.Height() > Ratio( 153 ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 409, stem->TotalLength() )
		&& q.Test( RighterBy( stem->Left(), rect.left ) < Part( 337, q.Width() ) )
		&& q.AtMost( RighterBy( stem->Right(), rect.left ), 614, 870, q.Width() )
		&& q.AtMost( LowerBy( stem->First(), stem->Last() ), 256, 460, stem->Height(), 307 ) ) )
	{
		return;
	}

	// The arc starts before its top, so the piece up to the top is rated instead of the fall: it
	// has to keep its distance from the stem's end. The added pixel keeps the measure above zero
	// when the stem has no width.
	if( stem->SourcePointIndex() != stem->TopExtremum() ) {
		q.AtLeast( stem->GetStartPart( stem->Top() )->DistanceTo( stem->Last() ), 0, 512, stem->Width() + Px( 1 ) );
		return;
	}
	// From here the top is the start, and the fall may bow to one side only. Once one side exceeds
	// 204, the other has to be below 51. With left 250 and right 40 the tests hold; with left 250
	// and right 60 the second one fails.
	CCalligraphArc* const fall = stem->GetEndPart( stem->Top() );
	const CFixedNumber left = fall->LeftDimentionlessLinearity();
	q.AtMost( left, 307, 409 )
		&& ( left <= Ratio( 204 ) || q.Test( fall->RightDimentionlessLinearity() < Ratio( 51 ) ) )
		&& ( fall->RightDimentionlessLinearity() <= Ratio( 204 ) || q.Test( left < Ratio( 51 ) ) );
}

// Places the arch by the stem, so arc 1 has to be found before this runs.
static void NativePatternC3167( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Arc( 1 );
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 100 );
	const int reach = Round( Part( 204, s.Width() ) );
	// The box runs from the stem's top down to the level of its last point, and to the right past
	// the stem by reach. In a symbol 100 pixels wide, reach is 204 / 1024 of that, rounded to 20
	// pixels.
	const CImageRect beside = RectUnion( Rect( stem->Top() ),
		Rect( CImagePoint( stem->Right().x + reach, stem->Last().y ) ) );
	generator->LocalizeStartByChainEnd( beside );
	generator->LocalizeMiddle( beside, CFit( 512 ) );
	// The middle gets a second region besides the box at the stem. This one depends on the symbol
	// alone: its right half, without the top quarter.
	generator->LocalizeMiddle( Region( s, 512, 256, 1024, 1024 ), CFit( 204 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 128, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC3168( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	// The height is tested above zero before it becomes a measure, so the larger of height and
	// width is above zero too. Curvature has to be positive, which refuses a straight arc as well
	// as one bent the other way, and no single strictness may reach it. The piece after the
	// extremum at -75 is held to 102 / 1024 of the symbol's height, tighter than the whole arc.
	q.ForGenerator().AtLeast( arch->Height(), 102, 1024, q.Width() )
		&& q.Test( arch->Height() > 0 )
		&& q.ForGenerator().AtLeast( arch->TotalLength(), 102, 307, q.Height() )
		&& q.ForGenerator().AtMost( arch->TotalStrictness(), 51, 153, q.Height() )
		&& q.AtMost( arch->WhiteSegmentsLength(), 0, 409, arch->TotalLength() )
		&& q.Test( arch->Curvature() > 0 )
		&& q.Test( arch->MaxStrictness() < arch->Curvature() )
		&& q.Test( arch->GetEndPart( arch->Extremum( -75 ) )->TotalStrictness() < Part( 102, q.Height() ) )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& q.Test( !arch->HasEndCurl() )
		&& q.AtLeast( RighterBy( arch->Last(), arch->First() ), 0, 337, max( arch->Height(), arch->Width() ) )
		&& q.AtMost( RighterBy( arch->Right(), arch->Last() ), 409, 1024, arch->Width() + Px( 1 ) )
		&& q.AtLeast( arch->LeftDimentionlessLinearity(), 0, 153 );
}

static void NativePatternC3169( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc(), stem = q.Arc( 1 );
	// Used three times: for the generator, as a bound on the gap, and against the distance from
	// the stem to the arch's last point. The last use makes the arch begin nearer the stem than it
	// ends.
	const TDistance startGap = stem->DistanceTo( arch->First() );
	// The result is not used, so the chain below runs whatever this call returns.
	q.ForGenerator().AtMost( startGap, 51, 358, q.Height() );
	CCalligraphLinearObject* const common = commonPart( stem, arch );
	// True for a stem that starts at its own top level, with an arch that leaves below 716 / 1024
	// of the stem's chord and climbs well above the stem. Say the symbol is 100 high, the chord
	// runs from y 40 to 90 and the arch starts at y 80 with its top at 15: the level is 75, and 40
	// - 15 = 25 exceeds 20. Only then is the arch's top held near the stem's start sideways. The
	// chain divides by both heights, which the ratings of each arc alone have tested above zero.
	const auto branchesLowAndRises = [&] {
		return stem->First().y == stem->Top().y
			&& GetMiddlePoint( CImageSegment{ stem->First(), stem->Last() }, 716 ).y < arch->First().y
			&& LowerBy( stem->First(), arch->Top() ) > Part( 204, q.Height() );
	};
	( !common->IsDefined() || q.Test( common->NumberOfParts() == 1 ) )
		&& ( arch->HasPoint( stem->Last() ) || q.Test( stem->IsBareEnd( Part( 102, q.Height() ) ), 512 ) )
		&& q.Test( stem->Height() / arch->Height() < Ratio( 8192 ) )
		&& ( !branchesLowAndRises() || q.AtMost( RighterBy( arch->Top(), stem->First() ), 256, 358, q.Width() ) )
		&& q.Test( LowerBy( arch->Last(), arch->Top() ) / stem->Height() > Ratio( 153 ) )
		&& q.AtMost( abs( LowerBy( stem->Last(), arch->Last() ) ), 409, 870, max( arch->Height(), stem->Height() ) )
		&& q.Test( arch->Top().y < stem->Bottom().y )
		&& q.Test( LowerBy( arch->Top(), stem->Top() ) < Part( 665, q.Height() ) )
		&& q.AtMost( startGap, 153, 358, q.Height() )
		&& q.AtMost( stem->SignedDistanceToPoint( GetMiddlePoint( arch->Rect(), 512, 512 ) ),
			-256, -102, arch->Width() )
		&& q.Test( !hasCommonPoints( stem, arch ) || stem->SignedDistanceToPoint( arch->Left() ) < Px( 1 ) )
		&& q.Test( startGap < stem->DistanceTo( arch->Last() ) )
		&& q.Test( stem->DistanceTo( arch->Last() ) > Part( 204, stem->Height() ) )
		&& q.AtMost( arch->TotalStrictness(), 51, 204, arch->TotalLength() )
		&& q.Test( arch->SourcePointIndex() != arch->FindExtremum( -80 ), 675 );
}

// Places the accent by the tops of both arcs, which have to be found already.
static void NativePatternC3170( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect rect = s.Rect();
	// Keeps the left, top and right of the symbol's rectangle and moves its bottom to y.
	const auto downTo = [&]( int y ) { return newRect( SafeRectLeftTop( rect ), CImagePoint( rect.right, y ) ); };
	generator->LocalizeStartByBareChainEnd( Band( s, 0, 256 ) );
	const int stemTop = s.Arc( 1 )->Top().y, archTop = s.Arc( 2 )->Top().y;
	// Since y grows downwards, max gives the lower of the two tops and min the higher. With the
	// stem's top at 30 and the arch's at 40, the accent may end as low as 40, but its middle is
	// sought down to 30 only.
	generator->LocalizeEndByBareChainEnd( downTo( max( stemTop, archTop ) ) );
	generator->LocalizeMiddle( downTo( min( stemTop, archTop ) ), CFit( 512 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetDirection( 100 );
}

// Rates the accent in two steps: first that it is a stroke of its own and starts in the right
// place, then its size and place against the letter as a whole.
static void NativePatternC3171( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 ), arch = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	const CImagePoint start = accent->First(), end = accent->Last();
	// Near enough to count as one point: in a symbol 100 high, less than about 5 pixels. The first
	// test below asks whether stem, arch and accent all come together in this way.
	const auto meet = [&]( CImagePoint a, CImagePoint b ) {
		return DistanceBetweenPoints( a, b ) < Part( 51, q.Height() );
	};
	const auto isSpurOf = [&]( const CArcRef& arc ) {
		return arc->HasPoint( end ) && accent->Length() < Part( 1536, line )
			&& DistanceBetweenPoints( end, arc->Extremum( -90 ) ) < line && IsInSector( accent->Angle(), 70, 110 );
	};
	// The accent runs into the stem's starting point, both are almost straight, and their
	// directions differ by 15 degrees at most, so the two read as one long stroke. The bounds are
	// normalized because adding or taking 15 may leave the range of angles.
	const auto prolongsStem = [&] {
		return accent->DestPointIndex() == stem->SourcePointIndex()
			&& LinearitySum( stem ) < Ratio( 204 ) && LinearitySum( accent ) < Ratio( 153 )
			&& IsInSector( accent->Angle(), NormalizeAngle( TangentAngle( stem ) - 15 ),
				NormalizeAngle( TangentAngle( stem ) + 15 ) );
	};
	CAny any;
	// The number passed with the test of a bare start depends on the other end: 768 if that is
	// bare with no allowance, 307 if not. For the place of the start one of two conditions is
	// enough, its signed distance from the arch or its level against the arch's top. It may lie at
	// most one pixel below the stem's top, and not on the arch itself.
	if( !( q.Test( !( meet( stem->First(), arch->First() ) && meet( stem->First(), end )
			&& meet( arch->First(), end ) ), 204 )
		&& RateEachDeviation( q, 307, 512, accent->Length() )
		&& q.Test( accent->IsBareEnd( Part( 102, q.Height() ) ) || stem->HasPoint( end ) || arch->HasPoint( end ), 512 )
		&& q.Test( accent->IsBareEnd( 0 ), 768 )
		&& q.Test( !isSpurOf( stem ), 675 )
		&& q.Test( !isSpurOf( arch ), 675 )
		&& q.Test( accent->IsBareStart( Part( 102, q.Height() ) ), accent->IsBareEnd( 0 ) ? 768 : 307 )
		&& q.Test( !prolongsStem() )
		&& q.AtMost( arch->DistanceTo( end ), 2048, 3072, max( arch->Height(), stem->Height() ) )
		&& q.Take( any, any.AtMost( arch->SignedDistanceToPoint( start ), -512, -51, arch->Height() )
			|| any.AtMost( LowerBy( start, arch->Top() ), -256, -51, arch->Height() ) )
		&& q.Test( LowerBy( stem->Top(), start ) >= Px( -1 ) )
		&& q.Test( arch->DistanceTo( start ) > 0 ) ) )
	{
		return;
	}

	const CImageRect letter = RectUnion( stem->Rect(), arch->Rect() );
	const TDistance width = SafeRectWidth( letter );
	q.AtLeast( HigherBy( end, SafeRectCenter( letter ) ), -102, 204, SafeRectHeight( letter ) )
		&& q.InRange( RighterBy( end, GetMiddlePoint( arch->Rect(), 512, 512 ) ), -1792, -1280, 1280, 1792,
			RighterBy( arch->Right(), stem->Left() ) )
		&& q.AtMost( accent->Height() / max( arch->Height(), stem->Height() ), 1536, 2560 )
		&& ( !hasCommonPoints( stem, accent ) && !hasCommonPoints( arch, accent )
			? q.Test( accent->Length() > Part( 512, line ) ) && q.AtMost( accent->Width(), 1228, 1792, width )
			: q.Test( accent->Length() > line ) && q.AtMost( accent->Width(), 1024, 1536, width ) )
		&& q.Test( !( hasCommonPoints( stem, accent ) && hasCommonPoints( arch, accent ) ) );
}

// The spur on the stem.
static void NativePatternC3172( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->ProcessedSegmentsBound( 10 );
	generator->SetBound( 50 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 409 ), CFit() );
	// Another way to find the start, by direction from a box at the stem's extremum at -45, beside
	// the bare chain ends in the upper part of the symbol.
	generator->LocalizeStartByDirection( newRect3( s.Arc( 1 )->Extremum( -45 ), Part( 307, s.Height() ) ), -70,
		CFit( 512 ) );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetDirection( 80 );
	// Lets the search yield an empty spur, which is why later ratings ask IsPresent before they
	// use one.
	generator->SetCanCreateNullHypothesis( true );
}

static bool RateLengthOfSpur( CQualityFrame& q, const CArcRef& arc )
{
	const TDistance length = q.Segment()->Length();
	CAny any;
	return q.Take( any, any.AtMost( length, 512, 1024, arc->Height(), 307 )
		|| any.AtMost( length, 2560, 3584, q.LineThickness(), 307 ) );
}

// Shared by both spurs, and needs the accent as segment 3. A spur that starts at the very point
// where the accent ends is tested apart from one that merely shares points with it.
static bool RateSpurOffAccent( CQualityFrame& q )
{
	const auto spur = q.Segment(), accent = q.Segment( 3 );
	return q.Test( spur->SourcePointIndex() != accent->DestPointIndex() )
		&& q.Test( !hasCommonPoints( accent, spur ), 512 );
}

// The spur has to end on the stem, within a line thickness of its extremum at -80, yet not at the
// stem's starting point, where the two would simply follow each other.
static void NativePatternC3173( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto stem = q.Arc( 1 );
	RateLengthOfSpur( q, stem )
		&& q.Test( stem->SourcePointIndex() != spur->DestPointIndex() )
		&& q.Test( stem->HasPoint( spur->Last() ) )
		&& q.Test( spur->IsTouchedByEndFromLeft( stem ) )
		&& q.Test( DistanceBetweenPoints( spur->Last(), stem->Extremum( -80 ) ) < q.LineThickness() )
		&& q.Direction( spur->Angle(), 30, 30, 120, 120 )
		&& q.Test( !hasCommonPoints( q.Arc( 2 ), spur ) )
		&& RateSpurOffAccent( q )
		&& q.Test( stem->SignedDistanceToPoint( spur->First() ) < 0 );
}

// The spur on the arch.
static void NativePatternC3174( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 2 );
	generator->ProcessedSegmentsBound( 10 );
	generator->SetBound( 50 );
	// This spur is sought by its end, at the arch's extremum at -90, while the stem's is sought by
	// its start. The box grows with the arch's height, not the symbol's.
	generator->LocalizeEndByChainEnd( newRect3( arch->Extremum( -90 ), Part( 204, arch->Height() ) ), CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetDirection( 80 );
	generator->SetCanCreateNullHypothesis( true );
}

// The rules of the stem's spur with the arcs exchanged; what differs is the extremum, -90 instead
// of -80, and the direction bounds.
static void NativePatternC3175( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto arch = q.Arc( 2 );
	RateLengthOfSpur( q, arch )
		&& q.Test( arch->HasPoint( spur->Last() ) )
		&& q.Test( spur->IsTouchedByEndFromLeft( arch ) )
		&& q.Test( arch->SignedDistanceToPoint( spur->First() ) < 0 )
		&& q.Test( !hasCommonPoints( q.Arc( 1 ), spur ) )
		&& RateSpurOffAccent( q )
		&& q.Test( arch->SourcePointIndex() != spur->DestPointIndex() )
		&& q.Test( DistanceBetweenPoints( spur->Last(), arch->Extremum( -90 ) ) < q.LineThickness() )
		&& q.Direction( spur->Angle(), 35, 35, 125, 125 );
}

// With their spurs, stem and arch are of a like level and height. The accent does not touch both.
static void NativePatternC3176( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto archSpur = q.Segment(), accent = q.Segment( 3 ), stemSpur = q.Segment( 4 );
	const auto stem = q.Arc( 1 ), arch = q.Arc( 2 );
	// Fails when the accent shares points with both strokes. It is asked again with the spurs
	// because an accent may touch an arc through its spur and not the arc itself.
	const auto notBridged = [&]( CCalligraphLinearObject* a, CCalligraphLinearObject* b ) {
		return q.Test( !( hasCommonPoints( a, accent ) && hasCommonPoints( b, accent ) ) );
	};
	// Without a spur, an arc's top is its extremum at -90. A spur moves the top to its own start
	// and the height is taken anew from there: with the stem's bottom at y 90 and a spur from y
	// 30, the height is 60.
	CImagePoint stemTop = stem->Extremum( -90 ), archTop = arch->Extremum( -90 );
	TDistance stemHeight = stem->Height(), archHeight = arch->Height();
	if( stemSpur.IsPresent() ) {
		stemTop = stemSpur->First();
		stemHeight = SafeSegmentHeight( { stemTop, stem->Bottom() } );
		if( !notBridged( stemSpur, arch ) ) {
			return;
		}
	}
	if( archSpur.IsPresent() ) {
		archTop = archSpur->First();
		archHeight = SafeSegmentHeight( { archTop, arch->Bottom() } );
		if( !notBridged( stem, archSpur ) ) {
			return;
		}
	}

	// The arch may start lower than the stem by more than it may start higher. For a stem height
	// of 50, the inner bounds are about 15 above and 37 below, and the arch's height has to lie
	// between the outer bounds of 15 and 120. The accent's minimum length repeats the rule in
	// 3171, so the two have to be changed together.
	q.InRange( LowerBy( archTop, stemTop ), -665, -307, 768, 1024, stemHeight )
		&& q.InRange( archHeight, 307, 512, 2150, 2457, stemHeight, 307, 215 )
		&& ( !( stemSpur.IsPresent() && archSpur.IsPresent() ) || notBridged( stemSpur, archSpur ) )
		&& q.Test( accent->Length() > ( !hasCommonPoints( stem, accent ) && !hasCommonPoints( arch, accent )
			? Part( 512, q.LineThickness() ) : q.LineThickness() ) );
}

// The exit stroke.
static void NativePatternC3177( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The stroke continues from the arch's end and turns the other way, as the arch is sought
	// clockwise.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 2 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	s.MakeOptional( generator );
}

// The stroke may end to the left of its start, but by less than half its width: for a width of 20,
// less than 10. Its bottom is compared with the lower of the two arcs' bottoms, its end with the
// higher of their tops.
static void NativePatternC3178( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), stem = q.Arc( 1 ), arch = q.Arc( 2 );
	q.Test( !hasCommonPoints( tail, q.Segment( 3 ) ) )
		&& q.AtMost( tail->WhiteSegmentsLength(), 0, 409, tail->TotalLength(), 307 )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& q.Test( tail->Height() < Part( 1536, arch->Height() ) )
		&& q.Test( RighterBy( tail->Last(), tail->First() ) > Part( -512, tail->Width() ) )
		&& q.AtMost( LowerBy( tail->Bottom(), max( stem->Bottom().y, arch->Bottom().y ) ) / tail->Width(), 256, 512 )
		&& q.AtLeast( LowerBy( tail->Last(), min( arch->Top().y, stem->Top().y ) ), -102, 256,
			SafeRectHeight( RectUnion( arch->Rect(), stem->Rect() ) ) )
		&& q.Test( arch->SignedDistanceToPoint( tail->Last() ) < 0 );
}

// With an exit stroke the arch's end is not looked at. Without one it should be bare, or the test
// fails with 768.
static void NativePatternC3179( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Arc().IsPresent() || q.Arc( 2 )->IsBareEnd( Part( 102, q.Height() ) ), 768 );
}

static void NativePatternC3180( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 1 ), arch = q.Arc( 2 );
	const auto accent = q.Segment( 3 ), stemSpur = q.Segment( 4 ), archSpur = q.Segment( 5 );
	CImagePoint top = HigherTop( stem->Top(), arch );
	// The line is placed by the highest point of arcs and spurs; the accent is left out, as it
	// would raise it. A spur is asked for its presence before its points are used, here and in the
	// flag below, which is true only if the accent touches none of these strokes.
	for( const CSegmentRef& spur : { stemSpur, archSpur } ) {
		if( spur.IsPresent() ) {
			top = HigherTop( top, spur );
		}
	}
	q.PlaceUpperBaseLine( top, !( hasCommonPoints( stem, accent ) || hasCommonPoints( arch, accent )
		|| ( stemSpur.IsPresent() && hasCommonPoints( stemSpur, accent ) )
		|| ( archSpur.IsPresent() && hasCommonPoints( archSpur, accent ) ) ) );
}

// A const object at namespace scope is local to its file unless declared extern, so the word is
// needed for the table to be reached from elsewhere.
extern const CNativePatterns Patterns = {
	{ 3165, NativePatternC3165 }, { 3166, NativePatternC3166 }, { 3167, NativePatternC3167 },
	{ 3168, NativePatternC3168 }, { 3169, NativePatternC3169 }, { 3170, NativePatternC3170 },
	{ 3171, NativePatternC3171 }, { 3172, NativePatternC3172 }, { 3173, NativePatternC3173 },
	{ 3174, NativePatternC3174 }, { 3175, NativePatternC3175 }, { 3176, NativePatternC3176 },
	{ 3177, NativePatternC3177 }, { 3178, NativePatternC3178 }, { 3179, NativePatternC3179 },
	{ 3180, NativePatternC3180 } };

} // namespace Native::C3165_ArchUnderAccent
