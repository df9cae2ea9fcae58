// Signs of two elements: two strokes that open an angle to the right or to the left, two parallel strokes, and an arc
// over the beginning of a stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0308_TwoPartSigns {

// When the way between two points is long enough, the search takes no other one.
static bool TakeLongWay( const CSetupFrame& s, CSegmentGenerator* generator, CImagePoint from, CImagePoint to )
{
	// The way may be undefined, so IsDefined is asked before TotalLength. Part counts in 1024ths:
	// at a width of 40 the limit is 20, so a way of exactly 20 is still too short and one of 21 is
	// taken.
	const auto way = s.Tools()->GetShortestWay( from, to );
	if( !way->IsDefined() || way->TotalLength() <= Part( 512, s.Width() ) ) {
		return false;
	}
	// The generator is touched only here. After a false return it holds just what its caller has
	// set, so a caller can choose other localizations for that case, as C313 and C316 do.
	s.SearchOnlyAlong( generator, way );
	return true;
}

// Directions are in degrees, clockwise from the right, with y growing downwards: 90 is down and
// -90 is up. So 175 asks for the leftmost point with a slight preference for a lower one, and -175
// for a higher one. The tools answer with a position that At turns into an image point.
static CImagePoint FindExtreme( const CSetupFrame& s, CImageRect rect, TDirection direction )
{
	return s.At( s.Tools()->VectorExtremumInRect( rect, direction ) );
}

// The line between the middles of the open and the closed side of an angle lies rather flat.
static bool RateAxisOfAngle( CQualityFrame& q )
{
	// Both strokes run from left to right, so the axis goes from the middle of the two first
	// points to the middle of the two last ones, whichever side is open. That lets C312 and C324
	// share this test. With strokes (0,10)-(20,0) and (0,10)-(20,20) the axis runs from (0,10) to
	// (20,10), an angle of 0.
	const auto stroke = q.Segment(), other = q.Segment( 1 );
	const CImagePoint to = GetMiddlePoint( CImageSegment{ other->Last(), stroke->Last() }, 512 );
	const CImagePoint from = GetMiddlePoint( CImageSegment{ other->First(), stroke->First() }, 512 );
	return q.Direction( SafeSegmentAngle( { from, to } ), -60, -30, 30, 60 );
}

// The width is held against two measures. For a height of 10 the first limits are 15 and 30, but a
// perfectly level stroke has next to no height and would pass at any length; the second
// comparison, with the stroke width of the line, keeps out such short pieces.
static bool RateFlatStroke( CQualityFrame& q )
{
	const auto stroke = q.Segment();
	return q.AtLeast( stroke->Width(), 1536, 3072, stroke->Height(), 307 )
		&& q.AtLeast( stroke->Width(), 1536, 3072, q.Tools()->GetImagesHolder().GetStrokeWidthFromLine(), 307 );
}

// Open to the right: the upper stroke, then the lower one, both from the left.
static void NativePatternC308( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The start has two sources in the same left quarter, the extreme point at 180 and a chain
	// end. The end is looked for in the upper half only, which keeps this search away from the
	// lower stroke.
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 256, 1024 ), 180, CFit() );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 256, 1024 ), CFit( 716 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 307, 0, 1024, 512 ), -45, CFit().Place( -45 ).Course( 180 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetStartIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( -45 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	// The result is dropped on purpose of the flow: the localizations above stay set whether or
	// not the way is taken. The second point comes from the top half, so the way leads to the
	// upper of the two right ends.
	TakeLongWay( s, generator, FindExtreme( s, s.Rect(), 175 ), FindExtreme( s, s.Rect().TopHalf(), -30 ) );
}

static void NativePatternC309( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The tests leave their marks in q, and the value of the whole chain isn't used. The first
	// test that returns false ends the chain, so later ones aren't run. The inner limits -70 and
	// -15 describe a stroke that rises to the right.
	q.Direction( stroke->Angle(), -80, -70, -15, 0, 204, 204 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 409, stroke->Length(), 307 )
		&& q.AtLeast( stroke->Height(), 153, 256, q.Height(), 512 )
		&& q.AtLeast( stroke->Width(), 153, 256, q.Width(), 512 )
		&& q.AtMost( LinearitySum( stroke ), 102, 307, 102 );
}

static void NativePatternC310( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Segment 1 is the upper stroke found before. It has to exist by now, since both its start and
	// the stroke itself are handed to the generator.
	const auto upper = s.Segment( 1 );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 256, 1024 ), 180, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 307, 512, 1024, 1024 ), 60, CFit( 512 ) );
	// This ties the lower stroke to the corner of the angle: it may begin where the upper one
	// began, besides the extreme point on the left.
	generator->LocalizeStartByHypothesisStart( upper );
	generator->SetLinearity( Part( 337, max( s.Height(), s.Width() ) ) );
	generator->SetStartIndent( Part( 153, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 45 );
	// Here the way is asked for from the far right end back to the corner, against the direction
	// of the stroke. The lock on the upper stroke is added only together with a taken way; without
	// one the generator gets no such lock from here.
	if( TakeLongWay( s, generator, FindExtreme( s, s.Rect().BottomHalf(), 30 ), upper->First() ) ) {
		generator->AddImageLock( upper );
	}
}

static void NativePatternC311( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CAny any;
	const auto stroke = q.Segment();
	// The inner limits 15 and 70 describe a stroke that falls to the right. Unlike in C309, a
	// height or width that fails its limit doesn't end the chain, as the constant 512 then takes
	// its place; so a short lower stroke still reaches the linearity test.
	q.Direction( stroke->Angle(), -10, 15, 70, 80, 204, 204 )
		&& q.AtMost( stroke->MaxJumpLength(), 102, 204, q.Height(), 307 )
		&& q.Take( any, any.AtLeast( stroke->Height(), 153, 256, q.Height(), 512 ) || any.Constant( 512 ) )
		&& q.Take( any, any.AtLeast( stroke->Width(), 153, 256, q.Width(), 512 ) || any.Constant( 512 ) )
		&& q.AtMost( LinearitySum( stroke ), 102, 307, 102 );
}

static void NativePatternC312( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), upper = q.Segment( 1 );
	// The angle is measured clockwise from the upper stroke to the lower one. With the upper at
	// -30 and the lower at 30 it is 60, within the inner limits 30 and 150. With the strokes
	// exchanged it would be -60 and fall outside, so this test also keeps their order. The first
	// points must lie close together, while the last ones may differ sideways by a good part of
	// the width.
	q.Direction( AngleClockWise( SafeSegmentAngle( upper->GetSegment() ), SafeSegmentAngle( stroke->GetSegment() ) ),
			10, 30, 150, 170, 204, 204 )
		&& q.AtMost( DistanceBetweenPoints( upper->First(), stroke->First() ), 153, 337,
			max( q.Width(), q.Height() ), 204 )
		&& q.AtMost( abs( RighterBy( upper->Last(), stroke->Last() ) ), 512, 768, q.Width() )
		&& RateAxisOfAngle( q );
}

// Two parallel strokes, the upper one first.
static void NativePatternC313( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect half = s.Rect().TopHalf();
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 460, s.Width() ) );
	generator->SetDirection( 0 );
	// A way along the top of the upper half fixes both ends at once, so only the middle needs a
	// place. Otherwise the two ends are looked for separately, one in the left and one in the
	// right upper quarter.
	if( TakeLongWay( s, generator, FindExtreme( s, half, -175 ), FindExtreme( s, half, -5 ) ) ) {
		generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	} else {
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 512 ), CFit() );
		generator->LocalizeEndByChainEnd( s.RelativeRect( 512, 0, 1024, 512 ), CFit( 716 ) );
	}
}

static void NativePatternC314( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CAny any;
	const auto stroke = q.Segment();
	// Half of the stroke's own length is the window for the local linearity, so a long stroke is
	// judged by how straight its halves are as well as by its whole course.
	const TDistance length = stroke->Length(), half = Part( 512, length );
	// The linearity on the left has a second chance in absolute terms: at a line thickness of 3, a
	// value below 6 is enough even when it is large for a short stroke. The right side has no such
	// alternative. The test of the top keeps the stroke in the upper quarter: in a height of 40
	// its top lies less than 10 below the upper edge.
	q.AtMost( stroke->RightLocalLinearity( half ) + stroke->LeftLocalLinearity( half ), 153, 337, length )
		&& q.Take( any, any.AtMost( stroke->LeftLinearity(), 153, 256, length )
			|| any.Test( stroke->LeftLinearity() < 2 * q.LineThickness() ) )
		&& q.AtMost( stroke->RightLinearity(), 204, 307, length )
		&& q.Direction( stroke->Angle(), -45, -25, 35, 45 )
		&& q.Test( LowerBy( stroke->Top(), q.Rect().top ) < Part( 256, q.Height() ) )
		&& q.Test( stroke->IsBareStart( 0 ) || stroke->IsBareEnd( 0 ), 512 );
}

static void NativePatternC315( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The returned value isn't needed here, because the rating is kept in q. C318 uses the same
	// function as a link in its chain.
	RateFlatStroke( q );
}

static void NativePatternC316( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect half = s.Rect().BottomHalf();
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->SetDirection( 0 );
	// This mirrors C313 in the lower half: the extremes are taken slightly downwards, at 175 and
	// 5. In the fallback the bare chain end is asked for on the right and the other kind on the
	// left.
	if( TakeLongWay( s, generator, FindExtreme( s, half, 175 ), FindExtreme( s, half, 5 ) ) ) {
		generator->LocalizeMiddle( s.RelativeRect( 0, 512, 1024, 1024 ), CFit() );
	} else {
		generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 716 ) );
		generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 512, 1024, 1024 ), CFit() );
	}
}

static void NativePatternC317( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The last test is the counterpart of the one in C314: the stroke's lowest point has to lie in
	// the bottom quarter, less than 10 above the lower edge in a height of 40.
	q.AtMost( LinearitySum( stroke ), 153, 337 )
		&& q.Direction( stroke->Angle(), -45, -25, 25, 45 )
		&& q.Test( stroke->IsBareStart( 0 ) || stroke->IsBareEnd( 0 ), 512 )
		&& q.Test( LowerBy( q.Rect().bottom, stroke->Bottom() ) < Part( 256, q.Height() ) );
}

static void NativePatternC318( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	const auto stroke = q.Segment(), upper = q.Segment( 1 );
	// The length is first held against the upper stroke: for an upper length of 40 the limits are
	// about 12, 28, 54 and 80. A stroke longer than about 0.7 of the width passes anyway, so a
	// short upper stroke can't spoil a long lower one. The distance is then measured between the
	// strokes and again from the last point, which exposes strokes that run together on the right.
	q.Take( any, any.InRange( stroke->Length(), 307, 716, 1382, 2048, upper->Length() )
			|| any.Test( stroke->Length() > Part( 716, q.Width() ) ) )
		&& q.AtLeast( DistanceBetweenSegments( upper->GetSegment(), stroke->GetSegment() ), 0, 512, q.Height(), 512 )
		&& q.AtLeast( DistanceFromPointToSegment( stroke->Last(), upper->GetSegment() ), 102, 512, q.Height(), 512 )
		&& RateFlatStroke( q )
		&& q.Direction( AngleClockWise( upper->Angle(), stroke->Angle() ), -50, -30, 30, 50 );
}

// The whole sign is lower than a small letter, or stands above the line.
static void NativePatternC319( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	const auto& line = q.Tools()->GetImagesHolder().GetMetrImage();
	// The second alternative is tried only when the first returns false. Hypothesis 4 is measured
	// without its last part. For small letters 20 high the limits of the first are about 10 and
	// 26; the second measures how far the base line lies below the frame.
	q.Take( any, any.AtMost( SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ), 512, 1331,
			line.SmallLetterHeight() )
		|| any.AtLeast( LowerBy( line.AbsoluteBaseLine(), q.Frame().bottom ), 204, 512, q.FrameHeight(), 307 ) );
}

// Open to the left: the upper stroke, then the lower one, both to the right.
static void NativePatternC320( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The angle closes on the right, so the end is sought over the full height of the right
	// quarter, but the start only in the upper half, where the upper stroke begins.
	generator->LocalizeEndByExtremum( s.RelativeRect( 768, 0, 1024, 1024 ), 0, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 716, 512 ), -135, CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 45 );
	// As in C310 the way is asked for from right to left. It runs from the rightmost point of the
	// whole to the upper left extreme, and the result is again ignored.
	TakeLongWay( s, generator, FindExtreme( s, s.Rect(), 5 ), FindExtreme( s, s.Rect().TopHalf(), -150 ) );
}

static void NativePatternC321( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// This is the falling stroke of the pair, with the same angle limits as in C311. Only its
	// width is compared with the character, not its height.
	q.Direction( stroke->Angle(), -10, 15, 70, 80 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 102, 409, stroke->Length(), 307 )
		&& q.AtLeast( stroke->Width(), 153, 256, q.Width(), 512 )
		&& q.AtMost( LinearitySum( stroke ), 102, 337, 307 );
}

static void NativePatternC322( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Segment( 1 );
	generator->LocalizeEndByExtremum( s.RelativeRect( 768, 0, 1024, 1024 ), 0, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 512, 614, 1024 ), 135, CFit( 512 ) );
	// The two strokes share their right end here, so the lower one may end at a chain end of the
	// upper one, in the right half only.
	generator->LocalizeEndByHypothesisChainEnd( s.Rect().RightHalf(), upper, CFit() );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( -45 );
	// The way ends at the upper stroke's last point, the corner of this angle. As in C310, the
	// lock goes with the taken way.
	if( TakeLongWay( s, generator, FindExtreme( s, s.Rect().BottomHalf(), 150 ), upper->Last() ) ) {
		generator->AddImageLock( upper );
	}
}

static void NativePatternC323( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CAny any;
	const auto stroke = q.Segment();
	// The outer limit of 5 lets a level or very slightly falling stroke through. Too little height
	// or width is replaced by the constant 512 and doesn't end the chain.
	q.Direction( stroke->Angle(), -80, -70, -15, 5, 921, 921 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 102, 409, stroke->Length(), 307 )
		&& q.Take( any, any.AtLeast( stroke->Height(), 102, 256, q.Height(), 512 ) || any.Constant( 512 ) )
		&& q.Take( any, any.AtLeast( stroke->Width(), 153, 256, q.Width(), 512 ) || any.Constant( 512 ) )
		&& q.AtMost( LinearitySum( stroke ), 102, 409, 307 );
}

static void NativePatternC324( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), upper = q.Segment( 1 );
	// The arguments stand the other way round than in C312, because the strokes meet on the right:
	// a lower stroke at -30 and an upper one at 30 give 60. Accordingly the last points must be
	// close and the first ones are compared sideways.
	q.Direction( AngleClockWise( SafeSegmentAngle( stroke->GetSegment() ), SafeSegmentAngle( upper->GetSegment() ) ),
			10, 30, 150, 170, 204, 204 )
		&& q.AtMost( DistanceBetweenPoints( upper->Last(), stroke->Last() ), 153, 409,
			max( stroke->Length(), upper->Length() ) )
		&& q.AtMost( abs( RighterBy( upper->First(), stroke->First() ) ), 512, 768, q.Width() )
		&& RateAxisOfAngle( q );
}

// An arc that bulges up and to the right, and the stroke that goes down from its end.
static void NativePatternC325( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The middle is sought at -70, up and a little to the right, in the upper half. Turning
	// clockwise from there the arc comes down on the right, where C327 takes over.
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 1024, 512 ), -70, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC326( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The heights of the two ends are compared in both directions, once against the arc's height
	// and once against the character's. The final test demands that the arc's end is its lowest
	// point.
	q.AtLeast( arc->LeftDimentionlessLinearity(), 0, 204 )
		&& q.AtMost( arc->MaxJumpLength(), 102, 256, q.Height(), 307 )
		&& q.AtMost( arc->MaxStrictness(), 0, 204, q.Height(), 512 )
		&& q.AtLeast( LowerBy( arc->Last(), arc->First() ), 0, 204, arc->Height(), 512 )
		&& q.AtMost( LowerBy( arc->First(), arc->Last() ), 204, 358, q.Height(), 307 )
		&& q.InRange( arc->Height(), 307, 409, 819, 921, q.Height() )
		&& q.AtLeast( arc->Width(), 512, 716, q.Width(), 307 )
		&& q.AtLeast( RighterBy( arc->Extremum( 90 ), arc->Extremum( 180 ) ), 0, 256, q.Width(), 512 )
		&& q.AtLeast( RighterBy( arc->Extremum( 0 ), arc->Last() ), 0, 256, q.Width(), 512 )
		&& q.Test( arc->DestPointIndex() == arc->FindExtremum( 90 ) );
}

static void NativePatternC327( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stroke hangs on the end of arc 1 and has no other place to start. It may also be
	// missing, as the null hypothesis is allowed below.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ), CFit() );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC328( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// In a height of 40 the length has inner limits of about 4 and 12. The end has to stay clear
	// of the lower edge, with limits of about 4 and 8.
	q.Direction( stroke->Angle(), 30, 50, 95, 110 )
		&& q.InRange( stroke->Length(), 0, 102, 307, 512, q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, stroke->Last() ), 102, 204, q.Height(), 307 );
}

// Constants at namespace scope are local to their source file in C++; extern makes the table
// visible to others. Both kinds of function, those that set up a search and those that rate its
// result, share one signature and so one table.
extern const CNativePatterns Patterns = {
	{ 308, NativePatternC308 }, { 309, NativePatternC309 }, { 310, NativePatternC310 }, { 311, NativePatternC311 },
	{ 312, NativePatternC312 }, { 313, NativePatternC313 }, { 314, NativePatternC314 }, { 315, NativePatternC315 },
	{ 316, NativePatternC316 }, { 317, NativePatternC317 }, { 318, NativePatternC318 }, { 319, NativePatternC319 },
	{ 320, NativePatternC320 }, { 321, NativePatternC321 }, { 322, NativePatternC322 }, { 323, NativePatternC323 },
	{ 324, NativePatternC324 }, { 325, NativePatternC325 }, { 326, NativePatternC326 }, { 327, NativePatternC327 },
	{ 328, NativePatternC328 } };

} // namespace Native::C0308_TwoPartSigns
