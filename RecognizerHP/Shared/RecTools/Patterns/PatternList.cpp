#include <Patterns/PatternList.h>
#include <algorithm>

using VObj::Verify;

namespace {

bool Contains( const CPatternList::CPatternIds& ids, CPatternId id )
{
	return std::find( ids.begin(), ids.end(), id ) != ids.end();
}

bool ContainsGrapheme( const CPatternList::CPatternIds& ids, int code )
{
	return std::any_of( ids.begin(), ids.end(), [code]( CPatternId id ) { return id.Code == code; } );
}

void AddOnce( CPatternList::CPatternIds& ids, CPatternId id )
{
	if( !Contains( ids, id ) ) {
		ids.push_back( id );
	}
}

template<class TPredicate>
void RemoveIf( CPatternList::CPatternIds& ids, TPredicate predicate )
{
	ids.erase( std::remove_if( ids.begin(), ids.end(), predicate ), ids.end() );
}

bool HaveSameMembers( const CPatternList::CPatternIds& a, const CPatternList::CPatternIds& b )
{
	return a.size() == b.size()
		&& std::all_of( a.begin(), a.end(), [&b]( CPatternId id ) { return Contains( b, id ); } );
}

} // namespace

bool CPatternList::Has( CPatternId id ) const
{
	Verify( id.Variant != CPatternId::WholeGrapheme );
	return Graphemes.Has( id.Code ) ? !Contains( Excluded, id ) : Contains( Included, id );
}

CPatternList::TPart CPatternList::HasGrapheme( int code ) const
{
	if( Graphemes.Has( code ) ) {
		return ContainsGrapheme( Excluded, code ) ? Some : All;
	}
	return ContainsGrapheme( Included, code ) ? Some : None;
}

bool CPatternList::Keeps( CPatternId id ) const
{
	return id.Variant == CPatternId::WholeGrapheme ? HasGrapheme( id.Code ) != None : Has( id );
}

GraphemeSet CPatternList::GetGraphemes() const
{
	GraphemeSet result = Graphemes;
	for( const CPatternId id : Included ) {
		result.Add( id.Code );
	}
	return result;
}

CPatternList& CPatternList::operator&=( const CPatternList& other )
{
	RemoveIf( Included, [&other]( CPatternId id ) {
		return !other.Graphemes.Has( id.Code ) && !Contains( other.Included, id );
	} );
	for( const CPatternId id : other.Included ) {
		if( Graphemes.Has( id.Code ) ) {
			AddOnce( Included, id );
		}
	}
	Graphemes &= other.Graphemes;
	RemoveIf( Excluded, [this]( CPatternId id ) { return !Graphemes.Has( id.Code ); } );
	for( const CPatternId id : other.Excluded ) {
		if( Graphemes.Has( id.Code ) ) {
			AddOnce( Excluded, id );
		}
	}
	Check();
	return *this;
}

bool operator==( const CPatternList& a, const CPatternList& b )
{
	a.Check();
	b.Check();
	return a.Graphemes == b.Graphemes && HaveSameMembers( a.Included, b.Included )
		&& HaveSameMembers( a.Excluded, b.Excluded );
}

// The intersection alone would not do: it keeps a pattern that the other list includes and this one excludes.
bool CPatternList::Covers( const CPatternList& other ) const
{
	return ( *this & other ) == other
		&& std::all_of( other.Included.begin(), other.Included.end(), [this]( CPatternId id ) { return Has( id ); } );
}

void CPatternList::Check() const
{
	for( const CPatternId id : Included ) {
		Verify( !Graphemes.Has( id.Code ) && id.Variant != CPatternId::WholeGrapheme );
	}
	for( const CPatternId id : Excluded ) {
		Verify( Graphemes.Has( id.Code ) && id.Variant != CPatternId::WholeGrapheme );
	}
}
