// A hypothesis says how an element of a structure description could lie in the character, and how well it fits. Its
// quality is a fuzzy truth value. An absence hypothesis says that the element isn't there.
//
// Hypotheses are made by the thousand during the analysis of a character. They belong to the instance of their element,
// and live as long as it does.
#pragma once
#include <Images/DestructableObject.h>
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Memory.h>

class CElementInstance;
class CExtendableBase;

// What an analysis of a certain kind of image adds to a hypothesis: the object that was found.
class CHypothesisExtension {
public:
	virtual ~CHypothesisExtension() = default;
	virtual bool IsEqual( const CHypothesisExtension& ) const = 0;
};

class CHypothesis : public CDestructableObject, public VObj::CCountedObject {
public:
	CHypothesis& operator=( const CHypothesis& ) = delete;

	Logic IsDefined() const { return !isAbsent; }				// not an absence hypothesis
	CQuality Quality() const { return quality; }
	void MultiplyQuality( CQuality factor ) { quality = quality & factor; }

	// A hypothesis without an instance stands for a structure that was never looked for; asking for it is an internal
	// error.
	bool HasInstance() const { return instance != nullptr; }
	CElementInstance& Instance() const
	{
		VObj::Verify( instance != nullptr );
		return *instance;
	}

	// Tells that a compound or an or-hypothesis doesn't refer to this one any more.
	virtual void Unreference() {}
	// Takes the quality that the element's own program gives into account, once.
	virtual void FinalizeQuality();
	virtual CHypothesisExtension* GetExtension() { return nullptr; }
	// What the programs around a compound hypothesis see as its variables; null for every other one.
	virtual CExtendableBase* GetVariables() { return nullptr; }
	// Whether the instance keeps only one of several equal hypotheses. Equal ones have equal keys.
	virtual bool NeedsDeduplication() const { return false; }
	virtual bool IsEqual( CHypothesis& );
	virtual uint32_t GetKey() const { return 0; }
	// Offers the hypothesis to the import elements of the analysis if its element is marked for that.
	virtual void Export();

protected:
	// An absence hypothesis of nothing.
	CHypothesis() = default;
	// Counts as one of the instance's hypotheses from now on, kept or not; so does a copy.
	CHypothesis( CElementInstance&, bool isAbsent, CQuality = BEST_QUALITY );
	CHypothesis( const CHypothesis& );

	void SetAbsent( bool newIsAbsent ) { isAbsent = newIsAbsent; }
	bool IsQualityFinalized() const { return isQualityFinalized; }

private:
	CElementInstance* const instance = nullptr;
	CQuality quality = BEST_QUALITY;
	bool isAbsent = true;
	bool isQualityFinalized = false;
};
