// A stem, taken as an arc (1), with an optional spur on its top (2), an arch (3) with an optional exit stroke (4), and
// a caron above (5). Variables: 0 the rectangle of all, 1 the stem from its top down, 2 and 3 the spans from its bottom
// to its top and to the arch's start, 4 and 5 the falling and the rising part of the arch, 6 the rectangle of the
// letter, 7 the stroke width.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3198_ArchUnderCaron {

// Finds each stroke of one letter with a setup function, then rates it, first by itself (Alone)
// and then against the strokes before it (InCompound). The strokes go in the order of their
// numbers, because setups and ratings read earlier strokes by index: the arch reads stem 1, the
// caron reads stem 1 and arch 3. Shared state lives in the frame's variables; the stem sets
// rectangle 0 and later strokes widen it. Ratings are joined with &&, so a failure ends the chain,
// and a value stored midway serves only the terms after it. The table at the end binds functions
// to ids.
static void NativePatternC3199( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->IgnoreCircle();
	generator->LocalizeMiddle( AroundPlace( s, 0, 768, 768, 307 ), CFit( 819 ) );
	generator->SetClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 133 ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 614, 512, 1024 ), 100, CFit().Place( 135 ) );
}

static void NativePatternC3200( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q )
		&& q.Test( !q.Arc()->SelfCrossAtStart() )
		&& RateArcDepth( q, -204, -204, 1536, 1536 )
		&& q.Direction( TangentAngle( q.Arc() ), -25, 0, 135, 150 );
}

static void NativePatternC3201( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const CVariables vars = q.Vars();
	// Fetched before slot 1 is filled, so it may be read only after SetLinear has run; the order
	// of the terms below guarantees that.
	const auto fall = vars.Linear( 1 );
	// Rectangle 0 starts here, so this has to run before any later stroke widens it. The last term
	// limits how far the stem's first point hangs below its top. The scale is the height of the
	// part from the top to the end plus a fifth, so a stem that rises briefly and then falls
	// passes, while one whose first limb is much longer than its fall does not.
	vars.Set( 0, stem->Rect() )
		&& q.Test( abs( RighterBy( stem->Left(), q.Rect().left ) ) <= Part( 768, q.Width() ) )
		&& q.Test( abs( RighterBy( stem->Right(), q.Rect().right ) ) > Part( 204, q.Width() ) )
		&& vars.SetLinear( 1, stem->GetEndPart( stem->Top() ) )
		&& q.AtMost( LowerBy( stem->First(), stem->Top() ), 512, 1536,
			LowerBy( fall->Bottom(), stem->Top() ) + WholePixels( Part( 204, fall->Height() ) ) );
}

static void NativePatternC3202( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 1 );
	generator->LocalizeEndByChainEnd( newRect2( stem->Top(), stem->Width(), Part( 204, stem->Height() ) ) );
	// A spur may also end on the stem's own outline, but just in its upper half, which keeps
	// strokes that meet the stem lower down from being taken for one.
	generator->LocalizeEndByHypothesisChainEnd( stem->Rect().TopHalf(), stem, CFit() );
	generator->SetDirection( 100 );
	// Lets the stroke be absent, which is why later functions ask IsPresent() before they measure
	// the spur.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
	generator->SetLinearity( Part( 102, s.Height() ) );
}

static void NativePatternC3203( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spur = q.Segment();
	RateSegmentGaps( q )
		&& RateEachDeviation( q, 51, 102, q.Height() )
		&& q.Test( spur->IsBareStart( 0 ) )
		&& q.Direction( spur->Angle(), 45, 45, 150, 150 );
}

static void NativePatternC3204( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto stem = q.Arc( 1 );
	// The spur has to end on the stem itself (distance 0), near its top and clearly above its
	// first point. The two equal limits of 256 leave no range in between, so that term acts as a
	// plain threshold.
	if( !( q.Vars().Widen( 0, spur )
		&& q.AtLeast( LowerBy( stem->First(), spur->Last() ), 256, 256, stem->Height() )
		&& q.Test( stem->DistanceTo( spur->Last() ) <= 0 )
		&& q.AtMost( LowerBy( spur->Last(), stem->Top() ), 512, 1024, WholePixels( Part( 204, stem->Height() ) ) )
		&& q.AtMost( spur->Length(), 737, 1228, stem->Height() ) ) )
	{
		return;
	}

	// The general direction of the stem, from its top to the centre of its tangent's rectangle,
	// stands in for the angle of a curved stroke.
	const CImageSegment axis{ stem->Top(), SafeRectCenter( stem->Tangent().Rect() ) };
	// Two equal points give no direction, so the angle between spur and stem is then left unrated.
	if( axis.source != axis.dest ) {
		// The angle is absolute, so the lower limits of -30 are always met and only the upper
		// limit of 40 can reject.
		q.Direction( abs( AngleClockWise( spur->Angle(), SafeSegmentAngle( axis ) ) ), -30, -30, 40, 40 );
	}
}

// The stem is not too wide for its height, with the spur's if there is one.
static void NativePatternC3205( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto stem = q.Arc( 1 );
	// Adding the spur's height makes the limit milder for a low stem. With 1024 as the whole, a
	// stem 70 wide and 40 high measures 1792, between the two limits; a spur 10 high brings it to
	// 1434, below both.
	q.AtMost( stem->Width(), 1699, 2048, spur.IsPresent() ? spur->Height() + stem->Height() : stem->Height() );
}

static void NativePatternC3206( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Arc( 1 );
	generator->IgnoreCircle();
	// The arch may begin at a free chain end near the middle of the stem, on the stem's outline,
	// or at either end of the stem. The later rating therefore has to cope with an arch that
	// starts exactly at the stem's first or bottom point.
	generator->LocalizeStartByChainEnd(
		newRect2( SafeRectCenter( stem->Rect() ), Part( 512, s.Width() ), Part( 768, s.Height() ) ), CFit() );
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect(), stem, CFit() );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	// The same 133 parts of the diagonal return as the outer limit for MaxStrictness in the rating
	// of the arch alone, so the two should be changed together.
	generator->SetStrictness( PartOfDiagonal( s, 133 ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 307, s.Height() ) );
}

static void NativePatternC3207( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	RateArcGaps( q )
		&& q.AtMost( arch->MaxStrictness(), 51, 133, q.Rect().DiagonalLength() )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& RateArcDepth( q, 102, 204, 1331, 1536 )
		&& q.Direction( TangentAngle( arch ), -30, -12, 105, 150 );
}

// The arch ends about as far from the span as its rightmost point is. The full quality begins at a sum of two parts.
static bool RateEndOffSpan( CQualityFrame& q, CImageSegment span, int least, int first, int second )
{
	// Measuring against the arch's own bulge makes the rating independent of the letter's size.
	// The max below keeps the full-quality bound from dropping under the least one.
	const TDistance belly = DistanceFromPointToSegment( q.Arc()->Right(), span );
	return q.AtLeast( DistanceFromPointToSegment( q.Arc()->Last(), span ), Part( least, belly ),
		max( Part( least, belly ), Part( first, belly ) + Part( second, belly ) ) );
}

static void NativePatternC3208( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc(), stem = q.Arc( 1 );
	const CVariables vars = q.Vars();
	// Runs outside the chain, so rectangle 0 grows even if a later term rejects the arch.
	vars.Widen( 0, arch );
	const CImagePoint start = arch->First(), end = arch->Last(), stemTop = stem->Top(), stemBottom = stem->Bottom();
	const CImagePoint middle = SafeRectCenter( stem->Rect() );
	const TDistance width = arch->Width(), height = stem->Height();
	const auto ofStem = [&]( int n ) { return WholePixels( Part( n, height ) ); };
	// Rates how wide the letter is open on its lower side, used for the arch's end and again for
	// its falling part. With height 100 and width 100 the bounds are about 20 and 47. With width
	// 20 the sum is just 17, so the max lifts it to 20 and both bounds coincide.
	const auto rateOpening = [&]( TDistance gap ) {
		return q.AtLeast( gap, Part( 204, height ),
			max( Part( 204, height ), Part( 384, width ) + Part( 102, height ) ) );
	};
	// Both are handles to slots still empty here; SetLinear for 4 and 5 has to come before their
	// first use in the chain.
	const auto fall = vars.Linear( 4 ), rise = vars.Linear( 5 );
	CAny any;
	CAll all;
	// An arch that starts exactly at the stem's bottom gives span 3 no length, so its end is then
	// measured from span 2, with stricter parts. A start off the stem is accepted only near the
	// line from the stem's top to its last point, and the test before it makes sure that these two
	// differ. The start must also be nearer the stem than the end is, and the end must not touch
	// the rising part, which would close a loop. An arch that begins at the stem's first point is
	// limited only in how far it climbs above the stem.
	q.Take( all, RateNearLevel( all, start, middle, 512, LowerBy( stemBottom, middle ) + ofStem( 256 ),
			614, HigherBy( stemTop, middle ) + ofStem( 512 ) ) )
		&& vars.Set( 2, CImageSegment{ stemBottom, stemTop } )
		&& vars.Set( 3, CImageSegment{ stemBottom, start } )
		&& ( preciseDistance( vars.Span( 3 ) ) > 0 ? RateEndOffSpan( q, vars.Span( 3 ), 204, 512, 102 )
			: RateEndOffSpan( q, vars.Span( 2 ), 409, 686, 134 ) )
		&& q.AtMost( stem->SignedDistanceToPoint( SafeRectCenter( arch->Rect() ) ), -307, -102, width )
		&& q.Test( !hasCommonPoints( stem, arch ) || stem->SignedDistanceToPoint( arch->Left() ) <= 0 )
		&& ( stem->DistanceTo( start ) <= 0
			|| ( q.Test( stem->TopExtremum() != stem->DestPointIndex() )
				&& q.InRange( DistanceFromPointToSegment( start, { stemTop, stem->Last() } ),
					-512, -256, 102, 204, height ) ) )
		&& q.AtMost( stem->DistanceTo( start ), 512, 1024, stem->DistanceTo( end ) )
		&& rateOpening( stem->DistanceTo( end ) )
		&& vars.SetLinear( 4, arch->GetEndPart( arch->Right() ) )
		&& rateOpening( fall->DistanceTo( stem->Last() ) )
		&& q.Take( all, RateNearLevel( all, end, stemBottom, 768, ofStem( 1280 ),
			204, LowerBy( stemBottom, stem->Rect().top ) - ofStem( 204 ) ) )
		&& q.AtMost( preciseDistance( { end, fall->Bottom() } ), 389, 768, width )
		&& vars.SetLinear( 5, arch->GetStartPart( arch->Top() ) )
		&& q.Test( rise->DistanceTo( end ) > 0 )
		&& q.InRange( height, 307, 552, 1536, 3072, arch->Height() )
		&& ( preciseDistance( { stem->First(), start } ) > 0
			? q.Take( all, RateNearLevel( all, arch->Top(), stemTop,
				512, LowerBy( stem->Rect().top, stemTop ) + ofStem( 819 ), 665, height ) )
			: q.AtMost( HigherBy( arch->Top(), stemTop ), 460, 1024,
				WholePixels( Part( 512, max( arch->Height(), height ) ) ) ) )
		&& q.AtMost( width, 2252, 4096, arch->Height() )
		&& q.AtMost( SafeRectWidth( vars.Rect( 0 ) ), 2437, 4096, SafeRectHeight( vars.Rect( 0 ) ) )
		&& q.Take( any, any.Test( stemTop.y < start.y ) || Discount( any, q, 921, 1433 ) );
}

static void NativePatternC3209( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 3 );
	generator->IgnoreCircle();
	// The exit stroke continues from the arch's last point or leaves its lower half, and turns the
	// other way, counterclockwise.
	generator->LocalizeStartByChainEnd(
		newRect2( arch->Last(), Part( 256, arch->Width() ), Part( 204, arch->Height() ) ) );
	generator->LocalizeStartByHypothesisEnd( arch );
	generator->LocalizeStartByHypothesisChainEnd( arch->Rect().BottomHalf(), arch, CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 102 ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3210( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q )
		&& q.Test( !q.Arc()->SelfCrossAtEnd() )
		&& RateArcDepth( q, 0, 0, 1536, 1536 )
		&& q.Direction( TangentAngle( q.Arc() ), -80, -64, 70, 70 );
}

static TDistance LowerHalfOf( const CArcRef& arc )
{
	// Serves as a scale for distances near an arc's foot, counted from the centre of its rectangle
	// down to its lowest point.
	return LowerBy( arc->Bottom(), SafeRectCenter( arc->Rect() ) );
}

static void NativePatternC3211( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), stem = q.Arc( 1 ), arch = q.Arc( 3 );
	// The exit stroke has to begin on the arch; otherwise the proportions below would compare
	// unrelated strokes.
	if( !( q.Vars().Widen( 0, tail ) && q.Test( arch->DistanceTo( tail->First() ) <= 0 ) ) ) {
		return;
	}

	const CImagePoint middle = SafeRectCenter( arch->Rect() );
	const TDistance width = tail->Width();
	CAll all;
	// The widths from first point to leftmost and from last point to rightmost must both be small,
	// so the stroke runs from left to right without folding back. Its end also has to lie on the
	// arch's negative side by a tenth of its width.
	q.AtMost( HigherBy( tail->Last(), middle ), 614, 1024,
			HigherBy( arch->Top(), middle ) + WholePixels( Part( 512, arch->Height() ) ) )
		&& q.Test( arch->SignedDistanceToPoint( tail->Last() ) <= Part( -102, width ) )
		&& q.AtMost( width, 2048, 3072, arch->Width() )
		&& q.InRange( SafeSegmentWidth( { tail->First(), tail->Left() } ), 0, 0, 153, 153, arch->Width() )
		&& q.Test( SafeSegmentWidth( { tail->Last(), tail->Right() } ) <= Part( 153, width ) )
		&& q.Take( all, RateNearLevel( all, tail->Bottom(), stem->Bottom(),
			337, WholePixels( Part( 1331, stem->Height() ) ), 768, LowerHalfOf( stem ) ) );
}

// Without an exit stroke the arch itself has to come down.
static void NativePatternC3212( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 );
	if( !q.Arc().IsPresent() ) {
		// If the stem's lower half is 40 high, the arch may stop 30 above the stem's bottom at
		// full quality, and 40 is the outer limit.
		q.AtMost( LowerBy( stem->Bottom(), q.Arc( 3 )->Bottom() ), 768, 1024, LowerHalfOf( stem ) );
	}
}

static void NativePatternC3213( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 3 );
	generator->IgnoreCircle();
	const CImageRect top = AroundRightTop( s, 1024, 512 );
	// Start and end are both sought in the same upper right area, so the whole caron is expected
	// there.
	generator->LocalizeEndByDirection( top, -45 );
	generator->LocalizeStartByBareChainEnd( top );
	generator->SetCounterClockwise();
	generator->AcceptSingleIntersections( arch, Part( 337, arch->TotalLength() ), 1 );
	SetCaronShape( s );
}

static void NativePatternC3214( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q ) && RateCaronShape( q );
}

static void NativePatternC3215( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc(), stem = q.Arc( 1 ), arch = q.Arc( 3 );
	const CVariables vars = q.Vars();
	vars.Widen( 0, caron );
	// Built from stem and arch alone, so a long spur or exit stroke does not shift the limits for
	// the caron as rectangle 0 would.
	const CImageRect letter = RectUnion( stem->Rect(), arch->Rect() );
	vars.Set( 6, letter );
	const TDistance line = q.Tools()->LineThicknessInRect( q.Frame() );
	vars.Set( 7, line );

	const TDistance size = caron->Rect().DiagonalLength();
	// A negative height means that the caron dips below the arch's top. For a letter 100 high,
	// about 14 of overlap still gets full quality and 25 is the outer limit.
	if( !( q.InRange( size, 102, 194, 1484, 2560, letter.DiagonalLength() )
		&& q.InRange( HigherBy( caron->Bottom(), arch->Top() ), -256, -143, 1474, 1792, SafeRectHeight( letter ) )
		&& RateCaronOverLetter( q, letter, 1536 ) ) )
	{
		return;
	}
	if( !hasCommonPoints( stem, caron ) && !hasCommonPoints( arch, caron ) ) {
		// A detached mark must be clearly larger than the stroke is thick, or a mere dot would
		// pass. With a line of 10 the least diagonal is about 12, and full quality starts near 20.
		q.AtLeast( size, 1228, 2007, line );
	} else {
		// A caron that touches the letter has no free outline of its own, so it is judged together
		// with the arch it may have grown into.
		RateAttachedCaron( q, arch, line );
	}
}

static void NativePatternC3216( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 1 ), arch = q.Arc( 3 ), caron = q.Arc( 5 );
	const auto spur = q.Segment( 2 );
	// The caron is kept out of the base line, which follows the highest of stem, arch and, if
	// there is one, spur.
	const CImagePoint top = HigherTop( stem->Top(), arch );
	// The second argument is true only when the caron touches none of the strokes; the optional
	// spur is checked for presence before it is compared.
	q.PlaceUpperBaseLine( spur.IsPresent() ? HigherTop( top, spur ) : top,
		!( hasCommonPoints( stem, caron ) || hasCommonPoints( arch, caron )
			|| ( spur.IsPresent() && hasCommonPoints( spur, caron ) ) ) );
}

// Ids run without a gap from 3198 to 3216, and an entry made with SameAs borrows the pattern of
// another id.
extern const CNativePatterns Patterns = {
	{ 3198, SameAs( 2623 ) }, { 3199, NativePatternC3199 }, { 3200, NativePatternC3200 },
	{ 3201, NativePatternC3201 }, { 3202, NativePatternC3202 }, { 3203, NativePatternC3203 },
	{ 3204, NativePatternC3204 }, { 3205, NativePatternC3205 }, { 3206, NativePatternC3206 },
	{ 3207, NativePatternC3207 }, { 3208, NativePatternC3208 }, { 3209, NativePatternC3209 },
	{ 3210, NativePatternC3210 }, { 3211, NativePatternC3211 }, { 3212, NativePatternC3212 },
	{ 3213, NativePatternC3213 }, { 3214, NativePatternC3214 }, { 3215, NativePatternC3215 },
	{ 3216, NativePatternC3216 } };

} // namespace Native::C3198_ArchUnderCaron
