// A triangle: its base (1), its left side (2), which is sought upwards, its right side (3), likewise, and an optional
// second stroke along the left side. Variable 0 is the thickness of the line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C3912_Triangle {

// Prepares the search for the base, which runs from the lower left to the lower right. Regions,
// parts and ratios are in 1024ths, so at a width of 1000 the jump limit Part( 307, width ) is
// about 300. Angles grow clockwise from the right, since y grows downwards: 45 points to the lower
// right, 135 to the lower left.
static void NativePatternC3912( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 512, 1024, 1024 ), 45, CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 512, 512, 1024 ), 135, CFit( 768 ) );
	generator->LocalizeMiddle( Region( s, 256, 614, 768, 1024 ), CFit( 512 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->DirectionStopAtStart( 135 );
	generator->SetMaxLength( 3 * s.Width() );
}

static void NativePatternC3913( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	// Distance from an end of the base to the point of the character that lies furthest in the
	// given direction, from the height top down. The start is compared with the lower half, the
	// end with a region that begins at 307, so the right corner may be found higher up.
	const auto offCorner = [&]( CImagePoint tip, int top, TDirection direction ) {
		return DistanceBetweenPoints( tip,
			q.At( q.Tools()->VectorExtremumInRect( q.RelativeRect( 0, top, 1024, 1024 ), direction ) ) );
	};
	// The terms run in order, and a false one ends the chain. Its value is dropped, so the outcome
	// can leave the function only through the frame. Limits are scaled by the size after them: at
	// a width of 100, 102 and 307 mean about 10 and 30.
	q.AtMost( base->MaxJumpLength(), 102, 307, q.Width() )
		&& q.AtMost( base->RightDimentionlessLinearity(), 204, 409 )
		&& q.AtMost( base->LeftDimentionlessLinearity(), 204, 716 )
		&& q.AtLeast( base->Width(), 102, 819, q.Width(), 512 )
		&& q.Direction( base->Angle(), -70, -50, 30, 70 )
		&& q.AtMost( RighterBy( base->First(), q.Rect().left ), 512, 819, q.Width(), 512 )
		&& q.AtLeast( LowerBy( base->Top(), q.GetMiddlePoint( 0, 307 ) ), 0, 358, q.Height() )
		&& q.AtMost( offCorner( base->First(), 512, 135 ), 102, 716, q.Height(), 512 )
		&& q.AtMost( offCorner( base->Last(), 307, 45 ), 102, 1024, q.Height() )
		&& q.AtLeast( LowerBy( base->Bottom(), q.GetMiddlePoint( 0, 512 ) ), 0, 307, q.Height() );
}

// How far a side may stray from its chord for free, by the character's width; beyond that, how much longer than the
// chord it may be, by how far it strays.
struct CDetourLimits {
	int FreeDeviation;
	// The two detour limits are in 1024ths of the deviation, not of the width.
	int Detour, MaxDetour, Quality;
};
// The loose limits serve the base and the left side, the strict ones the right side. At a
// deviation of 20, the loose pair allows about 16 and 30 of extra length, the strict pair about 13
// and 17.
static constexpr CDetourLimits looseDetour{ 112, 819, 1536, 512 }, strictDetour{ 102, 665, 870, 0 };

// Only a bent side is asked.
static bool RateDetourOfSide( CQualityFrame& q, const CDetourLimits& limits, bool isBent )
{
	const auto side = q.Segment();
	const TDistance deviation = max( side->RightLinearity(), side->LeftLinearity() );
	// These cases pass unrated. Leaving here also keeps a deviation smaller than the line out of
	// the division below.
	if( deviation < q.LineThickness() || deviation < Part( limits.FreeDeviation, q.Width() ) || !isBent
		|| side->Length() < Px( 1 ) )
	{
		return true;
	}
	const CReciprocal perDeviation( deviation );
	// Extra length per unit of deviation. A chord of 100, a way of 112 and a deviation of 12 give
	// 12 / 12 = 1, that is 1024: between the loose limits 819 and 1536, but beyond the strict 870.
	return q.AtMost( side->PreciseTotalLength() * perDeviation - side->Length() * perDeviation, limits.Detour,
		limits.MaxDetour, limits.Quality );
}

static void NativePatternC3914( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment();
	const TDistance line = q.LineThickness();
	// Stored before the tests, so the variable is set even if one of them fails.
	q.Vars().Set( 0, line );
	// With a line of 3, the width must exceed 6 and the height 12. The base counts as bent if it
	// strays by more than a tenth to both sides of its chord; a plain arch is not asked.
	q.Test( 2 * line < q.Width() )
		&& q.Test( 4 * line < q.Height() )
		&& RateDetourOfSide( q, looseDetour,
			base->LeftDimentionlessLinearity() > Ratio( 102 ) && base->RightDimentionlessLinearity() > Ratio( 102 ) );
}

static void NativePatternC3915( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( Region( s, 0, 256, 716, 768 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 614, 307, 1024 ), 120 );
	generator->LocalizeEndByDirection( Band( s, 0, 307 ), -90 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetDirection( -60 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetMinLength( Part( 307, s.Height() ) );
	// Element 1 is read here, so the base has to be settled before the left side is sought.
	generator->AcceptSingleIntersections( s.Segment( 1 ), Part( 204, s.Height() ), 1 );
}

static void NativePatternC3916( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto side = q.Segment();
	// The start must lie below half height and the end above it, which fixes the upward course.
	// With the middle at y 50, a start at 80 and an end at 10 pass.
	const TCoordY middle = q.GetMiddlePoint( 0, 512 ).y;
	q.AtMost( side->MaxJumpLength(), 204, 409, q.Height() )
		&& q.AtMost( side->RightDimentionlessLinearity(), 102, 307, 307 )
		&& q.AtMost( side->LeftDimentionlessLinearity(), 102, 307, 307 )
		&& q.Direction( side->Angle(), -120, -100, -40, -30, 512, 512 )
		&& q.AtLeast( side->Length(), 307, 512, q.Height() )
		&& q.AtMost( RighterBy( side->First(), q.Rect().left ), 307, 716, q.Width() )
		&& q.Test( side->First().y > middle )
		&& q.Test( side->Last().y < middle );
}

// The line is endless, so a point far beyond an end of the side can still give 0.
static TDistance OffLine( CImagePoint point, const CSegmentRef& side )
{
	return abs( DistanceFromPointToLine( point, CreateImageLine( side->First(), side->Last() ) ) );
}

static void NativePatternC3917( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), base = q.Segment( 1 );
	// With the side at -60 and the base at 0 the clockwise angle is 60, inside 20 to 90. The start
	// may be at most half as far from the base as the end is: with the end 60 away, the inner
	// limit is 30. Signed distances are positive on the right hand of the course, so the end of
	// the base lies to the right of the side, and the tip of the side above the base.
	q.Direction( AngleClockWise( side->Angle(), base->Angle() ), 10, 20, 90, 125, 819, 819 )
		&& q.InRange( side->Length(), 409, 512, 6144, 15360, base->Length() )
		&& q.AtMost( OffLine( side->First(), base ), 512, 1024, OffLine( side->Last(), base ), 512 )
		&& q.AtLeast( side->SignedDistanceToPoint( base->Last() ), 102, 204, q.Width() )
		&& q.AtMost( OffLine( base->First(), side ), 512, 1945, OffLine( base->Last(), side ), 204 )
		&& q.AtMost( base->SignedDistanceToPoint( side->Last() ), -204, -102, q.Height() )
		&& ( hasCommonPoints( side, base ) || q.AtMost(
			DistanceBetweenPoints( side->First(), base->ProjectionOf( side->First() ) ), 0, 614, q.Height(), 512 ) )
		&& RateDetourOfSide( q, looseDetour, LinearitySum( side ) > Ratio( 0 ) );
}

static void NativePatternC3918( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( Region( s, 409, 256, 1024, 768 ), CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( -120 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	// Both earlier strokes are read here and on the next line, so they must be settled first.
	generator->AcceptSingleIntersections( s.Segment( 1 ), Part( 819, s.Width() ), 10 );
	generator->AcceptSingleIntersections( s.Segment( 2 ), Part( 819, s.Height() ), 1 );
	generator->SetMinLength( Part( 307, s.Height() ) );
}

static void NativePatternC3919( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto side = q.Segment();
	// The start may lie a little left of the middle: at a width of 100, a start at x 45 gives -5,
	// between the limits -10 and 0. The detour is asked as soon as the side strays at all, and by
	// the strict limits.
	q.AtMost( side->MaxJumpLength(), 204, 358, q.Height() )
		&& q.AtMost( side->RightDimentionlessLinearity(), 102, 307 )
		&& q.AtMost( side->LeftDimentionlessLinearity(), 102, 307 )
		&& RateDetourOfSide( q, strictDetour, LinearitySum( side ) > Ratio( 0 ) )
		&& q.Direction( side->Angle(), -150, -140, -90, -75, 819, 819 )
		&& q.AtLeast( side->Length(), 102, 512, q.Height() )
		&& q.AtLeast( RighterBy( side->First(), q.Rect().RightHalf().left ), -102, 0, q.Width(), 512 )
		&& q.AtLeast( LowerBy( side->First(), q.GetMiddlePoint( 0, 409 ) ), 0, 102, Px( 1 ) )
		&& q.AtLeast( LowerBy( q.Rect().BottomHalf().top, side->Last() ), -204, 0, q.Height() );
}

// The two sides meet once, near the top, or at least end near each other.
static bool RateApex( CQualityFrame& q )
{
	const auto right = q.Segment(), left = q.Segment( 2 );
	// The result may be undefined when the sides share nothing, so its rectangle is used only
	// after IsDefined.
	CCalligraphLinearObject* const apex = commonPart( left, right );
	CAny any;
	// At a height of 100, the shared part may reach down to about 25, at the outside 70. If it
	// also begins lower than the limits near the top, one side must end on the other. For sides
	// that do not touch, the horizontal gap is signed, so a right side that ends to the left of
	// the left one is not held back by it.
	return ( !apex->IsDefined()
			|| q.AtMost( LowerBy( apex->SafeRect().bottom, q.Rect().top ), 256, 716, q.Height(), 819 ) )
		&& q.Test( numberOfIntersections( right, left ) < 2 )
		&& ( !apex->IsDefined() || q.Take( any,
			any.AtMost( LowerBy( apex->SafeRect().top, q.Rect().top ), 256, 307, q.Height() )
			|| any.Test( right->ContainsPoint( left->DestPointIndex() )
				|| left->ContainsPoint( right->DestPointIndex() ) ) ) )
		&& ( hasCommonPoints( left, right )
			|| ( q.AtMost( RighterBy( right->Last(), left->Last() ), 102, 614, q.Width() )
				&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 102, 614, q.Height() ) ) );
}

// The base is at the bottom, and the sides do not stick out below it like legs.
static bool RateLevelOfBase( CQualityFrame& q )
{
	const auto right = q.Segment(), base = q.Segment( 1 ), left = q.Segment( 2 );
	const TDistance height = q.Height();
	// The height is a divisor below.
	if( height <= 0 ) {
		return true;
	}
	CCalligraphLinearObject* const leftJoint = commonPart( base, left );
	CCalligraphLinearObject* const rightJoint = commonPart( base, right );
	// Three drops as fractions of the height: the base's middle above the bottom, and how far each
	// side hangs below its joint with the base, or below the end of the base if there is no joint.
	// Drops of 5, 0 and 30 at a height of 100 give 0 and 0.3, with a mean of 0.15.
	const auto [least, most] = std::minmax( {
		LowerBy( q.Rect().bottom, base->GetMiddlePoint( Ratio( 512 ) ) ) / height,
		LowerBy( left->SafeRect().bottom, leftJoint->IsDefined() ? leftJoint->Right() : base->First() ) / height,
		LowerBy( right->SafeRect().bottom, rightJoint->IsDefined() ? rightJoint->Left() : base->Last() ) / height } );
	// Fails when all three drops reach a tenth and one of them reaches 409.
	return q.Test( least < Ratio( 102 ) || most < Ratio( 409 ) )
		&& q.AtMost( Ratio( ( least + most ).Raw() >> 1 ), 102, 409 );
}

static void NativePatternC3920( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), base = q.Segment( 1 ), left = q.Segment( 2 );
	const auto offReversed = [&]( CImagePoint point ) {
		return abs( DistanceFromPointToLine( point, CreateImageLine( right->Last(), right->First() ) ) );
	};
	// With the right side at -120, the base at 0 and the left side at -60, the angles are 120 and
	// 60, inside both ranges. For each pair of strokes the OffLine terms ask that the end at the
	// shared corner is nearer to the other line than the far end is, and the signs fix which
	// stroke lies on which side. Mirrored or swapped strokes fail there.
	q.Direction( AngleClockWise( right->Angle(), base->Angle() ), 50, 80, 160, 170, 409, 409 )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), 10, 20, 90, 100, 409, 409 )
		&& q.InRange( right->Length(), 204, 409, 4096, 15360, base->Length(), 512, 512 )
		&& q.InRange( right->Length(), 102, 512, 2048, 2560, left->Length() )
		&& q.AtMost( OffLine( right->First(), base ), 512, 3072, OffLine( right->Last(), base ), 512 )
		&& q.Test( right->SignedDistanceToPoint( base->First() ) < 0 )
		&& q.AtMost( offReversed( base->Last() ), 512, 1024, offReversed( base->First() ), 512 )
		&& q.Test( base->SignedDistanceToPoint( right->Last() ) < 0 )
		&& q.AtMost( OffLine( right->Last(), left ), 512, 2560, OffLine( right->First(), left ), 512 )
		&& q.Test( left->SignedDistanceToPoint( right->First() ) > 0 )
		&& q.AtMost( OffLine( left->Last(), right ), 512, 2560, OffLine( left->First(), right ), 512 )
		&& q.Test( right->SignedDistanceToPoint( left->First() ) < 0 )
		&& ( hasCommonPoints( right, base ) || q.AtMost( base->DistanceTo( right->First() ), 102, 409, q.Height() ) )
		&& RateApex( q )
		&& q.AtLeast( left->SignedDistanceToPoint( right->First() ), 102, 204, q.Height() )
		&& RateLevelOfBase( q );
}

static void NativePatternC3921( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( -60 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetStartIndent( Part( 337, s.Width() ) );
	generator->SetEndIndent( Part( 337, s.Width() ) );
	generator->LocalizeMiddle( Region( s, 0, 256, 512, 768 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 614, 307, 1024 ), 120 );
	generator->LocalizeEndByDirection( Band( s, 0, 307 ), -90 );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC3922( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 2 ), right = q.Segment( 3 );
	// For a left side at -60, a turn of -90 takes the point of the stroke furthest towards -150,
	// outside the triangle, and a turn of 90 the point furthest towards 30, inside it.
	const auto offLeftSide = [&]( TAngle turn ) {
		return left->DistanceTo( stroke->Extremum( NormalizeAngle( left->Angle() + turn ) ) );
	};
	// The stroke has to keep close to the left side. It may rise above one of the two sides by
	// less than a tenth of the height, hang less than a twentieth below the left one, and must end
	// on or outside it.
	q.Direction( AngleClockWise( stroke->Angle(), left->Angle() ), -20, -10, 30, 45 )
		&& q.AtMost( offLeftSide( -90 ), 204, 307, q.Height(), 819 )
		&& q.Test( offLeftSide( 90 ) < Part( 204, q.Height() ) )
		&& q.Test( LowerBy( left->Top(), stroke->Top() ) < Part( 102, q.Height() )
			|| LowerBy( right->Top(), stroke->Top() ) < Part( 102, q.Height() ) )
		&& q.Test( LowerBy( stroke->Bottom(), left->Bottom() ) < Part( 51, q.Height() ) )
		&& q.AtMost( distanceBetweenHypotheses( left, stroke ), 0, 102, q.Width(), 921 )
		&& q.Test( left->SignedDistanceToPoint( stroke->Last() ) <= 0 )
		&& ( !commonPart( left, right )->IsDefined()
			|| q.AtLeast( LowerBy( stroke->First(), commonPart( left, right )->First() ), 0, 102, q.Height() ) );
}

// The three strokes together: they do not all bulge outwards, their corners are not cut off, and they have few gaps.
static void NativePatternC3923( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment( 1 ), left = q.Segment( 2 ), right = q.Segment( 3 );
	// The outer side is the left hand of the left side, which runs upwards, but the right hand of
	// the base and of the right side. Three bulges of 0.1 add up to 0.3, below the limit of 337 /
	// 1024.
	if( !q.AtMost( left->LeftDimentionlessLinearity() + base->RightDimentionlessLinearity()
		+ right->RightDimentionlessLinearity(), 337, 512 ) )
	{
		return;
	}

	const TDistance line = q.LineThickness();
	// A way that shares less than a line's thickness with the side and with the base is separate
	// ink that cuts the corner.
	const auto isOwnStroke = [&]( CCalligraphLinearObject* way, const CSegmentRef& side ) {
		return commonPart( way, side )->TotalLength() < line && commonPart( way, base )->TotalLength() < line;
	};
	// At a height of 100 and a line of 3 the limits are 3 and 35. The max keeps the outer limit
	// above the inner one for thick lines: a height of 10 and a line of 4 give 4 and 8.
	const auto rightCorner = q.Tools()->GetShortestWay( right->First(), base->Last() );
	if( rightCorner->IsDefined() && isOwnStroke( rightCorner, right )
		&& !q.AtMost( rightCorner->TotalLength(), line, max( Part( 358, q.Height() ), 2 * line ) ) )
	{
		return;
	}
	const auto leftCorner = q.Tools()->GetShortestWay( left->First(), base->First() );
	const TDistance atApex = distanceBetweenHypotheses( right, left );
	// The left corner gets a yes or no, where the right one is graded by length. Then the gaps
	// between the strokes and within them are summed: at a diagonal of 100 the limits are about 40
	// and 65. A gap at the apex of a fifth of the width or more is also compared with the distance
	// between the feet.
	q.Test( !( leftCorner->IsDefined() && leftCorner->TotalLength() >= line && isOwnStroke( leftCorner, left ) ), 307 )
		&& q.AtMost( distanceBetweenHypotheses( base, left ) + distanceBetweenHypotheses( base, right ) + atApex
			+ right->WhiteSegmentsLength() + left->WhiteSegmentsLength() + base->WhiteSegmentsLength(), 409, 665,
			q.Rect().DiagonalLength() )
		&& ( atApex < Part( 204, q.Width() )
			|| q.AtMost( atApex, 512, 614, DistanceBetweenPoints( right->First(), left->First() ) ) );
}

// Pairs each number with its function. A const object in a namespace has internal linkage by
// default, so extern is needed for other files to reach it; the namespace of the file keeps it
// apart from the other tables of the same name.
extern const CNativePatterns Patterns = {
	{ 3912, NativePatternC3912 }, { 3913, NativePatternC3913 }, { 3914, NativePatternC3914 },
	{ 3915, NativePatternC3915 }, { 3916, NativePatternC3916 }, { 3917, NativePatternC3917 },
	{ 3918, NativePatternC3918 }, { 3919, NativePatternC3919 }, { 3920, NativePatternC3920 },
	{ 3921, NativePatternC3921 }, { 3922, NativePatternC3922 }, { 3923, NativePatternC3923 } };

} // namespace Native::C3912_Triangle
