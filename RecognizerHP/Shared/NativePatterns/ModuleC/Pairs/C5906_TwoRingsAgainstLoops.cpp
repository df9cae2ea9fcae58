// The first grapheme is two rings, an upper (1) and a lower one (2), with an optional stroke (3). It is told from a
// loop with a tail, from stems with bowls and from single rings: by the waist of the outline, and by the rings' shape.
#include "RecurringRuns.h"
#include "SubElementFeatures.h"
#include "TwoRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5906_TwoRingsAgainstLoops {

// The part is defined, and its hollow does not reach across half of the frame.
static bool IsShallow( const CDiffFrame& d, CSingleContourPart* part, TDirection hill )
{
	// The part must be defined before its hollow is measured. In a frame 60 wide a hollow of 29
	// passes and one of 30 does not. Callers rely on a true result and go on to measure the part
	// without asking again whether it is defined.
	return part->IsDefined() && part->WhiteHillHeight( hill ) < Part( 512, d.FrameWidth() );
}

// ---- Against a loop (1) with a tail (2)

static bool AreRingsUnbroken( const CCompoundRef& h )
{
	// A single gap in either ring is enough to fail. The arcs are read without a presence test, so
	// callers put their tests of V1's quality or presence first.
	return h.Arc( 1 )->WhiteSegmentsLength() == 0 && h.Arc( 2 )->WhiteSegmentsLength() == 0;
}

// How far the end of the tail is from the loop.
static TDistance TailReach( const CCompoundRef& h )
{
	return h.Arc( 1 )->DistanceTo( h.Arc( 2 )->Last() );
}

// Where the lower ring is closed only by a jump to the tail's start, nothing is decided; but both must be readable.
static void InspectJumpToTail( const CDiffFrame& d, const CHalfThicknesses& thickness )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto lower = h1.Arc( 2 ), tail = h2.Arc( 2 );
	const TDistance line = d.LineThickness();
	if( d.Quality( V2 ) >= Ratio( 501 ) && d.Quality( V1 ) <= Ratio( 122 )
		&& thickness.Upper > Part( 921, thickness.Lower ) && d.Tools()->NumberOfContours( line ) == 1
		&& whiteLengthInRect( h2, d.Rect() ) == 0 && h1.IsPresent() && lower->IsCircle()
		&& lower->WhiteSegmentsLength() > 2 * line && lower->MaxJump().dest == tail->First() )
	{
		tail->Last();
	}
}

// Runs the early rules for this pair from the most specific to the plain votes, and returns false
// as soon as one has decided, which makes the caller stop adding features.
static bool LoopWithTailRules( CDiffFrame& d, const CHalfThicknesses& thickness )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// V2 wins at once where the rings were not found and the loop with its tail explains the image
	// completely, with no black left over and no white covered. The tail must also get away from
	// the loop: one 20 high has to end more than 10 from it.
	if( !d.Prefer( V2, q2 >= Ratio( 163 ) && !h1.IsPresent() && thickness.Upper > thickness.Lower
		&& blackRemainderInRect( h2, d.Rect() ) == 0 && whiteLengthInRect( h2, d.Rect() ) == 0 && d.Vote() <= -2
		&& TailReach( h2 ) > Part( 512, h2.Arc( 2 )->Height() ) ) )
	{
		return false;
	}
	InspectJumpToTail( d, thickness );
	// Where the rings were found, V2 needs a clear gap. Where they were not, the lower half must
	// be thin, as a thick one may be a ring that has run together: with an upper thickness of 8
	// the lower one must stay below about 8.8, and below 10 pixels in any case. The last two rules
	// need a unanimous vote, 3 for V1 and -3 for V2.
	return d.Prefer( V2, q2 > Ratio( 819 ) && ( h1.IsPresent() ? d.Gap( V2 ) > Ratio( 614 )
			: thickness.Lower < Part( 1126, thickness.Upper ) && thickness.Lower < Px( 10 ) ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 409, Unanimous ) && thickness.Upper > Part( 788, thickness.Lower ) )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, q1 > WORST_QUALITY && ( q2 == WORST_QUALITY || d.Gap( V1 ) > Ratio( 409 ) ) && d.Vote() == 3
			&& thickness.Upper < Part( 1536, thickness.Lower ) )
		&& d.Prefer( V2, ( q1 == WORST_QUALITY || q1 < q2 ) && d.Vote() == -3 );
}

// 4, of a character of one contour: how much more the right side is dented and hollowed than the left one, how far the
// two hollows pass each other, and the number of holes.
static void AddWaistHollows( CDiffFrame& d, CSingleContourPart* right )
{
	// With several contours the two sides may belong to different pieces, so a comparison of them
	// would mean nothing.
	if( d.Tools()->NumberOfContours( Px( 2 ) ) != 1 ) {
		d.AddUndefined( 4 );
		return;
	}
	const auto left = d.GetContourPart( 90, -90 );
	// At most one hollow of two pixels or more is allowed on each side. With more of them it would
	// not be clear which two make up the waist.
	if( right->IsDefined() && left->IsDefined() && right->NumberOfWhiteHills( 180, Px( 2 ) ) <= 1
		&& left->NumberOfWhiteHills( 0, Px( 2 ) ) <= 1 )
	{
		const TDistance fromRight = right->WhiteHillHeight( 180 ), fromLeft = left->WhiteHillHeight( 0 );
		d.Add( ( right->ConvexityUpCrash() - left->ConvexityUpCrash() ) / d.FrameWidth() );
		d.Add( ( fromRight - fromLeft ) / d.FrameWidth() );
		// Positive where the right hollow stops to the right of the left one, negative where they
		// pass each other. Locations at 30 and 22 with a line of 4 give 2. Without a hollow on
		// both sides there is nothing to compare.
		d.Add( fromRight > 0 && fromLeft > 0
			? RighterBy( right->WhiteHillLocation( 180 ), left->WhiteHillLocation( 0 ) ) / d.LineThickness()
			: Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	// The holes are added even where the hollows were undefined, since they need only the single
	// contour. This makes four features on each path.
	d.Add( OutermostContour( d, -90 )->NumberOfLargeInside( Px( 2 ) ) );
}

// 4: the stroke against the rings, and their heights against each other. Before them the second variant wins where the
// stroke runs down the right of a large upper ring to a small lower one.
static bool AddStrokeBesideRings( CDiffFrame& d, const CCompoundRef& h )
{
	const auto upper = h.Arc( 1 ), lower = h.Arc( 2 );
	const auto stroke = h.Segment( 3 );
	// The offsets are lambdas so that the rule works them out only after its cheaper tests have
	// passed, while the features below reuse the same formulas.
	const auto endOffset = [&] { return RighterBy( stroke->Last(), SafeRectCenter( lower->Rect() ) ); };
	const auto startOffset = [&] { return RighterBy( stroke->First(), SafeRectCenter( upper->Rect() ) ); };
	// With a lower ring 10 high and an upper one 24 high, the stroke must be higher than 20. Both
	// of its ends must lie right of the ring centres by about three tenths of the ring's width,
	// which is 6 for a ring 20 wide.
	if( !d.Prefer( V2, d.Quality( V2 ) > Ratio( 153 ) && d.Quality( V1 ) < d.Quality( V2 )
		&& stroke->Height() > 2 * lower->Height() && stroke->Height() > Part( 819, upper->Height() )
		&& upper->Height() > 2 * lower->Height() && endOffset() > Part( 307, lower->Width() )
		&& startOffset() > Part( 307, upper->Width() ) ) )
	{
		return false;
	}
	d.Add( stroke->Length() / lower->Height() );
	d.Add( endOffset() / lower->Width() );
	d.Add( startOffset() / upper->Width() );
	d.Add( upper->Height() / lower->Height() );
	return true;
}

// 3: the depth and the shape of the hollow from the left, and how the bottom bulges.
static void AddLeftHollowAndBottom( CDiffFrame& d )
{
	const auto left = d.GetContourPart( 135, -135 );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	// The shape of the hollow is described only if it reaches the limit of half the frame's width;
	// the depth before it is added in either case.
	d.Add( HasWhiteHill( left, 0, Part( 512, d.FrameWidth() ) ) ? WhiteHillWidthByNeck( left, 0 ) : Undefined );
	d.Add( LeftExcessOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

// Two closed rings without gaps win after all.
static void ClosedRingsRules( CDiffFrame& d, CFixedNumber covered1, CFixedNumber covered2 )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto lower = h1.Arc( 2 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	// The chain is used for its order alone and its result is dropped: a rule that decides keeps
	// the later ones from running. The presence test in the middle protects the rules after it,
	// which read the lower ring directly.
	d.Prefer( V1, q1 >= Ratio( 81 ) && q2 == WORST_QUALITY && AreRingsClosed( h1 ) && AreRingsUnbroken( h1 ) )
		&& d.Prefer( V1, q1 >= Ratio( 665 ) && q2 < Ratio( 419 ) && AreRingsClosed( h1 ) && AreRingsUnbroken( h1 )
			&& covered1 == Ratio( 1024 ) && covered2 < Ratio( 870 ) )
		&& h1.IsPresent()
		&& d.Prefer( V1, lower->IsCircle() && qualitiesDiv( q2, q1 ) < Ratio( 563 )
			&& lower->Width() > Part( 819, d.Width() ) && lower->WhiteSegmentsLength() == 0 )
		&& d.Prefer( V1, h2.IsPresent() && q1 >= Ratio( 532 ) && q2 <= Ratio( 419 ) && AreRingsUnbroken( h1 )
			&& AreRingsClosed( h1 ) && blackRemainderInRect( h2, lower->SafeRect() ) > d.LineThickness() );
}

// In style 6 of the second grapheme the vector is four features shorter.
static void NativePatternC5906( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 1 ), lower = h1.Arc( 2 ), loop = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.AddConfidenceProducts();
	const CHalfThicknesses thickness( d );
	if( !LoopWithTailRules( d, thickness ) ) {
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	d.AddRecognisers();
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( covered1 - covered2 );
	// V2 wins where its sub-elements cover the whole image (1024/1024) and those of the first
	// hypothesis cover nothing, provided that the upper half is not much thinner than the lower
	// one.
	if( !d.Prefer( V2, d.IsSole( V2, Unbacked, 307 ) && covered2 == Ratio( 1024 ) && covered1 == 0
		&& thickness.Upper > Part( 819, thickness.Lower ) && d.Vote() <= -2 ) )
	{
		return;
	}

	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	// The part runs from the rightmost pixel of the upper half to that of the lower half, so the
	// waist between the two rings lies inside it.
	const auto right = tools->GetContourPart( TopHalfExtremum( d, 0 ), BottomHalfExtremum( d, 0 ) );
	d.Add( right->IsDefined() && right->WhiteHillHeight( 180 ) < Part( 563, d.FrameWidth() )
		? right->ConvexityUpCrash() / d.FrameWidth() : Undefined );
	// Holds the presence test and the closed shape together, so that the features below can read
	// the lower ring after this one flag.
	const bool isLowerClosed = has1 && lower->IsCircle();
	d.Add( isLowerClosed ? lower->WhiteSegmentsLength() / lower->Height() : Undefined );
	// The widest jump is of interest only if the gaps add up to two pixels or more. In a closed
	// ring without gaps it would be no opening at all.
	d.Add( isLowerClosed && lower->WhiteSegmentsLength() >= Px( 2 )
		? preciseDistance( lower->MaxJump() ) / lower->Height() : Undefined );
	AddWaistHollows( d, right );
	// Four undefined features stand for the four of AddStrokeBesideRings. If that method returns
	// false, its rule has decided and the vector is left as it is.
	if( !has2 || !HasSegment( h1, 3 ) ) {
		d.AddUndefined( 4 );
	} else if( !AddStrokeBesideRings( d, h1 ) ) {
		return;
	}

	// Style 6 leaves out these three features and one more further down, which makes up the four.
	// Both tests of the style must change together.
	if( !d.Style( V2, 6 ) ) {
		AddLeftHollowAndBottom( d );
	}
	d.Add( has2 ? TailReach( h2 ) / loop->Width() : Undefined );
	d.Add( has2 ? RighterBy( tail->Right(), tail->First() ) / loop->Width() : Undefined );
	if( !d.Style( V2, 6 ) ) {
		// A straight vertical tail may have no width, so the divisor is at least one pixel.
		d.Add( has2 ? RighterBy( loop->Left(), tail->Last() ) / max( Px( 1 ), tail->Width() ) : Undefined );
	}
	d.Add( has2 && !has1 ? thickness.Lower / loop->Width() : Undefined );
	// For a lower arc that starts on the closed upper ring and stays open: how far its end is from
	// getting back to that ring.
	d.Add( has1 && upper->IsCircle() && !lower->IsCircle() && upper->HasPoint( lower->First() )
		? upper->DistanceTo( lower->Last() ) / lower->Height() : Undefined );
	d.Add( isLowerClosed ? LowerBy( d.Rect().bottom, lower->Extremum( 90 ) ) / lower->Height() : Undefined );
	// V2 may win with the loop alone if nothing black is left over, the tail ends within one lower
	// thickness of the bottom and reaches about a third of the height away from the loop, and the
	// vote does not favour the rings.
	if( !d.Prefer( V2, has2 && !has1 && thickness.Lower < Part( 1249, thickness.Upper ) && q2 >= Ratio( 348 )
		&& q1 == WORST_QUALITY && blackRemainderInRect( h2, d.Rect() ) == 0
		&& LowerBy( d.Rect().bottom, tail->Last() ) < thickness.Lower && TailReach( h2 ) > Part( 337, d.Height() )
		&& d.Vote() <= 0 ) )
	{
		return;
	}

	const CFixedNumber thickening = thickness.Lower / thickness.Upper;
	d.Add( thickening );
	if( !has1 && q2 > Ratio( 563 ) && thickening < Ratio( 1126 ) ) {
		tail->BottomExtremum();		// decides nothing, but the tail must be there
	}
	// These rules come last, after all features, so a decision here does not shorten the vector.
	ClosedRingsRules( d, covered1, covered2 );
}

// ---- Against the others

// Against a stem (1) with two bowls, whose left side is straight.
static void NativePatternC5907( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	// The right side starts at the upper right corner of the whole frame but ends at the lower
	// right extremum of the lower half, which keeps the end of the part below the waist.
	const auto left = LeftWaist( d ), right = tools->GetContourPart( d.Extremum( -45 ), BottomHalfExtremum( d, 45 ) );
	const bool areBoth = left->IsDefined() && right->IsDefined();
	const auto fromLeft = [&] { return left->WhiteHillHeight( 0 ); };
	const auto fromRight = [&] { return right->WhiteHillHeight( 180 ); };
	// The flag areBoth stands before the hollows in each rule, because the lambdas follow the
	// parts without a test. V1 needs a left side that is really dented, at least in proportion: a
	// right hollow of 10 asks for a left one above 5. V2 needs a left side straight to within 1.5
	// pixels. Negative weight differences support V1, positive ones V2.
	if( !( d.Prefer( V1, areBoth && d.Quality( V1 ) == BEST_QUALITY && d.Quality( V2 ) < Ratio( 768 )
			&& left->ConvexityUpCrash() > max( Part( 512, line ), Px( 2 ) ) && fromLeft() > Px( 1 )
			&& 2 * fromLeft() > fromRight()
			&& ( d.Pair()->DiffRasterWeights() < 0 || d.Pair()->DiffVectorWeights() < 0 ) )
		&& d.Prefer( V2, areBoth && d.Quality( V2 ) > Ratio( 512 ) && left->RightDeviation() < Part( 1536, Px( 1 ) )
			&& left->ConvexityUpCrash() < Part( 1536, Px( 1 ) ) && fromRight() > max( line, Px( 4 ) )
			&& ( d.Pair()->DiffRasterWeights() > 0 || d.Pair()->DiffVectorWeights() > 0 ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && areBoth && fromRight() < 3 * fromLeft() )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( V1, Weights ) ) )
	{
		return;
	}

	d.Add( h2.IsPresent() ? StemBulge( h2.Segment( 1 ) ) : Undefined );
	// The stem must have been found as well, although both features come from the outline alone.
	if( IsShallow( d, left, 0 ) && h2.IsPresent() ) {
		d.Add( ( left->RightDeviation() - left->LeftDeviation() ) / SafeRectHeight( left->Rect() ) );
		d.Add( left->ConvexityUpCrash() / line );
	} else {
		d.AddUndefined( 2 );
	}
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), line ) );
	d.Add( { ArcTurn( d, h1, 1, line, true ), ArcTurn( d, h1, 2, line, true ) } );
	d.AddRecognisers();
}

// 2: the black and the white of the first hypothesis beyond the second. The second alone gives what it leaves
// unexplained; the first alone gives the gaps of the absent second, which are 0.
static void AddExcessOfRings( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	// The constant 0 covers the first hypothesis standing alone; in the other cases the comparison
	// is made with White.
	d.Add( h1.IsPresent() && !h2.IsPresent() ? CFixedNumber( 0 ) : d.White( h1, h2 ) );
}

// The hollow on the left is measured across the second grapheme's stem (1).
static void NativePatternC5908( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && WeightsAloneRule( d ) ) ) {
		return;
	}
	d.Add( SegmentBend( h2, 1 ) );
	const auto left = LeftWaist( d );
	// The hollow is measured at right angles to the stem. A stem that runs straight down has the
	// angle 90, which gives direction 0, the one used by IsShallow; a slanting stem turns the
	// measurement with it, so that its slant is not taken for a hollow.
	d.Add( IsShallow( d, left, 0 ) && h2.IsPresent()
		? left->WhiteHillHeight( NormalizeAngle( stem->Angle() - 90 ) ) / stem->Length() : Undefined );
	AddExcessOfRings( d );
	AddScoresWithStructDifference( d );
}

// One structural result is enough to go on.
static void NativePatternC5909( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 1 );
	// DontChoose stops the method only where both structural results are missing, so from here on
	// one hypothesis may still be absent.
	if( !( d.RectGuard() && d.DontChoose( !d.HasStruct( V1 ) && !d.HasStruct( V2 ) ) ) ) {
		return;
	}
	d.AddVote();
	// An early win of V1 needs an upper ring without any strictness. The ring is read only after
	// V1 is known to lead.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && upper->MaxStrictness() == 0 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.Add( ArcMaxStrictness( h2, 1, d.Height() ) );
	if( h1.IsPresent() && upper->IsCircle() ) {
		d.Add( { upper->MaxStrictness() / d.Height(), upper->WhiteSegmentsLength() / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
	const auto left = d.GetContourPart( 135, -135 );
	// The depth is limited by the frame's width, but the dent is given by the character's height,
	// like the strictness features above.
	d.Add( IsShallow( d, left, 0 ) ? left->ConvexityUpCrash() / d.Height() : Undefined );
	AddBlackBothWays( d, h1, h2 );
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
}

// The lower arc is open, and both its ends lie on the closed upper ring.
static bool HangsOnRing( const CCompoundRef& h )
{
	const auto upper = h.Arc( 1 ), lower = h.Arc( 2 );
	// The closed upper ring is asked for first, since the ends of the lower arc are compared with
	// it. Presence is not tested here, so callers test the hypothesis before they call.
	return upper->IsCircle() && !lower->IsCircle() && upper->HasPoint( lower->First() )
		&& upper->HasPoint( lower->Last() );
}

// 2: how far the start and the end of such an arc lie from the common tangent on their side, in lines.
static void AddWaistDepths( CDiffFrame& d, const CCompoundRef& h )
{
	const auto upper = h.Arc( 1 ), lower = h.Arc( 2 );
	// The axis runs from the top of the upper ring to the bottom of the lower arc. For upright
	// rings it is 90, and the tangents are then asked for in directions 0 and 180; for slanting
	// ones they turn with the axis.
	const TDirection axis = SafeSegmentAngle( { upper->Top(), lower->Bottom() } );
	const CImageSegment first = commonTangent( upper, lower, NormalizeAngle( axis - 90 ) );
	const CImageSegment second = commonTangent( upper, lower, NormalizeAngle( axis + 90 ) );
	const TDistance line = d.LineThickness();
	// The deeper the waist, the further the arc's ends lie inside the tangents. Dividing by the
	// line makes the depth independent of the size, and a missing tangent leaves its feature
	// undefined.
	d.Add( first.IsDefined() ? NonSignedDistanceFromPointToSegment( lower->First(), first ) / line : Undefined );
	d.Add( second.IsDefined() ? NonSignedDistanceFromPointToSegment( lower->Last(), second ) / line : Undefined );
}

// Against a ring (1) with a bar across it.
static void NativePatternC5910( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 1 ), lower = h1.Arc( 2 ), ring = h2.Arc( 1 );
	if( !d.Guard() ) {
		return;
	}
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	// A vote compares two structural results, so it is a feature only where both were found.
	d.Add( has1 && has2 ? CFixedNumber( d.Vote() ) : Undefined );
	const TDistance line = d.LineThickness();
	const auto left = d.GetContourPart( 135, -135 );
	// V1's wide lead is held back only by a left side that is defined and dented by no more than
	// half a line. A side that could not be taken does not count against V1.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614, Majority )
			&& ( !left->IsDefined() || left->ConvexityUpCrash() > Part( 512, line ) ) )
		&& d.Lead( V2, 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddQualities();
	AddWeightDifferencesVectorFirst( d );
	d.AddConfidences();
	d.AddDiffLevels();
	d.Add( CoveredLead( d, h1, h2 ) );
	AddBlackOrOtherRest( d, h1, h2 );
	// A hollow that opens downwards by a line or more would mix into the dent, so the dent is then
	// left undefined.
	d.Add( left->IsDefined() && left->WhiteHillHeight( -90 ) < line ? left->ConvexityUpCrash() / line : Undefined );
	d.Add( HasWhiteHill( left, 0, line ) ? WhiteHillWidthByNeck( left, 0 ) : Undefined );
	// A strong case for V2 after the scores: its quality is above about 0.4, that of V1 below
	// about 0.04, and both the raster and the vector results lead by a margin of their own.
	if( !d.Prefer( V2, d.Quality( V2 ) > Ratio( 409 ) && d.Quality( V1 ) < Ratio( 40 )
		&& d.Raster( V2 ) - d.Raster( V1 ) > 30 && d.Vector( V2 ) - d.Vector( V1 ) > 10 ) )
	{
		return;
	}

	d.Add( LacksSegment( h1, 3 ) && HangsOnRing( h1 )
		? SafeSegmentAngle( { lower->First(), lower->Last() } ) : Undefined );
	// Positive where the rings overlap in height and negative where a gap parts them: an upper
	// ring that ends at 52 and a lower one that starts at 48 give 0.04 for a height of 100.
	d.Add( LacksSegment( h1, 3 ) ? LowerBy( upper->Extremum( 90 ), lower->Extremum( -90 ) ) / d.Height() : Undefined );
	d.Add( has2 ? ring->TotalStrictness() / ring->Height() : Undefined );
	if( has1 && HangsOnRing( h1 ) ) {
		AddWaistDepths( d, h1 );
	} else {
		d.AddUndefined( 2 );
	}
	// The thinner half is divided by the thicker one, so the value is at most 1 and does not tell
	// which half is thicker: 6 and 8 give 0.75 either way round.
	if( !has1 && has2 ) {
		const CHalfThicknesses thickness( d );
		d.Add( min( thickness.Upper, thickness.Lower ) / max( thickness.Upper, thickness.Lower ) );
	} else {
		d.Add( Undefined );
	}
}

// Against a shape with a pointed top and straight flanks.
static void NativePatternC5911( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 1 ), lower = h1.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CHalfThicknesses thickness( d );
	// The outline is split at the top and at the two feet. The feet are sought in the lower half
	// only, so that a wide upper part cannot draw them up.
	const CContourPixel top = TopHalfExtremum( d, -90 );
	const CContourPixel leftFoot = BottomHalfExtremum( d, 120 ), rightFoot = BottomHalfExtremum( d, 60 );
	d.Add( RighterBy( rightFoot, leftFoot ) / d.FrameWidth() );
	// Contour parts run clockwise, up the left side and down the right one. Swapping the two ends
	// would give the rest of the outline.
	const auto left = tools->GetContourPart( leftFoot, top ), right = tools->GetContourPart( top, rightFoot );
	const bool isLeftShallow = IsShallow( d, left, 0 ), isRightShallow = IsShallow( d, right, 180 );
	d.Add( isLeftShallow ? left->ConvexityUpCrash() / thickness.Upper : Undefined );
	d.Add( isRightShallow ? right->ConvexityUpCrash() / thickness.Upper : Undefined );
	// Positive where the right flank is dented more than the left one. It needs both flanks, while
	// each of the two features above needs only its own.
	d.Add( isLeftShallow && isRightShallow
		? ( right->ConvexityUpCrash() - left->ConvexityUpCrash() ) / d.Width() : Undefined );

	// Both conditions follow objects that may be missing, so they are lambdas that are called only
	// after a lead or a sole hypothesis has been established.
	const auto areProperRings = [&] { return AreRingsClosed( h1 ) && upper->Width() <= lower->Width(); };
	const auto isSmooth = [&] { return left->IsDefined() && left->ConvexityUpCrash() < Part( 512, thickness.Upper ); };
	const bool isTopThicker = thickness.Upper >= thickness.Lower;
	// V1's early wins need closed rings with the upper one no wider than the lower. V2's leads
	// need an upper half at least as thick as the lower and a smooth left flank; as the sole
	// hypothesis V2 needs only the smooth flank.
	if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 819 ) && areProperRings() && d.Gap( V1 ) > Ratio( 614 ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isTopThicker && isSmooth() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && areProperRings() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isTopThicker && isSmooth() )
		&& d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && isSmooth() ) ) )
	{
		return;
	}

	d.Add( SegmentBend( h2, 1 ) );
	d.Add( h1.IsPresent() && AreRingsClosed( h1 ) ? lower->Width() / upper->Width() : Undefined );
	if( h1.IsPresent() && lower->IsCircle() ) {
		// How long the lower ring is for its breadth, measured across its own diameter and not
		// along the axes: a ring 30 long and 20 broad gives 1.5, however it is turned.
		const CImageSegment diameter = lower->Diameter();
		d.Add( preciseDistance( diameter ) / lower->Extent( NormalizeAngle( SafeSegmentAngle( diameter ) + 90 ) ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( !h1.IsPresent() ? thickness.UpperByLower() : Undefined );
	AddBlackBothWays( d, h1, h2 );
	AddScores( d );
	d.Add( RasterDiffLevel( d ) );
}

// The thickness of the upper half by that of the lower one, where the rings were not found.
static CFeature ThicknessWithoutRings( const CDiffFrame& d )
{
	// Where the rings were found, their own shape already speaks, and the feature is left
	// undefined.
	return !d.Hypothesis( 3 ).IsPresent() ? CHalfThicknesses( d ).UpperByLower() : Undefined;
}

// Dents in the bottom and in the left side.
static void NativePatternC5912( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && WeightsAloneRule( d ) ) ) {
		return;
	}
	// This pixel ends the bottom part and starts the left one, so the two parts meet there without
	// overlapping.
	const CContourPixel low = PixelFromLeft( d, 768 );
	const auto bottom = tools->GetContourPart( BottomHalfExtremum( d, 30 ), low );
	d.Add( bottom->IsDefined() && bottom->WhiteHillHeight( 90 ) < Part( 256, d.FrameHeight() )
		? bottom->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	// The dent counts only if nothing in the part opens downwards, not even by one pixel; for the
	// bottom above, a hollow of up to a quarter of the frame's height was allowed.
	const auto left = tools->GetContourPart( low, TopHalfExtremum( d, -135 ) );
	d.Add( IsShallow( d, left, 0 ) && left->WhiteHillHeight( -90 ) == 0
		? left->ConvexityUpCrash() / d.FrameWidth() : Undefined );
	d.Add( ThicknessWithoutRings( d ) );
	AddScoresWithStructDifference( d );
}

// Against a straight stem (1) with a bowl and a leg.
static void NativePatternC5913( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	// The deviations to both sides together must stay below about a tenth of the length: for a
	// stem 50 long a sum of 4 passes and one of 5 does not. The lambda follows the stem, so it is
	// called only after V2 is known to lead.
	const auto isStraight = [&] {
		return stem->LeftLinearity() + stem->RightLinearity() < Part( 102, stem->Length() );
	};
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isStraight() )
		&& d.Lead( V1, 307, 153, Unanimous ) && d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isStraight() )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	const CContourPixel foot = LeftHalfExtremum( d, 135 );
	// The left side starts at the foot and the bottom part below ends there, so both depend on the
	// same pixel.
	const auto left = tools->GetContourPart( foot, PixelFromLeft( d, 256 ) );
	d.Add( IsShallow( d, left, 0 ) ? left->ConvexityUpCrash() / d.FrameHeight() : Undefined );
	d.Add( WhiteHillOf( tools->GetContourPart( RightHalfExtremum( d, 45 ), foot ), -90, d.FrameHeight() ) );
	d.Add( SegmentBend( h2, 1 ) );
	// Comparisons need both hypotheses. With only one of them, the gaps of the first and the
	// unexplained rest of the second take the same two places.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	} else {
		d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	d.Add( ThicknessWithoutRings( d ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// Against a winding stroke, whose hollows open upwards and downwards.
static void NativePatternC5914( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 1 ), lower = h1.Arc( 2 );
	// A wide lead is not enough for V1: both rings must be closed and the vote must be on its
	// side.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && AreRingsClosed( h1 ) && d.Vote() > 0 )
		&& d.Lead( V2, 819, 614, Majority ) ) )
	{
		return;
	}
	if( d.Leads( V1, 307, 153, Unanimous ) && upper->IsCircle() ) {
		lower.IsPresent();		// decides nothing, but the sub-element must be there
	}
	if( !( d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	// The angles 90 and -90 split the outline into its left and its right half. The left one is
	// searched for a hollow that opens upwards, the right one for a hollow that opens downwards.
	d.Add( WhiteHillOf( d.GetContourPart( 90, -90 ), 90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -90, 90 ), -90, d.FrameHeight() ) );
	if( h1.IsPresent() && h2.IsPresent() ) {
		AddBlackAndWhite( d, h1, h2 );
	} else {
		AddGapsAndRests( d );
	}
	// How far the end of the lower arc is from returning to the closed upper ring on which it
	// starts. It is 0 where the arc comes back to the ring.
	d.Add( h1.IsPresent() && upper->IsCircle() && upper->HasPoint( lower->First() )
		? upper->DistanceTo( lower->Last() ) / lower->Width() : Undefined );
	AddScores( d );
	d.Add( VectorDiffLevel( d ) );
	AddCoveredOr0( d );
}

// 2: as AddBlackOrOtherRest, by the width.
static void AddBlackByWidth( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( { d.BlackOrRest( h1, h2, h2, d.Width() ), d.BlackOrRest( h2, h1, h1, d.Width() ) } );
}

// Looks for a closed upper ring, a hollow on the left and a dent on the right. The left part runs
// on to -120 and so takes in a little more of the top than one that ends at -135.
static void NativePatternC5915( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->IsCircle() : Undefined );
	AddBlackByWidth( d );
	const auto left = d.GetContourPart( 135, -120 );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	// The added pixel keeps the divisor above zero for a part that is quite flat: a hollow of 3 in
	// a part 29 high gives 0.1.
	d.Add( left->IsDefined()
		? left->WhiteHillHeight( -90 ) / ( SafeRectHeight( left->Rect() ) + Px( 1 ) ) : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.FrameWidth() ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// A short vector: the black that each hypothesis leaves to the other, the dent on the left and,
// where the rings were not found, the thickness of the halves.
static void NativePatternC5916( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackByWidth( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -120 ), d.FrameWidth() ) );
	d.Add( ThicknessWithoutRings( d ) );
	AddScoresWithStructDifference( d );
}

// The second variant does not win where the upper ring may have run together.
static void NativePatternC5917( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const CHalfThicknesses thickness( d );
	// With a lower thickness of 10 an upper one of 12 still counts as thin, and one of 13 does
	// not. Both rules for V2 ask for this, while those for V1 do not depend on it.
	const bool isTopThin = thickness.Upper < Part( 1331, thickness.Lower );
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isTopThin )
		&& d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && isTopThin ) ) )
	{
		return;
	}
	AddBlackByWidth( d );
	d.Add( UpCrashOf( d.GetContourPart( 135, -120 ), d.FrameWidth() ) );
	d.Add( !h1.IsPresent() ? thickness.UpperByLower() : Undefined );
	d.Add( ArcTotalStrictness( h2, 2, d.Width() ) );
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// Describes the second grapheme's bowl (2), which is optional and so tested apart from the
// hypothesis. The ratio of the halves is added here whether or not the rings were found.
static void NativePatternC5918( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 2 );
	// V2's lead by two weights needs support, either from the contour weights or from a gap above
	// one half. As the sole hypothesis V2 has no rule here, so such cases go on to the features.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, TwoWeights )
			&& ( d.Pair()->DiffContourWeights() > 0 || d.Gap( V2 ) > Ratio( 512 ) ) )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	AddBlackByWidth( d );
	d.Add( h2.IsPresent() && bowl.IsPresent() ? bowl->MaxStrictness() / bowl->Width() : Undefined );
	// The dent on the left is used only where the second hypothesis lacks its segment 4.
	d.Add( LacksSegment( h2, 4 ) ? UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) : Undefined );
	d.Add( CHalfThicknesses( d ).UpperByLower() );
	AddScoresWithStructDifference( d );
}

// Against a stem (1) with optional arcs (3, 4), which wins only where both halves are about equally thick.
static void NativePatternC5919( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto third = h2.Arc( 3 ), fourth = h2.Arc( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness(), difference = CHalfThicknesses( d ).Difference();
	d.Add( !h1.IsPresent() ? difference / line : Undefined );
	// With a line of 10 the halves may differ by 5 but not by 6. A larger difference keeps V2 from
	// winning by either of its rules, since a ring that has run together would thicken one half.
	const bool isEven = difference < Part( 614, line );
	if( !( d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isEven )
		&& d.Sole( V1, Unanimous ) && d.Prefer( V2, d.IsSole( V2, Unanimous ) && isEven ) ) )
	{
		return;
	}
	// Both arcs are optional, so each is tested for itself; a missing one leaves only its own
	// feature undefined.
	d.Add( h2.IsPresent() && fourth.IsPresent() ? fourth->SelfCrossAtStart() : Undefined );
	d.Add( h2.IsPresent() && third.IsPresent() ? third->IsBareStart( 0 ) : Undefined );
	d.AddRecognisers();
	AddBlackAndWhite( d, h1, h2 );
	d.Add( SegmentAngle( h2, 1 ) );
	d.Add( UpCrashOf( d.GetContourPart( -80, 80 ), d.FrameWidth() ) );
	d.Add( { ArcTurn( d, h1, 1, line, true ), ArcTurn( d, h1, 2, line, true ) } );
}

// The right side has a waist, and the rings were found without their fourth sub-element.
static bool HasPlainWaist( const CDiffFrame& d, CSingleContourPart* right )
{
	// Half a line is the limit for the hollow, so that a mere roughness of the edge does not pass
	// for a waist.
	return HasWhiteHill( right, 180, Part( 512, d.LineThickness() ) ) && !d.Hypothesis( 3 ).Segment( 4 ).IsPresent();
}

// Against a descender: where the base line crosses the frame.
static void NativePatternC5920( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The part reaches from -60 to 60 and not just from -45 to 45, so that the bulges above and
	// below the waist are taken in more fully.
	const auto right = d.GetContourPart( -60, 60 );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	// Only V1 has to show the waist, both for its wide lead and for its lead by weights. V2 needs
	// no proof from the outline.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && HasPlainWaist( d, right ) ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && HasPlainWaist( d, right ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddBlackOrOtherRest( d, h1, h2 );
	// The share of the frame that lies above the base line: a top 40 above the line in a frame 50
	// high gives 0.8, so a fifth of the frame hangs below it, as in a descender.
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

// One structural result is enough to go on; the vector is then shorter by the struct difference.
static void NativePatternC5921( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && d.DontChoose( !d.HasStruct( V1 ) && !d.HasStruct( V2 ) ) && WeightsRules( d ) ) ) {
		return;
	}
	d.Add( ArcMaxStrictness( h2, 1, d.Height() ) );
	AddExcessOfRings( d );
	AddScoresWithStructDifference( d );
}

// Takes little from the outline: after the black by width come the strictness of the second
// grapheme's ring, the coverage and the scores.
static void NativePatternC5922( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddBlackByWidth( d );
	d.Add( h2.IsPresent() ? ring->MaxStrictness() / ring->Width() : Undefined );
	AddCoveredOrUndefined( d );
	AddScores( d );
}

// The stroke is thin, and about as thick in one half as in the other: no ring has run together.
static bool IsEvenStroke( const CDiffFrame& d, const CHalfThicknesses& thickness )
{
	// The ratio is tested both ways round, because either half may be the thicker one. Halves of 7
	// and 6 pass with about 1.17, and halves of 5 and 4 fail with 1.25.
	return d.LineThickness() < Px( 10 ) && thickness.UpperByLower() < Ratio( 1228 )
		&& thickness.Lower / thickness.Upper < Ratio( 1228 );
}

// 2, where the rings were not found: the line by the frame's height, and how much the halves differ, in lines.
static void AddThicknesses( CDiffFrame& d, const CHalfThicknesses& thickness )
{
	// Both paths add two features. The callers run this before their rules, so these features come
	// first in the vector.
	if( d.Hypothesis( 3 ).IsPresent() ) {
		d.AddUndefined( 2 );
		return;
	}
	d.Add( d.LineThickness() / d.FrameHeight() );
	d.Add( thickness.Difference() / d.LineThickness() );
}

// Against a descender; the rings win early only where they stay on the base line.
static void NativePatternC5923( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const CHalfThicknesses thickness( d );
	AddThicknesses( d, thickness );
	const auto right = d.GetContourPart( -60, 60 );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	// The rings must show their waist and may reach below the base line by less than one line:
	// with a line of 4 a bottom 3 below passes and one 4 below does not.
	const auto standsOnLine = [&] {
		return HasPlainWaist( d, right ) && BelowBaseLine( d, d.Rect().bottom ) < d.LineThickness();
	};
	if( !d.Prefer( V1, d.Leads( V1, 819, 614 ) && standsOnLine() ) ) {
		return;
	}
	if( d.Leads( V2, 819, 614 ) && !h1.IsPresent() ) {
		IsEvenStroke( d, thickness );		// decides nothing, but neither half may be empty
	}
	// Where the rings were found, V2's lead by weights is trusted as it is. Where they were not,
	// the stroke must be even, since run-together rings may be the reason for their absence. As
	// the sole hypothesis V2 needs this in any case.
	if( !( d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && standsOnLine() )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && ( h1.IsPresent() || IsEvenStroke( d, thickness ) ) )
		&& d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && IsEvenStroke( d, thickness ) ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	// The direction from the centre of the upper ring to that of the lower one: 90 where they
	// stand exactly one above the other, and off it by the slant otherwise.
	d.Add( h1.IsPresent()
		? SafeSegmentAngle( { SafeRectCenter( h1.Arc( 1 )->Rect() ), SafeRectCenter( h1.Arc( 2 )->Rect() ) } )
		: Undefined );
	d.Add( AboveBaseLine( d, d.Frame().top ) / d.FrameHeight() );
}

// Against a bowl on a stem at the right: the corners of the outline.
static void NativePatternC5924( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	const CHalfThicknesses thickness( d );
	AddThicknesses( d, thickness );
	// A found first hypothesis settles the question. The evenness of the stroke matters only where
	// the rings are missing.
	const auto hidesNoRing = [&] { return h1.IsPresent() || IsEvenStroke( d, thickness ); };
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && hidesNoRing() )
		&& d.Lead( V1, 307, 153, Weights ) && d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && hidesNoRing() )
		&& d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && IsEvenStroke( d, thickness ) ) ) )
	{
		return;
	}
	d.AddRecognisers();
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	AddCoveredOr0( d );
	const CContourPixel foot = d.Extremum( 45 );
	d.Add( RighterBy( foot, d.Extremum( 135 ) ) / d.FrameWidth() );
	// The contour that holds the lower right corner is taken for the body. If it is not higher
	// than about six tenths of the frame it is just a piece, and its holes would say nothing about
	// the whole character.
	CConnectedContour* const body = tools->GetContour( foot );
	d.Add( body->Height() > Part( 614, d.FrameHeight() ) ? body->NumberOfLargeInside( Px( 1 ) ) : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( DownCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	// Positive where the upper right corner reaches further right than the lower one. The same
	// foot pixel serves for this feature, for the body and for the width at the bottom.
	d.Add( RighterBy( d.Extremum( -45 ), foot ) / d.FrameWidth() );
}

// Each number from 5906 to 5924 has a method of its own here. The namespace keeps this table apart
// from those of the same name elsewhere, and extern gives the constant external linkage.
extern const CNativePatterns Patterns = {
	{ 5906, NativePatternC5906 }, { 5907, NativePatternC5907 }, { 5908, NativePatternC5908 },
	{ 5909, NativePatternC5909 }, { 5910, NativePatternC5910 }, { 5911, NativePatternC5911 },
	{ 5912, NativePatternC5912 }, { 5913, NativePatternC5913 }, { 5914, NativePatternC5914 },
	{ 5915, NativePatternC5915 }, { 5916, NativePatternC5916 }, { 5917, NativePatternC5917 },
	{ 5918, NativePatternC5918 }, { 5919, NativePatternC5919 }, { 5920, NativePatternC5920 },
	{ 5921, NativePatternC5921 }, { 5922, NativePatternC5922 }, { 5923, NativePatternC5923 },
	{ 5924, NativePatternC5924 } };

} // namespace Native::C5906_TwoRingsAgainstLoops
