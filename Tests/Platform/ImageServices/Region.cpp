// Regions against a plain grid of pixels.
#include <ImageServices/Region.h>
#include <bitset>
#include <gtest/gtest.h>
#include <random>

using namespace VObj;

namespace {

constexpr int size = 24;
using CGrid = std::bitset<size * size>;

CGrid Draw( const Image::IRegion& region )
{
	CGrid grid;
	for( const CRect& rect : region.GetRects() ) {
		for( int y = rect.top; y < rect.bottom; y++ ) {
			for( int x = rect.left; x < rect.right; x++ ) {
				EXPECT_FALSE( grid[y * size + x] ) << "the rectangles overlap";
				grid.set( y * size + x );
			}
		}
	}
	return grid;
}

TEST( Region, IsTheSetOfItsPixels )
{
	std::minstd_rand random( 1 );
	const auto makeRect = [&random] {
		const int left = random() % size;
		const int top = random() % size;
		return CRect{ left, top, left + static_cast<int>( random() % ( size - left + 1 ) ),
			top + static_cast<int>( random() % ( size - top + 1 ) ) };
	};
	for( int round = 0; round < 300; round++ ) {
		const CPtr<Image::IRegion> region = MakeObject<Image::CRegion>( makeRect() );
		CGrid expected = Draw( *region );
		for( int step = 0; step < 8; step++ ) {
			const CRect rect = makeRect();
			const Image::CRegion other( rect );
			const CGrid otherGrid = Draw( other );
			EXPECT_EQ( region->Intersects( rect ), ( expected & otherGrid ).any() );
			const CPtr<Image::IRegion> common = region->Copy();
			common->Intersect( rect );
			EXPECT_EQ( Draw( *common ), expected & otherGrid );
			region->Add( other );
			expected |= otherGrid;
			ASSERT_EQ( Draw( *region ), expected );
			ASSERT_EQ( region->IsEmpty(), expected.none() );
		}
		const CPtr<Image::IRegion> self = region->Copy();
		self->Intersect( *region );
		EXPECT_EQ( self->GetRects(), region->GetRects() );
	}
}

} // namespace
