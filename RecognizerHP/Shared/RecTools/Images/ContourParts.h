// Stretches of the contours of a character: the values through which the structure language speaks about outlines. A
// part of one contour runs forward from a point to another one, past the contour's last point to its first if need be;
// a connected contour is a whole one; multiple parts are a set of both kinds, taken as their union.
//
// A part refers to its contour and never copies points. Without a contour it is undefined, and its measures raise "The
// contour is undefined". What a part measures it may keep, so parts of one contour are not measured by two threads at
// once.
#pragma once
#include <Images/Contour.h>
#include <Images/DestructableObject.h>
#include <VellObjects/Array.h>
#include <memory>
#include <utility>

class CConnectedContour;
class CSingleContourPart;

class CImageContourPart : public CDestructableObject {
public:
	virtual Logic IsDefined() const = 0;
	virtual Logic HasPixel( CContourPixel ) const = 0;
	// The first pixel that lies farthest in the direction. In a rectangle without pixels of the part it is undefined.
	virtual CContourPixel Extremum( TDirection ) const = 0;
	virtual CContourPixel ExtremumInRect( TDirection, CImageRect ) const = 0;
	virtual TDistance Length() const = 0;					// whole pixels
	virtual TDistance Extent( TDirection ) const = 0;
	virtual CImageRect Rect() const = 0;
	virtual TDistance DistanceToPoint( CImagePoint ) const = 0;
	virtual CContourPixel NearestPixel( CImagePoint ) const = 0;
};

// A part that lies on one contour.
class CSingleContourBase : public CImageContourPart {
public:
	Logic IsDefined() const override { return contour != nullptr; }

	// Shares a point with the part.
	virtual bool Overlaps( const CSingleContourPart& ) const = 0;
	// Lies on the same contour as the other one.
	virtual bool IsOnContour( const CSingleContourBase& ) const = 0;
	// Its contour is nested in another one.
	bool IsInternal() const { return Contour()->IsNestedInContour(); }
	virtual std::unique_ptr<CSingleContourBase> GetWholeContourPart() const = 0;

	// Raises "The contour is undefined" instead of giving null.
	CContour* Contour() const
	{
		CheckInterpreterCondition( contour != nullptr, "The contour is undefined" );
		return contour;
	}

protected:
	explicit CSingleContourBase( CContour* contour ) : contour( contour ) {}

	// Null for an undefined part.
	CContour* ContourPtr() const { return contour; }

private:
	CContour* contour;
};

// The points of a contour from one index to another, both included. If the end lies before the begin, the part runs
// past the contour's last point. With both the same it is one point for every measure, but as a set it is the whole
// contour.
class CSingleContourPart : public CSingleContourBase {
public:
	CSingleContourPart() : CSingleContourBase( nullptr ), begin( 0 ), end( 0 ) {}
	// Two pixels of the same contour.
	CSingleContourPart( CContourPixel begin, CContourPixel end );
	// All points of a contour.
	explicit CSingleContourPart( CContour& );

	int Begin() const { return begin; }
	int End() const { return end; }
	CContourPixel BeginPixel() const { return { ContourPtr(), begin }; }
	CContourPixel EndPixel() const { return { ContourPtr(), end }; }

	Logic HasPixel( CContourPixel ) const override;
	CContourPixel Extremum( TDirection ) const override;
	CContourPixel ExtremumInRect( TDirection, CImageRect ) const override;
	TDistance Length() const override;
	TDistance Extent( TDirection ) const override;
	CImageRect Rect() const override;
	TDistance DistanceToPoint( CImagePoint ) const override;
	CContourPixel NearestPixel( CImagePoint ) const override;
	bool Overlaps( const CSingleContourPart& ) const override;
	bool IsOnContour( const CSingleContourBase& ) const override;
	std::unique_ptr<CSingleContourBase> GetWholeContourPart() const override;

	CImagePoint SourcePoint() const;
	CImagePoint DestPoint() const;
	// The direction of the straight line that fits the points best, turned the way the part runs.
	TDirection ContourDirection() const;
	CImageLine Line() const;
	// A horizontal or vertical stretch that covers this share of the part's width or height; if there is none, the line
	// is undefined, as it is for an undefined part.
	CImageLine HorizontalLine( CFixedNumber share ) const;
	CImageLine VerticalLine( CFixedNumber share ) const;
	// How far the part bulges to either side of its chord.
	TDistance LeftDeviation() const;
	TDistance RightDeviation() const;
	// How deep the part is dented where it should turn left all the way (down), or right (up). With a depth the dents
	// deeper than that are summed up, without one the deepest counts.
	TDistance ConvexityDownCrash( TDistance depth = Px( -1 ) ) const { return ConvexityCrash( false, depth ); }
	TDistance ConvexityUpCrash( TDistance depth = Px( -1 ) ) const { return ConvexityCrash( true, depth ); }
	// Between the part and its chord, which it must not cross.
	CFixedNumber AreaOfHill() const;

	// A hill is a stretch that advances towards the direction and falls back again: a black one is a bump of the ink, a
	// white one a bump of the background into the ink. Width, neck and foundation exist for multiples of 90 degrees.
	TDistance HillHeight( TDirection ) const;				// of either colour
	TDistance WhiteHillHeight( TDirection d ) const { return ColoredHillHeight( d, white ); }
	TDistance BlackHillHeight( TDirection d ) const { return ColoredHillHeight( d, black ); }
	TDistance WhiteHillWidth( TDirection d ) const { return HillWidth( d, white ); }
	TDistance BlackHillWidth( TDirection d ) const { return HillWidth( d, black ); }
	TDistance WhiteHillFoundation( TDirection d ) const { return HillFoundation( d, white ); }
	TDistance BlackHillFoundation( TDirection d ) const { return HillFoundation( d, black ); }
	CContourPixel WhiteHillLocation( TDirection d ) const { return HillLocation( d, white ); }
	CContourPixel BlackHillLocation( TDirection d ) const { return HillLocation( d, black ); }
	CImageSegment WhiteHillNeck( TDirection d ) const { return HillNeck( d, white ); }
	CImageSegment BlackHillNeck( TDirection d ) const { return HillNeck( d, black ); }
	int NumberOfWhiteHills( TDirection d, TDistance minHeight ) const { return CountHills( d, minHeight, white ); }
	int NumberOfBlackHills( TDirection d, TDistance minHeight ) const { return CountHills( d, minHeight, black ); }

private:
	friend class CConnectedContour;
	enum TColor { white, black };
	// The feet and the top of a hill, as numbers of the part's points; -1 where there is none.
	struct CHill {
		int left = -1;
		int right = -1;
		int top = -1;
	};

	int begin;
	int end;
	mutable CImageRect rect = UNDEFINED_RECT;
	mutable int length = -1;
	mutable TDirection direction = INVALID_ANGLE_VALUE;
	mutable CImagePoint linePoint = UNDEFINED_POINT;
	mutable int hillKey = -1;				// the direction and colour of the hill that is kept
	mutable CHill hill;

	CImageLine AxisLine( bool isHorizontal, CFixedNumber share ) const;
	std::pair<TDistance, TDistance> Deviations() const;
	TDistance ConvexityCrash( bool up, TDistance depth ) const;
	int FindHill( TDirection, TColor ) const;
	std::pair<int, int> WidestLevel( TDirection, TColor ) const;
	TDistance ColoredHillHeight( TDirection, TColor ) const;
	TDistance HillWidth( TDirection, TColor ) const;
	TDistance HillFoundation( TDirection, TColor ) const;
	CContourPixel HillLocation( TDirection, TColor ) const;
	CImageSegment HillNeck( TDirection, TColor ) const;
	int CountHills( TDirection, TDistance minHeight, TColor ) const;
};

// A whole contour, of a piece of black or of a hole.
class CConnectedContour : public CSingleContourBase {
public:
	explicit CConnectedContour( CContour* contour = nullptr ) : CSingleContourBase( contour ) {}

	Logic HasPixel( CContourPixel ) const override;
	CContourPixel Extremum( TDirection ) const override;
	CContourPixel ExtremumInRect( TDirection, CImageRect ) const override;
	TDistance Length() const override;
	TDistance Extent( TDirection ) const override;
	CImageRect Rect() const override;
	TDistance DistanceToPoint( CImagePoint ) const override;
	CContourPixel NearestPixel( CImagePoint ) const override;
	bool Overlaps( const CSingleContourPart& ) const override;
	bool IsOnContour( const CSingleContourBase& ) const override;
	std::unique_ptr<CSingleContourBase> GetWholeContourPart() const override;

	TDistance Height() const;						// these two in whole pixels
	TDistance Width() const;
	// Lies inside the other one, at any depth.
	Logic IsInto( const CConnectedContour* ) const;
	// Has contours directly inside; the large ones are wider or higher than the size.
	Logic IsNotEmpty() const;
	int NumberOfChildren() const;
	int NumberOfLargeInside( TDistance size ) const;		// all of them for the size 0
	Logic HasLargeInside( TDistance size ) const;
	Logic IsBlackInside() const;
	// As for a part that should turn the same way all around.
	TDistance ConvexityCrash( TDistance depth = Px( -1 ) ) const;
	CImageSegment Diameter() const;
	int GetPrivateArea() const;						// negative for a hole
	int GetImageArea() const;						// with all that is nested
	int NumberOfIntersections( CImageLine ) const;
	// One pixel wider on every side if it is black inside.
	CImageRect EnlargedRect() const;
};

// The parts are owned. Measures of an empty set raise "The contour is undefined".
class CMultipleContourParts : public CImageContourPart {
public:
	CMultipleContourParts() = default;
	explicit CMultipleContourParts( std::unique_ptr<CSingleContourBase> part );

	Logic IsDefined() const override { return !parts.empty(); }
	Logic HasPixel( CContourPixel ) const override;
	CContourPixel Extremum( TDirection ) const override;
	CContourPixel ExtremumInRect( TDirection, CImageRect ) const override;
	TDistance Length() const override;
	TDistance Extent( TDirection ) const override;			// between the two extremes, whole pixels
	CImageRect Rect() const override;
	TDistance DistanceToPoint( CImagePoint ) const override;
	CContourPixel NearestPixel( CImagePoint ) const override;

	int NumberOfContours() const { return static_cast<int>( parts.size() ); }	// of the parts in the set
	void RemoveAll();
	// Everything on the contour of this one.
	void RemoveContour( const CSingleContourBase& );

	void ConcatenateWith( const CSingleContourPart* );
	void ConcatenateWith( const CConnectedContour* );
	void Minus( const CSingleContourPart* );
	void Minus( const CConnectedContour* );
	void RemoveInternals();
	void RemoveExternals();

private:
	VObj::CPointerArray<CSingleContourBase> parts;

	void CheckNotEmpty() const { CheckInterpreterCondition( !parts.empty(), "The contour is undefined" ); }
	void CheckChangeable() const;
	template<class TTest>
	void RemoveParts( TTest );
};

// The default values of their types: shared, never changed.
extern CSingleContourPart UndefinedSingleContourPart;
extern CConnectedContour UndefinedConnectedContour;
extern CMultipleContourParts UndefinedMultipleContours;

// The shortest segment from a pixel of the first to one of the second. "The contour part is undefined" for a part
// beside a whole contour.
CImageSegment shortest( const CSingleContourPart*, const CSingleContourPart* );
CImageSegment shortest1( const CSingleContourPart*, const CConnectedContour* );
CImageSegment shortest2( const CConnectedContour*, const CSingleContourPart* );		// from the part to the contour
CImageSegment shortest3( const CConnectedContour*, const CConnectedContour* );
// The same through the white, from the white pixel beside the first to the one beside the second.
CImageSegment shortestWhiteSegm( const CSingleContourPart*, const CSingleContourPart* );

Logic interectsOpenOpen( const CSingleContourPart*, const CSingleContourPart* );
Logic interectsOpenClosed( const CSingleContourPart*, const CConnectedContour* );
Logic interectsClosedOpen( const CConnectedContour*, const CSingleContourPart* );
Logic interectsClosedClosed( const CConnectedContour*, const CConnectedContour* );

TDistance distance( CImagePoint, const CImageContourPart* );
CContourPixel nearestPointOnContour( CImagePoint, const CImageContourPart* );
