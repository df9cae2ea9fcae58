// Makes the graph of a skeleton: follows the strokes of a thinned image from row to row as chains, and puts a vertex where
// chains end.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Vector/VectorImage.h>

class CChainBuilder {
public:
	// The vector image is empty and being built.
	CChainBuilder( const CRLEImage& thinned, CVectorImage& );

	// Runs once.
	void Build();

private:
	// A run and the chain that has come to it.
	struct CEntry {
		int Start, End;
		CChain* Chain;
	};

	const CRLEImage image;
	CVectorImage& vector;
	int y = 0;							// the row that is being followed

	void BuildChainsFromRuns();
	CChain* ContinueChain( const CEntry* above, CRLERun );
	CChain* StartChainAtRun( CRLERun );
	CChain* AddChain();
	void AppendRun( CChain&, CRLERun ) const;
	void AppendRunReversed( CChain&, CRLERun ) const;
};
