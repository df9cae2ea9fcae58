// A stem on the left (1). Variable 0 is the thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// A stem that has no deep dent in the outline to its left needs no jump.
static void NativePatternC1921( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect frame = s.Frame();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 300 );
	generator->LocalizeMiddle( newRect( GetMiddlePoint( frame.LeftSide(), 409 ), GetMiddlePoint( frame, 614, 819 ) ),
		CFit().Place( 180 ).Course( 100 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMinHeight( Part( 409, s.Height() ) );
	// Angles run clockwise on the image, with 0 to the right and 90 downwards, so 135 and -135
	// give the lower left and upper left extremes, and the outline is taken between them.
	CSingleContourPart* const side
		= tools->GetContourPart( tools->ExtremumInRect( frame, 135 ), tools->ExtremumInRect( frame, -135 ) );
	// IsDefined has to come first. An undefined part counts as broken and so keeps the jump of a
	// quarter of the height. In a frame 50 wide the limit is about 20: a dent of 15 forbids jumps,
	// one of 25 allows them.
	const bool isUnbroken = side->IsDefined() && side->WhiteHillHeight( 0 ) < Part( 409, s.FrameWidth() );
	generator->SetMaxJump( isUnbroken ? 0 : Part( 256, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

static void NativePatternC1922( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	q.ForGenerator().AtLeast( stem->Height(), 0, 1024, q.Height() );
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( rect.LeftHalf(), 120 ) );
	q.ForGenerator().AtMost( RighterBy( stem->Last(), corner ), 0, 1024, q.Width() );
	// The stem runs downwards, so its last point is held to the bottom side and its first to the
	// top side. Variable 0 comes last in the chain, so it is set only if the checks before it let
	// the chain go on.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.BottomSide() ) < Part( 256, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), rect.TopSide() ) < Part( 614, q.Height() ) )
		&& q.Direction( stem->Angle(), 45, 60, 140, 160 )
		&& q.AtMost( LinearitySum( stem ), 204, 337 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 204, stem->Length() )
		&& q.Vars().Set( 0, q.LineThickness() );
}

NATIVE_PATTERNS( C1920_LeftStem,
	{ 1920, SameAs( 117 ) }, { 1921, NativePatternC1921 }, { 1922, NativePatternC1922 } )
