// A bowl, closed or open to the right (1), a tail that runs down its right side (2), and an accent above them (3).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>
#include <NativePatterns/ModuleC/Elements/TailedBowls.h>

// The one large hole of the outline, near its lower left.
static bool IsHoleOfBowl( const CSetupFrame& s, CConnectedContour* outline, CConnectedContour* hole )
{
	const TDistance stroke = StrokeWidthFromLine( s );
	return hole->IsDefined() && hole->Height() > Part( 512, outline->Height() )
		&& outline->NumberOfLargeInside( stroke ) < 2 && outline->NumberOfLargeInside( Px( 1 ) ) < 3
		&& s.Tools()->GetCircumscribingCycle( hole )->IsDefined()
		&& RighterBy( hole->Rect().left, outline->Rect().left ) < 3 * stroke
		&& LowerBy( outline->Rect().bottom, hole->Rect().bottom ) < 4 * stroke;
}

// Where there is such a hole, the bowl is the ring around it.
static void NativePatternC2101( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->SetBound( 500 );
	generator->ProcessedSegmentsBound( 50 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit().Place( 90 ).Course( 180 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetClockwise();

	CConnectedContour* const outline = tools->GetContour( tools->Extremum( 135 ) );
	if( outline->Height() > Part( 409, s.FrameHeight() ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
		if( IsHoleOfBowl( s, outline, hole ) ) {
			s.SearchOnlyAlong( generator, tools->GetCircumscribingCycle( hole ) );
			generator->SetMaxJump( 0 );
			generator->IgnoreNonCircle();
			return;
		}
		generator->BranchingStopAtStart();
	}
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -65 );
}

// The ends of an open bowl stand about above each other, and neither curls far.
static bool RateMouthOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance width = bowl->Width();
	const bool hasStartCurl = bowl->HasStartCurl(), hasEndCurl = bowl->HasEndCurl();
	const auto isBentBeforeTop = [&] {
		CCalligraphArc* const front = bowl->GetStartPart( bowl->Top() );
		return q.Test( front->TotalLength() > 0 && front->Curvature() > 0 )
			&& q.AtLeast( front->Curvature(), 0, 204, front->TotalLength(), 307 );
	};
	const auto opening = [&] {
		return min( DistanceBetweenPoints( start, end ), hasEndCurl ? bowl->EndCurl()->DistanceTo( start ) : width,
			hasStartCurl ? bowl->StartCurl()->DistanceTo( end ) : width );
	};
	return q.AtMost( min( SafeSegmentWidth( { start, end } ),
			hasEndCurl ? AsideOfCurl( bowl->EndCurl(), start ) : width,
			hasStartCurl ? AsideOfCurl( bowl->StartCurl(), end ) : width ), 307, 870, width, 819 )
		&& ( bowl->SelfCrossAtStart() ? q.Test( !bowl->SelfCrossAtEnd() )
			: !IsInSector( TangentAngle( bowl ), -130, 40 ) || isBentBeforeTop() )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 460 )
		&& ( !hasEndCurl || q.Test( SafeSegmentWidth( { end, bowl->Tangent().dest } ) < Part( 665, width ) ) )
		&& ( !hasStartCurl || q.Test( SafeSegmentWidth( { start, bowl->Tangent().source } ) < Part( 665, width ) ) )
		&& ( opening() <= Part( 665, max( width, bowl->Height() ) )
			|| q.Direction( SafeSegmentAngle( { start, end } ), -140, -110, -70, -30, 0, 512 ) );
}

// A bowl that opens elsewhere than to the right has to be nearly closed, by its ends or by a curl.
static bool RateTurnOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const CImageSegment tangent = bowl->Tangent();
	const TDistance stroke = StrokeWidthFromLine( q );
	CAny any;
	CAll all;
	if( RighterBy( bowl->Extremum( 10 ), tangent.source ) > Part( 204, bowl->Width() )
		&& LowerBy( end, start ) > Part( 204, bowl->Height() )
		&& !q.Take( any, any.AtMost( preciseDistance( tangent ), 512, 1536, stroke ) || any.Constant( 716 ) ) )
	{
		return false;
	}
	if( !q.Test( !( bowl->HasStartCurl() && IsInSector( TangentAngle( bowl->StartCurl() ), -45, 45 )
		&& bowl->StartCurlLength() > Part( 716, stroke ) ), 512 ) )
	{
		return false;
	}

	CCalligraphArc* const front = bowl->GetStartPart( bowl->Extremum( -130 ) );
	const auto closesByCurl = [&]( TDistance length, CCalligraphArc* curl, CImagePoint otherEnd ) {
		return any.Take( all, all.AtLeast( length, 1024, 2048, stroke )
			&& all.AtMost( curl->DistanceTo( otherEnd ), 2048, 4096, stroke ) );
	};
	return ( !( front->IsDefined() && front->TotalLength() > Part( 665, q.Height() ) && !front->IsCircle()
				&& front->Tangent().IsDefined() )
			|| q.AtLeast( front->LeftLinearity(), 102, 307, preciseDistance( front->Tangent() ), 102 ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -160 )
			|| q.AtMost( preciseDistance( tangent ), 614, 819, TangentExtent( bowl ), 614 ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -140 )
			|| q.Take( any, ( bowl->HasStartCurl() && closesByCurl( bowl->StartCurlLength(), bowl->StartCurl(), end ) )
				|| ( bowl->HasEndCurl() && closesByCurl( bowl->EndCurlLength(), bowl->EndCurl(), start ) )
				|| any.AtMost( DistanceBetweenPoints( start, end ), 512, 819, bowl->Width() ) ) );
}

static void NativePatternC2102( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance width = bowl->Width(), height = bowl->Height(), size = max( width, height );
	q.ForGenerator().AtMost( bowl->MaxStrictness(), 0, 409, size, 614 );
	if( bowl->IsCircle() ) {
		q.ForGenerator().AtLeast( bowl->InternalPartLength(), 0, 1024, bowl->Rect().DiagonalLength(), 1013 );
	} else {
		q.ForGenerator().Constant( 512 );
		if( bowl->HasStartCurl() ) {
			q.ForGenerator().AtMost( AsideOfCurl( bowl->StartCurl(), bowl->Last() ), 0, 409, width, 819 );
		}
	}
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, bowl->Rect().bottom ), 102, 409, q.Height(), 716 );

	q.AtMost( bowl->MaxStrictness(), 51, 307, size, 307 )
		&& q.Test( bowl->MaxJumpLength() < Part( 460, size ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 665, size, 153 )
		&& q.InRange( width, 256, 512, 1536, 3072, height, 614, 409 )
		&& q.AtLeast( height, 204, 409, q.Height(), 819 )
		&& ( bowl->IsCircle() ? q.AtMost( bowl->InternalPartLength(), 614, 921, size, 819 )
			: RateMouthOfBowl( q ) && RateTurnOfBowl( q ) && q.Test( bowl->First().y != bowl->Rect().bottom, 307 ) );
}

// The tail may share the right side of the bowl.
static void UnlockRightSideOfBowl( CArcGenerator* generator, CCalligraphArc* bowl )
{
	const CImagePoint top = bowl->Top(), bottom = bowl->Bottom();
	if( bowl->IsCircle() ) {
		generator->RemoveImageLock( bowl );
		generator->AddImageLock( bowl->GetPartBetween( bottom, top ) );
		if( bowl->HasInternalPart() ) {
			generator->AddImageLock( bowl->InternalPart() );
		}
		return;
	}

	const bool bottomBeforeTop = bowl->GetStartPart( top )->HasPoint( bottom );
	if( bottomBeforeTop ) {
		generator->RemoveImageLock( bowl->GetStartPart( bottom ) );
	}
	if( bowl->GetEndPart( bottom )->HasPoint( top ) ) {
		generator->RemoveImageLock( bowl->GetEndPart( top ) );
	} else if( !bottomBeforeTop ) {
		generator->RemoveImageLock( bowl->GetPartBetween( top, bottom ) );
	}
	if( bowl->HasStartCurl() ) {
		generator->AddImageLock( bowl->StartCurl() );
	}
	if( bowl->HasEndCurl() ) {
		generator->AddImageLock( bowl->EndCurl() );
	}
}

static void NativePatternC2103( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	UnlockRightSideOfBowl( generator, bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 358, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 512, 1024, 1024 ), 45, CFit( 512 ) );
	if( bowl->IsCircle() ) {
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 0, 1024, 716 ), CFit() );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, bowl->Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( -45 );
	generator->DirectionStopAtEnd( 45 );
	generator->SetMaxJump( Part( 2560, StrokeWidthFromLine( s ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC2104( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	const TDistance length = tail->TotalLength(), height = tail->Height(), line = q.LineThickness();
	const CImagePoint start = tail->First(), end = tail->Last();
	q.ForGenerator().AtMost( tail->MaxStrictness(), 102, 204, length, 102 );
	q.ForGenerator().Test( tail->IsBareEnd( 0 ), 716 );
	CAny any;
	q.Test( !tail->SelfCrossAtStart() )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 307, 512, height )
		&& q.Direction( TangentAngle( tail ), -20, 5, 110, 150, 409, 307 )
		&& q.AtLeast( LowerBy( tail->Extremum( 87 ), q.Rect().top ), 512, 716, q.Height(), 512 )
		&& q.AtLeast( length, 1024, 2560, line )
		&& q.AtLeast( tail->Rect().DiagonalLength(), 716, 1740, line, 307 )
		&& q.AtMost( tail->MaxStrictness(), 102, 204, length, 102 )
		&& q.AtMost( tail->MaxJumpLength(), 0, 2560, line, 460 )
		&& q.Take( any, any.AtLeast( LowerBy( end, start ), 102, 358, height, 665 )
			|| any.AtLeast( RighterBy( end, start ), 102, 512, tail->Width(), 215 ) )
		&& ( tail->SourcePointIndex() == tail->FindExtremum( 87 )
			|| q.AngleAtLeast( SafeSegmentAngle( { start, tail->Extremum( 87 ) } ), 5, 35 ) )
		&& q.AtLeast( LowerBy( tail->Bottom(), start ), 102, 358, height, 665 )
		&& q.ForGenerator().Test( tail->IsBareStart( 0 ), 921 );
}

// The end of an open bowl comes up to the top of the character; the height is that of both arcs.
static bool EndsAtTop( const CQualityFrame& q, TDistance height )
{
	return LowerBy( q.Arc( 1 )->Last(), q.Rect().top ) < Part( 204, height );
}

// The tail stays outside the bowl.
static bool RateSideOfTail( CQualityFrame& q, TDistance height )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = tail->First(), end = tail->Last(), knee = tail->Extremum( 157 );
	if( bowl->IsCircle() ) {
		return q.Test( bowl->SignedDistanceToPoint( start ) >= 0 )
			&& q.AtLeast( bowl->SignedDistanceToPoint( knee ), -102, 0, q.Height() )
			&& q.Test( bowl->SignedDistanceToPoint( end ) >= 0 )
			&& q.AtMost( RighterBy( bowl->Extremum( 0 ), tail->Extremum( 177 ) ), 409, 819, bowl->Width(), 819 )
			&& ( !commonPart( bowl, tail )->IsDefined() || q.Test( commonPart( bowl, tail )->NumberOfParts() == 1 ) );
	}
	CAny any;
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( knee ), 0, 102, height )
			|| any.AtLeast( DistanceFromPointToSegment( knee, bowl->Tangent() ), -204, 0, height ) )
		&& q.Test( bowl->SignedDistanceToPoint( end ) <= 0 || DistanceFromPointToSegment( end, bowl->Tangent() ) >= 0 )
		&& q.Test( !( bowl->IsBareStart( Part( 921, q.LineThickness() ) )
			&& LowerBy( bowl->First(), end ) > Part( 153, height ) ), 256 )
		&& ( !EndsAtTop( q, height ) || q.AtMost( RighterBy( start, bowl->Last() ), 512, 890, bowl->Width(), 102 ) );
}

// The tail shares one stretch with the bowl, and has something of its own before or behind it.
static bool RateSharedSide( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	CCalligraphLinearObject* const common = commonPart( tail, bowl );
	const auto isVisible = [&]( CCalligraphArc* part ) {
		return part->TotalLength() + Px( 1 ) >= max( Px( 2 ), Part( 512, line ) );
	};
	CAny any;
	return q.Test( common->IsDefined() )
		&& ( common->TotalLength() <= Px( 1 )
			|| q.Test( tail->GetPartBetween( common->First(), common->Last() )->AntiCurvature() <= line
				|| tail->AntiCurvature() <= line ) )
		&& q.Test( isVisible( tail->GetEndPart( common->Last() ) )
			|| isVisible( tail->GetStartPart( common->First() ) ) )
		&& q.Test( common->NumberOfParts() == 1 )
		&& q.Test( bowl->HasPoint( tail->First() ) || tail->IsBareStart( 2 * line ), 716 )
		&& ( bowl->IsCircle() || ( q.Test( tail->SignedDistanceToPoint( bowl->First() ) >= 0 )
			&& q.Test( tail->SignedDistanceToPoint( bowl->Left() ) >= 0 )
			&& ( !tail->HasPoint( bowl->Last() )
				|| q.AtMost( tail->DistanceTo( bowl->First() ), 512, 819, tail->DistanceTo( bowl->Left() ) ) ) ) )
		&& ( common->TotalLength() <= 0 || q.Take( any,
			any.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), 30, 60, 120, 140, 1024, 0 )
				|| any.AtLeast( RighterBy( tail->Rect().right, bowl->Rect().right ), 102, 204, bowl->Width() ) ) );
}

// The tail begins near the upper right of the bowl.
static bool RateHeadOfTail( CQualityFrame& q, TDistance height )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = tail->First();
	const TDistance width = bowl->Width(), inside = RighterBy( bowl->Extremum( -35 ), start );
	if( bowl->IsCircle() ) {
		return q.InRange( inside, -819, -512, 307, 716, max( width, bowl->Height() ), 716, 102 );
	}
	CAny any;
	return ( !EndsAtTop( q, height )
			|| q.Take( any, any.AtLeast( LowerBy( q.Rect().bottom, start ), 409, 716, height, 204 )
				|| any.AtLeast( RighterBy( tail->Last(), bowl->Rect().right ), 102, 307, width ) ) )
		&& q.Take( any, any.InRange( RighterBy( bowl->Last(), start ), -665, -307, 307, 512, width )
			|| any.InRange( inside, -819, -307, 307, 716, max( width, 4 * q.LineThickness() ), 307, 102 ) );
}

static void NativePatternC2105( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const CImageRect body = RectUnion( bowl->Rect(), tail->Rect() );
	const TDistance line = q.LineThickness(), below = LowerBy( q.Rect().bottom, body.bottom );
	const TDistance height = SafeRectHeight( body ), size = max( bowl->Width(), bowl->Height() );
	q.AtMost( below, 1024, 3072, line, 614 )
		&& q.Test( Part( 256, bowl->Height() ) <= tail->TotalLength() )
		&& q.AtMost( LowerBy( tail->Bottom(), bowl->Bottom() ), 204, 1024, size, 307 )
		&& q.AtLeast( LowerBy( bowl->Bottom(), tail->First() ), 0, 102, bowl->Height(), 102 )
		&& q.AtLeast( RighterBy( tail->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, StrokeWidthFromLine( q ),
			409 )
		&& q.InRange( tail->TotalLength(), 51, 153, 819, 1536, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( LowerBy( bowl->Bottom(), tail->Bottom() ), 307, 614, bowl->Height() )
		&& q.AtMost( LowerBy( bowl->Rect().top, tail->Rect().top ), 409, 1024, size, 409 )
		&& RateSideOfTail( q, height )
		&& ( hasCommonPoints( bowl, tail ) ? RateSharedSide( q ) : q.Test( tail->AntiCurvature() <= line ) )
		&& RateHeadOfTail( q, height )
		&& q.AtLeast( RighterBy( tail->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, bowl->Width(), 716 )
		&& RateCommonFooting( q )
		&& ( bowl->IsCircle() || RateTailAtOpenBowl( q ) )
		&& q.AtMost( below, 2048, 5120, line, 307 )
		&& q.AtMost( distanceBetweenHypotheses( bowl, tail ), 102, 614, max( tail->Height(), bowl->Height() ), 614 );
}

static void NativePatternC2106( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect top = s.RelativeRect( 0, 0, 1024, 307 );
	generator->LocalizeMiddle( top, CFit().Place( -90 ).Course( 60 ) );
	generator->LocalizeStartByChainEnd( top );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 120 );
	generator->SetMaxJump( 2 * s.LineThickness() );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC2107( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance length = accent->Length(), line = q.LineThickness(), bend = max( Part( 204, length ), line );
	q.AtMost( length, 819, 1228, q.Height(), 307 )
		&& ( length > 5 * line
			? q.AtMost( accent->RightLinearity(), 2048, 4096, bend, 512 )
				&& q.AtMost( accent->LeftLinearity(), 1024, 2560, bend, 204 )
			: q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), 1536, 4096, line, 409 ) )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 819 )
		&& q.Direction( accent->Angle(), 0, 20, 170, 210, 819, 307 )
		&& q.Test( accent->IsBareStart( Part( 2560, line ) ), 819 )
		&& q.Test( accent->IsBareEnd( line ), 921 )
		&& q.AtMost( accent->WhiteSegmentsLength(), 512, 1536, max( Part( 307, length ), line ), 409 );
}

// The accent touches each arc at most once, and both only where they meet.
static bool RateContactsOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), tail = q.Arc( 2 );
	const bool onBowl = hasCommonPoints( accent, bowl ), onTail = hasCommonPoints( accent, tail );
	const auto isOneStretch = []( CCalligraphLinearObject* common ) {
		return common->IsDefined() && common->NumberOfParts() == 1;
	};
	return ( !onBowl || q.Test( isOneStretch( commonPart( accent, bowl ) ) ) )
		&& ( !onTail || q.Test( isOneStretch( commonPart( accent, tail ) ) ) )
		&& ( !( onBowl && onTail )
			|| q.Test( commonPart( bowl, tail )->IsDefined() && hasCommonPoints( commonPart( bowl, tail ), accent ) ) );
}

static void NativePatternC2108( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), tail = q.Arc( 2 );
	const CImagePoint end = accent->Last();
	const auto last = accent->DestPointIndex();
	const TDistance length = accent->Length();
	const CImageRect body = RectUnion( tail->Rect(), bowl->Rect() );
	if( !( ( bowl->HasPoint( end ) || tail->HasPoint( end ) ? q.AtLeast( length, 1024, 2048, q.LineThickness(), 307 )
			: q.Test( length > Part( 768, q.LineThickness() ) ) )
		&& q.Test( bowl->IsCircle() || last != bowl->DestPointIndex() )
		&& q.Test( !bowl->HasPoint( accent->First() ) )
		&& q.AtMost( length, 819, 2048, max( preciseDistance( bowl->Chord() ), tail->Height(), body.DiagonalLength() ),
			614 )
		&& q.AtLeast( length, 51, 102, max( tail->Height(), bowl->Height() ) )
		&& q.AtLeast( LowerBy( body.top, accent->SafeRect().top ), 0, 204, SafeRectHeight( body ), 204 )
		&& q.AtLeast( LowerBy( body.top, accent->SafeRect().bottom ), -921, -512, SafeRectHeight( body ), 307 )
		&& q.AtMost( RighterBy( accent->SafeRect().right, body.right ), 1024, 2048, body.Width(), 204 )
		&& q.AtMost( RighterBy( body.left, accent->SafeRect().left ), 1024, 2048, body.Width(), 409 )
		&& RateContactsOfAccent( q )
		&& ( !bowl->HasPoint( end ) || ( q.Test( IsInSector( accent->Angle(), 45, 170 ) )
			&& q.Constant( 716 )
			&& q.Test( bowl->IsCircle() || last != bowl->SourcePointIndex(), 512 ) ) ) ) )
	{
		return;
	}

	CCalligraphArc* const rise = tail->GetEndPart( tail->Bottom() );
	if( rise->HasPoint( end ) ) {
		q.Test( last == tail->DestPointIndex() || accent->IsTouchedByEndFromLeft( rise ) ) && q.Constant( 409 );
	}
}

NATIVE_PATTERNS( C2101_BowlWithTailAndAccent,
	{ 2101, NativePatternC2101 }, { 2102, NativePatternC2102 }, { 2103, NativePatternC2103 },
	{ 2104, NativePatternC2104 }, { 2105, NativePatternC2105 }, { 2106, NativePatternC2106 },
	{ 2107, NativePatternC2107 }, { 2108, NativePatternC2108 }, { 2109, SameAs( 1566 ) } )
