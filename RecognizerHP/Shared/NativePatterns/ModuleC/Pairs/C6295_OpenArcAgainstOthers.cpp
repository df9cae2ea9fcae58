// The first grapheme is one arc (1) that is open to the right, with an optional serif (2). It is told from the same arc
// with a mark above or a tail below, which mostly adds a contour, and from shapes with a straight back.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6295_OpenArcAgainstOthers {

static void NativePatternC6295( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	// The bottom and the left side are both given in line thicknesses, so the values do not depend
	// on the size or the weight of the writing.
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( { SegmentRightBend( h2, 3 ), SegmentRightBend( h2, 1 ) } );
}

// A narrow lead or a sole result that all recognisers back; the plain arc has to be one contour.
static bool UnanimousRules( CDiffFrame& d, bool isOneContour )
{
	// With several contours each part about V1 is true without calling its rule, so only the lead
	// and the sole result of V2 are tried. With one contour all four rules run, the leads before
	// the sole results.
	return ( !isOneContour || d.Lead( V1, 307, 153, Unanimous ) ) && d.Lead( V2, 307, 153, Unanimous )
		&& ( !isOneContour || d.Sole( V1, Unanimous, 0 ) ) && d.Sole( V2, Unanimous, 0 );
}

static void NativePatternC6298( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto other = h2.Arc( 1 );
	if( !d.Guard() ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	// The count is added before the rules, so it is in the output even if one of them ends the
	// program.
	d.Add( contours );
	// The wide lead follows the same condition as the unanimous rules: a letter of two contours
	// cannot be given to the first variant here, however far it leads.
	if( !( ( contours != 1 || d.Lead( V1, 819, 614 ) ) && d.Lead( V2, 819, 614 )
		&& UnanimousRules( d, contours == 1 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The shape of the plain arc is measured just when the letter is one contour, as the first
	// grapheme has to be. A mark or a fragment would otherwise spoil the outline.
	d.Add( contours == 1 ? ArcMaxStrictness( h1, 1, d.LineThickness() ) : Undefined );
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( 120, -120 ), d.LineThickness() ) : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( other->Last(), other->First() ) / other->Height() : Undefined );
}

// Three struct patterns, of which the last is not looked at.
static void NativePatternC6300( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The wide lead of the first variant counts only if the frame is tall enough beside a small
	// letter, so a small piece of writing does not win by it.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.FrameHeight() > Part( 819, SmallLetterHeight( d ) ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 100, -100 ), d.FrameWidth() ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

// The second grapheme: a stem (1), from which a stroke (2) starts.
static void NativePatternC6301( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), stroke = h2.Segment( 2 );
	// Either variant can win by a wide lead. The narrow lead and the sole result can decide for
	// the second alone; a first variant in that position goes on to the values.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}

	AddStandardWithoutLevels( d );
	// The two values belong together: the projection tells where along the stem the stroke starts,
	// the distance how far from the stem.
	d.Add( h2.IsPresent() ? ProjectionPointToSegment( stroke->First(), stem->GetSegment() ) : Undefined );
	d.Add( h2.IsPresent() ? stem->DistanceTo( stroke->First() ) / d.Height() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
}

static void NativePatternC6302( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the second variant can win by the wide lead here; a wide lead of the first is left to
	// the shared rules that follow.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 135, -90 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Length() / d.LineThickness() : Undefined );
}

// 2: the gap between a mark and the body under it, and the mark's height. A clean gap may decide first.
static bool AddDetachedMark( CDiffFrame& d )
{
	const TDistance line = d.LineThickness();
	CConnectedContour* const mark = OutermostContour( d, -90 );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The mark and the body must be the two contours that count at this size, must differ, and the
	// body must not be a mere fragment. Otherwise the result is still true: nothing has been
	// decided, and the caller goes on with two Undefined values in place.
	if( d.Tools()->NumberOfContours( line ) != 2 || sameContours( d.Extremum( -90 ), d.Extremum( 90 ) )
		|| !IsTallerThan( d, body, 307 ) )
	{
		d.AddUndefined( 2 );
		return true;
	}
	const CContourPixel below = body->Extremum( -90 ), above = mark->Extremum( 90 );
	const TDistance gap = LowerBy( below, above );
	if( gap > max( line, Px( 2 ) ) ) {
		// The rectangle leaves out the rows of both end pixels. With the mark ending at y 20 and
		// the body starting at y 26 it covers the rows 21 to 25. The gap is above Px( 2 ) here, so
		// there is room between them.
		const CImageRect between = newRect( CImagePoint( d.Rect().left, above.Point().y + 1 ),
			CImagePoint( d.Rect().right, below.Point().y - 1 ) );
		// Less than one line of strokes between mark and body makes the gap clean. The rule also
		// asks for some quality of the second variant and a limited one of the first. False tells
		// the caller to stop without the later values.
		if( !d.Prefer( V2, d.Tools()->GetVectorImage().LengthInRect( between ) < line
				&& d.Quality( V2 ) > Ratio( 0 ) && d.Quality( V1 ) < Ratio( 358 ) ) )
		{
			return false;
		}
	}
	// The gap is negative when the mark reaches lower than the top of the body, as a mark beside
	// it does.
	d.Add( { gap / d.FrameHeight(), mark->Height() / d.FrameHeight() } );
	return true;
}

// 5: what the plain arc leaves out at the top, and the shape of its upper end.
static void AddUpperEnd( CDiffFrame& d, const CCompoundRef& h )
{
	const auto arc = h.Arc( 1 );
	const auto serif = h.Segment( 2 );
	// The hypothesis must be present, since its arc is read without a test; the caller sees to
	// that and adds five Undefined values otherwise.
	d.Add( blackRemainderInRect( h, d.RelativeRect( 0, 0, 1024, 307 ) ) / d.Height() );
	const auto start = arc->GetStartPart( arc->Extremum( -150 ) );
	// The start part runs from the first point of the arc to its upper left extremum. A single
	// point has no bend and no tangent, and a closed part has no end to take a tangent at.
	if( start->HasOnlyOnePoint() || start->IsCircle() ) {
		d.AddUndefined( 2 );
	} else {
		d.Add( { start->MaxStrictness() / d.Height(), TangentAngle( start ) } );
	}
	// A serif that is not longer than Part( 102 ) of the height is treated as missing, as the
	// angle of so short a stroke says little.
	d.Add( serif.IsPresent() && serif->Length() > Part( 102, d.Height() ) ? serif->Angle() : Undefined );
	d.Add( LowerBy( arc->First(), arc->SafeRect().top ) / d.Height() );
}

// The second grapheme: the same arc (1) under a mark (3), whose first alternative is an arc too.
static void NativePatternC6303( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The mark is a compound with alternatives, and this reads the arc of the first one. If
	// another alternative was found, the arc is missing although h2 is present, which is why the
	// last values test both.
	const auto arc = h2.Arc( 1 ), mark = h2.Compound( 3 ).Arc( 1 );
	if( !d.Guard() ) {
		return;
	}
	const int vote = VoteWithRasterHandicap( d );
	d.Add( CFixedNumber( vote ) );
	// A wide lead needs a vote on the side of its variant, a narrow one the full 3 or -3. A vote
	// of 2 thus lets the first variant win by the wide lead but not by the narrow one. The first
	// variant's narrow lead also has the higher second limit, 256 against 153.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && vote > 0 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && vote < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 256 ) && vote == 3 ) && d.Prefer( V2, d.Leads( V2, 307, 153 ) && vote == -3 )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	// False means that a clean gap has decided for the second variant, so the values about the arc
	// and the mark are no longer added.
	if( !AddDetachedMark( d ) ) {
		return;
	}
	if( h1.IsPresent() ) {
		AddUpperEnd( d, h1 );
	} else {
		d.AddUndefined( 5 );
	}
	if( h2.IsPresent() && mark.IsPresent() ) {
		d.Add( mark->DistanceTo( arc->First() ) / d.Height() );
		// The right edge is taken from the part of the arc after its top, so its start does not
		// count. The value is positive when that edge lies to the right of the mark's first point.
		d.Add( RighterBy( arc->GetEndPart( arc->Top() )->SafeRect().right, mark->First() ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6304( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The narrow lead of the first variant counts only if its hypothesis leaves no black over in
	// the whole rectangle, as a leftover may be the mark or tail of the second grapheme.
	if( !( d.Guard() && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && blackRemainderInRect( h1, d.Rect() ) == 0 )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	AddScores( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	// Both shares are kept because the third value is their difference. With 0.9 and 0.7 the
	// values are 0.9, 0.7 and 0.2.
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1, covered2, covered1 - covered2 } );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameHeight() ) );
}

// The second grapheme has a curved mark (3).
static void NativePatternC6305( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !d.Guard() ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// Unlike NativePatternC6298, this chain has no wide lead for the second variant, which has to
	// win through the unanimous rules.
	if( !( ( contours != 1 || d.Lead( V1, 819, 614 ) ) && UnanimousRules( d, contours == 1 ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { TangentAngle( mark ), mark->Width() / d.Height(), mark->RightDimentionlessLinearity() } );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6306( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	const TDistance line = d.LineThickness();
	// True means that the upper right and the lower left end lie on different contours, so the
	// letter is not in one piece between them.
	d.Add( !sameContours( d.Extremum( -45 ), d.Extremum( 135 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -45 ), line ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), line ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( ArcMaxStrictness( h1, 1, line ) );
}

// The second grapheme: two arcs (1, 2).
static void NativePatternC6308( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	if( h2.IsPresent() ) {
		// The length is divided by the thickness of the top half and not by that of the whole
		// letter, so a lower half of another weight does not change it.
		d.Add( second->TotalLength() / tools->ThicknessInRect( d.Frame().TopHalf() ) );
		d.Add( TangentAngle( second ) );
		// A closed first arc has no free end, so its tangent angle is replaced by Undefined.
		d.Add( !first->IsCircle() ? TangentAngle( first ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
}

// The second grapheme has an accent (4).
static void NativePatternC6309( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameWidth() ) );
	d.Add( { SegmentBend( h2, 4 ), SegmentAngle( h2, 4 ) } );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

// How far the farther start of the two strokes lies from the line between their ends, by that line's length.
static CFixedNumber PeakSteepness( const CSegmentRef& left, const CSegmentRef& right )
{
	// The ends of the strokes must differ, because the length between them is the divisor; the
	// caller compares their point indices first. With ends 20 apart and starts 8 and 10 away from
	// the line, the result is 10 / 20, a half.
	const CImageSegment base( left->Last(), right->Last() );
	return max( NonSignedDistanceFromPointToSegment( left->First(), base ),
		NonSignedDistanceFromPointToSegment( right->First(), base ) ) / preciseDistance( base );
}

// The second grapheme: an arc (2) under a peak of two strokes (4, 5).
static void NativePatternC6310( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto left = h2.Segment( 4 ), right = h2.Segment( 5 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	const bool has2 = h2.IsPresent();
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	CConnectedContour* const body = BodyUnderMark( d );
	// A null body means that no body was found under a mark, and then there is no right side to
	// measure.
	d.Add( body != nullptr ? WhiteHillOf( SideOf( d, body, -45, 45 ), 180, d.FrameWidth() ) : Undefined );
	// Equal indices mean that the arc starts at the very point where the left stroke ends. The
	// test is exact; points that are merely close do not count.
	d.Add( has2 ? arc->SourcePointIndex() == left->DestPointIndex() : Undefined );
	d.Add( has2 ? right->LeftDimentionlessLinearity() + left->RightDimentionlessLinearity() : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->WhiteSegmentsLength() / d.Width() : Undefined );
	d.Add( has2 ? RighterBy( arc->First(), arc->Left() ) / arc->Width() : Undefined );
	// The peak is measured only if it stands apart from the arc. Strokes that share points with
	// the arc are part of its line, and strokes with one common end leave no base to divide by.
	d.Add( has2 && !hasCommonPoints( arc, left ) && !hasCommonPoints( arc, right )
		&& left->DestPointIndex() != right->DestPointIndex() ? PeakSteepness( left, right ) : Undefined );
}

static void NativePatternC6311( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto other = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const auto left = d.GetContourPart( 90, -90 );
	d.Add( left->IsDefined() ? SafeRectWidth( left->Rect() ) / SafeRectHeight( left->Rect() ) : Undefined );
	// The limit is 0 here, where other programs ask for a hill of some pixels or a line, so even a
	// shallow hollow in the left side gets a value.
	d.Add( HasWhiteHill( left, 180, 0 ) ? WhiteHillWidthByNeck( left, 180 ) : Undefined );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( h2.IsPresent() ? LowerBy( other->First(), other->Top() ) / other->Height() : Undefined );
}

// The second grapheme: an arc (1) with an accent (3).
static void NativePatternC6312( CProgramState& state, CTypifiedObjectBase* out )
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

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
	// True means that the accent ends exactly where the arc starts, so the two were drawn or found
	// as one line.
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->SourcePointIndex() == h2.Segment( 3 )->DestPointIndex() : Undefined );
	d.Add( SegmentAngle( h2, 3 ) );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

static void NativePatternC6313( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 102, TwoWeights ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	// The white is measured in the right half alone, where the arc is open. The value comes before
	// the scores, which moves their places against programs that begin with them.
	d.Add( d.White( h1, h2, d.Rect().RightHalf(), d.Height() ) );
	AddScores( d );
}

static void NativePatternC6314( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The chain differs from that of NativePatternC6313 in one place: the wide lead can decide for
	// the first variant only.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( 307, 102, TwoWeights ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	AddScores( d );
}

// Four pairs take their program through SameAs by its number, and none of these numbers is a key
// of this table. A change to a program above therefore does not change those entries.
extern const CNativePatterns Patterns = {
	{ 6295, NativePatternC6295 }, { 6296, SameAs( 6284 ) }, { 6297, SameAs( 6279 ) }, { 6298, NativePatternC6298 },
	{ 6299, SameAs( 5801 ) }, { 6300, NativePatternC6300 }, { 6301, NativePatternC6301 },
	{ 6302, NativePatternC6302 }, { 6303, NativePatternC6303 }, { 6304, NativePatternC6304 },
	{ 6305, NativePatternC6305 }, { 6306, NativePatternC6306 }, { 6307, SameAs( 6292 ) },
	{ 6308, NativePatternC6308 }, { 6309, NativePatternC6309 }, { 6310, NativePatternC6310 },
	{ 6311, NativePatternC6311 }, { 6312, NativePatternC6312 }, { 6313, NativePatternC6313 },
	{ 6314, NativePatternC6314 } };

} // namespace Native::C6295_OpenArcAgainstOthers
