// A bowl (1), closed or nearly so, a tail (2) down its right side, and an accent above them. Variable 0 is the
// thickness of the line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/TailedBowls.h>

// The bowl lies in the lower left: it is the ring around the hole there, when the outline has one of the right size.
static void NativePatternC3860( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->SetBound( 500 );
	generator->ProcessedSegmentsBound( 50 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit().Place( 180 ).Course( 90 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetClockwise();

	CConnectedContour* const outer = tools->GetContour( tools->Extremum( 135 ) );
	const auto vars = s.Vars();
	vars.Set( 0, s.LineThickness() );
	if( outer->Height() > Part( 409, s.FrameHeight() ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( outer, outer->Rect() );
		if( hole->IsDefined() && hole->Height() > Part( 512, outer->Height() )
			&& outer->NumberOfLargeInside( vars.Distance( 0 ) ) < 2 && outer->NumberOfLargeInside( Px( 1 ) ) < 3 )
		{
			const auto ring = tools->GetCircumscribingCycle( hole );
			if( ring->IsDefined() && RighterBy( hole->Rect().left, outer->Rect().left ) < 3 * vars.Distance( 0 )
				&& LowerBy( outer->Rect().bottom, hole->Rect().bottom ) < 4 * vars.Distance( 0 ) )
			{
				s.SearchOnlyAlong( generator, ring );
				generator->SetMaxJump( 0 );
				generator->IgnoreNonCircle();
				return;
			}
		}
		generator->BranchingStopAtStart();
	}
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
}

// The horizontal distance from an end of the bowl to the curl at its other end.
static TDistance GapAcross( CImagePoint tip, CCalligraphLinearObject* curl )
{
	return SafeSegmentWidth( { tip, curl->ProjectionOf( tip ) } );
}

static void NativePatternC3861( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	CMemberships& search = q.ForGenerator();
	search.AtMost( bowl->MaxStrictness(), 0, 409, max( bowl->Width(), bowl->Height() ), 614 );
	if( bowl->IsCircle() ) {
		search.AtLeast( bowl->InternalPartLength(), 0, 1024, bowl->Rect().DiagonalLength(), 1013 );
	} else {
		search.Constant( 512 );
		if( bowl->HasStartCurl() ) {
			search.AtMost( GapAcross( bowl->Last(), bowl->StartCurl() ), 0, 409, bowl->Width(), 819 );
		}
	}
	search.AtMost( LowerBy( q.Rect().bottom, bowl->SafeRect().bottom ), 102, 409, q.Height(), 716 );
}

// An open bowl is nearly closed, round, and has short curls.
static bool RateRoundnessOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const TDistance width = bowl->Width();
	const auto rateRise = [&] {
		CCalligraphArc* const rise = bowl->GetStartPart( bowl->Top() );
		return q.Test( rise->TotalLength() > 0 && rise->Curvature() > 0 )
			&& q.AtLeast( rise->Curvature(), 0, 204, rise->TotalLength(), 307 );
	};
	const TDistance gap = min( { bowl->HasStartCurl() ? GapAcross( bowl->Last(), bowl->StartCurl() ) : width,
		bowl->HasEndCurl() ? GapAcross( bowl->First(), bowl->EndCurl() ) : width,
		SafeSegmentWidth( { bowl->First(), bowl->Last() } ) } );
	return q.AtMost( gap, 307, 870, width, 819 )
		&& ( bowl->SelfCrossAtStart() ? q.Test( !bowl->SelfCrossAtEnd() )
			: !IsInSector( TangentAngle( bowl ), -130, 40 ) || rateRise() )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 460 )
		&& ( !bowl->HasEndCurl()
			|| q.Test( SafeSegmentWidth( { bowl->Last(), bowl->Tangent().dest } ) < Part( 665, width ) ) )
		&& ( !bowl->HasStartCurl()
			|| q.Test( SafeSegmentWidth( { bowl->First(), bowl->Tangent().source } ) < Part( 665, width ) ) );
}

// A long way up to the upper left is bent.
static bool RateBackOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	CCalligraphArc* const back = bowl->GetStartPart( bowl->Extremum( -130 ) );
	return !( back->IsDefined() && back->TotalLength() > Part( 665, q.Height() ) && !back->IsCircle()
			&& back->Tangent().IsDefined() )
		|| q.AtLeast( back->LeftLinearity(), 102, 307, preciseDistance( back->Tangent() ), 102 );
}

// A mouth that does not face the tail has to be narrow, or closed by a curl.
static bool RateMouthOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto line = [&] { return q.Vars().Distance( 0 ); };
	const TDistance width = bowl->Width(), height = bowl->Height();
	const TDistance toStartCurl = bowl->HasStartCurl() ? bowl->StartCurl()->DistanceTo( bowl->Last() ) : width;
	const TDistance toEndCurl = bowl->HasEndCurl() ? bowl->EndCurl()->DistanceTo( bowl->First() ) : width;
	const TDistance mouth = DistanceBetweenPoints( bowl->First(), bowl->Last() );
	const CImageSegment tangent = bowl->Tangent();
	CAny any;
	CAll all;
	const auto rateClosingCurl = [&]( TDistance length, TDistance gap ) {
		return any.Take( all, all.AtLeast( length, 1024, 2048, line() ) && all.AtMost( gap, 2048, 4096, line() ) );
	};
	return ( min( { toStartCurl, toEndCurl, mouth } ) <= Part( 665, max( width, height ) )
			|| q.Direction( SafeSegmentAngle( { bowl->First(), bowl->Last() } ), -140, -110, -70, -30, 0, 512 ) )
		&& ( !( RighterBy( bowl->Extremum( 10 ), tangent.source ) > Part( 204, width )
				&& LowerBy( bowl->Last(), bowl->First() ) > Part( 204, height ) )
			|| q.Take( any, any.Constant( 716 ) || any.AtMost( preciseDistance( tangent ), 512, 1536, line() ) ) )
		&& q.Test( !( bowl->HasStartCurl() && IsInSector( TangentAngle( bowl->StartCurl() ), -45, 45 )
			&& bowl->StartCurlLength() > Part( 716, line() ) ), 512 )
		&& RateBackOfOpenBowl( q )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -160 )
			|| q.AtMost( preciseDistance( tangent ), 614, 819, TangentExtent( bowl ), 614 ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -140 ) || q.Take( any,
			( bowl->HasStartCurl() && rateClosingCurl( bowl->StartCurlLength(), toStartCurl ) )
			|| ( bowl->HasEndCurl() && rateClosingCurl( bowl->EndCurlLength(), toEndCurl ) )
			|| any.AtMost( mouth, 512, 819, width ) ) );
}

static void NativePatternC3862( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const TDistance size = max( bowl->Width(), bowl->Height() );
	q.AtMost( bowl->MaxStrictness(), 51, 307, size, 307 )
		&& q.Test( bowl->MaxJumpLength() < Part( 460, size ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 665, size, 153 )
		&& q.InRange( bowl->Width(), 256, 512, 1536, 3072, bowl->Height(), 614, 409 )
		&& q.AtLeast( bowl->Height(), 204, 409, q.Height(), 819 )
		&& ( bowl->IsCircle() ? q.AtMost( bowl->InternalPartLength(), 614, 921, size, 819 )
			: RateRoundnessOfOpenBowl( q )
				&& RateMouthOfOpenBowl( q )
				&& q.Test( bowl->SafeRect().bottom != bowl->First().y, 307 ) );
}

// The tail may run down the right side of the bowl, but not along its curls or its inner part.
static void UnlockRightSide( CArcGenerator* generator, const CArcRef& bowl )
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

	const bool startsOnRight = bowl->GetStartPart( top )->HasPoint( bottom );
	const bool endsOnRight = bowl->GetEndPart( bottom )->HasPoint( top );
	if( startsOnRight ) {
		generator->RemoveImageLock( bowl->GetStartPart( bottom ) );
	}
	if( endsOnRight ) {
		generator->RemoveImageLock( bowl->GetEndPart( top ) );
	}
	if( !startsOnRight && !endsOnRight ) {
		generator->RemoveImageLock( bowl->GetPartBetween( top, bottom ) );
	}
	if( bowl->HasStartCurl() ) {
		generator->AddImageLock( bowl->StartCurl() );
	}
	if( bowl->HasEndCurl() ) {
		generator->AddImageLock( bowl->EndCurl() );
	}
}

static void NativePatternC3863( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	UnlockRightSide( generator, bowl );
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
	generator->SetMaxJump( Part( 2560, s.Vars().Distance( 0 ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC3864( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.ForGenerator().AtMost( tail->MaxStrictness(), 102, 204, tail->TotalLength(), 102 );
	q.ForGenerator().Test( tail->IsBareEnd( 0 ), 716 );
	const TDistance line = q.LineThickness(), height = tail->Height();
	const CImagePoint foot = tail->Extremum( 87 );
	CAny any;
	q.Test( !tail->SelfCrossAtStart() )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( tail->First(), tail->Last() ), 307, 512, height )
		&& q.Direction( TangentAngle( tail ), -20, 5, 110, 150, 409, 307 )
		&& q.AtLeast( LowerBy( foot, q.Rect().top ), 512, 716, q.Height(), 512 )
		&& q.AtLeast( tail->TotalLength(), 1024, 2560, line )
		&& q.AtLeast( tail->Rect().DiagonalLength(), 716, 1740, line, 307 )
		&& q.AtMost( tail->MaxStrictness(), 102, 204, tail->TotalLength(), 102 )
		&& q.AtMost( tail->MaxJumpLength(), 0, 2560, line, 460 )
		&& q.Take( any, any.AtLeast( LowerBy( tail->Last(), tail->First() ), 102, 358, height, 665 )
			|| any.AtLeast( RighterBy( tail->Last(), tail->First() ), 102, 512, tail->Width(), 215 ) )
		&& ( tail->First() == foot || q.AngleAtLeast( SafeSegmentAngle( { tail->First(), foot } ), 5, 35 ) )
		&& q.AtLeast( LowerBy( tail->Bottom(), tail->First() ), 102, 358, height, 665 )
		&& q.ForGenerator().Test( tail->IsBareStart( 0 ), 921 );
}

// Of the bowl and the element together.
static CImageRect RectOfLetter( const CQualityFrame& q )
{
	return RectUnion( q.Arc( 1 )->Rect(), q.Arc()->Rect() );
}

static bool IsBowlOpenAtTop( const CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	return !bowl->IsCircle()
		&& LowerBy( bowl->Last(), q.Rect().top ) < Part( 204, SafeRectHeight( RectOfLetter( q ) ) );
}

static bool RateTailOutsideOpenBowl( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const TDistance height = SafeRectHeight( RectOfLetter( q ) );
	CAny any;
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( tail->Extremum( 157 ) ), 0, 102, height )
			|| any.AtLeast( DistanceFromPointToSegment( tail->Extremum( 157 ), bowl->Tangent() ), -204, 0, height ) )
		&& q.Test( bowl->SignedDistanceToPoint( tail->Last() ) <= 0
			|| DistanceFromPointToSegment( tail->Last(), bowl->Tangent() ) >= 0 )
		&& q.Test( !( bowl->IsBareStart( Part( 921, q.Vars().Distance( 0 ) ) )
			&& LowerBy( bowl->First(), tail->Last() ) > Part( 153, height ) ), 256 )
		&& ( !IsBowlOpenAtTop( q ) || q.AtMost( RighterBy( tail->First(), bowl->Last() ), 512, 890, bowl->Width(),
			102 ) );
}

static bool RateTailOutsideRing( CQualityFrame& q )
{
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	return q.Test( ring->SignedDistanceToPoint( tail->First() ) >= 0 )
		&& q.AtLeast( ring->SignedDistanceToPoint( tail->Extremum( 157 ) ), -102, 0, q.Height() )
		&& q.Test( ring->SignedDistanceToPoint( tail->Last() ) >= 0 )
		&& q.AtMost( RighterBy( ring->Extremum( 0 ), tail->Extremum( 177 ) ), 409, 819, ring->Width(), 819 )
		&& ( !commonPart( ring, tail )->IsDefined() || q.Test( commonPart( ring, tail )->NumberOfParts() == 1 ) );
}

// The tail shares one stretch with the bowl, and has a part of its own.
static bool RateTailAlongBowl( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( tail, bowl );
	const TDistance line = q.Vars().Distance( 0 );
	const auto isLong = [&]( CCalligraphArc* part ) { return part->TotalLength() + Px( 1 ) >= max( Px( 2 ), line ); };
	CAny any;
	return q.Test( common->IsDefined() )
		&& ( common->TotalLength() <= Px( 1 )
			|| q.Test( tail->GetPartBetween( common->First(), common->Last() )->AntiCurvature() <= line
				|| tail->AntiCurvature() <= line ) )
		&& q.Test( isLong( tail->GetEndPart( common->Last() ) ) || isLong( tail->GetStartPart( common->First() ) ) )
		&& q.Test( common->NumberOfParts() == 1 )
		&& ( bowl->HasPoint( tail->First() ) || q.Test( tail->IsBareStart( 2 * line ), 716 ) )
		&& ( bowl->IsCircle()
			|| ( q.Test( tail->SignedDistanceToPoint( bowl->First() ) >= 0 )
				&& q.Test( tail->SignedDistanceToPoint( bowl->Left() ) >= 0 )
				&& ( !tail->HasPoint( bowl->Last() )
					|| q.AtMost( tail->DistanceTo( bowl->First() ), 512, 819, tail->DistanceTo( bowl->Left() ) ) ) ) )
		&& ( common->TotalLength() <= 0 || q.Take( any,
			any.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), 30, 60, 120, 140, 1024, 0 )
			|| any.AtLeast( RighterBy( tail->SafeRect().right, bowl->SafeRect().right ), 102, 204, bowl->Width() ) ) );
}

// The tail starts at the upper right of the bowl.
static bool RateStartOfTail( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const TDistance width = bowl->Width(), offShoulder = RighterBy( bowl->Extremum( -35 ), tail->First() );
	if( bowl->IsCircle() ) {
		return q.InRange( offShoulder, -819, -512, 307, 716, max( bowl->Height(), width ), 716, 102 );
	}
	CAny any;
	return ( !IsBowlOpenAtTop( q ) || q.Take( any,
			any.AtLeast( LowerBy( q.Rect().bottom, tail->First() ), 409, 716, SafeRectHeight( RectOfLetter( q ) ), 204 )
			|| any.AtLeast( RighterBy( tail->Last(), bowl->SafeRect().right ), 102, 307, width ) ) )
		&& q.Take( any, any.InRange( RighterBy( bowl->Last(), tail->First() ), -665, -307, 307, 512, width )
			|| any.InRange( offShoulder, -819, -307, 307, 716, max( 4 * q.Vars().Distance( 0 ), width ), 307, 102 ) );
}

// Both stand on about the same level.
static bool RateFloorOfLetter( CQualityFrame& q )
{
	const CImageSegment floor = safeOrient( commonTangent( q.Arc( 1 ), q.Arc(), 100 ), 0 );
	return !floor.IsDefined() || preciseDistance( floor ) <= Px( 1 )
		|| q.Direction( SafeSegmentAngle( floor ), -45, -15, 50, 70, 358, 102 );
}

static void NativePatternC3865( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const TDistance line = q.Vars().Distance( 0 ), width = bowl->Width(), height = bowl->Height();
	const TDistance elevation = LowerBy( q.Rect().bottom, RectOfLetter( q ).bottom );
	q.AtMost( elevation, 1024, 3072, line, 614 )
		&& q.Test( Part( 256, height ) <= tail->TotalLength() )
		&& q.AtMost( LowerBy( tail->Bottom(), bowl->Bottom() ), 204, 1024, height, 307 )
		&& q.AtLeast( LowerBy( bowl->Bottom(), tail->First() ), 0, 102, height, 102 )
		&& q.AtLeast( RighterBy( tail->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, StrokeWidthFromLine( q ),
			409 )
		&& q.InRange( tail->TotalLength(), 51, 153, 819, 1228, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( LowerBy( bowl->Bottom(), tail->Bottom() ), 307, 614, height )
		&& q.AtMost( LowerBy( bowl->SafeRect().top, tail->SafeRect().top ), 409, 1024, max( width, height ), 409 )
		&& ( bowl->IsCircle() ? RateTailOutsideRing( q ) : RateTailOutsideOpenBowl( q ) )
		&& ( hasCommonPoints( bowl, tail ) ? RateTailAlongBowl( q ) : q.Test( tail->AntiCurvature() <= line ) )
		&& RateStartOfTail( q )
		&& q.AtLeast( RighterBy( tail->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, width, 716 )
		&& RateFloorOfLetter( q )
		&& ( bowl->IsCircle() || RateTailAtOpenBowl( q ) )
		&& q.AtMost( elevation, 2048, 5120, line, 307 )
		&& q.AtMost( distanceBetweenHypotheses( bowl, tail ), 102, 614, max( tail->Height(), height ), 614 );
}

static void NativePatternC3866( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ), CFit().Place( -90 ).Course( 60 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 50 );
	generator->SetMaxJump( 2 * s.Vars().Distance( 0 ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC3867( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance line = q.LineThickness(), length = accent->Length();
	q.AtMost( length, 819, 1024, q.Height(), 307 )
		&& ( 5 * line < length
			? q.AtMost( accent->RightLinearity(), 2048, 4096, max( Part( 204, length ), line ), 512 )
				&& q.AtMost( accent->LeftLinearity(), 1024, 2560, max( Part( 204, length ), line ), 204 )
			: q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), 1536, 4096, line, 409 ) )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 819 )
		&& q.Direction( accent->Angle(), -40, 20, 90, 150, 819, 307 )
		&& q.Test( accent->IsBareStart( Part( 2560, line ) ), 819 )
		&& q.Test( accent->IsBareEnd( line ), 921 )
		&& q.AtMost( accent->WhiteSegmentsLength(), 512, 1536, max( Part( 307, length ), line ), 409 );
}

// The accent meets each arc once at most, and both only where they meet each other. Ending on one costs.
static bool RateContactsOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), tail = q.Arc( 2 );
	const auto meetsOnce = [&]( const CArcRef& arc ) {
		CCalligraphLinearObject* const common = commonPart( accent, arc );
		return common->IsDefined() && common->NumberOfParts() == 1;
	};
	const bool meetsBowl = hasCommonPoints( accent, bowl ), meetsTail = hasCommonPoints( accent, tail );
	const TVectorImagePointIndex end = accent->DestPointIndex();
	if( !( q.Test( !meetsBowl || meetsOnce( bowl ) )
		&& q.Test( !meetsTail || meetsOnce( tail ) )
		&& q.Test( !( meetsBowl && meetsTail )
			|| ( commonPart( bowl, tail )->IsDefined() && hasCommonPoints( commonPart( bowl, tail ), accent ) ) )
		&& ( !bowl->HasPoint( accent->Last() )
			|| ( q.Test( IsInSector( accent->Angle(), 10, 150 ) )
				&& q.Constant( 716 )
				&& q.Test( bowl->IsCircle() || ( end != bowl->DestPointIndex() && end != bowl->SourcePointIndex() ),
					512 ) ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const rise = tail->GetEndPart( tail->Bottom() );
	return !rise->HasPoint( accent->Last() )
		|| ( q.Test( end == tail->DestPointIndex() || accent->IsTouchedByEndFromLeft( rise ) ) && q.Constant( 409 ) );
}

static void NativePatternC3868( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), tail = q.Arc( 2 );
	const TDistance length = accent->Length(), line = q.Vars().Distance( 0 );
	const CImageRect letter = RectUnion( tail->Rect(), bowl->Rect() ), rect = accent->SafeRect();
	( bowl->HasPoint( accent->Last() ) || tail->HasPoint( accent->Last() )
			? q.AtLeast( length, 1024, 2048, line, 307 )
				&& q.AtLeast( length, 51, 102, max( tail->Height(), bowl->Height() ) )
			: q.Test( length + Px( 1 ) > Part( 512, line ) ) )
		&& q.Test( bowl->IsCircle() || accent->DestPointIndex() != bowl->DestPointIndex() )
		&& q.Test( !bowl->HasPoint( accent->First() ) )
		&& q.AtMost( length, 819, 2048, max( tail->Height(), preciseDistance( bowl->Chord() ) ), 614 )
		&& q.AtLeast( LowerBy( letter.top, rect.top ), 0, 204, SafeRectHeight( letter ), 204 )
		&& q.AtLeast( LowerBy( letter.top, rect.bottom ), -921, -512, SafeRectHeight( letter ), 307 )
		&& q.AtMost( RighterBy( rect.right, letter.right ), 1024, 2048, SafeRectWidth( letter ), 204 )
		&& q.AtMost( RighterBy( letter.left, rect.left ), 1024, 2048, SafeRectWidth( letter ), 409 )
		&& RateContactsOfAccent( q );
}

NATIVE_PATTERNS( C3860_BowlWithTailUnderAcute,
	{ 3860, NativePatternC3860 }, { 3861, NativePatternC3861 }, { 3862, NativePatternC3862 },
	{ 3863, NativePatternC3863 }, { 3864, NativePatternC3864 }, { 3865, NativePatternC3865 },
	{ 3866, NativePatternC3866 }, { 3867, NativePatternC3867 }, { 3868, NativePatternC3868 },
	{ 3869, SameAs( 1566 ) } )
