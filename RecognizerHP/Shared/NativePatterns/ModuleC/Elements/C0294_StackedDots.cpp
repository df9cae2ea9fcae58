// Two dots, one above the other (1 and 2). Instead of the lower one, or through it, an arc (3) may hang down like a
// comma.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0294_StackedDots {

// Looks for the upper dot in the upper half of the frame. The table uses it for both 294 and 299,
// so a change here affects both.
static void NativePatternC294( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->LocalizeInRect( RelativeRect( s.Frame(), 0, 0, 1024, 512 ) );
	generator->SetMaxSize( Part( 819, s.Height() ) );
}

// A dot is low, and either round or very low; a narrow one counts as much as the first quality says.
static void RateRoundDot( CQualityFrame& q, int narrow )
{
	CAny any;
	const CImageRect dot = q.Point()->RasterRect();
	const TDistance height = SafeRectHeight( dot );
	// In a frame 50 high, a dot up to 15 high is low enough, and the limit is 25. A dot 10 high is
	// round at 9 to 11 wide, with outer limits of 6 and 14. The constant at the end is a floor, so
	// that a poor shape alone does not bring the quality below narrow.
	q.AtMost( height, 307, 512, q.FrameHeight(), 512 )
		&& q.Take( any, any.InRange( SafeRectWidth( dot ), 614, 921, 1126, 1433, height, narrow, 716 )
			|| any.AtMost( height, 204, 307, q.FrameHeight() ) || any.Constant( narrow ) );
}

static void NativePatternC295( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateRoundDot( q, 716 );
}

static void NativePatternC296( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->LocalizeInRect( RelativeRect( s.Frame(), 0, 512, 1024, 1024 ) );
	generator->SetMaxSize( Part( 819, s.Height() ) );
}

static void NativePatternC297( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A narrow lower dot loses more than a narrow upper one, 512 against 716.
	RateRoundDot( q, 512 );
}

// How far the lower dot has slipped to the left of the upper one, by the narrower dot.
static bool RateSlip( CQualityFrame& q, int worst, int far )
{
	CAny any;
	const CImageRect dot = q.Point()->RasterRect(), upper = q.Point( 1 )->RasterRect();
	// Above 0 the lower dot is left of the upper one, below 0 right of it. If the narrower dot is
	// 10 wide and the arguments are -2560 and -1024, the dot may be 10 to the right or 5 to the
	// left without loss, with the limits at 25 and 15. Beyond them 307 is still kept.
	return q.Take( any, any.InRange( RighterBy( SafeRectCenter( upper ), SafeRectCenter( dot ) ), worst, far, 512, 1536,
		min( SafeRectWidth( dot ), SafeRectWidth( upper ) ) ) || any.Constant( 307 ) );
}

static void NativePatternC298( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), upper = q.Point( 1 );
	const auto& line = q.Tools()->GetImagesHolder().GetMetrImage();
	// The lower dot must begin below the upper one's end, and may dip under the line by up to a
	// fifth of the height. The whole is best at 0.7 to 1.1 of a small letter's height.
	q.AtLeast( LowerBy( dot->Rect().top, upper->Rect().bottom ), 0, 307, q.Height() )
		&& q.AtLeast( LowerBy( line.AbsoluteBaseLine(), dot->Rect().bottom ), -204, 0, q.Height() )
		&& q.InRange( q.FrameHeight(), 512, 716, 1126, 1331, line.SmallLetterHeight(), 307, 307 )
		&& RateSlip( q, -2560, -1024 );
}

static void NativePatternC301( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	// The area begins higher than for a round lower dot, at 0.3 of the frame instead of half,
	// since a comma is taller. The dot may also be missing, and the functions for the arc
	// therefore ask whether it is present.
	generator->LocalizeInRect( RelativeRect( s.Frame(), 0, 307, 1024, 1024 ) );
	generator->SetMaxSize( Part( 819, s.FrameHeight() ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC302( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CAny any;
	const CImageRect dot = q.Point()->RasterRect();
	const TDistance height = SafeRectHeight( dot );
	// Taller and narrower shapes pass than in RateRoundDot: a dot 20 high is best at 6 to 16 wide,
	// and outside that it still keeps 716.
	q.AtMost( height, 512, 665, q.FrameHeight(), 512 )
		&& q.Take( any, any.InRange( SafeRectWidth( dot ), 102, 307, 819, 1228, height, 716, 716 )
			|| any.Constant( 716 ) );
}

// A lower dot that is a comma: it reaches below the line.
static void NativePatternC303( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	const auto dot = q.Point(), upper = q.Point( 1 );
	const auto& line = q.Tools()->GetImagesHolder().GetMetrImage();
	// The dot's middle is compared with the line: for a dot 20 high it may lie from 8 below to 4
	// above without loss, and 12 either way is the limit. RateSlip gets wider limits to the right
	// than for a round dot.
	q.AtLeast( LowerBy( dot->Rect().top, upper->Rect().bottom ), 0, 204, q.Height() )
		&& q.InRange( LowerBy( line.AbsoluteBaseLine(), SafeRectCenter( dot->Rect() ) ), -614, -409, 204, 614,
			SafeRectHeight( dot->RasterRect() ), 102, 307 )
		&& q.Take( any, any.InRange( q.FrameHeight(), 512, 716, 1464, 2048, line.SmallLetterHeight(), 307, 307 )
			|| any.Constant( 307 ) )
		&& RateSlip( q, -3584, -1536 );
}

static void NativePatternC304( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto dot = s.Point( 2 );
	// The arc may run through the lower dot, so the lock on that dot's image is lifted before the
	// search; without a dot there is none to lift.
	if( dot.IsPresent() ) {
		generator->RemoveImageLock( dot );
	}
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 716, 1024, 1024 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 204, s.FrameHeight() ) );
	generator->IgnoreCircle();
}

static void NativePatternC305( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// A curled end is accepted only when the arc's last point is also its farthest in the
	// direction of its chord, so that the curl does not turn back.
	q.Test( !arc->HasEndCurl() || arc->DestPointIndex() == arc->FindExtremum( SafeSegmentAngle( arc->Chord() ) ) )
		&& q.AtLeast( LowerBy( arc->Last(), arc->First() ), 307, 563, arc->Height() )
		&& q.Direction( TangentAngle( arc ), 35, 80, 140, 180 );
}

// A comma is thick above and thin below, or higher than the dot over it.
static void NativePatternC306( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	CAll all;
	const auto arc = q.Arc();
	const auto upper = q.Point( 1 ), dot = q.Point( 2 );
	// Compares the upper half's thickness with the lower half's, from equal up to 2.1 times. The
	// result is passed in because the same test serves once under all and once under any.
	const auto rateTaper = [&]( CMemberships& result, CImageRect rect ) {
		return result.AtLeast( q.Tools()->ThicknessInRect( rect.TopHalf() ), 1024, 2150,
			q.Tools()->ThicknessInRect( rect.BottomHalf() ) );
	};
	const int line = q.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine();
	// Either the arc begins clearly below the upper dot, 6 to 13 for a dot 10 high, or the frame
	// tapers, which is held to 716 by the constant under all. After that the arc has to reach the
	// line and be tall, bulge to the left, or go with a lower dot that tapers.
	q.Take( any, any.AtLeast( LowerBy( arc->Rect().top, upper->RasterRect().bottom ), 614, 1331,
				SafeRectHeight( upper->RasterRect() ), 204 )
			|| any.Take( all, rateTaper( all, q.Frame() ) && all.Constant( 716 ) ) )
		&& q.AtLeast( LowerBy( arc->SafeRect().bottom, line ), -102, 102, arc->Height(), 307 )
		&& q.Take( any, any.AtLeast( arc->Height(), 1126, 2048, upper->Height(), 307 )
			|| any.AtLeast( arc->LeftLinearity(), 921, 1536, SafeRectWidth( upper->RasterRect() ) )
			|| ( dot.IsPresent() && rateTaper( any, dot->RasterRect() ) ) )
		&& q.AtLeast( q.FrameHeight(), 1024, 2560, q.FrameWidth() )
		&& q.AtMost( LowerBy( q.Rect().bottom, arc->Extremum( 91 ) ), 102, 204, q.FrameHeight() );
}

// The whole sign stands on the line with its dot, or with the belly of its arc; the tail hangs below.
static void NativePatternC307( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc( 3 );
	const auto dot = q.Point( 2 );
	// The part up to the arc's lowest point is used, and half a thickness brings the line from the
	// middle of the stroke to its lower edge.
	int line = arc->GetStartPart( arc->Bottom() )->SafeRect().bottom + Round( Part( 512, q.LineThickness() ) );
	if( dot.IsPresent() ) {
		// The smaller value is the higher line. With the arc's bottom at 60, a thickness of 6 and
		// the dot's top at 50, 63 gives way to 56. The last step keeps the line from falling below
		// the frame.
		line = min<int>( line, dot->SafeRect().top + Round( q.LineThickness() ) );
	}
	q.Tools()->SetBaseLine( min<int>( line, q.Frame().bottom ) );
}

// 299 and 300 share their functions with 294 and 295, since the upper dot is found and rated alike
// with either kind of lower part.
extern const CNativePatterns Patterns = {
	{ 294, NativePatternC294 }, { 299, NativePatternC294 }, { 295, NativePatternC295 }, { 300, NativePatternC295 },
	{ 296, NativePatternC296 }, { 297, NativePatternC297 }, { 298, NativePatternC298 }, { 301, NativePatternC301 },
	{ 302, NativePatternC302 }, { 303, NativePatternC303 }, { 304, NativePatternC304 }, { 305, NativePatternC305 },
	{ 306, NativePatternC306 }, { 307, NativePatternC307 } };

} // namespace Native::C0294_StackedDots
