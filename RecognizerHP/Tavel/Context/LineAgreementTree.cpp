#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/LineAgreementTree.h>
#include <Context/Models/Model.h>
#include <Context/RecognitionContext.h>
#include <Context/SecondComparisonPass.h>

using namespace VObj;

namespace {

void Rank( const CContextFragment& word, const CContextFragment* next, CComparisonCandidateArray& readings )
{
	CVectorFragmentComparator& comparator = CRecognitionContext::Current().Engine.Comparator();
	comparator.BeginFragment( &word, next );
	comparator.CompareLineVariants( readings );
	comparator.EndFragment();
}

uint16_t LanguageOf( const CContextVariant& variant )
{
	const ILanguageDescription* const language = variant.Model->LanguageDescription();
	return language == nullptr ? 0 : language->GetLanguageId();
}

// Reads the word in one context, which is a reading of the next word or nothing.
void AgreeLineVariants( LineAgreementTree& tree, LineAgreementFragment& word, const CContextTag& tag,
	const CComparisonCandidate* neighbour, const CContextFragment* next )
{
	Verify( tag.HasLanguage() );
	CContextVariants variants;
	SecondComparisonPass( *word.WordArc, variants );
	CComparisonCandidateArray candidates;
	for( CContextVariant& variant : variants ) {
		Verify( std::ranges::all_of( variant.Positions, []( const ContextPosition& position ) {
			return std::u16string_view( position.Candidates ).length() == 1;
		} ) );
		candidates.push_back( { neighbour, &variant, neighbour == nullptr ? 0 : neighbour->Score, 0, tag } );
	}
	Rank( *word.WordArc, next, candidates );
	tree.Variants.TakeAll( variants );
	for( const CComparisonCandidate& candidate : candidates ) {
		word.Readings.push_back( candidate );
	}
}

void AgreeLineFragment( LineAgreementTree& tree, LineAgreementFragment& word, const LineAgreementFragment* next )
{
	if( next == nullptr ) {
		AgreeLineVariants( tree, word, { 0, CContextTag::IsFirstInContext }, nullptr, nullptr );
		return;
	}
	for( const CComparisonCandidate& neighbour : next->Readings ) {
		CContextTag tag = neighbour.Tag;
		tag.Language = LanguageOf( *neighbour.Variant );
		AgreeLineVariants( tree, word, tag, &neighbour, next->WordArc );
	}
	if( next->Readings.size() > 1 ) {
		Rank( *word.WordArc, next->WordArc, word.Readings );
	}
}

void KeepBestReading( LineAgreementFragment& word, const TReadingFinisher& finish )
{
	CContextFragment& arc = *word.WordArc;
	CContextVariant* const best = word.Readings.front().Variant;
	best->Detach();
	std::unique_ptr<CContextVariant> holder( best );
	finish( *best, arc );
	if( CRecognitionContext::Current().KeepsAlternatives ) {
		for( const CComparisonCandidate& reading : word.Readings ) {
			if( reading.Variant->Owner() == &arc.Variants ) {
				reading.Variant->Detach();
				arc.Alternatives.Append( reading.Variant );
			}
		}
	}
	arc.Variants.DeleteAll();
	arc.Variants.Append( holder.release() );
	arc.Tag = word.Readings.front().Tag;
}

} // namespace

void LineAgreementTree::AddWord( CContextFragment& word )
{
	if( !word.Variants.IsEmpty() ) {
		Fragments.push_back( std::make_unique<LineAgreementFragment>( &word ) );
	}
}

void RunLineAgreement( LineAgreementTree& tree, const TReadingFinisher& finish )
{
	const LineAgreementFragment* next = nullptr;
	for( size_t i = tree.Fragments.size(); i-- > 0; ) {
		LineAgreementFragment& word = *tree.Fragments[i];
		Verify( tree.Variants.IsEmpty() );
		AgreeLineFragment( tree, word, next );
		if( word.Readings.empty() ) {
			tree.Variants.DeleteAll();			// the word stays as it was
			continue;
		}
		word.WordArc->Variants.DeleteAll();
		word.WordArc->Variants.TakeAll( tree.Variants );
		next = &word;
	}
	for( const auto& word : tree.Fragments ) {
		if( !word->Readings.empty() ) {
			KeepBestReading( *word, finish );
		}
	}
}
