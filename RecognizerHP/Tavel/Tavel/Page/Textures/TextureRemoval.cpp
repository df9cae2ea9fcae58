#include <ImageStructs/RLERowWriter.h>
#include <Tavel/Page/Textures/TextureRemoval.h>
#include <ImageStructs/Histogram.h>
#include <Tavel/Page/Textures/TextureMorphology.h>
#include <Tavel/Page/Textures/TextureRegions.h>

using VObj::CRect;
using VObj::Verify;

namespace {

// An image taken apart.
struct CSplitImage {
	CRLEImage Clean;
	CRLEImage Texture;
};

// An object is texture when it lies in an area and is as small as the area's objects. All of its runs go the same way.
CSplitImage SplitTextureObjects( const CRLEImage& image, const CTextureAreas& areas, const CConnectedChecker& checker )
{
	const CConnectedObjectsFinder objects( image, { 0, 0, image->Width(), image->Height() }, checker );
	const auto isTexture = [&areas]( const CSimpleConnArea& object ) {
		return std::any_of( areas.begin(), areas.end(), [&]( const CTextureArea& area ) {
			return area.Objects.IsSmall( object ) && area.Rect.Contains( object );
		} );
	};
	VObj::CArray<bool> verdicts;
	for( const CSimpleConnArea& object : objects.Objects() ) {
		verdicts.push_back( isTexture( object ) );
	}

	CRLERowWriter clean( image->Width() );
	CRLERowWriter texture( image->Width() );
	const CRLERun* run = image->Rows();
	int runIndex = 0;
	for( int y = 0; y < image->Height(); y++, run++ ) {
		clean.Append( [&]( CRLERun* cleanOutput ) {
			texture.Append( [&]( CRLERun* textureOutput ) {
				for( ; !run->IsRowEnd(); run++, runIndex++ ) {
					const bool verdict = verdicts[objects.ObjectOfRun( runIndex )];
					*( verdict ? textureOutput : cleanOutput )++ = *run;
				}
				*textureOutput++ = *run;
				return textureOutput;
			} );
			*cleanOutput++ = *run;
			return cleanOutput;
		} );
	}
	return { clean.GetImage(), texture.GetImage() };
}

// An opening dissolves fine patterns; what survives of them is found by its size.
CSplitImage FilterTextureImage( const CRLEImage& image, const CTextureAreas& areas, int openingSize )
{
	CRect all;
	for( const CTextureArea& area : areas ) {
		all = all.Union( area.Rect );
	}
	const CRLEImage eroded = ErodeImage( RestrictImageToRect( image, all ), openingSize );
	CSplitImage result =
		SplitTextureObjects( RemoveVerticallyIsolatedPixels( eroded ), areas, CConnectedSinglePixelChecker() );
	result.Clean = DilateImage( result.Clean, openingSize );
	return result;
}

// The typical length of a run in the area's rows, looking for the longest one that is nearly as frequent as any shorter one.
bool HasThinStrokes( const CRLEImage& image, const CTextureArea& area, int minWidth )
{
	constexpr int maxLength = 64;
	CHistogram lengths( 0, maxLength );
	const CRLERun* run = RLENextRow( image->Rows(), area.Rect.top );
	int64_t count = 0;
	int64_t sum = 0;
	for( int y = area.Rect.top; y < area.Rect.bottom; y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			if( run->Length() < std::min( maxLength, area.Rect.Width() ) ) {
				lengths[run->Length()]++;
				count++;
				sum += run->Length();
			}
		}
	}
	if( count == 0 ) {
		return false;
	}
	const int mean = static_cast<int>( ( sum + count / 2 ) / count );
	int64_t best = 0;
	int width = 0;
	for( int i = 1; i < std::min( maxLength, mean * 3 / 2 ); i++ ) {
		const int64_t frequency = 3 * int64_t( lengths[i] ) + lengths[i + 1];
		best = std::max( best, frequency );
		if( 5 * frequency > 4 * best ) {
			width = i;
		}
	}
	return width < minWidth;
}

class CTextureRemover {
public:
	explicit CTextureRemover( const CTextureExtractor& extractor ) :
		extractor( extractor ), image( extractor.Strip ), texture( MakeWhiteImage( image->Width(), image->Height() ) ) {}

	void RemoveTextureAreas( const CTextureAreas& );
	CTextureAreas FindRestorableAreas( const CTextureAreas&, const CRect& line ) const;
	void RestoreTextureInAreas( const CTextureAreas& );
	const CRLEImage& Image() const { return image; }

private:
	static constexpr int minStrokeWidth = 4;

	const CTextureExtractor& extractor;
	CRLEImage image;
	CRLEImage texture;				// what was removed

	void RemoveDenseTextures( const CTextureAreas&, CTextureArea::TKind );
	void RemoveSparseTextures( const CTextureAreas&, CTextureArea::TKind );
	bool HasLargeObjects( const CRLEImage&, const CTextureArea& ) const;
	void Apply( const CSplitImage&, const CTextureArea& );
};

CTextureAreas AreasOfKind( const CTextureAreas& areas, CTextureArea::TKind kind )
{
	CTextureAreas result;
	std::copy_if( areas.begin(), areas.end(), std::back_inserter( result ),
		[kind]( const CTextureArea& area ) { return area.Kind == kind; } );
	return result;
}

void CTextureRemover::RemoveTextureAreas( const CTextureAreas& areas )
{
	for( const CTextureArea::TKind kind : { CTextureArea::FineDense, CTextureArea::Dense } ) {
		RemoveDenseTextures( AreasOfKind( areas, kind ), kind );
	}
	for( const CTextureArea::TKind kind : { CTextureArea::Sparse, CTextureArea::SparseByCorners } ) {
		RemoveSparseTextures( AreasOfKind( areas, kind ), kind );
	}
}

void CTextureRemover::Apply( const CSplitImage& split, const CTextureArea& area )
{
	image = PasteImageRect( split.Clean, image, area.Rect );
	texture = PasteImageRect( split.Texture, texture, area.Rect );
}

bool CTextureRemover::HasLargeObjects( const CRLEImage& filtered, const CTextureArea& area ) const
{
	const CSmallObjectDeterminant large{ 100 * extractor.SmallObject.MaxPixelCount, 100 * extractor.SmallObject.MaxExtent };
	const CImageObjectPropertiesCalculator sizes( Find4ConnectedObjects( filtered, area.Rect ), large );
	return FindHistogramModeEnd( sizes.Extents ) >= extractor.LargeObject;
}

void CTextureRemover::RemoveDenseTextures( const CTextureAreas& areas, CTextureArea::TKind kind )
{
	if( areas.empty() ) {
		return;
	}
	const bool isFine = kind == CTextureArea::FineDense;
	const int openingSize = isFine ? 2 : 1;
	const CSplitImage filtered = FilterTextureImage( image, areas, openingSize );
	CTextureAreas deferred;
	for( const CTextureArea& area : areas ) {
		const bool keepsStrokes = !HasThinStrokes( filtered.Clean, area, isFine ? minStrokeWidth + 1 : minStrokeWidth )
			&& ( !isFine || HasLargeObjects( filtered.Clean, area ) );
		if( keepsStrokes ) {
			Apply( filtered, area );
		} else {
			deferred.push_back( area );
		}
	}
	if( !deferred.empty() ) {
		const CSplitImage weaker = FilterTextureImage( image, deferred, openingSize - 1 );
		for( const CTextureArea& area : deferred ) {
			Apply( weaker, area );
		}
	}
}

void CTextureRemover::RemoveSparseTextures( const CTextureAreas& areas, CTextureArea::TKind kind )
{
	if( areas.empty() ) {
		return;
	}
	const CSplitImage filtered = FilterTextureImage( image, areas, 0 );
	CTextureAreas deferred;
	for( const CTextureArea& area : areas ) {
		if( HasThinStrokes( filtered.Clean, area, minStrokeWidth ) ) {
			deferred.push_back( area );
		} else {
			Apply( filtered, area );
		}
	}
	if( !deferred.empty() ) {
		const CSplitImage split = SplitTextureObjects( image, deferred, CConnected4Checker() );
		for( const CTextureArea& area : deferred ) {
			if( kind == CTextureArea::Sparse || !HasThinStrokes( split.Clean, area, minStrokeWidth ) ) {
				Apply( split, area );
			}
		}
	}
}

// The parts of the line that have lost at most about two objects for each height of it: dots of letters rather than a texture.
CTextureAreas CTextureRemover::FindRestorableAreas( const CTextureAreas& areas, const CRect& line ) const
{
	Verify( CRect{ 0, 0, image->Width(), image->Height() }.Contains( line ) );
	CTextureAreas result;
	for( CTextureArea area : areas ) {
		area.Rect = area.Rect.Intersection( line );
		if( !area.IsSparse() || area.Rect.IsEmpty() ) {
			continue;
		}
		const int count = area.FindObjects( texture, area.Rect ).Count();
		if( 1 <= count && count <= 2 * area.Rect.Width() / area.Rect.Height() ) {
			result.push_back( area );
		}
	}
	return result;
}

void CTextureRemover::RestoreTextureInAreas( const CTextureAreas& areas )
{
	CRLEImage restored = MakeWhiteImage( image->Width(), image->Height() );
	for( const CTextureArea& area : areas ) {
		restored = PasteImageRect( texture, restored, area.Rect );
	}
	const CRLERowTable restoredRows( *restored );
	const CRLERowTable rows( *image );
	CRLERowWriter writer( image->Width() );
	for( int y = 0; y < image->Height(); y++ ) {
		writer.Append( [&]( CRLERun* output ) { return RLERowsUnion( rows[y], restoredRows[y], output ); } );
	}
	image = writer.GetImage();
}

} // namespace

CRLEImage RemoveDetectedTextures( const CTextureExtractor& extractor, const CTextureAreas& areas, const CRect& line )
{
	CTextureRemover remover( extractor );
	remover.RemoveTextureAreas( areas );
	remover.RestoreTextureInAreas( remover.FindRestorableAreas( areas, line ) );
	return remover.Image();
}
