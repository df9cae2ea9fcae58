#include "FormText.h"
#include <algorithm>
#include <map>

using namespace VObj;

namespace {

struct CWord {
	std::string Text;								// with the space after it
	std::string Variants;
};

// What stands side by side.
struct CRow {
	CRect Rect;
	std::multimap<int, CWord> Words;				// by their left edges

	int Middle() const { return ( Rect.top + Rect.bottom ) / 2; }
	bool IsBeside( const CRow& other ) const { return Rect.top <= other.Middle() && other.Middle() < Rect.bottom; }
};

std::string TextOf( const IRecognizerTextWordVariant& word )
	{ return ToText( dynamic_cast<const CRecognizerTextWordVariant&>( word ).Text() ); }

// A line for each character of the best reading, and one for each other reading.
std::string DescribeVariants( IHostContainer<IRecognizerTextWordVariant>& readings )
{
	std::string text;
	const ICharacterContainer& characters = *readings.Item( 0 )->GetCharacters();
	for( int i = 0; i < characters.Count(); i++ ) {
		const CharacterResultRecord& character = *characters.Item( i );
		text += " " + DescribeReading( ToText( CUnicodeString( character.character ) ), character.weight );
		for( int k = 0; character.variants && k < character.variants->Count(); k++ ) {
			if( k != character.variantIndex ) {
				const CharacterVariantRecord& other = *character.variants->Item( k );
				text += DescribeReading( ToText( other.text ), other.weight );
			}
		}
		text += "\n";
	}
	for( int i = 1; i < readings.Count(); i++ ) {
		text += "  or " + TextOf( *readings.Item( i ) ) + "\n";
	}
	return text;
}

CRow ReadRow( const CFormPart& part, IRecognizerTextLine& line, bool wantsVariants )
{
	CRow row;
	const int count = line.GetWords()->Count();
	int left = 0;
	bool isJoined = false;
	for( int i = 0; i < count; i++ ) {
		IHostContainer<IRecognizerTextWordVariant>& readings = *line.GetWords()->Item( i )->GetVariants();
		IRecognizerTextWordVariant& best = *readings.Item( 0 );
		CRect place;
		for( int k = 0; k < best.GetCharacters()->Count(); k++ ) {
			place = place.Union( part.FindPlace( best.GetCharacters()->Item( k )->rect ) );
		}
		left = isJoined ? left : place.left;			// so that nothing comes between joined words
		isJoined = ( best.GetFlags() & IRecognizerTextWordVariant::JoinedToNext ) != 0 && i + 1 < count;
		const std::string text = TextOf( best ) + ( isJoined ? "" : " " );
		row.Words.insert( { left, { text, wantsVariants ? DescribeVariants( readings ) : "" } } );
		row.Rect = row.Rect.Union( place );
	}
	return row;
}

} // namespace

std::string ToText( const CUnicodeString& text ) { return ToUtf8( text ).Ptr(); }

std::string DescribeReading( const std::string& text, int confidence ) { return " " + text + ":" + std::to_string( confidence ); }

std::string WriteLines( const std::vector<CFormPart>& parts, bool wantsVariants )
{
	std::vector<CRow> rows;
	for( const CFormPart& part : parts ) {
		for( int i = 0; i < part.Item->result->lines->Count(); i++ ) {
			CRow line = ReadRow( part, *part.Item->result->lines->Item( i ), wantsVariants );
			const auto row = std::ranges::find_if( rows, [&line]( const CRow& other )
				{ return line.IsBeside( other ) && other.IsBeside( line ); } );
			if( row == rows.end() ) {
				rows.push_back( line );
			} else {
				row->Words.merge( line.Words );
			}
		}
	}
	std::ranges::stable_sort( rows, {}, &CRow::Middle );
	std::string result;
	for( const CRow& row : rows ) {
		std::string variants;
		for( const auto& [left, word] : row.Words ) {
			result += word.Text;
			variants += word.Variants;
		}
		if( !row.Words.empty() ) {
			result.back() = '\n';
			result += variants;
		}
	}
	return result;
}
