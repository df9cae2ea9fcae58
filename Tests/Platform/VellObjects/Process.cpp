// What the threads of a process share: settings, memory managers, exceptions, files.
#include <Support/Errors.h>
#include <Support/Files.h>
#include <VellObjects/Factory.h>
#include <VellObjects/File.h>
#include <VellObjects/Memory.h>
#include <VellObjects/Settings.h>
#include <VellObjects/SettingsFile.h>
#include <gtest/gtest.h>
#include <memory>
#include <thread>

using namespace VObj;

TEST( Settings, ReadOnceBySeveralThreads )
{
	SetSetting( "Test\\Section", "Text", u"first" );
	// Made once and read by all the threads; Get has to stay right while their first calls race to
	// fill the cache.
	const CCacheSetup<CUnicodeString> text( "Test\\Section", "Text", u"default" );
	std::vector<std::thread> threads;
	std::atomic<int> right{ 0 };
	for( int i = 0; i < 8; i++ ) {
		threads.emplace_back( [&] {
			for( int k = 0; k < 1000; k++ ) {
				right += text.Get() == u"first";
			}
		} );
	}
	for( std::thread& thread : threads ) {
		thread.join();
	}
	EXPECT_EQ( right, 8000 );
	SetSetting( "Test\\Section", "Text", u"second" );
	// The changed setting is seen only after DropSettingsCache, and so is its removal, which
	// brings the default back.
	EXPECT_EQ( text.Get(), u"first" );
	DropSettingsCache();
	EXPECT_EQ( text.Get(), u"second" );
	RemoveSetting( "Test\\Section", "Text" );
	DropSettingsCache();
	EXPECT_EQ( text.Get(), u"default" );
}

TEST( Settings, TextsThatDontParseCountAsNone )
{
	// Nothing at all, letters behind, a space in front, a number too large for an int, and digits
	// that aren't ASCII: each gives the default of 5, not a part of the number.
	for( const char16_t* const text : { u"", u"12x", u" 12", u"99999999999", u"١٢" } ) {
		SetSetting( "Test", "Number", text );
		EXPECT_EQ( CSetup<int>( "Test", "Number", 5 ).Get(), 5 );
	}
	SetSetting( "Test", "Number", u"nan" );
	EXPECT_EQ( CSetup<double>( "Test", "Number", 5 ).Get(), 5 );
	SetSetting( "Test", "Number", u"TRUE" );
	EXPECT_TRUE( CSetup<bool>( "Test", "Number", false ).Get() );
	RemoveSetting( "Test", "Number" );
}

TEST( Settings, AreReadFromAFile )
{
	const CTestFolder folder;
	const CUnicodeString path =
		folder.Write( "Settings", "\xEF\xBB\xBF" "A\\First=1\r\nno setting\nA\\B\\Twice=1\n A\\B\\Twice = a = b \nA\\Empty=" );
	const CSettings expected{ { "A\\First", u"1" }, { "A\\B\\Twice", u"a = b" }, { "A\\Empty", u"" } };
	EXPECT_EQ( ReadSettingsFile( ToUtf8( path ).Ptr() ), expected );

	static int traceCount;
	traceCount = 0;
	const TTraceSink previous = SetTraceSink( []( const CUnicodeString& ) { traceCount++; } );
	// A file that isn't there and a folder in its place both give no settings, with two traces in
	// all.
	EXPECT_TRUE( ReadSettingsFile( ToUtf8( path + u".absent" ).Ptr() ).empty() );
	EXPECT_TRUE( ReadSettingsFile( ToUtf8( folder.Path() ).Ptr() ).empty() );
	SetTraceSink( previous );
	EXPECT_EQ( traceCount, 2 );
}

TEST( Memory, ManagersAreSwitchedBackAndOutlived )
{
	struct CBlock : CCountedObject {
		char bytes[20];
	};
	// Declared outside the block, so that it outlives both managers.
	std::unique_ptr<CBlock> survivor;
	{
		CHeapManager heap;
		CStackManager stack;
		const CMemoryManagerSwitcher outer( &heap );
		// The exception leaves through inner, whose destructor must make heap the current manager
		// again.
		try {
			const CMemoryManagerSwitcher inner( &stack );
			survivor = std::make_unique<CBlock>();
			ThrowMemoryException();
		} catch( CException* e ) {
			const CCaughtException caught( e );
		}
		EXPECT_EQ( CurrentMemoryManager(), &heap );
		const auto block = std::make_unique<CBlock>();
		const std::vector<int, CCountingAllocator<int>> numbers( 3 );
		// Three ints take 12 bytes and count as 16; the block with its 20 bytes counts as 24.
		EXPECT_EQ( heap.AllocatedSize(), 24u + 16u );
		EXPECT_EQ( heap.LiveBlocks(), 2 );
		std::thread( [] { EXPECT_EQ( CurrentMemoryManager(), nullptr ); } ).join();

		EXPECT_EQ( stack.AllocatedSize(), 24u );
		// The block goes back to stack, where it came from, though heap is current. Its size stays
		// counted until Reset; only the number of live blocks falls.
		survivor = nullptr;
		EXPECT_EQ( stack.AllocatedSize(), 24u );
		EXPECT_EQ( stack.LiveBlocks(), 0 );
		stack.Reset();
		EXPECT_EQ( stack.AllocatedSize(), 0u );
		const CMemoryManagerSwitcher again( &stack );
		survivor = std::make_unique<CBlock>();
	}
	EXPECT_EQ( CurrentMemoryManager(), nullptr );
	// By now the manager that gave the memory is destroyed, and freeing the block must still work.
	survivor = nullptr;
}

TEST( Exceptions, StandardOnesAreTranslated )
{
	const auto errorOf = []( auto&& operation ) { return ErrorOf( [&] { Translate( operation ); } ); };
	EXPECT_EQ( errorOf( [] { throw std::bad_alloc(); } ), "There is not enough memory." );
	// Asking for npos characters throws std::length_error, not std::bad_alloc, yet gives the same
	// message.
	EXPECT_EQ( errorOf( [] { std::string( std::string::npos, 'a' ); } ), "There is not enough memory." );
	EXPECT_EQ( errorOf( [] { return std::vector<int>().at( 1 ); } ), "internal error" );
	EXPECT_EQ( errorOf( [] { GenerateCheck( ERR_BAD_ARCHIVE, { u"a.zip" } ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( CInternalError( "Platform/X.cpp", 7 ).GetMessageText(), u"Internal program error: X, line 7." );
}

TEST( Messages, ParametersAreSetInOnce )
{
	// The text that is set in holds %0 and %1 itself and must not be filled in again.
	EXPECT_EQ( ERR_BAD_ARCHIVE.Text( { u"%0 and %1" } ), u"The file %0 and %1 is damaged." );
	EXPECT_EQ( ERR_BAD_ARCHIVE.Text(), u"The file is damaged." );
	EXPECT_EQ( CMessage( "ERR_UNHEARD_OF" ).Text(), u"ERR_UNHEARD_OF" );
}

TEST( Strings, Conversions )
{
	EXPECT_EQ( ToUnicode( "\xF0\x9F\x98\x80\xFFz" ), u"\xD83D\xDE00\xFFFDz" );
	EXPECT_EQ( ToUtf8( u"\xD83D\xDE00\xD83Dz" ), "\xF0\x9F\x98\x80\xEF\xBF\xBDz" );
	EXPECT_EQ( CompareIgnoringCase( std::u16string_view( u"ЁЛКА" ), u"ёлка" ), 0 );
	EXPECT_LT( CompareIgnoringCase( std::string_view( "Ab" ), "aBc" ), 0 );
	EXPECT_EQ( Str( 0.1 ), "0.1" );
	const CString empty;
	EXPECT_EQ( empty + empty, "" );
	EXPECT_LT( CString( "a" ), CString( "b" ) );
}

TEST( Files, NamesAreFoundWhateverTheirCaseAndSeparators )
{
	// Held by a pointer, so that the folder can be deleted in mid-test to make the file disappear.
	auto folder = std::make_unique<CTestFolder>();
	folder->Write( "Patterns/Digits.ras", "data" );
	const CUnicodeString root = folder->Path();

	const CUnicodeString name = FileSystem::MergePath( root, u"patterns\\DIGITS", u"RAS" );
	EXPECT_TRUE( FileSystem::FileExists( name ) );
	EXPECT_FALSE( FileSystem::FolderExists( name ) );
	CFile file( name, CFile::ReadOnly );
	char text[8];
	EXPECT_EQ( file.Read( text, sizeof( text ) ), 4 );
	EXPECT_EQ( FileSystem::CmpNames( u"A\\b\\", u"a/B" ), 0 );
	// Backslashes become slashes, x/.. cancels out, and the doubled slash and the single dot
	// vanish.
	EXPECT_EQ( FileSystem::CanonicalizePath( u"/a\\x/..//b/./c" ), u"/a/b/c" );

	FileSystem::SetSharedFilesFolder( root );
	EXPECT_EQ( FileSystem::GetSharedFilesFolders( u"Patterns", u"/nowhere" ).front(), root + u"/Patterns" );
	// An empty folder takes the setting back, so the second argument counts again.
	FileSystem::SetSharedFilesFolder( {} );
	EXPECT_EQ( FileSystem::GetSharedFilesFolders( u"Patterns", u"/nowhere" ).front(), u"/nowhere/Patterns" );
	folder.reset();
	try {
		CFile missing( name, CFile::ReadOnly );
		FAIL();
	} catch( CException* e ) {
		const CCaughtException caught( e );
		EXPECT_EQ( dynamic_cast<CFileException&>( *e ).Kind(), CFileException::NotFound );
	}
}

TEST( Files, SharedFilesFoldersAreAbsolute )
{
	const CTestSharedFiles shared;			// puts the variable back
	shared.Write( "Patterns/Digits.ras", "data" );
	const std::filesystem::path root = ToUtf8( shared.Path() ).Ptr();
	::setenv( "TAVELHP_SHARED_FILES", std::filesystem::relative( root ).c_str(), 1 );
	const std::filesystem::path found = ToUtf8( FileSystem::GetSharedFilesFolders( u"Patterns", u"/nowhere" ).front() ).Ptr();
	EXPECT_TRUE( found.is_absolute() );
	// Normalized first, as a relative path made absolute may still hold .. parts.
	EXPECT_EQ( found.lexically_normal(), root / "Patterns" );
}
