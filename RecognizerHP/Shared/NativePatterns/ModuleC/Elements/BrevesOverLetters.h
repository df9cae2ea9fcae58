// What the patterns of letters under a breve or a caron have in common. In those that use the first two functions,
// sub-element 1 is the mark as a blot.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The arc is sought inside the blot or, without one, on a wide way through the band above the letter.
inline void ConfineBreve( const CSetupFrame& s, CImageRect above )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto blot = s.Point( 1 );
	if( blot.IsPresent() ) {
		generator->AddImageLock( s.Tools()->UniverseObject() );
		generator->RemoveImageLock( blot );
		generator->SetCanCreateNullHypothesis( true );
	} else if( SafeRectHeight( above ) > Part( 102, s.Height() ) ) {
		const CImagePoint right = s.At( s.Tools()->VectorExtremumInRect( above, -45 ) );
		const CImagePoint left = s.At( s.Tools()->VectorExtremumInRect( above, -135 ) );
		const auto way = s.Tools()->GetShortestWay( left, right );
		if( way->IsDefined() && RighterBy( right, left ) > Part( 204, s.Width() ) ) {
			s.SearchOnlyAlong( generator, way );
		}
	}
}

inline void LimitBreve( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxLength( 2 * s.Height() );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
}

// Half a line below the letter's bottom, but not below the raster.
inline void PlaceLowerBaseLineInFrame( const CNativeFrame& frame, int bottom )
{
	frame.Tools()->SetBaseLine( min<int>( bottom + Round( Part( 512, frame.LineThickness() ) ),
		frame.Frame().bottom ) );
}

} // namespace Native
