// A stem (1) with two bowls beside it: one (2) drawn upwards from the stem, one (3) drawn from there to the bottom.
// Short strokes may stand at the ends: before the stem (4), after the second bowl (5), after the first one (6), and at
// the foot of the stem (7).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0496_StemWithTwoBowls {

// Finds a stem and builds two bowls and up to four short strokes around it, each part set up first
// and then rated alone and in the compound. No variables are used: later functions reach the
// earlier parts by their numbers, so the stem (1) has to be there before the bowls, and the first
// bowl (2) before the second (3). Style 6 changes many limits for the bowls and skips some checks.
// The last function looks at the character as a whole.
static void NativePatternC496( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Both start rectangles hang on the upper left corner and end halfway down. The one searched
	// by direction reaches farther to the right than the one searched by extreme point.
	const CImagePoint corner = s.GetMiddlePoint( 0, 0 );
	generator->LocalizeStartByDirection( newRect( corner, s.GetMiddlePoint( 921, 512 ) ), -60, CFit() );
	generator->LocalizeStartByExtremum( newRect( corner, s.GetMiddlePoint( 614, 512 ) ), -130, CFit() );
	generator->SetLinearity( Part( 358, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	// With 90 pointing straight down, 100 is a stem that leans slightly to the left on its way.
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMinHeight( Part( 307, s.Height() ) );
}

static void NativePatternC497( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stem->Length();
	q.ForGenerator().AtMost( RighterBy( stem->Last(), rect.left ), 0, 768, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->First(), rect.left ), 0, 1024, q.Width() );
	q.ForGenerator().AtMost( LowerBy( stem->First(), rect.top ), 0, 1024, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 102, 337 );

	// The stem may be uneven on one of its sides, as only one of the two local linearities has to
	// be small. The limits on the whole stem apply to the left side, to the right side and to
	// their sum.
	q.Test( stem->IsBareEnd( 0 ), 819 )
		&& q.Test( stem->LeftLinearity() < Part( 358, length ) )
		&& q.AtMost( stem->RightLinearity(), 153, 358, length, 716 )
		&& q.AtMost( LinearitySum( stem ), 204, 337 )
		&& q.Test( stem->LeftLocalLinearity( length ) < Part( 204, length )
			|| stem->RightLocalLinearity( length ) < Part( 204, length ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 45, 65, 135, 150 );
}

// What both bowls have in common.
static void SetUpBowl( const CSetupFrame& s, int strictness, int jump )
{
	// The turning direction and the places to start differ between the bowls, so the callers set
	// those themselves. The stem must already exist, since crossings with it are accepted here.
	// Jumps are measured against the longer side of the character: in a box of 60 by 100 a value
	// of 409 allows about 40.
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetMaxJump( Part( jump, max( s.Width(), s.Height() ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC498( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 150 );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	generator->LocalizeStartByChainEnd( newRect2( middle, Part( 358, s.Width() ), Part( 512, s.Height() ) ),
		CFit().Place( 180 ).Course( 120 ) );
	// For a stem pointing down at 90 this gives 180, the left side of the image.
	// RateContactWithStem uses the same name for the opposite side, the angle minus 90.
	const TDirection aside = NormalizeAngle( stem->Angle() + 90 );
	generator->LocalizeStartByDirection( newRect2( middle, Part( 768, s.Width() ), Part( 512, s.Height() ) ), aside,
		CFit( 819 ).Place( aside ).Course( 120 ) );
	// The bowl may also grow straight out of the foot of the stem. NativePatternC500 has a case of
	// its own for that.
	generator->LocalizeStartByHypothesisEnd( stem );
	// Going right and up from the stem and then back over the top is a counterclockwise turn on
	// the image. The second bowl turns the other way.
	generator->SetCounterClockwise();
	SetUpBowl( s, 256, 409 );
}

// Of an arc that goes on beyond its top, only the way up to there is rated by its shape.
static void NativePatternC499( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const TDistance length = arc->TotalLength();
	q.ForGenerator().AtLeast( length, 102, 307, q.Height() );
	if( !q.AtMost( arc->WhiteSegmentsLength(), 0, 512, length, 204 ) ) {
		return;
	}

	const CImagePoint top = arc->Extremum( -80 );
	CCalligraphArc* const rise = arc->GetStartPart( top );
	// An arc that starts at its own top has no way up, and nothing below could be measured on it.
	if( !( q.Test( !rise->IsCircle() ) && q.Test( !rise->HasOnlyOnePoint() ) ) ) {
		return;
	}
	CCalligraphArc* rated = arc;
	if( rise->SignedDistanceToPoint( arc->Last() ) > 0 ) {
		// The part beyond the top is left out of the shape ratings, so its share of the length is
		// limited here instead.
		if( !q.AtMost( arc->GetEndPart( top )->TotalLength(), 512, 1024, length ) ) {
			return;
		}
		rated = rise;
	}
	// Strictness is rated only for an arc that bends mainly in one direction. The two limits have
	// different yardsticks: for a diagonal of 100 and a length of 160 they are about 15 and 40.
	if( ( rated->AntiCurvature() == 0 || rated->Curvature() > rated->AntiCurvature() )
		&& !q.AtMost( rated->TotalStrictness(), Part( 153, arc->Rect().DiagonalLength() ), Part( 256, length ) ) )
	{
		return;
	}

	// The scale is that of the whole arc even if only the way up is rated, so leaving out the tail
	// does not tighten the limits.
	const TDistance extent = TangentExtent( arc );
	if( q.AtMost( rated->AntiCurvature(), 337, 512, extent ) && q.AtMost( rated->Curvature(), 337, 768, extent ) ) {
		q.ForGenerator().AtMost( LowerBy( arc->Last(), q.Rect().top ), 0, 819, q.Height() );
	}
}

// How the first bowl leaves the stem, or comes back to it.
static void RateContactWithStem( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance length = stem->Length();
	// For a stem pointing down at 90, aside is 0, the right of the image, where the bowl should
	// bulge. Distances from the stem's line are negative on that side, hence the minus sign in
	// standsOut.
	const TDirection along = stem->Angle(), aside = NormalizeAngle( along - 90 );
	if( !hasCommonPoints( stem, arc ) ) {
		// One pixel is added to both values, so that an arc with no extent along the stem still
		// leaves a scale above zero.
		q.AtLeast( arc->Extent( aside ) + Px( 1 ), 102, 307, arc->Extent( along ) + Px( 1 ) );
		return;
	}

	const auto common = commonPart( stem, arc );
	const auto standsOut = [&] {
		return q.AtLeast( -DistanceFromPointToLine( arc->Extremum( aside ), stem->GetLine() ), 102, 307,
			arc->Extent( along ) );
	};
	// The bowl comes back to the stem. NativePatternC500 lets such an arc through only in style 6.
	// It may meet the stem twice, and the constant at the end rates it lower than one with a free
	// end.
	if( stem->HasPoint( arc->Last() ) ) {
		q.Test( numberOfIntersections( stem, arc ) <= 2 )
			&& standsOut()
			&& ( !common->IsDefined() || q.AtMost( common->TotalLength(), 153, 256, length, 512 ) )
			&& q.Test( arc->IsTouchedByEndFromLeft( stem ) || stem->SourcePointIndex() == arc->DestPointIndex() )
			&& q.Constant( 675 );
	} else {
		// The bowl only leaves the stem. It begins on the stem or to the left of it, so a single
		// crossing takes it over to the right. Instead of a single crossing, a start on the stem
		// will do if the shared part is less than half the arc.
		q.Test( numberOfIntersections( stem, arc ) == 1
				|| ( stem->HasPoint( arc->First() ) && common->TotalLength() < Part( 512, arc->TotalLength() ) ) )
			&& q.Test( stem->HasPoint( arc->First() ) || stem->SignedDistanceToPoint( arc->First() ) > 0 )
			&& standsOut()
			&& q.AtMost( common->TotalLength(), 153, 256, length, 512 )
			&& q.Test( arc->IsTouchedByStartFromLeft( stem ) || arc->IsBareStart( 0 ) );
	}
}

static void NativePatternC500( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	CAny any;
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// The bowl may start as low as the foot. For a straight stem from 0 to 100 the middle is 50,
	// and a start at 100 gives -50, just the inner lower bound of -512 parts. The two alternatives
	// at the end then ask that the bowl reaches up far enough, measured by its extreme point along
	// the stem or by its last point.
	if( !( q.InRange( LowerBy( middle, arc->First() ), -614, -512, 337, 563, stem->Height() )
		&& ( q.Style( 6 ) || q.Test( !stem->HasPoint( arc->Last() ) ) )
		&& q.Test( !arc->HasPoint( stem->First() ) )
		&& q.Take( any, any.AtMost( ProjectionPointToSegment( arc->Extremum( NormalizeAngle( stem->Angle() - 180 ) ),
				stem->GetSegment() ), 102, 768, 204 )
			|| any.AtMost( LowerBy( arc->Last(), stem->First() ), 102, 614, stem->Height(), 204 ) ) ) )
	{
		return;
	}

	// How far the arc dips below its start before it rises. From the foot of the stem it may dip
	// by less than the thickness of the line, from elsewhere by a share of its own size.
	const TDistance sag = LowerBy( arc->GetStartPart( arc->Extremum( -80 ) )->Bottom(), arc->First() );
	if( !( ( arc->SourcePointIndex() == stem->DestPointIndex() ? q.Test( sag < q.LineThickness() )
			: q.AtMost( sag, 204, 307, max( arc->Width(), arc->Height() ) ) )
		&& q.InRange( arc->TotalLength(), 102, 337, 2048, 3072, stem->Length() ) ) )
	{
		return;
	}

	if( !stem->HasPoint( arc->Last() ) ) {
		const bool bulgesRight = arc->LeftDimentionlessLinearity() <= Ratio( 102 );
		// The turn from the arc's direction to the stem's. An arc rising at -45 beside a stem at
		// 90 gives 135, well inside both ranges. An arc with hardly any deviation to its left has
		// to keep to the narrower one.
		const TAngle turn = AngleClockWise( TangentAngle( arc ), stem->Angle() );
		if( !( ( bulgesRight ? q.Direction( turn, 80, 100, 160, 180, 307, 307 )
				: q.Direction( turn, 60, 75, 160, 175, 512, 307 ) )
			&& q.InRange( RighterBy( arc->Last(), stem->First() ), 51, 51, 2048, 3072, stem->Length() ) ) )
		{
			return;
		}
	}
	const TDistance aside = DistanceFromPointToLine( arc->First(), stem->GetLine() );
	// Negative distances lie to the right of the stem. The start may be much farther off on that
	// side: for a stem of 100 the outer bounds are 75 to the right and about 20 to the left. If
	// the arc crosses itself at its end, the loop has to be shorter than half of it. Only then is
	// the contact with the stem rated.
	if( q.InRange( aside, -768, -153, 102, 204, stem->Length(), 51, 0 )
		&& ( !arc->SelfCrossAtEnd()
			|| q.Test( arc->GetEndPart( arc->Last() )->TotalLength() < Part( 512, arc->TotalLength() ) ) ) )
	{
		RateContactWithStem( q );
	}
}

static void NativePatternC501( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 2 );
	generator->SetBound( 150 );
	generator->LocalizeStartByChainEnd(
		newRect2( SafeRectCenter( upper->Rect() ), Part( 768, s.Width() ), Part( 768, s.Height() ) ) );
	generator->LocalizeStartByHypothesisStart( upper );
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	// Outside style 6 the end of the first bowl is not offered as a start, and RateSecondBowl
	// tests against it as well.
	if( s.Style( 6 ) ) {
		generator->LocalizeStartByHypothesisEnd( upper );
	}
	generator->SetClockwise();
	SetUpBowl( s, 337, 307 );
}

static void NativePatternC502( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, arc->Last() ), 0, 819, q.Height() );
	if( !q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 204 ) ) {
		return;
	}
	const TDistance extent = TangentExtent( arc );
	q.AtMost( arc->AntiCurvature(), 512, 1024, extent, 512 )
		&& ( q.Style( 6 ) ? q.AtMost( arc->Curvature(), 512, 1536, extent, 307 )
			: q.AtMost( arc->Curvature(), 337, 768, extent ) )
		&& q.Test( arc->LeftDimentionlessLinearity() < Ratio( 102 )
			|| arc->RightDimentionlessLinearity() < Ratio( 102 ) );
}

// The second bowl against the first one.
static bool RateSecondBowl( CQualityFrame& q )
{
	const auto arc = q.Arc(), upper = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// Bowls that touch must do so at the start of the second one. Style 6 asks no more than that.
	// Otherwise the second bowl has to branch off before the first one ends, so that a rest
	// remains whose direction and length can be compared.
	if( hasCommonPoints( upper, arc ) ) {
		if( !q.Test( upper->HasPoint( arc->First() ) ) ) {
			return false;
		}
		if( q.Style( 6 ) ) {
			return true;
		}
		if( !q.Test( upper->DestPointIndex() != arc->SourcePointIndex() ) ) {
			return false;
		}
		CCalligraphArc* const rest = upper->GetPartBetween( arc->First(), upper->Last() );
		return q.Direction( AngleClockWise( TangentAngle( rest ), TangentAngle( arc ) ), -10, 10, 135, 175 )
			&& q.AtLeast( rest->TotalLength(), 102, 614, upper->TotalLength(), 102 );
	}

	CAny any;
	// The bowls are apart. The second one has to start not too far to the right of the stem, or
	// close to the line through the ends of the first bowl's tangent.
	if( !q.Take( any, any.AtMost( -stem->SignedDistanceToPoint( arc->First() ), 256, 1024,
			SafeRectWidth( RectUnion( stem->Rect(), arc->Rect() ) ) )
		|| any.AtMost( DistanceFromPointToLine( arc->First(), SafeSegmentLine( upper->Tangent() ) ), 256, 512,
			upper->TotalLength() ) ) )
	{
		return false;
	}
	// If the first bowl starts at its own top, the segment from start to top would have no length
	// and no direction, so the tangent is used instead.
	const CImageSegment rise = upper->SourcePointIndex() == upper->FindExtremum( -80 ) ? upper->Tangent()
		: CImageSegment{ upper->First(), upper->Extremum( -80 ) };
	// A lambda, so it is worked out only once the direction has passed. The test that it is above
	// zero has to stay before its use as a scale.
	const auto height = [&] { return LowerBy( arc->Bottom(), upper->Top() ); };		// of both
	return q.Direction( AngleClockWise( SafeSegmentAngle( rise ), TangentAngle( arc ) ), -15, 0, 135, 175 )
		&& q.Test( height() > 0 )
		&& q.AtMost( LowerBy( arc->First(), upper->First() ), 614, 1024, height() )
		&& q.AtMost( DistanceBetweenPoints( upper->First(), arc->First() ), 409, 1228, stem->Length() );
}

static void NativePatternC503( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), upper = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const bool isLoose = q.Style( 6 );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	const auto fromUpperEnd = [&] { return DistanceBetweenPoints( upper->Last(), arc->First() ); };
	// In style 6 the second bowl starts around the centre of the first one and away from its end.
	// Otherwise it starts around the middle of the stem, and its distance from the first bowl's
	// start is limited by its distance from that bowl's end: if the latter is 10, the limits for
	// the former are 15 and 30.
	if( !( ( isLoose
			? q.AtMost( LowerBy( SafeRectCenter( upper->Rect() ), arc->First() ), 204, 512, upper->Height(), 307 )
				&& q.AtMost( LowerBy( arc->First(), middle ), 307, 614, stem->Height() )
			: q.InRange( LowerBy( middle, arc->First() ), -614, -307, 204, 512, stem->Height() ) )
		&& q.InRange( LowerBy( stem->Last(), arc->Extremum( 80 ) ), -1024, -256, 307, 614, stem->Height() )
		&& ( isLoose ? q.AtLeast( fromUpperEnd(), 0, 512, upper->TotalLength(), 307 )
			: q.AtMost( DistanceBetweenPoints( upper->First(), arc->First() ), 1536, 3072, fromUpperEnd() ) )
		&& RateSecondBowl( q ) ) )
	{
		return;
	}

	const TDistance length = stem->Length();
	const TDistance reach = RighterBy( arc->Last(), stem->Last() );
	// The last condition is not a rating. A bowl that does not touch the stem has passed
	// everything by then and merely skips the checks of the contact. The end of the bowl has to
	// lie to the right of the foot, except in style 6, where it may fall somewhat short of it.
	if( !( ( isLoose ? q.InRange( arc->TotalLength(), 153, 256, 1536, 3072, length, 204, 307 )
			: q.InRange( arc->TotalLength(), 153, 256, 1536, 2560, length ) )
		&& q.Test( !upper->HasPoint( arc->Last() ) )
		&& ( isLoose ? q.InRange( reach, -337, 0, 2048, 3072, length )
			: q.InRange( reach, 102, 358, 2048, 2560, length ) )
		&& q.InRange( arc->TotalLength(), 153, 337, 3072, 6144, upper->TotalLength() ) )
		|| !hasCommonPoints( stem, arc ) )
	{
		return;
	}

	if( q.Test( numberOfIntersections( stem, arc ) == 1 )
		&& q.Test( stem->HasPoint( arc->First() ) || stem->SignedDistanceToPoint( arc->First() ) > 0 ) )
	{
		const auto common = commonPart( stem, arc );
		if( common->IsDefined() && q.AtMost( common->TotalLength(), 204, 256, length, 512 ) ) {
			// The shared part has to lie nearer to the start of the bowl than to its end. At 40
			// from the end it must be less than 30 from the start.
			q.Test( common->DistanceTo( arc->First() ) < Part( 768, common->DistanceTo( arc->Last() ) ) );
		}
	}
}

// The short strokes may be missing, and have no gaps.
static void SetUpShortStroke( const CSetupFrame& s, int linearity, int relativeLinearity, TDirection direction )
{
	// The caller sets the bounds and the place where the stroke joins its neighbour. As the stroke
	// may be missing, functions that run without it, such as NativePatternC507 and
	// NativePatternC511, have to ask IsPresent first.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( linearity, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( direction );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC504( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 30 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeEndByHypothesisStart( stem );
	// The stroke need not meet the very head of the stem: chain ends in the upper three quarters
	// of its rectangle are tried too. NativePatternC506 then tests that the stroke really ends on
	// the stem.
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 768 ), stem, CFit() );
	SetUpShortStroke( s, 307, 358, -45 );
}

static void NativePatternC505( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -120, -100, 60, 60 ) && q.Test( q.Segment()->IsBareStart( 0 ) );
}

static void NativePatternC506( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const auto lower = q.Arc( 3 );
	const TDistance apart = DistanceBetweenPoints( stroke->Last(), stem->First() ), length = stem->Length();
	CAny any;
	// Near the head of the stem any angle will do. Farther down, the stroke seen from the stem has
	// to point down and to the left: for a stem at 90 and a stroke at -45 the way back is 135, a
	// turn of 45. The stroke may touch the second bowl only by ending exactly where that bowl
	// starts.
	q.AtMost( stroke->Length(), 512, 768, length )
		&& q.Test( apart < Part( 768, length ) )
		&& q.Test( stem->HasPoint( stroke->Last() ) )
		&& q.Test( stem->SignedDistanceToPoint( stroke->First() ) > 0 )
		&& q.Take( any, any.Test( apart < Part( 256, length ) )
			|| any.Direction( AngleClockWise( stem->Angle(), SafeSegmentAngle( { stroke->Last(), stroke->First() } ) ),
				0, 0, 80, 80 ) )
		&& ( !hasCommonPoints( stroke, lower ) || q.Test( stroke->DestPointIndex() == lower->SourcePointIndex() ) );
}

// Without a stroke before it, a stem with free ends has to have a straight outline on its outer side.
static void NativePatternC507( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 );
	if( !q.Linear().IsPresent() && stem->IsBareStart( 0 ) && stem->IsBareEnd( 0 )
		&& stem->Last().x < q.Arc( 3 )->Last().x )
	{
		// The contour is looked up to the left of both ends, on the side away from the bowls, and
		// the piece between the two pixels is rated in place of the stem's own line.
		const TDirection aside = NormalizeAngle( stem->Angle() + 90 );
		const CContourPixel from = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( stem->First(), aside ) );
		const CContourPixel to = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( stem->Last(), aside ) );
		const auto side = q.Tools()->GetContourPart( to, from );
		// If no contour is found, or both searches end at the same pixel, there is no distance to
		// measure against, and the rating of the stem's line below applies.
		if( side->IsDefined() && from != to ) {
			q.AtMost( side->RightDeviation(), 102, 337, DistanceBetweenPoints( from.Point(), to.Point() ), 204 );
			return;
		}
	}
	q.AtMost( stem->LeftLinearity(), 153, 256, stem->Length(), 307 );
}

static void NativePatternC508( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeStartByHypothesisEnd( s.Arc( 3 ) );
	// The linearity limit is much tighter than for the stroke before the stem, 102 parts against
	// 307.
	SetUpShortStroke( s, 102, 307, -45 );
}

static void NativePatternC509( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A piece no longer than the line is thick does not count as a stroke.
	q.Direction( q.Segment()->Angle(), -90, -90, 15, 15 ) && q.Test( q.LineThickness() < q.Segment()->Length() );
}

static void NativePatternC510( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const auto upper = q.Arc( 2 ), lower = q.Arc( 3 );
	const CImagePoint low = stem->GetMiddlePoint( Ratio( 614 ) );
	// The stroke has to end around a point slightly below the middle of the stem, clear of both
	// the stem and the first bowl, and to meet the second bowl just once. It may be longer than
	// that bowl, but by less than two and a half times: for a bowl of 40 it must stay under 100.
	q.InRange( LowerBy( low, stroke->Last() ), -716, -716, 409, 409, stem->Height() )
		&& q.Test( upper->SignedDistanceToPoint( stroke->Last() ) > 0 )
		&& q.Test( !hasCommonPoints( upper, stroke ) )
		&& q.Test( !hasCommonPoints( stem, stroke ) )
		&& q.Test( stroke->Length() < Part( 2560, lower->TotalLength() ) )
		&& q.Test( numberOfIntersections( lower, stroke ) == 1 );
}

// The second bowl, with the stroke after it, has to turn back towards the stem.
static void NativePatternC511( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const auto lower = q.Arc( 3 );
	if( q.Style( 6 ) ) {
		return;
	}
	// With a stroke present, the direction is taken from the start of the bowl to the end of the
	// stroke, so that both count as one line. A direction of 60 against a stem at 90 gives a turn
	// of 30, inside the range.
	if( stroke.IsPresent() ) {
		const TDirection whole = SafeSegmentAngle( { lower->First(), stroke->Last() } );
		q.Direction( AngleClockWise( whole, stem->Angle() ), 0, 10, 120, 135 );
	} else {
		q.Direction( AngleClockWise( TangentAngle( lower ), stem->Angle() ), -5, 10, 120, 135 );
	}
}

static void NativePatternC512( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeStartByHypothesisEnd( s.Arc( 2 ) );
	// The only short stroke with a limit on its length in the set-up. NativePatternC514 then
	// compares the length with that of the first bowl.
	generator->SetMaxLength( Part( 716, s.Height() ) );
	SetUpShortStroke( s, 337, 409, 90 );
}

static void NativePatternC513( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The end has to be bare within one and a half times the thickness of the line, so 6 for a
	// line of 4. The other short strokes are tested with 0.
	q.Direction( q.Segment()->Angle(), 45, 45, 140, 140 )
		&& q.Test( q.Segment()->IsBareEnd( Part( 1536, q.LineThickness() ) ) );
}

static void NativePatternC514( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto upper = q.Arc( 2 );
	q.AtMost( stroke->Length(), 512, 1024, upper->TotalLength() )
		&& q.Test( q.LineThickness() < upper->DistanceTo( stroke->Last() ) );
}

static void NativePatternC515( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	// A stroke at the foot is not looked for if there is one before the stem. The remaining
	// settings are made all the same and allow the stroke to be missing.
	if( s.Segment( 4 ).IsPresent() ) {
		generator->CleanUp();					// and on
	}
	generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ) );
	SetUpShortStroke( s, 307, 307, 0 );
}

static void NativePatternC516( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -30, -30, 30, 30 ) && q.Test( q.Segment()->IsBareStart( 0 ) );
}

static void NativePatternC517( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	// The stroke has to end at the very point where the stem ends, as merely touching the stem is
	// not enough. Style 6 lets it be longer.
	q.Test( stroke->Length() < Part( q.Style( 6 ) ? 614 : 409, stem->Length() ) )
		&& q.Test( stroke->DestPointIndex() == stem->DestPointIndex() );
}

// The whole character: a first bowl with a free end is unlikely, when some way above joins it to the head of the stem.
static void NativePatternC518( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 );
	const auto upper = q.Arc( 2 );
	if( !upper->IsBareEnd( 0 ) ) {
		return;
	}
	const auto way = q.Tools()->GetShortestWay( upper->Last(), stem->First() );
	// The rating is lowered only if the way passes wholly above the centre of the bowl, avoids the
	// bowl's start, and does not have its lowest point on both the stem and the bowl. Without any
	// way between the two points, nothing is changed.
	if( way->IsDefined() && SafeRectCenter( upper->Rect() ).y > way->Bottom().y && !way->HasPoint( upper->First() )
		&& !( stem->ContainsPoint( way->BottomExtremum() ) && upper->ContainsPoint( way->BottomExtremum() ) ) )
	{
		q.Constant( 204 );
	}
}

// The numbers are written by hand beside the functions, and the compiler does not check that they
// match. A function added above has no effect until it is listed here.
extern const CNativePatterns Patterns = {
	{ 496, NativePatternC496 }, { 497, NativePatternC497 }, { 498, NativePatternC498 }, { 499, NativePatternC499 },
	{ 500, NativePatternC500 }, { 501, NativePatternC501 }, { 502, NativePatternC502 }, { 503, NativePatternC503 },
	{ 504, NativePatternC504 }, { 505, NativePatternC505 }, { 506, NativePatternC506 }, { 507, NativePatternC507 },
	{ 508, NativePatternC508 }, { 509, NativePatternC509 }, { 510, NativePatternC510 }, { 511, NativePatternC511 },
	{ 512, NativePatternC512 }, { 513, NativePatternC513 }, { 514, NativePatternC514 }, { 515, NativePatternC515 },
	{ 516, NativePatternC516 }, { 517, NativePatternC517 }, { 518, NativePatternC518 } };

} // namespace Native::C0496_StemWithTwoBowls
