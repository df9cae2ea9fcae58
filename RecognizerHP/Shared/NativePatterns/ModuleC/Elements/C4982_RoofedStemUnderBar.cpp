// A bar (1) over a clockwise stem (2) with a roof (3); a beak at the stem's head (4) or at the start of the roof (5).
// Variables: 0 the stem up to its corner, 1 from the corner on, 2 from the corner to the bottom; 3 whether the corner
// is a loop; 4 the rectangle of the letter under the bar.
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4982_RoofedStemUnderBar {

// ---- The bar ----

// A flat way along the top of the character is the bar.
static void NativePatternC4982( CProgramState& state, CTypifiedObjectBase* )
{
	// The bar is looked for in two ways. A traced way that looks like a bar confines the search to
	// itself; failing that, fixed places in the upper part of the character guide it. The settings
	// after the branch hold for both.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Angles run clockwise from the right, with -90 straight up. These two points are therefore
	// the far left and the far right of the upper half, with some favour for height. At -25 a
	// point 10 further to the right still outweighs one 20 higher.
	const auto left = s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -150 ),
		right = s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -25 );
	const auto way = s.Tools()->GetShortestWay( s.At( left ), s.At( right ) );
	// Sizes are in 1024ths. In a character 200 wide and 100 high the way must be wider than about
	// 140, begin within about 10 of the top, be less than about 30 high and hold the topmost
	// point. A way that dips into the letter fails on height, and one that misses the highest
	// stroke fails on the last test.
	if( way->IsDefined() && way->Width() > Part( 716, s.Width() )
		&& LowerBy( way->SafeRect().top, s.Rect().top ) < Part( 102, s.Height() )
		&& way->Height() < Part( 307, s.Height() )
		&& way->ContainsPoint( s.Tools()->VectorExtremumInRect( s.Rect(), -90 ) ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		// The three rectangles meet at 307 and 716, so together they cover the top band without a
		// gap: the start on the left, the end on the right, the middle between them.
		generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 307, 307 ), 180, CFit().Place( -135 ) );
		generator->LocalizeEndByDirection( s.RelativeRect( 716, 0, 1024, 307 ), 0, CFit().Place( -45 ) );
		generator->LocalizeMiddle( s.RelativeRect( 307, 0, 716, 307 ), CFit( 512 ).Place( -90 ) );
	}
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 256, s.Width() ) );
	generator->SetEndIndent( Part( 409, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
}

static void NativePatternC4983( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// This rating stands outside the chain below, which has a stricter demand on width of its own
	// (307 to 512).
	q.ForGenerator().AtLeast( bar->Width(), 102, 1024, q.Width() );
	// The room for a letter is tested twice, as a share of the height and in pixels. At a height
	// of 2, a room of 1 lies between the limits 0.8 and 1.4 and might pass as a share, but it is
	// not more than one pixel.
	const TDistance room = LowerBy( q.Rect().bottom, bar->SafeRect().bottom );
	q.Test( bar->IsBareEnd( Part( 256, q.Width() ) ), 716 )
		&& q.Direction( bar->Angle(), -60, -30, 30, 70, 0, 307 )
		&& q.AtLeast( bar->Width(), 307, 512, q.Width() )
		&& q.AtMost( LowerBy( bar->SafeRect().top, q.Rect().top ), 102, 307, q.Height() )
		&& q.AtLeast( room, 409, 716, q.Height() )
		&& q.Test( room > Px( 1 ) )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 204, 307, q.Height() )
		&& q.AtMost( bar->MaxJumpLength(), 102, 307, q.Width() );
}

// ---- The stem ----

static void NativePatternC4984( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bar = s.Segment( 1 );
	generator->SetClockwise();
	// The search for the head starts one row below the bar's rectangle, so that the bar itself
	// cannot supply the point furthest up and to the right.
	const CImagePoint corner = SafeRectLeftBottom( bar->Rect() );
	const auto head = s.Tools()->VectorExtremumInRect( newRect( CImagePoint( corner.x, corner.y + 1 ),
		SafeRectRightBottom( s.Rect() ) ), -45 );
	// The extremum is -1 if the rectangle holds no point. The start is then guided only by the
	// direction given below.
	if( head != -1 ) {
		generator->LocalizeStartByChainEnd( newRect3( s.At( head ), Part( 102, s.Height() ) ), CFit() );
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 819 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 102, 1024, 512 ), -45, CFit( 512 ).Place( -90 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	// Contact with the bar is let through here because a loop may touch it. C4986 sorts the cases
	// out and refuses contact elsewhere on the stem.
	generator->AcceptSingleIntersections( bar, Part( 614, s.Width() ), 1 );
}

static void NativePatternC4985( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Linear();
	q.AtMost( stem->MaxJumpLength(), 51, 204, q.Height() )
		&& q.AtMost( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ), 102, 204, q.Height() );
}

// Leaves all variables. Only a loop at the corner may touch the bar.
static void NativePatternC4986( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	const auto vars = q.Vars();
	// The tail is what follows the lowest point. It may be empty, and the test of its side further
	// down is then skipped.
	const auto tail = stem->GetEndPart( stem->Bottom() );
	const auto extreme = stem->FindExtremum( -45 );
	CImagePoint corner = q.At( extreme );
	// Variables 1 and 2 are set before the first test because that test reads variable 2 back. The
	// corner is at first the point furthest up and to the right. If a loop moves it later,
	// variable 1 is cut anew, but variable 2 still begins at this first point.
	vars.SetArc( 1, stem->GetEndPart( corner ) );
	vars.SetArc( 2, stem->GetPartBetween( corner, stem->Bottom() ) );
	if( !q.Test( vars.Arc( 2 )->Height() > Part( 102, q.Height() ) ) ) {
		return;
	}
	vars.SetArc( 0, stem->GetStartPart( corner ) );
	vars.Set( 3, false );
	// When the stem comes back to its first point, the start part up to that point is a closed
	// loop. It replaces the plain corner only if it holds the extreme point and is more than a
	// tenth of the character's width across; a smaller one leaves the values set above.
	if( stem->SelfCrossAtStart() ) {
		const auto loop = stem->GetStartPart( stem->First() );
		if( loop->ContainsPoint( extreme ) && preciseDistance( loop->Diameter() ) > Part( 102, q.Width() ) ) {
			corner = stem->First();
			vars.SetArc( 0, loop );
			vars.SetArc( 1, stem->GetEndPart( corner ) );
			vars.Set( 3, true );
		}
	}
	const bool isLoop = vars.Flag( 3 );
	const auto common = commonPart( bar, stem );
	// The depth is taken after the corner may have moved to the crossing. A crossing lies below
	// its loop, so it may be much deeper than a plain corner: at a height of 100 the limits are
	// about 40 and 60 with a loop, but 5 and 15 without.
	const TDistance depth = LowerBy( corner, stem->SafeRect().top );
	// The loop flag picks which point is measured from the bar: the stem's top for a loop, the
	// corner otherwise. Variable 4 is set at the end of the chain, so only a stem that passed
	// leaves its rectangle for the roof and the beaks to widen.
	q.Test( !common->IsDefined() || ( isLoop && vars.Arc( 0 )->ContainsObject( common ) ) )
		&& q.AtMost( tail->Height(), 512, 614, stem->Height() )
		&& ( isLoop
			? q.AtMost( depth, 409, 614, q.Height() )
				&& q.InRange( bar->SignedDistanceToPoint( stem->Top() ), 0, 0, 409, 614, q.Height() )
				&& q.InRange( stem->Height(), 307, 512, 1024, 1024, q.Height() )
			: q.AtMost( depth, 51, 153, q.Height() )
				&& q.InRange( bar->SignedDistanceToPoint( corner ), 0, 102, 409, 614, q.Height() )
				&& q.InRange( stem->Height(), 307, 512, 921, 1024, q.Height() ) )
		&& q.AtMost( vars.Arc( 1 )->MaxStrictness(), 102, 204, q.Height() )
		&& ( tail->TotalLength() == 0 || q.Test( vars.Arc( 2 )->SignedDistanceToPoint( stem->Last() ) > 0 ) )
		&& q.Test( !q.Tools()->GetShortestWay( stem->First(), bar->Last() )->IsDefined() || isLoop, 512 )
		&& vars.Set( 4, stem->Rect() );
}

// ---- The roof ----

// It may be the start of the stem; a stem with a loop has none.
static void NativePatternC4987( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto head = s.Vars().Arc( 0 );
	// The roof may run over the stem's own start, so that piece is freed for it.
	generator->RemoveImageLock( head );
	// A wide head can itself be the roof, so the search may come back empty. With a narrow head
	// and no loop, no null hypothesis is allowed and a roof is required.
	if( head->Width() > Part( 204, s.Width() ) && !s.Vars().Flag( 3 ) ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->LocalizeMiddle( head->Rect() );
	}
	// The null hypothesis is allowed before CleanUp, so that the character can go on without a
	// roof.
	if( s.Vars().Flag( 3 ) ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	generator->SetCounterClockwise();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 102, 512, 512 ), -135 );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 102, 1024, 512 ), -45 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 307, 716, 614 ), CFit( 512 ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

// The roof starts under the first half of the bar, and meets the bar only away from its ends.
static bool RateRoofAlongBar( CQualityFrame& q )
{
	const auto roof = q.Linear();
	const auto bar = q.Segment( 1 );
	// Projections run from 0 at the bar's start to 1024 at its end. A roof that starts at 614 lies
	// midway between the limits 512 and 716 and keeps part of the quality; from 716 on it fails.
	const auto along = [&]( CImagePoint point ) { return ProjectionPointToSegment( point, bar->GetSegment() ); };
	if( !q.AtMost( along( roof->First() ), 512, 716 ) ) {
		return false;
	}
	// No contact passes at once. Otherwise both ends of the contact are rated. AtMost leaves
	// nothing at its second limit, 1024, so the exact end needs a constant to avoid outright
	// rejection.
	const auto common = commonPart( bar, roof );
	// At the very end of the bar a trace of the quality is left.
	return !common->IsDefined() || ( q.AtLeast( along( common->First() ), 0, 102 )
		&& ( along( common->Last() ) == Ratio( 1024 ) ? q.Constant( 1 )
			: q.AtMost( along( common->Last() ), 921, 1024 ) ) );
}

static void NativePatternC4988( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto roof = q.Linear();
	const auto vars = q.Vars();
	const auto head = vars.Arc( 0 ), body = vars.Arc( 1 ), shaft = vars.Arc( 2 );
	// The roof's end has to meet the start of the body, measured both as the nearest gap and from
	// point to point, while the roof's start stays clear of the body and to its left. A head
	// longer than the line is thick must share a stretch with the roof; a shorter one needs no
	// explaining. The rectangle is widened last, so a rejected roof does not change it.
	q.AtMost( min( roof->DistanceTo( body->First() ), body->DistanceTo( roof->Last() ) ), 51, 153, q.Width() )
		&& q.AtMost( DistanceBetweenPoints( body->First(), roof->Last() ), 204, 256, q.Height() )
		&& q.Test( body->DistanceTo( roof->First() ) > Part( 102, q.Width() ) )
		&& q.Test( body->First().x > roof->First().x )
		&& q.Test( shaft->Height() > Part( 102, q.Height() ) )
		&& q.Test( shaft->SignedDistanceToPoint( roof->First() ) > 0 )
		&& ( head->TotalLength() <= q.LineThickness() || q.Test( commonPart( head, roof )->IsDefined() ) )
		&& RateRoofAlongBar( q )
		&& q.AtMost( roof->Height(), 460, 512, q.Arc( 2 )->Height() )
		&& vars.Widen( 4, roof );
}

// ---- The beak at a loop ----

static void NativePatternC4989( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto body = s.Vars().Arc( 1 );
	// At most one of the two beak searches is open: this one needs a loop, while C4993 needs a
	// roof and no loop.
	if( !s.Vars().Flag( 3 ) ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	// Negative values reach outside the rectangle. For a body 100 by 100, the second box extends
	// about 10 to the left and 20 above, to catch a beak that is not joined to the body's own end.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( body->Rect(), 0, 0, 1024, 307 ), body, CFit( 102 ) );
	generator->LocalizeStartByChainEnd( RelativeRect( body->Rect(), -102, -204, 1024, 307 ), CFit( 512 ) );
	generator->SetDirection( 120 );
	generator->SetLinearity( Part( 102, s.Height() ) );
}

// A beak that points down or to the left.
static void NativePatternC4990( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto beak = q.Segment();
	q.Direction( beak->Angle(), 70, 80, 170, 190 ) && q.Test( beak->IsBareEnd( Part( 102, q.Height() ) ), 512 );
}

static void NativePatternC4991( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto beak = q.Linear();
	const auto stem = q.Arc( 2 ), body = q.Vars().Arc( 1 );
	// Contact with the stem must be one unbroken piece, and the body or the loop must start from
	// the beak on the proper side. Two separate touches would mean that the beak runs across the
	// stem.
	const auto rateContact = [&] {
		const auto common = commonPart( beak, stem );
		return q.Test( common->IsDefined() ) && q.Test( common->NumberOfParts() == 1 )
			&& q.Test( beak->IsTouchedByStartFromRight( body ) || beak->IsTouchedByStartFromLeft( q.Vars().Arc( 0 ) ) );
	};
	// Without contact, the gap between the body and the beak's start is rated instead, up to about
	// a tenth of the width in full. In both cases the beak must end on the body's positive side.
	q.AtMost( beak->Height(), 512, 716, body->Height() )
		&& ( hasCommonPoints( beak, stem ) ? rateContact()
			: q.InRange( body->SignedDistanceToPoint( beak->First() ), 0, 0, 102, 153, q.Width() ) )
		&& q.Test( body->SignedDistanceToPoint( beak->Last() ) > 0 )
		&& q.Vars().Widen( 4, beak );
}

// The roof and the beak account for the stem's start.
static void NativePatternC4992( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto beak = q.Linear();
	const auto head = q.Vars().Arc( 0 ), roof = q.Arc( 3 );
	// The order matters: a missing or very short head, or a missing roof, returns before the test
	// is reached. Only a roof that shares nothing with a real head fails it.
	if( !head->IsDefined() || head->TotalLength() <= q.LineThickness() || !roof.IsPresent()
		|| !q.Test( commonPart( roof, head )->IsDefined() ) )
	{
		return;
	}
	TDistance rest = head->TotalLength() - commonPart( roof, head )->TotalLength();
	if( beak.IsPresent() && commonPart( beak, head )->IsDefined() ) {
		rest = rest - commonPart( beak, head )->TotalLength();
	}
	// If the rest is too long, the second choice still gives 102 of 1024, so an unexplained head
	// weakens the result without ruling it out.
	CAny any;
	q.Take( any, any.AtMost( rest, 1024, 2048, q.LineThickness() ) || any.Constant( 102 ) );
}

// ---- The beak of the roof ----

static void NativePatternC4993( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto roof = s.Arc( 3 );
	generator->SetCanCreateNullHypothesis( true );
	// The beak may lie on the stem's start, which is freed for that purpose.
	generator->RemoveImageLock( s.Vars().Arc( 0 ) );
	if( s.Vars().Flag( 3 ) ) {
		generator->CleanUp();
	}
	generator->SetDirection( 90 );
	// The roof's rectangle and first point are read only if there is a roof. The start is then
	// offered at a chain end in the roof's left half, at one near its first point, or at the
	// roof's own start.
	if( roof.IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( roof->Rect(), 0, 0, 512, 1024 ), roof, CFit() );
		generator->LocalizeStartByChainEnd( newRect3( roof->First(), Part( 204, s.Height() ) ) );
		generator->LocalizeStartByHypothesisStart( roof );
	} else {
		generator->CleanUp();
	}
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxLength( Part( 512, s.Height() ) );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC4994( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto beak = q.Segment();
	q.Direction( beak->Angle(), 30, 45, 135, 150 ) && q.InRange( beak->Height(), 0, 0, 307, 512, q.Height() );
}

static void NativePatternC4995( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto beak = q.Linear();
	// The beak starts on the roof or on its negative side, up to a fifth of the width away. It
	// must not touch the stem and needs a gap from it, or a piece of the stem could pass for a
	// beak.
	const auto stem = q.Arc( 2 ), roof = q.Arc( 3 );
	( roof->ContainsPoint( beak->SourcePointIndex() )
		|| q.InRange( roof->SignedDistanceToPoint( beak->First() ), -204, -204, 0, 0, q.Width() ) )
		&& ( !hasCommonPoints( roof, beak ) || q.Test( beak->IsTouchedByStartFromRight( roof ) ) )
		&& q.Test( !hasCommonPoints( stem, beak ) )
		&& q.AtLeast( distanceBetweenHypotheses( beak, stem ), 102, 204, q.Width() )
		&& q.Vars().Widen( 4, beak );
}

// The upper base line. The outline counts unless the bar touches the letter.
static void NativePatternC4996( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The bar is left out of the top, since the line belongs to the letter beneath it. Roof and
	// beaks are optional, so each is asked for its presence before it can raise the top or report
	// contact.
	CImagePoint top = q.Arc( 2 )->Top();
	bool touchesBar = hasCommonPoints( q.Arc( 2 ), q.Segment( 1 ) );
	for( const int i : { 3, 4, 5 } ) {
		const auto element = q.Linear( i );
		if( element.IsPresent() ) {
			top = HigherTop( top, element );
			touchesBar = touchesBar || hasCommonPoints( element, q.Segment( 1 ) );
		}
	}
	q.PlaceUpperBaseLine( top, !touchesBar );
}

// A const at namespace level is local to its source file unless declared extern, so the table
// could not be linked from elsewhere without that word. Each number must stay with its function.
extern const CNativePatterns Patterns = {
	{ 4982, NativePatternC4982 }, { 4983, NativePatternC4983 }, { 4984, NativePatternC4984 },
	{ 4985, NativePatternC4985 }, { 4986, NativePatternC4986 }, { 4987, NativePatternC4987 },
	{ 4988, NativePatternC4988 }, { 4989, NativePatternC4989 }, { 4990, NativePatternC4990 },
	{ 4991, NativePatternC4991 }, { 4992, NativePatternC4992 }, { 4993, NativePatternC4993 },
	{ 4994, NativePatternC4994 }, { 4995, NativePatternC4995 }, { 4996, NativePatternC4996 } };

} // namespace Native::C4982_RoofedStemUnderBar
