// A small letter of two arcs: a bowl (1), and a tail on its right, which is the element that is sought or rated.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

// The line that touches both arcs from below is about level.
inline bool RateCommonFooting( CQualityFrame& q )
{
	const CImageSegment footing = safeOrient( commonTangent( q.Arc( 1 ), q.Arc(), 100 ), 0 );
	return !( footing.IsDefined() && preciseDistance( footing ) > Px( 1 ) )
		|| q.Direction( SafeSegmentAngle( footing ), -45, -15, 50, 70, 358, 102 );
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

// The tail is sought along the right side of the bowl, down to the lower right of the character.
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
