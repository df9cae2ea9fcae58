// An accent above a narrow letter whose stem is an arc (1). The accent is the element that is set up or rated.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

inline void SetUpAccentOverStem( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 409 ), -110, CFit().Place( -90 ).Course( 90 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 204 ), CFit( 512 ).Place( -90 ).Course( 90 ) );
	generator->SetDirection( direction );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 563 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

// The search prefers one with a free end.
inline bool RateLevelAndGapsOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	q.ForGenerator().Test( accent->IsBareEnd( 0 ), 972 );
	return q.Test( LowerBy( q.Rect().bottom, accent->SafeRect().bottom ) > Part( 307, q.Height() ) )
		&& q.AtMost( accent->WhiteSegmentsLength(), 0, 512, accent->Length() );
}

// A short accent is measured as if it had shortest/1024 of the character's height; bent most, it is worth bent/1024.
inline bool RateShapeOfAccent( CQualityFrame& q, int shortest, int bent )
{
	const auto accent = q.Segment();
	const TDistance line = q.LineThickness(), length = accent->Length();
	return q.AtMost( accent->LeftDimentionlessLinearity(), 204, 409, 614 )
		&& q.AtMost( accent->RightLinearity(), 102, 409, max( Part( shortest, q.Height() ), length ), bent )
		&& ( ( accent->IsBareStart( line ) && accent->IsBareEnd( line ) )
			|| q.AtMost( LowerBy( accent->First(), accent->SafeRect().top ), 0, 2048, line, 921 ) )
		&& q.AtMost( length, 614, 921, max( Part( 1536, q.Width() ), q.Height() ), 716 );
}

// It should begin above the stem. One that reaches well below the stem's top does not touch it.
inline bool RateDepthOfAccent( CQualityFrame& q, TDistance line )
{
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 );
	const int top = stem->SafeRect().top;
	return ( LowerBy( top, accent->SafeRect().bottom ) > Part( -1536, line )
			|| q.Test( !hasCommonPoints( accent, stem ) ) )
		&& q.Test( accent->SafeRect().top <= top, 819 );
}

// What it has in common with the stem is one point, near its end; as early as is allowed, that is worth early/1024.
inline bool RateContactOfAccent( CQualityFrame& q, CCalligraphLinearObject* common, int early )
{
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 );
	return q.Test( commonPartLength( stem, accent ) == 0 )
		&& q.Test( stem->SignedDistanceToPoint( accent->Last() ) >= 0 )
		&& q.Test( common->IsDefined() )
		&& q.Test( common->NumberOfParts() == 1 )
		&& q.AtLeast( accent->GetStartPart( common->First() )->Length(), 819, 1024, accent->Length(), early );
}

} // namespace Native
