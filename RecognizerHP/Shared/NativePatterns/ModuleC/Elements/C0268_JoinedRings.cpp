// How two arcs, one above the other (1 and 2), hold together, and the short strokes at them: one that joins them (3),
// one that leaves the upper arc to the upper right (4), and one that hangs from the lower arc (5). Each stroke may be
// absent.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0268_JoinedRings {

// The mouth of an open lower arc: narrow, or closed by the upper arc.
static bool RateMouthOfLowerArc( CQualityFrame& q )
{
	// In this and the next two functions the arc of the frame itself is the lower one, and arc 1
	// is the upper one.
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const bool isLoose = q.Style( 2 );
	const CImagePoint first = lower->First(), last = lower->Last();
	const TDistance mouth = DistanceBetweenPoints( first, last ), length = lower->TotalLength();
	// For a width of 50, an arc 160 long gives 50 and one 80 long gives 40, so a short arc cannot
	// claim its full width as a narrow mouth.
	const TDistance width = lower->Width(), height = lower->Height(), narrow = min( width, Part( 512, length ) );
	// The larger of the two distances is used, so both ends have to be near the upper arc when the
	// mouth itself is not narrow. The start may also not hang far below the upper arc: in a frame
	// 300 high the limits are about 30 and 48.
	if( !( q.Test( mouth < narrow || max( upper->DistanceTo( last ), upper->DistanceTo( first ) ) < narrow )
		&& q.AtMost( LowerBy( first, upper->Bottom() ), 102, 163, q.FrameHeight() ) ) )
	{
		return false;
	}
	const CImageSegment tangent = lower->Tangent();
	// With an end curled in, the distance between the ends no longer shows how wide the arc stands
	// open. The tangent is therefore rated as well, and this case returns before the others.
	if( lower->StartCurlLength() + lower->EndCurlLength() > Px( 5 )
		&& ( NonSignedDistanceFromPointToSegment( first, tangent ) > Part( 204, width )
			|| NonSignedDistanceFromPointToSegment( last, tangent ) > Part( 204, width ) ) )
	{
		return q.AtMost( preciseDistance( tangent ), 512, 1024, max( width, height ) )
			&& q.AtMost( mouth, 409, 1024, height );
	}
	// Both arcs end in the same point, so the gap left to judge is the one between the start of
	// the lower arc and the upper arc. A closed upper arc is kept out of this comparison.
	if( !upper->IsCircle() && upper->DestPointIndex() == lower->DestPointIndex() ) {
		return q.AtMost( upper->DistanceTo( first ), 102, 921, width, 204 );
	}
	// A mouth that faces up or down, or one with both ends on the upper arc, is rated by the
	// length of the arc. For a length of 200 the limits are about 80 and 120, or 138 and 160 in
	// Style( 2 ).
	if( SafeSegmentWidth( tangent ) > SafeSegmentHeight( tangent )
		|| ( upper->HasPoint( first ) && upper->HasPoint( last ) ) )
	{
		return isLoose ? q.AtMost( mouth, 706, 819, length, 307 ) : q.AtMost( mouth, 409, 614, length, 307 );
	}
	return isLoose ? q.AtMost( mouth, 716, 921, length, 307 ) : q.AtMost( mouth, 337, 614, height );
}

// What the arcs share, and where the lower one touches the upper one.
static bool RateContact( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const bool isLoose = q.Style( 2 );
	const CImagePoint first = lower->First(), last = lower->Last();
	const TDistance mouth = DistanceBetweenPoints( first, last );
	const CImageSegment gap = lower->MaxJump();
	const auto endsOnUpper = [&] { return upper->HasPoint( first ) && upper->HasPoint( last ); };
	// This describes an open lower arc with both ends on the upper one and more than 1.5 line
	// thicknesses between them. The upper arc must be closed or nearly so, and Style( 2 ) is
	// exempt.
	const auto hangsFromUpper = [&] {
		return ( upper->IsCircle()
				|| DistanceBetweenPoints( upper->First(), upper->Last() ) < Part( 512, q.FrameWidth() ) )
			&& !lower->IsCircle() && endsOnUpper() && mouth > Part( 1536, q.LineThickness() ) && !isLoose;
	};
	// Here a closed lower arc touches an open upper one whose lowest point is also the lowest
	// point of its tangent. One end of the upper arc then has to lie on the lower one.
	const auto closesTangent = [&] {
		return lower->IsCircle() && !upper->IsCircle() && hasCommonPoints( upper, lower )
			&& upper->Bottom() == SafeSegmentBottomExtremum( upper->Tangent() );
	};
	// Two open arcs get past this line without the test for a closed lower arc only in Style( 2 ).
	if( !( ( upper->IsCircle() || isLoose || q.Test( lower->IsCircle() ) )
		&& ( !hangsFromUpper() || ( q.Test( IsInSector( SafeSegmentAngle( { last, first } ), -60, 60 ) )
			&& q.AtMost( mouth, 819, 921, upper->Width() ) ) )
		&& q.Test( !( gap.IsDefined() && upper->HasPoint( gap.source ) && upper->HasPoint( gap.dest ) ) )
		&& q.Test( LowerBy( SafeRectCenter( lower->Rect() ), SafeRectCenter( upper->Rect() ) ) > 0 )
		&& ( !closesTangent() || q.Test( lower->HasPoint( upper->First() ) || lower->HasPoint( upper->Last() ) ) )
		&& ( lower->IsCircle() || RateMouthOfLowerArc( q ) ) ) )
	{
		return false;
	}

	const auto shared = commonPart( upper, lower );
	const auto isOutside = [&]( CImagePoint p ) {
		return upper->HasPoint( p ) || upper->SignedDistanceToPoint( p ) > 0;
	};
	// No contact, or contact in a single stretch, needs no more here. Two stretches are accepted
	// when both ends of the lower arc lie on the upper one, and three or more fail. With a closed
	// upper arc the ends of the lower one must lie on it or outside it.
	return ( !shared->IsDefined() || ( q.Test( shared->NumberOfParts() < 3 )
			&& ( shared->NumberOfParts() != 2 || q.Test( endsOnUpper() ) ) ) )
		&& ( !upper->IsCircle() || ( q.Test( isOutside( first ) ) && q.Test( isOutside( last ) ) ) );
}

// Two open arcs. When each begins where the other one ends, their common tangents show whether they have a waist.
static void RateOpenPair( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const TDistance thickness = q.LineThickness();
	const CImagePoint centre = SafeRectCenter( upper->Rect() );
	const auto isAboveCentre = [&]( CImagePoint p ) { return HigherBy( p, centre ) > 0; };
	const auto isBelowCentre = [&]( CImagePoint p ) { return LowerBy( p, centre ) > 0; };
	// When both ends of the upper arc are above its centre, both ends of the lower one have to be
	// below it. The mouth of the upper arc is rated when its end stands more than a line thickness
	// above its bottom. Pairs that do not meet crosswise, start to end, leave without a look at
	// the tangents.
	if( !( ( !isAboveCentre( upper->First() ) || !isAboveCentre( upper->Last() )
			|| q.Test( isBelowCentre( lower->First() ) && isBelowCentre( lower->Last() ) ) )
		&& ( LowerBy( upper->Bottom(), upper->Last() ) <= thickness || q.Style( 2 )
			|| q.AtMost( DistanceBetweenPoints( upper->First(), upper->Last() ), 0, 1024, upper->Height(), 307 ) ) )
		|| !hasCommonPoints( upper, lower ) || upper->SourcePointIndex() != lower->DestPointIndex()
		|| upper->DestPointIndex() != lower->SourcePointIndex() )
	{
		return;
	}
	// The axis runs from the top of the pair to its bottom. When it is exactly upright its angle
	// is 90, so the first tangent is taken at 0, on the right, and the second at 180, on the left.
	const TDirection down = SafeSegmentAngle( { upper->Top(), lower->Bottom() } );
	const CImageSegment one = commonTangent( upper, lower, NormalizeAngle( down - 90 ) );
	// The tangent has to be defined before a distance to it is taken. For a thickness of 8, the
	// end of the upper arc must lie more than 6 inside the right tangent; only then is the left
	// one computed.
	if( q.Test( one.IsDefined() )
		&& q.Test( Part( 768, thickness ) < NonSignedDistanceFromPointToSegment( upper->Last(), one ) ) )
	{
		const CImageSegment other = commonTangent( upper, lower, NormalizeAngle( down + 90 ) );
		q.Test( other.IsDefined() )
			&& q.AtLeast( NonSignedDistanceFromPointToSegment( upper->First(), other ), 1024, 1536, thickness );
	}
}

static void NativePatternC268( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	// The angle is taken from centre to centre, where 90 means that the lower arc is straight
	// below.
	const auto down = [&] {
		return SafeSegmentAngle( { SafeRectCenter( upper->Rect() ), SafeRectCenter( lower->Rect() ) } );
	};
	// RateContact comes first, as the proportions mean little for arcs that do not hold together.
	// A closed lower arc has nothing more to rate after this condition, hence the test outside the
	// negation.
	if( !( RateContact( q )
		&& q.Direction( down(), 30, 55, q.Style( 2 ) ? 150 : 145, 160 )
		&& ( upper->IsCircle() ? q.InRange( upper->Height(), 204, 563, 1843, 4608, lower->Height(), 307, 307 )
			: q.InRange( upper->Height(), 204, 563, 2048, 5120, lower->Height(), 307, 307 ) )
		&& q.AtMost( upper->Width(), 1843, 4608, lower->Width(), 307 ) )
		|| lower->IsCircle() )
	{
		return;
	}
	if( !upper->IsCircle() ) {
		RateOpenPair( q );
	} else if( upper->HasPoint( lower->First() ) && upper->HasPoint( lower->Last() ) ) {
		// The piece of the upper ring between the ends of the lower arc serves as its lid. It
		// should be rather flat, so its bulge to either side is rated against the width of the
		// ring.
		const auto lid = upper->GetPartBetween( lower->First(), lower->Last() );
		q.AtMost( lid->RightLinearity(), 256, 337, upper->Width() )
			&& q.AtMost( lid->LeftLinearity(), 256, 337, upper->Width() );
	}
}

// An upper arc that curls in at its end has to end on the lower one, or in the open.
static void NativePatternC269( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upper = q.Arc( 1 );
	// The excuses are tried in turn. HasEndCurl has to precede EndCurl, and a curl shorter than
	// the line thickness does not count as one.
	q.Test( upper->IsCircle() || q.Arc()->HasPoint( upper->Last() ) || upper->IsBareEnd( q.LineThickness() )
		|| !upper->HasEndCurl() || upper->EndCurl()->TotalLength() < q.LineThickness() );
}

static void NativePatternC270( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 1 ), lower = s.Arc( 2 );
	// This has to come before the return below, so that the absence of the stroke remains possible
	// when nothing else is set up.
	generator->SetCanCreateNullHypothesis( true );
	// Arcs that already touch, and pairs in which both are open, get no place to search for a
	// joining stroke.
	if( hasCommonPoints( upper, lower ) || ( !upper->IsCircle() && !lower->IsCircle() ) ) {
		return;
	}
	generator->LocalizeStartByChainEnd(
		newRect2( upper->Bottom(), Part( 665, upper->Width() ), Part( 256, upper->Height() ) ) );
	generator->LocalizeEndByChainEnd(
		newRect2( lower->Top(), Part( 665, lower->Width() ), Part( 256, lower->Height() ) ) );
	generator->AddImageLock( upper );
	generator->AddImageLock( lower );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	// Straight down is 90, so 100 leans slightly to the left.
	generator->SetDirection( 100 );
}

static void NativePatternC271( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The bulges to both sides are added, so a wavy stroke is charged for each of them. At a
	// length of 50 the limits are about 5 and 15.
	q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 102, 307, stroke->Length() )
		&& q.Direction( stroke->Angle(), 20, 40, 145, 160 );
}

static void NativePatternC272( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	const TDistance height = stroke->Height(), upperHeight = upper->Height(), lowerHeight = lower->Height();
	// Not touching an arc is accepted here, since the distances are tested further down. A stroke
	// that does touch has to do so in one stretch, which rules out cutting through the arc twice.
	const auto rateCrossing = [&]( const CArcRef& arc ) {
		return !hasCommonPoints( arc, stroke ) || q.Test( commonPart( arc, stroke )->NumberOfParts() == 1 );
	};
	const auto offAxis = [&] {
		return NonSignedDistanceFromPointToSegment( stroke->GetMiddlePoint( Ratio( 512 ) ),
			{ SafeRectCenter( upper->Rect() ), SafeRectCenter( lower->Rect() ) } );
	};
	// A stroke that starts on an open upper arc either continues from the arc's end point, which
	// is rated by a constant, or must touch it from the left.
	if( !( ( upper->IsCircle() || !upper->HasPoint( stroke->First() )
			|| ( upper->DestPointIndex() == stroke->SourcePointIndex() ? q.Constant( 256 )
				: q.Test( stroke->IsTouchedByStartFromLeft( upper ) ) ) )
		&& rateCrossing( upper ) && rateCrossing( lower )
		&& q.Test( lower->DistanceTo( stroke->Last() ) < Part( 102, lowerHeight ) )
		&& q.Test( upper->DistanceTo( stroke->First() ) < Part( 102, upperHeight ) )
		&& q.Test( LowerBy( upper->Bottom(), stroke->First() ) < Part( 337, upperHeight ) )
		&& q.Test( LowerBy( stroke->Last(), lower->Top() ) < Part( 337, lowerHeight ) )
		&& q.AtMost( height, 409, 1024, upperHeight + lowerHeight )
		&& q.AtMost( offAxis(), 512, 1024, Part( 512, max( upper->Width(), lower->Width() ) ) ) )
		|| !upper->IsCircle() || !lower->IsCircle() )
	{
		return;
	}
	// The remaining tests apply to two closed arcs. For a stroke straight down the side is 180,
	// the left: its extreme point there is compared with the line through the same extremes of
	// both rings.
	const TDirection side = NormalizeAngle( stroke->Angle() + 90 );
	q.Test( height <= upperHeight && height <= lowerHeight, 512 )
		&& q.Test( DistanceFromPointToLine( stroke->Extremum( side ),
			SafeSegmentLine( { upper->Extremum( side ), lower->Extremum( side ) } ) ) <= 0 );
}

// Without a stroke between them the arcs themselves have to meet.
static void NativePatternC273( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	const auto centre = [&] { return SafeRectCenter( upper->Rect() ); };
	const TDistance diagonal = lower->Rect().DiagonalLength();
	// A stroke that is present is rated by its fit between the arcs. The other two branches cover
	// an absent stroke, first with a closed lower arc and then with an open one, and do not read
	// the stroke.
	if( stroke.IsPresent() ) {
		q.AtMost( DistanceBetweenPoints( upper->Bottom(), lower->Top() ), 1024, 1536,
				max( upper->Rect().DiagonalLength(), diagonal ) )
			&& q.Direction( AngleClockWise( SafeSegmentAngle( { centre(), SafeRectCenter( lower->Rect() ) } ),
				stroke->Angle() ), -90, -45, 45, 90 )
			&& ( !upper->IsCircle() || lower->IsCircle()
				|| q.AtMost( DistanceBetweenPoints( lower->First(), lower->Last() ), 0, 921, lower->Height() ) );
	} else if( lower->IsCircle() ) {
		const TDistance thickness = q.LineThickness();
		// Arcs that touch are rated by how far they overlap in height. If the lower of the two
		// heights is 60, the limits are about 21 and 45.
		if( hasCommonPoints( upper, lower ) ) {
			q.AtMost( LowerBy( upper->Bottom(), lower->Top() ), 358, 768, min( upper->Height(), lower->Height() ) );
		} else {
			// Arcs that do not touch need a small distance between them: with heights of 60 each
			// the limits are about 6 and 24. Two closed arcs that both have more white than a line
			// thickness fail as well.
			q.AtMost( min( upper->DistanceTo( lower->Top() ), lower->DistanceTo( upper->Bottom() ) ), 51, 204,
					upper->Height() + lower->Height() )
				&& q.Test( !( upper->IsCircle() && upper->WhiteSegmentsLength() > thickness
					&& lower->WhiteSegmentsLength() > thickness ) );
		}
	} else {
		const bool hasFirst = upper->HasPoint( lower->First() ), hasLast = upper->HasPoint( lower->Last() );
		// One end on the upper arc is required and the other has to come near it. The start is not
		// rated when both arcs end in the same point, a case for which RateMouthOfLowerArc has its
		// own rule.
		q.Test( hasFirst || hasLast )
			&& ( ( !upper->IsCircle() && upper->DestPointIndex() == lower->DestPointIndex() )
				|| q.AtMost( upper->DistanceTo( lower->First() ), 256, 614, diagonal ) )
			&& ( hasLast || q.AtMost( upper->DistanceTo( lower->Last() ), q.Style( 2 ) ? 358 : 256, 614, diagonal ) )
			&& q.Test( LowerBy( centre(), GetMiddlePoint( lower->Tangent(), 512 ) ) < 0 )
			&& ( !upper->IsCircle() || ( q.Test( hasFirst || lower->IsBareStart( 0 ) )
				&& q.Test( hasLast || lower->IsBareEnd( 0 ) ) ) );
	}
}

static void NativePatternC274( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 1 );
	s.MakeOptional( generator );
	// A closed arc has no end of its own to start from, so the search is placed around its right
	// extreme. With an open one the stroke begins where the arc begins, which NativePatternC276
	// later requires.
	if( upper->IsCircle() ) {
		generator->LocalizeStartByChainEnd(
			newRect2( upper->Right(), Part( 870, upper->Width() ), Part( 870, upper->Height() ) ) );
	} else {
		generator->LocalizeStartByHypothesisStart( upper );
	}
	generator->AddImageLock( upper );
	generator->AddImageLock( s.Arc( 2 ) );
	// The joining stroke is optional, so it has to be present before it can be locked.
	if( s.Segment( 3 ).IsPresent() ) {
		generator->AddImageLock( s.Segment( 3 ) );
	}
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( s.Style( 1 ) ? Ratio( 460 ) : Ratio( 337 ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( -40 );
}

static void NativePatternC275( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.Direction( stroke->Angle(), -120, -90, 45, 45 )
		&& q.AtMost( stroke->LeftDimentionlessLinearity(), 204, 337 )
		&& q.AtMost( stroke->RightDimentionlessLinearity(), 307, 512 );
}

static void NativePatternC276( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), joint = q.Segment( 3 );
	const auto upper = q.Arc( 1 );
	// One bare end is enough, and the far end has a tolerance of about a quarter of the stroke's
	// length.
	q.Test( stroke->IsBareStart( 0 ) || stroke->IsBareEnd( Part( 256, stroke->Length() + Px( 1 ) ) ) )
		&& q.Test( upper->HasPoint( stroke->First() ) )
		&& ( !joint.IsPresent() || q.Test( !hasCommonPoints( joint, stroke ) ) )
		&& q.Test( !hasCommonPoints( q.Arc( 2 ), stroke ) )
		&& q.Test( upper->IsCircle() ? upper->SignedDistanceToPoint( stroke->Last() ) > Part( 102, upper->Height() )
			: upper->SourcePointIndex() == stroke->SourcePointIndex() )
		&& q.Test( LowerBy( upper->Bottom(), stroke->Last() ) > 0 )
		&& q.AtMost( stroke->Length(), 1024, 1689, upper->Rect().DiagonalLength() )
		&& ( HigherBy( stroke->Top(), upper->Top() ) <= 0
			|| q.Test( LowerBy( upper->Top(), q.Rect().top ) <= ( q.Style( 1 ) ? 3 : 1 ) * q.LineThickness() ) );
}

static void NativePatternC277( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// When there is no stroke, the upper arc has to reach the top by itself, to within 12 for a
	// thickness of 6.
	q.Test( q.Segment().IsPresent() || LowerBy( q.Arc( 1 )->Top(), q.Rect().top ) <= 2 * q.LineThickness() );
}

static void NativePatternC278( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 1 ), lower = s.Arc( 2 );
	s.MakeOptional( generator );
	if( s.Segment( 4 ).IsPresent() ) {
		generator->CleanUp();					// and on
	}
	// An open lower arc whose ends are not both on the upper one gets no place for a hanging
	// stroke; the optional setting made above still holds.
	if( !lower->IsCircle() && !( upper->HasPoint( lower->First() ) && upper->HasPoint( lower->Last() ) ) ) {
		return;
	}
	generator->LocalizeStartByChainEnd(
		newRect2( lower->Bottom(), Part( 665, lower->Width() ), Part( 256, lower->Height() ) ) );
	generator->AddImageLock( upper );
	generator->AddImageLock( lower );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 110 );
}

static void NativePatternC279( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The two lower limits coincide at 45, so there is no transition on that side, while 160 and
	// 170 leave one on the other.
	q.Direction( q.Segment()->Angle(), 45, 45, 160, 170, 1024, 512 );
}

static void NativePatternC280( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto lower = q.Arc( 2 );
	// NativePatternC278 looks for the start in a wide box around the bottom of the lower arc. Here
	// it is held to the arc itself and to within half a line thickness of that bottom point.
	q.Test( stroke->IsBareEnd( 0 ) )
		&& q.Test( lower->HasPoint( stroke->First() ) )
		&& q.Test( stroke->Length() < Part( 665, lower->Rect().DiagonalLength() ) )
		&& q.Test( DistanceBetweenPoints( lower->Bottom(), stroke->First() ) < Part( 512, q.LineThickness() ) );
}

extern const CNativePatterns Patterns = {
	{ 268, NativePatternC268 }, { 269, NativePatternC269 }, { 270, NativePatternC270 }, { 271, NativePatternC271 },
	{ 272, NativePatternC272 }, { 273, NativePatternC273 }, { 274, NativePatternC274 }, { 275, NativePatternC275 },
	{ 276, NativePatternC276 }, { 277, NativePatternC277 }, { 278, NativePatternC278 }, { 279, NativePatternC279 },
	{ 280, NativePatternC280 } };

} // namespace Native::C0268_JoinedRings
