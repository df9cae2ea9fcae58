// A bowl that opens to the right (1), followed from its head to its tail, under two kinds of marks.
// - An accent that rises to the right (2), followed downwards.
// - Perhaps a serif at the bowl's head (2), and a wedge (3): an arc, or else a mere spot. Variables: 0 the bowl up to
//   its lowest point, 1 where the bowl lies, 2 where the wedge lies, 3 whether the wedge is a contour of its own.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2877_OpenBowlsUnderMarks {

// ---- Under an accent

static void NativePatternC2877( CProgramState& state, CTypifiedObjectBase* )
{
	// The ratings below see one proposed arc at a time. This setup decides which arcs are proposed
	// at all, so a limit tightened here loses bowls that NativePatternC2878 would have accepted.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( Region( s, 0, 768, 512, 1024 ) );
	generator->LocalizeEndByChainEnd( Region( s, 512, 768, 1024, 1024 ) );
	// Counterclockwise, a bowl that opens to the right runs from its upper end leftwards and down
	// to its lower end. Every rating that cuts it with GetStartPart and GetEndPart relies on that
	// order.
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	// Part counts in 1024ths. For a character 100 high this allows a deviation of about 10 and a
	// jump of about 45.
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 460, s.Height() ) );
}

// The bowl is smooth, and bends both before its lower left and after its upper left corner.
static bool RateBendsOfBowl( CQualityFrame& q )
{
	// NativePatternC2878 calls this before anything else and later divides the height by the
	// width, so the test for a positive width has to stay ahead of that division.
	const auto bowl = q.Arc();
	if( !( q.AtMost( bowl->MaxStrictness(), 51, 153, bowl->Height(), 307 )
		&& q.Test( bowl->Height() > 0 )
		&& q.Test( bowl->Width() > 0 ) ) )
	{
		return false;
	}
	// Angles grow clockwise from the right, with 90 pointing down, so 135 is the lower left and
	// -135 the upper left. This part and the next overlap along the back of the bowl, which
	// therefore counts in both curvatures.
	CCalligraphArc* const upper = bowl->GetStartPart( bowl->Extremum( 135 ) );
	if( !( q.Test( upper->TotalLength() > 0 ) && q.Test( !upper->IsCircle() )
		&& q.Test( upper->Curvature() > 0, 512 ) ) )
	{
		return false;
	}
	// A part is first shown to have a length and not to be closed, and its curvature is asked for
	// afterwards. The chain of && keeps that order.
	CCalligraphArc* const lower = bowl->GetEndPart( bowl->Extremum( -135 ) );
	return q.Test( lower->TotalLength() > 0 ) && q.Test( !lower->IsCircle() )
		&& q.AtLeast( lower->Curvature(), 0, 102, q.Height() );
}

// The head and the tail are the bowl before and after its leftmost point. Neither curls far back.
static void NativePatternC2878( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A failed bend ends the rating here, before the parts and ratios below are worked out.
	if( !RateBendsOfBowl( q ) ) {
		return;
	}
	const auto bowl = q.Arc();
	// Both parts meet in the leftmost point, so head->Right() and tail->Right() are the furthest
	// reach of the upper and the lower arm.
	CCalligraphArc* const head = bowl->GetStartPart( bowl->Left() );
	CCalligraphArc* const tail = bowl->GetEndPart( bowl->Left() );
	const CImagePoint start = bowl->First(), end = bowl->Last();
	// These are the scales for the limits that follow. The proportion height / width has its inner
	// limits at 409 and 4096 and its outer ones at 204 and 6144, that is 0.4 and 4, then 0.2 and
	// 6. A bowl 40 high and 20 wide gives 2 and lies well inside.
	const TDistance width = bowl->Width(), height = bowl->Height(), thickness = q.LineThickness();
	// The head may begin lower than the tail, but by less than a tenth of the character's height.
	// The rest of the chain stops at the first rating that returns false.
	if( !( q.Test( LowerBy( head->Top(), tail->Top() ) < Part( 102, q.Height() ) )
		&& q.AtLeast( LowerBy( tail->Top(), q.Rect().top ), 0, 102, q.Height() )
		&& q.AtLeast( LowerBy( start, q.Rect().top ), -51, 102, q.Height() )
		&& q.AtLeast( height, 153, 358, q.Height() )
		&& q.Test( !bowl->SelfCrossAtEnd() )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& q.Test( !bowl->IsCircle() )
		&& q.InRange( height / width, 204, 409, 4096, 6144 )
		&& q.AtLeast( preciseDistance( bowl->Tangent() ), 102, 204, height )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 51, 358, q.Height() )
		&& q.AtLeast( bowl->Curvature(), 102, 512, q.Width() )
		&& q.Test( bowl->Curvature() > thickness )
		&& q.AtLeast( RighterBy( end, bowl->Left() ), 0, 256, width )
		&& q.AtMost( RighterBy( tail->Right(), end ), 512, 768, width )
		&& q.AtMost( RighterBy( head->Right(), start ), 512, 768, width )
		&& q.AtLeast( LowerBy( end, head->Top() ), 0, 204, height )
		&& q.AtMost( bowl->GetEndPart( tail->Right() )->TotalLength(), 768, 1024, width ) ) )
	{
		return;
	}
	// The curl is what comes before the head's rightmost point. One no wider than about a fifth of
	// the character passes at once, and a wider one is rated by its length against the bowl's
	// width.
	CCalligraphArc* const curl = bowl->GetStartPart( head->Right() );
	// The two bare-end tests are followed by one for either end being bare, so a bowl whose ends
	// are both joined to something fails all three. The head's backward bend is rated only if the
	// bowl does not start at its own leftmost point.
	CAny any;
	( curl->Width() <= Part( 204, q.Width() ) || q.AtMost( curl->TotalLength(), 512, 1024, width ) )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 51, 102, q.Height() )
		&& ( bowl->SourcePointIndex() == bowl->LeftExtremum()
			|| q.AtMost( head->AntiCurvature(), 51, 102, q.Height() ) )
		&& q.Take( any, any.InRange( head->Width() / tail->Width(), 102, 337, 3072, 10240 ) || any.Constant( 307 ) )
		&& q.Test( bowl->IsBareStart( thickness ), 675 )
		&& q.Test( bowl->IsBareEnd( thickness ), 675 )
		&& q.Test( bowl->IsBareStart( thickness ) || bowl->IsBareEnd( thickness ), 512 )
		&& ( start.x >= head->Right().x || q.Test( start.y > head->Top().y ) )
		&& q.AtLeast( LowerBy( bowl->Bottom(), start ), 102, 409, height );
}

// Looks for the accent in the space over a bowl that is already found. The bowl's top is the floor
// of that space, so this can run only after element 1 has been matched.
static void NativePatternC2879( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	// The character's upper left corner anchors both rectangles: the one for the accent's start,
	// and the one that spans the full width down to the level of the bowl's top.
	const CImagePoint corner = SafeRectLeftTop( s.Rect() );
	generator->LocalizeStartByBareChainEnd( newRect( corner, s.GetMiddlePoint( 1024, 256 ) ) );
	const CImageRect above = newRect4( corner.x, corner.y, s.Rect().right, bowl->Top().y );
	generator->LocalizeEndByBareChainEnd( above );
	generator->LocalizeMiddle( above );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 768 ) );
	// With 90 pointing straight down, 110 points down and a little to the left, which is how a
	// stroke rising to the right looks when followed from its upper end.
	generator->SetDirection( 110 );
	// The lock keeps the bowl's own points from placing the accent. The accent may still run into
	// the bowl, within the limit set by AcceptSingleIntersections: about a fifth of the bowl's
	// height.
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->BranchingStopAtEnd();
	generator->AcceptSingleIntersections( bowl, Part( 204, bowl->Height() ), 1 );
}

static void NativePatternC2880( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	q.AtMost( accent->LeftDimentionlessLinearity(), 204, 409 )
		&& q.AtMost( accent->RightDimentionlessLinearity(), 358, 768 )
		&& q.Test( accent->IsBareStart( 0 ), 768 )
		&& q.AtMost( LowerBy( accent->First(), q.Rect().top ), 51, 256, q.Height() )
		&& q.AtMost( accent->Length(), 512, 768, q.Height() )
		&& q.Test( accent->Length() > Part( 512, q.LineThickness() ) );
}

// An accent that ends where the bowl starts is not just a straight head drawn out.
static bool RateAccentAtHead( CQualityFrame& q )
{
	// The question arises only when the accent's last point is the bowl's first. If the bowl also
	// starts at its own extremum towards -150, there is no head between the two to compare, so the
	// rating passes.
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 );
	if( accent->DestPointIndex() != bowl->SourcePointIndex()
		|| bowl->SourcePointIndex() == bowl->FindExtremum( -150 ) )
	{
		return true;
	}
	CCalligraphArc* const head = bowl->GetStartPart( bowl->Extremum( -150 ) );
	// Either the head bends by itself, by at least a tenth of its length, or the accent turns away
	// from it. Two strokes whose directions differ by less than 10 degrees fall outside the limits
	// and count as one line drawn on.
	return head->RightDimentionlessLinearity() >= Ratio( 102 )
		|| q.Direction( AngleClockWise( TangentAngle( head ), accent->Angle() ), -180, -170, -30, -10 );
}

// The accent comes from above, and ends over the bowl, on it, or just inside.
static void NativePatternC2881( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 );
	// Compared with the top side of the character, an angle under 30 or over 150 is nearly level,
	// whichever way the accent runs. A flat accent with some width is then tested for touching the
	// bowl.
	const auto isFlat = [&] {
		const TAngle slope = AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ), accent->Angle() );
		return IsAngleLess( slope, 30 ) || IsAngleMore( slope, 150 );
	};
	// An accent that ends in the bowl's first point cannot have a bare end there, so the test for
	// a bare end is left out for it.
	const bool endsAtHead = accent->DestPointIndex() == bowl->SourcePointIndex();
	if( !( RateAccentAtHead( q )
		&& q.Test( accent->IsBareStart( Part( 512, accent->Length() ) ) )
		&& ( endsAtHead || q.Test( accent->IsBareEnd( 0 ), 768 ) )
		&& ( accent->Width() <= 0 || !isFlat() || q.Test( !hasCommonPoints( accent, bowl ), 512 ) ) ) )
	{
		return;
	}
	// Whether the two touch chooses the rules below. A touching accent must start off the bowl,
	// and must end on it from outside, at its first point, or a little way inside. A free one must
	// end no more than about a third to a half of the bowl's height below its top.
	const bool touches = hasCommonPoints( bowl, accent );
	// The sign of SignedDistanceToPoint depends on the direction of the bowl. As the bowl runs
	// counterclockwise, its inside has the negative sign, which is why the distance of the
	// accent's end is negated before it is rated.
	const CImagePoint start = accent->First(), end = accent->Last(), top = bowl->Top();
	if( !( ( touches
			? q.Test( !bowl->HasPoint( start ) ) && ( bowl->HasPoint( end )
				? endsAtHead || q.Test( accent->IsTouchedByEndFromRight( bowl ) )
				: q.InRange( -bowl->SignedDistanceToPoint( end ), 0, 0, 307, 614, accent->Length() ) )
			: q.AtMost( LowerBy( end, top ), 307, 512, bowl->Height() ) && q.Test( top.y > start.y ) )
		&& q.AtMost( LowerBy( top, start ), 1536, 2662, bowl->Height() )
		&& ( touches ? q.AtLeast( accent->Length(), 51, 204, q.Height() )
			: q.AtLeast( accent->Length() + Px( 1 ), 51, 204, q.Height(), 204 ) ) ) )
	{
		return;
	}
	// From the lower left on, the bowl is its tail. The accent may not touch this part, and its
	// end is rated for how far it drops below the tail's top, measured in line thickness.
	CCalligraphArc* const tail = bowl->GetEndPart( bowl->Extremum( 135 ) );
	const CImagePoint middle = accent->GetMiddlePoint( Ratio( 512 ) );
	q.Test( !hasCommonPoints( accent, tail ) )
		&& q.AtMost( LowerBy( end, tail->Top() ), 0, 768, q.LineThickness(), 307 )
		&& q.Test( bowl->SignedDistanceToPoint( middle ) >= Part( -102, q.Height() )
			|| DistanceFromPointToSegment( middle, bowl->Tangent() ) < 0 );
}

// The level handed over is the top of the bowl alone. Taking the top of the whole character would
// count the accent into the letter's body.
static void NativePatternC2882( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceUpperBaseLine( q.Arc( 1 )->SafeRect().top );
}

// ---- Under a wedge

// Two contours, one above the other, are the wedge and the bowl.
static void NativePatternC2883( CProgramState& state, CTypifiedObjectBase* )
{
	// Runs first for this kind of mark and fills variables 1, 2 and 3, which the searches for
	// bowl, serif, wedge and spot read. Both branches must set all three.
	const CSetupFrame s( state, 4 );
	const auto vars = s.Vars();
	CImageTools* const tools = s.Tools();
	// The flag is cleared before anything is tested, so it holds a definite value on the branch
	// that finds no separate wedge.
	vars.Set( 3, false );
	// The contours are picked by the topmost and the bottommost pixel. If both pixels belong to
	// one contour, wedge and bowl name the same thing, and sameContours turns that case away.
	const CContourPixel top = tools->Extremum( -90 ), bottom = tools->Extremum( 90 );
	CConnectedContour* const wedge = tools->GetContour( top );
	CConnectedContour* const bowl = tools->GetContour( bottom );
	const CImageRect rect = s.Rect();
	// The bowl has to be taller than about 0.3 of the frame, and the wedge larger across than the
	// line is thick. The two may overlap in height: with a frame 100 high, a bowl that begins 20
	// above the wedge's lowest point still passes, as -20 is more than about -30.
	if( !sameContours( top, bottom ) && tools->NumberOfContours( s.LineThickness() ) == 2
		&& bowl->Height() > Part( 307, s.FrameHeight() )
		&& preciseDistance( wedge->Diameter() ) > s.LineThickness()
		&& LowerBy( bowl->Extremum( -90 ), wedge->Extremum( 90 ) ) > Part( -307, s.FrameHeight() ) )
	{
		// The bowl's region starts at the contour's own top but keeps the full width and the
		// bottom of the character. NativePatternC2884 can therefore use its height as an upper
		// limit for the bowl.
		vars.Set( 1, newRect4( rect.left, bowl->Extremum( -90 ).Point().y, rect.right, rect.bottom ) );
		vars.Set( 3, true );
		vars.Set( 2, wedge->Rect() );
	} else {
		// Without separate contours the regions are mere shares of the character: the lower three
		// fifths for the bowl and the upper half for the wedge. They overlap between 0.4 and 0.5
		// of the height, since the joint may lie there. NativePatternC2886 replaces both once a
		// bowl is found.
		vars.Set( 1, s.RelativeRect( 0, 409, 1024, 1024 ) );
		vars.Set( 2, rect.TopHalf() );
	}
}

static void LocalizeOnlyAlong( const CSetupFrame& s, CCalligraphLinearObject* way )
{
	// First everything is locked, then the way is freed. In the reverse order the general lock
	// would cover the way again.
	s.ArcGenerator()->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
	s.ArcGenerator()->RemoveImageLockForLocalizationOnly( way );
}

// The middle of the bowl lies on a tall way across its region, best between the straight ends of that way.
static void NativePatternC2884( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect region = s.Vars().Rect( 1 );
	// The way is sought from the upper left of the region to its lower right, between the
	// outermost vector points in those directions. A left-hand back with a foot to the right lies
	// along such a way.
	const TVectorImagePointIndex from = tools->VectorExtremumInRect( region, -120 );
	const TVectorImagePointIndex to = tools->VectorExtremumInRect( region, 45 );
	if( from == NOT_FOUND || to == NOT_FOUND || DistanceBetweenPoints( s.At( from ), s.At( to ) ) == 0 ) {
		generator->CleanUp();
	}
	CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( from ), s.At( to ) );
	// A way no taller than half the region says little about the back, so the search then falls to
	// the outermost points on the left and at the bottom.
	if( way->IsDefined() && way->Height() > Part( 512, SafeRectHeight( region ) ) ) {
		const TDistance linearity = min( 2 * s.LineThickness(), Part( 153, s.Width() ) );
		CCalligraphLinearObject* const head = way->GetPartFromStartByLinearity( linearity, 0 );
		CCalligraphLinearObject* const tail = way->GetPartFromEndByLinearity( linearity, 0 );
		// The stretch between the straight ends exists only if these are defined and do not meet.
		// Otherwise the whole way serves, through the lock and its rectangle.
		if( head->IsDefined() && tail->IsDefined() && !hasCommonPoints( head, tail ) ) {
			generator->DefineLocalizationMiddleElement( way->GetPartBetween( head->Last(), tail->First() ) );
		} else {
			LocalizeOnlyAlong( s, way );
			generator->LocalizeMiddle( way->Rect() );
		}
	} else {
		generator->LocalizeMiddleByDirection( region.LeftHalf(), 150 );
		generator->LocalizeMiddleByDirection( region.LeftHalf(), 170 );
		generator->LocalizeMiddleByDirection( region.BottomHalf(), 120 );
	}
	generator->SetCounterClockwise();
	const TDistance height = s.Height();
	generator->SetStrictness( Part( 153, height ) );
	generator->SetMaxJump( Part( 307, height ) );
	generator->IgnoreCircle();
	generator->SetMinHeight( Part( 512, SafeRectHeight( region ) ) );
	// Variable 1 is measured from the bowl's contour only when the flag is set. Otherwise it is a
	// fixed share of the character, and a bowl may be taller than that.
	if( s.Vars().Flag( 3 ) ) {
		generator->SetMaxHeight( SafeRectHeight( region ) );
	}
	generator->SetMinLength( Part( 204, height ) );
	// The longest bowl allowed is as long as the outline of the character's rectangle: 280 for a
	// width of 60 and a height of 80.
	generator->SetMaxLength( 2 * ( s.Width() + height ) );
	generator->SetReverseSearchDirection();
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

// Rates the bowl by itself. A closed bowl must have no jump as long as the line is thick, and it
// skips the ratings of curl, curvature and end distance, which need two separate ends.
static void NativePatternC2885( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const auto hasSmallCurl = [&] {
		CCalligraphArc* const curl = bowl->EndCurl();
		return q.AtMost( curl->Width(), 1024, 1536, max( Part( 256, bowl->Width() ), 2 * q.LineThickness() ), 819 )
			&& q.Test( curl->Height() < Part( 512, bowl->Height() ) );
	};
	( !bowl->IsCircle() || q.Test( bowl->MaxJumpLength() < q.LineThickness() ) )
		&& q.Test( LowerBy( q.Rect().bottom, bowl->Bottom() ) < Part( 307, q.Height() ) )
		&& q.Test( bowl->DestPointIndex() != bowl->LeftExtremum() )
		&& ( bowl->IsCircle() || ( ( !bowl->HasEndCurl() || hasSmallCurl() )
			&& q.InRange( bowl->Curvature(), 102, 204, 1536, 3072, TangentExtent( bowl ) )
			&& q.AtLeast( preciseDistance( bowl->Tangent() ), 51, 153, bowl->Height() ) ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 337, bowl->TotalLength(), 204 )
		&& q.AtMost( bowl->MaxStrictness(), 51, 307, bowl->Rect().DiagonalLength() );
}

// The halves of the bowl before and after its belly do not bend the wrong way.
static bool RateHalvesOfBowl( CQualityFrame& q, CImagePoint belly )
{
	const auto bowl = q.Arc();
	// Parts of a single point or closed on themselves have no useful distance between their ends,
	// so their curvature is not rated.
	const auto isOpenArc = []( CCalligraphArc* arc ) { return !arc->HasOnlyOnePoint() && !arc->IsCircle(); };
	CCalligraphArc* const lower = bowl->GetEndPart( belly );
	// The upper half is looked at only if the lower one is open. The lower half's width is rated
	// in either case, at the end.
	if( isOpenArc( lower ) ) {
		if( !q.AtLeast( lower->Curvature(), -102, 0, TangentExtent( lower ) ) ) {
			return false;
		}
		CCalligraphArc* const upper = bowl->GetStartPart( belly );
		if( isOpenArc( upper ) && !q.AtLeast( upper->Curvature(), -102, 102, TangentExtent( upper ), 102 ) ) {
			return false;
		}
	}
	return q.AtLeast( lower->Width(), 0, 358, bowl->Width() );
}

// The curls at both ends are short, and leave a mouth at the middle of the bowl's height.
static bool RateMouthOfBowl( CQualityFrame& q, bool isApart )
{
	const auto bowl = q.Arc();
	// The tangent that spans the opening is the reference line here. Depth, the offset of the ends
	// and the curls are all measured from it.
	const CImageSegment mouth = bowl->Tangent();
	const CImagePoint top = bowl->Top();
	// If the top is itself the lower end of the mouth, a line from it to that end would have no
	// length and no direction, so the upper end of the mouth takes its place.
	const TDirection along = SafeSegmentAngle( { top == mouth.dest ? mouth.source : top, mouth.dest } );
	// A quarter turn clockwise from a line running down points left, to the belly: 90 becomes 180.
	// If the mouth slants, the direction of the belly turns with it.
	const CImagePoint belly = bowl->Extremum( NormalizeAngle( along + 90 ) );
	const TDistance depth = NonSignedDistanceFromPointToSegment( belly, mouth ), height = bowl->Height();
	if( !( q.AtMost( NonSignedDistanceFromPointToSegment( bowl->First(), mouth ), 512, 1024, depth, 512 )
		&& RateHalvesOfBowl( q, belly ) ) )
	{
		return false;
	}
	CCalligraphArc* const head = bowl->GetStartPart( mouth.source );
	const TDistance reach = RighterBy( head->Right(), bowl->Left() );
	if( !q.AtMost( RighterBy( mouth.source, head->Left() ), 512, 1024, reach, 512 ) ) {
		return false;
	}
	CCalligraphArc* const tail = bowl->GetEndPart( mouth.dest );
	// Measures how far the point halfway between the head's lowest and the tail's highest point
	// lies above the centre of the bowl. With these at 40 and 80 and the centre at 55, the halfway
	// point is 60 and the rise is -5, well inside the limits for a bowl 100 high.
	const TDistance rise = HigherBy( GetMiddlePoint( CImageSegment{ head->Bottom(), tail->Top() }, 512 ),
		SafeRectCenter( bowl->Rect() ) );
	// Collects three alternatives: a mouth that begins far enough to the right, a head of some
	// size, or a separate wedge. Each is tried only after the one before has returned false.
	CAny any;
	return q.Test( head->BottomExtremum() != tail->TopExtremum() )
		&& q.AtMost( LowerBy( head->Bottom(), top ), 409, 972, height, 512 )
		&& ( bowl->GetEndPart( tail->Top() )->TotalLength() <= q.LineThickness()
			|| q.AtMost( LowerBy( bowl->Bottom(), tail->Top() ), 409, 870, height, 512 ) )
		&& ( isApart ? q.InRange( rise, -614, -204, 307, 614, height, 819, 819 )
			: q.InRange( rise, -614, -204, 204, 614, height, 512, 512 ) )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( tail->Left(), mouth ), 204, 512, depth, 512 )
		&& q.Take( any, any.AtLeast( RighterBy( mouth.source, bowl->Left() ), 204, 307, height )
			|| any.AtLeast( head->Rect().DiagonalLength(), 102, 153, height )
			|| any.Test( isApart, 675 ) );
}

// A back that begins or ends the bowl is bent, and no short way closes the mouth.
static bool RateBackOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// The stretch from top to bottom is rated for its bend only if it shares an end with the bowl.
	// Otherwise a head or a tail beyond it already gives the bowl its shape.
	CCalligraphArc* const back = bowl->GetPartBetween( bowl->Top(), bowl->Bottom() );
	if( !( ( back->HasOnlyOnePoint()
			|| ( back->SourcePointIndex() != bowl->SourcePointIndex()
				&& back->DestPointIndex() != bowl->DestPointIndex() )
			|| q.AtLeast( back->Curvature(), 0, 153, TangentExtent( back ), 153 ) )
		&& q.Test( !bowl->HasOnlyOnePoint() )
		&& q.Test( !bowl->IsCircle() ) ) )
	{
		return false;
	}
	const CImageSegment mouth = bowl->Tangent();
	// Asks whether ink links the two ends of the mouth more directly than the bowl does. No way at
	// all is the best case and passes at once.
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( mouth.source, mouth.dest );
	const TDistance span = preciseDistance( mouth ), length = bowl->TotalLength();
	// A narrow mouth is compared with its own span, a wide one with the bowl's length. With a
	// length of 200, a span of 50 puts the limits for the way at 75 and 100, while a span of 120
	// puts them at about 60 and 120.
	return !way->IsDefined() || ( span < Part( 409, length ) ? q.AtLeast( way->TotalLength(), 1536, 2048, span )
		: q.AtLeast( way->TotalLength(), 307, 614, length ) );
}

// A bowl that is apart from its wedge is judged more mildly. Of one that is not, the wedge is then sought above it.
static void NativePatternC2886( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto vars = q.Vars();
	const bool isApart = vars.Flag( 3 );
	// The larger number goes to the separate bowl here and in the ratings below, so a larger one
	// means a milder judgement.
	const int aslant = isApart ? 614 : 204;
	const CImagePoint start = bowl->First(), end = bowl->Last(), bottom = bowl->Bottom();
	const TDistance height = bowl->Height();
	// Order matters in this chain: SetArc fills variable 0 before the trained relation reads it,
	// and NativePatternC2888 reads it again later. A closed bowl skips the rating of the mouth.
	// The final || isApart leaves early, so that a separate bowl keeps the regions measured from
	// the contours.
	if( !( q.AtLeast( RighterBy( start, bowl->Left() ), 0, 102, q.Width(), isApart ? 614 : 307 )
		&& q.Direction( TangentAngle( bowl ), -30, 20, 150, 165, aslant, aslant )
		&& ( bottom.y <= end.y || q.AtLeast( LowerBy( bottom, start ), 102, 409, height, 512 ) )
		&& q.AtLeast( LowerBy( end, start ), -819, 102, height, isApart ? 819 : 512 )
		&& ( bowl->IsCircle() || RateMouthOfBowl( q, isApart ) )
		&& q.AtLeast( LowerBy( bottom, end ), 0, 51, height, isApart ? 921 : 819 )
		&& vars.SetArc( 0, bowl->GetStartPart( bottom ) )
		&& ( q.Style( 1 ) || q.Take( q.Hypothesis( 4 )->TrainableRelation( 1,
			LowerBy( vars.Arc( 0 )->Top(), end ) / height, WORST_QUALITY, WORST_QUALITY, 0, 0 ) ) )
		&& RateBackOfBowl( q ) ) || isApart )
	{
		return;
	}
	// The wedge's region now follows the bowl just found. In a character 100 high, a bowl that
	// starts 30 below the top leaves the strip from 0 to 30. One that starts at 5 would leave too
	// thin a strip, so the upper tenth is taken.
	const CImageRect rect = bowl->Rect();
	vars.Set( 1, rect );
	vars.Set( 2, LowerBy( rect.top, q.Rect().top ) < Part( 102, q.Height() ) ? q.RelativeRect( 0, 0, 1024, 102 )
		: RectUnion( rect.TopSide().Rect(), q.Rect().TopSide().Rect() ) );
}

// A serif is sought only when the wedge is apart.
static void NativePatternC2887( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	// A null hypothesis lets the match go on without a serif, as many bowls have none.
	generator->SetCanCreateNullHypothesis( true );
	const TDistance reach = Part( 102, s.Width() );
	// The serif must come down near the bowl's first point or near its top. The two differ when
	// the head curls over, so the rectangles around both are joined.
	generator->LocalizeEndByHypothesisChainEnd(
		RectUnion( newRect3( bowl->First(), reach ), newRect3( bowl->Top(), reach ) ), bowl, CFit() );
	generator->LocalizeEndByHypothesisStart( bowl );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetDirection( 90 );
	if( !s.Vars().Flag( 3 ) ) {
		generator->CleanUp();
	}
}

// The serif is short, and comes down on the bowl's head.
static void NativePatternC2888( CProgramState& state, CTypifiedObjectBase* out )
{
	// Variable 0 must hold the bowl's upper part by now, because the serif may not end to the left
	// of its top.
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment();
	const auto bowl = q.Arc( 1 );
	// The last comparison of directions draws a line from the serif's end to the bowl's start. The
	// check just before it, that these are different points, keeps that line from having no
	// length.
	const auto vars = q.Vars();
	( !vars.Flag( 3 ) || q.InRange( LowerBy( serif->SafeRect().top, vars.Rect( 1 ).top ), 0, 0, 307, 409,
			SafeRectHeight( vars.Rect( 1 ) ) ) )
		&& q.Test( bowl->HasPoint( serif->Last() ) )
		&& q.Test( serif->IsTouchedByEndFromRight( bowl ) )
		&& q.Test( bowl->First().y >= serif->First().y )
		&& q.AtMost( serif->Length(), 409, 512, bowl->Rect().DiagonalLength(), 512 )
		&& q.Test( serif->IsBareStart( Part( 204, serif->Length() ) ) )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( q.Rect().LeftSide() ), serif->Angle() ), -45, -45, 60, 60 )
		&& q.Test( serif->Last().x >= vars.Arc( 0 )->Top().x )
		&& serif->DestPointIndex() != bowl->SourcePointIndex()
		&& q.Direction( AngleClockWise( SafeSegmentAngle( { serif->Last(), bowl->First() } ), serif->Angle() ),
			-60, -60, 60, 60 );
}

// The wedge runs between the upper corners of its region. It may share the crown of the bowl, and a tail that is high.
static void NativePatternC2889( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const auto bowl = s.Arc( 1 );
	// The crown is cut in two steps: the bowl up to its left side, then of that the part after the
	// rightmost point. What remains is the arc over the top, without a curl at the start.
	CCalligraphArc* const head = bowl->GetStartPart( bowl->Extremum( -160 ) );
	CCalligraphArc* const crown = head->GetEndPart( head->Extremum( -20 ) );
	generator->RemoveImageLock( crown );
	CCalligraphArc* const tail = bowl->GetEndPart( bowl->Bottom() );
	// The tail is shared only if it ends high. With a bowl 100 high and a crown at 40, a tail that
	// ends at 65 is freed, since -25 is more than about -30, and one that ends at 80 stays locked.
	if( LowerBy( crown->SafeRect().top, bowl->Last() ) > Part( -307, bowl->Height() ) ) {
		generator->RemoveImageLock( tail );
	}

	const CImageRect region = s.Vars().Rect( 2 );
	// Points not yet used by the bowl are preferred for the wedge's left corner. If there are
	// none, the corner may lie on the bowl itself, as it does when the two share a stroke.
	const TVectorImagePointIndex free = s.Hypothesis( 3 )->ExtremumInRectIgnoreLocked( region, -135 );
	const CImagePoint from = s.At( free != NOT_FOUND ? free : tools->VectorExtremumInRect( region, -135 ) );
	const CImagePoint to = s.At( tools->VectorExtremumInRect( region, -45 ) );
	CCalligraphLinearObject* const way = tools->GetShortestWay( from, to );
	const TDistance reach = Part( 102, s.Width() );
	if( way->IsDefined() && way->Width() > reach ) {
		if( way->Height() > Part( 716, SafeRectHeight( region ) - s.LineThickness() ) ) {
			generator->DefineLocalizationMiddleElement( way );
		} else {
			LocalizeOnlyAlong( s, way );
		}
	}
	generator->LocalizeStartByChainEnd( newRect3( from, reach ) );
	generator->LocalizeEndByChainEnd( newRect3( to, reach ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// The longer of one and a half heights and two widths: for 80 by 70 that is 140, not 120.
	generator->SetMaxLength( max( Part( 1536, s.Height() ), 2 * s.Width() ) );
	generator->SetMaxJump( reach );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetMinWidth( reach );
}

// Rates the wedge without regard to the bowl. Its bend the wrong way may exceed the proper one by
// a little, about a tenth of the character's height at the inner limit, so a nearly flat wedge
// still passes.
static void NativePatternC2890( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto wedge = q.Arc();
	q.AtMost( wedge->Height(), 512, 716, q.Height() )
		&& q.AtMost( wedge->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& q.AtMost( wedge->AntiCurvature() - wedge->Curvature(), 102, 153, q.Height() )
		&& q.AtLeast( wedge->Width(), 102, 204, q.Width() );
}

// Both ends of the wedge stand off what joins it to the bowl.
static bool RateTipsOffJoint( CQualityFrame& q, CCalligraphLinearObject* joint )
{
	// The joint is either the shared stretch or the bridge. The outer limit is a full line
	// thickness, the inner one zero, so a wedge whose tip lies on the joint gets the worst of it.
	return q.AtLeast( joint->DistanceTo( q.Arc()->First() ), 0, 1024, q.LineThickness() )
		&& q.AtLeast( joint->DistanceTo( q.Arc()->Last() ), 0, 1024, q.LineThickness() );
}

// The first tip must stand clearly above the lowest point, with limits at about 6 and 9 for a
// wedge 30 high. The last tip need only be higher at all.
static bool RateRiseOfTips( CQualityFrame& q )
{
	const auto wedge = q.Arc();
	const int bottom = wedge->SafeRect().bottom;
	return q.AtLeast( LowerBy( bottom, wedge->First() ), 204, 307, wedge->Height() )
		&& q.Test( bottom > wedge->Last().y, 307 );
}

// A wedge that ends where the bowl starts leaves a notch on the left between the two.
static bool RateWedgeIntoHead( CQualityFrame& q, CImagePoint joint )
{
	const auto wedge = q.Arc(), bowl = q.Arc( 1 );
	// A wedge flatter than half the distance between its ends must at least follow its line
	// closely. The bowl must also start near its own top, or its first point would not be the
	// joint of two strokes.
	if( !( ( wedge->Curvature() > Part( 512, preciseDistance( wedge->Tangent() ) )
			|| q.AtMost( wedge->MaxStrictness(), 1024, 2048, q.LineThickness() ) )
		&& q.AtMost( LowerBy( bowl->First(), bowl->SafeRect().top ), 1024, 2048, q.LineThickness() ) ) )
	{
		return false;
	}
	// The tangent touches both strokes on the left, and the joint's distance from it is the depth
	// of the notch. In a character 60 wide the limits are about 6 and 24. A smooth passage from
	// wedge to bowl has almost no depth.
	const CImageSegment tangent = commonTangent( wedge->GetStartPart( joint ), bowl->GetEndPart( joint ), 180 );
	return q.Test( tangent.IsDefined() )
		&& q.AtLeast( NonSignedDistanceFromPointToSegment( joint, tangent ), 102, 409, q.Width(), 204 );
}

// The wedge sits on the outside of the bowl, along one short stretch.
static bool RateWedgeOnBowl( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto wedge = q.Arc(), bowl = q.Arc( 1 );
	// More than one common part means that the wedge leaves the bowl and comes back, and then
	// there is no single joint to cut it at.
	if( !q.Test( common->NumberOfParts() == 1 ) ) {
		return false;
	}
	// The right-hand side of a counterclockwise bowl is its outside. A wedge that begins or ends
	// on the shared stretch leaves a single point here, which has no side to test.
	CCalligraphArc* const before = wedge->GetStartPart( common->First() );
	if( !q.Test( before->HasOnlyOnePoint() || before->IsTouchedByEndFromRight( bowl ) ) ) {
		return false;
	}
	CCalligraphArc* const after = wedge->GetEndPart( common->Last() );
	// When the wedge ends in the bowl's first point, its last tip lies on the joint by nature, so
	// the rating of the tips is replaced by RateWedgeIntoHead.
	return q.Test( after->HasOnlyOnePoint() || after->IsTouchedByStartFromRight( bowl ) )
		&& ( wedge->DestPointIndex() == bowl->SourcePointIndex() ? RateWedgeIntoHead( q, common->First() )
			: q.AtMost( common->TotalLength(), 409, 512, q.Width() )
				&& RateTipsOffJoint( q, common )
				&& q.AtMost( common->TotalLength(), 409, 512, wedge->TotalLength() ) )
		&& RateRiseOfTips( q );
}

// A bridge between the wedge and the bowl is short.
static bool RateWedgeAboveBowl( CQualityFrame& q )
{
	const auto wedge = q.Arc(), bowl = q.Arc( 1 );
	// No way between the two means they are not connected, and nothing remains to be rated. This
	// also passes over the checks of the tips.
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( wedge->Bottom(), bowl->Top() );
	if( !way->IsDefined() ) {
		return true;
	}
	// The way may first run along the wedge and at last along the bowl. Cutting off both shared
	// stretches leaves the ink that belongs to neither.
	CCalligraphLinearObject* const bridge =
		way->GetPartBetween( commonPart( way, wedge )->Last(), commonPart( way, bowl )->First() );
	return q.AtMost( bridge->TotalLength(), 102, 409, q.Width(), 512 )
		&& RateTipsOffJoint( q, bridge )
		&& RateRiseOfTips( q );
}

static void NativePatternC2891( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 4 );
	const auto wedge = q.Arc(), bowl = q.Arc( 1 );
	const auto vars = q.Vars();
	// The size is compared with the bowl's only if the two share a contour. There the wedge might
	// otherwise take in strokes of the letter, while a separate contour has its own bounds.
	if( !vars.Flag( 3 ) && !( q.AtMost( wedge->Height(), 819, 1331, bowl->Height() )
		&& q.AtMost( wedge->Width(), 1536, 3584, bowl->Width() ) ) )
	{
		return;
	}
	// The shared stretch decides twice: which joint is rated, and whether its length is taken off
	// the wedge's. What lies on the bowl says nothing for a wedge.
	CCalligraphLinearObject* const common = commonPart( wedge, bowl );
	if( !( ( common->IsDefined() ? RateWedgeOnBowl( q, common ) : RateWedgeAboveBowl( q ) )
		&& q.AtLeast( LowerBy( vars.Rect( 1 ).top, wedge->SafeRect().bottom ), -614, -204, q.Height() )
		&& q.Direction( TangentAngle( wedge ), -135, -80, 80, 135, 512, 512 )
		&& ( common->IsDefined() ? q.AtLeast( wedge->TotalLength() - common->TotalLength(), 204, 256, q.Height() )
			: q.AtLeast( wedge->TotalLength(), 102, 153, q.Height() ) ) ) )
	{
		return;
	}
	// A flat stroke right of the bowl's head has to start away from the bowl.
	CCalligraphArc* const head = bowl->GetStartPart( bowl->Extremum( 180 ) );
	// The wedge counts as right of the head if its left edge is less than one line thickness to
	// the left of the head's right edge.
	if( RighterBy( wedge->SafeRect().left, head->SafeRect().right ) > -q.LineThickness()
		&& wedge->Curvature() <= Part( 307, preciseDistance( wedge->Tangent() ) ) )
	{
		q.AtLeast( bowl->DistanceTo( wedge->First() ), 102, 256, q.Height() );
	}
}

// A spot stands for the wedge only when it is apart.
static void NativePatternC2892( CProgramState& state, CTypifiedObjectBase* )
{
	// When the flag is set, variable 2 is the rectangle of the wedge's contour. Its diagonal as
	// the largest size lets one spot cover the whole mark.
	const CSetupFrame s( state, 4 );
	CPointGenerator* const generator = s.PointGenerator();
	const auto vars = s.Vars();
	if( !vars.Flag( 3 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeInRect( vars.Rect( 2 ) );
	generator->SetMaxSize( vars.Rect( 2 ).DiagonalLength() );
}

// The spot has no shape to judge, so it gets the same fixed rating each time, whatever it looks
// like.
static void NativePatternC2893( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Constant( 256 );
}

// A way from an upper corner to the lower left one, if taller than n/1024 of the character, is not straight.
static bool RateWayToLowerLeft( CQualityFrame& q, TDirection corner, int tall )
{
	CImageTools* const tools = q.Tools();
	CCalligraphLinearObject* const way = tools->GetShortestWay( q.At( tools->VectorExtremumInRect( q.Rect(), corner ) ),
		q.At( tools->VectorExtremumInRect( q.Rect(), 135 ) ) );
	// Bulges to both sides are added, so a way that bends in either direction, or in both, counts
	// as curved.
	return !way->IsDefined() || way->Height() <= Part( tall, q.Height() )
		|| q.AtLeast( way->RightLinearity() + way->LeftLinearity(), 102, 153, q.Width() );
}

// The letter is not made of straight strokes, and little lies between the mark and the bowl.
static void NativePatternC2894( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The bowl is a direct element, but the mark is itself a compound with the wedge as its part 1
	// and the spot as its part 2. Either may be absent, hence the checks with IsPresent below.
	const auto bowl = q.Arc( 1 ), wedge = q.Compound().Arc( 1 );
	const auto spot = q.Compound().Point( 2 );
	if( !RateWayToLowerLeft( q, -135, 921 ) ) {
		return;
	}
	// Undefined and closed arcs count as nothing, so the sum below can be formed without asking
	// about each part.
	const auto bulgeOf = []( CCalligraphArc* arc ) {
		return arc->IsDefined() && !arc->IsCircle() ? arc->RightLinearity() : Px( 0 );
	};
	const CImagePoint upper = bowl->Extremum( -135 ), lower = bowl->Extremum( 135 );
	// Three parts of the bowl and the wedge add up to one measure of roundness. In a character 100
	// high its limits are about 5 and 15, so a letter of straight strokes fails even if each is
	// slightly bent.
	const TDistance bulge = bulgeOf( bowl->GetStartPart( upper ) ) + bulgeOf( bowl->GetPartBetween( upper, lower ) )
		+ bulgeOf( bowl->GetEndPart( lower ) ) + ( wedge.IsPresent() ? bulgeOf( wedge ) : Px( 0 ) );
	if( !( q.AtLeast( bulge, 51, 153, q.Height() ) && RateWayToLowerLeft( q, -45, 819 ) ) ) {
		return;
	}
	const int markBottom = spot.IsPresent() ? spot->SafeRect().bottom
		: wedge.IsPresent() ? wedge->SafeRect().bottom : 0;
	const int bowlTop = bowl->Extremum( -100 ).y;
	if( LowerBy( bowlTop, markBottom ) > 2 * q.LineThickness() ) {
		const int margin = Round( q.LineThickness() );
		const CImageRect between = newRect4( q.Rect().left, markBottom + margin, q.Rect().right, bowlTop - margin );
		q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), between ), 0, 409, q.Height() );
	}
}

// The line goes to the bowl's top, below the mark. Whether the wedge is a separate contour is
// passed along with it.
static void NativePatternC2895( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceUpperBaseLine( q.Arc( 1 )->Top(), q.Vars().Flag( 3 ) );
}

static void NativePatternC2896( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 990 );
}

// The functions above are static, so other files reach them through this table alone. A new
// pattern needs an entry whose number matches its name. Without extern, a const object at
// namespace level would itself stay private to this file.
extern const CNativePatterns Patterns = {
	{ 2877, NativePatternC2877 }, { 2878, NativePatternC2878 }, { 2879, NativePatternC2879 },
	{ 2880, NativePatternC2880 }, { 2881, NativePatternC2881 }, { 2882, NativePatternC2882 },
	{ 2883, NativePatternC2883 }, { 2884, NativePatternC2884 }, { 2885, NativePatternC2885 },
	{ 2886, NativePatternC2886 }, { 2887, NativePatternC2887 }, { 2888, NativePatternC2888 },
	{ 2889, NativePatternC2889 }, { 2890, NativePatternC2890 }, { 2891, NativePatternC2891 },
	{ 2892, NativePatternC2892 }, { 2893, NativePatternC2893 }, { 2894, NativePatternC2894 },
	{ 2895, NativePatternC2895 }, { 2896, NativePatternC2896 } };

} // namespace Native::C2877_OpenBowlsUnderMarks
