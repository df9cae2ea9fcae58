// The kinds of pattern sets, and the sets that structural patterns bring along.
#include <Patterns/AdditionalPatternsContainer.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/StackManagerSwitcher.h>
#include <Patterns/VectorPatterns.h>
#include <Support/Errors.h>
#include <Support/Trace.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// Holds the graphemes that it was loaded for.
template<class TKind>
class CTestPatterns : public TKind {
public:
	GraphemeSet Graphemes = AllGraphemes;

	// Returns nothing, so the narrower container in the test below cannot owe its sets to a clone.
	COwner<CPatterns> Clone( const CPatternList* ) const override { return {}; }
	void GetSupportedGraphemes( GraphemeSet& set ) const override { set = Graphemes; }
};

// Stands in for the function that loads a kind from its file. It ignores both names and keeps the
// graphemes of the filter. Without a filter the patterns stay with AllGraphemes.
template<class TKind>
COwner<CPatterns> Create( const CString&, const CUnicodeString&, const CPatternList* filter )
{
	auto patterns = std::make_unique<CTestPatterns<TKind>>();
	if( filter != nullptr ) {
		patterns->Graphemes = filter->GetGraphemes();
	}
	return patterns;
}

// Brings the sets along that it weighs together.
COwner<CPatterns> CreateCombined( const CString& setName, const CUnicodeString&, const CPatternList* filter )
{
	return std::make_unique<CCombinePatterns>( setName, filter );
}

class CTestHandle : public CPatternsHandle {
public:
	explicit CTestHandle( COwner<CPatterns> patterns ) : patterns( std::move( patterns ) ) {}
	CPatterns& GetPatterns() const override { return *patterns; }

private:
	const COwner<CPatterns> patterns;
};

class CTestManager : public CPatternsManager {
public:
	std::string Requests;
	CString KindThatFails;

	CPtr<CPatternsHandle> Load( const CString& kindName, const CString& setName, const CPatternList* filter ) override
	{
		// Writes down the request before anything is created, as "set.kind", with a star if there
		// is a filter. Combined patterns call Load again from within their constructor, and thanks
		// to this order their own request comes before those of their parts.
		Requests += std::string( setName ) + "." + std::string( kindName ) + ( filter == nullptr ? " " : "* " );
		// For the failing kind, plain patterns are created that are not of the class the caller
		// expects. A kind that is missing from the table ends in an exception from at.
		const auto function = kindName == KindThatFails ? Create<CPatterns> : functions.at( kindName );
		return MakeObject<CTestHandle>( function( setName, {}, filter ) );
	}
	const CStructMessages& GetStructuralPatterns() override { return messages; }

private:
	const CStructMessages messages;
	const std::unordered_map<CString, PatternKindNode::TCreate> functions = {
		{ "Raster", Create<CRasterPatterns> },
		{ "Vector", Create<CVectorPatterns> },
		{ "Contour", Create<CContourPatterns> },
		{ "SegmentedContourRough", Create<CSegmentedRoughPatterns> },
		{ "Combine", CreateCombined }
	};
};

} // namespace

TEST( PatternKinds, AreFoundByTheirWholeName )
{
	// Lives longer than the other node, which leaves the registry when its block ends, without
	// being unregistered by hand.
	PatternKindNode kind( "Test Kind", u"tst", Create<CPatterns> );
	{
		PatternKindNode other( "Other", u"oth", Create<CPatterns> );
		PatternKindRegistry::Register( other );
		PatternKindRegistry::Register( kind );
	}
	// Upper and lower case make no difference, but a part of the name is not enough. The addresses
	// show that the registry refers to the node itself instead of a copy.
	EXPECT_EQ( &PatternKindRegistry::Find( "test kind" ), &kind );
	EXPECT_EQ( &PatternKindRegistry::Find( "TEST KIND" ), &kind );
	EXPECT_INTERNAL_ERROR( PatternKindRegistry::Find( "Test" ) );
	EXPECT_INTERNAL_ERROR( PatternKindRegistry::Find( "Other" ) );
	EXPECT_INTERNAL_ERROR( PatternKindRegistry::Register( kind ) );
	PatternKindRegistry::Unregister( kind );
	// Unregistering twice does no harm. That matters because the node also goes through its
	// destructor after it was taken out by hand.
	PatternKindRegistry::Unregister( kind );
	EXPECT_INTERNAL_ERROR( PatternKindRegistry::Find( "Test Kind" ) );
}

TEST( PatternKinds, HaveTheirSetNames )
{
	// Kind name, given set name, expected set name. Here case does matter: "structural" and
	// "checkmark" are not recognised and lead to Handprinted. So does a name that belongs to
	// another kind, such as Erasure for Raster.
	const char* const cases[][3] = {
		{ "Structural", "Latin", "Latin" }, { "structural", "Latin", "Handprinted" },
		{ "Raster", "Checkmark", "Checkmark" }, { "Raster", "checkmark", "Handprinted" },
		{ "StructCode", "Erasure", "Erasure" }, { "Raster", "Erasure", "Handprinted" }
	};
	for( const auto& [kindName, setName, expected] : cases ) {
		CString name = setName;
		NormalizePatternsSetName( kindName, name );
		EXPECT_EQ( name, expected ) << kindName << " " << setName;
	}
}

TEST( AdditionalPatterns, ComeWithTheSetTheyServe )
{
	// The module's own manager looks for files.
	const std::string error =
		ErrorOf( [] { CPatternsManager::Current().Load( PatternKindNames::Structural, "Latin", nullptr ); } );
	EXPECT_NE( error.find( "StandardPatterns/Latin.str" ), std::string::npos ) << error;
	CTestManager manager;
	CAdditionalPatternsContainer container;
	// A request for all graphemes reaches the manager without a filter, hence no stars. The
	// checkmark set brings three kinds along, and the other pointers stay empty.
	container.Load( "Checkmark", AllGraphemes );
	EXPECT_EQ( manager.Requests, "Checkmark.Raster Checkmark.Vector Checkmark.Contour " );
	EXPECT_TRUE( container.Raster != nullptr && container.Vector != nullptr && container.Contour != nullptr );
	EXPECT_TRUE( container.SegmentedContourRough == nullptr && container.Combine == nullptr );

	// Loads into the container that is already filled. The smaller set of graphemes is passed on
	// as a filter, also by the combined patterns to their parts.
	manager.Requests.clear();
	container.Load( "Handprinted", GraphemeSet( "a b" ) );
	EXPECT_EQ( manager.Requests, "Handprinted.Raster* Handprinted.Vector* Handprinted.Contour* "
		"Handprinted.SegmentedContourRough* Handprinted.Combine* "
		// The combined patterns ask for theirs.
		"Handprinted.Raster* Handprinted.Vector* Handprinted.Contour* Handprinted.SegmentedContourRough* " );

	const CAdditionalPatternsContainer narrower( container, GraphemeSet( "a" ) );
	GraphemeSet graphemes;
	narrower.Contour->GetSupportedGraphemes( graphemes );
	EXPECT_EQ( graphemes, GraphemeSet( "a" ) );
	// Narrowing an empty container leaves it empty and is no error.
	EXPECT_EQ( CAdditionalPatternsContainer( CAdditionalPatternsContainer(), AllGraphemes ).Raster, nullptr );

	// Contour is the third kind to be requested, so the failure comes when Raster and Vector have
	// already been loaded. The container must still hold its former sets, with a and b, and not a
	// mixture.
	manager.KindThatFails = "Contour";
	EXPECT_INTERNAL_ERROR( container.Load( "Checkmark", AllGraphemes ) );
	container.Raster->GetSupportedGraphemes( graphemes );
	EXPECT_EQ( graphemes, GraphemeSet( "a b" ) );
}

TEST( StackManagerSwitcher, LeavesTheManagerUnused )
{
	// Declared first and therefore destroyed last, after the survivor, whose memory may come from
	// it.
	CStackManager stack( "stack" );
	const CTestTrace trace;
	// Outlives the switcher in the loop on purpose, so that a block is left over when the stack is
	// reset.
	std::unique_ptr<CPatterns> survivor;
	for( const bool dumpOnReset : { false, true } ) {
		const CStackManagerSwitcher switcher( stack, dumpOnReset );
		// While the stack is in use, a second switcher for it is refused.
		EXPECT_INTERNAL_ERROR( CStackManagerSwitcher( stack, false ) );
		survivor = std::make_unique<CTestPatterns<CPatterns>>();
		EXPECT_GT( stack.AllocatedSize(), 0u );
	}
	// The loop leaves a block behind twice, but it is reported once, in the pass with dumpOnReset.
	// In both cases the stack is empty afterwards and no manager is set.
	EXPECT_EQ( trace.Text(), "stack: 1 blocks are left" );
	EXPECT_EQ( stack.AllocatedSize(), 0u );
	EXPECT_EQ( CurrentMemoryManager(), nullptr );

	// Puts a block on the stack without a CStackManagerSwitcher and then switches back. The stack
	// is no longer current but not empty either, and that alone is reason enough to refuse it.
	const CMemoryManagerSwitcher direct( &stack );
	survivor = std::make_unique<CTestPatterns<CPatterns>>();
	const CMemoryManagerSwitcher back( nullptr );
	EXPECT_INTERNAL_ERROR( CStackManagerSwitcher( stack, false ) );
}
