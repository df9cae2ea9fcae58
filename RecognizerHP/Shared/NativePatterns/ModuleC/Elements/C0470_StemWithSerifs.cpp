// A stem (1) with a stroke across its head (2) and another one across its foot (3).
#include "StrokesAtStem.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0470_StemWithSerifs {

// Sets up the search for the stem (1), on which both serifs depend. Its end is sought in the lower
// half of the character and its middle between a quarter and three quarters of the height, over
// the full width in both cases.
static void NativePatternC470( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 0, 512 ), s.GetMiddlePoint( 1024, 1024 ) ) );
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 256 ), s.GetMiddlePoint( 1024, 768 ) ),
		CFit().Place( 180 ).Course( 90 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

static void NativePatternC471( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// These two ratings stand outside the chain below, so both are made whatever the first one
	// returns.
	q.ForGenerator().AtLeast( stem->Height(), 307, 1024, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 0, 409 );

	const TDistance length = stem->Length();
	// The closing test sets a firm minimum: in a character 50 high the stem must be taller than
	// about 20.
	q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( stem->LeftLinearity(), 153, 256, length )
		&& q.AtMost( stem->RightLinearity(), 153, 256, length )
		&& q.Direction( stem->Angle(), 40, 55, 130, 160 )
		&& q.Test( stem->Height() > Part( 409, q.Height() ) );
}

// ---- The serifs ----

static void NativePatternC472( CProgramState& state, CTypifiedObjectBase* )
{
	// Sets up the search for the upper serif (2), with its middle in a rectangle around the head
	// of the stem.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddle( newRect2( stem->First(), Part( 409, s.Width() ), Part( 337, s.Height() ) ) );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	// The stem is locked, yet a serif normally crosses it. AcceptSingleIntersections below makes
	// room for that one crossing.
	generator->AddImageLock( stem );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
}

static void NativePatternC473( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.ForGenerator().AtLeast( serif->Width(), 204, 1024, q.Width() );
	q.AtMost( serif->LeftLinearity(), 179, 337, serif->Length() )
		&& q.AtMost( serif->WhiteSegmentsLength(), 0, 358, serif->Length(), 204 )
		&& q.Direction( serif->Angle(), -60, -60, 60, 60 );
}

// The serif with its ends moved out to the outline, where that is farther away than the slack.
static CImageSegment GetExtended( const CQualityFrame& q, TDistance slack )
{
	// Each end is moved on its own: the start against the serif's direction, the last point along
	// it. An end stays in place if no edge is found or the edge is within the slack. With a slack
	// of 6, an edge 4 away is ignored and one 9 away is taken.
	const auto serif = q.Segment();
	const auto extend = [&]( CImagePoint end, TDirection outwards ) {
		const CContourPixel edge = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( end, outwards ) );
		return edge.IsDefined() && DistanceBetweenPoints( end, edge.Point() ) > slack ? edge.Point() : end;
	};
	return { extend( serif->First(), NormalizeAngle( serif->Angle() + 180 ) ),
		extend( serif->Last(), serif->Angle() ) };
}

static bool RateLengthOfSerif( CQualityFrame& q, TDistance length )
{
	return q.InRange( length, 51, 153, 1536, 3072, q.Segment( 1 )->Length() );
}

// A serif that touches the stem reaches out on both sides of it, and meets it in one piece.
static bool RateCrossingSerif( CQualityFrame& q, CImageSegment extended )
{
	// An end that lies on the stem, with less than three quarters of the line thickness up to the
	// outline, gets a constant rating instead of a distance: with a thickness of 8, the outline
	// must be less than 6 away. Otherwise the start has to lie on the positive side of the stem's
	// line and the last point on the negative side.
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	const TDistance length = DistanceBetweenPoints( extended.source, extended.dest );
	const auto endsAtStem = [&]( CImagePoint end, CImagePoint edge ) {
		return stem->HasPoint( end ) && DistanceBetweenPoints( end, edge ) < Part( 768, q.LineThickness() );
	};
	return ( endsAtStem( serif->First(), extended.source ) ? q.Constant( 204 )
			: q.AtLeast( DistanceFromPointToLine( extended.source, stem->GetLine() ), 0, 307, length, 204 ) )
		&& ( endsAtStem( serif->Last(), extended.dest ) ? q.Constant( 204 )
			: q.AtMost( DistanceFromPointToLine( extended.dest, stem->GetLine() ), -307, 0, length, 204 ) )
		&& RateLengthOfSerif( q, length )
		&& q.Test( commonPart( stem, serif )->NumberOfParts() <= 1 );
}

static void NativePatternC474( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A touching serif is rated by its ends moved to the outline with no slack, a separate one by
	// its centring, its distance from the stem's head and its own length. The outer parentheses
	// make the rating against the stem follow both branches.
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	( hasCommonPoints( stem, serif )
			? q.AtMost( LowerBy( serif->GetMiddlePoint( Ratio( 512 ) ), stem->First() ), 153, 337, stem->Height() )
				&& RateCrossingSerif( q, GetExtended( q, 0 ) )
			: RateCentringOfSerif( q )
				&& q.AtMost( serif->SignedDistanceToPoint( stem->First() ), 256, 665, stem->Length() )
				&& RateLengthOfSerif( q, serif->Length() ) )
		&& RateSerifAgainstStem( q );
}

// Sets up the search for the lower serif (3). Both the stem and the upper serif are locked, so
// they must be settled first.
static void NativePatternC475( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddle( newRect2( stem->Last(), Part( 409, s.Width() ), Part( 337, s.Height() ) ),
		CFit().Place( 90 ).Course( 0 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AddImageLock( stem );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC476( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.AtMost( serif->WhiteSegmentsLength(), 0, 358, serif->Length(), 204 )
		&& q.Direction( serif->Angle(), -60, -60, 60, 60 );
}

// Rates the lower serif against the stem and the upper serif. It may not share a point with the
// upper one, must run in about the same direction and needs at least one bare end.
static void NativePatternC477( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), top = q.Segment( 2 );
	// Positive when the serif's middle is below the stem's end. The touching branch negates it and
	// so limits only how far the serif sits above the foot; the separate branch bounds it both
	// ways.
	const auto lower = [&] { return LowerBy( serif->GetMiddlePoint( Ratio( 512 ) ), stem->Last() ); };
	q.Test( !hasCommonPoints( serif, top ) )
		&& ( hasCommonPoints( stem, serif )
			? q.AtMost( -lower(), 153, 337, stem->Height() )
				&& RateCrossingSerif( q, GetExtended( q, q.LineThickness() ) )
				&& ( !stem->HasPoint( serif->Last() ) || q.Test( serif->IsTouchedByEndFromRight( stem ) ) )
			: q.InRange( lower(), -102, -102, 256, 512, stem->Height() )
				&& RateCentringOfSerif( q )
				&& RateLengthOfSerif( q, serif->Length() ) )
		&& RateSerifAgainstStem( q )
		&& q.Direction( AngleClockWise( serif->Angle(), top->Angle() ), -60, -20, 20, 60 )
		&& q.InRange( serif->Length(), 153, 614, 3072, 6144, top->Length(), 307, 307 )
		&& q.Test( serif->IsBareStart( 0 ) || serif->IsBareEnd( 0 ) );
}

// Each serif alone, or both together, reach out on both sides of the stem.
static void NativePatternC478( CProgramState& state, CTypifiedObjectBase* out )
{
	// Looks at which sides of the stem the two serifs reach. Taken together, the four tests hold
	// exactly when at least one serif by itself reaches out on both sides. If the upper one
	// reaches out only at its start and the lower one only at its end, the third test fails.
	CQualityFrame q( state, out, InCompound );
	const auto bottom = q.Segment(), stem = q.Segment( 1 ), top = q.Segment( 2 );
	// A point on the stem counts as 0 and so as reaching out on neither side, even if it lies off
	// the stem's straight line.
	const auto getSide = [&]( CImagePoint p ) {
		const TDistance distance = DistanceFromPointToLine( p, stem->GetLine() );
		return stem->HasPoint( p ) ? Px( 0 ) : distance;
	};
	const bool bottomStarts = getSide( bottom->First() ) > 0, bottomEnds = getSide( bottom->Last() ) < 0;
	const bool topStarts = getSide( top->First() ) > 0, topEnds = getSide( top->Last() ) < 0;
	q.Test( bottomStarts || topStarts, 102 )
		&& q.Test( bottomEnds || topEnds, 102 )
		&& q.Test( bottomStarts || topEnds, 102 )
		&& q.Test( bottomEnds || topStarts, 102 );
}

// Ties the pattern numbers to the static functions above; a function left out of the table would
// not be reached.
extern const CNativePatterns Patterns = {
	{ 470, NativePatternC470 }, { 471, NativePatternC471 }, { 472, NativePatternC472 }, { 473, NativePatternC473 },
	{ 474, NativePatternC474 }, { 475, NativePatternC475 }, { 476, NativePatternC476 }, { 477, NativePatternC477 },
	{ 478, NativePatternC478 } };

} // namespace Native::C0470_StemWithSerifs
