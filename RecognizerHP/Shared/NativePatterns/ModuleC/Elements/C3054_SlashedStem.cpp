// A stem (1) crossed by a slash that rises to the right (2), perhaps with a foot to the right (3), a hook from its
// head to the right (4) and a loop at its heel (5).
#include "DotsAbove.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3054_SlashedStem {

// The stem is sought before anything else: its start by an extremum towards -100 in the upper
// half, its end by one towards 100 in the lower. Here y grows downwards and angles turn clockwise
// on the page, so 100 means down and slightly to the left. Tolerances are parts of 1024 of the box
// height: at a height of 200 the linearity is about 60, the jump about 70 and the least height
// about 40. Later patterns read the result as Segment( 1 ), and count on it running from head to
// heel.
static void NativePatternC3055( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 150 );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 512 ), -100, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 512, 921, 1024 ), 100, CFit( 512 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 307 ), CFit( 307 ) );
	const TDistance height = s.Height();
	generator->SetLinearity( Part( 307, height ) );
	generator->SetStartIndent( Part( 102, height ) );
	generator->SetEndIndent( Part( 102, height ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 358, height ) );
	generator->SetMinHeight( Part( 204, height ) );
	generator->SetDirection( 100 );
}

// A stem that bulges to both sides costs.
static void NativePatternC3056( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The span is longer than the stem by a pixel, so the window is never shorter than the stem
	// itself. With a line thickness of 4 the tolerance is 6.
	const TDistance span = stem->Length() + Px( 1 ), tolerance = Part( 1536, q.LineThickness() );
	// The checks are chained, so the first one that refuses skips the rest. In the last test one
	// side within the tolerance is enough: a stem bent like a bow passes, and one that waves to
	// both sides does not.
	q.Direction( stem->Angle(), 45, 65, 130, 150, 512, 440 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 204, q.Height(), 307 )
		&& q.AtLeast( stem->Height(), 409, 512, q.Height(), 512 )
		&& q.AtMost( LinearitySum( stem ), 153, 307, 307 )
		&& q.Test( stem->LeftLocalLinearity( span ) <= tolerance
			|| stem->RightLocalLinearity( span ) <= tolerance, 512 );
}

// ---- The slash

static void NativePatternC3057( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 150 );
	// The slash may share points with the stem, as RateSidesOfSlash allows, so the stem's hold on
	// the image is lifted for it. Without that a slash could hardly be followed across the stem.
	generator->RemoveImageLock( stem );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 768, 1024 ), 150, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 256, 0, 1024, 716 ), -30, CFit() );
	generator->LocalizeMiddle( stem->Rect(), CFit( 512 ) );
	generator->SetLinearity( Part( 337, s.Width() ) );
	// This limit goes with the slash's own length, while the one before it goes with the width of
	// the box.
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	// With y growing downwards, -45 rises to the right. The start is therefore the lower left tip
	// and the end the upper right one, which the side tests below rely on.
	generator->SetDirection( -45 );
	generator->AcceptSingleIntersections( stem, Part( 337, stem->Length() ), 1 );
}

// Rates the slash by itself, without looking at the stem. The test of bare ends stands apart from
// the chain, so jumps and linearity are rated whatever the ends are like.
static void NativePatternC3058( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slash = q.Linear();
	q.ForGenerator().Test( slash->IsBareStart( 0 ) && slash->IsBareEnd( 0 ), 512 );
	q.AtMost( slash->MaxJumpLength(), 102, 204, q.Width(), 307 ) && q.AtMost( LinearitySum( slash ), 153, 358, 358 );
}

// The slash crosses the stem from left to right and shares little with it, or lies wholly on its right.
static bool RateSidesOfSlash( CQualityFrame& q )
{
	const auto slash = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint start = slash->First(), end = slash->Last();
	// For a stem that runs downwards a negative signed distance means the right side and a
	// positive one the left. A slash clear of the stem must have both tips on the right.
	if( !hasCommonPoints( stem, slash ) ) {
		return q.Test( stem->SignedDistanceToPoint( start ) < 0 ) && q.Test( stem->SignedDistanceToPoint( end ) < 0 );
	}
	const bool startsOnStem = stem->HasPoint( start ), endsOnStem = stem->HasPoint( end );
	// The common part may be undefined even though the two have common points, so IsDefined is
	// asked before any length is taken.
	CCalligraphLinearObject* const common = commonPart( stem, slash );
	// A tip on the stem counts for either side, but both tips on it are refused. With one tip on
	// the stem they may share a pixel at most. Otherwise the shared part must stay below the
	// smaller of two limits: for a stem of 90 and a slash of 60 these are about 29.6 and 30, so
	// 29.6 decides.
	return q.Test( startsOnStem || stem->SignedDistanceToPoint( start ) > 0 )
		&& q.Test( endsOnStem || stem->SignedDistanceToPoint( end ) < 0 )
		&& ( !common->IsDefined() || q.Test( startsOnStem || endsOnStem ? common->TotalLength() <= Px( 1 )
			: common->TotalLength() < min( Part( 337, stem->Length() ), Part( 512, slash->Length() ) ) ) )
		&& q.Test( !startsOnStem || !endsOnStem );
}

// The slash keeps away from the ends of the stem.
static void NativePatternC3059( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slash = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint start = slash->First(), end = slash->Last(), head = stem->First();
	const TDistance length = slash->Length(), stemLength = stem->Length();
	q.Test( slash->IsBareStart( Part( 102, q.Height() ) ) && !stem->HasPoint( start ), 471 );
	// These four ratings are not chained, so each of them counts whatever the others give. Each is
	// at its best once a tip is about a tenth of the stem's length away from the stem's end in
	// question.
	q.ForGenerator().AtLeast( DistanceBetweenPoints( start, head ), 0, 102, stemLength );
	q.ForGenerator().AtLeast( DistanceBetweenPoints( end, head ), 0, 102, stemLength );
	q.ForGenerator().AtLeast( DistanceBetweenPoints( start, stem->Last() ), 0, 102, stemLength, 204 );
	q.ForGenerator().AtLeast( DistanceBetweenPoints( end, stem->Last() ), 0, 102, stemLength, 204 );
	// Only a tip that lies on the stem is rated here. On a stem of 80 it is at its best from 20
	// below the head. The other tip should not rise far above the head: for a slash of 100, about
	// 30 is free and about 60 is the worst allowed.
	const auto rateTipOnStem = [&]( CImagePoint tip, CImagePoint otherTip ) {
		return !stem->HasPoint( tip ) || ( q.AtLeast( DistanceBetweenPoints( tip, head ), 0, 256, stemLength )
			&& q.AtMost( LowerBy( head, otherTip ), 307, 614, length ) );
	};
	// The plain condition slash->HasPoint( head ) near the end is no rating. When it is false the
	// chain simply stops at no cost, so the two checks after it concern only a slash that runs
	// through the head. Checks meant for every slash must stand before it.
	q.Test( slash->Bottom().y > head.y )
		&& q.Direction( AngleClockWise( slash->Angle(), stem->Angle() ), 30, 30, 180, 180 )
		&& q.Direction( slash->Angle(), -120, -120, 60, 60 )
		&& q.InRange( length, 102, 153, 2048, 3072, stem->Height(), 512, 307 )
		&& q.AtLeast( length, 1024, 1536, q.LineThickness() )
		&& ( hasCommonPoints( stem, slash ) ? q.Test( numberOfIntersections( stem, slash ) == 1 ) : q.Constant( 512 ) )
		&& q.AtMost( stem->DistanceTo( start ), 512, 1331, stem->Height(), 102 )
		&& RateSidesOfSlash( q )
		&& q.Test( !slash->HasPoint( head ), 512 )
		&& rateTipOnStem( start, end )
		&& rateTipOnStem( end, start )
		&& slash->HasPoint( head )
		&& q.AtLeast( RighterBy( head, start ), 102, 204, q.Width(), 153 )
		&& q.Test( !stem->HasPoint( start ) );
}

// ---- The foot

// The slash passes through the stem and goes on to both sides.
static bool IsStemCrossed( const CElementFrame& f )
{
	// Common points alone are not enough, because a slash that starts or ends on the stem has them
	// too. Both tips must lie off the stem. The same answer decides here whether a foot may be
	// missing and whether the place of the crossing is rated.
	const auto stem = f.Segment( 1 ), slash = f.Segment( 2 );
	return hasCommonPoints( stem, slash ) && !stem->HasPoint( slash->First() ) && !stem->HasPoint( slash->Last() );
}

// Only a stem that is properly crossed may do without a foot.
static void NativePatternC3060( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 614, 1024, 1024 ), CFit() );
	generator->LocalizeStartByHypothesisEnd( stem );
	// A foot may also start near the stem's end without touching it: the area around that end
	// grows with the stem, by about a third of its length.
	generator->LocalizeStartByHypothesisChainEnd( newRect3( stem->Last(), Part( 337, stem->Length() ) ), stem,
		CFit().Place( 30 ).Course( 0 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtEnd();
	// The slash must also miss the stem's end. NativePatternC3063 asks for the same two things
	// when there is no foot, so the conditions should be changed together.
	if( IsStemCrossed( s ) && !s.Segment( 2 )->HasPoint( stem->Last() ) ) {
		generator->SetCanCreateNullHypothesis( true );
	}
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	generator->SetWrongArcsAbility();
}

// Rates the foot by itself. The counter-clockwise arc may have a little bend the other way,
// measured against its own length. How strictly it keeps to an arc matters only when the proper
// bend outweighs the opposite one, so a foot that is nearly straight or bent back skips that
// check.
static void NativePatternC3061( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Arc();
	q.Test( !foot->SelfCrossAtEnd() )
		&& q.AtMost( foot->AntiCurvature(), 102, 512, foot->TotalLength() )
		&& ( foot->Curvature() <= foot->AntiCurvature() || q.AtMost( foot->TotalStrictness(), 153, 256, q.Width() ) )
		&& q.AtLeast( foot->TotalLength(), 1024, 1536, q.LineThickness() )
		&& q.Direction( TangentAngle( foot ), -80, -60, 50, 70 );
}

// The foot goes from the stem's end to the right, below the slash, and ends freely.
static void NativePatternC3062( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Arc();
	const auto stem = q.Segment( 1 ), slash = q.Segment( 2 );
	const CImagePoint start = foot->First(), end = foot->Last();
	const TDistance length = stem->Length(), fromHeel = DistanceBetweenPoints( stem->Last(), start );
	// A slash tip that lies on the foot must be left of the foot's centre. A tip that is off the
	// foot passes at once.
	const auto isOffRightHalf = [&]( CImagePoint tip ) { return !foot->HasPoint( tip ) || tip.x < CentreOf( foot ).x; };
	// The end curl is asked for only after HasEndCurl, and that order must stay. The slash runs up
	// to the right, so a signed distance of zero or more puts the foot's start on it or below it.
	// The comparison of linearity at the end is a plain condition: only a nearly straight foot,
	// which has no bend to show where it goes, must also make a proper angle with the stem.
	q.Test( stem->First().y <= end.y )
		&& q.Test( foot->IsBareEnd( Part( 409, length ) ) )
		&& ( stem->HasPoint( start ) || q.AtMost( fromHeel, 0, 256, length, 307 ) )
		&& q.Test( !hasCommonPoints( stem, slash ) || slash->SignedDistanceToPoint( start ) >= 0 )
		&& q.Test( !hasCommonPoints( stem, foot ) || fromHeel < Part( 409, length ) )
		&& q.Test( hasCommonPoints( slash, foot )
			? slash->IsTouchedByEndFromLeft( foot ) || slash->IsTouchedByStartFromLeft( foot )
			: hasCommonPoints( stem, slash ) || foot->SignedDistanceToPoint( slash->Bottom() ) <= 0 )
		&& q.Test( isOffRightHalf( slash->Last() ) )
		&& q.Test( isOffRightHalf( slash->First() ) )
		&& q.Test( !foot->HasEndCurl() || !hasCommonPoints( slash, foot->EndCurl() ) )
		&& q.Test( end.x > start.x )
		&& q.Test( !slash->HasPoint( end ) )
		&& q.Test( !stem->HasPoint( end ) )
		&& q.Test( slash->DestPointIndex() != foot->DestPointIndex() )
		&& q.AtMost( foot->TotalLength(), 1024, 2816, length, 102 )
		&& q.Test( start.x <= foot->Extremum( NormalizeAngle( stem->Angle() + 90 ) ).x )
		&& q.AtLeast( LowerBy( end, slash->Extremum( -87 ) ), 0, 102, stem->Height(), 512 )
		&& q.Test( !hasCommonPoints( stem, foot ) || numberOfIntersections( stem, foot ) == 1 )
		&& foot->RightDimentionlessLinearity() < Ratio( 102 )
		&& q.Direction( AngleClockWise( TangentAngle( foot ), stem->Angle() ), 20, 50, 180, 180 );
}

// With or without a foot, the slash is no taller than the letter, and the two cross near their middles.
static void NativePatternC3063( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Linear();
	const auto stem = q.Segment( 1 ), slash = q.Segment( 2 );
	// With a foot the letter is the box around stem and foot, and the slash may be as tall as that
	// box at no cost. It may also reach below the letter by a tenth of the stem's height: 10 for a
	// stem of 100. Without a foot a fixed cost applies, the slash must truly cross, and only about
	// two thirds of the stem's height is free.
	const bool goesOn = foot.IsPresent()
		? q.AtMost( slash->Height(), 1024, 1361, SafeRectHeight( RectUnion( foot->Rect(), stem->Rect() ) ) )
			&& q.Test( !hasCommonPoints( stem, slash ) || !hasCommonPoints( slash, foot ), 409 )
			&& q.AtLeast( LowerBy( max( foot->Bottom().y, stem->Last().y ), slash->Bottom() ), -337, -102,
				stem->Height(), 307 )
		: q.Test( NonSignedDistanceFromPointToSegment( stem->First(), slash->GetSegment() ) >= q.LineThickness(), 512 )
			&& q.Constant( 512 )
			&& q.Test( !slash->HasPoint( stem->Last() ) )
			&& q.Test( IsStemCrossed( q ) )
			&& q.AtMost( slash->Height(), 675, 921, stem->Height() );
	// The place of the crossing means something only for a slash that goes through, so other pairs
	// keep the rating they have so far.
	if( !goesOn || !IsStemCrossed( q ) ) {
		return;
	}
	CCalligraphLinearObject* const common = commonPart( stem, slash );
	if( !common->IsDefined() ) {
		return;
	}
	// The centre of the shared part stands for the crossing, as two thick strokes may share more
	// than one point.
	const CImagePoint crossing = CentreOf( common );
	const CImageSegment letter{ stem->First(), foot.IsPresent() ? foot->Bottom() : stem->Last() };
	// Projections are in parts of 1024 along a line, so a crossing halfway gives 512 and is free
	// on both. On the letter the free range is from about a tenth to three quarters of the way
	// down. On the slash it is from a quarter to 716, and the tips are the limits.
	q.InRange( ProjectionPointToSegment( crossing, letter ), -102, 102, 768, foot.IsPresent() ? 1024 : 921, 204, 307 )
		&& q.InRange( ProjectionPointToSegment( crossing, slash->GetSegment() ), 0, 256, 716, 1024, 358, 204 );
}

// ---- The hook

static void NativePatternC3064( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	// The hook belongs to the stem's head, so the area searched lies around the stem's first point
	// and grows with its length.
	generator->LocalizeStartByChainEnd( newRect3( stem->First(), Part( 337, stem->Length() ) ),
		CFit().Place( 60 ).Course( 30 ) );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

// Rates the hook by itself: it must bend noticeably for the line's thickness, and its highest
// point may not lie left of its start. That keeps out an arc that first goes back to the left.
static void NativePatternC3065( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.Test( !hook->SelfCrossAtEnd() )
		&& q.AtLeast( hook->Curvature(), 512, 1024, q.LineThickness(), 307 )
		&& q.ForGenerator().AtLeast( hook->TotalLength(), 307, 1126, q.Height(), 512 )
		&& q.Test( hook->Top().x >= hook->First().x );
}

// The hook stays right of the stem, and meets the slash only with its end.
static void NativePatternC3066( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto stem = q.Segment( 1 ), slash = q.Segment( 2 );
	const auto foot = q.Arc( 3 );
	// A hook that touches the stem must start within a quarter of the stem's length from the head:
	// less than 20 on a stem of 80. A hook clear of the stem is graded by the same distance
	// instead.
	const TDistance fromHead = DistanceBetweenPoints( stem->First(), hook->First() );
	// A hook and a slash that end in one point merely cost when the slash also touches the stem.
	// When it does not, the factor is 0. The foot may be absent, so its presence is asked before
	// it is compared with the hook.
	const bool endsWithSlash = slash->DestPointIndex() == hook->DestPointIndex();
	( hasCommonPoints( stem, hook ) ? q.Test( fromHead < Part( 256, stem->Length() ) )
			: q.AtMost( fromHead, 102, 204, stem->Length(), 307 ) )
		&& q.Test( stem->SignedDistanceToPoint( hook->First() ) <= 0 )
		&& q.Test( stem->SignedDistanceToPoint( hook->Last() ) <= 0 )
		&& q.InRange( hook->Height(), 0, 102, 512, 768, stem->Height(), 307, 307 )
		&& q.Test( !endsWithSlash, hasCommonPoints( stem, slash ) ? 675 : 0 )
		&& q.Test( stem->SourcePointIndex() != hook->DestPointIndex() )
		&& q.Test( !hasCommonPoints( hook, slash ) || endsWithSlash || hook->IsTouchedByEndFromLeft( slash ) )
		&& q.Test( !hasCommonPoints( slash, hook ) || numberOfIntersections( slash, hook ) == 1 )
		&& q.Test( !foot.IsPresent() || !hasCommonPoints( hook, foot ) );
}

// With a hook the slash may be flatter. Without one it should end freely.
static void NativePatternC3067( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto stem = q.Segment( 1 ), slash = q.Segment( 2 );
	// The turn runs clockwise from the slash to the stem, so a slash at -30 and a stem at 90 give
	// 120. A slash at 10 and a stem at 80 give 70, which is free with a hook, where the free range
	// begins at 60, but not without one, where it begins at 90. A hook no longer than the line's
	// thickness counts as none for this choice.
	const TAngle turn = AngleClockWise( slash->Angle(), stem->Angle() );
	( hook.IsPresent() && hook->TotalLength() > q.LineThickness() ? q.Direction( turn, 30, 60, 175, 180, 307, 307 )
			: hasCommonPoints( stem, slash ) && !stem->HasPoint( slash->First() )
				? q.Direction( turn, 30, 90, 165, 175, 307, 307 ) : q.Direction( turn, 30, 90, 175, 180, 307, 307 ) )
		&& q.Test( hook.IsPresent()
			|| ( !stem->HasPoint( slash->Last() ) && slash->IsBareEnd( Part( 153, q.Height() ) ) ), 675 );
}

// ---- The loop

static void NativePatternC3068( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// A foot may be missing, and then only the stem's end can give the loop its start.
	if( s.Arc( 3 ).IsPresent() ) {
		generator->LocalizeStartByHypothesisStart( s.Arc( 3 ) );
	}
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	s.MakeOptional( generator );
}

// The loop joins the stem's end to the foot, on their left.
static void NativePatternC3069( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), foot = q.Arc( 3 ), hook = q.Arc( 4 );
	const auto stem = q.Segment( 1 );
	// The foot is asked for first because later checks read its points. A closed circle skips the
	// tests of curls and of the gap, which make sense only for a loop with two ends. Where the
	// inner and outer limits are equal there is no graded zone: the loop's height must be between
	// a fifth of its width and five times its width.
	q.Test( foot.IsPresent() )
		&& ( loop->IsCircle() || ( q.Test( !loop->HasStartCurl() )
			&& q.Test( !loop->HasEndCurl() )
			&& q.Test( loop->LeftDimentionlessLinearity() > Ratio( 102 ) )
			&& q.Test( DistanceBetweenPoints( loop->First(), loop->Last() ) <= q.LineThickness()
				|| loop->SourcePointIndex() != foot->SourcePointIndex(), 675 ) ) )
		&& q.Test( loop->DistanceTo( stem->Last() ) < Part( 51, q.Height() ) )
		&& q.Test( stem->Last().x > loop->Left().x )
		&& q.Test( foot->First().x > loop->Left().x )
		&& q.InRange( loop->Height(), 204, 204, 5120, 5120, loop->Width() )
		&& q.Test( !hasCommonPoints( q.Segment( 2 ), loop ) )
		&& q.Test( !hook.IsPresent() || !hasCommonPoints( hook, loop ) )
		&& q.Test( !loop->IsBareEnd( 0 ) )
		&& q.Test( !loop->IsBareStart( 0 ) )
		&& q.AtLeast( LowerBy( loop->Top(), stem->First() ), 256, 512, stem->Height() )
		&& q.AtMost( LowerBy( loop->Bottom(), stem->Last() ), 337, 665, stem->Height() );
}

// The foot starts where an open loop or else the stem ends. With neither hook nor loop a square crossing costs.
static void NativePatternC3070( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc(), foot = q.Arc( 3 );
	const auto stem = q.Segment( 1 ), slash = q.Segment( 2 );
	const bool hasOpenLoop = loop.IsPresent() && !loop->IsCircle();
	// An open loop lies between stem and foot, so the foot is measured from the loop's end. A
	// closed circle leads nowhere, and the stem's own end is used.
	const CImagePoint heel = hasOpenLoop ? loop->Last() : stem->Last();
	if( ( hasOpenLoop || foot.IsPresent() ) && !q.AtMost( DistanceBetweenPoints( heel, foot->First() ), 153, 337,
		stem->Length(), 307 ) )
	{
		return;
	}
	if( hasCommonPoints( stem, slash ) && !q.Arc( 4 ).IsPresent() && !loop.IsPresent() ) {
		// The rating is turned round here: a good match with a square crossing is what costs. A
		// slash at -10 and a stem at 80 turn by 90, so the match is full, its opposite is nothing
		// and the constant 512 is left. A turn of 145 is outside 70 to 110, so there is no match
		// and no cost.
		CAny square, any;
		square.Direction( AngleClockWise( slash->Angle(), stem->Angle() ), 70, 90, 90, 110 );
		q.Take( any, any.Take( !square.Release() ) || any.Constant( 512 ) );
	}
}

// A const at namespace scope is local to its file by default, so extern is needed to make the
// table visible elsewhere. The functions are static and leave this file only through it. For each
// element a setup comes first and its ratings follow, and those framed as Alone look at no other
// element. Setups and ratings share one signature, so the compiler would not notice two swapped
// entries.
extern const CNativePatterns Patterns = {
	{ 3054, SameAs( 232 ) }, { 3055, NativePatternC3055 }, { 3056, NativePatternC3056 },
	{ 3057, NativePatternC3057 }, { 3058, NativePatternC3058 }, { 3059, NativePatternC3059 },
	{ 3060, NativePatternC3060 }, { 3061, NativePatternC3061 }, { 3062, NativePatternC3062 },
	{ 3063, NativePatternC3063 }, { 3064, NativePatternC3064 }, { 3065, NativePatternC3065 },
	{ 3066, NativePatternC3066 }, { 3067, NativePatternC3067 }, { 3068, NativePatternC3068 },
	{ 3069, NativePatternC3069 }, { 3070, NativePatternC3070 } };

} // namespace Native::C3054_SlashedStem
