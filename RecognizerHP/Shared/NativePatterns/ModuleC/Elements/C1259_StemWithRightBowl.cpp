// A stem (1) through the whole height of the character, and a bowl on its right.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1259_StemWithRightBowl {

// The way from the top to the bottom is the stem where it is straight, ends freely, and has ink on both sides.
static void NativePatternC1259( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect rect = s.Rect();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 300 );
	// Directions are angles with y growing downwards: -90 gives the topmost point and 90 the
	// lowest.
	const auto top = tools->VectorExtremumInRect( rect, -90 ), bottom = tools->VectorExtremumInRect( rect, 90 );
	const auto way = tools->GetShortestWay( s.At( top ), s.At( bottom ) );
	// A lambda, because the way may be undefined: both uses ask IsDefined first.
	const auto isStraight = [&] { return LinearitySum( way ) < Ratio( 204 ); };
	if( way->IsDefined() && way->Height() > Part( 972, s.Height() ) && isStraight()
		&& way->IsBareStart( 0 ) && way->IsBareEnd( 0 ) && way->Left().x > rect.left && way->Right().x < rect.right )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		generator->LocalizeMiddle( Band( s, 614, 1024 ) );
		// A straight way that failed on height, bare ends or ink beside it is still a hint: its
		// rectangle is offered besides the band, without confining the search to it. The
		// comparison of top and bottom leaves out a way of a single point.
		if( way->IsDefined() && top != bottom && isStraight() ) {
			generator->LocalizeMiddle( way->Rect(), CFit() );
		}
		generator->LocalizeStartByChainEnd( Band( s, 0, 204 ) );
	}
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// For the generator, straightness counts twice.
static void NativePatternC1260( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length(), height = q.Height();
	const TDistance fromBottom = NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() );
	const TDistance fromTop = NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() );
	// The ratings for the generator stand outside the && chain, so each is made whatever the
	// others give. They grade the distance from the edge up to half the height; the chain below
	// makes the same half a hard bound, 30 for a character 60 high.
	q.ForGenerator().AtMost( fromBottom, 0, 512, height );
	q.ForGenerator().AtMost( fromTop, 0, 512, height );
	const CFixedNumber bend = LinearitySum( stem );
	q.ForGenerator().AtMost( bend, 0, 307 );
	q.ForGenerator().AtMost( bend, 0, 307 );
	q.Test( fromBottom < Part( 512, height ) )
		&& q.Test( fromTop < Part( 512, height ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 102, 307, length, 307 )
		&& q.Direction( stem->Angle(), 30, 50, 125, 160 )
		&& q.Test( stem->IsBareEnd( 0 ) || stem->IsBareStart( 0 ), 757 );
}

static void NativePatternC1261( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddleByDirection( Region( s, 614, 0, 1024, 1024 ), 10 );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->AddImageLock( stem );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	// For a stem at 100 the start gets 100 - 190 = -90, straight up, and the end 100, the stem's
	// own direction.
	generator->DirectionStopAtStart( NormalizeAngle( stem->Angle() - 190 ) );
	generator->DirectionStopAtEnd( stem->Angle() );
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->AcceptSingleIntersections( stem, Part( 51, stem->Length() ), 1 );
}

static void NativePatternC1262( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	if( !( q.Test( !bowl->IsCircle() )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& q.Test( !bowl->SelfCrossAtEnd() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->TotalLength(), 307 )
		&& q.AtMost( bowl->MaxStrictness(), 81, 153, bowl->Rect().DiagonalLength() ) ) )
	{
		return;
	}
	// Measured only after circles and self-crossing bowls have been turned away. The bounds of the
	// curvature are parts of it: an extent of 40 gives an inner range of about 8 to 68 and an
	// outer one of about 4 to 100.
	const TDistance extent = TangentExtent( bowl );
	q.InRange( bowl->Curvature(), Part( 102, extent ), Part( 204, extent ), Part( 1740, extent ), Part( 2560, extent ) )
		&& q.Direction( TangentAngle( bowl ), 10, 45, 151, 170, 409, 409 );
}

static void NativePatternC1263( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance height = stem->Height();
	if( !( q.Test( !bowl->IsTouchedByStartFromRight( stem ) || stem->SourcePointIndex() == bowl->SourcePointIndex() )
		&& q.Test( !bowl->IsTouchedByEndFromRight( stem ) )
		&& q.InRange( bowl->Height(), Part( 158, height ), Part( 307, height ), Part( 1331, height ), 2 * height ) ) )
	{
		return;
	}

	// The sign tells the side. The bulge is taken at the stem's angle less 90, which for a stem at
	// 100 is 10, to the right, and then negated; so points to the right of the stem come out
	// negative.
	const auto aside = [&]( CImagePoint p ) { return DistanceFromPointToLine( p, stem->GetLine() ); };
	const TDistance bulge = -aside( bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) );
	const TDistance gap = -min( height, bulge ), near = Part( 1536, q.LineThickness() );
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const auto tilt = [&] { return AngleClockWise( TangentAngle( bowl ), stem->Angle() ); };
	// A bulge above zero is tested first, because the limits below run upwards only then. With a
	// height of 60 and a bulge of 20 the gap is -20, and the start may lie from -20 to 20, best
	// from about -8 to 10.
	q.Test( bulge > 0 )
		&& q.InRange( aside( start ), gap, Part( 409, gap ), Part( 512, bulge ), bulge, 307, 307 )
		&& q.InRange( aside( end ), gap, Part( 409, gap ), Part( 384, bulge ), bulge, 307, 307 )
		&& q.AtMost( HigherBy( start, stem->First() ), 409, 1024, height )
		&& q.AtMost( LowerBy( start, stem->First() ), 512, 819, height )
		&& q.Test( LowerBy( end, stem->Last() ) < Part( 512, height ) )
		&& q.InRange( ProjectionPointToSegment( bowl->Extremum( stem->Angle() ), stem->GetSegment() ),
			102, 256, 1024, 1536 )
		&& ( q.Style( 2 ) ? q.Direction( tilt(), -60, -30, 50, 80 ) : q.Direction( tilt(), -50, -35, 50, 80 ) )
		&& q.Test( stem->DistanceTo( start ) < near, 890 )
		&& q.Test( stem->DistanceTo( end ) < near, 890 );
}

// extern is needed: a const at namespace scope would otherwise have internal linkage. The
// namespace keeps this table apart from the others named Patterns.
extern const CNativePatterns Patterns = {
	{ 1259, NativePatternC1259 }, { 1260, NativePatternC1260 }, { 1261, NativePatternC1261 },
	{ 1262, NativePatternC1262 }, { 1263, NativePatternC1263 } };

} // namespace Native::C1259_StemWithRightBowl
