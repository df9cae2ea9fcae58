// A slash (1) from the upper right to the lower left, with a ring in its upper left (2) and one in its lower right (3). Each
// ring may have a tail.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0046_SlashBetweenRings {

// Searches for a slash with one ring on each side and an optional tail on either ring, and rates
// each piece. The slash comes first, because the ring setups read its length and the later ratings
// use it to tell the sides apart. The upper ring is rated against the slash, the lower one against
// both. Each tail setup then starts from the rectangle of its own ring. The rings have mirrored
// setups and ratings, while the tails share their helpers and differ in ring number, half and
// direction.
static void NativePatternC46( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto corner = s.Tools()->VectorExtremumInRect( s.Rect(), -45 );
	// VectorExtremumInRect() may find nothing, and then there is no point to build a box around.
	// The start is left without a place in that case and the other limits still hold.
	if( corner != NOT_FOUND ) {
		generator->LocalizeStartByExtremum( newRect3( s.At( corner ), Part( 102, s.Width() ) ), -45, CFit() );
	}
	generator->LocalizeEndByExtremum( newRect3( s.GetMiddlePoint( 256, 1024 ), Part( 307, s.Width() ) ), 135,
		CFit( 716 ) );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
	// With 90 pointing down and angles growing clockwise, 135 is the diagonal from the upper right
	// to the lower left, so First() is the upper end of the slash.
	generator->SetDirection( 135 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
}

static void NativePatternC47( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slash = q.Segment();
	// The slash may be anything from steep to rather flat: the inner bounds 90 and 145 enclose the
	// 135 that was searched for. Gaps are measured against its own length, not against the
	// rectangle.
	q.AtMost( LinearitySum( slash ), 102, 256 )
		&& q.AtLeast( slash->Height(), 512, 870, q.Height(), 512 )
		&& q.AtMost( slash->MaxJumpLength(), 102, 358, slash->Length(), 512 )
		&& q.Direction( slash->Angle(), 70, 90, 145, 170, 512, 307 );
}

static void NativePatternC48( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Two places are offered for the middle of the ring: its upper left extreme or its lowest
	// point. Both boxes are in the upper left of the rectangle.
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 716, 409 ), -135, CFit() );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 512, 512 ), 90, CFit( 716 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 204, max( s.Height(), s.Width() ) ) );
	generator->AcceptSingleIntersections( s.Segment( 1 ), Part( 307, s.Segment( 1 )->Length() ), 1 );
}

// The upper ring by itself. An open one is nearly closed, also where its ends curl.
static void NativePatternC49( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The point of the arc that stands out furthest at a right angle to its tangent. It divides
	// the arc into the two halves compared further down.
	const auto hill = [&] { return arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 90 ) ); };
	const auto size = [&] { return max( arc->Height(), arc->Width() ); };
	CAny any;

	// The tangent touches the arc at its very ends only if neither end curls inwards. This branch
	// can then judge the opening by the tangent. Closed rings skip both branches.
	if( !arc->IsCircle() && arc->Tangent().source == arc->First() && arc->Tangent().dest == arc->Last() ) {
		// If the bulge does not project between the ends of the tangent, the alternative takes a
		// constant 512 instead of ending the chain. The opening is compared with the arc's width,
		// but with no less than a tenth of the height: an arc 4 wide in a rectangle 100 high is
		// measured against about 10, so a thin one is not judged by a tiny unit.
		if( !( q.InRange( arc->Curvature(), 0, 307, 2048, 3072, arc->TotalLength(), 512 )
			&& q.Take( any, any.InRange( ProjectionPointToSegment( hill(), arc->Tangent() ), -204, 204, 819, 1228, 307, 307 )
				|| any.Constant( 512 ) )
			&& q.AtLeast( preciseDistance( arc->Tangent() ), 204, 307, arc->Rect().DiagonalLength(), 307 )
			&& q.AtMost( SafeSegmentWidth( arc->Tangent() ), 512, 1024, max( Part( 102, q.Height() ), arc->Width() ), 256 ) ) )
		{
			return;
		}
	} else if( !arc->IsCircle() ) {
		// With curled ends the tangent no longer shows the opening. Each end is measured against
		// the opposite half of the arc instead, so an end that passes close to the other side
		// counts as nearly closed.
		const TDistance fromHead = arc->GetStartPart( hill() )->DistanceTo( arc->Last() );
		const TDistance fromTail = arc->GetEndPart( hill() )->DistanceTo( arc->First() );
		// The nearer end has the tighter bounds. For a ring of size 40 whose chord is no longer
		// than that, they are about 12 and 20 for the nearer end and 20 and 28 for the further
		// one.
		if( !( q.AtMost( min( fromHead, fromTail ), 307, 512, max( size(), preciseDistance( arc->Chord() ) ), 512 )
			&& q.AtMost( max( fromHead, fromTail ), 512, 716, size(), 512 )
			&& q.AtLeast( arc->Curvature(), 102, 307, arc->TotalLength() ) ) )
		{
			return;
		}
	}

	const CImageRect rect = q.Rect();
	// Open and closed rings both come here. The ring has to end well above the bottom of the
	// rectangle, begin not too far below its top, and lie close to the extreme point at the upper
	// left.
	q.InRange( preciseDistance( arc->Chord() ), 102, 153, 512, 716, rect.DiagonalLength() )
		&& q.InRange( arc->Height(), 204, 256, 4096, 5120, size() )
		&& q.AtLeast( LowerBy( rect.bottom, arc->Extremum( 90 ) ), 204, 307, q.Height(), 307 )
		&& q.AtLeast( LowerBy( rect.top, arc->Extremum( -90 ) ), -409, -307, q.Height(), 307 )
		&& q.AtMost( arc->DistanceTo( q.At( q.Tools()->VectorExtremumInRect( rect, -135 ) ) ), 102, 307,
			rect.DiagonalLength() );
}

static void NativePatternC50( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto slash = q.Segment( 1 );
	// Distances are positive on the side of the slash's angle plus 90. For a slash at 135 that is
	// 225, the upper left. So side( -90 ) is the ring's point facing the slash and side( 90 ) the
	// one furthest from it.
	const auto side = [&]( TAngle turn ) { return arc->Extremum( NormalizeAngle( slash->Angle() + turn ) ); };
	// The facing point may reach across the slash by about a tenth of the diagonal. If an open
	// ring has one end on the slash, its other end must be near the slash or beyond it, not far
	// out on the ring's side. The last rating is reached only if everything before it has passed.
	q.InRange( slash->SignedDistanceToPoint( side( -90 ) ), -102, 0, 307, 614, q.Rect().DiagonalLength() )
		&& q.AtLeast( DistanceFromPointToSegment( side( 90 ), slash->GetSegment() ), 0, 102, q.Width(), 102 )
		&& ( arc->IsCircle() || !slash->HasPoint( arc->Last() )
			|| q.AtMost( slash->SignedDistanceToPoint( arc->First() ), 0, 256, arc->Width() ) )
		&& ( arc->IsCircle() || !slash->HasPoint( arc->First() )
			|| q.AtMost( slash->SignedDistanceToPoint( arc->Last() ), 0, 256, arc->Width() ) )
		&& q.ForGenerator().AtMost( arc->MaxJumpLength(), 0, 921, q.Width(), 716 );
}

static void NativePatternC51( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The middle is sought at the lower right extreme, in the opposite corner to the upper ring.
	// Longer gaps are accepted here than there (307 parts instead of 204), but less overlap with
	// the slash (204 instead of 307).
	generator->LocalizeMiddleByDirection( s.RelativeRect( 409, 409, 1024, 1024 ), 45, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 307, max( s.Height(), s.Width() ) ) );
	generator->AcceptSingleIntersections( s.Segment( 1 ), Part( 204, s.Segment( 1 )->Length() ), 1 );
}

// An arc by itself.
static void NativePatternC52( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const auto hill = [&] { return arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 90 ) ); };
	const auto size = [&] { return max( arc->Height(), arc->Width() ); };
	CAny any;

	// The same division as for the upper ring, but made by the curls themselves: an open arc
	// without curls is judged by its tangent, one with a curl by the distance of each end from the
	// opposite half.
	if( !arc->IsCircle() && !arc->HasStartCurl() && !arc->HasEndCurl() ) {
		if( !( q.InRange( arc->Curvature(), 0, 307, 2048, 3072, arc->TotalLength(), 512 )
			&& q.Take( any, any.InRange( ProjectionPointToSegment( hill(), arc->Tangent() ), -204, 204, 819, 1228 )
				|| any.Constant( 512 ) )
			&& q.AtLeast( preciseDistance( arc->Tangent() ), 204, 307, arc->Rect().DiagonalLength(), 307 )
			&& q.AtMost( SafeSegmentWidth( arc->Tangent() ), 512, 1024, arc->Width(), 307 ) ) )
		{
			return;
		}
	} else if( !arc->IsCircle() ) {
		const TDistance fromHead = arc->GetStartPart( hill() )->DistanceTo( arc->Last() );
		const TDistance fromTail = arc->GetEndPart( hill() )->DistanceTo( arc->First() );
		if( !( q.AtMost( min( fromHead, fromTail ), 307, 409, max( size(), preciseDistance( arc->Chord() ) ), 512 )
			&& q.AtMost( max( fromHead, fromTail ), 512, 716, size(), 512 )
			&& q.AtLeast( arc->Curvature(), 102, 307, arc->TotalLength() ) ) )
		{
			return;
		}
	}

	const CImageRect rect = q.Rect();
	// The mirror image of the upper ring's position: well below the top, not far above the bottom,
	// and near the lower right extreme. Height is compared with width, so for a ring 20 wide the
	// bounds are about 4, 5, 80 and 100.
	q.InRange( preciseDistance( arc->Chord() ), 102, 153, 512, 716, rect.DiagonalLength() )
		&& q.InRange( arc->Height(), 204, 256, 4096, 5120, arc->Width() )
		&& q.AtLeast( LowerBy( arc->Extremum( -90 ), rect.top ), 204, 307, q.Height(), 307 )
		&& q.AtLeast( LowerBy( arc->Extremum( 90 ), rect.bottom ), -409, -307, q.Height(), 307 )
		&& q.AtMost( arc->DistanceTo( q.At( q.Tools()->VectorExtremumInRect( rect, 45 ) ) ), 102, 307,
			rect.DiagonalLength() );
}

// The lower ring is on the other side of the slash, apart from the upper one and of its size.
static void NativePatternC53( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), upper = q.Arc( 2 );
	const auto slash = q.Segment( 1 );
	const auto centre = []( const CArcRef& ring ) { return SafeRectCenter( ring->Rect() ); };
	// The diagonals stand for the size of the rings. Using the larger one or their sum as the unit
	// keeps the distance checks independent of the scale of the image.
	const TDistance diagonal = arc->Rect().DiagonalLength(), upperDiagonal = upper->Rect().DiagonalLength();
	const TDistance larger = max( diagonal, upperDiagonal );
	CAny any;
	// The point facing the slash has to be on its lower right, where distances are negative, or
	// only slightly across. The centres should lead right and down; failing that, the lower ring
	// may qualify by beginning far enough below the upper one. Sizes are compared by the longer
	// side: with 40 for the lower ring, the bounds for the upper one are about 16, 28, 60 and 120.
	// If the upper ring holds the start of the slash, the two rings must be further apart.
	q.InRange( slash->SignedDistanceToPoint( arc->Extremum( NormalizeAngle( slash->Angle() + 90 ) ) ), -614, -307, 0, 102,
			q.Rect().DiagonalLength() )
		&& q.AtLeast( DistanceBetweenPoints( upper->Bottom(), arc->Top() ), 102, 307, larger )
		&& q.Take( any, any.Direction( SafeSegmentAngle( { centre( upper ), centre( arc ) } ), -45, 0, 90, 100, 307, 307 )
			|| any.AtLeast( LowerBy( arc->Extremum( -90 ), upper->Extremum( 90 ) ), 716, 1331, larger, 307 ) )
		&& q.InRange( max( upper->Width(), upper->Height() ), 409, 716, 1536, 3072, max( arc->Width(), arc->Height() ),
			460, 102 )
		&& ( !upper->HasPoint( slash->First() )
			|| q.AtLeast( abs( distanceBetweenHypotheses( upper, arc ) ), 819, 1126, upper->Height(), 512 ) )
		&& q.Test( !arc->HasPoint( slash->Last() ) )
		&& q.AtLeast( DistanceBetweenPoints( centre( upper ), centre( arc ) ), 307, 512, upperDiagonal + diagonal, 512 )
		&& q.ForGenerator().AtMost( upper->MaxJumpLength(), 0, 921, q.Width(), 716 );
}

// A short tail of a ring, from one half of it.
static void SeekRingTail( const CSetupFrame& s, CImageRect start, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( start );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	// Half the diagonal of the rectangle is the most a tail may measure, so that a long stroke is
	// not taken for one.
	generator->SetMaxLength( Part( 512, s.Rect().DiagonalLength() ) );
	generator->SetDirection( direction );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	// A ring without a tail is allowed, so finding nothing must not end the search.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC54( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The upper ring is on the left of the slash, so its tail leaves from the right half and runs
	// right and slightly down.
	SeekRingTail( s, s.Arc( 2 )->Rect().RightHalf(), 25 );
}

static void NativePatternC55( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtLeast( q.Segment()->Length(), 512, 1024, q.Tools()->LineThicknessInRect( q.Frame() ) );
}

// The tail leads from its ring towards the slash.
static void RateRingTail( CQualityFrame& q, int ringIndex )
{
	const auto tail = q.Segment();
	const auto ring = q.Arc( ringIndex );
	// The tail must begin on its ring and meet it exactly once, or it would be part of the ring or
	// a chord across it. Its far end may stay short of the slash by up to half of its own length,
	// so it need not touch.
	q.Test( ring->HasPoint( tail->First() ) )
		&& q.AtMost( q.Segment( 1 )->DistanceTo( tail->Last() ), 0, 512, tail->Length() )
		&& q.Test( numberOfIntersections( tail, ring ) == 1 );
}

static void NativePatternC56( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRingTail( q, 2 );
}

static void NativePatternC57( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The lower ring is on the right of the slash, so its tail starts in the left half and runs
	// left and slightly up.
	SeekRingTail( s, s.Arc( 3 )->Rect().LeftHalf(), -170 );
}

static void NativePatternC59( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRingTail( q, 3 );
}

// Keys 55 and 58 share one handler, so both tails have the same length rule. The numbers in the
// table decide what is called, not the function names.
extern const CNativePatterns Patterns = {
	{ 46, NativePatternC46 }, { 47, NativePatternC47 }, { 48, NativePatternC48 }, { 49, NativePatternC49 },
	{ 50, NativePatternC50 }, { 51, NativePatternC51 }, { 52, NativePatternC52 }, { 53, NativePatternC53 },
	{ 54, NativePatternC54 }, { 55, NativePatternC55 }, { 58, NativePatternC55 }, { 56, NativePatternC56 },
	{ 57, NativePatternC57 }, { 59, NativePatternC59 } };

} // namespace Native::C0046_SlashBetweenRings
