// Finds model data by name: trained networks, tables of characters and the like. They lie as files in folders, as
// entries in zip packages, or as text in a description.
//
// A description is YAML text. It stands in a file of its own, or in a package as the entry "Description". All of its
// keys may be missing:
//	Redirects: { name: other }		the other item is taken in place of the named one; the name itself undoes a redirect
//	Fallbacks: { name: other }		the same for an item that is found nowhere
//	StringBlobs: { name: text }		items, compressed by zlib and written as Base64
//	Tags: { tag: [ name ] }			marks items, which has no effect; "~tag" takes the mark away
//	Packages: [ name ]				folders, packages and descriptions that are searched as well
//
// What was added later is searched first. The case of letters doesn't count in names, "/" is the same as "\", and
// separators at the end are left out.
#pragma once
#include <VellObjects/File.h>
#include <VellObjects/Object.h>
#include <list>
#include <map>
#include <set>

namespace Corvane {

class YamlNodeRef;

extern const VObj::CError ERR_CVX_MODELDATA_CYCLE;		// the name

class CModelDataLocator : public virtual VObj::IObject {
public:
	// Where an item is. The file is opened at the first call and belongs to the location.
	class ILocation : public virtual VObj::IObject {
	public:
		virtual VObj::CBaseFile& GetFile() = 0;
	};

	// A description that is no file; an empty text is none.
	void LoadDescription( const VObj::CUnicodeString& text );
	// A folder, package or description file: below the base folder, or in the first folder that has it, or by its full
	// path. One that is found nowhere is left out. After a failure the locator is of no use.
	void AddLocation( const VObj::CUnicodeString& name, const VObj::CUnicodeString& baseFolder = {} );

	// Null for an item that is found nowhere. Redirects or fallbacks that lead back to the name are an error.
	VObj::CPtr<ILocation> OpenFile( const VObj::CUnicodeString& name ) const;
	// The folders, packages and descriptions that are searched, the first one first. Behind them stand the folders that aren't
	// there.
	VObj::CArray<VObj::CUnicodeString> GetPlaces() const;

private:
	struct CNameOrder {
		bool operator()( const VObj::CUnicodeString& a, const VObj::CUnicodeString& b ) const
			{ return VObj::FileSystem::CmpNames( a, b ) < 0; }
	};
	using CNames = std::set<VObj::CUnicodeString, CNameOrder>;
	using CNameMap = std::map<VObj::CUnicodeString, VObj::CUnicodeString, CNameOrder>;

	enum TPackageKind { PK_Folder, PK_Archive, PK_Description };
	struct CPackage {
		TPackageKind kind = PK_Description;
		VObj::CUnicodeString path;			// empty for a description that is no file
		CNameMap stringBlobs;
		CNames entries;						// of an archive
	};

	std::list<CPackage> packages;			// in the order of the search
	VObj::CArray<VObj::CUnicodeString> missingFolders;
	CNameMap redirects;
	CNameMap fallbacks;
	std::map<VObj::CUnicodeString, std::set<VObj::CUnicodeString>, CNameOrder> tags;
	CNames openPackages;					// whose descriptions are being read

	VObj::CUnicodeString ResolvePath( const VObj::CUnicodeString& name, const VObj::CUnicodeString& baseFolder ) const;
	void ReadPackage( CPackage& );
	VObj::CUnicodeString ListPackageArchive( CPackage& ) const;
	void ParseDescription( const VObj::CUnicodeString& text, const VObj::CUnicodeString& fileName,
		const VObj::CUnicodeString& baseFolder, CPackage& );
	void ReadTags( const YamlNodeRef& );
	VObj::CPtr<ILocation> FindItem( const VObj::CUnicodeString& item ) const;
};

} // namespace Corvane
