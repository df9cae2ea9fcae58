// A stem (1) with an arm to the upper right (2) and a leg to the lower right (3), over a comma (8). Optional are a
// flick at the end of the leg (4), a serif at the stem's head (5), one at the end of the arm (6) and one at the stem's
// foot (7).
// Variables: 0 whether the character is two contours, the letter (3) and the comma (2); 1 whether the lowest contour
// (2) is a plain stroke (4); 5 where the letter lies; 6 the rectangle of what was found of it.
#include "ArcAndStemMeasures.h"
#include "CharacterRegions.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3025_StemWithArmsOverComma {

// Measures the vector image, so the result is a length of line and not an area. That is why
// callers can compare it with heights and way lengths: a single plain stroke yields roughly its
// own length, while a fork or a loop in the same rectangle yields more.
static TDistance BlackInRect( const CSetupFrame& s, CImageRect rect )
{
	return s.Tools()->GetVectorImage().LengthInRect( rect );
}

// The lower contour is short and plain, and well apart from the tall upper one.
static bool AreLetterAndComma( const CSetupFrame& s, CConnectedContour* upper, CConnectedContour* lower )
{
	// Shares are written with 1024 as the whole. The black limit of 1536 means one and a half
	// times the lower contour's height: a comma 40 high may hold just under 60 of line, which lets
	// it slant or bend but not branch much. The last two tests use the line thickness as the
	// smallest size worth trusting, once for the comma's own diameter and once for the gap to the
	// letter.
	return upper->Extent( 90 ) > Part( 409, s.FrameHeight() )
		&& lower->Extent( 90 ) < Part( 512, s.FrameHeight() )
		&& BlackInRect( s, lower->Rect() ) < Part( 1536, lower->Extent( 90 ) )
		&& s.LineThickness() < preciseDistance( lower->Diameter() )
		&& s.LineThickness() < preciseDistance( shortest3( upper, lower ) );
}

// The way from the top of a short contour to its bottom, if there is little else in it; or null.
static CCalligraphLinearObject* FindPlainStroke( const CSetupFrame& s, CConnectedContour* contour )
{
	// The setup pattern passes the lowest contour on even when it is undefined, so that test has
	// to come before the height is read. The height limit also turns down a contour that is most
	// of the character, as happens when letter and comma are one piece.
	if( !contour->IsDefined() || contour->Height() >= Part( 614, s.Height() ) ) {
		return nullptr;
	}
	CImageTools* const tools = s.Tools();
	// A contour's extremum need not be a point of the vector image, and ways run between vector
	// points. Both ends are therefore moved to the nearest vector point first, and either search
	// may find nothing.
	const TVectorImagePointIndex top = tools->TakeNearestVectorPoint( contour->Extremum( -90 ).Point(), 0, 359 );
	const TVectorImagePointIndex bottom = tools->TakeNearestVectorPoint( contour->Extremum( 90 ).Point(), 0, 359 );
	if( top == NOT_FOUND || bottom == NOT_FOUND || s.LineThickness() >= preciseDistance( contour->Diameter() ) ) {
		return nullptr;
	}
	CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( top ), s.At( bottom ) );
	// Two limits work together. The way itself may not wander, and the black in the contour's
	// rectangle may exceed the way by less than two line thicknesses. With a thickness of 5 and a
	// way of 40, the rectangle must hold less than 50, so a short spur passes and a real side
	// branch does not.
	return way->IsDefined() && way->TotalLength() < Part( 1536, contour->Height() )
		&& BlackInRect( s, contour->Rect() ) < 2 * s.LineThickness() + way->TotalLength() ? way : nullptr;
}

// Down to the lowest black above the comma, if a gap runs between them; or else the whole character.
static CImageRect RegionAboveComma( const CSetupFrame& s, CConnectedContour* comma )
{
	CImageTools* const tools = s.Tools();
	const CImageRect rect = s.Rect();
	const int top = comma->Extremum( -90 ).Point().y;
	// The gap is looked for in a strip one line thickness high, right across the character and
	// ending at the comma's top. Two pixels of black in it are enough to say that the letter
	// reaches down beside the comma, and then no level divides them. The test on the top also
	// keeps the search rectangle below from turning upside down.
	if( BlackInRect( s, newRect4( rect.left, top - Round( s.LineThickness() ), rect.right, top ) ) >= Px( 2 )
		|| top <= rect.top )
	{
		return rect;
	}
	const CImagePoint foot = s.At(
		tools->VectorExtremumInRect( newRect4( rect.left, rect.top, rect.right, top - 1 ), 90 ) );
	// The union of the full top side with one point gives a rectangle as wide as the character
	// that ends at the letter's lowest point, wherever that point lies from left to right.
	return RectUnion( rect.TopSide().Rect(), Rect( foot ) );
}

// Decides where the letter ends and the comma begins, and leaves the answer in the variables for
// the element patterns. Two separate contours are tried first, then a plain stroke at the bottom
// of the character, and failing both the whole character counts as the letter's region.
static void NativePatternC3025( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	const auto vars = s.Vars();
	CImageTools* const tools = s.Tools();
	// Both flags are cleared first because the function has several ways out and each of them sets
	// at most one flag. The stem's and the comma's setup read them whichever way was taken.
	vars.Set( 0, false );
	vars.Set( 1, false );
	const CContourPixel bottom = tools->ExtremumInRect( s.Frame(), 90 ), top = tools->ExtremumInRect( s.Frame(), -90 );
	CConnectedContour* const lower = tools->GetContour( bottom );
	// Stored before it is known whether the contour is a comma. The comma's setup reads it only if
	// one of the two flags was set.
	vars.Set( 2, lower );
	if( tools->NumberOfContours( s.LineThickness() ) == 2 && !sameContours( bottom, top ) && lower->IsDefined() ) {
		CConnectedContour* const upper = tools->GetContour( top );
		vars.Set( 3, upper );
		if( upper->IsDefined() && AreLetterAndComma( s, upper, lower ) ) {
			vars.Set( 0, true );
			vars.Set( 5, upper->Rect() );
			// Flag 1 stays false here, so the stem's setup does not ask for the stroke in variable
			// 4, which is not set on this path.
			return;
		}
	}
	if( CCalligraphLinearObject* const stroke = FindPlainStroke( s, lower ) ) {
		vars.Set( 1, true );
		vars.SetLinear( 4, stroke );
		vars.Set( 5, RegionAboveComma( s, lower ) );
	} else {
		vars.Set( 5, s.Rect() );
	}
}

// ---- The stem

// Along the way between the letter's left corners, if that runs down its left side.
static void LocalizeStem( const CSetupFrame& s, CImageRect letter, CCalligraphLinearObject* way )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect rect = s.Rect();
	const TDistance width = s.Width(), height = s.Height();
	// The way must start near the top, span more than half of the height, come close to the
	// letter's leftmost point and not be too wide. A way that fails any of these has probably
	// strayed through the arm or leg, and then only broad regions on the left are given: the upper
	// half for the head and the lower seven tenths of the letter for the foot.
	if( !( way->IsDefined() && LowerBy( way->SafeRect().top, rect.top ) < Part( 204, height )
		&& way->Height() > Part( 512, height )
		&& RighterBy( way->SafeRect().left, s.At( s.Tools()->VectorExtremumInRect( letter, 180 ) ) )
			< Part( 153, width )
		&& way->Width() < Part( 614, width ) ) )
	{
		generator->LocalizeStartByDirection( Region( s, 0, 0, 819, 512 ), 130, CFit( 512 ) );
		generator->LocalizeEndByDirection( RelativeRect( letter, 0, 307, 512, 1024 ), 130, CFit( 512 ) );
		return;
	}
	generator->LocalizeEndByDirection( newRect2( way->Last(), Part( 204, width ), Part( 204, height ) ), 135,
		CFit().Place( 90 ) );
	generator->LocalizeStartByDirection( newRect2( way->First(), Part( 409, width ), Part( 204, height ) ), -60,
		CFit().Place( -90 ) );
	// Cuts the way down to the stretch between its upper right and lower right extremes, which
	// drops hooks at either end. Comparing the source point with the upper extreme makes sure that
	// the stretch starts at the top. It is offered as the stem's middle only if it is also tall,
	// nearly straight and well to the left; otherwise the two end regions must do.
	CCalligraphLinearObject* const middle = way->GetPartBetween( way->Extremum( -45 ), way->Extremum( 45 ) );
	if( middle->SourcePointIndex() == way->FindExtremum( -45 )
		&& middle->Height() > Part( 512, SafeRectHeight( letter ) )
		&& TotalDeviationOf( middle ) < Part( 102, width )
		&& RighterBy( middle->SafeRect().left, rect.left ) < Part( 512, width )
		&& RighterBy( middle->SafeRect().right, rect.left ) < Part( 614, width ) )
	{
		generator->DefineLocalizationMiddleElement( middle );
	}
}

// Sets up the search for the stem. The letter's upper left and lower left corners are found first,
// and the way between them guides the generator. Without both corners the generator is cleaned up,
// though its limits are still set.
static void NativePatternC3026( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	// The comma's stroke is locked before the corners are searched, since the search skips locked
	// black. Otherwise a comma reaching into the letter's region could be taken for the foot of
	// the stem.
	if( vars.Flag( 1 ) ) {
		generator->AddImageLock( vars.Linear( 4 ) );
	}
	const CImageRect letter = vars.Rect( 5 );
	const TVectorImagePointIndex head = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( letter, -135 );
	const TVectorImagePointIndex foot = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( letter, 150 );
	if( head == NOT_FOUND || foot == NOT_FOUND ) {
		generator->CleanUp();
	} else {
		LocalizeStem( s, letter, s.Tools()->GetShortestWay( s.At( head ), s.At( foot ) ) );
	}
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	// Jumps are allowed only if the character is in two or more pieces. In a single piece the stem
	// has to be found without one.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) >= 2 ? Part( 358, s.Height() ) : 0 );
	generator->SetDirection( 100 );
	generator->SetMinHeight( Part( 204, s.Height() ) );
	generator->DirectionStopAtEnd( 90 );
}

// Rates the stem by itself. The generator's limits stand as statements of their own, so each is
// applied whatever the others give, whereas the tests joined by && stop at the first that fails.
// The stem may bend to one side: local linearity has to be good on the left or on the right, not
// on both. Its direction is centred near 90, which is straight down.
static void NativePatternC3027( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stem->Length();
	q.ForGenerator().AtMost( RighterBy( stem->Last(), rect.left ), 0, 768, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->First(), rect.left ), 0, 1024, q.Width() );
	q.ForGenerator().AtMost( LowerBy( stem->First(), rect.top ), 0, 1024, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 102, 337 );
	q.Test( stem->IsBareEnd( 0 ), 819 )
		&& q.Test( stem->LeftLinearity() < Part( 358, length ) )
		&& q.AtMost( stem->RightLinearity(), 153, 307, length )
		&& q.AtMost( LinearitySum( stem ), 204, 337 )
		&& q.Test( stem->LeftLocalLinearity( length ) < Part( 204, length )
			|| stem->RightLocalLinearity( length ) < Part( 204, length ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 45, 65, 135, 150 );
}

static void NativePatternC3028( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Starts the rectangle of found parts with the stem alone. Arm, leg, flick and serifs widen it
	// as they are accepted, and the comma is later placed against it, so the stem has to be rated
	// before them.
	q.Vars().Set( 6, q.Linear()->Rect() );
}

// ---- The arm

// It ends at the letter's upper right if that is well clear of the stem, and follows the way from the stem to there.
static void NativePatternC3029( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const CImageRect letter = s.Vars().Rect( 5 ), corner = Rect( SafeRectRightTop( stem->Rect() ) );
	const TVectorImagePointIndex extreme = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( letter, -60 );
	// Signed distances are negative to the right of the stem, which runs downwards. In a character
	// 100 wide the extreme point must lie about 20 or more to the right, and it must also be
	// clearly above the stem's centre. This keeps the stem's own head, or the leg, from being
	// taken for the tip of the arm.
	if( extreme != NOT_FOUND && stem->SignedDistanceToPoint( s.At( extreme ) ) < Part( -204, s.Width() )
		&& LowerBy( CentreOf( stem ), s.At( extreme ) ) > Part( 102, s.Height() ) )
	{
		const CImagePoint tip = s.At( extreme );
		// The stem's upper right corner is included so that an arm curling back towards the head
		// can still end inside the region.
		const CImageRect end = RectUnion( newRect3( tip, Part( 102, s.Height() ) ), corner );
		generator->LocalizeEndByChainEnd( end );
		generator->LocalizeEndByDirection( end, -45 );
		generator->LocalizeEndByDirection( end, -80 );
		CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( stem->Last(), tip );
		if( way->IsDefined() ) {
			// The way begins at the stem's foot, so what it shares with the stem comes first, and
			// the end of that stretch is where the arm branches off. The remainder serves as the
			// arm's middle only if the fork is below the very head and the way does not sink under
			// the fork by a line thickness, as it would if it went round through the leg.
			const CImagePoint fork = commonPart( way, stem )->Last();
			if( ProjectionPointToSegment( fork, stem->GetSegment() ) > Ratio( 102 )
				&& LowerBy( way->SafeRect().bottom, fork ) < s.LineThickness() )
			{
				generator->DefineLocalizationMiddleElement( way->GetEndPart( fork ) );
			}
		}
	} else {
		// With no clear tip the search is wider: the arm may start from chain ends along the upper
		// seven tenths of the stem, and end at a chain end in the letter's upper right quarter.
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 716 ), stem, CFit() );
		generator->LocalizeEndByChainEnd( RectUnion( RelativeRect( letter, 512, 0, 1024, 512 ), corner ),
			CFit().Place( -60 ) );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 409, LargerSide( s ) ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// Rates the arm by itself. Strictness is not asked of an arm that bends at least as much against
// its turning direction as along it, since such a shape is no clean arc; its two curvatures are
// limited separately instead. Both limits are taken relative to the extent along the tangent, so
// they do not depend on size.
static void NativePatternC3030( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	const TDistance length = arm->TotalLength();
	q.ForGenerator().AtLeast( length, 102, 307, q.Height() );
	q.AtMost( arm->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& ( ( arm->AntiCurvature() != 0 && arm->Curvature() <= arm->AntiCurvature() )
			|| q.AtMost( arm->TotalStrictness(), Part( 153, arm->Rect().DiagonalLength() ), Part( 256, length ) ) )
		&& q.AtMost( arm->AntiCurvature(), 337, 512, TangentExtent( arm ) )
		&& q.AtMost( arm->Curvature(), 614, 1024, TangentExtent( arm ) )
		&& q.ForGenerator().AtMost( LowerBy( arm->Last(), q.Rect().top ), 0, 819, q.Height() );
}

// The arm is clear of the stem and points away from it, or loops back to it, or leaves it once.
static bool RateArmAtStem( CQualityFrame& q )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// For a stem at 90, straight down, this gives 0, which points right. Taking it from the stem's
	// own angle keeps the tests valid for a slanted stem.
	const TDirection along = stem->Angle(), across = NormalizeAngle( along - 90 );
	if( !hasCommonPoints( stem, arm ) ) {
		// A pixel is added to both extents so that an arm lying exactly across the stem does not
		// leave a limit of zero.
		return q.AtLeast( arm->Extent( across ) + Px( 1 ), 102, 307, arm->Extent( along ) + Px( 1 ) );
	}
	// The arm's farthest point to the right of the stem is compared with its extent along the
	// stem, so an arm that only clings to the stem fails. The sign is turned because that side
	// counts as negative.
	const auto rateBulge = [&] {
		CCalligraphLinearObject* const common = commonPart( stem, arm );
		return q.AtLeast( -DistanceFromPointToLine( arm->Extremum( across ), stem->GetLine() ), 0, 307,
				arm->Extent( along ) )
			&& ( !common->IsDefined() || q.AtMost( common->TotalLength(), 153, 256, stem->Length(), 512 ) );
	};
	// An arm that ends on the stem forms a loop and may meet it twice. It has to come back to the
	// stem from the left of its own course or end exactly at the stem's head.
	if( stem->HasPoint( arm->Last() ) ) {
		return q.Test( numberOfIntersections( stem, arm ) <= 2 )
			&& rateBulge()
			&& q.Test( arm->IsTouchedByEndFromLeft( stem ) || arm->DestPointIndex() == stem->SourcePointIndex() )
			&& q.Constant( 675 );
	}
	// Any other touching arm meets the stem exactly once. It starts on the stem or slightly to the
	// left of it, and in the second case runs across it.
	return q.Test( numberOfIntersections( stem, arm ) == 1 )
		&& q.Test( stem->HasPoint( arm->First() ) || stem->SignedDistanceToPoint( arm->First() ) > 0 )
		&& rateBulge()
		&& q.Test( arm->IsTouchedByStartFromLeft( stem ) || arm->IsBareStart( 0 ) );
}

// The arm starts near the stem's middle and rises towards the level of its head.
static void NativePatternC3031( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint start = arm->First(), end = arm->Last();
	const TDistance height = stem->Height(), length = stem->Length(), sag = LowerBy( arm->Bottom(), start );
	// Measures the turn from the arm's direction to the stem's. An arm at -45 and a stem at 90
	// give 135, which is within the inner limits. A curved arm gets lower limits than a straight
	// one, because its tangent says less about where it points.
	const auto rateDirection = [&] {
		const bool isStraight = arm->LeftDimentionlessLinearity() <= Ratio( 102 );
		return q.Direction( AngleClockWise( TangentAngle( arm ), stem->Angle() ), isStraight ? 80 : 60,
			isStraight ? 100 : 75, 180, 210, 307, 307 );
	};
	CAny any;
	// The height is measured from the stem's middle upwards. On a stem 100 high the inner limits
	// reach from the foot, 50 below the middle, to about 33 above it, so a low start is tolerated
	// better than a high one. An end on the stem lowers the rating but must not stop the chain,
	// since a later step and RateArmAtStem treat such loops as a case of their own.
	q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), start ), -1024, -512, 337, 563, height )
		&& q.Test( !stem->HasPoint( end ), 768 )
		&& q.Test( !stem->HasPoint( start ), 921 )
		&& q.Take( any, any.AtMost( ProjectionPointToSegment( arm->Extremum( NormalizeAngle( stem->Angle() - 180 ) ),
				stem->GetSegment() ), 102, 768, 204 )
			|| any.AtMost( LowerBy( end, stem->First() ), 102, 614, height, 204 ) )
		&& ( arm->SourcePointIndex() == stem->DestPointIndex() ? q.Test( sag < q.LineThickness() )
			: q.AtMost( sag, 307, 512, max( arm->Width(), arm->Height() ) ) )
		&& q.InRange( arm->TotalLength(), 0, 337, 3072, 4096, length )
		&& ( stem->HasPoint( end )
			|| ( rateDirection() && q.InRange( RighterBy( end, stem->First() ), -614, 51, 2048, 3072, length ) ) )
		&& q.InRange( DistanceFromPointToLine( start, stem->GetLine() ), -768, -153, 102, 204, length, 51 )
		&& RateArmAtStem( q )
		&& q.Vars().Widen( 6, arm );
}

// ---- The leg

static void NativePatternC3032( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const auto arm = s.Arc( 2 );
	// The leg may branch from the lower part of the arm, from the lower part of the stem or from
	// the arm's start, so all three are offered and RateLegAtArm sorts them out afterwards.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( arm->Rect(), 0, 409, 1024, 1024 ), arm, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 409, 1024, 1024 ), stem, CFit() );
	generator->LocalizeStartByHypothesisStart( arm );
	const CImageRect letter = s.Vars().Rect( 5 );
	// If the character reaches below the letter's region, the comma is already set apart and the
	// leg may run down to the region's bottom. Otherwise the lowest tenth is left out here,
	// because the comma may lie there. The corner of the stem and the start of the arm then widen
	// the region to the left and upwards.
	const CImageRect end = RectUnion(
		RelativeRect( letter, 512, 819, 1024, s.Rect().bottom > letter.bottom ? 1024 : 921 ),
		Rect( SafeRectRightBottom( stem->Rect() ) ), Rect( arm->First() ) );
	generator->LocalizeEndByDirection( end, 60 );
	generator->LocalizeEndByDirection( end, 90 );
	generator->DirectionStopAtEnd( 0 );
	generator->SetClockwise();
	generator->SetStrictness( Part( 337, s.Height() ) );
	generator->SetMaxJump( Part( 307, LargerSide( s ) ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

// Rates the leg by itself. It may bulge to one side but not to both: at least one of its two
// linearities has to be small. White in it and bends against its direction are limited in
// proportion to its own size.
static void NativePatternC3033( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc();
	q.ForGenerator().AtMost( LowerBy( GetMiddlePoint( q.Rect().LeftSide(), 819 ), leg->Last() ), 0, 819, q.Height() );
	q.AtMost( leg->WhiteSegmentsLength(), 0, 512, leg->TotalLength(), 204 )
		&& q.AtMost( leg->AntiCurvature(), 337, 768, TangentExtent( leg ) )
		&& q.AtMost( leg->Curvature(), 512, 1536, TangentExtent( leg ), 307 )
		&& q.Test( leg->LeftDimentionlessLinearity() < Ratio( 153 )
			|| leg->RightDimentionlessLinearity() < Ratio( 153 ) );
}

// The leg starts on the arm, short of its tip, or near its start; and it turns away from it.
static bool RateLegAtArm( CQualityFrame& q, CImagePoint tip )
{
	const auto leg = q.Arc(), arm = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const CImagePoint start = leg->First();
	if( !hasCommonPoints( arm, leg ) ) {
		// Used below as the scale for how far the leg starts beneath the arm's start, which is why
		// it is tested to be positive before that comparison.
		const TDistance span = LowerBy( leg->Bottom(), arm->Top() );
		CAny any;
		// A leg that does not touch the arm must start close to the stem or close to the line on
		// which the arm lies; one of the two is enough.
		return q.Take( any, any.AtMost( -stem->SignedDistanceToPoint( start ), 256, 1024,
					SafeRectWidth( RectUnion( stem->Rect(), leg->Rect() ) ) )
				|| any.AtMost( DistanceFromPointToLine( start, SafeSegmentLine( arm->Tangent() ) ), 256, 512,
					arm->TotalLength() ) )
			&& q.Direction( AngleClockWise( TangentAngle( arm ), TangentAngle( leg ) ), -15, 0, 135, 175 )
			&& q.Test( span > 0 )
			&& q.AtMost( LowerBy( start, arm->First() ), 614, 1024, span )
			&& q.AtMost( DistanceBetweenPoints( arm->First(), start ), 409, 1228, stem->Length() );
	}
	// A leg that starts at the arm's last point would merely continue it, so it is refused.
	if( !( q.Test( arm->HasPoint( start ) ) && q.Test( arm->DestPointIndex() != leg->SourcePointIndex() ) ) ) {
		return false;
	}
	// Only the piece of the arm beyond the fork is compared with the leg, since the piece before
	// it belongs to both. A piece of one point or a closed circle has no usable direction, so both
	// are excluded before its tangent is taken.
	CCalligraphArc* const rest = arm->GetPartBetween( start, tip );
	return q.Test( !rest->HasOnlyOnePoint() )
		&& q.Test( !rest->IsCircle() )
		&& q.Direction( AngleClockWise( TangentAngle( rest ), TangentAngle( leg ) ), -10, 10, 150, 175 )
		&& q.AtLeast( rest->TotalLength(), 102, 614, arm->TotalLength(), 614 );
}

// A leg meets the stem only briefly, and near its own start.
static bool RateLegAtStem( CQualityFrame& q )
{
	const auto leg = q.Arc();
	const auto stem = q.Segment( 1 );
	if( !hasCommonPoints( stem, leg ) ) {
		return true;
	}
	CCalligraphLinearObject* const common = commonPart( stem, leg );
	// The shared stretch must be nearer to the leg's start than to its end by a quarter: if it
	// lies 30 from the start, it must lie more than 40 from the end. This refuses a leg whose end
	// runs back into the stem.
	return q.Test( numberOfIntersections( stem, leg ) <= 2 )
		&& q.Test( stem->HasPoint( leg->First() ) || stem->SignedDistanceToPoint( leg->First() ) > 0 )
		&& ( !common->IsDefined() || ( q.AtMost( common->TotalLength(), 204, 256, stem->Length(), 512 )
			&& q.Test( common->DistanceTo( leg->First() ) < Part( 768, common->DistanceTo( leg->Last() ) ) ) ) );
}

// Rates the leg against stem and arm. It starts around the stem's middle, ends around the level of
// the stem's foot or lower, and reaches to the right of it. The arm's tip is taken as its upper
// right extreme and not as its last point, so an arm that curls over is still measured at its
// corner. The leg widens the rectangle of found parts only when everything before that has passed.
static void NativePatternC3034( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), arm = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const CImagePoint start = leg->First(), end = leg->Last(), tip = arm->Extremum( -45 );
	q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), start ), -819, -307, 204, 512, stem->Height() )
		&& q.InRange( LowerBy( stem->Last(), end ), -1536, -1024, 307, 614, stem->Height() )
		&& q.AtMost( DistanceBetweenPoints( arm->First(), start ), 1536, 3072, DistanceBetweenPoints( tip, start ),
			614 )
		&& RateLegAtArm( q, tip )
		&& q.InRange( leg->TotalLength(), 102, 256, 1536, 2560, stem->Length() )
		&& q.Test( !arm->HasPoint( end ) )
		&& q.InRange( RighterBy( end, stem->Last() ), -337, 0, 2048, 3072, stem->Length() )
		&& q.InRange( leg->TotalLength(), 102, 204, 6144, 10240, arm->TotalLength(), 0, 512 )
		&& RateLegAtStem( q )
		&& q.Vars().Widen( 6, leg );
}

// ---- The flick

static void NativePatternC3035( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leg = s.Arc( 3 );
	generator->LocalizeStartByHypothesisEnd( leg );
	generator->LocalizeStartByHypothesisChainEnd( newRect3( leg->Last(), Part( 102, s.Height() ) ), leg, CFit( 512 ) );
	// A bare end has nothing attached to it. If it also lies at the bottom of the character, a
	// flick can only have branched off earlier, so the chain ends in the leg's lower half are
	// offered too.
	if( leg->IsBareEnd( 0 ) && LowerBy( s.Rect().bottom, leg->Last() ) < s.LineThickness() ) {
		generator->LocalizeStartByHypothesisChainEnd( leg->Rect().BottomHalf(), leg, CFit() );
	}
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( -45 );
	// The flick is optional, so a null hypothesis is allowed. The locks on stem, arm and leg keep
	// their black from being used again as a flick.
	generator->SetCanCreateNullHypothesis( true );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->AddImageLock( s.Arc( 2 ) );
	generator->AddImageLock( leg );
}

static void NativePatternC3036( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -90, -90, 15, 15 );
}

// The arm runs up and to the right, so its positive side is below and to the right of it, and
// there the flick must end. It has to start on the leg with less than a tenth of the character's
// height of leg left after it; otherwise it would be a branch and not an ending. Anything up to a
// line thickness long is not counted.
static void NativePatternC3037( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), stem = q.Segment( 1 );
	const auto arm = q.Arc( 2 ), leg = q.Arc( 3 );
	q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 614 ) ), flick->Last() ), -716, -716, 409, 409, stem->Height() )
		&& q.Test( arm->SignedDistanceToPoint( flick->Last() ) > 0 )
		&& q.Test( !hasCommonPoints( arm, flick ) )
		&& q.Test( flick->Length() < Part( 2560, leg->TotalLength() ) )
		&& q.Test( flick->Length() > q.LineThickness() )
		&& q.Test( leg->ContainsPoint( flick->SourcePointIndex() ) )
		&& q.Test( leg->GetEndPart( flick->First() )->TotalLength() < Part( 102, q.Height() ) )
		&& q.Test( leg->DestPointIndex() == flick->SourcePointIndex() || flick->IsTouchedByStartFromLeft( leg ) )
		&& q.Vars().Widen( 6, flick );
}

// The leg, with its flick if it has one, points away from the stem.
static void NativePatternC3038( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Linear();
	const auto leg = q.Arc( 3 );
	const auto stem = q.Segment( 1 );
	// Without a flick the leg's tangent is compared with the stem. With one, the line from the
	// leg's start to the flick's end is used, so that a flick can correct a steep leg or spoil a
	// good one. If those two points coincide the line has no direction, and nothing is rated.
	if( !flick.IsPresent() ) {
		q.Direction( AngleClockWise( TangentAngle( leg ), stem->Angle() ), -5, 10, 120, 135 );
	} else if( leg->SourcePointIndex() != flick->DestPointIndex() ) {
		q.Direction( AngleClockWise( SafeSegmentAngle( { leg->First(), flick->Last() } ), stem->Angle() ),
			0, 10, 120, 135 );
	}
}

// ---- Serifs

// A serif is the way to the stem from the leftmost free point beside it, between two levels. Its strictness is a part
// of the character's height, its greatest length of the stem's.
static void SetUpSerifOfStem( const CSetupFrame& s, int top, int bottom, CImagePoint stemEnd, int strictness,
	int maxLength )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The stem's angle plus 90 points left for a stem running down, so the search returns the
	// point farthest out on that side. The signed distance then confirms that it is really to the
	// left of the stem and not a point on it.
	const TVectorImagePointIndex tip = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked(
		newRect4( s.Rect().left, top, stem->SafeRect().right, bottom ), NormalizeAngle( stem->Angle() + 90 ) );
	CCalligraphLinearObject* const way = tip != NOT_FOUND && stem->SignedDistanceToPoint( s.At( tip ) ) > 0
		? s.Tools()->GetShortestWay( s.At( tip ), stemEnd ) : nullptr;
	if( way != nullptr && way->IsDefined() ) {
		// Only the way up to its first point on the stem is the serif; the rest already belongs to
		// the stem. Without a tip or a way the generator is cleaned up, and the null hypothesis
		// allowed below lets the character do without this serif.
		generator->DefineLocalizationMiddleElement( way->GetStartPart( commonPart( way, stem )->First() ) );
	} else {
		generator->CleanUp();
	}
	generator->SetMaxJump( 0 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( maxLength, stem->Height() ) );
}

// The serif at the head is sought from the stem's top down to its centre. The one at the foot
// takes over from the centre, so the two searches meet there.
static void NativePatternC3039( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const auto stem = s.Segment( 1 );
	SetUpSerifOfStem( s, stem->SafeRect().top, CentreOf( stem ).y, stem->First(), 153, 716 );
}

static void NativePatternC3040( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( TangentAngle( q.Arc() ), -120, -100, 60, 60 ) && q.Test( q.Arc()->IsBareStart( 0 ) );
}

// Rates the head's serif against the stem by where it joins. On a stem 100 long, joining within 25
// of the head needs no check of the angle, between 25 and 75 the serif must make a suitable angle
// with the stem, and from 75 on it is refused. It may touch the leg only by ending exactly where
// the leg starts.
static void NativePatternC3041( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Arc(), leg = q.Arc( 3 );
	const auto stem = q.Segment( 1 );
	const TDistance length = stem->Length(), fromHead = DistanceBetweenPoints( serif->Last(), stem->First() );
	q.AtMost( serif->TotalLength(), 512, 716, length, 512 )
		&& q.Test( fromHead < Part( 768, length ) )
		&& q.Test( stem->HasPoint( serif->Last() ) )
		&& q.Test( stem->SignedDistanceToPoint( serif->First() ) > 0 )
		&& ( fromHead < Part( 256, length ) || q.Direction(
			AngleClockWise( stem->Angle(), SafeSegmentAngle( { serif->First(), serif->Last() } ) ), 0, 0, 80, 80 ) )
		&& q.Test( !hasCommonPoints( serif, leg ) || serif->DestPointIndex() == leg->SourcePointIndex() )
		&& q.Vars().Widen( 6, serif );
}

// Unlike the serifs of the stem, this one is a segment sought downwards from the arm's end alone.
// It is optional as well.
static void NativePatternC3043( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Arc( 2 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3044( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.Direction( serif->Angle(), 10, 10, 140, 140 ) && q.Test( serif->IsBareEnd( Part( 1536, q.LineThickness() ) ) );
}

// The serif's end must be more than a line thickness away from the arm; a stroke that stays closer
// would only double the arm. Its length is judged by the character's height and not by the arm.
static void NativePatternC3045( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment();
	q.AtMost( serif->Length(), 153, 256, q.Height() )
		&& q.Test( q.Arc( 2 )->DistanceTo( serif->Last() ) > q.LineThickness() )
		&& q.Vars().Widen( 6, serif );
}

static void NativePatternC3046( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const auto stem = s.Segment( 1 );
	// Less strictness is granted than at the head, 51 against 153, but the serif may be slightly
	// longer.
	SetUpSerifOfStem( s, CentreOf( stem ).y, stem->SafeRect().bottom, stem->Last(), 51, 768 );
}

static void NativePatternC3047( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( TangentAngle( q.Arc() ), -30, -30, 150, 150 );
}

static void NativePatternC3048( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Arc(), upper = q.Arc( 5 );
	const auto stem = q.Segment( 1 );
	// The serif must end on the stem within about a fifth of its height from the foot. The serif
	// at the head is optional, so its presence is tested before its rectangle is read; if it is
	// there, this one must lie wholly below it.
	q.Test( serif->IsBareStart( 0 ) || stem->ContainsPoint( serif->SourcePointIndex() ) )
		&& q.AtMost( serif->TotalLength(), 512, 716, stem->Length(), 512 )
		&& q.Test( stem->ContainsPoint( serif->DestPointIndex() ) )
		&& q.Test( DistanceBetweenPoints( serif->Last(), stem->Last() ) < Part( 204, stem->Height() ) )
		&& q.Vars().Widen( 6, serif )
		&& q.Test( !upper.IsPresent() || serif->SafeRect().top > upper->SafeRect().bottom );
}

// ---- The comma

// The comma may have merged with the stem or the leg when their feet are uneven, one of them is well below the base
// line, and no black is left.
static bool MayLackComma( const CSetupFrame& s )
{
	// Heights grow downwards, so max picks the lower foot. The arm counts too, since it may reach
	// lower than the leg, and the flick is asked only if it is present.
	const auto flick = s.Segment( 4 );
	const int stemFoot = s.Segment( 1 )->Bottom().y;
	int rightFoot = max( s.Arc( 3 )->Bottom().y, s.Arc( 2 )->Bottom().y );
	if( flick.IsPresent() ) {
		rightFoot = max<int>( rightFoot, flick->Bottom().y );
	}
	const TDistance height = s.Height();
	// All three signs are needed. The unevenness and the depth below the base line show that one
	// foot runs on as a comma would, and the small remainder shows that no separate stroke is
	// waiting to be explained.
	return abs( LowerBy( stemFoot, rightFoot ) ) > Part( 204, height )
		&& LowerBy( max( stemFoot, rightFoot ), s.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine() )
			> Part( 102, height )
		&& blackRemainderInRect( s.Hypothesis( 4 ), s.Rect() ) < Part( 102, height );
}

// Sets up the search for the comma from its lower end upwards. Where the first pattern found a
// separate comma, its contour gives the end region; otherwise the bottom fifth of the character
// does, joined with the bottom of the letter's region.
static void NativePatternC3049( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	const auto flick = s.Segment( 4 );
	// Only here may the comma be left out. In all other cases no null hypothesis is allowed for
	// it.
	if( MayLackComma( s ) ) {
		generator->SetCanCreateNullHypothesis( true );
	}
	generator->SetDirection( 90 );
	const bool isApart = vars.Flag( 0 ) || vars.Flag( 1 );
	const CImageRect end = isApart ? vars.Contour( 2 )->Rect()
		: RectUnion( s.RelativeRect( 0, 819, 1024, 1024 ), vars.Rect( 5 ).BottomSide().Rect() );
	generator->LocalizeEndByChainEnd( end, CFit().Place( 90 ) );
	generator->LocalizeEndByDirection( end, 90, CFit().Place( 90 ) );
	generator->LocalizeStartByDirection(
		RectUnion( RelativeRect( vars.Rect( 6 ), 0, 409, 1024, 1024 ), s.Rect().BottomSide().Rect() ), -90 );
	const TDistance height = s.Height();
	generator->SetMaxHeight( Part( 819, height ) );
	// A comma set apart earlier was already tested to be larger than a line thickness, so a least
	// height is asked only of one that still has to be found in the letter.
	if( !isApart ) {
		generator->SetMinHeight( s.LineThickness() );
	}
	generator->SetLinearity( Part( 204, height ) );
	generator->SetMaxJump( Part( 102, height ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// The comma may share black with the leg, and RateCommaThroughLeg judges that case. With the
	// leg still locked such a comma could not be found.
	generator->RemoveImageLock( s.Arc( 3 ) );
	generator->DirectionStopAtStart( -10 );
	generator->BranchingStopAtStart();
	generator->SetEndIndent( Part( 102, height ) );
	generator->SetStartIndent( Part( 102, height ) );
	if( flick.IsPresent() ) {
		generator->AcceptSingleIntersections( flick, Part( 102, height ), 1 );
	}
}

// Rates the comma by itself: it runs downwards, is nearly straight with little white in it, and
// its top lies clearly below the top of the character, which refuses a stroke that is really the
// stem.
static void NativePatternC3050( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto comma = q.Segment();
	q.Direction( comma->Angle(), 15, 45, 160, 170 )
		&& q.AtMost( comma->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& q.AtMost( TotalDeviationOf( comma ), 153, 204, q.Height(), 307 )
		&& q.AtLeast( LowerBy( comma->SafeRect().top, q.Rect().top ), 204, 307, q.Height() );
}

// A comma that shares a stretch with the leg passes through it, sticks out, and makes an angle with it.
static bool RateCommaThroughLeg( CQualityFrame& q, CCalligraphLinearObject* common )
{
	if( !q.AtMost( TotalDeviationOf( common ), 51, 102, q.Width() ) ) {
		return false;
	}
	const auto comma = q.Segment();
	const auto leg = q.Arc( 3 );
	const CImagePoint joint = common->First();
	CCalligraphSegment* const before = comma->GetStartPart( joint );
	CCalligraphSegment* const after = comma->GetEndPart( common->Last() );
	// Counts the comma's length outside the shared stretch. This is what speaks for a comma, since
	// the stretch itself is explained by the leg already.
	const TDistance own = after->TotalLength() + before->TotalLength(), least = Part( 102, q.Height() );
	const bool hasFlick = q.Segment( 4 ).IsPresent();
	// A comma is doubtful if it passes close to the end of a leg without a flick, or has little
	// length of its own. It could then be just the leg's ending, so it must in addition reach
	// below the stem. After a flick, little length of its own is refused outright.
	const bool isFaint = ( comma->DistanceTo( leg->Last() ) < Part( 102, q.Width() ) && !hasFlick ) || own < least;
	if( !( q.Test( before->HasOnlyOnePoint() || before->IsTouchedByEndFromLeft( leg ) )
		&& q.Test( common->ContainsPoint( leg->DestPointIndex() ) || after->HasOnlyOnePoint()
			|| after->IsTouchedByStartFromRight( leg ) )
		&& ( !isFaint
			|| q.AtLeast( LowerBy( comma->SafeRect().bottom, q.Segment( 1 )->SafeRect().bottom ), 51, 153,
				q.Height() ) )
		&& ( !hasFlick || ( q.Test( own > least ) && q.Test( after->Length() >= q.LineThickness(), 512 ) ) )
		&& q.Test( DistanceBetweenPoints( leg->First(), joint ) > q.LineThickness() ) ) )
	{
		return false;
	}
	// If the leg first rises to a top and then comes down into the comma, the line from its start
	// would cut across the bend. The angle is then measured from the top, provided the shared
	// stretch lies after it and does not begin there.
	const bool isPastKnee = leg->First().y > leg->Top().y && leg->GetEndPart( leg->Top() )->ContainsObject( common )
		&& leg->TopExtremum() != common->SourcePointIndex();
	const TAngle turn =
		AngleClockWise( SafeSegmentAngle( { isPastKnee ? leg->Top() : leg->First(), joint } ), comma->Angle() );
	// When more than seven tenths of the comma are shared, little else tells the two apart, so a
	// larger angle is required.
	return common->TotalLength() > Part( 716, comma->TotalLength() ) ? q.Direction( turn, 25, 35, 130, 130 )
		: q.Direction( turn, 10, 25, 130, 130 );
}

// So does one that is joined to the end of the leg other than through the stem's foot.
static bool RateCommaAfterLeg( CQualityFrame& q, CCalligraphLinearObject* wayFromLeg )
{
	const auto stem = q.Segment( 1 );
	const auto leg = q.Arc( 3 );
	// Nothing is to be compared if the comma is not joined to the leg, or if the way between them
	// passes by the stem's foot; in both cases it does not continue the leg.
	if( !wayFromLeg->IsDefined() || wayFromLeg->DistanceTo( stem->Last() ) <= q.LineThickness() ) {
		return true;
	}
	CCalligraphLinearObject* const onStem = commonPart( leg, stem );
	// The leg may run along the stem at first. Its direction is taken from where it leaves the
	// stem, and the distance to its end is tested first so that the line is long enough to have a
	// reliable angle.
	const CImagePoint hip = onStem->IsDefined() ? onStem->Last() : leg->First();
	return q.Test( DistanceBetweenPoints( hip, leg->Last() ) > q.LineThickness() )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { hip, leg->Last() } ), q.Segment()->Angle() ),
			10, 25, 130, 130 );
}

// The comma hangs below the letter, the lower the nearer it starts to the stem's foot.
static void NativePatternC3051( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto comma = q.Segment(), stem = q.Segment( 1 ), flick = q.Segment( 4 );
	const auto leg = q.Arc( 3 );
	const CImagePoint start = comma->First(), end = comma->Last(), foot = stem->Last();
	const TDistance height = q.Height(), near = Part( 102, height ), thickness = q.LineThickness();
	CCalligraphLinearObject* const wayFromLeg = q.Tools()->GetShortestWay( leg->Last(), start );
	const bool isJoined = wayFromLeg->IsDefined() || q.Tools()->GetShortestWay( foot, start )->IsDefined();
	const TDistance fromFoot = DistanceBetweenPoints( start, foot ), depth = LowerBy( end, leg->SafeRect().bottom );
	// A comma joined to the letter has to be longer than a free one. The depth below the leg
	// depends on where the comma starts: with a height of 100 and a thickness of 5, a start 3 from
	// the foot falls under the limits 153 and 204, one at 7 under 102 and 153, and one at 30 under
	// -102 and 0, so it may even end slightly above the leg's bottom. The nearest case must be
	// tested first.
	if( !( ( isJoined ? q.AtLeast( comma->Length(), 102, 256, height ) : q.AtLeast( comma->Length(), 51, 153, height ) )
		&& ( fromFoot < thickness ? q.AtLeast( depth, 153, 204, height )
			: fromFoot < near ? q.AtLeast( depth, 102, 153, height ) : q.AtLeast( depth, -102, 0, height ) )
		&& q.InRange( RighterBy( start, SafeRectCenter( q.Vars().Rect( 6 ) ) ), -716, -409, 1228, 1536,
			SafeRectWidth( q.Vars().Rect( 6 ) ) ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const common = commonPart( comma, leg );
	( common->IsDefined() ? RateCommaThroughLeg( q, common ) : RateCommaAfterLeg( q, wayFromLeg ) )
		&& ( !hasCommonPoints( comma, stem ) || ( q.Test( stem->DistanceTo( start ) < thickness )
			&& q.AtMost( LowerBy( foot, start ), 102, 409, height )
			&& q.Test( LowerBy( end, foot ) > near )
			&& q.Direction( AngleClockWise( comma->Angle(), stem->Angle() ), 15, 45, 90, 90 ) ) )
		&& leg->DistanceTo( start ) > near && stem->DistanceTo( start ) > near
		&& ( !flick.IsPresent() || flick->DistanceTo( start ) > thickness )
		&& q.Test( comma->IsBareStart( Part( 204, height ) ), 256 );
}

// An arm whose tip is joined to the stem's head along the top makes a bowl.
static void NativePatternC3053( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc( 2 );
	if( arm->IsBareEnd( 0 ) ) {
		CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( arm->Last(), q.Segment( 1 )->First() );
		// The way from the tip to the stem's head is harmless if it comes down to the level of the
		// arm's centre or passes the arm's start, because then it merely goes back along the
		// letter. A way that stays above closes the top.
		q.Test( !way->IsDefined() || CentreOf( arm ).y <= way->Bottom().y || way->HasPoint( arm->First() ), 204 );
	}
	// The base line is put at the bottom of the found parts. The comma's rating does not widen
	// that rectangle, so the comma hangs below the line.
	q.PlaceLowerBaseLine( q.Vars().Rect( 6 ).bottom );
}

// Each element has three patterns in a row: one sets up its generator, one rates it alone and one
// rates it with the parts found before. Number 3038 comes in addition, after the flick, because
// the leg's direction can be judged only once the flick is known. Numbers 3042 and 3052 have no
// function here and refer to other patterns. A function must stay under the number in its name.
extern const CNativePatterns Patterns = {
	{ 3025, NativePatternC3025 }, { 3026, NativePatternC3026 }, { 3027, NativePatternC3027 },
	{ 3028, NativePatternC3028 }, { 3029, NativePatternC3029 }, { 3030, NativePatternC3030 },
	{ 3031, NativePatternC3031 }, { 3032, NativePatternC3032 }, { 3033, NativePatternC3033 },
	{ 3034, NativePatternC3034 }, { 3035, NativePatternC3035 }, { 3036, NativePatternC3036 },
	{ 3037, NativePatternC3037 }, { 3038, NativePatternC3038 }, { 3039, NativePatternC3039 },
	{ 3040, NativePatternC3040 }, { 3041, NativePatternC3041 }, { 3042, SameAs( 507 ) },
	{ 3043, NativePatternC3043 }, { 3044, NativePatternC3044 }, { 3045, NativePatternC3045 },
	{ 3046, NativePatternC3046 }, { 3047, NativePatternC3047 }, { 3048, NativePatternC3048 },
	{ 3049, NativePatternC3049 }, { 3050, NativePatternC3050 }, { 3051, NativePatternC3051 },
	{ 3052, SameAs( 69 ) }, { 3053, NativePatternC3053 } };

} // namespace Native::C3025_StemWithArmsOverComma
