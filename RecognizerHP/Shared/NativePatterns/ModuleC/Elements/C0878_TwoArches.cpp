// Two arches side by side (1 and 2). They may have an arc that leads into the first one (3), a tail after the second
// one (4), and a spike on the top of each (5 and 6). Variable 0: the first arch's shoulder.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0878_TwoArches {

static void NativePatternC878( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 400 );
	generator->SetBound( 400 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 440, 614, 1024 ), CFit( 512 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 307, 512, 1024 ), 100, CFit() );
	generator->LocalizeEndByBareChainEnd(
		newRect3( s.GetMiddlePoint( 512, 716 ), Part( 153, s.Width() ) ), CFit( 440 ) );
	generator->SetClockwise();
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC879( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	const TDistance height = arch->Height(), line = q.LineThickness();
	const CImagePoint start = arch->First(), end = arch->Last();
	if( !( q.AtMost( LowerBy( end, start ), 512, 819, height )
		&& q.Test( !arch->HasStartCurl() )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& q.Test( !arch->SelfCrossAtEnd() )
		&& q.AtLeast( arch->Curvature(), 71, 153, q.Height(), 307 )
		&& q.AtLeast( LowerBy( end, arch->Extremum( -91 ) ), -102, 102, line, 307 )
		&& q.AtLeast( LowerBy( start, arch->Extremum( -91 ) ), 102, 512, line, 307 )
		&& q.AtLeast( RighterBy( end, start ), 716, 1331, line, 102 )
		&& q.AtLeast( LowerBy( start, arch->Extremum( -90 ) ), 0, 102, q.Height(), 512 )
		&& q.Direction( TangentAngle( arch ), -90, -60, 50, 70, 307, 307 )
		&& q.AtMost( arch->WhiteSegmentsLength(), 0, 409, arch->TotalLength() )
		&& q.AtMost( arch->TotalStrictness(), 51, 307, arch->TotalLength() ) ) )
	{
		return;
	}
	const CImageRect rect = q.Rect();
	q.ForGenerator().AtMost( RighterBy( start, rect.left ), 102, 1024, q.Width(), 716 );
	q.ForGenerator().AtLeast( RighterBy( rect.right, end ), 102, 614, q.Width() );
	q.ForGenerator().AtMost( LowerBy( rect.bottom, start ), 102, 1024, q.Height(), 716 );
	q.ForGenerator().AtMost( abs( LowerBy( start, end ) ), 409, 1024, height );
}

// Leaves the shoulder. The arch does not lean back, and its ends curl in little.
static void NativePatternC880( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const CImagePoint shoulder = arch->Extremum( -70 );
	q.Vars().Set( 0, shoulder );
	( shoulder == arch->First() || q.Test( IsAngleMore( SafeSegmentAngle( { arch->First(), shoulder } ) + 135, 0 ) ) )
		&& q.Test( DistanceBetweenPoints( arch->First(), arch->Tangent().source ) < Part( 204, arch->Height() ) )
		&& q.Test( DistanceBetweenPoints( arch->Last(), arch->Tangent().dest ) < Part( 204, arch->Height() ) );
}

static void NativePatternC881( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Arc( 1 );
	generator->RemoveImageLock( left->GetEndPart( left->Extremum( -60 ) ) );
	generator->LocalizeStartByHypothesisEnd( left, CFit() );
	generator->LocalizeStartByBareChainEnd(
		newRect2( left->Last(), Part( 256, s.Width() ), Part( 819, s.Height() ) ), CFit( 512 ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 1740, s.LineThickness() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
	generator->DirectionStopAtEnd( 90 );
}

static void NativePatternC882( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	const TDistance line = q.LineThickness();
	q.Test( !arch->SelfCrossAtEnd() )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& q.AtMost( arch->MaxStrictness(), 665, 1740, line, 256 )
		&& q.AtLeast( arch->Curvature(), 0, 153, q.Height() )
		&& q.AtLeast( LowerBy( arch->Last(), arch->Extremum( -91 ) ), 102, 512, line, 307 )
		&& q.AtLeast( RighterBy( arch->Last(), arch->First() ), 716, 1740, line, 307 )
		&& q.Direction( TangentAngle( arch ), -70, -50, 70, 90, 307, 307 )
		&& q.AtMost( arch->WhiteSegmentsLength(), 102, 409, arch->TotalLength() )
		&& q.AtLeast( min( preciseDistance( arch->Tangent() ), DistanceBetweenPoints( arch->First(), arch->Last() ) ),
			358, 460, TangentExtent( arch ) );
}

// The arches share one leg at most.
static bool RateSharedLeg( CQualityFrame& q )
{
	const auto arch = q.Arc(), left = q.Arc( 1 );
	if( hasCommonPoints( left, arch ) ) {
		q.Test( arch->SourcePointIndex() != arch->TopExtremum(), 512 );
		q.Test( left->HasPoint( arch->First() ), 512 );
	}
	const auto leg = commonPart( left, arch );
	if( !leg->IsDefined() ) {
		return true;
	}
	if( !( q.Test( leg->NumberOfParts() == 1 )
		&& q.AtMost( leg->TotalLength(), 512, 614, arch->TotalLength(), 153 ) ) )
	{
		return false;
	}
	const auto rest = arch->GetEndPart( leg->First() );
	return rest->TotalLength() <= 0
		|| ( q.Test( rest->Curvature() > 0 ) && q.Test( rest->AntiCurvature() <= Px( 1 ) ) );
}

// There is a notch between the arches, under the line that touches both from above.
static bool RateNotch( CQualityFrame& q )
{
	const auto arch = q.Arc();
	const CImageSegment roof = commonTangent( q.Arc( 1 ), arch, -87 );
	if( !roof.IsDefined() || preciseDistance( roof ) <= Px( 1 ) ) {
		return q.Constant( roof.IsDefined() ? 307 : 102 );
	}
	const TDistance depth = DistanceFromPointToSegment( arch->First(), roof ), line = q.LineThickness();
	return q.AtLeast( depth, 204, 1024, line, 256 )
		&& ( depth <= Part( 1536, line ) || q.Direction( SafeSegmentAngle( roof ), -50, -35, 45, 75, 102, 204 ) );
}

static void NativePatternC883( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc(), left = q.Arc( 1 );
	CAny any;
	if( !( q.Test( !left->HasPoint( arch->Last() ) )
		&& RateSharedLeg( q )
		&& q.InRange( left->TotalLength(), 256, 716, 1536, 2764, arch->TotalLength(), 102, 102 )
		&& q.Test( !arch->HasPoint( left->First() ) ) ) )
	{
		return;
	}

	const TDistance leftHeight = left->Height(), height = max( arch->Height(), leftHeight );
	const CImageSegment floor{ arch->Last(), left->First() };
	const CImageRect both = RectUnion( arch->Rect(), left->Rect() );
	q.Take( any, any.AtMost( LowerBy( left->First(), left->Last() ), 768, 1024, leftHeight, 409 )
			|| any.AtMost( LowerBy( left->First(), arch->First() ), 768, 1024, leftHeight, 409 ) )
		&& q.AtMost( abs( LowerBy( arch->Bottom(), left->Bottom() ) ), 512, 921, height, 204 )
		&& q.Test( !arch->HasPoint( left->Extremum( 179 ) ) )
		&& RateNotch( q )
		&& q.AtLeast( preciseDistance( floor ), 409, 563, q.Width(), 153 )
		&& q.Direction( SafeSegmentAngle( safeOrient( floor, 0 ) ), -50, -30, 50, 70 )
		&& q.AtLeast(
			DistanceFromPointToSegment( arch->Extremum( NormalizeAngle( SafeSegmentAngle( floor ) + 93 ) ), floor ),
			307, 1536, q.LineThickness(), 102 )
		&& q.InRange( DistanceFromPointToSegment( arch->First(), floor ), -563, -153, 716, 1464, leftHeight, 153, 204 )
		&& q.AtLeast( left->SignedDistanceToPoint( arch->First() ), -307, -102, q.Width(), 153 )
		&& q.AtLeast( SafeRectWidth( both ), 583, 890, SafeRectHeight( both ), 256 )
		&& q.Test( left->Last().y >= arch->Extremum( -91 ).y )
		&& q.AtMost( abs( LowerBy( arch->Top(), left->Top() ) ), 512, 870, height )
		&& ( arch->Width() <= 0 || q.InRange( left->Width(), 204, 675, 1536, 5120, arch->Width() ) );
}

// ---- The arc that leads in ----

static void NativePatternC884( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 1 );
	generator->AddImageLock( arch );
	generator->LocalizeEndByChainEnd(
		newRect2( arch->Extremum( -120 ), Part( 512, arch->Width() ), Part( 512, arch->Height() ) ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 1024 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC885( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( !q.Arc()->SelfCrossAtStart() );
}

// It ends on the first arch's left leg. A straight one that comes down on the arch's top is a spike instead.
static void NativePatternC886( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc(), arch = q.Arc( 1 );
	const CImagePoint top = arch->Top();
	const auto leg = arch->GetStartPart( top );
	if( !( q.Test( leg->HasPoint( lead->Last() ) ) && q.Test( lead->IsTouchedByEndFromLeft( arch ) ) ) ) {
		return;
	}
	const auto shared = commonPart( arch, lead );
	( !shared->IsDefined() || q.Test( shared->NumberOfParts() == 1 ) )
		&& q.Test( leg->SignedDistanceToPoint( lead->First() ) < 0 )
		&& ( lead->Last().y != top.y || q.Test( lead->Curvature() > Part( 153, TangentExtent( lead ) ) ) )
		&& q.Test( !hasCommonPoints( q.Arc( 2 ), lead ) )
		&& q.Test( !arch->HasPoint( lead->First() ) )
		&& q.Test( arch->First() != q.Vars().Point( 0 ) )
		&& q.Test( lead->TotalLength() < Part( 1536, arch->TotalLength() ) )
		&& q.Test( top.x >= lead->Last().x )
		&& q.Test( !( lead->DestPointIndex() == arch->TopExtremum()
			&& lead->Curvature() + lead->AntiCurvature() < q.LineThickness()
			&& IsInSector( TangentAngle( lead ), 45, 135 ) ) );
}

// Without it, the first arch needs a left leg of its own.
static void NativePatternC887( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc( 1 );
	if( !q.Arc().IsPresent() ) {
		q.AtLeast( LowerBy( arch->First(), arch->Extremum( -87 ) ), 307, 512, arch->Height(), 153 );
	}
}

// ---- The tail ----

static void NativePatternC888( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto arch = s.Arc( 2 );
	const auto leg = arch->GetPartFromEndByLinearity( Part( 307, s.LineThickness() ), Part( 204, s.Height() ) );
	generator->RemoveImageLock( arch );
	if( leg->IsDefined() ) {
		generator->LocalizeStartByExtremum(
			newRect3( leg->First(), Part( 102, s.Height() ) ), NormalizeAngle( TangentAngle( leg ) - 150 ), CFit() );
	}
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 819, 409, 1024, 1024 ), CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 716, s.LineThickness() ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC889( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.AtLeast( tail->Curvature(), 0, 204, TangentExtent( tail ), 512 )
		&& q.AtMost( tail->MaxStrictness(), 512, 1536, q.LineThickness(), 153 )
		&& q.Direction( TangentAngle( tail ), -70, -50, 90, 90, 307, 1024 );
}

static void NativePatternC890( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto left = q.Arc( 1 ), arch = q.Arc( 2 );
	const auto shared = commonPart( arch, tail );
	( !shared->IsDefined() || ( q.Test( shared->TotalLength() < tail->TotalLength() )
			&& q.Test( shared->NumberOfParts() == 1 )
			&& ( arch->DestPointIndex() != tail->SourcePointIndex() || q.Test( shared->TotalLength() == 0 ) ) ) )
		&& q.Test( arch->HasPoint( tail->First() ) )
		&& ( tail->HasPoint( arch->Last() )
			|| q.AtMost( tail->DistanceTo( arch->Last() ), 440, 716, preciseDistance( arch->Tangent() ) ) )
		&& q.Test( !hasCommonPoints( tail, left ) )
		&& q.Test( tail->Width() < Part( 512, q.Width() ) )
		&& q.Test( tail->Height() < Part( 1536, SafeRectHeight( RectUnion( arch->Rect(), left->Rect() ) ) ) );
}

// An arch or the tail reaches the bottom.
static void NativePatternC891( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	int lowest = max( q.Arc( 1 )->Extremum( 91 ).y, q.Arc( 2 )->Extremum( 91 ).y );
	if( tail.IsPresent() ) {
		lowest = max<int>( lowest, tail->Extremum( 91 ).y );
	}
	q.AtMost( LowerBy( q.Rect().bottom, lowest ), 204, 512, q.Height(), 102 );
}

// ---- The spikes ----

static void NativePatternC892( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 849, 409 ), CFit() );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetDirection( 80 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC893( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spike = q.Segment();
	const auto arch = q.Arc( 1 ), lead = q.Arc( 3 );
	CAny any;
	q.Test( arch->HasPoint( spike->Last() ) )
		&& q.Take( any, any.AtMost( spike->Height(), 512, 1024, arch->Height() ) || any.Constant( 204 ) )
		&& q.AtMost( spike->Length(), 512, 1024, q.Width() )
		&& ( !lead.IsPresent()
			|| ( q.AtLeast( RighterBy( spike->First(), lead->First() ), 512, 1024, q.LineThickness(), 102 )
				&& q.AtMost( lead->Height(), 1536, 2560, arch->Height() + spike->Height(), 204 ) ) )
		&& ( spike->Height() > Part( 512, arch->Height() ) ? q.Direction( spike->Angle(), 45, 60, 120, 135, 307, 307 )
			: q.Direction( spike->Angle(), 45, 45, 135, 135, 307, 307 ) )
		&& q.Test( !hasCommonPoints( spike, q.Arc( 2 ) ) );
}

// The arc that leads in does not rise far above the first arch and its spike.
static void NativePatternC894( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spike = q.Segment();
	const auto arch = q.Arc( 1 ), lead = q.Arc( 3 );
	if( !lead.IsPresent() ) {
		return;
	}
	const CImagePoint top = spike.IsPresent() ? spike->First() : arch->Extremum( -90 );
	const TDistance height = arch->Height() + ( spike.IsPresent() ? spike->Height() : 0 );
	const bool isJoined = lead->DestPointIndex() == arch->SourcePointIndex();
	q.Test( LowerBy( top, lead->Top() ) < Part( isJoined ? 2048 : 1536, height ) );
}

static void NativePatternC895( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 307, 0, 1024, 614 ), CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC896( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spike = q.Segment();
	const auto left = q.Arc( 1 ), arch = q.Arc( 2 );
	q.Test( arch->HasPoint( spike->Last() ) )
		&& q.Test( spike->Height() < max( arch->Height(), left->Height() ), 512 )
		&& q.AtMost( spike->Length(), 512, 1024, q.Width() )
		&& q.Test( LowerBy( spike->Last(), arch->Top() ) < Part( 256, arch->Height() ) )
		&& q.Test( !hasCommonPoints( spike, left ) )
		&& ( spike->Height() > Part( 512, arch->Height() ) ? q.Direction( spike->Angle(), 45, 60, 130, 145, 307, 307 )
			: q.Direction( spike->Angle(), 40, 40, 145, 145, 307, 307 ) );
}

// With their spikes, the arches are about equally tall.
static void NativePatternC897( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto heightWith = []( const CArcRef& arch, const CSegmentRef& spike ) {
		return arch->Height() + ( spike.IsPresent() ? spike->Height() : 0 );
	};
	q.InRange( heightWith( q.Arc( 2 ), q.Segment() ), 256, 512, 2048, 4096, heightWith( q.Arc( 1 ), q.Segment( 5 ) ),
		102, 307 );
}

extern const CNativePatterns Patterns = {
	{ 878, NativePatternC878 }, { 879, NativePatternC879 }, { 880, NativePatternC880 }, { 881, NativePatternC881 },
	{ 882, NativePatternC882 }, { 883, NativePatternC883 }, { 884, NativePatternC884 }, { 885, NativePatternC885 },
	{ 886, NativePatternC886 }, { 887, NativePatternC887 }, { 888, NativePatternC888 }, { 889, NativePatternC889 },
	{ 890, NativePatternC890 }, { 891, NativePatternC891 }, { 892, NativePatternC892 }, { 893, NativePatternC893 },
	{ 894, NativePatternC894 }, { 895, NativePatternC895 }, { 896, NativePatternC896 }, { 897, NativePatternC897 } };

} // namespace Native::C0878_TwoArches
