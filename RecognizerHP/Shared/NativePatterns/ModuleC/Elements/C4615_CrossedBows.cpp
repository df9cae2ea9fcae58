// Wide bows with a stroke. 4615 to 4628: a stroke from the top to the bottom (1) through a bow (2) that is open to the
// right, or to the left. 4629 to 4634: a bow (1) with a tongue (2). 4635 to 4644: a stroke (1) through a bow (2) with a
// tongue (3). From 4645 on: the bow of a pattern that is open to the left.
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>
#include <NativePatterns/ModuleC/Elements/TonguedBows.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4615_CrossedBows {

// ---- The stroke ----

static CCalligraphLinearObject* WayFromTopToBottom( const CSetupFrame& s )
{
	return s.Tools()->GetShortestWay( s.At( s.Tools()->VectorExtremumInRect( s.Rect(), -90 ) ),
		s.At( s.Tools()->VectorExtremumInRect( s.Rect(), 90 ) ) );
}

static bool IsLongEnoughForStroke( const CSetupFrame& s, CCalligraphLinearObject* way )
{
	return way->IsDefined() && way->TotalLength() > Part( 819, s.Height() );
}

// The stroke had better have free ends, the upper one being the character's extreme in the given direction.
static bool RateEndsOfStroke( CQualityFrame& q, int maxDeviation, TDirection corner )
{
	const auto stroke = q.Segment();
	return q.ForGenerator().Test( stroke->IsBareEnd( 0 ), 512 )
		&& q.ForGenerator().Test( stroke->IsBareStart( 0 ), 512 )
		&& q.Test( stroke->IsBareEnd( 0 ), 819 )
		&& q.Test( stroke->IsBareStart( 0 ), 819 )
		&& q.ForGenerator().AtMost( TotalDeviationOf( stroke ), 0, maxDeviation, stroke->Length() )
		&& q.ForGenerator().AtLeast( stroke->Length(), 256, 819, q.Height() )
		&& q.ForGenerator().Test( stroke->IsBareStart( 0 )
			&& stroke->SourcePointIndex() == q.Tools()->VectorExtremumInRect( Band( q, 0, 307 ), corner ), 614 );
}

static bool RateStartOffLeftSide( CQualityFrame& q )
{
	const CImagePoint left = q.At( q.Tools()->VectorExtremumInRect( Band( q, 0, 614 ), -170 ) );
	return q.ForGenerator().AtLeast( RighterBy( q.Segment()->First(), left ), 0, 307, q.Width() );
}

// The stroke is straight and spans the character.
static bool RateCourseOfStroke( CQualityFrame& q, TDirection flattest, TDirection flattestGood )
{
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	const TDistance toTop = NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().TopSide() );
	const TDistance toBottom = NonSignedDistanceFromPointToSegment( stroke->Last(), q.Rect().BottomSide() );
	return q.ForGenerator().AtMost( toBottom, 0, 409, q.Height() )
		&& q.Test( toTop < Part( 409, q.Height() ) )
		&& q.Test( toBottom < Part( 409, q.Height() ) )
		&& q.ForGenerator().AtMost( toTop, 0, 409, q.Height() )
		&& q.Test( stroke->LeftLinearity() < Part( 307, length ) )
		&& q.Test( stroke->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( TotalDeviationOf( stroke ), 204, 307, length )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 409, length, 204 )
		&& q.Direction( stroke->Angle(), flattest, flattestGood, 150, 160, 307, 307 );
}

// Below the bow's bottom and top, by parts of its height; it includes the thickness of a line.
static void PlaceBaseLinesByBow( const CQualityFrame& q, int lower, int upper )
{
	const CImageRect bow = q.Arc( 2 )->SafeRect();
	const int half = Round( Part( 512, q.LineThickness() ) );
	const int top = bow.top - half, bottom = bow.bottom + half;
	q.Tools()->SetBaseLine( bottom + Round( Part( lower, LowerBy( bottom, top ) ) ) );
	q.Tools()->SetUpperBaseLine( top + Round( Part( upper, LowerBy( bottom, top ) ) ) );
}

// ---- A stroke through a plain bow ----

static void LimitCrossedBow( const CSetupFrame& s )
{
	LimitOpenBow( s, 358 );
	s.ArcGenerator()->SetAngleJumpCoefficient( Ratio( 102 ) );
	LetBowCrossStroke( s );
	s.ArcGenerator()->BranchingStopAtStart();
}

static void RateCrossedBow( CQualityFrame& q, bool opensRight )
{
	const auto bow = q.Arc();
	RateCrossingsOfBow( q, opensRight )
		&& q.Test( opensRight ? min( bow->First().x, bow->Last().x ) > SafeRectCenter( bow->Rect().LeftHalf() ).x
			: max( bow->First().x, bow->Last().x ) < SafeRectCenter( bow->Rect().RightHalf() ).x )
		&& RateLowerEndToRight( q )
		&& RateLowerEndToLeft( q, 204, 768, 204 )
		&& RateHooksOfBow( q, 102, 512, 307 )
		&& RateBackAtHalfHeight( q, opensRight ? bow->Left() : bow->Right() )
		&& RatePlainEndsOfBow( q, 2 * q.LineThickness() )
		&& RateOverhangsOfBow( q, opensRight, bow->Height() );
}

static void NativePatternC4616( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpStrokeThroughBow( s );
	const auto way = WayFromTopToBottom( s );
	if( IsLongEnoughForStroke( s, way ) ) {
		s.SearchOnlyAlong( s.SegmentGenerator(), way );
	}
}

static void NativePatternC4617( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateEndsOfStroke( q, 337, -60 ) && RateStartOffLeftSide( q ) && RateCourseOfStroke( q, 40, 75 );
}

static void NativePatternC4618( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 400 );
	generator->SetBound( 1000 );
	generator->LocalizeMiddle( Region( s, 0, 0, 409, 1024 ) );
	generator->LocalizeMiddle( Region( s, 409, 409, 1024, 1024 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit().Place( -30 ).Course( 150 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 409, 409, 1024, 1024 ), CFit().Place( 30 ).Course( -150 ) );
	generator->SetCounterClockwise();
	LimitCrossedBow( s );
}

static void NativePatternC4619( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongBow( q, q.Width() );
	RateOpenBow( q, 512, 819 ) && RateMouthOfBow( q, 512, 819 );
}

static void NativePatternC4620( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateCrossedBow( q, true );
}

static void NativePatternC4621( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PlaceBaseLinesByBow( q, 102, 204 );
}

static void NativePatternC4624( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateEndsOfStroke( q, 337, -60 ) && RateStartOffLeftSide( q ) && RateCourseOfStroke( q, 30, 60 );
}

static void NativePatternC4625( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 400 );
	generator->SetBound( 1000 );
	generator->LocalizeMiddle( Region( s, 409, 409, 1024, 1024 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 512 ), CFit().Place( -135 ).Course( 30 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 409, 665, 1024 ), CFit().Place( 180 ).Course( 0 ) );
	generator->SetClockwise();
	LimitCrossedBow( s );
}

static void NativePatternC4626( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongBow( q, q.Width() );
	RateOpenBow( q, 307, 819 ) && RateMouthOfBow( q, 512, 819 );
}

static void NativePatternC4627( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateCrossedBow( q, false );
}

// ---- A bow with a tongue ----

// The bow is sought along the way between its ends, if that is long and spans the character.
static void FollowTallWay( const CSetupFrame& s, TDirection upper, TDirection lower )
{
	const auto way = WayBetweenHalves( s, s.Rect(), upper, lower );
	if( IsLongEnoughForBow( s, way ) && way->Height() > Part( 921, s.Height() ) ) {
		s.SearchOnlyAlong( s.ArcGenerator(), way );
	}
}

static void NativePatternC4630( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ofFrame = [&]( int right, int bottom ) {
		return newRect( GetMiddlePoint( s.Frame(), 0, 0 ), GetMiddlePoint( s.Frame(), right, bottom ) );
	};
	generator->ProcessedSegmentsBound( 30 );
	generator->SetBound( 1000 );
	generator->LocalizeStartByChainEnd( ofFrame( 1024, 337 ), CFit().Place( 0 ).Course( 180 ) );
	generator->LocalizeMiddle( ofFrame( 665, 819 ), CFit().Place( 180 ).Course( 90 ) );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetCounterClockwise();
	generator->DirectionStopAtEnd( 45 );
	generator->SetMaxJump( Part( s.Tools()->NumberOfContours( Px( 1 ) ) < 2 ? 0 : 358, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMinHeight( Part( 716, s.Height() ) );
	generator->SetMinWidth( Part( 512, s.Width() ) );
	FollowTallWay( s, -30, 30 );
}

static void NativePatternC4631( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	const TDistance width = bow->Width(), height = bow->Height(), thickness = q.LineThickness();
	const CImagePoint start = bow->First(), end = bow->Last(), back = bow->Left();
	const auto head = bow->GetStartPart( bow->Top() ), lowerPart = bow->GetEndPart( back );
	if( head->WhiteSegmentsLength() > 0 ) {
		q.ForGenerator().AtMost( head->MaxJumpLength(), 0, 204, bow->Rect().DiagonalLength(), 512 );
	}
	q.Test( bow->GetStartPart( start )->Rect().DiagonalLength() < min( 4 * thickness, Part( 337, q.Height() ) ) )
		&& ( !bow->HasStartCurl() || q.AtMost( bow->StartCurl()->Width(), 358, 460, width ) )
		&& q.AtMost( bow->EndCurlLength(), 204, 409, width )
		&& q.Test( bow->GetEndPart( end )->Rect().DiagonalLength() < min( 3 * thickness, Part( 337, q.Height() ) ) )
		&& q.AtLeast( height, 716, 921, q.Height(), 512 )
		&& q.InRange( width, 204, 512, 1536, 2048, height, 512, 512 )
		&& q.AtLeast( LowerBy( bow->Bottom(), start ), 307, 614, height )
		&& q.AtMost( LowerBy( bow->Bottom(), end ), 256, 512, height )
		&& q.AtMost( bow->MaxStrictness(), 204, 307, height )
		&& q.AtMost( bow->WhiteSegmentsLength(), 51, 307, bow->TotalLength(), 512 )
		&& q.InRange( bow->Curvature(), 204, 409, 3072, 4096, TangentExtent( bow ), 512, 307 )
		&& q.AtLeast( RighterBy( end, back ), 204, 358, max( 4 * thickness, width ) )
		&& q.AtLeast( LowerBy( end, start ), 153, 358, height )
		&& q.AtLeast( lowerPart->DistanceTo( start ), 102, 204, q.Height() )
		&& q.AtLeast( RighterBy( start, back ), 102, 307, width, 307 )
		&& ( LowerBy( back, bow->Rect().top ) >= Part( 307, height )
			|| q.AtLeast( lowerPart->Curvature(), 204, 409, TangentExtent( lowerPart ), 512 ) )
		&& q.AtMost( LowerBy( bow->Rect().top, q.Rect().top ), 1433, 4096, max( thickness, Part( 51, q.Height() ) ) )
		&& q.InRange( RighterBy( head->Right(), bow->GetEndPart( bow->Bottom() )->Right() ), -819, -409, 409, 819,
			width, 307, 307 );
}

static void NativePatternC4632( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 1 );
	generator->LocalizeMiddle( newRect( GetMiddlePoint( bow->Rect(), 0, 307 ),
		GetMiddlePoint( bow->Rect(), 614, 819 ) ), CFit().Place( 180 ).Course( 0 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->AcceptSingleIntersections( bow, Part( 256, bow->Height() ), 1 );
	generator->SetMinLength( 2 * s.LineThickness() );
}

static void NativePatternC4633( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tongue = q.Segment();
	const TDistance length = tongue->Length();
	q.AtMost( tongue->WhiteSegmentsLength(), 51, 409, length, 112 )
		&& ( tongue->Width() > 3 * q.LineThickness()
			? q.AtMost( tongue->LeftLinearity(), 153, 358, length, 307 )
				&& q.AtMost( tongue->RightLinearity(), 153, 409, length, 409 )
				&& q.Direction( tongue->Angle(), -50, -20, 20, 50, 307, 204 )
			: q.AtMost( tongue->LeftLinearity(), 204, 358, length, 307 )
				&& q.AtMost( tongue->RightLinearity(), 204, 358, length, 409 )
				&& q.Direction( tongue->Angle(), -60, -20, 20, 60, 512, 512 ) )
		&& q.AtLeast( length, 2048, 3072, min( q.LineThickness(), Part( 102, q.Width() ) ) );
}

static void NativePatternC4634( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTongueClearOfBow( q, q.LineThickness() ) && RateTongueInBow( q, q.LineThickness(), 614 );
}

// ---- A stroke through a bow with a tongue ----

static void NativePatternC4636( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpStrokeThroughBow( s );
	const auto way = WayFromTopToBottom( s );
	if( IsLongEnoughForStroke( s, way ) && way->RightDimentionlessLinearity() < Ratio( 256 ) ) {
		s.SearchOnlyAlong( s.SegmentGenerator(), way );
	}
}

static void NativePatternC4637( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateEndsOfStroke( q, 409, -80 ) && RateCourseOfStroke( q, 30, 60 );
}

static void NativePatternC4638( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 800 );
	generator->LocalizeMiddle( Region( s, 0, 0, 665, 1024 ), CFit( 819 ) );
	generator->LocalizeStartByBareChainEnd( Band( s, 0, 512 ), CFit().Place( -20 ).Course( 160 ) );
	generator->LocalizeEndByBareChainEnd( Band( s, 512, 1024 ), CFit().Place( 20 ).Course( -160 ) );
	generator->SetCounterClockwise();
	LimitOpenBow( s, 460 );
	generator->DirectionStopAtStart( 0 );
	LetBowCrossStroke( s );
}

static void NativePatternC4639( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongBow( q, q.Width() );
	q.ForGenerator().AtLeast( q.Arc()->Height(), 204, 819, q.Height() );
	RateOpenBow( q, 337, 768, 307 ) && RateMouthOfBow( q, 460, 716, 307 );
}

static void NativePatternC4640( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	RateBowFillsHeight( q, 512 )
		&& q.Test( min( bow->First().x, bow->Last().x ) >= SafeRectCenter( bow->Rect().LeftHalf() ).x )
		&& RateEndsOfTonguedBow( q )
		&& RatePlainEndsOfBow( q, Part( 122, bow->TotalLength() ) )
		&& RateCrossingsOfBow( q, true )
		&& RateOverhangsOfBow( q, true, bow->Width() );
}

static void NativePatternC4641( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stroke = s.Segment( 1 );
	const auto bow = s.Arc( 2 );
	generator->AddImageLockForLocalizationOnly( bow );
	generator->LocalizeStartByBareChainEnd( Region( s, 0, 256, 768, 870 ), CFit() );
	generator->LocalizeStartByDirection( Region( s, 0, 256, 768, 768 ), 180, CFit( 716 ) );
	generator->LocalizeEndByChainEnd( Region( s, 256, 256, 1024, 768 ), CFit() );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->AcceptSingleIntersections( bow, Part( 256, bow->Height() ), 1 );
	generator->AcceptSingleIntersections( stroke, Part( 307, bow->Height() ), 1 );
	generator->AllowBlockedJump( stroke, true );
}

static void NativePatternC4642( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightTongue( q ) && q.Direction( q.Segment()->Angle(), -60, -45, 45, 60, 307, 307 );
}

// The tongue starts at the bow's back, or not far inside it.
static bool RateRootOfTongue( CQualityFrame& q )
{
	const auto tongue = q.Segment(), stroke = q.Segment( 1 );
	const auto bow = q.Arc( 2 );
	const auto back = bow->GetPartBetween( bow->Top(), bow->Bottom() );
	const auto shared = commonPart( bow, tongue );
	const CImagePoint start = tongue->First();
	const TDistance inside = RighterBy( start, bow->Left() ), width = bow->Width();
	return ( shared->IsDefined()
			? q.Test( hasCommonPoints( tongue, back ) ) && q.AtMost( DistanceBetweenPoints( start,
				GetMiddlePoint( shared->Rect(), 512, 512 ) ), 460, 614, tongue->Length() )
			: q.AtMost( -back->SignedDistanceToPoint( start ), 542, 768, width )
				&& q.Test( inside < Part( hasCommonPoints( tongue, stroke ) ? 665 : 512, width ) ) )
		&& q.Test( stroke->SignedDistanceToPoint( start ) >= 0 || inside < Part( 512, width ) );
}

static void NativePatternC4643( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tongue = q.Segment(), stroke = q.Segment( 1 );
	const auto bow = q.Arc( 2 );
	if( !RateRootOfTongue( q ) ) {
		return;
	}
	const CImagePoint start = tongue->First(), end = tongue->Last();
	const TDistance length = tongue->Length();
	CAny any;
	q.InRange( tongue->Width(), 102, 256, 1638, 2560, bow->Width() )
		&& q.AtLeast( length, 819, 1536, q.LineThickness() )
		&& RateLevelOfTongue( q, bow )
		&& q.Test( !stroke->HasPoint( start ), 675 )
		&& RateTongueAcrossBow( q, bow )
		&& RateTongueAcrossStroke( q )
		&& q.Take( any, any.AtLeast( RighterBy( bow->First(), end ), -716, -409, length )
			|| any.AtLeast( RighterBy( bow->Last(), end ), -716, -409, length ) )
		&& RateTongueBetweenEnds( q, bow );
}

static void NativePatternC4644( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PlaceBaseLinesByBow( q, 0, 337 );
}

// ---- A bow that is open to the left ----

static void NativePatternC4646( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 400 );
	generator->SetBound( 1000 );
	generator->LocalizeMiddle( Region( s, 409, 0, 1024, 1024 ) );
	generator->LocalizeMiddle( Region( s, 0, 512, 512, 1024 ) );
	generator->SetClockwise();
	LimitOpenBow( s, 460 );
	generator->DirectionStopAtStart( 180 );
	FollowTallWay( s, -150, 150 );
}

static void NativePatternC4647( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongBow( q, q.Arc()->Width() );
	RateOpenBow( q, 337, 768, 204 ) && RateMouthOfBow( q, 460, 716, 307 );
}

static void NativePatternC4648( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	RateBowFillsHeight( q, 256 )
		&& q.Test( bow->First().x <= SafeRectCenter( bow->Rect().RightHalf() ).x )
		&& q.Test( bow->Last().x <= CentreOf( bow ).x )
		&& RateEndsOfTonguedBow( q )
		&& RatePlainEndsOfBow( q, 2 * q.LineThickness() );
}

extern const CNativePatterns Patterns = {
	{ 4615, SameAs( 232 ) }, { 4616, NativePatternC4616 }, { 4617, NativePatternC4617 },
	{ 4618, NativePatternC4618 }, { 4619, NativePatternC4619 }, { 4620, NativePatternC4620 },
	{ 4621, NativePatternC4621 }, { 4622, SameAs( 232 ) }, { 4623, NativePatternC4616 },
	{ 4624, NativePatternC4624 }, { 4625, NativePatternC4625 }, { 4626, NativePatternC4626 },
	{ 4627, NativePatternC4627 }, { 4628, NativePatternC4621 }, { 4629, SameAs( 232 ) },
	{ 4630, NativePatternC4630 }, { 4631, NativePatternC4631 }, { 4632, NativePatternC4632 },
	{ 4633, NativePatternC4633 }, { 4634, NativePatternC4634 }, { 4635, SameAs( 232 ) },
	{ 4636, NativePatternC4636 }, { 4637, NativePatternC4637 }, { 4638, NativePatternC4638 },
	{ 4639, NativePatternC4639 }, { 4640, NativePatternC4640 }, { 4641, NativePatternC4641 },
	{ 4642, NativePatternC4642 }, { 4643, NativePatternC4643 }, { 4644, NativePatternC4644 },
	{ 4645, SameAs( 232 ) }, { 4646, NativePatternC4646 }, { 4647, NativePatternC4647 },
	{ 4648, NativePatternC4648 } };

} // namespace Native::C4615_CrossedBows
