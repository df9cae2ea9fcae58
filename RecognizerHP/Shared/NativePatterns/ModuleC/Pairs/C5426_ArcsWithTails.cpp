// Pairs whose first grapheme is an arc (element 1) with a tail of one or two strokes (3 and 4): against a stem with an
// arc at its top and a foot, against two rings, and against plainer shapes.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5426_ArcsWithTails {

// The part of an arc between its upper left and its upper right extreme.
static CCalligraphArc* CrownOf( CCalligraphArc* arc )
{
	// Directions are degrees with y growing downwards: -90 is up, 90 down, 0 right and 180 left,
	// so -135 and -45 name the two upper corners. Both extremes can fall on the same point;
	// callers that measure the bend of the crown therefore compare its source and destination
	// index first.
	return arc->GetPartBetween( arc->Extremum( -135 ), arc->Extremum( -45 ) );
}

// 2: the end of the first hypothesis' arc beyond the start of its tail, where the second hypothesis has its foot
// beginning at that end and ending with the tail.
static void AddArcBeyondTail( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 );
	const auto tail = h1.Segment( 3 ), foot = h2.Segment( 4 );
	// Points are compared by index, so both hypotheses must use the very same image points: the
	// foot starts where the arc ends and stops where the tail stops. The tail must leave the arc
	// before its end, otherwise no piece of arc is left over to measure. The presence tests stand
	// first because the later terms read the elements.
	if( h1.IsPresent() && tail.IsPresent() && h2.IsPresent() && foot.IsPresent() && !arc->SelfCrossAtEnd()
		&& arc->HasPoint( tail->First() ) && arc->DestPointIndex() != tail->SourcePointIndex()
		&& arc->DestPointIndex() == foot->SourcePointIndex() && tail->DestPointIndex() == foot->DestPointIndex() )
	{
		// The piece runs from the tail's start to the end of the arc. If it comes out undefined,
		// control falls through to the two undefined values below, so the function adds two
		// features on each path.
		const auto end = arc->GetEndPart( tail->First() );
		if( end->IsDefined() ) {
			d.Add( CFeature::Angle( AngleClockWise( TangentAngle( end ), tail->Angle() ) ) );
			d.Add( end->Width() / d.Width() );
			return;
		}
	}
	d.AddUndefined( 2 );
}

// The rules after the features of the next function; all but one look for a clean stem with a flag.
static void DecideByFlaggedStem( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), link = h2.Segment( 3 ), foot = h2.Segment( 4 );
	const auto flag = h2.Arc( 2 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const TDistance thickness = d.LineThickness();
	// These conditions are lambdas so that flag, link, stem and foot are read only when a rule
	// gets that far: in the rules below the quality tests stand to the left of the calls, and &&
	// stops at the first false one.
	const auto isFlagFree = [&] { return flag->IsBareStart( 0 ) && !link.IsPresent(); };
	const auto isFlagLongerThan = [&]( int n ) { return flag->TotalLength() > Part( n, stem->Length() ); };
	const auto isFootFree = [&] {
		return foot.IsPresent() && foot->IsBareStart( thickness ) && foot->IsBareEnd( thickness );
	};
	// The distance is signed, so the foot has to start on one particular side of the stem. The
	// first rule below uses the plain distance instead, but demands twice the thickness.
	const auto isFootAcross = [&] {
		return stem->IsBareEnd( 0 ) && isFootFree()
			&& stem->SignedDistanceToPoint( foot->First() ) > Part( 512, thickness );
	};
	// A rule that decides makes Prefer return false and ends the chain, so the order is a
	// priority. The first rule asks for little quality but a nearly perfect shape; the next two
	// relax the shape and ask for more quality. For example, q2 = Ratio( 300 ) with q1 = Ratio( 5
	// ) misses the bound of 337 in the second rule, yet meets the bounds of 256 and 10 in the
	// third.
	if( !( d.Prefer( V2, q2 > q1 && flag->IsBareStart( 0 ) && flag->LeftDimentionlessLinearity() == 0
			&& stem->IsBareEnd( 0 ) && stem->LeftDimentionlessLinearity() == 0 && !link.IsPresent() && isFootFree()
			&& stem->DistanceTo( foot->First() ) > 2 * thickness && LinearitySum( foot ) < Ratio( 102 ) )
		&& d.Prefer( V2, ( ( q2 > Ratio( 337 ) && q1 < Ratio( 122 ) ) || d.Gap( V2 ) >= Ratio( 307 ) ) && isFlagFree()
			&& flag->LeftDimentionlessLinearity() - flag->RightDimentionlessLinearity() < Ratio( 51 )
			&& isFlagLongerThan( 512 ) && isFootAcross() && LinearitySum( foot ) < Ratio( 102 ) )
		&& d.Prefer( V2, q2 >= Ratio( 256 ) && q1 < Ratio( 10 ) && isFlagFree()
			&& flag->LeftDimentionlessLinearity() < flag->RightDimentionlessLinearity()
			&& isFlagLongerThan( 256 ) && isFootAcross() && LinearitySum( foot ) < Ratio( 122 )
			&& LinearitySum( stem ) < Ratio( 102 ) )
		&& d.Prefer( V1, q1 > Ratio( 512 ) && q2 < Ratio( 10 ) && d.Vote() >= 1 ) ) )
	{
		return;
	}
	if( h2.IsPresent() ) {
		const auto crown = CrownOf( flag );
		// A crown whose ends coincide has no bend to compare, hence the index test in front. This
		// rule is reached only when none of the four above has decided, and its result is dropped
		// because nothing follows it.
		d.Prefer( V2, crown->SourcePointIndex() != crown->DestPointIndex() && q1 < Ratio( 665 ) && q2 == BEST_QUALITY
			&& d.Vote() <= 0 && crown->LeftDimentionlessLinearity() < crown->RightDimentionlessLinearity()
			&& isFlagLongerThan( 256 ) && LinearitySum( stem ) < Ratio( 102 ) );
	}
}

// Against a stem (1) with a flag (2) and a foot (4). Two features fewer when either variant has style 3.
static void NativePatternC5426( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), flag = h2.Arc( 2 );
	const auto tail = h1.Segment( 3 ), tailEnd = h1.Segment( 4 ), stem = h2.Segment( 1 ), foot = h2.Segment( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	// The foot belongs to the second hypothesis, so both have to be there before the foot's points
	// may be read.
	const auto hasFoot = [&] { return h2.IsPresent() && foot.IsPresent(); };
	const auto isFlagFlat = [&] { return flag->LeftDimentionlessLinearity() < Ratio( 102 ); };
	// The smaller the lead, the more support a rule wants: the 307 rules need a unanimous vote
	// where the 716 and 819 rules do not. The second rule uses geometry alone: a foot that starts
	// on the stem and sags by more than a line thickness below its start speaks for the first
	// variant. When a rule decides, the function leaves before the features below are added.
	if( !( d.Prefer( V1, d.Leads( V1, 716, 614 ) && !h2.IsPresent() )
		&& d.Prefer( V1, hasFoot() && stem->HasPoint( foot->First() )
			&& foot->RightDimentionlessLinearity() > Ratio( 153 )
			&& LowerBy( foot->Bottom(), foot->First() ) > thickness )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isFlagFlat() && !h2.Segment( 5 ).IsPresent() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous )
			&& ( !h2.IsPresent() || flag->LeftDimentionlessLinearity() > flag->RightDimentionlessLinearity() ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isFlagFlat() )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights, 0 ) && ( h2.Segment( 3 ).IsPresent() || foot.IsPresent() ) ) ) )
	{
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// The foot supplies the rectangle and the arc the scale, so this value needs both hypotheses
	// and is undefined if either is missing.
	d.Add( h1.IsPresent() && hasFoot() ? d.Black( h2, h1, foot->Rect(), arc->Width() ) : Undefined );
	d.Add( d.White( h1, h2 ) );
	// With a second hypothesis the top ends at the contour point nearest to the start of its stem.
	// Without one there is no stem to ask, and the upper right extreme of the upper half takes its
	// place.
	const auto top = tools->GetContourPart( d.Extremum( -135 ),
		h2.IsPresent() ? tools->TakeNearestPoint( stem->First(), -45 ) : TopHalfExtremum( d, -45 ) );
	d.Add( { LeftDeviationOf( top, thickness ), UpCrashOf( top, thickness ) } );
	if( h1.IsPresent() ) {
		// The turn is taken only from the start of the arc to its lowest point, so whatever the
		// arc does after that does not count.
		d.Add( d.Turn( arc->GetStartPart( arc->Extremum( 90 ) ), thickness, true ) );
		const auto crown = CrownOf( arc );
		d.Add( crown->SourcePointIndex() == crown->DestPointIndex() ? Undefined : crown->LeftDimentionlessLinearity() );
		d.Add( crown->TotalLength() / arc->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	if( h2.IsPresent() ) {
		// The style changes what this value measures, not how many values there are: for style 4
		// the sum of the stem's bends, otherwise left minus right, whose sign tells the side.
		d.Add( d.Style( V1, 4 ) ? LinearitySum( stem )
			: stem->LeftDimentionlessLinearity() - stem->RightDimentionlessLinearity() );
		d.Add( foot.IsPresent() && d.Style( V1, 4 ) ? stem->HasPoint( foot->Last() ) : Undefined );
		d.Add( flag->LeftDimentionlessLinearity() - flag->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
	const bool hasTail = h1.IsPresent() && tail.IsPresent();
	// As y grows downwards, max picks the lower of the two bottoms. With the character's bottom at
	// 100, the tail's at 90, the arc's at 80 and a height of 50, the value is ( 100 - 90 ) / 50 =
	// 0.2.
	d.Add( hasTail ? LowerBy( d.Rect().bottom, max( tail->Rect().bottom, arc->Rect().bottom ) ) / d.Height()
		: Undefined );
	if( h2.IsPresent() ) {
		// The tolerance follows the line thickness but does not drop below Px( 2 ), so thin lines
		// are not held to a stricter measure than that.
		const auto straight = flag->GetPartFromStartByLinearity( 0, max( Part( 512, thickness ), Px( 2 ) ) );
		d.Add( straight->IsDefined() );
		d.Add( straight->IsDefined() ? straight->TotalLength() / flag->TotalLength() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}

	// Where the tail leaves the arc.
	const bool endsAtBottom = hasTail && arc->DestPointIndex() == arc->BottomExtremum();
	// Positive when the tail leaves the arc above the arc's end: an end at y 100 and a tail start
	// at y 70 give 30. It reads arc and tail, so it may be called only behind hasTail or
	// endsAtBottom.
	const auto tailRise = [&] { return LowerBy( arc->Last(), tail->First() ); };
	d.Add( endsAtBottom ? tailRise() / arc->Height() : Undefined );
	// The tail's angle can go into one of two places: here when the tail starts well above the
	// arc's bottom, in the next value when it continues the arc from its lowest point. The two
	// cases exclude each other, since in the second one the tail's start has no height above the
	// bottom.
	d.Add( hasTail && ( endsAtBottom || arc->SelfCrossAtEnd() )
		&& LowerBy( arc->Bottom(), tail->First() ) > Part( 256, arc->Height() ) ? tail->Angle() : Undefined );
	d.Add( endsAtBottom && arc->DestPointIndex() == tail->SourcePointIndex() ? tail->Angle() : Undefined );
	// This rule stands in the middle of the features, so when it decides, the ones below are not
	// added. The sector from -90 to 0 means a tail going up and to the right.
	if( !d.Prefer( V2, endsAtBottom && d.Leads( V2, 716, 204 )
		&& d.Raster( V2 ) > d.Raster( V1 ) && d.Vector( V2 ) > d.Vector( V1 )
		&& IsInSector( tail->Angle(), -90, 0 ) && tailRise() > Part( 307, arc->Height() ) ) )
	{
		return;
	}

	d.Add( h2.IsPresent() ? h2.Segment( 5 ).IsPresent() : Undefined );
	// For style 3 these two values are left out rather than set undefined, so the later ones move
	// up by two places. Replacing this with AddUndefined would change their order for those
	// styles.
	if( !d.Style( V1, 3 ) && !d.Style( V2, 3 ) ) {
		const bool startsOnStem = hasFoot() && stem->HasPoint( foot->First() );
		d.Add( hasFoot() ? startsOnStem : Undefined );
		d.Add( startsOnStem ? foot->RightDimentionlessLinearity() : Undefined );
	}
	// Compares how far the arc's end lies above the arc's bottom with how far the tail's start
	// lies above the tail's bottom. That is meaningful only if both points are at about the same
	// height, hence the limit of one thickness.
	d.Add( hasTail && arc->SelfCrossAtEnd() && abs( tailRise() ) < thickness
		? ( LowerBy( arc->Bottom(), arc->Last() ) - LowerBy( tail->Bottom(), tail->First() ) ) / arc->Height()
		: Undefined );
	d.Add( hasTail ? tailEnd.IsPresent() : Undefined );
	d.Add( hasTail && tailEnd.IsPresent() ? ( tail->RightLinearity() + tailEnd->Height() ) / d.Height() : Undefined );
	AddArcBeyondTail( d );
	DecideByFlaggedStem( d );
}

// The rules before the features of the next function.
static bool TailAgainstRingsRules( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h1.Segment( 3 ), tailEnd = h1.Segment( 4 );
	const auto upper = h2.Arc( 1 ), lower = h2.Arc( 2 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// True means that no rule has decided and the caller should go on to its features. The later
	// rules for the first variant trade quality lead for evidence: above 870 the gap is enough; a
	// gap of 700 also needs no closed ring, no vote against and no uncovered black; the last rule
	// rests on a wide tail with a free end.
	return d.Prefer( V1, d.Leads( V1, 819, 614, Majority )
			&& ( !tailEnd.IsPresent() || tail->LeftDimentionlessLinearity() > 0 ) )
		&& d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d, { .SoleAbove = 0 } )
		&& d.Prefer( V2, h2.IsPresent() && q2 > q1 && d.Raster( V2 ) > d.Raster( V1 ) && d.Vector( V2 ) > d.Vector( V1 )
			&& upper->IsCircle() && lower->IsCircle()
			&& upper->WhiteSegmentsLength() == 0 && lower->WhiteSegmentsLength() == 0 )
		&& d.Prefer( V1, q1 > Ratio( 307 ) && !h2.IsPresent() && d.Vector( V2 ) == 0 && d.Raster( V2 ) == 0 )
		&& d.Prefer( V2, q2 > Ratio( 307 ) && !h1.IsPresent() && d.Vector( V1 ) == 0 && d.Raster( V1 ) == 0 )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 870 ) )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 614 )
			&& ( !h2.IsPresent() || ( !upper->IsCircle() && !lower->IsCircle() ) )
			&& d.Vote() >= 0 && blackRemainderInRect( h1, d.Rect() ) == 0 )
		&& d.Prefer( V1, q1 > Ratio( 307 ) && h1.IsPresent() && tail.IsPresent() && tail->IsBareEnd( 0 )
			&& !tailEnd.IsPresent() && tail->RightDimentionlessLinearity() <= 0
			&& tail->Width() >= Part( 512, d.Width() )
			&& blackRemainderInRect( h1, d.Rect().BottomHalf() ) == 0 && d.Vote() >= 0 );
}

// Against two arcs (1 and 2) that may close to rings.
static void NativePatternC5427( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CDiffFeatures* const pair = d.Pair();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h1.Arc( 1 ), lower = h2.Arc( 2 );
	const auto tail = h1.Segment( 3 ), tailEnd = h1.Segment( 4 ), extension = h1.Segment( 6 );
	// The guard has to come first, since the rules read qualities, votes and elements; && keeps
	// them from running when it fails.
	if( !( GuardAndVote( d ) && TailAgainstRingsRules( d ) ) ) {
		return;
	}

	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) );
	const TDistance thickness = d.LineThickness();
	// This value and the next are alternatives: each needs one hypothesis without the other, so at
	// least one is undefined, and both are when both hypotheses are present.
	d.Add( h1.IsPresent() && !h2.IsPresent() ? whiteLengthInRect( h1, d.Rect() ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() && !h1.IsPresent() ? whiteLengthInRect( h2, d.Rect() ) / d.Height() : Undefined );
	d.Add( h2.IsPresent() ? lower->IsCircle() : Undefined );
	const bool hasTail = h1.IsPresent() && tail.IsPresent();
	const bool hasTailEnd = h1.IsPresent() && tailEnd.IsPresent();
	d.Add( hasTail && hasTailEnd ? tail->RightDimentionlessLinearity() + tailEnd->RightDimentionlessLinearity()
		: Undefined );
	d.Add( hasTailEnd ? DistanceBetweenPoints( tailEnd->Last(), arc->First() ) / d.Width() : Undefined );
	d.Add( hasTailEnd ? arc->DistanceTo( tailEnd->Last() ) / thickness : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 5 ).IsPresent() : Undefined );
	d.Add( h1.IsPresent() ? extension.IsPresent() : Undefined );
	// The free end is tested on the last stroke: on the tail if nothing follows it, otherwise on
	// the tail end in the next value. An extension leaves both undefined.
	d.Add( hasTail && !hasTailEnd && !extension.IsPresent() ? tail->IsBareEnd( 0 ) : Undefined );
	d.Add( hasTail && hasTailEnd && !extension.IsPresent() ? tailEnd->IsBareEnd( 0 ) : Undefined );
	d.Add( h2.IsPresent() ? lower->TotalStrictness() / thickness : Undefined );

	const auto bottom = d.GetContourPart( 60, 135 );
	d.Add( bottom->IsDefined() && h2.IsPresent() && lower->IsCircle() && lower->WhiteSegmentsLength() == 0
		? LeftExcessOf( bottom, d.FrameWidth() ) : Undefined );
	d.Add( HasWhiteHill( bottom, -90, thickness ) ? WhiteHillWidthByNeck( bottom, -90 ) : Undefined );
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( HasWhiteHill( left, 0, 0 ) ? WhiteHillWidthByNeck( left, 0 ) : Undefined );
	d.Add( WhiteHillOf( left, -90, d.FrameHeight() ) );
	const auto right = d.GetContourPart( -45, 60 );
	// Exactly one hollow is required because with several it would be unclear which one the
	// elevation or depth describes. It is a lambda since the right side may be undefined; both
	// uses test that first.
	const auto hasOneHollow = [&] { return right->NumberOfWhiteHills( 180, Px( 2 ) ) == 1; };
	d.Add( HasWhiteHill( right, 180, 0 ) && hasOneHollow() ? WhiteHillElevation( d, right, 180 ) : Undefined );
	d.Add( right->IsDefined() && hasTail && hasOneHollow() ? WhiteHillOf( right, 180, d.FrameWidth() ) : Undefined );
	const auto topAndRight = d.GetContourPart( -135, 60 );
	d.Add( HasWhiteHill( topAndRight, 90, thickness ) ? -WhiteHillElevation( d, topAndRight, 90 ) : Undefined );
	d.Add( hasTail && tail->RightDimentionlessLinearity() == 0 ? tail->Angle() : Undefined );
	// A last chance to decide on the shape before the recogniser values are added. If the second
	// hypothesis exists, its lower arc must have both gaps and strictness above one thickness, so
	// a well-fitting ring blocks the rule.
	if( !d.Prefer( V1, d.Quality( V1 ) > Ratio( 512 ) && d.Quality( V2 ) < Ratio( 307 )
		&& d.Raster( V1 ) - d.Raster( V2 ) > 20
		&& ( !h2.IsPresent() || ( lower->WhiteSegmentsLength() > thickness && lower->TotalStrictness() > thickness ) )
		&& d.Vote() >= 0 ) )
	{
		return;
	}

	d.AddQualities();
	d.Add( { pair->DiffRasterWeights(), pair->DiffContourWeights() } );
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
	d.Add( RasterDiffLevel( d ) );
	// The vector recogniser is not asked about a character that has fallen apart.
	if( d.Tools()->NumberOfContours( Px( 1 ) ) < 4 ) {
		d.Add( { pair->DiffVectorWeights(), d.Vector( V1 ), d.Vector( V2 ) } );
		d.Add( VectorDiffLevel( d ) );
	} else {
		// Four places stand for the three vector values and their level, so the count is the same
		// for whole and broken characters.
		d.AddUndefined( 4 );
	}
	d.Add( h2.IsPresent() ? d.Turn( lower, thickness, true ) : Undefined );
	// Runs after the last feature, so it cuts nothing off. A closed lower ring may win here
	// against a negative vote, but only if the first hypothesis is missing and the ring is higher
	// than two line thicknesses.
	d.Prefer( V2, !h1.IsPresent() && h2.IsPresent() && d.Quality( V2 ) > Ratio( 102 ) && lower->IsCircle()
		&& lower->Height() > 2 * thickness && lower->WhiteSegmentsLength() == 0 && d.Vote() < 0 );
}

// The hollow of the right side and the slant; one feature fewer for some styles.
static void NativePatternC5428( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddBlackOrOtherRest( d, h1, h2 );
	const CContourPixel upperRight = d.Extremum( -45 ), lowerRight = d.Extremum( 45 );
	const auto right = d.Tools()->GetContourPart( upperRight, lowerRight );
	// The minimum of 0 lets a shallow hollow count as well. Width and elevation describe the same
	// hollow, so they are defined or undefined together.
	if( HasWhiteHill( right, 180, 0 ) ) {
		d.Add( { WhiteHillWidthByNeck( right, 180 ), WhiteHillElevation( d, right, 180 ) } );
	} else {
		d.AddUndefined( 2 );
	}
	if( !d.Style( V1, 3 ) && !d.Style( V2, 6 ) ) {
		d.Add( RighterBy( upperRight, d.Extremum( 135 ) ) / d.FrameHeight() );
	}
	// The offset between the two right corners measures the slant: with the upper one at x 60, the
	// lower one at x 50 and a frame height of 100 it is 0.1, and it turns negative when the top
	// leans left.
	d.Add( RighterBy( upperRight, lowerRight ) / d.FrameHeight() );
	d.Add( CoveredLead( d, h1, h2 ) );
	d.AddQualities();
	AddWeightDifferencesVectorFirst( d );
	AddConfidencesVectorFirst( d );
	d.AddDiffLevels();
}

static void NativePatternC5429( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only the second variant can win by the 819 lead here; a strong first variant has to pass
	// through the weak confidence rules or the features.
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( h2.IsPresent() ? h2.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
}

// A const object at namespace scope has internal linkage by default in C++, so extern is needed
// for other files to reach the table. The functions are static and can be reached only through it;
// a new one takes effect once it is listed here.
extern const CNativePatterns Patterns = {
	{ 5426, NativePatternC5426 }, { 5427, NativePatternC5427 }, { 5428, NativePatternC5428 },
	{ 5429, NativePatternC5429 } };

} // namespace Native::C5426_ArcsWithTails
