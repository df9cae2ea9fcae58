// Small patterns of one or two strokes:
// 4841 to 4846: a stem (1), with optional strokes from its head to the right (2) and from its foot to the left (3);
// 4847 to 4851: a stem that rises to the left (1), with a roof to the right (2);
// 4852 to 4856: a bow that is open to the right (1), followed upwards, with an optional tail at its lower end (2);
// 4884 to 4889: a rising stem (1), with a roof to the left (2).
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/LenientRatings.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4841_StemsAndCorners {

// ---- A stem with serifs ----

static void NativePatternC4841( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stem must hold at least 40% of the length of all strokes and half of the image's height,
	// and pass through the band between 40% and 60% of the height. With direction 90 it runs
	// downwards, so First() is its head and Last() its foot.
	generator->SetMinLength( Part( 409, LengthOfAllStrokes( s ) ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
	generator->SetMaxJump( Part( 51, s.Rect().DiagonalLength() ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 409, 1024, 614 ) );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 204 ) );
}

static void NativePatternC4842( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// This rating is a statement of its own, so the direction below is rated whatever it returns.
	q.ForGenerator().AtLeast( stem->Length(), 0, 1024, q.Height() );
	CFlooredRating( q, 296 ).Direction( stem->Angle(), 50, 70, 105, 115, 307, 307 );
}

// Both serifs share these limits; the caller sets where the stroke starts. The length is a share
// of all strokes: 256 allows a quarter at the head and 512 a half at the foot. The null hypothesis
// makes each serif optional, and a jump of 0 means that the stroke may not bridge a gap.
static void LimitSerif( const CSetupFrame& s, int maxLength, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( maxLength, LengthOfAllStrokes( s ) ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( direction );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
}

static void NativePatternC4843( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisStart( stem );
	// Besides the stem's own start, a chain end in the top tenth of its rectangle will do, with a
	// fit of its own. Direction 0, passed below, is to the right.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 102 ), stem, CFit( 512 ) );
	LimitSerif( s, 256, 0 );
}

static void NativePatternC4844( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The far end has to be loose; a stroke that runs on into other ink is no serif.
	q.Test( q.Linear()->IsBareEnd( 0 ) );
}

static void NativePatternC4845( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	LimitSerif( s, 512, 180 );
}

static void NativePatternC4846( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	// Angles run on past 180 here, so 215 stands for -145, to the left and up. The inner and outer
	// limits are both 215, so there is no gradual band on that side, whereas between 110 and 120
	// there is one.
	q.Test( serif->IsBareEnd( 0 ) ) && q.Direction( serif->Angle(), 110, 120, 215, 215 );
}

// ---- A corner at the upper left ----

static void NativePatternC4847( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetMinLength( Part( 409, LengthOfAllStrokes( s ) ) );
	// The upper limit leaves at least a quarter of the strokes for the roof: with 200 in all, the
	// stem takes about 80 to 150.
	generator->SetMaxLength( Part( 768, LengthOfAllStrokes( s ) ) );
	generator->SetMinHeight( Part( 614, s.Height() ) );
	generator->SetMaxJump( 0 );
	// The stem is followed upwards from the bottom quarter, so First() is its foot and Last() the
	// corner, the reverse of pattern 4841. The roof starts from the stem's end for this reason,
	// and the stem's left and right sides depend on it too. A loose extremum gets the default fit,
	// and any other one CFit( 768 ).
	generator->LocalizeStartByBareExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 90, CFit() );
	generator->SetMinTrustyLength( Part( 102, s.Rect().DiagonalLength() ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 90, CFit( 768 ) );
	generator->DirectionStopAtEnd( -150 );
	generator->SetDirection( -100 );
	generator->SetLinearity( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
}

static void NativePatternC4848( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.Direction( stem->Angle(), -150, -140, -90, -90, 307, 307 )
		&& q.AtMost( stem->RightLinearity(), 102, 153, q.Rect().DiagonalLength(), 512 )
		&& q.Test( stem->LeftLocalLinearity( Part( 716, stem->Length() ) ) < Part( 153, q.Rect().DiagonalLength() ),
			296 )
		&& q.Test( q.Height() > 3 * q.LineThickness() )
		&& q.Test( q.Width() > 2 * q.LineThickness() );
}

static void NativePatternC4849( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetMinLength( Part( 153, LengthOfAllStrokes( s ) ) );
	generator->SetMaxLength( Part( 614, LengthOfAllStrokes( s ) ) );
	// The limits on height and width together keep the roof flat: at most 40% of the image's
	// height and at least 30% of its width.
	generator->SetMaxHeight( Part( 409, s.Height() ) );
	generator->SetMinWidth( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 102, s.Rect().DiagonalLength() ) );
	generator->LocalizeStartByHypothesisEnd( stem, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 307 ), stem, CFit() );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
}

static void NativePatternC4850( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto roof = q.Segment();
	CFlooredRating floored( q, 296 );
	// Negative angles rise, so the roof may rise by 35 degrees for free but fall by only 20. The
	// generator's rating is part of the chain here, unlike in NativePatternC4842, so the linearity
	// checks depend on it.
	q.Direction( roof->Angle(), -50, -35, 20, 25, 307, 307 )
		&& q.ForGenerator().AtLeast( roof->Length(), 0, 1024, q.Width() )
		&& q.AtMost( roof->RightLinearity(), 76, 153, q.Rect().DiagonalLength(), 512 )
		&& floored.AtMost( roof->RightLocalLinearity( Part( 716, roof->Length() ) ), 51, 71, q.Rect().DiagonalLength(),
			307 )
		&& floored.AtMost( roof->LeftLinearity(), 153, 204, q.Rect().DiagonalLength(), 307 );
}

static void NativePatternC4851( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto roof = q.Segment(), stem = q.Segment( 1 );
	// The angle between the sides is free from 80 to 140: a stem at -100 and a roof at 0 give 100.
	// If the roof doesn't end freely, the two strokes must make up about 80% to 85% of all strokes
	// instead. The stem may be between 0.75 and 4.5 times as long as the roof.
	q.Direction( NormalizeAngle( roof->Angle() - stem->Angle() ), 50, 80, 140, 150, 512, 307 )
		&& q.Test( stem->LeftLinearity() + roof->LeftLinearity() < Part( 307, q.Rect().DiagonalLength() ) )
		&& ( roof->IsBareEnd( 0 )
			|| q.AtLeast( roof->TotalLength() + stem->TotalLength(), 819, 870, LengthOfAllStrokes( q ), 307 ) )
		&& q.InRange( stem->Length(), 768, 1024, 3584, 4608, roof->Length(), 307, 307 )
		&& CFlooredRating( q, 296 ).AtMost( q.Tools()->RemainingBlackTotalLength( q.Hypothesis( 4 ), 0, 0, 0 ), 153,
			256, LengthOfAllStrokes( q ), 307 );
}

// ---- A bow ----

// The limits by the thickness of a line replace the first ones.
static void NativePatternC4852( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetMinLength( Part( 614, LengthOfAllStrokes( s ) ) );
	generator->SetMinHeight( Part( 409, s.Height() ) );
	generator->SetMinWidth( Part( 768, s.Width() ) );
	generator->SetMinLength( 6 * s.LineThickness() );
	generator->SetMinWidth( 2 * s.LineThickness() );
	generator->SetMaxJump( Part( 204, s.Rect().DiagonalLength() ) );
	generator->DirectionStopAtEnd( 0 );
	generator->DirectionStopAtStart( 0 );
	// The bow starts in the lower half at a loose point furthest to the right or to the lower
	// right, and ends in the upper right quarter. Going left, up and back to the right is
	// clockwise, so the start, the ends and the direction must be changed together.
	generator->LocalizeStartByBareExtremum( s.RelativeRect( 0, 512, 1024, 1024 ), 0, CFit() );
	generator->LocalizeStartByBareExtremum( s.RelativeRect( 0, 512, 1024, 1024 ), 60, CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 0, 1024, 512 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->IgnoreCircle();
}

// The bow has no short cut, no sharp corner near the bottom, and no sharp turn the other way.
static void NativePatternC4853( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	// Corners are sought at two scales: with the short arm, 7% of the bow's length, for turns
	// along the bow, and with the long arm, 15% of the diagonal, for turns against it.
	const TDistance length = bow->TotalLength(), shortArm = Part( 71, length ),
		longArm = Part( 153, q.Rect().DiagonalLength() );
	const CImagePoint start = bow->First(), end = bow->Last();
	CFlooredRating floored( q, 296 );
	// If ink joins the two ends by a way shorter than 90% of the bow, the bow is not really open:
	// for a bow of 100, a way of 80 is a short cut. With no way at all there is none. The search
	// runs only once the tests before it in the chain have passed.
	const auto hasShortCut = [&] {
		const auto way = q.Tools()->GetShortestWay( start, end );
		return way->IsDefined() && way->TotalLength() < Part( 921, length );
	};
	// As y grows downwards, start.y > end.y means that the start is the lower end. A straight line
	// from corner to corner is one diagonal long, so the bow has to be longer than that. A bow 60
	// high and 30 wide has a ratio of 2048, within the inner limits of 614 and 2560.
	// HasPointWithCurvature and HasEndCurl are asked before the values that depend on them are
	// read.
	q.ForGenerator().AtLeast( length, 0, 1228, LengthOfAllStrokes( q ) )
		&& q.Test( start.y > end.y )
		&& q.InRange( length, 1024, 1228, 2048, 2252, q.Rect().DiagonalLength(), 512, 512 )
		&& floored.InRange( bow->Curvature(), 256, 307, 768, 870, q.Rect().DiagonalLength(), 512, 307 )
		&& q.Test( !bow->SelfCrossAtEnd() )
		&& q.Test( !bow->SelfCrossAtStart() )
		&& floored.Test( !hasShortCut() )
		&& q.InRange( RighterBy( end, start ), -860, -614, 512, 921, q.Width(), 307, 307 )
		&& q.AtLeast( LowerBy( start, end ), 358, 665, q.Height(), 307 )
		&& floored.InRange( bow->Height() / bow->Width(), 512, 614, 2560, 3072, 512, 512 )
		&& ( !bow->HasPointWithCurvature( shortArm, true )
			|| !IsAngleMore( bow->MaxPointCurvature( shortArm, true ), 90 )
			|| floored.AtLeast( NonSignedDistanceFromPointToSegment( bow->PointOfMaxCurvature( shortArm, true ),
				q.Rect().BottomSide() ), 307, 819, q.Height(), 307 ) )
		&& floored.Test( !bow->HasEndCurl() || bow->EndCurl()->TotalLength() <= Part( 153, length ) )
		&& floored.Test( !bow->HasPointWithCurvature( longArm, false )
			|| IsAngleMore( bow->MaxPointCurvature( longArm, false ), -45 ) );
}

static void NativePatternC4854( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 256, LengthOfAllStrokes( s ) ) );
	generator->SetMaxHeight( Part( 409, s.Height() ) );
	generator->SetMaxWidth( Part( 460, s.Width() ) );
	generator->SetMaxJump( 0 );
	// The bow is followed upwards, so its start is the lower end, and the tail grows from there
	// without a gap.
	generator->LocalizeStartByHypothesisStart( s.Arc( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 51, s.Rect().DiagonalLength() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4855( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Linear();
	// The tail must go down. In an image 100 wide its end may lie up to about 30 to the right of
	// its start; to the left there is no limit.
	q.AtMost( tail->TotalLength(), 204, 409, q.Rect().DiagonalLength(), 307 )
		&& q.Test( tail->Last().y > tail->First().y )
		&& q.Test( RighterBy( tail->First(), tail->Last() ) >= Part( -307, q.Width() ) );
}

// What is left over counts three times.
static void NativePatternC4856( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The length is measured once and rated three times against the same limits, which is not the
	// same as tripling it: on a diagonal of 100, a rest of 20 stays between 0 and 30 in each
	// round, where 60 would lie beyond both.
	const TDistance rest = q.Tools()->RemainingBlackTotalLength( q.Compound(), 0, 0, 0 );
	for( int i = 0; i < 3; i++ ) {
		CFlooredRating( q, 296 ).AtMost( rest, 0, 307, q.Rect().DiagonalLength(), 307 );
	}
}

// ---- A corner at the upper right ----

static void LimitLengthOfSide( const CSetupFrame& s )
{
	// The two sides share the strokes between them, so the limits mirror each other: if one side
	// has 85%, 15% is left for the other. RateShareOfSide uses the same 153 and 870 as its outer
	// limits; keep them in step.
	s.SegmentGenerator()->SetMinLength( Part( 153, LengthOfAllStrokes( s ) ) );
	s.SegmentGenerator()->SetMaxLength( Part( 870, LengthOfAllStrokes( s ) ) );
}

static bool RateShareOfSide( CQualityFrame& q )
{
	return q.InRange( q.Segment()->TotalLength(), 153, 256, 768, 870, LengthOfAllStrokes( q ), 307, 307 );
}

static void NativePatternC4884( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LimitLengthOfSide( s );
	generator->SetMinHeight( Part( 614, s.Height() ) );
	generator->DirectionStopAtEnd( -45 );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 102, s.Rect().DiagonalLength() ) );
	// The stem is followed upwards from the lower half, so its end is the corner where the roof
	// begins.
	generator->LocalizeStartByBareExtremum( s.RelativeRect( 0, 512, 1024, 1024 ), 90, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 512, 1024, 1024 ), 110, CFit( 768 ) );
	generator->SetDirection( -90 );
	generator->SetLinearity( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
}

// The outline on the stem's right has a narrow hill.
static bool HasSpurOnRight( const CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	const auto stem = q.Segment();
	// The outline is taken from one end of the stem to a tenth short of the other, which leaves
	// that tip out of the measurement.
	const CContourPixel from = tools->TakeNearestPoint( stem->GetMiddlePoint( Ratio( 1024 ) ), 0 );
	const CContourPixel to = tools->TakeNearestPoint( stem->GetMiddlePoint( Ratio( 102 ) ), 0 );
	// False means that no spur was found, so an outline that can't be measured doesn't count
	// against the stem. The function only answers a question; it takes the frame as const and
	// leaves the rating to its caller.
	if( !from.IsDefined() || !to.IsDefined() ) {
		return false;
	}
	CSingleContourPart* const side = tools->GetContourPart( from, to );
	return side->IsDefined() && side->BlackHillWidth( 0 ) < 2 * q.LineThickness()
		&& side->BlackHillHeight( 0 ) >= Part( 614, q.LineThickness() );
}

static void NativePatternC4885( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.AtLeast( stem->Height(), 614, 768, q.Height(), 307 )
		&& RateShareOfSide( q )
		&& q.Direction( stem->Angle(), -135, -120, -60, -30, 307, 307 )
		&& q.Test( !HasSpurOnRight( q ), 296 );
}

static void NativePatternC4886( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	LimitLengthOfSide( s );
	generator->SetMinWidth( Part( 409, s.Width() ) );
	generator->SetMaxJump( Part( 204, s.Rect().DiagonalLength() ) );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 204 ), stem, CFit( 512 ) );
	// Only if the stem's upper end is loose may the roof also start at a separate chain end
	// nearby, within a rectangle scaled by 30% of the image's width and height. This covers a
	// corner where the strokes don't quite meet.
	if( stem->IsBareEnd( 0 ) ) {
		generator->LocalizeStartByBareChainEnd(
			RectAround( stem->Last(), Part( 307, s.Width() ), Part( 307, s.Height() ) ) );
	}
	generator->SetDirection( 180 );
	generator->SetLinearity( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
}

static void NativePatternC4887( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto roof = q.Segment();
	CAny any;
	// Left is both 180 and -180, so the roof's direction needs two ranges, and either will do: a
	// roof at -170, which rises, fits the first, and one at 170, which falls, fits the second.
	q.ForGenerator().AtLeast( roof->Length(), 0, 768, q.Width() )
		&& q.AtLeast( roof->Width(), 358, 512, q.Width(), 307 )
		&& RateShareOfSide( q )
		&& q.Take( any, any.Direction( roof->Angle(), -180, -180, -140, -130, 1024, 307 )
			|| any.Direction( roof->Angle(), 140, 155, 180, 180, 307, 1024 ) );
}

static void NativePatternC4888( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto roof = q.Segment(), stem = q.Segment( 1 );
	// A way through the ink from the stem's foot to the roof's far end that is no longer than 80%
	// of both strokes together means that the corner is closed: for strokes of 60 and 40, a way of
	// 70 is a short cut.
	const auto hasShortCut = [&] {
		const auto way = q.Tools()->GetShortestWay( stem->First(), roof->Last() );
		return way->IsDefined() && way->TotalLength() <= Part( 819, stem->TotalLength() + roof->TotalLength() );
	};
	// The difference has to be normalized because the roof lies near 180: a stem at -90 and a roof
	// at 180 give -270, which becomes 90. A roof that falls, with an angle above 0, is also held
	// to the stem's slant: beside a stem at -90 it must be above 140, beside one at -70 above 120.
	q.Direction( NormalizeAngle( stem->Angle() - roof->Angle() ), 40, 50, 135, 150, 307, 307 )
		&& ( !IsAngleMore( roof->Angle(), 0 ) || q.Test( IsAngleMore( roof->Angle(), 50 - stem->Angle() ), 614 ) )
		&& q.Test( !hasShortCut() );
}

static void NativePatternC4889( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CCalligraphImageObject* const whole = q.Tools()->UniverseObject();
	// Both sizes must exceed two line thicknesses; anything smaller has no room for two separate
	// strokes.
	q.Test( whole->Height() > 2 * q.LineThickness() ) && q.Test( whole->Width() > 2 * q.LineThickness() );
}

// Each number must stay with its own function. The numbers jump from 4856 to 4884; 4857 to 4866
// are in the table of C4857_StemWithWavyArm.
extern const CNativePatterns Patterns = {
	{ 4841, NativePatternC4841 }, { 4842, NativePatternC4842 }, { 4843, NativePatternC4843 },
	{ 4844, NativePatternC4844 }, { 4845, NativePatternC4845 }, { 4846, NativePatternC4846 },
	{ 4847, NativePatternC4847 }, { 4848, NativePatternC4848 }, { 4849, NativePatternC4849 },
	{ 4850, NativePatternC4850 }, { 4851, NativePatternC4851 }, { 4852, NativePatternC4852 },
	{ 4853, NativePatternC4853 }, { 4854, NativePatternC4854 }, { 4855, NativePatternC4855 },
	{ 4856, NativePatternC4856 }, { 4884, NativePatternC4884 }, { 4885, NativePatternC4885 },
	{ 4886, NativePatternC4886 }, { 4887, NativePatternC4887 }, { 4888, NativePatternC4888 },
	{ 4889, NativePatternC4889 } };

} // namespace Native::C4841_StemsAndCorners
