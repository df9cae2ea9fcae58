// What the program of an element asks of the place where the element is searched: which of its points is where. The
// generator keeps the constraints until it starts, completes them with its locks, and has them turned into start
// localizations.
//
// Start localizations refer to the fitting parameters of their constraint, and these refer back to it: a constraint
// stays where it is as long as they are used.
#pragma once
#include <Calligraph/LinearObject.h>
#include <VectorGeometry/LocalizerQualityCalculator.h>

// Each says which part of the element lies where: its start, its end or any point between.
enum class LocalizationKind : int32_t {
	EndByChainEnd,				// where a chain ends in the rectangle
	StartByChainEnd,
	MiddleByChainEnd,
	EndByBareChainEnd,			// where a chain ends in the rectangle and none goes on
	StartByBareChainEnd,
	StartByDirection,			// at a local extremum in the rectangle
	EndByDirection,
	StartAtElementPoint,		// at the anchor, an end of another element
	EndAtElementPoint,
	MiddleAtElementPoint,
	StartByExtremum,			// at the extreme point of the rectangle
	EndByExtremum,
	StartByBareExtremum,		// the same if it is a bare end
	EndByBareExtremum,
	MiddleByPoint,				// at the anchor, following the direction
	ArcMiddle,					// where an arc in the rectangle may bend the right way
	ArcMiddleByDirection,		// the same at a local extremum
	SegmentMiddle				// on the straight stretches in the rectangle
};

class CLocalizationConstraint {
public:
	explicit CLocalizationConstraint( LocalizationKind kind ) : Kind( kind ) { Fitting.SetOwner( this ); }
	// The fitting parameters of each constraint refer to itself.
	CLocalizationConstraint( const CLocalizationConstraint& other ) :
		CLocalizationConstraint( other.Kind ) { *this = other; }
	CLocalizationConstraint& operator=( const CLocalizationConstraint& ) = default;

	LocalizationKind Kind;
	VObj::CPtr<CVectorImageLock> SearchLock;			// segments on which no search begins; set when the generator starts
	VObj::CPtr<CVectorPointsLock> ExcludedPoints;		// chain ends that don't count
	CImageRect Rect = UNDEFINED_RECT;
	TDirection Direction = INVALID_ANGLE_VALUE;
	bool IsClockwise = false;							// of the arc middles: how the arc turns for who walks along it
	CCalligraphLinearObject::CEntry Anchor{ -1, -1 };	// a point, and the other element's step at it
	CLocalizerQualityCalculator Fitting;
};
