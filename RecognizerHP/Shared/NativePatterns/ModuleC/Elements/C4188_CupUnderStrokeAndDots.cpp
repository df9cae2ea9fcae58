// A cup (1) with curls on its rims (2, 3) under an accent (4), or under an upright stroke (4) between two dots (5, 6).
// Variables: 0 and 1 the left and right side of the cup, 2 the thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/ModuleC/Elements/RimmedCups.h>

namespace Native::C4188_CupUnderStrokeAndDots {

// Finds and rates a cup with curled rims and what stands over it, which is either a slanting
// accent or an upright stroke with a dot on each side. Both strokes share one set-up, with
// direction 120 for the accent and 90 for the upright one, and the same helpers rate their gaps,
// their ends and their place over the letter. The ratings read earlier elements by number and the
// line thickness from variable 2, so the cup has to come before the stroke, and the stroke before
// the dots. At the end the letter's highest point sets the upper base line.
static void SetStrokeOverCup( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect top = s.RelativeRect( 0, 0, 1024, 307 );
	generator->LocalizeMiddle( top, CFit().Place( -90 ).Course( 60 ) );
	generator->LocalizeStartByChainEnd( top );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( direction );
	generator->SetMaxJump( 2 * s.Vars().Distance( 2 ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static bool RateStartAndGapsOfStroke( CQualityFrame& q )
{
	const auto stroke = q.Segment();
	// A start that is not bare costs but does not rule the stroke out. White gaps are held against
	// the greater of a line and 307/1024 of the stroke: with a stroke of 100 and a line of 10 that
	// is 30, so gaps up to 15 pass in full and 45 is the limit.
	return q.Test( stroke->IsBareStart( Part( 2560, q.LineThickness() ) ), 512 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 512, 1536, max( q.LineThickness(), Part( 307, stroke->Length() ) ),
			409 );
}

// A curl that is there holds the point.
static bool CurlHas( const CQualityFrame& q, int curl, CImagePoint point )
{
	// Presence is asked first because a curl is optional; an absent one simply holds no point.
	return q.Arc( curl ).IsPresent() && q.Arc( curl )->HasPoint( point );
}

static bool EndsOnLetter( const CQualityFrame& q )
{
	// Both kinds of stroke use this answer to choose how short they may be, so here both curls
	// count.
	const CImagePoint end = q.Segment()->Last();
	return q.Arc( 1 )->HasPoint( end ) || CurlHas( q, 2, end ) || CurlHas( q, 3, end );
}

// The right curl does not count here.
static bool RateEndOfStroke( CQualityFrame& q, TDistance tolerance )
{
	// An end on neither the cup nor the left curl has to be bare within the tolerance, otherwise
	// it costs. The two callers choose different tolerances.
	const auto stroke = q.Segment();
	return q.Test( q.Arc( 1 )->HasPoint( stroke->Last() ) || CurlHas( q, 3, stroke->Last() )
		|| stroke->IsBareEnd( tolerance ), 512 );
}

// It starts off the letter and stays over it. Against the cup's height, one as short as is allowed has that quality.
static bool RateStrokeOverLetter( CQualityFrame& q, int shortest, int quality )
{
	const auto stroke = q.Segment();
	const auto cup = q.Arc( 1 );
	if( !q.Test( !CurlHas( q, 2, stroke->First() ) && !CurlHas( q, 3, stroke->First() )
		&& !cup->HasPoint( stroke->First() ) ) ) {
		return false;
	}
	const CImageRect letter = RectUnion( cup->Rect(), q.Arc( 2 )->Rect(), q.Arc( 3 )->Rect() );
	const CImageRect rect = stroke->SafeRect();
	return q.AtMost( stroke->Length(), 819, 2048, max( letter.DiagonalLength(), preciseDistance( cup->Chord() ) ), 614 )
		&& q.AtLeast( stroke->Length(), shortest, 102, cup->Height(), quality )
		&& q.AtLeast( LowerBy( letter.top, rect.top ), -307, 204, SafeRectHeight( letter ), 204 )
		&& q.AtLeast( LowerBy( letter.top, rect.bottom ), -921, -512, SafeRectHeight( letter ), 307 )
		&& q.AtMost( RighterBy( rect.right, letter.right ), 1024, 2048, SafeRectWidth( letter ), 204 )
		&& q.AtMost( RighterBy( letter.left, rect.left ), 1024, 2048, SafeRectWidth( letter ), 409 );
}

static bool RateSingleContact( CQualityFrame& q )
{
	// The contact has to be in one piece. A stroke that meets the cup, leaves it and meets it
	// again has two common parts and is ruled out.
	const auto common = commonPart( q.Segment(), q.Arc( 1 ) );
	return q.Test( common->IsDefined() && common->NumberOfParts() == 1 );
}

static bool EndsAtRim( const CQualityFrame& q )
{
	// Point indices are compared, not positions, so an end that lies just beside the rim's last
	// point does not count.
	const auto end = q.Segment()->DestPointIndex();
	return end == q.Arc( 1 )->DestPointIndex() || end == q.Arc( 1 )->SourcePointIndex();
}

static bool MeetsCurl( const CQualityFrame& q, const CSegmentRef& stroke )
{
	// The stroke is passed in because it is the rated element for one caller and element 4 for the
	// other.
	return ( q.Arc( 2 ).IsPresent() && hasCommonPoints( q.Arc( 2 ), stroke ) )
		|| ( q.Arc( 3 ).IsPresent() && hasCommonPoints( q.Arc( 3 ), stroke ) );
}

static CImagePoint TopOfLetter( const CQualityFrame& q )
{
	// Since y grows downwards, a curl takes over only if its top is smaller. With the cup at 40
	// and curls at 35 and 38 the point at 35 stays; on a tie the earlier point is kept.
	CImagePoint top = q.Arc( 1 )->Top();
	for( const auto& curl : { q.Arc( 2 ), q.Arc( 3 ) } ) {
		if( curl.IsPresent() && top.y > curl->SafeRect().top ) {
			top = curl->Top();
		}
	}
	return top;
}

static bool IsStrokeDetached( const CQualityFrame& q )
{
	return !hasCommonPoints( q.Arc( 1 ), q.Segment( 4 ) ) && !MeetsCurl( q, q.Segment( 4 ) );
}

// The accent.
static void NativePatternC4188( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetStrokeOverCup( s, 120 );
}

static void NativePatternC4189( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	q.AtMost( accent->Length(), 819, 1228, q.Height(), 307 )
		&& q.AtMost( LinearitySum( accent ), 307, 409, 307 )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 204, 409, q.Height(), 819 )
		&& q.Direction( accent->Angle(), 0, 20, 170, 210, 819, 307 )
		&& RateStartAndGapsOfStroke( q );
}

static void NativePatternC4190( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto cup = q.Arc( 1 );
	const TDistance line = q.Vars().Distance( 2 );
	RateEndOfStroke( q, line )
		&& ( !EndsOnLetter( q ) || q.AtLeast( accent->Length(), 1024, 2048, line, 307 ) )
		&& RateStrokeOverLetter( q, 0, 716 )
		&& hasCommonPoints( accent, cup )
		&& RateSingleContact( q )
		&& ( cup->HasPoint( accent->Last() )
			? q.Test( IsInSector( accent->Angle(), 45, 170 ) ) && q.Constant( 768 ) && q.Test( !EndsAtRim( q ), 768 )
			: q.Constant( 768 ) );
}

// The whole: a short cut between the rims costs. Sets the upper base line.
static void NativePatternC4191( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 1 );
	const auto way = q.Tools()->GetShortestWay( cup->First(), cup->Last() );
	// The way between the cup's ends should lead round through its bottom. In a cup from 0 to 100
	// the mark is at 75, the centre of the lower half, so a way that gets no lower than 60 is a
	// short cut. Ends with no way between them cost nothing.
	if( way->IsDefined() && LowerBy( SafeRectCenter( cup->Rect().BottomHalf() ), way->Bottom() ) > 0 ) {
		q.Constant( 512 );
	}
	q.PlaceUpperBaseLine( TopOfLetter( q ), IsStrokeDetached( q ) );
}

// The cup under a stroke and dots.
static void NativePatternC4193( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 75 );
	generator->SetBound( 400 );
	generator->LocalizeMiddle( newRect2( SafeRectCenter( s.Rect().BottomHalf() ), Part( 614, s.Width() ),
		Part( 256, s.Height() ) ) );
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 512, 768 ) );
	SetRimmedCup( s );
}

static void NativePatternC4194( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// These three results are not chained, so each is rated whatever the others give, and
	// RateRimmedCup follows in any case.
	q.ForGenerator().AtMost( cup->WhiteSegmentsLength(), 0, 409, cup->TotalLength() );
	q.ForGenerator().AtMost( cup->TotalStrictness(), 0, 153, RectDiagonalOf( cup ) );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, cup->Bottom() ), 0, 204, q.Height() );
	RateRimmedCup( q, 153 );
}

static void NativePatternC4195( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateSidesOfRimmedCup( q, 768 );
}

static void NativePatternC4199( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLeftRimCurl( q ) && RateSizeOfRimCurl( q, 409, 512, 307 );
}

// The upright stroke.
static void NativePatternC4200( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetStrokeOverCup( s, 90 );
}

static void NativePatternC4201( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.AtMost( stroke->Length(), 819, 1228, q.Height(), 307 )
		&& q.Test( stroke->Length() >= Px( 2 ) )
		&& q.AtMost( LinearitySum( stroke ), 153, 512, 307 )
		&& q.AtMost( LowerBy( stroke->SafeRect().top, q.Rect().top ), 204, 409, q.Height(), 819 )
		&& q.Direction( stroke->Angle(), 45, 60, 135, 160, 307, 307 )
		&& RateStartAndGapsOfStroke( q );
}

static void NativePatternC4202( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto cup = q.Arc( 1 );
	const TDistance line = q.Vars().Distance( 2 );
	// The tolerance is capped by the stroke's own length, so a stroke of 4 with a line of 6 is
	// asked for no more than 4.
	RateEndOfStroke( q, min( stroke->Length(), line ) )
		&& ( EndsOnLetter( q ) ? q.AtLeast( stroke->Length(), 1024, 2048, line, 307 )
			: q.Test( stroke->Length() > Part( 409, line ) ) )
		&& RateStrokeOverLetter( q, 51, 0 )
		&& ( hasCommonPoints( stroke, cup )
			? RateSingleContact( q ) && q.Constant( 768 )
				&& q.Test( !( cup->HasPoint( stroke->Last() )
					&& ( EndsAtRim( q ) || stroke->IsTouchedByEndFromRight( cup ) ) ), 768 )
				&& q.Test( stroke->IsBareStart( 0 ), 768 )
			: q.Test( !MeetsCurl( q, stroke ), 768 ) );
}

// Either dot.
static void NativePatternC4203( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	const CImageRect frame = s.Frame();
	// The table uses this set-up for both dots. In a frame 100 high and 40 wide a dot may measure
	// up to 50, and it is sought in the upper 716/1024 of the frame over its full width.
	generator->SetMaxSize( max( Part( 512, s.FrameHeight() ), s.FrameWidth() ) );
	generator->LocalizeInRect( newRect( { frame.left, frame.top }, GetMiddlePoint( frame.RightSide(), 716 ) ) );
	generator->AllowTouchingWith( s.Segment( 4 ) );
	s.MakeOptional( generator );
}

// A dot with a contour of its own lies above the cup's top, or above its opening, which it may enter by n/1024.
static bool RateDetachedDotOverCup( CQualityFrame& q, int deepest )
{
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 );
	const CImageRect raster = dot->RasterRect();
	CAny any;
	// A single pixel is ruled out. After that either place is enough: for a cup 100 high, the
	// dot's bottom may lie from 0 to 150 above the cup's top at no cost, with 33 below and 185
	// above as limits, or it is measured from the line across the cup's opening.
	return q.Test( SafeRectWidth( raster ) > Px( 1 ) || SafeRectHeight( raster ) > Px( 1 ) )
		&& q.Take( any, any.InRange( LowerBy( cup->Top(), dot->Rect().bottom ), -337, 0, 1536, 1894, cup->Height(),
			307, 307 )
			|| any.InRange( DistanceFromPointToLine( SafeRectLeftBottom( raster ), SafeSegmentLine( cup->Tangent() ) ),
				-1894, -1536, 0, deepest, cup->Height(), 307, 307 ) );
}

// The left dot.
static void NativePatternC4205( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto cup = q.Arc( 1 ), curl = q.Arc( 3 );
	const auto stroke = q.Segment( 4 );
	const CImageRect rect = dot->Rect();
	const TDistance diagonal = q.Frame().DiagonalLength();
	q.Test( !dot->HasCommonPointsWith( cup ) )
		&& q.Test( !curl.IsPresent() || !dot->HasCommonPointsWith( curl ) )
		&& q.Test( dot->HasContour() || dot->HasCommonPointsWith( stroke ) )
		&& q.Test( dot->HasCommonPointsWith( stroke )
			? stroke->SignedDistanceToPoint( GetMiddlePoint( rect.RightSide(), 512 ) ) >= 0
			: stroke->SignedDistanceToPoint( CentreOf( dot ) ) >= 0 || stroke->Left().x >= CentreOf( dot ).x )
		&& q.Test( stroke->Right().x > rect.right || CentreOf( stroke ).x > CentreOf( dot ).x )
		&& q.AtMost( DistanceFromPointToLine( { rect.right, rect.top }, stroke->GetLine() ), 1024, 2048, cup->Width() )
		&& ( dot->HasContour()
			? RateDetachedDotOverCup( q, 204 ) && q.Test( dot->RasterRect().DiagonalLength() < Part( 768, diagonal ) )
			: q.AtLeast( rect.DiagonalLength(), 1024, 1536, q.Vars().Distance( 2 ) )
				&& q.AtMost( LowerBy( rect.bottom, q.Vars().Arc( 0 )->Top() ), 0, 204, cup->Height() )
				&& q.AtMost( RighterBy( CentreOf( dot ), CentreOf( cup ) ), 0, 307, cup->Width() )
				&& q.Test( rect.DiagonalLength() < Part( 256, diagonal ) ) );
}

// The right dot.
static void NativePatternC4208( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), left = q.Point( 5 );
	const auto cup = q.Arc( 1 );
	const CImageRect rect = dot->Rect();
	const TDistance diagonal = q.Frame().DiagonalLength();
	const TDistance offset = DistanceFromPointToLine( { rect.left, rect.top }, q.Segment( 4 )->GetLine() );
	const auto line = [&] { return q.Vars().Distance( 2 ); };
	// To the right of the stroke the distance is negative, so its sign is turned before it is held
	// against the cup's width.
	q.Test( offset <= 0 )
		&& q.AtMost( -offset, 1024, 2048, cup->Width() )
		&& ( !left.IsPresent() || ( q.Test( CentreOf( dot ).x > CentreOf( left ).x && rect.left > left->Rect().left )
			&& q.AtMost( RighterBy( left->SafeRect().right, rect.left ), 102, 512, max( dot->Width(), left->Width() ) )
			&& q.AtMost( LowerBy( rect.top, left->Rect().bottom ), 1024, 2560, line() )
			&& q.AtMost( LowerBy( left->Rect().top, rect.bottom ), 1024, 2560, line() ) ) )
		&& ( left.IsPresent() || !dot->HasContour()
			? q.AtMost( rect.DiagonalLength(), 307, 512, diagonal, 307 )
			: q.AtMost( dot->RasterRect().DiagonalLength(), 307, 768, diagonal, 307 ) )
		&& ( dot->HasContour()
			? RateDetachedDotOverCup( q, 358 )
				&& q.InRange( RighterBy( cup->Right(), SafeRectCenter( dot->RasterRect() ) ), -1280, -1024, 1024, 1228,
					cup->Width() )
			: q.Test( rect.DiagonalLength() > line() )
				&& q.AtMost( LowerBy( rect.bottom, q.Vars().Arc( 1 )->Top() ), 0, 256, cup->Height() )
				&& q.AtMost( RighterBy( CentreOf( cup ), CentreOf( dot ) ), 0, 337, cup->Width() ) )
		&& ( !left.IsPresent() || q.InRange( SizeOfDot( dot ), 204, 409, 2560, 5120, SizeOfDot( left ) ) );
}

// Both dots. One alone must be detached, and should be wide enough to stand for two.
static void NativePatternC4209( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Point(), left = q.Point( 5 );
	const auto cup = q.Arc( 1 );
	const auto stroke = q.Segment( 4 );
	CAny any;
	const bool hasBoth = left.IsPresent() && right.IsPresent();
	// If both dots are missing this is the absent right one, and the first test below ends the
	// chain before it is used.
	const auto lone = left.IsPresent() ? left : right;
	const TDistance diagonal = q.Frame().DiagonalLength();
	const auto isSpeck = [&]( const CPointRef& dot ) {
		return dot.IsPresent() && !dot->HasContour() && RectDiagonalOf( dot ) < q.Vars().Distance( 2 );
	};
	// Both dots are used without a check, so this may be called only when hasBoth holds.
	const auto bothTouch = [&]( CCalligraphImageObject* element ) {
		return left->HasCommonPointsWith( element ) && right->HasCommonPointsWith( element );
	};
	q.Test( lone.IsPresent() )
		&& q.Test( hasBoth && left->HasContour() && right->HasContour(), 665 )
		&& ( hasBoth || q.Test( lone->Width() >= Part( 512, cup->Width() ) && lone->HasContour(), 768 ) )
		&& q.Test( !isSpeck( left ), 512 )
		&& q.Test( !isSpeck( right ), 512 )
		&& ( !left.IsPresent()
			|| ( hasBoth ? q.AtMost( RectDiagonalOf( left ), 307, 512, diagonal, 307 )
				: !left->HasContour() ? q.AtMost( RectDiagonalOf( left ), 307, 614, diagonal, 307 )
				: q.Take( any, any.AtMost( RectDiagonalOf( left ), 307, 768, diagonal, 307 )
					|| any.Test( SafeRectHeight( left->RasterRect() ) < 2 * q.Vars().Distance( 2 ) ) ) ) )
		&& ( hasBoth ? q.Test( !bothTouch( cup ), 512 ) && q.Test( !bothTouch( stroke ), 102 )
			: q.Test( lone->HasContour() && stroke->Height() > 2 * lone->Height() ) );
}

// The whole: sets the upper base line.
static void NativePatternC4210( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A dot without its own contour joins the letter to what stands above it, so it counts against
	// detachment just as a touching stroke does. An absent dot does not.
	const auto hangsOnLetter = [&]( const CPointRef& dot ) { return dot.IsPresent() && !dot->HasContour(); };
	q.PlaceUpperBaseLine( TopOfLetter( q ), IsStrokeDetached( q ) && !hangsOnLetter( q.Point( 5 ) )
		&& !hangsOnLetter( q.Point( 6 ) ) );
}

// Entries 4196 and 4197 take over the right curl registered as 4184 and 4185 for the other cup, so
// a change there also changes this letter.
extern const CNativePatterns Patterns = {
	{ 4188, NativePatternC4188 }, { 4189, NativePatternC4189 }, { 4190, NativePatternC4190 },
	{ 4191, NativePatternC4191 }, { 4192, SameAs( 232 ) }, { 4193, NativePatternC4193 },
	{ 4194, NativePatternC4194 }, { 4195, NativePatternC4195 }, { 4196, SameAs( 4184 ) },
	{ 4197, SameAs( 4185 ) }, { 4198, SameAs( 2646 ) }, { 4199, NativePatternC4199 },
	{ 4200, NativePatternC4200 }, { 4201, NativePatternC4201 }, { 4202, NativePatternC4202 },
	{ 4203, NativePatternC4203 }, { 4204, SameAs( 3889 ) }, { 4205, NativePatternC4205 },
	{ 4206, NativePatternC4203 }, { 4207, SameAs( 3892 ) }, { 4208, NativePatternC4208 },
	{ 4209, NativePatternC4209 }, { 4210, NativePatternC4210 } };

} // namespace Native::C4188_CupUnderStrokeAndDots
