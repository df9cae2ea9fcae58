#include "FormRequests.h"
#include "BoxedFields.h"
#include "Paper.h"
#include "PrintedLabels.h"
#include "Requests.h"
#include "Rules.h"
#include "Scaling.h"
#include "Values.h"
#include <HostObjects/PageImage.h>
#include <ImageServices/Region.h>
#include <algorithm>
#include <cmath>

using namespace VObj;

namespace {

CRect Widen( const CRect& rect, int margin )
	{ return { rect.left - margin, rect.top - margin, rect.right + margin, rect.bottom + margin }; }

// An area of a field, enlarged and level.
CInkImage CutOut( const CInkImage& image, const CBoxedField& field, const CRect& area, int factor )
{
	const int slack = static_cast<int>( std::abs( field.FindShift( area.left ) ) ) + 1;
	const CRect place = image.Rect().Intersection( { area.left, area.top - slack, area.right, area.bottom + slack } );
	const CInkImage part = factor > 1 ? Enlarge( image.Copy( place ), factor ) : image.Copy( place );
	CInkImage result( area.Width() * factor, area.Height() * factor );
	std::vector<int> tops;							// of the columns
	for( int x = 0; x < part.Width(); x++ ) {
		const double shift = area.top - place.top + field.FindShift( place.left + ( x + 0.5 ) / factor );
		tops.push_back( static_cast<int>( std::lround( shift * factor ) ) );
	}
	for( int y = 0; y < result.Height(); y++ ) {
		uint8_t* const row = result.Row( y ) + ( place.left - area.left ) * factor;
		for( int x = 0; x < part.Width(); x++ ) {
			if( const int old = y + tops[x]; 0 <= old && old < part.Height() ) {
				row[x] = part.Darkness( x, old );
			}
		}
	}
	return result;
}

void Erase( CInkImage& image, const CBoxedField& field, const CRect& area )
{
	for( int x = area.left; x < area.right; x++ ) {
		const int shift = static_cast<int>( std::lround( field.FindShift( x ) ) );
		image.Fill( image.Rect().Intersection( { x, area.top + shift, x + 1, area.bottom + shift } ), 0 );
	}
}

// Where writing crosses it, it remains. Returns in how many rows.
int EraseWall( CInkImage& image, const CBoxedField& field, const CRect& wall )
{
	const int shift = static_cast<int>( std::lround( field.FindShift( wall.left ) ) );
	const auto isInk = [&image]( const CPoint& place )
		{ return image.Rect().Contains( place ) && image.Darkness( place.x, place.y ) >= CInkImage::InkDarkness; };
	int crossings = 0;
	for( int y = wall.top; y < wall.bottom; y++ ) {
		if( isInk( { wall.left - 1, y + shift } ) && isInk( { wall.right, y + shift } ) ) {
			crossings++;
		} else {
			Erase( image, field, { wall.left, y, wall.right, y + 1 } );
		}
	}
	return crossings;
}

// The module takes the strokes out by itself when it is told where they are.
CFormPart DescribeField( const CInkImage& image, const CBoxedField& field, CWrittenLine line, int paramsId )
{
	constexpr int usualResolution = 300;
	constexpr int margin = 8;						// so that the strokes are there as a whole
	constexpr int wallFringe = 2;
	const int factor = FindEnlargement( { line } );
	const CRect area = Widen( field.Room, margin );
	const auto enlarge = [&]( const CRect& rect ) {
		return CRect{ ( rect.left - area.left ) * factor, ( rect.top - area.top ) * factor, ( rect.right - area.left ) * factor,
			( rect.bottom - area.top ) * factor };
	};
	const auto describeStroke = [&]( const CRect& stroke, int extent ) {
		const int slack = factor + 2;				// it was found to a pixel
		return MakeObject<CFrameElement>( MakeObject<Image::CRegion>( Widen( enlarge( stroke ), slack ) ), extent );
	};

	const CRect room = enlarge( field.Room );
	const auto page = MakeObject<CPageImage>( area.Width() * factor, area.Height() * factor, usualResolution,
		CutOut( image, field, area, factor ).TakePixels() );
	const auto item = MakeObject<CRecognizerRequestItem>( page, MakeObject<Image::CRegion>( room ), paramsId );
	item->kind = IRecognizerRequestItem::InLooseFrame;
	for( const CRect& rule : field.Rules ) {
		item->frames->Add( describeStroke( rule, rule.Height() * factor ) );
	}
	for( const CRect& wall : field.Walls ) {
		item->edgeElements->Add( describeStroke( wall, wallFringe ) );
	}
	line.Ink = { margin, line.Ink.top + margin, margin + field.Room.Width(), line.Ink.bottom + margin };
	line.BaseLine += margin;
	line.Enlarge( factor );
	const auto description = DescribeLine( line, room.top, room.bottom );
	const auto geometry = MakeObject<CLineGeometry>();
	geometry->kind = field.CellWidth > 0 ? FK_Comb : FK_InBox;
	geometry->cellWidth = static_cast<int>( std::lround( field.CellWidth * factor ) );
	description->geometry = geometry;
	item->lines->Add( description );
	return { item, factor, { area.left, area.top } };
}

// The page, as askew as its fields are on average. Wide ones tell it best.
CBoxedField FindPage( const CInkImage& image, const std::vector<CBoxedField>& fields )
{
	double fall = 0;
	int width = 1;
	for( const CBoxedField& field : fields ) {
		fall += field.Slope * field.Room.Width();
		width += field.Room.Width();
	}
	CBoxedField page;
	page.Room = image.Rect();
	page.Slope = fall / width;
	return page;
}

} // namespace

CRect CFormPart::FindPlace( const CRect& rect ) const
{
	return { Origin.x + rect.left / Scale, Origin.y + rect.top / Scale, Origin.x + rect.right / Scale, Origin.y + rect.bottom / Scale };
}

std::vector<CFormPart> MakeFormParts( CInkImage image, IRecognizerSession& session, CRecognizerParams& params )
{
	constexpr int blur = 1;							// the gray around a stroke
	constexpr int lean = 3;							// of a wall
	Normalize( image );
	ErasePrint( image );
	EraseDots( image );								// also the dashed walls in a box
	std::vector<CBoxedField> fields = FindBoxedFields( image );
	CInkImage rest = image;
	std::erase_if( fields, [&rest]( const CBoxedField& field ) {
		for( const CRect& rule : field.Rules ) {
			Erase( rest, field, Widen( rule, blur ) );
		}
		int crossings = 0;
		for( const CRect& wall : field.Walls ) {
			crossings += EraseWall( rest, field, Widen( wall, blur ) );
			const int size = wall.Height() / 6;		// of a corner, which may be round
			for( const int top : { wall.top, wall.bottom - size } ) {
				Erase( rest, field, field.Room.Intersection( { wall.left - size, top, wall.right + size, top + size } ) );
			}
		}
		return field.CellWidth == 0 && crossings > 2;		// the writing runs out of the box, and is read as if there were none
	} );

	params.SetOption( IRecognizerParams::RO_ItemsAreApart );
	const auto registerKind = [&]( int kind ) {
		params.fieldKind = kind;
		return session.RegisterParams( &params );
	};
	const int freeId = registerKind( FK_Free );
	const int cellsId = registerKind( FK_Cells );
	const int combId = registerKind( FK_Comb );
	const int boxId = registerKind( FK_InBox );
	const CBoxedField page = FindPage( image, fields );
	std::vector<CFormPart> parts( 1 );
	std::vector<int> letterHeights;
	for( const CBoxedField& field : fields ) {
		const std::vector<CWrittenLine> lines = FindLines( CutOut( rest, field, field.Room, 1 ) );
		if( !lines.empty() ) {
			// Above a comb there may be a label.
			const CWrittenLine line = std::ranges::max( lines, {}, &CWrittenLine::LetterHeight );
			const int paramsId = field.CellWidth > 0 ? combId : line.StandsInCells ? cellsId : boxId;
			parts.push_back( DescribeField( image, field, line, paramsId ) );
			parts.back().Origin.y -= static_cast<int>( page.FindShift( ( field.Room.left + field.Room.right ) / 2 ) );
			letterHeights.push_back( line.LetterHeight );
		}
	}

	EraseRules( rest );
	for( const CBoxedField& field : fields ) {
		Erase( rest, field, Widen( field.Room, field.Walls[0].Width() / 2 + lean ) );
	}
	const int slack = static_cast<int>( std::abs( page.FindShift( 0 ) ) );
	if( slack > 0 ) {
		rest = CutOut( rest, page, { 0, -slack, rest.Width(), rest.Height() + slack }, 1 );
	}
	// What is much lower than the writing in the fields is print, or what the edge of the image has left of it.
	if( !letterHeights.empty() ) {
		EraseLowWords( rest, FindValue( std::move( letterHeights ), 50 ) / 2 );
	}
	const int width = rest.Width();
	const auto item = MakeTextRequest( std::move( rest ), freeId, cellsId );
	parts[0] = { item, item->image->GetWidth() / width, { 0, -slack } };
	return parts;
}
