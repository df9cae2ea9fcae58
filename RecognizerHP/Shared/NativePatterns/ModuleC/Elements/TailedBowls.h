// A small letter of two arcs: a bowl (1), closed or open to the right, and a tail on its right (2). Where it takes the
// thickness of a line, the patterns measure that in their own ways.
#pragma once
#include "BowlsAndHoods.h"
#include "StrokeMeasures.h"

namespace Native {

// ---- The bowl as the element ----

// Where the outline at the lower left has one large hole there, the bowl is sought along the ring around it.
inline bool SearchBowlAroundHole( const CSetupFrame& s, TDistance line )
{
	CImageTools* const tools = s.Tools();
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( 135 ) );
	if( outline->Height() <= Part( 409, s.FrameHeight() ) ) {
		return false;
	}
	CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
	if( !( hole->IsDefined() && hole->Height() > Part( 512, outline->Height() )
		&& outline->NumberOfLargeInside( line ) < 2 && outline->NumberOfLargeInside( Px( 1 ) ) < 3 ) )
	{
		return false;
	}
	CCalligraphLinearObject* const ring = tools->GetCircumscribingCycle( hole );
	if( !( ring->IsDefined() && RighterBy( hole->Rect().left, outline->Rect().left ) < 3 * line
		&& LowerBy( outline->Rect().bottom, hole->Rect().bottom ) < 4 * line ) )
	{
		return false;
	}
	s.SearchOnlyAlong( s.ArcGenerator(), ring );
	s.ArcGenerator()->SetMaxJump( 0 );
	s.ArcGenerator()->IgnoreNonCircle();
	return true;
}

// The search prefers a low ring without anything inside.
inline void PreferLowRing( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	CMemberships& search = q.ForGenerator();
	search.AtMost( bowl->MaxStrictness(), 0, 409, max( bowl->Width(), bowl->Height() ), 614 );
	if( bowl->IsCircle() ) {
		search.AtLeast( bowl->InternalPartLength(), 0, 1024, bowl->Rect().DiagonalLength(), 1013 );
	} else {
		search.Constant( 512 );
		if( bowl->HasStartCurl() ) {
			search.AtMost( AsideOfCurl( bowl->StartCurl(), bowl->Last() ), 0, 409, bowl->Width(), 819 );
		}
	}
	search.AtMost( LowerBy( q.Rect().bottom, bowl->Rect().bottom ), 102, 409, q.Height(), 716 );
}

// An open bowl is nearly closed, round, and has short curls. Its gap may be up to n/1024 of its width.
inline bool RateRoundnessOfOpenBowl( CQualityFrame& q, int widestGap )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance width = bowl->Width();
	const TDistance gap = min( bowl->HasStartCurl() ? AsideOfCurl( bowl->StartCurl(), end ) : width,
		bowl->HasEndCurl() ? AsideOfCurl( bowl->EndCurl(), start ) : width, SafeSegmentWidth( { start, end } ) );
	const auto rateRiseToTop = [&] {
		CCalligraphArc* const rise = bowl->GetStartPart( bowl->Top() );
		return q.Test( rise->TotalLength() > 0 && rise->Curvature() > 0 )
			&& q.AtLeast( rise->Curvature(), 0, 204, rise->TotalLength(), 307 );
	};
	return q.AtMost( gap, 307, widestGap, width, 819 )
		&& ( bowl->SelfCrossAtStart() ? q.Test( !bowl->SelfCrossAtEnd() )
			: !IsInSector( TangentAngle( bowl ), -130, 40 ) || rateRiseToTop() )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 460 )
		&& ( !bowl->HasEndCurl() || q.Test( SafeSegmentWidth( { end, bowl->Tangent().dest } ) < Part( 665, width ) ) )
		&& ( !bowl->HasStartCurl()
			|| q.Test( SafeSegmentWidth( { start, bowl->Tangent().source } ) < Part( 665, width ) ) );
}

// A mouth that does not face the tail has to be narrow, or closed by a curl.
inline bool RateMouthOfOpenBowl( CQualityFrame& q, TDistance line )
{
	const auto bowl = q.Arc();
	const TDistance width = bowl->Width(), height = bowl->Height();
	const TDistance toStartCurl = bowl->HasStartCurl() ? bowl->StartCurl()->DistanceTo( bowl->Last() ) : width;
	const TDistance toEndCurl = bowl->HasEndCurl() ? bowl->EndCurl()->DistanceTo( bowl->First() ) : width;
	const TDistance mouth = DistanceBetweenPoints( bowl->First(), bowl->Last() );
	const CImageSegment tangent = bowl->Tangent();
	CAny any;
	CAll all;
	const auto rateClosingCurl = [&]( TDistance length, TDistance gap ) {
		return any.Take( all, all.AtLeast( length, 1024, 2048, line ) && all.AtMost( gap, 2048, 4096, line ) );
	};
	return ( min( { toStartCurl, toEndCurl, mouth } ) <= Part( 665, max( width, height ) )
			|| q.Direction( SafeSegmentAngle( { bowl->First(), bowl->Last() } ), -140, -110, -70, -30, 0, 512 ) )
		&& ( !( RighterBy( bowl->Extremum( 10 ), tangent.source ) > Part( 204, width )
				&& LowerBy( bowl->Last(), bowl->First() ) > Part( 204, height ) )
			|| q.Take( any, any.Constant( 716 ) || any.AtMost( preciseDistance( tangent ), 512, 1536, line ) ) )
		&& q.Test( !( bowl->HasStartCurl() && IsInSector( TangentAngle( bowl->StartCurl() ), -45, 45 )
			&& bowl->StartCurlLength() > Part( 716, line ) ), 512 )
		&& RateBellyOfOpenBowl( q, Part( 665, q.Height() ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -160 )
			|| q.AtMost( preciseDistance( tangent ), 614, 819, TangentExtent( bowl ), 614 ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -140 ) || q.Take( any,
			( bowl->HasStartCurl() && rateClosingCurl( bowl->StartCurlLength(), toStartCurl ) )
			|| ( bowl->HasEndCurl() && rateClosingCurl( bowl->EndCurlLength(), toEndCurl ) )
			|| any.AtMost( mouth, 512, 819, width ) ) );
}

// ---- The tail as the element ----

// The tail may run down the right side of the bowl, but not along its curls or its inner part.
inline void UnlockRightSideOfBowl( CArcGenerator* generator, CCalligraphArc* bowl )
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

// It is sought along the right side of the bowl, and ends below the given height.
inline void SetTailSearchAlongBowl( const CSetupFrame& s, int top, TDistance line )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	UnlockRightSideOfBowl( generator, bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, top, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 512, 1024, 1024 ), 45, CFit( 512 ) );
	if( bowl->IsCircle() ) {
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 0, 1024, 716 ), CFit() );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, bowl->Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( -45 );
	generator->SetMaxJump( Part( 2560, line ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// The same where it may share any part of the bowl, and is looked for beside it.
inline void SetTailSearchBesideBowl( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	generator->RemoveImageLock( bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 307, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 512, 1024, 1024 ), 45, CFit( 512 ) );
	generator->LocalizeMiddle( RelativeRect( bowl->Rect(), 716, 0, 1228, 1024 ), CFit( 409 ) );
	if( !bowl->IsCircle() && LowerBy( s.Rect().bottom, bowl->First() ) > Part( 665, bowl->Height() ) ) {
		generator->LocalizeStartByHypothesisStart( bowl );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 235, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( -45 );
	generator->SetMinLength( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 2560, s.LineThickness() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// A smooth arc that reaches down; its tangent falls more steeply than these directions.
inline bool RateCourseOfTail( CQualityFrame& q, TDirection flattest, TDirection flat )
{
	const auto tail = q.Arc();
	const CImagePoint start = tail->First(), end = tail->Last();
	const TDistance length = tail->TotalLength(), height = tail->Height(), line = q.LineThickness();
	CAny any;
	return q.Test( !tail->SelfCrossAtStart() )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 307, 512, height )
		&& q.Direction( TangentAngle( tail ), flattest, flat, 110, 150, 409, 307 )
		&& q.AtLeast( LowerBy( tail->Extremum( 87 ), q.Rect().top ), 512, 716, q.Height(), 512 )
		&& q.AtLeast( length, 1024, 2560, line )
		&& q.AtLeast( tail->Rect().DiagonalLength(), 716, 1740, line, 307 )
		&& q.AtMost( tail->MaxStrictness(), 102, 204, length, 102 )
		&& q.AtMost( tail->MaxJumpLength(), 0, 2560, line, 460 )
		&& q.Take( any, any.AtLeast( LowerBy( end, start ), 102, 358, height, 665 )
			|| any.AtLeast( RighterBy( end, start ), 102, 512, tail->Width(), 215 ) );
}

inline TDistance HeightOfTailedBowl( const CQualityFrame& q )
{
	return SafeRectHeight( RectUnion( q.Arc( 1 )->Rect(), q.Arc()->Rect() ) );
}

// An open bowl comes up to the top of the character.
inline bool IsBowlOpenAtTop( const CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	return !bowl->IsCircle() && LowerBy( bowl->Last(), q.Rect().top ) < Part( 204, HeightOfTailedBowl( q ) );
}

inline bool RateTailOutsideRing( CQualityFrame& q )
{
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	return q.Test( ring->SignedDistanceToPoint( tail->First() ) >= 0 )
		&& q.AtLeast( ring->SignedDistanceToPoint( tail->Extremum( 157 ) ), -102, 0, q.Height() )
		&& q.Test( ring->SignedDistanceToPoint( tail->Last() ) >= 0 )
		&& q.AtMost( RighterBy( ring->Extremum( 0 ), tail->Extremum( 177 ) ), 409, 819, ring->Width(), 819 )
		&& RateOneCommonPart( q, ring );
}

inline bool RateTailOutsideOpenBowl( CQualityFrame& q, TDistance line )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const TDistance height = HeightOfTailedBowl( q );
	CAny any;
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( tail->Extremum( 157 ) ), 0, 102, height )
			|| any.AtLeast( DistanceFromPointToSegment( tail->Extremum( 157 ), bowl->Tangent() ), -204, 0, height ) )
		&& RateFootOutsideBowl( q, bowl )
		&& q.Test( !( bowl->IsBareStart( Part( 921, line ) )
			&& LowerBy( bowl->First(), tail->Last() ) > Part( 153, height ) ), 256 )
		&& ( !IsBowlOpenAtTop( q ) || q.AtMost( RighterBy( tail->First(), bowl->Last() ), 512, 890, bowl->Width(),
			102 ) );
}

// The tail starts at the upper right of the bowl.
inline bool RateStartOfTail( CQualityFrame& q, TDistance line )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	const TDistance width = bowl->Width(), offShoulder = RighterBy( bowl->Extremum( -35 ), tail->First() );
	if( bowl->IsCircle() ) {
		return q.InRange( offShoulder, -819, -512, 307, 716, max( bowl->Height(), width ), 716, 102 );
	}
	CAny any;
	return ( !IsBowlOpenAtTop( q ) || q.Take( any,
			any.AtLeast( LowerBy( q.Rect().bottom, tail->First() ), 409, 716, HeightOfTailedBowl( q ), 204 )
			|| any.AtLeast( RighterBy( tail->Last(), bowl->SafeRect().right ), 102, 307, width ) ) )
		&& q.Take( any, any.InRange( RighterBy( bowl->Last(), tail->First() ), -665, -307, 307, 512, width )
			|| any.InRange( offShoulder, -819, -307, 307, 716, max( 4 * line, width ), 307, 102 ) );
}

// The start of an open bowl rests on the tail, or the tail passes it by.
inline bool RateTailAtOpenBowl( CQualityFrame& q )
{
	const auto tail = q.Arc(), bowl = q.Arc( 1 );
	if( tail->HasPoint( bowl->First() ) ) {
		return bowl->SourcePointIndex() == tail->SourcePointIndex()
			|| q.Test( bowl->IsTouchedByStartFromRight( tail ) );
	}
	return !( bowl->HasPoint( tail->First() ) || tail->HasPoint( bowl->Last() ) )
		|| ( q.Test( tail->Last().x > bowl->First().x )
			&& q.Test( tail->AntiCurvature() == 0 )
			&& ( tail->Curvature() != 0 || q.Test( tail->Last().y > bowl->First().y ) ) );
}

// ---- An accent over both as the element ----

// It meets each arc in one stretch, and both only where they meet each other.
inline bool RateJointsOfAccent( CQualityFrame& q )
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

// On the end of the tail that rises again it may end only from the left, or at the tip.
inline bool RateAccentOnRiseOfTail( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto tail = q.Arc( 2 );
	CCalligraphArc* const rise = tail->GetEndPart( tail->Bottom() );
	return !rise->HasPoint( accent->Last() )
		|| ( q.Test( accent->DestPointIndex() == tail->DestPointIndex() || accent->IsTouchedByEndFromLeft( rise ) )
			&& q.Constant( 409 ) );
}

} // namespace Native
