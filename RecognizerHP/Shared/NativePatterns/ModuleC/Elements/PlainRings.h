// The measures of a ring that is a letter's whole body, whether the pen has closed it or not. The ring is the element.
#pragma once
#include "RingsAndLoops.h"

namespace Native {

inline TDistance LongestJumpOfRing( const CNativeFrame& frame )
{
	return max( Part( 460, frame.Width() ), Part( 358, frame.Height() ) );
}

inline void SetUpPlainRing( const CSetupFrame& s, CImageRect middle )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( middle );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( LongestJumpOfRing( s ) );
	generator->SetCounterClockwise();
}

// Its proportions, dents and gaps. The height is given in parts of the width, the dents in parts of the larger side.
inline bool RateBodyOfPlainRing( CQualityFrame& q, int tall, int tallest, int freeDents )
{
	const auto ring = q.Arc();
	const TDistance width = ring->Width(), height = ring->Height(), white = ring->WhiteSegmentsLength();
	return q.Test( height > Part( 204, q.Height() ) )
		&& q.InRange( height, 307, 716, tall, tallest, width )
		&& q.AtMost( ring->TotalStrictness(), freeDents, 512, max( width, height ), 204 )
		&& q.AtMost( white, 0, 409, ring->TotalLength(), 102 )
		&& ( white <= 0 || q.AtMost( preciseDistance( ring->MaxJump() ), 614, 1024, LongestJumpOfRing( q ), 307 ) );
}

// ---- Closed rings ----

// What lies inside a closed ring is short, and hangs on the ring. It may be longer beyond n/1024 of the ring
// from the centre. One that is long and joined at both ends has one quality if it is a bar across, else the other.
inline void RateInsideOfRing( CQualityFrame& q, int offCentre, int barQuality, int otherQuality )
{
	const auto ring = q.Arc();
	CCalligraphLinearObject* const inner = ring->InternalPart();
	const TDistance width = ring->Width(), height = ring->Height(), length = ring->InternalPartLength();
	const TDistance fromCentre = inner->DistanceTo( SafeRectCenter( ring->Rect() ) );
	if( !( q.Test( fromCentre > Part( offCentre, min( height, width ) )
			|| ( length <= Part( 204, height ) && length <= Part( 307, width ) ) )
		&& q.Test( length <= min( Part( 614, width ), Part( 409, height ) ) ) ) )
	{
		return;
	}

	const CImagePoint start = inner->First(), end = inner->Last();
	const TDistance startGap = ring->DistanceTo( start ), endGap = ring->DistanceTo( end );
	if( q.Test( startGap <= Part( 256, width ) )
		&& q.Test( endGap <= Part( 256, width ) )
		&& q.Test( startGap == 0 || endGap == 0 )
		&& startGap == 0 && endGap == 0 && length > Part( 307, min( height, width ) ) )
	{
		const bool isBar = inner->SourcePointIndex() != inner->DestPointIndex()
			&& ( IsInSector( SafeSegmentAngle( { start, end } ), -30, 30 )
				|| IsInSector( SafeSegmentAngle( { end, start } ), -30, 30 ) )
			&& !( inner->DistanceTo( ring->Top() ) <= fromCentre && inner->DistanceTo( ring->Bottom() ) <= fromCentre );
		q.Constant( isBar ? barQuality : otherQuality );
	}
}

// ---- Open rings ----

inline TDistance MouthOf( CCalligraphArc* ring )
{
	return DistanceBetweenPoints( ring->First(), ring->Last() );
}

inline TDistance CurlsOf( CCalligraphArc* ring )
{
	return ring->StartCurlLength() + ring->EndCurlLength();
}

inline TDistance DepthOf( CCalligraphArc* ring )
{
	return min( ring->Width(), ring->Curvature() );
}

inline TDistance OffTangent( CCalligraphArc* ring, CImagePoint tip )
{
	return NonSignedDistanceFromPointToSegment( tip, ring->Tangent() );
}

inline bool RateMouthOfRing( CQualityFrame& q, TDistance mouth )
{
	return q.AtMost( mouth, 0, 512, q.Arc()->TotalLength(), 204 );
}

// Short curls do not count as a part of the ring. One without any may be open by n/1024 of its length at most.
inline bool RateMouthWithoutCurls( CQualityFrame& q, int widest )
{
	const auto ring = q.Arc();
	if( !ring->HasStartCurl() && !ring->HasEndCurl() ) {
		return q.AtMost( MouthOf( ring ), 0, widest, ring->TotalLength(), 204 );
	}
	const CImageSegment tangent = ring->Tangent();
	return CurlsOf( ring ) >= Px( 6 ) || RateMouthOfRing( q, DistanceBetweenPoints( tangent.source, tangent.dest ) );
}

// An open ring is deep, and nearly closed by its tips or by its curls.
inline bool RateClosingOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	if( !( q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) ) && q.Constant( 819 ) ) ) {
		return false;
	}
	const TDistance mouth = MouthOf( ring );
	if( CurlsOf( ring ) < Px( 6 ) ) {
		return RateMouthOfRing( q, mouth + ring->WhiteSegmentsLength() )
			&& q.Test( mouth <= Part( 409, max( q.Height(), q.Width() ) ), 512 );
	}
	const TDistance near = Part( 337, DepthOf( ring ) ), span = preciseDistance( ring->Tangent() );
	return OffTangent( ring, ring->First() ) <= near && OffTangent( ring, ring->Last() ) <= near && mouth <= near
		? q.Test( span < Part( 819, max( ring->Width(), ring->Height() ) ) )
		: q.AtMost( span, 0, 337, ring->TotalLength() );
}

// Curls are short, and a loop at one tip lies near the other. A curl that comes near the ring's centre must not stray
// from the tangent with a tip that is on the wrong side of the chord.
inline void RateCurlsOfRing( CQualityFrame& q, const auto& isOnWrongSide )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const bool hasStartCurl = ring->HasStartCurl(), hasEndCurl = ring->HasEndCurl();
	const TDistance length = ring->TotalLength(), depth = DepthOf( ring );
	const auto rateCurl = [&]( CCalligraphArc* curl, bool isLoop, CImagePoint tip, CImagePoint otherTip ) {
		return q.AtMost( curl->TotalLength(), 256, 512, length )
			&& ( !isLoop || q.AtMost( curl->DistanceTo( otherTip ), 102, 337, depth ) )
			&& q.Test( !( curl->DistanceTo( SafeRectCenter( ring->Rect() ) ) < Part( 230, depth )
				&& isOnWrongSide( tip )
				&& OffTangent( ring, tip ) > Part( 102, TangentExtent( ring ) ) ) );
	};
	( !hasStartCurl || rateCurl( ring->StartCurl(), ring->SelfCrossAtStart(), start, end ) )
		&& ( !hasEndCurl || rateCurl( ring->EndCurl(), ring->SelfCrossAtEnd(), end, start ) )
		&& ( !( hasStartCurl && hasEndCurl )
			|| q.AtMost( ring->StartCurl()->TotalLength() + ring->EndCurl()->TotalLength(), 307, 614, length ) )
		&& ( !( ring->SelfCrossAtStart() && MouthOf( ring ) > Px( 8 ) )
			|| q.AtMost( ring->GetEndPart( start )->LeftLinearity(), 102, 204, preciseDistance( { end, start } ) ) );
}

// The mouth of a ring without curls counts twice.
inline void RateOpenPlainRing( CQualityFrame& q, int widestMouth )
{
	const auto ring = q.Arc();
	const TDistance near = Part( 204, ring->Rect().DiagonalLength() );
	if( RateMouthWithoutCurls( q, widestMouth )
		&& RateMouthOfRing( q, MouthOf( ring ) )
		&& ( !( ring->IsBareStart( 0 ) && ring->IsBareEnd( 0 ) && CurlsOf( ring ) < preciseDistance( ring->Tangent() ) )
			|| q.Test( OffTangent( ring, ring->First() ) < near && OffTangent( ring, ring->Last() ) < near ) )
		&& RateClosingOfRing( q ) )
	{
		RateCurlsOfRing( q, [&]( CImagePoint tip ) {
			return ( DistanceFromPointToSegment( tip, ring->Chord() ) < 0 )
				!= ( DistanceFromPointToSegment( GetMiddlePoint( ring->Tangent(), 512 ), ring->Chord() ) < 0 );
		} );
	}
}

} // namespace Native
