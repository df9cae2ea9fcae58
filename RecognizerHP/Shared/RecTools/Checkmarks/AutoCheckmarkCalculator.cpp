/*
 * Judges a checkmark field by numbers alone: size, black pixels and strokes are compared with
 * those of the empty field. CalculateMarkScore turns the differences into a weighted sum, held as
 * an exact fraction so that the comparison with the bound has no rounding error. Recognize takes
 * the state from that comparison and the score from the distance to the bound.
 */
#include <Checkmarks/AutoCheckmarkRecognizer.h>
#include <numeric>

using VObj::Verify;

namespace {

// An exact fraction, not below 0. The sums here need up to 100 bits.
class CFraction {
public:
	// A negative numerator becomes 0. The terms of the mark score depend on this: a measure that
	// shrank adds nothing and can't cancel the growth of another.
	CFraction( int64_t numerator, int64_t denominator = 1 ) :
		numerator( std::max<int64_t>( numerator, 0 ) ), denominator( std::max<int64_t>( denominator, 1 ) ) { Reduce(); }

	friend CFraction operator+( CFraction a, CFraction b )
	{
		// Dividing by the common divisor first keeps the products small: 1/6 + 1/4 becomes (2 + 3)
		// / 12.
		const TWide common = Divisor( a.denominator, b.denominator );
		return Make( a.numerator * ( b.denominator / common ) + b.numerator * ( a.denominator / common ),
			a.denominator / common * b.denominator );
	}
	friend CFraction operator*( CFraction a, CFraction b )
	{
		// Reducing crosswise before multiplying keeps the numbers small: 3/4 * 2/3 is computed as
		// 1/2 straight away.
		const TWide first = Divisor( a.numerator, b.denominator );
		const TWide second = Divisor( b.numerator, a.denominator );
		return Make( a.numerator / first * ( b.numerator / second ), a.denominator / second * ( b.denominator / first ) );
	}
	friend bool operator>( CFraction a, CFraction b )
		{ return a.numerator * b.denominator > b.numerator * a.denominator; }
	double Double() const { return static_cast<double>( numerator ) / static_cast<double>( denominator ); }

private:
	using TWide = unsigned __int128;

	TWide numerator;
	TWide denominator;

	static TWide Divisor( TWide a, TWide b )
	{
		while( b != 0 ) {
			a = std::exchange( b, a % b );
		}
		// At least 1, so that callers can divide by it even when both numbers are 0.
		return std::max<TWide>( a, 1 );
	}
	static CFraction Make( TWide numerator, TWide denominator )
	{
		// The wide values are set directly, because the public constructor takes 64 bits only.
		CFraction result( 0 );
		result.numerator = numerator;
		result.denominator = denominator;
		result.Reduce();
		return result;
	}
	void Reduce()
	{
		const TWide common = Divisor( numerator, denominator );
		numerator /= common;
		denominator /= common;
	}
};

const CFraction markBound( 6, 10 );

// How much the field has grown beyond the empty one: above 6/10 it bears a mark. Every term is the growth of one measure by its
// size.
CFraction CalculateMarkScore( const CAutoCheckmarkGeometry& empty, const CAutoCheckmarkGeometry& field )
{
	Verify( empty.blackPixels >= 1 );
	if( field.blackPixels == 0 ) {
		return 0;
	}
	const int64_t emptyWidth = std::max( empty.width, 1 );
	const int64_t emptyHeight = std::max( empty.height, 1 );
	const int64_t width = std::max( field.width, 1 );
	const int64_t height = std::max( field.height, 1 );
	const int64_t maxWidth = std::max( emptyWidth, width );
	const int64_t maxHeight = std::max( emptyHeight, height );
	const int64_t addedWidth = std::max<int64_t>( width - emptyWidth, 0 );
	const int64_t addedHeight = std::max<int64_t>( height - emptyHeight, 0 );
	const int64_t emptyBlack = empty.blackPixels;
	const int64_t black = field.blackPixels;
	const int64_t emptyStrokes = int64_t( empty.rowStrokes ) + empty.columnStrokes;
	const int64_t strokes = int64_t( field.rowStrokes ) + field.columnStrokes;

	const int64_t growth = black - emptyBlack;
	// Growth above an eighth of the area and a quarter of the empty field's black settles it. In a
	// 40 by 40 field with 600 black pixels when empty, 250 more are enough: 1600 < 2000 and 600 <
	// 1000.
	if( height * width < 8 * growth && emptyBlack < 4 * growth ) {
		return 1;
	}
	// Much black was lost and the strokes changed a lot. The value lies just below the bound, so
	// the field counts as empty, but with about a sixtieth of the full score.
	if( -4 * growth > emptyBlack && 4 * std::abs( strokes - emptyStrokes ) > emptyStrokes + 1 ) {
		return { 59, 100 };
	}
	const int64_t area = maxHeight * maxWidth;
	// Densities are in 256ths, as whole numbers would lose most of the detail: 30 strokes in 40
	// rows give 192.
	const int64_t emptyRowDensity = 256 * int64_t( empty.rowStrokes ) / emptyHeight;
	const int64_t rowDensity = 256 * int64_t( field.rowStrokes ) / height;
	const int64_t emptyColumnDensity = 256 * int64_t( empty.columnStrokes ) / emptyWidth;
	const int64_t columnDensity = 256 * int64_t( field.columnStrokes ) / width;
	const int64_t thickening =
		std::max<int64_t>( 256 * black / ( strokes + 1 ) - 256 * emptyBlack / ( emptyStrokes + 1 ), 0 );
	// The part of the growth that thicker strokes explain, in pixels. With 39 strokes before and
	// after, and black going from 200 to 400, the thickening is 2560 - 1280 = 1280 and this gives
	// 200, the whole growth.
	const int64_t byThickening = ( thickening * ( strokes + 1 ) + 128 ) / 256;

	struct CTerm {
		CFraction Growth;
		CFraction Weight;
	};
	// Several terms first subtract what a larger field or thicker strokes would bring by
	// themselves. The 2 in the size terms is a tolerance in pixels: width 44 against 40 adds 2/44
	// * 2 = 1/11.
	const CTerm terms[] = {
		{ { width - emptyWidth - 2, maxWidth }, 2 },
		{ { height - emptyHeight - 2, maxHeight }, 1 },
		{ { field.rowStrokes - addedHeight * field.rowStrokes / height - empty.rowStrokes, maxHeight }, { 3, 4 } },
		{ { field.columnStrokes - addedWidth * field.columnStrokes / width - empty.columnStrokes, maxWidth }, { 3, 4 } },
		{ { growth, area }, { 1, 5 } },
		{ { growth - ( strokes + 1 ), area }, { 2, 3 } },
		{ { growth - 2 * ( strokes + 1 ), area }, { 2, 3 } },
		{ { rowDensity - emptyRowDensity, std::max( emptyRowDensity, rowDensity ) }, 2 },
		{ { columnDensity - emptyColumnDensity, std::max( emptyColumnDensity, columnDensity ) }, 2 },
		{ { growth - addedHeight * black / height - addedWidth * black / width, black + strokes + 2 }, 2 },
		{ { growth - byThickening, black + strokes + 2 }, { 1, 2 } },
		{ { black / ( strokes + 1 ) - emptyBlack / ( emptyStrokes + 1 ), maxHeight + maxWidth }, 3 },
	};
	CFraction sum = 0;
	for( const CTerm& term : terms ) {
		sum = sum + term.Growth * term.Weight;
	}
	// Less black than in the empty field scales the sum down. With 199 black pixels before, 79 now
	// and 20 strokes in both, the factor is 100/200.
	const CFraction remaining( black + 1 + std::min( strokes, emptyStrokes ), emptyBlack + 1 );
	return remaining > 1 ? sum : sum * remaining;
}

} // namespace

void CAutoCheckmarkCalculator::Recognize( const CRLEImage& image, const CAutoCheckmarkGeometry& empty, CCheckmarkResult& result )
{
	constexpr double fullScore = CCheckmarkResult::FullScore;

	const CAutoCheckmarkGeometry field = CalculateAutoCheckmarkGeometry( image );
	const CFraction score = CalculateMarkScore( empty, field );
	// The score in units of the bound: 1 is the bound itself, and 9/10 gives 1.5, half of the full
	// score.
	const double byBound = ( score * CFraction( 10, 6 ) ).Double();
	const int64_t area = int64_t( field.width ) * field.height;
	if( score > markBound ) {
		result.State = ICheckmarkField::Marked;
		// Little black and no new strokes: perhaps the frame was only printed thicker.
		const int64_t sureBlack = std::max<int64_t>( area / 16 + empty.blackPixels, 1 );
		// A weak mark gets less than a quarter of the full score. With an area of 1600 and 200
		// black pixels when empty, sureBlack is 300, and 240 black pixels give 240/1200, a fifth.
		const bool isWeak = field.blackPixels < sureBlack
			&& 2 * ( int64_t( field.rowStrokes ) + field.columnStrokes )
				<= 3 * ( int64_t( empty.rowStrokes ) + empty.columnStrokes );
		result.Score = isWeak ? static_cast<int>( field.blackPixels / ( 4.0 * sureBlack ) * fullScore )
			: static_cast<int>( std::min( ( byBound - 1 ) * fullScore, fullScore ) );
	} else {
		result.State = ICheckmarkField::Empty;
		// A score of exactly 6/10 ends up here with 0; the difference can't be negative.
		result.Score = static_cast<int>( ( 1 - byBound ) * fullScore );
	}
	result.BlackPercentage = static_cast<int>( field.blackPixels * 100.0 / std::max<int64_t>( area, 1 ) );
}
