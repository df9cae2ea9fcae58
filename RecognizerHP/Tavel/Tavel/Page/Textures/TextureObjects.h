// The pieces of black in a part of an image, for the search of textures: a texture consists of many small ones.
#pragma once
#include <ImageStructs/Histogram.h>
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rect.h>
#include <span>

struct CSimpleConnArea : VObj::CRect {
	int PixelCount = 0;

	int Extent() const { return std::max( Width(), Height() ); }
};

struct CSmallObjectDeterminant {
	int MaxPixelCount;
	int MaxExtent;

	bool IsSmall( const CSimpleConnArea& object ) const
		{ return object.PixelCount <= MaxPixelCount && object.Extent() <= MaxExtent; }
};

// Tells whether two runs of neighbouring rows hang together. It is asked only about runs that touch, if only by their corners.
class CConnectedChecker {
public:
	virtual bool AreConnected( CRLERun above, CRLERun below ) const = 0;

protected:
	~CConnectedChecker() = default;
};

class CConnected8Checker final : public CConnectedChecker {
public:
	bool AreConnected( CRLERun, CRLERun ) const override { return true; }
};

// The runs must share a column.
class CConnected4Checker : public CConnectedChecker {
public:
	bool AreConnected( CRLERun above, CRLERun below ) const override { return above.start < below.end && below.start < above.end; }
};

// A run of one pixel hangs on nothing.
class CConnectedSinglePixelChecker final : public CConnected4Checker {
public:
	bool AreConnected( CRLERun above, CRLERun below ) const override
		{ return above.Length() > 1 && below.Length() > 1 && CConnected4Checker::AreConnected( above, below ); }
};

// The objects of an image's part, in the order of their first runs. The coordinates are those of the image.
class CConnectedObjectsFinder {
public:
	CConnectedObjectsFinder( const CRLEImage&, const VObj::CRect&, const CConnectedChecker& );

	std::span<const CSimpleConnArea> Objects() const { return objects; }
	int Count() const { return static_cast<int>( objects.size() ); }
	// The place of a run's object among all. The runs of the part are counted row by row.
	int ObjectOfRun( int run ) const { return labels[run]; }

private:
	VObj::CArray<CSimpleConnArea> objects;
	VObj::CArray<int> labels;					// by run
};

CConnectedObjectsFinder Find8ConnectedObjects( const CRLEImage&, const VObj::CRect& );
CConnectedObjectsFinder Find4ConnectedObjects( const CRLEImage&, const VObj::CRect& );

// The sizes of objects. Those of more than four times the small size count as of that size.
struct CImageObjectPropertiesCalculator {
	int Count;
	int SmallPixels = 0;				// of the small ones together
	CHistogram PixelCounts;
	CHistogram Extents;

	CImageObjectPropertiesCalculator( const CConnectedObjectsFinder&, const CSmallObjectDeterminant& );
};
