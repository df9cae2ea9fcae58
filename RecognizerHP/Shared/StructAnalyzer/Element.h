// Structure descriptions. A description is a tree of elements: each names a part of a character, and its element class
// says what kind of part that is and how it is searched for. Descriptions are read from files and don't change
// afterwards.
//
// For an analysis the tree is made anew of element instances, which own the hypotheses of their elements.
#pragma once
#include <Interpreter/CompiledCode.h>
#include <StructAnalyzer/HypothesisGenerator.h>
#include <StructAnalyzer/RelationsCalculator.h>
#include <UnSup/PolymorphicSerialization.h>
#include <memory>
#include <vector>

class CAnalyzerContext;
class CCompoundHypothesis;
class CElementClass;
class CInterpreterElementClass;
class CListElementClass;

class CElement : public CPolymorphicSerializableObject, public CCodeReferenceObject {
public:
	static constexpr const char16_t* SerializableName = u"CElement";

	CElement() = default;
	CElement( VObj::CUnicodeString referenceName, VObj::CPtr<CElementClass>,
		VObj::CPtr<CRelationsCalculator> = nullptr );
	~CElement() override;

	// An element without a class is an internal error.
	CElementClass& ElementClass() const { return *elementClass; }
	// So is one without a calculator.
	CRelationsCalculator& RelationsCalculator() const { return *relationsCalculator; }
	bool HasRelationsCalculator() const { return static_cast<bool>( relationsCalculator ); }

	// What the quality of a hypothesis can reach: by itself, and as a part of a compound hypothesis.
	CQuality MaxQuality() const { return maxQuality; }
	CQuality RelationBound() const { return relationBound; }
	// Follows from those of the sub-elements.
	virtual void CalculateQualityBounds();

	int MaxHypothesesCount() const { return maxHypothesesCount; }
	void SetMaxHypothesesCount( int count ) { maxHypothesesCount = count; }
	bool NeedsToExportHypothesis() const { return needsToExport; }
	void SetNeedToExportHypothesis() { needsToExport = true; }

	// With instances of all sub-elements. Without limits they may have any number of hypotheses.
	virtual std::unique_ptr<CElementInstance> CreateInstance( CAnalyzerContext&, bool withoutLimits );
	// Ready for the search.
	virtual std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& );
	// Whether the names of sub-elements are a part of the full name of an instance.
	virtual bool HasNamedSubInstances() const { return true; }

	void Serialize( VObj::CArchive& ) override;
	const CSerializableClassInfo& GetClassInfo() const override;

protected:
	void SetQualityBounds( CQuality newMaxQuality, CQuality newRelationBound );

private:
	VObj::CPtr<CRelationsCalculator> relationsCalculator;
	VObj::CPtr<CElementClass> elementClass;
	CQuality maxQuality;				// both bounds: -1 until they are calculated
	CQuality relationBound;
	int maxHypothesesCount = INT_MAX;
	bool needsToExport = false;
};

// What a developer sees of an element class.
struct CElementClassDebugInfo {
	VObj::CUnicodeString Name;
};

class CElementClass : public CPolymorphicSerializableObject {
public:
	// Null unless the class has a name of its own.
	const CElementClassDebugInfo* DebugInfo() const { return debugInfo.get(); }

	// Adds the instances of the sub-elements.
	virtual void InitInstance( CElementInstance&, bool /* withoutLimits */ ) const {}
	// Appends all elements below, each before its own sub-elements.
	virtual void CollectElements( VObj::CArray<CElement*>& ) const {}
	// Not set up yet.
	virtual std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& ) const = 0;
	// An internal error for a class that programs can't see.
	virtual const CInterpreterElementClass& AsInterpreterElementClass() const { VObj::GenerateInternalError(); }
	virtual const CListElementClass* AsListElementClass() const { return nullptr; }

	void Serialize( VObj::CArchive& ) override {}

protected:
	explicit CElementClass( std::unique_ptr<CElementClassDebugInfo> debugInfo = nullptr ) :
		debugInfo( std::move( debugInfo ) ) {}

private:
	const std::unique_ptr<CElementClassDebugInfo> debugInfo;
};

// The class of an element that consists of sub-elements, or is one of several alternatives.
class CListElementClass : public CElementClass {
public:
	enum TKind : uint32_t { AndList, OrList, AndListWithoutLimits };

	TKind Kind() const { return kind; }
	int SubElementsCount() const { return static_cast<int>( elements.size() ); }
	CElement& SubElement( int index ) const { return *elements.at( index ); }
	int FindSubElement( const CElement& ) const;			// or -1

	// Where the next sub-hypothesis of the compound hypothesis comes from; null when it is complete. Alternatives don't
	// follow each other: an internal error.
	CElementInstance* GetNextSubElementInstance( const CCompoundHypothesis& ) const;

	void InitInstance( CElementInstance&, bool withoutLimits ) const override;
	void CollectElements( VObj::CArray<CElement*>& ) const override;
	const CListElementClass* AsListElementClass() const override { return this; }
	void Serialize( VObj::CArchive& ) override;

protected:
	explicit CListElementClass( TKind kind ) : kind( kind ) {}

	// False when the tree is too big.
	bool AppendSubElement( VObj::CPtr<CElement> );

private:
	// Elements can be shared, so a small file could describe a tree that fills the memory. Real ones have some dozens.
	static constexpr int maxInstances = 1000;

	VObj::CArray<VObj::CPtr<CElement>> elements;
	TKind kind;
	int instancesCount = 0;				// that an instance of the class has below it
};

// An element in one analysis. Owns the instances of the sub-elements and the hypotheses that were found so far.
class CElementInstance : public CDestructableObject, public VObj::CCountedObject {
public:
	CElementInstance( CElement& element, CAnalyzerContext& context ) : element( element ), context( context ) {}
	~CElementInstance() override;
	CElementInstance( const CElementInstance& ) = delete;
	CElementInstance& operator=( const CElementInstance& ) = delete;

	CElement& Element() const { return element; }
	CElementClass& ElementClass() const { return element.ElementClass(); }
	CAnalyzerContext& Context() const { return context; }
	// The names from the outermost element to this one, with dots between them.
	VObj::CUnicodeString GetFullName() const;

	// Null where there is none.
	CElementInstance* Parent() const { return parent; }
	CElementInstance* Next() const { return next; }
	CElementInstance* FirstChild() const { return children.empty() ? nullptr : children.front().get(); }
	void AddChild( std::unique_ptr<CElementInstance> );

	std::unique_ptr<CHypothesisGenerator> CreateGenerator() { return element.CreateGenerator( *this ); }

	// Keeps the hypothesis. When it needs deduplication and an equal one is there already, that one is the answer, and
	// the new one ends.
	template<class T>
	T& AddHypothesis( std::unique_ptr<T> hypothesis ) { return static_cast<T&>( Keep( std::move( hypothesis ) ) ); }
	// The absence hypothesis that all share.
	CHypothesis& GetEmptyHypothesis();

	// Counts every hypothesis that was made for the instance, kept or not.
	int HypothesesCounter() const { return hypothesesCounter; }
	void SetHypothesesLimit( int limit ) { hypothesesLimit = limit; }
	bool IsHypothesesLimitReached() const { return hypothesesCounter >= hypothesesLimit; }

private:
	friend class CHypothesis;
	template<class T>
	using TCountedArray = std::vector<T, VObj::CCountingAllocator<T>>;
	struct CKeptHypothesis {
		uint32_t Key;
		std::unique_ptr<CHypothesis> Hypothesis;
	};

	CElement& element;
	CAnalyzerContext& context;
	CElementInstance* parent = nullptr;
	CElementInstance* next = nullptr;
	// Hypotheses refer to those of the children, so they end first: the order of these members matters.
	TCountedArray<std::unique_ptr<CElementInstance>> children;
	TCountedArray<CKeptHypothesis> hypotheses;		// ascending by key
	CHypothesis* emptyHypothesis = nullptr;
	int hypothesesCounter = 0;
	int hypothesesLimit = INT_MAX;

	CHypothesis& Keep( std::unique_ptr<CHypothesis> );
};
