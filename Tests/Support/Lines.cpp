/*
 * Builds a text line from drawn strokes and divides it into parts, and offers two views of a
 * division for tests. Describe writes it as text to compare, and FindFault checks that chains,
 * rectangles and borders fit together, returning an empty string when they do.
 */
#include <Support/Lines.h>
#include <Support/VectorImages.h>
#include <Tavel/Division/VectorLineDivisionBuilder.h>
#include <sstream>

static CLineDescription DescribeLine( const CRLEImage& image, int baseLine )
{
	CLineDescription result;
	result.BaseLine = result.Height = baseLine;
	result.ImageWidth = image->Width();
	result.ImageHeight = image->Height();
	return result;
}

CTestLine::CTestLine( const std::string& polylines, int penWidth, int baseLine, bool hasNoPunctuation ) :
	CTestLine( DrawChains( *TraceVectorImage( polylines ), penWidth ), penWidth, baseLine, hasNoPunctuation )
{
}

CTestLine::CTestLine( const CRLEImage& image, int width, int baseLine, bool hasNoPunctuation ) :
	CVectorLine( image, DescribeLine( image, baseLine ), 0, 0, 0 ), hasNoPunctuation( hasNoPunctuation )
{
	strokeWidth = width;
	// All rows weigh the same.
	rowWeights.assign( image->Height(), 1000 );
}

bool CTestLine::Build()
{
	CVectorLineDivisionBuilder builder( vectorImage, image.Transpose(), division, description.Height, penWidth,
		hasNoPunctuation );
	builder.Build();
	const int bordersCount = static_cast<int>( division.Borders().size() );
	CGapFinder gapFinder( image, 0, 1, 0 );
	gapFinder.FindGaps();
	gaps = gapFinder.Gaps();
	// The outer gaps enclose the ink, so the single part runs from the right edge of the first gap
	// to the left edge of the last. It spans all borders, which is why the division is built
	// first.
	parts = { { .Left = gaps.front().right, .Right = gaps.back().left, .LastBorder = bordersCount - 1 } };
	return true;
}

std::string Describe( const CVectorImageDivision& division )
{
	std::ostringstream text;
	// Each part follows the kind of the border before it, and the border left over closes the
	// text.
	for( int i = 0; i < division.PartsCount(); i++ ) {
		const CImageRect& rect = division.Parts()[i].rect;
		text << division.Borders()[i].Kind << ' ' << rect.left << ".." << rect.right << ' ';
	}
	text << division.Borders().back().Kind;
	return text.str();
}

std::string FindFault( const CVectorImageDivision& division )
{
	const auto& parts = division.Parts();
	const auto& borders = division.Borders();
	// Checked first, since the loops below index the borders by part.
	if( borders.size() != parts.size() + 1 ) {
		return "not one border more than parts";
	}
	int endChain = 0;
	int left = INT16_MIN;
	for( size_t i = 0; i < parts.size(); i++ ) {
		const bool isShared = borders[i].Kind == CDivisionBorder::SharedChain;
		// Parts follow each other without a break, except that a shared chain belongs to both
		// neighbours. If the previous part ends before chain 3, the next begins at 3, or at 2
		// across a shared chain.
		if( parts[i].firstChain != endChain - ( isShared ? 1 : 0 ) ) {
			return "chains between the parts, or in two of them";
		}
		CImageRect rect = UNDEFINED_RECT;
		for( const CChain* chain : division.ChainsOf( static_cast<int>( i ) ) ) {
			rect = RectUnion( rect, chain->Rect() );
		}
		if( rect != parts[i].rect ) {
			return "a part's rectangle is not that of its chains";
		}
		// X0 is the furthest right that ink of the earlier parts reaches, and INT16_MIN at the
		// first border.
		if( borders[i].X0 != left ) {
			return "ink before a border reaches elsewhere";
		}
		endChain = parts[i].EndChain();
		left = std::max<int>( left, rect.right );
	}
	if( endChain != static_cast<int>( division.Chains().size() ) || borders.back().X0 != left ) {
		return "ink behind the last part";
	}
	int right = INT16_MAX;
	// Backwards, X1 is the furthest left that ink of the later parts begins, and INT16_MAX at the
	// last border. For parts at 0..10 and 8..20 the middle border has X0 = 10 and X1 = 8, so the
	// two may overlap.
	for( size_t i = borders.size(); i-- > 0; ) {
		right = i == parts.size() ? right : std::min<int>( right, parts[i].rect.left );
		if( borders[i].X1 != right ) {
			return "ink behind a border begins elsewhere";
		}
	}
	return "";
}
