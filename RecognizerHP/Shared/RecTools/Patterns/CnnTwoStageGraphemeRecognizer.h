// Recognises characters of alphabets that no network covers alone. A chooser tells to which set of graphemes the image
// belongs, and the classifier of that set names it. When that is not the main set and its classifier isn't sure, the
// classifier of the main set is asked too.
#pragma once
#include <CnnGrapheme/CnnGrapheme.h>
#include <Patterns/CnnCharRecognizerData.h>
#include <unordered_map>

class CRecResult;

extern const VObj::CError ERR_CNN_TWO_STAGE_GRAPHEME_CLASSIFIER_BAD_BINDING;

struct CnnTwoStageParams {
	int MaxNumVariants;
	int SurelyNumberThreshold;			// the quality from which an answer is taken alone
	const GraphemeSet* Request;			// null for all graphemes
};

class CCnnTwoStageGraphemeRecognizer {
public:
	using CClassifiers = VObj::CArray<VObj::CPtr<const ICnnGraphemeClassifier>>;
	// From names of the chooser's sets to those of classifiers that serve them too.
	using CAliases = std::unordered_map<VObj::CUnicodeString, VObj::CUnicodeString>;

	// A classifier for each set of the chooser. Sets and classifiers that don't fit together by their names are
	// ERR_CNN_TWO_STAGE_GRAPHEME_CLASSIFIER_BAD_BINDING. Without a main set only the chosen classifier is ever asked.
	CCnnTwoStageGraphemeRecognizer( VObj::CPtr<const ICnnGraphemeSetsChooser>, const CClassifiers&,
		const VObj::CUnicodeString& mainSetName, const CAliases& = {} );

	// Replaces the result by the variants that were found, the best first.
	void Recognize( const CRLEImage&, const CnnImageInfo&, const CnnTwoStageParams&, CRecResult& ) const;

private:
	static constexpr int noSet = -1;

	VObj::CPtr<const ICnnGraphemeSetsChooser> chooser;
	CClassifiers classifiers;			// by the sets of the chooser
	int mainSet = noSet;

	void BindClassifiers( const CClassifiers&, const VObj::CUnicodeString& mainSetName, const CAliases& );
};

// Of the digits and the letters of one kind.
CCnnTwoStageGraphemeRecognizer CreateTwoStageGraphemeRecognizer( TCnnModelKind letters,
	const VObj::CUnicodeString& chooserName, const VObj::CUnicodeString& mainSetName,
	const CCnnTwoStageGraphemeRecognizer::CAliases& = {} );
// Its letters share the chooser with all Cyrillic ones.
CCnnTwoStageGraphemeRecognizer CreateCyrillicLightTwoStageRecognizer();

// Replaces the result by what a network has put out, in the same order. Outputs that stand for no grapheme are left
// out.
void ConvertCnnOutputs( const VObj::CArray<CnnOutput>&, const ICnnGraphemeSetInfo&, CRecResult& );
