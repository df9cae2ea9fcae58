// Turns a binary image into contours in one pass over its rows, without looking at single pixels.
//
// Where a row differs from the row above lie horizontal cracks; where runs start and end, vertical ones. They are
// joined to open chains that grow downwards: an end of a chain is either its head, from which its steps lead on, or its
// tail. A chain whose ends meet becomes a contour. Between two rows, every open end lies in a column of its own, except
// where two black pixels touch at a corner only: there one end waits beside the table until the next crack takes it.
//
// Contours that close inside an open chain wait there for the contour that it becomes. A chain may turn out to be part
// of another one, or a hole to be open after all: then they move on.
#pragma once
#include <Images/Contour.h>
#include <VellObjects/Array.h>
#include <memory>

class CContourizer {
public:
	CContourizer( CContourImage& target, int imageWidth );

	// Gives the target its contours, in the order in which they close: from top to bottom by their lowest rows, in a
	// row from left to right.
	void Contourize( const CRLEImage& );

private:
	static constexpr int none = -1;

	// Equal steps that follow each other.
	struct CNode {
		int next;
		uint16_t count;
		uint8_t code;
	};
	// Contours in the order in which they closed, linked through their entries.
	struct CContourList {
		int first = none;
		int last = none;
	};
	struct CClosedContour {
		std::unique_ptr<CContour> contour;
		int next;
	};
	struct CChain {
		int head, tail;					// nodes
		int headColumn, tailColumn;		// on the current row boundary
		int length;						// in steps
		CContourList inside;

		// The chain runs below white that may be a hole, not around black.
		bool IsHoleLike() const { return headColumn > tailColumn; }
		int Span() const { return headColumn > tailColumn ? headColumn - tailColumn : tailColumn - headColumn; }
	};
	struct CEnd {
		int chain = none;
		bool isHead = false;

		explicit operator bool() const { return chain != none; }
	};

	CContourImage& target;
	int y = 0;									// the boundary between the last row and the next
	VObj::CFastArray<CEnd, 128> ends;			// of each column
	CEnd pending;								// waits at a corner
	VObj::CFastArray<int, 32> nesting;			// the chains around the place that the walk has reached
	VObj::CFastArray<CChain, 32> chains;
	VObj::CFastArray<int, 32> freeChains;
	VObj::CFastArray<CNode, 256> nodes;
	int freeNodes = none;
	VObj::CFastArray<CClosedContour, 16> closed;
	CContourList outermost;

	void ProcessRowPair( const CRLERun* previous, const CRLERun* current );
	void PassChain( int column );
	void AddVerticalSteps( const CRLERun* row );
	void AddCrack( int x1, int x2, bool above, bool startsAtCorner, bool endsAtCorner );
	void NewChain( int x1, int x2, bool above );
	void Extend( CEnd& end, int count, bool above );
	void Merge( CEnd& left, CEnd& right, int x1, int x2 );
	void Close( int chain );

	int NewNode( int next, int count, uint8_t code );
	void GrowHead( CChain&, int count, uint8_t code );
	void GrowTail( CChain&, int count, uint8_t code );
	void FreeChain( int chain ) { freeChains.push_back( chain ); }
	bool IsOnTop( int chain ) const { return !nesting.empty() && nesting.back() == chain; }
	void PopIfOnTop( int chain ) { if( IsOnTop( chain ) ) { nesting.pop_back(); } }
	void Append( CContourList&, CContourList& moved );
	CContourList& ListAtTop() { return nesting.empty() ? outermost : chains[nesting.back()].inside; }
};
