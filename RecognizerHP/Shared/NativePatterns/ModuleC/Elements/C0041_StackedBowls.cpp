// The lower one of two arcs (3 and 4) on the right side of a stem (1), of which a second piece (2) may have been found.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0041_StackedBowls {

// Finds and rates the lower arc of a stacked pair, then sets the base lines from both arcs. The
// setup relies on the stem and the upper arc being found already, and it begins the lower arc
// where the upper one ends. The ratings look at the arc alone first, then at how it joins the
// upper arc and the stem. A second stem piece is optional, so it is tested with IsPresent() before
// use, and several checks apply only without it.
static void NativePatternC41( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 ), rest = s.Segment( 2 );
	const auto upper = s.Arc( 3 );
	generator->AddImageLock( stem );
	generator->AddImageLock( upper );
	generator->LocalizeMiddleByDirection( newRect( s.GetMiddlePoint( 512, 409 ), s.GetMiddlePoint( 1024, 1024 ) ), 10 );
	generator->LocalizeEndByBareChainEnd( newRect( s.GetMiddlePoint( 0, 512 ), s.GetMiddlePoint( 512, 1024 ) ),
		CFit( 921 ).ShortChain( 102 ) );
	generator->LocalizeStartByHypothesisEnd( upper );
	generator->SetClockwise();
	generator->DirectionStopAtEnd( 170 );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, min( s.Height(), s.Width() ) ) );
	generator->IgnoreCircle();

	const auto acceptCrossing = [&]( const CSegmentRef& line ) {
		generator->AcceptSingleIntersections( line, Part( line->HasPoint( upper->Last() ) ? 460 : 204, line->Length() ), 1 );
	};
	acceptCrossing( stem );
	if( rest.IsPresent() ) {
		generator->AddImageLock( rest );
		acceptCrossing( rest );
	}
}

static void NativePatternC42( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The start must be clearly to the right of the end, measured against the tangent, so the arc
	// opens to the left. The end must also be well below the top of the rectangle.
	q.Test( !arc->SelfCrossAtStart() )
		&& q.AtLeast( RighterBy( arc->First(), arc->Last() ), 307, 512, preciseDistance( arc->Tangent() ) )
		&& q.AtLeast( LowerBy( arc->Last(), q.Rect().top ), 409, 614, q.Height() );
}

// The arc goes on from the end of the upper one, or from the stem beside it, and stays on the same side of the stem.
static void NativePatternC43( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Linear();
	const auto stem = q.Segment( 1 ), rest = q.Segment( 2 );
	const auto upper = q.Arc( 3 );
	const auto apart = [&] { return DistanceBetweenPoints( arc->First(), upper->Last() ); };
	// The start counts as joined if it is the upper arc's own end point or lies exactly on either
	// stem piece. The optional piece is tested for presence first.
	const auto startsOnStroke = [&] {
		return arc->SourcePointIndex() == upper->DestPointIndex() || stem->DistanceTo( arc->First() ) == 0
			|| ( rest.IsPresent() && rest->DistanceTo( arc->First() ) == 0 );
	};
	const auto joinsBoth = [&]( const CSegmentRef& line ) {
		return line->HasPoint( upper->Last() ) && line->HasPoint( arc->First() );
	};
	// A start off every stroke must be within a tenth of the width of the upper arc's end, and it
	// takes a constant 512. The || binds tighter than the ?:, so the whole test of both stem
	// pieces chooses the branch. If one piece carries both ends, only their vertical gap is
	// limited, to half the height; otherwise their full distance is.
	if( !( q.AtLeast( LowerBy( arc->First(), upper->Last() ), -204, 0, upper->Height(), 512 )
		&& ( startsOnStroke() || ( q.Test( apart() <= Part( 102, q.Width() ) ) && q.Constant( 512 ) ) )
		&& ( joinsBoth( stem ) || ( rest.IsPresent() && joinsBoth( rest ) )
			? q.Test( LowerBy( arc->First(), upper->Last() ) < Part( 512, q.Height() ) )
			: q.AtMost( apart(), 0, 307, q.Width() ) )
		&& q.Test( !upper->HasPoint( arc->Last() ) )
		&& ( !arc->HasPoint( upper->Last() )
			|| q.AtMost( apart(), 102, 2048, q.Tools()->GetImagesHolder().GetStrokeWidthFromLine() ) ) ) )
	{
		return;
	}

	// For a stem pointing straight down, at 90, this gives 3, almost exactly to the right, where
	// the bowls are.
	const TDirection outwards = NormalizeAngle( SafeSegmentAngle( stem->GetSegment() ) - 87 );
	// The constant applies only if the outermost points of both arcs lie on the stem, so that
	// neither stands out from it.
	if( !( ( !stem->HasPoint( upper->Extremum( outwards ) ) || !stem->HasPoint( arc->Extremum( outwards ) )
			|| q.Constant( 215 ) )
		&& q.AtMost( DistanceFromPointToSegment( arc->Extremum( outwards ), stem->GetSegment() ), 102, 512, q.Width() ) ) )
	{
		return;
	}

	if( !rest.IsPresent() ) {
		if( !q.Test( arc->DestPointIndex() != stem->DestPointIndex() ) ) {
			return;
		}
		// Here right means the stem's angle plus 90, the side of positive distances. For a stem
		// running down it is 180, the left of the page and the opposite of outwards. If the upper
		// arc just reaches the stem on that side, the lower one must reach or cross the stem's
		// line too. The line is used, not the segment, so a bowl below the stem's end can still
		// qualify.
		const TDirection right = NormalizeAngle( stem->Angle() + 90 ), left = NormalizeAngle( stem->Angle() - 90 );
		if( stem->SignedDistanceToPoint( upper->Extremum( right ) ) == 0
			&& !q.Test( DistanceFromPointToLine( arc->Extremum( right ), stem->GetLine() ) >= 0
				&& DistanceFromPointToLine( arc->Extremum( left ), stem->GetLine() ) <= 0 ) )
		{
			return;
		}
	}
	// An arc that passes over the stem's lower end without stopping there must finish off the stem
	// and touch it from the right.
	if( arc->DestPointIndex() != stem->DestPointIndex() && arc->HasPoint( stem->Last() ) ) {
		q.Test( !stem->HasPoint( arc->Last() ) ) && q.Test( stem->IsTouchedByEndFromRight( arc ) );
	}
}

static void NativePatternC44( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Linear();
	const auto stem = q.Segment( 1 ), rest = q.Segment( 2 );
	const auto upper = q.Arc( 3 );
	// A lambda, so that the stem's angle is not read until the condition below has found the stem
	// present.
	const auto outwards = [&] { return NormalizeAngle( SafeSegmentAngle( stem->GetSegment() ) - 90 ); };
	// The two stem pieces may not be further apart than the wider arc. The lower arc must also
	// start nearer to the end of the upper one than to its upper left extreme. With a second piece
	// the rating ends here even on success, as the rest is meant for a single stem.
	if( !( ( !stem.IsPresent() || !rest.IsPresent()
			|| q.Test( stem->DistanceTo( rest->Extremum( outwards() ) ) < max( arc->Width(), upper->Width() ) ) )
		&& q.Test( DistanceBetweenPoints( arc->First(), upper->Last() )
			< DistanceBetweenPoints( arc->First(), upper->Extremum( -135 ) ) ) )
		|| rest.IsPresent() )
	{
		return;
	}

	// The constant 307 is taken when the arc starts at the stem's end point and more than 307
	// parts of the height below the upper arc's end. The last two checks mirror each other: if one
	// arc touches the stem with its inner side, the other must not stay wholly outside it.
	const auto right = [&] { return NormalizeAngle( stem->Angle() + 90 ); };
	( arc->SourcePointIndex() != stem->DestPointIndex()
			|| LowerBy( arc->First(), upper->Last() ) <= Part( 307, q.Height() ) || q.Constant( 307 ) )
		&& ( !stem->HasPoint( arc->Extremum( right() ) )
			|| q.Test( stem->SignedDistanceToPoint( upper->Extremum( right() ) ) >= 0 ) )
		&& ( !stem->HasPoint( upper->Extremum( right() ) )
			|| q.Test( stem->SignedDistanceToPoint( arc->Extremum( right() ) ) >= 0 ) );
}

// The whole character: its arcs give both base lines, half a line outside them, but inside the frame.
static void NativePatternC45( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const int half = Round( Part( 512, q.LineThickness() ) );
	// With a line thickness of 10, half is 5. A lower arc ending at 200 gives 205, but a frame
	// that ends at 203 cuts this to 203. The upper base line is limited by the frame's top in the
	// same way.
	q.Tools()->SetBaseLine( min<int>( q.Arc( 4 )->SafeRect().bottom + half, q.Frame().bottom ) );
	q.Tools()->SetUpperBaseLine( max<int>( q.Arc( 3 )->SafeRect().top - half, q.Frame().top ) );
}

extern const CNativePatterns Patterns = {
	{ 41, NativePatternC41 }, { 42, NativePatternC42 }, { 43, NativePatternC43 }, { 44, NativePatternC44 },
	{ 45, NativePatternC45 } };

} // namespace Native::C0041_StackedBowls
