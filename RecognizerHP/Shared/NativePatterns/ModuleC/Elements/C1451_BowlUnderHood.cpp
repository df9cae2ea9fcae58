// A bowl under a hood that comes from the upper left. It is either one clockwise arc (1) whose end curls into the bowl,
// perhaps with a stroke (2) from its start to the bowl and an exit stroke (3); or a ring (4) and a hood (5). Variable 0
// is the line thickness.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/RingsAndLoops.h>

namespace Native::C1451_BowlUnderHood {

// ---- One arc ----

static void NativePatternC1451( CProgramState& state, CTypifiedObjectBase* )
{
	// The topmost black point is joined to the extreme one towards the lower right. If that way is
	// nearly straight on its right side, it guides the search for the arc. Angles grow clockwise
	// from 0 at the right, so 90 points down and -90 up.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( tools->VectorExtremumInRect( s.Rect(), -90 ) ),
		s.At( tools->VectorExtremumInRect( s.Rect(), 60 ) ) );
	if( way->IsDefined() && way->RightLinearity() < Part( 102, s.Width() ) ) {
		// Everything is locked first and the way is freed afterwards. In the reverse order the
		// lock on the whole would cover the way again.
		generator->AddImageLockForLocalizationOnly( tools->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( way );
		// The way becomes the middle element only when it has no bulge to the right and neither of
		// its ends is bare. Otherwise just its rectangle limits the search.
		if( way->RightLinearity() == 0 && !way->IsBareStart( 0 ) && !way->IsBareEnd( 0 ) ) {
			generator->DefineLocalizationMiddleElement( way );
		}
		generator->LocalizeMiddle( way->Rect() );
	}
	const CFit fit = CFit( 921 ).Place( -90 ).Course( 30 ).ShortChain( 0 );
	// The same fit serves two regions, one at the upper right and one at the lower left, so the
	// arc has to pass through both the hood and the bowl.
	generator->LocalizeMiddle( Region( s, 307, 0, 1024, 256 ), fit );
	generator->LocalizeMiddle( Region( s, 0, 768, 512, 1024 ), fit );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 204 ) );
	generator->SetMaxJump( max( Part( 512, s.Width() ), Part( 460, s.Height() ) ) );
	generator->DirectionStopAtStart( -160 );
	generator->SetMinHeight( Part( 614, s.Height() ) );
	generator->SetMinLength( Part( 1228, s.Height() ) );
	generator->SetReverseSearchDirection();
	generator->IgnoreCircle();
	// The arc may be absent. That leaves room for the ring and the hood, whose setups ask whether
	// element 1 is present.
	generator->SetCanCreateNullHypothesis( true );
}

static void RateArcForSearch( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const CImageRect rect = q.Rect();
	// These marks go to the generator's memberships and are not chained, so a poor value in one
	// does not keep the others from being rated.
	CMemberships& search = q.ForGenerator();
	search.AtMost( arc->GetStartPart( arc->Bottom() )->MaxJumpLength(), 0, 512, arc->Height(), 716 );
	search.AtMost( RighterBy( arc->GetStartPart( arc->Top() )->SafeRect().left, rect.left ), 0, 512, q.Width(), 716 );
	search.Test( arc->IsBareStart( 0 ), 921 );
	search.Test( arc->SelfCrossAtEnd() || arc->IsBareEnd( 0 ), 819 );
	search.AtMost( LowerBy( arc->SafeRect().top, rect.top ), 0, 307, q.Height(), 716 );
}

// The arc fills the character and curls in at its end, but hardly at its start.
static bool RateArcOutline( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const CImagePoint start = arc->First(), end = arc->Last();
	const TDistance height = arc->Height(), width = arc->Width(), line = q.LineThickness();
	// The chain stops at the first check that fails. Three checks have a way round: a crossing at
	// the start is tolerated if its loop is small; a start curl is rated only when longer than two
	// line widths, so with a line of 10 a curl of 20 is ignored; and a start far below the top is
	// accepted only if the part after the top still comes within 2 pixels of the arc's bottom, so
	// that the start itself does not supply the bottom.
	return q.AtLeast( height, 716, 921, q.Height(), 512 )
		&& q.AtLeast( width, 358, 716, q.Width(), 512 )
		&& q.AtLeast( NonSignedDistanceFromPointToSegment( end, arc->Tangent() ), 0, 102, width, 204 )
		&& q.AtLeast( DistanceBetweenPoints( end, start ), 0, 153, height, 204 )
		&& q.InRange( width, 204, 512, 1536, 2252, height, 921, 921 )
		&& q.Test( LowerBy( arc->Bottom(), start ) > Part( 51, height ) )
		&& q.Test( LowerBy( q.Rect().bottom, arc->SafeRect().bottom ) < Part( 204, q.Height() ) )
		&& q.Test( arc->HasEndCurl() )
		&& q.Test( arc->SelfCrossAtEnd() || arc->IsBareEnd( Part( 1536, line ) ), 716 )
		&& ( !arc->SelfCrossAtStart()
			|| q.Test( arc->GetStartPart( start )->Rect().DiagonalLength()
				< min( Part( 337, q.Height() ), 3 * line ) ) )
		&& ( !( arc->HasStartCurl() && arc->StartCurlLength() > 2 * line )
			|| ( q.Test( arc->StartCurl()->MaxJumpLength() < Part( 307, arc->StartCurlLength() ) )
				&& q.AtMost( arc->StartCurlLength(), 102, 307, arc->TotalLength(), 512 ) ) )
		&& ( LowerBy( start, arc->Top() ) <= Part( 819, height )
			|| q.Test( LowerBy( arc->Bottom(), arc->GetEndPart( arc->Top() )->Bottom() ) < Px( 2 ) ) );
}

// The hood rises to the top before it falls into the back.
static bool RateRisingHood( CQualityFrame& q )
{
	const auto arc = q.Arc();
	// The caller comes here only when the start is lower than the top, so this part is a real
	// climb and not a single point.
	CCalligraphArc* const rise = arc->GetStartPart( arc->Top() );
	const TDistance length = rise->TotalLength();
	// The length limit holds for every rise. Jumps and total strictness are looked at only when
	// the rise is long compared with the character height.
	if( !( q.AtMost( length, 819, 1024, arc->Rect().DiagonalLength(), 204 )
		&& ( length <= Part( 235, q.Height() )
			|| ( q.Test( rise->MaxJumpLength() < Part( 512, length ) )
				&& q.AtMost( rise->TotalStrictness(), 51, 460, length, 307 ) ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const back = arc->GetPartBetween( arc->Top(), arc->Bottom() );
	// The maximum is bounded first. The total needs its own bound only if it clearly exceeds the
	// maximum, that is, if the deviation is not concentrated in one place.
	if( !( q.AtMost( back->MaxStrictness(), 51, 204, back->TotalLength(), 204 )
		&& ( back->TotalStrictness() <= Part( 1228, back->MaxStrictness() )
			|| q.AtMost( back->TotalStrictness(), 51, 204, back->TotalLength(), 307 ) ) ) )
	{
		return false;
	}
	// A short piece between the topmost and the rightmost point passes unrated. A longer one must
	// not bend much the wrong way for its length.
	CCalligraphArc* const shoulder = arc->GetPartBetween( arc->Top(), arc->Right() );
	return shoulder->TotalLength() <= Part( 102, q.Height() )
		|| q.AtMost( shoulder->AntiCurvature(), 0, 204, preciseDistance( shoulder->Tangent() ), 512 );
}

// The hood starts at the top. Where it is too short to be one, the back has to make up for it.
static bool RateFallingHood( CQualityFrame& q )
{
	const auto arc = q.Arc();
	// This is the direction square to the back, on the hood's side. A back going straight down has
	// angle 90, which gives 0, to the right; one at 110, leaning left on its way down, gives 20.
	const TDirection outwards = NormalizeAngle( SafeSegmentAngle( { arc->Top(), arc->Bottom() } ) - 90 );
	CCalligraphArc* const hood = arc->GetStartPart( arc->Extremum( outwards ) );
	// The hood has to reach out by both two line widths and a share of the character width, as the
	// larger of the two decides. Only then is its own angle meaningful enough to rate.
	if( hood->Extent( outwards ) >= max( 2 * q.LineThickness(), Part( 204, q.Width() ) ) ) {
		return q.Direction( TangentAngle( hood ), -60, -50, 50, 110, 716, 307 )
			&& q.AtMost( hood->TotalStrictness(), 10, 153, hood->TotalLength(), 102 );
	}
	// A short hood takes a fixed mark of 409, and the back is judged instead. It must be nearly
	// straight on the right; if it also leans left beyond 100 degrees, it needs some bulge on the
	// left.
	CCalligraphArc* const back = arc->GetPartBetween( arc->Top(), arc->Bottom() );
	return q.Constant( 409 )
		&& q.AtMost( back->TotalStrictness(), 51, 153, back->TotalLength(), 512 )
		&& q.AtMost( back->RightLinearity(), 0, 102, preciseDistance( back->Tangent() ), 102 )
		&& ( !IsAngleMore( TangentAngle( back ), 100 )
			|| q.AtLeast( back->LeftLinearity(), 51, 102, preciseDistance( back->Tangent() ), 102 ) );
}

// The end of the arc lies on its back; curl is the part after the bottom.
static bool RateClosedBowl( CQualityFrame& q, CCalligraphArc* curl )
{
	const auto arc = q.Arc();
	// The caller has found the arc's end on the descent, so the part from that point to the end is
	// the closed loop of the bowl.
	CCalligraphArc* const loop = arc->GetEndPart( arc->Last() );
	const TDistance height = arc->Height(), joint = HigherBy( arc->Last(), arc->Bottom() );
	// The first three tests come before the direction because a circle or a single point has no
	// usable course from start to end. Style 3 widens the limits for the loop height and lets the
	// joint lie both lower and higher on the back.
	return q.Test( !curl->SelfCrossAtEnd() )
		&& q.Test( !curl->IsCircle() )
		&& q.Test( !curl->HasOnlyOnePoint() )
		&& q.Direction( TangentAngle( curl ), -120, -80, -10, -10, 921, 1024 )
		&& q.Test( loop->MaxJumpLength() < Part( 563, loop->Rect().DiagonalLength() ) )
		&& ( q.Style( 3 )
			? q.InRange( loop->Height(), 153, 307, 921, 1024, height, 512, 307 )
				&& q.InRange( joint, 10, 204, 921, 1024, height, 409, 307 )
			: q.InRange( loop->Height(), 153, 307, 716, 921, height, 512, 307 )
				&& q.InRange( joint, 51, 204, 716, 921, height, 409, 512 ) );
}

// The end of the arc stops short of its back, which is in the part before the bottom.
static bool RateOpenBowl( CQualityFrame& q, CCalligraphArc* descent, CCalligraphArc* curl )
{
	const auto arc = q.Arc();
	const CImagePoint tip = arc->EndCurl()->Right();
	// The tip of the curl is projected onto the back to find the place it would meet if the bowl
	// were closed.
	const CImagePoint across = descent->GetEndPart( descent->Top() )->ProjectionOf( tip );
	// The opening is measured against the width of the bowl up to the same place. With the
	// projection at x 80, the tip at 70 and the curl's left at 20, it is 10 out of 60. If the
	// projection is not to the right of the tip, the arc's rightmost point takes its place.
	return ( across.x > tip.x
			? q.AtMost( RighterBy( across, tip ), 102, 1075, RighterBy( across, curl->Left() ), 512 )
			: q.AtMost( RighterBy( arc->Right(), tip ), 204, 1075, RighterBy( arc->Right(), curl->Left() ), 512 ) )
		&& q.InRange( LowerBy( arc->Bottom(), curl->Top() ), 102, 307, 716, 921, arc->Height(), 102, 102 );
}

// Long straight stretches in the back or at the end belong to other shapes, unless the bowl is big.
static bool RateStraightStretches( CQualityFrame& q, CCalligraphArc* curl )
{
	const auto arc = q.Arc();
	const TDistance height = arc->Height(), width = arc->Width();
	// Only an arc whose rightmost point lies high has room for a long slope below it. A straight
	// slope outside 80 to 110 degrees then needs a tall curl.
	if( HigherBy( arc->Right(), arc->Rect().bottom ) > Part( 716, height ) ) {
		CCalligraphArc* const slope = arc->GetPartToEndByLinearity( arc->Right(), Part( 71, height ),
			Part( 512, height ) );
		if( slope->IsDefined() && !slope->IsCircle() && !IsInSector( TangentAngle( slope ), 80, 110 )
			&& !q.AtLeast( curl->Height(), 307, 409, height ) )
		{
			return false;
		}
	}
	CCalligraphArc* const back = arc->GetPartToStartByLinearity( arc->Bottom(), Part( 51, height ),
		Part( 614, height ) );
	// The rating in the last operand leaves its mark in the frame, so the plain conditions stand
	// before it. An arc without a straight back, or with its bottom far enough to the right, is
	// not marked here.
	if( back->IsDefined() && back->RightDimentionlessLinearity() < Ratio( 25 )
		&& RighterBy( arc->Bottom(), arc->Left() ) < Part( 512, width )
		&& !q.AtLeast( curl->Rect().DiagonalLength(), 307, 409, arc->Rect().DiagonalLength() ) )
	{
		return false;
	}
	CCalligraphArc* const shoulder = arc->GetPartBetween( arc->Top(), arc->Right() );
	// A shoulder of up to four line widths is exempt, since one gap could make up much of so short
	// a piece.
	if( shoulder->TotalLength() > 4 * q.LineThickness()
		&& !q.Test( shoulder->MaxJumpLength() < Part( 512, shoulder->TotalLength() ) ) )
	{
		return false;
	}
	CCalligraphArc* const rise = arc->GetPartFromEndByLinearity( Part( 51, height ), Part( 512, height ) );
	// From here on only an arc that ends in a straight, nearly upright climb is of interest;
	// others are done.
	if( !( rise->IsDefined() && IsInSector( TangentAngle( rise ), -100, -60 ) ) ) {
		return true;
	}
	// A rightmost point in the lower half means that the back bulges low, and a fixed mark settles
	// the matter. Otherwise the hood must begin well to the left of the curl, or the final climb
	// must lean enough to the right.
	if( LowerBy( arc->Right(), arc->Top() ) > Part( 512, height ) ) {
		return q.Constant( 614 );
	}
	return LefterBy( arc->GetStartPart( arc->Top() )->Left(), arc->EndCurl()->Left() ) >= Part( 307, width )
		|| q.AngleAtLeast( AngleCounterClockWise( TangentAngle( rise ), 0 ), -100, -80, 512 );
}

static void NativePatternC1452( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// This runs before any check can return, so the generator gets its marks for rejected arcs
	// too.
	RateArcForSearch( q );
	const CImagePoint start = arc->First(), end = arc->Last();
	// Since y grows downwards, a larger y means that the start lies below the top and the hood
	// rises first. A start level with the top goes to the falling hood.
	if( !( RateArcOutline( q ) && ( start.y > arc->Top().y ? RateRisingHood( q ) : RateFallingHood( q ) ) ) ) {
		return;
	}
	CCalligraphArc* const descent = arc->GetStartPart( arc->Bottom() );
	CCalligraphArc* const curl = arc->GetEndPart( arc->Bottom() );
	const TDistance height = arc->Height(), line = q.LineThickness();
	// An angle can be taken only from a curl whose ends are apart. For a closed or empty curl the
	// direction and strictness checks are skipped, not failed.
	const auto curlHasCourse = [&] {
		return !curl->SelfCrossAtEnd() && preciseDistance( { curl->First(), curl->Last() } ) > 0
			&& preciseDistance( curl->Tangent() ) > 0;
	};
	// The result of the chain is dropped, because the verdict is kept in the frame. Whether the
	// end lies on the descent decides between the closed and the open bowl. The distance from the
	// curl to the start is rated only for a start curl under three line widths; with a line of 10,
	// one of 30 is exempt. The last test fixes the side of the start on which the end must lie.
	q.Test( !curl->SelfCrossAtEnd(), 819 )
		&& q.Direction( TangentAngle( descent ), 15, 45, 135, 135, 1024, 1024 )
		&& ( !curlHasCourse() || ( q.Direction( TangentAngle( curl ), -145, -135, -20, -10, 1024, 1024 )
			&& q.AtMost( curl->TotalStrictness(), 71, 204, curl->TotalLength(), 307 ) ) )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 716, min( height, Part( 716, arc->TotalLength() ) ), 256 )
		&& ( arc->StartCurlLength() >= 3 * line || q.AtLeast( curl->DistanceTo( start ), 0, 2048, line, 819 ) )
		&& ( descent->HasPoint( end ) ? RateClosedBowl( q, curl ) : RateOpenBowl( q, descent, curl ) )
		&& q.AtMost( LefterBy( curl->Right(), arc->Right() ), 512, 1228, min( Part( 716, height ), arc->Width() ), 307 )
		&& RateStraightStretches( q, curl )
		&& q.Test( arc->HasStartCurl() ? arc->StartCurl()->SignedDistanceToPoint( end ) > 0
			|| HigherBy( start, end ) > 0
			: DistanceFromPointToSegment( start, arc->Tangent() ) == 0 );
}

// ---- The stroke from the start of the arc to its bowl ----

static void NativePatternC1454( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	// The stroke starts where the arc starts, so it needs an arc, and one whose start is not
	// already closed by a crossing.
	if( !arc.IsPresent() || arc->SelfCrossAtStart() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisStart( arc );
	generator->SetDirection( 45 );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	s.MakeOptional( generator );
}

static void NativePatternC1455( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The cap keeps a very long stroke from earning ever more tolerance for its bends.
	const TDistance size = min( stroke->Length(), Part( 409, q.Height() ) );
	// The limits for the right side are about ten times those for the left, so the stroke may bow
	// clearly one way but hardly the other.
	q.AtMost( stroke->WhiteSegmentsLength(), 102, 409, stroke->Length(), 204 )
		&& q.AtMost( stroke->LeftLinearity(), 51, 102, size, 204 )
		&& q.AtMost( stroke->RightLinearity(), 512, 1024, size, 409 );
}

static void NativePatternC1456( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 1 );
	// The stroke must begin near the arc's start and end on the end curl, clearly above the
	// bottom. This ties it to the bowl and not to the back.
	q.AtMost( DistanceBetweenPoints( stroke->First(), arc->First() ), 0, 204,
			min( Part( 409, q.Height() ), stroke->Length() ), 51 )
		&& q.Test( arc->EndCurl()->HasPoint( stroke->Last() ) )
		&& q.Test( LowerBy( arc->Bottom(), stroke->Last() ) > Part( 204, arc->Height() ) );
}

// ---- The exit stroke ----

static void NativePatternC1457( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	if( !s.Arc( 1 ).IsPresent() ) {
		generator->CleanUp();
	}
	// The exit starts from the end of the arc and must finish in the right part of the character,
	// above its lowest strip.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	generator->LocalizeEndByChainEnd( Region( s, 716, 0, 1024, 921 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	s.MakeOptional( generator );
}

static void NativePatternC1458( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto exit = q.Segment();
	// With a line of 10, an exit of 29 is short and one of 30 is not. The direction of a short one
	// is rated with edge marks of 512 instead of 102, and in style 3 it may slope up to 70 degrees
	// either way.
	const bool isShort = exit->Length() < 3 * q.LineThickness();
	const int edgeQuality = isShort ? 512 : 102;
	q.Test( exit->IsBareEnd( 2 * q.LineThickness() ), 614 )
		&& ( q.Style( 3 ) && isShort ? q.Direction( exit->Angle(), -70, -70, 70, 70 )
			: q.Direction( exit->Angle(), -50, -40, 40, 50, edgeQuality, edgeQuality ) )
		&& q.AtMost( exit->WhiteSegmentsLength(), 102, 307, exit->Length(), 512 );
}

// The bowl reaches the back, and the exit stroke goes on from there.
static void NativePatternC1459( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc( 1 );
	const TDistance line = q.Vars().Distance( 0 );
	const CImageSegment step = { arc->Last(), q.Segment()->First() };
	// The exit has to begin within a line width of the arc before the joint is looked at more
	// closely.
	if( !q.Test( arc->DistanceTo( step.dest ) < line ) ) {
		return;
	}
	CCalligraphArc* const back = arc->GetPartBetween( arc->Top(), arc->Bottom() );
	const TDistance unit = min( Part( 102, q.Height() ), line );
	// If the arc's end lies on the back, only the distance to the exit counts, up to 5 units. If
	// it merely comes near, all three checks after the colon apply: the step must have a length,
	// as its angle is taken, it may span 3 units at most, and it must not run backwards.
	q.Test( back->DistanceTo( step.source ) <= line )
		&& ( back->HasPoint( step.source )
			? q.AtMost( DistanceBetweenPoints( step.dest, step.source ), 2048, 5120, unit, 512 )
			: q.Test( preciseDistance( step ) > 0 )
				&& q.AtMost( preciseDistance( step ), 2048, 3072, unit, 819 )
				&& q.Test( IsInSector( SafeSegmentAngle( step ), -80, 80 ) ) );
}

// Without an exit stroke the arc has the whole width.
static void NativePatternC1460( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc( 1 );
	// The width is rated only if there is an arc and no exit stroke; in the other cases the
	// earlier operands end the expression without a mark.
	q.Segment().IsPresent() || !arc.IsPresent() || q.AtLeast( arc->Width(), 716, 972, q.Width(), 204 );
}

// ---- A ring and a hood, sought only where the one arc is absent ----

static void SetHalfOfShape( const CSetupFrame& s, CImageRect region, TDirection side, TDistance maxJump )
{
	// Ring and hood share these settings. The side is 90 for the lower one and -90 for the upper
	// one, and each caller adds whether it wants a circle.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( region, CFit().Place( side ).Course( 30 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetMaxJump( maxJump );
	generator->SetMinHeight( Part( 204, s.Height() ) );
	generator->SetMinWidth( Part( 204, s.Width() ) );
}

static void NativePatternC1461( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// With the single arc in place the ring is not wanted, and the null hypothesis lets the
	// compound stand without it.
	if( s.Arc( 1 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	SetHalfOfShape( s, Region( s, 0, 512, 1024, 1024 ), 90, max( Part( 512, s.Width() ), Part( 460, s.Height() ) ) );
	generator->IgnoreNonCircle();
}

static void NativePatternC1462( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// The ring must be closed, rest within a line width of the character's bottom and be at most
	// about twice to three times as wide as high. The costlier roundness check follows the simple
	// measures.
	q.Test( ring->IsCircle() )
		&& q.Test( LowerBy( q.Rect().bottom, ring->SafeRect().bottom ) < q.LineThickness() )
		&& q.AtLeast( ring->Height(), 204, 409, q.Height(), 307 )
		&& q.InRange( ring->Width(), 204, 512, 2048, 3072, ring->Height() )
		&& q.AtMost( ring->TotalStrictness(), 512, 5120, q.LineThickness() )
		&& RateRoundness( q, ring )
		&& q.Test( !ring->HasInternalPart() );
}

static void NativePatternC1463( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const bool hasWholeArc = s.Arc( 1 ).IsPresent();
	// A hood makes sense only over a ring and never beside the single arc, so both elements are
	// asked for.
	if( hasWholeArc || !s.Arc( 4 ).IsPresent() ) {
		generator->CleanUp();
	}
	SetHalfOfShape( s, Region( s, 0, 0, 1024, 409 ), -90, Part( 256, s.Height() ) );
	generator->IgnoreCircle();
	// The hood may be missing only because the single arc replaces it. A ring without its hood
	// gets no such leave.
	if( hasWholeArc ) {
		generator->SetCanCreateNullHypothesis( true );
	}
}

static void NativePatternC1464( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hood = q.Arc();
	// The mirror of the ring's checks: open instead of closed, and near the top instead of the
	// bottom. The last two tests make it run downwards and reach out to the right of its start.
	q.Test( !hood->IsCircle() )
		&& q.Test( LowerBy( hood->SafeRect().top, q.Rect().top ) < q.LineThickness() )
		&& q.AtLeast( hood->Height(), 256, 409, q.Height(), 307 )
		&& q.InRange( hood->Width(), 256, 512, 2048, 3072, hood->Height() )
		&& q.AtMost( hood->TotalStrictness(), 512, 1536, q.LineThickness() )
		&& q.InRange( hood->Curvature(), 102, 204, 1024, 2048, TangentExtent( hood ) )
		&& q.Test( LowerBy( hood->Last(), hood->First() ) > 0 )
		&& q.Test( RighterBy( hood->Right(), hood->First() ) > q.LineThickness() );
}

// The hood comes down to the right side of the ring.
static void NativePatternC1465( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc(), ring = q.Arc( 4 );
	// The two may share points only if the hood's end is what touches the ring, and that costs a
	// fixed mark. The end must also lie near the ring's right side: with a line of 10, a ring 60
	// wide and its right at x 100, between 80 and 130. The hood's start has to be above the ring's
	// top.
	const CImagePoint start = hood->First(), end = hood->Last();
	( !hasCommonPoints( ring, hood )
			|| ( q.Test( ring->ContainsPoint( hood->DestPointIndex() ) && hood->IsTouchedByEndFromLeft( ring ) )
				&& q.Constant( 716 ) ) )
		&& q.AtMost( ring->DistanceTo( end ), 51, 409, ring->Rect().DiagonalLength(), 307 )
		&& q.Test( RighterBy( ring->Right(), end ) < 2 * q.LineThickness() )
		&& q.Test( RighterBy( end, ring->Right() ) < Part( 512, ring->Width() ) )
		&& q.Test( LowerBy( ring->Top(), start ) > 0 )
		&& q.Test( RighterBy( ring->Left(), start ) < 2 * ring->Width() );
}

// The whole compound: how well the bowl of the single arc is closed. Sets the upper base line.
static void NativePatternC1466( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Element 4 is the ring, not the hood, so the upper base line set at the end rests on the
	// ring's top.
	const auto arc = q.Arc( 1 ), cap = q.Arc( 4 );
	const auto bar = q.Segment( 2 );
	const auto line = [&] { return q.Vars().Distance( 0 ); };	// the stroke width that an element before it has left

	if( arc.IsPresent() ) {
		// This is the tip of the curl, the rightmost point after its leftmost one. A search from
		// there to the right finds the next black edge, and the distance is the opening of the
		// bowl.
		const CImagePoint inner = arc->GetEndPart( arc->EndCurl()->Left() )->Right();
		const CContourPixel wall = q.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( inner, 0 ) );
		// The 0 is only a filler when no edge is met; the checks below ask for the wall before
		// they use the gap.
		const TDistance gap = wall.IsDefined() ? DistanceBetweenPoints( inner, wall.Point() ) : 0;
		if( bar.IsPresent() ) {
			// A stroke under two line widths takes a fixed mark in place of the direction and gap
			// checks. For a longer one a gap of more than two lines is accepted only if the tip
			// comes close to the arc's right side. In both cases the stroke must end well above
			// the bottom.
			if( !( ( bar->Length() < 2 * line()
					? q.Constant( 409 )
					: q.Direction( bar->Angle(), 10, 30, 70, 105, 512, 204 ) && q.Constant( 665 )
						&& ( !wall.IsDefined() || gap <= 2 * line()
							|| q.AtMost( RighterBy( arc->Right(), inner ), 204, 716,
								min( Part( 716, arc->Height() ), arc->Width() ), 409 ) ) )
				&& q.AtLeast( LowerBy( arc->Bottom(), bar->Last() ), 102, 307, arc->Height(), 102 ) ) )
			{
				return;
			}
		} else {
			// In a narrow arc that starts on its top row, not too far from the right edge, there
			// is less room for a free start. Such a start needs a shorter bare stretch and is
			// tested with 307 instead of 665.
			const auto startsAtCorner = [&] {
				return arc->First().y == arc->SafeRect().top
					&& Part( 921, arc->GetEndPart( arc->Right() )->Width() )
						> RighterBy( arc->SafeRect().right, arc->First() )
					&& Part( 716, arc->Height() ) > arc->Width();
			};
			// With no stroke to close the bowl, the start must be free or crossed. A wide gap is
			// still accepted if the hood keeps away from the end curl, and the curl must also stay
			// clear of the arc's start.
			if( !( ( arc->SelfCrossAtStart()
					|| ( startsAtCorner() ? q.Test( arc->IsBareStart( Part( 1536, line() ) ), 307 )
						: q.Test( arc->IsBareStart( 2 * line() ), 665 ) ) )
				&& ( !wall.IsDefined()
					|| Part( 614, RighterBy( arc->Right(), arc->GetEndPart( arc->Bottom() )->Left() ) ) >= gap
					|| q.AtLeast( distanceBetweenHypotheses( arc->GetStartPart( arc->Top() ), arc->EndCurl() ), 0, 3072,
						line(), 204 ) )
				&& q.AtLeast( arc->EndCurl()->DistanceTo( arc->First() ), 0, 2048, line(), 512 ) ) )
			{
				return;
			}
		}
	}
	// A rejected arc has returned before this, so it sets no base line. Without a ring the line
	// goes to the top of the bowl, the part after the arc's bottom, and not to the top of the
	// hood.
	q.PlaceUpperBaseLine( cap.IsPresent() ? cap->SafeRect().top : arc->GetEndPart( arc->Bottom() )->SafeRect().top );
}

// The table binds each number to its function, and 1453 reuses pattern 756. An entry's kind must
// stay as it is: 1451, 1454, 1457, 1461 and 1463 set up generators, while the other functions rate
// what was found.
extern const CNativePatterns Patterns = {
	{ 1451, NativePatternC1451 }, { 1452, NativePatternC1452 }, { 1453, SameAs( 756 ) }, { 1454, NativePatternC1454 },
	{ 1455, NativePatternC1455 }, { 1456, NativePatternC1456 }, { 1457, NativePatternC1457 },
	{ 1458, NativePatternC1458 }, { 1459, NativePatternC1459 }, { 1460, NativePatternC1460 },
	{ 1461, NativePatternC1461 }, { 1462, NativePatternC1462 }, { 1463, NativePatternC1463 },
	{ 1464, NativePatternC1464 }, { 1465, NativePatternC1465 }, { 1466, NativePatternC1466 } };

} // namespace Native::C1451_BowlUnderHood
