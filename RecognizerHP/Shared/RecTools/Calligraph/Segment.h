// A stroke that the segment finder has taken for straight.
#pragma once
#include <Calligraph/LinearObject.h>

class CCalligraphSegment : public CCalligraphLinearObject {
public:
	using CCalligraphLinearObject::CCalligraphLinearObject;

	CCalligraphSegment* Clone() const override { return new CCalligraphSegment( *this ); }
	// Also of the same direction.
	bool IsEqual( const CCalligraphImageObject& ) const override;

	TDistance Length() const { return GetSegment().Length(); }		// of the chord
	CImageSegment GetSegment() const { return { First(), Last() }; }
	// "The segment consists of a single point".
	CImageLine GetLine() const;
	TDirection Angle() const;
	CImagePoint GetMiddlePoint( CFixedNumber ) const;
	// The largest deviation from a chord that isn't longer than the span.
	TDistance LeftLocalLinearity( TDistance span ) const { return LocalLinearity( span, true ); }
	TDistance RightLocalLinearity( TDistance span ) const { return LocalLinearity( span, false ); }

	CCalligraphSegment* GetPartBetween( CImagePoint, CImagePoint ) const;
	CCalligraphSegment* GetStartPart( CImagePoint ) const;
	CCalligraphSegment* GetEndPart( CImagePoint ) const;
	CCalligraphSegment* GetPartToStartByLinearity( CImagePoint, TDistance linearity, TDistance minLength ) const;
	CCalligraphSegment* GetPartToEndByLinearity( CImagePoint, TDistance linearity, TDistance minLength ) const;
	CCalligraphSegment* GetPartFromStartByLinearity( TDistance linearity, TDistance minLength ) const;
	CCalligraphSegment* GetPartFromEndByLinearity( TDistance linearity, TDistance minLength ) const;

private:
	CCalligraphSegment* MakePart( CPart ) const;
	TDistance LocalLinearity( TDistance span, bool isLeft ) const;
};
