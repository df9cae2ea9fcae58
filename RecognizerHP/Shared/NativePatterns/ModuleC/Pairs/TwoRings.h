// Measures for a first grapheme of two rings, an upper (1) and a lower one (2), either of which may be open or have run
// together into a blot, with an optional stroke (3).
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// The stroke's width in the halves of the raster frame. A ring that has run together makes its half the thicker one.
struct CHalfThicknesses {
	explicit CHalfThicknesses( const CDiffFrame& d ) :
		Upper( d.Tools()->ThicknessInRect( d.Frame().TopHalf() ) ),
		Lower( d.Tools()->ThicknessInRect( d.Frame().BottomHalf() ) )
	{
	}

	CFixedNumber UpperByLower() const { return Upper / Lower; }
	TDistance Difference() const { return abs( Upper - Lower ); }

	const TDistance Upper, Lower;
};

inline bool AreRingsClosed( const CCompoundRef& h )
{
	return h.Arc( 1 )->IsCircle() && h.Arc( 2 )->IsCircle();
}

// The first pixel that is met from the left side of the frame, at n/1024 of its height.
inline CContourPixel PixelFromLeft( const CDiffFrame& d, int n )
{
	return d.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( d.Frame(), 0, n ), 0 ) );
}

// The middle half of the outline's left side, where the rings meet.
inline CSingleContourPart* LeftWaist( const CDiffFrame& d )
{
	return d.Tools()->GetContourPart( PixelFromLeft( d, 768 ), PixelFromLeft( d, 256 ) );
}

// How far a stem departs to the left of its chord, by its length.
inline CFixedNumber StemBulge( CCalligraphSegment* stem )
{
	return stem->LeftLocalLinearity( stem->Length() + Px( 1 ) ) / stem->Length();
}

} // namespace Native
