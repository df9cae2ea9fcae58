/*
 * Queues the hypotheses that finders produce and hands them out from the best down. Start sets the
 * step budget and begins the search; GenerateNext lets ContinueSearch add more and then takes the
 * last of the queue. RunFinder fills the queue: it wraps the found objects, drops those seen
 * before, finalizes the rest and merges them in, keeping the queue sorted. GenerateNext recomputes
 * qualityBound only if the queue has grown or the hypothesis that leaves it had that quality.
 */
#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/CalligraphGenerator.h>
#include <Calligraph/Finder.h>
#include <StructAnalyzer/CompoundHypothesis.h>
#include <VellObjects/Sort.h>

namespace {

CQuality Rank( const CCalligraphHypothesis& hypothesis )
{
	return hypothesis.Quality() & hypothesis.QualityForGenerator();
}

int CompareQualities( CQuality a, CQuality b )
{
	return ( a > b ) - ( a < b );
}

// The order of the queue. Hypotheses of quality 0 are never handed out; they come first, in any order.
int CompareForGenerator( const CCalligraphHypothesis* a, const CCalligraphHypothesis* b )
{
	// The quality is tested, not the rank, so a hypothesis with a generator factor of 0 still
	// stands above those of quality 0. GenerateNext relies on this: if the last one has quality 0,
	// so have all the others.
	if( a->Quality() == WORST_QUALITY || b->Quality() == WORST_QUALITY ) {
		return CompareQualities( a->Quality(), b->Quality() );
	}
	if( const int ranks = CompareQualities( Rank( *a ), Rank( *b ) ) ) {
		return ranks;
	}
	const int qualities = CompareQualities( a->Quality(), b->Quality() );
	return qualities != 0 ? qualities : a->Compare( *b );
}

} // namespace

CCalligraphGenerator::CCalligraphGenerator( CElementInstance& instance ) :
	CHypothesisGenerator( instance ), tools( CCalligraphAnalyzerContextWithVector::Of( instance ).ImageTools() )
{
}

void CCalligraphGenerator::SetPenalizing()
{
	isPenalizing = true;
	SetCanCreateNullHypothesis( true );
}

std::unique_ptr<CHypothesis> CCalligraphGenerator::CreateEmptyHypothesis()
{
	std::unique_ptr<CCalligraphHypothesis> hypothesis = CreateHypothesis();
	std::unique_ptr<CCalligraphImageObject> object = CreateEmptyObject();
	object->UpdateHash();
	hypothesis->SetImageObject( std::move( object ) );
	return hypothesis;
}

void CCalligraphGenerator::Start()
{
	constexpr int usualBound = 300;
	// Has to be set before StartSearch, whose finder spends from it. A bound of 50 gives 50 steps;
	// 0 or -1 gives 300.
	GeneratorStepBudget = bound > 0 ? bound : usualBound;
	StartSearch();
	UpdateQualityBound();
}

CHypothesis* CCalligraphGenerator::GenerateNext()
{
	const size_t count = queued.size();
	ContinueSearch();
	// True for an empty queue as well as for one that holds nothing above quality 0.
	if( !( BestQueuedQuality() > WORST_QUALITY ) ) {
		CleanUp();
		qualityBound = WORST_QUALITY;
		return nullptr;
	}
	CCalligraphHypothesis* const best = queued.back();
	queued.pop_back();
	// With 3 queued at first and nothing added, 2 are left and 2 + 1 equals count. Any other sum
	// means that ContinueSearch has queued something.
	if( queued.size() + 1 != count || best->Quality() == qualityBound ) {
		UpdateQualityBound();
	}
	return best;
}

void CCalligraphGenerator::RunFinder( const CFinderParams& params )
{
	CFoundObjects objects;
	params.Find( tools, objects );
	CHypotheses found;
	for( std::unique_ptr<CCalligraphImageObject>& object : objects ) {
		std::unique_ptr<CCalligraphHypothesis> hypothesis = CreateHypothesis();
		hypothesis->SetImageObject( std::move( object ) );
		hypothesis->SetPenalizing( isPenalizing );
		// The image object must be set by now, since the key is its hash. What is kept is the
		// address that AddHypothesis returns, and RemoveHandedOut knows repeats by it.
		found.push_back( &Instance().AddHypothesis( std::move( hypothesis ) ) );
	}
	RemoveHandedOut( found );
	for( CCalligraphHypothesis* const hypothesis : found ) {
		// Must precede the merge, which sorts by the qualities and generator factors settled here.
		hypothesis->FinalizeQuality();
	}
	MergeHypotheses( found );
}

// What remains counts as handed out from now on.
void CCalligraphGenerator::RemoveHandedOut( CHypotheses& found )
{
	// Goes backwards so that erasing doesn't shift the entries still to be visited. A repeat
	// within the same batch is dropped too, as its twin is already in handedOut.
	for( int i = found.Size() - 1; i >= 0; i-- ) {
		const auto place = std::lower_bound( handedOut.begin(), handedOut.end(), found[i], std::less<>() );
		if( place != handedOut.end() && *place == found[i] ) {
			found.erase( found.begin() + i );
		} else {
			handedOut.insert( place, found[i] );
		}
	}
}

// Of equal hypotheses those that were queued earlier stay below.
void CCalligraphGenerator::MergeHypotheses( CHypotheses& found )
{
	VObj::QuickSort( found, CompareForGenerator );
	const int count = queued.Size();
	for( CCalligraphHypothesis* const hypothesis : found ) {
		queued.push_back( hypothesis );
	}
	// Both parts must already be sorted by the same order: the old queue is, and the new part was
	// sorted above.
	std::inplace_merge( queued.begin(), queued.begin() + count, queued.end(),
		[]( const auto* a, const auto* b ) { return CompareForGenerator( a, b ) < 0; } );
}

// The best quality in the queue. The order goes by ranks, so it need not be that of the last hypothesis; what lies
// behind one that isn't better than the best rank is left out of account.
void CCalligraphGenerator::UpdateQualityBound()
{
	qualityBound = WORST_QUALITY;
	if( queued.empty() ) {
		return;
	}
	// Example from the top down, as quality and rank: 0.6 and 0.5, 0.8 and 0.4, 0.45 and 0.3. The
	// threshold is 0.5, the bound rises to 0.8, and the loop stops at 0.45.
	qualityBound = queued.back()->Quality();
	const CQuality threshold = Rank( *queued.back() );
	for( int i = queued.Size() - 2; i >= 0; i-- ) {
		qualityBound = max( qualityBound, queued[i]->Quality() );
		if( queued[i]->Quality() <= threshold ) {
			break;
		}
	}
}

void CCalligraphGenerator::LockContextImage( CFinderParams& params ) const
{
	for( CCompoundHypothesis* const hypothesis : Instance().Context().CompoundHypotheses() ) {
		params.ImageLock |= ExtensionOf( *hypothesis ).ImageObjectPtr()->Edges();
	}
}
