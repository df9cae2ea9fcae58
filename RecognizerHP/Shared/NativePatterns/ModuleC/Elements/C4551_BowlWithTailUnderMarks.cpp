// A small letter of a tail in the lower right (1), a bowl that closes onto it (2) and an optional lead-in (3).
// The first pattern has one stroke above it (4), the second, from 4576 on, a roof of two slopes (4, 5).
// Variables: 0 the tail and 1 the bowl down to their bottoms; 2 the thickness of a line; 3 the letter's rectangle.
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4551_BowlWithTailUnderMarks {

// ---- The tail ----

// It ends in the lower right, below the two heights.
static void SetUpTail( const CSetupFrame& s, int segments, int chainEndTop, int extremumTop, TDirection extremum )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( segments );
	generator->SetBound( 600 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 307, chainEndTop, 1024, 1024 ), CFit( 512 ) );
	generator->LocalizeEndByExtremum( Band( s, extremumTop, 1024 ), extremum, CFit().Place( 30 ) );
	generator->LocalizeMiddle( s.RelativeRect( 337, 512, 1024, 1024 ), CFit( 512 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
}

// The tail has a free end, bends one way only, and has no large curls. Leaves variable 2.
static bool RateTailShape( CQualityFrame& q, int endTolerance, int minSize )
{
	const auto tail = q.Arc();
	const TDistance thickness = q.LineThickness();
	const auto chord = [&] { return preciseDistance( tail->Chord() ); };
	CAny any;
	return q.Vars().Set( 2, thickness )
		&& q.Test( tail->IsBareEnd( Part( endTolerance, thickness ) ) )
		&& q.Test( tail->Rect().DiagonalLength() > Part( minSize, thickness ) )
		&& q.Take( any, any.AtMost( tail->AntiCurvature(), 51, 204, chord(), 204 )
			|| any.AtMost( tail->AntiCurvature(), 512, 1024, thickness, 204 ) )
		&& ( tail->AntiCurvature() >= Part( 102, chord() ) || RateConvexityOfArc( q ) )
		&& q.Test( RighterBy( tail->Left(), q.Rect().left ) > Part( 204, q.Width() ) )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& ( !tail->HasEndCurl() || q.AtMost( tail->EndCurl()->TotalLength(), 102, 204, tail->TotalLength(), 307 ) )
		&& ( !tail->HasStartCurl() || q.Test( tail->StartCurl()->TotalLength() < Part( 337, tail->TotalLength() ) ) );
}

static bool RateLoopOfTail( CQualityFrame& q )
{
	const auto tail = q.Arc();
	return q.Test( tail->GetStartPart( tail->First() )->Rect().DiagonalLength()
		< Part( 512, tail->Rect().DiagonalLength() ) );
}

// What comes before the top of the arc is small against the tail.
static bool RateHookOfTail( CQualityFrame& q, CCalligraphArc* arc )
{
	return q.AtMost( arc->GetStartPart( arc->Top() )->Rect().DiagonalLength(), 256, 512,
		q.Arc()->Rect().DiagonalLength(), 409 );
}

// The tail's end stays below its head. Leaves variable 0.
static bool RateRiseOfTail( CQualityFrame& q, int worst )
{
	const auto tail = q.Arc();
	q.Vars().SetArc( 0, tail->GetStartPart( tail->Bottom() ) );
	const CImagePoint tip = tail->HasEndCurl() ? tail->EndCurl()->Top() : tail->Tangent().dest;
	return q.AtLeast( LowerBy( tip, q.Vars().Arc( 0 )->Top() ), worst, 307, tail->Height() );
}

// ---- The bowl ----

static void SetUpBowl( const CSetupFrame& s, int segments, TDirection stop )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( segments );
	generator->SetBound( 600 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 819 ) );
	generator->LocalizeEndByChainEnd( s.Arc( 1 )->Rect(), CFit() );
	generator->SetStrictness( Part( 204, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtStart( stop );
	generator->IgnoreCircle();
}

static bool RateBowlShape( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	return q.InRange( bowl->Curvature(), 102, 256, 1536, 2560, preciseDistance( bowl->Chord() ) )
		&& RateConvexityOfArc( q )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 337, bowl->TotalLength(), 204 )
		&& ( !bowl->HasStartCurl() || q.Test( bowl->StartCurl()->TotalLength() < Part( 307, bowl->Width() ) ) )
		&& q.Direction( TangentAngle( bowl ), -45, -20, 120, 135 );
}

// How far the bowl reaches to the left of the tail.
static TDistance DepthOfBowl( const CQualityFrame& q )
{
	const CImagePoint left = q.Arc()->Left();
	return min( RighterBy( q.Arc( 1 )->First(), left ), q.Arc( 1 )->DistanceTo( left ) );
}

// The bowl ends on the tail, or freely near it.
static bool RateEndOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc(), tail = q.Arc( 1 );
	const TDistance depth = DepthOfBowl( q ), height = ArcHeightAsUnit( q );
	const CImagePoint end = bowl->Last(), head = tail->First();
	const auto rateLevel = [&]( int good, int worst ) {
		return q.AtMost( LowerBy( head, end ), good, worst, height )
			&& q.AtMost( LowerBy( end, tail->Bottom() ), 0, 102, height );
	};
	const auto meets = [&] {
		return q.Test( tail->HasPoint( end ) )
			&& q.Test( numberOfIntersections( bowl, tail ) == 1 )
			&& rateLevel( 102, 153 )
			&& q.Test( DistanceFromPointToLine( head, SafeSegmentLine( bowl->Tangent() ) ) <= 0 );
	};
	const auto misses = [&] {
		return q.Test( bowl->SelfCrossAtEnd() ? bowl->GetEndPart( end )->Rect().DiagonalLength() < q.LineThickness()
			: bowl->IsBareEnd( 0 ) )
			&& rateLevel( 409, 870 )
			&& ( end.y > head.y ? q.InRange( tail->SignedDistanceToPoint( end ), 0, 0, 460, 768, depth )
				: q.InRange( RighterBy( end, head ), -768, -460, 102, 204, depth ) );
	};
	return q.Test( depth > 0 )
		&& ( hasCommonPoints( bowl, tail ) ? meets() : misses() )
		&& q.AtMost( LowerBy( bowl->First(), end ), 0, 512, height );
}

// The bowl's start, up to the top of its descent.
static CCalligraphArc* HookOfBowl( const CQualityFrame& q )
{
	return q.Arc()->GetStartPart( q.Vars().Arc( 1 )->Top() );
}

// The bowl starts apart from the tail. Leaves variables 3 and 1.
static bool RateOpeningOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc(), tail = q.Arc( 1 );
	const auto vars = q.Vars();
	const TDistance depth = DepthOfBowl( q );
	const CImagePoint start = bowl->First();
	CAny any;
	if( !( q.AtLeast( RighterBy( tail->Left(), bowl->Left() ), 337, 460, max( Px( 1 ), bowl->Width() ) )
		&& q.AtLeast( tail->DistanceTo( start ), 256, 614, depth )
		&& q.Take( any, any.AtLeast( RighterBy( vars.Arc( 0 )->Top(), start ), 256, 614, depth )
			|| ( DistanceBetweenPoints( start, bowl->Top() ) < Part( 512, vars.Distance( 2 ) )
				&& any.AtLeast( DistanceBetweenPoints( start, vars.Arc( 0 )->Top() ), 256, 614, depth ) ) )
		&& vars.Set( 3, RectUnion( bowl->Rect(), tail->Rect() ) )
		&& vars.SetArc( 1, bowl->GetStartPart( bowl->Bottom() ) )
		&& q.AtLeast( vars.Arc( 1 )->DistanceTo( tail->First() ), 256, 614, depth ) ) )
	{
		return false;
	}
	const auto hook = HookOfBowl( q );
	const TDistance reach = RighterBy( bowl->Last(), bowl->Left() );
	return q.Test( !hasCommonPoints( hook, tail ) )
		&& ( bowl->SourcePointIndex() == bowl->TopExtremum()
			|| q.AtMost( SafeRectWidth( hook->Rect() ), 307, 409, ArcHeightAsUnit( q ) ) )
		&& q.Take( any, any.AtMost( tail->DistanceTo( bowl->Last() ), 1024, 2048, reach )
			|| any.AtMost( bowl->DistanceTo( tail->First() ), 1024, 2048, reach ) );
}

static bool IsCurved( CCalligraphArc* tail )
{
	return tail->Curvature() > Part( 153, preciseDistance( tail->Chord() ) );
}

static CImagePoint CentreOfLowerHalf( CCalligraphArc* bowl )
{
	return SafeRectCenter( bowl->Rect().BottomHalf() );
}

// A curved tail does not turn up far above the bowl's lowest quarter.
static bool RateTipOfTail( CQualityFrame& q, int worst )
{
	const auto tail = q.Arc( 1 );
	return tail->DestPointIndex() == tail->BottomExtremum()
		|| q.AtMost( LowerBy( CentreOfLowerHalf( q.Arc() ), tail->Last() ), 358, worst, ArcHeightAsUnit( q ) );
}

// The bowl does not hang far below a straight tail.
static bool RateBowlUnderStraightTail( CQualityFrame& q )
{
	const auto bowl = q.Arc(), tail = q.Arc( 1 );
	return q.AtMost( LowerBy( bowl->Bottom(), tail->Bottom() ), 337, 870,
		max( Part( 512, bowl->Height() ), tail->Height() ) );
}

// Neither end of the bowl rolls in.
static bool RateHooksOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint top = q.Vars().Arc( 1 )->Top();
	if( !( q.AtMost( SafeSegmentHeight( { bowl->First(), top } ), 512, 768, ArcHeightAsUnit( q ) )
		&& q.AtMost( SafeSegmentWidth( { bowl->First(), top } ), 358, 512,
			max( Px( 1 ), SafeSegmentWidth( { q.Arc( 1 )->First(), top } ) ) ) ) )
	{
		return false;
	}
	const auto rise = bowl->GetEndPart( bowl->Bottom() );
	return q.Test( !hasCommonPoints( rise, HookOfBowl( q ) ) )
		&& q.Test( LefterBy( bowl->Last(), rise->Right() )
			< max( Part( 102, bowl->Width() ), q.Vars().Distance( 2 ) ) );
}

// The bowl's back and the tail, down to its extreme in the given direction, lean alike.
static bool RateSlantOfBowl( CQualityFrame& q, TDirection footDirection )
{
	const auto bowl = q.Arc(), tail = q.Arc( 1 ), descent = q.Vars().Arc( 1 );
	const auto belly = bowl->FindExtremum( NormalizeAngle( TangentAngle( bowl ) + 90 ) );
	const auto foot = tail->FindExtremum( footDirection );
	return q.Test( tail->TopExtremum() != foot )
		&& q.Test( descent->TopExtremum() != belly )
		&& ( belly == bowl->DestPointIndex()
			|| q.Direction( AngleClockWise( SafeSegmentAngle( { tail->Top(), q.At( foot ) } ),
			SafeSegmentAngle( { descent->Top(), q.At( belly ) } ) ), -60, -25, 45, 90 ) );
}

// A bowl that ends on the tail comes from its right side, and the tail goes on beyond it.
static void RateJointOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc(), tail = q.Arc( 1 );
	const CImagePoint end = bowl->Last(), tip = tail->Last();
	if( !( q.Test( bowl->DistanceTo( tip ) != 0, 307 ) && tail->HasPoint( end )
		&& ( tail->SourcePointIndex() == bowl->DestPointIndex() || end.y <= CentreOfLowerHalf( bowl ).y
			|| q.Direction( SafeSegmentAngle( { tail->First(), end } ), 45, 60, 125, 160 ) ) ) )
	{
		return;
	}
	const TDistance thickness = max( q.Tools()->ThicknessInRect( q.Frame().BottomHalf() ), Px( 3 ) );
	CAny any;
	q.Test( bowl->IsTouchedByEndFromRight( tail ) )
		&& q.Take( any, any.AtLeast( bowl->SignedDistanceToPoint( tip ), 512, 1024, thickness )
			|| any.Test( DistanceBetweenPoints( tip, end ) > Part( 1536, thickness ) && end.y > tip.y ) );
}

// ---- The lead-in ----

// It bends one way only, and runs into the bowl from outside.
static bool RateLeadShape( CQualityFrame& q )
{
	const auto lead = q.Arc(), bowl = q.Arc( 2 );
	const auto vars = q.Vars();
	const TDistance chord = preciseDistance( lead->Chord() );
	return q.AtMost( lead->Curvature(), 1331, 2048, chord, 307 )
		&& q.Test( lead->AntiCurvature() < Part( 307, chord ) )
		&& ( lead->AntiCurvature() <= vars.Distance( 2 ) || q.Test( lead->Curvature() == 0 ) )
		&& ( lead->Curvature() <= vars.Distance( 2 ) || q.Test( lead->AntiCurvature() == 0 ) )
		&& q.Direction( TangentAngle( lead ), -90, -90, 60, 60 )
		&& q.Test( bowl->SourcePointIndex() == lead->DestPointIndex()
			|| lead->IsTouchedByEndFromRight( vars.Arc( 1 ) ) )
		&& q.Test( !bowl->HasPoint( lead->First() ) );
}

// It may hang n/1024 of the bowl's height below it for free.
static bool RateLeadSize( CQualityFrame& q, int freeSag )
{
	const auto lead = q.Arc(), bowl = q.Arc( 2 );
	return q.AtMost( bowl->DistanceTo( lead->First() ), 870, 1280, bowl->Rect().DiagonalLength(), 307 )
		&& q.Test( bowl->GetStartPart( lead->Last() )->TotalLength() < Part( 665, bowl->TotalLength() ) )
		&& q.AtMost( lead->TotalLength(), 768, 1228, bowl->TotalLength(), 409 )
		&& q.AtMost( LowerBy( lead->Bottom(), bowl->Bottom() ), freeSag, 1024, bowl->Height(), 307 );
}

// ---- The first pattern ----

static void NativePatternC4552( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpTail( s, 50, 307, 409, 30 );
}

static void NativePatternC4553( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.ForGenerator().AtLeast( RighterBy( tail->Extremum( 180 ), q.Rect().left ), 0, 512, q.Width() );
	q.ForGenerator().AtMost( tail->WhiteSegmentsLength(), 0, 337, tail->TotalLength() );
	q.ForGenerator().Test( tail->IsBareEnd( 0 ), 512 );
	q.ForGenerator().Test( tail->IsBareStart( 0 ), 819 );
	q.ForGenerator().AtLeast( LowerBy( tail->SafeRect().top, q.Rect().top ), 0, 307, q.Height(), 204 );
	q.Direction( TangentAngle( tail ), -20, 0, 135, 150 )
		&& q.AtMost( tail->Curvature(), 1536, 2560, preciseDistance( tail->Chord() ) )
		&& q.AtMost( tail->WhiteSegmentsLength(), 0, 337, tail->TotalLength(), 204 )
		&& RateConvexityOfArc( q );
}

static void NativePatternC4554( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTailShape( q, 2048, 1536 )
		&& ( !q.Arc()->SelfCrossAtStart() || RateLoopOfTail( q ) )
		&& RateRiseOfTail( q, -337 )
		&& RateHookOfTail( q, q.Vars().Arc( 0 ) );
}

static void NativePatternC4555( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpBowl( s, 50, -150 );
	s.ArcGenerator()->BranchingStopAtEnd();
}

static void NativePatternC4556( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Linear();
	q.ForGenerator().AtMost( bowl->WhiteSegmentsLength(), 0, 337, bowl->TotalLength() );
	q.ForGenerator().Test( !bowl->IsBareEnd( 0 ), 512 );
	q.ForGenerator().Test( bowl->IsBareStart( 0 ), 819 );
	q.ForGenerator().AtLeast( LowerBy( bowl->SafeRect().top, q.Rect().top ), 0, 307, q.Height(), 204 );
}

// The height against itself rules out a flat bowl only.
static void NativePatternC4557( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc(), tail = q.Arc( 1 );
	const auto rateBottoms = [&] {
		const TDistance sag = LowerBy( bowl->Bottom(), tail->Bottom() ), height = max( tail->Height(), bowl->Height() );
		return q.AtMost( -sag, 256, 716, height )
			&& ( IsCurved( tail ) ? q.AtMost( sag, 337, 1024, height ) && RateTipOfTail( q, 870 )
				: RateBowlUnderStraightTail( q ) );
	};
	if( RateBowlShape( q )
		&& q.InRange( bowl->Height(), 204, 614, 3072, 5120, ArcHeightAsUnit( q ) )
		&& RateEndOfBowl( q )
		&& q.AtMost( LowerBy( bowl->Last(), bowl->Bottom() ), 0, 153, ArcHeightAsUnit( q ) )
		&& RateOpeningOfBowl( q ) && rateBottoms() && RateHooksOfBowl( q ) && RateSlantOfBowl( q, 110 ) )
	{
		RateJointOfBowl( q );
	}
}

static void NativePatternC4559( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLeadShape( q ) && q.Test( q.Arc()->IsBareStart( q.Vars().Distance( 2 ) ) ) && RateLeadSize( q, 512 );
}

// The tail is about as high as the bowl with its lead-in.
static void NativePatternC4560( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Linear();
	const auto tail = q.Arc( 1 ), bowl = q.Arc( 2 );
	const TDistance height = max( Px( 1 ), bowl->Height() );
	if( lead.IsPresent() ) {
		const TDistance whole = bowl->Top().y > lead->Top().y ? LowerBy( bowl->Bottom(), lead->Top() ) : height;
		q.InRange( tail->Height(), 153, 409, 1536, 2560, whole, 204, 204 );
		return;
	}
	q.InRange( tail->Height(), 204, 409, 1536, 2560, height )
		&& q.InRange( LowerBy( q.Vars().Arc( 0 )->Top(), q.Vars().Arc( 1 )->Top() ), -1024, -512, 614, 870, height, 307,
			307 );
}

static void NativePatternC4561( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 409 ),
		CFit().Place( -90 ).Course( s.Style( 1 ) ? 90 : 60 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 307 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 110 );
	generator->SetMaxJump( 2 * s.Vars().Distance( 2 ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC4562( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto mark = q.Segment();
	const TDistance thickness = q.LineThickness();
	q.AtMost( mark->Length(), 819, 1228, q.Height(), 307 )
		&& ( mark->IsBareEnd( 0 ) && mark->IsBareStart( 0 )
			? q.AtMost( mark->LeftDimentionlessLinearity(), 153, 409, 307 )
				&& q.AtMost( mark->RightDimentionlessLinearity(), 153, 409, 307 )
			: q.AtMost( mark->LeftDimentionlessLinearity(), 102, 307 )
				&& q.AtMost( mark->RightDimentionlessLinearity(), 102, 409, 307 ) )
		&& q.Test( LowerBy( mark->SafeRect().top, q.Rect().top ) < 2 * thickness )
		&& q.Direction( mark->Angle(), 0, 20, 170, 210, 819, 819 )
		&& q.Test( mark->IsBareStart( Part( 2560, thickness ) ), 819 )
		&& q.Test( mark->IsBareEnd( thickness ), 921 )
		&& q.AtMost( mark->WhiteSegmentsLength(), 512, 1536, max( Part( 307, mark->Length() ), thickness ), 409 );
}

// The stroke above the letter may end on its upper half, at a price.
static void NativePatternC4563( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Segment();
	const auto tail = q.Arc( 1 ), bowl = q.Arc( 2 ), lead = q.Arc( 3 );
	const TDistance length = mark->Length(), thickness = q.Vars().Distance( 2 );
	const CImagePoint end = mark->Last();
	const auto endsHigh = [&]( const CArcRef& arc ) { return !arc->HasPoint( end )
		|| q.Test( CentreOf( arc ).y > end.y ); };
	const auto rateContact = [&]( const CArcRef& arc ) {
		return arc->SourcePointIndex() == mark->DestPointIndex() ? q.Constant( 512 )
			: q.Test( !hasCommonPoints( mark, arc ), 675 );
	};
	const auto meetsOnce = [&]( const CArcRef& arc ) {
		return !hasCommonPoints( mark, arc ) || !commonPart( mark, arc )->IsDefined()
			|| q.Test( commonPart( mark, arc )->NumberOfParts() == 1 );
	};
	if( !( ( bowl->HasPoint( end ) || tail->HasPoint( end ) ? q.AtLeast( length, 1024, 2048, thickness, 307 )
			: q.Test( length > Part( 768, thickness ) ) )
		&& endsHigh( bowl ) && endsHigh( tail ) && rateContact( bowl ) && rateContact( tail )
		&& q.Test( !( lead.IsPresent() && hasCommonPoints( mark, lead ) ), 675 )
		&& q.Test( !bowl->HasPoint( mark->First() ) )
		&& q.Test( !tail->HasPoint( mark->First() ) ) ) )
	{
		return;
	}
	const CImageRect letter = RectUnion( tail->Rect(), bowl->Rect() ), rect = mark->SafeRect();
	const TDistance width = SafeRectWidth( letter ), height = SafeRectHeight( letter );
	q.AtMost( length, 1024, 2560, max( width, height ), 614 )
		&& q.AtLeast( LowerBy( letter.top, rect.top ), -204, 204, height, 204 )
		&& q.AtLeast( LowerBy( letter.top, rect.bottom ), -921, -512, height, 307 )
		&& q.AtMost( RighterBy( rect.right, letter.right ), 1024, 2560, width, 204 )
		&& q.AtMost( RighterBy( letter.left, rect.left ), 1024, 2048, width, 409 )
		&& meetsOnce( bowl ) && meetsOnce( tail );
}

static CImagePoint TopOfLetter( const CQualityFrame& q )
{
	const auto tail = q.Arc( 1 ), bowl = q.Arc( 2 );
	return bowl->SafeRect().top > tail->SafeRect().top ? tail->Top() : bowl->Top();
}

static bool TouchesLetter( const CQualityFrame& q, const CSegmentRef& mark )
{
	return hasCommonPoints( mark, q.Arc( 2 ) ) || hasCommonPoints( mark, q.Arc( 1 ) )
		|| ( q.Arc( 3 ).IsPresent() && hasCommonPoints( mark, q.Arc( 3 ) ) );
}

static void NativePatternC4564( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImagePoint top = TopOfLetter( q );
	q.PlaceUpperBaseLine( top, !TouchesLetter( q, q.Segment( 4 ) ) );
}

// ---- The second pattern ----

static void NativePatternC4577( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpTail( s, 150, 614, 614, 0 );
	s.ArcGenerator()->DirectionStopAtStart( -10 );
}

static void NativePatternC4579( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTailShape( q, 1536, 2048 )
		&& ( q.Arc()->SelfCrossAtStart() ? RateLoopOfTail( q ) : RateHookOfTail( q, q.Arc() ) )
		&& RateRiseOfTail( q, 0 );
}

static void NativePatternC4580( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpBowl( s, 150, -170 );
	s.ArcGenerator()->SetMinLength( Part( 153, s.Height() ) );
}

static void NativePatternC4581( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.ForGenerator().AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength() );
	q.ForGenerator().AtLeast( bowl->TotalLength(), 102, 337, q.Height() );
	RateBowlShape( q );
}

static void NativePatternC4582( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc(), tail = q.Arc( 1 );
	const auto rateBottoms = [&] {
		const TDistance sag = LowerBy( bowl->Bottom(), tail->Bottom() );
		if( IsCurved( tail ) ) {
			return q.AtMost( -sag, 256, 716, max( tail->Height(), bowl->Height() ) )
				&& q.AtMost( sag, 512, 1024, tail->Height() ) && RateTipOfTail( q, 768 );
		}
		return q.AtMost( -sag, 256, 716, min( tail->Height(), bowl->Height() ) ) && RateBowlUnderStraightTail( q );
	};
	q.ForGenerator().AtMost( abs( LowerBy( tail->Top(), bowl->Top() ) ), 0, 819, bowl->Height() );
	q.ForGenerator().AtLeast( bowl->Height(), 204, 512, tail->Height() );
	if( RateEndOfBowl( q ) && RateOpeningOfBowl( q ) && rateBottoms() && RateHooksOfBowl( q )
		&& RateSlantOfBowl( q, 120 ) )
	{
		RateJointOfBowl( q );
	}
}

static void NativePatternC4583( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 2 );
	generator->LocalizeEndByHypothesisStart( bowl );
	generator->LocalizeStartByBareChainEnd( newRect( newPoint( s.Rect().left, bowl->First().y ),
		s.GetMiddlePoint( 512, 1024 ) ) );
	generator->LocalizeStartByExtremum( Band( s, 614, 1024 ), 135, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4584( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc();
	const auto vars = q.Vars();
	RateLeadShape( q ) && RateLeadSize( q, 256 )
		&& q.InRange( LowerBy( vars.Arc( 0 )->Top(), lead->Top() ), -1024, -512, 614, 819, q.Arc( 2 )->Height() )
		&& q.Test( DistanceBetweenPoints( lead->Last(), vars.Arc( 1 )->Last() ) > vars.Distance( 2 ) );
}

// A slope of the roof may cross each of the letter's arcs once.
static void LimitSlope( const CSetupFrame& s, TDirection direction, int nearArc, int farArc )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( direction );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetStartIndent( Part( 10, s.Height() ) );
	generator->SetEndIndent( Part( 10, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	const TDistance thickness = s.Vars().Distance( 2 );
	generator->SetMinLength( thickness );
	generator->AcceptSingleIntersections( s.Arc( nearArc ), 2 * thickness, 1 );
	generator->AcceptSingleIntersections( s.Arc( farArc ), 2 * thickness, 1 );
}

static void RateSlope( CQualityFrame& q, int a, int b, int c, int d )
{
	const auto slope = q.Segment();
	q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& q.Direction( slope->Angle(), a, b, c, d, 921, 921 )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 204, 409, 614 )
		&& q.AtMost( slope->RightDimentionlessLinearity(), 204, 409, 716 )
		&& q.AtMost( LowerBy( slope->First(), q.Rect().top ), 1024, 3072, q.LineThickness(), 716 );
}

// A slope that ends where the arc under it starts has to be longer.
static bool RateSlopeNotTooShort( CQualityFrame& q, const CArcRef& under )
{
	const auto slope = q.Segment();
	return q.Test( slope->Length()
		> Part( under->SourcePointIndex() == slope->DestPointIndex() ? 1536 : 1024, q.Vars().Distance( 2 ) ) );
}

// The slope stands above the letter; outward is how far it ends outside the start of the arc under it.
static bool RatePlaceOfSlope( CQualityFrame& q, TDistance startScale, TDistance outward )
{
	const auto slope = q.Segment();
	const auto tail = q.Arc( 1 ), bowl = q.Arc( 2 );
	const int top = min( tail->SafeRect().top, bowl->SafeRect().top );
	const TDistance height = max( tail->Height(), bowl->Height() );
	return q.InRange( LowerBy( top, slope->First() ), -256, -102, 1536, 2560, startScale )
		&& q.InRange( LowerBy( top, slope->Last() ), -512, -256, 1024, 1536, height )
		&& q.InRange( outward, -1280, -1024, 1280, 2048, height );
}

static void NativePatternC4586( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 768, 716 ), CFit().Place( 180 ).Course( 120 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 768, 512 ), CFit( 819 ).Place( -90 ).Course( 135 ) );
	LimitSlope( s, 120, 2, 1 );
}

static void NativePatternC4587( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSlope( q, 80, 110, 150, 180 );
}

static void NativePatternC4588( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment();
	const auto tail = q.Arc( 1 ), bowl = q.Arc( 2 );
	q.Test( slope->IsBareEnd( q.Vars().Distance( 2 ) ) && !hasCommonPoints( slope, bowl ), 716 )
		&& RateSlopeNotTooShort( q, bowl )
		&& q.AtMost( slope->Length(), 768, 1536, max( tail->TotalLength(), bowl->TotalLength() ), 307 )
		&& RatePlaceOfSlope( q, bowl->Height(), RighterBy( bowl->First(), slope->Last() ) );
}

static void NativePatternC4589( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 256, 0, 1024, 716 ), CFit().Place( 0 ).Course( 60 ) );
	generator->LocalizeMiddle( s.RelativeRect( 256, 0, 1024, 512 ), CFit( 819 ).Place( 90 ).Course( 45 ) );
	LimitSlope( s, 60, 1, 2 );
}

static void NativePatternC4590( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateSlope( q, 0, 30, 80, 110 );
}

// The right slope starts with the left one, and leaves it to the right.
static bool RateRidgeOfRoof( CQualityFrame& q )
{
	const auto slope = q.Segment(), left = q.Segment( 4 );
	const bool startsOnLeft = left->HasPoint( slope->First() ), passesLeftStart = slope->HasPoint( left->First() );
	return q.Test( slope->SignedDistanceToPoint( left->Last() ) > 0 )
		&& q.Test( !left->HasPoint( slope->Last() ) )
		&& ( startsOnLeft || passesLeftStart || q.AtMost( DistanceBetweenPoints( left->First(), slope->First() ), 0,
			4096, q.Vars().Distance( 2 ), 512 ) )
		&& ( !startsOnLeft
			|| q.AtMost( left->GetStartPart( slope->First() )->Length(), 204, 512, left->Length(), 614 ) )
		&& ( !passesLeftStart
			|| q.AtMost( slope->GetStartPart( left->First() )->Length(), 204, 512, slope->Length(), 614 ) )
		&& ( !commonPart( left, slope )->IsDefined() || q.Test( commonPart( left, slope )->NumberOfParts() == 1 ) )
		&& q.Test( slope->SafeRect().right >= left->SafeRect().right )
		&& q.Test( slope->Last().x >= left->Last().x )
		&& q.InRange( left->Length(), 102, 512, 2048, 10240, slope->Length(), 204, 204 );
}

static void NativePatternC4591( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), left = q.Segment( 4 );
	const auto tail = q.Arc( 1 ), bowl = q.Arc( 2 );
	const auto endsFreely = [&]( const CSegmentRef& stroke, const CArcRef& under ) {
		return stroke->IsBareEnd( q.Vars().Distance( 2 ) ) && !hasCommonPoints( stroke, under );
	};
	q.Test( slope->IsBareEnd( q.LineThickness() ) && !hasCommonPoints( slope, tail ), 716 )
		&& q.Test( !( hasCommonPoints( bowl, slope ) && hasCommonPoints( tail, slope ) ) )
		&& q.Test( !( hasCommonPoints( tail, left ) && hasCommonPoints( tail, slope ) ) )
		&& q.Test( !( hasCommonPoints( bowl, left ) && hasCommonPoints( bowl, slope ) ) )
		&& RateSlopeNotTooShort( q, tail )
		&& q.AtMost( slope->Length(), 768, 1536, bowl->TotalLength(), 307 )
		&& RatePlaceOfSlope( q, max( tail->Height(), bowl->Height() ), RighterBy( slope->Last(), tail->First() ) )
		&& RateRidgeOfRoof( q )
		&& q.Test( endsFreely( left, bowl ) || endsFreely( slope, tail ), 819 )
		&& q.Test( slope->DestPointIndex() != bowl->DestPointIndex() )
		&& ( left->DestPointIndex() != bowl->SourcePointIndex()
			|| q.Test( slope->DestPointIndex() != tail->SourcePointIndex(), 512 ) );
}

static void NativePatternC4592( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImagePoint top = TopOfLetter( q );
	q.PlaceUpperBaseLine( top, !TouchesLetter( q, q.Segment( 4 ) ) && !TouchesLetter( q, q.Segment( 5 ) ) );
}

extern const CNativePatterns Patterns = {
	{ 4551, SameAs( 117 ) }, { 4552, NativePatternC4552 }, { 4553, NativePatternC4553 },
	{ 4554, NativePatternC4554 }, { 4555, NativePatternC4555 }, { 4556, NativePatternC4556 },
	{ 4557, NativePatternC4557 }, { 4558, SameAs( 3743 ) }, { 4559, NativePatternC4559 },
	{ 4560, NativePatternC4560 }, { 4561, NativePatternC4561 }, { 4562, NativePatternC4562 },
	{ 4563, NativePatternC4563 }, { 4564, NativePatternC4564 }, { 4576, SameAs( 232 ) },
	{ 4577, NativePatternC4577 }, { 4578, SameAs( 3739 ) }, { 4579, NativePatternC4579 },
	{ 4580, NativePatternC4580 }, { 4581, NativePatternC4581 }, { 4582, NativePatternC4582 },
	{ 4583, NativePatternC4583 }, { 4584, NativePatternC4584 }, { 4585, SameAs( 3745 ) },
	{ 4586, NativePatternC4586 }, { 4587, NativePatternC4587 }, { 4588, NativePatternC4588 },
	{ 4589, NativePatternC4589 }, { 4590, NativePatternC4590 }, { 4591, NativePatternC4591 },
	{ 4592, NativePatternC4592 } };

} // namespace Native::C4551_BowlWithTailUnderMarks
