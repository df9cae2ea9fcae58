// Two zigzags that end in a base stroke and may have a spur at their upper right corner. The first is one arc (1) from
// the upper left to the lower left, with the base (2) and a crossbar (3); the second has two arcs (1, 2), one under the
// other. Variables: 0 the thickness of the line; 1 the loop at the lower corner and 3 its knot; 4 the upper right and 5
// the lower left corner, 6 the segment and 2 the arc between them; 7 the tolerance of a free end.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4054_ZigzagsOfArcs {

// The first arc starts in the upper left quarter.
static void SetUpFirstArc( const CSetupFrame& s, int strictness, int minLength )
{
	// Lengths are given in 1024ths of the scale beside them. With a height of 200, a strictness of
	// 256 allows 50, and a minLength of 1024 asks for an arc at least 200 long. The single arc is
	// set up with 256 and 1024, the upper of two arcs with 204 and 512, since that one covers only
	// part of the zigzag.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 512 ), CFit() );
	// Angles turn clockwise on the image, with 0 to the right and 90 downwards, so -135 seeks the
	// point furthest to the upper left. This is the second way to find the start, beside a bare
	// chain end, and it carries a CFit of 512.
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 512 ), -135, CFit( 512 ) );
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetClockwise();
	generator->IgnoreCircle();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetMinLength( Part( minLength, s.Height() ) );
}

// The single arc must pass both corners in one piece, so it has to be as long as the character is
// high. StopAtBadCurvatureAtEnd is called here and not in SetUpFirstArc, because pattern 4066
// shares that set-up and does without it.
static void NativePatternC4054( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFirstArc( s, 256, 1024 );
	s.ArcGenerator()->StopAtBadCurvatureAtEnd();
}

// Patterns with an Alone frame judge the element against the character only; those that read
// variables or other elements use InCompound. The generator admits a strictness of up to 256,
// which is the outer limit here as well, so the rating separates arcs between 153 and 256.
static void NativePatternC4055( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( q.Arc()->MaxStrictness(), 153, 256, q.Height() )
		&& q.AtMost( q.Arc()->WhiteSegmentsLength(), 102, 204, q.Height() );
}

// Three line widths, but no more than 153/1024 of the height. With a height of 400 and a line of
// 10 this is min( 30, 60 ) = 30; with a line of 30 it is min( 90, 60 ) = 60. Variable 0 must be
// set before the call.
static bool KeepTolerance( const CQualityFrame& q )
{
	return q.Vars().Set( 7, min( 3 * q.Vars().Distance( 0 ), Part( 153, q.Height() ) ) );
}

// Reads variable 4, so the caller must have stored the corner. It has to lie in the right 70
// percent and the upper 40 percent of the character; this is a plain yes or no without a gradual
// limit.
static bool RateUpperCorner( CQualityFrame& q )
{
	return q.Test( q.RelativeRect( 307, 0, 1024, 409 ).PtInRect( q.Vars().Point( 4 ) ) );
}

// The box is the left 70 percent of the lower 40 percent. The corner is also rated by its distance
// from the right side of that box: in a character 1024 wide, a corner at 716 from the left gives
// 0, the lower limit, and one at 512 gives 204, the good one.
static bool RateLowerCorner( CQualityFrame& q )
{
	const CImagePoint corner = q.Vars().Point( 5 );
	return q.Test( q.RelativeRect( 0, 614, 716, 1024 ).PtInRect( corner ) )
		&& q.AtLeast( RighterBy( q.GetMiddlePoint( 716, 0 ), corner ), 0, 204, q.Width() );
}

// The corners are far apart. Leaves the segment between them.
static bool RateDiagonal( CQualityFrame& q )
{
	const CImagePoint upper = q.Vars().Point( 4 ), lower = q.Vars().Point( 5 );
	// Equal corners are refused before the segment is built, because a segment without length has
	// no sides, and pattern 4059 asks on which side of it the base ends. Set comes last in the
	// chain, so variable 6 is filled only for corners that passed.
	return q.AtLeast( DistanceBetweenPoints( upper, lower ), 307, 512, q.Height() )
		&& q.Test( upper != lower )
		&& q.Vars().Set( 6, CImageSegment{ upper, lower } );
}

// The character is large enough for its line.
static bool RateRoomForZigzag( CQualityFrame& q )
{
	const TDistance line = q.Vars().Distance( 0 );
	// With a line of 10 the width is rated between 30 and 50, while the height must simply be more
	// than 50. A height of exactly 50 fails.
	return q.AtLeast( q.Width(), 3072, 5120, line ) && q.Test( 5 * line < q.Height() );
}

// A curl at the start is short and straight.
static bool RateStartCurl( CQualityFrame& q, int length, TDistance scale )
{
	const auto arc = q.Arc();
	// An arc without a curl passes at once, and that test has to come first because the others ask
	// the curl itself. The curvature is taken without its sign, so a curl may turn either way as
	// long as it bends by less than one line width.
	return !arc->HasStartCurl()
		|| ( q.AtMost( arc->StartCurl()->TotalLength(), length, 409, scale )
			&& q.Test( abs( arc->StartCurl()->Curvature() ) < q.Vars().Distance( 0 ) ) );
}

// When the arc crosses itself at the end, its last point is met twice, so the part from the first
// meeting to the end is the loop, and the first point of that part is the knot. Both callers check
// SelfCrossAtEnd beforehand; RateBaseAtLoop later reads what is stored here.
static bool KeepEndLoop( const CQualityFrame& q )
{
	const auto vars = q.Vars();
	return vars.SetArc( 1, q.Arc()->GetEndPart( q.Arc()->Last() ) ) && vars.Set( 3, vars.Arc( 1 )->First() );
}

// Variable 7 is at most three lines, so this never exceeds four: a line of 10 with a tolerance of
// 30 gives 40. It is used for the starts of the arcs and for both ends of the crossbar, whereas
// the end of the base is tested with variable 7 alone.
static TDistance WideTolerance( const CQualityFrame& q )
{
	return q.Vars().Distance( 0 ) + q.Vars().Distance( 7 );
}

static void NativePatternC4056( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto vars = q.Vars();
	// The thickness goes first because KeepTolerance reads it. These variables are stored whatever
	// the rating turns out to be, since the conditions below and the patterns of later elements
	// read them.
	vars.Set( 0, q.LineThickness() );
	KeepTolerance( q );
	const CImagePoint corner = arc->Extremum( -45 );
	vars.Set( 4, corner );
	// The lower corner is sought only in the part after the upper one. Otherwise a start that
	// reaches far to the lower left could be taken for it, and the diagonal would run against the
	// writing direction.
	vars.Set( 5, arc->GetEndPart( corner )->Extremum( 135 ) );
	// The result of the chain is dropped; the && only ends it at the first condition that fails,
	// and the ratings stay in q. RateDiagonal must follow both corner tests, as it fills variable
	// 6, and the loop is stored only if the arc crosses itself at the end.
	RateUpperCorner( q )
		&& RateLowerCorner( q )
		&& q.AtLeast( DistanceBetweenPoints( arc->First(), corner ), 204, 512, q.Width() )
		&& RateDiagonal( q )
		&& RateRoomForZigzag( q )
		&& RateStartCurl( q, 204, q.Width() )
		&& ( !arc->SelfCrossAtEnd()
			|| ( KeepEndLoop( q ) && q.AtMost( preciseDistance( vars.Arc( 1 )->Diameter() ), 409, 512, q.Height(),
				819 ) ) )
		&& q.Test( arc->IsBareStart( WideTolerance( q ) ), 614 );
}

// Only the end of the base is localized, in the right half of the lower 40 percent. Where the base
// starts is left to the InCompound patterns, which compare its first point with the arc. Patterns
// 4057 and 4072 share these settings, so a change touches both zigzags.
static void SetUpBase( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 614, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 614, 1024, 1024 ), 20, CFit( 512 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 102, s.Height() ) );
}

static void NativePatternC4057( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpBase( s );
	s.SegmentGenerator()->SetNonPrologateAngle( 110 );
}

static void NativePatternC4058( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	// The inner angles bound the good range and the outer ones the accepted range: a base at 50
	// degrees is still possible here, but falls outside the 45 that pattern 4073 allows for the
	// zigzag of two arcs.
	q.Direction( base->Angle(), -60, -40, 40, 60 )
		&& q.AtMost( LowerBy( q.Rect().bottom, base->SafeRect().bottom ), 204, 512, q.Height() );
}

// The base must be longer than one and a half lines and also reach 102 to 204 of the width. With a
// width of 200 the second rule asks for about 20 to 40; with a line of 20 the first asks for more
// than 30, so on thick lines it is the stricter one.
static bool RateLengthOfBase( CQualityFrame& q )
{
	const TDistance length = q.Segment()->Length();
	return q.Test( length > Part( 1536, q.Vars().Distance( 0 ) ) ) && q.AtLeast( length, 102, 204, q.Width() );
}

// The base leaves the loop at its upper right, near the knot.
static bool RateBaseAtLoop( CQualityFrame& q, int across, int maxAcross )
{
	const auto vars = q.Vars();
	const CImageRect loop = vars.Arc( 1 )->SafeRect();
	const CImagePoint start = q.Segment()->First(), knot = vars.Point( 3 );
	const TDistance line = vars.Distance( 0 );
	// The first two distances keep their sign: a start above the loop or to the right of it gives
	// a negative value, which is within the limit. The distances to the knot are taken without
	// sign, because the start may lie on either side of it. Variables 1 and 3 must have been
	// filled by KeepEndLoop.
	return q.AtMost( LowerBy( start, loop.top ), line, 3 * line )
		&& q.AtMost( RighterBy( loop.right, start ), line, 3 * line )
		&& q.AtMost( abs( LowerBy( start, knot ) ), 102, 204, q.Height() )
		&& q.AtMost( abs( RighterBy( start, knot ) ), across, maxAcross, q.Height(), 512 );
}

// The base ends freely, away from the arc that it follows.
static bool RateEndOfBase( CQualityFrame& q, const CArcRef& arc )
{
	const auto base = q.Segment();
	return q.Test( base->IsBareEnd( q.Vars().Distance( 7 ) ), 614 )
		&& q.Test( arc->DistanceTo( base->Last() ) > Part( 102, q.Width() ) );
}

static void NativePatternC4059( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment();
	const auto arc = q.Arc( 1 );
	const auto vars = q.Vars();
	// Variable 2 is stored in the middle of the chain because the next condition reads it, and the
	// crossbar and the spur need it later. Negative distances are on the right of the diagonal.
	// The base may start on the diagonal itself, hence <= 0, but must end clearly to the right of
	// the segment, hence < 0.
	RateLengthOfBase( q )
		&& q.AtMost( arc->DistanceTo( base->First() ), 102, 204, q.Width() )
		&& q.AtMost( DistanceBetweenPoints( base->First(), arc->Last() ), 204, 409, q.Height(), 512 )
		&& ( !arc->SelfCrossAtEnd() || RateBaseAtLoop( q, 153, 256 ) )
		&& vars.SetArc( 2, arc->GetPartBetween( vars.Point( 4 ), vars.Point( 5 ) ) )
		&& q.Test( vars.Arc( 2 )->SignedDistanceToPoint( base->First() ) <= 0 )
		&& q.Test( DistanceFromPointToSegment( base->Last(), vars.Span( 6 ) ) < 0 )
		&& RateEndOfBase( q, arc );
}

// The crossbar.
static void NativePatternC4060( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 204, 614, 819 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 204, 1024, 819 ), CFit() );
	// The bar has to cross the first arc, which already belongs to another element. So that arc is
	// released for finding the ends of the bar, and is named again below among the intersections
	// that are accepted.
	generator->RemoveImageLockForLocalizationOnly( arc );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 204, 512, 819 ), 180, CFit( 512 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->AcceptSingleIntersections( arc, Part( 512, s.Width() ), 3 );
	generator->SetStartIndent( Part( 204, s.Height() ) );
	generator->SetEndIndent( Part( 204, s.Height() ) );
}

static void NativePatternC4061( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The deviations to both sides are added, so an S-shaped bar is charged for both of its bends:
	// 15 to the left and 15 to the right count as 30, although neither side exceeds 15.
	q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 204, 307, q.Height() )
		&& q.AtLeast( bar->Length(), 102, 204, q.Width() )
		&& q.AtMost( bar->WhiteSegmentsLength(), 102, 204, q.Width() )
		&& q.Direction( bar->Angle(), -40, -30, 30, 40 );
}

// The bar crosses the diagonal once, away from its ends; it meets anything else only with an end.
static bool RateContactsOfCrossbar( CQualityFrame& q )
{
	const auto bar = q.Linear();
	const auto arc = q.Arc( 1 ), diagonal = q.Vars().Arc( 2 );
	const auto base = q.Segment( 2 );
	// Exactly one crossing is demanded before commonPart is asked, so that the part found below is
	// the only one and its first and last points are the two sides of that crossing.
	if( !( q.Test( hasCommonPoints( arc, bar ) ) && q.Test( numberOfIntersections( diagonal, bar ) == 1 ) ) ) {
		return false;
	}
	CCalligraphLinearObject* const crossing = commonPart( diagonal, bar );
	const int withArc = numberOfIntersections( arc, bar );
	// The crossing keeps away from the upper corner, measured along the diagonal, and from the
	// lower one, measured straight, and lies above the start of the base. One contact with the
	// whole arc is the crossing itself; a second is allowed only where the bar starts on the arc.
	// The base may be met once, by the right end of the bar; two or more contacts take the other
	// branch and fail there.
	return ( !crossing->IsDefined()
			|| ( q.AtLeast( diagonal->GetStartPart( crossing->First() )->TotalLength(), 0, 204, q.Height() )
				&& q.AtLeast( DistanceBetweenPoints( crossing->Last(), q.Vars().Point( 5 ) ), 0, 204, q.Height() )
				&& q.Test( LowerBy( base->First(), crossing->Last() ) > Part( 51, q.Height() ) ) ) )
		&& q.Test( withArc < 2 || ( withArc == 2 && arc->ContainsPoint( bar->SourcePointIndex() ) ) )
		&& q.Test( numberOfIntersections( base, bar ) == 1 ? base->ContainsPoint( bar->DestPointIndex() )
			: !hasCommonPoints( base, bar ) );
}

static void NativePatternC4062( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Linear();
	const auto arc = q.Arc( 1 ), diagonal = q.Vars().Arc( 2 );
	const auto base = q.Segment( 2 );
	// The bar may hang a little below the level but must start above it. With a height of 200 and
	// a level at 150, its lowest point has to stay above 170 and its first point above 150. It is
	// applied to the lower corner and to the top of the base.
	const auto rateAbove = [&]( CY level ) {
		return q.Test( LowerBy( level, bar->SafeRect().bottom ) > Part( -102, q.Height() ) )
			&& q.Test( LowerBy( level, bar->First() ) > 0 );
	};
	// The bar must run from the left of the diagonal to its right, so the first point gives a
	// distance >= 0 and the last one <= 0. Taking the larger of the two distances lets one side be
	// short: with a line of 10, it is enough that either end stands 15 to 30 away.
	RateContactsOfCrossbar( q )
		&& q.Test( bar->IsBareEnd( WideTolerance( q ) ), arc->ContainsPoint( bar->DestPointIndex() ) ? 819 : 512 )
		&& q.Test( bar->IsBareStart( WideTolerance( q ) ), arc->ContainsPoint( bar->SourcePointIndex() ) ? 819 : 512 )
		&& q.Test( diagonal->SignedDistanceToPoint( bar->First() ) >= 0 )
		&& q.Test( diagonal->SignedDistanceToPoint( bar->Last() ) <= 0 )
		&& q.AtLeast( max( diagonal->DistanceTo( bar->Last() ), diagonal->DistanceTo( bar->First() ) ), 1536, 3072,
			q.Vars().Distance( 0 ), 819 )
		&& rateAbove( q.Vars().Point( 5 ) )
		&& rateAbove( base->SafeRect().top )
		&& q.AtLeast( LowerBy( bar->First(), arc->First() ), 0, 102, q.Height() );
}

// The spur starts on the first arc, in the upper n/1024 of the character.
static void SetUpSpur( const CSetupFrame& s, int depth )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// A null hypothesis is permitted because the spur may be missing. It turns counter-clockwise,
	// against the arc that it leaves, and depth is 409 for the single arc and 307 for the upper of
	// two arcs.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 307, 0, 1024, depth ), s.Arc( 1 ), CFit() );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetCounterClockwise();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetMaxLength( s.Height() );
	generator->SetWrongArcsAbility();
}

static void NativePatternC4063( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSpur( s, 409 );
}

static void NativePatternC4064( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( preciseDistance( q.Linear()->Diameter() ), 204, 409, q.Rect().DiagonalLength(), 512 );
}

// The spur meets the first arc once, or with both its ends.
static bool RateContactsOfSpur( CQualityFrame& q )
{
	const auto spur = q.Arc(), arc = q.Arc( 1 );
	const int count = numberOfIntersections( spur, arc );
	// Two contacts are accepted only as the two ends of the spur. A closed spur is excluded there,
	// since its ends coincide and cannot account for two separate contacts.
	return q.Test( count < 2 || ( count == 2 && arc->ContainsPoint( spur->SourcePointIndex() )
		&& arc->ContainsPoint( spur->DestPointIndex() ) && !spur->IsCircle() ) );
}

static void NativePatternC4065( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Arc();
	// This relies on variable 2, which pattern 4059 stores. The rightmost point of the spur has to
	// lie on the right of the diagonal, that is at a negative distance, and the spur may not touch
	// the crossbar at all.
	q.AtMost( DistanceBetweenPoints( q.Vars().Point( 4 ), spur->First() ), 102, 204, q.Width() )
		&& q.Test( q.Vars().Arc( 2 )->SignedDistanceToPoint( spur->Extremum( 0 ) ) < 0 )
		&& RateContactsOfSpur( q )
		&& q.Test( !hasCommonPoints( q.Segment( 3 ), spur ) );
}

// The zigzag of two arcs.
static void NativePatternC4066( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFirstArc( s, 204, 512 );
}

static void NativePatternC4067( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The part up to the second meeting with the first point is the loop at the start. It is
	// measured against the arc's own length, so 30 of 100 is still good and more than 50 is too
	// much.
	q.AtMost( arc->MaxStrictness(), 102, 204, q.Height() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 102, 204, q.Height(), 512 )
		&& ( !arc->SelfCrossAtStart()
			|| q.AtMost( arc->GetStartPart( arc->First() )->TotalLength(), 307, 512, arc->TotalLength() ) );
}

// The upper arc bulges to the right, and comes back from its corner to this point.
static bool RateBulgeOfUpperArc( CQualityFrame& q, CCalligraphArc* bulge, CImagePoint waist )
{
	// Point 4 must be stored before this is called. The corner has to lie to the right of the
	// waist, and the waist away from the start, so that an arc which closes on itself is not taken
	// for a bulge.
	return q.AtLeast( bulge->LeftLinearity(), 102, 307, q.Width() )
		&& q.AtLeast( RighterBy( q.Vars().Point( 4 ), waist ), 0, 204, q.Width() )
		&& q.AtLeast( DistanceBetweenPoints( q.Arc()->First(), waist ), 102, 204, q.Height(), 512 );
}

// A loop at the waist is small, or flat and level.
static bool RateUpperArcWithLoop( CQualityFrame& q )
{
	const auto arc = q.Arc();
	CCalligraphArc* const loop = arc->GetEndPart( arc->Last() );
	const TDistance size = preciseDistance( loop->Diameter() ), line = q.Vars().Distance( 0 );
	const TDirection direction = SafeSegmentAngle( loop->Diameter() );
	// The waist is the leftmost point of the loop, slightly towards the bottom, and not the end of
	// the arc, because with a loop the arc may end anywhere around it.
	const CImagePoint waist = loop->Extremum( 170 );
	CAny any;
	CAll all;
	// The alternatives are rated in any and all, and only the outcome is taken into q. With a line
	// of 10 and a width of 200, a loop of 30 passes by its size; one of 70 must be under 80, no
	// thicker than 20 to 30 and level. Half a turn is added to the direction, so a diameter that
	// points to the left, at 180, is compared near 0 and not at the break of the angles.
	return q.Take( any, any.AtMost( size, 3072, 4096, line )
			|| any.Take( all, all.Test( size < Part( 409, q.Width() ) )
				&& all.AtMost( loop->Extent( NormalizeAngle( direction + 90 ) ), 2048, 3072, line )
				&& all.Direction( NormalizeAngle( direction + 180 ), -45, -40, 40, 45 ) ) )
		&& q.AtMost( loop->TotalLength(), 409, 512, arc->TotalLength(), 512 )
		&& RateBulgeOfUpperArc( q, arc->GetStartPart( waist ), waist );
}

static void NativePatternC4068( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const CImagePoint corner = arc->Extremum( -45 );
	// Both branches of the waist test below read the corner, and the one with a loop reads the
	// thickness too, so these are stored before the chain. KeepTolerance stands inside it, and
	// must stay ahead of the last condition, which uses variable 7.
	q.Vars().Set( 0, q.LineThickness() );
	q.Vars().Set( 4, corner );
	( arc->SelfCrossAtEnd() ? RateUpperArcWithLoop( q ) : RateBulgeOfUpperArc( q, arc, arc->Last() ) )
		&& q.AtLeast( LowerBy( q.Rect().bottom, arc->SafeRect().bottom ), 204, 307, q.Height() )
		&& KeepTolerance( q )
		&& RateUpperCorner( q )
		&& q.AtLeast( DistanceBetweenPoints( corner, arc->First() ), 204, 409, q.Width() )
		&& RateRoomForZigzag( q )
		&& RateStartCurl( q, 307, q.Height() )
		&& q.Test( arc->IsBareStart( WideTolerance( q ) ), 614 );
}

static void NativePatternC4069( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 1 );
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 0, 204, 716, 716 ), upper, CFit() );
	// The second arc may start on the chain of the upper one within the given box, or directly at
	// its end. It turns clockwise like the upper arc, so the waist between them is where the
	// direction breaks.
	generator->LocalizeStartByHypothesisEnd( upper, CFit() );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->IgnoreCircle();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetMinLength( Part( 512, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
}

static void NativePatternC4070( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const CImageRect rect = arc->SafeRect();
	const CImagePoint shoulder = arc->Extremum( -45 ), corner = arc->Extremum( 135 );
	// The difference of the two start parts is the length along the arc from the shoulder to the
	// corner. It is negative if the corner comes first, so it checks the order as well: at a
	// height of 200, a shoulder after 40 and a corner after 120 give 80, above the good limit of
	// about 60.
	q.AtMost( arc->MaxStrictness(), 102, 204, q.Height() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 102, 204, q.Height() )
		&& q.AtLeast( arc->GetStartPart( corner )->TotalLength() - arc->GetStartPart( shoulder )->TotalLength(), 102,
			307,
			q.Height() )
		&& q.AtLeast( RighterBy( shoulder, corner ), 102, 204, q.Width() )
		&& q.AtLeast( LowerBy( rect.bottom, shoulder ), 102, 307, arc->Height() )
		&& q.AtLeast( RighterBy( rect.right, arc->First() ), 0, 102, q.Width() )
		&& q.AtLeast( RighterBy( arc->First(), corner ), -102, 102, q.Width() )
		&& q.AtMost( LowerBy( arc->First(), rect.top ), 102, 204, q.Height() );
}

static void NativePatternC4071( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), loop = q.Vars().Arc( 1 );
	const CImagePoint corner = arc->Extremum( 135 );
	// Variable 5 has to be set before RateLowerCorner and RateDiagonal, which combine it with the
	// upper corner left by pattern 4068. The loop is read only after KeepEndLoop has stored it. A
	// single contact between the arcs means that they meet at the waist and do not cross again.
	q.AtMost( RighterBy( q.Vars().Point( 4 ), arc->SafeRect().right ), 153, 409, q.Width(), 512 )
		&& q.Vars().Set( 5, corner )
		&& RateLowerCorner( q )
		&& RateDiagonal( q )
		&& q.AtLeast( arc->GetStartPart( corner )->LeftLinearity(), 102, 307, q.Width(), 614 )
		&& ( !arc->SelfCrossAtEnd()
			|| ( KeepEndLoop( q )
				&& q.AtMost( preciseDistance( loop->Diameter() ), 204, 409, q.Height() )
				&& q.AtMost( loop->Height(), 102, 256, q.Height() ) ) )
		&& q.Test( numberOfIntersections( q.Arc( 1 ), arc ) == 1 )
		&& q.AtLeast( DistanceBetweenPoints( arc->First(), arc->Last() ), 102, 204, q.Height() );
}

static void NativePatternC4072( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpBase( s );
}

static void NativePatternC4073( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	q.Direction( base->Angle(), -40, -30, 35, 45, 307, 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, base->SafeRect().bottom ), 102, 307, q.Height() );
}

static void NativePatternC4074( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment();
	const auto arc = q.Arc( 2 );
	// The base may start up to a tenth of the width to the left of the arc's end and reach far to
	// its right: with a width of 200 the good range is 0 to 120 and the outer one -20 to 140. Its
	// start may touch the arc, but its end must lie strictly on the right side, and the start has
	// to be well down the arc.
	RateLengthOfBase( q )
		&& q.AtLeast( RighterBy( base->Last(), arc->Extremum( 60 ) ), 102, 307, q.Width() )
		&& q.AtMost( arc->DistanceTo( base->First() ), 102, 204, q.Width() )
		&& q.InRange( RighterBy( base->First(), arc->Last() ), -102, 0, 614, 716, q.Width(), 204, 819 )
		&& q.AtMost( abs( LowerBy( arc->Last(), base->First() ) ), 153, 256, q.Height(), 512 )
		&& ( !arc->SelfCrossAtEnd() || RateBaseAtLoop( q, 307, 512 ) )
		&& q.Test( arc->SignedDistanceToPoint( base->First() ) <= 0 )
		&& q.Test( arc->SignedDistanceToPoint( base->Last() ) < 0 )
		&& RateEndOfBase( q, arc )
		&& q.AtLeast( LowerBy( base->First(), arc->SafeRect().top ), 307, 614, arc->Height() );
}

static void NativePatternC4075( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSpur( s, 307 );
}

// The spur is small, or thin and rising; it starts at the corner, or high on the right of the upper arc.
static void NativePatternC4076( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Arc(), arc = q.Arc( 1 );
	const TDistance size = preciseDistance( spur->Diameter() ), diagonal = q.Rect().DiagonalLength();
	const auto direction = [&] { return SafeSegmentAngle( spur->Diameter() ); };
	CAny any;
	CAll all;
	// The direction is computed only if the first alternative does not settle the matter. Its
	// limits -60 and 20 are each given twice, which leaves no gradual zone. For the starting
	// point, being near the corner is enough; otherwise it must be close to the right edge of the
	// upper arc and high above its bottom.
	q.Take( any, any.AtMost( size, 204, 307, diagonal )
			|| any.Take( all, all.Test( size < Part( 307, diagonal ) )
				&& all.AtMost( spur->Extent( NormalizeAngle( direction() + 90 ) ), 1024, 2048, q.Vars().Distance( 0 ),
					614 )
				&& all.Direction( direction(), -60, -60, 20, 20 ) ) )
		&& q.Take( any, any.AtMost( DistanceBetweenPoints( q.Vars().Point( 4 ), spur->First() ), 102, 204, q.Width() )
			|| ( RighterBy( arc->SafeRect().right, spur->First() ) < Part( 102, q.Width() )
				&& any.AtLeast( LowerBy( arc->SafeRect().bottom, spur->First() ), 409, 512, arc->Height() ) ) )
		&& RateContactsOfSpur( q );
}

// A const object in a namespace is local to its file unless it is declared extern. The functions
// are static and are reached from outside only through this table, so a new pattern needs its row
// here.
extern const CNativePatterns Patterns = {
	{ 4054, NativePatternC4054 }, { 4055, NativePatternC4055 }, { 4056, NativePatternC4056 },
	{ 4057, NativePatternC4057 }, { 4058, NativePatternC4058 }, { 4059, NativePatternC4059 },
	{ 4060, NativePatternC4060 }, { 4061, NativePatternC4061 }, { 4062, NativePatternC4062 },
	{ 4063, NativePatternC4063 }, { 4064, NativePatternC4064 }, { 4065, NativePatternC4065 },
	{ 4066, NativePatternC4066 }, { 4067, NativePatternC4067 }, { 4068, NativePatternC4068 },
	{ 4069, NativePatternC4069 }, { 4070, NativePatternC4070 }, { 4071, NativePatternC4071 },
	{ 4072, NativePatternC4072 }, { 4073, NativePatternC4073 }, { 4074, NativePatternC4074 },
	{ 4075, NativePatternC4075 }, { 4076, NativePatternC4076 } };

} // namespace Native::C4054_ZigzagsOfArcs
