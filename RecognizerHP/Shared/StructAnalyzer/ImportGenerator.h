// An import element is matched by what another pattern has found: the hypothesis of the imported element class that was
// exported to the analysis. It has this one hypothesis, or none.
#pragma once
#include <StructAnalyzer/HypothesisGenerator.h>
#include <StructAnalyzer/InterpreterElementClass.h>
#include <StructAnalyzer/InterpreterHypothesis.h>

// Its field 0 is the imported hypothesis.
class CImportHypothesis final : public CHypothesis, public CReadOnlyFields {
public:
	CImportHypothesis( CElementInstance&, CHypothesis& imported );
	// An absence hypothesis.
	CImportHypothesis( CElementInstance&, std::unique_ptr<CHypothesisExtension> );

	// An absence hypothesis has none: an internal error.
	CHypothesis& Imported() const
	{
		VObj::Verify( imported != nullptr );
		return *imported;
	}

	CHypothesisExtension* GetExtension() override;
	bool NeedsDeduplication() const override { return true; }
	bool IsEqual( CHypothesis& ) override;

	void GetField( int field, CTypifiedObjectBase& out ) override;
	void SetField( int field, const CTypifiedObjectBase& ) override;		// always an error of the program

private:
	CHypothesis* const imported;				// belongs to its own instance
	const std::unique_ptr<CHypothesisExtension> extension;
};

class CImportGenerator final : public CHypothesisGenerator {
public:
	explicit CImportGenerator( CElementInstance& instance ) : CHypothesisGenerator( instance ) {}

	bool UsesSharedEmptyHypothesis() const override { return true; }
	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override;

private:
	CImportHypothesis* hypothesis = nullptr;

	CQuality GetQualityBound() override { return hypothesis == nullptr ? WORST_QUALITY : hypothesis->Quality(); }
	CQuality GetNextQuality() override { return BEST_QUALITY; }
	CHypothesis* GenerateNext() override;
	void Start() override;
};

class CImportElementClass final : public CElementClass, public CInterpreterElementClass {
public:
	static constexpr const char16_t* SerializableName = u"CImportElementClass";

	explicit CImportElementClass( VObj::CPtr<CElementClass> imported = nullptr ) : imported( std::move( imported ) ) {}

	// Naming none is an internal error.
	const CElementClass& Imported() const { return *imported; }

	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& ) const override;
	const CInterpreterElementClass& AsInterpreterElementClass() const override { return *this; }
	void Serialize( VObj::CArchive& ) override;
	const CSerializableClassInfo& GetClassInfo() const override;

	CTypeDescription& GeneratorType() const override { return PredefinedTypeTable[PTD_P_CImportGenerator]; }
	CTypeDescription& HypothesisType() const override { return PredefinedTypeTable[PTD_P_CImportHypothesis]; }
	CTypeDescription& HypothesesCollectionType() const override
		{ return PredefinedTypeTable[PTD_P_CHypothesesCollection]; }
	void BoxHypothesis( CHypothesis&, CTypifiedObjectBase& out ) const override;
	void BoxHypothesesCollection( CHypothesesCollection&, CTypifiedObjectBase& ) const override
		{ VObj::GenerateInternalError(); }
	void BoxGenerator( CHypothesisGenerator&, CTypifiedObjectBase& out ) const override;

private:
	VObj::CPtr<CElementClass> imported;
};
