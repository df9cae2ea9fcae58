// A short stem with a hook at its foot (1), an optional lead-in (2), an accent (3), and a dot on its left (4) and on
// its right (5). Variable 0 is the thickness of the line.
#include "DotsAbove.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3881_HookedStemWithAcuteAndDots {

// Finds the stem first, then the lead-in, the accent and the two dots, and rates each against what
// was found before. Variable 0 is stored while the stem is rated and read from the lead-in
// onwards, so that order has to be kept. The lead-in and the dots may be absent, and their
// presence is asked before they are used in a condition. Later functions also depend on whether a
// dot has a contour of its own, that is, stands detached, or hangs on a stroke. After the right
// dot the set is judged as a whole, and then the upper base line is placed.
static void NativePatternC3881( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The end of the stem is sought below the upper three tenths of the rectangle.
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 307, 1024, 1024 ), CFit( 512 ) );
	// The middle has to fall into a box around the centre of the lower half, six tenths of the
	// width across and a quarter of the height down. In a rectangle of 100 by 80 it is about 60 by
	// 20.
	generator->LocalizeMiddle(
		newRect2( SafeRectCenter( s.Rect().BottomHalf() ), Part( 614, s.Width() ), Part( 256, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtEnd( -45 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC3882( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc();
	const TDistance line = q.LineThickness();
	CAny any;
	// The variable is set before the chain, so that it is there even if an early rating ends the
	// chain.
	q.Vars().Set( 0, line );
	// A stem that bends back at least as much as it bends forward has the wider limits of
	// strictness: about 5 and 20 pixels for a height of 100, against 0 and 17 for the other. A
	// curl at the end must be shorter than 1.75 lines, so under 14 pixels for a line of 8. The
	// direction may be shown by the tangent, or by the way from the start to the extreme point 80
	// degrees off it, since a large hook turns the tangent aside.
	q.AtLeast( stem->Height(), 153, 409, q.Height(), 204 )
		&& q.AtMost( stem->RightLinearity(), 1536, 3584, max( stem->Width(), preciseDistance( stem->Tangent() ) ), 307 )
		&& q.AtLeast( LowerBy( stem->Last(), stem->First() ), 0, 409, stem->Height(), 102 )
		&& q.AtMost( stem->MaxJumpLength(), 102, 153, q.Height(), 307 )
		&& ( stem->Curvature() <= stem->AntiCurvature() ? q.AtMost( stem->TotalStrictness(), 51, 204, q.Height(), 307 )
			: q.AtMost( stem->TotalStrictness(), 0, 174, q.Height(), 307 ) )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.Test( !stem->HasEndCurl() || stem->EndCurl()->TotalLength() < Part( 1792, line ) )
		&& q.Test( !stem->HasStartCurl() )
		&& q.Take( any, any.Direction(
				SafeSegmentAngle( { stem->First(), stem->Extremum( NormalizeAngle( TangentAngle( stem ) + 80 ) ) } ),
				45, 75, 120, 145, 102, 102 )
			|| any.Direction( TangentAngle( stem ), 45, 75, 120, 145, 102, 102 ) )
		&& q.Test( stem->IsBareEnd( Part( 1331, line ) ), 512 );
}

static void NativePatternC3884( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Arc(), stem = q.Arc( 1 );
	// The paired tests of curvature let the lead-in bend one way only: if it bends back at all,
	// its forward curvature must be zero, and the reverse. It has to run into the start of the
	// stem or touch the stem from the right near its head. For a stem 50 pixels high, the part
	// above the joint must be shorter than about 10.
	q.Test( stem->LeftDimentionlessLinearity() < stem->RightDimentionlessLinearity()
			|| stem->LeftDimentionlessLinearity() < Ratio( 51 ) )
		&& q.AtMost( leadIn->Curvature(), 1331, 2048, TangentExtent( leadIn ), 307 )
		&& q.Test( leadIn->AntiCurvature() < Part( 307, TangentExtent( leadIn ) ) )
		&& q.Test( leadIn->AntiCurvature() <= 0 || leadIn->Curvature() == 0 )
		&& q.Test( leadIn->Curvature() <= 0 || leadIn->AntiCurvature() == 0 )
		&& q.Direction( TangentAngle( leadIn ), -90, -90, 60, 60 )
		&& q.Test( stem->SourcePointIndex() == leadIn->DestPointIndex() || leadIn->IsTouchedByEndFromRight( stem ) )
		&& q.Test( !stem->HasPoint( leadIn->First() ) )
		&& q.AtMost( stem->DistanceTo( leadIn->First() ), 870, 1024, stem->Rect().DiagonalLength(), 307 )
		&& q.Test( stem->GetStartPart( leadIn->Last() )->TotalLength() < Part( 204, stem->Height() ) )
		&& q.Test( leadIn->IsBareStart( q.Vars().Distance( 0 ) ) )
		&& q.AtMost( leadIn->TotalLength(), 512, 1024, stem->TotalLength(), 409 )
		&& q.AtLeast( LowerBy( stem->Bottom(), leadIn->Bottom() ), 409, 512, stem->Height(), 307 );
}

static void NativePatternC3885( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The same strip, the upper three tenths of the frame, bounds both the middle and the start of
	// the accent. Changing it moves both conditions.
	const CImageRect top = RelativeRect( s.Frame(), 0, 0, 1024, 307 );
	generator->LocalizeMiddle( top, CFit().Place( -90 ).Course( 60 ) );
	generator->LocalizeStartByChainEnd( top );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 100 );
	// Gaps of up to two lines may be bridged, measured by the thickness stored with the stem.
	generator->SetMaxJump( 2 * s.Vars().Distance( 0 ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC3886( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance line = q.LineThickness(), length = accent->Length();
	// The white gaps are compared with three tenths of the length but with no less than one line,
	// so a short accent is not ruled out by a small break. The start has to be free for two and a
	// half lines, which is 20 pixels for a line of 8.
	q.AtMost( length, 819, 1228, q.Height(), 307 )
		&& q.Test( length >= Px( 1 ) )
		&& q.AtMost( LinearitySum( accent ), 153, 512, 307 )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 204, 409, q.Height(), 819 )
		&& q.Direction( accent->Angle(), 30, 50, 150, 180, 307, 307 )
		&& q.Test( accent->IsBareStart( Part( 2560, line ) ), 512 )
		&& q.AtMost( accent->WhiteSegmentsLength(), 512, 1536, max( line, Part( 307, length ) ), 409 );
}

// Touching the letter costs, and so does each sign that the accent is only a part of the stem.
static bool RateContactsOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 ), leadIn = q.Arc( 2 );
	// Without contact with the stem only the lead-in is left to check, and touching it costs once.
	// The presence of the lead-in is tested first because it is optional.
	if( !hasCommonPoints( accent, stem ) ) {
		return q.Test( !( leadIn.IsPresent() && hasCommonPoints( accent, leadIn ) ), 768 );
	}
	CCalligraphLinearObject* const common = commonPart( accent, stem );
	const TVectorImagePointIndex end = accent->DestPointIndex();
	// The contact has to be one unbroken stretch, or the rating fails. After that the constant is
	// charged in every case. Ending at a tip of the stem or touching it from the right costs
	// again, and so does a start that is not bare.
	return q.Test( common->IsDefined() && common->NumberOfParts() == 1 )
		&& q.Constant( 768 )
		&& q.Test( !( stem->HasPoint( accent->Last() ) && ( end == stem->DestPointIndex()
			|| end == stem->SourcePointIndex() || accent->IsTouchedByEndFromRight( stem ) ) ), 768 )
		&& q.Test( accent->IsBareStart( 0 ), 768 );
}

static void NativePatternC3887( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 ), leadIn = q.Arc( 2 );
	// A tip counts as lying on the letter if it is on the stem or on the lead-in. The lead-in is
	// asked only when there is one.
	const auto isOnLetter = [&]( CImagePoint tip ) {
		return stem->HasPoint( tip ) || ( leadIn.IsPresent() && leadIn->HasPoint( tip ) );
	};
	const TDistance length = accent->Length(), line = q.Vars().Distance( 0 );
	const CImageRect letter = RectUnion( stem->Rect(), leadIn->Rect() ), rect = accent->SafeRect();
	// Offsets to the sides are measured by the larger side of the letter, since a stem can be very
	// narrow. With a letter of 10 by 50 the accent may stand out by 50 to 100 pixels, not by 10 to
	// 20.
	const TDistance height = SafeRectHeight( letter ), size = max( SafeRectWidth( letter ), height );
	// Where the accent ends decides how it is rated: on the letter it has to be 1 to 2 lines long,
	// elsewhere its end should be bare. Its start may never lie on the letter. An accent that ends
	// at the start of the stem is limited to 0.5 to 1.5 stem heights. Being short beside the stem
	// is not fatal, as the constant is the second alternative.
	CAny any;
	( isOnLetter( accent->Last() ) ? q.AtLeast( length, 1024, 2048, line, 307 )
			: q.Test( accent->IsBareEnd( min( line, length ) ), 512 ) )
		&& q.Test( !isOnLetter( accent->First() ) )
		&& ( accent->DestPointIndex() == stem->SourcePointIndex() ? q.AtMost( length, 512, 1536, stem->Height() )
			: q.AtMost( length, 819, 2048, max( letter.DiagonalLength(), preciseDistance( stem->Chord() ) ), 614 ) )
		&& q.Take( any, any.AtLeast( length, 51, 102, stem->Height() ) || any.Constant( 409 ) )
		&& q.AtLeast( LowerBy( letter.top, rect.top ), -307, 204, height, 204 )
		&& q.AtLeast( LowerBy( letter.top, rect.bottom ), -921, -512, height, 307 )
		&& q.AtMost( RighterBy( rect.right, letter.right ), 1024, 2048, size, 204 )
		&& q.AtMost( RighterBy( letter.left, rect.left ), 1024, 2048, size, 409 )
		&& RateContactsOfAccent( q );
}

// A dot lies in the upper four fifths of the rectangle, and may touch the accent.
static void SetUpDot( const CSetupFrame& s, CImageRect rect )
{
	CPointGenerator* const generator = s.PointGenerator();
	// A dot may be as large as half the height of the rectangle or its whole width, whichever is
	// more.
	generator->SetMaxSize( max( Part( 512, SafeRectHeight( rect ) ), SafeRectWidth( rect ) ) );
	generator->LocalizeInRect( newRect( SafeRectLeftTop( rect ), GetMiddlePoint( rect.RightSide(), 819 ) ) );
	generator->AllowTouchingWith( s.Segment( 3 ) );
	// Either dot may be missing, so the functions that run later have to test IsPresent before
	// they use one.
	s.MakeOptional( generator );
}

static void NativePatternC3888( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpDot( s, s.Frame() );
}

static void NativePatternC3889( CProgramState& state, CTypifiedObjectBase* out )
{
	// The centre of the left dot should not lie to the right of the middle. The limits are 0 and
	// three tenths of the width, so 30 pixels in a rectangle of 100. The right dot has the
	// mirrored rule.
	CQualityFrame q( state, out, Alone );
	q.ForGenerator().AtMost( RighterBy( SafeRectCenter( q.Point()->Rect() ), SafeRectCenter( q.Rect() ) ), 0, 307,
		q.Width() );
}

// Beside a detached dot, the accent is shifted towards it from the stem by no more than the dot is from the accent.
static bool RateShiftOfAccent( CQualityFrame& q, TDistance ( *towardsDot )( CX, CX ) )
{
	const auto dot = q.Point();
	const CImagePoint middle = q.Segment( 3 )->GetMiddlePoint( Ratio( 512 ) );
	CAny any;
	// The function passed in sets the direction: LefterBy for the left dot and RighterBy for the
	// right one. If the accent's middle is 6 pixels from the start of the stem towards the dot,
	// and 10 from the dot, the ratio is 0.6, within the inner limit of 0.75. A dot without a
	// contour is not rated here, and for the others the constant is the fallback.
	return !dot->HasContour() || q.Take( any, any.AtMost( towardsDot( q.Arc( 1 )->First(), middle ), 768, 1024,
		SafeSegmentWidth( { middle, SafeRectCenter( dot->Rect() ) } ), 307 ) || any.Constant( 307 ) );
}

// The left dot.
static void NativePatternC3890( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point();
	const auto stem = q.Arc( 1 ), leadIn = q.Arc( 2 );
	const auto accent = q.Segment( 3 );
	const CImageRect rect = dot->SafeRect();
	const CImagePoint centre = SafeRectCenter( rect );
	const TDistance size = rect.DiagonalLength();
	// A detached dot and one that hangs on a stroke follow different rules. Without a contour the
	// dot has to touch the accent, keep to 2 to 3 accent lengths, measure at least 1 to 1.5 lines
	// and not come far below the top of the stem. With a contour it has to be larger than a pixel
	// and is placed by its distance above the stem. Neither kind may touch the stem or the
	// lead-in.
	RateShiftOfAccent( q, LefterBy )
		&& q.Test( !dot->HasCommonPointsWith( stem ) )
		&& q.Test( !leadIn.IsPresent() || !dot->HasCommonPointsWith( leadIn ) )
		&& ( dot->HasContour()
			|| ( q.Test( dot->HasCommonPointsWith( accent ) ) && q.AtMost( size, 2048, 3072, accent->Length() ) ) )
		&& q.Test( dot->HasCommonPointsWith( accent )
			? accent->SignedDistanceToPoint( GetMiddlePoint( rect.RightSide(), 512 ) ) >= 0
			: accent->SignedDistanceToPoint( centre ) >= 0 || accent->Left().x >= centre.x )
		&& q.Test( accent->Right().x > rect.right || SafeRectCenter( accent->Rect() ).x > centre.x )
		&& q.AtMost( DistanceFromPointToLine( SafeRectRightTop( rect ), accent->GetLine() ), 1024, 2048,
			stem->Height() )
		&& ( dot->HasContour()
			? q.Test( IsLargerThanPixel( dot ) )
				&& q.InRange( LowerBy( stem->Top(), rect.bottom ), -614, 102, 1536, 1894, stem->Height(), 307, 307 )
				&& q.Test( dot->RasterRect().DiagonalLength() < Part( 768, q.FrameWidth() ) )
			: q.AtLeast( size, 1024, 1536, q.Vars().Distance( 0 ) )
				&& q.AtMost( LowerBy( rect.bottom, stem->Top() ), 0, 204, stem->Height() )
				&& q.AtMost( RighterBy( centre, SafeRectCenter( stem->Rect() ) ), 0, 307, stem->Height() )
				&& q.Test( size < Part( 256, q.Frame().DiagonalLength() ) ) );
}

static bool IsDetached( const CPointRef& dot )
{
	// Presence is tested first, so this may be called for a dot that was not found.
	return dot.IsPresent() && dot->HasContour();
}

// Only one of the dots may hang on the letter.
static void NativePatternC3891( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpDot( s, s.Rect() );
	// The right dot may touch the stem only if the left one is detached. The same condition
	// returns when the right dot is rated, and the two have to agree.
	if( IsDetached( s.Point( 4 ) ) ) {
		s.PointGenerator()->AllowTouchingWith( s.Arc( 1 ) );
	}
}

static void NativePatternC3892( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Mirrors the rule of the left dot: the centre should not lie to the left of the middle by
	// more than 0 to three tenths of the width.
	q.ForGenerator().AtMost( RighterBy( SafeRectCenter( q.Rect() ), SafeRectCenter( q.Point()->Rect() ) ), 0, 307,
		q.Width() );
}

// Of its outline, where it has one.
static CImageRect RectOfDot( const CPointRef& dot )
{
	return dot->HasContour() ? dot->RasterRect() : dot->SafeRect();
}

// The dots are separate, and the accent starts between them.
static bool RateAccentBetweenDots( CQualityFrame& q )
{
	const auto right = q.Point(), left = q.Point( 4 );
	const CImageSegment span{ SafeRectCenter( left->Rect() ), SafeRectCenter( right->Rect() ) };
	CAny any;
	// The two centres may coincide, and then there is no span to project on, so that case passes
	// first. Otherwise the start of the accent is projected on the span: limits of 0, 256, 768 and
	// 1024 put the middle half inside the inner ones and the centres of the dots at the outer
	// ones.
	return q.Test( !right->HasCommonPointsWith( left ) )
		&& ( span.source == span.dest || q.Take( any,
			any.InRange( ProjectionPointToSegment( q.Segment( 3 )->First(), span ), 0, 256, 768, 1024, 307, 307 )
			|| any.Constant( 307 ) ) );
}

// The right dot.
static void NativePatternC3893( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), left = q.Point( 4 );
	const auto stem = q.Arc( 1 ), leadIn = q.Arc( 2 );
	const auto accent = q.Segment( 3 );
	const CImageRect rect = dot->SafeRect();
	// The comparison with the left dot is made only if there is one.
	if( !( RateShiftOfAccent( q, RighterBy ) && ( !left.IsPresent() || RateAccentBetweenDots( q ) ) ) ) {
		return;
	}

	// This distance is signed. A value of zero or less passes the first test below at once; a
	// positive one needs the dot to lie to the right of both the accent's end and the stem's
	// start. Its negative is then limited to 1 to 2 stem heights.
	const TDistance offAccent = DistanceFromPointToLine( SafeRectLeftTop( rect ), accent->GetLine() );
	const TDistance size = rect.DiagonalLength(), height = stem->Height(), diagonal = q.Rect().DiagonalLength();
	const CImagePoint centre = SafeRectCenter( rect );
	// Contact with the stem or the lead-in is ruled out unless the left dot is detached. A dot
	// without a contour has to touch exactly one of accent and stem, which the != checks. Next to
	// a left dot it has to lie further right, overlap it only a little and be at a similar level
	// and of a similar size. All these comparisons are skipped when the left dot is absent.
	q.Test( offAccent <= 0 || ( rect.left >= accent->Last().x && rect.left > stem->First().x ) )
		&& q.AtMost( -offAccent, 1024, 2048, height )
		&& ( IsDetached( left )
			|| ( q.Test( !dot->HasCommonPointsWith( stem ) )
				&& q.Test( !leadIn.IsPresent() || !dot->HasCommonPointsWith( leadIn ) ) ) )
		&& ( dot->HasContour() || q.Test( dot->HasCommonPointsWith( accent ) != dot->HasCommonPointsWith( stem ) ) )
		&& ( !dot->HasCommonPointsWith( accent ) || q.AtMost( size, 2048, 3072, accent->Length() ) )
		&& ( !left.IsPresent()
			|| ( q.Test( centre.x > SafeRectCenter( left->Rect() ).x )
				&& q.Test( rect.left > left->SafeRect().left )
				&& q.AtMost( RighterBy( left->SafeRect().right, rect.left ), 102, 512,
					max( dot->Width(), left->Width() ) ) ) )
		&& q.Test( dot->Width() < Part( 768, q.Width() ) )
		&& ( !left.IsPresent()
			|| ( q.AtMost( LowerBy( RectOfDot( dot ).top, RectOfDot( left ).bottom ), 1024, 2560,
				q.Vars().Distance( 0 ) )
				&& q.AtMost( LowerBy( RectOfDot( left ).top, rect.bottom ), 1024, 2560, q.Vars().Distance( 0 ) ) ) )
		&& ( left.IsPresent() || !dot->HasContour() ? q.AtMost( size, 307, 512, diagonal, 307 )
			: q.AtMost( dot->RasterRect().DiagonalLength(), 307, 768, diagonal, 307 ) )
		&& ( dot->HasContour()
			? q.Test( IsLargerThanPixel( dot ) )
				&& q.InRange( LowerBy( stem->Top(), rect.bottom ), -512, 102, 1536, 1894, height, 307, 307 )
				&& q.InRange( RighterBy( stem->Right(), SafeRectCenter( dot->RasterRect() ) ), -1280, -1024, 1024, 1228,
					height )
			: q.Test( size > q.Vars().Distance( 0 ) )
				&& q.AtMost( LowerBy( rect.bottom, stem->Top() ), 0, 256, height )
				&& q.AtMost( RighterBy( SafeRectCenter( stem->Rect() ), centre ), 0, 337, height ) )
		&& ( !left.IsPresent()
			|| q.InRange( RectOfDot( dot ).DiagonalLength(), 204, 409, 2560, 5120,
				RectOfDot( left ).DiagonalLength() ) );
}

// A left dot that stands alone may be larger; a detached one may then be a thin dash of any length.
static bool RateSizeOfLeftDot( CQualityFrame& q )
{
	const auto left = q.Point( 4 );
	// The size is compared with the diagonal of the whole rectangle. For a diagonal of 100 the
	// outer limit is 50 beside a right dot, 60 for a lone dot that hangs on a stroke and 75 for a
	// lone detached one. Called only if the left dot is present.
	const TDistance size = left->Rect().DiagonalLength(), diagonal = q.Rect().DiagonalLength();
	if( q.Point().IsPresent() ) {
		return q.AtMost( size, 307, 512, diagonal, 307 );
	}
	if( !left->HasContour() ) {
		return q.AtMost( size, 307, 614, diagonal, 307 );
	}
	CAny any;
	return q.Take( any, any.AtMost( size, 307, 768, diagonal, 307 )
		|| any.Test( SafeRectHeight( left->RasterRect() ) < 2 * q.Vars().Distance( 0 ) ) );
}

// The element is the right dot, found or not. The head of the stem is free unless something hangs on it.
static void NativePatternC3894( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Point(), left = q.Point( 4 );
	const auto stem = q.Arc( 1 ), leadIn = q.Arc( 2 );
	// A single dot can take the place of both if it is detached and at least half as wide as the
	// stem.
	const auto standsForBoth = [&]( const CPointRef& dot ) {
		return dot->Width() >= Part( 512, stem->Width() ) && dot->HasContour();
	};
	// A dot without a contour and smaller than the line is hardly more than a bump on the stroke.
	const auto isSpur = [&]( const CPointRef& dot ) {
		return dot.IsPresent() && !dot->HasContour() && dot->Rect().DiagonalLength() < q.Vars().Distance( 0 );
	};
	const auto isOnStem = [&]( const CPointRef& dot ) { return dot.IsPresent() && dot->HasCommonPointsWith( stem ); };
	// The first test has to stay first: it ends the chain when there is no dot at all, so
	// standsForBoth is then called only for a dot that exists. A pair that is not fully detached
	// costs, and a single dot costs again unless it is wide enough for two. Both dots on the stem
	// cost as well.
	q.Test( left.IsPresent() || right.IsPresent() )
		&& q.Test( IsDetached( left ) && IsDetached( right ), 665 )
		&& q.Test( left.IsPresent() || standsForBoth( right ), 768 )
		&& q.Test( right.IsPresent() || standsForBoth( left ), 768 )
		&& q.Test( !isSpur( left ), 512 )
		&& q.Test( !isSpur( right ), 512 )
		&& ( !left.IsPresent() || RateSizeOfLeftDot( q ) )
		&& q.Test( !( isOnStem( left ) && isOnStem( right ) ), 512 )
		&& q.Test( isOnStem( left ) || isOnStem( right ) || ( leadIn.IsPresent() && leadIn->HasPoint( stem->First() ) )
			|| q.Segment( 3 )->HasPoint( stem->First() ) || stem->IsBareStart( q.Vars().Distance( 0 ) ), 512 );
}

static void NativePatternC3895( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 1 ), leadIn = q.Arc( 2 );
	const auto accent = q.Segment( 3 );
	// This is not the opposite of IsDetached: a missing dot is neither attached nor detached, and
	// so does not affect the flag below.
	const auto isAttached = []( const CPointRef& dot ) { return dot.IsPresent() && !dot->HasContour(); };
	// The line goes to the top of the stem. The flag is true only if the accent shares no points
	// with the stem or the lead-in and neither dot hangs on a stroke.
	q.PlaceUpperBaseLine( stem->Top(), !( hasCommonPoints( accent, stem )
		|| ( leadIn.IsPresent() && hasCommonPoints( accent, leadIn ) )
		|| isAttached( q.Point( 4 ) ) || isAttached( q.Point( 5 ) ) ) );
}

// Number 3883 has no function here and takes over entry 2646. The order of the numbers follows the
// order of the elements.
extern const CNativePatterns Patterns = {
	{ 3881, NativePatternC3881 }, { 3882, NativePatternC3882 }, { 3883, SameAs( 2646 ) },
	{ 3884, NativePatternC3884 }, { 3885, NativePatternC3885 }, { 3886, NativePatternC3886 },
	{ 3887, NativePatternC3887 }, { 3888, NativePatternC3888 }, { 3889, NativePatternC3889 },
	{ 3890, NativePatternC3890 }, { 3891, NativePatternC3891 }, { 3892, NativePatternC3892 },
	{ 3893, NativePatternC3893 }, { 3894, NativePatternC3894 }, { 3895, NativePatternC3895 } };

} // namespace Native::C3881_HookedStemWithAcuteAndDots
