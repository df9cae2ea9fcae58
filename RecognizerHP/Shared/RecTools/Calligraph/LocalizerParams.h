// A start localization: the segment of the skeleton on which the search for a stroke begins, and where in the stroke
// this segment is to lie. The search first walks over the segment, along its chain or against it.
#pragma once
#include <Vector/VectorImage.h>
#include <VectorGeometry/LocalizerQualityCalculator.h>

class CLocalizerParams {
public:
	enum TMode { ElementMiddle, ElementStart, ElementEnd };

	CLocalizerParams() = default;
	// The quality comes from the fitting parameters, which must outlive this object, or is given.
	CLocalizerParams( const CChain& chain, int segment, bool isBackward, TMode mode,
			const CLocalizerQualityCalculator* fitting, CQuality quality = CQuality() ) :
		chain( &chain ), segment( segment ), isBackward( isBackward ), mode( mode ), fitting( fitting ),
		quality( quality ) {}

	bool IsDefined() const { return chain != nullptr; }
	const CChain& Chain() const
	{
		VObj::Verify( IsDefined() );
		return *chain;
	}
	int Segment() const { return segment; }			// joins the chain's points Segment() and Segment() + 1
	bool IsBackward() const { return isBackward; }	// the search walks toward the chain's beginning
	TMode Mode() const { return mode; }

	const CLocalizerQualityCalculator* Fitting() const { return fitting; }
	// The quality is to be found out anew.
	void SetFitting( const CLocalizerQualityCalculator& newFitting )
	{
		fitting = &newFitting;
		quality = CQuality();
	}
	// Computed at the first call; -1 without fitting parameters, unless it was given.
	CQuality GetQuality() const;
	// Lowers the quality by how far the segment turns away from a direction; undefined, it changes nothing.
	void ApplySegmentDirection( TDirection direction ) { quality = quality & DirectionQuality( direction ); }

	// The order by mode, place and walking direction: 0 for two starts that are searched alike.
	static int Compare( const CLocalizerParams&, const CLocalizerParams& );
	// The order in which starts are tried: the better one first.
	static int QualityGreater( const CLocalizerParams&, const CLocalizerParams& );

private:
	const CChain* chain = nullptr;
	int segment = 0;
	bool isBackward = false;
	TMode mode = ElementMiddle;
	const CLocalizerQualityCalculator* fitting = nullptr;
	mutable CQuality quality;

	CQuality DirectionQuality( TDirection ) const;
};

using CLocalizations = VObj::CFastArray<CLocalizerParams, 20>;
