// A ring (1) with a descender (2) on its left, or else one arc (3) that is both. A spur (4) may stand out to the left
// where they meet, and a flick (5) end the descender. Variables, of the single arc: 0 its part after the top, 1 that
// before.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4125_RingWithLeftDescender {

// The ring.
static void NativePatternC4125( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The ring may be absent because the single arc can stand in for it. C4127 and C4130 both look
	// at this choice: without a ring the separate descender is given up, and with one the single
	// arc is.
	generator->SetCanCreateNullHypothesis( true );
	// The four numbers are left, top, right and bottom in 1024ths, so the middle of the ring is
	// sought in about the top 30% of the rectangle.
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ) );
	generator->SetClockwise();
	// The limits for strictness, jump and width repeat the outer bounds in C4126 (153, 307 and
	// 204). Change them together, or the search and the rating drift apart.
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetMinWidth( Part( 204, s.Width() ) );
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

static void NativePatternC4126( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// The height has an inner band of 204 to 614 and an outer one of 102 to 921. For a rectangle
	// 100 high that is about 20 to 60 and 10 to 90.
	if( !( q.AtMost( ring->MaxJumpLength(), 102, 307, q.Height() )
		&& q.AtMost( ring->MaxStrictness(), 51, 153, q.Height() )
		&& q.InRange( ring->Height(), 102, 204, 614, 921, q.Height(), 512, 716 )
		&& q.AtLeast( ring->Width(), 204, 409, q.Width() ) ) )
	{
		return;
	}
	// A closed ring is done after this one test. What follows measures the mouth between the two
	// ends, which a closed ring does not have.
	if( ring->IsCircle() ) {
		q.Test( !ring->HasInternalPart() );
		return;
	}
	// A crossing near an end is no fault in itself. It only brings in the test that this end is
	// bare, within a tenth of the height.
	if( !( ( !ring->SelfCrossAtStart() || q.Test( ring->IsBareStart( Part( 102, q.Height() ) ) ) )
		&& ( !ring->SelfCrossAtEnd() || q.Test( ring->IsBareEnd( Part( 102, q.Height() ) ) ) )
		&& q.AtMost( preciseDistance( ring->Tangent() ), 409, 716, TangentExtent( ring ), 512 ) ) )
	{
		return;
	}

	// The share of the mouth that the curls leave open.
	const CImageSegment mouth = ring->Tangent();
	const TDirection direction = SafeSegmentAngle( mouth );
	// Starts as the whole mouth, 1, and loses what each curl covers. A start curl reaching 0.2
	// along the mouth and an end curl reaching back to 0.9 leave 1 - 0.2 - 0.1 = 0.7. Curls that
	// pass each other, say at 0.6 and 0.4, give -0.2.
	CFixedNumber open( 1 );
	if( ring->HasStartCurl() ) {
		open = open - ProjectionPointToSegment( ring->StartCurl()->Extremum( direction ), mouth );
	}
	if( ring->HasEndCurl() ) {
		open = open - CFixedNumber( 1 )
			+ ProjectionPointToSegment( ring->EndCurl()->Extremum( NormalizeAngle( direction + 180 ) ), mouth );
	}
	// The open part is held against the ring's extent in the direction of the mouth, so a larger
	// ring may have a larger gap.
	q.AtMost( MulDistanceFixedNumber( preciseDistance( mouth ), open ), 102, 409, ring->Extent( direction ) );
}

// The descender.
static void NativePatternC4127( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	if( !ring.IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	// The descender may start at a chain end in the lower half of the ring, or in the box below,
	// which reaches past the ring. For a ring 100 high with its top at 0, that box runs from about
	// 70 to 150.
	generator->LocalizeStartByHypothesisChainEnd( ring->Rect().BottomHalf(), ring, CFit() );
	generator->LocalizeStartByDirection( RelativeRect( ring->Rect(), 0, 716, 1024, 1536 ), -90, CFit() );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 512 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
	// A closed chain has no lower end, which C4129, the flick and the way in C4139 all depend on.
	generator->IgnoreCircle();
	generator->SetCounterClockwise();
	generator->SetMinHeight( Part( 102, s.Height() ) );
}

static void NativePatternC4128( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Arc();
	// The value of the chain is dropped, so its work is what the calls do on q. After the first
	// failure the later measures are not taken. The last one wants a nearly straight stroke: with
	// an extent of 100, ends 70 apart fall between the bounds of about 60 and 80.
	q.AtMost( leg->MaxJumpLength(), 102, 307, q.Height() )
		&& q.AtMost( leg->MaxStrictness(), 51, 153, q.Height() )
		&& q.InRange( leg->Height(), 102, 204, 921, 1024, q.Height(), 0, 819 )
		&& q.Direction( TangentAngle( leg ), -10, 15, 120, 150 )
		&& q.AtLeast( preciseDistance( leg->Tangent() ), 614, 819, TangentExtent( leg ) );
}

static void NativePatternC4129( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), ring = q.Arc( 1 );
	// How far right of the ring's left edge the descender starts. A nearly straight one is held
	// only to 716 to 819 of the ring's width, a bent one also to 409 to 512. On a ring 100 wide, a
	// start 60 in is within the first pair but beyond the second.
	const auto inset = [&] { return RighterBy( leg->First(), ring->SafeRect().left ); };
	// The end may lie up to a tenth of the height above the ring's bottom, since it can turn up
	// again, but the lowest point is measured separately and has to go below. At the start, a
	// touch from the right counts only for an open ring. Starting at the ring's last point, or
	// sharing no point with it, also passes.
	if( !( q.AtMost( ring->DistanceTo( leg->First() ), 102, 307, q.Height() )
		&& q.AtLeast( LowerBy( leg->Last(), ring->SafeRect().bottom ), -102, 153, q.Height() )
		&& q.AtLeast( LowerBy( leg->SafeRect().bottom, ring->SafeRect().bottom ), 102, 307, q.Height(), 307 )
		&& q.Test( leg->IsTouchedByStartFromLeft( ring )
			|| ( !ring->IsCircle() && leg->IsTouchedByStartFromRight( ring ) )
			|| leg->SourcePointIndex() == ring->DestPointIndex() || !hasCommonPoints( ring, leg ) )
		&& q.AtMost( inset(), 716, 819, ring->Width() )
		&& ( leg->Curvature() <= Part( 102, q.Height() ) || q.AtMost( inset(), 409, 512, ring->Width() ) )
		&& ( !leg->SelfCrossAtStart() || q.Test( DiameterLengthOf( StartLoopOf( leg ) ) < Part( 102, q.Width() ) ) )
		&& ( !leg->SelfCrossAtEnd() || q.AtMost( DiameterLengthOf( EndLoopOf( leg ) ), 102, 153, q.Height() ) )
		&& ( !leg->HasEndCurl() || q.AtMost( leg->EndCurl()->TotalLength(), 153, 204, q.Height() ) ) ) )
	{
		return;
	}
	// Searched only for a pair that passed everything above. An undefined way, or one of a single
	// point, has no bend to measure and leaves the rating as it is.
	const auto way = q.Tools()->GetShortestWay( ring->Right(), leg->Extremum( 60 ) );
	if( way->IsDefined() && !way->HasOnlyOnePoint() ) {
		q.AtLeast( TotalDeviationOf( way ), 0, 153, q.Width() );
	}
}

// The single arc.
static void NativePatternC4130( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The counterpart of the choice in C4127: a ring that was found rules out the single arc, so
	// the two readings are not combined.
	if( s.Arc( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	generator->SetCounterClockwise();
	// The arc has to cover ring and descender together, hence at least half the height, while its
	// middle is still sought where the ring would be.
	generator->SetMinHeight( Part( 512, s.Height() ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetStrictness( Part( 204, s.Height() ) );
}

static void NativePatternC4131( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The end may have a bare tail twice as long as the start, 204 against 102, when the arc
	// crosses itself there. The curl at the start is required, as that is where the arc turns in
	// to close the ring.
	q.AtMost( arc->MaxJumpLength(), 102, 307, q.Height() )
		&& q.AtMost( arc->MaxStrictness(), 102, 204, q.Height() )
		&& q.AtLeast( arc->Height(), 614, 819, q.Height() )
		&& ( !arc->SelfCrossAtStart() || q.Test( arc->IsBareStart( Part( 102, q.Height() ) ) ) )
		&& ( !arc->SelfCrossAtEnd() || q.Test( arc->IsBareEnd( Part( 204, q.Height() ) ) ) )
		&& q.Test( arc->HasStartCurl() );
}

static void NativePatternC4132( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), leg = q.Vars().Arc( 0 ), bowl = q.Vars().Arc( 1 );
	// The arc is cut at its top. The part after it is later read as the descender by C4136 and
	// C4139, the part before it as the ring by C4140, so both have to be set before those run.
	q.Vars().SetArc( 0, arc->GetEndPart( arc->Top() ) );
	q.Vars().SetArc( 1, arc->GetStartPart( arc->Top() ) );
	// Equal heights mean that the part after the top spans the arc from top to bottom, so the part
	// before it cannot reach lower. The ring closes when the arc's start comes back close to the
	// descender, rated from 102 to 307 of the height.
	q.Test( !bowl->IsCircle() && !bowl->HasOnlyOnePoint() && !leg->IsCircle() && !leg->HasOnlyOnePoint() )
		&& q.AtLeast( bowl->Curvature(), 102, 204, q.Width() )
		&& q.Test( leg->Height() == arc->Height() )
		&& q.AtLeast( preciseDistance( leg->Tangent() ), 819, 921, TangentExtent( leg ) )
		&& q.InRange( bowl->Height(), 102, 153, 614, 819, q.Height() )
		&& q.Test( commonPart( leg, bowl )->IsDefined() )
		&& q.Test( commonPart( leg, bowl )->HasOnlyOnePoint() )
		&& q.Test( bowl->IsTouchedByEndFromLeft( leg ) )
		&& q.AtLeast( RighterBy( bowl->SafeRect().right, bowl->Tangent().GetSource() ), 102, 204, q.Width() )
		&& q.AtMost( leg->DistanceTo( bowl->Tangent().GetSource() ), 102, 307, q.Height(), 512 )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( arc->Last(), arc->Tangent() ), 0, 153, q.Width() );
}

// The spur.
static void NativePatternC4133( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 ), leg = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// A spur needs a separate ring, and a descender that starts on it. The order matters: the ring
	// is read only once it is known to be there.
	if( !ring.IsPresent() || ( leg.IsPresent() && !ring->ContainsPoint( leg->SourcePointIndex() ) ) ) {
		generator->CleanUp();
	}
	if( ring.IsPresent() && leg.IsPresent() ) {
		// Three places around the descender's start, wider as they go: chain ends of the
		// descender, of the ring, then others. For a height of 400 the sizes are about 60, 80 and
		// 100.
		generator->LocalizeStartByHypothesisChainEnd( newRect3( leg->First(), Part( 153, s.Height() ) ), leg, CFit() );
		generator->LocalizeStartByHypothesisChainEnd( newRect3( leg->First(), Part( 204, s.Height() ) ), ring, CFit() );
		generator->LocalizeStartByChainEnd( newRect3( leg->First(), Part( 256, s.Height() ) ), CFit( 512 ) );
	}
	generator->SetMaxLength( Part( 819, s.Width() ) );
	generator->SetDirection( 180 );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->SetLinearity( Part( 102, s.Height() ) );
}

static void NativePatternC4134( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spur = q.Segment();
	// Narrower than the search, which lets a spur be 819 of the width long. In a rectangle 100
	// wide, a level spur of 70 can be found but fails here, where the limit is about 60.
	q.AtMost( spur->MaxJumpLength(), 0, 153, q.Width() )
		&& q.Test( spur->Height() < Part( 204, q.Height() ) )
		&& q.Test( spur->Width() < Part( 614, q.Width() ) )
		&& q.Test( spur->IsBareEnd( Part( 102, q.Height() ) ), 512 );
}

static void NativePatternC4135( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto ring = q.Arc( 1 ), leg = q.Arc( 2 );
	// The ring is tested first because the rest reads it. The spur's tip must lie on a side whose
	// sign differs between a closed and an open ring, so the two cases cannot share one test.
	// Where the spur shares points with the ring or the descender, its start must lie on that
	// stroke.
	q.Test( ring.IsPresent() )
		&& q.Test( RighterBy( ring->SafeRect().left, spur->First() ) < Part( 102, q.Width() ) )
		&& q.Test( RighterBy( ring->SafeRect().left, spur->Last() ) > Part( 51, q.Width() ) )
		&& q.InRange( LowerBy( ring->SafeRect().bottom, spur->First() ), -204, -204, 102, 102, q.Height() )
		&& q.Test( ring->IsCircle() ? ring->SignedDistanceToPoint( spur->Last() ) > 0
			: ring->SignedDistanceToPoint( spur->Last() ) < 0 )
		&& q.Test( leg->SignedDistanceToPoint( spur->Last() ) > 0 )
		&& q.Test( !hasCommonPoints( spur, ring ) || ring->ContainsPoint( spur->SourcePointIndex() ) )
		&& q.Test( !hasCommonPoints( spur, leg ) || leg->ContainsPoint( spur->SourcePointIndex() ) );
}

// The element that ends at the bottom.
static CArcRef Descender( const CElementFrame& frame )
{
	// The single arc is returned without a check, so callers rely on one of the two being present.
	return frame.Arc( frame.Arc( 2 ).IsPresent() ? 2 : 3 );
}

// The flick; a bent descender has none.
static void NativePatternC4136( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	if( s.Arc( 2 ).IsPresent() && s.Arc( 2 )->Curvature() > Part( 102, s.Height() ) ) {
		generator->CleanUp();
	}
	// Only the part after the top is measured here, since the whole arc is bent by its ring. C4132
	// must have set the variable before.
	if( s.Arc( 3 ).IsPresent() && s.Vars().Arc( 0 )->Curvature() > Part( 102, s.Height() ) ) {
		generator->CleanUp();
	}
	generator->SetCounterClockwise();
	const auto leg = Descender( s );
	generator->LocalizeStartByHypothesisEnd( leg );
	generator->LocalizeStartByHypothesisChainEnd( newRect3( leg->Last(), Part( 204, s.Height() ) ), leg, CFit( 819 ) );
	generator->LocalizeStartByChainEnd( newRect3( leg->Last(), Part( 102, s.Height() ) ), CFit( 512 ) );
	generator->SetWrongArcsAbility();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxLength( s.Width() );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4137( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Arc();
	// Inner and outer bounds are equal, so there is no band between: the flick has to point to the
	// left half, around 180.
	q.Direction( TangentAngle( flick ), 90, 90, 270, 270 )
		&& q.Test( flick->Height() < Part( 204, q.Height() ) )
		&& q.Test( preciseDistance( flick->Tangent() ) > Part( 614, TangentExtent( flick ) ) )
		&& q.Test( flick->IsBareEnd( Part( 102, q.Height() ) ), 512 );
}

static void NativePatternC4138( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Arc(), leg = Descender( q );
	q.AtMost( DistanceBetweenPoints( flick->First(), leg->Last() ), 0, 153, q.Width(), 819 )
		&& q.Test( leg->SignedDistanceToPoint( flick->Last() ) > 0 );
}

// The way from the lower end to the left side runs along the descender.
static void NativePatternC4139( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Arc(), leg = Descender( q );
	const auto spur = q.Segment( 4 );
	// The way leads to the spur's tip if there is one, else to the leftmost point of whichever
	// element holds the ring.
	const CImagePoint to = spur.IsPresent() ? spur->Last() : q.Arc( q.Arc( 1 ).IsPresent() ? 1 : 3 )->Left();
	const CImagePoint from = flick.IsPresent() ? flick->Last() : leg->Last();
	CImagePoint via = q.Arc( 2 ).IsPresent() ? q.Arc( 2 )->Right() : q.Vars().Arc( 0 )->Right();
	// A spur that leaves the descender itself takes the way off it at that point, so the way is
	// checked there and not at the descender's rightmost point.
	if( spur.IsPresent() && leg->ContainsPoint( spur->SourcePointIndex() ) ) {
		via = spur->First();
	}
	const auto way = q.Tools()->GetShortestWay( from, to );
	if( way->IsDefined() ) {
		q.AtMost( way->DistanceTo( via ), 51, 153, q.Height() );
	}
}

// The base line runs half a line under the ring, but not below the frame.
static void NativePatternC4140( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc( 1 ).IsPresent() ? q.Arc( 1 ) : q.Vars().Arc( 1 );
	q.Tools()->SetBaseLine( min<int>( ring->SafeRect().bottom + Round( Part( 512, q.LineThickness() ) ),
		q.Frame().bottom ) );
}

// The functions are static, so this table is the only way to reach them from outside. A new one
// needs a row here. The extern is needed because a const at namespace level is otherwise local to
// its file.
extern const CNativePatterns Patterns = {
	{ 4125, NativePatternC4125 }, { 4126, NativePatternC4126 }, { 4127, NativePatternC4127 },
	{ 4128, NativePatternC4128 }, { 4129, NativePatternC4129 }, { 4130, NativePatternC4130 },
	{ 4131, NativePatternC4131 }, { 4132, NativePatternC4132 }, { 4133, NativePatternC4133 },
	{ 4134, NativePatternC4134 }, { 4135, NativePatternC4135 }, { 4136, NativePatternC4136 },
	{ 4137, NativePatternC4137 }, { 4138, NativePatternC4138 }, { 4139, NativePatternC4139 },
	{ 4140, NativePatternC4140 } };

} // namespace Native::C4125_RingWithLeftDescender
