/*
 * Turns the tree of an expression into a machine with one place for each laid-out character.
 * CLayout works from the leaves upwards: each part yields a CSpan, and joining spans records which
 * places may follow which. The constructor then links the start to the first places and flattens
 * the bit sets into lists. The states made by CreateState walk these lists through Step and
 * IsLast.
 */
#include <Interfaces/inc/SpecialCharacters.h>
#include <RegExp/PlaceState.h>
#include <RegExp/RegExpMachine.h>
#include <bitset>

using namespace VObj;

namespace RegExp {

namespace {

constexpr int start = 0;
// The start takes one of them, which leaves 4095 for characters.
constexpr int maxPlaces = 4096;

using CPlaceSet = std::bitset<maxPlaces>;

// Where the words of a part of the expression begin and end.
struct CSpan {
	// The default is the empty word, to which Append can add the first part of a sequence.
	bool isEmptyAllowed = true;
	CPlaceSet first;
	CPlaceSet last;
};

// Lays the characters of an expression out as places. A part that is repeated is laid out as often as its count needs.
class CLayout {
public:
	CArray<int> characters{ 0 };				// of each place; the start is the first one
	CArray<CPlaceSet> followers{ CPlaceSet() };
	CArray<CUnicodeSet> sets{ CUnicodeSet() };

	CLayout( const CUnicodeString& text, const CUnicodeSet* allowed ) : text( text ), allowed( allowed ) {}

	CSpan LayOut( const CExpression& expression )
	{
		switch( expression.kind ) {
			case CExpression::Character:
				return LayOutCharacter( expression );
			case CExpression::Alternatives:
				return LayOutAlternatives( expression );
			case CExpression::Repetition:
				return LayOutRepetition( expression );
			case CExpression::Sequence:
				break;
		}
		CSpan result;
		for( const CExpression& part : expression.parts ) {
			Append( result, LayOut( part ) );
		}
		return result;
	}
	void Join( const CPlaceSet& from, const CPlaceSet& to )
	{
		for( size_t place = 0; place < followers.size(); place++ ) {
			if( from[place] ) {
				followers[place] |= to;
			}
		}
	}

private:
	const CUnicodeString& text;
	const CUnicodeSet* const allowed;
	// A repeated character has one set.
	CArray<std::pair<const CExpression*, int>> setsOfExpressions;

	// Sets are known by the address of their node, so the tree must stay in place during the
	// layout. The three places of "[a-z]{3}" share one set.
	int FindSet( const CExpression& expression )
	{
		for( const auto& [known, set] : setsOfExpressions ) {
			if( known == &expression ) {
				return set;
			}
		}
		CUnicodeSet set = expression.characters;
		if( allowed != nullptr ) {
			set.Intersect( *allowed );
			// An unread character can only stand for one that is allowed here. If none is left,
			// the place must not match it either.
			if( !set.IsEmpty() && allowed->Has( UnreadCharacter ) ) {
				set.Add( UnreadCharacter );
			}
		}
		sets.push_back( std::move( set ) );
		setsOfExpressions.emplace_back( &expression, static_cast<int>( sets.size() ) - 1 );
		return static_cast<int>( sets.size() ) - 1;
	}
	CSpan LayOutCharacter( const CExpression& expression )
	{
		if( characters.size() == maxPlaces ) {
			GenerateCheck( ERR_RE_TOO_LARGE, { text } );
		}
		CSpan result;
		result.isEmptyAllowed = false;
		result.first.set( characters.size() );
		result.last = result.first;
		characters.push_back( FindSet( expression ) );
		followers.emplace_back();
		return result;
	}
	CSpan LayOutAlternatives( const CExpression& expression )
	{
		CSpan result;
		// The default is true, which would make every choice optional.
		result.isEmptyAllowed = false;
		for( const CExpression& part : expression.parts ) {
			const CSpan span = LayOut( part );
			result.isEmptyAllowed |= span.isEmptyAllowed;
			result.first |= span.first;
			result.last |= span.last;
		}
		return result;
	}
	CSpan LayOutRepetition( const CExpression& expression )
	{
		const CExpression& part = expression.parts[0];
		const bool isUnlimited = expression.maxCount == CExpression::Unlimited;
		// "a{2,4}" lays out four copies, of which the last two may be left out. "a{2,}" needs two,
		// and the second leads back to itself; "a*" has one copy that is optional and repeats.
		const int copies = isUnlimited ? std::max( expression.minCount, 1 ) : expression.maxCount;
		CSpan result;
		for( int i = 0; i < copies; i++ ) {
			CSpan copy = LayOut( part );
			if( copy.first.none() ) {
				break;			// the part has no characters: once is as good as any number of times
			}
			if( isUnlimited && i == copies - 1 ) {
				Join( copy.last, copy.first );
			}
			copy.isEmptyAllowed |= i >= expression.minCount;
			Append( result, copy );
		}
		return result;
	}
	void Append( CSpan& span, const CSpan& next )
	{
		// The order matters: the join needs the old ends, and first needs the old isEmptyAllowed.
		// In "ab?c" with places 1, 2 and 3 the ends after "b?" are 1 and 2, so both lead to 3.
		Join( span.last, next.first );
		if( span.isEmptyAllowed ) {
			span.first |= next.first;
		}
		span.last = next.isEmptyAllowed ? span.last | next.last : next.last;
		span.isEmptyAllowed &= next.isEmptyAllowed;
	}
};

} // namespace

CRegExpMachine::CRegExpMachine( const CUnicodeString& text, const CUnicodeSet* allowed )
{
	CLayout layout( text, allowed );
	const CExpression expression = ParseExpression( text );
	const CSpan whole = layout.LayOut( expression );
	CPlaceSet startOnly;
	startOnly.set( start );
	layout.Join( startOnly, whole.first );
	for( size_t i = 0; i < layout.characters.size(); i++ ) {
		CPlace place;
		place.characters = layout.characters[i];
		// The start is no character of the expression; a word may end there only if it may be
		// empty.
		place.isLast = i == start ? whole.isEmptyAllowed : whole.last[i];
		for( size_t follower = 0; follower < layout.characters.size(); follower++ ) {
			if( layout.followers[i][follower] ) {
				place.followers.push_back( static_cast<int>( follower ) );
			}
		}
		places.push_back( std::move( place ) );
	}
	sets = std::move( layout.sets );
}

// The state keeps a reference to this machine, which must outlive it. The counter gives each
// initial state its own origin, so that states at the same place but with a different continuation
// don't compare as equal.
CPtr<IMachineState> CRegExpMachine::CreateState( const CPtr<IMachineState>& next ) const
{
	return MakeObject<CPlaceState<CRegExpMachine>>( *this, start, next, createdStates++ );
}

// All characters go into the first set; the other two are left empty.
void CRegExpMachine::GetCharacterSets( CUnicodeSet ( &result )[3] ) const
{
	for( CUnicodeSet& set : result ) {
		set.Clear();
	}
	for( const CUnicodeSet& set : sets ) {
		result[0].Add( set );
	}
}

} // namespace RegExp
