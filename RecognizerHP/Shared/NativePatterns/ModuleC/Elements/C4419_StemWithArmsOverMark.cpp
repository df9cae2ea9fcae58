// A stem (1) with an upper (2) and a lower arm (3), above a mark. A flick (4) may end the lower arm and a curl (5) lead
// into the stem. Variables: 0 whether the mark stands apart, 1 whether it is a plain stroke, 2 and 3 the lowest and the
// highest contour, 4 the way down the mark, 5 where the letter is sought, 6 its rectangle, 8 the straight end of the
// lower arm, 9 whether that is rather the mark.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4419_StemWithArmsOverMark {

// Ink is measured as the length of vector lines and not as a count of pixels, so callers can
// compare it with heights and with the thickness of a line.
static TDistance BlackLengthIn( const CSetupFrame& s, CImageRect rect )
{
	return s.Tools()->GetImagesHolder().GetVectorImage().LengthInRect( rect );
}

// Of two contours the upper one is tall, and the lower a thin stroke well apart from it.
static bool IsMarkApart( const CSetupFrame& s, CConnectedContour* mark, CConnectedContour* letter )
{
	// The caller has checked the mark but not the letter, so that comes first. In a frame 100 high
	// the letter must be more than about 40 high and the mark less than 50; a mark 20 high may
	// hold less than 30 of ink. Both the size of the mark and its gap to the letter must exceed
	// the thickness of a line, or a blot or a small break would pass for a mark.
	return letter->IsDefined()
		&& letter->Extent( 90 ) > Part( 409, s.FrameHeight() )
		&& mark->Extent( 90 ) < Part( 512, s.FrameHeight() )
		&& BlackLengthIn( s, mark->Rect() ) < Part( 1536, mark->Extent( 90 ) )
		&& s.LineThickness() < preciseDistance( mark->Diameter() )
		&& preciseDistance( shortest3( letter, mark ) ) > s.LineThickness();
}

// The way from the top of a low contour to its bottom, if the contour is little more than that.
static CCalligraphLinearObject* FindWayDownMark( const CSetupFrame& s, CConnectedContour* mark )
{
	// A contour of six tenths of the height or more is taken to hold strokes of the letter, so no
	// way is sought in it.
	if( !mark->IsDefined() || mark->Height() >= Part( 614, s.Height() ) ) {
		return nullptr;
	}
	const auto nearest = [&]( TDirection side ) {
		// Contour pixels lie on the edge of the ink, while ways run between vector points; this
		// steps from the one to the nearest of the other, in whatever direction it lies.
		return s.Tools()->TakeNearestVectorPoint( ContourPixelToImagePoint( mark->Extremum( side ) ), 0, 359 );
	};
	const auto top = nearest( -90 ), bottom = nearest( 90 );
	// A contour no larger across than a line is thick is a mere dot without a direction, so it has
	// no way down either.
	if( top == NOT_FOUND || bottom == NOT_FOUND || s.LineThickness() >= preciseDistance( mark->Diameter() ) ) {
		return nullptr;
	}
	const auto way = s.Tools()->GetShortestWay( s.At( top ), s.At( bottom ) );
	// For a mark 20 high the way must be shorter than 30. If it is 24 long and lines are 3 thick,
	// the rectangle must hold less than 30 of ink; a branch or a second stroke goes over that, and
	// the contour is then no plain mark.
	const bool isPlain = way->IsDefined() && way->TotalLength() < Part( 1536, mark->Height() )
		&& BlackLengthIn( s, mark->Rect() ) < way->TotalLength() + 2 * s.LineThickness();
	return isPlain ? way : nullptr;
}

// What lies above the mark, if a blank band parts them; else the whole character.
static CImageRect RectAboveMark( const CSetupFrame& s, CConnectedContour* mark )
{
	const CImageRect rect = s.Rect();
	const int y = mark->Extremum( -90 ).Point().y;
	if( BlackLengthIn( s, newRect( { rect.left, y - Round( s.LineThickness() ) }, { rect.right, y } ) ) >= Px( 2 )
		|| y <= rect.top ) {
		return rect;
	}
	// Ending one row above the mark keeps its own top from being taken as the lowest point of the
	// letter.
	const auto lowest = s.Tools()->VectorExtremumInRect( newRect( { rect.left, rect.top }, { rect.right, y - 1 } ),
		90 );
	// The union with the top side keeps the full width, so only the bottom of the rectangle moves
	// up.
	return RectUnion( rect.TopSide().Rect(), Rect( s.At( lowest ) ) );
}

// Sets the variables 0 to 5.
static void SeparateMark( const CSetupFrame& s )
{
	const auto vars = s.Vars();
	// Both flags are cleared first because the paths below only raise them.
	vars.Set( 0, false );
	vars.Set( 1, false );
	const CContourPixel bottom = s.Tools()->Extremum( 90 ), top = s.Tools()->Extremum( -90 );
	CConnectedContour* const mark = s.Tools()->GetContour( bottom );
	vars.Set( 2, mark );
	// Lowest and highest pixel must belong to different contours, or the two contours are not one
	// above the other in the way that is needed.
	if( s.Tools()->NumberOfContours( s.LineThickness() ) == 2 && !sameContours( bottom, top ) && mark->IsDefined() ) {
		CConnectedContour* const letter = s.Tools()->GetContour( top );
		vars.Set( 3, letter );
		if( IsMarkApart( s, mark, letter ) ) {
			vars.Set( 0, true );
			vars.Set( 5, letter->Rect() );
			// A mark in a contour of its own leaves flag 1 down and variable 4 unset, so the stem
			// search does not lock anything for it.
			return;
		}
	}
	// This is also reached with two contours that were not clearly apart. Then the lowest one may
	// still prove to be a plain stroke, and only in that case is the letter's rectangle cut off
	// above it.
	const auto way = FindWayDownMark( s, mark );
	if( way != nullptr ) {
		vars.Set( 1, true );
		vars.SetLinear( 4, way );
	}
	vars.Set( 5, way != nullptr ? RectAboveMark( s, mark ) : s.Rect() );
}

// A way that runs down the left side gives the ends of the stem, and if it is straight, its middle too.
static void LocalizeStem( const CSetupFrame& s, CCalligraphLinearObject* way, CImageRect letter )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// In a character 100 by 100 the way has to begin less than about 20 below the top, be more
	// than 50 high and less than 60 wide, and come within about 15 of the letter's leftmost point.
	// A way that fails this may run through the arms, so wide regions are used in its place.
	if( !( way->IsDefined() && LowerBy( way->SafeRect().top, s.Rect().top ) < Part( 204, s.Height() )
		&& way->Height() > Part( 512, s.Height() )
		&& RighterBy( way->SafeRect().left, s.At( s.Tools()->VectorExtremumInRect( letter, 180 ) ) )
			< Part( 153, s.Width() )
		&& way->Width() < Part( 614, s.Width() ) ) )
	{
		generator->LocalizeStartByDirection( Region( s, 0, 0, 819, 512 ), 130, CFit( 512 ) );
		// This region is taken from the letter's rectangle and not from the whole character, so
		// that a mark parted from it does not draw the stem down.
		generator->LocalizeEndByDirection( RelativeRect( letter, 0, 307, 614, 1024 ), 130, CFit( 512 ) );
		return;
	}
	// The way was sought from top to foot, so its last point is where the stem ends and its first
	// where it starts. The box at the start is the wider one, half the width against a fifth.
	generator->LocalizeEndByDirection( newRect2( way->Last(), Part( 204, s.Width() ), Part( 204, s.Height() ) ), 135,
		CFit().Place( 90 ) );
	generator->LocalizeStartByDirection( newRect2( way->First(), Part( 512, s.Width() ), Part( 204, s.Height() ) ),
		-60, CFit().Place( -90 ) );
	const auto middle = way->GetPartBetween( way->Extremum( -45 ), way->Extremum( 45 ) );
	// The middle must begin at the upper of the two extrema; a way that meets them in the other
	// order gives none. It must also be higher than half the letter, deviate by less than a tenth
	// of the width, and keep to the left: its left edge within half and its right edge within six
	// tenths of the width.
	if( middle->SourcePointIndex() == way->FindExtremum( -45 )
		&& middle->Height() > Part( 512, SafeRectHeight( letter ) )
		&& TotalDeviationOf( middle ) < Part( 102, s.Width() )
		&& RighterBy( middle->SafeRect().left, s.Rect().left ) < Part( 512, s.Width() )
		&& RighterBy( middle->SafeRect().right, s.Rect().left ) < Part( 614, s.Width() ) )
	{
		generator->DefineLocalizationMiddleElement( middle );
	}
}

// The stem.
static void NativePatternC4420( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Must come first, since the mark's flag, its way and the letter's rectangle are read just
	// below.
	SeparateMark( s );
	// Variable 4 is set only together with this flag, so it must not be read without it. The lock
	// keeps the mark's stroke out of the search for the stem.
	if( s.Vars().Flag( 1 ) ) {
		generator->AddImageLock( s.Vars().Linear( 4 ) );
	}
	const CImageRect letter = s.Vars().Rect( 5 );
	// The ends are the points farthest to the upper left and, at 150 degrees, to the left and
	// somewhat down, which favours the left side over the arms.
	const auto top = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( letter, -135 );
	const auto foot = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( letter, 150 );
	if( top == NOT_FOUND || foot == NOT_FOUND ) {
		generator->CleanUp();
	} else {
		LocalizeStem( s, s.Tools()->GetShortestWay( s.At( top ), s.At( foot ) ), letter );
	}
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	// A single contour is joined throughout, so no jump over white is needed; with more than one,
	// a jump may cover about 35 in a height of 100.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, s.Height() ) : 0 );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetMinHeight( Part( 204, s.Height() ) );
	generator->DirectionStopAtEnd( 80 );
}

static void NativePatternC4421( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// These five ratings steer the search and their results are not used in the chain below.
	// Straightness is therefore asked twice with the same limits, here for the search and there
	// for the stem itself.
	q.ForGenerator().AtMost( RighterBy( stem->Last(), q.Rect().left ), 512, 768, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->First(), q.Rect().left ), 819, 1024, q.Width() );
	q.ForGenerator().AtMost( LowerBy( stem->First(), q.Rect().top ), 102, 1024, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 204, 337 );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 307, 1024, q.Height() );
	// One side that is straight over the length of the stem is enough in the local test, so a bump
	// on the other does no harm. The angle has an inner range of 65 to 135 degrees inside an outer
	// one of 45 to 150.
	q.Test( stem->LeftLinearity() < Part( 358, length ) )
		&& q.AtMost( stem->RightLinearity(), 153, 307, length )
		&& q.AtMost( LinearitySum( stem ), 204, 337 )
		&& q.Test( stem->LeftLocalLinearity( length ) < Part( 204, length )
			|| stem->RightLocalLinearity( length ) < Part( 204, length ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 45, 65, 135, 150 );
}

// The upper arm.
static void NativePatternC4424( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	q.ForGenerator().AtLeast( arm->TotalLength(), 102, 204, q.Height() );
	// Strictness is rated only if the arm does not bend back or bends more forward than back. With
	// a curvature of 3 and an anticurvature of 5 that test is skipped, and the bounds on the two
	// bends decide.
	q.AtMost( arm->WhiteSegmentsLength(), 0, 512, arm->TotalLength(), 204 )
		&& ( !( arm->AntiCurvature() == 0 || arm->Curvature() > arm->AntiCurvature() )
			|| q.AtMost( arm->TotalStrictness(), Part( 153, RectDiagonalOf( arm ) ), Part( 256, arm->TotalLength() ) ) )
		&& q.AtMost( arm->AntiCurvature(), 337, 512, TangentExtent( arm ) )
		&& q.AtMost( arm->Curvature(), 614, 1024, TangentExtent( arm ) )
		&& q.ForGenerator().AtMost( LowerBy( arm->Last(), q.Rect().top ), 0, 819, q.Height() );
}

// The arm stands out from the stem, and one that meets it does not run far along it.
static bool RateUpperArmAtStem( CQualityFrame& q )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	// For a stem that runs straight down, at 90 degrees, outwards is 0, to the right; a slanting
	// stem turns it along.
	const TDirection along = stem->Angle(), outwards = NormalizeAngle( along - 90 );
	if( !hasCommonPoints( stem, arm ) ) {
		// A pixel is added on both sides, so that an arm without extent along the stem is not
		// measured against zero.
		return q.AtLeast( arm->Extent( outwards ) + Px( 1 ), 102, 307, arm->Extent( along ) + Px( 1 ) );
	}
	// Called only where stem and arm touch. Points on the arm's side have a negative distance from
	// the stem's line, hence the minus. The stretch they share is bounded by the stem's length,
	// from about 0.15 to 0.25 of it.
	const auto standsOut = [&] {
		const auto common = commonPart( stem, arm );
		return q.AtLeast( -DistanceFromPointToLine( arm->Extremum( outwards ), stem->GetLine() ), 0, 307,
			arm->Extent( along ) )
			&& ( !common->IsDefined() || q.AtMost( common->TotalLength(), 153, 256, stem->Length(), 512 ) );
	};
	// An arm that comes back to the stem may meet it twice, at its start and at its end. It is
	// allowed, but it alone of the three cases carries the constant.
	if( stem->HasPoint( arm->Last() ) ) {
		return q.Test( numberOfIntersections( stem, arm ) <= 2 ) && standsOut()
			&& q.Test( arm->IsTouchedByEndFromLeft( stem ) || stem->SourcePointIndex() == arm->DestPointIndex() )
			&& q.Constant( 675 );
	}
	// An arm with a free end may meet the stem only once, and has to start on it or to its left,
	// where the signed distance is positive.
	return q.Test( numberOfIntersections( stem, arm ) == 1 )
		&& q.Test( stem->HasPoint( arm->First() ) || stem->SignedDistanceToPoint( arm->First() ) > 0 )
		&& standsOut()
		&& q.Test( arm->IsTouchedByStartFromLeft( stem ) || arm->IsBareStart( 0 ) );
}

static void NativePatternC4425( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	CAny any;
	// How far the arm hangs below its own start; it is 0 for an arm whose start is its lowest
	// point.
	const TDistance length = stem->Length(), sag = LowerBy( arm->Bottom(), arm->First() );
	const auto spread = [&] { return AngleClockWise( TangentAngle( arm ), stem->Angle() ); };
	// For a stem from 20 down to 80, the inner limits let the arm start between about 30 and 80.
	// Ending on the stem lowers the rating without ruling the arm out, since that case is dealt
	// with further down, where spread and reach are then not asked. An arm that starts at the
	// stem's foot may sag by less than the thickness of a line. The rectangle is widened last, so
	// only an arm that passed everything counts in it.
	q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), arm->First() ), -1024, -512, 337, 563, stem->Height() )
		&& q.Test( !stem->HasPoint( arm->Last() ), 768 )
		&& q.Test( !arm->HasPoint( stem->First() ), 921 )
		&& q.Take( any, any.AtMost( ProjectionPointToSegment( arm->Extremum( NormalizeAngle( stem->Angle() - 180 ) ),
			stem->GetSegment() ), 102, 768, 409 )
			|| any.AtMost( LowerBy( arm->Last(), stem->First() ), 102, 614, stem->Height(), 204 ) )
		&& ( arm->SourcePointIndex() == stem->DestPointIndex() ? q.Test( sag < q.LineThickness() )
			: q.AtMost( sag, 307, 512, max( arm->Width(), arm->Height() ) ) )
		&& q.InRange( arm->TotalLength(), 0, 337, 3072, 4096, length )
		&& ( stem->HasPoint( arm->Last() )
			|| ( ( arm->LeftDimentionlessLinearity() > Ratio( 102 )
				? q.Direction( spread(), 60, 75, 180, 210, 307, 307 )
					: q.Direction( spread(), 80, 100, 180, 210, 307, 307 ) )
				&& q.InRange( RighterBy( arm->Last(), stem->First() ), -614, 51, 2048, 3072, length ) ) )
		&& q.InRange( DistanceFromPointToLine( arm->First(), stem->GetLine() ), -768, -153, 102, 204, length, 51, 0 )
		&& RateUpperArmAtStem( q )
		&& q.Vars().Widen( 6, arm );
}

// The lower arm. Where no mark was told apart, the region of its end stops short of the bottom.
static void NativePatternC4426( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Stem and upper arm must be found by now, as nearly every region below is built on them.
	const auto stem = s.Segment( 1 );
	const auto upper = s.Arc( 2 );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( upper->Rect(), 0, 409, 1024, 1024 ), upper, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 409, 1024, 1024 ), stem, CFit() );
	generator->LocalizeStartByHypothesisStart( upper );
	const CImageRect letter = s.Vars().Rect( 5 );
	const CImagePoint joint = upper->First();
	// For a letter from 0 to 100 the corner runs from 80 to 90, or to 100 if the character goes on
	// below the letter.
	const CImageRect corner = RelativeRect( letter, 512, 819, 1024, s.Rect().bottom > letter.bottom ? 1024 : 921 );
	// Taking in the stem's lower right corner and the start of the upper arm lets the region reach
	// a short or steep arm as well.
	const CImageRect end = RectUnion( corner, Rect( SafeRectRightBottom( stem->Rect() ) ), Rect( joint ) );
	generator->LocalizeEndByDirection( RelativeRect( end, 0, 0, 1024, 1126 ), 60 );
	generator->LocalizeStartByBareChainEnd( newRect( { joint.x - Round( Part( 307, s.Width() ) ),
		joint.y - Round( Part( 512, s.Height() ) ) },
			{ joint.x + Round( Part( 716, s.Width() ) ), joint.y + Round( Part( 409, s.Height() ) ) } ) );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->DirectionStopAtEnd( 0 );
	generator->SetClockwise();
	generator->SetStrictness( Part( 337, s.Height() ) );
	generator->SetMaxJump( Part( 307, LargerSide( s ) ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC4427( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Arc();
	q.ForGenerator().AtMost( LowerBy( GetMiddlePoint( q.Rect().LeftSide(), 819 ), arm->Last() ), 0, 819, q.Height() );
	if( q.AtMost( arm->WhiteSegmentsLength(), 0, 512, arm->TotalLength(), 204 )
		&& q.AtMost( arm->AntiCurvature(), 337, 768, TangentExtent( arm ), 768 )
		&& q.AtMost( arm->Curvature(), 512, 1536, TangentExtent( arm ), 307 ) )
	{
		// The part from near the top of the arm to its end is judged by itself, so a bent
		// beginning does not hide a straight fall. One straight side of the whole arm is enough,
		// or a straight left side of the fall, or a loop at the end that is larger than a line is
		// thick. A circle or a single point is excluded before its straightness is asked.
		const auto fall = arm->GetEndPart( arm->Extremum( -80 ) );
		q.Test( arm->LeftDimentionlessLinearity() < Ratio( 153 ) || arm->RightDimentionlessLinearity() < Ratio( 153 )
			|| ( !fall->IsCircle() && !fall->HasOnlyOnePoint() && fall->LeftDimentionlessLinearity() < Ratio( 102 ) )
			|| ( fall->SelfCrossAtEnd() && DiameterLengthOf( fall->GetEndPart( arm->Last() ) ) > q.LineThickness() ) );
	}
}

static bool RateArmsApart( CQualityFrame& q )
{
	const auto arm = q.Arc(), upper = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	CAny any;
	// The span is the measure for a later bound, so it is tested to be positive before that. If
	// the upper arm has its top at 10 and the lower its bottom at 90, the span is 80, and the
	// lower may start up to 48 below the upper before the first limit is reached.
	const TDistance span = LowerBy( arm->Bottom(), upper->Top() );
	return q.Take( any, any.AtMost( -stem->SignedDistanceToPoint( arm->First() ), 768, 1024,
		SafeRectWidth( RectUnion( stem->Rect(), arm->Rect() ) ) )
			|| any.AtMost( DistanceFromPointToLine( arm->First(), SafeSegmentLine( upper->Tangent() ) ), 256, 512,
				upper->TotalLength() ) )
		&& q.Direction( AngleClockWise( TangentAngle( upper ), TangentAngle( arm ) ), -15, 0, 135, 175 )
		&& q.Test( span > 0 )
		&& q.AtMost( LowerBy( arm->First(), upper->First() ), 614, 1024, span, 716 )
		&& q.AtMost( DistanceBetweenPoints( upper->First(), arm->First() ), 409, 1228, stem->Length(), 409 );
}

// The lower arm branches off the upper one, and leaves a good part of it beyond.
static bool RateForkOfArms( CQualityFrame& q )
{
	const auto arm = q.Arc(), upper = q.Arc( 2 );
	// The lower arm must start on the upper one but not at its end, or no prong would be left
	// beyond the fork. The part below is cut at that start, so this has to hold first.
	if( !q.Test( upper->HasPoint( arm->First() ) && upper->DestPointIndex() != arm->SourcePointIndex() ) ) {
		return false;
	}
	const auto prong = upper->GetPartBetween( arm->First(), upper->Extremum( -45 ) );
	// The prong needs a direction to be compared with the lower arm, which a single point or a
	// circle does not give.
	return q.Test( !prong->HasOnlyOnePoint() && !prong->IsCircle() )
		&& q.Direction( AngleClockWise( TangentAngle( prong ), TangentAngle( arm ) ), -10, 10, 150, 175 )
		&& q.AtLeast( prong->TotalLength(), 102, 614, upper->TotalLength(), 614 );
}

static bool RateLowerArmOnStem( CQualityFrame& q )
{
	const auto arm = q.Arc();
	const auto stem = q.Segment( 1 );
	const auto common = commonPart( stem, arm );
	// What the two share must lie towards the start of the arm: 6 from the start and 10 from the
	// end passes, as 6 is less than 7.5, while 8 and 10 fails. So an arm may leave the stem but
	// not run back into it.
	return q.Test( numberOfIntersections( stem, arm ) < 3 )
		&& q.Test( stem->HasPoint( arm->First() ) || stem->SignedDistanceToPoint( arm->First() ) > 0 )
		&& ( !common->IsDefined() || ( q.AtMost( common->TotalLength(), 204, 256, stem->Length(), 512 )
			&& q.Test( common->DistanceTo( arm->First() ) < Part( 768, common->DistanceTo( arm->Last() ) ) ) ) );
}

// A steep end that leaves next to nothing for the mark may be the mark; the search then prefers other arms.
static void NoteEndOfLowerArm( CQualityFrame& q )
{
	const auto arm = q.Arc();
	// Cleared for each arm, so that a note made for an earlier one does not stay.
	q.Vars().Set( 9, false );
	const auto end = arm->GetPartFromEndByLinearity( Part( 102, q.Height() ), Part( 102, q.Height() ) );
	q.Vars().SetArc( 8, end );
	// The end must also lie away from the arm's start, or the whole arm would count as its end.
	// The ink left between it and the lower right corner is what a separate mark would be made of.
	// The constant goes to the search alone and leaves the arm's own rating as it is.
	if( end->IsDefined() && !end->IsCircle() && IsAngleMore( TangentAngle( end ), 60 )
		&& DistanceBetweenPoints( arm->First(), end->First() ) > Part( 102, q.Width() )
		&& blackRemainderInRect( q.Hypothesis( 4 ), RectUnion( end->Rect(), Rect( SafeRectRightBottom( q.Rect() ) ) ) )
			< Part( 153, q.Height() ) )
	{
		q.ForGenerator().Constant( 512 );
		q.Vars().Set( 9, true );
	}
}

static void NativePatternC4428( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Arc(), upper = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// For a stem from 20 down to 80 the inner limits let the arm start between about 38 and 68.
	// Arms that touch are judged as a fork and others by their distance and angle; contact with
	// the stem is rated only where there is some.
	if( q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), arm->First() ), -819, -307, 204, 512, stem->Height(),
		409, 0 )
		&& q.InRange( LowerBy( stem->Last(), arm->Last() ), -1536, -1024, 307, 614, stem->Height() )
		&& q.AtMost( DistanceBetweenPoints( upper->First(), arm->First() ), 1536, 3072,
			DistanceBetweenPoints( upper->Extremum( -45 ), arm->First() ), 614 )
		&& ( hasCommonPoints( upper, arm ) ? RateForkOfArms( q ) : RateArmsApart( q ) )
		&& q.InRange( arm->TotalLength(), 102, 153, 1536, 2560, stem->Length() )
		&& q.Test( !upper->HasPoint( arm->Last() ) )
		&& q.InRange( RighterBy( arm->Last(), stem->Last() ), -337, 0, 2048, 3072, stem->Length() )
		&& q.InRange( arm->TotalLength(), 102, 204, 6144, 10240, upper->TotalLength(), 0, 512 )
		&& ( !hasCommonPoints( stem, arm ) || RateLowerArmOnStem( q ) ) )
	{
		// Placed behind all the tests, so an arm that failed leaves variables 6, 8 and 9 alone.
		NoteEndOfLowerArm( q );
		q.Vars().Widen( 6, arm );
	}
}

// The flick.
static void NativePatternC4429( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arm = s.Arc( 3 );
	if( arm->SelfCrossAtEnd() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisEnd( arm );
	generator->LocalizeStartByHypothesisChainEnd( newRect3( arm->Last(), Part( 102, s.Height() ) ), arm, CFit( 512 ) );
	// An arm with a free end that nearly reaches the bottom may have run past the turn, so the
	// flick may then start anywhere in its lower half.
	if( arm->IsBareEnd( 0 ) && LowerBy( s.Rect().bottom, arm->Last() ) < s.LineThickness() ) {
		generator->LocalizeStartByHypothesisChainEnd( arm->Rect().BottomHalf(), arm, CFit() );
	}
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	// No jump is allowed: the flick has to be joined to the arm.
	generator->SetMaxJump( 0 );
	generator->SetDirection( -45 );
	// The flick is optional, and the rating of the angle below asks whether it is present.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC4431( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), stem = q.Segment( 1 );
	const auto upper = q.Arc( 2 ), arm = q.Arc( 3 );
	// Paired equal limits leave no range between good and bad. For a stem from 20 down to 80 the
	// reference point is at 56, and the flick must end between about 32 and 98. It must be longer
	// than a line is thick, start close to the arm's end and leave the arm.
	q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 614 ) ), flick->Last() ), -716, -716, 409, 409, stem->Height() )
		&& q.Test( upper->SignedDistanceToPoint( flick->Last() ) > 0 )
		&& q.Test( !hasCommonPoints( upper, flick ) )
		&& q.Test( flick->Length() < 5 * arm->TotalLength() && flick->Length() > q.LineThickness() )
		&& q.Test( arm->ContainsPoint( flick->SourcePointIndex() ) )
		&& q.Test( arm->GetEndPart( flick->First() )->TotalLength() < Part( 102, q.Height() ) )
		&& q.Test( arm->DestPointIndex() == flick->SourcePointIndex() || flick->IsTouchedByStartFromLeft( arm ) )
		&& q.Vars().Widen( 6, flick )
		&& q.Test( !arm->ContainsPoint( flick->DestPointIndex() ) );
}

// The angle between the stem and the lower arm, with its flick if there is one.
static void NativePatternC4432( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), stem = q.Segment( 1 );
	const auto arm = q.Arc( 3 );
	// Without a flick the arm's tangent gives the angle: an arm at 30 degrees and a stem at 100
	// make 70. With one, the line from the arm's start to the flick's end is used. If those two
	// points are the same there is no such line, and nothing is rated.
	if( !flick.IsPresent() ) {
		q.Direction( AngleClockWise( TangentAngle( arm ), stem->Angle() ), -5, 10, 120, 135 );
	} else if( arm->SourcePointIndex() != flick->DestPointIndex() ) {
		q.Direction( AngleClockWise( SafeSegmentAngle( { arm->First(), flick->Last() } ), stem->Angle() ), 0, 10, 130,
			135 );
	}
}

// The curl leads from what lies farthest left of the stem to its head.
static void NativePatternC4433( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const CImagePoint head = stem->First();
	const CImageRect region = newRect( { s.Rect().left, stem->SafeRect().top - Round( Part( 102, s.Height() ) ) },
		{ stem->SafeRect().right, stem->GetMiddlePoint( Ratio( 716 ) ).y } );
	// A quarter turn from the stem's direction: a stem at 100 degrees gives 190, to the left and
	// slightly up.
	const auto tip = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( region, NormalizeAngle( stem->Angle() + 90 ) );
	// A positive distance means left of the stem. With no ink there, no curl is sought.
	if( tip == NOT_FOUND || stem->SignedDistanceToPoint( s.At( tip ) ) <= 0 ) {
		generator->CleanUp();
	} else if( const auto way = s.Tools()->GetShortestWay( s.At( tip ), head ); way->IsDefined() ) {
		// The way runs on down to the stem's head, so it is cut where it first meets the stem and
		// only the rest is the curl.
		generator->DefineLocalizationMiddleElement( way->GetStartPart( commonPart( way, stem )->First() ) );
	} else {
		// Here the tip is not joined to the head, so a free end near the head is taken. The box
		// reaches up but not below the head, where the stem's own ink lies.
		generator->LocalizeEndByBareChainEnd( newRect( { head.x - Round( Part( 102, s.Width() ) ),
			head.y - Round( Part( 307, s.Height() ) ) }, { head.x + Round( Part( 204, s.Width() ) ), head.y } ) );
	}
	generator->SetMaxJump( 0 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetCanCreateNullHypothesis( true );
	// A curl may be little longer than the stem is high, about 66 for a height of 60.
	generator->SetMaxLength( Part( 1126, stem->Height() ) );
}

// Four of the numbers, 4419, 4422, 4423 and 4430, take over patterns defined under other numbers;
// the others lead to the functions above.
extern const CNativePatterns Patterns = {
	{ 4419, SameAs( 32 ) }, { 4420, NativePatternC4420 }, { 4421, NativePatternC4421 },
	{ 4422, SameAs( 3028 ) }, { 4423, SameAs( 3029 ) }, { 4424, NativePatternC4424 },
	{ 4425, NativePatternC4425 }, { 4426, NativePatternC4426 }, { 4427, NativePatternC4427 },
	{ 4428, NativePatternC4428 }, { 4429, NativePatternC4429 }, { 4430, SameAs( 3036 ) },
	{ 4431, NativePatternC4431 }, { 4432, NativePatternC4432 }, { 4433, NativePatternC4433 } };

} // namespace Native::C4419_StemWithArmsOverMark
