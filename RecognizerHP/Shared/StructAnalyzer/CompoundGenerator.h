// The search for an element that consists of sub-elements: a tree of compound hypotheses. A node's children add one
// hypothesis of the next sub-element, as that one's own generator finds them. The most promising node is always
// expanded first, by one child at a time, so the complete hypotheses come out best first as far as the bounds of the
// generators hold.
#pragma once
#include <StructAnalyzer/CompoundHypothesis.h>
#include <StructAnalyzer/HypothesisGenerator.h>
#include <StructAnalyzer/TopQualityList.h>
#include <VellObjects/Object.h>
#include <VellObjects/Tree.h>

class CListElementClass;

class CSearchTreeNode : public VObj::CTree<CSearchTreeNode>, public VObj::CCountedObject {
public:
	CCompoundHypothesis& Hypothesis;						// belongs to the instance of the compound element
	const bool IsComplete;									// covers all sub-elements
	std::unique_ptr<CHypothesisGenerator> SubGenerator;		// of the next sub-element, from the first expansion on

	CSearchTreeNode( CCompoundHypothesis& hypothesis, bool isComplete ) :
		Hypothesis( hypothesis ), IsComplete( isComplete ) {}
	~CSearchTreeNode() override;

	CSearchTreeNode* Parent() const { return static_cast<CSearchTreeNode*>( ParentNode() ); }

	// A closed node isn't expanded any more, and its generator is finished.
	bool IsClosed() const { return isClosed; }
	void Close();

private:
	friend class CCompoundGenerator;
	VObj::CFastArray<CHypothesis*, 1> pending;				// hypotheses of the next sub-element that have to wait
	CSearchTreeNode* worstChild = nullptr;					// once there are as many children as there may be
	bool isClosed = false;
	bool isRejected = false;								// there were enough better children of the parent

	CSearchTreeNode* FindWorstChild() const;
	void Reject();
};

class CCompoundGenerator : public CHypothesisGenerator {
public:
	// There is one as soon as the generator is set up.
	CCompoundHypothesis& RootHypothesis() const { return root->Hypothesis; }

	void SetUp() override;

protected:
	TopQualityList<CSearchTreeNode*> OpenList{ WORST_QUALITY };

	explicit CCompoundGenerator( CElementInstance& );

	CQuality GetQualityBound() override { return OpenList.GetMaxFirstKey(); }
	CQuality GetNextQuality() override;
	CHypothesis* GenerateNext() override;
	void Start() override { PushNode( *root ); }
	void Finish() override;

	// The keys of a node in the open list: what a completion can reach with the hypotheses that the node's generator
	// still has, and by how much the sub-elements behind that one are expected to lower it. Only for incomplete nodes.
	CQuality GetNodeQuality( const CSearchTreeNode& ) const;
	CQuality GetNodeQualityBound( const CSearchTreeNode& ) const;

	virtual void PushNode( CSearchTreeNode& );
	// Whether a child without the next sub-element may follow when no hypothesis of that one is left.
	virtual bool CanSubGeneratorCreateNull( const CSearchTreeNode& node ) const
		{ return node.SubGenerator->CanCreateNullHypothesis(); }
	virtual void OnSubGeneratorCreated( CHypothesisGenerator&, CSearchTreeNode& ) {}
	virtual CSearchTreeNode& CreateSearchTreeNode( CSearchTreeNode& parent, CHypothesis& );
	virtual std::unique_ptr<CCompoundHypothesis> CreateRootHypothesis() = 0;

private:
	const CListElementClass& elementClass;
	VObj::COwner<CSearchTreeNode> root;

	CElementInstance& NextInstance( const CSearchTreeNode& ) const;
	CSearchTreeNode* ExpandNode( CSearchTreeNode& );
	CHypothesis* GetNextSubHypothesis( CSearchTreeNode& );
	CHypothesis& CreateEmptySubHypothesis( CSearchTreeNode& );
	void LimitChildren( CSearchTreeNode& );
};
