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

	bool IsLast( int place ) const { return places[place].isLast; }
	template<class TAdd>
	void Step( int place, std::u16string_view alternatives, TAdd&& add ) const
	{
		for( const int follower : places[place].followers ) {
			const VObj::CUnicodeSet& set = sets[places[follower].characters];
			if( std::ranges::any_of( alternatives, [&set]( char16_t character ) { return set.Has( character ); } ) ) {
				add( follower );
			}
		}
	}

private:
	struct CPlace {
		int characters = 0;					// index of its set; the start, place 0, has none
		bool isLast = false;
		VObj::CArray<int> followers;
	};
	VObj::CArray<CPlace> places;
	VObj::CArray<VObj::CUnicodeSet> sets;
	mutable std::atomic<int> createdStates{ 0 };
};

} // namespace RegExp
