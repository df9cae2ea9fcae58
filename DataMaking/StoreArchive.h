// What a function writes into an archive, as bytes.
#pragma once
#include <VellObjects/Archive.h>
#include <string>

template<class TFunction>
std::string StoreArchive( TFunction store )
{
	VObj::CMemoryFile file;
	VObj::CArchive archive( file, VObj::CArchive::store );
	store( archive );
	archive.Close();
	return std::string( reinterpret_cast<const char*>( file.Data() ), file.Length() );
}
