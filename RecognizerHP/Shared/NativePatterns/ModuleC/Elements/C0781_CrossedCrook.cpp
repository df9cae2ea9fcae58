// A bar (1) across a stem (2) whose top goes on in a crook (3). The stem's foot may carry a loop (4) or else a spur,
// and a stroke may lead from the bar's start down to the foot.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0781_CrossedCrook {

// Prepares the search for the bar, traced from left to right. Its start is an extreme to the left
// in the left half; its end is either an extreme to the right or a bare chain end, for which the
// window begins farther left, at 307 instead of 614.
static void NativePatternC781( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance width = s.Width();
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 204, 512, 1024 ), -177, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 614, 204, 1024, 870 ), 0, CFit( 512 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 204, 1024, 819 ), CFit( 716 ) );
	generator->SetLinearity( Part( 409, width ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetStartIndent( Part( 153, width ) );
	generator->SetEndIndent( Part( 153, width ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 153, width ) );
	// The bar may be longer than the character is wide, by half at most: a width of 60 allows 90.
	generator->SetMaxLength( Part( 1536, width ) );
	generator->SetDirection( 0 );
}

// Rates the bar alone. Its limits on the angle are sharp, both values of each pair being 46
// degrees from level.
static void NativePatternC782( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	CAny any;
	// A bar that is short for its thickness need not be straight, since the length is an
	// alternative to the linearity. The unit for the width is never less than the line thickness,
	// so a narrow character does not let a mere blot through as a bar.
	if( q.Direction( bar->Angle(), -46, -46, 46, 46 )
		&& q.AtMost( bar->MaxJumpLength(), 0, 153, q.Width(), 307 )
		&& q.Take( any, any.AtMost( LinearitySum( bar ), 215, 512, 716 )
			|| any.AtMost( bar->Length(), 1331, 2560, q.LineThickness() ) )
		&& q.AtLeast( bar->Width(), 512, 1126, max( Part( 71, q.Width() ), q.LineThickness() ) )
		&& q.AtMost( bar->Length(), 1126, 1536, q.Height(), 512 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bar->Extremum( 90 ) ), 0, 153, q.Height(), 512 ) )
	{
		// These three go to ForGenerator() and not to q directly, and they are reached only by a
		// bar that has passed the chain above.
		q.ForGenerator().Test( bar->IsBareStart( 0 ), 716 );
		q.ForGenerator().AtMost( bar->LeftLinearity() + bar->RightLinearity(), 0, 512, bar->Length(), 716 );
		q.ForGenerator().AtLeast( bar->Width(), 102, 1331, q.Width(), 512 );
	}
}

// Prepares the search for the stem, which needs the bar to have been found. It is traced
// downwards, with 95 leaning slightly to the left, so its first point is the head and its last the
// foot; the patterns below rely on that order.
static void NativePatternC783( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 204, 1024, 512 ), CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 716, 1024, 1024 ), 100, CFit( 512 ) );
	generator->SetLinearity( Part( 460, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 95 );
	// The stem has to run across the bar, and NativePatternC785 requires common points, so the
	// bar's lock must not stand in its way.
	generator->RemoveImageLock( s.Segment( 1 ) );
}

static void NativePatternC784( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The two sides are measured separately because a bend to the right is treated more mildly
	// than one to the left: the outer limits are 307 and 256.
	q.Direction( stem->Angle(), 35, 45, 125, 140, 307, 307 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 204, q.Height(), 307 )
		&& q.AtLeast( stem->Height(), 307, 512, q.Height(), 512 )
		&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 307, 716 )
		&& q.AtMost( stem->LeftDimentionlessLinearity(), 102, 256, 716 );
}

// The stem and the bar truly cross: each stands out on both sides of the other.
static void NativePatternC785( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), bar = q.Segment( 1 );
	// The distance is counted in line thicknesses, so that an end which merely reaches the edge of
	// the other stroke does not pass for one that stands out.
	const auto standsOut = [&]( const CSegmentRef& other, CImagePoint end ) {
		return q.AtLeast( other->DistanceTo( end ), 0, 1331, q.LineThickness(), 819 );
	};
	// For a level bar and an upright stem the angle is 90, inside the range from 55 to 130. The
	// stem's head is held to less than the other three ends: it must not be on the bar, but its
	// distance is not measured by standsOut.
	q.Test( hasCommonPoints( bar, stem ) )
		&& q.Test( !bar->HasPoint( stem->First() ) )
		&& q.Test( !bar->HasPoint( stem->Last() ) )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( bar->GetSegment() ), SafeSegmentAngle( stem->GetSegment() ) ),
			35, 55, 130, 150, 204, 215 )
		&& q.InRange( ProjectionPointToSegment( GetMiddlePoint( bar->GetSegment(), 512 ), stem->GetSegment() ),
			0, 307, 819, 921, 256, 614 )
		&& q.AtLeast( LowerBy( stem->Last(), bar->Extremum( 90 ) ), -102, 102, q.Height(), 307 )
		&& q.AtLeast( LowerBy( stem->Extremum( 90 ), bar->Extremum( -90 ) ), 0, 2355, Px( 1 ) )
		&& standsOut( bar, stem->Last() )
		&& standsOut( stem, bar->Last() )
		&& standsOut( stem, bar->First() );
}

// An arc at an end of the stem may run along that, but not along the bar. Its jump is a part of the character's height.
static void SetUpArcOnStem( const CSetupFrame& s, int maxJump )
{
	// Shared by the searches for the crook and for the loop at the foot. It sets no place to look
	// in; each caller adds its own afterwards.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->RemoveImageLock( s.Segment( 2 ) );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( maxJump, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// Prepares the search for the crook, either along the top of the character or around the stem's
// head. At the head a direction of -90, straight up, is one way in, and the same rectangle without
// a direction is another, with a different fit.
static void NativePatternC786( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SetUpArcOnStem( s, 358 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 204 ), CFit() );
	const CImageRect atHead = newRect3( s.Segment( 2 )->First(), Part( 102, s.Height() ) );
	generator->LocalizeMiddleByDirection( atHead, -90, CFit( 307 ) );
	generator->LocalizeMiddle( atHead, CFit( 204 ) );
}

// A long jump is allowed along the top of the frame, where the crook may have been cut off.
static void NativePatternC787( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crook = q.Arc();
	// The larger y belongs to the lower end of the jump, so both ends must be near the top. With
	// the frame's top at 10 and ends at 11 and 12 the difference is 2, which is under the limit of
	// 3 pixels.
	const auto isAtTop = [&]( CImageSegment jump ) {
		return LowerBy( max( jump.source.y, jump.dest.y ), q.Frame().top ) < Px( 3 );
	};
	CAny any;
	// The longer jump is measured by the width, as it runs along the top edge. The end may lie
	// slightly higher than the tip, down to -337 of the crook's height. Where the two ends come
	// close together, a crook much taller than it is wide has an alternative of its own.
	q.Take( any, any.AtMost( crook->MaxJumpLength(), 153, 358, q.Height(), 256 )
			|| ( isAtTop( crook->MaxJump() ) && any.AtMost( crook->MaxJumpLength(), 256, 512, q.Width() ) ) )
		&& q.Test( !crook->HasEndCurl() )
		&& q.Take( any, any.AtLeast( crook->Curvature(), 256, 921, q.LineThickness(), 716 ) || any.Constant( 716 ) )
		&& q.AtLeast( crook->Height(), 102, 307, q.Height() )
		&& q.AtLeast( LowerBy( crook->Last(), crook->First() ), -337, 0, crook->Height(), 256 )
		&& q.Take( any, any.AtLeast( DistanceBetweenPoints( crook->First(), crook->Last() ), 256, 358,
				crook->Rect().DiagonalLength(), 512 )
			|| any.Constant( 512 ) || any.AtLeast( crook->Height(), 1536, 3584, crook->Width(), 512 ) )
		&& q.ForGenerator().AtLeast( crook->TotalLength(), 307, 1126, q.Height(), 512 );
}

// The crook runs into the stem's head and down the stem to about the bar.
static bool RateCrookOnStem( CQualityFrame& q )
{
	const auto crook = q.Arc();
	const auto bar = q.Segment( 1 ), stem = q.Segment( 2 );
	const CImagePoint tip = crook->First(), end = crook->Last(), head = stem->First();
	// Finding the head on the crook and the end on the stem fixes the order of the trace: tip,
	// head, then down the stem. The bulge between tip and head is rated only if the head is lower
	// than the tip. A tip that is itself on the stem must still be above the end. For a stem at 90
	// the extreme is taken at 177, to the left, where the crook may stick out only a little.
	return q.AtLeast( commonPartLength( crook, stem ), 102, 204, q.Height(), 716 )
		&& q.Test( stem->HasPoint( end ) )
		&& q.Test( crook->HasPoint( head ) )
		&& q.AtMost( crook->DistanceTo( head ), 0, 716, q.LineThickness(), 307 )
		&& q.Test( stem->SourcePointIndex() != crook->SourcePointIndex(), 716 )
		&& ( LowerBy( head, tip ) <= 0
			|| q.InRange( crook->GetStartPart( head )->RightDimentionlessLinearity(), 0, 102, 1536, 3072, 768, 307 ) )
		&& ( !stem->HasPoint( tip ) || q.Test( end.y > tip.y ) )
		&& q.Test( bar->Extremum( 90 ).y >= end.y )
		&& q.AtMost( stem->SignedDistanceToPoint( crook->Extremum( NormalizeAngle( stem->Angle() + 87 ) ) ), 0, 102,
			q.Width() )
		&& q.AtMost( bar->DistanceTo( end ), 102, 204, q.Height() );
}

// The crook's beak, from its tip to its top, should keep off the bar and not hang below it.
static void NativePatternC788( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto crook = q.Arc();
	const auto bar = q.Segment( 1 ), stem = q.Segment( 2 );
	// If the crook's tip is on the bar, the course is taken from the bar's start to that tip. With
	// a bar from (0, 50) to (60, 80) and the tip at (30, 55) this gives about 9 degrees instead of
	// 27. The indices must differ, or the line would have no length and no direction.
	const auto courseOfBar = [&] {
		return bar->HasPoint( crook->First() ) && bar->SourcePointIndex() != crook->SourcePointIndex()
			? SafeSegmentAngle( { bar->First(), crook->First() } ) : bar->Angle();
	};
	// RateCrookOnStem comes first, so the bar is looked at only for a crook that already fits the
	// stem. A bar that starts on the stem has no part to the left of it and must be short.
	if( !( RateCrookOnStem( q )
		&& ( !stem->HasPoint( bar->First() ) || q.AtMost( bar->Length(), 512, 1024, q.Width(), 563 ) )
		&& q.Direction( courseOfBar(), -57, -15, 45, 75, 307, 307 ) ) )
	{
		return;
	}

	CCalligraphArc* const beak = crook->GetStartPart( crook->Top() );
	// The unit is how far the beak rises above the bar's end, but no less than the line thickness,
	// which keeps it positive for a beak that does not rise at all. With the bar's end at 50 and a
	// beak from 20 to 56, the overhang is 6 and the unit 30.
	q.Test( !hasCommonPoints( bar, beak ), 819 )
		&& q.Test( bar->DestPointIndex() != crook->SourcePointIndex(), 819 )
		&& q.AtMost( LowerBy( beak->Extremum( 90 ), bar->Last() ), 0, 512,
			max( q.LineThickness(), LowerBy( bar->Last(), beak->Extremum( -90 ) ) ) );
}

// Without a clearly bent crook, the stem below the bar must not bend to its right.
static void NativePatternC789( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto crook = q.Arc();
	const auto stem = q.Segment( 2 );
	CCalligraphLinearObject* const crossing = commonPart( q.Segment( 1 ), stem );
	// Presence is asked before the curvature is read, because the crook can be missing here.
	// Without a common part of bar and stem there is no point to measure from, and nothing is
	// rated.
	if( crossing->IsDefined() && !( crook.IsPresent() && crook->Curvature() >= q.LineThickness() ) ) {
		// The stem is traced downwards, so the stretch from the end of the crossing to the stem's
		// last point is the part below the bar.
		q.AtMost( stem->GetPartBetween( crossing->Last(), stem->Last() )->RightLinearity(), 768, 2048,
			q.LineThickness(), 307 );
	}
}

// Prepares the search for the loop, in the lowest part of the character, with a shorter jump than
// the crook is allowed: 153 against 358. The loop is optional, so later patterns ask whether it is
// present.
static void NativePatternC790( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SetUpArcOnStem( s, 153 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 819, 1024, 1024 ), CFit() );
	generator->LocalizeEndByChainEnd( s.Segment( 2 )->Rect(), CFit( 512 ).Place( 87 ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC791( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	CAny any;
	// The loop is traced from a low start to a higher end. Its two ends should be well apart, or
	// else the loop should cross itself at its start.
	q.AtLeast( LowerBy( loop->First(), loop->Last() ), 0, 204, q.Height(), 307 )
		&& q.Take( any, any.AtLeast( DistanceBetweenPoints( loop->First(), loop->Last() ), 256, 512,
				loop->Rect().DiagonalLength(), 153 )
			|| any.Test( loop->SelfCrossAtStart() ) )
		&& q.Test( loop->Curvature() >= 0 );
}

// The loop goes round the stem's foot and up the stem towards the bar.
static void NativePatternC792( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), crook = q.Arc( 3 );
	const auto bar = q.Segment( 1 ), stem = q.Segment( 2 );
	const CImagePoint start = loop->First(), end = loop->Last();
	// The direction follows the slant of the stem: for an upright one, 90 - 90 = 0, plainly to the
	// right.
	const auto rightmost = [&] { return loop->Extremum( NormalizeAngle( stem->Angle() - 90 ) ); };
	// The foot need not be on the loop, but must then lie just beside it on the positive side. The
	// end has to be at least 2 pixels above the foot, so that the loop really climbs the stem. If
	// the crook's tip touches the bar, the loop may neither start on the bar nor cross itself at
	// its start.
	q.Test( stem->HasPoint( end ) )
		&& ( loop->HasPoint( stem->Last() )
			|| q.InRange( loop->SignedDistanceToPoint( stem->Last() ), 0, 0, 102, 102, q.Height() ) )
		&& ( !bar->HasPoint( start ) || q.Direction( bar->Angle(), -15, -7, 50, 65 ) )
		&& q.Test( LowerBy( stem->Last(), end ) >= Px( 2 ) )
		&& q.AtLeast( LowerBy( loop->Extremum( 85 ), bar->Extremum( 90 ) ), 0, 153, q.Height(), 153 )
		&& q.Test( loop->Extremum( -91 ).y >= bar->Extremum( -91 ).y )
		&& q.AtMost( bar->DistanceTo( end ), 204, 307, q.Height() )
		&& q.AtLeast( DistanceFromPointToSegment( rightmost(), stem->GetSegment() ), -256, -102, q.Width() )
		&& ( !bar->HasPoint( crook->First() )
			|| ( q.Test( !bar->HasPoint( start ) ) && q.Test( !loop->SelfCrossAtStart() ) ) );
}

// Prepares the search for the spur, which leaves the foot to the right. It starts exactly at the
// stem's end or at a chain end close to it, and it may be missing.
static void NativePatternC793( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 2 );
	generator->LocalizeStartByHypothesisEnd( stem, CFit() );
	generator->LocalizeStartByChainEnd( newRect3( stem->Last(), Part( 174, s.Height() ) ), CFit( 716 ) );
	generator->SetLinearity( Part( 102, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC794( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto crook = q.Arc( 3 );
	// Loop and spur exclude each other. The spur must lead away from the stem: for a length of 20
	// its far end should be some 6 to 14 off. A crook bent by a full line thickness or more rules
	// it out, the same limit at which NativePatternC789 stops looking at the stem's bend.
	q.Test( !q.Arc( 4 ).IsPresent() )
		&& q.AtLeast( q.Segment( 2 )->DistanceTo( spur->Last() ), 307, 716, spur->Length(), 307 )
		&& q.Test( spur->Length() > q.LineThickness() )
		&& ( !crook.IsPresent() || q.Test( crook->Curvature() < q.LineThickness() ) );
}

// It is the spur that costs, not its absence.
static void NativePatternC795( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( !q.Segment().IsPresent(), 307 );
}

// Prepares the search for the stroke from the bar's start to the foot, running at 45, down and to
// the right. It is made optional, and NativePatternC798 judges the bar differently depending on
// whether it was found.
static void NativePatternC796( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisStart( s.Segment( 1 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetDirection( 45 );
	s.MakeOptional( generator );
}

static void NativePatternC797( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	// Comparing the indices demands the very same starting point, not just a near one. The end
	// must be in the lowest quarter, less than 20 from the bottom at a height of 80, and must lie
	// on the loop if there is one, otherwise on the stem.
	q.Test( stroke->SourcePointIndex() == q.Segment( 1 )->SourcePointIndex() )
		&& q.Test( LowerBy( q.Rect().bottom, stroke->Last() ) < Part( 256, q.Height() ) )
		&& q.Test( q.Linear( q.Linear( 4 ).IsPresent() ? 4 : 2 )->HasPoint( stroke->Last() ) );
}

// A bar that is joined to the foot has to lie flatter.
static void NativePatternC798( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const TDirection course = q.Segment( 1 )->Angle();
	// A bar at 35 degrees shows the difference: with the stroke it is already beyond the inner
	// limit of 30, without it still inside the limit of 45.
	q.Segment().IsPresent() ? q.Direction( course, -40, -25, 30, 45, 0, 256 )
		: q.Direction( course, -45, -35, 45, 55, 256, 256 );
}

// Without a loop the character stands on the base line.
static void NativePatternC799( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// If there is a loop, the base line is left as it was.
	if( !q.Arc( 4 ).IsPresent() ) {
		q.Tools()->SetBaseLine( q.Frame().bottom );
	}
}

// Numbers and functions go in pairs, and the helpers without a number stay out of the table. The
// namespace keeps this Patterns apart from others of the same name, while extern makes it visible
// to other source files despite the const.
extern const CNativePatterns Patterns = {
	{ 781, NativePatternC781 }, { 782, NativePatternC782 }, { 783, NativePatternC783 }, { 784, NativePatternC784 },
	{ 785, NativePatternC785 }, { 786, NativePatternC786 }, { 787, NativePatternC787 }, { 788, NativePatternC788 },
	{ 789, NativePatternC789 }, { 790, NativePatternC790 }, { 791, NativePatternC791 }, { 792, NativePatternC792 },
	{ 793, NativePatternC793 }, { 794, NativePatternC794 }, { 795, NativePatternC795 }, { 796, NativePatternC796 },
	{ 797, NativePatternC797 }, { 798, NativePatternC798 }, { 799, NativePatternC799 } };

} // namespace Native::C0781_CrossedCrook
