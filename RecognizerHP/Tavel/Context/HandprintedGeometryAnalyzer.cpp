/*
 * Compares the tops and bottoms of two neighbouring images with what their readings lead one to
 * expect. For each character a profile of four classes is combined from its candidates; the
 * classes of both give the expected direction of each line, and a measured difference that goes
 * against it costs a penalty. A misplaced quote or comma can add a penalty of its own.
 * GetLocalGeometryPenalty takes the positions out of a variant and leaves the rating to
 * AnalyzeLocalGeometry.
 */
#include <Context/ContextEngine.h>
#include <Context/HandprintedGeometryAnalyzer.h>
#include <Context/Models/Model.h>
#include <Graphemes/TranslationTable.h>

using namespace VObj;

namespace {

// Lies outside the real relations, -2 to 2, and still fits the int8_t cells of the table.
constexpr int NoRelation = INT8_MAX;
constexpr int N = NoRelation;
constexpr int NoPunctuation = -1;

// The class of two texts of one character: by the class so far and that of the next text.
constexpr int8_t combinedClasses[8][8] = {
	{ 0, 0, 0, 0, 0, 0, 0, 0 },
	{ 0, 1, 1, 0, 0, 0, 0, 0 },
	{ 0, 1, 2, 0, 0, 0, 0, 0 },
	{ 0, 0, 0, 3, 5, 5, 5, 5 },
	{ 0, 0, 0, 5, 4, 5, 5, 5 },
	{ 0, 0, 0, 5, 5, 5, 5, 5 },
	{ 0, 0, 0, 5, 5, 5, 6, 7 },
	{ 0, 0, 0, 5, 5, 5, 7, 7 }
};

// Which way the line goes from the first character (column) to the second one (row): 1 down, -1 up, 0 on. With 2 it
// isn't sure.
constexpr int8_t relations[8][8] = {
	{ N, N, N, N, N, N, N, N },
	{ N, N, 1, 1, 1, 1, 1, 1 },
	{ N, -1, 0, 1, 1, 1, 1, 1 },
	{ N, -1, -1, 0, -1, -2, 2, 1 },
	{ N, -1, -1, 1, 0, 1, 1, 1 },
	{ N, -1, -1, 2, -1, N, N, 1 },
	{ N, -1, -1, -2, -1, N, 0, 1 },
	{ N, -1, -1, -1, -1, -1, -1, N }
};

const CTranslation* FindTranslation( GraphemeCode grapheme, char16_t character )
{
	const CTranslationTable& table = GetTranslationTable( 0 );
	const int index = table.FindCharacter( grapheme, character );
	return index < 0 ? nullptr : &table.Entries()[index];
}

bool HasLineInside( const CTranslation& translation, bool isTop )
{
	return ( isTop ? translation.UpperLine : translation.LowerLine ) == TLinePlace::Inside;
}

// The line k of a character, averaged over its candidates: as the structural recogniser has measured it where the text
// has it inside the image, else the edge of the image.
int GetReferenceLine( const ContextPosition& position, int k )
{
	const bool isTop = k < 2;
	const CRecVariant& variant = position.Variant();
	const int measured = isTop ? variant.StructTop : variant.StructBottom;
	const int edge = isTop ? position.Cell->Rect.top : position.Cell->Rect.bottom;
	const bool isMeasured = variant.Has( CRecVariant::HasStructResult ) && !variant.IsCutOff()
		&& measured != CRecVariant::UndefinedCoordinate;

	const std::u16string_view candidates( position.Candidates );
	Verify( !candidates.empty() );
	int sum = 0;
	for( const char16_t character : candidates ) {
		const CTranslation* const translation = FindTranslation( position.Grapheme, character );
		// Candidates may disagree: with 12 measured, an edge at 10 and one of two candidates
		// having the line inside, the result is 11.
		sum += isMeasured && translation != nullptr && HasLineInside( *translation, isTop ) ? measured : edge;
	}
	return sum / static_cast<int>( candidates.length() );
}

bool ConsistsOf( const ContextPosition& position, const CUnicodeSet& set )
{
	return std::ranges::all_of( std::u16string_view( position.Candidates ),
		[&set]( char16_t character ) { return set.Has( character ); } );
}

// How far a quote stands too low, or a comma too high, beside its neighbour. NoPunctuation when neither is one.
int GetPunctuationPlacementPenalty( const ContextPosition& first, const ContextPosition& second )
{
	static const CUnicodeSet quotes = Tessel::Unicode::CreateSetFromNames( "\" \"2 \"3 ' '1 '2" );
	static const CUnicodeSet lowMarks = Tessel::Unicode::CreateSetFromNames( ". , \"1" );

	const auto isMark = []( const ContextPosition& position ) {
		return ConsistsOf( position, quotes ) || ConsistsOf( position, lowMarks );
	};
	const bool isFirst = isMark( first );
	if( !isFirst && !isMark( second ) ) {
		return NoPunctuation;
	}
	// If both are marks, the first one is rated against the second.
	const ContextPosition& mark = isFirst ? first : second;
	const CRect& other = ( isFirst ? second : first ).Cell->Rect;
	const int height = other.Height();
	const int excess = std::max( mark.Cell->Rect.Height() - height, 0 );
	// A quote may reach down to the middle of its neighbour, a low mark may reach up to a third
	// below its top. Beside a neighbour with top 100 and height 60, a quote that ends at 142 is
	// 142 - 30 - 100 = 12 too low. The result is scaled to a height of 60, so the height must not
	// be 0.
	const int distance = ConsistsOf( mark, quotes ) ? GetReferenceLine( mark, 2 ) - height / 2 - other.top
		: height / 3 - GetReferenceLine( mark, 0 ) + other.top;
	return std::max( ( excess + distance ) * 60 / height, 0 );
}

// One of the four lines.
int GetLinePenalty( int relation, int difference, int scale )
{
	constexpr int tolerance = 53;			// percent of the scale

	if( relation == NoRelation ) {
		return 0;
	}
	const int percent = difference * 100 / scale;
	if( ( relation > 0 && percent > 0 ) || ( relation < 0 && percent < 0 ) ) {
		return 0;
	}
	// Even the wrong direction is free up to the tolerance. With relation 1, scale 40 and
	// difference -30, percent is -75, the excess 22 and the result -( 25 / 6 ) = -4. With relation
	// 2 the excess is halved to 11 and the result is -2.
	int excess = std::max( std::abs( percent ) - tolerance, 0 );
	if( std::abs( relation ) == 2 ) {
		excess /= 2;
	}
	return -( ( excess + 3 ) / 6 );
}

} // namespace

int GetLocalGeometryPenalty( const CContextVariant& variant, int place, bool hasPunctuationTerm, bool isScaleReduced )
{
	const ContextPosition& first = variant.Positions.at( place );
	const ContextPosition& second = variant.Positions.at( place + 1 );
	// Positions that share a cell have no second image to compare with.
	if( first.Cell == second.Cell || !first.Cell->HasImage || !second.Cell->HasImage ) {
		return 0;
	}
	Verify( variant.Model != nullptr );
	return AnalyzeLocalGeometry( first, second, variant.Model->Engine(), variant.PitchKnown, hasPunctuationTerm,
		isScaleReduced );
}

int AnalyzeLocalGeometry( const ContextPosition& first, const ContextPosition& second, const CContextEngine& engine,
	bool isPitchKnown, bool hasPunctuationTerm, bool isScaleReduced )
{
	Verify( first.Cell->HasImage && second.Cell->HasImage && first.Cell != second.Cell );
	for( const ContextPosition* const position : { &first, &second } ) {
		const bool isWritten = std::ranges::all_of( std::u16string_view( position->Candidates ),
			[&]( char16_t character ) { return engine.HasGraphemeText( position->Grapheme, character ); } );
		// One candidate without text in the engine is enough to leave the pair unrated. Empty
		// rectangles must go here too, as the punctuation term divides by a height.
		if( !isWritten || position->Cell->Rect.IsEmpty() ) {
			return 0;
		}
	}
	const CRect& left = first.Cell->Rect;
	const CRect& right = second.Cell->Rect;
	// Without a known pitch the scale is the distance between the centres: for images from 10 to
	// 30 and from 40 to 60 it is ( 100 - 40 ) / 2 = 30. It is a divisor later, so it is kept at 1
	// or more even where images overlap.
	int scale = isPitchKnown ? std::min( left.Height(), right.Height() )
		: ( ( right.left + right.right ) - ( left.left + left.right ) ) / 2;
	scale = std::max( scale, 1 );
	if( isScaleReduced ) {
		scale = std::max( 2 * scale / 3, 1 );
	}

	int penalty = 0;
	if( hasPunctuationTerm ) {
		const int placement = GetPunctuationPlacementPenalty( first, second );
		// NoPunctuation is -1 and would otherwise come out as a bonus of 1.
		penalty = placement == NoPunctuation ? 0 : -placement;
	}
	const CGeometryProfile firstProfile = GetGeometryProfile( first.Grapheme, first.Candidates );
	const CGeometryProfile secondProfile = GetGeometryProfile( second.Grapheme, second.Candidates );
	for( int k = 0; k < 4; k++ ) {
		penalty += GetLinePenalty( relations[secondProfile[k]][firstProfile[k]],
			GetReferenceLine( second, k ) - GetReferenceLine( first, k ), scale );
	}
	return penalty;
}

CGeometryProfile GetGeometryProfile( GraphemeCode grapheme, const char16_t* candidates )
{
	Verify( *candidates != 0 );
	CGeometryProfile result{};
	for( const char16_t* character = candidates; *character != 0; character++ ) {
		const CTranslation* const translation = FindTranslation( grapheme, *character );
		const CTextZone zone = translation == nullptr ? CTextZone() : translation->Zone;
		const CGeometryProfile profile{ zone.Top, zone.PreviousTop, zone.Bottom, zone.PreviousBottom };
		for( int k = 0; k < 4; k++ ) {
			// The first candidate has to seed the result, since class 0 combined with anything
			// stays 0. Classes 3 and 4 combine to 5; 1 and 3 combine to 0, which has no relation,
			// so that line isn't rated.
			result[k] = character == candidates ? profile[k] : combinedClasses[result[k]][profile[k]];
		}
	}
	return result;
}
