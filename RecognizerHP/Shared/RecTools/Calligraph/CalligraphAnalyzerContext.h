// The analysis of one character by the patterns of the structure language. All patterns that are tried on the character
// share it, and with it the start localizations that were found for the constraints of their generators.
#pragma once
#include <Calligraph/LocalizationConstraint.h>
#include <Calligraph/LocalizerParams.h>
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/Element.h>

class CGraphemeStyleInfo;

class CCalligraphAnalyzerContextWithVector final : public CAnalyzerContext {
public:
	// Elements know points and edges by 16-bit indices. A character with more of them, which can only be dirt, has no
	// context.
	static bool CanAnalyze( const CImageTools& tools ) { return tools.GetVectorImage().Points().size() <= INT16_MAX; }

	// The tools must outlive the analysis.
	explicit CCalligraphAnalyzerContextWithVector( CImageTools& tools ) : tools( tools )
		{ VObj::Verify( CanAnalyze( tools ) ); }
	// The context of an element of this language.
	static CCalligraphAnalyzerContextWithVector& Of( const CElementInstance& );

	CImageTools& ImageTools() const { return tools; }

	// Of the writing style that the patterns are tried for. It must be set before a program runs.
	CGraphemeStyleInfo* GraphemeStyleInfo() const { return styleInfo; }
	void SetGraphemeStyleInfo( CGraphemeStyleInfo* newStyleInfo ) { styleInfo = newStyleInfo; }

	// Keeps the elements of a pattern with all their hypotheses as long as the analysis lives.
	CElementInstance& AddInstance( std::unique_ptr<CElementInstance> );

	// Appends the start localizations of a completed constraint, which must outlive them. A constraint that differs
	// from an earlier one only in its anchor, its excluded points or its fitting parameters gets the places of that
	// one.
	void Localize( const CLocalizationConstraint&, CLocalizations& );

	std::unique_ptr<CHypothesisExtension> CreateHypothesisExtension() override;

private:
	struct CLocalized {
		CLocalizationConstraint Constraint;
		CLocalizations Places;
	};

	CImageTools& tools;
	CGraphemeStyleInfo* styleInfo = nullptr;
	VObj::CPointerArray<CElementInstance> instances;
	VObj::CPointerArray<CLocalized> localized;			// ascending by CompareLocalizationKeys
};
