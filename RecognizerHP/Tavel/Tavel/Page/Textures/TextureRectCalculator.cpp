/*
 * Narrows a rectangle to the part that its texture fills, separately for columns and rows. The
 * constructors of the derived classes only note in two histograms where the weight of the texture
 * rises and falls. CalculateRect turns these differences into profiles by running sums, in place,
 * and then looks for the dense range from both ends; a second call would sum up the sums.
 */
#include <Tavel/Page/Textures/TextureMorphology.h>
#include <Tavel/Page/Textures/TextureRectCalculator.h>

using VObj::CRect;

CTextureRectCalculator::CTextureRectCalculator( const CRect& rect, int margin, bool countsAnyTexture ) :
	columns( rect.left, rect.right ), rows( rect.top, rect.bottom ), margin( margin ), countsAnyTexture( countsAnyTexture )
{
}

// The counts are unsigned, but their running sums never fall below 0.
void CTextureRectCalculator::AddStep( CHistogram& profile, int position, int height )
{
	// What lies beyond an end is gathered in the bin of that end. The steps of an object or a row
	// add up to 0, so the last bin is 0 once they are summed.
	profile[std::clamp( position, profile.Min(), profile.Max() )] += static_cast<uint32_t>( height );
}

CTextureObjectRectCalculator::CTextureObjectRectCalculator( const CRect& rect, int margin,
		const CConnectedObjectsFinder& objects, const CSmallObjectDeterminant& limits ) :
	CTextureRectCalculator( rect, margin, true )
{
	const auto project = []( CHistogram& profile, int from, int to ) {
		// An object in the columns 10 to 12 gives these a weight of 2, and 7 to 9 and 13 to 15 a
		// weight of 1.
		AddStep( profile, from - ( to - from ), 1 );
		AddStep( profile, from, 1 );
		AddStep( profile, to, -1 );
		AddStep( profile, to + ( to - from ), -1 );
	};
	for( const CSimpleConnArea& object : objects.Objects() ) {
		if( limits.IsSmall( object ) ) {
			project( columns, object.left, object.right );
			project( rows, object.top, object.bottom );
		}
	}
}

CTextureRunRectCalculator::CTextureRunRectCalculator( const CRect& rect, int margin, const CRLEImage& image ) :
	CTextureRectCalculator( rect, margin, false )
{
	const CRLEImage part = RestrictImageToRect( image, rect );
	AddShortRuns( rows, part, rect );
	// In the transposed image columns are read as rows, so the sides of the rectangle change
	// places as well.
	AddShortRuns( columns, part.Transpose(), { rect.top, rect.left, rect.bottom, rect.right } );
}

// Each row's number is spread over its neighbours.
void CTextureRunRectCalculator::AddShortRuns( CHistogram& profile, const CRLEImage& image, const CRect& rect )
{
	constexpr int shortRun = 3;
	const CRLERun* run = RLENextRow( image->Rows(), rect.top );
	for( int y = rect.top; y < rect.bottom; y++, run++ ) {
		int count = 0;
		for( ; !run->IsRowEnd(); run++ ) {
			count += rect.left <= run->start && run->end < rect.right && run->Length() <= shortRun;
		}
		// The row itself gets twice its number, and the rows above and below get it once.
		AddStep( profile, y - 1, count );
		AddStep( profile, y, count );
		AddStep( profile, y + 1, -count );
		AddStep( profile, y + 2, -count );
	}
}

CRect CTextureRectCalculator::CalculateRect()
{
	const CRange x = FindDenseRange( columns );
	const CRange y = FindDenseRange( rows );
	return { x.Low, y.Low, x.High, y.High };
}

CTextureRectCalculator::CRange CTextureRectCalculator::FindDenseRange( CHistogram& profile ) const
{
	const int min = profile.Min();
	const int max = profile.Max();
	for( int i = min + 1; i <= max; i++ ) {
		profile[i] += profile[i - 1];
	}
	const int64_t total = profile.GetSum( min, max );
	const int64_t quota = total / 8;
	// A total below 8 leaves no quota, and the range stays whole.
	if( quota == 0 ) {
		return { min, max };
	}
	// A sixth of the mean: with a total of 6000 over 100 columns the mean is 60, and a dense bin
	// must exceed 10.
	const int64_t threshold = countsAnyTexture ? 0 : total / ( 6 * int64_t( max - min ) );
	const auto isDense = [&]( int i ) { return profile.Count( i ) > threshold; };
	const int minGap = margin / 8;

	// From an end inwards: the range begins behind the last wide gap that has little before it.
	const auto findEnd = [&]( int from, int step ) {
		const int limit = from + step * margin;
		const int behind = limit + step;
		const auto next = [&]( int i, int end, bool wanted ) {
			while( i != end && isDense( i ) != wanted ) {
				i += step;
			}
			return i;
		};
		int place = next( from, limit, true );
		int result = place;
		int64_t mass = 0;
		// With a margin of 64 a gap of 8 is wide. If there is a little in 0-3, nothing in 4-19 and
		// more from 20 on, the range begins at 20. Once an eighth of the total has been passed,
		// nothing more is cut off.
		while( place != limit && place != behind ) {
			const int previous = place;
			const int gap = next( place, behind, false );
			place = next( gap, behind, true );
			mass += profile.GetSum( std::min( previous, place ), std::max( previous, place ) );
			if( mass >= quota ) {
				break;
			}
			if( std::abs( place - gap ) >= minGap ) {
				result = place;
			}
		}
		return result;
	};
	CRange range{ findEnd( min, 1 ), findEnd( max, -1 ) };
	// The search may have ended at the edge of the margin, inside a gap; the rest of the gap goes
	// here.
	while( range.Low <= range.High && !isDense( range.Low ) ) {
		range.Low++;
	}
	while( range.High >= range.Low && !isDense( range.High ) ) {
		range.High--;
	}
	// A texture in one row or column only, or none that is dense enough, keeps its place.
	return range.Low < range.High ? range : CRange{ min, max };
}
