// Pairs that are told apart by the hollows in the left and the right side of the outline, by whether top and bottom
// belong to one contour, by the thickness of the halves, and by the place against the base line.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5448_HollowsAndContours {

// The distance of the upper corners, by the height.
static CFixedNumber TopWidth( const CDiffFrame& d )
{
	// Angles name a direction with the top at -90 and the right at 0, so -45 is the upper right
	// corner and -135 the upper left. Corners 30 apart on a frame 40 high give 0.75.
	return RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameHeight();
}

// 13: as AddRecognisers, but the second variant's quality comes first.
static void AddRecognisersSecondFirst( CDiffFrame& d )
{
	// The order inside the braces is the order of the features, so V2 has to stay in front. These
	// two and the eleven of the helper make up the 13.
	d.Add( { d.Quality( V2 ), d.Quality( V1 ) } );
	AddRecognisersWithoutQualities( d );
}

// 5
static void AddRasterAndVector( CDiffFrame& d )
{
	// One difference and then four single values, which gives the 5. The order is raster before
	// vector, and V1 before V2 within each.
	d.Add( d.Pair()->DiffRasterWeights() );
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
}

// 17: ends with whether top and bottom lie on different contours, and how far the first hypothesis' arc is from convex.
static void AddBrokenArc( CDiffFrame& d )
{
	// The two features at the end are one value each, so the three helpers account for the other
	// 15. The hypotheses are passed on with h1 first, and swapping them would swap the black
	// shares.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->MaxStrictness() / d.Height() : Undefined );
}

// The features are added in three stages: the halves and the recognisers, then the rules, then the
// hollow of the left side and the shares. A rule that returns false ends the pattern, so the last
// stage is filled only for characters that no rule settled.
static void NativePatternC5448( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto tail = h1.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance upper = tools->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = tools->ThicknessInRect( d.Frame().BottomHalf() );
	// The conjunction binds tighter than the conditional, so the ratio is taken only where the
	// first hypothesis exists and its arc starts at its own top. With 6 above and 4 below it is
	// 1.5.
	d.Add( h1.IsPresent() && arc->SourcePointIndex() == arc->FindExtremum( -90 ) ? upper / lower : Undefined );
	d.AddRecognisers();

	// Three of the rules are switched off: only the errors of their conditions are left.
	const auto compareHalves = [&] {
		// The arc is asked for only when the remainder is zero, so the order of the two conditions
		// decides which errors can arise at all.
		if( blackRemainderInRect( h2, d.Rect().TopHalf() ) == 0 && !h2.Arc( 3 ).IsPresent() ) {
			CheckInterpreterCondition( lower != 0, "Division by zero" );
		}
	};
	if( d.Leads( V1, 819, 614 ) ) {
		// The result is dropped on purpose. The call stays for the error it may raise, so it must
		// not be removed as dead code.
		arc->TopExtremum();
	}
	if( d.Leads( V2, 819, 614 ) ) {
		compareHalves();
	}
	// An arc that starts at its top extreme keeps this rule from choosing V1, however well V1
	// leads. It is the same property that made the thickness ratio defined above.
	if( !d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && arc->SourcePointIndex() != arc->TopExtremum() ) ) {
		return;
	}
	if( d.Leads( V2, 307, 153, TwoWeights ) ) {
		compareHalves();
	}
	if( !d.Sole( Weights ) ) {
		return;
	}

	// A contour part runs clockwise from the first pixel to the second, here from the lower left
	// up to the upper left. Exchanged ends would give the rest of the outline instead of the left
	// side.
	const auto left = tools->GetContourPart( BottomHalfExtremum( d, 150 ), d.Extremum( -120 ) );
	// The hill direction points from the side into the character: 0 for the left side, and 180
	// where other patterns measure the right side.
	d.Add( WhiteHillOf( left, 0, d.FrameHeight() ) );
	// The foundation and the neck are measured only for a hollow that passes a limit of one line
	// thickness, while the height above was added without that limit.
	if( HasWhiteHill( left, 0, d.LineThickness() ) ) {
		d.Add( { left->WhiteHillFoundation( 0 ) / d.FrameHeight(), WhiteHillWidthByNeck( left, 0 ) } );
	} else {
		// Both branches add two features, so that the ones after them keep their places.
		d.AddUndefined( 2 );
	}
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOr0( d );
	// The height of the arc is a divisor only after all three conditions hold. The value is
	// positive where the tail starts below the end of the arc.
	d.Add( h1.IsPresent() && tail.IsPresent() && arc->SelfCrossAtEnd()
		? LowerBy( tail->First(), arc->Last() ) / arc->Height() : Undefined );
}

// The second grapheme has a bowl (2), and perhaps a further arc (3) or a tail (4) behind it.
static void NativePatternC5449( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 );
	const auto tail = h2.Segment( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	AddRecognisersSecondFirst( d );

	const TDistance thickness = d.LineThickness();
	const CContourPixel lowerLeft = BottomHalfExtremum( d, 150 );
	const auto left = tools->GetContourPart( lowerLeft, d.Extremum( -100 ) );
	// The hollow is a property of the image, yet it is left undefined without the second
	// hypothesis, as are the three features that follow.
	d.Add( h2.IsPresent() ? WhiteHillOf( left, 0, d.FrameHeight() ) : Undefined );
	if( h2.IsPresent() && HasWhiteHill( left, 0, 0 ) ) {
		// The neck is given in line thicknesses, so a neck of 12 with a line of 4 counts as 3.
		d.Add( preciseDistance( left->WhiteHillNeck( 0 ) ) / thickness );
		const CContourPixel hollow = left->WhiteHillLocation( 0 );
		// The thickness of the lower half is worked out only when there is a tail, and the
		// hollow's position is shared with the next feature.
		d.Add( tail.IsPresent() ? LowerBy( tail->First(), hollow ) / tools->ThicknessInRect( d.Frame().BottomHalf() )
			: Undefined );
		d.Add( RighterBy( hollow, TopHalfExtremum( d, -30 ) ) / d.FrameWidth() );
	} else {
		// Stands for the neck, the tail's height against the hollow and the hollow's distance to
		// the right side.
		d.AddUndefined( 3 );
	}
	// False has two meanings here: no second hypothesis, or a further arc behind the bowl. The
	// feature added below from the same flag separates them, being undefined in the first case and
	// false in the second.
	const bool isBowlLastArc = h2.IsPresent() && !h2.Arc( 3 ).IsPresent();
	d.Add( isBowlLastArc ? bowl->DestPointIndex() == bowl->FindExtremum( -120 ) : Undefined );
	// Ends at the pixel where the left side began, so the two parts join without a gap.
	const auto bottom = tools->GetContourPart( RightHalfExtremum( d, 80 ), lowerLeft );
	d.Add( UpCrashOf( bottom, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? isBowlLastArc : Undefined );
	// What the bowl has beyond the start of the tail.
	CCalligraphArc* const end = isBowlLastArc && tail.IsPresent() && bowl->HasPoint( tail->First() )
		? bowl->GetEndPart( tail->First() ) : nullptr;
	// The null test has to come first. A part of a single point is left out as well, since it has
	// no direction to measure.
	if( end != nullptr && !end->HasOnlyOnePoint() ) {
		// The difference keeps its sign, so it also tells which of the two linearities is the
		// greater.
		d.Add( { end->LeftDimentionlessLinearity() - end->RightDimentionlessLinearity(), TangentAngle( end ) } );
	} else {
		d.AddUndefined( 2 );
	}

	// The first grapheme counts as plain when its arc does not cross itself at the start and
	// leaves no black over in the character's rectangle. The test runs only after V1 leads,
	// because it stands behind the && in both rules.
	const auto isFirstPlain = [&] {
		return !h1.Arc( 1 )->SelfCrossAtStart() && blackRemainderInRect( h1, d.Rect() ) == 0;
	};
	// The rules run from the strongest lead to the weakest, and the first one that returns false
	// ends the pattern. V1 must be plain as well as ahead, while V2 needs the lead alone. The
	// features above are already added when a rule ends it here, those below are not.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isFirstPlain() ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isFirstPlain() ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	if( h2.IsPresent() ) {
		// The bowl is tested on its own, because a second hypothesis can exist without it. One
		// feature here and two on the next line match the three undefined ones of the other
		// branch.
		d.Add( bowl.IsPresent() ? bowl->MaxStrictness() / d.Width() : Undefined );
		d.Add( { tail.IsPresent(), d.Turn( bowl, thickness, true ) } );
	} else {
		d.AddUndefined( 3 );
	}
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
}

// No rule prefers the first variant for a character that reaches below the base line.
static void NativePatternC5450( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Strictly less than one line thickness: with a line of 4, a bottom 3 below the base line
	// still passes and 4 does not.
	const auto staysOnLine = [&] { return BelowBaseLine( d, d.Frame().bottom ) < d.LineThickness(); };
	// Each rule for V1 carries the base line test, and each rule for V2 stands alone. That is why
	// the last step is split into IsSole for V1 and Sole for V2, instead of one call for both. The
	// rules come before any feature.
	if( !( d.Guard() && d.Prefer( V1, d.Leads( V1, 819, 614 ) && staysOnLine() ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && staysOnLine() ) && d.Lead( V2, 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && staysOnLine() ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// The same bottom edge as in the rules, but measured upwards and by the frame height, so the
	// classifier gets the amount and not only a yes or no.
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

// All the rules are passed before the first feature is added, so a settled pair gets none from
// here.
static void NativePatternC5451( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h2, h1 );
	const auto left = tools->GetContourPart( LeftHalfExtremum( d, 135 ), d.Extremum( -135 ) );
	// Divided by the width of the frame, since this hollow goes into the character sideways.
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
}

// One stroke against a body (1) with a dot (2) above it.
static void NativePatternC5452( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto body = h2.Arc( 1 );
	const auto stroke = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.AddRecognisers();
	// Used three ways: one contour supports the single stroke, two support the body with its dot,
	// and the count itself becomes a feature. With three contours neither lead rule can hold and
	// only the last rule is left.
	const int contours = tools->NumberOfContours( Px( 1 ) );
	if( !( d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && contours == 1 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && contours == 2 )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( { d.WhiteOrGaps( h1, h2, h1, d.Height() ), d.BlackOrRest( h1, h2, h2, d.Height() ) } );
	d.Add( contours );
	const CContourPixel top = d.Extremum( -90 ), bottom = RightHalfExtremum( d, 100 );
	// Both branches add two features, but the first place differs in meaning: the hollow when top
	// and bottom are connected, the ratio of the contour heights when they are not.
	if( sameContours( top, bottom ) ) {
		d.Add( { WhiteHillOf( tools->GetContourPart( bottom, top ), 0, d.FrameWidth() ), Undefined } );
	} else {
		CConnectedContour* const lower = tools->GetContour( bottom );
		d.Add( ContourHeightsRatio( d, top, bottom ) );
		// The walk ends at the top of this contour and not at the top of the character, which lies
		// on another one. A low contour is not measured.
		d.Add( lower->Height() > Part( 512, d.FrameHeight() )
			? WhiteHillOf( tools->GetContourPart( bottom, lower->Extremum( -90 ) ), 0, d.FrameWidth() ) : Undefined );
	}
	d.Add( TopWidth( d ) );
	d.Add( h2.IsPresent() && stroke.IsPresent() ? LowerBy( body->Bottom(), stroke->Last() ) / body->Height()
		: Undefined );
	// Confidences and qualities are there a second time.
	AddRasterAndVector( d );
	d.AddQualities();
	// The dot's presence is undefined, not false, when the whole second hypothesis is missing.
	d.Add( h2.IsPresent() ? h2.Point( 2 ).IsPresent() : Undefined );
}

// Never decides, and needs no structural result.
static void NativePatternC5453( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h2.Segment( 3 );
	if( !d.HeightGuard() ) {
		return;
	}
	AddRasterAndVector( d );
	d.Add( { d.Contour( V1 ), d.Contour( V2 ) } );
	d.AddDiffLevels();
	// The features from the structure are two qualities and two covered shares, hence the four
	// undefined ones in the other branch. Those from raster, vector and contour do not depend on
	// it.
	if( d.HaveStruct() ) {
		d.AddQualities();
		AddCoveredOr0( d );
	} else {
		d.AddUndefined( 4 );
	}
	AddBlackAndWhite( d, h1, h2 );
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / SmallLetterHeight( d ) );
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	// Height by width, the inverse of the proportion that C5454 adds.
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( h2.IsPresent() && stroke.IsPresent() ? stroke->Angle() : Undefined );
}

static void NativePatternC5454( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( TopWidth( d ) );
	// Starts at the lower right and goes round the bottom and up the left side, so one part serves
	// for both.
	const auto bottomAndLeft = tools->GetContourPart( BottomHalfExtremum( d, 45 ), d.Extremum( -135 ) );
	// The test for a defined part belongs to the flag, because the direct calls below, for the
	// hill and the crash, rely on it.
	const bool isSidePlain = bottomAndLeft->IsDefined() && h2.IsPresent() && !h2.Segment( 3 ).IsPresent();
	d.Add( isSidePlain ? bottomAndLeft->WhiteHillHeight( 0 ) / d.FrameHeight() : Undefined );
	// The thickness of the lower half is the unit of the next three features, so it is inverted
	// once. An upper half of 6 over a lower one of 4 gives 1.5.
	const CReciprocal perLower( tools->ThicknessInRect( d.Frame().BottomHalf() ) );
	d.Add( tools->ThicknessInRect( d.Frame().TopHalf() ) * perLower );
	// From the lower left extreme nearly all the way round.
	const auto around = d.GetContourPart( 135, 100 );
	d.Add( around->IsDefined() ? around->BlackHillHeight( 180 ) * perLower : Undefined );
	d.Add( around->IsDefined() ? around->WhiteHillHeight( 0 ) * perLower : Undefined );
	d.Add( isSidePlain ? bottomAndLeft->ConvexityUpCrash( Px( 1 ) ) / d.FrameHeight() : Undefined );
	d.Add( BlackHillOf( bottomAndLeft, -90, d.FrameHeight() ) );

	// The rules for the first variant are switched off: only the errors of their conditions are left.
	if( d.Leads( V1, 819, 614 ) && !arc->SelfCrossAtStart() && bottomAndLeft->IsDefined() ) {
		// Dropped result again. The tests in front of the call, their order included, decide when
		// its error can occur.
		bottomAndLeft->BlackHillHeight( -90 );
	}
	// Only V2 can be chosen from here on, so a character where V1 leads goes on to the remaining
	// features.
	if( !d.Lead( V2, 819, 614 ) ) {
		return;
	}
	if( d.Leads( V1, 307, 153, Weights ) ) {
		arc->SelfCrossAtStart();
	}
	if( !( d.Lead( V2, 307, 153, TwoWeights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}

	AddCoveredOr0( d );
	d.Add( { d.White( h2, h1 ), d.Black( h1, h2 ), d.Black( h2, h1 ) } );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->MaxStrictness() / d.Width() : Undefined );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	// The recognisers come last here, and with the qualities exchanged, so these places do not
	// match those of the patterns that begin with AddRecognisers.
	AddRecognisersSecondFirst( d );
}

// Never decides, and needs no structural result.
static void NativePatternC5455( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// This guard replaces the fuller one, so each feature taken from the structure has to test the
	// second hypothesis itself.
	if( !d.RectGuard() ) {
		return;
	}
	AddRasterAndVector( d );
	d.AddQualities();
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->Angle() : Undefined );
	d.Add( h2.IsPresent() ? AboveBaseLine( d, h2.Arc( 1 )->Extremum( 91 ) ) / d.Height() : Undefined );
}

static void NativePatternC5456( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The unit depends on the structure: the width when both hypotheses exist, otherwise the
	// height. Both remainders use the same unit and stay comparable.
	const TDistance length = h1.IsPresent() && h2.IsPresent() ? d.Width() : d.Height();
	d.Add( { d.BlackOrRest( h1, h2, h1, length ), d.BlackOrRest( h2, h1, h2, length ) } );
	d.Add( WhiteHillOf( d.GetContourPart( 120, -120 ), 0, d.LineThickness() ) );
	d.Add( { d.Pair()->DiffVectorWeights(), d.Pair()->DiffRasterWeights() } );
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddQualities();
}

static void NativePatternC5457( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	// Divided by the length of all vector strokes, so the remainder is a share of the whole
	// writing and not of a side of the character.
	d.Add( d.BlackOrRest( h1, h2, h2, tools->GetVectorImage().TotalLength() ) );
	AddCoveredOr0( d );
	const CContourPixel upperLeft = d.Extremum( -120 ), lowerRight = d.Extremum( 45 );
	CConnectedContour* const contour = tools->GetContour( upperLeft );
	// Measured only where the contour through the upper left extreme takes up most of the height,
	// so that a small separate piece gives no value.
	d.Add( contour->Height() > Part( 819, d.FrameHeight() ) ? contour->ConvexityCrash() / d.LineThickness()
		: Undefined );
	d.Add( WhiteHillOf( tools->GetContourPart( lowerRight, upperLeft ), -90, d.FrameHeight() ) );
	// The width between the lower corners, the counterpart of TopWidth, but divided by the width
	// of the character.
	d.Add( RighterBy( lowerRight, d.Extremum( 135 ) ) / d.Width() );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	AddWeightDifferencesVectorFirst( d );
	d.AddConfidences();
	d.AddQualities();
}

static void NativePatternC5458( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CDiffFeatures* const pair = d.Pair();
	const auto h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), branch = h2.Segment( 3 );
	// V2 needs the lead and the support of at least one difference. Raster and contour count from
	// zero on, the vector difference only above zero: with -1, 0 and -1 for raster, vector and
	// contour the rule does not hold, with a contour difference of 0 it does.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 )
			&& ( pair->DiffRasterWeights() >= 0 || pair->DiffVectorWeights() > 0 || pair->DiffContourWeights() >= 0 ) )
		&& WeakWeightsRules( d, { .Gap = 102 } ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	// Keeps a missing hypothesis (undefined) apart from a missing branch (false). The two features
	// after it are undefined in both cases.
	d.Add( h2.IsPresent() ? branch.IsPresent() : Undefined );
	if( h2.IsPresent() && branch.IsPresent() ) {
		d.Add( { branch->Length() / d.Height(), branch->LeftDimentionlessLinearity() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	if( h2.IsPresent() && !h2.Segment( 8 ).IsPresent() ) {
		// The stem and all that lies to the left of it and below.
		const CImageRect area = RectUnion( Rect( GetMiddlePoint( stem->Rect(), 1024, 0 ) ),
			Rect( d.GetMiddlePoint( -1024, 1024 ) ) );
		// Relative to the line of the whole character, so 1 means that this area is as thick as
		// the rest.
		d.Add( d.Tools()->ThicknessInRect( area ) / d.LineThickness() );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC5459( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) {
		AddScores( d );
	}
}

static void NativePatternC5460( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto body = h2.Arc( 1 ), tail = h2.Arc( 3 );
	// Only V2 has a rule for the strong lead. A strong lead of V1 goes through the weaker rules
	// like any other.
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// The right side, walked from the upper to the lower corner. Its hollows go inwards to the
	// left, hence 180.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? body->DistanceTo( tail->Extremum( 150 ) ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( tail->Last(), tail->Bottom() ) / d.Height() : Undefined );
}

static void NativePatternC5461( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) );
}

// The second grapheme has two bowls (1 and 2) on a stem (3).
static void NativePatternC5462( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 3 ) ) : Undefined );
	// Above 1 when the second bowl is the taller one: 30 against 20 gives 1.5.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->Height() / h2.Arc( 1 )->Height() : Undefined );
}

static void NativePatternC5463( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBrokenArc( d );
	// One feature more than C5466, which otherwise adds the same ones under the same rules.
	d.Add( FirstArcTurn( d, h1, true ) );
}

// The hollow in the left side of the lowest contour, if that is nearly as tall as the character.
static void NativePatternC5464( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	// The ends of the part and the divisor are all taken from this contour, so pieces above it do
	// not change the value.
	d.Add( body->Height() > Part( 819, d.FrameHeight() )
		? WhiteHillOf( tools->GetContourPart( body->Extremum( 120 ), body->Extremum( -120 ) ), 0, body->Height() )
		: Undefined );
}

// Whether the lowest contour reaches the top, and how many hollows its right side has.
static void NativePatternC5465( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	CConnectedContour* const body = OutermostContour( d, 90 );
	if( body->Height() > Part( 512, d.FrameHeight() ) ) {
		// True only if the topmost pixel of the whole character belongs to this contour, so a
		// separate piece higher up makes it false.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		const auto right = tools->GetContourPart( body->Extremum( -80 ), body->Extremum( 80 ) );
		// The limit grows with the line thickness, so roughness of a thick line is less likely to
		// be counted as a hollow.
		d.Add( WhiteHillCountOf( right, 180, Part( 1536, d.LineThickness() ) ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5466( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && WeightsRules( d ) ) {
		AddBrokenArc( d );
	}
}

// The functions are static and can be reached only through this table, so a new one needs its
// entry here. A const object at namespace scope is internal by default, which is why extern is
// written out.
extern const CNativePatterns Patterns = {
	{ 5448, NativePatternC5448 }, { 5449, NativePatternC5449 }, { 5450, NativePatternC5450 },
	{ 5451, NativePatternC5451 }, { 5452, NativePatternC5452 }, { 5453, NativePatternC5453 },
	{ 5454, NativePatternC5454 }, { 5455, NativePatternC5455 }, { 5456, NativePatternC5456 },
	{ 5457, NativePatternC5457 }, { 5458, NativePatternC5458 }, { 5459, NativePatternC5459 },
	{ 5460, NativePatternC5460 }, { 5461, NativePatternC5461 }, { 5462, NativePatternC5462 },
	{ 5463, NativePatternC5463 }, { 5464, NativePatternC5464 }, { 5465, NativePatternC5465 },
	{ 5466, NativePatternC5466 } };

} // namespace Native::C5448_HollowsAndContours
