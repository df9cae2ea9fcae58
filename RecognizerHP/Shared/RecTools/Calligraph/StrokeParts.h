// What every kind of stroke gives of itself: a part, as a stroke of its own kind.
#pragma once
#include <VectorGeometry/ImageGeometry.h>
#include <VectorGeometry/Numbers.h>
#include <memory>

// A part of a stroke by its first and last entry; nothing when First is -1.
struct CStrokePart {
	int First = -1;
	int Last = -1;
	bool IsFound() const { return First >= 0; }
};

// Stands between the class TStroke and its base. The stroke finds the entries; each kind has a null object of its own.
template<class TStroke, class TBase>
class CWithParts : public TBase {
public:
	using TBase::TBase;

	// ---- Parts: new objects of the tools; the null object when nothing fits ----
	TStroke* GetPartBetween( CImagePoint a, CImagePoint b ) const
	{
		const auto [first, last] = Whole().FindPartIndices( a, b );
		return MakePart( { first, last } );
	}
	TStroke* GetStartPart( CImagePoint p ) const { return MakePart( { 0, Whole().FindPointIndex( p ) } ); }
	TStroke* GetEndPart( CImagePoint p ) const
		{ return MakePart( { Whole().FindPointIndexFromEnd( p ), Whole().Count() - 1 } ); }
	// The longest part between the point, or an end, and where it bends farther than the linearity.
	TStroke* GetPartToStartByLinearity( CImagePoint p, TDistance linearity, TDistance minLength ) const
		{ return MakePart( Whole().FindPartToStartByLinearity( p, Round( minLength ), Round( linearity ) ) ); }
	TStroke* GetPartToEndByLinearity( CImagePoint p, TDistance linearity, TDistance minLength ) const
		{ return MakePart( Whole().FindPartToEndByLinearity( p, Round( minLength ), Round( linearity ) ) ); }
	TStroke* GetPartFromStartByLinearity( TDistance linearity, TDistance minLength ) const
		{ return MakePart( Whole().FindPartFromStartByLinearity( Round( minLength ), Round( linearity ) ) ); }
	TStroke* GetPartFromEndByLinearity( TDistance linearity, TDistance minLength ) const
		{ return MakePart( Whole().FindPartFromEndByLinearity( Round( minLength ), Round( linearity ) ) ); }

protected:
	TStroke* MakePart( CStrokePart part ) const
	{
		return part.IsFound() ? this->tools->Own( std::make_unique<TStroke>( Whole(), part.First, part.Last ) )
			: &TStroke::NullObject( *this->tools );
	}

private:
	const TStroke& Whole() const { return static_cast<const TStroke&>( *this ); }
};
