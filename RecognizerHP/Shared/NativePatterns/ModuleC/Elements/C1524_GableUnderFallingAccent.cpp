// Two legs (1 left, 2 right) that lean together, each perhaps with a curl at its foot (3, 4), a crossbar (5), perhaps a
// cap (6) between their tops, and an accent (7) above that falls to the right.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/Gables.h>

namespace Native::C1524_GableUnderFallingAccent {

// ---- The legs ----

static void NativePatternC1524( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The leg is placed by its middle and not by its ends, so neither the foot nor the top has to
	// be a free chain end. Direction 120 runs down to the left, so First() is the top and Last()
	// the foot; curls, crossbar and cap depend on this.
	generator->LocalizeMiddle( s.RelativeRect( 0, 614, 512, 1024 ) );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 120 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC1525( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const CImageRect rect = q.Rect();
	// The three ForGenerator ratings are separate statements, so each of them counts in the search
	// even if an earlier one fails. The chain after them is the actual rating of the leg.
	q.ForGenerator().AtLeast( NonSignedDistanceFromPointToSegment( leg->Last(), rect.RightSide() ), 337, 512,
		q.Width() );
	q.ForGenerator().AtLeast( leg->Height(), 256, 409, q.Height() );
	q.ForGenerator().Direction( leg->Angle(), 45, 80, 150, 170 );
	// The plain tests are hard limits: in a character 100 by 100 the leg must be more than 25 high
	// and its foot more than about 30 from the right edge. The tests after them are graded, with
	// best angles from 70 to 145 degrees.
	q.Test( leg->Height() > Part( 256, q.Height() ) )
		&& q.Test( RighterBy( rect.right, leg->Last() ) > Part( 307, q.Width() ) )
		&& q.AtMost( leg->LeftLinearity() + leg->RightLinearity(), 153, 307, leg->Length(), 204 )
		&& q.AtMost( leg->WhiteSegmentsLength(), 0, 460, leg->Length(), 204 )
		&& q.Direction( leg->Angle(), 45, 70, 145, 170 );
}

static void NativePatternC1526( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	// The right leg may start on the left one, so the left leg's lock on the image is lifted while
	// the right leg is being placed, and for that only.
	generator->RemoveImageLockForLocalizationOnly( left );
	generator->LocalizeMiddle( Region( s, 256, 204, 1024, 512 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	// Contact with the left leg is bounded by a share of that leg: about 60 for a left leg of 100.
	generator->AcceptSingleIntersections( left, Part( 614, left->Length() ), 1 );
	generator->SetDirection( 60 );
}

// Only gaps and slant are rated here. How the leg stands to the left one is left to
// NativePatternC1528, which can see both.
static void NativePatternC1527( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	q.AtMost( leg->WhiteSegmentsLength(), 0, 460, leg->Length(), 204 ) && q.Direction( leg->Angle(), 5, 30, 125, 150 );
}

// The right leg starts on the left one and spreads from it, or is apart from it but near.
static void NativePatternC1528( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// Legs that touch must do so at the right leg's first vertex, and they must open downwards: a
	// right leg at 60 and a left one at 120 degrees give a spread of 60, inside the best range of
	// 25 to 125. Legs that do not touch may be apart by less than 1.2 times their common height.
	// The last two tests keep the tops roughly level, whichever of them is the lower.
	q.Test( RighterBy( right->Last(), q.Rect().left ) > Part( 307, q.Width() ) )
		&& ( hasCommonPoints( left, right )
			? q.Test( left->ContainsPoint( right->SourcePointIndex() ) )
				&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), 5, 25, 125, 150 )
			: q.Test( left->DistanceTo( right->First() )
				< Part( 1228, SafeRectHeight( RectUnion( left->Rect(), right->Rect() ) ) ) ) )
		&& q.InRange( left->Length(), 409, 512, 2048, 2560, right->Length() )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 614, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 460, 614, max( right->Height(), left->Height() ) );
}

// ---- The curls at the feet ----

// The arc is less deep than it is long.
static bool RateShallowArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const TDistance span = TangentExtent( arc );
	// Curvature is signed, so a slight bend the wrong way is let through. For a span of 50 it must
	// lie above about -5 and below 50.
	return q.Test( arc->Curvature() > Part( -102, span ) ) && q.Test( arc->Curvature() < span );
}

static void NativePatternC1529( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The curl is sought only in a small rectangle at the left leg's foot, so the leg must be
	// found first.
	generator->LocalizeStartByChainEnd( RectAround( s.Segment( 1 )->Last(), Part( 102, s.Width() ), Part( 102, s.Height() ) ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
	// The left curl must be joined up without a gap, unlike the right one, which may jump up to
	// 0.3 of the width.
	generator->SetMaxJump( 0 );
	generator->SetCanCreateNullHypothesis( true );
}

// Rates the left curl's own shape: shallow, and hardly reaching to the right of the point where it
// starts.
static void NativePatternC1530( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	RateShallowArc( q ) && q.AtMost( RighterBy( curl->Right(), curl->First() ), 51, 102, curl->Height() );
}

static void NativePatternC1531( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc();
	const auto leg = q.Segment( 1 );
	// The curl must begin within a tenth of the leg's height from the foot and turn clockwise from
	// the leg, at best by 25 to 145 degrees. Its size is held to 1.75 leg lengths, and its end may
	// not rise above the leg's top.
	q.Test( DistanceBetweenPoints( leg->Last(), curl->First() ) < Part( 102, leg->Height() ) )
		&& q.Direction( AngleClockWise( leg->Angle(), TangentAngle( curl ) ), 0, 25, 145, 170 )
		&& q.AtMost( curl->Rect().DiagonalLength(), 1382, 1792, leg->Length() )
		&& q.AtLeast( LowerBy( curl->Last(), leg->First() ), 0, 409, leg->Height() );
}

static void NativePatternC1532( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByChainEnd( RectAround( s.Segment( 2 )->Last(), Part( 102, s.Width() ), Part( 102, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 10362, s.Height() ) );		// ten heights: no limit
	// Together with the loose strictness this leaves the shape of the right curl almost open in
	// the search; RateShallowArc and the compound rating narrow it down afterwards.
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetCanCreateNullHypothesis( true );
}

// Only the shape is rated here. The returned flag is dropped because no further test depends on
// it; the outcome is kept in q.
static void NativePatternC1533( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShallowArc( q );
}

static void NativePatternC1534( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), leftCurl = q.Arc( 3 );
	const auto left = q.Segment( 1 ), leg = q.Segment( 2 );
	// The last test keeps the two feet level. If there is a left curl, its bottom stands for the
	// left foot, and its height is added to the scale. With a leg of 60 and a curl of 20 the scale
	// is 80, so the right curl may be up to about 48 lower, but loses marks once it is more than
	// 16 higher.
	q.Test( LowerBy( curl->Last(), leg->First() ) > 0 )
		&& q.AtMost( RighterBy( curl->First(), curl->Right() ), 51, 102, curl->Height() )
		&& q.Test( DistanceBetweenPoints( leg->Last(), curl->First() ) < Part( 102, leg->Height() ) )
		&& q.Direction( AngleClockWise( TangentAngle( curl ), leg->Angle() ), 0, 0, 150, 150 )
		&& q.AtMost( curl->Rect().DiagonalLength(), 1331, 1536, leg->Length() )
		&& ( leftCurl.IsPresent()
			? q.InRange( LowerBy( curl->Bottom(), leftCurl->Bottom() ), -614, -204, 614, 614,
				leftCurl->Height() + left->Height() )
			: q.InRange( LowerBy( curl->Bottom(), left->Last() ), -614, -409, 614, 614, left->Height() ) );
}

// Without a curl the right leg itself is level with the left foot.
static void NativePatternC1535( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const auto leftCurl = q.Arc( 3 );
	// If the right curl is present, nothing more is asked: NativePatternC1534 has already compared
	// it with the left foot.
	q.Arc().IsPresent()
		|| ( leftCurl.IsPresent()
			? q.InRange( LowerBy( leftCurl->Bottom(), right->Bottom() ), -614, -204, 614, 614, right->Height() )
			: q.InRange( LowerBy( right->Last(), left->Last() ), -614, -409, 614, 614, left->Height() ) );
}

// ---- The crossbar ----

static void NativePatternC1536( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->LocalizeMiddle( right->Rect(), CFit() );
	// The middle of the bar is expected on the right leg's side; anywhere else within the two legs
	// is taken at a fit of 512.
	generator->LocalizeMiddle( RectUnion( left->Rect(), right->Rect() ), CFit( 512 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->AcceptSingleIntersections( left, Part( 307, left->Length() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 307, left->Length() ), 1 );
	generator->SetMaxJump( Part( 358, s.Height() ) );
}

// A coarse check of the slant alone. The bar's angles to both legs are rated in
// NativePatternC1538.
static void NativePatternC1537( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -60, -35, 70, 70 );
}

// It runs from leg to leg, below their joint and above their feet.
static void NativePatternC1538( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const CImagePoint start = bar->First(), end = bar->Last();
	// The distance between the feet is the scale for the bar's length and for how far its ends may
	// lie from the legs. With a stance of 80, the bar needs a length of at least about 6 and gets
	// full marks from 24. If the legs touch, the bar must also pass below the lowest point of what
	// they share; points above the bar have a negative distance, hence the negative limits there.
	const TDistance stance = preciseDistance( { left->Last(), right->Last() } );
	( !hasCommonPoints( left, right )
			|| q.AtMost( DistanceFromPointToLine( SafeRectLeftBottom( commonPart( left, right )->Rect() ),
				bar->GetLine() ),
				-204, -102, left->Height() ) )
		&& q.InRange( left->SignedDistanceToPoint( start ), -768, -409, 768, 1536, stance )
		&& q.AtLeast( bar->Length(), 76, 307, stance )
		&& q.Test( left->DistanceTo( start ) < Part( 2560, right->DistanceTo( start ) ) )
		&& q.Test( right->DistanceTo( end ) < 2 * left->DistanceTo( end ) )
		&& q.InRange( LowerBy( right->Last(), end ), 0, 256, 716, 921, right->Height() )
		&& q.InRange( LowerBy( left->Last(), start ), 0, 256, 716, 921, left->Height() )
		&& q.InRange( right->SignedDistanceToPoint( end ), -1792, -1024, 512, 768, stance )
		&& ( !commonPart( left, bar )->IsDefined()
			|| q.AtLeast( RighterBy( end, SafeRectLeftTop( commonPart( bar, left )->Rect() ) ), 204, 307,
				bar->Length() ) )
		&& q.Direction( AngleClockWise( bar->Angle(), left->Angle() ), 30, 55, 150, 170 )
		&& q.Direction( AngleClockWise( bar->Angle(), right->Angle() ), 20, 20, 150, 170 );
}

// ---- The cap ----

static void NativePatternC1539( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The cap starts from the top of the left leg, so that leg has to be found first.
	generator->LocalizeStartByHypothesisStart( s.Segment( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 81, s.Width() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->IgnoreCircle();
}

static void NativePatternC1540( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cap = q.Arc();
	// The slope is taken between the cap's two end points, and both pairs of limits coincide:
	// there is no graded zone beyond 60 degrees either way.
	RateShallowArc( q ) && q.Direction( SafeSegmentAngle( { cap->First(), cap->Last() } ), -60, -60, 60, 60 );
}

static void NativePatternC1541( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cap = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	const CImagePoint start = cap->First(), end = cap->Last(), leftTop = left->First(), rightTop = right->First();
	const TDistance height = max( right->Height(), left->Height() ), endGap = preciseDistance( { end, rightTop } );
	const TCoordX centre = SafeRectCenter( cap->Rect() ).x;
	// A cap makes sense only between legs that do not touch. Its centre must lie between the two
	// tops, and its end may not be far above or below the right one. The comparison of distances
	// asks that, for at least one end of the cap, the leg's nearest point is its top and not some
	// place further down.
	q.Test( !hasCommonPoints( left, right ) )
		&& q.Test( LowerBy( rightTop, end ) < Part( 102, DistanceBetweenPoints( leftTop, rightTop ) ) )
		&& q.Test( LowerBy( end, rightTop ) < Part( 256, right->Height() ) )
		&& q.Test( leftTop.x <= centre )
		&& q.Test( centre <= rightTop.x )
		&& q.AtMost( preciseDistance( { start, leftTop } ), 307, 460, height )
		&& q.Test( endGap < Part( 409, height ) )
		&& q.AtMost( cap->Height(), 358, 409, height )
		&& q.Test( endGap == right->DistanceTo( end )
			|| DistanceBetweenPoints( start, leftTop ) == left->DistanceTo( start ) )
		&& q.Direction( AngleClockWise( TangentAngle( cap ), SafeSegmentAngle( { leftTop, rightTop } ) ), -30, -30, 30,
			30 );
}

// The gable is closed: the legs meet, or almost meet, or the cap joins them.
static void NativePatternC1542( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cap = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	// Each leg's distance from the middle of the other is the scale for how near the tops must
	// come, so wide gables are allowed wider openings.
	const TDistance toRight = right->DistanceTo( left->GetMiddlePoint( Ratio( 512 ) ) );
	const TDistance toLeft = left->DistanceTo( right->GetMiddlePoint( Ratio( 512 ) ) );
	// Measured from the right leg to the left one, so legs that open downwards give a positive
	// angle. With a cap the spread may even be slightly negative.
	const auto spread = [&] { return AngleClockWise( right->Angle(), left->Angle() ); };
	CAny any;
	CAll all;
	// One of three ways to close the gable is enough: legs that touch without a cap, tops that lie
	// close to the opposite leg, or a cap that bridges tops not too far apart. In the second way,
	// with a toRight of 40, the left top is best from 20 on the right leg's negative side to 16 on
	// its positive side.
	if( q.Take( any, any.Test( !cap.IsPresent() && hasCommonPoints( left, right ) )
		|| any.Take( all, all.InRange( right->SignedDistanceToPoint( left->First() ), -512, -512, 409, 1024, toRight )
			&& all.InRange( left->SignedDistanceToPoint( right->First() ), -1024, -409, 512, 512, toLeft )
			&& all.Direction( spread(), 5, 10, 150, 150 ) )
		|| any.Take( all, all.Test( cap.IsPresent() )
			&& all.AtMost( DistanceBetweenPoints( left->First(), right->First() ), 1024, 1280,
				max( right->Length(), left->Length() ) )
			&& all.AtMost( cap->Width(), 1331, 1536, toRight )
			&& all.Direction( spread(), -30, -20, 150, 150 ) ) ) )
	{
		// The curls decide nothing here, but it is an error if they can't be fetched.
		for( const int curl : { 3, 4 } ) {
			if( q.Arc( curl ).IsPresent() ) {
				q.Arc( curl )->Rect();
			}
		}
	}
}

// ---- The accent ----

static void NativePatternC1543( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Both ends must lie in the upper half, which keeps the legs and the crossbar from being taken
	// for the accent.
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 512 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 0, 1024, 512 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( 45 );
}

// A wide check of the slant, best from -15 to 90 degrees; position and straightness are rated
// later against the gable.
static void NativePatternC1544( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -60, -15, 90, 120 );
}

static void NativePatternC1545( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 5 );
	// With y pointing down, the smaller y is the higher point, so the accent has to start above
	// both leg tops and both ends of the bar. The last three tests carry a quality and so lower
	// the accent instead of refusing it: an end that is not free gives 727/1024, a length below
	// the line's thickness 409/1024.
	q.Test( accent->First().y < min( right->First().y, left->First().y ) )
		&& q.Test( accent->First().y < min( bar->Last().y, bar->First().y ) )
		&& q.AtMost( accent->LeftLinearity(), 20, 61, accent->Length() )
		&& q.AtMost( accent->RightLinearity(), 51, 102, accent->Length() )
		&& q.Test( accent->IsBareStart( 0 ), 727 )
		&& q.Test( accent->IsBareEnd( 0 ), 727 )
		&& q.Test( accent->Length() >= q.LineThickness(), 409 );
}

// The whole compound. Sets the upper base line over the gable.
static void NativePatternC1546( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), accent = q.Segment( 7 );
	const auto cap = q.Arc( 6 );
	// The cap is optional and must be known to be present before its points are compared. The
	// result is handed on inverted, so PlaceUpperBaseLine is told whether the accent stands clear
	// of the legs and the cap.
	const bool touches = hasCommonPoints( accent, left ) || hasCommonPoints( accent, right )
		|| ( cap.IsPresent() && hasCommonPoints( accent, cap ) );
	q.PlaceUpperBaseLine( GetTopOfGable( q ), !touches );
}

// The numbers run on from leg to accent in the order in which elements build on one another:
// handlers address earlier ones by index, such as Segment( 1 ) for the left leg and Arc( 6 ) for
// the cap.
extern const CNativePatterns Patterns = {
	{ 1524, NativePatternC1524 }, { 1525, NativePatternC1525 }, { 1526, NativePatternC1526 },
	{ 1527, NativePatternC1527 }, { 1528, NativePatternC1528 }, { 1529, NativePatternC1529 },
	{ 1530, NativePatternC1530 }, { 1531, NativePatternC1531 }, { 1532, NativePatternC1532 },
	{ 1533, NativePatternC1533 }, { 1534, NativePatternC1534 }, { 1535, NativePatternC1535 },
	{ 1536, NativePatternC1536 }, { 1537, NativePatternC1537 }, { 1538, NativePatternC1538 },
	{ 1539, NativePatternC1539 }, { 1540, NativePatternC1540 }, { 1541, NativePatternC1541 },
	{ 1542, NativePatternC1542 }, { 1543, NativePatternC1543 }, { 1544, NativePatternC1544 },
	{ 1545, NativePatternC1545 }, { 1546, NativePatternC1546 } };

} // namespace Native::C1524_GableUnderFallingAccent
