// Models of native pattern functions that rate hypotheses.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// An arc by itself.
static void NativePatternC52( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto arc = q.Arc();
	// The arc's farthest point on one side of its tangent: a tangent at 0 gives the direction -90,
	// which is up.
	const auto hill = [&] { return arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 90 ) ); };
	const auto size = [&] { return max( arc->Height(), arc->Width() ); };
	CAny any;

	// A circle skips both branches and goes straight to the tests of place and size below.
	if( !arc->IsCircle() && !arc->HasStartCurl() && !arc->HasEndCurl() ) {
		// An arc whose hill does not lie over the middle stretch of the tangent still gets 512
		// from the second choice.
		if( !( q.InRange( arc->Curvature(), 0, 307, 2048, 3072, arc->TotalLength(), 512 )
			&& q.Take( any, any.InRange( ProjectionPointToSegment( hill(), arc->Tangent() ), -204, 204, 819, 1228 )
				|| any.Constant( 512 ) )
			&& q.AtLeast( preciseDistance( arc->Tangent() ), 204, 307, arc->Rect().DiagonalLength(), 307 )
			&& q.AtMost( SafeSegmentWidth( arc->Tangent() ), 512, 1024, arc->Width(), 307 ) ) )
		{
			return;
		}
	} else if( !arc->IsCircle() ) {
		// The end nearer to the opposite part is held to the tighter limit. With size and chord
		// both 100 it may be about 40 away, the other end about 70.
		const TDistance fromHead = arc->GetStartPart( hill() )->DistanceTo( arc->Last() );
		const TDistance fromTail = arc->GetEndPart( hill() )->DistanceTo( arc->First() );
		if( !( q.AtMost( min( fromHead, fromTail ), 307, 409, max( size(), preciseDistance( arc->Chord() ) ), 512 )
			&& q.AtMost( max( fromHead, fromTail ), 512, 716, size(), 512 )
			&& q.AtLeast( arc->Curvature(), 102, 307, arc->TotalLength() ) ) )
		{
			return;
		}
	}

	const CImageRect rect = q.Rect();
	// In a frame 100 high the arc's top must lie at least 20 below the frame's top, and its bottom
	// at most 40 above the frame's bottom.
	q.InRange( preciseDistance( arc->Chord() ), 102, 153, 512, 716, rect.DiagonalLength() )
		&& q.InRange( arc->Height(), 204, 256, 4096, 5120, arc->Width() )
		&& q.AtLeast( LowerBy( arc->Extremum( -90 ), rect.top ), 204, 307, q.Height(), 307 )
		&& q.AtLeast( LowerBy( arc->Extremum( 90 ), rect.bottom ), -409, -307, q.Height(), 307 )
		&& q.AtMost( arc->DistanceTo( q.At( q.Tools()->VectorExtremumInRect( rect, 45 ) ) ), 102, 307, rect.DiagonalLength() );
}

NATIVE_PATTERNS( RatingModels,
	{ 52, NativePatternC52 } )
