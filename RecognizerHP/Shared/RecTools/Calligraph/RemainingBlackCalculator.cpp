/*
 * Finds the runs of uncovered segments in each chain and turns their lengths, and the reach of the
 * character beyond the covered rectangle, into factors that lower a quality. The methods of
 * CImageTools at the end build a calculator for a hypothesis, or for the complement of an object;
 * they either combine its two penalties or go through the sequences themselves to measure them.
 * Ratios and factors are reckoned in 1/1024 and become a CQuality at the end.
 */
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Calligraph/RemainingBlackCalculator.h>
#include <VectorGeometry/SegmentGeometry.h>

using VObj::TruncToInt32;
using VObj::Verify;

namespace {

constexpr int one = 1024;
constexpr CQuality lowestFactor( 0.125 );

// The square root of r / 1024 in the same unit, by way of its logarithm. The weights of the interpolation are as the
// trained qualities know them.
int SquareRoot( int r )
{
	const auto& table = VecTools::FixedLogTable;
	const int half = table[r] / 2;
	if( half == 0 ) {
		return one;
	}
	// Half the logarithm is that of the root. The search needs a table that rises, and the result
	// lies between i - 1 and i: 256, a quarter, comes out near 512, a half.
	const int i = static_cast<int>( std::upper_bound( table.begin(), table.end(), half ) - table.begin() );
	return ( ( table[i] - half ) * i + ( i - 1 ) * ( half - table[i - 1] ) ) / ( table[i] - table[i - 1] );
}

// From 1 for a ratio of 0 down to 1/8 for one of 1.
CQuality FactorOf( int ratio )
{
	// A ratio of 512 gives 1024 - 448 = 576, thus 0.5625; one of 1024 gives 128, thus 1/8.
	constexpr int depth = one - one / 8;
	return CQuality( ( one - ( depth * ratio >> 10 ) ) / 1024.0 );
}

// length / ( p * q ), in 1/1024.
int RatioOf( int length, int p, int q )
{
	// The callers here pass a share in 1/1024 as one of p and q, and the second factor makes up
	// for it: 20 pixels with 440 and a total of 200 give 238.
	return TruncToInt32( static_cast<double>( length * one ) / ( p * q ) * one );
}

// How far the character reaches beyond a side of what is covered, in relation to the covered extent: up to a quarter is
// free, a half is too much.
CQuality SideFactor( int excess, int extent )
{
	const int ratio = TruncToInt32( static_cast<double>( excess * one ) * ( 1.0 / ( extent * one ) ) * one );
	if( ratio <= 256 ) {
		return BEST_QUALITY;
	}
	if( ratio >= 512 ) {
		return WORST_QUALITY;
	}
	// A ratio of 384 gives u = 512 and 1024 - 256 = 768, thus 0.75.
	const int u = TruncToInt32( ( ratio - 256 ) / 256.0 * one );
	return CQuality( ( one - ( u * u >> 10 ) ) / 1024.0 );
}

} // namespace

CQuality RemainingBlackRunFactor( int length, int p, int q )
{
	// The root is taken only of ratios from 1 to 1024, as it uses them as an index into the table.
	const int ratio = length == 0 ? 0 : RatioOf( length, p, q );
	Verify( ratio >= 0 );
	return ratio == 0 ? BEST_QUALITY : ratio > one ? lowestFactor : FactorOf( SquareRoot( ratio ) );
}

CRemainingBlackCalculator::CRemainingBlackCalculator( const CVectorImageLock& covered,
		const CImagesAndFeaturesHolder& holder ) :
	covered( covered ),
	image( holder.GetVectorImage() ),
	imageHeight( Round( holder.GetMetrImage().ImageHeight() ) ),
	strokeWidth( holder.GetStrokeWidthFromLine() ),
	totalLength( Round( image.TotalLength() ) )
{
}

bool CRemainingBlackCalculator::FindNextLongSequence( const CChain& chain, int from,
	CRemainingSequence& sequence ) const
{
	const int end = chain.Count() - 1;
	const auto isCovered = [&]( int segment ) { return covered.Has( chain.FirstPointIndex() + segment ); };
	while( from < end && isCovered( from ) ) {
		from++;
	}
	// ForEachSequence goes on at Last + 2, since segment Last + 1 is covered or doesn't exist, so
	// the start may lie beyond the end.
	if( from >= end ) {
		return false;
	}
	sequence = { from, from, 0, 0 };
	for( int i = from; i < end && !isCovered( i ); i++ ) {
		sequence.Length += TableDistance( chain.Point( i ), chain.Point( i + 1 ) );
		sequence.Last = i;
	}
	// A vertex with a single link is a free end; it counts only for a sequence that reaches this
	// end of the chain.
	const auto isBare = [&chain]( int chainEnd ) { return chain.Vertex( chainEnd )->Links().size() == 1; };
	sequence.BareEnds = ( from == 0 && isBare( 0 ) ) + ( sequence.Last == end - 1 && isBare( 1 ) );
	return true;
}

CQuality CRemainingBlackCalculator::GetPenalty( int noBareEnd, int oneBareEnd, int twoBareEnds ) const
{
	if( covered.BlackSegmentsLength() == 0 ) {
		return WORST_QUALITY;
	}
	CQuality result = BEST_QUALITY;
	ForEachSequence( [&]( const CRemainingSequence& sequence ) {
		if( sequence.BareEnds == 0 ) {
			// The lowest factor is reached when the run is 440 / 1024 of the total length, about
			// 43 percent.
			constexpr int scale = 440;
			const int length = std::max( sequence.Length - noBareEnd, 0 );
			result = result & RemainingBlackRunFactor( length, scale, totalLength );
			return;
		}
		int length = std::max( sequence.Length - ( sequence.BareEnds == 1 ? oneBareEnd : twoBareEnds ), 0 );
		if( sequence.BareEnds == 1 ) {
			// The other end lies in the middle of another stroke.
			constexpr int strokeShare = 204;
			// A stroke width of 10 pixels takes off 2 more. The length may become negative here,
			// hence the limit below.
			length -= Round( TDistance::FromRaw( strokeShare * strokeWidth.Raw() >> 10 ) );
		}
		// Here the factor falls in a straight line and ends sooner, at 200 / 1024 of the total: 20
		// pixels of 200 give a ratio of 524 and a factor of 566 / 1024, about 0.55.
		constexpr int scale = 200;
		const int ratio = RatioOf( std::max( length, 0 ), totalLength, scale );
		result = result & ( ratio > one ? lowestFactor : FactorOf( ratio ) );
	} );
	return result;
}

CQuality CRemainingBlackCalculator::GetBoundsPenalty() const
{
	const CImageRect whole = image.Rect();
	const CImageRect rect = covered.GetBoundingRect();
	if( rect.IsEmpty() ) {
		return WORST_QUALITY;
	}
	// The skeleton runs in the middle of the black, so half a stroke is added on each side.
	const int margin = Round( TDistance::FromRaw( strokeWidth.Raw() / 2 ) );
	// Keeps a thin covered line from having almost no extent: in an image 60 pixels high it is at
	// least 20, so that 5 pixels beyond a side are free. The 1 prevents a division by zero in very
	// low images.
	const int smallest = std::max( imageHeight / 3, 1 );
	const int width = std::max( smallest, rect.right - rect.left + 2 * margin );
	const int height = std::max( smallest, rect.bottom - rect.top + 2 * margin );
	return SideFactor( rect.left - margin - whole.left, width )
		& SideFactor( whole.right - rect.right - margin, width )
		& SideFactor( rect.top - margin - whole.top, height )
		& SideFactor( whole.bottom - rect.bottom - margin, height );
}

// ---- What programs ask of a hypothesis ------------------------------------------------------------------------------

namespace {

const CVectorImageLock& CoveredBy( const CCalligraphCompoundHypothesis* hypothesis )
{
	CheckInterpreterCondition( hypothesis != nullptr && hypothesis->IsDefined(), "Accessing null element" );
	return hypothesis->ImageObjectPtr()->Edges();
}

CQuality Penalty( const CRemainingBlackCalculator& calculator, TDistance noBareEnd, TDistance oneBareEnd,
	TDistance twoBareEnds )
{
	return calculator.GetBoundsPenalty()
		& calculator.GetPenalty( Round( noBareEnd ), Round( oneBareEnd ), Round( twoBareEnds ) );
}

} // namespace

// The object is what is left.
CQuality CImageTools::RemainingBlackPenalty( CCalligraphImageObject* object )
{
	const CVectorImageLock covered = object->Edges().GetComplement();
	return Penalty( CRemainingBlackCalculator( covered, holder ), 0, 0, 0 );
}

CQuality CImageTools::RemainingBlackPenaltyWithParams( CCalligraphCompoundHypothesis* hypothesis, TDistance noBareEnd,
	TDistance oneBareEnd, TDistance twoBareEnds )
{
	return Penalty( CRemainingBlackCalculator( CoveredBy( hypothesis ), holder ), noBareEnd, oneBareEnd, twoBareEnds );
}

CQuality CImageTools::RemainingBlackPenaltyInRect( CCalligraphCompoundHypothesis* hypothesis, CImageRect rect,
	TDistance noBareEnd, TDistance oneBareEnd, TDistance twoBareEnds )
{
	// A copy, because the lock is changed. What lies outside the rectangle then counts as covered,
	// for the bounds too.
	CVectorImageLock covered = CoveredBy( hypothesis );
	covered.LockSegmentsOutsideRect( rect );
	return Penalty( CRemainingBlackCalculator( covered, holder ), noBareEnd, oneBareEnd, twoBareEnds );
}

TDistance CImageTools::RemainingBlackTotalLength( CCalligraphCompoundHypothesis* hypothesis, TDistance noBareEnd,
	TDistance oneBareEnd, TDistance twoBareEnds )
{
	const TDistance thresholds[] = { noBareEnd, oneBareEnd, twoBareEnds };
	TDistance result = 0;
	const CRemainingBlackCalculator calculator( CoveredBy( hypothesis ), holder );
	calculator.ForEachSequence( [&]( const CRemainingSequence& sequence ) {
		const TDistance length = Px( sequence.Length );
		// The whole length is added, not just the excess as in GetPenalty: with a threshold of 5,
		// a run of 8 adds 8, and one of 5 nothing.
		if( length > thresholds[sequence.BareEnds] ) {
			result = result + length;
		}
	} );
	return result;
}

TDistance CImageTools::LongestRemainingSequenceLength( CCalligraphCompoundHypothesis* hypothesis )
{
	int longest = 0;
	CRemainingBlackCalculator( CoveredBy( hypothesis ), holder ).ForEachSequence(
		[&longest]( const CRemainingSequence& sequence ) { longest = std::max( longest, sequence.Length ); } );
	return Px( longest );
}

int CImageTools::LongRemainingSequencesCount( CCalligraphCompoundHypothesis* hypothesis, TDistance length )
{
	int count = 0;
	CRemainingBlackCalculator( CoveredBy( hypothesis ), holder ).ForEachSequence(
		[&]( const CRemainingSequence& sequence ) { count += Px( sequence.Length ) > length; } );
	return count;
}
