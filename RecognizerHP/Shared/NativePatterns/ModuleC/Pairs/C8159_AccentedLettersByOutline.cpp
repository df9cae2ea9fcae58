// The first grapheme is a letter with a mark above it. It is told from others chiefly by the outline of its body, the
// lowest contour, and by the number of contours.
#include "BodyAndMark.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8159_AccentedLettersByOutline {

// The dent of the outline from where it is met from a side, at 0.6 of the height, to the foot of the other half.
static CFeature DentTowardsFoot( const CDiffFrame& d, CImageSegment side, TDirection direction, CImageRect half )
{
	return UpCrashByOwnLength( d.Tools()->GetContourPart( FirstBlackFrom( d, side, 614, direction ),
		d.Tools()->ExtremumInRect( half, 90 ) ) );
}

// 2: the length of the body's left side by its height, and the hollow in it by its width.
static void AddLeftSide( CDiffFrame& d, CConnectedContour* body, CSingleContourPart* left )
{
	d.Add( left->IsDefined() ? left->Length() / body->Height() : Undefined );
	d.Add( WhiteHillOf( left, 0, body->Width() ) );
}

static void NativePatternC8159( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC8160( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 ), mark = OutermostContour( d, -90 );
	d.Add( IsTallerThan( d, body, 409 ) ? body->Width() / body->Height() : Undefined );
	d.Add( IsTallerThan( d, mark, 102 ) ? mark->Height() / d.FrameHeight() : Undefined );
}

static void NativePatternC8161( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.FrameHeight() / d.LineThickness() );
	const auto isLarge = [&]( TDirection side ) {
		return OutermostContour( d, side )->Rect().DiagonalLength() > Part( 204, d.Frame().DiagonalLength() );
	};
	d.Add( isLarge( 0 ) && isLarge( 180 ) ? sameContours( d.Extremum( 0 ), d.Extremum( 180 ) ) : Undefined );
}

static void NativePatternC8162( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.FrameHeight() > Part( 768, SmallLetterHeight( d ) ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( RightDeviationOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
	d.AddDiffLevels();
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC8163( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Part( 512, d.FrameHeight() ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}
	AddRecognisersAndSurplus( d );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC8164( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d, 45, 135 ), -90, d.FrameHeight() ) );
	const CContourPixel foot = RightHalfExtremum( d, 45 );
	const auto body = d.Tools()->GetContour( foot );
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( -70 ), foot ), 120,
		body->Height() ) : Undefined );
}

static void NativePatternC8165( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( TopHalfExtremum( d, 135 ), TopHalfExtremum( d, 45 ) ), -90,
		d.FrameHeight() ) );
}

static void NativePatternC8166( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	TellAccentFromTwoDots( d, h1, 7 );
}

static void NativePatternC8167( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( BodyHollow( d, 307, 45, 135, -90 ) );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC8168( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( DentTowardsFoot( d, d.Frame().LeftSide(), 0, d.Frame().RightHalf() ) );
}

static void NativePatternC8169( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( HollowFromBelow( d ) );
}

static void NativePatternC8170( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( DentTowardsFoot( d, d.Frame().RightSide(), 180, d.Frame().LeftHalf() ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 512 ) ) {
		const auto hole = d.Tools()->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() ? hole->Rect().DiagonalLength() / d.FrameHeight() : Undefined );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC8171( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) ? body->Width() / d.FrameHeight() : Undefined );
}

static void NativePatternC8173( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const TDistance line = d.LineThickness(), height = d.FrameHeight();
	const auto highest = OutermostContour( d, -90 );
	if( highest->Height() >= Part( 972, height ) ) {
		const CImageRect lower = RelativeRect( d.Frame(), 0, 307, 819, 1024 );
		const auto top = d.Tools()->GetContourPart( highest->ExtremumInRect( -135, lower ),
			highest->ExtremumInRect( -45, lower ) );
		d.Add( BlackHillOf( top, -135, line ) );
	} else {
		d.Add( Undefined );
	}
	const auto corner = OutermostContour( d, 45 );
	const TDistance size = corner->Rect().DiagonalLength();
	d.Add( size > line && corner->Height() < Part( 512, height ) ? size / height : Undefined );
}

static void NativePatternC8174( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( BodyHollow( d, 307, -170, -10, 90 ) );
}

static void NativePatternC8175( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( BodyHollow( d, 307, -135, -45, 90 ) );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC8176( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( BodyHollow( d, 307, 45, 135, -90 ) );
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC8177( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		const CContourPixel upper = body->ExtremumInRect( 180, body->Rect().TopHalf() );
		const CContourPixel lower = body->ExtremumInRect( 180, body->Rect().BottomHalf() );
		AddLeftSide( d, body, d.Tools()->GetContourPart( lower, upper ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8179( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		AddLeftSide( d, body, SideOf( d, body, 135, -135 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8180( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	d.Add( BodyHollow( d, 512, 135, -135, 0 ) );
}

static void NativePatternC8181( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	d.Add( BodyHollow( d, 512, 135, -135, 0 ) );
}

static void NativePatternC8182( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && d.Tools()->NumberOfContours( 2 * d.LineThickness() ) < 2 ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( body->Height() >= Part( 921, d.FrameHeight() )
		? WhiteHillOf( SideOf( d, body, -60, 80 ), 180, body->Height() ) : Undefined );
}

static void NativePatternC8184( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
}

static void NativePatternC8185( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( BodyTopHalfHollow( d, -150, -30, 90 ) );
}

static void NativePatternC8186( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 819 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ) } );
	d.Add( BodyTopHalfHollow( d, -150, -10, 90 ) );
}

static void NativePatternC8187( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( BodyTopHalfHollow( d, -150, -30, 90 ) );
	const auto mark = OutermostContour( d, -90 );
	d.Add( mark->Height() < Part( 409, d.FrameHeight() ) ? mark->Rect().DiagonalLength() / d.FrameHeight()
		: Undefined );
}

static void NativePatternC8188( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	d.Add( BodyHollow( d, 409, -135, -45, 90 ) );
}

static void NativePatternC8189( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( SegmentAngle( h1, 4 ) );
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
}

static void NativePatternC8190( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.Tools()->NumberOfContours( 2 * d.LineThickness() ) );
	d.Add( BodyTopHalfHollow( d, -60, 60, 180 ) );
	d.Add( BodyHollow( d, 409, 135, -135, 0 ) );
}

extern const CNativePatterns Patterns = {
	{ 8159, NativePatternC8159 }, { 8160, NativePatternC8160 }, { 8161, NativePatternC8161 },
	{ 8162, NativePatternC8162 }, { 8163, NativePatternC8163 }, { 8164, NativePatternC8164 },
	{ 8165, NativePatternC8165 }, { 8166, NativePatternC8166 }, { 8167, NativePatternC8167 },
	{ 8168, NativePatternC8168 }, { 8169, NativePatternC8169 }, { 8170, NativePatternC8170 },
	{ 8171, NativePatternC8171 }, { 8172, SameAs( 6149 ) }, { 8173, NativePatternC8173 },
	{ 8174, NativePatternC8174 }, { 8175, NativePatternC8175 }, { 8176, NativePatternC8176 },
	{ 8177, NativePatternC8177 }, { 8178, SameAs( 7352 ) }, { 8179, NativePatternC8179 },
	{ 8180, NativePatternC8180 }, { 8181, NativePatternC8181 }, { 8182, NativePatternC8182 },
	{ 8183, SameAs( 7359 ) }, { 8184, NativePatternC8184 }, { 8185, NativePatternC8185 },
	{ 8186, NativePatternC8186 }, { 8187, NativePatternC8187 }, { 8188, NativePatternC8188 },
	{ 8189, NativePatternC8189 }, { 8190, NativePatternC8190 } };

} // namespace Native::C8159_AccentedLettersByOutline
