// What a host hands over: pages, characters, checkmarks, and the objects that it keeps in its own archives.
#include <DataMaking/CheckmarkFields.h>
#include <DataMaking/StoreArchive.h>
#include <Fuzz/Drawing.h>
#include <Fuzz/Requests.h>
#include <Fuzz/Target.h>
#include <ImageServices/Region.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Support/CharacterReaders.h>
#include <Support/Settings.h>
#include <Tavel/Page/ImageReader.h>
#include <VellObjects/Factory.h>

using namespace VObj;

namespace {

class CChoicesTarget : public CFuzzTarget {
public:
	std::vector<std::string> Seeds() override { return ChoicesSeeds(); }
};

// The sample data knows digits only. This reader sees letters and marks in whatever it is shown, the same ones in the
// same place, so that words come about and languages have something to decide.
class CGuessingReader : public CCharacterReader {
public:
	explicit CGuessingReader( CChoices& choices ) :
		seed( choices.Below( 0x10000 ) ), maxCount( choices.Between( 1, 6 ) ),
		favourites( choices.OneOf( { "a t c n O e", "1 O 5 2 . , - /",
			"a t O 1 l I . , - ' ( ) :", "A T C H O B E P", "" } ) ) {}

	const GraphemeSet& GetGraphemes( int alphabet ) const override { return trained.GetGraphemes( alphabet ); }
	const GraphemeSet& GetBaseLineGraphemes( int alphabet ) const override
		{ return trained.GetBaseLineGraphemes( alphabet ); }
	CUnicodeString GetGraphemeText( GraphemeCode code ) const override { return trained.GetGraphemeText( code ); }
	bool HasStructuralSupport( const CRecVariantList& variants ) const override
		{ return variants.front().Quality % 2 == 0; }

	void Read( const CVectorImageRecognizer& arc, bool, CRecResult& result ) override
	{
		const CRect& rect = arc.Image().Rect();
		std::minstd_rand random( ( seed * 1009 + rect.left ) * 1013 + rect.right );
		const GraphemeSet all = GetGraphemes( arc.Line().AlphabetIndex() ) - GraphemeSet( "UNKNOWN NewLine SPACE" );
		CArray<GraphemeCode> codes;
		for( const int code : random() % 4 == 0 ? all : all & favourites ) {
			codes.push_back( static_cast<GraphemeCode>( code ) );
		}
		result.clear();
		const int loss = rect.Width() > 3 * arc.Line().Description().Height / 2 ? 30 : 0;
		for( int left = random() % ( maxCount + 1 ); left > 0 && !codes.empty(); left-- ) {
			CRecVariant variant;
			variant.Grapheme = codes[random() % codes.size()];
			variant.Quality = static_cast<int16_t>( CRecVariant::PerfectQuality - loss - random() % 24 );
			result.push_back( variant );
		}
		result.MergeAndCut();
	}

private:
	const unsigned seed;
	const int maxCount;
	const GraphemeSet favourites;
	CCharacterReader& trained = CCharacterReaderSelection::Current();
	const CCharacterReaderSelection selection{ *this };
};

enum class TRequests { BinaryPages, GrayPages, Words, Characters, Checkmarks };
enum class THost { Honest, Liar, Either };

class CRequestsTarget : public CChoicesTarget {
public:
	CRequestsTarget( TRequests kind, THost host ) : kind( kind ), host( host ) {}

	bool Run( std::string_view bytes ) override
	{
		const bool isLiar = host == THost::Liar || ( host == THost::Either && !bytes.empty() && bytes.back() % 2 != 0 );
		CChoices choices( bytes, isLiar );
		const auto truth = []( bool value ) { return value ? u"true" : u"false"; };
		const CTestSetting settings[] = {
			{ "TavelHP\\RecParams", "RecognizeGrayImages",
				truth( kind == TRequests::GrayPages || ( isLiar && choices.OneIn( 3 ) ) ) },
			{ "TavelHP\\RecParams", "UseDashHypothesis", truth( choices.OneIn( 4 ) ) },
			{ "TavelHP\\Logs\\Options", "CorrectSlant", truth( !choices.OneIn( 8 ) ) },
			{ "TavelHP\\Control", "ProhibitRecognizeByCuts", truth( choices.OneIn( 16 ) ) },
			{ "TavelHP\\Control", "OneLineMeansOneSymbol", truth( choices.OneIn( 16 ) ) },
			{ "TavelHP\\Highlight", "UseMLClassifier", truth( !choices.OneIn( 4 ) ) }
		};
		std::optional<CGuessingReader> reader;
		if( kind == TRequests::Words ) {
			reader.emplace( choices );
		}
		const std::unique_ptr<CRequest> request = kind == TRequests::Characters ? ChooseCharacterRequest( choices )
			: kind == TRequests::Checkmarks ? ChooseCheckmarkRequest( choices ) : ChooseTextRequest( choices );
		return Attempt( isLiar ? TMayFail::Internally : TMayFail::ByName, [&] { request->Send( sessions ); } );
	}

private:
	const TRequests kind;
	const THost host;
	const CSessions sessions;
};

// The reader of the host's rows by itself: no request asks for colour, or for strips that overlap as they like.
class CStripsTarget : public CChoicesTarget {
public:
	bool Run( std::string_view bytes ) override
	{
		CChoices choices( bytes, true );
		const CRect rect{ 0, 0, choices.Between( 1, 200 ), choices.Between( 1, 200 ) };
		const CPtr<CPageImage> page = ChoosePage( rect.right, rect.bottom, choices );
		DrawClutter( *page, rect, choices );
		return Attempt( TMayFail::Internally, [&] { CReader( rect, choices ).ReadPage( *page ); } );
	}

private:
	class CReader final : public CImageReader {
	public:
		CReader( const CRect& rect, CChoices& choices ) : rect( rect ), choices( choices ) {}

		void ReadPage( CPageImage& page )
		{
			const int format = choices.Between( Image::PT_Binary, Image::PT_Color );
			ChooseStrip();
			Read( page, *MakeObject<Image::CRegion>( rect ), -1, format );
		}

	private:
		const CRect rect;
		CChoices& choices;
		CStrip strip{};

		void AcceptColorStrip( const CPtr<CColorImageBody>& body ) override { Accept( body->Height() ); }
		void AcceptGrayStrip( const CPtr<CGrayImageBody>& body ) override { Accept( body->Height() ); }
		void AcceptBinaryStrip( const CRLEImage& image ) override
		{
			Expect( image->IsValid(), "runs in order" );
			Accept( image->Height() );
		}
		void Accept( int height )
		{
			Expect( height == strip.Height(), "the strip that was asked for" );
			if( choices.Below( 8 ) != 0 ) {
				ChooseStrip();
			}
		}
		void ChooseStrip()
		{
			strip.firstKeptRow = std::min( strip.firstKeptRow + choices.Below( 32 ), rect.bottom - 1 );
			strip.top = choices.Between( strip.firstKeptRow, rect.bottom - 1 );
			strip.end = choices.Between( strip.top + 1, rect.bottom );
			SetNextStrip( strip );
		}
	};
};

std::string Store( const IObject& object )
{
	return StoreArchive( [&]( CArchive& archive ) { archive.WriteObject( &object ); } );
}

// An object from an archive of the host, which is then used in a request.
class CStoredObjectTarget : public CFuzzTarget {
public:
	bool Run( std::string_view bytes ) override
	{
		CPtr<IObject> object;
		return Attempt( TMayFail::ByName, [&] {
			CMemoryFile file( bytes.data(), static_cast<int>( bytes.length() ) );
			object = CArchive( file, CArchive::load ).ReadObject();
		} ) && Use( object );
	}

protected:
	const CSessions sessions;

	virtual bool Use( const CPtr<IObject>& ) = 0;
};

class CStoredParamsTarget : public CStoredObjectTarget {
public:
	std::vector<std::string> Seeds() override
	{
		std::vector<std::string> seeds;
		for( const std::string& bytes : ChoicesSeeds() ) {
			CChoices choices( bytes );
			seeds.push_back( Store( *ChooseParams( choices ) ) );
		}
		return seeds;
	}

private:
	// Parameters that load may still be none that a host is allowed to give.
	bool Use( const CPtr<IObject>& object ) override
	{
		const auto params = TryCast<IRecognizerParams>( object );
		CChoices plainest( "" );
		return params
			&& Attempt( TMayFail::Internally, [&] { ChooseTextRequest( plainest, params )->Send( sessions ); } );
	}
};

class CStoredCheckmarkTarget : public CStoredObjectTarget {
public:
	std::vector<std::string> Seeds() override
	{
		std::vector<std::string> seeds;
		std::mt19937 random;
		for( uint32_t form = ICheckmarkField::FramedBox; form <= ICheckmarkField::Circle; form++ ) {
			const auto image = HostImageOf( DrawCheckmarkField( form, TFieldContent::Nothing, random ) );
			seeds.push_back( Store( *sessions.Checkmarks->CreateAutoCheckmarkProperties( image.Ptr() ) ) );
		}
		const auto older = CreateObject<IAutoCheckmarkSerializableData>( u"AutoCheckmarkProperties" );
		older->SetGeometry( { 70, 70, 300, 40, 40 } );
		seeds.push_back( Store( *older ) );
		return seeds;
	}

private:
	bool Use( const CPtr<IObject>& object ) override
	{
		const auto properties = TryCast<IAutoCheckmarkSerializableData>( object );
		return properties && Attempt( TMayFail::Never, [&] {
			const std::string bytes = RandomChoices( std::hash<std::string>()( Store( *properties ) ), 8 );
			CChoices choices( bytes );
			ChooseCheckmarkRequest( choices, properties )->Send( sessions );
		} );
	}
};

} // namespace

std::vector<CFuzzTargetKind> HostTargets()
{
	return {
		{ "Pages", CreateTarget<CRequestsTarget, TRequests::BinaryPages, THost::Honest>, 20 },
		{ "GrayPages", CreateTarget<CRequestsTarget, TRequests::GrayPages, THost::Honest>, 20 },
		{ "LyingPages", CreateTarget<CRequestsTarget, TRequests::BinaryPages, THost::Liar>, 30 },
		{ "Words", CreateTarget<CRequestsTarget, TRequests::Words, THost::Honest>, 60 },
		{ "Characters", CreateTarget<CRequestsTarget, TRequests::Characters, THost::Either>, 100 },
		{ "Checkmarks", CreateTarget<CRequestsTarget, TRequests::Checkmarks, THost::Either>, 150 },
		{ "Strips", CreateTarget<CStripsTarget>, 500 },
		{ "StoredParams", CreateTarget<CStoredParamsTarget>, 200 },
		{ "StoredCheckmarks", CreateTarget<CStoredCheckmarkTarget>, 300 }
	};
}
