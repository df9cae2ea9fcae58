// A long stroke (1) that falls to the right, perhaps from a hook, and a leg (2) that branches off it to the lower left.
// Optional are a curl at the foot of the leg (3), a spur at the head of the long stroke (4) and a curl at its foot.
// Variables: 0 the way that the long stroke is expected to take, which is there if 1 is set; 2 and 3 the upper right
// corner of the region of the leg's foot; 4 and 5 the long stroke before and after its top.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3975_SlantWithLeftLeg {

// Finds and rates a letter made of a long falling stroke and a leg to its lower left, with
// optional curls and a spur. Setup functions aim a generator at the next element, and rating
// functions judge the candidate alone or together with the others. Variables carry state between
// them: C3975 leaves the expected way for C3977, which splits the stroke at its top and derives
// the corner that C3978 uses to seek the leg. C3980 and C3995 read that split, so C3977 must run
// before them. Near the end C3993 looks for a stroke that speaks against the letter, and C3995
// places the upper base line.
static void NativePatternC3975( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const auto vars = s.Vars();
	const TVectorImagePointIndex head = tools->VectorExtremumInRect( s.Rect().TopHalf(), -135 );
	const TVectorImagePointIndex foot = tools->VectorExtremumInRect( s.Rect().BottomHalf(), 30 );
	// The flag is cleared first, so that C3977 does not read variable 0 when no way was found this
	// time.
	vars.Set( 1, false );
	// Both indices must be valid before they are turned into points.
	if( head != NOT_FOUND && foot != NOT_FOUND ) {
		CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( head ), s.At( foot ) );
		// The way is stored even when it is undefined; flag 1, set just below, is what makes it
		// usable.
		vars.SetLinear( 0, way );
		if( way->IsDefined() ) {
			vars.Set( 1, true );
			// Everything is locked and then the way alone is released, so that the places sought
			// below lie on the way. The lock concerns localization and does not forbid the stroke
			// to leave the way.
			generator->AddImageLockForLocalizationOnly( tools->UniverseObject() );
			generator->RemoveImageLockForLocalizationOnly( way );
			// The best end is a chain end of the way close to the foot. The next call also accepts
			// the end of the way as such.
			generator->LocalizeEndByHypothesisChainEnd( newRect3( s.At( foot ), Part( 204, s.Height() ) ), way,
				CFit().Place( 90 ) );
			generator->LocalizeEndByHypothesisEnd( way, CFit() );
			generator->LocalizeMiddle( way->Rect().TopHalf(), CFit( 512 ) );
		} else {
			// Without a way the foot is still a good guess, so a stroke is sought that arrives
			// there at about 60 degrees, in a larger region than above.
			generator->LocalizeEndByDirection( newRect3( s.At( foot ), Part( 256, s.Height() ) ), 60 );
		}
	}
	// This region, the lower half without its left fifth, is added in every case, so the search
	// still works when neither head nor foot was found.
	generator->LocalizeEndByDirection( s.RelativeRect( 204, 512, 1024, 1024 ), 60 );
	// The start has to lie in the top tenth of the frame, 10 of a height of 100.
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 102 ), -90, CFit( 512 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 358, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( 90 );
	// A stroke shorter than about 60 percent of the frame height is too short to carry the letter.
	generator->SetMinLength( Part( 614, s.Height() ) );
}

// A long loop at the end is small, or narrow and steep.
static bool RateLoopAtFoot( CQualityFrame& q, CCalligraphArc* loop )
{
	// The loop is measured along its diameter and across it. With a diameter at 80 degrees the
	// width is taken at 170, so a slanted loop is not made to look wider than it is.
	const TDirection direction = SafeSegmentAngle( loop->Diameter() );
	CAny any;
	// Narrow and steep must hold together, so they are gathered here and offered as one
	// alternative to being small.
	CAll all;
	return q.Take( any, any.AtMost( preciseDistance( loop->Diameter() ), 204, 307, q.Width() )
		|| any.Take( all, all.AtMost( loop->Extent( NormalizeAngle( direction + 90 ) ), 307, 512, q.Width() )
			&& all.Direction( direction, 30, 30, 150, 150 ) ) );
}

static void NativePatternC3976( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slant = q.Arc();
	// The part after the top must reach about as low as the part before it, or lower, or the hook
	// would be the longer side. A loop at the end goes to RateLoopAtFoot when it takes more than
	// 40 percent of the length; otherwise the end must not come back too far from the right edge.
	q.AtLeast( LowerBy( slant->GetEndPart( slant->Top() )->SafeRect().bottom,
			slant->GetStartPart( slant->Top() )->SafeRect().bottom ), -102, 307, q.Height() )
		&& ( !slant->SelfCrossAtStart()
			|| q.AtMost( slant->GetStartPart( slant->First() )->TotalLength(), 409, 716, slant->TotalLength() ) )
		&& q.AtMost( slant->MaxStrictness(), 102, 614, q.Width() )
		&& q.AtMost( slant->MaxJumpLength(), 102, 307, q.Height() )
		&& q.AtLeast( LowerBy( slant->SafeRect().bottom, slant->First() ), 102, 204, q.Height() )
		&& q.AtLeast( RighterBy( slant->Last(), slant->First() ), -409, 0, q.Width(), 512 )
		&& q.AtMost( LowerBy( slant->SafeRect().top, q.Rect().top ), 102, 204, q.Height() )
		&& q.AtLeast( slant->Height(), 512, 716, q.Height(), 512 )
		&& ( slant->SelfCrossAtEnd() && slant->GetEndPart( slant->Last() )->TotalLength()
			> Part( 409, slant->TotalLength() )
			? RateLoopAtFoot( q, slant->GetEndPart( slant->Last() ) )
			: q.AtMost( RighterBy( slant->SafeRect().right, slant->Last() ), 716, 1024, slant->Width(), 716 ) );
}

// Rates the long stroke against the expected way, splits it at its top and fixes the corner for
// the leg's region. It returns at the first failed demand, so the variables are complete only for
// a stroke that passes those checks.
static void NativePatternC3977( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slant = q.Arc();
	const auto vars = q.Vars();
	if( vars.Flag( 1 ) ) {
		const auto way = vars.Linear( 0 );
		const auto shared = commonPart( slant, way );
		// A stroke that shares nothing with the way counts as sharing a length of 0. Full
		// agreement begins at about 90 percent of the way, 921 / 1024.
		q.ForGenerator().AtLeast( shared->IsDefined() ? shared->TotalLength() : 0, 0, 921, way->TotalLength() );
		q.ForGenerator().AtMost( slant->DistanceTo( way->Last() ), 0, 409, q.Height() );
	}

	const auto rise = vars.Arc( 4 ), fall = vars.Arc( 5 );
	// Variable 5 is the stroke from its top on. C3980 takes the falling part from it.
	vars.SetArc( 5, slant->GetEndPart( slant->Extremum( -90 ) ) );
	if( !q.Test( fall->Height() > Part( 204, q.Height() ) ) ) {
		return;
	}
	// Variable 4 is the part before the top, the possible hook. It is set only after the fall has
	// proved high enough.
	vars.SetArc( 4, slant->GetStartPart( slant->Extremum( -90 ) ) );
	// These two stop at the upper left and begin at the upper right extreme, so a broad rounded
	// top belongs to neither.
	const auto first = slant->GetStartPart( slant->Extremum( -135 ) ),
		last = slant->GetEndPart( slant->Extremum( -45 ) );
	// The hook and the fall may overlap sideways by up to 40 percent of the frame width before the
	// rating suffers. The tighter pair may overlap by 20 percent, unless the first part is shorter
	// than 40 percent of the width.
	if( !( q.AtLeast( RighterBy( fall->SafeRect().left, rise->SafeRect().right ), -614, -409, q.Width() )
		&& q.Test( RighterBy( last->SafeRect().left, first->SafeRect().right ) >= Part( -204, q.Width() )
			|| first->TotalLength() < Part( 409, q.Width() ) ) ) )
	{
		return;
	}

	// A start shorter than a tenth of the frame height is no hook and gives no useful corner, so
	// the middle of the frame is used. In a frame of 100 by 100 a start 8 long gives (50, 50); a
	// real hook with its bottom at 30 and a fall whose left edge is 45 gives (45, 30).
	const bool isShort = rise->TotalLength() < Part( 102, q.Height() );
	vars.SetX( 2, isShort ? SafeRectCenter( q.Rect() ).x : last->SafeRect().left );
	vars.SetY( 3, isShort ? SafeRectCenter( q.Rect() ).y : rise->SafeRect().bottom );
	// What follows the rightmost point must stay away from the frame's left edge, so that a stroke
	// that swings back under the letter is marked down.
	if( !q.AtLeast( RighterBy( slant->GetEndPart( slant->Right() )->SafeRect().left, q.Rect().left ), 102, 307,
		q.Width(), 512 ) )
	{
		return;
	}
	const auto tail = slant->GetEndPart( slant->Extremum( 10 ) );
	// Only a wide tail without a loop is looked at. Past 30 percent of the frame width it must be
	// fairly straight, and past 40 percent it must also run in a fitting direction.
	if( !slant->SelfCrossAtEnd() && tail->Width() > Part( 307, q.Width() ) ) {
		q.AtMost( tail->LeftLinearity(), 102, 204, q.Height() )
			&& ( tail->Width() <= Part( 409, q.Width() ) || q.Direction( TangentAngle( tail ), 0, 0, 135, 135 ) );
	}
}

static void NativePatternC3978( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto slant = s.Arc( 1 );
	// The region is everything to the lower left of the corner that C3977 stored, so that function
	// must have run for this very stroke.
	const CImageRect foot = newRect( newPoint( s.Rect().left, s.Vars().Y( 3 ) ),
		newPoint( s.Vars().X( 2 ), s.Rect().bottom ) );
	// The region is offered twice, for a leg that ends down to the left (120) and for one that
	// turns to the right at its foot (60).
	generator->LocalizeEndByDirection( foot, 120 );
	generator->LocalizeEndByDirection( foot, 60 );
	// A fixed region at the lower left backs up the derived one, in case the corner cuts off the
	// foot of the leg.
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 614, 1024 ), 80, CFit( 512 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 614, 1024 ), 60, CFit( 512 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	// The leg branches off the long stroke, so a limited contact with it has to be accepted, and
	// jumps across it too. C3980 then judges where and how the two meet.
	generator->AcceptSingleIntersections( slant, Part( 235, s.Height() ), 1 );
	generator->AllowBlockedJump( slant, true );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetMinLength( min( 2 * s.LineThickness(), Part( 102, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC3979( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The gap is all that is judged alone. The shape and place of the leg mean little without the
	// long stroke and wait for C3980.
	q.AtMost( q.Linear()->MaxJumpLength(), 102, 307, q.Height() );
}

// What the leg has before the joint is a narrow loop with the long stroke, or a short free stub.
static bool RateLegBeforeJoint( CQualityFrame& q, CImagePoint joint )
{
	const auto leg = q.Arc(), slant = q.Arc( 1 );
	CCalligraphArc* const stub = leg->GetStartPart( joint );
	// A single point, a closed stub or fewer than two meetings with the long stroke cannot enclose
	// a loop, so the stub is judged as a free end.
	if( stub->HasOnlyOnePoint() || stub->SourcePointIndex() == stub->DestPointIndex()
		|| numberOfIntersections( stub, slant ) < 2 )
	{
		CCalligraphArc* const rest = leg->GetEndPart( joint );
		// A real stub must begin off the long stroke and be shorter than 70 percent of the rest:
		// with a rest of 50 it must stay below about 35.
		return q.Test( stub->HasOnlyOnePoint() || !slant->ContainsPoint( stub->SourcePointIndex() ) )
			&& q.AtMost( stub->Height(), 512, 716, rest->Height() )
			&& q.Test( stub->TotalLength() < Part( 716, rest->TotalLength() ) );
	}

	// Both ends must lie on the long stroke, because the next step cuts out the part between them.
	if( !q.Test( slant->ContainsPoint( stub->SourcePointIndex() )
		&& slant->ContainsPoint( stub->DestPointIndex() ) ) )
	{
		return false;
	}
	const auto side = slant->GetPartBetween( stub->First(), stub->Last() );
	// The loop's width is estimated from the bulges of its two sides in opposite directions. If
	// the stroke bulges 3 left and 1 right, and the stub 2 left and 8 right, the sums are 11 and
	// 3, and the larger counts. A side up to a tenth of the frame height is too short to matter.
	return q.Test( side->SourcePointIndex() != side->DestPointIndex() )
		&& ( side->TotalLength() <= Part( 102, q.Height() )
			|| ( q.Direction( TangentAngle( side ), 30, 30, 150, 150 )
				&& q.AtMost( max( side->LeftLinearity() + stub->RightLinearity(),
					side->RightLinearity() + stub->LeftLinearity() ), 307, 512, q.Width() ) ) );
}

static bool RateSlantAfterJoint( CQualityFrame& q, CImagePoint joint )
{
	const auto slant = q.Arc( 1 );
	// This is the long stroke from the joint to its lowest point, so a curl at its foot does not
	// count as a bend. A rest no longer than the line thickness is not rated.
	const auto rest = slant->GetPartBetween( joint, slant->Bottom() );
	return q.Test( rest->HasOnlyOnePoint() || !rest->IsCircle() )
		&& ( rest->TotalLength() <= q.LineThickness() || q.AtMost( rest->RightLinearity(), 102, 204, q.Height() ) );
}

// The leg branches off at this level: well below the top of the long stroke, the more so when that has no hook.
static bool RateLevelOfFork( CQualityFrame& q, CImagePoint joint, TCoordY fork )
{
	const auto slant = q.Arc( 1 );
	const TDistance depth = LowerBy( fork, slant->SafeRect().top );
	// The joint must not lie below the stroke's lowest point. In a frame 100 high a stroke without
	// a hook needs a fork about 20 to 23 below its top, while one with a hook needs 10 to 15. A
	// stroke that barely bulges to the left must also run steeply or to the right, at less than
	// 100 degrees.
	return q.AtLeast( LowerBy( slant->SafeRect().bottom, joint ), 0, 102, q.Height(), 512 )
		&& ( slant->GetStartPart( slant->Top() )->TotalLength() <= Part( 153, q.Height() )
				&& slant->LeftDimentionlessLinearity() <= Ratio( 307 )
			? q.AtLeast( depth, 204, 235, q.Height() ) : q.AtLeast( depth, 102, 153, q.Height() ) )
		&& ( slant->LeftLinearity() >= Part( 102, q.Height() )
			|| ( q.Test( IsAngleLess( TangentAngle( slant ), 100 ) )
				&& q.AtMost( slant->RightLinearity(), 256, 307, q.Height() ) ) );
}

// The leg may meet the hook only in the point where that starts.
static bool RateLegAtHook( CQualityFrame& q, CCalligraphArc* fall )
{
	const auto leg = q.Arc(), hook = q.Vars().Arc( 4 );
	if( !hasCommonPoints( hook, leg ) ) {
		return true;
	}
	CCalligraphLinearObject* const common = commonPart( hook, leg );
	// Touching at separate places gives no usable common part and fails. A single common point
	// passes only if nothing of the long stroke lies before it.
	return q.Test( common->IsDefined() && common->HasOnlyOnePoint() )
		&& q.Test( q.Arc( 1 )->GetStartPart( common->First() )->HasOnlyOnePoint() )
		&& q.AtMost( fall->DistanceTo( leg->First() ), 102, 307, q.Width() );
}

// A level leg high on a straight, upright stroke is rather a bar at a stem.
static bool IsBarAtStem( const CQualityFrame& q )
{
	// This only answers a question and rates nothing itself; the caller turns the answer into a
	// lower figure.
	const auto leg = q.Arc();
	const TVectorImagePointIndex head = q.Arc( 1 )->FindExtremum( -45 );
	const TVectorImagePointIndex foot = q.Tools()->VectorExtremumInRect( q.Rect().BottomHalf(), 60 );
	// Without both points, or with a height between them of at most 70 percent of the frame, there
	// is no stem to speak of.
	if( head == NOT_FOUND || foot == NOT_FOUND || LowerBy( q.At( foot ), q.At( head ) ) <= Part( 716, q.Height() ) ) {
		return false;
	}
	const auto way = q.Tools()->GetShortestWay( q.At( head ), q.At( foot ) );
	// All the excuses must fail for a bar: the way is straight and does not lean to the right, the
	// leg ends at least 20 percent of the frame height above the bottom, and its direction is 170
	// degrees or more.
	return way->IsDefined()
		&& !( LinearitySum( way ) > Ratio( 204 ) || IsAngleLess( SafeSegmentAngle( { way->First(), way->Last() } ), 90 )
			|| LowerBy( q.Rect().bottom, leg->SafeRect().bottom ) < Part( 204, q.Height() )
			|| IsAngleLess( TangentAngle( leg ), 170 ) );
}

// From the joint on the leg is long enough; a straight one runs down to the left.
static bool RateLegAfterJoint( CQualityFrame& q, CImagePoint joint )
{
	const auto leg = q.Arc(), slant = q.Arc( 1 );
	CCalligraphArc* const rest = leg->GetEndPart( joint );
	// A leg whose top is near the bottom of the long stroke is accepted only if the joint lies
	// close to the stroke's end, since it then goes on from the foot instead of branching off.
	if( !( ( LowerBy( slant->SafeRect().bottom, leg->SafeRect().top ) >= Part( 102, q.Height() )
			|| q.AtMost( RighterBy( slant->Last(), slant->ProjectionOf( joint ) ), 204, 307, q.Width() ) )
		&& q.Test( rest->TotalLength() > Part( 102, q.Height() ) )
		&& q.Test( !rest->IsCircle() ) ) )
	{
		return false;
	}
	// Both measures must show a straight leg, one against the frame and one against the leg's own
	// length. A bent leg is done here, as its overall direction says little.
	if( !( !rest->HasOnlyOnePoint() && rest->RightLinearity() < Part( 102, q.Height() )
		&& rest->RightDimentionlessLinearity() < Ratio( 102 ) ) )
	{
		return true;
	}
	const TDirection direction = TangentAngle( rest );
	// A nearly level leg, beyond 170 degrees, has to lie close to the frame's bottom. A leg
	// between 0 and 100 degrees hardly leans to the left, so it must start clearly below the top
	// of the long stroke.
	return q.Direction( direction, 70, 100, 150, 210 )
		&& ( !IsAngleMore( direction, 170 ) || q.AtMost( LowerBy( q.Rect().bottom, rest->SafeRect().bottom ), 204, 409,
			q.Height() ) )
		&& q.Test( !IsBarAtStem( q ), 409 )
		&& ( !( IsAngleLess( direction, 100 ) && IsAngleMore( direction, 0 ) )
			|| q.AtLeast( LowerBy( leg->SafeRect().top, slant->SafeRect().top ), 153, 204, q.Height() ) );
}

// The foot of the leg stands apart from the long stroke.
static bool RateSpreadOfLegs( CQualityFrame& q, CCalligraphArc* fall )
{
	const auto leg = q.Arc(), slant = q.Arc( 1 );
	// The distance is signed, and positive on the leg's side, so a leg that crosses over to the
	// other side gets no credit for being far away.
	const TDistance spread = fall->SignedDistanceToPoint( leg->Last() );
	CAny any;
	CAll all;
	// A short leg cannot reach far, so moving away by 90 percent of its own length is enough. A
	// foot level with or below that of the long stroke may count with its plain distance. A leg
	// that merely goes on from the end of the stroke must also turn off sharply or bend.
	return q.Take( any, any.AtLeast( spread, 102, 204, q.Width() )
			|| any.Test( spread > Part( 921, leg->TotalLength() ) )
			|| any.Take( all, all.AtLeast( fall->DistanceTo( leg->Last() ), 102, 204, q.Width() )
				&& all.Direction( SafeSegmentAngle( { leg->Last(), fall->Last() } ), -45, -45, 0, 0 ) ) )
		&& ( !( leg->SourcePointIndex() == slant->DestPointIndex() && numberOfIntersections( slant, leg ) == 1 )
			|| q.Take( any, any.AngleAtLeast( AngleClockWise( TangentAngle( fall ), TangentAngle( leg ) ), 65, 120 )
				|| any.Test( leg->RightLinearity() > min( Part( 256, q.Width() ), Part( 204, q.Height() ) ) ) ) );
}

// What is asked of the leg when the long stroke winds.
static bool RateLegAtWindingSlant( CQualityFrame& q )
{
	const auto leg = q.Arc(), slant = q.Arc( 1 );
	CCalligraphArc* const head = slant->GetStartPart( slant->Extremum( -60 ) );
	// On a winding stroke the leg must not start on the head, and may touch it once at most, where
	// the stroke itself begins. A leg that does not reach under the stroke by a tenth of the frame
	// width must start lower.
	if( !( ( slant->MaxStrictness() <= Part( 102, q.Width() )
			|| ( q.Test( !head->ContainsPoint( leg->SourcePointIndex() ) )
				&& ( !hasCommonPoints( head, leg )
					|| q.Test( leg->ContainsPoint( slant->SourcePointIndex() )
						&& numberOfIntersections( head, leg ) == 1 ) ) ) )
		&& ( RighterBy( slant->SafeRect().left, leg->SafeRect().right ) <= Part( -102, q.Width() )
			|| q.AtLeast( LowerBy( leg->SafeRect().top, slant->SafeRect().top ), 204, 307, q.Height() ) ) ) )
	{
		return false;
	}
	// This is the back of the stroke, from its upper right extreme to its lowest. A low back is
	// accepted as it is; a higher one may bend the wrong way a little, and the more it does, the
	// wider the leg must be.
	const auto back = slant->GetPartBetween( slant->Extremum( -45 ), slant->Extremum( 90 ) );
	return back->Height() <= Part( 204, q.Height() )
		|| ( q.AtMost( back->AntiCurvature(), 204, 409, q.Height() )
			&& ( back->AntiCurvature() <= Part( 307, q.Width() ) || q.AtLeast( leg->Width(), 307, 512, q.Width() ) ) );
}

static void NativePatternC3980( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Arc(), slant = q.Arc( 1 );
	// Cheap checks on the ends and boxes come before the costly work with the common part. The leg
	// must start freely, with two line thicknesses of clearance, or exactly on the long stroke.
	if( !( q.Test( leg->IsBareStart( 2 * q.LineThickness() ) || slant->ContainsPoint( leg->SourcePointIndex() ) )
		&& q.Test( LowerBy( leg->SafeRect().top, slant->SafeRect().top ) > Part( 102, q.Height() ) )
		&& q.AtMost( slant->DistanceTo( leg->First() ), 409, 716, q.Width() )
		&& q.AtLeast( leg->DistanceTo( slant->First() ), 0, 102, q.Height(), 512 )
		&& q.AtLeast( RighterBy( leg->First(), leg->Last() ), -204, 102, q.Width() )
		&& q.Test( slant->SafeRect().bottom >= leg->First().y )
		&& q.AtMost( leg->AntiCurvature(), 102, 204, q.Height() ) ) )
	{
		return;
	}

	const auto fromTop = q.Vars().Arc( 5 );
	// The fall is cut at its lowest point, so that meeting a curl at the stroke's foot is not
	// taken for the fork.
	CCalligraphArc* const fall = fromTop->GetStartPart( fromTop->Bottom() );
	CCalligraphLinearObject* const common = commonPart( fall, leg );
	const bool isJoined = common->IsDefined();
	// Without a common part the leg's own start stands in for the joint, and the two checks that
	// need a real joint are skipped. When they do meet, the level of the fork is taken from the
	// leg after the shared piece, because that piece may run high up along the stroke.
	const CImagePoint joint = isJoined ? common->First() : leg->First();
	( !isJoined || ( RateLegBeforeJoint( q, joint ) && RateSlantAfterJoint( q, joint ) ) )
		&& RateLevelOfFork( q, joint, isJoined ? leg->GetEndPart( common->Last() )->SafeRect().top
			: leg->SafeRect().top )
		&& RateLegAtHook( q, fall )
		&& RateLegAfterJoint( q, joint )
		&& RateSpreadOfLegs( q, fall )
		&& RateLegAtWindingSlant( q )
		&& ( !( leg->Width() > Part( 307, q.Width() )
				&& RighterBy( leg->Last(), leg->SafeRect().left ) > Part( 307, leg->Width() ) )
			|| q.AtLeast( slant->DistanceTo( leg->Last() ), 153, 409, q.Width() ) );
}

// A curl goes on from the end of a stroke.
static void SetUpFootCurl( const CSetupFrame& s, const CArcRef& stroke, TDistance maxLength )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	// The curl may start exactly at the stroke's end, or at a loose chain end within a small
	// region around it, which covers a break in the ink.
	generator->LocalizeStartByHypothesisEnd( stroke, CFit() );
	generator->LocalizeStartByChainEnd( newRect3( stroke->Last(), Part( 102, s.Height() ) ) );
	generator->SetMaxLength( maxLength );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMaxJump( Part( 102, s.Height() ) );
}

static void NativePatternC3981( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The shared setup leaves the sense of turning open, so it is set afterwards. This curl may be
	// 1.5 frame widths long, against one width for the curl at the long stroke.
	SetUpFootCurl( s, s.Arc( 2 ), Part( 1536, s.Width() ) );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
}

static void NativePatternC3982( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Linear();
	// The curl must be less than half as high as the frame and belong to its lower part, or it
	// would be a stroke in its own right.
	q.Test( curl->Height() < Part( 512, q.Height() ) )
		&& q.AtMost( LowerBy( q.Rect().bottom, curl->SafeRect().top ), 512, 716, q.Height() );
}

// A curl meets its own stroke once at most, near its start, and keeps off the other one.
static bool RateContactsOfCurl( CQualityFrame& q, const CArcRef& own, const CArcRef& other )
{
	const auto curl = q.Arc();
	// A defined common part is demanded before its first point is used. Less than a tenth of the
	// frame height of the curl may come before the contact.
	return q.Test( !hasCommonPoints( other, curl ) )
		&& ( !hasCommonPoints( curl, own )
			|| ( q.Test( numberOfIntersections( curl, own ) == 1 && commonPart( curl, own )->IsDefined() )
				&& q.Test( curl->GetStartPart( commonPart( curl, own )->First() )->TotalLength()
					< Part( 102, q.Height() ) ) ) );
}

static bool HasBothEndsOn( CCalligraphLinearObject* element, const CArcRef& stroke )
{
	// Only the two end points are looked at; the element may run freely between them.
	return stroke->ContainsPoint( element->SourcePointIndex() ) && stroke->ContainsPoint( element->DestPointIndex() );
}

static void NativePatternC3983( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), slant = q.Arc( 1 ), leg = q.Arc( 2 );
	// The curl has to stay further from the head of the long stroke than the leg's start is from
	// that stroke, but the demand is capped. In a frame 100 high, with the leg starting 30 away,
	// the curl needs just over 20.
	RateContactsOfCurl( q, leg, slant )
		&& q.AtMost( RighterBy( curl->SafeRect().right, leg->SafeRect().left ), 153, 204, q.Height() )
		&& q.Test( min( slant->DistanceTo( leg->First() ), Part( 204, q.Height() ) )
			< curl->DistanceTo( slant->First() ) )
		&& q.Test( curl->IsBareEnd( Part( 204, q.Height() ) ) || HasBothEndsOn( curl, slant ), 307 );
}

// Without a curl the leg ends freely. A straight leg that does not lean to the left needs one.
static void NativePatternC3984( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), leg = q.Arc( 2 );
	// The first condition is a demand, and the others select the doubtful case of a straight leg
	// between 0 and 100 degrees.
	if( q.Test( curl.IsPresent() || leg->IsBareEnd( Part( 204, q.Height() ) ) )
		&& leg->RightLinearity() < Part( 102, q.Height() ) && leg->RightDimentionlessLinearity() < Ratio( 102 )
		&& IsAngleLess( TangentAngle( leg ), 100 ) && IsAngleMore( TangentAngle( leg ), 0 ) )
	{
		// In this case a free end is not enough, and a curl no longer than the line is thick is
		// treated like none.
		q.Test( curl.IsPresent() && curl->TotalLength() > q.LineThickness() );
	}
}

// The spur is sought when the long stroke starts freely at the top.
static void NativePatternC3985( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto slant = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	// In a frame 100 high the start may lie at most 5 below the top, and it must have a line
	// thickness of free space. A stroke with a hook that starts lower is thereby left without a
	// spur.
	if( LowerBy( slant->First(), s.Rect().top ) > Part( 51, s.Height() ) || !slant->IsBareStart( s.LineThickness() ) ) {
		generator->CleanUp();
	}
	generator->SetMaxLength( Part( 512, s.Height() ) );
	// The spur starts on a chain of the long stroke itself, within a region scaled to half the
	// frame height, so it need not sit exactly at the stroke's first point.
	generator->LocalizeStartByHypothesisChainEnd( newRect3( slant->First(), Part( 512, s.Height() ) ), slant, CFit() );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetDirection( 120 );
}

static void NativePatternC3986( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The inner limits 80 and 160 lie evenly about the 120 that the generator was given.
	q.Direction( q.Segment()->Angle(), 70, 80, 160, 170 );
}

// What the long stroke has above the spur is short, or straight and steep.
static bool RateHeadAboveSpur( CQualityFrame& q )
{
	const auto spur = q.Linear();
	// This is the piece of the long stroke that sticks out above the spur. The caller makes sure
	// that the spur's start lies on the stroke.
	CCalligraphArc* const head = q.Arc( 1 )->GetStartPart( spur->First() );
	// Up to a line thickness the piece is a mere blot at the joint. A longer one must not be
	// closed before its direction is taken.
	return q.AtMost( LowerBy( head->SafeRect().bottom, spur->SafeRect().top ), 0, 102, q.Height() )
		&& ( head->TotalLength() <= q.LineThickness()
			|| ( q.Test( !head->IsCircle() )
				&& q.Test( head->RightLinearity() + head->LeftLinearity() < Part( 204, q.Width() ) )
				&& q.Direction( TangentAngle( head ), 30, 35, 145, 150 ) ) );
}

// The spur ends well outside the arc, or well above it.
static bool RateSpurClearOf( CQualityFrame& q, const CArcRef& arc )
{
	const auto spur = q.Linear();
	CAny any;
	CAll all;
	// The signed distance decides for a spur beside the arc. Above the arc the side is unclear, so
	// the plain distance serves there, provided the spur lies wholly higher.
	return q.Take( any, any.AtLeast( arc->SignedDistanceToPoint( spur->Last() ), 153, 204, q.Height() )
		|| any.Take( all, all.AtLeast( arc->DistanceTo( spur->Last() ), 153, 204, q.Height() )
			&& all.Test( arc->SafeRect().top >= spur->SafeRect().bottom ) ) );
}

static void NativePatternC3987( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Linear();
	const auto slant = q.Arc( 1 ), leg = q.Arc( 2 ), curl = q.Arc( 3 );
	// Two meetings are allowed only when both ends of the spur lie on the long stroke. The test
	// that the spur's source lies on it must hold before the stroke is cut at that point below.
	if( !( q.AtMost( RighterBy( spur->SafeRect().right, slant->SafeRect().left ), 307, 307, q.Width() )
		&& q.Test( numberOfIntersections( slant, spur ) == 1
			|| ( HasBothEndsOn( spur, slant ) && numberOfIntersections( slant, spur ) == 2 ) )
		&& q.Test( commonPart( slant, spur )->IsDefined() )
		&& q.Test( numberOfIntersections( leg, spur ) == 0 )
		&& ( !slant->HasPoint( spur->First() ) || RateHeadAboveSpur( q ) )
		&& RateSpurClearOf( q, leg )
		&& ( !curl.IsPresent() || RateSpurClearOf( q, curl ) )
		&& q.Test( slant->ContainsPoint( spur->SourcePointIndex() ) ) ) )
	{
		return;
	}
	const auto rest = slant->GetPartBetween( spur->First(), slant->Bottom() );
	// Below the spur more than 40 percent of the frame height must remain, or the spur would sit
	// too low to mark the head.
	q.Test( rest->Height() > Part( 409, q.Height() ) ) && q.AtMost( rest->AntiCurvature(), 153, 409, q.Height() );
}

// With neither a hook nor a spur, a straight leg spreads wide or starts low, and it reaches far down.
static void NativePatternC3988( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slant = q.Arc( 1 ), leg = q.Arc( 2 );
	// A hook or a spur already tells this letter from a plain pair of lines, so the stricter
	// demands are dropped.
	if( slant->LeftDimentionlessLinearity() >= Ratio( 102 ) || q.Linear().IsPresent() ) {
		return;
	}
	// One sign is enough: a bent leg, more than 40 degrees between the strokes, or a leg that
	// starts over 30 percent of the frame height below the top. The reach of the leg is demanded
	// in addition.
	q.Test( leg->RightDimentionlessLinearity() >= Ratio( 102 )
			|| IsAngleMore( AngleClockWise( TangentAngle( slant ), TangentAngle( leg ) ), 40 )
			|| LowerBy( leg->SafeRect().top, slant->SafeRect().top ) > Part( 307, q.Height() ) )
		&& q.AtMost( LowerBy( slant->SafeRect().bottom, leg->SafeRect().bottom ), 256, 358, q.Height() );
}

static void NativePatternC3989( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SetUpFootCurl( s, s.Arc( 1 ), s.Width() );
	// This curl turns the other way from the one at the leg, which C3981 sets to clockwise.
	generator->SetCounterClockwise();
}

static void NativePatternC3990( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The height is judged alone; contacts and sideways reach wait for C3991.
	q.AtMost( q.Linear()->Height(), 204, 409, q.Height() );
}

static void NativePatternC3991( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slant = q.Arc( 1 );
	// The roles are swapped against C3983: the long stroke is now the curl's own and the leg must
	// not be touched. The curl may reach back from the stroke's right edge by a tenth of the frame
	// height before its rating suffers.
	RateContactsOfCurl( q, slant, q.Arc( 2 ) )
		&& q.AtMost( RighterBy( slant->SafeRect().right, q.Arc()->SafeRect().left ), 102, 256, q.Height(), 512 );
}

static void NativePatternC3992( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), slant = q.Arc( 1 ), leg = q.Arc( 2 );
	// With a curl, the leg must start at least a tenth of the frame height above the bottom of the
	// long stroke. Without one, the stroke must end freely, end in a loop, or pass its end on to
	// the leg.
	q.Test( curl.IsPresent()
		? LowerBy( slant->SafeRect().bottom, leg->SafeRect().top ) >= Part( 102, q.Height() )
		: slant->IsBareEnd( Part( 102, q.Height() ) ) || slant->SelfCrossAtEnd()
			|| slant->DestPointIndex() == leg->SourcePointIndex() );
}

// A stroke of any shape between the elements found, which speaks against the letter.
static void NativePatternC3993( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Elements 1 and 2 are needed for the letter and taken as present; 3 and 4 are optional and
	// tested before use.
	const auto forElements = [&]( const auto& localize ) {
		for( const int k : { 1, 3, 4, 2 } ) {
			if( k <= 2 || s.Linear( k ).IsPresent() ) {
				localize( s.Linear( k ) );
			}
		}
	};
	generator->SetPenalizing();
	forElements( [&]( const CLinearRef& element ) {
		generator->LocalizeStartByHypothesisChainEnd( element->Rect(), element, CFit() );
	} );
	// The end is sought in a box grown by half its size on each side, so a stroke that leads away
	// from its element is still found. A box from x 10 to 30 becomes 0 to 40.
	forElements( [&]( const CLinearRef& element ) {
		generator->LocalizeEndByHypothesisChainEnd( RelativeRect( element->Rect(), -512, -512, 1536, 1536 ), element,
			CFit() );
	} );
	// A deviation of 10 frame heights, or 10 times the length, rules out practically no shape, so
	// a stroke is not missed because it is crooked.
	generator->SetLinearity( 10 * s.Height() );
	generator->SetRelativeLinearity( Ratio( 10240 ) );
	generator->SetDirection( 90 );
}

// A short one counts only if it links the two sides of the letter or leads far off, and is not at the fork.
static bool RateShortExtraStroke( CQualityFrame& q )
{
	const auto extra = q.Segment(), spur = q.Segment( 4 );
	const auto slant = q.Arc( 1 ), leg = q.Arc( 2 ), curl = q.Arc( 3 );
	// Gives the distance from a tip to the nearest of the leg, the long stroke and, if there is
	// one, the curl.
	const auto offLetter = [&]( CImagePoint tip ) {
		const TDistance distance = min( leg->DistanceTo( tip ), slant->DistanceTo( tip ) );
		return curl.IsPresent() ? min( distance, curl->DistanceTo( tip ) ) : distance;
	};
	// One side is the long stroke with its spur, the other the leg with its curl. The test has a
	// direction, so it is made both ways round below.
	const auto links = [&]( TVectorImagePointIndex from, TVectorImagePointIndex to ) {
		return ( slant->ContainsPoint( from ) || ( spur.IsPresent() && spur->ContainsPoint( from ) ) )
			&& ( leg->ContainsPoint( to ) || ( curl.IsPresent() && curl->ContainsPoint( to ) ) );
	};
	CCalligraphLinearObject* const fork = commonPart( slant, leg );
	// In a frame 100 high an extra stroke that links nothing must have a tip more than 15 from the
	// letter. Both tips must be more than 10 from the fork, where thick lines easily leave small
	// bits.
	return q.Test( links( extra->SourcePointIndex(), extra->DestPointIndex() )
			|| links( extra->DestPointIndex(), extra->SourcePointIndex() )
			|| max( offLetter( extra->First() ), offLetter( extra->Last() ) ) > Part( 153, q.Height() ) )
		&& ( !fork->IsDefined()
			|| q.Test( min( fork->DistanceTo( extra->First() ), fork->DistanceTo( extra->Last() ) )
				> Part( 102, q.Height() ) ) );
}

static void NativePatternC3994( CProgramState& state, CTypifiedObjectBase* out )
{
	// From 30 percent of the frame height on, the length alone is enough. The constant is given
	// only to a stroke that counts.
	CQualityFrame q( state, out, InCompound );
	( q.Segment()->Length() >= Part( 307, q.Height() ) || RateShortExtraStroke( q ) ) && q.Constant( 204 );
}

// A leg that joins the hook does not run straight on from it. The upper base line is at the leg's top.
static void NativePatternC3995( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slant = q.Arc( 1 ), leg = q.Arc( 2 );
	// Variable 4 is the part before the top, so a leg that joins lower down gives no common part
	// and takes the simple way out.
	CCalligraphLinearObject* const common = commonPart( q.Vars().Arc( 4 ), leg );
	if( !common->IsDefined() ) {
		q.PlaceUpperBaseLine( leg->SafeRect().top );
		return;
	}
	// Joins the stroke between the contact and its upper left extreme to the leg from the contact
	// on. If that line is nearly straight, the leg is rather the continuation of the hook.
	const auto through
		= slant->GetPartBetween( common->Last(),
			slant->Extremum( -135 ) )->UniteWith( leg->GetEndPart( common->Last() ) );
	// The bulges on both sides are added, so a bend either way helps. The base line is placed only
	// if the rating lets the letter through.
	if( q.AtLeast( through->LeftLinearity() + through->RightLinearity(), 0, 204, q.Width() ) ) {
		q.PlaceUpperBaseLine( common->SafeRect().top );
	}
}

// The numbers run from 3975 to 3995 without a gap, and the order follows the search: long stroke,
// leg, leg's curl, spur, curl at the stroke's foot, extra stroke, base line. Later rows read what
// earlier ones stored or demanded, so they cannot be rearranged freely.
extern const CNativePatterns Patterns = {
	{ 3975, NativePatternC3975 }, { 3976, NativePatternC3976 }, { 3977, NativePatternC3977 },
	{ 3978, NativePatternC3978 }, { 3979, NativePatternC3979 }, { 3980, NativePatternC3980 },
	{ 3981, NativePatternC3981 }, { 3982, NativePatternC3982 }, { 3983, NativePatternC3983 },
	{ 3984, NativePatternC3984 }, { 3985, NativePatternC3985 }, { 3986, NativePatternC3986 },
	{ 3987, NativePatternC3987 }, { 3988, NativePatternC3988 }, { 3989, NativePatternC3989 },
	{ 3990, NativePatternC3990 }, { 3991, NativePatternC3991 }, { 3992, NativePatternC3992 },
	{ 3993, NativePatternC3993 }, { 3994, NativePatternC3994 }, { 3995, NativePatternC3995 } };

} // namespace Native::C3975_SlantWithLeftLeg
