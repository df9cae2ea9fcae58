/*
 * Scores images against scripted characters and finds the cheapest reading through the graph built
 * from them. The reader offers each character whose sides lie near enough to the image and counts
 * its calls; the graph compares that count with its limit to report large memory. Read needs a
 * finished graph, as it uses the best variants of the arcs.
 */
#include <Graphemes/CommonGraphemeCodes.h>
#include <Support/CharacterGraphs.h>
#include <algorithm>

using namespace VObj;

CUnicodeString CScriptedCharacterReader::GetGraphemeText( GraphemeCode grapheme ) const
{
	return ToUnicode( GraphemeNameTable[grapheme] );
}

void CScriptedCharacterReader::Read( const CVectorImageRecognizer& arc, bool, CRecResult& result )
{
	constexpr int minQuality = 5;
	ReadCount++;
	const CRect& rect = arc.Image().Rect();
	for( const CCharacter& character : Characters ) {
		const int distance = std::abs( rect.left - character.Left ) + std::abs( rect.right - character.Right );
		CRecVariant variant;
		variant.Grapheme = character.Grapheme;
		// At two points per pixel, an image 3 off on the left and 1 on the right loses 8. The cap
		// limits the product before it is narrowed to 16 bits.
		variant.Quality =
			static_cast<int16_t>( CRecVariant::PerfectQuality - PointsPerPixel * std::min( distance, 1000 ) );
		if( variant.Quality >= minQuality ) {
			result.push_back( variant );
		}
	}
	result.MergeAndCut();
}

bool CTestCharacterGraph::IsMemoryLarge() const
{
	return static_cast<const CScriptedCharacterReader&>( Reader() ).ReadCount >= ReadLimit;
}

CVectorImageSplitter& CTestCharacterGraph::Vertex( int index ) const
{
	CVectorImageSplitter* vertex = First();
	while( index-- > 0 ) {
		vertex = vertex->Next();
	}
	return *vertex;
}

CVectorImageRecognizer* CTestCharacterGraph::FindArc( int firstBorder, int lastBorder ) const
{
	for( CVectorImageSplitter& cut : *this ) {
		for( int i = 0; cut.Border() == firstBorder && i < cut.Arcs().Size(); i++ ) {
			if( cut.Arc( i ).Target()->Border() == lastBorder ) {
				return &cut.Arc( i );
			}
		}
	}
	return nullptr;
}

std::string CTestCharacterGraph::Read() const
{
	struct CWay {
		int cost = INT32_MAX / 2;
		std::string text;
	};
	CArray<CWay> ways( Count() );
	if( !ways.empty() ) {
		ways.back() = { 0, "" };
	}
	// Goes backwards, so the way from an arc's target is settled before it is used. Among equal
	// costs the first arc stays.
	for( const CVectorImageSplitter* cut = Last(); cut != nullptr; cut = cut->Prev() ) {
		CWay& way = ways[cut->VertexIndex()];
		for( int i = 0; i < cut->Arcs().Size(); i++ ) {
			const CVectorImageRecognizer& arc = cut->Arc( i );
			const CWay& next = ways[arc.Target()->VertexIndex()];
			// A loss of 20 at a width scale of 512 costs 40.
			const int cost = next.cost + ( CRecVariant::PerfectQuality - arc.BestQuality() ) * arc.WidthScale() / 256;
			if( cost < way.cost ) {
				const GraphemeCode grapheme = arc.BestGrapheme();
				const bool isRead = grapheme != 0 && grapheme != CommonGraphemeCodes::Unknown;
				way = { cost, ( isRead ? std::string( GraphemeNameTable[grapheme] ) : "?" ) + next.text };
			}
		}
	}
	return ways.empty() ? "" : ways.front().text;
}
