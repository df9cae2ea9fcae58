// An arch (1) that rises from the left, turns at the top and comes down to the left. Below its end a short stroke (2)
// may go on, and a foot (3) runs to the right. The elements share variables: 0 the arch from its top to its bottom, 1
// its start up to the rightmost point, 2 its end from there, 3 its extent across the tangent, 4 and 5 the line
// thickness in the lower and in the upper half of the character, 6 the number of contours.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0146_ArchWithFoot {

// Sets up and rates the three elements of the character in turn. For each element one function
// configures a generator, the next rates a candidate by itself, and the following ones rate it
// against the elements before it. In the && chains the first rating that returns false ends the
// chain. Numbered variables carry state between the functions: the arch's setup stores the contour
// count, its second rating the thicknesses and partial arcs, and the foot's setup the end of the
// arch, so this order has to hold. The stroke is optional, and without it the foot is placed and
// rated against the arch instead.
static void NativePatternC146( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The count is stored because the setup of the stroke asks for it again. It is kept as a
	// fixed-point number, so equality with Ratio( 1024 ) means exactly one contour.
	s.Vars().Set( 6, CFixedNumber( s.Tools()->NumberOfContours( Px( 1 ) ) ) );
	if( s.Vars().Number( 6 ) == Ratio( 1024 ) ) {
		generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	}
	generator->LocalizeMiddleByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 204 ) ), -90,
		CFit() );
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 204 ), s.GetMiddlePoint( 1024, 512 ) ),
		CFit( 921 ).Place( -120 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// The contours are counted anew with Px( 2 ), while variable 6 was counted with Px( 1 ), so
	// the two numbers can differ. One contour or none gives the tighter limit.
	generator->SetMaxJump( Part( s.Tools()->NumberOfContours( Px( 2 ) ) <= 1 ? 204 : 501, s.Height() ) );
	// Has to follow the general limit, which it replaces; 512 is wider than both 204 and 501.
	if( s.Style( 4 ) ) {
		generator->SetMaxJump( Part( 512, s.Height() ) );
	}
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMinHeight( Part( 256, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 102 ) );
}

static void NativePatternC147( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Worked out at each use, so an arc that is turned down for its white segments below costs no
	// diagonal.
	const auto diagonal = [&] { return arc->Rect().DiagonalLength(); };
	q.ForGenerator().AtMost( LowerBy( arc->Top(), q.Rect().top ), 0, 409, q.Height() );
	q.ForGenerator().AtLeast( arc->Height(), 256, 768, q.Height(), 358 );
	q.ForGenerator().AtLeast( arc->TotalLength(), 307, 921, q.Height() );
	// Unlike the ratings around it, this one has its result checked: when it returns false,
	// nothing further is rated.
	if( !q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 102 ) ) {
		return;
	}
	q.ForGenerator().AtMost( arc->MaxStrictness(), 0, 204, diagonal() );
	q.ForGenerator().AtMost( arc->TotalStrictness(), 0, 307, diagonal() );

	// The two inequalities fail together only when the arc starts at a point that is both its
	// topmost and its leftmost. After that either the largest strictness or the total is rated,
	// not both: with a largest value of 60 in a total of 100, 60 exceeds half of the total, so the
	// single worst place decides; with 40 the sum does, under wider bounds.
	q.Test( arc->SourcePointIndex() != arc->TopExtremum() || arc->SourcePointIndex() != arc->LeftExtremum(), 819 )
		&& ( arc->MaxStrictness() > Part( 512, arc->TotalStrictness() )
			? q.AtMost( arc->MaxStrictness(), 71, 204, diagonal() )
			: q.AtMost( arc->TotalStrictness(), 153, 307, diagonal() ) )
		&& q.InRange( arc->Curvature(), 81, 153, 1536, 2560, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 10, 10, 145, 165 )
		&& q.InRange( arc->Height(), 256, 614, 6144, 7168, arc->Width() )
		&& q.AtLeast( LowerBy( arc->Last(), arc->Tangent().source ), 51, 153, arc->Height() )
		&& q.AtLeast( RighterBy( arc->Right(), arc->Last() ), -204, 0, arc->Width() )
		&& q.AtLeast( preciseDistance( arc->Tangent() ), 102, 358, arc->Height() );
}

// The part is a wide start that bends to one side only and hardly rises.
static bool IsWideStart( const CQualityFrame& q, CCalligraphArc* part )
{
	// Called both for the shoulder and for the start of the arch. In a character 1024 wide the
	// part must be wider than 307 and begin less than its own width from the left edge.
	return part->RightLinearity() == 0 && IsAngleMore( TangentAngle( part ), -15 )
		&& part->Width() > Part( 307, q.Width() ) && RighterBy( part->Rect().left, q.Rect().left ) < part->Width();
}

// The way from the tangent to the outermost point of the arch bends outwards.
static bool RateShoulder( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const CImagePoint outermost = arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 90 ) );
	// Half the height below the centre is the lower edge of the arch. With a height of 200 the
	// point must lie at least 100 below the centre, so there is no shoulder worth measuring and a
	// constant is given instead.
	if( LowerBy( outermost, SafeRectCenter( arc->Rect() ) ) >= Part( 512, arc->Height() ) ) {
		return q.Constant( q.Style( 3 ) ? 768 : 512 );
	}
	const CImagePoint start = arc->Tangent().source;
	CCalligraphArc* const shoulder = arc->GetPartBetween( start, outermost );
	// The arch is already outermost at the tangent, so there is no way between the two points to
	// rate.
	if( start == outermost ) {
		return true;
	}
	// The result of Constant is dropped on purpose of control flow: the shoulder still goes
	// through the ratings below.
	if( arc->First() == start && shoulder->MaxStrictness() > Px( 1 ) ) {
		q.Constant( 819 );
	}
	if( IsWideStart( q, shoulder ) ) {
		return true;
	}
	const TDistance size = max( arc->Width(), shoulder->TotalLength() );
	// The bend has a sign. With a size of 200, a left deviation of 10 and a right one of 30 give
	// -20, about -102 parts of 1024. That lies between the bounds -153 and 102, and under style 5
	// between -204 and 0.
	const TDistance bend = shoulder->LeftLinearity() - shoulder->RightLinearity();
	return q.Style( 5 ) ? q.AtLeast( bend, -204, 0, size ) : q.AtLeast( bend, -153, 102, size );
}

static void NativePatternC148( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto vars = q.Vars();
	// Both thicknesses are set before the first return, as the ratings of the stroke and the foot
	// read them.
	vars.Set( 4, q.Tools()->ThicknessInRect( q.Frame().BottomHalf() ) );
	vars.Set( 5, q.Tools()->ThicknessInRect( q.Frame().TopHalf() ) );

	const TDirection tangent = TangentAngle( arc );
	CCalligraphArc* const start = arc->GetStartPart( arc->Tangent().source );
	CCalligraphArc* const end = arc->GetEndPart( arc->Bottom() );
	// Takes the point of the start part farthest along the tangent and the point of the end part
	// farthest against it. Their distance is compared with the extent of the arch along the
	// tangent, which tells whether the arch stays open between its two sides.
	const TDistance apart = DistanceBetweenPoints( start->Extremum( tangent ),
		end->Extremum( NormalizeAngle( tangent + 180 ) ) );
	if( !( q.AtLeast( apart, 51, 337, arc->Extent( tangent ), 337 ) && RateShoulder( q ) ) )
	{
		return;
	}

	// Variable numbers are not element numbers: vars.Arc( 1 ) is this part, while q.Arc( 1 ) in
	// the later functions is the whole arch.
	vars.SetArc( 1, arc->GetStartPart( arc->Right() ) );
	const auto rise = vars.Arc( 1 );
	// If the arch starts at its rightmost point, the part up to there has no length and its
	// linearity says nothing, so the next check leaves that case out.
	const bool startsAtRight = arc->SourcePointIndex() == arc->RightExtremum();
	if( !startsAtRight && rise->LeftDimentionlessLinearity() == 0 && !q.Style( 5 ) ) {
		q.Constant( IsWideStart( q, rise ) ? 972 : 675 );
	}
	// How far the end climbs back above the lowest point. In an arch 200 high, an end 80 above the
	// bottom gives about 409 parts, below the first bound of 460.
	const TDistance hook = LowerBy( arc->Bottom(), arc->Last() );
	if( !( q.Style( 3 ) ? q.AtMost( hook, 563, 768, arc->Height(), 409 )
		: q.AtMost( hook, 460, 665, arc->Height() ) ) )
	{
		return;
	}

	// Reached only if no rating above has returned. Variables 0 and 3 are read when the foot is
	// rated, so that code depends on the arch having come this far.
	vars.Set( 3, arc->Extent( NormalizeAngle( tangent + 90 ) ) );
	vars.SetArc( 0, arc->GetPartBetween( arc->Top(), arc->Bottom() ) );
	CAny any;
	// The constant is tried only if the linearity alternative returns false.
	q.Take( any, any.AtLeast( vars.Arc( 0 )->LeftLinearity(), 0, 122, Px( 1 ) ) || any.Constant( 512 ) );
	q.Test( !startsAtRight, 512 );
	CCalligraphArc* const top = arc->GetPartBetween( arc->Extremum( -110 ), arc->Right() );
	// When both extremes are the same point, the part between them has no two sides to compare.
	if( arc->FindExtremum( -110 ) != arc->RightExtremum() ) {
		q.Test( top->RightLinearity() <= top->LeftLinearity(), 512 );
	}
	if( arc->SourcePointIndex() == arc->TopExtremum() ) {
		q.AtLeast( RighterBy( arc->Right(), arc->First() ), 0, 153, arc->Width(), 307 );
	}
}

static void NativePatternC149( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 1 );
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 5 );
	// The foot's functions therefore ask IsPresent before they use the stroke, and fall back to
	// the end of the arch.
	s.MakeOptional( generator );
	generator->LocalizeStartByHypothesisEnd( arch, CFit() );
	const CImagePoint end = arch->Last();
	// A second place for the start, besides the exact end of the arch. For an arch 1024 wide and
	// high the rectangle reaches 337 to the left of the end, 153 to the right and 337 down, so it
	// leans to the side the arch is heading for.
	generator->LocalizeStartByExtremum( newRect( newPoint( end.x - Round( Part( 337, arch->Width() ) ), end.y ),
		newPoint( end.x + Round( Part( 153, arch->Width() ) ), end.y + Round( Part( 337, arch->Height() ) ) ) ), -110,
		CFit( 921 ) );
	if( s.Vars().Number( 6 ) == Ratio( 1024 ) ) {
		generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	}
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetMaxJump( Part( 256, s.Height() ) );
}

static void NativePatternC150( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stroke->SafeRect().bottom ), 102, 716, q.Height(), 512 );
	// The left deviation is first cut off at 256 parts of the length and then also graded from 102
	// on; the right one has only a cut-off, at 307.
	q.Direction( stroke->Angle(), 55, 55, 129, 150 )
		&& q.Test( stroke->LeftLinearity() <= Part( 256, stroke->Length() ) )
		&& q.Test( stroke->RightLinearity() <= Part( 307, stroke->Length() ) )
		&& q.AtMost( stroke->LeftLinearity(), 102, 256, stroke->Length() )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, stroke->Length(), 204 );
}

// The stroke goes on where the arch ends.
static void NativePatternC151( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arch = q.Arc( 1 );
	// Uses the thickness of the lower half, where the arch ends. In the chain below, each pair of
	// opposite differences bounds the gap from both sides: the stroke may start up to 337 parts of
	// the arch's height below the arch's end, but only 153 above it. Sideways, an offset to the
	// right is measured by the arch's width and one to the left by its height.
	const auto thickness = [&] { return q.Vars().Distance( 4 ); };
	( !q.Style( 3 ) || stroke->Length() >= thickness() || q.Test( !stroke->IsBareEnd( 0 ) ) )
		&& q.Test( !arch->HasEndCurl() || arch->EndCurl()->TotalLength() < thickness() )
		&& q.Test( hasCommonPoints( arch, stroke ) || ( arch->IsBareEnd( 0 ) && stroke->IsBareStart( 0 ) ) )
		&& q.Test( DistanceBetweenPoints( arch->Last(), stroke->First() ) < Part( 409, arch->Height() ) )
		&& q.AtMost( LowerBy( stroke->First(), arch->Last() ), 122, 337, arch->Height() )
		&& q.AtMost( LowerBy( arch->Last(), stroke->First() ), 51, 153, arch->Height() )
		&& q.AtMost( RighterBy( stroke->First(), arch->Last() ), 51, 204, arch->Width() )
		&& q.AtMost( RighterBy( arch->Last(), stroke->First() ), 122, 337, arch->Height() )
		&& q.InRange( stroke->Height(), 51, 51, 1433, 1536, arch->Height() );
}

// The line must not come back to the start of the arch, be it with the stroke or without it.
static void NativePatternC152( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arch = q.Arc( 1 );
	// The caller passes the height to measure by: that of the character for the end of the stroke,
	// that of the arch for its own end. The segment runs from the end to the start, so a start
	// above the end gives a negative angle.
	const auto endsBelowStart = [&]( CImagePoint end, TDistance height ) {
		return q.AtLeast( LowerBy( end, arch->First() ), 102, 204, height )
			&& q.Direction( SafeSegmentAngle( { end, arch->First() } ), -120, -120, -30, 0 );
	};
	// With a stroke the line ends at the stroke's last point, so the distance is taken from there
	// and the end of the arch is not looked at.
	if( stroke.IsPresent() ) {
		q.AtLeast( DistanceBetweenPoints( arch->First(), stroke->Last() ), 102, 358, q.Height() )
			&& arch->SelfCrossAtStart() && endsBelowStart( stroke->Last(), q.Height() );
		return;
	}
	( ( !arch->HasStartCurl() && !arch->HasEndCurl() )
			|| q.AtLeast( DistanceBetweenPoints( arch->First(), arch->Last() ), 102, 358, arch->Height() ) )
		&& arch->SelfCrossAtStart() && !arch->SelfCrossAtEnd() && endsBelowStart( arch->Last(), arch->Height() );
}

// The arch itself ends in a foot: in a long curl that comes back to it, or far to the left in a thick lower half.
static bool HasOwnFoot( const CSetupFrame& s )
{
	const auto arch = s.Arc( 1 );
	const auto vars = s.Vars();
	CCalligraphArc* const back = arch->GetPartBetween( arch->Top(), arch->Extremum( 60 ) );
	// Reads variable 2, so the caller must have set it before.
	const CImagePoint leftmost = vars.Arc( 2 )->Extremum( 170 );
	// With thicknesses of 16 below and 10 above, the curl must be at least 32 long and end less
	// than 32 from the back of the arch. The second way asks for a lower thickness over one and a
	// half times the upper one: 16 passes, as it exceeds 15.
	return ( arch->HasEndCurl()
			&& arch->GetEndPart( leftmost )->TotalLength() >= 2 * max( vars.Distance( 4 ), vars.Distance( 5 ) )
			&& ( arch->SelfCrossAtEnd() || arch->IsBareEnd( 0 ) )
			&& back->DistanceTo( arch->Last() ) < 2 * vars.Distance( 4 ) )
		|| ( vars.Distance( 4 ) > Part( 1536, vars.Distance( 5 ) )
			&& RighterBy( arch->Extremum( 60 ), arch->Last() ) > Part( 512, arch->Width() ) );
}

static void NativePatternC153( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 1 );
	const auto stroke = s.Segment( 2 );
	// Must stay ahead of the call of HasOwnFoot, which reads this variable. RateFootAtArch
	// measures by it later too.
	s.Vars().SetArc( 2, arch->GetEndPart( arch->Right() ) );
	// The foot may be missing only under style 3, without a stroke and with an arch that already
	// ends in a foot. The order of the conditions spares the geometry in the other cases.
	if( s.Style( 3 ) && !stroke.IsPresent() && HasOwnFoot( s ) ) {
		s.MakeOptional( generator );
	}
	if( stroke.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( stroke, CFit() );
	} else {
		generator->LocalizeStartByHypothesisEnd( arch, CFit() );
	}
	// Also lets the foot start at a chain end anywhere across the character, from 409 parts of its
	// height down to the lower edge.
	generator->LocalizeStartByChainEnd( newRect( GetMiddlePoint( s.Rect().LeftSide(), 409 ),
		GetMiddlePoint( s.Rect().RightSide(), 1024 ) ), CFit( 921 ) );
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 665 ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetDirection( 30 );
	generator->SetMaxJump( Part( 512, s.Width() ) );
}

static void NativePatternC154( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Segment();
	// Only white and width are rated here. The direction and the place of the foot depend on the
	// arch and the stroke and are rated in the next function.
	q.AtMost( foot->WhiteSegmentsLength(), 0, 512, foot->Length(), 204 )
		&& q.AtLeast( foot->Width(), 0, 102, q.Width() );
}

static bool IsOnePieceOrNone( CCalligraphLinearObject* part )
{
	// An undefined part means that nothing is shared. Several parts mean that the two lines meet,
	// separate and meet again, which the callers reject.
	return !part->IsDefined() || part->NumberOfParts() == 1;
}

// The foot leaves the arch to the right, and not at its start.
static bool RateFootAtArch( CQualityFrame& q )
{
	const auto foot = q.Segment();
	const auto arch = q.Arc( 1 );
	const auto back = q.Vars().Arc( 0 );
	if( !( q.Test( IsOnePieceOrNone( commonPart( foot, arch ) ) )
		&& q.AtMost( foot->LeftLinearity() + foot->RightLinearity(), 337, 665, foot->Length() ) ) )
	{
		return false;
	}
	if( hasCommonPoints( foot, arch ) ) {
		// A foot that shares points with the arch must begin at its end or touch its back from the
		// left, and it must not end on the arch again.
		if( !( q.Test( arch->DestPointIndex() == foot->SourcePointIndex() || foot->IsTouchedByStartFromLeft( back ) )
			&& q.Test( !arch->HasPoint( foot->Last() ) ) ) )
		{
			return false;
		}
		// Concerns a foot that branches off between the two ends of an arch without an end curl
		// and has no deviation to the right. The arch up to the branching point must then be
		// curved enough by itself.
		if( !arch->HasEndCurl() && foot->SourcePointIndex() != arch->DestPointIndex()
			&& foot->SourcePointIndex() != arch->SourcePointIndex() && foot->RightDimentionlessLinearity() == 0
			&& !q.Style( 5 )
			&& !q.AtLeast( arch->GetStartPart( foot->First() )->Curvature(), 0, 204,
				q.Vars().Arc( 2 )->TotalLength() ) )
		{
			return false;
		}
	}

	// Keeps the measure from shrinking with a narrow arch: a height of 400 and a width of 120 give
	// 200, not 120.
	const TDistance size = max( Part( 512, arch->Height() ), arch->Width() );
	const int lower = q.Style( 4 ) ? 51 : 102;
	// If the foot ends at the rightmost point of the arch, the segment between them has no length
	// and so no direction; the comparison of the points skips the angle test. The last rating asks
	// for height below the arch's start if that start lies on the back, and otherwise for mere
	// distance.
	return q.AtMost( RighterBy( foot->First(), arch->Right() ), 153, 512, size )
		&& q.AtMost( RighterBy( arch->Right(), foot->Last() ), 512, 972, size )
		&& ( arch->RightExtremum() == foot->DestPointIndex()
			|| q.Test( IsInSector( SafeSegmentAngle( { arch->Right(), foot->Last() } ), -45, 140 ) ) )
		&& ( back->HasPoint( arch->First() )
			? q.AtLeast( LowerBy( foot->First(), arch->First() ), lower, q.Style( 4 ) ? 204 : 256, arch->Height() )
			: q.AtLeast( DistanceBetweenPoints( arch->First(), foot->First() ), lower, 204, arch->Height() ) );
}

// The foot begins at the end of the stroke 2.
static bool RateFootAtStroke( CQualityFrame& q )
{
	const auto foot = q.Segment(), stroke = q.Segment( 2 );
	const auto arch = q.Arc( 1 );
	const TDistance height = arch->Height();
	CAny any;
	if( !( q.Test( IsOnePieceOrNone( commonPart( foot, stroke ) ) )
		&& q.AtMost( stroke->DistanceTo( foot->Last() ), 102, 153, q.Vars().Distance( 3 ) )
		&& q.Test( stroke->DistanceTo( foot->First() ) < Part( 409, height ) )
		&& q.AtMost( LowerBy( stroke->GetMiddlePoint( Ratio( 204 ) ), foot->First() ), 0, 307, height )
		&& q.AtMost( LowerBy( foot->First(), stroke->Last() ), 153, 409, height )
		&& q.Take( any, any.Test( stroke->HasPoint( foot->First() ) )
			|| any.AtMost( RighterBy( stroke->First(), foot->First() ), 307, 768, arch->Width() ) )
		&& q.AtMost( RighterBy( foot->First(), stroke->Right() ), 153, 409, height )
		&& q.AtMost( RighterBy( foot->Last(), arch->Right() ), 409, 4096, arch->Width() )
		&& q.Test( LowerBy( stroke->First(), foot->Last() ) < height )
		&& q.AtMost( LowerBy( foot->First(), stroke->Last() ), 153, 716, height ) ) )
	{
		return false;
	}
	// A stroke this short gives no firm direction to compare: beside a foot 1024 long, one of up
	// to 307 passes without a rating of the turn.
	if( stroke->Length() <= Part( 307, foot->Length() ) ) {
		return true;
	}
	const TAngle turn = AngleClockWise( foot->Angle(), stroke->Angle() );
	// A stroke that drops little below the start of the foot, or is shorter than half of it, gets
	// the wide range for the turn. Other strokes must meet a narrower one, or else the foot itself
	// must point in a fitting direction.
	if( LowerBy( stroke->Last(), foot->First() ) < Part( 512, height )
		|| stroke->Length() < Part( 512, foot->Length() ) )
	{
		return q.Direction( turn, 20, 65, 140, 165 );
	}
	return q.Take( any, any.Direction( turn, 20, 30, 76, 120 ) || any.Direction( foot->Angle(), -10, 15, 100, 100 ) );
}

// Where the foot lies against the bottom of the arch.
static bool RateFootBottom( CQualityFrame& q )
{
	const auto foot = q.Segment();
	const auto arch = q.Arc( 1 );
	const TDistance height = arch->Height();
	// The same difference with opposite signs: a foot reaching 20 below the arch gives 20 here and
	// -20 in the next line. An upper bound on each therefore limits one side.
	const TDistance lower = LowerBy( foot->Bottom(), arch->Bottom() );
	const TDistance higher = LowerBy( arch->Bottom(), foot->Bottom() );
	// The foot starts near the arch's bottom or below it. If its start is also its lowest point,
	// it only rises from there and needs no further rating.
	if( LowerBy( arch->Bottom(), foot->First() ) <= Part( 204, height ) ) {
		return foot->BottomExtremum() == foot->SourcePointIndex()
			|| q.InRange( higher, -768, -358, 256, 512, height, 204, 204 );
	}
	if( !q.Style( 3 ) ) {
		return q.AtMost( lower, 153, 716, height ) && ( q.Style( 5 ) || q.AtMost( higher, 307, 512, height ) );
	}
	// Under style 3 the offsets are measured by the diagonal instead of the height, and the foot
	// must be at least half as long as the lower half's line is thick.
	const TDistance diagonal = arch->Rect().DiagonalLength();
	return q.AtMost( lower, 256, 768, diagonal ) && q.AtMost( higher, 409, 768, diagonal )
		&& q.Test( foot->Length() >= Part( 512, q.Vars().Distance( 4 ) ) );
}

// Without the stroke 2 the foot begins at the end of the arch.
static bool RateFootAtArchEnd( CQualityFrame& q )
{
	const auto foot = q.Segment();
	const auto arch = q.Arc( 1 );
	const auto vars = q.Vars();
	const auto back = vars.Arc( 0 );
	const TDistance height = arch->Height(), width = arch->Width();
	const TDistance below = LowerBy( foot->First(), arch->Last() ), above = LowerBy( arch->Last(), foot->First() );
	const TDistance reach = RighterBy( foot->Last(), arch->Last() );
	// Plain conditions stand before the ratings in each group, so a rating is made only where they
	// do not settle the matter. An arch that crosses itself at its end has its foot start inside
	// the loop's reach, so the foot may extend less far to the right than otherwise.
	if( !( ( arch->HasEndCurl() || RighterBy( arch->Extremum( 60 ), arch->Last() ) <= Part( 512, width )
			|| RighterBy( foot->First(), arch->Last() ) <= Part( 512, width )
			|| q.Test( arch->HasPoint( foot->First() ) ) )
		&& q.Test( arch->HasPoint( foot->First() ) || foot->IsBareStart( Part( 256, foot->Length() ) ) )
		&& ( arch->SelfCrossAtEnd()
			? ( q.Style( 3 ) || q.Direction( foot->Angle(), -45, 10, 70, 100, 204, 204 ) )
				&& q.AtLeast( reach, -512, 153, foot->Length(), 409 )
			: q.AtLeast( reach, 337, 819, foot->Width() ) && q.Direction( foot->Angle(), -90, -60, 70, 100, 204, 204 ) )
		&& q.AtMost( below, 204, 460, height, 204 ) ) )
	{
		return false;
	}

	// A foot that starts off the back of the arch must be close to it by two separate measures,
	// each with an alternative: first the line from top to end or a start clearly below the end,
	// then the sideways offset or the distance from the arch.
	if( !back->HasPoint( foot->First() ) ) {
		CAny any;
		if( !( q.Take( any, any.InRange( DistanceFromPointToLine( foot->First(),
					SafeSegmentLine( { arch->Top(), arch->Last() } ) ), -409, -307, 0, 0, height )
				|| any.Test( below > Part( 51, height ) ) )
			&& q.Take( any, any.InRange( RighterBy( arch->Last(), foot->First() ), -1024, -358, 102, 337,
					max( Part( 512, height ), width ) )
				|| any.InRange( arch->SignedDistanceToPoint( foot->First() ), -768, -358, 102, 337,
					max( Part( 512, height ), vars.Distance( 3 ) ) ) ) ) )
		{
			return false;
		}
	}

	// Splits the last checks. An arch that ends above its bottom on its own back needs the foot
	// close to its end; one that ends at its bottom has the foot's height above the end limited,
	// unless the lower half is at least 1228 parts of 1024 as thick as the upper.
	const bool endsAtBottom = arch->BottomExtremum() == arch->DestPointIndex();
	return q.Test( arch->SignedDistanceToPoint( foot->Last() ) < 0, 102 )
		&& ( arch->SelfCrossAtEnd() ? q.AtMost( above, 153, 256, height )
			: q.AtMost( above, q.Style( 5 ) ? 512 : 256, 563, height, 307 ) )
		&& q.Test( LowerBy( foot->Last(), arch->Top() ) >= 0 )
		&& RateFootBottom( q )
		&& ( endsAtBottom || !back->HasPoint( arch->Last() )
			|| q.Test( DistanceBetweenPoints( arch->Last(), foot->First() )
				< Part( 337, q.Style( 3 ) ? arch->Rect().DiagonalLength() : height ) ) )
		&& ( !endsAtBottom || vars.Distance( 4 ) >= Part( 1228, vars.Distance( 5 ) )
			|| q.AtMost( above, 307, 512, height ) )
		&& q.Direction( AngleClockWise( foot->Angle(), TangentAngle( arch ) ), -10, 0, 165, 180 );
}

static void NativePatternC155( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment(), stroke = q.Segment( 2 );
	const auto arch = q.Arc( 1 );
	// RateFootAtArch runs in both cases and comes first; only one of the other two follows,
	// depending on the stroke.
	if( !( RateFootAtArch( q ) && ( stroke.IsPresent() ? RateFootAtStroke( q ) : RateFootAtArchEnd( q ) ) ) ) {
		return;
	}

	const TDistance thickness = q.LineThickness();
	// The foot branches off the arch well to the right of the arch's end, by more than the line
	// thickness and 819 parts of its own width, while the arch goes hardly any lower than that
	// point.
	if( !stroke.IsPresent() && !arch->HasEndCurl() && arch->HasPoint( foot->First() ) && foot->IsBareEnd( thickness )
		&& LowerBy( arch->Last(), foot->First() ) < Part( 102, thickness )
		&& RighterBy( foot->First(), arch->Last() ) > max( Part( 819, foot->Width() ), thickness ) )
	{
		q.Constant( 716 );
	}

	const CImageSegment way = { arch->Extremum( -45 ), foot->First() };
	// The direction of the way is used only if it is longer than two line thicknesses and Px( 4 ),
	// as a shorter one would give a chance angle.
	if( preciseDistance( way ) > max( 2 * thickness, Px( 4 ) )
		&& foot->SourcePointIndex() == ( stroke.IsPresent() ? stroke->DestPointIndex() : arch->DestPointIndex() )
		&& arch->DestPointIndex() == arch->BottomExtremum() && foot->IsBareEnd( 0 ) )
	{
		q.Direction( AngleClockWise( foot->Angle(), SafeSegmentAngle( way ) ), 30, 50, 150, 170 );
	}
}

// Pairs each number with its function, so a new function needs an entry here. Without extern a
// const object at namespace scope would have internal linkage and be invisible to other
// translation units.
extern const CNativePatterns Patterns = {
	{ 146, NativePatternC146 }, { 147, NativePatternC147 }, { 148, NativePatternC148 }, { 149, NativePatternC149 },
	{ 150, NativePatternC150 }, { 151, NativePatternC151 }, { 152, NativePatternC152 }, { 153, NativePatternC153 },
	{ 154, NativePatternC154 }, { 155, NativePatternC155 } };

} // namespace Native::C0146_ArchWithFoot
