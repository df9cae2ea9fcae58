// A stem crossed by a bar against letters with dots, marks and lead-in strokes, which often make contours of their own.
#include "CrossedStem.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5647_CrossedStemAgainstDottedLetters {

// Short of a clear lead, the second variant wins only if it covers the whole image.
static void NativePatternC5647( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Kept as a lambda so that the remainder is computed only after the second variant has passed
	// the lead or sole test in front of it. Zero means that the variant leaves no black of the
	// image uncovered.
	const auto secondCoversAll = [&] { return blackRemainderInRect( h2, d.Rect() ) == 0; };
	if( !d.Guard() ) {
		return;
	}
	// Coverage and vote are added ahead of the rules, so they are already in place when a rule
	// ends the pattern early.
	AddCoveredOr0( d );
	d.AddVote();
	if( !( ExactFitRules( d ) && d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && secondCoversAll() )
		&& d.Sole( V1, Unanimous, 0 ) && d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && secondCoversAll() ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddBlackAndWhite( d, h1, h2 );
	// Direction 100 points almost straight down, leaning slightly left, so this is how far the
	// lowest part of the outline lies from the right edge of the frame.
	d.Add( RighterBy( d.Frame().right, d.Extremum( 100 ) ) / d.FrameWidth() );
	AddSeparateContours( d, 100, -100 );
	d.Add( StemBendOf( h1 ) );
}

static void NativePatternC5648( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && ExactFitRules( d ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	AddAgainstMarkedLetter( d );
	AddStemAndBarStarts( d, h1 );
}

// Of three struct patterns only the first two are looked at.
static void NativePatternC5649( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	// Black is compared in both directions, each variant against the other, while white is
	// compared one way only. The order inside the braces fixes the order of the three features.
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Angle() : Undefined );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Angle() : Undefined );
}

static void NativePatternC5650( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( StemBendOf( h1 ) );
	d.Add( h1.IsPresent() ? h1.Segment( 2 )->Angle() : Undefined );
	d.Add( ArmsBendOf( h1 ) );
	// The part from -135 to -45 is the top edge, and direction 90 looks for a hollow going down
	// from it, scaled by the frame height.
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

// The second grapheme: two arcs (1, 2) under two optional dots (4, 5).
static void NativePatternC5652( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), slant = h1.Segment( 2 );
	if( !( d.Guard() && InclusiveRules( d, Weights ) ) ) {
		return;
	}

	const TDistance height = d.Height();
	const CImageRect upperHalf = d.Rect().TopHalf();
	// The comparison needs both variants. With one missing, the other branch still adds three
	// features: two remainders and the white length of the first variant in the upper half.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.White( h1, h2, upperHalf, height ), d.Black( h2, h1 ), d.Black( h1, h2 ) } );
	} else {
		d.Add( { RestOf( d, h1, height ), RestOf( d, h2, height ) } );
		d.Add( h1.IsPresent() ? whiteLengthInRect( h1, upperHalf ) / height : Undefined );
	}
	// Compares how low the two halves of the character reach; the value is positive when the right
	// half goes lower and negative when the left one does.
	d.Add( LowerBy( RightHalfExtremum( d, 80 ), LeftHalfExtremum( d, 120 ) ) / d.FrameHeight() );
	// One distance serves two scales. A stem ending 12 below the slant gives 12 / 60 = 0.2 of a
	// character 60 high, and 12 / 48 = 0.25 of a stem 48 high. The lambda reads both strokes, so
	// it may be called only when the first variant is present.
	const auto foot = [&] { return LowerBy( stem->Last(), slant->Bottom() ); };
	d.Add( h1.IsPresent() ? foot() / height : Undefined );
	d.AddQualities();
	d.AddConfidences();
	if( h1.IsPresent() ) {
		d.Add( ArmsBendOf( h1 ) );
		d.Add( stem->RightDimentionlessLinearity() );
		d.Add( slant->Angle() );
		d.Add( foot() / stem->Height() );
	} else {
		d.AddUndefined( 4 );
	}
	// Adds exactly two features, one for each dot, present or not. The gap runs from the dot's
	// bottom to the higher arc: arc tops at 40 and 46 with a dot ending at 34 give 6, or 0.1 of a
	// height of 60. A dot reaching below that top gives a negative value.
	for( const CPointRef& dot : { h2.Point( 4 ), h2.Point( 5 ) } ) {
		d.Add( h2.IsPresent() && dot.IsPresent()
			? LowerBy( min( h2.Arc( 1 )->Rect().top, h2.Arc( 2 )->Rect().top ), dot->Rect().bottom ) / height
			: Undefined );
	}
}

// The second grapheme: an arc (1), a stroke (2) that goes on from its end, and a bar (3). A lead of the first variant
// counts only in a character of one contour.
static void NativePatternC5654( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), stroke = h2.Segment( 2 ), bar = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 2 ) );
	d.Add( contours );
	// The rules go from near-certain fit to majority and then unanimous leads, and the first that
	// decides ends the chain. The closing Sole rule names no variant and does not look at the
	// contours.
	if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 798 ) && d.Quality( V2 ) < Ratio( 102 ) && d.Vote() > 0
			&& contours == 1 )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && contours == 1 ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 1 )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( h1.IsPresent() ? stem->RightDimentionlessLinearity() : Undefined );
	d.Add( RightDeviationOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
	if( h2.IsPresent() ) {
		// The link runs from the end of the arc to the start of the stroke. The feature is the
		// clockwise angle between the stroke and this link, so it shows a bend or a step where the
		// two join.
		const TDirection link = SafeSegmentAngle( { h2.Arc( 1 )->Last(), stroke->First() } );
		d.Add( CFeature::Angle( AngleClockWise( stroke->Angle(), link ) ) );
	} else {
		d.Add( Undefined );
	}
	if( h1.IsPresent() && h2.IsPresent() ) {
		// Whether the strokes meet is a feature of its own, so strokes that stay apart give false
		// and Undefined, while a missing variant gives Undefined twice.
		const bool meet = hasCommonPoints( stem, bar );
		d.Add( meet );
		d.Add( meet ? ProjectionPointToSegment( bar->Last(), stem->GetSegment() ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5655( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The contour count goes in before the rules, so it is recorded even if they settle the choice
	// and the remaining features are skipped.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() ? h2.Segment( 4 )->RightDimentionlessLinearity() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

// The second grapheme: a leg (1) and a stroke (7) that may lead into it.
static void NativePatternC5656( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h1.Segment( 3 ), leg = h2.Segment( 1 ), lead = h2.Segment( 7 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// This extra rule for the first variant runs before the common vote rules. It asks for a
	// single contour and for less uncovered black in the left half than one line thickness; that
	// remainder is computed only after the cheaper tests hold.
	if( !( d.Prefer( V1, d.IsSole( V1, Unbacked, 532 ) && contours == 1
			&& blackRemainderInRect( h1, d.Rect().LeftHalf() ) < line )
		&& VoteRules( d, { .SoleAbove = 0 } ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() && h2.IsPresent() ? LowerBy( leg->Last(), bar->Last() ) / leg->Height() : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( bar ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( lead->Length() / line );
		// The join is tested by point index, not by distance: the lead must end in the very point
		// where the leg starts. Otherwise the angle between them is left Undefined, though the
		// length of the lead is still added.
		const bool leadsIn = lead->DestPointIndex() == leg->SourcePointIndex();
		d.Add( leadsIn );
		d.Add( leadsIn ? CFeature::Angle( AngleClockWise( lead->Angle(), leg->Angle() ) ) : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, line ) );
}

static void NativePatternC5658( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	AddBlackAndWhite( d, h1, h2 );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	AddSeparateDots( d, h2 );
}

// The lower left corner of the outline. While it lies too far right it is sought more and more to the left.
static CContourPixel LowerLeftCorner( const CDiffFrame& d )
{
	// An undefined corner is returned at once, without trying further directions. With a limit of
	// 30, a corner 40 from the left edge at direction 135 is rejected, and one 12 away at 150 is
	// taken. If both lie too far right, the result for 170 is returned unchecked.
	for( const TDirection direction : { 135, 150 } ) {
		const CContourPixel corner = d.Extremum( direction );
		if( !corner.IsDefined() || RighterBy( corner, d.Frame().left ) <= Part( 307, d.FrameWidth() ) ) {
			return corner;
		}
	}
	return d.Extremum( 170 );
}

// 6: the stem's foot below the slant's end, the directions of both, and the shortcut that the image offers from the
// top of the slant to the foot.
static void AddFootGeometry( CDiffFrame& d, const CCompoundRef& h )
{
	// The caller must make sure that the variant is present, since its strokes are dereferenced
	// without a test. The crossing is the end of the slant projected onto the stem.
	const auto stem = h.Segment( 1 ), slant = h.Segment( 2 ), bar = h.Segment( 3 );
	const CImagePoint crossing = stem->ProjectionOf( slant->Last() ), foot = stem->Last();
	d.Add( LowerBy( foot, crossing ) / d.Height() );
	// If the slant ends level with the foot, the two points coincide and there is no direction to
	// measure.
	d.Add( crossing == foot ? Undefined : SafeSegmentAngle( { crossing, foot } ) );
	d.Add( stem->Angle() );
	d.Add( slant->Angle() );
	d.Add( LowerBy( stem->SafeRect().bottom, max( slant->Rect().bottom, bar->Rect().bottom ) ) / d.Height() );
	CCalligraphLinearObject* const way = d.Tools()->GetShortestWay( slant->First(), foot );
	// The route along the strokes is the slant's start to the crossing, then down to the foot.
	// With legs of 40 and 30 it is 70; a way of 55 through the image saves 15, or 0.15 of a height
	// of 100. No way, or one that is not shorter, counts as zero and not as Undefined.
	const TDistance detour = DistanceBetweenPoints( foot, crossing )
		+ DistanceBetweenPoints( slant->First(), crossing );
	d.Add( way->IsDefined() && way->TotalLength() < detour
		? ( detour - way->TotalLength() ) / d.Height() : Ratio( 0 ) );
}

static void NativePatternC5659( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// The corner is used twice: for its height above the bottom of the frame and as the far end of
	// the bottom edge below. It may be undefined, so the first use tests it and the second tests
	// the contour part that results.
	const CContourPixel corner = LowerLeftCorner( d );
	d.Add( corner.IsDefined() ? LowerBy( d.Frame().bottom, corner ) / d.FrameHeight() : Undefined );
	if( h1.IsPresent() ) {
		AddFootGeometry( d, h1 );
	} else {
		d.AddUndefined( 6 );
	}
	const auto bottom = d.Tools()->GetContourPart( d.Extremum( 45 ), corner );
	// The extent is recorded only while the downward convexity of the edge is broken by less than
	// the threshold; a more broken edge gives Undefined.
	d.Add( bottom->IsDefined() && bottom->ConvexityDownCrash() < Part( 204, d.FrameHeight() )
		? bottom->Extent( 90 ) / d.FrameHeight() : Undefined );
}

static void NativePatternC5660( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	const TDistance line = d.LineThickness(), width = d.FrameWidth();
	// Both sides are treated as mirror images: black hills are sought outwards, 0 on the right and
	// 180 on the left, and white hills inwards, with the directions swapped. The right side also
	// gets a hill height, which makes four features against three.
	const auto right = d.GetContourPart( -60, 45 );
	d.Add( UpCrashOf( right, width ) );
	d.Add( BlackHillOf( right, 0, width ) );
	d.Add( WhiteHillCountOf( right, 180, line ) );
	d.Add( WhiteHillOf( right, 180, width ) );
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( UpCrashOf( left, width ) );
	d.Add( BlackHillOf( left, 180, width ) );
	d.Add( WhiteHillCountOf( left, 0, line ) );
}

// The second grapheme: an arc (2), a mark (3) that may run into the strokes of the first, and an optional stroke (5).
static void NativePatternC5661( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), bar = h1.Segment( 3 ), mark = h2.Segment( 3 ), stroke = h2.Segment( 5 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The majority lead applies to either variant, but a unanimous lead of the first one counts
	// only with a single contour. The second variant's unanimous lead has no such condition.
	if( !( d.Lead( 819, 614, Majority ) && d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && contours == 1 )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	if( h1.IsPresent() && h2.IsPresent() ) {
		// The stem comes first and the bar second, so each angle keeps its own position. A stroke
		// that does not touch the mark gives Undefined.
		for( const CSegmentRef& own : { stem, bar } ) {
			d.Add( hasCommonPoints( own, mark )
				? CFeature::Angle( AngleClockWise( own->Angle(), mark->Angle() ) ) : Undefined );
		}
		// Stricter than the common points tested above: the mark must start in the same point as
		// the stem or the bar.
		d.Add( stem->SourcePointIndex() == mark->SourcePointIndex()
			|| bar->SourcePointIndex() == mark->SourcePointIndex() );
	} else {
		d.AddUndefined( 3 );
	}
	if( h1.IsPresent() ) {
		d.Add( h1.Segment( 2 )->Angle() );
		d.Add( h1.Segment( 5 ).IsPresent() );
		d.Add( LowerBy( stem->Last(), bar->Last() ) / stem->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	const TDistance line = d.LineThickness();
	d.Add( h2.IsPresent() && stroke.IsPresent() ? stroke->Length() / line : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -150, -30 ), 90, line ) );
	const auto bottom = d.GetContourPart( 45, 150 );
	// The lower bound on the divisor keeps a very narrow bottom edge from causing a division by
	// zero or a huge ratio.
	d.Add( bottom->IsDefined()
		? bottom->WhiteHillHeight( -90 ) / max( SafeRectWidth( bottom->Rect() ), Px( 1 ) ) : Undefined );
	d.Add( h2.IsPresent() ? d.Turn( h2.Arc( 2 ), line, true ) : Undefined );
}

// Nine of the numbers have no function of their own and refer through SameAs to the number of
// another pattern; four of them, 5662, 5663, 5665 and 5666, share 5410. A change meant for just
// one of these needs a separate function and entry.
extern const CNativePatterns Patterns = {
	{ 5647, NativePatternC5647 }, { 5648, NativePatternC5648 }, { 5649, NativePatternC5649 },
	{ 5650, NativePatternC5650 }, { 5651, SameAs( 5404 ) }, { 5652, NativePatternC5652 }, { 5653, SameAs( 5632 ) },
	{ 5654, NativePatternC5654 }, { 5655, NativePatternC5655 }, { 5656, NativePatternC5656 },
	{ 5657, SameAs( 5624 ) }, { 5658, NativePatternC5658 }, { 5659, NativePatternC5659 },
	{ 5660, NativePatternC5660 }, { 5661, NativePatternC5661 }, { 5662, SameAs( 5410 ) }, { 5663, SameAs( 5410 ) },
	{ 5664, SameAs( 5495 ) }, { 5665, SameAs( 5410 ) }, { 5666, SameAs( 5410 ) }, { 5667, SameAs( 5413 ) } };

} // namespace Native::C5647_CrossedStemAgainstDottedLetters
