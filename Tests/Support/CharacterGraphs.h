// Character graphs for tests, and a reader that knows what is written in the line.
#pragma once
#include <DataMaking/LineGraph.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Support/CharacterReaders.h>
#include <string>
#include <string_view>

// Selected as long as it lives. Recognises the characters that a script names. An image is read the better the closer
// its sides come to those of a character; one that is too far from all characters isn't read.
class CScriptedCharacterReader : public CCharacterReader {
public:
	struct CCharacter {
		GraphemeCode Grapheme;
		int Left;
		int Right;						// behind the last column
	};

	VObj::CArray<CCharacter> Characters;		// of the line, from left to right
	GraphemeSet Graphemes = HandprintGraphemes;
	GraphemeSet BaseLineGraphemes = HandprintGraphemes;
	int PointsPerPixel = 2;						// the loss of quality
	int ReadCount = 0;							// of images

	void Add( std::string_view name, int left, int right )
		{ Characters.push_back( { FindGraphemeCode( name ), left, right } ); }

	const GraphemeSet& GetGraphemes( int ) const override { return Graphemes; }
	const GraphemeSet& GetBaseLineGraphemes( int ) const override { return BaseLineGraphemes; }
	// As it is called.
	VObj::CUnicodeString GetGraphemeText( GraphemeCode ) const override;
	void Read( const CVectorImageRecognizer&, bool force, CRecResult& ) override;
	bool HasStructuralSupport( const CRecVariantList& ) const override { return false; }

private:
	const CCharacterReaderSelection selection{ *this };
};

// For the reader that is selected.
class CTestCharacterGraph : public CLineGraph {
public:
	explicit CTestCharacterGraph( const CVectorLine& line ) : CLineGraph( CCharacterReaderSelection::Current(), line ) {}

	// Stops after so many images.
	int ReadLimit = INT32_MAX;
	bool IsMemoryLarge() const override;

	CVectorImageSplitter& Vertex( int index ) const;
	// The arc from the first border to the second; null when there is none.
	CVectorImageRecognizer* FindArc( int firstBorder, int lastBorder ) const;
	// The names of the best variants on the best way, "?" where nothing was read.
	std::string Read() const;
};
