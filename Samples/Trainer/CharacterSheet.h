// Scanned characters, white on black, that fill the equal square cells of one gray picture.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <random>
#include <string>
#include <vector>

// Moves the rows or the columns of a character to and fro.
struct CWave {
	float Amplitude = 0;			// in cells
	float Phase = 0;

	// The place counts in cells too.
	float At( float place ) const;
};

// How a copy of a character differs from it. By default it is only larger.
struct CDistortion {
	float Scale = 4;
	float Angle = 0;				// in radians
	float Slant = 0;				// columns that a row leans over for each row
	float Width = 1;
	float Height = 1;
	float Threshold = 0.5f;			// the gray from which on the copy is black: the lower, the thicker its strokes
	CWave RowsSideways, RowsUp, ColumnsSideways, ColumnsUp;

	static CDistortion MakeRandom( std::mt19937& );
};

class CCharacterSheet {
public:
	// A binary PGM file. One that can't be read is a std::runtime_error.
	CCharacterSheet( const std::string& fileName, int cellSize );

	int RowCount() const { return height / cellSize; }
	int ColumnCount() const { return width / cellSize; }

	// The character of a cell, without white margins. No image if nothing of it is black.
	CRLEImage GetCopy( int row, int column, const CDistortion& = {} ) const;

private:
	const int cellSize;
	int width = 0;
	int height = 0;
	std::vector<uint8_t> pixels;

	float grayAt( int row, int column, float x, float y ) const;
};
