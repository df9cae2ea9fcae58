/*
 * Searches for compound hypotheses best first, one small step for each GenerateNext(). A step
 * takes the top node from the open list and either delivers its complete hypothesis or asks the
 * node's own generator for one more hypothesis of the next sub-element. What the calculator
 * accepts becomes a child with a cloned, longer hypothesis; child and node then go back into the
 * list with keys worked out anew. Nodes refer to hypotheses that the instance owns, and closing a
 * node ends its generator but leaves it in the tree.
 */
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/CompoundGenerator.h>
#include <StructAnalyzer/Element.h>

using VObj::Verify;

namespace {

const CListElementClass& ListClassOf( const CElementInstance& instance )
{
	const CListElementClass* const list = instance.ElementClass().AsListElementClass();
	Verify( list != nullptr );
	return *list;
}

// Close() leaves the children alone, so the whole tree has to be walked. The recursion goes no
// deeper than there are sub-elements, as each level adds one sub-hypothesis.
void CloseAll( CSearchTreeNode& node )
{
	node.Close();
	for( CSearchTreeNode* child = node.FirstChild(); child != nullptr; child = child->Next() ) {
		CloseAll( *child );
	}
}

} // namespace

// ---- Nodes ----------------------------------------------------------------------------------------------------------

CSearchTreeNode::~CSearchTreeNode()
{
	Close();
}

void CSearchTreeNode::Close()
{
	isClosed = true;
	// The destructor closes once more, so CleanUp() has to bear repeated calls. SubGenerator
	// itself stays: ExpandNode() still needs it after closing.
	if( SubGenerator != nullptr ) {
		SubGenerator->CleanUp();
	}
}

// The worst of the children that the node goes on with; of equal ones the first.
CSearchTreeNode* CSearchTreeNode::FindWorstChild() const
{
	CSearchTreeNode* worst = nullptr;
	for( CSearchTreeNode* child = FirstChild(); child != nullptr; child = child->Next() ) {
		// Rejected children stay in the tree and would otherwise be found again as the worst.
		if( !child->isRejected && ( worst == nullptr || child->Hypothesis.Quality() < worst->Hypothesis.Quality() ) ) {
			worst = child;
		}
	}
	return worst;
}

void CSearchTreeNode::Reject()
{
	isRejected = true;
	Close();
}

// ---- Estimates ------------------------------------------------------------------------------------------------------

CQuality CCompoundGenerator::GetNodeQuality( const CSearchTreeNode& node ) const
{
	Verify( !node.IsComplete );
	if( node.IsClosed() ) {
		return WORST_QUALITY;
	}
	const CQuality quality = node.Hypothesis.Quality();
	// Before the first expansion nothing is known of the next sub-element, so the node's own
	// quality is the estimate.
	if( quality == WORST_QUALITY || node.SubGenerator == nullptr ) {
		return quality;
	}
	if( CanSubGeneratorCreateNull( node ) ) {
		return quality;				// an absence hypothesis takes nothing away
	}
	CQuality bound = node.SubGenerator->QualityBound();
	// Waiting candidates have left the generator, so its bound may no longer cover them: with a
	// bound of 0.5 and a candidate of 0.7 waiting, 0.7 counts.
	for( const CHypothesis* const candidate : node.pending ) {
		bound = max( bound, candidate->Quality() );
	}
	return bound & quality;
}

CQuality CCompoundGenerator::GetNodeQualityBound( const CSearchTreeNode& node ) const
{
	if( node.IsClosed() ) {
		return WORST_QUALITY;
	}
	const CElementInstance& next = NextInstance( node );
	// BEST_QUALITY lowers nothing. It stays when a candidate is waiting, when absence is possible
	// or when the generator is finished, since what the generator expects next would then say too
	// little.
	CQuality result = BEST_QUALITY;
	if( node.SubGenerator == nullptr ) {
		result = next.Element().MaxQuality();
	} else if( !node.SubGenerator->IsFinished() && node.pending.empty() && !CanSubGeneratorCreateNull( node ) ) {
		result = node.SubGenerator->NextQuality();
	}
	result = result & next.Element().RelationBound();
	// For sub-elements A, B and C and a node that covers A, B gives the factors above and C gives
	// both of its bounds here.
	for( const CElementInstance* later = next.Next(); later != nullptr; later = later->Next() ) {
		result = result & ( later->Element().MaxQuality() & later->Element().RelationBound() );
	}
	return result;
}

CQuality CCompoundGenerator::GetNextQuality()
{
	return OpenList.IsExhausted() ? WORST_QUALITY : OpenList.Top().SecondKey;
}

// ---- The search -----------------------------------------------------------------------------------------------------

CCompoundGenerator::CCompoundGenerator( CElementInstance& instance ) :
	CHypothesisGenerator( instance ), elementClass( ListClassOf( instance ) )
{
}

void CCompoundGenerator::SetUp()
{
	CCompoundHypothesis& hypothesis = Instance().AddHypothesis( CreateRootHypothesis() );
	// Start() pushes the root, so it has to exist by then. Without sub-elements it is complete
	// from the beginning and is itself the result.
	root.Reset( new CSearchTreeNode( hypothesis, Instance().FirstChild() == nullptr ) );
	CHypothesisGenerator::SetUp();
}

void CCompoundGenerator::Finish()
{
	CloseAll( *root );
}

void CCompoundGenerator::PushNode( CSearchTreeNode& node )
{
	Verify( !node.IsClosed() );
	const bool isAdded = node.IsComplete
		? OpenList.Add( &node, node.Hypothesis.Quality(), BEST_QUALITY, true )
		: OpenList.Add( &node, GetNodeQuality( node ), GetNodeQualityBound( node ) );
	// A node that the list refuses won't be taken from it again, so its generator can end now.
	if( !isAdded ) {
		node.Close();
	}
}

CHypothesis* CCompoundGenerator::GenerateNext()
{
	// Null is also the answer of a step that merely made the tree grow; the end of the search is
	// marked by CleanUp().
	if( OpenList.IsExhausted() ) {
		CleanUp();
		return nullptr;
	}
	CSearchTreeNode& node = *OpenList.TakeTop();
	if( node.IsComplete ) {
		node.Close();
		return &node.Hypothesis;
	}
	if( CSearchTreeNode* const child = ExpandNode( node ) ) {
		PushNode( *child );
	}
	// The expansion has changed what the generator can still give, so the node is pushed again
	// with fresh keys instead of keeping its old place.
	if( !node.IsClosed() ) {
		PushNode( node );
	}
	return nullptr;
}

CElementInstance& CCompoundGenerator::NextInstance( const CSearchTreeNode& node ) const
{
	CElementInstance* const instance = elementClass.GetNextSubElementInstance( node.Hypothesis );
	Verify( instance != nullptr );
	return *instance;
}

// Gives the new child if the search is to go on from it.
CSearchTreeNode* CCompoundGenerator::ExpandNode( CSearchTreeNode& node )
{
	// A node can be rejected while it is still in the open list. Such an incomplete one ends here,
	// and GenerateNext() doesn't push it again.
	if( node.IsClosed() ) {
		return nullptr;
	}
	// The absence child comes after those with a real sub-hypothesis. Closing the node first makes
	// sure that there is one at most; it isn't subject to LimitChildren().
	if( node.SubGenerator != nullptr && node.SubGenerator->IsFinished() ) {
		node.Close();
		return CanSubGeneratorCreateNull( node )
			? &CreateSearchTreeNode( node, CreateEmptySubHypothesis( node ) ) : nullptr;
	}
	CHypothesis* const subHypothesis = GetNextSubHypothesis( node );
	if( subHypothesis == nullptr ) {
		return nullptr;
	}
	CSearchTreeNode& child = CreateSearchTreeNode( node, *subHypothesis );
	// The weight of the new sub-hypothesis is known only once the child exists, so the comparison
	// can't come earlier. An equal child loses: with a worst child of 0.6, another 0.6 is rejected
	// and 0.7 takes its place.
	if( node.worstChild != nullptr && child.Hypothesis.Quality() <= node.worstChild->Hypothesis.Quality() ) {
		child.Reject();
		return nullptr;
	}
	LimitChildren( node );
	return &child;
}

CHypothesis& CCompoundGenerator::CreateEmptySubHypothesis( CSearchTreeNode& node )
{
	CElementInstance& instance = NextInstance( node );
	if( node.SubGenerator->UsesSharedEmptyHypothesis() ) {
		return instance.GetEmptyHypothesis();
	}
	std::unique_ptr<CHypothesis> hypothesis = node.SubGenerator->CreateEmptyHypothesis();
	Verify( hypothesis != nullptr );
	return instance.AddHypothesis( std::move( hypothesis ) );
}

CHypothesis* CCompoundGenerator::GetNextSubHypothesis( CSearchTreeNode& node )
{
	// Creating the generator, running it and judging candidates all happen inside of this scope,
	// so that they find the node's hypothesis as the innermost one.
	const CGenerationScope scope( *this, &node.Hypothesis );
	CElementInstance& instance = NextInstance( node );
	if( node.SubGenerator == nullptr ) {
		node.SubGenerator = instance.CreateGenerator();
		OnSubGeneratorCreated( *node.SubGenerator, node );
	}
	if( node.SubGenerator->IsFinished() ) {
		return nullptr;
	}
	if( CHypothesis* const hypothesis = node.SubGenerator->GetNext() ) {
		node.pending.push_back( hypothesis );
	}
	CRelationsCalculator& calculator = instance.Element().RelationsCalculator();
	// Older candidates are judged again each time, as they may have waited for something that has
	// come since. Going backwards takes the newest first and keeps the indices still to be visited
	// valid after an erase.
	for( int i = node.pending.Size() - 1; i >= 0; i-- ) {
		CHypothesis* const candidate = node.pending[i];
		const CRelationsCalculator::TVerdict verdict = calculator.JudgeCandidate( *candidate, node );
		if( verdict == CRelationsCalculator::Wait ) {
			continue;
		}
		node.pending.erase( node.pending.begin() + i );
		// One accepted candidate ends the step and the others stay pending. One that is neither
		// accepted nor told to wait is dropped.
		if( verdict == CRelationsCalculator::Accept ) {
			return candidate;
		}
	}
	return nullptr;
}

CSearchTreeNode& CCompoundGenerator::CreateSearchTreeNode( CSearchTreeNode& parent, CHypothesis& subHypothesis )
{
	std::unique_ptr<CCompoundHypothesis> clone = parent.Hypothesis.Clone();
	{
		// The scope has to end before the clone is handed over: AddHypothesis() may destroy it in
		// favour of an equal one, and the context would keep a dangling pointer.
		const CGenerationScope scope( *this, clone.get() );
		clone->AddSubHypothesis( subHypothesis );
	}
	CCompoundHypothesis& hypothesis = Instance().AddHypothesis( std::move( clone ) );
	// From here on the kept hypothesis counts, which may be an older one than the clone.
	const bool isComplete = elementClass.GetNextSubElementInstance( hypothesis ) == nullptr;
	CSearchTreeNode* const node = new CSearchTreeNode( hypothesis, isComplete );
	parent.AddChild( node );
	return *node;
}

// The next sub-element can allow so many children only. Once there are as many, each better one replaces the worst.
void CCompoundGenerator::LimitChildren( CSearchTreeNode& node )
{
	// With children of 0.9, 0.7 and 0.5 at the limit, a new 0.8 pushes out 0.5, and 0.7 becomes
	// the worst.
	if( node.worstChild != nullptr ) {
		node.worstChild->Reject();
	} else if( node.SubGenerator->CreatedCount() < node.SubGenerator->GetMaxChildrenCount() ) {
		return;
	}
	// There is one to find: the child just added isn't rejected.
	node.worstChild = node.FindWorstChild();
	// Nothing that is still to come would be better than the children that there are.
	if( node.worstChild->Hypothesis.Quality() >= GetNodeQuality( node ) ) {
		// This also gives up the absence child. Where one is possible, GetNodeQuality() is the
		// node's full quality, so the worst child has to reach that first.
		node.Close();
	}
}
