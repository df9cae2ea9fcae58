// Small signs, for which the scores of the recognisers say nearly all; and dots and blots, which are told by their
// size against the strokes of the line and by how full they are.
#include "PatternChoice.h"
#include "WholeOpenings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8887_SignsByScoresAndSize {

// 17, unless the rules have decided: the recognisers; the covered shares of slot 3 and that slot; the black both ways.
static bool CompareIfUndecided( CDiffFrame& d, bool isUndecided, int secondSlot = 4 )
{
	if( isUndecided ) {
		const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( secondSlot );
		d.AddRecognisers();
		AddCoverOfBoth( d, h1, h2 );
		AddBlackBothWays( d, h1, h2 );
	}
	return isUndecided;
}

// The stroke width of the whole line: a dot has none of its own.
static TDistance LineStroke( const CDiffFrame& d )
{
	return d.Tools()->GetImagesHolder().GetStrokeWidthFromLine();
}

static CFixedNumber HeightInStrokes( const CDiffFrame& d )
{
	const TDistance stroke = LineStroke( d );
	return d.FrameHeight() / stroke;
}

// 2
static void AddSizeAndFullness( CDiffFrame& d )
{
	d.Add( HeightInStrokes( d ) );
	d.Add( d.Tools()->ImageFullness() );
}

// The first variant wins over a poor and worse second one.
static bool PoorSecondRule( CDiffFrame& d )
{
	return d.Prefer( V1, d.Quality( V1 ) > d.Quality( V2 ) && d.Quality( V2 ) < Ratio( 307 ) );
}

// What is large and thin is no dot, if anything else speaks for the first variant.
static void TellFromDot( CDiffFrame& d )
{
	const bool isLargeAndThin = HeightInStrokes( d ) > Ratio( 4096 ) && d.Tools()->ImageFullness() < Ratio( 512 );
	if( d.Prefer( V1, isLargeAndThin && ( d.Quality( V1 ) > d.Quality( V2 )
			|| ( d.Raster( V1 ) > d.Raster( V2 ) && d.Contour( V1 ) > d.Contour( V2 ) ) ) )
		&& PoorSecondRule( d ) )
	{
		AddSizeAndFullness( d );
	}
}

// A slight lead of a poor first variant wins just when all recognisers are against it.
static void NativePatternC8887( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CompareIfUndecided( d, GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.Quality( V2 ) < Ratio( 102 ) && d.Quality( V1 ) > Ratio( 102 ) && d.Gap( V1 ) < Ratio( 102 )
			&& d.Vote() == -3 )
		&& d.Sole( Unanimous ) );
}

static void NativePatternC8889( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CompareIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) );
}

static void NativePatternC8892( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	AddSizeAndFullness( d );
}

static void NativePatternC8893( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 102, Unanimous )
		&& d.Lead( V2, 716, 614 ) && d.Lead( V2, 307, 102, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.Add( { d.Quality( V1 ), d.Quality( V2 ), d.Gap( V2 ), d.Gap( V1 ) } );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->LeftLinearity() / d.Height() : Undefined );
	AddRecognisersWithoutQualities( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

static void NativePatternC8897( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 921, 819, Majority )
		&& WeakMixedRules( d, { .Gap = 204, .FirstGap = 256 } ) ) )
	{
		return;
	}
	AddScores( d );
	AddWeightDifferences( d );
	d.AddDiffLevels();
}

static void NativePatternC8898( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	TellFromDot( d );
}

static void NativePatternC8899( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CompareIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) );
}

static void NativePatternC8900( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256 } ) ) {
		d.AddRecognisers();
	}
}

// The first and the last rule decide against the vote.
static void NativePatternC8901( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	CompareIfUndecided( d, d.Prefer( V2, q2 > Ratio( 0 ) && q2 < q1 && q1 < Ratio( 102 ) && d.Vote() == 2 )
		&& VoteRules( d ) && d.Prefer( V1, d.Leads( V1, 307, 307 ) && q2 < Ratio( 102 ) && d.Vote() < 0 ) );
}

static void NativePatternC8904( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardAndVote( d ) && VoteRules( d ) ) {
		d.AddRecognisers();
	}
}

// A tall sign against a dot.
static void NativePatternC8907( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Prefer( V1, d.Quality( V2 ) == WORST_QUALITY && d.Raster( V1 ) > d.Raster( V2 ) ) ) {
		return;
	}
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	if( d.Prefer( V2, width >= height && d.Tools()->ImageFullness() > Ratio( 716 ) )
		&& d.Prefer( V1, height > Part( 2560, width ) && height > 8 * LineStroke( d ) ) )
	{
		d.Add( HeightInStrokes( d ) );
		d.Add( height / width );
	}
}

static void NativePatternC8908( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h2 = d.Hypothesis( 5 );
	if( !CompareIfUndecided( d, GuardAndVote( d ) && VoteRules( d ), 5 ) ) {
		return;
	}
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->RightDimentionlessLinearity() : Undefined );
	const CContourPixel right = d.Extremum( -45 ), left = d.Extremum( -135 );
	const auto top = d.Tools()->GetContourPart( left, right );
	d.Add( UpCrashOf( top, d.LineThickness() ) );
	d.Add( LeftDeviationOf( top, d.LineThickness() ) );
	d.Add( RighterBy( right, left ) / d.FrameHeight() );
	// The plane has a place for the bulge of the outline from the left corner to itself, which never exists.
	d.Add( Undefined );
}

static void NativePatternC8909( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	CompareIfUndecided( d, GuardAndVote( d ) && VoteRules( d ), 5 );
}

static void NativePatternC8911( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	TellFromDot( d );
}

// The confidences count only where both qualities are poor.
static void NativePatternC8912( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.Add( { d.Quality( V1 ), d.Gap( V1 ), d.Quality( V2 ), d.Gap( V2 ) } );
	if( d.Quality( V1 ) < Ratio( 153 ) && d.Quality( V2 ) < Ratio( 153 ) ) {
		AddConfidencesAndDifferences( d );
	} else {
		d.AddUndefined( 9 );
	}
	d.AddDiffLevels();
	AddCoveredOr0( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
}

// A ring (arc 1) against a dot.
static void NativePatternC8917( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( d.Prefer( V1, d.IsBacked( V1, Unanimous ) && d.Quality( V1 ) > Ratio( 512 ) )
		&& d.Prefer( V1, d.FrameHeight() > 6 * LineStroke( d ) && d.Quality( V1 ) > Ratio( 614 ) && h1.IsPresent()
			&& h1.Arc( 1 )->IsCircle() ) )
	{
		AddSizeAndFullness( d );
	}
}

static void NativePatternC8918( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( PoorSecondRule( d ) ) {
		AddSizeAndFullness( d );
	}
}

// How far the second grapheme's mark (arc 5) stands from its body (arc 2, and stroke 3 if there is one).
static void NativePatternC8919( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .Gap = 358, .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( !HasFoundArc( h2, 5 ) ) {
		d.AddUndefined( 4 );
		return;
	}
	const auto body = h2.Arc( 2 ), mark = h2.Arc( 5 );
	const auto stroke = h2.Segment( 3 );
	const CImagePoint shoulder = body->Extremum( -45 );
	d.Add( mark->DistanceTo( stroke.IsPresent() ? stroke->First() : shoulder ) / d.Height() );
	d.Add( mark->DistanceTo( body->First() ) / d.Height() );
	d.Add( mark->RightDimentionlessLinearity() );
	d.Add( mark->Width() / d.Width() );
}

extern const CNativePatterns Patterns = {
	{ 8887, NativePatternC8887 }, { 8888, SameAs( 5227 ) }, { 8889, NativePatternC8889 }, { 8890, SameAs( 5155 ) },
	{ 8891, SameAs( 5227 ) }, { 8892, NativePatternC8892 }, { 8893, NativePatternC8893 }, { 8894, SameAs( 5155 ) },
	{ 8895, SameAs( 5155 ) }, { 8896, SameAs( 5227 ) }, { 8897, NativePatternC8897 }, { 8898, NativePatternC8898 },
	{ 8899, NativePatternC8899 }, { 8900, NativePatternC8900 }, { 8901, NativePatternC8901 },
	{ 8902, SameAs( 5155 ) }, { 8903, SameAs( 5227 ) }, { 8904, NativePatternC8904 }, { 8905, NativePatternC8898 },
	{ 8906, NativePatternC8889 }, { 8907, NativePatternC8907 }, { 8908, NativePatternC8908 },
	{ 8909, NativePatternC8909 }, { 8910, NativePatternC8900 }, { 8911, NativePatternC8911 },
	{ 8912, NativePatternC8912 }, { 8913, SameAs( 5155 ) }, { 8914, NativePatternC8898 }, { 8915, SameAs( 5155 ) },
	{ 8916, NativePatternC8898 }, { 8917, NativePatternC8917 }, { 8918, NativePatternC8918 },
	{ 8919, NativePatternC8919 } };

} // namespace Native::C8887_SignsByScoresAndSize
