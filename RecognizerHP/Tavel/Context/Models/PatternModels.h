// Words that no dictionary has: numbers, strings of punctuation, identifiers.
#pragma once
#include <Context/Models/Model.h>
#include <Context/PunctSequenceSet.h>

class CNumberModel : public CModel {
public:
	explicit CNumberModel( CContextEngine& );

	int GetErrorPenalty( int coreLength ) const override;
	bool IsPatternModel() const override { return true; }

protected:
	bool SetUp() override;
	void EvaluateVariant( CContextVariants& ) override;

private:
	CPunctSequenceSet ownLeadingSequences;
	CPunctSequenceSet ownTrailingSequences;
};

// Words of punctuation alone.
class CPunctStringModel : public CModel {
public:
	explicit CPunctStringModel( CContextEngine& );

	int GetErrorPenalty( int coreLength ) const override;
	int GetLanguageWeight( int coreLength, int level ) const override;

protected:
	bool SetUp() override;
	void EvaluateVariant( CContextVariants& ) override;

private:
	CPunctSequenceSet ownSequences;

	bool CheckPunctString( CContextVariant& ) const;
	bool ApplyNumberSign( CContextVariant& ) const;
};

// Letters with something else among them.
class CUnmodelWord : public CModel {
public:
	CUnmodelWord( CContextEngine&, const ILanguageDescription& );

	int GetErrorPenalty( int coreLength ) const override;

protected:
	bool SetUp() override;
	void EvaluateVariant( CContextVariants& ) override;

private:
	VObj::CUnicodeSet letterChars;
};

// Takes everything as it is.
class CEmergencyModel : public CModel {
public:
	CEmergencyModel( CContextEngine&, int gridMapIndex );

	int TakeVariant( CContextVariant* ) override;
	void FinishFragment( CContextVariants& ) override;
	int GetErrorPenalty( int ) const override { return 0; }

protected:
	bool SetUp() override;
};
