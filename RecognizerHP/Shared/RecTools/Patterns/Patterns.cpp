#include <Patterns/Patterns.h>

using namespace VObj;

constinit const CError ERR_TV_PATTERNS_FILE_CORRUPTED( "ERR_TV_PATTERNS_FILE_CORRUPTED" );
constinit const CError ERR_TV_PATTERNS_FILE_INCOMPATIBLE( "ERR_TV_PATTERNS_FILE_INCOMPATIBLE" );

constinit PatternKindNode* PatternKindRegistry::first = nullptr;

PatternKindNode::~PatternKindNode()
{
	PatternKindRegistry::Unregister( *this );
}

void PatternKindRegistry::Register( PatternKindNode& kind )
{
	for( const PatternKindNode* other = first; other != nullptr; other = other->next ) {
		Verify( CompareIgnoringCase( std::string_view( other->Name ), kind.Name ) != 0 );
	}
	kind.next = first;
	first = &kind;
}

void PatternKindRegistry::Unregister( PatternKindNode& kind ) noexcept
{
	for( PatternKindNode** link = &first; *link != nullptr; link = &( *link )->next ) {
		if( *link == &kind ) {
			*link = std::exchange( kind.next, nullptr );
			return;
		}
	}
}

const PatternKindNode& PatternKindRegistry::Find( std::string_view kindName )
{
	const PatternKindNode* kind = first;
	while( kind != nullptr && CompareIgnoringCase( kind->Name, kindName ) != 0 ) {
		kind = kind->next;
	}
	Verify( kind != nullptr );
	return *kind;
}

void NormalizePatternsSetName( const CString& kindName, CString& setName )
{
	const bool exists = kindName == PatternKindNames::Structural || setName == PatternsSetNames::Checkmark
		|| ( setName == PatternsSetNames::Erasure && kindName == PatternKindNames::StructCode );
	if( !exists ) {
		setName = PatternsSetNames::Handprinted;
	}
}
