// Erases the strokes of a form around a text line before its ink is sorted: the rules above and below it, and the
// vertical strokes beside or between the text. A line for which the host gives rectangles is left as it is: the host has
// erased these strokes itself.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Tavel/Page/TextLineDescriptionExt.h>
#include <VellObjects/Array.h>
#include <cstdint>

class DASeparatorFilter {
public:
	// The image is that of the record's band. The style flags are those of the line.
	DASeparatorFilter( CRLEImage&, CTextLineDescriptionExt& record, uint32_t styleFlags );

	// Changes the image. The vertical strokes of the record that aren't found join its host marks.
	void Filter();

private:
	// Columns, the end excluded.
	struct CRange {
		int start;
		int end;
	};

	CRLEImage& image;
	CTextLineDescriptionExt& record;
	const uint32_t styleFlags;
	// Rows of the image.
	const int lineTop;
	const int lineBottom;
	const int height;							// of the letters
	const VObj::CRect upperSeparator;
	const VObj::CRect lowerSeparator;
	VObj::CArray<int> columnProfile;			// the runs that reach each column, the one behind them included
	VObj::CArray<bool> isRowEmpty;

	VObj::CRect ToImage( VObj::CRect ) const;
	void EraseVerticalSeparators();
	void BuildColumnProfile( int firstRow, int endRow );
	bool Confirm( const CEdgeMark&, int rowsCount, CRange& ) const;
	int ThresholdFor( const CEdgeMark& ) const;
	CRange Widen( CRange core, CRange limits, int margin, int peak ) const;
	void EraseColumns( const VObj::CArray<CRange>& );

	void EraseHorizontalSeparators();
	int FindFirstEmptyRow( int from, int to, bool needsInkAfter = false ) const;
	int FindLastEmptyRow( int from, int to, bool skipsLeading = false ) const;
	void Trim( int cutTop, int cutBottom );
	void EraseTouchedSeparators( bool isUpperTouched, bool isLowerTouched );
};
