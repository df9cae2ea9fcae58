#include "FrameEraser.h"
#include <algorithm>

using VObj::CRect;

namespace {

// Thin rules are gray in a small image.
constexpr bool IsInk( uint8_t darkness ) { return darkness >= CPnmImage::InkDarkness * 3 / 4; }

// Pixels of ink that touch, also by their corners. Each run of ink in a row belongs to one.
class CAreas {
public:
	struct CRun {
		CRect Rect;
		size_t First;								// of the runs of its area
	};

	explicit CAreas( const CPnmImage& );

	const std::vector<CRun>& Runs() const { return runs; }
	const CRect& Rect( const CRun& run ) const { return rects[run.First]; }
	// Empty where a run isn't the first one of its area.
	const std::vector<CRect>& Rects() const { return rects; }

private:
	std::vector<CRun> runs;
	std::vector<CRect> rects;

	size_t FindFirst( size_t run );
	void Join( size_t run, size_t other );
};

CAreas::CAreas( const CPnmImage& image )
{
	size_t above = 0;								// the first run of the row above that may touch
	for( int y = 0; y < image.Height(); y++ ) {
		const size_t rowStart = runs.size();
		const uint8_t* const row = image.Row( y );
		for( int left = 0; left < image.Width(); left++ ) {
			if( !IsInk( row[left] ) ) {
				continue;
			}
			int right = left + 1;
			while( right < image.Width() && IsInk( row[right] ) ) {
				right++;
			}
			const size_t run = runs.size();
			runs.push_back( { { left, y, right, y + 1 }, run } );
			while( above < rowStart && runs[above].Rect.right < left ) {
				above++;
			}
			for( size_t other = above; other < rowStart && runs[other].Rect.left <= right; other++ ) {
				Join( run, other );
			}
			left = right;
		}
		above = rowStart;
	}
	rects.resize( runs.size() );
	for( size_t i = 0; i < runs.size(); i++ ) {
		runs[i].First = FindFirst( i );
		rects[runs[i].First] = rects[runs[i].First].Union( runs[i].Rect );
	}
}

size_t CAreas::FindFirst( size_t run )
{
	while( runs[run].First != run ) {
		run = runs[run].First = runs[runs[run].First].First;
	}
	return run;
}

void CAreas::Join( size_t run, size_t other )
{
	const auto [first, second] = std::minmax( { FindFirst( run ), FindFirst( other ) } );
	runs[second].First = first;
}

class CEraser {
public:
	explicit CEraser( CPnmImage& image ) : image( image ) {}

	void Erase();

private:
	CPnmImage& image;
	// As large as the image, if it has frames.
	CPnmImage frames{ 0, 0 };						// what surrounds letters, or is much taller than they are
	CPnmImage strokes{ 0, 0 };						// the straight strokes of the frames
	int leastLength = 0;							// of these

	bool IsBox( const CRect& ) const;
	bool FindFrames();
	void FindVerticalStrokes();
	void FindHorizontalStrokes();
	bool IsCrossed( int x, int y ) const;
	void ErasePixel( int x, int y );
};

// Each side of its rectangle has ink nearly all along, as in no letter or digit.
bool CEraser::IsBox( const CRect& rect ) const
{
	const int depth = std::min( rect.Width(), rect.Height() ) / 10 + 1;
	const auto isSide = [this]( const CRect& side, int dx, int dy ) {
		int count = 0;
		for( int x = side.left, y = side.top; x < side.right && y < side.bottom; x += dx, y += dy ) {
			const CRect across{ x, y, dx == 0 ? side.right : x + 1, dy == 0 ? side.bottom : y + 1 };
			count += IsInk( image.FindDarkest( across ) ) ? 1 : 0;
		}
		return 10 * count >= 9 * std::max( dx * side.Width(), dy * side.Height() );
	};
	return isSide( { rect.left, rect.top, rect.right, rect.top + depth }, 1, 0 )
		&& isSide( { rect.left, rect.bottom - depth, rect.right, rect.bottom }, 1, 0 )
		&& isSide( { rect.left, rect.top, rect.left + depth, rect.bottom }, 0, 1 )
		&& isSide( { rect.right - depth, rect.top, rect.right, rect.bottom }, 0, 1 );
}

bool CEraser::FindFrames()
{
	constexpr int minHeight = 8;
	const CAreas areas( image );
	std::vector<CRect> letters;
	std::vector<bool> areFrames;
	for( const CRect& rect : areas.Rects() ) {
		const bool isLarge = rect.Height() >= minHeight;
		areFrames.push_back( isLarge && IsBox( rect ) );
		if( isLarge && !areFrames.back() ) {
			letters.push_back( rect );
		}
	}
	if( letters.empty() ) {
		return false;
	}
	const auto middle = letters.begin() + std::ssize( letters ) / 2;
	std::ranges::nth_element( letters, middle, {}, &CRect::Height );
	const int letterHeight = middle->Height();
	leastLength = letterHeight * 4 / 3;

	const auto surroundsLetter = [&letters]( const CRect& rect ) {
		return std::ranges::any_of( letters, [&rect]( const CRect& other ) { return rect != other && rect.Contains( other ); } );
	};
	for( size_t i = 0; i < areFrames.size(); i++ ) {
		const CRect& rect = areas.Rects()[i];
		const int size = std::min( rect.Width(), rect.Height() );
		if( areFrames[i] && size >= letterHeight ) {
			leastLength = std::min( leastLength, size * 9 / 10 );
		} else {
			areFrames[i] = rect.Height() >= 3 * letterHeight || ( 3 * size >= 4 * letterHeight && surroundsLetter( rect ) );
		}
	}
	if( std::ranges::find( areFrames, true ) == areFrames.end() ) {
		return false;
	}
	frames = strokes = CPnmImage( image.Width(), image.Height() );
	for( const CAreas::CRun& run : areas.Runs() ) {
		for( int x = run.Rect.left; areFrames[run.First] && x < run.Rect.right; x++ ) {
			frames.SetBlack( x, run.Rect.top );
		}
	}
	return true;
}

// A stroke may be a little askew, and so go on in the next column or row.
void CEraser::FindVerticalStrokes()
{
	std::vector<int> tops( image.Width() );
	for( int y = 0; y <= image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			const int left = std::max( x - 1, 0 );
			const int right = std::min( x + 1, image.Width() - 1 );
			if( y < image.Height() && ( frames.Darkness( left, y ) | frames.Darkness( x, y ) | frames.Darkness( right, y ) ) != 0 ) {
				continue;
			}
			for( int i = y - tops[x] >= leastLength ? tops[x] : y; i < y; i++ ) {
				strokes.SetBlack( x, i );
			}
			tops[x] = y + 1;
		}
	}
}

void CEraser::FindHorizontalStrokes()
{
	for( int y = 0; y < image.Height(); y++ ) {
		const uint8_t* const above = frames.Row( std::max( y - 1, 0 ) );
		const uint8_t* const row = frames.Row( y );
		const uint8_t* const below = frames.Row( std::min( y + 1, image.Height() - 1 ) );
		int left = 0;
		for( int x = 0; x <= image.Width(); x++ ) {
			if( x < image.Width() && ( above[x] | row[x] | below[x] ) != 0 ) {
				continue;
			}
			for( int i = x - left >= leastLength ? left : x; i < x; i++ ) {
				strokes.SetBlack( i, y );
			}
			left = x + 1;
		}
	}
}

// Whether a letter's stroke goes on at both sides of this one.
bool CEraser::IsCrossed( int x, int y ) const
{
	const auto goesOn = [this]( int x, int y, int dx, int dy ) {
		constexpr int shortest = 3;
		while( strokes.Rect().Contains( VObj::CPoint{ x, y } ) && strokes.Darkness( x, y ) != 0 ) {
			x += dx;
			y += dy;
		}
		const int endX = x + ( shortest - 1 ) * dx;
		const int endY = y + ( shortest - 1 ) * dy;
		return strokes.Rect().Contains( VObj::CPoint{ endX, endY } ) && IsInk( image.Darkness( x, y ) )
			&& IsInk( image.Darkness( endX, endY ) );
	};
	return ( goesOn( x, y, 0, -1 ) && goesOn( x, y, 0, 1 ) ) || ( goesOn( x, y, -1, 0 ) && goesOn( x, y, 1, 0 ) );
}

// With the gray around it.
void CEraser::ErasePixel( int x, int y )
{
	constexpr int blur = 2;
	for( int row = std::max( y - blur, 0 ); row <= std::min( y + blur, image.Height() - 1 ); row++ ) {
		for( int column = std::max( x - blur, 0 ); column <= std::min( x + blur, image.Width() - 1 ); column++ ) {
			if( !IsInk( image.Darkness( column, row ) ) ) {
				image.SetDarkness( column, row, 0 );
			}
		}
	}
	image.SetDarkness( x, y, 0 );
}

void CEraser::Erase()
{
	if( !FindFrames() ) {
		return;
	}
	FindVerticalStrokes();
	FindHorizontalStrokes();
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			if( strokes.Darkness( x, y ) != 0 && !IsCrossed( x, y ) ) {
				ErasePixel( x, y );
			}
		}
	}
}

} // namespace

void EraseFrames( CPnmImage& image ) { CEraser( image ).Erase(); }
