/*
 * Takes one candidate character of a line from its image to a finished cell. RecognizeImage lets
 * the graph's reader produce the variants, once per object, and the queries and comparisons then
 * work on them. CreateTrimmedRecognizer makes a second candidate from the same image without its
 * noise, which has to be read on its own. RecognizeSegment needs the variants and both end
 * vertices: it fills the cell, then adds, removes and marks variants, and sets their confidence
 * last.
 */
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/CharacterReader.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>

using VObj::CRect;
using VObj::Verify;

namespace {

// Beyond the width of a letter a wide image counts more.
int GetWidthScale( const CImageWithMetrics& image, int lineHeight )
{
	constexpr int letterScale = 256;
	if( !image.Image() ) {
		return letterScale;
	}
	const int percent = image.Image()->Width() * 100 / std::max( lineHeight, 1 );
	return letterScale + ( std::clamp( percent, 100, 500 ) - 100 ) * 720 / 400;
}

// In whole pixels.
int GetInkLength( const CVectorImage& image )
{
	int length = 0;
	for( const auto& chain : image.Chains() ) {
		length += ChainLength( *chain );
	}
	return length;
}

} // namespace

void TrimVectorImage( CVectorImage& image, const CRect& rows )
{
	// A finished image has to be opened again before chains can be deleted; it is closed at the
	// end in either case.
	if( !image.IsBuilding() ) {
		image.BeginBuild();
	}
	for( const auto& chain : image.Chains() ) {
		// The bottom of a chain is its last row, while that of the rows is one past the last,
		// hence the different comparisons. A chain that reaches into the rows is kept whole.
		if( !chain->IsDeleted() && ( chain->Rect().bottom < rows.top || chain->Rect().top >= rows.bottom ) ) {
			chain->Delete();
		}
	}
	// Deleting chains can leave vertices with two links, so joining comes after it. The bounding
	// rectangle has to wait until the deleted chains are gone.
	image.JoinTwoLinkVertices();
	image.RemoveDeleted();
	image.Normalize();
	image.RemoveDeleted();
	image.CalculateBoundingRect();
	image.Sort();
	image.EndBuild();
}

CVectorImageRecognizer::CVectorImageRecognizer( CCharacterGraph& owner, CImageWithMetrics metrImage,
	VObj::CPtr<CVectorImage> skeleton, int creatorBorder ) :
	graph( &owner )
{
	Verify( !skeleton || !skeleton->IsBuilding() );
	line = &owner.GetLine();
	image = std::move( metrImage );
	vectorImage = std::move( skeleton );
	creator = creatorBorder;
	// Uses the member, because the argument has been moved from by now.
	widthScale = GetWidthScale( image, line->Description().Height );
}

CRect CVectorImageRecognizer::GetVectorRect() const noexcept
{
	const CImageRect rect = SkeletonRect();
	// The skeleton's rectangle includes its last row and column, whereas the result ends one past
	// them.
	return { rect.left, rect.top, rect.right + 1, rect.bottom + 1 };
}

int CVectorImageRecognizer::VectorHeight() const noexcept
{
	const CImageRect rect = SkeletonRect();
	// The distance between first and last row, so a level stroke has height 0, the same as an
	// empty skeleton.
	return rect.IsEmpty() ? 0 : rect.bottom - rect.top;
}

int CVectorImageRecognizer::VectorWidth() const noexcept
{
	const CImageRect rect = SkeletonRect();
	return rect.IsEmpty() ? 0 : rect.right - rect.left;
}

std::unique_ptr<CGLDArc> CVectorImageRecognizer::Clone() const
{
	return std::unique_ptr<CGLDArc>( new CVectorImageRecognizer( *this ) );
}

// A gap behind the character speaks for it as much as its own quality.
bool CVectorImageRecognizer::IsWorseThan( const CGLDArc& arc ) const
{
	constexpr int cutBonus[] = { 0, 20, 50 };		// by the strength of the cut
	const auto& other = static_cast<const CVectorImageRecognizer&>( arc );
	const auto quality = [&]( const CVectorImageRecognizer& recognizer ) {
		// A quality of 45 before a cut of strength 2 counts 95 and beats 70 before one of strength
		// 1, which counts 90. The strength is the index, so it must be 0, 1 or 2.
		return recognizer.BestQuality() + cutBonus[recognizer.Target()->GetCutStrength()];
	};
	const int difference = quality( *this ) - quality( other );
	// At equal quality the arc whose cut lies further right is the worse one.
	return difference != 0 ? difference < 0 :
		Target()->Cut().LeftExtent() > other.Target()->Cut().LeftExtent();
}

void CVectorImageRecognizer::RecognizeImage( bool force )
{
	// A second reading of the same object isn't allowed; a trimmed image gets a recogniser of its
	// own.
	Verify( !isRecognized && HasImage() );
	isRecognized = true;
	CRecResult result;
	graph->Reader().Read( *this, force, result );
	variants.clear();
	for( CRecVariant& variant : result ) {
		if( variants.Size() == CRecVariantList::MaxSize ) {
			break;
		}
		variant.StructResult = nullptr;			// it has ended with its recogniser
		variants.Insert( variant );
	}
}

bool CVectorImageRecognizer::HasStructuralSupport() const
{
	return !variants.empty() && graph->Reader().HasStructuralSupport( variants );
}

bool CVectorImageRecognizer::IsContextSetReading() const
{
	constexpr int minQuality = 10;
	const GraphemeSet& standing = graph->Reader().GetBaseLineGraphemes( line->AlphabetIndex() );
	const auto shows = [&]( GraphemeCode grapheme ) {
		return standing.Has( grapheme ) && !NarrowGraphemes.Has( grapheme );
	};
	// With structural support the best variant decides alone. Without it, all variants before the
	// first one below quality 10 must agree: of 40, 15 and 6 the first two count. If not even the
	// first reaches 10, the answer is no.
	if( HasStructuralSupport() ) {
		return shows( BestGrapheme() );
	}
	const auto end = std::ranges::find_if( variants, []( const CRecVariant& v ) { return v.Quality < minQuality; } );
	return end != variants.begin()
		&& std::all_of( variants.begin(), end, [&]( const CRecVariant& v ) { return shows( v.Grapheme ); } );
}

std::unique_ptr<CVectorImageRecognizer> CVectorImageRecognizer::CreateTrimmedRecognizer() const
{
	constexpr int goodQuality = 30;
	constexpr int maxNoiseShare = 3;			// noise has at most a third of the black of the rest
	constexpr int maxDensity = 500;

	if( !image.HasEmptyRow() || BestQuality() >= goodQuality || !vectorImage ) {
		return nullptr;
	}
	// Only a sign of several parts may owe one of them to noise.
	if( !MultiPartGraphemes.Has( BestGrapheme() ) ) {
		return nullptr;
	}
	const uint32_t flags = line->Description().DescFlags;
	// Image and skeleton are copied before they are cut down, so this recogniser stays as it is
	// whether or not the attempt succeeds.
	CImageWithMetrics trimmed = image;
	CRowPixelCounts rows;
	// The order matters: cropping uses the row counts filled in by the first call, and the image
	// is looked at only after cropping.
	if( !trimmed.CountRowPixels( rows )
		|| !trimmed.FindAndCropRows( NoiseAnywhere, { maxNoiseShare, maxDensity, line->Image()->Height(),
			( flags & CLineDescription::IsCutAbove ) != 0, ( flags & CLineDescription::IsCutBelow ) != 0 }, rows )
		|| !trimmed.Image() )
	{
		return nullptr;
	}
	trimmed.MeasureJumps();

	const auto skeleton = VObj::MakeObject<CVectorImage>();
	skeleton->CopyFrom( *vectorImage );
	TrimVectorImage( *skeleton, trimmed.Rect() );
	const int length = GetInkLength( *skeleton );
	// The strokes lost must be shorter than a quarter of those left. Of a length of 100, keeping
	// 82 passes, as 18 is less than 20; keeping 80 fails, as 20 isn't.
	if( skeleton->Chains().empty() || GetInkLength( *vectorImage ) - length >= length / 4 ) {
		return nullptr;
	}
	auto result = std::make_unique<CVectorImageRecognizer>( *graph, std::move( trimmed ), skeleton, creator );
	result->isTrimmed = true;
	return result;
}

int CVectorImageRecognizer::CompareCreator( const CVectorImageSplitter& vertex ) const noexcept
{
	return creator < vertex.Border() ? -1 : creator > vertex.Border() ? 1 : 0;
}

int CVectorImageRecognizer::CountBordersInside( CDivisionBorder::TKind least ) const
{
	const auto& borders = line->Division().Borders();
	int count = 0;
	// A space has the same border on both sides.
	for( int i = Source()->Border() + 1; i < Target()->Border(); i++ ) {
		count += borders[i].Kind >= least ? 1 : 0;
	}
	return count;
}

int CVectorImageRecognizer::CountStrongBordersInside() const
{
	return CountBordersInside( CDivisionBorder::BetweenComponents );
}

int CVectorImageRecognizer::CountGapBordersInside() const
{
	return CountBordersInside( CDivisionBorder::CharacterGap );
}

void CVectorImageRecognizer::CompareHeights( const CVectorImageRecognizer& other, bool& topsDiffer,
	bool& bottomsDiffer ) const
{
	const CImageRect rect = SkeletonRect();
	const CImageRect otherRect = other.SkeletonRect();
	// A third of the taller one, but at least 2, so that small signs aren't told apart by a pixel.
	// Heights of 30 and 24 allow a difference of 10.
	const int limit = std::max( std::max( rect.bottom - rect.top, otherRect.bottom - otherRect.top ) / 3, 2 );
	topsDiffer = std::abs( rect.top - otherRect.top ) > limit;
	bottomsDiffer = std::abs( rect.bottom - otherRect.bottom ) > limit;
}

CCharacterCell::TCutClass CVectorImageRecognizer::ClassifyCut( const CVectorImageSplitter& vertex ) const
{
	using enum CCharacterCell::TCutClass;

	if( !HasImage() ) {
		return WideGap;
	}
	const int height = line->Description().Height;
	if( vertex.IsSimpleCut() ) {
		int first;
		int last;
		GetSharedVertexRows( vertex.Bound(), first, last );
		// An inverted range means that no vertex is shared across the border, so the place of the
		// cut can't be told.
		if( first > last ) {
			return CutUnknown;
		}
		const int top = SkeletonRect().top;
		const int bottom = SkeletonRect().bottom;
		// Shared vertices spread over more than an eighth of the height mean that the cut follows
		// a stroke instead of crossing it.
		if( last - first > ( bottom - top ) / 8 ) {
			return CutAlong;
		}
		// Compares with the thirds of the height without dividing. From top 0 to bottom 30, row 8
		// gives 24 < 30 and is above, row 15 gives 45 <= 60 and is in the middle, row 22 gives 66
		// and is below.
		const int place = 3 * ( ( first + last ) / 2 );
		return place < bottom + 2 * top ? CutAbove : place <= top + 2 * bottom ? CutInMiddle : CutBelow;
	}
	if( vertex.GetCutStrength() == CImageSplitter::BetweenCells ) {
		return CellGap;
	}
	return 4 * vertex.DivisionBorder().Gap() < height && 10 * vertex.Cut().Width() < height ? NarrowGap : WideGap;
}

// As it stood before the slant was removed from the line.
CRect CVectorImageRecognizer::RectOnPage() const
{
	CRect rect = image.Rect();
	const VObj::rational slant = line->GetSlant();
	if( slant != 0 ) {
		int left = INT32_MAX;
		int right = INT32_MIN;
		const CRLERun* row = image.Image()->Rows();
		for( int y = rect.top; y < rect.bottom; y++ ) {
			const CRLERun* const next = RLENextRow( row );
			if( !row->IsRowEnd() ) {
				// Each row was shifted by its own amount, so the extent has to be found from the
				// first and last run of each row. The entry just before the next row is the row
				// end, which makes next[-2] the last run.
				const int shift = ( slant * y ).RoundHalfAway();
				left = std::min( left, row->start - shift );
				right = std::max( right, next[-2].end - shift );
			}
			row = next;
		}
		Verify( left < right );
		// Both values count from the image's left edge, so right is set first, while rect.left
		// still holds the old edge.
		rect.right = rect.left + right;
		rect.left += left;
	}
	rect.Offset( line->Description().Offset.x, line->Description().Offset.y );
	// Removing the slant can push the rectangle over the left edge of the page; it is clipped
	// there and keeps at least one pixel each way.
	rect.left = std::max( rect.left, 0 );
	rect.top = std::max( rect.top, 0 );
	rect.right = std::max( rect.right, rect.left + 1 );
	rect.bottom = std::max( rect.bottom, rect.top + 1 );
	return rect;
}

void CVectorImageRecognizer::RecognizeSegment()
{
	cell = CCharacterCell();
	UpdateCutNumbers();
	// Grapheme and quality are taken before the variants are changed below, so the cell holds what
	// the reader found best.
	cell.Grapheme = BestGrapheme();
	cell.Quality = static_cast<int16_t>( BestQuality() );
	cell.IsCutSeparated = true;
	cell.LeftCutClass = ClassifyCut( *Source() );
	cell.RightCutClass = ClassifyCut( *Target() );
	cell.HasImage = HasImage();
	if( cell.HasImage ) {
		cell.Height = image.BaseLine();
		cell.Descent = image.Image()->Height() - image.BaseLine();
		cell.Rect = RectOnPage();
		cell.HasGapInside = CountGapBordersInside() > 0;
		cell.IsSimpleCutBefore = Source()->IsSimpleCut();
		cell.IsSimpleCutAfter = Target()->IsSimpleCut();
		// JudgeStrokeLetters looks at one bar variant only, so the repeated ones have to be gone
		// before it runs.
		AddUnknown();
		RemoveRepeatedStrokes();
		JudgeStrokeLetters();
	}
	// Sets defaults for all variants. With an image the next call replaces them, so the order
	// can't be turned round; without one they stand.
	SetConfidence();
	if( cell.HasImage ) {
		SetBestVariantConfidence( *this );
	}
}

void CVectorImageRecognizer::UpdateCutNumbers()
{
	cell.FirstCut = Source()->VertexIndex();
	cell.LastCut = Target()->VertexIndex();
}

// Unless the image was read well, it may be no character at all.
void CVectorImageRecognizer::AddUnknown()
{
	constexpr int goodQuality = 45;
	constexpr int maxQuality = 10;
	using namespace CommonGraphemeCodes;

	// A bullet gets the unknown beside it however well it was read.
	if( std::ranges::find( variants, Unknown, &CRecVariant::Grapheme ) != variants.end()
		|| ( BestQuality() >= goodQuality && BestGrapheme() != Bullet ) )
	{
		return;
	}
	int quality = maxQuality;
	// In a full list the last variant gives up its place, and the unknown gets at most the quality
	// of the new last one. Otherwise it goes one below the last: after a 7 it gets 6, and in an
	// empty list 10.
	if( variants.Size() == CRecVariantList::MaxSize ) {
		variants.pop_back();
		quality = std::min<int>( quality, variants.back().Quality );
	} else if( !variants.empty() ) {
		quality = std::min( variants.back().Quality - 1, quality );
	}
	CRecVariant unknown;
	unknown.Flags = CRecVariant::IsAddedUnknown;
	unknown.Grapheme = Unknown;
	unknown.Quality = static_cast<int16_t>( quality );
	variants.Insert( unknown );
}

// Two and three upright strokes are one class: its best variant stands for it.
void CVectorImageRecognizer::RemoveRepeatedStrokes()
{
	bool isKnown = false;
	for( int i = 0; i < variants.Size(); i++ ) {
		// The exchange returns the old value, so the first bar variant passes and later ones are
		// erased. Stepping the index back keeps the variant that moves up from being skipped.
		if( BarGroupGraphemes.Has( variants[i].Grapheme ) && std::exchange( isKnown, true ) ) {
			variants.erase( variants.begin() + i-- );
		}
	}
}

// Letters that are nothing but upright strokes, and the strokes themselves, are told apart by the context: only one of
// them is to go there.
void CVectorImageRecognizer::JudgeStrokeLetters()
{
	constexpr int sureQuality = 50;

	for( CRecVariant& variant : variants ) {
		variant.StrokeMark = 0;
	}
	const auto strokes = std::ranges::find_if( variants,
		[]( const CRecVariant& variant ) { return BarGroupGraphemes.Has( variant.Grapheme ); } );
	if( strokes == variants.end() ) {
		return;
	}
	const GraphemeSet& letters =
		strokes->Grapheme == CommonGraphemeCodes::TwoBars ? DoubleStrokeGraphemes : TripleStrokeGraphemes;
	const bool isOnePiece = CountStrongBordersInside() == 0;
	for( CRecVariant& variant : variants ) {
		if( !letters.Has( variant.Grapheme ) ) {
			continue;
		}
		// A letter read this surely from a single piece leaves no room for separate strokes. The
		// erasure upsets the running loop, so the function has to return at once.
		if( variant.Quality >= sureQuality && isOnePiece ) {
			variants.erase( strokes );
			return;
		}
		// A letter ahead of the strokes makes the letters behind them needless. Going backwards,
		// the erasures don't shift entries still to be looked at, and the strokes keep their
		// place.
		if( variant.Quality > strokes->Quality ) {
			Verify( &variant < strokes );
			for( int i = variants.Size() - 1; &variants[i] > strokes; i-- ) {
				if( letters.Has( variants[i].Grapheme ) ) {
					variants.erase( variants.begin() + i );
				}
			}
			return;
		}
		// No letter has beaten the strokes so far, so this one stays and is marked for the choice
		// by context.
		variant.StrokeMark = 1;
	}
}

void CVectorImageRecognizer::SetConfidence()
{
	constexpr unsigned highest = 4;
	for( CRecVariant& variant : variants ) {
		variant.KnownWordConfidence = highest;
		// A confidence that came with the variant is kept for unknown words; the one for known
		// words is replaced regardless.
		if( !variant.Has( CRecVariant::HasConfidence ) ) {
			variant.UnknownWordConfidence = highest;
			variant.Flags |= CRecVariant::HasConfidence;
		}
		// Comes last so that an unknown ends at 0 whatever was set before.
		if( variant.Grapheme == CommonGraphemeCodes::Unknown ) {
			variant.UnknownWordConfidence = variant.KnownWordConfidence = 0;
		}
	}
}
