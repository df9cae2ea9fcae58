// The common part of the generators of strokes. The program of an element says where the stroke may lie, in
// localization constraints or by points that it is known to pass, and what may stop, block or interrupt it. From that
// follow the start localizations. The search begins at the best of them and goes on to the next one only when it has
// found nothing good.
//
// What is told after the first hypothesis was asked for has no effect on the search.
#pragma once
#include <Calligraph/CalligraphGenerator.h>
#include <Calligraph/LocalizationConstraint.h>
#include <list>

class CLinearGenerator : public CCalligraphGenerator {
public:
	// ---- Where the search stops ----
	void BranchingStopAtStart() { params.BranchingStop[StartSide] = true; }
	void BranchingStopAtEnd() { params.BranchingStop[EndSide] = true; }
	void DirectionStopAtStart( TDirection direction ) { params.DirectionStop[StartSide] = direction; }
	void DirectionStopAtEnd( TDirection direction ) { params.DirectionStop[EndSide] = direction; }
	// At an end of another element. An absence hypothesis has none.
	void StopAtStartByStartOfHypothesis( CLinearHypothesis* h ) { AddStopPoint( StartSide, *h, First ); }
	void StopAtStartByEndOfHypothesis( CLinearHypothesis* h ) { AddStopPoint( StartSide, *h, Last ); }
	void StopAtEndByStartOfHypothesis( CLinearHypothesis* h ) { AddStopPoint( EndSide, *h, First ); }
	void StopAtEndByEndOfHypothesis( CLinearHypothesis* h ) { AddStopPoint( EndSide, *h, Last ); }

	// ---- What it may pass ----
	void SetMaxJump( TDistance length ) { params.MaxJump = length; }
	void SetAngleJumpCoefficient( CFixedNumber coefficient ) { params.AngleJumpCoefficient = coefficient; }
	void AddImageLock( CCalligraphImageObject* object ) { params.ImageLock |= object->Edges(); }
	// "It is not possible to jump over the unlocked zone" when a blocked jump needs the lock.
	void RemoveImageLock( CCalligraphImageObject* );
	// No search begins there, but one may come there.
	void AddImageLockForLocalizationOnly( CCalligraphImageObject* object ) { localizationLock |= object->Edges(); }
	void RemoveImageLockForLocalizationOnly( CCalligraphImageObject* object )
		{ localizationLock.Subtract( object->Edges() ); }
	void ProcessedSegmentsBound( int bound ) { params.ProcessedSegmentsBound = bound; }
	// The stroke may jump from this object, which must be locked: to its other side, or on the same one. "It is not
	// possible to jump over the unlocked zone", "The jumps count is above the accepted limit": two objects.
	void AllowBlockedJump( CCalligraphLinearObject*, bool crossing );
	// It may run along segments of this object so many times, for at most this length. "The intersections count is
	// above the accepted limit": two objects.
	void AcceptSingleIntersections( CCalligraphLinearObject*, TDistance length, int count );

	// ---- The size of the stroke; its length is that of the straight way ----
	void SetMinLength( TDistance length ) { params.MinSquaredLength = SquaredLength( length ); }
	void SetMaxLength( TDistance length ) { params.MaxSquaredLength = SquaredLength( length ); }
	void SetMinHeight( TDistance height ) { params.MinHeight = height; }
	void SetMaxHeight( TDistance height ) { params.MaxHeight = height; }
	void SetMinWidth( TDistance width ) { params.MinWidth = width; }
	void SetMaxWidth( TDistance width ) { params.MaxWidth = width; }

	// ---- Constraints. LocalizationKind says what each asks for. ----
	using CFitting = const CLocalizerQualityCalculator&;
	using TKind = LocalizationKind;
	void LocalizeStartByChainEnd( CImageRect r, CFitting f = {} ) { AddConstraint( TKind::StartByChainEnd, r, f ); }
	void LocalizeEndByChainEnd( CImageRect r, CFitting f = {} ) { AddConstraint( TKind::EndByChainEnd, r, f ); }
	void LocalizeStartByBareChainEnd( CImageRect r, CFitting f = {} )
		{ AddConstraint( TKind::StartByBareChainEnd, r, f ); }
	void LocalizeEndByBareChainEnd( CImageRect r, CFitting f = {} ) { AddConstraint( TKind::EndByBareChainEnd, r, f ); }
	void LocalizeStartByDirection( CImageRect r, TDirection d, CFitting f = {} )
		{ AddConstraint( TKind::StartByDirection, r, f ).Direction = d; }
	void LocalizeEndByDirection( CImageRect r, TDirection d, CFitting f = {} )
		{ AddConstraint( TKind::EndByDirection, r, f ).Direction = d; }
	void LocalizeStartByExtremum( CImageRect r, TDirection d, CFitting f )
		{ AddConstraint( TKind::StartByExtremum, r, f ).Direction = d; }
	void LocalizeEndByExtremum( CImageRect r, TDirection d, CFitting f )
		{ AddConstraint( TKind::EndByExtremum, r, f ).Direction = d; }
	void LocalizeStartByBareExtremum( CImageRect r, TDirection d, CFitting f )
		{ AddConstraint( TKind::StartByBareExtremum, r, f ).Direction = d; }
	void LocalizeEndByBareExtremum( CImageRect r, TDirection d, CFitting f )
		{ AddConstraint( TKind::EndByBareExtremum, r, f ).Direction = d; }

	// At an end of another element. One of a single point asks for nothing; nor does one that jumps at this end, except
	// where fitting parameters are given and in LocalizeStartByHypothesisEnd.
	void LocalizeStartByHypothesisStart( CCalligraphLinearObject* o )
		{ LocalizeAt( TKind::StartAtElementPoint, *o, First, true ); }
	void LocalizeStartByHypothesisEnd( CCalligraphLinearObject* o )
		{ LocalizeAt( TKind::StartAtElementPoint, *o, Last, false ); }
	void LocalizeEndByHypothesisStart( CCalligraphLinearObject* o )
		{ LocalizeAt( TKind::EndAtElementPoint, *o, First, true ); }
	void LocalizeEndByHypothesisEnd( CCalligraphLinearObject* o )
		{ LocalizeAt( TKind::EndAtElementPoint, *o, Last, true ); }
	void LocalizeStartByHypothesisStart( CCalligraphLinearObject* o, CFitting f )
		{ LocalizeAt( TKind::StartAtElementPoint, *o, First, f ); }
	void LocalizeStartByHypothesisEnd( CCalligraphLinearObject* o, CFitting f )
		{ LocalizeAt( TKind::StartAtElementPoint, *o, Last, f ); }
	void LocalizeEndByHypothesisStart( CCalligraphLinearObject* o, CFitting f )
		{ LocalizeAt( TKind::EndAtElementPoint, *o, First, f ); }
	void LocalizeEndByHypothesisEnd( CCalligraphLinearObject* o, CFitting f )
		{ LocalizeAt( TKind::EndAtElementPoint, *o, Last, f ); }
	void LocalizeMiddleByHypothesisStart( CCalligraphLinearObject* o, CFitting f )
		{ LocalizeAt( TKind::MiddleAtElementPoint, *o, First, f ); }
	void LocalizeMiddleByHypothesisEnd( CCalligraphLinearObject* o, CFitting f )
		{ LocalizeAt( TKind::MiddleAtElementPoint, *o, Last, f ); }

	// Only at chain ends that the other element passes. No object at all is an internal error.
	void LocalizeStartByHypothesisChainEnd( CImageRect r, CCalligraphLinearObject* o, CFitting f )
		{ LocalizeOn( o, AddConstraint( TKind::StartByChainEnd, r, f ) ); }
	void LocalizeEndByHypothesisChainEnd( CImageRect r, CCalligraphLinearObject* o, CFitting f )
		{ LocalizeOn( o, AddConstraint( TKind::EndByChainEnd, r, f ) ); }
	void LocalizeMiddleByHypothesisChainEnd( CImageRect r, CCalligraphLinearObject* o, CFitting f )
		{ LocalizeOn( o, AddConstraint( TKind::MiddleByChainEnd, r, f ) ); }

	// "The point is out of the vector".
	void LocalizeMiddleByPoint( CImagePoint, TDirection, CFitting );

	// ---- Points that the stroke passes, in their order. If there are several, the constraints don't count. ----
	// "The point is out of the vector".
	void DefineLocalizationStartPoint( TVectorImagePointIndex point )
		{ DefineKnown( point, CLinearFinderParams::KnownStart ); }
	void DefineLocalizationEndPoint( TVectorImagePointIndex point )
		{ DefineKnown( point, CLinearFinderParams::KnownEnd ); }
	void DefineLocalizationMiddlePoint( TVectorImagePointIndex point )
		{ DefineKnown( point, CLinearFinderParams::KnownMiddle ); }
	// "The compound element cannot be used to set the known localization".
	void DefineLocalizationStartElement( CCalligraphLinearObject* o )
		{ DefineKnown( *o, CLinearFinderParams::KnownStart ); }
	void DefineLocalizationEndElement( CCalligraphLinearObject* o )
		{ DefineKnown( *o, CLinearFinderParams::KnownEnd ); }
	void DefineLocalizationMiddleElement( CCalligraphLinearObject* o )
		{ DefineKnown( *o, CLinearFinderParams::KnownMiddle ); }

protected:
	// The parameters are a part of the subclass.
	CLinearGenerator( CElementInstance&, CLinearFinderParams& );

	CQuality GetQualityBound() override;
	void StartSearch() override;
	void ContinueSearch() override;

	// Completes a constraint with what the subclass knows of the element.
	virtual void PrepareConstraint( CLocalizationConstraint& ) const {}
	// The start localizations when no known element tells where the stroke begins, but only single points.
	virtual void LocalizeFromKnownPoints( CLocalizations& ) = 0;
	// The search goes from the stroke's end to its start.
	virtual bool IsReverseSearch() const { return false; }

	const CVectorImage& Image() const { return Tools().GetVectorImage(); }
	CLocalizationConstraint& AddConstraint( LocalizationKind, CImageRect, CFitting );
	// A start on a segment of the chain that is given by its place, unless the segment is locked.
	void AddKnownStart( CLocalizations&, const CChain&, int segment, bool isBackward, CLocalizerParams::TMode ) const;
	// What the start localizations of known points say about the element.
	CLocalizerParams::TMode KnownMode() const;

private:
	// Of another element.
	enum TEnd { First, Last };

	CLinearFinderParams& params;
	std::list<CLocalizationConstraint> constraints;		// the start localizations refer to them
	CLocalizations localizations;						// the best first
	int currentLocalization = -1;
	CVectorImageLock localizationLock;

	void AddStopPoint( TStrokeSide, const CLinearHypothesis&, TEnd );
	void LocalizeAt( TKind, const CCalligraphLinearObject&, TEnd, bool needsEdge );
	void LocalizeAt( TKind, const CCalligraphLinearObject&, TEnd, CFitting );
	void LocalizeOn( const CCalligraphLinearObject*, CLocalizationConstraint& ) const;
	void DefineKnown( TVectorImagePointIndex, CLinearFinderParams::TKnownPart );
	void DefineKnown( const CCalligraphLinearObject&, CLinearFinderParams::TKnownPart );

	// True as soon as one more start was wanted and there was none.
	bool IsExhausted() const { return currentLocalization >= localizations.Size(); }
	void RunNextLocalization();
	void LocalizeFromConstraints();
	void SortAndMergeLocalizations();
	void LocalizeFromKnownElement();
};
