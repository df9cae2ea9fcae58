// Classes of graphemes that are to be taken for the same: handprint can't tell them apart, or the difference doesn't
// matter. Each class has a representative, which stands for itself; so does every grapheme without a class.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <initializer_list>

class GraphemeClassMap {
public:
	void AddGraphemeClass( GraphemeCode representative, const GraphemeSet& );
	GraphemeCode Representative( int code ) const { return representativeOf.at( code ); }

private:
	std::array<GraphemeCode, GraphemeCodeCount> representativeOf;
	GraphemeSet Representatives;			// of classes that were declared

	GraphemeClassMap() = default;
	friend GraphemeClassMap BuildGraphemeClassMap( std::initializer_list<std::string_view> );
};

// A class is a grid whose first grapheme is the representative. A grapheme in two classes is an internal error.
GraphemeClassMap BuildGraphemeClassMap( std::initializer_list<std::string_view> classes );

// For cuts: upright strokes are one class, and so is an i with any mark above.
const GraphemeClassMap& GetCutClassMap();
// For comparing images: a U of both cases.
const GraphemeClassMap& GetCaseClassMap();
