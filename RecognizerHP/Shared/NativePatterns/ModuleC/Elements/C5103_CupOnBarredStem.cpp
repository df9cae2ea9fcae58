// A stem (1) with a cup (2) on its upper left and a bar (5) across it below the cup. An upstroke (3) may leave the
// stem's foot, and a lead (4) may run into the cup.
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5103_CupOnBarredStem {

// Rates the stem by itself, before any other stroke is looked at. Each check leaves its mark in q,
// so the value of the whole chain is dropped, and the && only stops the rating at the first check
// that fails.
static void NativePatternC5104( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// Bounds here are in 1024ths of the unit that follows: in a character 100 high, 256 and 768
	// stand for stem heights of 25 and 75.
	q.ForGenerator().AtLeast( stem->Height(), 256, 768, q.Height() );
	// Bends to the left and to the right are limited separately and then by their sum. A stem bent
	// by more than about a tenth both ways gets a lower mark, as an S-shape is a worse stem than a
	// plain bow.
	q.AtMost( stem->LeftDimentionlessLinearity(), 153, 256 )
		&& q.AtMost( LinearitySum( stem ), 102, 337, 307 )
		&& q.Test( stem->LeftDimentionlessLinearity() <= Ratio( 102 )
			|| stem->RightDimentionlessLinearity() <= Ratio( 102 ), 409 )
		&& q.Direction( stem->Angle(), 45, 55, 145, 160, 204, 204 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, stem->Length(), 204 )
		&& q.AtMost( LowerBy( q.Rect().bottom, stem->SafeRect().bottom ), 51, 204, q.Height(), 512 );
}

// ---- The cup ----

static bool RateCupShape( CQualityFrame& q )
{
	const auto cup = q.Arc();
	// The start may be looped if the loop takes less than half of the cup's length. A cup that
	// bends back at least as much as it bends forward skips the strictness check. One with a clear
	// bend to the right may have its tangent tilted 15 degrees further up. The height used as a
	// unit for the start curl is kept to at least one pixel, since a level cup has none.
	return q.Test( LowerBy( q.Rect().bottom, cup->SafeRect().bottom ) > Part( 51, q.Height() ) )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength(), 204 )
		&& q.Test( !cup->HasEndCurl() )
		&& q.Test( cup->Curvature() < 4 * TangentExtent( cup ) )
		&& q.AtMost( cup->AntiCurvature(), 102, 337, preciseDistance( cup->Tangent() ) )
		&& ( cup->AntiCurvature() >= cup->Curvature()
			|| q.AtMost( cup->TotalStrictness(), 102, 307, cup->Rect().DiagonalLength(), 512 ) )
		&& ( cup->RightDimentionlessLinearity() <= Ratio( 153 ) ? q.Direction( TangentAngle( cup ), -30, 10, 120, 150 )
			: q.Direction( TangentAngle( cup ), -45, 0, 120, 150 ) )
		&& ( !cup->SelfCrossAtStart()
			|| q.Test( cup->GetStartPart( cup->First() )->TotalLength() < Part( 512, cup->TotalLength() ) ) )
		&& ( !cup->HasStartCurl() || q.AtMost( cup->StartCurl()->Height(), 307, 512, max( cup->Height(), Px( 1 ) ) ) );
}

// The cup keeps away from the stem up to its belly, and ends on the stem or close to it.
static bool RateCupBesideStem( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	// Angles grow clockwise from 0 at the right, with 90 pointing down. For a cup whose tangent
	// runs straight to the right, the belly is thus the extremum at 95, the lowest point with a
	// slight lean to the left.
	const CImagePoint belly = cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 95 ) );
	const CImageLine line = stem->GetLine();
	const TDistance reach = DistanceFromPointToLine( belly, line );
	// The belly's distance is the unit for the distance of the cup's start, so the check makes
	// sense only when it is positive; a belly on the line or past it skips the check. With a belly
	// 20 from the line, the bounds for the start are 0 and 20.
	if( !( ( reach <= 0 || q.AtLeast( DistanceFromPointToLine( cup->First(), line ), 0, 1024, reach, 512 ) )
		&& q.Test( !hasCommonPoints( stem, cup->GetStartPart( belly ) ) )
		&& q.InRange( LowerBy( stem->First(), cup->First() ), -768, -409, 2048, 2560, stem->Height() ) ) )
	{
		return false;
	}
	// Contact has to be made by the cup's end. Contact before the belly was already refused above,
	// so what is left to settle is the side from which the stem is touched.
	if( hasCommonPoints( stem, cup ) ) {
		return q.Test( cup->IsTouchedByEndFromRight( stem ) );
	}
	// Without contact there are two ways to be near enough: the cup's end is close to any place on
	// the stem, or the part after the belly passes close to the stem's top.
	CAny any;
	return q.Test( cup->IsBareEnd( 0 ) )
		&& q.InRange( DistanceFromPointToLine( cup->Last(), line ), -256, -102, 256, 2048,
			cup->Rect().DiagonalLength() )
		&& q.Take( any, any.AtMost( stem->DistanceTo( cup->Last() ), 204, 870, stem->Height(), 307 )
			|| any.AtMost( cup->GetEndPart( belly )->DistanceTo( stem->First() ), 204, 768, stem->Height(), 307 ) );
}

// The flatter the cup, the further down the stem it ends; and it is of a size with the stem.
static bool RateCupLengths( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	// Positive when the cup ends below the top of the stem.
	const TDistance drop = LowerBy( cup->Last(), stem->First() );
	const TDistance depth = cup->Curvature(), extent = TangentExtent( cup ), length = cup->TotalLength();
	// Three limits on flatness come into force one after another. For a stem 100 high, a cup with
	// no curvature at all must end more than about 5 below the stem's top and more than about 15
	// away from it. A cup that touches the stem must be shorter than three stem lengths; a
	// separate one may have up to five, because its end is not fixed by the contact.
	return q.Test( cup->GetStartPart( cup->Tangent().source )->TotalLength() < Part( 256, length ) )
		&& ( depth >= Part( 122, preciseDistance( cup->Tangent() ) ) || q.Test( drop > 0 ) )
		&& ( depth != 0 || ( q.Test( drop > Part( 51, stem->Height() ) )
			&& q.Test( DistanceBetweenPoints( stem->First(), cup->Last() ) > Part( 153, stem->Height() ) ) ) )
		&& ( depth >= Part( 102, extent ) || cup->AntiCurvature() <= Part( 102, extent )
			|| q.Test( drop > Part( 153, stem->Height() ) ) )
		&& q.Test( length > Part( 122, stem->Length() ) )
		&& ( hasCommonPoints( stem, cup )
			? q.Test( length < 3 * stem->Length() )
				&& q.AtMost( cup->Extent( stem->Angle() ), 1024, 1536, stem->Length() )
			: q.Test( length < 5 * stem->Length() )
				&& q.AtMost( cup->Extent( stem->Angle() ), 1536, 2048, stem->Length() ) );
}

// The bottom of the cup lies about the middle of the stem.
static bool RateCupLevel( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// The curvature is compared with a fifth of the tangent's extent: at an extent of 100, a
	// curvature of 19 counts as flat and 20 as bent. A flat cup has no marked bottom, so its level
	// is allowed the same room above and below the middle.
	if( cup->Curvature() < Part( 204, TangentExtent( cup ) ) ) {
		return q.InRange( LowerBy( middle, cup->Bottom() ), -512, -307, 307, 512, stem->Height() )
			&& q.AtMost( stem->RightDimentionlessLinearity(), 204, 307, 512 );
	}
	// The measure is negative when the bottom lies above the middle, so there is more room upwards
	// (to 819) than downwards (to 409). If the cup rises again after its bottom, its end is
	// checked as well.
	return q.InRange( LowerBy( cup->Bottom(), middle ), -819, -307, 204, 409, stem->Height() )
		&& ( cup->DestPointIndex() == cup->BottomExtremum()
			|| q.InRange( LowerBy( cup->Last(), middle ), -1536, -409, 204, 409, stem->Height() ) )
		&& q.Direction( stem->Angle(), 70, 90, 160, 180 );
}

// Rates the cup against the stem found before it. The helpers look at shape, place and lengths;
// the chain after them compares directions and levels of the two strokes.
static void NativePatternC5107( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	if( !( RateCupShape( q ) && RateCupBesideStem( q ) && RateCupLengths( q ) ) ) {
		return;
	}
	const CImageRect both = RectUnion( cup->Rect(), stem->Rect() );
	// A cup that ends exactly at the stem's start, and has its lowest point there, gets a mark
	// from its bend to the right: 1.5 times the linearity, capped at 1. A linearity of 0.5 gives
	// 0.75, and from about 0.67 the mark is full.
	q.Direction( AngleClockWise( TangentAngle( cup ), stem->Angle() ), -10, 10, 110, 160, 512, 307 )
		&& q.AtLeast( RighterBy( stem->First(), cup->First() ), -204, 0, q.Width(), 307 )
		&& ( cup->DestPointIndex() != stem->SourcePointIndex() || cup->DestPointIndex() != cup->BottomExtremum()
			|| q.Take( SafeQuality( min( Ratio( 1536 ) * cup->RightDimentionlessLinearity(), Ratio( 1024 ) ) ) ) )
		&& q.AtLeast( LowerBy( cup->Bottom(), both.top ), 102, 204, SafeRectHeight( both ) )
		&& q.Test( stem->Last().y > cup->Last().y )
		&& RateCupLevel( q )
		&& q.InRange( cup->Rect().DiagonalLength(), 102, 307, 1536, 2560, stem->Length() );
}

// ---- The upstroke ----

static void NativePatternC5108( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	s.MakeOptional( generator );
	generator->LocalizeStartByHypothesisEnd( stem );
	// Only the lower three fifths of the stem's rectangle are open to this start.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 409, 1024, 1024 ), stem, CFit() );
	const CImagePoint foot = stem->Last();
	// An upstroke may also start apart from the stem, near its foot. In a character 100 by 100
	// with the foot at (40, 80), the rectangle spans x from 10 to 90 and y from 50 to the bottom,
	// with more room on the right, where the stroke goes.
	generator->LocalizeStartByBareChainEnd(
		newRect( newPoint( foot.x - Round( Part( 307, s.Width() ) ), foot.y - Round( Part( 307, s.Height() ) ) ),
			newPoint( foot.x + Round( Part( 512, s.Width() ) ), s.Rect().bottom ) ),
		CFit() );
	generator->SetLinearity( Part( 307, s.Width() ) );
	// Up and to the right, as negative angles point above the horizontal.
	generator->SetDirection( -45 );
}

static void NativePatternC5109( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	CAny any;
	// Bends that add up to less than half the line thickness are accepted without the relative
	// check, which would be too harsh on a short stroke. The signed distance from the stem is
	// negative on its right: the upstroke must end there, while its start may lie on the left only
	// if it is close to the foot.
	q.Test( IsInSector( upstroke->Angle(), -90, 90 ) )
		&& ( upstroke->LeftLinearity() + upstroke->RightLinearity() < Part( 512, line )
			|| ( q.AtMost( upstroke->LeftDimentionlessLinearity(), 204, 409, 307 )
				&& q.AtMost( upstroke->RightDimentionlessLinearity(), 204, 409, 307 ) ) )
		&& q.AtLeast( DistanceFromPointToSegment( upstroke->First(), stem->GetSegment() ), -307, -204, stem->Height() )
		&& q.Take( any, any.Test( stem->SignedDistanceToPoint( upstroke->First() ) <= 0 )
			|| any.AtMost( DistanceBetweenPoints( upstroke->First(), stem->Last() ), 102, 204, q.Height() ) )
		&& q.Test( stem->SignedDistanceToPoint( upstroke->Last() ) < 0 )
		&& q.InRange( upstroke->Height(), 0, 102, 716, 921, q.Height(), 102, 307 )
		&& q.AtMost( LowerBy( stem->Last(), upstroke->First() ), 512, 614, stem->Height() )
		&& q.Test( LowerBy( cup->Last(), upstroke->First() ) < line )
		&& q.Direction( AngleClockWise( upstroke->Angle(), stem->Angle() ), 90, 90, 180, 180 )
		&& q.Test( upstroke->IsBareEnd( Part( 102, q.Height() ) ), 819 );
}

// ---- The lead ----

static void NativePatternC5110( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The lead is looked for after the cup, so its end can be tied to the cup's known start.
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 614 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC5111( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc(), cup = q.Arc( 2 );
	// The lead may join the cup a little after the cup's start, but by less than half the cup's
	// length. A lead no higher than the line thickness skips the last check. For others the unit
	// is at least the line thickness, so that a nearly level cup does not make the bounds vanish.
	RateOneWayBend( q )
		&& q.Test( cup->HasPoint( lead->Last() ) )
		&& q.AtMost( cup->DistanceTo( lead->First() ), 870, 2048, cup->Rect().DiagonalLength(), 614 )
		&& q.Test( DistanceBetweenPoints( lead->Last(), cup->First() ) < Part( 512, cup->TotalLength() ) )
		&& q.Test( lead->IsBareStart( 0 ), 921 )
		&& q.Test( lead->TotalLength() < 2 * cup->TotalLength() )
		&& ( lead->Height() <= q.LineThickness()
			|| q.AtLeast( LowerBy( cup->Bottom(), lead->Bottom() ), -512, 0,
				max( q.LineThickness(), cup->Height() ) ) );
}

// ---- The bar ----

// It may run along the straight beginning of the upstroke.
static void NativePatternC5112( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 ), upstroke = s.Segment( 3 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	// The start is sought from the level of the cup's bottom downwards, which keeps the bar from
	// beginning inside the cup.
	generator->LocalizeStartByDirection(
		newRect( newPoint( s.Rect().left, s.Arc( 2 )->Bottom().y ), s.GetMiddlePoint( 716, 972 ) ), -170 );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 307, 409, 972 ), 160, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 0, 307, 1024, 972 ), stem, CFit( 819 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 614, 307, 1024, 716 ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	// The bar has to cross the stem, so a crossing with it is accepted during the search.
	generator->AcceptSingleIntersections( stem, Part( 204, s.Height() ), 1 );
	if( upstroke.IsPresent() ) {
		const TDistance line = s.LineThickness();
		// The first try allows a deviation of one line thickness. If that yields nothing, or takes
		// in the upstroke almost to its end, the piece is taken again with a tolerance of one
		// pixel, so that a nearly straight upstroke is not given over to the bar as a whole.
		auto straight = upstroke->GetPartFromStartByLinearity( line, 0 );
		if( !straight->IsDefined() || DistanceBetweenPoints( upstroke->Last(), straight->Last() ) <= line ) {
			straight = upstroke->GetPartFromStartByLinearity( Px( 1 ), 0 );
		}
		if( straight->IsDefined() ) {
			// Without this the bar could not use the image already taken by the upstroke.
			generator->RemoveImageLock( straight );
		}
	}
	generator->SetMaxHeight( Part( 614, s.Height() ) );
}

// The bar starts left of the stem and ends right of it and of the upstroke, best with bare ends.
static bool RateBarEnds( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 ), upstroke = q.Segment( 3 );
	const auto cup = q.Arc( 2 );
	if( upstroke.IsPresent() ) {
		const auto shared = commonPart( bar, upstroke );
		if( shared->IsDefined() && !shared->HasOnlyOnePoint()
			&& !q.AtMost( bar->SignedDistanceToPoint( upstroke->Last() ), -2048, -1024, q.LineThickness(), 716 ) )
		{
			return false;
		}
	}
	// Positive when the bar starts on the left of the stem.
	const auto overhang = [&] { return stem->SignedDistanceToPoint( bar->First() ); };
	CAny any;
	// The last alternative is a constant, so an end that is neither bare nor on another stroke
	// lowers the mark but does not refuse the bar. Without an upstroke, a bar that hardly sticks
	// out on the left can still pass by its direction.
	return q.Take( any, any.Test( bar->IsBareEnd( Part( 102, q.Height() ) ) )
			|| any.Constant( stem->ContainsPoint( bar->DestPointIndex() ) ? 921 : 0 )
			|| any.Test( upstroke.IsPresent() && upstroke->ContainsPoint( bar->DestPointIndex() ) )
			|| any.Constant( 819 ) )
		&& q.Test( bar->IsBareStart( Part( 102, q.Height() ) ), 819 )
		&& ( upstroke.IsPresent() ? q.Test( overhang() >= 0, 819 )
			: q.Take( any, any.Test( overhang() > Part( 102, q.Width() ) )
				|| any.Direction( bar->Angle(), -30, -20, 60, 60 ) ) )
		&& q.Test( ( upstroke.IsPresent() ? upstroke : stem )->SignedDistanceToPoint( bar->Last() ) <= 0, 819 )
		&& ( overhang() <= 0 || q.Test( cup->SignedDistanceToPoint( bar->First() ) > 0 ) );
}

// What is left of the bar behind the stem and the upstroke is straight, below the cup and above the bottom.
static bool RateBarBehindStem( CQualityFrame& q )
{
	const auto bar = q.Segment(), upstroke = q.Segment( 3 );
	const auto cup = q.Arc( 2 );
	const auto clearance = [&]( CCalligraphLinearObject* part ) {
		return LowerBy( q.Rect().bottom, part->SafeRect().bottom );
	};
	// The rest begins as the whole bar and is cut first at the stem, then at the upstroke; the
	// checks at the end apply to whatever remains.
	CCalligraphSegment* rest = bar;
	const auto onStem = commonPart( bar, q.Segment( 1 ) );
	if( onStem->IsDefined() ) {
		rest = bar->GetEndPart( onStem->Last() );
		if( !q.AtLeast( clearance( onStem ), 102, 153, q.Height() ) ) {
			return false;
		}
	}
	if( upstroke.IsPresent() ) {
		// It is the piece on the stem whose points and parts are counted.
		const auto onUpstroke = commonPart( rest, upstroke );
		// When the bar meets the stem in one point or in several pieces, the rest stays as cut at
		// the stem.
		if( onUpstroke->IsDefined() && !onStem->HasOnlyOnePoint() && onStem->NumberOfParts() == 1 ) {
			rest = bar->GetEndPart( onUpstroke->Last() );
			// The bar must go on beyond the upstroke; if it ended there, nothing would remain to
			// measure.
			if( !( q.Test( !rest->HasOnlyOnePoint() )
				&& q.AtLeast( clearance( onUpstroke ), 102, 153, q.Height() ) ) )
			{
				return false;
			}
		}
	}
	return q.Test( LowerBy( rest->First(), cup->SafeRect().bottom ) > Part( -204, q.Height() ) )
		&& q.AtLeast( LowerBy( rest->First(), cup->Last() ), -204, 0, q.Height(), 819 )
		&& q.AtMost( rest->RightLinearity(), 102, 153, q.Height() )
		&& q.Test( clearance( rest ) >= Part( 102, q.Height() ) );
}

static void NativePatternC5114( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 ), lead = q.Arc( 4 );
	// The lead is optional, and when present it may reach further left than the cup.
	const auto left = [&] {
		return lead.IsPresent() ? min( cup->SafeRect().left, lead->SafeRect().left ) : cup->SafeRect().left;
	};
	// The bar has to stay clear of the cup and the lead, and may stick out to the left of them by
	// no more than about half the character's width.
	if( !( RateBarEnds( q )
		&& q.Test( LowerBy( bar->First(), cup->SafeRect().top ) > Part( 204, q.Height() ) )
		&& q.Test( cup->DistanceTo( bar->Last() ) > Part( 102, q.Height() ) )
		&& q.AtLeast( LowerBy( stem->SafeRect().bottom, bar->SafeRect().bottom ), 0, 102, q.Height() )
		&& q.AtLeast( LowerBy( stem->SafeRect().bottom, bar->SafeRect().top ), 102, 204, q.Height() )
		&& RateBarBehindStem( q )
		&& q.Test( !hasCommonPoints( bar, cup ) )
		&& ( !lead.IsPresent() || q.Test( !hasCommonPoints( bar, lead ) ) )
		&& q.AtLeast( stem->SignedDistanceToPoint( bar->First() ), -102, 0, q.Width(), 204 )
		&& q.AtMost( RighterBy( left(), bar->SafeRect().left ), 409, 512, q.Width() ) ) )
	{
		return;
	}

	// A way from the bar to the cup leads over the stem.
	const auto way = q.Tools()->GetShortestWay( bar->First(), cup->First() );
	// A way that misses the stem means the bar and the cup are joined by some other ink. The mark
	// is then 716, about 0.7, if that way bends to the right by more than 15 percent of the width,
	// and 0 otherwise.
	if( way->IsDefined() && !hasCommonPoints( way, stem ) && !( lead.IsPresent() && hasCommonPoints( lead, bar ) ) ) {
		q.Constant( way->RightLinearity() > Part( 153, q.Width() ) ? 716 : 0 );
	}
}

// The whole: the cup is open, so the way between its start and the stem's passes its end.
static void NativePatternC5115( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc( 2 );
	const auto way = q.Tools()->GetShortestWay( q.Segment( 1 )->First(), cup->First() );
	// If no way exists, the strokes are not connected and the mark is left alone. Otherwise the
	// way must come within about 15 percent of the height of the cup's end, or the whole drops to
	// 307, about 0.3.
	if( way->IsDefined() && !way->HasPoint( cup->Last() )
		&& way->DistanceTo( cup->Last() ) > Part( 153, q.Height() ) )
	{
		q.Constant( 307 );
	}
}

// A const at namespace level is local to its source file by default; extern makes the table
// visible to others. Each number must stay with its own function, as the set-ups and ratings refer
// to strokes by fixed indices.
extern const CNativePatterns Patterns = {
	{ 5103, SameAs( 4465 ) }, { 5104, NativePatternC5104 }, { 5105, SameAs( 4467 ) }, { 5106, SameAs( 946 ) },
	{ 5107, NativePatternC5107 }, { 5108, NativePatternC5108 }, { 5109, NativePatternC5109 },
	{ 5110, NativePatternC5110 }, { 5111, NativePatternC5111 }, { 5112, NativePatternC5112 },
	{ 5113, SameAs( 4463 ) }, { 5114, NativePatternC5114 }, { 5115, NativePatternC5115 } };

} // namespace Native::C5103_CupOnBarredStem
