// A stroke that the segment finder has taken for straight.
#pragma once
#include <Calligraph/LinearObject.h>

class CCalligraphSegment : public CWithParts<CCalligraphSegment, CCalligraphLinearObject> {
public:
	using CWithParts::CWithParts;

	static CCalligraphSegment& NullObject( CImageTools& tools ) { return tools.GetNullSegment(); }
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

private:
	TDistance LocalLinearity( TDistance span, bool isLeft ) const;
};
