// Pairs in which one grapheme, for the most part the first, is an arc (1) with an optional segment (2) under a curved
// mark (3). They are told apart by that mark, by the top of the body under it, and by the strokes of the other
// grapheme.
#include "AttachedStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8652_CurvedMarkOverArc {

// The guard, the vote, and the two leads of the second variant; the first has none.
static bool GuardVoteAndSecondLeads( CDiffFrame& d )
{
	// The chain stops at the first call that answers false, so the guard and vote must come first.
	// Both leads name V2; in the callers the first variant can come out only through a final Sole
	// that names no variant, as in 8654, 8658 and 8660.
	return GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous );
}

// 2: how far the body ends below the mark's bottom, and to the right of its left end.
static void AddBodyEndAgainstMark( CDiffFrame& d, const CCompoundRef& h )
{
	// The hypothesis is not tested here. Each caller must have found it present first, since the
	// arcs are dereferenced at once.
	const auto mark = h.Arc( 3 );
	const CImagePoint end = h.Arc( 1 )->Last();
	// Both distances are signed and free of scale: a body ending 30 pixels below the mark's bottom
	// in a sample 40 high gives 0.75, and one ending above it gives a negative number.
	d.Add( { LowerBy( end, mark->Bottom() ) / d.Height(), RighterBy( end, mark->Left() ) / d.Width() } );
}

// 5: the mark's direction, width and bend, and those two; undefined when the hypothesis is absent.
static void AddMarkAndBodyEnd( CDiffFrame& d, const CCompoundRef& h )
{
	// Both ways out must add the same number of features, here 3 + 2 = 5. Add takes no key, so a
	// feature is known by its position alone, and a missing one would shift all that follow.
	if( !h.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto mark = h.Arc( 3 );
	// The width is divided by the sample's height, not its width, so a wide grapheme does not make
	// its own mark look short.
	d.Add( { TangentAngle( mark ), mark->Width() / d.Height(), mark->RightDimentionlessLinearity() } );
	AddBodyEndAgainstMark( d, h );
}

// 5, of a grapheme of two segments: the second's height and length by the first's, its direction, and their bends.
static void AddTwoSegments( CDiffFrame& d, const CCompoundRef& h )
{
	if( !h.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const auto first = h.Segment( 1 ), second = h.Segment( 2 );
	// The first segment is the unit: a second segment 30 high beside a first of 20 gives 1.5. The
	// two bends come last, the second segment's before the first's.
	d.Add( { second->Height() / first->Height(), second->Length() / first->Length(), second->Angle(),
		second->RightDimentionlessLinearity(), first->RightDimentionlessLinearity() } );
}

static void NativePatternC8652( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rules are an argument, so they run before DescribeIfUndecided is entered. Whatever the
	// guard and the vote add therefore stands ahead of the features below.
	if( !DescribeIfUndecided( d, GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddHolesAndUndersideUnderMark( d );
	// In this pair the second hypothesis holds the arc and mark and the first the two segments;
	// 8654 has them the other way round, so the helpers get their hypotheses swapped there.
	if( h2.IsPresent() ) {
		AddBodyEndAgainstMark( d, h2 );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentPresence( h2, 2 ) );
	AddTwoSegments( d, h1 );
}

// 3: the guard, then the dent of the underside, the vote and the number of contours.
static bool GuardUndersideAndVote( CDiffFrame& d )
{
	// A failed guard leaves before the underside is measured, so nothing is added here for a
	// rejected sample.
	if( !d.Guard() ) {
		return false;
	}
	// Directions are in degrees with 0 to the right, 90 down and -90 up. From 45 to 135 is thus
	// the way from the lower right corner to the lower left, which is the underside.
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	AddVoteAndContours( d, Px( 2 ) );
	return true;
}

// WeakConfidenceRules; but the first variant's narrow lead needs an underside without a hollow.
static bool FullUndersideRules( CDiffFrame& d )
{
	const auto bottom = d.GetContourPart( 45, 135 );
	// IsDefined has to be asked before the hollow is measured. With an undefined underside the
	// condition is false, and the first variant's narrow lead does not count. The second variant's
	// lead has no such condition.
	return d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && bottom->IsDefined()
			&& bottom->WhiteHillHeight( -90 ) < Px( 1 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous );
}

// Both optional dots (4, 5) were found.
static bool HasBothDots( const CCompoundRef& h )
{
	return h.Point( 4 ).IsPresent() && h.Point( 5 ).IsPresent();
}

// They are, and each is a contour of its own; undefined when the hypothesis is absent.
static CFeature BothDotsStandApart( const CCompoundRef& h )
{
	// Three answers are possible: undefined without the hypothesis, false if a dot is missing or
	// joined to other ink, true if both have contours. HasBothDots must stay in front, since the
	// contours are asked of the dots themselves.
	return h.IsPresent() ? HasBothDots( h ) && h.Point( 4 )->HasContour() && h.Point( 5 )->HasContour() : Undefined;
}

static void NativePatternC8653( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeIfUndecided( d, GuardUndersideAndVote( d ) && d.Lead( 819, 614 ) && FullUndersideRules( d ) ) ) {
		return;
	}
	d.Add( BothDotsStandApart( h2 ) );
	// The curved stroke measured here is arc 4, not the arc 3 that most pairs here use, so
	// AddMarkAndBodyEnd would not fit this pair.
	d.Add( TangentAngleOfArc( h1, 4 ) );
	d.Add( h1.IsPresent() ? LeftwardBend( h1.Arc( 4 ) ) : Undefined );
	d.Add( SegmentBend( h1, 2 ) );
}

static void NativePatternC8654( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeIfUndecided( d, GuardVoteAndSecondLeads( d ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddHolesAndUndersideUnderMark( d );
	AddMarkAndBodyEnd( d, h1 );
	d.Add( SegmentPresence( h1, 2 ) );
	AddTwoSegments( d, h2 );
}

static void NativePatternC8655( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Sole is tied to V2 here, whereas 8654 accepts a sole result without naming the variant. None
	// of the rules written out in this chain names the first variant.
	if( !DescribeIfUndecided( d, GuardVoteAndSecondLeads( d ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}
	AddMarkAndBodyEnd( d, h1 );
	d.Add( SegmentPresence( h1, 2 ) );
	// Segment 2 is optional within a present hypothesis, so the test is HasSegment and not
	// IsPresent. The presence added just before tells a missing segment from a measured one.
	d.Add( HasSegment( h1, 2 ) ? h1.Segment( 2 )->Angle() : Undefined );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentAngle( h2, 1 ) );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Width() / h2.Arc( 2 )->Height() : Undefined );
}

// 2, of a tall body under a separate mark: the span and the dent of its top.
static void AddTopUnderMark( CDiffFrame& d )
{
	CConnectedContour* const body = BodyUnderMark( d );
	if( body == nullptr ) {
		d.AddUndefined( 2 );
		return;
	}
	// The right end is sought in the top half only, because direction -30 leans more to the right
	// than upwards: a point 40 to the right and 60 lower scores 0.87 * 40 - 0.5 * 60, about 5
	// more, and would win over the real top corner.
	const CContourPixel left = body->Extremum( -135 ), right = body->ExtremumInRect( -30, body->Rect().TopHalf() );
	d.Add( RighterBy( right, left ) / d.FrameWidth() );
	// The part runs from the left point to the right one, so it follows the top of the body.
	// Swapped ends would describe another stretch of the outline.
	d.Add( UpCrashOf( d.Tools()->GetContourPart( left, right ), d.LineThickness() ) );
}

static void NativePatternC8656( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddTopUnderMark( d );
	d.Add( TangentAngleOfArc( h1, 3 ) );
	d.Add( RightBendOfArc( h1, 3 ) );
	d.Add( SegmentPresence( h1, 2 ) );
	d.Add( SegmentBend( h2, 1 ) );
}

static void NativePatternC8657( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !DescribeIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.Add( SegmentBend( h2, 1 ) );
}

static void NativePatternC8658( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The elements are fetched before it is known whether the hypothesis is present. They may be
	// dereferenced only inside the IsPresent branch below.
	const auto arc = h1.Arc( 1 ), mark = h1.Arc( 3 );
	if( !DescribeIfUndecided( d, GuardVoteAndSecondLeads( d ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	d.Add( d.White( h1, h2 ) );
	// The branch adds 2 + 2 + 1 + 1 + 1 + 1 = 8 features, the number given to AddUndefined in the
	// other one. Change both together.
	if( h1.IsPresent() ) {
		d.Add( { TangentAngle( mark ), mark->RightDimentionlessLinearity() } );
		AddBodyEndAgainstMark( d, h1 );
		const CReciprocal perLine( d.LineThickness() );
		// Multiplying by the reciprocal turns pixels into line thicknesses: 12 pixels with a line
		// of 4 give 3, whatever the size of the writing.
		d.Add( arc->TotalStrictness() * perLine );
		d.Add( arc->IsBareEnd( 0 ) );
		d.Add( GapsOf( d, h1, d.Height() ) );
		// This is the length of the arc from its lowest point to its end, so an arc that stops at
		// the bottom gives nearly 0 and one that turns up again gives more.
		d.Add( arc->GetEndPart( arc->Bottom() )->TotalLength() * perLine );
	} else {
		d.AddUndefined( 8 );
	}
	AddTopUnderMark( d );
	const auto body = OutermostContour( d, 90 );
	// The limit fits the band below. Its lower edge is 1024 - 665 = 359 parts above the frame's
	// bottom, so a body standing there and taller than 358 parts just reaches it.
	if( IsTallerThan( d, body, 358 ) ) {
		// The band has the full width and the rows from 307 to 665 of 1024, so in a frame 100 high
		// about rows 30 to 65. From its highest point there the outline is followed down to the
		// bottom.
		const CContourPixel waist = body->ExtremumInRect( -80, RelativeRect( d.Frame(), 0, 307, 1024, 665 ) );
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( waist, body->Extremum( 100 ) ), 90, d.LineThickness() ) );
	} else {
		d.Add( Undefined );
	}
}

// 1: the holes of the lowest contour, if it is tall. Answers that contour where the top belongs to another one, else
// null.
static CConnectedContour* AddHolesOfBody( CDiffFrame& d )
{
	const auto body = OutermostContour( d, 90 );
	const bool isTall = IsTallerThan( d, body, 512 );
	d.Add( isTall ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	// Null has two causes, a body of at most half the frame's height and a sample in one contour.
	// In the second case the holes have still been added, so callers must not take null as a sign
	// that they are undefined.
	return isTall && !IsInOneContour( d ) ? body : nullptr;
}

// 3: those holes; and under a separate mark the span of the body's top and a measure of it, both in lines.
static void AddHolesAndTop( CDiffFrame& d, TDistance ( *measure )( CSingleContourPart* top ) )
{
	// One feature is added by this call on every path; the two below make up the three.
	CConnectedContour* const body = AddHolesOfBody( d );
	if( body == nullptr ) {
		d.AddUndefined( 2 );
		return;
	}
	const CReciprocal perLine( d.LineThickness() );
	d.Add( RighterBy( body->Extremum( -45 ), body->Extremum( -135 ) ) * perLine );
	const auto top = SideOf( d, body, -135, -45 );
	// The measure is called only on a defined top, so the functions passed in need no test of
	// their own. It should return pixels, as the scaling by line thickness is done here.
	d.Add( top->IsDefined() ? measure( top ) * perLine : Undefined );
}

static void NativePatternC8659( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeIfUndecided( d, GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.Add( d.White( h1, h2 ) );
	// The lambda has to stay without captures, or it would not convert to the plain function
	// pointer the helper takes.
	AddHolesAndTop( d, []( CSingleContourPart* top ) { return top->LeftDeviation(); } );
	d.Add( RightBendOfArc( h1, 3 ) );
	d.Add( TangentAngleOfArc( h1, 3 ) );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentBend( h2, 2 ) );
	d.Add( h2.IsPresent() ? RighterBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->Last() ) / d.Width() : Undefined );
}

static void NativePatternC8660( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto stem = h2.Segment( 1 );
	if( !DescribeIfUndecided( d, GuardVoteAndSecondLeads( d ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	d.Add( d.White( h1, h2 ) );
	// The body comes back only if it is tall and apart from the top contour, so the dent of its
	// top is never measured with the mark joined on.
	CConnectedContour* const body = AddHolesOfBody( d );
	d.Add( body != nullptr ? UpCrashOf( SideOf( d, body, -135, -45 ), d.LineThickness() ) : Undefined );
	// The crossing counts only for an arc that runs through no white at all; with even a short gap
	// the feature is undefined. IsPresent guards the dereferences after it.
	d.Add( h1.IsPresent() && arc->WhiteSegmentsLength() == 0 ? arc->SelfCrossAtStart() : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { stem->Angle(), stem->Length() / d.Width() } );
		d.Add( h2.Arc( 2 )->DistanceTo( stem->Last() ) / stem->Length() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC8661( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeIfUndecided( d, GuardUndersideAndVote( d ) && d.Lead( V2, 819, 614 ) && FullUndersideRules( d ) ) ) {
		return;
	}
	const auto body = OutermostContour( d, 90 );
	// This is the tilt of the body's top by the body's own height: a right end 10 pixels lower
	// than the left on a body 50 high gives 0.2, and a right end that is higher gives a negative
	// value.
	d.Add( !IsInOneContour( d ) && IsTallerThan( d, body, 614 )
		? LowerBy( body->Extremum( -30 ), body->Extremum( -135 ) ) / body->Height() : Undefined );
	d.Add( BothDotsStandApart( h2 ) );
	d.Add( TangentAngleOfArc( h1, 3 ) );
	d.Add( h1.IsPresent() ? LeftwardBend( h1.Arc( 3 ) ) : Undefined );
}

static void NativePatternC8662( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeIfUndecided( d, GuardVoteAndSecondLeads( d ) && d.Sole( V2, Unanimous ) ) ) {
		return;
	}
	AddHolesAndTop( d, []( CSingleContourPart* top ) { return top->ConvexityUpCrash(); } );
	AddMarkAndBodyEnd( d, h1 );
	d.Add( h1.IsPresent() && h2.IsPresent() ? h2.Arc( 2 )->Height() / h1.Arc( 1 )->Height() : Undefined );
}

static void NativePatternC8663( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !DescribeIfUndecided( d, GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.Add( d.White( h1, h2 ) );
	AddHolesAndTop( d, []( CSingleContourPart* top ) { return top->WhiteHillHeight( 90 ); } );
	AddMarkAndBodyEnd( d, h1 );
	d.Add( SegmentPresence( h1, 2 ) );
	// Point indices are compared, not positions: the feature is true only if both arcs end in the
	// very same point, and false if they merely end close together.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->DestPointIndex() == h2.Arc( 1 )->DestPointIndex() : Undefined );
}

static void NativePatternC8664( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( h1.IsPresent() ? h1.Segment( 5 )->DestPointIndex() == h1.Segment( 2 )->SourcePointIndex() : Undefined );
}

// The second grapheme has two struct patterns.
static void NativePatternC8666( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 2 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	// The second cover comes from slot 4 if that pattern was found, else from slot 5. When both
	// are present slot 5 is not looked at, so the number of features stays the same.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h2.IsPresent() ? h2 : d.Hypothesis( 5 ) ) } );
	d.Add( h1.IsPresent() ? RighterBy( arc->Extremum( 0 ), arc->Last() ) / arc->Height() : Undefined );
}

// A lead counts for the second variant only with both of its dots.
static void NativePatternC8668( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// The order matters: the wide leads of both variants come before the narrow ones, and the dots
	// are looked at only once a V2 lead holds. The final Sole names no variant and does not ask
	// for dots.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && HasBothDots( h2 ) ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && HasBothDots( h2 ) ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddDiffLevels();
	AddCoveredOr0( d );
}

// The marks are the elements 4: a straight one of the first grapheme, a curved one of the second.
static void NativePatternC8670( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto straight = h1.Segment( 4 ), stem = h2.Segment( 1 );
	const auto curved = h2.Arc( 4 ), arc = h2.Arc( 2 );
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.Add( d.Black( h2, h1 ) );
	const TDistance line = d.LineThickness();
	const auto highest = OutermostContour( d, -90 );
	// A highest contour counts as a mark only if it is apart from the lowest and under 409/1024 of
	// the frame's height, so below about 20 pixels in a frame of 50. Otherwise the body itself
	// would be measured.
	d.Add( !IsInOneContour( d ) && highest->Height() < Part( 409, d.FrameHeight() )
		? highest->ConvexityCrash( Part( 512, line ) ) / line : Undefined );
	d.Add( SegmentAngle( h1, 4 ) );
	d.Add( h1.IsPresent() ? straight->Height() / d.Height() : Undefined );
	d.Add( RightBendOfArc( h2, 4 ) );
	// The extra pixel on both sides keeps the ratio finite for a flat mark: with a width of 20, a
	// height of 0 and Px( 1 ) as one pixel it is 21 / 1.
	d.Add( h2.IsPresent() ? ( curved->Width() + Px( 1 ) ) / ( curved->Height() + Px( 1 ) ) : Undefined );
	// Both hypotheses are needed, as the straight mark of the first is set against the body of the
	// second. With y growing downwards, min picks the higher of the arc's top and the stem's
	// start.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( LowerBy( min( arc->Top().y, stem->First().y ), straight->Bottom() ) / d.Height() );
		d.Add( RighterBy( min( arc->Left().x, stem->Left().x ), straight->Bottom() ) / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8671( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The variants are not treated alike: the narrow lead has 256 for the first where the second
	// has 153, and the sole result of the first carries the added bound 102.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights, 102 ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
}

static void NativePatternC8672( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !OpenByVoteAndWeights( d, { .Gap = 768, .FirstGap = 256 } ) ) {
		return;
	}
	if( h2.IsPresent() ) {
		// This is 0 where the second arc returns exactly to the start of the first, and grows as
		// the shape opens.
		d.Add( DistanceBetweenPoints( second->Last(), first->First() ) / d.Height() );
		d.Add( first->GetStartPart( first->Extremum( 135 ) )->MaxStrictness() / d.Width() );
		d.Add( second->GetEndPart( second->Extremum( 45 ) )->MaxStrictness() / d.Height() );
		// Arc 3 is optional, so its presence is itself a feature, and nothing else here may read
		// it.
		d.Add( h2.Arc( 3 ).IsPresent() );
	} else {
		d.AddUndefined( 4 );
	}
}

static void NativePatternC8673( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( h2.IsPresent() ? h2.Arc( 3 )->Curvature() / d.Height() : Undefined );
	d.Add( TangentAngleOfArc( h2, 3 ) );
}

// A const at namespace scope has internal linkage unless it is declared extern, so without the
// word the table could not be linked from elsewhere. The numbers run from 8652 to 8673 without a
// gap; SameAs entries take the place of a function of their own.
extern const CNativePatterns Patterns = {
	{ 8652, NativePatternC8652 }, { 8653, NativePatternC8653 }, { 8654, NativePatternC8654 },
	{ 8655, NativePatternC8655 }, { 8656, NativePatternC8656 }, { 8657, NativePatternC8657 },
	{ 8658, NativePatternC8658 }, { 8659, NativePatternC8659 }, { 8660, NativePatternC8660 },
	{ 8661, NativePatternC8661 }, { 8662, NativePatternC8662 }, { 8663, NativePatternC8663 },
	{ 8664, NativePatternC8664 }, { 8665, SameAs( 8232 ) }, { 8666, NativePatternC8666 }, { 8667, SameAs( 8232 ) },
	{ 8668, NativePatternC8668 }, { 8669, SameAs( 5155 ) }, { 8670, NativePatternC8670 },
	{ 8671, NativePatternC8671 }, { 8672, NativePatternC8672 }, { 8673, NativePatternC8673 } };

} // namespace Native::C8652_CurvedMarkOverArc
