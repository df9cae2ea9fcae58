// Two stems (1, 2) joined by a bar (3), with optional curls at their feet (4, 5), a tail (6) under the right one, the
// tail's last stroke, and curls at their heads. Variables: 0 the thickness of the line, 1 how far the stems are apart,
// 2 the tail down to its lowest point, 3 and 4 the feet of the right and of the left stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/BarsBetweenStems.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C3683_BridgedStemsWithTail {

// The way down the left side of the character, if it is straight and there is room for a second stem; else nothing.
static CCalligraphLinearObject* FindLeftStem( const CSetupFrame& s )
{
	// Picks the upper left point of the top half and the lower left point of the bottom strip, and
	// follows the shortest way between them. nullptr tells C3684 to search without this guide.
	CImageTools* const tools = s.Tools();
	const CImageRect rect = s.Rect();
	const TVectorImagePointIndex topIndex = tools->VectorExtremumInRect( rect.TopHalf(), -130 );
	const TVectorImagePointIndex footIndex = tools->VectorExtremumInRect( s.RelativeRect( 0, 716, 409, 1024 ), 135 );
	if( topIndex == NOT_FOUND || footIndex == NOT_FOUND ) {
		return nullptr;
	}

	const CImagePoint top = s.At( topIndex ), foot = s.At( footIndex );
	// The index needs no check here: each region contains the one in which top or foot was just
	// found, so it has at least that point.
	const auto hasRoomBeside = [&]( CImagePoint point, CImageRect region, TDirection direction ) {
		return RighterBy( s.At( tools->VectorExtremumInRect( region, direction ) ), point ) > Part( 204, s.Width() );
	};
	if( !hasRoomBeside( foot, s.RelativeRect( 0, 716, 1024, 1024 ), 80 )
		|| !hasRoomBeside( top, rect.TopHalf(), -80 ) )
	{
		return nullptr;
	}

	CCalligraphLinearObject* const way = tools->GetShortestWay( top, foot );
	// IsDefined() has to come first, as the other members measure the way. In a character 100 by
	// 100 the way must be over 50 high, start in the upper 40 and end below 60, with both ends in
	// the left half.
	const bool isStem = way->IsDefined() && way->Height() > Part( 512, s.Height() )
		&& RighterBy( top, rect.left ) < Part( 512, s.Width() ) && RighterBy( foot, rect.left ) < Part( 512, s.Width() )
		&& LowerBy( top, rect.top ) < Part( 409, s.Height() ) && LowerBy( foot, rect.top ) > Part( 614, s.Height() )
		&& LinearitySum( way ) < Ratio( 256 );
	return isStem ? way : nullptr;
}

static void SetStem( const CSetupFrame& s, int relativeLinearity, TDirection direction )
{
	// Shared by both stems, which differ in the bend they may have and in their direction: 100
	// degrees for the left one, so slightly leaning to the left at its foot, and 90 for the right
	// one.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( direction );
	generator->SetEndIndent( 0 );
}

static void NativePatternC3684( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 150 );
	generator->ProcessedSegmentsBound( 50 );
	if( CCalligraphLinearObject* const way = FindLeftStem( s ) ) {
		// Everything is locked first and then the way is released, so the places for the stem are
		// sought on the way alone. In the other order the way would be locked too. The locks
		// concern the localization, not the course of the stem.
		generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( way );
		generator->LocalizeMiddle( way->Rect() );
	}
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 768, 512 ), CFit().Place( 180 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 798, 512 ), -80 );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 307, 921 ), 90 );
	SetStem( s, 307, 100 );
}

static void NativePatternC3685( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	q.ForGenerator().AtMost( RighterBy( stem->First(), rect.left ), 716, 1024, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->Last(), rect.left ), 512, 1024, q.Width() );
	q.ForGenerator().AtMost( LowerBy( stem->First(), rect.top ), 0, 614, q.Height() );
	q.ForGenerator().AtMost( LowerBy( rect.bottom, stem->Last() ), 307, 716, q.Height() );
	// The bends are rated against the character's height here and twice against the stem's length
	// below. With a length of 80, bends of 20 are just full by the limits 256 and 307, but already
	// well down the slope from 102 to 307.
	const TDistance length = stem->Length(), bends = stem->LeftLinearity() + stem->RightLinearity();
	q.ForGenerator().AtMost( bends, 51, 256, q.Height(), 204 );
	// The last member compares the stem with the lowest left point in the left part of the
	// character: strokes that go on far below the stem there speak against it as the left stem.
	q.AtLeast( stem->Height(), 307, 409, q.Height() )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( bends, 256, 307, length, 307 )
		&& q.AtMost( bends, 102, 307, length, 819 )
		&& q.Test( stem->LeftLocalLinearity( length + Px( 1 ) )
			+ stem->RightLocalLinearity( Part( 512, length ) + Px( 1 ) ) < Part( 337, length ) )
		&& q.Direction( stem->Angle(), 40, 55, 130, 150 )
		&& q.AtMost( LowerBy( q.At( q.Tools()->VectorExtremumInRect( q.RelativeRect( 0, 0, 409, 1024 ), 135 ) ),
			stem->SafeRect().bottom ), 0, 716, q.Height(), 716 );
}

static void NativePatternC3686( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 150 );
	generator->ProcessedSegmentsBound( 50 );
	// Four kinds of start are offered for the right stem. All of them leave out the left tenth of
	// the character and stay in its upper half.
	generator->LocalizeStartByDirection( s.RelativeRect( 102, 0, 1024, 512 ), -100 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 102, 0, 1024, 409 ), CFit() );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 204, 0, 1024, 409 ), CFit( 819 ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 307, 0, 1024, 307 ), -45, CFit( 819 ) );
	SetStem( s, 337, 90 );
}

static void NativePatternC3687( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().AtMost( LowerBy( stem->SafeRect().top, q.Rect().top ), 102, 512, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 102, 409, 819 );
	// The foot must be more than a fifth of the width away from the left edge. A stem that bends
	// to the left is graded by both its bends; one that does not is merely tested for its bend to
	// the right, which must stay under a third of its length.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.Test( stem->Height() > Part( 102, q.Height() ) )
		&& ( stem->LeftLinearity() > 0
			? q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 337, stem->Length(), 819 )
			: q.Test( stem->RightLinearity() < Part( 337, stem->Length() ) ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 40, 55, 130, 150 );
}

static void NativePatternC3688( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// The stems are compared at half their length: in a character 100 high the right one must be
	// 15 further right for full, and 10 is the limit. Either head may be lower than the other by a
	// quarter of the other stem at no cost.
	if( !( q.Test( !hasCommonPoints( left, right ) )
		&& q.InRange( RighterBy( right->GetMiddlePoint( Ratio( 512 ) ), left->GetMiddlePoint( Ratio( 512 ) ) ),
			102, 153, 2048, 3072, q.Height() )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -50, -35, 12, 45 )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 256, 768, left->Height(), 512 )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 256, 768, right->Height() )
		&& q.InRange( LowerBy( right->Last(), left->Last() ), -819, -614, 307, 614,
			max( left->Height(), right->Height() ), 307, 614 )
		&& q.InRange( left->Length(), 307, 614, 2560, 4096, right->Length(), 0, 716 ) ) )
	{
		return;
	}

	// Distances are positive on the left of a line that runs down. For 30 at the top and 20 at the
	// foot the ratio is 1.5, inside 0.5 to 2.5, and variable 1 becomes 30. If the stems cross, one
	// distance is not positive and the ratio is skipped. The larger one must still be above 0, as
	// C3691 takes it as its scale.
	const TDistance atTop = DistanceFromPointToLine( left->First(), right->GetLine() );
	const TDistance atFoot = DistanceFromPointToLine( left->Last(), right->GetLine() );
	( !( atTop > 0 && atFoot > 0 ) || q.InRange( atTop, 307, 512, 2560, 20480, atFoot, 0, 716 ) )
		&& q.Vars().Set( 1, max( atTop, atFoot ) )
		&& q.Test( q.Vars().Distance( 1 ) > 0 );
}

static void NativePatternC3689( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	const CImagePoint side = GetMiddlePoint( s.Rect().RightSide(), 512 );
	// The bar is placed by its right end: near the middle of the right side, or at a chain end on
	// the upper part of the right stem. Where it starts is judged in C3691.
	generator->LocalizeEndByChainEnd( newRect2( side, Part( 716, s.Width() ), Part( 358, s.Height() ) ) );
	generator->LocalizeEndByDirection( newRect2( side, Part( 512, s.Width() ), Part( 358, s.Height() ) ), 0 );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( right->Rect(), 0, 0, 1024, 716 ), right, CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AddImageLock( left );
	generator->AddImageLock( right );
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 256, right->Length() ), 1 );
	generator->BranchingStopAtStart();
	generator->SetStartIndent( Part( 102, s.Height() ) );
}

static void NativePatternC3690( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The added pixel keeps the scale above 0 for a bar without length. The second rating of the
	// same bends, against the character's height, also holds back a long bar whose bend is small
	// for its length.
	q.AtMost( bar->WhiteSegmentsLength(), 0, 409, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 460, 512, bar->Length() + Px( 1 ), 819 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 153, 256, q.Height(), 512 )
		&& q.Direction( bar->Angle(), -90, -60, 30, 60, 0, 307 )
		&& q.Test( q.Rect().bottom > bar->SafeRect().bottom );
}

// The ends of the bar are level, as seen along the longer stem.
static bool RateSlantOfBar( CQualityFrame& q )
{
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	// With equal lengths the left stem is taken. The projections are shares of that stem, so no
	// scale is given: ends at 0.3 and 0.8 of it differ by 0.5 and are still full, and 0.7 is the
	// limit.
	const CImageSegment stem = ( left->Length() < right->Length() ? right : left )->GetSegment();
	return q.AtMost( abs( ProjectionPointToSegment( bar->First(), stem )
		- ProjectionPointToSegment( bar->Last(), stem ) ),
		512, 716, 716 );
}

static void NativePatternC3691( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto vars = q.Vars();
	CAny any;
	// Set outside the chain, because the next statement reads it, and so do the ratings of the
	// curls and of the last stroke.
	vars.Set( 0, q.LineThickness() );
	// A bar with hardly any bend to the left is compared with the line from the left foot to its
	// own end. If it starts on that line it gets a half, and it gets more the further off it
	// starts, up to the line's thickness.
	if( bar->LeftDimentionlessLinearity() < Ratio( 102 ) && !q.Take( any,
		any.AtLeast( NonSignedDistanceFromPointToSegment( bar->First(), { left->Last(), bar->Last() } ), 0, 1024,
			vars.Distance( 0 ), 819 ) || any.Constant( 512 ) ) )
	{
		return;
	}

	// The stems run down, so a positive distance means left of the stem and a negative one right
	// of it. A bar that crosses both has startToLeft above 0 and endToRight below 0.
	const TDistance startToLeft = left->SignedDistanceToPoint( bar->First() );
	const TDistance startToRight = right->SignedDistanceToPoint( bar->First() );
	const TDistance endToLeft = left->SignedDistanceToPoint( bar->Last() );
	const TDistance endToRight = right->SignedDistanceToPoint( bar->Last() );
	// The first two tests make the bar start left of the right stem and end right of the left one,
	// and so keep two of the later scales above 0. With the stems 40 apart, the start may be 16
	// inside or 30 outside the left stem at no cost, and 30 inside or 60 outside are the limits.
	// An end that touches its stem is rated along it; one that does not should be bare.
	q.Test( startToRight > 0 )
		&& q.Test( endToLeft < 0 )
		&& ( startToLeft <= 0 || q.AtMost( startToLeft, 1024, 5120, abs( endToLeft ), 512 ) )
		&& ( endToRight >= 0 || q.AtMost( -endToRight, 1024, 3072, abs( startToRight ) ) )
		&& q.InRange( startToLeft, -768, -409, 768, 1536, vars.Distance( 1 ) )
		&& q.AtLeast( startToRight, 102, 204, vars.Distance( 1 ), 307 )
		&& q.AtLeast( bar->Length(), 0, 204, q.Width(), 512 )
		&& ( !( startToLeft > 0 || endToRight < 0 ) || q.AtMost( bar->Length(), 1536, 3072, vars.Distance( 1 ), 307 ) )
		&& q.AtLeast( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), max( left->First().y, right->First().y ) ), 0, 204,
			SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ), 307 )
		&& q.AtMost( abs( startToLeft ), 2048, 3072, abs( startToRight ) )
		&& q.AtMost( abs( endToRight ), 2048, 3072, abs( endToLeft ) )
		&& q.Test( left->Last().y >= bar->First().y )
		&& q.Test( right->Last().y >= bar->Last().y )
		&& RateSlantOfBar( q )
		&& q.InRange( endToRight, -1792, -819, 358, 716, vars.Distance( 1 ) )
		&& q.Take( any, any.Direction( AngleClockWise( bar->Angle(), left->Angle() ), 30, 65, 160, 180, 409, 307 )
			|| any.Direction( AngleClockWise( bar->Angle(), right->Angle() ), 30, 65, 160, 180, 409, 307 ) )
		&& ( !hasCommonPoints( left, bar ) || RateBarAlongStem( q, left, bar->First() ) )
		&& ( hasCommonPoints( right, bar ) ? RateBarAlongStem( q, right, bar->Last() )
			: q.Test( bar->IsBareEnd( 0 ), 512 ) )
		&& q.Test( hasCommonPoints( left, bar ) || bar->IsBareStart( 0 ), 716 );
}

// The curl at the left foot.
static void NativePatternC3692( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The curl is traced towards the stem: its end lies at the foot, and First() is its free tip.
	// The right curl runs the other way round.
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeEndByChainEnd( AroundFoot( stem ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3693( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	// The curl belongs to the lower half by its bottom, and must not begin in the upper third. Its
	// curvature may not exceed its extent, and is full from a tenth of that on.
	q.Test( LowerBy( q.Rect().bottom, curl->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( curl->Top(), q.Rect().top ) > Part( 337, q.Height() ) )
		&& q.AtMost( curl->MaxJumpLength(), 51, 102, q.Width(), 512 )
		&& q.Test( curl->Height() < Part( 512, q.Height() ) )
		&& q.AtMost( curl->Curvature(), 1024, 1024, TangentExtent( curl ), 512 )
		&& q.AtLeast( curl->Curvature(), 0, 102, TangentExtent( curl ), 972 )
		&& q.Direction( TangentAngle( curl ), -90, -90, 150, 150 );
}

static bool HasBothEndsOn( const CArcRef& curl, const CSegmentRef& stem )
{
	// Compares points by index, so a tip that is merely close to the stem does not count.
	return stem->ContainsPoint( curl->SourcePointIndex() ) && stem->ContainsPoint( curl->DestPointIndex() );
}

// A curl that makes a loop with its stem stays near it.
static bool RateLoopAtFoot( CQualityFrame& q, const CSegmentRef& stem, CImagePoint farthest )
{
	const auto curl = q.Arc();
	// farthest is the side of the curl that looks away from the loop's own side of the stem. For a
	// stem 80 long it must be less than 20 away.
	return q.Test( stem->DistanceTo( farthest ) < Part( 256, stem->Length() ) )
		&& q.AtMost( curl->MaxStrictness(), 409, 512, curl->Rect().DiagonalLength(), 512 );
}

static void NativePatternC3694( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Two cases: a loop, with both ends on the stem, may be less regular but must stay near it. An
	// open curl must not reach to the right of the stem. In both cases it has to be longer than
	// the line is thick, and to end clearly below the start of the bar.
	const auto curl = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 3 );
	const TDistance diagonal = curl->Rect().DiagonalLength();
	( HasBothEndsOn( curl, stem ) && curl->IsTouchedByEndFromLeft( stem ) ? RateLoopAtFoot( q, stem, curl->Right() )
			: q.Test( stem->SignedDistanceToPoint( curl->Right() ) >= 0 )
				&& q.AtMost( curl->MaxStrictness(), 102, 307, diagonal ) )
		&& q.Test( q.Vars().Distance( 0 ) < curl->TotalLength() )
		&& q.Test( LowerBy( curl->Bottom(), bar->First() ) > q.Vars().Distance( 0 ) )
		&& q.AtLeast( LowerBy( curl->First(), stem->First() ), 0, 409, stem->Height() )
		&& q.AtMost( diagonal, 1228, 1792, stem->Length() )
		&& q.AtMost( curl->Height(), 1024, 1024, stem->Height() )
		&& q.InRange( stem->SignedDistanceToPoint( curl->First() ), 0, 0, 307, 512, stem->Length(), 1024, 512 );
}

// The curl at the right foot.
static void NativePatternC3695( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	// Traced away from the stem: First() lies at the foot and Last() is the free tip, from which
	// the tail may go on.
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByChainEnd( AroundFoot( stem ), CFit( 921 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// Unlike the curl at the left foot, this one may not jump over a gap.
	generator->SetMaxJump( 0 );
	generator->IgnoreCircle();
	generator->SetWrongArcsAbility();
	s.MakeOptional( generator );
}

static void NativePatternC3696( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	q.Test( LowerBy( q.Rect().bottom, curl->Bottom() ) < Part( 716, q.Height() ) )
		&& q.Test( LowerBy( curl->Top(), q.Rect().top ) > Part( 204, q.Height() ) )
		&& q.Test( curl->Height() < Part( 512, q.Height() ) )
		&& q.AtMost( curl->Curvature(), 1024, 1024, TangentExtent( curl ), 512 )
		&& q.Direction( TangentAngle( curl ), -120, -120, 80, 80 );
}

static void NativePatternC3697( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The mirror image of the left curl, with the loop touching from the other side. For a stem
	// 100 long the free tip is full from 5 to 60 right of it, and 120 is the limit. A curl that
	// comes back to the stem must have started exactly at its last point, and none may end at the
	// end of the bar.
	const auto curl = q.Arc();
	const auto stem = q.Segment( 2 ), bar = q.Segment( 3 );
	const TDistance diagonal = curl->Rect().DiagonalLength();
	( HasBothEndsOn( curl, stem ) && curl->IsTouchedByEndFromRight( stem ) ? RateLoopAtFoot( q, stem, curl->Left() )
			: q.Test( stem->SignedDistanceToPoint( curl->Left() ) >= 0 )
				&& q.AtMost( curl->MaxStrictness(), 102, 204, diagonal, 512 )
				&& q.Test( curl->Curvature() >= q.LineThickness() || curl->AntiCurvature() < q.LineThickness() ) )
		&& q.AtLeast( curl->Curvature(), 0, 102, TangentExtent( curl ),
			stem->RightDimentionlessLinearity() < Ratio( 102 ) && !stem->HasPoint( curl->Last() ) ? 512 : 972 )
		&& q.Test( q.Vars().Distance( 0 ) < curl->TotalLength() )
		&& q.Test( LowerBy( curl->Bottom(), bar->Last() ) > q.Vars().Distance( 0 ) )
		&& q.Test( curl->DestPointIndex() != bar->DestPointIndex() )
		&& q.AtLeast( LowerBy( curl->Last(), stem->First() ), 0, 409, stem->Height() )
		&& q.InRange( -stem->SignedDistanceToPoint( curl->Last() ), 0, 51, 614, 1228, stem->Length(), 819, 512 )
		&& q.AtMost( stem->SignedDistanceToPoint( curl->Left() ), 0, 204, q.Width(), 307 )
		&& q.AtMost( diagonal, 1228, 1792, stem->Length() )
		&& q.AtMost( curl->Height(), 1228, 1536, stem->Height() )
		&& ( !stem->HasPoint( curl->Last() ) || q.Test( stem->DestPointIndex() == curl->SourcePointIndex() ) );
}

// The element is the right curl, found or not. The feet are about level, and the bar is well above them.
static void NativePatternC3698( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	const auto leftCurl = q.Arc( 4 );
	// The feet take the curls into account and are stored before any rating, so C3701 and C3705
	// find variables 3 and 4 filled.
	const CImagePoint leftFoot = FootOfStem( q, left, leftCurl, bar->First() );
	q.Vars().Set( 4, leftFoot );
	const CImagePoint rightFoot = FootOfStem( q, right, q.Arc(), bar->Last() );
	q.Vars().Set( 3, rightFoot );
	const TDistance leftHeight = LowerBy( leftFoot, left->First() ), rightHeight = LowerBy( rightFoot, right->First() );
	// With stems from 0 to 100 the bar should start between 30 and 85 on the left and end between
	// 10 and 90 on the right. The left foot may be 60 lower than the right one at no cost, but the
	// right one only 30 lower than the left.
	q.InRange( LowerBy( leftFoot, bar->First() ), 0, 153, 716, 1024, leftHeight, 614, 512 )
		&& q.InRange( LowerBy( rightFoot, bar->Last() ), 0, 102, 921, 1024, rightHeight, 921, 0 )
		&& q.AtMost( LowerBy( leftFoot, rightFoot ), 614, 716, leftHeight, 716 )
		&& q.AtMost( LowerBy( rightFoot, leftFoot ), 307, 614, rightHeight )
		&& q.Test( leftCurl.IsPresent() || left->IsBareEnd( 0 ), 716 );
}

// The tail hangs from the right curl or from the right stem. A curl that loops back to the stem is the tail itself.
static void NativePatternC3699( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	const auto curl = s.Arc( 5 );
	const TDistance height = s.Height();
	generator->SetClockwise();
	if( curl.IsPresent() ) {
		// Here the curl already returns to the stem, so no tail is a valid result, and C3702 then
		// rates the curl in its place.
		if( stem->ContainsPoint( curl->DestPointIndex() ) ) {
			generator->SetCanCreateNullHypothesis( true );
			generator->CleanUp();
		}
		const CImagePoint end = curl->Last();
		generator->LocalizeStartByHypothesisEnd( curl );
		generator->LocalizeStartByHypothesisChainEnd( newRect3( end, Part( 307, height ) ), curl, CFit() );
		// The area reaches right as far as the character does, because the tail may start at some
		// distance from the curl.
		generator->LocalizeStartByChainEnd( RectAround( end, Part( 102, height ), Part( 409, height ),
			RighterBy( s.Rect().right, end ), Part( 307, height ) ), CFit() );
	} else {
		generator->LocalizeStartByHypothesisEnd( stem );
		generator->LocalizeStartByChainEnd( newRect3( stem->Last(), Part( 307, height ) ), CFit( 819 ) );
	}
	// 10956 / 1024 is about 10.7, so these limits do not hold back a tail that lies within the
	// character.
	generator->SetMaxHeight( Part( 10956, height ) );
	generator->SetMaxWidth( Part( 10956, s.Width() ) );
	generator->SetStrictness( Part( 204, height ) );
	generator->SetMaxJump( Part( 102, height ) );
}

static void NativePatternC3700( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Linear();
	// A tail that starts at its lowest point passes at once. Otherwise that point may lie right of
	// the start by 30 in a width of 100, with the limit at 40.
	q.AtMost( tail->MaxJumpLength(), 307, 512, tail->Height() )
		&& ( tail->BottomExtremum() == tail->SourcePointIndex()
			|| q.AtMost( RighterBy( tail->Bottom(), tail->First() ), 307, 409, q.Width() ) );
}

// The tail meets the right stem only with its ends.
static bool RateContactsOfTail( CQualityFrame& q, CCalligraphArc* fall, CCalligraphArc* rise )
{
	const auto tail = q.Arc();
	const auto stem = q.Segment( 2 );
	if( !hasCommonPoints( tail, stem ) ) {
		return true;
	}
	// A contact is allowed where an end of the tail is on the stem. The part before the lowest
	// point may meet it once, if the tail starts there. The part after it may meet it once with
	// either end on the stem, or twice if both are, as in a loop that leaves the foot and comes
	// back.
	const bool startsOnStem = stem->ContainsPoint( tail->SourcePointIndex() );
	const bool endsOnStem = stem->ContainsPoint( tail->DestPointIndex() );
	return q.Test( numberOfIntersections( stem, fall ) <= 1 )
		&& ( !hasCommonPoints( fall, stem ) || q.Test( startsOnStem ) )
		&& ( !hasCommonPoints( rise, stem )
			|| q.Test( ( ( endsOnStem || startsOnStem ) && numberOfIntersections( stem, rise ) == 1 )
				|| ( endsOnStem && startsOnStem && numberOfIntersections( stem, rise ) == 2 ) ) );
}

// The tail starts not far above the foot of the left stem.
static bool RateTopOfTail( CQualityFrame& q )
{
	const auto tail = q.Arc();
	// How far the top of the tail is above the bottom of the left stem. In a height of 100 the
	// free amount is 40 after a curl, 60 if the tail starts at the very end of the right stem, and
	// 50 otherwise.
	const TDistance rise = LowerBy( q.Segment( 1 )->SafeRect().bottom, tail->SafeRect().top );
	if( q.Arc( 5 ).IsPresent() ) {
		return q.AtMost( rise, 409, 614, q.Height(), 307 );
	}
	return q.AtMost( rise, tail->SourcePointIndex() == q.Segment( 2 )->DestPointIndex() ? 614 : 512, 716, q.Height(),
		307 );
}

// An open tail that is attached to the foot of the stem is no flick up to the right.
static void RateTailAgainstFlick( CQualityFrame& q )
{
	const auto tail = q.Arc();
	const auto stem = q.Segment( 2 );
	const TVectorImagePointIndex lowest = tail->FindExtremum( 100 );
	// Loops are exempt: their tips do not show which way the tail goes.
	if( tail->IsCircle() || tail->SelfCrossAtEnd() || tail->SelfCrossAtStart() ) {
		return;
	}
	const auto isAtFoot = [&]( CImagePoint tip ) {
		return DistanceBetweenPoints( tip, stem->Last() ) < Part( 51, q.Height() );
	};
	const auto rateFreeTip = [&]( CImagePoint tip ) {
		// Fails for directions from -60 to 0, up to the right. A tip 20 right of the lowest point
		// and 10 above it lies at about -27 degrees and fails; one straight above it, at -90,
		// passes.
		const TDirection direction = SafeSegmentAngle( { q.At( lowest ), tip } );
		return q.Test( IsAngleLess( direction, -60 ) || IsAngleMore( direction, 0 ) );
	};
	// The free tip is rated last in the condition, so only if the tail is attached by its start,
	// does not bend to the left and rises after its lowest point. The second case is the same for
	// a tail attached by its end.
	if( tail->IsTouchedByStartFromLeft( stem ) && isAtFoot( tail->First() ) && tail->LeftLinearity() == 0
		&& lowest != tail->DestPointIndex() && !rateFreeTip( tail->Last() ) )
	{
		return;
	}
	if( tail->IsTouchedByEndFromLeft( stem ) && isAtFoot( tail->Last() ) && tail->RightLinearity() == 0
		&& lowest != tail->SourcePointIndex() )
	{
		rateFreeTip( tail->First() );
	}
}

static void NativePatternC3701( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc();
	const auto left = q.Segment( 1 );
	const auto vars = q.Vars();
	// The lowest point cuts the tail in two. The part before it goes into variable 2 ahead of all
	// checks, since C3703 and C3704 continue from it.
	CCalligraphArc* const fall = tail->GetStartPart( tail->Bottom() );
	vars.SetArc( 2, fall );
	CCalligraphArc* const rise = tail->GetEndPart( tail->Bottom() );
	const CImageRect rect = tail->SafeRect();
	// The tail must begin at about its highest point. In a height of 100 it should reach 10 below
	// the left stem, and 10 above that stem's bottom is the limit; if the stem does reach lower,
	// the tail must at least rise again. Its left side must stay right of the left stem. The check
	// against a flick follows only if all this holds.
	if( q.Test( LowerBy( fall->First(), fall->SafeRect().top ) < q.LineThickness() )
		&& RateContactsOfTail( q, fall, rise )
		&& ( !q.Arc( 5 ).IsPresent() || q.AtLeast( fall->Height(), 512, 716, tail->Height(), 512 ) )
		&& q.AtLeast( LowerBy( rect.bottom, left->SafeRect().bottom ), -102, 102, q.Height(), 716 )
		&& ( left->SafeRect().bottom <= rect.bottom || q.Test( rise->Height() > Part( 51, q.Height() ), 716 ) )
		&& q.AtLeast( -left->SignedDistanceToPoint( tail->Left() ), 51, 102, q.Width() )
		&& q.AtMost( LowerBy( max( vars.Point( 4 ).y, vars.Point( 3 ).y ), rect.top ), 614, 716, q.Height(), 307 )
		&& q.Test( LowerBy( q.Rect().bottom, rect.top ) < Part( 819, q.Height() ) )
		&& RateTopOfTail( q )
		&& ( tail->IsCircle() || tail->LeftLinearity() + tail->RightLinearity() >= Px( 2 )
			|| q.AtLeast( tail->TotalLength(), 51, 102, q.Height() ) ) )
	{
		RateTailAgainstFlick( q );
	}
}

// Without a tail the right curl is a tall loop. With one, a short right stem ends at it.
static void NativePatternC3702( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto curl = q.Arc( 5 );
	// The curl is tested for presence before its ends and height are looked at. Together the tests
	// say that the loop at the right foot serves as the tail.
	if( !tail.IsPresent() ) {
		q.AtLeast( LowerBy( right->SafeRect().bottom, left->SafeRect().bottom ), -102, 102, q.Height(), 512 )
			&& q.Test( curl.IsPresent() )
			&& q.Test( HasBothEndsOn( curl, right ) )
			&& q.Test( curl->Height() > Part( 153, q.Height() ) );
		return;
	}
	const TVectorImagePointIndex foot = right->DestPointIndex();
	// Nothing more is asked if the right foot is at most 0.4 of the left stem's height above the
	// left foot, or if it is itself an end of the tail or the start of the curl. Otherwise the
	// nearer end of the tail must be close: 5 is full and 30 the limit in a height of 100.
	if( LowerBy( left->Last(), right->Last() ) <= Part( 409, left->Height() ) || foot == tail->SourcePointIndex()
		|| foot == tail->DestPointIndex() || ( curl.IsPresent() && foot == curl->SourcePointIndex() ) )
	{
		return;
	}
	q.AtMost( min( DistanceBetweenPoints( right->Last(), tail->Last() ),
		DistanceBetweenPoints( right->Last(), tail->First() ) ), 51, 307, q.Height() );
}

// The last stroke is sought only after a tail that is tall or rises again.
static void NativePatternC3703( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto tail = s.Arc( 6 ), fall = s.Vars().Arc( 2 );
	const TDistance height = s.Height();
	generator->SetMaxHeight( Part( 307, height ) );
	generator->SetDirection( -45 );
	generator->SetLinearity( Part( 51, height ) );
	// The presence test must stay first, as the rest measures the tail. In a height of 200, a tail
	// 25 high that ends 10 above its lowest point is both flat and short, and no last stroke is
	// sought.
	if( !tail.IsPresent()
		|| ( LowerBy( tail->SafeRect().bottom, tail->Last() ) <= min( Part( 512, tail->Height() ), Part( 102, height ) )
			&& tail->Height() <= Part( 153, height ) ) )
	{
		generator->CleanUp();
		generator->SetCanCreateNullHypothesis( true );
		return;
	}

	generator->LocalizeStartByHypothesisChainEnd( newRect3( tail->Last(), Part( 204, height ) ), fall, CFit() );
	// Without a curl at the right foot the stroke may also branch off the stem itself, close to
	// the end of the tail.
	if( !s.Arc( 5 ).IsPresent() ) {
		generator->LocalizeStartByHypothesisChainEnd( newRect3( tail->Last(), Part( 102, height ) ), s.Segment( 2 ),
			CFit() );
	}
	// A tail that ends at its lowest point has no rise, so the stroke may also leave it higher up,
	// between a fifth and four fifths of its height.
	if( tail->DestPointIndex() == tail->BottomExtremum() ) {
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( fall->Rect(), 0, 204, 1024, 819 ), fall, CFit() );
	}
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3704( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Linear();
	const auto stem = q.Segment( 2 ), bar = q.Segment( 3 );
	// Variable 2 is read only when there is a tail, because C3701 fills it for a tail. The stroke
	// must end right of the stem by more than the line's thickness, and start below the bar.
	q.Test( ( q.Arc( 6 ).IsPresent() && flick->IsTouchedByStartFromLeft( q.Vars().Arc( 2 ) ) )
			|| flick->IsTouchedByStartFromLeft( stem ) )
		&& q.Test( -stem->SignedDistanceToPoint( flick->Last() ) > q.Vars().Distance( 0 ) )
		&& q.Test( LowerBy( flick->First(), bar->Last() ) > Part( 102, q.Height() ) );
}

// A plain tail that goes on from the stem swings out of its line, or reaches far down.
static bool RateSwingOfTail( CQualityFrame& q )
{
	const auto tail = q.Arc( 6 );
	const auto left = q.Segment( 1 ), stem = q.Segment( 2 );
	// For a stem straight down, the extremum at 0 degrees is the tail's rightmost point, so this
	// measures how far the tail swings to the right of the stem's line.
	const TDistance offStem = DistanceFromPointToLine( tail->Extremum( NormalizeAngle( stem->Angle() - 90 ) ),
		stem->GetLine() );
	// From the stem's left side to the end of the tail. Without length it would have no direction
	// for the extremum below, hence the test.
	const CImageSegment cut{ stem->Extremum( NormalizeAngle( stem->Angle() + 90 ) ), tail->Tangent().dest };
	if( !q.Test( preciseDistance( cut ) > 0 ) ) {
		return false;
	}
	const TDistance offCut
		= DistanceFromPointToSegment( tail->Extremum( NormalizeAngle( SafeSegmentAngle( cut ) - 90 ) ), cut );
	CAny any;
	CAll all;
	// One of the three is enough. Reaching far below the left stem, by a tenth to a fifth of the
	// height, is combined with a constant of 512 and so yields no more than a half.
	return q.Take( any, any.AtLeast( abs( offStem ), 51, 102, q.Height() )
		|| any.AtLeast( abs( offCut ), 51, 102, q.Width() )
		|| any.Take( all,
			all.AtLeast( LowerBy( tail->SafeRect().bottom, left->SafeRect().bottom ), 102, 204, q.Height() )
			&& all.Constant( 512 ) ) );
}

// The element is the last stroke, found or not. The tail reaches the lower right corner, and is more than a longer
// stem.
static void NativePatternC3705( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Linear();
	const auto tail = q.Arc( 6 );
	const auto stem = q.Segment( 2 );
	if( !tail.IsPresent() ) {
		return;
	}
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( q.Rect(), 45 ) );
	// The last stroke or the tail, whichever is nearer, has to come within 10 of the lower right
	// corner in a height of 100, with the limit at 25.
	const TDistance offTail = tail->DistanceTo( corner );
	if( !q.AtMost( flick.IsPresent() ? min( flick->DistanceTo( corner ), offTail ) : offTail, 102, 256, q.Height() ) ) {
		return;
	}

	const CImageRect rect = tail->SafeRect();
	// A plain tail: no loop at its end, no last stroke, an end less than half as high above its
	// lowest point as its start, and a top at most slightly above the foot of the stem. Such a one
	// could be the stem going on, so it has to prove its swing.
	if( !tail->SelfCrossAtEnd()
		&& LowerBy( rect.bottom, tail->Last() ) < Part( 512, LowerBy( rect.bottom, tail->First() ) )
		&& LowerBy( stem->SafeRect().bottom, rect.top ) < Part( 102, q.Height() )
		&& !flick.IsPresent() && !RateSwingOfTail( q ) )
	{
		return;
	}
	// The same doubt for a nearly straight tail at the foot of a stem without a curl: it must turn
	// by more than 20 degrees from the stem, or reach below the left foot in variable 4 by more
	// than a tenth of the height.
	if( !tail->IsCircle()
		&& tail->LeftLinearity() + tail->RightLinearity() < Part( 153, preciseDistance( tail->Tangent() ) )
		&& !q.Arc( 5 ).IsPresent() && !flick.IsPresent()
		&& min( DistanceBetweenPoints( tail->Last(), stem->Last() ),
			DistanceBetweenPoints( tail->First(), stem->Last() ) ) < Part( 51, q.Height() ) )
	{
		q.Test( IsAngleMore( abs( AngleClockWise( stem->Angle(), TangentAngle( tail ) ) ), 20 )
			|| LowerBy( rect.bottom, q.Vars().Point( 4 ) ) > Part( 102, q.Height() ) );
	}
}

// The curl at the head of the right stem.
static void NativePatternC3706( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// Traced from the head of the stem outwards, in contrast to the curl at the left head, whose
	// end is placed at the stem.
	generator->LocalizeStartByChainEnd( RectAround( stem->First(), Part( 256, s.Width() ), Part( 256, s.Height() ) ) );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC3708( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Linear();
	const auto stem = q.Segment( 2 );
	// Both tips belong at the stem and near its head: for a stem 100 long the curl starts less
	// than 15 from the head, and its end is less than 10 from the stem. It must not touch the stem
	// from the right with its start.
	q.Test( !curl->IsTouchedByStartFromRight( stem ) )
		&& q.Test( stem->HasPoint( curl->First() ), 870 )
		&& q.Test( stem->HasPoint( curl->Last() ), 870 )
		&& q.Test( DistanceBetweenPoints( curl->First(), stem->First() ) < Part( 153, stem->Length() ) )
		&& q.Test( stem->DistanceTo( curl->First() ) < Part( 512, curl->TotalLength() ) )
		&& q.InRange( ProjectionPointToSegment( curl->First(), stem->GetSegment() ), -102, 0, 512, 512, 819, 0 )
		&& q.Test( stem->DistanceTo( curl->Last() ) < Part( 102, stem->Length() ) )
		&& q.Test( curl->Height() < Part( 512, stem->Height() ) );
}

// The curl at the head of the left stem.
static void NativePatternC3709( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const TDistance across = Part( 256, s.Width() );
	generator->LocalizeEndByChainEnd(
		RectAround( stem->First(), across, Part( 102, s.Height() ), across, Part( 409, s.Height() ) ) );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// Both limits go by the height of the stem, even the width. C3711 tests the same shares, 512
	// and 819, so they should change together.
	generator->SetMaxHeight( Part( 512, stem->Height() ) );
	generator->SetMaxWidth( Part( 819, stem->Height() ) );
	s.MakeOptional( generator );
}

// In the upper left corner it may have any shape.
static void NativePatternC3710( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	if( !( q.Test( !curl->SelfCrossAtStart() ) && q.Test( !curl->SelfCrossAtEnd() ) ) ) {
		return;
	}
	const CImageRect rect = curl->SafeRect();
	// Close to the top, within the upper fifth and in the left half. This waives the limits on
	// curvature only; the direction and the tests against self-crossing still hold. Elsewhere the
	// limits depend on which of the two curvatures is larger.
	const bool isInCorner = LowerBy( rect.top, q.Rect().top ) < Part( 102, curl->Height() )
		&& LowerBy( rect.bottom, q.Rect().top ) < Part( 204, q.Height() )
		&& RighterBy( rect.right, q.Rect().left ) < Part( 512, q.Width() );
	( isInCorner || ( curl->AntiCurvature() < curl->Curvature()
			? q.AtMost( curl->MaxStrictness(), 81, 153, rect.DiagonalLength() )
				&& q.InRange( curl->Curvature(), 51, 51, 614, 1024, TangentExtent( curl ) )
			: q.AtMost( curl->AntiCurvature(), 614, 1024, TangentExtent( curl ) ) ) )
		&& q.Direction( TangentAngle( curl ), -110, -110, 60, 60 );
}

static void NativePatternC3711( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto isNear = [&]( CImagePoint point ) { return stem->DistanceTo( point ) < Part( 153, q.Width() ); };
	// Either the curl starts off the stem and touches it from the right with its end, or it is
	// short and clings to the stem with both sides and its end. For either one the end must be
	// near the head of the stem.
	q.Test( ( !stem->HasPoint( curl->First() ) && curl->IsTouchedByEndFromRight( stem ) )
			|| ( isNear( curl->Left() ) && isNear( curl->Right() ) && isNear( curl->Last() )
				&& curl->TotalLength() < Part( 512, q.Height() ) ) )
		&& q.Test( DistanceBetweenPoints( curl->Last(), stem->First() ) < Part( 409, q.Height() ) )
		&& q.Test( curl->Height() < Part( 512, stem->Height() ) )
		&& q.Test( curl->Width() < Part( 819, stem->Height() ) );
}

// The variables are filled in the order of the numbers: 1 in 3688, 0 in 3691, 4 and 3 in 3698, and
// 2 in 3701. A pattern that reads one must keep a higher number than the one that sets it. 3683
// and 3707 take over patterns from elsewhere.
extern const CNativePatterns Patterns = {
	{ 3683, SameAs( 232 ) }, { 3684, NativePatternC3684 }, { 3685, NativePatternC3685 },
	{ 3686, NativePatternC3686 }, { 3687, NativePatternC3687 }, { 3688, NativePatternC3688 },
	{ 3689, NativePatternC3689 }, { 3690, NativePatternC3690 }, { 3691, NativePatternC3691 },
	{ 3692, NativePatternC3692 }, { 3693, NativePatternC3693 }, { 3694, NativePatternC3694 },
	{ 3695, NativePatternC3695 }, { 3696, NativePatternC3696 }, { 3697, NativePatternC3697 },
	{ 3698, NativePatternC3698 }, { 3699, NativePatternC3699 }, { 3700, NativePatternC3700 },
	{ 3701, NativePatternC3701 }, { 3702, NativePatternC3702 }, { 3703, NativePatternC3703 },
	{ 3704, NativePatternC3704 }, { 3705, NativePatternC3705 }, { 3706, NativePatternC3706 },
	{ 3707, SameAs( 457 ) }, { 3708, NativePatternC3708 }, { 3709, NativePatternC3709 },
	{ 3710, NativePatternC3710 }, { 3711, NativePatternC3711 } };

} // namespace Native::C3683_BridgedStemsWithTail
