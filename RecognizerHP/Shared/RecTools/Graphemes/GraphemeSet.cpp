/*
 * Stores a set of graphemes as its bit words and reads it back, checking each code on the way; an
 * empty set is just a count of 0.
 */
#include <Graphemes/GraphemeSet.h>
#include <VellObjects/Archive.h>

void WriteGraphemeSet( VObj::CArchive& archive, const GraphemeSet& set )
{
	int32_t count = GraphemeSet::WordCount;
	while( count > 0 && set.Words()[count - 1] == 0 ) {
		count--;
	}
	archive.Write( count );
	for( int i = 0; i < count; i++ ) {
		archive.Write( set.Words()[i] );
	}
}

void ReadGraphemeSet( VObj::CArchive& archive, GraphemeSet& set )
{
	set.Clear();
	const int count = archive.ReadCount( sizeof( uint32_t ) );
	for( int i = 0; i < count; i++ ) {
		uint32_t word = archive.Read<uint32_t>();
		// Words beyond the set's own size are accepted as long as they are zero.
		archive.Check( word == 0 || i < GraphemeSet::WordCount );
		// Each round takes the lowest bit and clears it: the word 5 at index 1 gives the codes 32
		// and 34. The check comes before Add, which would report an undefined code as an internal
		// error instead of a bad archive.
		for( ; word != 0; word &= word - 1 ) {
			const int code = i * 32 + std::countr_zero( word );
			archive.Check( IsDefinedGrapheme( code ) );
			set.Add( code );
		}
	}
}
