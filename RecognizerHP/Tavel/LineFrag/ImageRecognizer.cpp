#include <Graphemes/CommonGraphemeCodes.h>
#include <LineFrag/ImageRecognizer.h>
#include <Tavel/Line.h>

int CImageRecognizer::RateVariant( const CRecVariant& variant ) const noexcept
{
	const int loss = ( CRecVariant::PerfectQuality - variant.Quality ) * widthScale;
	return loss > 0 ? -( ( loss + 128 ) / 256 ) : ( 128 - loss ) / 256;
}

int CImageRecognizer::GetPitch() const
{
	return line == nullptr ? -1 : line->GetPitch();
}

int CompareArcRecognizers( const CImageRecognizer& a, const CImageRecognizer& b )
{
	if( a.SourceCut().VertexIndex() != b.SourceCut().VertexIndex() ) {
		return a.SourceCut().VertexIndex() - b.SourceCut().VertexIndex();
	}
	if( a.TargetCut().VertexIndex() != b.TargetCut().VertexIndex() ) {
		return a.TargetCut().VertexIndex() - b.TargetCut().VertexIndex();
	}
	return a.Index() - b.Index();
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
	return best.Quality - dash->Quality <= maxDifference || best.Grapheme == Bullet;
}
