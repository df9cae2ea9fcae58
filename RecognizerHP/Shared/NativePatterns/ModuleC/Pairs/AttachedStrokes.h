// Openings and runs of features that recur among pairs with a ring, an arc or a stem that has another stroke at it.
#pragma once
#include "ArcMarks.h"
#include "RecurringRuns.h"

namespace Native {

// 17: the vote; VoteWeightsRules; what the first hypothesis has beyond the second, the covered shares, the recognisers.
inline bool OpenWithOwnSurplus( CDiffFrame& d, CRuleBounds bounds = {} )
{
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, bounds ) ) ) {
		return false;
	}
	d.Add( d.Black( d.Hypothesis( 3 ), d.Hypothesis( 4 ) ) );
	AddCoveredOrUndefined( d );
	d.AddRecognisers();
	return true;
}

// 2, of the outline of the upper half: how far below the frame's top it stays, and its hollow from below.
inline void AddUpperHalfOutline( CDiffFrame& d )
{
	const auto outline = UpperHalfOutline( d );
	if( !outline->IsDefined() ) {
		d.AddUndefined( 2 );
		return;
	}
	const CContourPixel top = outline->Extremum( -90 );
	d.Add( top.IsDefined() ? LowerBy( top, d.Frame().top ) / d.FrameHeight() : Undefined );
	d.Add( WhiteHillOf( outline, -90, d.FrameHeight() ) );
}

// Of the outline below the middle of the arc, if that is flat: how far apart its two tops are, by the arc's width.
inline CFeature UndersideSpan( const CDiffFrame& d, CCalligraphArc* arc )
{
	const int y = SafeRectCenter( arc->Rect() ).y;
	const auto firstBlack = [&]( int x, TDirection direction ) {
		return d.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( CImagePoint( x, y ), direction ) );
	};
	const auto underside = d.Tools()->GetContourPart( firstBlack( d.Frame().right, 180 ),
		firstBlack( d.Frame().left, 0 ) );
	if( !( underside->IsDefined() && SafeRectHeight( underside->Rect() ) < Part( 512, arc->Height() ) ) ) {
		return Undefined;
	}
	const CContourPixel left = underside->ExtremumInRect( -105, underside->Rect().LeftHalf() );
	const CContourPixel right = underside->ExtremumInRect( -75, underside->Rect().RightHalf() );
	return RighterBy( right, left ) / max( arc->Width(), Px( 1 ) );
}

// The arc (1) and the stroke (2) of the hypothesis do not meet.
inline bool IsStrokeApart( const CCompoundRef& h )
{
	return !hasCommonPoints( h.Arc( 1 ), h.Segment( 2 ) );
}

// 8, where that variant is a ring (1) with a stroke (2) and the other has a stem (1). After the first four a ring with
// a smooth underside and a tall stroke apart from it may win.
inline void AddRingWithStrokeAgainstStem( CDiffFrame& d, TVariant v )
{
	const TVariant other = v == V1 ? V2 : V1;
	const auto own = d.Hypothesis( 3 + v ), rival = d.Hypothesis( 3 + other );
	const auto stroke = own.Segment( 2 );
	const TDistance line = d.LineThickness();
	d.Add( { d.Black( own, rival ), d.Black( rival, own ), d.White( rival, own ) } );
	const auto bottom = d.GetContourPart( 55, 125 );
	d.Add( UpCrashOf( bottom, line ) );
	if( !d.Prefer( v, d.Quality( v ) > Ratio( 460 ) && d.Quality( other ) < Ratio( 51 ) && IsStrokeApart( own )
		&& stroke->Height() > Part( 256, own.Arc( 1 )->Height() )
		&& bottom->IsDefined() && bottom->ConvexityUpCrash() < Part( 307, line ) ) ) {
		return;
	}
	d.Add( SegmentRightBend( rival, 1 ) );
	d.Add( SegmentAngle( own, 2 ) );
	d.Add( own.IsPresent() ? stroke->Height() / line : Undefined );
	d.Add( FirstArcTurn( d, own, true ) );
}

// The bowl at a stem (1): one arc (2), or else two (3, 4). The hypothesis must be present.
struct CBowlAtStem {
	CImagePoint Start, End;
	TDistance Height;
	int JointY;		// the top of what it shares with the stem; where they share nothing, a low place of the bowl

	explicit CBowlAtStem( const CCompoundRef& h )
	{
		const auto stem = h.Segment( 1 );
		const auto whole = h.Arc( 2 ), upper = h.Arc( 3 ), lower = h.Arc( 4 );
		if( whole.IsPresent() ) {
			Start = whole->First();
			End = whole->Last();
			Height = whole->Height();
			const auto joint = commonPart( stem, whole );
			JointY = joint->IsDefined() ? joint->SafeRect().top : whole->SafeRect().bottom;
			return;
		}
		Start = upper->First();
		End = lower->Last();
		Height = SafeRectHeight( RectUnion( upper->Rect(), lower->Rect() ) );
		const auto upperJoint = commonPart( stem, upper ), lowerJoint = commonPart( stem, lower );
		JointY = upperJoint->IsDefined() ? upperJoint->SafeRect().top : upper->Last().y;
		if( lowerJoint->IsDefined() ) {
			JointY = min<int>( JointY, lowerJoint->SafeRect().top );
		} else if( !upperJoint->IsDefined() ) {
			JointY = min<int>( JointY, End.y );
		}
	}
};

enum TDivision { ByQuotient, ByReciprocal };

// 3: how far the stem starts above its joint with the bowl, and below the bowl's start and end; all by the bowl's
// height, in the way of dividing that the pair was trained with.
inline void AddStemStartAtBowl( CDiffFrame& d, const CCompoundRef& h, TDivision division )
{
	if( h.IsPresent() ) {
		const CBowlAtStem bowl( h );
		if( bowl.Height > 0 ) {
			const CImagePoint top = h.Segment( 1 )->First();
			for( const TDistance length : { HigherBy( top, bowl.JointY ), LowerBy( top, bowl.Start ),
				LowerBy( top, bowl.End ) } ) {
				d.Add( division == ByReciprocal ? length * CReciprocal( bowl.Height ) : length / bowl.Height );
			}
			return;
		}
	}
	d.AddUndefined( 3 );
}

// 2, of a body that leaves room for a mark: the hollow and the dent of its right side, both in pixels. The side
// runs between the extremes -foot and foot.
inline void AddRightSideInPixels( CDiffFrame& d, CConnectedContour* body, TDirection foot, CFeature otherwise )
{
	if( HasHeightBetween( d, body, 409, 921 ) ) {
		const CImageRect half = body->Rect().RightHalf();
		const auto side = d.Tools()->GetContourPart( body->ExtremumInRect( -foot, half ),
			body->ExtremumInRect( foot, half ) );
		if( side->IsDefined() ) {
			d.Add( { side->WhiteHillHeight( 180 ) / Px( 1 ), side->ConvexityUpCrash() / Px( 1 ) } );
			return;
		}
	}
	d.Add( { otherwise, otherwise } );
}

// 17: whether the character is one contour from top to foot; weights rules, in which the first variant needs that and
// has no clear lead; the scores, the covered shares, AddBlackAndWhite.
inline bool OpenAgainstSeparateMark( CDiffFrame& d )
{
	if( !d.Guard() ) {
		return false;
	}
	const bool isWhole = IsInOneContour( d );
	d.Add( CFixedNumber( isWhole ? 1 : 0 ) );
	if( !( d.Lead( V2, 819, 614 ) && d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isWhole )
		&& d.Lead( V2, 307, 153, Weights ) && d.Prefer( V1, d.IsSole( V1, Weights ) && isWhole )
		&& d.Sole( V2, Weights ) ) ) {
		return false;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

// 2, of the lowest contour if it is tall and the top belongs to another one: its holes, and the dent of its underside.
inline void AddHolesAndUndersideUnderMark( CDiffFrame& d )
{
	const auto body = OutermostContour( d, 90 );
	if( !IsInOneContour( d ) && IsTallerThan( d, body, 614 ) ) {
		d.Add( body->NumberOfLargeInside( Px( 1 ) ) );
		d.Add( UpCrashOf( SideOf( d, body, 45, 135 ), d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

// 17, unless the rules have decided: the recognisers, the covered shares, d.Black both ways, the second's first.
inline bool DescribeIfUndecided( CDiffFrame& d, bool isUndecided )
{
	if( ScoreIfUndecided( d, isUndecided ) ) {
		AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	}
	return isUndecided;
}

// 16: WeightsRules; the scores, the covered shares, AddBlackAndWhite.
inline bool OpenWithFirstGaps( CDiffFrame& d )
{
	if( !OpenByWeights( d ) ) {
		return false;
	}
	AddCoveredOr0( d );
	AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

} // namespace Native
