// A stem (1) with a flag that leads up to its head (2), and what may stand beside them: a base under the stem (4), other
// short strokes on the right of the stem, an arc at its head and a link between the flag and the stem (7). All but the
// stem may be missing.
// Variable 0 says that the stem ends above the bottom of the character, 1 that it begins far below its top.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0124_StemsWithFlags {

// The way down the right side, when it begins at the top; or else something near the right side of the outline.
static void NativePatternC124( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CImageTools* const tools = s.Tools();
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance line = s.LineThickness();
	// Looks up the outermost point through hypothesis 4. The directions passed here, -100 and 40,
	// need no normalizing.
	const auto extremum = [&]( TDirection direction ) {
		return s.At( s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), direction ) );
	};
	generator->AddImageLock( tools->GetSuspiciousSegmentsObject() );

	const CImagePoint top = extremum( -100 );
	const auto way = tools->GetShortestWay( top, extremum( 40 ) );
	// The way is trusted as the stem when its upper end is less than one line thickness below the
	// top of the rectangle. An upper end further down leads to the other branch, as does an
	// undefined way.
	if( way->IsDefined() && LowerBy( top, s.Rect().top ) < line ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		const CImageSegment side = s.Frame().RightSide();
		// Scans leftwards from the right side at 60 percent of the height to the first ink. The
		// stem's middle is then sought between 50 and 70 percent of the height. With the edge at x
		// 100 and a line of 10 the area spans 80 to 110: more room on the left, because the ink
		// lies to the left of this edge. Without an edge the middle stays open.
		const CContourPixel edge = tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( side, 614 ), 180 ) );
		if( edge.IsDefined() ) {
			const int x = edge.Point().x;
			generator->LocalizeMiddle( newRect( newPoint( x - Round( 2 * line ), GetMiddlePoint( side, 512 ).y ),
				newPoint( x + Round( line ), GetMiddlePoint( side, 716 ).y ) ) );
		}
		generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 512 ) ), -80 );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// Ink in one piece allows no jump; with two or more contours the stem may be broken, and gaps
	// of up to 40 percent of the height are accepted.
	generator->SetMaxJump( tools->NumberOfContours( Px( 1 ) ) >= 2 ? Part( 409, s.Height() ) : 0 );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetMinLength( Part( 337, s.Height() ) );
	generator->AddImageLock( tools->GetSuspiciousSegmentsObject() );		// the way may have freed some of it
}

// True when the end stands more than 5 percent of the height above the bottom, about 10 pixels in
// a frame 200 high. NativePatternC125 and NativePatternC126 share it, so the grading of the stem
// and variable 0 rest on the same limit.
static bool EndsHigh( const CQualityFrame& q, CImagePoint end )
{
	return LowerBy( q.Rect().bottom, end ) > Part( 51, q.Height() );
}

static void NativePatternC125( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const bool endsHigh = EndsHigh( q, stem->Last() );
	if( endsHigh ) {
		// A stem that stops early has to be steeper than others: its angle is held to 60 to 125
		// here, while the last line of the function allows 30 to 160. Failing this ends the
		// grading at once.
		if( !( q.Direction( stem->Angle(), 60, 70, 120, 125 )
			&& q.ForGenerator().AtLeast( stem->Height(), 256, 614, q.Height() )
			&& q.ForGenerator().Direction( stem->Angle(), 30, 79, 125, 160 )
			&& q.AtLeast( stem->Height(), 256, 512, q.Height() ) ) )
		{
			return;
		}
	} else {
		// For a stem that reaches the bottom, these two grades go to the generator's set and their
		// results are ignored, so they do not end the function.
		q.ForGenerator().AtLeast( stem->Height(), 256, 921, q.Height() );
		q.ForGenerator().Direction( stem->Angle(), 30, 80, 125, 160 );
	}

	const TDistance length = stem->Length();
	TDistance left = stem->LeftLinearity(), right = stem->RightLinearity();
	// Styles 2 and 4 skip the distance to the bottom. In the others a stem that ends high may stay
	// up to 43 percent of the height away, and one that does not up to 33 percent.
	if( !( ( q.Style( 2 ) || q.Style( 4 )
			|| q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() )
				< Part( endsHigh ? 440 : 337, q.Height() ) ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() ) < Part( 563, q.Height() ) )
		&& q.Test( left < Part( 256, length ) )
		&& q.Test( right < Part( 256, length ) ) ) )
	{
		return;
	}
	// The stem bends to both sides, and to one of them by more than the line thickness. Both
	// values are then measured again with a window one pixel longer than the stem; they change
	// together because their sum is graded next. With a line of 10, bends of 12 and 3 come here,
	// 12 and 0 do not.
	if( max( left, right ) > q.LineThickness() && min( left, right ) > 0 ) {
		left = stem->LeftLocalLinearity( length + Px( 1 ) );
		right = stem->RightLocalLinearity( length + Px( 1 ) );
	}
	q.AtMost( left + right, 174, 204, length, 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 30, 65, 136, 160 );
}

// Stores the two variables that NativePatternC129 and RateFlagReach read. A high end with a poor
// angle ends the chain before either is set. In a frame 200 high, variable 1 becomes true when the
// stem starts more than about 80 below the top.
static void NativePatternC126( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const bool endsHigh = EndsHigh( q, stem->Last() );
	( !endsHigh || q.Direction( stem->Angle(), 60, 70, 120, 125 ) )
		&& q.Vars().Set( 0, endsHigh )
		&& q.Vars().Set( 1, LowerBy( stem->First(), q.Rect().top ) > Part( 409, q.Height() ) );
}

// Seeks the flag as a stroke that rises to the right, direction -50, and ends at the head of the
// stem. Its end is the head, so the later patterns take First() as the low, free end and Last() as
// the one at the stem.
static void NativePatternC127( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// A character without a flag is valid, so a null result is allowed. Later patterns must
	// therefore ask IsPresent() before they use segment 2.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( RectAround( stem->First(),
		Part( 870, s.Width() ), Part( 512, s.Height() ), Part( 337, s.Width() ), Part( 870, s.Height() ) ) );
	// Besides chain ends near the head, the exact start of the stem is offered, for flag and stem
	// may share that point. RateFlagReach and NativePatternC142 deal with the resulting corner.
	generator->LocalizeEndByHypothesisStart( stem );
	generator->LocalizeStartByChainEnd(
		newRect2( s.GetMiddlePoint( 0, 512 ), Part( 337, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->AddImageLock( stem );
	generator->SetDirection( -50 );
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC128( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Segment();
	// The inner limit for bending depends on the style: for a flag 100 long it is about 37 in
	// style 7, 30 in style 6 and 20 otherwise. Style 7 is asked first and wins if both hold. The
	// outer limit, 45, is common to them.
	const int straight = q.Style( 7 ) ? 378 : q.Style( 6 ) ? 307 : 204;
	q.AtMost( flag->LeftLinearity() + flag->RightLinearity(), straight, 460, flag->Length(), 337 )
		&& q.AtMost( flag->WhiteSegmentsLength(), 102, 665, flag->Length(), 307 );
}

// Where a point stands along the stem.
static CFixedNumber PlaceAlong( const CSegmentRef& stem, CImagePoint p )
{
	// The result is 0 at the start of the stem and 1 at its end, negative before it and above 1
	// beyond it. For an upright stem from y 100 to 300, a point at y 250 gives 0.75, which is 768
	// in the parts of 1024 used by the limits.
	return ProjectionPointToSegment( p, stem->GetSegment() );
}

// How far down the stem the flag may begin, and how long it may be, by the writing style.
static bool RateFlagReach( CQualityFrame& q )
{
	const auto flag = q.Segment(), stem = q.Segment( 1 );
	const TDistance length = flag->Length(), stemLength = stem->Length();
	const CFixedNumber start = PlaceAlong( stem, flag->First() );
	// Plain means that the stem neither ends high nor begins low. When either variable is set the
	// stem is short for its character, and the limits below let the flag be longer in proportion
	// to it.
	const auto isPlain = [&] { return !q.Vars().Flag( 0 ) && !q.Vars().Flag( 1 ); };
	if( q.Style( 2 ) ) {
		return q.InRange( start, -102, 153, 1228, 2252 ) && q.InRange( length, 51, 51, 1228, 2252, stemLength );
	}
	if( q.Style( 4 ) ) {
		return q.InRange( start, -102, 153, 1228, 2304, 0, 204 )
			&& q.InRange( length, 51, 51, 1228, 2304, stemLength, 0, 204 );
	}
	if( q.Style( 5 ) || q.Style( 6 ) ) {
		// Styles 5 and 6 accept either measure of the start: its place along the stem, or its
		// height above the stem's end. No length is checked in this branch; NativePatternC135 does
		// that for these two styles, once it knows whether there is a base.
		CAny any;
		return q.Take( any, any.InRange( start, -102, -102, 1024, 1024 )
			|| any.InRange( LowerBy( stem->Last(), flag->First() ), 102, 102, 1024, 1024, stem->Height() ) );
	}
	// The length limit depends on where the flag starts. For a stem 200 long, a flag that starts
	// in its upper half is held against 150 and 280. One that starts lower is held against about
	// 170 and 200 when the stem is plain, but 420 and 500 when it is not.
	return ( q.Style( 7 ) ? q.InRange( start, -102, 153, 860, 1024 )
			: isPlain() ? q.InRange( start, -102, 0, 716, 1024 ) : q.InRange( start, -102, 0, 1740, 1843 ) )
		&& ( start < Ratio( 512 ) ? q.InRange( length, 51, 51, 768, 1433, stemLength )
			: isPlain() ? q.InRange( length, 51, 51, 870, 1024, stemLength )
			: q.InRange( length, 51, 51, 2150, 2560, stemLength ) );
}

static void NativePatternC129( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment(), stem = q.Segment( 1 );
	const TDistance length = flag->Length(), stemLength = stem->Length(), longer = max( length, stemLength );
	// A flag whose start is not bare is not turned away here; it gets a constant, 512 if it is
	// bare over three quarters of the distance to the stem, else 307. The angle from flag to stem
	// is taken clockwise: a flag at -50 and a stem at 100 give 150. Where the two touch, they may
	// share one piece; where they do not, the flag has to end near the stem's line.
	if( !( ( q.Style( 7 ) || flag->IsBareStart( max( Part( 204, length ), q.LineThickness() ) )
			|| q.Constant( flag->IsBareStart( Part( 768, stem->DistanceTo( flag->First() ) ) ) ? 512 : 307 ) )
		&& q.Direction( AngleClockWise( flag->Angle(), stem->Angle() ), 80, 80, 180, 180 )
		&& ( hasCommonPoints( stem, flag )
			? q.Test( stem->HasPoint( flag->Last() ) || flag->HasPoint( stem->First() ) )
				&& q.Test( commonPart( stem, flag )->NumberOfParts() == 1 )
			: q.InRange( DistanceFromPointToLine( flag->Last(), stem->GetLine() ), -337, -51, 76, 337, longer )
				&& q.Test( stem->DistanceTo( flag->Last() ) < 2 * length ) ) ) )
	{
		return;
	}

	// The distance is positive to the right of the stem's course, which for a stem running down is
	// the left in the image, so the flag must begin on that side. For a plain stem 200 long,
	// outside styles 2 and 4, the limits are 150 and 200; with a variable set they rise to 220 and
	// 240.
	const TDistance aside = stem->SignedDistanceToPoint( flag->First() );
	if( !( q.Test( aside > Px( 1 ) )
		&& ( q.Style( 2 ) ? q.AtMost( aside, 1228, 2048, stemLength )
			: q.Style( 4 ) ? q.AtMost( aside, 1361, 2457, stemLength )
			: !q.Vars().Flag( 0 ) && !q.Vars().Flag( 1 ) ? q.AtMost( aside, 768, 1024, stemLength )
			: q.AtMost( aside, 1126, 1228, stemLength ) )
		&& ( q.Style( 7 ) || q.Test( flag->IsBareStart( Part( 768, aside ) ), 512 ) )
		&& q.InRange( DistanceFromPointToLine( stem->First(), flag->GetLine() ), -768, -409, 307, 409, longer )
		&& q.InRange( PlaceAlong( stem, flag->Last() ), -1228, -1228, 819, 819 )
		&& RateFlagReach( q ) ) )
	{
		return;
	}

	const TDistance stemHeight = stem->Height();
	// The flag starts in the lower half of the stem and at most a quarter of its height above its
	// end. Such a flag may be as long as the stem, others 1.4 times as long: 200 or 280 for a stem
	// of 200. Inner and outer limit are equal, so there is no gradual range.
	const bool isLow = PlaceAlong( stem, flag->First() ) >= Ratio( 512 )
		&& LowerBy( stem->Last(), flag->First() ) <= Part( 256, stemHeight );
	if( !q.InRange( length, 51, 51, isLow ? 1024 : 1433, isLow ? 1024 : 1433, stemLength ) ) {
		return;
	}
	const CImagePoint lowest = flag->Bottom();
	// The thickness of the strokes above and below the flag's lowest point is compared when that
	// point leaves enough stem on either side: more than a third of its height below and a fifth
	// above. With 10 above and 18 below the ratio is 1.8, between the limits of 1.5 (1.6 in style
	// 6) and 2. The flag must also be longer than three quarters of the thinner value.
	if( LowerBy( stem->Last(), lowest ) > Part( 337, stemHeight )
		&& LowerBy( lowest, stem->First() ) > Part( 204, stemHeight ) )
	{
		const CImageRect rect = q.Rect();
		const auto thickness = [&]( int top, int bottom ) {
			return q.Tools()->ThicknessInRect( newRect( newPoint( rect.left, top ), newPoint( rect.right, bottom ) ) );
		};
		const TDistance above = thickness( rect.top, lowest.y ), below = thickness( lowest.y, rect.bottom );
		q.AtMost( below / above, q.Style( 6 ) ? 1638 : 1536, 2048 ) && q.Test( Part( 768, min( above, below ) ) < length );
	}
}

// A short stroke that ends near the middle of the right side.
static void SeekRightFlag( const CSetupFrame& s, int reach, TDirection direction )
{
	// Shared by NativePatternC130 and NativePatternC136. The reach scales just the height of both
	// search areas, 35 percent of the frame in the first and 95 in the second. No lock is set
	// here, so each caller must add its own for strokes already found.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImagePoint side = s.GetMiddlePoint( 1024, 512 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetBound( 75 );
	generator->LocalizeEndByChainEnd( newRect2( side, Part( 665, s.Width() ), Part( reach, s.Height() ) ) );
	generator->LocalizeEndByDirection( newRect2( side, Part( 512, s.Width() ), Part( reach, s.Height() ) ), 0 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( direction );
	generator->SetStartIndent( Part( 102, s.Height() ) );
}

// Returns whether the whole chain held, which lets both callers go on to the direction. The limits
// differ by side: for a stroke 100 long they are about 20 and 30 on the left, 16 and 33 on the
// right.
static bool RateRightFlag( CQualityFrame& q )
{
	const auto flag = q.Segment();
	return q.AtMost( flag->WhiteSegmentsLength(), 0, 358, flag->Length(), 204 )
		&& q.AtMost( flag->LeftLinearity(), 204, 307, flag->Length() )
		&& q.AtMost( flag->RightLinearity(), 168, 337, flag->Length() );
}

// This right stroke runs rightwards and slightly up. Stem and flag are locked, as both were found
// before it.
static void NativePatternC130( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SeekRightFlag( s, 358, -15 );
	s.SegmentGenerator()->AddImageLock( s.Segment( 1 ) );
	s.SegmentGenerator()->AddImageLock( s.Segment( 2 ) );
}

// The angle may lie anywhere from -180 up to 45, with 90 as the outer limit. NativePatternC137
// takes the other range, 90 to 180, for the stroke sought downwards to the left.
static void NativePatternC131( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateRightFlag( q ) && q.Direction( q.Segment()->Angle(), -180, -180, 45, 90, 307, 307 );
}

static void NativePatternC132( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), stem = q.Segment( 1 ), flag = q.Segment( 2 );
	// Outside style 6 the mere presence of this stroke brings the constant 204, even when there is
	// no flag to compare it with. A missing stroke gets no grade at all, so leaving it out costs
	// nothing.
	if( !q.Style( 6 ) && right.IsPresent() ) {
		q.Constant( 204 );
	}
	if( !flag.IsPresent() || !right.IsPresent() ) {
		return;
	}

	const TDistance length = right->Length(), line = q.LineThickness();
	// The distance between the middles of flag and stem serves as the unit for the sideways place
	// of the stroke, so the limits grow with the opening between the two.
	const TDistance apart
		= DistanceBetweenPoints( flag->GetMiddlePoint( Ratio( 512 ) ), stem->GetMiddlePoint( Ratio( 512 ) ) );
	const TDistance higher = LowerBy( flag->Last(), right->Last() );
	// One of two angles is enough, to the stem or to the flag. A stroke at -15 beside a flag at
	// -50 turns by -35, inside the second range of -95 to -10. In the last test a stroke longer
	// than two line thicknesses needs neither a bare end nor contact with the flag.
	CAny any;
	q.InRange( length, 51, 81, 2048, 3072, stem->Length(), 102 )
		&& q.InRange( LowerBy( right->First(), stem->First() ), -870, -665, 563, 870, stem->Height(), 0, 102 )
		&& q.InRange( DistanceFromPointToLine( right->First(), stem->GetLine() ), -512, -163, 819, 819, apart )
		&& ( q.Style( 6 ) ? q.InRange( higher, -1228, -1126, 921, 921, flag->Height() )
			: q.InRange( higher, -512, -358, 563, 716, flag->Height() ) )
		&& q.AtLeast( DistanceFromPointToLine( right->GetMiddlePoint( Ratio( 512 ) ), flag->GetLine() ), 102, 204, length )
		&& q.InRange( DistanceFromPointToLine( right->Last(), flag->GetLine() ), -256, -153, 870, 972, apart )
		&& q.Take( any, any.Direction( AngleClockWise( right->Angle(), stem->Angle() ), -150, -130, -10, 0, 102, 307 )
			|| any.Direction( AngleClockWise( right->Angle(), flag->Angle() ), -110, -95, -10, 0, 102, 307 ) )
		&& q.Test( hasCommonPoints( right, flag ) || right->IsBareEnd( line ) || length > 2 * line );
}

// Seeks the base from left to right in the lowest 40 percent of the frame. It may be missing, so
// NativePatternC135, NativePatternC138 and NativePatternC142 ask for its presence before they rely
// on it.
static void NativePatternC133( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 0, 614 ), s.GetMiddlePoint( 870, 1024 ) ), 160 );
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 614 ), s.GetMiddlePoint( 665, 1024 ) ) );
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 0, 614 ), s.GetMiddlePoint( 1024, 1024 ) ) );
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// A base may cut through the foot of the stem, so one crossing of up to a quarter of the
	// stem's length is accepted, and a jump blocked by the stem is allowed.
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->AllowBlockedJump( stem, true );
	generator->SetMaxJump( Part( 337, s.Width() ) );
	generator->SetDirection( 0 );
}

// Where the base and the stem share something, it is a short crossing near the end of the stem.
static bool RateBaseCrossing( CQualityFrame& q, CCalligraphLinearObject* shared )
{
	const auto base = q.Segment(), stem = q.Segment( 1 );
	// A longer common piece would mean that the base runs along the stem instead of crossing it.
	if( !q.Test( commonPartLength( stem, base ) < Part( 256, base->Length() ) ) ) {
		return false;
	}
	const CImagePoint crossing = SafeRectCenter( shared->Rect() );
	// The crossing must lie close above the stem's end: for a stem 200 long the limits are 0 and
	// 30, in style 6 about 14 and 30. Style 7 skips this check.
	if( !q.Style( 7 )
		&& !q.AtMost( LowerBy( stem->Last(), crossing ), q.Style( 6 ) ? 71 : 0, 153, stem->Length(), 512 ) )
	{
		return false;
	}

	const TDistance line = q.LineThickness();
	const auto turn = [&]( TDirection direction ) { return AngleClockWise( direction, stem->Angle() ); };
	// When a bent base is crossed more than two line thicknesses from both ends, its overall angle
	// says little about either half, so each is measured from the crossing. With a stem at 100, a
	// right half at 0 gives 100, inside 60 to 120, and a left half at 180 gives -80, inside -120
	// to -60.
	if( DistanceBetweenPoints( crossing, base->First() ) > 2 * line
		&& DistanceBetweenPoints( crossing, base->Last() ) > 2 * line
		&& ( base->LeftDimentionlessLinearity() > Ratio( 102 ) || base->RightDimentionlessLinearity() > Ratio( 102 ) ) )
	{
		return q.Direction( turn( SafeSegmentAngle( { crossing, base->Last() } ) ), 30, 60, 120, 150 )
			&& q.Direction( turn( SafeSegmentAngle( { crossing, base->First() } ) ), -150, -120, -60, -30 );
	}
	return q.Direction( turn( base->Angle() ), 30, q.Style( 7 ) ? 37 : 60, 120, 150 );
}

static void NativePatternC134( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment(), stem = q.Segment( 1 ), flag = q.Segment( 2 );
	const bool isStyle6 = q.Style( 6 ), isStyle7 = q.Style( 7 ), hasFlag = flag.IsPresent();
	const TDistance length = base->Length(), stemLength = stem->Length(), line = q.LineThickness();
	// The base is first judged alone: slope, gaps, and ends that are either bare or on the stem.
	// Styles 6 and 7 widen some of these limits. A base that touches the flag is turned away,
	// which keeps the two strokes apart.
	if( !( q.Direction( base->Angle(), -60, -30, isStyle7 ? 53 : 30, 60 )
		&& q.AtMost( base->WhiteSegmentsLength(), 102, 512, length, 307 )
		&& q.Test( stem->HasPoint( base->Last() ) || base->IsBareEnd( min( Part( 256, length ), 2 * line ) ) )
		&& q.Test( stem->HasPoint( base->First() ) || base->IsBareStart( Part( 204, length ) ) )
		&& q.AtMost( base->LeftDimentionlessLinearity(), isStyle6 ? 122 : 102, 307, 307 )
		&& ( isStyle7 ? q.AtMost( base->RightDimentionlessLinearity(), 358, 409 )
			: q.AtMost( base->RightDimentionlessLinearity(), isStyle6 ? 133 : 102, 307 ) )
		&& ( !hasFlag || q.Test( !hasCommonPoints( base, flag ) ) ) ) )
	{
		return;
	}

	const auto shared = commonPart( stem, base );
	// A base that shares no piece with the stem is judged by where the stem ends. For a base
	// running right the signed distance is positive below it, so the outer limit of -307 lets the
	// stem stop up to 30 percent of its length above the base.
	if( !( shared->IsDefined() ? RateBaseCrossing( q, shared )
		: q.InRange( base->SignedDistanceToPoint( stem->Last() ), -307, 0, 256, 256, stemLength, 307, 307 )
			&& q.AtMost( LowerBy( stem->Last(), base->GetMiddlePoint( Ratio( 512 ) ) ), 153, 153, stemLength ) ) )
	{
		return;
	}

	// The base should stick out on both sides of the stem. Its right end lies to the left of the
	// stem's course, where distances are negative, hence the minus sign. An end that is the very
	// same point as the stem's end has no distance to grade and gets the constant 512.
	if( !( ( isStyle7 || q.Test( length > max( Part( 102, stemLength ), line ) ) )
		&& q.Test( length < Part( 1792, stemLength ) )
		&& ( hasFlag || !stem->HasPoint( base->First() ) || q.AtMost( length, 512, 1024, stemLength ) )
		&& ( isStyle7 || ( stem->DestPointIndex() == base->DestPointIndex() ? q.Constant( 512 )
			: q.AtLeast( -stem->SignedDistanceToPoint( base->Last() ), 0, 204, length, 512 ) ) )
		&& q.Test( LowerBy( stem->Last(), base->Top() ) < Part( 614, stem->Height() ) )
		&& ( stem->DestPointIndex() == base->SourcePointIndex() ? q.Constant( 512 )
			: q.AtLeast( stem->SignedDistanceToPoint( base->First() ), 0, 204, length, 512 ) )
		&& q.Direction( AngleClockWise( base->Angle(), stem->Angle() ), hasFlag ? 30 : 40, !hasFlag ? 50 : isStyle7 ? 37 : 60,
			140, 160 ) ) )
	{
		return;
	}
	if( hasFlag ) {
		q.Test( DistanceBetweenPoints( flag->First(), base->First() ) > Part( 102, stemLength ) )
			&& q.AtLeast( abs( distanceBetweenHypotheses( flag, base ) ), 102, isStyle7 ? 184 : 204, stemLength );
	} else {
		q.AtMost( LowerBy( q.Rect().bottom, max( stem->Rect().bottom, base->Rect().bottom ) ), 512, 1536, line );
	}
}

// Two writing styles want another flag when the stem has a base than when it has none.
static void NativePatternC135( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment(), stem = q.Segment( 1 ), flag = q.Segment( 2 );
	// These are the two styles for which RateFlagReach leaves the flag's length open.
	if( !( q.Style( 5 ) || q.Style( 6 ) ) || !flag.IsPresent() ) {
		return;
	}

	const CFixedNumber start = PlaceAlong( stem, flag->First() );
	const TDistance length = flag->Length(), stemLength = stem->Length();
	// With a base, the start is judged by its place along the stem alone, and a flag that starts
	// in the lower half is held against 75 percent of the stem's length in style 6 and 60 in style
	// 5, with the full length as outer limit.
	if( base.IsPresent() ) {
		q.InRange( start, -102, 153, 768, 1024, 0, 409 )
			&& ( start < Ratio( 512 ) ? q.InRange( length, 51, 51, 768, 1433, stemLength )
				: q.InRange( length, 51, 51, q.Style( 6 ) ? 768 : 614, 1024, stemLength ) );
		return;
	}
	// Without a base the start may instead be judged by its height above the stem's end, measured
	// in the stem's height, not its length. A low start, in the lower half and at most a quarter
	// of that height above the end, gets the shorter length limit of 0.6 to 1.
	const TDistance above = LowerBy( stem->Last(), flag->First() );
	CAny any;
	q.Take( any, any.InRange( start, -102, 153, 768, 1024, 0, 307 )
			|| any.InRange( above, 102, 204, 1024, 1024, stem->Height(), 204, 307 ) )
		&& ( start >= Ratio( 512 ) && above <= Part( 256, stem->Height() )
			? q.InRange( length, 51, 51, 614, 1024, stemLength, 204, 204 )
			: q.InRange( length, 51, 51, 768, 1433, stemLength ) );
}

// Seeks a stroke that falls to the left, along nearly the whole right side. Only the base is
// locked here; NativePatternC138 accepts one that has points in common with the stem.
static void NativePatternC136( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SeekRightFlag( s, 972, 135 );
	s.SegmentGenerator()->AddImageLock( s.Segment( 4 ) );
}

static void NativePatternC137( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateRightFlag( q ) && q.Direction( q.Segment()->Angle(), 90, 90, 180, 180, 307, 307 );
}

// The counterpart of NativePatternC132 for the falling stroke. Length and height are now measured
// by the base, so it gives no further grade unless flag, base and the stroke itself are all
// present.
static void NativePatternC138( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), stem = q.Segment( 1 ), flag = q.Segment( 2 ), base = q.Segment( 4 );
	if( !q.Style( 6 ) && right.IsPresent() ) {
		q.Constant( 204 );
	}
	if( !flag.IsPresent() || !right.IsPresent() || !base.IsPresent() ) {
		return;
	}

	const TDistance length = right->Length(), line = q.LineThickness();
	// The opening between flag and base is the unit for the sideways distances from the stem's
	// line.
	const TDistance apart
		= DistanceBetweenPoints( flag->GetMiddlePoint( Ratio( 512 ) ), base->GetMiddlePoint( Ratio( 512 ) ) );
	const auto aside = [&]( CImagePoint p ) { return DistanceFromPointToLine( p, stem->GetLine() ); };
	// Again one angle is enough. A stroke at 135 beside a stem at 100 turns by -35, inside the
	// first range of -130 to -10.
	CAny any;
	q.InRange( length, 51, 81, 2048, 3072, base->Length(), 102 )
		&& q.InRange( LowerBy( right->First(), stem->First() ), 0, 0, 1003, 1536, stem->Height(), 0, 102 )
		&& q.InRange( aside( right->First() ), -512, -163, 256, 296, apart )
		&& ( q.Style( 6 ) ? q.InRange( LowerBy( right->Last(), base->Last() ), -1126, -921, 921, 921, base->Height() )
			: q.InRange( LowerBy( base->Last(), right->Last() ), -512, -358, 563, 716, base->Height() ) )
		&& q.AtLeast( aside( right->GetMiddlePoint( Ratio( 512 ) ) ), 102, 307, length )
		&& q.InRange( aside( right->Last() ), -256, -153, 358, 512, apart )
		&& q.Take( any, any.Direction( AngleClockWise( right->Angle(), stem->Angle() ), -150, -130, -10, 0, 102, 307 )
			|| any.Direction( AngleClockWise( right->Angle(), flag->Angle() ), 0, 10, 50, 110, 102, 307 ) )
		&& q.Test( hasCommonPoints( right, stem ) || right->IsBareEnd( line ) || length > 2 * line );
}

// Seeks an optional arc that begins at the head of the stem, either at its exact start or at a
// chain end close by. Circles are left out, in line with the first test of NativePatternC140.
static void NativePatternC139( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd(
		RectAround( stem->First(), Part( 256, s.Width() ), Part( 256, s.Height() ) ) );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->AddImageLock( stem );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
}

// The curvature has to be positive before it is measured against the extent of the tangent: for an
// extent of 100 the inner limits are about 7 and 40, the outer ones 5 and 85.
static void NativePatternC140( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.Test( !arc->IsCircle() )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 337, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 81, 153, arc->Rect().DiagonalLength() )
		&& q.Test( arc->Curvature() > 0 )
		&& q.InRange( arc->Curvature(), 51, 76, 409, 870, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 45, 45, 170, 170 );
}

// The arc runs close along the upper half of the stem, on its right in the image: that is the left of its course.
static void NativePatternC141( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Linear();
	const auto stem = q.Segment( 1 ), flag = q.Segment( 2 );
	const auto hasStart = [&] { return stem->HasPoint( way->First() ); };
	const auto hasEnd = [&] { return stem->HasPoint( way->Last() ); };
	// Each end is asked about twice: first whether it is on the stem, then whether it is on the
	// stem or at least bare, so a loose end remains possible. When both ends are on the stem, the
	// check of the arc's rightmost point is skipped. With a flag and a stem 200 high, the arc must
	// end less than 100 above the flag's end and less than 20 below it.
	q.Test( !way->IsTouchedByStartFromRight( stem ) )
		&& q.Test( hasStart(), 870 )
		&& q.Test( hasStart() || way->IsBareStart( 0 ) )
		&& q.Test( hasEnd(), 870 )
		&& q.Test( hasEnd() || way->IsBareEnd( 0 ) )
		&& q.Test( DistanceBetweenPoints( way->First(), stem->First() ) < Part( 153, stem->Length() ) )
		&& q.Test( stem->DistanceTo( way->First() ) < Part( 512, way->TotalLength() ) )
		&& q.InRange( PlaceAlong( stem, way->First() ), 0, 0, 512, 512 )
		&& q.Test( stem->DistanceTo( way->Last() ) < Part( 102, stem->Length() ) )
		&& ( ( hasStart() && hasEnd() )
			|| q.InRange( stem->SignedDistanceToPoint( way->Right() ), -204, -153, 0, 0, stem->Length(), 204, 1024 ) )
		&& q.Test( stem->SignedDistanceToPoint( way->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) ) < 0 )
		&& q.Test( way->Height() < Part( 512, stem->Height() ) )
		&& ( !flag.IsPresent() || ( q.Test( LowerBy( flag->Last(), way->Last() ) < Part( 512, stem->Height() ) )
			&& q.Test( LowerBy( way->Last(), flag->Last() ) < Part( 102, stem->Height() ) ) ) );
}

// Without a base, the outline above the starts of flag and stem tells whether they make one corner.
static bool RateCorner( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 ), flag = q.Segment( 2 );
	const auto toStem = [&]( TDirection direction ) { return AngleClockWise( direction, stem->Angle() ); };
	const auto toTop = [&]( TDirection direction ) {
		return AngleClockWise( direction, SafeSegmentAngle( q.Rect().TopSide() ) );
	};
	// For a stem at 100 this is -170, almost straight left, the side on which the flag lies. The
	// scans from both starts run that way until ink turns white.
	const TDirection outwards = NormalizeAngle( stem->Angle() + 90 );
	const CContourPixel atFlag = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( flag->First(), outwards ) );
	const CContourPixel atStem = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( stem->First(), outwards ) );
	// Without both outline points there is nothing to measure, so the corner passes ungraded.
	if( !atFlag.IsDefined() || !atStem.IsDefined() ) {
		return true;
	}
	// Strokes that do not touch, or meet at 75 degrees or less, are judged by the flag's own
	// direction. The outline is used for the other cases.
	if( !hasCommonPoints( stem, flag ) || toStem( flag->Angle() ) <= 75 ) {
		return q.Direction( toStem( flag->Angle() ), 90, 120, 170, 175 )
			&& q.Direction( toTop( flag->Angle() ), 10, 30, 100, 110 );
	}
	// Both scans hit the same pixel, and a segment from a point to itself has no usable angle. The
	// starts of the strokes themselves are taken instead.
	if( atFlag.Point() == atStem.Point() ) {
		const TDirection rise = SafeSegmentAngle( { flag->First(), stem->First() } );
		return q.Direction( toStem( rise ), 100, 125, 170, 180 ) && q.Direction( toTop( rise ), 10, 30, 100, 110 );
	}
	const TDirection rise = SafeSegmentAngle( { atFlag.Point(), atStem.Point() } );
	return q.Direction( rise, -110, -100, -20, -10, 307, 307 ) && q.Direction( toStem( rise ), 100, 110, 178, 180 );
}

// Flag and stem make a corner, which another stroke may replace.
static void NativePatternC142( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 ), flag = q.Segment( 2 );
	const bool hasFlag = flag.IsPresent(), hasBase = q.Segment( 4 ).IsPresent(), isPresent = q.Segment().IsPresent();
	// In styles 5 and 6 the place where the flag meets the stem is checked first. With a base or a
	// replacing stroke it may lie up to 60 percent down the stem before the grade begins to drop,
	// without them up to 40.
	if( ( q.Style( 5 ) || q.Style( 6 ) ) && hasFlag ) {
		const CFixedNumber end = PlaceAlong( stem, flag->Last() );
		if( !( hasBase || isPresent ? q.InRange( end, -1228, -307, 614, 819, 204, 337 )
			: q.InRange( end, -1228, -307, 409, 819, 0, 337 ) ) )
		{
			return;
		}
	}
	// A bare stem is not accepted: it needs a base, a flag or the other stroke. With no flag there
	// is no corner to judge, so the function ends early, after the constant 675 if the base is
	// missing too.
	if( !q.Test( hasBase || hasFlag || isPresent ) ) {
		return;
	}
	if( !hasFlag ) {
		if( !hasBase ) {
			q.Constant( 675 );
		}
		return;
	}

	const auto corner = [&] { return AngleClockWise( flag->Angle(), stem->Angle() ); };
	// Without a base RateCorner decides. With one, a flag that touches the stem at more than 75
	// degrees is measured from start to start: from (60, 150) to (100, 100) the direction is about
	// -51, which gives 151 to a stem at 100, inside 120 to 170. In the remaining cases the angle
	// of the flag itself is used.
	if( !( !hasBase ? RateCorner( q )
		: hasCommonPoints( stem, flag ) && IsAngleMore( corner(), 75 )
			? q.Direction( AngleClockWise( SafeSegmentAngle( { flag->First(), stem->First() } ), stem->Angle() ), 90, 120,
				q.Style( 7 ) ? 173 : 170, 180 )
			: q.Direction( corner(), 90, 120, 170, 180 ) ) )
	{
		return;
	}
	// Where the flag ends in the very point at which the stem starts, the two form one continuous
	// line, so their bends to the left are added up.
	if( stem->SourcePointIndex() == flag->DestPointIndex() && flag->LeftLinearity() > 0 ) {
		q.AtMost( stem->LeftLinearity() + flag->LeftLinearity(), 358, 460, stem->Length() );
	}
}

static void NativePatternC143( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto flag = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// A link needs a flag to start from. Without one the generator is cleared, while the
	// penalizing setting after the branches holds either way.
	if( flag.IsPresent() ) {
		generator->LocalizeStartByHypothesisStart( flag );
		generator->LocalizeStartByChainEnd( newRect3( flag->GetMiddlePoint( Ratio( 307 ) ), Part( 614, flag->Length() ) ) );
		generator->SetLinearity( Part( 542, s.Height() ) );
		generator->SetRelativeLinearity( Ratio( 665 ) );
		generator->AddImageLock( s.Segment( 1 ) );
		generator->AddImageLock( flag );
		// The link has to run through ink without a gap.
		generator->SetMaxJump( 0 );
		generator->SetDirection( 0 );
	} else {
		generator->CleanUp();
	}
	generator->SetPenalizing();
}

static void NativePatternC144( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stem = q.Segment( 1 ), flag = q.Segment( 2 );
	// One test for all conditions, so a link fits fully or not at all. The flag's presence is
	// asked first, since the rest uses its points. The link must leave the flag below 40 percent
	// of its course, counted from the flag's start, and reach the stem below the flag's end, at
	// less than half the stem's length.
	q.Test( flag.IsPresent() && flag->HasPoint( link->First() )
		&& stem->HasPoint( link->Last() ) && !stem->HasPoint( link->First() )
		&& link->Length() < Part( 512, stem->Length() ) && LowerBy( link->Last(), flag->Last() ) > 0
		&& LowerBy( link->First(), flag->GetMiddlePoint( Ratio( 409 ) ) ) > 0 );
}

// The whole character: a link is a blemish, the more so when it is shorter than the gap between the flag and the stem.
static void NativePatternC145( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), flag = q.Segment( 2 ), link = q.Segment( 7 );
	// Without a link nothing is graded, and touching strokes have no gap to compare. The link
	// counts as at least one line thickness long: with a line of 10, a link of 5 still matches a
	// gap of 8.
	if( link.IsPresent() && q.Constant( q.Style( 7 ) ? 921 : 512 ) && !hasCommonPoints( stem, flag ) ) {
		q.Test( stem->DistanceTo( flag->Last() ) <= max( link->Length(), q.LineThickness() ), 204 );
	}
}

// The functions are static and become reachable through this table, so a new pattern needs its own
// row, and its number must stay in step with whoever asks for it.
extern const CNativePatterns Patterns = {
	{ 124, NativePatternC124 }, { 125, NativePatternC125 }, { 126, NativePatternC126 }, { 127, NativePatternC127 },
	{ 128, NativePatternC128 }, { 129, NativePatternC129 }, { 130, NativePatternC130 }, { 131, NativePatternC131 },
	{ 132, NativePatternC132 }, { 133, NativePatternC133 }, { 134, NativePatternC134 }, { 135, NativePatternC135 },
	{ 136, NativePatternC136 }, { 137, NativePatternC137 }, { 138, NativePatternC138 }, { 139, NativePatternC139 },
	{ 140, NativePatternC140 }, { 141, NativePatternC141 }, { 142, NativePatternC142 }, { 143, NativePatternC143 },
	{ 144, NativePatternC144 }, { 145, NativePatternC145 } };

} // namespace Native::C0124_StemsWithFlags
