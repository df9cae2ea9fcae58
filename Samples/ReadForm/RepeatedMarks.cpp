#include "RepeatedMarks.h"
#include "InkAreas.h"
#include "Values.h"
#include <algorithm>
#include <cmath>
#include <map>

using VObj::CRect;

namespace {

// Ink that hangs together.
struct CMark {
	static constexpr int Margin = 3;				// so that two lie upon each other, though one is larger by a pixel

	const CInkImage* Page;
	CRect Area;
	std::vector<CRect> Runs;
	int64_t Ink = 0;
	double X = 0;									// its centre of gravity, which tells its place to a part of a pixel
	double Y = 0;
	bool IsPrinted = false;

	// Without what else there is in the area, but with a margin.
	CInkImage Draw() const;
	bool IsLike( const CMark& ) const;
};

CInkImage CMark::Draw() const
{
	CInkImage image( Area.Width() + 2 * Margin, Area.Height() + 2 * Margin );
	for( const CRect& run : Runs ) {
		uint8_t* const row = image.Row( Margin + run.top - Area.top );
		std::copy_n( Page->Row( run.top ) + run.left, run.Width(), row + Margin + run.left - Area.left );
	}
	return image;
}

// By most of their ink, once their centres lie upon each other: a scanner sees each mark at another part of a pixel.
bool CMark::IsLike( const CMark& other ) const
{
	const double shiftX = other.X - other.Area.left - ( X - Area.left );
	const double shiftY = other.Y - other.Area.top - ( Y - Area.top );
	const int greatestDifference = static_cast<int>( 0.4 * std::min( Ink, other.Ink ) );
	if( std::abs( Area.Width() - other.Area.Width() ) > 1 || std::abs( Area.Height() - other.Area.Height() ) > 1
		|| std::max( std::abs( shiftX ), std::abs( shiftY ) ) >= 1 || std::abs( Ink - other.Ink ) > greatestDifference )
	{
		return false;
	}
	// Both are drawn only now: all marks of a page could take many times its room.
	const CInkImage image = Draw();
	const CInkImage otherImage = other.Draw();
	// Of four pixels, each has a share.
	constexpr int whole = 64;
	const int left = shiftX < 0 ? -1 : 0;
	const int top = shiftY < 0 ? -1 : 0;
	const int right = static_cast<int>( ( shiftX - left ) * whole );
	const int bottom = static_cast<int>( ( shiftY - top ) * whole );
	int difference = 0;
	for( int y = Margin - 1; y <= Area.Height() + Margin && difference <= greatestDifference; y++ ) {
		const uint8_t* const own = image.Row( y );
		const uint8_t* const upper = otherImage.Row( y + top ) + left;
		const uint8_t* const lower = otherImage.Row( y + top + 1 ) + left;
		for( int x = Margin - 1; x <= Area.Width() + Margin; x++ ) {
			const int darkness = ( upper[x] * ( whole - right ) + upper[x + 1] * right ) * ( whole - bottom )
				+ ( lower[x] * ( whole - right ) + lower[x + 1] * right ) * bottom;
			difference += std::abs( own[x] - darkness / ( whole * whole ) );
		}
	}
	return difference <= greatestDifference;
}

// Neither specks nor frames.
std::vector<CMark> FindMarks( const CInkImage& image )
{
	constexpr int leastSize = 8;
	constexpr int greatestSize = 200;
	const CInkAreas areas( image );
	std::vector<CMark> marks;
	std::vector<size_t> marksOfRuns( areas.Runs().size() );
	for( size_t i = 0; i < areas.Runs().size(); i++ ) {
		const auto& [run, first] = areas.Runs()[i];
		const CRect& area = areas.Rects()[first];
		const int size = std::max( area.Width(), area.Height() );
		if( size < leastSize || size > greatestSize ) {
			continue;
		}
		if( i == first ) {
			marksOfRuns[i] = marks.size();
			marks.push_back( { &image, area, {} } );
		}
		CMark& mark = marks[marksOfRuns[first]];
		mark.Runs.push_back( run );
		for( int x = run.left; x < run.right; x++ ) {
			const uint8_t darkness = image.Darkness( x, run.top );
			mark.Ink += darkness;
			mark.X += x * darkness;
			mark.Y += run.top * darkness;
		}
	}
	for( CMark& mark : marks ) {
		mark.X /= mark.Ink;
		mark.Y /= mark.Ink;
	}
	return marks;
}

// That of the marks which have half of the ink: a form may have more corners and dots than there are letters.
int FindLetterHeight( const std::vector<CMark>& marks )
{
	std::vector<std::pair<int, int64_t>> inks;
	for( const CMark& mark : marks ) {
		inks.emplace_back( mark.Area.Height(), mark.Ink );
	}
	return FindWeightyValue( std::move( inks ) );
}

// X or Y: rows and columns are found in the same way.
using CAxis = double CMark::*;

// Marks that are alike, side by side or one below the other.
struct CRow {
	std::vector<CMark*> Marks;
	double Step;									// from one to the next
	double Rise;
	int GapCount = 0;								// one that writing touches isn't like the others

	// If it follows more exactly than people write, who are the farther off the larger they write.
	bool Add( CMark&, double step, double rise, int letterHeight );
	// By chance, a few letters may stand so, too.
	bool IsPrinted() const { return std::ssize( Marks ) - GapCount >= 6; }
};

bool CRow::Add( CMark& mark, double step, double rise, int letterHeight )
{
	const double count = std::clamp( std::round( step / Step ), 1., 3. );
	if( std::abs( step - count * Step ) > letterHeight / 45. || std::abs( rise - count * Rise ) > letterHeight / 65. ) {
		return false;
	}
	Marks.push_back( &mark );
	Step = step / count;
	Rise = rise / count;
	GapCount += static_cast<int>( count ) - 1;
	return true;
}

// The nearest one before a mark that is like it; the mark itself if there is none. Between them may be writing and other marks.
size_t FindTwin( const std::vector<CMark*>& marks, size_t place )
{
	constexpr size_t reach = 12;					// so that a page full of specks takes no longer
	for( size_t i = place; i > 0 && i + reach > place; i-- ) {
		if( marks[place]->IsLike( *marks[i - 1] ) ) {
			return i - 1;
		}
	}
	return place;
}

// Among marks that are sorted along the rows.
std::vector<CRow> FindRows( const std::vector<CMark*>& marks, CAxis along, CAxis across, int letterHeight )
{
	std::vector<CRow> rows;
	std::vector<int> rowsOfMarks( marks.size(), -1 );	// that end there
	for( size_t i = 0; i < marks.size(); i++ ) {
		const size_t twin = FindTwin( marks, i );
		const double step = marks[i]->*along - marks[twin]->*along;
		const double rise = marks[i]->*across - marks[twin]->*across;
		if( step < 1 || 100 * std::abs( rise ) > step + letterHeight ) {
			continue;								// there is no twin, or it isn't level with the mark, as the page is
		}
		const int row = rowsOfMarks[twin];
		if( row >= 0 && rows[row].Add( *marks[i], step, rise, letterHeight ) ) {
			rowsOfMarks[i] = row;
		} else {
			rowsOfMarks[i] = static_cast<int>( rows.size() );
			rows.push_back( { { marks[twin], marks[i] }, step, rise } );
		}
	}
	return rows;
}

// In narrow bands of the page, which begin a part of their width before its edge.
void FindPrint( std::vector<CMark>& marks, CAxis along, CAxis across, double part, int letterHeight )
{
	std::map<int, std::vector<CMark*>> bands;
	for( CMark& mark : marks ) {
		bands[static_cast<int>( 3 * mark.*across / letterHeight + part )].push_back( &mark );
	}
	for( auto& [place, band] : bands ) {
		std::ranges::sort( band, {}, [along]( const CMark* mark ) { return mark->*along; } );
		for( const CRow& row : FindRows( band, along, across, letterHeight ) ) {
			for( CMark* const mark : row.Marks ) {
				mark->IsPrinted |= row.IsPrinted();
			}
		}
	}
}

} // namespace

void EraseRepeatedMarks( CInkImage& image )
{
	std::vector<CMark> marks = FindMarks( image );
	const int letterHeight = FindLetterHeight( marks );
	for( const double part : { 0., 0.5 } ) {		// a row at the edge of a band is in the middle of another one
		FindPrint( marks, &CMark::X, &CMark::Y, part, letterHeight );
		FindPrint( marks, &CMark::Y, &CMark::X, part, letterHeight );
	}
	for( const CMark& mark : marks ) {
		if( mark.IsPrinted ) {
			// With the gray around it.
			std::ranges::for_each( mark.Runs, [&image]( const CRect& run ) { image.Fill( Widen( run, 1 ), 0 ); } );
		}
	}
}
