// Bowls (1) open to the right: a tall one crossed by an upper (2) and a lower bar (3), and a small one crossed by an
// upright stroke (2). Variable 0 of the latter is the bowl down to its bottom.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4281_CrossedOpenBowls {

// Cuts a rectangle out of the frame by two of its points, (left, top) and (right, bottom). The
// callers' figures run from 0 to 1024 across the frame, so 0, 0, 1024, 337 is about its upper
// third.
static CImageRect FrameRegion( const CSetupFrame& s, int left, int top, int right, int bottom )
{
	return newRect( GetMiddlePoint( s.Frame(), left, top ), GetMiddlePoint( s.Frame(), right, bottom ) );
}

// The tall bowl. If the way between the right corners spans the character, it is sought there only.
static void NativePatternC4282( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 300 );
	generator->SetBound( 1000 );
	// The start belongs at the top and the middle towards the left, because the arc is followed
	// from its upper end.
	generator->LocalizeStartByChainEnd( FrameRegion( s, 0, 0, 1024, 337 ) );
	generator->LocalizeMiddle( FrameRegion( s, 0, 0, 665, 819 ), CFit().Place( 180 ).Course( 90 ) );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	// From an upper start this leads over the top, down the back on the left and out along the
	// bottom. The ratings count on it: First is the upper end, Last the lower one.
	generator->SetCounterClockwise();
	generator->DirectionStopAtEnd( 45 );
	// With a single contour no jump is allowed at all. With more, a gap may reach 358 parts of the
	// height, about 70 on a character 200 high.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, s.Height() ) : 0 );
	generator->IgnoreCircle();
	// Goes with the height limit of 716 in NativePatternC4283. Lowering only one of the two still
	// leaves the other to stop a shorter bowl.
	generator->SetMinHeight( Part( 716, s.Height() ) );
	generator->SetMinWidth( Part( 512, s.Width() ) );
	const auto way = s.Tools()->GetShortestWay( s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -30 ) ),
		s.At( s.Tools()->VectorExtremumInRect( s.Rect().BottomHalf(), 30 ) ) );
	// Only a way that makes a real detour and covers nearly the full height replaces the free
	// search. On a character 100 wide and 150 high it must be longer than 150 and taller than
	// about 135. IsDefined comes first because the measures need a way.
	if( way->IsDefined() && way->TotalLength() > Part( 1536, s.Width() ) && way->Height() > Part( 921, s.Height() ) ) {
		s.SearchOnlyAlong( generator, way );
	}
}

static void NativePatternC4283( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The roof is the stretch from the upper end to the topmost point, lower the one from the
	// leftmost point to the lower end. If the leftmost point lies high, say 20 below the top of a
	// bowl 100 high where 307 parts are about 30, lower must show a bend of its own.
	const auto roof = bowl->GetStartPart( bowl->Top() ), lower = bowl->GetEndPart( bowl->Left() );
	const TDistance width = bowl->Width(), height = bowl->Height();
	// The result is not looked at, so a gap in the roof is rated here without ending the rating
	// below.
	if( roof->WhiteSegmentsLength() > 0 ) {
		q.ForGenerator().AtMost( roof->MaxJumpLength(), 0, 204, RectDiagonalOf( bowl ), 512 );
	}
	// AtLeast takes its limit before its good value, AtMost the good value first, and InRange puts
	// the limits outside and the best stretch inside, in parts of the measure that follows. The
	// chain stops at the first condition that returns false. Loops at the ends are held to a few
	// lines and to a third of the height: with a line of 10 and a height of 120, the start loop
	// must stay under min( 40, 39 ) and the end loop under min( 30, 39 ).
	q.Test( RectDiagonalOf( StartLoopOf( bowl ) ) < min( 4 * q.LineThickness(), Part( 337, q.Height() ) ) )
		&& ( !bowl->HasStartCurl() || q.AtMost( bowl->StartCurl()->Width(), 358, 460, width ) )
		&& q.AtMost( bowl->EndCurlLength(), 204, 409, width )
		&& q.Test( RectDiagonalOf( EndLoopOf( bowl ) ) < min( 3 * q.LineThickness(), Part( 337, q.Height() ) ) )
		&& q.AtLeast( height, 716, 747, q.Height(), 512 )
		&& q.InRange( width, 204, 307, 1536, 2048, height, 512, 512 )
		&& q.AtLeast( LowerBy( bowl->Bottom(), bowl->First() ), 307, 614, height )
		&& q.AtMost( LowerBy( bowl->Bottom(), bowl->Last() ), 501, 512, height )
		&& q.AtMost( bowl->MaxStrictness(), 204, 307, height )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 51, 307, bowl->TotalLength(), 512 )
		&& q.InRange( bowl->Curvature(), 256, 307, 3072, 4096, TangentExtent( bowl ), 512, 307 )
		&& q.AtLeast( RighterBy( bowl->Last(), bowl->Left() ), 204, 358, max( 4 * q.LineThickness(), width ) )
		&& q.AtLeast( LowerBy( bowl->Last(), bowl->First() ), 153, 358, height )
		&& q.AtLeast( lower->DistanceTo( bowl->First() ), 102, 204, q.Height() )
		&& q.AtLeast( RighterBy( bowl->First(), bowl->Left() ), 102, 307, width, 307 )
		&& ( LowerBy( bowl->Left(), bowl->Rect().top ) >= Part( 307, height )
			|| q.AtLeast( lower->Curvature(), 204, 409, TangentExtent( lower ), 512 ) )
		&& q.AtMost( LowerBy( bowl->Rect().top, q.Rect().top ), 1433, 4096,
			max( q.LineThickness(), Part( 51, q.Height() ) ) )
		&& q.InRange( RighterBy( roof->Right(), bowl->GetEndPart( bowl->Bottom() )->Right() ), -819, -614, 409, 819,
			width, 307, 307 );
}

// A bar runs between the extremes of two regions, and may share a stretch with the bowl.
static void SetBar( const CSetupFrame& s, CImageRect start, CImageRect end )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	generator->SetBound( 150 );
	// The bar has to run across the bowl, and may share a stretch with it, so the bowl must not
	// block its path. For the same reason intersections with it are accepted below.
	generator->RemoveImageLock( bowl );
	// 150 and -30 are opposite directions (150 - 180 = -30). As y grows downwards, the start is
	// the point furthest to the lower left of its region and the end the one furthest to the upper
	// right.
	generator->LocalizeStartByExtremum( start, 150, CFit() );
	generator->LocalizeEndByExtremum( end, -30, CFit() );
	generator->LocalizeMiddle( bowl->Rect(), CFit( 512 ) );
	generator->SetDirection( -45 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->AcceptSingleIntersections( bowl, Part( 256, bowl->Height() ), 1 );
}

// The bar ends off the bowl and keeps clear of its roof; both are in parts of a thin line.
static bool RateClearanceOfBar( CQualityFrame& q, int atEnd, int fromRoof )
{
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 );
	// The cap keeps a thick pen from raising the demands. With a thickness of 16 and a height of
	// 100, line is about 10, so an atEnd of 819 asks for a distance of about 8 instead of 13.
	const TDistance line = min( q.LineThickness(), Part( 102, q.Height() ) );
	CAny any;
	CAll all;
	// Both clearances must hold together in all, but the constant 307 stands as the alternative,
	// so missing them need not end the rating. The last condition has no such alternative: a bar
	// 80 long must end at least about 8 from the bowl, and well at 16.
	return q.Take( any, any.Take( all, all.AtLeast( bowl->DistanceTo( bar->Last() ), 0, atEnd, line )
				&& all.AtLeast( distanceBetweenHypotheses( bar, bowl->GetStartPart( bowl->Top() ) ), 0, fromRoof,
					line ) )
			|| any.Constant( 307 ) )
		&& q.AtLeast( bowl->DistanceTo( bar->Last() ), 102, 204, bar->Length() );
}

// It lies between the top and the bottom of the bowl, best at most so far from each, and runs along its back only.
static bool RateLevelOfBar( CQualityFrame& q, int fromTop, int fromBottom, int belowTop )
{
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 );
	const auto runsAlongBowl = [&] {
		// The common part may be undefined, so its length is asked for only after that check.
		const auto common = commonPart( bar, bowl );
		return common->IsDefined() && common->TotalLength() > 0;
	};
	// The start of the bar may lie below the highest point of the bowl's closing stretch, hence
	// the negative figures: on a bowl 100 high, 30 below is still good and 40 is the limit. If the
	// bar shares a stretch with the bowl, some of it must lie between the topmost and bottommost
	// points. Sharing only the roof or the rising end fails.
	return q.InRange( LowerBy( bar->Top(), bowl->Top() ), 0, 204, fromTop, 819, bowl->Height() )
		&& q.InRange( LowerBy( bowl->Bottom(), bar->Bottom() ), 0, 102, fromBottom, 819, bowl->Height() )
		&& q.AtLeast( LowerBy( bowl->GetEndPart( bowl->Bottom() )->Top(), bar->First() ), -409, -307, bowl->Height() )
		&& q.AtLeast( LowerBy( bar->Rect().top, bowl->Rect().top ), 102, belowTop, bowl->Height(), 512 )
		&& ( !runsAlongBowl()
			|| q.Test( commonPartLength( bar, bowl->GetPartBetween( bowl->Top(), bowl->Bottom() ) ) > 0 ) );
}

// One that starts well inside the bowl is not short.
static bool RateStartOfBar( CQualityFrame& q, int shortest, int good )
{
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 );
	// The length counts only if the bar starts more than 307 parts of the width to the right of
	// the bowl's leftmost point. On a bowl 100 wide, a start 20 inside passes at once, while one
	// 45 inside needs a length of 10 to 16 with the figures of the upper bar and 20 to 30 with
	// those of the lower.
	return ( RighterBy( bar->First(), bowl->Left() ) <= Part( 307, bowl->Width() )
		|| q.AtLeast( bar->Length(), shortest, good, bowl->Width() ) )
		&& q.Test( !EndLoopOf( bowl )->HasPoint( bar->First() ) );
}

// It does not join the roof to the floor, and keeps off the loops at the ends of the bowl.
static bool RateBarBetweenTips( CQualityFrame& q, bool mustEndFreely )
{
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 );
	// A lambda, so that the end is examined only in the cases that call for it.
	const auto endsFreely = [&] { return bar->IsBareEnd( Part( 1536, q.LineThickness() ) ); };
	// Without loops, the bar must not touch both roof and floor, and mustEndFreely decides whether
	// its end must be bare. A loop at either end of the bowl demands a bare end whatever
	// mustEndFreely says, and the bar must not touch that loop. With loops at both ends the first
	// test is skipped, as the two loop tests take over.
	return ( ( bowl->SelfCrossAtStart() && bowl->SelfCrossAtEnd() )
			|| q.Test( !( hasCommonPoints( bar, bowl->GetStartPart( bowl->Top() ) )
				&& hasCommonPoints( bar, bowl->GetEndPart( bowl->Bottom() ) ) )
				&& ( !mustEndFreely || endsFreely() ), 512 ) )
		&& ( !bowl->SelfCrossAtStart() || q.Test( !hasCommonPoints( bar, StartLoopOf( bowl ) ) && endsFreely(), 512 ) )
		&& ( !bowl->SelfCrossAtEnd() || q.Test( !hasCommonPoints( bar, EndLoopOf( bowl ) ) && endsFreely(), 512 ) );
}

// The upper bar.
static void NativePatternC4284( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetBar( s, s.RelativeRect( 0, 0, 409, 409 ), s.RelativeRect( 256, 256, 1024, 716 ) );
	// This bound is about a tenth of a line and drops next to nothing. The length is really judged
	// in NativePatternC4285.
	generator->SetMinLength( Part( 102, s.LineThickness() ) );
}

static void NativePatternC4285( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	// A bar no wider than three lines gets the wider angle limits, -60 to 60 in place of -50 to
	// 50. On so short a bar the angle is unsteady: at a width of 30 and a line of 10, moving one
	// end by a line turns it by about 18 degrees. The length is measured against the smaller of a
	// line and a tenth of the character's width: for 12 and 10, it must reach 10 and is good from
	// 13.
	q.AtMost( bar->WhiteSegmentsLength(), 51, 409, length, 112 )
		&& ( bar->Width() > 3 * q.LineThickness()
			? q.AtMost( bar->LeftLinearity(), 153, 204, length, 307 )
				&& q.AtMost( bar->RightLinearity(), 256, 409, length, 409 )
				&& q.Direction( bar->Angle(), -50, -28, 20, 50, 307, 204 )
			: q.AtMost( bar->LeftLinearity(), 204, 358, length, 307 )
				&& q.AtMost( bar->RightLinearity(), 204, 256, length, 409 )
				&& q.Direction( bar->Angle(), -60, -25, 20, 60, 512, 512 ) )
		&& q.AtLeast( length, 1024, 1331, min( Part( 102, q.Width() ), q.LineThickness() ) );
}

static void NativePatternC4286( CProgramState& state, CTypifiedObjectBase* out )
{
	// The ratings that compare an element with the bowl in Arc( 1 ) are opened InCompound, those
	// of a bar or stroke by itself Alone.
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 );
	// A start on the positive side of the bowl is accepted only if bar and bowl share points. At
	// the end, the start must either be bare or lie within two lines of the bowl.
	RateClearanceOfBar( q, 819, 1433 )
		&& q.AtMost( bowl->DistanceTo( bar->First() ), 563, 614, bar->Length(), 204 )
		&& ( bowl->SignedDistanceToPoint( bar->First() ) <= 0 || q.Test( hasCommonPoints( bar, bowl ) ) )
		&& q.AtLeast( RighterBy( bar->Last(), bowl->Left() ), 102, 204, min( 5 * q.LineThickness(), bowl->Width() ) )
		&& RateLevelOfBar( q, 716, 788, 204 )
		&& RateStartOfBar( q, 102, 163 )
		&& RateBarBetweenTips( q, false )
		&& q.Test( bar->IsBareStart( q.LineThickness() )
			|| bowl->DistanceTo( bar->First() ) < 2 * q.LineThickness(), 512 );
}

// The lower bar.
static void NativePatternC4287( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetBar( s, s.RelativeRect( 0, 307, 512, 716 ), s.RelativeRect( 256, 307, 1024, 716 ) );
	// The upper bar is locked only while the ends are being located, so that the lower bar does
	// not take its ends from it.
	generator->AddImageLockForLocalizationOnly( s.Segment( 2 ) );
	generator->SetMinLength( Part( 1, s.LineThickness() ) );
}

static void NativePatternC4288( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	// Built like the rating of the upper bar, but the lower one must be longer, 15 to 26 where the
	// unit is 10, and its end must be bare.
	q.AtMost( bar->WhiteSegmentsLength(), 51, 409, length, 112 )
		&& ( bar->Width() > 3 * q.LineThickness()
			? q.AtMost( bar->LeftLinearity(), 256, 358, length, 307 )
				&& q.AtMost( bar->RightLinearity(), 153, 409, length, 409 )
				&& q.Direction( bar->Angle(), -50, -35, 20, 50, 307, 204 )
			: q.AtMost( bar->LeftLinearity(), 204, 358, length, 307 )
				&& q.AtMost( bar->RightLinearity(), 204, 358, length, 409 )
				&& q.Direction( bar->Angle(), -60, -20, 20, 60, 512, 512 ) )
		&& q.AtLeast( length, 1536, 2662, min( Part( 102, q.Width() ), q.LineThickness() ) )
		&& q.Test( bar->IsBareEnd( 0 ) );
}

static void NativePatternC4289( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 );
	// Stricter than for the upper bar: any start off the bowl, on whichever side, requires shared
	// points. The reach to the right is measured twice. With a bowl 100 high and 60 wide and a
	// line of 10, the height gives a best range of 20 to 110, but its lower limit is 0; the second
	// measure raises that limit to 5.
	RateClearanceOfBar( q, 1024, 1536 )
		&& q.AtMost( bowl->DistanceTo( bar->First() ), 399, 614, bowl->Width(), 204 )
		&& ( bowl->DistanceTo( bar->First() ) <= 0 || q.Test( hasCommonPoints( bar, bowl ) ) )
		&& q.InRange( RighterBy( bar->Last(), bowl->Left() ), 0, 204, 1126, 1228, bowl->Height() )
		&& q.AtLeast( RighterBy( bar->Last(), bowl->Left() ), 102, 307, min( bowl->Width(), 5 * q.LineThickness() ) )
		&& RateLevelOfBar( q, 788, 716, 256 )
		&& RateStartOfBar( q, 204, 307 )
		&& RateBarBetweenTips( q, true );
}

// The small bowl.
static void NativePatternC4290( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// 180 points left and 90 down, as y grows downwards: a place on the left where the line is
	// descending, which is the back of a bowl drawn counterclockwise.
	const CFit onLeft = CFit().Place( 180 ).Course( 90 );
	generator->ProcessedSegmentsBound( 300 );
	generator->SetBound( 1000 );
	generator->LocalizeMiddle( Region( s, 0, 204, 409, 716 ), onLeft );
	generator->LocalizeStartByChainEnd( FrameRegion( s, 409, 102, 1024, 512 ), onLeft );
	generator->LocalizeEndByBareChainEnd( FrameRegion( s, 409, 512, 1024, 921 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	// Generous on purpose of the search only, since RateOutlineOfSmallBowl narrows it: a height of
	// 100 lets a jump of 45 through here, but with a total length of 200 the rating finds 14 good
	// and 30 the limit.
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->DirectionStopAtEnd( 45 );
	generator->IgnoreCircle();
}

static bool RateOutlineOfSmallBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// Zero when the bowl ends at its lowest point. The last condition of the chain then falls
	// away; otherwise the start must also lie clearly above the bottom.
	const TDistance endRise = LowerBy( bowl->Bottom(), bowl->Last() );
	// Neither end may be the leftmost point, so the arc has to go left and come back. Top and
	// bottom must lie in the upper and lower half of the character.
	return q.AtMost( bowl->TotalStrictness(), 51, 102, RectDiagonalOf( bowl ) )
		&& q.Test( LowerBy( q.Rect().bottom, bowl->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( bowl->DestPointIndex() != bowl->LeftExtremum() && bowl->SourcePointIndex() != bowl->LeftExtremum() )
		&& q.Test( LowerBy( bowl->Top(), q.Rect().top ) < Part( 512, q.Height() ) )
		&& ( !bowl->HasEndCurl()
			|| ( q.AtMost( bowl->EndCurl()->Width(), 614, 1024,
				max( Part( 256, bowl->Width() ), 2 * q.LineThickness() ), 307 )
				&& q.Test( bowl->EndCurl()->Height() < Part( 512, bowl->Height() ) ) ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 337, bowl->TotalLength(), 204 )
		&& q.AtMost( bowl->MaxJumpLength(), 71, 153, bowl->TotalLength() )
		&& q.AtMost( bowl->MaxStrictness(), 78, 81, RectDiagonalOf( bowl ) )
		&& q.InRange( bowl->Curvature(), 102, 204, 1536, 3072, TangentExtent( bowl ) )
		&& q.AtLeast( LowerBy( bowl->Last(), bowl->First() ), 0, 307, bowl->Height() )
		&& q.InRange( endRise, 0, 0, 307, 307, q.FrameHeight() )
		&& q.AtLeast( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 307, 358, q.Width() )
		&& q.AtLeast( preciseDistance( bowl->Tangent() ), 51, 153, bowl->Height() )
		&& ( endRise <= 0 || q.AtLeast( LowerBy( bowl->Bottom(), bowl->First() ), 102, 409, bowl->Height() ) );
}

static void NativePatternC4291( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	CAny any;
	if( !RateOutlineOfSmallBowl( q ) ) {
		return;
	}
	// The tangent closes the open side. Its source and dest split off what curls inwards at the
	// start and at the end of the bowl.
	const CImageSegment mouth = bowl->Tangent();
	// If the topmost point is itself the end of the mouth, the two give no direction, so the
	// mouth's own direction is used.
	const TDirection downwards = SafeSegmentAngle( bowl->Top() != mouth.dest
		? CImageSegment::Create( bowl->Top(), mouth.dest ) : mouth );
	// A quarter turn from downwards points to the left: 80 becomes 170. The belly is thus the
	// point of the bowl furthest from its opening, even when the bowl leans.
	const CImagePoint belly = bowl->Extremum( NormalizeAngle( downwards + 90 ) );
	const TDistance depth = NonSignedDistanceFromPointToSegment( belly, mouth ), height = bowl->Height();
	// The depth is the yardstick for how far the start may curl in: at a depth of 50, up to 20 is
	// good and 40 is the limit.
	if( !q.AtMost( NonSignedDistanceFromPointToSegment( bowl->First(), mouth ), 409, 819, depth, 153 ) ) {
		return;
	}
	// Set before the remaining conditions, so it is filled in even if one of them fails, but not
	// if one of the two returns above is taken.
	q.Vars().SetArc( 0, bowl->GetStartPart( bowl->Bottom() ) );

	const auto startCurl = bowl->GetStartPart( mouth.source ), endCurl = bowl->GetEndPart( mouth.dest );
	const auto upper = bowl->GetStartPart( belly ), lower = bowl->GetEndPart( belly );
	// A single point or a closed circle is left out of the curvature tests.
	const auto isOpen = []( CCalligraphArc* part ) { return !part->HasOnlyOnePoint() && !part->IsCircle(); };
	// A back that takes in an end of the bowl must be bent.
	const auto rateBack = [&] {
		const auto back = bowl->GetPartBetween( bowl->Top(), bowl->Bottom() );
		// A back of one point passes, and so does one that shares neither end with the bowl. If
		// the bowl starts at its topmost point, for example, the back begins there too and its
		// curvature is tested.
		return back->HasOnlyOnePoint()
			|| ( bowl->SourcePointIndex() != back->SourcePointIndex()
				&& bowl->DestPointIndex() != back->DestPointIndex() )
			|| q.AtLeast( back->Curvature(), 0, 133, TangentExtent( back ) );
	};
	// The curvature of upper is tested only if lower is open as well. The two curls must not meet
	// in one point. The constant 675 is the alternative for a bowl whose start neither reaches far
	// to the right nor curls enough. The last condition keeps out arcs that are nearly straight,
	// whose height comes close to their length: at a length of 200, a height of 116 is good and
	// 130 the limit.
	q.AtMost( RighterBy( mouth.source, startCurl->Left() ), 409, 819, RighterBy( startCurl->Right(), bowl->Left() ),
		153 )
		&& ( !isOpen( lower ) || ( q.AtLeast( lower->Curvature(), 20, 30, TangentExtent( lower ) )
			&& ( !isOpen( upper ) || q.AtLeast( upper->Curvature(), -102, 10, TangentExtent( upper ), 102 ) ) ) )
		&& q.AtLeast( lower->Width(), 0, 358, bowl->Width() )
		&& q.Test( startCurl->BottomExtremum() != endCurl->TopExtremum() )
		&& q.AtMost( LowerBy( startCurl->Bottom(), bowl->Top() ), 409, 870, height, 204 )
		&& ( endCurl->TopExtremum() == bowl->DestPointIndex()
			|| q.AtMost( LowerBy( bowl->Bottom(), endCurl->Top() ), 409, 870, height ) )
		&& rateBack()
		&& q.AtMost( NonSignedDistanceFromPointToSegment( endCurl->Left(), mouth ), 102, 409, depth )
		&& q.Take( any, any.AtLeast( RighterBy( mouth.source, bowl->Left() ), 102, 204, height )
			|| any.AtLeast( RectDiagonalOf( startCurl ), 102, 153, height ) || any.Constant( 675 ) )
		&& q.Test( height <= q.FrameHeight() )
		&& q.Test( !bowl->SelfCrossAtEnd() )
		&& q.AtMost( LowerBy( bowl->First(), bowl->Top() ), 153, 256, q.FrameHeight() )
		&& q.AtMost( DistanceBetweenPoints( bowl->Top(), bowl->First() ), 491, 614, q.FrameWidth() )
		&& q.AtMost( height, 593, 665, bowl->TotalLength() );
}

// The upright stroke.
static void NativePatternC4292( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	generator->LocalizeStartByBareChainEnd( Region( s, 512, 0, 1024, 307 ) );
	generator->LocalizeStartByDirection( Region( s, 204, 0, 1024, 614 ), 60 );
	generator->LocalizeEndByChainEnd( Region( s, 0, 614, 614, 1024 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 60 );
	// The stroke crosses the bowl, so the bowl's lines must be open to it. NativePatternC4294
	// limits afterwards how much the two may share.
	generator->RemoveImageLock( bowl );
	generator->AcceptSingleIntersections( bowl, Part( 337, bowl->TotalLength() ), 1 );
}

static void NativePatternC4293( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The windows differ: for a length of 100 the right side is measured over about 61, the left
	// over 101. The added pixel keeps a window from being zero on a stroke without length. Both
	// kinks are then limited by their sum.
	const TDistance length = stroke->Length(), rightKink = stroke->RightLocalLinearity( Part( 614, length ) + Px( 1 ) );
	// Straight down is 90, so the angles allow much more lean to the lower left, good up to 145,
	// than to the lower right, good only down to 70.
	q.AtMost( TotalDeviationOf( stroke ), 102, 153, length, 204 )
		&& q.AtMost( stroke->LeftLocalLinearity( length + Px( 1 ) ) + rightKink, 143, 174, length, 204 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( stroke->Angle(), 45, 70, 145, 170 );
}

static void NativePatternC4294( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto bowl = q.Arc( 1 );
	CAny any;
	const CImagePoint head = stroke->First(), foot = stroke->Last();
	const TDistance height = bowl->Height(), startsApart = DistanceBetweenPoints( head, bowl->First() );
	// The head must not lie below the start of the bowl, nor the foot above its bottom. On a bowl
	// 50 high, the head may be 75 above that start and at most 100, the foot at most 75 below the
	// bottom. A stroke through the bowl's last point must reach close to the right edge of the
	// frame. If the foot lies on the bowl, the bowl's bottom is measured against the lower edge in
	// its place. Either bowl or stroke must come close to the left edge.
	q.AtLeast( LowerBy( foot, bowl->Top() ), 102, 256, height, 307 )
		&& q.InRange( LowerBy( foot, bowl->First() ), -204, -102, 2457, 2867, height, 512, 512 )
		&& q.InRange( LowerBy( bowl->First(), head ), 0, 0, 1536, 2048, height )
		&& q.InRange( LowerBy( foot, bowl->Bottom() ), 0, 0, 1536, 1536, height )
		&& q.Test( stroke->Length() <= 4 * height )
		&& q.Test( stroke->IsBareStart( Part( 337, stroke->Length() ) ), 512 )
		&& q.AtMost( startsApart, 583, 665, stroke->Length() )
		&& q.AtLeast( LowerBy( bowl->Last(), head ), 102, 204, q.Height() )
		&& q.Test( commonPartLength( stroke, bowl ) < Part( 409, bowl->TotalLength() ) )
		&& q.Test( stroke->HasPoint( bowl->Last() ) || hasCommonPoints( stroke, bowl ) )
		&& q.AtLeast( RighterBy( stroke->Extremum( -90 ), bowl->Left() ), 0, 204, q.FrameWidth() )
		&& q.AtLeast( LowerBy( stroke->Extremum( 135 ), bowl->Extremum( 135 ) ), 0, 204, q.FrameHeight() )
		&& q.AtMost( RighterBy( stroke->Right(), head ), 0, 102, q.FrameWidth() )
		&& q.Test( stroke->IsBareEnd( 0 ), 512 )
		&& q.Take( any, any.AtLeast( LowerBy( bowl->First(), head ), 51, 153, q.FrameHeight() )
			|| any.AtMost( startsApart, 0, 102, q.FrameWidth() ) )
		&& q.AtMost( RighterBy( stroke->Top(), bowl->First() ), 358, 512, q.FrameWidth() )
		&& ( !stroke->HasPoint( bowl->Last() )
			|| q.AtMost( RighterBy( q.Frame().right, stroke->Right() ), 102, 204, q.FrameWidth() ) )
		&& q.Test( bowl->HasPoint( foot ) || stroke->IsBareEnd( 0 ) )
		&& q.AtMost( LowerBy( q.Frame().bottom, bowl->HasPoint( foot ) ? bowl->Bottom() : foot ), 102, 204,
			q.FrameHeight() )
		&& q.Take( any, any.AtMost( RighterBy( bowl->Left(), q.Frame().left ), 102, 204, q.FrameWidth() )
			|| any.AtMost( RighterBy( stroke->Left(), q.Frame().left ), 102, 204, q.FrameWidth() ) );
}

// Without the stroke, a bowl that runs from its top to its bottom costs.
static void NativePatternC4295( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc( 1 );
	// The ends are compared as point indices, not by height: the bowl must have nothing before its
	// topmost point and nothing after its bottommost one.
	if( !q.Segment().IsPresent() && bowl->SourcePointIndex() == bowl->TopExtremum()
		&& bowl->DestPointIndex() == bowl->BottomExtremum() ) {
		q.Constant( 768 );
	}
}

// Each number is paired with the function that carries it, except 4281, which is set by SameAs(
// 232 ). For each element the function that sets up the search comes first and its ratings follow.
extern const CNativePatterns Patterns = {
	{ 4281, SameAs( 232 ) }, { 4282, NativePatternC4282 }, { 4283, NativePatternC4283 },
	{ 4284, NativePatternC4284 }, { 4285, NativePatternC4285 }, { 4286, NativePatternC4286 },
	{ 4287, NativePatternC4287 }, { 4288, NativePatternC4288 }, { 4289, NativePatternC4289 },
	{ 4290, NativePatternC4290 }, { 4291, NativePatternC4291 }, { 4292, NativePatternC4292 },
	{ 4293, NativePatternC4293 }, { 4294, NativePatternC4294 }, { 4295, NativePatternC4295 } };

} // namespace Native::C4281_CrossedOpenBowls
