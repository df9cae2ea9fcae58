/*
 * Reads one part of a line into a graph of cuts and character images, and finds the way through it
 * that loses least. Recognize keeps a fixed order: the graph is built and cleared of dead ends,
 * spaces are put in where the line counts them as characters, the cuts are numbered, the qualities
 * corrected, and only then the way is searched and its spaces marked. The place, with the base
 * line and the last stroke, comes from the left context and is moved on for what follows. It
 * outlives the graph, as do the blank flag and the word breaks.
 */
#include <Context/ContextEngine.h>
#include <Context/LanguageGridMap.h>
#include <Context/RecognitionContext.h>
#include <FragmRec/LineFragment.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <LineFrag/VectorBound.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Tavel/Line/BaseLineAdjustment.h>
#include <Tavel/Line/SpaceMode.h>
#include <VellObjects/Numbers.h>
#include <algorithm>
#include <numeric>

using namespace VObj;

namespace {

// The copies are read better or worse by the delta.
void CopyArcsShifted( const CVectorImageSplitter& from, CVectorImageSplitter& to, int delta )
{
	// A copy keeps the target of its original, so only its start changes, and the originals stay
	// with their cut. The new arc is handed over to the receiving cut.
	for( const CVectorImageRecognizer* const arc : from.Arcs() ) {
		std::unique_ptr<CGLDArc> copy = arc->Clone();
		for( CRecVariant& variant : static_cast<CVectorImageRecognizer&>( *copy ).Variants() ) {
			variant.Quality += delta;
		}
		to.AddArc( copy.release(), *arc->Target() );
	}
}

} // namespace

CLineFragment& GetLineFragment( const CGLDVertex& vertex )
{
	// Nothing checks the cast, so the owner of the vertex has to be a line fragment.
	return static_cast<CLineFragment&>( *vertex.Owner() );
}

CLineFragment::CLineFragment( const CLeftContext& context, const CFragmentPart& part ) :
	CCharacterGraph( *part.Reader, *part.Line, part.Record().FirstBorder, part.Record().LastBorder, part.EndBound ),
	part( part ), place( context.Place ), possibleSpaceWidth( part.Line->LowerGapLimit() ),
	sureSpaceWidth( part.Line->WordGapLimit() )
{
	// Within a line the fragments are counted on. A new line starts the place afresh with its own
	// base row, and this must come before UpdateBaseLine, which averages with the base line found
	// in the place.
	const int lineNumber = GetLine().Description().LineNumber;
	place.FragmentNumber++;
	if( lineNumber != place.LineNumber ) {
		place = { .LineNumber = lineNumber, .FragmentNumber = 1, .BaseLine = GetLine().BaseRow() };
	}
	place.LineFlags = GetLine().Flags();
	UpdateBaseLine();
	StrokeStart = place.StrokeStart;
	if( IsComb() ) {
		WidthRatioLimit = { 23, 10 };
	}
}

// Follows the base line from fragment to fragment: the farther away the last stroke is, the less it counts where the
// line was.
void CLineFragment::UpdateBaseLine()
{
	constexpr int maxWeight = 10;
	constexpr int minHeights = 4;				// of a fragment that shows its base line
	constexpr int refinedHeights = 6;

	const LinePart& record = part.Record();
	const int height = LineHeight();
	int measured = 0;
	int width = 0;
	// A base row that was adjusted for the whole line counts with the width of the whole line's
	// image, not with that of this part.
	if( part.IsFirstOfLine() && GetLine().BaseRowAdjusted() ) {
		measured = GetLine().BaseRow();
		width = GetLine().Image()->Width();
	} else {
		// A marked part, one narrower than four heights or a comb shows no reliable base line, so
		// the one from the left context stays as it is.
		if( ( record.PartFlags & LinePart::Marked ) != 0 || record.Right - record.Left < minHeights * height
			|| IsComb() )
		{
			return;
		}
		width = part.Image->Width();
		measured = part.Origin.y
			+ AdjustBaseLine( part.Image, height, place.BaseLine - part.Origin.y, width >= refinedHeights * height );
	}
	const int offset = GetLine().Description().Offset.x;
	// Before the first stroke is known, the right edge of the line's first gap stands in for it.
	const int previous = place.StrokeStart >= 0 ? place.StrokeStart : GetLine().Gaps().front().right + offset;
	// One line height of distance is free. The result may be zero or negative, so it is raised to
	// 1 before the division, and the old base line then has the full weight of 10.
	const int distance = offset - height - previous + record.Left;
	const int oldWeight = std::clamp( maxWeight * height / std::max( distance, 1 ), 1, maxWeight );
	const int newWeight = std::clamp( width / height, 1, maxWeight );
	// With a height of 40, a distance of 100 and a width of 240, the weights are 4 and 6, so an
	// old base line of 500 and a measured one of 510 give 506.
	place.BaseLine = ( oldWeight * place.BaseLine + newWeight * measured ) / ( oldWeight + newWeight );
}

// Whether there is so much ink in the band of the letters that it can't be text.
bool CLineFragment::IsDenseBand() const
{
	constexpr int minHeights = 3;
	constexpr int maxRuns = 3;					// in a column, on an average

	const int height = LineHeight();
	const int width = part.Image->Width();
	const int top = std::max( place.BaseLine - height - part.Origin.y, 0 );
	const int bottom = std::min( part.Image->Height(), place.BaseLine - part.Origin.y );
	// Only parts with the flag are tested. An empty band or a narrow part is never dense, which
	// also keeps the row range below valid.
	if( ( part.Record().PartFlags & LinePart::MayBeDense ) == 0 || top >= bottom || width < minHeights * height ) {
		return false;
	}
	CArray<int> runCounts( width );
	// The band is the line height above the base line, cut to the image. In a part 200 wide it
	// takes 600 runs to be dense.
	RLECountColumnRuns( RLENextRow( part.Image->Rows(), top ), runCounts.data(), width, bottom - top );
	return std::accumulate( runCounts.begin(), runCounts.end(), 0 ) >= maxRuns * width;
}

int CLineFragment::InkHeight() const
{
	// Rows without ink inside the image count too: ink in rows 3 and 9 alone gives 7. An image
	// without ink gives 0.
	int first = -1;
	int last = -1;
	const CRLERun* run = part.Image->Rows();
	for( int y = 0; y < part.Image->Height(); y++ ) {
		if( !run->IsRowEnd() ) {
			first = first < 0 ? y : first;
			last = y;
		}
		run = RLENextRow( run );
	}
	return first < 0 ? 0 : last - first + 1;
}

// The cuts have to come from left to right, since one that isn't behind the last is dropped: 3, 7,
// 7, 5 leaves 3 and 7. This keeps the list ascending.
void CLineFragment::AddWordBreak( int cut )
{
	// Several characters may be read from one image, and all end at its cut.
	if( wordBreaks.empty() || wordBreaks.back() < cut ) {
		wordBreaks.push_back( cut );
	}
}

void CLineFragment::ReleaseMemory()
{
	// The way points at arcs of the graph, so it is emptied before they are deleted.
	bestPath.clear();
	DeleteAll();
}

void CLineFragment::Recognize()
{
	// What is allocated from here on counts in this fragment's own memory, by whose size
	// IsMemoryLarge judges.
	const CMemoryManagerSwitcher fragmentMemory( &memory );
	// A dense part gets no graph, so it ends up blank, like one in which no way reaches the end.
	if( !IsDenseBand() ) {
		BuildGraph( CreateRootSplitter() );
	}
	RemoveDeadEnds();
	if( GetLine().Description().ContextLineKind == SpacesAreCharacters ) {
		InsertSpaceArcs();
	}
	// Kept in a field because the graph is also empty after ReleaseMemory, when the fragment must
	// still tell whether anything was read.
	isBlank = IsEmpty();
	if( isBlank ) {
		return;
	}
	// A blank fragment never gets here and passes on the place as it was.
	place.BaseLine = Last()->BaseLine();
	place.StrokeStart = Last()->StrokeStart();
	// The numbers are the indexes of the steps in the search, so no cut may be added or removed
	// between here and the end of the search.
	NumberCuts();
	CollectHeightStatistics();
	CollectBestPath( FindBestPath() );
	MarkSpaces();
}

void CLineFragment::NumberCuts()
{
	int index = 0;
	for( CVectorImageSplitter& cut : *this ) {
		cut.SetVertexIndex( index++ );
	}
}

// The next cut where a space may stand, or the last one.
CVectorImageSplitter& CLineFragment::FindSpaceCut( CVectorImageSplitter& from ) const
{
	// The search begins behind the given cut, so that a caller who passes the last result moves
	// on.
	CVectorImageSplitter* cut = from.Next() == nullptr ? &from : from.Next();
	while( cut->Next() != nullptr
		&& ( cut->GetCutSpread() < GetLine().LowerGapLimit() || cut->IsSimpleCut() || cut->Gap().Extent() <= 0 ) )
	{
		cut = cut->Next();
	}
	return *cut;
}

void CLineFragment::InsertSpaceArcs()
{
	if( IsEmpty() ) {
		return;
	}
	// The last cut only ends the search; no space is put there. Each search goes on behind the
	// space just inserted, so no gap is taken twice.
	CVectorImageSplitter* cut = &FindSpaceCut( *First() );
	while( cut->Next() != nullptr ) {
		cut = &FindSpaceCut( InsertSpace( *cut ) );
	}
}

// A black box as wide as the gap at the cut, in the place of a letter.
std::unique_ptr<CVectorImageRecognizer> CLineFragment::CreateSpace( const CVectorImageSplitter& cut )
{
	constexpr GraphemeCode space = FindGraphemeCode( "SPACE" );

	const CGap& gap = cut.Gap();
	const int height = LineHeight();
	const CRect rect( gap.left, GetLine().BaseRow() - height, gap.right, GetLine().BaseRow() );
	// Each row needs two runs, the black one and the row end.
	const CPtr<CRLEImageData> box = CRLEImageData::Allocate( 2 * height );
	box->SetSize( rect.Width(), height );
	CRLERun* run = box->Rows();
	for( int y = 0; y < height; y++ ) {
		*run++ = { 0, static_cast<int16_t>( rect.Width() ) };
		*run++ = RLERowEnd;
	}
	CImageWithMetrics image( box, height, height, rect );
	image.CalculateMetrics( NoNoise );

	auto arc = std::make_unique<CVectorImageRecognizer>( *this, image, nullptr, cut.Border() );
	CRecVariant variant;
	variant.Flags = CRecVariant::IsAddedUnknown;
	variant.Grapheme = space;
	// With the perfect quality a space costs nothing on the way, as long as the language has it
	// and its spelling isn't long.
	variant.Quality = CRecVariant::PerfectQuality;
	variant.UnknownWordConfidence = 1;
	variant.KnownWordConfidence = 3;
	arc->Variants().Add( variant );
	return arc;
}

// Puts a space in the place of the cut. Where the gap may be none, the characters behind it follow directly, too, but
// worse. The result is the cut behind the space.
CVectorImageSplitter& CLineFragment::InsertSpace( CVectorImageSplitter& cut )
{
	constexpr int missingSpacePenalty = 15;

	const CGap& gap = cut.Gap();
	Verify( !cut.IsSimpleCut() );
	CRLEBound leftBound( GetLine() );
	leftBound.SetRLEBoundRange( gap.left, gap.left );
	CRLEBound rightBound( GetLine() );
	rightBound.SetRLEBoundRange( gap.right, gap.right );
	CalculateVectorBounds( cut.Bound(), rightBound, GetLine().Image()->Width() );
	// The cut is split in two, one at each edge of its gap, and the space arc joins them.
	CVectorImageSplitter& left = *cut.Clone( cut.Border(), leftBound ).release();
	InsertBefore( &left, &cut );
	CVectorImageSplitter& right = *cut.Clone( cut.Border(), rightBound ).release();
	InsertAfter( &right, &cut );
	left.AddArc( CreateSpace( cut ).release(), right );

	for( CVectorImageSplitter* source = First(); source != &left; source = source->Next() ) {
		int index = 0;
		// The count is taken beforehand, because a copy is added for each arc that is deleted.
		// After a deletion the index stays, as the next arc has moved to its place.
		for( int rest = source->Arcs().Size(); rest > 0; rest-- ) {
			const CVectorImageRecognizer& arc = source->Arc( index );
			if( arc.Target() == &cut ) {
				source->AddArc( arc.Clone().release(), left );
				source->DeleteArc( index );
			} else {
				index++;
			}
		}
	}
	CopyArcsShifted( cut, right, 0 );
	// A gap narrower than the word gap limit may lie within a word, so the left cut also gets the
	// arcs behind, 15 worse. A wider gap can be passed only through the space.
	if( cut.GetCutSpread() < GetLine().WordGapLimit() ) {
		CopyArcsShifted( cut, left, -missingSpacePenalty );
	}
	left.ClearSpace();
	right.ClearSpace();
	// Only now, since the gap and the arcs that were copied belong to this cut.
	delete &cut;
	return right;
}

// Judges the images by the height of the characters that are read well.
void CLineFragment::CollectHeightStatistics()
{
	constexpr int confident = 46;

	int count = 0;
	int64_t sum = 0;
	int64_t squareSum = 0;
	const CVectorImageSplitter* cut = First();
	while( !cut->IsFinal() ) {
		// The walk takes the first arc that ends at a real gap, so each measured image ends where
		// the ink does. It stops early where there is no such arc.
		const auto arc = std::ranges::find_if( cut->Arcs(),
			[]( const CVectorImageRecognizer* candidate ) { return candidate->Target()->GetCutStrength() >= CImageSplitter::AtGap; } );
		if( arc == cut->Arcs().end() ) {
			break;
		}
		const CVectorImageRecognizer& image = **arc;
		if( image.BestQuality() >= confident ) {
			const int height = image.Image().Rect().Height();
			count++;
			sum += height;
			squareSum += int64_t( height ) * height;
		}
		cut = image.Target();
	}
	if( count > 0 ) {
		const int64_t mean = sum / count;
		// Heights of 20, 22, 24 and 26 give a mean of 23 and a variance of 534 - 529 = 5, both
		// rounded down.
		PromoteSmallMarks( count, static_cast<int>( mean ), static_cast<int>( squareSum / count - mean * mean ) );
	}
	for( CVectorImageSplitter& next : *this ) {
		SupportDiacritics( next );
		RateTakenOverArcs( next );
		for( CVectorImageRecognizer* const arc : next.Arcs() ) {
			arc->RecognizeSegment();
		}
	}
}

// What is much lower than the letters, and stands at the base line, is a period or a comma rather than a letter.
void CLineFragment::PromoteSmallMarks( int count, int mean, int variance )
{
	constexpr int minCount = 4;
	constexpr int loss = 5;					// against the best variant

	if( count < minCount ) {
		return;
	}
	const auto isMark = []( GraphemeCode grapheme ) {
		return grapheme == CommonGraphemeCodes::Period || grapheme == CommonGraphemeCodes::Comma;
	};
	// A mark may end at most two stroke widths above the base line; what hangs higher is left
	// alone.
	const rational maxDistance = GetLine().StrokeWidth() * 2;
	for( const CVectorImageSplitter& cut : *this ) {
		if( cut.Next() == nullptr || cut.GetCutStrength() < CImageSplitter::AtGap ) {
			continue;
		}
		for( CVectorImageRecognizer* const arc : cut.Arcs() ) {
			CVectorImageRecognizer& image = *arc;
			const int height = image.Image().Rect().Height();
			// The image has to be lower than the mean by more than the standard deviation. With a
			// variance of 5, three less is enough and two less is not.
			const int64_t difference = height - mean;
			if( image.Target()->GetCutStrength() < CImageSplitter::AtGap || difference >= 0 || difference * difference <= variance
				|| rational( image.Image().BaseLine() - height ) > maxDistance || image.Variants().empty()
				|| isMark( image.BestGrapheme() ) )
			{
				continue;
			}
			// If the best variant has 50, the first mark gets at least 45 and the next one at
			// least 44. A mark that is already better keeps its quality.
			int quality = std::max( image.BestQuality() - loss, 1 );
			for( CRecVariant& variant : image.Variants() ) {
				if( isMark( variant.Grapheme ) ) {
					variant.Quality = static_cast<int16_t>( std::max<int>( variant.Quality, quality-- ) );
				}
			}
			// Other code takes the first variant for the best, so the order has to be restored.
			std::ranges::stable_sort( image.Variants(), std::greater(), &CRecVariant::Quality );
		}
	}
}

// The pieces between the cut and the one where such an arc began were left out. It counts a little less than if they had
// been read too, so a clear sign is never lost because its neighbour is clearer still. What can't be read costs less.
void CLineFragment::RateTakenOverArcs( CVectorImageSplitter& cut )
{
	constexpr int minQuality = 20;
	constexpr int fullQuality = 58;

	for( CVectorImageRecognizer* const arc : cut.Arcs() ) {
		CVectorImageRecognizer& image = *arc;
		if( !image.IsTakenOver() ) {
			continue;
		}
		int best = 0;
		for( const CVectorImageRecognizer* const other : cut.Arcs() ) {
			if( image.CompareCreator( *other->Target() ) == 0 ) {
				best = std::max( best, other->BestQuality() );
			}
		}
		// Where nothing readable was left out, the arc is measured by its own best quality. If
		// this is below 20 as well, the variants stay unchanged.
		if( best < minQuality ) {
			best = image.BestQuality();
		}
		if( best >= minQuality ) {
			for( CRecVariant& variant : image.Variants() ) {
				// All variants move by the same amount, which keeps their order. With a best of
				// 50, a quality of 40 becomes 32.
				variant.Quality = static_cast<int16_t>( variant.Quality + best - fullQuality );
			}
		}
	}
}

// What the arc takes off a way: nothing when it is perfectly read as something that the language has.
int CLineFragment::GetPathLoss( const CVectorImageRecognizer& image ) const
{
	constexpr int longSpellingLoss = 5;

	const CContextEngine& engine = CRecognitionContext::Current().Engine;
	const int layer = GetLine().AlphabetIndex();
	const GraphemeSet& graphemes = engine.Layer( layer ).Graphemes;
	const auto variant = std::ranges::find_if( image.Variants(),
		[&graphemes]( const CRecVariant& candidate ) { return graphemes.Has( candidate.Grapheme ); } );
	// Without a variant that the language has, the loss stays at the full perfect quality.
	int loss = CRecVariant::PerfectQuality;
	if( variant != image.Variants().end() ) {
		const bool isLong = GetSpellingLength( GetExtendedLanguageGridMap( engine, layer ), variant->Grapheme ) > 1;
		loss += ( isLong ? longSpellingLoss : 0 ) - variant->Quality;
	}
	// A width scale of 256 leaves the loss as it is, and 512 doubles it, so that one wide arc
	// doesn't win merely by replacing several narrow ones.
	return RoundedQuotient( int64_t( loss ) * image.WidthScale(), 256 );
}

// A step for each cut.
CArray<CLineFragment::CStep> CLineFragment::FindBestPath() const
{
	const auto isBetter = []( const CVectorImageRecognizer& a, const CVectorImageRecognizer& b ) {
		return !a.Variants().empty() && !b.Variants().empty()
			&& IsBetterVariant( a.Variants().front(), b.Variants().front() );
	};

	CArray<CStep> steps( Count() );
	// From right to left, so the score of a target is final before an arc to it is rated. The last
	// cut has no arcs and keeps the score 0.
	for( const CVectorImageSplitter* cut = Last(); cut != nullptr; cut = cut->Prev() ) {
		CStep& step = steps[cut->VertexIndex()];
		for( CVectorImageRecognizer* const arc : cut->Arcs() ) {
			if( arc->IsRejected() ) {
				continue;
			}
			const int score = steps[arc->Target()->VertexIndex()].score - GetPathLoss( *arc );
			// Of two equal ways the one whose first arc has the better first variant is taken. If
			// either has no variants, the earlier arc stays.
			if( step.arc == nullptr || score > step.score || ( score == step.score && isBetter( *arc, *step.arc ) ) ) {
				step = { arc, score };
			}
		}
	}
	return steps;
}

void CLineFragment::CollectBestPath( const CArray<CStep>& steps )
{
	// The first cut has number 0, so its step begins the way, and the cut without an arc ends it.
	for( CVectorImageRecognizer* arc = steps.front().arc; arc != nullptr;
		arc = steps[arc->Target()->VertexIndex()].arc )
	{
		bestPath.push_back( arc );
	}
}

CLineFragment::CEndDash CLineFragment::FindLineEndDash() const
{
	constexpr int minHyphenQuality = 45;

	CEndDash result;
	// Ink lower than a third of the line height gives no answer at all: all three flags stay
	// false.
	if( IsEmpty() || InkHeight() < LineHeight() / 3 ) {
		return result;
	}
	const auto isAtEnd = []( const CVectorImageSplitter& cut ) {
		return cut.IsFinal() || std::ranges::any_of( cut.Arcs(),
			[]( const CVectorImageRecognizer* arc ) { return arc->BestGrapheme() == CommonGraphemeCodes::NewLine; } );
	};
	// Arcs from the first cut are passed over, so a dash counts only with something before it.
	for( const CVectorImageSplitter* cut = First()->Next(); cut != nullptr; cut = cut->Next() ) {
		for( const CVectorImageRecognizer* const arc : cut->Arcs() ) {
			const CRecVariantList& variants = arc->Variants();
			if( variants.empty() || !isAtEnd( *arc->Target() ) ) {
				continue;
			}
			const CRecVariant& best = variants.front();
			// The flags are gathered over all arcs that reach the end. A long dash on one of them
			// is therefore enough for BreaksWord to be false, even if another is a good hyphen.
			result.IsPlausible = result.IsPlausible || IsDashPlausible( { variants.begin(), variants.size() } );
			result.IsHyphen = result.IsHyphen || ( best.Grapheme == CommonGraphemeCodes::Hyphen
				&& best.Quality >= minHyphenQuality
				&& ( !best.Has( CRecVariant::IsFrozen ) || arc->CountStrongBordersInside() < 1 ) );
			result.IsLongDash = result.IsLongDash || best.Grapheme == CommonGraphemeCodes::LongDash;
		}
	}
	return result;
}
