/*
 * Sets or clears the spaces between neighbouring words of a line, where each space belongs to the
 * word before it. Separators at the edges of words bind at once unless the gap is sure. For the
 * other decisions the mean gap and its deviation are taken over the line and then weighed,
 * together with both readings, for one pair at a time.
 */
#include <Context/FragmentBinding.h>
#include <Context/HeuristicSpaceCorrector.h>
#include <Context/WordSplitter.h>
#include <Graphemes/CharacterSets.h>
#include <cmath>

using namespace VObj;

namespace {

bool IsJoining( const ContextPosition& position )
{
	// An apostrophe among the candidates is enough, but a joiner counts only if all candidates are
	// joiners.
	return position.HasCandidate( u'\'' ) || std::ranges::all_of( std::u16string_view( position.Candidates ),
		[]( char16_t character ) { return JoinerCharacters.Has( character ); } );
}

bool IsSureGap( const CWordSplitter* gap )
{
	return gap != nullptr && gap->IsSureGap();
}

int64_t GetWordGap( const CContextFragment& left, const CContextFragment& right )
{
	const int64_t begin = left.RequiredReading().Positions.back().Cell->Rect.right;
	return right.RequiredReading().Positions.front().Cell->Rect.left - begin;
}

bool IsDigit( const ContextPosition& position )
{
	return DigitCharacters.Has( *position.Candidates );
}

} // namespace

void BindAtSeparators( CWordLine words )
{
	for( CContextFragment* const word : words ) {
		const CContextVariant& variant = word->RequiredReading();
		// A separator that stands alone as a word doesn't pull its neighbours together.
		if( variant.Length < 2 ) {
			continue;
		}
		if( !IsSureGap( word->Target() ) && word->NextWord() != nullptr && IsJoining( variant.Positions.back() ) ) {
			word->SetSpaceAfter( false );
		}
		CContextFragment* const previous = IsSureGap( word->Source() ) ? nullptr : word->PrevWord();
		if( previous != nullptr && IsJoining( variant.Positions.front() ) ) {
			previous->SetSpaceAfter( false );
		}
	}
}

int GetMeanWordGap( CWordLine words, int narrowest, int widest, double& deviation )
{
	int64_t count = 0;
	int64_t sum = 0;
	double squares = 0;
	for( size_t i = 1; i < words.size(); i++ ) {
		const int64_t gap = GetWordGap( *words[i - 1], *words[i] );
		if( narrowest <= gap && gap <= widest ) {
			count++;
			sum += gap;
			squares += static_cast<double>( gap ) * gap;
		}
	}
	Verify( count > 0 );
	// Sample variance from the running sums: gaps 10, 12 and 14 give ( 440 - 36 * 36 / 3 ) / 2 = 4
	// and a deviation of 2. A single gap gives 0. Rounding can bring the value just below 0, hence
	// the check before the root.
	const double variance =
		count < 2 ? 0 : ( squares - static_cast<double>( sum ) * sum / count ) / static_cast<double>( count - 1 );
	deviation = variance > 0 ? std::sqrt( variance ) : 0;
	// Rounds halves away from 0 on both sides, since overlapping words have negative gaps: -5 over
	// 2 gaps gives -3.
	return static_cast<int>( ( sum > 0 ? sum + count / 2 : sum - count / 2 ) / count );
}

void CorrectWordPairSpace( CWordLine words, int index, int meanGap, double deviation )
{
	const size_t i = index;
	Verify( i + 1 < words.size() );
	CContextFragment& word = *words[i];
	const TBinding binding = BindContextFragments( {
		.Left = word.RequiredReading(),
		.Right = words[i + 1]->RequiredReading(),
		.ReferenceHeight = word.LineHeight,
		.PrevEndsWithDigit = i > 0 && IsDigit( words[i - 1]->RequiredReading().Positions.back() ),
		.NextStartsWithDigit = i + 2 < words.size() && IsDigit( words[i + 2]->RequiredReading().Positions.front() ),
		.MeanGap = meanGap,
		.PairCount = static_cast<int>( words.size() ) - 1,
		.Deviation = deviation
	} );
	if( binding == Bind ) {
		word.SetSpaceAfter( false );
	} else if( binding == Unbind ) {
		// IsBound is asked before the space is set, so the doubt records that the word was bound
		// until now. Once set, it stays.
		word.DoubtfulSpace = word.DoubtfulSpace || word.IsBound();
		word.SetSpaceAfter( true );
	}
}
