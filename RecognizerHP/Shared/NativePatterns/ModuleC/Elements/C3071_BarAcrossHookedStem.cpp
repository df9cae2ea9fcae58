// A bar (1) across or on top of a stem that hooks to the right at its foot (2), perhaps with a stroke that leads into
// the stem (3) and a serif at the start of the bar (4).
#include "DotsAbove.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3071_BarAcrossHookedStem {

// The bar is sought in the upper part of the box, with its end placed towards -10 in the top three
// quarters, or by a chain end or towards 45 in the top half. It should run level, from left to
// right. The stem's setup reads it as Segment( 1 ), so its direction and extent shape what is
// found next.
static void NativePatternC3072( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect rect = s.Rect();
	const TDistance height = s.Height();
	if( height < Px( 5 ) || s.Width() < Px( 5 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByDirection( newRect2( SafeRectLeftTop( rect ), s.Width(), Part( 768, height ) ), -10,
		CFit() );
	generator->LocalizeEndByChainEnd( rect.TopHalf(), CFit( 819 ).Place( -10 ).Course( 45 ) );
	generator->LocalizeEndByDirection( rect.TopHalf(), 45, CFit( 512 ) );
	generator->SetLinearity( Part( 512, height ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 358, height ) );
	generator->SetDirection( 0 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, height ) );
	generator->SetEndIndent( Part( 51, height ) );
}

// Rates the bar by itself. A curved bar is allowed, a little more to its left side than to its
// right, and its middle may not lie lower than about 85 hundredths of the box.
static void NativePatternC3073( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// These two ratings favour a bar that fills the width, and neither depends on the other. In a
	// box 200 wide a bar that starts 50 from the left edge is a quarter of the way from best to
	// worst.
	q.ForGenerator().AtMost( RighterBy( bar->First(), q.Rect().left ), 0, 1024, q.Width() );
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, bar->Last() ), 0, 1024, q.Width() );
	q.Test( bar->LeftDimentionlessLinearity() < Ratio( 614 ) )
		&& q.Test( bar->RightDimentionlessLinearity() < Ratio( 512 ) )
		&& q.Test( q.GetMiddlePoint( 0, 870 ).y >= bar->GetMiddlePoint( Ratio( 512 ) ).y )
		&& q.AtLeast( bar->Length(), 1024, 2048, q.LineThickness() );
}

// ---- The stem

static void NativePatternC3074( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bar = s.Segment( 1 );
	// The corner at the upper left is where a stem that bends to the right may turn. The search
	// can come back empty, so the index is compared with NOT_FOUND before a point is taken from
	// it.
	const TVectorImagePointIndex corner = s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -135 );
	if( corner != NOT_FOUND ) {
		generator->LocalizeMiddleByDirection( newRect3( s.At( corner ), Part( 204, s.Height() ) ), -120 );
	}
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 819, 512 ), -135, CFit() );
	// This area is the lower half of the box, from the middle of the left side to the bottom right
	// corner.
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 0, 512 ), s.Rect().RightSide().dest ), CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 2560, s.LineThickness() ) );
	generator->SetMaxJump( Part( 460, s.Height() ) );
	generator->SetMinHeight( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
	generator->StopAtBadCurvatureAtStart();
	// The bar already lies in the stem's way, so the stem must be able to jump at it and to cross
	// it. The shared stretch is limited to half of the bar.
	generator->AllowBlockedJump( bar, true );
	generator->AcceptSingleIntersections( bar, Part( 512, bar->Length() ), 3 );
}

// Rates the stem by itself. Its bend to the right has a lower limit, so that a hook can show, and
// an upper one, so that it does not close into a bowl. Strictness is measured against the smaller
// side of the box, which keeps a narrow letter from gaining by its height.
static void NativePatternC3075( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	q.Direction( TangentAngle( stem ), 0, 30, 135, 175 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->TotalLength() )
		&& q.AtMost( stem->MaxJumpLength(), 0, 460, q.Height(), 153 )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.AtLeast( stem->RightLinearity(), -102, 204, q.Width(), 307 )
		&& q.AtMost( stem->RightLinearity(), 819, 1536, preciseDistance( stem->Chord() ), 307 )
		&& q.AtMost( stem->TotalStrictness(), 102, 307, min( q.Height(), q.Width() ), 153 )
		&& q.AtMost( RighterBy( stem->Tangent().dest, stem->Last() ), 204, 512, stem->Width() )
		&& q.Test( stem->Last().y > stem->Top().y );
}

// Asked only of a bar that could as well be a stroke of another letter.
static bool RateLevelBar( CQualityFrame& q )
{
	return q.Direction( q.Segment( 1 )->Angle(), -60, -35, 60, 80 );
}

// A stem that rises before it falls begins that rise at its lowest point.
static bool RateRiseOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	// The rise is the part of the stem from its start to its top. Its box may reach below the
	// start by less than the line's thickness.
	CCalligraphArc* const rise = stem->GetStartPart( stem->Top() );
	// When bar and stem share their first point, the bar must end to the right of the rise. The
	// rise runs upwards, so that side is the positive one.
	return q.Test( LowerBy( rise->Rect().bottom, stem->First() ) < q.LineThickness() )
		&& q.Test( bar->SourcePointIndex() != stem->SourcePointIndex()
			|| rise->SignedDistanceToPoint( bar->Last() ) > 0 );
}

// A stem that hangs from the bar should be bent.
static bool RateStemFromBar( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	// A curvature of about 15 on a chord of 100 is bend enough. Below that the bar must be level,
	// and it costs if the bar is straight too, since two straight strokes say little about this
	// letter.
	return q.Test( IsInSector( bar->Angle(), -30, 60 ), 819 )
		&& q.Test( stem->IsTouchedByStartFromRight( bar ) )
		&& ( stem->Curvature() >= Part( 153, preciseDistance( stem->Chord() ) )
			|| ( RateLevelBar( q ) && q.Test( LinearitySum( bar ) >= Ratio( 102 ), 512 ) ) );
}

// The ends of both should be free; an end of one on the other costs.
static bool RateEndsOfBarAndStem( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	// This rise is how far the stem's start lies below its top, and it picks the extra check. With
	// a thickness of 4, a rise of 6 goes to RateRiseOfStem, and a rise of 2 goes to
	// RateStemFromBar if the stem starts on the bar. At exactly 4 neither is asked.
	const TDistance thickness = q.LineThickness(), rise = LowerBy( stem->First(), stem->Top() );
	const TDistance barBelow = LowerBy( bar->Bottom(), stem->Bottom() );
	const bool barStartsOnStem = stem->HasPoint( bar->First() ), barEndsOnStem = stem->HasPoint( bar->Last() );
	const bool stemStartsOnBar = bar->HasPoint( stem->First() );
	// An end that lies on the other stroke cannot be bare, so it is excused from that test. For
	// the bar's ends the contact is charged separately further on. When an end of the bar or the
	// stem's start makes contact, the bar may reach less far below the stem than when there is
	// none.
	return q.Test( bar->HasPoint( stem->Last() ) || stem->IsBareEnd( thickness ), 675 )
		&& q.Test( barEndsOnStem || bar->IsBareEnd( 2 * thickness ), 819 )
		&& ( rise <= thickness || RateRiseOfStem( q ) )
		&& q.Test( !barStartsOnStem, 409 )
		&& q.Test( !barEndsOnStem, 409 )
		&& ( !stemStartsOnBar || rise >= thickness || RateStemFromBar( q ) )
		&& ( stemStartsOnBar || barEndsOnStem || barStartsOnStem
			? q.AtLeast( stem->Curvature(), 0, 153, preciseDistance( stem->Chord() ), 307 )
				&& q.AtMost( barBelow, 0, 204, stem->Height() )
			: q.AtMost( barBelow, 256, 512, stem->Height() ) );
}

// The bar lies at the upper part of the stem, which ends well below its start and the bar.
static bool RatePlaceOfBar( CQualityFrame& q )
{
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	const CImagePoint middle = bar->GetMiddlePoint( Ratio( 512 ) ), centre = CentreOf( stem );
	const CImagePoint top = stem->Top(), end = stem->Last();
	const TDistance height = stem->Height();
	// LowerBy gives a negative value when the first point is the higher one, so each AtMost here
	// limits one direction only. With a stem 100 high that does not meet the bar at its top, the
	// bar's middle may lie about 33 below the stem's centre for free and 50 at the worst. The
	// sideways limit is stated twice, once for each side.
	return q.AtMost( LowerBy( centre, middle ), 1024, 2048, height )
		&& ( bar->HasPoint( top ) || bar->IsTouchedByEndFromRight( stem )
			? q.AtMost( LowerBy( bar->First(), centre ), 256, 768, height )
			: q.AtMost( LowerBy( middle, centre ), 337, 512, height ) )
		&& q.AtMost( RighterBy( top, middle ), 409, 819, height )
		&& q.AtMost( RighterBy( middle, top ), 409, 819, height )
		&& q.AtMost( LowerBy( centre, end ), 0, 256, height )
		&& q.InRange( bar->Length(), 102, 307, 1536, 2560, stem->Rect().DiagonalLength() )
		&& q.AtLeast( LowerBy( end, stem->Tangent().source ), 51, 256, height )
		&& q.AtLeast( preciseDistance( stem->Tangent() ), 102, 358, height )
		&& q.AtLeast( DistanceBetweenPoints( stem->First(), end ), 102, 256, height )
		&& q.AtLeast( bar->DistanceTo( end ), 102, 204, height );
}

// Gives the clockwise turn from the bar to the line between two points. A level bar and a line
// straight down give 90, so a range such as 60 to 120 asks for a fairly upright stem.
static TAngle TurnFromBar( const CQualityFrame& q, CImagePoint from, CImagePoint to )
{
	return AngleClockWise( q.Segment( 1 )->Angle(), SafeSegmentAngle( { from, to } ) );
}

// The two make an angle, whether the bar starts at the stem's head, ends there, crosses the stem or is clear of it.
static void NativePatternC3076( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !( RateEndsOfBarAndStem( q ) && RatePlaceOfBar( q ) ) ) {
		return;
	}
	const auto stem = q.Arc();
	const auto bar = q.Segment( 1 );
	const CImagePoint start = stem->First(), top = stem->Top(), bottom = stem->Bottom();
	const TDistance thickness = q.LineThickness();
	const bool touches = hasCommonPoints( bar, stem );
	// Three placings are checked, and each group passes at once if its placing does not occur: a
	// bar that starts where the stem's tangent starts, a clear bar that lies above the stem's top,
	// and a bar that ends at the stem's first point. The first and last carry a fixed cost and a
	// limit on the turn. If both also share their first point, the stem should end to the right of
	// its start.
	if( !( ( bar->First() != stem->Tangent().source || ( q.Constant( 819 )
			&& q.Direction( TurnFromBar( q, top, bottom ), 45, 60, 120, 160 )
			&& ( bar->SourcePointIndex() != stem->SourcePointIndex()
				|| ( q.Test( RighterBy( stem->Last(), start ) >= thickness, 512 ) && RateLevelBar( q ) ) ) ) )
		&& ( touches || top.y <= bar->Bottom().y || RighterBy( top, bar->Left() ) >= thickness || RateLevelBar( q ) )
		&& ( bar->DestPointIndex() != stem->SourcePointIndex()
			|| ( q.Constant( 819 ) && q.Direction( TurnFromBar( q, top, bottom ), 45, 60, 135, 170 ) ) ) ) )
	{
		return;
	}
	// Strokes that touch may share less than half of the bar, which tells a crossing from two
	// strokes lying on each other. Strokes that are clear have no such contact to go by, so the
	// bar's reach past the stem's start, the turn and the distance of the stem's top from the
	// bar's line are rated instead.
	if( touches ) {
		CCalligraphLinearObject* const common = commonPart( bar, stem );
		q.Test( !common->IsDefined() || common->TotalLength() < Part( 512, bar->Length() ) )
			&& q.Test( !bar->IsTouchedByStartFromRight( stem ) )
			&& q.Test( !bar->IsTouchedByEndFromLeft( stem ) );
	} else {
		q.Test( bar->Last().x > start.x )
			&& q.Direction( TurnFromBar( q, stem->Extremum( -90 ), stem->Extremum( 100 ) ), 0, 45, 135, 180 )
			&& q.AtMost( DistanceFromPointToLine( top, bar->GetLine() ), 512, 1024, stem->Height(), 337 )
			&& q.Test( bar->IsBareEnd( thickness ) );
	}
}

// The stem starts with its top on the bar, or is clear of it with its top between the bar's ends.
static bool IsCappedByBar( CCalligraphLinearObject* stem, const CSegmentRef& bar )
{
	// In the first case the stem's start must itself be its highest point, so a stem that rises
	// from the bar before it falls is not capped. In the second the top must lie strictly between
	// the bar's ends.
	return ( bar->HasPoint( stem->First() ) && stem->SourcePointIndex() == stem->TopExtremum() )
		|| ( !hasCommonPoints( bar, stem ) && stem->Top().x > bar->First().x && bar->Last().x > stem->Top().x );
}

// A bar on top may bend more than one across.
static void NativePatternC3077( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 1 );
	const bool isOnTop = IsCappedByBar( q.Linear(), bar );
	// The same bend is judged by the bar's place: a value of 307 is still free for a bar on top,
	// but is well inside the graded zone of 153 to 409 for one across.
	const int good = isOnTop ? 307 : 153, worst = isOnTop ? 614 : 409;
	q.AtMost( bar->LeftDimentionlessLinearity(), good, worst )
		&& q.AtMost( bar->RightDimentionlessLinearity(), good, worst );
}

// ---- The lead-in

static void NativePatternC3078( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 2 );
	s.MakeOptional( generator );
	// The lead-in ends on the stem, so its end is sought around the stem's centre. It rises to the
	// right, which makes its start the lower left tip.
	generator->LocalizeEndByChainEnd( newRect3( CentreOf( stem ), Part( 512, stem->Height() ) ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( -50 );
}

// The lead-in must end on the stem and start on its left, which is the positive side of a stem
// that runs down. It may not meet the stem close to the top, nor start at the bar or run through
// the bar's first point, as it could then be taken for a part of the bar. Its start may lie as
// much as a stem's height below the stem's own start for free.
static void NativePatternC3079( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Segment(), bar = q.Segment( 1 );
	const auto stem = q.Arc( 2 );
	const CImagePoint start = leadIn->First(), end = leadIn->Last();
	const TDistance height = stem->Height();
	q.Test( bar->SourcePointIndex() != leadIn->DestPointIndex() )
		&& q.Test( stem->HasPoint( end ) )
		&& q.Test( !bar->HasPoint( start ) )
		&& q.Test( !leadIn->HasPoint( bar->First() ) )
		&& q.Test( stem->SignedDistanceToPoint( start ) > 0 )
		&& q.AtLeast( LowerBy( end, stem->Top() ), 102, 256, height, 307 )
		&& q.InRange( LowerBy( end, stem->First() ), -204, -102, 870, 870, height, 512, 512 )
		&& q.InRange( LowerBy( stem->First(), start ), -1361, -1024, 512, 512, height )
		&& q.Test( leadIn->Length() <= Part( 870, height ) )
		&& q.Test( leadIn->IsBareStart( Part( 337, leadIn->Length() ) ), 512 );
}

// Without a lead-in, a stem without a hook and a neat cross both cost. A bar that crosses does not wave.
static void NativePatternC3080( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 1 );
	const auto stem = q.Arc( 2 );
	const bool hasLeadIn = q.Segment().IsPresent();
	const TDistance tolerance = Part( 1228, q.LineThickness() );
	// A stem that starts at its top and ends at its bottom has no hook to show. The two plain
	// conditions further on only end the chain: nothing after the first concerns a bar clear of
	// the stem, and nothing after the second concerns a stem that starts on the bar. A neat cross
	// is a straight bar within 10 degrees of level with both ends off the stem. To wave, the bar
	// must leave the tolerance on both sides.
	q.Test( hasLeadIn || stem->SourcePointIndex() != stem->TopExtremum()
			|| stem->DestPointIndex() != stem->BottomExtremum(), 768 )
		&& hasCommonPoints( bar, stem )
		&& q.Test( hasLeadIn || stem->HasPoint( bar->First() ) || stem->HasPoint( bar->Last() )
			|| !IsInSector( bar->Angle(), -10, 10 ) || LinearitySum( bar ) >= Ratio( 102 ), 675 )
		&& !bar->HasPoint( stem->First() )
		&& q.Test( bar->LeftLocalLinearity( bar->Length() ) <= tolerance
			|| bar->RightLocalLinearity( bar->Length() ) < tolerance )
		&& q.Test( stem->HasPoint( bar->First() ) || hasLeadIn || bar->IsBareStart( 2 * q.LineThickness() ), 512 );
}

// ---- The serif, of a bar on top

static void NativePatternC3081( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 1 );
	const auto stem = s.Arc( 2 );
	// A larger y is lower, so the first condition is true when the bar's highest point lies below
	// the stem's. Either condition means the bar is not on top, and a serif belongs only to a bar
	// that is.
	if( bar->Top().y > stem->Top().y || !IsCappedByBar( stem, bar ) ) {
		generator->CleanUp();
	}
	s.MakeOptional( generator );
	generator->LocalizeStartByHypothesisStart( bar );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
}

// The serif must start at the very point where the bar starts and end freely. A serif straight
// down from a level bar turns by 90. The inner and outer limits of the turn are equal, so it is
// accepted from 30 to 150 without any grading between.
static void NativePatternC3082( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), bar = q.Segment( 1 ), leadIn = q.Segment( 3 );
	// For a stem 80 high this is 60. It limits both the serif's length and how far its end may
	// drop below the bar's start.
	const TDistance longest = Part( 768, q.Arc( 2 )->Height() );
	q.Test( !leadIn.IsPresent() || !hasCommonPoints( serif, leadIn ) )
		&& q.Test( serif->SourcePointIndex() == bar->SourcePointIndex() )
		&& q.Test( LowerBy( serif->Last(), bar->First() ) < longest )
		&& q.Test( serif->Length() <= longest )
		&& q.Test( serif->IsBareEnd( 0 ) )
		&& q.Direction( AngleClockWise( bar->Angle(), serif->Angle() ), 30, 30, 150, 150 );
}

// The extern keeps this const table visible outside the file, and the namespace keeps it apart
// from other tables of the same name. A new pattern takes effect only once it is entered here
// under its number. The helpers that return bool are not entered, since the ratings call them
// directly.
extern const CNativePatterns Patterns = {
	{ 3071, SameAs( 32 ) }, { 3072, NativePatternC3072 }, { 3073, NativePatternC3073 },
	{ 3074, NativePatternC3074 }, { 3075, NativePatternC3075 }, { 3076, NativePatternC3076 },
	{ 3077, NativePatternC3077 }, { 3078, NativePatternC3078 }, { 3079, NativePatternC3079 },
	{ 3080, NativePatternC3080 }, { 3081, NativePatternC3081 }, { 3082, NativePatternC3082 } };

} // namespace Native::C3071_BarAcrossHookedStem
