#include <Core/IcrModelDataCache.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Settings.h>
#include <array>
#include <chrono>
#include <gtest/gtest.h>
#include <latch>
#include <semaphore>
#include <thread>

using namespace VObj;
using namespace Corvane;

namespace {

std::atomic<int> liveObjects{ 0 };

class CItem : public IObject {
public:
	CItem() { liveObjects++; }
	~CItem() override { liveObjects--; }
};

template<class TOperation>
void RunOnEightThreads( TOperation operation )
{
	std::vector<std::thread> threads;
	std::latch start( 8 );
	for( int i = 0; i < 8; i++ ) {
		threads.emplace_back( [&start, &operation, i] {
			start.arrive_and_wait();
			operation( i );
		} );
	}
	for( std::thread& thread : threads ) {
		thread.join();
	}
}

} // namespace

TEST( ModelDataCache, LoadsEachKeyOnceAndDifferentOnesSideBySide )
{
	CModelDataCache cache;
	std::atomic<int> loads{ 0 };
	std::counting_semaphore<2> otherHasBegun[2] = { std::counting_semaphore<2>( 0 ), std::counting_semaphore<2>( 0 ) };
	std::array<CModelDataCache::CObject, 8> objects;
	RunOnEightThreads( [&]( int i ) {
		objects[i] = cache.GetOrLoad( i % 2 == 0 ? u"a" : u"A", [&]( CModelDataCache&, const CUnicodeString& key ) {
			loads++;
			const int own = key == u"a" ? 0 : 1;
			otherHasBegun[1 - own].release();
			EXPECT_TRUE( otherHasBegun[own].try_acquire_for( std::chrono::seconds( 20 ) ) );
			return MakeObject<CItem>();
		} );
	} );
	EXPECT_EQ( loads, 2 );
	for( int i = 0; i < 8; i++ ) {
		EXPECT_EQ( objects[i], objects[i % 2] );
	}
	EXPECT_FALSE( objects[0] == objects[1] );
}

TEST( ModelDataCache, AFailedLoadIsTriedAgainByTheNextOne )
{
	CModelDataCache cache;
	std::atomic<int> loads{ 0 };
	std::atomic<int> running{ 0 };
	std::atomic<int> failures{ 0 };
	RunOnEightThreads( [&]( int ) {
		const std::string error = ErrorOf( [&] {
			cache.GetOrLoad( u"x", [&]( CModelDataCache&, const CUnicodeString& ) {
				EXPECT_EQ( ++running, 1 );
				std::this_thread::sleep_for( std::chrono::milliseconds( 5 ) );
				running--;
				if( ++loads == 1 ) {
					GenerateCheck( ERR_BAD_ARCHIVE, { u"x" } );
				}
				return MakeObject<CItem>();
			} );
		} );
		failures += error == "ERR_BAD_ARCHIVE";
	} );
	EXPECT_EQ( loads, 2 );
	EXPECT_EQ( failures, 1 );

	// What isn't there is not looked for again.
	loads = 0;
	const auto findNothing = [&]( CModelDataCache&, const CUnicodeString& ) -> CModelDataCache::CObject {
		loads++;
		return nullptr;
	};
	for( int i = 0; i < 2; i++ ) {
		EXPECT_EQ( ErrorOf( [&] { cache.GetOrLoad( u"none", findNothing ); } ), "The file none was not found." );
	}
	EXPECT_EQ( loads, 1 );
	EXPECT_INTERNAL_ERROR( cache.GetOrLoad( u"other", {} ) );
}

TEST( ModelDataCache, ObjectsLiveForTheThreadsThatHaveThem )
{
	const int before = liveObjects;
	const auto load = []( CModelDataCache& cache, const CUnicodeString& key ) -> CModelDataCache::CObject {
		if( key == u"outer" ) {
			return cache.GetOrLoad( u"inner",
				[]( CModelDataCache&, const CUnicodeString& ) { return MakeObject<CItem>(); } );
		}
		return MakeObject<CItem>();
	};
	auto cache = std::make_unique<CModelDataCache>();
	std::binary_semaphore hasLoaded( 0 );
	std::binary_semaphore mayEnd( 0 );
	std::thread thread( [&] {
		cache->GetOrLoad( u"outer", load );
		hasLoaded.release();
		mayEnd.acquire();
	} );
	hasLoaded.acquire();
	cache->GetOrLoad( u"mine", load );
	EXPECT_EQ( liveObjects, before + 2 );
	cache.reset();
	EXPECT_EQ( liveObjects, before + 1 );
	mayEnd.release();
	thread.join();
	EXPECT_EQ( liveObjects, before );
}

TEST( IcrModelDataCache, SearchesTheOptionThenThePackageThenTheFolder )
{
	const CTestSharedFiles folder;
	folder.Write( "StandardPatterns/a", "file a" );
	folder.Write( "StandardPatterns/b", "file b" );
	folder.Write( "StandardPatterns/c", "file c" );
	folder.Write( "StandardPatterns/Icr.zmd", MakeZipArchive( { { "a", "package a" }, { "b", "package b" } } ) );
	folder.Write( "More.zmd", MakeZipArchive( { { "a", "option a" } } ) );
	const auto read = []( const char16_t* name ) {
		const CPtr<CModelDataLocator::ILocation> location = GetIcrModelDataCache().OpenFile( name );
		std::string text( location->GetFile().Length(), '\0' );
		location->GetFile().Read( text.data(), static_cast<int>( text.length() ) );
		return text;
	};
	UnloadModule();
	EXPECT_INTERNAL_ERROR( GetIcrModelDataCache() );
	ASSERT_TRUE( LoadModule() );
	{
		// While the description can't be read nothing is found, but afterwards everything is.
		const CTestSetting damaged( "Zq\\TaskOptions", "Icr.ModelDataDescription", u"Packages: {" );
		EXPECT_EQ( ErrorOf( [&] { read( u"a" ); } ), "ERR_VF_YAML_SYNTAX" );
	}
	const CTestSetting description( "Zq\\TaskOptions", "Icr.ModelDataDescription",
		u"Packages: " + folder.Path() + u"/More.zmd" );
	EXPECT_EQ( read( u"a" ), "option a" );
	EXPECT_EQ( read( u"b" ), "package b" );
	EXPECT_EQ( read( u"c" ), "file c" );

	UnloadModule();
	ASSERT_TRUE( LoadModule() );
}
