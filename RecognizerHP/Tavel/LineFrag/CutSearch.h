// What a cut knows only while the graph grows: what was read before and behind it, and where the character behind it may
// still end. VectorImageSplitter.h tells how this leads the search.
//
// The search begins when its cut comes into the graph, and ends when the cut has joined the pieces that begin there.
#pragma once
#include <LineFrag/RLEBound.h>
#include <algorithm>
#include <cstdint>

class CVectorImageRecognizer;

struct CCutSearch {
	// The columns from the lower to the upper one.
	struct CWindow {
		int lower = INT32_MIN;
		int upper = INT32_MAX;

		bool Has( int x ) const noexcept { return lower <= x && x <= upper; }
		bool IsEmpty() const noexcept { return lower >= upper; }
		void Raise( int x ) noexcept { lower = std::max( lower, x ); }
		void Limit( int x ) noexcept { upper = std::min( upper, x ); }
	};

	static constexpr int NoBorder = -1;

	// Where the character may end at all, and where it may end inside a piece of ink. They become wider only when the cut
	// absorbs another one.
	CWindow arcWindow;
	CWindow cutWindow;
	int bestOutgoingQuality = 0;			// of a character that begins here
	int bestTwoStepQuality = 0;				// of two in a row: that of the worse one
	int fullCellBorder = NoBorder;			// in a comb: where an image ended that filled its cell

	// The best character that ends here, and whether the base line rises, stays or falls along it: -1, 0 or 1.
	const CVectorImageRecognizer* bestIncomingArc = nullptr;
	int bestIncomingQuality = INT16_MIN;
	int slope = 0;

	CRLEBound rightCut;						// the rightmost one of the cut and all that it has absorbed

	explicit CCutSearch( const CRLEBound& cut ) : rightCut( cut ) {}

	// In both windows.
	void Raise( int x ) noexcept { arcWindow.Raise( x ); cutWindow.Raise( x ); }
	void Limit( int x ) noexcept { arcWindow.Limit( x ); cutWindow.Limit( x ); }

	// Of a cut that is absorbed. As a copy, it goes on with its own search.
	void TakeOverReadings( const CCutSearch& ) noexcept;
	void TakeOverWindows( const CCutSearch&, bool asCopy ) noexcept;

	// Whether the character may end where the arc does. One that was read fairly well may end at any gap.
	bool EndsInWindows( const CVectorImageRecognizer& ) const;
	// Whether an arc is rejected, or ends inside a piece of ink and was read clearly worse than two characters in a row.
	bool IsWeak( const CVectorImageRecognizer& ) const;
};
