// Repairs the bare ends of a skeleton with the help of the image that was thinned. Thinning makes strokes too short, and
// blunt stroke ends into forks of two short spurs: spurs go, forks become one end, and what remains is prolonged to the last
// black pixel of the stroke. No vertex is added or removed, but many are left without links.
#pragma once
#include <ImageStructs/RasterImage.h>
#include <Vector/VectorImage.h>
#include <VellObjects/Array.h>

class CBareEndProlonger {
public:
	// The size is the height of the letters.
	CBareEndProlonger( CVectorImage&, const CRasterImage&, int size, TDistance lineThickness );

	// One pass over the ends that lie at one point, or close together on chains from one vertex. True if it changed anything.
	bool JoinBareEndPairs();
	// True when the end's chain was deleted as a spur.
	bool ProlongBareEnd( CVectorVertex&, bool mayProlong );

private:
	// What has happened to a vertex.
	enum TVertexFlag : uint8_t {
		LostChain = 1,
		Treated = 2,
		Merged = 4
	};

	CVectorImage& image;
	const CRasterImage& raster;
	const TDistance thickness;
	const int shortLength;				// all in whole pixels
	const int rayLength;
	const int referenceDistance;
	const int pairDistance;
	VObj::CArray<uint8_t> flags;		// by the index of the vertex

	// The end that is being treated: the way from the reference point to the bare one shows where the stroke goes on.
	struct CEnd {
		CVectorLink Link;
		CImagePoint Bare, Reference, Exit;
		int ReferenceStep = 0;			// from the bare point
		CImagePoint SideStep;			// across the way, by one pixel

		CImagePoint Inner( int step ) const
			{ return Link.chain->Point( Link.end == 0 ? step : Link.chain->Count() - 1 - step ); }
	};

	bool MergeSpurs( CVectorVertex& a, CVectorVertex& b );
	bool RemoveSpur( CVectorVertex& );
	bool IsUntouchable( const CVectorVertex& ) const;
	void DeleteChainOf( CVectorVertex& );

	bool FindReferencePoint( CEnd& ) const;
	bool CastRay( CEnd& ) const;
	bool CheckEndShape( const CEnd& ) const;
	void Prolong( const CEnd& ) const;

	bool IsBlack( CImagePoint ) const;
	bool IsLineBlack( CImagePoint, CImagePoint ) const;
};
