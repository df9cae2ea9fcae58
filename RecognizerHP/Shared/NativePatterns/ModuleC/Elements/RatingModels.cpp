// Models of native pattern functions that rate hypotheses.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// An arc by itself.
static void NativePatternC52( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto arc = q.Arc();
	const auto hill = [&] { return arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 90 ) ); };
	const auto size = [&] { return max( arc->Height(), arc->Width() ); };
	CAny any;

	if( !arc->IsCircle() && !arc->HasStartCurl() && !arc->HasEndCurl() ) {
		if( !( q.InRange( arc->Curvature(), 0, 307, 2048, 3072, arc->TotalLength(), 512 )
			&& q.Take( any, any.InRange( ProjectionPointToSegment( hill(), arc->Tangent() ), -204, 204, 819, 1228 )
				|| any.Constant( 512 ) )
			&& q.AtLeast( preciseDistance( arc->Tangent() ), 204, 307, arc->Rect().DiagonalLength(), 307 )
			&& q.AtMost( SafeSegmentWidth( arc->Tangent() ), 512, 1024, arc->Width(), 307 ) ) )
		{
			return;
		}
	} else if( !arc->IsCircle() ) {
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
	q.InRange( preciseDistance( arc->Chord() ), 102, 153, 512, 716, rect.DiagonalLength() )
		&& q.InRange( arc->Height(), 204, 256, 4096, 5120, arc->Width() )
		&& q.AtLeast( LowerBy( arc->Extremum( -90 ), rect.top ), 204, 307, q.Height(), 307 )
		&& q.AtLeast( LowerBy( arc->Extremum( 90 ), rect.bottom ), -409, -307, q.Height(), 307 )
		&& q.AtMost( arc->DistanceTo( q.At( q.Tools()->VectorExtremumInRect( rect, 45 ) ) ), 102, 307, rect.DiagonalLength() );
}

// A segment that ends on the arc found before it (element 1). Style 1 writes it in another way.
static void NativePatternC4689( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 1 );
	const bool isStyle1 = q.Style( 1 );
	CAny any;
	CAll all;

	const auto meets = [&] {
		const TDistance above = LowerBy( q.Rect().bottom, stroke->Last() );
		return q.Test( arc->ContainsPoint( stroke->DestPointIndex() ) )
			&& ( arc->IsBareStart( 0 ) || q.Test( stroke->DestPointIndex() == arc->SourcePointIndex() ) )
			&& ( arc->IsBareEnd( 0 ) || q.Test( stroke->DestPointIndex() == arc->DestPointIndex() ) )
			&& ( isStyle1 ? q.Test( above < Part( 614, q.Height() ) ) : q.AtMost( above, 307, 614, q.Height() ) );
	};
	if( !( ( arc->IsCircle()
			? q.AtMost( RighterBy( arc->Right(), stroke->Last() ), 307, 614, max( Part( 358, q.Width() ), arc->Width() ) )
			: meets() )
		&& q.AtMost( arc->DistanceTo( stroke->Last() ), 2048, 5120, q.Vars().Distance( 0 ) )
		&& q.AtMost( stroke->RightDimentionlessLinearity(), 102, 256, 819 ) ) )
	{
		return;
	}

	// How much longer than its chord the stroke is, by its deviation from it.
	const TDistance bend = max( stroke->RightLinearity(), stroke->LeftLinearity() );
	const CFixedNumber excess = LinearitySum( stroke ) > 0 && stroke->Length() > 0
		? stroke->PreciseTotalLength() / bend - stroke->Length() / bend : 0;
	q.Take( any, any.Test( bend <= Part( 512, q.LineThickness() ) || bend < Part( 102, q.Width() ) )
			|| any.AtMost( excess, 665, 1024, 819 ) )
		&& q.AtMost( LowerBy( min( stroke->Rect().top, arc->Rect().top ), q.Rect().top ), 0, 204, q.Height(), 512 )
		&& q.Test( DistanceFromPointToLine( arc->Right(), stroke->GetLine() ) >= -Part( 512, arc->Width() )
			|| ( !arc->IsCircle() && DistanceFromPointToLine( arc->Left(), stroke->GetLine() ) > 0 ) )
		&& q.Take( any, any.Test( arc->HasPoint( stroke->Last() )
				|| ( LowerBy( arc->Right(), stroke->Last() ) > Part( -102, q.Height() ) && RighterBy( stroke->Last(), arc->Right() ) > 0 ) )
			|| any.Take( all, all.Test( isStyle1 )
				&& all.InRange( LowerBy( arc->Right(), stroke->Last() ), -307, -204, 102, 102, q.Height() )
				&& all.InRange( RighterBy( stroke->Last(), arc->Right() ), 0, 102, 409, 409, q.Width() ) ) )
		&& ( !isStyle1 ? q.AtMost( stroke->LeftDimentionlessLinearity(), 256, 307 )
			: stroke->RightDimentionlessLinearity() <= Ratio( 10 ) ? q.AtMost( stroke->LeftDimentionlessLinearity(), 409, 460, 512 )
			: q.AtMost( stroke->LeftDimentionlessLinearity(), 102, 256 ) )
		&& ( !isStyle1 ? q.Direction( stroke->Angle(), 60, 70, 130, 150 )
			: q.Take( any, any.Direction( stroke->Angle(), 60, 70, 145, 170 )
				|| any.Take( all, all.Direction( stroke->Angle(), 30, 40, 70, 70 ) && all.Test( arc->IsCircle() )
					&& all.AtLeast( arc->Rect().DiagonalLength(), 256, 409, arc->Rect().DiagonalLength() )
					&& all.Test( stroke->RightDimentionlessLinearity() < Ratio( 102 ) )
					&& all.AtLeast( stroke->LeftDimentionlessLinearity(), 71, 153 ) ) ) )
		&& ( !arc->IsCircle() || q.Test( arc->SignedDistanceToPoint( stroke->First() ) > 0 ) )
		&& ( isStyle1 ? q.AtLeast( LowerBy( arc->Top(), stroke->First() ), -409, -358, q.Height() )
			: q.AtLeast( LowerBy( arc->Top(), stroke->First() ), -102, 102, q.Height() ) )
		&& q.Test( arc->TotalLength() > Part( 102, stroke->Height() ) );
}

NATIVE_PATTERNS( RatingModels,
	{ 52, NativePatternC52 },
	{ 4689, NativePatternC4689 } )
