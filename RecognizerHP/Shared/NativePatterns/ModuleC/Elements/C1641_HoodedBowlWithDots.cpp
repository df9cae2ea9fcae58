// A bowl in the lower left (1), a hood that arches over it and comes down its right side (2), perhaps a tail at the
// hood's end (3), and a left and a right dot above them (4 and 5), of which one may be missing.
#include "BowlsAndHoods.h"
#include "Diacritics.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1641_HoodedBowlWithDots {

static void NativePatternC1641( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddleByDirection( newRect( s.GetMiddlePoint( 0, 512 ), s.GetMiddlePoint( 409, 1024 ) ), 135,
		CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 0, 409, 409, 1024 ), CFit( 512 ) );
	generator->SetMinLength( s.Width() );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetClockwise();
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( 45 );
}

static void NativePatternC1642( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	CAny any;
	CAll all;
	// A ring leaves here with the ratings so far, since the checks below mostly concern the
	// positions and curls of the two ends.
	if( !( q.AtMost( bowl->MaxStrictness(), 51, 153, q.Width(), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 102, 307, q.Width(), 512 )
		&& q.InRange( bowl->Width(), 256, 512, 1740, 3584, bowl->Height(), 0, 512 ) ) || bowl->IsCircle() )
	{
		return;
	}
	const TDistance height = bowl->Height();
	const CImagePoint centre = CentreOf( bowl );
	// Two shapes are accepted: both ends below the centre, or a start well below the end. With a
	// height of 50 and the centre at y 60, the first needs both ends at about 65 or lower for full
	// marks, the second a start about 10 below the end. A curl is permitted at one end but not at
	// both.
	q.Take( any, any.Take( all, all.AtLeast( LowerBy( bowl->First(), centre ), 0, 102, height )
				&& all.AtLeast( LowerBy( bowl->Last(), centre ), 0, 102, height ) )
			|| any.AtLeast( LowerBy( bowl->First(), bowl->Last() ), 0, 204, height, 512 ) )
		&& q.AtLeast( bowl->Curvature(), 204, 409, q.Width(), 153 )
		&& q.Test( !bowl->HasStartCurl() || !bowl->HasEndCurl() );
}

static void NativePatternC1643( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	// The hood may share a stretch with the bowl, which NativePatternC1645 rates by its length, so
	// the bowl stays locked for localization alone.
	generator->RemoveImageLock( bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	// The three regions follow the clockwise course of the hood: a bare start towards the left, a
	// middle in the upper right and an end within the bowl's rectangle.
	generator->LocalizeEndByChainEnd( bowl->Rect(), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 204, 716, 665 ), CFit( 819 ) );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 1024, 512 ), CFit( 512 ) );
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtEnd( 45 );
	generator->SetMaxJump( Part( 204, s.Width() ) );
	generator->IgnoreCircle();
}

static void NativePatternC1644( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hood = q.Arc();
	// The hood has to finish on its way down: its lowest point may be below its end by less than
	// one line thickness.
	q.AtMost( hood->MaxJumpLength(), 102, 204, q.Width(), 307 )
		&& ( !hood->HasStartCurl() || q.Test( hood->StartCurl()->TotalLength() < q.LineThickness() ) )
		&& q.Test( !hood->HasEndCurl() )
		&& q.Test( LowerBy( hood->Bottom(), hood->Last() ) < q.LineThickness() )
		&& q.AtMost( hood->MaxStrictness(), 102, 153, q.Width(), 665 );
}

// A bowl that is no ring is closed by the hood, or nearly by itself.
static bool RateClosingOfBowl( CQualityFrame& q )
{
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const TDistance width = bowl->Width();
	CAny any;
	CAll all;
	// Either the hood passes near both ends, or the ends are near each other. With a bowl 40 wide,
	// the rating falls until the hood is 10 away from the start or about 22 from the end; the
	// bowl's own gap gets full marks up to 102/1024 of its length.
	return q.Take( any, any.Take( all, all.AtMost( hood->DistanceTo( bowl->First() ), 0, 256, width, 716 )
				&& all.AtMost( hood->DistanceTo( bowl->Last() ), 0, 563, width, 256 ) )
			|| any.AtMost( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 102, 409, bowl->TotalLength(), 307 ) )
		&& ( !MeetsRiseOfHood( q, -70 )
			|| q.AtMost( RighterBy( RectUnion( bowl->Rect(), hood->Rect() ).right, bowl->Last() ), 307, 512, width ) );
}

static void NativePatternC1645( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const TDistance width = bowl->Width(), height = bowl->Height();
	const CImagePoint start = hood->First(), end = hood->Last();
	CAny any;
	CAll all;
	// Extremum( -90 ) is the bowl's top, so with a bowl 50 high the hood's end gets full marks
	// from about 10 to 50 below it. The alternatives cover two hoods: one that rises above the
	// bowl, and one with a bare start near the bowl's left edge, clear of the bowl by two and a
	// half line thicknesses for full marks.
	if( !( q.InRange( LowerBy( end, bowl->Extremum( -90 ) ), 0, 204, 1024, 1536, height, 102, 102 )
		&& q.AtLeast( RighterBy( end, bowl->Extremum( 175 ) ), 0, 870, width )
		&& q.AtLeast( RighterBy( q.Rect().right, start ), 102, 440, q.Width() )
		&& RateStartOfHoodOverBowl( q )
		&& q.Take( any,
			any.InRange( LowerBy( bowl->Extremum( -87 ), hood->Extremum( -87 ) ), 0, 153, 1024, 2048, height, 307, 307 )
			|| any.Take( all, all.Test( hood->IsBareStart( 0 ) )
				&& all.AtMost( RighterBy( start, bowl->SafeRect().left ), 102, 307, width )
				&& all.AtLeast( bowl->DistanceTo( start ), 1024, 2560, q.LineThickness() ) ) )
		&& q.AtLeast( LowerBy( end, start ), 307, 716, height, 440 )
		&& q.AtLeast( DistanceBetweenPoints( start, bowl->Last() ), 307, 512, width, 307 )
		&& q.Test( !bowl->HasPoint( start ), 512 )
		&& ( bowl->IsCircle() || RateClosingOfBowl( q ) ) ) )
	{
		return;
	}

	// The two extreme points span a diagonal across the bowl, and the hood's end is rated by its
	// signed distance from it. If both searches yield the same point there is no diagonal, and the
	// test is skipped. A hood ending exactly at the upper right point is accepted whatever the
	// distance.
	const auto upperRight = bowl->FindExtremum( -50 ), lowerLeft = bowl->FindExtremum( 145 );
	( upperRight == lowerLeft || q.Take( any,
			any.AtMost( DistanceFromPointToSegment( end, { q.At( upperRight ), q.At( lowerLeft ) } ), -204, 0,
				q.Width(), 307 )
			|| any.Test( hood->DestPointIndex() == upperRight ) ) )
		&& q.Test( !bowl->HasPoint( hood->Extremum( -70 ) ), 819 )
		&& q.Take( any, any.Test( hood->IsBareStart( Part( 307, q.Height() ) ) )
			|| any.AtLeast( height, 512, 716, q.Width(), 307 ) )
		&& q.AtMost( commonPartLength( bowl, hood ), 307, 819, hood->TotalLength() );
}

static void NativePatternC1646( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The tail has to begin on the hood's stroke, as NativePatternC1648 demands, so the locks on
	// both earlier arcs are lifted.
	generator->RemoveImageLock( s.Arc( 1 ) );
	generator->RemoveImageLock( s.Arc( 2 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 665, 512, 1024, 1024 ), CFit() );
	generator->SetStrictness( Part( 153, s.Arc( 1 )->TotalLength() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
	// The tail is optional, so finding none is a valid outcome.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1648( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	// The point tests fix the order along the stroke: the tail starts on the hood, passes the
	// hood's end and finishes off the hood. A tail that stops at the hood's end adds nothing and
	// fails.
	q.AtLeast( RighterBy( tail->Extremum( 177 ), CentreOf( bowl ) ), 0, 204, bowl->Width(), 102 )
		&& q.AtLeast( LowerBy( tail->Last(), bowl->SafeRect().top ), 0, 512, bowl->Height() )
		&& q.AtLeast( bowl->DistanceTo( tail->Last() ), 512, 1536,
			q.Tools()->GetImagesHolder().GetStrokeWidthFromLine(), 665 )
		&& q.Test( tail->HasPoint( hood->Last() ) )
		&& q.Test( hood->HasPoint( tail->First() ) )
		&& q.Test( !hood->HasPoint( tail->Last() ) )
		&& q.AtMost( tail->Width(), 716, 2560, bowl->Width(), 512 )
		&& q.Test( numberOfIntersections( hood, tail ) <= 1 );
}

static void NativePatternC1650( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeUpperDot( s, MaxSizeOfFirstDot( s ) );
	s.PointGenerator()->AllowTouchingWith( s.Arc( 2 ) );
}

static void NativePatternC1651( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	const CImagePoint centre = CentreOf( dot );
	const TDistance aside = RighterBy( centre, CentreOf( bowl ) );
	q.ForGenerator().AtMost( aside, 0, 1536, bowl->Width() );
	// Outside the clockwise hood the signed distance is negative. In both branches the centre has
	// to be more than 51/1024 of the dot's size beyond the hood: for a size of 20, below about -1.
	if( dot->HasContour() ) {
		const TDistance size = dot->RasterRect().DiagonalLength();
		q.Test( IsLargerThanPixel( dot ) )
			&& q.InRange( LowerBy( hood->Top(), dot->SafeRect().top ), -256, 0, 1536, 2048, bowl->Height() )
			&& q.InRange( RighterBy( centre, bowl->Left() ), -1024, -819, 1228, 1536, bowl->Width() )
			&& q.Test( hood->SignedDistanceToPoint( centre ) < -Part( 51, size ) )
			&& q.Test( size < Part( 768, q.Frame().DiagonalLength() ) );
	} else {
		const TDistance size = dot->Rect().DiagonalLength();
		q.Test( size > 2 * q.LineThickness() )
			&& q.AtMost( LowerBy( dot->SafeRect().bottom, hood->Top() ), 0, 256, bowl->Height() )
			&& q.AtMost( aside, 0, 337, bowl->Width() )
			&& q.Test( hood->SignedDistanceToPoint( centre ) < -Part( 51, size ) )
			&& q.Test( size < Part( 512, q.Frame().DiagonalLength() ) );
	}
}

static void NativePatternC1652( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The size limit is the frame's width here, where NativePatternC1650 passes
	// MaxSizeOfFirstDot() for the left dot.
	LocalizeUpperDot( s, s.FrameWidth() );
	s.PointGenerator()->AllowTouchingWith( s.Arc( 2 ) );
}

// The right dot has to lie outside the bowl, where the left one has to lie outside the hood.
static void NativePatternC1653( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRightDotOverArc( q, q.Arc( 1 ), q.Arc( 2 ), q.Point( 4 ), -512, [&] { return q.LineThickness(); } );
}

static void NativePatternC1654( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RatePairOfDots( q, q.Point( 4 ), [&] { return q.LineThickness(); } );
}

static void NativePatternC1655( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// One dot hanging on the letter still leaves the outline usable; two do not.
	const CImagePoint top = q.Arc( 2 )->Top();
	q.PlaceUpperBaseLine( top, !( IsAttachedDot( q.Point( 4 ) ) && IsAttachedDot( q.Point( 5 ) ) ) );
}

// 1647 and 1649 take over patterns 760 and 762, on either side of the tail's rating in 1648, so
// changes to those reach this letter too.
extern const CNativePatterns Patterns = {
	{ 1641, NativePatternC1641 }, { 1642, NativePatternC1642 }, { 1643, NativePatternC1643 },
	{ 1644, NativePatternC1644 }, { 1645, NativePatternC1645 }, { 1646, NativePatternC1646 }, { 1647, SameAs( 760 ) },
	{ 1648, NativePatternC1648 }, { 1649, SameAs( 762 ) }, { 1650, NativePatternC1650 }, { 1651, NativePatternC1651 },
	{ 1652, NativePatternC1652 }, { 1653, NativePatternC1653 }, { 1654, NativePatternC1654 },
	{ 1655, NativePatternC1655 } };

} // namespace Native::C1641_HoodedBowlWithDots
