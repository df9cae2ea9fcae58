#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/FragmentComparator.h>
#include <Context/LanguageGridMap.h>
#include <Context/RecognitionContext.h>
#include <VellObjects/Sort.h>

using namespace VObj;

namespace {

constexpr int NotCompared = INT_MAX;

int Sign( int value )
{
	return value > 0 ? 1 : value < 0 ? -1 : 0;
}

// The higher score first. Equal ones have an order, too, so that the result never depends on chance.
int CompareCandidateEntries( const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	return a.Score != b.Score ? b.Score - a.Score : CContextVariant::Compare( *a.Variant, *b.Variant );
}

bool IsSameReading( const CComparisonCandidate& a, const CComparisonCandidate& b )
{
	return a.Variant == b.Variant || CContextVariant::Compare( *a.Variant, *b.Variant ) == 0;
}

// Of two equal readings next to each other the one that was generated earlier stays.
void RemoveDuplicates( CComparisonCandidateArray& candidates )
{
	for( size_t i = candidates.size(); i-- > 1; ) {
		const CComparisonCandidate& a = candidates[i - 1];
		const CComparisonCandidate& b = candidates[i];
		if( IsSameReading( a, b ) ) {
			const bool isFirstKept = a.Variant->GenerationRank <= b.Variant->GenerationRank;
			candidates.erase( candidates.begin() + ( isFirstKept ? i : i - 1 ) );
		}
	}
}

// The first position behind the character that this one belongs to.
int FindNextCharacter( const CContextVariant& variant, int place )
{
	const CCharacterCell* const cell = variant.Positions[place].Cell;
	do {
		place++;
	} while( place < variant.Length && variant.Positions[place].Cell == cell );
	return place;
}

int BeginOf( const CContextVariant& variant, int place )
{
	return variant.Positions[place].Cell->FirstCut;
}

int EndOf( const CContextVariant& variant, int place )
{
	return variant.Positions[place].Cell->LastCut;
}

} // namespace

void CFragmentComparator::BeginFragment( const CContextFragment* word, const CContextFragment* nextWord )
{
	constexpr CLevels usual = { 4, 1, 1, 5 };
	constexpr CLevels withAlternatives = { 7, 3, 3, 7 };

	Verify( word != nullptr && word->LeftContext != nullptr );
	levels = CRecognitionContext::Current().KeepsAlternatives ? withAlternatives : usual;
	gridMap = &GetLanguageGridMap( word->AlphabetIndex, engine.LanguageId() );
	fragment = word;
	neighbour = nextWord;
}

void CFragmentComparator::EndFragment()
{
	Verify( fragment != nullptr );
	fragment = nullptr;
	neighbour = nullptr;
	gridMap = nullptr;
}

// Bonus

int CFragmentComparator::SumBonusRules( const CComparatorRuleChain& chain, const CComparisonCandidate& candidate,
	int bound ) const
{
	int sum = 0;
	for( const CComparatorRuleChain* rules = &chain; rules != nullptr; rules = rules->Next ) {
		for( const CComparatorRule& rule : rules->Rules ) {
			if( sum < bound ) {
				return sum;
			}
			const int bonus = std::get<TBonusRule>( rule.Function )( *this, candidate );
			if( bonus > 0 ) {
				ReportInternalError();
			}
			sum += bonus;
		}
	}
	return sum;
}

void CFragmentComparator::GetVariantBonus( CContextVariant& variant, int bound ) const
{
	Verify( fragment != nullptr );
	if( variant.BonusComputed ) {
		return;
	}
	if( bound > INT_MIN ) {
		bound -= variant.ImageScore + variant.ModelScore;
	}
	variant.BonusScore = SumBonusRules( GetBonusRules(), { .Variant = &variant }, bound );
	variant.BonusComputed = true;
}

int CFragmentComparator::GetEmergencyBonus( CContextVariant& variant ) const
{
	return SumBonusRules( GetEmergencyRules(), { .Variant = &variant }, INT_MIN );
}

// Comparison of two readings

int CFragmentComparator::ApplyRule( const CComparatorRule& rule, const CComparisonCandidate& a,
	const CComparisonCandidate& b ) const
{
	const TCompareRule* const function = std::get_if<TCompareRule>( &rule.Function );
	return function == nullptr ? 0 : ( *function )( *this, a, b );
}

// Below 0 when the second one is better. The difference may be 0 nevertheless: then something else has decided.
int CFragmentComparator::ComparePair( const CComparisonCandidate& a, const CComparisonCandidate& b,
	int& difference ) const
{
	difference = CompareAlignedSpans( *a.Variant, *b.Variant );
	for( const CComparatorRuleChain* rules = &GetCompareRules(); rules != nullptr; rules = rules->Next ) {
		for( const CComparatorRule& rule : rules->Rules ) {
			difference += ApplyRule( rule, a, b );
		}
	}
	if( neighbour != nullptr && a.Left != nullptr && b.Left != nullptr ) {
		const int left = a.Left->Difference - b.Left->Difference;
		difference += ( left + Sign( left ) ) / 2;
	}
	// The models' ratings are weighed by a rule.
	difference += a.Variant->BonusScore - b.Variant->BonusScore + a.Variant->ImageScore - b.Variant->ImageScore;
	if( difference != 0 ) {
		return difference;
	}
	for( const CComparatorRule& rule : GetTieBreakRules() ) {
		if( const int result = ApplyRule( rule, a, b ); result != 0 ) {
			return result;
		}
	}
	return static_cast<int>( b.Left - a.Left );
}

// Goes through both readings and lets the rules judge where they differ.
int CFragmentComparator::CompareAlignedSpans( const CContextVariant& a, const CContextVariant& b ) const
{
	int total = 0;
	int i = 0;
	int j = 0;
	while( i < a.Length && j < b.Length ) {
		const int difference = BeginOf( a, i ) - BeginOf( b, j );
		if( difference == 0 ) {
			total += ApplySpanRules( a, i, b, j );
		}
		if( difference <= 0 ) {
			i = FindNextCharacter( a, i );
		}
		if( difference >= 0 ) {
			j = FindNextCharacter( b, j );
		}
	}
	return total;
}

int CFragmentComparator::ApplySpanRules( const CContextVariant& a, int i, const CContextVariant& b, int j ) const
{
	CReadingSpan first{ a, i, i };
	CReadingSpan second{ b, j, j };
	while( const int difference = EndOf( a, first.Last ) - EndOf( b, second.Last ) ) {
		CReadingSpan& shorter = difference < 0 ? first : second;
		const int next = FindNextCharacter( shorter.Variant, shorter.Last );
		if( next == shorter.Variant.Length ) {
			break;
		}
		shorter.Last = next;
	}
	if( first.Last == i && second.Last == j && a.Positions[i].Cell == b.Positions[j].Cell ) {
		return 0;
	}
	int sum = 0;
	for( const CComparatorRuleChain* rules = &GetCompareRules(); rules != nullptr; rules = rules->Next ) {
		for( const CComparatorRule& rule : rules->Rules ) {
			if( const TSpanRule* const function = std::get_if<TSpanRule>( &rule.Function ) ) {
				sum += ( *function )( *this, first, second );
			}
		}
	}
	return sum;
}

// Ranking

// By score, without those that can't win.
void CFragmentComparator::SortComparisonCandidates( CComparisonCandidateArray& candidates ) const
{
	constexpr int qualityWindow = 10;
	constexpr int windowRank = 10;

	QuickSort( candidates.begin(), candidates.end(), CompareCandidateEntries );
	RemoveDuplicates( candidates );
	const int threshold = candidates.front().Variant->Score() - qualityWindow;
	int kept = 0;
	int unambiguous = 0;
	size_t count = 0;
	for( const CComparisonCandidate& candidate : candidates ) {
		const CContextVariant& variant = *candidate.Variant;
		unambiguous += !variant.Ambiguous;
		if( !variant.InDictionary ) {
			if( kept >= levels.AlwaysKept && ( kept >= windowRank || variant.Score() < threshold )
				&& !variant.FirstChoice && variant.GenerationRank != 0 && unambiguous > levels.UnambiguousBound )
			{
				continue;
			}
			kept++;
		}
		candidates[count++] = candidate;
	}
	candidates.resize( count );
}

// Lets every candidate sink below the better ones behind it, but not further than the window.
void CFragmentComparator::CompareDifferences( CComparisonCandidateArray& candidates, int window ) const
{
	const int count = candidates.Size();
	Verify( count > 0 );
	for( CComparisonCandidate& candidate : candidates ) {
		candidate.Difference = NotCompared;
	}
	for( int i = count - 2; i >= 0; i-- ) {
		for( int j = i; j < std::min( count - 1, i + window ); j++ ) {
			int difference = 0;
			if( ComparePair( candidates[j], candidates[j + 1], difference ) >= 0 ) {
				candidates[j + 1].Difference = -difference;
				break;
			}
			candidates[j].Difference = difference;
			std::swap( candidates[j], candidates[j + 1] );
		}
	}
	candidates[0].Difference = 0;
	for( int i = 1; i < std::min( window, count ); i++ ) {
		Verify( candidates[i].Difference != NotCompared );
		candidates[i].Difference += candidates[i - 1].Difference;
	}
}

void CFragmentComparator::ExtractBestVariants( CContextVariants& variants ) const
{
	Verify( fragment != nullptr );
	if( variants.IsEmpty() ) {
		return;
	}
	CComparisonCandidateArray candidates;
	for( CContextVariant& variant : variants ) {
		candidates.push_back( { .Variant = &variant, .Score = variant.Score() } );
	}
	SortComparisonCandidates( candidates );
	CompareDifferences( candidates, 1 );

	CContextVariants best;
	const auto take = [&best]( CContextVariant* variant ) {
		variant->Detach();
		best.Append( variant );
	};
	take( candidates.front().Variant );
	candidates.erase( candidates.begin() );
	for( size_t i = candidates.size(); i-- > 0; ) {
		if( candidates[i].Variant->InDictionary ) {
			take( candidates[i].Variant );
			candidates.erase( candidates.begin() + i );
		}
	}
	if( !candidates.empty() ) {
		CompareDifferences( candidates, levels.VariantsKept );
		candidates.resize( std::min<size_t>( candidates.size(), levels.VariantsKept ) );
	}
	for( const CComparisonCandidate& candidate : candidates ) {
		take( candidate.Variant );
	}
	variants.DeleteAll();
	variants.TakeAll( best );
}

void CFragmentComparator::CompareLineVariants( CComparisonCandidateArray& candidates ) const
{
	Verify( fragment != nullptr );
	if( candidates.empty() ) {
		return;
	}
	for( const CComparisonCandidate& candidate : candidates ) {
		candidate.Variant->BonusComputed = false;
	}
	for( CComparisonCandidate& candidate : candidates ) {
		CContextVariant& variant = *candidate.Variant;
		const int bonus = SumBonusRules( GetBonusRules(), candidate, INT_MIN );
		candidate.Score += variant.ModelScore + variant.ImageScore + bonus;
		// The same reading may be there in several contexts.
		variant.BonusScore = variant.BonusComputed ? std::max( variant.BonusScore, bonus ) : bonus;
		variant.BonusComputed = true;
	}
	QuickSort( candidates.begin(), candidates.end(), CompareCandidateEntries );
	CompareDifferences( candidates, candidates.Size() );
	TrimLineCandidates( candidates );
}

void CFragmentComparator::TrimLineCandidates( CComparisonCandidateArray& candidates ) const
{
	constexpr int tolerance = 2;

	if( candidates.front().Left != nullptr ) {
		for( size_t i = 0; i < candidates.size(); i++ ) {
			for( size_t j = candidates.size(); --j > i; ) {
				if( candidates[j].Left == candidates[i].Left && IsSameReading( candidates[i], candidates[j] ) ) {
					candidates.erase( candidates.begin() + j );
				}
			}
		}
	}
	const int threshold = candidates.front().Variant->Score() - tolerance;
	const auto end = std::ranges::find_if( candidates,
		[threshold]( const CComparisonCandidate& candidate ) { return candidate.Variant->Score() < threshold; } );
	candidates.resize( std::min<size_t>( end - candidates.begin(), levels.LineVariantsKept ) );
}
