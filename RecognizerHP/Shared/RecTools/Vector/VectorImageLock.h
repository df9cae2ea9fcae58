// Sets of segments and of points of one finished vector image. The structure language marks with them which part of the
// skeleton an element covers, what it may not use and what is left over.
//
// A lock belongs to one image for good and doesn't keep it alive. Only bits that stand for something are ever set: in a
// segments lock none at the last point of a chain, in a points lock none but inner points and the canonical points of
// vertices.
#pragma once
#include <Vector/VectorImage.h>
#include <VectorGeometry/VarBitSet.h>

// Segments, by the index of their first point.
class CVectorImageLock : public CVarBitSet, public VObj::IObject {
public:
	// Nothing is locked.
	explicit CVectorImageLock( const CVectorImage& );
	CVectorImageLock( const CVectorImageLock& ) = default;
	// From a lock of the same image.
	CVectorImageLock& operator=( const CVectorImageLock& );

	const CVectorImage& Image() const { return *image; }

	// In whole pixels.
	int BlackSegmentsLength() const;
	int BlackSegmentsLengthInRect( CImageRect ) const;
	// Around both ends of every locked segment.
	CImageRect GetBoundingRect() const;

	// Locks the segments that have an end outside the rectangle, so that only what lies wholly inside can be free.
	void LockSegmentsOutsideRect( CImageRect );
	// All segments of the image that are not locked.
	CVectorImageLock GetComplement() const;

private:
	const CVectorImage* image;
};

// Points, by their index; a vertex by the canonical one.
class CVectorPointsLock : public CVarBitSet, public VObj::IObject {
public:
	// Belongs to no image until one is assigned.
	CVectorPointsLock();
	// Nothing is locked.
	explicit CVectorPointsLock( const CVectorImage& );
	// The ends of the locked segments.
	explicit CVectorPointsLock( const CVectorImageLock& );
	CVectorPointsLock( const CVectorPointsLock& ) = default;
	// From a lock of the same image.
	CVectorPointsLock& operator=( const CVectorPointsLock& );

	const CVectorImage& Image() const { return *image; }

	// All points of the image that are not locked.
	CVectorPointsLock GetComplement() const;

private:
	const CVectorImage* image = nullptr;
};
