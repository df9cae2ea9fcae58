// A ring (1) with a bar (2) across it, which may go on to the right (3). Without a bar of its own, a part of the ring
// stands for it. The variables tell which: they are 1 for the inner part (0), the start curl (1), the end curl (2).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C3672_RingWithInnerBar {

// The values are used as the numbers of the variables, so their order must stay as it is.
enum TBarPart { InnerPartBar, StartCurlBar, EndCurlBar };

static bool StandsForBar( const CElementFrame& frame, TBarPart part )
{
	return frame.Vars().Number( part ) == Ratio( 1024 );
}

static bool HasBar( const CElementFrame& frame, const CArcRef& bar )
{
	// Depends on C3676 having set the three variables to 0, and for a curl on C3680 having rated
	// it, so before that the answer may still change.
	return bar.IsPresent() || StandsForBar( frame, InnerPartBar ) || StandsForBar( frame, StartCurlBar )
		|| StandsForBar( frame, EndCurlBar );
}

static void NativePatternC3674( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 100 );
	generator->SetBound( 700 );
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( s.Rect().LeftSide(), 512 ), Part( 337, s.Width() ), Part( 512, s.Height() ) ) );
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 337, 337 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( max( Part( 512, s.Width() ), Part( 460, s.Height() ) ) );
	generator->SetAngleJumpCoefficient( Ratio( 153 ) );
}

static void NativePatternC3675( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.ForGenerator().AtLeast( q.Arc()->Height(), 819, 1024, q.Height() );
	q.ForGenerator().Test( q.Arc()->IsCircle(), 768 );
}

// The inner part of a closed ring is wide and level, in the middle.
static bool RateInnerPartAsBar( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const auto inner = ring->InternalPart();
	CAny any;
	// The inner part may be traced either way, so its chord is rated in both senses: one at 170
	// degrees is out of range, but reversed it is -10 and full.
	return q.Test( inner->Width() > Part( 512, ring->Width() ) )
		&& q.Take( any, any.Direction( SafeSegmentAngle( { inner->First(), inner->Last() } ), -60, -45, 45, 60 )
			|| any.Direction( SafeSegmentAngle( { inner->Last(), inner->First() } ), -60, -45, 45, 60 ) )
		&& q.AtMost( abs( LowerBy( inner->Bottom(), SafeRectCenter( ring->Rect() ) ) ), 256, 409, ring->Height() );
}

static void NativePatternC3676( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	// Cleared before any rating, so that StandsForBar reads a defined value even when the chain
	// below stops early.
	for( const TBarPart part : { InnerPartBar, StartCurlBar, EndCurlBar } ) {
		q.Vars().Set( part, Ratio( 0 ) );
	}
	// The height may be a quarter of the width to six times it. A closed ring with an inner part
	// must have one that passes as the bar, and then the variable is set. Without an inner part
	// the chain just ends: nothing is marked down, the variable stays 0 and the bar is left to the
	// next element. An open ring must not cross itself at both ends and needs a bare end.
	q.Test( LowerBy( ring->Top(), q.Rect().top ) < Part( 307, q.Height() ) )
		&& q.InRange( ring->Height(), 256, 512, 4096, 6144, ring->Width() )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 409, ring->TotalLength() )
		&& q.AtMost( ring->MaxStrictness(), 51, 179, ring->Rect().DiagonalLength(), 307 )
		&& q.AtMost( preciseDistance( ring->Chord() ), 4096, 6144,
			ring->Extent( NormalizeAngle( SafeSegmentAngle( ring->Chord() ) - 90 ) ) )
		&& ( ring->IsCircle()
			? ring->HasInternalPart() && RateInnerPartAsBar( q ) && q.Vars().Set( InnerPartBar, Ratio( 1024 ) )
			: q.InRange( ring->Curvature(), 204, 409, 1792, 3072, preciseDistance( ring->Chord() ), 204, 0 )
				&& q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) )
				&& q.Test( ring->IsBareStart( 0 ) || ring->IsBareEnd( 0 ) ) );
}

static void NativePatternC3677( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( StandsForBar( s, InnerPartBar ) ) {
		generator->CleanUp();
	}
	// No bar is a valid result whatever the ring is like, as a part of the ring may stand for it.
	// C3680 decides whether the ring may do without.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( s.Arc( 1 )->Rect() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC3678( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Arc();
	q.ForGenerator().AtMost( bar->Width(), 0, 1024, q.Width() );
	const TDistance extent = TangentExtent( bar );
	CAny any;
	// The bar is nearly flat: with a tangent 50 long its extent must stay under 60. It may bend to
	// one side, but the next test wants one of the two curvatures under a tenth of the extent,
	// which excludes an S.
	q.Test( extent < Part( 1228, preciseDistance( bar->Tangent() ) ) )
		&& q.AtMost( bar->Curvature(), 102, 614, extent )
		&& q.Test( bar->Curvature() < Part( 102, extent ) || bar->AntiCurvature() < Part( 102, extent ) )
		&& ( bar->Curvature() == 0 ? q.AtMost( bar->AntiCurvature(), 102, 337, extent )
			: q.AtMost( bar->MaxStrictness(), 204, 307, bar->TotalLength() ) )
		&& q.Take( any, any.Direction( TangentAngle( bar ), -65, -30, 30, 65, 307, 307 )
			|| any.Direction( NormalizeAngle( TangentAngle( bar ) - 180 ), -65, -30, 30, 65, 307, 307 ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 409, bar->TotalLength(), 307 );
}

// The bar lies inside the ring, at its middle height, and passes an end of an open one only with an end of its own.
static void NativePatternC3679( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Linear();
	const auto ring = q.Arc( 1 );
	const auto isEndOfBar = [&]( TVectorImagePointIndex index ) {
		return index == bar->SourcePointIndex() || index == bar->DestPointIndex();
	};
	// The ring runs counter-clockwise, so the distance is negative inside it and the sign is
	// turned. In a ring 80 wide a free tip may lie 0 to 40 deep; outside the ring it fails.
	const auto rateInside = [&]( CImagePoint tip ) {
		return q.InRange( -ring->SignedDistanceToPoint( tip ), 0, 0, 512, 512, ring->Width(), 1024, 1024 );
	};
	// A closed ring skips the tests about its ends. A tip of the bar on the ring must touch it
	// from within, and a free one must lie inside. For an open ring the bar must also stay behind
	// the opening: if the tangent runs down on the right at 90 degrees, the extremum at 0 is the
	// bar's right tip, and it has to be left of that tangent.
	if( !( ( ring->IsCircle() || !bar->HasPoint( ring->First() ) || q.Test( isEndOfBar( ring->SourcePointIndex() ) ) )
		&& ( ring->IsCircle() || !bar->HasPoint( ring->Last() ) || q.Test( isEndOfBar( ring->DestPointIndex() ) ) )
		&& ( ring->HasPoint( bar->Last() ) ? q.Test( bar->IsTouchedByEndFromLeft( ring ) ) : rateInside( bar->Last() ) )
		&& ( ring->HasPoint( bar->First() ) ? q.Test( bar->IsTouchedByStartFromLeft( ring ) )
			: rateInside( bar->First() ) )
		&& ( ring->IsCircle() || q.Test( DistanceFromPointToSegment(
			bar->Extremum( NormalizeAngle( TangentAngle( ring ) - 90 ) ), ring->Tangent() ) > 0 ) ) ) )
	{
		return;
	}

	const CImageRect rect = ring->Rect();
	const TCoordX left = SafeRectCenter( rect.LeftHalf() ).x, right = SafeRectCenter( rect.RightHalf() ).x;
	// Both ends count. In a ring 100 high a wide bar may be 25 off the centre at no cost and 50 at
	// the limit, a narrow one 15 and 25. The narrow bar alone must also be wider than high, or lie
	// between the quarter points left and right.
	const auto rateLevel = [&]( int off, int maxOff ) {
		return q.AtMost( abs( LowerBy( bar->Last(), SafeRectCenter( rect ) ) ), off, maxOff, ring->Height() )
			&& q.AtMost( abs( LowerBy( bar->First(), SafeRectCenter( rect ) ) ), off, maxOff, ring->Height() );
	};
	( bar->Width() > Part( 337, ring->Width() ) ? rateLevel( 256, 512 )
			: rateLevel( 153, 256 )
				&& q.Test( bar->Width() > bar->Height() || ( bar->Left().x >= left && bar->Right().x <= right ) ) )
		&& q.Test( bar->Right().x >= left )
		&& q.Test( bar->Left().x <= right )
		&& q.AtLeast( bar->Width(), 102, 512, ring->Width() );
}

static bool IsWideCurl( const CArcRef& ring, CCalligraphLinearObject* curl )
{
	return curl->Width() > Part( 409, ring->Width() ) && curl->SourcePointIndex() != curl->DestPointIndex();
}

// A curl that stands for the bar has its left end at its middle height, and is straight between its sides.
static bool RateCurlAsBar( CQualityFrame& q, auto* curl )
{
	if( !q.AtMost( abs( LowerBy( curl->Extremum( 180 ), SafeRectCenter( curl->Rect() ) ) ), 256, 512,
		curl->Height() ) )
	{
		return false;
	}
	const auto across = curl->GetPartBetween( curl->Extremum( 0 ), curl->Extremum( 180 ) );
	// If there is no part between the two sides, the curl passes without this rating.
	return !across->IsDefined() || q.AtMost( LinearitySum( across ), 102, 409, 307 );
}

static bool RateStartCurlAsBar( CQualityFrame& q )
{
	// True means no objection, not that a curl was found: without a wide curl the variable simply
	// stays 0 and the end curl gets its turn. The other curl must be less than half as wide. As
	// the end curl makes the same demand, two wide curls cannot both pass.
	const auto ring = q.Arc( 1 );
	if( !ring->HasStartCurl() || !IsWideCurl( ring, ring->StartCurl() ) ) {
		return true;
	}
	const auto curl = ring->StartCurl();
	return q.Test( !ring->HasEndCurl() || ring->EndCurl()->Width() < Part( 512, curl->Width() ) )
		&& q.AtLeast( NonSignedDistanceFromPointToSegment( ring->First(), ring->Tangent() ), 102, 337, ring->Width() )
		&& ( curl->Last().x <= curl->First().x
			? q.Direction( SafeSegmentAngle( { curl->Last(), curl->First() } ), -45, -30, 45, 60, 307, 307 )
			: q.Direction( SafeSegmentAngle( { curl->First(), curl->Last() } ), -45, -30, 30, 45, 307, 307 ) )
		&& RateCurlAsBar( q, curl )
		&& q.Vars().Set( StartCurlBar, Ratio( 1024 ) );
}

static bool RateEndCurlAsBar( CQualityFrame& q )
{
	const auto ring = q.Arc( 1 );
	if( !ring->HasEndCurl() || !IsWideCurl( ring, ring->EndCurl() ) ) {
		return true;
	}
	const auto curl = ring->EndCurl();
	// The chord is taken from left to right, so that its angle stays around 0. The variable is set
	// last, after all ratings have passed.
	return q.Test( !ring->HasStartCurl() || ring->StartCurl()->Width() < Part( 512, curl->Width() ) )
		&& ( curl->Last().x <= curl->Left().x
			? q.Direction( SafeSegmentAngle( { curl->Last(), curl->First() } ), -45, -30, 30, 45, 307, 307 )
			: q.Direction( SafeSegmentAngle( { curl->Left(), curl->Last() } ), -65, -45, 45, 65, 307, 307 ) )
		&& RateCurlAsBar( q, curl )
		&& q.Vars().Set( EndCurlBar, Ratio( 1024 ) );
}

// The element is the bar, found or not.
static void NativePatternC3680( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Arc(), ring = q.Arc( 1 );
	// With a bar, an open ring pays for its gaps and its opening together: for a length of 300 the
	// limit is 150. Without one, both ends of an open ring must lie well above its bottom, and the
	// curls are rated before HasBar because they set the variables that it reads.
	if( bar.IsPresent() ) {
		ring->IsCircle()
			|| q.AtMost( ring->WhiteSegmentsLength() + preciseDistance( ring->Tangent() ), 0, 512,
				ring->TotalLength() );
		return;
	}
	( ring->IsCircle()
			|| ( q.Constant( 675 )
				&& q.Test( LowerBy( ring->Bottom(), ring->First() ) > Part( 204, ring->Height() ) )
				&& q.Test( LowerBy( ring->Bottom(), ring->Last() ) > Part( 204, ring->Height() ) )
				&& RateStartCurlAsBar( q )
				&& RateEndCurlAsBar( q ) ) )
		&& q.Test( HasBar( q, bar ) )
		&& q.Test( !( SafeQuality( q.Vars().Number( InnerPartBar ) ) == WORST_QUALITY ), 614 );
}

static void NativePatternC3681( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByChainEnd(
		newRect2( ring->Right(), Part( 307, ring->Width() ), Part( 512, ring->Height() ) ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 0 );
}

// Of the bar, or of the last of the parts that stand for it.
static CImagePoint RightEndOfBar( const CQualityFrame& q )
{
	// Call it only when HasBar holds. The inner part is the last choice and is taken without a
	// check, so a ring without any bar would be asked for a part that it may not have.
	const auto ring = q.Arc( 1 ), bar = q.Arc( 2 );
	const auto rightEnd = []( CCalligraphLinearObject* part ) {
		return safeOrient( { part->First(), part->Last() }, 0 ).dest;
	};
	if( bar.IsPresent() ) {
		return rightEnd( bar );
	}
	if( StandsForBar( q, EndCurlBar ) ) {
		return rightEnd( ring->EndCurl() );
	}
	return StandsForBar( q, StartCurlBar ) ? rightEnd( ring->StartCurl() ) : rightEnd( ring->InternalPart() );
}

static void NativePatternC3682( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto ring = q.Arc( 1 );
	if( !q.Test( HasBar( q, q.Arc( 2 ) ) ) ) {
		return;
	}
	const CImagePoint end = RightEndOfBar( q );
	// The spur has to look like the bar going on: both the bar's right end and the spur's start
	// lie on the ring, their levels differ by less than two line thicknesses, and the spur ends
	// beyond the ring's right side.
	q.Test( ring->HasPoint( end ) )
		&& q.Test( ring->HasPoint( spur->First() ) )
		&& q.Test( spur->Last().x > ring->Right().x )
		&& q.Test( abs( LowerBy( end, spur->First() ) ) < 2 * q.LineThickness() )
		&& q.Test( spur->Length() < Part( 665, max( ring->TotalLength(), ring->Height() ) ) )
		&& q.Test( spur->IsBareEnd( Part( 337, spur->Length() ) ) )
		&& q.Direction( spur->Angle(), -60, -30, 30, 60 );
}

// 3672 and 3673 take over patterns from elsewhere by number. The order matters for the variables:
// 3676 clears them, 3680 may set those of the curls, and 3682 reads them.
extern const CNativePatterns Patterns = {
	{ 3672, SameAs( 1673 ) }, { 3673, SameAs( 232 ) }, { 3674, NativePatternC3674 },
	{ 3675, NativePatternC3675 }, { 3676, NativePatternC3676 }, { 3677, NativePatternC3677 },
	{ 3678, NativePatternC3678 }, { 3679, NativePatternC3679 }, { 3680, NativePatternC3680 },
	{ 3681, NativePatternC3681 }, { 3682, NativePatternC3682 } };

} // namespace Native::C3672_RingWithInnerBar
