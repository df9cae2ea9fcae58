// White segments: where a stroke of the character is broken, the finders go on over the white. Such a jump joins two points of
// the skeleton and has a code of its own, -2 or less, beside the codes of the skeleton's edges, which are 0 and more.
#pragma once
#include <Vector/VectorImageLock.h>
#include <VectorGeometry/ImageGeometry.h>
#include <VellObjects/Array.h>
#include <memory>

// What joins a point of a linear object to the next one, when it is no edge of the skeleton.
inline constexpr int Break = -1;					// nothing: the next point begins a new run
inline constexpr int FirstVirtualSegment = -2;		// and below: a white segment

class CVirtualSegments {
public:
	explicit CVirtualSegments( const CVectorImage& image ) : image( image ) {}

	// The code of the segment between two points of the skeleton, in either order; Break when it would cross an edge or run
	// along one.
	int FindOrAddVirtualSegment( CImageSegment );

	CImageSegment Segment( int code ) const { return At( code ).Segment; }
	// The edges that the segment is known to cross.
	CVectorImageLock& CrossedEdges( int code ) { return At( code ).Crossed; }

	// Whether a white segment crosses an edge or touches another white segment.
	bool AreVectorPointsLinked( int virtualCode, int code ) const;

private:
	struct CRecord {
		CImageSegment Segment;
		CVectorImageLock Crossed;
	};
	struct CPair {
		int16_t First, Second;		// indices, the earlier segment first
		friend bool operator==( const CPair&, const CPair& ) = default;
	};

	const CVectorImage& image;
	VObj::CArray<std::unique_ptr<CRecord>> records;
	VObj::CFastArray<CPair, 10> touching;

	CRecord& At( int code ) const
	{
		const size_t index = static_cast<size_t>( FirstVirtualSegment - code );
		VObj::Verify( index < records.size() );
		return *records[index];
	}
};
