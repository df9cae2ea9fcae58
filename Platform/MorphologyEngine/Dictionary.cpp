#include <MorphologyEngine/Dictionary.h>
#include <RegExp/PlaceState.h>

using namespace VObj;

namespace Morphology {

namespace {

class CDictionaryMachine : public IMachine {
public:
	explicit CDictionaryMachine( std::shared_ptr<const CWordList> words ) : words( std::move( words ) ) {}

	CPtr<IMachineState> CreateState( const CPtr<IMachineState>& next ) const override
	{
		return MakeObject<RegExp::CPlaceState<CDictionaryMachine>>( *this, CWordList::Root, next, createdStates++ );
	}
	bool IsGraphFilter() const override { return false; }
	void GetCharacterSets( CUnicodeSet ( &sets )[3] ) const override
	{
		for( CUnicodeSet& set : sets ) {
			set.Clear();
		}
		sets[0] = words->Letters();
	}

	bool IsLast( int place ) const { return words->Kinds( place ) != 0; }
	template<class TAdd>
	void Step( int place, std::u16string_view alternatives, TAdd&& add ) const
	{
		for( const char16_t letter : alternatives ) {
			const int reached = words->Step( place, letter );
			if( reached != CWordList::Nowhere ) {
				add( reached );
			}
		}
		if( place != CWordList::Root && alternatives.find_first_of( LineBreakCharacters ) != alternatives.npos ) {
			add( place );
		}
	}

private:
	const std::shared_ptr<const CWordList> words;
	mutable std::atomic<int> createdStates{ 0 };
};

} // namespace

CPtr<IMachine> CDictionary::CreateMachine( int, int )
{
	return MakeObject<CDictionaryMachine>( words );
}

} // namespace Morphology
