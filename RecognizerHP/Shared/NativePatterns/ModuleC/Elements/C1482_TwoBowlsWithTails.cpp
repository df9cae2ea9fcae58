// A stem (1) with an upper (2) and a lower bowl (3) on its right. A lead-in stroke (4) may come to the stem from the
// left, and an exit stroke (5) may leave the top of the lower bowl.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C1482_TwoBowlsWithTails {

// ---- The stem ----

static void NativePatternC1482( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 200 );
	const CImageRect frame = s.Frame();
	const TDistance line = s.LineThickness();
	// Looks from the left edge of the frame, 337 parts of 1024 down, for the first change from
	// white to black, which is taken as the left side of the stem.
	const CContourPixel edge =
		s.Tools()->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( frame.LeftSide(), 337 ), 0 ) );
	if( edge.IsDefined() ) {
		const TCoordX x = edge.Point().x;
		const CImagePoint leftTop( x - Round( Part( 512, line ) ), GetMiddlePoint( frame.LeftSide(), 204 ).y );
		const CImagePoint rightBottom( x + Round( 2 * line ), GetMiddlePoint( frame.RightSide(), 512 ).y );
		generator->LocalizeMiddle( newRect( leftTop, rightBottom ), CFit() );
	} else {
		generator->LocalizeMiddle( Region( s, 0, 307, 512, 716 ) );
	}
	generator->LocalizeStartByDirection( Region( s, 0, 0, 1024, 512 ), -130 );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

// Rates the stem by itself. Its end must lie nearer to the bottom of the frame than its start need
// lie to the top: in a frame 80 high, within 40 and within 60. Straightness and gaps are measured
// against the stem's own length.
static void NativePatternC1483( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length(), span = length + Px( 1 );
	q.ForGenerator().AtLeast( length, 256, 1024, q.Height() );
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() ) < Part( 512, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() ) < Part( 768, q.Height() ) )
		&& q.AtMost( max( stem->LeftLinearity(), stem->LeftLocalLinearity( span ) ), 102, 256, length )
		&& q.AtMost( stem->LeftLinearity(), 51, 204, length )
		&& q.AtMost( stem->LeftLocalLinearity( span ) + stem->RightLocalLinearity( span ), 204, 337, length )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 45, 65, 135, 150 );
}

// ---- The upper bowl ----

static void NativePatternC1484( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddleByDirection( Region( s, 0, 0, 1024, 512 ), -40 );
	// The bowl is sought from the start of the stem, so the stem has to be found first.
	generator->LocalizeStartByHypothesisStart( s.Segment( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
	generator->AddImageLock( s.Segment( 1 ) );
}

static void NativePatternC1485( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The jump test matters only for a bowl with white gaps; one without them passes it
	// unmeasured. Any failure here returns before the tangent and the belly are looked at.
	if( !( q.Test( LowerBy( q.Rect().bottom, bowl->Bottom() ) > Part( 51, q.Height() ) )
		&& q.Test( LowerBy( bowl->Top(), q.Rect().top ) < Part( 337, q.Height() ) )
		&& q.Test( !bowl->SelfCrossAtStart() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->TotalLength(), 204 )
		&& ( bowl->WhiteSegmentsLength() <= 0
			|| q.Test( preciseDistance( bowl->MaxJump() ) < Part( 409, bowl->TotalLength() ) ) )
		&& q.AtMost( bowl->MaxStrictness(), 81, 204, bowl->Height() )
		&& q.InRange( bowl->Curvature(), 51, 102, 3072, 5120, TangentExtent( bowl ), 337 )
		&& q.Direction( TangentAngle( bowl ), -10, -10, 130, 160, 307, 307 ) ) )
	{
		return;
	}
	const CImageSegment tangent = bowl->Tangent();
	// belly is the point furthest out at right angles to the tangent. It must differ from both
	// ends of the tangent, or the arc has no bulge, and the part measured from the tangent's start
	// to the belly would have no extent.
	const CImagePoint belly = bowl->Extremum( NormalizeAngle( TangentAngle( bowl ) - 90 ) ), end = bowl->Last();
	// A tangent that reaches the last point means there is no end curl, so the end itself is
	// rated. EndCurl() is used only in the other case. Either way the bowl must come down near its
	// lowest point before it ends.
	q.Test( belly != tangent.source )
		&& q.Test( belly != tangent.dest )
		&& q.AtLeast( bowl->GetPartBetween( tangent.source, belly )->Rect().DiagonalLength(), 0, 256, bowl->Width() )
		&& ( tangent.dest == end ? q.AtMost( LowerBy( bowl->Bottom(), end ), 256, 768, bowl->Height() )
			: q.AtMost( LowerBy( bowl->Bottom(), bowl->EndCurl()->Top() ), 409, 614, bowl->Height() ) )
		&& q.Test( !bowl->GetStartPart( bowl->Top() )->HasPoint( end ) )
		&& q.Test( LowerBy( bowl->Bottom(), end ) <= Px( 1 ), 512 );
}

// It starts at the top of the stem and bulges to its right.
static void NativePatternC1486( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const CImagePoint start = bowl->First(), end = bowl->Last(), top = stem->First();
	// rise is positive when the bowl goes above the stem's start, and drop tells how far it comes
	// down below it. A stem starting at y 20 with a bowl from y 15 to y 60 gives a rise of 5 and a
	// drop of 45.
	const TDistance height = stem->Height(), rise = LowerBy( top, bowl->Top() ), drop = LowerBy( bowl->Bottom(), top );
	// A bowl that begins on the stem may have its top lower than the stem's start by a share of
	// the smaller of two sizes; one that begins elsewhere gets two line thicknesses. To the right
	// of the downward stem the signed distance is negative, hence the minus sign for the end and
	// the test below zero for the furthest point.
	q.AtMost( rise, 512, 1536, height, 409 )
		&& ( stem->HasPoint( start )
			? q.AtMost( -rise, 512, 1024, min( Part( 337, height ), Part( 768, bowl->Height() ) ) )
			: q.Test( rise >= -2 * q.LineThickness() ) )
		&& q.AtLeast( drop, 0, 153, height, 102 )
		&& q.AtMost( LowerBy( start, top ), 204, 512, height, 512 )
		&& ( bowl->SourcePointIndex() == bowl->TopExtremum()
			|| q.AtMost( LowerBy( top, start ), 307, 614, height, 307 ) )
		&& q.AtMost( drop, 768, 1024, height, 307 )
		&& q.AtMost( LowerBy( bowl->Bottom(), end ), 256, 512, bowl->Height() )
		&& q.InRange( stem->SignedDistanceToPoint( start ), -512, -102, 102, 204, q.Height() )
		&& q.AtMost( -stem->SignedDistanceToPoint( end ), 409, 1024, bowl->Height() )
		&& q.Test( stem->SignedDistanceToPoint( bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) ) < 0 )
		&& q.Test( stem->SignedDistanceToPoint( start ) <= 0 || bowl->SignedDistanceToPoint( top ) <= 0 );
}

// ---- The lower bowl ----

static void NativePatternC1487( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Two places are given for the end: a chain end in the lower half of the frame, and the end of
	// the stem. The second serves a bowl that closes on the stem's foot.
	generator->LocalizeEndByChainEnd( Region( s, 0, 512, 1024, 1024 ) );
	generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 409, LargerSide( s ) ) );
	// The upper bowl and the stem must both exist by now, since both are locked for this search.
	generator->AddImageLock( s.Arc( 2 ) );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->StopAtBadCurvatureAtStart();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// Rates the lower bowl by itself. A circle leaves the chain through a plain condition and not
// through q.Test, so it merely skips the measures meant for an open arc; the compound rating has
// its own branch for it. Strictness uses two different scales: with a diagonal of 100 and a length
// of 200 the bounds are about 8 and 35.
static void NativePatternC1488( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.Test( LowerBy( q.Rect().bottom, bowl->Bottom() ) < Part( 337, q.Height() ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength(), 204 )
		&& !bowl->IsCircle()
		&& q.AtMost( bowl->MaxStrictness(), Part( 81, bowl->Rect().DiagonalLength() ),
			Part( 179, bowl->TotalLength() ) )
		&& q.Direction( TangentAngle( bowl ), 30, 50, 150, 180 )
		&& q.InRange( bowl->Curvature(), 51, 204, 1536, 2560, TangentExtent( bowl ) );
}

// The open lower bowl starts on the upper one, or else near it or the stem.
static bool RateLowerBowlStart( CQualityFrame& q )
{
	const auto bowl = q.Arc(), upper = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const CImagePoint start = bowl->First();
	// For a start on the upper bowl only its height above that bowl's bottom counts, so the lower
	// bowl cannot branch off far up.
	if( upper->HasPoint( start ) ) {
		return q.AtMost( LowerBy( upper->Bottom(), start ), 337, 614, upper->Height() );
	}
	const TDistance size = max( bowl->Height(), bowl->Width() );
	CAny any;
	// The start must be near both the stem and the upper bowl in terms of the larger sizes, and
	// then near at least one of them in terms of the lower bowl's own size, which is stricter for
	// a small bowl.
	return q.AtMost( -stem->SignedDistanceToPoint( start ), 409, 768, stem->Length() )
		&& q.AtMost( upper->DistanceTo( start ), 409, 768, max( stem->Length(), q.Width() ) )
		&& q.Take( any, any.AtMost( stem->DistanceTo( start ), 716, 1024, size )
			|| any.AtMost( upper->DistanceTo( start ), 716, 1024, size ) );
}

// Bowls that touch have a notch between them; an upper one that is apart ends near the stem or the lower one.
static void RateWaist( CQualityFrame& q, TDirection outwards )
{
	const auto bowl = q.Arc(), upper = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// Bowls that share no point have no notch to measure. It is enough that the upper one ends
	// close to either the stem or the lower bowl, compared with its own diagonal.
	if( !hasCommonPoints( upper, bowl ) ) {
		const TDistance size = upper->Rect().DiagonalLength();
		CAny any;
		q.Take( any, any.AtMost( stem->DistanceTo( upper->Last() ), 256, 512, size )
			|| any.AtMost( bowl->DistanceTo( upper->Last() ), 256, 512, size ) );
		return;
	}
	const CImageSegment tangent = commonTangent( upper, bowl, outwards );
	// The notch is as deep as the shallower of the two ends beside the common tangent, and is
	// compared with the room between that tangent and the stem. Depths of 6 and 9 with stem
	// distances of 20 and 24 rate 6 against 24.
	const auto rateNotch = [&] {
		const CImageLine line = CreateImageLine( tangent.source, tangent.dest );
		const CImagePoint middle = GetMiddlePoint( tangent, 512 );
		return q.AtLeast( min( DistanceFromPointToLine( upper->Last(), line ),
			DistanceFromPointToLine( bowl->First(), line ) ),
			0, 256, max( NonSignedDistanceFromPointToSegment( middle, stem->GetSegment() ),
				stem->DistanceTo( middle ) ) );
	};
	// The tangent must be defined before its points are compared. If they coincide, no line can be
	// drawn through them, so a constant replaces the notch rating; rateNotch is a lambda so that
	// the line is built only when it exists.
	q.Test( tangent.source.IsDefined() )
		&& ( tangent.source == tangent.dest ? q.Constant( 512 ) : rateNotch() )
		&& q.Test( numberOfIntersections( upper, bowl ) < 2 );
}

// Relates the lower bowl to the stem and the upper bowl. A first stage holds for closed and open
// bowls alike and returns on failure. After it a circle and an open arc are rated separately, and
// only an open bowl that passes everything has its waist rated.
static void NativePatternC1489( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc(), upper = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const TDirection along = stem->Angle(), inwards = NormalizeAngle( along + 90 );
	const TDirection outwards = NormalizeAngle( along - 90 );
	const CImagePoint foot = stem->Last(), end = bowl->Last();
	// True when the upper bowl ends and the lower one starts at the given extremums. Used with the
	// rightmost points and with those furthest from the stem: bowls that join there have no waist
	// between them.
	const auto meetAt = [&]( TVectorImagePointIndex ofUpper, TVectorImagePointIndex ofLower ) {
		return upper->DestPointIndex() == ofUpper && bowl->SourcePointIndex() == ofLower;
	};
	if( !( q.AtMost( stem->SignedDistanceToPoint( bowl->Extremum( inwards ) ), 204, 512, bowl->Extent( inwards ) )
		&& q.Test( !meetAt( upper->RightExtremum(), bowl->RightExtremum() ) )
		&& q.Test( upper->DestPointIndex() == bowl->SourcePointIndex() || !bowl->HasPoint( upper->Last() )
			|| stem->HasPoint( bowl->First() ), 512 )
		&& q.AtLeast( LowerBy( bowl->Top(), SafeRectCenter( upper->Rect() ) ), 0, 256, upper->Height() )
		&& q.AtLeast( LowerBy( SafeRectCenter( bowl->Rect().BottomHalf() ), upper->Bottom() ), 0, 256, bowl->Height() )
		&& q.AtMost( LowerBy( bowl->Bottom(), foot ), 358, 768, stem->Height() )
		&& q.AtMost( LowerBy( foot, bowl->Top() ), 716, 870, q.Height(), 337 ) ) )
	{
		return;
	}
	// A closed bowl has no free start or end to place. It must instead touch the stem, stay apart
	// from the upper bowl and be small: beside a stem 80 high it has to be lower than 40.
	if( bowl->IsCircle() ) {
		q.Test( !hasCommonPoints( upper, bowl ) )
			&& q.Test( hasCommonPoints( stem, bowl ) )
			&& q.Test( bowl->Height() < Part( 512, stem->Height() ) )
			&& q.Test( bowl->Width() < Part( 768, stem->Length() ) );
	} else if( q.AtMost( LowerBy( foot, end ), 0, 204, stem->Height() )
		&& q.AtMost( LowerBy( bowl->Bottom(), end ), 337, 768, bowl->Height(), 337 )
		&& q.InRange( stem->SignedDistanceToPoint( end ), -768, -409, 204, 512, bowl->Rect().DiagonalLength() )
		&& RateLowerBowlStart( q )
		&& q.Test( !meetAt( upper->FindExtremum( outwards ), bowl->FindExtremum( outwards ) ), 307 )
		&& q.InRange( upper->Extent( along ), 204, 512, 3584, 6144, bowl->Extent( along ) )
		&& q.InRange( upper->Extent( outwards ), 102, 307, 2457, 5120, bowl->Extent( outwards ) ) )
	{
		RateWaist( q, outwards );
	}
}

// ---- The lead-in and the exit stroke ----

static void LockStemAndBowls( const CSetupFrame& s )
{
	// Shared by the setups of both strokes. It needs elements 1 to 3, so neither stroke can be
	// sought before the stem and the bowls.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->AddImageLock( s.Segment( 1 ) );
	generator->AddImageLock( s.Arc( 2 ) );
	generator->AddImageLock( s.Arc( 3 ) );
}

static void NativePatternC1490( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 2 );
	// The stroke should arrive where the upper bowl ends, so the window lies around that bowl's
	// last point. Its margins come partly from the frame and partly from the bowl.
	generator->LocalizeEndByChainEnd( RectAround( upper->Last(),
		Part( 337, s.Width() ), Part( 256, upper->Height() ), Part( 204, upper->Width() ), Part( 337, s.Height() ) ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( -50 );
	LockStemAndBowls( s );
	s.MakeOptional( generator );
}

static void NativePatternC1491( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Segment(), stem = q.Segment( 1 );
	const auto upper = q.Arc( 2 ), lower = q.Arc( 3 );
	// The upper bowl must touch the stem, and the stroke has to end on the stem and start on its
	// left, where the signed distance is positive. Its length is held against the box of the
	// compound without the stroke itself, since a long stroke would otherwise enlarge its own
	// measure. A box 100 high allows a length of about 85.
	q.Test( hasCommonPoints( stem, upper ) )
		&& q.Test( stem->HasPoint( leadIn->Last() ) )
		&& q.Test( stem->SignedDistanceToPoint( leadIn->First() ) > 0 )
		&& q.InRange( LowerBy( leadIn->Last(), upper->Last() ), -204, -102, 768, 768,
			max( upper->Height(), lower->Height(), Part( 768, stem->Height() ) ), 512, 512 )
		&& q.InRange( LowerBy( upper->Last(), leadIn->First() ), -1024, -768, 512, 512, stem->Height() )
		&& q.Test( leadIn->Length()
			<= Part( 870, SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ) ) )
		&& q.Test( leadIn->IsBareStart( Part( 337, leadIn->Length() ) ), 512 );
}

static void NativePatternC1492( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lower = s.Arc( 3 );
	generator->SetCanCreateNullHypothesis( true );
	// The stroke may start at a chain end in the right half of the lower bowl's box or at the
	// bowl's own start.
	generator->LocalizeStartByChainEnd( lower->Rect().RightHalf() );
	generator->LocalizeStartByHypothesisStart( lower );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// Unlike the stem and the bowls, which are granted a share of the frame, this stroke gets no
	// allowance for jumps.
	generator->SetMaxJump( 0 );
	generator->SetDirection( 0 );
	LockStemAndBowls( s );
}

// Only the angle is rated while the stroke stands alone. The bounds are the same on both sides of
// 0, the direction given to the generator, so rising and falling strokes are treated alike.
static void NativePatternC1493( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -65, -45, 45, 65 );
}

static void NativePatternC1494( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto exit = q.Segment();
	const auto upper = q.Arc( 2 ), lower = q.Arc( 3 );
	// The stroke may touch the upper bowl only by starting exactly where that bowl ends. It must
	// also begin on the lower bowl, not too far below its top, and end further right than the bowl
	// does.
	q.Test( upper->DestPointIndex() == exit->SourcePointIndex() || !hasCommonPoints( exit, upper ) )
		&& q.Test( lower->HasPoint( exit->First() ) )
		&& q.Test( RighterBy( exit->Last(), lower->Right() ) > 0 )
		&& q.AtMost( LowerBy( exit->First(), lower->Top() ), 512, 768, lower->Height(), 512 )
		&& q.AtMost( exit->Length(), 768, 1024, q.Height() );
}

// Without an exit stroke the lower bowl bulges out beyond its start.
static void NativePatternC1495( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc( 3 );
	// With an exit stroke the first operand is true and nothing is rated. Otherwise the distance
	// from the bowl's start to its rightmost point is held against its width: for a width of 40
	// the bounds are 0 and 10.
	q.Segment().IsPresent()
		|| q.AtLeast( DistanceBetweenPoints( lower->First(), lower->Right() ), 0, 256, lower->Width(), 307 );
}

// The whole compound. Sets the upper base line over the lower bowl.
static void NativePatternC1496( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceUpperBaseLine( q.Arc( 3 )->SafeRect().top );
}

// Each element's setup stands before its ratings, and a rating of the element alone before those
// in the compound. The last entry rates the whole.
extern const CNativePatterns Patterns = {
	{ 1482, NativePatternC1482 }, { 1483, NativePatternC1483 }, { 1484, NativePatternC1484 },
	{ 1485, NativePatternC1485 }, { 1486, NativePatternC1486 }, { 1487, NativePatternC1487 },
	{ 1488, NativePatternC1488 }, { 1489, NativePatternC1489 }, { 1490, NativePatternC1490 },
	{ 1491, NativePatternC1491 }, { 1492, NativePatternC1492 }, { 1493, NativePatternC1493 },
	{ 1494, NativePatternC1494 }, { 1495, NativePatternC1495 }, { 1496, NativePatternC1496 } };

} // namespace Native::C1482_TwoBowlsWithTails
