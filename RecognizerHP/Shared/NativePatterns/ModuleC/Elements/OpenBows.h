// What the patterns of one wide bow, open to the left or to the right, have in common. The bow is followed from its
// upper end. It may stand alone, over a dash, or be crossed by a stroke (1) from the top to the bottom.
#pragma once
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>

namespace Native {

// The way between two extremes of the vector image, one in each half of the rectangle.
inline CCalligraphLinearObject* WayBetweenHalves( const CNativeFrame& f, CImageRect rect, TDirection upper,
	TDirection lower )
{
	CImageTools* const tools = f.Tools();
	return tools->GetShortestWay( f.At( tools->VectorExtremumInRect( rect.TopHalf(), upper ) ),
		f.At( tools->VectorExtremumInRect( rect.BottomHalf(), lower ) ) );
}

inline bool IsLongEnoughForBow( const CNativeFrame& f, CCalligraphLinearObject* way )
{
	return way->IsDefined() && way->TotalLength() > Part( 1536, f.Width() );
}

inline void LimitOpenBow( const CSetupFrame& s, int maxJump )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( maxJump, s.Width() ) );
	generator->IgnoreCircle();
	generator->SetMinLength( Part( 1433, s.Width() ) );
}

inline void PreferLongBow( CQualityFrame& q, TDistance width )
{
	q.ForGenerator().AtLeast( q.Arc()->TotalLength(), 1536, 1843, width );
}

// The bow is smooth and upright, and at least shallow/1024, better deep/1024 of its height deep.
inline bool RateOpenBow( CQualityFrame& q, int shallow, int deep, int quality = 0 )
{
	const auto bow = q.Arc();
	return q.AtMost( bow->WhiteSegmentsLength(), 0, 337, bow->TotalLength(), 204 )
		&& q.AtMost( bow->MaxStrictness(), 51, 153, bow->Rect().DiagonalLength() )
		&& q.InRange( bow->Curvature(), shallow, deep, 3072, 5120, TangentExtent( bow ), quality, quality )
		&& q.Direction( TangentAngle( bow ), 30, 60, 120, 150, 204, 204 );
}

inline bool RateMouthOfBow( CQualityFrame& q, int worst, int good, int quality = 0 )
{
	return q.AtLeast( preciseDistance( q.Arc()->Tangent() ), worst, good, q.Arc()->Height(), quality );
}

// The bow comes nearer than n/1024 of the character's height to its top, and to its bottom.
inline bool RateBowReachesTop( CQualityFrame& q, int n )
{
	return q.Test( LowerBy( q.Arc()->Top(), q.Rect().top ) < Part( n, q.Height() ) );
}

inline bool RateBowFillsHeight( CQualityFrame& q, int n )
{
	return RateBowReachesTop( q, n ) && q.Test( LowerBy( q.Rect().bottom, q.Arc()->Bottom() ) < Part( n, q.Height() ) );
}

// How far the lower end may lie to the right of the upper one, and to the left of it.
inline bool RateLowerEndToRight( CQualityFrame& q, int good = 204, int worst = 563, int quality = 307 )
{
	return q.AtMost( RighterBy( q.Arc()->Last(), q.Arc()->First() ), good, worst, q.Arc()->Width(), quality );
}

inline bool RateLowerEndToLeft( CQualityFrame& q, int good, int worst, int quality = 0 )
{
	return q.AtMost( LefterBy( q.Arc()->Last(), q.Arc()->First() ), good, worst, q.Arc()->Width(), quality );
}

// Neither end turns far back from the bow's top or bottom.
inline bool RateHooksOfBow( CQualityFrame& q, int good, int worst, int quality )
{
	const auto bow = q.Arc();
	return q.AtMost( LowerBy( bow->First(), bow->Top() ), good, worst, bow->Height(), quality )
		&& q.AtMost( LowerBy( bow->Bottom(), bow->Last() ), good, worst, bow->Height(), quality );
}

inline bool RateBackAtHalfHeight( CQualityFrame& q, CImagePoint back, int quality = 0 )
{
	return q.AtMost( abs( LowerBy( SafeRectCenter( q.Rect() ), back ) ), 204, 512, q.Height(), quality );
}

// The bow has no loops, and only curls shorter than the limit.
inline bool RatePlainEndsOfBow( CQualityFrame& q, TDistance limit )
{
	const auto bow = q.Arc();
	return q.Test( !bow->SelfCrossAtStart() )
		&& q.Test( !bow->SelfCrossAtEnd() )
		&& q.Test( !bow->HasStartCurl() || bow->StartCurl()->TotalLength() < limit )
		&& q.Test( !bow->HasEndCurl() || bow->EndCurl()->TotalLength() < limit );
}

// ---- The stroke through the bow ----

inline void SetUpStrokeThroughBow( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( Band( s, 614, 1024 ), CFit() );
	generator->LocalizeEndByChainEnd( Band( s, 614, 1024 ), CFit( 819 ) );
	generator->LocalizeStartByChainEnd( Band( s, 0, 256 ), CFit() );
	generator->LocalizeEndByExtremum( Band( s, 614, 1024 ), 110, CFit( 921 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetDirection( 120 );
}

// The bow crosses the stroke twice.
inline void LetBowCrossStroke( const CSetupFrame& s )
{
	const auto stroke = s.Segment( 1 );
	s.ArcGenerator()->AcceptSingleIntersections( stroke, Part( 337, stroke->Length() ), 2 );
	s.ArcGenerator()->AllowBlockedJump( stroke, true );
}

// An end of the stroke that lies on the bow comes from its inside, and the bow spans most of the stroke.
inline bool RateCrossingsOfBow( CQualityFrame& q, bool opensRight )
{
	const auto bow = q.Arc();
	const auto stroke = q.Segment( 1 );
	return ( !bow->HasPoint( stroke->First() )
		|| q.Test( opensRight ? stroke->IsTouchedByStartFromLeft( bow ) : stroke->IsTouchedByStartFromRight( bow ) ) )
		&& ( !bow->HasPoint( stroke->Last() )
			|| q.Test( opensRight ? stroke->IsTouchedByEndFromLeft( bow ) : stroke->IsTouchedByEndFromRight( bow ) ) )
		&& q.Test( hasCommonPoints( stroke, bow ) )
		&& q.Test( numberOfIntersections( stroke, bow ) >= 2 )
		&& q.Test( LowerBy( bow->Top(), stroke->First() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( stroke->Last(), bow->Bottom() ) < Part( 512, q.Height() ) );
}

// The stroke sticks out of the bow at both ends, and both ends of the bow pass the stroke, the lower one by a measure
// of the given length.
inline bool RateOverhangsOfBow( CQualityFrame& q, bool opensRight, TDistance lowerScale )
{
	const auto bow = q.Arc();
	const auto stroke = q.Segment( 1 );
	const int sign = opensRight ? 1 : -1;
	return q.AtLeast( sign * bow->SignedDistanceToPoint( stroke->First() ), 0, 102, bow->Height(), 512 )
		&& q.AtLeast( sign * bow->SignedDistanceToPoint( stroke->Last() ), 0, 102, bow->Height(), 512 )
		&& q.AtLeast( -sign * stroke->SignedDistanceToPoint( bow->First() ), 0, 102, bow->Width(), 512 )
		&& q.AtLeast( -sign * stroke->SignedDistanceToPoint( bow->Last() ), 0, 153, lowerScale, 512 );
}

} // namespace Native
