// A node of a YAML document that knows where it stands: errors can name the file and the place in it. A node tagged
// "!include" is never seen: the document that it names, relative to the file that holds it, stands in its place.
//
// What is missing reads as nothing: it has no children and no elements, and only its text can't be asked for.
#pragma once
#include <VellFormats/Yaml.h>
#include <VellObjects/Array.h>
#include <VellObjects/Strings.h>

namespace Corvane {

extern const VObj::CError ERR_CVX_YAMLHELPER_MAPPING_EXPECTED;	// the file, the path
extern const VObj::CError ERR_CVX_YAMLHELPER_SCALAR_EXPECTED;	// the file, the path
extern const VObj::CError ERR_CVX_YAMLHELPER_INCLUDE_CYCLE;		// the file, the path

class YamlNodeRef {
public:
	// What the parser has read from the file. Several documents are a sequence of their roots.
	static YamlNodeRef Root( const VellFormats::CYamlParser&, const VObj::CUnicodeString& file );

	bool IsNull() const { return !node; }
	const VObj::CUnicodeString& File() const { return file; }
	// "/" for the root, "/Tags/0/" for the first element of its child "Tags"; "@a.yml->/" where a.yml includes another
	// file.
	const VObj::CUnicodeString& Path() const { return path; }

	// Of a mapping, in the order of the document. Anything else has no keys and is an error.
	VObj::CArray<VObj::CUnicodeString> GetKeys() const;
	YamlNodeRef GetChild( const VObj::CUnicodeString& key ) const;

	// Anything but a sequence counts as one with a single element.
	int ElementCount() const;
	YamlNodeRef GetElement( int index ) const;

	const VObj::CUnicodeString& GetScalar() const;

private:
	VObj::CPtr<VellFormats::IYamlBaseNode> node;
	VObj::CUnicodeString file;
	VObj::CUnicodeString path;
	VObj::CArray<VObj::CUnicodeString> openFiles;		// each includes the next one; the last holds the node

	void SetRoot( const VellFormats::CYamlParser& );
	void ResolveInclude();
	YamlNodeRef ChildRef( const VObj::CPtr<VellFormats::IYamlBaseNode>& child, const VObj::CUnicodeString& name ) const;
	const VellFormats::CYamlMappingNode* Mapping() const;
	[[noreturn]] void Raise( const VObj::CError& ) const;
};

} // namespace Corvane
