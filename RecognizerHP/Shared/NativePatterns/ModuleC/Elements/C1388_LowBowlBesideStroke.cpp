// A stem (1) with a bowl (2) on the right of its lower half, and an upright stroke (3, an arc) beside them. A link (4)
// may lead from the bowl to the stroke; a lid (5) from the top of the stem counts against it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/LowBowls.h>

namespace Native::C1388_LowBowlBesideStroke {

// ---- The stem ----

static void NativePatternC1388( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The start and the end are sought by opposite directions in the upper and lower left, so the
	// stem is fixed at both ends. The regions overlap in width but meet at 512 in height, which
	// keeps a start from being found below an end.
	generator->LocalizeStartByDirection( Region( s, 0, 0, 614, 512 ), -110, CFit( 819 ) );
	generator->LocalizeEndByDirection( Region( s, 0, 512, 665, 1024 ), 120 );
	// The shared setup is given the frame's width here, while the other two stems pass the height.
	// A change to how that helper uses its size will therefore act differently on this element
	// when the frame is wide.
	SetStemOfLowBowl( s, s.Width() );
}

static void NativePatternC1389( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TCoordX left = q.Rect().left;
	// The distances of both ends from the left edge are added, so a slanted stem is not punished
	// for one far end. Ends at 10 and 30 rate the same as two ends at 20.
	q.ForGenerator().AtMost( RighterBy( stem->Last(), left ) + RighterBy( stem->First(), left ), 614, 1228, q.Width(),
		512 );
	q.ForGenerator().AtLeast( stem->Height(), 307, 665, q.Height() );
	const TDistance length = stem->Length();
	// Each side is limited on its own first, then the local deviations of both sides together, so
	// a stem that wavers to both sides is caught even if neither side alone is too much.
	q.AtMost( stem->LeftLinearity(), 153, 256, length, 102 )
		&& q.AtMost( stem->RightLinearity(), 204, 307, length, 102 )
		&& q.AtMost( stem->RightLocalLinearity( length ) + stem->LeftLocalLinearity( length ), 179, 409, length, 921 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.Direction( stem->Angle(), 40, 55, 130, 150, 0, 512 );
}

// ---- The bowl ----

static void NativePatternC1390( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The common bowl setup comes first and the two stop conditions are added to it. They concern
	// only the start of the arc, the end where it meets the stem.
	SetLowBowl( s, 716, true );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
}

static void NativePatternC1391( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	RateLowBowlLoops( q )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength(), 307 )
		&& RateLowBowlBulge( q );
}

// It is deeper than the stem is thick or crooked.
static bool RateBowlDepth( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	// The depth is measured against whichever is larger, line thickness or the crookedness of the
	// stem. With a thickness of 8 and deviations of 5 and 6 the measure is 11, so a bulge no
	// bigger than the stem's own wobble does not count as a bowl.
	const TDistance noise = max( q.LineThickness(), stem->LeftLinearity() + stem->RightLinearity() );
	// A bowl with both ends on the stem is treated like a ring. Both are held to the higher lower
	// limit, 512 instead of 337.
	const bool isClosed = bowl->IsCircle() || ( stem->HasPoint( bowl->First() ) && stem->HasPoint( bowl->Last() ) );
	// The depth is taken across this direction. A ring has no two ends to give a useful tangent,
	// so the stem's direction stands in for it.
	const TDirection along = bowl->IsCircle() ? stem->Angle() : TangentAngle( bowl );
	return q.AtLeast( bowl->Extent( NormalizeAngle( along + 90 ) ), isClosed ? 512 : 337, 1024, noise, 307 );
}

// The bowl is placed by its top against the middle of the stem, and by its last point against the
// foot. A ring is then asked only to reach to the right of the stem, while an open bowl must also
// have its tangent end near the foot and run roughly along the stem.
static void NativePatternC1392( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	// The bowl may run along the stem for a short piece. The shared part is asked whether it is
	// defined before its length is read, and only a length below 256 parts of the bowl's is
	// accepted.
	CCalligraphLinearObject* const common = commonPart( bowl, stem );
	const TDistance height = stem->Height(), size = bowl->Rect().DiagonalLength();
	const CImagePoint foot = stem->Last();
	// The two alternatives are tried in order. If the tangent's far end is already about as low as
	// the bowl's bottom, the bottom need not be compared with the foot.
	CAny any;
	( !common->IsDefined() || q.Test( common->TotalLength() < Part( 256, bowl->TotalLength() ) ) )
		&& RateBowlDepth( q )
		&& q.InRange( LowerBy( bowl->Top(), stem->GetMiddlePoint( Ratio( 512 ) ) ), -512, -204, 153, 409, height )
		&& q.InRange( RighterBy( foot, bowl->Last() ), -614, -614, 337, 665, height, 1024 )
		&& q.AtLeast( DistanceFromPointToSegment( bowl->Last(), stem->GetSegment() ), -1024, -337, size )
		&& ( bowl->IsCircle()
			? q.Test( stem->SignedDistanceToPoint( bowl->Right() ) > 0 )
			: q.InRange( LowerBy( bowl->Tangent().dest, foot ), -409, -409, 307, 870, height, 1024 )
				&& q.Take( any,
					any.Test( SafeSegmentHeight( { bowl->Tangent().dest, bowl->Bottom() } ) < Part( 204, size ) )
					|| any.InRange( LowerBy( bowl->Bottom(), foot ), -409, -153, 768, 768, height, 0, 1024 ) )
				&& q.Direction( AngleClockWise( stem->Angle(), TangentAngle( bowl ) ), -90, -70, 35, 50, 0, 512 ) )
		&& q.InRange( bowl->Height(), 153, 153, 1433, 1433, height, 1024, 1024 )
		&& q.AtLeast( bowl->Height(), 1228, 2048, q.LineThickness() );
}

// ---- The stroke ----

static void NativePatternC1393( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 2 );
	// Starts are sought only to the right of 256, which leaves out the left margin where the stem
	// is expected. The same region serves both ways of finding a start.
	const CImageRect upper = Region( s, 256, 0, 1024, 665 );
	generator->LocalizeStartByDirection( upper, -70 );
	generator->LocalizeStartByChainEnd( upper );
	generator->LocalizeEndByChainEnd( Region( s, 512, 512, 1024, 1024 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	// The bowl is passed on as a line the stroke may meet, which is why the bowl has to be chosen
	// before the stroke. How they meet is judged later, when the stroke is rated in the compound.
	generator->AcceptSingleIntersections( bowl, bowl->Height(), 1 );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1394( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Arc();
	// Curvature is bounded loosely and bending the other way tightly, both against the extent of
	// the tangent. The stroke may therefore bow to one side but not sway like a wave.
	q.Test( !stroke->SelfCrossAtEnd() )
		&& q.Direction( TangentAngle( stroke ), 0, 10, 140, 150 )
		&& q.Test( stroke->Curvature() < 2 * TangentExtent( stroke ) )
		&& q.Test( stroke->AntiCurvature() < Part( 307, TangentExtent( stroke ) ) )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 409, stroke->TotalLength(), 307 )
		&& q.AtMost( stroke->MaxStrictness(), 51, 256, stroke->Rect().DiagonalLength(), 307 );
}

// It stands right of the bowl, about as tall as the stem and parallel to it, and at most grazes the bowl.
static void NativePatternC1395( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Arc(), bowl = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const CImagePoint start = stroke->First(), end = stroke->Last(), top = stroke->Top(), bottom = stroke->Bottom();
	// Stem and bowl are joined into one body, because the bowl may hang below the foot or the stem
	// below the bowl. The stroke's height and bottom are compared with this body and not with
	// either part alone.
	const CImageRect body = RectUnion( stem->Rect(), bowl->Rect() );
	const TDistance height = stroke->Height(), stemHeight = stem->Height(), bodyHeight = SafeRectHeight( body );
	// These limits are already distances, so the range check below takes them without a further
	// measure. The lower one is negative: the stroke may reach back over the bowl's right side.
	// With a stem 100 tall and a bowl 40 wide, the far limit grows from the 100 and the near one
	// from the 40.
	const TDistance nearest = Part( -768, bowl->Width() ), farthest = Part( 1536, max( stemHeight, bowl->Width() ) );
	if( !( q.Test( !bowl->HasPoint( start ) )
		&& q.Test( !bowl->HasPoint( end ) )
		&& q.Test( !hasCommonPoints( stroke, stem ) )
		&& q.Test( LowerBy( bowl->First(), top ) > 0, 276 )
		&& q.Test( DistanceBetweenPoints( start, end ) > Part( 102, height ) )
		&& q.AtLeast( stroke->DistanceTo( stem->First() ), 102, 256, stemHeight )
		&& q.InRange( height, 337, 512, 1536, 2048, bodyHeight, 307, 307 )
		&& q.Test( stroke->DistanceTo( bowl->First() ) > Part( 102, stem->Length() ) )
		&& q.InRange( LowerBy( GetMiddlePoint( stroke->Rect(), 512, 512 ), stem->GetMiddlePoint( Ratio( 512 ) ) ),
			-512, -512, 716, 716, stemHeight, 1024, 1024 )
		&& q.InRange( RighterBy( stroke->Left(), bowl->Right() ), nearest, nearest, farthest, farthest, 1024, 1024 )
		&& q.Test( LowerBy( bottom, bowl->Top() ) > 0 )
		&& q.AtMost( LowerBy( bottom, body.bottom ), 307, 614, bodyHeight, 204 )
		&& q.AtMost( LowerBy( body.bottom, bottom ), 307, 614, bodyHeight, 204 ) ) )
	{
		return;
	}

	// A stroke that curves away at its foot is straight only down to the bend.
	const CImagePoint bend = stroke->Extremum( NormalizeAngle( TangentAngle( stroke ) + 90 ) );
	// The bend counts as a foot only if the stroke is clearly curved and the bend lies in its
	// lower half. A bend higher up is an ordinary bow, and the direction is then taken down to the
	// bottom.
	const bool hasFoot =
		stroke->Curvature() > Part( 153, TangentExtent( stroke ) ) && LowerBy( bend, top ) >= Part( 512, height );
	// Parallelism is judged on the line from the top to the bend or the bottom. The second check
	// compares the smaller inset of the two ends with the room between stem and bend, so that a
	// stroke whose ends both lie far to the right of its left side is refused.
	if( !( q.Direction( AngleClockWise( stem->Angle(), SafeSegmentAngle( { top, hasFoot ? bend : bottom } ) ),
			-50, -37, 37, 50 )
		&& q.Test( min( RighterBy( end, stroke->Left() ), RighterBy( start, stroke->Left() ) )
			< stem->DistanceTo( bend ) ) ) )
	{
		return;
	}
	// The pieces of the stroke before and after the shared run must both touch the bowl from the
	// left. A stroke that crossed the bowl would leave it on the other side. Without a shared run
	// only the side of the stroke's end is checked.
	CCalligraphLinearObject* const common = commonPart( stroke, bowl );
	( !common->IsDefined() || ( q.Test( stroke->GetStartPart( common->First() )->IsTouchedByEndFromLeft( bowl ) )
			&& q.Test( stroke->GetEndPart( common->Last() )->IsTouchedByStartFromLeft( bowl ) ) ) )
		&& q.Test( bowl->SignedDistanceToPoint( end ) < 0 );
}

// ---- The link ----

static void NativePatternC1396( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 2 );
	// When bowl and stroke already share points there is nothing for a link to bridge. The call
	// stands before the localizing ones, so what they set comes after it.
	if( hasCommonPoints( bowl, s.Arc( 3 ) ) ) {
		generator->CleanUp();
	}
	// Only an open bowl offers its own start as the beginning of the link. For a ring the chain
	// ends near its right side have to do.
	if( !bowl->IsCircle() ) {
		generator->LocalizeStartByHypothesisStart( bowl );
	}
	generator->LocalizeStartByChainEnd( newRect3( bowl->Right(), Part( 665, s.Height() ) ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// A missing link is a normal outcome, and the rating of bowl and stroke below sets its limits
	// by whether there is one.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1397( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto link = q.Segment();
	q.AtMost( link->WhiteSegmentsLength(), 0, 460, link->Length(), 204 )
		&& q.AtMost( link->LeftLinearity() + link->RightLinearity(), 153, 409, link->Length(), 204 )
		&& q.Direction( link->Angle(), -90, -90, 45, 60 );
}

static void NativePatternC1398( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 ), stroke = q.Arc( 3 );
	CAny any;
	// The link may leave from either end of the bowl, hence the two alternatives. Its middle must
	// lie between the top of the stem and its lower part, and it must not touch the stem's top, so
	// that a lid is not taken for a link.
	if( !( q.Take( any,
		any.AtMost( DistanceBetweenPoints( link->First(), bowl->First() ), 102, 307, stem->Length(), 512 )
			|| any.AtMost( DistanceBetweenPoints( link->First(), bowl->Last() ), 102, 307, stem->Length(), 512 ) )
		&& q.AtMost( stroke->DistanceTo( link->Last() ), 0, 102, stroke->TotalLength(), 716 )
		&& q.Test( LowerBy( bowl->Bottom(), link->First() ) > 0 )
		&& q.Test( link->Length() < stem->Length() )
		&& q.InRange( LowerBy( link->GetMiddlePoint( Ratio( 512 ) ), stem->First() ), 0, 0, 870, 870, stem->Height(),
			1024, 1024 )
		&& q.Test( !link->HasPoint( stem->First() ) ) ) )
	{
		return;
	}
	// The angle is asked for only when link and bowl begin at the same point; elsewhere they do
	// not form a corner that could be misread.
	if( bowl->IsCircle() || bowl->SourcePointIndex() != link->SourcePointIndex() ) {
		return;
	}
	// A straight side of the bowl makes a clear angle with the link.
	CCalligraphArc* const side = bowl->GetStartPart( bowl->Bottom() );
	if( LinearitySum( side ) < Ratio( 102 ) ) {
		q.Direction( AngleClockWise( link->Angle(), TangentAngle( side ) ), 30, 60, 150, 180, 204, 204 );
	}
}

// How well the bowl closes at the stem, and how near the stroke is; what is asked depends on whether there is a link.
static void NativePatternC1399( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 ), stroke = q.Arc( 3 );
	const bool hasLink = q.Linear().IsPresent();
	const CImagePoint start = bowl->First(), end = bowl->Last(), right = bowl->Right();
	const TDistance size = bowl->Rect().DiagonalLength(), gap = stroke->DistanceTo( right );
	// The offset keeps its sign and is negative on the bowl's side of the stem's line. This is why
	// the right side must be below zero, and why it is negated when it serves as a measure.
	const auto offset = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	CAny any;
	CAll all;
	// The first alternative holds only without a link and also wants the bowl's start near the
	// stem; the second has wider limits for the gap and is open to both cases. An end far from the
	// stem is excused when there is no link. A ring is rated for the gap and its side, then
	// leaves, since the rest measures the open ends.
	if( !( q.Take( any, any.Take( all, all.Test( !hasLink ) && all.AtMost( gap, 819, 3072, size )
				&& all.AtMost( stem->DistanceTo( start ), 768, 1024, stem->DistanceTo( right ) ) )
			|| any.AtMost( gap, 2385, 5120, size ) )
		&& ( bowl->IsCircle()
			|| ( q.Take( any, any.AtMost( stem->DistanceTo( end ), 204, 512, size, 204 ) || any.Test( !hasLink ) )
				&& ( distanceBetweenHypotheses( bowl, stroke ) >= Part( 1536, q.LineThickness() )
					|| q.AtMost( abs( offset( end ) ), 204, 358, size, 204 ) ) ) )
		&& q.Test( offset( right ) < 0 ) ) || bowl->IsCircle() )
	{
		return;
	}
	if( !hasLink && !hasCommonPoints( stroke, bowl )
		&& !q.Take( any, any.AtMost( abs( offset( start ) ), 512, 716, -offset( right ), 512 )
			|| any.Constant( 307 ) ) )
	{
		return;
	}
	// A bowl that starts on the stem has no opening left to rate.
	if( stem->HasPoint( start ) ) {
		return;
	}
	const CImageSegment chord = stem->GetSegment();
	const TDistance depth = NonSignedDistanceFromPointToSegment( GetBelly( bowl, stem ), chord );
	const TDistance opening = NonSignedDistanceFromPointToSegment( start, chord );
	// With a link the opening may be much wider, 870 against 512 parts of the depth, because the
	// link explains why the start is drawn away from the stem. Without one the source of the
	// tangent must also lie near the stem.
	if( hasLink ) {
		q.AtMost( opening, 870, 1024, depth, 614 );
	} else {
		q.AtMost( opening, 512, 1024, depth, 409 )
			&& q.InRange( DistanceFromPointToSegment( bowl->Tangent().source, chord ), -1024, -512, 204, 307, depth,
				614, 512 );
	}
}

// ---- The lid ----

static void NativePatternC1400( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The lid may begin exactly at the stem's start or at a chain end close to it, so a small
	// break at the top does not hide it.
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByChainEnd( newRect3( stem->First(), Part( 512, stem->Height() ) ), CFit( 921 ) );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetPenalizing();
}

static void NativePatternC1401( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lid = q.Linear();
	// A stroke counts as a lid only if it joins the stem to one of the other two parts. A loose
	// line at the top, or one that touches the stem alone, is refused here and so does not harm
	// the compound.
	q.Test( hasCommonPoints( q.Segment( 1 ), lid ) )
		&& q.Test( hasCommonPoints( lid, q.Arc( 3 ) ) || hasCommonPoints( lid, q.Arc( 2 ) ) );
}

static void NativePatternC1402( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lid = q.Linear();
	// Three cases are told apart: no lid, a lid that reaches the stroke, and one that reaches the
	// bowl. Presence is tested first because the later terms use the lid.
	if( !lid.IsPresent() || !q.Test( !hasCommonPoints( lid, q.Arc( 3 ) ), 204 )
		|| !hasCommonPoints( lid, q.Arc( 2 ) ) )
	{
		return;
	}
	// For a lid that meets the bowl, the stem's top must not be one of the lid's two ends. Points
	// are compared by index, so a neighbouring point with nearly the same place does not count as
	// equal.
	const TVectorImagePointIndex top = q.Segment( 1 )->SourcePointIndex();
	q.Test( top != lid->SourcePointIndex() && top != lid->DestPointIndex(), 409 );
}

extern const CNativePatterns Patterns = {
	{ 1388, NativePatternC1388 }, { 1389, NativePatternC1389 }, { 1390, NativePatternC1390 },
	{ 1391, NativePatternC1391 }, { 1392, NativePatternC1392 }, { 1393, NativePatternC1393 },
	{ 1394, NativePatternC1394 }, { 1395, NativePatternC1395 }, { 1396, NativePatternC1396 },
	{ 1397, NativePatternC1397 }, { 1398, NativePatternC1398 }, { 1399, NativePatternC1399 },
	{ 1400, NativePatternC1400 }, { 1401, NativePatternC1401 }, { 1402, NativePatternC1402 } };

} // namespace Native::C1388_LowBowlBesideStroke
