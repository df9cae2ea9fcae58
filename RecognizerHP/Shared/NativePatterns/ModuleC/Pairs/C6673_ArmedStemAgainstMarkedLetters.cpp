// The first grapheme is a stem (1) with an upper (2) and a lower arm (3), both arcs, on its right. It is told from
// letters with an accent, dots or a tail, whose mark may be taken for the upper arm.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6673_ArmedStemAgainstMarkedLetters {

// Looks for a mark that stands apart from the letter. After the full comparison come the contour
// count, the separate contours, and hollows over two stretches of the outline: the top, and the
// top together with the right side. Segment 7 of the second hypothesis closes the vector.
static void NativePatternC6673( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Weights ) ) ) {
		return;
	}

	AddFullComparison( d );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	AddSeparateContours( d, 120, -80 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -35 ), 90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, 45 ), 180, d.FrameWidth() ) );
	d.Add( { SegmentAngle( h2, 7 ), LengthOfSegment( h2, 7, d.Width() ) } );
}

// The second grapheme: a ring (1) with an accent (2).
static void NativePatternC6674( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	const auto accent = h2.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours go into the vector before the rules are tried, so these features
	// exist even if a rule then ends the pattern.
	AddVoteAndContours( d, Px( 1 ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ), SegmentRightBend( h1, 1 ) } );
	// Five features describe the ring and its accent: three at once, then the opening, then the
	// length of the accent. The other branch must add the same number of undefined values.
	if( h2.IsPresent() ) {
		d.Add( { LinearitySum( accent ), !hasCommonPoints( accent, ring ), ring->MaxStrictness() / ring->Height() } );
		// A closed ring has no gap between its ends to measure, so the white stretches along it
		// are taken instead. For an open ring the distance between the ends is used: 6 at a height
		// of 30 gives 0.2.
		const TDistance opening =
			ring->IsCircle() ? ring->WhiteSegmentsLength() : DistanceBetweenPoints( ring->First(), ring->Last() );
		d.Add( opening / ring->Height() );
		// The accent is measured in widths of the ring only if the two touch. The flag added
		// above, which is true when they are apart, tells why this value is undefined.
		d.Add( hasCommonPoints( ring, accent ) ? accent->Length() / ring->Width() : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	const TDistance line = d.LineThickness();
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameWidth() ) );
	const auto right = d.GetContourPart( -45, 45 ), top = d.GetContourPart( -135, -45 );
	d.Add( { LeftDeviationOf( right, line ), WhiteHillOf( right, 180, line ), WhiteHillOf( top, 90, line ) } );
	d.Add( top->IsDefined() ? top->WhiteHillWidth( 90 ) / d.FrameWidth() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC6675( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

static void NativePatternC6676( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 8 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ), HollowFromAbove( d ) } );
	// The mark is read only when the second hypothesis is there. Its height, bend and turn take
	// three places, and the other branch fills the same three.
	if( h2.IsPresent() ) {
		d.Add( { mark->Height() / d.Height(), LeftwardBend( mark ), d.Turn( mark, d.LineThickness(), false ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( { SegmentAngle( h1, 1 ), SegmentPresence( h2, 3 ) } );
}

// 4: the number of contours, and AddSeparateMark.
static void AddContoursAndMark( CDiffFrame& d )
{
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	AddSeparateMark( d );
}

static void NativePatternC6677( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddFullComparison( d );
	AddContoursAndMark( d );
	d.Add( { HollowFromBelow( d ), SegmentBend( h1, 1 ) } );
}

// 3: the bulge of the left side, the bend of the stem, and whether the top is off the stem's contour.
static void AddStemAndTop( CDiffFrame& d, const CCompoundRef& h )
{
	d.Add( { LeftSideBulge( d ), SegmentBend( h, 1 ), !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) } );
}

static void NativePatternC6678( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && CleanTopRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	AddStemAndTop( d, h1 );
}

static void NativePatternC6679( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// V1 must lead on weights and leave no black unexplained in the upper half, which is where an
	// accent would be. With such ink left over, the case is not settled for V1 at this step.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddScoresThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	AddStemAndTop( d, h1 );
}

static void NativePatternC6680( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddFullComparison( d );
	AddContoursAndMark( d );
	d.Add( SegmentBend( h1, 1 ) );
}

// The second grapheme: a stem (1) with arms and an optional tail (8).
static void NativePatternC6681( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
	// Tells how far the tail hangs below the stem, in heights of the picture. It is positive when
	// the bottom of the tail is lower. As the tail is optional, its absence gives an undefined
	// value.
	d.Add( HasSegment( h2, 8 )
		? LowerBy( h2.Segment( 8 )->SafeRect().bottom, h2.Segment( 1 )->SafeRect().bottom ) / d.Height() : Undefined );
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	if( h1.IsPresent() ) {
		// The rectangle of the lower arm is stretched to the lower right corner of the picture, so
		// it also takes in ink beyond the end of the arm. Black that the first hypothesis leaves
		// there hints at a tail, and it is counted in line thicknesses.
		const CImageRect corner = RectUnion( h1.Arc( 3 )->Rect(), Rect( SafeRectRightBottom( d.Rect() ) ) );
		d.Add( blackRemainderInRect( h1, corner ) / d.LineThickness() );
	} else {
		d.Add( Undefined );
	}
	// Each foot is sought in its own half, so both cannot be found on the same leg. With the right
	// foot at (30, 40) and the left at (5, 38), the features are 25 over the width and -2 over the
	// height; the minus means that the left foot is higher.
	const CImagePoint rightFoot = d.At( tools->VectorExtremumInRect( d.Rect().RightHalf(), 45 ) );
	const CImagePoint leftFoot = d.At( tools->VectorExtremumInRect( d.Rect().LeftHalf(), 135 ) );
	d.Add( { RighterBy( rightFoot, leftFoot ) / d.Width(), LowerBy( leftFoot, rightFoot ) / d.Height() } );
}

static void NativePatternC6682( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
}

// Close to C6682, but with WeakWeightsRules after the first lead and one more feature, the white
// of the second hypothesis against the first. That feature stands before the left side, so the
// last places of the two vectors differ.
static void NativePatternC6683( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) );
}

static void NativePatternC6685( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	// Both features need the second hypothesis alone. The first shows how far the end of segment 3
	// lies to the right of the top of the second arc, the other how far that top lies below the
	// start of the first arc.
	if( h2.IsPresent() ) {
		d.Add( RighterBy( h2.Segment( 3 )->Last(), second->Extremum( -70 ) ) / second->Height() );
		d.Add( LowerBy( second->Extremum( -60 ), first->First() ) / first->Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// 7: AddMarkSize, how far the mark's ends are below the top of the stem, and the bends of the stem and the mark.
static void AddMarkAgainstStem( CDiffFrame& d, int i )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto mark = h2.Arc( i );
	AddMarkSize( d, i );
	// The mark comes from one hypothesis and the stem from the other, so both must be present.
	// With a stem from 10 to 50 and a mark end at 20 the value is 10 / 40 = 0.25. A mark end above
	// the stem's top gives a negative value.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( LowerBy( mark->First(), stem->First() ) / stem->Height() );
		d.Add( LowerBy( mark->Last(), stem->First() ) / stem->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? mark->RightDimentionlessLinearity() : Undefined );
}

static void NativePatternC6686( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.White( h1, h2 ) );
	AddContoursAndMark( d );
	AddMarkAgainstStem( d, 5 );
}

static void NativePatternC6687( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddRecognisersAndSurplus( d );
	AddContoursAndMark( d );
	AddMarkAgainstStem( d, 4 );
	d.Add( SegmentLeftBend( h2, 1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Height() / h2.Segment( 1 )->Height() : Undefined );
}

static void NativePatternC6688( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	AddContoursAndMark( d );
	d.Add( HollowFromBelow( d ) );
	AddMarkAgainstStem( d, 3 );
}

static void NativePatternC6689( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	// The contour count must agree with the winner: exactly one piece for V1, at least two for V2,
	// whose mark is then detached. If V1 stands alone but the picture has two pieces, this step
	// does not prefer it, and the case goes on to the features.
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && contours == 1 )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && contours >= 2 ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( contours );
	AddSeparateMark( d );
	d.Add( HollowFromBelow( d ) );
	// From here on the features follow AddMarkAgainstStem for arc 3, but without the two positions
	// of the mark's ends. The vector is therefore shorter than that of C6688 at this point.
	AddMarkSize( d, 3 );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 3 )->RightDimentionlessLinearity() : Undefined );
	d.Add( SegmentAngle( h2, 1 ) );
}

static void NativePatternC6690( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !ConfidenceRules( d ) ) {
		return;
	}

	AddFullComparison( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -120 ), d.LineThickness() ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Arc( 5 ) ) : Undefined );
	d.Add( TangentAngleOfArc( h2, 5 ) );
}

static void NativePatternC6691( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 2 ) );
	if( !( d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	AddFullComparison( d );
}

// The second grapheme: two arcs (1, 2) under two optional dots (4, 5).
static void NativePatternC6692( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h2, h1, h1, d.Width() ) );
	// Each dot is optional, so the loop adds one value per dot, undefined if that dot or the whole
	// hypothesis is missing. The first place always belongs to dot 4 and the second to dot 5.
	for( const auto& dot : { h2.Point( 4 ), h2.Point( 5 ) } ) {
		if( h2.IsPresent() && dot.IsPresent() ) {
			const CImageRect letter = RectUnion( h2.Arc( 2 )->Rect(), h2.Arc( 1 )->Rect() );
			// The gap between a dot and the letter, in heights of the letter without its dots. A
			// letter top at 20, a dot bottom at 14 and a letter height of 30 give 6 / 30 = 0.2. A
			// dot that reaches into the letter gives a negative value.
			d.Add( LowerBy( letter.top, dot->Rect().bottom ) / SafeRectHeight( letter ) );
		} else {
			d.Add( Undefined );
		}
	}
	// The lowest contour leaves out dots that stand apart. It must be both tall and wide enough
	// before its right side is measured, so that a broken piece is not taken for the letter.
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 307 ) && body->Width() > Part( 512, d.FrameWidth() )
		? HollowOfContour( d, body, -45, 45, 180 ) : Undefined );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.AddQualities();
	d.AddConfidences();
}

// The second grapheme: a gable (1, 2) with a stroke (7) above it.
static void NativePatternC6693( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), leg = h2.Segment( 1 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteWeightsRules( d ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ), d.White( h1, h2 ) } );
	// Compares the end of the stroke above the gable with the top of the stem, so it needs both
	// hypotheses. Values near 0 mean that the stroke ends level with the stem's top.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? LowerBy( h2.Segment( 7 )->Last(), stem->First() ) / stem->Height() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->First(), leg->First() ) / leg->Height() : Undefined );
	d.Add( { HollowFromAbove( d ), HollowFromRight( d ) } );
}

static void NativePatternC6695( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( { LengthOfSegment( h2, 4, d.Width() ), SegmentBend( h2, 1 ), SegmentBend( h2, 4 ), SegmentAngle( h2, 4 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( HollowFromBelow( d ) );
}

// The second grapheme: a gable (1, 2) with a stroke (7) above it, which may run into either leg.
static void NativePatternC6696( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), mark = h2.Segment( 7 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( { SegmentBend( h1, 1 ), SegmentBend( h2, 2 ) } );
	AddStrokeAboveGable( d, h2 );
	// The angle is taken only if the stroke of one hypothesis and the stem of the other start at
	// the same point. Then both may be readings of the same ink, and the angle shows how far they
	// part.
	d.Add( h1.IsPresent() && h2.IsPresent() && mark->SourcePointIndex() == stem->SourcePointIndex()
		? CFeature::Angle( AngleClockWise( mark->Angle(), stem->Angle() ) ) : Undefined );
	// From the lower right corner the long way round.
	d.Add( WhiteHillOf( d.GetContourPart( 45, -45 ), 180, d.FrameWidth() ) );
}

// The second grapheme: an arc (2) with an accent (3).
static void NativePatternC6698( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto accent = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	// V2 needs a bare end of the accent as well as the lead, so an accent that runs into other ink
	// is not accepted at this step. The accent is read only after V2 leads.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && accent->IsBareEnd( 0 ) ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( HollowSteepness( d.GetContourPart( 45, 135 ), -90 ) );
	d.Add( HollowSteepness( d.GetContourPart( -135, -45 ), 90 ) );
	// An early way out that still completes the vector. The steps below add four values: the
	// curvature, two flags and the projection. A feature added there must be counted here too.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	d.Add( arc->HasPointWithCurvature( d.LineThickness(), true )
		? CFeature::Angle( arc->AveragePointCurvature( d.LineThickness() ) ) : Undefined );
	d.Add( { accent->IsBareEnd( 0 ) && accent->IsBareStart( 0 ), arc->HasPoint( accent->Last() ) } );
	// Shows where the top of the accent falls along the stem. It needs the first hypothesis as
	// well, while the second has already been checked by the return above.
	d.Add( h1.IsPresent()
		? ProjectionPointToSegment( accent->Extremum( -90 ), h1.Segment( 1 )->GetSegment() ) : Undefined );
}

static void NativePatternC6701( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !GuardedWideRules( d ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.AddSides();
	// Takes the outline between the tips of the two arms, entering it to the right of each tip.
	// The part therefore covers just the opening between the arms, wherever they end, and not the
	// whole right side.
	d.Add( h1.IsPresent() ? UpCrashOf( tools->GetContourPart( tools->TakeNearestPoint( h1.Arc( 2 )->Last(), 0 ),
		tools->TakeNearestPoint( h1.Arc( 3 )->Last(), 0 ) ), d.FrameWidth() ) : Undefined );
}

static void NativePatternC6702( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
}

// Uses the same rules as C6702, then adds five features of the outline after the standard ones:
// one hollow for each of the four sides, and a count of the hollows on the right that ignores
// those below a part of the frame's width.
static void NativePatternC6703( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( HollowFromRight( d ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, Part( 102, d.FrameWidth() ) ) );
	d.Add( { HollowFromAbove( d ), HollowFromBelow( d ) } );
}

static void NativePatternC6704( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// Sets the upper left of the arc against the top of the stem. The value is positive when the
	// arc begins lower than the stem, and undefined unless both hypotheses are there.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? LowerBy( h2.Arc( 1 )->Extremum( -135 ), stem->First() ) / stem->Height() : Undefined );
	d.Add( HollowFromAbove( d ) );
}

// Three kinds of entry stand here. Most numbers have their own function, 6694 shares the function
// of 6674 directly, and those with SameAs take a pattern known by its number, none of which is
// defined above. Changing C6674 therefore changes two pairs at once.
extern const CNativePatterns Patterns = {
	{ 6673, NativePatternC6673 }, { 6674, NativePatternC6674 }, { 6675, NativePatternC6675 },
	{ 6676, NativePatternC6676 }, { 6677, NativePatternC6677 }, { 6678, NativePatternC6678 },
	{ 6679, NativePatternC6679 }, { 6680, NativePatternC6680 }, { 6681, NativePatternC6681 },
	{ 6682, NativePatternC6682 }, { 6683, NativePatternC6683 }, { 6684, SameAs( 6228 ) },
	{ 6685, NativePatternC6685 }, { 6686, NativePatternC6686 }, { 6687, NativePatternC6687 },
	{ 6688, NativePatternC6688 }, { 6689, NativePatternC6689 }, { 6690, NativePatternC6690 },
	{ 6691, NativePatternC6691 }, { 6692, NativePatternC6692 }, { 6693, NativePatternC6693 },
	{ 6694, NativePatternC6674 }, { 6695, NativePatternC6695 }, { 6696, NativePatternC6696 },
	{ 6697, SameAs( 5758 ) }, { 6698, NativePatternC6698 }, { 6699, SameAs( 5410 ) }, { 6700, SameAs( 5410 ) },
	{ 6701, NativePatternC6701 }, { 6702, NativePatternC6702 }, { 6703, NativePatternC6703 },
	{ 6704, NativePatternC6704 }, { 6705, SameAs( 5410 ) }, { 6706, SameAs( 6529 ) } };

} // namespace Native::C6673_ArmedStemAgainstMarkedLetters
