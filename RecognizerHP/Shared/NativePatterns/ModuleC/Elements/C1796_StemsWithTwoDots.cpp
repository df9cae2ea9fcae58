// Two letters of one stem under a left and a right dot.
// - A straight stem (1), perhaps with a serif at its head (2), the dots (3 and 4), and a serif at its foot (5).
// - A stem that turns to the right at its foot (1), the dots (2 and 3), and perhaps an upstroke that leads to it (4).
//   Variable 0 is the thickness of a line.
#include "Diacritics.h"
#include "StrokesAtStem.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1796_StemsWithTwoDots {

// ---- The straight stem

static void NativePatternC1796( CProgramState& state, CTypifiedObjectBase* )
{
	// Prepares the search for the straight stem. The end is sought between the middle of the
	// frame's left side and its lower right corner, so in the lower half, and the middle of the
	// stem in a band that begins somewhat higher. This leaves the top of the frame to the dots.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect rect = s.Rect();
	generator->LocalizeEndByChainEnd(
		newRect( GetMiddlePoint( rect.LeftSide(), 512 ), newPoint( rect.right, rect.bottom ) ) );
	generator->LocalizeMiddle(
		newRect( GetMiddlePoint( rect.LeftSide(), 358 ), GetMiddlePoint( rect.RightSide(), 768 ) ),
		CFit().Place( 180 ).Course( 90 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

// Rates the straight stem alone. The two ratings for the generator stand outside the chain and do
// not stop it. In the chain the bulges to both sides are added up and measured against the stem's
// length, so a wavy stem cannot pass by staying within the limit on either side. The last test
// refuses a stem that is too short for the frame.
static void NativePatternC1797( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().AtLeast( stem->Height(), 307, 819, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 0, 409 );
	q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 102, 337, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 40, 55, 130, 160 )
		&& q.Test( stem->Height() > Part( 256, q.Height() ) );
}

// Prepares the search for the serif at the stem's head, in a rectangle laid out from the stem's
// first point. The limits are shares of the frame's width, not of its height as for the stem,
// because a serif lies flat. One crossing with the stem is accepted, since a serif with two arms
// has to pass over it. The serif is optional, and the later patterns ask whether element 2 is
// present.
static void NativePatternC1798( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const TDistance width = s.Width();
	generator->LocalizeMiddle( newRect2( stem->First(), Part( 256, width ), Part( 256, s.Height() ) ) );
	generator->SetLinearity( Part( 337, width ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, width ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->SetStartIndent( Part( 102, width ) );
	generator->SetEndIndent( Part( 102, width ) );
	s.MakeOptional( generator );
}

// Rates the shape of the upper serif. The directions run from -60 to 60, so the stroke goes from
// left to right. The arm ratings below depend on that: they take First() as the left end and
// Last() as the right end.
static void NativePatternC1799( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.ForGenerator().AtLeast( serif->Width(), 204, 1024, q.Width() );
	q.AtMost( serif->LeftLinearity(), 179, 337, serif->Length() )
		&& q.AtMost( serif->RightLinearity(), 204, 337, serif->Length() )
		&& q.AtMost( serif->WhiteSegmentsLength(), 0, 358, serif->Length(), 204 )
		&& q.Direction( serif->Angle(), -60, -60, 60, 60 );
}

// OffStem is above zero for a point to the left of the stem and below zero for one to the right.
// The left arm is therefore asked for a least value and the right arm, in the next function, for a
// greatest one. The lower serif is rated with the same two functions.
static bool RateLeftArmOfSerif( CQualityFrame& q )
{
	return q.AtLeast( OffStem( q, q.Segment()->First() ), 0, 307, q.Segment()->Length(), 204 );
}

static bool RateRightArmOfSerif( CQualityFrame& q )
{
	return q.AtMost( OffStem( q, q.Segment()->Last() ), -307, 0, q.Segment()->Length(), 204 );
}

// Compares the serif with the stem's length in both directions, so a mere stub is marked down as
// well as a stroke that outgrows the stem. It reads the current element and element 1, which makes
// it usable for either serif.
static bool RateLengthOfSerif( CQualityFrame& q )
{
	return q.InRange( q.Segment()->Length(), 51, 153, 1536, 3072, q.Segment( 1 )->Length() );
}

// Rates the upper serif against the stem in two ways. If the strokes touch, the serif's middle has
// to be near the stem's head, and an arm is measured for an end that is off the stem; an end on
// the stem has no arm on that side and is skipped. If they do not touch, the serif has to be
// centred over the stem and close to its first point. The comparison of the two strokes at the end
// applies to both cases.
static void NativePatternC1800( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	( hasCommonPoints( stem, serif )
			? q.AtMost( LowerBy( serif->GetMiddlePoint( Ratio( 512 ) ), stem->First() ), 153, 337, stem->Height() )
				&& ( stem->HasPoint( serif->First() ) || RateLeftArmOfSerif( q ) )
				&& ( stem->HasPoint( serif->Last() ) || RateRightArmOfSerif( q ) )
				&& RateLengthOfSerif( q )
				&& RateSingleJoint( q, stem, serif )
			: RateCentringOfSerif( q )
				&& q.AtMost( serif->SignedDistanceToPoint( stem->First() ), 204, 512,
					SafeRectHeight( RectUnion( serif->Rect(), stem->Rect() ) ) )
				&& RateLengthOfSerif( q ) )
		&& RateSerifAgainstStem( q );
}

static void NativePatternC1801( CProgramState& state, CTypifiedObjectBase* )
{
	// Serves the left and the right dot alike, as the table at the end lists it for 1801 and 1804.
	// A dot may touch the stem, and also the serif if there is one, because a dot is sometimes
	// written in one go with the letter. It is optional, so NativePatternC1806 has to check that
	// at least one was found.
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	LocalizeUpperDot( s, MaxSizeOfFirstDot( s ) );
	generator->AllowTouchingWith( s.Segment( 1 ) );
	if( s.Segment( 2 ).IsPresent() ) {
		generator->AllowTouchingWith( s.Segment( 2 ) );
	}
	s.MakeOptional( generator );
}

// Gives a rating to the generator and none to the chain: a left dot does better the nearer its
// centre is to the left edge of the rectangle.
static void NativePatternC1802( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.ForGenerator().AtMost( RighterBy( SafeRectCenter( q.Point()->Rect() ), q.Rect().left ), 512, 1024,
		q.FrameWidth() );
}

// Rates the left dot against the stem and the upper serif. Dots come in two kinds here, with a
// contour of their own or as part of a stroke, and the two are measured by different rules.
static void NativePatternC1803( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto stem = q.Segment( 1 ), serif = q.Segment( 2 );
	// A dot without a contour has to share points with the stem or the serif, otherwise the rating
	// ends here. A dot with a contour skips the test.
	if( !dot->HasContour()
		&& !q.Test( dot->HasCommonPointsWith( stem ) || ( serif.IsPresent() && dot->HasCommonPointsWith( serif ) ) ) )
	{
		return;
	}
	const TDistance aside = RighterBy( CentreOf( dot ), stem->First() );
	q.ForGenerator().AtMost( aside, 0, 1536, q.Width() );
	const CImageRect letter = RectUnion( stem->Rect(), serif->Rect() );
	if( dot->HasContour() ) {
		const CImageRect outline = dot->RasterRect();
		// The distance is taken from the dot to the stem's first point, so it grows as the dot
		// moves left: with the stem at x = 40 and the dot's centre at 25 it is 15. The range
		// reaches far above zero but turns doubtful soon below it, so the left dot may lie well to
		// the left and hardly to the right. The size is taken from the raster outline and compared
		// with the diagonal of the letter, serif included.
		q.Test( IsLargerThanPixel( dot ) )
			&& q.AtMost( LowerBy( dot->SafeRect().bottom, letter.top ), 307, 614, SafeRectHeight( letter ), 307 )
			&& q.AtMost( LowerBy( dot->SafeRect().top, letter.top ), 204, 512, SafeRectHeight( letter ), 307 )
			&& q.InRange( RighterBy( stem->First(), SafeRectCenter( outline ) ), -1024, -102, 1228, 1792,
				stem->Height() )
			&& q.AtMost( outline.DiagonalLength(), 512, 768, letter.DiagonalLength() );
	} else {
		// An attached dot has to be larger than two line thicknesses, or it could not be told from
		// the stroke it hangs on. With a thickness of 4, a diagonal of 8 fails and one of 9
		// passes.
		q.Test( dot->Rect().DiagonalLength() > 2 * q.LineThickness() )
			&& q.AtMost( LowerBy( dot->SafeRect().bottom, stem->First() ), 204, 512, stem->Height() )
			&& q.AtMost( aside, 0, 337, stem->Height() )
			&& q.AtMost( dot->Rect().DiagonalLength(), 512, 768, letter.DiagonalLength() );
	}
}

// Rates the right dot, with the distances to the stem turned round compared with the left one.
// Without a left dot, the raster outline gives the size of a free dot; in the other cases the
// plain rectangle does. If both dots are there, their sizes also have to be of the same order,
// which is checked last.
static void NativePatternC1805( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), leftDot = q.Point( 3 );
	const auto stem = q.Segment( 1 ), serif = q.Segment( 2 );
	const CImageRect rect = dot->Rect();
	const TDistance aside = RighterBy( stem->First(), SafeRectCenter( rect ) );
	q.ForGenerator().AtMost( aside, -512, 1536, q.Width() );
	const CImageRect letter = RectUnion( stem->Rect(), serif->Rect() );
	const TDistance height = SafeRectHeight( letter ), diagonal = q.Frame().DiagonalLength();
	// The two dots have to be about level. The two measures are the gaps that open when one dot
	// lies below the other: with the left dot from y = 10 to 16 and the right one from 20 to 26,
	// the first is 4 and the second -16. Dots that overlap in height give no positive gap at all.
	if( leftDot.IsPresent() ) {
		const CImageRect other = leftDot->Rect();
		if( !( RateDotRightOf( q, leftDot )
			&& q.AtMost( LowerBy( rect.top, other.bottom ), 102, 665, height )
			&& q.AtMost( LowerBy( other.top, rect.bottom ), 102, 665, height ) ) )
		{
			return;
		}
	}
	( leftDot.IsPresent() || !dot->HasContour() ? q.AtMost( rect.DiagonalLength(), 307, 512, diagonal, 307 )
			: q.AtMost( dot->RasterRect().DiagonalLength(), 307, 768, diagonal, 307 ) )
		&& ( dot->HasContour()
			? q.Test( IsLargerThanPixel( dot ) )
				&& q.AtMost( LowerBy( rect.bottom, letter.top ), 307, 614, height, 307 )
				&& q.InRange( RighterBy( SafeRectCenter( dot->RasterRect() ), stem->First() ), -1024, -102, 1024, 1792,
					height )
			: q.Test( rect.DiagonalLength() > 2 * q.LineThickness() )
				&& q.AtMost( LowerBy( rect.bottom, stem->First() ), 204, 512, stem->Height() )
				&& q.AtMost( aside, 0, 337, height ) )
		&& ( !leftDot.IsPresent() || q.InRange( SizeOfDot( dot ), 204, 409, 2560, 5120, SizeOfDot( leftDot ) ) );
}

// Both dots, either of which may be missing. A dot that stands alone should be wide, and dots should not hang on
// strokes.
static void NativePatternC1806( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Point(), left = q.Point( 3 );
	const auto stem = q.Segment( 1 ), serif = q.Segment( 2 );
	const bool hasLeft = left.IsPresent(), hasRight = right.IsPresent(), hasBoth = hasLeft && hasRight;
	const auto thickness = [&] { return q.LineThickness(); };
	// A speck is an attached dot smaller than one line thickness, too small to be told from an
	// unevenness of the line.
	const auto isSpeck = [&]( const CPointRef& dot ) {
		return IsAttachedDot( dot ) && dot->Rect().DiagonalLength() < thickness();
	};
	const auto bothHangOn = [&]( const CSegmentRef& stroke ) {
		return hasBoth && left->HasCommonPointsWith( stroke ) && right->HasCommonPointsWith( stroke );
	};
	// Catches a pair in which one dot grows out of a stem without a serif while the other is not
	// attached. It is asked twice below with the dots exchanged, since either of them may be the
	// attached one.
	const auto hangsOnBareStem = [&]( const CPointRef& dot, const CPointRef& other ) {
		return IsAttachedDot( dot ) && !IsAttachedDot( other ) && !serif.IsPresent()
			&& dot->HasCommonPointsWith( stem );
	};
	// The first test comes before the rest because both searches may have come back empty. A lone
	// dot is then asked to have a contour and a least width, which is measured against the frame
	// for a right dot and against the stem's height for a left one. The limit on the left dot's
	// size is also looser without a right one, 614 instead of 512.
	q.Test( hasLeft || hasRight )
		&& ( !q.Style( 1 ) || hasBoth || q.AtLeast( RighterBy( max( left->Rect().right, right->Rect().right ),
			q.Rect().left ), 0, 768, q.Width(), 512 ) )
		&& ( hasLeft || q.Test( right->Width() >= Part( 512, q.Width() ) && right->HasContour(), 768 ) )
		&& ( hasRight || q.Test( left->Width() >= Part( 256, stem->Height() ) && left->HasContour(), 768 ) )
		&& q.Test( !isSpeck( left ), 512 )
		&& q.Test( !isSpeck( right ), 512 )
		&& ( !hasLeft || ( hasRight || !left->HasContour()
			? q.AtMost( left->Rect().DiagonalLength(), 307, hasRight ? 512 : 614, q.Frame().DiagonalLength(), 307 )
			: RateSizeOfLoneDot( q, left, thickness ) ) )
		&& q.Test( !bothHangOn( stem ), 512 )
		&& q.Test( !( serif.IsPresent() && bothHangOn( serif ) ), 512 )
		&& q.Test( !hangsOnBareStem( left, right ), 512 )
		&& q.Test( !hangsOnBareStem( right, left ), 512 );
}

static void NativePatternC1807( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddle( newRect2( stem->Last(), Part( 409, s.Width() ), Part( 337, s.Height() ) ),
		CFit().Place( 90 ).Course( 0 ) );
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	// The stroke at the foot may be missing if there is no upper serif. With an upper serif the
	// null hypothesis is not asked for here, which fits NativePatternC1810, where an upper serif
	// without a lower one fails.
	if( !s.Segment( 2 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
	}
}

// Both dots have to be present and have their own contour. Presence is checked first for each dot,
// so a missing one is not asked for its contour. The serif ratings use this as support for a serif
// that lacks an arm.
static bool HasTwoFreeDots( const CQualityFrame& q )
{
	return q.Point( 3 ).IsPresent() && q.Point( 3 )->HasContour() && q.Point( 4 ).IsPresent()
		&& q.Point( 4 )->HasContour();
}

// Without an upper serif the stroke at the foot is the stem's own hook.
static bool RateHookOfStem( CQualityFrame& q )
{
	// The hook may have been traced in either direction, so it is enough that one of its ends is
	// the stem's last point. Neither end may rise too far above the foot. The last test limits how
	// far the hook's end goes to the right in relation to its length, which keeps a foot that
	// simply turns right from passing as this hook.
	const auto hook = q.Segment(), stem = q.Segment( 1 );
	const auto foot = stem->DestPointIndex();
	return q.AtMost( hook->LeftLinearity(), 0, 153, hook->Length() )
		&& q.InRange( hook->RightLinearity(), 0, 102, 307, 512, hook->Length(), 512, 307 )
		&& q.Test( hook->SourcePointIndex() == foot || hook->DestPointIndex() == foot )
		&& q.Test( LowerBy( stem->Last(), hook->Last() ) < Part( 512, stem->Height() ) )
		&& q.Test( LowerBy( stem->Last(), hook->First() ) < Part( 512, stem->Height() ) )
		&& q.Test( RighterBy( hook->Last(), stem->Last() ) < Part( 614, hook->Length() ) );
}

// A serif with only one arm is believed under two free dots.
static bool RateLowerSerif( CQualityFrame& q )
{
	const auto serif = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 );
	const bool startsAtFoot = stem->DestPointIndex() == serif->SourcePointIndex();
	const bool endsAtFoot = stem->DestPointIndex() == serif->DestPointIndex();
	const CImagePoint middle = serif->GetMiddlePoint( Ratio( 512 ) );
	// A deviation below one line thickness passes without being compared with the length. For a
	// short serif the comparison would be too strict: with a thickness of 4, a deviation of 3 is
	// let through even at a length of 10.
	const auto isStraight = [&]( TDistance deviation, int worst ) {
		return deviation < q.LineThickness() || q.AtMost( deviation, 153, worst, serif->Length() );
	};
	// The caller has to make sure that the upper serif exists, since the last measures compare the
	// two serifs in angle and length. The bulge to the right is not rated if the serif starts or
	// ends at the foot. Where an end lies on the stem, the arm measure is replaced by a test that
	// this end is the foot point and that there are two free dots. A serif that does not touch the
	// stem may lie further below the foot than above it.
	return isStraight( serif->LeftLinearity(), 307 )
		&& ( endsAtFoot || startsAtFoot || isStraight( serif->RightLinearity(), 358 ) )
		&& ( hasCommonPoints( stem, serif )
			? q.AtMost( LowerBy( stem->Last(), middle ), 153, 337, stem->Height() )
				&& ( stem->HasPoint( serif->First() ) ? q.Test( startsAtFoot && HasTwoFreeDots( q ), 204 )
					: RateLeftArmOfSerif( q ) )
				&& ( stem->HasPoint( serif->Last() ) ? q.Test( endsAtFoot && HasTwoFreeDots( q ), 204 )
					: RateRightArmOfSerif( q ) )
				&& RateLengthOfSerif( q )
				&& RateSingleJoint( q, stem, serif )
				&& ( !stem->HasPoint( serif->Last() )
					|| q.Test( endsAtFoot || serif->IsTouchedByEndFromRight( stem ) ) )
			: q.InRange( LowerBy( middle, stem->Last() ), -102, -102, 256, 512, stem->Height() )
				&& RateCentringOfSerif( q )
				&& RateLengthOfSerif( q ) )
		&& q.Test( !hasCommonPoints( serif, upper ) )
		&& q.Direction( AngleClockWise( serif->Angle(), upper->Angle() ), -60, -20, 20, 60 )
		&& RateSerifAgainstStem( q )
		&& q.InRange( serif->Length(), 153, 614, 3072, 6144, upper->Length(), 307, 307 );
}

// Picks the rule by the upper serif: with one the stroke is rated as a lower serif, without one as
// a hook. That choice also protects RateLowerSerif, which reads the upper serif unchecked. In both
// cases at least one end has to be free of other strokes within the tolerance.
static void NativePatternC1809( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment();
	const TDistance tolerance = Part( 1536, q.LineThickness() );
	( q.Segment( 2 ).IsPresent() ? RateLowerSerif( q ) : RateHookOfStem( q ) )
		&& q.Test( serif->IsBareStart( tolerance ) || serif->IsBareEnd( tolerance ) );
}

// An upper serif needs a lower one, and the two should not both lack an arm.
static void NativePatternC1810( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 );
	// Without an upper serif there is nothing to compare and the function leaves the rating as it
	// is. With one, a missing lower serif fails the test, and the return keeps it from being read
	// below.
	if( !upper.IsPresent() || !q.Test( lower.IsPresent() ) ) {
		return;
	}
	// An end that lies on the stem counts as no arm, whatever small offset was measured for it.
	// Elsewhere the sign of the offset tells the side, above zero for left and below zero for
	// right.
	const auto arm = [&]( CImagePoint end ) {
		const TDistance aside = OffStem( q, end );
		return stem->HasPoint( end ) ? Px( 0 ) : aside;
	};
	const bool hasLowerLeft = arm( lower->First() ) > 0, hasLowerRight = arm( lower->Last() ) < 0;
	const bool hasUpperLeft = arm( upper->First() ) > 0, hasUpperRight = arm( upper->Last() ) < 0;
	// The first four tests hold together exactly when at least one serif has both arms. One arm on
	// each serif fails one of them: two right arms fail the first, a left arm above and a right
	// arm below the third. Two left arms fail the second, unless there are two free dots, the
	// upper serif hardly bulges to its left and the lower one bulges clearly to its right.
	q.Test( hasLowerLeft || hasUpperLeft, 102 )
		&& q.Test( hasLowerRight || hasUpperRight || ( HasTwoFreeDots( q )
			&& upper->LeftDimentionlessLinearity() < Ratio( 102 )
			&& lower->RightDimentionlessLinearity() > Ratio( 102 ) ), 102 )
		&& q.Test( hasLowerLeft || hasUpperRight, 102 )
		&& q.Test( hasLowerRight || hasUpperLeft, 102 )
		&& q.Test( lower->SourcePointIndex() != stem->DestPointIndex(), 512 )
		&& q.Test( !stem->HasPoint( upper->First() ), 204 )
		&& q.Test( !stem->HasPoint( upper->Last() )
			|| ( HasTwoFreeDots( q ) && lower->DestPointIndex() == stem->DestPointIndex() ), 204 );
}

// Sets the base line from the top of the stem and its serif together and from the two dots, so a
// serif that stands higher than the stem is part of the reckoning.
static void NativePatternC1811( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PlaceBaseLineUnderDots( q, TopOfStemWithHead( q.Linear( 1 ), q.Linear( 2 ) ), q.Point( 3 ), q.Point( 4 ) );
}

// ---- The bent stem

static void NativePatternC1813( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	// The stem is steep enough if one of two directions is: that from its start to the knee, or
	// that of the whole chord. The first is tried first because a long foot pulls the chord to the
	// right although the shaft itself is upright.
	const auto isSteep = [&]( CAny& any, TDirection direction ) {
		return any.Direction( direction, 45, 75, 120, 145, 102, 102 );
	};
	const auto knee = [&] { return stem->Extremum( NormalizeAngle( TangentAngle( stem ) + 80 ) ); };
	CAny any;
	// The chain stores the line thickness in variable 0 on its way. The ratings of the dots read
	// it from there, so the store must stay in the chain and a stem must not be accepted by a path
	// that goes round it. Curls at either end and a crossing at the end are ruled out before that.
	q.AtLeast( stem->Height(), 256, 409, q.Height(), 102 )
		&& q.AtMost( stem->RightLinearity(), 1536, 3584, max( preciseDistance( stem->Tangent() ), stem->Width() ), 307 )
		&& q.AtLeast( LowerBy( stem->Last(), stem->First() ), -307, 409, stem->Height(), 102 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 153, q.Height(), 307 )
		&& q.AtMost( stem->MaxStrictness(), 102, 174, q.Height(), 307 )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.Test( !stem->HasEndCurl() )
		&& q.Test( !stem->HasStartCurl() )
		&& q.Vars().Set( 0, q.LineThickness() )
		&& q.Take( any,
			isSteep( any, SafeSegmentAngle( { stem->First(), knee() } ) ) || isSteep( any, TangentAngle( stem ) ) )
		&& q.Test( stem->IsBareEnd( Part( 1331, q.LineThickness() ) ), 512 );
}

// Prepares the search for the left dot over the bent stem. It may touch the stem, but unlike the
// dots of the straight stem it is not made optional here.
static void NativePatternC1814( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	LocalizeUpperDot( s, MaxSizeOfFirstDot( s ) );
	generator->AllowTouchingWith( s.Arc( 1 ) );
}

// A free dot lies on one side of the stem, an attached one on the other.
static void NativePatternC1815( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto stem = q.Arc( 1 );
	const CImagePoint centre = CentreOf( dot );
	// The offset is measured between the middles of dot and stem, above zero if the dot is further
	// right. The generator gets it as a rating, which favours dots to the left.
	const TDistance aside = RighterBy( centre, CentreOf( stem ) );
	q.ForGenerator().AtMost( aside, 0, 1536, stem->Width() );
	if( dot->HasContour() ) {
		const TDistance size = dot->RasterRect().DiagonalLength();
		// The first range is above zero when the dot's lower edge is above the stem's top: a top
		// at y = 40 and an edge at 30 give 10. The centre also has to be on the positive side of
		// the stem by more than a small share of the dot's size, so a dot whose centre sits on the
		// line fails.
		q.Test( IsLargerThanPixel( dot ) )
			&& q.InRange( LowerBy( stem->Top(), dot->SafeRect().bottom ), -256, 0, 1536, 2048, stem->Height() )
			&& q.InRange( RighterBy( centre, stem->Left() ), -1024, -819, 1228, 1536, stem->Width() )
			&& q.Test( stem->SignedDistanceToPoint( centre ) > Part( 51, size ) )
			&& q.Test( size < Part( 768, q.Frame().DiagonalLength() ) );
	} else {
		const TDistance size = dot->Rect().DiagonalLength();
		// The thickness comes from variable 0, which the stem's rating has stored. The signed
		// distance is negated, so an attached dot has to have its centre on the side opposite to
		// that of a free one. Its size limit is also tighter, 512 against 768 of the frame's
		// diagonal.
		q.Test( size > 2 * q.Vars().Distance( 0 ) )
			&& q.AtMost( LowerBy( dot->SafeRect().bottom, stem->Top() ), 0, 256, stem->Height() )
			&& q.AtMost( aside, 0, 337, stem->Width() )
			&& q.Test( -stem->SignedDistanceToPoint( centre ) > Part( 51, size ) )
			&& q.Test( size < Part( 512, q.Frame().DiagonalLength() ) );
	}
}

// Hands the right dot over to the shared rating, with the stem in both arc places and the left dot
// for comparison. The thickness is passed as a lambda that reads variable 0, so the stem has to be
// rated before.
static void NativePatternC1817( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateRightDotOverArc( q, q.Arc( 1 ), q.Arc( 1 ), q.Point( 2 ), -51, [&] { return q.Vars().Distance( 0 ); } );
}

// Rates the two dots as a pair once both have been looked for. It too takes the thickness from
// variable 0 and not from the frame.
static void NativePatternC1818( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RatePairOfDots( q, q.Point( 2 ), [&] { return q.Vars().Distance( 0 ); } );
}

// Prepares the search for the upstroke that leads to the stem. It has to start at a bare end in
// the lower left part of the frame and runs to the right, rising slightly, as the direction of -10
// says. It is optional, as many stems begin without one.
static void NativePatternC1819( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 307, 512, 1024 ), CFit() );
	generator->SetLinearity( Part( 358, s.Width() ) );
	generator->SetDirection( -10 );
	s.MakeOptional( generator );
}

// Binds the numbers 1796 to 1822 to their functions. The straight stem takes 1796 to 1811 and the
// bent one the rest. NativePatternC1801 stands at 1801 and at 1804, so a change to it affects the
// left and the right dot of the straight stem. The SameAs entries take their pattern from another
// number, so a change there reaches this table too.
extern const CNativePatterns Patterns = {
	{ 1796, NativePatternC1796 }, { 1797, NativePatternC1797 }, { 1798, NativePatternC1798 },
	{ 1799, NativePatternC1799 }, { 1800, NativePatternC1800 }, { 1801, NativePatternC1801 },
	{ 1802, NativePatternC1802 }, { 1803, NativePatternC1803 }, { 1804, NativePatternC1801 },
	{ 1805, NativePatternC1805 }, { 1806, NativePatternC1806 }, { 1807, NativePatternC1807 }, { 1808, SameAs( 476 ) },
	{ 1809, NativePatternC1809 }, { 1810, NativePatternC1810 }, { 1811, NativePatternC1811 }, { 1812, SameAs( 829 ) },
	{ 1813, NativePatternC1813 }, { 1814, NativePatternC1814 }, { 1815, NativePatternC1815 },
	{ 1816, SameAs( 1068 ) }, { 1817, NativePatternC1817 }, { 1818, NativePatternC1818 },
	{ 1819, NativePatternC1819 }, { 1820, SameAs( 836 ) }, { 1821, SameAs( 837 ) }, { 1822, SameAs( 838 ) } };

} // namespace Native::C1796_StemsWithTwoDots
