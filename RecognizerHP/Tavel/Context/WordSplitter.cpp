/*
 * Grows a line's word graph from its cuts, has words read where that seems worth the time, and
 * keeps at each vertex the best way from there to an end. Ways are built from the back: a word
 * counts only if its target already has a way, so a characterCount of -1 also marks a vertex that
 * can't be used yet. CreateArcs lays out the words, AcceptArc reads them and OnArcAccepted joins
 * them to the way of their target. The words read are counted for the vertex and for the graph,
 * and both counts limit further reading.
 */
#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/Models/PatternModels.h>
#include <Context/RecognitionContext.h>
#include <Context/WordGraph.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <LineFrag/VectorImageSplitter.h>
#include <algorithm>

using VObj::Verify;

namespace {

// Whether only a line's end lies behind the cut.
bool IsBeforeNewLine( const CImageSplitter& cut )
{
	return cut.Arcs().Size() == 1 && cut.Arcs().front()->BestGrapheme() == CommonGraphemeCodes::NewLine;
}

bool MayEndWord( const CImageSplitter& cut )
{
	return cut.Next() != nullptr && !IsBeforeNewLine( cut )
		&& ( cut.HasPossibleSpace() || cut.HasSureSpace() || cut.IsInsideCell() );
}

// The cast requires that the cuts of the graph are CVectorImageSplitter.
int WordGapLimitAt( const CImageSplitter& cut )
{
	return static_cast<const CVectorImageSplitter&>( cut ).Line().WordGapLimit();
}

} // namespace

CWordGraph& CWordSplitter::Graph() const
{
	return static_cast<CWordGraph&>( *Owner() );
}

CImageSplitter& CWordSplitter::Cut() const
{
	return *Graph().Cuts.at( position );
}

void CWordSplitter::OnInsert()
{
	const CImageSplitter& cut = Cut();
	// A cut without a predecessor, other than the first, starts a fragment. Both gap flags then
	// stay false.
	isFragmentStart = position > 0 && cut.Prev() == nullptr;
	if( !isFragmentStart ) {
		isSureGap = position == 0 || cut.IsFinal() || cut.HasSureSpace();
		isWideGap = isSureGap && cut.GetCutSpread() > WordGapLimitAt( cut );
	}
}

void CWordSplitter::CreateArcs()
{
	// A fragment's start ends a way just as the line's end does, with no characters left to count.
	// Only the line's end lets the words before it become standalone to the end.
	if( Cut().IsFinal() || isFragmentStart ) {
		SetFinal();
		characterCount = 0;
		isStandaloneToEnd = Cut().IsFinal();
	} else {
		CreateWordArcs();
	}
}

// To every cut where a word may end, the farthest one first.
void CWordSplitter::CreateWordArcs()
{
	const bool isWholeLine =
		( CRecognitionContext::Current().Engine.ModeFlags() & CContextEngine::OneWordMode ) != 0;
	const auto& cuts = Graph().Cuts;
	const int lastCut = static_cast<int>( cuts.size() ) - 1;
	for( int end = lastCut; end > position; end-- ) {
		const CImageSplitter& cut = *cuts[end];
		// The last cut and the starts of fragments don't count as inside, so words lead to them
		// even in one-word mode and without any sign of a space.
		const bool isInside = end < lastCut && cut.Prev() != nullptr;
		if( isInside && ( isWholeLine || !MayEndWord( cut ) ) ) {
			continue;
		}
		std::unique_ptr<CContextFragment> word = Graph().CreateWord( position, end );
		word->BoundToNext = isInside && cut.HasSpaceMark();
		AddWordArc( std::move( word ), end );
	}
}

void CWordSplitter::AddWordArc( std::unique_ptr<CContextFragment> word, int end )
{
	Verify( end > position && !IsBeforeNewLine( Cut() ) );
	// Vertices stay sorted by position, which the walk relies on. With vertices at 0, 4 and 9, a
	// word to 6 stops at 9 and puts a new vertex before it.
	CWordSplitter* place = Next();
	while( place != nullptr && place->position < end ) {
		place = place->Next();
	}
	if( place == nullptr || place->position > end ) {
		auto* const gap = new CWordSplitter( end );
		if( place == nullptr ) {
			Graph().Append( gap );
		} else {
			Graph().InsertBefore( gap, place );
		}
		gap->OnInsert();
		place = gap;
	}
	AddArc( word.release(), *place );
}

int CWordSplitter::CheckArcs()
{
	int acceptedCount = CGLDVertex::CheckArcs();
	if( splitPositions.empty() ) {
		return acceptedCount;
	}
	for( CContextFragment* const word : Arcs() ) {
		if( word->IsAnalyzed() || !IsSplitPosition( word->Target()->position ) ) {
			continue;
		}
		word->Reopen();
		if( !AnalyzeWordArcs( *word ) ) {
			word->Reject();
			continue;
		}
		// TakeWordArc ignores a target without a way, so the target has to be worked through
		// before the word is taken.
		word->Target()->Advance( Processed );
		TakeWordArc( *word );
		acceptedCount++;
	}
	return acceptedCount;
}

bool CWordSplitter::AcceptArc( CGLDArc& arc )
{
	return AnalyzeWordArcs( static_cast<CContextFragment&>( arc ) );
}

// Has the word read, if that is worth it.
bool CWordSplitter::AnalyzeWordArcs( CContextFragment& word )
{
	if( !IsArcAdmissible( *word.Target() ) ) {
		return false;
	}
	word.Analyze();
	analyzedCount++;
	Graph().AnalyzedCount++;
	if( word.BestReading() != nullptr && word.IsStandalone() ) {
		word.Target()->hasStrongStart = true;
	}
	return true;
}

void CWordSplitter::OnArcAccepted( CGLDArc& arc )
{
	TakeWordArc( static_cast<CContextFragment&>( arc ) );
}

bool CWordSplitter::IsSplitPosition( int place ) const
{
	return std::ranges::find( splitPositions, place ) != splitPositions.end();
}

// Whether the best way leads over strings of punctuation to the target.
bool CWordSplitter::IsReachedByPunctuation( const CWordSplitter& target ) const
{
	// A way that jumps past the target comes to a vertex without a best word, which ends the loop
	// with false.
	const CWordSplitter* gap = this;
	while( gap != &target ) {
		const CContextFragment* const word = gap->bestWord;
		if( word == nullptr || !word->BestReading()->Model->HasKind<CPunctStringModel>() ) {
			return false;
		}
		gap = word->Target();
	}
	return true;
}

// Whether the word would run over a gap that is surely one between words.
bool CWordSplitter::IsBeyondWideGap( const CWordSplitter& target ) const
{
	for( const CWordSplitter* gap = Next(); gap != &target; gap = gap->Next() ) {
		if( gap->isSureGap && gap->Cut().StoredSpread() > Graph().SureSpaceWidth( gap->Cut() ) ) {
			return true;
		}
	}
	return false;
}

// Whether the word to the target is worth being read: reading is what takes the time. The first word from here always
// is.
bool CWordSplitter::IsArcAdmissible( const CWordSplitter& target ) const
{
	constexpr int maxAnalyzed = 5;
	constexpr int fewAnalyzed = 3;
	constexpr int longStandalone = 5;
	constexpr int maxLostCharacters = 15;

	// A vertex without a way goes on reading whatever it costs. The first vertex also reads the
	// words to the line's end, and those to a fragment's start unless standalone words already
	// lead to the end.
	if( characterCount < 0 || IsSplitPosition( target.position )
		|| ( position == 0 && ( target.Cut().IsFinal() || ( target.isFragmentStart && !isStandaloneToEnd ) ) ) )
	{
		return true;
	}
	if( analyzedCount >= maxAnalyzed ) {
		return false;
	}
	if( IsReachedByPunctuation( target ) ) {
		return true;
	}
	if( isStandaloneToEnd || hasStandaloneAtSureGap || IsBeyondWideGap( target ) ) {
		return false;
	}
	if( target.isStandaloneToEnd ) {
		return true;
	}
	const CWordSplitter& root = *Graph().First();
	const bool isRootDone = root.characterCount >= 0;
	const int analyzedInGraph = Graph().AnalyzedCount;
	// Once the first vertex has a way, the length of that way bounds the effort: with 20
	// characters, nothing more is read here after 21 words.
	if( isRootDone && analyzedInGraph > std::max( root.characterCount, 2 ) ) {
		return false;
	}
	const bool isOpen = analyzedCount < fewAnalyzed && ( !hasStandaloneBehind || standaloneLength == 0 );
	if( isOpen && ( target.standaloneLength > 0 || target.IsFinal()
		|| ( standaloneLength == 0 && ( bestWord == nullptr || bestWord->Target()->position > target.position ) ) ) )
	{
		return true;
	}
	// If the best way has 30 characters from here and 10 from the target, the word would have to
	// account for 20. That is more than 15, so it isn't read.
	if( standaloneLength >= longStandalone
		|| ( target.characterCount >= 0 && characterCount - target.characterCount > maxLostCharacters ) )
	{
		return false;
	}
	if( !isRootDone ) {
		return true;
	}
	// With 20 characters on the way from the first vertex, fewer than 10 words may have been read
	// in the graph. The first vertex may have read one itself, the others none.
	return analyzedInGraph < std::max( root.characterCount / 2, 3 ) && analyzedCount <= 1
		&& ( Prev() == nullptr || analyzedCount == 0 );
}

// Takes the word into the best way if it leads on better.
void CWordSplitter::TakeWordArc( CContextFragment& word )
{
	const CWordSplitter& target = *word.Target();
	const CContextVariant* const reading = word.BestReading();
	// A reading that isn't in the dictionary may not join cuts of different owners, unless it ends
	// where a fragment starts.
	if( reading == nullptr || target.characterCount < 0
		|| ( !reading->InDictionary && !target.isFragmentStart && target.Cut().Owner() != Cut().Owner() ) )
	{
		return;
	}
	const bool isStandalone = word.IsStandalone();
	const int length = reading->CoreLength();
	// These marks steer IsArcAdmissible for later words, so they are kept even if this word fails
	// the gap check or doesn't become the best.
	hasStandaloneBehind = hasStandaloneBehind || target.standaloneLength > 0;
	if( isStandalone ) {
		standaloneLength = std::max( standaloneLength, length + target.standaloneLength );
		hasStandaloneAtSureGap = hasStandaloneAtSureGap || ( target.isSureGap && length >= 2 );
	}
	// A target that isn't final got its characterCount together with a best word, so that word can
	// be used here without a check.
	if( !target.IsFinal() && !Cut().IsFinal() && !Graph().IsWordGap(
			reading->Positions.back(), target.bestWord->BestReading()->Positions.front() ) )
	{
		return;
	}
	const bool isToEnd = isStandalone && target.isStandaloneToEnd;
	const int newStandaloneCharacters = target.standaloneCharacters + ( isStandalone ? length : 0 );
	// The first difference decides: standalone words to the end, then more standalone characters,
	// then a standalone first word, and only then the farther target. So 7 standalone characters
	// beat 5 even if the first word is shorter.
	if( bestWord != nullptr ) {
		bool isBetter = target.position > bestWord->Target()->position;
		if( isToEnd != isStandaloneToEnd ) {
			isBetter = isToEnd;
		} else if( newStandaloneCharacters != standaloneCharacters ) {
			isBetter = newStandaloneCharacters > standaloneCharacters;
		} else if( isStandalone != bestWord->IsStandalone() ) {
			isBetter = isStandalone;
		}
		if( !isBetter ) {
			return;
		}
	}
	bestWord = &word;
	isStandaloneToEnd = isToEnd;
	standaloneCharacters = newStandaloneCharacters;
	characterCount = length + target.characterCount;
	standaloneWords = target.standaloneWords + ( isStandalone ? 1 : 0 );
}
