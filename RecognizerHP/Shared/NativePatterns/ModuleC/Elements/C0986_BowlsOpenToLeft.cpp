// Two bowls that open to the left, one (1) above the other (2). An arc may join them (3), and a stroke may leave their
// waist to the right. Variables: 0 the rectangle of both bowls, 1 the right side of the outline.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0986_BowlsOpenToLeft {

// The mirror of the helper for bowls that open to the right: the same distances, but clockwise.
// The setups 986, 989 and 992 depend on it.
static void SetUpArc( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// Leaves the side of the outline.
static void NativePatternC986( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( Band( s, 0, 512 ), CFit() );
	// The angle -10 points to the right and slightly up, where a bowl that opens to the left
	// bulges.
	generator->LocalizeMiddleByDirection( Band( s, 0, 512 ), -10, CFit( 921 ) );
	SetUpArc( s );
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtEnd();

	// The outline is taken from the top quarter of the frame to the bottom quarter, so that it
	// passes the waist. The angles 60 and -60 both look to the right, one downwards and the other
	// upwards. 998 reads the result from variable 1, so this setup must have run before it.
	CImageTools* const tools = s.Tools();
	const CContourPixel upper = tools->ExtremumInRect( s.Frame().TopHalf().TopHalf(), 60 );
	const CContourPixel lower = tools->ExtremumInRect( s.Frame().BottomHalf().BottomHalf(), -60 );
	s.Vars().Set( 1, tools->GetContourPart( upper, lower ) );
}

static void NativePatternC987( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance height = q.Height(), own = bowl->Height(), belowTop = LowerBy( bowl->Top(), q.Rect().top );
	// The end must lie clearly below the start, by more than a quarter of the bowl's own height:
	// more than 20 for a bowl 80 high. An arc that curls back up to its beginning does not meet
	// this.
	q.ForGenerator().Test( LowerBy( bowl->Last(), bowl->First() ) > Part( 256, own ) );
	q.ForGenerator().Test( !bowl->IsBareEnd( 0 ), 512 );
	q.ForGenerator().AtLeast( own, 102, 256, height );
	// There is an upper bound here as well, since a second bowl has to fit below. At a height of
	// 200 its limits are 100 and 170.
	q.ForGenerator().AtMost( own, 512, 870, height );
	q.ForGenerator().AtLeast( bowl->TotalLength(), 102, 1228, height );
	q.ForGenerator().AtMost( belowTop, 0, 307, height );
	q.ForGenerator().AtMost( bowl->MaxStrictness(), 0, 204, bowl->Rect().DiagonalLength(), 204 );
	q.Test( LowerBy( q.Rect().bottom, bowl->Bottom() ) > Part( 307, height ) )
		&& q.Test( belowTop < Part( 153, height ) )
		&& q.Test( own > Part( 256, height ) );
}

static void NativePatternC988( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	// As the last point must be the lowest, the bowl ends at the waist, and 997 measures from
	// there. For a height of 200, the inner limits for the bowl are about 66 and 132, the outer
	// ones about 40 and 160.
	q.Test( !bowl->SelfCrossAtEnd() )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength() )
		&& q.AtMost( bowl->TotalStrictness(), 0, 204, bowl->Rect().DiagonalLength(), 512 )
		&& q.InRange( bowl->Curvature(), 0, 153, 512, 921, TangentExtent( bowl ), 307, 307 )
		&& q.Direction( TangentAngle( bowl ), 30, 60, 135, 150 )
		&& ( !bowl->SelfCrossAtStart()
			|| q.Test( bowl->StartCurl()->TotalLength() < Part( 256, bowl->TotalLength() ) ) )
		&& q.Test( bowl->DestPointIndex() == bowl->BottomExtremum() )
		&& q.InRange( bowl->Height(), 204, 337, 675, 819, q.Height() )
		&& q.AtMost( LowerBy( bowl->First(), bowl->Top() ), 51, 512, bowl->Height(), 307 );
}

static void NativePatternC989( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The free tip is sought in the bottom third, but not at the far right, because this bowl ends
	// towards the left. Its start is tied to the end of the upper bowl, so that one has to be
	// found first.
	generator->LocalizeEndByBareChainEnd( Region( s, 0, 665, 788, 1024 ) );
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	SetUpArc( s );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
}

static void NativePatternC990( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance diagonal = bowl->Rect().DiagonalLength();
	q.ForGenerator().Test( !bowl->IsBareStart( 0 ), 512 );
	q.ForGenerator().AtMost( bowl->MaxStrictness(), 0, 204, diagonal, 307 );
	q.ForGenerator().AtLeast( bowl->Height(), 102, 256, q.Height() );
	// The bowl must come within about 40 of the bottom at a height of 200. The curl's length is
	// looked at only if the end crosses the arc and has a curl, so EndCurl() is not called without
	// one.
	q.Test( bowl->Height() > Part( 204, q.Height() ) )
		&& q.Test( LowerBy( q.Rect().bottom, bowl->Bottom() ) < Part( 204, q.Height() ) )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& ( !( bowl->SelfCrossAtEnd() && bowl->HasEndCurl() )
			|| q.Test( bowl->EndCurl()->TotalLength() < Part( 153, bowl->TotalLength() ) ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength(), 307 )
		&& q.AtMost( bowl->TotalStrictness(), 0, 256, diagonal, 307 );
}

static void NativePatternC991( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A shared point is allowed only where the upper bowl ends and this one starts. The start
	// should be the highest point, but it may lie lower by less than the thickness of the line. At
	// least one of the bowls has to bulge to the right by more than a tenth.
	const auto bowl = q.Arc(), upper = q.Arc( 1 );
	( !hasCommonPoints( upper, bowl ) || q.Test( upper->DestPointIndex() == bowl->SourcePointIndex() ) )
		&& q.Direction( TangentAngle( bowl ), 20, 45, 135, 150 )
		&& q.InRange( bowl->Curvature(), 0, 153, 512, 1024, TangentExtent( bowl ), 307, 307 )
		&& ( !upper->SelfCrossAtStart() || q.Test( !bowl->SelfCrossAtEnd() ) )
		&& q.InRange( upper->Height(), 204, 512, 1945, 5120, bowl->Height() )
		&& q.InRange( upper->Width(), 153, 512, 2048, 6144, bowl->Width() )
		&& q.AtMost( LowerBy( SafeRectCenter( bowl->Rect() ), bowl->Last() ), 0, 204, bowl->Height() )
		&& q.Test( bowl->SourcePointIndex() == bowl->TopExtremum()
			|| LowerBy( bowl->First(), bowl->Top() ) < q.LineThickness() )
		&& q.Test( upper->LeftDimentionlessLinearity() > Ratio( 102 )
			|| bowl->LeftDimentionlessLinearity() > Ratio( 102 ) );
}

// ---- The arc between the bowls ----

static void NativePatternC992( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Both bowls must exist before this arc. It may be absent, and 995 then asks that they touch
	// or nearly touch.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	SetUpArc( s );
	generator->BranchingStopAtEnd();
	generator->SetCanCreateNullHypothesis( true );
}

// ---- The stroke at the waist ----

static void NativePatternC996( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto link = s.Arc( 3 );
	generator->SetCanCreateNullHypothesis( true );
	// The link is looked at only if it is present; the band across the middle half is given in
	// both cases. Here the stroke starts at the waist, so the link's rectangle serves its start
	// and not its end.
	if( link.IsPresent() ) {
		generator->LocalizeStartByChainEnd( link->Rect() );
	}
	generator->LocalizeStartByChainEnd( Band( s, 256, 768 ) );
	generator->LocalizeEndByChainEnd( Band( s, 256, 768 ) );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetDirection( 0 );
}

static void NativePatternC997( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 ), link = q.Arc( 3 );
	const TDistance line = q.LineThickness();
	const CImagePoint start = stroke->First(), end = stroke->Last();
	const auto beginsNearWaist = [&]( const CArcRef& bowl, CImagePoint waist ) {
		return !bowl->HasPoint( start ) || q.AtMost( DistanceBetweenPoints( waist, start ), 307, 1024,
			max( Part( 281, bowl->TotalLength() ), line ), 307 );
	};
	// The stroke has to leave the shape: its start lies on the link, or on a bowl if there is no
	// link, and its end on none of them. Variable 0 is set just before its width is read, so those
	// two steps must keep their order. Without a link, the stroke must also be longer than the
	// line is thick.
	q.Test( stroke->IsBareEnd( line ), 512 )
		&& q.Test( !upper->HasPoint( end ) )
		&& q.Test( !lower->HasPoint( end ) )
		&& q.Test( link.IsPresent() ? !link->HasPoint( end ) && link->HasPoint( start )
			: upper->HasPoint( start ) || lower->HasPoint( start ) )
		&& beginsNearWaist( upper, upper->Last() )
		&& beginsNearWaist( lower, lower->First() )
		&& q.Direction( stroke->Angle(), -85, -65, 60, 70 )
		&& q.Vars().Set( 0, RectUnion( upper->Rect(), lower->Rect() ) )
		&& q.AtMost( stroke->Length(), 512, 1024, SafeRectWidth( q.Vars().Rect( 0 ) ) )
		&& ( link.IsPresent() || q.Test( stroke->Length() > line ) );
}

// Where the stroke is missing or short, the outline has to show a point at the waist.
static void NativePatternC998( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto link = q.Arc( 3 );
	const TDistance line = q.LineThickness();
	// The outline is fetched only when a check asks for it, so a long stroke never touches
	// variable 1.
	const auto side = [&] { return q.Vars().ContourPart( 1 ); };
	// With neither link nor stroke, the outline alone must show the point, so an undefined one
	// fails. The pixel minimums take over for thin lines: at a thickness of 10 the first bound is
	// 8.5, but at 2 it is 2 pixels and not 1.7. The hill must also lie within a fifth of the
	// frame's height from the centre.
	if( !link.IsPresent() && !stroke.IsPresent() ) {
		q.Constant( 512 )
			&& q.Test( side()->IsDefined() )
			&& q.Test( side()->ConvexityUpCrash() > max( Part( 870, line ), Px( 2 ) ) )
			&& q.Test( side()->BlackHillHeight( 0 ) > max( Part( 204, line ), Part( 1536, Px( 1 ) ) ) )
			&& q.Test( abs( LowerBy( side()->BlackHillLocation( 0 ).Point(), SafeRectCenter( q.Frame() ) ) )
				< Part( 204, q.FrameHeight() ) );
		// Leaving here is necessary, because the expression below reads the link's curvature
		// whenever there is no stroke. It asks for the point only if the stroke is shorter than
		// the line is thick or the link passes its curvature check, and an undefined outline is
		// then not tested.
		return;
	}
	( stroke.IsPresent() ? stroke->Length() < line : q.AtLeast( link->Curvature(), 512, 1024, line, 512 ) )
		&& side()->IsDefined()
		&& q.Test( side()->ConvexityUpCrash() > Part( 819, line ) );
}

// 993 to 995 are the checks 976 to 978 of the bowls that open to the right. They compare joints
// and relative angles and not a side, so they fit both shapes, and a change to them reaches both.
extern const CNativePatterns Patterns = {
	{ 986, NativePatternC986 }, { 987, NativePatternC987 }, { 988, NativePatternC988 }, { 989, NativePatternC989 },
	{ 990, NativePatternC990 }, { 991, NativePatternC991 }, { 992, NativePatternC992 }, { 993, SameAs( 976 ) },
	{ 994, SameAs( 977 ) }, { 995, SameAs( 978 ) }, { 996, NativePatternC996 }, { 997, NativePatternC997 },
	{ 998, NativePatternC998 } };

} // namespace Native::C0986_BowlsOpenToLeft
