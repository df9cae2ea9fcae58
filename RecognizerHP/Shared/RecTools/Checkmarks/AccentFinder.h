// Reads letters whose accent stands well apart: cuts the character into an upper part, the accent, and a lower one, the letter,
// recognises both, and puts the readings together.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <StructCode/StructCharRecognizer.h>

// Whether the request has accented letters that the readings so far don't settle.
bool IsAccentSearchNeeded( const CRecResult&, const GraphemeSet& requested );

struct CAccentContext {
	CImagesAndFeaturesHolder& Holder;
	const CStructCharRecognizer::CGraphemes& Graphemes;
};

// False when the character doesn't fall into two parts that make accented letters; the result is of no use then.
bool FindAccents( const CAccentContext&, int language, CStructPatternsSelection&, CRecResult& );

// The black pixels of an image, summed down its columns.
class CBlackPixelCounts {
public:
	void Calculate( const CRLEImage& );

	int Total() const { return total; }
	// In the pixel's column, without the pixel itself.
	int Above( int x, int y ) const { return sums[static_cast<size_t>( y ) * width + x]; }
	bool IsBlack( int x, int y ) const { return Above( x, y + 1 ) != Above( x, y ); }

private:
	int width = 0;
	int total = 0;
	VObj::CArray<int> sums;				// has a row more than the image
};

// Searches, column by column, the way from the left edge to the right one that touches no black and has as much as possible
// above it.
class CAccentFinder {
public:
	explicit CAccentFinder( const CRLEImage& );

	// The image above and below the way. False when there is no such way or too little above it.
	bool Split( CRLEImage& accent, CRLEImage& base );

private:
	enum TMove : uint8_t { Start, FromAbove, FromBelow, FromUpperLeft, FromLeft, FromLowerLeft };
	static constexpr int unreached = -1;

	struct CCell {
		int Value;				// the black above the way to it
		TMove Move;
	};

	const CRLEImage image;
	const int width;
	const int height;
	const int depth;			// the rows that a way may run in
	CBlackPixelCounts black;
	VObj::CArray<CCell> cells;

	static int FindDepth( const CRLEImage& );
	size_t At( int x, int y ) const { return static_cast<size_t>( x ) * depth + y; }
	// For each column the first row below the way; empty if there is no way.
	VObj::CArray<int> FindPath();
	void MoveAlongColumn( int x );
	void MoveRight( int x );
	void Reach( int x, int y, int value, TMove );
	int FindEnd() const;
};
