// The first grapheme is two rings, an upper (1) and a lower one (2), with an optional stroke (3). It is told from other
// round letters: by the four sides of the outline, and by how well its rings are closed.
#include "SubElementFeatures.h"
#include "TwoRings.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5977_TwoRingsAgainstRoundLetters {

// The share of a ring that is not drawn: its gaps, and the opening between its ends.
static CFixedNumber OpenShare( CCalligraphArc* ring )
{
	// A circle has no opening by definition, so only an arc that is not one adds the distance
	// between its ends.
	const TDistance opening = ring->IsCircle() ? Px( 0 ) : DistanceBetweenPoints( ring->First(), ring->Last() );
	// With gaps of 6, an opening of 14 and a total length of 100, the share is 0.2. The same ring
	// as a circle would give 0.06.
	return ( ring->WhiteSegmentsLength() + opening ) / ring->TotalLength();
}

// 4: that of both rings, what is left unexplained down to the bottom of the upper one, and the stroke's height.
static void AddRingOpenings( CDiffFrame& d, const CCompoundRef& h )
{
	const auto upper = h.Arc( 1 );
	const auto stroke = h.Segment( 3 );
	// Both the presence and the height of the upper ring are tested. The lower ring is not, so it
	// must exist in every hypothesis that has the upper one.
	if( h.IsPresent() && upper.IsPresent() && upper->Height() > 0 ) {
		d.Add( { OpenShare( upper ), OpenShare( h.Arc( 2 ) ) } );
		// Joining the ring's box with the top side of the character stretches the area up to the
		// top and over the whole width. Black above or beside the upper ring, such as an accent,
		// therefore counts as unexplained too.
		d.Add( blackRemainderInRect( h, RectUnion( upper->Rect(), d.Rect().TopSide().Rect() ) ) / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
	// This is added on both paths, which keeps the total at four. A missing stroke is a height of
	// 0, while a missing hypothesis is Undefined, so the two cases stay apart.
	d.Add( h.IsPresent() ? ( stroke.IsPresent() ? stroke->Height() : Px( 0 ) ) / d.Height() : Undefined );
}

// 2: the hollow and the bulges of the right side.
static void AddHollowOfRightSide( CDiffFrame& d )
{
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( { WhiteHillOf( right, 180, d.FrameWidth() ), DownCrashOf( right, d.FrameWidth() ) } );
}

// 6: the shape of the outline's top, the dent in its bottom, and the bend and width of the skeleton along the top.
static void AddTopAndBottom( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const TDistance height = d.FrameHeight();
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, height ), BlackHillOf( top, -90, height ), DownCrashOf( top, height ) } );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), height ) );
	const CImageRect head = d.RelativeRect( 0, 0, 1024, 307 );
	// The way follows the skeleton from the upper right to the upper left extremum, both looked
	// for in the top strip only, so that lower parts of the letter cannot supply the ends.
	const auto way = tools->GetShortestWay( d.At( tools->VectorExtremumInRect( head, -45 ) ),
		d.At( tools->VectorExtremumInRect( head, -135 ) ) );
	if( way->IsDefined() ) {
		// The bends to either side are summed, so the value does not tell to which side the way
		// departs from a straight line.
		d.Add( { ( way->RightLinearity() + way->LeftLinearity() ) / d.Height(), way->Width() / d.Width() } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5977( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( h2.IsPresent() && h2.Arc( 5 ).IsPresent() ? ArcMaxStrictness( h2, 5, d.Width() ) : Undefined );
	AddRingOpenings( d, h1 );
	AddHollowOfRightSide( d );
	// The range from 135 to -135 passes through 180 and so covers the left side. Swapping the two
	// directions would select the rest of the outline instead.
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( { WhiteHillOf( left, 0, d.FrameWidth() ), UpCrashOf( left, d.FrameWidth() ) } );
	AddTopAndBottom( d );
}

static void NativePatternC5978( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// This preference comes after the features, so they are complete whether or not it applies. It
	// needs both a quality of the first grapheme above the limit and no hypothesis at all for the
	// second.
	d.Prefer( V1, d.Quality( V1 ) > Ratio( 307 ) && !h2.IsPresent() );
}

static void NativePatternC5979( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .Gap = 307, .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	AddRingOpenings( d, h1 );
	AddHollowOfRightSide( d );
	// Only the hollow of the left side is taken here, without its bulge, so the six features that
	// follow stand one place earlier than in C5977.
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	AddTopAndBottom( d );
}

// How far the second grapheme's two arcs overlap in height.
static void NativePatternC5980( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	if( !GuardedWideRules( d, -1, 716 ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// The value is positive where the arcs overlap and negative where there is a space between
	// them. An upper arc ending at 55 and a lower one starting at 45 give 0.1 in a character 100
	// high.
	d.Add( h2.IsPresent() && upper.IsPresent() && lower.IsPresent()
		? LowerBy( upper->SafeRect().bottom, lower->SafeRect().top ) / d.Height() : Undefined );
}

static void NativePatternC5981( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( { SegmentLeftBend( h2, 1 ), SegmentRightBend( h2, 5 ) } );
	d.Add( FirstArcTurn( d, h1, true ) );
	// The length of the skeleton inside the character's box is measured in character heights, so
	// extra strokes raise it while mere size does not.
	d.Add( tools->GetVectorImage().LengthInRect( d.Rect() ) / d.Height() );
	d.Add( h1.IsPresent() ? upper->MaxJumpLength() / d.Height() : Undefined );
	// The ends of a closed ring lie close together and give a value near 0; a wide opening raises
	// it.
	d.Add( h1.IsPresent() ? DistanceBetweenPoints( upper->First(), upper->Last() ) / d.Width() : Undefined );
}

// Against two arcs (1, 2).
static void NativePatternC5982( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// This part is longer than the usual left side: it starts just left of the bottom, passes
	// through 180 and ends just left of the top.
	d.Add( UpCrashOf( d.GetContourPart( 100, -100 ), d.FrameWidth() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		// The last value is positive where the first arc starts lower than the second, and
		// negative in the opposite case.
		d.Add( { TangentAngle( second ), second->LeftDimentionlessLinearity(),
			LowerBy( first->Top(), second->Top() ) / d.Height() } );
	} else {
		d.AddUndefined( 3 );
	}
}

// Against a letter with an accent (4).
static void NativePatternC5983( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameWidth() ) );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentBend( h2, 4 ) );
	// The feature has three states: closed, not closed, and Undefined where there are no rings to
	// judge.
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->IsCircle() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->IsCircle() : Undefined );
}

// Against an arc (1) with an accent (4) and two dots (5, 6): which of them touch the accent.
static void NativePatternC5984( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto lower = h1.Arc( 2 );
	const auto accent = h2.Segment( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && h2.Point( 5 ).IsPresent() && h2.Point( 6 ).IsPresent() ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { UpCrashOf( top, d.FrameWidth() ), WhiteHillOf( top, 90, d.FrameWidth() ) } );
	// The lower ring counts as closed only if it is a circle and has no white segment at all, so
	// even a circle with one small gap gives false.
	d.Add( h1.IsPresent() ? lower->IsCircle() && lower->WhiteSegmentsLength() == 0 : Undefined );
	d.Add( h2.IsPresent() ? hasCommonPoints( accent, h2.Arc( 1 ) ) : Undefined );
	// Each dot gives one feature, point 5 before point 6. A missing dot gives Undefined and not
	// false, since false means a dot that stands clear of the accent.
	for( const CPointRef& dot : { h2.Point( 5 ), h2.Point( 6 ) } ) {
		d.Add( h2.IsPresent() && dot.IsPresent() ? dot->HasCommonPointsWith( accent ) : Undefined );
	}
	d.Add( SegmentBend( h2, 4 ) );
}

// What the second grapheme leaves unexplained beside its stroke (2).
static void NativePatternC5988( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 358, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 337 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	// From -80 to -10 the part holds only the upper right corner, leaving out the topmost and the
	// rightmost point.
	const auto corner = d.GetContourPart( -80, -10 );
	d.Add( { UpCrashOf( corner, d.FrameWidth() ), DownCrashOf( corner, d.FrameWidth() ) } );
	CConnectedContour* const body = tools->GetBiggestContour( d.Frame() );
	d.Add( body->IsDefined() ? body->NumberOfLargeInside( Part( 102, d.FrameHeight() ) ) : Undefined );
	if( HasSegment( h2, 2 ) ) {
		const CImageRect stroke = h2.Segment( 2 )->SafeRect();
		// The band is as high as the stroke but as wide as the whole character. For a stroke from
		// 20 to 50 in a character 60 wide it measures 60 by 30, so black left and right of the
		// stroke is counted.
		const CImageRect band =
			newRect( CImagePoint( d.Rect().left, stroke.top ), CImagePoint( d.Rect().right, stroke.bottom ) );
		d.Add( blackRemainderInRect( h2, band ) / d.Height() );
	} else {
		d.Add( Undefined );
	}
}

// Against a stem (1) with an optional tail (8), which wins late where that ends far below and right of the stem.
static void NativePatternC5989( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto tail = h2.Arc( 8 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// All conditions must hold, and the presence tests stand first because the tail is followed
	// right after them. The drop compares the lower edges of the boxes, while the shift to the
	// right compares the last points of the two strokes.
	d.Prefer( V2, h2.IsPresent() && tail.IsPresent()
		&& LowerBy( tail->SafeRect().bottom, stem->SafeRect().bottom ) > Part( 409, d.Height() )
		&& RighterBy( tail->Last(), stem->Last() ) > Part( 307, d.Width() ) && d.Gap( V2 ) > Ratio( 870 ) );
}

static void NativePatternC5991( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? upper->TotalStrictness() / upper->Height() : Undefined );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

// How round and how wide the bottom is.
static void NativePatternC5992( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance line = d.LineThickness();
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( bottom->IsDefined() && bottom->WhiteHillHeight( -90 ) < 2 * line
		? bottom->LeftDeviation() / line : Undefined );
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	d.Add( ArcTurn( d, h1, 2, line, true ) );
	d.Add( { SegmentBend( h2, 1 ), SegmentLeftBend( h2, 2 ) } );
}

// The hollows from above and from below, in the outline that lies between pixels met from either side.
static void NativePatternC5993( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// The ray starts on the right edge of the frame at the given height and runs left, so the
	// first change from white to black is the outermost ink on that side.
	const auto fromRight = [&]( int n ) {
		return tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( d.Frame(), 1024, n ), 180 ) );
	};
	// A part that is missing or too flat gives Undefined. The height must exceed the limit, and it
	// is read only once the part is known to be defined.
	const auto hollow = [&]( CSingleContourPart* part, TDirection hill ) {
		return part->IsDefined() && SafeRectHeight( part->Rect() ) > Part( 204, d.FrameHeight() )
			? part->WhiteHillHeight( hill ) / d.FrameHeight() : Undefined;
	};
	// Going clockwise from the left side to the right one leads over the top, so this part can
	// show a hollow that opens upwards.
	d.Add( hollow( tools->GetContourPart( PixelFromLeft( d, 614 ), fromRight( 614 ) ), 90 ) );
	// Here the order is reversed, from right to left, which leads through the bottom. The order of
	// the two points alone decides which half is taken.
	d.Add( hollow( tools->GetContourPart( fromRight( 512 ), PixelFromLeft( d, 409 ) ), -90 ) );
}

// How far the rings are apart.
static void NativePatternC5994( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardedWideRules( d ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.AddSides();
	// The sign is the reverse of that in C5980: rings with a space between them give a positive
	// value, touching ones 0 and overlapping ones a negative value.
	d.Add( h1.IsPresent()
		? LowerBy( h1.Arc( 2 )->SafeRect().top, h1.Arc( 1 )->SafeRect().bottom ) / d.Height() : Undefined );
}

static void NativePatternC5995( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance width = d.FrameWidth();
	// The bottom from 30 to 150 shares its ends with both sides, which reach to 60 and start at
	// 135. A dent in a lower corner can therefore show in two features.
	d.Add( UpCrashOf( d.GetContourPart( 30, 150 ), d.FrameHeight() ) );
	const auto right = d.GetContourPart( -60, 60 ), left = d.GetContourPart( 135, -135 );
	d.Add( { UpCrashOf( right, width ), WhiteHillOf( right, 180, width ) } );
	d.Add( { UpCrashOf( left, width ), WhiteHillOf( left, 0, width ) } );
	d.Add( UpCrashOf( d.GetContourPart( -135, -60 ), d.FrameHeight() ) );
}

static void NativePatternC5996( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( DownCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	CConnectedContour* const body = tools->GetBiggestContour( d.Frame() );
	// No least size is passed here, unlike with NumberOfLargeInside in other patterns.
	d.Add( body->IsDefined() ? body->NumberOfChildren() : Undefined );
}

// The widest gap in the upper ring, and how high the other grapheme's arc (1) is and ends.
static void NativePatternC5997( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 1 ), arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	// The gap is measured against the ring's own diameter, so the same gap weighs more in a small
	// ring.
	d.Add( h1.IsPresent() ? upper->MaxJumpLength() / preciseDistance( upper->Diameter() ) : Undefined );
	d.Add( h2.IsPresent() ? arc->Height() / d.Height() : Undefined );
	// This tells how far the arc rises again after its lowest point. With the lower edge at 90 and
	// the end at 60 in a character 100 high it is 0.3, and an arc that ends at its bottom gives 0.
	d.Add( h2.IsPresent() ? LowerBy( arc->SafeRect().bottom, arc->Last() ) / d.Height() : Undefined );
}

// A missing stroke (3) has the height 0, a missing arc (5) none.
static void NativePatternC5998( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	const auto arc = h2.Arc( 5 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& WeakMixedRules( d, { .Gap = 921, .FirstGap = 409, .SoleAbove = 0 } ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( h2.IsPresent() ? ( stroke.IsPresent() ? stroke->Height() : Px( 0 ) ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() && arc.IsPresent() ? arc->Height() / d.Height() : Undefined );
}

// How wide the lower and the upper ring are, also across the lower one's diameter.
static void NativePatternC5999( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	// The loop below adds two values for each of two rings, so four have to be filled in before
	// leaving early.
	if( !h1.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	// Adding 90 turns the diameter's direction into the one across it, and the sum has to be
	// normalised because it can leave the usual range: 120 becomes 210, which is the same
	// direction as -150.
	const TDirection across = NormalizeAngle( SafeSegmentAngle( h1.Arc( 2 )->Diameter() ) + 90 );
	// The lower ring comes first. Both rings are measured along the direction taken from the lower
	// one, so for the upper ring it need not be square to its own diameter.
	for( const CArcRef& ring : { h1.Arc( 2 ), h1.Arc( 1 ) } ) {
		d.Add( { ring->Width() / d.Height(), ring->Extent( across ) / d.Height() } );
	}
}

// Each number must stay paired with its own function. The four entries with SameAs stand for pairs
// that have no function here and name another pattern instead.
extern const CNativePatterns Patterns = {
	{ 5977, NativePatternC5977 }, { 5978, NativePatternC5978 }, { 5979, NativePatternC5979 },
	{ 5980, NativePatternC5980 }, { 5981, NativePatternC5981 }, { 5982, NativePatternC5982 },
	{ 5983, NativePatternC5983 }, { 5984, NativePatternC5984 }, { 5985, SameAs( 5494 ) },
	{ 5986, SameAs( 5549 ) }, { 5987, SameAs( 5410 ) }, { 5988, NativePatternC5988 },
	{ 5989, NativePatternC5989 }, { 5990, SameAs( 5404 ) }, { 5991, NativePatternC5991 },
	{ 5992, NativePatternC5992 }, { 5993, NativePatternC5993 }, { 5994, NativePatternC5994 },
	{ 5995, NativePatternC5995 }, { 5996, NativePatternC5996 }, { 5997, NativePatternC5997 },
	{ 5998, NativePatternC5998 }, { 5999, NativePatternC5999 } };

} // namespace Native::C5977_TwoRingsAgainstRoundLetters
