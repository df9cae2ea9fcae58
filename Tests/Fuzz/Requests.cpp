/*
 * Makes up parameters, page images and whole requests from a stream of choices, and sends them to
 * the recognizer sessions. A request is complete when constructed: its images are drawn first, and
 * then the values told about them pass through Tell or Lies, which may falsify them. Send
 * registers the parameters a session needs just for the length of the call, and Answer turns what
 * the session left in the request into text, so it is of use after Send. The host's side of the
 * interfaces, such as rows, results and progress, reports its calls to FaultyHost.
 */
#include <Character/ImageWithMetrics.h>
#include <DataMaking/CheckmarkFields.h>
#include <Fuzz/Drawing.h>
#include <Fuzz/FaultyHost.h>
#include <Fuzz/Requests.h>
#include <ImageServices/Region.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <sstream>

using namespace VObj;

CSessions::CSessions() :
	Text( CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" ) ),
	Checkmarks( CreateObject<ICheckmarkRecognizerSession>( u"CheckmarkRecognizerSession" ) )
{
}

//----------------------------------------------------------------------------------------------------------------------
// Parameters

namespace {

uint16_t ChooseLanguageId( CChoices& choices )
{
	// One time in four any valid language is taken; otherwise English has two chances out of four,
	// Russian and German one each.
	const CArray<uint16_t>& all = Tessel::Languages::GetValidIds();
	return choices.OneIn( 4 ) ? all[choices.Below( static_cast<int>( all.size() ) )]
		: Tessel::Languages::GetId( choices.OneOf( { "English", "English", "Russian", "German" } ) );
}

CUnicodeSet ChooseCharacters( CChoices& choices )
{
	CUnicodeSet set( choices.OneOf( { u"", u"0123456789", u"0123456789.,-/", u"OoIlSsZzgB", u"\"'()-.,:;!?", u" ", u"1",
		u"\u00C4\u00E9\u0416\u03A9\u05D0\u2028\u00AC" } ) );
	if( choices.OneIn( 8 ) ) {
		set.Add( static_cast<char16_t>( choices.Between( 1, 0xFFFF ) ) );
	}
	return set;
}

CPtr<IDictionaryDescription> ChooseDictionary( uint16_t language, CChoices& choices )
{
	// Drawn ahead of the switch, because the order in which function arguments are evaluated isn't
	// fixed and the same choices have to give the same dictionary.
	const int weight = choices.Tell( choices.OneOf( { 100, 50, 1 } ) );
	switch( choices.Below( 4 ) ) {
		case 2:
			return MakeObject<CRegExpDictionaryDescription>( choices.OneOf( { u"[0-9]+", u"[0-9]{2}[./-][0-9]{2,4}",
				u".*", u"(1|O|l)*7?", u"[A-Z][0-9] [0-9]", u"" } ), weight );
		case 3:
			return MakeObject<CUserDictionaryDescription>( u"Absent", weight, choices.OneIn( 2 ) );
		default:
			return MakeObject<CStandardDictionaryDescription>( choices.Tell( language ), weight );
	}
}

CPtr<CLanguageDescription> ChooseLanguage( CChoices& choices )
{
	const auto language = MakeObject<CLanguageDescription>( ChooseLanguageId( choices ) );
	language->flags = choices.Tell( choices.OneOf( { 1, 1, 1, 1, 0, 2, 3, 5 } ) );
	if( choices.OneIn( 2 ) ) {
		// Makes digits the letters of half the languages. The loop below may still replace this
		// set, as it may choose the same index again.
		language->characterSets[ILanguageDescription::Letters] = CUnicodeSet( u"0123456789" );
	}
	while( choices.OneIn( 3 ) ) {
		language->characterSets[choices.Below( ILanguageDescription::AddedCharacters + 1 )] =
			ChooseCharacters( choices );
	}
	for( int left = choices.Below( 3 ); left > 0; left-- ) {
		language->dictionaries->Add( ChooseDictionary( language->languageId, choices ) );
	}
	// Falsified last, since the dictionaries above are chosen by the true language.
	language->languageId = choices.Tell( language->languageId );
	return language;
}

} // namespace

CPtr<CRecognizerParams> ChooseParams( CChoices& choices )
{
	const auto text = MakeObject<CTextLanguage>();
	text->flags = choices.OneOf<uint32_t>(
		{ 0, 0, 0, 0, 0, 0, ITextLanguage::StrictSubstitution, ITextLanguage::SecondLayer } );
	// A lie leaves the text without languages; otherwise there are one to three, mostly one.
	for( int left = choices.Lies() ? 0 : choices.OneOf( { 1, 1, 1, 2, 3 } ); left > 0; left-- ) {
		text->languages->Add( ChooseLanguage( choices ) );
	}
	while( choices.OneIn( 2 ) ) {
		text->characterSets[choices.Below( ITextLanguage::TrailingCharacters + 1 )] = ChooseCharacters( choices );
	}
	if( choices.OneIn( 8 ) ) {
		text->prohibitedWords->Add( ChooseDictionary( ChooseLanguageId( choices ), choices ) );
	}

	using enum IRecognizerParams::TOption;
	const auto params = MakeObject<CRecognizerParams>( text );
	for( int left = choices.Below( 5 ); left > 0; left-- ) {
		// One time in four any number below 64 is set, whether or not it stands for an option. The
		// same option can come up more than once.
		params->SetOption( choices.OneIn( 4 ) ? choices.Below( 64 ) : choices.OneOf( { RO_CharacterVariants, RO_WordVariants,
			RO_OneWordPerLine, RO_LinesAreApart, RO_LeaveUnread, RO_ItemsAreApart, RO_FindErasures } ) );
	}
	params->speedLevel = choices.Tell( choices.OneOf( { 0, 50, IRecognizerParams::FastSpeedLevel, 100 } ) );
	params->textType = choices.Tell( choices.Below( 4 ) );
	params->caseMode = choices.Tell( choices.Below( IRecognizerParams::CM_Lower + 1 ) );
	params->fieldKind = choices.Tell( choices.Below( 16 ) );
	params->languageValue = choices.Tell( choices.OneIn( 2 ) ? ChooseLanguageId( choices ) : 0 );
	params->highlightMode = choices.Tell( choices.Below( IRecognizerParams::HM_All + 1 ) );
	return params;
}

//----------------------------------------------------------------------------------------------------------------------
// Images

namespace {

// A page that is drawn on like a plain CPageImage and can then misinform its reader about its
// size, its capabilities and the pieces of its rows. All its lies are chosen in the constructor,
// so a repeated Read of the same region meets the same ones.
class CChosenPage : public CPageImage {
public:
	CChosenPage( int width, int height, CChoices& choices ) :
		CPageImage( width, height, choices.Tell( choices.OneOf( { 300, 300, 300, 200, 150, 72, 600, 0 } ) ) ),
		toldWidth( choices.Tell( width ) ), toldHeight( choices.Tell( height ) )
	{
		// Whole words and whole pixels of all formats.
		pieceSize = std::max( choices.Tell( 12 * choices.OneOf( { 5000, 100, 7, 1 } ) ), 1 );
		capabilities = choices.Lies() ? 0 : capabilities;
		// Up to eight lies, each about one of the first eight pieces of a Read. If two name the
		// same piece, the earlier one in the list counts.
		for( int i = 0; i < 8; i++ ) {
			if( choices.Lies() ) {
				lies.push_back( { choices.Below( 8 ), choices.Below( 5 ), choices.Between( 1, 256 ) } );
			}
		}
	}

	// What it tells of its size is told once it has been drawn.
	int GetWidth() const override { return isInRequest ? toldWidth : CPageImage::GetWidth(); }
	int GetHeight() const override { return isInRequest ? toldHeight : CPageImage::GetHeight(); }
	void PutIntoRequest() { isInRequest = true; }

	int Read( Image::IRegion* region, IRecognizerImageCallback& callback, int format, int parameter, int last ) override
	{
		// No host makes up rows without end.
		const CRect bounds = region->GetBounds();
		// The product is taken in 64 bits so that a huge region can't overflow it. 2048 by 2048 is
		// just 1 << 22 and still read; anything larger or empty delivers no rows.
		if( int64_t( bounds.Width() ) * bounds.Height() > 1 << 22 || bounds.Width() <= 0 || bounds.Height() <= 0 ) {
			return 0;
		}
		// Made anew for each Read, so pieces are counted from 0 each time.
		CDelivery delivery( callback, lies );
		return CPageImage::Read( region, delivery, format, parameter, last );
	}

private:
	// The order gives the numbers 0 to 4 that the constructor draws for Kind, so a new kind has to
	// widen that range too.
	enum TLie { Lost, Repeated, Damaged, Negative, Swallowed };
	struct CLie {
		int Piece;
		int Kind;
		// Starts the random numbers of a damaged piece and is also the number of bytes written
		// over, 1 to 256.
		int Seed;
	};

	// Stands between the page and its reader and passes each piece on, unless a lie is kept for
	// its number. It holds references only and lives no longer than the Read that makes it.
	class CDelivery : public IRecognizerImageCallback {
	public:
		CDelivery( IRecognizerImageCallback& reader, const CArray<CLie>& lies ) : reader( reader ), lies( lies ) {}

		int GetOptions() override { return reader.GetOptions(); }
		void AcceptRows( const void* data, int count ) override
		{
			FaultyHost::Called();
			// Each piece is counted, whether it is passed on truly or not.
			const auto lie = std::ranges::find( lies, pieces++, &CLie::Piece );
			if( lie == lies.end() ) {
				reader.AcceptRows( data, count );
			} else {
				// The lie works on a copy, since the data is constant and belongs to the caller.
				Tell( *lie, std::string( static_cast<const char*>( data ), count ) );
			}
		}

	private:
		IRecognizerImageCallback& reader;
		const CArray<CLie>& lies;
		int pieces = 0;

		void Tell( const CLie& lie, std::string piece )
		{
			std::minstd_rand random( lie.Seed );
			const int count = static_cast<int>( piece.length() );
			// Lost has no case: the piece is counted but never reaches the reader.
			switch( lie.Kind ) {
				case Repeated:
					reader.AcceptRows( piece.data(), count );
					reader.AcceptRows( piece.data(), count );
					break;
				case Damaged:
					for( int i = 0; i < lie.Seed; i++ ) {
						// The same place can be hit twice, so fewer bytes than Seed may change.
						// The generator is seeded by the lie, which makes the damage repeatable.
						piece[random() % count] = static_cast<char>( random() );
					}
					reader.AcceptRows( piece.data(), count );
					break;
				case Negative:
					reader.AcceptRows( piece.data(), -count );
					break;
				case Swallowed:
					// Hides an exception of the reader from the page, which goes on to deliver the
					// next pieces as if nothing had happened.
					try {
						reader.AcceptRows( piece.data(), count );
					} catch( CException* e ) {
						e->Delete();
					}
			}
		}
	};

	const int toldWidth;
	const int toldHeight;
	bool isInRequest = false;
	CArray<CLie> lies;
};

class CChosenImage : public Image::CBinaryImage {
public:
	using CBinaryImage::CBinaryImage;

	const uint32_t* GetRow( int row ) override
	{
		FaultyHost::Called();
		return CBinaryImage::GetRow( row );
	}
	// The rows belong to the image and stay until it is gone, so there is nothing to free.
	void ReleaseRow( int ) override { FaultyHost::Called(); }
};

// A liar's has runs that aren't in order, or another width than it tells.
CPtr<Image::IImage> ChooseImageOf( const CPageImage& page, CChoices& choices )
{
	CRunRows rows = RunsOf( page );
	while( choices.Lies() ) {
		CArray<uint32_t>& row = rows[choices.Below( page.GetHeight() )];
		const uint32_t start = choices.Below( 0x10000 );
		// The low 16 bits are the start and the high 16 bits a second number drawn independently:
		// 5 and 9 give 0x00090005. Put in front of the row, it needn't fit the runs that follow.
		row.insert( row.begin(), start | choices.Below( 0x10000 ) << 16 );
	}
	// A lie here leaves an image without rows, and one in the next line leaves no image at all.
	rows.resize( choices.Lies() ? 0 : rows.size() );
	return choices.Lies() ? nullptr : MakeObject<CChosenImage>( choices.Tell( page.GetWidth() ), std::move( rows ) );
}

// Mostly of the size of a character; seldom a mere row or column, or as long as characters can be.
CRect ChooseImageRect( CChoices& choices )
{
	// Used by the narrow shapes below. Each rectangle starts at 0, 0, so callers take right and
	// bottom for the width and height.
	const int shortSide = choices.Between( 1, 4 );
	switch( choices.Below( 32 ) ) {
		case 28:
			return { 0, 0, choices.Between( 1, choices.Lies() ? 32766 : 16383 ), shortSide };
		case 29:
			return { 0, 0, shortSide, choices.Between( 1, choices.Lies() ? 32766 : CRowPixelCounts::MaxRows ) };
		case 30:
			return { 0, 0, shortSide, choices.Between( 1, 4 ) };
		case 31:
			return { 0, 0, choices.Between( 1, 400 ), choices.Between( 1, 400 ) };
		default:
			return { 0, 0, choices.Between( 24, 60 ), choices.Between( 28, 70 ) };
	}
}

CRect TellRect( const CRect& rect, CChoices& choices )
{
	// Each side is told by itself, so the result may be empty or turned round. A braced list is
	// evaluated from left to right, which fixes the order in which the sides use up choices.
	return { choices.Tell( rect.left ), choices.Tell( rect.top ), choices.Tell( rect.right ),
		choices.Tell( rect.bottom ) };
}

CPtr<Image::IRegion> TellRegion( const CRect& rect, CChoices& choices )
{
	return choices.Lies() ? nullptr : MakeObject<Image::CRegion>( TellRect( rect, choices ) );
}

} // namespace

CPtr<CPageImage> ChoosePage( int width, int height, CChoices& choices )
{
	return MakeObject<CChosenPage>( width, height, choices );
}

//----------------------------------------------------------------------------------------------------------------------
// Requests

namespace {

// Keeps parameters registered as long as it lives, and releases them even when recognition throws.
// The session has to outlive it. Copies are forbidden because each would release the same Id
// again.
class CRegisteredParams {
public:
	CRegisteredParams( IRecognizerSession& session, IRecognizerParams* params ) :
		Id( session.RegisterParams( params ) ), session( session ) {}
	~CRegisteredParams() { session.ReleaseParams( Id ); }
	CRegisteredParams( const CRegisteredParams& ) = delete;
	CRegisteredParams& operator=( const CRegisteredParams& ) = delete;

	// Initialised before the session member, which does no harm because the initialiser uses the
	// constructor's argument of that name.
	const int Id;

private:
	IRecognizerSession& session;
};

class CItem : public CRecognizerRequestItem {
public:
	using CRecognizerRequestItem::CRecognizerRequestItem;

	IRecognizerResult* GetResult() const override
	{
		FaultyHost::Called();
		return result.Ptr();
	}
};

class CCallback : public IRecognizerCallback {
public:
	// The answer decides whether recognition goes on, so FaultyHost can have it cancelled at any
	// report.
	bool OnProgress( int, int, uint32_t, Image::IRegion* ) override { return FaultyHost::GoesOn(); }
	void OnTip( int, const CUnicodeString&, uint32_t ) override { FaultyHost::Called(); }
};

// Writes all that is compared of a reading: flags, first score, base line and model code, then
// each character as code:weight:flags@rectangle with its variants after slashes.
void Describe( std::ostream& text, const CRecognizerTextWordVariant& reading )
{
	text << " [" << reading.flags << " " << reading.scores[0] << " " << reading.baseLine << " " << reading.modelCode;
	for( int i = 0; i < reading.characters->Count(); i++ ) {
		const CharacterResultRecord& record = *reading.characters->Item( i );
		// The casts print numbers rather than characters, so that the digit 1 appears as 49.
		text << " " << int( record.character ) << ":" << int( record.weight ) << ":" << record.flags << "@"
			<< record.rect.left << "," << record.rect.top << "," << record.rect.right << "," << record.rect.bottom;
		// A character may come without a list of variants.
		for( int k = 0; record.variants && k < record.variants->Count(); k++ ) {
			text << "/" << ToUtf8( record.variants->Item( k )->text ).View();
		}
	}
	text << "]";
}

// Several items on one page, each with lines of writing, clutter and strokes. The items are owned
// here, while the request holds bare pointers to them, among which there may be nulls or one item
// twice.
class CTextRequest : public CRequest {
public:
	CTextRequest( CChoices&, const CPtr<IRecognizerParams>& given );

	bool Send( const CSessions& ) override;
	std::string Answer() const override;

private:
	CPtr<IRecognizerParams> params[2];			// of the first item, and of the others
	CArray<CPtr<CItem>> items;
	CArray<IRecognizerRequestItem*> request;
	const CPtr<CCallback> callback = MakeObject<CCallback>();

	static CPtr<CItem> ChooseItem( const CPtr<CPageImage>&, const CRect&, int lineCount, CChoices& );
	static CPtr<CHostLineDescription> ChooseLine( CPageImage&, const CRect& band, CChoices& );
	static CPtr<ILineGeometry> ChooseGeometry( const CRect& band, CChoices& );
	static CPtr<CFrameElement> ChooseStroke( CPageImage&, const CRect& area, bool isUpright, CChoices& );
};

CTextRequest::CTextRequest( CChoices& choices, const CPtr<IRecognizerParams>& given )
{
	params[0] = given ? given : CPtr<IRecognizerParams>( ChooseParams( choices ) );
	// Three times in four all items share one set of parameters.
	params[1] = choices.OneIn( 4 ) ? CPtr<IRecognizerParams>( ChooseParams( choices ) ) : params[0];

	const int lineHeight = choices.OneIn( 4 ) ? choices.Between( 2, 330 ) : 80;
	const int width = choices.OneIn( 8 ) ? choices.Between( 1, 1500 ) : 3 * lineHeight;
	const int itemCount = choices.OneOf( { 1, 1, 1, 2, 2, 3 } );
	const int lineCount = choices.OneOf( { 1, 1, 1, 2 } );
	const int itemHeight = lineCount * lineHeight;
	const int margin = choices.OneOf( { 0, 10 } );
	// The items lie one below the other inside the margin. Two items of one line of 80 with a
	// margin of 10 make a page of 260 by 180, on which the second item goes from 90 to 170.
	const auto page = MakeObject<CChosenPage>( width + 2 * margin, itemCount * itemHeight + 2 * margin, choices );
	// The background covers the whole page, so it has to come before anything else is drawn.
	page->Fill( { 0, 0, page->GetWidth(), page->GetHeight() },
		choices.OneOf<uint8_t>( { 0, 0, 0, 0, 0, 40, 120, 255 } ) );
	for( int i = 0; i < itemCount; i++ ) {
		const CRect rect{ margin, margin + i * itemHeight, margin + width, margin + ( i + 1 ) * itemHeight };
		// One item in eight goes to the front, so that the order in the request needn't be that on
		// the page.
		items.insert( choices.OneIn( 8 ) ? items.begin() : items.end(),
			ChooseItem( page, rect, choices.OneIn( 16 ) ? 0 : lineCount, choices ) );
	}
	// Everything has been drawn by now. From here on the page tells its chosen size.
	page->PutIntoRequest();
	for( const CPtr<CItem>& item : items ) {
		request.push_back( choices.Lies() ? nullptr : item.Ptr() );
	}
	if( choices.Lies() ) {
		request.push_back( request.front() );
	}
}

CPtr<CItem> CTextRequest::ChooseItem( const CPtr<CPageImage>& page, const CRect& rect, int lineCount,
	CChoices& choices )
{
	const auto item = MakeObject<CItem>( page, TellRegion( rect, choices ), 0 );
	if( item->region && choices.Lies() ) {
		// Adds a square of 40 outside the item, from 20 to the right of its edge and 30 above its
		// top, so that the region is no longer a single rectangle.
		item->region->Add( Image::CRegion( { rect.right + 20, rect.top - 30, rect.right + 60, rect.top + 10 } ) );
	}
	item->kind = choices.Tell( choices.Below( IRecognizerRequestItem::LastKind + 1 ) );
	item->readParameter = choices.Tell( IRecognizerImage::NoReadParameter );
	// With no lines the body isn't entered, and so nothing is divided by zero.
	for( int i = 0; i < lineCount; i++ ) {
		const int height = rect.Height() / lineCount;
		// Each line lies on its own. With two lines, a lie about the first alone puts both into
		// the lower place.
		const int place = choices.Lies() ? lineCount - 1 - i : i;
		item->lines->Add( ChooseLine( *page,
			{ rect.left, rect.top + place * height, rect.right, rect.top + ( place + 1 ) * height }, choices ) );
	}
	// Clutter and strokes are drawn after the writing and can cover it.
	for( int left = choices.OneOf( { 0, 0, 0, 1, 1, 2, 4 } ); left > 0; left-- ) {
		DrawClutter( *page, rect, choices );
	}
	for( int left = choices.OneOf( { 0, 0, 1, 2 } ); left > 0; left-- ) {
		item->frames->Add( ChooseStroke( *page, rect, false, choices ) );
	}
	for( int left = choices.OneOf( { 0, 0, 1, 2 } ); left > 0; left-- ) {
		item->edgeElements->Add( ChooseStroke( *page, rect, true, choices ) );
	}
	return item;
}

CPtr<CHostLineDescription> CTextRequest::ChooseLine( CPageImage& page, const CRect& band, CChoices& choices )
{
	constexpr int maxCharacters = 6;

	// The writing takes the middle half of the band: in a band from 0 to 80 it goes from 20 to 60.
	const CRect letters{ band.left, band.top + band.Height() / 4, band.right, band.bottom - band.Height() / 4 };
	DrawWriting( page, letters, maxCharacters, choices );
	// Where it takes the small letters to begin.
	const int upper = letters.top + letters.Height() * choices.OneOf( { 0, 0, 0, 3, 7 } ) / 8;
	const CRect told = TellRect( { letters.left, upper, letters.right, letters.bottom }, choices );
	const auto line = MakeObject<CHostLineDescription>( told.left, told.top, told.right, told.bottom );
	line->upperLimit = choices.Tell( band.top );
	line->lowerLimit = choices.Tell( band.bottom );
	line->flags = choices.OneIn( 4 ) ? uint32_t( IHostLineDescription::EndsBlock ) : 0;
	if( choices.OneIn( 3 ) ) {
		line->geometry = ChooseGeometry( band, choices );
	}
	return line;
}

CPtr<ILineGeometry> CTextRequest::ChooseGeometry( const CRect& band, CChoices& choices )
{
	constexpr int maxCells = 12;

	const auto geometry = MakeObject<CLineGeometry>();
	// From three eighths of the height of the band to all of it. The lower bound of 1 matters for
	// very low bands, where 2 * 3 / 8 is 0 and would be divided by below.
	const int cell = std::max( band.Height() * choices.Between( 3, 8 ) / 8, 1 );
	geometry->cellWidth = choices.Tell( choices.OneIn( 4 ) ? ILineGeometry::UnknownCellWidth : cell );
	geometry->kind = choices.Tell( choices.Below( 16 ) );
	// No more cells than fit into the band, and at most 11. There may be none, which leaves the
	// geometry without boxes.
	const int count = std::min( band.Width() / cell, choices.Below( maxCells ) );
	const bool hasMarks = choices.OneIn( 2 );
	for( int x = 0; x < count * cell; x += cell ) {
		geometry->boxes.push_back( TellRect( { band.left + x, band.top, band.left + x + cell, band.bottom },
			choices ) );
		if( hasMarks ) {
			const auto mark = MakeObject<CGeometryMark>();
			// Marks are counted from the left end of the band, but boxes from that of the page.
			// With a band that begins at 10 and cells of 30, the second box starts at 40 and its
			// mark goes from 30 to 32.
			mark->left = choices.Tell( x );
			mark->right = choices.Tell( x + 1 + cell / 16 );
			mark->reach = choices.Tell( choices.Below( 8 ) );
			mark->kind = choices.Tell( choices.Below( IGeometryMark::Inside + 1 ) );
			geometry->marks->Add( mark );
		}
	}
	return geometry;
}

CPtr<CFrameElement> CTextRequest::ChooseStroke( CPageImage& page, const CRect& area, bool isUpright, CChoices& choices )
{
	const int thickness = choices.Between( 1, 6 );
	// In sixteenths of the area: at its edges, close to them, or in the middle.
	const int place = choices.OneOf( { 0, 15, 1, 14, 3, 12, 8 } );
	const int x = area.left + area.Width() * place / 16;
	const int y = area.top + area.Height() * place / 16;
	// Clipped, since a stroke near the far edge can be thicker than the room left. In an area 2
	// high, place 15 gives row 1, and just that row remains of a thickness of 6.
	const CRect rect = ( isUpright ? CRect{ x, area.top, x + thickness, area.bottom }
		: CRect{ area.left, y, area.right, y + thickness } ).Intersection( area );
	// The page gets the true rectangle, while the element made below may tell another one.
	page.Fill( rect, 255 );
	const CPtr<Image::IRegion> region = TellRegion( rect, choices );
	// Drawn in a statement of its own, so that it uses up its choices before the last argument
	// below does.
	const int extent = choices.Tell( choices.Below( 40 ) );
	return MakeObject<CFrameElement>( region, extent, choices.Below( 4 ) );
}

bool CTextRequest::Send( const CSessions& sessions )
{
	const CRegisteredParams first( *sessions.Text, params[0].Ptr() );
	const CRegisteredParams others( *sessions.Text, params[1].Ptr() );
	for( const CPtr<CItem>& item : items ) {
		// The ids hold for this call only, so each Send sets them anew. The first item is the
		// first in items, even where the request has a null in its place.
		item->paramsId = item == items.front() ? first.Id : others.Id;
	}
	return sessions.Text->RecognizeText( request, callback.Ptr() ) == IRecognizerSession::Completed;
}

std::string CTextRequest::Answer() const
{
	std::ostringstream text;
	// Goes through the items and not the request, so an item sent twice is described once and one
	// replaced by a null is still described.
	for( const CPtr<CItem>& item : items ) {
		text << "status " << item->result->status << "\n";
		for( int line = 0; line < item->result->lines->Count(); line++ ) {
			const auto& words = *item->result->lines->Item( line )->GetWords();
			for( int word = 0; word < words.Count(); word++ ) {
				const auto& readings = *words.Item( word )->GetVariants();
				for( int i = 0; i < readings.Count(); i++ ) {
					// The cast throws if a reading is of another class.
					Describe( text, dynamic_cast<const CRecognizerTextWordVariant&>( *readings.Item( i ) ) );
				}
				text << ";";
			}
			text << "\n";
		}
	}
	return text.str();
}

// One small picture and the measures told about it. The page is needed only while drawing; the
// image made from it keeps rows of its own.
class CCharacterRequest : public CRequest {
public:
	explicit CCharacterRequest( CChoices& choices ) : params( ChooseParams( choices ) )
	{
		const CRect rect = ChooseImageRect( choices );
		CPageImage page( rect.right, rect.bottom, 0 );
		if( !choices.OneIn( 4 ) ) {
			DrawDigit( page, rect, choices.Below( 30 ) );
		}
		// Adds clutter until a choice of one in two fails, so often there is none.
		while( choices.OneIn( 2 ) ) {
			DrawClutter( page, rect, choices );
		}
		image = ChooseImageOf( page, choices );
		// For a picture 40 high this gives 40, 30, 60 or 5, where 60 lies below the picture. The
		// letter height after it becomes 21, 41, 6 or 81, and the added 1 keeps it above zero
		// unless it is a lie.
		baseLine = choices.Tell( rect.bottom * choices.OneOf( { 8, 6, 12, 1 } ) / 8 );
		letterHeight = choices.Tell( 1 + rect.bottom * choices.OneOf( { 4, 8, 1, 16 } ) / 8 );
		flags = choices.OneIn( 8 ) ? uint32_t( IRecognizerSession::SecondLayerCharacter ) : 0;
	}

	bool Send( const CSessions& sessions ) override
	{
		const CRegisteredParams registered( *sessions.Text, params.Ptr() );
		sessions.Text->RecognizeCharacter( image.Ptr(), baseLine, letterHeight, registered.Id, flags, variants );
		return true;
	}
	std::string Answer() const override
	{
		std::string text;
		for( const CharacterVariantOut& variant : variants ) {
			text += std::to_string( variant.grapheme ) + ":" + std::to_string( variant.weight ) + " ";
		}
		return text;
	}

private:
	const CPtr<IRecognizerParams> params;
	CPtr<Image::IImage> image;
	uint32_t baseLine;
	uint32_t letterHeight;
	uint32_t flags;
	CArray<CharacterVariantOut> variants;
};

// Keeps what the recognizer sets, for Answer to read.
class CField : public CTestCheckmarkField {
public:
	void SetUncertain( bool value ) override { isUncertain = value; }
	void SetBlackPercentage( int value ) override { blackPercentage = value; }
	void SetState( uint32_t value ) override
	{
		FaultyHost::Called();
		state = value;
	}
};

class CCheckmarkRequest : public CRequest {
public:
	// Given properties make the field automatic. Without them it is automatic one time in three,
	// and otherwise of the drawn form or a lie about it.
	CCheckmarkRequest( CChoices& choices, const CPtr<IAutoCheckmarkSerializableData>& properties ) :
		isLiar( choices.Lies() )
	{
		const uint32_t form = choices.Between( ICheckmarkField::FramedBox, ICheckmarkField::Circle );
		field->kind = properties || choices.OneIn( 3 ) ? int( ICheckmarkField::Automatic ) : choices.Tell( form );
		field->detectDirt = choices.OneIn( 2 );
		field->properties = properties;
		field->image = ChooseField( form, static_cast<TFieldContent>( choices.Below( 5 ) ), choices );
		// An automatic field without properties gets an empty field of the same form, from which
		// Send makes them. A lie leaves it without either.
		if( field->kind == ICheckmarkField::Automatic && !properties && !choices.Lies() ) {
			emptyField = ChooseField( form, TFieldContent::Nothing, choices );
		}
	}

	bool Send( const CSessions& sessions ) override
	{
		// Waits until Send because it takes a session. Each Send makes the properties afresh.
		if( emptyField ) {
			field->properties = sessions.Checkmarks->CreateAutoCheckmarkProperties( emptyField.Ptr() );
		}
		// Only a liar sends properties that aren't usable. Others end here with success, and the
		// field keeps the values it had.
		if( !isLiar && field->properties && field->properties->GetStatus() != IAutoCheckmarkSerializableData::Usable ) {
			return true;
		}
		sessions.Checkmarks->Recognize( field.Ptr() );
		return true;
	}
	std::string Answer() const override
	{
		return std::to_string( field->state ) + ( field->isUncertain ? "? " : " " )
			+ std::to_string( field->blackPercentage );
	}

private:
	const bool isLiar;
	const CPtr<CField> field = MakeObject<CField>();
	CPtr<Image::IImage> emptyField;

	static CPtr<Image::IImage> ChooseField( uint32_t form, TFieldContent content, CChoices& choices )
	{
		// The drawing depends on the seed alone, so each form and content comes in at most 256
		// shapes.
		std::mt19937 random( choices.Below( 256 ) );
		const CRLEImage drawn = DrawCheckmarkField( form, content, random );
		// One time in four the page has a size that has nothing to do with the drawing.
		const CRect rect = choices.OneIn( 4 ) ? ChooseImageRect( choices )
			: CRect{ 0, 0, drawn->Width(), drawn->Height() };
		CPageImage page( rect.right, rect.bottom, 0 );
		const CRLERun* run = drawn->Rows();
		// The runs of all rows follow each other, with an end mark after each row. The inner loop
		// stops at the mark, and the run++ here steps over it to the next row.
		for( int y = 0; y < drawn->Height(); y++, run++ ) {
			for( ; !run->IsRowEnd(); run++ ) {
				page.Fill( { run->start, y, run->end, y + 1 }, 255 );
			}
		}
		while( choices.OneIn( 3 ) ) {
			DrawClutter( page, rect, choices );
		}
		return ChooseImageOf( page, choices );
	}
};

} // namespace

// Null parameters make the request choose its own.
std::unique_ptr<CRequest> ChooseTextRequest( CChoices& choices, const CPtr<IRecognizerParams>& params )
{
	return std::make_unique<CTextRequest>( choices, params );
}

std::unique_ptr<CRequest> ChooseCharacterRequest( CChoices& choices )
{
	return std::make_unique<CCharacterRequest>( choices );
}

std::unique_ptr<CRequest> ChooseCheckmarkRequest( CChoices& choices,
	const CPtr<IAutoCheckmarkSerializableData>& properties )
{
	return std::make_unique<CCheckmarkRequest>( choices, properties );
}
