// What is searched for on the skeleton: the limits that an element must keep, and what the search may pass, jump over
// and stop at. The program of an element fills the parameters through its generator; every search reads them.
//
// Squared lengths are in 1/1024 square pixel: SquaredLength makes them.
#pragma once
#include <Calligraph/LocalizerParams.h>
#include <Calligraph/Segment.h>
#include <climits>

class CCalligraphArc;

// Saturates instead of wrapping.
int SquaredLength( TDistance );

// Objects in the order in which they were found. Each has the class that belongs to the parameters: CCalligraphSegment,
// CCalligraphArc or CCalligraphPoint.
using CFoundObjects = VObj::CFastArray<std::unique_ptr<CCalligraphImageObject>, 10>;

class CFinderParams {
public:
	virtual ~CFinderParams() = default;
	CFinderParams& operator=( const CFinderParams& ) = delete;

	virtual std::unique_ptr<CFinderParams> Clone() const = 0;
	// Appends every object that is as the parameters ask; the search for strokes begins at the start localization. The
	// generator makes a hypothesis of each. "Some finder params were not specified" is raised before anything is
	// searched.
	void Find( CImageTools&, CFoundObjects& ) const;
	// All that a search can't do without is there.
	virtual bool IsComplete() const = 0;

	// For a store of earlier results. There is none: every search is made afresh, whatever these answer.
	virtual int Compare( const CFinderParams& ) const { return 0; }
	virtual bool IsSubsetOf( const CFinderParams& ) const { return true; }

	CVectorImageLock ImageLock;		// segments that the element may not use

protected:
	explicit CFinderParams( const CVectorImage& image ) : ImageLock( image ) {}
	CFinderParams( const CFinderParams& ) = default;

private:
	virtual void Search( CImageTools&, CFoundObjects& ) const = 0;
};

// The end of a stroke toward which a search walks. Parameters that exist for both ends are arrays with this index.
enum TStrokeSide { StartSide, EndSide };

// A point that the element is known to pass. The points of another element that it contains stand in their order, each
// with the code of the step to the next one, the last with that of the step before it.
struct CKnownLocalization {
	enum TRole { ElementStart, ElementInside, ElementEnd, SinglePoint };

	TVectorImagePointIndex Point;
	int Edge;
	TRole Role;
};

class CLinearFinderParams : public CFinderParams {
public:
	// Locked strokes that the element may cross along one of their segments, and how often.
	struct CSingleIntersections {
		const CCalligraphLinearObject* Object = nullptr;
		int MaxSquaredLength = 0;
		int Count = 0;
	};
	// Locked strokes from which the element may jump: to their other side, or on the same one.
	struct CBlockedJump {
		const CCalligraphLinearObject* Object = nullptr;
		bool Crosses = true;
	};
	enum TKnownPart { KnownStart, KnownEnd, KnownMiddle };

	// The element's known points are given in the order in which it passes them. "The order of known localizations is
	// invalid", "The known localization start point was specified more than once", "The known localization end point
	// was specified more than once", "Two identical points were added in row to the known localizations list".
	void AddKnownLocalizationPoint( TVectorImagePointIndex, TKnownPart );
	void AddKnownLocalizationElement( const CCalligraphLinearObject&, TKnownPart );
	// The search is led by known points, not by the constraints of the generator.
	bool AreKnownLocalizationsUsed() const { return KnownLocalizations.size() > 1; }

	bool IsComplete() const override { return AreKnownLocalizationsUsed() || StartLocalization.IsDefined(); }
	// How the element runs where the search starts.
	virtual TDirection GetStartDirection() const = 0;

	// A walk ends at vertices with three or more links, at extrema in a direction, at these points.
	bool BranchingStop[2] = { false, false };
	TDirection DirectionStop[2] = { INVALID_ANGLE_VALUE, INVALID_ANGLE_VALUE };
	CVectorPointsLock StopPoints[2];

	TDistance MaxJump = 0;							// 0: only the jumps of known elements
	CFixedNumber AngleJumpCoefficient = 0;			// how much a jump costs by its deviation from the stroke's course
	CSingleIntersections SingleIntersections[2];
	CBlockedJump BlockedJumps[2];

	CLocalizerParams StartLocalization;
	bool IsKnownStartDefined = false;
	bool IsKnownEndDefined = false;
	int FirstElementStart = -1;						// entries of the first known element that has two points or more
	int FirstElementEnd = -1;
	int Anchor = -1;								// the entry where the search starts
	VObj::CFastArray<CKnownLocalization, 20> KnownLocalizations;

	int ProcessedSegmentsBound = 50;				// steps that one search may take
	int MinSquaredLength = 0;
	TDistance MinHeight = 0;
	TDistance MinWidth = 0;
	int MaxSquaredLength = INT_MAX;					// of the straight way from the first point
	TDistance MaxHeight;
	TDistance MaxWidth;

protected:
	explicit CLinearFinderParams( const CVectorImage& );
	CLinearFinderParams( const CLinearFinderParams& ) = default;

private:
	void AppendSinglePoint( TVectorImagePointIndex, int edge );
};

class CArcFinderParams : public CLinearFinderParams {
public:
	explicit CArcFinderParams( CImageTools& tools ) : CLinearFinderParams( tools.GetVectorImage() ) {}

	std::unique_ptr<CFinderParams> Clone() const override { return std::make_unique<CArcFinderParams>( *this ); }
	bool IsComplete() const override;
	TDirection GetStartDirection() const override;		// from one known point to the next

	static constexpr TDistance UndefinedStrictness = Px( -1 );
	enum TTurning : uint16_t { CounterClockwise, Clockwise, UndefinedTurning = 0xFFFF };

	TDistance Strictness = UndefinedStrictness;			// the points of an arc lie nearer than that to its convex hull
	bool BadCurvatureStop[2] = { false, false };		// a walk ends where the stroke begins to turn the other way
	bool IsSearchReversed = false;						// from the middle the search walks toward the start first
	bool AreWrongArcsAllowed = false;					// also arcs that bend the other way as a whole
	bool AreCirclesAccepted = true;
	bool AreNonCirclesAccepted = true;
	TTurning Turning = UndefinedTurning;

private:
	void Search( CImageTools&, CFoundObjects& ) const override;
};

class CSegmentFinderParams : public CLinearFinderParams {
public:
	explicit CSegmentFinderParams( CImageTools& );

	std::unique_ptr<CFinderParams> Clone() const override { return std::make_unique<CSegmentFinderParams>( *this ); }
	bool IsComplete() const override;
	TDirection GetStartDirection() const override { return Direction; }

	static constexpr TDistance UndefinedLinearity = Px( -1 );

	TAngle NonProlongateAngle = 100;					// a step that turns so far isn't part of the segment
	int MinTrustySquaredLength;							// shorter steps and beginnings don't tell a direction
	TDirection Direction = INVALID_ANGLE_VALUE;
	TAngle DeflectionOfDirection = 90;
	TDistance Linearity = UndefinedLinearity;			// how far the points may lie off the line
	int IndentSquared[2];								// how far a longer segment leaves the line of its part
	int RelativeLinearitySquared = 112;					// the linearity's bound for each pixel of length, squared

private:
	void Search( CImageTools&, CFoundObjects& ) const override;
};

class CPointFinderParams : public CFinderParams {
public:
	explicit CPointFinderParams( CImageTools& tools ) : CFinderParams( tools.GetVectorImage() ) {}

	std::unique_ptr<CFinderParams> Clone() const override { return std::make_unique<CPointFinderParams>( *this ); }
	bool IsComplete() const override { return Rect.IsDefined() && MaxSize >= 0; }

	CImageRect Rect = UNDEFINED_RECT;					// where the point lies
	int MaxSize = -1;									// of its sides, in whole pixels; negative: undefined
	bool IsImageLockIgnored = false;
	VObj::CFastArray<const CCalligraphLinearObject*, 3> TouchingObjects;		// strokes that the point may hang on

private:
	void Search( CImageTools&, CFoundObjects& ) const override;
};
