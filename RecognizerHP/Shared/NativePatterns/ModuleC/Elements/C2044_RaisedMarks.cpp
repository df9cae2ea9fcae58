// Marks that stand clear above the base line: two dots side by side, the legs of a roof, a stroke, an arc.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/RaisedMarks.h>

namespace Native::C2044_RaisedMarks {

// Places and rates small marks above the base line in two kinds of step: a setup function tells a
// generator where and how to look, and a rating function scores the candidate found. Ratings
// marked InCompound also look at the frame or at other elements, while those marked Alone look at
// one candidate. The table at the end ties pattern numbers to these functions. Conditions are
// chained with &&, so the first one that fails ends the rating.
static void NativePatternC2044( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->LocalizeInRect( RelativeRect( s.Frame(), 0, 0, 1024, 1024 ) );
	generator->SetMaxSize( Part( 5939, s.Height() ) );
}

static void NativePatternC2045( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateElevationOfFrame( q );
}

static void NativePatternC2046( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->LocalizeInRect( RelativeRect( s.Frame(), 204, 0, 1024, 1024 ) );
	generator->SetMaxSize( Part( 5939, s.Height() ) );
}

static void NativePatternC2048( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	// Returning here keeps the pair from being compared when the dot hangs too low. In a frame 100
	// high the limits are about 20 below the base line and level with it.
	if( !q.AtLeast( Elevation( q, dot->Rect().bottom ), -204, 0, q.Height() ) ) {
		return;
	}
	const CImageRect second = dot->RasterRect(), first = q.Point( 1 )->RasterRect();
	CAny any;
	// The shift is measured in widths of the narrower dot. With dots 10 wide, the first may stand
	// from 53 left to 5 right of the second, with outer limits of 65 and 15. Outside them the
	// constant 307 is used instead of failing.
	q.Take( any, any.InRange( RighterBy( SafeRectCenter( first ), SafeRectCenter( second ) ), -6656, -5427, 512, 1536,
		min( SafeRectWidth( second ), SafeRectWidth( first ) ) ) || any.Constant( 307 ) );
}

// The right leg of a roof.
static void NativePatternC2052( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( Region( s, 256, 0, 1024, 512 ), CFit( 614 ) );
	generator->LocalizeStartByExtremum( Region( s, 0, 0, 1024, 512 ), -70, CFit().Place( 30 ).Course( -70 ) );
	generator->LocalizeEndByDirection( Region( s, 256, 512, 1024, 1024 ), 90 );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// The comparison is strict, so a number of exactly Ratio( 1024 ) still gives a jump of zero.
	generator->SetMaxJump( s.Vars().Number( 2 ) > Ratio( 1024 ) ? Part( 358, s.Height() ) : 0 );
	generator->SetDirection( 60 );
	generator->BranchingStopAtStart();
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
}

static void NativePatternC2053( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	// The foot must stand off the left side by a fifth of the width: more than about 20 in a frame
	// 100 wide.
	q.Test( NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.ForGenerator().AtLeast( leg->Length(), 307, 819, q.Height(), 512 )
		&& q.AtMost( LinearitySum( leg ), 102, 337, 307 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 358, leg->Length(), 204 )
		&& q.Direction( leg->Angle(), -10, 5, 110, 160 );
}

static void NativePatternC2055( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateElevationOfFrame( q );
}

// An arc that falls to the right.
static void NativePatternC2060( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const TDistance letter = SmallLetterHeight( q );
	CAny any;
	// An arc that bows less than a line's thickness skips the check against its diagonal, which a
	// short arc would easily fail. Its end may lie above the bottom of the frame by up to 307
	// parts, about 30 in a frame 100 high.
	q.Test( !arc->HasStartCurl() )
		&& q.Test( arc->Last().y > arc->First().y )
		&& q.Direction( TangentAngle( arc ), 10, 30, 90, 110, 512, 307 )
		&& q.AtLeast( LowerBy( arc->Last(), q.Rect().bottom ), -307, 0, q.Height(), 512 )
		&& ( arc->MaxStrictness() < q.LineThickness()
			|| q.AtMost( arc->MaxStrictness(), 51, 153, arc->Rect().DiagonalLength() ) )
		&& q.AtMost( arc->Curvature(), 768, 2048, preciseDistance( arc->Chord() ) )
		&& q.Take( any, any.AtLeast( Elevation( q, arc->Bottom() ), 256, 409, letter ) || any.Constant( 512 ) )
		&& RateElevationOfArc( q );
}

// Several numbers share one function, so a change to NativePatternC2045 or NativePatternC2055
// reaches two entries, and 3725 follows 2055 as well.
extern const CNativePatterns Patterns = {
	{ 2044, NativePatternC2044 }, { 2045, NativePatternC2045 }, { 2046, NativePatternC2046 },
	{ 2047, NativePatternC2045 }, { 2048, NativePatternC2048 }, { 2049, SameAs( 1218 ) }, { 2050, SameAs( 1219 ) },
	{ 2051, SameAs( 1220 ) }, { 2052, NativePatternC2052 }, { 2053, NativePatternC2053 }, { 2054, SameAs( 1223 ) },
	{ 2055, NativePatternC2055 }, { 2056, SameAs( 115 ) }, { 2057, SameAs( 116 ) }, { 2058, NativePatternC2055 },
	{ 2059, SameAs( 74 ) }, { 2060, NativePatternC2060 }, { 2061, SameAs( 32 ) }, { 3725, SameAs( 2055 ) } };

} // namespace Native::C2044_RaisedMarks
