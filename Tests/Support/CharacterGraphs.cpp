#include <Graphemes/CommonGraphemeCodes.h>
#include <LineFrag/HandprintedMonospaceSplitter.h>
#include <LineFrag/HandprintedSplitter.h>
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
		variant.Quality =
			static_cast<int16_t>( CRecVariant::PerfectQuality - PointsPerPixel * std::min( distance, 1000 ) );
		if( variant.Quality >= minQuality ) {
			result.push_back( variant );
		}
	}
	result.MergeAndCut();
}

static CRLEBound EndOf( const CVectorLine& line )
{
	CRLEBound bound( line );
	Verify( CalculateVectorBounds( { &line, line.Division().PartsCount() }, bound, line.Image()->Width() ) );
	return bound;
}

CTestCharacterGraph::CTestCharacterGraph( const CVectorLine& line ) :
	CCharacterGraph( line, 0, line.Division().PartsCount(), EndOf( line ) )
{
}

bool CTestCharacterGraph::IsMemoryLarge() const
{
	return static_cast<const CScriptedCharacterReader&>( CCharacterReader::Current() ).ReadCount >= ReadLimit;
}

void CTestCharacterGraph::Grow()
{
	const CRLEBound start( GetLine() );
	if( ( GetLine().Flags() & CVectorLine::Monospace ) != 0 ) {
		CCharacterGraph::BuildGraph( std::make_unique<CHandprintedMonospaceSplitter>( *this, 0, start, GetLine().BaseRow() ) );
	} else {
		CCharacterGraph::BuildGraph( std::make_unique<CHandprintedSplitter>( *this, 0, start, GetLine().BaseRow() ) );
	}
	RemoveDeadEnds();
	int index = 0;
	for( CVectorImageSplitter& cut : *this ) {
		cut.SetVertexIndex( index++ );
	}
	for( CVectorImageSplitter& cut : *this ) {
		SupportDiacritics( cut );
		for( CVectorImageRecognizer* const arc : cut.Arcs() ) {
			arc->RecognizeSegment();
		}
	}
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
	for( const CVectorImageSplitter* cut = Last(); cut != nullptr; cut = cut->Prev() ) {
		CWay& way = ways[cut->VertexIndex()];
		for( int i = 0; i < cut->Arcs().Size(); i++ ) {
			const CVectorImageRecognizer& arc = cut->Arc( i );
			const CWay& next = ways[arc.Target()->VertexIndex()];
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
