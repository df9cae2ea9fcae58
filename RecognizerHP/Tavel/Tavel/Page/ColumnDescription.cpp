/*
 * Gathers items that lie one below the other into one region and has their lines read together.
 * The first item with lines fixes the image, read parameter, text type and kind that later ones
 * must share. Adding an item extends the region, copies and checks the host's lines, and then
 * relates the strokes of frames and edges to them. All this happens in page coordinates; only
 * RecognizeColumn moves the lines to those of the region, just before it hands them to the
 * extractor.
 */
#include <Tavel/HostAccess.h>
#include <Tavel/Line/Line.h>
#include <Tavel/Page/ColumnDescription.h>
#include <Tavel/Page/LineExtractor.h>

using namespace VObj;

namespace {

void CheckOrder( const CTextLineDescriptionExt& line )
{
	// With the sort check below, which lets equal rows pass, this leaves Upper < Lower for each
	// line.
	if( line.Upper == line.Lower ) {
		ThrowHostMistake( u"A line of 0 rows can't be read" );
	}
	const int rows[] = { line.UpperLimit, line.Upper, line.Lower, line.LowerLimit };
	if( !std::ranges::is_sorted( rows ) || line.Left > line.Right ) {
		CUnicodeString text = u"A line has its upper limit, upper, lower and lower limit in the rows";
		for( const int row : rows ) {
			text = text + u" " + Str( row );
		}
		ThrowHostMistake( text + u", and reaches from column " + Str( line.Left ) + u" to " + Str( line.Right ) );
	}
}

CTextLineDescriptionExt DescribeLine( const IHostLineDescription& host, IRecognizerRequestItem& item )
{
	CTextLineDescriptionExt line;
	line.Lower = host.GetLower();
	line.Upper = host.GetUpper();
	// Limits reach at most two line heights beyond the text: with Lower at 130 and a height of 30,
	// LowerLimit is 190 at most. They need Lower and Upper to be set.
	line.LowerLimit = std::min( host.GetLowerLimit(), line.Lower + 2 * line.Height() );
	line.UpperLimit = std::max( host.GetUpperLimit(), line.Upper - 2 * line.Height() );
	line.Left = host.GetLeft();
	line.Right = host.GetRight();
	line.Item = &item;
	if( const ILineGeometry* const geometry = host.GetGeometry() ) {
		line.GeometryValue = geometry->GetCellWidth();
		geometry->GetBoxes( line.BoxRecords );
		const auto& marks = Required( geometry->GetMarks() );
		// The host counts their columns from the item's region, all else from the edge of the page.
		const int left = item.GetRegion()->GetBounds().left;
		for( int i = 0; i < marks.Count(); i++ ) {
			const IGeometryMark& mark = Required( marks.Item( i ) );
			line.HostMarks.push_back( { left + mark.GetLeft(), left + mark.GetRight(), mark.GetReach(), mark.GetKind(), {} } );
		}
		line.GeometryKind = geometry->GetKind();
	}
	CheckOrder( line );
	return line;
}

// Needs UpperLimit <= LowerLimit, as std::clamp does; CheckOrder has made sure of it. A rect
// wholly beyond a limit ends up with no rows.
CRect Clamped( CRect rect, const CTextLineDescriptionExt& line )
{
	rect.top = std::clamp( rect.top, line.UpperLimit, line.LowerLimit );
	rect.bottom = std::clamp( rect.bottom, line.UpperLimit, line.LowerLimit );
	return rect;
}

} // namespace

CRect CColumnDescription::LineExtent( int upper, int lower, const Image::IRegion& region ) const
{
	// Works on a copy, as Intersect changes the region. Image must be set before.
	const CPtr<Image::IRegion> band = region.Copy();
	band->Intersect( CRect{ 0, upper, Image->GetWidth(), lower } );
	return band->IsEmpty() ? CRect() : band->GetBounds();
}

bool CColumnDescription::AddItem( IRecognizerRequestItem& item )
{
	// Such an item is accepted without a trace: it isn't counted and doesn't fix what later items
	// must share.
	if( CountOf( item.GetLines() ) == 0 ) {
		return true;
	}
	const Image::IRegion& region = Required( item.GetRegion() );
	if( region.IsEmpty() ) {
		ThrowHostMistake( u"An item with lines has an empty region" );
	}
	const int textType = ParamsPool.GetParams( item.GetParamsId() ).GetTextType();
	if( itemCount == 0 ) {
		Image = &Required( item.GetImage() );
		ItemValue = item.GetReadParameter();
		TextType = textType;
		Kind = item.GetKind();
	} else if( item.GetImage() != Image || item.GetReadParameter() != ItemValue || textType != TextType
		|| item.GetKind() != Kind || region.GetBounds().top < Region->GetBounds().bottom )
	{
		return false;
	}
	AddItemToColumn( item );
	return true;
}

void CColumnDescription::AddItemToColumn( IRecognizerRequestItem& item )
{
	// The region comes first, since the frames, the marks and the extents of the lines are all
	// measured against it. From first on the lines are those of this item; earlier ones stay as
	// they are.
	ExtendRegion( item );
	const size_t first = lines.size();
	const auto& hostLines = *item.GetLines();
	for( int i = 0; i < hostLines.Count(); i++ ) {
		lines.push_back( DescribeLine( Required( hostLines.Item( i ) ), item ) );
	}
	SetFrameRects( item, first );
	AddEdgeMarks( item, first );
	for( size_t i = first; i < lines.size(); i++ ) {
		CTextLineDescriptionExt& line = lines[i];
		const CRect extent = LineExtent( line.Upper, line.Lower, *Region );
		line.Left = extent.left;
		line.Right = extent.right;
		// No comb has such cells, and the search for its grid takes as long as they are wide.
		if( line.GeometryValue < 0 || line.GeometryValue > extent.Width() ) {
			line.GeometryValue = ILineGeometry::UnknownCellWidth;
		}
		for( CEdgeMark& mark : line.EdgeMarks ) {
			// A mark from 103 to 108 with a reach of 10 is at the left edge of a line that starts
			// at 100: 3 < 10 and 108 > 100. The left is asked first, so a mark near both edges
			// counts as left.
			if( mark.x - line.Left < mark.reach && mark.xEnd > line.Left ) {
				mark.kind = IGeometryMark::AtLeftEdge;
			} else if( line.Right - mark.xEnd < mark.reach && mark.x < line.Right ) {
				mark.kind = IGeometryMark::AtRightEdge;
			}
		}
	}
	// Raised last: ExtendRegion takes a count of 0 as the sign that there is no region yet.
	itemCount++;
}

// Text may run over the edges of a field, but not out of a box.
void CColumnDescription::ExtendRegion( IRecognizerRequestItem& item )
{
	if( itemCount == 0 ) {
		Region = item.GetRegion()->Copy();
	} else {
		Region->Add( *item.GetRegion() );
	}
	const auto* const elements = item.GetEdgeElements();
	if( IsBoxedKind( ParamsPool.GetParams( item.GetParamsId() ).GetFieldKind() ) ) {
		return;
	}
	for( int i = 0; i < CountOf( elements ); i++ ) {
		const Image::IRegion& element = Required( Required( elements->Item( i ) ).GetRegion() );
		const CPtr<Image::IRegion> common = Region->Copy();
		common->Intersect( element );
		if( common->IsEmpty() ) {
			continue;
		}
		for( const CRect& rect : common->GetRects() ) {
			// Adds the element over its whole width, but only in the rows where it meets the
			// region: one that spans columns 490 to 540 and meets a region ending at 500 in rows
			// 20 to 40 extends just those rows to 540.
			CRect band = element.GetBounds();
			band.top = rect.top;
			band.bottom = std::min( rect.bottom, Image->GetHeight() );
			band.right = std::min( band.right, Image->GetWidth() );
			const CPtr<Image::IRegion> added = element.Copy();
			added->Intersect( band );
			Region->Add( *added );
		}
	}
}

void CColumnDescription::SetFrameRects( IRecognizerRequestItem& item, size_t firstLine )
{
	const auto* const frames = item.GetFrames();
	const CRect column = Region->GetBounds();
	for( int i = 0; i < CountOf( frames ); i++ ) {
		const IFrameElement& frame = Required( frames->Item( i ) );
		const CPtr<Image::IRegion> region = Required( frame.GetRegion() ).Copy();
		region->Intersect( column );
		if( region->IsEmpty() ) {
			continue;
		}
		CRect rect = region->GetBounds();
		rect.top -= 2;
		rect.bottom += 2;
		for( size_t k = firstLine; k < lines.size(); k++ ) {
			CTextLineDescriptionExt& line = lines[k];
			// A stroke through the text only sets the flag; the frame rects take the strokes above
			// and below.
			if( IsFramed( line, rect, frame.GetExtent() ) ) {
				line.Framed = true;
				continue;
			}
			if( !HasFrame() ) {
				continue;
			}
			CRect stroke = Clamped( rect, line );
			const int half = line.Height() / 2;
			// A stroke that ends within half a line height of the column's edge is taken to reach
			// it: with a height of 40, one starting 15 columns in starts at the edge.
			if( stroke.left - column.left <= half ) {
				stroke.left = column.left;
			}
			if( column.right - stroke.right <= half ) {
				stroke.right = column.right;
			}
			const int middle = ( line.Lower + line.Upper ) / 2;
			if( rect.bottom < middle && rect.bottom > line.UpperLimit ) {
				line.UpperFrameRect = line.UpperFrameRect.Union( stroke );
			} else if( rect.top > middle && rect.top < line.LowerLimit ) {
				line.LowerFrameRect = line.LowerFrameRect.Union( stroke );
			}
		}
	}
}

// Whether a stroke of a frame goes through the text.
bool CColumnDescription::IsFramed( const CTextLineDescriptionExt& line, const CRect& frame, int depth ) const
{
	if( !HasFrame() ) {
		return false;
	}
	const int overlap = std::min( line.Lower, frame.bottom ) - std::max( line.Upper, frame.top );
	const int third = line.Height() / 3;
	// For a height of 30 the stroke must cover more than 10 rows of the text in a loose frame and
	// more than 20 in a tight one; depth caps the rows counted.
	if( std::min( overlap, depth ) <= ( Kind == IRecognizerRequestItem::InLooseFrame ? third : 2 * third ) ) {
		return false;
	}
	const CRect extent = LineExtent( line.Upper, line.Lower, *Region );
	const CRect common = extent.Intersection( frame );
	return !common.IsEmpty() && common.Width() >= extent.Width() / 10;
}

void CColumnDescription::AddEdgeMarks( IRecognizerRequestItem& item, size_t firstLine )
{
	const auto* const elements = item.GetEdgeElements();
	const CRect column = Region->GetBounds();
	for( int i = 0; i < CountOf( elements ); i++ ) {
		const IFrameElement& element = Required( elements->Item( i ) );
		if( element.GetType() == IFrameElement::Margin ) {
			continue;
		}
		for( size_t k = firstLine; k < lines.size(); k++ ) {
			CTextLineDescriptionExt& line = lines[k];
			CRect extent = LineExtent( line.UpperLimit, line.LowerLimit, Required( element.GetRegion() ) );
			if( extent.IsEmpty() || extent.top > line.Lower || extent.bottom < line.Upper ) {
				continue;
			}
			extent.left -= 2;
			extent.right += 2;
			if( extent.Intersects( column ) ) {
				// Inside is provisional: AddItemToColumn sets the kind once the line's left and
				// right are final.
				line.EdgeMarks.push_back( { extent.left, extent.right, element.GetExtent(), IGeometryMark::Inside, extent } );
			}
		}
	}
}

uint32_t CColumnDescription::StyleFlags() const
{
	if( Kind < 0 || Kind > IRecognizerRequestItem::LastKind ) {
		ThrowHostMistake( u"An item has the kind " + Str( Kind ) + u", which is none" );
	}
	if( !HasFrame() ) {
		return 0;
	}
	return Kind == IRecognizerRequestItem::InLooseFrame ? CVectorLine::LooseFrame : CVectorLine::TightFrame;
}

void CColumnDescription::RecognizeColumn( ILineRecognizer& recognizer )
{
	// Works once, because placing a line subtracts the region's corner from it; a second call
	// would subtract it again.
	for( CTextLineDescriptionExt& line : lines ) {
		LookAt( line.Item.Ptr() );
		PlaceInRegion( line );
	}
	if( !lines.empty() ) {
		LookAt( lines.front().Item.Ptr() );
	}
	CLineExtractor( lines, StyleFlags(), recognizer ).ReadImage( *Image, Region, ItemValue );
}

void CColumnDescription::PlaceInRegion( CTextLineDescriptionExt& line ) const
{
	const CRect column = Region->GetBounds();
	if( line.LowerLimit > column.bottom ) {
		ThrowHostMistake( u"A line ends in row " + Str( line.LowerLimit ) + u", below its region, which ends in row "
			+ Str( column.bottom ) );
	}
	for( int* const ordinate : { &line.Lower, &line.Upper, &line.LowerLimit, &line.UpperLimit } ) {
		*ordinate -= column.top;
	}
	// What lies above the region isn't delivered.
	line.UpperLimit = std::max( line.UpperLimit, 0 );
	line.Upper = std::max( line.Upper, 0 );
	line.Left -= column.left;
	line.Right -= column.left;
	// Upper is at least 0 by now, so this catches lines that end at or above the region's top:
	// with a top at 200, a Lower of 195 has become -5.
	if( line.Lower <= line.Upper ) {
		ThrowHostMistake( u"A line lies above its region" );
	}
	for( CRect* const frame : { &line.UpperFrameRect, &line.LowerFrameRect } ) {
		if( !frame->IsEmpty() ) {
			frame->Offset( -column.left, -column.top );
			frame->top = std::max( frame->top, 0 );
		}
	}
	for( CEdgeMark& mark : line.EdgeMarks ) {
		mark.x -= column.left;
		mark.xEnd -= column.left;
		mark.rect.Offset( -column.left, -column.top );
	}
	for( CEdgeMark& mark : line.HostMarks ) {
		mark.x -= column.left;
		mark.xEnd -= column.left;
	}
	for( CRect& box : line.BoxRecords ) {
		box.Offset( -column.left, -column.top );
	}
}
