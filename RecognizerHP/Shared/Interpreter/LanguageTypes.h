// The 74 types of the structure language. Each has an id, which compiled programs and stored types carry, so the order
// here is part of the file format. A type's name is the C++ name of its value: P_ stands for a pointer to an object
// that somebody else owns. Several types share one C++ type (angles, directions and coordinates are all int), so
// whatever depends on the type takes its id, PTD_TDirection, and not the C++ type.
#pragma once
#include <VectorGeometry/ContourPixel.h>
#include <VectorGeometry/Fuzzy.h>
#include <VectorGeometry/ImageGeometry.h>
#include <VectorGeometry/LocalizerQualityCalculator.h>

// Spins one list, LANGUAGE_TYPES, into two things that must agree: the enumeration of ids and the
// compile-time map from an id back to its C++ type. The list is expanded once for each with a
// different TYPE macro, so a type's place in the list is its id and both follow when the list
// changes. Each entry is pasted into an identifier after PTD_, so it must be a single word; this
// is why pointers go by P_ aliases. The classes are only declared, as a pointer needs no more, but
// code that looks inside an object has to include its definition.
class CExtendableBase;
class CStructFirstLevelDecision;
class CHypothesis;
class CRecVariant;
class CImportHypothesis;
class CImageContourPart;
class CCalligraphImageObject;
class CSingleContourPart;
class CConnectedContour;
class CMultipleContourParts;
class CCalligraphCompoundHypothesis;
class CCalligraphOrHypothesis;
class CCalligraphHypothesis;
class CLinearHypothesis;
class CSegmentHypothesis;
class CArcHypothesis;
class CPointHypothesis;
class CCalligraphPoint;
class CCalligraphLinearObject;
class CCalligraphArc;
class CCalligraphSegment;
// Stands before the alias CDiffDecision. Since that is an alias and not a class, P_CDiffDecision
// and P_CDiffFeatures are the same C++ type under two ids.
class CDiffFeatures;
class CElement;
class CCalligraphElement;
class CCalligraphAnalyzerContextWithVector;
// FindImageToolsVariable looks for a variable with the id of this pointer, so programs hold their
// image tools under exactly that type.
class CImageTools;
class CCheckmarkRecognitionTools;
class CHypothesisGenerator;
class CCalligraphCompoundGenerator;
class CImportGenerator;
class CCalligraphOrGenerator;
class CCalligraphGenerator;
class CLinearGenerator;
class CSegmentGenerator;
class CArcGenerator;
class CPointGenerator;
class CGraphemeStyleInfo;
class CHypothesesCollection;

using CDiffDecision = CDiffFeatures;	// one object, which programs see as what they decide and as what they describe

using Void = int;						// a box of this type exists, but no expression writes one
using P_CExtendableBase = CExtendableBase*;
using P_CStructFirstLevelDecision = CStructFirstLevelDecision*;
using P_CHypothesis = CHypothesis*;
using P_CRecVariant = CRecVariant*;
using P_CImportHypothesis = CImportHypothesis*;
using P_CImageContourPart = CImageContourPart*;
using P_CCalligraphImageObject = CCalligraphImageObject*;
using P_CSingleContourPart = CSingleContourPart*;
using P_CConnectedContour = CConnectedContour*;
using P_CMultipleContourParts = CMultipleContourParts*;
using P_CCalligraphCompoundHypothesis = CCalligraphCompoundHypothesis*;
using P_CCalligraphOrHypothesis = CCalligraphOrHypothesis*;
using P_CCalligraphHypothesis = CCalligraphHypothesis*;
using P_CLinearHypothesis = CLinearHypothesis*;
using P_CSegmentHypothesis = CSegmentHypothesis*;
using P_CArcHypothesis = CArcHypothesis*;
using P_CPointHypothesis = CPointHypothesis*;
using P_CCalligraphPoint = CCalligraphPoint*;
using P_CCalligraphLinearObject = CCalligraphLinearObject*;
using P_CCalligraphArc = CCalligraphArc*;
using P_CCalligraphSegment = CCalligraphSegment*;
using P_CDiffDecision = CDiffDecision*;
using P_CDiffFeatures = CDiffFeatures*;
using P_CElement = CElement*;
using P_CCalligraphElement = CCalligraphElement*;
using P_CCalligraphAnalyzerContextWithVector = CCalligraphAnalyzerContextWithVector*;
using P_CImageTools = CImageTools*;
using P_CCheckmarkRecognitionTools = CCheckmarkRecognitionTools*;
using P_CHypothesisGenerator = CHypothesisGenerator*;
using P_CCalligraphCompoundGenerator = CCalligraphCompoundGenerator*;
using P_CImportGenerator = CImportGenerator*;
using P_CCalligraphOrGenerator = CCalligraphOrGenerator*;
using P_CCalligraphGenerator = CCalligraphGenerator*;
using P_CLinearGenerator = CLinearGenerator*;
using P_CSegmentGenerator = CSegmentGenerator*;
using P_CArcGenerator = CArcGenerator*;
using P_CPointGenerator = CPointGenerator*;
using P_CGraphemeStyleInfo = CGraphemeStyleInfo*;
using P_CHypothesesCollection = CHypothesesCollection*;

// In the order of the ids.
#define LANGUAGE_TYPES( TYPE ) \
	TYPE( Void ) TYPE( CString ) TYPE( CUnicodeString ) TYPE( int ) TYPE( P_CExtendableBase ) TYPE( double ) \
	TYPE( Logic ) TYPE( CFixedNumber ) TYPE( TDistance ) TYPE( TAngle ) TYPE( TDirection ) TYPE( TCoordX ) \
	TYPE( TCoordY ) TYPE( CImagePoint ) TYPE( CImageLine ) TYPE( CImageSegment ) TYPE( CImageVector ) \
	TYPE( CImageRect ) TYPE( TVectorImagePointIndex ) TYPE( CContourPixel ) TYPE( CQuality ) \
	TYPE( CFuzzyIntBoundary ) TYPE( CFuzzyAngleBoundary ) TYPE( CFuzzyDistanceBoundary ) \
	TYPE( CFuzzyCoordXBoundary ) TYPE( CFuzzyCoordYBoundary ) TYPE( CFuzzyFixedNumberBoundary ) \
	TYPE( CFuzzyIntRange ) TYPE( CFuzzyAngleRange ) TYPE( CFuzzyDirectionRange ) TYPE( CFuzzyDistanceRange ) \
	TYPE( CFuzzyCoordXRange ) TYPE( CFuzzyCoordYRange ) TYPE( CFuzzyFixedNumberRange ) \
	TYPE( P_CStructFirstLevelDecision ) TYPE( P_CHypothesis ) TYPE( P_CRecVariant ) TYPE( P_CImportHypothesis ) \
	TYPE( P_CImageContourPart ) TYPE( CLocalizerQualityCalculator ) TYPE( P_CCalligraphImageObject ) \
	TYPE( P_CSingleContourPart ) TYPE( P_CConnectedContour ) TYPE( P_CMultipleContourParts ) \
	TYPE( P_CCalligraphCompoundHypothesis ) TYPE( P_CCalligraphOrHypothesis ) TYPE( P_CCalligraphHypothesis ) \
	TYPE( P_CLinearHypothesis ) TYPE( P_CSegmentHypothesis ) TYPE( P_CArcHypothesis ) TYPE( P_CPointHypothesis ) \
	TYPE( P_CCalligraphPoint ) TYPE( P_CCalligraphLinearObject ) TYPE( P_CCalligraphArc ) \
	TYPE( P_CCalligraphSegment ) TYPE( P_CDiffDecision ) TYPE( P_CDiffFeatures ) TYPE( FakeLogic ) \
	TYPE( P_CElement ) TYPE( P_CCalligraphElement ) TYPE( P_CCalligraphAnalyzerContextWithVector ) \
	TYPE( P_CImageTools ) TYPE( P_CCheckmarkRecognitionTools ) TYPE( P_CHypothesisGenerator ) \
	TYPE( P_CCalligraphCompoundGenerator ) TYPE( P_CImportGenerator ) TYPE( P_CCalligraphOrGenerator ) \
	TYPE( P_CCalligraphGenerator ) TYPE( P_CLinearGenerator ) TYPE( P_CSegmentGenerator ) TYPE( P_CArcGenerator ) \
	TYPE( P_CPointGenerator ) TYPE( P_CGraphemeStyleInfo ) TYPE( P_CHypothesesCollection )

// Ids count from 0: PTD_Void is 0, PTD_CString 1, PTD_int 3. Void has to stay first, because a
// list of types such as COperatorRow::Types ends with PTD_Void and gets that end from the zeros
// that fill the rest of the array. An id is held in one byte, so there is room for many more
// types. PTD_Count is no type but the bound for loops over all of them, and it must remain behind
// the list.
enum TTypeId : uint8_t {
// The argument is pasted as it is written, before any alias is looked at: TYPE( P_CElement ) gives
// PTD_P_CElement, while CElement* could not become part of a name.
#define TYPE_ID( T ) PTD_##T,
	LANGUAGE_TYPES( TYPE_ID )
#undef TYPE_ID
	PTD_Count
};
// Stops the build when a type is added or removed, or when one moves across place 61. It proves
// the count and one place, not the whole order, so an exchange of two neighbours needs the same
// care.
static_assert( PTD_Count == 74 && PTD_P_CImageTools == 61 );

// Left without a definition, so that an id outside the list fails to compile instead of yielding
// some type. The parameter is an int, which lets templates such as CTypifiedObject<N> pass their
// own number on. CValueOf<PTD_TDirection>::TValue is TDirection; there is no way back from the C++
// type, as several ids lead to the same one.
template<int> struct CValueOf;
#define TYPE_VALUE( T ) template<> struct CValueOf<PTD_##T> { using TValue = T; };
// One specialization for each id. Types that share a C++ type do not collide here, as they would
// if the C++ type were the key.
LANGUAGE_TYPES( TYPE_VALUE )
#undef TYPE_VALUE
