// A stroke that falls to the right (1), a branch that comes down into it from the upper right (2), perhaps a tail that
// runs to the stroke's foot (3), and perhaps a spur on its left (4).
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2343_ForkWithTail {

static void NativePatternC2343( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The start may be found in two ways, at a bare chain end or as an extremum towards -120, both
	// in the upper half. The end has one way, the extremum towards 80 in the lowest quarter.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 819 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 80, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 512 ), -120, CFit() );
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 60 );
}

static void NativePatternC2344( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.ForGenerator().AtMost( RighterBy( stroke->First(), q.Rect().left ), 0, 1024, q.Width() );
	q.ForGenerator().AtLeast( stroke->Height(), 256, 768, q.Height() );
	const CFixedNumber right = stroke->RightDimentionlessLinearity(), left = stroke->LeftDimentionlessLinearity();
	// Besides the limits for the right side and for the sum, bending to both sides at once costs.
	// With left 0.12 and right 0.2 the sum of 0.32 is still under its upper bound of 0.33, but
	// both exceed 0.1, so the double bend is marked down.
	q.AtMost( right, 153, 256 )
		&& q.AtMost( left + right, 102, 337, 307 )
		&& q.Test( !( left > Ratio( 102 ) && right > Ratio( 102 ) ), 409 )
		&& q.Direction( stroke->Angle(), 20, 35, 70, 125, 204, 0 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 337, stroke->Length(), 204 );
}

// The region of the end has its right side left of its left one.
static void NativePatternC2345( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 819, 102, 0, 819 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	// Arcs that bend against the clockwise sense are let through as well, so the ratings of the
	// branch must weigh AntiCurvature() against Curvature().
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
}

static bool RateShapeOfBranch( CQualityFrame& q )
{
	const auto branch = q.Arc();
	// The tangent has to end in the last point, so that its angle describes how the branch
	// arrives. Strictness is measured only where the clockwise bend outweighs the other one. A
	// loop at the start may take less than half of the length, and the pixel in max() keeps the
	// measure for the curl above zero when the branch is flat.
	return q.AtMost( branch->WhiteSegmentsLength(), 0, 337, branch->TotalLength(), 204 )
		&& q.Test( branch->Last() == branch->Tangent().dest )
		&& q.AtMost( branch->LeftDimentionlessLinearity(), 768, 1536 )
		&& q.AtMost( branch->AntiCurvature(), 153, 512, preciseDistance( branch->Tangent() ), 307 )
		&& ( branch->AntiCurvature() >= branch->Curvature()
			|| q.AtMost( branch->MaxStrictness(), 51, 204, branch->Rect().DiagonalLength() ) )
		&& q.Direction( TangentAngle( branch ), 45, 90, 170, 200 )
		&& ( !branch->SelfCrossAtStart()
			|| q.Test( branch->GetStartPart( branch->First() )->TotalLength() < Part( 512, branch->TotalLength() ) ) )
		&& ( !branch->HasStartCurl()
			|| q.AtMost( branch->StartCurl()->Height(), 307, 512, max( Px( 1 ), branch->Height() ) ) );
}

// The branch begins well to the right of the stroke, and ends on it or freely near it.
static bool RateEndsOfBranch( CQualityFrame& q )
{
	const auto branch = q.Arc();
	const auto stroke = q.Segment( 1 );
	const TDistance height = stroke->Height(), size = branch->Rect().DiagonalLength();
	// The distance to the line is positive on the left, so the sign is turned to make right
	// positive. It is the endless line that counts, so points above the head of the stroke can be
	// measured too.
	const auto toRight = [&]( CImagePoint point ) { return -DistanceFromPointToLine( point, stroke->GetLine() ); };
	// The direction is 95 degrees back from the tangent: for a branch that comes down at 120 it is
	// 25, to the right and slightly down.
	const CImagePoint belly = branch->Extremum( NormalizeAngle( TangentAngle( branch ) - 95 ) ), end = branch->Last();
	// With the belly 40 to the right of the stroke, the start is measured against 20 and 36. If
	// the belly is not on the right, the source of the tangent is taken instead, against a tenth
	// and a fifth of half the larger size. Up to its belly the branch must not touch the stroke.
	// An end that does not touch it must be bare and close by.
	return ( toRight( belly ) > 0 ? q.AtLeast( toRight( branch->First() ), 512, 921, toRight( belly ) )
			: q.AtLeast( toRight( branch->Tangent().source ), 102, 204, Part( 512, max( height, size ) ) ) )
		&& q.Test( !hasCommonPoints( stroke, branch->GetStartPart( belly ) ) )
		&& q.InRange( LowerBy( stroke->First(), branch->First() ), -768, -409, 2048, 2560, height )
		&& ( hasCommonPoints( stroke, branch ) ? q.Test( branch->IsTouchedByEndFromLeft( stroke ) )
			: q.Test( branch->IsBareEnd( 0 ) )
				&& q.InRange( toRight( end ), -256, -102, 256, 1024, min( height, size ) )
				&& q.AtMost( stroke->DistanceTo( end ), 204, 512, height ) );
}

static void NativePatternC2347( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto branch = q.Arc();
	const auto stroke = q.Segment( 1 );
	const TDistance length = branch->TotalLength();
	// Everything here must hold before the finer measures are taken. A nearly straight branch,
	// with a curvature under about 12% of its tangent, has to end below the head of the stroke. A
	// bent one may end higher, by up to a quarter of the smaller height.
	if( !( RateShapeOfBranch( q )
		&& RateEndsOfBranch( q )
		&& q.Test( branch->GetStartPart( branch->Tangent().source )->TotalLength() < Part( 256, length ) )
		&& ( branch->Curvature() < Part( 122, preciseDistance( branch->Tangent() ) )
			? q.Test( branch->Last().y > stroke->First().y )
			: q.AtMost( LowerBy( stroke->First(), branch->Last() ), 0, 256,
				min( branch->Height(), stroke->Height() ) ) ) ) )
	{
		return;
	}

	// The place of the fork as a fraction of the stroke, 0 at its head and 1 at its foot. It must
	// be tested first, as it also scales the length: for a stroke of 100 and a fork at 0.5 the
	// unit is 50, and the bounds for the branch are about 7.5, 12.5, 200 and 300.
	const CFixedNumber fork = ProjectionPointToSegment( branch->Last(), stroke->GetSegment() );
	const TDistance slight = Part( 102, TangentExtent( branch ) );
	const bool bendsWrongWay = branch->Curvature() < slight && branch->AntiCurvature() > slight;
	const CFixedNumber left = branch->LeftDimentionlessLinearity();
	// This counts when the branch ends in the very first point of the stroke. The branch must then
	// bulge more to the left than to the right, and the quality grows with it: a bulge of 0.4
	// gives 0.6, and from about 0.67 on it is capped at 1.
	const CFixedNumber bulge = left - branch->RightDimentionlessLinearity();
	const auto opening = [&] { return AngleCounterClockWise( TangentAngle( branch ), stroke->Angle() ); };
	q.Test( fork > Ratio( bendsWrongWay ? 204 : 153 ) )
		&& q.InRange( length, 153, 256, 4096, 6144, MulDistanceFixedNumber( stroke->Length(), fork ) )
		&& q.InRange( length, 122, 337, 2048, 3072, stroke->Length() )
		&& ( left < Ratio( 103 ) ? q.Direction( opening(), 10, 25, 110, 140 )
			: q.Direction( opening(), 0, 20, 110, 140 ) )
		&& q.AtLeast( RighterBy( branch->First(), stroke->First() ), -204, 0, q.Width(), 307 )
		&& ( branch->DestPointIndex() != stroke->SourcePointIndex()
			|| ( q.Test( bulge > 0 ) && q.Take( SafeQuality( min( Ratio( 1536 ) * bulge, Ratio( 1024 ) ) ) ) ) )
		&& q.AtLeast( LowerBy( stroke->Last(), branch->Extremum( stroke->Angle() ) ), 0, 153, stroke->Length() );
}

static void NativePatternC2348( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stroke = s.Segment( 1 );
	const TDistance length = stroke->Length(), along = Part( 204, length );
	// The tail ends at the foot of the stroke or at a chain end near it. For a stroke of 100 in a
	// character 100 high that window reaches about 40 to the left, 20 up, 15 to the right and 20
	// down.
	generator->LocalizeEndByHypothesisEnd( stroke );
	generator->LocalizeEndByChainEnd(
		RectAround( stroke->Last(), Part( 409, s.Height() ), along, Part( 153, length ), along ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The tail may be missing, so the methods that follow ask IsPresent() on it before they choose
	// what to measure.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2349( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), branch = q.Arc( 2 );
	const auto stroke = q.Segment( 1 );
	const CImagePoint start = tail->First(), end = tail->Last(), foot = stroke->Last();
	const TDistance height = stroke->Height(), gap = DistanceBetweenPoints( end, foot );
	const int top = tail->Top().y;
	// The tail has to stay in the lower part: its top may not be above the head of the stroke nor
	// above the centre of the lower half of the branch. An end on the stroke may be further from
	// the foot than one beside it, up to about 20 against 10 for a stroke 100 high. Its start may
	// lie neither on the branch nor on the stroke.
	if( !( q.AtMost( tail->WhiteSegmentsLength(), 0, 337, tail->TotalLength(), 204 )
		&& q.Test( tail->Curvature() < Part( 1536, TangentExtent( tail ) ) )
		&& q.Test( tail->AntiCurvature() < Part( 204, TangentExtent( tail ) ) )
		&& ( tail->AntiCurvature() != 0 || q.AtMost( tail->MaxStrictness(), 102, 204, tail->Rect().DiagonalLength() ) )
		&& q.Direction( TangentAngle( tail ), 70, 90, 250, 270 )
		&& q.Test( top >= stroke->First().y )
		&& q.Test( top > branch->First().y )
		&& q.Test( top >= SafeRectCenter( branch->Rect().BottomHalf() ).y )
		&& q.AtMost( LowerBy( start, foot ), 512, 1024, height )
		&& ( stroke->HasPoint( end ) ? q.AtMost( gap, 0, 204, height, 204 ) : q.AtMost( gap, 0, 102, height, 307 ) )
		&& q.InRange( tail->Width(), 102, 102, 1024, 1536, height )
		&& q.InRange( LowerBy( tail->Bottom(), foot ), -204, -204, 819, 2048, height )
		&& q.Test( !tail->HasPoint( branch->First() ) )
		&& q.Test( !branch->HasPoint( start ) )
		&& q.Test( !stroke->HasPoint( start ) ) ) )
	{
		return;
	}

	// The sign is turned so that reach is positive on the right of the stroke. It must be at least
	// a pixel before it serves as the measure for the start: with a reach of 20 the source of the
	// tangent is held against 8 and 18.
	const TDistance reach = -stroke->SignedDistanceToPoint( tail->Extremum( NormalizeAngle( stroke->Angle() - 90 ) ) );
	q.Test( reach >= Px( 1 ) )
		&& q.Test( tail->SelfCrossAtStart()
			? tail->GetStartPart( start )->TotalLength() < Part( 512, tail->TotalLength() )
			: tail->IsBareStart( q.LineThickness() ) )
		&& q.AtLeast( stroke->DistanceTo( tail->Tangent().source ), 409, 921, reach );
}

// Without a tail the stroke goes on below the fork.
static void NativePatternC2350( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The comparison is strict: with a line thickness of 4, a foot 4 below the end of the branch
	// fails and one 5 below passes.
	q.Test( q.Arc().IsPresent() || LowerBy( q.Segment( 1 )->Last(), q.Arc( 2 )->Last() ) > q.LineThickness() );
}

static void NativePatternC2351( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 204, 819, 819 ), CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 307, 512, 819 ), 45, CFit() );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( 135 );
	// The rating of the whole does not read the spur, so its absence changes nothing there.
	s.MakeOptional( generator );
}

static bool RateSpurOfTail( CQualityFrame& q )
{
	const auto spur = q.Segment(), stroke = q.Segment( 1 );
	const auto tail = q.Arc( 3 );
	// Positive when the spur starts lower than the tail. The tests below take it with both signs
	// to form a window: for a stroke 100 high the spur may start less than 33 above and less than
	// 20 below the start of the tail.
	const TDistance below = LowerBy( spur->First(), tail->First() );
	return q.Test( stroke->SignedDistanceToPoint( tail->First() ) < Part( 204, tail->Width() ) )
		&& q.Test( below < max( tail->Width(), Part( 870, tail->Height() ) ) )
		&& q.Test( -below < Part( 337, stroke->Height() ) )
		&& q.Test( below < Part( 204, stroke->Height() ) )
		&& q.Test( spur->Length() < Part( 1536, tail->Rect().DiagonalLength() ) );
}

static bool RateSpurOfBranch( CQualityFrame& q )
{
	const auto spur = q.Segment();
	const auto branch = q.Arc( 2 );
	const TDistance line = q.LineThickness(), below = LowerBy( spur->First(), branch->Last() );
	// The spur can continue the branch only if the branch ends on the stroke. It must start less
	// than one line thickness above that end and less than two below it.
	if( !( q.Test( q.Segment( 1 )->HasPoint( branch->Last() ) )
		&& q.Test( below < 2 * line )
		&& q.Test( -below < line )
		&& q.AtMost( spur->Length(), 409, 614, preciseDistance( branch->Tangent() ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const straightEnd = branch->GetPartFromEndByLinearity( line, line );
	// Without a straight piece at the end of the branch there is no direction to compare, and the
	// spur is accepted. Otherwise it may turn from that direction by up to 45 degrees to either
	// side.
	return !straightEnd->IsDefined()
		|| q.Direction( AngleClockWise( TangentAngle( straightEnd ), spur->Angle() ), -45, -45, 45, 45 );
}

// The spur is what the tail, or else the branch, has beyond the stroke.
static void NativePatternC2352( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment(), stroke = q.Segment( 1 );
	// The sector runs from 90 through 180 to -150, so it holds the 135 asked of the generator. The
	// start of the spur may lie on the stroke, but its end must be strictly on the left. If there
	// is a tail, it alone decides which of the two further ratings is used.
	q.Test( IsInSector( spur->Angle(), 90, -150 ) )
		&& q.AtMost( spur->LeftDimentionlessLinearity(), 204, 409, 307 )
		&& q.AtMost( spur->RightDimentionlessLinearity(), 204, 409, 307 )
		&& q.Test( stroke->SignedDistanceToPoint( spur->First() ) >= 0 )
		&& q.Test( stroke->SignedDistanceToPoint( spur->Last() ) > 0 )
		&& ( q.Arc( 3 ).IsPresent() ? RateSpurOfTail( q ) : RateSpurOfBranch( q ) )
		&& q.Test( spur->IsBareEnd( 0 ) )
		&& q.Test( stroke->HasPoint( spur->First() ) || spur->IsBareStart( 0 ) );
}

// The whole: the ways between its ends lead through its joints. The base line lies at the bottom of the branch.
static void NativePatternC2353( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment( 1 );
	const auto branch = q.Arc( 2 ), tail = q.Arc( 3 );
	CImageTools* const tools = q.Tools();
	CCalligraphLinearObject* way = tools->GetShortestWay( stroke->First(), branch->First() );
	// The way from the head of the stroke to the start of the branch should lead through the fork.
	// A miss of up to one line thickness is let pass, and an undefined way costs nothing.
	if( way->IsDefined() && !way->HasPoint( branch->Last() )
		&& way->DistanceTo( branch->Last() ) > q.LineThickness() )
	{
		q.Constant( 307 );
	}
	way = tools->GetShortestWay( branch->First(), stroke->Last() );
	if( way->IsDefined() ) {
		// The way from the branch down to the foot should bend further to the right than the
		// stroke does by itself.
		q.Test( stroke->LeftLocalLinearity( stroke->Length() + Px( 1 ) ) < way->RightLinearity(), 409 );
	}
	if( tail.IsPresent() ) {
		way = tools->GetShortestWay( branch->First(), tail->First() );
		// Here the joint is the end of the tail, at or near the foot of the stroke.
		q.Test( !way->IsDefined() || way->HasPoint( tail->Last() ), 307 );
	}
	// The checks above are separate statements, not one chain, so the base line is placed whatever
	// they yield.
	q.PlaceLowerBaseLine( branch->SafeRect().bottom );
}

// The entry for 2346 takes over the pattern numbered 946. The name Patterns is the same as in the
// other element, and the namespaces keep the two apart.
extern const CNativePatterns Patterns = {
	{ 2343, NativePatternC2343 }, { 2344, NativePatternC2344 }, { 2345, NativePatternC2345 },
	{ 2346, SameAs( 946 ) }, { 2347, NativePatternC2347 }, { 2348, NativePatternC2348 },
	{ 2349, NativePatternC2349 }, { 2350, NativePatternC2350 }, { 2351, NativePatternC2351 },
	{ 2352, NativePatternC2352 }, { 2353, NativePatternC2353 } };

} // namespace Native::C2343_ForkWithTail
