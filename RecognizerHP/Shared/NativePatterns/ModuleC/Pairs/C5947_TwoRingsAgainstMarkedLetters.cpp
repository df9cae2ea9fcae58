// The first grapheme is two rings, an upper (1) and a lower one (2), with an optional stroke (3). It is told from
// letters with accents and from descenders: by separate contours, by the depth below the base line, and by its holes.
#include "RecurringRuns.h"
#include "SubElementFeatures.h"
#include "TwoRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5947_TwoRingsAgainstMarkedLetters {

// Against a descending stem (1) with bowls.
static void NativePatternC5947( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The order of the tests matters: the rules run only once the guard has passed, and if either
	// answers false the function returns before adding a single feature.
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	AddBlackOrOtherRest( d, h1, h2 );
	d.Add( CoveredLead( d, h1, h2 ) );
	// The foot is kept because two features rest on it: it starts the left contour part, and its
	// height is compared with that of the lower right extreme.
	const CContourPixel foot = LeftHalfExtremum( d, 120 );
	const auto left = tools->GetContourPart( foot, LeftHalfExtremum( d, -120 ) );
	// The definedness test must come first, since the hill is measured on that part. The limit is
	// taken from the frame's width but the value is scaled by its height, and a hill that reaches
	// the limit gives Undefined rather than a large number.
	d.Add( left->IsDefined() && left->WhiteHillHeight( 0 ) < Part( 614, d.FrameWidth() )
		? left->WhiteHillHeight( 0 ) / d.FrameHeight() : Undefined );
	// Dividing a height difference by the width makes this a slope: a drop of 10 across a frame 40
	// wide counts as a quarter.
	d.Add( LowerBy( foot, RightHalfExtremum( d, 60 ) ) / d.FrameWidth() );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( BelowBaseLine( d, d.Rect().bottom ) / SmallLetterHeight( d ) );
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferencesVectorFirst( d );
}

static void NativePatternC5948( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// A contour that is too short gives Undefined instead of "no hole", so a fragment is not
	// mistaken for a letter body without holes.
	d.Add( body->Height() > Part( 819, d.FrameHeight() )
		? body->HasLargeInside( Part( 512, d.LineThickness() ) ) : Undefined );
}

static void NativePatternC5949( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// Against two arcs (1, 2) that are open to the right.
static void NativePatternC5951( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These handles are taken before it is known whether the second hypothesis is present. The
	// conditions below therefore test h2 before they dereference either arc, and that order must
	// stay.
	const auto upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	// The thresholds fall from 819 and 614 to 307 and 153 while the agreement asked for rises from
	// a majority to unanimity. The narrower lead is accepted here for the first variant alone.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto right = d.GetContourPart( -45, 45 );
	d.Add( { WhiteHillOf( right, 90, d.FrameHeight() ), WhiteHillOf( right, -90, d.FrameHeight() ) } );
	d.Add( WhiteHillCountOf( right, 180, Px( 2 ) ) );
	// The hill's location is asked for only when there is such a hill. The value is its height
	// relative to the middle of the rectangle, as a share of the height, so its sign tells upper
	// from lower.
	d.Add( HasWhiteHill( right, 180, Px( 1 ) )
		? LowerBy( SafeRectCenter( d.Rect() ), right->WhiteHillLocation( 180 ) ) / d.Height() : Undefined );
	// A circle is left out, because the place where a closed curve ends says nothing about its
	// shape. For an open arc this is the height between its lowest point and its end, in arc
	// heights.
	d.Add( h2.IsPresent() && !upper->IsCircle()
		? LowerBy( upper->Bottom(), upper->Last() ) / upper->Height() : Undefined );
	d.Add( h2.IsPresent() && lower->SelfCrossAtEnd()
		? DistanceBetweenPoints( lower->First(), lower->Last() ) / d.LineThickness() : Undefined );
}

// The second variant's narrow lead counts only where its optional stroke (4) is next to nothing.
static void NativePatternC5952( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) ) ) {
		return;
	}
	if( d.Leads( V2, 819, 614 ) ) {
		stroke.IsPresent();		// decides nothing, but the sub-element must be there
	}
	// The thickness serves twice: as the limit for the optional stroke in the rules, and as the
	// unit for the features after them.
	const TDistance line = d.LineThickness();
	// The second variant's narrow lead passes if the stroke is absent or strictly shorter than the
	// line is thick: at a thickness of 5, a length of 4 passes and 5 does not. The presence test
	// stands first because the length is read through the handle.
	if( !( d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && ( !stroke.IsPresent() || stroke->Length() < line ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, line ) );
	d.Add( ArcTotalStrictness( h1, 1, line ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( SegmentPresence( h2, 4 ) );
	// The length is Undefined for a missing stroke; the feature just before it records the absence
	// itself.
	d.Add( HasSegment( h2, 4 ) ? stroke->Length() / line : Undefined );
}

// Against a letter with an accent (4).
static void NativePatternC5953( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto accent = h2.Segment( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	AddSeparateContours( d, 120, -120 );
	d.Add( UpCrashOf( d.GetContourPart( 120, -120 ), d.FrameWidth() ) );
	d.Add( SegmentPresence( h1, 3 ) );
	// The subtraction keeps the side of the bend in the sign: 0.3 on the right and 0.1 on the left
	// give 0.2, the reverse gives -0.2, and equal values give zero.
	d.Add( h2.IsPresent() ? accent->RightDimentionlessLinearity() - accent->LeftDimentionlessLinearity() : Undefined );
}

// 2, of the shortest way from an extreme of the upper ring to one of the lower: its height, and how far it departs to
// one side of its chord.
static void AddWayBetweenRings( CDiffFrame& d, const CCompoundRef& h, TDirection from, TDirection to, bool right )
{
	// The arcs are dereferenced without a test, so h must be present. AddRings passes its own
	// hypothesis on, and its caller checks that one first.
	const auto way = d.Tools()->GetShortestWay( h.Arc( 1 )->Extremum( from ), h.Arc( 2 )->Extremum( to ) );
	d.Add( way->IsDefined() ? way->Height() / d.Height() : Undefined );
	// A way less than a pixel high has no useful chord to depart from, so this value becomes
	// Undefined while the height above is still recorded. Both values are added on every path,
	// which keeps the count at two.
	d.Add( way->IsDefined() && way->Height() >= Px( 1 )
		? ( right ? way->RightLinearity() : way->LeftLinearity() ) / d.Width() : Undefined );
}

// 10: the upper ring's gaps, place and size, the stroke's length, whether the rings touch, and the ways between them.
static void AddRings( CDiffFrame& d, const CCompoundRef& h )
{
	const auto upper = h.Arc( 1 ), lower = h.Arc( 2 );
	const auto stroke = h.Segment( 3 );
	// The share of the ring that runs over white: gaps of 5 in a length of 50 give a tenth.
	d.Add( upper->WhiteSegmentsLength() / upper->TotalLength() );
	d.Add( LowerBy( upper->SafeRect().top, d.Rect().top ) / d.Height() );
	// A missing stroke counts as length zero here, not as Undefined as in 5952.
	d.Add( ( stroke.IsPresent() ? stroke->Length() : Px( 0 ) ) / d.Height() );
	d.Add( upper->Width() / d.Width() );
	// Above 1 when the upper ring is the larger one.
	d.Add( preciseDistance( upper->Diameter() ) / preciseDistance( lower->Diameter() ) );
	d.Add( hasCommonPoints( upper, lower ) );
	// The two calls mirror each other. Angles grow from 0 at the right, with -90 at the top, so
	// -170 and -10 are the lower ring's left and right sides turned ten degrees upwards. Each way
	// is measured for its departure to its own side.
	AddWayBetweenRings( d, h, 180, -170, false );
	AddWayBetweenRings( d, h, 0, -10, true );
}

// 3, of the contour in the lower half: its holes, how far below the frame's top it begins, and the dent on its left.
static void AddLowerContour( CDiffFrame& d )
{
	const CContourPixel pixel = BottomHalfExtremum( d, -135 );
	// Three Undefined values stand in for the three features below, so the later features keep
	// their places whether or not a pixel is found.
	if( !pixel.IsDefined() ) {
		d.AddUndefined( 3 );
		return;
	}
	CConnectedContour* const body = d.Tools()->GetContour( pixel );
	d.Add( body->NumberOfLargeInside( Part( 102, d.Height() ) ) );
	const CContourPixel top = body->Extremum( -90 );
	d.Add( top.IsDefined() ? LowerBy( top, d.Frame().top ) / d.FrameHeight() : Undefined );
	// The upper left corner is sought only in the top strip of the contour's own rectangle: for a
	// contour 100 high, 307 of 1024 is about the top 30. The part then runs up the left side from
	// the lower left extreme to this corner.
	const CContourPixel corner = body->ExtremumInRect( -135, RelativeRect( body->Rect(), 0, 0, 1024, 307 ) );
	const auto left = d.Tools()->GetContourPart( body->Extremum( 135 ), corner );
	// The width is the unit of the dent, so a contour of zero width must not reach the
	// measurement.
	d.Add( body->Width() > 0 ? UpCrashOf( left, body->Width() ) : Undefined );
}

static void NativePatternC5954( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The second variant has the harder way through: its narrow lead needs both a gap above the
	// ratio and a vote of exactly -3, and its last rule carries a threshold that the first
	// variant's does not.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, d.Gap( V2 ) > Ratio( 614 ) && d.Vote() == -3 )
		&& d.Sole( V1, Weights ) && d.Sole( V2, Weights, 614 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
	if( h1.IsPresent() ) {
		AddRings( d, h1 );
	} else {
		// This number must match AddRings: six values of its own and two ways of two values each
		// make 10. A feature added there has to be added here too.
		d.AddUndefined( 10 );
	}
	AddLowerContour( d );
}

// Against a ring (1) with an accent (2).
static void NativePatternC5955( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	const auto accent = h2.Segment( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CHalfThicknesses thickness( d );
	// The reciprocal is computed once because the lower half's thickness divides two features, the
	// ratio of the halves and the strictness of the upper ring.
	const CReciprocal perLower( thickness.Lower );
	// This ratio and the contour count are added before the rules, so they are recorded even when
	// the rules return early. A failed guard adds neither.
	d.Add( thickness.Upper * perLower );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() * perLower : Undefined );
	d.Add( SegmentBend( h2, 2 ) );
	// The accent's length is compared with the ring only where the two touch; a detached accent
	// gives Undefined. Testing h2 first protects both handles.
	d.Add( h2.IsPresent() && hasCommonPoints( ring, accent ) ? accent->Length() / ring->Height() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
}

static void NativePatternC5956( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->Height() / h1.Arc( 2 )->Height() : Undefined );
	// Arc 4 is optional within the second hypothesis, so the presence of h2 is not enough and the
	// arc needs its own test.
	d.Add( h2.IsPresent() && h2.Arc( 4 ).IsPresent() ? h2.Arc( 4 )->Height() / h2.Arc( 2 )->Height() : Undefined );
}

static void NativePatternC5957( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( { SegmentRightBend( h2, 3 ), SegmentBend( h2, 1 ) } );
}

// Against two legs (1, 2).
static void NativePatternC5958( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	// These comparisons set one hypothesis against the other and need both. When either is
	// missing, gaps and rests are used instead.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.White( h1, h2 ), d.Black( h2, h1 ), d.Black( h1, h2 ) } );
	} else {
		AddGapsAndRests( d );
	}
	d.Add( { SegmentBend( h2, 1 ), SegmentBend( h2, 2 ) } );
	// The part runs along the bottom from right to left, so a hill towards -90 is white that rises
	// between the legs.
	const auto bottom = tools->GetContourPart( RightHalfExtremum( d, 60 ), LeftHalfExtremum( d, 135 ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
}

// Against a descender.
static void NativePatternC5959( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A lambda puts off the measurement until the cheaper conditions before it have passed. The
	// depth is taken from the bottom of the frame, whereas 5947 uses that of the rectangle.
	const auto depth = [&] { return BelowBaseLine( d, d.Frame().bottom ); };
	// Being the sole answer is enough for the first variant only if the shape reaches less than
	// one line thickness below the base line. A deeper one is left to the features.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && depth() < d.LineThickness() ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScores( d );
	d.Add( depth() / d.FrameHeight() );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOwnRest( d, h1, h2 );
	const CContourPixel foot = LeftHalfExtremum( d, 120 );
	d.Add( UpCrashOf( tools->GetContourPart( RightHalfExtremum( d, 60 ), foot ), d.FrameHeight() ) );
	CConnectedContour* const body = tools->GetContour( foot );
	// The foot may belong to a small piece, so holes are counted only in a contour taller than the
	// limit; otherwise zero holes would be reported for a mere fragment.
	d.Add( body->Height() > Part( 512, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 3 ) ) : Undefined );
}

// Against an arc (1) with an accent of one or two strokes (2, 3).
static void NativePatternC5960( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Counted before the rules because it is both a feature and a condition in them.
	const int contours = tools->NumberOfContours( Px( 2 ) );
	d.Add( contours );
	// A second variant that stands alone is accepted only with more than one contour, that is,
	// with something detached from the body, as an accent would be.
	if( !( d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && contours > 1 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const TDistance line = d.LineThickness();
	// The dent in the top is meaningful only when everything is joined into one contour. With two
	// contours the value is Undefined, and the count above carries the difference.
	d.Add( contours == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), line ) : Undefined );
	d.Add( ArcTotalStrictness( h1, 1, line ) );
	d.Add( HasSegment( h2, 3 ) ? SegmentAngle( h2, 3 ) : Undefined );
	d.Add( SegmentBend( h2, 2 ) );
	d.Add( HasSegment( h2, 3 ) ? SegmentBend( h2, 3 ) : Undefined );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( ArcTotalStrictness( h2, 1, line ) );
}

// Against a cup (1) with an optional arc (2) above it. Perfect rings win late where the cup is narrow at its mouth.
static void NativePatternC5961( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 ), accent = h2.Arc( 2 );
	if( !( d.Guard() && ConfidenceRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddSeparateContours( d, 120, -120 );
	d.Add( h2.IsPresent() && accent.IsPresent() ? accent->Height() / cup->Height() : Undefined );
	d.Add( SegmentPresence( h1, 3 ) );
	// The horizontal offset between the cup's two ends in cup widths: it shrinks as the mouth
	// narrows and changes sign if the ends swap sides.
	d.Add( h2.IsPresent() ? RighterBy( cup->Last(), cup->First() ) / cup->Width() : Undefined );
	// This comes after the features, so they are all recorded whatever it decides, and its result
	// is not needed since nothing follows. The upper ring must be a full circle with no black left
	// over in the rectangle. The cup is measured only when h2 is present; an absent one does not
	// block the choice.
	d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && d.Quality( V2 ) < Ratio( 460 )
		&& blackRemainderInRect( h1, d.Rect() ) == 0 && h1.Arc( 1 )->IsCircle()
		&& ( !h2.IsPresent() || preciseDistance( cup->Tangent() ) < Part( 716, cup->Width() ) ) );
}

static void NativePatternC5962( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	// Scaled by the frame's width, unlike the calls in 5952 and 5960, which use the line
	// thickness, so the values are not comparable between them.
	d.Add( ArcTotalStrictness( h2, 1, d.FrameWidth() ) );
	d.Add( { d.WhiteOrGaps( h1, h2, h1, d.Height() ), d.WhiteOrGaps( h2, h1, h2, d.Height() ) } );
	// The hypotheses are passed in the opposite order to 5947; swapping them would change what the
	// feature measures.
	AddBlackOrOtherRest( d, h2, h1 );
	AddCoveredOrUndefined( d );
	AddScoresWithStructDifference( d );
}

// The holes of the biggest contour, whether one lies at the bottom, and the hollow from above.
static void NativePatternC5963( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 51 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	CConnectedContour* const body = tools->GetBiggestContour( d.Frame() );
	// The biggest contour must exceed the limit in both directions before its holes are trusted as
	// those of the letter. Otherwise two Undefined values replace the two features.
	if( body->IsDefined() && body->Width() > Part( 512, d.FrameWidth() )
		&& body->Height() > Part( 512, d.FrameHeight() ) )
	{
		d.Add( body->NumberOfChildren() );
		// Only the bottom strip of the frame is searched: in a frame 100 high, 716 of 1024 starts
		// about 70 down.
		d.Add( tools->GetInternalContour( body, RelativeRect( d.Frame(), 0, 716, 1024, 1024 ) )->IsDefined() );
	} else {
		d.AddUndefined( 2 );
	}
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( { WhiteHillOf( top, 90, d.Height() ), DownCrashOf( top, d.Height() ) } );
}

// Each number is tied to its function here. 5950 has none of its own and shares that of 5949, so a
// change to that function affects both patterns.
extern const CNativePatterns Patterns = {
	{ 5947, NativePatternC5947 }, { 5948, NativePatternC5948 }, { 5949, NativePatternC5949 },
	{ 5950, NativePatternC5949 }, { 5951, NativePatternC5951 }, { 5952, NativePatternC5952 },
	{ 5953, NativePatternC5953 }, { 5954, NativePatternC5954 }, { 5955, NativePatternC5955 },
	{ 5956, NativePatternC5956 }, { 5957, NativePatternC5957 }, { 5958, NativePatternC5958 },
	{ 5959, NativePatternC5959 }, { 5960, NativePatternC5960 }, { 5961, NativePatternC5961 },
	{ 5962, NativePatternC5962 }, { 5963, NativePatternC5963 } };

} // namespace Native::C5947_TwoRingsAgainstMarkedLetters
