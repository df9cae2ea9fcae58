// What the patterns of a gable under a diacritic have in common. The gable has a left (1) and a right leg (2), a
// crossbar (3) that may be missing where the legs meet, perhaps flicks at the feet (4 left, 5 right) and a cap (6)
// between the tops. Legs run downwards. Where a function takes line, that is the thickness of a stroke.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native {

// ---- The legs ----

// The middle of the left leg is at the first black from the left, if that is in the left half: between two levels of
// the frame, and up to some lines to the right.
inline void LocalizeMiddleOfLeftLeg( const CSetupFrame& s, int top, int bottom, int lines )
{
	const CImageRect frame = s.Frame();
	const CContourPixel edge =
		s.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame.LeftSide(), 716 ), 0 ) );
	if( !( edge.IsDefined() && RighterBy( SafeRectCenter( frame ), edge ) > 0 ) ) {
		s.SegmentGenerator()->LocalizeMiddle( Region( s, 0, 512, 768, 819 ), CFit( 819 ) );
		return;
	}
	const TDistance line = s.LineThickness();
	const TCoordX x = edge.Point().x;
	const CImagePoint leftTop( x - Round( Part( 512, line ) ), GetMiddlePoint( frame.LeftSide(), top ).y );
	const CImagePoint rightBottom( x + Round( lines * line ), GetMiddlePoint( frame.RightSide(), bottom ).y );
	s.SegmentGenerator()->LocalizeMiddle( newRect( leftTop, rightBottom ), CFit( 819 ) );
}

inline void SetGableLeg( const CSetupFrame& s, TDirection direction, TDistance linearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( linearity );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( direction );
	generator->SetEndIndent( Part( 76, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
}

inline void SetLeftGableLeg( const CSetupFrame& s )
{
	s.SegmentGenerator()->LocalizeEndByExtremum( Region( s, 0, 614, 1024, 1024 ), 120,
		CFit().Place( 150 ).Course( 120 ) );
	SetGableLeg( s, 120, Part( 204, s.Width() ) );
}

// The search prefers a leg that leaves n/1024 of the height above it to the diacritic.
inline void PreferRoomAboveLeg( CQualityFrame& q, int room )
{
	q.ForGenerator().AtLeast( LowerBy( q.Segment()->First(), q.Rect().top ), 0, room, q.Height(), 204 );
}

// The left leg is not short, and comes down to the lower left.
inline bool RateLeftLegPlace( CQualityFrame& q )
{
	const auto leg = q.Segment();
	CMemberships& search = q.ForGenerator();
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( Region( q, 0, 614, 1024, 1024 ), 135 ) );
	const TDistance fromRight = NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().RightSide() );
	CAny any;
	return search.Take( any, any.AtMost( LowerBy( corner, leg->Last() ), 102, 512, q.Height() ) || any.Constant( 512 ) )
		&& q.Test( fromRight > Part( 337, q.Width() ) )
		&& search.AtLeast( fromRight, 337, 512, q.Width() )
		&& q.Test( leg->Height() > Part( 204, q.Height() ) )
		&& ( q.Tools()->NumberOfContours( Px( 1 ) ) <= 1 || search.AtLeast( leg->Height(), 307, 768, q.Height() ) );
}

// A leg is straight, with up to n/1024 of white.
inline bool RateLegCourse( CQualityFrame& q, int maxWhite )
{
	const auto leg = q.Segment();
	q.ForGenerator().AtMost( leg->WhiteSegmentsLength(), 0, 512, leg->Length() );
	return q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 153, 307, leg->Length(), 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, maxWhite, leg->Length(), 204 );
}

inline void RateLeftLegCourse( CQualityFrame& q )
{
	RateLegCourse( q, 460 ) && q.Direction( q.Segment()->Angle(), 45, 70, 145, 170 );
}

inline void RateRightGableLeg( CQualityFrame& q )
{
	const auto leg = q.Segment();
	q.Test( NonSignedDistanceFromPointToSegment( leg->Last(), q.Rect().LeftSide() ) > Part( 204, q.Width() ) )
		&& q.Test( leg->Length() > Part( 204, q.Height() ) )
		&& RateLegCourse( q, 358 )
		&& q.Direction( leg->Angle(), 10, 35, 130, 160 );
}

// The highest point of the legs and the cap, for the rating of the whole compound.
inline CImagePoint GetTopOfGable( const CQualityFrame& q )
{
	const auto right = q.Segment( 2 );
	const auto cap = q.Arc( 6 );
	CImagePoint top = q.Segment( 1 )->Top();
	if( top.y > right->SafeRect().top ) {
		top = right->Top();
	}
	return cap.IsPresent() && top.y > cap->SafeRect().top ? cap->Top() : top;
}

// ---- The crossbar ----

inline void SetGableBar( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->LocalizeMiddle( RectUnion( left->Rect(), right->Rect() ) );
	generator->LocalizeMiddle( newRect2( left->GetSegment().Middle(), s.Width(), Part( 512, left->Height() ) ) );
	generator->LocalizeEndByChainEnd( right->Rect() );
	for( const CSegmentRef& leg : { left, right } ) {
		generator->AddImageLockForLocalizationOnly( leg );
		generator->AcceptSingleIntersections( leg, Part( 256, leg->Length() ), 1 );
		generator->AllowBlockedJump( leg, true );
	}
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 51, s.Width() ) );
}

// In parts of the spread of the legs: how long the bar may be, and how far it may run on beyond the right leg.
struct CGableBarLimits {
	int GoodLength, WorstLength, WorstLengthQuality;
	int GoodOvershoot, WorstOvershoot;
};

// The bar may run along a leg for a short way, but not to its foot.
inline bool RateGableBarJoints( CQualityFrame& q )
{
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto rateJoint = [&]( const CSegmentRef& leg, CImagePoint barEnd ) {
		CCalligraphLinearObject* const common = commonPart( leg, bar );
		return !( common->IsDefined() && common->TotalLength() > 0 )
			|| q.Test( !leg->HasPoint( barEnd ) && !common->HasPoint( leg->Last() )
				&& common->TotalLength() < Part( 256, leg->Length() ) );
	};
	return ( !hasCommonPoints( left, bar ) || rateJoint( left, bar->First() ) )
		&& ( hasCommonPoints( right, bar ) ? rateJoint( right, bar->Last() ) : q.Test( bar->IsBareEnd( 0 ), 512 ) );
}

// The bar runs from about the left leg to about the right one, below their tops and above their feet. Signed distances
// from a leg are above 0 on its left.
inline void RateGableBar( CQualityFrame& q, const CGableBarLimits& spreadLimits )
{
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	if( !( q.Test( !bar->HasPoint( left->First() ) ) && q.Test( !bar->HasPoint( right->First() ) ) ) ) {
		return;
	}
	const TDistance spread = max( RighterBy( right->Right(), left->Left() ),
		DistanceFromPointToLine( right->Last(), left->GetLine() ),
		DistanceFromPointToLine( left->Last(), right->GetLine() ) );
	const TDistance span = spread > 0 ? spread : preciseDistance( { left->Left(), right->Right() } );
	const CGableBarLimits limits = spread > 0 ? spreadLimits : CGableBarLimits{ 1228, 3072, 307, 819, 1792 };
	const CImagePoint start = bar->First(), end = bar->Last();
	const TDistance startOffLeft = left->SignedDistanceToPoint( start );
	const TDistance startOffRight = right->SignedDistanceToPoint( start );
	const TDistance endOffLeft = left->SignedDistanceToPoint( end ), endOffRight = right->SignedDistanceToPoint( end );
	const TDistance depth = LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), max( left->First().y, right->First().y ) );
	q.Test( startOffRight > 0 )
		&& q.Test( endOffLeft < 0 )
		&& ( startOffLeft <= 0 || q.AtMost( startOffLeft, 1024, 3072, abs( endOffLeft ) ) )
		&& ( endOffRight >= 0 || q.AtMost( -endOffRight, 2048, 4096, abs( startOffRight ) ) )
		&& q.InRange( startOffLeft, -768, -409, 768, 1536, span )
		&& q.AtLeast( startOffRight, 102, 204, span )
		&& q.AtMost( bar->Length(), limits.GoodLength, limits.WorstLength, span, limits.WorstLengthQuality )
		&& q.InRange( endOffRight, -limits.WorstOvershoot, -limits.GoodOvershoot, 358, 716, span )
		&& q.AtLeast( bar->Length(), 76, 307, q.Width() )
		&& ( hasCommonPoints( left, right )
			? q.AtLeast( depth, 102, 256, max( right->Height(), left->Height() ), 307 )
			: q.AtLeast( depth, 0, 204, SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ),
				307 ) )
		&& q.AtMost( abs( startOffLeft ), 2560, 3584, abs( startOffRight ) )
		&& q.AtMost( abs( endOffRight ), 2560, 3584, abs( endOffLeft ) )
		&& q.Test( LowerBy( left->Last(), start ) >= 0 )
		&& q.Test( LowerBy( right->Last(), end ) >= 0 )
		&& q.Direction( AngleClockWise( bar->Angle(), left->Angle() ), 30, 60, 160, 170 )
		&& q.Direction( AngleClockWise( bar->Angle(), right->Angle() ), 20, 40, 150, 170 )
		&& RateGableBarJoints( q );
}

// ---- The feet ----

// The flick comes from the left to the foot of the left leg, below the bar.
inline void RateLeftFlick( CQualityFrame& q, TDistance line )
{
	const auto flick = q.Linear();
	const auto leg = q.Segment( 1 ), bar = q.Segment( 3 );
	q.Test( LowerBy( q.Rect().bottom, flick->Bottom() ) < Part( 512, leg->Length() ) )
		&& q.Test( flick->TotalLength() > line )
		&& ( !bar.IsPresent() || q.Test( LowerBy( flick->Bottom(), bar->First() ) > line ) )
		&& q.AtLeast( LowerBy( flick->First(), leg->First() ), 0, 409, leg->Height() )
		&& q.AtMost( flick->Rect().DiagonalLength(), 1228, 1792, leg->Length() )
		&& q.Test( flick->Height() <= leg->Height() )
		&& q.Test( leg->SignedDistanceToPoint( flick->First() ) >= 0 )
		&& q.Test( leg->SignedDistanceToPoint( flick->Right() ) >= 0 );
}

// The flick leaves the foot of the right leg to the right, below the bar.
inline void RateRightFlick( CQualityFrame& q, TDistance line )
{
	const auto flick = q.Linear();
	const auto leg = q.Segment( 2 ), bar = q.Segment( 3 );
	q.Test( flick->TotalLength() > line )
		&& ( !bar.IsPresent()
			|| q.Test( LowerBy( flick->Bottom(), bar->Last() ) > line
				&& flick->DestPointIndex() != bar->DestPointIndex() ) )
		&& q.AtLeast( LowerBy( flick->Last(), leg->First() ), 0, 409, leg->Height() )
		&& q.Test( leg->SignedDistanceToPoint( flick->Last() ) <= 0 )
		&& q.Test( leg->SignedDistanceToPoint( flick->Left() ) <= 0 )
		&& q.AtMost( flick->Rect().DiagonalLength(), 1228, 1792, leg->Length() )
		&& q.Test( flick->Height() <= leg->Height() )
		&& ( !leg->HasPoint( flick->Last() ) || q.Test( leg->DestPointIndex() == flick->SourcePointIndex() ) );
}

// The element is the right flick, found or not. The feet are level, and the bar is between them and the tops.
inline void RateGableFeet( CQualityFrame& q, TDistance line )
{
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	const auto leftFlick = q.Linear( 4 ), rightFlick = q.Linear();
	CImageTools* const tools = q.Tools();
	CSingleContourPart* const underside = tools->GetContourPart( tools->ExtremumInRect( q.Frame().RightHalf(), 60 ),
		tools->ExtremumInRect( q.Frame().LeftHalf(), 120 ) );
	const auto endOfBar = [&]( bool isLeft ) { return isLeft ? bar->First() : bar->Last(); };

	// A leg reaches to the bottom of its flick. Without one it may go on in the outline, beyond its skeleton.
	const auto findFoot = [&]( const CSegmentRef& leg, const CLinearRef& flick, bool isLeft ) {
		const CImagePoint end = leg->Last();
		if( flick.IsPresent() ) {
			return flick->Bottom().y > end.y ? flick->Bottom() : end;
		}
		if( !( underside->IsDefined() && underside->WhiteHillHeight( -90 ) >= line ) ) {
			return end;
		}
		const CContourPixel tip = tools->FindContourPixelFromBlackToWhite( CImageLine( end, leg->Angle() ) );
		return tip.IsDefined() && LowerBy( tip, end ) > Part( 768, line ) && bar.IsPresent()
			&& end.y >= endOfBar( isLeft ).y
			? tip.Point() : end;
	};
	const auto rateBarLevel = [&]( const CSegmentRef& leg, const CLinearRef& flick, CImagePoint barEnd,
		CImagePoint foot ) {
		return q.AtLeast( LowerBy( barEnd, leg->First() ), 0, 256, leg->Height() )
			&& ( !flick.IsPresent() && leg->HasPoint( barEnd )
				? q.AtLeast( DistanceBetweenPoints( barEnd, foot ), 0, 204, leg->Height() )
					&& q.Test( foot.y >= barEnd.y )
				: q.AtLeast( LowerBy( foot, barEnd ), 0, 204, leg->Height() ) );
	};
	const CImagePoint leftFoot = findFoot( left, leftFlick, true ), rightFoot = findFoot( right, rightFlick, false );
	( !bar.IsPresent() || ( rateBarLevel( left, leftFlick, bar->First(), leftFoot )
			&& rateBarLevel( right, rightFlick, bar->Last(), rightFoot ) ) )
		&& q.AtMost( LowerBy( leftFoot, rightFoot ), 307, 614, LowerBy( leftFoot, left->First() ) )
		&& q.AtMost( LowerBy( rightFoot, leftFoot ), 307, 614, LowerBy( rightFoot, right->First() ) )
		&& q.Test( leftFlick.IsPresent() || left->IsBareEnd( 0 ), 665 );
}

} // namespace Native
