// Elements that the structure language finds on a character. An image object is a set of points and edges of the
// skeleton, with its bounding rectangle and the extreme points of it. An empty one stands for an element that isn't
// there.
//
// Points have the indices of the vector image's point table, edges that of their first point. Whoever changes the set
// calls UpdateHash when he is done; afterwards the object is not changed any more.
#pragma once
#include <Character/ImageTools.h>
#include <Vector/VectorImageLock.h>
#include <VellObjects/Memory.h>

class CCalligraphImageObject : public CDestructableObject, public VObj::CCountedObject {
public:
	// An empty object.
	explicit CCalligraphImageObject( CImageTools& );
	CCalligraphImageObject( const CCalligraphImageObject& ) = default;
	CCalligraphImageObject& operator=( const CCalligraphImageObject& ) = delete;

	// A copy of the object's own class; the caller owns it.
	virtual CCalligraphImageObject* Clone() const { return new CCalligraphImageObject( *this ); }
	virtual void MakeNull();
	virtual void UpdateHash();
	virtual bool IsEqual( const CCalligraphImageObject& ) const;

	// ---- Building ----
	void IncludePointInRect( TVectorImagePointIndex );
	// Makes it the set of these edges, with their ends.
	void AssignLock( const CVectorImageLock& );
	// Adds all points and edges of the other object.
	void Include( const CCalligraphImageObject& );

	CImageTools& Tools() const { return *tools; }
	uint32_t Hash() const { return hash; }
	const CVectorImageLock& Edges() const { return edges; }
	const CVectorPointsLock& Points() const { return points; }
	CImagePoint PointAt( TVectorImagePointIndex index ) const { return edges.Image().Points()[index]; }

	// ---- The language's questions. "Accessing null element" stands for an empty object. ----
	Logic IsDefined() const { return !rect.IsEmpty(); }
	CImageRect Rect() const { return rect; }					// as stored, empty or not
	CImageRect SafeRect() const
	{
		CheckNotNull();
		return rect;
	}
	TDistance Width() const { return SafeRect().Width(); }
	TDistance Height() const { return SafeRect().Height(); }
	TVectorImagePointIndex LeftExtremum() const { return Extreme( leftExtreme ); }
	TVectorImagePointIndex RightExtremum() const { return Extreme( rightExtreme ); }
	TVectorImagePointIndex TopExtremum() const { return Extreme( topExtreme ); }
	TVectorImagePointIndex BottomExtremum() const { return Extreme( bottomExtreme ); }
	// The point that lies farthest in the direction.
	TVectorImagePointIndex FindExtremum( TDirection ) const;
	CImagePoint Left() const { return PointAt( LeftExtremum() ); }
	CImagePoint Right() const { return PointAt( RightExtremum() ); }
	CImagePoint Top() const { return PointAt( TopExtremum() ); }
	CImagePoint Bottom() const { return PointAt( BottomExtremum() ); }
	CImagePoint Extremum( TDirection direction ) const { return PointAt( FindExtremum( direction ) ); }
	TDistance BlackSegmentsLength() const;
	Logic HasCommonPointsWith( CCalligraphImageObject* other ) const { return points.Intersects( other->points ); }
	Logic HasCommonSegmentsWith( CCalligraphImageObject* other ) const { return edges.Intersects( other->edges ); }
	Logic ContainsPoint( TVectorImagePointIndex ) const;		// false for NOT_FOUND
	Logic ContainsObject( CCalligraphImageObject* ) const;

protected:
	static constexpr int NotComputed = -1;

	CImageTools* tools;
	uint32_t hash = 0;
	CImageRect rect = UNDEFINED_RECT;
	int16_t topExtreme = -1;
	int16_t bottomExtreme = -1;
	int16_t rightExtreme = -1;
	int16_t leftExtreme = -1;
	mutable int blackLength = NotComputed;			// whole pixels
	CVectorImageLock edges;
	CVectorPointsLock points;

	void CheckNotNull() const { CheckInterpreterCondition( IsDefined(), "Accessing null element" ); }

private:
	TVectorImagePointIndex Extreme( int16_t index ) const
	{
		CheckNotNull();
		VObj::Verify( index >= 0 );
		return index;
	}
};

// A small part of the character that is no stroke: a dot, the end of a line, a spot.
class CCalligraphPoint : public CCalligraphImageObject {
public:
	explicit CCalligraphPoint( CImageTools& tools, CContour* contour = nullptr ) :
		CCalligraphImageObject( tools ), contour( contour ) {}

	CCalligraphPoint* Clone() const override { return new CCalligraphPoint( *this ); }

	// The contour that the point lies on, or null.
	CContour* Contour() const { return contour; }
	Logic HasContour() const
	{
		CheckNotNull();
		return contour != nullptr;
	}
	// Around the contour's pixels; undefined without a contour.
	CImageRect RasterRect() const;

private:
	CContour* contour;
};
