// A stem crossed by a bar against a ring (arc 1), which may be open, with a tail (arc 2). The two differ only in how
// straight their strokes and how sharp their corners are. The style of the second decides on the number of features.
#include "CrossedStem.h"
#include "OutlineBeside.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5588_CrossedStemAgainstRingWithTail {

// The product of the variant's confidences, each a share of the highest one, 55, but at least 1.
static CFixedNumber FlooredConfidenceProduct( const CDiffFrame& d, TVariant v )
{
	const auto factor = []( int confidence ) { return Ratio( max( confidence * 1024 / 55, 1024 ) ); };
	return factor( d.Vector( v ) ) * factor( d.Raster( v ) ) * factor( d.Contour( v ) );
}

// A nearly perfect first hypothesis wins when its arms are straight.
static bool StraightArmsRules( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), slant = h1.Segment( 2 ), bar = h1.Segment( 3 ), spur = h1.Segment( 5 );
	const auto ring = h2.Arc( 1 );
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	const TDistance line = d.LineThickness();
	const auto outreachRing = [&] {
		return bar->Length() > ring->Height() && bar->Length() > ring->Width()
			&& slant->Length() >= ring->Width() - Part( 768, line );
	};
	return d.Prefer( V1, q1 >= Ratio( 1013 ) && q2 < Ratio( 931 )
			&& slant->RightDimentionlessLinearity() <= Ratio( 102 )
			&& bar->RightDimentionlessLinearity() <= Ratio( 102 ) && ( !h2.IsPresent() || outreachRing() ) )
		&& d.Prefer( V1, q1 == BEST_QUALITY && q2 < Ratio( 614 )
			&& bar->RightDimentionlessLinearity() == 0 && slant->RightDimentionlessLinearity() < Ratio( 102 )
			&& spur.IsPresent() && spur->SourcePointIndex() == slant->DestPointIndex()
			&& stem->IsBareEnd( 0 ) && d.Vote() >= 0 )
		&& d.Prefer( V1, q1 >= Ratio( 962 ) && q2 < Ratio( 460 )
			&& bar->RightDimentionlessLinearity() <= Ratio( 128 ) && slant->RightLinearity() < line
			&& spur.IsPresent() && DistanceBetweenPoints( spur->First(), slant->Last() ) < line
			&& stem->IsBareEnd( 0 ) && d.Vote() >= 1 );
}

// 13: as d.AddRecognisers, but the vector recogniser is not trusted with three contours or more.
static void AddTrustedRecognisers( CDiffFrame& d )
{
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
	if( d.Tools()->NumberOfContours( Px( 2 ) ) < 3 ) {
		d.Add( { d.Vector( V1 ), d.Vector( V2 ), d.Vector( V1 ) - d.Vector( V2 ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	d.AddDiffLevels();
}

// Its quality, its raster and its vector confidence are all higher than the other's.
static bool IsAhead( const CDiffFrame& d, TVariant v, TVariant other )
{
	return d.Quality( other ) < d.Quality( v ) && d.Raster( other ) < d.Raster( v )
		&& d.Vector( other ) < d.Vector( v );
}

// How far the outline bulges from the left of the upper half to the top of the stem, in lines.
static CFeature ShoulderBulge( const CDiffFrame& d, CCalligraphSegment* stem )
{
	const CContourPixel top = d.Extremum( NormalizeAngle( stem->Angle() - 180 ) );
	return LeftExcessOf( d.Tools()->GetContourPart( TopHalfExtremum( d, 180 ), top ), d.LineThickness() );
}

// 3: how far the tail reaches below the ring, how far it goes on after its lowest point, and how it bends.
static void AddTailShape( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !h2.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	d.Add( ring->IsCircle() ? LowerBy( tail->Last(), ring->Bottom() ) / ring->Height() : Undefined );
	d.Add( DistanceBetweenPoints( tail->Last(), tail->Bottom() ) / tail->Height() );
	d.Add( tail->WhiteSegmentsLength() == 0 ? tail->LeftDimentionlessLinearity() : Undefined );
}

static void NativePatternC5588( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 ), slant = h1.Segment( 2 ), bar = h1.Segment( 3 );
	const auto spur = h1.Segment( 5 ), extra = h1.Segment( 8 );
	const auto ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.Add( { FlooredConfidenceProduct( d, V1 ), FlooredConfidenceProduct( d, V2 ) } );
	if( !( StraightArmsRules( d ) && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	AddTrustedRecognisers( d );
	const CFixedNumber covered1 = d.CoveredOr0( h1 ), covered2 = d.CoveredOr0( h2 );
	d.Add( covered1 - covered2 );
	if( !( d.Prefer( V1, covered1 == Ratio( 1024 ) && covered2 < Ratio( 870 ) && IsAhead( d, V1, V2 ) )
		&& d.Prefer( V2, has2 && ring->IsCircle() && tail->LeftDimentionlessLinearity() > Ratio( 153 )
			&& covered2 == Ratio( 1024 ) && covered1 < Ratio( 972 ) && IsAhead( d, V2, V1 ) ) ) )
	{
		return;
	}

	const TDistance line = d.LineThickness();
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	if( d.Style( V2, 5 ) ) {
		const TDistance footWidth = RighterBy( d.Extremum( 45 ), d.Extremum( 120 ) );
		d.Add( footWidth / line );
		if( !d.Prefer( V2, !has1 && has2 && d.Quality( V2 ) > Ratio( 153 ) && footWidth > Part( 614, d.Width() )
			&& footWidth > ring->Width() ) )
		{
			return;
		}
	} else {
		d.Add( Undefined );
	}
	d.Add( { StemBendOf( h1 ), ArmsBendOf( h1 ) } );
	if( !has1 && has2 && !ring->IsCircle() && !hasCommonPoints( ring, tail ) ) {
		d.Add( tail->LeftDimentionlessLinearity() - tail->RightDimentionlessLinearity() );
		d.Add( ring->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 2 );
	}
	if( d.Style( V2, 6 ) ) {
		d.Add( has1 ? slant->Length() / d.Width() : Undefined );
		d.Add( CornerOf( h1 ) );
	}
	d.Add( has1 ? LeftDeviationOf( OutlineBeside( d, bar ), bar->Length() ) : Undefined );
	const TDistance arm = Part( 1536, line );
	if( has2 && ring->HasPointWithCurvature( arm, false ) ) {
		d.Add( CFeature::Angle( ring->MaxPointCurvature( arm, false ) ) );
		d.Add( CFeature::Angle( ring->AveragePointCurvature( arm ) ) );
	} else {
		d.AddUndefined( 2 );
	}

	const bool hasSpur = has1 && spur.IsPresent();
	d.Add( hasSpur ? stem->DistanceTo( spur->Last() ) / d.Width() : Undefined );
	d.Add( hasSpur ? CFeature::Angle( AngleClockWise( slant->Angle(), spur->Angle() ) ) : Undefined );
	d.Add( has1 ? hasSpur : Undefined );
	d.Add( has1 ? stem->IsBareEnd( 0 ) : Undefined );
	// The part of the stem that is also the right side of the ring.
	d.Add( has2 && ring->IsCircle() && ring->HasPoint( tail->First() ) && has1 && stem->HasPoint( tail->First() )
		&& ring->HasPoint( stem->First() ) && stem->SourcePointIndex() != tail->SourcePointIndex()
		? stem->GetStartPart( tail->First() )->LeftDimentionlessLinearity() : Undefined );
	if( has2 && !ring->IsCircle() ) {
		d.Add( RighterBy( ring->First(), ring->Last() ) / ring->Width() );
		d.Add( DistanceBetweenPoints( ring->Last(), tail->First() ) / ring->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( has1 && has2 && ( ( ring->IsCircle() && ring->WhiteSegmentsLength() == 0 ) || hasCommonPoints( stem, bar ) )
		? ShoulderBulge( d, stem ) : Undefined );
	d.Add( has1 ? extra.IsPresent() : Undefined );
	d.Add( has1 && extra.IsPresent() ? extra->Length() / d.Width() : Undefined );
	if( d.Style( V2, 5 ) ) {
		AddTailShape( d );
	}
	d.Add( has1 && !hasCommonPoints( stem, bar )
		? DistanceBetweenPoints( stem->First(), bar->First() ) / d.Height() : Undefined );
	d.Add( has1 && has2 ? bar->Length() / ring->Height() : Undefined );
}

extern const CNativePatterns Patterns = {
	{ 5588, NativePatternC5588 } };

} // namespace Native::C5588_CrossedStemAgainstRingWithTail
