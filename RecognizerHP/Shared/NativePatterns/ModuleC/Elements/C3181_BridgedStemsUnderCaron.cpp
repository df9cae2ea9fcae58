// Two stems (1, 2) with a falling diagonal between them (3), under a caron (4) that may have a spur at its tip.
// Variables: 0 the rectangle of all, 1 a measure of the stems' length, 2 their distance, 3 and 4 the direction of the
// diagonal, 5 the rectangle of the letter.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3181_BridgedStemsUnderCaron {

// Finds and rates the strokes of one letter in the order left stem, right stem, diagonal, caron
// and spur, then places the upper line. Setup functions aim a generator, and quality functions
// rate the result alone and then against earlier strokes. That order has to stay, since the
// diagonal is sought from the left stem and the caron from the right one. Measures needed again
// are kept in numbered variables, which have to be set before a later test scales by them. Bounds
// are mostly 1024ths of a measure given in the call.
static void NativePatternC3182( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect foot = s.RelativeRect( 0, 614, 665, 1024 );
	// The lower end is sought in one box in two ways, by chain ends and by direction 100, both
	// with the same Place value.
	generator->LocalizeEndByChainEnd( foot, CFit( 921 ).Place( 150 ) );
	generator->LocalizeEndByDirection( foot, 100, CFit().Place( 150 ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetLinearity( Part( 307, s.Height() ) );
}

// The two sides have bounds of their own: the stem may depart from a straight line further to the
// left, 245 to 307, than to the right, 174 to 215.
static void NativePatternC3183( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	RateSegmentGaps( q )
		&& q.AtMost( stem->LeftLinearity(), 245, 307, q.Height() )
		&& q.AtMost( stem->RightLinearity(), 174, 215, q.Height() )
		&& q.Direction( stem->Angle(), 45, 59, 145, 160 );
}

static void NativePatternC3184( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	// Variable 0 begins here as the left stem's rectangle and is widened by each of the next three
	// strokes. The stem's left edge may be at most half the symbol's width from the symbol's own.
	q.Vars().Set( 0, stem->Rect() )
		&& q.Test( abs( RighterBy( stem->Left(), q.Rect().left ) ) <= Part( 512, q.Width() ) )
		&& q.AtMost( LinearitySum( stem ), 256, 337 );
}

static void NativePatternC3185( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The right stem is sought by its place in the symbol, without regard to the left one; how the
	// two fit together is rated only in 3187.
	generator->LocalizeMiddle( AroundPlace( s, 921, 716, 512, 512 ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 100 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetLinearity( Part( 460, s.Height() ) );
}

// Looser than for the left stem: both linearity bounds are higher, and the direction may go down
// to 30 instead of 45.
static void NativePatternC3186( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	RateSegmentGaps( q )
		&& q.AtMost( stem->LeftLinearity(), 348, 460, q.Height() )
		&& q.AtMost( stem->RightLinearity(), 235, 307, q.Height() )
		&& q.Direction( stem->Angle(), 30, 44, 148, 160 );
}

static void NativePatternC3187( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	const CVariables vars = q.Vars();
	// Widened before the first test, so the variable takes in the right stem even when the rating
	// then stops.
	vars.Widen( 0, right );
	if( !q.Test( abs( RighterBy( right->Right(), q.Rect().right ) ) <= Part( 716, q.Width() ) ) ) {
		return;
	}

	const TDistance length = left->Length();
	// The left stem is the measure for the right one: at a length of 100, the bounds are about 20,
	// 60, 300 and 500. Variable 1 is set in the middle of the chain because the two tests after it
	// scale by it. It is half the left length plus the right one, so 100 and 80 give 130, and the
	// stems' tops and feet then have to be at least about 6 apart.
	q.InRange( right->Length(), Part( 204, length ), Part( 614, length ), 3 * length, 5 * length )
		&& RateLevelOnStem( q, right->First(), left, 0, 512, 665, 819, -2048 )
		&& RateLevelOnStem( q, right->Last(), left, 1024, 409, 2048, 665, 204 )
		&& vars.Set( 1, Part( 512, length ) + right->Length() )
		&& q.InRange( RighterBy( right->First(), left->First() ), 51, 153, 2682, 3072, vars.Distance( 1 ) )
		&& q.InRange( RighterBy( right->Last(), left->Last() ), 51, 153, 2682, 3072, vars.Distance( 1 ) )
		&& q.Test( !hasCommonPoints( left, right ) )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -50, -30, 30, 40 )
		&& q.AtMost( LinearitySum( right ), 337, 460 );
}

static void NativePatternC3188( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	// The start has three sources: chain ends in a box near the upper part of the left stem, the
	// stem's own start, and chain ends on the stem in the top half of its rectangle.
	generator->LocalizeStartByChainEnd(
		newRect2( PointAlong( left, 204 ), Part( 512, left->Length() ), Part( 768, left->Length() ) ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByHypothesisChainEnd( left->Rect().TopHalf(), left, CFit() );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->SetDirection( 60 );
	generator->SetLinearity( Part( 307, s.Height() ) );
}

// Alone, the diagonal is held to the same limit on both sides, unlike the stems.
static void NativePatternC3189( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto diagonal = q.Segment();
	RateSegmentGaps( q )
		&& q.Test( diagonal->LeftLinearity() <= Part( 307, q.Height() ) )
		&& q.Test( diagonal->RightLinearity() <= Part( 307, q.Height() ) )
		&& q.Direction( diagonal->Angle(), -10, -10, 130, 130 );
}

static void NativePatternC3190( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const CVariables vars = q.Vars();
	vars.Widen( 0, diagonal );
	const TDistance length = diagonal->Length();
	const CImagePoint start = diagonal->First(), end = diagonal->Last();
	// Variable 2, the distance between the middles of the stems, has to be set before the tests
	// that scale by it. The diagonal's middle is wanted on the negative side of the left stem and
	// the positive side of the right, which puts it between them: for a length of 100, the bounds
	// are 10 and 17 on either side. The start is measured against the left stem twice, by that
	// distance and by the diagonal's length.
	if( !( q.InRange( length, 102, 204, 1945, 3072, left->Length() )
		&& q.AtMost( diagonal->LeftDimentionlessLinearity(), 204, 307 )
		&& q.AtMost( diagonal->RightDimentionlessLinearity(), 204, 307 )
		&& vars.Set( 2, preciseDistance( { CentreOfChord( left ), CentreOfChord( right ) } ) )
		&& RateLevelOnStem( q, start, left, 204, 665, 921, 768, -655 )
		&& q.InRange( left->SignedDistanceToPoint( start ), -512, -174, 133, 256, vars.Distance( 2 ) )
		&& q.InRange( left->SignedDistanceToPoint( start ), -768, -573, 153, 204, length )
		&& q.AtMost( left->SignedDistanceToPoint( CentreOfChord( diagonal ) ), -174, -102, length )
		&& RateLevelOnStem( q, end, right, 819, 716, 1536, 716, 307 )
		&& q.AtLeast( right->SignedDistanceToPoint( CentreOfChord( diagonal ) ), 102, 174, length )
		&& q.InRange( right->SignedDistanceToPoint( end ), -512, -256, 256, 512, vars.Distance( 2 ) ) ) )
	{
		return;
	}

	// The diagonal joins the stems away from their ends, or at one of them.
	const TDirection angle = diagonal->Angle();
	// Both variables get the same angle, and only after the chain above has held.
	vars.SetDirection( 3, angle );
	vars.SetDirection( 4, angle );
	const TDistance toFoot = preciseDistance( { end, right->Last() } );
	const TDistance toHead = preciseDistance( { start, left->First() } );
	const CImagePoint level = PointAlong( left, 819 );
	CAny any;
	CAll all;
	// One of two cases is enough, and the second is tried only if the first fails. With both stems
	// 100 long the limit is about 20: gaps of 30 at head and foot make the first case, a gap of 10
	// at either one the second. Away from the ends, the diagonal's end also has to be near the
	// level at 819 / 1024 of the left stem; at an end, only the angles to both stems count.
	q.Direction( angle, -10, 30, 130, 130 )
		&& q.Take( any,
			any.Take( all, all.Test( toFoot > Part( 204, left->Length() ) && toHead > Part( 204, left->Length() ) )
				&& RateNearLevel( all, end, level, 512, LowerBy( PointAlong( left, 2048 ), level ),
					768, HigherBy( PointAlong( left, 102 ), level ) )
				&& all.Direction( NormalizeAngle( left->Angle() - angle ), 0, 15, 50, 80 )
				&& all.Direction( NormalizeAngle( right->Angle() - angle ), 0, 15, 50, 90 ) )
			|| any.Take( all,
				all.Test( toFoot <= Part( 204, right->Length() ) || toHead <= Part( 204, left->Length() ) )
				&& all.Direction( abs( AngleClockWise( left->Angle(), angle ) ), 0, 20, 75, 110 )
				&& all.Direction( abs( AngleClockWise( right->Angle(), angle ) ), 0, 20, 85, 110 ) ) );
}

static void NativePatternC3191( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->IgnoreCircle();
	generator->LocalizeEndByChainEnd( AroundPlace( s, 675, 0, 716, 665 ) );
	// Besides free chain ends near the top, the caron may end at the right stem's start or on the
	// upper half of that stem.
	generator->LocalizeEndByHypothesisStart( right );
	generator->LocalizeEndByHypothesisChainEnd( right->Rect().TopHalf(), right, CFit() );
	generator->SetCounterClockwise();
	// The caron may meet strokes already found, so crossings with either stem are accepted, with a
	// quarter of its length as the limit, and the diagonal's lock on the image is lifted.
	generator->AcceptSingleIntersections( left, Part( 256, left->TotalLength() ), 1 );
	generator->AcceptSingleIntersections( right, Part( 256, right->TotalLength() ), 1 );
	generator->RemoveImageLock( s.Segment( 3 ) );
	SetCaronShape( s );
}

static void NativePatternC3192( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateArcGaps( q ) && q.Test( !q.Arc()->SelfCrossAtStart() ) && RateCaronShape( q );
}

static void NativePatternC3193( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto caron = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	const CVariables vars = q.Vars();
	// A caron may share a piece with the diagonal, but less than a quarter of the diagonal's
	// length: under 20 for a length of 80. This comes first, so a refused caron changes neither
	// variable 0 nor variable 5.
	CCalligraphLinearObject* const common = commonPart( caron, diagonal );
	if( common->IsDefined() && !q.Test( common->TotalLength() < Part( 256, diagonal->TotalLength() ) ) ) {
		return;
	}
	// The strokes below the caron only, so that its size and height are measured against the bare
	// letter. Variable 0, by contrast, takes the caron in.
	const CImageRect letter = RectUnion( left->Rect(), diagonal->Rect(), right->Rect() );
	vars.Widen( 0, caron );
	vars.Set( 5, letter );

	const CImageSegment span{ caron->First(), caron->Last() };
	CAny any;
	CAll all;
	const auto touches = [&]( const CSegmentRef& stroke ) { return hasCommonPoints( stroke, caron ); };
	// Touching is no ground for refusal, but each stroke touched brings its own discount of 921.
	const auto rateContact = [&]( const CSegmentRef& stroke ) {
		return q.Take( any, any.Test( !touches( stroke ) ) || Discount( any, q, 921 ) );
	};
	// The caron's ends are rated as attached only if it touches one of the strokes. A caron that
	// is not bent brings a discount of 819, and if it also touches the left stem, the angle
	// between its chord and that stem is rated, since it might otherwise pass for a plain stroke
	// from the stem.
	q.AtLeast( preciseDistance( span ), 256, 640, caron->Width() )
		&& q.InRange( caron->Rect().DiagonalLength(), 102, 184, 1280, 2048, letter.DiagonalLength() )
		&& q.InRange( HigherBy( caron->Bottom(), letter.top ), -512, -337, 1474, 1792, SafeRectHeight( letter ) )
		&& RateCaronOverLetter( q, letter, 1024 )
		&& q.Take( any, any.Test( !( touches( left ) || touches( diagonal ) || touches( right ) ) )
			|| any.Take( all, RateEndsOfAttachedCaron( all, q, caron->Height(), 122, 153 ) ) )
		&& q.Take( any, any.Test( IsBentCaron( caron ) ) || Discount( any, q, 819 ) )
		&& rateContact( left ) && rateContact( diagonal ) && rateContact( right )
		&& ( !touches( left ) || IsBentCaron( caron )
			|| q.Direction( AngleClockWise( SafeSegmentAngle( span ), left->Angle() ), 0, 45, 135, 180 ) );
}

// The spur at the caron's tip.
static void NativePatternC3194( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.Rect().TopHalf() );
	generator->LocalizeEndByBareChainEnd( s.Rect().TopHalf() );
	// The letter may do without this spur.
	s.MakeOptional( generator );
	generator->SetDirection( 89 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 563 ) );
}

// A single white gap is enough to fail, whereas for the longer strokes gaps are rated by
// RateSegmentGaps.
static void NativePatternC3195( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( q.Segment()->WhiteSegmentsLength() == 0 );
}

static void NativePatternC3196( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto caron = q.Arc( 4 );
	// The spur has to pass through the caron's lowest point. For a caron 10 high, the height
	// bounds are 15 and 20.
	q.AtMost( spur->Height(), 1536, 2048, caron->Height() )
		&& q.Test( spur->ContainsPoint( caron->BottomExtremum() ) )
		&& q.AtMost( spur->Length(), 1536, 2048, caron->TotalLength() );
}

static void NativePatternC3197( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	const auto caron = q.Arc( 4 );
	// The caron does not count for the height of the line. The flag is true only if it touches
	// none of the three strokes.
	q.PlaceUpperBaseLine( HigherTop( HigherTop( left->Top(), diagonal ), right ),
		!( hasCommonPoints( left, caron ) || hasCommonPoints( diagonal, caron ) || hasCommonPoints( right, caron ) ) );
}

// Number 3181 is taken as the same as pattern 2623, while each number after it has its own
// function.
extern const CNativePatterns Patterns = {
	{ 3181, SameAs( 2623 ) }, { 3182, NativePatternC3182 }, { 3183, NativePatternC3183 },
	{ 3184, NativePatternC3184 }, { 3185, NativePatternC3185 }, { 3186, NativePatternC3186 },
	{ 3187, NativePatternC3187 }, { 3188, NativePatternC3188 }, { 3189, NativePatternC3189 },
	{ 3190, NativePatternC3190 }, { 3191, NativePatternC3191 }, { 3192, NativePatternC3192 },
	{ 3193, NativePatternC3193 }, { 3194, NativePatternC3194 }, { 3195, NativePatternC3195 },
	{ 3196, NativePatternC3196 }, { 3197, NativePatternC3197 } };

} // namespace Native::C3181_BridgedStemsUnderCaron
