// A hook (1): an arc that comes down on the right and ends in a curl below. It may have a bar at its head (2) and a
// stroke from its end up to the right (3).
// The hook leaves its parts in variables: 0 from its corner in the upper right to where the tangent touches its end,
// 1 from the start to the top, 2 from the bottom to the end, 3 from the start to the corner, 4 from the corner to the
// bottom.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0479_HookWithBar {

// Describes how a hook, the bar at its head and the stroke at its end are searched for and rated.
// For each part one function sets limits on a generator, the next rates a candidate by itself, and
// the following ones rate it against the parts found earlier. The hook's compound rating fills the
// variables 0 to 4. The functions for the bar read 0, 2 and 3 of them, so they count on the hook
// having passed that rating in full. The table at the end ties each function to its number.
static void NativePatternC479( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// There is no return here, so the settings below are made even after the generator has been
	// emptied. In a square frame the second limit is the one that decides, as 409 parts are fewer
	// than 614.
	if( s.LineThickness() > Part( 614, s.FrameWidth() ) || s.LineThickness() > Part( 409, s.FrameHeight() ) ) {
		generator->CleanUp();					// and on
	}
	generator->ProcessedSegmentsBound( 150 );

	// Angles follow an image whose y grows downwards: 0 is right, 90 down, 180 left and -90 up, so
	// -135 looks for the point farthest to the upper left. The search rectangle below hangs on
	// this point: it ends a full width to the right of it, so only its lower edge narrows the
	// search much.
	const CImagePoint head = s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -135 ) );
	generator->LocalizeStartByExtremum( newRect( SafeRectLeftTop( s.Rect() ),
		newPoint( head.x + Round( s.Width() ), head.y + Round( Part( 307, s.Height() ) ) ) ), -135, CFit() );
	// This second way to find a start is offered only outside style 5. It covers a strip along the
	// top that leaves out a little on the left.
	if( !s.Style( 5 ) ) {
		generator->LocalizeStartByDirection( s.RelativeRect( 102, 0, 1024, 204 ), -90 );
	}
	generator->LocalizeEndByChainEnd(
		newRect2( s.Rect().BottomSide().Middle(), Part( 614, s.Width() ), Part( 665, s.Height() ) ), CFit( 716 ) );
	generator->SetReverseSearchDirection();
	// From the start over the upper right corner, down and round to the left is a clockwise turn
	// on the image.
	generator->SetClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
	generator->SetMaxJump( Part( 409, max( s.Width(), s.Height() ) ) );
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( -50 );
	generator->IgnoreCircle();
}

static void NativePatternC480( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	const TDistance height = hook->Height();
	// The results of the ratings through ForGenerator are not looked at, so none of them ends the
	// function. Below, the results do count: each chain stops at the first rating that returns
	// false.
	q.ForGenerator().AtLeast( height, 0, 1024, q.Height() );
	q.ForGenerator().AtLeast( hook->TotalLength(), 1024, 2048, height );
	const CImagePoint left = q.At( q.Tools()->VectorExtremumInRect( q.Rect().BottomHalf(), 180 ) );
	q.ForGenerator().AtMost( RighterBy( hook->Last(), left ), 0, 1024, q.Width() );

	if( !( q.Test( height > Part( 512, q.FrameHeight() ) )
		&& q.Test( !hook->SelfCrossAtStart() )
		&& q.AtMost( hook->WhiteSegmentsLength(), 0, 409, hook->TotalLength() )
		&& q.AtMost( hook->MaxStrictness(), 102, 307, hook->Rect().DiagonalLength() )
		&& q.InRange( hook->Curvature(), 0, 0, 1382, 2048, TangentExtent( hook ) )
		&& q.Direction( TangentAngle( hook ), 20, 40, 175, 200 ) ) )
	{
		return;
	}
	// If the hook crosses itself at its end, its last point also lies earlier on the arc, and the
	// part from there on is the loop. A jump in the loop is compared with the loop's extent in the
	// direction of that same jump. The test for a length of zero comes first, so that no angle is
	// asked of a jump that is not there. The value of the whole expression is dropped: what counts
	// is the calls made on q.
	const auto loop = hook->GetEndPart( hook->Last() );
	( !hook->SelfCrossAtEnd() || loop->MaxJumpLength() <= 0
			|| q.AtMost( preciseDistance( loop->MaxJump() ), 512, 819,
				loop->Extent( SafeSegmentAngle( loop->MaxJump() ) ) ) )
		&& q.AtLeast( hook->Curvature(), 51, 102, TangentExtent( hook ) );
}

// The shaft below the corner is no mere point or ring, and turns down to the left somewhere. Sets variables 0, 3 and 4.
static bool RateShaft( CQualityFrame& q )
{
	const auto hook = q.Arc();
	const auto vars = q.Vars();
	// Both are taken before the variables are set and read only afterwards, so the code counts on
	// them showing what the variable holds at the time of use. RateEnds does the same with 1 and
	// 2.
	const auto shaft = vars.Arc( 0 ), descent = vars.Arc( 4 );
	const CImagePoint corner = hook->Extremum( -40 ), bend = hook->Tangent().dest;
	vars.SetArc( 0, hook->GetPartBetween( corner, bend ) );
	vars.SetArc( 3, hook->GetStartPart( corner ) );
	vars.SetArc( 4, hook->GetPartBetween( corner, hook->Bottom() ) );
	if( !( q.Test( !shaft->HasOnlyOnePoint() && !shaft->IsCircle() )
		&& q.Test( !descent->HasOnlyOnePoint() && !descent->IsCircle() ) ) )
	{
		return false;
	}
	// A hook that begins at its corner has no head, and it passes without any of the three
	// alternatives below. So does a shaft without length.
	if( hook->FindExtremum( -40 ) == hook->SourcePointIndex() || shaft->IsCircle() || shaft->TotalLength() == 0 ) {
		return true;
	}
	CAny any;
	// One of three is enough: the rightmost point lies to the right of the bend, the shaft
	// deviates to its left, or the hook ends well away from the bend. For a height of 100 the last
	// one asks for more than about 15, taking 1024 parts as the whole.
	return q.Take( any, any.Direction( SafeSegmentAngle( { bend, hook->Right() } ), -45, -25, 35, 70 )
		|| any.AtLeast( shaft->LeftLinearity(), 0, 204, preciseDistance( shaft->Tangent() ), 102 )
		|| any.Test( DistanceBetweenPoints( hook->Last(), bend ) > Part( 153, hook->Height() ) ) );
}

// The start of the hook stays above its end. Sets the variables 1 and 2.
static bool RateEnds( CQualityFrame& q )
{
	const auto hook = q.Arc();
	const auto vars = q.Vars();
	const auto head = vars.Arc( 1 ), foot = vars.Arc( 2 );
	const TDistance height = hook->Height();
	// Variable 1 has to be set before the next condition, which reads the bottom of the head.
	vars.SetArc( 1, hook->GetStartPart( hook->Top() ) );
	if( !( q.AtMost( LowerBy( head->Bottom(), hook->First() ), 307, 512, height )
		&& q.AtMost( LowerBy( hook->First(), hook->Top() ), 409, 768, height ) ) )
	{
		return false;
	}
	const auto rest = hook->GetEndPart( hook->Extremum( -40 ) );
	// A rest that is closed or has no length is let through unrated, as its tangent would give no
	// usable scale.
	if( !rest->IsCircle() && rest->TotalLength() != 0
		&& !q.AtLeast( rest->Curvature(), 0, 102, TangentExtent( rest ), 102 ) )
	{
		return false;
	}
	// Variable 2 is set only once the checks above have passed. After an early return it does not
	// hold the foot of this hook.
	vars.SetArc( 2, hook->GetEndPart( hook->Bottom() ) );
	if( !q.Test( !hasCommonPoints( head, foot ) ) ) {
		return false;
	}

	const bool isLooped = hook->SelfCrossAtEnd();
	// The gap may be slightly negative, when the head hangs a little below the top of the foot.
	// With a head down to 40, a foot from 35 and a height of 100 it is -5, still above the lower
	// bound of about -10.
	const auto gap = [&] { return LowerBy( foot->Rect().top, head->Rect().bottom ); };
	// A loop of more than half the arc brings the foot close to the start, so the distance and the
	// gap get lower bounds there. After that a looped foot is limited in its own height.
	// Otherwise, a hook that ends at its lowest point has no curl to rate, and any other is
	// limited in how far its foot rises above its last point.
	return ( isLooped && hook->GetEndPart( hook->Last() )->TotalLength() > Part( 512, hook->TotalLength() )
			? q.AtLeast( foot->DistanceTo( hook->First() ), 0, 102, height )
				&& q.AtLeast( gap(), -102, 102, height, 716 )
			: q.AtLeast( foot->DistanceTo( hook->First() ), 0, 204, height )
				&& q.AtLeast( gap(), -102, 204, height ) )
		&& ( isLooped ? q.AtMost( LowerBy( hook->Bottom(), foot->Top() ), 614, 819, height, 204 )
			: hook->Bottom().y <= hook->Last().y
				|| q.AtMost( LowerBy( hook->Last(), foot->Top() ), 307, 409, height ) );
}

// An arc with a corner on its right side bends before or after it, or runs down to it, or to the left from it.
static bool RateRightSide( CQualityFrame& q )
{
	const auto hook = q.Arc();
	const auto side = hook->FindExtremum( 30 );
	// If the extreme point at the lower right is an end of the arc, there are no two parts to
	// compare, and the hook passes.
	if( side == hook->SourcePointIndex() || side == hook->DestPointIndex() ) {
		return true;
	}
	const CImagePoint corner = q.At( side );
	CCalligraphArc* const before = hook->GetPartBetween( hook->First(), corner );
	CCalligraphArc* const after = hook->GetPartBetween( corner, hook->Last() );
	CAny any;
	if( !q.Take( any, any.AtLeast( before->LeftLinearity(), 0, 102, preciseDistance( before->Tangent() ) )
		|| any.AtLeast( after->LeftLinearity(), 0, 102, preciseDistance( after->Tangent() ) )
		|| any.Direction( TangentAngle( before ), 75, 75, 110, 110 )
		|| any.Direction( TangentAngle( after ), 160, 160, 190, 190 ) ) )
	{
		return false;
	}
	const auto isStraight = []( CCalligraphArc* part ) {
		return part->LeftLinearity() < Part( 102, preciseDistance( part->Tangent() ) );
	};
	// Two parts that are both nearly straight would form a plain angle. That is accepted only if
	// the corner lies clearly above or below the middle of the hook. One bent part is enough to
	// skip this.
	return !isStraight( before ) || !isStraight( after )
		|| q.AtLeast( abs( LowerBy( SafeRectCenter( hook->Rect() ), corner ) ), 0, 307, hook->Height() );
}

static void NativePatternC481( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), shaft = q.Vars().Arc( 0 );
	const TDistance height = hook->Height();
	CAny any;
	// The order matters: RateShaft sets variable 0, which the last two ratings read through shaft,
	// and RateEnds sets the variables 1 and 2 that the bar's functions need in part. The constant
	// after the shaft's curvature keeps the chain going, so a shaft with little curvature is rated
	// lower but not refused.
	q.InRange( hook->Width(), 102, 204, 1331, 2048, height )
		&& q.AtLeast( preciseDistance( hook->Tangent() ), 102, 307, height )
		&& ( hook->SelfCrossAtEnd()
			|| q.AtLeast( LowerBy( hook->Last(), SafeRectCenter( hook->Rect().TopHalf() ) ), -102, 204, height ) )
		&& q.Test( hook->Tangent().dest != hook->Right() )
		&& RateShaft( q )
		&& RateEnds( q )
		&& RateRightSide( q )
		&& q.Take( any, any.AtLeast( shaft->Curvature(), 102, 153, height, 102 ) || any.Constant( 102 ) )
		&& q.AtMost( shaft->MaxStrictness(), 51, 204, hook->Rect().DiagonalLength() );
}

// ---- The bar ----

static void NativePatternC482( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto hook = s.Arc( 1 );
	// The bar may be missing. That is why later functions ask IsPresent before they read it.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByDirection(
		newRect2( s.GetMiddlePoint( 768, 0 ), Part( 409, s.Width() ), Part( 307, hook->Height() ) ), -30 );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 614, 307 ), CFit( 819 ) );
	// Besides a free chain end in the upper left, the bar may start at the hook itself, near its
	// upper right corner.
	generator->LocalizeStartByHypothesisChainEnd(
		newRect3( hook->Extremum( -50 ), Part( 102, s.Height() ) ), hook, CFit() );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 256, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetDirection( -20 );
	generator->AcceptSingleIntersections( hook, Part( 256, hook->Width() ), 1 );
}

static void NativePatternC483( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->LeftLinearity(), 153, 256, q.Height() )
		&& q.AtMost( bar->RightLinearity(), 102, 256, q.Height() )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 307, bar->Length() );
}

// For a bar that has no point in common with the hook. If the hook begins at its corner, variable
// 3 is a single point, and the corner then has to lie alongside the bar. The bar's end may fall
// short of the hook's start by up to about half the bar's width, or go beyond it.
static bool RateBarApart( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto hook = q.Arc( 1 );
	return ( !q.Vars().Arc( 3 )->HasOnlyOnePoint()
			|| q.InRange( ProjectionPointToSegment( hook->Extremum( -40 ), bar->GetSegment() ),
				102, 102, 921, 1024, 0, 307 ) )
		&& q.InRange( RighterBy( bar->Last(), hook->First() ), -512, -102, 768, 1024, bar->Width(), 204, 204 )
		&& q.AtMost( DistanceFromPointToLine( hook->Top(), bar->GetLine() ), 409, 512, hook->Height(), 512 );
}

// For a bar that touches the hook. It has to begin on the hook, to the right of the hook's start,
// and keep clear of the foot in variable 2. Its end is limited both below and above the top of the
// hook.
static bool RateBarOnHook( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto hook = q.Arc( 1 );
	const CImagePoint start = bar->First(), end = bar->Last(), top = hook->Top();
	const TDistance height = hook->Height();
	if( !( q.Test( hook->HasPoint( start ) )
		&& q.AtLeast( RighterBy( start, hook->First() ), 51, 337, bar->Width(), 307 )
		&& q.Test( bar->IsTouchedByStartFromLeft( hook ) )
		&& q.AtMost( LowerBy( start, top ), 307, 460, height, 512 )
		&& q.AtMost( LowerBy( top, start ), 409, 512, height, 512 )
		&& q.AtMost( LowerBy( end, top ), 307, 460, height, 512 )
		&& q.AtMost( LowerBy( top, end ), 409, 768, height, 409 )
		&& q.Test( !hasCommonPoints( bar, q.Vars().Arc( 2 ) ) ) ) )
	{
		return false;
	}
	const CImageSegment before = { hook->Extremum( -135 ), start };
	// The angle between the hook's head and the bar matters only if both are long enough to show
	// one. With a head of 40 up to the bar's start, a bar of 20 passes at once, while one of 21
	// has its turn rated unless an earlier case applies.
	return hook->FindExtremum( -135 ) == bar->SourcePointIndex()
		|| DistanceBetweenPoints( before.source, start ) <= Part( 153, q.Width() )
		|| bar->Length() <= Part( 512, preciseDistance( before ) )
		|| q.Direction( AngleClockWise( SafeSegmentAngle( before ), bar->Angle() ), -140, -130, 35, 50, 0, 204 );
}

static void NativePatternC484( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto hook = q.Arc( 1 );
	// If the hook starts well below its own top, the bar must begin on the hook. For a height of
	// 100 that holds from about 20 downwards. The last line then picks exactly one of the two
	// helpers, depending on whether bar and hook touch.
	if( !( q.Test( !hook->HasPoint( bar->Last() ) )
		&& ( LowerBy( hook->First(), hook->Top() ) <= Part( 204, hook->Height() )
			|| q.Test( hook->HasPoint( bar->First() ) ) )
		&& q.Test( bar->Length() > Px( 1 ) )
		&& q.InRange( bar->Length(), 102, 102, 1536, 4096, hook->Width(), 1024, 0 )
		&& q.Direction( AngleClockWise( bar->Angle(), TangentAngle( hook ) ), 20, 20, 180, 220, 307, 0 )
		&& ( hasCommonPoints( bar, hook ) ? RateBarOnHook( q ) : RateBarApart( q ) ) ) )
	{
		return;
	}
	const auto shared = commonPart( bar, hook );
	if( !( ( !shared->IsDefined()
			|| ( q.Test( shared->TotalLength() < Part( 256, hook->Height() ) )
				&& q.Test( shared->NumberOfParts() == 1 ) ) )
		&& q.Test( !hook->HasPoint( bar->First() ) || !hook->HasPoint( bar->Last() ) ) ) )
	{
		return;
	}

	const auto fromCorner = [&]( TDirection corner ) {
		return DistanceBetweenPoints( bar->First(), hook->Extremum( corner ) );
	};
	CAny any;
	// A bar that touches the shaft is tested strictly for starting near the corner, seen in either
	// of two directions. If it only stands beside a head longer than the line is thick, the same
	// distances are rated by degrees. With a shorter head nothing is asked.
	if( hasCommonPoints( bar, q.Vars().Arc( 0 ) ) ) {
		q.Test( fromCorner( -50 ) < Part( 102, q.Height() ) || fromCorner( -30 ) < Part( 102, q.Height() ) );
	} else if( q.Vars().Arc( 3 )->TotalLength() > q.LineThickness() ) {
		q.Take( any, any.AtMost( fromCorner( -50 ), 102, 153, q.Height() )
			|| any.AtMost( fromCorner( -30 ), 102, 153, q.Height() ) );
	}
}

// Without a bar, the hook itself has to begin with something like one.
static void NativePatternC485( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto hook = q.Arc( 1 ), shaft = q.Vars().Arc( 0 ), head = q.Vars().Arc( 3 );
	const bool hasBar = bar.IsPresent();
	if( !( ( hasBar || q.Test( shaft->MaxStrictness() <= Part( 204, shaft->Rect().DiagonalLength() ) ) )
		&& q.Test( hasBar || RighterBy( hook->Extremum( -60 ), hook->First() ) > q.LineThickness()
			|| LowerBy( hook->Last(), hook->First() ) > Part( 512, q.Height() ), 675 ) ) )
	{
		return;
	}
	if( !hasBar ) {
		const auto corner = hook->FindExtremum( -40 );
		// The part between the upper left point and the corner stands in for the bar, so it must
		// not bulge much to its left. If both are the same point, there is nothing to measure.
		const auto left = hook->GetStartPart( q.At( corner ) )->FindExtremum( -135 );
		if( left != corner
			&& !q.AtMost( hook->GetPartBetween( q.At( left ), q.At( corner ) )->LeftDimentionlessLinearity(),
				256, 512 ) )
		{
			return;
		}
	}
	if( !q.Style( 5 ) ) {
		return;
	}
	// A lambda, so that the bar is read only after the test of hasBar has passed. For a bar from
	// 10 to 40 and a head that begins at 5 the reach is 35, not the bar's own 30.
	const auto reach = [&] { return max( bar->Width(), RighterBy( bar->SafeRect().right, head->SafeRect().left ) ); };
	CAny any;
	CAll all;
	q.Take( any, any.Take( all, all.Test( hasBar ) && all.AtLeast( reach(), 153, 204, q.Width() ) )
		|| any.Take( all, all.Test( head->IsDefined() && !head->IsCircle() )
			&& all.AtLeast( head->Width(), 204, 358, hook->Width() ) )
		|| any.Constant( 102 ) );
}

// ---- The stroke at the end ----

static void NativePatternC486( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto hook = s.Arc( 1 );
	const auto bar = s.Segment( 2 );
	// Without a curl the generator is emptied, but the set-up goes on and still allows the stroke
	// to be missing.
	if( !hook->HasEndCurl() ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd( newRect3( hook->Last(), Part( 256, hook->Height() ) ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetDirection( -45 );
	generator->AddImageLock( hook );
	if( bar.IsPresent() ) {
		generator->AddImageLock( bar );
	}
}

static void NativePatternC487( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtLeast( LowerBy( q.Segment()->SafeRect().top, q.Rect().top ), 0, 409, q.Height() );
}

static void NativePatternC488( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	// A hook that does not cross itself at its end only gets the constant, and the chain goes on.
	const auto hook = q.Arc( 1 );
	( hook->SelfCrossAtEnd() || q.Constant( 675 ) )
		&& q.Test( stroke->IsBareEnd( 0 ) )
		&& q.Test( !hook->HasPoint( stroke->Last() ) )
		&& q.Test( !stroke->HasPoint( hook->First() ) )
		&& q.Test( hook->DestPointIndex() == stroke->SourcePointIndex() || !stroke->HasPoint( hook->Last() ) )
		&& q.Test( stroke->IsTouchedByStartFromLeft( hook->GetStartPart( hook->Bottom() ) ) )
		&& q.AtMost( stroke->Length(), 716, 1024, hook->Height() )
		&& q.Direction( stroke->Angle(), -90, -90, 10, 30 )
		&& q.InRange( LowerBy( hook->Bottom(), stroke->First() ), 0, 204, 768, 921, hook->Height() )
		&& ( stroke->Length() <= Part( 204, q.Width() )
			|| q.AtLeast( LowerBy( hook->SafeRect().bottom, stroke->Last() ), 153, 256, q.Height() ) );
}

// A const object in a namespace is visible only in its own file unless it is declared extern. The
// functions are static, so this table is the way to reach them from outside.
extern const CNativePatterns Patterns = {
	{ 479, NativePatternC479 }, { 480, NativePatternC480 }, { 481, NativePatternC481 }, { 482, NativePatternC482 },
	{ 483, NativePatternC483 }, { 484, NativePatternC484 }, { 485, NativePatternC485 }, { 486, NativePatternC486 },
	{ 487, NativePatternC487 }, { 488, NativePatternC488 } };

} // namespace Native::C0479_HookWithBar
