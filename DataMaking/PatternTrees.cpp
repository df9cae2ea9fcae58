/*
 * Builds structure patterns from a constant table of trees. MakeTreePattern reads a tree's
 * sub-elements as words split by spaces; ReadList and ReadClass call each other for nested lists,
 * and MakeElement turns the entry numbers of an element into a small program of native calls.
 */
#include <Calligraph/CalligraphRelationsCalculator.h>
#include <DataMaking/PatternTrees.h>
#include <DataMaking/Structures.h>
#include <array>
#include <sstream>
#include <string>

namespace {

constexpr int None = CPatternTree::None;

constexpr CPatternTree trees[] = {
#include <NativePatterns/PatternTrees.inc>
};

// No compound uses more. A variable takes the type of its first value, whatever is declared.
constexpr int variablesCount = 24;

using CEntries = std::array<int, 4>;

// The text "12/-/7" gives 12, None, 7, None, and an empty one gives None four times. A fifth field
// makes at() throw.
CEntries ParseEntries( const std::string& text )
{
	CEntries entries = { None, None, None, None };
	std::istringstream fields( text );
	std::string field;
	for( size_t i = 0; std::getline( fields, field, '/' ); i++ ) {
		entries.at( i ) = field == "-" ? None : std::stoi( field );
	}
	return entries;
}

CStructureElement MakeElement( VObj::CPtr<CElementClass> elementClass, const CEntries& entries )
{
	const auto relations = VObj::MakeObject<CCalligraphRelationsCalculator>();
	uint32_t* const offsets[] = { &relations->GeneratorEntry, &relations->FinalQualityEntry, &relations->FirstFactorEntry,
		&relations->SecondFactorEntry };
	CCode code;
	for( size_t i = 0; i < entries.size(); i++ ) {
		// An offset is the size in bytes before the call is added. With 12, None, 7, None the
		// generator starts at 0 and the first factor at 8, as a native call takes two words; the
		// other two offsets stay as the calculator was made.
		if( entries[i] != None ) {
			*offsets[i] = code.Size();
			code += i == 0 ? Code::Native<PTD_Void>( entries[i] ) : Code::Native<PTD_CQuality>( entries[i] );
		}
	}
	relations->Code = code.Compile();
	const auto element =
		VObj::MakeObject<CCalligraphElement>( VObj::CUnicodeString( u"part" ), std::move( elementClass ), relations );
	element->CalculateQualityBounds();
	return element;
}

VObj::CPtr<CElementClass> ReadClass( char kind, std::istream& words );

// Up to the closing bracket, or to the end.
template<class TClass>
VObj::CPtr<TClass> ReadList( std::istream& words )
{
	const auto list = VObj::MakeObject<TClass>();
	std::string word;
	for( int number = 0; words >> word && word != ")"; number++ ) {
		// A nested list reads into a word of its own, so this one is still whole whichever
		// argument is evaluated first.
		list->AddSubElement( MakeElement( ReadClass( word[0], words ), ParseEntries( word.substr( 1 ) ) ),
			VObj::ToUnicode( "part" + std::to_string( number ) ) );
	}
	for( int i = 0; i < variablesCount; i++ ) {
		list->AddVariable( PTD_int, VObj::ToUnicode( "v" + std::to_string( i ) ) );
	}
	list->SetVisibleHypotheses( 1 );
	return list;
}

VObj::CPtr<CElementClass> ReadClass( char kind, std::istream& words )
{
	switch( kind ) {
		case 'S':
			return CSegmentElementClass::Instance();
		case 'A':
			return CArcElementClass::Instance();
		case 'P':
			return CPointElementClass::Instance();
	}
	// The opening bracket must stand apart from the word before it, or it would have been read
	// with that word.
	char bracket = 0;
	words >> bracket;
	VObj::Verify( bracket == '(' );
	if( kind == 'O' ) {
		return ReadList<CCalligraphOrElementClass>( words );
	}
	return ReadList<CCalligraphCompoundElementClass>( words );
}

} // namespace

std::span<const CPatternTree> PatternTrees()
{
	return trees;
}

std::unique_ptr<CStructPattern> MakeTreePattern( const CPatternTree& tree, CPatternId id )
{
	std::istringstream words( tree.SubElements );
	// The root has no brackets, so its list runs to the end of the text.
	const CStructureElement root =
		MakeElement( ReadList<CCalligraphCompoundElementClass>( words ), { tree.RootSetUp, None, None, None } );
	return Structure::MakePattern( id, root,
		tree.WholeQuality == None ? CCode() : Code::Native<PTD_CQuality>( tree.WholeQuality ) );
}
