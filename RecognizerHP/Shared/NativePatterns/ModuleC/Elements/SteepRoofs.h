// What the patterns have in common that ask for both slopes of a roof, each with a free end. Slopes run from the ridge
// downwards. Variable 0 is the line thickness.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

inline void SetSteepSlope( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( direction );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetStartIndent( Part( 10, s.Height() ) );
	generator->SetEndIndent( Part( 10, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetMinLength( s.Vars().Distance( 0 ) );
}

// The slope may cross this part of the letter once.
inline void LetSlopeCross( const CSetupFrame& s, CCalligraphLinearObject* part )
{
	s.SegmentGenerator()->AcceptSingleIntersections( part, 2 * s.Vars().Distance( 0 ), 1 );
}

// The left slope lies left of n/1024 of the width.
inline void SetSteepLeftSlope( const CSetupFrame& s, int right )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, right, 716 ), CFit().Place( 180 ).Course( 120 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, right, 512 ), CFit( 819 ).Place( -90 ).Course( 135 ) );
	SetSteepSlope( s, 120 );
}

// The slope is solid, and runs best between the second and the third direction.
inline bool RateSlopeCourse( CQualityFrame& q, TDirection a, TDirection b, TDirection c, TDirection d )
{
	const auto slope = q.Segment();
	return q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& q.Direction( slope->Angle(), a, b, c, d, 921, 921 );
}

// It ends freely and is straight.
inline bool RateSlopeFinish( CQualityFrame& q )
{
	const auto slope = q.Segment();
	return q.Test( slope->IsBareEnd( q.LineThickness() ), 716 )
		&& q.AtMost( slope->LeftDimentionlessLinearity(), 204, 409, 614 )
		&& q.AtMost( slope->RightDimentionlessLinearity(), 204, 409, 716 );
}

inline bool RateSlopeStartsAt( CQualityFrame& q, TCoordY top )
{
	return q.AtMost( LowerBy( q.Segment()->First(), top ), 1024, 3072, q.LineThickness(), 716 );
}

// The element is the right slope. Both start together, with little of either above the ridge, and end apart.
inline bool RateSteepRidge( CQualityFrame& q, const CSegmentRef& left )
{
	const auto slope = q.Segment();
	const bool startsOnLeft = left->HasPoint( slope->First() ), passesLeftStart = slope->HasPoint( left->First() );
	return q.Test( slope->SignedDistanceToPoint( left->Last() ) > 0 )
		&& q.Test( !left->HasPoint( slope->Last() ) )
		&& ( startsOnLeft || passesLeftStart
			|| q.AtMost( DistanceBetweenPoints( left->First(), slope->First() ), 0, 4096, q.Vars().Distance( 0 ),
				512 ) )
		&& ( !startsOnLeft
			|| q.AtMost( left->GetStartPart( slope->First() )->Length(), 204, 512, left->Length(), 614 ) )
		&& ( !passesLeftStart
			|| q.AtMost( slope->GetStartPart( left->First() )->Length(), 204, 512, slope->Length(), 614 ) );
}

// The slopes are of a like length, and one of them at least ends freely.
inline bool RateSlopesMatch( CQualityFrame& q, const CSegmentRef& left )
{
	const auto slope = q.Segment();
	const TDistance line = q.Vars().Distance( 0 );
	return q.InRange( left->Length(), 102, 512, 2048, 10240, slope->Length(), 204, 204 )
		&& q.Test( left->IsBareEnd( line ) || slope->IsBareEnd( line ), 819 );
}

} // namespace Native
