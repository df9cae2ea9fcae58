// A cup (1) on a stem (2). The element is a bar across the stem, or at its foot.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// A bar has both ends in the region, and may run along the stem for a while.
inline void SetUpBar( const CSetupFrame& s, CImageRect region, int linearity, int jump, int alongStem )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 2 );
	generator->LocalizeEndByChainEnd( region );
	generator->LocalizeStartByChainEnd( region );
	generator->SetLinearity( Part( linearity, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( linearity ) );
	generator->SetMaxJump( Part( jump, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( alongStem, stem->Length() ), 1 );
}

inline bool RateCourseOfBar( CQualityFrame& q )
{
	const auto bar = q.Segment();
	return q.Direction( bar->Angle(), -60, -45, 45, 60 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 102, 512, bar->Length(), 307 );
}

// What is allowed where a bar crosses the stem.
struct CCrossingLimits {
	int Overhang, MaxOverhang;		// of the stem below the crossing, by its length
	int RightAngle;					// the widest good angle between the bar's right arm and the stem
	int LeftAngle, MinLeftAngle;	// the narrowest good and the narrowest possible one of its left arm
};

inline bool RateBarAcrossStem( CQualityFrame& q, const CCrossingLimits& limits )
{
	const auto bar = q.Segment(), stem = q.Segment( 2 );
	if( !q.Test( commonPart( stem, bar )->TotalLength() < Part( 337, bar->Length() ) ) ) {
		return false;
	}
	const CImagePoint crossing = SafeRectCenter( commonPart( bar, stem )->Rect() );
	const auto angleOfArm = [&]( CImagePoint tip ) {
		return AngleClockWise( SafeSegmentAngle( { crossing, tip } ), stem->Angle() );
	};
	return q.AtMost( LowerBy( stem->Last(), crossing ), limits.Overhang, limits.MaxOverhang, stem->Length(), 512 )
		&& ( crossing == bar->Last() || q.Direction( angleOfArm( bar->Last() ), 30, 60, limits.RightAngle, 150 ) )
		&& ( crossing == bar->First()
			|| q.Direction( angleOfArm( bar->First() ), -150, -120, limits.LeftAngle, limits.MinLeftAngle ) );
}

// It meets the stem at the foot, and stands out across it on both sides; or it passes near the foot.
inline bool RateBarAtFoot( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 2 );
	const TDistance length = bar->Length();
	return RateCourseOfBar( q )
		&& q.Test( bar->IsBareEnd( Part( 204, length ) ) )
		&& q.AtMost( bar->LeftLinearity(), 153, 307, length, 307 )
		&& q.AtMost( bar->RightLinearity(), 102, 204, length, 307 )
		&& q.AtLeast( RighterBy( bar->Last(), stem->Last() ), 0, 204, length, 614 )
		&& q.AtLeast( RighterBy( stem->Last(), bar->First() ), 0, 204, length, 512 )
		&& ( commonPart( stem, bar )->IsDefined() ? RateBarAcrossStem( q, { 0, 153, 120, -60, -30 } )
			: q.InRange( bar->SignedDistanceToPoint( stem->Last() ), -102, -102, 256, 256, stem->Length() ) )
		&& q.Test( length < Part( 1792, stem->Length() ) )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 );
}

} // namespace Native
