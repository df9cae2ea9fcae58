#include <StructCode/RecognizerPatternsManager.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

class CFakePatterns : public CPatterns {
public:
	COwner<CPatterns> Clone( const CPatternList* ) const override
		{ return COwner<CPatterns>( new CFakePatterns ); }
	void GetSupportedGraphemes( GraphemeSet& graphemes ) const override { graphemes = GraphemeSet( "A B" ); }
};

CArray<std::string> loadedFiles;

PatternKindNode fakeKind( "Fake", u"fpt", []( const CString&, const CUnicodeString& fileName, const CPatternList* ) {
	const std::string name( ToUtf8( fileName ) );
	loadedFiles.push_back( name.substr( name.rfind( '/' ) + 1 ) );
	return COwner<CPatterns>( new CFakePatterns );
} );

} // namespace

TEST( RecognizerPatternsManager, LoadsASetOnceForAllWhoNeedIt )
{
	loadedFiles.clear();
	PatternKindRegistry::Register( fakeKind );
	{
		CRecognizerPatternsManager manager;
		const CPatternList a( GraphemeSet( "A" ) ), ab( GraphemeSet( "A B" ) );
		CPtr<CPatternsHandle> first = manager.Load( "fake", "Handprinted", &ab );
		EXPECT_EQ( manager.Load( "Fake", "Latin", &a ), first );			// one set stands for most
		CPtr<CPatternsHandle> all = manager.Load( "Fake", "Handprinted", nullptr );
		EXPECT_NE( all, first );
		EXPECT_INTERNAL_ERROR( manager.ReleasePatterns() );
		first = all = nullptr;
		manager.ReleasePatterns();
		manager.Load( "Fake", "Handprinted", &a );
		manager.Load( "Fake", "Handprinted", &a );							// nobody has held the one before
		// Those of checkmarks stay, but serve nobody who needs more than they have.
		manager.Load( "Fake", "Checkmark", &a );
		const CPatternsHandle* const wider = manager.Load( "fake", "Checkmark", &ab ).Ptr();
		manager.ReleasePatterns();
		EXPECT_NE( manager.Load( "Fake", "Checkmark", &a ).Ptr(), wider );
		EXPECT_EQ( manager.Load( "Fake", "Checkmark", &ab ).Ptr(), wider );
	}
	PatternKindRegistry::Unregister( fakeKind );
	EXPECT_EQ( loadedFiles, ( CArray<std::string>{ "Handprin.fpt", "Handprin.fpt", "Handprin.fpt", "Handprin.fpt",
		"Checkmark.fpt", "Checkmark.fpt" } ) );
}
