/*
 * Maps each grapheme code to the one that stands for its class. BuildGraphemeClassMap lets every
 * code stand for itself and then points the members of each grid at its first name;
 * AddGraphemeClass adds a class from a set. Both keep the map one step deep: a representative maps
 * to itself, so one lookup is enough. The two ready maps are built at their first use and shared
 * from then on.
 */
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClassMap.h>
#include <Graphemes/GridAccentTable.h>

using namespace VObj;

GraphemeClassMap BuildGraphemeClassMap( std::initializer_list<std::string_view> classes )
{
	GraphemeClassMap map;
	// The array has no initial values, so every entry has to be filled here, those of undefined
	// codes too.
	for( int code = 0; code < GraphemeCodeCount; code++ ) {
		map.representativeOf[code] = static_cast<GraphemeCode>( code );
	}
	GraphemeSet taken;
	for( const std::string_view grid : classes ) {
		// 0 is no grapheme and so can mean that the grid has given no name yet. If it is still 0
		// after the walk, the grid was empty, which is refused.
		GraphemeCode representative = 0;
		ForEachWord( grid, [&]( std::string_view name ) {
			const GraphemeCode code = FindGraphemeCode( name );
			Verify( !taken.Has( code ) );
			taken.Add( code );
			if( representative == 0 ) {
				representative = code;
			}
			map.representativeOf[code] = representative;
			return true;
		} );
		Verify( representative != 0 );
		map.Representatives.Add( representative );
	}
	return map;
}

void GraphemeClassMap::AddGraphemeClass( GraphemeCode representative, const GraphemeSet& set )
{
	Verify( IsDefinedGrapheme( representative ) && representativeOf[representative] == representative );
	// If a member already represented a class, the graphemes of that class would go on pointing at
	// it while it points elsewhere, and one lookup would no longer do.
	Verify( !set.Intersects( Representatives ) );
	Representatives.Add( representative );
	for( const GraphemeCode code : set ) {
		Verify( representativeOf[code] == code );
		representativeOf[code] = representative;
	}
}

const GraphemeClassMap& GetCutClassMap()
{
	static const GraphemeClassMap map = [] {
		GraphemeClassMap result = BuildGraphemeClassMap( { "| 1 l I l1 [ ] ! !1 1a" } );
		const CGridAccentTable& accents = GetGridAccentTable();
		const GraphemeCode i = CommonGraphemeCodes::SmallI;
		GraphemeSet marked;
		// The forms of i are linked in a ring through Next. The walk starts behind i and ends on
		// coming back to it, so i itself is not collected.
		for( GraphemeCode code = accents[i].Next; code != i; code = accents[code].Next ) {
			if( AK_Acute <= accents[code].Kind && accents[code].Kind <= AK_LastAbove ) {
				marked.Add( code );
			}
		}
		result.AddGraphemeClass( i, marked );
		return result;
	}();
	return map;
}

const GraphemeClassMap& GetCaseClassMap()
{
	// The first name represents: u1 gives U, and u1: gives U:. The marked letters have classes of
	// their own, so a mark still tells them from the plain U.
	static const GraphemeClassMap map = BuildGraphemeClassMap( { "U u1", "U: u1:", "U| u1|" } );
	return map;
}
