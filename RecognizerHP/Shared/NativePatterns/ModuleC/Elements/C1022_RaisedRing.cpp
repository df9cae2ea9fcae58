// One small ring, high above the base line.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1022_RaisedRing {

// Where the character has a large hole, only the cycle around that is searched.
static void NativePatternC1022( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( Band( s, 512, 1024 ) );
	generator->SetMaxJump( Part( 512, LargerSide( s ) ) );
	generator->SetStrictness( Part( 409, s.Rect().DiagonalLength() ) );
	generator->SetClockwise();

	CImageTools* const tools = s.Tools();
	const auto outline = tools->GetBiggestContour( s.Frame() );
	// Without an outline there is no hole to look up, so the general search set up above stays in
	// force.
	if( !outline->IsDefined() ) {
		return;
	}
	const auto hole = tools->GetInternalContour( outline, s.Frame() );
	// In a frame 40 high the hole must be taller than 20. From then on just closed circles count,
	// so an open ring is no longer sought.
	if( hole->IsDefined() && hole->Height() > Part( 512, s.FrameHeight() ) ) {
		s.SearchOnlyAlong( generator, tools->GetCircumscribingCycle( hole ) );
		generator->IgnoreNonCircle();
	}
}

// The opening is narrow, and the outline of an open ring is not drawn out.
static void RateOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	q.Constant( 921 );
	// The sector goes clockwise from 90 to 210 degrees. A ring whose tangent lies outside it and
	// that does not cross itself is plain, and has to show a curl at its start or take the fixed
	// 614.
	const bool isPlain =
		!IsInSector( TangentAngle( ring ), 90, -150 ) && !ring->SelfCrossAtStart() && !ring->SelfCrossAtEnd();
	CAny any;
	if( !( q.AtMost( preciseDistance( ring->Tangent() ), 716, 1024, TangentExtent( ring ), isPlain ? 409 : 716 )
		&& ( !isPlain || q.Take( any,
			any.AtLeast( ring->StartCurlLength(), 102, 204, min( ring->Width(), ring->Height() ), 409 )
				|| any.Constant( 614 ) ) ) ) )
	{
		return;
	}

	CImageTools* const tools = q.Tools();
	const auto outline = tools->GetContour( tools->ExtremumInRect( q.Frame(), 90 ) );
	// With several contours this one outline is not the whole character, so its proportions are
	// left unrated.
	if( tools->NumberOfContours( 0 ) == 1 ) {
		const CImageSegment diameter = outline->Diameter();
		q.AtMost( preciseDistance( diameter ), 2048, 4096,
			outline->Extent( NormalizeAngle( SafeSegmentAngle( diameter ) + 90 ) ), 307 );
	}
}

static void NativePatternC1023( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	auto& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	const TDistance width = ring->Width(), height = ring->Height(), size = max( width, height );
	const TDistance letter = metrics.SmallLetterHeight();
	// With small letters 40 high, the larger side of the ring is best between 10 and 20, with
	// outer limits at 6 and 28. A ring 12 high should have its bottom 18 above the base line, and
	// the lower limit is about 7.
	if( !( q.AtMost( ring->WhiteSegmentsLength(), 102, 512, ring->TotalLength() )
		&& q.Test( min( width, height ) > Part( 102, letter ) )
		&& q.InRange( height, 409, 512, 1740, 2252, width, 0, 512 )
		&& q.InRange( size, 153, 256, 512, 716, letter, 512, 0 )
		&& q.AtLeast( LowerBy( metrics.AbsoluteBaseLine(), ring->SafeRect().bottom ), 614, 1536, min( height, letter ),
			409 )
		&& q.AtMost( ring->TotalStrictness(), 0, 512, size, 512 ) ) )
	{
		return;
	}
	if( ring->IsCircle() ) {
		q.AtMost( ring->InternalPartLength(), 716, 1024, size, 614 );
	} else {
		RateOpenRing( q );
	}
}

// Number 1024 has no function here but shares the pattern numbered 32.
extern const CNativePatterns Patterns = {
	{ 1022, NativePatternC1022 }, { 1023, NativePatternC1023 }, { 1024, SameAs( 32 ) } };

} // namespace Native::C1022_RaisedRing
