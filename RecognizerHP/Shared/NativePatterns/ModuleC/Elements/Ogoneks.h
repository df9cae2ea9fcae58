// An ogonek is a counter-clockwise hook below the right foot of a letter. Here it is the element.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

inline void SetOgonekSearch( const CSetupFrame& s, int strictness )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// It hangs at the bottom of the character, and is lower than n/1024 of that.
inline bool RatePlaceOfOgonek( CQualityFrame& q, int maxHeight )
{
	const auto hook = q.Arc();
	const TDistance height = q.Height();
	return q.Test( LowerBy( q.Rect().bottom, hook->Bottom() ) < Part( 256, height ) )
		&& q.Test( LowerBy( hook->Top(), q.Rect().top ) > Part( 204, height ) )
		&& q.Test( hook->Height() < Part( maxHeight, height ) );
}

// Its bulge is at most n/1024 of its extent.
inline bool RateBulgesOfOgonek( CQualityFrame& q, int maxBulge )
{
	const auto hook = q.Arc();
	const TDistance extent = TangentExtent( hook );
	return q.AtMost( hook->Curvature(), maxBulge, maxBulge, extent, 512 )
		&& q.AtMost( hook->AntiCurvature(), 1536, 1536, extent, 512 );
}

inline bool RateCourseOfOgonek( CQualityFrame& q )
{
	return q.Direction( TangentAngle( q.Arc() ), -120, -120, 180, 180 );
}

// One that bulges the right way does not wind.
inline bool RateWindingOfOgonek( CQualityFrame& q )
{
	const auto hook = q.Arc();
	return hook->AntiCurvature() >= hook->Curvature()
		|| q.AtMost( hook->MaxStrictness(), 204, 512, hook->Rect().DiagonalLength() );
}

inline bool RateShapeOfOgonek( CQualityFrame& q, int maxHeight, int maxBulge )
{
	return RatePlaceOfOgonek( q, maxHeight )
		&& RateWindingOfOgonek( q )
		&& RateBulgesOfOgonek( q, maxBulge )
		&& RateCourseOfOgonek( q );
}

// The hook is small against the larger of two strokes of the letter.
inline bool RateSizeOfHook( CQualityFrame& q, CCalligraphImageObject* hook, CCalligraphImageObject* first,
	CCalligraphImageObject* second )
{
	return q.AtMost( hook->Rect().DiagonalLength(), 512, 1536,
		max( first->Rect().DiagonalLength(), second->Rect().DiagonalLength() ) );
}

// It starts at a chain end right of and below the given corner.
inline void LocalizeOgonekBeyond( const CSetupFrame& s, int left, int top )
{
	s.ArcGenerator()->LocalizeStartByChainEnd( newRect4( left, top, s.Rect().right, s.Rect().bottom ) );
}

} // namespace Native
