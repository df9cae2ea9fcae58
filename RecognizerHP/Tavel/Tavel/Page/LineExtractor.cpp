#include <ImageStructs/RLERowWriter.h>
#include <Tavel/Page/Gray/GrayImageBinarizer.h>
#include <Tavel/Page/LineExtractor.h>
#include <Tavel/Page/LineGarbageMarker.h>
#include <Tavel/Page/SeparatorFilter.h>
#include <Tavel/Settings.h>
#include <Vector/Vectorizer.h>
#include <algorithm>
#include <climits>
#include <utility>

using VObj::CArray;
using VObj::CRect;
using VObj::Verify;

namespace {

// The words of a strip that can still be text.
constexpr ptrdiff_t maxWordsCount = 102400 / sizeof( CRLERun );

CRLEImage CopyRows( const CRLEImage& image, int top, int bottom )
{
	const CRLERun* const first = RLENextRow( image->Rows(), top );
	const CRLERun* const end = RLENextRow( first, bottom - top );
	const auto result = CRLEImageData::Allocate( end - first );
	result->SetSize( image->Width(), bottom - top );
	std::copy( first, end, result->Rows() );
	return result;
}

// What the boxes of a line enclose, as far as they bound the ink of the line.
CRect BoxOf( const CTextLineDescriptionExt& record )
{
	CRect box{ INT_MIN, INT_MIN, INT_MAX, INT_MAX };
	const bool hasBoxes = IsBoxedKind( record.GeometryKind );
	if( record.BoxRecords.empty() || ( !hasBoxes && !IsRuledKind( record.GeometryKind ) ) ) {
		return box;
	}
	int left = INT_MAX;
	int right = INT_MIN;
	int top = INT_MAX;
	int bottom = INT_MIN;
	for( const CRect& rect : record.BoxRecords ) {
		left = std::min( left, rect.left );
		right = std::max( right, rect.right );
		top = rect.top < record.Upper ? std::min( top, rect.top ) : top;
		bottom = rect.bottom > record.Lower ? std::max( bottom, rect.bottom ) : bottom;
	}
	if( hasBoxes ) {
		box.left = left;
		box.right = right;
		box.top = top == INT_MAX ? box.top : top - record.UpperLimit;
	}
	box.bottom = bottom == INT_MIN ? box.bottom : bottom - record.UpperLimit;
	return box;
}

// An image of the size and the capacity of another one, with runs from its rows.
CRLEImage MakeImage( const CRLEImage& model, const CArray<CConnectedAreaExt::CRun>& runs )
{
	const auto result = CRLEImageData::Allocate( model->Capacity() );
	result->SetSize( model->Width(), model->Height() );
	// First the number of runs in each row, then the place of its next one.
	CArray<int> places( model->Height() );
	for( const auto& item : runs ) {
		places[item.row]++;
	}
	int wordsCount = 0;
	for( int& place : places ) {
		const int count = std::exchange( place, wordsCount );
		wordsCount += count + 1;
	}
	CRLERun* const words = result->Rows();
	for( const auto& item : runs ) {
		words[places[item.row]++] = item.run;
	}
	int first = 0;
	for( const int end : places ) {
		std::ranges::sort( words + first, words + end, {}, &CRLERun::start );
		words[end] = RLERowEnd;
		first = end + 1;
	}
	return result;
}

} // namespace

CLineExtractor::CLineExtractor( const CArray<CTextLineDescriptionExt>& records, uint32_t styleFlags,
		ILineRecognizer& recognizer ) :
	records( records ), styleFlags( styleFlags ), recognizer( recognizer )
{
}

void CLineExtractor::ReadImage( IRecognizerImage& image, const VObj::CPtr<Image::IRegion>& region, int readParameter )
{
	if( records.empty() ) {
		return;
	}
	resolution = image.GetResolution();
	const CRect bounds = region->GetBounds();
	origin = { bounds.left, bounds.top };
	StartStrip();
	const bool deliversGray = ( image.GetCapabilities() & IRecognizerImage::DeliversGray ) != 0;
	const bool isGray = deliversGray && Settings::RecognizeGrayImages.Get();
	Read( image, *region, readParameter, isGray ? Image::PT_Gray : Image::PT_Binary );
}

// The strip of the current record. It begins with the highest band that is still to come, for its rows come but once.
void CLineExtractor::StartStrip()
{
	stripTop = INT_MAX;
	for( size_t i = currentRecord; i < records.size(); i++ ) {
		stripTop = std::min( stripTop, records[i].UpperLimit );
	}
	SetNextStrip( { stripTop, stripTop, records[currentRecord].LowerLimit } );
}

void CLineExtractor::AcceptColorStrip( const VObj::CPtr<CColorImageBody>& strip )
{
	AcceptGrayStrip( CreateGrayImageBody( strip ) );
}

void CLineExtractor::AcceptGrayStrip( const VObj::CPtr<CGrayImageBody>& strip )
{
	AcceptBinaryStrip( CGrayImageBinarizer( strip, records[currentRecord] ).BinarizeGrayImage() );
}

void CLineExtractor::AcceptBinaryStrip( const CRLEImage& strip )
{
	if( !TryExtractLine( strip ) ) {
		RecognizeEmptyLine();
	}
	if( ++currentRecord < records.size() ) {
		StartStrip();
	}
}

// False if the line isn't to be read from the image, or if its ink is too much for the memory.
bool CLineExtractor::TryExtractLine( const CRLEImage& strip )
{
	const CTextLineDescriptionExt& record = records[currentRecord];
	const ptrdiff_t wordsCount = RLENextRow( strip->Rows(), strip->Height() ) - strip->Rows();
	if( record.Framed || wordsCount > maxWordsCount ) {
		return false;
	}
	try {
		const CVectorizerMemoryGuard guard;
		ExtractLines( CopyRows( strip, record.UpperLimit - stripTop, record.LowerLimit - stripTop ), record );
		return true;
	} catch( VObj::CException* e ) {
		VObj::CCaughtException caught( e );
		if( dynamic_cast<CNotEnoughMemoryWhileVectorizingException*>( e ) == nullptr ) {
			caught.PassOn();
		}
		return false;
	}
}

VObj::CPoint CLineExtractor::Offset() const
{
	return { origin.x, origin.y + records[currentRecord].UpperLimit };
}

void CLineExtractor::RecognizeEmptyLine()
{
	const CTextLineDescriptionExt& record = records[currentRecord];
	const int height = record.BandHeight();
	recognizer.RecognizeLine( MakeWhiteImage( 1, height ), record, Offset(), 0, height, false );
}

void CLineExtractor::ExtractLines( CRLEImage band, CTextLineDescriptionExt record )
{
	DASeparatorFilter( band, record, styleFlags ).Filter();
	VObj::CTreeBase areas;
	FindLineAreas( band, areas );

	const auto neighbour = [this]( size_t i ) { return i < records.size() ? &records[i] : nullptr; };
	const CLineGarbageMarker marker( record, neighbour( currentRecord - 1 ), neighbour( currentRecord + 1 ), styleFlags,
		BoxOf( record ) );
	CArray<CConnectedAreaExt::CRun> runs;
	bool hasSolidArea = false;
	for( const VObj::CTreeBase* node = areas.FirstChildNode(); node != nullptr; node = node->NextNode() ) {
		const CConnectedAreaExt& area = static_cast<const CConnectedAreaExt&>( *node );
		hasSolidArea = hasSolidArea || IsSolid( area, marker.UpperLimit(), marker.LowerLimit() );
		if( !marker.IsGarbage( area ) ) {
			runs.insert( runs.end(), area.Runs().begin(), area.Runs().end() );
		}
	}
	areas.DeleteChildren();
	recognizer.RecognizeLine( MakeImage( band, runs ), record, Offset(), marker.UpperLimit(),
		marker.LowerLimit(), hasSolidArea );
}

// Whether the area is no text but a black patch from line to line, an inch wide or more. Without a resolution nobody
// knows.
bool CLineExtractor::IsSolid( const CConnectedArea& area, int upperLimit, int lowerLimit ) const
{
	return resolution > 0 && area.top <= upperLimit && area.bottom >= lowerLimit && area.Width() >= resolution
		&& 10 * int64_t( area.Height() ) >= resolution
		&& 4 * int64_t( area.PixelCount() ) >= 3 * int64_t( area.Width() ) * area.Height();
}
