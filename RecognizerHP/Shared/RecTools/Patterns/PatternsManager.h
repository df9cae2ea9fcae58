// Where pattern sets come from. The manager loads them when they are first asked for, shares them, and hands them out
// as handles; a set stays loaded as long as anybody holds its handle.
#pragma once
#include <Patterns/Patterns.h>
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>
#include <cstdint>

class CPatternsHandle : public virtual VObj::IObject {
public:
	virtual CPatterns& GetPatterns() const = 0;

	// As the class of their kind; any other class is an internal error.
	template<class T>
	T& GetPatternsAs() const
	{
		T* const patterns = dynamic_cast<T*>( &GetPatterns() );
		VObj::Verify( patterns != nullptr );
		return *patterns;
	}
};

// What the structural patterns are called, by their keys.
struct CStructMessage {
	uint16_t Key;
	const VObj::CMessage* Message;		// lives as long as the process
};
using CStructMessages = VObj::CArray<CStructMessage>;

class CPatternsManager {
public:
	// The manager of the process. Asking for it while there is none is an internal error.
	static CPatternsManager& Current();

	virtual ~CPatternsManager();
	CPatternsManager( const CPatternsManager& ) = delete;
	CPatternsManager& operator=( const CPatternsManager& ) = delete;

	// The patterns of a kind and a set that pass the filter; no filter stands for all.
	virtual VObj::CPtr<CPatternsHandle> Load( const VObj::CString& kindName, const VObj::CString& setName,
		const CPatternList* filter ) = 0;
	// Of the structural set that the current request uses.
	virtual const CStructMessages& GetStructuralPatterns() = 0;

protected:
	CPatternsManager();			// becomes the current one, until it is destroyed

private:
	static CPatternsManager* current;
	CPatternsManager* const previous;
};
