#include "FormRequests.h"
#include "BoxedFields.h"
#include "InkAreas.h"
#include "Leveling.h"
#include "Paper.h"
#include "PrintedLabels.h"
#include "Requests.h"
#include "Rules.h"
#include "Values.h"
#include <ImageServices/Region.h>
#include <algorithm>
#include <cmath>

using namespace VObj;

namespace {

// Writing that touches or crosses a stroke remains: it is darker, or goes on from beside the stroke to its middle.
void EraseStroke( CInkImage& image, const CRect& stroke, bool isUpright )
{
	constexpr int blur = 1;							// the gray around it
	const CRect place = Widen( stroke, blur ).Intersection( Widen( image.Rect(), -1 ) );
	if( place.IsEmpty() ) {
		return;
	}
	const int length = isUpright ? place.Height() : place.Width();
	const int thickness = isUpright ? place.Width() : place.Height();
	// How far the next pixel is, along the stroke and across it.
	const int along = isUpright ? image.Width() : 1;
	const int across = isUpright ? 1 : image.Width();
	uint8_t* const first = image.Row( place.top ) + place.left;
	std::vector<int> darkness;
	for( int i = 0; i < length; i++ ) {
		darkness.push_back( 0 );
		for( int k = 0; k < thickness; k++ ) {
			darkness.back() = std::max<int>( darkness.back(), first[i * along + k * across] );
		}
	}
	const int greatestDarkness = std::max<int>( 2 * FindValue( std::move( darkness ), 50 ), CInkImage::InkDarkness );
	const auto erase = [greatestDarkness]( uint8_t& pixel, uint8_t before )
		{ pixel = pixel < greatestDarkness ? std::min( pixel, before ) : pixel; };
	for( int i = 0; i < length; i++ ) {
		uint8_t* upper = first + i * along;
		for( uint8_t* lower = upper + ( thickness - 1 ) * across; upper <= lower; upper += across, lower -= across ) {
			erase( *upper, upper[-across] );
			erase( *lower, lower[across] );
		}
	}
}

// Letters don't go into them. Where they are round, there are arcs between a wall and the rules, on both sides within the field.
void EraseCorners( CInkImage& image, const CBoxedField& field, const CRect& wall )
{
	constexpr int blur = 2;							// they are no exact circles
	const int size = wall.Height() / 6;
	const CRect room = image.Rect().Intersection( field.Room );
	for( const int top : { wall.top, wall.bottom - size } ) {
		image.Fill( room.Intersection( { wall.left - size, top, wall.right + size, top + size } ), 0 );
	}
	const int radius = field.Corner;
	const auto findBend = [radius]( int row )
		{ return radius - static_cast<int>( std::sqrt( radius * radius - ( radius - row ) * ( radius - row ) ) ); };
	for( int row = 0; row < radius; row++ ) {
		const int first = findBend( row + 1 ) - blur;
		const int last = findBend( std::max( row - wall.Width() - blur, 0 ) ) + blur;
		for( const int y : { wall.top + row, wall.bottom - 1 - row } ) {
			image.Fill( room.Intersection( { wall.right - 1 - last, y, wall.left + 1 - first, y + 1 } ), 0 );
			image.Fill( room.Intersection( { wall.right - 1 + first, y, wall.left + 1 + last, y + 1 } ), 0 );
		}
	}
}

void EraseStrokes( CInkImage& image, const CBoxedField& field )
{
	for( const CRect& rule : field.Rules ) {
		EraseStroke( image, rule, false );
	}
	for( const CRect& wall : field.Walls ) {
		EraseStroke( image, wall, true );
		EraseCorners( image, field, wall );
	}
}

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

// In which a form prints white headings: it has more ink than paper.
bool IsBar( const CInkImage& image, const CRect& area )
{
	ptrdiff_t ink = 0;
	for( int y = area.top; y < area.bottom; y++ ) {
		ink += std::count_if( image.Row( y ) + area.left, image.Row( y ) + area.right, CInkAreas::IsInk );
	}
	return 2 * ink > ptrdiff_t( area.Width() ) * area.Height();
}

// The module takes out what is left of the walls.
void DescribeField( CFormPart& part, const CBoxedField& field )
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
	geometry->cellWidth = static_cast<int>( std::lround( field.CellWidth * part.Scale() ) );
	for( int i = 0; field.CellWidth > 0 && i < part.Item->lines->Count(); i++ ) {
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

std::vector<CFormPart> MakeFormParts( CInkImage image, IRecognizerSession& session, CRecognizerParams& params )
{
	Normalize( image );
	ErasePrint( image );
	image = MakeLevel( std::move( image ) );
	const std::vector<CBoxedField> fields = FindBoxedFields( image );
	for( const CBoxedField& field : fields ) {
		EraseStrokes( image, field );
	}
	EraseRules( image );

	params.SetOption( IRecognizerParams::RO_ItemsAreApart );
	const int freeId = session.RegisterParams( &params );
	params.fieldKind = FK_Cells;
	const int cellsId = session.RegisterParams( &params );
	std::vector<CFormPart> parts;
	const auto addPart = [&]( CInkImage writing, const std::vector<CWrittenLine>& lines, const CRect& area,
		const CBoxedField& field ) {
		const bool isInCells = field.CellWidth > 0
			|| 2 * std::ranges::count_if( lines, &CWrittenLine::StandsInCells ) > std::ssize( lines );
		parts.push_back( { MakeTextRequest( std::move( writing ), lines, isInCells ? cellsId : freeId ), area } );
		DescribeField( parts.back(), field );
	};
	std::vector<int> letterHeights;
	for( const CBoxedField& field : fields ) {
		const CRect area = image.Rect().Intersection( Widen( field.Room, field.Room.Height() / 2 ) );
		CInkImage writing = TakeWriting( image, field.Room, area );
		if( const std::vector<CWrittenLine> lines = FindLines( writing ); !lines.empty() ) {
			letterHeights.push_back( std::ranges::max( lines, {}, &CWrittenLine::LetterHeight ).LetterHeight );
			addPart( std::move( writing ), lines, area, field );
		}
	}

	EraseSeparators( image, fields );
	const CRect area = image.Rect();
	std::vector<CWrittenLine> lines = FindLines( image );
	if( !letterHeights.empty() ) {
		// What is lower than the writing in the fields is print.
		const int height = FindValue( std::move( letterHeights ), 50 );
		std::erase_if( lines, [&]( const CWrittenLine& line )
			{ return 3 * line.LetterHeight < 2 * height || IsBar( image, line.Ink ); } );
	}
	addPart( std::move( image ), lines, area, {} );
	return parts;
}
