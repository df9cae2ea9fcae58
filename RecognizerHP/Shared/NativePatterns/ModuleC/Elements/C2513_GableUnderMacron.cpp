// A gable under a macron. Sub-elements: 1 the macron, if it is found first; 2, 3 the left and the right leg; 4 the bar;
// 5, 6 serifs at the left and the right foot; 7 an arch between the heads; 8, 9 strokes of the pen that run into the
// right and the left foot; 10 the macron, if it is found late; 11 its hook.
// Variables: 0 the way along the top of the character, 1 the number of contours, 6 the macron.
#include "CharacterRegions.h"
#include "Macrons.h"
#include "SlantedLegs.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2513_GableUnderMacron {

// Reads the count that 2518 stores while it rates the left leg, so it is meaningful from then on.
// Ratio( 1024 ) is one, hence two contours are the least that give true. Bar and serifs use it to
// decide which ends may be joined.
static bool HasSeveralContours( const CElementFrame& f )
{
	return f.Vars().Number( 1 ) > Ratio( 1024 );
}

static void NativePatternC2513( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// This is the first of two chances for the macron. If it is found here, 2545 cleans up its own
	// late search; if not, the late search runs after the legs, the bar, the serifs and the arch.
	SetUpEarlyMacron( s, -150, 716, 0 );
}

static void NativePatternC2514( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateEndOfMacron( q ) && q.Direction( q.Segment()->Angle(), -60, -30, 30, 70, 0, 307 ) && RateLevelOfMacron( q );
}

// Publishes the macron in variable 6. The table gives this function to 2547 as well, so the early
// and the late macron end up in the same place, and the hook and the closing checks need not know
// which search succeeded.
static void NativePatternC2515( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, InCompound );
	q.Vars().SetSegment( 6, q.Segment() );
}

// The shortest way between the two extremes of what is still free. If nothing is, the search is over.
static CCalligraphLinearObject* FindFreeWay( const CSetupFrame& s, TDirection from, TDirection to )
{
	// Locked ink is passed over, so the way leads across what earlier elements have left. Both
	// indexes are checked before s.At turns them into points. A null result comes after the
	// clean-up, but a way that is returned may still be undefined, which IsTall checks.
	const TVectorImagePointIndex head = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), from );
	const TVectorImagePointIndex foot = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), to );
	if( head == NOT_FOUND || foot == NOT_FOUND ) {
		s.SegmentGenerator()->CleanUp();
		return nullptr;
	}
	return s.Tools()->GetShortestWay( s.At( head ), s.At( foot ) );
}

static bool IsTall( const CSetupFrame& s, CCalligraphLinearObject* way )
{
	// The test for a defined way comes first, so the height of an undefined one is not asked for.
	// In a box 120 high, the way must be more than 60 high to be taken for a leg.
	return way->IsDefined() && way->Height() > Part( 512, s.Height() );
}

static void LocalizeLegOn( const CSetupFrame& s, CCalligraphLinearObject* way )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The order matters: first everything is locked for localization, then the way is released.
	// The other way round, the way would be locked again with the rest.
	generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
	generator->RemoveImageLockForLocalizationOnly( way );
	generator->LocalizeMiddle( way->Rect() );
}

static void NativePatternC2516( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The way runs from the top to the lower left. A tall one is taken as the leg's place; a short
	// one says little, so fixed regions for the middle, the start and the end are used instead.
	// Nothing is localized when no free ink is left, though the common leg settings below are
	// still applied.
	if( CCalligraphLinearObject* const way = FindFreeWay( s, -100, 150 ) ) {
		if( IsTall( s, way ) ) {
			LocalizeLegOn( s, way );
		} else {
			generator->LocalizeMiddle( Region( s, 0, 256, 768, 768 ), CFit( 819 ) );
			generator->LocalizeStartByDirection( Band( s, 102, 512 ), -80 );
			generator->LocalizeEndByExtremum( Band( s, 614, 1024 ), 120, CFit().Place( 150 ).Course( 120 ) );
		}
	}
	SetLegSearch( s, 120 );
	generator->BranchingStopAtStart();
}

static void NativePatternC2517( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	// The foot of a left leg has to keep away from the right edge: in a box 100 wide, by more than
	// about 33. This cheap test comes before all other measures, so that a leg on the wrong side
	// is dropped at once.
	const TDistance fromRight = NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().RightSide() );
	if( !q.Test( fromRight > Part( 337, q.Width() ) ) ) {
		return;
	}
	const TDistance height = q.Height(), length = leg->Length();
	q.ForGenerator().AtLeast( fromRight, 337, 512, q.Width(), 307 );
	q.ForGenerator().AtMost( LowerBy( leg->SafeRect().top, q.Rect().top ), 102, 716, height );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, leg->SafeRect().bottom ), 0, 614, height, 307 );
	// Deviations to the left and to the right are added up, so a leg that sways both ways is
	// judged by the whole sway. The local measures repeat this over a window; the extra pixel
	// keeps the window from being empty, even if part of a very short leg rounds to nothing.
	q.Test( leg->Height() > Part( 307, height ) )
		&& q.ForGenerator().AtLeast( leg->Height(), 307, 614, height )
		&& q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 153, 307, length, 204 )
		&& q.AtMost( leg->LeftLocalLinearity( length + Px( 1 ) )
			+ leg->RightLocalLinearity( Part( 614, length ) + Px( 1 ) ), 153, 307, length, 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( leg->Angle(), 45, 70, 145, 170 );
}

static void NativePatternC2518( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The count is a side effect that later elements rely on: HasSeveralContours reads it for the
	// bar and for both serifs. It has to be stored ahead of the rating, so that it is there
	// whatever the outcome.
	q.Vars().Set( 1, CFixedNumber( q.Tools()->NumberOfContours( Px( 1 ) ) ) );
	q.AtMost( LowerBy( q.Rect().bottom, q.Segment()->SafeRect().bottom ), 102, 614, q.Height(), 614 );
}

static void NativePatternC2519( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	if( CCalligraphLinearObject* const way = FindFreeWay( s, -45, 45 ) ) {
		// Being tall is not enough for the right leg: the way must also pass close to the head of
		// the left leg, within about 10 in a box 100 high. Otherwise it may follow some other
		// stroke, and the fixed regions on the right are used.
		if( IsTall( s, way ) && way->DistanceTo( s.Segment( 2 )->First() ) < Part( 102, s.Height() ) ) {
			LocalizeLegOn( s, way );
		} else {
			generator->LocalizeMiddle( Region( s, 256, 204, 1024, 512 ), CFit( 614 ) );
			generator->LocalizeEndByExtremum( Region( s, 256, 512, 1024, 1024 ), 70, CFit().Place( 30 ).Course( 60 ) );
			generator->LocalizeStartByExtremum( Band( s, 102, 512 ), -70, CFit().Place( 30 ).Course( -70 ) );
		}
	}
	SetLegSearch( s, 60 );
	// The left leg's head is a natural limit: a right leg that grows upwards is stopped where the
	// left one starts, so that it does not run on past the apex.
	generator->StopAtStartByStartOfHypothesis( SegmentHypothesis( s, 2 ) );
}

static void NativePatternC2520( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const TDistance length = leg->Length();
	// The foot and the minimum length come first. The least length, above 153 parts of the height,
	// is half of the 307 that 2517 asks of the left leg's height: in a box 100 high, about 15
	// against 30.
	RateFootOfRightLeg( q )
		&& q.Test( length > Part( 153, q.Height() ) )
		&& q.ForGenerator().AtLeast( length, 204, 819, q.Height() )
		&& q.AtMost( leg->RightLinearity() + leg->LeftLinearity(), 204, 307, length, 204 )
		&& q.AtMost( leg->RightLocalLinearity( length + Px( 1 ) ) + leg->LeftLocalLinearity( Part( 614, length ) ),
			153, 307, length, 512 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( leg->Angle(), 10, 35, 130, 160 );
}

static void NativePatternC2521( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 2 );
	const CImagePoint middle = right->GetMiddlePoint( Ratio( 512 ) ), leftMiddle = left->GetMiddlePoint( Ratio( 512 ) );
	// Neither foot may lie on the other leg, and the legs may not have changed sides. The side is
	// read from the lower middle, as legs that meet at the top are further apart lower down.
	// Failing this, the angle between them would say nothing about a gable.
	if( !( q.Test( !left->HasPoint( right->Last() ) )
		&& q.Test( !right->HasPoint( left->Last() ) )
		&& q.Test( middle.y > leftMiddle.y ? left->SignedDistanceToPoint( middle ) < 0
			: right->SignedDistanceToPoint( leftMiddle ) > 0 ) ) )
	{
		return;
	}
	// Measured clockwise from the right leg to the left: 60 and 120 give an opening of 60.
	// Touching legs need an opening within bounds on both sides; for legs apart only a lower limit
	// is set, together with heads closer than the taller leg's height.
	const TAngle opening = AngleClockWise( right->Angle(), left->Angle() );
	const TDistance height = max( left->Height(), right->Height() );
	( hasCommonPoints( left, right )
		? q.Test( left->HasPoint( right->First() ) || right->HasPoint( left->First() ) )
			&& q.Direction( opening, -5, 10, 150, 170 )
		: q.Test( DistanceBetweenPoints( left->First(), right->First() ) < height )
			&& q.Test( IsAngleMore( opening, -20 ) ) )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 819, left->Height(), 512 )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() )
		&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 204, 614, height, 512 )
		&& q.InRange( left->Length(), 307, 614, 2048, 4096, right->Length(), 512, 512 );
}

// ---- The bar ----

static void NativePatternC2522( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 2 ), right = s.Segment( 3 );
	generator->LocalizeMiddle( Region( s, 204, 204, 921, 921 ) );
	generator->LocalizeEndByChainEnd( Region( s, 204, 0, 1024, 1024 ) );
	SetBarAcrossLegs( s, left, right, s.Height() );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	// The bar is given room to stop short of its end only if the character has several contours.
	if( HasSeveralContours( s ) ) {
		generator->SetEndIndent( Part( 51, s.Height() ) );
	}
	// The bar has to get across both legs, whose ink is already taken, hence the permission to
	// jump there. It may also be missing altogether; 2525 then requires legs that meet.
	generator->AllowBlockedJump( left, true );
	generator->AllowBlockedJump( right, true );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2523( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.ForGenerator().AtLeast( bar->Width(), 51, 614, q.Width() );
	// The two sides are tested separately, so a bar 50 long may deviate by nearly 15 to the left
	// and as much to the right. 2524 later rates the sum of both.
	q.Test( bar->LeftLinearity() < Part( 307, bar->Length() ) )
		&& q.Test( bar->RightLinearity() < Part( 307, bar->Length() ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 204, 512, bar->Length(), 204 )
		&& q.Direction( bar->Angle(), -60, -35, 50, 80 );
}

static void NativePatternC2524( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 2 ), right = q.Segment( 3 );
	// For legs drawn downwards, a positive distance is on the left and a negative one on the
	// right. So startToRight >= 0 keeps the bar's start from passing the right leg, and endToLeft
	// <= 0 keeps its end from falling short of the left leg.
	const TDistance startToLeft = left->SignedDistanceToPoint( bar->First() );
	const TDistance startToRight = right->SignedDistanceToPoint( bar->First() );
	const TDistance endToLeft = left->SignedDistanceToPoint( bar->Last() );
	const TDistance endToRight = right->SignedDistanceToPoint( bar->Last() );
	const TDistance bend = bar->LeftLinearity() + bar->RightLinearity();
	CAny any;
	if( !( q.Take( any, any.AtMost( bend, 153, 337, max( abs( startToRight ), abs( endToLeft ), bar->Length() ), 204 )
			|| any.Test( bend < 2 * q.LineThickness() ) )
		&& q.Test( !bar->HasPoint( left->First() ) )
		&& q.Test( !bar->HasPoint( right->First() ) ) ) )
	{
		return;
	}

	// Takes the largest of three estimates of how far the legs spread. The second is an absolute
	// value, so the result is not negative. A spread of zero gives nothing to scale by, and the
	// bar is then rated by RateBarOfCrossedLegs.
	const TDistance spread = max( RighterBy( right->Right(), left->Left() ),
		abs( DistanceFromPointToLine( right->Last(), left->GetLine() ) ),
		DistanceFromPointToLine( left->Last(), right->GetLine() ) );
	const TDistance height = min( right->Height(), left->Height() );
	const CImagePoint middle = bar->GetMiddlePoint( Ratio( 512 ) );
	// The reference for the bar's level depends on the apex. Legs that meet are measured from the
	// higher head, legs apart from the lower one. With heads at 10 and 20 and the middle of the
	// bar at 40, the distance is 30 in the first case and 20 in the second. The joints are rated
	// only once all this holds.
	if( q.Test( startToRight >= 0 ) && q.Test( endToLeft <= 0 )
		&& q.Test( startToRight != 0, 675 ) && q.Test( endToLeft != 0, 675 )
		&& ( spread <= 0 ? RateBarOfCrossedLegs( q, left, right )
			: q.InRange( startToLeft, -768, -409, 1024, 1536, spread, 0, 512 )
				&& q.AtMost( bar->Length(), 2048, 4096, spread, 512 )
				&& q.InRange( endToRight, -2048, -1024, 358, 716, spread ) )
		&& q.Test( bar->Length() > Part( 76, q.Width() ) )
		&& ( hasCommonPoints( left, right )
			? q.AtLeast( LowerBy( middle, min( right->First().y, left->First().y ) ), 102, 256, height, 307 )
			: q.AtLeast( LowerBy( middle, max( right->First().y, left->First().y ) ), 0, 204, height, 307 ) ) )
	{
		RateJointsOfBar( q, left, right, 2 * q.LineThickness() );
	}
}

// Only legs that meet can do without a bar.
static void NativePatternC2525( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// This is the counterpart of 2524, which measures a bar that exists; here a present bar is
	// passed over and its absence is rated.
	if( !q.Segment().IsPresent() ) {
		q.Constant( 512 ) && q.Test( hasCommonPoints( q.Segment( 2 ), q.Segment( 3 ) ) );
	}
}

// ---- The serifs at the feet ----

static void NativePatternC2526( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 2 ), bar = s.Segment( 4 );
	// The window around the foot grows with the leg: about 20 for a leg 100 long. The serif is
	// localized by its end, as it runs into the left foot.
	const TDistance reach = Part( 204, left->Length() );
	generator->LocalizeEndByHypothesisEnd( left );
	generator->LocalizeEndByChainEnd( RectAround( left->Last(), reach, reach ) );
	// In a character with several contours, the serif may also run into the start of the bar,
	// provided that the bar is there and its start is not free. A missing foot of the leg can thus
	// be made up for by a stroke that leads to the bar.
	if( HasSeveralContours( s ) && bar.IsPresent() && !bar->IsBareStart( 0 ) ) {
		generator->LocalizeEndByHypothesisStart( bar );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetMinLength( s.LineThickness() );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2527( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfFootSerif( q, 256, 819 );
}

static void NativePatternC2528( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Arc();
	const auto leg = q.Segment( 2 ), bar = q.Segment( 4 );
	// The serif must reach into the lower half of the box and end up more than one line below the
	// bar's start; otherwise it would be part of the bar. In the last argument, the presence of
	// the bar is checked before IsRestOfLeftLeg is given it.
	q.Test( LowerBy( q.Rect().bottom, serif->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( !bar.IsPresent() || LowerBy( serif->Bottom(), bar->First() ) > q.LineThickness() )
		&& RateFootSerifAgainstLeg( q, leg, serif->First() )
		&& RateSerifOfLeftLeg( q, leg, bar,
			bar.IsPresent() && HasSeveralContours( q ) && IsRestOfLeftLeg( serif, leg, bar ) );
}

static void NativePatternC2529( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 4 );
	// Also concerns the case without a serif: the leg itself then has to reach at least down to
	// the start of the bar, as y grows downwards. With a serif or without a bar there is nothing
	// to demand.
	q.Test( q.Arc().IsPresent() || !bar.IsPresent() || q.Segment( 2 )->Last().y >= bar->First().y );
}

static void NativePatternC2530( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto right = s.Segment( 3 ), bar = s.Segment( 4 );
	// The window is uneven: about 20 on one pair of sides and 25 on the other, for a leg 100 long.
	// This serif is localized by its start, since it leaves the right foot, whereas the left one
	// arrives at its foot.
	const TDistance before = Part( 204, right->Length() ), beyond = Part( 256, right->Length() );
	generator->LocalizeStartByHypothesisEnd( right );
	generator->LocalizeStartByChainEnd( RectAround( right->Last(), before, before, beyond, beyond ) );
	if( HasSeveralContours( s ) && bar.IsPresent() && !bar->IsBareEnd( 0 ) ) {
		generator->LocalizeStartByHypothesisEnd( bar );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// No gaps are bridged here, unlike in the search for the left serif, which may jump across a
	// fifth of the height.
	generator->SetMaxJump( 0 );
	generator->IgnoreCircle();
	generator->SetMinLength( s.LineThickness() );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2531( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfFootSerif( q, 204, 512 );
}

static void NativePatternC2532( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Arc();
	const auto leg = q.Segment( 3 ), bar = q.Segment( 4 );
	// A serif may end on the leg only if it also starts exactly at the leg's foot. An end on the
	// leg with a start elsewhere would mean that the serif retraces the leg.
	const bool startsAtFoot = leg->DestPointIndex() == serif->SourcePointIndex();
	q.Test( LowerBy( q.Rect().bottom, serif->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( !bar.IsPresent() || ( LowerBy( serif->Bottom(), bar->Last() ) > q.LineThickness()
			&& serif->DestPointIndex() != bar->DestPointIndex() ) )
		&& RateFootSerifAgainstLeg( q, leg, serif->Last() )
		&& q.Test( !leg->HasPoint( serif->Last() ) || startsAtFoot )
		&& RateSerifOfRightLeg( q, leg, bar,
			bar.IsPresent() && HasSeveralContours( q ) && IsRestOfRightLeg( serif, leg, bar ) );
}

// With or without the right serif: the feet are below the bar, and level.
static void NativePatternC2533( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto rightSerif = q.Arc(), leftSerif = q.Arc( 5 );
	const auto left = q.Segment( 2 ), right = q.Segment( 3 ), bar = q.Segment( 4 );
	if( !q.Test( rightSerif.IsPresent() || !bar.IsPresent() || right->Last().y >= bar->Last().y ) ) {
		return;
	}

	CImageTools* const tools = q.Tools();
	const TDistance line = q.LineThickness();
	// The underside is the outline from its lower right extreme to its lower left one. Its white
	// hill, the hollow between the feet, shows whether the outline really parts there.
	CSingleContourPart* const underside = tools->GetContourPart( tools->ExtremumInRect( q.Frame().RightHalf(), 60 ),
		tools->ExtremumInRect( q.Frame().LeftHalf(), 120 ) );
	// Where the outline parts between the feet, a leg without a serif may reach further than its skeleton.
	const auto findFoot = [&]( const CSegmentRef& leg, const CArcRef& serif, bool isLeft ) {
		// The outline is consulted only for a leg without a serif, when there is a bar and the
		// hollow is at least one line high. In all other cases the foot comes from FootWithSerif.
		if( !serif.IsPresent() && underside->IsDefined() && underside->WhiteHillHeight( -90 ) >= line
			&& bar.IsPresent() )
		{
			// Follows the leg's own direction from its last point to where black turns white. The
			// tip replaces the foot if it is lower by more than three quarters of a line (over 6
			// for a line of 8) and the leg already reaches down to the bar.
			const CContourPixel tip = tools->FindContourPixelFromBlackToWhite( CImageLine( leg->Last(),
				leg->Angle() ) );
			if( tip.IsDefined() && LowerBy( tip, leg->Last() ) > Part( 768, line )
				&& leg->Last().y >= ( isLeft ? bar->First() : bar->Last() ).y )
			{
				return tip.Point();
			}
		}
		return FootWithSerif( leg, serif );
	};
	// Both feet are settled before the chain, since each is compared with the other. Of the two
	// level tests, the one whose foot is higher gets a negative value and thus passes, while the
	// other does the limiting: for a left leg 100 high, its bounds are about 30 and 60.
	const CImagePoint leftFoot = findFoot( left, leftSerif, true ), rightFoot = findFoot( right, rightSerif, false );
	( !bar.IsPresent() || ( q.AtLeast( LowerBy( bar->First(), left->First() ), 0, 256, left->Height() )
			&& RateFootBelowBar( q, left, leftSerif, leftFoot, bar->First(), 563 )
			&& RateFootBelowBar( q, right, rightSerif, rightFoot, bar->Last(), 512 ) ) )
		&& q.AtMost( LowerBy( leftFoot, rightFoot ), 307, 614, LowerBy( leftFoot, left->First() ) )
		&& q.AtMost( LowerBy( rightFoot, leftFoot ), 307, 614, LowerBy( rightFoot, right->First() ), 512 )
		&& q.Test( leftSerif.IsPresent() || left->IsBareEnd( Part( 256, q.Width() ) ), 665 );
}

// ---- The arch ----

static void NativePatternC2534( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arch goes from head to head. Its start may be the left leg's head itself or a chain end
	// near it, while its end is tied to the head of the right leg.
	generator->LocalizeStartByHypothesisStart( s.Segment( 2 ) );
	generator->LocalizeStartByChainEnd( AroundHeadOfLeg( s.Segment( 2 ) ) );
	generator->LocalizeEndByHypothesisStart( s.Segment( 3 ) );
	SetArchSearch( s );
}

static void NativePatternC2536( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 2 ), right = q.Segment( 3 );
	// All helpers are given both legs, because the arch is judged by the gap that it closes.
	// Whether it runs from left to right is checked last, after its place and tilt have been
	// accepted.
	RateArchAcrossGap( q, left, right, 0, 409 )
		&& RateArchAmidHeads( q, left, right, 512, 665 )
		&& q.Direction( TiltOfArch( q, left, right ), -45, -45, 80, 100, 0, 512 )
		&& RateArchFromLeftToRight( q, left, right );
}

// The heads may be further apart when an arch joins them.
static void NativePatternC2537( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 2 ), right = q.Segment( 3 );
	const bool legsMeet = hasCommonPoints( left, right );
	const TDistance height = max( right->Height(), left->Height() );
	// Three cases arise. With an arch, one head has to be nearer to the other leg than the taller
	// leg's height. Without one, legs apart face stricter bounds: about 20 and 50 for a height of
	// 100. Legs that meet without an arch were fully rated in 2521 and get nothing more here.
	if( q.Arc().IsPresent() ) {
		q.Test( right->DistanceTo( left->First() ) < height || left->DistanceTo( right->First() ) < height )
			&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -20, -10, 150, 170 );
	} else if( !legsMeet ) {
		CAny any;
		q.Take( any, any.AtMost( right->DistanceTo( left->First() ), 204, 512, height )
				|| any.AtMost( left->DistanceTo( right->First() ), 204, 512, height ) )
			&& q.AtMost( DistanceBetweenPoints( left->First(), right->First() ), 204, 512, height, 307 )
			&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), 0, 10, 150, 170, 512, 0 );
	}
}

// ---- Strokes between the feet and the bar ----

static void NativePatternC2538( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 2 ), right = s.Segment( 3 );
	// A right serif already explains the foot, and without a bar the stroke has nothing to come
	// from, so the search is given up. The null hypothesis allowed below lets the recognition go
	// on without the stroke.
	if( !s.Segment( 4 ).IsPresent() || s.Arc( 6 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByHypothesisEnd( right );
	const TDistance height = right->Height();
	generator->LocalizeEndByChainEnd( RectAround( right->Last(), Part( 256, height ), Part( 358, height ),
		Part( 204, height ), Part( 102, height ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetDirection( 60 );
	// On its way to the right foot the stroke may have to cross the left leg, so a single crossing
	// of limited length is tolerated.
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2540( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 2 ), right = q.Segment( 3 ), bar = q.Segment( 4 );
	// Repeats as ratings the conditions under which 2538 cleans up, and adds the length. The bar
	// must be known to be present before its length and its ends are used below.
	if( !( q.Test( bar.IsPresent() )
		&& q.Test( !q.Arc( 6 ).IsPresent() )
		&& q.InRange( stroke->Length(), 102, 204, 1792, 3072, bar->Length() ) ) )
	{
		return;
	}

	const CImagePoint start = stroke->First();
	const bool startsOnLeg = left->HasPoint( start ), bothOnLeg = startsOnLeg && hasCommonPoints( left, bar );
	// Consulted only when the stroke starts on the left leg while the bar does not touch that leg.
	// It looks from the start towards the bar: either there is no ink on the way, or the first ink
	// lies close to the bar's start, within about 20 for a bar 60 long.
	const auto hasInkNearBar = [&] {
		const CContourPixel ink = q.Tools()->FindContourPixelFromWhiteToBlack(
			CImageLine( start, SafeSegmentAngle( { start, bar->First() } ) ) );
		return !ink.IsDefined() || DistanceBetweenPoints( bar->First(), ink.Point() ) < Part( 337, bar->Length() );
	};
	q.Test( bothOnLeg ? bar->DistanceTo( start ) < Part( 307, bar->Length() )
		: !bar->HasPoint( start ) || DistanceBetweenPoints( bar->First(), start ) < Part( 614, bar->Length() ) )
		&& q.Test( !startsOnLeg || bothOnLeg || hasInkNearBar() )
		&& q.Test( DistanceBetweenPoints( right->Last(), stroke->Last() ) < Part( 337, right->Height() ) )
		&& q.Test( hasCommonPoints( stroke, left ) || hasCommonPoints( stroke, bar ) )
		&& q.Test( left->DestPointIndex() != stroke->SourcePointIndex() )
		&& q.Test( !hasCommonPoints( left, stroke ) || !stroke->HasPoint( left->Last() ) );
}

// Without the stroke, the ends that it would join should be free.
static void NativePatternC2541( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 4 );
	// A stroke that exists was rated in 2540. The two tests are independent of each other: the
	// start of the bar may be explained by the left leg, and the right foot by a serif.
	if( !q.Segment().IsPresent() ) {
		q.Test( !bar.IsPresent() || hasCommonPoints( q.Segment( 2 ), bar )
			|| bar->IsBareStart( Part( 1536, q.LineThickness() ) ), 665 );
		q.Test( q.Arc( 6 ).IsPresent() || q.Segment( 3 )->IsBareEnd( Part( 204, q.Width() ) ), 870 );
	}
}

static void NativePatternC2542( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 2 );
	// The conditions mirror those of 2538: this time it is the left serif that makes the stroke
	// needless.
	if( s.Arc( 5 ).IsPresent() || !s.Segment( 4 ).IsPresent() ) {
		generator->CleanUp();
	}
	// The window is generous upwards and downwards, three quarters of the leg's height, and
	// follows the leg's width sideways. A leg 40 wide and 100 high gives 50, 75, 40 and 75.
	const TDistance reach = Part( 768, left->Height() );
	generator->LocalizeEndByChainEnd(
		RectAround( left->Last(), Part( 1280, left->Width() ), reach, left->Width(), reach ) );
	generator->LocalizeEndByHypothesisEnd( left );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2544( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 2 );
	const auto arch = q.Arc( 7 );
	// With an arch, the left leg may have lost its upper part to it, so the arch's height is added
	// to the scale. A leg of 80 and an arch of 20 allow nearly 85 between the two ends, the leg
	// alone nearly 68.
	q.Test( q.Segment( 4 ).IsPresent() )
		&& q.Test( stroke->IsTouchedByEndFromRight( left ) )
		&& q.Test( DistanceBetweenPoints( left->Last(), stroke->Last() )
			< Part( 870, arch.IsPresent() ? left->Length() + arch->Height() : left->Length() ) )
		&& q.AtMost( left->DistanceTo( stroke->First() ), 204, 512, left->Length(), 256 )
		&& q.Direction( AngleClockWise( stroke->Angle(), left->Angle() ), 0, 0, 30, 45 );
}

// ---- The macron, after the letter ----

// It may run over the arch, and over the legs above the places where they join it or each other.
static void UnlockApex( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 2 ), right = s.Segment( 3 );
	const auto arch = s.Arc( 7 );
	// Releases a leg from its head to the first point of the joint and leaves the rest locked. An
	// undefined joint releases nothing, so legs that do not meet stay locked unless the arch joins
	// them.
	const auto unlockAbove = [&]( const CSegmentRef& leg, CCalligraphLinearObject* joint ) {
		if( joint->IsDefined() ) {
			generator->RemoveImageLock( leg->GetStartPart( joint->First() ) );
		}
	};
	CCalligraphLinearObject* const apex = commonPart( left, right );
	unlockAbove( left, apex );
	unlockAbove( right, apex );
	if( arch.IsPresent() ) {
		generator->RemoveImageLock( arch );
		unlockAbove( left, commonPart( left, arch ) );
		unlockAbove( right, commonPart( right, arch ) );
	}
}

static void NativePatternC2545( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// An early macron makes this search needless: it is cleaned up, and an empty result is
	// permitted. That permission is given in this branch, not in general.
	if( s.Segment( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	const auto way = s.Vars().Linear( 0 );
	// A way along the top that is wide (over about 70 in a box 100 wide) and flat is probably the
	// macron itself, so the search is confined to it. Otherwise the macron may be merged with the
	// letter, and the apex has to be unlocked to let it pass.
	if( way->IsDefined() && way->Width() > Part( 716, s.Width() ) && IsFlatAtTop( s, way ) ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		LocalizeMacronAtTop( s );
		UnlockApex( s );
	}
	SetLateMacronSearch( s );
}

static void NativePatternC2546( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto macron = q.Segment();
	// The width is measured twice against different upper bounds: for the generator up to the full
	// width of the character, for the quality up to two fifths. A longer macron is thus still
	// preferred where the quality no longer distinguishes.
	q.ForGenerator().AtLeast( macron->Width(), 102, 1024, q.Width() );
	RateEndOfMacron( q )
		&& q.Direction( macron->Angle(), -60, -30, 30, 70, 0, 307 )
		&& q.AtLeast( macron->Width(), 102, 409, q.Width() )
		&& RateLevelOfMacron( q );
}

static bool RateMacronOverArch( CQualityFrame& q, CCalligraphSegment* macron, const CArcRef& arch )
{
	// A distance that is not negative means on the macron or below it, as the macron is drawn from
	// left to right. Both ends of the arch have to satisfy this before their common part is
	// considered.
	if( !( q.Test( macron->SignedDistanceToPoint( arch->First() ) >= 0 )
		&& q.Test( macron->SignedDistanceToPoint( arch->Last() ) >= 0 ) ) )
	{
		return false;
	}
	CCalligraphLinearObject* const common = commonPart( macron, arch );
	// No common part is fine. If there is one, the macron must be wider than it by over a tenth of
	// the character's width, since a macron that coincides with the arch would be no stroke of its
	// own.
	return !common->IsDefined() || ( q.Test( macron->Width() - common->Width() > Part( 102, q.Width() ) )
		&& q.AtMost( common->TotalLength(), 204, 512, macron->TotalLength() )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( common->First(), macron->GetSegment() ), 102, 307,
			macron->Length() ) );
}

// The macron, whenever it was found, lies above the letter.
static void NativePatternC2548( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The macron is read from variable 6, because the current element may be empty when it was
	// found early. A leg that touches it may do so only with its head on the macron, so that the
	// macron does not cut through the leg.
	const auto macron = q.Vars().Segment( 6 ), left = q.Segment( 2 ), right = q.Segment( 3 );
	const auto misses = [&]( const CArcRef& serif ) { return !serif.IsPresent() || !hasCommonPoints( macron, serif ); };
	( !q.Arc( 7 ).IsPresent() || RateMacronOverArch( q, macron, q.Arc( 7 ) ) )
		&& q.Test( misses( q.Arc( 5 ) ) && misses( q.Arc( 6 ) ) )
		&& q.AtLeast( macron->SignedDistanceToPoint( left->First() ), 0, 0, q.Height() )
		&& q.Test( !hasCommonPoints( left, macron ) || macron->ContainsPoint( left->SourcePointIndex() ) )
		&& q.AtLeast( macron->SignedDistanceToPoint( right->First() ), 0, 0, q.Height() )
		&& ( !hasCommonPoints( right, macron ) || ( q.Test( macron->ContainsPoint( right->SourcePointIndex() ) )
			&& q.AtMost( commonPart( macron, right )->TotalLength(), 102, 153, q.Width() ) ) )
		&& q.AtMost( ProjectionPointToSegment( left->First(), macron->GetSegment() ), 819, 1536, 307 );
}

static void NativePatternC2549( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto macron = s.Vars().Segment( 6 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 358, s.Height() ) );
	generator->SetDirection( 30 );
	generator->SetLinearity( Part( 102, s.Width() ) );
	// The hook hangs on the macron, so without one there is no place to look. It may also be
	// absent beside a macron, and is kept short: at most about 35 in a box 100 high.
	if( macron->IsDefined() ) {
		LocalizeHookOfMacron( s, macron );
	} else {
		generator->CleanUp();
	}
	generator->SetRelativeLinearity( Ratio( 512 ) );
}

static void NativePatternC2550( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The outer and the inner bounds coincide, so there is no intermediate zone between an
	// accepted direction and a bad one.
	q.Direction( q.Segment()->Angle(), 0, 0, 120, 120 );
}

static void NativePatternC2551( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Segment(), left = q.Segment( 2 ), bar = q.Segment( 4 );
	const auto arch = q.Arc( 7 );
	// The hook may touch the left leg in one way only, with its end exactly at the leg's head.
	// Contact with the right leg, the bar or the arch is refused, as the hook would then be part
	// of the letter.
	RateHookUnderMacron( q, q.Vars().Segment( 6 ), 256 )
		&& q.Test( !hasCommonPoints( hook, left ) || left->SourcePointIndex() == hook->DestPointIndex() )
		&& q.Test( !hasCommonPoints( hook, q.Segment( 3 ) ) )
		&& q.Test( !bar.IsPresent() || !hasCommonPoints( hook, bar ) )
		&& q.Test( !arch.IsPresent() || !hasCommonPoints( hook, arch ) );
}

// The hook is passed in because it is the current element in 2552 but sub-element 11 in 2553. It
// counts as a link: a macron that does not touch the letter is still attached if its hook reaches
// the left leg.
static bool IsMacronAttached( const CQualityFrame& q, const CSegmentRef& hook )
{
	const auto macron = q.Vars().Segment( 6 ), left = q.Segment( 2 );
	const auto arch = q.Arc( 7 );
	return hasCommonPoints( macron, left ) || hasCommonPoints( macron, q.Segment( 3 ) )
		|| ( arch.IsPresent() && hasCommonPoints( macron, arch ) )
		|| ( hook.IsPresent() && hasCommonPoints( hook, left ) );
}

// A macron that touches the letter juts out beyond its heads.
static void NativePatternC2552( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto macron = q.Vars().Segment( 6 ), left = q.Segment( 2 ), right = q.Segment( 3 );
	if( !macron->IsDefined() ) {
		return;
	}
	RateStartOfMacron( q, macron, left );
	// The sum is signed, so a macron that starts inside the left head loses what it gains on the
	// right. With heads at 30 and 60 and a macron from 20 to 75, it is 10 + 15 = 25; in a box 100
	// wide, the bounds are about 20 and 30.
	const TDistance overhang =
		RighterBy( left->First(), macron->SafeRect().left ) + RighterBy( macron->SafeRect().right, right->First() );
	if( IsMacronAttached( q, q.Segment() ) ) {
		q.AtLeast( overhang, 204, 307, q.Width() );
	}
}

static void NativePatternC2553( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	// The upper base line is taken from the gable, not from the top of the character, which
	// belongs to the macron. The flag passed with it is true when macron and letter are separate.
	const CImagePoint top = TopOfGable( q.Segment( 2 ), q.Segment( 3 ), q.Arc( 7 ) );
	q.PlaceUpperBaseLine( top, !IsMacronAttached( q, q.Segment( 11 ) ) );
}

// 2547 shares its function with 2515, as both store the macron. 2535, 2539 and 2543 refer to
// patterns defined under other numbers; they stand between the setup and the compound rating of
// the arch and of the two strokes.
extern const CNativePatterns Patterns = {
	{ 2513, NativePatternC2513 }, { 2514, NativePatternC2514 }, { 2515, NativePatternC2515 },
	{ 2516, NativePatternC2516 }, { 2517, NativePatternC2517 }, { 2518, NativePatternC2518 },
	{ 2519, NativePatternC2519 }, { 2520, NativePatternC2520 }, { 2521, NativePatternC2521 },
	{ 2522, NativePatternC2522 }, { 2523, NativePatternC2523 }, { 2524, NativePatternC2524 },
	{ 2525, NativePatternC2525 }, { 2526, NativePatternC2526 }, { 2527, NativePatternC2527 },
	{ 2528, NativePatternC2528 }, { 2529, NativePatternC2529 }, { 2530, NativePatternC2530 },
	{ 2531, NativePatternC2531 }, { 2532, NativePatternC2532 }, { 2533, NativePatternC2533 },
	{ 2534, NativePatternC2534 }, { 2535, SameAs( 358 ) }, { 2536, NativePatternC2536 },
	{ 2537, NativePatternC2537 }, { 2538, NativePatternC2538 }, { 2539, SameAs( 362 ) },
	{ 2540, NativePatternC2540 }, { 2541, NativePatternC2541 }, { 2542, NativePatternC2542 },
	{ 2543, SameAs( 366 ) }, { 2544, NativePatternC2544 }, { 2545, NativePatternC2545 },
	{ 2546, NativePatternC2546 }, { 2547, NativePatternC2515 }, { 2548, NativePatternC2548 },
	{ 2549, NativePatternC2549 }, { 2550, NativePatternC2550 }, { 2551, NativePatternC2551 },
	{ 2552, NativePatternC2552 }, { 2553, NativePatternC2553 } };

} // namespace Native::C2513_GableUnderMacron
