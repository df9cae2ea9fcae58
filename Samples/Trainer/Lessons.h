// What the classifiers learn from: copies of a sheet's characters that are turned, slanted, stretched and bent, others
// each time, and what the module cuts from lines of such copies: characters that have lost a bit or got one of their
// neighbour, and images that are no character. Signs stand between the characters.
#pragma once
#include "CharacterSheet.h"
#include "Parallel.h"
#include <span>

struct CLesson {
	CRLEImage Image;
	TAlphabet Alphabet;
	GraphemeCode Code;				// of what is no character: of the one that it has most of
	bool IsCharacter;
	// As somebody told it who has only looked at the line: rows from the image's top to the base line, and the height of
	// small letters.
	int BaseLine;
	int SmallLetters;
};

// A distorted copy, which stands on its line. It may have no image.
CLesson MakeCopy( const CSample&, const CDistortion&, std::mt19937& );

using CSampleList = std::vector<const CSample*>;

// What is learned in a round: every letter, and of the digits so many that each is learned about as often as each letter,
// however many the sheets have. For where the two look alike, the one wins that was learned more often.
CSampleList TakeRound( std::span<const CSample>, std::mt19937& );

// The characters have other neighbours in each round.
class CCourse {
public:
	// For each copy there are at most so many images that are cut from its line.
	CCourse( std::span<const CSample>, int roundCount, int cutsOfCopy );

	// What the function makes of each lesson. It may call the module. A session must be open: the module cuts the lines.
	template<class TRecord>
	std::vector<TRecord> Collect( const std::function<TRecord( const CLesson&, std::mt19937& )>& convert ) const
	{
		return CollectFromProcesses<TRecord>( static_cast<int>( chapters.size() ), [&]( int chapter ) {
			std::mt19937 random( chapter );
			std::vector<TRecord> records;
			for( const CLesson& lesson : MakeLessons( chapters[chapter], random ) ) {
				records.push_back( convert( lesson, random ) );
			}
			return records;
		} );
	}

private:
	const int cutsOfCopy;
	std::vector<CSampleList> chapters;					// each of one alphabet

	void AddChapters( std::span<const CSample*> );
	std::vector<CLesson> MakeLessons( const CSampleList&, std::mt19937& ) const;
};
