// The first grapheme is an arc (1), open to the right, whose lower end rises to an optional spur (2) and further
// optional strokes (3 to 5). It is told from letters with a mark above, which the arc's upper end may pass for.
#include "FrameMeasures.h"
#include "NarrowRules.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6461_SpurredArcAgainstMarkedLetters {

// Tells two readings of a character apart: each function wraps the state in a CDiffFrame, where
// hypothesis 3 stands for the first grapheme and 4 for the second. A chain of rules joined by &&
// runs first, and a false link ends the function before the strokes are measured. After that,
// values are appended through the same d, so the order of the calls fixes the position of every
// feature. A branch without its stroke or contour appends as many Undefined as the other branch
// has values, which keeps later positions unchanged. The table at the end links the numbers to the
// functions.
static void NativePatternC6461( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( IsTopOnBody( d ) );
	// Angles are directions in the image: 0 points right, 90 down, 180 left and -90 up. The
	// contour is thus taken at the bottom, and -60 to 60 is its right side, where the arc is open.
	// The hill is given in the contour's own height, and a contour that fails the height test
	// gives Undefined.
	CConnectedContour* const body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( SideOf( d, body, -60, 60 ), 180, body->Height() ) : Undefined );
}

// Both rules read the weights: first a lead for V2, then a sole variant. V1 has no lead rule of
// its own here.
static void NativePatternC6462( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	// Black is taken twice with the roles swapped, because ink that one hypothesis leaves to the
	// other differs by direction. Swapping these calls would swap two features.
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->SelfCrossAtEnd() : Undefined );
	d.Add( SegmentPresence( h1, 2 ) );
}

static void NativePatternC6463( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The contour is taken from the top this time. A small mark that stands apart fails the height
	// test and gives Undefined, while an arc's upper end belongs to a tall contour and is
	// measured. A height equal to the limit passes.
	CConnectedContour* const top = OutermostContour( d, -90 );
	d.Add( top->Height() >= Part( 512, d.FrameHeight() )
		? WhiteHillOf( SideOf( d, top, 120, -90 ), 0, top->Height() ) : Undefined );
	// The limit grows with the pen's width: a line thickness of 4 gives 12.
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
}

static void NativePatternC6464( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// Both features below need a tall lowest contour, so a low one is answered with two
	// placeholders at once.
	if( !IsTallerThan( d, body, 409 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	// True when the topmost pixel lies on the same contour as the bottom, so a mark that stands
	// apart gives false.
	d.Add( body->HasPixel( d.Extremum( -90 ) ) );
	CConnectedContour* const hole = tools->GetInternalContour( body, body->Rect() );
	// IsDefined has to come first, as there may be no hole. A tiny hole counts as none; a diagonal
	// of 20 in a frame 80 high gives 0.25.
	d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > Part( 1536, d.LineThickness() )
		? hole->Rect().DiagonalLength() / d.FrameHeight() : Undefined );
}

static void NativePatternC6465( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	// The hill is sought upwards on the upper half, so this feature needs neither hypothesis.
	d.Add( WhiteHillOf( UpperHalfOutline( d ), -90, d.FrameHeight() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// The second grapheme: a ring (1) under a mark of two strokes. With the mark apart, even a poor quality wins late.
static void NativePatternC6466( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), ring = h2.Arc( 1 );
	// The preference for V1 tests its quality and the absence of the second hypothesis first, so
	// && leaves the ink and the arc unmeasured in other cases. The first hypothesis must then
	// leave less than one line thickness of ink over, have no length on white, and have an even
	// arc.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d, { .SoleAbove = 0 } )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 409 ) && !h2.IsPresent()
			&& blackRemainderInRect( h1, d.Rect() ) < d.LineThickness() && whiteLengthInRect( h1, d.Rect() ) == 0
			&& arc->MaxStrictness() <= Px( 1 ) ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Sizes are relative to the ring, then to a small letter: a mark 10 high over a ring 40 high
	// gives 0.25.
	d.Add( h2.IsPresent() ? SafeRectHeight( RectOfMarkStrokes( h2 ) ) / ring->Height() : Undefined );
	d.Add( h2.IsPresent() ? ring->Height() / SmallLetterHeight( d ) : Undefined );
	// The arc is cut at its lowest point, so unevenness in the rising lower end does not count.
	d.Add( h1.IsPresent() ? arc->GetStartPart( arc->Bottom() )->MaxStrictness() / d.LineThickness() : Undefined );
	d.Add( tools->NumberOfContours( Part( 153, d.FrameHeight() ) ) );
	AddSeparateContours( d, 120, -80 );
	// This rule follows the features above, which therefore stay in place whichever way it goes;
	// when it ends the function, the last feature is not added. An absent first hypothesis
	// satisfies the final condition without a look at V1's quality.
	if( !( d.Prefer( V2, !sameContours( d.Extremum( 120 ), d.Extremum( -80 ) ) && d.Quality( V2 ) >= Ratio( 286 )
			&& ( !h1.IsPresent() || d.Quality( V1 ) < Ratio( 25 ) ) ) ) )
	{
		return;
	}

	d.Add( UpCrashOf( d.GetContourPart( 120, -80 ), d.LineThickness() ) );
}

static void NativePatternC6467( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	// The pixel is kept because it both selects the contour and ends the measured stretch. The
	// start is an extremum of that same contour, so the two ends can be joined along one outline.
	// The scale is the frame's height, not the contour's as in 6461.
	const CContourPixel bottom = d.Extremum( 90 );
	CConnectedContour* const body = tools->GetContour( bottom );
	d.Add( IsTallerThan( d, body, 409 )
		? WhiteHillOf( tools->GetContourPart( body->Extremum( -80 ), bottom ), 180, d.FrameHeight() ) : Undefined );
}

// How the spur lies against the ends of the arc.
static void NativePatternC6468( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto spur = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// The arc and the spur are read only after all three tests, and the three placeholders match
	// the three values below.
	if( !( h1.IsPresent() && arc.IsPresent() && spur.IsPresent() ) ) {
		d.AddUndefined( 3 );
		return;
	}
	d.Add( RighterBy( spur->Last(), arc->Last() ) / d.Width() );
	const TDistance fromEnd = spur->DistanceTo( arc->Last() );
	d.Add( fromEnd / d.Height() );
	// Above 1, the spur lies nearer to the arc's end than to its start: distances of 30 and 6 give
	// 5. A spur that touches the end has distance 0, so a fixed value replaces the division.
	d.Add( fromEnd == 0 ? CFixedNumber( 125 ) : spur->DistanceTo( arc->First() ) / fromEnd );
}

// The second grapheme has a ring (2), which has to be closed and whole for a clear lead to count.
static void NativePatternC6469( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A clear lead of V2 with an open ring, or with strokes on white, is not settled by the
	// preference and goes on to the weights.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.Arc( 2 )->IsCircle() && whiteLengthInRect( h2, d.Rect() ) == 0 )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	d.Add( { d.BlackOrRest( h2, h1, h1, d.Width() ), d.BlackOrRest( h1, h2, h2, d.Width() ) } );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Width() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -60, 60 ), 180, d.LineThickness() ) );
	// The scores come after the stroke measures here, whereas 6470 puts them first; moving the
	// call would shift all the features above.
	AddScoresWithStructDifference( d );
}

// 4: the dent in the ring's right side, the size of a closed one, and the length of an accent that touches it.
static void AddRingUnderAccent( CDiffFrame& d, const CArcRef& ring, const CSegmentRef& accent )
{
	CImageTools* const tools = d.Tools();
	// Both ends of the outline are sought in a rectangle derived from the ring's, not in the whole
	// frame, so an extremum of a distant stroke cannot take their place.
	const CImageRect beside = RelativeRect( ring->Rect(), 0, 0, 2048, 1024 );
	const auto right =
		tools->GetContourPart( tools->ExtremumInRect( beside, -30 ), tools->ExtremumInRect( beside, 30 ) );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
	d.Add( ring->IsCircle() ? ring->Height() / d.Height() : Undefined );
	d.Add( ring->IsCircle() ? preciseDistance( ring->Diameter() ) / d.Height() : Undefined );
	// Contact is judged by point index: the accent's last point has to be one of the ring's own
	// points, and being close is not enough.
	d.Add( ring->ContainsPoint( accent->DestPointIndex() ) ? accent->Length() / d.LineThickness() : Undefined );
}

// 6: where the arc ends, how much of the height its elements take, the detour between its ends, and its faults.
static void AddSpurredArc( CDiffFrame& d, const CCompoundRef& h )
{
	const auto arc = h.Arc( 1 );
	const TDistance height = d.Height();
	// Zero when the arc ends at the very bottom, more as its end rises: a bottom at 100, an end at
	// 80 and a height of 100 give 0.2.
	d.Add( LowerBy( d.Rect().bottom, arc->Last() ) / height );
	CImageRect whole = arc->Rect();
	// The union starts from the arc, so the arc alone supplies the height when the optional
	// strokes are absent. The presence test comes before the stroke's rectangle is read.
	for( const int stroke : { 2, 3, 4, 5 } ) {
		if( h.Segment( stroke ).IsPresent() ) {
			whole = RectUnion( whole, h.Segment( stroke )->Rect() );
		}
	}
	d.Add( SafeRectHeight( whole ) / height );
	const auto way = d.Tools()->GetShortestWay( arc->Last(), arc->First() );
	// A way of 50 between ends 30 apart, at a height of 40, gives 0.5. Ends that share a point
	// have no detour and give 0, which differs from Undefined for ends without a way between them.
	if( way->IsDefined() ) {
		d.Add( arc->SourcePointIndex() == arc->DestPointIndex()
			? Ratio( 0 ) : ( way->TotalLength() - DistanceBetweenPoints( arc->Last(), arc->First() ) ) / height );
	} else {
		d.Add( Undefined );
	}
	d.Add( HasSegment( h, 3 ) ? LowerBy( d.Rect().bottom, h.Segment( 3 )->SafeRect().bottom ) / height : Undefined );
	d.Add( { arc->MaxStrictness() / d.Width(), arc->MaxJumpLength() / height } );
}

// The second grapheme: a ring (1) under an accent (2). A closed ring that is apart from its accent wins late.
static void NativePatternC6470( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	const auto accent = h2.Segment( 2 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 819 ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( UpCrashOf( tools->GetContourPart( BottomHalfExtremum( d, 80 ), d.Extremum( -120 ) ), d.FrameHeight() ) );
	if( h2.IsPresent() ) {
		AddRingUnderAccent( d, ring, accent );
	} else {
		d.AddUndefined( 4 );
	}
	if( h1.IsPresent() ) {
		AddSpurredArc( d, h1 );
	} else {
		d.AddUndefined( 6 );
	}

	// Nothing follows, so the result is not used. The presence test protects the ring and the
	// accent. As y grows downwards, the ring must start strictly below the accent: with an accent
	// bottom at 30, a ring top at 31 passes and 30 fails. The way is searched last, after the
	// cheaper tests.
	d.Prefer( V2, h2.IsPresent() && ring->IsCircle() && h2->Quality() > Ratio( 102 )
		&& ring->SafeRect().top > accent->SafeRect().bottom
		&& !tools->GetShortestWay( accent->Last(), ring->Top() )->IsDefined() );
}

static void NativePatternC6471( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && NearlySoleWeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	// Above 1 when the upper half is drawn thicker: 6 over 4 gives 1.5.
	d.Add( tools->ThicknessInRect( d.Frame().TopHalf() ) / tools->ThicknessInRect( d.Frame().BottomHalf() ) );
	// From 30 through 90 to 150 the stretch runs along the lower edge, and both ends are taken
	// from the bottom half.
	const auto bottom = tools->GetContourPart( BottomHalfExtremum( d, 30 ), BottomHalfExtremum( d, 150 ) );
	d.Add( UpCrashOf( bottom, d.FrameHeight() ) );
}

// The second grapheme has a curved mark (3).
static void NativePatternC6472( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		// Only the width needs a scale; the linearity is dimensionless and the angle does not
		// depend on size.
		d.Add( { mark->Width() / d.Width(), mark->RightDimentionlessLinearity(), TangentAngle( mark ) } );
	} else {
		d.AddUndefined( 3 );
	}
}

// The last rule, too, asks for a second variant without quality: then the weights decide either way.
static void NativePatternC6473( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The weights are not treated alike: V1 may lead by them alone, while V2 must also reach below
	// the line. A lead of V2 without that stays open for the rules after it.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V1, 307, 102, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, Weights ) && ReachesBelowLine( d ) ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.Quality( V2 ) == WORST_QUALITY && d.IsBacked( V2, Weights ) ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.Add( { d.BlackOrRest( h1, h2, h1, d.Width() ), d.BlackOrRest( h2, h1, h2, d.Width() ) } );
}

static void NativePatternC6474( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.White( h2, h1 ) );
	AddBlackBothWays( d, h1, h2 );
	d.Add( ArcMaxStrictness( h2, 2, d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( -60, 60 ), d.FrameHeight() ) );
	// The stretch passes through 180, so it is the left side; the one before is the right side, on
	// a different scale.
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
}

// The second grapheme: a tail (1) under an open arc, the first element of a compound (2).
static void NativePatternC6475( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto tail = h2.Segment( 1 );
	const auto arc = h2.Compound( 2 ).Arc( 1 );
	// A lambda delays the test: the arc and the tail are read after V2's lead or the presence of
	// the hypothesis has been established, not at this line.
	const auto isTailAttached = [&] { return arc->ContainsPoint( tail->SourcePointIndex() ); };
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V1, 307, 409, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && !isTailAttached() ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	AddStandardWithoutLevels( d );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 6 );
		return;
	}
	const auto base = arc->GetPartBetween( arc->Extremum( 150 ), arc->Extremum( 30 ) );
	d.Add( isTailAttached() );
	d.Add( isTailAttached() ? LowerBy( tail->Last(), arc->SafeRect().bottom ) / d.Height() : Undefined );
	d.Add( RighterBy( base->SafeRect().right, tail->First() ) / d.Width() );
	const CImagePoint corner = arc->GetEndPart( arc->Bottom() )->Extremum( -45 );
	const auto way = tools->GetShortestWay( corner, d.At( VectorExtremum( d, 90 ) ) );
	// A way of a single point has no direction, so it is treated like a missing one, with three
	// placeholders for bend, angle and length.
	if( !way->IsDefined() || way->HasOnlyOnePoint() ) {
		d.AddUndefined( 3 );
		return;
	}
	const TDistance arm = Part( 512, d.LineThickness() );
	// Without a point that allows this arm the bend is 0, not Undefined, since the way itself
	// exists.
	d.Add( CFeature::Angle( way->HasPointWithCurvature( arm, false ) ? way->MaxPointCurvature( arm, false ) : 0 ) );
	d.Add( SafeSegmentAngle( { way->First(), way->Last() } ) );
	d.Add( way->TotalLength() / d.LineThickness() );
}

static void NativePatternC6476( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	// The covers are kept because they serve twice: 0.9 and 0.7 give 0.2, 0.9 and 0.7. With 0 for
	// an absent hypothesis the difference can be taken without a test.
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1 - covered2, covered1, covered2 } );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 120, -120 ), d.FrameHeight() ) );
}

// A const at namespace scope has internal linkage by default; extern makes the table visible to
// other translation units. The functions are static, so an entry here is how they are reached from
// outside.
extern const CNativePatterns Patterns = {
	{ 6461, NativePatternC6461 }, { 6462, NativePatternC6462 }, { 6463, NativePatternC6463 },
	{ 6464, NativePatternC6464 }, { 6465, NativePatternC6465 }, { 6466, NativePatternC6466 },
	{ 6467, NativePatternC6467 }, { 6468, NativePatternC6468 }, { 6469, NativePatternC6469 },
	{ 6470, NativePatternC6470 }, { 6471, NativePatternC6471 }, { 6472, NativePatternC6472 },
	{ 6473, NativePatternC6473 }, { 6474, NativePatternC6474 }, { 6475, NativePatternC6475 },
	{ 6476, NativePatternC6476 } };

} // namespace Native::C6461_SpurredArcAgainstMarkedLetters
