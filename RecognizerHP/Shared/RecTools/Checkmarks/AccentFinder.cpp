/*
 * Finds a white way from left to right through the upper part of a character, cuts the image along
 * it and reads both parts. The search is dynamic programming by columns: column sums tell the
 * black above a pixel, each cell keeps the largest total found so far and the move that led to it,
 * and the way is traced back from the right edge. The accent is read first, because its readings
 * limit the letters tried for the lower part. The pairs are then combined into accented letters.
 */
#include <Checkmarks/AccentFinder.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Checkmarks/AccentRecognizer.h>
#include <Core/TaskOptions.h>
#include <Graphemes/GraphemeClasses.h>
#include <Graphemes/GridAccentTable.h>
#include <ImageStructs/ConnectedArea.h>
#include <Patterns/CnnCharRecognizer.h>
#include <Vector/Vectorizer.h>
#include <algorithm>

using VObj::Verify;

namespace {

constexpr GraphemeSet accentedLetters( "A` a` a1` A~ a~ a1~ E` e` O` O~ A^ a^ a1^ E/ e/ E^ e^ O^ A/ a/ a1/ O/ I/ U/ E1` Еу` "
	"E1^ Еу^ I|" );

constexpr int goodQuality = 46;
// Equal to the bound in GoodAccents, so a result that passes has at least one accent to combine.
constexpr int minAccentQuality = 35;

} // namespace

void CBlackPixelCounts::Calculate( const CRLEImage& image )
{
	width = image->Width();
	total = 0;
	// Row 0 stays zero and row y + 1 holds the sums up to and including image row y. With black in
	// rows 2 and 3 of a column, Above gives 0, 1 and 2 for rows 2, 3 and 4, and the step from 1 to
	// 2 shows row 3 as black.
	sums.assign( static_cast<size_t>( width ) * ( image->Height() + 1 ), 0 );
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		int* const row = sums.data() + static_cast<size_t>( width ) * ( y + 1 );
		std::copy( row - width, row, row );
		for( ; !run->IsRowEnd(); run++ ) {
			total += run->Length();
			std::for_each( row + run->start, row + run->end, []( int& sum ) { sum++; } );
		}
	}
}

CAccentFinder::CAccentFinder( const CRLEImage& image ) :
	image( image ), width( image->Width() ), height( image->Height() ), depth( FindDepth( image ) )
{
	black.Calculate( image );
}

// Above two thirds of the height. The way must not pass below a wide part that is not the topmost one: it belongs to the letter.
int CAccentFinder::FindDepth( const CRLEImage& image )
{
	const int width = image->Width();
	const int lowest = 2 * image->Height() / 3;
	VObj::CTreeBase root;
	CConnectedAreasFinder( root, width ).Find( image );
	const auto forEachArea = [&root]( auto action ) {
		for( VObj::CTreeBase* node = root.FirstChildNode(); node != nullptr; node = node->NextNode() ) {
			action( *static_cast<const CConnectedArea*>( node ) );
		}
	};
	// The highest bottom among the areas with enough pixels. With width 30 and height 60 the limit
	// is 40; an area of 50 pixels ending at 12 lowers this to 12. A second area 20 wide ending at
	// 35 then makes the depth 34.
	int accentBottom = lowest;
	forEachArea( [&]( const CConnectedArea& area ) {
		if( area.PixelCount() > width / 3 ) {
			accentBottom = std::min( accentBottom, area.bottom );
		}
	} );
	int result = lowest;
	forEachArea( [&]( const CConnectedArea& area ) {
		if( area.right - area.left > width / 2 && area.bottom > accentBottom ) {
			result = std::min( result, area.bottom - 1 );
		}
	} );
	return std::max( result, 0 );
}

void CAccentFinder::Reach( int x, int y, int value, TMove move )
{
	CCell& cell = cells[At( x, y )];
	// Equal values don't replace each other, so steps down and back up can't form a loop that the
	// trace would run round in.
	if( !black.IsBlack( x, y ) && cell.Value < value ) {
		cell = { value, move };
	}
}

// A column in which the way can't go down isn't climbed either.
void CAccentFinder::MoveAlongColumn( int x )
{
	bool canGoDown = false;
	// Going downwards row by row carries a value to the bottom of a white stretch in one pass; the
	// loop below carries it upwards in the same way.
	for( int y = 0; y + 1 < depth; y++ ) {
		if( cells[At( x, y )].Value != unreached ) {
			canGoDown = canGoDown || !black.IsBlack( x, y + 1 );
			Reach( x, y + 1, cells[At( x, y )].Value, FromAbove );
		}
	}
	if( !canGoDown ) {
		return;
	}
	for( int y = depth - 1; y > 0; y-- ) {
		if( cells[At( x, y )].Value != unreached ) {
			Reach( x, y - 1, cells[At( x, y )].Value, FromBelow );
		}
	}
}

// Black is added on entering a column only. Moves within a column pass over white, so the black
// above the way stays the same there. The value is thus the number of black pixels above the whole
// way so far.
void CAccentFinder::MoveRight( int x )
{
	for( int y = 0; y < depth; y++ ) {
		const int value = cells[At( x, y )].Value;
		if( value == unreached ) {
			continue;
		}
		// A step up comes from the lower left.
		const std::pair<int, TMove> steps[] = { { y - 1, FromLowerLeft }, { y, FromLeft }, { y + 1, FromUpperLeft } };
		for( const auto& [next, move] : steps ) {
			if( next >= 0 && next < depth ) {
				Reach( x + 1, next, value + black.Above( x + 1, next ), move );
			}
		}
	}
}

int CAccentFinder::FindEnd() const
{
	int best = unreached;
	int bestValue = unreached;
	// The first end needs more than a fifteenth of all the black. Once one is found, a lower end
	// must beat it and also exceed a third of the shorter side. With 300 black pixels in a 30 by
	// 40 image the bounds are 20 and then 10. Unreached cells fail, as the threshold is at least
	// 1.
	int threshold = std::max( 1, black.Total() / 15 );
	for( int y = 0; y < depth; y++ ) {
		const int value = cells[At( width - 1, y )].Value;
		if( value > bestValue && value > threshold ) {
			best = y;
			bestValue = value;
			threshold = std::max( 1, std::min( height, width ) / 3 );
		}
	}
	return best;
}

VObj::CArray<int> CAccentFinder::FindPath()
{
	if( depth == 0 ) {
		return {};
	}
	cells.assign( static_cast<size_t>( width ) * depth, { unreached, Start } );
	for( int y = 0; y < depth; y++ ) {
		Reach( 0, y, black.Above( 0, y ), Start );
	}
	// A column must be settled before the next one is entered from it, since vertical moves can
	// still raise its values. The last column is entered from the left only.
	for( int x = 0; x + 1 < width; x++ ) {
		MoveAlongColumn( x );
		MoveRight( x );
	}
	int y = FindEnd();
	if( y == unreached ) {
		return {};
	}
	VObj::CArray<int> path( width );
	int x = width - 1;
	path[x] = y;
	// Each case undoes one move. Several rows of one column may be visited, and the last one
	// written stays in the path; the pixels between them are white, so the cut is the same.
	while( x > 0 || cells[At( x, y )].Move != Start ) {
		switch( cells[At( x, y )].Move ) {
			case FromAbove:
				y--;
				break;
			case FromBelow:
				y++;
				break;
			case FromUpperLeft:
				x--;
				y--;
				break;
			case FromLeft:
				x--;
				break;
			case FromLowerLeft:
				x--;
				y++;
				break;
			// Cells right of the first column keep this move only while unreached, so the trace
			// must not meet it here.
			case Start:
				VObj::GenerateInternalError();
		}
		Verify( 0 <= x && 0 <= y && y < depth );
		path[x] = y;
	}
	return path;
}

namespace {

// Appends the parts of a run that lie above the way, or below it.
void AppendParts( CRLERun run, int y, const VObj::CArray<int>& path, bool isAbove, CRLERun*& output )
{
	// With the path 5, 5, 9, 9 a run 0-4 in row 7 gives 2-4 above the way and 0-2 below it.
	int x = run.start;
	while( x < run.end ) {
		while( x < run.end && ( y < path[x] ) != isAbove ) {
			x++;
		}
		const int start = x;
		while( x < run.end && ( y < path[x] ) == isAbove ) {
			x++;
		}
		if( start < x ) {
			*output++ = { static_cast<int16_t>( start ), static_cast<int16_t>( x ) };
		}
	}
}

CRLEImage CutAlong( const CRLEImage& image, const VObj::CArray<int>& path, bool isAbove )
{
	const int width = image->Width();
	const int height = image->Height();
	// The way may split one run into several, so the size of the source's runs is no bound.
	VObj::CPtr<CRLEImageData> body = CRLEImageData::Allocate( RLEWorstCapacity( width, height ) );
	CRLERun* output = body->Rows();
	const CRLERun* run = image->Rows();
	for( int y = 0; y < height; y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			AppendParts( *run, y, path, isAbove, output );
		}
		*output++ = *run;
	}
	// Both parts keep the full size, so the rectangle and base line of the whole still fit them.
	body->SetSize( width, height );
	return body;
}

// A part of the character with its own skeleton.
std::unique_ptr<CImagesAndFeaturesHolder> HolderOfPart( const CImagesAndFeaturesHolder& whole, const CRLEImage& part )
{
	const CImageWithMetrics& source = whole.GetMetrImage();
	auto image = std::make_unique<CImageWithMetrics>( part, source.BaseLine(), source.SmallLetterPixels(), source.Rect(),
		source.SetIndex() );
	// This may leave no image at all, which the callers take as no accent.
	image->CalculateMetrics( NoiseAnywhere );
	if( !image->Image() ) {
		return nullptr;
	}
	const VObj::CPtr<CVectorImage> skeleton = VObj::MakeObject<CVectorImage>();
	CVectorizer( image->Image(), *skeleton, image->SmallLetterPixels() ).Vectorize();
	// The skeleton comes out relative to the image and is moved to where the image lies, after the
	// metrics are settled.
	skeleton->Offset( image->Rect().left, image->Rect().top );
	return std::make_unique<CImagesAndFeaturesHolder>( std::move( image ), skeleton, whole.GetStrokeWidthFromLine() );
}

void RecognizeByStructure( const GraphemeSet& requested, CImagesAndFeaturesHolder& holder, int language,
	CStructPatternsSelection& patterns, bool isStructureOnly, CRecResult& result )
{
	CStructCharRecognizer recognizer( language, patterns, nullptr, { requested, {}, {} }, holder, result, 0,
		{ .KnowsBaseLine = true } );
	recognizer.Recognize( isStructureOnly );
}

void RecognizeBase( const GraphemeSet& candidates, CImagesAndFeaturesHolder& holder, int language,
	CStructPatternsSelection& patterns, CRecResult& result )
{
	// The structural recognizer gets the full set of candidates, the networks this smaller one.
	const GraphemeSet forNetworks = candidates - NonCnnGraphemes;
	if( GetBoolTaskOption( TaskOptions::HandprintedUseCnnRecognizer )
		&& ChooseCnnRecognizerMode( forNetworks ) != CRM_None )
	{
		RecognizeWithCnn( forNetworks, holder.GetMetrImage(), result );
	} else {
		RecognizeByStructure( candidates, holder, language, patterns, false, result );
	}
}

} // namespace

bool CAccentFinder::Split( CRLEImage& accent, CRLEImage& base )
{
	const VObj::CArray<int> path = FindPath();
	if( path.empty() ) {
		return false;
	}
	accent = CutAlong( image, path, true );
	base = CutAlong( image, path, false );
	// When all the black lies high enough, the way can pass below it and the base is empty.
	return accent.HasBlack() && base.HasBlack();
}

bool IsAccentSearchNeeded( const CRecResult& variants, const GraphemeSet& requested )
{
	if( !requested.Intersects( accentedLetters ) ) {
		return false;
	}
	if( variants.empty() || variants[0].Quality < goodQuality ) {
		return true;
	}
	const CGridAccentTable& accents = GetGridAccentTable();
	// The loop stops at the first weak reading, so it relies on the best ones coming first.
	for( const CRecVariant& variant : variants ) {
		if( variant.Quality < goodQuality ) {
			break;
		}
		int code = variant.Grapheme;
		// The Next links must form a ring through the starting grapheme, or the walk would not
		// end. The reading itself is tested first.
		do {
			if( requested.Has( code ) && !OwnMarkGraphemes.Has( code ) ) {
				return true;
			}
			code = accents[code].Next;
		} while( code != variant.Grapheme );
	}
	return false;
}

bool FindAccents( const CAccentContext& context, int language, CStructPatternsSelection& patterns, CRecResult& result )
{
	CRLEImage accentImage;
	CRLEImage baseImage;
	if( !CAccentFinder( context.Holder.GetMetrImage().Image() ).Split( accentImage, baseImage ) ) {
		return false;
	}
	const auto accentHolder = HolderOfPart( context.Holder, accentImage );
	if( accentHolder == nullptr ) {
		return false;
	}
	CRecResult accents;
	RecognizeByStructure( context.Graphemes.Accents, *accentHolder, language, patterns, true, accents );
	if( accents.empty() || accents[0].Quality < minAccentQuality ) {
		return false;
	}
	const GraphemeSet candidates = GetBaseCandidates( context.Graphemes, accents );
	const auto baseHolder = HolderOfPart( context.Holder, baseImage );
	if( candidates.IsEmpty() || baseHolder == nullptr ) {
		return false;
	}
	CRecResult bases;
	RecognizeBase( candidates, *baseHolder, language, patterns, bases );
	if( bases.empty() ) {
		return false;
	}
	// The result is first touched here, so the earlier returns leave it as it was.
	CombineAccents( context.Graphemes.Requested, bases, accents, result );
	return true;
}
