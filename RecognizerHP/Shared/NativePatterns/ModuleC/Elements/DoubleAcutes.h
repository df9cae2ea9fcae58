// A double acute: two short strokes that run down to the left, above a letter that is one arc (1). The left one is
// sub-element 2; the right one may be missing. The element is the stroke that is sought or rated.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

inline void SetUpLeftAcute( const CSetupFrame& s, TDistance maxJump )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 256 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	generator->SetDirection( 125 );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetMaxJump( maxJump );
}

// It ends near the given point of the left one.
inline void SetUpRightAcute( const CSetupFrame& s, CImagePoint near, TDistance maxJump )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( newRect2( near, Part( 512, s.Width() ), s.Segment( 2 )->Height() ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 819 ) );
	generator->SetDirection( 125 );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( maxJump );
	s.MakeOptional( generator );
}

// The two directions tell how flat it may be.
inline void RateShapeOfLeftAcute( CQualityFrame& q, TDirection flat, TDirection flattest )
{
	const auto acute = q.Segment();
	q.ForGenerator().Test( acute->IsBareEnd( 0 ), 512 );
	q.ForGenerator().AtMost( RighterBy( acute->Left(), q.Rect().left ), 204, 768, q.Width() );
	q.Direction( acute->Angle(), 10, 35, flat, flattest ) && q.AtMost( LinearitySum( acute ), 102, 409 );
}

// It may be a single point.
inline void RateShapeOfRightAcute( CQualityFrame& q, TDirection flat, TDirection flattest )
{
	const auto acute = q.Segment();
	q.ForGenerator().Test( acute->IsBareEnd( 0 ), 512 );
	if( acute->SourcePointIndex() != acute->DestPointIndex() ) {
		q.Direction( acute->Angle(), 10, 35, flat, flattest ) && q.AtMost( LinearitySum( acute ), 102, 512, 307 );
	}
}

inline bool RateAcuteAboveLetter( CQualityFrame& q )
{
	const auto acute = q.Segment();
	const auto letter = q.Arc( 1 );
	return q.Test( LowerBy( acute->First(), letter->SafeRect().top ) < Part( 102, letter->Height() ) )
		&& q.Test( LowerBy( acute->Bottom(), letter->SafeRect().top ) < Part( 307, letter->Height() ) );
}

inline void RateLeftAcuteOverLetter( CQualityFrame& q, TDistance line )
{
	const auto acute = q.Segment();
	const auto letter = q.Arc( 1 );
	q.Test( acute->IsBareStart( 0 ), 768 )
		&& q.InRange( acute->Height(), 0, 0, 2048, 2048, letter->Height() )
		&& q.InRange( acute->Width(), 0, 0, 2048, 2048, letter->Width() )
		&& RateAcuteAboveLetter( q )
		&& q.AtLeast( acute->Length(), 1024, 3072, line, 307 )
		&& q.Test( !hasCommonPoints( acute, letter ), 675 );
}

inline bool RateRightAcuteOverLetter( CQualityFrame& q, TDistance line )
{
	const auto acute = q.Segment(), left = q.Segment( 2 );
	const auto letter = q.Arc( 1 );
	const TDistance length = acute->Length();
	CAny any;
	return q.Test( acute->IsBareStart( 0 ), 768 )
		&& q.Test( length < 2 * letter->Height() )
		&& q.Take( any, any.Test( length > Part( 102, letter->Height() ) || length > Part( 204, left->Length() ) )
			|| any.AtLeast( length, 1024, 3072, line, 307 )
			|| any.Constant( left->Length() > 3 * line ? 512 : 0 ) )
		&& RateAcuteAboveLetter( q )
		&& q.Test( acute->Right().x > letter->Left().x )
		&& q.Test( !hasCommonPoints( acute, letter ), 675 )
		&& q.Test( !hasCommonPoints( acute, left ), 768 )
		&& q.Test( SafeRectCenter( acute->Rect() ).x >= SafeRectCenter( left->Rect() ).x )
		&& q.Test( acute->Rect().left >= left->Rect().left )
		&& q.Test( LowerBy( acute->Rect().top, left->Rect().bottom ) < line )
		&& q.Test( LowerBy( left->Rect().top, acute->Rect().bottom ) < line );
}

// After the search: one of the two strokes (2, 3) meets this stroke of the letter.
inline bool MeetsAnAcute( const CQualityFrame& q, CCalligraphLinearObject* stroke )
{
	const auto left = q.Segment( 2 ), right = q.Segment( 3 );
	return ( left.IsPresent() && hasCommonPoints( stroke, left ) )
		|| ( right.IsPresent() && hasCommonPoints( stroke, right ) );
}

} // namespace Native
