// The first grapheme is a left (1) and a right post (2), both running down, with a bar (3) from the one to the other.
// It is told from other shapes of two or three strokes by where the bar sits and by the hollows above and below it.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6487_BarredPostsAgainstStems {

// The part from its extreme in that direction on to a pixel; an undefined part comes back as it is.
static CSingleContourPart* FromExtremeTo( const CDiffFrame& d, CSingleContourPart* part, TDirection direction,
	CContourPixel end )
{
	// Directions are degrees counted clockwise from 0 at the right, so 90 points down, 120 to the
	// lower left and -135 to the upper left. The test has to come first because an undefined part
	// has no extreme to start from, and callers must expect to get such a part back.
	return part->IsDefined() ? d.Tools()->GetContourPart( part->Extremum( direction ), end ) : part;
}

// The second grapheme: a stem (1) with an upper (2) and a lower arm (3).
static void NativePatternC6487( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 ), stem = h2.Segment( 1 );
	const auto upperArm = h2.Arc( 2 ), lowerArm = h2.Arc( 3 );
	// A lambda, so that the arms are measured only once d.Leads has held for V2 in the rules
	// below. The lower arm has to start closer to the stem than the upper one, 409 against 512 of
	// the width.
	const auto armsAreAtStem = [&] {
		return stem->DistanceTo( upperArm->First() ) < Part( 512, d.Width() )
			&& stem->DistanceTo( lowerArm->First() ) < Part( 409, d.Width() );
	};
	// A rule whose condition holds settles the pair and returns false, which ends the chain and
	// then the method, so the order is the priority: a strong lead for V1 with a long bar, a
	// strong lead for V2 with the vote below 0, a weaker but unanimous lead for V2, and last a
	// hypothesis that stands alone. The features below are added only when none of these applies.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 819 ) && bar->Length() > Part( 512, d.Width() )
			&& d.Leads( V1, 819, 614, Majority ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && armsAreAtStem() && d.Vote() < 0 )
		&& d.Prefer( V2, d.Leads( V2, 307, 102, Unanimous ) && armsAreAtStem() )
		&& d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	const TDistance line = d.LineThickness();
	const CContourPixel topRight = d.Extremum( -75 ), topLeft = d.Extremum( -135 );
	// A contour part follows the outline clockwise from the first pixel to the second, so the
	// right side has to be asked for from top to bottom. Swapped ends would give the rest of the
	// outline, around the left.
	const auto side = tools->GetContourPart( topRight, BottomHalfExtremum( d, 45 ) );
	// Without a right side the undefined part itself is handed on, so that the two features taken
	// from it are still added and the later ones keep their places.
	const auto upperSide = side->IsDefined() ? tools->GetContourPart( topRight, side->Extremum( 120 ) ) : side;
	d.Add( RightDeviationOf( upperSide, line ) );
	d.Add( BlackHillOf( upperSide, 0, line ) );
	// Of the outline over the top only the piece from its lower left extreme up to the top right
	// corner counts, which is the right wall of a hollow there. The next line cuts the left side
	// in the same way; the outline passes that side upwards, hence 135 before -135.
	d.Add( RightDeviationOf( FromExtremeTo( d, tools->GetContourPart( topLeft, topRight ), 120, topRight ), line ) );
	d.Add( BlackHillOf( FromExtremeTo( d, d.GetContourPart( 135, -135 ), 120, topLeft ), 180, line ) );

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const auto opening = [&] { return DistanceBetweenPoints( right->First(), left->First() ); };
	d.Add( has1 ? bar->Width() / left->DistanceTo( right->First() ) : Undefined );
	d.Add( has1 && right->IsBareStart( 0 ) ? opening() / bar->Width() : Undefined );
	// Both callers test has1 before they get here, and must, since the posts and the bar belong to
	// the first hypothesis. The side is tested for being defined before its deviation is read.
	const auto isFlared = [&]( int barWidths, int dent ) {
		return right->IsBareStart( 0 ) && opening() > Part( barWidths, bar->Width() ) && side->IsDefined()
			&& side->RightDeviation() > Part( dent, SafeRectHeight( side->Rect() ) );
	};
	// Shape can settle for V2 in two ways. With a strong lead an opening above 2048 and a dent
	// above 204 are asked for. On quality alone the first hypothesis must be absent or very poor,
	// and in the latter case the opening may be narrower (1536) but the dent must be deeper (307).
	if( !( d.Prefer( V2, has1 && d.Leads( V2, 983, 256 ) && isFlared( 2048, 204 ) )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 870 )
			&& ( !has1 || ( d.Quality( V1 ) < Ratio( 51 ) && isFlared( 1536, 307 ) ) ) ) ) )
	{
		return;
	}

	d.Add( SegmentAngle( h1, 3 ) );
	// The turn of the right post where the bar meets it, from its upper piece to its lower one: a
	// straight upright post has 90 for both, so the turn is 0. If the bar ended in an end point of
	// the post, one piece would have no length and no direction, hence the index tests.
	if( has1 && bar->DestPointIndex() != right->SourcePointIndex() && bar->DestPointIndex() != right->DestPointIndex()
		&& right->IsBareStart( 0 ) && right->IsBareEnd( 0 ) )
	{
		d.Add( CFeature::Angle( AngleClockWise( SafeSegmentAngle( { right->First(), bar->Last() } ),
			SafeSegmentAngle( { bar->Last(), right->Last() } ) ) ) );
	} else {
		d.Add( Undefined );
	}
	d.Add( has2 ? stem->DistanceTo( lowerArm->First() ) / d.Height() : Undefined );
	// Shared by the bend on the next line and the turn at the end of the method, so that both are
	// undefined together when Arc 5 is present or the first hypothesis is missing.
	const bool isRightPlain = has1 && !h1.Arc( 5 ).IsPresent();
	d.Add( isRightPlain ? LeftwardBend( right ) : Undefined );
	// Arms that meet in one point leave no line between them whose direction could be compared
	// with the stem's.
	if( has2 && upperArm->DestPointIndex() != lowerArm->SourcePointIndex() ) {
		const TDirection between = SafeSegmentAngle( { upperArm->Last(), lowerArm->First() } );
		d.Add( CFeature::Angle( AngleCounterClockWise( between, stem->Angle() ) ) );
	} else {
		d.Add( Undefined );
	}
	AddBlackBothWays( d, h1, h2 );
	d.AddRecognisers();
	d.Add( isRightPlain ? d.Turn( right, line, false ) : Undefined );
}

static void NativePatternC6488( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto left = h1.Segment( 1 ), bar = h1.Segment( 3 );
	// A level bar (0) and an upright post (90) are 90 apart and pass. A bar that falls by 25
	// degrees on its way to the right leaves only 65 and fails.
	const auto isBarSquare = [&] {
		const TAngle angle = AngleClockWise( bar->Angle(), left->Angle() );
		return IsAngleMore( angle, 70 ) && IsAngleLess( angle, 120 );
	};
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Added ahead of the rules, so these products are present even when a rule below ends the
	// method.
	d.AddConfidenceProducts();
	if( !( d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && bar->RightLinearity() == 0 && isBarSquare() )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	// Each corner is sought in its own half, so that a taller post cannot supply both of them.
	const CContourPixel topRight = RightHalfExtremum( d, -60 ), topLeft = LeftHalfExtremum( d, -120 );
	const auto top = tools->GetContourPart( topLeft, topRight );
	// A flat floor has its lower right and lower left extremes far apart, while a pointed one has
	// both at the same pixel and gives 0. Tops at very different heights are left out, as the part
	// between them would then be mostly the side of one post.
	d.Add( top->IsDefined() && abs( LowerBy( topLeft, topRight ) ) < Part( 512, d.FrameHeight() )
		? DistanceOfPixels( top->Extremum( 60 ), top->Extremum( 120 ) ) / PixelsAcross( top ) : Undefined );
	d.Add( BlackHillOf( top, -80, d.FrameHeight() ) );
	const auto bottom = tools->GetContourPart( d.Extremum( 60 ), LeftHalfExtremum( d, 130 ) );
	// The outline runs along the underside from right to left, so the roof of the hollow starts at
	// the upper right extreme (-45) and ends at the upper left one (-135).
	d.Add( bottom->IsDefined() ? LeftDeviationOf(
		tools->GetContourPart( bottom->Extremum( -45 ), bottom->Extremum( -135 ) ), d.LineThickness() ) : Undefined );
	if( h1.IsPresent() ) {
		d.Add( ( bar->RightLinearity() - bar->LeftLinearity() ) / bar->Length() );
		// Negative where the bar starts below the top of the left post, since LowerBy counts how
		// far its first argument lies below its second.
		d.Add( LowerBy( left->First(), bar->First() ) / left->Height() );
		d.Add( LowerBy( d.Rect().bottom, bar->GetMiddlePoint( Ratio( 512 ) ) ) / d.Height() );
		d.Add( abs( LowerBy( bar->Last(), bar->First() ) ) / left->Height() );
	} else {
		// Stands in for the four features of the branch above. The two counts have to change
		// together, or the features that follow would shift whenever the first hypothesis is
		// absent.
		d.AddUndefined( 4 );
	}
	d.AddRecognisers();
	AddBlackBothWays( d, h1, h2 );
	d.Add( ArcTurn( d, h2, 5, Part( 1536, d.LineThickness() ), false ) );
}

// 4, of the hollow between the tops of the two halves: its flatness, the slant of its left wall, the height of its
// floor and the bend of its walls. A floor that hangs deep to the right of the hollow from below decides for V2.
static bool AddUpperHollow( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const CContourPixel topRight = RightHalfExtremum( d, -60 ), topLeft = LeftHalfExtremum( d, -120 );
	const auto top = tools->GetContourPart( topLeft, topRight );
	// Tops that lie too close together enclose no hollow worth measuring. The result is still
	// true, with four undefined features in place, because false tells the caller that V2 has been
	// chosen and that it must stop.
	if( !( top->IsDefined() && DistanceOfPixels( topLeft, topRight ) > Part( 204, d.Width() ) ) ) {
		d.AddUndefined( 4 );
		return true;
	}
	if( abs( LowerBy( topLeft, topRight ) ) < Part( 512, d.FrameHeight() ) ) {
		d.Add( HollowFlatness( top, 120, 60 ) );
		const CContourPixel corner = top->Extremum( 120 ), foot = LeftHalfExtremum( d, 120 );
		// The angle at the top left corner between the inner wall of the left post and the line to
		// its foot; it is 0 when the two are parallel. Equal pixels would give no direction, so
		// they are excluded first.
		d.Add( topLeft != corner && topLeft != foot ? CFeature::Angle(
			AngleClockWise( DirectionOfPixels( topLeft, corner ), DirectionOfPixels( topLeft, foot ) ) ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}

	const CContourPixel rightRim = tools->ExtremumInRect( top->Rect().RightHalf(), -80 );
	const CContourPixel leftRim = tools->ExtremumInRect( top->Rect().LeftHalf(), -100 );
	const CContourPixel floor = top->Extremum( 90 );
	d.Add( LowerBy( d.Rect().bottom, floor ) / d.Height() );
	const auto rest = tools->GetContourPart( topRight, topLeft );
	const CContourPixel vault = rest->IsDefined() ? rest->WhiteHillLocation( -90 ) : CContourPixel();
	// With the floor at x 30, y 50 and the vault at x 20, y 35, the floor is 10 to the right and
	// 15 lower; the 15 is then held against the height. A floor left of the vault never settles
	// anything, however deep it is.
	if( !d.Prefer( V2, vault.IsDefined() && RighterBy( floor, vault ) > 0
		&& LowerBy( floor, vault ) > Part( 337, d.Height() ) ) )
	{
		return false;
	}
	// Both walls follow the outline, down from the left rim and up to the right one, so
	// RightDeviation refers to the same side of the outline in each and the two can be added.
	const auto rightWall = tools->GetContourPart( floor, rightRim ), leftWall = tools->GetContourPart( leftRim, floor );
	d.Add( rightWall->IsDefined() && leftWall->IsDefined()
		? ( leftWall->RightDeviation() + rightWall->RightDeviation() ) / HeightInRows( top ) : Undefined );
	return true;
}

static void NativePatternC6489( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
	// The weakest lead for V2, 204 and 102, counts only if the second hypothesis leaves a black
	// remainder below one line thickness. AddUpperHollow has to be last: it adds features, and
	// these belong only to a pair that no rule has settled.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153 ) && d.Raster( V2 ) > d.Raster( V1 ) && d.Vector( V2 ) > d.Vector( V1 ) )
		&& d.Prefer( V2, d.Leads( V2, 204, 102, Unanimous )
			&& blackRemainderInRect( h2, d.Rect() ) < d.LineThickness() )
		&& d.Sole( Weights ) && AddUpperHollow( d ) ) )
	{
		return;
	}

	if( h1.IsPresent() ) {
		// Measured up from the foot: a right post from y 20 to y 100 with the bar's end at y 60
		// gives 40 of 80, a half.
		d.Add( LowerBy( right->Last(), bar->Last() ) / right->Height() );
		d.Add( LowerBy( left->Last(), bar->First() ) / left->Height() );
		d.Add( LowerBy( bar->Last(), bar->First() ) / left->Height() );
		d.Add( right->SignedDistanceToPoint( bar->Last() ) / right->Height() );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( h2.IsPresent()
		? blackRemainderInRect( h2, d.Rect().LeftHalf().TopHalf() ) / h2.Segment( 1 )->Height() : Undefined );
	d.Add( SegmentPresence( h1, 7 ) );
	d.Add( { ClockwiseTurn( h1, 1, 3 ), ClockwiseTurn( h1, 2, 3 ) } );
	d.Add( { d.Black( h1, h2, d.Rect(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.AddRecognisers();
}

static void NativePatternC6490( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && TwoWeightsRules( d ) ) ) {
		return;
	}

	// From the upper right corner around the bottom to the upper left one.
	const CContourPixel topRight = d.Extremum( -45 ), topLeft = d.Extremum( -135 );
	const auto underside = d.Tools()->GetContourPart( topRight, topLeft );
	if( underside->IsDefined() ) {
		d.Add( underside->WhiteHillHeight( -90 ) / d.Height() );
		d.Add( DistanceOfPixels( topRight, topLeft ) > Part( 307, d.Width() )
			? underside->ConvexityUpCrash() / d.Width() : Undefined );
		// The extremes at 110 and 80 lie on either side of straight down, so two feet put them far
		// apart and a single stem close together.
		const TDistance stance = ExtremesApart( underside, 110, 80 );
		d.Add( stance / PixelsAcross( underside ) );
		// All three signs are needed for V2: practically no hollow from below, a narrow stance and
		// a vote below 0. The three features above have been added by then.
		if( !d.Prefer( V2, underside->WhiteHillHeight( -90 ) <= Px( 1 )
			&& stance < Part( 337, PixelsAcross( underside ) ) && d.Vote() < 0 ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() ? d.Black( h1, h2, d.Rect(), d.Width() ) : RestOf( d, h2, d.Height() ) );
	AddScores( d );
}

// 2, of the outline between two pixels that are well apart: the number of its hollows in that direction, and the
// height of the ridge that stands against them.
static void AddHollowsAndRidge( CDiffFrame& d, CContourPixel from, CContourPixel to, TDirection inwards )
{
	const auto part = d.Tools()->GetContourPart( from, to );
	if( part->IsDefined() && DistanceOfPixels( from, to ) > Part( 307, d.Width() ) ) {
		// Hollows seen from above (90) have their ridge measured upwards (-90). The ends must be
		// given in outline order, upper left to upper right for the top and lower right to lower
		// left for the bottom.
		d.Add( part->NumberOfWhiteHills( inwards, Px( 2 ) ) );
		d.Add( part->BlackHillHeight( -inwards ) / HeightInRows( part ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6491( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	const auto bar = h1.Segment( 3 );
	if( !( GuardAndVote( d ) && TwoWeightsRules( d ) ) ) {
		return;
	}

	AddHollowsAndRidge( d, LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -60 ), 90 );
	const auto bottom = OutlineBetweenFeet( d );
	d.Add( bottom->IsDefined() ? ExtremesApart( bottom, -120, -60 ) / d.Width() : Undefined );
	// How far the middle of the bar is to the side of the highest point of the hollow below it; 0
	// when one is straight above the other.
	d.Add( bottom->IsDefined() && h1.IsPresent()
		? abs( RighterBy( bar->GetMiddlePoint( Ratio( 512 ) ), bottom->Extremum( -90 ) ) ) / bar->Width() : Undefined );
	d.Add( ClockwiseTurn( h1, 1, 2 ) );
	d.Add( SegmentRightBend( h1, 3 ) );
	AddScoresWithStructDifference( d );
	d.AddDiffLevels();
}

static void NativePatternC6492( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	// The corners are taken at -135 and -45, further out to the sides than the -120 and -60 of the
	// next two methods, so the hollow may begin and end at other pixels.
	d.Add( HollowBetweenHalves( d, -135, -45 ) );
}

static void NativePatternC6493( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, h2, h1 );
	AddHollowsAndRidge( d, RightHalfExtremum( d, 60 ), LeftHalfExtremum( d, 120 ), -90 );
	d.Add( HollowBetweenHalves( d, -120, -60 ) );
}

static void NativePatternC6494( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( ArcTurn( d, h2, 1, Part( 1536, d.LineThickness() ), true ) );
	// On a sharp corner both searches can end at the same pixel and give 0 twice. On a rounded one
	// they part: a top right at x 40, y 5 and a shoulder at x 46, y 14 give 6 to the right and 9
	// down, each over the frame's size.
	const CContourPixel topRight = RightHalfExtremum( d, -60 ), shoulder = TopHalfExtremum( d, -10 );
	d.Add( { RighterBy( shoulder, topRight ) / d.FrameWidth(), LowerBy( shoulder, topRight ) / d.FrameHeight() } );
	d.Add( HollowBetweenHalves( d, -120, -60 ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.FrameHeight() ) );
	d.Add( SegmentAngle( h1, 3 ) );
	d.Add( h1.IsPresent() ? LeftwardBend( h1.Segment( 3 ) ) : Undefined );
}

static void NativePatternC6495( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
}

static void NativePatternC6496( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 60, 120 ), -90, d.FrameHeight() ) );
	// The sideways distance between the lower right and the lower left extreme, which is 0 for a
	// shape that stands on one point.
	d.Add( RighterBy( d.Extremum( 60 ), d.Extremum( 120 ) ) / d.FrameWidth() );
}

static void NativePatternC6497( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromAbove( d ) );
	d.Add( SegmentBend( h1, 1 ) );
}

// A const at namespace scope is local to its file unless declared extern, so the keyword is what
// lets other files link to the table. The methods are static and reached only through it, so a new
// one needs an entry here under its own number.
extern const CNativePatterns Patterns = {
	{ 6487, NativePatternC6487 }, { 6488, NativePatternC6488 }, { 6489, NativePatternC6489 },
	{ 6490, NativePatternC6490 }, { 6491, NativePatternC6491 }, { 6492, NativePatternC6492 },
	{ 6493, NativePatternC6493 }, { 6494, NativePatternC6494 }, { 6495, NativePatternC6495 },
	{ 6496, NativePatternC6496 }, { 6497, NativePatternC6497 } };

} // namespace Native::C6487_BarredPostsAgainstStems
