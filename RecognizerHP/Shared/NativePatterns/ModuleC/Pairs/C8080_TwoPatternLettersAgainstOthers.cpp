// Pairs in which, for the most part, a grapheme is written in two ways and has a struct pattern for each. They are told
// apart by the hollows at the top and between the feet.
#include "PatternChoice.h"
#include "StrokeAndBodyFeatures.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8080_TwoPatternLettersAgainstOthers {

// How much lower the right foot reaches than the left one.
static TDistance RightFootDrop( const CDiffFrame& d )
{
	// The value is signed: a right foot 5 pixels below the left one gives 5, and one 5 above it
	// gives -5. Callers divide it by the height, the width or the line, so the results of
	// different entries are not on one scale.
	return LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) );
}

// 3: the hollow between the feet, and their levels in the outline and in the arcs 1 and 2.
static void AddFeet( CDiffFrame& d, const CCompoundRef& h )
{
	// The first two features come from the outline and are there even without h. The third needs
	// the arcs and is undefined when h is absent, so three places are always taken.
	d.Add( HollowFromBelow( d ) );
	d.Add( RightFootDrop( d ) / d.FrameHeight() );
	d.Add( h.IsPresent() ? LowerBy( h.Arc( 1 )->Bottom(), h.Arc( 2 )->Bottom() ) / d.Height() : Undefined );
}

// The number of hollows in the top that are deeper than a line.
static CFeature TopHollowCount( const CDiffFrame& d )
{
	// Depth is measured against the line thickness, so ripples in the edge of a stroke are not
	// counted as hollows.
	return WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() );
}

// As VoteRules; the narrow lead of the second variant also needs a hypothesis that leaves little of the image over.
static bool CoveringSecondRules( CDiffFrame& d, const CCompoundRef& second )
{
	// Two lines is the limit for the remainder: with a line of 4, 7 left over passes and 8 does
	// not. The hypothesis is examined only after Leads has accepted V2. The sole rules come last,
	// when neither lead has decided.
	return d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && blackRemainderInRect( second, d.Rect() )
			< 2 * d.LineThickness() )
		&& d.Sole( Unanimous );
}

// The first grapheme has two patterns at 3 and 4, and MatchedOfTwo picks the one to measure. The
// second grapheme therefore sits at 5, not at 4.
static void NativePatternC8080( CProgramState& state, CTypifiedObjectBase* out )
{
	// The entries here that read hypotheses up to 5 pass 8, and those that read up to 6 pass 9.
	// The number has to change together with the hypotheses used.
	CDiffFrame d( state, out, 8 );
	const auto h1 = MatchedOfTwo( d, 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoverOfBoth( d, h1, h2 );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	// This hollow is related to the height of a small letter instead of the height of the frame,
	// so it keeps its size when a tall stroke stretches the image.
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, SmallLetterHeight( d ) ) );
	d.Add( ArcMaxStrictness( h2, 1, d.LineThickness() ) );
	d.Add( LeftBendOfArc( h2, 1 ) );
	d.Add( RightBendOfArc( h2, 1 ) );
}

// Both graphemes have two patterns here, at 3 and 4 and at 5 and 6. Cover is taken from whichever
// pattern matched, while black is compared crosswise by position: 5 with 3 and 6 with 4.
static void NativePatternC8081( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 ), h4 = d.Hypothesis( 6 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoverOfBoth( d, MatchedOfTwo( d, 3 ), MatchedOfTwo( d, 5 ) );
	d.Add( { d.Black( h3, h1 ), d.Black( h4, h2 ) } );
	d.Add( TangentAngleOfArc( h4, 2 ) );
	d.Add( h4.IsPresent() ? LowerBy( h4.Arc( 2 )->Last(), h4.Arc( 1 )->First() ) / h4.Arc( 1 )->Height() : Undefined );
	// This part of the top ends at an extreme sought in the right half, so it is not the plain
	// -135 to -45 piece used elsewhere.
	d.Add( WhiteHillCountOf( d.Tools()->GetContourPart( d.Extremum( -135 ), RightHalfExtremum( d, -60 ) ), 90,
		d.LineThickness() ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC8082( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = MatchedOfTwo( d, 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoverOfBoth( d, h1, h2 );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	// The drop is divided by the frame's width here, where most other entries use the height, so
	// the value behaves like a slope.
	d.Add( RightFootDrop( d ) / d.FrameWidth() );
}

// The two patterns of the first grapheme are kept apart as angular and rounded, because several
// features exist for one of them only. h1 is the matched one and serves the features common to
// both.
static void NativePatternC8083( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto angular = d.Hypothesis( 3 ), rounded = d.Hypothesis( 4 ), h2 = d.Hypothesis( 5 );
	const auto h1 = MatchedOfTwo( d, 3 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoverOfBoth( d, h1, h2 );
	d.Add( d.Black( h1, h2 ) );
	d.AddConfidenceDifferences();
	const TDistance line = d.LineThickness();
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), line ) );
	d.Add( RightFootDrop( d ) / d.FrameHeight() );
	d.Add( angular.IsPresent() ? WhiteHillOf( d.GetContourPart( 45, 135 ), -90, line ) : Undefined );
	// Tests whether three strokes meet in one point: segments 2 and 4 must end where arc 3 starts.
	// Indexes 17, 17 and 17 give true; 17, 17 and 18 give false, even if the points are
	// neighbours.
	d.Add( angular.IsPresent() ? angular.Segment( 2 )->DestPointIndex() == angular.Segment( 4 )->DestPointIndex()
		&& angular.Segment( 2 )->DestPointIndex() == angular.Arc( 3 )->SourcePointIndex() : Undefined );
	d.Add( ArcMaxStrictness( h2, 1, line ) );
	// The next features compare the angular pattern with h2 directly, so both must be there. If
	// one is missing the values are undefined, not zero.
	const bool haveBoth = angular.IsPresent() && h2.IsPresent();
	d.Add( haveBoth ? d.Turn( second, line, false ) : Undefined );
	d.Add( haveBoth ? first->ContainsObject( angular.Arc( 3 ) ) : Undefined );
	d.Add( h2.IsPresent() && HasFoundArc( rounded, 3 ) ? rounded.Arc( 3 )->TotalLength() / line : Undefined );
	if( haveBoth ) {
		const TVectorImagePointIndex foot = second->FindExtremum( 120 );
		d.Add( LowerBy( d.At( foot ), second->Last() ) / line );
		// If the lowest point found is already the end of the arc, nothing follows it that could
		// be measured. With the drop above, this branch fills three places in either case, the
		// same number as the outer else.
		if( foot != second->DestPointIndex() ) {
			const auto flick = second->GetEndPart( d.At( foot ) );
			d.Add( flick->RightDimentionlessLinearity() );
			d.Add( TangentAngle( flick ) );
		} else {
			d.AddUndefined( 2 );
		}
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( angular.IsPresent() ? angular.Segment( 2 )->RightDimentionlessLinearity()
		+ angular.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( angular.IsPresent() ? LowerBy( angular.Arc( 3 )->Bottom(), angular.Segment( 1 )->Bottom() ) / d.Height()
		: Undefined );
	d.Add( rounded.IsPresent() ? LowerBy( rounded.Arc( 3 )->Bottom(), rounded.Arc( 1 )->Bottom() ) / d.Height()
		: Undefined );
}

// Entries 8084 and 8085 share this function. It reads hypotheses 3 and 5 and adds the standard
// features alone.
static void NativePatternC8084( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
}

// The same guard, rules and hypotheses as C8084, with two more features for h2: the bend of its
// stroke and the room under its second arc.
static void NativePatternC8086( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( h2.IsPresent() ? LowerBy( d.Rect().bottom, h2.Arc( 2 )->SafeRect().bottom ) / d.Height() : Undefined );
}

// Here it is the second grapheme that has two patterns, so the choice starts at 4 and the first
// grapheme has 3 to itself.
static void NativePatternC8087( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = MatchedOfTwo( d, 4 );
	// Only SoleAbove is given; the other settings of VoteRules keep their defaults.
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoverOfBoth( d, h1, h2 );
	d.Add( d.Black( h2, h1 ) );
	d.Add( HollowFromAbove( d ) );
	d.Add( RightFootDrop( d ) / d.FrameHeight() );
}

static void NativePatternC8088( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Vote and contours are added before the rules, so they stay among the features when VoteRules
	// ends the function.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ) } );
	AddFeet( d, h1 );
}

static void NativePatternC8089( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddVoteAndContours( d, Px( 1 ) );
	// A lead of V1 also needs a minimum height, measured against the small letter. A low image
	// goes on to the later rules even when V1 leads.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && d.Height() > Part( 819, SmallLetterHeight( d ) ) )
		&& d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d, { .SoleAbove = 0 } ) ) )
	{
		return;
	}
	AddLevelsThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( d.Height() / SmallLetterHeight( d ) );
	const auto second = h2.Segment( 2 );
	// The third segment is optional. Its angle and its level against segment 2 are added together
	// or replaced by two undefined values.
	if( HasSegment( h2, 3 ) ) {
		d.Add( h2.Segment( 3 )->Angle() );
		d.Add( LowerBy( second->Last(), h2.Segment( 3 )->Last() ) / second->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? LowerBy( second->Last(), h2.Segment( 1 )->Last() ) / d.Height() : Undefined );
}

// Works on the outline alone and reads no hypothesis itself. The lower left side is followed from
// the bottom to the leftmost point of the upper left quarter.
static void NativePatternC8090( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	const CImageRect quarter = newRect( SafeRectLeftTop( d.Frame() ), SafeRectCenter( d.Frame() ) );
	const auto left = d.Tools()->GetContourPart( d.Extremum( 90 ), d.Tools()->ExtremumInRect( quarter, -170 ) );
	// The piece must exist and be tall enough before its convexity is taken; a short one would
	// give a number that says little about the side.
	d.Add( left->IsDefined() && SafeRectHeight( left->Rect() ) > Part( 307, d.FrameHeight() )
		? left->ConvexityUpCrash() / d.FrameHeight() : Undefined );
}

static void NativePatternC8091( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Either condition is enough. The first arc is bent, or its bottom is less than one line below
	// that of the second: with a line of 4, 3 below passes and 4 does not. An arc that ends higher
	// passes too, as its difference is negative.
	const auto isBentOrLevel = [&] {
		return h2.Arc( 1 )->RightDimentionlessLinearity() > Ratio( 153 )
			|| LowerBy( h2.Arc( 1 )->Bottom(), h2.Arc( 2 )->Bottom() ) < d.LineThickness();
	};
	// V2 has to satisfy the shape test at both leads, wide and narrow. It is called after Leads,
	// because it dereferences the arcs of h2. V1 has only the narrow lead.
	if( !( GuardAndVote( d ) && d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && isBentOrLevel() )
		&& d.Lead( V1, 307, 153, Unanimous ) && d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isBentOrLevel() )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
	AddCoveredOr0( d );
	AddFeet( d, h1 );
}

static void NativePatternC8093( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// Presence is a feature of its own, so a missing third segment can be told from a very short
	// one.
	d.Add( SegmentPresence( h2, 3 ) );
	d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->Height() / d.Height() : Undefined );
}

static void NativePatternC8094( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 9 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), h3 = d.Hypothesis( 5 ), h4 = d.Hypothesis( 6 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoverOfBoth( d, MatchedOfTwo( d, 3 ), MatchedOfTwo( d, 5 ) );
	// The patterns at 3 and 5 are compared if both are there. In every other case the pair 4 and 6
	// is used, also when just one of 3 and 5 is missing.
	d.Add( h1.IsPresent() && h3.IsPresent() ? d.Black( h3, h1 ) : d.Black( h4, h2 ) );
	const auto post = h1.Segment( 2 ), branch = h1.Segment( 3 );
	// The bend is that of the post below the joint, from the branch's end to its own. It has a
	// meaning only if the branch really ends on the post, which is tested first.
	d.Add( h1.IsPresent() && post->HasPoint( branch->Last() )
		? post->GetPartBetween( branch->Last(), post->Last() )->LeftDimentionlessLinearity() : Undefined );
	d.Add( RightFootDrop( d ) / d.LineThickness() );
	const auto tail = h3.Arc( 4 );
	d.Add( h3.IsPresent() ? tail->Height() / d.LineThickness() : Undefined );
	// The bend of the tail counts only when segment 5 ends exactly where the tail starts, that is,
	// when the two form one stroke.
	d.Add( h3.IsPresent() && h3.Segment( 5 )->DestPointIndex() == tail->SourcePointIndex()
		? tail->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC8095( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 716 ) && d.Quality( V2 ) < Ratio( 71 )
			&& ( !h2.IsPresent() || ( arc->SourcePointIndex() != arc->DestPointIndex()
			&& arc->LeftDimentionlessLinearity() < Ratio( 179 ) ) ) )
		&& VoteRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoverOfBoth( d, h1, h2 );
	AddBlackBothWays( d, h1, h2 );
}

static void NativePatternC8096( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = MatchedOfTwo( d, 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoverOfBoth( d, h1, h2 );
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( TopHollowCount( d ) );
	if( HasSegment( h2, 3 ) ) {
		d.Add( h2.Segment( 3 )->Angle() );
		// The level of segment 3 is taken against the end of segment 1 and divided by that
		// segment's height, so it says how far up the join lies.
		d.Add( LowerBy( h2.Segment( 1 )->Last(), h2.Segment( 3 )->First() ) / h2.Segment( 1 )->Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8097( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = MatchedOfTwo( d, 3 ), rounded = d.Hypothesis( 4 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoverOfBoth( d, h1, h2 );
	d.Add( d.Black( h1, h2 ) );
	// Three outcomes are possible: the arc is there, the arc is missing, or the rounded pattern
	// itself is absent, which gives undefined.
	d.Add( rounded.IsPresent() ? rounded.Arc( 3 ).IsPresent() : Undefined );
	d.Add( TopHollowCount( d ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( rounded.IsPresent() ? WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) : Undefined );
	// Tells whether the pattern at 3 is present, which the features of h1 do not show, as h1 may
	// be either of the two.
	d.Add( d.Hypothesis( 3 ).IsPresent() );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

// Passes h2 to the covering rule, so a narrow lead of V2 also has to explain nearly all the black.
// Hollows are then counted at the top and between the feet, in opposite directions.
static void NativePatternC8098( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = MatchedOfTwo( d, 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && CoveringSecondRules( d, h2 ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoverOfBoth( d, h1, h2 );
	d.Add( d.Black( h1, h2 ) );
	d.Add( TopHollowCount( d ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
}

static void NativePatternC8099( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && CoveringSecondRules( d, h2 ) ) ) {
		return;
	}
	AddLevelsThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// This piece runs from the upper right to the lower right, so it covers the right side and the
	// end of the top.
	d.Add( WhiteHillOf( d.GetContourPart( -60, 45 ), 90, d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( h1.Arc( 2 )->First() ) / d.Width() : Undefined );
}

// Entries 8084 and 8085 point to one function and 8092 refers to entry 5404. A new pair needs its
// row here, because the static functions cannot be reached by name from outside.
extern const CNativePatterns Patterns = {
	{ 8080, NativePatternC8080 }, { 8081, NativePatternC8081 }, { 8082, NativePatternC8082 },
	{ 8083, NativePatternC8083 }, { 8084, NativePatternC8084 }, { 8085, NativePatternC8084 },
	{ 8086, NativePatternC8086 }, { 8087, NativePatternC8087 }, { 8088, NativePatternC8088 },
	{ 8089, NativePatternC8089 }, { 8090, NativePatternC8090 }, { 8091, NativePatternC8091 },
	{ 8092, SameAs( 5404 ) }, { 8093, NativePatternC8093 }, { 8094, NativePatternC8094 },
	{ 8095, NativePatternC8095 }, { 8096, NativePatternC8096 }, { 8097, NativePatternC8097 },
	{ 8098, NativePatternC8098 }, { 8099, NativePatternC8099 } };

} // namespace Native::C8080_TwoPatternLettersAgainstOthers
