// A stem that is followed upwards (1), with three bars to its right that are found from the bottom up.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// Prepares the searches for a stem and for the bars beside it. The stem is sought first, from its
// foot upwards. The functions for the bars then need it as element 1: its first point is the foot,
// its last the head, and its height is the unit for the rows in which a bar may lie.
// SetBarOfRisingStem adds what does not depend on a bar's place, such as its direction,
// straightness and gaps.
inline TDistance Diagonal( const CNativeFrame& f )
{
	return f.Rect().DiagonalLength();
}

// The foot is sought down and to the left in three directions. The steeper the direction, the
// lower its region begins: at 716, 768 and 880 parts of the character's height.
inline void LocalizeRisingStem( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetMinHeight( Part( 256, s.Height() ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 716, 512, 1024 ), 145, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 768, 512, 1024 ), 135, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 880, 768, 1024 ), 125, CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 716, 307, 1024 ),
		CFit( 512 ).Place( 100 ).Course( -90 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 768, 614, 1024 ), CFit( 256 ).Place( 100 ).Course( -90 ) );
	generator->DirectionStopAtEnd( -140 );
}

// The character between two heights, given from a point in parts of the stem's height.
inline CImageRect RowsAround( const CSetupFrame& s, CImagePoint point, int up, int down )
{
	// Heights grow downwards, so the upper part is subtracted. With a stem 100 high and a point at
	// 40, 307 parts each way give the rows 10 to 70.
	const TDistance height = s.Segment( 1 )->Height();
	return newRect4( s.Rect().left, point.y - Round( Part( up, height ) ), s.Rect().right,
		point.y + Round( Part( down, height ) ) );
}

inline CImageRect RowsOfMiddleBar( const CSetupFrame& s )
{
	// The last point is the head. With it at 20 and a stem 100 high, the rows run from 35 to 105,
	// which leaves out 15 at the head and 15 at the foot.
	const auto stem = s.Segment( 1 );
	return newRect4( s.Rect().left, stem->Last().y + Round( Part( 153, stem->Height() ) ),
		s.Rect().right, stem->Last().y + Round( Part( 870, stem->Height() ) ) );
}

// The least width is n/1024 of the character's, here and in the next.
inline void LocalizeLowerBar( const CSetupFrame& s, int minWidth )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetMinWidth( Part( minWidth, s.Width() ) );
	generator->LocalizeStartByHypothesisStart( stem, CFit().Place( 0 ).Course( 0 ) );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 665, 1024, 1024 ), stem,
		CFit( 768 ).Place( 135 ).Course( 0 ) );
	// These rows begin about a third of the stem's height above its foot and reach down to the
	// character's bottom.
	const CImageRect rows = newRect4( s.Rect().left, stem->First().y - Round( Part( 358, stem->Height() ) ),
		s.Rect().right, s.Rect().bottom );
	generator->LocalizeStartByBareChainEnd( rows, CFit( 512 ).Place( 180 ).Course( 0 ) );
	generator->LocalizeEndByBareChainEnd( rows, CFit( 512 ).Place( 180 ).Course( 0 ) );
}

inline void LocalizeUpperBar( const CSetupFrame& s, int minWidth )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetMinWidth( Part( minWidth, s.Width() ) );
	// The upper bar goes on from the stem's end, as the lower one does from its start.
	generator->LocalizeStartByHypothesisEnd( stem, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 512 ), stem,
		CFit( 768 ).Place( -135 ).Course( 0 ) );
	const CImageRect rows = RowsAround( s, stem->Last(), 307, 307 );
	generator->LocalizeEndByBareChainEnd( rows, CFit( 512 ).Place( 0 ).Course( 0 ) );
	generator->LocalizeStartByBareChainEnd( rows, CFit( 512 ).Place( 180 ).Course( 0 ) );
	// A bar may also start well above the head, up to the stem's whole height, but with 256 in
	// place of 512.
	generator->LocalizeStartByBareChainEnd( RowsAround( s, stem->Last(), 1024, 0 ),
		CFit( 256 ).Place( 180 ).Course( 0 ) );
}

inline void SetBarOfRisingStem( const CSetupFrame& s, TDirection stop, TDirection direction, int relativeLinearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->DirectionStopAtEnd( stop );
	generator->SetDirection( direction );
	// Lengths are parts of the diagonal, so they grow with the character. A diagonal of 200 gives
	// about 30 here, 20 for a gap and 10 for the least trusty length.
	generator->SetLinearity( Part( 153, Diagonal( s ) ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( Part( 102, Diagonal( s ) ) );
	// The bar may cross the stem once, which must be present as element 1 by now.
	generator->AcceptSingleIntersections( s.Segment( 1 ), Part( 153, Diagonal( s ) ), 1 );
	generator->SetMinTrustyLength( Part( 51, Diagonal( s ) ) );
}

} // namespace Native
