// YAML documents as trees of nodes. A value that is left empty has no node: the pointer to it is null. An alias is the
// very node that it stands for.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>
#include <unordered_map>

namespace VellFormats {

class IYamlBaseNode : public virtual VObj::IObject {
public:
	// As it is written in the document ("!include"); empty for a node without one.
	virtual const VObj::CUnicodeString& GetTag() const = 0;
};

class CYamlScalarNode : public IYamlBaseNode {
public:
	CYamlScalarNode( VObj::CUnicodeString tag, VObj::CUnicodeString text ) :
		tag( std::move( tag ) ), text( std::move( text ) ) {}

	const VObj::CUnicodeString& GetTag() const override { return tag; }
	const VObj::CUnicodeString& GetText() const { return text; }

private:
	VObj::CUnicodeString tag;
	VObj::CUnicodeString text;
};

class CYamlSequenceNode : public IYamlBaseNode {
public:
	explicit CYamlSequenceNode( VObj::CUnicodeString tag = {} ) : tag( std::move( tag ) ) {}

	const VObj::CUnicodeString& GetTag() const override { return tag; }
	int Count() const { return static_cast<int>( children.size() ); }
	const VObj::CPtr<IYamlBaseNode>& GetChild( int index ) const
	{
		VObj::Verify( 0 <= index && index < Count() );
		return children[index];
	}
	void Add( const VObj::CPtr<IYamlBaseNode>& child ) { children.push_back( child ); }

private:
	VObj::CUnicodeString tag;
	VObj::CArray<VObj::CPtr<IYamlBaseNode>> children;
};

// Keeps its keys in the order of the document; no key stands in it twice.
class CYamlMappingNode : public IYamlBaseNode {
public:
	explicit CYamlMappingNode( VObj::CUnicodeString tag = {} ) : tag( std::move( tag ) ) {}

	const VObj::CUnicodeString& GetTag() const override { return tag; }
	const VObj::CArray<VObj::CUnicodeString>& GetKeys() const { return keys; }
	// Null for a key that isn't there, too.
	VObj::CPtr<IYamlBaseNode> GetChild( const VObj::CUnicodeString& key ) const
	{
		const auto child = children.find( key );
		return child == children.end() ? nullptr : child->second;
	}
	// False, and nothing added, when the key is there already.
	bool Add( const VObj::CUnicodeString& key, const VObj::CPtr<IYamlBaseNode>& child )
	{
		if( !children.emplace( key, child ).second ) {
			return false;
		}
		keys.push_back( key );
		return true;
	}

private:
	VObj::CUnicodeString tag;
	VObj::CArray<VObj::CUnicodeString> keys;
	std::unordered_map<VObj::CUnicodeString, VObj::CPtr<IYamlBaseNode>> children;
};

// Reads a text or a file, which may hold any number of documents. What isn't YAML is ERR_VF_YAML_SYNTAX.
class CYamlParser {
public:
	// The name is for the message.
	void ParseText( const VObj::CUnicodeString& text, const VObj::CUnicodeString& name );
	void ParseFile( const VObj::CUnicodeString& name );

	int DocumentCount() const { return static_cast<int>( roots.size() ); }
	const VObj::CPtr<IYamlBaseNode>& GetRoot( int document ) const
	{
		VObj::Verify( 0 <= document && document < DocumentCount() );
		return roots[document];
	}

private:
	VObj::CArray<VObj::CPtr<IYamlBaseNode>> roots;

	void Parse( std::string_view bytes, const VObj::CUnicodeString& name );
};

extern const VObj::CError ERR_VF_YAML_SYNTAX;		// the name, the line, what is wrong there

} // namespace VellFormats
