// Words of one language.
#pragma once
#include <Context/Models/Model.h>

class CWordModel : public CModel {
public:
	CWordModel( CContextEngine&, const ILanguageDescription& );

	int GetErrorPenalty( int coreLength ) const override;
	void RefineVariants( CContextVariants& ) override;
	bool IsUsableVariant( const CContextVariant& ) const override;

protected:
	bool SetUp() override;
	void EvaluateVariant( CContextVariants& ) override;
	void FilterVariants() override;

	// Whether periods and apostrophes stand where a word may have them.
	bool CheckWordShape( const CContextVariant& ) const;
	void DropBadShapes( CContextVariants& ) const;
};

class CEnglishWordModel : public CWordModel {
public:
	CEnglishWordModel( CContextEngine&, const ILanguageDescription& );
	void RefineVariants( CContextVariants& ) override;
};

class CRomanicWordModel : public CWordModel {
public:
	CRomanicWordModel( CContextEngine&, const ILanguageDescription& );
	void RefineVariants( CContextVariants& ) override;
};

// Words with a part in parentheses, such as the ending of a plural.
class CParWordModel : public CWordModel {
public:
	CParWordModel( CContextEngine&, const ILanguageDescription& );

	bool AcceptsFragment( const CContextVariant& ) const override;
	int GetErrorPenalty( int coreLength ) const override;

protected:
	bool SetUp() override;
	void EvaluateVariant( CContextVariants& ) override;

private:
	bool HasLeadingParenthesisPart( const CContextVariant& ) const;
	bool HasTrailingParenthesisPart( const CContextVariant& ) const;
};
