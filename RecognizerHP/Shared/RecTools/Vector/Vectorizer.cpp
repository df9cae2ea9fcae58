/*
 * Takes a run-length image through cleaning, thinning, tracing, prolonging, simplifying and
 * correcting, and leaves the chains and vertices in the target. Cleaning has to come first: it
 * measures the line thickness that prolonging and simplifying work with, and its result is both
 * thinned for tracing and kept whole for prolonging bare ends. Whatever the last stage, the target
 * is normalized, corrected, freed of deleted parts and sorted at the end. While a guard lives on
 * the thread, lack of memory becomes an exception of its own.
 */
#include <Vector/Vectorizer.h>
#include <Images/ContourToRLE.h>
#include <Vector/BareEndProlonger.h>
#include <Vector/ChainBuilder.h>
#include <Vector/DefectsCorrector.h>
#include <Vector/ImageThiner.h>
#include <Vector/WhiteBubbleFilter.h>
#include <algorithm>

using VObj::Verify;

VObj::CUnicodeString CNotEnoughMemoryWhileVectorizingException::GetMessageText() const
{
	VObj::ReportInternalError();
	return {};
}

void CNotEnoughMemoryWhileVectorizingException::Warning() const
{
	VObj::ReportInternalError();
}

static thread_local bool isMemoryGuarded = false;

CVectorizerMemoryGuard::CVectorizerMemoryGuard() noexcept : previous( isMemoryGuarded )
{
	isMemoryGuarded = true;
}

CVectorizerMemoryGuard::~CVectorizerMemoryGuard()
{
	// Guards may be nested: each puts back the value it found, so the end of an inner one doesn't
	// lift an outer one.
	isMemoryGuarded = previous;
}

CVectorizer::CVectorizer( const CRLEImage& source, CVectorImage& target, int size, bool finalizes ) :
	source( source ), target( target ), size( size ), finalizes( finalizes )
{
	Verify( static_cast<bool>( source ) );
}

// ---- Stages

// Removes bubbles and specks, hairs and notches.
CRLEImage CVectorizer::Clean()
{
	const int width = source->Width();
	const int height = source->Height();
	CContourImage contours( source );
	CWhiteBubbleFilter filter( contours, size );
	for( CContour* contour = contours.FirstContour(); contour != nullptr; ) {
		CContour* const next = contour->Next();			// a speck is deleted
		filter.FilterContour( *contour );
		contour = next;
	}
	lineThickness = filter.LineThickness();
	CRLEImage result = ConvertContourImageToRLE( contours, width, height );
	if( filter.HasBridges() ) {
		// Bridges are black in their own image; inverted and intersected, they cut white gaps into
		// the strokes.
		result = result.Intersect( filter.CreateBridgeImage( width, height ).Invert() );
	}
	const auto partOfThickness = [this]( int part ) { return TDistance::FromRaw( lineThickness.Raw() * part / 5 ); };
	const int hairWidth = std::max( Round( partOfThickness( 1 ) ), 1 );
	const int hairDepth = std::max( Round( partOfThickness( 2 ) ), 1 );
	CImageThiner( size, hairDepth ).PrepareImage( result, hairWidth );
	return result;
}

static CImagePoint Transposed( CImagePoint p )
{
	return CImagePoint( p.y, p.x );
}

// Tracing costs time by the rows: a large image that is much higher than wide is traced lying on its side.
void CVectorizer::Trace( const CRLEImage& thinned )
{
	const int width = thinned->Width();
	const int height = thinned->Height();
	// An image 300 high and 100 wide is turned, one 300 high and 150 wide is not.
	if( std::max( width, height ) <= 128 || height <= 2 * width ) {
		CChainBuilder( thinned, target ).Build();
		return;
	}
	CChainBuilder( thinned.Transpose(), target ).Build();
	for( const auto& chain : target.Chains() ) {
		for( CImagePoint& p : chain->Points() ) {
			p = Transposed( p );
		}
		// A rectangle taken from the lying image would have its sides swapped.
		chain->CalculateBoundingRect();
	}
	for( const auto& vertex : target.Vertices() ) {
		vertex->SetPoint( Transposed( vertex->Point() ) );
	}
}

// Where a spur goes, other ends may come to lie side by side.
void CVectorizer::ProlongBareEnds( const CRLEImage& cleaned )
{
	const CRasterImage raster( cleaned );
	CBareEndProlonger prolonger( target, raster, size, lineThickness );
	// Pairs are joined until none is left before an end is prolonged, and one changed end is
	// enough for another round.
	for( bool isChanged = true; isChanged; ) {
		while( prolonger.JoinBareEndPairs() ) {
		}
		isChanged = false;
		for( const auto& vertex : target.Vertices() ) {
			if( vertex->IsBareEnd() ) {
				isChanged |= prolonger.ProlongBareEnd( *vertex, true );
			}
		}
	}
	target.JoinTwoLinkVertices();
}

void CVectorizer::CorrectDefects()
{
	CDefectsCorrector( target, CImageRect( 0, 0, source->Width() - 1, source->Height() - 1 ) ).CorrectDefects();
}

void CVectorizer::Vectorize( CRLEImage* cleaned )
{
	try {
		VObj::Translate( [&] {
			const CRLEImage working = Clean();
			if( lastStage >= Tracing ) {
				CRLEImage thinned = working;
				CImageThiner::Thin( thinned );
				Trace( thinned );
			}
			if( lastStage >= Prolonging ) {
				ProlongBareEnds( working );
			}
			if( lastStage >= Simplifying ) {
				for( const auto& chain : target.Chains() ) {
					if( !chain->IsDeleted() ) {
						chain->Simplify( size, lineThickness );
					}
				}
			}
			if( lastStage >= Correcting ) {
				CorrectDefects();
			}
			target.Normalize();
			// This runs even if the last stage comes before correcting; with the default stage it
			// is the second pass, now over the normalized image.
			CorrectDefects();
			target.RemoveDeleted();
			target.CalculateBoundingRect();
			target.Sort();
			if( finalizes ) {
				target.EndBuild();
			}
			if( cleaned != nullptr ) {
				*cleaned = working;
			}
		} );
	} catch( VObj::CException* e ) {
		VObj::CCaughtException caught( e );
		if( !isMemoryGuarded || dynamic_cast<VObj::CMemoryException*>( e ) == nullptr ) {
			caught.PassOn();
		}
		static CNotEnoughMemoryWhileVectorizingException exception;
		VObj::Throw( &exception );
	}
}
