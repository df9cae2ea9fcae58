// The plan of a text request: in which order its items are read, which lines belong to one block of text, and by which
// power of two the image of each line is scaled, so that letters come in a size that the recognisers know.
//
// All arrays are in the order of the reading.
#pragma once
#include <RecognizerHP/inc/IRecognizerRequestItem.h>
#include <VellObjects/Array.h>
#include <cstdint>

class CRecognizerParamsPool;
class IRecognizerParams;

struct LineLayoutRecord {
	bool BlockFlag = false;				// the next line goes on with the same text
	int Height = 0;						// of the letters, in the item's image
	int ScaleExponent = 0;
	int MaxExponent = 0;				// with which the item's image still has an allowed size
};

class CBlockLayoutOptimizer {
public:
	// A parameter set that isn't registered is an internal error. The pool outlives the plan.
	CBlockLayoutOptimizer( const VObj::CArray<IRecognizerRequestItem*>&, const CRecognizerParamsPool& );

	VObj::CArray<IRecognizerRequestItem*> Items;
	VObj::CArray<IRecognizerRequestItem*> EmptyItems;		// without lines: these aren't read
	VObj::CArray<uint32_t> ItemNumbers;			// the item's place in the request
	VObj::CArray<int> ItemFirstLines;
	VObj::CArray<LineLayoutRecord> LineRecords;
	VObj::CArray<int> LineItems;

	int ItemCount() const noexcept { return static_cast<int>( Items.size() ); }
	int ExpectedLineCount() const noexcept { return static_cast<int>( LineRecords.size() ); }
	// How an item is to be read.
	const IRecognizerParams& ParamsOf( int item ) const;

	// A new word in a line, which counts from 1 through the whole request.
	VObj::CPtr<IRecognizerTextWord> InsertResultWordForLine( int lineNumber, IRecognizerTextWord* previousWord ) const;

private:
	struct LayoutBlock {
		int firstItem;
		int lastItem;
		int top;
		int bottom;
	};
	// The items of the request, those without lines too.
	struct CRequest {
		const VObj::CArray<IRecognizerRequestItem*>& items;
		VObj::CArray<int> firstLines;					// and the count of all lines
		VObj::CArray<LineLayoutRecord> records;
	};

	const CRecognizerParamsPool& paramsPool;

	static CRequest DescribeLines( const VObj::CArray<IRecognizerRequestItem*>&, const CRecognizerParamsPool& );
	static void SmoothExponents( VObj::CArray<LineLayoutRecord>& );
	VObj::CArray<LayoutBlock> BuildBlocks( const CRequest& );
	void OrderBlocks( const CRequest&, VObj::CArray<LayoutBlock> );
	void Emit( const CRequest&, const LayoutBlock& );
};
