#include <Core/ModelDataLocations.h>
#include <Core/ModelDataLocator.h>
#include <Core/TextTools.h>
#include <Core/YamlNodeRef.h>
#include <VarnoZlib/ZipArchive.h>
#include <algorithm>

using namespace VObj;

namespace Corvane {

constinit const CError ERR_CVX_MODELDATA_CYCLE( "ERR_CVX_MODELDATA_CYCLE" );

namespace {

bool IsThere( const CUnicodeString& path )
{
	return FileSystem::FileExists( path ) || FileSystem::FolderExists( path );
}

bool AreSameNames( const CUnicodeString& a, const CUnicodeString& b )
{
	return FileSystem::CmpNames( a, b ) == 0;
}

template<class TMap>
void ReadNames( const YamlNodeRef& node, TMap& names )
{
	for( const CUnicodeString& key : node.GetKeys() ) {
		const CUnicodeString value = node.GetChild( key ).GetScalar();
		if( AreSameNames( key, value ) ) {
			names.erase( key );
		} else {
			names.insert_or_assign( key, value );
		}
	}
}

} // namespace

void CModelDataLocator::LoadDescription( const CUnicodeString& text )
{
	if( text.IsEmpty() ) {
		return;
	}
	std::list<CPackage> description( 1 );
	ParseDescription( text, CMessage( "MSG_CVX_YAMLHELPER_YAML_IN_MEMORY" ).Text(), {}, description.front() );
	packages.splice( packages.begin(), description );
}

CUnicodeString CModelDataLocator::ResolvePath( const CUnicodeString& name, const CUnicodeString& baseFolder ) const
{
	if( name.IsEmpty() ) {
		return {};
	}
	if( !baseFolder.IsEmpty() ) {
		const CUnicodeString path = FileSystem::MergePath( baseFolder, name );
		if( IsThere( path ) ) {
			return path;
		}
	}
	for( const CPackage& package : packages ) {
		if( package.kind == PK_Folder ) {
			const CUnicodeString path = FileSystem::MergePath( package.path, name );
			if( IsThere( path ) ) {
				return path;
			}
		}
	}
	return FileSystem::IsAbsolute( name ) && IsThere( name ) ? name : CUnicodeString();
}

void CModelDataLocator::AddLocation( const CUnicodeString& name, const CUnicodeString& baseFolder )
{
	const CUnicodeString found = ResolvePath( name, baseFolder );
	if( found.IsEmpty() ) {
		if( FileSystem::IsAbsolute( name ) ) {
			missingFolders.push_back( name );
		}
		return;
	}
	const CUnicodeString path = FileSystem::CanonicalizePath( found );
	if( !openPackages.insert( path ).second ) {
		GenerateCheck( ERR_CVX_MODELDATA_CYCLE, { path } );
	}
	const auto same = std::find_if( packages.begin(), packages.end(),
		[&path]( const CPackage& package ) { return AreSameNames( package.path, path ); } );
	if( same != packages.end() ) {
		packages.erase( same );
	}
	// Packages that its description names come to stand before it.
	packages.emplace_front().path = path;
	ReadPackage( packages.front() );
	openPackages.erase( path );
}

void CModelDataLocator::ReadPackage( CPackage& package )
{
	CUnicodeString description;
	if( FileSystem::FolderExists( package.path ) ) {
		package.kind = PK_Folder;
	} else if( VarnoZlib::CZipArchive::IsArchive( package.path ) ) {
		package.kind = PK_Archive;
		description = ListPackageArchive( package );
	} else {
		package.kind = PK_Description;
		CFile file( package.path, CFile::ReadOnly );
		description = TextTools::ReadFileText( file );
	}
	if( !description.IsEmpty() ) {
		ParseDescription( description, package.path, FileSystem::GetDrivePath( package.path ), package );
	}
}

// Returns the text of the description.
CUnicodeString CModelDataLocator::ListPackageArchive( CPackage& package ) const
{
	VarnoZlib::CZipArchive archive;
	archive.Open( package.path );
	for( const CUnicodeString& entry : archive.GetContents() ) {
		if( !entry.View().ends_with( u'/' ) && !entry.View().ends_with( u'\\' ) ) {
			package.entries.insert( entry );
		}
	}
	const CUnicodeString descriptionName = u"Description";
	if( package.entries.erase( descriptionName ) == 0 ) {
		return {};
	}
	const COwner<CBaseFile> file = archive.OpenFile( descriptionName );
	return TextTools::ReadStreamText( *file );
}

void CModelDataLocator::ParseDescription( const CUnicodeString& text, const CUnicodeString& fileName,
	const CUnicodeString& baseFolder, CPackage& package )
{
	VellFormats::CYamlParser parser;
	parser.ParseText( text, fileName );
	const YamlNodeRef root = YamlNodeRef::Root( parser, fileName );
	ReadNames( root.GetChild( u"Redirects" ), redirects );
	ReadNames( root.GetChild( u"Fallbacks" ), fallbacks );
	const YamlNodeRef blobs = root.GetChild( u"StringBlobs" );
	for( const CUnicodeString& name : blobs.GetKeys() ) {
		package.stringBlobs.insert_or_assign( name, blobs.GetChild( name ).GetScalar() );
	}
	ReadTags( root.GetChild( u"Tags" ) );
	const YamlNodeRef names = root.GetChild( u"Packages" );
	for( int i = 0; i < names.ElementCount(); i++ ) {
		AddLocation( names.GetElement( i ).GetScalar(), baseFolder );
	}
}

void CModelDataLocator::ReadTags( const YamlNodeRef& node )
{
	for( const CUnicodeString& tag : node.GetKeys() ) {
		const YamlNodeRef items = node.GetChild( tag );
		for( int i = 0; i < items.ElementCount(); i++ ) {
			const CUnicodeString item = items.GetElement( i ).GetScalar();
			if( tag[0] != u'~' ) {
				tags[item].insert( tag );
			} else if( const auto itemTags = tags.find( item ); itemTags != tags.end() ) {
				itemTags->second.erase( tag.View().substr( 1 ) );
			}
		}
	}
}

CPtr<CModelDataLocator::ILocation> CModelDataLocator::OpenFile( const CUnicodeString& name ) const
{
	CNames visited;
	CUnicodeString current = name;
	while( !current.IsEmpty() ) {
		if( !visited.insert( current ).second ) {
			GenerateCheck( ERR_CVX_MODELDATA_CYCLE, { name } );
		}
		const auto redirect = redirects.find( current );
		if( redirect != redirects.end() ) {
			current = redirect->second;
			continue;
		}
		if( const CPtr<ILocation> location = FindItem( current ) ) {
			return location;
		}
		const auto fallback = fallbacks.find( current );
		current = fallback == fallbacks.end() ? CUnicodeString() : fallback->second;
	}
	return nullptr;
}

CArray<CUnicodeString> CModelDataLocator::GetPlaces() const
{
	CArray<CUnicodeString> places;
	for( const CPackage& package : packages ) {
		if( !package.path.IsEmpty() ) {
			places.push_back( package.path );
		}
	}
	places.insert( places.end(), missingFolders.begin(), missingFolders.end() );
	return places;
}

CPtr<CModelDataLocator::ILocation> CModelDataLocator::FindItem( const CUnicodeString& item ) const
{
	const CUnicodeString name = item.View().substr( 0, item.View().find_last_not_of( u"/\\" ) + 1 );
	for( const CPackage& package : packages ) {
		const auto blob = package.stringBlobs.find( name );
		if( blob != package.stringBlobs.end() ) {
			return ModelDataHelpers::CreateStringBlobLocation( name, blob->second );
		}
		if( package.entries.contains( name ) ) {
			return ModelDataHelpers::CreateContainerLocation( package.path, name );
		}
		if( package.kind == PK_Folder ) {
			const CUnicodeString path = FileSystem::MergePath( package.path, name );
			if( FileSystem::FileExists( path ) ) {
				return ModelDataHelpers::CreateFileLocation( path );
			}
		}
	}
	if( FileSystem::IsAbsolute( name ) && FileSystem::FileExists( name ) ) {
		return ModelDataHelpers::CreateFileLocation( name );
	}
	return nullptr;
}

} // namespace Corvane
