// What programs of the structure language see of a character: its outline, its black, its skeleton, and what the elements
// found so far leave unexplained. A program knows the object as its variable of the type P_CImageTools.
//
// Everything that is returned by pointer belongs to the tools and lives as long as they do. Coordinates are whole pixels of
// the character, directions whole degrees, and every TDistance is in 1/1024 pixel. What a program can do wrong raises a
// CInterpreterError with the text stated; what only a fault of this system can cause is an internal error.
#pragma once
#include <Character/ImagesAndFeaturesHolder.h>
#include <Character/VirtualSegments.h>
#include <Images/ContourParts.h>
#include <VellObjects/Array.h>
#include <memory>

class CCalligraphArc;
class CCalligraphCompoundHypothesis;
class CCalligraphImageObject;
class CCalligraphLinearObject;
class CCalligraphSegment;
class CCheckmarkRecognitionTools;
class CRecVariant;

class CImageTools {
public:
	explicit CImageTools( CImagesAndFeaturesHolder& );
	~CImageTools();
	CImageTools( const CImageTools& ) = delete;
	CImageTools& operator=( const CImageTools& ) = delete;

	CImagesAndFeaturesHolder& GetImagesHolder() const { return holder; }
	CVectorImage& GetVectorImage() const { return holder.GetVectorImage(); }
	CVirtualSegments& VirtualSegments() { return virtualSegments; }

	// Takes an object that a program is given by pointer.
	template<class T>
	T* Own( std::unique_ptr<T> object )
	{
		T* const result = object.get();
		ownedObjects.push_back( std::move( object ) );
		return result;
	}

	// ---- Frames ----
	CImageRect BigRect();						// around the contours and the skeleton
	CImageRect GetRasterFrame();				// of the contours, left and top one less

	// ---- Pixels of contours; undefined when there is none ----
	CContourPixel TakeNearestPoint( CImagePoint );
	// The nearest one in this direction, or in a sector.
	CContourPixel TakeNearestPoint( CImagePoint, TDirection );
	CContourPixel TakeNearestPoint( CImagePoint, TDirection from, TDirection to );
	// Where a ray from the line's point first leaves the black, or enters it.
	CContourPixel FindContourPixelFromBlackToWhite( CImageLine );
	CContourPixel FindContourPixelFromWhiteToBlack( CImageLine );
	CContourPixel Extremum( TDirection );
	CContourPixel ExtremumInRect( CImageRect, TDirection );
	Logic IsPixelBlack( CImagePoint );
	TDirection PerpendicularToBlack( CContourPixel );
	TDirection DirectionOfBlack( CContourPixel );

	// ---- Black ----
	int AreaInRect( CImageRect );
	CImagePoint CenterOfMass( CImageRect );
	TDistance DistanceFromTopToCenterOfMass( CImageRect );
	TDistance DistanceFromLeftToCenterOfMass( CImageRect );
	TDistance ThicknessInPoint( CContourPixel );
	TDistance ThicknessInRect( CImageRect );
	TDistance LineThicknessInRect( CImageRect );
	TDistance VectorLineThickness();			// black pixels for each pixel of the skeleton's length
	CFixedNumber ImageFullness();

	// ---- Contours ----
	int NumberOfContours( TDistance size );
	int TotalNumberOfIntersections( CImageLine );
	CSingleContourPart* GetContourPart( CContourPixel, CContourPixel );
	CConnectedContour* GetContour( CContourPixel );
	CConnectedContour* GetInternalContour( CConnectedContour*, CImageRect );
	CConnectedContour* GetExternalContour( CConnectedContour* );
	CConnectedContour* GetBiggestContour( CImageRect );
	CMultipleContourParts* GetMultiplePart( CConnectedContour* );
	CMultipleContourParts* GetMultiplePart( CSingleContourPart* );
	CMultipleContourParts* GetComplement( CConnectedContour* );
	CMultipleContourParts* GetComplement( CSingleContourPart* );

	// ---- The skeleton ----
	CImagePoint GetSafePointAt( TVectorImagePointIndex );
	int OutgoingEdgesCount( TVectorImagePointIndex, TDistance minLength );
	// NOT_FOUND when no point of the skeleton lies there.
	TVectorImagePointIndex VectorExtremumInRect( CImageRect, TDirection );
	// The same among what is not locked.
	TVectorImagePointIndex FindVectorExtremum( CImageRect, TDirection, const CVectorImageLock& );
	TVectorImagePointIndex TakeNearestVectorPoint( CImagePoint );
	TVectorImagePointIndex TakeNearestVectorPoint( CImagePoint, TDirection from, TDirection to );
	// The edge that a ray along an axis hits first.
	CImageSegment FindImageSegment( CImageLine );
	int NumberOfNonNakedVertices();
	int NumberOfLongChains( TDistance length );
	CCalligraphLinearObject* GetCircumscribingCycle( CConnectedContour* );
	CCalligraphLinearObject* GetShortestWay( CImagePoint, CImagePoint );
	CCalligraphImageObject* GetSuspiciousSegmentsObject();		// short hooks at the ends of strokes
	CCalligraphImageObject* UniverseObject();					// the whole skeleton
	// The default values of their types.
	CCalligraphLinearObject& GetNullLinearObject();
	CCalligraphArc& GetNullArc();
	CCalligraphSegment& GetNullSegment();
	// Stands for a character that was not looked for: absent, and covers nothing.
	CCalligraphCompoundHypothesis& GetUndefinedHypothesis();

	// ---- What a hypothesis leaves unexplained ----
	CQuality RemainingBlackPenalty( CCalligraphImageObject* );
	CQuality RemainingBlackPenaltyWithParams( CCalligraphCompoundHypothesis*, TDistance noBareEnd, TDistance oneBareEnd,
		TDistance twoBareEnds );
	CQuality RemainingBlackPenaltyInRect( CCalligraphCompoundHypothesis*, CImageRect, TDistance noBareEnd,
		TDistance oneBareEnd, TDistance twoBareEnds );
	TDistance RemainingBlackTotalLength( CCalligraphCompoundHypothesis*, TDistance noBareEnd, TDistance oneBareEnd,
		TDistance twoBareEnds );
	TDistance LongestRemainingSequenceLength( CCalligraphCompoundHypothesis* );
	int LongRemainingSequencesCount( CCalligraphCompoundHypothesis*, TDistance length );

	// ---- Other recognisers' confidence in a variant, 0 to 55 ----
	int ContourConfidence( CRecVariant* );
	int VectorConfidence( CRecVariant* );
	int RasterConfidence( CRecVariant* );

	// ---- Base lines that the programs find out ----
	void SetBaseLine( TCoordY );
	void SetUpperBaseLine( TCoordY );
	int BaseLine() const { return lowerBaseLine; }
	int UpperBaseLine() const { return upperBaseLine; }

	// Of a checkmark's image only, else null; the checkmark recogniser's own.
	CCheckmarkRecognitionTools* GetCheckmarkTools() const { return checkmarkTools; }
	void SetCheckmarkTools( CCheckmarkRecognitionTools* tools ) { checkmarkTools = tools; }

private:
	static constexpr TDistance NotComputed = Px( -1 );

	CImagesAndFeaturesHolder& holder;
	VObj::CArray<std::unique_ptr<CDestructableObject>> ownedObjects;
	CVirtualSegments virtualSegments;
	TDistance vectorLineThickness = NotComputed;
	CCalligraphLinearObject* nullLinearObject = nullptr;		// these are owned objects, made at the first request
	CCalligraphArc* nullArc = nullptr;
	CCalligraphSegment* nullSegment = nullptr;
	CCalligraphCompoundHypothesis* undefinedHypothesis = nullptr;
	CCalligraphImageObject* universeObject = nullptr;
	CCalligraphImageObject* suspiciousSegmentsObject = nullptr;
	CCheckmarkRecognitionTools* checkmarkTools = nullptr;
	int upperBaseLine = -32768;
	int lowerBaseLine = 32767;
};

// Of a contour and its next siblings. Null when none lies in the rectangle as a whole, and when two share the first place.
CContour* FindBiggestContourInRect( CContour* first, CImageRect );
