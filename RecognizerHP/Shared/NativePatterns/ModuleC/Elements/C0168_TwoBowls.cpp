// Two arcs one below the other, both open to the left (2 and 3), unless one way (1) runs along the whole character.
// They share variables: 0 the common tangent of the two arcs, 1 the line thickness, 2 and 3 the thickness in the upper
// half and in the lower third, 4 the gap between the outline and the hole of a closed upper arc, 5 the number of
// contours.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0168_TwoBowls {

static void NativePatternC168( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	// The angles -60 and 60 pick the upper and the lower extremum towards the right, and the
	// shortest way between them has to be part of the arc.
	const TVectorImagePointIndex top = s.Tools()->VectorExtremumInRect( s.Rect(), -60 );
	const TVectorImagePointIndex bottom = s.Tools()->VectorExtremumInRect( s.Rect(), 60 );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( s.At( top ), s.At( bottom ) );
	// An undefined way or a single point gives the arc nothing to follow, so it is then searched
	// without this middle element.
	if( way->IsDefined() && !way->HasOnlyOnePoint() ) {
		generator->DefineLocalizationMiddleElement( way );
	}
	generator->SetClockwise();
	generator->SetStrictness( Px( 1 ) );
	// The arc has to fill about nine tenths of the character in both directions.
	generator->SetMinHeight( Part( 921, s.Height() ) );
	generator->SetMinWidth( Part( 921, s.Width() ) );
	generator->IgnoreCircle();
	// The upper bound keeps out detours: a character 50 wide and 80 high allows 100 + 120 = 220.
	// The lower bound demands about nine tenths of all black segments, so that hardly anything is
	// left beside the one way.
	generator->SetMaxLength( 2 * s.Width() + Part( 1536, s.Height() ) );
	generator->SetMinLength( Part( 921, s.Tools()->UniverseObject()->BlackSegmentsLength() ) );
}

// The one way has a short upper and a short lower end on the left, and between them no sharp turn.
static void NativePatternC169( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const CImageRect rect = q.Rect();
	// Every single way gets this constant before any test, even one that passes them all.
	q.Constant( 307 );
	const CImageSegment tangent = arc->Tangent();
	// The tangent is tested first because the following conditions use it. It must span more than
	// half the height, and less than a tenth of the height may be left uncovered by the arc. A
	// curl length is rated only at an end that is not itself the tangent point.
	if( !( q.Test( tangent.IsDefined() )
		&& q.Test( Part( 512, q.Height() ) < SafeSegmentHeight( tangent ) )
		&& q.Test( Part( 716, q.Width() ) < arc->Curvature() )
		&& q.Test( q.Tools()->UniverseObject()->BlackSegmentsLength() - arc->TotalLength() < Part( 102, q.Height() ) )
		&& ( arc->First() == tangent.source || q.AtMost( arc->StartCurlLength(), 102, 204, q.Height() ) )
		&& ( arc->Last() == tangent.dest || q.AtMost( arc->EndCurlLength(), 102, 204, q.Height() ) ) ) )
	{
		return;
	}

	// The extremum at -80 leans slightly to the right of straight up. It closes the start part
	// here and opens the middle part below.
	const CImagePoint top = arc->Extremum( -80 );
	CCalligraphArc* const start = arc->GetStartPart( top );
	if( !( q.Test( !start->HasOnlyOnePoint() )
		&& q.Test( RighterBy( start->SafeRect().left, rect.left ) < Part( 307, q.Width() ) ) ) )
	{
		return;
	}
	CCalligraphArc* const end = arc->GetEndPart( arc->Bottom() );
	// At a height of 100 the end part should be about 10 to 30 high, and both parts together at
	// most 50, with more than 50 free between them. The remaining tests keep both parts near the
	// left side and the turning points away from it.
	if( !( q.Test( !end->HasOnlyOnePoint() )
		&& q.InRange( end->Height(), 102, 102, 307, 307, q.Height() )
		&& q.Test( RighterBy( end->SafeRect().left, rect.left ) < Part( 204, q.Width() ) )
		&& q.InRange( end->Height() + start->Height(), 0, 102, 512, 512, q.Height() )
		&& q.Test( Part( 512, q.Height() ) < LowerBy( end->SafeRect().top, start->SafeRect().bottom ) )
		&& q.InRange( RighterBy( arc->Bottom(), rect.left ), 204, 204, 819, 819, q.Width() )
		&& q.InRange( RighterBy( top, rect.left ), 307, 307, 921, 921, q.Width() ) ) )
	{
		return;
	}
	// Between top and lower tangent point there must be a place where the arc bends in the way
	// asked for, and its sharpest such bend must stay below 90. Its presence is tested before the
	// maximum is read.
	CCalligraphArc* const middle = arc->GetPartBetween( top, tangent.dest );
	q.Test( middle->HasPointWithCurvature( Px( 1 ), true ) )
		&& q.Test( IsAngleLess( middle->MaxPointCurvature( Px( 1 ), true ), 90 ) );
}

static void NativePatternC170( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// With a single way present the two arcs are not wanted, so a null hypothesis is allowed and
	// the generator cleaned up. Pattern 173 does the same for the lower arc.
	if( s.Arc( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 300 );
	// The number of contours has to be stored before the largest jump is set, which reads it.
	s.Vars().Set( 5, CFixedNumber( s.Tools()->NumberOfContours( Px( 1 ) ) ) );
	const CImageRect upperHalf = newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 512 ) );
	generator->LocalizeStartByBareChainEnd( upperHalf, CFit() );
	generator->LocalizeMiddleByDirection( upperHalf, -40, CFit( 921 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// Only a character in more than one piece may have its arc jump over gaps. Two contours in a
	// character 60 by 80 allow about 32, a single contour none.
	generator->SetMaxJump( s.Vars().Number( 5 ) > Ratio( 1024 ) ? Part( 409, max( s.Width(), s.Height() ) ) : 0 );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMinHeight( Part( 102, s.Height() ) );
	generator->SetMaxHeight( Part( 921, s.Height() ) );
}

static void NativePatternC171( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const CImageRect rect = q.Rect();
	// These four ratings are independent statements, so each of them is made whatever the others
	// give. The tests after them form a chain that stops at the first failure.
	q.ForGenerator().AtLeast( arc->Height(), 102, 256, q.Height() );
	q.ForGenerator().AtLeast( arc->TotalLength(), 102, q.Style( 3 ) ? 563 : 614, q.Height() );
	q.ForGenerator().AtMost( LowerBy( arc->Top(), rect.top ), 81, 307, q.Height() );
	q.ForGenerator().AtMost( arc->MaxStrictness(), 92, 204, arc->Rect().DiagonalLength() );
	// At a height of 90 the arc must leave more than 9 free below it, begin less than about 30
	// from the top and be more than 9 high. This leaves room for the lower arc.
	q.Test( LowerBy( rect.bottom, arc->Bottom() ) > Part( 102, q.Height() ) )
		&& q.Test( LowerBy( arc->Top(), rect.top ) < Part( 337, q.Height() ) )
		&& q.Test( arc->Height() > Part( 102, q.Height() ) );
}

// A closed upper arc is better when only a thin line, low and on the left, parts its hole from the outside.
static void RateClosedUpperBowl( CQualityFrame& q )
{
	// Called for a circle only, and after variable 1 has been set, as the gap is compared with it.
	const auto arc = q.Arc();
	const auto vars = q.Vars();
	const CImagePoint center = SafeRectCenter( arc->Rect() );
	// The outline is taken from the topmost pixel of the frame, the hole by going straight up from
	// the centre of the arc to the first change from white to black.
	const CContourPixel outside = q.Tools()->ExtremumInRect( q.Frame(), -90 );
	const CContourPixel inside = q.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( center, -90 ) );
	// If no such pixel is found, or it belongs to the outline, there is no separate hole. Variable
	// 4 is then not set here.
	if( !inside.IsDefined() || sameContours( outside, inside ) ) {
		q.Constant( 512 );
	} else {
		vars.Set( 4, shortest3( q.Tools()->GetContour( outside ), q.Tools()->GetContour( inside ) ) );
		const CImageSegment gap = vars.Span( 4 );
		// The better constant needs all three: the top of the gap below the centre, its right side
		// left of the centre, and a width under about a third of the line thickness. At a
		// thickness of 9 that is just under 3.
		q.Constant( LowerBy( SafeSegmentTopExtremum( gap ), center ) > 0
			&& RighterBy( center, SafeSegmentRightExtremum( gap ) ) > 0
			&& preciseDistance( gap ) < Part( 337, vars.Distance( 1 ) ) ? 768 : 512 );
	}
	q.Test( arc->WhiteSegmentsLength() == 0 )
		&& q.AtMost( arc->MaxStrictness(), 81, 204, arc->Rect().DiagonalLength() )
		&& q.InRange( preciseDistance( arc->Chord() ), 409, 819, 3072, 5120,
			arc->Extent( NormalizeAngle( SafeSegmentAngle( arc->Chord() ) - 90 ) ) );
}

// The shape of an open upper arc: few gaps, convex, open to the left.
static bool RateUpperBowlShape( CQualityFrame& q )
{
	// A false result means a test failed, and the caller then leaves the remaining ratings out.
	const auto arc = q.Arc();
	const TDistance diagonal = arc->Rect().DiagonalLength();
	const auto rateGaps = [&] {
		if( !arc->SelfCrossAtStart() ) {
			return q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 307 );
		}
		// An arc that crosses itself at its start is split at its first point. The piece before
		// must have no white at all, while white in the loop is measured against the loop's own
		// length, so a long tail cannot hide a gap.
		if( !q.Test( arc->GetStartPart( arc->First() )->WhiteSegmentsLength() == 0 ) ) {
			return false;
		}
		CCalligraphArc* const loop = arc->GetEndPart( arc->First() );
		return q.AtMost( loop->WhiteSegmentsLength(), 0, 409, loop->TotalLength() );
	};
	// A deviation larger than the line thickness is judged more strictly. For a diagonal of 100
	// and a thickness of 6, a deviation of 9 meets limits of about 8 and 20, while one of 5 meets
	// 10 and 20.
	if( !( rateGaps()
		&& ( q.Vars().Distance( 1 ) < arc->MaxStrictness() ? q.AtMost( arc->MaxStrictness(), 81, 204, diagonal )
			: q.AtMost( arc->MaxStrictness(), 102, 204, diagonal, 512 ) )
		&& q.InRange( arc->Curvature(), 102, 204, 3072, 5120, TangentExtent( arc ), 204, 0 )
		&& q.Direction( TangentAngle( arc ), -50, -15, 130, 165 ) ) )
	{
		return false;
	}
	const CImageSegment tangent = arc->Tangent();
	// This is the point farthest out, square to the tangent. If it fell on an end of the tangent,
	// the arc would not bulge between the two.
	const CImagePoint outermost = arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 90 ) );
	return q.Test( outermost != tangent.source )
		&& q.Test( outermost != tangent.dest )
		&& q.AtLeast( arc->GetPartBetween( tangent.source, outermost )->Rect().DiagonalLength(), 0, 256,
			SafeRectWidth( arc->Rect() ) )
		&& q.Test( arc->Right() != tangent.source, 512 );
}

static void NativePatternC172( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	// An end that crosses the arc should do so nearer to its bottom than to its top. A circle is
	// left out, being rated on its own below.
	if( !arc->IsCircle() && arc->SelfCrossAtEnd() ) {
		q.Test( LowerBy( arc->Bottom(), arc->Last() ) < LowerBy( arc->Last(), arc->Top() ), 409 );
	}
	// Both helpers below read this variable, so it must be set before either is called.
	q.Vars().Set( 1, q.LineThickness() );
	if( arc->IsCircle() ) {
		RateClosedUpperBowl( q );
		return;
	}
	if( !RateUpperBowlShape( q ) ) {
		return;
	}

	// How far the ends are apart.
	const CImageSegment tangent = arc->Tangent();
	const TDistance height = arc->Height(), size = max( height, arc->Width() );
	CCalligraphArc* const afterTop = arc->GetEndPart( arc->Top() );
	const auto apart = [&] { return DistanceBetweenPoints( arc->First(), arc->Last() ); };
	// The whole || expression is the condition of the choice. Normally the first point is the
	// tangent's start or lies off the part after the top. Otherwise the arc runs back through its
	// own beginning, and it must keep its ends further apart and also gets a constant. With height
	// and size both 60, the limits for the distance are about 3 and 18 in the first case, 6 and 27
	// in the second.
	if( !( arc->First() == tangent.source || afterTop->DistanceTo( arc->First() ) != 0
		? q.AtMost( LowerBy( arc->First(), arc->Last() ), 256, 512, size, 1024 )
			&& q.AtLeast( apart(), Part( 51, height ), Part( 307, size ), 512 )
		: q.AtMost( LowerBy( arc->First(), GetMiddlePoint( arc->Rect(), 0, 256 ) ), 665, 768, height )
			&& q.AtLeast( apart(), Part( 102, height ), Part( 460, size ) )
			&& q.Constant( 716 ) ) )
	{
		return;
	}

	// Curls at the ends.
	CAny any;
	const bool endsInTangent = arc->Last() == tangent.dest;
	// This is how far the lowest point after the top lies below the top of the end curl. It is
	// needed only if the arc does not end in its tangent, and is compared with the height after
	// the top, or with the full height if the arc crosses itself at its end.
	const auto curlDepth = [&] { return LowerBy( afterTop->Bottom(), arc->EndCurl()->Top() ); };
	( arc->First() == tangent.source || !arc->SelfCrossAtStart()
			|| q.AtMost( arc->StartCurl()->TotalLength(), 204, 512, arc->TotalLength() ) )
		&& ( endsInTangent
			? q.Take( any, any.AtMost( LowerBy( arc->Bottom(), arc->Last() ), 256, 512, height )
				|| any.AtLeast( preciseDistance( tangent ), 614, 819, TangentExtent( arc ), 307 ) )
			: !arc->SelfCrossAtEnd() ? q.AtMost( curlDepth(), 337, 512, afterTop->Height() )
			: q.AtMost( curlDepth(), 409, 614, height ) )
		&& ( !endsInTangent || LowerBy( arc->Last(), arc->First() ) <= 0
			|| q.Test( LowerBy( arc->Bottom(), arc->Last() ) < LowerBy( arc->Last(), arc->First() ), 512 ) )
		&& q.Test( !arc->GetStartPart( arc->Top() )->HasPoint( arc->Last() ) )
		&& q.Test( !arc->GetEndPart( afterTop->Bottom() )->HasPoint( arc->First() ) )
		&& q.Test( arc->SourcePointIndex() != arc->TopExtremum()
			|| arc->SourcePointIndex() != arc->RightExtremum(), 675 );
}

static void NativePatternC173( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 2 );
	if( s.Arc( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	} else {
		const int quarter = Round( Part( 256, s.Height() ) );
		const int bottom = upper->SafeRect().bottom;
		// Besides the end of the upper arc and chain ends on its lower four fifths, the start may
		// lie in a band around its bottom. For a character 60 wide and 80 high, with the upper arc
		// ending at x = 50 and its bottom at 40, the band goes from x = 5 to the right side and
		// from y = 20 to 60.
		generator->LocalizeStartByChainEnd( newRect(
			newPoint( upper->Last().x - Round( Part( 768, s.Width() ) ), bottom - quarter ),
			newPoint( s.Rect().right, bottom + quarter ) ) );
		generator->LocalizeStartByHypothesisEnd( upper );
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( upper->Rect(), 0, 204, 1024, 1024 ), upper,
			CFit() );
	}
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// Jumps are allowed here whatever the number of contours, unlike for the upper arc.
	generator->SetMaxJump( Part( 409, max( s.Width(), s.Height() ) ) );
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC174( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The height is graded here, and the first test below then sets a firm minimum of a tenth of
	// the character height.
	q.ForGenerator().AtLeast( arc->Height(), 102, 256, q.Height() );
	// At a height of 80 the arc must be more than 8 high and end less than 20 above the bottom.
	// Its largest jump is rated only if there is any white in it. Style 3 allows a somewhat less
	// regular arc.
	q.Test( arc->Height() > Part( 102, q.Height() ) )
		&& q.Test( LowerBy( q.Rect().bottom, arc->Bottom() ) < Part( 256, q.Height() ) )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 307 )
		&& ( arc->WhiteSegmentsLength() <= 0
			|| q.AtMost( preciseDistance( arc->MaxJump() ), 337, 768, max( arc->Width(), arc->Height() ), 204 ) )
		&& q.AtMost( arc->TotalStrictness(), q.Style( 3 ) ? 102 : 71, 256, arc->Rect().DiagonalLength() );
}

// For the upper arc 170 sets up the search and two functions rate the result: 171 on its own and
// 172 within the compound. The numbers must stay with their functions.
extern const CNativePatterns Patterns = {
	{ 168, NativePatternC168 }, { 169, NativePatternC169 }, { 170, NativePatternC170 }, { 171, NativePatternC171 },
	{ 172, NativePatternC172 }, { 173, NativePatternC173 }, { 174, NativePatternC174 } };

} // namespace Native::C0168_TwoBowls
