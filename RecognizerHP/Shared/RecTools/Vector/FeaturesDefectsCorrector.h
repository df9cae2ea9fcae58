// Prepares a copy of a character's vector image for its features: bridges small gaps between stroke ends, drops short
// spurs and stray pieces, makes one junction of several that lie close together, and cuts strokes at sharp corners.
#pragma once
#include <Vector/VectorImage.h>
#include <algorithm>

class CFeaturesDefectsCorrector {
public:
	// The image is being built. The size is that of the character, in pixels; all distances are parts of it.
	CFeaturesDefectsCorrector( CVectorImage& image, int size ) :
		image( image ),
		size( size ),
		gapReach( std::max( size / 5, 1 ) ),
		spurLength( std::max( size / 8, 1 ) ),
		junctionDistance( std::max( size / 8, 2 ) ),
		junctionSpurLength( std::max( size / 9, 2 ) )
	{
	}

	// Ends the image's build.
	void CorrectFeatureDefects( bool correctSlant );

private:
	CVectorImage& image;
	const int size;
	const int gapReach;
	const int spurLength;
	const int junctionDistance;
	const int junctionSpurLength;

	bool BridgeGaps();
	CVectorVertex* FindGapPartner( const CVectorVertex& ) const;
	bool IsGapBridgeable( const CVectorVertex&, const CVectorVertex&, int distance ) const;
	bool RemoveJunctionSpurs();
	bool StraightenJunction( CChain& spur, int end );
	int GetChainEndDirection( const CChain&, int end ) const;
	bool RemoveStrayParts();
	bool MergeCloseJunctions();
	bool CollapseShortChain( CChain& );
	bool SplitChainsAtSharpCorners();
	void JoinStraightChains();
};
