#include <VellFormats/Yaml.h>
#include <VellObjects/File.h>
#include <map>
#include <sstream>
#include <yaml-cpp/eventhandler.h>
#include <yaml-cpp/exceptions.h>
#include <yaml-cpp/parser.h>

using namespace VObj;

namespace VellFormats {

constinit const CError ERR_VF_YAML_SYNTAX( "ERR_VF_YAML_SYNTAX" );

namespace {

// The parser names a plain node "?" and a quoted one "!".
CUnicodeString WrittenTag( const std::string& tag )
{
	return tag == "?" || tag == "!" ? CUnicodeString() : ToUnicode( tag );
}

// Builds the tree of one document. A node is given to its parent when it is complete, so an alias can't lead back into
// the node that holds it, and the tree has no cycles.
class CTreeBuilder : public YAML::EventHandler {
public:
	CPtr<IYamlBaseNode> root;
	YAML::Mark start;

	void OnDocumentStart( const YAML::Mark& mark ) override { start = mark; }
	void OnDocumentEnd() override {}
	void OnNull( const YAML::Mark& mark, YAML::anchor_t anchor ) override { Add( mark, anchor, nullptr ); }
	void OnAlias( const YAML::Mark& mark, YAML::anchor_t anchor ) override
	{
		const auto node = anchors.find( anchor );
		if( node == anchors.end() ) {
			throw YAML::ParserException( mark, "a node holds itself" );
		}
		Add( mark, YAML::NullAnchor, node->second );
	}
	void OnScalar( const YAML::Mark& mark, const std::string& tag, YAML::anchor_t anchor,
		const std::string& text ) override
		{ Add( mark, anchor, MakeObject<CYamlScalarNode>( WrittenTag( tag ), ToUnicode( text ) ) ); }
	void OnSequenceStart( const YAML::Mark& mark, const std::string& tag, YAML::anchor_t anchor,
		YAML::EmitterStyle::value ) override
	{
		const CPtr<CYamlSequenceNode> sequence = MakeObject<CYamlSequenceNode>( WrittenTag( tag ) );
		open.push_back( { mark, anchor, sequence, sequence.Ptr(), nullptr, {}, false } );
	}
	void OnSequenceEnd() override { Close(); }
	void OnMapStart( const YAML::Mark& mark, const std::string& tag, YAML::anchor_t anchor,
		YAML::EmitterStyle::value ) override
	{
		const CPtr<CYamlMappingNode> mapping = MakeObject<CYamlMappingNode>( WrittenTag( tag ) );
		open.push_back( { mark, anchor, mapping, nullptr, mapping.Ptr(), {}, false } );
	}
	void OnMapEnd() override { Close(); }

private:
	struct COpenNode {
		YAML::Mark mark;
		YAML::anchor_t anchor;
		CPtr<IYamlBaseNode> node;
		CYamlSequenceNode* sequence;
		CYamlMappingNode* mapping;
		CUnicodeString key;					// that waits for its value
		bool hasKey;
	};
	CArray<COpenNode> open;
	std::map<YAML::anchor_t, CPtr<IYamlBaseNode>> anchors;

	void Close()
	{
		const COpenNode closed = std::move( open.back() );
		open.pop_back();
		Add( closed.mark, closed.anchor, closed.node );
	}
	void Add( const YAML::Mark& mark, YAML::anchor_t anchor, const CPtr<IYamlBaseNode>& node )
	{
		if( anchor != YAML::NullAnchor ) {
			anchors[anchor] = node;
		}
		if( open.empty() ) {
			root = node;
			return;
		}
		COpenNode& parent = open.back();
		if( parent.sequence != nullptr ) {
			parent.sequence->Add( node );
		} else if( parent.hasKey ) {
			if( !parent.mapping->Add( parent.key, node ) ) {
				throw YAML::ParserException( mark, "the key stands there twice" );
			}
			parent.hasKey = false;
		} else {
			SetKey( parent, mark, node );
		}
	}
	static void SetKey( COpenNode& parent, const YAML::Mark& mark, const CPtr<IYamlBaseNode>& node )
	{
		const CPtr<CYamlScalarNode> scalar = TryCast<CYamlScalarNode>( node );
		if( !scalar ) {
			throw YAML::ParserException( mark, "a key must be a single value" );
		}
		parent.key = scalar->GetText();
		parent.hasKey = true;
	}
};

} // namespace

void CYamlParser::ParseText( const CUnicodeString& text, const CUnicodeString& name )
{
	Parse( ToUtf8( text ), name );
}

void CYamlParser::ParseFile( const CUnicodeString& name )
{
	CFile file( name, CFile::ReadOnly );
	std::string bytes( file.Length(), '\0' );
	bytes.resize( file.Read( bytes.data(), file.Length() ) );
	Parse( bytes, name );
}

void CYamlParser::Parse( std::string_view bytes, const CUnicodeString& name )
{
	CArray<CPtr<IYamlBaseNode>> documents;
	try {
		std::istringstream stream{ std::string( bytes ) };
		YAML::Parser parser( stream );
		int previousStart = -1;
		for( CTreeBuilder builder; parser.HandleNextDocument( builder ); builder = CTreeBuilder() ) {
			// At a character that starts no node the parser gives empty documents for ever.
			if( builder.start.pos == previousStart ) {
				throw YAML::ParserException( builder.start, "unexpected character" );
			}
			previousStart = builder.start.pos;
			documents.push_back( builder.root );
		}
	} catch( const YAML::Exception& e ) {
		GenerateCheck( ERR_VF_YAML_SYNTAX, { name, Str( e.mark.line + 1 ), ToUnicode( e.msg ) } );
	}
	roots = std::move( documents );
}

} // namespace VellFormats
