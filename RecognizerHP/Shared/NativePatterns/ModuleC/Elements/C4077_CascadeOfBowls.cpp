// Bowls open to the right, one below the other: the head (1), the body (2) and room for a third one (3), which is never
// generated. A cap (4) may lead into the head and a tail (5) leave the lowest bowl; each may end in a short stroke.
// Variables: 0 the hypothesis of the lowest bowl, 1 whether the way in 3 spans the character, 2 whether the tail is
// closed, 3 the shortest way from the top to the lower right.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4077_CascadeOfBowls {

// Valid only after pattern 4082 has stored the body, because place 3 is filled by KeepLowestBowl
// and by nothing else here. The cap, the tail and the serif ask for the bowl in this way so that
// they need not know whether a third one exists.
static CArcRef LowestBowl( const CNativeFrame& frame )
{
	return frame.Hypothesis( 3 ).Arc( 0 );
}

// The element is the lowest bowl so far.
static void KeepLowestBowl( CProgramState& state )
{
	// Copies the hypothesis of the current element from place 2 to variable 0 in place 3. Pattern
	// 4082 calls this before rating the body, pattern 4085 only after a third bowl has met all its
	// conditions, so the body remains the lowest bowl otherwise.
	CPlace( state.Variables, 3 ).Field( 0 ).Set<PTD_P_CArcHypothesis>( state.Variables.Get<PTD_P_CArcHypothesis>( 2 ) );
}

static void LocalizeOnlyOn( CArcGenerator* generator, const CSetupFrame& s, CCalligraphLinearObject* way )
{
	// Everything is locked first and the way is released afterwards; in the opposite order the way
	// would be locked again. A further way can be added later by releasing it too, as pattern 4077
	// does.
	generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
	generator->RemoveImageLockForLocalizationOnly( way );
}

static void LocalizeHeadAtStartOf( CArcGenerator* generator, CCalligraphLinearObject* way )
{
	// The head starts where the way starts, and its middle is sought in the upper 40 percent of
	// the rectangle of the way, not of the character.
	generator->LocalizeStartByHypothesisStart( way, CFit() );
	generator->LocalizeMiddle( RelativeRect( way->Rect(), 0, 0, 1024, 409 ), CFit( 819 ) );
}

// The cycle around a large hole at the top of the character, if there is one.
static CCalligraphLinearObject* FindRingAtTop( const CSetupFrame& s )
{
	CConnectedContour* const outline = s.Tools()->GetBiggestContour( s.Frame() );
	// Without an outline, or with one that has no hole, there can be no ring, and the caller takes
	// nullptr as its sign to search by other means.
	if( !outline->IsDefined() || outline->NumberOfChildren() < 1 ) {
		return nullptr;
	}
	CConnectedContour* const hole = s.Tools()->GetInternalContour( outline,
		RelativeRect( s.Frame(), 0, 0, 1024, 614 ) );
	if( !hole->IsDefined() ) {
		return nullptr;
	}
	const auto ring = s.Tools()->GetCircumscribingCycle( hole );
	// IsDefined comes first because the ring is measured after it. With a height of 200 the ring
	// has to be more than 40 across and begin less than 20 below the top.
	const bool fits = ring->IsDefined() && DiameterLengthOf( ring ) > Part( 204, s.Height() )
		&& LowerBy( ring->SafeRect().top, s.Rect().top ) < Part( 102, s.Height() );
	return fits ? ring : nullptr;
}

// The head.
static void NativePatternC4077( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto vars = s.Vars();
	const auto way = vars.Linear( 3 );
	const auto ring = FindRingAtTop( s );
	// With a ring, the head is sought on the ring alone. The general places for the start are
	// still added further down, since the ring takes that branch even if a way spans the
	// character.
	if( ring != nullptr ) {
		LocalizeOnlyOn( generator, s, ring );
		generator->LocalizeMiddle( ring->Rect() );
	}

	// The flag starts as false and is raised only by a way that covers more than 819/1024 of the
	// height, for example more than 160 of 200. It outlives this pattern: LocalizeBowlBelow uses
	// it to decide whether the lower bowls are bound to the same way.
	vars.Set( 1, false );
	// Both points are taken from the upper fifth. The direction -70 favours the highest point and
	// -30 the one further to the right, so the two ways differ where the top stroke extends to the
	// right.
	const auto top = s.Tools()->VectorExtremumInRect( s.RelativeRect( 0, 0, 1024, 204 ), -70 );
	const auto rightTop = s.Tools()->VectorExtremumInRect( s.RelativeRect( 0, 0, 1024, 204 ), -30 );
	const auto foot = s.Tools()->VectorExtremumInRect( s.Rect().BottomHalf(), 45 );
	vars.SetLinear( 3, s.Tools()->GetShortestWay( s.At( top ), s.At( foot ) ) );
	const auto otherWay = s.Tools()->GetShortestWay( s.At( rightTop ), s.At( foot ) );
	// The variable way was bound before SetLinear filled it, so this test must come after that
	// call.
	if( way->IsDefined() && way->Height() > Part( 819, s.Height() ) ) {
		vars.Set( 1, true );
	}

	// Without a spanning way, or with a ring, the start is sought by position: to the upper right,
	// to the right, or at a bare end on the right side. Otherwise the head is bound to the way or
	// ways from the top to the lower right.
	if( !vars.Flag( 1 ) || ring != nullptr ) {
		generator->LocalizeStartByDirection( s.Rect().TopHalf(), -45, CFit( 716 ) );
		generator->LocalizeStartByDirection( s.Rect().TopHalf(), -10, CFit( 614 ) );
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 102, 1024, 409 ), CFit( 921 ) );
		generator->LocalizeMiddle( s.RelativeRect( 102, 0, 1024, 307 ), CFit() );
	} else {
		LocalizeOnlyOn( generator, s, way );
		LocalizeHeadAtStartOf( generator, way );
		// The second way counts only if it begins at another point. It must be released after
		// LocalizeOnlyOn, because that call locks the whole image except for the first way.
		if( otherWay->IsDefined() && top != rightTop ) {
			generator->RemoveImageLockForLocalizationOnly( otherWay );
			LocalizeHeadAtStartOf( generator, otherWay );
		}
	}
	generator->SetCounterClockwise();
	generator->SetMinLength( Part( 102, s.Height() ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
}

// A tall right side of the outline has a bay or a spur.
static bool RateRightOutline( CQualityFrame& q )
{
	const CContourPixel top = q.Tools()->TakeNearestPoint( q.Arc()->Extremum( -60 ), -60 );
	const CContourPixel bottom = q.Tools()->ExtremumInRect( q.Frame(), 60 );
	// A side that cannot be measured is not held against the head, and neither is one that covers
	// 60 percent of the height or less. Only a taller side has to show a bay or a spur.
	if( !top.IsDefined() || !bottom.IsDefined() ) {
		return true;
	}
	CSingleContourPart* const side = q.Tools()->GetContourPart( top, bottom );
	// With a width of 200 a bay has to be about 20 deep and a spur about 24. One of either kind is
	// enough.
	return !side->IsDefined() || side->Extent( 90 ) <= Part( 614, q.FrameHeight() )
		|| q.Test( side->NumberOfWhiteHills( 180, Part( 102, q.FrameWidth() ) ) >= 1
			|| side->NumberOfBlackHills( 0, Part( 122, q.FrameWidth() ) ) > 0, 512 );
}

static bool HasJump( CCalligraphLinearObject* stroke )
{
	// Both conditions are needed, since a jump can be defined and still have no length; such a
	// stroke counts as unbroken.
	return stroke->MaxJump().IsDefined() && stroke->MaxJumpLength() > 0;
}

// A loop is tiny, or the point lies below or left of its centre.
static bool RatePointAtLoop( CQualityFrame& q, CImagePoint point, CCalligraphArc* loop )
{
	const CImagePoint centre = SafeRectCenter( loop->Rect() );
	CAny any;
	// The three alternatives are tried in turn. The last one excuses a loop of less than two line
	// widths, because in so small a loop the position of the point against the centre means
	// little.
	return q.Take( any, any.AtLeast( LowerBy( point, centre ), 0, 102, loop->Height() )
		|| any.AtLeast( RighterBy( centre, point ), 0, 102, loop->Width() )
		|| any.Test( DiameterLengthOf( loop ) < 2 * q.LineThickness() ) );
}

static bool RateEndLoopOfHead( CQualityFrame& q, CCalligraphArc* loop )
{
	const auto head = q.Arc();
	// A closed head is its own end loop, so comparing the size of the loop with the head would be
	// pointless, and only the remaining rules apply. A loop of up to a tenth of the height passes
	// without regard to its slant or its gap. A larger one must slant suitably, and its jump is
	// measured against its extent along that jump.
	return ( head->IsCircle() || ( q.AtMost( loop->Height(), 409, 716, head->Height() )
			&& q.AtLeast( RighterBy( loop->SafeRect().left, head->SafeRect().left ), 0, 102, head->Width(), 512 ) ) )
		&& ( DiameterLengthOf( loop ) <= Part( 102, q.Height() )
			|| ( q.Direction( SafeSegmentAngle( loop->Diameter() ), -100, -80, 45, 80 )
				&& ( !HasJump( loop )
					|| q.AtMost( preciseDistance( loop->MaxJump() ), 716, 1024, ExtentAlongJumpOf( loop ) ) ) ) );
}

static void NativePatternC4078( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto head = q.Arc();
	CAny any;
	// These two conditions end the pattern at once, before the loops are measured.
	if( !( RateRightOutline( q ) && q.Test( !head->IsCircle(), 512 ) ) ) {
		return;
	}
	const auto startLoop = StartLoopOf( head );
	// The ratings through ForGenerator stand as separate statements, so their results do not end
	// the pattern as the conditions of a chain do. A large start loop is rated by its gap, where 0
	// is best; without such a loop a fixed value is given instead.
	if( head->SelfCrossAtStart() && DiameterLengthOf( startLoop ) > Part( 102, q.Height() ) ) {
		q.ForGenerator().AtMost( startLoop->MaxJumpLength(), 0, 409, startLoop->TotalLength() );
	} else {
		q.ForGenerator().Constant( 921 );
	}
	// The proportions of the whole character: at a height of 200 the good widths run from 50 to
	// 280, and beyond 30 or 340 there is no point in rating the head.
	if( !q.InRange( q.Width(), 153, 256, 1433, 1740, q.Height() ) ) {
		return;
	}
	const auto endLoop = EndLoopOf( head );
	q.ForGenerator().AtMost( LowerBy( endLoop->SafeRect().top, startLoop->SafeRect().bottom ), 102, 716, q.Height() );
	q.ForGenerator().AtLeast( RighterBy( endLoop->SafeRect().right, head->Extremum( 150 ) ), 0, 204, q.Width(), 512 );
	if( !( q.InRange( head->Height(), 0, 102, 716, 921, q.Height(), 0, 307 )
		&& q.InRange( head->Width(), 102, 204, 1024, 1024, q.Width() )
		&& q.AtMost( head->MaxJumpLength(), 102, 307, q.Height(), 512 ) ) )
	{
		return;
	}

	// The back of the head lies between the loops; its halves meet at the leftmost point.
	CCalligraphArc* back = head->GetPartBetween( startLoop->Extremum( 0 ), endLoop->Extremum( 0 ) );
	const CImagePoint left = back->Extremum( 179 );
	const auto lower = back->GetEndPart( left );
	// A half with equal ends is a single point and has no tangent to take. Otherwise the back is
	// cut at the point of the lower half that bulges furthest at a right angle to its chord, which
	// leaves out the stretch that turns in towards the end.
	if( lower->SourcePointIndex() != lower->DestPointIndex() ) {
		back = back->GetStartPart( lower->Extremum( NormalizeAngle( TangentAngle( lower ) - 90 ) ) );
	}
	const auto upper = back->GetStartPart( left );
	if( upper->SourcePointIndex() != upper->DestPointIndex() ) {
		const auto bulge = upper->FindExtremum( NormalizeAngle( TangentAngle( upper ) - 91 ) );
		// The start is moved only if the bulge of the upper half is a point of its own: it must
		// not belong to the lower half and must still lie on the back.
		if( !lower->ContainsPoint( bulge ) && back->ContainsPoint( bulge ) ) {
			back = head->GetEndPart( q.At( bulge ) );
		}
	}

	const CImageRect rect = head->SafeRect();
	// How far the head climbs again after its lowest point. It is a function because a head that
	// crosses itself at the end skips the first use, and the chain may stop before the second.
	const auto endRise = [&] { return LowerBy( rect.bottom, head->GetEndPart( head->Bottom() )->SafeRect().top ); };
	// A closed head has no useful angle between its ends, so it is judged by its width where
	// others are judged by curvature and direction. The space below is measured against the
	// smaller of two scales: with a height of 200 and a head of 60, min( 80, 60 ) = 60, so about
	// 18 to 30 must remain. The upper half has to reach to the right only if the end climbs by
	// more than a tenth of the height.
	q.AtMost( back->MaxStrictness(), 51, 102, q.Height() )
		&& ( head->IsCircle() || q.Direction( TangentAngle( head ), 10, 20, 150, 160 ) )
		&& ( head->IsCircle() ? q.AtLeast( head->Width(), 204, 307, q.Width() )
			: q.AtLeast( head->Curvature(), 102, 153, q.Width() ) )
		&& q.AtMost( LowerBy( rect.top, q.Rect().top ), 256, 358, q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, rect.bottom ), 307, 512,
			min( Part( 409, q.Height() ), head->Height() ) )
		&& ( !head->SelfCrossAtStart()
			|| ( ( !HasJump( startLoop )
				|| q.AtMost( startLoop->MaxJumpLength(), 512, 716, ExtentAlongJumpOf( startLoop ) ) )
				&& RatePointAtLoop( q, head->First(), startLoop ) ) )
		&& q.Take( any, any.AtLeast( RighterBy( startLoop->SafeRect().right, rect.left ), 0, 307, head->Width() )
			|| any.AtLeast( RighterBy( endLoop->SafeRect().right, rect.left ), 0, 307, head->Width() ) )
		&& ( head->SelfCrossAtEnd() ? RateEndLoopOfHead( q, endLoop )
			: q.AtMost( endRise(), 409, 614, head->Height() ) )
		&& ( endRise() <= Part( 102, q.Height() )
			|| q.AtLeast( RighterBy( upper->SafeRect().right, rect.left ), 102, 409, head->Width() ) );
}

static void NativePatternC4079( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// What counts is the black within the rectangle of the head that remains unexplained, so a
	// head that passes alone can still be marked down for strokes it leaves behind.
	q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), q.Arc()->Rect() ), 102, 716, q.Height(), 921 );
}

// A bowl lies on the way through the character, if that is known, and starts in the lower half of the one above.
static void LocalizeBowlBelow( const CSetupFrame& s, const CArcRef& above )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// Uses the flag and the way that pattern 4077 has stored. If the way does not span the
	// character, the whole image stays open and only the chain of the bowl above guides the start.
	if( s.Vars().Flag( 1 ) ) {
		LocalizeOnlyOn( generator, s, s.Vars().Linear( 3 ) );
		generator->LocalizeMiddle( s.RelativeRect( 0, 102, 1024, 819 ) );
	}
	generator->LocalizeStartByHypothesisChainEnd( above->Rect().BottomHalf(), above, CFit() );
}

// Or it starts just under that one.
static void SetBowlBelow( const CSetupFrame& s, const CArcRef& above, int strictness )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const int bottom = above->SafeRect().bottom;
	// The band runs over the full width of the character, from the bottom of the upper bowl down
	// by a fifth of the height. With a height of 200 and a bottom at 90 it covers 90 to 130. The
	// offset is rounded because coordinates are whole numbers.
	generator->LocalizeStartByChainEnd( newRect( { s.Rect().left, bottom },
		{ s.Rect().right, bottom + Round( Part( 204, s.Height() ) ) } ), CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetMinLength( Part( 102, s.Height() ) );
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
}

// The body.
static void NativePatternC4080( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto head = s.Arc( 1 );
	LocalizeBowlBelow( s, head );
	generator->LocalizeStartByHypothesisEnd( head );
	// Joining this point to the lower half of the head stretches that half to the right edge of
	// the character, so the body may also start to the right of the head. That place has a lower
	// CFit than the head's own end or chain.
	const CImagePoint corner( s.Rect().right, head->SafeRect().bottom );
	generator->LocalizeStartByChainEnd( RectUnion( head->Rect().BottomHalf(), Rect( corner ) ), CFit( 716 ) );
	SetBowlBelow( s, head, 153 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC4081( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The angle between the ends decides how high the body may be: above 110 it is limited to 716
	// and 819, otherwise to 819 and 921. A closed body takes the second, wider range because its
	// angle is not asked. Further down, a body flatter than one line width has to bend mainly one
	// way and be at least a tenth of the height; a closed one is excused from this.
	const auto bowl = q.Arc();
	( !bowl->IsCircle() && IsAngleMore( TangentAngle( bowl ), 110 )
			? q.InRange( bowl->Height(), 0, 102, 716, 819, q.Height() )
			: q.InRange( bowl->Height(), 0, 102, 819, 921, q.Height() ) )
		&& q.InRange( bowl->Width(), 0, 102, 1024, 1024, q.Width(), 716, 0 )
		&& q.AtMost( bowl->MaxStrictness(), 102, 204, q.Height() )
		&& q.AtMost( bowl->MaxJumpLength(), 102, 204, q.Height() )
		&& q.Direction( TangentAngle( bowl ), -30, -20, 150, 160 )
		&& q.AtLeast( RighterBy( bowl->Last(), bowl->SafeRect().left ), -204, 204, bowl->Width(), 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, bowl->SafeRect().bottom ), 716, 819, q.Height() )
		&& ( bowl->IsCircle() || bowl->Curvature() >= q.LineThickness()
			|| ( q.Test( bowl->AntiCurvature() <= Part( 512, bowl->Curvature() ) )
				&& q.AtLeast( bowl->Height(), 102, 153, q.Height() ) ) )
		&& ( bowl->IsCircle() || q.Test( TotalDeviationOf( bowl ) != 0, 716 ) );
}

// A bowl that starts apart from the one above overlaps it in width, and hardly in height.
static bool RateDetachedBowl( CQualityFrame& q, const CArcRef& above )
{
	const CImageRect rect = q.Arc()->SafeRect();
	// The reach is the larger of the bowl's own width and its overlap with the lower part of the
	// bowl above, which is taken from the leftmost point onwards. So a narrow bowl can still pass
	// when it lies well under the upper one.
	const TDistance reach = max( rect.Width(),
		RighterBy( above->GetEndPart( above->Left() )->SafeRect().right, rect.left ) );
	CAny any;
	// Either the reach is sufficient or the bowl extends far to the right of the upper one's left
	// edge. In height, an upper bowl ending at 100 and a lower one beginning at 85 overlap by 15,
	// which is good for a character 200 high, where the limits are about 20 and 50.
	return q.Take( any, any.AtLeast( reach, 102, 256, q.Width() )
			|| any.AtLeast( RighterBy( rect.right, above->SafeRect().left ), 307, 512, q.Width() ) )
		&& q.AtMost( LowerBy( above->SafeRect().bottom, rect.top ), 102, 256, q.Height() );
}

// The same of one that starts on it; the spur is what is left of the upper one beyond that point.
static bool RateAttachedBowl( CQualityFrame& q, const CArcRef& above, CCalligraphArc* spur, int least, int good )
{
	const CImageRect rect = q.Arc()->SafeRect();
	CAny any;
	// Here the spur stands in for the whole upper bowl, because the two share the point where the
	// lower one starts and the rest of the upper bowl is used by both. The limits least and good
	// are 0 and 153 for the body, 102 and 256 for a third bowl.
	return q.Take( any, any.AtLeast( RighterBy( spur->SafeRect().right, rect.left ), least, good, q.Width() )
			|| any.AtLeast( RighterBy( rect.right, above->SafeRect().left ), 307, 512, q.Width() ) )
		&& q.AtMost( LowerBy( spur->SafeRect().bottom, rect.top ), 102, 256, q.Height() );
}

static TDistance LengthToEnd( CCalligraphArc* arc, CImagePoint from )
{
	// Measured along the stroke, not straight, so that it can be compared with the length of a
	// shortest way through the image.
	return arc->GetPartBetween( from, arc->Last() )->TotalLength();
}

// No way from the point to the bowl's end is much shorter than the written one.
static bool RateShortCut( CQualityFrame& q, CImagePoint from, const auto& written )
{
	// The written length is passed as a function, so it is computed only if there is a way to
	// compare. With 100 written, a way of 100 is good and one under 80 fails, since the strokes
	// are then connected in another manner than the bowls suggest. Points without a way between
	// them pass.
	const auto way = q.Tools()->GetShortestWay( from, q.Arc()->Last() );
	return !way->IsDefined() || q.AtLeast( way->TotalLength(), 819, 1024, written() );
}

// The bowl does not end high up.
static bool RateEndOfBowl( CQualityFrame& q, const CArcRef& above )
{
	const auto bowl = q.Arc();
	const CImagePoint top = EndLoopOf( bowl )->Top();
	// The height of the end loop's top above the bottom of the bowl is compared with the height of
	// the bowl itself. If that top lies above the bowl's own rectangle, it must at least stay
	// below the top of the end loop of the bowl above.
	return q.AtMost( LowerBy( bowl->SafeRect().bottom, top ), 819, 1536, bowl->Height() )
		&& ( bowl->SafeRect().top <= top.y || q.Test( top.y > EndLoopOf( above )->SafeRect().top ) );
}

static void NativePatternC4082( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc(), head = q.Arc( 1 );
	// Stored before the first condition, so that later patterns find a lowest bowl even when no
	// third one follows.
	KeepLowestBowl( state );
	const auto startsOn = [&]( CCalligraphArc* arc ) { return arc->ContainsPoint( bowl->SourcePointIndex() ); };
	// The part of the head that leads to the body must be about as long as the spur beyond it is
	// wide. With a spur 100 across, 110 is good and less than 90 is too little; otherwise most of
	// the head would be a side branch.
	const auto attached = [&] {
		const auto spur = head->GetEndPart( bowl->First() );
		return RateAttachedBowl( q, head, spur, 0, 153 )
			&& q.AtLeast( head->GetStartPart( bowl->First() )->TotalLength(), 921, 1126, DiameterLengthOf( spur ) );
	};
	const auto own = [&] { return LengthToEnd( bowl, bowl->First() ); };
	// The written length from the start of the head to the end of the body. If the two are apart,
	// the pieces that face each other are left out, by measuring the head only to its lower left
	// and the body only from its upper left. If the body starts on the head's start loop, the head
	// adds nothing, as the way need not go round it.
	const auto withHead = [&] {
		if( !startsOn( head ) ) {
			return LengthToEnd( bowl, bowl->Extremum( -160 ) )
				+ head->GetPartBetween( head->First(), head->Extremum( 160 ) )->TotalLength();
		}
		return startsOn( StartLoopOf( head ) ) ? own()
			: own() + head->GetPartBetween( head->First(), bowl->First() )->TotalLength();
	};
	( bowl->IsCircle() || q.AtMost( head->DistanceTo( bowl->First() ), 1024, 3072, q.LineThickness() ) )
		&& ( !startsOn( head ) ? RateDetachedBowl( q, head )
			: head->IsCircle() ? q.AtLeast( RighterBy( head->SafeRect().right, bowl->First() ), 0, 153, q.Width() )
			: attached() )
		&& ( !head->SelfCrossAtStart() || q.Test( !startsOn( StartLoopOf( head ) ), 716 ) )
		&& RateShortCut( q, bowl->First(), own )
		&& RateShortCut( q, head->Last(), own )
		&& RateShortCut( q, head->First(), withHead )
		&& RateEndOfBowl( q, head )
		&& ( head->IsCircle() || head->SelfCrossAtStart() || head->SelfCrossAtEnd()
			|| q.Test( RighterBy( head->Last(), head->Left() ) > Part( 102, q.Width() )
				|| bowl->DistanceTo( head->Last() ) < q.LineThickness(), 307 ) );
}

// The third bowl. Its generator is finished at once, so the conditions that follow can only raise errors.
static void NativePatternC4083( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto body = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	generator->CleanUp();
	// Each of these tests describes a body with no room for another bowl: too little space below
	// it, a closed shape or a large loop at its end, a lower part that hardly returns to the
	// right, or a nearly straight stroke.
	if( LowerBy( s.Rect().bottom, body->SafeRect().bottom ) < Part( 204, s.Height() ) ) {
		generator->CleanUp();
	}
	if( body->IsCircle() || ( body->SelfCrossAtEnd()
		&& EndLoopOf( body )->TotalLength() > Part( 409, body->TotalLength() ) ) ) {
		generator->CleanUp();
	}
	if( RighterBy( body->GetEndPart( body->Left() )->Extremum( 30 ), body->SafeRect().left )
		< Part( 307, body->Width() ) ) {
		generator->CleanUp();
	}
	if( !body->IsCircle() && body->Curvature() < Part( 153, s.Width() ) ) {
		generator->CleanUp();
	}
	LocalizeBowlBelow( s, body );
	generator->LocalizeStartByHypothesisEnd( body, CFit() );
	generator->LocalizeStartByChainEnd( body->Rect().BottomHalf(), CFit( 716 ) );
	SetBowlBelow( s, body, 102 );
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

static void NativePatternC4084( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// Stricter than the body: the limits of strictness are 51 and 102 instead of 102 and 204, and
	// the bowl must end lower. A closed one may have nothing inside it, while an open one has to
	// bulge and needs a suitable angle between its ends.
	q.InRange( bowl->Height(), 0, 102, 716, 819, q.Height() )
		&& q.InRange( bowl->Width(), 0, 102, 1024, 1024, q.Width(), 716, 0 )
		&& q.AtMost( bowl->MaxStrictness(), 51, 102, q.Height() )
		&& q.AtMost( bowl->MaxJumpLength(), 102, 204, q.Height() )
		&& ( bowl->IsCircle() ? q.Test( !bowl->HasInternalPart() )
			: q.Test( bowl->RightLinearity() > Part( 153, q.Width() ) )
				&& q.Direction( TangentAngle( bowl ), -30, -20, 150, 160 ) )
		&& q.AtLeast( RighterBy( bowl->Last(), bowl->SafeRect().left ), -204, 204, bowl->Width(), 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, bowl->SafeRect().bottom ), 512, 614, q.Height() );
}

static void NativePatternC4085( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc(), body = q.Arc( 2 );
	// As for the body, but the part above the junction is compared with the length of the spur and
	// not with its diameter. A winding spur therefore weighs more here.
	const auto attached = [&] {
		const auto spur = body->GetEndPart( bowl->First() );
		return RateAttachedBowl( q, body, spur, 102, 256 )
			&& q.AtLeast( body->GetStartPart( bowl->First() )->TotalLength(), 921, 1126, spur->TotalLength() );
	};
	// For a closed bowl the distance is taken from the end of the body to the ring, because the
	// first point of a ring may lie anywhere on it. The body must then be open and may have only a
	// moderate loop at its start.
	const auto closed = [&] {
		return q.AtMost( bowl->DistanceTo( body->Last() ), 1024, 3072, q.LineThickness() )
			&& q.Test( !body->IsCircle() )
			&& q.Test( !body->SelfCrossAtEnd() || body->IsBareEnd( Part( 204, q.Height() ) ) )
			&& ( !body->SelfCrossAtStart()
				|| q.AtMost( StartLoopOf( body )->TotalLength(), 307, 614, body->TotalLength() ) );
	};
	const auto own = [&] { return LengthToEnd( bowl, bowl->First() ); };
	// The whole chain is the condition, so the third bowl replaces the body in variable 0 only if
	// nothing in it has failed. The way from the start of the body is compared with the full
	// length of both bowls.
	if( ( body->ContainsPoint( bowl->SourcePointIndex() ) ? attached() : RateDetachedBowl( q, body ) )
		&& ( !body->SelfCrossAtStart() || q.Test( !StartLoopOf( body )->ContainsPoint( bowl->SourcePointIndex() ) ) )
		&& RateShortCut( q, bowl->First(), own )
		&& RateShortCut( q, body->Last(), own )
		&& RateShortCut( q, body->First(), [&] { return LengthToEnd( body, body->First() ) + own(); } )
		&& RateEndOfBowl( q, body )
		&& ( bowl->IsCircle() ? closed()
			: q.AtMost( body->DistanceTo( bowl->First() ), 1024, 3072, q.LineThickness() ) ) )
	{
		KeepLowestBowl( state );
	}
}

static void NativePatternC4086( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Looks at the bowl that is lowest after the third one has been decided. At a height of 200
	// its bottom may be 100 above that of the character without loss, and 150 is the outer limit.
	q.AtMost( LowerBy( q.Rect().bottom, LowestBowl( q )->SafeRect().bottom ), 512, 768, q.Height(), 307 );
}

static bool BeginsWithLargeLoop( const CArcRef& head )
{
	// The crossing is checked first, so the loop is measured only if there is one. The limit is 40
	// percent of the head's own length. It decides both where a cap may start and how high it has
	// to stay.
	return head->SelfCrossAtStart() && StartLoopOf( head )->TotalLength() > Part( 409, head->TotalLength() );
}

// The cap.
static void NativePatternC4087( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto head = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	const CImagePoint corner = SafeRectLeftTop( s.Rect() );
	const int margin = Round( Part( 102, s.Height() ) );
	// The region always begins at the upper left corner of the character. For a closed head it
	// goes down past the ring, for a large loop to just below the head's first point, and
	// otherwise it covers the upper half of the head. The margin is a tenth of the height.
	if( head->IsCircle() ) {
		generator->LocalizeStartByChainEnd( newRect( corner,
			{ head->SafeRect().right, head->SafeRect().bottom + margin } ) );
	} else if( BeginsWithLargeLoop( head ) ) {
		generator->LocalizeStartByChainEnd( newRect( corner,
			{ StartLoopOf( head )->SafeRect().right, head->First().y + margin } ) );
	} else {
		generator->LocalizeStartByChainEnd( RectUnion( head->Rect().TopHalf(), Rect( corner ) ) );
	}
	generator->LocalizeStartByHypothesisChainEnd( head->Rect(), head, CFit() );
	generator->LocalizeStartByHypothesisStart( head, CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 204 ), CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	// A closed head does not say where the stroke enters it, so the cap may run on to the lowest
	// bowl; only then is one short intersection with that bowl accepted.
	if( head->IsCircle() ) {
		generator->AcceptSingleIntersections( LowestBowl( s ), Part( 102, s.Height() ), 1 );
	}
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC4088( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cap = q.Arc();
	// A loop at the start is tolerated only if the start is still free, and one at the end only if
	// it takes less than 30 percent of the cap.
	q.AtMost( cap->MaxJumpLength(), 256, 512, q.Width() )
		&& q.Test( !cap->SelfCrossAtStart() || cap->IsBareStart( Part( 102, q.Height() ) ) )
		&& ( !cap->SelfCrossAtEnd() || q.Test( EndLoopOf( cap )->TotalLength() < Part( 307, cap->TotalLength() ) ) )
		&& q.Direction( TangentAngle( cap ), 90, 100, 250, 270 );
}

static void NativePatternC4089( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cap = q.Arc(), head = q.Arc( 1 ), body = q.Arc( 2 );
	CAny any;
	CAll all;
	const auto elevation = [&] { return LowerBy( q.Rect().bottom, cap->SafeRect().bottom ); };
	// The shortest way from the free end of the cap to the end of a bowl has to pass within a line
	// width of the cap's start. If it does not, the cap is joined to the bowl somewhere else and
	// is not a stroke leading into it.
	const auto leavesByItsStart = [&]( const CArcRef& towards ) {
		const auto way = q.Tools()->GetShortestWay( cap->Last(), towards->Last() );
		return !way->IsDefined() || q.Test( way->DistanceTo( cap->First() ) < q.LineThickness(), 614 );
	};
	// The cap must touch the head with its start, or the head must begin on the cap; with a closed
	// head the body will do as well. A cap over a large start loop may hang lower if it is nearly
	// straight. It must lie on the proper side of the head, or else be flat and wide with the head
	// starting close under it. A cap of at most 153/1024 of the height is excused from the tests
	// of its free end.
	q.Take( any, any.AtMost( head->DistanceTo( cap->First() ), 76, 102, q.Height(), 512 )
			|| any.AtMost( cap->DistanceTo( head->First() ), 0, 204, q.Height() )
			|| any.Take( all, all.Test( head->IsCircle() )
				&& all.AtMost( min( body->DistanceTo( cap->First() ), head->DistanceTo( cap->First() ) ), 0, 102,
					q.Height() ) ) )
		&& q.AtMost( cap->RightLinearity(), 204, 307, q.Height() )
		&& ( BeginsWithLargeLoop( head )
			? q.Take( any, any.AtLeast( elevation(), 409, 614, q.Height() )
				|| any.Take( all, all.Test( TotalDeviationOf( cap ) < Part( 153, q.Height() ) )
					&& all.AtLeast( elevation(), 102, 256, q.Height() ) ) )
			: q.AtLeast( elevation(), 409, 614, q.Height() )
				&& q.AtLeast( LowerBy( head->Extremum( 170 ), cap->First() ), -102, 0, q.Height(), 512 ) )
		&& q.Test( head->SelfCrossAtStart() || head->IsBareStart( Part( 204, q.Width() ) )
			|| cap->ContainsPoint( head->SourcePointIndex() ), 716 )
		&& q.Take( any, any.Test( cap->IsTouchedByStartFromRight( head )
			|| head->SignedDistanceToPoint( cap->First() ) > 0 )
			|| any.Take( all, all.Test( cap->Height() < Part( 153, q.Height() )
				&& cap->Width() > Part( 512, q.Width() ) )
				&& all.InRange( ProjectionPointToSegment( head->First(), { cap->First(), cap->Last() } ), 0, 0, 716,
					921 )
				&& all.InRange( cap->SignedDistanceToPoint( head->First() ), -256, -102, 0, 0, q.Height() ) ) )
		&& ( !head->SelfCrossAtStart() || RatePointAtLoop( q, cap->First(), StartLoopOf( head ) ) )
		&& ( DiameterLengthOf( cap ) <= Part( 153, q.Height() )
			|| ( q.Test( cap->IsBareEnd( Part( 204, q.Height() ) ) || cap->SelfCrossAtEnd(), 614 )
				&& leavesByItsStart( head ) && leavesByItsStart( body ) ) );
}

// A flat body needs a wide cap, or a head that ends well to the right of the body's start.
static void NativePatternC4090( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cap = q.Arc(), head = q.Arc( 1 ), body = q.Arc( 2 );
	CAny any;
	CAll all;
	if( body->Curvature() < Part( 102, q.Width() ) ) {
		// Bodies with more curvature than a tenth of the width are not rated here at all. For a
		// flat one in a character 200 wide, the cap has to be 20 to 60 wide with its free end more
		// than 20 from the head. The presence of the cap is tested before its measures are used.
		q.Take( any, any.Take( all, all.Test( cap.IsPresent() ) && all.AtLeast( cap->Width(), 102, 307, q.Width() )
				&& all.Test( head->DistanceTo( cap->Last() ) > Part( 102, q.Width() ) ) )
			|| any.AtLeast( RighterBy( EndLoopOf( head )->SafeRect().right, body->First() ), 102, 204, q.Width() ) );
	}
}

// The tail.
static void NativePatternC4091( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = LowestBowl( s );
	generator->SetCanCreateNullHypothesis( true );
	// The start may be the end of the lowest bowl, a point on its lower half, or a chain end
	// within a tenth of the height around that end. The tail turns clockwise, against the bowls,
	// and must be at least one line long, so that mere roughness is not taken for a tail.
	generator->LocalizeStartByHypothesisEnd( bowl, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( bowl->Rect().BottomHalf(), bowl, CFit() );
	generator->LocalizeStartByChainEnd( newRect3( bowl->Last(), Part( 102, s.Height() ) ), CFit( 716 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 819, 1024, 1024 ), CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 512, s.Width() ) );
	generator->SetMinLength( s.LineThickness() );
	generator->SetWrongArcsAbility();
}

// A jump along the very bottom may be longer.
static void NativePatternC4092( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.ForGenerator().AtLeast( tail->TotalLength(), 512, 2048, q.Height() );
	// Both ends of the largest jump must lie in the lowest tenth of the character.
	const auto jumpsAtBottom = [&] {
		const CImageSegment jump = tail->MaxJump();
		const CImageRect bottom = q.RelativeRect( 0, 921, 1024, 1024 );
		return jump.IsDefined() && bottom.PtInRect( jump.GetSource() ) && bottom.PtInRect( jump.GetDest() );
	};
	// The largest gap is taken out of the sum and judged by itself, so the first rule limits only
	// the remaining gaps. In a character 200 high, gaps of 60 and 8 leave 8, which is good; the 60
	// is then allowed only along the bottom, where it is measured against the width.
	q.AtMost( tail->WhiteSegmentsLength() - tail->MaxJumpLength(), 51, 102, q.Height() )
		&& ( jumpsAtBottom() ? q.AtMost( preciseDistance( tail->MaxJump() ), 512, 819, q.Width() )
			: q.AtMost( tail->MaxJumpLength(), 102, 204, q.Height() ) )
		&& q.AtMost( tail->MaxStrictness(), 102, 153, q.Height() )
		&& q.AtMost( tail->Height(), 716, 819, q.Height() )
		&& q.AtMost( LowerBy( q.Rect().bottom, tail->SafeRect().bottom ), 102, 204, q.Height() );
}

// The tail has a loop at the bottom of the character, or runs between the lowest bowl and the body.
static void NoteWhetherTailIsClosed( const CQualityFrame& q )
{
	const auto tail = q.Arc(), body = q.Arc( 2 ), bowl = LowestBowl( q );
	// Reset first, so that the variable has a definite value when neither rule below applies.
	q.Vars().Set( 2, false );
	CCalligraphArc* loop = EndLoopOf( tail );
	// With a loop at each end the longer one is examined. It counts only if it is more than a
	// tenth of the height high and nearly reaches the bottom of the character.
	if( tail->SelfCrossAtStart() && StartLoopOf( tail )->TotalLength() > loop->TotalLength() ) {
		loop = StartLoopOf( tail );
	}
	if( loop->Height() > Part( 102, q.Height() )
		&& LowerBy( q.Rect().bottom, loop->SafeRect().bottom ) < Part( 102, q.Height() ) ) {
		q.Vars().Set( 2, true );
	}
	// The tail may have been traced from the bowl to the body or the other way round. In the
	// second direction it must also be fairly high and smooth, since a short stroke off the body
	// that happens to end near the bowl would otherwise count as closed.
	if( ( bowl->DistanceTo( tail->First() ) < 2 * q.LineThickness() && body->ContainsPoint( tail->DestPointIndex() ) )
		|| ( bowl->DistanceTo( tail->Last() ) < 2 * q.LineThickness() && body->ContainsPoint( tail->SourcePointIndex() )
			&& tail->Height() > Part( 102, q.Height() ) && tail->MaxStrictness() < Part( 153, q.Width() ) ) )
	{
		q.Vars().Set( 2, true );
	}
}

static void NativePatternC4093( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), head = q.Arc( 1 ), body = q.Arc( 2 ), third = q.Arc( 3 ), cap = q.Arc( 4 );
	const auto bowl = LowestBowl( q );
	CAny any;
	CAll all;
	const auto isAtBottom = [&]( CImagePoint point ) {
		return LowerBy( q.Rect().bottom, point ) < Part( 102, q.Height() );
	};
	const auto endsOn = [&]( const CArcRef& arc ) { return arc->ContainsPoint( tail->DestPointIndex() ); };
	// The end must be free, lie on the bowl, or belong to a loop that is not far above the bowl's
	// bottom. The start must be near the bowl; if both lie at the bottom of the character, the gap
	// may be as wide as 512 to 819 of the width, which matches the long jump allowed in pattern
	// 4092.
	if( !( q.Test( tail->IsBareEnd( Part( 204, q.Height() ) )
			|| ( tail->SelfCrossAtEnd() && LowerBy( bowl->Bottom(), tail->Top() ) < Part( 102, q.Height() ) )
			|| endsOn( bowl ), 716 )
		&& q.Take( any, any.AtMost( bowl->DistanceTo( tail->First() ), 51, 256, q.Height() )
			|| any.Take( all, all.Test( isAtBottom( bowl->Last() ) && isAtBottom( tail->First() ) )
				&& all.AtMost( bowl->DistanceTo( tail->First() ), 512, 819, q.Width() ) ) )
		&& ( !cap.IsPresent()
			|| q.AtLeast( LowerBy( tail->SafeRect().top, cap->SafeRect().bottom ), 0, 102, q.Height(), 512 ) )
		&& q.AtMost( LowerBy( bowl->SafeRect().bottom, tail->First() ), 153, 204, q.Height() ) ) )
	{
		return;
	}

	const auto toHead = q.Tools()->GetShortestWay( tail->Last(), head->Last() );
	const auto toBody = q.Tools()->GetShortestWay( tail->Last(), body->First() );
	// A way shorter than 819/1024 of the tail shows that its end is joined to the head or the body
	// by something other than the tail. This does not apply if the tail ends on the body, where a
	// short connection is to be expected.
	const auto isNoShortCut = [&]( CCalligraphLinearObject* way ) {
		return !way->IsDefined() || way->TotalLength() > Part( 819, tail->TotalLength() ) || endsOn( body );
	};
	if( !( q.Test( isNoShortCut( toHead ) ) && q.Test( isNoShortCut( toBody ) )
		&& q.Test( !endsOn( head ) )
		&& ( !third.IsPresent() || q.Test( !endsOn( third ) ) )
		&& q.Test( body->SignedDistanceToPoint( tail->Last() ) > 0 || tail->IsTouchedByEndFromRight( body ) ) ) )
	{
		return;
	}

	// This comes after the conditions common to both kinds of tail. A closed tail is finished
	// here, because the tests below on its direction, its start and its distance from the head are
	// meant for an open one; variable 2 then lets pattern 4095 look for the rising stroke.
	NoteWhetherTailIsClosed( q );
	if( q.Vars().Flag( 2 ) ) {
		return;
	}
	// The counterpart of the test on the cap: the way from the end of the tail to the end of the
	// cap must leave through the tail's start.
	const auto leavesByItsStart = [&] {
		const auto way = q.Tools()->GetShortestWay( tail->Last(), cap->Last() );
		return !way->IsDefined() || q.Test( way->DistanceTo( tail->First() ) < q.LineThickness(), 614 );
	};
	( !cap.IsPresent() || leavesByItsStart() )
		&& ( tail->IsCircle() || bowl->DistanceTo( tail->Last() ) <= Part( 102, q.Width() )
			|| q.Take( any, any.Direction( TangentAngle( tail ), -180, -180, -90, -60 )
				|| any.Direction( TangentAngle( tail ), 60, 90, 180, 180 ) ) )
		&& q.Test( DistanceBetweenPoints( tail->First(), bowl->Last() ) < Part( 102, q.Height() ), 716 )
		&& ( !body.IsPresent()
			|| q.AtLeast( min( head->DistanceTo( tail->Last() ), head->DistanceTo( tail->First() ) ), 51, 153,
				q.Height() ) );
}

// There is a fair tail or a cap.
static void NativePatternC4094( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Without a tail, variable 2 is cleared here, since nothing has examined a tail that could be
	// closed. Set is part of the chain only for this effect and has to let it go on. The body then
	// needs some bend of its own, and a cap must make up for the missing tail.
	const auto tail = q.Arc();
	CAny any;
	CAll all;
	( tail.IsPresent() || ( q.Vars().Set( 2, false )
		&& q.Test( TotalDeviationOf( q.Arc( 2 ) ) >= Part( 102, q.Height() ), 512 ) ) )
		&& q.Take( any, any.Take( all, all.Test( tail.IsPresent() )
			&& all.AtLeast( tail->TotalLength(), 204, 512, q.Width() ) )
			|| any.Test( q.Arc( 4 ).IsPresent() ) );
}

// The stroke that rises out of a closed tail.
static void NativePatternC4095( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto body = s.Arc( 2 ), tail = s.Arc( 5 );
	// Only a closed tail can have the rising stroke, so for any other the generator is finished.
	// If there is no tail at all, the function also returns, because the places below are measured
	// from the end of the tail.
	if( !s.Vars().Flag( 2 ) ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	if( !tail.IsPresent() ) {
		return;
	}
	const CImageRect near = newRect1( tail->Last(), Part( 204, s.Width() ), Part( -102, s.Width() ),
		Part( 102, s.Height() ), Part( -204, s.Height() ) );
	// The box around the end of the tail is widened by a fifth of its size on every side for
	// starts on the tail, and by two fifths for starts on the body: a box 60 wide becomes 84 and
	// 108. The direction -30 uses the box as it is, with half the CFit.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( near, -204, -204, 1228, 1228 ), tail, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( near, -409, -409, 1433, 1433 ), body, CFit() );
	generator->LocalizeStartByDirection( near, -30, CFit( 512 ) );
	generator->SetDirection( -45 );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
}

static void NativePatternC4096( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.AtMost( stroke->Height(), 716, 921, q.Height() )
		&& q.Direction( stroke->Angle(), -90, -70, 0, 20 )
		&& q.AtMost( stroke->MaxJumpLength(), 51, 102, q.Height() );
}

static void NativePatternC4097( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto body = q.Arc( 2 ), tail = q.Arc( 5 );
	// The tail up to its lowest point. The stroke may leave only this descending part, not the
	// part that already rises, and a tail that starts at its lowest point has no descent and is
	// refused below.
	const auto descent = tail->GetStartPart( tail->Bottom() );
	const CImagePoint start = stroke->First();
	const auto startsOn = [&]( CCalligraphArc* arc ) { return arc->ContainsPoint( stroke->SourcePointIndex() ); };
	const auto leavesToLeft = [&]( CCalligraphArc* arc ) {
		return arc->SignedDistanceToPoint( start ) < 0 || stroke->IsTouchedByStartFromLeft( arc );
	};
	// The stroke must begin near the descent, the tail's end or the body. It may touch the body or
	// the tail only if it starts there, so it never crosses them. A start on the body has to leave
	// on the left side; a start on the tail has to be on the descent and leave on the left as
	// well; a start on neither needs no further proof.
	q.AtMost( min( descent->DistanceTo( start ), DistanceBetweenPoints( start, tail->Last() ),
		body->DistanceTo( start ) ), 51, 204, q.Height() )
		&& q.InRange( LowerBy( tail->Last(), start ), -102, -51, 102, 204, q.Height() )
		&& q.Test( !hasCommonPoints( body, stroke ) || startsOn( body ) )
		&& q.Test( !hasCommonPoints( tail, stroke ) || startsOn( tail ) )
		&& q.Test( !descent->HasOnlyOnePoint() )
		&& ( startsOn( body ) ? q.Test( leavesToLeft( body ) ) : !startsOn( tail )
			|| q.Test( startsOn( descent ) && leavesToLeft( descent ) ) )
		&& q.Test( stroke->IsBareEnd( Part( 204, q.Height() ) ), 716 );
}

// The serif that hangs from the cap.
static void NativePatternC4098( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto cap = s.Arc( 4 );
	generator->SetCanCreateNullHypothesis( true );
	if( !cap.IsPresent() ) {
		generator->CleanUp();
	}
	// The serif starts on the cap itself, in the left half of the upper 30 percent, and runs
	// downwards. Its length is limited to 60 percent of the height, so that it does not become a
	// stem of its own.
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 0, 0, 512, 307 ), cap, CFit() );
	generator->SetDirection( 90 );
	generator->SetMaxLength( Part( 614, s.Height() ) );
	generator->SetLinearity( Part( 102, s.Height() ) );
}

static void NativePatternC4099( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.Direction( serif->Angle(), 30, 45, 135, 150 )
		&& q.AtMost( TotalDeviationOf( serif ), 51, 153, q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, serif->SafeRect().bottom ), 409, 512, q.Height() );
}

static void NativePatternC4100( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment();
	const auto head = q.Arc( 1 ), cap = q.Arc( 4 ), tail = q.Arc( 5 );
	// The lower end must hang free of the head, the lowest bowl and any tail. The presence of the
	// cap is confirmed before it is asked whether the serif starts on it, and the measures that
	// follow depend on both answers.
	if( !( q.AtLeast( head->DistanceTo( serif->Last() ), 0, 204, q.Width() )
		&& q.AtLeast( LowestBowl( q )->DistanceTo( serif->Last() ), 0, 204, q.Width() )
		&& ( !tail.IsPresent() || q.AtLeast( tail->DistanceTo( serif->Last() ), 0, 102, q.Height() ) )
		&& q.Test( cap.IsPresent() )
		&& q.Test( cap->ContainsPoint( serif->SourcePointIndex() ) ) ) )
	{
		return;
	}
	// The piece of the cap beyond the serif, towards the cap's end. The serif may share just the
	// one point with it; more would mean that the serif runs along the cap instead of hanging from
	// it.
	const auto tip = cap->GetPartBetween( cap->Last(), serif->First() );
	const auto common = commonPart( tip, serif );
	if( !q.Test( common->IsDefined() && common->HasOnlyOnePoint() ) ) {
		return;
	}
	CCalligraphLinearObject* whole = serif;
	// If the serif starts exactly at the end of the cap, there is nothing to join and it is judged
	// alone. Otherwise both pieces are judged as a single stroke, which has to begin near the
	// upper left corner and be nearly straight.
	if( tip->TotalLength() > 0 ) {
		whole = serif->UniteWith( tip );
	}
	q.AtMost( DistanceBetweenPoints( whole->First(), SafeRectLeftTop( q.Rect() ) ), 153, 256,
		q.Rect().DiagonalLength() )
		&& q.AtMost( TotalDeviationOf( whole ), 153, 256, q.Height() );
}

// A bar into the end of the head; it is never generated either.
static void NativePatternC4101( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto head = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->CleanUp();
	// The bar may run along the head and the body, which are already taken, so both are released.
	// Pattern 4102 limits how much of the bar they may share.
	generator->RemoveImageLock( head );
	generator->RemoveImageLock( s.Arc( 2 ) );
	generator->LocalizeEndByHypothesisChainEnd( head->Rect().BottomHalf(), head, CFit() );
	generator->LocalizeEndByHypothesisEnd( head, CFit() );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 204, s.Height() ) );
}

static void NativePatternC4102( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	if( !q.InRange( bar->Length(), 204, 204, 1024, 1331, q.Width() ) ) {
		return;
	}
	const auto onHead = commonPart( bar, q.Arc( 1 ) );
	if( !q.Test( onHead->IsDefined() ) ) {
		return;
	}
	const auto onBody = commonPart( bar, q.Arc( 2 ) );
	// No common part with the body counts as 0, so the sum below works in either case.
	const TDistance alongBody = onBody->IsDefined() ? onBody->TotalLength() : 0;
	// With a bar of 100, the shared length should be 30 to 80; under 10 the bar is hardly
	// attached, and over 80 it is little more than a piece of the bowls. The body's share is
	// limited separately against the height.
	q.AtMost( alongBody, 102, 204, q.Height() )
		&& q.InRange( alongBody + onHead->TotalLength(), 102, 307, 819, 819, bar->Length() );
}

// Two plain bowls with next to nothing on them are another character.
static void NativePatternC4103( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto head = q.Arc( 1 ), body = q.Arc( 2 ), cap = q.Arc( 4 ), tail = q.Arc( 5 );
	// Every clause has to hold before the low value is given: no tail or a short one, no third
	// bowl, no bar, no loop of more than a fifth of the height, and a cap shorter than a fifth of
	// the width. A single distinct feature is therefore enough to keep the character out of this
	// case.
	if( ( !tail.IsPresent() || tail->TotalLength() < Part( 204, q.Width() ) )
		&& !q.Arc( 3 ).IsPresent() && !q.Segment().IsPresent()
		&& ( !head->SelfCrossAtStart() || DiameterLengthOf( StartLoopOf( head ) ) <= Part( 204, q.Height() ) )
		&& ( !body->SelfCrossAtEnd()
			|| DiameterLengthOf( body->GetStartPart( body->Last() ) ) <= Part( 204, q.Height() ) )
		&& cap->TotalLength() < Part( 204, q.Width() ) )
	{
		q.Constant( 307 );
	}
}

// As the functions are static, this table is their only way out of the file. The third bowl and
// the bar keep their rows although their generators are finished at once, because other patterns
// ask for these elements by position.
extern const CNativePatterns Patterns = {
	{ 4077, NativePatternC4077 }, { 4078, NativePatternC4078 }, { 4079, NativePatternC4079 },
	{ 4080, NativePatternC4080 }, { 4081, NativePatternC4081 }, { 4082, NativePatternC4082 },
	{ 4083, NativePatternC4083 }, { 4084, NativePatternC4084 }, { 4085, NativePatternC4085 },
	{ 4086, NativePatternC4086 }, { 4087, NativePatternC4087 }, { 4088, NativePatternC4088 },
	{ 4089, NativePatternC4089 }, { 4090, NativePatternC4090 }, { 4091, NativePatternC4091 },
	{ 4092, NativePatternC4092 }, { 4093, NativePatternC4093 }, { 4094, NativePatternC4094 },
	{ 4095, NativePatternC4095 }, { 4096, NativePatternC4096 }, { 4097, NativePatternC4097 },
	{ 4098, NativePatternC4098 }, { 4099, NativePatternC4099 }, { 4100, NativePatternC4100 },
	{ 4101, NativePatternC4101 }, { 4102, NativePatternC4102 }, { 4103, NativePatternC4103 } };

} // namespace Native::C4077_CascadeOfBowls
