// Measures of a bowl or a ring (arc 1) and of what stands above it: two dots, an accent or a tilde.
#pragma once
#include "DotsAboveBody.h"

namespace Native {

// The dents of a low mark by the thickness of a line.
inline CFeature LowMarkDents( const CDiffFrame& d )
{
	const auto mark = OutermostContour( d, -90 );
	return mark->Height() < Part( 337, d.FrameHeight() ) ? mark->ConvexityCrash( Px( 1 ) ) / d.LineThickness()
		: Undefined;
}

// 6: the shape of the accent (segment 2) and its place against the body (arc 1), where there are just two contours.
inline void AddAccentAboveBowl( CDiffFrame& d, const CCompoundRef& h, int contours )
{
	if( !h.IsPresent() || contours != 2 ) {
		d.AddUndefined( 6 );
		return;
	}
	const auto body = h.Arc( 1 );
	const auto accent = h.Segment( 2 );
	d.Add( LinearitySum( accent ) );
	d.Add( accent->Angle() );
	d.Add( accent->Height() / d.Height() );
	d.Add( LowerBy( accent->Bottom(), body->Top() ) / d.Height() );
	d.Add( RighterBy( accent->Right(), body->Right() ) / d.Width() );
	d.Add( LowMarkDents( d ) );
}

// How much the contours in the two upper corners look like dots: upright, and near their quarters of the frame.
inline CFixedNumber DotsScore( const CDiffFrame& d )
{
	const CImageRect frame = d.Frame(), top = RelativeRect( frame, 0, 0, 1024, 378 );
	const auto left = d.Tools()->GetContour( d.Tools()->ExtremumInRect( top, -150 ) ),
		right = d.Tools()->GetContour( d.Tools()->ExtremumInRect( top, -30 ) );
	const auto likeness = [&]( CConnectedContour* dot, TDistance inwards ) {
		return dot->Height() < Part( 307, d.FrameHeight() ) ? dot->Height() / dot->Width() + min( Ratio( 1024 ),
			( d.FrameWidth() - inwards ) / d.FrameWidth() ) : Ratio( 0 );
	};
	if( interectsClosedClosed( right, left ) ) {
		return Ratio( 10 );
	}
	return Ratio( 10 ) + likeness( left, RighterBy( SafeRectCenter( left->Rect() ), GetMiddlePoint( frame, 256, 0 ) ) )
		+ likeness( right, LefterBy( SafeRectCenter( right->Rect() ), GetMiddlePoint( frame, 768, 0 ) ) );
}

// 1: where a wide, low mark is notched from both sides, how far the upper notch lies right of the lower one. If it lies
// to the left, that decides for the first variant.
inline bool NotchesRule( CDiffFrame& d, CConnectedContour* mark )
{
	const CImageRect left = mark->Rect().LeftHalf(), right = mark->Rect().RightHalf();
	const auto top = d.Tools()->GetContourPart( mark->ExtremumInRect( -125, left ),
		mark->ExtremumInRect( -55, right ) );
	const auto bottom = d.Tools()->GetContourPart( mark->ExtremumInRect( 65, right ),
		mark->ExtremumInRect( 125, left ) );
	const auto depth = []( CSingleContourPart* side, TDirection upright ) {
		const TDirection across = NormalizeAngle( side->ContourDirection() + 90 );
		return max( side->WhiteHillHeight( across ), side->WhiteHillHeight( upright ) );
	};
	const TDistance line = d.LineThickness();
	if( top->IsDefined() && bottom->IsDefined() && min( depth( top, 90 ), depth( bottom, -90 ) ) > Part( 512, line )
		&& top->WhiteHillWidth( 90 ) > min( Part( 204, mark->Width() ), 2 * line ) )
	{
		const CContourPixel upper = top->WhiteHillLocation( 90 ), lower = bottom->WhiteHillLocation( -90 );
		if( upper.IsDefined() && lower.IsDefined() ) {
			d.Add( RighterBy( upper, lower ) / mark->Width() );
			return d.Prefer( V1, RighterBy( upper, lower ) < 0 );
		}
	}
	d.Add( Undefined );
	return true;
}

// Where the only notch of what stands above the ring (arc 1) lies, by the frame's width.
inline CFeature NotchAboveRing( const CDiffFrame& d, const CCompoundRef& h )
{
	if( !HasFoundArc( h, 1 ) || LowerBy( h.Arc( 1 )->SafeRect().top, d.Rect().top ) <= 2 * d.LineThickness() ) {
		return Undefined;
	}
	const int ringTop = h.Arc( 1 )->SafeRect().top;
	const CImageRect frame = d.Frame();
	const CImageRect above = newRect( { frame.left, frame.top },
		{ frame.right, ringTop - Round( d.LineThickness() ) } );
	const auto mark = d.Tools()->GetContourPart( d.Tools()->ExtremumInRect( above, 110 ),
		d.Tools()->ExtremumInRect( above, 70 ) );
	return mark->IsDefined() && mark->NumberOfWhiteHills( 90, Part( 102, d.FrameWidth() ) ) == 1
		&& LowerBy( ringTop, mark->Rect().bottom ) > Part( -102, d.FrameHeight() )
		? RighterBy( mark->WhiteHillLocation( 90 ), mark->Rect().left ) / d.FrameWidth() : Undefined;
}

// A point inside the bowl: the centre of the first hypothesis' arc 1 that is not too low, else a guess.
inline CImagePoint PointInsideBowl( const CDiffFrame& d )
{
	for( const int slot : { 3, 4 } ) {
		const auto h = d.Hypothesis( slot );
		if( HasFoundArc( h, 1 ) && h.Arc( 1 )->Height() > Part( 153, d.FrameHeight() ) ) {
			return SafeRectCenter( h.Arc( 1 )->Rect() );
		}
	}
	return GetMiddlePoint( d.Frame(), 307, 716 );
}

// The outer edge of the bowl's lower right quarter by the inner one; undefined unless both reach equally high.
inline CFeature OuterByInnerEdge( const CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const CImagePoint centre = PointInsideBowl( d );
	const CContourPixel floor =
		tools->FindContourPixelFromBlackToWhite( CImageLine( CImagePoint( centre.x, d.Frame().bottom ), -90 ) );
	const CContourPixel wall = tools->FindContourPixelFromWhiteToBlack( CImageLine( centre, 0 ) );
	const auto inner = tools->GetContourPart( floor, wall );
	if( !( inner->IsDefined() && inner->Length() > 0 ) ) {
		return Undefined;
	}
	const CContourPixel below = tools->FindContourPixelFromBlackToWhite( CImageLine( ContourPixelToImagePoint( floor ),
		90 ) );
	const CContourPixel beyond = tools->FindContourPixelFromBlackToWhite( CImageLine( ContourPixelToImagePoint( wall ),
		0 ) );
	const auto outer = tools->GetContourPart( beyond, below );
	return outer->IsDefined() && inner->Rect().top == outer->Rect().top ? outer->Length() / inner->Length() : Undefined;
}

// 4, and a rule before the last of them. The dots of the first hypothesis are the given one and the next.
inline void TellDotsFromTilde( CDiffFrame& d, int dot )
{
	const auto h1 = d.Hypothesis( 3 );
	const bool hasBothDots = h1.IsPresent() && h1.Point( dot + 1 ).IsPresent() && h1.Point( dot ).IsPresent();
	d.Add( h1.IsPresent() ? hasBothDots : Undefined );
	d.Add( DotsScore( d ) );
	const auto mark = OutermostContour( d, -90 );
	if( mark->Width() > Part( 440, d.FrameWidth() ) && mark->Height() < Part( 440, d.FrameHeight() ) && !hasBothDots ) {
		if( !NotchesRule( d, mark ) ) {
			return;
		}
	} else {
		d.Add( Undefined );
	}
	d.Add( NotchAboveRing( d, h1 ) );
}

// The dent of the lower side from the right foot on, by the thickness of a line.
inline CFeature DentUnderBowl( const CDiffFrame& d )
{
	const CContourPixel foot = d.Tools()->ExtremumInRect( RelativeRect( d.Frame(), 0, 829, 1024, 1024 ), 35 );
	const auto bottom = d.Tools()->GetContourPart( foot, LeftHalfExtremum( d, 135 ) );
	return bottom->IsDefined() && bottom->WhiteHillHeight( 90 ) < Part( 512, d.FrameHeight() )
		? bottom->ConvexityUpCrash() / d.LineThickness() : Undefined;
}

} // namespace Native
