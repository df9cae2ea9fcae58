// A long stem (1), perhaps a second one beside it (2), and an arc that leaves the first one to the left and comes back
// to it. The search for the whole character is longer than usual; many other characters want the same.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0032_LoopedStems {

// Registers the search for a character built from a first stem, an optional second stem and an
// arc, as small handlers keyed by number. Handlers with an unnamed last parameter open a
// CSetupFrame and tell a generator where and how to look; the others pass theirs to a
// CQualityFrame and rate what was found, first alone, then against its neighbours. The second
// stem's setup reads the first stem, and the arc's setup reads both, so they must be settled in
// that order. Ratings are && chains, so the first failed check skips those after it. Bounds
// followed by a length are 1024ths of it.
static void NativePatternC32( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	// Five keys of the table lead here (32, 60, 263, 550 and 3781), so a change of this bound
	// reaches all of them.
	s.CompoundGenerator()->SetBound( 2100 );
}

static void NativePatternC33( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 150 );
	// In a rectangle 100 high the start is sought in the top 30 and the end from 70 down. Those
	// boxes alone would admit a stem only 40 high; the minimum height of 614 parts, about 60,
	// rules that out.
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 307 ), -135 );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 716, 1024, 1024 ), 135 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	// Angles grow clockwise on the page from 0 at the right, with 90 straight down. So 100 is a
	// downward stem leaning slightly to the left, and First() is its upper end.
	generator->SetDirection( 100 );
	generator->SetMinHeight( Part( 614, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
}

static void NativePatternC34( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance half = Part( 512, stem->Length() );
	// These two ratings are statements of their own: their results do not gate the chain below,
	// which runs whatever they give.
	q.ForGenerator().AtLeast( stem->Length(), 512, 1024, SafeSegmentHeight( q.Rect().LeftSide() ) );
	q.ForGenerator().AtMost( RighterBy( stem->First(), q.Rect().left ), 0, 1024, q.Width(), 512 );
	// LowerBy( a, b ) is positive when a is below b, so the stem has to begin above 307 parts of
	// the height and end below 614. The linearity values measure bending, and small ones pass.
	// They are taken over half the stem, over its whole and over fixed shares of the height, so
	// that a local kink is caught even where the total is small. The angles 80 to 120 enclose the
	// 100 asked for in the setup.
	q.AtLeast( LowerBy( q.GetMiddlePoint( 0, 307 ), stem->First() ), 0, 102, q.Height() )
		&& q.AtLeast( LowerBy( stem->Last(), q.GetMiddlePoint( 0, 614 ) ), 0, 102, q.Height() )
		&& q.Test( stem->RightLocalLinearity( half ) <= Part( 153, q.Height() ) )
		&& q.Test( stem->LeftLocalLinearity( half ) <= Part( 153, q.Height() ) )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 102, 153, q.Height(), 358 )
		&& q.Direction( stem->Angle(), 65, 80, 120, 140, 512, 0 )
		&& q.AtMost( stem->LeftLocalLinearity( Part( 409, q.Height() ) )
			+ stem->RightLocalLinearity( Part( 307, q.Height() ) ), 102, 153, q.Height() );
}

static void NativePatternC35( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The first stem must already be found here: its length limits how much the second one may
	// have in common with it.
	const auto first = s.Segment( 1 );
	generator->LocalizeStartByBareExtremum( newRect( s.GetMiddlePoint( 102, 0 ), s.GetMiddlePoint( 1024, 204 ) ), -85,
		CFit() );
	generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 307, 0 ), s.GetMiddlePoint( 1024, 307 ) ), -45 );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetMinHeight( Part( 614, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->AcceptSingleIntersections( first, Part( 256, first->Length() ), 1 );
	// Lets the search go on without a second stem. The handlers for the arc depend on this and ask
	// IsPresent() before they use it.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC36( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance half = Part( 512, stem->Length() );
	// Compared with the first stem, this one may begin lower (512 parts instead of 307) and bend
	// more (204 instead of 153), but it has to reach further down, below 716 instead of 614.
	q.AtLeast( LowerBy( q.GetMiddlePoint( 0, 512 ), stem->First() ), 0, 102, q.Height(), 204 )
		&& q.AtLeast( LowerBy( stem->Last(), q.GetMiddlePoint( 0, 716 ) ), 0, 102, q.Height() )
		&& q.Test( stem->RightLocalLinearity( half ) <= Part( 204, q.Height() ) )
		&& q.Test( stem->LeftLocalLinearity( half ) <= Part( 204, q.Height() ) )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 102, 256, q.Height(), 358 )
		&& q.Direction( stem->Angle(), 65, 75, 120, 140 );
}

// The second stem is on the right of the first one, and about as long.
static void NativePatternC37( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), first = q.Segment( 1 );
	// The straight distance between the ends, so bends along a stem do not count in the comparison
	// of sizes.
	const auto chord = []( const CSegmentRef& s ) { return DistanceBetweenPoints( s->First(), s->Last() ); };
	// Distances to a stem are signed. For a stem running down the page they are negative on its
	// right, so these upper bounds push both ends to the right or close to the stem. The last
	// check measures the first chord in units of the second: if the second is 100 long, the bounds
	// for the first are about 60, 80, 125 and 175.
	q.AtMost( DistanceFromPointToSegment( stem->First(), first->GetSegment() ), -153, 102, q.Width(), 512 )
		&& q.AtMost( DistanceFromPointToSegment( stem->Last(), first->GetSegment() ), -153, 0, q.Width() )
		&& q.InRange( chord( first ), 614, 819, 1280, 1792, chord( stem ), 512, 307 );
}

static void NativePatternC38( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto first = s.Segment( 1 ), second = s.Segment( 2 );
	generator->SetBound( 300 );
	// The arc may share strokes with the first stem, which it leaves and meets again, so that stem
	// is unlocked. A second stem is locked further down instead.
	generator->RemoveImageLock( first );
	// The stem's angle plus 90 points to its left on the page: a stem at 100 gives 190. The bulge
	// is therefore sought on that side however the stem leans.
	generator->LocalizeMiddleByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 614, 614 ) ),
		NormalizeAngle( first->Angle() + 90 ), CFit( 512 ).ShortChain( 0 ) );
	// Two kinds of start are offered: the beginning of the first stem, or a chain end in the right
	// half of the upper part.
	generator->LocalizeStartByHypothesisStart( first, CFit( 614 ) );
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 512, 0 ), s.GetMiddlePoint( 1024, 614 ) ),
		CFit().ShortChain( 0 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 256, min( s.Width(), s.Height() ) ) );
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtStart( -65 );
	generator->SetMaxHeight( Part( 614, s.Height() ) );
	generator->AcceptSingleIntersections( first, Part( 256, first->Length() ), 2 );
	// The second stem may be absent, so its length is read only inside this branch. Without it,
	// branchings stop the arc at both ends.
	if( second.IsPresent() ) {
		generator->AddImageLock( second );
		generator->AcceptSingleIntersections( second, Part( 204, second->Length() ), 2 );
	} else {
		generator->BranchingStopAtStart();
		generator->BranchingStopAtEnd();
	}
}

static void NativePatternC39( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The arc has to run downwards and end near its lowest point: Last() may be above Bottom() by
	// no more than about a tenth of the arc's height. RightLinearity() has a lower bound here,
	// unlike in the stems, because the arc must really bend. The last check keeps the leftmost
	// point from lying far above the start of the tangent.
	q.Test( arc->StartCurlLength() <= Part( 256, arc->TotalLength() ) )
		&& q.AtMost( arc->MaxStrictness(), 51, 153, q.Height(), 512 )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtLeast( LowerBy( arc->Last(), arc->First() ), 0, 102, q.Height() )
		&& q.AtLeast( LowerBy( arc->Last(), arc->Bottom() ), -102, 0, arc->Height(), 512 )
		&& q.AtLeast( LowerBy( q.GetMiddlePoint( 0, 614 ), arc->Top() ), 0, 307, q.Height(), 307 )
		&& q.AtLeast( LowerBy( q.GetMiddlePoint( 0, 665 ), arc->Left() ), 0, 102, q.Height(), 204 )
		&& q.AtLeast( arc->RightLinearity(), 204, 358, q.Width() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 102, arc->TotalLength() )
		&& q.AtLeast( LowerBy( arc->Extremum( 180 ), arc->Tangent().source ), -307, 0, arc->Height(), 880 );
}

// The arc lies on the left of the stem. Without a second stem it must not begin where the first one does.
static void NativePatternC40( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 ), second = q.Segment( 2 );
	// The extreme point at a right angle to the given base direction. With the stem as base it is
	// the bulge on the stem's left, with the tangent as base the bulge of the arc itself.
	const auto hill = [&]( TDirection base ) { return arc->Extremum( NormalizeAngle( base + 90 ) ); };
	// Equal indexes mean the very same starting point. HasPoint() is weaker, as it also holds for
	// a point further along the stem.
	const auto beginTogether = [&] { return arc->SourcePointIndex() == stem->SourcePointIndex(); };
	// Fewer than three intersections leave room for parting from the stem and coming back. If the
	// arc starts on the stem, its bulge must be off it, or the two would be one stroke. Without a
	// second stem the bulge must also be on the left, where the signed distance is not negative.
	// An arc that runs over the stem's start without starting there must begin off the stem and
	// touch it from the left.
	q.InRange( stem->SignedDistanceToPoint( arc->First() ), -1024, -819, 102, 307, q.Width() )
		&& q.AtMost( stem->SignedDistanceToPoint( arc->Last() ), 204, 716, q.Width() )
		&& q.Test( commonPartLength( stem, arc ) < Part( 512, stem->Length() ) )
		&& q.Test( numberOfIntersections( stem, arc ) < 3 )
		&& q.InRange( LowerBy( arc->First(), stem->First() ), -102, 102, 512, 614, q.Height(), 716, 512 )
		&& ( !stem->HasPoint( arc->First() ) || q.Test( !stem->HasPoint( hill( TangentAngle( arc ) ) ), 307 ) )
		&& ( second.IsPresent()
			|| ( q.Test( stem->SignedDistanceToPoint( hill( stem->Angle() ) ) >= 0 ) && q.Test( !beginTogether() ) ) )
		&& ( beginTogether() || !arc->HasPoint( stem->First() )
			|| ( q.Test( !stem->HasPoint( arc->First() ) ) && q.Test( stem->IsTouchedByStartFromLeft( arc ) ) ) );
}

// A const at namespace scope is local to its source unless declared extern, so the word is needed
// to reach the table from outside. The namespace keeps it apart from other tables called Patterns.
extern const CNativePatterns Patterns = {
	{ 32, NativePatternC32 }, { 60, NativePatternC32 }, { 263, NativePatternC32 }, { 550, NativePatternC32 },
	{ 3781, NativePatternC32 }, { 33, NativePatternC33 }, { 34, NativePatternC34 }, { 35, NativePatternC35 },
	{ 36, NativePatternC36 }, { 37, NativePatternC37 }, { 38, NativePatternC38 }, { 39, NativePatternC39 },
	{ 40, NativePatternC40 } };

} // namespace Native::C0032_LoopedStems
