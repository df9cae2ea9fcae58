#include <Tavel/Page/Textures/TextureObjects.h>
#include <numeric>

namespace {

bool areConnected( const CRLERun& a, const CRLERun& b, CTextureObjects::TConnectivity connectivity )
{
	switch( connectivity ) {
		case CTextureObjects::ByCorners:
			return a.end >= b.start && a.start <= b.end;
		case CTextureObjects::ByLongRuns:
			if( a.Length() < 2 || b.Length() < 2 ) {
				return false;
			}
			[[fallthrough]];
		case CTextureObjects::BySides:
			return a.end > b.start && a.start < b.end;
	}
	return false;
}

// Numbers that turn out to stand for the same thing.
class CEquivalences {
public:
	int Add()
	{
		parents.push_back( static_cast<int>( parents.size() ) );
		return parents.back();
	}
	int Find( int number )
	{
		while( parents[number] != number ) {
			parents[number] = parents[parents[number]];
			number = parents[number];
		}
		return number;
	}
	void Unite( int a, int b ) { parents[Find( b )] = Find( a ); }

private:
	VObj::CArray<int> parents;
};

} // namespace

CTextureObjects::CTextureObjects( const CRLEImage& image, const VObj::CRect& rect, TConnectivity connectivity )
{
	CEquivalences equivalences;
	VObj::CArray<CRLERun> runs;						// of the part, as they are labelled
	VObj::CArray<int> rowStarts;
	VObj::CArray<CRLERun> row( image->Width() / 2 + 2 );
	const CRLERun* source = RLENextRow( image->Rows(), rect.top );
	size_t previous = 0;							// the first run of the row above that can still touch
	for( int y = rect.top; y < rect.bottom; y++, source = RLENextRow( source ) ) {
		const size_t rowStart = runs.size();
		rowStarts.push_back( static_cast<int>( rowStart ) );
		RLECropRows( source, rect.left, rect.right, row.data(), 0, 1 );
		for( const CRLERun* run = row.data(); !run->IsRowEnd(); run++ ) {
			while( previous < rowStart && runs[previous].end < run->start ) {
				previous++;
			}
			int label = -1;
			for( size_t i = previous; i < rowStart && runs[i].start <= run->end; i++ ) {
				if( !areConnected( runs[i], *run, connectivity ) ) {
					continue;
				}
				if( label < 0 ) {
					label = labels[i];
				} else {
					equivalences.Unite( label, labels[i] );
				}
			}
			runs.push_back( *run );
			labels.push_back( label < 0 ? equivalences.Add() : label );
		}
		previous = rowStart;
	}
	rowStarts.push_back( static_cast<int>( runs.size() ) );

	VObj::CArray<int> places;						// of the object that a label stands for
	for( size_t i = 0, y = 0; i < runs.size(); i++ ) {
		while( rowStarts[y + 1] <= static_cast<int>( i ) ) {
			y++;
		}
		const size_t root = equivalences.Find( labels[i] );
		places.resize( std::max( places.size(), root + 1 ), -1 );
		const int top = rect.top + static_cast<int>( y );
		if( places[root] < 0 ) {
			places[root] = static_cast<int>( objects.size() );
			objects.push_back( { { runs[i].start, top, runs[i].end, top + 1 } } );
		}
		labels[i] = places[root];
		CTextureObject& object = objects[labels[i]];
		object.left = std::min<int>( object.left, runs[i].start );
		object.right = std::max<int>( object.right, runs[i].end );
		object.bottom = top + 1;
		object.PixelCount += runs[i].Length();
	}
}
