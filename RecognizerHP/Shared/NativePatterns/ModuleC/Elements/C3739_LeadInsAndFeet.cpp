// Elements that later patterns use again: an optional arc that leads into arc 2 from the lower left, and two level feet
// with bare ends. The other programs of their own patterns are not translated.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3739_LeadInsAndFeet {

// An unbroken, regular arc; the search prefers one that keeps away from the left side.
static void NativePatternC3739( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.ForGenerator().AtLeast( RighterBy( arc->Extremum( 180 ), q.Rect().left ), 0, 512, q.Width() );
	q.Direction( TangentAngle( arc ), -20, 0, 135, 150 )
		&& q.AtMost( arc->Curvature(), 1228, 2048, preciseDistance( arc->Chord() ) )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 337, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 102, 204, arc->Rect().DiagonalLength() );
}

// The lead-in, from a bare end at the lower left to the start of arc 2.
static void NativePatternC3743( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto next = s.Arc( 2 );
	generator->LocalizeEndByHypothesisStart( next );
	generator->LocalizeStartByBareChainEnd(
		newRect( CImagePoint( s.Rect().left, next->First().y ), s.GetMiddlePoint( 512, 1024 ) ) );
	generator->LocalizeStartByExtremum( Band( s, 614, 1024 ), 135, CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

// Arc 1 against the height of arc 2, to which a higher lead-in adds. Without a lead-in the tops of the arcs in the
// variables 0 and 1 are compared, too.
static void NativePatternC3745( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc(), next = q.Arc( 2 );
	TDistance height = max( Px( 1 ), next->Height() );
	if( lead.IsPresent() && next->Top().y > lead->Top().y ) {
		height = LowerBy( next->Bottom(), lead->Top() );
	}
	q.InRange( q.Arc( 1 )->Height(), 204, 409, 1536, 2560, height )
		&& ( lead.IsPresent() || q.InRange( LowerBy( q.Vars().Arc( 0 )->Top(), q.Vars().Arc( 1 )->Top() ),
			-1024, -512, 614, 870, height, 204, 204 ) );
}

// A foot runs to the right, and may be far from straight.
static void SetLevelFootSearch( const CSetupFrame& s, CSegmentGenerator* generator )
{
	generator->SetLinearity( Part( 512, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 819 ) );
	generator->SetNonPrologateAngle( 110 );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 102, s.Width() ) );
}

static void NativePatternC3810( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect lowerLeft = s.RelativeRect( 0, 512, 307, 1024 );
	generator->LocalizeStartByBareChainEnd( lowerLeft, CFit() );
	generator->LocalizeStartByDirection( lowerLeft, -170, CFit( 512 ) );
	SetLevelFootSearch( s, generator );
}

static void NativePatternC3813( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect lowerRight = s.RelativeRect( 716, 512, 1024, 1024 );
	generator->LocalizeEndByBareChainEnd( lowerRight, CFit() );
	generator->LocalizeEndByDirection( lowerRight, -10, CFit( 512 ) );
	SetLevelFootSearch( s, generator );
}

extern const CNativePatterns Patterns = {
	{ 3739, NativePatternC3739 }, { 3743, NativePatternC3743 }, { 3745, NativePatternC3745 },
	{ 3810, NativePatternC3810 }, { 3813, NativePatternC3813 } };

} // namespace Native::C3739_LeadInsAndFeet
