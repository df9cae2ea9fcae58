// A big bow (1) that is open to the left, with a level tongue (2) in its middle. A stroke (3) that joins the start of
// the bow to the tongue counts against it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C1420_BowWithTongue {

// ---- The bow ----

static void NativePatternC1420( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	const CImageRect rect = s.Rect();
	const TVectorImagePointIndex top = s.Tools()->VectorExtremumInRect( rect, -60 );
	// Angles run clockwise from rightwards here: 0 is level to the right, 90 straight down, -90
	// straight up. The way therefore starts at the ink's extreme in the upper right and goes to
	// its lowest point, the course a bow open to the left would take.
	CCalligraphLinearObject* const way =
		s.Tools()->GetShortestWay( s.At( top ), s.At( s.Tools()->VectorExtremumInRect( rect, 90 ) ) );
	// The way serves as the bow's middle only if it covers most of the frame's height (over about
	// 80 of 100) and goes on at both ends. Its extreme towards the upper left must also be the
	// very point it starts from, so nothing along it reaches further that way than its start.
	if( way->IsDefined()
		&& way->Height() > Part( 819, s.Height() )
		&& !way->IsBareStart( 0 ) && !way->IsBareEnd( 0 )
		&& way->FindExtremum( -135 ) == top )
	{
		generator->DefineLocalizationMiddleElement( way );
	} else {
		// With no such way the search falls back on the middle of the frame's right side, where
		// the back of the bow is expected. In a frame 100 wide and 200 high the rectangle measures
		// about 60 by 80.
		generator->LocalizeMiddle( newRect2( rect.RightSide().Middle(), Part( 614, s.Width() ),
			Part( 409, s.Height() ) ) );
	}
	generator->SetStrictness( Part( 87, rect.DiagonalLength() ) );
	generator->SetMaxJump( Part( 460, LargerSide( s ) ) );
	// Traced clockwise, a bow open to the left runs from its upper end to its lower end. The
	// ratings rely on this: First is taken as the upper end and Last as the lower one.
	generator->SetClockwise();
	generator->DirectionStopAtStart( -150 );
	generator->DirectionStopAtEnd( 150 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->IgnoreCircle();
}

static void NativePatternC1421( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	// The scale runs from one to two diagonals of the frame, so long arcs are favoured. The result
	// is not looked at, and a shorter arc still goes through the chain below.
	q.ForGenerator().AtLeast( bow->TotalLength(), 1024, 2048, q.Rect().DiagonalLength() );
	const TDistance width = bow->Width(), height = bow->Height();
	// A start well away from the given extreme passes without a rating. For a bow 50 wide and 100
	// high that means a distance of about 20 or more; a closer start is rated by how far it lies
	// to the right of the bow's leftmost point.
	const auto rateStartAt = [&]( CImagePoint extreme ) {
		return DistanceBetweenPoints( bow->First(), extreme ) >= Part( 409, min( height, width ) )
			|| q.AtMost( LefterBy( bow->Left(), bow->First() ), 512, 1024, width );
	};
	// Evaluation ends at the first rating that fails, and the two halves are then not built.
	// Height against width is rated twice with different ranges, and both must hold: at a width of
	// 100 the outer limits that bind are about 40 and 500.
	if( !( q.Test( !bow->SelfCrossAtStart() )
		&& q.Test( !bow->SelfCrossAtEnd() )
		&& q.Test( height > Part( 614, q.Height() ) )
		&& q.InRange( height, 409, 819, 3072, 5120, width )
		&& q.AtMost( bow->TotalStrictness(), 51, 512, max( width, height ), 204 )
		&& q.AtMost( bow->WhiteSegmentsLength(), 0, 409, bow->TotalLength(), 102 )
		&& q.Direction( TangentAngle( bow ), 25, 45, 180, 180, 0, 1024 )
		&& q.InRange( bow->Curvature(), 0, 102, 5120, 5120, preciseDistance( bow->Tangent() ), 0, 1024 )
		&& q.Test( preciseDistance( bow->Tangent() ) > Part( 102, height ) )
		&& q.InRange( height, 153, 768, 4096, 6144, width )
		&& q.Test( HigherBy( bow->First(), GetMiddlePoint( bow->Rect(), 0, 768 ) ) >= 0 )
		&& q.InRange( HigherBy( GetMiddlePoint( bow->Rect(), 0, 512 ), bow->Last() ), -256, -256, 512, 665, height,
			1024 )
		&& rateStartAt( bow->Top() )
		&& rateStartAt( bow->Bottom() ) ) )
	{
		return;
	}
	// It is bent on both sides of its apex.
	const CImagePoint apex = bow->Extremum( NormalizeAngle( TangentAngle( bow ) - 90 ) );
	// The tangent of this bow points roughly down, about 90, so turning it back by 90 gives about
	// 0 and the apex is the point furthest right. For a slanted bow the apex turns with the
	// tangent. Cutting there leaves one half on each side.
	CCalligraphArc* const upper = bow->GetStartPart( apex );
	CCalligraphArc* const lower = bow->GetEndPart( apex );
	// Both halves must have some length before their shape is rated, as the apex may coincide with
	// an end of the bow. A straight half has next to no deviation and rates low.
	q.Test( lower->TotalLength() > 0 )
		&& q.Test( upper->TotalLength() > 0 )
		&& q.AtLeast( upper->LeftDimentionlessLinearity(), 0, 153, 204 )
		&& q.AtLeast( lower->LeftDimentionlessLinearity(), 0, 153, 204 );
}

// ---- The tongue ----

static void NativePatternC1422( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 1 );
	generator->AddImageLockForLocalizationOnly( bow );
	// Starts are sought in the left three quarters of the frame and ends to the right of its first
	// quarter, so the tongue is traced from the open side into the bow. The top quarter is left
	// out for both.
	generator->LocalizeStartByBareChainEnd( Region( s, 0, 256, 768, 870 ), CFit() );
	generator->LocalizeStartByDirection( Region( s, 0, 256, 768, 768 ), 180, CFit( 716 ) );
	generator->LocalizeEndByChainEnd( Region( s, 256, 256, 1024, 768 ), CFit() );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->AcceptSingleIntersections( bow, Part( 256, bow->Height() ), 1 );
}

static void NativePatternC1423( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tongue = q.Segment();
	const TDistance length = tongue->Length();
	CAny any;
	q.AtMost( tongue->LeftLinearity(), 256, 358, length, 179 )
		&& q.Take( any, any.AtMost( tongue->RightLinearity(), 179, 358, length, 102 )
			|| any.Test( tongue->RightLinearity() < q.LineThickness() ) )
		&& q.AtMost( tongue->WhiteSegmentsLength(), 0, 409, length + Px( 1 ), 102 )
		&& q.Direction( tongue->Angle(), -60, -45, 60, 60, 0, 1024 );
}

// It ends at the back of the bow, and keeps away from the bow's ends.
static void NativePatternC1424( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tongue = q.Segment();
	const auto bow = q.Arc( 1 );
	CCalligraphArc* const back = bow->GetPartBetween( bow->Top(), bow->Bottom() );
	// Where tongue and bow share a stretch, the tongue must touch the back and its root must lie
	// near the middle of that stretch. Where they share none, the root may stop short of the back,
	// within limits set by the bow's width.
	CCalligraphLinearObject* const common = commonPart( bow, tongue );
	const CImagePoint tip = tongue->First(), root = tongue->Last(), centre = GetMiddlePoint( bow->Rect(), 512, 512 );
	const TDistance length = tongue->Length(), height = bow->Height();
	// A tongue that does not touch the bow is counted one pixel wider. If the tip itself lies on
	// the bow, a fixed 204 replaces the rating of its distance from the bow's upper end. The angle
	// between tongue and bow is about 90 for a level tongue in an upright bow, well inside 30 to
	// 120.
	CAny any;
	( common->IsDefined()
			? q.Test( hasCommonPoints( tongue, back ) )
				&& q.AtMost( DistanceBetweenPoints( root, GetMiddlePoint( common->Rect(), 512, 512 ) ), 460, 614,
					length )
			: q.AtMost( back->SignedDistanceToPoint( root ), 542, 768, bow->Width() ) )
		&& q.InRange( tongue->Width() + Px( hasCommonPoints( tongue, bow ) ? 0 : 1 ), 102, 256, 1638, 2560,
			bow->Width() )
		&& q.InRange( HigherBy( centre, tip ), -512, -512, 307, 512, height, 1024 )
		&& q.InRange( HigherBy( centre, root ), -512, -384, 307, 384, height, 512 )
		&& ( bow->HasPoint( tip ) ? q.Constant( 204 )
			: q.AtLeast( tongue->DistanceTo( bow->First() ), 0, 51, height, 307 ) )
		&& q.AtLeast( tongue->DistanceTo( bow->Last() ), 0, 51, height, 307 )
		&& q.Direction( AngleClockWise( tongue->Angle(), TangentAngle( bow ) ), 30, 30, 120, 150, 1024 )
		&& q.Take( any, any.AtLeast( RighterBy( tip, bow->First() ), -716, -409, length )
			|| any.AtLeast( RighterBy( tip, bow->Last() ), -716, -409, length ) )
		&& q.Test( HigherBy( bow->First(), tip ) > -q.LineThickness() )
		&& q.Test( !hasCommonPoints( bow->GetEndPart( bow->Bottom() ), tongue ), 307 );
}

// ---- The closing stroke ----

static void NativePatternC1425( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The stroke may be traced down from the start of the tongue or from the start of the bow,
	// since either can be its upper end.
	generator->LocalizeStartByHypothesisStart( s.Segment( 2 ) );
	generator->LocalizeStartByHypothesisStart( s.Arc( 1 ) );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetDirection( 90 );
	generator->SetPenalizing();
}

static void NativePatternC1426( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Linear();
	// Contact with both is needed. A stroke that hangs from the bow but misses the tongue closes
	// nothing and must not count against the element.
	q.Test( hasCommonPoints( q.Arc( 1 ), stroke ) ) && q.Test( hasCommonPoints( q.Segment( 2 ), stroke ) );
}

// Numbers, not function names, are what SameAs refers to, so a renumbered entry has to be followed
// up wherever its number is reused. Number 1427 has no function here and takes over that of 212.
extern const CNativePatterns Patterns = {
	{ 1420, NativePatternC1420 }, { 1421, NativePatternC1421 }, { 1422, NativePatternC1422 },
	{ 1423, NativePatternC1423 }, { 1424, NativePatternC1424 }, { 1425, NativePatternC1425 },
	{ 1426, NativePatternC1426 }, { 1427, SameAs( 212 ) } };

} // namespace Native::C1420_BowWithTongue
