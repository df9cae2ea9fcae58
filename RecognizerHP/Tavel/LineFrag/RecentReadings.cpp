/*
 * Keeps the variants of recently read images so that an equal image can take them over without
 * being read again. Find goes through the stored readings and lets IsOf compare flags, metrics,
 * pixels and skeleton, allowing for a sideways shift; a miss leaves the result untouched. Add
 * stores a reading without looking for an equal one, and the array turns into a ring once it is
 * full.
 */
#include <LineFrag/RecentReadings.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>

namespace {

// The same metrics, and the same rows of the line.
bool IsSameImage( const CImageWithMetrics& a, const CImageWithMetrics& b )
{
	return a.Rect().top == b.Rect().top && a.BaseLine() == b.BaseLine() && a.SmallLetterPixels() == b.SmallLetterPixels()
		&& a.UpperJump() == b.UpperJump() && a.LowerJump() == b.LowerJump() && a.RemovedBlack() == b.RemovedBlack()
		&& a.HasEmptyRow() == b.HasEmptyRow() && a.SetIndex() == b.SetIndex() && a.Image().IsEqual( b.Image() );
}

bool IsSameChain( const std::unique_ptr<CChain>& a, const std::unique_ptr<CChain>& b )
{
	// Start index and count suffice, because IsSameSkeleton has already matched all points in
	// order.
	return a->FirstPointIndex() == b->FirstPointIndex() && a->Count() == b->Count();
}

bool IsSameVertex( const std::unique_ptr<CVectorVertex>& a, const std::unique_ptr<CVectorVertex>& b )
{
	// The chains of two images are different objects, so a link is matched by its end and the
	// first point index of its chain, not by pointer.
	return std::ranges::equal( a->Links(), b->Links(), []( const CVectorLink& first, const CVectorLink& second )
		{ return first.end == second.end && first.chain->FirstPointIndex() == second.chain->FirstPointIndex(); } );
}

// Also in the order of everything, by which searches go.
bool IsSameSkeleton( const CVectorImage& a, const CVectorImage& b, int shift )
{
	return std::ranges::equal( a.Points(), b.Points(),
			[shift]( CImagePoint p, CImagePoint q ) { return p.x + shift == q.x && p.y == q.y; } )
		&& std::ranges::equal( a.Chains(), b.Chains(), IsSameChain )
		&& std::ranges::equal( a.Vertices(), b.Vertices(), IsSameVertex );
}

} // namespace

bool CRecentReadings::CReading::IsOf( const CVectorImageRecognizer& arc, bool isForced ) const
{
	// The cheap flags are tested before pixels and points. A reading stored at column 100 and an
	// image at column 140 give a shift of 40, so a stored point at 105 has to meet one at 145.
	return IsForced == isForced && IsSmallMark == arc.IsSmallMark() && KnowsBaseLine == arc.Source()->KnowsBaseLine()
		&& IsSameImage( Image, arc.Image() )
		&& IsSameSkeleton( *Skeleton, *arc.VectorImage(), arc.Image().Rect().left - Image.Rect().left );
}

bool CRecentReadings::Find( const CVectorImageRecognizer& arc, bool isForced, CRecResult& result ) const
{
	const auto known = std::ranges::find_if( readings,
		[&]( const CReading& reading ) { return reading.IsOf( arc, isForced ); } );
	if( known == readings.end() ) {
		return false;
	}
	result.assign( known->Variants.begin(), known->Variants.end() );
	return true;
}

void CRecentReadings::Add( const CVectorImageRecognizer& arc, bool isForced, const CRecResult& result )
{
	CReading reading{ arc.Image(), arc.VectorImage(), isForced, arc.IsSmallMark(), arc.Source()->KnowsBaseLine(),
		{ result.begin(), result.end() } };
	if( readings.size() < maxCount ) {
		readings.push_back( std::move( reading ) );
	} else {
		// With 32 readings stored, the new one takes the place of the oldest, and the index goes
		// from 31 back to 0.
		readings[oldest] = std::move( reading );
		oldest = ( oldest + 1 ) % maxCount;
	}
}
