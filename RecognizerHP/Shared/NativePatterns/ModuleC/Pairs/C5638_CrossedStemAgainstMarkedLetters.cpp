// A stem crossed by a bar against letters with a mark of their own above, with cups and with descenders.
#include "CrossedStem.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5638_CrossedStemAgainstMarkedLetters {

// Tells two competing readings of one character image apart, in nine patterns that the table at
// the end binds to their numbers. Each pattern builds a CDiffFrame, passes a guard, then runs
// rules joined by &&, directly or through shared helpers; the first rule to return false ends the
// pattern before its geometric features are added. Hypotheses 3 and 4 hold the first and second
// variants, and either may be absent. A branch for an absent variant therefore adds as many
// Undefined features as the other branch adds values, which keeps later features at the same
// positions.
static void NativePatternC5638( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !d.Guard() ) {
		return;
	}
	// Counted once, after the guard, because two of the rules below let the first variant win only
	// in a character of one contour. The leads of the second variant carry no such condition.
	const bool isOneContour = d.Tools()->NumberOfContours( Px( 1 ) ) == 1;
	if( !( d.Prefer( V1, IsSoleExactFit( d ) && d.Vote() > 0 ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, LeadsWithExactFit( d ) && isOneContour )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Prefer( V1, d.IsSole( V1, Unanimous ) && isOneContour )
		&& d.Sole( V2, Unanimous ) ) )
	{
		return;
	}

	AddAgainstMarkedLetter( d );
	AddStemAndBarStarts( d, h1 );
}

// The second grapheme: a stem (1), a cup (2), an optional hook (3), and an optional stroke (6) that leads to the cup.
static void NativePatternC5639( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto stem = h1.Segment( 1 ), slant = h1.Segment( 2 ), bar = h1.Segment( 3 ), lead = h2.Segment( 6 );
	const auto cup = h2.Arc( 2 );
	if( !( d.Guard() && d.Lead( V1, 819, 716, Majority ) && d.Lead( V2, 819, 614, Majority )
		&& d.Lead( V1, 307, 716, Unanimous ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Majority, 0 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	// The strokes were fetched before anyone knew whether the variant exists, so they are
	// dereferenced only inside this test. Both branches add five features.
	if( h1.IsPresent() ) {
		d.Add( CFeature::Angle( AngleClockWise( bar->Angle(), stem->Angle() ) ) );
		d.Add( RighterBy( bar->Last(), bar->SafeRect().left ) / d.Width() );
		d.Add( RighterBy( stem->Last(), d.Rect().left )
			/ SafeRectWidth( RectUnion( stem->Rect(), slant->Rect(), bar->Rect() ) ) );
		d.Add( LinearitySum( bar ) );
		d.Add( stem->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 5 );
	}
	const auto upperCorner = [&]( TDirection direction ) {
		return d.At( tools->VectorExtremumInRect( d.Rect().TopHalf(), direction ) );
	};
	// The absolute value makes this a measure of how uneven the two upper corners are, whichever
	// is lower: corners at heights 12 and 20 in a character 80 high give 0.1 either way round.
	d.Add( abs( LowerBy( upperCorner( -45 ), upperCorner( -135 ) ) ) / d.Height() );

	const bool has2 = h2.IsPresent(), hasLead = has2 && lead.IsPresent();
	const TDistance least = Part( 102, d.Height() );
	const auto wayToCup = [&] { return tools->GetShortestWay( lead->Last(), cup->First() ); };
	// The way is sought only if the lead ends clearly above or below no more than one side allows:
	// its end has to lie lower than the start of the cup by more than the threshold. Otherwise the
	// pointer stays null, hence the null test before IsDefined.
	const auto way = hasLead && LowerBy( lead->Last(), cup->First() ) > least ? wayToCup() : nullptr;
	if( way != nullptr && way->IsDefined() ) {
		d.Add( LinearitySum( way ) );
		d.Add( SafeSegmentAngle( { way->First(), way->Last() } ) );
	} else {
		d.AddUndefined( 2 );
	}
	if( has2 ) {
		d.Add( cup->RightLinearity() / d.Height() );
		d.Add( RighterBy( cup->First(), cup->SafeRect().left ) / d.Width() );
		// True when a long enough lead exists but the image offers no way from its end to the cup.
		// The order of the conditions matters, as the lead may be read only once hasLead holds.
		d.Add( hasLead && lead->Length() > least && !wayToCup()->IsDefined() );
		d.Add( d.Turn( cup, d.LineThickness(), false ) );
	} else {
		d.AddUndefined( 4 );
	}
	AddSkeletonAngles( d, h1 );
	AddHookedStem( d, h2 );
}

// The second grapheme has two optional dots (4, 5).
static void NativePatternC5640( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Part( 51, d.Height() ) ) );
	AddSeparateDots( d, h2 );
}

// The first variant needs a wide gap for a narrow lead.
static bool CautiousRules( CDiffFrame& d )
{
	return VoteWeightsRules( d, { .FirstGap = 409, .SoleAbove = 0 } );
}

static void NativePatternC5641( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( GuardAndVote( d ) && CautiousRules( d ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	const auto bottom = d.GetContourPart( 45, 135 );
	// The whole condition governs the choice, since && binds tighter than the question mark. A
	// bottom edge counts if it is long enough either vertically or horizontally; the hill is
	// measured upwards, into the character.
	d.Add( bottom->IsDefined()
		&& ( bottom->Extent( 90 ) > Part( 307, height ) || bottom->Extent( 0 ) > Part( 614, width ) )
		? bottom->WhiteHillHeight( -90 ) / height : Undefined );
	const auto right = d.GetContourPart( -45, 45 );
	if( right->IsDefined() && right->Extent( 90 ) > Part( 819, height ) ) {
		d.Add( right->ConvexityUpCrash() / width );
		d.Add( right->WhiteHillHeight( 180 ) / width );
	} else {
		d.AddUndefined( 2 );
	}
	// This preference comes after the features and its result is ignored, so it cannot cut the
	// feature list short as the earlier rules do.
	d.Prefer( V2, d.Gap( V2 ) > Ratio( 870 ) );
}

// The second grapheme: a stem (1) and a cup (3) that ends near its top. A character without width goes to it.
static void NativePatternC5642( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto cup = h2.Arc( 3 );
	// Zero width has to be settled here, since a feature below divides by the width. The vote is
	// added only after all three checks, which is why they are written out separately.
	if( !( d.HeightGuard() && d.Prefer( V2, d.Width() == 0 ) && d.StructGuard() ) ) {
		return;
	}
	d.AddVote();
	if( !CautiousRules( d ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	if( h2.IsPresent() ) {
		d.Add( min( stem->DistanceTo( cup->Last() ), cup->DistanceTo( stem->First() ) ) / d.Width() );
		const int top = cup->SafeRect().top;
		// The end nearer the top of the cup decides: with the top at 10, the stem starting at 14
		// and the cup ending at 12, a cup 40 high gives 2 / 40 = 0.05.
		d.Add( min( LowerBy( stem->First(), top ), LowerBy( cup->Last(), top ) ) / cup->Height() );
		d.Add( cup->Curvature() / cup->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->Height() / d.Height() : Undefined );
}

static void NativePatternC5643( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( CoveredLead( d, h1, h2 ) );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
	if( h2.IsPresent() ) {
		const CImagePoint shoulder = second->Extremum( -60 );
		d.Add( RighterBy( h2.Segment( 3 )->Last(), shoulder ) / second->Height() );
		d.Add( LowerBy( shoulder, first->First() ) / first->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( StemBendOf( h1 ) );
}

static void NativePatternC5644( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && CautiousRules( d ) ) ) {
		return;
	}

	AddStandardWithoutLevels( d );
	// The same two pixels give both the height feature and the ends of the right side. They are
	// passed from upper right to lower right, clockwise like the other contour parts here.
	const CContourPixel top = d.Extremum( -45 ), bottom = d.Extremum( 45 );
	d.Add( LowerBy( bottom, top ) / d.FrameHeight() );
	const auto right = d.Tools()->GetContourPart( top, bottom );
	if( right->IsDefined() && right->Extent( 90 ) > Part( 870, d.FrameHeight() ) ) {
		d.Add( right->ConvexityUpCrash() / d.FrameWidth() );
		d.Add( right->ConvexityDownCrash() / d.FrameWidth() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h2.IsPresent() ? h2.Segment( 3 )->Angle() : Undefined );
}

static void NativePatternC5645( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ExactFitRules( d ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	AddAgainstMarkedLetter( d );
}

// Of three struct patterns only the first two are looked at.
static void NativePatternC5646( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// Without extern a const at namespace scope would have internal linkage and be invisible to other
// translation units. The enclosing namespace keeps the name Patterns from clashing with the table
// of another group.
extern const CNativePatterns Patterns = {
	{ 5638, NativePatternC5638 }, { 5639, NativePatternC5639 }, { 5640, NativePatternC5640 },
	{ 5641, NativePatternC5641 }, { 5642, NativePatternC5642 }, { 5643, NativePatternC5643 },
	{ 5644, NativePatternC5644 }, { 5645, NativePatternC5645 }, { 5646, NativePatternC5646 } };

} // namespace Native::C5638_CrossedStemAgainstMarkedLetters
