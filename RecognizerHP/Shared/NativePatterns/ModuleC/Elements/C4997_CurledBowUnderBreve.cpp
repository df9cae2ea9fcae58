// A bow that is open to the right (2) under a breve, which is a blot (1) or an arc (7). The bow may have a tail (3), a
// leg (4) and a stroke down to its start (5); a stroke from its start to the tail (6) counts against it.
// Variables: 0 the bow's foot, 1 its head up to the tangent, 2 its back, 3 the upper part of its back.
#include <NativePatterns/ModuleC/Elements/BrevesOverLetters.h>
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/ModuleC/Elements/LenientRatings.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4997_CurledBowUnderBreve {

// ---- The blot ----

// Nothing else is as high as the blot, unless it belongs to the letter: the second of two outlines, and a large one.
static void NativePatternC4999( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto blot = q.Point();
	CImageTools* const tools = q.Tools();
	const int bottom = blot->SafeRect().bottom;
	// The strip spans the full width from the character's top down to the blot's bottom. What
	// matters is the black left over in it.
	const TDistance rest = blackRemainderInRect( q.Hypothesis( 4 ),
		newRect( SafeRectLeftTop( q.Rect() ), CImagePoint( q.Rect().right, bottom ) ) );
	const auto letter = tools->GetContour( tools->Extremum( 135 ) );
	// With little left over, the blot passes here at once. With more, it fails at once unless
	// there are exactly two outlines; only that case goes on to the rays. At a height of 100 the
	// limit is about 10.
	if( tools->NumberOfContours( q.LineThickness() ) != 2 || rest < Part( 102, q.Height() ) ) {
		q.Test( rest < Part( 102, q.Height() ) );
		return;
	}
	// The flag records that a ray met something. Without it, two rays that hit nothing would go
	// through the loop untested and count as success.
	bool hasOutline = false;
	// The rays leave the blot's lowest point to the left and to the right. A hit has to be more
	// than a line's thickness away from the outline found at the lower left.
	for( const TDirection side : { 180, 0 } ) {
		const CImageLine ray( q.At( blot->FindExtremum( 90 ) ), side );
		const CContourPixel pixel = tools->FindContourPixelFromBlackToWhite( ray );
		if( pixel.IsDefined() ) {
			hasOutline = true;
			if( !q.Test( distance( ContourPixelToImagePoint( pixel ), letter ) > q.LineThickness() ) ) {
				return;
			}
		}
	}
	q.Test( hasOutline ) && q.Test( preciseDistance( letter->Diameter() ) > Part( 512, q.Height() ) );
}

// ---- The bow ----

// If the way from left to right under the blot arches up, the search starts on it.
static void NativePatternC5000( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto blot = s.Point( 1 );
	const CImageRect rect = s.Rect();
	// The area begins one row under the blot, so that the blot cannot supply the leftmost or
	// rightmost point. Without a blot the top tenth is left out instead.
	const CImageRect below = blot.IsPresent() ? newRect4( rect.left, blot->Rect().bottom + 1, rect.right, rect.bottom )
		: s.RelativeRect( 0, 102, 1024, 1024 );
	const auto right = s.Tools()->VectorExtremumInRect( below, 0 ),
		left = s.Tools()->VectorExtremumInRect( below, 180 );
	const auto way = s.Tools()->GetShortestWay( s.At( left ), s.At( right ) );
	// If both ends are the same point, the chord has no direction and no apex can be sought.
	if( way->IsDefined() && way->SourcePointIndex() != way->DestPointIndex() ) {
		const CImageSegment chord{ way->First(), way->Last() };
		// Turning the chord's angle back by 90 gives its upward normal: a chord at 10 degrees is
		// searched at -80. The point found is the highest above the chord, even when the letter
		// slants.
		const CImagePoint apex = s.At( way->FindExtremum( NormalizeAngle( SafeSegmentAngle( chord ) - 90 ) ) );
		if( NonSignedDistanceFromPointToSegment( apex, chord ) > Part( 153, s.Height() ) ) {
			// The order is essential: first everything is locked for localization, then the way
			// alone is released. The other way round, the lock would cover the way again.
			generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
			generator->RemoveImageLockForLocalizationOnly( way );
			generator->LocalizeMiddle( way->Rect() );
		}
	}
	// This is set with or without an arching way, so the search still has a place on the left when
	// no way qualifies.
	generator->LocalizeMiddleByDirection( AroundPlace( s, 0, 614, 512, 409 ), 180 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The smaller limit holds, so that in a narrow character a jump cannot span most of the width.
	// At 100 high and 40 wide the limits are about 35 and 18, and 18 applies.
	generator->SetMaxJump( min( Part( 358, s.Height() ), Part( 460, s.Width() ) ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->IgnoreCircle();
}

static void NativePatternC5001( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	q.ForGenerator().AtLeast( LowerBy( bow->Tangent().source, bow->SafeRect().top ), 0, 512, q.Height(), 307 );
	// The tangent runs across the open side from top to bottom, so an upright bow gives about 90
	// degrees. Curvature is measured against the tangent's extent: for an extent of 100 it is best
	// between about 35 and 135, and the outer limits are about 10 and 200. This keeps out both
	// near straight lines and bows that coil too deeply.
	q.AtMost( bow->WhiteSegmentsLength(), 0, 409, bow->Height(), 204 )
		&& q.AtMost( bow->MaxStrictness(), 51, 153, bow->Rect().DiagonalLength() )
		&& q.InRange( bow->Curvature(), 102, 358, 1382, 2048, TangentExtent( bow ) )
		&& q.Direction( TangentAngle( bow ), 10, 10, 145, 160 )
		&& q.ForGenerator().AtLeast( bow->TotalLength(), 409, 1024, q.Height() )
		&& q.ForGenerator().AtLeast( bow->GetEndPart( bow->Bottom() )->Width(), 0, 307, q.Width() )
		&& q.ForGenerator().AtLeast( LowerBy( bow->SafeRect().bottom, bow->Last() ), 0, 102, bow->Height(), 512 );
}

// Leaves the variables; the last only for a bow that starts at its top.
static void NativePatternC5002( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	const auto vars = q.Vars();
	// These are taken before the variables are set and read only afterwards. The chain below
	// therefore has to set variables 1 and 0 before it rates the head and the foot, and variable 3
	// is set before the neck is read.
	const auto foot = vars.Arc( 0 ), head = vars.Arc( 1 ), neck = vars.Arc( 3 );
	const TDistance width = bow->Width(), height = bow->Height();
	// Proportions come first, and a failure leaves the variables untouched. A bow 50 wide is best
	// between about 30 and 200 high, with outer limits of 20 and 300. The ends must also lie
	// apart, or the bow would be a closed ring.
	if( !( q.InRange( height, Part( 409, width ), Part( 614, width ), 4 * width, 6 * width )
		&& q.AtLeast( DistanceBetweenPoints( bow->First(), bow->Last() ), 51, 256, height, 716 )
		&& q.AtLeast( preciseDistance( bow->Tangent() ), 102, 153, height ) ) )
	{
		return;
	}
	// At 175 degrees the direction is left and very slightly down, so on a perfectly upright back
	// the lower point is chosen.
	const auto left = bow->FindExtremum( 175 ), top = bow->TopExtremum();
	const CImagePoint heel = q.At( bow->FindExtremum( 120 ) ), brow = bow->Tangent().source;
	// The foot must be long enough, reach to the right, and lie below the head without sharing a
	// point with it. The back runs from the top to the heel. If the bow's first point lies on that
	// back, the bow starts past its top, and it must then start above the centre.
	if( !( q.AtLeast( RighterBy( brow, q.At( left ) ), 0, 512, width )
		&& vars.SetArc( 1, bow->GetStartPart( brow ) ) && vars.SetArc( 0, bow->GetEndPart( heel ) )
		&& q.AtLeast( foot->TotalLength(), 102, 307, width )
		&& q.AtLeast( RighterBy( foot->Right(), q.At( left ) ), 204, 358, width )
		&& q.AtLeast( foot->DistanceTo( head->Bottom() ), 0, 102, height )
		&& q.AtLeast( LowerBy( foot->Top(), head->Bottom() ), -256, 102, height )
		&& q.AtLeast( LowerBy( foot->Top(), q.At( top ) ), 102, 307, height )
		&& q.AtMost( RighterBy( brow, head->Left() ), 409, 768, width )
		&& q.AtMost( LowerBy( head->Bottom(), brow ), 512, 614, height )
		&& q.Test( !hasCommonPoints( foot, head ) )
		&& vars.SetLinear( 2, bow->GetPartBetween( q.At( top ), heel ) )
		&& ( !vars.Linear( 2 )->HasPoint( bow->First() )
			|| q.AtLeast( LowerBy( CentreOf( bow ), bow->First() ), 0, 307, height ) ) ) )
	{
		return;
	}
	// A bow that starts at its leftmost point has no upper half and gets only 153 of 1024. One
	// that starts at its top must still curve on the way to the left. One that starts before its
	// top needs neither, and variable 3 is not set for it.
	if( left == bow->SourcePointIndex() ) {
		q.Constant( 153 );
	} else if( top == bow->SourcePointIndex() ) {
		vars.SetArc( 3, bow->GetPartBetween( q.At( top ), q.At( left ) ) );
		q.AtLeast( neck->Curvature(), 0, 256, TangentExtent( neck ), 512 );
	}
}

// ---- The tail ----

static void NativePatternC5003( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// The end runs from the lower right extremum to the bow's last point. It is freed because the
	// tail may run over it.
	const auto end = bow->GetEndPart( s.At( bow->FindExtremum( 60 ) ) );
	generator->RemoveImageLock( end );
	generator->LocalizeStartByHypothesisChainEnd( end->Rect(), end, CFit() );
	if( end->SourcePointIndex() != end->DestPointIndex() ) {
		generator->LocalizeStartByHypothesisEnd( end );
	}
	// The tail's end is sought in a box from the end part's rightmost point to the right margin.
	// In a character 100 high the margin covers heights from about 60 to 98, which draws the
	// search towards the lower right.
	const CImageSegment margin{ s.GetMiddlePoint( 1024, 614 ), s.GetMiddlePoint( 1024, 1003 ) };
	generator->LocalizeEndByDirection( RectUnion( Rect( end->Right() ), margin.Rect() ), 0 );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 1024 ) );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetDirection( 0 );
}

static void NativePatternC5004( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Segment();
	q.AtMost( tail->RightLinearity(), 102, 204, q.Height() ) && q.Direction( tail->Angle(), -50, -40, 40, 60 );
}

// The tail starts inside the bow, or branches off it, or turns down from its end.
static bool RateStartOfTail( CQualityFrame& q )
{
	const auto tail = q.Segment();
	const auto bow = q.Arc( 2 ), foot = q.Vars().Arc( 0 );
	// A start off the bow has to lie on its inner side or not beyond the tangent that closes its
	// opening.
	if( !bow->HasPoint( tail->First() ) ) {
		return q.Test( bow->SignedDistanceToPoint( tail->First() ) <= 0
			|| DistanceFromPointToSegment( tail->First(), bow->Tangent() ) <= 0 );
	}
	// A start on the bow but before its end is a branch, and it must leave from the back or the
	// foot on the matching side.
	if( tail->SourcePointIndex() != bow->DestPointIndex() ) {
		return q.Test( tail->IsTouchedByStartFromLeft( q.Vars().Linear( 2 ) )
			|| tail->IsTouchedByStartFromRight( foot ) );
	}
	// A foot of a single point has no direction to compare with, so there is no turn to rate.
	if( foot->SourcePointIndex() == foot->DestPointIndex() ) {
		return true;
	}
	// Clockwise means downward for a foot that runs to the right. After an almost straight foot a
	// clear bend is needed, otherwise foot and tail would be one line. A turn of 15 degrees gets
	// nothing there, but lies midway between the limits after a curved foot.
	const TAngle turn = AngleClockWise( TangentAngle( foot ), tail->Angle() );
	return foot->RightDimentionlessLinearity() < Ratio( 102 ) ? q.AngleAtLeast( turn, 15, 40 )
		: q.AngleAtLeast( turn, 0, 30 );
}

static void NativePatternC5005( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Segment();
	const auto bow = q.Arc( 2 ), foot = q.Vars().Arc( 0 );
	// Sharing nothing is fine, but a shared stretch must stay below nine tenths of the tail. A
	// tail 40 long may share less than about 36 with the bow; beyond that it is just the bow's end
	// counted again.
	const auto common = commonPart( tail, bow );
	const CImagePoint start = tail->First();
	// Upright distances are compared with the bow's height and level ones with its width, so the
	// limits follow the bow's shape and not the size of the whole character.
	const TDistance length = tail->Length(), height = bow->Height(), width = bow->Width();
	// This also picks the last rating. If tail and bow end together, the tail's start is kept away
	// from the bow's start. If not, a tail that begins on the bow has its far end kept away, and a
	// tail that begins elsewhere needs neither.
	const bool startsOnBow = bow->HasPoint( start );
	// One CAny serves both pairs of alternatives in turn. The tail may be straight for its own
	// length or for the bow's height, and may start near either the tangent's end or the bow's
	// end.
	CAny any;
	( !common->IsDefined() || q.Test( common->TotalLength() < Part( 921, length ) ) )
		&& q.Take( any, any.AtMost( tail->LeftLinearity(), 102, 256, length )
			|| any.AtMost( tail->LeftLinearity(), 102, 153, height ) )
		&& ( !hasCommonPoints( q.Vars().Arc( 1 ), tail ) || q.Test( bow->IsTouchedByStartFromLeft( tail ) ) )
		&& RateStartOfTail( q )
		&& q.Take( any, any.AtMost( RighterBy( start, bow->Tangent().dest ), 204, 337, width )
			|| any.AtMost( RighterBy( start, bow->Last() ), 204, 337, width ) )
		&& q.Test( start.y >= SafeRectCenter( bow->Rect().TopHalf() ).y )
		&& q.AtLeast( LowerBy( bow->Bottom(), start ), 0, 204, height )
		&& q.AtLeast( LowerBy( bow->Bottom(), tail->Last() ), -204, 102, height )
		&& ( tail->HasPoint( bow->Last() ) || !startsOnBow
			|| q.AtLeast( RighterBy( tail->Last(), foot->Right() ), -102, 204, tail->Width() ) )
		&& ( ( LowerBy( tail->SafeRect().top, foot->Top() ) <= q.LineThickness() && hasCommonPoints( foot, tail ) )
			|| q.InRange( DistanceFromPointToLine( foot->Top(), tail->GetLine() ), -204, -102, 409, 716, height ) )
		&& q.Test( bow->SourcePointIndex() != tail->SourcePointIndex() )
		&& q.Test( bow->SourcePointIndex() != tail->DestPointIndex() )
		&& q.InRange( LowerBy( bow->Bottom(), tail->Top() ), 153, 204, 716, 870, height )
		&& q.InRange( length, 122, 204, 1536, 3072, width )
		&& ( tail->DestPointIndex() == bow->DestPointIndex()
			? q.Test( !startsOnBow, 768 ) && q.AtLeast( DistanceBetweenPoints( bow->First(), start ), 102, 512, length )
			: !startsOnBow || q.AtLeast( DistanceBetweenPoints( bow->First(), tail->Last() ), 102, 512, length, 614 ) );
}

// The bow and its tail cover the shortest way between the bow's ends.
static void NativePatternC5006( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto bow = q.Arc( 2 );
	const auto way = q.Tools()->GetShortestWay( bow->First(), bow->Last() );
	// Without a way between the ends there is nothing to compare, and the function leaves before
	// the test. A way that bypasses the bow altogether fails it.
	if( !way->IsDefined() || !q.Test( commonPart( way, bow )->IsDefined() ) ) {
		return;
	}
	// The shares are added before rating. On a way of 100, a bow covering 50 is under the lower
	// limit of about 60, but with a tail covering 35 more the sum of 85 passes the upper one of
	// about 80.
	TDistance covered = commonPart( way, bow )->TotalLength();
	if( tail.IsPresent() && commonPart( way, tail )->IsDefined() ) {
		covered = covered + commonPart( way, tail )->TotalLength();
	}
	CFlooredRating( q, 256 ).AtLeast( covered, 614, 819, way->TotalLength(), 256 );
}

// ---- The leg ----

static void NativePatternC5007( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 2 );
	const auto tail = s.Segment( 3 );
	s.MakeOptional( generator );
	// The end is sought around a point 716 of 1024 along the bow's bottom side, which is right of
	// its middle.
	generator->LocalizeEndByDirection( newRect2( GetMiddlePoint( bow->Rect().BottomSide(), 716 ),
		Part( 512, s.Width() ), Part( 409, s.Height() ) ), 70 );
	if( tail.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( tail );
	}
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	// The bow is freed first and the tail locked afterwards, so that points they share end up
	// locked. How much of the bow the leg may use is judged in RateLegAlongBow.
	generator->RemoveImageLock( bow );
	generator->AddImageLock( tail );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->BranchingStopAtStart();
}

static bool RateLegWithoutTail( CQualityFrame& q )
{
	const auto leg = q.Segment();
	const auto bow = q.Arc( 2 ), foot = q.Vars().Arc( 0 );
	const CImagePoint start = leg->First(), toe = foot->Right();
	// The leg starts on the foot or passes through the bow's end. Its length is compared with the
	// height or one and a half widths, whichever is less, so a tall narrow bow does not ask for
	// too much: at 80 high and 40 wide the base is 60 and the limits are about 9 and 12.
	return q.Test( foot->HasPoint( start ) || leg->HasPoint( bow->Last() ) )
		&& q.Test( RighterBy( start, toe ) < Part( 204, bow->Width() ) || toe.y >= start.y )
		&& q.AtMost( LowerBy( toe, start ), 204, 512, bow->Height() )
		&& q.AtLeast( leg->Length(), 153, 204, min( bow->Height(), Part( 1536, bow->Width() ) ) );
}

// The leg hangs from the foot, or from where the tail meets it, or from the tail's end.
static bool RateLegAfterTail( CQualityFrame& q )
{
	const auto leg = q.Segment(), tail = q.Segment( 3 );
	const auto bow = q.Arc( 2 ), foot = q.Vars().Arc( 0 );
	const CImagePoint start = leg->First(), toe = foot->Right();
	const TDistance near = Part( 204, bow->Width() );
	// A start counts as being at the toe if it is level with it within a fifth of the width, or
	// equally close to the tangent's line, or not lower than the toe.
	const bool isAtToe = abs( RighterBy( start, toe ) ) < near
		|| abs( DistanceFromPointToLine( start, SafeSegmentLine( bow->Tangent() ) ) ) < near || toe.y >= start.y;
	// Whatever the joint, the leg has to turn clearly from the tail. A tail at 10 degrees and a
	// leg at 90 differ by 80, within the best range of 50 to 130; a leg that merely continues the
	// tail is refused.
	return q.Test( ( isAtToe && LowerBy( foot->Top(), start ) < Part( 512, foot->Height() )
				&& leg->Height() > Part( 153, bow->Height() ) && foot->HasPoint( start ) )
			|| ( tail->HasPoint( start ) && foot->HasPoint( start ) )
			|| ( DistanceBetweenPoints( start, tail->Last() ) < Part( 512, leg->Length() )
				&& !hasCommonPoints( leg, foot ) ) )
		&& q.Direction( AngleClockWise( tail->Angle(), leg->Angle() ), 30, 50, 130, 150 );
}

// A leg that is mostly a piece of the bow is a straight and narrow one.
static bool RateLegAlongBow( CQualityFrame& q )
{
	const auto bow = q.Arc( 2 );
	const auto common = commonPart( q.Segment(), bow );
	// Up to half of the leg may lie on the bow without further demands. A leg of 40 that shares 18
	// passes here, while one that shares 25 has the shared stretch rated for straightness and
	// width.
	return !common->IsDefined() || common->TotalLength() <= Part( 512, q.Segment()->TotalLength() )
		|| ( q.AtMost( common->LeftLinearity(), 204, 307, bow->Width() )
			&& q.AtMost( common->Width(), 307, 512, bow->Width() ) );
}

static void NativePatternC5009( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Segment();
	const auto bow = q.Arc( 2 ), foot = q.Vars().Arc( 0 );
	// The middle is used because it shows where the leg stands even if its start lies further left
	// on the bow.
	const int middle = PointAlong( leg, 512 ).x;
	const CImagePoint end = leg->Last();
	// The leg must stand on the right side of the bow and end outside it. Style 1 lets it start
	// further left of the foot's right end: half of the width instead of a quarter. The third
	// element decides which rating of the joint applies. A leg that reaches more than a fifth of
	// the bow's height below the bow must also keep a proper direction and have a free end.
	q.Test( middle > CentreOf( bow ).x || middle > bow->Bottom().x
		|| middle > q.At( bow->FindExtremum( TangentAngle( bow ) ) ).x )
		&& q.Test( bow->SignedDistanceToPoint( end ) > 0
			|| ( end.x > bow->GetEndPart( bow->Bottom() )->SafeRect().right
				&& LowerBy( end, bow->Last() ) > -q.LineThickness() ) )
		&& q.Test( RighterBy( foot->Right(), leg->First() ) < Part( q.Style( 1 ) ? 512 : 256, bow->Width() ) )
		&& q.Test( hasCommonPoints( foot, leg ) || !hasCommonPoints( bow, leg ) )
		&& ( q.Segment( 3 ).IsPresent() ? RateLegAfterTail( q ) : RateLegWithoutTail( q ) )
		&& q.Direction( AngleClockWise( TangentAngle( bow ), leg->Angle() ), -70, -40, 50, 70 )
		&& q.Test( !hasCommonPoints( leg, q.Vars().Arc( 1 ) ) )
		&& q.Test( !bow->HasPoint( end ) )
		&& q.InRange( leg->Length(), 102, 102, 1536, 1536, bow->Height() )
		&& ( !hasCommonPoints( bow, leg ) || q.AtLeast( LowerBy( end, foot->Top() ), 0, 512, foot->Height() ) )
		&& q.AtMost( LowerBy( end, bow->Bottom() ), 512, 1024, bow->Height() )
		&& ( LowerBy( leg->SafeRect().bottom, bow->SafeRect().bottom ) <= Part( 204, bow->Height() )
			|| ( q.Direction( leg->Angle(), -180, -180, 125, 135 )
				&& q.Test( leg->IsBareEnd( Part( 204, q.Height() ) ), 409 ) ) )
		&& q.Test( leg->LeftLinearity() < Part( 204, bow->Height() ) )
		&& q.Test( leg->RightLinearity() < Part( 204, bow->Height() ) )
		&& RateLegAlongBow( q );
}

// With neither tail nor leg, the bow's end curls inward without closing it.
static bool RateEndCurlOfBareBow( CQualityFrame& q )
{
	const auto bow = q.Arc( 2 );
	// The curl is what follows the tangent's lower end. Its width shows that the bow really turns
	// inward, and style 1 drops that demand. The two distances then keep it clear of the lower
	// part and of the top, or the bow would read as a ring.
	const auto curl = bow->GetEndPart( bow->Tangent().dest );
	return ( q.Style( 1 ) || q.AtLeast( curl->Width(), 0, 307, bow->Width() ) )
		&& q.Test( bow->GetStartPart( bow->Bottom() )->DistanceTo( curl->Left() ) > q.LineThickness(), 512 )
		&& q.AtLeast( distanceBetweenHypotheses( bow->GetStartPart( bow->Top() ), curl ), 0, 153, bow->Height(), 204 );
}

static bool RateRisingFoot( CQualityFrame& q )
{
	const auto bow = q.Arc( 2 ), foot = q.Vars().Arc( 0 );
	// A bow that stops at its lowest point has no rising foot, so it keeps only a fifth of the
	// scale.
	if( bow->DestPointIndex() == bow->BottomExtremum() ) {
		return q.Constant( 204 );
	}
	// The rise is measured upright or along the bow's own tangent, so a slanting bow is not judged
	// by the page's axes. A foot 20 wide needs a height between about 2 and 6.6 to gain quality.
	// Style 1 is enough by itself.
	CAny any;
	return q.Take( any, any.AtLeast( foot->Height(), 102, 337, foot->Width() )
		|| any.AtLeast( foot->Extent( TangentAngle( bow ) ), 102, 337,
			foot->Extent( NormalizeAngle( TangentAngle( bow ) - 90 ) ) )
		|| any.Test( q.Style( 1 ) ) );
}

// A tail that is only the bow's end leaves a bow before it; any tail keeps away from the head.
static bool RateTailWithoutLeg( CQualityFrame& q )
{
	const auto bow = q.Arc( 2 );
	const auto tail = q.Segment( 3 );
	// Here the tail is the bow's last stretch under another name. What precedes it must still be
	// curved, and the pair is then held to 768 of 1024 so that a separate tail is preferred.
	if( bow->HasPoint( tail->First() ) && bow->DestPointIndex() == tail->DestPointIndex() ) {
		const auto rest = bow->GetStartPart( tail->First() );
		if( !( q.AtLeast( rest->Curvature(), 0, 256, TangentExtent( rest ) ) && q.Constant( 768 ) ) ) {
			return false;
		}
	}
	// Both conditions sit in one test, so a tail that breaks both is charged once.
	return q.Test( !hasCommonPoints( q.Vars().Arc( 1 ), tail )
		&& tail->DistanceTo( bow->First() ) > Part( 51, bow->Height() ), 307 );
}

static void NativePatternC5010( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The ratings depend on what was found. With tail and leg nothing more is asked; with a leg
	// alone the foot is rated; with a tail alone the foot and the tail; with neither the curl and
	// the foot.
	const bool hasTail = q.Segment( 3 ).IsPresent(), hasLeg = q.Linear().IsPresent();
	( hasTail || hasLeg || RateEndCurlOfBareBow( q ) )
		&& ( ( hasTail && hasLeg ) || RateRisingFoot( q ) )
		&& ( !hasTail || hasLeg || RateTailWithoutLeg( q ) );
}

// ---- The strokes at the bow's start ----

static void NativePatternC5011( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByChainEnd( Band( s, 0, 256 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 204 ) );
	generator->SetDirection( 90 );
	// Bow, tail and leg are locked, so the stroke has to consist of points they do not use.
	for( const int i : { 2, 3, 4 } ) {
		generator->AddImageLock( s.Linear( i ) );
	}
}

static void NativePatternC5013( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Linear();
	const auto bow = q.Arc( 2 );
	// The stroke ends no lower than the upper end of the tangent and less than a quarter of the
	// bow's width to its left, so it meets the bow's start and not its back.
	q.Test( stroke->IsTouchedByEndFromRight( bow ) )
		&& q.Test( bow->Tangent().source.y >= stroke->Last().y )
		&& q.Test( RighterBy( bow->Tangent().source, stroke->Last() ) < Part( 256, bow->Width() ) );
}

static void NativePatternC5014( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd( newRect3( s.Arc( 2 )->First(), s.Arc( 2 )->Width() ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	for( const int i : { 2, 3, 4, 5 } ) {
		generator->AddImageLock( s.Linear( i ) );
	}
	// Finding this stroke lowers the result, so the null hypothesis allowed above is the good
	// outcome.
	generator->SetPenalizing();
}

static void NativePatternC5016( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Linear();
	const auto tail = q.Segment( 3 );
	// Only a stroke that links the bow to the tail counts as closing the letter. Without a tail
	// the test fails, and the presence check keeps the tail from being read.
	q.Test( q.Arc( 2 )->HasPoint( stroke->First() ) ) && q.Test( tail.IsPresent() && tail->HasPoint( stroke->Last() ) );
}

// ---- The breve as an arc ----

static void NativePatternC5018( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImageRect rect = s.Rect();
	// The area ends one row above the bow and starts one row above the character. If the bow
	// itself reaches the top, both edges fall on the same row and the rectangle is not turned
	// inside out.
	const CImageRect above = newRect4( rect.left, rect.top - 1, rect.right, s.Arc( 2 )->Rect().top - 1 );
	ConfineBreve( s, above );
	generator->AcceptSingleIntersections( s.Arc( 2 ), Part( 256, s.Height() ), 1 );
	// When the bow reaches high, the area above it is almost nothing. Joining it with the top
	// fifth leaves room to find a breve that overlaps the bow's height.
	generator->LocalizeMiddle( RectUnion( s.RelativeRect( 0, 0, 1024, 204 ), above ) );
	LimitBreve( s );
}

static void NativePatternC5020( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto breve = q.Linear();
	const auto blot = q.Point( 1 );
	const auto bow = q.Arc( 2 );
	// An arc that lies wholly within the blot adds nothing to it and is left without the ratings
	// below.
	if( blot.IsPresent() && blot->ContainsObject( breve ) ) {
		return;
	}
	// The breve may hang down beside the bow's top: for a bow 80 high the limit is about 32. It
	// must still begin above the bow and have some length of its own.
	q.AtMost( LowerBy( breve->SafeRect().bottom, bow->SafeRect().top ), 0, 409, bow->Height() )
		&& q.AtLeast( LowerBy( bow->SafeRect().top, breve->SafeRect().top ), 0, 102, q.Height() )
		&& q.AtLeast( breve->TotalLength(), 102, 204, q.Height() );
}

// Both base lines. The outline counts if the breve stands apart.
static void NativePatternC5022( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc( 2 ), breve = q.Arc( 7 );
	const auto stroke = q.Segment( 5 );
	// The stroke lengthens the letter upward and so can raise the line. The breve is left out of
	// the top.
	const CImagePoint top = stroke.IsPresent() ? HigherTop( bow->Top(), stroke ) : bow->Top();
	// A blot is enough for the outline to count. An arc has to be clear of both the bow and the
	// stroke, since contact would merge its outline with the letter's.
	q.PlaceUpperBaseLine( top, q.Point( 1 ).IsPresent()
		|| ( breve.IsPresent() && !hasCommonPoints( breve, bow )
			&& !( stroke.IsPresent() && hasCommonPoints( stroke, breve ) ) ) );
	// The lower line rests on the bow alone, so a tail or leg that hangs below does not pull it
	// down.
	PlaceLowerBaseLineInFrame( q, bow->SafeRect().bottom );
}

// A SameAs entry borrows the pattern of another number, so a change to that pattern is felt here
// too.
extern const CNativePatterns Patterns = {
	{ 4997, SameAs( 3438 ) }, { 4998, SameAs( 3439 ) }, { 4999, NativePatternC4999 },
	{ 5000, NativePatternC5000 }, { 5001, NativePatternC5001 }, { 5002, NativePatternC5002 },
	{ 5003, NativePatternC5003 }, { 5004, NativePatternC5004 }, { 5005, NativePatternC5005 },
	{ 5006, NativePatternC5006 }, { 5007, NativePatternC5007 }, { 5008, SameAs( 430 ) },
	{ 5009, NativePatternC5009 }, { 5010, NativePatternC5010 }, { 5011, NativePatternC5011 },
	{ 5012, SameAs( 434 ) }, { 5013, NativePatternC5013 }, { 5014, NativePatternC5014 },
	{ 5015, SameAs( 437 ) }, { 5016, NativePatternC5016 }, { 5017, SameAs( 186 ) },
	{ 5018, NativePatternC5018 }, { 5019, SameAs( 3467 ) }, { 5020, NativePatternC5020 },
	{ 5021, SameAs( 69 ) }, { 5022, NativePatternC5022 } };

} // namespace Native::C4997_CurledBowUnderBreve
