// The first grapheme is a stem (1) with an optional head (2) and foot serif (3). It is told from other narrow shapes by
// how the serifs sit on the stem, and by what sticks out of the stem's sides.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C6536_SerifedStemAgainstNarrowShapes {

// How far the middle of a serif is off the stem, by the serif's length.
static CFeature SerifOffset( const CCompoundRef& h, int i )
{
	// The sign tells on which side of the stem the middle lies, and zero means a centred serif. A
	// middle 5 pixels off with a serif 20 long gives 0.25 in size.
	const auto serif = h.Segment( i );
	return h.IsPresent() ? h.Segment( 1 )->SignedDistanceToPoint( MiddleOfSegment( serif ) ) / serif->Length()
		: Undefined;
}

// The outline below a line that comes from n/1024 of the frame's right side: from where it enters to where it leaves.
static CSingleContourPart* OutlineBelow( const CDiffFrame& d, int n )
{
	CImageTools* const tools = d.Tools();
	// The line runs leftwards, so it enters the ink on the right and leaves it on the left.
	// Clockwise from entry to exit is the part below; with the two pixels swapped it would be the
	// part above.
	const CImageLine line( GetMiddlePoint( d.Frame().RightSide(), n ), 180 );
	return tools->GetContourPart( tools->FindContourPixelFromWhiteToBlack( line ),
		tools->FindContourPixelFromBlackToWhite( line ) );
}

static void NativePatternC6536( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 3 );
	const auto arc = h2.Arc( 1 );
	if( !d.Guard() ) {
		return;
	}

	// The raster recogniser speaks for the first variant only with more than 10 in hand.
	const auto sign = []( int a, int b ) { return ( a > b ) - ( a < b ); };
	// Each sign is -1, 0 or 1, so the vote runs from -3 to 3, positive for V1. Raster scores of 63
	// and 52 give 1, as 63 > 62; 62 and 52 give 0; 60 and 52 already give -1.
	const int vote = sign( d.Raster( V1 ), d.Raster( V2 ) + 10 ) + sign( d.Vector( V1 ), d.Vector( V2 ) )
		+ sign( d.Contour( V1 ), d.Contour( V2 ) );
	// Kept as a lambda so that the arc is looked at only if the earlier rules let the chain get
	// that far. Besides a self-crossing arc with little white in it, either the vote must be for
	// V2, or V2 must be clearly better and the arc must end more than a quarter of its height
	// above its bottom.
	const auto isCrossedArc = [&] {
		return h2.IsPresent() && arc->SelfCrossAtEnd() && h2.Segment( 3 ).IsPresent()
			&& arc->WhiteSegmentsLength() < d.LineThickness() && d.Quality( V2 ) > Ratio( 204 )
			&& ( vote < 0 || ( d.Quality( V2 ) >= Ratio( 501 ) && d.Quality( V1 ) < Ratio( 153 )
				&& LowerBy( arc->Bottom(), arc->Last() ) > Part( 256, arc->Height() ) ) );
	};
	// Added before the rules, so the vote is there even when one of them ends the method.
	d.Add( CFixedNumber( vote ) );
	// The order matters, since the first false ends the chain. At 819, 614 V1 needs no vote but V2
	// needs a negative one; at 307, 153 both need the full vote of 3 or -3.
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && vote < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153 ) && vote == 3 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153 ) && vote == -3 )
		&& d.Sole( Weights )
		&& d.Prefer( V2, isCrossedArc() ) ) )
	{
		return;
	}

	if( h1.IsPresent() ) {
		d.Add( { stem->LeftDimentionlessLinearity(), foot->DestPointIndex() == stem->DestPointIndex(),
			LowerBy( d.Rect().bottom, foot->GetMiddlePoint( Ratio( 512 ) ) ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
	const CImageLine middle( GetMiddlePoint( d.Frame().RightSide(), 512 ), 180 );
	// The entry pixel on the right starts two outlines: one that ends where the same line leaves
	// the ink, and one that ends at the lower left extreme.
	const CContourPixel entry = tools->FindContourPixelFromWhiteToBlack( middle );
	const auto right = tools->GetContourPart( entry, tools->FindContourPixelFromBlackToWhite( middle ) );
	if( right->IsDefined() ) {
		// The first feature compares how far the ink bulges to the left and to the right below the
		// middle. With 9 pixels left, 3 right and a width of 30 it is 0.2; a foot equally long on
		// both sides gives 0.
		d.Add( { ( right->BlackHillHeight( 180 ) - right->BlackHillHeight( 0 ) ) / d.Width(),
			right->BlackHillHeight( 0 ) / d.Height(), right->BlackHillHeight( -90 ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
	const auto lower = tools->GetContourPart( entry, LeftHalfExtremum( d, 135 ) );
	d.Add( UpCrashOf( lower, d.LineThickness() ) );
	d.Add( h1.IsPresent()
		? stem->SignedDistanceToPoint( foot->GetMiddlePoint( Ratio( 512 ) ) ) / foot->Length() : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( foot ) : Undefined );
	d.AddRecognisers();
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1 ) } );
	// Positive when the stem ends to the right of the lower half's centre of mass, that is, when
	// the ink there weighs more on the left.
	d.Add( h1.IsPresent()
		? RighterBy( stem->Last(), tools->CenterOfMass( d.Frame().BottomHalf() ) ) / d.FrameWidth() : Undefined );

	if( h1.IsPresent() && foot.IsPresent() ) {
		d.Add( { foot->Width() / d.Width(), foot->Angle() } );
		// Stands between the features because it uses the foot's width and angle. V2 needs a
		// quality above one half, and the foot must be narrower than 0.7 of the width and tilted
		// by more than 15.
		if( !d.Prefer( V2, h2.IsPresent() && d.Quality( V2 ) > Ratio( 512 ) && foot->Width() < Part( 716, d.Width() )
			&& IsAngleMore( foot->Angle(), 15 ) ) )
		{
			return;
		}
		d.Add( stem->SignedDistanceToPoint( foot->Last() ) / d.Width() );
		// A foot that ends in the stem's own end point reaches out to one side only; together with
		// a gap above 0.1 this speaks for V2.
		if( !d.Prefer( V2, foot->DestPointIndex() == stem->DestPointIndex() && d.Gap( V2 ) > Ratio( 102 ) ) ) {
			return;
		}
	} else {
		// Matches the two features and the one after the rule in the other branch, so that the
		// ratio of width to height keeps its place.
		d.AddUndefined( 3 );
	}
	d.Add( d.Width() / d.Height() );
}

static void NativePatternC6537( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}

	// True when the foot starts at the stem's lower end instead of crossing it.
	d.Add( h1.IsPresent() ? foot->SourcePointIndex() == stem->DestPointIndex() : Undefined );
	const auto lower = OutlineBelow( d, 512 );
	d.Add( lower->IsDefined()
		? ( lower->BlackHillHeight( 180 ) - lower->BlackHillHeight( 0 ) ) / d.Width() : Undefined );
	// Measured to the endless line through the stem, so a foot that lies below the stem's end is
	// still judged by its sideways offset alone.
	d.Add( h1.IsPresent() ? DistanceFromPointToLine( MiddleOfSegment( foot ), stem->GetLine() ) / foot->Length()
		: Undefined );
	AddRecognisersThenCover( d );
}

static void NativePatternC6538( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto stem = h1.Segment( 1 );
	// At the lower pair V1 must also show serifs that cross the stem: the head may not start on
	// it, nor the foot end on it. Leads comes first, so the strokes are followed only when it is
	// true.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && !stem->HasPoint( h1.Segment( 2 )->First() )
			&& !stem->HasPoint( h1.Segment( 3 )->Last() ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( { SerifOffset( h1, 3 ), SerifOffset( h1, 2 ), SegmentAngle( h1, 1 ) } );
	// Fills the same place with or without h1; without it, the value comes from what h2 alone
	// leaves over, measured by the height.
	d.Add( h1.IsPresent() ? d.Black( h1, h2, d.Rect(), d.Width() ) : RestOf( d, h2, d.Height() ) );
	const TDistance line = d.LineThickness();
	// The two outlines are each other's image under a half turn: bottom becomes top, right becomes
	// left, and 180 is added to each direction (-80 to 100, 100 to -80). A change to one calls for
	// the same change to the other.
	d.Add( UpCrashOf( tools->GetContourPart( BottomHalfExtremum( d, -80 ), RightHalfExtremum( d, 100 ) ), line ) );
	d.Add( UpCrashOf( tools->GetContourPart( TopHalfExtremum( d, 100 ), LeftHalfExtremum( d, -80 ) ), line ) );
	AddRecognisersThenCover( d );
}

// The rules need the foot to stick out on both sides for V1, and on neither for V2.
static bool FootRules( CDiffFrame& d, CSingleContourPart* foot )
{
	// The outline is used at once, so the caller must make sure that it is defined.
	const TDistance line = d.LineThickness(), right = foot->BlackHillHeight( 0 ), left = foot->BlackHillHeight( 180 );
	const bool isWide = min( left, right ) > line, isBare = max( left, right ) < Part( 512, line );
	// Positive differences count for V2. The raster must agree, and the contour is asked only if
	// the vector difference is exactly zero.
	const auto areWeightsForSecond = [pair = d.Pair()] {
		return pair->DiffRasterWeights() > 0 && ( pair->DiffVectorWeights() > 0
			|| ( pair->DiffVectorWeights() == 0 && pair->DiffContourWeights() > 0 ) );
	};
	// With both qualities at their worst a lead in quality can't exist, so the last two rules go
	// by the weights, backed by the shape of the foot.
	const bool areBothLost = d.Quality( V1 ) == WORST_QUALITY && d.Quality( V2 ) == WORST_QUALITY;
	return d.Prefer( V1, d.Leads( V1, 819, 614 ) && isWide )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isBare )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && isWide )
		&& d.Prefer( V2, d.Leads( V2, 307, 153 ) && areWeightsForSecond()
			&& foot->ConvexityUpCrash() < Part( 819, line ) )
		&& d.Prefer( V1, areBothLost && d.IsBacked( V1, Weights ) && isWide )
		&& d.Prefer( V2, areBothLost && d.IsBacked( V2, Weights ) && isBare );
}

static void NativePatternC6539( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const auto foot = OutlineBelow( d, 768 );
	d.Add( foot->IsDefined() ? ( foot->BlackHillHeight( 0 ) + foot->BlackHillHeight( 180 ) ) / d.Width() : Undefined );
	// An undefined outline skips the rules but does not end the method; the features below are
	// still added.
	if( foot->IsDefined() && !FootRules( d, foot ) ) {
		return;
	}

	const CImageRect lowerHalf = d.Rect().BottomHalf();
	// Both branches add two features. Without h1 the second is always undefined, and the first
	// rests on what h2 leaves over in the lower half.
	if( h1.IsPresent() ) {
		d.Add( d.Black( h1, h2, lowerHalf, d.Width() ) );
		d.Add( h1.Segment( 1 )->HasPoint( h1.Segment( 3 )->First() ) );
	} else {
		d.Add( { h2.IsPresent() ? blackRemainderInRect( h2, lowerHalf ) / d.Width() : Undefined, Undefined } );
	}
	AddRecognisersThenCover( d );
}

static void NativePatternC6540( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The demands differ by variant: V2 needs 921 where V1 needs 819, and a V2 gap above 0.9 also
	// needs the full vote of -3.
	if( !( d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V1, 307, 307, Unanimous ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	AddSidesWithFootCrash( d );
	d.Add( SegmentBend( h1, 1 ) );
	// Either serif may be missing from a present h1, so each is tested by itself and still takes
	// one feature.
	for( const int serif : { 2, 3 } ) {
		d.Add( HasSegment( h1, serif ) ? SegmentBend( h1, serif ) : Undefined );
	}
	// Black that h2 explains and h1 does not, taken separately inside the rectangle of each arc.
	for( const int bowl : { 1, 2 } ) {
		d.Add( h2.IsPresent() ? d.Black( h2, h1, h2.Arc( bowl )->Rect(), d.Height() ) : Undefined );
	}
}

// 2, of the side between two pixels: the height of its straight stretch, which lies between two of its extremes, and
// the bend of the outline from the first pixel to one of them.
static void AddSideStretch( CDiffFrame& d, CContourPixel from, CContourPixel to, TDirection upper, TDirection lower,
	TDirection bendEnd )
{
	const auto side = d.Tools()->GetContourPart( from, to );
	if( !side->IsDefined() ) {
		d.AddUndefined( 2 );
		return;
	}
	// Rows grow downwards, so the lower extreme comes first to give a positive height.
	d.Add( LowerBy( side->Extremum( lower ), side->Extremum( upper ) ) / d.FrameHeight() );
	// Starts at the same first pixel but stops at the chosen extreme, so only the bend that leads
	// to the end of the straight stretch is measured.
	d.Add( RightDeviationOf( d.Tools()->GetContourPart( from, side->Extremum( bendEnd ) ), d.LineThickness() ) );
}

// The second grapheme: a diagonal (1) with a head (2), a foot (3) and an optional crossbar (5).
static void NativePatternC6541( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto stem = h1.Segment( 1 ), head = h1.Segment( 2 ), foot = h1.Segment( 3 ), diagonal = h2.Segment( 1 );
	// The middle of the head must lie on the stem or on one side of it, the middle of the foot on
	// the stem or on the other side. As a lambda it follows the strokes only after Leads has come
	// out true.
	const auto areSerifsCentred = [&] {
		return stem->SignedDistanceToPoint( MiddleOfSegment( head ) ) <= 0
			&& stem->SignedDistanceToPoint( MiddleOfSegment( foot ) ) >= 0;
	};
	// V2 has an early rule of its own: with a crossbar longer than half the width a smaller lead
	// is enough, unless the vote is 2 or 3. At 819, 614 the head and a point on the foot must lie
	// strictly on opposite sides of the diagonal.
	if( !( GuardAndVote( d )
		&& d.Prefer( V2, d.Leads( V2, 460, 358 ) && d.Vote() < 2 && h2.Segment( 5 ).IsPresent()
			&& h2.Segment( 5 )->Length() > Part( 512, d.Width() ) )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && areSerifsCentred() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 )
			&& diagonal->SignedDistanceToPoint( SafeRectCenter( h2.Arc( 2 )->Rect() ) ) > 0
			&& diagonal->SignedDistanceToPoint( h2.Segment( 3 )->GetMiddlePoint( Ratio( 409 ) ) ) < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && !stem->HasPoint( head->Last() )
			&& !stem->HasPoint( foot->First() ) && areSerifsCentred() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	// Both offsets refer to the stem's top. The operands are swapped between the two lines, so a
	// foot to its right and a head to its left both come out positive.
	d.Add( h1.IsPresent() ? RighterBy( MiddleOfSegment( foot ), stem->First() ) / foot->Width() : Undefined );
	d.Add( h1.IsPresent() ? RighterBy( stem->First(), MiddleOfSegment( head ) ) / head->Width() : Undefined );
	d.Add( { ClockwiseTurn( h1, 1, 2 ), ClockwiseTurn( h1, 1, 3 ) } );
	d.Add( { SegmentBend( h2, 1 ), SegmentPresence( h2, 5 ) } );
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	const TDistance line = d.LineThickness();
	// As a pair these outlines are a half turn apart: left and bottom become right and top, and 80
	// and -100 change places.
	d.Add( UpCrashOf( tools->GetContourPart( LeftHalfExtremum( d, 80 ), BottomHalfExtremum( d, -100 ) ), line ) );
	d.Add( UpCrashOf( tools->GetContourPart( RightHalfExtremum( d, -100 ), TopHalfExtremum( d, 80 ) ), line ) );
	// The left side is walked upwards and the right side downwards. The bend therefore ends at the
	// upper extreme (-20) on the left and at the lower one (160) on the right, the one reached
	// last each time.
	AddSideStretch( d, BottomHalfExtremum( d, 170 ), TopHalfExtremum( d, -170 ), -20, 20, -20 );
	AddSideStretch( d, TopHalfExtremum( d, -10 ), BottomHalfExtremum( d, 10 ), -160, 160, 160 );
	AddRecognisersThenCover( d );
}

static void NativePatternC6542( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 409, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( h2.IsPresent()
		? max( h2.Segment( 3 )->Length(), h2.Segment( 2 )->Length() ) / h2.Segment( 1 )->Length() : Undefined );
	// How far a serif starts to the left of the stem, at the foot or at the head, whichever is
	// more.
	d.Add( h1.IsPresent() ? max( RighterBy( stem->Last(), h1.Segment( 3 )->First() ),
		RighterBy( stem->First(), h1.Segment( 2 )->First() ) ) / d.Width() : Undefined );
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( { UpCrashOf( left, d.FrameWidth() ), RightDeviationOf( left, d.LineThickness() ) } );
}

static void NativePatternC6543( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), head = h1.Segment( 2 ), foot = h1.Segment( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	// The share of the serif to the right of the stem: with a head 20 wide that reaches 10 pixels
	// past the stem it is 0.5, as for a centred one.
	d.Add( h1.IsPresent() ? RighterBy( head->Last(), stem->First() ) / head->Width() : Undefined );
	d.Add( h1.IsPresent() ? RighterBy( foot->Last(), stem->Last() ) / foot->Width() : Undefined );
}

static void NativePatternC6544( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// No further rules follow the guard and vote, and no stroke is looked at: the features come
	// from the recognisers and the cover alone.
	if( !GuardAndVote( d ) ) {
		return;
	}

	AddConfidencesContourLast( d );
	d.AddQualities();
	d.AddDiffLevels();
	AddCoveredOr0( d );
}

static void NativePatternC6545( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// V1 passes at lower figures than V2, 512 and 512 against 819 and 614, with the same demand
	// for a majority.
	if( !( GuardAndVote( d ) && d.Lead( V1, 512, 512, Majority ) && d.Lead( V2, 819, 614, Majority )
		&& WeakMixedRules( d, { .FirstGap = 256 } ) ) )
	{
		return;
	}

	d.AddRecognisers();
}

static void NativePatternC6546( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && TwoWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	// Two upper left extremes that differ in direction: -100 looks almost straight up, -150
	// further to the left. On a plain stem they lie close together; a stroke that sticks out at
	// the upper left pulls them apart.
	const CContourPixel top = LeftHalfExtremum( d, -100 ), flag = TopHalfExtremum( d, -150 );
	d.Add( BlackHillOf( d.Tools()->GetContourPart( d.Extremum( 135 ), top ), 180, d.FrameWidth() ) );
	// If the flag lies 6 rows below the top in a frame 40 high and 8 pixels to its left in a frame
	// 20 wide, the features are 0.15 and 0.4.
	d.Add( { LowerBy( flag, top ) / d.FrameHeight(), RighterBy( top, flag ) / d.FrameWidth() } );
	AddCoveredOrUndefined( d );
	AddScoresWithStructDifference( d );
}

static void NativePatternC6547( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// The arc is followed only after h2 has been found present. V2 must have a quality above 0.3
	// and also beat V1, since no vote is asked here.
	if( !( d.Guard() && TwoWeightsRules( d )
		&& d.Prefer( V2, h2.IsPresent() && arc->SelfCrossAtEnd() && h2.Segment( 4 ).IsPresent()
			&& arc->WhiteSegmentsLength() < d.LineThickness() && d.Quality( V2 ) > Ratio( 307 )
			&& d.Quality( V2 ) > d.Quality( V1 ) ) ) )
	{
		return;
	}

	const CImageRect lowerHalf = d.Rect().BottomHalf();
	d.Add( h1.IsPresent() ? h1.Segment( 3 )->DestPointIndex() == h1.Segment( 1 )->DestPointIndex() : Undefined );
	// Comparing the hypotheses needs both of them. Otherwise each is measured by what it leaves
	// over by itself, again as two features.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2, lowerHalf, d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	} else {
		d.Add( RestOf( d, h1, d.Width() ) );
		d.Add( h2.IsPresent() ? blackRemainderInRect( h2, lowerHalf ) / d.Width() : Undefined );
	}
	d.Add( SerifOffset( h1, 3 ) );
	AddScoresWithStructDifference( d );
	AddPlainDiffLevels( d );
}

static void NativePatternC6548( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC6549( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !d.Guard() ) {
		return;
	}

	d.Add( h1.IsPresent() ? d.Black( h1, h2, d.Rect(), d.Width() ) : RestOf( d, h2, d.Height() ) );
	// This line comes from the left, so it leaves the ink on the right side of the letter. That is
	// why the two searches stand in the opposite order to OutlineBelow, and the part between them
	// is again the lower one.
	const CImageLine line( GetMiddlePoint( d.Frame().LeftSide(), 675 ), 0 );
	const auto lower = tools->GetContourPart( tools->FindContourPixelFromBlackToWhite( line ),
		tools->FindContourPixelFromWhiteToBlack( line ) );
	d.Add( lower->IsDefined() ? lower->ConvexityUpCrash( Px( 1 ) ) / d.FrameWidth() : Undefined );
	d.Add( { d.Pair()->DiffVectorWeights(), d.Pair()->DiffRasterWeights() } );
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddQualities();
}

static void NativePatternC6550( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddBlackBothWays( d, h2, h1 );
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, -160 ), TopHalfExtremum( d, -20 ) );
	d.Add( UpCrashOf( top, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->DistanceTo( h2.Segment( 1 )->First() ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( h1.Segment( 3 )->First() ) / d.Width() : Undefined );
	// Arc 3 is optional, so the presence of h2 alone is not enough.
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent() ? d.Turn( h2.Arc( 3 ), d.LineThickness(), false ) : Undefined );
	d.Add( SegmentBend( h1, 3 ) );
	AddScores( d );
	AddDiffLevelsVectorFirst( d );
}

static void NativePatternC6551( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const auto body = OutermostContour( d, -135 );
	const TDistance dents = body->ConvexityCrash( Px( 2 ) );
	d.Add( IsTallerThan( d, body, 819 ) ? dents / line : Undefined );
	const auto isSmooth = [&] { return dents / line < Ratio( 1361 ); };
	// The variants alternate at each level. V1 needs no look at the outline, while each rule for
	// V2 also requires a smooth one.
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isSmooth() )
		&& d.Lead( V1, 307, 153, Weights ) && d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isSmooth() )
		&& d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && isSmooth() ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddDiffLevelsVectorFirst( d );
	d.AddConfidenceDifferences();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// The stroke's spread across its own direction, by its length: near zero for a straight
	// stroke, larger the more it bends. The angle is normalised because adding 90 may take it out
	// of range.
	d.Add( h2.IsPresent() ? stroke->Extent( NormalizeAngle( stroke->Angle() + 90 ) ) / stroke->Length() : Undefined );
	// The two pixels cut the contour in two. Clockwise from left to right is the upper end, from
	// right to left all the rest, and for each the bulges to both sides are added up.
	const CContourPixel left = TopHalfExtremum( d, 120 ), right = TopHalfExtremum( d, 60 );
	for( const auto end : { d.Tools()->GetContourPart( left, right ), d.Tools()->GetContourPart( right, left ) } ) {
		d.Add( end->IsDefined() ? ( end->BlackHillHeight( 180 ) + end->BlackHillHeight( 0 ) ) / line : Undefined );
	}
}

static void NativePatternC6552( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ), d.Vector( V2 ), d.Vector( V1 ) - d.Vector( V2 ),
		d.Contour( V1 ) - d.Contour( V2 ) } );
	// Where arc 2 starts across the width of arc 1: 0 at its left edge, 1 at its right edge.
	d.Add( h2.IsPresent() ? RighterBy( h2.Arc( 2 )->First(), arc->SafeRect().left ) / arc->Width() : Undefined );
	d.Add( d.FrameWidth() / d.LineThickness() );
	const auto body = OutermostContour( d, 90 );
	// Dents are measured only on a body that passes the height test with 819, so that a fragment
	// of a broken letter does not pass for the whole.
	if( IsTallerThan( d, body, 819 ) ) {
		d.Add( LeftDentOf( d, body ) );
		const auto right = d.Tools()->GetContourPart( body->Extremum( -80 ), body->Extremum( 80 ) );
		d.Add( WhiteHillOf( right, 180, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// Each number must stay with its own method, since the table is the only place in this file where
// the two are tied together.
extern const CNativePatterns Patterns = {
	{ 6536, NativePatternC6536 }, { 6537, NativePatternC6537 }, { 6538, NativePatternC6538 },
	{ 6539, NativePatternC6539 }, { 6540, NativePatternC6540 }, { 6541, NativePatternC6541 },
	{ 6542, NativePatternC6542 }, { 6543, NativePatternC6543 }, { 6544, NativePatternC6544 },
	{ 6545, NativePatternC6545 }, { 6546, NativePatternC6546 }, { 6547, NativePatternC6547 },
	{ 6548, NativePatternC6548 }, { 6549, NativePatternC6549 }, { 6550, NativePatternC6550 },
	{ 6551, NativePatternC6551 }, { 6552, NativePatternC6552 } };

} // namespace Native::C6536_SerifedStemAgainstNarrowShapes
