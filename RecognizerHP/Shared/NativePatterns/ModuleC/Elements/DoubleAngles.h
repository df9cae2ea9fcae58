// What the patterns of two angles, one inside the other, have in common.
#pragma once
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The generator offers the straighter arms first.
inline void PreferStraightArm( CQualityFrame& q )
{
	const auto arm = q.Linear();
	CAny any;
	q.ForGenerator().Take( any,
		any.AtMost( arm->LeftLinearity() + arm->RightLinearity(), 0, 204, q.Height() ) || any.Constant( 819 ) );
}

// A spur at the tip of an angle is level, and at most so many 1/1024 of the line's thickness long.
inline void SetUpSpurOfAngle( const CSetupFrame& s, int maxLength )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxLength( Part( maxLength, s.Tools()->LineThicknessInRect( s.Frame() ) ) );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
}

} // namespace Native
