/*
 * Finds connected objects by runs instead of pixels, in two passes. The first walks down the rows
 * and gives each run the label of a run above that it hangs on, or a new one; labels that meet in
 * one run are noted as equivalent. The second replaces each label by the place of its object and
 * gathers the object's bounds and pixels. So the labels are provisional until the constructor is
 * done.
 */
#include <Tavel/Page/Textures/TextureObjects.h>
#include <algorithm>

namespace {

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
			// Halves the path on the way, which keeps later searches short.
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

CConnectedObjectsFinder::CConnectedObjectsFinder( const CRLEImage& image, const VObj::CRect& rect,
	const CConnectedChecker& checker )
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
			// Ends are exclusive, so a run that ends where this one starts still touches it by a
			// corner. A run above is passed only when it ends before the current one, as several
			// runs may hang on a wide one.
			while( previous < rowStart && runs[previous].end < run->start ) {
				previous++;
			}
			int label = -1;
			for( size_t i = previous; i < rowStart && runs[i].start <= run->end; i++ ) {
				if( !checker.AreConnected( runs[i], *run ) ) {
					continue;
				}
				if( label < 0 ) {
					label = labels[i];
				} else {
					// The arms of a U have labels of their own, say 0 and 1, until the run at the
					// bottom takes 0 and unites 1 with it.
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
		// Steps over empty rows too, whose starts equal those of the next row.
		while( rowStarts[y + 1] <= static_cast<int>( i ) ) {
			y++;
		}
		const size_t root = equivalences.Find( labels[i] );
		places.resize( std::max( places.size(), root + 1 ), -1 );
		const int top = rect.top + static_cast<int>( y );
		if( places[root] < 0 ) {
			places[root] = static_cast<int>( objects.size() );
			// Runs come from top to bottom, so the first one settles the top of its object for
			// good.
			objects.push_back( { { runs[i].start, top, runs[i].end, top + 1 } } );
		}
		labels[i] = places[root];
		CSimpleConnArea& object = objects[labels[i]];
		object.left = std::min<int>( object.left, runs[i].start );
		object.right = std::max<int>( object.right, runs[i].end );
		object.bottom = top + 1;
		object.PixelCount += runs[i].Length();
	}
}

CConnectedObjectsFinder Find8ConnectedObjects( const CRLEImage& image, const VObj::CRect& rect )
{
	return { image, rect, CConnected8Checker() };
}

CConnectedObjectsFinder Find4ConnectedObjects( const CRLEImage& image, const VObj::CRect& rect )
{
	return { image, rect, CConnected4Checker() };
}

CImageObjectPropertiesCalculator::CImageObjectPropertiesCalculator( const CConnectedObjectsFinder& found,
		const CSmallObjectDeterminant& small ) :
	Count( found.Count() ), PixelCounts( 0, 4 * small.MaxPixelCount ), Extents( 0, 4 * small.MaxExtent )
{
	for( const CSimpleConnArea& object : found.Objects() ) {
		// With a small extent of 5 the bins go up to 20, and an object with an extent of 33 counts
		// in bin 20.
		PixelCounts[std::min( object.PixelCount, PixelCounts.Max() )]++;
		Extents[std::min( object.Extent(), Extents.Max() )]++;
		SmallPixels += small.IsSmall( object ) ? object.PixelCount : 0;
	}
}
