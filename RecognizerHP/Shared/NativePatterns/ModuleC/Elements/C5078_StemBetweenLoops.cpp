// A tall stem (2) with a loop (1) or a hook (3) at its head. At its foot (4) is a ring or else an open bowl, from which
// a tie (5) leaves to the right; a spur (6) may point down to the left.
// Variables: 0 the way down the character and 1 whether it is straight enough for the stem; 2 the tie up to the stem
// and 3 whether that is more than a piece of the stem; 4 the tie behind the stem; 5 the rectangle of elements 1 to 4.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5078_StemBetweenLoops {

// Finds and rates a character made of a stem, its head, its foot and two optional strokes.
// Functions built on CSetupFrame tell a generator where and how to search; those built on
// CQualityFrame rate what was found, mostly in chains of && that stop at the first check returning
// false. Ratings made Alone look at an element by itself, later ones compare it with its
// neighbours. The numbered variables carry results between functions, so the way, the rectangle
// and the cut tie must be stored before later functions read them. The table at the end ties each
// function to its number.
static void NativePatternC5078( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CImageTools* const tools = s.Tools();
	const auto vars = s.Vars();
	// Angles grow from 0 at the right through 90 downwards, so -100 and 100 pick the top and
	// bottom points lying slightly to the left.
	const CImagePoint top = s.At( tools->VectorExtremumInRect( s.Rect(), -100 ) );
	const auto way = tools->GetShortestWay( top, s.At( tools->VectorExtremumInRect( s.Rect(), 100 ) ) );
	vars.SetLinear( 0, way );
	// Deviations to both sides are added, so a way that swings left and right counts as bent too.
	// Part counts in 1024ths: at a height of 1024 the sum must stay under 460. An undefined way
	// gives false before it is measured.
	vars.Set( 1, way->IsDefined() && way->RightLinearity() + way->LeftLinearity() < Part( 460, s.Height() ) );
	// CutTie only ever turns this flag on, so it has to start out false.
	vars.Set( 3, false );
}

// ---- The loop ----

// The gap in a ring is low, and the ring reaches beyond it by more than the margin. A gap near the tip in the one
// direction is lower still, and allowed only when that tip is also the one in the other direction.
template<class TMargin>
static bool RateRingGap( CQualityFrame& q, const TMargin& margin, TDirection tipSide, TDirection otherSide )
{
	const auto ring = q.Arc();
	// A closed ring has no gap to measure, so it passes at once.
	if( ring->MaxJumpLength() == 0 ) {
		return true;
	}
	const CImageSegment gap = ring->MaxJump();
	const TDistance gapHeight = abs( LowerBy( gap.source, gap.dest ) );
	const TDirection along = SafeSegmentAngle( gap );
	// Compares one end of the gap with the ring's outermost point in the given direction. The
	// margin is a function of that direction, because the loop uses the line thickness and the
	// foot ring a share of its own extent.
	const auto reachesBeyond = [&]( CImagePoint end, TDirection direction ) {
		return DistanceBetweenPoints( end, ring->Extremum( direction ) ) > margin( along );
	};
	const CImagePoint tip = ring->Extremum( tipSide );
	// Distance is measured along the ring, not straight across, so an end just around the tip
	// still counts as near.
	const auto isFarFromTip = [&]( CImagePoint end ) {
		return ring->GetPartBetween( tip, end )->TotalLength() >= Part( 153, ring->TotalLength() );
	};
	// Reaching beyond the gap on one side is enough. The distance from the tip is not itself
	// rated; it only decides whether the stricter rule applies. With a ring 1024 high and 2048
	// long, a gap of height 400 passes the first limit of 614, but if an end lies within 306 of
	// the tip, the limit becomes 307 and the gap fails.
	return q.Test( gapHeight < Part( 614, ring->Height() ) )
		&& q.Test( reachesBeyond( gap.dest, along ) || reachesBeyond( gap.source, NormalizeAngle( along + 180 ) ) )
		&& ( ( isFarFromTip( gap.dest ) && isFarFromTip( gap.source ) )
			|| ( q.Test( DistanceBetweenPoints( tip, ring->Extremum( otherSide ) ) == 0 )
				&& q.Test( gapHeight < Part( 307, ring->Height() ) ) ) );
}

// How wide a ring may be where it is pointed.
static TDistance TipWidth( const CQualityFrame& q )
{
	// The smaller share wins, so a narrow ring gets a tighter limit: with a frame 1024 wide and a
	// ring 400 wide, min( 307, 200 ) gives 200.
	return min( Part( 307, q.Width() ), Part( 512, q.Arc()->Width() ) );
}

// Sets up the search for the loop in the upper part of the frame. A null hypothesis is allowed,
// since a hook may take the loop's place.
static void NativePatternC5079( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto way = s.Vars().Linear( 0 );
	generator->SetCanCreateNullHypothesis( true );
	generator->IgnoreNonCircle();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxHeight( Part( 819, s.Height() ) );
	generator->SetCounterClockwise();
	generator->SetMaxWidth( Part( 512, s.Height() ) );
	// With a straight way, everything is locked for localization and then the way alone is
	// released, which ties the middle of the loop to the upper half of the way. The lock has to
	// come first, or it would cover the way again.
	if( s.Vars().Flag( 1 ) ) {
		generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( way );
		generator->LocalizeMiddle( way->Rect().TopHalf() );
		generator->SetReverseSearchDirection();
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

// Rates the loop by itself: little white in its outline, a top near the top of the frame, no
// internal part and a sufficient height.
static void NativePatternC5080( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	// The tip is at the bottom here: 70 points down and to the right, 130 down and to the left. A
	// gap near it is accepted only if both directions find the same point, that is, if the loop
	// ends in a point. The last check keeps the lower end narrow, with bounds at one and two times
	// TipWidth.
	q.AtMost( loop->WhiteSegmentsLength(), 102, 409, q.Height() )
		&& q.Test( LowerBy( loop->SafeRect().top, q.Rect().top ) < Part( 204, q.Height() ) )
		&& q.Test( !loop->HasInternalPart() )
		&& RateRingGap( q, [&]( TDirection ) { return q.LineThickness(); }, 70, 130 )
		&& q.AtLeast( loop->Height(), 51, 153, q.Height(), 716 )
		&& q.AtMost( DistanceBetweenPoints( loop->Extremum( 80 ), loop->Extremum( 130 ) ), 1024, 2048, TipWidth( q ),
			512 );
}

// The loop lies on the way down, which from now on begins at the loop's top.
static void NativePatternC5081( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CImageTools* const tools = q.Tools();
	const auto loop = q.Arc();
	const auto vars = q.Vars();
	const auto way = vars.Linear( 0 );
	const auto isOnWay = [&]( TDirection side ) {
		return way->DistanceTo( loop->Extremum( side ) ) < q.LineThickness();
	};
	// Without a straight way there is nothing to compare, so the function leaves without rating.
	// Otherwise the lower left or lower right of the loop must lie within a line thickness of the
	// way.
	if( !vars.Flag( 1 ) || !q.Test( isOnWay( 120 ) || isOnWay( 60 ) ) ) {
		return;
	}
	// Touching the way is not enough: the shared stretch must cover more than 819/1024 of the
	// loop's height, so that one whole side of the loop is part of the way down.
	const auto shared = commonPart( way, loop );
	if( !( q.Test( shared->IsDefined() ) && q.Test( shared->Height() > Part( 819, loop->Height() ) ) ) ) {
		return;
	}

	const CImagePoint bottom = q.At( tools->VectorExtremumInRect( q.Rect(), 91 ) );
	const auto rest = tools->GetShortestWay( loop->Extremum( 100 ), bottom );
	// If nothing leads from the loop to the bottom, the flag is cleared, so that the stem search
	// is not confined to a way that does not fit this loop.
	if( !rest->IsDefined() ) {
		vars.Set( 1, false );
		return;
	}
	// The new way follows the loop from its top to the point where the rest leaves it, then the
	// rest itself. If the two share nothing, the stored way is kept.
	const auto joint = commonPart( rest, loop );
	if( q.Test( joint->IsDefined() ) ) {
		vars.SetLinear( 0, loop->GetPartBetween( loop->Extremum( -100 ), joint->First() )->UniteWith( rest ) );
		vars.Set( 1, way->IsDefined() );
	}
}

// ---- The stem ----

static void NativePatternC5082( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto loop = s.Arc( 1 );
	// The stem may run down the side of the loop, so the stretch between the loop's top and bottom
	// is released for it.
	if( loop.IsPresent() ) {
		generator->RemoveImageLock( loop->GetPartBetween( loop->Top(), loop->Bottom() ) );
	}
	// Confines the search to the stored way, which may already have been rebuilt to start at the
	// top of the loop.
	if( s.Vars().Flag( 1 ) ) {
		s.SearchOnlyAlong( generator, s.Vars().Linear( 0 ) );
	}
	// Three kinds of end are accepted, in ever smaller zones: a chain end in the lowest 308/1024
	// of the frame, a lowest point straight down in the lowest 205, and one at 80 degrees in the
	// lowest 154.
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1024 ), CFit().Place( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 819, 1024, 1024 ), 90, CFit().Place( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 870, 1024, 1024 ), 80, CFit().Place( 90 ) );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 95 );
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

// Rates the stem by itself: direction, gaps, height, straightness to either side, and a lower end
// close to the bottom of the frame.
static void NativePatternC5083( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// This height rating stands outside the chain, so its result does not keep the checks below
	// from running. The chain rates the height again with lower bounds.
	q.ForGenerator().AtLeast( stem->Height(), 512, 1024, q.Height() );
	// The inner range of directions is 45 to 125 and the outer one 35 to 140, so a stem may lean
	// either way around the vertical.
	q.Direction( stem->Angle(), 35, 45, 125, 140, 307, 307 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 204, q.Height(), 307 )
		&& q.AtLeast( stem->Height(), 307, 512, q.Height(), 512 )
		&& q.AtMost( stem->RightDimentionlessLinearity(), 204, 307, 153 )
		&& q.AtMost( stem->LeftDimentionlessLinearity(), 204, 307, 307 )
		&& q.Test( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ) < Part( 256, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 102, 204, q.Height() );
}

// Starts the common rectangle with the stem. This must happen before the hook and the foot widen
// it, because Set replaces whatever was stored. The loop is added only if the stem reaches far
// enough below it; otherwise && skips the widening.
static void NativePatternC5084( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const auto loop = q.Arc( 1 );
	q.Vars().Set( 5, stem->Rect() );
	if( loop.IsPresent() ) {
		q.Test( LowerBy( stem->SafeRect().bottom, loop->SafeRect().bottom ) > Part( 307, q.Height() ) )
			&& q.Vars().Widen( 5, loop );
	}
}

// ---- The hook: sought only where there is no loop ----

static void NativePatternC5085( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	// A loop already forms the head, so the generator is cleaned up, and the null hypothesis
	// allowed below lets the search go on without a hook.
	if( s.Arc( 1 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	// The hook is drawn towards the stem: it ends where the stem starts, or at a chain end of the
	// stem in the upper 409/1024 of the stem's rectangle.
	generator->LocalizeEndByHypothesisStart( stem );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 409 ), stem, CFit() );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetCounterClockwise();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMaxHeight( Part( 819, s.Height() ) );
}

// Rates the hook by itself. It must stay high in the frame and may bulge to one side only: the
// left deviation is held under a line thickness, while the right one may grow with the frame
// width. A tangent pointing upwards passes at any width, one turned past 150 only if the hook is
// wider than half the frame.
static void NativePatternC5086( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.AtLeast( LowerBy( q.Rect().bottom, hook->SafeRect().bottom ), 307, 409, q.Height() )
		&& q.Test( LowerBy( hook->SafeRect().top, q.Rect().top ) < Part( 204, q.Height() ) )
		&& q.Test( hook->LeftLinearity() < q.LineThickness() )
		&& q.InRange( hook->RightLinearity(), 0, 0, 1024, 1024, q.Width() )
		&& q.Test( IsAngleLess( TangentAngle( hook ), 0 )
			|| ( IsAngleMore( TangentAngle( hook ), 150 ) && hook->Width() > Part( 512, q.Width() ) ) );
}

// Negative distances from the stem lie on its right, the side where the tie leaves, so the hook
// must begin there. Only a hook that passes widens the rectangle.
static void NativePatternC5087( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	q.Test( q.Segment( 2 )->SignedDistanceToPoint( hook->First() ) < 0 ) && q.Vars().Widen( 5, hook );
}

// ---- The foot: a ring ----

static void NativePatternC5088( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	generator->IgnoreNonCircle();
	// The ring may share its side with the stem, so the stem is released. The ring runs clockwise,
	// against the direction of the loop at the head, and its middle is sought in the lower half of
	// the stem.
	generator->RemoveImageLock( stem );
	generator->SetClockwise();
	generator->LocalizeMiddle( RelativeRect( stem->Rect(), 0, 512, 1024, 921 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetMinHeight( Part( 102, s.Height() ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxHeight( Part( 819, s.Height() ) );
}

// Rates the foot ring by itself. Unlike the loop, it may have an internal part, provided that part
// is shorter than the ring is wide.
static void NativePatternC5089( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// Here the tip is at the top, between -120 at the upper left and -60 at the upper right. The
	// pointed end may be wider than the loop's: the bounds are one and three times TipWidth.
	q.AtMost( ring->WhiteSegmentsLength(), 102, 307, q.Height() )
		&& q.Test( LowerBy( ring->SafeRect().top, q.Rect().top ) > Part( 204, q.Height() ) )
		&& q.Test( LowerBy( q.Rect().bottom, ring->SafeRect().bottom ) < Part( 409, q.Height() ) )
		&& ( !ring->HasInternalPart() || q.Test( ring->InternalPart()->TotalLength() < ring->Width() ) )
		&& RateRingGap( q, [&]( TDirection along ) { return Part( 409, ring->Extent( along ) ); }, -120, -60 )
		&& q.AtMost( DistanceBetweenPoints( ring->Extremum( -110 ), ring->Extremum( -70 ) ), 1024, 3072, TipWidth( q ),
			768 );
}

// Rates the ring against the stem. A shared stretch is required first, since the later checks read
// its ends. The stem may cross the ring at most once and run on only a little after leaving it.
// The ring's upper right must lie on the stem or be less than a line thickness away along the
// ring.
static void NativePatternC5090( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 4 );
	const auto ring = q.Arc();
	const auto stem = q.Segment( 2 );
	const auto shared = commonPart( stem, ring );
	q.Test( shared->IsDefined() )
		&& q.Test( numberOfIntersections( stem, ring ) < 2 )
		&& q.AtMost( stem->GetEndPart( shared->Last() )->Height(), 102, 409, q.Height(), 512 )
		&& q.Test( stem->ContainsPoint( ring->FindExtremum( -60 ) )
			|| ring->GetPartBetween( ring->Extremum( -60 ), shared->First() )->TotalLength() < q.LineThickness() );
}

// ---- The foot: a bowl ----

static void NativePatternC5091( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	generator->SetCounterClockwise();
	generator->IgnoreCircle();
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	// The bowl continues the stem, starting at its end or at a chain end in the lowest 308/1024 of
	// its rectangle.
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 716, 1024, 1024 ), stem, CFit() );
	generator->DirectionStopAtEnd( -135 );
	generator->SetMaxHeight( Part( 819, s.Height() ) );
}

// Rates the bowl by itself. To count as open it must finish at its own highest point, with a
// tangent between -135 and -45 and no curl at the end. The inner and outer limits of that
// direction are equal, so no range lies between them.
static void NativePatternC5092( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.Test( LowerBy( bowl->SafeRect().top, q.Rect().top ) > Part( 204, q.Height() ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 307, q.Height() )
		&& q.AtMost( bowl->Height(), 768, 819, q.Height(), 307 )
		&& q.Test( LowerBy( q.Rect().bottom, bowl->SafeRect().bottom ) < Part( 409, q.Height() ) )
		&& q.Direction( TangentAngle( bowl ), -135, -135, -45, -45 )
		&& q.Test( bowl->Last().y == bowl->SafeRect().top )
		&& q.Test( !bowl->HasEndCurl() )
		&& q.AtMost( bowl->Width(), 307, 512, q.Height(), 307 );
}

// The bowl must finish on the stem or to its right, and up to two intersections are allowed, where
// the ring may have only one.
static void NativePatternC5093( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 4 );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 2 );
	if( !( q.Test( stem->SignedDistanceToPoint( bowl->Last() ) <= 0 )
		&& q.Test( numberOfIntersections( bowl, stem ) <= 2 ) ) )
	{
		return;
	}
	const auto shared = commonPart( stem, bowl );
	// Without a shared stretch there is no joint to measure from, so nothing more is rated.
	// Otherwise the bowl may sink only slightly below the last shared point.
	if( shared->IsDefined() ) {
		q.AtMost( LowerBy( bowl->SafeRect().bottom, shared->Last() ), 0, 102, q.Height() );
	}
}

// The foot, whichever it is, only widens the rectangle.
static void NativePatternC5094( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, InCompound );
	// Alternative 1 of the foot is the ring and 2 the bowl; the tie functions read them under the
	// same numbers.
	for( const int alternative : { 1, 2 } ) {
		const auto foot = q.Compound().Arc( alternative );
		if( foot.IsPresent() ) {
			q.Vars().Widen( 5, foot );
		}
	}
}

// ---- The tie: it may be missing between a tall loop and a tall ring ----

static void NativePatternC5095( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto loop = s.Arc( 1 ), ring = s.Compound( 4 ).Arc( 1 ), bowl = s.Compound( 4 ).Arc( 2 );
	const auto stem = s.Segment( 2 );
	// An absent arc counts as not tall, so both loop and ring must exist before the tie may be
	// left out.
	const auto isTall = [&]( const CArcRef& arc ) {
		return arc.IsPresent() && arc->Height() > Part( 204, s.Height() );
	};
	if( isTall( loop ) && isTall( ring ) ) {
		generator->SetCanCreateNullHypothesis( true );
	}
	// From a ring, the tie starts at the ring's left edge, or on the stem near the ring's upper
	// left. The stretch shared by ring and stem is released so that the tie can pass through it.
	if( ring.IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( ring->Rect(), 0, 0, 204, 1024 ), ring, CFit() );
		generator->LocalizeStartByHypothesisChainEnd( newRect3( ring->Extremum( -120 ), Part( 307, s.Height() ) ), stem,
			CFit() );
		generator->AcceptSingleIntersections( ring, Part( 307, s.Height() ), 1 );
		const auto shared = commonPart( ring, stem );
		if( shared->IsDefined() ) {
			generator->RemoveImageLock( shared );
		}
	} else {
		// Without a ring the bowl is used unchecked, so this branch requires it to be present. The
		// tie then starts at the bowl's end or along its upper edge.
		generator->LocalizeStartByHypothesisChainEnd( newRect3( bowl->Last(), Part( 204, s.Height() ) ), bowl, CFit() );
		generator->LocalizeStartByHypothesisEnd( bowl );
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( bowl->Rect(), 0, 0, 1024, 204 ), bowl, CFit() );
		generator->AcceptSingleIntersections( bowl, Part( 307, s.Height() ), 1 );
	}
	generator->AcceptSingleIntersections( stem, Part( 204, s.Height() ), 1 );
	// The tie must leave to the right: its end is sought in the right 308/1024 of the frame, away
	// from the very top and the lower part.
	generator->LocalizeEndByDirection( s.RelativeRect( 716, 102, 1024, 819 ), 0 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetMinLength( Part( 512, s.LineThickness() ) );
}

// Rates the tie by itself: it keeps clear of the top and bottom of the frame, and its end must be
// bare.
static void NativePatternC5096( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tie = q.Arc();
	q.Test( LowerBy( tie->SafeRect().top, q.Rect().top ) > Part( 102, q.Height() ) )
		&& q.Test( LowerBy( q.Rect().bottom, tie->SafeRect().bottom ) > Part( 102, q.Height() ) )
		&& q.Test( tie->IsBareEnd( Part( 256, q.Height() ) ), 614 );
}

// Cuts the tie at the stem. Where they do not meet, variables 2 and 3 stay as they are.
static void CutTie( const CQualityFrame& q )
{
	const auto tie = q.Arc();
	const auto stem = q.Segment( 2 );
	const auto vars = q.Vars();
	// Stores the whole tie first, so that variable 4 holds a usable arc even if the stem is not
	// met.
	vars.SetArc( 4, tie );
	// The same overlap is taken twice, as its points follow the first argument. If the tie climbs
	// the stem from B up to A, the piece behind starts at A and the piece before ends at B. If it
	// runs down instead, both cuts fall at the lower point and the shared stretch belongs to the
	// piece before.
	const auto alongTie = commonPart( tie, stem ), alongStem = commonPart( stem, tie );
	if( alongTie->IsDefined() && alongStem->IsDefined() ) {
		vars.SetArc( 4, tie->GetEndPart( alongTie->Last() ) );
		vars.SetArc( 2, tie->GetStartPart( alongStem->Last() ) );
		// A first piece lying wholly on the stem is no crossing, so the flag stays off.
		if( !stem->ContainsObject( vars.Arc( 2 ) ) ) {
			vars.Set( 3, true );
		}
	}
}

// A tie that crosses the stem is flat before it, between loop and ring, and goes on well behind it.
static bool RateCrossingTie( CQualityFrame& q )
{
	// Called only when variable 3 is set, so the piece before the stem has been stored. That piece
	// may dip slightly below the ring's top and rise slightly above the loop's bottom; a missing
	// ring or loop sets no limit.
	const auto loop = q.Arc( 1 ), ring = q.Compound( 4 ).Arc( 1 ), before = q.Vars().Arc( 2 );
	return q.Test( q.Vars().Arc( 4 )->Width() > Part( 204, q.Width() ) )
		&& ( !ring.IsPresent()
			|| q.AtMost( LowerBy( before->SafeRect().bottom, ring->SafeRect().top ), 102, 153, q.Height() ) )
		&& ( !loop.IsPresent()
			|| q.AtLeast( LowerBy( before->SafeRect().top, loop->SafeRect().bottom ), -102, 0, q.Height() ) )
		&& q.AtMost( before->Height(), 204, 307, q.Height() );
}

// The tie does not touch the hook, and a way between them leads over the hook's top.
static bool RateTieUnderHook( CQualityFrame& q )
{
	const auto tie = q.Arc(), hook = q.Arc( 3 );
	if( !q.Test( !hasCommonPoints( hook, tie ) ) ) {
		return false;
	}
	// If the shortest way from the hook's start to the tie's end passes near the hook's top, the
	// two are joined only through hook and stem. A shorter link would bypass the top and fail.
	// With no way at all there is no such link, and the tie passes.
	const auto way = q.Tools()->GetShortestWay( hook->First(), tie->Last() );
	return !way->IsDefined() || q.Test( way->DistanceTo( hook->Top() ) < Part( 512, hook->Height() ) );
}

// Rates the tie against all earlier elements and cuts it at the stem on the way.
static void NativePatternC5097( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tie = q.Arc(), loop = q.Arc( 1 ), ring = q.Compound( 4 ).Arc( 1 ), bowl = q.Compound( 4 ).Arc( 2 );
	const auto stem = q.Segment( 2 );
	const auto behind = q.Vars().Arc( 4 );
	// Takes the lowest point of the stem and of whichever foot is present. A tie reaching too near
	// that level is turned down before any variable is changed.
	int bottom = stem->SafeRect().bottom;
	for( const CArcRef& foot : { bowl, ring } ) {
		if( foot.IsPresent() ) {
			bottom = max<int>( bottom, foot->SafeRect().bottom );
		}
	}
	if( !q.Test( LowerBy( bottom, tie->SafeRect().bottom ) > Part( 102, q.Height() ) ) ) {
		return;
	}

	// Must come before the chain below, which reads variable 3 and, for a crossing tie, the pieces
	// stored here.
	CutTie( q );
	const auto startsOn = [&]( const CArcRef& arc ) {
		return arc.IsPresent() && arc->ContainsPoint( tie->SourcePointIndex() );
	};
	// Collects the two alternatives for the tie's start apart from q, which takes over their
	// outcome: either it starts on the loop or the bowl, or its first point lies not too far to
	// the right of the stem. The checks for loop, bowl and hook apply only where those exist.
	CAny any;
	( !q.Vars().Flag( 3 ) || RateCrossingTie( q ) )
		&& q.Test( !behind->IsCircle() )
		&& q.Test( behind->RightLinearity() + behind->LeftLinearity() < Part( 153, q.Height() )
			|| min( behind->RightLinearity(), behind->LeftLinearity() ) < q.LineThickness() )
		&& q.Test( stem->SignedDistanceToPoint( tie->Last() ) < 0 )
		&& ( !bowl.IsPresent() || q.Test( bowl->SignedDistanceToPoint( tie->Last() ) > 0
			|| LowerBy( bowl->SafeRect().top, tie->Last() ) > Part( 102, q.Height() ) ) )
		&& q.Take( any, any.Test( startsOn( loop ) || startsOn( bowl ) )
			|| any.AtLeast( stem->SignedDistanceToPoint( tie->First() ), -204, -153, q.Width() ) )
		&& ( !loop.IsPresent() || ( q.Test( loop->DistanceTo( tie->Last() ) > Part( 204, q.Width() ) )
			&& q.AtMost( LowerBy( loop->SafeRect().bottom, behind->First() ), 153, 204, q.Height() ) ) )
		&& ( !q.Arc( 3 ).IsPresent() || RateTieUnderHook( q ) );
}

// ---- The spur ----

static void NativePatternC5098( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto loop = s.Arc( 1 ), before = s.Vars().Arc( 2 );
	const auto stem = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// With a loop, the spur starts on the stem near the loop's lower left. With a hook, the
	// generator is cleaned up. With neither, the spur may start from most of the stem below its
	// upper fifth.
	if( loop.IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( newRect3( loop->Extremum( 120 ), Part( 409, s.Height() ) ), stem,
			CFit() );
	} else if( s.Arc( 3 ).IsPresent() ) {
		generator->CleanUp();
	} else {
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 204, 716, 1024 ), stem, CFit() );
	}
	// A tie that crosses the stem can carry the spur on its left piece. Variable 2 describes such
	// a piece only when variable 3 is set, hence both conditions.
	if( s.Arc( 5 ).IsPresent() && s.Vars().Flag( 3 ) ) {
		generator->AcceptSingleIntersections( before, Part( 102, s.Height() ), 1 );
		generator->LocalizeStartByHypothesisChainEnd( s.Rect().LeftHalf(), before, CFit( 512 ) );
	}
	generator->SetMaxLength( Part( 716, s.Height() ) );
	generator->SetDirection( 135 );
	generator->SetLinearity( Part( 102, s.Height() ) );
}

// Keeps the spur in the middle of the height. In a frame 1024 high, its top must lie about 153 to
// 717 below the upper edge and its bottom less than 820 below it.
static void NativePatternC5099( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect spur = q.Segment()->SafeRect(), rect = q.Rect();
	q.Test( LowerBy( rect.bottom, spur.bottom ) > Part( 204, q.Height() ) )
		&& q.AtLeast( LowerBy( rect.bottom, spur.top ), 307, 307, q.Height() )
		&& q.AtLeast( LowerBy( spur.top, rect.top ), 153, 153, q.Height() );
}

// Rates the spur against the others: it must finish on the left, positive side of the stem, and
// start no more than slightly below the loop.
static void NativePatternC5100( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment(), stem = q.Segment( 2 );
	const auto loop = q.Arc( 1 ), before = q.Vars().Arc( 2 );
	// Where spur and tie share a stretch, the spur's parts after and before it are tested for
	// touches from opposite sides, which asks for a real crossing. Without a shared stretch there
	// is nothing to rate.
	const auto rateCrossing = [&] {
		const auto shared = commonPart( spur, before );
		return !shared->IsDefined()
			|| ( q.Test( spur->GetEndPart( shared->Last() )->IsTouchedByStartFromRight( before ) )
				&& q.Test( spur->GetStartPart( shared->First() )->IsTouchedByStartFromLeft( before ) ) );
	};
	q.Test( stem->SignedDistanceToPoint( spur->Last() ) > 0 )
		&& ( !q.Vars().Flag( 3 ) || rateCrossing() )
		&& ( !loop.IsPresent() || q.AtMost( LowerBy( loop->SafeRect().bottom, spur->First() ), 51, 153, q.Height() ) );
}

// Loop and ring with neither a spur nor a tie.
static void NativePatternC5101( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// This combination arises when both the tie and the spur were left out by a null hypothesis;
	// it gets a fixed rating because neither stroke is there to be rated.
	if( q.Arc( 1 ).IsPresent() && q.Compound( 4 ).Arc( 1 ).IsPresent() && !q.Segment().IsPresent()
		&& !q.Arc( 5 ).IsPresent() )
	{
		q.Constant( 512 );
	}
}

// The whole is taller than wide, and reaches below the base line.
static void NativePatternC5102( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect rect = q.Vars().Rect( 5 );
	// Variable 5 covers only elements 1 to 4, so a long tie or spur does not make the character
	// count as wide. At a height of 1024 the width must stay under 972.
	q.Test( SafeRectWidth( rect ) < Part( 972, SafeRectHeight( rect ) ) )
		&& q.Test( LowerBy( q.Rect().bottom, q.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine() )
			> Part( 102, q.Height() ), 307 );
}

// A const object at namespace scope is local to its file by default, so extern is needed to make
// the table visible elsewhere. A new function takes effect through this table only if it is
// entered with its number.
extern const CNativePatterns Patterns = {
	{ 5078, NativePatternC5078 }, { 5079, NativePatternC5079 }, { 5080, NativePatternC5080 },
	{ 5081, NativePatternC5081 }, { 5082, NativePatternC5082 }, { 5083, NativePatternC5083 },
	{ 5084, NativePatternC5084 }, { 5085, NativePatternC5085 }, { 5086, NativePatternC5086 },
	{ 5087, NativePatternC5087 }, { 5088, NativePatternC5088 }, { 5089, NativePatternC5089 },
	{ 5090, NativePatternC5090 }, { 5091, NativePatternC5091 }, { 5092, NativePatternC5092 },
	{ 5093, NativePatternC5093 }, { 5094, NativePatternC5094 }, { 5095, NativePatternC5095 },
	{ 5096, NativePatternC5096 }, { 5097, NativePatternC5097 }, { 5098, NativePatternC5098 },
	{ 5099, NativePatternC5099 }, { 5100, NativePatternC5100 }, { 5101, NativePatternC5101 },
	{ 5102, NativePatternC5102 } };

} // namespace Native::C5078_StemBetweenLoops
