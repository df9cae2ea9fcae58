// A base (1) on which a left (2) and a right side (3) stand; they meet at the top, or an arc joins them there (4). A
// foot may hang from either end of the base (5 and 6), and a spike may rise from the top (7).
// Variables: 0 the thickness of the line, 1 and 2 the leftmost and the rightmost point of the character.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1131_TentOnBase {

// The base is sought along the way between the outermost points, where that is wide, flat and low. Leaves the points.
static void NativePatternC1132( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const auto vars = s.Vars();
	// The directions point ten degrees above the horizontal, so of several points about equally
	// far out the higher one is preferred. C1135 and C1138 start their ways from these two points.
	vars.Set( 1, s.At( tools->VectorExtremumInRect( s.Rect(), -170 ) ) );
	vars.Set( 2, s.At( tools->VectorExtremumInRect( s.Rect(), -10 ) ) );
	const auto way = tools->GetShortestWay( vars.Point( 1 ), vars.Point( 2 ) );
	// IsDefined comes first because the other conditions measure the way. In a character 100 by
	// 100, the way must be wider than 75 and lower than 20, and its top must lie more than 50
	// below the top of the character. Otherwise the middle of the character is searched instead.
	if( way->IsDefined() && way->Width() > Part( 768, s.Width() ) && way->Height() < Part( 204, s.Height() )
		&& LowerBy( way->Top(), s.Rect().top ) > Part( 512, s.Height() ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		generator->LocalizeMiddle( Region( s, 256, 256, 768, 1024 ), CFit().Place( 180 ).Course( 0 ) );
	}
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	// The base is sought from left to right, so First() is its left end and Last() its right end.
	// The ratings of the sides and feet rest on this.
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
}

static void NativePatternC1133( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto base = q.Segment();
	const TDistance length = base->Length();
	q.ForGenerator().Direction( base->Angle(), -45, -30, 30, 45, 512, 512 );
	// Each bend may come to 25% of the length, yet together they must stay below 35%. On a base of
	// 100, a double bend of 20 and 20 passes the first two ratings and fails the third.
	q.AtMost( base->LeftLinearity(), 179, 256, length, 307 )
		&& q.AtMost( base->RightLinearity(), 102, 256, length, 307 )
		&& q.Test( base->RightLinearity() + base->LeftLinearity() < Part( 358, length ) )
		&& q.AtMost( base->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( base->Angle(), -45, -30, 30, 45, 1024, 1024 );
}

// Leaves the thickness.
static void NativePatternC1134( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment();
	// Stored ahead of the tests, so the value is left even if the base fails them.
	q.Vars().Set( 0, q.LineThickness() );
	q.Test( NonSignedDistanceFromPointToSegment( base->First(), q.Rect().LeftSide() ) < Part( 512, q.Width() ) )
		&& q.Test( base->Width() > Part( 409, q.Width() ) );
}

// ---- The sides ----

// The way from an outermost point to the top climbs a foot first, up to this end of the base.
static bool BeginsInFoot( const CSetupFrame& s, CCalligraphLinearObject* way, CImagePoint from, CImagePoint endOfBase )
{
	// On a base of 100, the outermost point must lie more than 20 below the end of the base. A
	// smaller drop is taken for the slope or unevenness of the base itself, and the way is kept.
	return way->HasPoint( endOfBase ) && LowerBy( from, endOfBase ) > Part( 204, s.Segment( 1 )->Length() );
}

static void SetUpSide( const CSetupFrame& s, TDirection direction )
{
	// What both sides have in common. They are sought downwards, so First() is the top of a side
	// and Last() its lower end. The callers add their own place to search and their own stops.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( direction );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

// The left side: along the way from the leftmost point to the top, or else somewhere in the left of the character.
static void NativePatternC1135( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 1 );
	// The top is looked for up and to the left here, and up and to the right in C1138. On a broad
	// top, each side thus gets the corner that is nearer to it.
	const CImagePoint from = s.Vars().Point( 1 ), top = s.At( s.Tools()->VectorExtremumInRect( s.Rect(), -120 ) );
	auto way = s.Tools()->GetShortestWay( from, top );
	// The way is dropped if it cannot be found, if it would take in a foot, or if it neither meets
	// the base nor begins at a bare end. The order matters: the later conditions need a defined
	// way.
	if( !way->IsDefined() || BeginsInFoot( s, way, from, base->First() )
		|| ( !hasCommonPoints( base, way ) && !way->IsBareStart( 0 ) ) )
	{
		// The second attempt starts at the left end of the base and so leaves out a foot. It may
		// fail too, so the way is checked once more below.
		way = s.Tools()->GetShortestWay( base->First(), top );
	}

	// The way serves as a guide only if it is higher than a third of the character and hardly
	// bends to its right. A way that is too low or too crooked gives place to a search by region.
	if( way->IsDefined() && way->Height() > Part( 337, s.Height() )
		&& way->RightDimentionlessLinearity() < Ratio( 204 ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->AddImageLock( base );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		generator->LocalizeMiddle( Region( s, 0, 256, 768, 768 ), CFit().Place( 90 ).Course( 125 ) );
		generator->LocalizeStartByDirection( Region( s, 0, 0, 768, 512 ), -80 );
		generator->BranchingStopAtEnd();
		generator->SetEndIndent( Part( 76, s.Height() ) );
		generator->DirectionStopAtEnd( 180 );
	}
	SetUpSide( s, 125 );
	generator->BranchingStopAtStart();
}

static void NativePatternC1136( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto side = q.Segment();
	// These two are made for the generator, apart from the chain below. In a character 100 by 100,
	// a side counts fully from a length of 50, and its lower end may lie 10 from the left edge at
	// full value, 75 at the limit.
	q.ForGenerator().AtLeast( side->Length(), 0, 512, q.Height(), 512 );
	q.ForGenerator().AtMost( RighterBy( side->Last(), q.Rect().left ), 102, 768, q.Width(), 512 );
	q.AtMost( LinearitySum( side ), 102, 337, 307 )
		&& q.AtMost( side->WhiteSegmentsLength(), 102, 512, side->Length(), 204 )
		&& q.Direction( side->Angle(), 45, 80, 145, 160 );
}

// A side ends about on the line of the base; so far above it, it still counts fully.
static bool RateEndOfSide( CQualityFrame& q, int above )
{
	const auto side = q.Segment(), base = q.Segment( 1 );
	// Above the line the distance is negative. At a scale of 100, the left side, with 102, may end
	// 10 above the line at full value, and the right side, with 204, may end 20 above. For both
	// the limit is 40 above, and 20 below.
	return q.InRange( DistanceFromPointToLine( side->Last(), base->GetLine() ), -409, -above, 102, 204,
		max( side->Height(), base->Length() ), 204, 204 );
}

static void NativePatternC1137( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), base = q.Segment( 1 );
	// The length has equal inner and outer limits, so any side from a fifth of the base to four
	// times the base counts fully. The last test concerns a side that touches the base: it must
	// end there, not cross it and run on.
	q.InRange( side->Length(), 204, 204, 4096, 4096, base->Length() )
		&& q.InRange( RighterBy( side->Last(), base->First() ), -768, 0, 409, 665, base->Length(), 0, 358 )
		&& RateEndOfSide( q, 102 )
		&& q.Direction( AngleClockWise( base->Angle(), side->Angle() ), 45, 60, 140, 160 )
		&& ( !hasCommonPoints( base, side ) || q.Test( base->HasPoint( side->Last() ) ) );
}

// The right side, likewise.
static void NativePatternC1138( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 1 );
	const CImagePoint from = s.Vars().Point( 2 ), top = s.At( s.Tools()->VectorExtremumInRect( s.Rect(), -60 ) );
	auto way = s.Tools()->GetShortestWay( from, top );
	// As on the left, a foot is left out by starting again from the end of the base. A way that
	// does not meet the base is kept here without asking whether it begins at a bare end.
	if( !way->IsDefined() || BeginsInFoot( s, way, from, base->Last() ) ) {
		way = s.Tools()->GetShortestWay( base->Last(), top );
	}

	if( way->IsDefined() && way->Height() > Part( 337, s.Height() )
		&& way->LeftDimentionlessLinearity() < Ratio( 204 ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->AddImageLock( base );
		// The left side has been found by now, so it is locked along with the base.
		generator->AddImageLock( s.Segment( 2 ) );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		generator->LocalizeMiddle( Region( s, 256, 256, 1024, 768 ) );
		// The lower end is expected around the point three quarters along the base, within a
		// distance taken from a third of its length.
		generator->LocalizeEndByChainEnd(
			newRect3( base->GetMiddlePoint( Ratio( 768 ) ), Part( 337, base->Length() ) ) );
		generator->SetEndIndent( Part( 51, s.Height() ) );
		generator->DirectionStopAtEnd( 0 );
		generator->BranchingStopAtEnd();
	}
	SetUpSide( s, 90 );
}

static void NativePatternC1139( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto side = q.Segment();
	// The sum of the bends is already relative to the side, so it needs no scale: 15% counts fully
	// and 30% is the limit.
	q.AtMost( LinearitySum( side ), 153, 307 )
		&& q.AtMost( side->WhiteSegmentsLength(), 102, 358, side->Length(), 204 )
		&& q.Direction( side->Angle(), 0, 30, 115, 150, 0, 409 );
}

// Where a point lies along the base: 0 at its start, 1 at its end.
static CFixedNumber AlongBase( const CQualityFrame& q, CImagePoint point )
{
	// The point need not lie over the base. Callers allow for values outside 0 to 1, as
	// RateLeftFootAlone does with abs.
	return ProjectionPointToSegment( point, q.Segment( 1 )->GetSegment() );
}

// The sides meet once, near their tops, or else begin about equally high.
static bool RateTop( CQualityFrame& q )
{
	const auto side = q.Segment(), left = q.Segment( 2 );
	// Sides that do not touch are compared by the height of their tops alone. If the taller is 100
	// high, a difference of 30 either way counts fully and 60 is the limit.
	if( !hasCommonPoints( left, side ) ) {
		return q.InRange( LowerBy( left->First(), side->First() ), -614, -307, 307, 614,
			max( side->Height(), left->Height() ), 307, 307 );
	}
	// For sides that touch, the top of one must lie on the other. The larger of the two distances
	// is rated, so neither side may stick out far beyond the meeting point.
	return q.Test( left->HasPoint( side->First() ) || side->HasPoint( left->First() ) )
		&& q.AtMost( max( left->DistanceTo( side->First() ), side->DistanceTo( left->First() ) ), 358, 614,
			max( side->Length(), left->Length() ), 512 )
		&& q.Test( numberOfIntersections( left, side ) == 1 );
}

static void NativePatternC1140( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), base = q.Segment( 1 ), left = q.Segment( 2 );
	const TDistance length = side->Length();
	const CImagePoint end = side->Last();
	// Decides how much freedom the right side has. If the left side stands on the base, the right
	// one must not end far above the base line. If both stand on it, their lengths need not be
	// compared with each other.
	const bool isLeftOnBase = base->HasPoint( left->Last() );
	// Collects alternatives, of which one is enough; they are tried in order up to the first that
	// holds. A bend is accepted if it is small for the side's length, if it is thinner than the
	// line, or, with a little more bend at full value, if both sides begin at the same point.
	CAny any;
	CAll all;
	( !isLeftOnBase || q.Test( -DistanceFromPointToLine( end, base->GetLine() ) < Part( 409, q.Height() ) ) )
		&& q.Take( any, any.AtMost( side->LeftLinearity(), 153, 256, length, 204 )
			|| any.Test( side->LeftLinearity() < q.LineThickness() )
			|| any.Take( all, all.AtMost( side->LeftDimentionlessLinearity(), 204, 256, 512 )
				&& all.Test( left->SourcePointIndex() == side->SourcePointIndex() ) ) )
		&& q.InRange( length, 204, 204, 4096, 4096, base->Length() )
		&& q.InRange( RighterBy( end, base->Last() ), -675, -481, 204, 1331, base->Length() )
		&& RateEndOfSide( q, 204 )
		&& q.Take( any, any.Direction( AngleClockWise( base->Angle(), side->Angle() ), 20, 40, 115, 150, 0, 307 )
			|| any.Direction( base->Angle(), -10, -10, 10, 10 ) )
		&& RateTop( q )
		&& ( ( isLeftOnBase && base->HasPoint( end ) ) || q.InRange( left->Length(), 409, 716, 2457, 3584, length ) )
		&& q.Test( AlongBase( q, end ) > AlongBase( q, left->Last() ) )
		&& ( !hasCommonPoints( base, side ) || q.Test( base->HasPoint( end ) ) );
}

// ---- The arc on top ----

static void NativePatternC1141( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 2 );
	// Sides that already touch need no arc to join them. Elsewhere the arc may be missing as well,
	// and C1144 then judges how near the tops come.
	if( hasCommonPoints( left, s.Segment( 3 ) ) ) {
		generator->CleanUp();
	}
	const TDistance length = left->Length();
	generator->LocalizeStartByChainEnd( RectAround( left->First(),
		Part( 256, length ), Part( 716, length ), Part( 512, length ), Part( 337, length ) ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1142( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The arc runs from left to right and lies within half the height of the character. It should
	// bulge one way, but a slight curve the other way, up to 15% of its extent, still counts
	// fully.
	q.Test( arc->Height() < Part( 512, q.Height() ) )
		&& q.InRange( arc->Curvature(), -153, -153, 768, 1024, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), -90, -45, 45, 90 )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 358, arc->TotalLength(), 204 );
}

// The arc runs from the top of one side to that of the other; at most one of its ends lies lower.
static void NativePatternC1143( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto left = q.Segment( 2 ), right = q.Segment( 3 );
	// An end that lies on the side is measured by how far down the side it sits, against that
	// side's height. An end that misses the side is measured by its straight distance from the
	// top, against the taller of the two.
	const auto isAtTop = [&]( CImagePoint end, const CSegmentRef& side ) {
		return side->HasPoint( end ) ? q.AtMost( LowerBy( end, side->First() ), 102, 409, side->Height(), 204 )
			: q.AtMost( DistanceBetweenPoints( end, side->First() ), 153, 409, max( right->Height(), left->Height() ),
				307 );
	};
	// If one end sags by more than a quarter of its side, the other must stay within 15%. With
	// both sides 100 high, sags of 30 and 10 pass, and so do 20 and 20, but 30 and 20 do not.
	const TDistance leftSag = LowerBy( arc->First(), left->First() ), rightSag = LowerBy( arc->Last(), right->First() );
	// The ends must be the outermost points of the arc. Comparing x alone lets other points of the
	// arc share that x.
	q.Test( arc->Right().x == arc->Last().x )
		&& q.Test( arc->First().x == arc->Left().x )
		&& isAtTop( arc->First(), left )
		&& isAtTop( arc->Last(), right )
		&& ( leftSag <= Part( 256, left->Height() ) || q.Test( rightSag < Part( 153, right->Height() ) ) )
		&& ( rightSag <= Part( 256, right->Height() ) || q.Test( leftSag < Part( 153, left->Height() ) ) )
		&& q.Test( right->IsBareStart( 0 ) || hasCommonPoints( left, right ) || hasCommonPoints( right, arc ) );
}

// Without the arc, the tops of the sides have to come near each other.
static void NativePatternC1144( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment( 1 ), left = q.Segment( 2 ), right = q.Segment( 3 );
	const auto spread = [&] { return AngleClockWise( right->Angle(), left->Angle() ); };
	if( q.Arc().IsPresent() ) {
		// With an arc the tops may stand apart by 90% of the base at full value, and 125% at the
		// limit, since the arc bridges the gap.
		q.AtMost( DistanceBetweenPoints( left->First(), right->First() ), 921, 1280, base->Length() )
			&& q.Direction( spread(), -35, -15, 110, 150 );
		return;
	}
	// Positive while the top of the right side lies to the right of the left one's top, negative
	// once the tops have crossed over.
	const TDistance apart = RighterBy( right->First(), left->First() ), longer = max( right->Length(), left->Length() );
	CAny any;
	CAll all;
	// A wide gap is not fatal, because the constant takes over when the first rating fails. In the
	// second group a gap that is not negative meets the limit by itself, so only tops that cross
	// over by more than 30% of the longer side depend on the distance to the line. The third asks
	// for a proper spread, or for both outermost points to lie well inside the start of the base.
	q.Take( any, any.AtMost( apart, 512, 716, SafeRectWidth( RectUnion( left->Rect(), right->Rect() ) ), 409 )
			|| any.Constant( 307 ) )
		&& q.Take( any, any.AtMost( DistanceFromPointToLine( left->First(), right->GetLine() ) - q.LineThickness(),
				256, 512, max( longer, base->Length() ) )
			|| any.AtMost( -apart, 153, 307, longer ) )
		&& q.Take( any, any.Direction( spread(), 0, 25, 100, 150 )
			|| any.Take( all, all.AtLeast( AlongBase( q, left->Left() ), 102, 256, 307 )
				&& all.AtLeast( AlongBase( q, right->Right() ), 102, 256, 307 ) ) );
}

// ---- The feet ----

static void SetUpFoot( const CSetupFrame& s, TDistance maxJump, TDirection direction )
{
	// Both feet share these settings. They run away from the base, beginning at its level, and
	// either may be missing, so the later patterns ask for their presence.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( maxJump );
	generator->SetDirection( direction );
	generator->BranchingStopAtStart();
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1145( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 1 );
	generator->LocalizeEndByDirection( Region( s, 0, 614, 665, 1024 ), 90 );
	// The left foot may begin exactly at the left end of the base or at a chain end near it,
	// within a distance taken from 30% of the base's width.
	generator->LocalizeStartByHypothesisStart( base );
	generator->LocalizeStartByChainEnd( newRect3( base->First(), Part( 307, base->Width() ) ) );
	generator->AddImageLock( base );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AddImageLock( s.Segment( 3 ) );
	SetUpFoot( s, Part( 358, s.Height() ), 70 );
}

static void NativePatternC1146( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Segment();
	q.AtMost( foot->LeftLinearity(), 204, 358, foot->Length(), 409 )
		&& q.AtMost( foot->RightLinearity(), 281, 337, foot->Length(), 512 )
		&& q.Direction( foot->Angle(), 0, 15, 145, 160, 256, 256 );
}

static bool LeadsAwayFromBase( const CQualityFrame& q )
{
	const auto foot = q.Segment();
	const CImageLine base = q.Segment( 1 )->GetLine();
	// The distances are taken without sign, so only the growth away from the line counts, not the
	// side on which the foot lies. LowerBy in the callers sees to it that the foot goes down.
	return abs( DistanceFromPointToLine( foot->First(), base ) ) < abs( DistanceFromPointToLine( foot->Last(), base ) );
}

// Against all that was found before it.
static bool RateHeightOfFoot( CMemberships& m, const CQualityFrame& q )
{
	// The memberships are passed in apart from the frame, so that the rating can be one of several
	// alternatives, as in C1147, or a condition of its own, as in C1150, which passes the frame
	// for both.
	return m.InRange( q.Segment()->Height(), 76, 76, 614, 1228,
		SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ), 256, 256 );
}

// A foot in the direction of its side may be no more than the end of that side.
static bool TurnsFrom( const CQualityFrame& q, const CSegmentRef& side )
{
	const TAngle turn = AngleClockWise( q.Segment()->Angle(), side->Angle() );
	// A turn of 5 degrees either way is still the same direction; 15 or -15 is a change.
	return IsAngleMore( turn, 10 ) || IsAngleLess( turn, -10 );
}

static void NativePatternC1147( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment(), base = q.Segment( 1 ), left = q.Segment( 2 ), right = q.Segment( 3 );
	const TDistance width = base->Length();
	const CImagePoint start = foot->First();
	CAny any;
	// The start of the foot is held near the left end of the base: sideways against the length of
	// the base, in height against the left side. If the base is 100 long, the start may lie 30 to
	// the left or 20 to the right at full value.
	q.InRange( RighterBy( start, base->First() ), -512, -307, 204, 409, width, 256, 256 )
		&& q.InRange( LowerBy( start, base->First() ), -337, -153, 153, 337, left->Height(), 256, 256 )
		&& q.Test( LeadsAwayFromBase( q ) )
		&& q.AtLeast( LowerBy( foot->Last(), base->First() ), 512, 768, foot->Height(), 256 )
		&& q.Take( any, RateHeightOfFoot( any, q )
			|| any.InRange( foot->Height(), 0, 0, 1024, 1536, max( left->Height(), right->Height() ), 1024, 307 ) )
		&& q.Direction( AngleClockWise( base->Angle(), foot->Angle() ), 5, 20, 150, 160, 512, 512 )
		&& q.Test( TurnsFrom( q, left ) || RighterBy( left->Last(), start ) > Part( 153, width )
			|| ( base->HasPoint( left->Last() ) && base->GetStartPart( left->Last() )->HasPoint( start ) ), 675 )
		&& q.Test( RighterBy( start, left->Last() ) < Part( 51, width ) )
		&& q.Test( foot->SourcePointIndex() != left->DestPointIndex(), 675 );
}

static void NativePatternC1148( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect corner = Region( s, 358, 614, 1024, 1024 );
	// The end is sought in the lower right corner from two directions, one on either side of
	// straight down, since this foot may lean either way.
	generator->LocalizeEndByDirection( corner, 120 );
	generator->LocalizeEndByDirection( corner, 60 );
	// No jump is granted here, whereas the left foot may have one of about a third of the
	// character's height.
	SetUpFoot( s, 0, 100 );
}

static void NativePatternC1149( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Segment();
	q.AtMost( foot->RightLinearity(), 153, 256, foot->Length(), 409 )
		&& q.AtMost( foot->LeftLinearity(), 256, 337, foot->Length(), 256 )
		&& q.Direction( foot->Angle(), 30, 65, 145, 170, 256, 256 );
}

// Two feet stand further apart than the sides do.
static void RateStanceOfFeet( CQualityFrame& q )
{
	const auto foot = q.Segment(), base = q.Segment( 1 ), left = q.Segment( 2 ), right = q.Segment( 3 );
	const auto leftFoot = q.Segment( 5 );
	const auto arc = q.Arc( 4 );
	// The largest of three shares is the scale for how far a foot stands outside its side, so that
	// a very short left foot does not make a tiny offset count fully.
	const TDistance scale =
		max( Part( 512, leftFoot->Length() ), Part( 204, left->Length() ), Part( 204, base->Length() ) );
	CAny any;
	// If the lower ends of the sides are 60 apart and the feet begin 100 apart, the share is 60%
	// and counts fully; sides wider than the feet are past the limit. An arc that joins both tops
	// point to point serves instead. Then one of the two feet must begin outside its side.
	q.Take( any, any.InRange( RighterBy( right->Last(), left->Last() ), 204, 256, 921, 1024,
				RighterBy( foot->First(), leftFoot->First() ), 256, 256 )
			|| any.Test( arc.IsPresent() && arc->SourcePointIndex() == left->SourcePointIndex()
				&& right->SourcePointIndex() == arc->DestPointIndex() ) )
		&& q.Take( any, any.AtLeast( RighterBy( left->Last(), leftFoot->First() ), 0, 256, scale )
			|| any.AtLeast( RighterBy( foot->First(), right->Last() ), 0, 256, scale ) )
		&& q.Test( foot->Last().x > leftFoot->Last().x );
}

static void NativePatternC1150( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment(), base = q.Segment( 1 ), right = q.Segment( 3 ), leftFoot = q.Segment( 5 );
	const TDistance width = base->Length();
	const CImagePoint start = foot->First();
	CAny any;
	// The whole chain is a condition for the stance, which is rated only when everything else has
	// passed and there is a left foot. Without one, the ratings already made stand. A foot that
	// does not begin exactly at the end of the base must be longer than one and a half line
	// thicknesses.
	if( ( !leftFoot.IsPresent() || q.Test( !hasCommonPoints( leftFoot, foot ) ) )
		&& q.Test( base->DestPointIndex() == foot->SourcePointIndex()
			|| foot->Length() > Part( 1536, q.LineThickness() ) )
		&& q.AtMost( RighterBy( base->Last(), start ), 204, 409, width, 512 )
		&& q.Take( any, any.AtMost( RighterBy( start, base->Last() ), 337, 614, width, 307 )
			|| any.AtMost( RighterBy( start, right->Last() ), 337, 645, width, 276 ) )
		&& q.AtLeast( RighterBy( start, right->Last() ), -102, 102, width, 204 )
		&& q.InRange( LowerBy( start, base->Last() ), -337, -153, 153, 337, right->Height(), 256, 256 )
		&& q.Test( LeadsAwayFromBase( q ) )
		&& q.AtLeast( LowerBy( foot->Last(), base->Last() ), 512, 768, foot->Height(), 716 )
		&& RateHeightOfFoot( q, q )
		&& q.Direction( AngleClockWise( base->Angle(), foot->Angle() ), 30, 65, 150, 170, 256, 256 )
		&& ( !leftFoot.IsPresent()
			|| q.Direction( AngleClockWise( foot->Angle(), leftFoot->Angle() ), -120, -120, 20, 90, 256, 256 ) )
		&& q.Test( TurnsFrom( q, right ) || RighterBy( foot->Right(), right->Last() ) > Part( 122, width ), 675 )
		&& leftFoot.IsPresent() )
	{
		RateStanceOfFeet( q );
	}
}

static bool RateSlantOfBase( CQualityFrame& q, TAngle free )
{
	// The callers choose how much slant counts fully: 30 degrees with two feet, 20 otherwise. The
	// limit is 45 in each case.
	return q.Direction( q.Segment( 1 )->Angle(), -45, -free, free, 45 );
}

// The left side stands on the base, or ends freely.
static bool RateEndOfLeftSide( CQualityFrame& q )
{
	const auto left = q.Segment( 2 );
	// A free end is checked to a distance of half the way to the right side, so the demand for
	// empty space grows with the width of the figure.
	return q.Test( hasCommonPoints( q.Segment( 1 ), left )
		|| left->IsBareEnd( Part( 512, q.Segment( 3 )->DistanceTo( left->Last() ) ) ) );
}

// Without feet, the base is straight between the sides, and stands out beyond at least one of them.
static bool RateBareBase( CQualityFrame& q )
{
	const auto base = q.Segment( 1 ), left = q.Segment( 2 ), right = q.Segment( 3 );
	// The part between the sides exists only if both of them end on the base. Otherwise there is
	// no bend to rate and the check is passed over.
	if( base->HasPoint( left->Last() ) && base->HasPoint( right->Last() ) ) {
		// At the limit itself the least quality is left.
		const CFixedNumber bend = LinearitySum( base->GetPartBetween( left->Last(), right->Last() ) );
		if( !( bend == Ratio( 256 ) ? q.Constant( 1 ) : q.AtMost( bend, 153, 256 ) ) ) {
			return false;
		}
	}
	const bool isLeftFlush = base->SourcePointIndex() == left->DestPointIndex();
	const bool isRightFlush = base->DestPointIndex() == right->DestPointIndex();
	// One flush end costs quality through the 675, while flush ends on both sides reject the
	// figure in the second test.
	return q.Test( !isLeftFlush && !isRightFlush, 675 ) && q.Test( !( isLeftFlush && isRightFlush ) );
}

// Without feet, the figure must not be a mere bar between two legs.
static void RateWithoutFeet( CQualityFrame& q )
{
	const auto base = q.Segment( 1 ), left = q.Segment( 2 ), right = q.Segment( 3 );
	const CImagePoint start = base->First(), leftEnd = left->Last();
	const TDistance line = q.LineThickness();
	// True when the base leaves the left side at some point between its ends. The side must then
	// turn by more than 5 degrees at that point, or the base would be a mere crossbar on a
	// straight leg.
	const auto beginsInsideLeft = [&] {
		return left->HasPoint( start ) && base->SourcePointIndex() != left->SourcePointIndex()
			&& left->DestPointIndex() != base->SourcePointIndex();
	};
	// Sides that are almost parallel, or whose bends take up most of the width between them. For
	// these the base must reach beyond the sides by a fifth of its length in all: places 0.1 and
	// 0.85 leave 0.25 and pass, 0.05 and 0.95 leave 0.1 and do not.
	const auto isNarrow = [&] {
		return IsAngleLess( AngleCounterClockWise( left->Angle(), right->Angle() ), 15 )
			|| left->RightLinearity() + right->LeftLinearity()
				> Part( 716, SafeRectWidth( RectUnion( left->Rect(), right->Rect() ) ) );
	};
	// The base runs on to the right for more than a third of its length after the right side. The
	// left side is then checked more closely, both for where it ends along the base and for
	// whether it reaches it.
	const auto hasLongTail = [&] {
		return AlongBase( q, right->Last() ) < Ratio( 665 ) && hasCommonPoints( left, right )
			&& base->HasPoint( right->Last() );
	};
	// The result of the chain is not used, so the two bare comparisons near its end reject
	// nothing. They only decide whether the last constant applies: when the left side ends more
	// than 1.75 line thicknesses above the base line and the base does not begin clearly to the
	// right of that end.
	RateBareBase( q )
		&& ( !beginsInsideLeft() || q.Test( IsAngleMore(
			AngleCounterClockWise( left->GetStartPart( start )->Angle(), left->GetEndPart( start )->Angle() ), 5 ) ) )
		&& ( !isNarrow()
			|| q.Test( AlongBase( q, leftEnd ) - AlongBase( q, right->Right() ) + Ratio( 1024 ) >= Ratio( 204 ) ) )
		&& RateSlantOfBase( q, 20 )
		&& ( !hasLongTail()
			|| ( ( DistanceBetweenPoints( leftEnd, start ) <= Part( 204, left->Length() )
					|| q.AtLeast( AlongBase( q, leftEnd ), 51, 102 ) )
				&& q.Test( hasCommonPoints( left, base ) || left->IsBareEnd( 0 )
					|| base->DistanceTo( leftEnd ) < Part( 307, left->Height() ) ) ) )
		&& RateEndOfLeftSide( q )
		&& DistanceFromPointToLine( leftEnd, base->GetLine() ) < Part( -1792, line )
		&& RighterBy( start, leftEnd ) < Part( 512, line )
		&& q.Constant( 512 );
}

// A left foot alone stays on the left, and does not just prolong the left side.
static void RateLeftFootAlone( CQualityFrame& q )
{
	const auto base = q.Segment( 1 ), left = q.Segment( 2 ), right = q.Segment( 3 ), foot = q.Segment( 5 );
	const CImagePoint centre = SafeRectCenter( RectUnion( left->Rect(), right->Rect() ) );
	CAny any;
	// The bracket without a rating is a gate: what follows is rated only if the foot and the left
	// side both sit near the start of the base, or meet in one point. Places of -0.05 and 0.1 add
	// up to 0.15, below 0.2, so the turn between them is checked. It is counted round the full
	// circle: 350 is a turn of 10 the other way.
	q.Constant( 512 )
		&& q.AtMost( RighterBy( foot->Last(), centre ), 0, 1024, q.LineThickness() )
		&& RateSlantOfBase( q, 20 )
		&& ( abs( AlongBase( q, foot->First() ) ) + AlongBase( q, left->Last() ) < Ratio( 204 )
			|| foot->SourcePointIndex() == left->DestPointIndex() )
		&& q.Take( any, any.Direction( AngleCounterClockWise( left->Angle(), foot->Angle() ), 10, 30, 330, 350 )
			|| any.Test( AlongBase( q, right->Last() ) < Ratio( 819 ) ) )
		&& q.AtMost( RighterBy( foot->Last(), base->First() ), 614, 716, base->Width() );
}

// The figure, by which feet it has.
static void NativePatternC1151( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto rightFoot = q.Linear();
	const auto base = q.Segment( 1 ), left = q.Segment( 2 ), right = q.Segment( 3 ), leftFoot = q.Segment( 5 );
	// Each combination has its own rules. The right foot is the current hypothesis, so this runs
	// when the left foot has already been settled. A single foot lowers the quality by a constant
	// from the start.
	if( leftFoot.IsPresent() && rightFoot.IsPresent() ) {
		CAny any;
		// One foot on the outer side of its own side is enough. Outwards is positive for the left
		// side and negative for the right one, so the limits are mirrored.
		q.Take( any,
			any.AtLeast( DistanceFromPointToLine( leftFoot->First(), left->GetLine() ), 0, 153, base->Length(), 256 )
				|| any.AtMost( DistanceFromPointToLine( rightFoot->First(), right->GetLine() ), -153, 0, base->Length(),
					256 ) )
			&& RateSlantOfBase( q, 30 );
	} else if( rightFoot.IsPresent() ) {
		q.Constant( 512 )
			&& q.Test( rightFoot->Last().x > SafeRectCenter( RectUnion( left->Rect(), right->Rect() ).LeftHalf() ).x )
			&& RateSlantOfBase( q, 20 )
			&& RateEndOfLeftSide( q );
	} else if( leftFoot.IsPresent() ) {
		RateLeftFootAlone( q );
	} else {
		RateWithoutFeet( q );
	}
}

// ---- The spike ----

static void NativePatternC1152( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 2 );
	const auto arc = s.Arc( 4 );
	// The spike is sought downwards onto the top: onto the point where both sides begin, if they
	// share it, or into the box of the arc.
	if( left->SourcePointIndex() == s.Segment( 3 )->SourcePointIndex() ) {
		generator->LocalizeEndByHypothesisStart( left );
	}
	if( arc.IsPresent() ) {
		generator->LocalizeEndByChainEnd( arc->Rect() );
	}
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 100 );
	s.MakeOptional( generator );
}

static void NativePatternC1153( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spike = q.Segment();
	const TDistance length = spike->Length();
	// A spike may bend by 15% to either side at full value, but its limit is tighter on the left,
	// at 20%, than on the right, at 25%.
	q.AtMost( spike->LeftLinearity(), 153, 204, length )
		&& q.AtMost( spike->RightLinearity(), 153, 256, length, 204 )
		&& q.AtMost( spike->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.Direction( spike->Angle(), 45, 45, 135, 135 );
}

static void NativePatternC1154( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spike = q.Segment();
	const auto arc = q.Arc( 4 );
	const TDistance side = max( q.Segment( 3 )->Length(), q.Segment( 2 )->Length() );
	// Above an arc the spike must be short, at most half the longer side, and end near the middle.
	// For an arc 40 wide, that is less than 10 to the left or right of its centre. Without an arc
	// it may be one and a half times the longer side.
	if( arc.IsPresent() ) {
		q.AtMost( spike->Length(), 256, 512, side, 307 )
			&& q.Test( abs( RighterBy( spike->Last(), SafeRectCenter( arc->Rect() ) ) ) < Part( 256, arc->Width() ) );
	} else {
		q.AtMost( spike->Length(), 716, 1536, side, 512 );
	}
}

// ---- The whole ----

// The sides against the base. With a spike it is the left foot whose length is added to theirs.
static void NativePatternC1155( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 4 );
	const auto whole = q.Compound();
	const TDistance extra = whole.Segment( 7 ).IsPresent() ? whole.Segment( 5 )->Length() : 0;
	const TDistance base = whole.Segment( 1 )->Length();
	// On a base of 100, a side counts fully from about 37 to 250, with limits at 20 and 400. If
	// there is a spike, a side of 30 with a left foot of 20 is rated as 50 and so counts fully.
	q.InRange( whole.Segment( 2 )->Length() + extra, 204, 378, 2560, 4096, base )
		&& q.InRange( whole.Segment( 3 )->Length() + extra, 204, 409, 2560, 4096, base, 307, 0 );
}

// The feet hang below the base line.
static void NativePatternC1156( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Half a line thickness is added to the lower edge of the base, but the result never passes
	// the bottom of the frame. With an edge at 200 and a thickness of 10 the line is at 205, or at
	// 203 if the frame ends there. Naming int lets the two arguments differ in type.
	q.Tools()->SetBaseLine(
		min<int>( q.Segment( 1 )->SafeRect().bottom + Round( Part( 512, q.LineThickness() ) ), q.Frame().bottom ) );
}

// The number 1131 takes its entry from 232 instead of a function here. The others follow the
// parts: three numbers for each of the seven elements, plus 1144 for the tops without or with an
// arc, 1151 for the feet together, and 1155 and 1156 for the whole.
extern const CNativePatterns Patterns = {
	{ 1131, SameAs( 232 ) }, { 1132, NativePatternC1132 }, { 1133, NativePatternC1133 }, { 1134, NativePatternC1134 },
	{ 1135, NativePatternC1135 }, { 1136, NativePatternC1136 }, { 1137, NativePatternC1137 },
	{ 1138, NativePatternC1138 }, { 1139, NativePatternC1139 }, { 1140, NativePatternC1140 },
	{ 1141, NativePatternC1141 }, { 1142, NativePatternC1142 }, { 1143, NativePatternC1143 },
	{ 1144, NativePatternC1144 }, { 1145, NativePatternC1145 }, { 1146, NativePatternC1146 },
	{ 1147, NativePatternC1147 }, { 1148, NativePatternC1148 }, { 1149, NativePatternC1149 },
	{ 1150, NativePatternC1150 }, { 1151, NativePatternC1151 }, { 1152, NativePatternC1152 },
	{ 1153, NativePatternC1153 }, { 1154, NativePatternC1154 }, { 1155, NativePatternC1155 },
	{ 1156, NativePatternC1156 } };

} // namespace Native::C1131_TentOnBase
