// A ring (1), closed or almost closed, with a flag (2) at its upper right; any further stroke (3) counts against it.
// Variables: 0 whether the flag is the way out of a loop inside the ring; 1 the point at which it then leaves the ring.
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/ModuleC/Elements/RingsAndLoops.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4940_RingWithFlag {

// ---- The ring ----

// A single outline with one tall hole leaves no choice: the ring is the cycle around that hole.
static void NativePatternC4940( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	generator->LocalizeMiddle( Band( s, 512, 1024 ) );
	generator->SetStrictness( Part( 256, s.Rect().DiagonalLength() ) );
	// These are the general limits. They stay in force if the outline is not single, and the
	// branch below tightens them.
	generator->SetMaxJump( Part( 460, LargerSide( s ) ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	CImageTools* const tools = s.Tools();
	if( tools->NumberOfContours( Px( 1 ) ) != 1 ) {
		return;
	}
	// Direction 90 is downwards, so the outline is picked by the lowest point in the frame.
	const auto outline = tools->GetContour( tools->ExtremumInRect( s.Frame(), 90 ) );
	const auto hole = tools->GetInternalContour( outline, outline->Rect() );
	// The hole has to be taller than 0.6 of the frame, about 60 of 100, and the only large one. A
	// second hole would leave open which of them the ring goes round.
	if( hole->IsDefined() && hole->Height() > Part( 614, s.FrameHeight() )
		&& outline->NumberOfLargeInside( Px( 1 ) ) == 1 )
	{
		// Jumps are ruled out even if the cycle below proves undefined or too low. In that case
		// the search is merely not confined to a cycle.
		generator->SetMaxJump( 0 );
		const auto cycle = tools->GetCircumscribingCycle( hole );
		if( cycle->IsDefined() && cycle->Height() > Part( 512, s.Height() ) ) {
			s.SearchOnlyAlong( generator, cycle );
			generator->IgnoreNonCircle();
		}
	}
}

static void NativePatternC4941( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const TDistance line = q.LineThickness();
	q.ForGenerator().AtLeast( ring->TotalLength(), 1024, 2048, q.Rect().DiagonalLength() );
	// Corners are checked only when the gaps add up to more than half the height; below that the
	// ring passes unexamined. The longest single jump is rated only if there are gaps at all.
	const TDistance gaps = ring->WhiteSegmentsLength();
	( gaps <= Part( 512, q.Height() ) || !ring->HasPointWithCurvature( line, true )
			|| q.AngleAtMost( ring->MaxPointCurvature( line, true ), 100, 145 ) )
		&& q.Test( ring->Height() > Part( 512, q.Height() ) )
		&& q.AtMost( ring->MaxStrictness(), 51, 512, min( ring->Width(), ring->Height() ), 204 )
		&& q.AtMost( gaps, 0, 512, ring->TotalLength() )
		&& ( gaps <= 0
			|| q.AtMost( preciseDistance( ring->MaxJump() ), 256, 460, max( ring->Width(), ring->Height() ) ) );
}

// A stroke through the ring from side to side cuts off a loop at its top. It is straight, or sags.
static bool RateStrokeThroughRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const auto inner = ring->InternalPart();
	if( !q.Test( inner->SourcePointIndex() != inner->DestPointIndex() ) ) {
		return false;
	}
	const CImagePoint first = inner->First(), last = inner->Last();
	// The chord runs from left to right, so that its angle plus 90 points downwards and the sag is
	// sought below it. Taken the other way round, the extremum would be the one above.
	const CImageSegment chord = first.x < last.x ? CImageSegment{ first, last } : CImageSegment{ last, first };
	const TDistance left = inner->LeftLinearity(), right = inner->RightLinearity();
	const auto sag = [&] {
		return DistanceFromPointToSegment( q.At( inner->FindExtremum( NormalizeAngle( SafeSegmentAngle( chord )
			+ 90 ) ) ), chord );
	};
	// Straight means that the deviations to both sides add up to little: at height 100 the limits
	// are about 10 and 20. Otherwise the stroke must bend to one side alone, with limits of about
	// 15 and 30, and its lowest point must lie more than 10 from the chord.
	CAny any;
	CAll all;
	if( !( q.Take( any, any.AtMost( left + right, 102, 204, q.Height() )
			|| ( min( left, right ) == 0 && any.Take( all,
				all.AtMost( max( left, right ), 153, 307, q.Height() )
					&& all.Test( sag() > Part( 102, q.Height() ) ) ) ) )
		&& q.AtLeast( LowerBy( ring->SafeRect().bottom, inner->SafeRect().bottom ), 256, 512, ring->Height(), 307 ) ) )
	{
		return false;
	}
	const auto rightEnd = first.x > last.x ? inner->SourcePointIndex() : inner->DestPointIndex();
	const auto leftEnd = first.x > last.x ? inner->DestPointIndex() : inner->SourcePointIndex();
	// This overrides the defaults that C4942 has set. From here on the flag is sought at the right
	// end of the stroke, not at the ring's upper right in general.
	q.Vars().Set( 0, true );
	q.Vars().SetIndex( 1, rightEnd );
	const auto rightSide = ring->GetPartBetween( q.At( ring->FindExtremum( -80 ) ), q.At( ring->FindExtremum( 80 ) ) );
	const auto remainder = ring->GetPartBetween( q.At( ring->FindExtremum( -60 ) ), q.At( ring->FindExtremum( 150 ) ) );
	return q.Test( rightSide->ContainsPoint( rightEnd ) ) && q.Test( remainder->ContainsPoint( leftEnd ) );
}

static bool RateClosedRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// The chord may be neither too short nor too long for the ring's extent across it: for an
	// extent of 50 the limits are about 20 and 40 below, 200 and 300 above.
	if( !q.InRange( preciseDistance( ring->Chord() ), 409, 819, 4096, 6144, ExtentAcrossChord( ring ) ) ) {
		return false;
	}
	if( !ring->HasInternalPart() ) {
		return true;
	}
	const TDistance height = ring->Height(), width = ring->Width(), length = ring->InternalPartLength();
	if( ring->SelfCrossAtEnd() && ring->SelfCrossAtStart() ) {
		// With both ends crossing, a short inner part is taken as it is: in a ring 60 by 40 up to
		// about 12. A longer one has to qualify as a stroke through the ring, which also sets the
		// variables.
		return length <= Part( 307, min( height, width ) ) || RateStrokeThroughRing( q );
	}
	// A spur inside is short and keeps to the rim.
	const auto spur = ring->InternalPart();
	const auto rim = [&] {
		return ring->SelfCrossAtEnd() ? ring->GetEndPart( ring->Last() ) : ring->GetStartPart( ring->First() );
	};
	// Length and place are traded: a spur may come near the centre only if it is very short. In a
	// ring 60 wide and 50 high no spur may be longer than min( 36, 20 ) = 20.
	return q.Test( spur->DistanceTo( CentreOf( ring ) ) > Part( 256, min( height, width ) )
			|| ( length <= Part( 204, height ) && length <= Part( 307, width ) ) )
		&& q.Test( length <= min( Part( 614, width ), Part( 409, height ) ) )
		&& q.Test( rim()->DistanceTo( spur->Last() ) <= Part( 256, width ) );
}

// The only curl of an open ring is short, or keeps to the rest of the ring, or out of its middle.
static bool RateSoleCurl( CQualityFrame& q, bool atStart )
{
	const auto ring = q.Arc();
	const auto curl = atStart ? ring->StartCurl() : ring->EndCurl();
	const CImagePoint tip = atStart ? ring->First() : ring->Last(), otherEnd = atStart ? ring->Last() : ring->First();
	const TDistance length = ring->TotalLength(), height = ring->Height(), size = max( height, ring->Width() );
	if( !( q.AtMost( curl->TotalLength(), 256, 512, length )
		&& ( !( atStart ? ring->SelfCrossAtStart() : ring->SelfCrossAtEnd() )
			|| q.AtMost( curl->DistanceTo( otherEnd ), 102, 337, length ) ) ) )
	{
		return false;
	}
	// A curl of up to a fifth of the larger side needs no check of its place. The rating of its
	// length above has been applied by then.
	if( curl->TotalLength() <= Part( 204, size ) ) {
		return true;
	}
	const CImageSegment tangent = ring->Tangent();
	const CImagePoint bottom = q.At( ring->FindExtremum( 90 ) );
	const auto rest = atStart ? ring->GetEndPart( tangent.source ) : ring->GetStartPart( tangent.dest );
	const auto curledHalf = atStart ? ring->GetStartPart( bottom ) : ring->GetEndPart( bottom );
	CAny any, near;
	CAll all;
	// Either the curl is close to the rest of the ring or to the tangent, and its half of the ring
	// comes near the other end; or one plain condition suffices: it keeps off the centre, its tip
	// is not on the negative side of the chord, or its tip is near the tangent.
	return q.Take( any,
		any.Take( all, all.Take( near, near.AtMost( rest->DistanceTo( curl->First() ), 204, 409, height, 307 )
				|| near.AtMost( NonSignedDistanceFromPointToSegment( curl->First(), tangent ), 204, 307, height ) )
			&& all.AtMost( curledHalf->DistanceTo( otherEnd ), 204, 409, size, 307 ) )
		|| any.Test( curl->DistanceTo( CentreOf( ring ) ) >= Part( 230, length )
			|| DistanceFromPointToSegment( tip, ring->Chord() ) >= 0
			|| NonSignedDistanceFromPointToSegment( tip, tangent ) <= Part( 102, TangentExtent( ring ) ) ) );
}

static bool RateOpeningOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const CImageSegment tangent = ring->Tangent();
	const CImagePoint first = ring->First(), last = ring->Last();
	const TDistance length = ring->TotalLength(), opening = DistanceBetweenPoints( first, last ),
		far = Part( 337, length );
	const bool hasLongCurls = ring->StartCurlLength() + ring->EndCurlLength() > Px( 5 );
	// With long curls the tangent and the ends are different things, so the tangent's length is
	// left to the return below. An open ring that gets this far also takes the constant, which a
	// closed one does not.
	if( !( ( ( hasLongCurls && tangent != CImageSegment{ first, last } )
			|| q.AtMost( DistanceBetweenPoints( tangent.source, tangent.dest ), 0, 512, length, 204 ) )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) )
		&& q.Constant( 819 ) ) )
	{
		return false;
	}
	// Without long curls the opening counts as one more gap. At a length of 200, an opening of 30
	// and gaps of 40 make 70 against the limits 0 and 100.
	if( !hasLongCurls ) {
		return q.AtMost( opening + ring->WhiteSegmentsLength(), 0, 512, length, 204 )
			&& q.Test( opening <= Part( 409, LargerSide( q ) ), 512 );
	}
	// The three conditions together select the branch, as the conditional operator binds more
	// weakly than ||. If an end is far from the tangent or the ends are far apart, the tangent
	// must be short against the ring's length; otherwise it is compared with the ring's size.
	return NonSignedDistanceFromPointToSegment( first, tangent ) > far
		|| NonSignedDistanceFromPointToSegment( last, tangent ) > far || opening > far
			? q.AtMost( preciseDistance( tangent ), 0, 337, length )
			: q.Test( preciseDistance( tangent ) < Part( 819, max( ring->Height(), ring->Width() ) ) );
}

static bool RateCurlsOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const bool atStart = ring->First() != ring->Tangent().source, atEnd = ring->Last() != ring->Tangent().dest;
	if( atStart && atEnd ) {
		return q.AtMost( ring->EndCurl()->TotalLength() + ring->StartCurl()->TotalLength(), 307, 614,
			ring->TotalLength() );
	}
	// Exactly one end can be curled here if either is, so atStart alone tells RateSoleCurl which
	// one. A ring without curls passes.
	return !( atStart || atEnd ) || RateSoleCurl( q, atStart );
}

// A large loop at the start lies at the top, and the ring's end comes up to it.
static bool RateStartLoopOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	if( !ring->SelfCrossAtStart() ) {
		return true;
	}
	const auto loop = ring->GetStartPart( ring->First() );
	if( loop->TotalLength() <= Part( 204, ring->TotalLength() )
		|| DistanceBetweenPoints( ring->First(), ring->Last() ) <= Px( 8 ) )
	{
		return true;
	}
	const int end = ring->HasEndCurl() ? ring->EndCurl()->SafeRect().top : ring->Last().y;
	// The flag is raised within the chain, once the ring's end has been found high enough.
	// Variable 1 is left alone and keeps the ring's first point, so the way out is sought there.
	// The raised flag also spares the ring RateEndsOfOpenRing.
	return q.AtLeast( LowerBy( loop->SafeRect().bottom, end ), -102, 51, q.Height() )
		&& q.Vars().Set( 0, true )
		&& q.AtMost( LowerBy( loop->SafeRect().top, ring->SafeRect().top ), 204, 204, ring->Height() );
}

// Without that loop the ring opens at the top, and a loop at either end is tiny or almost all of it.
static bool RateEndsOfOpenRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const int top = ring->SafeRect().top;
	// Only middling loops are refused: in a ring of length 200 a loop of 30 or 170 passes, one of
	// 100 does not.
	const auto isTinyOrWhole = [&]( CCalligraphArc* loop ) {
		return loop->TotalLength() < Part( 204, ring->TotalLength() )
			|| loop->TotalLength() > Part( 819, ring->TotalLength() );
	};
	return q.AtMost( LowerBy( ring->Tangent().dest, top ), 307, 512, ring->Height() )
		&& q.Test( LowerBy( ring->Tangent().source, top ) <= Part( 307, ring->Height() ) )
		&& ( !ring->SelfCrossAtStart() || q.Test( isTinyOrWhole( ring->GetStartPart( ring->First() ) ) ) )
		&& ( !ring->SelfCrossAtEnd() || q.Test( isTinyOrWhole( ring->GetEndPart( ring->Last() ) ) ) );
}

// Leaves both variables.
static void NativePatternC4942( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	// The defaults have to be set before the ring is rated, because RateClosedRing and
	// RateStartLoopOfRing may overwrite them. Setting them later would wipe out what was found
	// about the loop.
	if( !( q.Test( q.Width() > 3 * q.LineThickness() ) && q.Test( q.Height() > 3 * q.LineThickness() )
		&& q.Vars().Set( 0, false ) && q.Vars().SetIndex( 1, ring->SourcePointIndex() )
		&& ( ring->IsCircle() ? RateClosedRing( q )
			: q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) )
				&& RateOpeningOfRing( q ) && RateCurlsOfRing( q ) && RateStartLoopOfRing( q ) ) ) )
	{
		return;
	}
	const auto side = [&]( TDirection from, TDirection to ) {
		const CImagePoint start = q.At( ring->FindExtremum( from ) );
		if( ring->IsCircle() ) {
			return ring->GetPartBetween( start, q.At( ring->FindExtremum( to ) ) );
		}
		// An open ring is first cut at the starting extremum and the second one is sought in what
		// remains, so the side cannot run backwards along the arc.
		const auto rest = ring->GetEndPart( start );
		return rest->GetStartPart( q.At( rest->FindExtremum( to ) ) );
	};
	const auto left = side( 90, -100 ), right = side( -90, 80 );
	// The frame's share protects a narrow ring from too tight a limit: with a frame 100 wide and a
	// ring of 40 the dent is max( 10, 8 ) = 10, and each side is rated between 10 and 15.
	const TDistance dent = max( Part( 102, q.Width() ), Part( 204, ring->Width() ) );
	( ring->IsCircle() || q.Vars().Flag( 0 ) || RateEndsOfOpenRing( q ) )
		&& q.AtMost( left->MaxStrictness(), 1024, 1536, dent )
		&& q.AtMost( right->MaxStrictness(), 1024, 1536, dent );
}

// ---- The flag ----

static void NativePatternC4943( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 512, s.Height() ) );
	// When the way out of the loop is known, its point alone fixes where the flag starts, and the
	// end is left free. Otherwise the start is sought on the right half of the ring, in the upper
	// 0.7 of its box, with two hints for the end.
	if( s.Vars().Flag( 0 ) ) {
		generator->LocalizeStartByHypothesisChainEnd( newRect2( s.At( s.Vars().Index( 1 ) ), Part( 204, s.Width() ),
			Part( 307, s.Height() ) ), ring, CFit() );
	} else {
		generator->LocalizeStartByHypothesisChainEnd( RelativeRect( ring->Rect(), 512, 0, 1024, 716 ), ring, CFit() );
		generator->LocalizeEndByBareChainEnd( s.Rect().RightHalf().TopHalf(), CFit( 512 ) );
		generator->LocalizeEndByDirection( s.RelativeRect( 819, 0, 1024, 512 ), 0, CFit( 256 ) );
	}
}

static void NativePatternC4945( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment();
	const auto ring = q.Arc( 1 );
	const bool leavesLoop = q.Vars().Flag( 0 );
	// Read on demand, since the point matters only when variable 0 is set.
	const auto exit = [&] { return q.At( q.Vars().Index( 1 ) ); };
	CAny any;
	CAll all;
	// A steep flag has to reach further.
	const auto steepBeyond = [&]( int x ) {
		return any.Take( all, all.Direction( flag->Angle(), -90, -60, 30, 50 )
			&& all.AtLeast( RighterBy( flag->SafeRect().right, x ), 102, 204, ring->Width() ) );
	};
	// A positive rise means that the flag's bottom is above the ring's centre. The sign of the
	// distance to the flag's tip is reversed between a closed and an open ring, so the two cases
	// must be kept apart. A flag that starts within a line's thickness of the way out may hang
	// lower: at height 100 the upper limit falls from 10 to -10.
	const auto rise = [&] { return LowerBy( CentreOf( ring ), flag->SafeRect().bottom ); };
	( leavesLoop ? q.InRange( flag->Width(), 102, 204, 716, 1024, q.Width() )
				&& q.AtMost( DistanceBetweenPoints( flag->First(), exit() ), 153, 358, q.Height() )
			: q.InRange( flag->Width(), 204, 307, 716, 1024, q.Width() ) )
		&& q.AtLeast( RighterBy( flag->SafeRect().left, CentreOf( ring ) ), -1024, 0,
			max( Part( 102, ring->Width() ), q.LineThickness() ) )
		&& q.AtMost( LowerBy( ring->SafeRect().top, flag->SafeRect().top ), 307, 819, ring->Height() )
		&& q.Test( ring->ContainsPoint( flag->SourcePointIndex() ) )
		&& q.Take( any, any.Direction( flag->Angle(), -40, -30, 30, 50 ) || steepBeyond( ring->SafeRect().right )
			|| ( leavesLoop && steepBeyond( exit().x ) ) )
		&& q.Test( leavesLoop || flag->Width() > Part( 204, q.Width() )
			|| LowerBy( flag->SafeRect().bottom, ring->SafeRect().top ) > Part( 102, q.Height() ) )
		&& q.Test( ring->IsCircle() ? ring->SignedDistanceToPoint( flag->Last() ) > q.LineThickness()
			: ring->SignedDistanceToPoint( flag->Last() ) < -q.LineThickness() )
		&& q.Test( flag->SafeRect().right > q.At( ring->FindExtremum( -30 ) ).x )
		&& q.AtLeast( flag->Length(), 102, 204, q.Rect().DiagonalLength() )
		&& q.Take( any, any.AtLeast( rise(), -307, 102, q.Height() )
			|| ( leavesLoop && DistanceBetweenPoints( flag->First(), exit() ) < q.LineThickness()
				&& any.AtLeast( rise(), -307, -102, q.Height(), 512 ) ) );
}

// ---- A stroke too many ----

static void NativePatternC4946( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( s.Rect() );
	generator->LocalizeStartByChainEnd( s.Rect() );
	generator->AddImageLock( s.Arc( 1 ) );
	generator->SetMaxJump( 0 );
	generator->SetLinearity( s.Height() );
	// Together with the full height above, ten times the relative measure leaves the stroke's
	// shape almost unbounded, as any leftover stroke is of interest here.
	generator->SetRelativeLinearity( Ratio( 10240 ) );
	generator->SetDirection( 1 );
	// This turns the meaning round: a stroke that does well in C4947 speaks against the letter.
	generator->SetPenalizing();
}

static void NativePatternC4947( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto ring = q.Arc( 1 );
	const auto bulge = [&]( int turn ) { return q.At( stroke->FindExtremum( NormalizeAngle( stroke->Angle()
		+ turn ) ) ); };
	// The farthest of four points counts, both ends and the bulge to either side. A stroke that
	// starts and ends on the ring but swings away from it is thus noticed too.
	const TDistance away = max( { ring->DistanceTo( stroke->First() ), ring->DistanceTo( stroke->Last() ),
		ring->DistanceTo( bulge( -90 ) ), ring->DistanceTo( bulge( 90 ) ) } );
	q.Test( away > Part( 204, q.Height() ) ) && q.Test( stroke->Length() > Part( 204, q.Height() ) );
}

// The upper base line.
static void NativePatternC4949( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The line lies half a thickness above the ring, but not above the frame: with the ring's top
	// at 3, a thickness of 10 and the frame's top at 0, the result is -2, raised to 0.
	const int top = q.Arc( 1 )->SafeRect().top - Round( Part( 512, q.LineThickness() ) );
	q.Tools()->SetUpperBaseLine( max<int>( top, q.Frame().top ) );
}

extern const CNativePatterns Patterns = {
	{ 4940, NativePatternC4940 }, { 4941, NativePatternC4941 }, { 4942, NativePatternC4942 },
	{ 4943, NativePatternC4943 }, { 4944, SameAs( 2150 ) }, { 4945, NativePatternC4945 },
	{ 4946, NativePatternC4946 }, { 4947, NativePatternC4947 }, { 4948, SameAs( 167 ) },
	{ 4949, NativePatternC4949 } };

} // namespace Native::C4940_RingWithFlag
