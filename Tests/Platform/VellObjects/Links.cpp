/*
 * Checks who owns the elements of the list and the tree, and what moving or deleting them does to
 * their neighbours. CItem and CNode count their living instances in a static counter, so a leak or
 * a double delete shows as a count other than 0 at the end.
 */
#include <Support/Errors.h>
#include <VellObjects/List.h>
#include <VellObjects/Tree.h>
#include <gtest/gtest.h>
#include <memory>

using namespace VObj;

namespace {

struct CItem : CListNode<CItem> {
	explicit CItem( int value ) : value( value ) { alive++; }
	~CItem() override { alive--; }

	int value;
	static inline int alive = 0;
};

std::vector<int> ValuesOf( const CList<CItem>& list )
{
	std::vector<int> values;
	for( const CItem& item : list ) {
		values.push_back( item.value );
	}
	return values;
}

struct CNode : CTree<CNode> {
	CNode() { alive++; }
	~CNode() override { alive--; }

	static inline int alive = 0;
};

} // namespace

TEST( List, OwnsItsElements )
{
	{
		CList<CItem> list;
		for( int i = 0; i < 6; i++ ) {
			list.Append( new CItem( i ) );
		}
		list.InsertBefore( new CItem( 10 ), list.First() );
		list.InsertAfter( new CItem( 11 ), list.Last() );
		// Deletes 1, 3, 5 and 11 while walking, so the iterator must know its next element before
		// the body runs.
		for( CItem& item : list ) {
			if( item.value % 2 == 1 ) {
				delete &item;
			}
		}
		EXPECT_EQ( ValuesOf( list ), ( std::vector<int>{ 10, 0, 2, 4 } ) );
		// The item with 4 has two owners until Detach. Without that, other would take it over in
		// TakeAll and delete it before taken does.
		const std::unique_ptr<CItem> taken( list.Last() );
		EXPECT_INTERNAL_ERROR( list.Append( taken.get() ) );
		taken->Detach();
		CList<CItem> other;
		other.Append( new CItem( 7 ) );
		other.TakeAll( list );
		EXPECT_TRUE( list.IsEmpty() );
		EXPECT_EQ( ValuesOf( other ), ( std::vector<int>{ 7, 10, 0, 2 } ) );
		EXPECT_EQ( other.Count(), 4 );
	}
	EXPECT_EQ( CItem::alive, 0 );
}

TEST( Tree, NodesMoveAndDieWithTheirParents )
{
	CTreeBase root;
	CNode* const first = new CNode;
	CNode* const second = new CNode;
	CNode* const inner = new CNode;
	root.AddChild( first );
	root.AddChild( second );
	first->AddChild( inner );
	// The root is a bare CTreeBase and no CNode, so its children see no parent.
	EXPECT_EQ( first->Parent(), nullptr );
	EXPECT_EQ( inner->Parent(), first );
	second->AddChild( inner );
	EXPECT_EQ( first->NumberOfChildren(), 0 );
	root.AddChild( first );
	EXPECT_EQ( second->Next(), first );
	EXPECT_EQ( first->Next(), nullptr );
	// Takes inner along, which leaves first as the one living node.
	delete second;
	EXPECT_EQ( root.FirstChildNode(), first );
	EXPECT_EQ( CNode::alive, 1 );

	CTreeBase* deepest = first;
	// A chain this deep could use up the stack if deleting recursed from child to child.
	for( int i = 0; i < 200000; i++ ) {
		CNode* const node = new CNode;
		deepest->AddChild( node );
		deepest = node;
	}
	root.DeleteChildren();
	EXPECT_EQ( CNode::alive, 0 );
}
