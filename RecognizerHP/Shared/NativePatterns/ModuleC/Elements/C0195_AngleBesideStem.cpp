// A stem (1) with an angle on its left: a bar (2) from the corner to the stem, and a slanted stroke (3) from the top of
// the stem to the corner. What else may be there: a flag at the top (4), the rest of the bar beyond the stem (5), a foot
// (6), a line under the whole (7), and second ways from the slanted stroke to the top (8) and to the end of the bar (9).
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0195_AngleBesideStem {

// The slanted stroke and the bar are two sides of one corner.
static bool RateCorner( CQualityFrame& q )
{
	// The pattern that rates the slanted stroke calls this when that stroke and the bar have
	// common points. Sharing points does not mean that their ends meet, so the ends are measured
	// here.
	const auto slant = q.Segment(), bar = q.Segment( 2 );
	const auto turn = []( CImageSegment from, CImageSegment to ) {
		return AngleClockWise( SafeSegmentAngle( from ), SafeSegmentAngle( to ) );
	};
	const TDistance gap = DistanceBetweenPoints( slant->Last(), bar->First() );
	CAny any;
	CAll all;
	// Three ways to pass, and || stops at the first that succeeds. The ends may lie close
	// together: with a longer stroke of 200 and a line thickness of 25, Part() gives just under
	// 20, yet a gap of 24 still passes by the thickness. Otherwise one stroke has to end on the
	// proper side of the other, and the short link between the two ends must not turn by more than
	// the limits from the way that joins them to the far end.
	return q.Take( any,
		any.Test( gap <= Part( 102, max( slant->Length(), bar->Length() ) ) || gap < q.LineThickness() )
		|| any.Take( all, all.Test( bar->SignedDistanceToPoint( slant->Last() ) <= 0 )
			&& all.Direction( turn( { slant->Last(), bar->Last() }, { bar->First(), slant->Last() } ),
				-60, -40, 40, 60 ) )
		|| any.Take( all, all.Test( slant->SignedDistanceToPoint( bar->Last() ) < 0 )
			&& all.Direction( turn( { bar->First(), slant->First() }, { slant->Last(), bar->First() } ),
				-60, -40, 40, 60 ) ) );
}

// Where the slanted stroke begins, seen from the stem.
static bool RateStartAtStem( CQualityFrame& q )
{
	// The projection is a lambda, so it is worked out in the branch that needs it and, in the last
	// chain, after the earlier checks have passed.
	const auto slant = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	const auto projection = [&] { return ProjectionPointToSegment( slant->First(), stem->GetSegment() ); };
	// Where the strokes touch, the start may fall a little before or after the top of the stem.
	// The common part must be a single piece, so strokes that meet, part and meet again fail.
	if( hasCommonPoints( stem, slant ) ) {
		return q.InRange( projection(), -409, -307, 307, 614 )
			&& q.AtMost( slant->RightLinearity() + bar->RightLinearity(), 204, 512, q.Height() )
			&& q.Test( commonPart( stem, slant )->NumberOfParts() == 1 );
	}
	// Without a common point, the distance of the start from the stem is measured in two ways,
	// across the line of the stem and horizontally from its top. The two differ when the stem
	// leans, and either one is enough. The limit on the end of the slanted stroke is skipped where
	// that end is the very point at which the bar starts.
	CAny any;
	return ( slant->DestPointIndex() == bar->SourcePointIndex()
			|| q.AtMost( stem->SignedDistanceToPoint( slant->Last() ), 1126, 1792, stem->Length() ) )
		&& q.Take( any, any.InRange( DistanceFromPointToLine( slant->First(), stem->GetLine() ),
				-409, 0, 1228, 2048, stem->Length() )
			|| any.InRange( RighterBy( stem->First(), slant->First() ), -409, 0, 1228, 2048, stem->Length() ) )
		&& q.InRange( projection(), -3072, -2457, 409, 819, 102, 102 );
}

// Rates the slanted stroke against the stem (1) and the bar (2). Nothing is returned: the rating
// goes through q, which is built over out. The checks come in groups with an early return after
// each, and inside a group && stops at the first failure, so a later check may count on what the
// earlier ones have settled.
static void NativePatternC195( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slant = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	CAny any;
	CAll all;
	// The result is dropped on purpose of control flow: a start that is neither bare nor on the
	// stem does not end the rating at this point.
	q.ForGenerator().Test( slant->IsBareStart( 0 ) || stem->HasPoint( slant->First() ), 819 );

	const TDistance length = slant->Length();
	const auto startGap = [&] { return DistanceBetweenPoints( slant->First(), stem->First() ); };
	// A start counts as being at the top in two cases. It lies near the top of the stem: for a
	// slanted stroke of length 100 the limit is just under 20. Or the strokes touch, and the start
	// is less than a fifth of the slanted stroke's height below the top. The answer chooses the
	// limits of straightness below.
	const bool startsAtTop = startGap() < Part( 204, length ) || ( hasCommonPoints( stem, slant )
		&& LowerBy( slant->First(), stem->First() ) < Part( 204, slant->Height() ) );
	const TDistance left = slant->LeftLinearity(), right = slant->RightLinearity();
	// A stroke from the top is held to a limit on both bulges together. One from elsewhere may
	// bulge more, but to one side: with length 100, a left bulge of 40 and a right one of 8 fit
	// the first pair of limits, while 40 on both sides fits neither pair. The tests after that
	// settle the layout: the slanted stroke may start neither on the bar nor at its first point,
	// may not end on the stem, and the bar has to end farther right than it.
	if( !( ( startsAtTop
			? q.AtMost( left + right, 256, 307, length )
			: q.Take( any,
				any.Take( all, all.AtMost( left, 256, 512, length ) && all.AtMost( right, 102, 153, length ) )
				|| any.Take( all, all.AtMost( left, 102, 153, length ) && all.AtMost( right, 307, 563, length ) ) ) )
		&& q.Test( !bar->HasPoint( slant->First() ) )
		&& q.Test( slant->DestPointIndex() != bar->DestPointIndex() )
		&& q.Test( !stem->HasPoint( slant->Last() ) )
		&& ( slant->DestPointIndex() == bar->SourcePointIndex() || !bar->HasPoint( slant->Last() )
			|| q.Test( slant->IsTouchedByEndFromLeft( bar ) ) )
		&& q.Test( RighterBy( bar->Last(), slant->Last() ) > 0 )
		&& q.Test( bar->SourcePointIndex() != slant->SourcePointIndex() ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( bar, slant );
	if( common->IsDefined() && hasCommonPoints( stem, slant ) ) {
		// When the bar and the slanted stroke overlap and the latter also touches the stem, both
		// lengths are measured from the centre of the overlap, so that the shared piece does not
		// lengthen either. With 120 to the start of the slanted stroke and 100 to the end of the
		// bar the ratio is 1.2, or about 1229 in 1024ths, within 921 to 5120. In the other case
		// whole lengths are compared, with much lower bottom limits.
		const CImagePoint corner = SafeRectCenter( common->Rect() );
		if( !q.InRange( preciseDistance( { corner, slant->First() } ), 819, 921, 5120, 10240,
			preciseDistance( { corner, bar->Last() } ) ) )
		{
			return;
		}
	} else if( !q.InRange( length, 102, 460, 5120, 10240, bar->Length() ) ) {
		return;
	}

	// The end of the slanted stroke is about as far from the stem as the start of the bar.
	const auto isBeyondBar = [&] { return DistanceFromPointToLine( slant->Last(), bar->GetLine() ) > 0; };
	// These distances carry a sign, so an end that has crossed to the other side of the stem comes
	// out negative and is not taken for a near one.
	const auto endDistance = [&] { return stem->SignedDistanceToPoint( slant->Last() ); };
	const auto barDistance = [&] { return stem->SignedDistanceToPoint( bar->First() ); };
	// The two comparisons of endDistance() with barDistance() never both run: the first is for
	// strokes with common points, the second for strokes without. For the latter the limits are
	// wider when the end lies beyond the line of the bar. With distances of 100 and 80 the ratio
	// is 1.25, or 1280 in 1024ths, which lies between 768 and 1433.
	if( !( q.InRange( slant->Extent( stem->Angle() ), 51, 102, 2048, 3584, stem->Length(), 307, 307 )
		&& q.AtLeast( RectUnion( bar->Rect(), slant->Rect() ).DiagonalLength(), 102, 337,
			stem->Rect().DiagonalLength() )
		&& ( !hasCommonPoints( bar, slant ) || !isBeyondBar()
			|| q.InRange( endDistance(), 256, 512, 1433, 2150, barDistance(), 0, 307 ) )
		&& ( !bar->HasPoint( slant->Last() )
			|| q.AtLeast( stem->DistanceTo( slant->Last() ), 409, 614, stem->DistanceTo( bar->First() ) ) )
		&& ( hasCommonPoints( bar, slant ) || ( isBeyondBar()
			? q.InRange( endDistance(), 256, 512, 1536, 2816, barDistance(), 0, 307 )
			: q.InRange( endDistance(), 409, 768, 1433, 2150, barDistance(), 0, 307 ) ) ) ) )
	{
		return;
	}

	// Heights and angles are checked before the two helper functions, and RateCorner() is entered
	// for strokes with common points alone. If the bar starts 80 below the start of the slanted
	// stroke, the latter may end less than 60 below the bar's start. The negated distance near the
	// end limits an end that falls short of the bar's line; beyond the line the value is negative
	// and stays under the limits. The last check applies where both strokes start within a line
	// thickness of each other.
	q.Test( LowerBy( bar->First(), slant->Last() ) < Part( 358, q.Height() ) )
		&& q.Test( LowerBy( slant->Last(), bar->First() ) < Part( 768, LowerBy( bar->First(), slant->First() ) ) )
		&& q.AtLeast( LowerBy( bar->First(), slant->GetMiddlePoint( Ratio( 512 ) ) ), 0, 256, slant->Height() )
		&& q.Direction( AngleClockWise( stem->Angle(), slant->Angle() ), -70, -40, 60, 80 )
		&& q.Direction( AngleClockWise( bar->Angle(), slant->Angle() ), 20, 50, 150, 170 )
		&& ( !hasCommonPoints( bar, slant ) || RateCorner( q ) )
		&& RateStartAtStem( q )
		&& q.Take( any, any.Test( slant->DestPointIndex() == bar->SourcePointIndex() )
			|| any.InRange( LowerBy( stem->Last(), slant->Last() ), 102, 256, 921, 1228, stem->Height() ) )
		&& ( !stem->HasPoint( slant->First() ) || !stem->HasPoint( bar->Last() )
			|| q.AtLeast( DistanceBetweenPoints( slant->First(), bar->Last() ), 102, 204, stem->Length() ) )
		&& q.AtMost( -DistanceFromPointToLine( slant->Last(), bar->GetLine() ), 102, 307, stem->Length() )
		&& ( startGap() >= q.LineThickness()
			|| q.AtMost( slant->RightLinearity() + stem->LeftLinearity(), 358, 614, q.Width() ) );
}

// Sets up the search for the flag (4), which may be missing. It can start at a chain end in a box
// round the top of the stem, sized by a quarter of the character's width and height, or at the
// start of the stem itself.
static void NativePatternC196( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd(
		RectAround( stem->First(), Part( 256, s.Width() ), Part( 256, s.Height() ) ) );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
	// Pattern 198 tests the flag against the same half of the stem's height, so raising this bound
	// alone would let in arcs that fail there.
	generator->SetMaxHeight( Part( 512, stem->Height() ) );
}

static void NativePatternC197( CProgramState& state, CTypifiedObjectBase* out )
{
	// The frame is Alone because nothing but the arc itself is read here. Its place beside the
	// other strokes is left to the next pattern, which uses InCompound.
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Arc();
	q.Test( !flag->IsCircle() )
		&& q.Test( !flag->SelfCrossAtStart() )
		&& q.Test( !flag->SelfCrossAtEnd() )
		&& q.AtMost( flag->WhiteSegmentsLength(), 0, 337, flag->TotalLength(), 409 )
		&& q.AtMost( flag->MaxStrictness(), 81, 256, flag->Rect().DiagonalLength() )
		&& q.InRange( flag->Curvature(), 51, 51, 716, 1228, max( TangentExtent( flag ), Px( 2 ) ), 0, 307 );
}

// The flag leaves the top of the stem to the right and comes back to it above the bar.
static void NativePatternC198( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Linear();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 2 ), slant = q.Segment( 3 );
	// The first test means that a flag goes only with a slanted stroke that does not touch the
	// stem. The flag's rightmost point has to lie on the negative side of the stem, which is the
	// right: 30 away from a stem of length 200 gives about -154 in 1024ths, between -256 and -51.
	// With a stem 200 high the flag may come back less than 100 above the end of the bar, or less
	// than 20 below it.
	q.Test( !hasCommonPoints( slant, stem ) )
		&& q.Test( !hasCommonPoints( slant, flag ) )
		&& q.Test( !flag->IsTouchedByStartFromRight( stem ) )
		&& q.Test( stem->HasPoint( flag->First() ), 870 )
		&& q.Test( stem->HasPoint( flag->Last() ), 870 )
		&& q.Test( DistanceBetweenPoints( flag->First(), stem->First() ) < Part( 153, stem->Length() ) )
		&& q.Test( stem->DistanceTo( flag->First() ) < Part( 512, flag->TotalLength() ) )
		&& q.Test( stem->DistanceTo( flag->Last() ) < Part( 102, stem->Length() ) )
		&& q.InRange( stem->SignedDistanceToPoint( flag->Right() ), -409, -256, -51, 0, stem->Length(), 204, 512 )
		&& q.Test( flag->Height() < Part( 512, stem->Height() ) )
		&& q.Test( LowerBy( bar->Last(), flag->Last() ) < Part( 512, stem->Height() ) )
		&& q.Test( LowerBy( flag->Last(), bar->Last() ) < Part( 102, stem->Height() ) )
		&& q.Test( LowerBy( flag->Last(), flag->First() ) > Px( 3 ) );
}

static void NativePatternC199( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 ), bar = s.Segment( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	// CleanUp() is called beside a flag (4), and also when the bar does not end on the stem. There
	// is no return after it, so the settings below are applied in those cases too. The flag has to
	// be decided before this pattern runs.
	if( s.Arc( 4 ).IsPresent() ) {
		generator->CleanUp();
	}
	if( !stem->HasPoint( bar->Last() ) ) {
		generator->CleanUp();
	}
	s.MakeOptional( generator );
	// Two kinds of start: a chain end along the stem, outside the top and left fifth of the
	// character, or the end of the bar.
	generator->LocalizeStartByHypothesisChainEnd(
		newRect( s.GetMiddlePoint( 204, 204 ), s.GetMiddlePoint( 1024, 1024 ) ), stem, CFit() );
	generator->LocalizeStartByHypothesisEnd( bar );
	generator->SetLinearity( Part( 179, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 204, s.Width() ) );
}

// Rates the rest of the bar as its continuation past the stem. The bar must end on the stem and
// the rest must start on it, close to that end, which is what ties the two pieces together. The
// rest then has to finish on the right of the stem, above the stem's end, and below the start of
// either the stem or the slanted stroke.
static void NativePatternC200( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto rest = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 ), slant = q.Segment( 3 );
	// Straightness is rated only for a rest longer than about 1.4 bars: beside a bar of 100, a
	// rest of 130 skips that check and one of 150 has to pass it. In the same way the turn from
	// the bar to the rest is skipped when the rest is no longer than the line is thick, because so
	// short a stroke has hardly any direction.
	const TDistance length = rest->Length();
	( length <= Part( 1433, bar->Length() ) || q.AtMost( rest->RightDimentionlessLinearity(), 174, 307 ) )
		&& q.AtMost( rest->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.Test( rest->IsBareEnd( Part( 1536, q.LineThickness() ) ) )
		&& q.Test( stem->HasPoint( bar->Last() ) )
		&& q.Test( stem->HasPoint( rest->First() ) )
		&& q.Test( commonPart( stem, rest )->NumberOfParts() <= 1 )
		&& q.Test( stem->SignedDistanceToPoint( rest->Last() ) < 0 )
		&& q.AtMost( length, 768, 1024, stem->Length() )
		&& q.InRange( preciseDistance( { rest->First(), bar->First() } ), 102, 102, 3072, 4608, length, 307, 307 )
		&& q.AtLeast( LowerBy( rest->First(), stem->First() ), 0, 102, stem->Height(), 512 )
		&& q.Test( DistanceBetweenPoints( bar->Last(), rest->First() )
			< min( bar->Length(), Part( 256, stem->Length() ) ) )
		&& ( length <= q.LineThickness()
			|| q.Direction( AngleClockWise( bar->Angle(), rest->Angle() ), -70, -54, 30, 50, 512, 307 ) )
		// From the rest to the stem: the stem runs down, the rest away from it to the right.
		&& q.Direction( AngleClockWise( rest->Angle(), stem->Angle() ), 30, 30, 160, 160 )
		&& q.Direction( AngleClockWise( rest->Angle(), SafeSegmentAngle( q.Rect().TopSide() ) ), -60, -60, 60, 60 )
		&& q.Test( LowerBy( rest->Last(), stem->First() ) > 0 || LowerBy( rest->Last(), slant->First() ) > 0 )
		&& q.Test( LowerBy( stem->Last(), rest->Last() ) > 0 );
}

// The foot begins at the end of the stem, or at a branch of it that lies below everything else.
static void NativePatternC201( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 ), bar = s.Segment( 2 ), slant = s.Segment( 3 ), rest = s.Segment( 5 );
	generator->SetBound( 10 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 204, s.Height() ) );
	generator->SetMaxHeight( Part( 102, s.Height() ) );
	generator->SetLinearity( s.LineThickness() );
	generator->SetDirection( -30 );
	generator->LocalizeStartByHypothesisEnd( stem );

	// Gives the height a tenth of the character below a stroke's box. Heights grow downwards, so
	// the largest value is the lowest place.
	const auto below = [&]( const CSegmentRef& stroke ) {
		return stroke->SafeRect().bottom + Round( Part( 102, s.Height() ) );
	};
	// Takes the lowest of these limits. With a height of 100, boxes ending at 60 and 65 and a stem
	// from 0 to 100, the values are 70, 75 and 75, so the search starts at 75. A rest whose box
	// ends at 70 moves it down to 80.
	int top = max<int>( { below( slant ), below( bar ), stem->GetMiddlePoint( Ratio( 768 ) ).y } );
	if( rest.IsPresent() ) {
		top = max<int>( top, below( rest ) );
	}
	const CImageRect rect = stem->SafeRect();
	// If another stroke reaches almost as low as the stem, top passes the bottom of the stem's
	// box. The test keeps an upside-down rectangle from being built, and CleanUp() is called in
	// its place.
	if( top <= rect.bottom ) {
		generator->LocalizeStartByHypothesisChainEnd(
			newRect( newPoint( rect.left, top ), newPoint( rect.right, rect.bottom ) ), stem, CFit( 921 ) );
	} else {
		generator->CleanUp();
	}
}

static void NativePatternC202( CProgramState& state, CTypifiedObjectBase* out )
{
	// The range holds the -30 with which the foot is searched for. Inner and outer limits are
	// equal, so there is no margin between them.
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -60, -60, 5, 5 ) && q.Test( q.Segment()->IsBareEnd( 0 ) );
}

static void NativePatternC203( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 ), rest = q.Segment( 5 );
	// The foot has to end to the right of the stem. Where there is a rest of the bar, the foot
	// must also end more than a tenth of the character's height away on its positive side;
	// IsPresent() comes first because the rest is optional.
	q.Test( stem->SignedDistanceToPoint( foot->Last() ) < 0 )
		&& ( !rest.IsPresent() || q.Test( rest->SignedDistanceToPoint( foot->Last() ) > Part( 102, q.Height() ) ) )
		&& q.Test( LowerBy( foot->SafeRect().top, bar->SafeRect().bottom ) > 0 );
}

static void NativePatternC204( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 10 );
	generator->ProcessedSegmentsBound( 5 );
	// The presence of the rest (5) decides this call, so that element must be settled before the
	// line (7) is looked for.
	if( s.Segment( 5 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 409, 409 ), s.GetMiddlePoint( 1024, 1024 ) ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetPenalizing();
}

static void NativePatternC205( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( q.Segment()->IsBareStart( 0 ) ) && q.Test( q.Segment()->IsBareEnd( 0 ) );
}

// The line crosses the stem away from its end, and below the bar.
static void NativePatternC206( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto line = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 2 );
	// The same margin serves both ends but not evenly. With a line thickness of 5 it is 10: the
	// line must start more than 10 to the left of the stem, yet it may stop up to 10 short of
	// passing it, as long as the two have common points.
	const TDistance near = 2 * q.LineThickness();
	const auto middle = [&] { return line->GetMiddlePoint( Ratio( 512 ) ); };
	q.Test( hasCommonPoints( stem, line ) )
		&& q.Test( DistanceBetweenPoints( middle(), stem->Last() ) > Part( 153, stem->Length() ) )
		&& q.Test( LowerBy( middle(), bar->Last() ) > Part( 256, stem->Length() ) )
		&& q.Test( stem->SignedDistanceToPoint( line->First() ) > near )
		&& q.Test( stem->SignedDistanceToPoint( line->Last() ) < near )
		&& q.Test( line->Length() > Part( 512, q.Width() ) )
		&& q.Direction( AngleClockWise( line->Angle(), stem->Angle() ), 30, 30, 120, 120 );
}

static void NativePatternC207( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 ), bar = s.Segment( 2 ), slant = s.Segment( 3 );
	generator->SetBound( 10 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	// The one fixed end is the start of the stem, while the start may be a chain end around the
	// middle of the slanted stroke, either end of that stroke, or the start of the bar. Pattern
	// 208 accepts the same places, so the two have to be changed together.
	generator->LocalizeEndByHypothesisStart( stem );
	generator->LocalizeStartByChainEnd(
		newRect3( slant->GetMiddlePoint( Ratio( 512 ) ), Part( 614, slant->Length() ) ) );
	generator->LocalizeStartByHypothesisStart( slant );
	generator->LocalizeStartByHypothesisEnd( slant );
	generator->LocalizeStartByHypothesisStart( bar );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 60 );
	generator->SetPenalizing();
}

static void NativePatternC208( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Segment();
	// On the slanted stroke any point will do, but at the bar the way must start from exactly the
	// same point as the bar, since indices are compared.
	q.Test( q.Segment( 3 )->HasPoint( way->First() ) || way->SourcePointIndex() == q.Segment( 2 )->SourcePointIndex() )
		&& q.Test( q.Segment( 1 )->HasPoint( way->Last() ) );
}

static void NativePatternC209( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Segment();
	// An absent way leaves q untouched. A present one takes the first constant, then another if it
	// does not end above the end of the bar, and another if it is long. For a character 100 wide,
	// long means more than just under 66.
	if( way.IsPresent() ) {
		q.Constant( 512 )
			&& ( LowerBy( way->Last(), q.Segment( 2 )->Last() ) < 0 || q.Constant( 307 ) )
			&& ( way->Length() <= Part( 675, q.Width() ) || q.Constant( 512 ) );
	}
}

static void NativePatternC210( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto rest = s.Segment( 5 );
	generator->SetBound( 10 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	if( !rest.IsPresent() ) {
		generator->CleanUp();
	}
	// Only the end of this way is fixed, at the end of the rest (5). Pattern 211 checks the start,
	// which has to be on the stem or on the line (7).
	generator->LocalizeEndByHypothesisEnd( rest );
	generator->SetLinearity( Part( 512, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( -45 );
	generator->SetPenalizing();
}

static void NativePatternC211( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Segment(), line = q.Segment( 7 );
	// The line is optional, so its presence is tested before its points are.
	q.Test( q.Segment( 1 )->HasPoint( way->First() ) || ( line.IsPresent() && line->HasPoint( way->First() ) ) );
}

// Any element that had better be missing.
static void NativePatternC212( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( !q.Hypothesis( 2 ).IsPresent(), 307 );
}

// The whole character.
static void NativePatternC213( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The conditional covers the whole || expression: 307 applies when the way leaves from the
	// start of the slanted stroke or is longer than the bar, and 614 otherwise. A line (7) brings
	// its own constant in addition.
	const auto way = q.Segment( 8 );
	( !way.IsPresent() || q.Constant( way->SourcePointIndex() == q.Segment( 3 )->SourcePointIndex()
			|| way->Length() > q.Segment( 2 )->Length() ? 307 : 614 ) )
		&& ( !q.Segment( 7 ).IsPresent() || q.Constant( 307 ) );
}

// Each number is paired with the function that bears it, and a new pattern has to be entered here
// as well. The extern is needed because a const object at namespace scope would otherwise have
// internal linkage.
extern const CNativePatterns Patterns = {
	{ 195, NativePatternC195 }, { 196, NativePatternC196 }, { 197, NativePatternC197 }, { 198, NativePatternC198 },
	{ 199, NativePatternC199 }, { 200, NativePatternC200 }, { 201, NativePatternC201 }, { 202, NativePatternC202 },
	{ 203, NativePatternC203 }, { 204, NativePatternC204 }, { 205, NativePatternC205 }, { 206, NativePatternC206 },
	{ 207, NativePatternC207 }, { 208, NativePatternC208 }, { 209, NativePatternC209 }, { 210, NativePatternC210 },
	{ 211, NativePatternC211 }, { 212, NativePatternC212 }, { 213, NativePatternC213 } };

} // namespace Native::C0195_AngleBesideStem
