// Holds readings against dictionaries and applies what these find.
#pragma once
#include <Context/ContextVariant.h>
#include <Context/Models/DictionaryRequest.h>
#include <Context/Models/MorphologyDictionaryDescription.h>

// Made for one pass over a list. With a model every word that is found becomes a copy of its reading, spelled as in the
// dictionary, at the front of the list. Without one the readings that are found leave the list.
class CSpeller {
public:
	CDictionaryRequest Request;
	CDictionaryResults Results;

	CSpeller( const CModel*, CContextVariants& );

	void CollectVariants();
	void ApplyResult( const CDictionaryResult& );
	// Without a model: moves the readings that the dictionary has to the end of the list.
	void RequestSpelling( CContextVariants& found, const VObj::CPtr<CMorphologyDictionaryDescription>& );

private:
	const CModel* const model;
	CContextVariants& variants;
	CContextVariants foundVariants;
};

// Tells the morphology engine the core of a word that was chosen. Each position must have a single candidate.
void SpellLine( const CContextVariant& );
