/*
 * Adds up penalties for measures of a character that don't suit a grapheme. The measures are
 * percentages of the stroke width, of the small letters' height or of the character's own height,
 * taken partly from the image and partly from the skeleton's box. A few graphemes have rules of
 * their own in the switch of GetGeometryPenalty; the others look up their ranges in a table by
 * code. Build has to fill that table first, from the records, which it also checks.
 */
#include <Character/HandprintedGeometryInfo.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GridAccentTable.h>
#include <Graphemes/GridString.h>
#include <vector>

using VObj::Verify;

namespace {

constexpr int worstPenalty = CHandprintedGeometryInfo::WorstPenalty;

// Grows with the square of the distance, from 0 to 55 at the full range: 50 of 100 gives 55 * 2500
// / 10000 = 13. The 64-bit parameters keep the products from overflowing an int. The range must
// not be 0.
constexpr int Square( int64_t distance, int64_t range )
	{ return static_cast<int>( worstPenalty * distance * distance / ( range * range ) ); }

constexpr int Any = INT_MAX;

// A measure in percent is good between the two middle bounds and impossible outside of the outer ones.
struct CRange {
	int Min, GoodMin, GoodMax, Max;

	// The bounds must ascend, and a range that is open below must be good all the way down.
	// Otherwise the distance to Min would be about INT_MAX, and ordinary deviations would round to
	// a penalty of 0.
	constexpr bool IsValid() const
		{ return Min <= GoodMin && GoodMin <= GoodMax && GoodMax <= Max && ( Min != -Any || GoodMin == -Any ); }
	constexpr int Penalty( int measure ) const
	{
		// Must come first: where an outer bound equals the middle one, a measure beyond it ends
		// here, and Square never divides by 0. With { 0, 0, 50, 90 } a measure of 70 costs 55 *
		// 400 / 1600 = 13, and 91 costs 55.
		if( measure < Min || measure > Max ) {
			return worstPenalty;
		}
		if( measure < GoodMin ) {
			return Square( int64_t( GoodMin ) - measure, int64_t( GoodMin ) - Min );
		}
		return measure > GoodMax ? Square( int64_t( measure ) - GoodMax, int64_t( Max ) - GoodMax ) : 0;
	}
};

struct CGeometryRanges {
	CRange HeightToStroke;				// a stroke is as thick as those of the line
	CRange HeightToLetter;				// a letter is as high as the small ones
	CRange MiddleToStroke;				// these three above the base line
	CRange TopToStroke;
	// Counts downwards, unlike the two before it, as GeneralPenalty changes the sign: -500 is an
	// edge five strokes above the base line.
	CRange BottomToStroke;
	CRange WidthToStroke;
	// Uses the width of the image, not that of the skeleton's box.
	CRange WidthToHeight;
};

struct CGeometryRecord {
	// Separated by spaces. A grapheme may occur in one record only, accented forms included.
	const char* Graphemes;
	bool HasAccented;					// counts for their accented forms too
	CGeometryRanges Ranges;
};

// The seven ranges of a record stand in the order of the fields of CGeometryRanges. An end that is
// open has Any in both of its bounds.
constexpr CGeometryRecord records[] = {
	{ ".", false,
		{ { 0, 0, 350, 600 }, { 0, 0, 30, 50 }, { -Any, -Any, 600, 750 }, { -Any, -Any, 750, 750 },
			{ -700, -500, Any, Any }, { 0, 0, 350, 600 }, { 0, 60, 150, 300 } } },
	{ "_", false,
		{ { 0, 0, 300, 500 }, { 0, 0, 30, 50 }, { -Any, -Any, 600, 750 }, { -Any, -Any, 750, 750 },
			{ -700, -500, Any, Any }, { 0, 300, Any, Any }, { 100, 200, Any, Any } } },
	{ ",", false,
		{ { 100, 200, Any, Any }, { 0, 0, 50, 90 }, { -Any, -Any, 600, 750 }, { -Any, -Any, Any, Any },
			{ -200, 0, Any, Any }, { 0, 0, Any, Any }, { 0, 0, 66, 150 } } },
	{ "\"", false,
		{ { 0, 0, 600, 1200 }, { -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { 500, 700, Any, Any },
			{ -Any, -Any, -500, -300 }, { 0, 0, 500, 1000 }, { 0, 50, 200, 300 } } },
	{ "'", false,
		{ { 100, 150, 700, 1200 }, { 0, 0, 40, 90 }, { 200, 300, Any, Any }, { 500, 700, Any, Any },
			{ -Any, -Any, -500, -300 }, { 0, 0, 300, 500 }, { 0, 0, 66, 150 } } },
	{ "dg", false,
		{ { 150, 200, Any, Any }, { 0, 0, 50, 70 }, { 200, 300, Any, Any }, { 500, 700, Any, Any },
			{ -Any, -Any, -500, -300 }, { 150, 200, Any, Any }, { 40, 60, 150, 250 } } },
	{ "\"1", false,
		{ { 0, 0, 600, 1200 }, { -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { -Any, -Any, 400, 600 },
			{ -Any, -Any, Any, Any }, { 0, 0, 500, 1000 }, { 0, 50, 200, 300 } } },
	{ "+- inf != == <= >= sub sup sub= sup= !sub !sup in !in has !has + >> # ~ << = *", false,
		{ { 100, 200, Any, Any }, { -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { 300, 500, Any, Any },
			{ -Any, -Any, 300, 500 }, { 0, 200, Any, Any }, { 0, 30, 300, 500 } } },
	{ ") |", false,
		{ { 100, 200, Any, Any }, { -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { -Any, -Any, Any, Any },
			{ -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { 0, 0, 100, 200 } } },
	{ "{ } ( [ ] !", false,
		{ { 150, 250, Any, Any }, { 20, 40, Any, Any }, { -Any, -Any, Any, Any }, { 150, 300, Any, Any },
			{ -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { 0, 0, 100, 200 } } },
	{ "/ \\", false,
		{ { 150, 250, Any, Any }, { 20, 40, Any, Any }, { -Any, -Any, Any, Any }, { 150, 300, Any, Any },
			{ -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { 0, 30, 300, 500 } } },
	{ "I i I^ I: I/ I` I| 'I I! I~ i!: I(", false,
		{ { 150, 250, Any, Any }, { 15, 33, Any, Any }, { -Any, -Any, Any, Any }, { 150, 300, Any, Any },
			{ -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { 0, 0, 100, 200 } } },
	{ "0 1 1_ 3 4 6 7 8 9 A B C D E F G H J K L N P Q R S T U V X Y a1 e n g1 У Б Г Д И Л П Ф Ц Ч Ъ Ь "
		"Э Ю Я д2 в1 г1 б1 и1 E1 Д1 r1 Отат gamma Delta delta zeta eta lambda lambda1 mu Xi xi pi rho1 "
		"Sigma sigma sigma1 tau upsilon psi phi Omega omega oe OE Omega1 theta Epsilon ? : ; d h l t $ & "
		"% a b f g k q r б l1 k1 y1 ч1 @ 61 Еу SS < > int sqrt cap", true,
		{ { 100, 200, Any, Any }, { 15, 33, Any, Any }, { -Any, -Any, Any, Any }, { 100, 200, Any, Any },
			{ -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { 10, 25, 130, 250 } } },
	{ "2 5 M W Z m Ж Ш Щ Ы 2rom", false,
		{ { 100, 200, Any, Any }, { 15, 33, Any, Any }, { -Any, -Any, Any, Any }, { 100, 200, Any, Any },
			{ -Any, -Any, Any, Any }, { -Any, -Any, Any, Any }, { 10, 25, 200, 400 } } },
	{ "I, i,", false,
		{ { 150, 250, Any, Any }, { 20, 40, Any, Any }, { -Any, -Any, Any, Any }, { 150, 250, Any, Any },
			{ -500, 0, Any, Any }, { -Any, -Any, Any, Any }, { -Any, -Any, Any, Any } } },
};

// Costs 0 for every measure, so a grapheme without a record is never penalised for its geometry.
constexpr CRange anything{ -Any, -Any, Any, Any };
constexpr CGeometryRanges anyGeometry{ anything, anything, anything, anything, anything, anything, anything };

// By code.
std::vector<const CGeometryRanges*> rangesTable;

void AddRanges( GraphemeCode code, const CGeometryRanges& ranges )
{
	// A second entry for a code would silently replace the first, so it fails. The table keeps the
	// address of the ranges, which therefore must outlive it, as those in records do.
	Verify( rangesTable[code] == nullptr );
	rangesTable[code] = &ranges;
}

// In percent, rounded. A size of 0, as hosts may give it, makes every measure large.
int Percent( double value, int unit )
{
	const double ratio = 100 * value / std::max( unit, 1 );
	// Rounds by way of 1/1024 percent: 2 of 3 is 66.67, which becomes 68266, and with 512 added
	// and the shift, 67. The shift also rounds negative measures to the nearest.
	return ( VObj::TruncToInt32( 1024 * ratio ) + 512 ) >> 10;
}

// The measures of one character, in percent.
class CGeometry {
public:
	// Keeps a reference to the holder's image, so the object must not outlive the holder.
	explicit CGeometry( const CImagesAndFeaturesHolder& holder ) :
		image( holder.GetMetrImage() ), box( holder.GetVectorImage().Rect() ),
		strokeWidth( holder.GetStrokeWidthFromLine().Raw() ) {}

	// The longer side of the image, with the thickness of its strokes, while BoxWidth and
	// BoxHeight measure the skeleton.
	int Size() const { return std::max( image.Rect().right - image.Rect().left, Height( image.Rect() ) ); }
	int BoxWidth() const { return box.right - box.left; }
	int BoxHeight() const { return box.bottom - box.top; }
	// Rows are numbered downwards, so the result is positive above the base line and negative
	// below.
	int AboveBaseLine( int row ) const { return image.AbsoluteBaseLine() - row; }
	int BoxMiddle() const { return AboveBaseLine( ( box.top + box.bottom ) / 2 ); }
	// The stroke width is in 1/1024 pixel, and the factor brings the pixels to the same unit: 12
	// pixels with a stroke of 4096 give 300.
	int InStrokes( int pixels ) const { return Percent( pixels * 1024.0, strokeWidth ); }
	int InLetters( int pixels ) const { return Percent( pixels, image.SmallLetterPixels() ); }

	int GeneralPenalty( const CGeometryRanges&, bool isTopCounted, bool isReduced ) const;
	int DotPenalty( const CRange& size, const CRange& place, bool isSizeOnly ) const;
	int HyphenPenalty() const;

private:
	const CImageWithMetrics& image;
	const CImageRect box;						// of the skeleton
	const int strokeWidth;

	static int Height( const VObj::CRect& rect ) { return rect.bottom - rect.top; }
	int ProportionPenalty( const CRange& ) const;
};

// The sum of up to seven penalties, at most 7 * 55 = 385.
int CGeometry::GeneralPenalty( const CGeometryRanges& ranges, bool isTopCounted, bool isReduced ) const
{
	int sum = ranges.WidthToStroke.Penalty( InStrokes( BoxWidth() ) )
		+ ranges.BottomToStroke.Penalty( InStrokes( -AboveBaseLine( box.bottom ) ) );
	const int top = ranges.TopToStroke.Penalty( InStrokes( AboveBaseLine( box.top ) ) );
	// The reduced form keeps width, bottom edge and proportion, with half of the top penalty if it
	// is counted. isTopCounted matters only here; the full form includes the top in any case.
	if( isReduced ) {
		sum += isTopCounted ? top / 2 : 0;
	} else {
		sum += ranges.HeightToStroke.Penalty( InStrokes( BoxHeight() ) )
			+ ranges.MiddleToStroke.Penalty( InStrokes( BoxMiddle() ) )
			+ ranges.HeightToLetter.Penalty( InLetters( BoxHeight() ) ) + top;
	}
	return sum + ProportionPenalty( ranges.WidthToHeight );
}

// When the image is much higher than the skeleton, the better one of the two proportions counts.
int CGeometry::ProportionPenalty( const CRange& range ) const
{
	const int width = image.Image()->Width();
	const int height = image.Image()->Height();
	const int penalty = range.Penalty( Percent( width, height ) );
	// Compares the surplus height with one stroke width, in 1/1024 pixel. For an image of 20 by 40
	// with a skeleton 19 high and strokes of 5 pixels, the surplus of 21 is larger, so the
	// proportions 50 and 20 / 20 = 100 compete.
	if( int64_t( height - BoxHeight() ) * 1024 < strokeWidth ) {
		return penalty;
	}
	return std::min( penalty, range.Penalty( Percent( width, BoxHeight() + 1 ) ) );
}

int CGeometry::DotPenalty( const CRange& size, const CRange& place, bool isSizeOnly ) const
{
	const int penalty = size.Penalty( InStrokes( Size() ) );
	// The place is the height of the image's middle above the base line, in percent of a small
	// letter.
	return isSizeOnly ? penalty : penalty + place.Penalty( InLetters( image.BaseLine() - Height( image.Rect() ) / 2 ) );
}

int CGeometry::HyphenPenalty() const
{
	const int proportion = Percent( BoxWidth(), std::max( BoxHeight(), 1 ) );
	const int size = InLetters( BoxHeight() );
	const int place = InLetters( BoxMiddle() );
	// A hyphen should be at least 2.5 times as wide as high. At 175 it costs 55 * 75 * 75 / ( 150
	// * 150 ) = 13, and at 100 the full 55, so the penalty has no jump there.
	int penalty = proportion < 100 ? worstPenalty : proportion < 250 ? Square( 250 - proportion, 150 ) : 0;
	// Up to 30 percent of a small letter the height is free; 40 costs 55 * 100 / 400 = 13.
	penalty += size >= 51 ? worstPenalty : size >= 31 ? Square( size - 30, 20 ) : 0;
	// The middle is good from 25 to 75 percent of a small letter. The penalty reaches 55 at 10 and
	// at 90, and stays there beyond.
	if( place < 10 || place > 90 ) {
		return penalty + worstPenalty;
	}
	return penalty + ( place < 25 ? Square( 25 - place, 15 ) : place >= 76 ? Square( place - 75, 15 ) : 0 );
}

} // namespace

// Must run before the first call of GetGeometryPenalty, which otherwise fails on the empty table
// for graphemes outside its switch. It starts by clearing the table, so it can be repeated.
void CHandprintedGeometryInfo::Build()
{
	rangesTable.assign( GraphemeCodeCount, nullptr );
	for( const CGeometryRecord& record : records ) {
		const CGeometryRanges& ranges = record.Ranges;
		for( const CRange* const range : { &ranges.HeightToStroke, &ranges.HeightToLetter, &ranges.MiddleToStroke,
			&ranges.TopToStroke, &ranges.BottomToStroke, &ranges.WidthToStroke, &ranges.WidthToHeight } )
		{
			Verify( range->IsValid() );
		}
		for( const GraphemeCode code : GridString( record.Graphemes ) ) {
			AddRanges( code, ranges );
			if( record.HasAccented ) {
				// The forms of a letter are linked in a ring. The walk starts behind the letter
				// and ends when it is back; a letter that is its own successor adds nothing.
				for( GraphemeCode next = GetGridAccentTable()[code].Next; next != code; next = GetGridAccentTable()[next].Next ) {
					AddRanges( next, ranges );
				}
			}
		}
	}
}

int CHandprintedGeometryInfo::GetGeometryPenalty( GraphemeCode code, const CImagesAndFeaturesHolder& holder, bool isSizeOnly,
	bool isReduced )
{
	constexpr GraphemeCode arabicZero = FindGraphemeCode( "arabic_0" );

	const CGeometry geometry( holder );
	// These graphemes don't use the table, and isReduced has no effect on them. For the hyphen and
	// arabicZero, isSizeOnly has none either.
	switch( code ) {
		case CommonGraphemeCodes::Period:
			return geometry.DotPenalty( { 0, 0, 400, 500 }, { -Any, -Any, 15, 75 }, isSizeOnly );
		case CommonGraphemeCodes::Bullet:
			return geometry.DotPenalty( { 0, 0, 500, 600 }, { 0, 35, 65, 100 }, isSizeOnly );
		case arabicZero:
			// Judged by its size alone, whatever its place: up to seven strokes are free, and 850
			// costs 55 * 150 * 150 / ( 300 * 300 ) = 13.
			return CRange{ 0, 0, 700, 1000 }.Penalty( geometry.InStrokes( geometry.Size() ) );
		case CommonGraphemeCodes::Hyphen:
			return geometry.HyphenPenalty();
		default:
			break;
	}
	Verify( code < rangesTable.size() );
	const CGeometryRanges* const ranges = rangesTable[code];
	constexpr GraphemeSet quotesAndPoints( "\"1 , . \" '" );
	// These differ from one another mainly by their height in the line, so the reduced form counts
	// their top even when only the size is known.
	const bool isTopCounted = !isSizeOnly || quotesAndPoints.Has( code );
	return geometry.GeneralPenalty( ranges == nullptr ? anyGeometry : *ranges, isTopCounted, isReduced );
}
