// Words that match a regular expression of the host.
#pragma once
#include <Context/Models/Model.h>
#include <Context/Models/NondeterministicMachineState.h>

class CRegExpModel : public CModel {
public:
	CRegExpModel( CContextEngine&, const ILanguageDescription&, const IRegExpDictionaryDescription& );

	// Once the model is set up.
	const IMachine& Machine() const { return *machine; }

	int GetErrorPenalty( int coreLength ) const override;
	bool IsPatternModel() const override { return true; }
	bool AcceptsLanguage() const override { return false; }
	bool IsUsableVariant( const CContextVariant& ) const override { return true; }

protected:
	bool SetUp() override;
	void FilterVariants() override;

private:
	struct CStep {
		char16_t character;
		std::unique_ptr<CNondeterministicMachineState> states;
	};
	using CSteps = VObj::CFastArray<CStep, 8>;

	const IRegExpDictionaryDescription& description;
	VObj::CPtr<IMachine> machine;
	int acceptedCount = 0;

	void MatchRegExp( CContextVariant*, int position, const CNondeterministicMachineState& );
	void SplitByState( CContextVariant*, int position, CSteps& );
};
