/*
 * Reads consecutive parts of lines as one text and leaves a single way of words through it. Each
 * part builds its own character graph; the cuts of all graphs are numbered in one list, and the
 * graphs are joined by signs of a new line. On these cuts the word graph grows, is pruned to its
 * best way, and then gives the left context and the totals. The cut numbers tie both graphs
 * together, so they must ascend. Words can be collected only after the pruning, and the character
 * graphs are given up last.
 */
#include <Context/GraphemePairGap.h>
#include <Context/Models/PatternModels.h>
#include <FragmRec/NormalHypothesis.h>
#include <FragmRec/TextRecognizer.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Tavel/Line/LineSpacesStatistics.h>
#include <algorithm>
#include <cmath>

using namespace VObj;

namespace {

// What one word adds to the totals of its line.
CReadingTotals TotalsOf( const CContextFragment& word )
{
	const CContextVariant& reading = *word.BestReading();
	const CModel& model = *reading.Model;
	CReadingTotals result;
	result.MinQuality = word.Rating().LowestConfidence;
	result.Score = word.Rating().TotalScore;
	result.CharacterCount = reading.Length;
	result.CountedCharacters = word.Rating().CharacterCount;
	result.IsInDictionary = reading.InDictionary;
	result.HasOnlyPatterns = model.IsPatternModel();
	result.HasUnreadWord = model.HasKind<CEmergencyModel>();
	// A string of punctuation counts as unknown only when the dictionary doesn't have it; an
	// unmodelled word counts in any case.
	result.HasUnknownWord =
		model.HasKind<CUnmodelWord>() || ( model.HasKind<CPunctStringModel>() && !reading.InDictionary );
	return result;
}

} // namespace

void CNormalHypothesis::Recognize()
{
	bool goesOn = true;
	// The part is counted before it is read, so one that stops the loop is still covered.
	// FollowBestPath may lower the count again.
	while( goesOn && coveredParts < static_cast<int>( parts.size() ) ) {
		goesOn = RecognizePart( coveredParts++ );
	}
	// Kept here because FinishWordGraph clears the flag before FollowBestPath needs it.
	const bool mayEndInBrokenWord = leftContextAfter.IsLastWordBroken;
	// A word needs a cut at each end, so with fewer than two there is no word graph and nothing to
	// sum.
	if( Cuts.size() < 2 ) {
		leftContextAfter.EndsInBrokenWord = leftContextAfter.IsLastWordBroken = false;
		return;
	}
	Start( new CWordSplitter );
	FinishWordGraph();
	FollowBestPath( mayEndInBrokenWord );
	SumWords();
}

// Whether the next part is to be read, too.
bool CNormalHypothesis::RecognizePart( int index )
{
	const CFragmentPart& part = parts[index];
	fragments.push_back( part.Line->CreateFragments( leftContextAfter, part ) );
	CLineFragment& fragment = *fragments.back();
	fragment.Recognize();
	const CLineFragment::CEndDash dash = fragment.FindLineEndDash();
	const bool readsBroken = ReadsBrokenWords( AlphabetIndex() );
	const bool isLast = index + 1 == static_cast<int>( parts.size() );
	// Only the last part can leave a broken word to a later reading; after an earlier one the next
	// part is read here together with it.
	if( dash.IsPlausible && readsBroken && isLast && part.Flow.MayGoOn && !part.Flow.EndsBlock ) {
		leftContextAfter.IsLastWordBroken = dash.BreaksWord();
	}
	AddFragment( fragment );
	if( fragment.IsEmpty() || fragment.First()->IsFinal() || Cuts.size() >= maxCuts || !readsBroken ) {
		return false;
	}
	if( dash.IsPlausible ) {
		return true;
	}
	// A comb that is filled to its end may go on in the next one.
	const CLineDescription& line = part.Line->Description();
	// Only the first fragment can go on this way, and only if little room is left behind it: at a
	// resolution of 300, at most 150 columns.
	return ( part.Line->Flags() & CVectorLine::CombField ) != 0 && fragments.size() == 1
		&& line.ImageWidth - part.EndBound.RightExtent() <= ( line.Resolution / 2 ).RoundHalfAway();
}

void CNormalHypothesis::AddFragment( CLineFragment& fragment )
{
	// The place moves on even when the fragment turns out empty and adds no cuts.
	leftContextAfter.Place = fragment.Place();
	if( fragment.IsEmpty() ) {
		return;
	}
	AppendCuts( fragment );
	if( fragments.size() > 1 ) {
		JoinFragments( *fragments[fragments.size() - 2], fragment );
	}
	if( ( fragment.GetLine().Flags() & CVectorLine::Monospace ) == 0 ) {
		AdjustSpaces( fragment );
	}
}

// The numbers of the cuts ascend through all fragments, also in the cells: readings are compared by them.
void CNormalHypothesis::AppendCuts( CLineFragment& fragment )
{
	// A number is the index in Cuts: after a fragment with cuts 0 to 3 the next one starts at 4.
	// The arcs follow in a second loop, when the cuts at both of their ends have their new
	// numbers.
	for( CVectorImageSplitter& cut : fragment ) {
		cut.SetVertexIndex( static_cast<int>( Cuts.size() ) );
		Cuts.push_back( &cut );
	}
	for( const CVectorImageSplitter& cut : fragment ) {
		for( CVectorImageRecognizer* const arc : cut.Arcs() ) {
			arc->UpdateCutNumbers();
		}
	}
}

// Puts the sign of a new line between two fragments.
void CNormalHypothesis::JoinFragments( CLineFragment& previous, CLineFragment& next )
{
	constexpr int perfectQuality = CRecVariant::PerfectQuality;

	Verify( !previous.IsEmpty() );
	// The signs are made in the memory of the fragment whose cuts take them.
	const CMemoryManagerSwitcher fragmentMemory( &previous.Memory() );
	CVectorImageSplitter& start = *next.First();
	for( CVectorImageSplitter& cut : previous ) {
		if( !cut.IsFinal() ) {
			continue;
		}
		// A final cut has no arcs yet. It stops being final, as the sign now leads on from it to
		// the first cut of the next fragment.
		Verify( cut.Arcs().empty() );
		cut.SetFinal( false );
		std::unique_ptr<CVectorImageRecognizer> sign = cut.CreateEmptyRecognizer();
		CRecVariant variant;
		variant.Flags = CRecVariant::IsAddedUnknown;
		variant.Grapheme = CommonGraphemeCodes::NewLine;
		variant.Quality = perfectQuality;
		sign->Variants().Add( variant );
		CVectorImageRecognizer& arc = *sign;
		cut.AddArc( sign.release(), start );
		arc.RecognizeSegment();
		// The sign itself parts the lines, so the cuts at its ends aren't marked as spaces, too.
		cut.ClearSpace();
		start.ClearSpace();
	}
}

// The gaps of the fragment itself may tell better than those of the line which are spaces.
void CNormalHypothesis::AdjustSpaces( CLineFragment& fragment ) const
{
	VObj::CArray<int> gaps;
	for( const CVectorImageSplitter& cut : fragment ) {
		if( cut.Next() != nullptr ) {
			gaps.push_back( cut.GetCutSpread() );
		}
	}
	int inkWidth = 0;
	for( const CVectorImageRecognizer* const image : fragment.BestPath() ) {
		inkWidth += image->Image().Rect().Width();
	}
	const int height = fragment.GetLine().Description().Height;
	CLineSpacesStatistics statistics( fragment.GetLine(), height, gaps, inkWidth );
	if( statistics.Analyze() ) {
		// The statistics can lower a width but not push it below a third of the height, and the
		// sure width never falls below the possible one. With height 30, widths 12 from the
		// fragment and 8 from the statistics give 10. If the analysis fails, the marks stay as
		// they were.
		const int possibleWidth =
			std::max( std::min( fragment.PossibleSpaceWidth(), statistics.CharThreshold() ), height / 3 );
		const int sureWidth =
			std::max( std::min( fragment.SureSpaceWidth(), statistics.WordThreshold() ), possibleWidth );
		fragment.MarkSpaces( possibleWidth, sureWidth );
	}
}

std::unique_ptr<CContextFragment> CNormalHypothesis::CreateWord( int begin, int end ) const
{
	const CLineFragment& first = *fragments.front();
	auto word = std::make_unique<CContextFragment>();
	// Both end cuts belong to the word: from 3 to 6 it gets four cuts.
	word->Cuts = std::span( Cuts ).subspan( begin, end - begin + 1 );
	word->IsLineStart = Cuts[begin]->Prev() == nullptr && GetLineFragment( *Cuts[begin] ).Place().FragmentNumber == 1;
	// A word that ends with its line ends at the first cut of the next one.
	word->EndsInHyphen = Cuts[end]->Prev() == nullptr && GetLineFragment( *Cuts[end - 1] ).FindLineEndDash().BreaksWord();
	word->AlphabetIndex = AlphabetIndex();
	// Height, flags, slant and fixed spaces come from the first fragment, also for words that lie
	// in later ones.
	word->LineHeight = first.GetLine().Description().Height;
	word->LineFlags = first.GetLine().Flags();
	word->LineSlant = first.GetLine().GetSlant();
	word->HasFixedSpaces = ( first.Part().Record().PartFlags & LinePart::FixedSpaces ) != 0;
	word->LeftContext = &leftContextBefore;
	word->LeftContextAfter = &leftContextAfter;
	return word;
}

int CNormalHypothesis::SureSpaceWidth( const CImageSplitter& cut ) const
{
	return GetLineFragment( cut ).SureSpaceWidth();
}

bool CNormalHypothesis::IsWordGap( const ContextPosition& left, const ContextPosition& right ) const
{
	return GetLineFragment( *right.Arc->Source() ).IsWideGap( left, right );
}

// Whether enough of the line consists of words that stand by themselves.
bool CNormalHypothesis::IsGoodReading() const
{
	constexpr int minCharacters = 5;

	const CWordSplitter& root = *First();
	if( root.IsStandaloneToEnd() ) {
		return true;
	}
	const int standalone = root.StandaloneCharacters();
	// The words must be longer than three characters on average or hold three quarters of all
	// characters. Of 10 characters, 8 in three words fail the first test, as 8 isn't above 9, but
	// pass the second, as 32 is at least 30.
	if( standalone >= minCharacters
		&& ( standalone > 3 * root.StandaloneWords() || 4 * standalone >= 3 * root.CharacterCount() ) )
	{
		return true;
	}
	if( root.BestWord() == nullptr ) {
		return false;
	}
	// Otherwise a first word that fits a pattern is enough if its core has two characters or more
	// and makes up at least half of the line.
	const CContextVariant& reading = *root.BestWord()->BestReading();
	return reading.Model->IsPatternModel() && reading.CoreLength() >= 2
		&& 2 * reading.CoreLength() >= root.CharacterCount();
}

void CNormalHypothesis::FinishWordGraph()
{
	Verify( First() != nullptr );
	leftContextAfter.EndsInBrokenWord = leftContextAfter.IsLastWordBroken = false;
	if( IsGoodReading() ) {
		KeepBestWords();
	} else {
		KeepLongestReading();
	}
	// The boundaries are marked along the best words before the dead ends go. Afterwards one arc
	// leads from each vertex to the next, which FollowBestPath and CollectWords verify.
	MarkWeakBoundaries();
	RemoveDeadEnds();
	Verify( First() != nullptr );
}

// The reading ends at the gap: all that lies behind it is dead.
void CNormalHypothesis::TruncateAt( CWordSplitter& gap )
{
	for( CWordSplitter* next = gap.Next(); next != nullptr; next = next->Next() ) {
		next->SetDead();
	}
	gap.SetFinal();
}

// The line is read as one word, as far as the first fragment goes.
void CNormalHypothesis::KeepLongestReading()
{
	// With the gaps between dead, only a word that reaches the end or the start of the next
	// fragment can remain.
	for( CContextFragment* const word : First()->Arcs() ) {
		word->Reopen();
	}
	for( CWordSplitter* gap = First()->Next(); gap != nullptr && gap != Last(); gap = gap->Next() ) {
		if( gap->IsFragmentStart() ) {
			TruncateAt( *gap );
			return;
		}
		gap->SetDead();
	}
}

void CNormalHypothesis::KeepBestWords()
{
	CContextFragment* next = First()->BestWord();
	while( next != nullptr ) {
		CContextFragment& word = *next;
		// The best word is rejected with its rivals and then opened again, so that it alone is
		// left.
		for( CContextFragment* const other : word.Source()->Arcs() ) {
			other->Reject();
		}
		word.Reopen();
		CWordSplitter& gap = *word.Target();
		// A word that ends where a fragment starts closes the reading, and the parts behind are
		// left for another one. A word broken over the line end passes over that start, so the
		// reading goes on into the next part.
		if( gap.IsFragmentStart() ) {
			TruncateAt( gap );
			return;
		}
		next = gap.BestWord();
		if( next != nullptr ) {
			BindCloseWords( word, *next );
		}
	}
}

// Between two words that stand closer than their shapes suggest there is no space.
void CNormalHypothesis::BindCloseWords( CContextFragment& word, const CContextFragment& next ) const
{
	const ContextPosition& left = word.BestReading()->Positions.back();
	const ContextPosition& right = next.BestReading()->Positions.front();
	const CVectorImageRecognizer& leftImage = ImageOf( left );
	const CVectorImageRecognizer& rightImage = ImageOf( right );
	// Without an image on both sides there are no rectangles to measure between.
	if( !leftImage.HasImage() || !rightImage.HasImage() ) {
		return;
	}
	const VObj::CRect& leftRect = leftImage.Image().Rect();
	const VObj::CRect& rightRect = rightImage.Image().Rect();
	// The distance of the rectangles is corrected for the shapes of the two characters. With edges
	// at 100 and 108 and a correction of 2 the gap is 10; the words are bound if the cut's spread
	// is above 10 and the possible space width is at least 10.
	const int gap = rightRect.left - leftRect.right
		+ GetGraphemePairGap( left.Grapheme, right.Grapheme, leftRect.Width(), rightRect.Width() );
	const CImageSplitter& cut = word.Target()->Cut();
	if( gap < cut.GetCutSpread() && gap <= GetLineFragment( cut ).PossibleSpaceWidth() ) {
		word.BoundToNext = true;
		word.SpaceAfter = false;
	}
}

void CNormalHypothesis::MarkWeakBoundaries()
{
	constexpr int longReading = 5;

	const auto isWeak = []( const CContextFragment& word ) {
		return !word.IsStandalone() || word.BestReading() == nullptr;
	};
	const auto isShort = []( const CContextFragment& word ) { return word.BestReading()->Length < longReading; };

	for( CContextFragment* word = First()->BestWord(); word != nullptr; word = word->Target()->BestWord() ) {
		const CWordSplitter& gap = *word->Target();
		const CContextFragment* const next = gap.BestWord();
		// Gaps that are certain, rejected or at the end of a fragment keep the mark they have.
		if( gap.IsFinal() || next == nullptr || word->IsRejected() || gap.IsSureGap() || gap.IsFragmentStart() ) {
			continue;
		}
		const CImageSplitter& cut = gap.Cut();
		const CLineFragment& fragment = GetLineFragment( cut );
		if( !cut.IsRightCutTakenOver() && cut.GetCutSpread() >= fragment.SureSpaceWidth() ) {
			continue;
		}
		const bool isPlausible = cut.GetCutSpread() >= fragment.PossibleSpaceWidth() && !cut.IsRightCutTakenOver();
		// The lengths are compared last, because only isWeak rules out a word without a reading.
		// Two words of 3 and 4 characters make a plausible gap doubtful; 3 and 6 don't, if both
		// stand by themselves.
		word->DoubtfulSpace = word->DoubtfulSpace || !isPlausible || isWeak( *word ) || isWeak( *next )
			|| ( isShort( *word ) && isShort( *next ) );
	}
	MarkWordBreaks();
}

// The fragments learn where inside of the words others may end.
void CNormalHypothesis::MarkWordBreaks()
{
	for( const CContextFragment* word = First()->BestWord(); word != nullptr; word = word->Target()->BestWord() ) {
		const auto& positions = word->BestReading()->Positions;
		const CWordSplitter* gap = word->Source()->Next();
		// The last position is left out, as its cut is the end of the word. Cuts and gaps both
		// ascend, so one pass over the gaps serves all positions.
		for( size_t i = 0; i + 1 < positions.size(); i++ ) {
			const CImageSplitter& cut = *positions[i].Arc->Target();
			while( gap != nullptr && gap->Position() < cut.VertexIndex() ) {
				gap = gap->Next();
			}
			if( gap == nullptr || gap->Position() != cut.VertexIndex() ) {
				continue;
			}
			CLineFragment& fragment = GetLineFragment( cut );
			// The geometric mean lies between both widths: 9 and 16 give 12.
			const double typicalSpace =
				std::sqrt( double( fragment.PossibleSpaceWidth() ) * fragment.SureSpaceWidth() );
			if( gap->IsSureGap() || gap->IsWideGap() || gap->HasStrongStart() || gap->StandaloneLength() > 0
				|| cut.GetCutSpread() >= typicalSpace )
			{
				fragment.AddWordBreak( cut.VertexIndex() );
			}
		}
	}
}

// Takes the words of the best way into the context.
void CNormalHypothesis::FollowBestPath( bool mayEndInBrokenWord )
{
	// The last cut may already be the first of the next fragment; the one before it lies in the
	// text that was read.
	const int lastCut = std::max( Last()->Position() - 1, 0 );
	leftContextAfter.Place = GetLineFragment( *Cuts.at( lastCut ) ).Place();
	for( const CWordSplitter& vertex : *this ) {
		if( vertex.IsFinal() ) {
			Verify( vertex.Next() == nullptr && vertex.Arcs().empty() );
			break;
		}
		Verify( vertex.Arcs().Size() == 1 && vertex.Arcs().front()->Target() == vertex.Next() );
		const CContextFragment& word = *vertex.Arcs().front();
		leftContextAfter.Update( word );
		const CWordSplitter& gap = *word.Target();
		if( !gap.IsFinal() ) {
			continue;
		}
		bool isBroken = false;
		if( gap.IsFragmentStart() ) {
			const auto next = std::ranges::find( fragments, &GetLineFragment( gap.Cut() ),
				&std::unique_ptr<CLineFragment>::get );
			Verify( next != fragments.begin() && next != fragments.end() );
			// There is one fragment for each part read, so its index is the number of parts before
			// it. If three were read and the words end at the start of the second, one is covered.
			coveredParts = static_cast<int>( next - fragments.begin() );
			isBroken = next[-1]->FindLineEndDash().BreaksWord();
		} else {
			isBroken = mayEndInBrokenWord && fragments.back()->FindLineEndDash().BreaksWord();
		}
		// A dash behind mere punctuation breaks no word.
		leftContextAfter.EndsInBrokenWord = isBroken && !word.BestReading()->Model->HasKind<CPunctStringModel>();
	}
}

void CNormalHypothesis::SumWords()
{
	CReadingSum sum;
	for( const CWordSplitter& vertex : *this ) {
		if( vertex.Arcs().empty() ) {
			break;
		}
		const CContextFragment& word = *vertex.Arcs().front();
		CReadingTotals part = TotalsOf( word );
		// The doubt concerns the cut where the word begins, so the first word has none.
		part.HasDoubtfulBoundary = vertex.Prev() != nullptr && vertex.Cut().IsRightCutTakenOver();
		// The level is weighted by length, so that long words count for more.
		sum.Add( part, word.GetWordLevel() * part.CharacterCount, word.Rating().ConfidenceSum );
	}
	totals = sum.Totals();
	// This asks all fragments, also those whose words were cut off.
	totals.IsCutShort = std::ranges::any_of( fragments,
		[]( const auto& fragment ) { return fragment->IsStoppedEarly(); } );
}

void CNormalHypothesis::CollectWords( CArray<CContextFragment*>& words ) const
{
	for( const CWordSplitter& vertex : *this ) {
		if( vertex.Next() == nullptr ) {
			Verify( vertex.Prev() != nullptr );
			break;
		}
		Verify( vertex.Arcs().Size() == 1 && vertex.Arcs().front()->Target() == vertex.Next() );
		// The list gets bare pointers; the words stay in the graph.
		words.push_back( vertex.Arcs().front() );
	}
}

void CNormalHypothesis::Release()
{
	if( isReleased ) {
		return;
	}
	// The words must let go of their variants before the memory of the fragments is released. Cuts
	// is cleared after that, since its pointers lead into the released graphs.
	for( const CWordSplitter& vertex : *this ) {
		for( CContextFragment* const word : vertex.Arcs() ) {
			word->DetachVariants();
		}
	}
	for( const auto& fragment : fragments ) {
		fragment->ReleaseMemory();
	}
	Cuts.clear();
	isReleased = true;
}
