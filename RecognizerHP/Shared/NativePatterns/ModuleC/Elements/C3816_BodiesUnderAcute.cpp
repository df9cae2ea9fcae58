// Letters under an accent that falls steeply. First an arc (1) with two strokes (2, 3) and the accent (4); then an arc
// (1) with the accent alone; then a stem (1) with optional serifs at its foot (2) and head (3), and the accent (4).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/FreeAccents.h>
#include <NativePatterns/ModuleC/Elements/StrokesAtStem.h>

namespace Native::C3816_BodiesUnderAcute {

// Looks for the accent. Its start has to lie in the upper half of the frame, it runs downwards (90
// points down, 0 to the right), and it may take up at most half the height of the frame.
static void NativePatternC3816( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -120 );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetMaxLength( Part( 512, s.Height() ) );
}

// Numbers beside a measure are in 1024ths of the last measure given, so 512 of a height is half of
// it. A Test with no number ends the chain when it fails. One with a number, such as the first one
// here, lowers the rating and lets the chain go on.
static void NativePatternC3817( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto body = q.Arc( 1 );
	// An accent that is joined to the top of the body by some way, or shares points with it, only
	// costs. If it does share points, its end must be one of the body's points, and it may meet
	// the body in fewer than two places. A touching accent must also be longer, since a short one
	// could be a mere bump on the arc: in a frame 100 high the bounds are about 5 and 20 when it
	// touches, 0 and 10 when it is free. The strokes 2 and 3 may not touch it at all.
	q.Test( !q.Tools()->GetShortestWay( accent->Last(), body->Top() )->IsDefined()
			&& !hasCommonPoints( body, accent ), 512 )
		&& q.Test( body->SignedDistanceToPoint( accent->First() ) < 0 )
		&& q.Test( body->SignedDistanceToPoint( accent->Last() ) <= 0 )
		&& ( !hasCommonPoints( body, accent ) || q.Test( body->ContainsPoint( accent->DestPointIndex() ) ) )
		&& q.Test( numberOfIntersections( body, accent ) < 2 )
		&& q.Test( !hasCommonPoints( q.Segment( 2 ), accent ) )
		&& q.Test( !hasCommonPoints( q.Segment( 3 ), accent ) )
		&& ( hasCommonPoints( body, accent ) ? q.AtLeast( accent->Length(), 51, 204, q.Height() )
			: q.AtLeast( accent->Length(), 0, 102, q.Height() ) );
}

// Puts the upper base line at the top of the body, so that the accent does not raise it. The
// second argument is true only if the accent (4) shares no point with the body.
static void NativePatternC3818( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto body = q.Arc( 1 );
	q.PlaceUpperBaseLine( body->Top(), !hasCommonPoints( body, q.Segment( 4 ) ) );
}

// Rates the accent against an arc that stands alone. The stroke is first judged by itself, then by
// its place, size and contact relative to the body. All lengths after the first step are scaled by
// the height of the body, apart from the thickness of the line and the sideways measure.
static void NativePatternC3823( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto body = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	const auto isSpurOnTop = [&] {
		return body->HasPoint( accent->Last() ) && accent->Length() < Part( 1536, line )
			&& DistanceBetweenPoints( accent->Last(), body->Extremum( -90 ) ) < line
			&& IsInSector( accent->Angle(), 70, 110 );
	};
	// The chain stops at the first refusal, so the measures against the body below are reached
	// only by a stroke that has passed as a free accent.
	if( !( RateShapeOfFreeAccent( q, 307 ) && q.Test( !isSpurOnTop(), 675 ) && RateStartOfFreeAccent( q ) ) ) {
		return;
	}

	const TDistance height = body->Height();
	// Alternatives are rated on this object and not on q, because a failed first alternative must
	// not end the chain of q. Take then hands the outcome over. It serves two choices below, one
	// after the other.
	CAny any;
	// How far a tip lies to either side of the middle of the body. The scale is the larger side,
	// so a narrow body does not shrink the range: for a body 40 wide and 60 high the scale is 60,
	// with full marks up to 105 and the outer bound at 150.
	const auto rateAcross = [&]( CImagePoint tip ) {
		return any.InRange( RighterBy( tip, GetMiddlePoint( body->Rect(), 512, 512 ) ), -2560, -1792, 1792, 2560,
			max( body->Width(), height ) );
	};
	// The wanted sign of the distance depends on the body: positive at both ends for a circle,
	// negative at the start for an open arc, where a start well above the top will do instead. The
	// accent should end above the centre of the body; an end lower than the centre by a third of
	// the height is the bound. When the two touch, the accent must be longer than the line is
	// thick and should meet the body with an end. They may share one unbroken part only, and a
	// start on the body must be touched from the left.
	q.AtMost( body->DistanceTo( accent->Last() ), 2048, 3072, height )
		&& ( body->IsCircle()
			? q.AtLeast( body->SignedDistanceToPoint( accent->First() ), 0, 512, height, 768 )
				&& q.AtLeast( body->SignedDistanceToPoint( accent->Last() ), 0, 512, height, 768 )
			: q.Take( any, any.AtMost( body->SignedDistanceToPoint( accent->First() ), -512, -51, height )
				|| any.AtMost( LowerBy( accent->First(), body->Top() ), -256, -51, height ) ) )
		&& q.AtLeast( LowerBy( SafeRectCenter( body->Rect() ), accent->Last() ), -337, 204, height )
		&& q.Take( any, rateAcross( accent->Last() ) || rateAcross( accent->First() ) )
		&& q.AtMost( accent->Height() / height, 1536, 3584 )
		&& ( hasCommonPoints( body, accent )
			? q.Test( line < accent->Length() ) && q.Test( HasEndOfAccent( q, body ), 512 )
			: RateLengthOfDetachedAccent( q ) )
		&& ( !commonPart( body, accent )->IsDefined() || q.Test( commonPart( body, accent )->NumberOfParts() == 1 ) )
		&& ( !body->HasPoint( accent->First() ) || q.Test( accent->IsTouchedByStartFromLeft( body ) ) );
}

// The stem.
static void NativePatternC3826( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The end is sought in the lower half of the frame and the middle between 460 and 768, because
	// the accent needs the room above the stem.
	generator->LocalizeEndByChainEnd( Band( s, 512, 1024 ) );
	generator->LocalizeMiddle( Band( s, 460, 768 ), CFit().Place( 180 ).Course( 90 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	// Ten degrees past straight down, so the search leans towards stems whose foot is a little to
	// the left of the head.
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	// About a twentieth of the height is allowed for at each end.
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

// The two ForGenerator lines steer the search towards tall, straight stems. They stand outside the
// chain, so their outcome does not stop the rating that follows.
static void NativePatternC3827( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// In a frame 80 high the preference grows from a height of about 16 up to about 64. The last
	// test of the chain is a firm one: a stem of 20 or less is refused, however straight it is.
	q.ForGenerator().AtLeast( stem->Height(), 204, 819, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 0, 409 );
	q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length(), 204 )
		&& q.AtMost( stem->LeftDimentionlessLinearity(), 102, 409, 307 )
		&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 409, 307 )
		&& q.Direction( stem->Angle(), 40, 65, 130, 160 )
		&& q.Test( stem->Height() > Part( 256, q.Height() ) );
}

// The region is sized by the frame and not by the stem, so a short stem gets the same room for its
// serif. In a frame of 100 by 100 the measures are about 40 and 33. Both serifs use it, each with
// its own end of the stem.
static CImageRect RegionOfSerif( const CSetupFrame& s, CImagePoint endOfStem )
{
	return newRect2( endOfStem, Part( 409, s.Width() ), Part( 337, s.Height() ) );
}

// The serif at the foot.
static void NativePatternC3828( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The foot is the last point of the stem, as stems run downwards. The stem must therefore have
	// been found before this search starts.
	generator->LocalizeMiddle( RegionOfSerif( s, stem->Last() ), CFit().Place( 90 ).Course( 0 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	// A serif normally meets the stem, so one crossing is accepted, over at most a quarter of the
	// length of the stem.
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	// The serif is optional. An empty result is a valid one, and later programs have to ask
	// IsPresent before they measure it.
	generator->SetCanCreateNullHypothesis( true );
}

// Rates the shape of the foot serif without regard to the stem. The two sides have bounds of their
// own: for a serif 40 long a bulge to the left is fine up to 8 and out of bounds at 12, while to
// the right the outer bound is 14. The slope has no gradual margin, as both pairs of bounds
// coincide at 60 degrees.
static void NativePatternC3829( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.AtMost( serif->LeftLinearity(), 204, 307, serif->Length() )
		&& q.AtMost( serif->RightLinearity(), 204, 358, serif->Length() )
		&& q.AtMost( serif->WhiteSegmentsLength(), 0, 358, serif->Length(), 204 )
		&& q.Direction( serif->Angle(), -60, -60, 60, 60 );
}

// Tells a serif that starts or stops on the stem from one that passes through it. A serif crossing
// the stem in its middle shares points with it but has neither end there; it gets false and is
// rated by its centring.
static bool HasSerifEndOnStem( const CQualityFrame& q )
{
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	return hasCommonPoints( stem, serif ) && ( stem->HasPoint( serif->First() ) || stem->HasPoint( serif->Last() ) );
}

// Where the ink ends beyond both ends of the element, or the end itself where no outline is found.
static CImageSegment InkedSpan( const CQualityFrame& q )
{
	const auto serif = q.Segment();
	const auto edgeBeyond = [&]( CImagePoint tip, TDirection direction ) {
		const CContourPixel edge = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( tip, direction ) );
		return edge.IsDefined() ? edge.Point() : tip;
	};
	// The start is followed backwards and the end forwards, so source stays the left end of a
	// serif that runs to the right. For a serif at 10 degrees the two directions are 190 and 10,
	// the first one normalized.
	return { edgeBeyond( serif->First(), NormalizeAngle( serif->Angle() + 180 ) ),
		edgeBeyond( serif->Last(), serif->Angle() ) };
}

// A serif without contact passes. One that meets the stem, leaves it and meets it again has a
// common part in several pieces and is refused.
static bool RateSingleJointOfSerif( CQualityFrame& q )
{
	CCalligraphLinearObject* const common = commonPart( q.Segment( 1 ), q.Segment() );
	return !common->IsDefined() || q.Test( common->NumberOfParts() == 1 );
}

// A serif that ends on the stem is measured by its ink, where that reaches well beyond the skeleton.
static bool RateFootSerifEndingOnStem( CQualityFrame& q )
{
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	// The middle of the serif may lie above the foot of the stem by a small amount only: for a
	// stem 100 high, 15 is fine and 33 is the bound.
	if( !q.AtMost( LowerBy( stem->Last(), serif->GetMiddlePoint( Ratio( 512 ) ) ), 153, 337, stem->Height() ) ) {
		return false;
	}
	const TDistance line = q.LineThickness();
	const CImageSegment ink = InkedSpan( q );
	const CImagePoint left = DistanceBetweenPoints( serif->First(), ink.source ) > line ? ink.source : serif->First();
	const CImagePoint right = DistanceBetweenPoints( serif->Last(), ink.dest ) > line ? ink.dest : serif->Last();
	const TDistance length = DistanceBetweenPoints( left, right );
	// The edge is either the tip itself, at distance 0, or a point more than one thickness away.
	// The bound of three quarters of the line thus separates the two cases: true means that no ink
	// carries the serif on past the stem.
	const auto endsInStem = [&]( CImagePoint tip, CImagePoint edge ) {
		return stem->HasPoint( tip ) && DistanceBetweenPoints( tip, edge ) < Part( 768, line );
	};
	// An end that stays in the stem gets a flat 256, as there is no arm to measure. Otherwise the
	// arm has to reach away from the stem, with a positive offset on the left and a negative one
	// on the right. With a length of 40 an arm of 12 is enough for full marks.
	return ( endsInStem( serif->First(), left ) ? q.Constant( 256 )
			: q.AtLeast( OffStem( q, left ), 0, 307, length, 204 ) )
		&& ( endsInStem( serif->Last(), right ) ? q.Constant( 256 )
			: q.AtMost( OffStem( q, right ), -307, 0, length, 204 ) )
		&& q.InRange( length, 51, 153, 1536, 3072, stem->Length() )
		&& RateSingleJointOfSerif( q )
		&& ( !stem->HasPoint( serif->Last() ) || q.Test( serif->IsTouchedByEndFromRight( stem ) ) );
}

// Chooses between two ways of rating. A serif with an end on the stem goes by its ink; any other
// has to lie about level with the foot or below it, and be centred. For a stem 100 high its middle
// may be 10 above the foot, and down to 25 below it without loss. In both cases at least one end
// must be bare, or the stroke is a link between other strokes.
static void NativePatternC3830( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	( HasSerifEndOnStem( q ) ? RateFootSerifEndingOnStem( q )
			: q.InRange( LowerBy( serif->GetMiddlePoint( Ratio( 512 ) ), stem->Last() ), -102, -102, 256, 512,
					stem->Height() )
				&& RateCentringOfSerif( q )
				&& q.InRange( serif->Length(), 51, 153, 1536, 3072, stem->Length() ) )
		&& RateSerifAgainstStem( q )
		&& q.Test( serif->IsBareStart( 0 ) || serif->IsBareEnd( 0 ) );
}

// The serif at the head.
static void NativePatternC3831( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The same region as for the foot, but around the first point of the stem, its head.
	generator->LocalizeMiddle( RegionOfSerif( s, stem->First() ) );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetCanCreateNullHypothesis( true );
	// Without a foot serif, hypothesis 4 is allowed an empty child as well. With one, this call is
	// not made, and only the null hypothesis permitted above applies.
	if( !s.Segment( 2 ).IsPresent() ) {
		s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	}
}

// The search is drawn to wide serifs, up to the full width of the frame. The rating itself does
// not look at the width, only at straightness, gaps and slope.
static void NativePatternC3832( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.ForGenerator().AtLeast( serif->Width(), 204, 1024, q.Width() );
	q.AtMost( serif->LeftLinearity(), 179, 337, serif->Length() )
		&& q.AtMost( serif->RightLinearity(), 204, 307, serif->Length() )
		&& q.AtMost( serif->WhiteSegmentsLength(), 0, 358, serif->Length(), 204 )
		&& q.Direction( serif->Angle(), -60, -45, 50, 60 );
}

// The counterpart for the head. Unlike at the foot, the length always runs from ink to ink, and an
// end on the stem is rated by how far its ink goes on: 204 if that is less than the thickness of
// the line, else 512.
static bool RateHeadSerifEndingOnStem( CQualityFrame& q )
{
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	const CImageSegment ink = InkedSpan( q );
	const TDistance length = DistanceBetweenPoints( ink.source, ink.dest );
	const auto rateEndInStem = [&]( CImagePoint tip, CImagePoint edge ) {
		return q.Constant( DistanceBetweenPoints( tip, edge ) < q.LineThickness() ? 204 : 512 );
	};
	return ( stem->HasPoint( serif->First() ) ? rateEndInStem( serif->First(), ink.source )
			: q.AtLeast( OffStem( q, ink.source ), 0, 307, length, 204 ) )
		&& ( stem->HasPoint( serif->Last() ) ? rateEndInStem( serif->Last(), ink.dest )
			: q.AtMost( OffStem( q, ink.dest ), -307, 0, length, 204 ) )
		&& q.InRange( length, 51, 153, 1536, 2048, stem->Length() )
		&& RateSingleJointOfSerif( q );
}

// Rates the head serif against the foot serif, if there is one, and then against the stem. The two
// serifs may not touch and should be about parallel, within 20 degrees. For a head serif 20 long,
// a foot serif of 12 to 60 is the preferred range.
static void NativePatternC3833( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), foot = q.Segment( 2 );
	// The order of the points in LowerBy is swapped between the two cases. A touching serif may
	// have its middle somewhat below the head of the stem, a separate one above it. For a stem 100
	// high, that is up to 15 below without loss when they touch, and up to 33 above when they do
	// not.
	const CImagePoint middle = serif->GetMiddlePoint( Ratio( 512 ) );
	( !foot.IsPresent()
			|| ( q.Test( !hasCommonPoints( foot, serif ) )
				&& q.Direction( AngleClockWise( foot->Angle(), serif->Angle() ), -60, -20, 20, 60 )
				&& q.InRange( foot->Length(), 153, 614, 3072, 6144, serif->Length(), 307, 307 ) ) )
		&& ( hasCommonPoints( stem, serif )
			? q.InRange( LowerBy( middle, stem->First() ), -102, -102, 153, 337, stem->Height() )
			: q.InRange( LowerBy( stem->First(), middle ), -102, -102, 337, 665, stem->Height() ) )
		&& ( HasSerifEndOnStem( q ) ? RateHeadSerifEndingOnStem( q )
			: RateCentringOfSerif( q )
				&& q.AtMost( serif->SignedDistanceToPoint( stem->First() ), 307, 665, stem->Length(), 256 )
				&& q.InRange( serif->Length(), 51, 153, 1536, 3072, stem->Length() ) )
		&& RateSerifAgainstStem( q )
		&& ( !serif->HasPoint( stem->First() ) || q.Test( commonPart( stem, serif )->TotalLength() == 0 ) );
}

// Both serifs are best. Each arm that the lower one lacks costs, and then each that the upper one lacks as well.
static void NativePatternC3834( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto head = q.Segment(), stem = q.Segment( 1 ), foot = q.Segment( 2 );
	if( !head.IsPresent() ) {
		// Only the foot serif gives 307, and no serif at all 675. Both return here, because the
		// arms below can be compared only when both serifs exist.
		q.Constant( foot.IsPresent() ? 307 : 675 );
		return;
	}
	if( !foot.IsPresent() ) {
		q.Constant( 512 );
		return;
	}
	// A tip on the stem counts as 0, so the strict comparisons below treat it as a missing arm.
	// Left arms are positive, right ones negative.
	const auto reach = [&]( CImagePoint tip ) { return stem->HasPoint( tip ) ? Px( 0 ) : OffStem( q, tip ); };
	// Called once for each arm that the foot serif lacks, and only then are the arms of the head
	// serif looked at. A foot with just a left arm runs it once, for 512; if the head serif has
	// both arms, nothing more is lost.
	const auto rateLackOfArm = [&] {
		return q.Constant( 512 ) && q.Test( reach( head->First() ) > 0, 204 )
			&& q.Test( reach( head->Last() ) < 0, 204 );
	};
	( reach( foot->First() ) > 0 || rateLackOfArm() ) && ( reach( foot->Last() ) < 0 || rateLackOfArm() );
}

static void NativePatternC3835( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFreeAccent( s, 95 );
}

// The accent is no part of the stem.
static bool RateCourseOfAccentOverStem( CQualityFrame& q )
{
	const auto accent = q.Segment(), stem = q.Segment( 1 ), head = q.Segment( 3 );
	// Compares skeleton points by index, so it is true only if the accent stops exactly where the
	// stem begins.
	const bool endsAtHeadOfStem = accent->DestPointIndex() == stem->SourcePointIndex();
	// With a head serif the slope matters only if the accent ends at the left end of that serif;
	// without one it is always rated. An accent that joins the stem below its head must not run
	// over the head as well. If its lower end is bare, the upper one should be too; if not, the
	// upper end gets a tolerance of a tenth of the height.
	return ( head.IsPresent()
			? accent->DestPointIndex() != head->SourcePointIndex()
				|| q.Direction( accent->Angle(), 0, 45, 160, 190, 204, 204 )
			: q.Direction( accent->Angle(), 0, 30, 160, 190, 204, 204 ) )
		&& RateShapeOfFreeAccent( q, 204 )
		&& ( head.IsPresent()
			|| ( q.Test( !endsAtHeadOfStem, 307 )
				&& q.Test( !stem->HasPoint( accent->First() ), 204 )
				&& q.Test( !( stem->HasPoint( accent->Last() ) && IsInSector( accent->Angle(), 70, 110 ) ), 675 ) ) )
		&& ( endsAtHeadOfStem || !stem->HasPoint( accent->Last() ) || q.Test( !accent->HasPoint( stem->First() ) ) )
		&& ( accent->IsBareEnd( 0 ) ? q.Test( accent->IsBareStart( 0 ), 512 )
			: q.Test( accent->IsBareStart( Part( 102, q.Height() ) ), 307 ) );
}

// An accent that touches the stem or the serif does so with one of its ends, and is longer than the line is thick.
static bool RateContactsOfAccentOverStem( CQualityFrame& q )
{
	const auto accent = q.Segment(), stem = q.Segment( 1 ), head = q.Segment( 3 );
	const auto rateLength = [&] { return q.AtLeast( accent->Length(), 1024, 1536, q.LineThickness(), 307 ); };
	const bool touchesStem = hasCommonPoints( stem, accent );
	const bool touchesHead = head.IsPresent() && hasCommonPoints( head, accent );
	// The length is rated once for each contact. The middle step therefore skips an accent that
	// touches, and applies the rule only to one that touches neither stroke but is not bare at
	// both ends. A start on either stroke must be touched from the right; an end on the head serif
	// must be touched from the left, whereas on the stem that costs.
	return ( !touchesStem || ( rateLength() && q.Test( HasEndOfAccent( q, stem ) ) ) )
		&& ( !touchesHead || ( rateLength() && q.Test( HasEndOfAccent( q, head ) ) ) )
		&& ( accent->IsBareEnd( 0 ) && accent->IsBareStart( 0 ) ? RateLengthOfDetachedAccent( q )
			: touchesStem || touchesHead || rateLength() )
		&& ( !stem->HasPoint( accent->First() ) || q.Test( accent->IsTouchedByStartFromRight( stem ) ) )
		&& q.Test( !HasBothEndsOfAccent( q, stem ) )
		&& ( !stem->HasPoint( accent->Last() ) || q.Test( !accent->IsTouchedByEndFromLeft( stem ), 512 ) )
		&& ( !head.IsPresent()
			|| ( ( !head->HasPoint( accent->First() ) || q.Test( accent->IsTouchedByStartFromRight( head ) ) )
				&& ( !head->HasPoint( accent->Last() ) || q.Test( accent->IsTouchedByEndFromLeft( head ) ) )
				&& q.Test( !HasBothEndsOfAccent( q, head ) ) ) );
}

static void NativePatternC3836( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	if( !RateCourseOfAccentOverStem( q ) ) {
		return;
	}
	// The box of the letter leaves the foot serif out, so a long one does not widen the scale for
	// the accent.
	const CImageRect letter = RectUnion( q.Segment( 3 )->Rect(), q.Segment( 1 )->Rect() );
	// A bare stem has hardly any width. Taking at least 870 of the height keeps the sideways
	// ranges usable: a stem 4 wide and 60 high gives 51.
	const TDistance height = SafeRectHeight( letter ), size = max( Part( 870, height ), SafeRectWidth( letter ) );
	q.InRange( RighterBy( letter.left, accent->First() ), -2048, -768, 1024, 2048, size )
		&& q.InRange( RighterBy( letter.left, accent->Last() ), -1536, -512, 1024, 2048, size )
		&& q.InRange( LowerBy( letter.top, accent->First() ), -563, -204, 1536, 2048, height )
		&& q.InRange( LowerBy( letter.top, accent->Last() ), -768, -512, 1024, 1536, height )
		&& q.AtMost( accent->Height() / height, 768, 1536 )
		&& RateContactsOfAccentOverStem( q )
		&& q.InRange( OffStem( q, accent->Last() ), -1024, 0, 2048, 3072, height );
}

// Without serifs, an accent that runs straight on into the stem is rather a part of it. Sets the upper base line.
static void NativePatternC3837( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), foot = q.Segment( 2 ), head = q.Segment( 3 ), accent = q.Segment( 4 );
	// An accent that ends at the foot of the stem is left out, since no stretch would remain from
	// which to take a direction. Otherwise the course from the joint to the foot is compared with
	// that of the accent: at 100 degrees, anything from 90 to 110 counts as straight on.
	if( !head.IsPresent() && !foot.IsPresent() && stem->HasPoint( accent->Last() )
		&& accent->DestPointIndex() != stem->DestPointIndex()
		&& IsInSector( SafeSegmentAngle( { accent->Last(), stem->Last() } ), NormalizeAngle( accent->Angle() - 10 ),
			NormalizeAngle( accent->Angle() + 10 ) ) )
	{
		q.Constant( 307 );
	}
	// The serif sets the line only if it is strictly higher than the stem; y grows downwards. The
	// line is placed after the rating above in either case.
	const bool isHeadHigher = head.IsPresent() && head->SafeRect().top < stem->SafeRect().top;
	q.PlaceUpperBaseLine( isHeadHigher ? head->Top() : stem->Top(),
		!( head.IsPresent() && hasCommonPoints( head, accent ) ) && !hasCommonPoints( stem, accent ) );
}

// The numbers entered with SameAs run the program of another number, so a change to that program
// is felt here as well.
extern const CNativePatterns Patterns = {
	{ 3816, NativePatternC3816 }, { 3817, NativePatternC3817 }, { 3818, NativePatternC3818 },
	{ 3819, SameAs( 232 ) }, { 3820, SameAs( 2157 ) }, { 3821, SameAs( 2158 ) },
	{ 3822, SameAs( 2159 ) }, { 3823, NativePatternC3823 }, { 3824, SameAs( 1855 ) },
	{ 3825, SameAs( 32 ) }, { 3826, NativePatternC3826 }, { 3827, NativePatternC3827 },
	{ 3828, NativePatternC3828 }, { 3829, NativePatternC3829 }, { 3830, NativePatternC3830 },
	{ 3831, NativePatternC3831 }, { 3832, NativePatternC3832 }, { 3833, NativePatternC3833 },
	{ 3834, NativePatternC3834 }, { 3835, NativePatternC3835 }, { 3836, NativePatternC3836 },
	{ 3837, NativePatternC3837 } };

} // namespace Native::C3816_BodiesUnderAcute
