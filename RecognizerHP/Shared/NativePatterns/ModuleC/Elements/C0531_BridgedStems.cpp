// Two stems (1 and 2), each perhaps with a hook at its foot (3 and 4), and an arc between them (5), from whose lowest
// point a short stroke may hang (6).
#include "CharacterRegions.h"
#include "StrokesAtStem.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0531_BridgedStems {

// Finds and rates two upright stems joined by a sagging arc, with optional hooks at their feet and
// an optional stroke hanging from the arc. Each element has a setup function that steers a
// generator, an Alone rating of its own shape, and, from the second stem on, InCompound ratings
// against the others. Elements build on those of lower index: hooks start at stems, the arc is
// judged with stems and hooks, and the hanging stroke starts at the arc. C546 stores the arc's
// lowest point in variable 1, which RateStartOfBridge, C547 and C549 read. Hooks may be absent, so
// IsPresent() is asked before their points are used.
static void NativePatternC531( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 250 );
	// The start is sought in two ways, by direction and by extremum, each with its own rectangle
	// in the upper left. A change to one rectangle leaves the other search as it was.
	generator->LocalizeStartByDirection(
		newRect2( s.GetMiddlePoint( 0, 0 ), Part( 665, s.Width() ), Part( 512, s.Height() ) ), -60 );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 819, 409 ), -100, CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->SetDirection( 110 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMinHeight( Part( 307, s.Height() ) );
}

static void NativePatternC532( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	const TDistance fromSide = NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().LeftSide() );
	// The results of these two generator ratings are not tested, so they never cut the chain below
	// short. The strict height limit of 307 is therefore tested again in the chain itself.
	q.ForGenerator().AtMost( fromSide, 0, 768, q.Width() );
	q.ForGenerator().AtLeast( stem->Height(), 307, 768, q.Height() );
	q.Test( stem->Height() > Part( 307, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 256, length, 204 )
		&& q.Direction( stem->Angle(), 40, 55, 140, 160 );
}

// The start rectangles reach left to 307 across, while those of the first stem reach right to 819,
// so both searches can propose the same stroke. C535 settles it, by refusing common points and by
// requiring stem 1 to lie to the left.
static void NativePatternC533( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 512, 0, 1024, 614 ), -100, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 307, 0, 1024, 512 ), -60, CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetMinHeight( Part( 307, s.Height() ) );
}

// The local linearities are taken over chords one pixel longer than the stem's own. A stem that bends to one side only
// is rated by that side.
static void NativePatternC534( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stem->Length();
	const TDistance fromSide = NonSignedDistanceFromPointToSegment( stem->Last(), rect.RightSide() );
	q.ForGenerator().AtMost( fromSide, 0, 768, q.Width() );
	q.ForGenerator().AtLeast( stem->Height(), 307, 768, q.Height() );
	// These plain tests come before the linearities: a stem whose foot is close to the left side
	// cannot be the right one, and a low one needs no further measuring.
	if( !( q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.LeftSide() ) > Part( 204, q.Width() ) )
		&& q.Test( stem->Height() > Part( 307, q.Height() ) ) ) )
	{
		return;
	}

	// With left = 0 and right = 5 only the right side is rated, and with left = 5 and right = 0
	// only the left. With 3 and 5 both single ratings are skipped and the sum of the full
	// linearities is rated instead. With 0 and 0 both single ratings run on zero. Left and right
	// must stay exact zeros for a straight side, or the wrong branch is taken.
	const TDistance left = stem->LeftLocalLinearity( length + Px( 1 ) );
	const TDistance right = stem->RightLocalLinearity( length + Px( 1 ) );
	( left != 0 || q.AtMost( right, 204, 307, length, 204 ) )
		&& ( right != 0 || q.AtMost( left, 204, 307, length, 204 ) )
		&& ( !( left > 0 && right > 0 )
			|| q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 102, 307, length, 204 ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 10, 55, 130, 150 );
}

static void NativePatternC535( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 );
	const TDistance length = stem->Length();
	// The distance is signed and its lower limits are positive, so a point to the right of a
	// downward stem fails. The scale is the longer of the two stems, which keeps a short one from
	// making the gap look too wide.
	const auto isAside = [&]( CImagePoint point ) {
		return q.InRange( DistanceFromPointToLine( point, stem->GetLine() ), 102, 256, 1792, 2560,
			max( length, left->Length() ), 307, 0 );
	};
	// Parallel stems give an angle of 0, inside the inner limits. Both ends of the left stem must
	// pass isAside, so stems that cross are refused even when one end is well placed.
	q.Test( !hasCommonPoints( left, stem ) )
		&& q.Direction( AngleClockWise( stem->Angle(), left->Angle() ), -35, -15, 95, 150 )
		&& q.InRange( left->Length(), 256, 614, 3072, 4096, length )
		&& q.AtMost( LowerBy( left->First(), stem->First() ), 348, 614, max( stem->Height(), left->Height() ) )
		&& q.AtMost( LowerBy( stem->First(), left->First() ), 512, 819, left->Height() )
		&& isAside( left->First() )
		&& isAside( left->Last() );
}

// A hook begins at the end of its stem, or near it.
static void SetUpHook( const CSetupFrame& s, const CSegmentRef& stem )
{
	// Holds what the two hooks have in common. The sense of rotation is left to the caller,
	// because it differs between the stems, and so are the image locks. A null hypothesis is
	// allowed, so what follows must cope with a missing hook.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 10 );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( AroundFoot( stem ), stem, CFit() );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMinLength( Part( 512, s.LineThickness() ) );
}

// The left stem's hook turns clockwise: from 90, down, towards 180, left. It swings away from the
// arc, and C538 checks the side again.
static void NativePatternC536( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.ArcGenerator()->SetClockwise();
	SetUpHook( s, s.Segment( 1 ) );
	s.ArcGenerator()->AddImageLock( s.Segment( 1 ) );
	s.ArcGenerator()->AddImageLock( s.Segment( 2 ) );
}

static void NativePatternC537( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	// Style 6 accepts a hook whose bottom is further above the bottom of the frame, with 716 in
	// place of 512. C539 and C543 relax their limits for the same style.
	q.Test( !hook->SelfCrossAtStart() )
		&& q.Test( LowerBy( q.Rect().bottom, hook->Bottom() ) < Part( q.Style( 6 ) ? 716 : 512, q.Height() ) )
		&& RateShallowHook( q )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( q.Rect().RightSide() ), TangentAngle( hook ) ),
			35, 35, 220, 220 );
}

static void NativePatternC538( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto stem = q.Segment( 1 );
	// The hook must belong to the foot of stem 1: if they touch, the hook's first point is a point
	// of the stem, and it lies near the stem's end in either case. A distance of zero or more puts
	// the hook's end on the left of the stem or on its line. A hook that curls back onto the stem
	// is accepted only when narrow, as the last condition demands.
	q.Test( hook->TotalLength() > Part( 512, q.LineThickness() ) )
		&& q.Test( RighterBy( hook->Right(), hook->First() ) < Part( 307, hook->Height() ) )
		&& ( !hasCommonPoints( hook, stem ) || q.Test( stem->HasPoint( hook->First() ) ) )
		&& q.Test( DistanceBetweenPoints( stem->Last(), hook->First() ) < Part( 204, stem->Height() ) )
		&& q.Test( stem->SignedDistanceToPoint( hook->Last() ) >= 0 )
		&& q.Direction( AngleClockWise( stem->Angle(), TangentAngle( hook ) ), 30, 30, 200, 200 )
		&& q.AtMost( hook->Rect().DiagonalLength(), 1536, 2048, stem->Length() )
		&& q.AtMost( LowerBy( stem->Last(), hook->Last() ), 614, 1024, stem->Height() )
		&& ( !stem->HasPoint( hook->Last() ) || q.Test( hook->Width() < Part( 337, stem->Height() ) ) );
}

// The stem has to be tall enough together with its hook; without one it has to end freely.
static void NativePatternC539( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto stem = q.Segment( 1 );
	if( hook.IsPresent() ) {
		// y grows downwards, so the larger y is the lower point. A hook that turns up again may
		// end above the stem's foot, and the maximum keeps the height from shrinking then.
		const TDistance height = LowerBy( max( hook->Bottom().y, stem->Last().y ), stem->First() );
		q.Style( 6 ) ? q.AtLeast( height, 204, 512, q.Height() ) : q.AtLeast( height, 409, 614, q.Height() );
	} else if( q.Test( stem->IsBareEnd( stem->Length() ) ) ) {
		q.Style( 6 ) ? q.AtLeast( stem->Height(), 307, 614, q.Height(), 512 )
			: q.AtLeast( stem->Height(), 409, 614, q.Height() );
	}
}

// Mirrors C536: from 90, down, counterclockwise towards 0, right. The hook of the right stem thus
// also swings outwards.
static void NativePatternC540( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.ArcGenerator()->SetCounterClockwise();
	SetUpHook( s, s.Segment( 2 ) );
}

static void NativePatternC541( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	const CImageRect rect = q.Rect();
	// The hook has to stay in the lower part of the frame: its top well below the upper edge, its
	// bottom near the lower one, and its own height below half-size limits set by 512. Unlike
	// C537, no limit here depends on the style.
	q.Test( !hook->SelfCrossAtStart() )
		&& q.Test( LowerBy( rect.bottom, hook->Bottom() ) < Part( 512, q.Height() ) )
		&& q.Test( LowerBy( hook->Top(), rect.top ) > Part( 337, q.Height() ) )
		&& q.Test( hook->Height() < Part( 512, q.Height() ) )
		&& RateShallowHook( q )
		&& q.Direction( TangentAngle( hook ), -90, -90, 60, 60 );
}

static void NativePatternC542( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), leftHook = q.Arc( 3 );
	const auto stem = q.Segment( 2 ), left = q.Segment( 1 );
	// The same checks as for the left hook, with the sides exchanged: the hook may reach only a
	// little to the left of its start, and its end must have a negative distance, strictly to the
	// right of the stem. They precede the comparison of depths, which makes sense only for a hook
	// that belongs to this stem.
	if( !( q.Test( hook->TotalLength() > Part( 512, q.LineThickness() ) )
		&& q.Test( RighterBy( hook->First(), hook->Left() ) < Part( 102, hook->Height() ) )
		&& ( !hasCommonPoints( hook, stem ) || q.Test( stem->HasPoint( hook->First() ) ) )
		&& q.Test( DistanceBetweenPoints( stem->Last(), hook->First() ) < Part( 204, stem->Length() ) )
		&& q.Test( stem->SignedDistanceToPoint( hook->Last() ) < 0 )
		&& q.Direction( AngleClockWise( TangentAngle( hook ), stem->Angle() ), 0, 0, 180, 180 )
		&& q.AtMost( hook->Rect().DiagonalLength(), 1536, 2048, stem->Length() )
		&& q.AtMost( LowerBy( stem->Last(), hook->Last() ), 614, 1024, stem->Height() ) ) )
	{
		return;
	}
	// Both feet should be about equally low. The difference is signed: a left bottom at 200 and a
	// right one at 180 give 20, a right one at 230 gives -30. The scale grows with the left hook
	// when there is one, and the stem's own end stands in for the hook's bottom when there is not.
	if( leftHook.IsPresent() ) {
		q.InRange( LowerBy( leftHook->Bottom(), hook->Bottom() ), -614, -204, 307, 716,
			leftHook->Height() + left->Height() );
	} else {
		q.InRange( LowerBy( left->Last(), hook->Bottom() ), -614, -204, 307, 716, left->Height() );
	}
}

// Without a hook of its own, the right stem has to end about as low as the left one with its hook.
static void NativePatternC543( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto leftHook = q.Arc( 3 );
	const auto left = q.Segment( 1 ), stem = q.Segment( 2 );
	// With a hook, only the height of stem and hook together matters here, as C542 has already
	// compared the depths of the feet.
	if( hook.IsPresent() ) {
		q.AtLeast( LowerBy( max( hook->Bottom().y, stem->Last().y ), stem->First() ), 409, 614, q.Height() );
		return;
	}

	const CImagePoint foot = leftHook.IsPresent() ? leftHook->Bottom() : left->Last();
	// LowerBy limits how far the right stem may end above the left foot; deeper, which has the
	// opposite sign, limits how far it may end below. With the foot at 200 and the stem ending at
	// 230 the first value is -30 and deeper is 30, so just one of them can be positive.
	if( !q.AtMost( LowerBy( foot, stem->Last() ), 512, 768, max( stem->Height(), left->Height() ) ) ) {
		return;
	}
	const TDistance deeper = LowerBy( stem->Last(), foot );
	// The reference height must reach down to the same foot that deeper is measured from, hence
	// the head-to-hook distance when there is a left hook.
	const TDistance height = leftHook.IsPresent() ? LowerBy( foot, left->First() ) : left->Height();
	( q.Style( 6 ) ? q.AtMost( deeper, 1024, 3072, height )
			: leftHook.IsPresent() ? q.AtMost( deeper, 819, 1024, height ) : q.AtMost( deeper, 512, 1536, height ) )
		&& q.AtLeast( stem->Height(), 409, 614, q.Height() );
}

static void NativePatternC544( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 );
	generator->SetBound( 50 );
	// The arc may start anywhere along the left stem, at its head, or, for an arc that does not
	// touch it, in the rectangle below. The last one begins a line thickness left of the stem's
	// head and extends past its right edge, so a small gap is bridged.
	generator->LocalizeStartByHypothesisChainEnd( left->Rect(), left, CFit() );
	generator->LocalizeStartByHypothesisStart( left );
	const CImageRect rect = left->SafeRect();
	const CImagePoint corner = newPoint( rect.right + Round( Part( 307, s.Width() ) ), rect.bottom );
	generator->LocalizeStartByDirection(
		newRect( newPoint( left->First().x - Round( s.LineThickness() ), s.Rect().top ), corner ), -80, CFit( 921 ) );
	// Counterclockwise from left to right means down, right and up again: the arc sags.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC545( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Shape is rated before gaps. An arc without white segments skips the jump rating altogether;
	// otherwise its largest jump is measured against the whole length.
	q.AtMost( arc->MaxStrictness(), 102, 256, arc->Rect().DiagonalLength(), 512 )
		&& q.InRange( arc->Curvature(), 0, 204, 1536, 2048, TangentExtent( arc ), 204, 0 )
		&& q.Direction( TangentAngle( arc ), -80, -65, 65, 80 )
		&& ( arc->WhiteSegmentsLength() == 0
			|| q.AtMost( preciseDistance( arc->MaxJump() ), 0, 358, arc->TotalLength(), 307 ) );
}

// The lowest point of a stem and its hook.
static CImagePoint FootOf( const CSegmentRef& stem, const CArcRef& hook )
{
	// A present hook counts only if it goes lower: with the stem ending at y = 200, a hook bottom
	// at 215 is returned, but one at 195 gives the stem's end. The presence check has to stay
	// first, as the hook may be missing.
	return hook.IsPresent() && hook->Bottom().y > stem->Last().y ? hook->Bottom() : stem->Last();
}

// The arc begins at the left stem, and leaves it to the right.
static bool RateStartOfBridge( CQualityFrame& q )
{
	const auto arc = q.Arc(), hook = q.Arc( 3 );
	const auto stem = q.Segment( 1 );
	// Variable 1 must already hold the arc's lowest point, so C546 sets it before calling this
	// function.
	const CImagePoint start = arc->First(), lowest = q.Vars().Point( 1 );
	const bool touches = hasCommonPoints( stem, arc );
	CAny any;
	if( touches ) {
		// On contact the arc may meet the stem in one place only, and that has to be at its start;
		// otherwise it would cross the stem and not begin there.
		if( !( q.Test( numberOfIntersections( arc, stem ) == 1 )
			&& q.Test( stem->HasPoint( start ) )
			&& q.Test( arc->IsTouchedByStartFromLeft( stem ) ) ) )
		{
			return false;
		}
		// Tells whether the lowest point lies almost square to the right of the start. For a stem
		// at 90 the sector runs from 90 - 110 = -20 to 90 - 70 = 20. When start and lowest
		// coincide there is no direction, so the case is skipped first.
		if( start != lowest && IsInSector( SafeSegmentAngle( { start, lowest } ), NormalizeAngle( stem->Angle() - 110 ),
			NormalizeAngle( stem->Angle() - 70 ) ) )
		{
			// The position of the start along the stem is rated here, but the result of Take is
			// not tested, so the function goes on to the checks below either way.
			q.Take( any, any.InRange( ProjectionPointToSegment( start, stem->GetSegment() ), -1536, -1228, 307, 614 )
				|| any.Constant( 512 ) );
		}
	}

	if( !hook.IsPresent() ) {
		const CImagePoint shoulder = stem->GetMiddlePoint( Ratio( 256 ) );
		return q.InRange( LowerBy( shoulder, start ), -1024, -409, 665, 1024, stem->Height() )
			&& q.Test( !arc->HasPoint( stem->Last() ) );
	}
	// Stem and hook are treated as one straight line from head to foot, so that the start's
	// expected height shifts down when a hook makes the whole longer.
	const CImageSegment whole{ stem->First(), FootOf( stem, hook ) };
	// If the arc touches stem and hook alike, all three have to meet in a single point: the end of
	// the stem, the start of the hook and the start of the arc. The last two conditions settle
	// contact with the hook alone: the arc must leave it on the proper side, and may contain the
	// hook's first point only as its own start.
	return ( !( touches && hasCommonPoints( hook, arc ) ) || q.Test( stem->DestPointIndex() == arc->SourcePointIndex()
			&& hook->SourcePointIndex() == arc->SourcePointIndex() ) )
		&& q.InRange( LowerBy( GetMiddlePoint( whole, 256 ), start ), -1024, -409, 665, 1024,
			SafeSegmentHeight( whole ) )
		&& q.Test( !arc->HasPoint( hook->Last() ) )
		&& ( !hook->HasPoint( start ) || q.Test( arc->IsTouchedByStartFromLeft( hook ) ) )
		&& ( !arc->HasPoint( hook->First() ) || q.Test( arc->SourcePointIndex() == hook->SourcePointIndex() ) );
}

// It ends at the right stem. The height of a stem with a hook is compared with the arc's start here too.
static bool RateEndOfBridge( CQualityFrame& q )
{
	const auto arc = q.Arc(), hook = q.Arc( 4 );
	const auto stem = q.Segment( 2 );
	const CImagePoint end = arc->Last();
	const bool touches = hasCommonPoints( stem, arc );
	CAny any;
	CAll all;
	// Two kinds of contact are accepted: the arc ends against the stem from the side, or the stem
	// itself starts on the arc, and then its head must be close to the arc's end. The second
	// covers a stem that grows out of the arc.
	if( touches && !( q.Test( numberOfIntersections( arc, stem ) == 1 )
		&& q.Take( any, any.Test( arc->IsTouchedByEndFromRight( stem ) )
			|| any.Take( all, all.Test( stem->IsTouchedByStartFromRight( arc ) )
				&& all.AtMost( DistanceBetweenPoints( stem->First(), end ), 102, 204, q.Height(), 614 ) ) ) ) )
	{
		return false;
	}

	if( !hook.IsPresent() ) {
		return q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 256 ) ), end ), -1024, -409, 665, 1024, stem->Height() )
			&& q.Test( !arc->HasPoint( stem->Last() ) );
	}
	const CImageSegment whole{ stem->First(), FootOf( stem, hook ) };
	// As at the left stem, a point common to all three must be the stem's end, the hook's start
	// and the arc's end at once. An arc end lying on the stem is accepted at the stem's head, or
	// where the arc reaches it from the proper side.
	return ( !( touches && hasCommonPoints( hook, arc ) ) || q.Test( stem->DestPointIndex() == arc->DestPointIndex()
			&& hook->SourcePointIndex() == arc->DestPointIndex() ) )
		&& q.InRange( LowerBy( GetMiddlePoint( whole, 256 ), arc->First() ), -1024, -409, 665, 1024,
			SafeSegmentHeight( whole ) )
		&& ( !hook->HasPoint( end ) || q.Test( arc->IsTouchedByEndFromRight( hook ) ) )
		&& ( !stem->HasPoint( end )
			|| q.Test( stem->SourcePointIndex() == arc->DestPointIndex() || arc->IsTouchedByEndFromRight( stem ) ) )
		&& ( !arc->HasPoint( hook->First() ) || q.Test( arc->DestPointIndex() == hook->SourcePointIndex() ) );
}

// Leaves the arc's lowest point in variable 1.
static void NativePatternC546( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto vars = q.Vars();
	const CImagePoint leftFoot = FootOf( left, q.Arc( 3 ) ), rightFoot = FootOf( right, q.Arc( 4 ) );
	// The overall height runs from the higher head to the lower foot, hooks included. With heads
	// at 20 and 30 and feet at 180 and 200 it is 200 - 20 = 180.
	const CImagePoint bottom = rightFoot.y > leftFoot.y ? rightFoot : leftFoot;
	const CImagePoint top = right->First().y < left->First().y ? right->First() : left->First();
	const TDistance height = LowerBy( bottom, top );
	// A touching stem is held to a fixed share of its height. Without contact the gap is compared
	// with the distance to the other stem, so each end of the arc must clearly favour its own
	// stem.
	const auto isNear = [&]( const CSegmentRef& stem, const CSegmentRef& other, CImagePoint end ) {
		return hasCommonPoints( stem, arc ) ? q.Test( stem->DistanceTo( end ) < Part( 204, stem->Height() ) )
			: q.AtMost( stem->DistanceTo( end ), 337, 1024, other->DistanceTo( end ) );
	};
	// Signed: the arc's centre is negative for the left stem, which has it on its right, and
	// positive for the right stem. Hence the minus sign in just one of the two ratings below.
	const auto centreAside = [&]( const CSegmentRef& stem ) {
		return DistanceFromPointToLine( SafeRectCenter( arc->Rect() ), stem->GetLine() );
	};
	// Variable 1 is set within the chain, and the order matters: the next two ratings and
	// RateStartOfBridge read it, and a failure before it leaves it unset by this call. The heights
	// keep the arc's bottom from lying far above the middle or below the feet. A stem foot that is
	// lower than the arc's near end must also be on the positive side of the arc, beneath it.
	if( !( q.AtMost( abs( LowerBy( arc->Last(), arc->First() ) ), 256, 819, height, 204 )
		&& vars.Set( 1, arc->Bottom() )
		&& q.AtMost( LowerBy( GetMiddlePoint( CImageSegment{ top, bottom }, 512 ), vars.Point( 1 ) ), 256, 512, height )
		&& q.AtMost( LowerBy( vars.Point( 1 ), bottom ), 0, 204, height )
		&& isNear( left, right, arc->First() )
		&& isNear( right, left, arc->Last() )
		&& q.AtLeast( -centreAside( left ), 102, 204, arc->Width() )
		&& q.AtLeast( centreAside( right ), 102, 204, arc->Width() )
		&& ( left->Last().y <= arc->First().y || q.Test( arc->SignedDistanceToPoint( left->Last() ) > 0 ) )
		&& ( right->Last().y <= arc->Last().y || q.Test( arc->SignedDistanceToPoint( right->Last() ) > 0 ) )
		&& RateStartOfBridge( q )
		&& RateEndOfBridge( q )
		&& q.AtMost( arc->Height(), 1024, 1536, height ) ) )
	{
		return;
	}

	// Despite its name, hill is where the arc sags most: for a tangent angle of 0 the search goes
	// towards 0 + 90 = 90, which is down.
	const auto hill = arc->FindExtremum( NormalizeAngle( TangentAngle( arc ) + 90 ) );
	// At either end of the arc one of the two segments below would have no length, so the
	// directions are rated only for an inner point. A symmetrical sag gives about 45 from the
	// first end and 135 from the last, inside both inner ranges.
	if( hill != arc->SourcePointIndex() && hill != arc->DestPointIndex() ) {
		q.Direction( SafeSegmentAngle( { arc->First(), q.At( hill ) } ), -20, 10, 120, 120 )
			&& q.Direction( SafeSegmentAngle( { arc->Last(), q.At( hill ) } ), 70, 70, 170, 220 );
	}
}

// Reads variable 1, so C546 must have rated the arc first. The start is sought on the chain of arc
// 5 around that point, without jumps, and the null hypothesis lets the shape do without the
// stroke.
static void NativePatternC547( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeStartByHypothesisChainEnd(
		newRect2( s.Vars().Point( 1 ), Part( 256, s.Width() ), Part( 256, s.Height() ) ), s.Arc( 5 ), CFit() );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 768, s.Height() ) );
}

// Both sides must be nearly straight, each on its own and not in sum, and the lower end has to be
// free: a stroke that runs on into something else does not hang.
static void NativePatternC548( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance limit = Part( 204, stroke->Length() );
	q.Test( stroke->LeftLinearity() < limit )
		&& q.Test( stroke->RightLinearity() < limit )
		&& q.Direction( stroke->Angle(), 30, 30, 150, 150 )
		&& q.Test( stroke->IsBareEnd( 0 ) );
}

static void NativePatternC549( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto leftHook = q.Arc( 3 ), rightHook = q.Arc( 4 ), arc = q.Arc( 5 );
	// The start is tied to the arc's lowest point first; the heights below are worth comparing
	// only for a stroke that hangs from there.
	if( !( q.Test( DistanceBetweenPoints( stroke->First(), q.Vars().Point( 1 ) ) < Part( 204, arc->Height() ) )
		&& q.Test( stroke->Length() < Part( 921, left->Height() ) ) ) )
	{
		return;
	}

	// lowerHead is the larger y of the two heads, so the stroke has to reach below both of them.
	// FootOf copes with missing hooks, so bottom needs no separate cases.
	const int lowerHead = max( left->First().y, right->First().y ), top = min( left->First().y, right->First().y );
	const int bottom = max( FootOf( left, leftHook ).y, FootOf( right, rightHook ).y );
	const TDistance height = LowerBy( bottom, top );
	// The stroke must stay clear of both stems, and of each hook that is present; the presence
	// check guards the contact test. Its height is scaled by the larger of two measures, so a
	// shallow arc in a tall shape does not make an ordinary stroke look too long.
	q.AtLeast( LowerBy( stroke->Bottom(), lowerHead ), 102, 409, height )
		&& q.Test( LowerBy( stroke->Bottom(), bottom ) < Part( 204, height ) )
		&& q.Test( !hasCommonPoints( left, stroke ) )
		&& q.Test( !hasCommonPoints( right, stroke ) )
		&& ( !leftHook.IsPresent() || q.Test( !hasCommonPoints( leftHook, stroke ) ) )
		&& ( !rightHook.IsPresent() || q.Test( !hasCommonPoints( rightHook, stroke ) ) )
		&& q.AtMost( stroke->Height(), 716, 1024, max( Part( 716, height ), 2 * arc->Height() ) );
}

// Keep numbers and function names in step here as well: all entries have the same type, so a
// mix-up of setup and rating would not be caught when compiling.
extern const CNativePatterns Patterns = {
	{ 531, NativePatternC531 }, { 532, NativePatternC532 }, { 533, NativePatternC533 }, { 534, NativePatternC534 },
	{ 535, NativePatternC535 }, { 536, NativePatternC536 }, { 537, NativePatternC537 }, { 538, NativePatternC538 },
	{ 539, NativePatternC539 }, { 540, NativePatternC540 }, { 541, NativePatternC541 }, { 542, NativePatternC542 },
	{ 543, NativePatternC543 }, { 544, NativePatternC544 }, { 545, NativePatternC545 }, { 546, NativePatternC546 },
	{ 547, NativePatternC547 }, { 548, NativePatternC548 }, { 549, NativePatternC549 } };

} // namespace Native::C0531_BridgedStems
