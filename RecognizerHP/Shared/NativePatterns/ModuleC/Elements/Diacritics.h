// What the patterns of letters with two dots or with a roof have in common. Either dot may be missing, and so may
// either slope of a roof. Slopes are followed from the ridge downwards.
#pragma once
#include "DotsAbove.h"

namespace Native {

// ---- Two dots ----

// A dot lies in the upper part of the frame, and may be missing.
inline void LocalizeUpperDot( const CSetupFrame& s, TDistance maxSize )
{
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetMaxSize( maxSize );
	generator->LocalizeInRect( RegionOfDots( s ) );
	generator->SetCanCreateNullHypothesis( true );
}

// The first dot may be both dots run together.
inline TDistance MaxSizeOfFirstDot( const CSetupFrame& s )
{
	return max( s.FrameWidth(), Part( 512, s.FrameHeight() ) );
}

// A dot that is part of the letter's own contour.
inline bool IsAttachedDot( const CPointRef& dot )
{
	return dot.IsPresent() && !dot->HasContour();
}

// The element is a dot that follows the left one, and hardly overlaps it.
inline bool RateDotRightOf( CQualityFrame& q, const CPointRef& leftDot )
{
	const auto dot = q.Point();
	return q.Test( CentreOf( dot ).x > CentreOf( leftDot ).x )
		&& q.Test( dot->Rect().left > leftDot->Rect().left )
		&& q.AtMost( RighterBy( leftDot->SafeRect().right, dot->SafeRect().left ), 102, 512,
			max( dot->Width(), leftDot->Width() ) );
}

// The element is the right dot. It is measured by the letter's body, and placed against its highest arc. The thickness
// of a line is asked for only where it is needed.
inline void RateRightDotOverArc( CQualityFrame& q, const CArcRef& body, const CArcRef& highest,
	const CPointRef& leftDot, int bestAside, const auto& thickness )
{
	const auto dot = q.Point();
	const CImagePoint centre = CentreOf( dot );
	const TDistance aside = RighterBy( CentreOf( body ), centre );
	q.ForGenerator().AtMost( aside, bestAside, 1536, body->Width() );
	if( leftDot.IsPresent() && !( q.Test( centre.x > CentreOf( leftDot ).x )
		&& q.AtMost( LowerBy( dot->Rect().top, leftDot->Rect().bottom ), 512, 2048, thickness() )
		&& q.AtMost( LowerBy( leftDot->Rect().top, dot->Rect().bottom ), 512, 2048, thickness() ) ) )
	{
		return;
	}

	if( dot->HasContour() ) {
		const TDistance size = dot->RasterRect().DiagonalLength();
		q.Test( IsLargerThanPixel( dot ) )
			&& q.InRange( LowerBy( highest->Top(), dot->SafeRect().bottom ), -256, 0, 1536, 2048, body->Height() )
			&& q.InRange( RighterBy( highest->Right(), centre ), -1280, -1024, 1024, 1228, body->Width() )
			&& q.Test( body->SignedDistanceToPoint( centre ) < -Part( 51, size ) )
			&& q.AtMost( size, 307, leftDot.IsPresent() ? 512 : 768, q.Frame().DiagonalLength(), 307 );
	} else {
		const TDistance size = dot->Rect().DiagonalLength();
		q.Test( size > 2 * thickness() )
			&& q.AtMost( LowerBy( dot->SafeRect().bottom, highest->Top() ), 0, 256, body->Height() )
			&& q.AtMost( aside, 0, 337, body->Width() )
			&& q.Test( body->SignedDistanceToPoint( centre ) < -Part( 51, size ) )
			&& q.AtMost( size, 307, 512, q.Frame().DiagonalLength(), 307 );
	}
}

// A dot that stands alone and apart from the letter may be large, or a thin dash of any length.
inline bool RateSizeOfLoneDot( CQualityFrame& q, const CPointRef& dot, const auto& thickness )
{
	CAny any;
	return q.Take( any, any.AtMost( dot->Rect().DiagonalLength(), 307, 768, q.Frame().DiagonalLength(), 307 )
		|| any.Test( SafeRectHeight( dot->RasterRect() ) < 2 * thickness() ) );
}

// The element is the right dot, found or not. Each dot that is missing or attached costs.
inline void RatePairOfDots( CQualityFrame& q, const CPointRef& leftDot, const auto& thickness )
{
	const auto dot = q.Point();
	if( !( q.Test( leftDot.IsPresent() || dot.IsPresent() )
		&& q.Test( leftDot.IsPresent(), 768 )
		&& q.Test( dot.IsPresent(), 768 )
		&& q.Test( !IsAttachedDot( leftDot ), 512 )
		&& q.Test( !IsAttachedDot( dot ), 512 ) ) || !leftDot.IsPresent() )
	{
		return;
	}
	if( dot.IsPresent() || !leftDot->HasContour() ) {
		q.AtMost( leftDot->Rect().DiagonalLength(), 307, 512, q.Frame().DiagonalLength(), 307 );
	} else {
		RateSizeOfLoneDot( q, leftDot, thickness );
	}
}

// Both dots are detached, larger than a line is thick, and taller than wide.
inline bool AreDotsUpright( const CQualityFrame& q, const CPointRef& left, const CPointRef& right )
{
	const auto isUpright = [&]( const CPointRef& dot ) {
		return dot.IsPresent() && dot->HasContour() && dot->RasterRect().DiagonalLength() > q.LineThickness()
			&& dot->Height() > dot->Width();
	};
	return isUpright( left ) && isUpright( right );
}

// The contours of two detached dots, each found from its outer side.
inline std::array<CConnectedContour*, 2> ContoursOfDots( const CQualityFrame& q, const CPointRef& left,
	const CPointRef& right )
{
	CImageTools* const tools = q.Tools();
	return { tools->GetContour( tools->ExtremumInRect( left->RasterRect(), 180 ) ),
		tools->GetContour( tools->ExtremumInRect( right->RasterRect(), 0 ) ) };
}

// A long thin dot is rather an accent. The quality stays above 0.
inline void RateRoundnessOfDot( CQualityFrame& q, CConnectedContour* dot )
{
	const TDirection along = SafeSegmentAngle( dot->Diameter() );
	CAny any;
	q.Take( any, any.AtLeast( dot->Extent( NormalizeAngle( along + 90 ) ), 204, 512, dot->Extent( along ), 307 )
		|| any.Constant( 307 ) );
}

// ---- One slope of a roof ----

// A left slope that must be there is sought from its free end.
inline void SetUpRequiredLeftSlope( const CSetupFrame& s, TDistance minLength )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance height = s.Height();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 716, 716 ), CFit().Place( 180 ).Course( 120 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 512, 512 ), CFit( 819 ).Place( -90 ).Course( 135 ) );
	generator->SetDirection( 135 );
	generator->SetDeflectionOfDirection( 55 );
	generator->SetLinearity( Part( 256, height ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetStartIndent( Part( 10, height ) );
	generator->SetEndIndent( Part( 10, height ) );
	generator->SetMaxJump( Part( 307, height ) );
	generator->SetMinLength( minLength );
	generator->SetMaxHeight( Part( 716, height ) );
}

inline void PreferFreeEndOfSlope( CQualityFrame& q )
{
	if( !q.Segment()->IsBareEnd( 0 ) ) {
		q.ForGenerator().Constant( 972 );
	}
}

// In parts of the character's height: how far the slope stays from its bottom at least, and from its top at most.
inline bool RateLevelOfSlope( CQualityFrame& q, int fromBottom, int fromTop )
{
	const CImageRect rect = q.Segment()->SafeRect();
	return q.Test( LowerBy( q.Rect().bottom, rect.bottom ) > Part( fromBottom, q.Height() ) )
		&& q.Test( LowerBy( rect.top, q.Rect().top ) < Part( fromTop, q.Height() ) );
}

// The slope starts at its top, or up to a line's thickness below.
inline bool RateStartOfSlope( CQualityFrame& q, int quality = 0 )
{
	const auto slope = q.Segment();
	return q.AtMost( LowerBy( slope->First(), slope->SafeRect().top ), 0, 1024, q.LineThickness(), quality );
}

// Of a flat left slope that is asked less strictly.
inline bool RateStartOfLeftSlope( CQualityFrame& q )
{
	const TAngle angle = AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ), q.Segment()->Angle() );
	return RateStartOfSlope( q, IsAngleLess( angle, 150 ) ? 153 : 921 );
}

inline bool RateSlopeNotTooLong( CQualityFrame& q, int worst, int quality )
{
	return q.AtMost( q.Segment()->Length(), 614, worst, max( Part( 1536, q.Width() ), q.Height() ), quality );
}

// A slope that meets the stem does so at the stem's start, and does not run along it.
inline bool RateSlopeAtHeadOfStem( CQualityFrame& q, CCalligraphLinearObject* stem )
{
	const auto slope = q.Segment();
	return q.Test( stem->SourcePointIndex() == slope->DestPointIndex() || slope->HasPoint( stem->First() ) )
		&& q.Test( commonPartLength( stem, slope ) == 0 );
}

// The two share nothing, or one unbroken stretch.
inline bool RateSingleJoint( CQualityFrame& q, CCalligraphLinearObject* a, CCalligraphLinearObject* b )
{
	CCalligraphLinearObject* const common = commonPart( a, b );
	return !common->IsDefined() || q.Test( common->NumberOfParts() == 1 );
}

// ---- Both slopes; the element is the right one ----

// The right slope starts where the left one does.
inline void SetUpRightSlopeFromRidge( const CSetupFrame& s, const CSegmentRef& left, TDistance minLength )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance height = s.Height();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 307, 0, 1024, 716 ), CFit().Place( 0 ).Course( 60 ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->SetDirection( 60 );
	generator->SetDeflectionOfDirection( 60 );
	generator->SetMaxJump( Part( 307, height ) );
	generator->SetLinearity( Part( 256, height ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetStartIndent( Part( 10, height ) );
	generator->SetEndIndent( Part( 10, height ) );
	generator->SetMinLength( minLength );
	generator->SetMaxHeight( Part( 716, height ) );
}

// The slopes start together and end apart. Up to n/1024 of the left one may stick out above the ridge for free.
inline bool RateEndsOfSlopes( CQualityFrame& q, const CSegmentRef& left, TDistance thickness, int leftStub )
{
	const auto slope = q.Segment();
	const bool startsOnLeft = left->HasPoint( slope->First() ), passesLeftStart = slope->HasPoint( left->First() );
	return q.Test( slope->SignedDistanceToPoint( left->Last() ) > 0 )
		&& q.Test( !left->HasPoint( slope->Last() ) )
		&& ( startsOnLeft || passesLeftStart
			|| q.AtMost( DistanceBetweenPoints( left->First(), slope->First() ), 0, 2048, thickness, 204 ) )
		&& ( !startsOnLeft
			|| q.AtMost( left->GetStartPart( slope->First() )->Length(), leftStub, 460, left->Length(), 614 ) )
		&& ( !passesLeftStart
			|| q.AtMost( slope->GetStartPart( left->First() )->Length(), 204, 460, slope->Length(), 614 ) );
}

// The right slope starts where the left one does, or at one of its chain ends.
inline void LocalizeRightSlope( const CSetupFrame& s, const CSegmentRef& left )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 307, 0, 1024, 716 ), CFit( 819 ).Place( 0 ).Course( -120 ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 0, 0, 819, 307 ), left, CFit() );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 50 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxHeight( Part( 716, s.Height() ) );
}

inline bool RateRightSlopeBesideLeft( CQualityFrame& q, const CSegmentRef& left )
{
	const auto slope = q.Segment();
	const CImageRect rect = slope->SafeRect(), other = left->SafeRect();
	return q.Direction( slope->Angle(), -20, 10, 80, 110, 614, 256 )
		&& q.AtMost( slope->RightLinearity(), 204, 512, min( Part( 512, q.Height() ), slope->Length() ), 409 )
		&& q.Test( rect.right >= other.right )
		&& q.Test( rect.left >= other.left )
		&& q.Test( rect.bottom >= other.top )
		&& q.Test( other.bottom >= rect.top )
		&& q.Test( RighterBy( other.right, rect.right ) < slope->Length() )
		&& q.Test( RighterBy( other.left, rect.left ) < left->Length() );
}

// The slopes part at an angle, and their ridge is free.
inline bool RateOpeningOfRoof( CQualityFrame& q, const CSegmentRef& left, TDistance thickness )
{
	const auto slope = q.Segment();
	const TDistance tolerance = Part( 512, thickness );
	return q.Test( left->SignedDistanceToPoint( slope->Last() ) < 0 )
		&& q.Test( !slope->HasPoint( left->Last() ) )
		&& q.AngleAtMost( AngleClockWise( slope->Angle(), left->Angle() ), 145, 170, 307 )
		&& q.Test( left->IsBareStart( tolerance ) || slope->IsBareStart( tolerance )
			|| left->SourcePointIndex() == slope->SourcePointIndex(), 716 );
}

// What sticks out of one slope above the ridge counts as a part of the other.
inline bool RateRidge( CQualityFrame& q, const CSegmentRef& left, TDistance thickness )
{
	const auto slope = q.Segment();
	const TDistance height = q.Height();
	TDistance leftStub = 0, rightStub = 0;
	CCalligraphLinearObject* const common = commonPart( left, slope );
	if( common->IsDefined() ) {
		if( !q.Test( common->NumberOfParts() == 1 ) ) {
			return false;
		}
		const CImagePoint ridge = common->First();
		const auto isShort = [&]( TDistance stub, const CSegmentRef& whole ) {
			return q.AtMost( stub, 204, 512, min( Part( 460, height ), max( 2 * thickness, whole->Length() ) ), 614 );
		};
		leftStub = left->GetStartPart( ridge )->Length();
		rightStub = slope->GetStartPart( ridge )->Length();
		if( !( isShort( leftStub, left )
			&& isShort( rightStub, slope )
			&& ( leftStub <= 0 || q.AngleAtMost( AngleCounterClockWise( left->GetStartPart( ridge )->Angle(),
				slope->GetEndPart( ridge )->Angle() ), 80, 110, 307 ) )
			&& ( rightStub <= 0 || q.AngleAtMost( AngleClockWise( slope->GetStartPart( ridge )->Angle(),
				left->GetEndPart( ridge )->Angle() ), 80, 110, 307 ) ) ) )
		{
			return false;
		}
	} else if( !q.AtMost( distanceBetweenHypotheses( left, slope ), 0, 307, min( 6 * thickness, q.Width() ), 204 ) ) {
		return false;
	}
	return q.InRange( leftStub + rightStub + slope->Length() + left->Length(), 204, 512, 1228, 1536, height, 614, 614 )
		&& q.AtLeast( rightStub + left->Length(), 1024, 2560, min( Part( 102, height ), thickness ), 716 )
		&& q.AtLeast( leftStub + slope->Length(), 1024, 2560, min( Part( 153, height ), thickness ), 716 );
}

inline CImageRect RectOfRoof( const CSegmentRef& left, const CSegmentRef& right )
{
	return !left.IsPresent() ? right->Rect()
		: !right.IsPresent() ? left->Rect() : RectUnion( left->Rect(), right->Rect() );
}

// A slope that stands for the whole roof is neither short nor steep.
inline bool RateLengthOfLoneSlope( CQualityFrame& q, const CSegmentRef& slope, TDistance thickness )
{
	return q.AtLeast( slope->Length(), 2048, 5120, min( Part( 102, q.Height() ), thickness ), 409 );
}

inline bool RateWidthOfLoneSlope( CQualityFrame& q, const CSegmentRef& slope, TDistance thickness, int least,
	int quality )
{
	return q.AtLeast( slope->Width(), least, 819, max( slope->Height(), 2 * thickness ), quality );
}

// Half a roof has to stand clearly above the letter, whose rectangle is in variable 0, and above its stem (1).
inline bool RateHalfRoofOverLetter( CQualityFrame& q, CImageRect roof )
{
	return q.Constant( 409 )
		&& q.AtLeast( LowerBy( q.Vars().Rect( 0 ).top, roof.top ), 0, 204, q.Height(), 307 )
		&& q.Test( q.Linear( 1 )->SafeRect().top > roof.top );
}

// A roof that is wide for the letter in variable 0 is not flat.
inline bool RatePitchOfRoof( CQualityFrame& q, CImageRect roof )
{
	return SafeRectWidth( roof ) <= Part( 512, SafeRectHeight( q.Vars().Rect( 0 ) ) )
		|| q.AtLeast( SafeRectHeight( roof ), 102, 409, SafeRectWidth( roof ), 307 );
}

// ---- The upper base line ----

// The top of the stem, or that of a stroke at its head, if there is one and it is higher.
inline CImagePoint TopOfStemWithHead( const CLinearRef& stem, const CLinearRef& head )
{
	return head.IsPresent() && stem->SafeRect().top > head->SafeRect().top ? head->Top() : stem->Top();
}

// The outline counts unless a slope meets the head or misses the stem.
inline void PlaceBaseLineUnderRoof( const CQualityFrame& q, const CLinearRef& stem, const CLinearRef& head,
	const CSegmentRef& left, const CSegmentRef& right )
{
	const auto allowsOutline = [&]( const CSegmentRef& slope ) {
		return !slope.IsPresent()
			|| ( !( head.IsPresent() && hasCommonPoints( head, slope ) ) && hasCommonPoints( stem, slope ) );
	};
	const CImagePoint top = TopOfStemWithHead( stem, head );
	q.PlaceUpperBaseLine( top, allowsOutline( left ) && allowsOutline( right ) );
}

} // namespace Native
