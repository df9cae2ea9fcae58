// A stem (1), an arch (2) on its right that may descend, an accent (3), and optional spurs on top of the stem (4) and
// of the arch (5).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C3958_StemAndArchUnderAcute {

// Finds and rates a letter built from two arcs, an accent and up to two spurs. Functions with a
// CSetupFrame tell a generator where to look for the next element, and functions with a
// CQualityFrame rate the candidate, alone or against the elements found before it. Ratings are &&
// chains, so a failed check skips the ones after it, and later functions rely on what earlier ones
// demanded, such as heights above zero. A call without a number means the current element. The
// last function rates the finished set once more and places both base lines.
static void NativePatternC3959( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Bounds are in 1024ths of the frame, in the order left, top, right, bottom. In a frame 100
	// wide and 100 high the stem may start at x up to 75 at any height, but must end at x up to
	// about 40 and y from 75 down.
	generator->LocalizeStartByBareChainEnd( Region( s, 0, 0, 768, 1024 ) );
	generator->LocalizeEndByBareChainEnd( Region( s, 0, 768, 409, 1024 ) );
	// The middle may lie further right (665) than the end (409), so a stem that bows out to the
	// right on its way down is still found.
	generator->LocalizeMiddle( Region( s, 0, 512, 665, 1024 ), CFit( 512 ) );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	// This lets the stem bridge gaps of up to about 40 percent of the frame width. C3960 then
	// weighs the sum of the gaps against the length of the stem.
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->IgnoreCircle();
}

// A stem that starts at its top bends one way only; one with a lead-in ends clear of that.
static bool RateHeadOfStem( CQualityFrame& q )
{
	// Point indices are compared, not coordinates, so a start that is merely level with the top
	// still counts as a lead-in.
	const auto stem = q.Arc();
	if( stem->SourcePointIndex() != stem->TopExtremum() ) {
		// The added unit keeps the base above zero for a perfectly vertical stem. With a width of
		// 19 the limits run from 0 to half of 20, which is 10.
		return q.AtLeast( stem->GetStartPart( stem->Top() )->DistanceTo( stem->Last() ), 0, 512,
			stem->Width() + Px( 1 ) );
	}
	CCalligraphArc* const fall = stem->GetEndPart( stem->Top() );
	// The bulge to the left has its own cap, and then the two sides are compared: once one exceeds
	// 204, the other must stay under 51. Left 250 with right 40 passes, left 250 with right 60
	// fails, and 150 on both sides passes as a nearly straight stem.
	return q.AtMost( fall->LeftDimentionlessLinearity(), 307, 614 )
		&& q.Test( fall->LeftDimentionlessLinearity() <= Ratio( 204 )
			|| fall->RightDimentionlessLinearity() < Ratio( 51 ) )
		&& q.Test( fall->RightDimentionlessLinearity() <= Ratio( 204 )
			|| fall->LeftDimentionlessLinearity() < Ratio( 51 ) );
}

// Rates the stem by its own shape and its place in the frame. The angle between its ends is
// checked only when the curvature is zero, because a curved stem may have its ends at other
// angles.
static void NativePatternC3960( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	// These demands come first because the stem's height is the base of later limits and a divisor
	// in C3963. The curl is touched only after HasStartCurl. In a frame 100 high, ends 5 apart or
	// less fail, which rules out a nearly closed stroke.
	if( !( q.Test( !stem->SelfCrossAtEnd() )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( !stem->HasStartCurl() || stem->StartCurl()->Height() < Part( 409, stem->Height() ) )
		&& q.Test( DistanceBetweenPoints( stem->First(), stem->Last() ) > Part( 51, q.Height() ) )
		&& q.Test( stem->Height() > 0 ) ) )
	{
		return;
	}

	const CImageRect rect = q.Rect();
	// The results of these four calls are not used here, so a miss does not leave the function;
	// the chain below decides that.
	q.ForGenerator().AtMost( RighterBy( stem->First(), rect.left ), 102, 768, q.Width() );
	q.ForGenerator().AtMost( stem->TotalStrictness(), 51, 204, q.Height() );
	q.ForGenerator().AtMost( LowerBy( rect.bottom, stem->Last() ), 102, 768, q.Height() );
	// The stem may begin as low as the middle of the frame before this limit bites, which leaves
	// room for the accent above it.
	q.ForGenerator().AtMost( LowerBy( stem->Top(), rect.top ), 512, 768, q.Height() );
	( stem->Curvature() != 0 || q.Direction( SafeSegmentAngle( { stem->First(), stem->Last() } ), 35, 70, 110, 145 ) )
		&& q.AtMost( stem->TotalStrictness(), 51, 204, q.Height() )
		&& q.Test( stem->Height() > Part( 102, min( q.Width(), q.Height() ) ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 409, stem->TotalLength() )
		&& q.Test( RighterBy( stem->Left(), rect.left ) < Part( 512, q.Width() ) )
		&& q.AtMost( RighterBy( stem->Right(), rect.left ), 614, 870, q.Width() )
		&& q.AtMost( LowerBy( stem->First(), stem->Last() ), 256, 460, stem->Height(), 307 )
		&& RateHeadOfStem( q );
}

// Sets up the search for the arch. The stem must have been found already, since the region for the
// arch's start is built from it.
static void NativePatternC3961( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Arc( 1 );
	const CImagePoint besideFoot = newPoint( stem->Right().x + Round( Part( 204, s.Width() ) ), stem->Last().y );
	// The region runs from the stem's top to a point a fifth of the frame width beyond its right
	// edge, level with its end. With the top at (30, 40), the right edge at 35, the end at y 90
	// and a width of 100, it spans x 30 to 55 and y 40 to 90.
	const CImageRect alongStem = CImageSegment{ stem->Top(), besideFoot }.Rect();
	generator->ProcessedSegmentsBound( 50 );
	generator->SetBound( 100 );
	// Only the start and the middle get a region. Where the arch ends is left open here and judged
	// in C3962 and C3963, so that a descending arch is not lost.
	generator->LocalizeStartByChainEnd( alongStem );
	generator->LocalizeMiddle( alongStem, CFit( 512 ) );
	// A second place for the middle, the right half of the frame below its top quarter, serves
	// arches that soon swing away from the stem.
	generator->LocalizeMiddle( Region( s, 512, 256, 1024, 1024 ), CFit( 204 ) );
	// Unlike the stem, the arch gets no SetWrongArcsAbility, and C3962 insists on a positive
	// curvature.
	generator->SetClockwise();
	generator->SetStrictness( Part( 128, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->IgnoreCircle();
}

// Rates the arch by its own shape. Its bend must outweigh its largest deviation, and its end may
// lie left of its start by less than a quarter of its larger side: an arch 40 wide and 60 high may
// come back by just under 15.
static void NativePatternC3962( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	// The test for a height above zero must stay, because C3963 divides by this height and C3965
	// uses it as a base.
	q.ForGenerator().AtLeast( arch->Height(), 102, 1024, q.Width() )
		&& q.Test( arch->Height() > 0 )
		&& q.ForGenerator().AtLeast( arch->TotalLength(), 102, 307, q.Height() )
		&& q.ForGenerator().AtMost( arch->TotalStrictness(), 51, 153, q.Height() )
		&& q.AtMost( arch->WhiteSegmentsLength(), 0, 409, arch->TotalLength() )
		&& q.Test( arch->Curvature() > 0 )
		&& q.Test( arch->Curvature() > arch->MaxStrictness() )
		&& q.Test( arch->GetEndPart( arch->Extremum( -75 ) )->TotalStrictness() < Part( 102, q.Height() ) )
		&& q.Test( !arch->SelfCrossAtStart() )
		&& ( !arch->HasEndCurl() || q.AtMost( arch->EndCurl()->TotalLength(), 0, 1536, q.LineThickness(), 307 ) )
		&& q.Test( RighterBy( arch->Last(), arch->First() ) > Part( -256, max( arch->Width(), arch->Height() ) ) )
		&& q.AtMost( RighterBy( arch->Right(), arch->Last() ), 512, 1024, arch->Width() + Px( 1 ), 307 )
		&& q.AtLeast( arch->LeftDimentionlessLinearity(), 0, 153 );
}

// Rates how the arch sits against the stem. The sign of a distance tells the side: the middle of
// the arch must lie clearly on the negative side of the stem, which is the right one.
static void NativePatternC3963( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arch = q.Arc(), stem = q.Arc( 1 );
	// The arch has to start nearer to the stem than it ends, so both gaps are measured once and
	// compared in the chain below.
	const TDistance startGap = stem->DistanceTo( arch->First() ), endGap = stem->DistanceTo( arch->Last() );
	// True for an arch that leaves near the foot and climbs well above a stem that starts at its
	// top. With a stem from y 20 to 80 the arch must start below about y 62. Its top must then
	// stay close to the stem's start sideways.
	const auto risesFromFoot = [&] {
		return stem->First().y == stem->Top().y
			&& arch->First().y > GetMiddlePoint( CImageSegment{ stem->First(), stem->Last() }, 716 ).y
			&& LowerBy( stem->First(), arch->Top() ) > Part( 204, q.Height() );
	};
	// The gap is rated here from 51 and again in the chain from 153. The chain also divides by
	// both heights, which C3960 and C3962 have demanded to be above zero. The stem may be just
	// under 8 times as high as the arch (8192 / 1024).
	q.ForGenerator().AtMost( startGap, 51, 358, q.Height() );
	( !commonPart( stem, arch )->IsDefined() || q.Test( commonPart( stem, arch )->NumberOfParts() == 1 ) )
		&& q.Test( arch->HasPoint( stem->Last() ) || stem->IsBareEnd( Part( 102, q.Height() ) ), 512 )
		&& q.Test( stem->Height() / arch->Height() < Ratio( 8192 ) )
		&& ( !risesFromFoot() || q.AtMost( RighterBy( arch->Top(), stem->First() ), 256, 358, q.Width() ) )
		&& q.Test( LowerBy( arch->Last(), arch->Top() ) / stem->Height() > Ratio( 153 ) )
		&& q.AtMost( LowerBy( stem->Bottom(), arch->Bottom() ), 409, 665, stem->Height() )
		&& q.AtMost( LowerBy( arch->Last(), stem->Last() ), 409, 870,
			SafeRectHeight( RectUnion( arch->Rect(), stem->Rect() ) ) )
		&& q.Test( arch->Top().y < stem->Bottom().y )
		&& q.Test( LowerBy( arch->Top(), stem->Top() ) < Part( 665, q.Height() ) )
		&& q.AtMost( startGap, 153, 358, q.Height() )
		&& q.AtMost( stem->SignedDistanceToPoint( GetMiddlePoint( arch->Rect(), 512, 512 ) ), -256, -102,
			arch->Width() )
		&& q.Test( !hasCommonPoints( stem, arch ) || stem->SignedDistanceToPoint( arch->Left() ) < Px( 1 ) )
		&& q.Test( startGap < endGap )
		&& q.Test( endGap > Part( 204, stem->Height() ) )
		&& q.AtMost( arch->TotalStrictness(), 51, 204, arch->TotalLength() )
		&& q.Test( arch->SourcePointIndex() != arch->FindExtremum( -80 ), 675 );
}

// The accent is straight and has free ends; it is neither a spur on one of the arcs nor the stem's own beginning.
static bool RateFreedomOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 ), arch = q.Arc( 2 );
	// The accent runs downwards, so its last point is the end near the letter, and contacts with
	// the arcs are judged there.
	const CImagePoint end = accent->Last();
	const TDistance line = q.LineThickness(), near = Part( 51, q.Height() ), tolerance = Part( 102, q.Height() );
	// An accent that ends on the arc, within a line thickness of its top, and is steep looks like
	// a spur of that arc. The figure for it depends on length: with a line thickness of 4, an
	// accent longer than 6 gets 675 and a shorter one 512.
	const auto rateSpurOn = [&]( const CArcRef& arc ) {
		return q.Test( !( arc->HasPoint( end ) && DistanceBetweenPoints( end, arc->Extremum( -90 ) ) < line
			&& IsInSector( accent->Angle(), 70, 120 ) ), accent->Length() > Part( 1536, line ) ? 675 : 512 );
	};
	// The accent is taken for the beginning of the stem when it runs into the stem's start, both
	// are nearly straight, and their directions differ by at most 15 degrees. A stem at 100
	// degrees gives the sector 85 to 115. The bounds are normalized because adding or subtracting
	// 15 can leave the range of angles.
	const auto continuesStem = [&] {
		return ( stem->SourcePointIndex() == accent->DestPointIndex()
				|| ( DistanceBetweenPoints( end, stem->First() ) < line && arch->HasPoint( end ) ) )
			&& LinearitySum( stem ) < Ratio( 204 ) && LinearitySum( accent ) < Ratio( 153 )
			&& IsInSector( accent->Angle(), NormalizeAngle( TangentAngle( stem ) - 15 ),
				NormalizeAngle( TangentAngle( stem ) + 15 ) );
	};
	// The three points count as one knot only if all three pairs are close together. Two that
	// meet, such as the stem and the arch at their joint, do not trigger it.
	return q.Test( !( DistanceBetweenPoints( stem->First(), arch->First() ) < near
			&& DistanceBetweenPoints( stem->First(), end ) < near
				&& DistanceBetweenPoints( arch->First(), end ) < near ), 204 )
		&& q.AtMost( accent->LeftLinearity(), 307, 512, accent->Length() )
		&& q.AtMost( accent->RightLinearity(), 307, 512, accent->Length() )
		&& q.Test( accent->IsBareEnd( tolerance ) || stem->HasPoint( end ) || arch->HasPoint( end ), 512 )
		&& q.Test( accent->IsBareEnd( 0 ), 768 )
		&& rateSpurOn( stem )
		&& rateSpurOn( arch )
		&& q.Test( accent->IsBareStart( tolerance ), accent->IsBareEnd( 0 ) ? 768 : 307 )
		&& q.Test( !continuesStem() );
}

static void NativePatternC3965( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 ), arch = q.Arc( 2 );
	// This comes before the checks of position, so an accent that belongs to one of the arcs is
	// dropped without measuring the letter.
	if( !RateFreedomOfAccent( q ) ) {
		return;
	}

	const CImageRect letter = RectUnion( stem->Rect(), arch->Rect() );
	const bool meetsStem = hasCommonPoints( stem, accent ), meetsArch = hasCommonPoints( arch, accent );
	// There are two ways to be above the arch: far enough on its outer side, or higher than its
	// top. One of them is enough, so a steep or shifted arch does not spoil a good accent.
	CAny any;
	// Sideways the accent's end may be off the arch's middle by 1.25 letter widths before the
	// outer limit of 1.75 comes into play; for a letter 40 wide these are 50 and 70. An accent
	// that touches an arc must also be longer than the line is thick. It may touch one arc at
	// most, and that in a single place.
	q.AtMost( arch->DistanceTo( accent->Last() ), 2048, 3072, max( arch->Height(), stem->Height() ) )
		&& q.Take( any, any.AtMost( arch->SignedDistanceToPoint( accent->First() ), -512, -51, arch->Height() )
			|| any.AtMost( LowerBy( accent->First(), arch->Top() ), -256, -51, arch->Height() ) )
		&& q.Test( LowerBy( stem->Top(), accent->First() ) >= -Px( 1 ) )
		&& q.Test( arch->DistanceTo( accent->First() ) > 0 )
		&& q.AtLeast( LowerBy( SafeRectCenter( letter ), accent->Last() ), -102, 204, SafeRectHeight( letter ) )
		&& q.InRange( RighterBy( accent->Last(), GetMiddlePoint( arch->Rect(), 512, 512 ) ), -1792, -1280, 1280, 1792,
			RighterBy( arch->Right(), stem->Left() ) )
		&& ( meetsStem || meetsArch
			? q.Test( accent->Length() > q.LineThickness() )
				&& q.AtMost( accent->Width(), 1024, 1536, SafeRectWidth( letter ) )
				&& q.Test( !accent->IsBareEnd( 0 ), 768 )
			: q.Test( accent->Length() >= Px( 1 ) )
				&& q.AtMost( accent->Width(), 1228, 1792, SafeRectWidth( letter ) ) )
		&& q.Test( !( meetsStem && meetsArch ) )
		&& q.Test( !meetsStem || numberOfIntersections( stem, accent ) == 1 )
		&& q.Test( !meetsArch || numberOfIntersections( arch, accent ) == 1 );
}

// A spur is short, and comes from outside to the extreme of its arc in this direction. It keeps off the other arc, and
// had better keep off the accent.
static bool RateSpur( CQualityFrame& q, const CArcRef& arc, const CArcRef& other, TDirection toTop,
	TDirection flattest )
{
	const auto spur = q.Segment(), accent = q.Segment( 3 );
	CAny any;
	return q.Take( any, any.AtMost( spur->Length(), 512, 1024, arc->Height(), 307 )
			|| any.AtMost( spur->Length(), 2560, 3584, q.LineThickness(), 307 ) )
		&& q.Test( arc->SourcePointIndex() != spur->DestPointIndex() )
		&& q.Test( arc->HasPoint( spur->Last() ) )
		&& q.Test( spur->IsTouchedByEndFromLeft( arc ) )
		&& q.Test( DistanceBetweenPoints( spur->Last(), arc->Extremum( toTop ) ) < q.LineThickness() )
		&& q.Direction( spur->Angle(), flattest, flattest, 135, 135 )
		&& q.Test( !hasCommonPoints( other, spur ) )
		&& q.Test( spur->SourcePointIndex() != accent->DestPointIndex() )
		&& q.Test( !hasCommonPoints( accent, spur ), 512 )
		&& q.Test( arc->SignedDistanceToPoint( spur->First() ) < 0 );
}

static void NativePatternC3967( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The first arc is the one the spur must reach and the second the one it must avoid. C3969
	// makes the same call with the arcs swapped and slightly different angles.
	RateSpur( q, q.Arc( 1 ), q.Arc( 2 ), -80, 30 );
}

// Sets up the search for the arch's spur, which has to end on a chain near the arch's highest
// point. The size of that region follows the arch, not the frame.
static void NativePatternC3968( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 2 );
	generator->ProcessedSegmentsBound( 10 );
	generator->SetBound( 50 );
	generator->LocalizeEndByChainEnd( newRect3( arch->Extremum( -90 ), Part( 204, arch->Height() ) ), CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 204 ) );
	generator->SetDirection( 80 );
	// A missing spur is a valid outcome; C3970 then measures the arch without one.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3969( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Straightness is checked before the contacts, with the same 204 that the generator was given.
	// The start must be free as well, which RateSpur does not ask.
	q.Test( LinearitySum( q.Segment() ) < Ratio( 204 ) )
		&& RateSpur( q, q.Arc( 2 ), q.Arc( 1 ), -90, 35 )
		&& q.Test( q.Segment()->IsBareStart( q.LineThickness() ) );
}

// The element is the spur of the arch, found or not. With their spurs both sides are of a like height, and the accent
// does not bridge them.
static void NativePatternC3970( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 ), arch = q.Arc( 2 );
	const auto accent = q.Segment( 3 );
	const auto stemSpur = q.Linear( 4 ), archSpur = q.Linear();
	// A spur starts at its upper end, so where there is one it sets the top of its side. With an
	// arch from y 40 to 90 and a spur that starts at y 30, the side counts as 60 high instead of
	// 50.
	const auto topOf = []( const CArcRef& arc, const CLinearRef& spur ) {
		return spur.IsPresent() ? spur->First() : arc->Extremum( -90 );
	};
	const auto heightOf = []( const CArcRef& arc, const CLinearRef& spur ) {
		return spur.IsPresent() ? SafeSegmentHeight( { spur->First(), arc->Bottom() } ) : arc->Height();
	};
	// Presence is tested first because both spurs are optional.
	const auto meetsAccent = [&]( const auto& part ) { return part.IsPresent() && hasCommonPoints( part, accent ); };
	// The stem's side, spur included, is the measure for both comparisons. If it is 40 high, the
	// arch's side fits best between 20 and 80.
	const TDistance height = heightOf( stem, stemSpur );
	q.Test( !( meetsAccent( stemSpur ) && hasCommonPoints( arch, accent ) ) )
		&& q.Test( !( meetsAccent( archSpur ) && hasCommonPoints( stem, accent ) ) )
		&& q.InRange( LowerBy( topOf( arch, archSpur ), topOf( stem, stemSpur ) ), -1024, -307, 768, 1024, height, 256,
			256 )
		&& q.InRange( heightOf( arch, archSpur ), 153, 512, 2048, 6144, height, 256, 204 )
		&& q.Test( !( meetsAccent( stemSpur ) && meetsAccent( archSpur ) ) )
		&& q.AtMost( accent->Height(), 1536, 2560,
			SafeRectHeight( RectUnion( stem->Rect(), arch->Rect(), stemSpur->Rect(), archSpur->Rect() ) ) );
}

// The feet had better not be linked below the arch. Sets both base lines.
static void NativePatternC3974( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 1 ), arch = q.Arc( 2 );
	const auto accent = q.Segment( 3 );
	// A way between the feet counts against the letter only if it lies wholly below the middle of
	// the arch and does not pass the arch's start. A way back through the joint is the normal
	// link. The 512 makes this a preference, not a demand.
	const auto way = q.Tools()->GetShortestWay( stem->Last(), arch->Last() );
	q.Test( !( way->IsDefined() && !way->HasPoint( arch->First() ) && way->Top().y > SafeRectCenter( arch->Rect() ).y ),
		512 );

	// Takes the higher of the two tops, where a smaller y is higher. With tops at y 40 for the
	// stem and 35 for the arch it is the arch's; a tie goes to the stem.
	CImagePoint top = stem->SafeRect().top > arch->SafeRect().top ? arch->Top() : stem->Top();
	bool isAccentFree = !hasCommonPoints( stem, accent ) && !hasCommonPoints( arch, accent );
	// A spur that is present can raise the top further, and the accent counts as free only if it
	// touches no spur either.
	for( const CSegmentRef& spur : { q.Segment( 4 ), q.Segment( 5 ) } ) {
		if( spur.IsPresent() ) {
			top = top.y > spur->SafeRect().top ? spur->Top() : top;
			isAccentFree = isAccentFree && !hasCommonPoints( spur, accent );
		}
	}
	q.PlaceUpperBaseLine( top, isAccentFree );

	const int bottom = max( arch->GetStartPart( arch->Top() )->SafeRect().bottom, stem->SafeRect().bottom );
	q.Tools()->SetBaseLine( min<int>( bottom + Round( Part( 512, q.LineThickness() ) ), q.Frame().bottom ) );
}

// The numbers run from 3958 to 3974 without a gap, and SameAs rows borrow the pattern of another
// number. A function here must stay in the row of its own number, because its idea of the current
// element depends on the step at which it is called.
extern const CNativePatterns Patterns = {
	{ 3958, SameAs( 32 ) }, { 3959, NativePatternC3959 }, { 3960, NativePatternC3960 },
	{ 3961, NativePatternC3961 }, { 3962, NativePatternC3962 }, { 3963, NativePatternC3963 },
	{ 3964, SameAs( 3170 ) }, { 3965, NativePatternC3965 }, { 3966, SameAs( 3172 ) },
	{ 3967, NativePatternC3967 }, { 3968, NativePatternC3968 }, { 3969, NativePatternC3969 },
	{ 3970, NativePatternC3970 }, { 3971, SameAs( 3177 ) }, { 3972, SameAs( 3178 ) },
	{ 3973, SameAs( 3179 ) }, { 3974, NativePatternC3974 } };

} // namespace Native::C3958_StemAndArchUnderAcute
