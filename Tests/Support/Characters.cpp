/*
 * Builds image tools around a small character and lays strokes over its skeleton from text. Either
 * the skeleton is given and drawn as the image, or the image is given and its skeleton is parsed
 * or vectorised. Append turns coordinates into point indices and asks StepCode for the link
 * between neighbours; Describe writes a stroke back in the same form.
 */
#include <Support/Characters.h>
#include <Support/DrawnImages.h>
#include <Support/VectorImages.h>
#include <Vector/Vectorizer.h>
#include <gtest/gtest.h>
#include <sstream>

namespace {

constexpr int StrokeWidth = 3;

std::unique_ptr<CImageWithMetrics> ImageWithMetrics( CRLEImage image, int lift = 0 )
{
	const int height = image->Height();
	return std::make_unique<CImageWithMetrics>( image, height + lift, height,
		VObj::CRect{ 0, 0, image->Width(), height } );
}

CRLEImage DrawSkeleton( const CVectorImage& skeleton )
{
	const CImageRect rect = skeleton.Rect();
	// One more than the right and bottom edges, so that a point on them still has its pixel, and
	// never less than one pixel each way.
	std::vector<std::string> rows( std::max( rect.bottom + 1, 1 ), std::string( std::max( rect.right + 1, 1 ), '.' ) );
	for( const auto& chain : skeleton.Chains() ) {
		for( int k = 0; k + 1 < chain->Count(); k++ ) {
			const CImagePoint a = chain->Point( k );
			const CImagePoint b = chain->Point( k + 1 );
			// The longer side sets the steps, which leaves no gaps: from 0,0 to 4,2 there are
			// four, and y runs 0, 0, 1, 1, 2.
			const int steps = std::max( abs( b.x - a.x ), abs( b.y - a.y ) );
			for( int i = 0; i <= steps; i++ ) {
				const int x = a.x + ( b.x - a.x ) * i / steps;
				const int y = a.y + ( b.y - a.y ) * i / steps;
				if( x >= 0 && y >= 0 ) {
					rows[y][x] = '#';
				}
			}
		}
	}
	return ImageFromRows( rows );
}

VObj::CPtr<CVectorImage> Vectorize( const CRLEImage& image )
{
	const auto result = VObj::MakeObject<CVectorImage>();
	CVectorizer( image, *result, image->Height() ).Vectorize();
	return result;
}

} // namespace

CTestCharacter::CTestCharacter( const std::string& polylines )
{
	const auto skeleton = MakeVectorImage( polylines );
	holder = std::make_unique<CImagesAndFeaturesHolder>( ImageWithMetrics( DrawSkeleton( *skeleton ) ), skeleton,
		Px( StrokeWidth ) );
	tools = std::make_unique<CImageTools>( *holder );
}

CTestCharacter::CTestCharacter( std::string_view drawing, const std::string& polylines, int lift )
{
	const CRLEImage image = ImageFromText( drawing );
	const auto skeleton = polylines.empty() ? Vectorize( image ) : MakeVectorImage( polylines );
	holder = std::make_unique<CImagesAndFeaturesHolder>( ImageWithMetrics( image, lift ), skeleton, Px( StrokeWidth ) );
	tools = std::make_unique<CImageTools>( *holder );
}

CTestCharacter::~CTestCharacter() = default;

TVectorImagePointIndex CTestCharacter::IndexOf( CImagePoint p ) const
{
	for( const auto& chain : Image().Chains() ) {
		for( int k = 0; k < chain->Count(); k++ ) {
			if( chain->Point( k ) == p ) {
				return chain->CanonicalPointIndex( k );
			}
		}
	}
	ADD_FAILURE() << "no point of the skeleton at " << p.x << ',' << p.y;
	return NOT_FOUND;
}

// An edge has the same code in both directions: the index of the chain's first point plus the
// place of the edge, so the third edge of a chain that starts at 10 gives 12. Without an edge a
// virtual segment is looked up or added.
int CTestCharacter::StepCode( TVectorImagePointIndex from, TVectorImagePointIndex to ) const
{
	for( const auto& chain : Image().Chains() ) {
		for( int k = 0; k + 1 < chain->Count(); k++ ) {
			const int a = chain->CanonicalPointIndex( k );
			const int b = chain->CanonicalPointIndex( k + 1 );
			if( ( a == from && b == to ) || ( a == to && b == from ) ) {
				return chain->FirstPointIndex() + k;
			}
		}
	}
	return tools->VirtualSegments().FindOrAddVirtualSegment( { Image().Points()[from], Image().Points()[to] } );
}

void CTestCharacter::Append( CCalligraphLinearObject& stroke, const std::string& points ) const
{
	std::istringstream runs( points );
	for( std::string run; std::getline( runs, run, '/' ); ) {
		std::istringstream numbers( run );
		char comma = ',';
		bool isFirst = true;
		// Reading fails at the end of a run and ends the loop. The first point of each run gets a
		// Break; later ones are linked to the point appended last.
		for( int x = 0, y = 0; numbers >> x >> comma >> y; isFirst = false ) {
			const TVectorImagePointIndex index = IndexOf( { x, y } );
			stroke.AppendPoint( index, isFirst ? Break : StepCode( stroke.PointIndexAt( stroke.Count() - 1 ), index ) );
		}
	}
}

std::string Describe( const CCalligraphLinearObject& stroke )
{
	std::ostringstream text;
	for( int k = 0; k < stroke.Count(); k++ ) {
		// The step before point k has the number k - 1. The first point has none, and its 0 is
		// never printed as a link.
		const int code = k == 0 ? 0 : stroke.StepCode( k - 1 );
		text << ( k == 0 ? "" : code == Break ? " / " : code < 0 ? " ~ " : " " ) << stroke.PointOf( k ).x << ','
			<< stroke.PointOf( k ).y;
	}
	return text.str();
}
