#include <Core/YamlNodeRef.h>
#include <VellObjects/File.h>
#include <algorithm>

using namespace VObj;
using namespace VellFormats;

namespace Corvane {

constinit const CError ERR_CVX_YAMLHELPER_MAPPING_EXPECTED( "ERR_CVX_YAMLHELPER_MAPPING_EXPECTED" );
constinit const CError ERR_CVX_YAMLHELPER_SCALAR_EXPECTED( "ERR_CVX_YAMLHELPER_SCALAR_EXPECTED" );
constinit const CError ERR_CVX_YAMLHELPER_INCLUDE_CYCLE( "ERR_CVX_YAMLHELPER_INCLUDE_CYCLE" );

YamlNodeRef YamlNodeRef::Root( const CYamlParser& parser, const CUnicodeString& file )
{
	YamlNodeRef root;
	root.file = file;
	root.path = u"/";
	root.openFiles.push_back( FileSystem::CanonicalizePath( file ) );
	root.SetRoot( parser );
	root.ResolveInclude();
	return root;
}

void YamlNodeRef::SetRoot( const CYamlParser& parser )
{
	const int count = parser.DocumentCount();
	if( count <= 1 ) {
		node = count == 0 ? nullptr : parser.GetRoot( 0 );
		return;
	}
	const CPtr<CYamlSequenceNode> documents = MakeObject<CYamlSequenceNode>();
	for( int i = 0; i < count; i++ ) {
		documents->Add( parser.GetRoot( i ) );
	}
	node = documents;
}

// The included document may itself be nothing but an "!include".
void YamlNodeRef::ResolveInclude()
{
	while( node && node->GetTag() == u"!include" ) {
		path += u"@" + file + u"->/";
		const CUnicodeString included = FileSystem::CombinePath( FileSystem::GetDrivePath( file ), GetScalar() );
		const CUnicodeString canonical = FileSystem::CanonicalizePath( included );
		const bool isOpen = std::any_of( openFiles.begin(), openFiles.end(),
			[&canonical]( const CUnicodeString& name ) { return FileSystem::CmpNames( name, canonical ) == 0; } );
		if( isOpen ) {
			Raise( ERR_CVX_YAMLHELPER_INCLUDE_CYCLE );
		}
		CYamlParser parser;
		parser.ParseFile( included );
		openFiles.push_back( canonical );
		file = included;
		SetRoot( parser );
	}
}

YamlNodeRef YamlNodeRef::ChildRef( const CPtr<IYamlBaseNode>& child, const CUnicodeString& name ) const
{
	YamlNodeRef result = *this;
	result.node = child;
	result.path += name + u"/";
	result.ResolveInclude();
	return result;
}

// Null for a missing node.
const CYamlMappingNode* YamlNodeRef::Mapping() const
{
	const auto* const result = dynamic_cast<const CYamlMappingNode*>( node.Ptr() );
	if( node && result == nullptr ) {
		Raise( ERR_CVX_YAMLHELPER_MAPPING_EXPECTED );
	}
	return result;
}

CArray<CUnicodeString> YamlNodeRef::GetKeys() const
{
	const CYamlMappingNode* const parent = Mapping();
	return parent == nullptr ? CArray<CUnicodeString>() : parent->GetKeys();
}

YamlNodeRef YamlNodeRef::GetChild( const CUnicodeString& key ) const
{
	const CYamlMappingNode* const parent = Mapping();
	return ChildRef( parent == nullptr ? nullptr : parent->GetChild( key ), key );
}

int YamlNodeRef::ElementCount() const
{
	const auto* const sequence = dynamic_cast<const CYamlSequenceNode*>( node.Ptr() );
	return sequence != nullptr ? sequence->Count() : node ? 1 : 0;
}

YamlNodeRef YamlNodeRef::GetElement( int index ) const
{
	Verify( index >= 0 );
	CPtr<IYamlBaseNode> element;
	if( index < ElementCount() ) {
		const auto* const sequence = dynamic_cast<const CYamlSequenceNode*>( node.Ptr() );
		element = sequence != nullptr ? sequence->GetChild( index ) : node;
	}
	return ChildRef( element, Str( index ) );
}

const CUnicodeString& YamlNodeRef::GetScalar() const
{
	const auto* const scalar = dynamic_cast<const CYamlScalarNode*>( node.Ptr() );
	if( scalar == nullptr ) {
		Raise( ERR_CVX_YAMLHELPER_SCALAR_EXPECTED );
	}
	return scalar->GetText();
}

void YamlNodeRef::Raise( const CError& error ) const
{
	GenerateCheck( error, { file, path } );
}

} // namespace Corvane
