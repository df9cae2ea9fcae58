// A stem on the left (1), perhaps an arch from its top (2), a bowl under that, closed or not (3), and perhaps a stroke
// that comes to the stem's middle from the left (4). Variable 0 is the thickness of a line.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1920_StemWithArchAndBowl {

// A stem that has no deep dent in the outline to its left needs no jump.
static void NativePatternC1921( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect frame = s.Frame();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 300 );
	// Parts are counted in 1024ths of the whole. In a frame of 100 by 100 the box for the stem's
	// middle reaches about 60 to the right, and spans heights from about 40 to 80.
	generator->LocalizeMiddle( newRect( GetMiddlePoint( frame.LeftSide(), 409 ), GetMiddlePoint( frame, 614, 819 ) ),
		CFit().Place( 180 ).Course( 100 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMinHeight( Part( 409, s.Height() ) );
	CSingleContourPart* const side
		= tools->GetContourPart( tools->ExtremumInRect( frame, 135 ), tools->ExtremumInRect( frame, -135 ) );
	const bool isUnbroken = side->IsDefined() && side->WhiteHillHeight( 0 ) < Part( 409, s.FrameWidth() );
	// A jump is a gap the stem may cross. An outline with a shallow dent gets 0, while a deep dent
	// or an undefined outline gets a quarter of the height, about 25 for a height of 100.
	generator->SetMaxJump( isUnbroken ? 0 : Part( 256, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
}

static void NativePatternC1922( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	// The results of the two ForGenerator calls are not used, so neither of them can stop the
	// chain of checks below.
	q.ForGenerator().AtLeast( stem->Height(), 0, 1024, q.Height() );
	const CImagePoint corner = q.At( q.Tools()->VectorExtremumInRect( rect.LeftHalf(), 120 ) );
	q.ForGenerator().AtMost( RighterBy( stem->Last(), corner ), 0, 1024, q.Width() );
	// Later patterns read variable 0 as their unit of length. It is written at the end of this
	// chain, so a stem that fails an earlier check leaves it unset here.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.BottomSide() ) < Part( 256, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), rect.TopSide() ) < Part( 614, q.Height() ) )
		&& q.Direction( stem->Angle(), 45, 60, 140, 160 )
		&& q.AtMost( LinearitySum( stem ), 204, 337 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 204, stem->Length() )
		&& q.Vars().Set( 0, q.LineThickness() );
}

// The arch may be missing only where nothing leaves the stem's top to the right.
static void NativePatternC1923( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const CImageRect upperHalf = Band( s, 0, 512 );
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 300 );
	generator->LocalizeMiddleByDirection( upperHalf, -40, CFit( 819 ) );
	// The arch may start where the stem starts or at a chain end in the upper half, so it need not
	// touch the stem.
	generator->LocalizeStartByHypothesisStart( stem, CFit() );
	generator->LocalizeStartByChainEnd( upperHalf, CFit( 819 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
	generator->AddImageLock( stem );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 2 );
	generator->SetCanCreateNullHypothesis( true );
	// The box runs from the stem's first point to the right edge, and down to the point a fifth of
	// the way along the stem.
	const CImageRect besideTop
		= newRect( stem->First(), newPoint( s.Rect().right, stem->GetMiddlePoint( Ratio( 204 ) ).y ) );
	if( RighterBy( s.At( s.Tools()->VectorExtremumInRect( besideTop, 0 ) ), stem->First() ) < 2 * s.LineThickness() ) {
		s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	}
}

// The crown of a bent arch lies between the ends of its tangent, and not just at the first.
static bool RateCrownOfArch( CQualityFrame& q )
{
	const auto arch = q.Arc();
	const CImageSegment tangent = arch->Tangent();
	// The arch runs clockwise, so a quarter turn back from its tangent points to its outer side. A
	// tangent at 45, down to the right, gives -45, up to the right.
	const CImagePoint crown = arch->Extremum( NormalizeAngle( TangentAngle( arch ) - 90 ) );
	return q.Test( crown != tangent.source )
		&& q.Test( crown != tangent.dest )
		&& q.AtLeast( arch->GetPartBetween( tangent.source, crown )->Rect().DiagonalLength(), 0, 256, arch->Width() );
}

static void NativePatternC1924( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	// The same distance from the top is used twice: as a gradual rating for the generator, and
	// below as a firm limit of about a third of the height.
	const TDistance height = arch->Height(), fromTop = LowerBy( arch->Top(), q.Rect().top );
	const auto start = arch->SourcePointIndex();
	q.ForGenerator().AtLeast( height, 0, 204, q.Height() );
	q.ForGenerator().AtMost( fromTop, 0, 337, q.Height() );
	q.ForGenerator().Test( arch->IsBareEnd( Part( 1536, q.LineThickness() ) ), 675 );
	// The crown is rated only for a positive curvature, as a flat arch has none. If the arch curls
	// back after its tangent ends, the rise from its bottom is measured to the top of that curl,
	// otherwise to its last point. The last point must not lie on the part from the start to the
	// top, which would mean that the arch had closed on itself.
	q.Test( LowerBy( q.Rect().bottom, arch->Bottom() ) > Part( 153, q.Height() ) )
		&& q.Test( fromTop < Part( 337, q.Height() ) )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& q.AtMost( arch->WhiteSegmentsLength(), 0, 512, arch->TotalLength(), 204 )
		&& q.AtMost( arch->MaxStrictness(), 81, 204, arch->Rect().DiagonalLength() )
		&& q.InRange( arch->Curvature(), 0, 204, 3072, 5120, TangentExtent( arch ), 409, 0 )
		&& ( arch->Curvature() <= 0 || RateCrownOfArch( q ) )
		&& ( arch->Last() != arch->Tangent().dest
			? q.AtMost( LowerBy( arch->Bottom(), arch->EndCurl()->Top() ), 409, 614, height )
			: q.AtMost( LowerBy( arch->Bottom(), arch->Last() ), 256, 768, height ) )
		&& q.Test( !arch->GetStartPart( arch->Top() )->HasPoint( arch->Last() ) )
		&& q.Test( !( start == arch->TopExtremum() && start == arch->RightExtremum() ), 675 );
}

// From the stem to the right.
static TDirection Outwards( const CSegmentRef& stem )
{
	// The stem runs downwards, so a quarter turn back points right, square to the stem and not to
	// the image. A stem at 100 gives 10, one at 60 gives -30.
	return NormalizeAngle( stem->Angle() - 90 );
}

static void NativePatternC1925( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint head = stem->First(), belly = arch->Extremum( Outwards( stem ) );
	const CImageSegment tangent = arch->Tangent();
	const TDistance height = stem->Height();
	// The cheap checks of height come first, and a failure leaves before the sideways ones. An
	// arch that touches the stem may rise less above its head: for a height of 100 the limits are
	// about 20 and 60, against 30 and 80 without contact. An arch that ends at its lowest point is
	// excused from reaching down past the head. One that starts at its top is excused from the
	// check on the start's rise, as the top has been rated already.
	if( !( q.Test( belly != tangent.source, 512 )
		&& ( hasCommonPoints( arch, stem ) ? q.AtMost( LowerBy( head, arch->Top() ), 204, 614, q.Height(), 307 )
			: q.AtMost( LowerBy( head, arch->Top() ), 307, 819, q.Height(), 307 ) )
		&& q.Test( LowerBy( head, arch->Last() ) < 2 * q.Vars().Distance( 0 ) )
		&& q.AtMost( LowerBy( arch->Bottom(), head ), 716, 870, height, 204 )
		&& ( arch->DestPointIndex() == arch->BottomExtremum()
			|| q.AtLeast( LowerBy( arch->Bottom(), head ), -153, 102, height, 204 ) )
		&& q.AtMost( LowerBy( arch->First(), head ), 204, 512, height, 512 )
		&& ( arch->SourcePointIndex() == arch->TopExtremum()
			|| q.AtMost( LowerBy( head, arch->First() ), 307, 870, height, 307 ) )
		&& q.AtMost( LowerBy( arch->Bottom(), arch->Last() ), 256, 409, arch->Height(), 307 ) ) )
	{
		return;
	}

	// The distance is signed and measured to the stem's line, which goes on beyond its ends. It is
	// positive on the left and negative on the right.
	const auto leftOfStem = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	// Without a common part the answer is true at once. Otherwise the shared length must stay
	// under the smaller limit: an arch 90 long and a stem 80 long give about 30 and 20, so 20
	// holds.
	const auto sharesLittle = [&] {
		CCalligraphLinearObject* const common = commonPart( stem, arch );
		return !common->IsDefined()
			|| q.Test( common->TotalLength() < min( Part( 337, arch->TotalLength() ), Part( 256, stem->Length() ) ) );
	};
	const TDistance startAside = leftOfStem( tangent.source ), endAside = leftOfStem( tangent.dest );
	// A belly on the right has a negative leftOfStem, so the sign is turned to make depth a usable
	// scale for both ends. The sign of startAside then chooses the limits for the tangent's
	// direction. An arch that crosses from the left of the stem to its right must also be bent
	// enough, since a nearly straight one would be a mere stroke across the stem.
	const TDistance depth = max( stem->DistanceTo( belly ), -leftOfStem( belly ) );
	( startAside <= 0 ? q.Direction( TangentAngle( arch ), -10, 10, 130, 160, 307, 307 )
			: q.Direction( TangentAngle( arch ), -20, 10, 90, 120, 307, 307 ) )
		&& q.InRange( startAside, -1536, -768, 768, 2048, depth )
		&& q.InRange( endAside, -1024, -512, 614, 1228, depth, 512, 204 )
		&& ( !( startAside > 0 && endAside <= 0 ) || q.AtLeast( arch->Curvature(), 204, 307, TangentExtent( arch ) ) )
		&& sharesLittle()
		&& ( !stem->HasPoint( arch->Last() ) || q.Test( arch->IsTouchedByEndFromLeft( stem ) ) );
}

static void NativePatternC1926( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const auto arch = s.Arc( 2 );
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	// The ranges for the start and the end overlap between 409 and 716, so their order in height
	// is left to the rating.
	generator->LocalizeStartByChainEnd( Band( s, 204, 716 ) );
	generator->LocalizeEndByChainEnd( Band( s, 409, 1024 ) );
	generator->LocalizeStartByHypothesisEnd( arch );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	// Without an arch, circles are ignored and the bowl has to be open. With an arch a closed bowl
	// stays possible, and RateBowlUnderArch has extra checks for it.
	if( !arch.IsPresent() ) {
		generator->IgnoreCircle();
	}
	generator->AcceptSingleIntersections( stem, Part( 204, stem->Length() ), 1 );
}

static void NativePatternC1927( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The bowl's full length is compared with the diagonal of the rectangle, not with its height.
	// In the chain below a circle is excused from the checks on crossing at the start and on
	// curvature, which suit an arc with two separate ends.
	q.ForGenerator().AtLeast( bowl->TotalLength(), 0, 1024, q.Rect().DiagonalLength() );
	( bowl->IsCircle() || q.Test( !bowl->SelfCrossAtStart() ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength(), 204 )
		&& q.AtMost( bowl->MaxStrictness(), 81, 179, bowl->TotalLength() )
		&& ( bowl->IsCircle() || q.ForGenerator().AtLeast( bowl->Curvature(), 0, 1024, TangentExtent( bowl ) ) );
}

// How far the bowl reaches out from the stem.
static TDistance DepthOfBowl( const CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	// The bowl's farthest point is sought square to the stem, so a slanted stem does not distort
	// the depth. The rating functions below use this depth as the scale for sideways distances.
	return stem->DistanceTo( q.Arc()->Extremum( Outwards( stem ) ) );
}

// The arch and the bowl have a common tangent on the right, and the given ends of them lie well inside it.
static bool RateWaist( CQualityFrame& q, std::initializer_list<CImagePoint> ends )
{
	const auto stem = q.Segment( 1 );
	// This needs an arch, so callers must know that one is present. The tangent is taken on the
	// side away from the stem.
	const CImageSegment tangent = commonTangent( q.Arc( 2 ), q.Arc(), Outwards( stem ) );
	if( !q.Test( tangent.IsDefined() ) ) {
		return false;
	}
	// Both curves touch the tangent at one point here, so there is no span to measure from. This
	// case has to leave before inside builds a line through the two points.
	if( tangent.source == tangent.dest ) {
		return q.Constant( 512 );
	}
	const auto inside = [&]( CImagePoint end ) { return DistanceFromPointToLine( end, SafeSegmentLine( tangent ) ); };
	// The end nearest to the tangent decides for the whole list, which must not be empty, as the
	// minimum of an empty list is undefined. With ends 6 and 10 inside and the tangent's middle 24
	// from the stem, 6 is rated against limits of 0 and 6.
	return q.AtLeast( inside( std::ranges::min( ends, {}, inside ) ), 0, 256,
		stem->DistanceTo( GetMiddlePoint( tangent, 512 ) ), 307 );
}

static bool RateBowlUnderArch( CQualityFrame& q )
{
	const auto bowl = q.Arc(), arch = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const TDistance size = arch->Rect().DiagonalLength();
	CAny any;
	// If the two curves do not touch, the arch must end near the stem or near the bowl, and the
	// bowl is tried only when the stem does not satisfy. For an arch with a diagonal of 60 the
	// limits are about 20 and 40. A closed bowl has no end to come back to the stem, so it must
	// carry the arch's last point and show a waist, with little overlap in height.
	return q.Test( numberOfIntersections( arch, bowl ) < 2 )
		&& ( hasCommonPoints( arch, bowl )
			|| q.Take( any, any.AtMost( stem->DistanceTo( arch->Last() ), 337, 675, size, 307 )
				|| any.AtMost( bowl->DistanceTo( arch->Last() ), 337, 675, size, 307 ) ) )
		&& q.AtMost( stem->SignedDistanceToPoint( bowl->Left() ), 307, 1024, DepthOfBowl( q ), 204 )
		&& ( !bowl->IsCircle() || ( q.Test( bowl->HasPoint( arch->Last() ) )
			&& RateWaist( q, { arch->Last() } )
			&& q.AtMost( LowerBy( arch->Bottom(), bowl->Top() ), 256, 409, arch->Height() ) ) );
}

// An open bowl comes back to the stem above its foot, or near it.
static bool RateEndOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint end = bowl->Last(), foot = stem->Last();
	// The bowl's tangent is judged relative to the stem, so a common slant cancels out. An end on
	// the stem must lie above the foot, and the bowl may not pass through the foot. An end off the
	// stem is rated by its straight distance from the foot: for a stem 80 long the limits are 0
	// and about 12.
	if( !( q.Direction( AngleClockWise( stem->Angle(), TangentAngle( bowl ) ), -60, -35, 60, 90 )
		&& ( stem->HasPoint( end )
			? q.Test( bowl->IsTouchedByEndFromLeft( stem ) )
				&& q.Test( !bowl->HasPoint( foot ) )
				&& q.AtLeast( LowerBy( foot, end ), 0, 153, stem->Height() )
			: q.AtLeast( DistanceBetweenPoints( foot, end ), 0, 153, stem->Length() ) ) ) )
	{
		return false;
	}

	const auto belly = bowl->FindExtremum( Outwards( stem ) ), back = bowl->LeftExtremum();
	// The overhang is positive when the bowl reaches past the stem to the left.
	const TDistance depth = DepthOfBowl( q ), overhang = stem->SignedDistanceToPoint( bowl->Left() );
	// If the part after the belly meets the stem, the bowl must finish on the stem or to its left
	// and not turn back. The overhang is not rated when the leftmost point is one of the bowl's
	// ends, because the position of the ends has its own limits. A bowl that does overhang must
	// end in its lower half: with a height of 60, less than 30 above its bottom.
	return ( !( belly != bowl->DestPointIndex() && hasCommonPoints( stem, bowl->GetEndPart( q.At( belly ) ) ) )
			|| ( q.Test( stem->SignedDistanceToPoint( end ) >= 0 )
				&& ( !bowl->HasPoint( foot )
					|| ( q.Test( commonPart( stem, bowl )->TotalLength() == 0 ) && q.Constant( 512 ) ) ) ) )
		&& q.InRange( DistanceFromPointToLine( end, stem->GetLine() ), -1024, -409, 409, 1280, depth, 307, 307 )
		&& ( back == bowl->SourcePointIndex() || back == bowl->DestPointIndex()
			|| q.AtMost( overhang, 307, 1024, depth, 204 ) )
		&& ( overhang <= 0 || q.Test( LowerBy( bowl->Bottom(), end ) < Part( 512, bowl->Height() ) ) );
}

static bool RateOpenBowlUnderArch( CQualityFrame& q )
{
	const auto bowl = q.Arc(), arch = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDirection outwards = Outwards( stem );
	const TDistance depth = DepthOfBowl( q ), height = bowl->Height();
	const bool startsOnArch = arch->HasPoint( start ), meetsArch = hasCommonPoints( arch, bowl );
	const bool startsOnStem = stem->HasPoint( start ), endsOnStem = stem->HasPoint( end );
	// This is a lambda so that the test touches the quality only in the two cases at the end that
	// call it.
	const auto startsHigh = [&] { return q.Test( HigherBy( bowl->Top(), start ) < Part( 409, height ) ); };
	CAny any;
	// A start on the arch needs no place relative to the stem. Otherwise it should lie on the
	// stem's line or to its right, where the signed distance is negative. The curves may meet only
	// if the bowl starts on the arch or the arch ends on the bowl. If both ends of the bowl are on
	// the stem they must be well apart. If it starts on the arch and ends on the stem, the start
	// must be clearly higher: for a height of 50, by more than about 20.
	return ( startsOnArch || q.InRange( stem->SignedDistanceToPoint( start ), -1126, -409, 0, 0, depth, 307, 1024 ) )
		&& q.InRange( bowl->Curvature(), 51, 204, 1536, 2560, TangentExtent( bowl ) )
		&& q.Test( LowerBy( bowl->Top(), arch->Bottom() )
			< Part( 409, max( bowl->Rect().DiagonalLength(), arch->Rect().DiagonalLength() ) ) )
		&& q.AtMost( LowerBy( arch->Bottom(), start ), 256, 409, arch->Height() )
		&& q.Test( startsOnArch || !meetsArch
			|| ( bowl->HasPoint( arch->Last() ) && arch->IsTouchedByEndFromLeft( bowl ) ) )
		&& q.Test( !( arch->FindExtremum( outwards ) == arch->DestPointIndex()
			&& bowl->FindExtremum( outwards ) == bowl->SourcePointIndex() ), 307 )
		&& q.InRange( arch->Extent( stem->Angle() ), 102, 512, 2048, 5120, bowl->Extent( stem->Angle() ) )
		&& q.InRange( arch->Extent( outwards ), 0, 204, 1536, 4096, bowl->Extent( outwards ), 204, 204 )
		&& ( meetsArch || startsOnStem
			|| q.Take( any, any.AtMost( -stem->SignedDistanceToPoint( start ), 409, 1024, depth, 204 )
				|| any.AtMost( arch->DistanceTo( start ), 409, 768, depth ) ) )
		&& RateWaist( q, { arch->Last(), start } )
		&& ( !( startsOnStem && endsOnStem )
			|| ( q.AtLeast( DistanceBetweenPoints( start, end ), 204, 409, height ) && startsHigh() ) )
		&& ( !( endsOnStem && startsOnArch )
			|| ( q.Test( HigherBy( start, end ) > Part( 409, height ) ) && startsHigh() ) );
}

// Without an arch the bowl begins on the stem, below its top.
static bool RateOpenBowlAlone( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint start = bowl->First(), end = bowl->Last();
	// A start on the stem is required, so the first line in effect rates how far it lies below the
	// stem's head. If the end is on the stem too, the gap between the ends is compared with the
	// bowl's height: for a height of 60 the limits are about 12 and 30.
	return ( !hasCommonPoints( stem, bowl ) || q.AtLeast( LowerBy( start, stem->First() ), 0, 204, stem->Height() ) )
		&& q.Test( stem->HasPoint( start ) )
		&& ( !stem->HasPoint( end ) || q.AtLeast( DistanceBetweenPoints( start, end ), 204, 512, bowl->Height() ) )
		&& q.Test( LowerBy( start, bowl->Top() ) < Part( 204, bowl->Height() ) )
		&& q.InRange( bowl->Curvature(), 153, 256, 1536, 2560, TangentExtent( bowl ) );
}

static void NativePatternC1928( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const bool hasArch = q.Arc( 2 ).IsPresent();
	// Rules common to all bowls come first, and the functions that read the arch are called only
	// when hasArch is true. A closed bowl skips the rules for open ends. Without an arch, the stem
	// above the bowl's start must be fairly straight, since a bend there could stand for an arch.
	q.AtMost( LowerBy( bowl->Bottom(), stem->Last() ), -102, 204, stem->Height() )
		&& q.AtMost( LowerBy( stem->Last(), bowl->Top() ), 870, 1024, q.Height(), 337 )
		&& ( !hasArch || RateBowlUnderArch( q ) )
		&& ( bowl->IsCircle() || ( RateEndOfOpenBowl( q )
			&& ( hasArch ? RateOpenBowlUnderArch( q ) : RateOpenBowlAlone( q ) )
			&& q.Test( !bowl->SelfCrossAtEnd() ) ) )
		&& ( hasArch || !stem->HasPoint( bowl->First() )
			|| q.AtMost( LinearitySum( stem->GetStartPart( bowl->First() ) ), 204, 307 ) );
}

static void NativePatternC1929( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const bool hasArch = q.Arc( 2 ).IsPresent();
	// The last line still looks at a stem without an arch, which it can reach only if this first
	// test lets a missing arch go on. Such a stem should have a free top or share its first point
	// with the bowl.
	q.Test( hasArch, 675 )
		&& ( bowl->HasPoint( stem->Last() ) || q.Test( stem->IsBareEnd( q.Vars().Distance( 0 ) ), 675 ) )
		&& ( hasArch || q.Test( stem->IsBareStart( q.Vars().Distance( 0 ) )
			|| stem->SourcePointIndex() == bowl->SourcePointIndex(), 307 ) );
}

static void NativePatternC1930( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByChainEnd(
		newRect2( stem->GetMiddlePoint( Ratio( 512 ) ), stem->Width() + Px( 1 ), Part( 409, stem->Height() ) ) );
	generator->LocalizeStartByDirection(
		newRect2( s.GetMiddlePoint( 0, 512 ), Part( 409, s.Width() ), Part( 409, s.Height() ) ), 180 );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// The stroke runs from left to right, so its first point is the free end and its last is the
	// one at the stem. C1931 relies on this order.
	generator->SetDirection( 0 );
	s.MakeOptional( generator );
}

static void NativePatternC1931( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	q.AtMost( LinearitySum( stroke ), 153, 307 )
		&& q.Test( stem->HasPoint( stroke->Last() ) )
		&& q.Test( stem->SignedDistanceToPoint( stroke->First() ) > 0 )
		&& q.InRange( LowerBy( stem->Last(), stroke->Last() ), 204, 204, 1024, 1024, stem->Height() )
		&& q.Test( LowerBy( stem->Last(), stroke->First() ) > Part( 153, stem->Height() ) )
		&& q.Test( LowerBy( stroke->First(), stem->First() ) > Part( 153, stem->Height() ) )
		&& q.Test( stroke->Length() > Part( 1536, q.Vars().Distance( 0 ) ) )
		&& q.Test( stroke->Length() < stem->Length() )
		&& q.Test( stroke->IsBareStart( max( 2 * q.Vars().Distance( 0 ), Part( 337, stroke->Length() ) ) ) );
}

static void NativePatternC1932( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The base line comes from the bottom of the bowl, not from the stem, whose foot may end
	// higher or lower.
	q.PlaceLowerBaseLine( q.Arc( 3 )->SafeRect().bottom );
}

// A const object in a namespace is local to its file unless it is declared extern, so the word is
// needed for other files to link to this table. The namespace keeps it apart from other tables
// named Patterns.
extern const CNativePatterns Patterns = {
	{ 1920, SameAs( 117 ) }, { 1921, NativePatternC1921 }, { 1922, NativePatternC1922 }, { 1923, NativePatternC1923 },
	{ 1924, NativePatternC1924 }, { 1925, NativePatternC1925 }, { 1926, NativePatternC1926 },
	{ 1927, NativePatternC1927 }, { 1928, NativePatternC1928 }, { 1929, NativePatternC1929 },
	{ 1930, NativePatternC1930 }, { 1931, NativePatternC1931 }, { 1932, NativePatternC1932 } };

} // namespace Native::C1920_StemWithArchAndBowl
