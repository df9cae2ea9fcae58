/*
 * Weighs and orders what arcs were read as: it rates a variant by its loss of quality and the
 * image's width, puts arcs in a fixed order and tells whether a dash is a likely reading.
 */
#include <Graphemes/CommonGraphemeCodes.h>
#include <LineFrag/ImageRecognizer.h>
#include <Tavel/Line/Line.h>
#include <tuple>

int CImageRecognizer::RateVariant( const CRecVariant& variant ) const noexcept
{
	const int loss = ( CRecVariant::PerfectQuality - variant.Quality ) * widthScale;
	// Both branches round to the nearest whole number: 10 below perfect at a scale of 512 is a
	// loss of 5120 and gives -20.
	return loss > 0 ? -( ( loss + 128 ) / 256 ) : ( 128 - loss ) / 256;
}

int CImageRecognizer::GetPitch() const
{
	return line == nullptr ? -1 : line->GetPitch();
}

int CompareArcRecognizers( const CImageRecognizer& a, const CImageRecognizer& b )
{
	if( &a == &b ) {
		return 0;
	}
	const auto places = []( const CImageRecognizer& arc ) {
		const CImageWithMetrics& image = arc.Image();
		const VObj::CRect& rect = image.Rect();
		return std::tuple( arc.Source()->VertexIndex(), arc.Target()->VertexIndex(), arc.IsTrimmed(),
			arc.IsTakenOver(), arc.Creator(),
			rect.left, rect.right, rect.top, rect.bottom, image.BaseLine(), image.SmallLetterPixels(),
			image.UpperJump(), image.LowerJump(), !arc.VectorImage() );
	};
	const auto order = places( a ) <=> places( b );
	if( order != 0 ) {
		return order < 0 ? -1 : 1;
	}
	// Equal places mean that both arcs have a skeleton or neither has, so asking the first is
	// enough.
	const int imageOrder = a.VectorImage() ? CVectorImage::Compare( *a.VectorImage(), *b.VectorImage() ) : 0;
	return imageOrder != 0 ? imageOrder : a.Index() - b.Index();
}

bool IsDashPlausible( std::span<const CRecVariant> variants )
{
	using namespace CommonGraphemeCodes;
	constexpr int minQuality = 30;
	constexpr int maxDifference = 10;

	const auto dash = std::ranges::find( variants, Hyphen, &CRecVariant::Grapheme );
	if( dash == variants.end() ) {
		return false;
	}
	const CRecVariant& best = variants.front();
	if( best.Grapheme == Hyphen ) {
		return true;
	}
	if( best.Grapheme == Period || best.Grapheme == Comma || dash->Quality < minQuality ) {
		return false;
	}
	// With the best at 60, a hyphen at 50 will do and one at 49 won't, unless the best is a
	// bullet.
	return best.Quality - dash->Quality <= maxDifference || best.Grapheme == Bullet;
}
