// A right leg (2) and a cup (3) that leads into it, with a curl (4) into the cup, under a bar that is found first (1)
// or last (5) and may begin with a serif (6). Variables: 0 the bar, 2 the way from the cup to it, 3 and 4 the leg and
// the cup down to their bottoms, 5 the rectangle of both.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/Macrons.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4371_CupAndLegUnderBar {

// The leg is sought on the way down the right side if that is tall and far from the left.
static void LocalizeLeg( const CSetupFrame& s, CCalligraphLinearObject* way )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// In a character 100 by 100 the way must be taller than about 20 and begin more than 30 from
	// the left. It has to be defined before it is measured.
	if( way->IsDefined() && way->Height() > Part( 204, s.Height() )
		&& RighterBy( way->SafeRect().left, s.Rect().left ) > Part( 307, s.Width() ) ) {
		// First everything is locked and then the way is released, which leaves only the way for
		// localization. In the reverse order the lock would cover the way again.
		generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( way );
		generator->LocalizeMiddle( way->Rect(), CFit( 512 ) );
		generator->LocalizeStartByHypothesisChainEnd( way->Rect(), way, CFit( 716 ) );
		generator->LocalizeStartByHypothesisStart( way, CFit() );
	} else {
		// Without a usable way, the leg is sought in the lower right, with its end towards 30
		// degrees, slightly below the horizontal.
		generator->LocalizeEndByChainEnd( s.RelativeRect( 307, 307, 1024, 1024 ), CFit( 512 ) );
		generator->LocalizeEndByExtremum( Band( s, 409, 1024 ), 30, CFit().Place( 30 ) );
		generator->LocalizeMiddle( s.RelativeRect( 337, 512, 1024, 1024 ), CFit( 512 ) );
	}
}

// Holds what the leg and the cup have in common. Only the stops at the start are set here. Each
// caller adds its own for the end: bad curvature for the leg, a branching for the cup.
static void SetLetterArc( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 600 );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	// A stroke that goes down on the left, along the bottom and up on the right turns this way.
	// The curl is set to the opposite turn.
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
}

// The leg.
static void NativePatternC4374( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto top = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), -45 );
	const auto foot = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), 30 );
	// Either extreme may be missing, and its index must not be turned into a point then. In that
	// case the generator is cleaned up and no way is asked for.
	if( top == NOT_FOUND || foot == NOT_FOUND ) {
		generator->CleanUp();
	} else {
		LocalizeLeg( s, s.Tools()->GetShortestWay( s.At( top ), s.At( foot ) ) );
	}
	SetLetterArc( s );
	// Set for the leg and the curl but not for the cup. How far the leg may bend the other way is
	// limited afterwards in C4376.
	generator->SetWrongArcsAbility();
	generator->StopAtBadCurvatureAtEnd();
}

// Gives the generator its preferences first, each in a statement of its own, and then rates the
// leg by its shape, where the first failure ends the chain.
static void NativePatternC4375( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc();
	CAny any;
	// True if nothing close by reaches further to that side than the point itself. The rectangle
	// around it is sized by the line thickness, so more distant strokes do not matter.
	const auto isOutermost = [&]( TVectorImagePointIndex point, TDirection side ) {
		return point == q.Tools()->VectorExtremumInRect( newRect3( q.At( point ), q.LineThickness() ), side );
	};
	q.ForGenerator().AtLeast( RighterBy( leg->Extremum( 180 ), q.Rect().left ), 0, 512, q.Width() );
	q.ForGenerator().AtMost( leg->WhiteSegmentsLength(), 0, 337, leg->TotalLength() );
	q.ForGenerator().Test( leg->IsBareEnd( 0 ), 512 );
	q.ForGenerator().Test( leg->IsBareStart( 0 ), 921 );
	q.ForGenerator().Test( isOutermost( leg->SourcePointIndex(), -90 ), 921 );
	q.ForGenerator().Test( isOutermost( leg->BottomExtremum(), 90 ), 921 );
	// Strictness may pass by the line thickness alone, which helps small legs drawn with a thick
	// pen. With a diagonal of 50 and a thickness of 12, a value of 11 is over the limit of 10 but
	// still below the thickness.
	q.Direction( TangentAngle( leg ), -20, 0, 135, 150 )
		&& q.AtMost( leg->Curvature(), 1536, 2560, preciseDistance( leg->Chord() ) )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 337, leg->TotalLength(), 204 )
		&& q.Take( any, any.AtMost( leg->MaxStrictness(), 102, 204, RectDiagonalOf( leg ) )
			|| any.Test( leg->MaxStrictness() < q.LineThickness() ) );
}

// Looks closer at curls, loops and contrary bends, and fills variable 3 for the patterns that
// follow. C4379 and C4382 read it, so they depend on this one having got that far.
static void NativePatternC4376( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), fall = q.Vars().Arc( 3 );
	CAny any;
	const TDistance diagonal = RectDiagonalOf( leg );
	// Curls and loops are measured only after a check that they exist. The fall of the leg is a
	// handle taken before variable 3 is filled, so the marks that read it must stay behind the
	// call that sets it. The diagonal must exceed one and a half line thicknesses: more than 15
	// for a thickness of 10.
	q.Test( leg->IsBareEnd( 2 * q.LineThickness() ), 512 )
		&& q.Test( diagonal > Part( 1536, q.LineThickness() ) )
		&& q.Take( any, any.AtMost( leg->AntiCurvature(), 102, 204, preciseDistance( leg->Chord() ), 204 )
			|| any.AtMost( leg->AntiCurvature(), 512, 1024, q.LineThickness(), 204 ) )
		&& ( leg->AntiCurvature() >= Part( 102, preciseDistance( leg->Chord() ) )
			|| q.AtMost( leg->MaxStrictness(), 102, 204, diagonal ) )
		&& q.Test( RighterBy( leg->Left(), q.Rect().left ) > Part( 204, q.Width() ) )
		&& q.Test( !leg->SelfCrossAtEnd() )
		&& ( !leg->HasEndCurl() || q.AtMost( leg->EndCurl()->TotalLength(), 102, 204, leg->TotalLength(), 307 ) )
		&& ( !leg->HasStartCurl() || q.Test( leg->StartCurl()->TotalLength() < Part( 337, leg->TotalLength() ) ) )
		&& ( !leg->SelfCrossAtStart() || q.Test( RectDiagonalOf( StartLoopOf( leg ) ) < Part( 512, diagonal ) ) )
		&& q.Vars().SetArc( 3, leg->GetStartPart( leg->Bottom() ) )
		&& q.AtLeast( LowerBy( leg->HasEndCurl() ? leg->EndCurl()->Top() : leg->Tangent().GetDest(), fall->Top() ),
			-337, 307, leg->Height() )
		&& q.AtMost( RectDiagonalOf( fall->GetStartPart( fall->Top() ) ), 256, 512, diagonal, 409 );
}

// The cup is sought on the way from the upper left to the leg if that reaches the bottom.
static void NativePatternC4377( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto leg = s.Arc( 2 );
	const auto corner = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), -135 );
	// The way is asked for only if the corner exists. It runs to the start of the leg, which must
	// therefore be found before the cup.
	if( corner == NOT_FOUND ) {
		generator->CleanUp();
	} else if( const auto way = s.Tools()->GetShortestWay( s.At( corner ), leg->First() );
		way->IsDefined() && LowerBy( s.Rect().bottom, way->SafeRect().bottom ) < Part( 102, s.Height() ) )
	{
		// Reached if the way comes down to within about 10 of the bottom at a height of 100. A way
		// that stays higher would not lead round the cup, and the fixed areas below are used for
		// it.
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 819 ) );
		generator->LocalizeEndByChainEnd( leg->Rect(), CFit() );
	}
	SetLetterArc( s );
	// Together with SetLetterArc the cup now stops at branchings on both sides, which suits a
	// stroke that leads into the leg.
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -150 );
}

// Gives marks for the generator only. The cup itself is judged in C4379, once it can be compared
// with the leg.
static void NativePatternC4378( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Linear();
	q.ForGenerator().AtMost( cup->WhiteSegmentsLength(), 0, 337, cup->TotalLength() );
	// Prefers a cup whose end runs into something. A free end is not excluded, as C4379 has a
	// separate rating for it.
	q.ForGenerator().Test( !cup->IsBareEnd( 0 ), 512 );
	q.ForGenerator().AtLeast( LowerBy( cup->SafeRect().top, q.Rect().top ), 0, 153, q.Height(), 204 );
}

// The span is the room between the cup's back and the leg.
static bool RateEndOfDetachedCup( CQualityFrame& q, TDistance span )
{
	const auto cup = q.Arc(), leg = q.Arc( 2 );
	// An end that closes in a loop is accepted if the loop is smaller than the line thickness, and
	// any other end must be bare. Above the leg's start the end is placed by its horizontal
	// offset: with a span of 40, it may lie 18 to the left or 4 to the right without loss, with
	// limits of 30 and 8. Further down its signed distance to the leg is used.
	return q.Test( cup->SelfCrossAtEnd() ? RectDiagonalOf( EndLoopOf( cup ) ) < q.LineThickness()
		: cup->IsBareEnd( 0 ) )
		&& q.AtMost( LowerBy( leg->First(), cup->Last() ), 409, 870, ArcHeightAsUnit( q ) )
		&& q.AtMost( LowerBy( cup->Last(), leg->Bottom() ), 0, 102, ArcHeightAsUnit( q ) )
		&& ( cup->Last().y <= leg->First().y
			? q.InRange( RighterBy( cup->Last(), leg->First() ), -768, -460, 102, 204, span )
			: q.InRange( leg->SignedDistanceToPoint( cup->Last() ), 0, 0, 460, 768, span ) );
}

// For a cup that touches the leg: its end must be the contact, and the only one. It may rise much
// less above the leg's start than a detached cup: with an arc height of 60, about 6 freely and 9
// at most, against 24 and 51.
static bool RateEndOfAttachedCup( CQualityFrame& q )
{
	const auto cup = q.Arc(), leg = q.Arc( 2 );
	return q.Test( leg->HasPoint( cup->Last() ) )
		&& q.Test( numberOfIntersections( cup, leg ) == 1 )
		&& q.AtMost( LowerBy( leg->First(), cup->Last() ), 102, 153, ArcHeightAsUnit( q ) )
		&& q.AtMost( LowerBy( cup->Last(), leg->Bottom() ), 0, 102, ArcHeightAsUnit( q ) )
		&& q.Test( DistanceFromPointToLine( leg->First(), SafeSegmentLine( cup->Tangent() ) ) <= 0 );
}

// The middle of the cup's lower half.
static int LowerMiddleOfCup( const CQualityFrame& q )
{
	// Three quarters of the way down the cup's rectangle: 60 for a cup from 0 to 80. RateBottoms
	// and RateJointOfCup both use it as the line between high and low ends.
	return SafeRectCenter( q.Arc()->Rect().BottomHalf() ).y;
}

// Both reach about equally far down, and a bent leg does not end high.
static bool RateBottoms( CQualityFrame& q )
{
	const auto cup = q.Arc(), leg = q.Arc( 2 );
	// The step is positive if the leg reaches lower. It is rated once as it is and once negated,
	// so each direction has limits of its own and the other one passes by being negative. With a
	// height of 40, a leg 10 lower than the cup is still free.
	const TDistance step = LowerBy( leg->Bottom(), cup->Bottom() ), height = max( leg->Height(), cup->Height() );
	// For a nearly straight leg the unit does not sink below half the cup's height, so a short leg
	// is not measured by its own small size. For a bent one, the end must be its lowest point or
	// lie not too far above the middle of the cup's lower half.
	return q.AtMost( step, 256, 716, height )
		&& ( leg->Curvature() > Part( 153, preciseDistance( leg->Chord() ) )
			? q.AtMost( -step, 337, 1024, height )
				&& ( leg->DestPointIndex() == leg->BottomExtremum()
					|| q.AtMost( LowerBy( LowerMiddleOfCup( q ), leg->Last() ), 358, 870, ArcHeightAsUnit( q ) ) )
			: q.AtMost( -step, 337, 870, max( Part( 512, cup->Height() ), leg->Height() ) ) );
}

// The left side of the cup is about parallel to the leg.
static bool RateSlants( CQualityFrame& q )
{
	const auto cup = q.Arc(), leg = q.Arc( 2 ), fall = q.Vars().Arc( 4 );
	// The belly is the extreme at a right angle to the cup's tangent, so it turns with a slanted
	// cup: a tangent of 30 degrees looks towards 120, down and slightly left.
	const auto belly = cup->FindExtremum( NormalizeAngle( TangentAngle( cup ) + 90 ) ), heel = leg->FindExtremum( 110 );
	// Each slant is taken between two points, so these must differ before a direction can be asked
	// for. If the belly is the very end of the cup, the slants are not compared.
	return q.Test( leg->TopExtremum() != heel && fall->TopExtremum() != belly )
		&& ( belly == cup->DestPointIndex()
			|| q.Direction( AngleClockWise( SafeSegmentAngle( { leg->Top(), q.At( heel ) } ),
				SafeSegmentAngle( { fall->Top(), q.At( belly ) } ) ), -60, -25, 45, 110 ) );
}

// A cup that ends on the leg comes from its left, and the leg goes on beyond it.
static bool RateJointOfCup( CQualityFrame& q )
{
	const auto cup = q.Arc(), leg = q.Arc( 2 );
	CAny any;
	// The floor of three pixels keeps the unit from becoming too small for thin lines: a thickness
	// of 1 is treated as 3.
	const TDistance line = max( q.LineThickness(), Px( 3 ) );
	// The direction from the leg's start to the joint is rated only if the two do not coincide and
	// the joint lies low on the cup. With a unit of 10, the leg's end must then be 10 away from
	// the cup for the full mark, or more than 15 from the joint and higher than it.
	return ( leg->SourcePointIndex() == cup->DestPointIndex() || cup->Last().y <= LowerMiddleOfCup( q )
			|| q.Direction( SafeSegmentAngle( { leg->First(), cup->Last() } ), 45, 60, 125, 179 ) )
		&& q.Test( cup->IsTouchedByEndFromRight( leg ) )
		&& q.Take( any, any.AtLeast( cup->SignedDistanceToPoint( leg->Last() ), 512, 1024, line )
			|| any.Test( DistanceBetweenPoints( leg->Last(), cup->Last() ) > Part( 1536, line )
				&& cup->Last().y > leg->Last().y ) );
}

// Rates cup and leg together in two stages. The first checks sizes and the gap between them and
// fills variables 5 and 4. The second cuts parts from the cup with their help, so it may run only
// if the whole first chain held.
static void NativePatternC4379( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Variable 3 was filled while the leg was rated. The handle to variable 4 is taken here before
	// it has its value for this cup, and must not be read until SetArc has run inside the chain
	// below.
	const auto cup = q.Arc(), leg = q.Arc( 2 ), legFall = q.Vars().Arc( 3 ), fall = q.Vars().Arc( 4 );
	CAny any;
	CAll all;
	q.ForGenerator().AtLeast( cup->Height(), 512, 1024, leg->Height() );
	const TDistance height = ArcHeightAsUnit( q );
	// The smaller of two measures from the cup's leftmost point: the distance to the leg and the
	// horizontal one to the leg's start. It can be zero or negative, if the cup does not reach out
	// to the left.
	const TDistance span = min( leg->DistanceTo( cup->Left() ), RighterBy( leg->First(), cup->Left() ) );
	// The span serves as the unit of several marks, so the test that it is positive stands before
	// all of them. The last mark reads the fall of the cup and therefore follows the call that
	// stores it.
	if( !( q.InRange( cup->Curvature(), 102, 256, 2048, 4096, preciseDistance( cup->Chord() ) )
		&& q.AtMost( cup->MaxStrictness(), 102, 204, RectDiagonalOf( cup ) )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 337, cup->TotalLength(), 204 )
		&& ( !cup->HasStartCurl() || q.Test( cup->StartCurl()->TotalLength() < Part( 307, cup->Width() ) ) )
		&& q.Direction( TangentAngle( cup ), -45, -20, 120, 135 )
		&& q.InRange( cup->Height(), 204, 614, 3072, 5120, height )		// against itself: fails a level cup only
		&& q.Test( span > 0 )
		&& ( hasCommonPoints( cup, leg ) ? RateEndOfAttachedCup( q ) : RateEndOfDetachedCup( q, span ) )
		&& q.AtMost( LowerBy( cup->First(), cup->Last() ), 0, 512, height )
		&& q.AtMost( LowerBy( cup->Last(), cup->Bottom() ), 0, 153, height )
		&& q.AtLeast( RighterBy( leg->Left(), cup->Left() ), 337, 460, max( Px( 1 ), cup->Width() ) )
		&& q.AtLeast( leg->DistanceTo( cup->First() ), 256, 614, span )
		&& q.Take( any, any.AtLeast( RighterBy( legFall->Top(), cup->First() ), 256, 614, span )
			|| any.Take( all, all.Test( DistanceBetweenPoints( cup->First(), cup->Top() )
				< Part( 512, q.LineThickness() ) )
				&& all.AtLeast( DistanceBetweenPoints( cup->First(), legFall->Top() ), 256, 614, span ) ) )
		&& q.Vars().Set( 5, RectUnion( cup->Rect(), leg->Rect() ) )
		&& q.Vars().SetArc( 4, cup->GetStartPart( cup->Bottom() ) )
		&& q.AtLeast( fall->DistanceTo( leg->First() ), 256, 614, span ) ) )
	{
		return;
	}

	// The lead-in is what the cup does before its highest point, and the rise what follows its
	// lowest. Neither can be cut before variable 4 is set, hence their place after the early
	// return.
	const auto leadIn = cup->GetStartPart( fall->Top() ), rise = cup->GetEndPart( cup->Bottom() );
	const TDistance reach = RighterBy( cup->Last(), cup->Left() );
	// Checks that the lead-in stays clear of the leg and of the cup's own rise, so the cup does
	// not close on itself. Its width is passed over if the cup starts at its very top. The joint
	// is rated only if the cup's end lies on the leg, and a unit that could be zero is kept at one
	// pixel or more.
	if( q.Test( !hasCommonPoints( leadIn, leg ) )
		&& ( cup->SourcePointIndex() == cup->TopExtremum()
			|| q.AtMost( SafeRectWidth( leadIn->Rect() ), 307, 409, height ) )
		&& q.Take( any, any.AtMost( leg->DistanceTo( cup->Last() ), 1024, 3072, reach )
			|| any.AtMost( cup->DistanceTo( leg->First() ), 1024, 2048, reach ) )
		&& RateBottoms( q )
		&& q.AtMost( SafeSegmentHeight( { cup->First(), fall->Top() } ), 512, 768, height )
		&& q.AtMost( SafeSegmentWidth( { cup->First(), fall->Top() } ), 358, 512,
			max( Px( 1 ), SafeSegmentWidth( { leg->First(), fall->Top() } ) ) )
		&& q.Test( !hasCommonPoints( rise, leadIn ) )
		&& q.Test( LefterBy( cup->Last(), rise->Right() ) < max( Part( 102, cup->Width() ), q.LineThickness() ) )
		&& RateSlants( q )
		&& q.Test( cup->DistanceTo( leg->Last() ) != 0, 307 )
		&& ( !leg->HasPoint( cup->Last() ) || RateJointOfCup( q ) ) )
	{
		const auto common = commonPart( leg, cup );
		if( common->IsDefined() ) {
			// The leg has to go on beyond the last point it shares with the cup: at a height of
			// 100, for at least 5 and better 10. Without a common part there is nothing to
			// measure.
			q.AtLeast( leg->GetEndPart( common->Last() )->TotalLength(), 51, 102, q.Height() );
		}
	}
}

// The curl.
static void NativePatternC4380( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto cup = s.Arc( 3 );
	// The curl is drawn towards the cup, so its end is placed at the cup's start and its own start
	// is sought below that height in the left half.
	generator->LocalizeEndByHypothesisStart( cup );
	generator->LocalizeStartByBareChainEnd( newRect( { s.Rect().left, cup->First().y },
		s.GetMiddlePoint( 512, 1024 ) ) );
	generator->LocalizeStartByExtremum( Band( s, 614, 1024 ), 135, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The letter may have no curl, so later patterns have to ask whether it is present before
	// using it.
	s.MakeOptional( generator );
}

static void NativePatternC4381( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), cup = q.Arc( 3 );
	// A curl may bend to both sides only within the line thickness. With a thickness of 4, bends
	// of 3 and 2 pass, while 6 and 1 fail, because beyond the thickness the contrary bend must be
	// exactly zero.
	q.AtMost( curl->Curvature(), 1331, 2048, preciseDistance( curl->Chord() ), 307 )
		&& q.Test( curl->AntiCurvature() < Part( 307, preciseDistance( curl->Chord() ) ) )
		&& ( curl->AntiCurvature() <= q.LineThickness() || q.Test( curl->Curvature() == 0 ) )
		&& ( curl->Curvature() <= q.LineThickness() || q.Test( curl->AntiCurvature() == 0 ) )
		&& q.Direction( TangentAngle( curl ), -90, -90, 60, 60 )
		&& q.Test( cup->SourcePointIndex() == curl->DestPointIndex()
			|| curl->IsTouchedByEndFromRight( q.Vars().Arc( 4 ) ) )
		&& q.Test( !cup->HasPoint( curl->First() ) )
		&& q.Test( curl->IsBareStart( q.LineThickness() ) )
		&& q.AtMost( cup->DistanceTo( curl->First() ), 870, 1280, RectDiagonalOf( cup ), 307 )
		&& q.Test( cup->GetStartPart( curl->Last() )->TotalLength() < Part( 665, cup->TotalLength() ) )
		&& q.AtMost( curl->TotalLength(), 768, 1228, cup->TotalLength(), 409 )
		&& q.AtMost( LowerBy( curl->Bottom(), cup->Bottom() ), 512, 1024, cup->Height(), 307 );
}

// The leg is about as tall as the cup with its curl.
static void NativePatternC4382( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Linear();
	const auto leg = q.Arc( 2 ), cup = q.Arc( 3 );
	// At least one pixel, since the height is used as a unit and a level cup would make it zero.
	const TDistance height = max( cup->Height(), Px( 1 ) );
	if( curl.IsPresent() ) {
		// A curl that rises above the cup extends the unit. With the curl's top at 10 and a cup
		// from 30 to 90 the unit is 80 instead of 60, and a leg of 32 to 120 has the full mark.
		q.InRange( leg->Height(), 153, 409, 1536, 2560, cup->Top().y > curl->Top().y
			? LowerBy( cup->Bottom(), curl->Top() ) : height, 204, 204 );
	} else {
		// Without a curl the tops of the two falls are compared as well: the leg may begin higher
		// by half the cup's height without loss, or lower by 614 of it.
		q.InRange( leg->Height(), 204, 409, 1536, 2560, height )
			&& q.InRange( LowerBy( q.Vars().Arc( 3 )->Top(), q.Vars().Arc( 4 )->Top() ), -1024, -512, 614, 1024,
				height, 307, 307 );
	}
}

// The bar, unless it was found first.
static void NativePatternC4383( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// With a bar already held as element 1, the null hypothesis is allowed, so the letter can go
	// on without a second bar.
	if( s.Segment( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	const auto corner = [&]( TDirection side ) {
		return s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), side ) );
	};
	const auto way = s.Tools()->GetShortestWay( corner( -150 ), corner( -45 ) );
	// The way between the upper corners is used only if it looks like a bar itself: in a character
	// 100 by 100, wider than about 70, less than 10 from the top and less than 30 high.
	if( way->IsDefined() && way->Width() > Part( 716, s.Width() )
		&& LowerBy( way->SafeRect().top, s.Rect().top ) < Part( 102, s.Height() )
		&& way->Height() < Part( 307, s.Height() ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		// Only this wider search has to expect the letter in its path, so a single crossing with
		// the cup and with the leg is accepted here.
		LocalizeMacronAtTop( s );
		generator->AcceptSingleIntersections( s.Arc( 3 ), Part( 102, s.Height() ), 1 );
		generator->AcceptSingleIntersections( s.Arc( 2 ), Part( 102, s.Height() ), 1 );
	}
	SetLateMacronSearch( s );
}

// The bar may touch the tips of the letter, at a cost.
static void NativePatternC4386( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc( 2 ), cup = q.Arc( 3 );
	const auto bar = q.Vars().Segment( 0 );
	// A handle to variable 2, which the chain below fills. It may be read only behind that call.
	const auto toBar = q.Vars().Linear( 2 );
	// Kept as a function because it is wanted only if the bar does not touch the leg. If there is
	// no way from the leg to the bar's end it passes, and otherwise the way must come close to the
	// cup's start.
	const auto wayPassesCup = [&] {
		const auto way = q.Tools()->GetShortestWay( leg->First(), bar->Last() );
		return !way->IsDefined() || q.AtMost( way->DistanceTo( cup->First() ), 102, 204, q.Width() );
	};
	// A contact is accepted only at a tip and only once per stroke. It costs more at the leg, 512,
	// than at the cup, 819. If the bar touches both, the leg's start must lie on the cup too. The
	// projections matter only if a way from cup to bar exists.
	if( ( !hasCommonPoints( bar, cup )
			|| ( q.Test( bar->ContainsPoint( cup->SourcePointIndex() ) || bar->ContainsPoint( cup->DestPointIndex() ) )
				&& q.Test( numberOfIntersections( cup, bar ) == 1 ) && q.Constant( 819 ) ) )
		&& ( hasCommonPoints( bar, leg )
			? q.Test( bar->ContainsPoint( leg->SourcePointIndex() ) )
				&& q.Test( numberOfIntersections( leg, bar ) == 1 )
				&& q.Test( !hasCommonPoints( bar, cup ) || cup->ContainsPoint( leg->SourcePointIndex() ) )
				&& q.Constant( 512 )
			: wayPassesCup() )
		&& q.Vars().SetLinear( 2, q.Tools()->GetShortestWay( cup->First(), bar->First() ) )
		&& ( !toBar->IsDefined()
			|| ( q.AtMost( ProjectionPointToSegment( cup->First(), bar->GetSegment() ), 256, 358 )
				&& q.Test( bar->SignedDistanceToPoint( leg->First() ) >= 0 )
				&& q.AtMost( ProjectionPointToSegment( leg->First(), bar->GetSegment() ), 1024, 1536 ) ) ) )
	{
		// The way between the two starts should lead round by the bottom of the cup, within about
		// 10 of it at a height of 100, and not by a shorter link above.
		const auto way = q.Tools()->GetShortestWay( cup->First(), leg->First() );
		q.Test( !way->IsDefined() || way->DistanceTo( cup->Bottom() ) < Part( 102, q.Height() ), 102 );
	}
}

// The serif.
static void NativePatternC4387( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The bar is read from the variable and not by element number, as it may have been found as
	// either of two elements.
	const auto bar = s.Vars().Segment( 0 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 358, s.Height() ) );
	generator->SetDirection( 45 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	// The serif starts where the bar does, so only the left 30 percent of the bar's rectangle is
	// searched.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( bar->Rect(), 0, 0, 307, 1024 ), bar, CFit() );
	generator->LocalizeStartByHypothesisStart( bar );
	generator->SetRelativeLinearity( Ratio( 512 ) );
}

// Keeps the serif small: with a bar 80 wide and a character 100 high, narrower than 40 and lower
// than 25. It may touch the cup only if its own end lies on it, and it must not touch the leg.
static void NativePatternC4389( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Linear();
	const auto leg = q.Arc( 2 ), cup = q.Arc( 3 );
	const auto bar = q.Vars().Segment( 0 );
	q.Test( serif->Width() < Part( 512, bar->Width() ) )
		&& q.Test( serif->Height() < Part( 256, q.Height() ) )
		&& q.Test( bar->SignedDistanceToPoint( serif->Last() ) > 0 )
		&& q.Test( !hasCommonPoints( serif, cup ) || cup->ContainsPoint( serif->DestPointIndex() ) )
		&& q.Test( !hasCommonPoints( serif, leg ) );
}

// The element is the serif, found or not. The bar starts freely and lies over the letter.
static void NativePatternC4390( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Linear(), toBar = q.Vars().Linear( 2 );
	const auto leg = q.Arc( 2 ), cup = q.Arc( 3 );
	const auto bar = q.Vars().Segment( 0 );
	CAny any;
	CAll all;
	// The serif may stick out to the left of the bar, so the edge is the further left of the two.
	// Its rectangle is read only if it is present.
	const int left = serif.IsPresent() ? min( bar->SafeRect().left, serif->SafeRect().left ) : bar->SafeRect().left;
	// A bar that does not start freely must start on the serif or on the cup. The way to the cup
	// counts only if the two do not touch. At a width of 100 the letter may extend 50 beyond the
	// bar on either side without loss and 75 at most. On the right, the higher of the cup's end
	// and the leg's start is what is compared.
	q.Test( bar->IsBareStart( Part( 256, q.Width() ) )
		|| ( serif.IsPresent() && serif->ContainsPoint( bar->SourcePointIndex() ) )
			|| cup->ContainsPoint( bar->SourcePointIndex() ), 716 )
		&& ( hasCommonPoints( bar, cup ) || !toBar->IsDefined()
			|| q.Take( any, any.AtMost( toBar->DistanceTo( cup->First() ), 102, 204, q.Width() )
				|| any.Take( all, all.Test( serif.IsPresent() )
					&& all.AtMost( toBar->DistanceTo( serif->Last() ), 102, 204, q.Width() ) ) ) )
		&& q.AtLeast( RighterBy( cup->Extremum( -120 ), left ), -768, -512, q.Width() )
		&& q.AtLeast( RighterBy( bar->SafeRect().right, leg->First().y > cup->Last().y ? cup->Last() : leg->First() ),
			-768, -512, q.Width() );
}

// The whole: sets the upper base line.
static void NativePatternC4391( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc( 2 ), cup = q.Arc( 3 ), curl = q.Arc( 4 );
	const auto bar = q.Vars().Segment( 0 ), serif = q.Segment( 6 );
	// The serif and the curl are optional, so their presence is checked before any contact is
	// looked for.
	const bool isJoined = hasCommonPoints( bar, cup ) || hasCommonPoints( bar, leg )
		|| ( serif.IsPresent()
			&& ( hasCommonPoints( serif, cup ) || ( curl.IsPresent() && hasCommonPoints( serif, curl ) ) ) );
	// The line goes to the higher of the two tops: with the cup at 30 and the leg at 20, the leg's
	// is taken. The second argument tells whether bar and letter are separate.
	q.PlaceUpperBaseLine( ( cup->SafeRect().top > leg->SafeRect().top ? leg : cup )->Top(), !isJoined );
}

// The numbers 4373 and 4385 both refer to pattern 2610, so the two places always share the same
// behaviour.
extern const CNativePatterns Patterns = {
	{ 4371, SameAs( 2608 ) }, { 4372, SameAs( 2609 ) }, { 4373, SameAs( 2610 ) },
	{ 4374, NativePatternC4374 }, { 4375, NativePatternC4375 }, { 4376, NativePatternC4376 },
	{ 4377, NativePatternC4377 }, { 4378, NativePatternC4378 }, { 4379, NativePatternC4379 },
	{ 4380, NativePatternC4380 }, { 4381, NativePatternC4381 }, { 4382, NativePatternC4382 },
	{ 4383, NativePatternC4383 }, { 4384, SameAs( 2615 ) }, { 4385, SameAs( 2610 ) },
	{ 4386, NativePatternC4386 }, { 4387, NativePatternC4387 }, { 4388, SameAs( 2568 ) },
	{ 4389, NativePatternC4389 }, { 4390, NativePatternC4390 }, { 4391, NativePatternC4391 } };

} // namespace Native::C4371_CupAndLegUnderBar
