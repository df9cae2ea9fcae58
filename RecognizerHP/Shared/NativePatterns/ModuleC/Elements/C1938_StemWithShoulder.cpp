// A stem (1) with a shoulder that leaves its top to the right (2), a flick upwards from the shoulder's end (3), and
// perhaps the pen's way back up from the stem's foot (4). Variable 0 is the thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1938_StemWithShoulder {

// Finds and rates the strokes of a stem with a shoulder step by step: a setup function aims a
// segment or arc generator at a stroke, then rating functions judge that stroke by itself and
// against the earlier ones. Searches after the first are aimed from strokes already found, so
// stem, shoulder, flick and the optional way back depend on their numbers 1 to 4. The line
// thickness is stored while the shoulder is rated against the stem, and later steps read it back.
// In the rating chains && stops at the first check that returns false. The last functions rate the
// joins as a whole and place the upper base line.
static void NativePatternC1938( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Angles start at 0 on the right and grow clockwise, because y grows downwards: 90 is straight
	// down and -80 steeply up. Shares count in 1024ths, so this rectangle takes in the left three
	// quarters and roughly the lower two thirds of the frame.
	generator->LocalizeMiddle( s.RelativeRect( 0, 337, 768, 1024 ), CFit( 819 ).Place( 180 ).Course( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 768, 1024, 1024 ), 110, CFit().Place( 90 ).Course( -80 ) );
	const TDistance height = s.Height();
	generator->SetLinearity( Part( 256, height ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 409, height ) );
	generator->SetDirection( 90 );
	generator->SetEndIndent( Part( 76, height ) );
	generator->SetStartIndent( Part( 76, height ) );
	// The larger side sets the minimum, so a wide, flat frame still demands a stem of some size:
	// with a width of 200 and a height of 100 the stem needs about 60, not 30.
	generator->SetMinHeight( Part( 307, max( s.Width(), height ) ) );
}

// The factor for the search is 1 for every stem within the character.
static void NativePatternC1939( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// This goes to the search and not to the rating chain. It stands before the chain so that it
	// is set even for a stem that a later check turns down.
	q.ForGenerator().AtMost( RighterBy( q.Rect().left, stem->SafeRect().right ), 0, 512, q.Width(), 307 );
	// The bulges to the left and to the right are added, so a wavy stem that strays 6 to one side
	// and 5 to the other is rated like a single bow of 11.
	q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 256, length, 153 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 102 )
		&& q.Direction( stem->Angle(), 45, 70, 145, 160, 512, 0 )
		&& q.AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 51, 307, q.Height(), 409 )
		&& q.AtMost( RighterBy( stem->SafeRect().left, q.Rect().left ), 204, 512, q.Width() )
		&& q.AtLeast( length, 1024, 2048, q.LineThickness() );
}

static void NativePatternC1940( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The shoulder may start where the stem starts, or at a chain end in a rectangle around the
	// stem's first point. The second way is needed for a shoulder that does not touch the stem.
	generator->LocalizeStartByHypothesisStart( stem, CFit() );
	generator->LocalizeStartByChainEnd( newRect2( stem->First(), Part( 409, s.Width() ), Part( 460, s.Height() ) ),
		CFit( 819 ).Place( 180 ).Course( 0 ) );
	generator->AcceptSingleIntersections( stem, Part( 102, s.Height() ), 1 );
	generator->SetClockwise();
	generator->SetStrictness( Part( 307, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	// The line thickness is a lower limit here. In a narrow character the share of the width alone
	// could admit an arc shorter than the line is thick.
	generator->SetMinLength( max( Part( 204, s.Width() ), s.LineThickness() ) );
}

static void NativePatternC1941( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto shoulder = q.Arc();
	// A Test with a second number lowers the rating when its condition fails but lets the chain go
	// on, so a curl does not rule a shoulder out. Curvature is limited only for shoulders that
	// head between -60 and 10; one that turns further down may bend more.
	q.Test( !shoulder->HasStartCurl(), 307 )
		&& q.Test( !shoulder->HasEndCurl(), 307 )
		&& q.Direction( TangentAngle( shoulder ), -60, -45, 45, 80, 512, 614 )
		&& q.AtMost( shoulder->WhiteSegmentsLength(), 51, 409, shoulder->TotalLength(), 102 )
		&& ( !IsInSector( TangentAngle( shoulder ), -60, 10 )
			|| q.AtMost( shoulder->Curvature(), 307, 819, TangentExtent( shoulder ), 102 ) )
		&& q.AtMost( shoulder->TotalStrictness(), 102, 358, shoulder->TotalLength(), 460 );
}

// The shoulder leaves the stem near its top, at an angle.
static bool RateJointOfShoulder( CQualityFrame& q )
{
	const auto shoulder = q.Arc();
	const auto stem = q.Segment( 1 );
	const int top = stem->SafeRect().top;
	// The angle is taken from whichever arc is passed in: a shoulder heading 0 off a stem heading
	// 90 gives 90, well inside the full range from 60 to 145.
	const auto branchesOff = [&]( CCalligraphArc* arc ) {
		return q.Direction( AngleClockWise( TangentAngle( arc ), stem->Angle() ), 35, 60, 145, 160, 614, 716 );
	};
	CCalligraphLinearObject* const joint = commonPart( shoulder, stem );
	// With a shared stretch, only the shoulder beyond it is measured, since the stretch itself
	// runs along the stem and would falsify the angle. The stretch must be in one piece and end
	// near the stem's top. Without one, the top and the first point of the whole shoulder are
	// compared with the stem's top instead.
	return joint->IsDefined()
		? q.Test( commonPart( stem, shoulder )->NumberOfParts() == 1 )
			&& q.AtMost( LowerBy( joint->SafeRect().bottom, top ), 204, 512, stem->Height(), 358 )
			&& branchesOff( shoulder->GetEndPart( joint->Last() ) )
		: q.AtMost( LowerBy( shoulder->SafeRect().top, top ), 204, 409, stem->Height(), 460 )
			&& q.AtMost( LowerBy( shoulder->First(), top ), 102, 460, q.Height(), 307 )
			&& branchesOff( shoulder );
}

static void NativePatternC1942( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto shoulder = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance thickness = q.LineThickness();
	// Four situations count as clean: both strokes start at the same point, one of them starts on
	// the other while the other's own start is bare, or both starts are bare. In the last case the
	// stem needs more free room, at least twice the line thickness.
	const auto areStartsClean = [&] {
		return stem->SourcePointIndex() == shoulder->SourcePointIndex()
			|| ( stem->HasPoint( shoulder->First() ) && stem->IsBareStart( Part( 1536, thickness ) ) )
			|| ( shoulder->HasPoint( stem->First() ) && shoulder->IsBareStart( thickness ) )
			|| ( shoulder->IsBareStart( thickness )
				&& stem->IsBareStart( 2 * max( Part( 102, q.Height() ), thickness ) ) );
	};
	// The thickness is stored first, before any check can end the chain, because the search for
	// the flick and later ratings read variable 0. The room below the shoulder has a limit that no
	// short stem can miss through its size alone: with a stem of 50, a thickness of 10 and a
	// height share of 30 it is min( 50, max( 20, 30 ) ) = 30. The side of the stem on which the
	// shoulder starts is tested only if the two share points.
	q.Vars().Set( 0, thickness )
		&& q.Test( LowerBy( q.Rect().bottom, shoulder->SafeRect().bottom )
			>= min( stem->Height(), max( 2 * thickness, Part( 307, q.Height() ) ) ) )
		&& q.AtLeast( stem->DistanceTo( shoulder->Last() ), 1024, 2048, thickness, 921 )
		&& q.AtMost( stem->DistanceTo( shoulder->First() ), 0, 409, q.Width(), 409 )
		&& q.Test( areStartsClean(), 512 )
		&& q.AtLeast( RighterBy( shoulder->SafeRect().right, stem->First() ), 0, 102, q.Width() )
		&& ( !hasCommonPoints( stem, shoulder ) || q.Test( stem->SignedDistanceToPoint( shoulder->First() ) >= 0 ) )
		&& RateJointOfShoulder( q )
		&& q.InRange( shoulder->TotalLength(), 102, 307, 1536, 2560, stem->Height(), 307, 409 );
}

// The flick may go back over an end of the shoulder that hangs down.
static void NativePatternC1943( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto shoulder = s.Arc( 2 );
	generator->LocalizeMiddle( s.RelativeRect( 512, 0, 1024, 409 ), CFit( 819 ).Place( 0 ).Course( -80 ) );
	generator->LocalizeStartByHypothesisEnd( shoulder );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetDirection( -80 );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// The droop is how far the shoulder's end lies below its highest level. The smaller limit
	// decides: with a height share of 40 and a thickness of 12, a droop of 15 already releases the
	// stretch from the shoulder's top to its end for the flick.
	const TDistance droop = LowerBy( shoulder->Last(), shoulder->SafeRect().top );
	if( droop > min( Part( 102, s.Height() ), s.Vars().Distance( 0 ) ) ) {
		generator->RemoveImageLock( shoulder->GetEndPart( shoulder->Top() ) );
	}
}

static void NativePatternC1944( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Segment();
	const TDistance length = flick->Length();
	// The upper limit for the length follows the frame's height, the lower one the smaller of line
	// thickness and a share of the width. With a thickness of 14 and a width of 100 the smaller is
	// about 10, so the length gets its full rating from about 20 and a thick pen does not rule out
	// a flick in a narrow character.
	q.AtMost( flick->WhiteSegmentsLength(), 0, 307, length, 102 )
		&& q.AtMost( length, 614, 1024, q.Height(), 512 )
		&& q.AtLeast( length, 1024, 2048, min( q.LineThickness(), Part( 102, q.Width() ) ), 563 )
		&& q.AtMost( flick->Height(), 716, 1126, q.Height(), 409 )
		&& q.Direction( flick->Angle(), -150, -120, -45, 10, 921, 716 )
		&& q.AtMost( flick->LeftLinearity(), 204, 512, length, 512 )
		&& q.AtMost( flick->RightLinearity(), 307, 512, length, 307 );
}

static bool RateJointOfFlick( CQualityFrame& q, TDistance thickness )
{
	const auto flick = q.Segment();
	const auto shoulder = q.Arc( 2 );
	CCalligraphLinearObject* const joint = commonPart( flick, shoulder );
	// Without a shared stretch the shoulder must not end above the flick's top. Ends that are not
	// bare only lower the rating.
	if( !joint->IsDefined() ) {
		return q.Test( shoulder->Last().y >= flick->SafeRect().top )
			&& q.Test( shoulder->IsBareEnd( thickness ) && flick->IsBareStart( thickness ), 614 );
	}
	// A joint of length 0 is a single point and has no direction, so the checks that follow are
	// left out for it. A longer one has to run upwards: from (10, 40) to (10, 20) it heads -90 and
	// passes, the other way round it heads 90 and fails.
	return q.Test( joint->NumberOfParts() == 1 )
		&& ( joint->TotalLength() <= 0
			|| ( q.Test( IsInSector( SafeSegmentAngle( { joint->First(), joint->Last() } ), -135, -60 ) )
				&& q.Test( flick->IsBareStart( thickness ) || shoulder->IsBareEnd( 0 ), 716 ) ) );
}

// How far a stroke is from running straight against the stem.
static TAngle OffReverse( TDirection direction, const CSegmentRef& stem )
{
	// A stroke heading -90 against a stem heading 90 is 180 away from it, which gives 0. One
	// heading -60 gives 30. The sign is dropped, so leaning to either side counts alike.
	return abs( NormalizeAngle( AngleClockWise( direction, stem->Angle() ) - 180 ) );
}

// A straight flick should neither just continue a straight shoulder, nor the stem beyond a short one.
static void NativePatternC1945( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), stem = q.Segment( 1 );
	const auto shoulder = q.Arc( 2 );
	const CImageRect rect = flick->SafeRect();
	const CImagePoint end = flick->Last();
	// This is the thickness stored when the shoulder was rated against the stem, so that rating
	// has to come first.
	const TDistance thickness = q.Vars().Distance( 0 );
	CAny any;
	// A flick that ends on the shoulder gets a fixed 409, since its distance from the shoulder and
	// a bare end could not be asked of it. The angle between flick and shoulder matters only if
	// the shoulder is nearly straight, and too small an angle falls back to 409 instead of ending
	// the chain. The last check concerns only a short shoulder with a straight flick, which
	// together might be no more than the stem drawn backwards.
	q.AtLeast( LowerBy( stem->SafeRect().bottom, rect.bottom ), 102, 409, q.Height() )
		&& q.Test( shoulder->SignedDistanceToPoint( end ) <= 0 )
		&& q.Test( rect.right >= shoulder->SafeRect().right )
		&& q.Test( RighterBy( rect.left, shoulder->SafeRect().right ) < Part( 307, q.Width() ), 307 )
		&& q.AtLeast( RighterBy( rect.left, stem->First() ), 0, 307,
			SafeRectWidth( RectUnion( shoulder->Rect(), rect ) ), 307 )
		&& ( shoulder->HasPoint( end ) ? q.Constant( 409 )
			: q.AtMost( shoulder->LeftLinearity(), 512, 1331,
					preciseDistance( { shoulder->First(), shoulder->Last() } ), 204 )
				&& q.AtLeast( shoulder->DistanceTo( end ), 0, 2048, min( Part( 102, q.Height() ), thickness ), 460 )
				&& q.Test( flick->IsBareEnd( thickness ), 614 ) )
		&& RateJointOfFlick( q, thickness )
		&& q.AtLeast( stem->DistanceTo( flick->First() ), 102, 204, q.Width() )
		&& q.AtLeast( DistanceBetweenPoints( end, stem->First() ), 102, 307, q.Height(), 307 )
		&& ( LinearitySum( shoulder ) >= Ratio( 256 ) || q.Take( any,
			any.AngleAtLeast( abs( AngleClockWise( flick->Angle(), TangentAngle( shoulder ) ) ), 10, 30, 409 )
			|| any.Constant( 409 ) ) )
		&& q.AtMost( LowerBy( RectUnion( shoulder->Rect(), stem->Rect() ).top, rect.bottom ), 102, 358, q.Height(),
			307 )
		&& ( !( shoulder->TotalLength() < Part( 307, stem->Length() ) && LinearitySum( flick ) < Ratio( 204 ) )
			|| q.AngleAtLeast( OffReverse( flick->Angle(), stem ), -5, 30, 51 ) );
}

static void NativePatternC1946( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const auto shoulder = s.Arc( 2 );
	generator->LocalizeStartByHypothesisEnd( stem );
	// Besides the stem's own end, chain ends around it are accepted, so the way back may begin
	// after a small gap.
	generator->LocalizeStartByChainEnd( newRect2( stem->Last(), Part( 307, s.Width() ), Part( 665, stem->Length() ) ),
		CFit( 819 ).Place( 90 ).Course( -90 ) );
	// The shoulder's start is a useful goal only if the shoulder stands apart from the stem; then
	// the way back can be what links the two.
	if( !hasCommonPoints( stem, shoulder ) ) {
		generator->LocalizeEndByHypothesisStart( shoulder );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, stem->Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetMinLength( Part( 307, stem->Length() ) );
	s.MakeOptional( generator );
}

static void NativePatternC1947( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto way = q.Arc();
	// The way has to head upwards, between -120 and -20. Its first point should also be about its
	// lowest, so an arc that first dips below its start loses rating.
	q.Test( !way->SelfCrossAtStart() )
		&& q.Test( !way->SelfCrossAtEnd() )
		&& q.Test( IsInSector( TangentAngle( way ), -120, -20 ) )
		&& q.AtMost( way->WhiteSegmentsLength(), 102, 307, way->TotalLength(), 409 )
		&& q.AtMost( way->Curvature(), 307, 614, TangentExtent( way ), 512 )
		&& q.AtMost( way->TotalStrictness(), 102, 307, way->TotalLength(), 409 )
		&& q.AtMost( LowerBy( way->SafeRect().bottom, way->First() ), 0, 102, q.Height(), 307 );
}

static void NativePatternC1948( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Arc(), shoulder = q.Arc( 2 );
	const auto stem = q.Segment( 1 ), flick = q.Segment( 3 );
	// The way must run back within 25 degrees of the stem's reverse. Each of its ends either
	// touches the stem from the left or lies at a negative distance from it, opposite to the side
	// demanded of a shoulder that shares points with the stem. For a stem heading 90 the extremum
	// is taken towards 0, so it is the way's rightmost point that may not stray too far.
	q.Test( IsAngleLess( OffReverse( TangentAngle( way ), stem ), 25 ) )
		&& q.Test( way->IsTouchedByStartFromLeft( stem ) || stem->SignedDistanceToPoint( way->First() ) < 0 )
		&& q.Test( way->IsTouchedByEndFromLeft( stem ) || stem->SignedDistanceToPoint( way->Last() ) < 0 )
		&& q.AtLeast( RighterBy( RectUnion( flick->Rect(), shoulder->Rect() ).right, way->SafeRect().right ), 0, 204,
			q.Width() )
		&& q.AtLeast( LowerBy( way->SafeRect().top, stem->SafeRect().top ), -102, 0, stem->Height() )
		&& q.AtLeast( DistanceFromPointToLine( way->Extremum( NormalizeAngle( stem->Angle() - 90 ) ), stem->GetLine() ),
			-358, -204, min( SafeRectWidth( RectUnion( shoulder->Rect(), stem->Rect() ) ), stem->Height() ), 204 );
}

// Unless the way back joins them, a shoulder that misses the stem has to begin near its top.
static void NativePatternC1949( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Arc(), shoulder = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// The way is optional, so its presence is tested before anything is read from it. If it starts
	// at the stem's end and meets the shoulder, the strokes are linked and no further rating
	// applies.
	if( way.IsPresent() && way->SourcePointIndex() == stem->DestPointIndex() && shoulder->HasPoint( way->Last() ) ) {
		return;
	}
	// Distances from the stem's line lose their sign here, so a start slightly to either side
	// counts alike. The shoulder's start is measured against its end: it has to be clearly the
	// nearer of the two.
	const CImagePoint head = stem->First();
	const auto offStem = [&]( CImagePoint point ) { return abs( DistanceFromPointToLine( point, stem->GetLine() ) ); };
	( hasCommonPoints( stem, shoulder )
			|| ( q.AtMost( offStem( shoulder->First() ), 409, 512, offStem( shoulder->Last() ), 1024 )
				&& q.InRange( LowerBy( head, shoulder->First() ), -614, -512, 256, 512,
					max( shoulder->Width(), SafeSegmentWidth( { head, shoulder->Last() } ) ), 1024, 0 )
				&& q.AtMost( RighterBy( head, shoulder->First() ), 153, 358, shoulder->Width(), 409 ) ) )
		&& ( way.IsPresent() || q.Test( stem->IsBareEnd( 2 * q.Vars().Distance( 0 ) ), 716 ) );
}

static void NativePatternC1950( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Only the stem decides the line; the height of the shoulder or flick does not move it.
	q.PlaceUpperBaseLine( q.Segment( 1 )->SafeRect().top );
}

// Each number is tied to the function that carries it, and a new function takes effect in this
// table only with an entry of its own.
extern const CNativePatterns Patterns = {
	{ 1938, NativePatternC1938 }, { 1939, NativePatternC1939 }, { 1940, NativePatternC1940 },
	{ 1941, NativePatternC1941 }, { 1942, NativePatternC1942 }, { 1943, NativePatternC1943 },
	{ 1944, NativePatternC1944 }, { 1945, NativePatternC1945 }, { 1946, NativePatternC1946 },
	{ 1947, NativePatternC1947 }, { 1948, NativePatternC1948 }, { 1949, NativePatternC1949 },
	{ 1950, NativePatternC1950 } };

} // namespace Native::C1938_StemWithShoulder
