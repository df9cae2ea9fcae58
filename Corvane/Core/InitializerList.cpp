#include <Core/InitializerList.h>
#include <Core/SehException.h>

namespace Corvane {

using namespace VObj;

constinit CInitializerList ModuleInitializers;
constinit CInitializerList SessionInitializers;
constinit CInitializerList CheckmarkInitializers;

namespace {

int nextAutoPriority = 0x100000;

void CallTranslated( CInitializerListNode::TFunction function )
{
	if( function != nullptr ) {
		CallGuarded( [function] { Translate( function ); } );
	}
}

} // namespace

CInitializerListNode::~CInitializerListNode()
{
	if( owner != nullptr ) {
		owner->Remove( *this );
	}
}

void CInitializerList::Register( CInitializerListNode& node )
{
	Verify( node.owner == nullptr );
	if( !node.hasFixedPriority ) {
		node.priority = nextAutoPriority--;
	}
	Verify( done == nullptr );
	CInitializerListNode** link = &pending;
	while( *link != nullptr && ( *link )->priority < node.priority ) {
		link = &( *link )->next;
	}
	Verify( *link == nullptr || ( *link )->priority != node.priority );
	node.next = *link;
	node.owner = this;
	*link = &node;
}

void CInitializerList::Unregister( CInitializerListNode& node )
{
	Verify( node.owner == this && Remove( node ) );
}

bool CInitializerList::Remove( CInitializerListNode& node ) noexcept
{
	for( CInitializerListNode** const head : { &pending, &done } ) {
		for( CInitializerListNode** link = head; *link != nullptr; link = &( *link )->next ) {
			if( *link == &node ) {
				*link = node.next;
				node.next = nullptr;
				node.owner = nullptr;
				return true;
			}
		}
	}
	return false;
}

void CInitializerList::DoInitialization()
{
	while( pending != nullptr ) {
		CInitializerListNode* const node = pending;
		try {
			CallTranslated( node->init );
		} catch( CException* e ) {
			CCaughtException caught( e );
			Trace( u"Start-up step \"" + ToUnicode( node->name ) + u"\": " + e->GetMessageText() );
			try {
				DoDeinitialization();
			} catch( CException* nested ) {
				const CCaughtException caughtNested( nested );
				Trace( u"CInitializerList::DoInitialization(): Nested exception: " + nested->GetMessageText() + u".\n" );
			}
			caught.PassOn();
		}
		pending = node->next;
		node->next = done;
		done = node;
	}
}

void CInitializerList::DoDeinitialization()
{
	while( done != nullptr ) {
		CInitializerListNode* const node = done;
		done = node->next;
		node->next = pending;
		pending = node;
		try {
			CallTranslated( node->term );
		} catch( CException* e ) {
			CCaughtException caught( e );
			try {
				DoDeinitialization();
			} catch( CException* nested ) {
				const CCaughtException caughtNested( nested );
				Trace( u"CInitializerList::DoDeinitialization(): Nested exception: " + nested->GetMessageText() + u".\n" );
			}
			caught.PassOn();
		}
	}
}

} // namespace Corvane
