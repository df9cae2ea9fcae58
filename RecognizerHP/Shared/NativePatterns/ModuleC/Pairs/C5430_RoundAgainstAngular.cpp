// Pairs whose first grapheme is an arc (element 1), often with a tail (3), and whose second one has corners or loops
// in its place. They look at how round the top is and how deep the hollow of the left side.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5430_RoundAgainstAngular {

// 17: the recognisers, the covered shares, and the black of the second hypothesis before that of the first.
static void AddRecognisersAndBlack( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	// The hypotheses are passed in reverse order on purpose: the second one's black comes first.
	// Swapping them would exchange the meaning of the values without changing their number.
	AddBlackOrOwnRest( d, h2, h1 );
}

// 11: the dent of the left side between an extreme of the lower and one of the upper half, then the recognisers.
static void AddLeftDentAndRecognisers( CDiffFrame& d, TDirection lower, TDirection upper )
{
	// The callers choose the two directions, so the same value covers a longer or shorter stretch
	// of the left side: 135 to -135 stays between the left corners, while an upper direction of
	// -100 reaches nearly to the top.
	const auto left = d.Tools()->GetContourPart( BottomHalfExtremum( d, lower ), TopHalfExtremum( d, upper ) );
	d.Add( UpCrashOf( left, d.FrameHeight() ) );
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddQualities();
}

// How far a side bulges, by its width in pixels with both ends counted.
static CFixedNumber BulgeByWidth( CSingleContourPart* side )
{
	// The added pixel also keeps the divisor above zero for a side whose width is 0. A width of 20
	// pixels divides by 21.
	return side->LeftDeviation() / ( SafeRectWidth( side->Rect() ) + Px( 1 ) );
}

static void NativePatternC5430( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// If a rule decides, the function returns before any of the scores and measurements below are
	// added.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( AboveBaseLine( d, d.Frame().bottom ) / d.FrameHeight() );
}

static void NativePatternC5431( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// The hollow opens to the right and is measured towards the left, but scaled by the frame's
	// height, so a wide character does not make it look shallower.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
}

static void NativePatternC5432( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto arc = h1.Arc( 1 );
	if( !d.Guard() ) {
		return;
	}
	AddScores( d );
	// The scores are added before these rules, so they are recorded even when a rule decides; the
	// two proportions below are not.
	if( !TwoWeightsRules( d ) ) {
		return;
	}
	d.Add( d.Height() / d.Width() );
	d.Add( h1.IsPresent() ? arc->MaxStrictness() / arc->Height() : Undefined );
}

static void NativePatternC5433( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersAndBlack( d );
	// This corner ends the left side and also starts the width of the top, so changing its
	// direction shifts both values.
	const CContourPixel upperLeft = d.Extremum( -125 );
	d.Add( WhiteHillOf( d.Tools()->GetContourPart( d.Extremum( 135 ), upperLeft ), 0, d.FrameHeight() ) );
	d.Add( RighterBy( d.Extremum( -45 ), upperLeft ) / d.LineThickness() );
	d.Add( FirstArcTurn( d, h1, true ) );
}

// The weights alone decide only when both structural qualities are 0.
static void NativePatternC5434( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 102, TwoWeights )
		&& d.Prefer( V1, d.Quality( V1 ) == WORST_QUALITY && d.IsSole( V1, Weights ) )
		&& d.Prefer( V2, d.Quality( V2 ) == WORST_QUALITY && d.IsSole( V2, Weights ) ) ) )
	{
		return;
	}
	AddBlackByWidthOrOtherRest( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	// Same body as the next function, with one more value after it. A change to the shared helper
	// reaches both, as well as the two functions that call it with other directions.
	AddLeftDentAndRecognisers( d, 135, -135 );
	d.Add( d.StructDifference() );
}

static void NativePatternC5435( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Only the Gap setting is named; the other settings of these rules keep their defaults.
	if( !( d.Guard() && TwoWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	AddBlackByWidthOrOtherRest( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddLeftDentAndRecognisers( d, 135, -135 );
}

// The table at the end registers this function for three numbers, 5436, 5440 and 5444, so a change
// made for one pair changes the other two as well.
static void NativePatternC5436( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersAndBlack( d );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -125 ), 0, d.FrameHeight() ) );
}

// Against a diagonal between two bars. Goes on without structural results too.
static void NativePatternC5437( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto diagonal = h2.Segment( 1 ), upperBar = h2.Segment( 2 ), lowerBar = h2.Segment( 3 );
	// The tangent ends at a point other than the arc's last one when the arc runs on past the
	// place where the tangent touches it, that is, when its end curls back.
	const auto curlsAtEnd = [&] { return !h1.Segment( 5 ).IsPresent() && arc->Tangent().GetDest() != arc->Last(); };
	if( !d.RectGuard() ) {
		return;
	}
	// Only the rectangle is guarded above, so the vote has to be added here by hand before the
	// rules use it.
	d.AddVote();
	// The two variants are not treated alike: a lead of the first one counts only if its arc curls
	// at the end, while the second one wins by its lead alone. The same holds for the lower
	// threshold with two weights.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && curlsAtEnd() ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, TwoWeights ) && curlsAtEnd() ) && d.Lead( V2, 307, 102, TwoWeights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	// One value on each path. Without the second hypothesis the black that the first one leaves
	// uncovered in the upper half is used, and without both the value is undefined.
	if( h2.IsPresent() ) {
		d.Add( d.Black( h2, h1, d.Rect().TopHalf(), d.Width() ) );
	} else {
		d.Add( h1.IsPresent() ? blackRemainderInRect( h1, d.Rect().TopHalf() ) / d.Width() : Undefined );
	}
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	if( h2.IsPresent() ) {
		d.Add( { LinearitySum( upperBar ), LinearitySum( diagonal ), LinearitySum( lowerBar ) } );
		// Which end of each bar lies nearer to its end of the diagonal.
		const auto endPreference = []( CCalligraphSegment* bar, CImagePoint corner ) {
			return ( DistanceBetweenPoints( bar->First(), corner ) - DistanceBetweenPoints( bar->Last(), corner ) )
				/ bar->Length();
		};
		d.Add( DistanceBetweenPoints( upperBar->Last(), diagonal->First() ) / upperBar->Length() );
		// The upper bar is compared with the start of the diagonal and the lower bar with its end,
		// which assumes that the diagonal runs from top to bottom.
		d.Add( { endPreference( upperBar, diagonal->First() ), endPreference( lowerBar, diagonal->Last() ) } );
	} else {
		// Matches the three sums, the one distance and the two preferences of the other branch.
		d.AddUndefined( 6 );
	}
	const auto top = d.Tools()->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) );
	d.Add( top->IsDefined() ? BulgeByWidth( top ) : Undefined );
	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddDiffLevels();
}

static void NativePatternC5438( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersAndBlack( d );
	d.Add( UpCrashOf( d.GetContourPart( -45, 135 ), d.LineThickness() ) );
}

static void NativePatternC5439( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto tail = h1.Segment( 3 ), stem = h2.Segment( 1 ), foot = h2.Segment( 2 ), flag = h2.Segment( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	// The arc counts as round below if there is no element 5 and the tail, if any, starts more
	// than a thickness away from the arc's lowest point. A tail starting right at the bottom would
	// form a corner there.
	const auto hasNoCorner = [&] {
		return !h1.Segment( 5 ).IsPresent()
			&& ( !tail.IsPresent() || DistanceBetweenPoints( tail->First(), arc->Bottom() ) > thickness );
	};
	// The stem and the foot must meet within one thickness, and a flag must not end on the stem.
	const auto hasCorner = [&] {
		return !( flag.IsPresent() && stem->HasPoint( flag->Last() ) )
			&& DistanceBetweenPoints( foot->First(), stem->Last() ) < thickness;
	};
	// The first rule needs the best quality and a vote of at least 2 but no look at the shape; the
	// others pair a lead with the corner test of the variant they prefer, so a strong lead with
	// the wrong kind of corner goes on to the features.
	if( !( d.Prefer( V1, d.Quality( V1 ) == BEST_QUALITY && d.Quality( V2 ) < Ratio( 102 ) && d.Vote() >= 2 )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && hasNoCorner() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && hasCorner() )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, TwoWeights ) && hasNoCorner() ) ) )
	{
		return;
	}
	// A rule that is switched off: only the errors of its condition are left.
	if( d.Leads( V2, 307, 102, TwoWeights ) ) {
		hasCorner();
	}
	// Kept apart from the chain above because the switched-off rule has to be evaluated between
	// the two.
	if( !d.Sole( Weights ) ) {
		return;
	}

	if( h1.IsPresent() ) {
		const TDistance deviation = arc->LeftLinearity();
		// Depth of the arc against the length of its tangent, so the size of the character cancels
		// out.
		d.Add( deviation / preciseDistance( arc->Tangent() ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( h2.IsPresent() ? stem->LeftDimentionlessLinearity() : Undefined );
	// Both corners are used three times: for the width of the top, for its bulge, and the left one
	// as the upper end of the left side.
	const CContourPixel upperLeft = TopHalfExtremum( d, -150 ), upperRight = TopHalfExtremum( d, -30 );
	d.Add( DistanceBetweenPoints( ContourPixelToImagePoint( upperLeft ), ContourPixelToImagePoint( upperRight ) )
		/ thickness );
	d.Add( LeftDeviationOf( tools->GetContourPart( upperLeft, upperRight ), thickness ) );
	const auto left = tools->GetContourPart( BottomHalfExtremum( d, 150 ), upperLeft );
	d.Add( { WhiteHillOf( left, 0, d.FrameHeight() ), WhiteHillOf( left, -90, d.FrameHeight() ) } );
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	if( h2.IsPresent() ) {
		// Where the stem ends between the lower corners of the character.
		const TVectorImagePointIndex lowerLeft = tools->VectorExtremumInRect( d.Rect().BottomHalf(), 135 );
		const TVectorImagePointIndex lowerRight = tools->VectorExtremumInRect( d.Rect().BottomHalf(), 45 );
		const auto fromStem = [&]( TVectorImagePointIndex index ) {
			return DistanceBetweenPoints( d.At( index ), stem->Last() );
		};
		// If the stem ends in the lower right corner itself, the divisor would be 0, so the value
		// is undefined. Otherwise it is small when the stem ends near the left corner: 10 from the
		// left and 40 from the right give 0.25.
		d.Add( lowerRight == stem->DestPointIndex() ? Undefined : fromStem( lowerLeft ) / fromStem( lowerRight ) );
		// Indices are compared, so the flag has to end in the very point where the stem starts;
		// ending close by is not enough.
		d.Add( flag.IsPresent() && flag->DestPointIndex() == stem->SourcePointIndex() );
	} else {
		d.AddUndefined( 2 );
	}
}

// Against a shape with a hole. One feature fewer when the first variant has style 3.
static void NativePatternC5441( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	const TDistance thickness = d.LineThickness();
	const CContourPixel top = d.Extremum( -90 );
	CConnectedContour* const contour = tools->GetContour( top );
	// The hole is looked up in the contour that holds the topmost point. If that contour covers
	// too little of the frame's height, it may be just a piece of the character, and its hole
	// would say little about the whole.
	if( contour->Height() > Part( 819, d.FrameHeight() ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( contour, contour->Rect() );
		d.Add( hole->IsDefined() ? hole->Height() / contour->Height() : Undefined );
	} else {
		d.Add( Undefined );
	}
	const auto left = tools->GetContourPart( d.Extremum( 135 ), top );
	// A left side that spans no more than the given part of the frame is ignored. The neck needs
	// more: it is measured only for a hollow deeper than Part( 256, height ), so a shallow dent
	// gives a depth but no neck.
	if( left->IsDefined() && SafeRectHeight( left->Rect() ) > Part( 512, d.FrameHeight() ) ) {
		const TDistance depth = left->WhiteHillHeight( 0 );
		d.Add( depth / d.FrameHeight() );
		d.Add( depth > Part( 256, d.FrameHeight() ) ? preciseDistance( left->WhiteHillNeck( 0 ) ) / thickness
			: Undefined );
	} else {
		d.AddUndefined( 2 );
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
	// Both branches add three values, but the places differ in meaning: with both hypotheses the
	// white comes last, otherwise first. Bringing the branches into the same order would change
	// the features.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	} else {
		// For a single hypothesis the white comes first.
		d.Add( GapsOf( d, h2, d.Height() ) );
		d.Add( RestOf( d, h1, d.Height() ) );
		d.Add( RestOf( d, h2, d.Height() ) );
	}
	// For style 3 the value is left out, not set undefined, so the one after it moves up by one
	// place.
	if( !d.Style( V1, 3 ) ) {
		const auto right = d.GetContourPart( -45, 45 );
		d.Add( right->IsDefined() && right->WhiteHillHeight( -90 ) < thickness ? UpCrashOf( right, thickness )
			: Undefined );
	}
	if( h1.IsPresent() && !h1.Segment( 3 ).IsPresent() && !arc->SelfCrossAtEnd() ) {
		// The back is the right side of the arc between its upper and lower right extremes. The
		// distance from the arc's last point is small when the end comes round close to that side.
		// A tail or a crossing at the end rules the measurement out.
		const auto back = arc->GetPartBetween( arc->Extremum( -60 ), arc->Extremum( 60 ) );
		d.Add( back->DistanceTo( arc->Last() ) / thickness );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC5442( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && TwoWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	AddBlackByWidthOrOtherRest( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	// The lower direction is 150 and the upper one -100, so the contour starts further up the left
	// side and runs on nearly to the top.
	AddLeftDentAndRecognisers( d, 150, -100 );
}

// No rule prefers the first variant.
static void NativePatternC5443( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 102, TwoWeights )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	AddBlackByWidthOrOtherRest( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	// Here the recogniser values come before the covered shares, the reverse of the order in
	// several functions above.
	AddLeftDentAndRecognisers( d, 135, -100 );
	d.AddDiffLevels();
	AddCoveredOrUndefined( d );
}

// Against a stem (1) under a flat roof (2).
static void NativePatternC5445( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), roof = h2.Arc( 2 );
	const auto stem = h2.Segment( 1 );
	if( !d.Guard() ) {
		return;
	}
	const CImageRect frame = d.Frame();
	// Full width and 337 / 1024, about 0.33, of the height: a frame 300 high gives a strip of
	// about 99. Taking the right corner from this strip keeps a stroke that sticks out further
	// down from being mistaken for the end of the top.
	const CImageRect upperThird = newRect( newPoint( frame.left, frame.top ), GetMiddlePoint( frame, 1024, 337 ) );
	const auto top = tools->GetContourPart( d.Extremum( -135 ), tools->ExtremumInRect( upperThird, -45 ) );
	// Added before the rules, so it is recorded even if one of them decides. The extra pixel keeps
	// the divisor from being 0.
	d.Add( top->IsDefined() ? top->LeftDeviation() / ( top->Length() + Px( 1 ) ) : Undefined );
	// Besides a small bulge this asks for a negative vote and no element 4 in the second
	// hypothesis. An undefined top counts as not flat, and is tested before its bulge is taken.
	const auto isTopFlat = [&] {
		return !h2.Segment( 4 ).IsPresent() && top->IsDefined() && BulgeByWidth( top ) < Ratio( 102 ) && d.Vote() < 0;
	};
	if( !( d.Lead( V1, 819, 614, Majority ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isTopFlat() )
		&& d.Lead( V1, 307, 102, Weights ) ) )
	{
		return;
	}
	// A rule that is switched off: only the errors of its condition are left.
	if( d.Leads( V2, 307, 102, Weights ) ) {
		isTopFlat();
	}
	if( !d.Sole( Weights ) ) {
		return;
	}

	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1, d.Rect(), d.Width() ) );
	// The turn stops at the arc's lower right extreme, so the rest of the arc towards its end does
	// not add to it.
	d.Add( h1.IsPresent() ? d.Turn( arc->GetStartPart( arc->Extremum( 60 ) ), Part( 1536, d.LineThickness() ), true )
		: Undefined );
	if( h2.IsPresent() ) {
		d.Add( stem->LeftDimentionlessLinearity() );
		d.Add( { roof->LeftDimentionlessLinearity(), roof->RightDimentionlessLinearity() } );
		// A roof that starts and ends in the same point gives no direction for its tangent, so
		// there is no angle to the stem.
		d.Add( roof->SourcePointIndex() == roof->DestPointIndex() ? Undefined
			: CFeature::Angle( AngleClockWise( TangentAngle( roof ), stem->Angle() ) ) );
	} else {
		// Stands for one value of the stem, two of the roof and the angle between them.
		d.AddUndefined( 4 );
	}
	AddConfidencesAndDifferences( d );
	d.AddQualities();
	d.AddDiffLevels();

	// How far the upper right corner of the character sticks out of the arc.
	if( !( h1.IsPresent() && d.Style( V2, 6 ) ) ) {
		d.Add( Undefined );
		return;
	}
	const CImagePoint corner = d.At( tools->VectorExtremumInRect( d.RelativeRect( 0, 0, 1024, 307 ), -45 ) );
	// If no way leads from the corner to the arc's upper right extreme, the distance between them
	// is not used, and the rule below is skipped too.
	if( !tools->GetShortestWay( corner, arc->Extremum( -45 ) )->IsDefined() ) {
		d.Add( Undefined );
		return;
	}
	const CFixedNumber overhang = arc->DistanceTo( corner ) / d.Width();
	d.Add( overhang );
	// The overhang has no direction, so the last condition checks that the corner lies far to the
	// right of the arc's left edge; a corner sticking out on the left does not count.
	d.Prefer( V2, h2.IsPresent() && h2->Quality() > Ratio( 307 ) && overhang > Ratio( 204 )
		&& RighterBy( corner, arc->SafeRect().left ) > Part( 716, d.Width() ) );
}

// Against a ring (1) with a second arc (2).
static void NativePatternC5446( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), ring = h2.Arc( 1 );
	const auto tail = h1.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Added ahead of the rules, so these values are there even when a rule settles the pair.
	d.AddRecognisers();
	if( !( d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	// The three points cut the outline into stretches that follow one another: waist to top, top
	// to lower right, and lower right back to the waist. Moving one point changes the two
	// stretches that meet there.
	const CContourPixel top = d.Extremum( -100 ), waist = TopHalfExtremum( d, 120 ), lowerRight = d.Extremum( 45 );
	const auto upperLeft = tools->GetContourPart( waist, top );
	if( HasWhiteHill( upperLeft, 0, d.LineThickness() ) ) {
		d.Add( { upperLeft->WhiteHillFoundation( 0 ) / d.FrameHeight(), WhiteHillWidthByNeck( upperLeft, 0 ) } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( WhiteHillOf( tools->GetContourPart( lowerRight, waist ), -90, d.FrameHeight() ) );
	const auto right = tools->GetContourPart( top, lowerRight );
	d.Add( { WhiteHillOf( right, 180, d.FrameHeight() ), WhiteHillOf( right, 90, d.FrameHeight() ) } );
	d.Add( h1.IsPresent() ? arc->Height() / d.Height() : Undefined );
	d.Add( d.Height() / d.Width() );
	// Positive when the tail starts below the arc's end. The crossing is required because only
	// then do the end of the arc and the start of the tail belong to one knot.
	d.Add( h1.IsPresent() && tail.IsPresent() && arc->SelfCrossAtEnd()
		? LowerBy( tail->First(), arc->Last() ) / arc->Height() : Undefined );
	// The ring's height is a divisor and its overlap with the second arc is compared with it, so
	// an open arc leaves both values undefined.
	if( h2.IsPresent() && ring->IsCircle() ) {
		const auto common = commonPart( ring, h2.Arc( 2 ) );
		d.Add( common->IsDefined() ? common->TotalLength() / ring->Height() : Undefined );
		d.Add( ring->Height() / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC5447( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	// Exact means that the second hypothesis leaves no black uncovered and crosses no white in the
	// whole character. It reads h2 and is therefore called only after a lead of the second
	// variant.
	const auto isSecondExact = [&] {
		return blackRemainderInRect( h2, d.Rect() ) == 0 && whiteLengthInRect( h2, d.Rect() ) == 0;
	};
	if( !d.Guard() ) {
		return;
	}
	d.AddRecognisers();
	// A strong first variant is held back if its arc starts at its own topmost point, and a second
	// one if it is not exact; such pairs go on to the later rules. The 307 rule for the first
	// variant has no such condition.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && arc->SourcePointIndex() != arc->TopExtremum() )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isSecondExact() )
		&& d.Lead( V1, 307, 153, TwoWeights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights ) && isSecondExact() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	const auto left = tools->GetContourPart( LeftHalfExtremum( d, 120 ), d.Extremum( -100 ) );
	d.Add( UpCrashOf( left, d.LineThickness() ) );
	// The neck is divided by the width: 12 and 20 give 0.6. The hollow must be deeper than one
	// line thickness, so small dents in the outline do not yield a ratio.
	d.Add( HasWhiteHill( left, 0, d.LineThickness() )
		? preciseDistance( left->WhiteHillNeck( 0 ) ) / left->WhiteHillWidth( 0 ) : Undefined );
	d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
}

// Eighteen numbers share sixteen functions, since NativePatternC5436 appears three times. As in
// the other table, extern gives the constant external linkage.
extern const CNativePatterns Patterns = {
	{ 5430, NativePatternC5430 }, { 5431, NativePatternC5431 }, { 5432, NativePatternC5432 },
	{ 5433, NativePatternC5433 }, { 5434, NativePatternC5434 }, { 5435, NativePatternC5435 },
	{ 5436, NativePatternC5436 }, { 5437, NativePatternC5437 }, { 5438, NativePatternC5438 },
	{ 5439, NativePatternC5439 }, { 5440, NativePatternC5436 }, { 5441, NativePatternC5441 },
	{ 5442, NativePatternC5442 }, { 5443, NativePatternC5443 }, { 5444, NativePatternC5436 },
	{ 5445, NativePatternC5445 }, { 5446, NativePatternC5446 }, { 5447, NativePatternC5447 } };

} // namespace Native::C5430_RoundAgainstAngular
