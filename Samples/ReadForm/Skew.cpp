#include "Skew.h"
#include <algorithm>
#include <cmath>

using VObj::CPoint;
using VObj::CRect;

namespace {

// How far straight strokes go sideways over a length: without that, their ink is in the fewest columns.
class CShiftMeter {
public:
	struct CShift {
		int Size;
		int64_t Rating;								// the greater, the fewer columns have the ink without this shift
	};

	CShiftMeter( std::vector<CPoint> ink, int length ) : ink( std::move( ink ) ), length( length ) {}

	CShift FindBest( int least, int greatest, int step ) const;

private:
	const std::vector<CPoint> ink;
	const int length;

	int At( int shift, int y ) const { return static_cast<int>( std::lround( double( shift ) * y / length ) ); }
};

CShiftMeter::CShift CShiftMeter::FindBest( int least, int greatest, int step ) const
{
	CShift best{};
	if( ink.empty() ) {
		return best;
	}
	const int width = std::ranges::max( ink, {}, &CPoint::x ).x + 1;
	const int height = std::ranges::max( ink, {}, &CPoint::y ).y + 1;
	const int margin = At( std::max( greatest, -least ), height - 1 );
	std::vector<int> columns( height );				// where the first one is in each row
	std::vector<int> counts( width + 2 * margin );
	for( int shift = least; shift <= greatest; shift += step ) {
		for( int y = 0; y < height; y++ ) {
			columns[y] = margin - At( shift, y );
		}
		std::ranges::fill( counts, 0 );
		for( const CPoint& point : ink ) {
			counts[columns[point.y] + point.x]++;
		}
		int64_t rating = 0;
		for( const int count : counts ) {
			rating += int64_t( count ) * count;
		}
		if( rating > best.Rating ) {
			best = { shift, rating };
		}
	}
	return best;
}

// By how many pixels the lines fall from the left to the right side.
int FindFall( const CPnmImage& image )
{
	constexpr int maxPercent = 5;
	constexpr int columnStep = 4;
	std::vector<CPoint> ink;						// with the rows as columns
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x += columnStep ) {
			if( image.Darkness( x, y ) >= CPnmImage::InkDarkness ) {
				ink.push_back( { y, x } );
			}
		}
	}
	const int maxFall = image.Width() * maxPercent / 100;
	const int step = std::max( maxFall / 20, 1 );
	return CShiftMeter( std::move( ink ), image.Width() ).FindBest( -maxFall / step * step, maxFall, step ).Size;
}

// Only moves the columns, so the letters stay upright.
CPnmImage Level( const CPnmImage& image, int fall )
{
	CPnmImage result( image.Width(), image.Height() + std::abs( fall ) );
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			result.SetDarkness( x, y + std::max( fall, 0 ) - fall * x / image.Width(), image.Darkness( x, y ) );
		}
	}
	return result;
}

// A 1 or a slash, say.
bool IsBareStroke( const CPnmImage& image, const CRect& piece, int strokeWidth )
{
	int count = 0;
	for( int y = piece.top; y < piece.bottom; y++ ) {
		for( int x = piece.left; x < piece.right; x++ ) {
			count += image.Darkness( x, y ) >= CPnmImage::InkDarkness;
		}
	}
	return 10 * count < 13 * strokeWidth * piece.Height();
}

// Measures by how many pixels the letters lean to the right over a height of a hundred.
CShiftMeter MeasureLean( const CPnmImage& image, const std::vector<CWrittenLine>& lines )
{
	constexpr int rowsOfLetter = 12;				// tell enough
	const int strokeWidth = image.StrokeWidth();
	std::vector<CPoint> ink;
	int left = 0;									// of the piece: each has columns of its own
	for( const CWrittenLine& line : lines ) {
		for( const CRect& piece : FindPieces( image, line.Ink ) ) {
			// Slashes lean in any writing.
			if( IsBareStroke( image, image.FindInk( piece ), strokeWidth ) ) {
				continue;
			}
			for( int height = 0; height < line.LetterHeight; height += std::max( line.LetterHeight / rowsOfLetter, 1 ) ) {
				const uint8_t* const row = image.Row( std::max( line.BaseLine - 1 - height, 0 ) );
				for( int x = piece.left; x < piece.right; x++ ) {
					if( row[x] >= CPnmImage::InkDarkness ) {
						ink.push_back( { left + x - piece.left, height } );
					}
				}
			}
			left += piece.Width() + line.LetterHeight;
		}
	}
	return { std::move( ink ), 100 };
}

// Whether most of the writing has gaps on both sides of each letter.
bool StandApart( const CPnmImage& image, const std::vector<CWrittenLine>& lines )
{
	int64_t balance = 0;
	for( const CWrittenLine& line : lines ) {
		for( const CRect& piece : FindPieces( image, line.Ink ) ) {
			balance += piece.Width() <= 2 * line.LetterHeight ? piece.Width() : -piece.Width();
		}
	}
	return balance > 0;
}

// To the right, also by parts of a pixel, so that the edges of strokes stay smooth.
void MoveRow( const CPnmImage& image, const CRect& ink, int y, double distance, CPnmImage& result )
{
	constexpr int whole = 256;
	const auto columns = static_cast<int>( distance );
	const int shareOfNext = static_cast<int>( distance * whole ) % whole;
	int before = 0;
	for( int x = ink.left; x <= ink.right; x++ ) {
		const int own = x < ink.right ? image.Darkness( x, y ) : 0;
		const int mixed = ( own * ( whole - shareOfNext ) + before * shareOfNext ) / whole;
		result.SetDarkness( x + columns, y, static_cast<uint8_t>( mixed ) );
		before = own;
	}
}

} // namespace

void LevelLines( CPnmImage& image )
{
	if( const int fall = FindFall( image ); fall != 0 ) {
		CPnmImage level = Level( image, fall );
		if( FindFreeLines( level ).size() > FindFreeLines( image ).size() ) {
			image = std::move( level );
		}
	}
}

void MakeLeanUsual( CPnmImage& image, std::vector<CWrittenLine>& lines )
{
	constexpr int leastLean = 10;
	constexpr int greatestLean = 30;
	const CShiftMeter meter = MeasureLean( image, lines );
	const CShiftMeter::CShift lean = meter.FindBest( -40, 80, 5 );
	// A few letters always seem to lean somewhere.
	if( 100 * lean.Rating <= 105 * meter.FindBest( leastLean, greatestLean, 5 ).Rating ) {
		return;
	}
	const int change = std::clamp( lean.Size, leastLean, greatestLean ) - lean.Size;
	// What is above the middle of a line's letters moves one way, and what is below it the other.
	const auto shiftOf = [change]( const CWrittenLine& line, int y )
		{ return change * ( line.BaseLine - line.LetterHeight / 2 - y ) / 100.; };
	double greatestShift = 0;
	for( const CWrittenLine& line : lines ) {
		greatestShift = std::max( { greatestShift, std::abs( shiftOf( line, line.Ink.top ) ),
			std::abs( shiftOf( line, line.Ink.bottom ) ) } );
	}
	const int margin = static_cast<int>( greatestShift ) + 1;
	CPnmImage result( image.Width() + 2 * margin, image.Height() );
	std::vector<CWrittenLine> movedLines = lines;
	for( CWrittenLine& line : movedLines ) {
		for( int y = line.Ink.top; y < line.Ink.bottom; y++ ) {
			MoveRow( image, line.Ink, y, margin + shiftOf( line, y ), result );
		}
		line.Ink = result.FindInk( { 0, line.Ink.top, result.Width(), line.Ink.bottom } );
	}
	// Strokes that touch meet in the fewest columns at some other lean than their own.
	if( StandApart( result, movedLines ) ) {
		image = std::move( result );
		lines = std::move( movedLines );
	}
}
