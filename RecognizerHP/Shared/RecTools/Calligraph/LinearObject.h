// A stroke: a way through points of the skeleton, along its edges and, where the stroke is broken, over white segments.
// Where neither joins two points, a new run of the way begins. A way may pass a point more than once.
//
// Entries are the points of the way in their order, each with the code of the step to the next one (see
// VirtualSegments.h). The right side of a way is the one that growing angles reach first: the right-hand side of
// somebody who walks along it, as one sees it on the image.
#pragma once
#include <Calligraph/ImageObject.h>
#include <Calligraph/StrokeParts.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/Array.h>

// How far the points between the ends of a part lie off the line through these ends, in whole pixels.
struct CDeviations {
	int Left = 0;
	int Right = 0;
};

class CCalligraphLinearObject : public CWithParts<CCalligraphLinearObject, CCalligraphImageObject> {
public:
	struct CEntry {
		int16_t Point;
		int16_t Code;
	};
	enum TEdgeKind { BlackStep, WhiteStep, NoStep };		// along an edge, over a white segment, or a break

	explicit CCalligraphLinearObject( CImageTools& tools ) : CWithParts( tools ) {}
	// The part between two entries.
	CCalligraphLinearObject( const CCalligraphLinearObject& source, int first, int last );
	CCalligraphLinearObject( const CCalligraphLinearObject& ) = default;

	static CCalligraphLinearObject& NullObject( CImageTools& tools ) { return tools.GetNullLinearObject(); }
	CCalligraphLinearObject* Clone() const override { return new CCalligraphLinearObject( *this ); }
	void MakeNull() override;
	void UpdateHash() override;
	bool IsEqual( const CCalligraphImageObject& ) const override;
	virtual void Reverse();

	// Adds a point at the end, with the code of the step to it; Break begins a new run. The caches are left alone.
	void AppendPoint( TVectorImagePointIndex, int incomingCode );

	int Count() const { return static_cast<int>( entries.size() ); }
	TVectorImagePointIndex PointIndexAt( int k ) const { return entries[k].Point; }
	CImagePoint PointOf( int k ) const { return PointAt( entries[k].Point ); }
	int StepCode( int k ) const { return entries[k].Code; }
	TEdgeKind EdgeKind( int k ) const { return StepCode( k ) >= 0 ? BlackStep : StepCode( k ) == Break ? NoStep : WhiteStep; }
	bool ContainsEdge( int code ) const;

	// ---- The language's questions. "Accessing null element" stands for an empty object. ----
	TVectorImagePointIndex SourcePointIndex() const { return end( 0 ).Point; }
	TVectorImagePointIndex DestPointIndex() const { return end( Count() - 1 ).Point; }
	CImagePoint First() const { return PointAt( SourcePointIndex() ); }
	CImagePoint Last() const { return PointAt( DestPointIndex() ); }
	Logic HasPoint( CImagePoint ) const;
	Logic HasOnlyOnePoint() const { return Count() == 1; }
	int NumberOfParts() const { return runsCount; }

	TDistance TotalLength() const;							// white segments included, breaks not
	TDistance PreciseTotalLength() const;					// breaks included
	TDistance WhiteSegmentsLength() const;
	CImageSegment MaxJump() const;							// the longest white segment, or an undefined one
	TDistance MaxJumpLength() const;
	TDistance Extent( TDirection ) const;
	CImageSegment Diameter() const;							// the two points farthest apart
	TVectorImagePointIndex IndentFromBeginning( TDistance ) const;
	TVectorImagePointIndex IndentFromEnd( TDistance ) const;

	// The largest deviation from the line through both ends.
	virtual TDistance LeftLinearity() const;
	virtual TDistance RightLinearity() const;
	// The same for each pixel between the ends. "The element start and end points must differ".
	CFixedNumber LeftDimentionlessLinearity() const;
	CFixedNumber RightDimentionlessLinearity() const;

	TDistance DistanceTo( CImagePoint ) const;
	TDistance DistanceTo( CImageLine ) const;				// signed, 0 where the line is reached
	TDistance SignedDistanceToPoint( CImagePoint p ) const { return SignedDistanceToPart( p, Count() - 1 ); }
	CImagePoint ProjectionOf( CImagePoint ) const;

	// ---- Ends ----
	// No stroke goes on there but branches shorter than the tolerance. "The tolerance cannot be negative".
	Logic IsBareStart( TDistance tolerance ) const { return IsBareEndPoint( SourcePointIndex(), Round( tolerance ) ); }
	Logic IsBareEnd( TDistance tolerance ) const { return IsBareEndPoint( DestPointIndex(), Round( tolerance ) ); }
	// This object's end lies on the other one, and leaves it to the other's left or right.
	Logic IsTouchedByStart( CCalligraphLinearObject* other ) const { return other->ContainsPoint( SourcePointIndex() ); }
	Logic IsTouchedByEnd( CCalligraphLinearObject* other ) const { return other->ContainsPoint( DestPointIndex() ); }
	Logic IsTouchedByStartFromLeft( CCalligraphLinearObject* other ) const
		{ return IsTouchedBy( *other, true, false ); }
	Logic IsTouchedByStartFromRight( CCalligraphLinearObject* other ) const
		{ return IsTouchedBy( *other, true, true ); }
	Logic IsTouchedByEndFromLeft( CCalligraphLinearObject* other ) const { return IsTouchedBy( *other, false, false ); }
	Logic IsTouchedByEndFromRight( CCalligraphLinearObject* other ) const { return IsTouchedBy( *other, false, true ); }
	int CountCommonVerticesWith( CCalligraphImageObject* ) const;
	// Both as one way, joined at a common end; the null object when it would go back along itself or cross itself
	// twice.
	CCalligraphLinearObject* UniteWith( CCalligraphLinearObject* ) const;

	// ---- Turns, between arms of a length before and after a point; positive ones to the right ----
	Logic HasPointWithCurvature( TDistance arm, bool right ) const;
	TAngle MaxPointCurvature( TDistance arm, bool right ) const;
	CImagePoint PointOfMaxCurvature( TDistance arm, bool right ) const;
	TAngle AveragePointCurvature( TDistance arm ) const;

	// ---- Two strokes ----
	bool Intersects( const CCalligraphLinearObject& ) const;
	TDistance CommonPartLengthWith( const CCalligraphLinearObject& ) const;
	// In this object's order. Belongs to the tools.
	CCalligraphLinearObject* CommonPartWith( const CCalligraphLinearObject& ) const;
	// The number of places where the two ways meet.
	int CountIntersections( const CCalligraphLinearObject& ) const;
	TDistance DistanceToObject( const CCalligraphLinearObject& ) const;
	// The first and the last point, on the way, that lies on the line or segment too; undefined when there is none.
	CImageSegment IntersectionWithLine( CImageLine ) const;
	CImageSegment IntersectionWithSegment( CImageSegment ) const;
	// The entry that lies farthest in the direction ( c, s ).
	int FindExtremeIndex( int c, int s ) const;
	// The tangent that both objects touch on the side of the direction, from this object's point k.
	CImageSegment CommonTangentFromIndex( int k, const CCalligraphLinearObject& other, TDirection ) const;
	// The points lie on different sides of the object.
	virtual bool Separates( CImagePoint, CImagePoint ) const;

	// ---- For finders and subclasses: entries, and whole pixels where no unit is named ----
	// The entry reached after so long a way, or -1 beyond the end.
	int FindIndexAtPathLength( int from, int length, bool backward ) const;
	CDeviations DeviationsOfPart( int first, int last ) const;
	// From the nearest step between the two entries, which become its ends.
	TDistance DistanceToPart( CImagePoint, int& first, int& last ) const;
	// From the part up to an entry; positive on the right. "The element start and end points must differ".
	TDistance SignedDistanceToPart( CImagePoint, int last ) const;
	// "The requested point was found to be outside the element part".
	int FindPointIndex( CImagePoint ) const;
	int FindPointIndexFromEnd( CImagePoint ) const;
	std::pair<int, int> FindPartIndices( CImagePoint, CImagePoint ) const;
	CStrokePart FindPartFromStartByLinearity( int minLength, int linearity ) const;
	CStrokePart FindPartFromEndByLinearity( int minLength, int linearity ) const;
	CStrokePart FindPartToStartByLinearity( CImagePoint, int minLength, int linearity ) const;
	CStrokePart FindPartToEndByLinearity( CImagePoint, int minLength, int linearity ) const;
	bool IsBareEndPoint( TVectorImagePointIndex, int tolerance ) const;
	bool IsTouchedBy( const CCalligraphLinearObject&, bool byStart, bool fromRight ) const;

protected:
	bool StretchSeparates( CImagePoint, CImagePoint, int first, int last ) const;
	int StepLength( int k ) const { return TableDistance( PointOf( k ), PointOf( k + 1 ) ); }
	// Of the steps between two entries.
	int PathLength( int first, int last ) const;

private:
	static constexpr int NoPreciseLength = -1024;

	VObj::CFastArray<CEntry, 8> entries;
	int16_t runsCount = 0;
	mutable int whiteLength = NotComputed;
	mutable int leftLinearity = NotComputed;
	mutable int rightLinearity = NotComputed;
	mutable int maxJumpEntry = NotComputed;
	mutable int preciseLength = NoPreciseLength;

	void ResetCaches() const;
	const CEntry& end( int k ) const
	{
		CheckInterpreterCondition( !entries.empty(), "Accessing null element" );
		return entries[k];
	}
	CImageSegment WhiteSegment( int k ) const { return tools->VirtualSegments().Segment( entries[k].Code ); }
	void CalculateLinearity() const;
	bool IsWithin( int first, int last, int linearity ) const;

	bool TurnAngleAt( int k, TDistance arm, TAngle& ) const;
	int FindMaxCurvature( TDistance arm, bool right, TAngle& ) const;
	bool IsBareInsideChain( const CChain&, int place, int tolerance ) const;
	bool IsBareVertex( const CVectorVertex&, int tolerance ) const;

	bool IsStepShared( int k, const CCalligraphLinearObject& ) const;
	void MergeRuns();

	struct CTangentPoint {
		CImagePoint Point;
		int Angle;
	};
	CTangentPoint FindTangentPoint( CImagePoint origin, TDirection, bool side ) const;
	struct CTangent {
		CImagePoint Own, Others;
		int Angle;
	};
	CTangent FindCommonTangentFrom( CImagePoint origin, const CCalligraphLinearObject&, TDirection, bool side ) const;
};

// ---- Two objects of the language; an empty one raises "The hypothesis is undefined", the first one first --------
CCalligraphLinearObject* commonPart( CCalligraphLinearObject*, CCalligraphLinearObject* );
TDistance commonPartLength( CCalligraphLinearObject*, CCalligraphLinearObject* );
Logic hasCommonPoints( CCalligraphLinearObject*, CCalligraphLinearObject* );
CImageSegment commonTangent( CCalligraphLinearObject*, CCalligraphLinearObject*, TDirection side );
TDistance distanceBetweenHypotheses( CCalligraphLinearObject*, CCalligraphLinearObject* );
int numberOfIntersections( CCalligraphLinearObject*, CCalligraphLinearObject* );
// These check nothing.
inline CImageSegment intersection( CCalligraphLinearObject* object, CImageSegment segment )
	{ return object->IntersectionWithSegment( segment ); }
inline CImageSegment intersection( CCalligraphLinearObject* object, CImageLine line )
	{ return object->IntersectionWithLine( line ); }
Logic hasCommonPoints( CCalligraphLinearObject*, CImageSegment );
Logic hasCommonPoints( CCalligraphLinearObject*, CImageLine );
