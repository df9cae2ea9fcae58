// A diagonal down to the left (1) between a roof (2) and a floor (3). A serif may hang from the roof's start (4), a
// bar cross the diagonal (5; not in style 6, always in style 7), a loop stand at the lower corner, and a serif rise (7)
// or hang from the floor's end. Variable 0 is the roof's upper left corner; 1 and 2 are its parts after and
// before that.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0711_Zigzags {

// Finds a figure stroke by stroke and grades it, with numbered patterns that the table at the end
// hands out. For a stroke, one pattern sets up a generator that says where to look, one grades the
// candidate alone, and one or more grade it against strokes already found. Later patterns lean on
// earlier ones: the roof and the floor are sought from the diagonal, the remaining strokes from
// these. The current stroke is read without a number, the others by number. The variables are
// written while the roof and its serif are handled and read afterwards, so the numerical order has
// to stand. Fractions are in 1024ths, so 512 means a half.
static void NativePatternC711( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect upperHalf = s.Rect().TopHalf();
	// The diagonal may start in three ways, by direction, at a chain end or at an extremum, but
	// has one place to end: the left half of the rectangle, from 614 of its height down. In a
	// frame of 100 by 100 that is x from 0 to 50 and y from about 60 to 100.
	generator->LocalizeStartByDirection( upperHalf, -10, CFit().Place( 0 ).Course( 180 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 204, 0, 1024, 307 ), CFit().Place( -45 ).Course( 135 ) );
	generator->LocalizeStartByExtremum( upperHalf, -90, CFit().Place( -90 ).Course( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 614, 512, 1024 ), 135, CFit( 716 ) );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMinHeight( Part( 256, s.Height() ) );
}

static void NativePatternC712( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto diagonal = q.Segment();
	const CImageRect rect = q.Rect();
	// The ForGenerator grades are separate statements, so a poor one does not keep the next from
	// being applied. The tests below are chained, and the second is skipped once the first has
	// failed.
	q.ForGenerator().AtLeast( diagonal->Length(), 0, 1024, rect.DiagonalLength() );
	q.ForGenerator().AtLeast( RighterBy( diagonal->First(), rect.left ), 0, 337, q.Width() );
	q.Test( NonSignedDistanceFromPointToSegment( diagonal->Last(), rect.BottomSide() ) < Part( 512, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( diagonal->First(), rect.TopSide() ) < Part( 512, q.Height() ) );
}

static void NativePatternC713( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment();
	const TDistance length = diagonal->Length(), span = length + Px( 1 );
	// The two sides are judged twice. The larger of the local deviations limits a single bend,
	// while the sum of the overall ones limits a stroke that wavers to both sides. For a length of
	// 100 the bounds are about 15 and 33 for the bend and 10 and 36 for the sum.
	q.AtMost( diagonal->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( max( diagonal->RightLocalLinearity( span ), diagonal->LeftLocalLinearity( span ) ), 153, 337,
			length, 204 )
		&& q.AtMost( diagonal->RightLinearity() + diagonal->LeftLinearity(), 102, 368, length, 512 )
		&& q.Direction( diagonal->Angle(), 45, 70, 160, 170 );
}

static void NativePatternC714( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto diagonal = s.Segment( 1 );
	// Only the roof's end is localized, as that is where it must meet the diagonal; the start is
	// left to the search. Two of the three places come from the diagonal itself, its start and the
	// chain ends around its head, so stroke 1 has to be there already.
	generator->LocalizeEndByExtremum(
		newRect( s.GetMiddlePoint( 204, 0 ), s.GetMiddlePoint( 1024, 512 ) ), 0, CFit( 921 ) );
	generator->LocalizeEndByHypothesisChainEnd(
		newRect3( diagonal->First(), Part( 614, diagonal->Height() ) ), diagonal, CFit() );
	generator->LocalizeEndByHypothesisStart( diagonal );
	generator->SetCounterClockwise();
	const TDistance size = max( s.Width(), s.Height() );
	generator->SetStrictness( Part( 307, size ) );
	generator->SetMaxJump( Part( 358, size ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( diagonal, Part( 256, diagonal->Length() ), 1 );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC715( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto roof = q.Arc();
	const CImageRect rect = q.Rect();
	q.ForGenerator().AtLeast( LowerBy( rect.bottom, roof->Last() ), 0, 1024, q.Height() );
	q.ForGenerator().AtLeast( LowerBy( rect.bottom, roof->First() ), 0, 1024, q.Height() );
	q.ForGenerator().AtLeast( roof->TotalLength(), 0, 512, q.Width() );
	// The roof must reach far to the right of the rectangle's left side: with a width of 50, the
	// bounds are about 5 and 45. Which limits apply to its slope depends on how far it bulges to
	// the right, more than about a tenth or not.
	q.AtLeast( RighterBy( roof->SafeRect().right, rect.left ), 102, 921, q.Width(), 716 )
		&& q.AtMost( roof->WhiteSegmentsLength(), 0, 512, roof->TotalLength(), 204 )
		&& ( roof->RightDimentionlessLinearity() > Ratio( 102 )
			? q.Direction( TangentAngle( roof ), -60, -45, 45, 70, 307, 307 )
			: q.Direction( TangentAngle( roof ), -60, -45, 40, 70, 307, 0 ) )
		&& q.Test( !roof->SelfCrossAtStart(), 512 );
}

// Leaves the variables 0 and 1.
static bool RateShapeOfRoof( CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto roof = q.Arc(), span = vars.Arc( 1 );
	const TDistance extent = TangentExtent( roof );
	CAny any;
	// The order matters: variable 0 must hold the corner before the part from there to the roof's
	// end can be cut out as variable 1, and the tests that follow read that part. If an earlier
	// step fails, the later variables are not set, so what relies on them belongs further along
	// the chain. A roof without curvature has two ways to pass, by proportion or by line
	// thickness. With an extent of 6 and a thickness of 5, an anticurvature of 4 exceeds the
	// proportional limit of 3 but still passes the second.
	return q.AtMost( roof->Curvature(), 1024, 2048, extent )
		&& vars.SetIndex( 0, roof->FindExtremum( -136 ) )
		&& vars.SetArc( 1, roof->GetEndPart( q.At( vars.Index( 0 ) ) ) )
		&& q.Test( span->TotalLength() > q.LineThickness() )
		&& q.Test( !span->IsCircle() )
		&& ( roof->Curvature() == 0
			? q.Take( any, any.AtMost( span->AntiCurvature(), 51, 512, extent, 819 )
				|| any.Test( span->AntiCurvature() < q.LineThickness(), 819 ) )
			: q.AtMost( span->MaxStrictness(), 102, 256, span->Rect().DiagonalLength(), 102 ) )
		&& q.Test( roof->TotalLength() + Px( 1 ) > q.LineThickness() );
}

// The roof lies to the left of the diagonal's head.
static bool RatePlaceOfRoof( CQualityFrame& q )
{
	const auto roof = q.Arc(), span = q.Vars().Arc( 1 );
	const auto diagonal = q.Segment( 1 );
	// The corner is the first point of variable 1, so RateShapeOfRoof must have succeeded before.
	const CImagePoint head = diagonal->First(), corner = span->First();
	CAny any;
	// Touching the diagonal spares the roof the comparison of heights between its end and the
	// diagonal's head. The corner may qualify either by height or by its projection on the
	// diagonal; both are tried on the separate object, and q takes over one result.
	if( !( ( hasCommonPoints( diagonal, roof )
			|| q.InRange( LowerBy( head, roof->Last() ), -665, -337, 337, 665, diagonal->Height() ) )
		&& q.Take( any, any.InRange( LowerBy( head, corner ), -512, -256, 768, 1024, diagonal->Height() )
			|| any.InRange( ProjectionPointToSegment( corner, diagonal->GetSegment() ), -665, -409, 614, 921 ) ) ) )
	{
		return false;
	}

	// Distances to the left of the diagonal are positive. The reach of the roof's left end must be
	// shown to be positive first, because it is then the measure for the corner: with a reach of
	// 40, the corner is graded between 0 and 10 away from the diagonal's line. The sag below the
	// head is not examined when the roof's end is itself the lowest point of the part.
	const TDistance reach = diagonal->SignedDistanceToPoint( roof->Left() );
	return q.Test( reach > 0 )
		&& q.AtLeast( DistanceFromPointToLine( corner, diagonal->GetLine() ), 0, 256, reach )
		&& ( roof->DestPointIndex() == span->BottomExtremum()
			|| q.AtMost( LowerBy( span->Bottom(), head ), 307, 512, diagonal->Height() ) )
		&& q.Test( !diagonal->HasPoint( roof->First() ) )
		&& ( !q.Style( 7 ) || ( q.Test( !roof->SelfCrossAtEnd() ) && q.Test( !roof->HasEndCurl() ) ) );
}

// What the element shares with the diagonal; null if nothing, also when they merely cross.
static CCalligraphLinearObject* SharedWithDiagonal( CQualityFrame& q )
{
	const auto diagonal = q.Segment( 1 );
	// Works on the current stroke, so it serves the roof and the floor alike. Having points in
	// common does not ensure a defined common part, hence the second check. Callers must expect
	// null and then judge the corner by distances.
	if( !hasCommonPoints( diagonal, q.Linear() ) ) {
		return nullptr;
	}
	CCalligraphLinearObject* const shared = commonPart( diagonal, q.Linear() );
	return shared->IsDefined() ? shared : nullptr;
}

// The roof meets the diagonal near its own right end, or ends near it.
static bool RateUpperCorner( CQualityFrame& q )
{
	const auto roof = q.Arc();
	const auto diagonal = q.Segment( 1 );
	const CImagePoint head = diagonal->First(), end = roof->Last();
	CCalligraphLinearObject* const shared = SharedWithDiagonal( q );
	if( shared == nullptr ) {
		// Without a common part the corner is judged by the gap. The roof's start must lie at
		// least one and a half times, better twice, as far from the diagonal's line as its end
		// does: an end 6 away asks for a start 9 to 12 away. The start's distance is signed, so a
		// start on the right fails, while the end may lie on either side.
		const auto aside = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, diagonal->GetLine() ); };
		return q.Test( distanceBetweenHypotheses( diagonal, roof )
				< max( Part( 512, diagonal->Length() ), roof->TotalLength() ) )
			&& q.InRange( aside( end ), -819, -614, 204, 512, roof->TotalLength() )
			&& q.AtLeast( aside( roof->First() ), 1536, 2048, abs( aside( end ) ) )
			&& q.AtMost( LowerBy( head, roof->Bottom() ), 512, 1024, roof->Width() );
	}

	// True when the roof's last point is the very point where the diagonal begins, so that one
	// stroke runs into the other. The contact then needs no check of its side, and outside style 7
	// the common part may consist of several pieces.
	const bool goesOn = diagonal->SourcePointIndex() == roof->DestPointIndex();
	const CImagePoint joint = SafeRectCenter( shared->Rect() );
	const TDistance leftArm = DistanceBetweenPoints( roof->Left(), joint );
	const TDistance rightArm = DistanceBetweenPoints( roof->Right(), joint );
	// The arms are measured from the middle of the common part to the roof's two extremes, so a
	// long left arm means a joint near the right end. With a right arm of 10, the left one is
	// graded between 5 and 20, or between 10 and 15 if the roof crosses itself at its end.
	return q.Test( diagonal->HasPoint( end ) || roof->HasPoint( head ) )
		&& ( goesOn || !roof->HasPoint( head ) || q.Test( diagonal->IsTouchedByStartFromRight( roof ) ) )
		&& ( ( goesOn && !q.Style( 7 ) ) || q.Test( shared->NumberOfParts() == 1 ) )
		&& ( roof->SelfCrossAtEnd() ? q.AtLeast( leftArm, 1024, 1536, rightArm )
			: q.AtLeast( leftArm, 512, 2048, rightArm ) );
}

static void NativePatternC716( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto roof = q.Arc();
	const auto diagonal = q.Segment( 1 );
	// RateShapeOfRoof comes first because it sets the variables the later steps use. A roof that
	// ends on the diagonal must do so near the head: for a diagonal of 80, the bounds are 20 and
	// about 52. A curl at the start is looked up only once it is known to exist, and must stay
	// under a third of the roof's length.
	RateShapeOfRoof( q )
		&& RatePlaceOfRoof( q )
		&& RateUpperCorner( q )
		&& ( !diagonal->HasPoint( roof->Last() )
			|| q.AtMost( DistanceBetweenPoints( roof->Last(), diagonal->First() ), 256, 665, diagonal->Length() ) )
		&& q.AtMost( q.Vars().Arc( 1 )->Height(), 2048, 4096, preciseDistance( roof->Tangent() ) )
		&& ( !( roof->SelfCrossAtStart() && roof->HasStartCurl() )
			|| q.Test( roof->StartCurl()->TotalLength() < Part( 337, roof->TotalLength() ) ) );
}

static void NativePatternC717( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto diagonal = s.Segment( 1 );
	generator->SetBound( 75 );
	// The floor is sought from its left end, where the diagonal stops: at the diagonal's own end,
	// or at chain ends in the lower half of its rectangle.
	generator->LocalizeStartByHypothesisChainEnd( diagonal->Rect().BottomHalf(), diagonal, CFit() );
	generator->LocalizeStartByHypothesisEnd( diagonal );
	generator->LocalizeEndByExtremum( s.Rect().BottomHalf().RightHalf(), 45, CFit( 819 ) );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->SetLinearity( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->AcceptSingleIntersections( diagonal, Part( 256, diagonal->Length() ), 1 );
	// The least width is taken from the roof, so stroke 2 must be there before the floor is
	// sought. A roof 60 wide asks for a floor of about 9.
	generator->SetMinWidth( Part( 153, s.Arc( 2 )->Width() ) );
}

static bool RateLowerCorner( CQualityFrame& q )
{
	const auto floor = q.Segment(), diagonal = q.Segment( 1 );
	CCalligraphLinearObject* const shared = SharedWithDiagonal( q );
	if( shared == nullptr ) {
		// With no common part, only the size of the gap counts, whatever its sign. Up to half the
		// diagonal's length is within bounds, so the corner may be open.
		return q.AtMost( abs( distanceBetweenHypotheses( diagonal, floor ) ), 0, 512, diagonal->Length() );
	}
	const CImagePoint joint = SafeRectCenter( shared->Rect() );
	// The diagonal may land some way in from the floor's start. On a floor of 40, a joint 20 from
	// each end gives equal distances, the lower bound; at 30 from the start and 10 from the end
	// the ratio is 3, the upper bound.
	return q.Test( diagonal->HasPoint( floor->First() ) || floor->HasPoint( diagonal->Last() ) )
		&& q.AtMost( DistanceBetweenPoints( floor->First(), joint ), 1024, 3072,
			DistanceBetweenPoints( floor->Last(), joint ) );
}

static void NativePatternC718( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto floor = q.Segment(), diagonal = q.Segment( 1 );
	const auto roof = q.Arc( 2 );
	const CImagePoint start = floor->First(), end = floor->Last();
	// The floor must end to the right of the diagonal, where distances are negative, while its
	// start may lie on either side. The end's height is limited only upward: with a diagonal 60
	// high, the bounds are 30 and about 48 above the foot, and an end below the foot passes that
	// step. The upper bounds of the width coincide at six times the roof's.
	q.AtMost( floor->RightLinearity() + floor->LeftLinearity(), 153, 337, floor->Length(), 204 )
		&& q.InRange( LowerBy( start, diagonal->Last() ), -665, -337, 337, 972, diagonal->Height() )
		&& q.Test( DistanceFromPointToLine( end, diagonal->GetLine() ) < 0 )
		&& q.Test( !diagonal->HasPoint( end ) )
		&& RateLowerCorner( q )
		&& q.InRange( DistanceFromPointToLine( start, diagonal->GetLine() ), -819, -614, 716, 870, floor->Length() )
		&& q.AtMost( LowerBy( diagonal->Last(), end ), 512, 819, diagonal->Height() )
		&& q.Direction( AngleClockWise( floor->Angle(), diagonal->Angle() ), 30, 60, 150, 170 )
		&& q.Direction( AngleClockWise( floor->Angle(), TangentAngle( roof ) ), -90, -60, 45, 70 )
		&& q.InRange( floor->Width(), 153, 337, 6144, 6144, roof->Width() );
}

// Leaves variable 2. Where the roof has a part before its corner, the serif is sought through that.
static void NativePatternC719( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto roof = s.Arc( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	// The serif may be missing. What is graded afterwards must therefore cope with an empty
	// stroke, or be meant only for one that was found.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 100 );
	// Needs the corner that the roof's rating left in variable 0. The part from the roof's start
	// to that corner shrinks to a single point when the roof begins at its corner.
	CCalligraphArc* const lead = roof->GetStartPart( s.At( s.Vars().Index( 0 ) ) );
	s.Vars().SetArc( 2, lead );
	if( !lead->HasOnlyOnePoint() ) {
		// The roof already holds this stretch, so its lock must go before the serif can run over
		// it. For localization everything is locked first and the stretch then freed; in the
		// reverse order it would be locked again and the search would have no place to start.
		generator->RemoveImageLock( lead );
		generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( lead );
		generator->LocalizeMiddle( lead->Rect() );
	} else {
		generator->LocalizeStartByHypothesisChainEnd(
			newRect3( roof->First(), Part( 256, s.Height() ) ), roof, CFit() );
	}
	generator->LocalizeStartByHypothesisStart( roof );
}

static void NativePatternC720( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	const TDistance length = serif->Length();
	// The tip must be free within about a fifth of the image height, 10 for a height of 50. The
	// bulges to the two sides are graded separately, with a stricter lower bound on the right.
	q.Test( serif->IsBareEnd( Part( 204, q.Height() ) ) )
		&& q.AtMost( serif->WhiteSegmentsLength(), 0, 409, length, 204 )
		&& q.AtMost( serif->RightLinearity(), 204, 512, length, 307 )
		&& q.AtMost( serif->LeftLinearity(), 256, 512, length )
		&& q.Direction( serif->Angle(), 0, 20, 160, 180, 819, 819 );
}

// The serif has to meet the diagonal as well as the roof.
static void NativePatternC721( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), diagonal = q.Segment( 1 );
	// Needs variable 1 from the roof's rating and variable 2 from the serif's generator.
	const auto roof = q.Arc( 2 ), span = q.Vars().Arc( 1 ), lead = q.Vars().Arc( 2 );
	const CImagePoint start = serif->First(), end = serif->Last();
	const TDistance length = serif->Length();
	CAny any;
	// These steps place the serif against the diagonal before the corner is looked at. Its tip may
	// qualify by projection on the diagonal or by height above the foot. The least height is the
	// smaller of a fifth of the roof part's height and 3 pixels: a part 40 high asks for 3, one 10
	// high for about 2.
	if( !( q.Test( hasCommonPoints( diagonal, serif ) )
		&& q.Take( any, any.InRange( ProjectionPointToSegment( end, diagonal->GetSegment() ), -409, -256, 665, 1024 )
			|| any.InRange( LowerBy( diagonal->Last(), end ), 0, 358, 1280, 1433, diagonal->Height() ) )
		&& q.AtMost( length, 512, 819, diagonal->Length(), 204 )
		&& q.AtLeast( LowerBy( diagonal->Last(), end ), 204, 409, diagonal->Height() )
		&& q.Test( serif->Height() >= min( Part( 204, span->Height() ), Px( 3 ) ) )
		&& q.Direction( AngleClockWise( diagonal->Angle(), serif->Angle() ), -135, -80, 80, 135, 921, 921 )
		&& q.Direction( AngleClockWise( TangentAngle( span ), serif->Angle() ), 10, 30, 150, 160, 921, 921 ) ) )
	{
		return;
	}

	const CImagePoint corner = q.At( q.Vars().Index( 0 ) );
	// The measure is capped at twice the serif's length, so that a long roof does not let a short
	// serif start far from the corner. With a serif of 10 and a roof part of 50 it is 20, and a
	// start on the roof must lie less than 15 from the corner. A start off the roof is measured by
	// the image height or the serif's length instead. Where the roof has a stretch before its
	// corner, the serif must also cover at least half of it.
	const TDistance fromCorner = DistanceBetweenPoints( start, corner ), size = min( span->TotalLength(), 2 * length );
	( roof->HasPoint( start )
			? q.Test( fromCorner < Part( 768, size ) ) && q.AtMost( RighterBy( start, corner ), 409, 768, size, 256 )
			: q.Test( fromCorner < max( Part( 358, q.Height() ), length ) ) )
		&& ( lead->HasOnlyOnePoint() ? q.Test( hasCommonPoints( serif, roof ) )
			: q.Test( hasCommonPoints( serif, lead ) )
				&& q.Test( commonPart( lead, serif )->TotalLength() >= Part( 512, lead->TotalLength() ) ) )
		&& q.AtLeast( diagonal->SignedDistanceToPoint( start ), 0, 512, roof->Width() )
		&& q.Test( DistanceFromPointToSegment( end, span->Tangent() ) > Part( 102, length ) )
		&& q.AtMost( length, 1792, 3072, span->Rect().DiagonalLength() );
}

// The roof is rated from its corner on where a serif explains the rest, else as a whole.
static void NativePatternC722( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Linear();
	const auto diagonal = q.Segment( 1 );
	const auto roof = q.Arc( 2 );
	// With a serif, the roof's position and slope are taken from the corner and from variable 1,
	// so the stretch before the corner does not distort them. The roof's start need not be free if
	// it lies on the serif.
	if( serif.IsPresent() ) {
		q.AtLeast( RighterBy( diagonal->First(), q.At( q.Vars().Index( 0 ) ) ), 0, 102, diagonal->Length() )
			&& q.Test( serif->HasPoint( roof->First() ) || roof->IsBareStart( Part( 337, roof->TotalLength() ) ) )
			&& q.Direction( TangentAngle( q.Vars().Arc( 1 ) ), -60, -30, 80, 110 );
	} else {
		// With no serif to account for it, the whole roof is measured from its own start. It must
		// also have some length: with a line thickness of 4, the bounds for the length plus one
		// pixel are 4 and 6.
		q.AtLeast( RighterBy( diagonal->First(), roof->First() ), 0, 153, diagonal->Length() )
			&& q.AtLeast( roof->TotalLength() + Px( 1 ), 1024, 1536, q.LineThickness(), 204 )
			&& q.Direction( TangentAngle( roof ), -60, -30, 60, 80 )
			&& q.Test( roof->SelfCrossAtStart() || roof->IsBareStart( Part( 153, roof->TotalLength() ) ), 307 );
	}
}

static void NativePatternC723( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto diagonal = s.Segment( 1 );
	generator->SetBound( 75 );
	generator->ProcessedSegmentsBound( 10 );
	// Style decides whether a bar is wanted at all. Only style 7 leaves it obligatory; elsewhere
	// the generator is made optional, so strokes graded later must ask whether the bar is present.
	if( s.Style( 6 ) ) {
		generator->CleanUp();
	}
	if( !s.Style( 7 ) ) {
		s.MakeOptional( generator );
	}
	generator->LocalizeEndByDirection( s.RelativeRect( 409, 51, 1024, 921 ), -1, CFit() );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 256, diagonal->Length() ) );
	generator->AcceptSingleIntersections( diagonal, Part( 512, diagonal->Length() ), 2 );
	generator->SetDirection( 0 );
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC724( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// A bar that is not free at an end is marked down here for the generator only. Whether the
	// ends stand free of the diagonal is judged once the other strokes are known.
	q.ForGenerator().Test( bar->IsBareStart( 0 ), 819 );
	q.ForGenerator().Test( bar->IsBareEnd( 0 ), 819 );
	q.AtMost( bar->WhiteSegmentsLength(), 0, 337, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 179, 307, bar->Length() )
		&& q.Direction( bar->Angle(), -60, -50, 60, 80 );
}

// The bar crosses the diagonal, or else begins, below the roof's end. One that ends on the diagonal shares no more
// than a point with it.
static bool RateCrossing( CQualityFrame& q )
{
	const auto bar = q.Segment(), diagonal = q.Segment( 1 );
	const auto isBelowRoof = [&]( int y ) {
		return q.AtLeast( LowerBy( y, q.Arc( 2 )->Last() ), 51, 204, diagonal->Height() );
	};
	CCalligraphLinearObject* const shared = commonPart( diagonal, bar );
	// With no common part there is no crossing whose height could be measured, so the bar's first
	// point stands in for it.
	if( !shared->IsDefined() ) {
		return isBelowRoof( bar->First().y );
	}
	// A bar that passes through may share a longer stretch with the diagonal, up to about 70
	// percent of its own length, or 21 for a bar of 30. The height is taken at the lowest row of
	// that stretch. For a diagonal 80 high, the bounds are about 4 and 16 below the roof's end.
	return ( !( diagonal->ContainsPoint( bar->SourcePointIndex() ) || diagonal->ContainsPoint( bar->DestPointIndex() ) )
			|| q.Test( shared->HasOnlyOnePoint() ) )
		&& q.Test( shared->TotalLength() < Part( 716, bar->Length() ) )
		&& isBelowRoof( shared->SafeRect().bottom );
}

// The bar lies between the roof and the diagonal's foot, and should stand out freely on both sides.
static void NativePatternC725( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), diagonal = q.Segment( 1 ), serif = q.Segment( 4 );
	const auto roof = q.Arc( 2 );
	const CImagePoint start = bar->First(), end = bar->Last();
	const TDistance length = bar->Length();
	// Exclusions come first: the bar must exceed the line thickness and touch neither the roof nor
	// a serif, if there is one. The finer measurements below are made only for a bar that passes.
	if( !( q.Test( length > q.LineThickness() )
		&& q.Test( !hasCommonPoints( roof, bar ) )
		&& ( !serif.IsPresent() || q.Test( !hasCommonPoints( serif, bar ) ) )
		&& q.Test( LowerBy( start, roof->First() ) > 0 )
		&& RateCrossing( q )
		&& q.AtLeast( distanceBetweenHypotheses( bar, roof ), 0, 153, diagonal->Length() )
		&& q.InRange( length, 51, 51, 1024, 2560, diagonal->Length(), 204, 512 ) ) )
	{
		return;
	}

	const CImagePoint foot = diagonal->Last();
	// Positive when the bar starts to the left of the diagonal. A start slightly to the right is
	// still within bounds, by up to a tenth of the bar's length.
	const TDistance leftArm = diagonal->SignedDistanceToPoint( start ), height = diagonal->Height();
	const TDistance underRoof = LowerBy( foot, roof->Bottom() );
	// The height under the roof is checked for its sign before it serves as a measure; with 60 of
	// it, the bar's line is graded between about 4 and 9 away from the foot. An end that does not
	// reach beyond the diagonal is not tested for being free but gets a fixed grade, on the left a
	// different one if the roof has a serif.
	q.InRange( leftArm, -102, 0, 1024, 1228, length )
		&& q.AtMost( leftArm, 870, 1024, diagonal->Length() )
		&& q.Test( DistanceBetweenPoints( end, foot ) > Part( 204, height ) )
		&& q.Test( DistanceBetweenPoints( start, foot ) > Part( 102, height ) )
		&& ( hasCommonPoints( diagonal, bar )
			|| q.InRange( DistanceFromPointToLine( end, diagonal->GetLine() ), -1228, -1024, 0, 204, length ) )
		&& q.AtLeast( LowerBy( foot, bar->Bottom() ), -102, 102, height )
		&& q.AtLeast( LowerBy( foot, bar->Top() ), 102, 307, height )
		&& q.Direction( AngleClockWise( bar->Angle(), diagonal->Angle() ), 30, 65, 150, 170 )
		&& q.Test( underRoof >= 0 )
		&& q.AtLeast( DistanceFromPointToLine( foot, bar->GetLine() ), 76, 153, underRoof )
		&& ( leftArm > 0 ? q.Test( bar->IsBareStart( Part( 153, q.Height() ) ) )
			: q.Constant( serif.IsPresent() ? 512 : 768 ) )
		&& ( diagonal->SignedDistanceToPoint( end ) < 0 ? q.Test( bar->IsBareEnd( Part( 153, q.Height() ) ) )
			: q.Constant( 768 ) );
}

static void NativePatternC726( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto diagonal = s.Segment( 1 ), floor = s.Segment( 3 );
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 10 );
	// The loop may be missing, and in style 7 the generator is cleaned up.
	generator->SetCanCreateNullHypothesis( true );
	if( s.Style( 7 ) ) {
		generator->CleanUp();
	}
	// Only the loop's end is localized, at the corner where the diagonal stops and the floor
	// begins. Strokes 1 and 3 must both be there.
	generator->LocalizeEndByHypothesisEnd( diagonal );
	generator->LocalizeEndByHypothesisStart( floor );
	generator->LocalizeEndByHypothesisChainEnd( diagonal->Rect().BottomHalf(), diagonal, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( floor->Rect(), 0, 0, 921, 1024 ), floor, CFit( 921 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC727( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	// The loop must be an open arc that crosses itself at neither end. Its curvature has a sharp
	// lower bound at zero, both lower values being equal, and a gradual upper one between 1 and
	// 1.5 times its extent.
	q.Test( !loop->SelfCrossAtStart() )
		&& q.Test( !loop->SelfCrossAtEnd() )
		&& q.AtMost( loop->WhiteSegmentsLength(), 0, 337, loop->TotalLength(), 204 )
		&& q.AtMost( loop->MaxStrictness(), 81, 153, loop->Rect().DiagonalLength() )
		&& q.InRange( loop->Curvature(), 0, 0, 1024, 1536, TangentExtent( loop ) )
		&& q.Direction( TangentAngle( loop ), -90, -90, 150, 150 );
}

static void NativePatternC728( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Linear();
	const auto diagonal = q.Segment( 1 ), floor = q.Segment( 3 );
	const CImagePoint start = loop->First(), end = loop->Last();
	// Contact from the left is ruled out, except that a loop starting at the diagonal's very last
	// point is let through. The loop must start near the floor's start, within 20 for a diagonal
	// of 80, and end on one of the two strokes. Projected on the diagonal, that end must fall
	// between its middle and a quarter of its length beyond the foot, both limits being sharp.
	q.Test( diagonal->DestPointIndex() == loop->SourcePointIndex() || !loop->IsTouchedByStartFromLeft( diagonal ) )
		&& q.Test( !loop->IsTouchedByEndFromLeft( diagonal ) )
		&& q.Test( !loop->IsTouchedByStartFromLeft( floor ) )
		&& q.Test( DistanceBetweenPoints( start, floor->First() ) < Part( 256, diagonal->Length() ) )
		&& q.Test( diagonal->HasPoint( end ) || floor->HasPoint( end ) )
		&& q.Test( diagonal->HasPoint( start ) || floor->HasPoint( start )
			|| diagonal->DistanceTo( start ) < Part( 337, loop->TotalLength() ) )
		&& q.InRange( ProjectionPointToSegment( end, diagonal->GetSegment() ), 512, 512, 1280, 1280 );
}

// The floor begins freely, on the diagonal or on the loop. Only with a loop may it meet the diagonal high up.
static void NativePatternC729( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Linear();
	const auto diagonal = q.Segment( 1 ), floor = q.Segment( 3 );
	const auto roof = q.Arc( 2 );
	const CImagePoint start = floor->First();
	// The two reasons for leaving differ. A floor whose start is neither free nor on another
	// stroke has failed the test, whereas a floor that has no contact with the diagonal leaves
	// with nothing more held against it.
	if( !q.Test( floor->IsBareStart( 0 ) || diagonal->HasPoint( start )
			|| ( loop.IsPresent() && loop->HasPoint( start ) ) )
		|| !hasCommonPoints( diagonal, floor ) )
	{
		return;
	}
	CCalligraphLinearObject* const shared = commonPart( diagonal, floor );
	if( !shared->IsDefined() ) {
		return;
	}

	// How far above the diagonal's foot the lowest common point lies. For a diagonal 60 high, the
	// bounds are 30 and 45 with a loop, but about 20 and 30 without one.
	const TDistance overshoot = LowerBy( diagonal->Last(), shared->Rect().bottom );
	if( loop.IsPresent() ) {
		q.AtMost( overshoot, 512, 768, diagonal->Height() );
	} else if( q.AtMost( overshoot, 337, 512, diagonal->Height(), 153 )
		&& diagonal->HasPoint( roof->Last() ) && diagonal->HasPoint( start ) )
	{
		// When the roof ends and the floor begins on the same diagonal, the two points must be
		// clearly apart, more than about 24 on a diagonal of 80. Otherwise roof and floor would
		// hang on nearly the same spot.
		q.Test( DistanceBetweenPoints( roof->Last(), start ) > Part( 307, diagonal->Length() ) );
	}
}

static void NativePatternC730( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisEnd( s.Segment( 3 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// Upward, as angles grow clockwise here: the hanging serif is sought at 90.
	generator->SetDirection( -90 );
	generator->SetMaxJump( Part( 256, s.Height() ) );
}

// A serif of the floor begins within a part of the floor's length from its end, and keeps off the diagonal and the bar.
static bool RateRootOfFloorSerif( CQualityFrame& q, int maxOffset )
{
	const auto serif = q.Segment(), diagonal = q.Segment( 1 ), floor = q.Segment( 3 ), bar = q.Segment( 5 );
	// Shared by the rising and the hanging serif, each as the current stroke. The bar is optional,
	// so its presence is checked before it is compared. Being near the floor's end is not enough;
	// the two must really touch.
	return q.Test( DistanceBetweenPoints( serif->First(), floor->Last() ) < Part( maxOffset, floor->Length() ) )
		&& q.Test( !hasCommonPoints( diagonal, serif ) )
		&& ( !bar.IsPresent() || q.Test( !hasCommonPoints( bar, serif ) ) )
		&& q.Test( hasCommonPoints( serif, floor ) );
}

static void NativePatternC731( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), diagonal = q.Segment( 1 ), floor = q.Segment( 3 );
	const TAngle turn = AngleClockWise( serif->Angle(), floor->Angle() );
	// A wide turn allows the root to lie further from the floor's end. On a floor of 50 that is
	// about 16 for a turn above 120 degrees, and 5 otherwise. A serif straight up from a level
	// floor gives a turn of 90, well inside the range.
	RateRootOfFloorSerif( q, IsAngleMore( turn, 120 ) ? 337 : 102 )
		&& q.Direction( turn, 10, 25, 150, 170, 921, 921 )
		&& q.Test( serif->Length() < 4 * floor->Length() )
		&& q.Test( !hasCommonPoints( serif, q.Arc( 2 ) ) )
		&& q.AtMost( LowerBy( diagonal->Last(), serif->Last() ), 512, 819, diagonal->Height(), 921 )
		&& q.Test( serif->IsBareEnd( Part( 153, serif->Length() ) ) );
}

// With their serifs, floor and roof are alike in width.
static void NativePatternC732( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A missing serif leaves the stroke's own rectangle, so the comparison works for each
	// combination of serifs. The rectangles are united, not their widths added, so overlapping
	// parts count once.
	const auto widthWith = []( CCalligraphLinearObject* stroke, const CSegmentRef& serif ) {
		return SafeRectWidth( serif.IsPresent() ? RectUnion( stroke->Rect(), serif->Rect() ) : stroke->Rect() );
	};
	q.InRange( widthWith( q.Segment( 3 ), q.Segment() ), 153, 409, 3072, 6144,
		widthWith( q.Arc( 2 ), q.Segment( 4 ) ) );
}

static void NativePatternC733( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto floor = s.Segment( 3 );
	generator->SetBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	// A rising serif found earlier rules out a hanging one, so stroke 7 must be settled before
	// this generator is set up.
	if( s.Segment( 7 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisEnd( floor );
	generator->LocalizeStartByChainEnd( newRect3( floor->Last(), Part( 256, s.Segment( 1 )->Height() ) ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetDirection( 90 );
	generator->SetMaxJump( Part( 153, s.Height() ) );
}

// The turn from the floor is taken in the same sense as for the serif that rises.
static void NativePatternC734( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), diagonal = q.Segment( 1 ), floor = q.Segment( 3 );
	// Held tighter than the rising serif: the root has the small offset whatever the turn, and the
	// length must stay below the floor's instead of four times it. The tip may hang less than
	// about 30 below the end of a floor of 50, and less than about 32 below the foot of a diagonal
	// of 80.
	RateRootOfFloorSerif( q, 102 )
		&& q.Direction( AngleClockWise( serif->Angle(), floor->Angle() ), 10, 25, 150, 170 )
		&& q.Test( serif->Length() < floor->Length() )
		&& q.Test( LowerBy( serif->Last(), floor->Last() ) < Part( 614, floor->Length() ) )
		&& q.Test( LowerBy( serif->Last(), diagonal->Last() ) < Part( 409, diagonal->Length() ) )
		&& q.Test( serif->IsBareEnd( Part( 153, serif->Length() ) ) );
}

// Without a serif the floor ends freely.
static void NativePatternC735( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto floor = q.Segment( 3 );
	// Stroke 7 is the rising serif and the current stroke the hanging one. Either accounts for the
	// floor's end, so both searches must be over. With neither, the end must be free within about
	// 15 percent of the floor's length, or 9 for a floor of 60.
	q.Test( q.Segment( 7 ).IsPresent() || q.Segment().IsPresent() || floor->IsBareEnd( Part( 153, floor->Length() ) ) );
}

// The patterns are static, so they are reached from outside only through this table, and each
// number must stay paired with its function. The explicit extern is needed because a const object
// at namespace scope would otherwise have internal linkage and could not be linked from elsewhere.
extern const CNativePatterns Patterns = {
	{ 711, NativePatternC711 }, { 712, NativePatternC712 }, { 713, NativePatternC713 }, { 714, NativePatternC714 },
	{ 715, NativePatternC715 }, { 716, NativePatternC716 }, { 717, NativePatternC717 }, { 718, NativePatternC718 },
	{ 719, NativePatternC719 }, { 720, NativePatternC720 }, { 721, NativePatternC721 }, { 722, NativePatternC722 },
	{ 723, NativePatternC723 }, { 724, NativePatternC724 }, { 725, NativePatternC725 }, { 726, NativePatternC726 },
	{ 727, NativePatternC727 }, { 728, NativePatternC728 }, { 729, NativePatternC729 }, { 730, NativePatternC730 },
	{ 731, NativePatternC731 }, { 732, NativePatternC732 }, { 733, NativePatternC733 }, { 734, NativePatternC734 },
	{ 735, NativePatternC735 } };

} // namespace Native::C0711_Zigzags
