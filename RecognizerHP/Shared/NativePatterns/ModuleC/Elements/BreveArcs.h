// A breve is one counter-clockwise arc at the top of the character. Here it is the element that is sought or rated.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

inline void SetBreveSearch( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( s.Rect().TopSide(), 512 ), Part( 512, s.Width() ), Part( 256, s.Height() ) ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 0, 1024, 512 ), -45, CFit( 819 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// The element may cross the arc once, and run along n/1024 of it.
inline void AcceptCrossingOfArc( CLinearGenerator* generator, CCalligraphArc* arc, int share )
{
	generator->AcceptSingleIntersections( arc, Part( share, arc->TotalLength() ), 1 );
}

// It opens upwards; one that is well bent may be tilted further.
inline bool RateOpeningOfBreve( CQualityFrame& q )
{
	const auto breve = q.Arc();
	return ( breve->RightDimentionlessLinearity() > Ratio( 102 )
			? q.Direction( TangentAngle( breve ), -60, -45, 60, 120, 307, 307 )
				&& q.Test( breve->TotalLength() > q.LineThickness() )
			: q.Direction( TangentAngle( breve ), -60, -45, 45, 80, 307, 307 )
				&& q.Test( breve->Width() > q.LineThickness() ) )
		&& q.AtLeast( preciseDistance( breve->Tangent() ), 512, 716, TangentExtent( breve ) );
}

// Its curls are shorter than a quarter of the given length, and do not close it.
inline bool RateCurlsOfBreve( CQualityFrame& q, CCalligraphArc* measure )
{
	const auto breve = q.Arc();
	const auto rateCurl = [&]( CCalligraphLinearObject* curl, bool crossesItself ) {
		return q.Test( curl->TotalLength() < Part( 256, measure->TotalLength() ) )
			&& q.Test( !crossesItself
				|| DistanceBetweenPoints( breve->First(), breve->Last() ) > Part( 460, breve->TotalLength() ) );
	};
	return ( !breve->HasStartCurl() || rateCurl( breve->StartCurl(), breve->SelfCrossAtStart() ) )
		&& ( !breve->HasEndCurl() || rateCurl( breve->EndCurl(), breve->SelfCrossAtEnd() ) );
}

// Less than a quarter of the breve runs along the stroke.
inline bool RateOverlapOfBreve( CQualityFrame& q, CCalligraphLinearObject* stroke )
{
	const auto breve = q.Arc();
	if( !hasCommonPoints( stroke, breve ) ) {
		return true;
	}
	CCalligraphLinearObject* const common = commonPart( stroke, breve );
	return !common->IsDefined() || q.Test( common->TotalLength() < Part( 256, breve->TotalLength() ) );
}

// It lies above the highest arc of the letter, and over its body.
inline bool RateBreveOverArc( CQualityFrame& q, const CArcRef& body, const CArcRef& highest )
{
	const auto breve = q.Arc();
	return q.InRange( HigherBy( breve->Extremum( 90 ), highest->Extremum( -90 ) ), -102, -102, 1536, 2048,
			body->Height(), 512, 307 )
		&& q.InRange( RighterBy( SafeRectCenter( breve->Rect() ), SafeRectCenter( body->Rect() ) ),
			-2048, -1024, 1024, 2048, body->Width() );
}

// An end that lies on the arc leaves it to the left.
inline bool RateEndsOfBreveOnArc( CQualityFrame& q, const CArcRef& arc )
{
	const auto breve = q.Arc();
	return ( !arc->HasPoint( breve->First() ) || ( q.Test( breve->IsTouchedByStartFromLeft( arc ) )
			&& q.AtLeast( breve->TotalLength(), 1024, 2048, q.LineThickness() ) ) )
		&& ( !arc->HasPoint( breve->Last() ) || q.Test( breve->IsTouchedByEndFromLeft( arc ) ) );
}

} // namespace Native
