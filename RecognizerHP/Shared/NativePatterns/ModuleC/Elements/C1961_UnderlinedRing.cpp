// A raised ring, closed or not (1), with a line under it (2). Variable 0 is the thickness of a line.
#include "CharacterRegions.h"
#include "PlainRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1961_UnderlinedRing {

// The ring is looked for in the upper half: the rectangle runs from the left top corner to the
// point at the full width and half the height (512 of 1024), which leaves room below for the line.
static void NativePatternC1961( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpPlainRing( s, newRect( SafeRectLeftTop( s.Rect() ), s.GetMiddlePoint( 1024, 512 ) ) );
}

static void NativePatternC1962( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	// The thickness is stored ahead of the ratings, so variable 0 is set even for a ring that the
	// early return below turns down.
	q.Vars().Set( 0, q.LineThickness() );
	if( !RateBodyOfPlainRing( q, 2150, 2560, 81 ) ) {
		return;
	}
	// An open ring gets one further rating and a closed one up to two. HasInternalPart is a plain
	// condition and not a rating, so a circle without an inner part keeps the quality it has after
	// RateRoundness.
	if( !ring->IsCircle() ) {
		RateOpenPlainRing( q, 204 );
	} else if( RateRoundness( q, ring ) && ring->HasInternalPart() ) {
		RateInsideOfRing( q, 256, 102, 512 );
	}
}

static void NativePatternC1963( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	// NativePatternC1965 accepts a line that shares points with the ring, so the ring's lock is
	// lifted here. The intersection accepted below is held to a quarter of the ring's length.
	generator->RemoveImageLock( ring );
	generator->LocalizeStartByDirection( Region( s, 0, 614, 870, 1024 ), 160 );
	generator->LocalizeStartByChainEnd( Region( s, 0, 614, 665, 1024 ) );
	generator->LocalizeEndByChainEnd( Band( s, 614, 1024 ) );
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->AcceptSingleIntersections( ring, Part( 256, ring->TotalLength() ), 1 );
	generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	generator->SetMaxJump( Part( 337, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetMinWidth( Part( 512, ring->Width() ) );
	generator->SetMaxLength( s.FrameWidth() );
}

static void NativePatternC1964( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto line = q.Segment();
	q.Direction( line->Angle(), -50, -30, 30, 50 )
		&& q.AtMost( line->WhiteSegmentsLength(), 102, 512, line->Length(), 307 )
		&& q.AtMost( line->Length(), 1024, 1126, q.FrameWidth() )
		&& q.AtLeast( line->Width(), 0, 102, q.Width() );
}

// The local linearities are taken over chords one pixel longer than the line's own.
static void NativePatternC1965( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto line = q.Segment();
	const auto ring = q.Arc( 1 );
	// commonPart gives an object even when the two share nothing, so IsDefined has to be asked
	// before its measures are used. A line that touches the ring may not have both ends on it; one
	// that stands apart loses quality if neither of its ends is bare.
	CCalligraphLinearObject* const common = commonPart( ring, line );
	const CImagePoint start = line->First(), end = line->Last(), bottom = ring->Bottom();
	const TDistance length = line->Length(), girth = ring->TotalLength();
	// The scale for the line's overhang does not shrink with a narrow ring: one that is 60 high
	// and 20 wide gives max( 30, 20 ) = 30.
	const TDistance size = max( Part( 512, ring->Height() ), ring->Width() );
	const TDistance sunk = LowerBy( bottom, line->GetMiddlePoint( Ratio( 512 ) ) );
	const auto isEnd = [&]( TVectorImagePointIndex index ) {
		return index == line->SourcePointIndex() || index == line->DestPointIndex();
	};
	// When the lowest or highest point of the line is not one of its ends, its step from both ends
	// is rated here. In a frame 100 high a step of 50 costs nothing, and one of about 60 is
	// refused.
	const auto isFlat = [&]( TDistance step ) { return q.AtMost( step, 512, 614, q.FrameHeight() ); };
	( common->IsDefined()
			? q.Test( !( ring->HasPoint( start ) && ring->HasPoint( end ) )
				&& common->TotalLength() < Part( 307, girth ) )
			: q.Test( line->IsBareStart( 0 ) || line->IsBareEnd( 0 ), 512 ) )
		&& q.AtMost( RighterBy( start, ring->Left() ), 153, 512, size )
		&& q.AtMost( RighterBy( ring->Right(), end ), 512, 972, size )
		&& ( !common->IsDefined()
			|| q.AtMost( common->LeftLinearity() + common->RightLinearity(), 256, 409, common->TotalLength(), 307 ) )
		&& q.AtMost( max( line->LeftLocalLinearity( length + Px( 1 ) ), line->LeftLinearity() )
			+ max( line->RightLocalLinearity( length + Px( 1 ) ), line->RightLinearity() ), 256, 409, length, 307 )
		&& ( !( line->HasPoint( bottom ) && common->IsDefined() )
			|| q.Test( commonPartLength( ring, line ) < Part( 512, girth ) ) )
		&& q.InRange( line->SignedDistanceToPoint( bottom ), -716, -614, 0, 0, girth, 307, 307 )
		&& q.AtMost( sunk, 0, 102, girth )
		&& q.Test( sunk < length )
		&& q.AtLeast( length, 1024, 1536, max( q.LineThickness(), Part( 51, girth ) ), 512 )
		&& q.Test( length < Part( 1792, girth ) )
		&& q.AtMost( length, 1003, 1228, q.FrameWidth(), 307 )
		&& q.Test( LowerBy( bottom, line->Top() ) < Part( 614, ring->Height() ) )
		&& ( isEnd( line->BottomExtremum() )
			|| ( isFlat( LowerBy( line->Bottom(), start ) ) && isFlat( LowerBy( line->Bottom(), end ) ) ) )
		&& ( isEnd( line->TopExtremum() )
			|| ( isFlat( LowerBy( start, line->Top() ) ) && isFlat( LowerBy( end, line->Top() ) ) ) );
}

extern const CNativePatterns Patterns = {
	{ 1961, NativePatternC1961 }, { 1962, NativePatternC1962 }, { 1963, NativePatternC1963 },
	{ 1964, NativePatternC1964 }, { 1965, NativePatternC1965 } };

} // namespace Native::C1961_UnderlinedRing
