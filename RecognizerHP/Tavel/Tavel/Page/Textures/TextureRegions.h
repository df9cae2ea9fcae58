// How textures are found: the strip is cut into cells, cells with strong evidence grow into regions, and each region is judged as
// a whole.
#pragma once
#include <Tavel/Page/Textures/TextureExtractor.h>

// A cell, or a region of several ones with their sums.
struct CTextureCell {
	// How sure it is that the cell is a part of a texture.
	enum TClass : int {
		SurelyMelting,			// it turns into solid black under a small dilation
		Melting,
		ManySmallParts,
		SomeSmallParts,
		NoTexture
	};

	VObj::CRect Rect;
	int SmallObjects = 0;
	int ShortRuns = 0;			// short gaps count too
	int DilatedShortRuns = 0;	// after a dilation
	int GrowthBy2 = 0;			// black that such a dilation adds
	int GrowthBy4 = 0;

	void Add( const CTextureCell& );
};
using CTextureCells = VObj::CArray<CTextureCell>;

CTextureCell::TClass ClassifyTextureCell( const CTextureCell& );

// The strip and what dilations make of it.
struct CDilatedStrips {
	const CRLEImage& Strip;
	CRLEImage ByStep;
	CRLEImage By2;
	CRLEImage By4;

	void MeasureGrowth( CTextureCell& ) const;
};

// The seeds merge with each other and with the candidates beside them, which are used up.
void GrowTextureRegions( CTextureCells& seeds, CTextureCells& candidates );
// Replaces the cells by the regions that they make.
void GroupTextureCells( CTextureCells& );
// False when the typical objects of the region are too large for a texture.
bool EvaluateTextureRegion( const CTextureExtractor&, const CDilatedStrips&, CTextureCell region, CTextureArea& result );
// Drops what lies in other areas.
void PruneTextureAreas( CTextureAreas& );
// Cuts margins without texture off the area.
void RefineTextureArea( const CTextureExtractor&, CTextureArea& );

// Where the bulk of small values ends. Textures are judged by the sizes of their objects up to there.
int FindHistogramModeEnd( const CHistogram& );
