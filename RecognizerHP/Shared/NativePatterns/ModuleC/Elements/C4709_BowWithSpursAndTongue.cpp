// A bow that is open to the right (1), with an optional spur at its upper left (2), a tongue (3) and a spur at its
// lower left (4). The second pattern, from 4722 on, has a mark above (5).
// Variables: 0 the thickness of a line; 1 whether the upper spur is so long and straight that it may be the mark.
#include "CharacterRegions.h"
#include "MarkedLetters.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4709_BowWithSpursAndTongue {

// Builds a character from its strokes in numbered steps and rates how well each stroke fits.
// Set-up functions limit what an arc or segment generator may propose; rating functions then judge
// the proposal through a chain of && whose results collect in the frame q. The unnumbered q.Arc()
// or q.Segment() is the stroke being rated, while numbers 1 to 5 name the strokes of the header,
// so the bow must exist before the strokes that are placed against it. Variable 1, set in 4728,
// steers 4735 and 4737. The table at the end ties the functions to their numbers, and some serve
// several.
static CImagePoint CornerOf( const CNativeFrame& f, CImageRect rect, TDirection direction )
{
	return f.At( f.Tools()->VectorExtremumInRect( rect, direction ) );
}

// The element passes through that corner of the image.
static bool RateCoversCorner( CQualityFrame& q, CImageRect rect, TDirection direction, int quality = 0 )
{
	// Limits are in 1024ths of the last measure: on a character 100 high the distance is best at 0
	// and reaches its worst accepted value, rated with the given quality, at about 10.
	return q.AtMost( q.Linear()->DistanceTo( CornerOf( q, rect, direction ) ), 0, 102, q.Height(), quality );
}

static TDistance LetterWidth( const CQualityFrame& q )
{
	// The left edge is taken from the bottom half, so a mark that sticks out to the left above the
	// letter does not make the letter wider.
	return RighterBy( q.Rect().right, CornerOf( q, q.Rect().BottomHalf(), 180 ) );
}

// ---- The bow ----

static void LimitBow( const CSetupFrame& s, int minLength )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// Strictness 153 and jump 409 return as the worst values in RateEndsOfBow, so a bow rates
	// lower as it nears what the generator permits. Change both places together.
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMinLength( Part( minLength, s.Height() ) );
	// Counterclockwise fixes the order of the ends: First() is the upper right one and Last() the
	// lower right one. The ratings of both ends and the distance from the start to the upper spur
	// rely on it.
	generator->SetCounterClockwise();
	AllowJumpIfBroken( s, generator, Part( 409, s.Height() ) );
}

// The bow is smooth, and both its ends lie at the right side.
static bool RateEndsOfBow( CQualityFrame& q )
{
	const auto bow = q.Arc();
	return q.AtMost( bow->MaxJumpLength(), 102, 409, q.Height() )
		&& q.AtMost( bow->MaxStrictness(), 102, 153, q.Height(), 716 )
		&& q.Test( bow->IsBareEnd( Part( 153, q.Width() ) ) )
		&& q.AtMost( RighterBy( q.Rect().right, bow->First() ), 307, 512, q.Width(), 819 )
		&& q.AtMost( RighterBy( q.Rect().right, bow->Last() ), 307, 512, q.Width() );
}

// The bow stands on the bottom, within the given margins of the left side, and is about as wide as high.
static bool RateBodyOfBow( CQualityFrame& q, int goodMargin, int worstMargin, int lowQuality )
{
	const auto bow = q.Arc();
	// The width is rated against the bow's own height: a bow 80 high is fully accepted from about
	// 32 to 120 wide, and the outer limits are 20 and 160. The last check keeps the lower end well
	// below the upper one, so that a flat curl does not pass.
	return q.AtMost( LowerBy( q.Rect().bottom, bow->SafeRect().bottom ), 204, 307, q.Height(), 512 )
		&& q.AtMost( RighterBy( bow->SafeRect().left, q.Rect().left ), goodMargin, worstMargin, q.Width() )
		&& q.InRange( bow->Width(), 256, 409, 1536, 2048, bow->Height() )
		&& q.AtLeast( LowerBy( bow->Last(), bow->First() ), 512, 716, q.Height(), lowQuality );
}

static bool RateHeelOfBow( CQualityFrame& q, int quality )
{
	// Angles grow downwards here: 0 is right, 90 down, 180 left. The extremum at 150 is therefore
	// the left side of the bow slightly below its middle, which has to come down near the bottom.
	return RateCoversCorner( q, q.Rect().BottomHalf(), 45 )
		&& q.AtMost( LowerBy( q.Rect().bottom, q.Arc()->Extremum( 150 ) ), 307, 512, q.Height(), quality );
}

// ---- The spurs ----

// A spur starts at a corner of the bow, and passes within radius/1024 of the character's height from a point.
static void SetUpSpur( const CSetupFrame& s, TDirection corner, CImagePoint passes, int radius, int maxLength )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// The start is tied to an extremum of the bow, so element 1 must be set before this runs. The
	// middle is tied to the point to pass, which makes the arc go out to the corner instead of
	// running on along the bow.
	generator->LocalizeStartByChainEnd( newRect3( s.Arc( 1 )->Extremum( corner ), Part( 102, s.Height() ) ), CFit() );
	generator->LocalizeMiddle( newRect3( passes, Part( radius, s.Height() ) ), CFit( 512 ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxLength( Part( maxLength, s.Height() ) );
	generator->SetClockwise();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
}

static void SetUpLowerSpur( const CSetupFrame& s )
{
	// The corner comes from the bottom half, so a mark above has no influence. The length may
	// reach one and a half heights, against one height for the upper spur, which leaves room for a
	// loop.
	SetUpSpur( s, 135, CornerOf( s, s.Rect().BottomHalf(), 135 ), 102, 1536 );
}

// A spur starts at the bow, and leaves it to the left or in the given direction. It ends freely, in a loop or on the
// bow.
static bool RateSpurOutsideBow( CQualityFrame& q, TDirection outward )
{
	const auto spur = q.Arc(), bow = q.Arc( 1 );
	// The first test is needed because the generator ties the start to a place near the bow, not
	// to the bow itself. For the last one a positive signed distance counts as outside, and one of
	// the two extremes is enough: a spur may go straight up without passing the bow on the left.
	return q.Test( bow->DistanceTo( spur->First() ) < Part( 102, q.Height() ) )
		&& q.Test( spur->IsBareEnd( 0 ) || spur->SelfCrossAtEnd() || bow->ContainsPoint( spur->DestPointIndex() ) )
		&& q.Test( bow->SignedDistanceToPoint( spur->Extremum( 180 ) ) > 0
			|| bow->SignedDistanceToPoint( spur->Extremum( outward ) ) > 0 );
}

static bool RateUpperSpur( CQualityFrame& q )
{
	// A stub no longer than half the line thickness is just the edge of the stroke: with a
	// thickness of 8 the spur must measure more than 4 across.
	return q.Test( preciseDistance( q.Arc()->Diameter() ) > Part( 512, q.Vars().Distance( 0 ) ) )
		&& RateSpurOutsideBow( q, -90 );
}

// How far from the bow's start the upper spur branches off.
static TDistance RoofBeforeSpur( const CQualityFrame& q )
{
	const auto spur = q.Arc(), bow = q.Arc( 1 );
	// The way is measured along the bow when the spur starts on it. Otherwise there is no such
	// way, and the straight distance stands in, which ignores the curve of the bow.
	return bow->ContainsPoint( spur->SourcePointIndex() ) ? bow->GetStartPart( spur->First() )->TotalLength()
		: DistanceBetweenPoints( spur->First(), bow->First() );
}

static TDistance BendOfUpperBow( const CQualityFrame& q )
{
	const auto bow = q.Arc( 1 );
	// Takes the stretch from the upper end round to the left side. A strong bend in it shows a
	// corner at the upper left, which both patterns demand when the upper spur is absent.
	return bow->GetPartBetween( bow->First(), bow->Extremum( 150 ) )->Curvature();
}

// Beside an upper spur the lower one may be smaller.
static bool RateLowerSpur( CQualityFrame& q, TDistance height )
{
	const TDistance size = preciseDistance( q.Arc()->Diameter() );
	// With a height of 100 the limits are about 5 and 10 beside an upper spur, but 10 and 15
	// without one. The caller chooses the height, so the second pattern can leave the mark out of
	// it.
	return ( q.Arc( 2 ).IsPresent() ? q.AtLeast( size, 51, 102, height, 512 ) : q.AtLeast( size, 102, 153, height ) )
		&& RateSpurOutsideBow( q, 90 );
}

// The lower spur meets the bow well below the tongue, and well before its end.
static void RateRootOfLowerSpur( CQualityFrame& q, TDistance height, int minBelowTongue )
{
	const auto spur = q.Arc(), bow = q.Arc( 1 );
	const auto tongue = q.Segment( 3 );
	// The negative limit lets the top of the spur overlap the tongue by up to a tenth of the
	// height.
	if( !( q.AtLeast( LowerBy( spur->SafeRect().top, tongue->SafeRect().bottom ), -102, 102, height )
		&& q.AtMost( LowerBy( bow->SafeRect().bottom, spur->First() ), 204, 409, q.Height(), 512 ) ) )
	{
		return;
	}
	const auto withTongue = commonPart( bow, tongue ), withSpur = commonPart( bow, spur );
	// Where strokes share a stretch, the distances are taken from its ends: from the lowest point
	// shared with the tongue to the start of the stretch shared with the spur, and from the end of
	// that stretch to the end of the bow. The shared stretch itself thus counts for neither
	// distance. Without one, the nearest point on the bow is used.
	const CImagePoint tongueRoot = withTongue->IsDefined() ? withTongue->Bottom()
		: bow->ProjectionOf( tongue->First() );
	const CImagePoint from = withSpur->IsDefined() ? withSpur->First() : bow->ProjectionOf( spur->First() );
	const CImagePoint to = withSpur->IsDefined() ? withSpur->Last() : from;
	CAny any;
	// Too little room below the tongue does not rule the spur out: the alternative keeps a
	// quarter, 256 of 1024. The distance to the end of the bow has no such way out.
	q.Take( any, any.AtLeast( DistanceBetweenPoints( tongueRoot, from ), minBelowTongue, 204, height )
		|| any.Constant( 256 ) )
		&& q.AtLeast( DistanceBetweenPoints( to, bow->Last() ), 153, 256, q.Width() );
}

// ---- The tongue ----

static void SetUpTongue( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 1 );
	// The tip is sought in the right part at middle height, on a 100 by 100 image x from 40 to 100
	// and y from 30 to 70. A free line end is preferred; the rightmost point there is the weaker
	// second choice, for a tip that is not a line end.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 409, 307, 1024, 716 ), CFit().Place( 0 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 409, 307, 1024, 716 ), 0, CFit( 512 ).Place( 0 ) );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetMinLength( Part( 102, s.Width() ) );
	generator->SetDirection( 0 );
	AllowJumpIfBroken( s, generator, Part( 307, s.Width() ) );
	generator->AcceptSingleIntersections( bow, Part( 102, s.Height() ), 1 );
	generator->AllowBlockedJump( bow, true );
}

static bool StartsFreelyOrOnBow( const CQualityFrame& q )
{
	const auto tongue = q.Linear();
	return tongue->IsBareStart( Part( 102, q.Width() ) ) || q.Arc( 1 )->ContainsPoint( tongue->SourcePointIndex() );
}

// The tongue is straight, lies below the upper spur, and its tip is far from both ends of the bow.
static bool RatePlaceOfTongue( CQualityFrame& q, TDistance height )
{
	const auto tongue = q.Linear();
	const auto bow = q.Arc( 1 ), spur = q.Arc( 2 );
	// The deviations to the two sides are limited separately: one side may reach 153, but the
	// smaller of the two only 102. A tongue bent one way passes more easily than one that waves to
	// both sides.
	const TDistance left = tongue->LeftLinearity(), right = tongue->RightLinearity();
	const auto isFarFrom = [&]( CImagePoint end, int goodWay ) {
		// Both measures are needed. The way along the lines exposes a tip that is really joined to
		// an end of the bow, and the straight distance exposes one that merely lies close to it.
		// If no way joins them, the straight distance decides alone.
		const auto way = q.Tools()->GetShortestWay( tongue->Last(), end );
		return ( !way->IsDefined() || q.AtLeast( way->TotalLength(), 614, goodWay, height ) )
			&& q.AtLeast( DistanceBetweenPoints( tongue->Last(), end ), 153, 256, height );
	};
	return q.AtMost( max( left, right ), 102, 153, q.Height(), 512 )
		&& q.AtMost( min( left, right ), 51, 102, q.Height(), 512 )
		&& ( !spur.IsPresent()
			|| ( q.AtLeast( LowerBy( tongue->SafeRect().top, spur->SafeRect().bottom ), 0, 102, height, 512 )
				&& q.AtLeast( LowerBy( tongue->First(), spur->First() ), 51, 204, height, 512 ) ) )
		&& isFarFrom( bow->Last(), 768 )
		&& isFarFrom( bow->First(), 716 )
		&& ( hasCommonPoints( bow, tongue ) || q.AtMost( bow->DistanceTo( tongue->First() ), 102, 204, q.Width() ) );
}

// ---- The first pattern ----

static void NativePatternC4709( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Only the start is localized here; the lower end is held by the minimum length of a full
	// height and by the ratings in 4710.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 0, 1024, 512 ) );
	LimitBow( s, 1024 );
}

static void NativePatternC4710( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateEndsOfBow( q )
		&& q.AtMost( LowerBy( q.Arc()->SafeRect().top, q.Rect().top ), 204, 307, q.Height(), 512 )
		&& RateBodyOfBow( q, 409, 716, 0 )
		&& RateCoversCorner( q, q.Rect().TopHalf(), -45 )
		&& RateHeelOfBow( q, 0 );
}

static void NativePatternC4712( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The upper spur is optional, so later functions must ask IsPresent() on element 2 before they
	// use it.
	generator->SetCanCreateNullHypothesis( true );
	SetUpSpur( s, -135, CornerOf( s, s.Rect().TopHalf(), -135 ), 102, 1024 );
}

static void NativePatternC4713( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spur = q.Linear();
	// The diameter may be at most half the height although the generators allow a length of a
	// height or more, so a long spur passes only if it curls. White gaps are rated against the
	// spur's own length: for 50 the limits are about 15 and 20.
	q.AtMost( preciseDistance( spur->Diameter() ), 409, 512, q.Height() )
		&& q.AtMost( spur->WhiteSegmentsLength(), 307, 409, spur->TotalLength() );
}

static void NativePatternC4714( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateUpperSpur( q )
		&& RateCoversCorner( q, q.Rect(), -135 )
		&& q.Test( q.Arc()->SourcePointIndex() != q.Arc( 1 )->SourcePointIndex() )
		&& q.AtLeast( RoofBeforeSpur( q ), 409, 512, q.Width() );
}

// Without an upper spur the bow itself has a corner there.
static void NativePatternC4715( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc( 1 );
	// When there is an upper spur nothing is rated here, since 4714 has already placed it.
	if( !q.Linear().IsPresent() ) {
		q.AtMost( bow->DistanceTo( CornerOf( q, q.Rect().TopHalf(), -135 ) ), 0, 102, q.Height() )
			&& q.AtMost( LowerBy( bow->Extremum( -150 ), q.Rect().top ), 307, 512, q.Height() )
			&& q.AtLeast( BendOfUpperBow( q ), 153, 204, q.Height() );
	}
}

static void NativePatternC4716( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpTongue( s );
}

static void NativePatternC4717( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tongue = q.Segment();
	// This favours longer tongues during generation, up to the full width, while the rating below
	// is content with 307/1024 of it.
	q.ForGenerator().AtLeast( tongue->Length(), 0, 1024, q.Width() );
	q.Test( tongue->IsBareEnd( Part( 102, q.Width() ) ) )
		&& q.Direction( tongue->Angle(), -40, -20, 20, 40 )
		&& q.AtLeast( tongue->Length(), 102, 307, q.Width() );
}

static void NativePatternC4718( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( StartsFreelyOrOnBow( q ) ) && RatePlaceOfTongue( q, q.Height() );
}

static void NativePatternC4719( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpLowerSpur( s );
}

static void NativePatternC4721( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( RateLowerSpur( q, q.Height() ) && RateCoversCorner( q, q.Rect(), 135 ) ) {
		RateRootOfLowerSpur( q, q.Height(), 102 );
	}
}

// ---- The second pattern ----

static void NativePatternC4722( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 0, 1024, 512 ) );
	// A bow may be shorter here, 614 instead of 1024, because the mark takes up part of the
	// height. The lower end is therefore localized too, so that a short arc still has to reach the
	// lower half.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 256, 512, 1024, 1024 ) );
	LimitBow( s, 614 );
}

static void NativePatternC4723( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	RateEndsOfBow( q )
		&& q.AtMost( LowerBy( bow->SafeRect().top, q.Rect().top ), 512, 614, q.Height(), 512 )
		&& RateBodyOfBow( q, 512, 819, 819 )
		&& RateHeelOfBow( q, 819 )
		&& q.Test( RighterBy( bow->First(), bow->SafeRect().left ) > Part( 102, q.Width() ) );
}

static void NativePatternC4725( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	// The corner of the image may belong to the mark, so the spur is aimed at the upper left of
	// the bow itself, within a radius twice that of the first pattern.
	SetUpSpur( s, -135, s.Arc( 1 )->Extremum( -150 ), 204, 1024 );
}

static void NativePatternC4727( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Arc(), bow = q.Arc( 1 );
	RateUpperSpur( q )
		&& q.Test( spur->SourcePointIndex() != bow->SourcePointIndex() )
		&& q.AtLeast( RoofBeforeSpur( q ), 307, 512, LetterWidth( q ) )
		&& q.AtMost( distanceBetweenHypotheses( spur, bow ), 0, 51, q.Width() );
}

// Leaves variable 1.
static void NativePatternC4728( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Arc();
	const auto vars = q.Vars();
	( spur.IsPresent() || q.AtLeast( BendOfUpperBow( q ), 153, 204, HeightWithoutMark( q ), 307 ) )
		&& vars.Set( 1, spur.IsPresent() && !spur->IsCircle()
			&& spur->LeftLinearity() + spur->RightLinearity() < Part( 102, q.Height() )
			&& spur->TotalLength() > Part( 204, q.Height() ) && spur->TotalLength() > 4 * vars.Distance( 0 )
			&& IsAngleMore( TangentAngle( spur ), -150 ) && IsAngleLess( TangentAngle( spur ), -45 )
			&& spur->IsBareEnd( 0 ) );
}

static void NativePatternC4730( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tongue = q.Segment();
	q.ForGenerator().AtLeast( tongue->Length(), 0, 1024, q.Width() );
	// The range is wider downwards than in 4717: a tongue that slopes down by 35 degrees gets full
	// quality here, but lies near the limit there.
	q.Direction( tongue->Angle(), -40, -20, 40, 50 ) && q.AtLeast( tongue->Length(), 102, 307, LetterWidth( q ) );
}

static void NativePatternC4731( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tongue = q.Linear();
	const auto spur = q.Arc( 2 );
	// Unlike in 4717 the tip may also lie on the bow. A tongue that starts on the upper spur
	// instead of the bow keeps about three tenths of the quality; any other attached start gets 0.
	q.Test( tongue->IsBareEnd( Part( 102, q.Width() ) ) || q.Arc( 1 )->ContainsPoint( tongue->DestPointIndex() ) )
		&& ( StartsFreelyOrOnBow( q )
			|| q.Constant( spur.IsPresent() && spur->ContainsPoint( tongue->SourcePointIndex() ) ? 307 : 0 ) )
		&& RatePlaceOfTongue( q, HeightWithoutMark( q ) );
}

// The lower spur may be missing when the upper one is a loop.
static void NativePatternC4732( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bow = s.Arc( 1 ), upper = s.Arc( 2 );
	SetUpLowerSpur( s );
	// An upper stroke that returns to the bow at both ends counts as a loop too. In the remaining
	// cases, also when there is no upper spur, the lower one stays obligatory.
	if( upper.IsPresent()
		&& ( upper->IsCircle() || ( bow->HasPoint( upper->First() ) && bow->HasPoint( upper->Last() ) ) ) )
	{
		generator->SetCanCreateNullHypothesis( true );
	}
}

static void NativePatternC4734( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( RateLowerSpur( q, HeightWithoutMark( q ) ) && RateCoversCorner( q, q.Rect().BottomHalf(), 135, 819 ) ) {
		RateRootOfLowerSpur( q, HeightWithoutMark( q ), 0 );
	}
}

// Ten heights of deviation and of length leave the mark unlimited.
static void NativePatternC4735( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -90 );
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -120 );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 10342, s.Height() ) );
	// This is the limit that works: the deviation is measured against the mark's own length, so a
	// strongly curved mark is still accepted.
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetMaxLength( Part( 10752, s.Height() ) );
	// The upper spur may already be the mark, so a separate one is not demanded; 4737 reads the
	// same variable and has to agree with this.
	if( s.Vars().Flag( 1 ) ) {
		s.MakeOptional( generator );
	}
}

// A mark that is joined to the letter costs half. It ends on the upper spur if there is one, else on the bow.
static bool RateJointOfMark( CQualityFrame& q )
{
	const auto mark = q.Segment();
	const auto bow = q.Arc( 1 ), spur = q.Arc( 2 ), under = spur.IsPresent() ? spur : bow;
	const auto meetsWhereBothRun = [&] {
		// Dereferences the spur, so it may be called only after spur.IsPresent() has been checked,
		// as the last condition below does.
		const auto withBow = commonPart( spur, bow ), withMark = commonPart( spur, mark );
		return withBow->IsDefined() && withMark->IsDefined() && withBow->ContainsObject( withMark );
	};
	// Without a spur the mark must start outside the bow and may at most end on it. A contact must
	// be at an end of the mark, with no more than one crossing. With a spur, touching the bow is
	// free of cost where bow and spur run together, costs half if the mark misses the spur, and
	// fails if it meets both in separate places.
	return q.Test( !q.Tools()->GetShortestWay( mark->Last(), under->Top() )->IsDefined()
		&& !hasCommonPoints( bow, mark ), 512 )
		&& ( spur.IsPresent() || ( q.Test( bow->SignedDistanceToPoint( mark->First() ) > 0 )
			&& q.Test( bow->SignedDistanceToPoint( mark->Last() ) >= 0 ) ) )
		&& ( !hasCommonPoints( under, mark ) || q.Test( mark->IsTouchedByEnd( under ) ) )
		&& q.Test( numberOfIntersections( under, mark ) <= 1 )
		&& ( !spur.IsPresent() || !hasCommonPoints( bow, mark )
			|| q.Test( meetsWhereBothRun(), hasCommonPoints( spur, mark ) ? 0 : 512 ) );
}

static void NativePatternC4736( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Segment(), tongue = q.Segment( 3 );
	const auto bow = q.Arc( 1 ), upper = q.Arc( 2 ), lower = q.Arc( 4 );
	const auto rateLength = [&] {
		// The unit is the line thickness, but at least a tenth of the height. With height 100 and
		// thickness 12 a free mark is fully long at 12, while a joined one starts from 12 and
		// needs 24, since part of it may be just the stroke it joins.
		const TDistance least = max( q.Vars().Distance( 0 ), Part( 102, q.Height() ) );
		return hasCommonPoints( bow, mark ) || ( upper.IsPresent() && hasCommonPoints( upper, mark ) )
			? q.AtLeast( mark->Length(), 1024, 2048, least ) : q.AtLeast( mark->Length(), 0, 1024, least );
	};
	CAny any;
	RateJointOfMark( q )
		&& q.Test( !( lower.IsPresent() && hasCommonPoints( lower, mark ) ) )
		&& q.Test( !hasCommonPoints( tongue, mark ) )
		&& q.AtLeast( LowerBy( tongue->SafeRect().top, mark->SafeRect().bottom ), -102, 102, q.Height() )
		&& q.AtLeast( LowerBy( tongue->SafeRect().top, mark->SafeRect().top ), 204, 307, q.Height() )
		&& q.Take( any, any.AtLeast( RighterBy( bow->SafeRect().left, mark->SafeRect().left ), -204, -102, q.Width() )
			|| any.AtLeast( LowerBy( bow->SafeRect().top, mark->SafeRect().bottom ), -204, -102, q.Height() ) )
		&& rateLength();
}

// An upper spur that may be the mark does not count for the upper base line.
static void NativePatternC4737( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc( 1 ), spur = q.Arc( 2 );
	const auto mark = q.Segment( 5 );
	// The mark is optional in this case, so returning here also keeps the code below from using a
	// mark that may be absent.
	if( q.Vars().Flag( 1 ) ) {
		q.PlaceUpperBaseLine( bow->Top().y );
		return;
	}
	// The higher of bow and spur gives the line. The second argument is true only if the mark
	// touches neither of them.
	const CImagePoint top = spur.IsPresent() && bow->SafeRect().top > spur->SafeRect().top ? spur->Top() : bow->Top();
	q.PlaceUpperBaseLine( top, !hasCommonPoints( bow, mark )
		&& !( spur.IsPresent() && hasCommonPoints( spur, mark ) ) );
}

// 4713 rates both spurs in both patterns and 4716 sets up both tongues, so a change to either acts
// on all those steps. A new or renumbered function takes effect through its entry here.
extern const CNativePatterns Patterns = {
	{ 4709, NativePatternC4709 }, { 4710, NativePatternC4710 }, { 4711, SameAs( 756 ) },
	{ 4712, NativePatternC4712 }, { 4713, NativePatternC4713 }, { 4714, NativePatternC4714 },
	{ 4715, NativePatternC4715 }, { 4716, NativePatternC4716 }, { 4717, NativePatternC4717 },
	{ 4718, NativePatternC4718 }, { 4719, NativePatternC4719 }, { 4720, NativePatternC4713 },
	{ 4721, NativePatternC4721 }, { 4722, NativePatternC4722 }, { 4723, NativePatternC4723 },
	{ 4724, SameAs( 756 ) }, { 4725, NativePatternC4725 }, { 4726, NativePatternC4713 },
	{ 4727, NativePatternC4727 }, { 4728, NativePatternC4728 }, { 4729, NativePatternC4716 },
	{ 4730, NativePatternC4730 }, { 4731, NativePatternC4731 }, { 4732, NativePatternC4732 },
	{ 4733, NativePatternC4713 }, { 4734, NativePatternC4734 }, { 4735, NativePatternC4735 },
	{ 4736, NativePatternC4736 }, { 4737, NativePatternC4737 } };

} // namespace Native::C4709_BowWithSpursAndTongue
