// A stem (1) with bars on its right side: one at its top (2) and one at its middle.
#include "BarsOnStem.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0386_StemsWithBars {

// The stem is known when a narrow way leads from top to bottom. Else it is looked for at the outline's left side.
static void NativePatternC386( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	// Both directions lean 10 degrees to the left of the vertical. Of two points at the same
	// height the left one therefore wins, which suits a stem whose bars are on the right.
	const CImagePoint top = s.At( tools->VectorExtremumInRect( s.Rect(), -100 ) );
	const CImagePoint bottom = s.At( tools->VectorExtremumInRect( s.Rect(), 100 ) );
	CCalligraphLinearObject* const way = tools->GetShortestWay( top, bottom );
	// The way must be higher than about two thirds of the character and narrower than half of it.
	// A way that swings out along a bar is too wide and leads to the search below.
	if( way->IsDefined() && way->Height() > Part( 665, s.Height() ) && way->Width() < Part( 512, s.Width() ) ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( s.Rect().LeftHalf(), CFit().Place( 180 ) );
	} else {
		// Looks from the middle of the frame's left side straight to the right for the first
		// black. If the line meets none, this place is left out, but the two places below are
		// still searched.
		const CContourPixel side = tools->FindContourPixelFromWhiteToBlack(
			CImageLine( GetMiddlePoint( s.Frame().LeftSide(), 512 ), 0 ) );
		if( side.IsDefined() ) {
			generator->LocalizeMiddle( newRect3( ContourPixelToImagePoint( side ), Part( 204, s.Height() ) ),
				CFit().Place( 180 ).Course( 100 ) );
		}
		// A quarter down the left side. From here the search for the middle spans the left half
		// down to three quarters of the height, and the search for the lower end goes down to the
		// bottom right corner.
		const CImagePoint left = GetMiddlePoint( s.Rect().LeftSide(), 256 );
		generator->LocalizeMiddle( newRect( left, s.GetMiddlePoint( 512, 768 ) ), CFit( 921 ) );
		generator->LocalizeEndByExtremum( newRect( left, GetMiddlePoint( s.Rect().RightSide(), 1024 ) ), 135,
			CFit().Place( 180 ).Course( 100 ) );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

static void NativePatternC387( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStemOfBars( q, 512, 409 );
}

static void NativePatternC388( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The bar lies around the top of the stem: its end is sought up to a character width away, its
	// start at the stem's own start or at a chain end near it. The indents and the jump are parts
	// of the width here, as the bar is horizontal, while those of the stem are parts of the
	// height.
	generator->LocalizeEndByExtremum( newRect2( stem->First(), s.Width(), Part( 409, s.Height() ) ), -40,
		CFit().Place( 0 ).Course( 180 ) );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByChainEnd( newRect2( stem->First(), Part( 512, s.Width() ), Part( 409, s.Height() ) ),
		CFit( 921 ).Place( -160 ).Course( 0 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AddImageLock( stem );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 40, s.Width() ) );
	generator->SetStartIndent( Part( 40, s.Width() ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC389( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	// Only the bar itself is judged here; how it fits the stem is left to NativePatternC390. Both
	// deviations and the white are measured against the bar's own length, so the limits hold at
	// any size.
	q.AtMost( bar->LeftLinearity(), 204, 307, length )
		&& q.AtMost( bar->RightLinearity(), 204, 256, length )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.Direction( bar->Angle(), -60, -45, 45, 60 );
}

static void NativePatternC390( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const TDistance length = bar->Length(), tolerance = 2 * q.LineThickness();
	// The normal cases are a bar that starts on the stem, and one with at least one end that is
	// bare without any tolerance.
	const bool isFree = stem->HasPoint( bar->First() ) || bar->IsBareEnd( 0 ) || bar->IsBareStart( 0 );
	CCalligraphLinearObject* const common = commonPart( stem, bar );
	// Otherwise both ends must be bare within two line thicknesses, 12 for a line of 6, and the
	// constant is applied. A common part longer than one pixel is accepted only when neither
	// stroke starts on the other, as when they cross. The position of the start is rated once to
	// each side, since each difference is positive on one side only. For a stem of 100, a bar of
	// 20 gives max( 30, 65 ) as the base and one of 60 gives max( 90, 65 ).
	q.Test( isFree || ( bar->IsBareEnd( tolerance ) && bar->IsBareStart( tolerance ) ) )
		&& ( isFree || q.Constant( 675 ) )
		&& ( !common->IsDefined() || common->TotalLength() <= Px( 1 )
			|| q.Test( !stem->HasPoint( bar->First() ) && !bar->HasPoint( stem->First() ) ) )
		&& q.AtMost( RighterBy( stem->First(), bar->First() ), 460, 614, bar->Width() )
		&& q.AtMost( RighterBy( bar->First(), stem->First() ), 512, 1024,
			max( Part( 1536, length ), Part( 665, stem->Length() ) ) )
		&& q.InRange( length, 102, 163, 2560, 3072, stem->Length(), 307 )
		&& q.AtMost( LowerBy( stem->First(), bar->First() ), 153, 716, stem->Height() )
		&& q.AtMost( LowerBy( bar->First(), stem->First() ), 204, 409, stem->Height() )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160, 102, 204 );
}

static void NativePatternC391( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// Both searches for the start are centred on the middle of the stem, so the stem must already
	// be placed. The upper bar must be as well, because it is locked below.
	generator->LocalizeStartByChainEnd( newRect3( middle, Part( 409, s.Height() ) ) );
	generator->LocalizeStartByDirection( newRect3( middle, Part( 512, s.Height() ) ), 160 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 665, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AddImageLock( stem );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
}

static void NativePatternC392( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	q.Direction( bar->Angle(), -60, -45, 45, 60 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( bar->LeftLinearity(), 204, 337, length )
		&& q.AtMost( bar->RightLinearity(), 204, 337, length );
}

static void NativePatternC393( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	// RateMiddleBar must accept the bar before its size is compared with the others. The limits
	// are wide: against an upper bar of 100, a length of 25 to 200 lies between the inner ones,
	// and 10 and 400 are the outer ones.
	RateMiddleBar( q, q.Height() )
		&& q.InRange( bar->Width(), 51, 102, 1024, 2048, q.Segment( 1 )->Length() )
		&& q.InRange( bar->Length(), 102, 256, 2048, 4096, q.Segment( 2 )->Length() );
}

// NativePatternC392 stands under two numbers, 392 and 3788, so a change to it affects both.
extern const CNativePatterns Patterns = {
	{ 386, NativePatternC386 }, { 387, NativePatternC387 }, { 388, NativePatternC388 }, { 389, NativePatternC389 },
	{ 390, NativePatternC390 }, { 391, NativePatternC391 }, { 392, NativePatternC392 }, { 3788, NativePatternC392 },
	{ 393, NativePatternC393 } };

} // namespace Native::C0386_StemsWithBars
