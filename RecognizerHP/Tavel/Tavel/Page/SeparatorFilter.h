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

	VObj::CRect toImage( VObj::CRect ) const;
	void eraseVerticalSeparators();
	void buildColumnProfile( int firstRow, int endRow );
	bool confirm( const CEdgeMark&, int rowsCount, CRange& ) const;
	int thresholdFor( const CEdgeMark& ) const;
	CRange widen( CRange core, CRange limits, int margin, int peak ) const;
	void eraseColumns( const VObj::CArray<CRange>& );

	void eraseHorizontalSeparators();
	int FindFirstEmptyRow( int from, int to, bool needsInkAfter = false ) const;
	int FindLastEmptyRow( int from, int to, bool skipsLeading = false ) const;
	void trim( int cutTop, int cutBottom );
	void eraseTouchedSeparators( bool isUpperTouched, bool isLowerTouched );
};
