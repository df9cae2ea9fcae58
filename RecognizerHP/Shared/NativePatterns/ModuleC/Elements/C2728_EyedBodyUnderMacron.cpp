// A macron (1), a clockwise body (2), the arc that closes its eye (3), a stroke that goes on from the eye to the left
// (4), and the macron's hook (5). Variables: 0 the way along the top of the character, 1 the place of the letter, 2 and
// 3 the thickness of the body's upper and lower half.
#include "EyeArcs.h"
#include "Macrons.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2728_EyedBodyUnderMacron {

// Vertical limits of the letter's parts are scaled by variable 1, so a macron above that rectangle
// does not stretch them. Both the searches and the ratings call this, which keeps their scales
// equal. If variable 1 is the whole character, as C2731 allows for, this is the full height.
static TDistance HeightOfLetter( const CElementFrame& f )
{
	return SafeRectHeight( f.Vars().Rect( 1 ) );
}

static TDistance WidthOfLetter( const CElementFrame& f )
{
	return SafeRectWidth( f.Vars().Rect( 1 ) );
}

// Well above 1 when the eye is filled in.
static CFixedNumber TopHeaviness( const CElementFrame& f )
{
	// Both distances are set in C2733, after its first group of checks, so the quotient means
	// something only for a body that has passed them. An upper half 6 px thick over a lower one of
	// 4 px gives 1.5, which is 1536/1024. C2737 and C2740 read it.
	return f.Vars().Distance( 2 ) / f.Vars().Distance( 3 );
}

static void NativePatternC2728( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpMacronAlongTop( s, 0 );
}

// The body runs along a straight way from its foot to its shoulder; of a bent one only through the ends inside strokes.
static void DefineWayOfBody( CArcGenerator* generator, CCalligraphLinearObject* way, TVectorImagePointIndex foot,
	TVectorImagePointIndex shoulder )
{
	// The way runs from foot to shoulder, so its start is the foot and its end the shoulder.
	// Without a bend at the scale of one pixel, the whole way can serve as the middle of the arc.
	if( !way->HasPointWithCurvature( Px( 1 ), false ) ) {
		generator->DefineLocalizationMiddleElement( way );
		return;
	}
	// A bare start means that the foot is the loose end of a stroke, which is no use as a middle
	// point. If both ends are bare, nothing is added here and the search rests on the places that
	// C2731 adds afterwards.
	if( !way->IsBareStart( 0 ) ) {
		generator->DefineLocalizationMiddlePoint( foot );
	}
	if( !way->IsBareEnd( 0 ) ) {
		generator->DefineLocalizationMiddlePoint( shoulder );
	}
}

static void NativePatternC2731( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Height() < Px( 5 ) || s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	const CImageRect letter = s.Vars().Rect( 1 );
	// Equal rectangles mean that the letter was not set apart from the macron. The macron's
	// segment is then unlocked, as the body may share a part with it; C2733 has a rating for that
	// case. This has to come before the extrema below, which pass over locked points.
	if( letter == s.Rect() ) {
		generator->RemoveImageLock( s.Segment( 1 ) );
	}
	const auto found = s.Hypothesis( 4 );
	// Angles are measured on the image, with 0 to the right, 90 downwards and -90 upwards. So -120
	// looks for a point at the upper left and 60 for one at the lower right, the latter in the
	// lower half and to the right of the first 307/1024 of the width.
	const TVectorImagePointIndex shoulder = found->ExtremumInRectIgnoreLocked( letter.TopHalf(), -120 );
	const TVectorImagePointIndex foot = found->ExtremumInRectIgnoreLocked( RelativeRect( letter, 307, 512, 1024, 1024 ),
		60 );
	// NOT_FOUND is no index that s.At could turn into a point, so the way is looked for in the
	// other branch. A way that is not defined adds no place and does no harm to the places below.
	if( shoulder == NOT_FOUND || foot == NOT_FOUND ) {
		generator->CleanUp();
	} else if( const auto way = s.Tools()->GetShortestWay( s.At( foot ), s.At( shoulder ) ); way->IsDefined() ) {
		DefineWayOfBody( generator, way, foot, shoulder );
	}
	// These places do not depend on foot and shoulder. 120 and 150 both point down to the left,
	// and the two rectangles overlap, so a body whose lower left is steep or flat can be caught by
	// one or the other.
	generator->LocalizeMiddleByDirection( RelativeRect( letter, 0, 512, 512, 1024 ), 120 );
	generator->LocalizeMiddleByDirection( RelativeRect( letter, 0, 409, 614, 1024 ), 150 );
	generator->LocalizeStartByBareChainEnd( letter.BottomHalf().RightHalf() );
	generator->SetClockwise();
	// The tolerance scales with the letter: at a height of 100 px the strictness is about 20 px
	// and the longest jump 50 px.
	generator->SetStrictness( Part( 204, HeightOfLetter( s ) ) );
	generator->SetMaxJump( Part( 512, HeightOfLetter( s ) ) );
	generator->DirectionStopAtEnd( -10 );
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

static void NativePatternC2732( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto body = q.Arc();
	const CImagePoint start = body->First(), end = body->Last();
	const TDistance line = q.LineThickness();
	// An arc fails here if it starts in its own lower left corner, on both its lowest row and its
	// leftmost column. One of the two alone is allowed. The sharp bend further down is rated only
	// if there is one, and the limit for the start against the end is scaled by the width for a
	// body that starts at its lowest point, otherwise by the height. The last test wants the end
	// at least two fifths of the way across: from left 10 to right 60, an end at 30 just passes,
	// since 30 <= 1.5 * 20.
	q.Test( start.y != body->Bottom().y || start.x != body->Left().x )
		&& q.Test( !body->SelfCrossAtEnd() )
		&& q.Test( !body->SelfCrossAtStart() )
		&& ( !body->HasPointWithCurvature( line, true )
			|| q.AngleAtMost( body->MaxPointCurvature( line, true ), 130, 150, 614 ) )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( start, body->Tangent() ), 512, 1536, line )
		&& ( body->SourcePointIndex() == body->BottomExtremum()
			? q.AtMost( RighterBy( start, end ), 819, 1228, body->Width() )
				&& q.AtLeast( RighterBy( start, body->Extremum( 177 ) ), 0, 512, body->Width() )
			: q.AtMost( RighterBy( start, end ), 1024, 2048, body->Height() )
				&& q.AtLeast( RighterBy( start, body->Extremum( 177 ) ), 0, 512, body->Width(), 153 ) )
		&& q.Test( RighterBy( body->Right(), end ) <= Part( 1536, RighterBy( end, body->Left() ) ), 768 );
}

// The rating goes in three stages, and a failed stage returns at once: the place of the body in
// the letter, then its shape, then its relation to the macron. The thicknesses in variables 2 and
// 3 are stored between the first and the second stage.
static void NativePatternC2733( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto body = q.Arc();
	const auto macron = q.Segment( 1 );
	// The smaller side is the scale for strictness, so a long flat or narrow letter gets no extra
	// tolerance from its longer side.
	const TDistance height = HeightOfLetter( q ), size = min( height, WidthOfLetter( q ) );
	// Start and end are held to rows of the letter. The end, for example, may lie from the top of
	// the arc down to about 60 px below it when the letter is 100 px high, and the rating runs out
	// at about 70 px.
	if( !( q.AtMost( body->MaxJumpLength(), 153, 512, height, 409 )
		&& q.AtLeast( LowerBy( body->First(), body->Last() ), -102, 307, height, 215 )
		&& q.AtMost( LowerBy( q.Rect().bottom, body->Extremum( 90 ) ), 204, 512, height, 307 )
		&& q.InRange( LowerBy( body->Last(), body->SafeRect().top ), 0, 0, 614, 716, height, 1024, 102 ) ) )
	{
		return;
	}

	const CImageRect frame = q.Frame();
	// The halves meet at the middle row of the body. The upper one begins a line thickness above
	// the top of the arc, so that ink above the arc's own points is measured too; the lower one
	// reaches down to the bottom of the frame.
	const int top = body->SafeRect().top, middle = SafeRectCenter( body->Rect() ).y;
	q.Vars().Set( 2,
		q.Tools()->ThicknessInRect( newRect4( frame.left, top - Round( q.LineThickness() ), frame.right, middle ) ) );
	q.Vars().Set( 3, q.Tools()->ThicknessInRect( newRect4( frame.left, middle, frame.right, frame.bottom ) ) );
	CAny any;
	CAll all;
	// A curl at the end is accepted if it is short, or if it stops at its own lowest point and
	// stays near the tangent. The part up to the extremum at 120 has a tighter limit for
	// strictness than the whole arc, 204 against 337.
	if( !( q.Take( any, any.AtMost( body->EndCurlLength(), 0, 204, height )
			|| any.Take( all, all.Test( body->DestPointIndex() == body->EndCurl()->BottomExtremum() )
				&& all.AtMost( NonSignedDistanceFromPointToSegment( body->Last(), body->Tangent() ), 153, 215, height,
					204 ) ) )
		&& q.AtLeast( body->LeftLinearity(), 153, 307, height, 102 )
		&& q.AtMost( body->TotalStrictness(), 102, 337, size, 512 )
		&& q.AtMost( body->GetStartPart( body->Extremum( 120 ) )->MaxStrictness(), 102, 204, size ) ) )
	{
		return;
	}

	// A body that runs along the macron for a while is rated by that shared part.
	CCalligraphLinearObject* const shared = commonPart( macron, body );
	if( shared->IsDefined() ) {
		RateArcAlongMacron( q, body, shared );
	} else {
		// Without a shared part the summit must lie on the positive side of the macron, which is
		// below it for a stroke drawn from left to right. A summit beyond one of its ends also
		// passes, if the body's top is lower than that end.
		const CImagePoint summit = body->Top();
		q.Test( macron->SignedDistanceToPoint( summit ) > 0
			|| ( top > macron->First().y && macron->First().x > summit.x )
			|| ( top > macron->Last().y && summit.x > macron->Last().x ) );
	}
}

// The eye is sought from the end of the body or from a bare chain end close by, and towards chain
// ends of the body in its left half. No eye is a valid result too: C2737 rates that case, and the
// later steps ask IsPresent before they use the eye.
static void NativePatternC2734( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto body = s.Arc( 2 );
	generator->LocalizeStartByHypothesisEnd( body );
	generator->LocalizeStartByBareChainEnd( newRect1( body->Last(), Part( 512, s.Width() ), Part( -102, s.Width() ),
		Part( 102, s.Height() ), Part( -102, s.Height() ) ) );
	generator->LocalizeEndByHypothesisChainEnd( body->Rect().LeftHalf(), body, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 256, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2735( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto eye = q.Arc();
	// The chord of the eye must point between downwards and left, freely from 100 to 230 degrees.
	// Most limits are relative to that chord: at 40 px its extent may reach about 44 px after one
	// pixel is taken off, which keeps rounding from spoiling a small eye.
	q.Test( !eye->SelfCrossAtEnd() )
		&& q.Test( !eye->SelfCrossAtStart() )
		&& q.Test( !eye->HasStartCurl() )
		&& q.Direction( TangentAngle( eye ), 80, 100, 230, 250 )
		&& q.AtMost( eye->TotalStrictness(), 0, 337, preciseDistance( eye->Tangent() ) )
		&& q.AtMost( eye->WhiteSegmentsLength(), 0, 512, eye->TotalLength(), 307 )
		&& q.AtMost( eye->LeftDimentionlessLinearity(), 512, 1331, 512 )
		&& q.AtMost( TangentExtent( eye ) - Px( 1 ), 1126, 1228, preciseDistance( eye->Tangent() ) );
}

// The floor is the body up to where the eye ends on it.
static bool RateFloorBelowEye( CQualityFrame& q, CCalligraphArc* floor )
{
	// The caller must make sure that the eye ends on the body, since the floor is cut off at that
	// point. Its length is good from about 15% to 75% of the body's: for a body of 200 px that is
	// 30 to 150 px, with the limits at about 20 and 180 px.
	CAny any;
	return q.Take( any, any.AtLeast( floor->LeftDimentionlessLinearity(), 0, 102 )
			|| any.Direction( SafeSegmentAngle( safeOrient( floor->Tangent(), 30 ) ), -50, -45, 50, 65 ) )
		&& q.InRange( floor->TotalLength(), 102, 153, 768, 921, q.Arc( 2 )->TotalLength(), 0, 307 );
}

static void NativePatternC2736( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto eye = q.Arc(), body = q.Arc( 2 );
	const auto macron = q.Segment( 1 );
	const CImagePoint start = eye->First(), end = eye->Last();
	// The gap is zero when the eye begins where the body ends. It is added to the body's length
	// below, so an eye that begins further off is compared with the whole course up to its start.
	const TDistance height = body->Height(), gap = DistanceBetweenPoints( body->Last(), start );
	const bool endsOnBody = body->HasPoint( end );
	// The extrema at 91 and -91 are tilted one degree to the left, which settles ties on a level
	// row. The floor is rated only if the eye ends on the body and not at its first point, where
	// the floor would have no length. Near the end, hasCommonPoints stands bare in the chain: it
	// rates nothing itself, but lets the last three tests run only for an eye that touches the
	// macron. Such an eye must start at the body's last point, on the macron, and meet the macron
	// just once.
	q.AtLeast( DistanceFromPointToSegment( end, { body->Tangent().dest, body->Tangent().source } ), 0, 307, q.Width(),
		102 )
		&& q.AtLeast( LowerBy( eye->Extremum( 91 ), body->Extremum( -91 ) ), 0, 307, height, 204 )
		&& q.AtLeast( LowerBy( body->Extremum( 91 ), eye->Extremum( 91 ) ), 0, 204, height,
			eye->DestPointIndex() == eye->FindExtremum( 91 ) ? 512 : 0 )
		&& ( !endsOnBody || ( q.Test( !body->GetStartPart( body->Extremum( 120 ) )->HasPoint( end ), 921 )
			&& q.Test( eye->IsTouchedByEndFromRight( body ) ) ) )
		&& ( body->HasPoint( start ) ? q.AtMost( gap, 204, 409, WidthOfLetter( q ) )
			: q.AtMost( gap, 0, 716, q.Width(), 153 ) )
		&& ( RighterBy( start, body->Last() ) <= q.LineThickness() || body->TopExtremum() == eye->SourcePointIndex()
			|| RateNotchAtEye( q, body ) )
		&& q.AtLeast( body->SignedDistanceToPoint( end ), 0, 102, WidthOfLetter( q ), 1024 )
		&& q.Test( !eye->HasPoint( body->First() ) )
		&& ( !endsOnBody || body->SourcePointIndex() == eye->DestPointIndex()
			|| RateFloorBelowEye( q, body->GetStartPart( end ) ) )
		&& q.AtMost( eye->TotalLength(), 716, 921, body->TotalLength() + gap )
		&& ( endsOnBody || RighterBy( end, body->Left() ) <= Part( 409, body->Width() )
			|| eye->LeftDimentionlessLinearity() >= Ratio( 204 )
			|| q.Direction( TangentAngle( eye ), 110, 135, 220, 230 ) )
		&& hasCommonPoints( macron, eye )
		&& q.Test( eye->SourcePointIndex() == body->DestPointIndex() )
		&& q.Test( macron->ContainsPoint( eye->SourcePointIndex() ) )
		&& q.Test( numberOfIntersections( macron, eye ) == 1 );
}

// An eye that is not found is filled in.
static void NativePatternC2737( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto body = q.Arc( 2 );
	// An eye that is present gets no rating here. Without one, the heavier upper half is the
	// evidence: a ratio of 1.5 is fully good and 0.6 is the lower limit. The closing constant is
	// reached only when the checks before it hold, and keeps this reading below one with a real
	// eye.
	if( !q.Arc().IsPresent() ) {
		q.AtLeast( TopHeaviness( q ), 614, 1536, 307 )
			&& q.Test( body->DestPointIndex() != body->TopExtremum()
				|| body->SourcePointIndex() != body->BottomExtremum(), 512 )
			&& q.Test( body->IsBareEnd( 0 ) )
			&& q.Test( body->LeftDimentionlessLinearity() > Ratio( 256 ) )
			&& q.Constant( 512 );
	}
}

static void NativePatternC2738( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto eye = s.Arc( 3 );
	// With an eye, the stroke may start near the eye's end; without one, it is found by its bare
	// end in the left 307/1024 of the letter alone. The direction 160 is leftwards and slightly
	// down. The stroke is optional, and C2741 rates both outcomes.
	if( eye.IsPresent() ) {
		const TDistance width = WidthOfLetter( s ), height = HeightOfLetter( s );
		generator->LocalizeStartByChainEnd( newRect1( eye->Last(), Part( 102, width ), Part( -102, width ),
			Part( 307, height ), Part( -204, height ) ), CFit() );
	}
	generator->LocalizeEndByBareChainEnd( RelativeRect( s.Vars().Rect( 1 ), 0, 0, 307, 1024 ), CFit( 716 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetDirection( 160 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	s.MakeOptional( generator );
}

static void NativePatternC2739( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.Test( stroke->IsBareEnd( Part( 512, stroke->Length() ) ), 716 )
		&& q.Test( stroke->RightDimentionlessLinearity() < Ratio( 256 ) );
}

static void NativePatternC2740( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto body = q.Arc( 2 ), eye = q.Arc( 3 );
	const CImagePoint start = stroke->First();
	// Rise is positive when the stroke climbs, contrary to the direction it is sought in.
	const TDistance height = HeightOfLetter( q ), length = stroke->Length(), rise = LowerBy( start, stroke->Last() );
	// The first test fails only a stroke that is long, bowed to the left and climbing, all at
	// once. In a letter 40 px high, a length of 24 px with a linearity of 0.25 fails at a rise of
	// 12 px and passes at 11. Without an eye, the upper half must be about 1.33 times as thick as
	// the lower.
	q.Test( length <= Part( 512, height ) || stroke->LeftDimentionlessLinearity() <= Ratio( 204 )
			|| rise < Part( 512, length ) )
		&& ( rise <= Part( 307, height ) || length <= Part( 2150, q.LineThickness() )
			|| q.AtMost( LowerBy( start, q.Vars().Rect( 1 ).top ), 409, 716, height, 102 ) )
		&& q.Test( eye.IsPresent() || TopHeaviness( q ) >= Ratio( 1362 ) )
		&& q.AtMost( body->DistanceTo( stroke->Last() ), 1024, 2048, body->Height(), 819 )
		&& ( !eye.IsPresent() || q.InRange( LowerBy( start, eye->Last() ), -204, -71, 307, 409, height, 307, 102 ) )
		&& q.Test( body->HasPoint( start ) );
}

// With or without that stroke. A steep eye without it does not reach down into a hollow of the underside.
static void NativePatternC2741( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto eye = q.Arc( 3 );
	const bool hasStroke = q.Segment().IsPresent();
	// With the eye filled in, there is nothing to measure against the underside, so the presence
	// of the stroke alone decides, and having it counts for more.
	if( !eye.IsPresent() ) {
		q.Constant( hasStroke ? 819 : 675 );
		return;
	}
	const CContourPixel left = q.Tools()->Extremum( 133 ), right = q.Tools()->Extremum( 45 );
	CSingleContourPart* const underside = q.Tools()->GetContourPart( right, left );
	if( !underside->IsDefined() || !IsInSector( TangentAngle( eye ), 45, 120 ) ) {
		return;
	}
	// The line runs from right to left, near 180 degrees for a level underside. Adding 91 gives
	// 271, the same as -89, so the height of the hollow is measured upwards into the letter.
	const TDirection base = SafeSegmentAngle( { ContourPixelToImagePoint( right ), ContourPixelToImagePoint( left ) } );
	CAny any;
	// One reason is enough: a shallow hollow, an eye that ends well above the bottom of the
	// letter, or the stroke itself.
	q.Take( any, any.AtMost( underside->WhiteHillHeight( NormalizeAngle( base + 91 ) ), 307, 1126, q.LineThickness() )
		|| any.AtLeast( LowerBy( q.Vars().Rect( 1 ).bottom, eye->Last() ), 204, 307, HeightOfLetter( q ) )
		|| any.Test( hasStroke ) );
}

static void NativePatternC2742( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// A missing hook is a valid result, which is why C2745 and C2746 ask IsPresent before they use
	// it.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetDirection( 45 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	LocalizeHookOfMacron( s, s.Segment( 1 ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
}

static void NativePatternC2744( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Segment();
	const auto body = q.Arc( 2 ), eye = q.Arc( 3 );
	RateHookUnderMacron( q, q.Segment( 1 ), 512 )
		&& RateHookOverArc( q, body )
		&& q.Test( !eye.IsPresent() || !hasCommonPoints( hook, eye ) )
		&& q.Test( !hasCommonPoints( hook, body ), 819 );
}

// With or without the hook: the macron is over the letter, and no stem or other stroke joins the two.
static void NativePatternC2745( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CImageTools* const tools = q.Tools();
	const auto hook = q.Segment(), macron = q.Segment( 1 );
	const auto body = q.Arc( 2 ), eye = q.Arc( 3 );
	RateStartOfMacron( q, macron, body );
	const CImageRect mark = macron->SafeRect();
	// The hook may stick out beyond the macron on the left and the eye beyond the body on the
	// right, so both spans are widened first. In a character 40 px wide the body may then pass the
	// macron by 20 px on either side, and the rating runs out at 30 px.
	const int left = hook.IsPresent() ? min( mark.left, hook->SafeRect().left ) : mark.left;
	const int shoulder = eye.IsPresent() ? max( eye->Extremum( -45 ).x, body->Extremum( -45 ).x )
		: body->Extremum( -45 ).x;
	if( !( q.AtLeast( RighterBy( body->Extremum( -135 ), left ), -768, -512, q.Width() )
		&& q.AtLeast( RighterBy( mark.right, shoulder ), -768, -512, q.Width() ) ) )
	{
		return;
	}

	// A way from the upper left to the lower left of the whole character that takes up more than
	// 870/1024 of its height and hardly bends is a stem through macron and letter. It has to be
	// both tall and straight to count.
	CCalligraphLinearObject* const back = tools->GetShortestWay( q.At( tools->VectorExtremumInRect( q.Rect(), -135 ) ),
		q.At( tools->VectorExtremumInRect( q.Rect(), 135 ) ) );
	q.Test( !( back->IsDefined() && back->Height() > Part( 870, q.Height() )
		&& back->RightLinearity() + back->LeftLinearity() < Part( 153, q.Width() ) ), 512 );
	// Where macron or hook already touches the body, a way between them is bound to exist and
	// would tell nothing, so this test is left out.
	if( !hasCommonPoints( macron, body ) && !( hook.IsPresent() && hasCommonPoints( hook, body ) ) ) {
		q.Test( !tools->GetShortestWay( body->Top(), macron->First() )->IsDefined()
			&& !tools->GetShortestWay( ( eye.IsPresent() ? eye : body )->Top(), macron->Last() )->IsDefined(), 512 );
	}
}

static void NativePatternC2746( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto body = q.Arc( 2 );
	const auto hook = q.Segment( 5 );
	const CImagePoint top = body->Top();
	// The flag is true when neither the macron nor a hook that is present shares points with the
	// body, so that the body's top is a top of its own.
	q.PlaceUpperBaseLine( top,
		!hasCommonPoints( body, q.Segment( 1 ) ) && !( hook.IsPresent() && hasCommonPoints( body, hook ) ) );
}

// The functions are static and are reached through these numbers, so a new one takes effect only
// with an entry here. The numbers with SameAs use the function of another pattern; a change to
// that pattern changes this element too.
extern const CNativePatterns Patterns = {
	{ 2728, NativePatternC2728 }, { 2729, SameAs( 2555 ) }, { 2730, SameAs( 2556 ) },
	{ 2731, NativePatternC2731 }, { 2732, NativePatternC2732 }, { 2733, NativePatternC2733 },
	{ 2734, NativePatternC2734 }, { 2735, NativePatternC2735 }, { 2736, NativePatternC2736 },
	{ 2737, NativePatternC2737 }, { 2738, NativePatternC2738 }, { 2739, NativePatternC2739 },
	{ 2740, NativePatternC2740 }, { 2741, NativePatternC2741 }, { 2742, NativePatternC2742 },
	{ 2743, SameAs( 2568 ) }, { 2744, NativePatternC2744 }, { 2745, NativePatternC2745 },
	{ 2746, NativePatternC2746 } };

} // namespace Native::C2728_EyedBodyUnderMacron
