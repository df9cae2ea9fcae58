#include <Context/ContextEngine.h>
#include <Context/LanguageGridMap.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/Models/WordModels.h>
#include <Context/RecognitionContext.h>
#include <ImageServices/Region.h>
#include <Support/Pages.h>
#include <Tavel/Result/ResultText.h>
#include <Tavel/Result/TipsGenerator.h>

using namespace VObj;

namespace {

CScriptedReader* currentReader = nullptr;

CModel* FindWordModel( const CContextEngine& engine )
{
	for( const auto& processor : engine.Layer( 0 ).Processors ) {
		for( CModel& model : processor->Models() ) {
			if( model.HasKind<CWordModel>() ) {
				return &model;
			}
		}
	}
	return nullptr;
}

class CScriptedRecognizer : public IMainTextRecognizer {
public:
	CScriptedRecognizer( ResultTextContext& context, CRecognizerTipsGenerator& tips ) : context( context ), tips( tips ) {}

	bool RecognizeFragment( const CPtr<CVectorLine>& line, bool endsBlock ) override
	{
		currentReader->lines.push_back( line );
		if( currentReader->onLine ) {
			currentReader->onLine( *line );
		}
		pending.push_back( line );
		if( endsBlock ) {
			Flush();
		}
		return true;
	}
	void Flush() override
	{
		for( const CPtr<CVectorLine>& line : pending ) {
			if( !line->Parts().empty() ) {
				Write( *line );
			}
			finishedLines++;
		}
		pending.clear();
	}
	int FinishedLineCount() const override { return finishedLines; }

private:
	ResultTextContext& context;
	CRecognizerTipsGenerator& tips;
	CArray<CPtr<CVectorLine>> pending;
	int finishedLines = 0;

	void Write( const CVectorLine& line )
	{
		const CContextEngine& engine = CRecognitionContext::Current().Engine;
		CTestWords words{ { "c", "a", "t" }, { "n", "o", "t" } };
		CRecognizedText text;
		text.Parts = { { &line, false, line.Description().BaseLine, line.StrokeWidth(), {} } };
		text.AlphabetIndex = engine.TextLayer();
		for( CContextFragment* const word : words.Line() ) {
			auto reading = MakeReading( *word, GetExtendedLanguageGridMap( engine, 0 ) );
			reading->SetSingleCandidates( 0, word == words.Line()[0] ? u"cat" : u"not" );
			reading->Model = FindWordModel( engine );
			word->Variants.Append( reading.release() );
			text.Words.push_back( word );
		}
		if( currentReader->onText ) {
			currentReader->onText( words, text );
		}
		tips.SetCurrentItem( line.Description().ItemIndex );
		tips.AnalyzeTextLine( text );
		CreateLineText( context, text );
	}
};

} // namespace

CScriptedReader::CScriptedReader() : previous( TextMakers )
{
	currentReader = this;
	TextMakers.CreateRecognizer = []( ResultTextContext& context, CRecognizerTipsGenerator& tips )
		{ return std::unique_ptr<IMainTextRecognizer>( new CScriptedRecognizer( context, tips ) ); };
}

CScriptedReader::~CScriptedReader()
{
	TextMakers = previous;
	currentReader = nullptr;
}

//----------------------------------------------------------------------------------------------------------------------

CTestPage::CTestPage( int width, int height, int resolution ) :
	image( MakeObject<CTestPageImage>( width, height, resolution ) )
{
}

CRecognizerRequestItem& CTestPage::AddItem( const CRect& rect, int paramsId, int letterHeight )
{
	const auto item =
		MakeObject<CRecognizerRequestItem>( image, MakeObject<Image::CRegion>( rect ), paramsId );
	for( int top = rect.top + letterHeight / 2; top + 3 * letterHeight / 2 <= rect.bottom; top += 2 * letterHeight ) {
		const auto line = MakeObject<CHostLineDescription>( rect.left, top, rect.right, top + letterHeight );
		line->upperLimit = top - letterHeight / 2;
		line->lowerLimit = top + 3 * letterHeight / 2;
		item->lines->Add( line );
		for( int x = rect.left + letterHeight; x + letterHeight < rect.right; x += letterHeight ) {
			image->Fill( { x, top, x + letterHeight / 5, top + letterHeight }, 255 );
		}
	}
	items.push_back( item );
	return *item;
}

int CTestPage::Recognize( IRecognizerSession& session )
{
	CArray<IRecognizerRequestItem*> request;
	for( const auto& item : items ) {
		request.push_back( item.Ptr() );
	}
	return session.RecognizeText( request, &callback );
}

std::string CTestPage::Text() const
{
	std::string result;
	for( const auto& item : items ) {
		result += result.empty() ? "" : ", ";
		for( const char c : ToUtf8( item->result->Text() ) ) {
			result += c == '\n' ? " / " : std::string( 1, c );
		}
		result += " " + std::to_string( item->result->status );
	}
	return result;
}

CRecognizerTextWordVariant& CTestPage::Word( int line, int word, int variant ) const
{
	return dynamic_cast<CRecognizerTextWordVariant&>(
		*items[0]->result->lines->Item( line )->GetWords()->Item( word )->GetVariants()->Item( variant ) );
}

CPtr<CRecognizerParams> MakeParams( std::initializer_list<const char*> languages )
{
	const auto text = MakeObject<CTextLanguage>();
	for( const char* const name : languages ) {
		const uint16_t id = Tessel::Languages::GetId( name );
		const auto language = MakeObject<CLanguageDescription>( id );
		language->flags = ILanguageDescription::FreeWords;
		language->dictionaries->Add( MakeObject<CStandardDictionaryDescription>( id ) );
		text->languages->Add( language );
	}
	return MakeObject<CRecognizerParams>( text );
}
