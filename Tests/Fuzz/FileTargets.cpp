// Files other than patterns: the model data and its packages, dictionaries, expressions, the sample host's images. What
// loads is also used.
#include <Core/IcrModelDataCache.h>
#include <Core/ModelDataLocator.h>
#include <DataMaking/PatternFiles.h>
#include <FragmRec/HighlightClassifier.h>
#include <Fuzz/Target.h>
#include <Morphology/inc/IRegExpCompiler.h>
#include <MorphologyEngine/Dictionary.h>
#include <Patterns/CnnCharRecognizerData.h>
#include <Patterns/CnnNetworks.h>
#include <Samples/ReadForm/FormRequests.h>
#include <Samples/ReadForm/PnmFile.h>
#include <Samples/ReadForm/Requests.h>
#include <Support/DrawnImages.h>
#include <Support/Files.h>
#include <Support/Machines.h>
#include <VarnoZlib/ZlibFile.h>
#include <VellObjects/Factory.h>

using namespace VObj;
using namespace std::string_literals;

namespace {

CMemoryFile FileOf( std::string_view bytes )
{
	return CMemoryFile( bytes.data(), static_cast<int>( bytes.length() ), u"input" );
}

// An item of the model data, which comes before the sample's.
class CModelItemTarget : public CFuzzTarget {
public:
	explicit CModelItemTarget( const std::string& name ) : path( "StandardPatterns/" + name ) {}
	~CModelItemTarget() override { CreateIcrModelDataCache(); }

	std::vector<std::string> Seeds() override { return { ReadSharedFile( path ) }; }
	bool Run( std::string_view bytes ) override
	{
		files.Write( path, bytes );
		CreateIcrModelDataCache();
		return Attempt( TMayFail::ByName, [this] { Use(); } );
	}

private:
	const std::string path;
	const CTestSharedFiles files;

	virtual void Use() = 0;
};

// With a layer of each kind.
CConvolutionalNetwork MakeSmallNetwork()
{
	const auto numbers = []( int count ) { return CArray<float>( count, 0.25f ); };
	return CConvolutionalNetwork( 4, 4, CCnnInput::ExtraCount, {
		{ NLK_Convolution, true, 2, 3, numbers( 18 ), numbers( 2 ) },
		{ NLK_MaxPooling, false, 2, 2, {}, {} },
		{ NLK_FullyConnected, false, 2, 0, numbers( 2 * ( 8 + CCnnInput::ExtraCount ) ), numbers( 2 ) } } );
}

class CClassifierTarget : public CModelItemTarget {
public:
	CClassifierTarget() : CModelItemTarget( "ICR.Numbers.cnn" ) {}

	std::vector<std::string> Seeds() override
	{
		const CArray<GraphemeCode> codes{ GraphemeCode( FindGraphemeCode( "1" ) ),
			GraphemeCode( FindGraphemeCode( "2" ) ) };
		return { CModelItemTarget::Seeds().front(),
			StoreNetwork( CCnnGraphemeClassifier( u"Numbers", codes, MakeSmallNetwork() ) ) };
	}

private:
	void Use() override
	{
		const auto classifier = GetCnnGraphemeClassifier( CMK_Numbers );
		CArray<CnnOutput> outputs;
		classifier->Classify( RandomImage( 1, 9, 14 ), { 14, 9, { 0, 14 } }, 5, outputs, nullptr );
		for( const CnnOutput& output : outputs ) {
			Expect( IsDefinedGrapheme( output.Code ), "a grapheme" );
			Expect( 0 <= output.Score && output.Score <= 1, "a probability" );
			classifier->GetSetInfo()->GetQuality( output );
		}
	}
};

class CChooserTarget : public CModelItemTarget {
public:
	CChooserTarget() : CModelItemTarget( "Chooser.cnn" ) {}

	std::vector<std::string> Seeds() override
		{ return { StoreNetwork( CCnnGraphemeSetsChooser( { u"Numbers", u"Latin" }, MakeSmallNetwork() ) ) }; }

private:
	void Use() override
	{
		const auto chooser = GetCnnGraphemeSetsChooser( u"Chooser.cnn" );
		chooser->GetSetName( chooser->ChooseSet( RandomImage( 1, 9, 14 ), {} ) );
	}
};

class CGraphemeSetTarget : public CModelItemTarget {
public:
	CGraphemeSetTarget() : CModelItemTarget( "ICR.Numbers.gs" ) {}

private:
	void Use() override
	{
		for( const int code : GetCnnGridSet( CMK_Numbers ) ) {
			Expect( IsDefinedGrapheme( code ), "a grapheme" );
		}
	}
};

class CTreeModelTarget : public CModelItemTarget {
public:
	CTreeModelTarget() : CModelItemTarget( "ICR.Highlight.gbm" ) {}

private:
	void Use() override
	{
		const ZephML::IModel& model = LoadHighlightModel();
		const double probability =
			model.Classify( ZephML::CFloatVector( HighlightFeatureCount ) ).Probabilities.at( 1 );
		Expect( 0 <= probability && probability <= 1, "a probability" );
	}
};

constexpr char description[] =
	"Redirects: { Old: Item.bin, Kept: Kept }\n"
	"Fallbacks:\n  Lost: Old\n  'Other': \"Blob\"\n"
	"StringBlobs: { Blob: eJxLyslPAgAEEAGg }\n"
	"Tags: { t: &items [ Old, Lost ], ~t: *items }\n"
	"Packages: !include More.yml\n";

// A description or a zip package, beside files that it may name.
class CPackageTarget : public CFuzzTarget {
public:
	explicit CPackageTarget( bool isZipped ) : isZipped( isZipped )
	{
		folder.Write( "More.yml", "[ Beside.zmd, Folder ]" );
		folder.Write( "Beside.zmd", MakeZipArchive( { { "Item.bin", "beside" } } ) );
		folder.Write( "Folder/Other", "other" );
	}

	std::vector<std::string> Seeds() override
	{
		if( !isZipped ) {
			return { description, ReadSharedFile( "StandardPatterns/Icr.zmd" ), "--- !include Input\n--- |\n  text\n" };
		}
		return { MakeZipArchive( { { "Item.bin", "item" }, { "sub/", "" }, { "Description", description } } ),
			MakePackedArchive() };
	}

	bool Run( std::string_view bytes ) override
	{
		const CUnicodeString path = folder.Write( "Input", bytes );
		return Attempt( TMayFail::ByName, [&] {
			Corvane::CModelDataLocator locator;
			locator.AddLocation( path );
			for( const char16_t* const name : { u"Item.bin", u"Lost", u"Other", u"Blob", u"ICR.Latin.gs" } ) {
				if( const auto location = locator.OpenFile( name ) ) {
					char start[64];
					location->GetFile().Read( start, sizeof( start ) );
				}
			}
		} );
	}

private:
	const bool isZipped;
	const CTestFolder folder;

	// The builder stores its entries; here one is deflated.
	static std::string MakePackedArchive()
	{
		const std::string text( 100, 'a' );
		const std::string stream = Deflate( text );
		const std::string plain = MakeZipArchive( { { "Item.bin", text } } );
		std::string archive = MakeZipArchive( { { "Item.bin", stream.substr( 2, stream.length() - 6 ) } } );
		// The method, the checksum and the unpacked size, in the entry and in the directory.
		for( const size_t method : { size_t( 8 ), archive.find( "PK\1\2" ) + 10 } ) {
			archive[method] = 8;
			archive.replace( method + 6, 4, plain, 14, 4 );
			archive.replace( method + 14, 4, plain, 22, 4 );
		}
		return archive;
	}
};

class CZlibTarget : public CFuzzTarget {
public:
	std::vector<std::string> Seeds() override { return { Deflate( "" ), Deflate( description ) }; }
	bool Run( std::string_view bytes ) override
	{
		CMemoryFile file = FileOf( bytes );
		return Attempt( TMayFail::ByName, [&] { VarnoZlib::CZlibFile().Open( file ); } );
	}
};

void UseMachine( const IMachine& machine )
{
	CUnicodeSet sets[3];
	machine.GetCharacterSets( sets );
	Accepts( machine, Positions( u"cat" ) );
	Accepts( machine, std::vector<std::u16string>( 3, u"a1C-\u00AC\u043E" ) );
}

class CDictionaryTarget : public CFuzzTarget {
public:
	std::vector<std::string> Seeds() override
	{
		return { "\xEF\xBB\xBF# words\r\ncat\r\n car \nwell-known\nBob\n\netc.\nex-\n-like\nstra\xC3\x9F" "e\n",
			ReadSharedFile( "Dictionaries/Russian.txt" ).substr( 0, 300 ) };
	}
	bool Run( std::string_view bytes ) override
	{
		return Attempt( TMayFail::Never, [&] {
			const auto words = std::make_shared<const Morphology::CWordList>( bytes, 0 );
			const auto dictionary = MakeObject<Morphology::CDictionary>( words );
			UseMachine( *dictionary->CreateMachine( 0, Morphology::MorphologyDictionary::RecognitionMode ) );
		} );
	}
};

class CExpressionTarget : public CFuzzTarget {
public:
	std::vector<std::string> Seeds() override
		{ return { "[0-9]{2}[./-][0-9]{2,4}", "(c|a(t+|\\.)?)*[^a-z5].{3,}", "((a{9}){0,9}|)" }; }
	bool Run( std::string_view bytes ) override
	{
		const CUnicodeSet allowed( u"act0123456789-" );
		return Attempt( TMayFail::ByName,
			[&] { UseMachine( *compiler->Compile( ToUnicode( bytes ), &allowed, bytes.length() % 2 == 0 ) ); } );
	}

private:
	const CPtr<IRegExpCompiler> compiler = CreateObject<IRegExpCompiler>( u"RegExpCompiler" );
};

class CPnmTarget : public CFuzzTarget {
public:
	std::vector<std::string> Seeds() override
	{
		return { "P1\n# plain\n3 2\n010\n1 1 0\n", "P2 2 2 15\n0 15\n7 8\n", "P4 10 2\n\xF0\x40\x0F\xC0",
			"P5 2 2 255\n\0\x40\x80\xFF"s, "P5 30000 30000 255\n",
			// A stroke in a box.
			"P4 16 12\n\xFF\xFF\x80\x01\x81\x81\x81\x81\x81\x81\x81\x81\x81\x81\x81\x81\x81\x81\x81\x81\x80\x01\xFF\xFF" };
	}
	bool Run( std::string_view bytes ) override
	{
		try {
			const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
			MakeFormParts( ReadPnmFile( ToUtf8( folder.Write( "Input", bytes ) ).Ptr() ), *session,
				*MakeCharacterParams( DigitCharacters ) );
			return true;
		} catch( const std::runtime_error& ) {
			return false;
		}
	}

private:
	const CTestFolder folder;
};

} // namespace

std::vector<CFuzzTargetKind> FileTargets()
{
	return {
		{ "Classifier", CreateTarget<CClassifierTarget>, 100 },
		{ "Chooser", CreateTarget<CChooserTarget>, 100 },
		{ "GraphemeSet", CreateTarget<CGraphemeSetTarget>, 100 },
		{ "TreeModel", CreateTarget<CTreeModelTarget>, 100 },
		{ "Description", CreateTarget<CPackageTarget, false>, 250 },
		{ "ZipPackage", CreateTarget<CPackageTarget, true>, 250 },
		{ "ZlibStream", CreateTarget<CZlibTarget>, 500 },
		{ "Dictionary", CreateTarget<CDictionaryTarget>, 300 },
		{ "Expression", CreateTarget<CExpressionTarget>, 500 },
		{ "PnmFile", CreateTarget<CPnmTarget>, 500 }
	};
}
