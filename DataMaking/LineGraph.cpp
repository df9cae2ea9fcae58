/*
 * Cuts a single vector line into characters: the whole line becomes one character graph, a
 * splitter grows it, and the arcs that are left are then recognized.
 */
#include <DataMaking/LineGraph.h>
#include <LineFrag/HandprintedMonospaceSplitter.h>
#include <LineFrag/HandprintedSplitter.h>
#include <LineFrag/VectorImageRecognizer.h>

static CRLEBound EndOf( const CVectorLine& line )
{
	CRLEBound bound( line );
	VObj::Verify( CalculateVectorBounds( { &line, line.Division().PartsCount() }, bound, line.Image()->Width() ) );
	return bound;
}

CLineGraph::CLineGraph( CCharacterReader& reader, const CVectorLine& line ) :
	CCharacterGraph( reader, line, 0, line.Division().PartsCount(), EndOf( line ) )
{
}

void CLineGraph::Grow()
{
	const CRLEBound start( GetLine() );
	if( ( GetLine().Flags() & CVectorLine::Monospace ) != 0 ) {
		BuildGraph( std::make_unique<CHandprintedMonospaceSplitter>( *this, 0, start, GetLine().BaseRow() ) );
	} else {
		BuildGraph( std::make_unique<CHandprintedSplitter>( *this, 0, start, GetLine().BaseRow() ) );
	}
	RemoveDeadEnds();
	// The numbers are given after the dead ends are gone, so they run from 0 without gaps, and
	// before the first arc is recognized.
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
