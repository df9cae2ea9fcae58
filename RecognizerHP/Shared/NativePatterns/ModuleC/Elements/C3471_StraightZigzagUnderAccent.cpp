// A zigzag of base (1), diagonal (2) and top bar (3) under an accent (4), with an optional serif at the top bar (5),
// exit stroke (6) and loop at the lower corner (7).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedZigzags.h>

namespace Native::C3471_StraightZigzagUnderAccent {

// The base is sought from the frame alone and refers to no other stroke. Other elements hang on it
// or on the diagonal: the bar ends where segment 2 starts, the exit starts where segment 1 ends,
// and the loop uses both.
static void NativePatternC3472( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The regions for the start, middle and end all run to the right bottom corner of the frame,
	// so only their left top point differs. Moving that point narrows or widens a region without
	// changing its far side.
	const auto toCorner = [&]( int x, int y ) {
		return newRect( s.GetMiddlePoint( x, y ), SafeRectRightBottom( s.Rect() ) );
	};
	generator->ProcessedSegmentsBound( 200 );
	generator->SetBound( 500 );
	generator->LocalizeEndByBareChainEnd( toCorner( 153, 563 ) );
	generator->LocalizeMiddle( toCorner( 307, 768 ), CFit( 409 ).Place( 30 ).Course( 180 ) );
	generator->LocalizeEndByDirection( toCorner( 512, 768 ), 45, CFit().Place( 30 ).Course( 180 ) );
	generator->SetDirection( 0 );
	generator->SetMinLength( Part( 51, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 665 ) );
	generator->BranchingStopAtStart();
	generator->DirectionStopAtStart( 150 );
	generator->DirectionStopAtEnd( 90 );
	generator->SetMaxJump( Part( 307, s.Width() ) );
}

// Two sets of marks are filled here: q rates the finished base, while the memberships from
// ForGenerator are kept apart under the name search. The same property may appear in both with
// different limits, so a change to one does not carry over to the other.
static void NativePatternC3473( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	// A base outside these angles leaves at once, before any of the search memberships are filled
	// in.
	if( !q.Direction( base->Angle(), -80, -45, 45, 80 ) ) {
		return;
	}

	const CImageRect rect = q.Rect();
	const TDistance height = q.Height(), width = q.Width();
	CMemberships& search = q.ForGenerator();
	search.Direction( base->Angle(), -90, -15, 30, 90 );
	search.AtMost( HigherBy( base->Bottom(), rect.bottom ), 0, 337, height );
	// When the base starts at its lowest point, the height of its first point repeats the measure
	// taken from Bottom() just above. It is rated separately only when the start lies somewhere
	// else on the stroke.
	if( base->SourcePointIndex() != base->BottomExtremum() ) {
		search.AtMost( HigherBy( base->First(), rect.bottom ), 153, 512, height );
	}
	search.AtLeast( RighterBy( base->First(), rect.left ), 0, 358, width, 512 );
	search.AtLeast( base->Width(), 0, 409, width );
	search.AtMost( LefterBy( base->Last(), rect.right ), 0, 512, width );
	search.AtMost( base->WhiteSegmentsLength(), 0, 307, height );
	search.Test( !base->IsBareStart( Part( 51, height ) ), 768 );

	// One that is low all along may bend more.
	const bool isLow = HigherBy( base->Top(), rect.bottom ) < Part( 256, height );
	// Both linearity limits move together, from 102 and 665 to 204 and 716. A linearity of 150 is
	// thus already past the good limit for a taller base, but still within it for a low one. The
	// comparison is strict, so a base whose top is exactly Part( 256, height ) above the bottom
	// does not count as low.
	const int good = isLow ? 204 : 102, worst = isLow ? 716 : 665;
	// The ratings are chained with &&, so the first one that yields false skips those after it.
	// The last measures length in line thicknesses rather than against the frame, which ties the
	// demand to the pen instead of to the size of the writing.
	q.AtMost( base->WhiteSegmentsLength(), 102, 307, height )
		&& q.AtMost( base->LeftDimentionlessLinearity(), good, worst )
		&& q.AtMost( base->RightDimentionlessLinearity(), good, worst )
		&& q.AtLeast( base->Length(), 1024, 2048, q.LineThickness() );
}

static void NativePatternC3474( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpDiagonalToBase( s, Part( 409, s.Width() ) );
}

static void NativePatternC3475( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The stroke's own height is handed over as the measure, so this call takes nothing from the
	// height of the frame.
	RateShapeOfZigzagDiagonal( q, q.Segment()->Height() );
}

static void NativePatternC3476( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateDiagonalAgainstBase( q, 614, 130 );
}

// The bar is drawn towards the diagonal: its end is tied to the start of segment 2, so the
// diagonal must already be there when this runs. The shared corner this gives is what the accent
// rating later looks for when it compares the diagonal's source point with the bar's destination
// point.
static void NativePatternC3477( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByHypothesisStart( s.Segment( 2 ) );
	generator->LocalizeStartByChainEnd( Region( s, 0, 204, 409, 614 ) );
	generator->LocalizeMiddle( Region( s, 0, 204, 665, 716 ), CFit( 512 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -90 );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
}

static void NativePatternC3478( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Gaps in the bar are rated against the bar's own length, so a long bar may have longer gaps
	// than a short one. This is reached only if the shared shape rating has passed.
	RateShapeOfZigzagTop( q, 337 )
		&& q.AtMost( q.Segment()->WhiteSegmentsLength(), 0, 409, q.Segment()->Length(), 307 );
}

static void NativePatternC3479( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTopAgainstDiagonal( q );
}

static void NativePatternC3480( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImagePoint corner = SafeRectLeftTop( s.Rect() );
	// The start and the middle of the accent share this band along the top of the frame. Changing
	// it moves both.
	const CImageRect band = newRect( corner, s.GetMiddlePoint( 1024, 204 ) );
	generator->LocalizeStartByBareChainEnd( band );
	// The end may lie lower than the band: its region keeps the same left top corner but reaches
	// down to the level where the diagonal starts, over the full width of the frame. This lets the
	// accent come down as far as the upper corner of the zigzag, and it needs segment 2 to be
	// present.
	generator->LocalizeEndByBareChainEnd( newRect( corner, CImagePoint( s.Rect().right, s.Segment( 2 )->First().y ) ) );
	generator->LocalizeMiddle( band, CFit( 102 ) );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -90 );
	generator->SetMinLength( Part( 51, s.Width() ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
}

static void NativePatternC3481( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const int top = q.Rect().top;
	// The position of the accent is measured downwards from the top of the frame, separately for
	// its lowest point, its start and its end. The end is related to the accent's own height
	// instead of the frame's, so that limit grows with the stroke.
	q.Test( accent->IsBareStart( Part( 102, q.Height() ) ), 768 )
		&& q.AtMost( LowerBy( accent->Bottom(), top ), 512, 870, q.Height(), 204 )
		&& q.AtMost( LowerBy( accent->First(), top ), 102, 256, q.Height() )
		&& q.AtMost( LowerBy( accent->Last(), top ), 1536, 2048, accent->Height() )
		&& q.AtMost( accent->LeftDimentionlessLinearity(), 307, 665 )
		&& q.AtMost( accent->RightDimentionlessLinearity(), 307, 665 )
		&& RateSegmentBendsOneWay( q, q.LineThickness() );
}

static void NativePatternC3482( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), base = q.Segment( 1 ), diagonal = q.Segment( 2 ), bar = q.Segment( 3 );
	// The lower limit is negative, so an accent whose top is slightly below the top of the bar is
	// not ruled out by that alone. On failure the geometry below is not computed at all.
	if( !q.AtLeast( HigherBy( accent->Top(), bar->Top() ), -51, 102, q.Height() ) ) {
		return;
	}

	// The accent is left out of this union on purpose of measure: its length and its overhang to
	// either side are rated against the zigzag, and a long accent would otherwise stretch the very
	// box it is compared with.
	const CImageRect letter = RectUnion( diagonal->Rect(), base->Rect(), bar->Rect() );
	const CImagePoint start = accent->First(), end = accent->Last();
	const bool onDiagonal = hasCommonPoints( accent, diagonal ), onBar = hasCommonPoints( accent, bar );
	// Contact shifts the length limits in opposite directions: 204 instead of 153 against the
	// frame height, but 1536 instead of 2048 against the line thickness.
	const bool touches = onDiagonal || onBar;
	// Here the diagonal's start, the bar's end and the accent's end are one and the same point.
	// Such an accent touches both strokes by necessity and would fail the test against touching
	// both, so it gets a constant rating in place of that test. The two single contact tests that
	// follow still apply to it.
	const bool endsInCorner = diagonal->SourcePointIndex() == bar->DestPointIndex()
		&& diagonal->SourcePointIndex() == accent->DestPointIndex();
	// A gap of up to one Px unit still counts as ending at the point. The angle ratings that use
	// this are skipped when the accent ends elsewhere, because || is then already satisfied.
	const auto endsAt = [&]( CImagePoint point ) { return DistanceBetweenPoints( end, point ) <= Px( 1 ); };
	const auto turnFrom = [&]( const CSegmentRef& stroke ) {
		return AngleClockWise( stroke->Angle(), accent->Angle() );
	};
	// No common part at all is accepted, as is a single one. An accent that meets the diagonal,
	// leaves it and meets it again has more than one part and fails.
	const auto meetsDiagonalOnce = [&] {
		CCalligraphLinearObject* const common = commonPart( diagonal, accent );
		return !common->IsDefined() || common->NumberOfParts() == 1;
	};
	( endsInCorner ? q.Constant( 768 ) : q.Test( !( onDiagonal && onBar ) ) )
		&& q.Test( !onDiagonal, 768 )
		&& q.Test( !onBar, 768 )
		&& q.Test( !accent->HasPoint( bar->First() )
			|| DistanceBetweenPoints( end, bar->First() ) < DistanceBetweenPoints( start, bar->First() ) )
		&& q.Test( diagonal->HasPoint( end ) || bar->HasPoint( end ) || accent->IsBareEnd( 0 ), 675 )
		&& q.Test( !hasCommonPoints( accent, base ) )
		&& q.AtLeast( accent->Length(), 51, touches ? 204 : 153, q.Height() )
		&& q.AtLeast( accent->Length(), 1024, touches ? 1536 : 2048, q.LineThickness() )
		&& ( !endsAt( diagonal->First() ) || RateNotInLine( q, turnFrom( diagonal ), 15, 307 ) )
		&& ( !endsAt( bar->First() ) || RateNotInLine( q, turnFrom( bar ), 30, 307 ) )
		&& ( !( endsAt( bar->Last() ) && AreBothStraight( bar, accent ) )
			|| RateNotInLine( q, AngleClockWise( bar->Angle(), SafeSegmentAngle( accent->GetSegment() ) ), 30, 409 ) )
		&& q.AtMost( accent->Length(), 1228, 2252, SafeRectHeight( letter ) )
		&& q.AtMost( RighterBy( accent->Right(), letter.right ), 1024, 1536, SafeRectWidth( letter ) )
		&& q.AtMost( LefterBy( accent->Left(), letter.left ), 1024, 1536, SafeRectWidth( letter ) )
		&& q.Test( meetsDiagonalOnce() );
}

static void NativePatternC3483( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSerifOfZigzagTop( s, 256, 337 );
}

static void NativePatternC3484( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( q.Segment()->IsBareEnd( Part( 102, q.Height() ) ), 512 );
}

static void NativePatternC3485( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), diagonal = q.Segment( 2 ), bar = q.Segment( 3 );
	// The serif has to start within one line thickness of the bar's start and keep clear of both
	// the diagonal and the base. Its end must also give a distance above zero from the line of the
	// bar, so an end lying exactly on that line fails.
	q.Test( DistanceBetweenPoints( bar->First(), serif->First() ) <= q.LineThickness() )
		&& q.Test( !hasCommonPoints( diagonal, serif ) )
		&& q.Test( !hasCommonPoints( q.Segment( 1 ), serif ) )
		&& q.AtLeast( HigherBy( serif->Last(), diagonal->Last() ), 0, 256, diagonal->Length() )
		&& q.Test( DistanceFromPointToLine( serif->Last(), bar->GetLine() ) > 0 )
		&& q.AtLeast( HigherBy( serif->Last(), diagonal->Last() ), 0, 204, diagonal->Height() );
}

// Without a serif the top bar starts freely, or on the accent.
static void NativePatternC3486( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 3 );
	// Presence is tested first, so with a serif neither the accent nor the bar's bare start is
	// consulted.
	q.Test( q.Segment().IsPresent() || q.Segment( 4 )->HasPoint( bar->First() ) || bar->IsBareStart( 0 ), 512 );
}

static void NativePatternC3487( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	// The exit stroke may be missing, so code that reads its arc has to test IsPresent() first, as
	// the rating of the tail's length does.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3488( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( q.Arc()->IsBareEnd( 0 ), 512 );
}

static void NativePatternC3489( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The contact with the accent is passed as a lambda, so it is not worked out at the call
	// itself, where the exit may be a null hypothesis.
	RateExitOfZigzag( q, [&] { return hasCommonPoints( q.Segment( 4 ), q.Arc() ); } );
}

// A base that leaves the diagonal in its upper half, with the accent in the upper corner, needs a real exit stroke.
static void NativePatternC3490( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc();
	const auto base = q.Segment( 1 ), diagonal = q.Segment( 2 ), bar = q.Segment( 3 ), accent = q.Segment( 4 );
	// The conditions are written negated: the test fails only if all five are false together. That
	// means the base starts on the diagonal, the tail is absent or too short, the diagonal's
	// remainder from there exceeds the ratio, and the accent ends exactly on both the diagonal's
	// start and the bar's end. GetEndPart is reached only after HasPoint has confirmed that the
	// base's start lies on the diagonal.
	q.Test( !diagonal->HasPoint( base->First() )
		|| ( tail.IsPresent() && tail->TotalLength() >= Part( 102, q.Height() ) )
		|| diagonal->GetEndPart( base->First() )->Length() / diagonal->Length() <= Ratio( 512 )
		|| DistanceBetweenPoints( accent->Last(), diagonal->First() ) != 0
		|| DistanceBetweenPoints( accent->Last(), bar->Last() ) != 0 );
}

static void NativePatternC3491( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto base = s.Segment( 1 ), diagonal = s.Segment( 2 );
	// The start and the end of the loop are given the same two anchors, the base's start and the
	// diagonal's end, so the arc comes back to the corner it left.
	generator->LocalizeStartByHypothesisStart( base );
	generator->LocalizeStartByHypothesisEnd( diagonal );
	generator->LocalizeEndByHypothesisStart( base );
	generator->LocalizeEndByHypothesisEnd( diagonal );
	generator->LocalizeMiddle( Region( s, 0, 512, 665, 1024 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	s.MakeOptional( generator );
}

static void NativePatternC3492( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLoopOfZigzag( q, q.Segment( 5 ), false );
}

static void NativePatternC3493( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment( 4 ), serif = q.Segment( 5 );
	const auto loop = q.Arc( 7 );
	// The flag is true only for an accent that stands free of the diagonal, the bar, the serif and
	// the loop. The last two are optional, so their presence is checked before contact is tested.
	q.PlaceUpperBaseLine( TopOfStraightZigzag( q ),
		!( hasCommonPoints( accent, q.Segment( 2 ) ) || hasCommonPoints( accent, q.Segment( 3 ) )
			|| ( serif.IsPresent() && hasCommonPoints( accent, serif ) )
			|| ( loop.IsPresent() && hasCommonPoints( accent, loop ) ) ) );
}

// The functions above are static and reach other code only through this table, so a new one has no
// effect until it is listed under its number. A const object at namespace scope has internal
// linkage by default, and extern is what makes the table visible to other source files.
extern const CNativePatterns Patterns = {
	{ 3471, SameAs( 32 ) }, { 3472, NativePatternC3472 }, { 3473, NativePatternC3473 },
	{ 3474, NativePatternC3474 }, { 3475, NativePatternC3475 }, { 3476, NativePatternC3476 },
	{ 3477, NativePatternC3477 }, { 3478, NativePatternC3478 }, { 3479, NativePatternC3479 },
	{ 3480, NativePatternC3480 }, { 3481, NativePatternC3481 }, { 3482, NativePatternC3482 },
	{ 3483, NativePatternC3483 }, { 3484, NativePatternC3484 }, { 3485, NativePatternC3485 },
	{ 3486, NativePatternC3486 }, { 3487, NativePatternC3487 }, { 3488, NativePatternC3488 },
	{ 3489, NativePatternC3489 }, { 3490, NativePatternC3490 }, { 3491, NativePatternC3491 },
	{ 3492, NativePatternC3492 }, { 3493, NativePatternC3493 } };

} // namespace Native::C3471_StraightZigzagUnderAccent
