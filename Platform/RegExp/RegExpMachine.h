// The words of a regular expression as a machine. A state is the character of the expression that was read last, so
// there are no steps without a character: from each character lead arcs to those that may follow it.
#pragma once
#include <Morphology/inc/MachineInterface.h>
#include <RegExp/Expression.h>

namespace RegExp {

class CRegExpMachine : public IMachine {
public:
	// With a set the words may consist of its characters only. When U+FFFD, the character that couldn't be read, is
	// among them, it matches whatever may stand in its place. An expression with too many characters is
	// ERR_RE_TOO_LARGE.
	CRegExpMachine( const VObj::CUnicodeString& text, const VObj::CUnicodeSet* allowed );

	VObj::CPtr<IMachineState> CreateState( const VObj::CPtr<IMachineState>& next ) const override;
	bool IsGraphFilter() const override { return true; }
	void GetCharacterSets( VObj::CUnicodeSet ( &sets )[3] ) const override;

	struct CPlace {
		int characters = 0;					// index of its set; the start has none
		bool isLast = false;				// a word may end here
		VObj::CArray<int> followers;
	};
	static constexpr int Start = 0;
	const CPlace& Place( int index ) const { return places[index]; }
	const VObj::CUnicodeSet& Characters( const CPlace& place ) const { return sets[place.characters]; }

private:
	VObj::CArray<CPlace> places;
	VObj::CArray<VObj::CUnicodeSet> sets;
	mutable std::atomic<int> createdStates{ 0 };
};

} // namespace RegExp
