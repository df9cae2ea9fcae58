// A descending stem (1) with a cup (2) that ends on it from the left, an optional hook (3) into its foot, a stroke (4)
// that leaves it to the right, and a lead-in (5) to the cup.
// Variables: 0 the upper right and 1 the upper left corner of the character.
#include "CupsOnStems.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4799_CupOnDescender {

// The corners are more than two lines apart.
static bool HasTwoHeads( const CSetupFrame& s )
{
	return RighterBy( s.Vars().Point( 0 ), s.Vars().Point( 1 ) ) > 2 * s.LineThickness();
}

// Keeps the search to the way from the upper right corner to the bottom, if that can be the stem. Tells whether it did.
static bool FollowStraightWay( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto way = s.Tools()->GetShortestWay( s.Vars().Point( 0 ),
		s.At( s.Tools()->VectorExtremumInRect( s.Rect().BottomHalf(), 120 ) ) );
	if( !( way->IsDefined() && way->Height() > Part( 512, s.Height() ) && LinearitySum( way ) < Ratio( 204 )
		&& way->IsBareEnd( 0 ) ) )
	{
		return false;
	}
	s.SearchOnlyAlong( generator, way );
	generator->LocalizeMiddle( way->Rect(), CFit() );
	generator->LocalizeEndByChainEnd( way->Rect() );
	return true;
}

static void NativePatternC4799( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	s.Vars().Set( 1, s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -145 ) ) );
	s.Vars().Set( 0, s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -40 ) ) );
	const bool hasTwoHeads = HasTwoHeads( s );
	if( !( hasTwoHeads && FollowStraightWay( s ) ) ) {
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( hasTwoHeads ? 204 : 0, 0, 1024, 512 ), CFit( 819 ) );
		generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 80, CFit() );
		generator->LocalizeStartByExtremum( s.RelativeRect( hasTwoHeads ? 0 : 204, 0, 1024, 512 ), -50, CFit() );
		generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 45, CFit() );
	}
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 90 );
}

static void NativePatternC4801( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const auto way = HasTwoHeads( s ) ? s.Tools()->GetShortestWay( s.Vars().Point( 1 ), stem->First() ) : nullptr;
	if( way != nullptr && way->IsDefined() && way->IsBareStart( 0 ) ) {
		s.SearchOnlyAlong( generator, way );
		generator->AddImageLock( stem );
		generator->LocalizeMiddle( way->Rect(), CFit() );
		generator->LocalizeEndByChainEnd( way->Rect() );
	} else {
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 665 ), CFit() );
		generator->LocalizeEndByChainEnd( s.RelativeRect( 204, 0, 1024, 819 ), CFit() );
		generator->LocalizeEndByHypothesisStart( stem );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
}

static bool RateCupShape( CQualityFrame& q )
{
	const auto cup = q.Arc();
	return q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength(), 204 )
		&& q.Test( !cup->HasEndCurl() )
		&& q.Test( cup->Curvature() < 2 * TangentExtent( cup ) )
		&& q.AtMost( cup->AntiCurvature(), 102, 337, preciseDistance( cup->Tangent() ) )
		&& ( cup->AntiCurvature() >= cup->Curvature()
			|| q.AtMost( cup->TotalStrictness(), 51, 204, cup->Rect().DiagonalLength() ) )
		&& ( cup->RightDimentionlessLinearity() > Ratio( 153 ) ? q.Direction( TangentAngle( cup ), -45, 0, 120, 150 )
			: q.Direction( TangentAngle( cup ), -30, 10, 120, 150 ) )
		&& ( !cup->SelfCrossAtStart()
			|| q.Test( cup->GetStartPart( cup->First() )->TotalLength() < Part( 512, cup->TotalLength() ) ) )
		&& ( !cup->HasStartCurl() || q.AtMost( cup->StartCurl()->Height(), 307, 512, max( Px( 1 ), cup->Height() ) ) );
}

// The cup starts to the left of the stem, and ends on it or freely near it.
static bool RateCupBesideStem( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint belly = cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 95 ) );
	const TDistance height = stem->Height(), size = cup->Rect().DiagonalLength();
	const auto aside = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	CAny any;
	return ( aside( belly ) > 0 ? q.AtLeast( aside( cup->First() ), 0, 1024, aside( belly ) )
			: q.AtLeast( aside( cup->Tangent().source ), -204, 204, Part( 512, max( height, size ) ) ) )
		&& q.Test( !hasCommonPoints( stem, cup->GetStartPart( belly ) ) )
		&& q.InRange( LowerBy( stem->First(), cup->First() ), -768, -409, 2048, 2560, height )
		&& ( hasCommonPoints( stem, cup ) ? q.Test( cup->IsTouchedByEndFromRight( stem ) )
			: q.Test( cup->IsBareEnd( 0 ) )
				&& q.InRange( aside( cup->Last() ), -256, -102, 256, 1024, size )
				&& q.Take( any, any.AtMost( stem->DistanceTo( cup->Last() ), 204, 870, height, 307 )
					|| any.AtMost( cup->GetEndPart( belly )->DistanceTo( stem->First() ), 204, 768, height, 307 ) ) );
}

// The flatter the cup, the lower on the stem it ends.
static bool RateFlatCup( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance drop = LowerBy( cup->Last(), stem->First() ), height = stem->Height();
	const TDistance depth = cup->Curvature(), flat = Part( 102, TangentExtent( cup ) );
	return ( depth >= Part( 122, preciseDistance( cup->Tangent() ) ) || q.Test( drop > 0 ) )
		&& ( depth != 0 || q.Test( drop > Part( 51, height )
			&& DistanceBetweenPoints( stem->First(), cup->Last() ) > Part( 153, height ) ) )
		&& ( !( depth < flat && cup->AntiCurvature() > flat ) || q.Test( drop > Part( 256, height ) ) );
}

static void NativePatternC4803( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance length = cup->TotalLength(), stemLength = stem->Length();
	RateCupShape( q )
		&& RateCupBesideStem( q )
		&& q.Test( cup->GetStartPart( cup->Tangent().source )->TotalLength() < Part( 256, length ) )
		&& RateFlatCup( q )
		&& q.Test( length > Part( 122, stemLength ) )
		&& ( hasCommonPoints( stem, cup )
			? q.Test( length < 3 * stemLength ) && q.AtMost( cup->Extent( stem->Angle() ), 1024, 1536, stemLength )
			: q.Test( length < 5 * stemLength ) && q.AtMost( cup->Extent( stem->Angle() ), 1536, 2048, stemLength ) )
		&& q.Direction( AngleClockWise( TangentAngle( cup ), stem->Angle() ), 0, 20, 110, 140 )
		&& q.AtLeast( RighterBy( stem->First(), cup->First() ), -204, 0, q.Width(), 307 )
		&& ( cup->DestPointIndex() != stem->SourcePointIndex() || cup->DestPointIndex() != cup->BottomExtremum()
			|| q.Take( SafeQuality( min( cup->RightDimentionlessLinearity() * Ratio( 1536 ), Ratio( 1024 ) ) ) ) );
}

// The hook lies below the cup, on the stem's left, and ends at its foot.
static void NativePatternC4805( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), cup = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const TDistance height = stem->Height(), offFoot = DistanceBetweenPoints( hook->Last(), stem->Last() );
	const auto across = [&]( TAngle side ) { return hook->Extremum( NormalizeAngle( stem->Angle() + side ) ); };
	q.AtMost( LowerBy( hook->SafeRect().bottom, hook->First() ), 153, 204,
		SafeRectHeight( RectUnion( hook->Rect(), stem->Rect(), cup->Rect() ) ) )
		&& q.AtMost( hook->WhiteSegmentsLength(), 0, 337, hook->TotalLength(), 204 )
		&& q.Test( hook->Curvature() < Part( 1536, TangentExtent( hook ) ) )
		&& q.Test( hook->AntiCurvature() < Part( 337, TangentExtent( hook ) ) )
		&& ( hook->AntiCurvature() != 0 || q.AtMost( hook->MaxStrictness(), 102, 204, cup->Rect().DiagonalLength() ) )
		&& q.Direction( TangentAngle( hook ), -110, -90, 135, 150 )
		&& q.Test( hook->Top().y >= stem->First().y )
		&& q.Test( hook->Top().y >= SafeRectCenter( cup->Rect().BottomHalf() ).y )
		&& q.AtMost( LowerBy( hook->First(), stem->Last() ), 512, 1024, height )
		&& ( stem->HasPoint( hook->Last() ) ? q.AtMost( offFoot, 0, 256, height, 204 )
			: q.Test( hook->IsBareEnd( 0 ) ) && q.AtMost( offFoot, 0, 307, height, 307 ) )
		&& q.InRange( hook->Width(), 102, 102, 1024, 1536, height )
		&& q.InRange( LowerBy( hook->Bottom(), stem->Last() ), -337, -337, 819, 2048, height )
		&& q.Test( !hook->HasPoint( cup->First() ) )
		&& q.Test( !cup->HasPoint( hook->First() ) )
		&& q.AtLeast( DistanceFromPointToSegment( across( 90 ), stem->GetSegment() ), 0, 512, hook->Width() )
		&& q.Test( stem->SignedDistanceToPoint( across( -90 ) ) >= Px( -1 ) );
}

static void NativePatternC4808( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	q.Direction( stroke->Angle(), -10, 0, 90, 91 )
		&& RateStraightnessOfShortStroke( q )
		&& q.Test( DistanceFromPointToSegment( stroke->First(), stem->GetSegment() ) > Part( -204, stem->Height() ) )
		&& q.Test( stem->SignedDistanceToPoint( stroke->First() ) <= 0 )
		&& q.Test( stem->SignedDistanceToPoint( stroke->Last() ) < 0 )
		&& ( stroke->Length() < Part( 563, q.Width() )
			|| q.AtMost( stroke->Length(), 819, 1228, preciseDistance( cup->Tangent() ) ) )
		&& RateOriginOfSpur( q )
		&& q.Test( stroke->IsBareEnd( 0 ) );
}

static void NativePatternC4810( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc(), cup = q.Arc( 2 );
	RateLeadInAtStartOfCup( q )
		&& q.Test( lead->TotalLength() < Part( 768, cup->TotalLength() ) )
		&& ( lead->Height() <= q.LineThickness() || q.AtLeast( LowerBy( cup->Bottom(), lead->Bottom() ), 204, 614,
			max( cup->Height(), q.LineThickness() ) ) );
}

// Short cuts between the strokes cost.
static void NativePatternC4811( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	const auto stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 ), hook = q.Arc( 3 );
	const auto leadsThrough = [&]( CImagePoint from, CImagePoint to, CImagePoint joint ) {
		const auto way = tools->GetShortestWay( from, to );
		return q.Test( !way->IsDefined() || way->HasPoint( joint ), 307 );
	};
	leadsThrough( stem->First(), cup->First(), cup->Last() );
	const auto way = tools->GetShortestWay( cup->First(), stem->Last() );
	q.Test( !way->IsDefined() || stem->RightLocalLinearity( stem->Length() + Px( 1 ) ) < way->LeftLinearity(), 409 );
	if( hook.IsPresent() && !stem->HasPoint( hook->First() ) ) {
		leadsThrough( cup->First(), hook->First(), hook->Last() );
	}
}

extern const CNativePatterns Patterns = {
	{ 4799, NativePatternC4799 }, { 4800, SameAs( 944 ) }, { 4801, NativePatternC4801 },
	{ 4802, SameAs( 946 ) }, { 4803, NativePatternC4803 }, { 4804, SameAs( 948 ) },
	{ 4805, NativePatternC4805 }, { 4806, SameAs( 950 ) }, { 4807, SameAs( 951 ) },
	{ 4808, NativePatternC4808 }, { 4809, SameAs( 2797 ) }, { 4810, NativePatternC4810 },
	{ 4811, NativePatternC4811 } };

} // namespace Native::C4799_CupOnDescender
