// What stands between two rules, or on one: a comb has none above. What goes from rule to rule may be a wall. From each wall
// others are followed at equal steps: the step that meets the most makes a row of cells. Where none does, two neighbours may be
// the walls of a box.
#pragma once
#include "BoxedFields.h"
#include "Rules.h"

class CBand {
public:
	static constexpr int LeastSize = 12;			// of a box or a cell
	static constexpr int GreatestSize = 300;		// 12 mm at 600 dpi

	// The image and the rules must outlive it.
	CBand( const CInkImage&, const CRule* upper, const CRule& lower );

	std::vector<CBoxedField> FindFields() const;

private:
	static constexpr int toothHeight = 6;			// and more

	struct CWall {
		int Left;
		int Right;
		int Corner;									// how far from there the rules begin, if it is round

		double Middle() const { return ( Left + Right ) / 2.; }
	};
	struct CCells {
		int Count = 0;
		const CWall* Last = nullptr;
		double Width = 0;							// 0 for a box
	};

	const CInkImage& image;
	const CRule* const upper;
	const CRule& lower;
	const int height;
	const int greatestCorner;						// more isn't seen of a half circle
	std::vector<CWall> walls;
	std::vector<CWall> bars;						// too thick for walls; so are some letters of a thick pen

	// Between the rules.
	int Top( int x ) const { return upper != nullptr ? upper->At( x ).Bottom : std::max( lower.At( x ).Top - toothHeight, 0 ); }
	int Bottom( int x ) const { return lower.At( x ).Top; }
	int FindCorner( int x ) const;
	bool IsWall( int x ) const;
	bool StandsFree( int left, int right ) const;
	bool Leans( int left, int right ) const;
	bool IsHatching( int left, int right ) const;
	bool HasRules( double left, double right, int corner ) const;
	const CWall* FindWall( double place, double slack ) const;
	CCells FollowCells( const CWall& first, const CWall& second ) const;
	CCells FindRow( const CWall& first, int leastWidth ) const;
	CCells FindBox( const CWall& first, int leastWidth ) const;
	CCells FindCells( const CWall& first ) const;
	int MeasureTeeth( const CWall& first, const CWall& last ) const;
	bool HasOpenEnds( const CWall& first, const CCells& ) const;
	bool IsComb( const CWall& first, const CCells& ) const;
	CBoxedField Describe( const CWall& first, const CCells& ) const;
	void AddCellsBesideBars( CBoxedField& ) const;
};
