// Pattern files of every kind. One that loads takes the place of the sample data's, and reads characters or checkmarks
// together with the others.
#include <Character/ImagesAndFeaturesHolder.h>
#include <DataMaking/PatternFiles.h>
#include <Fuzz/Drawing.h>
#include <Fuzz/Programs.h>
#include <Fuzz/Requests.h>
#include <Fuzz/Target.h>
#include <ImageStructs/HostImage.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <Patterns/ErrorPatterns.h>
#include <Patterns/StackManagerSwitcher.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <StructCode/StructCharRecognizer.h>
#include <Support/DigitPatterns.h>
#include <Support/Files.h>
#include <Vector/Vectorizer.h>

using namespace VObj;

namespace {

namespace Kinds = PatternKindNames;
namespace Sets = PatternsSetNames;

class CHandle : public CPatternsHandle {
public:
	explicit CHandle( COwner<CPatterns> patterns ) : patterns( std::move( patterns ) ) {}
	CPatterns& GetPatterns() const override { return *patterns; }

private:
	const COwner<CPatterns> patterns;
};

// The sample data, except for the files that are put in its place. Sets that hold no others stay loaded.
class CPatternFiles : public CPatternsManager {
public:
	void Put( const std::string& kind, const std::string& set, std::string_view bytes )
	{
		files[{ kind, set }] = folder.Write( kind + set, bytes );
		loaded.erase( { kind, set } );
	}

	CPtr<CPatternsHandle> Load( const CString& kind, const CString& requestedSet, const CPatternList* filter ) override
	{
		CString set = requestedSet;
		NormalizePatternsSetName( kind, set );
		const CKey key( kind.View(), set.View() );
		if( const auto handle = loaded.find( key ); handle != loaded.end() ) {
			return handle->second;
		}
		const auto file = files.find( key );
		const auto handle = MakeObject<CHandle>( PatternKindRegistry::Find( kind ).Create( set,
			file != files.end() ? file->second : GetPatternFileName( kind, set ), filter ) );
		if( kind != Kinds::Structural && kind != Kinds::Error ) {
			loaded[key] = handle;
		}
		return handle;
	}
	const CStructMessages& GetStructuralPatterns() override { return messages; }

private:
	using CKey = std::pair<std::string, std::string>;		// kind and set

	const CTestFolder folder;
	std::map<CKey, CUnicodeString> files;
	std::map<CKey, CPtr<CPatternsHandle>> loaded;
	const CStructMessages messages;
};

// Small files with what the sample data lacks: older forms, diff patterns, programs.
std::vector<std::string> BuildFiles( std::string_view kind )
{
	const CPatternId one{ FindGraphemeCode( "1" ), 0 };
	const CPatternId seven{ FindGraphemeCode( "7" ), 0 };
	if( kind == Kinds::Raster ) {
		CRasterPatternsFile file;
		const CArray<uint8_t> data( GetRasterPatternDataSize( file.Geometry ) );
		file.Patterns = { { one, 1 << 20, 990, data }, { seven, 1 << 20, 980, data } };
		file.ShapeRanges[one.Code].Ranges[0] = { 10, 200 };
		file.DiffPatterns = { { one, { seven, 3, 2, 0, 0, { { 0, 10 }, { 5, -4 } } } } };
		const std::string newer = file.Store();
		file.HasPlainShapeRanges = true;
		return { newer, file.Store() };
	}
	if( kind == Kinds::Vector ) {
		CVectorPatternsFile file;
		file.Patterns.resize( 2 );
		file.Patterns[0].Id = one;
		file.Patterns[1].Id = seven;
		file.DiffPatterns = { { one, { seven, 3, 3, 0, 0, { { 0, 10 }, { 1, -4 } } } } };
		return { file.Store() };
	}
	if( kind == Kinds::Contour ) {
		CContourPatternsFile file;
		file.Patterns.emplace_back().Id = one;
		file.HasRowForEachPattern = true;
		return { file.Store() };
	}
	if( kind == Kinds::SegmentedContourRough ) {
		CSegmentedRoughPatternsFile file;
		file.Patterns.emplace_back().Id = one;
		file.HasRawWeights = true;
		return { file.Store() };
	}
	if( kind == Kinds::Error ) {
		CErrorPatternsFile file;
		file.Patterns[one.Code].FreeTerm = 5;
		file.Patterns[seven.Code].Weights[8] = 6;
		return { file.Store() };
	}
	if( kind == Kinds::StructCode ) {
		return { MakeDigitStructures().Store() };
	}
	return kind == Kinds::Structural ? std::vector{ MakeDigitPatternSet().Store() } : std::vector<std::string>();
}

void ReadDigit( int number, CStructPatternsSelection& patterns, const CErrorPatterns& errorPatterns,
	bool triesAllStructures )
{
	const CRect rect{ 0, 0, 24, 36 };
	CPageImage page( rect.right, rect.bottom, 0 );
	DrawDigit( page, rect, number );
	CImageWithMetrics character( ReadHostRLEImage( *MakeObject<Image::CBinaryImage>( rect.right, RunsOf( page ) ) ),
		rect.bottom, rect.bottom, rect );
	character.CalculateMetrics( NoiseBelowOnly );

	CRecResult variants;
	CStackManager memory;
	const CStackManagerSwitcher switcher( memory, false );
	const auto skeleton = MakeObject<CVectorImage>();
	CVectorizer vectorizer( character.Image(), *skeleton, rect.bottom );
	vectorizer.Vectorize();
	CImagesAndFeaturesHolder holder( character, skeleton, vectorizer.LineThickness() );
	CStructCharRecognizer( 0, patterns, &errorPatterns, { GraphemeSet( "O 1 2 3 4 5 6 7 8 9" ), {}, {} }, holder,
		variants, 0, { .KnowsBaseLine = true, .UseAllStructPatterns = triesAllStructures,
			.UseErasure = true, .UseStackAllocator = true } ).Recognize();
}

class CPatternsTarget : public CFuzzTarget {
public:
	CPatternsTarget( const char* const* kind, const char* const* set ) : kind( *kind ), set( *set )
	{
		// The set of planes and its programs must fit each other.
		if( HasPrograms() && this->set == Sets::Handprinted ) {
			files.Put( Kinds::StructCode, *set, MakeDigitStructures().Store() );
			CStructPatternSetFile planes = MakeDigitPatternSet();
			planes.Stamp = GetNativePatternModule( 'C' ).Stamp;		// that of the sample's programs
			files.Put( Kinds::Structural, *set, planes.Store() );
		}
	}

	std::vector<std::string> Seeds() override
	{
		std::vector<std::string> seeds = BuildFiles( kind );
		seeds.push_back( ReadBytes( ToUtf8( GetPatternFileName( kind.c_str(), set.c_str() ) ).Ptr() ) );
		return seeds;
	}

	bool Run( std::string_view bytes ) override
	{
		files.Put( kind, set, bytes );
		const unsigned hash = std::hash<std::string_view>()( bytes );
		return set == Sets::Checkmark ? ReadCheckmark( hash ) : ReadCharacters( hash );
	}

private:
	const std::string kind;
	const std::string set;
	const CSessions sessions;
	CPatternFiles files;

	bool HasPrograms() const { return kind == Kinds::StructCode || kind == Kinds::Structural; }
	// That a program has no sense, or doesn't fit its planes, shows only when it runs.
	TMayFail InUse() const { return HasPrograms() ? TMayFail::Internally : TMayFail::ByName; }

	bool ReadCharacters( unsigned hash )
	{
		const CPatternList some( GraphemeSet( "O 1 2 3 4 5 6 7 8 9" ) );
		const CPatternList* const filter = hash % 2 == 0 ? &some : nullptr;
		CPtr<CPatternsHandle> structures;
		CPtr<CPatternsHandle> errors;
		return Attempt( TMayFail::ByName, [&] {
			structures = files.Load( Kinds::Structural, Sets::Handprinted, filter );
			errors = files.Load( Kinds::Error, Sets::Handprinted, filter );
		} ) && Attempt( InUse(), [&] {
			for( const int digit : { int( hash / 2 % 10 ), hash / 20 % 2 == 0 ? 1 : 7 } ) {
				ReadDigit( digit, structures->GetPatternsAs<CStructPatternsSelection>(),
					errors->GetPatternsAs<CErrorPatterns>(), HasPrograms() && hash / 40 % 4 != 0 );
			}
		} );
	}

	bool ReadCheckmark( unsigned hash )
	{
		// The form; not an automatic field; with dirt to be found; the content; the hand.
		const std::string bytes{ char( hash ), 0, 1, char( hash >> 8 ), char( hash >> 16 ) };
		CChoices choices( bytes );
		return Attempt( TMayFail::ByName, [&] { files.Load( Kinds::Structural, Sets::Checkmark, nullptr ); } )
			&& Attempt( InUse(), [&] { ChooseCheckmarkRequest( choices )->Send( sessions ); } );
	}
};

class CProgramsTarget : public CPatternsTarget {
public:
	CProgramsTarget() : CPatternsTarget( &Kinds::StructCode, &Sets::Handprinted ) {}

	std::vector<std::string> Seeds() override { return ChoicesSeeds(); }
	bool Run( std::string_view bytes ) override
	{
		CChoices choices( bytes );
		return CPatternsTarget::Run( ChooseStructCode( choices ).Store() );
	}
};

template<const char* const& kind, const char* const& set = Sets::Handprinted>
constexpr auto createFor = CreateTarget<CPatternsTarget, &kind, &set>;

} // namespace

std::vector<CFuzzTargetKind> PatternTargets()
{
	return {
		{ "RasterPatterns", createFor<Kinds::Raster>, 60 },
		{ "ContourPatterns", createFor<Kinds::Contour>, 60 },
		{ "VectorPatterns", createFor<Kinds::Vector>, 60 },
		{ "SegmentedPatterns", createFor<Kinds::SegmentedContourRough>, 60 },
		{ "CombinePatterns", createFor<Kinds::Combine>, 60 },
		{ "ErrorPatterns", createFor<Kinds::Error>, 60 },
		{ "StructPlanes", createFor<Kinds::Structural>, 60 },
		{ "StructCode", createFor<Kinds::StructCode>, 150 },
		{ "Programs", CreateTarget<CProgramsTarget>, 150 },
		{ "ErasureCode", createFor<Kinds::StructCode, Sets::Erasure>, 60 },
		{ "CheckmarkVectors", createFor<Kinds::Vector, Sets::Checkmark>, 60 },
		{ "CheckmarkPlanes", createFor<Kinds::Structural, Sets::Checkmark>, 60 },
		{ "CheckmarkCode", createFor<Kinds::StructCode, Sets::Checkmark>, 150 }
	};
}
