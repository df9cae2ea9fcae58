#include "DarkEdges.h"
#include <algorithm>
#include <array>
#include <utility>

namespace {

constexpr int leastContrast = 96;
constexpr int leastDepth = 24;						// no stroke of a pen is as thick

// In the middle of the image, where there are no edges.
int FindPaper( const CPnmImage& image )
{
	std::array<int64_t, 256> counts{};
	int64_t rest = 0;
	for( int y = image.Height() / 4; y <= image.Height() * 3 / 4 && y < image.Height(); y += image.Height() / 500 + 1 ) {
		for( int x = image.Width() / 4; x <= image.Width() * 3 / 4 && x < image.Width(); x++ ) {
			counts[image.Darkness( x, y )]++;
			rest++;
		}
	}
	int darkness = 0;
	for( rest = rest / 2 - counts[0]; rest > 0; rest -= counts[darkness] ) {
		darkness++;
	}
	return darkness;
}

// An image seen from one of its sides.
class CSide {
public:
	enum TSide { Left, Top, Right, Bottom };

	CSide( CPnmImage& image, TSide side ) : image( image ), side( side ) {}

	int Length() const { return IsUpright() ? image.Height() : image.Width(); }
	int Depth() const { return IsUpright() ? image.Width() : image.Height(); }
	int Darkness( int place, int depth ) const
	{
		const auto [x, y] = Find( place, depth );
		return image.Darkness( x, y );
	}
	void SetDarkness( int place, int depth, int darkness )
	{
		const auto [x, y] = Find( place, depth );
		image.SetDarkness( x, y, static_cast<uint8_t>( darkness ) );
	}

private:
	CPnmImage& image;
	const TSide side;

	bool IsUpright() const { return side == Left || side == Right; }
	std::pair<int, int> Find( int place, int depth ) const
	{
		const int across = side == Right || side == Bottom ? Depth() - 1 - depth : depth;
		return IsUpright() ? std::pair( across, place ) : std::pair( place, across );
	}
};

void EraseEdge( CSide side, int leastDarkness )
{
	constexpr int blur = 3;
	const auto isEdge = [&]( int depth ) {
		int count = 0;
		for( int place = 0; place < side.Length(); place++ ) {
			count += side.Darkness( place, depth ) >= leastDarkness;
		}
		return 5 * count >= 4 * side.Length();
	};
	int depth = 0;
	while( depth < side.Depth() / 3 && isEdge( depth ) ) {
		depth++;
	}
	if( depth < leastDepth ) {
		return;
	}
	// The page may lie askew.
	for( int place = 0; place < side.Length(); place++ ) {
		int end = depth;
		while( end < std::min( 2 * depth, side.Depth() - 1 ) && side.Darkness( place, end ) >= leastDarkness ) {
			end++;
		}
		end = std::min( end + blur, side.Depth() - 1 );
		const int paper = side.Darkness( place, end );
		for( int i = 0; i < end; i++ ) {
			side.SetDarkness( place, i, paper );
		}
	}
}

} // namespace

void EraseDarkEdges( CPnmImage& image )
{
	const int leastDarkness = FindPaper( image ) + leastContrast;
	for( const auto side : { CSide::Left, CSide::Right, CSide::Top, CSide::Bottom } ) {
		EraseEdge( CSide( image, side ), leastDarkness );
	}
}
