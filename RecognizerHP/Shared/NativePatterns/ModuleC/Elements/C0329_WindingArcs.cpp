// A dot below the end of a stroke; and a tall arc (1) that turns clockwise, often round to a ring, with a second one
// (2) beside or inside it and perhaps a short stroke (3) at the start of the first.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0329_WindingArcs {

static void NativePatternC329( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	// The zone is built on the frame, not on the character's own rectangle, and passes its edges:
	// in a frame of 100 by 100 it starts halfway down and reaches to about 110 on the right and
	// below.
	generator->LocalizeInRect( RelativeRect( s.Frame(), 0, 512, 1126, 1126 ) );
	generator->SetMaxSize( Part( 512, s.Height() ) );
}

// The dot lies below the arc (1), or below the stroke (2) that continues it.
static void NativePatternC330( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	// The stroke may be missing, so its presence is checked before its last point is read;
	// otherwise the end of arc 1 serves.
	const auto continuation = q.Segment( 2 );
	const CImagePoint end = continuation.IsPresent() ? continuation->Last() : q.Arc( 1 )->Last();
	// The gap is measured in heights of the dot itself, from its top to the end above it. Sideways
	// the limits are the same on both sides: for a width of 50 about 10 and 25 from the dot's
	// centre.
	q.AtLeast( LowerBy( dot->Rect().top, end ), 0, 512, SafeRectHeight( dot->Rect() ), 307 )
		&& q.InRange( RighterBy( end, SafeRectCenter( dot->Rect() ) ), -512, -204, 204, 512, q.Width() )
		&& q.AtMost( max( dot->Height(), dot->Width() ), 204, 358, q.Height(), 512 );
}

static void NativePatternC331( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// A line is followed from the frame's right side leftwards and slightly down until white turns
	// to black. This gives the outer right side of the character at that level.
	const CContourPixel side = s.Tools()->FindContourPixelFromWhiteToBlack(
		CImageLine( GetMiddlePoint( s.Frame().RightSide(), 204 ), 175 ) );
	// The line may meet no ink. Then no point can be converted, and the bound and the narrow zone
	// are left out; the localizations further down are set in either case.
	if( side.IsDefined() ) {
		const int x = ContourPixelToImagePoint( side ).x;
		const TDistance line = s.LineThickness();
		// The zone is uneven around the side that was found. With x at 30 and a line thickness of
		// 3 it spans 24 to 42.
		const CImageRect zone = newRect( CImagePoint( x - Round( 2 * line ), s.Rect().top ),
			CImagePoint( x + Round( 4 * line ), GetMiddlePoint( s.Rect().RightSide(), 563 ).y ) );
		generator->SetBound( 400 );
		generator->LocalizeMiddleByDirection( zone, 0, CFit().Place( 0 ) );
	}
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 1024, 102 ), -70, CFit( 51 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 512, 1024, 1024 ), CFit( 819 ).Place( 80 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// The search may jump over gaps of up to about 1.8 heights, far more than C332 favours; there
	// the limits for the longest jump are 204 and 409 of the height.
	generator->SetMaxJump( Part( 1843, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -175 );
	generator->SetMinLength( Part( 1126, s.Height() ) );
	generator->SetMinWidth( Part( 512, s.Width() ) );
	generator->SetMinHeight( Part( 819, s.Height() ) );
}

static bool IsOpenArc( CCalligraphArc* arc )
{
	// The pointer itself must be valid; an empty part is told by IsDefined, which therefore comes
	// first. End parts taken from an arc can be empty, a single point or closed, and their callers
	// then skip the rating.
	return arc->IsDefined() && !arc->HasOnlyOnePoint() && !arc->IsCircle();
}

// An arc that isn't closed begins near a side of the character and ends in a curl.
static bool RateOpenArc( CQualityFrame& q, const CArcRef& arc )
{
	// Start and end use different measures: the curl at the start is held against the line
	// thickness in the frame, the one at the end against the character's.
	const CImageRect rect = q.Rect();
	const TDistance line = q.LineThickness(), frameLine = q.Tools()->LineThicknessInRect( q.Frame() );
	CAny any;
	CAll all;
	// Negative limits allow a distance from the edge: in a height of 100 the start may lie some 30
	// to 50 above the bottom. Near the top a second condition is added, that the arc's highest
	// point is close to the upper edge too.
	return q.AtLeast( arc->LeftLinearity(), 153, 358, q.Height() )
		&& q.Take( any, any.AtMost( arc->StartCurlLength(), 1024, 1536, frameLine )
			|| any.AtMost( NonSignedDistanceFromPointToSegment( arc->First(), arc->Tangent() ), 0, 307, frameLine ) )
		&& q.Take( any, any.AtLeast( arc->EndCurlLength(), 1024, 1536, line )
			|| any.AtLeast( LowerBy( arc->GetEndPart( arc->Top() )->Bottom(), arc->Last() ), 1024, 1536, line ) )
		&& q.Take( any, any.AtLeast( LowerBy( arc->First(), rect.bottom ), -512, -307, q.Height() )
			|| any.AtLeast( RighterBy( rect.left, arc->First() ), -307, -153, q.Width() )
			|| any.AtLeast( RighterBy( arc->First(), rect.right ), -307, -102, q.Width() )
			|| any.Take( all, all.AtLeast( LowerBy( rect.top, arc->First() ), -358, -102, q.Height(), 512 )
				&& all.AtMost( LowerBy( arc->Extremum( -90 ), rect.top ), 0, 204, q.Height() ) ) );
}

// What follows the arc's right side is the last part of it, and goes down on the right.
static bool RateLastPart( CQualityFrame& q, const CArcRef& arc, CCalligraphArc* last )
{
	const CImageRect rect = q.Rect();
	// The search stops one row above the start, so that the start's own row doesn't count as
	// something above it.
	const CImagePoint aboveStart( arc->First().x, arc->First().y - 1 );
	const int width = rect.right - rect.left, height = rect.bottom - rect.top;
	const auto rightmostAboveStart = [&]( int left, int top ) {
		return q.Tools()->VectorExtremumInRect( newRect( CImagePoint( left, top ), aboveStart ), 0 );
	};
	// The first search looks far beyond the character, by two widths and two heights. When it
	// finds nothing the comparison is skipped; otherwise the rightmost point above the start, now
	// within the character's rectangle, is compared with the rightmost point of the last part.
	return q.Test( last->Tangent().GetDest() == last->Last() )
		&& ( rightmostAboveStart( rect.left - 2 * width, rect.top - 2 * height ) == NOT_FOUND
			|| q.AtMost( RighterBy( q.At( rightmostAboveStart( rect.left, rect.top ) ), last->Extremum( 0 ) ),
				102, 235, q.Width(), 307 ) )
		&& q.AtMost( RighterBy( rect.right, arc->Last() ), 307, 819, q.Width(), 716 )
		&& q.AtMost( LowerBy( arc->Last(), rect.top ), 512, 921, q.Height(), 409 )
		&& q.AtLeast( LowerBy( last->Extremum( 90 ), rect.top ), 460, 563, q.Height(), 512 );
}

static void NativePatternC332( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	CAny any;
	CAll all;
	// The longest jump is judged twice: in a height of 100 the limits are about 20 and 40, and in
	// a total length of 300 about 30 and 45. A closed arc has no ends to judge, so it is rated by
	// its internal part and only the others go to RateOpenArc.
	if( !( q.AtMost( arc->MaxJumpLength(), 204, 409, q.Height(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 102, 204, q.Height(), 512 )
		&& q.AtLeast( arc->Height(), 716, 921, q.Height(), 512 )
		&& q.AtLeast( arc->Width(), 409, 819, q.Width(), 307 )
		&& q.InRange( arc->Width(), 307, 614, 1228, 1843, arc->Height(), 204, 204 )
		&& q.AtMost( arc->MaxJumpLength(), 102, 153, arc->TotalLength(), 716 )
		&& q.Take( any, any.AtMost( LowerBy( arc->Last(), q.Rect().top ), 512, 870, q.Height(), 307 )
			|| any.Take( all, all.AtLeast( LowerBy( q.Rect().bottom, arc->First() ), 307, 512, q.Height() )
				&& all.Constant( 819 ) ) )
		&& ( arc->IsCircle() ? q.AtLeast( arc->InternalPartLength(), 0, 204, arc->TotalLength() )
			: RateOpenArc( q, arc ) ) ) )
	{
		return;
	}

	// The part is cut in two steps, first behind the extreme at the upper left, then behind the
	// one on the right. Cutting at the right alone could pick a point before the arc has passed
	// its top.
	CCalligraphArc* const last = arc->GetEndPart( arc->GetEndPart( arc->Extremum( -153 ) )->Extremum( -20 ) );
	if( IsOpenArc( last ) && !RateLastPart( q, arc, last ) ) {
		return;
	}

	// From here on nothing ends the method: these are separate statements for the generator's
	// rating, and one that returns false doesn't stop the next.
	q.ForGenerator().AtMost( arc->MaxJumpLength(), 0, 409, q.Height(), 307 );
	CCalligraphArc* const fromLeft = arc->GetEndPart( arc->Extremum( -175 ) );
	if( IsOpenArc( fromLeft ) && fromLeft->StartCurlLength() > 0 ) {
		q.ForGenerator().InRange( fromLeft->StartCurlLength(), 0, 460, 512, 1024, arc->Height(), 512, 512 );
	}
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, arc->First() ), 0, 1126, q.Width(), 665 );
}

// The second arc may run along the first one, but no search for it begins there.
static void NativePatternC333( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto first = s.Arc( 1 );
	// The full lock has to go before the second arc can share ink with the first. C335 later rates
	// how much they share.
	generator->RemoveImageLock( first );
	generator->AddImageLockForLocalizationOnly( first );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 307, 1024, 768 ), 170, CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 307, 1024, 1024 ), 91, CFit( 921 ) );
	generator->LocalizeEndByChainEnd( newRect3( first->Last(), Part( 204, s.Height() ) ), CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Width() ) );
	// The second arc is kept smaller than the first: for a first arc 50 high it may reach about
	// 45.
	generator->SetMaxHeight( Part( 921, first->Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->ProcessedSegmentsBound( 20 );
}

static void NativePatternC334( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The limits on the width are loose: for an arc 40 high the inner ones are about 12 and 52. An
	// arc that isn't closed still passes here, if its ends are near each other, but gets a
	// constant in the generator's rating.
	q.AtMost( arc->Height(), 716, 870, q.Height(), 512 )
		&& q.InRange( arc->Width(), 153, 307, 1331, 1843, arc->Height(), 307, 512 )
		&& q.AtMost( arc->MaxJumpLength(), 102, 153, arc->TotalLength(), 716 )
		&& q.AtMost( DistanceBetweenPoints( arc->First(), arc->Last() ), 204, 716,
			max( arc->Width(), arc->Height() ), 307 )
		&& ( arc->IsCircle() || q.ForGenerator().Constant( 993 ) );
}

static void NativePatternC335( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), first = q.Arc( 1 );
	// Arcs without common points skip this block. With exactly one intersection the common part is
	// limited both by the first arc's length and by the height; with another number the constant
	// 512 replaces both limits.
	if( hasCommonPoints( first, arc ) ) {
		const TDistance common = commonPartLength( first, arc );
		if( !( ( numberOfIntersections( first, arc ) == 1
				? q.AtMost( common, 204, 307, first->TotalLength(), 307 )
					&& q.AtMost( common, 409, 614, q.Height(), 307 )
				: q.Constant( 512 ) )
			&& ( first->IsBareStart( 0 ) || first->IsCircle() || q.AtMost( common, 716, 1024, arc->Height(), 716 ) ) ) )
		{
			return;
		}
	}

	const CImagePoint corner( q.Rect().right, q.Rect().top );
	const CImagePoint centre = SafeRectCenter( arc->Rect() );
	// The part is cut only when the chain below reaches it. It resembles the last part in C332,
	// but is cut at -30 instead of -20.
	const auto lastPart = [&] {
		return first->GetEndPart( first->GetEndPart( first->Extremum( -153 ) )->Extremum( -30 ) );
	};
	CAny any;
	CAll all;
	// The second arc must be farther from the upper right corner than the first: if that one is 10
	// away, the limits are 10 and 17. Its top must not be above the first one's.
	q.AtLeast( arc->DistanceTo( corner ), 1024, 1740, first->DistanceTo( corner ) )
		&& q.AtLeast( LowerBy( arc->Extremum( -90 ), first->Extremum( -90 ) ), 0, 307, arc->Height(), 512 )
		&& q.AtMost( DistanceBetweenPoints( centre, SafeRectCenter( first->Rect() ) ), 204, 460,
			first->Rect().DiagonalLength(), 307 )
		&& q.Take( any, any.AtLeast( RighterBy( lastPart()->Extremum( 177 ), centre ), -204, 102, arc->Width(), 215 )
			|| any.Take( all, all.AtLeast( RighterBy( first->Last(), centre ), -204, 102, arc->Width(), 215 )
				&& all.Constant( 512 ) ) );
}

static void NativePatternC336( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Arc( 1 );
	generator->LocalizeStartByHypothesisStart( first );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 460, s.Width() ) );
	generator->SetDirection( -10 );
	// The stroke starts on the arc and may cross it again, within a tenth of the arc's total
	// length. When no stroke is found the search may still go on without one.
	generator->AcceptSingleIntersections( first, Part( 102, first->TotalLength() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC337( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// Bending to the right is rated gradually, while to the left there is a hard limit of about a
	// tenth.
	q.InRange( stroke->Length(), 102, 204, 716, 1024, q.Width(), 204, 204 )
		&& q.Direction( stroke->Angle(), -30, -20, 70, 90 )
		&& q.AtMost( stroke->RightDimentionlessLinearity(), 204, 307 )
		&& q.Test( stroke->LeftDimentionlessLinearity() < Ratio( 102 ) );
}

static void NativePatternC338( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto first = q.Arc( 1 ), second = q.Arc( 2 );
	// The first arc must begin above its own centre, and the short stroke must lie wholly above
	// the second arc. An open first arc then needs a bare start or the stroke at its start.
	q.AtLeast( LowerBy( SafeRectCenter( first->Rect() ), first->First() ), 0, 204, first->Height() )
		&& q.Test( stroke->Extremum( 90 ).y < second->Extremum( -90 ).y )
		&& ( first->IsCircle() || q.Test( first->IsBareStart( 0 ) || stroke.IsPresent(), 358 ) );
}

extern const CNativePatterns Patterns = {
	{ 329, NativePatternC329 }, { 330, NativePatternC330 }, { 331, NativePatternC331 }, { 332, NativePatternC332 },
	{ 333, NativePatternC333 }, { 334, NativePatternC334 }, { 335, NativePatternC335 }, { 336, NativePatternC336 },
	{ 337, NativePatternC337 }, { 338, NativePatternC338 } };

} // namespace Native::C0329_WindingArcs
