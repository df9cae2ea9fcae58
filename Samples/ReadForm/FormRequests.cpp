#include "FormRequests.h"
#include "InkAreas.h"
#include "Leveling.h"
#include "PaleWriting.h"
#include "Paper.h"
#include "PrintedLabels.h"
#include "PrintedStrokes.h"
#include "RepeatedMarks.h"
#include "Requests.h"
#include "Values.h"
#include <ImageServices/Region.h>
#include <algorithm>
#include <cmath>

using namespace VObj;

namespace {

// The parameters of a form, for one kind of field.
class CRegisteredParams {
public:
	CRegisteredParams( IRecognizerSession& session, const CRecognizerParams& formParams, int fieldKind ) : session( session )
	{
		const auto params = MakeObject<CRecognizerParams>( formParams );
		params->SetOption( IRecognizerParams::RO_ItemsAreApart );
		params->fieldKind = fieldKind;
		id = session.RegisterParams( params.Ptr() );
	}
	~CRegisteredParams() { session.ReleaseParams( id ); }
	CRegisteredParams( const CRegisteredParams& ) = delete;
	CRegisteredParams& operator=( const CRegisteredParams& ) = delete;

	int Id() const { return id; }

private:
	IRecognizerSession& session;
	int id;
};

// Takes the writing of a field out of an area of the image. Letters may reach out of their field, or into the next one:
// each belongs where its middle is.
CInkImage TakeWriting( CInkImage& image, const CRect& field, const CRect& area )
{
	CInkImage result = image.Copy( area );
	const CInkAreas inkAreas( result );
	for( const CInkAreas::CRun& run : inkAreas.Runs() ) {
		CRect ink = inkAreas.Rects()[run.First];
		ink.Offset( area.left, area.top );
		CRect withEdges = Widen( run.Rect, 1 );
		if( field.Contains( CPoint{ ( ink.left + ink.right ) / 2, ( ink.top + ink.bottom ) / 2 } ) ) {
			withEdges.Offset( area.left, area.top );
			image.Fill( withEdges, 0 );
		} else {
			result.Fill( withEdges, 0 );
		}
	}
	return result;
}

// Between the cells for day, month and year, many forms have printed a slash.
void EraseSeparators( CInkImage& image, const std::vector<CBoxedField>& fields )
{
	for( const CBoxedField& field : fields ) {
		for( const CBoxedField& next : fields ) {
			const CRect gap{ field.Room.right, std::max( field.Room.top, next.Room.top ), next.Room.left,
				std::min( field.Room.bottom, next.Room.bottom ) };
			if( !gap.IsEmpty() && gap.Width() <= field.CellWidth * 5 / 4 ) {
				image.Fill( gap, 0 );
			}
		}
	}
}

// In which a form prints white headings: it has more ink than paper. So has a thin 1, but that is narrow.
bool IsBar( CInkImage line )
{
	return 2 * line.Width() > line.Height()
		&& FindValue( std::vector( line.Pixels().begin(), line.Pixels().end() ), 50 ) >= CInkImage::InkDarkness;
}

// The module takes out what is left of the walls.
void DescribeField( CFormPart& part, const CBoxedField& field, bool isInCells )
{
	constexpr int slack = 1;						// they were found to a pixel
	constexpr int fringe = 2;
	for( const CRect& wall : field.Walls ) {
		CRect place = Widen( wall, slack ).Intersection( part.Area );
		place.Offset( -part.Area.left, -part.Area.top );
		const auto region = MakeObject<Image::CRegion>( Enlarge( place, part.Scale() ) );
		part.Item->edgeElements->Add( MakeObject<CFrameElement>( region, fringe ) );
	}
	const auto geometry = MakeObject<CLineGeometry>();
	if( isInCells && field.CellWidth > 0 ) {
		geometry->cellWidth = static_cast<int>( std::lround( field.CellWidth * part.Scale() ) );
	}
	for( int i = 0; i < part.Item->lines->Count(); i++ ) {
		dynamic_cast<CHostLineDescription&>( *part.Item->lines->Item( i ) ).geometry = geometry;
	}
}

} // namespace

CRect CFormPart::FindPlace( const CRect& rect ) const
{
	const int scale = Scale();
	CRect place{ rect.left / scale, rect.top / scale, rect.right / scale, rect.bottom / scale };
	place.Offset( Area.left, Area.top );
	return place;
}

std::vector<CFormPart> MakeFormParts( CInkImage image, IRecognizerSession& session, const CRecognizerParams& params )
{
	Normalize( image );
	ErasePrint( image );
	image = MakeLevel( std::move( image ) );
	const std::vector<CBoxedField> fields = FindBoxedFields( image );
	EraseStrokes( image, fields );
	EraseRepeatedMarks( image );
	DarkenPaleWriting( image );

	const auto freeParams = std::make_shared<CRegisteredParams>( session, params, FK_Free );
	const auto cellsParams = std::make_shared<CRegisteredParams>( session, params, FK_Cells );
	std::vector<CFormPart> parts;
	const auto addPart = [&]( CInkImage writing, const std::vector<CWrittenLine>& lines, const CRect& area,
		const CBoxedField& field ) {
		const bool isInCells = 2 * std::ranges::count_if( lines, &CWrittenLine::StandsInCells ) > std::ssize( lines );
		const auto& ownParams = isInCells ? cellsParams : freeParams;
		parts.push_back( { MakeTextRequest( std::move( writing ), lines, ownParams->Id() ), area, ownParams } );
		DescribeField( parts.back(), field, isInCells );
	};
	std::vector<int> letterHeights;
	for( const CBoxedField& field : fields ) {
		const CRect area = image.Rect().Intersection( Widen( field.Room, field.Room.Height() / 2 ) );
		CInkImage writing = TakeWriting( image, field.Room, area );
		if( const std::vector<CWrittenLine> lines = FindLines( writing, field.CellWidth ); !lines.empty() ) {
			letterHeights.push_back( std::ranges::max( lines, {}, &CWrittenLine::LetterHeight ).LetterHeight );
			addPart( std::move( writing ), lines, area, field );
		}
	}

	EraseSeparators( image, fields );
	// What is lower than the writing in the fields is print. But a few may be no fields, and hold something higher.
	const int height = letterHeights.empty() ? 0 : FindValue( std::move( letterHeights ), 40 );
	for( CColumn& column : PartColumns( std::move( image ) ) ) {
		std::erase_if( column.Lines, [&]( const CWrittenLine& line )
			{ return 5 * line.LetterHeight < 3 * height || ( height > 0 && IsBar( column.Image.Copy( line.Ink ) ) ); } );
		addPart( std::move( column.Image ), column.Lines, column.Area, {} );
	}
	return parts;
}
