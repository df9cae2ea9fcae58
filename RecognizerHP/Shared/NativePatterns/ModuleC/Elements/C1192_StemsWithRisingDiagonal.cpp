// Two stems (1 and 3) and a diagonal (2) that rises from the foot of the left one to the head of the right one. There
// are two such patterns: in the first an arc may lead into the left stem, the second has a mark above it (4).
// Variable 0: the thickness of the line.
#include "CharacterRegions.h"
#include "DotsAbove.h"
#include "TwoUprights.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1192_StemsWithRisingDiagonal {

// Describes two letters made of a left stem, a rising diagonal and a right stem, and rates the
// strokes found for them. In both, the strokes are built in that order: the diagonal starts from
// the end of the left stem, and the right stem from the end of the diagonal. Each has a set-up, a
// rating alone and a rating in the compound, with helpers shared by both letters. The compound
// rating of the left stem stores the line thickness in variable 0, which later ratings of the
// diagonal and the right stem read. The optional arc or the mark comes after the three strokes,
// and a last function judges the whole.
static void SetUpStroke( const CSetupFrame& s, int linearity, TDistance maxJump, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( linearity, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( maxJump );
	generator->SetDirection( direction );
}

// A character of one contour has no gaps.
static TDistance JumpBetweenContours( const CSetupFrame& s, TDistance jump )
{
	// The result is the largest jump a stroke may make, so 0 demands unbroken ink: a limit of 45
	// stays 45 with two contours and becomes 0 with one. The set-ups for the letter under a mark
	// do not ask this, and pass their limit on directly.
	return s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? jump : 0;
}

// ---- The letter without a mark ----

static void NativePatternC1193( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// If the left side of the character yields a straight way, the search is confined to it.
	// Otherwise the two ends are sought separately in the upper and lower left, towards -120 and
	// 120. The limits set after the branches hold for both.
	if( const auto way = CSideExtremes::Left( s ).StraightWay() ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		generator->LocalizeStartByChainEnd( Region( s, 0, 0, 768, 512 ), CFit( 921 ) );
		generator->LocalizeStartByDirection( Region( s, 0, 0, 768, 512 ), -120, CFit() );
		generator->LocalizeEndByDirection( Region( s, 0, 512, 768, 1024 ), 120, CFit( 614 ) );
	}
	SetUpStroke( s, 256, JumpBetweenContours( s, Part( 460, s.Height() ) ), 100 );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

// To both sides, over chords of this length.
static TDistance LocalBends( const CSegmentRef& stem, TDistance chord )
{
	// Adding both sides catches an S-shaped stem whose bends look harmless one by one. In
	// NativePatternC1194, bends of 10 and 8 on a stem 40 long make 18, which is more than the 16
	// allowed there.
	return stem->RightLocalLinearity( chord ) + stem->LeftLocalLinearity( chord );
}

static void NativePatternC1194( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// The two ratings for the generator stand outside the chain below, so they are made even if
	// the chain ends early. Their angle limits are wider, 40 to 150 against 60 to 135, so that a
	// candidate is not given up before the final rating.
	q.ForGenerator().AtMost( RighterBy( stem->First(), q.Rect().left ), 0, 768, q.Width(), 512 );
	q.ForGenerator().Direction( stem->Angle(), 40, 60, 120, 150 );
	q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 179, 307, length, 102 )
		&& q.Test( LocalBends( stem, length + Px( 1 ) ) < Part( 409, length ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.Direction( stem->Angle(), 60, 80, 130, 135, 512, 512 );
}

// Leaves the thickness.
static void NativePatternC1195( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The variable is set before the test and regardless of its outcome, because
	// RateOutlineUnderGap and RateWidthOfJoint depend on it. The test asks for a stem of about 40
	// in a character 100 high.
	q.Vars().Set( 0, q.LineThickness() );
	q.Test( q.Segment()->Length() >= Part( 409, q.Height() ) );
}

// Its middle is sought up to n/1024 of the character's width.
static void SetUpDiagonal( const CSetupFrame& s, int right, TDistance maxJump )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The left stem must already be there: its end gives the place for the diagonal's start, and
	// its length limits what the two may share. That limit is a quarter, so 20 for a stem of 80.
	const auto left = s.Segment( 1 );
	generator->LocalizeStartByHypothesisEnd( left, CFit() );
	generator->LocalizeMiddle( Region( s, 256, 337, right, 870 ) );
	SetUpStroke( s, 256, maxJump, -50 );
	generator->BranchingStopAtEnd();
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
}

static void NativePatternC1196( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpDiagonal( s, 870, JumpBetweenContours( s, Part( 460, s.Height() ) ) );
}

static void NativePatternC1197( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto diagonal = q.Segment();
	const TDistance length = diagonal->Length();
	CAny any;
	// Either alternative is enough, which helps short diagonals in thick writing. A bend of 10
	// exceeds a quarter of a length of 30, but is still below 1.5 times a line thickness of 8,
	// which is 12.
	q.Take( any, any.AtMost( diagonal->LeftLinearity(), 153, 256, length, 102 )
			|| any.Test( diagonal->LeftLinearity() < Part( 1536, q.LineThickness() ) ) )
		&& q.AtMost( diagonal->RightLocalLinearity( length + Px( 1 ) ), 153, 256, length, 307 )
		&& q.Direction( diagonal->Angle(), -100, -100, -30, 0, 1024, 0 )
		&& q.AtMost( diagonal->WhiteSegmentsLength(), 0, 460, length, 153 );
}

// The diagonal does not stand out far to the left of the stem's foot.
static bool RateOverhangOfDiagonal( CQualityFrame& q )
{
	const auto diagonal = q.Segment(), left = q.Segment( 1 );
	// The overhang is compared with the width from the head of the left stem to the end of the
	// diagonal. With the foot at 20, the diagonal from 15 to 60 and the head at 20, an overhang of
	// 5 is below the limit of about 12. If the diagonal ends no further right than the head, the
	// limit is not positive, and the diagonal must start to the right of the foot.
	return q.Test(
		RighterBy( left->Last(), diagonal->First() ) < Part( 307, RighterBy( diagonal->Last(), left->First() ) ) );
}

// Where the outline runs from the lower left corner to below the diagonal's start, it has no dent.
static bool RateOutlineUnderGap( CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	const CContourPixel corner = tools->ExtremumInRect( q.Frame(), 120 );
	const CContourPixel below = tools->TakeNearestPoint( q.Segment()->First(), 90 );
	// With no contour below the diagonal's start there is no outline to follow, so nothing is held
	// against the diagonal. This has to be settled before the contour part is requested.
	if( !below.IsDefined() ) {
		return true;
	}
	const auto outline = tools->GetContourPart( corner, below );
	// Points no further apart than the line thickness in variable 0 are not rated either.
	// Otherwise the dent is taken as a share of the frame's height and must stay below about 0.05:
	// in a frame 100 high, 4 passes and 6 does not.
	return !outline->IsDefined() || DistanceBetweenPoints( corner.Point(), below.Point() ) <= q.Vars().Distance( 0 )
		|| q.Test( outline->WhiteHillHeight( -90 ) / q.FrameHeight() < Ratio( 51 ) );
}

static void NativePatternC1198( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment(), left = q.Segment( 1 );
	// For a stem at 100 and a diagonal at -50 the angle is 150, between the inner limits 110 and
	// 155. The condition !hasCommonPoints( left, diagonal ) is not inside q.Test: if the strokes
	// meet, it ends the chain there, so the outline under the gap and the bare start are rated
	// only for a detached diagonal.
	RateOverhangOfDiagonal( q )
		&& q.Direction( AngleCounterClockWise( left->Angle(), diagonal->Angle() ), 96, 110, 155, 170, 307, 716 )
		&& q.InRange( LowerBy( diagonal->First(), left->Last() ), -716, -512, 0, 624, left->Height(), 409, 0 )
		&& q.InRange( left->DistanceTo( diagonal->First() ), -337, -204, 614, 1024,
			NonSignedDistanceFromPointToSegment( diagonal->Last(), left->GetSegment() ), 512, 0 )
		&& q.InRange( diagonal->Length(), 102, 409, 2048, 2048, left->Length(), 0, 1024 )
		&& q.Test( LiesLeftOf( left, diagonal ) )
		&& !hasCommonPoints( left, diagonal )
		&& RateOutlineUnderGap( q )
		&& q.Test( diagonal->IsBareStart( 0 ), 512 );
}

static void LocalizeRightStemInCorner( const CSetupFrame& s, TDirection toFoot )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The foot is sought in the lower right, at a bare chain end or in the given direction, while
	// the head is tied to the end of the diagonal. The diagonal (2) must therefore have been found
	// before this is called.
	const CImageRect corner = Region( s, 256, 512, 1024, 1024 );
	generator->LocalizeEndByBareChainEnd( corner );
	generator->LocalizeEndByDirection( corner, toFoot );
	generator->LocalizeStartByHypothesisEnd( s.Segment( 2 ), CFit() );
}

static void NativePatternC1199( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto diagonal = s.Segment( 2 );
	// As for the left stem, a way along the side of the character is preferred, and the corner is
	// used only without one. In both cases the stem may share only about a fifth of the diagonal's
	// length with it, some 12 of 60.
	if( const auto way = CSideExtremes::Right( s, -45 ).Way() ) {
		s.SearchOnlyAlong( generator, way );
		generator->AddImageLock( diagonal );
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		LocalizeRightStemInCorner( s, 90 );
	}
	SetUpStroke( s, 307, JumpBetweenContours( s, Part( 409, s.Width() ) ), 100 );
	generator->AcceptSingleIntersections( diagonal, Part( 204, diagonal->Length() ), 1 );
}

// Over chords of this length, the stem does not bend much to both sides.
static bool RateWaviness( CQualityFrame& q, TDistance chord )
{
	const auto stem = q.Segment();
	const TDistance line = q.LineThickness();
	// A bend to the right within the line thickness settles the matter, and the left side is not
	// looked at. With a thickness of 6, a length of 80 and a right bend of 9, the left bend must
	// stay below about 8, the larger of a tenth of the length and the thickness.
	return stem->RightLocalLinearity( chord ) <= line
		|| q.Test( stem->LeftLocalLinearity( chord ) < max( Part( 102, stem->Length() ), line ) );
}

static void NativePatternC1200( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// The slope is not rated here but in NativePatternC1201, where a stem outside the limits can
	// still pass if it leans like the left one. NativePatternC1213 has no such alternative and
	// rates the slope at once.
	q.AtMost( stem->LeftLinearity(), 102, 307, length, 179 )
		&& q.AtMost( stem->RightLinearity(), 153, 307, length, 102 )
		&& q.Test( LocalBends( stem, length + Px( 1 ) ) < Part( 409, length ) )
		&& RateWaviness( q, length + Px( 1 ) )
		&& q.Test( stem->IsBareEnd( Part( 307, length ) ), 512 );
}

// The right stem lies right of the diagonal. If it misses that, their upper ends are nearer than their lower ones.
static bool RateBesideDiagonal( CQualityFrame& q )
{
	const auto stem = q.Segment(), diagonal = q.Segment( 2 );
	// Nearer is meant horizontally. If the diagonal runs from x 20 to 50 and the stem from 54 to
	// 56, the gap is 4 at the top and 36 at the bottom, which fits; the reverse would be strokes
	// that spread upwards.
	return q.Test( LiesLeftOf( diagonal, stem ) )
		&& ( hasCommonPoints( stem, diagonal ) || q.Test( SafeSegmentWidth( { diagonal->Last(), stem->First() } )
			<= SafeSegmentWidth( { diagonal->First(), stem->Last() } ) ) );
}

static TDistance SizeOf( const CSegmentRef& stroke )
{
	// The larger side of the rectangle gives a usable measure for gaps whether the stroke is steep
	// or flat; width alone would shrink to almost nothing for an upright one.
	return max( stroke->Width(), stroke->Height() );
}

// Where the diagonal and the right stem meet in one point, the ink is not much wider than two lines.
static bool RateWidthOfJoint( CQualityFrame& q )
{
	const auto diagonal = q.Segment( 2 );
	// Only a diagonal that ends in exactly the first point of the stem is examined. The ink is
	// measured from the nearest contour on the left to the nearest on the right, against the
	// thickness in variable 0: at 6, the upper limits are 12 and 18. If either contour is missing,
	// the joint is accepted.
	if( diagonal->DestPointIndex() != q.Segment()->SourcePointIndex() ) {
		return true;
	}
	const CContourPixel left = q.Tools()->TakeNearestPoint( diagonal->Last(), 180 );
	const CContourPixel right = q.Tools()->TakeNearestPoint( diagonal->Last(), 0 );
	return !left.IsDefined() || !right.IsDefined()
		|| q.InRange( DistanceBetweenPoints( left.Point(), right.Point() ), 0, 0, 2048, 3072, q.Vars().Distance( 0 ),
			1024, 409 );
}

// The right stem stands clear of the left one, is about as long, and begins about as high.
static bool RateLikeLeftStem( CQualityFrame& q )
{
	const auto stem = q.Segment(), left = q.Segment( 1 );
	// The left stem is the measure for both length and height. If it is 100 long, the inner limits
	// for the right one are about 45 and 200. RateWidthOfJoint is called from here, so both
	// letters need variable 0 before their right stem is rated.
	return q.Test( !hasCommonPoints( left, stem ) )
		&& q.Test( LiesLeftOf( left, stem ) )
		&& q.InRange( stem->Length(), 307, 460, 2048, 2048, left->Length() )
		&& RateWidthOfJoint( q )
		&& q.AtMost( abs( LowerBy( stem->First(), left->First() ) ), 409, 716, left->Height(), 204 );
}

static bool RateParallelStems( CQualityFrame& q )
{
	const auto stem = q.Segment(), left = q.Segment( 1 );
	// The heads must lie apart by at least about 15 for a left stem of 100, and the stems may
	// differ by 35 degrees either way before the inner limits are left.
	return q.InRange( RighterBy( stem->First(), left->First() ), 153, 153, 2560, 2560, left->Length(), 1024, 1024 )
		&& q.Direction( AngleClockWise( left->Angle(), stem->Angle() ), -45, -35, 35, 45, 512, 512 );
}

// From the foot of the left stem to that of the right one.
static TDirection FloorOf( const CQualityFrame& q )
{
	return SafeSegmentAngle( { q.Segment( 1 )->Last(), q.Segment()->Last() } );
}

// How far the line from the head of the left stem to this point is from being parallel to the floor.
static TAngle TiltOfRoof( const CQualityFrame& q, CImagePoint right )
{
	// Comparing with the floor instead of the horizontal lets writing on a slant pass. With feet
	// at (20, 100) and (60, 110) the floor is at about 14 degrees; heads at equal height then give
	// a tilt of 14, and a right head that is lower by 10 gives 0.
	return abs( AngleClockWise( FloorOf( q ), SafeSegmentAngle( { q.Segment( 1 )->First(), right } ) ) );
}

// A diagonal that joins both stems does not arch over to the right one like a roof.
static bool RateArchOfDiagonal( CQualityFrame& q, CCalligraphLinearObject* shared )
{
	const auto stem = q.Segment(), left = q.Segment( 1 ), diagonal = q.Segment( 2 );
	if( !hasCommonPoints( diagonal, stem ) || !hasCommonPoints( left, diagonal ) ) {
		return true;
	}
	// The crown is the point of the diagonal that stands out furthest to the left of its course,
	// for -50 in the direction -140. NormalizeAngle is needed because a course such as -100 leads
	// to -190. If the crown already lies on the right stem, there is no arch.
	const auto crownIndex = diagonal->FindExtremum( NormalizeAngle( diagonal->Angle() - 90 ) );
	const CImagePoint crown = q.At( crownIndex );
	if( !q.Test( shared->IsDefined() ) ) {
		return false;
	}
	if( stem->HasPoint( crown ) ) {
		return true;
	}
	// The two ranges leave out only courses from about -13 to 10, nearly level to the right, which
	// is what a roof looks like. Such a course is still accepted if the crown is the diagonal's
	// first point or is far enough from the left stem. With a thickness of 6 and a distance of 30
	// to the right stem, far enough means more than 12.
	const TDirection onward = SafeSegmentAngle( { crown, shared->First() } );
	const TDistance toStem = stem->DistanceTo( crown );
	CAny any;
	return q.Take( any, any.Direction( onward, 10, 10, 180, 180 )
		|| any.Direction( onward, -179, -179, -13, -13 )
		|| any.Test( left->DistanceTo( crown ) > max( min( 2 * q.LineThickness(), toStem ), Part( 307, toStem ) ) )
		|| any.Test( crownIndex == diagonal->SourcePointIndex() ) );
}

// A diagonal that misses a stem still comes near it.
static bool RateGapsOfDiagonal( CQualityFrame& q )
{
	const auto stem = q.Segment(), left = q.Segment( 1 ), diagonal = q.Segment( 2 );
	// If the diagonal joins the left stem, only a gap on the right is left to rate. Otherwise just
	// the left gap is rated, and only when the stem's foot projects before the diagonal's start;
	// the distance on the right is then covered by the check of the peak in NativePatternC1201.
	if( hasCommonPoints( left, diagonal ) ) {
		return hasCommonPoints( stem, diagonal )
			|| q.AtMost( stem->DistanceTo( diagonal->Last() ), 256, 1331, SizeOf( diagonal ) );
	}
	CAny any;
	return ProjectionPointToSegment( left->Last(), diagonal->GetSegment() ) >= 0 || q.Take( any,
		any.AtMost( left->DistanceTo( diagonal->First() ), 256, 716, distanceBetweenHypotheses( left, stem ), 307 )
			|| any.Constant( 204 ) );
}

static void NativePatternC1201( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 ), diagonal = q.Segment( 2 );
	const CImagePoint head = stem->First(), foot = stem->Last(), peak = diagonal->Last();
	CAny any;
	// Everything that needs only ends, angles and distances is checked first, and the part shared
	// by diagonal and stem is worked out only for candidates that get through. Several checks have
	// a second way to pass: a stem at 140 is outside the limits for the slope, but is accepted
	// beside a left stem at 135, as they differ by less than 10. Likewise the roof may be drawn to
	// the head of the stem or to the peak of the diagonal, since these need not coincide.
	if( !( q.Test( head.x > left->First().x )
		&& q.Test( DistanceBetweenPoints( left->First(), head )
			> Part( 337, SafeRectWidth( RectUnion( stem->Rect(), left->Rect() ) ) ) )
		&& q.Take( any, any.Direction( stem->Angle(), 60, 80, 130, 135, 512, 409 )
			|| any.Test( abs( AngleClockWise( stem->Angle(), left->Angle() ) ) < 10 ) )
		&& q.Take( any, any.AtLeast( LowerBy( diagonal->First(), left->Last() ), -522, -307, left->Height(), 51 )
			|| any.Test(
				abs( DistanceFromPointToLine( head, diagonal->GetLine() ) ) < Part( 1228, q.LineThickness() ) ) )
		&& RateBesideDiagonal( q )
		&& RateGapsOfDiagonal( q )
		&& RateLikeLeftStem( q )
		&& q.AtMost( abs( LowerBy( left->Last(), foot ) ), 409, 614, max( stem->Height(), left->Height() ), 512 )
		&& ( stem->HasPoint( peak ) || ( q.AtMost( RighterBy( peak, head ), 153, 409, diagonal->Width(), 307 )
			&& q.AtMost( stem->DistanceTo( peak ), 204, 665, stem->DistanceTo( left->First() ), 307 ) ) )
		&& RateParallelStems( q )
		&& RateFeetApart( q )
		&& q.Direction( FloorOf( q ), -60, -45, 60, 60, 1024, 1024 )
		&& q.Test( left->DestPointIndex() != stem->DestPointIndex() )
		&& q.Test( left->SourcePointIndex() != diagonal->DestPointIndex() )
		&& q.Take( any, any.AngleAtMost( TiltOfRoof( q, head ), 20, 60, 307 )
			|| any.AngleAtMost( TiltOfRoof( q, peak ), 20, 60, 307 ) )
		&& RateTaper( q, stem )
		&& q.Direction( FloorOf( q ), -45, -20, 20, 45, 102, 102 )
		&& q.AtMost( DistanceBetweenPoints( peak, head ), 307, 5120, DistanceBetweenPoints( peak, foot ), 102 ) ) )
	{
		return;
	}

	// The shared part may be undefined, which is why its end is used only after that check. If
	// there is one, less than half of the diagonal may follow it. The last test keeps the two
	// strokes from falling together: from peak to bottom at 130 and a stem at 95 make 35 degrees,
	// well over 5.
	const auto shared = commonPart( diagonal, stem );
	RateArchOfDiagonal( q, shared )
		&& ( !shared->IsDefined()
			|| q.Test( diagonal->GetEndPart( shared->Last() )->Length() < Part( 512, diagonal->Length() ) ) )
		&& q.Test( IsAngleMore(
			AngleCounterClockWise( SafeSegmentAngle( { peak, diagonal->Bottom() } ), stem->Angle() ), 5 ) );
}

// The arc that leads in.
static void NativePatternC1202( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arc has to end where the left stem starts and may not jump, so it is connected ink. It
	// is optional, so later code must ask whether it is present.
	generator->LocalizeEndByHypothesisStart( s.Segment( 1 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 307, 1024 ), CFit() );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC1203( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto lead = q.Arc();
	// The chord may point anywhere from -120 through 0 to 60. That admits arcs that lead upwards
	// or to the right, and rules out those that run straight down or to the left.
	q.Direction( SafeSegmentAngle( { lead->First(), lead->Last() } ), -120, -120, 60, 60, 1024, 1024 )
		&& q.Test( lead->Curvature() <= preciseDistance( lead->Tangent() ) );
}

static void NativePatternC1204( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc();
	const auto left = q.Segment( 1 );
	// Two sizes are needed: the left stem with the diagonal measures how far left the arc must
	// begin, and the whole letter measures how large it may be. With a letter diagonal of 100 the
	// arc's must stay below about 65. All three strokes have to be there for this.
	const CImageRect angle = RectUnion( left->Rect(), q.Segment( 2 )->Rect() );
	const CImageRect letter = RectUnion( angle, q.Segment( 3 )->Rect() );
	const TDistance size = lead->Rect().DiagonalLength();
	q.Test( left->HasPoint( lead->Last() ) )
		&& q.AtMost( left->DistanceTo( lead->First() ), 870, 1024, size, 307 )
		&& q.Test( lead->IsBareStart( 0 ) )
		&& q.Test( size < Part( 665, letter.DiagonalLength() ) )
		&& q.AtLeast( LowerBy( letter.bottom, lead->First() ), 358, 716, left->Height() )
		&& q.Test( left->SignedDistanceToPoint( lead->First() ) > Part( 51, angle.DiagonalLength() ) );
}

// Without it, the left stem begins freely.
static void NativePatternC1205( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The start of the stem is examined only if the arc is absent, for an arc leading into it
	// would keep it from being bare. At a line thickness of 6 the length given is 15.
	q.Test( q.Arc().IsPresent() || q.Segment( 1 )->IsBareStart( Part( 2560, q.LineThickness() ) ), 204 );
}

// ---- The letter under a mark ----

static void NativePatternC1206( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Unlike NativePatternC1193, this does not look for a way along the side, but goes by the two
	// ends alone. The jump is measured by the width and does not depend on the number of contours.
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 768, 512 ), CFit( 921 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 768, 512 ), -120, CFit( 819 ) );
	generator->LocalizeEndByDirection( Region( s, 0, 512, 768, 1024 ), 120, CFit( 512 ) );
	SetUpStroke( s, 256, Part( 409, s.Width() ), 100 );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->DirectionStopAtStart( -120 );
}

static void NativePatternC1207( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	q.ForGenerator().AtMost( RighterBy( stem->GetMiddlePoint( Ratio( 512 ) ), q.Rect().left ), 102, 768, q.Width() );
	q.ForGenerator().AtLeast( stem->Height(), 102, 512, q.Height() );
	q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 179, 307, length, 102 )
		&& q.AtMost( LocalBends( stem, length ), 179, 409, length, 921 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.Direction( stem->Angle(), 60, 80, 125, 135, 512, 512 );
}

// Leaves the thickness.
static void NativePatternC1208( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// As in NativePatternC1195, the thickness is stored before the test, because RateWidthOfJoint
	// reads it later. The stem may be shorter here, about 30 in a character 100 high.
	q.Vars().Set( 0, q.LineThickness() );
	q.Test( q.Segment()->Length() >= Part( 307, q.Height() ) );
}

static void NativePatternC1209( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpDiagonal( s, 768, Part( 409, s.Width() ) );
}

static void NativePatternC1210( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto diagonal = q.Segment();
	const TDistance length = diagonal->Length(), line = q.LineThickness();
	const auto sag = [&] { return diagonal->RightLocalLinearity( length + Px( 1 ) ); };
	CAny any;
	// For the left bend both conditions must hold, while NativePatternC1197 accepts either; the
	// right bend has the choice here. The check for white segments is not wrapped in q.Test, so an
	// unbroken diagonal simply ends the chain. For a broken one the largest jump is set against
	// the mean of width and height: 40 by 60 gives 50, and limits of 12.5 and 25.
	q.AtMost( diagonal->LeftLinearity(), 153, 256, length, 102 )
		&& q.Test( diagonal->LeftLinearity() < Part( 1536, line ) )
		&& q.Take( any, any.AtMost( sag(), 102, 204, length, 307 ) || any.Test( sag() < line ) )
		&& q.Direction( diagonal->Angle(), -100, -100, -15, 0, 1024, 204 )
		&& diagonal->WhiteSegmentsLength() > 0
		&& q.AtMost( preciseDistance( diagonal->MaxJump() ), 256, 512,
			Part( 512, diagonal->Width() ) + Part( 512, diagonal->Height() ), 307 );
}

static void NativePatternC1211( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment(), left = q.Segment( 1 );
	// No outline or bare start is examined here, in contrast to NativePatternC1198, so a diagonal
	// joined to the stem and a detached one go through the same checks. A diagonal at -50 and a
	// stem at 100 make 150, between the inner limits 120 and 160.
	RateOverhangOfDiagonal( q )
		&& q.InRange( LowerBy( diagonal->First(), left->Last() ), -665, -307, 0, 624, left->Height(), 102, 0 )
		&& q.InRange( diagonal->Length(), 102, 409, 2048, 2048, left->Length(), 0, 1024 )
		&& q.Test( LiesLeftOf( left, diagonal ) )
		&& q.Direction( AngleClockWise( diagonal->Angle(), left->Angle() ), 90, 120, 160, 180 );
}

// What it may share with the diagonal is measured by the left stem.
static void NativePatternC1212( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LocalizeRightStemInCorner( s, 80 );
	SetUpStroke( s, 256, Part( 409, s.Width() ), 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	// Both earlier strokes are needed, the diagonal for the shared points and the left stem for
	// the measure: one of 80 allows 40.
	generator->AcceptSingleIntersections( s.Segment( 2 ), Part( 512, s.Segment( 1 )->Length() ), 1 );
}

static void NativePatternC1213( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	q.AtMost( stem->LeftLinearity(), 179, 307, length, 179 )
		&& q.AtMost( stem->RightLinearity(), 204, 307, length, 102 )
		&& q.AtMost( LocalBends( stem, length ), 179, 409, length, 716 )
		&& RateWaviness( q, length )
		&& q.Direction( stem->Angle(), 60, 70, 120, 135, 512, 409 )
		&& q.Test( stem->IsBareEnd( Part( 430, length ) ) );
}

static void NativePatternC1214( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 ), diagonal = q.Segment( 2 );
	const CImagePoint head = stem->First(), peak = diagonal->Last();
	const TDistance longer = max( stem->Length(), left->Length() );
	// The offset of the peak from the head has limits from two measures, the longer stem on the
	// left and this stem's height on the right. For 100 and 80 they are about -60, -37, 32 and 80,
	// so the peak may fall short of the head or pass it. In the last check the line thickness is
	// taken off first: points 8 apart in lines of 6 count as 2.
	q.Test( RighterBy( head, left->First() ) > Part( 204, q.Width() ) )
		&& RateBesideDiagonal( q )
		&& ( hasCommonPoints( left, diagonal )
			|| q.AtMost( left->DistanceTo( diagonal->First() ), 256, 1024, SizeOf( diagonal ), 307 ) )
		&& ( hasCommonPoints( stem, diagonal ) || q.AtMost( stem->DistanceTo( peak ), 256, 1331, SizeOf( diagonal ) ) )
		&& RateLikeLeftStem( q )
		&& ( stem->HasPoint( peak ) || q.InRange( RighterBy( peak, head ),
			Part( -614, longer ), Part( -378, longer ), Part( 409, stem->Height() ), stem->Height() ) )
		&& RateParallelStems( q )
		&& q.Direction( AngleClockWise( diagonal->Angle(), stem->Angle() ), 90, 120, 160, 180, 307, 307 )
		&& RateFeetApart( q )
		&& q.Test( left->DestPointIndex() != stem->DestPointIndex() )
		&& q.Direction( FloorOf( q ), -60, -45, 60, 60, 1024, 1024 )
		&& q.AngleAtMost( TiltOfRoof( q, head ), 10, 55, 512 )
		&& RateTaper( q, stem )
		&& q.Direction( FloorOf( q ), -45, -20, 20, 45, 102, 102 )
		&& q.AtMost( DistanceBetweenPoints( peak, head ) - q.LineThickness(), 307, 4096,
			DistanceBetweenPoints( peak, stem->Last() ), 307 );
}

static void NativePatternC1215( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	// The larger of the two measures keeps room for a mark over a narrow letter: a frame of 40 by
	// 100 allows about 55. Contact with all three strokes is admitted here and judged in
	// NativePatternC1216.
	generator->SetMaxSize( max( s.FrameWidth(), Part( 563, s.FrameHeight() ) ) );
	generator->LocalizeInRect( RegionOfDots( s ) );
	generator->AllowTouchingWith( s.Segment( 1 ) );
	generator->AllowTouchingWith( s.Segment( 3 ) );
	generator->AllowTouchingWith( s.Segment( 2 ) );
}

// The mark is large enough, and lies above the heads of the stems.
static bool RateHeightOfMark( CQualityFrame& q, CImageRect stems )
{
	const auto mark = q.Point();
	const auto left = q.Segment( 1 );
	const CImageRect rect = mark->Rect();
	const CImageSegment heads{ left->First(), q.Segment( 3 )->First() };
	const TDistance line = q.LineThickness(), height = SafeRectHeight( stems );
	// A mark with a contour of its own is already separate ink, so it only has to be larger than a
	// pixel and at a suitable height. Any other mark must prove itself by size, more than 9 in
	// lines of 6, and by its position.
	if( mark->HasContour() ) {
		return q.Test( IsLargerThanPixel( mark ) )
			&& q.InRange( LowerBy( SafeSegmentTop( heads ), rect.bottom ), -409, -102, 1536, 2048, height, 512, 0 );
	}
	// Distances from the line of the heads are negative above it, as that line runs from left to
	// right. The centre must thus lie above the heads by an eighth of width plus height, 3 for a
	// mark of 16 by 8, or at most a line thickness below their line.
	return q.Test( rect.DiagonalLength() > Part( 1536, line ) )
		&& q.AtMost( LowerBy( rect.bottom, stems.top ), 102, 337, height )
		&& q.Test( DistanceFromPointToSegment( CentreOf( mark ), heads ) < Part( -128, mark->Width() + mark->Height() )
			|| DistanceFromPointToLine( CentreOf( mark ), SafeSegmentLine( heads ) ) < line )
		&& q.AtLeast( LowerBy( left->GetMiddlePoint( Ratio( 512 ) ), rect.bottom ), 102, 409, left->Height() )
		&& q.Test( rect.DiagonalLength() < Part( 512, q.Frame().DiagonalLength() ) );
}

// The mark lies between the stems, and is not just the head of one of them.
static void NativePatternC1216( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Point();
	const auto left = q.Segment( 1 ), diagonal = q.Segment( 2 ), right = q.Segment( 3 );
	const CImageRect stems = RectUnion( right->Rect(), left->Rect() ), rect = mark->Rect();
	const CImagePoint centre = CentreOf( mark ), peak = GetMiddlePoint( rect.TopSide(), 512 );
	const CImageSegment heads{ left->First(), right->First() };
	const TDistance line = q.LineThickness(), width = SafeRectWidth( rect ), apart = SafeSegmentWidth( heads );
	const bool onLeft = mark->HasCommonPointsWith( left ), onRight = mark->HasCommonPointsWith( right );
	const bool onDiagonal = mark->HasCommonPointsWith( diagonal );
	// A wide mark is not taken for the top of a stem. With a stem width and a thickness of 6, more
	// than 15 is enough; with heads 40 apart, so is more than about 18.
	const auto isWiderThan = [&]( const CSegmentRef& stem ) {
		return width > Part( 1536, stem->Width() ) + line || width > Part( 460, apart );
	};
	// True if the mark reaches less than a line thickness beyond the stem's head on either side,
	// so that it sits right on top of it.
	const auto isOver = [&]( const CSegmentRef& stem ) {
		return RighterBy( stem->First(), rect.left ) < line && RighterBy( rect.right, stem->First() ) < line;
	};
	// One shared vertex together with the stem's first point means that the mark merely prolongs
	// the stem upwards.
	const auto continues = [&]( const CSegmentRef& stem ) {
		return stem->CountCommonVerticesWith( mark ) == 1 && mark->ContainsPoint( stem->SourcePointIndex() );
	};
	CAny any;

	q.ForGenerator().AtMost( RighterBy( centre, SafeRectCenter( q.Rect() ) ), 0, 1536, q.Width() );
	// The position between the heads is checked from both sides. With heads at 20 and 60, the
	// mark's left edge has limits of 40 and about 44. The later conditions have the form "not so,
	// or else", so each applies only to a mark that touches a stem, lies near its head or prolongs
	// it. A mark touching the left stem may touch neither other stroke and must have its centre
	// above the line of the heads.
	RateHeightOfMark( q, stems )
		&& q.Test( DistanceFromPointToSegment( centre, diagonal->GetSegment() ) < 0 )
		&& q.Take( any, any.AtMost( RighterBy( rect.left, left->First() ), 512, 1126, apart, 460 )
			|| any.AtMost( RighterBy( centre, left->First() ), 614, 768, apart, 512 ) || any.Constant( 204 ) )
		&& q.Take( any, any.AtMost( RighterBy( right->First(), rect.right ), 512, 1126, apart, 409 )
			|| any.AtMost( RighterBy( right->First(), centre ), 614, 768, apart, 512 ) )
		&& ( !( onRight || DistanceBetweenPoints( right->First(), centre ) < right->Width() + line )
			|| isWiderThan( right ) || q.AtMost( RighterBy( centre, left->First() ), 614, 870, apart, 409 ) )
		&& ( !( onLeft || DistanceBetweenPoints( left->First(), centre ) < left->Width() + Part( 1536, line ) )
			|| isWiderThan( left ) || q.AtMost( RighterBy( right->First(), centre ), 614, 768, apart, 512 ) )
		&& ( !onLeft || ( q.Test( !onRight && !onDiagonal ) && q.Constant( 716 )
			&& q.Test( DistanceFromPointToLine( centre, SafeSegmentLine( heads ) ) < 0 ) ) )
		&& q.Test( !continues( left ), 409 )
		&& ( !continues( right ) || ( q.Test( rect.left > left->First().x ) && q.Constant( 409 ) ) )
		&& ( !( onRight || onDiagonal ) || q.Test( RighterBy( right->First(), rect.left ) > line ) )
		&& ( !isOver( right ) || ( q.Test( LowerBy( min( right->Rect().top, diagonal->Rect().top ), rect.bottom )
			> Part( 358, SafeRectHeight( stems ) ) ) && q.Constant( 512 ) ) )
		&& q.Test( !isOver( left ), 256 )
		&& q.Test( left->SourcePointIndex() != diagonal->DestPointIndex() )
		&& q.Test( DistanceFromPointToLine( peak, SafeSegmentLine( heads ) ) < line
			&& DistanceFromPointToLine( peak, SafeSegmentLine( { left->First(), diagonal->Last() } ) ) < 0 );
}

// The whole. The left stem alone gives the upper base line; the right one only has to be there.
static void NativePatternC1217( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImagePoint top = q.Segment( 1 )->Top();
	q.Segment( 3 )->SafeRect();
	const auto mark = q.Point( 4 );
	// The mark may be absent, so IsPresent has to be asked before HasContour. The flag is false
	// only for a mark that is present but has no contour of its own, one that is joined to other
	// ink.
	q.PlaceUpperBaseLine( top, !mark.IsPresent() || mark->HasContour() );
}

// Entries 1193 to 1205 serve the letter without a mark and 1206 to 1217 the one with it. They stay
// separate even where two functions look alike, since their limits differ; only the helpers are
// shared.
extern const CNativePatterns Patterns = {
	{ 1192, SameAs( 1157 ) }, { 1193, NativePatternC1193 }, { 1194, NativePatternC1194 }, { 1195, NativePatternC1195 },
	{ 1196, NativePatternC1196 }, { 1197, NativePatternC1197 }, { 1198, NativePatternC1198 },
	{ 1199, NativePatternC1199 }, { 1200, NativePatternC1200 }, { 1201, NativePatternC1201 },
	{ 1202, NativePatternC1202 }, { 1203, NativePatternC1203 }, { 1204, NativePatternC1204 },
	{ 1205, NativePatternC1205 }, { 1206, NativePatternC1206 }, { 1207, NativePatternC1207 },
	{ 1208, NativePatternC1208 }, { 1209, NativePatternC1209 }, { 1210, NativePatternC1210 },
	{ 1211, NativePatternC1211 }, { 1212, NativePatternC1212 }, { 1213, NativePatternC1213 },
	{ 1214, NativePatternC1214 }, { 1215, NativePatternC1215 }, { 1216, NativePatternC1216 },
	{ 1217, NativePatternC1217 } };

} // namespace Native::C1192_StemsWithRisingDiagonal
