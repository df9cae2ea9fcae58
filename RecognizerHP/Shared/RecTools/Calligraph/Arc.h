// A stroke that the arc finder has followed as long as it kept turning one way; possibly round to a ring.
//
// The finder has divided the way into chords: straight steps over points that lie close to them. Turns are looked for
// at the ends of chords only. Everything below is computed when it is first asked for, and kept.
//
// The tangent touches the arc at two points, so that the arc between them bulges to one side of it; what lies before
// and after these points are the curls. A ring has no tangent. It is a closed loop, and what its way has beyond the
// loop, inside it, is the internal part.
#pragma once
#include <Calligraph/LinearObject.h>

class CCalligraphArc : public CWithParts<CCalligraphArc, CCalligraphLinearObject> {
public:
	// An empty arc that turns toward growing angles, clockwise on the image, or the other way. The finder appends the
	// points and sets the chords, then calls UpdateHash.
	CCalligraphArc( CImageTools& tools, bool isClockwise ) :
		CWithParts( tools ), isClockwise( isClockwise ) {}
	CCalligraphArc( const CCalligraphArc& source, int first, int last );
	CCalligraphArc( const CCalligraphArc& ) = default;

	static CCalligraphArc& NullObject( CImageTools& tools ) { return tools.GetNullArc(); }
	CCalligraphArc* Clone() const override { return new CCalligraphArc( *this ); }
	void MakeNull() override;
	void UpdateHash() override;
	bool IsEqual( const CCalligraphImageObject& ) const override;
	void Reverse() override;			// an internal error: an arc has its direction

	bool IsClockwise() const { return isClockwise; }
	// The entry where the chord ends that covers entry k.
	int ChordEnd( int k ) const { return chordEnds.at( k ); }
	void SetChordEnds( const VObj::CFastArray<int16_t, 10>& ends ) { chordEnds = ends; }
	// Where the chord begins that ends at entry k.
	int PreviousStepStart( int k ) const;

	// ---- The language's questions ----
	// "Cannot get a tangent for a closed arc", "The arc consists of a single point"; also in what needs the tangent.
	CImageSegment Tangent() const { return { StartTangentPoint(), EndTangentPoint() }; }
	CImagePoint StartTangentPoint() const { return PointOf( StartTangent() ); }
	CImagePoint EndTangentPoint() const { return PointOf( EndTangent() ); }
	TDirection TangentAngle() const { return TableAngle( StartTangentPoint(), EndTangentPoint() ); }
	CImageSegment Chord() const;				// joins the points farthest apart along the tangent
	TDistance Curvature() const;				// how far the arc bulges from its tangent
	TDistance AntiCurvature() const;			// and how far it reaches to the other side
	TDistance MaxStrictness() const;			// how far points lie off their chords
	TDistance TotalStrictness() const;
	Logic IsCircle() const { return isClosed; }
	Logic SelfCrossAtStart() const { return StartCrossing() != 0; }
	Logic SelfCrossAtEnd() const { return EndCrossing() != Count() - 1; }
	Logic HasStartCurl() const;
	Logic HasEndCurl() const;
	CCalligraphArc* StartCurl() const;
	CCalligraphArc* EndCurl() const;
	TDistance StartCurlLength() const;
	TDistance EndCurlLength() const;
	// "The internal part is defined for circles only".
	Logic HasInternalPart() const;
	CCalligraphLinearObject* InternalPart() const;		// begins at the loop
	TDistance InternalPartLength() const;
	// "The linearity is undefined for circles".
	TDistance LeftLinearity() const override;
	TDistance RightLinearity() const override;
	// Negative inside a ring, and on the left of an open arc.
	TDistance SignedDistanceToPoint( CImagePoint ) const;
	bool Separates( CImagePoint, CImagePoint ) const override;

	// From the first point to the second in the arc's own direction: on a ring also past the place where it closes.
	CCalligraphArc* GetPartBetween( CImagePoint, CImagePoint ) const;

private:
	// Where the loop of a ring lies; the internal part is the rest.
	enum TLoop : int8_t { LoopUnknown, LoopAtStart, LoopAtEnd };

	// All entries; NotComputed until they are asked for.
	struct CCache {
		int StartTangent = NotComputed;
		int EndTangent = NotComputed;
		int StartCurlLength = NotComputed;
		int EndCurlLength = NotComputed;
		int Curvature = NotComputed;
		int AntiCurvature = NotComputed;
		int MaxStrictness = NotComputed;
		int TotalStrictness = NotComputed;
		int StartCrossing = NotComputed;		// the last entry at the first point
		int EndCrossing = NotComputed;			// the first entry at the last point
		int InternalLength = NotComputed;
		TLoop Loop = LoopUnknown;
		TVectorImagePointIndex ChordStart = NotComputed;
		TVectorImagePointIndex ChordEnd = NotComputed;
	};

	bool isClockwise;
	bool isClosed = false;
	VObj::CFastArray<int16_t, 10> chordEnds;		// for every entry but the last
	mutable CCache cache;

	int StartCrossing() const;
	int EndCrossing() const;
	bool CalculateIsClosed() const;
	bool InsideLoop( CImagePoint, int first, int last ) const;
	CStrokePart Loop() const;
	TLoop CalculateInternalState() const;

	int ExtremeTurnIndex( int origin, int first, int last, bool clockwise, bool keepsFirst ) const;
	void CalculateTangent() const;
	int StartTangent() const;
	int EndTangent() const;
	void CalculateCurvature() const;
	void CalculateStrictness() const;
	int ClosingStrictness() const;
	void CalculateClosedChord() const;
	bool IsOnRight( CImagePoint, int nearestStep ) const;

	bool IsInInternalPart( int k ) const;
	CCalligraphArc* WrapPart( int from, int to ) const;
	void JoinStepsAtJunction( int junction );
};
