// What the zigzags under an accent and under a dot have in common.
#pragma once
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native {

// ---- A zigzag of straight strokes, found from below: the base (1), the diagonal (2), the top bar (3) ----------

inline void SetUpDiagonalToBase( const CSetupFrame& s, TDistance maxJump )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 1 );
	generator->LocalizeEndByHypothesisStart( base );
	generator->LocalizeMiddle( newRect3( base->First(), Part( 307, s.Height() ) ), CFit( 614 ) );
	generator->SetDirection( 120 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -30 );
	generator->DirectionStopAtEnd( 150 );
	generator->SetMaxJump( maxJump );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

inline void RateShapeOfZigzagDiagonal( CQualityFrame& q, TDistance gapScale )
{
	const auto diagonal = q.Segment();
	q.ForGenerator().AtMost( LinearitySum( diagonal ), 102, 358 )
		&& q.ForGenerator().AtLeast( diagonal->Length(), 153, 409, q.Height() )
		&& q.ForGenerator().AtMost( diagonal->WhiteSegmentsLength(), 0, 307, q.Height() )
		&& q.AtMost( diagonal->WhiteSegmentsLength(), 51, 512, gapScale )
		&& q.AtLeast( diagonal->Height(), 102, 204, q.Height() )
		&& q.Direction( diagonal->Angle(), 30, 45, 150, 170 )
		&& q.AtMost( LinearitySum( diagonal ), 204, 460 );
}

// Two strokes that meet had better not be in line, within so many degrees; if they are, that is worth n/1024.
inline bool RateNotInLine( CQualityFrame& q, TAngle turn, int within, int least )
{
	CAny inLine, any;
	inLine.Direction( turn, -within, 0, 0, within, 204, 204 );
	return q.Take( any, any.Take( !inLine.Release() ) || any.Constant( least ) );
}

inline bool AreBothStraight( CCalligraphSegment* a, CCalligraphSegment* b )
{
	return LinearitySum( a ) < Ratio( 153 ) && LinearitySum( b ) < Ratio( 153 );
}

// What goes on past the base's start is not too long, and up to the given angle not too flat.
inline bool RateDiagonalPastBase( CQualityFrame& q, TAngle flattest )
{
	const auto diagonal = q.Segment();
	const CImagePoint corner = q.Segment( 1 )->First();
	CCalligraphSegment* const past = diagonal->GetEndPart( corner );
	if( past->Length() > Part( 153, q.Width() ) && !q.AngleAtMost(
		AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ), past->Angle() ), flattest, flattest + 20, 307 ) )
	{
		return false;
	}
	const TDistance before = diagonal->GetStartPart( corner )->Length();
	return q.Test( before > Part( 102, q.Height() ) ) && q.AtMost( past->Length() / before, 1024, 4096 );
}

// At least n/1024 of the diagonal lie above the start of a base that does not fall.
inline void RateDiagonalAgainstBase( CQualityFrame& q, int aboveBase, TAngle flattest )
{
	const auto diagonal = q.Segment(), base = q.Segment( 1 );
	const CImagePoint corner = base->First(), start = diagonal->First(), end = diagonal->Last();
	const TDistance height = diagonal->Height();
	CAny any;
	q.ForGenerator().AtMost( diagonal->DistanceTo( corner ), 0, 512, base->Length() )
		&& q.AtMost( diagonal->SignedDistanceToPoint( base->Last() ), -102, -51, q.Width() )
		&& q.Take( any, any.AtMost( HigherBy( max( end.y, corner.y ), q.Rect().bottom ), 102, 256, q.Height() )
			|| any.Direction( AngleClockWise( base->Angle(), SafeSegmentAngle( q.Rect().LeftSide() ) ),
				40, 50, 135, 150 ) )
		&& q.AtMost( diagonal->DistanceTo( corner ), 307, 512, base->Width(), 307 )
		&& ( IsInSector( base->Angle(), -80, 30 ) ? q.AtLeast( HigherBy( start, corner ), aboveBase, 819, height )
			: q.AtLeast( HigherBy( start, corner ), 409, 665, height ) )
		&& ( !diagonal->HasPoint( corner ) || RateDiagonalPastBase( q, flattest ) )
		&& q.Test( !base->HasPoint( start ) )
		&& q.Test( !diagonal->HasPoint( base->Last() ) )
		&& q.AtLeast( HigherBy( start, base->Top() ), 0, 256, height )
		&& q.AtLeast( diagonal->Length(), 256, 512, base->Length() )
		&& DistanceBetweenPoints( end, corner ) <= Px( 1 ) && AreBothStraight( diagonal, base )
		&& RateNotInLine( q, AngleClockWise( diagonal->Angle(), base->Angle() ), 30, 409 );
}

inline bool RateShapeOfZigzagTop( CQualityFrame& q, int maxBulge )
{
	const auto bar = q.Segment();
	return q.Direction( bar->Angle(), -80, -45, 45, 80, 307, 307 )
		&& q.ForGenerator().Direction( bar->Angle(), -90, -15, 15, 90 )
		&& q.ForGenerator().Test( !bar->IsBareEnd( Part( 51, q.Height() ) ), 768 )
		&& q.ForGenerator().AtMost( RighterBy( bar->First(), q.Rect().left ), 102, 716, q.Width() )
		&& q.AtLeast( bar->Width(), 102, 153, q.Width() )
		&& q.AtMost( bar->LeftDimentionlessLinearity(), 204, maxBulge )
		&& q.AtMost( LinearitySum( bar ), 307, 665 );
}

inline bool RateTopAgainstDiagonal( CQualityFrame& q )
{
	const auto bar = q.Segment(), diagonal = q.Segment( 2 );
	const CImagePoint end = bar->Last(), head = diagonal->First();
	const TDistance length = diagonal->Length(), height = diagonal->Height();
	return ( diagonal->HasPoint( end ) ? q.AtMost( DistanceBetweenPoints( end, head ), 337, 665, length )
			: q.AtMost( LowerBy( end, head ), 337, 665, height ) )
		&& q.AtLeast( diagonal->SignedDistanceToPoint( PointAlong( bar, 102 ) ), 0, 102, q.Width() )
		&& q.AtMost( diagonal->DistanceTo( end ), 0, 337, length )
		&& q.Test( !hasCommonPoints( q.Segment( 1 ), bar ) )
		&& q.Direction( AngleClockWise( bar->Angle(), diagonal->Angle() ), 10, 35, 150, 170 )
		&& ( bar->DestPointIndex() == bar->BottomExtremum()
			|| q.AtLeast( HigherBy( bar->Bottom(), diagonal->Last() ), 256, 512, height ) )
		&& q.Test( bar->Length() > q.LineThickness(), 409 )
		&& q.AtLeast( bar->Length(), 102, 256, length );
}

inline void SetUpSerifOfZigzagTop( const CSetupFrame& s, int linearity, int relativeLinearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 3 );
	generator->LocalizeStartByHypothesisStart( bar );
	generator->LocalizeStartByChainEnd( newRect3( bar->First(), s.LineThickness() ) );
	generator->SetLinearity( Part( linearity, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetDirection( 100 );
	s.MakeOptional( generator );
}

// An exit stroke rises from the end of the base, on the right of the diagonal.
inline void RateExitOfZigzag( CQualityFrame& q, const auto& touchesMark )
{
	const auto tail = q.Arc();
	const auto base = q.Segment( 1 ), diagonal = q.Segment( 2 );
	const CImagePoint start = tail->First(), end = tail->Last();
	q.Test( DistanceBetweenPoints( base->Last(), start ) == 0 )
		&& q.Test( diagonal->SignedDistanceToPoint( end ) <= 0 )
		&& q.Test( !touchesMark() )
		&& q.Test( !hasCommonPoints( diagonal, tail ), 204 )
		&& q.AtLeast( LowerBy( end, diagonal->First() ), 0, 256, diagonal->Height() )
		&& q.Test( !base->HasPoint( end ) )
		&& q.Test( !tail->SelfCrossAtEnd() )
		&& q.AtLeast( LowerBy( tail->Top(), diagonal->First() ), 0, 256, diagonal->Height() )
		&& q.Test( LowerBy( tail->Bottom(), start ) < q.LineThickness() )
		&& q.Test( start.y >= end.y );
}

// A loop at the left of the lower corner.
inline void RateLoopOfZigzag( CQualityFrame& q, const CSegmentRef& serif, bool ringMayBeBare )
{
	const auto loop = q.Arc();
	const auto base = q.Segment( 1 ), diagonal = q.Segment( 2 );
	const auto passes = [&]( CImagePoint point ) { return loop->DistanceTo( point ) < Part( 51, q.Height() ); };
	q.Test( loop->IsCircle()
			|| ( !loop->HasStartCurl() && !loop->HasEndCurl() && loop->RightDimentionlessLinearity() > Ratio( 102 ) ) )
		&& q.Test( passes( diagonal->Last() ) || passes( base->First() ) )
		&& q.Test( diagonal->Last().x > loop->Left().x && base->First().x > loop->Left().x )
		&& q.InRange( loop->Height(), 204, 204, 5120, 5120, loop->Width() )
		&& q.Test( !hasCommonPoints( q.Segment( 3 ), loop ) )
		&& q.Test( !serif.IsPresent() || !hasCommonPoints( serif, loop ) )
		&& q.Test( ( ringMayBeBare && loop->IsCircle() ) || ( !loop->IsBareEnd( 0 ) && !loop->IsBareStart( 0 ) ) )
		&& q.AtLeast( LowerBy( loop->Top(), diagonal->First() ), 256, 512, diagonal->Height() )
		&& q.AtMost( LowerBy( loop->Bottom(), diagonal->Last() ), 337, 665, diagonal->Height() );
}

// The highest point of diagonal, top bar and loop (7).
inline CImagePoint TopOfStraightZigzag( const CQualityFrame& q )
{
	const CImagePoint top = HigherTop( q.Segment( 2 )->Top(), q.Segment( 3 ) );
	return q.Arc( 7 ).IsPresent() ? HigherTop( top, q.Arc( 7 ) ) : top;
}

// ---- A flowing zigzag: the diagonal (1), the top arc (2) with its serif (3), the base arc (4), a loop (5) ------

inline void SetUpFlowingDiagonal( const CSetupFrame& s, int linearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( AroundPlace( s, 409, 768, 512, 102 ), CFit( 921 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 307, 102, 1024, 512 ), -1 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( linearity, s.Height() ) );
}

inline bool RateShapeOfFlowingDiagonal( CQualityFrame& q, int maxLeftBulge )
{
	const auto diagonal = q.Segment();
	return q.ForGenerator().AtLeast( diagonal->Height(), 102, 307, q.Height() )
		&& RateSegmentGaps( q )
		&& q.Test( diagonal->LeftLinearity() <= Part( maxLeftBulge, q.Height() ) )
		&& q.Test( diagonal->RightLinearity() <= Part( 307, q.Height() ) );
}

// The end of the top arc is sought near the diagonal's head, at it (with the given fit, if any), and on its upper half.
inline void SetUpFlowingTop( const CSetupFrame& s, const auto&... fitAtHead )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto diagonal = s.Segment( 1 );
	generator->IgnoreCircle();
	generator->LocalizeEndByChainEnd( newRect2( diagonal->First(), Part( 512, s.Width() ), Part( 512, s.Height() ) ),
		CFit( 921 ) );
	generator->LocalizeEndByHypothesisStart( diagonal, fitAtHead... );
	generator->LocalizeEndByHypothesisChainEnd( diagonal->Rect().TopHalf(), diagonal, CFit() );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 180 );
	generator->DirectionStopAtEnd( 180 );
	generator->SetStrictness( PartOfDiagonal( s, 102 ) );
	generator->AcceptSingleIntersections( diagonal, Part( 675, diagonal->TotalLength() ), 2 );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetWrongArcsAbility();
}

inline bool RateShapeOfFlowingTop( CQualityFrame& q )
{
	return RateArcGaps( q )
		&& q.Test( !q.Arc()->SelfCrossAtStart() )
		&& RateArcDepth( q, -153, -153, 1484, 2560 )
		&& q.Direction( TangentAngle( q.Arc() ), -60, -30, 83, 110 );
}

// The top arc starts about as far from the diagonal as it ever gets.
inline bool RateStartOfFlowingTop( CQualityFrame& q )
{
	const auto top = q.Arc();
	const auto diagonal = q.Segment( 1 );
	return q.AtLeast( diagonal->SignedDistanceToPoint( top->First() ), 256, 1024,
		abs( diagonal->SignedDistanceToPoint( top->Left() ) ) );
}

// It ends at the diagonal; a loose one at most so many 1/1024 of its width beyond. The rectangle of both is left in
// variable 1.
inline void RateEndOfFlowingTop( CQualityFrame& q, int farBeyond, int beyond )
{
	const auto top = q.Arc();
	const auto diagonal = q.Segment( 1 );
	const CImagePoint start = top->First(), end = top->Last(), head = diagonal->First();
	const CImagePoint quarter = PointAlong( diagonal, 256 );
	const TDistance width = top->Width(), length = diagonal->Length();
	const TDistance shortOf = min( Part( 1536, width ), Part( 409, length ) );
	const bool touches = hasCommonPoints( diagonal, top );
	const auto belowJoint = [&] {
		const CImageRect joint = commonPart( diagonal, top )->Rect();
		return CImageSegment{ CImagePoint( joint.left, joint.top ), diagonal->Last() };
	};
	CAny any;
	( end.y == top->Bottom().y
		|| q.AtMost( LowerBy( top->Bottom(), quarter ), 409, 1024, LowerBy( PointAlong( diagonal, 614 ), quarter ) ) )
		&& q.Test( diagonal->SignedDistanceToPoint( start ) != 0 )
		&& ( touches ? q.InRange( DistanceFromPointToSegment( end, belowJoint() ), -512, -409, 204, 204, width )
			: q.InRange( diagonal->SignedDistanceToPoint( end ),
				Part( -farBeyond, width ), Part( -beyond, width ), Part( 409, shortOf ), shortOf ) )
		&& ( top->Right() == end || q.InRange( diagonal->SignedDistanceToPoint( top->Right() ),
			Part( -512, width ), Part( -410, width ), Part( 204, length ), Part( 409, length ) ) )
		&& ( !touches || !top->IsBareEnd( 0 ) || ( q.Test( top->DistanceTo( head ) <= 0 ) && Discount( q, q, 921 ) ) )
		&& ( !touches || q.Take( any,
			any.AtMost( preciseDistance( { end, head } ), 512, 1024, preciseDistance( { end, start } ) )
				|| Discount( any, q, 921 ) ) )
		&& q.AtMost( top->Height(), 2304, 4096, preciseDistance( top->Tangent() ) )
		&& q.InRange( top->Rect().DiagonalLength(), 102, 307, 1280, 2048, length )
		&& q.Vars().Set( 1, RectUnion( diagonal->Rect(), top->Rect() ) );
}

struct CFlowingSerifLimits {
	int Clearance;				// of its end from the diagonal, against that of the top arc's start
	int Long, Longest;			// against the diagonal
	TAngle Spread;				// from here on the diagonal's head sees its end far enough from the diagonal
};

inline void RateFlowingSerif( CQualityFrame& q, const CFlowingSerifLimits& limits )
{
	const auto serif = q.Segment(), diagonal = q.Segment( 1 );
	const auto top = q.Arc( 2 );
	q.Vars().Widen( 0, serif );
	const CImagePoint end = serif->Last(), tip = top->First();
	const TDistance length = serif->Length(), size = top->Rect().DiagonalLength();
	const TDistance offset = preciseDistance( { serif->First(), tip } );
	q.Test( !hasCommonPoints( diagonal, serif ) )
		&& RateLevelOnStem( q, end, diagonal, 409, 512, 819, 819, -675 )
		&& q.AtMost( offset, 819, 1024, min( Part( 870, size ), Part( 1536, length ) ) )
		&& q.Test( top->DistanceTo( serif->First() ) <= 0 || offset <= length )
		&& q.AtLeast( diagonal->SignedDistanceToPoint( end ), 0, limits.Clearance, diagonal->DistanceTo( tip ) )
		&& q.AtLeast( top->SignedDistanceToPoint( end ), 0, 512, length )
		&& q.AtMost( length, 4177, 5120, size )
		&& q.AtMost( length, limits.Long, limits.Longest, diagonal->Length() )
		&& q.Direction( abs( AngleClockWise( SafeSegmentAngle( { tip, top->Last() } ), serif->Angle() ) ),
			20, 40, 148, 160 )
		&& q.Direction( abs( AngleClockWise( diagonal->Angle(), SafeSegmentAngle( { diagonal->First(), end } ) ) ),
			0, limits.Spread, 113, 135 );
}

// The top arc starts left of the diagonal's head; with a serif it need not be as far left.
inline bool RateReachOfFlowingTop( CQualityFrame& q, bool hasSerif )
{
	const auto diagonal = q.Segment( 1 );
	const TDistance reach = WholePixels( Part( 409, diagonal->Length() ) );
	return q.AtMost( RighterBy( q.Arc( 2 )->First(), diagonal->First() ) + reach, hasSerif ? 870 : 512, 1024, reach );
}

inline TAngle SpreadOfFlowingTop( const CQualityFrame& q )
{
	return abs( AngleClockWise( TangentAngle( q.Arc( 2 ) ), q.Segment( 1 )->Angle() ) );
}

inline void RateFlowingTopWithoutSerif( CQualityFrame& q )
{
	RateReachOfFlowingTop( q, false ) && q.Direction( SpreadOfFlowingTop( q ), 40, 75, 135, 160 );
}

// The base arc starts near the diagonal's foot, and ends on its right.
inline bool RateEndsOfFlowingBase( CQualityFrame& q )
{
	const auto base = q.Arc();
	const auto diagonal = q.Segment( 1 );
	return q.AtMost( preciseDistance( { base->First(), diagonal->Last() } ), 532, 665, diagonal->Length() )
		&& q.AtMost( diagonal->SignedDistanceToPoint( base->Last() ), -512, 0, base->Width() );
}

inline void SetUpFlowingLoop( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto diagonal = s.Segment( 1 );
	generator->IgnoreCircle();
	generator->LocalizeStartByChainEnd( newRect2( diagonal->Last(), Part( 512, s.Width() ), Part( 512, s.Height() ) ),
		CFit( 921 ) );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( diagonal->Rect(), 0, 716, 1024, 1024 ), diagonal,
		CFit() );
	generator->LocalizeStartByHypothesisEnd( diagonal );
	generator->SetCounterClockwise();
	generator->SetStrictness( PartOfDiagonal( s, 102 ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxJump( PartOfDiagonal( s, 768 ) );
}

// The loop comes back to the diagonal's foot: within n/1024 of the diagonal's length, and there at the given quality.
inline bool RateFlowingLoopAtFoot( CQualityFrame& q, int farthest, int quality )
{
	const auto loop = q.Arc();
	const auto diagonal = q.Segment( 1 );
	return RateLevelOnStem( q, loop->Last(), diagonal, 1024, 768, 1228, 512, 768 )
		&& q.Test( hasCommonPoints( diagonal, loop ) )
		&& q.AtMost( diagonal->DistanceTo( loop->Last() ), 102, farthest, diagonal->Length(), quality )
		&& ( diagonal->DistanceTo( loop->First() ) <= 0
			|| q.AtMost( diagonal->SignedDistanceToPoint( loop->First() ), 102, 204, diagonal->Length() ) );
}

inline bool RateSizeOfFlowingLoop( CQualityFrame& q )
{
	const auto loop = q.Arc();
	const auto serif = q.Segment( 3 );
	return q.InRange( loop->Rect().DiagonalLength(), 51, 122, 778, 921, q.Vars().Rect( 1 ).DiagonalLength() )
		&& q.Test( !serif.IsPresent() || !hasCommonPoints( serif, loop ) );
}

// A straight mark may touch the letter at a price. On the top arc it is at least so long against the letter's width.
inline bool RateContactOfFlowingMark( CQualityFrame& q, TDistance bareness, int shortest, int longEnough )
{
	const auto mark = q.Segment();
	const auto top = q.Arc( 2 );
	const bool onDiagonal = hasCommonPoints( q.Segment( 1 ), mark ), onTop = hasCommonPoints( top, mark );
	return q.Test( !onDiagonal || mark->IsBareEnd( bareness ) || mark->IsBareStart( bareness ) )
		&& q.Test( top->DistanceTo( mark->First() ) > 0 )
		&& ( !onTop || q.AtLeast( mark->Length(), shortest, longEnough, SafeRectWidth( q.Vars().Rect( 1 ) ) ) )
		&& ( !( onTop && onDiagonal ) || Discount( q, q, 921 ) )
		&& ( !( onTop || onDiagonal ) || Discount( q, q, 972 ) );
}

// The mark's centre is up to a width to the right of the letter, or up to a reach to the left of its middle.
inline bool RateSideOfFlowingMark( CQualityFrame& q, CX centre, int freeLeft, TDistance left )
{
	const CImageRect letter = q.Vars().Rect( 1 );
	const int middle = SafeRectCenter( letter ).x;
	const TDistance right = RighterBy( letter.right, middle ) + SafeRectWidth( letter );
	CAll all;
	return q.Take( all, all.AtMost( RighterBy( centre, middle ), 819, 1024, right )
		&& all.AtMost( LefterBy( centre, middle ), freeLeft, 1024, left ) );
}

// The mark's bottom should be a quarter of the diagonal above its head. It may come down to a place on the diagonal,
// and stay n/1024 of the letter's size above the head.
inline bool RateLevelOfFlowingMark( CQualityFrame& q, int lowest, int highest )
{
	const auto diagonal = q.Segment( 1 );
	const CImagePoint level = PointAlong( diagonal, -256 );
	const TDistance reach = WholePixels( Part( highest, q.Vars().Rect( 1 ).DiagonalLength() ) );
	CAll all;
	return q.Take( all, RateNearLevel( all, q.Linear()->Bottom(), level,
		512, LowerBy( PointAlong( diagonal, lowest ), level ), 512, LowerBy( level, diagonal->First() ) + reach ) );
}

inline CImagePoint TopOfFlowingZigzag( const CQualityFrame& q )
{
	const CImagePoint top = HigherTop( q.Segment( 1 )->Top(), q.Arc( 2 ) );
	return q.Segment( 3 ).IsPresent() ? HigherTop( top, q.Segment( 3 ) ) : top;
}

inline bool IsClearOfFlowingZigzag( const CQualityFrame& q, CCalligraphLinearObject* mark )
{
	return !hasCommonPoints( mark, q.Segment( 1 ) ) && !hasCommonPoints( mark, q.Arc( 2 ) )
		&& !( q.Segment( 3 ).IsPresent() && hasCommonPoints( mark, q.Segment( 3 ) ) );
}

} // namespace Native
