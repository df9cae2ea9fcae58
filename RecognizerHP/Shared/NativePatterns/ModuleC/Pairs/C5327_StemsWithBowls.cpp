// Pairs whose first grapheme is mostly a stem (element 1), often with a bowl (2) on it. They are told apart by how
// straight the stem and how convex the bowl is, by the hollows in the outline, and by the place on the base line.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5327_StemsWithBowls {

static void NativePatternC5327( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	AddConfidencesContourLast( d );
	d.AddQualities();
	d.Add( { d.BlackOrRest( h1, h2, h2, d.Height() ), d.WhiteOrGaps( h2, h1, h2, d.Height() ) } );
	const auto stem = h1.Segment( 1 );
	if( h1.IsPresent() ) {
		const auto bowl = h1.Arc( 2 );
		const TDistance width = bowl->Width();
		const CImageSegment chord = stem->GetSegment();
		const CImagePoint bulge = bowl->Extremum( NormalizeAngle( SafeSegmentAngle( chord ) - 90 ) );
		d.Add( NonSignedDistanceFromPointToSegment( bulge, chord ) / width );
		d.Add( RighterBy( stem->Last(), d.Rect().left ) / width );
		d.Add( RighterBy( stem->Last(), bowl->Extremum( 91 ) ) / width );
		d.Add( RighterBy( stem->Last(), d.Rect().left ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
	const CImagePoint centre = d.Tools()->CenterOfMass( d.Frame() );
	d.Add( RighterBy( centre, d.Frame().left ) / d.FrameWidth() );
	d.Add( LowerBy( centre, d.Frame().bottom ) / d.FrameHeight() );
	d.Add( h1.IsPresent() ? BelowBaseLine( d, stem->Last() ) / d.Height() : Undefined );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	d.Add( h2.IsPresent() ? RighterBy( second->Extremum( 175 ), first->Extremum( 87 ) ) / first->Width() : Undefined );
}

// The opening for characters that may have no width: only a backed variant is preferred. 11 features.
static bool OpenNarrowPair( CDiffFrame& d )
{
	if( !( d.HeightGuard() && d.StructGuard() && WeakWeightsRules( d ) ) ) {
		return false;
	}
	AddScores( d );
	return true;
}

// The same with the covered shares, and the hollow in one side by the frame's height. 14 features.
static bool DescribeHollowSide( CDiffFrame& d, TDirection from, TDirection to, TDirection hollow )
{
	if( !OpenNarrowPair( d ) ) {
		return false;
	}
	AddCoveredOr0( d );
	d.Add( WhiteHillOf( d.GetContourPart( from, to ), hollow, d.FrameHeight() ) );
	return true;
}

// Counts the holes of a tall contour.
static void NativePatternC5328( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenNarrowPair( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	CConnectedContour* const contour = OutermostContour( d, -60 );
	d.Add( contour->Height() > Part( 819, d.FrameHeight() ) ? contour->NumberOfLargeInside( Px( 2 ) ) : Undefined );
}

// Open to the left.
static void NativePatternC5329( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !DescribeHollowSide( d, 135, -135, 0 ) ) {
		return;
	}
	d.Add( LiftInLetters( d ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );
}

// Open to the right.
static void NativePatternC5330( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !DescribeHollowSide( d, -45, 45, 180 ) ) {
		return;
	}
	d.Add( LiftInLetters( d ) );
}

// Open below.
static void NativePatternC5331( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !DescribeHollowSide( d, 45, 135, -90 ) ) {
		return;
	}
	d.Add( LiftInLetters( d ) );
	d.Add( HeightInLetters( d ) );
	d.Add( AboveBaseLine( d, d.Frame().top ) / SmallLetterHeight( d ) );
}

// Needs no structural results; one feature more when there are both. Of the qualities only the second is a feature.
static void NativePatternC5332( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && d.Lead( 819, 614 )
		&& d.Lead( V1, 307, 153, TwoWeights ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	d.Add( QualityOrUndefined( d, V2 ) );
	d.AddConfidences();
	if( d.HaveStruct() ) {
		d.Add( d.StructDifference() );
	}
	d.AddConfidenceDifferences();
}

// How far the stem reaches beyond the bowl at both ends.
static void NativePatternC5333( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	if( !OpenNarrowPair( d ) ) {
		return;
	}
	d.Add( h1.IsPresent() ? stem->Angle() : Undefined );
	AddCoveredOr0( d );
	if( h1.IsPresent() ) {
		const TDistance height = bowl->Height();
		d.Add( bowl->MaxStrictness() / height );
		d.Add( LowerBy( bowl->Top(), stem->First() ) / height );
		d.Add( LowerBy( stem->Last(), bowl->Bottom() ) / height );
		d.Add( height / bowl->Width() );
	} else {
		d.AddUndefined( 4 );
	}
}

// Needs no structural results; one feature more when there are both. The weights alone decide only when both
// qualities are 0.
static void NativePatternC5334( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.RectGuard() ) {
		return;
	}
	AddScoresWithStructDifference( d );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, TwoWeights )
		&& d.Prefer( V1, d.Quality( V1 ) == WORST_QUALITY && d.IsSole( V1, Weights ) )
		&& d.Prefer( V2, d.Quality( V2 ) == WORST_QUALITY && d.IsSole( V2, Weights ) ) ) )
	{
		return;
	}
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
}

// The dent in the lower right corner, and whether the top and the bottom are of one contour.
static void NativePatternC5335( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	const CImageLine fromRight( GetMiddlePoint( d.Frame().RightSide(), 614 ), 180 );
	const CImageLine fromBelow( GetMiddlePoint( d.Frame().BottomSide(), 307 ), -90 );
	const auto corner = tools->GetContourPart( tools->FindContourPixelFromWhiteToBlack( fromRight ),
		tools->FindContourPixelFromWhiteToBlack( fromBelow ) );
	d.Add( corner->IsDefined() ? corner->ConvexityUpCrash() / corner->Length() : Undefined );
	const CContourPixel top = d.Extremum( -90 ), bottom = d.Extremum( 90 );
	const bool areLarge = tools->GetContour( top )->Rect().DiagonalLength() > Part( 1536, d.LineThickness() )
		&& tools->GetContour( bottom )->Height() > Part( 409, d.FrameHeight() );
	d.Add( areLarge ? sameContours( top, bottom ) : Undefined );
}

static void NativePatternC5336( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

// How much the left side is bent.
static void NativePatternC5337( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackOrOtherRest( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( 100, -100 ), d.FrameHeight() ) );
}

// The optional stroke of the second grapheme does not count as covered.
static void NativePatternC5338( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), stroke = h2.Segment( 4 );
	const auto bowl = h1.Arc( 2 );
	if( !OpenNarrowPair( d ) ) {
		return;
	}
	d.Add( h1.IsPresent() ? stem->Angle() : Undefined );
	const auto coveredWithoutStroke = [&] {
		const TDistance total = d.Tools()->GetVectorImage().TotalLength();
		const TDistance covered = total - blackRemainderInRect( h2, d.Rect() );
		return ( stroke.IsPresent() ? covered - stroke->Length() : covered ) / total;
	};
	d.Add( { d.CoveredOr0( h1 ), h2.IsPresent() ? coveredWithoutStroke() : CFixedNumber( 0 ) } );
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.Black( h1, h2, stem->Rect(), bowl->Height() ) : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( bowl->Bottom(), stem->Last() ) / bowl->Height() : Undefined );
	d.Add( h2.IsPresent() ? stroke.IsPresent() : Undefined );
}

// How clean the first grapheme's stem and bowl are. A variant whose rival has the quality 0 needs one of its own above
// soleAbove. 20 features.
static bool DescribeStemWithBowl( CDiffFrame& d, int soleAbove )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return false;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d, { .SoleAbove = soleAbove } ) ) {
		return false;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	if( h1.IsPresent() ) {
		const auto bowl = h1.Arc( 2 );
		d.Add( bowl->TotalStrictness() / d.LineThickness() );
		d.Add( bowl->WhiteSegmentsLength() / bowl->Height() );
		d.Add( LinearitySum( h1.Segment( 1 ) ) );
	} else {
		d.AddUndefined( 3 );
	}
	return true;
}

// What a grapheme of one arc leaves over, and how far the character reaches below that arc. 2 features.
static void AddRestOfArc( CDiffFrame& d, const CCompoundRef& hypothesis )
{
	if( !hypothesis.IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto arc = hypothesis.Arc( 1 );
	const TDistance height = arc->Height();
	d.Add( blackRemainderInRect( hypothesis, d.Rect() ) / height );
	d.Add( LowerBy( d.Rect().bottom, arc->Bottom() ) / height );
}

static void NativePatternC5339( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !DescribeStemWithBowl( d, -1 ) ) {
		return;
	}
	AddRestOfArc( d, d.Hypothesis( 4 ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

// The gaps in the bowl, and the hollow in the left side.
static void NativePatternC5340( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 2 );
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.White( h1, h2, bowl->Rect(), bowl->Height() ) : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( h1.IsPresent() ? bowl->TotalStrictness() / bowl->Height() : Undefined );
}

// With one hypothesis the black and the white change places in the last two features.
static void NativePatternC5341( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.BlackOrRest( h1, h2, h1, d.Height() ) );
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	} else {
		d.Add( GapsOf( d, h1, d.Height() ) );
		d.Add( RestOf( d, h2, d.Height() ) );
	}
}

// What both hypotheses explain: the recognisers, the covered shares, the black of each that the other lacks.
// 17 features.
static void AddBothHypotheses( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
}

// One contour above another one, and the ratio of their heights.
static void NativePatternC5342( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddBothHypotheses( d );
	d.Add( d.White( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	AddSeparateContours( d, 100, -100 );
}

static void NativePatternC5343( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddBothHypotheses( d );
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Angle() : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
}

// Here the bowl is the second grapheme's.
static void NativePatternC5344( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddBothHypotheses( d );
	d.Add( d.White( h1, h2 ) );
	d.Add( h2.IsPresent() ? bowl->TotalStrictness() / bowl->Height() : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

static void NativePatternC5345( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddBothHypotheses( d );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Angle() : Undefined );
	d.Add( h2.IsPresent() && arc.IsPresent() ? TangentAngle( arc ) : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

// The dent in the lower side counts only where that side has no hollow.
static void NativePatternC5346( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !DescribeStemWithBowl( d, 0 ) ) {
		return;
	}
	AddRestOfArc( d, d.Hypothesis( 4 ) );
	const auto lower = d.GetContourPart( 45, 135 );
	d.Add( lower->IsDefined() && lower->WhiteHillHeight( -90 ) < d.LineThickness()
		? lower->ConvexityUpCrash() / d.LineThickness() : Undefined );
}

// Against two arcs and a segment.
static void NativePatternC5348( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !DescribeStemWithBowl( d, 0 ) ) {
		return;
	}
	if( h2.IsPresent() ) {
		const auto second = h2.Arc( 2 );
		d.Add( h2.Arc( 1 )->RightDimentionlessLinearity() );
		d.Add( RighterBy( second->Right(), second->Last() ) / second->Width() );
		d.Add( LinearitySum( h2.Segment( 3 ) ) );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameWidth() ) );
}

static void NativePatternC5349( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

static void NativePatternC5350( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
}

// The vote, the number of contours above a size, both hypotheses and the gaps of the first. 20 features.
static bool DescribeWithContours( CDiffFrame& d, TDistance size )
{
	if( !GuardAndVote( d ) ) {
		return false;
	}
	d.Add( d.Tools()->NumberOfContours( size ) );
	if( !VoteRules( d ) ) {
		return false;
	}
	AddBothHypotheses( d );
	d.Add( d.White( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	return true;
}

static void NativePatternC5351( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !DescribeWithContours( d, Px( 2 ) ) ) {
		return;
	}
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

// Open above.
static void NativePatternC5352( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !DescribeWithContours( d, Px( 1 ) ) ) {
		return;
	}
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

// Open above.
static void NativePatternC5353( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddBothHypotheses( d );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
}

extern const CNativePatterns Patterns = {
	{ 5327, NativePatternC5327 }, { 5328, NativePatternC5328 }, { 5329, NativePatternC5329 },
	{ 5330, NativePatternC5330 }, { 5331, NativePatternC5331 }, { 5332, NativePatternC5332 },
	{ 5333, NativePatternC5333 }, { 5334, NativePatternC5334 }, { 5335, NativePatternC5335 },
	{ 5336, NativePatternC5336 }, { 5337, NativePatternC5337 }, { 5338, NativePatternC5338 },
	{ 5339, NativePatternC5339 }, { 5340, NativePatternC5340 }, { 5341, NativePatternC5341 },
	{ 5342, NativePatternC5342 }, { 5343, NativePatternC5343 }, { 5344, NativePatternC5344 },
	{ 5345, NativePatternC5345 }, { 5346, NativePatternC5346 }, { 5347, NativePatternC5335 },
	{ 5348, NativePatternC5348 }, { 5349, NativePatternC5349 }, { 5350, NativePatternC5350 },
	{ 5351, NativePatternC5351 }, { 5352, NativePatternC5352 }, { 5353, NativePatternC5353 } };

} // namespace Native::C5327_StemsWithBowls
