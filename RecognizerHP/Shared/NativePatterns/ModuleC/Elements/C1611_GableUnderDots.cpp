// A gable (1 to 6), perhaps with a stroke (7) to the foot of its right leg, under a left (8) and a right dot (9).
// Except in style 1, either dot may be missing or touch the gable.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/Diacritics.h>
#include <NativePatterns/ModuleC/Elements/Gables.h>

namespace Native::C1611_GableUnderDots {

// ---- The gable ----

static void NativePatternC1612( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LocalizeMiddleOfLeftLeg( s, 204, 716, 2 );
	// A direction of -80 is almost straight up, so the leg starts at its upper end; the dot
	// ratings below rely on First() being the top of a leg.
	generator->LocalizeStartByDirection( Region( s, 0, 102, 1024, 716 ), -80 );
	SetLeftGableLeg( s );
}

static void NativePatternC1613( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	PreferRoomAboveLeg( q, 102 );
	q.ForGenerator().AtLeast( leg->Height(), 204, 512, q.Height() );
	q.ForGenerator().AtMost( leg->LeftDimentionlessLinearity(), 0, 307 );
	if( RateLeftLegPlace( q ) ) {
		RateLeftLegCourse( q );
	}
}

static void NativePatternC1616( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferRoomAboveLeg( q, 102 );
	RateRightGableLeg( q );
}

static void NativePatternC1618( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetGableBar( s );
	// A gable may go without a bar when its legs already meet. NativePatternC1639 then charges for
	// the missing bar and insists on a detached dot.
	if( hasCommonPoints( s.Segment( 1 ), s.Segment( 2 ) ) ) {
		generator->SetCanCreateNullHypothesis( true );
	}
}

static void NativePatternC1620( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateGableBar( q, { 1228, 4096, 204, 1024, 2048 } );
}

static void NativePatternC1623( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLeftFlick( q, q.LineThickness() );
}

static void NativePatternC1626( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRightFlick( q, q.LineThickness() );
}

static void NativePatternC1627( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateGableFeet( q, q.LineThickness() );
}

// ---- The dots ----

static void SetDot( const CSetupFrame& s, TDistance maxSize )
{
	CPointGenerator* const generator = s.PointGenerator();
	generator->SetMaxSize( maxSize );
	generator->LocalizeInRect( RegionOfDots( s ) );
	// Style 1 stops here, so it gets neither the permission for a missing dot nor those for
	// touching the legs or the cap.
	if( s.Style( 1 ) ) {
		return;
	}
	generator->SetCanCreateNullHypothesis( true );
	generator->AllowTouchingWith( s.Segment( 1 ) );
	generator->AllowTouchingWith( s.Segment( 2 ) );
	if( s.Arc( 6 ).IsPresent() ) {
		generator->AllowTouchingWith( s.Arc( 6 ) );
	}
}

// Of the legs and the cap.
static CImageRect GetGableRect( const CQualityFrame& q )
{
	const CImageRect legs = RectUnion( q.Segment( 1 )->Rect(), q.Segment( 2 )->Rect() );
	return q.Arc( 6 ).IsPresent() ? RectUnion( legs, q.Arc( 6 )->Rect() ) : legs;
}

// A detached dot is above this part of the gable, or up to n/1024 of the gable's height below its top.
static bool RateDotAbove( CMemberships& m, const CPointRef& dot, CCalligraphLinearObject* part, CImageRect gable,
	int lowest = 307 )
{
	// With a gable 100 high and the default lowest of 307, a dot whose bottom is 10 to 150 above
	// the part's top gets full marks, and the rating falls until 30 below it or 200 above. Taking
	// CMemberships lets callers pass either the whole frame or a CAny.
	return m.InRange( LowerBy( part->SafeRect().top, dot->SafeRect().bottom ), -lowest, 102, 1536, 2048,
		SafeRectHeight( gable ) );
}

static bool IsOnCap( const CQualityFrame& q )
{
	return q.Arc( 6 ).IsPresent() && q.Point()->HasCommonPointsWith( q.Arc( 6 ) );
}

// An attached dot sticks out of the cap, on its own side; inwards is how far it is beyond the cap's middle.
static bool RateDotOnCap( CQualityFrame& q, TDistance inwards, CImageRect gable )
{
	const auto dot = q.Point();
	// The distance is negated because the cap's outer side is its negative one. A dot with a
	// diagonal of 12 has to have its centre more than 3 beyond the cap.
	return q.AtMost( inwards, 0, 337, SafeRectWidth( gable ) )
		&& q.Test( -q.Arc( 6 )->SignedDistanceToPoint( CentreOf( dot ) ) > Part( 256, dot->Rect().DiagonalLength() ) );
}

// An attached dot is outside its leg or above it, and higher than the leg's middle.
static bool RateDotAtLeg( CQualityFrame& q, const CSegmentRef& leg, TDistance outwards )
{
	const auto dot = q.Point();
	// y grows downwards, so the second alternative means that the dot's centre is above the leg's
	// upper end. For a leg 80 high whose middle is at y 60, the dot's bottom gets full marks at
	// about 28 or higher, 32 above the middle.
	return q.Test( outwards > Part( 256, dot->Rect().DiagonalLength() ) || leg->First().y > CentreOf( dot ).y )
		&& q.AtLeast( LowerBy( leg->GetMiddlePoint( Ratio( 512 ) ), dot->SafeRect().bottom ), 102, 409, leg->Height() );
}

static void NativePatternC1635( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	// The left dot may be twice the size that NativePatternC1637 allows the right one.
	SetDot( s, 2 * MaxSizeOfFirstDot( s ) );
}

// Without a cap a detached left dot is placed against the left leg.
static bool RateLeftDotOverLeg( CQualityFrame& q, CImageRect gable )
{
	const auto dot = q.Point();
	const auto leg = q.Segment( 1 );
	const CImagePoint centre = CentreOf( dot );
	const TDistance width = SafeRectWidth( gable ), outside = RighterBy( leg->SafeRect().left, centre );
	CAny any;
	// Style 1 gets a second, wider try both for the height and for the distance to the left. The
	// last test is about the side of the leg's line: in style 2 the centre has to be on its
	// positive side, while elsewhere it may be up to three quarters of the character's width on
	// the other.
	return q.Take( any, RateDotAbove( any, dot, leg, gable )
		|| ( q.Style( 1 ) && RateDotAbove( any, dot, leg, gable, 409 ) ) )
		&& q.AtMost( RighterBy( centre, leg->SafeRect().right ), 1536, 2048, width )
		&& q.Take( any, any.AtMost( outside, 819, 1024, width )
			|| ( q.Style( 1 ) && any.AtMost( outside, 819, 1536, width ) ) )
		&& q.Test( DistanceFromPointToLine( centre, leg->GetLine() ) > Part( q.Style( 2 ) ? 0 : -768, q.Width() ) );
}

static void NativePatternC1636( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto leg = q.Segment( 1 );
	const auto cap = q.Arc( 6 );
	const CImageRect gable = GetGableRect( q );
	const CImagePoint centre = CentreOf( dot );
	q.ForGenerator().AtMost( RighterBy( centre, SafeRectCenter( q.Rect() ) ), 0, 1536, q.Width() );
	// A dot with a contour of its own is detached. It is placed against the cap if there is one,
	// otherwise against the left leg.
	if( dot->HasContour() ) {
		q.Test( IsLargerThanPixel( dot ) )
			&& ( cap.IsPresent()
				? RateDotAbove( q, dot, cap, gable )
					&& q.InRange( RighterBy( centre, cap->SafeRect().left ), -1024, -819, 1228, 1536,
						SafeRectWidth( gable ) )
				: RateLeftDotOverLeg( q, gable ) )
			&& q.Test( dot->RasterRect().DiagonalLength() < Part( 768, q.Frame().DiagonalLength() ) );
		return;
	}
	const TDistance size = dot->Rect().DiagonalLength();
	q.Test( size > Part( 1536, q.LineThickness() ) )
		&& q.AtMost( LowerBy( dot->SafeRect().bottom, gable.top ), 102, 337, SafeRectHeight( gable ) )
		&& ( IsOnCap( q ) ? RateDotOnCap( q, RighterBy( centre, CentreOf( cap ) ), gable )
			: q.AtMost( RighterBy( centre, leg->First() ), 0, 337, SafeRectWidth( gable ) )
				&& RateDotAtLeg( q, leg, leg->SignedDistanceToPoint( centre ) ) )
		&& q.Test( size < Part( 512, q.Frame().DiagonalLength() ) );
}

static void NativePatternC1637( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetDot( s, MaxSizeOfFirstDot( s ) );
}

// The right dot follows the left one, and is level with it.
static bool RateDotsInRow( CQualityFrame& q )
{
	const auto dot = q.Point(), left = q.Point( 8 );
	if( !q.Test( CentreOf( dot ).x > CentreOf( left ).x ) ) {
		return false;
	}
	// Raster rectangles are used just when both dots are detached, so that the two are compared by
	// the same kind of rectangle.
	const bool areDetached = left->HasContour() && dot->HasContour();
	const CImageRect rect = areDetached ? dot->RasterRect() : dot->Rect();
	const CImageRect leftRect = areDetached ? left->RasterRect() : left->Rect();
	const auto rateGap = [&]( TDistance gap ) {
		CAny any;
		return q.Take( any, any.AtMost( gap, 512, 2048, q.LineThickness() )
			|| ( !areDetached && q.Style( 1 ) && any.AtMost( gap, 512, 4096, q.LineThickness() ) ) );
	};
	return rateGap( LowerBy( rect.top, leftRect.bottom ) ) && rateGap( LowerBy( leftRect.top, rect.bottom ) );
}

static void NativePatternC1638( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto leg = q.Segment( 2 );
	const auto cap = q.Arc( 6 );
	const CImageRect gable = GetGableRect( q );
	const CImagePoint centre = CentreOf( dot );
	const TDistance width = SafeRectWidth( gable );
	q.ForGenerator().AtMost( RighterBy( SafeRectCenter( gable ), centre ), -512, 1536, width );
	const bool hasLeftDot = q.Point( 8 ).IsPresent();
	if( hasLeftDot && !RateDotsInRow( q ) ) {
		return;
	}
	// The right leg's outer side is its negative one, hence the minus; for the left leg
	// NativePatternC1636 passes the distance unchanged.
	const TDistance size = SizeOfDot( dot ), outwards = -leg->SignedDistanceToPoint( centre );
	// Without a left dot, an attached right dot may sit farther in from the top of the leg: full
	// marks last up to 337/1024 of the gable's width, where with a left dot they end at 0.
	if( !dot->HasContour() ) {
		const TDistance inwards = RighterBy( leg->First(), centre );
		q.Test( size > Part( 1536, q.LineThickness() ) )
			&& ( IsOnCap( q ) ? RateDotOnCap( q, RighterBy( CentreOf( cap ), centre ), gable )
				: ( hasLeftDot ? q.AtMost( inwards, 0, 337, width ) : q.AtMost( inwards, 337, 512, width, 307 ) )
					&& RateDotAtLeg( q, leg, outwards ) )
			&& q.AtMost( size, 307, 512, q.Frame().DiagonalLength(), 307 );
		return;
	}
	CAny any;
	// Without a cap, the centre has to be outside the leg by more than 51/1024 of the dot's size.
	// Style 1 also accepts one inside, at full marks up to one dot size.
	q.Test( IsLargerThanPixel( dot ) )
		&& ( cap.IsPresent()
			? RateDotAbove( q, dot, cap, gable )
				&& q.InRange( RighterBy( cap->SafeRect().right, centre ), -1024, -819, 1228, 1536, width )
			: RateDotAbove( q, dot, leg, gable )
				&& q.InRange( RighterBy( leg->SafeRect().right, centre ), -2048, -1536, 1228, 1536, width )
				&& q.Take( any, any.Test( outwards > Part( 51, size ) )
					|| ( q.Style( 1 ) && any.AtLeast( outwards, -2048, -1024, size ) ) ) )
		&& q.AtMost( size, 307, hasLeftDot ? 512 : 768, q.Frame().DiagonalLength(), 307 );
}

// The element is the right dot, found or not. A missing dot costs, more so if the other is attached; so does a missing
// crossbar, and then a dot has to be detached.
static void NativePatternC1639( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Point(), left = q.Point( 8 );
	const auto isDetached = []( const CPointRef& dot ) { return dot.IsPresent() && dot->HasContour(); };
	const int missing = q.Style( 2 ) ? 768 : 512;
	// A missing dot lowers the mark without ending the rating, and for a lone attached dot a
	// further 512 test fails on top of that. The function also leaves here whenever there is no
	// left dot, since what follows measures it.
	if( !( q.Test( left.IsPresent() || right.IsPresent() )
		&& q.Test( left.IsPresent(), missing )
		&& q.Test( right.IsPresent(), missing )
		&& q.Test( !IsAttachedDot( left ) || right.IsPresent(), 512 )
		&& q.Test( !IsAttachedDot( right ) || left.IsPresent(), 512 )
		&& ( q.Segment( 3 ).IsPresent()
			|| ( q.Constant( 512 ) && q.Test( isDetached( left ) || isDetached( right ) ) ) ) )
		|| !left.IsPresent() )
	{
		return;
	}
	// A lone detached left dot goes to its own rating; otherwise the left dot gets full marks up
	// to 307/1024 of the frame's diagonal.
	if( right.IsPresent() || !left->HasContour() ) {
		q.AtMost( left->Rect().DiagonalLength(), 307, 512, q.Frame().DiagonalLength(), 307 );
	} else {
		RateSizeOfLoneDot( q, left, [&] { return q.LineThickness(); } );
	}
}

// The whole compound. Sets the upper base line over the gable.
static void NativePatternC1640( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImagePoint top = GetTopOfGable( q );
	q.PlaceUpperBaseLine( top, !IsAttachedDot( q.Point( 8 ) ) );
}

// SameAs() entries take over the pattern of another number, so a change to one of those reaches
// this gable too. Apart from 1611 and 1633 the borrowed numbers are 44 lower: 1614 takes 1570 and
// 1634 takes 1590.
extern const CNativePatterns Patterns = {
	{ 1611, SameAs( 232 ) }, { 1612, NativePatternC1612 }, { 1613, NativePatternC1613 }, { 1614, SameAs( 1570 ) },
	{ 1615, SameAs( 1571 ) }, { 1616, NativePatternC1616 }, { 1617, SameAs( 1573 ) }, { 1618, NativePatternC1618 },
	{ 1619, SameAs( 1575 ) }, { 1620, NativePatternC1620 }, { 1621, SameAs( 1577 ) }, { 1622, SameAs( 1578 ) },
	{ 1623, NativePatternC1623 }, { 1624, SameAs( 1580 ) }, { 1625, SameAs( 1581 ) }, { 1626, NativePatternC1626 },
	{ 1627, NativePatternC1627 }, { 1628, SameAs( 1584 ) }, { 1629, SameAs( 1585 ) }, { 1630, SameAs( 1586 ) },
	{ 1631, SameAs( 1587 ) }, { 1632, SameAs( 1588 ) }, { 1633, SameAs( 362 ) }, { 1634, SameAs( 1590 ) },
	{ 1635, NativePatternC1635 }, { 1636, NativePatternC1636 }, { 1637, NativePatternC1637 },
	{ 1638, NativePatternC1638 }, { 1639, NativePatternC1639 }, { 1640, NativePatternC1640 } };

} // namespace Native::C1611_GableUnderDots
