// A clockwise bowl (1), open to the left or closed, with an ascender (2) on its top and a tail (3) out of its end loop.
// A stroke across the bowl (4) costs. Variables: 0 the thickness of a line, 1 where the ascender meets the bowl.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4296_BowlWithAscender {

// The bowl.
static void NativePatternC4296( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The start is sought in the left two fifths below the top fifth, the end in the lower left
	// quarter. As the bowl turns clockwise, it must go up from the start, over to the right and
	// back along the bottom, which is why its middle is sought in the lowest three tenths.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 204, 409, 1024 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 512, 512, 1024 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
}

// A loop that is most of the bowl costs; without loops its ends stand apart.
static bool RateLoopsOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const TDistance length = bowl->TotalLength();
	// Part( 716, length ) is about 70 percent: on a bowl 1000 long a loop of 600 costs nothing,
	// one of 750 does. A loop's length is asked for only after the crossing is known to exist. The
	// distance between the ends counts only if neither end has a loop, since a loop may bring them
	// together.
	return q.Test( !bowl->SelfCrossAtStart() || StartLoopOf( bowl )->TotalLength() <= Part( 716, length ), 512 )
		&& q.Test( !bowl->SelfCrossAtEnd() || EndLoopOf( bowl )->TotalLength() <= Part( 716, length ), 512 )
		&& ( bowl->SelfCrossAtEnd() || bowl->SelfCrossAtStart()
			|| q.AtLeast( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 0, 204, length ) );
}

// Called only for an open bowl. It settles what the two ends look like and where they lie in the
// bowl's own rectangle.
static bool RateEndsOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImageRect rect = bowl->SafeRect();
	// A loop at the start must stay below two fifths of the width; one at the end has no limit
	// here, as RateLoopsOfOpenBowl weighs it. The end must lie low and well left of the right
	// edge. If it curls, the leftmost point after the right extreme is measured instead of the
	// tip, which may have turned back to the right.
	return q.Test( bowl->IsBareStart( Part( 204, q.Width() ) )
			|| ( bowl->SelfCrossAtStart() && DiameterLengthOf( StartLoopOf( bowl ) ) < Part( 409, q.Width() ) ) )
		&& q.Test( bowl->IsBareEnd( Part( 204, q.Width() ) ) || bowl->SelfCrossAtEnd() )
		&& q.AtMost( RighterBy( bowl->First(), rect.left ), 409, 921, q.Width() )
		&& q.AtMost( LowerBy( rect.bottom, bowl->Last() ), 614, 921, rect.Height(), 512 )
		&& q.AtLeast( RighterBy( rect.right, bowl->HasEndCurl() ? bowl->GetEndPart( bowl->Right() )->Left()
			: bowl->Last() ), 102, 307, rect.Width() );
}

// Checks that no stroke bridges the gap between the ends of an open bowl.
static bool RateMouthOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// A start curl of a tenth of the bowl's length or more ends the rating here, before the
	// costlier search for a way.
	if( bowl->HasStartCurl() && !q.Test( bowl->StartCurl()->TotalLength() < Part( 102, bowl->TotalLength() ) ) ) {
		return false;
	}
	const auto way = q.Tools()->GetShortestWay( bowl->First(), bowl->Last() );
	// The shortest way through the strokes is held against the bowl's own course between the same
	// points. If that course is 500 long, the limit is about 350: another way of 300 means a
	// shortcut across the mouth, one of 400 does not.
	return q.Test( !way->IsDefined()
		|| way->TotalLength() > Part( 716, bowl->GetPartBetween( bowl->First(), bowl->Last() )->TotalLength() ), 307 );
}

// Rates the bowl by itself. One chain serves both shapes, with isClosed choosing the conditions
// that differ; it stops at the first one that returns false, so later ones may rely on those
// before.
static void NativePatternC4297( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const bool isClosed = bowl->IsCircle();
	const CImageRect rect = bowl->SafeRect();
	// The length of all strokes in the picture. The bowl must be a good share of it, and what
	// remains after taking the bowl away must suit the height of the character, so that little
	// else than ascender and tail can be left over.
	const TDistance black = q.Tools()->GetImagesHolder().GetVectorImage().TotalLength();
	CAny any;
	// A closed bowl has no meaningful start, so its leftmost point, a little below the middle,
	// stands in for it when the distance from the top is measured. The last condition demands that
	// the bowl does not start at its own upper right extreme, because the line built below needs
	// two different points.
	if( ( isClosed ? q.Constant( 409 ) && q.Test( !bowl->HasInternalPart() ) : RateLoopsOfOpenBowl( q ) )
		&& q.AtMost( bowl->MaxJumpLength(), 102, 307, q.Height() )
		&& q.ForGenerator().AtLeast( bowl->TotalLength(), 307, 819, black )
		&& ( isClosed ? q.ForGenerator().AtLeast( LowerBy( bowl->Extremum( 170 ), rect.top ), -102, 409, rect.Height() )
			: q.AtLeast( LowerBy( bowl->First(), rect.top ), -102, 409, rect.Height() ) )
		&& q.AtLeast( rect.Width(), 307, 819, q.Width(), 307 )
		&& q.AtLeast( rect.Height(), 204, 614, q.Height(), 716 )
		&& q.InRange( rect.Width(), 307, 409, 2560, 3072, rect.Height(), 512, 512 )
		&& ( isClosed || RateEndsOfOpenBowl( q ) )
		&& q.AtMost( black - bowl->TotalLength(), 819, 1331, q.Height(), 409 )
		&& q.AtMost( LowerBy( q.Rect().bottom, rect.bottom ), 51, 204, q.Height() )
		&& q.AtMost( RighterBy( rect.left, q.Rect().left ), 102, 256, q.Width() )
		&& ( isClosed || RateMouthOfOpenBowl( q ) )
		&& bowl->SourcePointIndex() != bowl->FindExtremum( -60 ) )
	{
		const CImageLine toShoulder = CreateImageLine( bowl->First(), bowl->Extremum( -60 ) );
		// The start must lie well below the upper right shoulder: for a bowl 100 high the limits
		// are about 20 and 30. The angle of the line between the two is the alternative, tried
		// only if the first returns false.
		q.Take( any, any.AtLeast( LowerBy( bowl->First(), bowl->Extremum( -60 ) ), 204, 307, rect.Height() )
			|| any.Test( IsAngleLess( toShoulder.GetAngle(), 170 ) ) );
	}
}

// The ascender; a closed bowl must have one.
static void NativePatternC4299( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	// An open bowl may do without an ascender; NativePatternC4302 and RateLeadInOfBowl then place
	// the joint on the bowl itself.
	if( !bowl->IsCircle() ) {
		generator->SetCanCreateNullHypothesis( true );
	}
	// The end must meet the bowl between the upper left corner of the character and the bowl's
	// right edge, three tenths down. Direction 90 points down the page, so the ascender's first
	// point is its top and its last one the joint. Code below depends on that order.
	generator->LocalizeEndByHypothesisChainEnd( newRect( SafeRectLeftTop( s.Rect() ),
		GetMiddlePoint( bowl->Rect(), 1024, 307 ) ), bowl, CFit() );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetMaxLength( s.Height() );
}

// The ascender by itself. It may lean to either side, from 30 to 135 degrees within the inner
// limits, and should not take much more than half the height: about 100 to 130 in a character 200
// high.
static void NativePatternC4300( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ascender = q.Segment();
	q.AtMost( ascender->MaxJumpLength(), 102, 204, q.Height() )
		&& q.Direction( ascender->Angle(), 0, 30, 135, 160 )
		&& q.AtMost( TotalDeviationOf( ascender ), 204, 409, q.Width() )
		&& q.AtMost( ascender->Height(), 512, 665, q.Height() );
}

// The ascender runs on into the right side of the bowl without a sharp turn.
static void RateWayFromAscender( CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	// The way leads from the top of the ascender to the right extreme of the bowl. If there is
	// none, nothing is rated.
	const auto way = q.Tools()->GetShortestWay( q.Segment()->First(), bowl->Right() );
	if( way->IsDefined() ) {
		// Curvature is measured with an arm of one and a half line thicknesses, 12 for a line of
		// 8, so that the roughness of the line itself does not look like a turn.
		const TDistance arm = Part( 1536, q.Vars().Distance( 0 ) );
		// When the bowl ends more than three tenths of its height below its start, a sharp turn is
		// rated with 819 instead of 0.
		const bool endsLow = LowerBy( bowl->Last(), bowl->First() ) > Part( 307, bowl->Height() );
		q.Test( !way->HasPointWithCurvature( arm, false )
			|| way->MaxPointCurvature( arm, false ) >= -70, endsLow ? 819 : 0 )
			&& q.AtMost( way->RightLinearity(), 307, 409, q.Height() );
	}
}

static void NativePatternC4301( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ascender = q.Segment();
	const auto bowl = q.Arc( 1 );
	// Kept as a function so that the distance is worked out only after the tests before it have
	// passed. The sign wanted depends on the bowl: the ascender's top must be on the positive side
	// of a closed one and on the negative side of an open one.
	const auto side = [&] { return bowl->SignedDistanceToPoint( ascender->First() ); };
	if( !( ( ascender->IsBareStart( ascender->Height() )
		? q.Test( ascender->IsBareStart( q.Vars().Distance( 0 ) ), 614 ) : q.Constant( 307 ) )
		&& q.Test( bowl->ContainsPoint( ascender->DestPointIndex() ) )
		&& q.AtMost( LowerBy( ascender->SafeRect().bottom, bowl->SafeRect().top ), 102, 409, q.Height() )
		&& q.Test( !ascender->ContainsPoint( bowl->SourcePointIndex() ) )
		&& q.Test( bowl->IsCircle() ? side() > 0 : side() < 0 ) ) )
	{
		return;
	}
	const CImagePoint joint = ascender->Last();
	// NativePatternC4306 later divides the bowl at this point.
	q.Vars().Set( 1, joint );
	// The left shoulder of the bowl, up to the joint.
	const auto shoulder = bowl->IsCircle() ? bowl->GetPartBetween( bowl->Extremum( 170 ), joint )
		: bowl->GetStartPart( joint );
	// Runs from the joint back to the beginning of the shoulder, so it should point down or to the
	// left. It is called only after the shoulder is known to have two different ends.
	const auto slope = [&] { return SafeSegmentAngle( { shoulder->Last(), shoulder->First() } ); };
	if( q.Test( shoulder->SourcePointIndex() != shoulder->DestPointIndex() )
		&& q.AtMost( shoulder->LeftLinearity(), 102, 512, q.Width(), 512 )
		&& q.AtMost( shoulder->RightLinearity(), 204, 307, q.Width(), 614 )
		&& q.Direction( slope(), 70, 90, 170, 200 )
		&& q.Direction( AngleClockWise( ascender->Angle(), slope() ), -10, 0, 90, 120 )
		&& ( !bowl->IsCircle()
			|| q.AtLeast( LowerBy( bowl->SafeRect().top, ascender->First() ), 204, 409, q.Height() ) )
		&& ascender.IsPresent() )
	{
		RateWayFromAscender( q );
	}
}

// Without an ascender the bowl must come well round to the left.
static void NativePatternC4302( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc( 1 );
	CAny any;
	// With an ascender, NativePatternC4301 has already taken the joint from its lower end, and
	// this must not overwrite it.
	if( q.Segment().IsPresent() ) {
		return;
	}
	// The nearly topmost point of the bowl takes the place of the joint.
	q.Vars().Set( 1, bowl->Extremum( -80 ) );
	const auto lower = bowl->GetEndPart( bowl->Extremum( 10 ) );
	if( q.Test( lower->SourcePointIndex() != lower->DestPointIndex() ) ) {
		const TDirection course = SafeSegmentAngle( { lower->First(), lower->Last() } );
		// One of three is enough: the part after the right extreme bulges by more than half in
		// relation to its length, its ends lie in a line to the left and slightly down, or that
		// line turns up beyond the left.
		q.Take( any, any.Test( lower->LeftDimentionlessLinearity() > Ratio( 512 ) )
			|| any.Direction( course, 130, 140, 180, 180 ) || any.Test( IsAngleLess( course, -90 ) ) );
	}
}

// The tail, sought only when the bowl ends in a fair loop.
static void NativePatternC4303( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	// The end loop must hold at least a tenth of the bowl's length: on a bowl 400 long a loop of
	// 30 is too little, one of 50 is enough. In the other cases the null hypothesis allowed above
	// stands for the missing tail.
	if( bowl->IsCircle() || !bowl->SelfCrossAtEnd()
		|| EndLoopOf( bowl )->TotalLength() < Part( 102, bowl->TotalLength() ) ) {
		generator->CleanUp();
	}
	const CImageRect atEnd = newRect2( bowl->Last(), Part( 102, s.Width() ), Part( 102, s.Height() ) );
	// Twice as wide and twice as high as the small rectangle at the bowl's end, stretched to the
	// right and upwards, which is where a tail of direction -20 leaves the loop.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( atEnd, 0, -1024, 2048, 1024 ), bowl, CFit() );
	generator->SetDirection( -20 );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxLength( s.Width() );
}

static void NativePatternC4304( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Segment();
	q.AtMost( tail->MaxJumpLength(), 102, 204, q.Height() )
		&& q.Test( tail->IsBareEnd( tail->Width() ) )
		&& q.Direction( tail->Angle(), -90, -60, 0, 30 )
		&& q.AtMost( TotalDeviationOf( tail ), 204, 409, q.Width() );
}

// The tail must leave the bowl for good: it starts on it, ends off it, and ends on the same side
// on which NativePatternC4301 wants the top of an open bowl's ascender.
static void NativePatternC4305( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Segment();
	const auto bowl = q.Arc( 1 );
	q.Test( bowl->ContainsPoint( tail->SourcePointIndex() ) && !bowl->ContainsPoint( tail->DestPointIndex() ) )
		&& q.Test( bowl->SignedDistanceToPoint( tail->Last() ) < 0 );
}

// With next to no ascender, the start of the bowl up to the joint is a straight stroke that stands for it.
static bool RateLeadInOfBowl( CQualityFrame& q, CCalligraphArc* lower )
{
	const auto bowl = q.Arc( 1 );
	const auto ascender = q.Segment( 2 );
	CAny any;
	// The same choice of joint as in NativePatternC4301 and NativePatternC4302. It is stored again
	// because the caller reads variable 1 right after this.
	const CImagePoint joint = ascender.IsPresent() ? ascender->Last() : bowl->Extremum( -80 );
	q.Vars().Set( 1, joint );
	// A bowl that starts at the joint has no lead-in to measure.
	if( joint == bowl->First() ) {
		return true;
	}
	const auto leadIn = bowl->GetStartPart( joint );
	// The lead-in must be straight on both sides, though a bend to the left is accepted if the
	// bowl ends about level with its start or lower. The start must also keep clear of the lower
	// half, or the mouth would be shut.
	return q.AtMost( RighterBy( bowl->First(), bowl->SafeRect().left ), 512, 614, bowl->Width(), 512 )
		&& q.AtMost( leadIn->RightLinearity(), 102, 153, q.Height() )
		&& q.Take( any, any.AtMost( leadIn->LeftLinearity(), 102, 153, q.Height() )
			|| any.AtLeast( LowerBy( bowl->Last(), bowl->First() ), -102, 0, q.Height() ) )
		&& q.AtLeast( lower->DistanceTo( bowl->First() ), 102, 204, q.Height() );
}

static bool RateHalvesOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc( 1 );
	const auto ascender = q.Segment( 2 );
	// The bowl is cut at its right extreme below, so that point must not be one of its ends.
	if( !( q.Test( bowl->SourcePointIndex() != bowl->RightExtremum()
		&& bowl->DestPointIndex() != bowl->RightExtremum() )
		&& q.AtMost( RighterBy( bowl->First(), bowl->GetStartPart( bowl->Right() )->SafeRect().left ), 102, 512,
			q.Width() ) ) )
	{
		return false;
	}
	q.Vars().Set( 0, q.LineThickness() );
	const auto lower = bowl->GetEndPart( bowl->Right() ), back = bowl->GetPartBetween( bowl->Top(), lower->Bottom() );
	// An ascender shorter than the line is thick counts as none here, and the lead-in has to serve
	// instead.
	if( ( !ascender.IsPresent() || ascender->Length() < q.LineThickness() ) && !RateLeadInOfBowl( q, lower ) ) {
		return false;
	}
	// Must be read after RateLeadInOfBowl, which may have set it anew. The plain Segment() in the
	// chain below is the tail: with a tail, the bowl's end has to come back to within a tenth of
	// the width of its back.
	const CImagePoint joint = q.Vars().Point( 1 );
	const auto afterJoint = bowl->GetEndPart( joint );
	return q.AtMost( afterJoint->MaxStrictness(), 102, 307, q.Width() )
		&& q.Test( back->DistanceTo( bowl->Last() ) < Part( 102, q.Width() ) || !q.Segment().IsPresent() )
		&& q.AtMost( LowerBy( bowl->GetStartPart( joint )->SafeRect().bottom, afterJoint->SafeRect().bottom ), 102,
			307, q.Height() );
}

// The element is the tail, found or not. Rates the bowl as it is divided at the joint.
static void NativePatternC4306( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc( 1 );
	const auto ascender = q.Segment( 2 );
	const CImageRect letter = ascender.IsPresent() ? RectUnion( ascender->Rect(), bowl->Rect() ) : bowl->Rect();
	// The order matters: for an open bowl RateHalvesOfOpenBowl may move the joint, and only then
	// is variable 1 read for the stretch to the lower right. The closed bowl is done after that
	// stretch, hence the last condition.
	if( q.AtMost( LowerBy( letter.top, q.Rect().top ), 51, 204, q.Height() )
		&& ( bowl->IsCircle() || RateHalvesOfOpenBowl( q ) )
		&& q.AtMost( bowl->GetPartBetween( q.Vars().Point( 1 ), bowl->Extremum( 45 ) )->MaxStrictness(), 102, 307,
			q.Width() )
		&& !bowl->IsCircle() )
	{
		const auto afterJoint = bowl->GetEndPart( q.Vars().Point( 1 ) );
		if( !afterJoint->IsCircle() ) {
			q.AtLeast( afterJoint->Curvature(), 102, 204, preciseDistance( afterJoint->Tangent() ) );
		}
	}
}

// Any stroke between two points of the bowl.
static void NativePatternC4307( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	generator->SetPenalizing();
	generator->LocalizeStartByHypothesisChainEnd( s.Rect(), bowl, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( s.Rect(), bowl, CFit() );
	generator->SetDirection( 1 );
	// So wide a limit hardly restricts the bend; the real choice is left to NativePatternC4308.
	generator->SetLinearity( max( s.Height(), s.Width() ) );
	generator->SetRelativeLinearity( CFixedNumber( 20 ) );
}

// It counts when it is long, or cuts off a good part of the bowl.
static void NativePatternC4308( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto bowl = q.Arc( 1 );
	const auto upper = bowl->GetStartPart( bowl->Extremum( 0 ) ), lower = bowl->GetEndPart( bowl->Extremum( 0 ) );
	const auto isLong = [&]( CImagePoint from, CImagePoint to ) {
		return bowl->GetPartBetween( from, to )->TotalLength() > Part( 307, bowl->TotalLength() );
	};
	const auto onUpper = commonPart( upper, stroke ), onLower = commonPart( lower, stroke );
	// The stroke must touch both halves at separate places, and the bowl must be long between them
	// whichever way round it is followed. A stroke that merely runs along the bowl near its right
	// extreme therefore does not cut it.
	const bool cutsBowl = onUpper->IsDefined() && onLower->IsDefined()
		&& onUpper->DestPointIndex() != onLower->SourcePointIndex()
		&& isLong( onUpper->Last(), onLower->First() ) && isLong( onLower->First(), onUpper->Last() );
	// A stroke that cuts the bowl counts at whatever length. Another must exceed three tenths of
	// the larger side, about 60 in a character of 200 by 150.
	q.Constant( stroke->Length() > ( cutsBowl ? 0 : Part( 307, max( q.Height(), q.Width() ) ) ) ? 102 : 0 );
}

// For each element the pattern that sets up its search comes first, followed by those that rate it
// alone and then within the compound. Number 4298 has no function here but shares the pattern of
// 756.
extern const CNativePatterns Patterns = {
	{ 4296, NativePatternC4296 }, { 4297, NativePatternC4297 }, { 4298, SameAs( 756 ) },
	{ 4299, NativePatternC4299 }, { 4300, NativePatternC4300 }, { 4301, NativePatternC4301 },
	{ 4302, NativePatternC4302 }, { 4303, NativePatternC4303 }, { 4304, NativePatternC4304 },
	{ 4305, NativePatternC4305 }, { 4306, NativePatternC4306 }, { 4307, NativePatternC4307 },
	{ 4308, NativePatternC4308 } };

} // namespace Native::C4296_BowlWithAscender
