// Pairs whose first grapheme is a stem (element 1) that may have a flag at its top (2), a foot (4), a hook (6) and a
// spur (7), against graphemes of arcs, rings and slanted strokes that look like it when they are written narrow.
#include "RoofOutline.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5354_FlaggedStemAgainstCurves {

// The outline from top on toward bottom, as far as it reaches in the direction; undefined without a way between them.
static CSingleContourPart* SideToExtremum( const CDiffFrame& d, CContourPixel top, CContourPixel bottom,
	TDirection direction )
{
	// The two arguments of GetContourPart pick the side: going from an upper right pixel to a
	// lower right one gives the right side, and the other way round would give the rest of the
	// outline. The whole way is built first because the extremum must be looked for on that side
	// alone.
	CSingleContourPart* const whole = d.Tools()->GetContourPart( top, bottom );
	// The second part starts at the same top and stops at the extremum, so what lies between it
	// and the bottom is cut off. An undefined way is handed back as it is, which is why callers
	// test IsDefined before they ask for the bulge.
	return whole->IsDefined() ? d.Tools()->GetContourPart( top, whole->Extremum( direction ) ) : whole;
}

// The extent of a contour across its diameter, by that diameter.
static CFixedNumber BreadthOf( CConnectedContour* contour )
{
	// The direction of measurement follows the diameter, so a slanted stroke gets the same value
	// as an upright one. A contour with a diameter of 40 and an extent of 10 across it gives 0.25.
	// Both callers ask only for a contour that is nearly as tall as the frame, which keeps the
	// divisor away from zero.
	const CImageSegment diameter = contour->Diameter();
	return contour->Extent( NormalizeAngle( SafeSegmentAngle( diameter ) - 90 ) ) / preciseDistance( diameter );
}

// Against an arc (1) with a tail (3). One feature more in the first grapheme's style 5.
static void NativePatternC5354( CProgramState& state, CTypifiedObjectBase* out )
{
	// The work goes in stages: features that are needed even if the pair is decided early, then
	// tests that may prefer a variant and return, then the long description. A preference in the
	// middle leaves in place the features added up to that point, so moving an Add across a test
	// changes what an early exit hands over.
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), foot = h1.Segment( 4 ), tail = h2.Segment( 3 );
	const auto hook = h1.Arc( 6 ), arc = h2.Arc( 1 );
	// These are lambdas so that the presence of the hypotheses is asked where they are called,
	// after the guard, and not here. Each asks for the hypothesis before its element.
	const auto hasFlag = [&] { return h1.IsPresent() && flag.IsPresent(); };
	const auto hasFoot = [&] { return h1.IsPresent() && foot.IsPresent(); };
	const auto hasHook = [&] { return h1.IsPresent() && hook.IsPresent(); };
	const auto hasTail = [&] { return h2.IsPresent() && tail.IsPresent(); };
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.AddConfidenceProducts();
	// Flag, stem and foot are all bent, and the foot goes on from the stem's end.
	if( !d.Prefer( V2, d.Quality( V2 ) > Ratio( 593 ) && h1.IsPresent() && d.Quality( V1 ) < Ratio( 399 )
		&& d.Vote() < 0 && flag.IsPresent() && foot.IsPresent()
		&& flag->LeftDimentionlessLinearity() > Ratio( 102 ) && foot->RightDimentionlessLinearity() > Ratio( 204 )
		&& LinearitySum( stem ) > Ratio( 102 ) && stem->DestPointIndex() == foot->SourcePointIndex() ) )
	{
		return;
	}

	const TDistance thickness = d.LineThickness();
	// The angles run clockwise on the image with 90 pointing down, so 135 is the lower left and 55
	// the lower right, a little nearer to the bottom than to the side.
	const CContourPixel bottomLeft = d.Extremum( 135 ), bottomRight = d.Extremum( 55 );
	// The extra feature goes in before the dent of the lower side, so in this style that dent and
	// everything after it stand one place further on.
	if( d.Style( V1, 5 ) ) {
		d.Add( LowerBy( bottomLeft, bottomRight ) / d.FrameHeight() );
	}
	// From the lower right to the lower left the way runs along the lower side. The same part is
	// used again for the last feature, where its hollow is measured instead of its dent.
	const auto lower = tools->GetContourPart( bottomRight, bottomLeft );
	d.Add( UpCrashOf( lower, thickness ) );
	// The tests run in order and the first that prefers a variant ends the pattern. The first
	// grapheme's strong lead needs a flag, and both flag and stem nearly straight on the left. The
	// second grapheme's lead needs no black left over and an arc that crosses itself at its end or
	// has the tail starting less than a stroke width from there. Its next test asks for other
	// limits, but the raster and contour weights must both be on its side. Leads stands first in
	// the conditions, so elements are looked at only once it holds.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && flag.IsPresent()
			&& flag->LeftDimentionlessLinearity() < Ratio( 102 ) && stem->LeftDimentionlessLinearity() < Ratio( 102 ) )
		&& d.Lead( V1, 266, 152, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && blackRemainderInRect( h2, d.Rect() ) == 0
			&& ( arc->SelfCrossAtEnd()
				|| ( tail.IsPresent() && DistanceBetweenPoints( arc->Last(), tail->First() ) < thickness ) ) )
		&& d.Prefer( V2, !d.Style( V2, 4 ) && d.Leads( V2, 358, 307 ) && d.Raster( V2 ) > d.Raster( V1 )
			&& d.Contour( V2 ) > d.Contour( V1 ) && arc->SelfCrossAtEnd() )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.AddDiffLevels();
	d.Add( CoveredLead( d, h1, h2 ) );
	// This feature needs just the foot; the two after it also need the foot to be joined to the
	// stem.
	d.Add( hasFoot() ? foot->LeftDimentionlessLinearity() : Undefined );
	// The foot must be nearly straight, because the distance between two points then stands for
	// the way along it. A foot 20 long that meets the stem's end 5 from its start gives 0.25, and
	// one that starts at the stem's end gives 0. Both branches add two features.
	if( hasFoot() && foot->HasPoint( stem->Last() ) && LinearitySum( foot ) < Ratio( 102 ) ) {
		d.Add( DistanceBetweenPoints( foot->First(), stem->Last() ) / foot->Length() );
		d.Add( foot->Length() / d.Width() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( hasFlag() ? flag->LeftDimentionlessLinearity() + stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? stem->LeftLinearity() / thickness : Undefined );

	// How round the outline is on both sides of the top, at the top, and on the right.
	const CContourPixel topRight = d.Extremum( -80 ), topLeft = d.Extremum( -100 );
	// Looking for the outer ends of the slopes in the upper half keeps a wide foot or a low tail
	// from being taken for them.
	const CImageRect upperHalf = d.Frame().TopHalf();
	const auto leftSlope = tools->GetContourPart( tools->ExtremumInRect( upperHalf, -150 ), topLeft );
	const auto rightSlope = tools->GetContourPart( topRight, tools->ExtremumInRect( upperHalf, 80 ) );
	// The sum needs both slopes; with one of them undefined the other is not used alone, since
	// half a sum would look like a flatter outline.
	d.Add( leftSlope->IsDefined() && rightSlope->IsDefined()
		? BulgeByLength( rightSlope ) + BulgeByLength( leftSlope ) : Undefined );
	const auto top = tools->GetContourPart( topLeft, topRight );
	d.Add( top->IsDefined() ? BulgeByLength( top ) : Undefined );
	// Direction 135 on the right side finds the place where the outline goes furthest down and to
	// the left, so a foot that sticks out to the right beyond it is left out of the bulge.
	const auto right = SideToExtremum( d, topRight, bottomRight, 135 );
	d.Add( right->IsDefined() ? BulgeByLength( right ) : Undefined );

	// Here the first hypothesis must be present and without a foot. The next feature differs: it
	// is also given when the first hypothesis is missing, because hasHook is false then.
	d.Add( hasTail() && h1.IsPresent() && !foot.IsPresent() ? tail->Angle() : Undefined );
	d.Add( h2.IsPresent() && !hasHook() ? d.Turn( arc, thickness, true ) : Undefined );
	if( h2.IsPresent() ) {
		// The back is the part of the arc between its highest and its lowest point. Its bend is
		// added before the test below, so when that test prefers the first grapheme this is the
		// last feature.
		const auto back = arc->GetPartBetween( arc->Extremum( -90 ), arc->Extremum( 90 ) );
		d.Add( back->LeftDimentionlessLinearity() );
		// The arc is only the hook and the flag, and its tail the upright stem.
		if( !d.Prefer( V1, back->HasPoint( arc->First() ) && arc->SelfCrossAtStart() && hasHook()
			&& d.Quality( V1 ) > Ratio( 256 ) && d.Quality( V2 ) < Ratio( 122 )
			&& flag.IsPresent() && flag->SourcePointIndex() == arc->DestPointIndex()
			&& tail.IsPresent() && stem->DestPointIndex() == tail->DestPointIndex()
			&& IsAngleLess( abs( AngleClockWise( stem->Angle(), tail->Angle() ) ), 15 )
			&& IsInSector( tail->Angle(), 70, 110 )
			&& LowerBy( stem->Last(), flag->First() ) > Part( 256, d.Height() ) ) )
		{
			return;
		}
	} else {
		d.Add( Undefined );
	}
	// The fork is where the tail leaves the arc. It must lie on the arc, or the distances from it
	// would not describe how far the arc goes on past the tail.
	if( hasTail() && arc->HasPoint( tail->First() ) ) {
		const CImagePoint fork = tail->First();
		const TDistance overhang = DistanceBetweenPoints( arc->Last(), fork );
		// One pixel is added above and below the line, so that an arc whose bottom is level with
		// the fork does not lead to a division by zero. With an overhang of 0 and a drop of 0 the
		// result is 1.
		d.Add( ( overhang + Px( 1 ) ) / ( LowerBy( arc->Bottom(), fork ) + Px( 1 ) ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( h2.IsPresent() ? arc->SelfCrossAtStart() : Undefined );
	d.Add( h2.IsPresent() ? arc->SelfCrossAtEnd() : Undefined );
	d.Add( hasTail() ? WhiteHillOf( lower, -90, d.FrameWidth() ) : Undefined );
}

// Against two arcs (2, 3). The second grapheme's optional first arc decides for it at once.
static void NativePatternC5355( CProgramState& state, CTypifiedObjectBase* out )
{
	// The optional arc is asked for between the two guards, so it can decide before StructGuard is
	// reached. For that reason the condition has to test the presence of the second hypothesis
	// itself.
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), foot = h1.Segment( 4 );
	const auto upperArc = h2.Arc( 2 ), lowerArc = h2.Arc( 3 );
	if( !( d.RectGuard() && d.Prefer( V2, h2.IsPresent() && h2.Arc( 1 ).IsPresent() ) && d.StructGuard() ) ) {
		return;
	}
	// The vote goes in before the lead is tested, so it is a feature even when the pattern ends
	// there.
	d.AddVote();
	if( !( d.Lead( V1, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddBlackOrOwnRest( d, h1, h2 );
	const TDistance thickness = d.LineThickness();
	// Three features in either case, so that those after them keep their places when the second
	// hypothesis is missing.
	if( h2.IsPresent() ) {
		d.Add( d.Turn( lowerArc, thickness, true ) );
		d.Add( d.Turn( upperArc, thickness, true ) );
		d.Add( lowerArc->MaxStrictness() / thickness );
	} else {
		d.AddUndefined( 3 );
	}
	// If the extremum toward 60 degrees is the arc's own first point, there is no part before it
	// to measure, so that case is sorted out first. The part is still tested before its bend is
	// taken.
	if( h2.IsPresent() && lowerArc->FindExtremum( 60 ) != lowerArc->SourcePointIndex() ) {
		const auto start = lowerArc->GetStartPart( lowerArc->Extremum( 60 ) );
		d.Add( start->IsDefined() ? start->LeftDimentionlessLinearity() : Undefined );
	} else {
		d.Add( Undefined );
	}
	// Both ends of the lower side are looked for in the lower half, so that a wide top cannot
	// supply them. The left side then starts from the same lower left pixel and runs up to the
	// frame's upper left extremum.
	const CImageRect lowerHalf = d.Frame().BottomHalf();
	const CContourPixel bottomLeft = tools->ExtremumInRect( lowerHalf, 135 );
	const auto lower = tools->GetContourPart( tools->ExtremumInRect( lowerHalf, 45 ), bottomLeft );
	d.Add( LeftDeviationOf( lower, thickness ) );
	const auto left = tools->GetContourPart( bottomLeft, d.Extremum( -135 ) );
	d.Add( WhiteHillCountOf( left, 0, thickness ) );

	d.Add( h1.IsPresent() ? LinearitySum( stem ) : Undefined );
	d.Add( h1.IsPresent() ? foot.IsPresent() : Undefined );
	const bool hasFoot = h1.IsPresent() && foot.IsPresent();
	// The sign tells the side: a foot 12 wide that ends 6 to the right of the stem's end gives
	// 0.5, and one that ends 6 to the left gives -0.5.
	d.Add( hasFoot && stem.IsPresent() ? RighterBy( foot->Last(), stem->Last() ) / foot->Width() : Undefined );
	d.Add( hasFoot ? foot->RightDimentionlessLinearity() : Undefined );
	d.AddRecognisers();
	// The extent is taken at right angles to the tangent, which shows how deep the arc is in
	// stroke widths. The circle test comes first, so a closed ring is never asked for its tangent.
	d.Add( h2.IsPresent() && !upperArc->IsCircle()
		? upperArc->Extent( NormalizeAngle( TangentAngle( upperArc ) - 90 ) ) / thickness : Undefined );
}

// How thick the wall between the only hole of a contour and the outline from bottom to top is, in stroke widths.
// Undefined unless the hole lies to the right of the way from top to bottom.
static CFeature WallOfHole( const CDiffFrame& d, CConnectedContour* contour, CContourPixel bottom )
{
	// The caller asks for the wall only after it has counted exactly one large hole in this
	// contour, so there is no choice between several holes to make here.
	CConnectedContour* const hole = d.Tools()->GetInternalContour( contour, contour->Rect() );
	const CContourPixel top = d.Extremum( -90 );
	// From the bottom to the top the way runs up the left side, so it is the wall on that side
	// that is measured.
	const auto side = d.Tools()->GetContourPart( bottom, top );
	if( !( side->IsDefined() && hole->IsDefined() ) ) {
		return Undefined;
	}
	// The line has a direction, from top to bottom, and the sign of the distance tells on which
	// side the hole's centre lies. With the hole on the accepted side, a shortest way of 6 from
	// outline to hole and strokes 4 thick give 1.5. Swapping the two points would accept the other
	// side.
	const CImageLine axis = SafeSegmentLine( { top.Point(), bottom.Point() } );
	return DistanceFromPointToLine( SafeRectCenter( hole->Rect() ), axis ) > 0
		? preciseDistance( shortest1( side, hole ) ) / d.LineThickness() : Undefined;
}

// Against a stem (1) with a bar (2) and a stroke (3) that may close a hole with them.
static void NativePatternC5356( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), spur = h1.Segment( 7 );
	const auto otherStem = h2.Segment( 1 ), bar = h2.Segment( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	// The left end is taken from the upper half, so the way from the lower right passes under the
	// character and up its left side to that point.
	const CContourPixel bottom = d.Extremum( 45 ), left = TopHalfExtremum( d, 170 );
	const auto lower = tools->GetContourPart( bottom, left );
	d.Add( WhiteHillOf( lower, -90, d.FrameHeight() ) );
	d.Add( lower->IsDefined() ? LowerBy( bottom, left ) / d.FrameHeight() : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -30 ), 90, d.FrameHeight() ) );
	CConnectedContour* const contour = tools->GetContour( bottom );
	// Holes that are not above this size are not counted. The number serves twice: as a feature it
	// is given only for a tall contour, as a low one is just a piece of the character, but the
	// preferences below use it whatever the height.
	const int holes = contour->NumberOfLargeInside( Px( 2 ) );
	const bool isTall = contour->Height() > Part( 614, d.FrameHeight() );
	d.Add( isTall ? holes : Undefined );
	d.Add( isTall && holes == 1 ? WallOfHole( d, contour, bottom ) : Undefined );
	// This needs no elements, just the outline: the left point lies well to the left of the lower
	// right one, yet less than two stroke widths above it, so with strokes 4 thick the difference
	// in height must be below 8. The lower right pixel must also be near the frame's bottom. With
	// equal qualities the first grapheme may still be preferred.
	if( !d.Prefer( V1, LowerBy( bottom, left ) < 2 * thickness
		&& RighterBy( bottom, left ) > Part( 256, d.FrameWidth() ) && holes == 0
		&& LowerBy( d.Frame().bottom, bottom ) < thickness && d.Quality( V1 ) >= d.Quality( V2 ) ) )
	{
		return;
	}

	d.Add( h1.IsPresent() && spur.IsPresent() ? spur->Length() / stem->Length() : Undefined );
	// A lambda, so that the bar is measured only after the second grapheme's lead has been found.
	const auto isBarLong = [&] { return bar->Length() / thickness > Ratio( 1361 ); };
	// A hole speaks against the first grapheme and a short bar against the second, so each lead
	// counts only without that objection. A positive vote is for the first grapheme, a negative
	// one for the second. The last two tests are for a rival of very low quality; they ask for the
	// full vote of 3 or -3 but not for a hole or a bar.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && holes == 0 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isBarLong() && d.Vote() < 0 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && holes == 0 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isBarLong() )
		&& d.Prefer( V1, d.Quality( V2 ) < Ratio( 102 ) && d.Quality( V2 ) <= d.Quality( V1 ) && d.Vote() == 3 )
		&& d.Prefer( V2, d.Quality( V1 ) < Ratio( 102 ) && d.Quality( V2 ) >= d.Quality( V1 ) && d.Vote() == -3 ) ) )
	{
		return;
	}

	// From here on all the features are added before the last preference. Its result is not used,
	// because nothing comes after it.
	d.AddQualities();
	d.AddConfidences();
	CDiffFeatures* const pair = d.Pair();
	// Just the signs are kept: a lead of 1 and a lead of 50 both give true, and a tie gives false
	// just as a lag does.
	d.Add( { pair->DiffRasterWeights() > 0, pair->DiffVectorWeights() > 0, pair->DiffContourWeights() > 0 } );
	d.AddDiffLevels();
	d.Add( d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) );
	AddBlackBothWays( d, h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( bar->Length() / otherStem->Length() );
		d.Add( bar->Length() / thickness );
		d.Add( h2.Segment( 5 ).IsPresent() );
		d.Add( bar->Angle() );
		// The stroke's distance counts only when the bar ends on the stem. It is 0 when the stroke
		// reaches that same point, and grows with the opening left between them.
		const CImagePoint end = bar->Last();
		d.Add( otherStem->HasPoint( end ) ? h2.Segment( 3 )->DistanceTo( end ) / bar->Length() : Undefined );
	} else {
		d.AddUndefined( 5 );
	}

	// The flag ends far from the stem.
	d.Prefer( V2, h1.IsPresent() && h2.IsPresent() && d.Quality( V2 ) > d.Quality( V1 )
		&& flag.IsPresent() && spur.IsPresent() && !hasCommonPoints( stem, flag )
		&& stem->DistanceTo( flag->Last() ) > max( spur->Length(), thickness ) );
}

// The right side is followed past the lower right, to 60 degrees, so that its bend includes the
// turn toward the bottom. It is measured in stroke widths, which makes thin and bold writing
// comparable.
static void NativePatternC5357( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( DownCrashOf( d.GetContourPart( -45, 60 ), d.LineThickness() ) );
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

// A lower half that is much thicker than the upper one may be a filled loop.
static void NativePatternC5358( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// Both halves are measured before the leads because the first grapheme's lead depends on them.
	// A lower half that is too thick does not prefer the second grapheme; it just keeps the first
	// from winning at this point, and the later tests and the features go on.
	const TDistance upper = d.Tools()->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = d.Tools()->ThicknessInRect( d.Frame().BottomHalf() );
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && lower / upper < Ratio( 1331 ) )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// The black is compared both ways, but the white only one way, from the second hypothesis to
	// the first.
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameWidth() ) );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// Against a leg (1) under a roof (2), which may have a serif (3); the leg may have a crossbar (4).
static void NativePatternC5359( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 );
	const auto leg = h2.Segment( 1 ), serif = h2.Segment( 3 ), bar = h2.Segment( 4 );
	const auto roof = h2.Arc( 2 );
	if( !d.Guard() ) {
		return;
	}
	// The confidence products and the vote go in before the preferences, so they are there on each
	// way out below.
	d.AddConfidenceProducts();
	d.AddVote();
	const TDistance thickness = d.LineThickness();
	// Decides nothing, but a roof without a tangent is an error here.
	if( d.Quality( V2 ) > Ratio( 256 ) && d.Quality( V2 ) > d.Quality( V1 ) && bar.IsPresent()
		&& bar->Length() > Part( 716, d.Width() ) && bar->Length() > Part( 409, leg->Length() )
		&& bar->Length() > 2 * thickness )
	{
		TangentAngle( roof );
	}
	// The second grapheme's lead needs a wide roof and a serif that is missing or short beside it.
	// The last test asks for more than a mere lead: raster weights of 60 against 50 are not
	// enough, since the difference must be above 10, and the contour weights must differ by more
	// than 15, while for the vector weights being greater will do.
	if( !( d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights )
			&& ( !serif.IsPresent() || serif->Length() < Part( 1536, roof->TotalLength() ) )
			&& roof->Width() > Part( 2560, thickness ) )
		&& d.Sole( Weights )
		&& d.Prefer( V2, d.Quality( V1 ) < d.Quality( V2 ) && d.Quality( V2 ) > Ratio( 716 )
			&& d.Raster( V2 ) - d.Raster( V1 ) > 10 && d.Vector( V2 ) > d.Vector( V1 )
			&& d.Contour( V2 ) - d.Contour( V1 ) > 15 ) ) )
	{
		return;
	}

	d.AddQualities();
	d.AddConfidences();
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ), d.Vector( V1 ) - d.Vector( V2 ) } );
	d.AddDiffLevels();
	AddBlackBothWays( d, h1, h2 );
	const CContourPixel topRight = d.Extremum( -45 ), topLeft = d.Extremum( -135 );
	const TDistance span = RighterBy( topRight, topLeft );
	// The reciprocal of the stroke width is made once, and the features below are multiplied by it
	// instead of being divided.
	const CReciprocal perLine( thickness );
	d.Add( span * perLine );
	const auto top = d.Tools()->GetContourPart( topLeft, topRight );
	d.Add( top->IsDefined() ? top->ConvexityUpCrash() * perLine : Undefined );

	const bool hasBar = h2.IsPresent() && bar.IsPresent(), hasSerif = h2.IsPresent() && serif.IsPresent();
	// A bar without a serif counts only when the roof's tangent lies between -45 and 30 degrees.
	// With a serif the tangent is not asked for, as the first half of the condition is already
	// met.
	if( hasBar && ( hasSerif || IsInSector( TangentAngle( roof ), -45, 30 ) ) ) {
		d.Add( bar->Length() / d.Width() );
		d.Add( bar->Length() / leg->Length() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( hasSerif ? serif->Length() / d.Width() : Undefined );
	d.Add( hasSerif ? ( serif->Length() + Px( 1 ) ) / ( roof->TotalLength() + Px( 1 ) ) : Undefined );
	d.Add( hasBar && !hasSerif ? CFeature::Angle( AngleClockWise( TangentAngle( roof ), leg->Angle() ) ) : Undefined );
	const bool hasFlag = h1.IsPresent() && flag.IsPresent();
	// The second direction runs from the start of the stem to the start of the flag, not along the
	// flag, so a bent flag does not change it.
	d.Add( hasFlag && h2.IsPresent() && !hasSerif
		? CFeature::Angle( AngleClockWise( stem->Angle(), SafeSegmentAngle( { stem->First(), flag->First() } ) ) )
		: Undefined );
	d.Add( hasFlag ? flag->LeftDimentionlessLinearity() : Undefined );
	// This has three outcomes: a hook, no hook, and Undefined when the first hypothesis is
	// missing. The last must not be turned into no hook.
	d.Add( h1.IsPresent() ? h1.Arc( 6 ).IsPresent() : Undefined );
	// A narrower case than above: the bar must also end on the leg. The first angle is between the
	// same two directions as the one above, but turned from the leg to the roof.
	if( hasBar && leg->HasPoint( bar->Last() ) && !hasSerif ) {
		d.Add( CFeature::Angle( AngleClockWise( leg->Angle(), TangentAngle( roof ) ) ) );
		d.Add( CFeature::Angle( AngleClockWise( bar->Angle(), leg->Angle() ) ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 60, 150 ), -90, d.FrameHeight() ) );
	if( hasSerif && roof.IsPresent() ) {
		const auto common = commonPart( serif, roof );
		d.Add( common->IsDefined() ? common->TotalLength() / d.Width() : Undefined );
	} else {
		d.Add( Undefined );
	}
	// The sign is dropped, so it does not matter which is longer: a stem of 30 and a flag of 22 in
	// a character 16 wide give 0.5.
	d.Add( hasFlag && stem.IsPresent() ? abs( stem->Length() - flag->Length() ) / d.Width() : Undefined );
}

// The start of the features against a grapheme of loops, which may be broken or filled: the recognisers, what the
// hypotheses leave over, and how straight the stem is. With one hypothesis the black and the white change places.
// 17 features.
static void AddStemAgainstLoops( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.AddQualities();
	d.AddConfidences();
	AddWeightDifferences( d );
	d.AddDiffLevels();
	d.Add( CoveredLead( d, h1, h2 ) );
	// The other branch also runs when neither hypothesis is present, since this one needs both.
	// Each adds two features, which the count of 17 relies on.
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.White( h2, h1 ), d.Black( h2, h1 ) } );
	} else {
		d.Add( RestOf( d, h1, d.Height() ) );
		d.Add( GapsOf( d, h2, d.Height() ) );
	}
	d.Add( h1.IsPresent() ? LinearitySum( h1.Segment( 1 ) ) : Undefined );
}

// Against two rings (1, 2), one above the other.
static void NativePatternC5360( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), foot = h1.Segment( 4 );
	const auto hook = h1.Arc( 6 ), firstRing = h2.Arc( 1 ), secondRing = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	// What a hypothesis leaves over is measured over the whole character. The preferences use it
	// to see whether the stem or the rings explain the black better.
	const auto restOf = [&]( const CCompoundRef& hypothesis ) { return blackRemainderInRect( hypothesis, d.Rect() ); };
	// A circle may still have gaps in its line, so a whole ring must be closed and also have no
	// white in it.
	const auto isWholeRing = []( CCalligraphArc* arc ) { return arc->IsCircle() && arc->WhiteSegmentsLength() == 0; };
	// Nothing may be left over, no gap may be bridged, and the outer ends of stem and flag must be
	// free. The flag must have no bend at all on its left, where other patterns allow a little.
	const auto isOnlyStemAndFlag = [&] {
		return flag.IsPresent() && !foot.IsPresent() && restOf( h1 ) == 0 && whiteLengthInRect( h1, d.Rect() ) == 0
			&& flag->IsBareStart( 0 ) && stem->IsBareEnd( 0 ) && flag->LeftDimentionlessLinearity() == 0;
	};
	// The first test is for a stem without a rival hypothesis: a positive vote is enough, and with
	// a tied vote the quality must be higher. The second is for two closed rings without gaps.
	// Then come the plain leads and the lone variants. In the last test the rings may win against
	// a weak stem, if both are whole and the stem, when present, leaves more black over than they
	// do.
	if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 102 ) && !h2.IsPresent() && isOnlyStemAndFlag()
			&& ( d.Vote() > 0 || ( d.Vote() == 0 && d.Quality( V1 ) > Ratio( 307 ) ) ) )
		&& d.Prefer( V2, d.Quality( V2 ) >= Ratio( 552 ) && d.Gap( V2 ) > Ratio( 256 )
			&& whiteLengthInRect( h2, d.Rect() ) == 0 && firstRing->IsCircle() && secondRing->IsCircle() )
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Sole( V2, Unanimous, 0 )
		&& d.Sole( V1, TwoWeights, 409 )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked, 409 )
			&& restOf( h1 ) < Part( 1536, thickness ) && thickness < Px( 5 ) )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 256 ) && d.Quality( V1 ) <= Ratio( 66 )
			&& isWholeRing( firstRing ) && isWholeRing( secondRing )
			&& ( !h1.IsPresent() || restOf( h1 ) > restOf( h2 ) ) ) ) )
	{
		return;
	}

	AddStemAgainstLoops( d );
	d.Add( h1.IsPresent() ? stem->LeftLocalLinearity( stem->Length() ) / stem->Height() : Undefined );
	d.Add( h1.IsPresent() && hook.IsPresent() ? hook->Width() / thickness : Undefined );
	const bool hasFlag = h1.IsPresent() && flag.IsPresent();
	d.Add( hasFlag ? flag->IsBareStart( 0 ) : Undefined );
	const CReciprocal perLine( thickness );
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -120 ) ) * perLine );
	const CImageRect lowerHalf = d.Frame().BottomHalf();
	const CContourPixel top = d.Extremum( -80 ), bottom = tools->ExtremumInRect( lowerHalf, 60 );
	// The same cut right side serves two features: its bulge by its length, and its dent by the
	// frame's height.
	const auto right = SideToExtremum( d, top, bottom, 120 );
	d.Add( right->IsDefined() ? BulgeByLength( right ) : Undefined );
	d.Add( UpCrashOf( right, d.FrameHeight() ) );

	// One hole, low in the character: the other ring may be filled.
	CConnectedContour* const contour = tools->GetContour( top );
	// A low contour is treated as having no holes, so the branch for one hole is skipped, but the
	// feature itself says Undefined. A tall contour without holes gives 0 and two undefined
	// features, a low one gives three undefined features.
	const bool isTall = contour->Height() > Part( 921, d.FrameHeight() );
	const int holes = isTall ? contour->NumberOfLargeInside( Px( 2 ) ) : 0;
	d.Add( isTall ? holes : Undefined );
	if( holes == 1 ) {
		const CImageRect hole = tools->GetInternalContour( contour, d.Frame() )->Rect();
		d.Add( hole.DiagonalLength() * perLine );
		// This is the way out when neither hypothesis was built. With strokes 4 thick the hole's
		// centre must lie more than 4 below the character's centre and its diagonal must be above
		// 8, so a small gap between strokes does not pass for a ring. The vote must also be for
		// the second grapheme.
		if( !d.Prefer( V2, !h1.IsPresent() && !h2.IsPresent()
			&& LowerBy( SafeRectCenter( hole ), SafeRectCenter( d.Rect() ) ) > thickness
			&& hole.DiagonalLength() > 2 * thickness && d.Vote() < 0 ) )
		{
			return;
		}
		// The difference is taken without its sign, because a filled ring may thicken either half.
		d.Add( !h2.IsPresent()
			? abs( tools->ThicknessInRect( d.Frame().TopHalf() ) - tools->ThicknessInRect( lowerHalf ) ) * perLine
			: Undefined );
	} else {
		d.AddUndefined( 2 );
	}

	// A foot would widen the contour and the bottom, so the breadth, the width at the bottom and
	// the hollow below are given only without one.
	const bool isFootless = h1.IsPresent() && !foot.IsPresent();
	d.Add( isTall && isFootless ? BreadthOf( contour ) : Undefined );
	d.Add( h2.IsPresent() ? d.Turn( firstRing, thickness, true ) : Undefined );
	d.Add( h2.IsPresent() ? d.Turn( secondRing, thickness, true ) : Undefined );
	if( isFootless ) {
		d.Add( RighterBy( bottom, tools->ExtremumInRect( lowerHalf, 120 ) ) * perLine );
		const auto lower = tools->GetContourPart( bottom, d.Extremum( 150 ) );
		// The width of the hollow is the divisor, so it must be above zero. A neck of 3 over a
		// hollow 12 wide gives 0.25: the smaller the value, the more closed the hollow.
		d.Add( lower->IsDefined() && lower->WhiteHillWidth( -90 ) > 0
			? preciseDistance( lower->WhiteHillNeck( -90 ) ) / lower->WhiteHillWidth( -90 ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( hasFlag ? flag->LeftDimentionlessLinearity() : Undefined );
	d.Add( hasFlag && stem->IsBareEnd( 0 ) && flag->IsBareStart( 0 )
		? DistanceBetweenPoints( stem->Last(), flag->First() ) / d.Width() : Undefined );
}

// Against a grapheme that in style 2 is a ring (1) with a tail (2). A ring with few gaps stops both leads of the stem.
static void NativePatternC5361( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 );
	const auto ring = h2.Arc( 1 );
	// The style is tested before the element is looked at, as element 1 is a ring in that style.
	// Without a second hypothesis the result is false, so a missing rival does not hold the stem
	// back.
	const auto hasRing = [&] {
		return h2.IsPresent() && d.Style( V2, 2 ) && ring->IsCircle()
			&& ring->WhiteSegmentsLength() < Part( 204, ring->TotalLength() );
	};
	// Both leads of the stem also need the vote, first positive and then the full 3. The second
	// grapheme's leads are tested in between and after, with a majority and then with unanimity.
	if( !( GuardAndVote( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && !hasRing() && d.Vote() > 0 )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 409 ) && !hasRing() && d.Vote() == 3 )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights, 0 ) ) )
	{
		return;
	}

	// A missing hypothesis counts as 0 here, so the difference has a value in each case: a share
	// of 0.9 against a missing one gives 0.9.
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( { covered1 - covered2, covered1, covered2 } );
	d.Add( d.White( h2, h1, d.Rect(), d.Width() ) );
	d.Add( { d.Black( h2, h1, d.Rect(), d.Width() ), d.Black( h1, h2, d.Rect(), d.Width() ) } );
	const bool hasFlag = h1.IsPresent() && flag.IsPresent();
	// The flag's bend counts only if its end lies within one stroke width of the stem's start,
	// that is, if the two are joined.
	d.Add( hasFlag && DistanceBetweenPoints( stem->First(), flag->Last() ) <= d.LineThickness()
		? flag->LeftDimentionlessLinearity() : Undefined );
	d.Add( hasFlag ? flag->IsBareStart( flag->Length() ) : Undefined );
	d.Add( h1.IsPresent() ? LinearitySum( stem ) : Undefined );
	// The gaps are given only when the second hypothesis stands alone. With both present, the
	// comparison of their white above takes that part.
	d.Add( h2.IsPresent() && !h1.IsPresent() ? whiteLengthInRect( h2, d.Rect() ) / d.Height() : Undefined );
	const auto left = d.GetContourPart( 135, -100 );
	d.Add( { WhiteHillOf( left, -90, d.Height() ), WhiteHillOf( left, 90, d.Height() ) } );
	const TDistance upper = d.Tools()->ThicknessInRect( d.Frame().TopHalf() );
	const TDistance lower = d.Tools()->ThicknessInRect( d.Frame().BottomHalf() );
	// A hook, a foot or a spur would change the thickness of its half, so the ratio is kept for a
	// bare stem with or without a flag. Here the upper half is divided by the lower one.
	d.Add( h1.IsPresent() && !h1.Arc( 6 ).IsPresent() && !h1.Segment( 4 ).IsPresent() && !h1.Segment( 7 ).IsPresent()
		? upper / lower : Undefined );
	AddConfidencesContourLast( d );
	d.AddQualities();
	// These four features depend on what elements 1 and 2 are in this style, so in another style
	// they are undefined even if the hypothesis is present.
	if( d.Style( V2, 2 ) && h2.IsPresent() ) {
		d.Add( ring->IsCircle() );
		d.Add( ring->Height() / d.Height() );
		d.Add( ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Diameter() ) + 90 ) ) / d.LineThickness() );
		d.Add( RighterBy( h2.Arc( 2 )->First(), ring->SafeRect().left ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
}

// The slants of the stem and the foot. Needs no structural results.
static void NativePatternC5362( CProgramState& state, CTypifiedObjectBase* out )
{
	// Only RectGuard is passed, so either hypothesis may be missing and each feature of an element
	// tests for it. The covered shares are Undefined then, not 0, which keeps a missing hypothesis
	// apart from one that covers nothing.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto foot = h1.Segment( 4 );
	if( !( d.RectGuard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	AddCoveredOrUndefined( d );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Angle() : Undefined );
	d.Add( h1.IsPresent() && foot.IsPresent() ? foot->Angle() : Undefined );
}

// Against two legs (1, 2) that meet at the top and may have a bar (3) between them.
static void NativePatternC5364( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto firstLeg = h2.Segment( 1 ), secondLeg = h2.Segment( 2 ), bar = h2.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The thickness of the halves goes in before the lead, so it is there on both ways out. It is
	// given only when the second hypothesis has no bar, whose black would change the ratio.
	d.Add( h2.IsPresent() && !bar.IsPresent()
		? tools->ThicknessInRect( d.Frame().TopHalf() ) / tools->ThicknessInRect( d.Frame().BottomHalf() )
		: Undefined );
	if( !d.Lead( V1, 307, 102, Weights ) ) {
		return;
	}

	// The outline is built after the lead, so a decided pair does not pay for it. Its leg
	// difference and its two dents are separate features, with those of the bar between them.
	const CRoofOutline roof( d );
	d.Add( roof.LegDifference() );
	d.Add( h2.IsPresent() ? bar.IsPresent() : Undefined );
	if( h2.IsPresent() && bar.IsPresent() ) {
		d.Add( bar->Length() / d.Width() );
		// The bar's place is measured from the larger y of the two leg starts and by the shorter
		// leg, so that legs of unequal length do not shift it. A middle point 19 below that start
		// with a shorter leg 38 high gives 0.5.
		const TDistance height = min( secondLeg->Height(), firstLeg->Height() );
		const TCoordY top = max( secondLeg->First().y, firstLeg->First().y );
		d.Add( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), top ) / height );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( { roof.LeftDent(), roof.RightDent() } );
	AddBlackBothWays( d, h1, h2 );
	d.AddQualities();
	d.AddConfidences();
	d.Add( d.Black( h2, h1, d.Rect(), d.Width() ) );
	d.AddDiffLevels();
}

// The slant of the flag, and how far the stem is bent to its right. 2 features.
static void AddFlagAndStem( CDiffFrame& d, const CCompoundRef& h1 )
{
	// The hypothesis passed in must be the first grapheme's, as element 2 is read as its flag. Two
	// features are added even when it is missing, so callers need not test it.
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 );
	d.Add( h1.IsPresent() && flag.IsPresent() ? flag->Angle() : Undefined );
	d.Add( h1.IsPresent() ? stem->RightLinearity() / stem->Length() : Undefined );
}

// Against a stem (1) with an arm (2).
static void NativePatternC5365( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), arm = h2.Segment( 2 );
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	// The black is compared in the upper half alone, so differences lower down do not enter this
	// feature.
	d.Add( d.Black( h2, h1, d.Rect().TopHalf(), d.Width() ) );
	AddFlagAndStem( d, h1 );
	// Measured from the line through the stem, so a stem that stops short of the arm's height does
	// not change the distance.
	d.Add( h2.IsPresent() ? DistanceFromPointToLine( arm->Last(), stem->GetLine() ) / arm->Width() : Undefined );
	d.Add( h2.IsPresent() ? CFeature::Angle( AngleClockWise( arm->Angle(), stem->Angle() ) ) : Undefined );
	d.AddQualities();
	d.AddConfidences();
	AddVectorAndRasterDifferences( d );
	d.AddDiffLevels();
}

// Needs no structural results.
static void NativePatternC5366( CProgramState& state, CTypifiedObjectBase* out )
{
	// The same gap rule as in the pattern above, but a missing hypothesis does not stop it, so the
	// arm and stem of the second grapheme are not measured here.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.RectGuard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( { d.Black( h2, h1, d.Rect().TopHalf(), d.Width() ), d.Black( h1, h2, d.Rect(), d.Width() ) } );
	AddFlagAndStem( d, h1 );
	AddRecognisersWithoutDifferences( d );
	AddCoveredOrUndefined( d );
}

// Against a stem (1) with an arm (2). The first grapheme's lead counts only when it has its flag.
static void NativePatternC5367( CProgramState& state, CTypifiedObjectBase* out )
{
	// Leads only tests, and Prefer acts on it. When the first grapheme leads without a flag,
	// nothing is decided by that and the tests go on with the second grapheme's lead and then with
	// Sole.
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto flag = h1.Segment( 2 ), stem = h2.Segment( 1 ), arm = h2.Segment( 2 );
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && flag.IsPresent() )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102, TwoWeights ) && flag.IsPresent() )
		&& d.Lead( V2, 307, 102, TwoWeights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	d.Add( { d.Black( h1, h2, d.Rect().TopHalf(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.Add( h2.IsPresent() ? DistanceFromPointToLine( arm->First(), stem->GetLine() ) / arm->Length() : Undefined );
	AddRecognisersWithoutDifferences( d );
}

// How slim and straight the outline is.
static void NativePatternC5368( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 ), flag = h1.Segment( 2 ), foot = h1.Segment( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	// The shared start comes first, so the features below begin at a fixed place after it.
	AddStemAgainstLoops( d );
	const bool hasFlag = h1.IsPresent() && flag.IsPresent();
	d.Add( hasFlag ? flag->LeftDimentionlessLinearity() + stem->LeftDimentionlessLinearity() : Undefined );
	const CImageRect lowerHalf = d.Frame().BottomHalf();
	const CContourPixel top = d.Extremum( -80 ), bottom = tools->ExtremumInRect( lowerHalf, 45 );
	const auto right = SideToExtremum( d, top, bottom, 135 );
	d.Add( right->IsDefined() ? BulgeByLength( right ) : Undefined );
	CConnectedContour* const contour = tools->GetContour( top );
	const bool isTall = contour->Height() > Part( 921, d.FrameHeight() );
	const bool isFootless = h1.IsPresent() && !foot.IsPresent();
	d.Add( isTall && isFootless ? BreadthOf( contour ) : Undefined );
	const TDistance thickness = d.LineThickness();
	d.Add( isFootless ? RighterBy( bottom, tools->ExtremumInRect( lowerHalf, 135 ) ) / thickness : Undefined );
	// The flag's bend was already part of the sum with the stem above. Giving it alone as well
	// shows which of the two is bent.
	d.Add( hasFlag ? flag->LeftDimentionlessLinearity() : Undefined );
	// From just left of the bottom to just left of the top, so the whole left side is taken
	// without the ends themselves.
	const auto left = d.GetContourPart( 100, -100 );
	// The dent counts only where the hollow in this side is shallower than a stroke: with strokes
	// 4 thick a hollow of 3 keeps it and one of 4 makes it Undefined.
	d.Add( left->IsDefined() && left->WhiteHillHeight( 90 ) < thickness
		? left->ConvexityUpCrash() / thickness : Undefined );
}

// Extern is needed because a const at namespace level is otherwise visible in its own source file
// only, and the static functions above are reached through this table alone. 5363 has no function
// of its own and runs that of 5362, so a change there affects both pairs.
extern const CNativePatterns Patterns = {
	{ 5354, NativePatternC5354 }, { 5355, NativePatternC5355 }, { 5356, NativePatternC5356 },
	{ 5357, NativePatternC5357 }, { 5358, NativePatternC5358 }, { 5359, NativePatternC5359 },
	{ 5360, NativePatternC5360 }, { 5361, NativePatternC5361 }, { 5362, NativePatternC5362 },
	{ 5363, NativePatternC5362 }, { 5364, NativePatternC5364 }, { 5365, NativePatternC5365 },
	{ 5366, NativePatternC5366 }, { 5367, NativePatternC5367 }, { 5368, NativePatternC5368 } };

} // namespace Native::C5354_FlaggedStemAgainstCurves
