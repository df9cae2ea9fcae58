// A bow that is open to the right (1) with a tongue (2), under a mark (3).
// Variable 0: the thickness of a line.
#include <NativePatterns/ModuleC/Elements/TonguedBows.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4738_TonguedBowUnderMark {

// Finds a bow first, then a tongue inside it, then a mark, by pairing functions that set up a
// generator with functions that rate what it offers. The bow runs counter-clockwise from its upper
// right over the left side to the lower right, and the tests count on that course. Rating the bow
// stores the line thickness in variable 0, which the later ratings of tongue and mark read, so the
// bow has to come first. Angles are in degrees with 0 to the right and 90 down, and shares are in
// 1024ths.
static void NativePatternC4738( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arguments are shares of the frame, and the left edge is fixed. So ( 512, 1024, 1024 ) is
	// the whole lower half, and ( 0, 768, 819 ) is the left three quarters from the top down to
	// four fifths.
	const auto ofFrame = [&]( int top, int right, int bottom ) {
		return newRect( GetMiddlePoint( s.Frame(), 0, top ), GetMiddlePoint( s.Frame(), right, bottom ) );
	};
	generator->SetBound( 350 );
	generator->LocalizeEndByChainEnd( ofFrame( 512, 1024, 1024 ), CFit() );
	generator->LocalizeMiddle( ofFrame( 0, 768, 819 ), CFit().Place( -90 ).Course( 90 ) );
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	// An image in several pieces may be bridged over wider gaps: at a height of 100 the limit is
	// about 30 with more than one contour, otherwise about 20.
	generator->SetMaxJump( Part( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? 307 : 204, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetMinHeight( Part( 256, s.Height() ) );
	generator->SetMinWidth( Part( 256, s.Width() ) );
}

// A bow that jumps before its top may have taken in the mark.
static void NativePatternC4739( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	// Just the stretch up to the top is looked at here; gaps in the whole bow are limited in
	// NativePatternC4740.
	const auto head = bow->GetStartPart( bow->Top() );
	if( head->WhiteSegmentsLength() > 0 ) {
		q.ForGenerator().AtMost( head->MaxJumpLength(), 0, 204, bow->Rect().DiagonalLength(), 512 );
	}
}

// A tall back is bent.
static bool RateBackOfBow( CQualityFrame& q )
{
	const auto bow = q.Arc();
	// The back runs from the upper left corner to the lower left one.
	const auto back = bow->GetPartBetween( bow->Extremum( -135 ), bow->Extremum( 135 ) );
	// A back that is undefined or at most three quarters of the bow's height passes unmeasured: in
	// a bow 80 high, 60 passes and 61 must show a bend. The bulge is sought on the right of the
	// course, which is the outside of the bow.
	return !back->IsDefined() || back->Height() <= Part( 768, bow->Height() )
		|| q.AtLeast( back->RightDimentionlessLinearity(), 0, 153, 307 );
}

// Rates the bow by a chain that ends at the first refusal; the grade gathers in q and the chain's
// own result is dropped. Storing the thickness is its first link, so a bow that gets through has
// variable 0 set.
static void NativePatternC4740( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	const TDistance width = bow->Width(), height = bow->Height(), thickness = q.LineThickness();
	const CImagePoint start = bow->First(), end = bow->Last();
	// Matters when the leftmost point lies high: in a bow 100 high, one less than about 30 below
	// the top makes the rest down to the end prove that it curves.
	const auto lowerPart = bow->GetEndPart( bow->Left() );
	// The start and end parts have extent only if the bow comes back through its own end point, so
	// these limits keep loops there small. With a thickness of 6 and an image 60 high, a loop at
	// the start must stay below about 19, the lesser of 24 and 337/1024 of the height.
	q.Vars().Set( 0, thickness )
		&& q.Test( bow->GetStartPart( start )->Rect().DiagonalLength() < min( 4 * thickness, Part( 337, q.Height() ) ) )
		&& ( !bow->HasStartCurl() || q.AtMost( bow->StartCurl()->Width(), 358, 460, width ) )
		&& q.AtMost( bow->EndCurlLength(), 204, 409, width )
		&& q.Test( bow->GetEndPart( end )->Rect().DiagonalLength() < min( 3 * thickness, Part( 337, q.Height() ) ) )
		&& q.InRange( width, 204, 512, 1536, 2048, height, 512, 512 )
		&& q.AtLeast( LowerBy( bow->Bottom(), start ), 307, 614, height )
		&& q.AtMost( LowerBy( bow->Bottom(), end ), 256, 512, height )
		&& q.AtMost( bow->TotalStrictness(), 0, 307, height, 307 )
		&& q.AtMost( bow->WhiteSegmentsLength(), 51, 307, bow->TotalLength(), 512 )
		&& q.InRange( bow->Curvature(), 153, 409, 3072, 4096, TangentExtent( bow ), 409, 307 )
		&& q.AtLeast( LowerBy( end, start ), 153, 358, height )
		&& q.AtLeast( bow->GetEndPart( bow->Extremum( 170 ) )->DistanceTo( start ), 102, 204, q.Height() )
		&& q.AtLeast( RighterBy( start, bow->Extremum( 180 ) ), 0, 204, width, 307 )
		&& ( LowerBy( bow->Left(), bow->SafeRect().top ) >= Part( 307, height )
			|| q.AtLeast( lowerPart->Curvature(), 0, 409, TangentExtent( lowerPart ), 512 ) )
		&& q.InRange( RighterBy( bow->GetStartPart( bow->Top() )->Right(), bow->GetEndPart( bow->Bottom() )->Right() ),
			-1024, -512, 409, 921, width, 307, 307 )
		&& RateBackOfBow( q );
}

static void NativePatternC4741( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 1 );
	// The box reaches a fifth of the bow's width past its right edge, as the bow is open there and
	// the tongue may stick out.
	generator->LocalizeMiddle( newRect( GetMiddlePoint( bow->Rect(), 0, 204 ),
		GetMiddlePoint( bow->Rect(), 1228, 819 ) ), CFit().Place( 180 ).Course( 0 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->AcceptSingleIntersections( bow, Part( 256, bow->Height() ), 1 );
	generator->AddImageLockForLocalizationOnly( bow );
}

// A short tongue may be less straight and less level.
static void NativePatternC4742( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tongue = q.Segment();
	const TDistance length = tongue->Length();
	const bool isWide = tongue->Width() > 3 * q.LineThickness();
	q.AtMost( tongue->WhiteSegmentsLength(), 51, 409, length, 307 )
		&& q.AtMost( tongue->LeftLinearity(), isWide ? 153 : 204, 512, length, 307 )
		&& q.AtMost( tongue->RightLinearity(), isWide ? 153 : 204, 512, length, 409 )
		&& ( isWide ? q.Direction( tongue->Angle(), -50, -20, 20, 50, 307, 204 )
			: q.Direction( tongue->Angle(), -60, -20, 20, 60, 512, 512 ) );
}

static void NativePatternC4743( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tongue = q.Segment();
	const auto bow = q.Arc( 1 );
	const TDistance thickness = q.Vars().Distance( 0 ), least = min( Part( 102, q.Width() ), thickness );
	const TDistance clearance = min( thickness, Part( 102, q.Height() ) );
	( hasCommonPoints( tongue, bow ) ? q.AtLeast( tongue->Length(), 1433, 3072, least, 204 )
		: q.AtLeast( tongue->Length(), 1024, 3072, least, 307 ) )
		&& RateTongueClearOfBow( q, thickness )
		&& q.AtLeast( DistanceBetweenPoints( tongue->First(), bow->First() ), 0, 2048, clearance )
		&& q.AtLeast( DistanceBetweenPoints( tongue->First(), bow->Last() ), 0, 2048, clearance )
		&& RateTongueInBow( q, thickness, 1024 )
		&& q.AtMost( tongue->Width(), 1024, 2560, bow->Width(), 204 );
}

static void NativePatternC4745( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto mark = q.Linear();
	// Straightness is required, while an end that is not free merely lowers the grade.
	q.AtMost( LinearitySum( mark ), 307, 512 ) && q.Test( mark->IsBareEnd( Part( 102, q.Height() ) ), 768 );
}

// The mark stands above the bow's left side.
static bool RatePlaceOfMark( CQualityFrame& q )
{
	const auto mark = q.Segment();
	const auto bow = q.Arc( 1 );
	const CImageRect rect = bow->SafeRect();
	// A narrow bow does not narrow the room for the mark: at 100 high and 60 wide the size is
	// about 85, so either end may lie that far to both sides of the bow's left edge before the
	// outer half of the range begins.
	const TDistance height = bow->Height(), size = max( Part( 870, height ), bow->Width() );
	return q.InRange( RighterBy( rect.left, mark->First() ), -2048, -1024, 1024, 2048, size )
		&& q.InRange( RighterBy( rect.left, mark->Last() ), -2048, -1024, 1024, 2048, size )
		&& q.AtMost( LowerBy( mark->Top(), rect.top ), 0, 768, height )
		&& q.AtMost( LowerBy( rect.top, mark->Top() ), 1536, 2048, height )
		&& q.InRange( LowerBy( rect.top, mark->Bottom() ), -768, -512, 1024, 1536, height )
		&& q.AtMost( mark->Height() / height, 1536, 3584 );
}

// A mark that ends at the bow's start comes down on it, and is long if it runs the bow's way.
static bool RateMarkAtStartOfBow( CQualityFrame& q )
{
	const auto mark = q.Segment();
	const TDirection course = TangentAngle( q.Arc( 1 ) );
	// With a course of 180, to the left, runsWithin( 90 ) spans from straight down to the upper
	// left, and runsWithin( 45 ) just the sector around the left. A mark in the latter must be
	// longer than two line thicknesses.
	const auto runsWithin = [&]( TAngle before ) {
		return IsInSector( mark->Angle(), NormalizeAngle( course - before ), NormalizeAngle( course + 45 ) );
	};
	return q.Test( runsWithin( 90 ) ) && ( !runsWithin( 45 ) || q.Test( mark->Length() > 2 * q.Vars().Distance( 0 ) ) );
}

// A mark that touches the bow does so with one end, from outside. It had better not be level, nor continue the bow.
static void NativePatternC4746( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Segment();
	const auto bow = q.Arc( 1 );
	const CImagePoint start = mark->First(), end = mark->Last();
	const bool startsOnBow = bow->HasPoint( start ), endsOnBow = bow->HasPoint( end );
	// A sector may pass through 180, as 170 to -170 does. Both level sectors are asked because the
	// mark can run either way.
	const auto runs = [&]( TDirection from, TDirection to ) { return IsInSector( mark->Angle(), from, to ); };
	const auto isAtHead = [&]( CImagePoint point ) { return DistanceBetweenPoints( point, bow->First() )
		< Part( 1536, q.Vars().Distance( 0 ) ); };
	// A touching mark must have exactly one end on the bow, which takes two tests further down:
	// one end at least, and not both. It also needs twice the length of a free mark. The last test
	// costs a mark that runs straight into the bow's start, whichever of its ends lies there.
	q.Test( !hasCommonPoints( q.Segment( 2 ), mark ) )
		&& ( !hasCommonPoints( bow, mark ) || q.Test( numberOfIntersections( bow, mark ) == 1 ) )
		&& ( !endsOnBow || q.Test( mark->IsTouchedByEndFromRight( bow ) ) )
		&& ( !startsOnBow || q.Test( mark->IsTouchedByStartFromRight( bow ) ) )
		&& q.Test( !( runs( -10, 10 ) || runs( 170, -170 ) ), 512 )
		&& ( mark->Top().y <= bow->Top().y || q.Test( bow->SignedDistanceToPoint( end ) >= 0 ) )
		&& q.Test( mark->IsBareStart( Part( 102, q.Height() ) ), mark->IsBareEnd( 0 ) ? 512 : 307 )
		&& RatePlaceOfMark( q )
		&& ( hasCommonPoints( bow, mark )
			? q.AtLeast( mark->Length(), 1024, 2048, q.Vars().Distance( 0 ), 102 ) && q.Test( endsOnBow || startsOnBow )
			: q.AtLeast( mark->Length(), 512, 1024, q.Vars().Distance( 0 ), 512 ) )
		&& q.Test( !( startsOnBow && endsOnBow ) )
		&& ( mark->DestPointIndex() != bow->SourcePointIndex() || RateMarkAtStartOfBow( q ) )
		&& q.Test( !( ( isAtHead( start ) && runs( -45, 45 ) ) || ( isAtHead( end ) && runs( 135, -135 ) ) ), 307 );
}

// A bow with a short cut between its free ends is rather closed. Sets the upper base line.
static void NativePatternC4747( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc( 1 );
	if( bow->IsBareStart( 0 ) && bow->IsBareEnd( 0 ) ) {
		// The bow's own line joins its ends too, and that way reaches its left side. A way that
		// keeps to the right half is a short cut; ends with no way between them pass.
		const auto way = q.Tools()->GetShortestWay( bow->First(), bow->Last() );
		q.Test( !way->IsDefined() || RighterBy( way->Left(), bow->Left() ) <= Part( 512, bow->Width() ), 204 );
	}
	q.PlaceUpperBaseLine( bow->Top(), !hasCommonPoints( bow, q.Segment( 3 ) ) );
}

// The functions are static, so other files reach them through this table. Number 4744 has no
// function here and points to 3877.
extern const CNativePatterns Patterns = {
	{ 4738, NativePatternC4738 }, { 4739, NativePatternC4739 }, { 4740, NativePatternC4740 },
	{ 4741, NativePatternC4741 }, { 4742, NativePatternC4742 }, { 4743, NativePatternC4743 },
	{ 4744, SameAs( 3877 ) }, { 4745, NativePatternC4745 }, { 4746, NativePatternC4746 },
	{ 4747, NativePatternC4747 } };

} // namespace Native::C4738_TonguedBowUnderMark
