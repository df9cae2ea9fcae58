// A macron is a level bar at the top of the character. It may begin with a short hook that hangs from its left end.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

// The element is the macron: high in the character, straight and whole.
inline bool RateLevelOfMacron( CQualityFrame& q )
{
	const auto macron = q.Segment();
	const TDistance height = q.Height();
	return q.AtMost( LowerBy( macron->SafeRect().top, q.Rect().top ), 102, 307, height )
		&& q.AtLeast( LowerBy( q.Rect().bottom, macron->SafeRect().bottom ), 409, 716, height )
		&& q.AtMost( macron->LeftLinearity() + macron->RightLinearity(), 204, 307, height )
		&& q.AtMost( macron->MaxJumpLength(), 102, 307, q.Width() );
}

inline bool RateEndOfMacron( CQualityFrame& q )
{
	return q.Test( q.Segment()->IsBareEnd( Part( 256, q.Width() ) ), 716 );
}

inline bool IsFlatAtTop( const CNativeFrame& f, CCalligraphLinearObject* way )
{
	return LowerBy( way->SafeRect().top, f.Rect().top ) < Part( 102, f.Height() )
		&& way->Height() < Part( 307, f.Height() );
}

// The element is the way, from end to end.
inline void FollowWholeWay( const CSetupFrame& s, CLinearGenerator* generator, CCalligraphLinearObject* way )
{
	s.SearchOnlyAlong( generator, way );
	generator->DefineLocalizationStartPoint( way->SourcePointIndex() );
	generator->DefineLocalizationEndPoint( way->DestPointIndex() );
}

inline void LocalizeHookOfMacron( const CSetupFrame& s, CCalligraphSegment* macron )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( macron->Rect(), 0, 0, 307, 1024 ), macron, CFit() );
	generator->LocalizeStartByHypothesisStart( macron );
}

// The element is the hook. It is lower than n/1024 of the character.
inline bool RateHookUnderMacron( CQualityFrame& q, CCalligraphSegment* macron, int maxHeight )
{
	const auto hook = q.Segment();
	return q.Test( hook->Width() < Part( 512, macron->Width() ) )
		&& q.Test( hook->Height() < Part( maxHeight, q.Height() ) )
		&& q.Test( macron->SignedDistanceToPoint( hook->Last() ) > 0 );
}

// The element is the hook, found or not. The macron starts freely, on the hook, or on this stroke of the letter.
inline bool RateStartOfMacron( CQualityFrame& q, CCalligraphSegment* macron, const auto& stroke )
{
	const auto hook = q.Segment();
	const TVectorImagePointIndex start = macron->SourcePointIndex();
	return q.Test( macron->IsBareStart( Part( 256, q.Width() ) ) || ( hook.IsPresent() && hook->ContainsPoint( start ) )
		|| stroke->ContainsPoint( start ), 716 );
}
