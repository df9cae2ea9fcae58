// The elements of the structure language. A character is described as a tree: groups of elements that follow each
// other, alternatives, and at the leaves the segments, arcs and points that are found on the skeleton.
#pragma once
#include <Calligraph/CalligraphHypothesis.h>
#include <Calligraph/FinderParams.h>
#include <StructAnalyzer/InterpreterElementClass.h>

class CCalligraphElement : public CElement {
public:
	static constexpr const char16_t* SerializableName = u"CCalligraphElement";

	// The values that a relation between sub-elements had in training: all of them lie between the outer points, most
	// of them between the inner ones.
	struct CTrainedRange {
		static constexpr int32_t NotTrained = INT32_MIN;		// as both outer points

		int32_t Points[4] = {};
		double Fuzziness[2] = { -1.0, -1.0 };					// as it is stored; programs bring their own

		bool IsTrained() const { return Points[0] != NotTrained || Points[3] != NotTrained; }
	};

	using CElement::CElement;

	// What a complete character leaves of the skeleton lowers its quality.
	bool IsBlackRemainingPenaltyEnabled() const { return isBlackRemainingPenaltyEnabled; }
	void SetEnableBlackRemainigPenalty( bool isEnabled ) { isBlackRemainingPenaltyEnabled = isEnabled; }

	const VObj::CArray<CTrainedRange>& TrainedRanges() const { return trainedRanges; }
	void SetTrainedRanges( VObj::CArray<CTrainedRange> ranges ) { trainedRanges = std::move( ranges ); }
	// Whether programs may ask for trained relations, and only for those that were trained. Files don't tell: they may,
	// for all.
	bool AreRelationsAllowed() const { return areRelationsAllowed; }
	void SetRelationsAllowed( bool areAllowed ) { areRelationsAllowed = areAllowed; }
	bool MustRelationsBeTrained() const { return mustRelationsBeTrained; }
	void SetMustRelationsBeTrained( bool mustBeTrained ) { mustRelationsBeTrained = mustBeTrained; }

	void CalculateQualityBounds() override;
	std::unique_ptr<CElementInstance> CreateInstance( CAnalyzerContext&, bool withoutLimits ) override;
	void Serialize( VObj::CArchive& ) override;
	const CSerializableClassInfo& GetClassInfo() const override;

private:
	VObj::CArray<CTrainedRange> trainedRanges;			// by the number of the relation
	bool isBlackRemainingPenaltyEnabled = false;
	bool areRelationsAllowed = true;
	bool mustRelationsBeTrained = false;
};

// Can keep what finders have found, by their parameters. The generators don't ask for it: all their searches are made
// afresh.
class CCalligraphElementInstance : public CElementInstance {
public:
	struct CCacheEntry {
		std::unique_ptr<CFinderParams> Key;
		VObj::CArray<CCalligraphHypothesis*> Hypotheses;
	};

	CCalligraphElementInstance( CElement&, CAnalyzerContext& );

	// Null when nothing was found with these parameters.
	const CCacheEntry* FindCacheEntry( const CFinderParams& ) const;
	void AddCacheEntry( std::unique_ptr<CCacheEntry> );
	// Of the strokes among the kept hypotheses.
	const CVectorPointsLock& StartPoints() const { return startPoints; }
	const CVectorPointsLock& EndPoints() const { return endPoints; }

private:
	VObj::CPointerArray<CCacheEntry> cache;				// ascending by key
	CVectorPointsLock startPoints;
	CVectorPointsLock endPoints;
};

// ---- Classes of elements with sub-elements --------------------------------------------------------------------------

class CCalligraphCompoundElementClass final : public CInterpreterAndElementClass {
public:
	static constexpr const char16_t* SerializableName = u"CCalligraphCompoundElementClass";

	CCalligraphCompoundElementClass() : CInterpreterAndElementClass( PTD_P_CCalligraphCompoundHypothesis ) {}

	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& ) const override;
	const CSerializableClassInfo& GetClassInfo() const override;
	CTypeDescription& GeneratorType() const override { return PredefinedTypeTable[PTD_P_CCalligraphCompoundGenerator]; }
	void BoxHypothesis( CHypothesis&, CTypifiedObjectBase& out ) const override;
	void BoxGenerator( CHypothesisGenerator&, CTypifiedObjectBase& out ) const override;
};

class CCalligraphOrElementClass final : public CInterpreterOrElementClass {
public:
	static constexpr const char16_t* SerializableName = u"CCalligraphOrElementClass";

	CCalligraphOrElementClass() : CInterpreterOrElementClass( PTD_P_CCalligraphOrHypothesis ) {}

	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& ) const override;
	const CSerializableClassInfo& GetClassInfo() const override;
	CTypeDescription& GeneratorType() const override { return PredefinedTypeTable[PTD_P_CCalligraphOrGenerator]; }
	void BoxHypothesis( CHypothesis&, CTypifiedObjectBase& out ) const override;
	void BoxGenerator( CHypothesisGenerator&, CTypifiedObjectBase& out ) const override;
};

// ---- Segments, arcs and points --------------------------------------------------------------------------------------

// Of each there is one object, which all elements share. Archives know it by its name only. The parameters are the
// types of the generator, of the hypotheses and of collections of them.
template<int G, int H, int C>
class CPredefinedElementClass final : public CElementClass, public CInterpreterElementClass {
public:
	static const VObj::CPtr<CPredefinedElementClass>& Instance();

	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& ) const override;
	const CSerializableClassInfo& GetClassInfo() const override;
	const CInterpreterElementClass& AsInterpreterElementClass() const override { return *this; }

	CTypeDescription& GeneratorType() const override { return PredefinedTypeTable[G]; }
	CTypeDescription& HypothesisType() const override { return PredefinedTypeTable[H]; }
	CTypeDescription& HypothesesCollectionType() const override { return PredefinedTypeTable[C]; }
	void BoxHypothesis( CHypothesis&, CTypifiedObjectBase& out ) const override;
	void BoxHypothesesCollection( CHypothesesCollection&, CTypifiedObjectBase& out ) const override;
	void BoxGenerator( CHypothesisGenerator&, CTypifiedObjectBase& out ) const override;

private:
	CPredefinedElementClass();
};

using CSegmentElementClass =
	CPredefinedElementClass<PTD_P_CSegmentGenerator, PTD_P_CSegmentHypothesis, PTD_P_CHypothesesCollection>;
using CArcElementClass =
	CPredefinedElementClass<PTD_P_CArcGenerator, PTD_P_CArcHypothesis, PTD_P_CHypothesesCollection>;
using CPointElementClass =
	CPredefinedElementClass<PTD_P_CPointGenerator, PTD_P_CPointHypothesis, PTD_P_CHypothesesCollection>;
