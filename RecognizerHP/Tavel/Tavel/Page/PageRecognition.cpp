/*
 * Runs the items of a request through recognition, group by group. Each group becomes a column,
 * whose lines come back one at a time through RecognizeLine, which describes the line, scales and
 * trims its image, makes a vector line of it and gives that to the recognizer. CurrentItem and
 * CurrentLine tie line, item and result together. When the host's callback refuses to go on,
 * isStopped is set and a CTerminateSignal unwinds to RunPageRecognition, which still flushes the
 * recognizer and marks the items.
 */
#include <Context/ContextEngine.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Line/LineCreation.h>
#include <Tavel/Page/ColumnDescription.h>
#include <Tavel/Page/PageRecognition.h>
#include <Tavel/Session/RecognizerSession.h>
#include <VellObjects/Factory.h>

using namespace VObj;

// constinit has the pointers in place before any dynamic initialisation runs.
constinit CTextMakers TextMakers{
	[]( const CRLEImage& image, const CLineDescription& description, uint32_t flags, int alphabetIndex )
		{ return CreateLine( image, description, flags, alphabetIndex ); },
	[]( ResultTextContext& text, CRecognizerTipsGenerator& tips ) { return CreateMainTextRecognizer( text, tips ); }
};

namespace {

constexpr int minLineRows = 5;

int Scaled( int value, int exponent )
{
	// Division rounds toward zero, where a right shift would not: -3 at exponent -1 gives -1, not
	// -2.
	return exponent >= 0 ? value << exponent : value / ( 1 << -exponent );
}

void SetFlagIf( CLineDescription& line, CLineDescription::TFlags flag, bool condition )
{
	if( condition ) {
		line.DescFlags |= flag;
	}
}

// The place on the page moves by what was cut off, and what is measured inside the image shrinks
// by it. ImageHeight stays, because PrepareLineImage compares it with the trimmed rows afterwards.
void Move( CLineDescription& line, int left, int top )
{
	line.Offset.x += left;
	line.Offset.y += top;
	line.BaseLine -= top;
	line.UpperLimit -= top;
	line.LowerLimit -= top;
	line.ImageWidth -= left;
	for( CRect& rect : line.Rects ) {
		rect.Offset( -left, -top );
	}
}

} // namespace

CUnicodeString CTerminateSignal::GetMessageText() const
{
	GenerateInternalError();
}

void ScaleLineDescription( CLineDescription& line, int exponent )
{
	line.ScaleExponent += exponent;
	for( int* const value : { &line.Offset.x, &line.Offset.y, &line.BaseLine, &line.Height, &line.UpperLimit,
		&line.LowerLimit, &line.ImageHeight, &line.ImageWidth } )
	{
		*value = Scaled( *value, exponent );
	}
	// The factor is a fraction; in whole numbers 1 / 8 would be 0.
	line.Resolution *= exponent >= 0 ? rational( 1 << exponent ) : rational( 1, 1 << -exponent );
	if( line.AreaCellWidth != ILineGeometry::UnknownCellWidth ) {
		line.AreaCellWidth = Scaled( line.AreaCellWidth, exponent );
	}
	for( CRect& rect : line.Rects ) {
		if( !rect.IsEmpty() ) {
			rect = { Scaled( rect.left, exponent ), Scaled( rect.top, exponent ), Scaled( rect.right, exponent ),
				Scaled( rect.bottom, exponent ) };
		}
	}
}

//----------------------------------------------------------------------------------------------------------------------

CPageContext::CPageContext( CHandPrintedRecognizerSession& session, const CBlockLayoutOptimizer& layout,
		IRecognizerCallback* callback, IMemoryManager* hostMemoryManager ) :
	session( session ), Layout( layout ), Callback( callback ), HostMemoryManager( hostMemoryManager ),
	text{ .HostMemoryManager = hostMemoryManager, .Layout = &layout }, Tips( callback, layout ),
	Recognizer( TextMakers.CreateRecognizer( text, Tips ) )
{
}

IRecognizerResult& CPageContext::ResultOf( int item ) const
{
	return Required( Layout.Items[item]->GetResult() );
}

// Whether words may tell little about how well the text is written.
bool CPageContext::HasMixedItems() const
{
	const auto textTypeOf = [this]( const IRecognizerRequestItem* item )
		{ return session.ParamsPool.GetParams( item->GetParamsId() ).GetTextType(); };
	return std::any_of( Layout.Items.begin(), Layout.Items.end(), [&]( const IRecognizerRequestItem* item ) {
		return item->GetKind() == IRecognizerRequestItem::InTightFrame || textTypeOf( item ) != textTypeOf( Layout.Items[0] );
	} );
}

bool CPageContext::RunPageRecognition()
{
	Tips.CheckRequest( HasMixedItems() );
	// Done before the loop, so these items are finished even if the host stops at the first line.
	FinishEmptyItems();
	try {
		while( CurrentItem < Layout.ItemCount() ) {
			RecognizeItemGroup();
			// A group may cover several items. NextItem has closed all but the last one, which is
			// left for here.
			ResultOf( CurrentItem ).SetStatus( IRecognizerResult::Done );
			CurrentItem++;
		}
	} catch( CException* e ) {
		CCaughtException caught( e );
		if( dynamic_cast<CTerminateSignal*>( e ) == nullptr ) {
			caught.PassOn();
		}
	}
	Recognizer->Flush();
	// Nothing is left after a full run. Stopped at item 2 of 5, counted from 0, item 2 is Begun
	// and 3 and 4 are NotProcessed.
	for( int i = CurrentItem; i < Layout.ItemCount(); i++ ) {
		ResultOf( i ).SetStatus( i == CurrentItem ? IRecognizerResult::Begun : IRecognizerResult::NotProcessed );
	}
	return CurrentItem == Layout.ItemCount();
}

void CPageContext::RecognizeItemGroup()
{
	CColumnDescription column( session.ParamsPool );
	for( int i = CurrentItem; i < Layout.ItemCount() && column.AddItem( LookAt( Layout.Items[i] ) ); i++ ) {
	}
	LookAt( Layout.Items[CurrentItem] );
	StyleFlags = column.StyleFlags();
	StartItem();
	const int firstLine = CurrentLine;
	column.RecognizeColumn( *this );
	if( isStopped ) {
		Throw( new CTerminateSignal );			// the host has kept the first one
	}
	// A column that was stopped has fewer lines, so this check has to follow the one for
	// isStopped.
	Verify( CurrentLine - firstLine == static_cast<int>( column.Lines().size() ) );
	FlushAtBlockEnd();
}

void CPageContext::StartItem()
{
	LookAt( Layout.Items[CurrentItem] );
	session.SelectParams( Item().GetParamsId() );
	PrepareResult( Item(), session.Params() );
}

void CPageContext::PrepareResult( IRecognizerRequestItem& item, const IRecognizerParams& params )
{
	IRecognizerResult& result = Required( item.GetResult() );
	Required( result.GetLines() ).Clear();
	result.SetSessionGuid( session.Guid );
	result.SetStatus( IRecognizerResult::Begun );
	result.SetTextType( params.GetTextType() );
}

void CPageContext::FinishEmptyItems()
{
	for( IRecognizerRequestItem* const item : Layout.EmptyItems ) {
		PrepareResult( LookAt( item ), session.ParamsPool.GetParams( item->GetParamsId() ) );
		item->GetResult()->SetStatus( IRecognizerResult::Done );
	}
}

// Text that may go on waits for the next line.
void CPageContext::FlushAtBlockEnd()
{
	const bool isBlockEnd = CurrentLine > 0 && !Layout.LineRecords[CurrentLine - 1].BlockFlag;
	if( CurrentItem + 1 == Layout.ItemCount() || isBlockEnd ) {
		Recognizer->Flush();
	}
}

void CPageContext::NextItem()
{
	// Flushed while CurrentItem and CurrentLine still stand at the end of the old item, whose last
	// line decides.
	FlushAtBlockEnd();
	ResultOf( CurrentItem ).SetStatus( IRecognizerResult::Done );
	Verify( CurrentItem + 1 < Layout.ItemCount() );
	CurrentItem++;
	StartItem();
}

void CPageContext::RecognizeLine( const CRLEImage& image, const CTextLineDescriptionExt& record, CPoint offset,
	int upperLimit, int lowerLimit, bool hasSolidArea )
{
	// The host may go on delivering after it has caught the signal; no further line is taken.
	if( isStopped ) {
		Throw( new CTerminateSignal );
	}
	Verify( CurrentLine < Layout.ExpectedLineCount() );
	if( CurrentItem != Layout.LineItems[CurrentLine] ) {
		NextItem();
	}
	CLineDescription description = DescribeLine( image, record, offset );
	description.UpperLimit = upperLimit;
	description.LowerLimit = lowerLimit;
	SetFlagIf( description, CLineDescription::HasSolidArea, hasSolidArea );
	const CPtr<CVectorLine> line = PrepareLineImage( image, std::move( description ) );
	if( !line->Parts().empty() ) {
		CarriedLineValue = line->Description().LineNumber;
	}
	Verify( Recognizer->RecognizeFragment( line, !Layout.LineRecords[CurrentLine].BlockFlag ) );
	ReportProgress( { offset.x + record.Left, offset.y, offset.x + record.Right, offset.y + image->Height() } );
	CurrentLine++;
}

CLineDescription CPageContext::DescribeLine( const CRLEImage& image, const CTextLineDescriptionExt& record,
	CPoint offset ) const
{
	CLineDescription line;
	line.LineNumber = CurrentLine + 1;
	line.CarriedValue = CarriedLineValue;
	line.ItemIndex = CurrentItem;
	line.Offset = offset;
	line.BaseLine = record.Lower - record.UpperLimit;
	line.Height = record.Height();
	line.Resolution = std::max( Item().GetImage()->GetResolution(), 1 );
	line.AreaCellWidth = record.GeometryValue;
	line.ImageHeight = image->Height();
	line.ImageWidth = image->Width();
	line.ContextLineKind = session.Engine().SpaceMode();
	line.Rects = record.BoxRecords;
	for( CRect& rect : line.Rects ) {
		rect.Offset( 0, -record.UpperLimit );
	}
	return line;
}

CPtr<CVectorLine> CPageContext::PrepareLineImage( const CRLEImage& image, CLineDescription line ) const
{
	const int exponent = Layout.LineRecords[CurrentLine].ScaleExponent;
	const CRLEImage whole = image.Scale( exponent );
	Verify( static_cast<bool>( whole ) );
	// top and left below count scaled pixels, so the description must be scaled before Move.
	ScaleLineDescription( line, exponent );

	CRLEImage text = whole;
	int top = 0;
	int left = 0;
	text.TrimToBlack( top, left );
	if( text && text->Height() >= minLineRows ) {
		Move( line, left, top );
	} else {
		// Too little was left, so the untrimmed image is used; top goes back to 0 for the flags
		// below, while left isn't read again.
		text = whole;
		top = 0;
	}
	SetFlagIf( line, CLineDescription::IsCutBelow, text->Height() + top < line.ImageHeight );
	SetFlagIf( line, CLineDescription::IsCutAbove, top > 0 );
	const int lastRow = text->Height() - 1;
	// Trimming may leave the base line outside the image. With 40 rows left, a base line of 42
	// becomes 39, and the height is at most 39.
	if( line.BaseLine <= 0 || line.BaseLine > lastRow ) {
		line.BaseLine = std::max( lastRow, 1 );
		line.Height = std::min( line.Height, lastRow );
	}
	line.Height = std::max( line.Height, 1 );

	const int alphabetIndex = session.Engine().TextLayer();
	// A column and its mirror image add up to MirrorSum: at offset 100 and width 50 it is 250, and
	// 100 goes with 150.
	if( alphabetIndex != 0 ) {
		text.MirrorRows();
		// Width and offset change when the slant is taken out; the axis doesn't.
		line.MirrorSum = text->Width() + 2 * line.Offset.x;
	}
	uint32_t flags = StyleFlags;
	if( IsCombKind( session.Params().GetFieldKind() ) ) {
		flags |= CVectorLine::CombField;
	}
	CPtr<CVectorLine> result = TextMakers.CreateLine( text, line, flags, alphabetIndex );
	Verify( static_cast<bool>( result ) );
	return result;
}

void CPageContext::ReportProgress( const CRect& line )
{
	if( Callback == nullptr ) {
		return;
	}
	// The region goes to the host, so it is made with the host's memory manager.
	const CMemoryManagerSwitcher switcher( HostMemoryManager );
	const auto region = CreateObject<Image::IRegion>( u"Image.Region" );
	region->SetRect( line );
	// The expected count is at least 1 and caps the finished one, so the result stays within 100:
	// 2 lines of 3 give 67.
	const int expected = std::max( Layout.ExpectedLineCount(), 1 );
	const int done = std::min( Recognizer->FinishedLineCount(), expected );
	const int percent = rational( 100 * int64_t( done ), expected ).RoundHalfAway();
	if( !Callback->OnProgress( 0, percent, Layout.ItemNumbers[CurrentItem], region.Ptr() ) ) {
		// The flag outlives an exception that the host swallows; RecognizeLine and
		// RecognizeItemGroup look at it.
		isStopped = true;
		Throw( new CTerminateSignal );
	}
}
