// A straight accent with two free ends, above a letter. The element is the accent.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native {

inline void SetUpFreeAccent( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect upperHalf = Band( s, 0, 512 );
	generator->LocalizeStartByBareChainEnd( upperHalf );
	generator->LocalizeEndByBareChainEnd( upperHalf );
	generator->LocalizeMiddle( upperHalf, CFit( 512 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 665 ) );
	generator->SetDirection( direction );
}

// It is straight, up to n/1024 of its length, and had better end freely.
inline bool RateShapeOfFreeAccent( CQualityFrame& q, int freeBends )
{
	const auto accent = q.Segment();
	return q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), freeBends, 512, accent->Length() )
		&& q.Test( accent->IsBareEnd( Part( 102, q.Height() ) ), 768 );
}

// A start that is not free costs less when the end is.
inline bool RateStartOfFreeAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	return q.Test( accent->IsBareStart( Part( 102, q.Height() ) ), accent->IsBareEnd( 0 ) ? 512 : 307 );
}

inline bool HasEndOfAccent( const CQualityFrame& q, CCalligraphLinearObject* part )
{
	return part->HasPoint( q.Segment()->Last() ) || part->HasPoint( q.Segment()->First() );
}

inline bool HasBothEndsOfAccent( const CQualityFrame& q, CCalligraphLinearObject* part )
{
	return part->HasPoint( q.Segment()->Last() ) && part->HasPoint( q.Segment()->First() );
}

// An accent that is apart from the letter is more than a speck.
inline bool RateLengthOfDetachedAccent( CQualityFrame& q )
{
	return q.Test( q.Segment()->Length() > Part( 512, q.LineThickness() ), 512 );
}

} // namespace Native
