// A bow that is open to the left (2), with an optional stroke (3) that comes down to its top and a way out of a loop at
// its end (4), under a breve, which is a blot (1) or an arc.
// Variables: 0 the point at which the bow's belly begins; 1 the rectangle of the letter; 2 the region under the blot.
#include <NativePatterns/ModuleC/Elements/BrevesOverLetters.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5036_HookedBowUnderBreve {

// Leaves variables 1 and 2.
static void NativePatternC5039( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto blot = q.Point();
	const CImageRect rect = q.Rect();
	// Without a blot the region is the character less its top 102/1024, about a tenth: with a
	// height of 200 it begins some 20 rows down. A breve drawn as an arc is thus partly kept out.
	CImageRect region = q.RelativeRect( 0, 102, 1024, 1024 );
	if( blot.IsPresent() ) {
		const int bottom = blot->SafeRect().bottom;
		// At least three rows must lie below the blot. With rect.bottom at 100, a blot that ends
		// at 97 passes and one that ends at 98 returns, before variables 1 and 2 are set here.
		if( !q.Test( rect.bottom - bottom > 2 ) ) {
			return;
		}
		// The search starts one row below the blot, so that the blot's own ink cannot be taken for
		// the top of the letter. -90 points up, as y grows downwards.
		const auto top = q.Tools()->VectorExtremumInRect( newRect4( rect.left, bottom + 1, rect.right, rect.bottom ),
			-90 );
		// The bottom side spans the whole width, so the union reaches from the letter's topmost
		// vector point to the foot of the character at full width.
		region = RectUnion( Rect( q.At( top ) ), rect.BottomSide().Rect() );
	}
	q.Vars().Set( 2, region );
	const auto extreme = [&]( TDirection side ) { return Rect( q.At( q.Tools()->VectorExtremumInRect( region,
		side ) ) ); };
	// The four outermost vector points in the region give the letter's tight rectangle. 5042
	// measures the bow against it and then replaces it, 5045 and 5049 widen the new one, and 5051
	// looks for the breve above it.
	q.Vars().Set( 1,
		RectUnion( RectUnion( extreme( -90 ), extreme( 0 ) ), RectUnion( extreme( 180 ), extreme( 90 ) ) ) );
}

// ---- The bow ----

static void NativePatternC5040( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect region = s.Vars().Rect( 2 );
	// In a region 100 wide and 200 high, the start is sought at x 0 to 40 and y 40 to 200, the end
	// at x 0 to 50 and y 100 to 200, and the middle from y 140 down.
	generator->LocalizeStartByBareChainEnd( RelativeRect( region, 0, 204, 409, 1024 ) );
	generator->LocalizeEndByBareChainEnd( RelativeRect( region, 0, 512, 512, 1024 ) );
	generator->LocalizeMiddle( RelativeRect( region, 0, 716, 1024, 1024 ), CFit( 512 ) );
	// The direction settles which end is the start: the bow runs from the left over the top to the
	// right and back along the bottom. The later cuts at Right() into head and foot rely on this
	// order.
	generator->SetClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
}

// The bow had better be neither closed nor almost all a loop.
static bool RateOpennessOfBow( CQualityFrame& q )
{
	const auto bow = q.Arc();
	// A closed bow is done here and skips the tests below, which measure its end loops and the gap
	// between its ends.
	if( bow->IsCircle() ) {
		return q.Constant( 409 ) && q.Test( !bow->HasInternalPart() );
	}
	const TDistance length = bow->TotalLength();
	// A loop is measured just at an end where the bow crosses itself, and may take up to 716/1024
	// of the length, about 210 of 300. The gap between the ends counts when neither end has a
	// loop; at that length it is rated against 0 to about 15.
	return ( !bow->SelfCrossAtStart()
		|| q.Test( bow->GetStartPart( bow->First() )->TotalLength() <= Part( 716, length ), 512 ) )
		&& ( !bow->SelfCrossAtEnd()
			|| q.Test( bow->GetEndPart( bow->Last() )->TotalLength() <= Part( 716, length ), 512 ) )
		&& ( bow->SelfCrossAtEnd() || bow->SelfCrossAtStart()
			|| q.AtLeast( DistanceBetweenPoints( bow->First(), bow->Last() ), 0, 51, length ) );
}

// A curl that stands out from the tangent is short.
static bool RateStartCurlOfBow( CQualityFrame& q )
{
	const auto bow = q.Arc();
	if( !bow->HasStartCurl() ) {
		return true;
	}
	const auto curl = bow->StartCurl();
	// The tip is the curl's farthest point at a right angle to the tangent. Subtracting 90 can
	// leave the usual range, hence the normalizing: -170 becomes -260, which is the same direction
	// as 100.
	const CImagePoint tip = q.At( curl->FindExtremum( NormalizeAngle( TangentAngle( bow ) - 90 ) ) );
	// A curl that stays within a tenth of the width from the tangent passes at any length. One
	// that stands out farther must be shorter than a tenth of the bow, so under about 30 for a bow
	// of 300.
	return NonSignedDistanceFromPointToSegment( tip, bow->Tangent() ) <= Part( 102, q.Width() )
		|| q.Test( curl->TotalLength() < Part( 102, bow->TotalLength() ) );
}

static bool RateEndsOfOpenBow( CQualityFrame& q )
{
	const auto bow = q.Arc();
	const CImagePoint first = bow->First(), last = bow->Last();
	const CImageRect rect = bow->SafeRect();
	// Each end must be bare or run into a loop. The diameter of a start loop is limited here; the
	// length of either loop was already rated in RateOpennessOfBow. With a curl at the end, the
	// opening is measured from the leftmost point of the part after Right(), since the last point
	// may have turned back to the right.
	if( !( q.Test( bow->IsBareStart( Part( 204, q.Width() ) ) || ( bow->SelfCrossAtStart()
			&& preciseDistance( bow->GetStartPart( first )->Diameter() ) < Part( 409, q.Width() ) ) )
		&& q.Test( bow->IsBareEnd( Part( 204, q.Width() ) ) || bow->SelfCrossAtEnd() )
		&& q.AtMost( RighterBy( first, rect.left ), 409, 921, q.Width() )
		&& q.AtMost( LowerBy( rect.bottom, last ), 614, 921, bow->Height(), 512 )
		&& q.AtLeast( RighterBy( rect.right, bow->HasEndCurl() ? bow->GetEndPart( bow->Right() )->Left() : last ),
			0, 307, bow->Width(), 512 )
		&& RateStartCurlOfBow( q ) ) )
	{
		return false;
	}
	// Ink that joins the two ends by a shortcut makes the bow closed in effect. If the bow runs
	// 300 between its ends, a way between them must be longer than about 210; when there is no way
	// at all, nothing closes it.
	const auto way = q.Tools()->GetShortestWay( first, last );
	return !way->IsDefined()
		|| q.Test( way->TotalLength() > Part( 716, bow->GetPartBetween( first, last )->TotalLength() ), 307 );
}

static void NativePatternC5041( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	// The chain runs for its effect on q and stops at the first test that fails. A closed bow is
	// measured from its point towards 170, near the left side, in place of its start. For a height
	// of 100 the limits of the width are about 10, 40, 250 and 300.
	RateOpennessOfBow( q )
		&& q.AtMost( bow->MaxJumpLength(), 102, 307, q.Height() )
		&& q.ForGenerator().AtLeast( LowerBy( bow->IsCircle() ? q.At( bow->FindExtremum( 170 ) )
			: bow->First(), bow->SafeRect().top ),
			-102, 409, bow->Height() )
		&& q.InRange( bow->Width(), 102, 409, 2560, 3072, bow->Height(), 512, 512 )
		&& ( bow->IsCircle() || RateEndsOfOpenBow( q ) );
}

// The bow is most of what the breve leaves. Variable 1 becomes its rectangle.
static void NativePatternC5042( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Linear();
	const auto blot = q.Point( 1 );
	// This is a copy, so the tests still see the letter's rectangle from 5039 although the last
	// step overwrites variable 1.
	const CImageRect letter = q.Vars().Rect( 1 );
	auto& image = q.Tools()->GetVectorImage();
	// The breve's arc is set up later, in 5051, so without a blot its length is assumed to be
	// 819/1024 of the width, about 80 for a width of 100.
	const auto breveLength = [&] { return blot.IsPresent() ? blot->BlackSegmentsLength() : Part( 819, q.Width() ); };
	// The ink left over after breve and bow is limited too: 500 in all, less 60 for the blot and
	// 300 for the bow, leaves 140, below the lower limit of about 160 at a height of 200. Variable
	// 1 changes only if all the tests pass.
	q.AtLeast( bow->Height(), 204, 409, SafeRectHeight( letter ), 716 )
		&& q.AtLeast( bow->Width(), 307, 819, SafeRectWidth( letter ), 307 )
		&& q.AtMost( LowerBy( letter.bottom, bow->SafeRect().bottom ), 153, 204, SafeRectHeight( letter ) )
		&& q.AtMost( RighterBy( bow->SafeRect().left, letter.left ), 307, 512, SafeRectWidth( letter ), 307 )
		&& q.ForGenerator().AtLeast( bow->TotalLength(), 307, 819, image.LengthInRect( q.Vars().Rect( 2 ) ) )
		&& q.AtMost( image.TotalLength() - breveLength() - bow->TotalLength(), 819, 1331, q.Height(), 409 )
		&& q.Vars().Set( 1, bow->Rect() );
}

// ---- The stroke at the top ----

static void NativePatternC5043( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 2 );
	// The stroke is optional; 5046 then sets variable 0 in place of 5045.
	generator->SetCanCreateNullHypothesis( true );
	// The stroke's end is sought on the bow within the top 307/1024 of its rectangle, at full
	// width: the first 60 rows of a bow 200 high.
	generator->LocalizeEndByHypothesisChainEnd( newRect( SafeRectLeftTop( bow->Rect() ),
		GetMiddlePoint( bow->Rect(), 1024, 307 ) ), bow, CFit() );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetMaxLength( s.Height() );
	generator->BranchingStopAtStart();
}

static void NativePatternC5044( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	CAny any;
	// A stroke shorter than the line is thick may have any angle, as so few points give no
	// reliable direction. Longer ones must run roughly downwards, which is 90.
	q.AtMost( stroke->MaxJumpLength(), 102, 204, q.Height() )
		&& q.Take( any, any.Direction( stroke->Angle(), 0, 30, 155, 170 )
			|| any.Test( stroke->Length() < q.LineThickness() ) )
		&& q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 204, 409, q.Width() )
		&& q.AtMost( stroke->Height(), 512, 665, q.Height() );
}

// The way from the stroke's start into the belly is fairly straight; a sharp turn in it needs a bow that is wide open.
static bool RateWayIntoBelly( CQualityFrame& q )
{
	const auto bow = q.Arc( 2 );
	const auto way = q.Tools()->GetShortestWay( q.Segment()->First(), bow->Right() );
	if( !way->IsDefined() ) {
		return true;
	}
	// Turns are measured with arms of one and a half line thicknesses, 12 for a thickness of 8, so
	// that small unevenness of the line does not count as a turn.
	const TDistance arm = Part( 512, 3 * q.LineThickness() );
	// A turn sharper than -70 is rated 819 if the bow's ends lie more than a tenth of its height
	// apart, about 15 for a height of 150, and otherwise 0.
	return ( !way->HasPointWithCurvature( arm, false ) || way->MaxPointCurvature( arm, false ) >= -70
			|| q.Constant( DistanceBetweenPoints( bow->First(), bow->Last() ) > Part( 102, bow->Height() ) ? 819 : 0 ) )
		&& q.AtMost( way->RightLinearity(), 307, 409, q.Height() );
}

// The bow's start goes on from the stroke, down to the left. Leaves variable 0.
static void NativePatternC5045( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto bow = q.Arc( 2 );
	// The stroke's start is tested for being bare only under a blot. Its end must be a point of
	// the bow, because the bow is cut there below. The start must lie on the negative side of an
	// open bow but on the positive side of a closed one.
	if( !( ( !q.Point( 1 ).IsPresent()
			|| ( stroke->IsBareStart( stroke->Height() ) ? q.Test( stroke->IsBareStart( q.LineThickness() ), 614 )
				: q.Constant( 307 ) ) )
		&& q.Test( bow->ContainsPoint( stroke->DestPointIndex() ) )
		&& q.AtMost( LowerBy( stroke->SafeRect().bottom, bow->SafeRect().top ), 102, 409, q.Height() )
		&& ( bow->IsCircle() ? q.Test( bow->SignedDistanceToPoint( stroke->First() ) > 0 )
			: q.Test( bow->SignedDistanceToPoint( stroke->First() ) < 0 )
				&& q.Test( !stroke->ContainsPoint( bow->SourcePointIndex() ) ) ) ) )
	{
		return;
	}
	const CImagePoint joint = stroke->Last();
	q.Vars().Set( 0, joint );
	CCalligraphArc* lead = bow->GetStartPart( joint );
	// For a closed bow the lead is taken from the point near its left side instead of from the
	// bow's first point.
	if( bow->IsCircle() ) {
		lead = bow->GetPartBetween( q.At( bow->FindExtremum( 170 ) ), joint );
	}
	// The course is taken backwards, from the joint to the lead's beginning, so that it continues
	// the stroke. It is worked out on call, after the first test below has shown that the two
	// points differ and an angle exists.
	const auto course = [&] { return SafeSegmentAngle( { lead->Last(), lead->First() } ); };
	// Down is 90 and left is 180. A stroke at 100 followed by a course of 130 turns by 30, well
	// within -20 to 90.
	q.Test( lead->SourcePointIndex() != lead->DestPointIndex() )
		&& q.AtMost( lead->LeftLinearity(), 102, 512, q.Width(), 512 )
		&& q.AtMost( lead->RightLinearity(), 307, 512, q.Width(), 614 )
		&& q.Direction( course(), 70, 90, 170, 200 )
		&& q.Direction( AngleClockWise( stroke->Angle(), course() ), -45, -20, 90, 120 )
		&& ( !bow->IsCircle()
			|| q.AtLeast( LowerBy( bow->SafeRect().top, stroke->First() ), 51, 102, q.Height(), 512 ) )
		&& ( !stroke.IsPresent() || RateWayIntoBelly( q ) )
		&& q.Vars().Widen( 1, stroke );
}

// Without the stroke the belly begins at the bow's top, and had better turn back to the left.
static void NativePatternC5046( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc( 2 );
	// With a stroke present, variable 0 keeps the joint that 5045 stored.
	if( q.Linear().IsPresent() ) {
		return;
	}
	q.Vars().Set( 0, q.At( bow->FindExtremum( -80 ) ) );
	const auto foot = bow->GetEndPart( q.At( bow->FindExtremum( 10 ) ) );
	// If the foot begins and ends at the same point it has no direction, so a constant stands in
	// for the test of its course.
	if( foot->SourcePointIndex() == foot->DestPointIndex() ) {
		q.Constant( 614 );
	} else {
		const TDirection course = SafeSegmentAngle( { foot->First(), foot->Last() } );
		CAny any;
		// One of three is enough: a foot that bulges strongly to its left, a course down to the
		// left such as 140, or, with the weaker 614, one that goes up to the left such as -120.
		q.Take( any, any.Test( foot->LeftDimentionlessLinearity() > Ratio( 512 ) )
			|| any.Direction( course, 90, 100, 180, 180 )
			|| any.Test( IsAngleLess( course, -90 ), 614 ) );
	}
	q.Test( !bow->IsCircle(), 512 );
}

// ---- The way out of a small loop at the end ----

static void NativePatternC5047( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	if( bow->IsCircle() ) {
		generator->CleanUp();
	}
	// A loop at the end counts from a tenth of the bow's length, about 30 of 300. Below that, or
	// without a loop, no way out is sought, and the empty hypothesis allowed above remains.
	if( !bow->SelfCrossAtEnd() || bow->GetEndPart( bow->Last() )->TotalLength() < Part( 102, bow->TotalLength() ) ) {
		generator->CleanUp();
	}
	const CImageRect near = newRect2( bow->Last(), Part( 102, s.Width() ), Part( 102, s.Height() ) );
	// The box is stretched by its own size upwards and to the right: one of 20 by 20 at the origin
	// becomes x 0 to 40 and y -20 to 20. The way out leaves the loop on that side, rising slightly
	// at -20.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( near, 0, -1024, 2048, 1024 ), bow, CFit() );
	generator->SetDirection( -20 );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxLength( s.Width() );
}

static void NativePatternC5049( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto exit = q.Linear();
	const auto bow = q.Arc( 2 );
	// The way out starts on the bow and ends off it, on the negative side, the same side on which
	// 5045 wants the stroke's start at an open bow.
	q.Test( bow->ContainsPoint( exit->SourcePointIndex() ) ) && q.Test( !bow->ContainsPoint( exit->DestPointIndex() ) )
		&& q.Test( bow->SignedDistanceToPoint( exit->Last() ) < 0 )
		&& q.Vars().Widen( 1, exit );
}

// With no stroke to speak of, the bow's own start leads straight up to the belly. Leaves variable 0 then.
static bool RateOwnLeadOfBow( CQualityFrame& q, CCalligraphArc* foot )
{
	const auto bow = q.Arc( 2 );
	const auto stroke = q.Segment( 3 );
	// A stroke shorter than the line thickness is treated like a missing one. For a longer one
	// variable 0 stays as it is.
	if( stroke.IsPresent() && stroke->Length() >= q.LineThickness() ) {
		return true;
	}
	const CImagePoint first = bow->First(), joint = stroke.IsPresent() ? stroke->Last()
		: q.At( bow->FindExtremum( -80 ) );
	q.Vars().Set( 0, joint );
	CAny any;
	// If the joint is the bow's first point there is no lead to rate. Otherwise the lead must be
	// nearly straight, though a bulge to the left is excused when the bow's end lies about level
	// with its start or lower. The foot must keep clear of the start.
	return joint == first || ( q.AtMost( RighterBy( first, bow->SafeRect().left ), 512, 614, bow->Width(), 512 )
		&& q.AtMost( bow->GetStartPart( joint )->RightLinearity(), 102, 153, q.Height() )
		&& q.Take( any, any.AtMost( bow->GetStartPart( joint )->LeftLinearity(), 102, 153, q.Height() )
			|| any.AtLeast( LowerBy( bow->Last(), first ), -204, 0, q.Height() ) )
		&& q.AtLeast( foot->DistanceTo( first ), 51, 102, q.Height() ) );
}

static CCalligraphArc* BellyOfBow( const CQualityFrame& q )
{
	// The cut is made at variable 0 on each call, so the result follows any change that
	// RateOwnLeadOfBow makes to it.
	return q.Arc( 2 )->GetEndPart( q.Vars().Point( 0 ) );
}

static bool RatePartsOfOpenBow( CQualityFrame& q )
{
	const auto bow = q.Arc( 2 );
	const auto head = bow->GetStartPart( bow->Right() ), foot = bow->GetEndPart( bow->Right() );
	if( !q.AtMost( RighterBy( bow->First(), head->SafeRect().left ), 102, 512, q.Width() ) ) {
		return false;
	}
	const auto side = bow->GetPartBetween( bow->Top(), foot->Bottom() );
	// RateOwnLeadOfBow has to come first, since it may move variable 0, at which the belly and the
	// lead are cut in the tests after it. The lead may reach below the belly by only a limited
	// amount, rated from about 20 to 60 at a height of 200.
	return RateOwnLeadOfBow( q, foot )
		&& q.AtMost( BellyOfBow( q )->MaxStrictness(), 102, 307, q.Width() )
		&& q.Test( side->DistanceTo( bow->Last() ) < Part( 102, q.Width() ) || !q.Linear().IsPresent() )
		&& q.AtMost( LowerBy( bow->GetStartPart( q.Vars().Point( 0 ) )->SafeRect().bottom,
			BellyOfBow( q )->SafeRect().bottom ),
			102, 307, q.Height() );
}

static void NativePatternC5050( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc( 2 );
	// RatePartsOfOpenBow must precede the second test for the same reason: that test reads
	// variable 0 as the beginning of the stretch down to the lower right.
	if( !( ( bow->IsCircle() || RatePartsOfOpenBow( q ) )
		&& q.AtMost( bow->GetPartBetween( q.Vars().Point( 0 ), q.At( bow->FindExtremum( 45 ) ) )->MaxStrictness(),
			102, 307, q.Width() ) ) )
	{
		return;
	}
	const auto belly = BellyOfBow( q );
	// A belly of one point has no shape to rate. An open one must bulge in proportion to its
	// tangent: for a tangent of 100 the curvature is rated against 0 to about 20.
	q.Test( !belly->HasOnlyOnePoint() )
		&& ( bow->IsCircle() || belly->IsCircle()
			|| q.AtLeast( belly->Curvature(), 0, 204, preciseDistance( belly->Tangent() ), 512 ) );
}

// ---- The breve as an arc ----

static void NativePatternC5051( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect rect = s.Rect();
	// The space runs from one row above the character to one row above the bow with its stroke and
	// way out: with tops at 10 and 40 it covers rows 9 to 39.
	const CImageRect above = newRect4( rect.left, rect.top - 1, rect.right, s.Vars().Rect( 1 ).top - 1 );
	ConfineBreve( s, above );
	// A single intersection of breve and bow is accepted only when the stroke is missing.
	if( !s.Segment( 3 ).IsPresent() ) {
		generator->AcceptSingleIntersections( s.Arc( 2 ), Part( 102, s.Width() ), 1 );
	}
	const auto aroundCorner = [&]( TDirection corner ) {
		return newRect3( s.At( s.Tools()->VectorExtremumInRect( rect.TopHalf(), corner ) ), Part( 102, s.Height() ) );
	};
	generator->LocalizeStartByBareChainEnd( aroundCorner( -135 ) );
	generator->LocalizeEndByBareChainEnd( aroundCorner( -45 ) );
	// The top fifth of the character is added to the space above the letter, so that the middle of
	// the breve still has room when the letter reaches almost to the top.
	generator->LocalizeMiddle( RectUnion( s.RelativeRect( 0, 0, 1024, 204 ), above ), CFit( 512 ) );
	LimitBreve( s );
	generator->SetWrongArcsAbility();
}

// The variables tie these entries together: 5039 has to run before 5040 and 5042, 5045 or 5046
// before 5050, and 5042 before 5051. SameAs refers to another pattern's number in place of a
// function from here.
extern const CNativePatterns Patterns = {
	{ 5036, SameAs( 3438 ) }, { 5037, SameAs( 3439 ) }, { 5038, SameAs( 4999 ) },
	{ 5039, NativePatternC5039 }, { 5040, NativePatternC5040 }, { 5041, NativePatternC5041 },
	{ 5042, NativePatternC5042 }, { 5043, NativePatternC5043 }, { 5044, NativePatternC5044 },
	{ 5045, NativePatternC5045 }, { 5046, NativePatternC5046 }, { 5047, NativePatternC5047 },
	{ 5048, SameAs( 4304 ) }, { 5049, NativePatternC5049 }, { 5050, NativePatternC5050 },
	{ 5051, NativePatternC5051 } };

} // namespace Native::C5036_HookedBowUnderBreve
