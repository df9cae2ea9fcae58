// The first grapheme is a loop (1) with a tail (2) that runs down on its right. It is told from stems with bowls, from
// single rings, from two open arcs, and from descenders. A loop that has run together makes the upper half thicker.
#include "LoopWithTail.h"
#include "RecurringRuns.h"
#include "SubElementFeatures.h"
#include "TwoRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6000_LoopWithTailAgainstBowls {

// Against two legs (1, 2).
static void NativePatternC6000( CProgramState& state, CTypifiedObjectBase* out )
{
	// The frame serves one pair of candidates: V1 and h1 belong to the loop, V2 and h2 to its
	// rival. Either hypothesis may be missing, so a method asks IsPresent() before it goes into
	// one, or passes the reference on to a helper.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The && chain runs from left to right and ends at the first call that returns false. The
	// order of the rules is therefore their priority, and the features below are added only for a
	// pair that no rule has stopped.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( { SegmentBend( h2, 1 ), SegmentBend( h2, 2 ) } );
	AddBlackOrOwnRest( d, h2, h1 );
	AddScoresWithStructDifference( d );
}

// Against a stem (1) with two bowls.
static void NativePatternC6001( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( SegmentBend( h2, 1 ) );
	// Beyond-each-other lengths need both structures. With one missing, the gaps of h2 and the
	// rest of h1 stand in, by the height. Either branch adds two features, so those that follow
	// keep their places in the vector.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	} else {
		d.Add( { GapsOf( d, h2, d.Height() ), RestOf( d, h1, d.Height() ) } );
	}
	const auto right = d.GetContourPart( -45, 45 );
	// A hollow that reaches half the frame's width or more is no dent, and gives Undefined. In a
	// frame 40 wide and 60 high, a hollow of 12 with a crash of 6 gives 6 / 60 = 0.1, while a
	// hollow of 20 already fails the strict comparison.
	d.Add( right->IsDefined() && right->WhiteHillHeight( 180 ) < Part( 512, d.FrameWidth() )
		? right->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	AddScoresWithStructDifference( d );
}

// Against a stem (1) with one bowl (2).
static void NativePatternC6002( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The parts are asked for before it is known whether the hypotheses exist. That holds only
	// because each is gone into behind the IsPresent() of its own hypothesis further down.
	const auto loop = h1.Arc( 1 );
	const auto stem = h2.Segment( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( h1.IsPresent() ? d.Turn( loop, Part( 256, loop->Width() ), true ) : Undefined );
	// Near 0 the bowl comes back to the end of the stem. With a stem 30 long whose last point is 6
	// away from the bowl, the feature is 6 / 30 = 0.2.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->DistanceTo( stem->Last() ) / stem->Length() : Undefined );
	AddScoresWithStructDifference( d );
}

// Against an open arc (1) with an optional stroke (3).
static void NativePatternC6003( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	// On the qualities only the arc can win here; a lead of the loop passes on to the weights,
	// whose rule names no side.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( 204, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	d.AddQualities();
	d.AddConfidences();
	// Direction 130 points down and to the left, yet a long tail on the right may still lie
	// furthest that way: a left point at x 0, y 40 reaches about 31 along it, a tail end at x 10,
	// y 60 about 40. Searching the left half keeps the start of the stretch on the left side.
	d.Add( UpCrashOf( tools->GetContourPart( LeftHalfExtremum( d, 130 ), d.Extremum( -120 ) ), d.FrameHeight() ) );
	AddCoveredOr0( d );
	if( h2.IsPresent() ) {
		d.Add( DistanceBetweenPoints( arc->First(), arc->Last() ) / arc->Height() );
		// Positive where the arc ends below its own centre. For an arc 40 high with its centre at
		// y 20 and its last point at y 34 this is 14 / 40 = 0.35.
		d.Add( LowerBy( arc->Last(), SafeRectCenter( arc->Rect() ) ) / arc->Height() );
		// The stroke is optional within a present hypothesis, so it needs a check of its own.
		// Together with the two features above this makes three, the number the other branch fills
		// with Undefined.
		d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->Length() / arc->Height() : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
}

// How far the loop is open. A large one that is closed and has no gaps wins late.
static void NativePatternC6004( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority )
		&& WeakMixedRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	AddLoopOpening( d );
	// Stands last so that the vector is complete whatever the rule decides. Nothing follows, so
	// its result is not needed.
	ClosedLoopRule( d, 102 );
}

// ---- Against a single ring (1), which may be open and begin with a curl

// The dent in the whole outline of a tall contour, in lines.
static CFeature DentAllRound( const CDiffFrame& d, const CCompoundRef& h )
{
	const CContourPixel top = d.Extremum( -90 );
	// From the top pixel to the pixel just before it is one full turn, which gives the whole
	// outline as a single stretch.
	const auto outline = d.Tools()->GetContourPart( top, top.BackwardNPixels( 1 ) );
	// The presence of h is tested first because its arc is gone into next. A ring with gaps, a low
	// outline or a second contour gives Undefined, since the dent would then not be that of one
	// closed shape. A crash of 6 with a line of 4 gives 1.5.
	return h.IsPresent() && h.Arc( 1 )->IsCircle() && whiteLengthInRect( h, d.Rect() ) == 0 && outline->IsDefined()
			&& SafeRectHeight( outline->Rect() ) > Part( 512, d.FrameHeight() )
			&& d.Tools()->NumberOfContours( Px( 2 ) ) == 1
		? outline->ConvexityUpCrash() / d.LineThickness() : Undefined;
}

// The opening of a ring together with its widest gap, by its width.
static CFixedNumber OpeningOf( CCalligraphArc* ring )
{
	const CImageSegment jump = ring->MaxJump();
	// The smaller of the two measures counts, so a ring whose ends nearly meet is not called open
	// for a long tangent alone. With a tangent of 12, ends 8 apart, a widest gap of 4 and a width
	// of 40 the result is ( 8 + 4 ) / 40 = 0.3; an undefined gap adds 0.
	const TDistance opening =
		min( preciseDistance( ring->Tangent() ), DistanceBetweenPoints( ring->First(), ring->Last() ) );
	return ( opening + ( jump.IsDefined() ? preciseDistance( jump ) : Px( 0 ) ) ) / ring->Width();
}

// The loop wins where the open ring curls like one, or fits badly what the loop and its tail explain well.
static void OpenRingRules( CDiffFrame& d )
{
	// Loop, tail and ring are gone into below without a test, so the caller must have made sure
	// that both hypotheses are present.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h1.Arc( 1 ), tail = h1.Arc( 2 ), ring = h2.Arc( 1 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const TDistance line = d.LineThickness(), quarter = Part( 256, d.Height() );
	// The curl must be longer than four lines, the tangent over about a fifth of the height, and
	// the ring must end at its own leftmost point. With a line of 4 and a height of 60 that means
	// a curl above 16 and a tangent above about 12. The second rule is tried only if this one does
	// not fire.
	d.Prefer( V1, q1 > Ratio( 460 ) && q2 < Ratio( 317 ) && ring->HasStartCurl()
			&& ring->StartCurl()->TotalLength() > 4 * line
			&& preciseDistance( ring->Tangent() ) > Part( 204, d.Height() )
			&& ring->DestPointIndex() == ring->FindExtremum( 180 ) )
		&& d.Prefer( V1, q1 > Ratio( 512 ) && q2 < Ratio( 307 ) && loop->IsCircle() && loop->WhiteSegmentsLength() == 0
			&& loop->Rect().DiagonalLength() > quarter && loop->DistanceTo( tail->Last() ) > quarter
			&& blackRemainderInRect( h2, d.Rect() ) > line && ring->MaxStrictness() > min( line, Px( 4 ) ) );
}

// Decides at two points: clear rings before the long run of features, and open rings that look
// like the loop after it, through OpenRingRules(). Between them, each measure that suits only a
// closed or only an open ring is Undefined for the other kind.
static void NativePatternC6005( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// The bound on the strictness never falls below two pixels, so with a line of 1 a ring may
	// still stray by less than 2. The ring is read only after the qualities have passed. The
	// second rule needs no good ring, but a loop that is absent or leaves more than half the width
	// in black; h1 is tested for presence before its remainder is taken.
	if( !( d.Prefer( V2, q2 > Ratio( 512 ) && q1 < Ratio( 307 ) && ring->IsCircle()
			&& blackRemainderInRect( h2, d.Rect() ) == 0 && ring->MaxStrictness() < max( line, Px( 2 ) ) )
		&& d.Prefer( V2, d.Vote() == -3 && q2 > Ratio( 163 ) && q1 < Ratio( 10 )
			&& ( !h1.IsPresent() || blackRemainderInRect( h1, d.Rect() ) > Part( 512, d.Width() ) ) )
		&& WeightsRules( d ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	const auto left = d.GetContourPart( 120, -135 );
	// Both hollows must be small before the dent is measured. With a line of 4 and a frame 60
	// high, hollows of 3 and 29 still pass, while 4 in the first direction or 30 in the second
	// gives Undefined.
	d.Add( left->IsDefined() && left->WhiteHillHeight( -90 ) < line
			&& left->WhiteHillHeight( 90 ) < Part( 512, d.FrameHeight() )
		? left->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	d.Add( DentAllRound( d, h2 ) );
	// Without h2 both flags are false, so a missing ring is not taken for an open one. The
	// features below rely on these three states, and the flag itself is Undefined when there is no
	// ring to judge.
	const bool isClosed = h2.IsPresent() && ring->IsCircle(), isOpen = h2.IsPresent() && !isClosed;
	d.Add( ArcMaxStrictness( h2, 1, d.Width() ) );
	d.Add( isOpen ? OpeningOf( ring ) : Undefined );
	d.Add( h2.IsPresent() ? isClosed : Undefined );
	d.Add( isClosed ? LowerBy( d.Rect().bottom, ring->Bottom() ) / d.Height() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( h1.Arc( 2 )->Bottom(), h1.Arc( 1 )->Bottom() ) / d.Height() : Undefined );
	d.Add( isOpen && ring->HasStartCurl() ? ring->StartCurl()->TotalLength() / line : Undefined );
	d.Add( isOpen ? ring->HasStartCurl() : Undefined );
	// This test is what OpenRingRules() relies on when it goes into the loop and the ring. The
	// call stands after the last feature, so a decision there leaves the vector whole.
	if( h1.IsPresent() && isOpen ) {
		OpenRingRules( d );
	}
}

// ---- Against the others

static void NativePatternC6006( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// The counterpart of NativePatternC6003: there the qualities may decide for V2 only, here for
	// V1 only, while the rules on the weights are the same.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( 204, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 130, -130 ), d.FrameWidth() ) );
}

// The side is there, and has no dent of half a line.
static bool IsSmooth( const CDiffFrame& d, CSingleContourPart* side )
{
	// An undefined side is not smooth, so it can't support a win of the loop. With a line of 4 the
	// crash must stay under 2.
	return side->IsDefined() && side->ConvexityUpCrash() < Part( 512, d.LineThickness() );
}

// Against a winding stroke (1) with an optional arc (3), whose right side is dented.
static void NativePatternC6007( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const auto right = d.GetContourPart( -45, 80 );
	d.Add( right->IsDefined() && right->WhiteHillHeight( 180 ) < Part( 512, d.FrameWidth() )
		? right->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	// The limit is a full line, twice that of IsSmooth(). With a line of 4, a crash of 3 is
	// neither smooth nor dented, and then no lead counts for either side.
	const auto isDented = [&] { return right->IsDefined() && right->ConvexityUpCrash() > d.LineThickness(); };
	// A lead alone is not enough: the loop also needs a smooth right side and the winding stroke a
	// dented one. The qualities are tried for both before the weights, and a lead that the side
	// does not support passes on to the next rule.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && IsSmooth( d, right ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isDented() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && IsSmooth( d, right ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isDented() ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent() ? h2.Arc( 3 )->TotalLength() / h2.Arc( 1 )->Height() : Undefined );
	AddScoresWithStructDifference( d );
	AddPlainDiffLevels( d );
}

// 2: how thick the wall between the right side and the hole of a closed ring is where it is thinnest, and how far below
// the ring's centre that is.
static void AddThinnestWall( CDiffFrame& d, const CCompoundRef& h, CSingleContourPart* right )
{
	CImageTools* const tools = d.Tools();
	const auto ring = h.Arc( 1 );
	if( !( h.IsPresent() && ring->IsCircle() && right->IsDefined() ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const CImagePoint centre = SafeRectCenter( ring->Rect() );
	// The hole is sought upwards from the ring's centre, and the first change from white to black
	// is its edge. A black centre offers no white to start from and leaves the pixel undefined.
	const CContourPixel inner = tools->IsPixelBlack( centre ) ? CContourPixel()
		: tools->FindContourPixelFromWhiteToBlack( CImageLine( centre, -90 ) );
	// If that edge lies on the contour that also carries the outer outline, the hole is open to
	// the outside in the image, even though the arc counts as a circle. There is then no wall
	// between two contours to measure.
	if( !inner.IsDefined() || sameContours( inner, d.Extremum( -45 ) ) ) {
		d.AddUndefined( 2 );
		return;
	}
	// The shortest link between the right side and the hole's contour is the thinnest place. A
	// link of 3 with a line of 4 gives 0.75; its middle at y 34, under a centre at y 24 in a ring
	// 40 high, gives 10 / 40 = 0.25.
	const CImageSegment wall = shortest1( right, tools->GetContour( inner ) );
	d.Add( preciseDistance( wall ) / d.LineThickness() );
	d.Add( LowerBy( GetMiddlePoint( wall, 512 ), centre ) / ring->Height() );
}

// Against two arcs (1, 2) one above the other.
static void NativePatternC6008( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h1.Arc( 1 ), tail = h1.Arc( 2 ), upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	if( !d.Guard() ) {
		return;
	}
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( UpCrashOf( right, d.FrameHeight() ) );
	// The two arcs can win only on the weights, and only if neither is closed and the lower one
	// bulges by more than about 0.3 of its chord: over 6 for a chord of 20. The loop may also win
	// on the qualities, with a smooth right side in both cases.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && IsSmooth( d, right ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && IsSmooth( d, right ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && !upper->IsCircle() && !lower->IsCircle()
			&& lower->Curvature() > Part( 307, preciseDistance( lower->Chord() ) ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( SegmentPresence( h2, 3 ) );
	d.Add( h1.IsPresent() ? tail->Curvature() / preciseDistance( tail->Chord() ) : Undefined );
	AddCoveredOrUndefined( d );
	d.Add( h2.IsPresent() ? LowerBy( lower->Last(), lower->Top() ) / upper->Height() : Undefined );
	// A flat lower arc has no height to divide by, so it gives Undefined.
	d.Add( h2.IsPresent() && lower->Height() != 0 ? upper->Height() / lower->Height() : Undefined );
	d.Add( h1.IsPresent() && h2.IsPresent() ? RighterBy( loop->Right(), lower->Right() ) / d.Width() : Undefined );
	AddThinnestWall( d, h2, right );
	AddScoresWithStructDifference( d );
}

// The loop takes no more than half of the character's height.
static bool IsLoopSmall( const CDiffFrame& d )
{
	// Goes into the loop without a presence test, so callers put a lead of V1 before it in the
	// same && chain. In a character 60 high a loop of 30 still passes, one of 31 does not.
	return d.Hypothesis( 3 ).Arc( 1 )->Height() <= Part( 512, d.Height() );
}

// Against a bowl (1) that stands on the base line: the loop's size and place in the line.
static void NativePatternC6009( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto loop = h1.Arc( 1 ), tail = h1.Arc( 2 );
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && IsLoopSmall( d ) )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 614 ) && d.Leads( V2, 307, 153, Weights ) ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddBlackOrOwnRest( d, h2, h1 );
	AddCoveredOr0( d );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->Height() / d.Height() : Undefined );
	if( h1.IsPresent() ) {
		// Bends to either side cancel out, so a tail shaped like a wave comes near 0. With a
		// curvature of 8, an opposite one of 2 and a loop 20 high the feature is 6 / 20 = 0.3.
		d.Add( ( tail->Curvature() - tail->AntiCurvature() ) / loop->Height() );
		d.Add( AboveBaseLine( d, loop->Bottom() ) / loop->Height() );
		d.Add( loop->Height() / SmallLetterHeight( d ) );
	} else {
		d.AddUndefined( 3 );
	}
	d.AddRecognisers();
}

static void NativePatternC6010( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	AddUnguardedScores( d );
}

// Against an open arc: the loop must explain everything to win, and the arc does not where the top is thick. The vector
// is shorter by the struct difference without both structural results.
static void TellFromOpenArc( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const CHalfThicknesses thickness( d );
	// The top counts as thin up to about 1.3 times the lower half, since 1331 / 1024 is 1.3. With
	// a lower half of 4 the bound is 5.2: 5 is thin, and 6 hints at a loop that has run together.
	const bool isTopThin = thickness.Upper < Part( 1331, thickness.Lower );
	// A lambda rather than a value, because it goes into h1: the && in each rule evaluates it only
	// after the lead of V1 has held. The rule for a sole result asks for the presence of h1
	// itself.
	const auto explainsAll = [&] { return blackRemainderInRect( h1, d.Rect() ) == 0; };
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && explainsAll() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isTopThin )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && explainsAll() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isTopThin )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && ( !h1.IsPresent() || explainsAll() ) )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && isTopThin ) ) )
	{
		return;
	}
	d.Add( { d.BlackOrRest( h1, h2, h2, d.Width() ), d.BlackOrRest( h2, h1, h1, d.Width() ),
		d.WhiteOrGaps( h1, h2, h1, d.Width() ) } );
	d.Add( UpCrashOf( d.GetContourPart( -80, 80 ), d.FrameWidth() ) );
	// Useful only where V1 has a structural result but no hypothesis to measure. The thickness of
	// the upper half then stands in for the missing loop.
	d.Add( d.HasStruct( V1 ) && !h1.IsPresent() ? thickness.UpperByLower() : Undefined );
	AddScoresWithStructDifference( d );
}

static void NativePatternC6011( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() ) {
		TellFromOpenArc( d );
	}
}

// Against a bowl with a descending tail (2).
static void NativePatternC6012( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto tail = h2.Arc( 2 );
	// The only lead asked for is that of the loop on the weights. The rival has no rule of its own
	// in this method, however well it does.
	if( !( d.Guard() && d.Lead( V1, 307, 102, Weights ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	// A character that stands on the base line gives 1. One that is 60 high and hangs 20 below the
	// line has its top 40 above it, which gives 40 / 60, about 0.67.
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
	d.Add( h2.IsPresent() ? RighterBy( tail->Last(), tail->Left() ) / d.Width() : Undefined );
}

// Against a bowl with a descending stem (2): either wins only on its own side of the base line.
static void NativePatternC6013( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The line's thickness is the tolerance. With a line of 4, an end 3 below the base line gives
	// -1 and allows V1, one 10 below gives 6 and allows V2, and one exactly 4 below allows
	// neither.
	const auto descent = [&]( CY y ) { return BelowBaseLine( d, y ) - d.LineThickness(); };
	// Under a lead, the end of the winner's own tail or stem is tested. The rules for a sole
	// result take the bottom of the frame instead, which needs no hypothesis.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && descent( h1.Arc( 2 )->Bottom() ) < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && descent( h1.Arc( 2 )->Bottom() ) < 0 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && descent( h2.Segment( 2 )->Last() ) > 0 )
		&& d.Prefer( V1, d.IsSole( V1, Unanimous ) && descent( d.Frame().bottom ) < 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous ) && descent( d.Frame().bottom ) > 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 90 ), d.FrameWidth() ) );
	d.Add( { SegmentPresence( h2, 4 ), SegmentLeftBend( h2, 2 ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 6 ).IsPresent() : Undefined );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

// Shares rules and features with NativePatternC6011 and differs in the guard alone, so a change to
// TellFromOpenArc() reaches both patterns.
static void NativePatternC6014( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.RectGuard() ) {
		TellFromOpenArc( d );
	}
}

// Against a stem (1) with a cup (2) that is open at the top.
static void NativePatternC6015( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( FirstArcTurn( d, h1, true ) );
	const auto top = d.GetContourPart( -120, -60 );
	// The width by the neck tells how far the hollow narrows at its mouth. It is taken only from a
	// hollow that passes the limit of one line, since in a shallower one the ratio would follow
	// the roughness of the edge.
	d.Add( HasWhiteHill( top, 90, d.LineThickness() ) ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	d.Add( WhiteHillOf( top, -90, d.LineThickness() ) );
	d.Add( h2.IsPresent()
		? DistanceBetweenPoints( h2.Arc( 2 )->First(), h2.Segment( 1 )->First() ) / d.Width() : Undefined );
}

// Against a plain stroke; of the qualities only the second is a feature.
static void NativePatternC6016( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, TwoWeights ) && WeightsAloneRule( d ) ) ) {
		return;
	}
	if( h1.IsPresent() ) {
		d.Add( Undefined );
	} else {
		const CHalfThicknesses thickness( d );
		// Both halves must have a thickness, because the ratio divides by the lower one. Either
		// branch adds exactly one feature.
		d.Add( thickness.Upper > 0 && thickness.Lower > 0 ? thickness.UpperByLower() : Undefined );
	}
	d.Add( d.Quality( V2 ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	CConnectedContour* const body = OutermostContour( d, 90 );
	d.Add( body->Height() > Part( 614, d.FrameHeight() ) ? body->ConvexityCrash() / d.FrameWidth() : Undefined );
	d.AddConfidences();
	d.Add( d.StructDifference() );
	d.AddConfidenceDifferences();
}

// The usual rules; then 16: the scores, what the hypotheses cover and have beyond each other, the hollow on the left.
static bool AddScoresAndLeftHollow( CDiffFrame& d )
{
	// False tells the caller that the pair has been stopped, and that it must not add features of
	// its own.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return false;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 120, -135 ), 0, d.FrameWidth() ) );
	return true;
}

static void NativePatternC6017( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( AddScoresAndLeftHollow( d ) ) {
		d.Add( UpCrashOf( d.GetContourPart( -45, 120 ), d.LineThickness() ) );
		d.Add( FirstArcTurn( d, h1, false ) );
	}
}

// Like NativePatternC6017 but without the turn of the loop: one feature after the 16 shared ones
// instead of two.
static void NativePatternC6018( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( AddScoresAndLeftHollow( d ) ) {
		d.Add( UpCrashOf( d.GetContourPart( -45, 120 ), d.LineThickness() ) );
	}
}

static void NativePatternC6019( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( AddScoresAndLeftHollow( d ) ) {
		d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
		// The turn of the loop is taken only when the rival has a structure too;
		// NativePatternC6020 takes it without that condition.
		d.Add( h2.IsPresent() ? FirstArcTurn( d, h1, false ) : Undefined );
	}
}

static void NativePatternC6020( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( AddScoresAndLeftHollow( d ) ) {
		d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
		d.Add( FirstArcTurn( d, h1, false ) );
	}
}

// Against an open arc with a bar.
static void NativePatternC6021( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && BarredArcRules( d ) ) ) {
		return;
	}
	d.Add( CoveredLead( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
	d.AddQualities();
	d.Add( d.Gap( V1 ) );
	AddConfidencesAndDifferences( d );
	AddLoopAgainstBarredArc( d );
}

// Against a stem (1) with a bowl (2) and a leg (3).
static void NativePatternC6022( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h2.Arc( 3 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 130 ), -90, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? LowerBy( leg->Bottom(), h2.Arc( 1 )->Bottom() ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( leg->First(), h2.Arc( 2 )->Bottom() ) / d.Height() : Undefined );
}

static void NativePatternC6023( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The side is cut between extremes of this one contour, so other pieces can't move its ends,
	// and the hollow is scaled by the contour's own height. In a frame 50 high, a contour of about
	// 20 or less is too small to speak for the letter.
	d.Add( body->Height() > Part( 409, d.FrameHeight() )
		? WhiteHillOf( tools->GetContourPart( body->Extremum( 120 ), body->Extremum( -120 ) ), 0, body->Height() )
		: Undefined );
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
}

// The mouth of the hollow on the right, and how far down a stroke that points upwards there ends.
static void NativePatternC6024( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	const auto right = d.GetContourPart( -80, 80 );
	const TDistance height = d.FrameHeight();
	if( right->IsDefined() && SafeRectHeight( right->Rect() ) > Part( 512, height ) ) {
		d.Add( HasWhiteHill( right, 180, 0 ) ? SafeSegmentHeight( right->WhiteHillNeck( 180 ) ) / height : Undefined );
		// Without a stroke that points upwards the feature is 0 and not Undefined: the side was
		// measured and has none. Undefined is kept for a side that is missing or covers no more
		// than half the height.
		d.Add( right->BlackHillHeight( -90 ) > 0
			? LowerBy( right->BlackHillLocation( -90 ), d.Frame().top ) / height : CFixedNumber( 0 ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// A narrow lead counts only over a quality that is not good itself.
static void NativePatternC6027( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The wide leads come first. The narrow lead of the loop then needs a rival below Ratio( 614
	// ), a small loop and the backing of the weights; that of the rival is taken from the weights
	// themselves.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && IsLoopSmall( d ) ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Quality( V2 ) < Ratio( 614 ) && d.Leads( V1, 307, 153 ) && IsLoopSmall( d )
			&& d.IsBacked( V1, Weights ) )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 614 ) && d.Leads( V2, 307, 153, Weights ) ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddBlackOrOwnRest( d, h2, h1 );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddCoveredOrUndefined( d );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Height() / d.Height() : Undefined );
	AddScores( d );
}

static void NativePatternC6028( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( SegmentBend( h2, 1 ) );
}

static void NativePatternC6029( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance line = d.LineThickness();
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), line ) );
	d.Add( { SegmentRightBend( h2, 3 ), SegmentBend( h2, 1 ) } );
	// Only without a loop structure does the thickness of the halves say something new, namely
	// that a loop may have run together.
	d.Add( !h1.IsPresent() ? CHalfThicknesses( d ).UpperByLower() : Undefined );
	d.Add( { ArcTurn( d, h1, 1, line, false ), ArcTurn( d, h1, 2, line, true ) } );
}

// A const at namespace scope is local to its file unless it is declared extern, and the namespace
// keeps this table apart from others of the same name. Each number from 6000 to 6029 has one
// entry; 6025 and 6026 refer to pattern 5470 and have no method here.
extern const CNativePatterns Patterns = {
	{ 6000, NativePatternC6000 }, { 6001, NativePatternC6001 }, { 6002, NativePatternC6002 },
	{ 6003, NativePatternC6003 }, { 6004, NativePatternC6004 }, { 6005, NativePatternC6005 },
	{ 6006, NativePatternC6006 }, { 6007, NativePatternC6007 }, { 6008, NativePatternC6008 },
	{ 6009, NativePatternC6009 }, { 6010, NativePatternC6010 }, { 6011, NativePatternC6011 },
	{ 6012, NativePatternC6012 }, { 6013, NativePatternC6013 }, { 6014, NativePatternC6014 },
	{ 6015, NativePatternC6015 }, { 6016, NativePatternC6016 }, { 6017, NativePatternC6017 },
	{ 6018, NativePatternC6018 }, { 6019, NativePatternC6019 }, { 6020, NativePatternC6020 },
	{ 6021, NativePatternC6021 }, { 6022, NativePatternC6022 }, { 6023, NativePatternC6023 },
	{ 6024, NativePatternC6024 }, { 6025, SameAs( 5470 ) }, { 6026, SameAs( 5470 ) },
	{ 6027, NativePatternC6027 }, { 6028, NativePatternC6028 }, { 6029, NativePatternC6029 } };

} // namespace Native::C6000_LoopWithTailAgainstBowls
