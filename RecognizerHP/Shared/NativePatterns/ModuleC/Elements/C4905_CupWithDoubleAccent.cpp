// A cup (1) with a tail (2) under two parallel strokes (3, 4), of which the second may be missing, and with an optional
// lead-in (5). Last, 4922 and 4923, a pattern of a single dot.
// Variables: 0 the cup's left side and 1 its right side; 2 the thickness of a line.
#include <NativePatterns/ModuleC/Elements/CupsAndFlags.h>
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/ModuleC/Elements/DoubleAcutes.h>
#include <NativePatterns/ModuleC/Elements/LenientRatings.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4905_CupWithDoubleAccent {

// ---- The cup ----

static void NativePatternC4906( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 70 );
	generator->SetBound( 400 );
	generator->LocalizeMiddle( AroundPlace( s, 512, 1024, 512, 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Width() ) );
	// With one contour the cup must be unbroken, as the limit is then 0. With several, the larger
	// share wins: at width 40 and height 100 it is max( 20, 25 ) = 25.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1
		? max( Part( 512, s.Width() ), Part( 256, s.Height() ) ) : 0 );
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC4907( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// The results of these three ratings are not tested here, so the chain below runs whatever
	// they give.
	q.ForGenerator().Test( cup->IsBareStart( 0 ), 512 );
	CFlooredRating( q.ForGenerator() ).AtLeast( RighterBy( q.GetMiddlePoint( 512, 512 ), cup->Left() ), 0, 256,
		q.Width() );
	q.ForGenerator().AtMost( cup->WhiteSegmentsLength(), 0, 307, q.Height() );
	// The white gaps are held to the cup's own length here, after the frame's height above. With a
	// height of 100 and a length of 200 the outer limits are about 30 and 80. The curvature has
	// two lower and two upper limits: for an extent of 50 they are about 7, 15, 150 and 200, which
	// bars both a nearly flat arc and a very deep one.
	q.AtMost( cup->WhiteSegmentsLength(), 0, 409, cup->TotalLength(), 204 )
		&& q.AtMost( cup->MaxStrictness(), 51, 153, cup->Rect().DiagonalLength() )
		&& q.InRange( cup->Curvature(), 153, 307, 3072, 4096, TangentExtent( cup ), 307, 307 )
		&& q.Direction( TangentAngle( cup ), -60, -60, 80, 100, 1024, 512 );
}

// Leaves variables 0 to 2.
static void NativePatternC4908( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto vars = q.Vars();
	// Both handles are taken before the variables hold anything. They may be read only after the
	// two SetArc calls below.
	const auto left = vars.Arc( 0 ), right = vars.Arc( 1 );
	const TDistance height = cup->Height();
	if( !( q.AtLeast( LowerBy( cup->Bottom(), cup->First() ), 102, 409, height )
		&& q.Test( height > Part( 204, q.Height() ) ) ) )
	{
		return;
	}
	// The dip is sought square to the tangent and not straight down, so a tilted cup is still
	// split at its deepest point: a tangent at 20 gives direction 110. The sum can pass 180, hence
	// the normalizing.
	const auto dip = cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	vars.SetArc( 0, cup->GetStartPart( q.At( dip ) ) );
	// The two sides meet at the dip. If the dip is an end of the cup, one side has no extent, and
	// the check that each side keeps away from the opposite end is passed over. Variable 2 is set
	// last, and so only for a cup that got through the whole chain.
	vars.SetArc( 1, cup->GetEndPart( q.At( dip ) ) );
	( dip == cup->SourcePointIndex() || dip == cup->DestPointIndex()
			|| q.AtLeast( min( left->DistanceTo( cup->Last() ), right->DistanceTo( cup->First() ) ), 153, 337,
				cup->Width() ) )
		&& RateCurlsAtRims( q, height )
		&& q.AtMost( LowerBy( right->Top(), left->Top() ), 768, 1024, height, 307 )
		&& q.AtMost( LowerBy( left->Top(), right->Top() ), 337, 675, height )
		&& vars.Set( 2, q.LineThickness() );
}

// ---- The tail ----

static void NativePatternC4909( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The end is sought in the lower half, from about 0.3 of the width to the right edge, and the
	// start at the end of the cup. The cup must therefore be found first.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 512, 1024, 1024 ), CFit() );
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCounterClockwise();
}

static bool RateTailShape( CQualityFrame& q )
{
	const auto tail = q.Arc();
	const TDistance span = TangentExtent( tail ), length = tail->TotalLength();
	CAny any;
	// The back bend is measured against the span or, if that fails, against the line's thickness.
	// With a span of 12 and a thickness of 6 the limits are about 0.6 and 3, then 3 and 9, so a
	// short tail is not refused for a wobble of the pen's own size. A back bend of a tenth of the
	// span or more spares the tail the strictness check. Each curl is asked for only once it is
	// known to exist.
	return q.AtMost( tail->Curvature(), 1228, 2048, span )
		&& q.Take( any, any.AtMost( tail->AntiCurvature(), 51, 256, span, 204 )
			|| any.AtMost( tail->AntiCurvature(), 512, 1536, q.Vars().Distance( 2 ), 204 ) )
		&& q.Direction( TangentAngle( tail ), -60, -15, 135, 150 )
		&& q.AtMost( tail->WhiteSegmentsLength(), 0, 337, length, 204 )
		&& ( tail->AntiCurvature() >= Part( 102, span )
			|| q.AtMost( tail->TotalStrictness(), 102, 256, tail->Rect().DiagonalLength(), 204 ) )
		&& q.Test( RighterBy( tail->Left(), q.Rect().left ) > Part( 204, q.Width() ) )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& q.Test( tail->IsBareEnd( q.Vars().Distance( 2 ) ) )
		&& ( !tail->HasEndCurl() || q.AtMost( tail->EndCurl()->TotalLength(), 102, 204, length, 307 ) )
		&& ( !tail->HasStartCurl() || q.Test( tail->StartCurl()->TotalLength() < Part( 337, length ) ) )
		&& ( !tail->SelfCrossAtStart() || q.Test( tail->GetStartPart( tail->First() )->Rect().DiagonalLength()
			< Part( 512, tail->Rect().DiagonalLength() ) ) );
}

// The tail lies outside the cup, and the cup outside the tail.
static bool RateTailBesideCup( CQualityFrame& q )
{
	const auto tail = q.Arc(), cup = q.Arc( 1 );
	const bool cupEndsAtBottom = cup->DestPointIndex() == cup->BottomExtremum();
	// If the arcs share points, they must join at the cup's end and the tail's start, or touch
	// there from the right. If not, one of those ends must lie on the positive, outer side of the
	// other arc. A cup that ends at its bottom is a special case: the tail then starts on the
	// cup's negative side, so without common points the first test can pass only through the cup's
	// end lying outside the tail.
	return q.Test( hasCommonPoints( cup, tail ) ? cup->DestPointIndex() == tail->SourcePointIndex()
		|| tail->IsTouchedByStartFromRight( cup ) || cup->IsTouchedByEndFromRight( tail )
			: cup->SignedDistanceToPoint( tail->First() ) > 0 || tail->SignedDistanceToPoint( cup->Last() ) > 0 )
		&& ( tail->Last().y <= cup->Last().y || cupEndsAtBottom
			|| q.Test( cup->SignedDistanceToPoint( tail->Last() ) > 0 ) )
		&& ( cup->First().y <= tail->First().y || q.Test( tail->SignedDistanceToPoint( cup->First() ) > 0 ) )
		&& ( !cupEndsAtBottom || q.Test( cup->DestPointIndex() != tail->SourcePointIndex()
			&& cup->SignedDistanceToPoint( tail->First() ) < 0 ) );
}

// Variables 0 and 2 are read here and in RateTailShape, so the cup must have been rated by C4908
// before.
static void NativePatternC4910( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), cup = q.Arc( 1 );
	// The larger height is the scale for the last checks, so that neither a small cup nor a small
	// tail tightens them. The heights also limit each other, unevenly: beside a cup of 60 the
	// tail's limits are about 6 and 20, while beside a tail of 60 the cup's are about 18 and 30.
	// The tail may share points with the cup's right side, but not with its left one.
	const TDistance height = max( tail->Height(), cup->Height() );
	RateTailShape( q )
		&& RateTailBesideCup( q )
		&& q.AtMost( abs( LowerBy( tail->Bottom(), cup->Bottom() ) ), 307, 768, cup->Height() )
		&& q.AtLeast( cup->Height(), 307, 512, tail->Height() )
		&& q.AtLeast( tail->Height(), 102, 337, cup->Height() )
		&& q.Test( !hasCommonPoints( q.Vars().Arc( 0 ), tail ) )
		&& q.AtLeast( max( LowerBy( cup->Bottom(), cup->Last() ), LowerBy( tail->Bottom(), tail->First() ) ), 204, 409,
			height )
		&& ( cup->BottomExtremum() != tail->SourcePointIndex()
			|| q.Test( tail->DestPointIndex() != tail->BottomExtremum() ) )
		&& q.AtMost( distanceBetweenHypotheses( cup, tail ), 102, 665, height );
}

// ---- The strokes ----

static void LimitStroke( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Angles grow from rightwards to downwards, so 125 runs down and to the left. The first point
	// of either stroke is thus its upper right end, which the position checks on the strokes rely
	// on.
	generator->SetDirection( 125 );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetMaxJump( 0 );
	generator->SetEndIndent( Part( 51, s.FrameWidth() ) );
}

static void NativePatternC4911( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 256 ), CFit() );
	// Start and middle have different bounds: in a frame 100 high the start lies in the top 25 and
	// the middle in the top 50, which lets the lower end reach further down.
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	LimitStroke( s );
}

static void NativePatternC4913( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	// The upper limits for the size coincide, so they cut off sharply at twice the cup's height
	// and two and a half times its width. The length is held to the thickness instead: for a line
	// of 5 the limits are 5 and 15.
	const auto cup = q.Arc( 1 );
	q.Test( stroke->IsBareStart( 0 ), 768 )
		&& q.InRange( stroke->Height(), 0, 0, 2048, 2048, cup->Height() )
		&& q.InRange( stroke->Width(), 0, 0, 2560, 2560, cup->Width() )
		&& RateAcuteAboveLetter( q )
		&& q.AtLeast( stroke->Length(), 1024, 3072, q.Vars().Distance( 2 ), 307 )
		&& q.Test( RectOfTwoArcs( q ).right > stroke->Left().x )
		&& q.Test( !hasCommonPoints( stroke, cup ), 675 );
}

static void NativePatternC4914( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Segment( 3 );
	generator->LocalizeStartByBareChainEnd( newRect2( first->First(), Part( 870, s.Width() ), first->Height() ),
		CFit() );
	// The floor of a quarter of the height keeps this box usable when the first stroke is almost
	// level. At height 80 and a first stroke 10 high the box is 20 high.
	generator->LocalizeEndByBareChainEnd( newRect2( first->Last(), Part( 870, s.Width() ),
		max( Part( 256, s.Height() ), first->Height() ) ), CFit() );
	LimitStroke( s );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// Since the stroke may be missing, the later patterns ask IsPresent before they use it.
	s.MakeOptional( generator );
}

static void NativePatternC4916( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), first = q.Segment( 3 );
	const auto cup = q.Arc( 1 );
	// The box of cup and tail sets how low the stroke may reach: for a letter 50 high it starts
	// less than about 5 below the letter's top and ends less than 25 below it.
	const CImageRect letter = RectOfTwoArcs( q ), rect = stroke->Rect(), other = first->Rect();
	const TDistance length = stroke->Length(), thickness = q.Vars().Distance( 2 );
	// Three ways to be long enough are tried in turn. With a cup 60 high, a first stroke of 40 and
	// a thickness of 4, a length of 7 passes at once, being over a tenth of the cup. A length of 5
	// falls to the limits 4 and 12 taken from the thickness, and if that fails, to a constant, as
	// the first stroke is longer than 12.
	CAny any;
	q.Test( stroke->IsBareStart( 0 ), 768 )
		&& q.Test( length < 2 * cup->Height() )
		&& q.Take( any, any.Test( length > Part( 102, cup->Height() ) || length > Part( 204, first->Length() ) )
			|| any.AtLeast( length, 1024, 3072, thickness, 307 )
			|| ( first->Length() > 3 * thickness && any.Constant( 512 ) ) )
		&& q.Test( LowerBy( stroke->First(), letter.top ) < Part( 102, SafeRectHeight( letter ) ) )
		&& q.Test( LowerBy( stroke->Bottom(), letter.top ) < Part( 512, SafeRectHeight( letter ) ) )
		&& q.Test( stroke->Right().x > cup->Left().x )
		&& q.Test( !hasCommonPoints( stroke, cup ), 675 )
		&& q.Test( !hasCommonPoints( stroke, q.Arc( 2 ) ), 675 )
		&& q.Test( !hasCommonPoints( stroke, first ), 768 )
		&& q.Test( CentreOf( stroke ).x >= CentreOf( first ).x )
		&& q.Test( RighterBy( rect.left, other.left ) >= -thickness )
		&& q.Test( LowerBy( rect.top, other.bottom ) < thickness )
		&& q.Test( LowerBy( other.top, rect.bottom ) < thickness );
}

// The cup's end is accounted for. A stroke that stands alone had better be wide, flat and apart from the letter; beside
// a wide one the second is narrow.
static void NativePatternC4917( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto second = q.Linear();
	const auto cup = q.Arc( 1 ), tail = q.Arc( 2 );
	const auto first = q.Segment( 3 );
	const CImagePoint end = cup->Last();
	if( !q.Test( cup->IsBareEnd( q.Vars().Distance( 2 ) ) || cup->SelfCrossAtEnd() || tail->HasPoint( end )
		|| first->HasPoint( end ) || ( second.IsPresent() && second->HasPoint( end ) ) ) )
	{
		return;
	}
	// Half the width of cup and tail together decides what counts as wide. For a letter 60 wide it
	// is 30, so a lone stroke 36 wide and 20 high is wide enough but not flat, since its height is
	// not under 18.
	const TDistance half = Part( 512, SafeRectWidth( RectOfTwoArcs( q ) ) );
	if( !second.IsPresent() ) {
		q.Constant( 768 )
			&& q.Test( first->Width() > half, 512 )
			&& q.Test( first->Height() < Part( 512, first->Width() ), 512 )
			&& q.Test( !hasCommonPoints( first, cup ), 512 )
			&& q.Test( !hasCommonPoints( first, tail ), 512 );
	} else if( first->Width() > half && first->Height() < first->Width() ) {
		// This applies just when the first stroke is wide and wider than high. Beside a narrow or
		// steep one the second stroke's width is not rated here.
		q.Test( second->Width() < half );
	}
}

// ---- The lead-in ----

static void NativePatternC4919( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc(), cup = q.Arc( 1 );
	const auto second = q.Segment( 4 );
	const TDistance thickness = q.Vars().Distance( 2 ), span = TangentExtent( lead );
	// Bend and back bend may not both be large, or the lead-in would be a wave. With a thickness
	// of 5, a bend of 8 goes with a back bend of 3 but not of 5, while 5 and 5 pass. Further on, a
	// lead-in that ends at the cup's bottom may be no longer than one and a half thicknesses;
	// elsewhere its length is measured against the cup's.
	const TDistance bend = lead->Curvature(), backBend = lead->AntiCurvature();
	q.AtMost( bend, 1331, 2048, span, 307 )
		&& q.Test( backBend < Part( 307, span ) )
		&& ( backBend <= thickness || q.Test( bend < thickness ) )
		&& ( bend <= thickness || q.Test( backBend < thickness ) )
		&& q.Direction( TangentAngle( lead ), -90, -90, 60, 60 )
		&& q.Test( cup->SourcePointIndex() == lead->DestPointIndex() || lead->IsTouchedByEndFromRight( cup ) )
		&& q.Test( !cup->HasPoint( lead->First() ) )
		&& q.AtMost( cup->DistanceTo( lead->First() ), 870, 1024, cup->Rect().DiagonalLength(), 307 )
		&& q.Test( cup->GetStartPart( lead->Last() )->TotalLength() < Part( 665, cup->TotalLength() ) )
		&& q.Test( lead->IsBareStart( 0 ) )
		&& ( lead->DestPointIndex() == cup->BottomExtremum()
			? q.Test( lead->TotalLength() <= Part( 1536, thickness ) )
				&& q.AtMost( LowerBy( lead->Bottom(), cup->SafeRect().bottom ), 153, 307, cup->Height(), 307 )
			: q.AtMost( lead->TotalLength(), 512, 1024, cup->TotalLength(), 409 )
				&& q.AtLeast( LowerBy( cup->Bottom(), lead->Bottom() ), -512, 0, q.Height(), 307 ) )
		&& q.AtMost( LowerBy( cup->First(), lead->Top() ), 614, 870, cup->Height() )
		&& q.Test( !hasCommonPoints( q.Segment( 3 ), lead ), 512 )
		&& q.Test( !( second.IsPresent() && hasCommonPoints( second, lead ) ), 512 );
}

// The tail against the cup with its lead-in.
static void NativePatternC4920( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Linear();
	const auto cup = q.Arc( 1 ), tail = q.Arc( 2 );
	if( !tail.IsPresent() ) {
		return;
	}
	// The lead-in can raise the height but not lower it. With its top at 10 and the cup from 20 to
	// 60, the height is max( 50, 40 ) = 50.
	const TDistance height = lead.IsPresent() ? max( LowerBy( cup->Bottom(), lead->Top() ), cup->Height() )
		: cup->Height();
	// A tail joined to the cup may be lower than a separate one: at height 50 the lower limits
	// drop from about 10 and 20 to 0 and 10.
	hasCommonPoints( cup, tail ) ? q.InRange( tail->Height(), 0, 204, 1536, 2560, height )
		: q.InRange( tail->Height(), 204, 409, 1536, 2560, height );
}

// The upper base line. The outline counts unless a stroke touches the letter.
static void NativePatternC4921( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 1 ), tail = q.Arc( 2 ), lead = q.Arc( 5 );
	const auto first = q.Segment( 3 ), second = q.Segment( 4 );
	const auto touches = [&]( const CSegmentRef& stroke ) {
		return hasCommonPoints( stroke, cup ) || hasCommonPoints( stroke, tail )
			|| ( lead.IsPresent() && hasCommonPoints( stroke, lead ) );
	};
	// The lead-in takes no part in the top point, though a stroke that touches it does keep the
	// outline from being used.
	const CImagePoint top = HigherTop( cup->Top(), tail );
	q.PlaceUpperBaseLine( top, !touches( first ) && !( second.IsPresent() && touches( second ) ) );
}

// ---- A dot ----

// It is small against the letters of its line, and fills its rectangle.
static void NativePatternC4923( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto dot = q.Point();
	const TDistance letterHeight = q.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight();
	// Wrapped in a lambda so that the area is counted only after both sides have passed. An area
	// of 30 in a rectangle of 60 gives 512, the upper of the two limits.
	const auto fullness = [&] {
		return intDivRetFixedNumber( q.Tools()->AreaInRect( dot->RasterRect() ), rectSquare( dot->RasterRect() ) );
	};
	q.AtMost( dot->Width(), 512, 819, letterHeight, 102 ) && q.AtMost( dot->Height(), 512, 819, letterHeight, 102 )
		&& q.AtLeast( fullness(), 307, 512, 102 );
}

// A const object at namespace scope has internal linkage by default; extern makes this table
// visible to other units. SameAs entries borrow the pattern of another number and so have no
// function here.
extern const CNativePatterns Patterns = {
	{ 4905, SameAs( 32 ) }, { 4906, NativePatternC4906 }, { 4907, NativePatternC4907 },
	{ 4908, NativePatternC4908 }, { 4909, NativePatternC4909 }, { 4910, NativePatternC4910 },
	{ 4911, NativePatternC4911 }, { 4912, SameAs( 2640 ) }, { 4913, NativePatternC4913 },
	{ 4914, NativePatternC4914 }, { 4915, SameAs( 2643 ) }, { 4916, NativePatternC4916 },
	{ 4917, NativePatternC4917 }, { 4918, SameAs( 2646 ) }, { 4919, NativePatternC4919 },
	{ 4920, NativePatternC4920 }, { 4921, NativePatternC4921 }, { 4922, SameAs( 113 ) },
	{ 4923, NativePatternC4923 } };

} // namespace Native::C4905_CupWithDoubleAccent
