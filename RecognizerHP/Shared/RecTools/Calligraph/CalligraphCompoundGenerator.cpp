#include <Calligraph/CalligraphCompoundGenerator.h>
#include <Calligraph/CalligraphInterpreterError.h>
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/Element.h>
#include <StructAnalyzer/OrGenerator.h>

using VObj::Verify;

namespace {

// All nodes hold what this generator has made.
CCalligraphCompoundHypothesis& HypothesisOf( const CSearchTreeNode& node )
{
	return static_cast<CCalligraphCompoundHypothesis&>( node.Hypothesis );
}

CQuality Rank( const CSearchTreeNode& node )
{
	return node.Hypothesis.Quality() & HypothesisOf( node ).QualityForGenerator();
}

// The same by the last sub-hypothesis alone.
CQuality RankOfLastStep( const CSearchTreeNode& node )
{
	const CSubHypothesisInfo* const last = node.Hypothesis.LastSubHypothesis();
	Verify( last != nullptr );
	return node.Hypothesis.Quality() & ExtensionOf( last->Hypothesis() ).QualityForGenerator();
}

// Some alternative hasn't led to a child yet.
bool HasUntriedAlternative( const CSearchTreeNode& node, const CListElementClass& alternatives )
{
	CVarBitSet tried( alternatives.SubElementsCount() );
	for( const CSearchTreeNode* child = node.FirstChild(); child != nullptr; child = child->Next() ) {
		const CHypothesis& last = child->Hypothesis.LastSubHypothesis()->Hypothesis();
		if( last.IsDefined() && child->Hypothesis.Quality() > WORST_QUALITY ) {
			tried.Set( static_cast<const COrHypothesis&>( last ).GetAlternativeIndex() );
		}
	}
	return tried.Count() < tried.Size();
}

} // namespace

void CCalligraphCompoundGenerator::SetBound( int newBound )
{
	if( !Instance().Context().IsAtTopLevel() ) {
		ThrowInterpreterError( ERR_TV_CALLIGRAPH_OPERATION_REQUIRES_TOP_LEVEL );
	}
	bound = newBound;
}

std::unique_ptr<CHypothesis> CCalligraphCompoundGenerator::CreateEmptyHypothesis()
{
	return std::make_unique<CCalligraphCompoundHypothesis>( Instance(), true );
}

std::unique_ptr<CCompoundHypothesis> CCalligraphCompoundGenerator::CreateRootHypothesis()
{
	return std::make_unique<CCalligraphCompoundHypothesis>( Instance(), false );
}

void CCalligraphCompoundGenerator::Start()
{
	if( bound > 0 ) {
		PatternStepBudget = bound;
	}
	CCompoundGenerator::Start();
}

CHypothesis* CCalligraphCompoundGenerator::GenerateNext()
{
	if( pendingNode != nullptr ) {
		CSearchTreeNode* const node = std::exchange( pendingNode, nullptr );
		OpenList.Remove( node );
		return &node->Hypothesis;
	}
	CAnalyzerContext& context = Instance().Context();
	OpenList.SetSplitMode( context.BestQuality() == WORST_QUALITY );
	CHypothesis* const found = CCompoundGenerator::GenerateNext();
	if( found == nullptr ) {
		return nullptr;
	}
	const CSubHypothesisInfo* const last = static_cast<CCompoundHypothesis*>( found )->LastSubHypothesis();
	if( last != nullptr && last->Hypothesis().Instance().Next() == nullptr && found->Quality() > WORST_QUALITY ) {
		context.SetBestQuality( max( context.BestQuality(), found->Quality() ) );
		OpenList.SetSplitMode( false );
		OpenList.SetThreshold( found->Quality() );
	}
	return found;
}

// Complete nodes, and those that the greedy search follows, go before all others.
void CCalligraphCompoundGenerator::PushNode( CSearchTreeNode& node )
{
	if( node.IsComplete ) {
		constexpr CQuality goodEnough( 0.6 );
		const CQuality quality = node.Hypothesis.Quality();
		const bool isAdded = OpenList.Add( &node, quality, BEST_QUALITY, true );
		if( isAdded && quality >= goodEnough && Instance().Context().IsAtTopLevel() ) {
			Verify( pendingNode == nullptr );
			pendingNode = &node;
		}
		return;
	}
	CQuality expected = GetNodeQualityBound( node );
	if( node.SubGenerator == nullptr ) {
		expected = expected & HypothesisOf( node ).QualityForGenerator();
	}
	const bool isFollowed = IsFollowedGreedily( node );
	CSearchTreeNode* const bestChild = HypothesisOf( node ).bestChild;
	if( !isFollowed && OpenList.IsSplit() && bestChild != nullptr ) {
		OpenList.MoveToSecondRun( bestChild );
	}
	OpenList.Add( &node, GetNodeQuality( node ), expected, isFollowed );
}

bool CCalligraphCompoundGenerator::IsFollowedGreedily( const CSearchTreeNode& node ) const
{
	if( Instance().Context().BestQuality() != WORST_QUALITY ) {
		return false;
	}
	const CSearchTreeNode* parent = node.Parent();
	if( parent != nullptr && node.SubGenerator == nullptr && RankOfLastStep( node ) < GetNodeQuality( *parent ) ) {
		return false;
	}
	for( const CSearchTreeNode* child = &node; parent != nullptr; child = parent, parent = parent->Parent() ) {
		if( HypothesisOf( *parent ).bestChild != child ) {
			return false;
		}
	}
	return IsWorthDescending( node );
}

// Another child could be better than the best one so far.
bool CCalligraphCompoundGenerator::IsWorthDescending( const CSearchTreeNode& node ) const
{
	const CElementInstance* const next =
		Instance().Element().ElementClass().AsListElementClass()->GetNextSubElementInstance( node.Hypothesis );
	const CListElementClass* const nextClass = next->Element().ElementClass().AsListElementClass();
	if( nextClass != nullptr && nextClass->Kind() == CListElementClass::OrList ) {
		return HasUntriedAlternative( node, *nextClass );
	}
	if( node.SubGenerator == nullptr ) {
		return Rank( node ) > WORST_QUALITY;
	}
	const CQuality bound = node.Hypothesis.Quality() & node.SubGenerator->QualityBound();
	const CSearchTreeNode* const bestChild = HypothesisOf( node ).bestChild;
	return bound > ( bestChild == nullptr ? WORST_QUALITY : RankOfLastStep( *bestChild ) );
}

// An optional sub-element is left out only when nothing was found for it.
bool CCalligraphCompoundGenerator::CanSubGeneratorCreateNull( const CSearchTreeNode& node ) const
{
	if( !CCompoundGenerator::CanSubGeneratorCreateNull( node ) ) {
		return false;
	}
	if( HypothesisOf( node ).MayGenerateNullChildAnyway() ) {
		return true;
	}
	for( const CSearchTreeNode* child = node.FirstChild(); child != nullptr; child = child->Next() ) {
		if( child->Hypothesis.LastSubHypothesis()->Weight > WORST_QUALITY ) {
			return false;
		}
	}
	return true;
}

CSearchTreeNode& CCalligraphCompoundGenerator::CreateSearchTreeNode( CSearchTreeNode& parent, CHypothesis& hypothesis )
{
	CSearchTreeNode& child = CCompoundGenerator::CreateSearchTreeNode( parent, hypothesis );
	CSearchTreeNode*& best = HypothesisOf( parent ).bestChild;
	if( best == nullptr || Rank( child ) > Rank( *best ) ) {
		best = &child;
	}
	return child;
}
