// A single tall arch. An upper (1) and a lower bar (2) with a slash (3) through them. And two such bars that span the
// character.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/CupsAndFlags.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4322_ArchAndLevelBars {

// Between the points of two regions that are outermost in those directions.
static CCalligraphLinearObject* WayBetween( const CSetupFrame& s, CImageRect from, TDirection fromSide, CImageRect to,
	TDirection toSide )
{
	// The way may be undefined if the two points are not connected, so callers check it before
	// they measure it.
	return s.Tools()->GetShortestWay( s.At( s.Tools()->VectorExtremumInRect( from, fromSide ) ),
		s.At( s.Tools()->VectorExtremumInRect( to, toSide ) ) );
}

// The arch.
static void NativePatternC4322( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The middle is sought around the centre of the top side. Turning clockwise, the arch then
	// rises on the left and comes down on the right, which makes its first point the left foot.
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( s.Rect().TopSide(), 512 ), Part( 512, s.Width() ),
		Part( 256, s.Height() ) ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// Jumps are allowed only if the picture has more than one contour; with a single one there is
	// no gap to cross.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, s.Height() ) : 0 );
	generator->IgnoreCircle();
	generator->SetMinLength( Part( 1331, s.Height() ) );
	const auto way = WayBetween( s, s.Rect().LeftHalf(), 135, s.Rect().RightHalf(), 45 );
	// Tells an arch from a stroke that joins the two lower corners directly. In a character 100
	// wide and 200 high the way must be longer than 150 and taller than about 180, so it has to go
	// up over the top. If so, the search is confined to it.
	if( way->IsDefined() && way->TotalLength() > Part( 1536, s.Width() ) && way->Height() > Part( 921, s.Height() ) ) {
		s.SearchOnlyAlong( generator, way );
	}
}

static void NativePatternC4323( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	q.ForGenerator().AtLeast( arch->TotalLength(), 1024, 1433, q.Height() );
	// This bare test sets a floor of six tenths of the height before the same height is graded for
	// the generator.
	q.Test( arch->Height() > Part( 614, q.Height() ) )
		&& q.ForGenerator().AtLeast( arch->Height(), 614, 870, q.Height() )
		&& q.AtMost( arch->WhiteSegmentsLength(), 0, 409, arch->Height(), 204 )
		&& q.AtMost( arch->MaxStrictness(), 51, 153, RectDiagonalOf( arch ) )
		&& q.InRange( arch->Curvature(), 256, 409, 3072, 4096, TangentExtent( arch ) )
		&& q.Direction( TangentAngle( arch ), -50, -35, 35, 50 );
}

// Rates the shape of the arch as a whole: tall, with feet nearly level and set well apart. The
// last condition asks that more than half of its height stand above the base line: an arch 80 high
// whose top is 50 above it meets this, with 30 it does not.
static void NativePatternC4324( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const TDistance width = arch->Width(), height = arch->Height();
	q.Test( height > Part( 768, q.Height() ) )
		&& q.InRange( height, 337, 819, 2560, 5120, width )
		&& q.AtMost( abs( LowerBy( arch->Last(), arch->First() ) ), 204, 614, height )
		&& q.AtLeast( RighterBy( arch->Last(), arch->First() ), 512, 768, width )
		&& RateCurlsAtRims( q, max( width, height ) )
		&& q.Test( LowerBy( q.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine(), arch->Top() )
			> Part( 512, height ), 512 );
}

// Shared by the bars and the slash: one bare end is enough, so the other may run into a
// neighbouring stroke.
static bool RateOneFreeEnd( CQualityFrame& q )
{
	return q.Test( q.Segment()->IsBareStart( 0 ) || q.Segment()->IsBareEnd( 0 ), 512 );
}

// Gaps are weighed against the stroke's own length; half of it is the outer limit.
static bool RateGapsOfStroke( CQualityFrame& q )
{
	return q.AtMost( q.Segment()->WhiteSegmentsLength(), 0, 512, q.Segment()->Length(), 307 );
}

// Serves both lower bars, the one under a slash and the one standing alone, so a change of a limit
// affects the two.
static bool RateCourseOfLowerBar( CQualityFrame& q )
{
	const auto bar = q.Segment();
	return q.AtMost( bar->LeftLinearity(), 153, 256, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 153, 256, bar->Length() )
		&& q.Direction( bar->Angle(), -45, -25, 25, 45 );
}

// The upper bar under a slash.
static void NativePatternC4325( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The start is given two regions: the upper half with the full fit, and further down to three
	// quarters of the height with CFit( 512 ). The start must be bare, while the end may be
	// another kind of chain end at a lesser fit.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 460, 512 ), CFit().Place( -150 ).Course( 0 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 512, 0, 1024, 512 ), CFit( 819 ).Place( -20 ).Course( 180 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 460, 768 ), CFit( 512 ).Place( -170 ).Course( 0 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 460, s.Width() ) );
	generator->SetDirection( 0 );
}

// A bar may fall to the right more than it may rise: the inner limits are -25 and 35 degrees. Its
// middle should be in the upper half, with an outer limit of four fifths of the height.
static void NativePatternC4326( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.ForGenerator().Direction( bar->Angle(), -45, -15, 15, 45 );
	q.ForGenerator().AtMost( bar->WhiteSegmentsLength(), 0, 512, bar->Length() );
	q.AtMost( bar->LeftLinearity(), 153, 307, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 204, 307, bar->Length() )
		&& q.AtLeast( bar->Length(), 102, 512, q.Width(), 307 )
		&& q.Direction( bar->Angle(), -45, -25, 35, 45 )
		&& q.AtMost( LowerBy( bar->GetSegment().Middle(), q.Rect().top ), 512, 819, q.Height(), 512 )
		&& RateOneFreeEnd( q )
		&& RateGapsOfStroke( q );
}

// The lower one.
static void NativePatternC4327( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The reverse of the upper bar: here it is the end that must be bare, while the start may be
	// another chain end at a lesser fit.
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 716 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 409, 1024, 1024 ), CFit() );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetStartIndent( Part( 153, s.Width() ) );
	generator->SetEndIndent( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->SetDirection( 0 );
}

static void NativePatternC4328( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.ForGenerator().Direction( bar->Angle(), -45, -15, 15, 45 );
	RateCourseOfLowerBar( q ) && q.AtLeast( bar->Length(), 102, 512, q.Width(), 307 ) && RateOneFreeEnd( q )
		&& RateGapsOfStroke( q );
}

// Compares the two bars. If the upper is 100 long, the lower fits best between about 60 and 135
// and is out of range below 30 or above 250. The last test puts the upper bar above, as the
// negative side of a stroke that runs to the right is the one over it.
static void NativePatternC4329( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), upper = q.Segment( 1 );
	q.Test( !hasCommonPoints( upper, bar ) )
		&& q.AtMost( bar->Length(), 1382, 2560, upper->Length() )
		&& q.AtLeast( bar->Length(), 307, 614, upper->Length() )
		&& q.AtLeast( DistanceBetweenSegments( upper->GetSegment(), bar->GetSegment() ), 0, 256, q.Height(), 307 )
		&& q.Test( bar->SignedDistanceToPoint( upper->GetSegment().Middle() ) < 0 );
}

// The slash.
static void NativePatternC4330( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Segment( 1 ), lower = s.Segment( 2 );
	// From the top band down to the lower left: direction 120 points down and to the left, so the
	// first point is the upper end.
	generator->LocalizeStartByDirection( Band( s, 0, 307 ), -100, CFit() );
	generator->LocalizeEndByDirection( Region( s, 0, 819, 614, 1024 ), 90, CFit( 819 ).Place( 110 ).Course( -70 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
	generator->SetDirection( 120 );
	// The slash has to cross both bars, so one intersection with each is accepted, up to two
	// fifths of that bar's length.
	generator->AcceptSingleIntersections( upper, Part( 409, upper->Length() ), 1 );
	generator->AcceptSingleIntersections( lower, Part( 409, lower->Length() ), 2 );
	generator->AllowBlockedJump( upper, true );
	generator->AllowBlockedJump( lower, true );
}

static void NativePatternC4331( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slash = q.Segment();
	const auto corner = [&]( TDirection side ) { return q.At( q.Tools()->VectorExtremumInRect( q.Rect(), side ) ); };
	q.ForGenerator().AtMost( slash->WhiteSegmentsLength(), 0, 512, slash->Length() );
	// The ends of the slash should be near the outermost points at the upper right and lower left.
	// This goes to the rating for the generator and does not stop the chain below.
	q.ForGenerator().AtMost( DistanceBetweenPoints( corner( -60 ), slash->First() ), 204, 512, q.Width() );
	q.ForGenerator().AtMost( DistanceBetweenPoints( corner( 120 ), slash->Last() ), 204, 512, q.Width() );
	q.AtMost( slash->LeftDimentionlessLinearity(), 102, 256 )
		&& q.AtMost( slash->RightDimentionlessLinearity(), 102, 256 )
		&& q.Direction( slash->Angle(), 55, 80, 150, 170, 512, 307 )
		&& RateOneFreeEnd( q )
		&& RateGapsOfStroke( q );
}

static void NativePatternC4332( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slash = q.Segment(), upper = q.Segment( 1 ), lower = q.Segment( 2 );
	// Where along the bar the slash passes, measured from the bar's start. On a bar 100 long the
	// inner limits are 25 and about 80. A bar without a common stretch passes here; that the
	// strokes meet at all is tested before.
	const auto crossesMiddle = [&]( const CSegmentRef& bar ) {
		const auto common = commonPart( bar, slash );
		return !common->IsDefined()
			|| q.InRange( common->DistanceTo( bar->First() ), 0, 256, 819, 1024, bar->Length(), 204, 204 );
	};
	// The slash should stick out beyond both bars. If it merely begins on the upper or ends on the
	// lower one, there is nothing to measure and 512 is given. The minus sign is needed because
	// points above a bar have a negative distance.
	q.InRange( slash->Length(), 307, 716, 1894, 2560, max( upper->Length(), lower->Length() ), 307, 307 )
		&& q.Test( hasCommonPoints( slash, upper ) && hasCommonPoints( slash, lower ) )
		&& ( upper->HasPoint( slash->First() ) ? q.Constant( 512 )
			: q.AtLeast( -upper->SignedDistanceToPoint( slash->First() ), 0, 204, slash->Length(), 512 ) )
		&& ( lower->HasPoint( slash->Last() ) ? q.Constant( 512 )
			: q.AtLeast( lower->SignedDistanceToPoint( slash->Last() ), 0, 204, slash->Length(), 512 ) )
		&& crossesMiddle( upper )
		&& crossesMiddle( lower );
}

// A slash through an end of each bar makes a zigzag.
static void NativePatternC4333( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto holdsEndOf = [&]( const CSegmentRef& bar ) {
		return q.Segment()->HasPoint( bar->First() ) || q.Segment()->HasPoint( bar->Last() );
	};
	// Only ends held on both bars are refused; an end of one bar on the slash is still accepted.
	q.Test( !( holdsEndOf( q.Segment( 1 ) ) && holdsEndOf( q.Segment( 2 ) ) ) );
}

// Confines the search to the way between the outer corners of the half, if that is not short.
static bool SearchAlongHalf( const CSetupFrame& s, CImageRect half, TDirection left, TDirection right )
{
	const auto way = WayBetween( s, half, left, half, right );
	// The way must be longer than a fifth of the width. False leaves the generator without a
	// confined search, and the caller then has to place the ends itself.
	if( !way->IsDefined() || way->TotalLength() <= Part( 204, s.Width() ) ) {
		return false;
	}
	s.SearchOnlyAlong( s.SegmentGenerator(), way );
	return true;
}

// The upper of two bars alone.
static void NativePatternC4335( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 700 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->SetDirection( 0 );
	// With a way between the upper corners found, placing the middle in the upper half is enough.
	// Otherwise both ends are sought in the upper two fifths, the start bare and the end with a
	// lesser fit.
	if( SearchAlongHalf( s, s.Rect().TopHalf(), -135, -45 ) ) {
		generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	} else {
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 409 ), CFit() );
		generator->LocalizeEndByChainEnd( s.RelativeRect( 512, 0, 1024, 409 ), CFit( 716 ) );
	}
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

static void NativePatternC4336( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	CAny any;
	q.ForGenerator().AtLeast( bar->Length(), 204, 768, q.Width() );
	// A bend to the left is accepted in relation to the length or, failing that, if below two line
	// thicknesses, which spares short or thick bars. Length is weighed twice: in a character 100
	// wide, 75 reaches the upper limit for the generator, but the last condition has its upper
	// limit at the full 100.
	q.Take( any, any.AtMost( bar->LeftLinearity(), 153, 256, bar->Length() )
		|| any.Test( bar->LeftLinearity() < 2 * q.LineThickness() ) )
		&& q.AtMost( bar->RightLinearity(), 204, 307, bar->Length() )
		&& q.Direction( bar->Angle(), -45, -25, 35, 45 )
		&& q.AtMost( LowerBy( bar->GetSegment().Middle(), q.Rect().top ), 204, 409, q.Height(), 512 )
		&& RateOneFreeEnd( q )
		&& q.AtLeast( bar->Length(), 204, 1024, q.Width() );
}

// The lower one.
static void NativePatternC4337( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 700 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	// As for the upper bar, but between the lower corners. In the other case the bare end is on
	// the right, and both ends are sought in the lowest third or so.
	if( SearchAlongHalf( s, s.Rect().BottomHalf(), 135, 45 ) ) {
		generator->LocalizeMiddle( s.RelativeRect( 0, 512, 1024, 1024 ), CFit() );
	} else {
		generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 665, 512, 1024 ), CFit( 716 ) );
		generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 665, 1024, 1024 ), CFit() );
	}
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

// The middle of the bar must lie near the bottom: in a character 100 high, about 10 above it is at
// the inner limit and 35 at the outer.
static void NativePatternC4338( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.ForGenerator().AtLeast( bar->Length(), 204, 768, q.Width() );
	RateCourseOfLowerBar( q )
		&& RateOneFreeEnd( q )
		&& q.AtMost( LowerBy( q.Rect().bottom, bar->GetSegment().Middle() ), 102, 358, q.Height(), 358 );
}

static void NativePatternC4339( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), upper = q.Segment( 1 );
	CAny any;
	// The lengths must be comparable, or the lower bar must by itself exceed seven tenths of the
	// character's width. Both of its ends are held against the upper bar, since one distance alone
	// would let bars that converge pass; the last condition asks for nearly the same angle.
	q.Test( !hasCommonPoints( upper, bar ) )
		&& q.Take( any, any.InRange( bar->Length(), 307, 716, 1382, 2048, upper->Length() )
			|| any.Test( bar->Length() > Part( 716, q.Width() ) ) )
		&& q.AtLeast( DistanceFromPointToSegment( bar->Last(), upper->GetSegment() ), 204, 512, q.Height(), 512 )
		&& q.AtLeast( DistanceFromPointToSegment( bar->First(), upper->GetSegment() ), 204, 512, q.Height(), 512 )
		&& q.Direction( AngleClockWise( upper->Angle(), bar->Angle() ), -30, -10, 10, 30 );
}

// Numbers up to 4324 belong to the arch, 4325 to 4333 to the bars with the slash, and 4335 to 4339
// to the two bars alone; 4334 shares the pattern of 32.
extern const CNativePatterns Patterns = {
	{ 4322, NativePatternC4322 }, { 4323, NativePatternC4323 }, { 4324, NativePatternC4324 },
	{ 4325, NativePatternC4325 }, { 4326, NativePatternC4326 }, { 4327, NativePatternC4327 },
	{ 4328, NativePatternC4328 }, { 4329, NativePatternC4329 }, { 4330, NativePatternC4330 },
	{ 4331, NativePatternC4331 }, { 4332, NativePatternC4332 }, { 4333, NativePatternC4333 },
	{ 4334, SameAs( 32 ) }, { 4335, NativePatternC4335 }, { 4336, NativePatternC4336 },
	{ 4337, NativePatternC4337 }, { 4338, NativePatternC4338 }, { 4339, NativePatternC4339 } };

} // namespace Native::C4322_ArchAndLevelBars
