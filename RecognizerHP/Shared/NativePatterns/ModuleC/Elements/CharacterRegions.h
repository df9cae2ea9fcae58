// Places in the character, and sizes of it, that set-ups of many patterns name.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// Between two points of the character rectangle. Unlike RelativeRect, an invalid one is an error.
inline CImageRect Region( const CNativeFrame& frame, int left, int top, int right, int bottom )
{
	return newRect( frame.GetMiddlePoint( left, top ), frame.GetMiddlePoint( right, bottom ) );
}

// The character between two heights.
inline CImageRect Band( const CNativeFrame& frame, int top, int bottom )
{
	return Region( frame, 0, top, 1024, bottom );
}

inline TDistance LargerSide( const CNativeFrame& frame )
{
	return max( frame.Width(), frame.Height() );
}

// The stroke width of the whole text line, not of this character.
inline TDistance StrokeWidthFromLine( const CNativeFrame& frame )
{
	return frame.Tools()->GetImagesHolder().GetStrokeWidthFromLine();
}

// Around an upper corner of the character, by parts of its width and height.
inline CImageRect AroundLeftTop( const CNativeFrame& frame, int width, int height )
{
	return newRect2( SafeRectLeftTop( frame.Rect() ), Part( width, frame.Width() ), Part( height, frame.Height() ) );
}

inline CImageRect AroundRightTop( const CNativeFrame& frame, int width, int height )
{
	return newRect2( SafeRectRightTop( frame.Rect() ), Part( width, frame.Width() ), Part( height, frame.Height() ) );
}

// So far from the point to each side; every reach is rounded by itself.
inline CImageRect RectAround( CImagePoint p, TDistance left, TDistance up, TDistance right, TDistance down )
{
	return newRect4( p.x - Round( left ), p.y - Round( up ), p.x + Round( right ), p.y + Round( down ) );
}

// As far to the left as to the right, and as far up as down.
inline CImageRect RectAround( CImagePoint p, TDistance across, TDistance along )
{
	return RectAround( p, across, along, across, along );
}

// Where another stroke may join a stem or a leg at its end.
inline CImageRect AroundFoot( const CSegmentRef& stem )
{
	return RectAround( stem->Last(), Part( 153, stem->Length() ), Part( 204, stem->Length() ) );
}

inline TDistance ThicknessInFrame( const CNativeFrame& frame )
{
	return frame.Tools()->LineThicknessInRect( frame.Frame() );
}

// A character of several contours may have a gap of this length.
inline void AllowJumpIfBroken( const CSetupFrame& s, CLinearGenerator* generator, TDistance length )
{
	if( s.Tools()->NumberOfContours( Part( 102, s.Height() ) ) > 1 ) {
		generator->SetMaxJump( length );
	}
}

} // namespace Native
