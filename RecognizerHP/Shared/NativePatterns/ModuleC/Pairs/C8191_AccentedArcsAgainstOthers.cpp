// The first grapheme is a body of two arcs (1, 2) under an accent (segment 3). It is told from other letters by the
// outline of the body and by the shape of the mark.
#include "BodyAndMark.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8191_AccentedArcsAgainstOthers {

// How far above the foot of the first arc its common part with the second one ends, by the first one's height.
static CFeature JointLevel( const CCompoundRef& h )
{
	if( !h.IsPresent() ) {
		return Undefined;
	}
	const auto first = h.Arc( 1 );
	const auto common = commonPart( h.Arc( 2 ), first );
	return common->IsDefined() ? LowerBy( first->SafeRect().bottom, common->Last() ) / first->Height() : Undefined;
}

// 3: a hole in the body, the hollow under it, and the course of the mark's left side.
static void AddBodyAndAccent( CDiffFrame& d )
{
	d.Add( BodyHasLargeHole( d ) );
	d.Add( BodyHollow( d, 409, 45, 135, -90 ) );
	d.Add( IsTallerThan( d, OutermostContour( d, -90 ), 102 ) ? MarkCourse( d, 100, -100 ) : Undefined );
}

static void NativePatternC8191( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ) } );
	d.Add( SegmentAngle( h1, 3 ) );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	d.Add( BodyHollow( d, 409, 30, 150, -90 ) );
	d.Add( BodyHollow( d, 409, -150, -30, 90 ) );
}

static void NativePatternC8192( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Height() / d.Height() : Undefined );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, d.LineThickness() )
		: Undefined );
}

static void NativePatternC8193( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 972, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( JointLevel( h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

static void NativePatternC8194( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	const auto body = OutermostContour( d, 90 );
	const auto right = SideOf( d, body, -45, 45 );
	d.Add( IsTallerThan( d, body, 307 ) && right->IsDefined() ? right->NumberOfBlackHills( 0, d.LineThickness() )
		: Undefined );
}

static void NativePatternC8195( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		const auto right = d.Tools()->GetContourPart( body->Extremum( -45 ),
			body->ExtremumInRect( 0, body->Rect().BottomHalf() ) );
		d.Add( { UpCrashOf( right, body->Height() ), WhiteHillOf( right, 180, body->Height() ) } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8196( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && h1.Segment( 3 )->LeftLinearity() < d.LineThickness() )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.Vector( V1 ) - d.Vector( V2 ) );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	const TDistance line = d.LineThickness(), height = d.FrameHeight();
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	d.Add( IsTallerThan( d, body, 307 ) ? UpCrashOf( SideOf( d, body, -60, 120 ), line ) : Undefined );
	d.Add( mark->Height() > Part( 1536, line ) && mark->Height() < Part( 921, height )
		? UpCrashOf( SideOf( d, mark, 0, 180 ), height ) : Undefined );
}

static void NativePatternC8197( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 665 ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentAngle( h1, 3 ) );
	d.Add( SegmentRightBend( h1, 3 ) );
	const TDistance line = d.LineThickness(), height = d.FrameHeight();
	d.Add( d.Tools()->NumberOfContours( Part( 1536, line ) ) );
	d.Add( UpCrashByOwnLength( LowerRightOutline( d ) ) );
	const auto mark = OutermostContour( d, -90 );
	const TDistance size = mark->Rect().DiagonalLength();
	d.Add( size > line && mark->Height() < Part( 512, height ) ? size / height : Undefined );
	if( IsTallerThan( d, mark, 921 ) ) {
		// The mark has grown together with the body.
		const CContourPixel left = nearestPointOnContour( GetMiddlePoint( d.Frame().LeftSide(), 409 ), mark );
		const CContourPixel right = nearestPointOnContour( GetMiddlePoint( d.Frame().RightSide(), 409 ), mark );
		const auto top = d.Tools()->GetContourPart( left, right );
		d.Add( top->IsDefined() ? top->NumberOfBlackHills( -90, Part( 102, height ) ) : Undefined );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8198( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 460, 153, Weights ) && d.Lead( V2, 307, 153, Weights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.White( h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		const auto top = SideOf( d, body, -135, -60 );
		d.Add( { WhiteHillOf( top, 90, body->Height() ), UpCrashByOwnLength( top ) } );
		d.Add( body->HasLargeInside( d.LineThickness() ) );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC8199( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	TellAccentFromTwoDots( d, h1, 3 );
}

static void NativePatternC8200( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( IsTopOnBody( d ) );
	d.Add( BodyHollow( d, 409, -150, -30, 90 ) );
}

static void NativePatternC8201( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto isSteep = [&] {
		return IsAngleMore( AngleClockWise( h2.Segment( 2 )->Angle(), SafeSegmentAngle( d.Frame().TopSide() ) ), 80 );
	};
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isSteep() ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights, 0 ) && isSteep() ) ) )
	{
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( SegmentAngle( h1, 3 ) );
	d.Add( UpCrashByOwnLength( LowerRightOutline( d ) ) );
	const auto mark = OutermostContour( d, -90 );
	if( mark->Height() < Part( 512, d.FrameHeight() ) ) {
		d.Add( RighterBy( mark->Rect().left, d.Frame().left ) / d.FrameWidth() );
		d.Add( MarkCourse( d, 10, 180 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8202( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( UpCrashByOwnLength( LowerRightOutline( d ) ) );
}

static void NativePatternC8203( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	d.Add( IsTopOnBody( d ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? UpCrashOf( SideOf( d, body, 100, -100 ), body->Height() ) : Undefined );
}

static void NativePatternC8204( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) );
	d.Add( top->IsDefined() && top->Extremum( -90 ).IsDefined() ? LowerBy( top->Extremum( -90 ), d.Frame().top )
		/ d.FrameHeight() : Undefined );
	d.Add( WhiteHillOf( top, -90, d.FrameHeight() ) );
}

static void NativePatternC8205( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto mark = OutermostContour( d, -90 ), body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, mark, 102 ) ? mark->Height() / d.FrameHeight() : Undefined );
	const auto bottom = SideOf( d, body, 60, 120 );
	d.Add( IsTallerThan( d, body, 512 ) && bottom->IsDefined()
		? LowerBy( bottom->Extremum( 90 ), bottom->Extremum( -90 ) ) / body->Height() : Undefined );
}

static void NativePatternC8206( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto isArcNearStem = [&] {
		return RighterBy( h2.Vars().Segment( 0 )->SafeRect().left, h2.Arc( 2 )->SafeRect().right ) < d.LineThickness();
	};
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 665 ) && isArcNearStem() )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	d.Add( SegmentAngle( h1, 3 ) );
	d.Add( OpeningOfArc( h1, 1 ) );
	d.Add( BodyHasLargeHole( d ) );
	d.Add( BodyHollow( d, 409, -150, -60, 90 ) );
	d.Add( IsTallerThan( d, OutermostContour( d, -90 ), 102 ) ? MarkCourse( d, 10, 170 ) : Undefined );
}

static void NativePatternC8207( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 972, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( d.Gap( V1 ) );
	d.AddConfidences();
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( JointLevel( h1 ) );
	d.Add( WhiteHillOf( LowerRightOutline( d, 512 ), 180, d.FrameHeight() ) );
	const TDistance thickness = d.Tools()->ThicknessInRect( d.Frame().TopHalf() );
	const auto mark = OutermostContour( d, -90 );
	d.Add( mark->Height() < Part( 512, d.FrameHeight() ) ? mark->Rect().DiagonalLength() / thickness : Undefined );
}

static void NativePatternC8208( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 921, 614 ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	d.Add( IsTallerThan( d, body, 409 ) && body->Width() > 0
		? WhiteHillOf( SideOf( d, body, -60, 60 ), 180, body->Width() ) : Undefined );
	d.Add( IsTallerThan( d, mark, 102 ) && mark->Height() < Part( 512, d.FrameHeight() ) ? MarkCourse( d, 10, 180 )
		: Undefined );
}

static void NativePatternC8209( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Tools()->NumberOfContours( 2 * d.LineThickness() ) > 1 )
		&& d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	if( h1.IsPresent() ) {
		const auto second = h1.Arc( 2 );
		const auto accent = h1.Segment( 3 );
		d.Add( accent->Angle() );
		d.Add( hasCommonPoints( h1.Arc( 1 ), accent ) || hasCommonPoints( second->GetStartPart( second->Bottom() ),
			accent ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
}

static void NativePatternC8210( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Tools()->NumberOfContours( Part( 256, d.FrameHeight() ) ) == 1 )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( BodyHasLargeHole( d ) );
	d.Add( BodyHollow( d, 409, 60, 150, -90 ) );
	const auto mark = OutermostContour( d, -90 );
	d.Add( IsTallerThan( d, mark, 102 ) ? mark->Rect().DiagonalLength() / d.FrameHeight() : Undefined );
}

static void NativePatternC8211( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ), d.Raster( V1 ) - d.Raster( V2 ) } );
	AddCoveredOr0( d );
	d.Add( h1.IsPresent() ? RighterBy( h1.Arc( 2 )->SafeRect().right, h1.Segment( 3 )->SafeRect().right ) / d.Width()
		: Undefined );
	AddBodyAndAccent( d );
}

static void NativePatternC8212( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( GapsOf( d, h1, d.Height() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->WhiteSegmentsLength() / d.Height() : Undefined );
	d.Add( SegmentAngle( h1, 3 ) );
	AddBodyAndAccent( d );
}

static void NativePatternC8213( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( OutermostContour( d, -90 )->Height() < Part( 512, d.FrameHeight() ) ? MarkCourse( d, 10, 180 ) : Undefined );
	d.Add( UpCrashByOwnLength( LowerRightOutline( d ) ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, -80, 80 ), -90, d.FrameHeight() ) : Undefined );
}

extern const CNativePatterns Patterns = {
	{ 8191, NativePatternC8191 }, { 8192, NativePatternC8192 }, { 8193, NativePatternC8193 },
	{ 8194, NativePatternC8194 }, { 8195, NativePatternC8195 }, { 8196, NativePatternC8196 },
	{ 8197, NativePatternC8197 }, { 8198, NativePatternC8198 }, { 8199, NativePatternC8199 },
	{ 8200, NativePatternC8200 }, { 8201, NativePatternC8201 }, { 8202, NativePatternC8202 },
	{ 8203, NativePatternC8203 }, { 8204, NativePatternC8204 }, { 8205, NativePatternC8205 },
	{ 8206, NativePatternC8206 }, { 8207, NativePatternC8207 }, { 8208, NativePatternC8208 },
	{ 8209, NativePatternC8209 }, { 8210, NativePatternC8210 }, { 8211, NativePatternC8211 },
	{ 8212, NativePatternC8212 }, { 8213, NativePatternC8213 } };

} // namespace Native::C8191_AccentedArcsAgainstOthers
