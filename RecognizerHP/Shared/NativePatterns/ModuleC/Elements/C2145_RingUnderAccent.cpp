// Two patterns of a ring, closed or nearly so (1), under an accent (2). In the first a stroke may leave the ring to the
// right (3), and the accent may run on inside it; variable 0 is the point where that stroke leaves.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/Diacritics.h>
#include <NativePatterns/ModuleC/Elements/RingsAndLoops.h>
#include <NativePatterns/ModuleC/Elements/StrokeInRing.h>

namespace Native::C2145_RingUnderAccent {

// The size of the ring, as far as the character tells it.
static TDistance ExpectedSize( const CNativeFrame& frame )
{
	// A narrow character would make the ring seem too small, so the height sets a floor: 40 wide
	// and 100 high gives 60, while 80 wide gives 80.
	return max( frame.Width(), Part( 614, frame.Height() ) );
}

// No jumps are needed where the outline has a tall hole.
static void SetUpRing( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	// The middle of the ring is sought in the lower half of the frame, as the upper half belongs
	// to the accent.
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 512 ), SafeRectRightBottom( s.Rect() ) ) );
	generator->SetStrictness( Part( 256, s.Rect().DiagonalLength() ) );
	// For an expected size of 60 a gap of up to about 27 may be jumped. The check below can set
	// this back to 0, so it has to come after this call.
	generator->SetMaxJump( Part( 460, ExpectedSize( s ) ) );
	generator->SetClockwise();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->StopAtBadCurvatureAtStart();

	// The outline is the one that holds the topmost point. If that is a small detached accent, it
	// fails the test of height and jumps stay allowed. In a frame 100 high, an outline of 80 with
	// a hole of 60 passes both tests, as 60 is more than 56, and the ring must then be followed
	// without gaps.
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( -90 ) );
	if( outline->Height() > Part( 409, s.FrameHeight() ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
		if( hole->IsDefined() && hole->Height() > Part( 716, outline->Height() ) ) {
			generator->SetMaxJump( 0 );
		}
	}
}

static void NativePatternC2145( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpRing( s );
}

static bool RateSizeOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// This only steers the search towards longer arcs, and its result is dropped: with a diagonal
	// of 100 a length of 200 is fully liked, and the liking fades towards 100.
	q.ForGenerator().AtLeast( ring->TotalLength(), 1024, 2048, q.Rect().DiagonalLength() );
	// Being large in one direction is enough, so that a flat or a slender ring is not lost: more
	// than a fifth of the height or more than three quarters of the width.
	return q.Test( ring->Height() > Part( 204, q.Height() ) || ring->Width() > Part( 768, q.Width() ) )
		&& q.AtMost( ring->TotalStrictness(), 51, 512, max( ring->Width(), ring->Height() ), 307 );
}

// Long curls that close the opening between them excuse a wide one. The depth is that of the arc, at most its width.
static bool RateOpeningOfRing( CQualityFrame& q, TDistance depth )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const CImageSegment tangent = ring->Tangent();
	const TDistance length = ring->TotalLength(), gap = DistanceBetweenPoints( start, end );
	// Curls of Px( 5 ) or less in sum are too small to mean anything, and the ring is treated as
	// if it had none.
	const bool isCurled = ring->EndCurlLength() + ring->StartCurlLength() > Px( 5 );
	// If the tangent touches the ring at its very ends, one measure of the opening will do.
	// Otherwise both the tangent and the gap are rated, unless there are curls, whose case follows
	// further down. An arc 200 long loses more and more as the gap grows, fully at 100.
	if( !( ( start == tangent.source && end == tangent.dest ? q.AtMost( gap, 0, 512, length, 204 )
			: isCurled || ( q.AtMost( DistanceBetweenPoints( tangent.source, tangent.dest ), 0, 512, length, 204 )
				&& q.AtMost( gap, 0, 512, length, 204 ) ) )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) ) ) )
	{
		return false;
	}
	if( !isCurled ) {
		// Gaps jumped along the way add to the opening, so that a ring in pieces cannot pass as
		// nearly closed. An end gap above 0.4 of the expected size costs further.
		return q.AtMost( gap + ring->WhiteSegmentsLength(), 0, 512, length, 204 )
			&& q.Test( gap <= Part( 409, ExpectedSize( q ) ), 512 );
	}
	const TDistance opening = preciseDistance( tangent );
	// The opening is excused if both ends lie near the tangent and the gap between them is clearly
	// smaller. With a depth of 50 and an opening of 60 that means within 20 of the tangent and at
	// most 36 apart; the opening then just has to stay under 0.9 of the larger side. Otherwise it
	// is limited to a third of the length.
	return NonSignedDistanceFromPointToSegment( start, tangent ) <= Part( 409, depth )
			&& NonSignedDistanceFromPointToSegment( end, tangent ) <= Part( 409, depth ) && gap <= Part( 614, opening )
		? q.Test( opening < Part( 921, max( ring->Width(), ring->Height() ) ) ) : q.AtMost( opening, 0, 337, length );
}

static void RateClosedRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// The proportions come first, so that a thin slit is turned away before anything inside it is
	// looked at. The stroke inside is rated only if the ring has an inner part.
	if( q.InRange( preciseDistance( ring->Chord() ), 409, 819, 3072, 5120, ExtentAcrossChord( ring ), 307, 307 )
		&& ring->HasInternalPart() )
	{
		RateStrokeInRing( q );
	}
}

// The curls of an open ring are short. One that comes near the centre is rated by rateInnerCurl( curl, its tip ).
static void RateCurlsOfRing( CQualityFrame& q, TDistance depth, const auto& rateInnerCurl )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const TDistance length = ring->TotalLength();
	// The last two arguments change places between the start curl and the end curl. A curl that
	// crosses the ring must also come close to the other end: for a depth of 50 a distance of 5 is
	// free and 16 the limit. A curl that stays about 7 or more from the centre needs no further
	// rating.
	const auto rateCurl = [&]( CCalligraphArc* curl, bool isLoop, CImagePoint tip, CImagePoint otherEnd ) {
		return q.AtMost( curl->TotalLength(), 256, 512, length )
			&& ( !isLoop || q.AtMost( curl->DistanceTo( otherEnd ), 102, 337, depth ) )
			&& ( curl->DistanceTo( SafeRectCenter( ring->Rect() ) ) >= Part( 153, depth )
				|| rateInnerCurl( curl, tip ) );
	};
	( !ring->HasStartCurl() || rateCurl( ring->StartCurl(), ring->SelfCrossAtStart(), start, end ) )
		&& ( !ring->HasEndCurl() || rateCurl( ring->EndCurl(), ring->SelfCrossAtEnd(), end, start ) )
		&& ( !( ring->HasStartCurl() && ring->HasEndCurl() )
			|| q.AtMost( ring->StartCurl()->TotalLength() + ring->EndCurl()->TotalLength(), 307, 614, length ) )
		&& ( !ring->SelfCrossAtStart() || DistanceBetweenPoints( start, end ) <= Px( 8 )
			|| q.AtMost( ring->GetEndPart( start )->LeftLinearity(), 102, 204, preciseDistance( { end, start } ) ) );
}

static void NativePatternC2146( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// The largest jump is read only if there are gaps. It must be shorter than about two thirds of
	// the ring's height, so one wide break is refused even where the sum of the gaps would pass.
	if( !( RateSizeOfRing( q )
		&& q.AtMost( ring->WhiteSegmentsLength(), 0, 409, ring->TotalLength(), 307 )
		&& ( ring->WhiteSegmentsLength() <= 0
			|| q.Test( preciseDistance( ring->MaxJump() ) < Part( 665, ring->Height() ) ) ) ) )
	{
		return;
	}

	if( ring->IsCircle() ) {
		// A closed ring has no opening and is rated by its proportions. An open one may cross
		// itself at one end, which leaves a curl that can be rated, but not at both.
		RateClosedRing( q );
	} else if( q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) ) ) {
		const TDistance depth = min( ring->Curvature(), ring->Width() );
		if( RateOpeningOfRing( q, depth ) ) {
			// In this pattern a curl near the centre must be nearly straight, as a stroke running
			// into the ring would be; where its tip lies does not matter.
			RateCurlsOfRing( q, depth, [&]( CCalligraphArc* curl, CImagePoint ) {
				return q.AtMost( curl->MaxStrictness(), 0, 102, TangentExtent( ring ) );
			} );
		}
	}
}

static void SetAccentSearch( const CSetupFrame& s, TDistance alongRing )
{
	// Both patterns seek their accent with these settings, and differ in how far it may run along
	// the ring. Direction 100 is a little to the left of straight down, so the accent is followed
	// from its upper end. The ring must be found before, since the search refers to it.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 665 ) );
	generator->SetDirection( 100 );
	generator->AcceptSingleIntersections( s.Arc( 1 ), alongRing, 1 );
}

static void NativePatternC2147( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	const CImagePoint corner = SafeRectLeftTop( s.Rect() );
	generator->LocalizeStartByBareChainEnd( newRect( corner, s.GetMiddlePoint( 1024, 256 ) ) );
	// The window for the end and the middle depends on the ring and not on the frame: if the
	// ring's top is at y 40, it reaches from the upper edge down to 40, over the full width.
	const CImageRect aboveRing = newRect( corner, newPoint( s.Rect().right, ring->Top().y ) );
	generator->LocalizeEndByBareChainEnd( aboveRing );
	generator->LocalizeMiddle( aboveRing, CFit( 512 ) );
	SetAccentSearch( s, Part( 256, ring->Height() ) );
}

// The ends of the accent should be free. A short upright one on the top of the ring may be a mere spur of the skeleton.
static bool RateEndsOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto ring = q.Arc( 1 );
	const CImagePoint end = accent->Last();
	const TDistance tolerance = Part( 102, q.Height() ), line = q.LineThickness();
	return q.Test( accent->IsBareEnd( tolerance ), 768 )
		&& q.Test( !( ring->HasPoint( end ) && accent->Length() < Part( 1536, line )
			&& DistanceBetweenPoints( end, ring->Extremum( -90 ) ) < line && IsInSector( accent->Angle(), 70, 110 ) ),
			675 )
		&& q.Test( accent->IsBareStart( tolerance ), accent->IsBareEnd( 0 ) ? 512 : 307 )
		&& q.AtMost( ring->DistanceTo( end ), 2048, 3072, ring->Height() );
}

static bool RatePlaceOfAccent( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto ring = q.Arc( 1 );
	const CImagePoint middle = GetMiddlePoint( ring->Rect(), 512, 512 );
	const TDistance size = max( ring->Width(), ring->Height() );
	CAny any;
	// The end may sink a little below the centre: in a ring 60 high 12 above it is free of loss
	// and 20 below it is the limit. Sideways it is enough that one of the two ends lies near the
	// middle: for a size of 40 within 70, and at most within 100.
	return q.AtLeast( LowerBy( SafeRectCenter( ring->Rect() ), accent->Last() ), -337, 204, ring->Height() )
		&& q.Take( any, any.InRange( RighterBy( accent->Last(), middle ), -2560, -1792, 1792, 2560, size )
			|| any.InRange( RighterBy( accent->First(), middle ), -2560, -1792, 1792, 2560, size ) )
		&& q.AtMost( accent->Height() / ring->Height(), 1536, 3584 );
}

// The accent begins outside the ring, or above it.
static bool RateStartOfAccent( CQualityFrame& q )
{
	const auto ring = q.Arc( 1 );
	const CImagePoint start = q.Segment()->First();
	const TDistance aside = ring->SignedDistanceToPoint( start );
	CAny any;
	// The sign of the distance turns with the kind of ring: outside is positive for a closed one
	// and negative for an open one. The second alternative lets in a start above the ring's top
	// whatever its side.
	return q.Take( any, ( ring->IsCircle() ? any.AtLeast( aside, 51, 512, ring->Height() )
			: any.AtMost( aside, -512, -51, ring->Height() ) )
		|| any.AtMost( LowerBy( start, ring->Top() ), -256, -51, ring->Height() ) );
}

static void NativePatternC2148( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto ring = q.Arc( 1 );
	const TDistance length = accent->Length();
	// The sides are first measured against the accent's own length and at the end against the
	// width of the character, where the right side is held straighter than the left. An accent
	// joined to the ring must be longer than one thickness, a separate one longer than half: with
	// 10, more than 10 or more than 5.
	q.AtMost( accent->LeftLinearity(), 307, 512, length )
		&& q.AtMost( accent->RightLinearity(), 307, 665, length )
		&& RateEndsOfAccent( q )
		&& RateStartOfAccent( q )
		&& q.Test( LowerBy( ring->Top(), accent->First() ) >= Part( -204, ring->Height() ) )
		&& q.Test( ring->DistanceTo( accent->First() ) > 0 )
		&& RatePlaceOfAccent( q )
		&& q.Test( length > Part( hasCommonPoints( ring, accent ) ? 1024 : 512, q.LineThickness() ) )
		&& RateSingleJoint( q, ring, accent )
		&& q.AtMost( accent->LeftLinearity(), 51, 81, q.Width() )
		&& q.AtMost( accent->RightLinearity(), 10, 51, q.Width() );
}

// No stroke is sought when the accent stands hardly higher than the ring.
static void NativePatternC2149( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	const auto accent = s.Segment( 2 );
	// The stroke is optional. An empty result is allowed, and the patterns that follow have to ask
	// for its presence.
	generator->SetCanCreateNullHypothesis( true );
	const TDistance height = s.Height();
	// Both conditions have to hold. In a frame 100 high with the ring's top at y 40, the accent's
	// lower edge lies below y 30 and its upper edge below y 20.
	if( LowerBy( ring->SafeRect().top, accent->SafeRect().bottom ) < Part( 102, height )
		&& LowerBy( ring->SafeRect().top, accent->SafeRect().top ) < Part( 204, height ) )
	{
		generator->CleanUp();
	}
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 204, height ) );
	// The start is bound to the ring, in the right half of its upper part, and the end to a free
	// chain end at the right of the frame. Direction 0 leads from one to the other.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( ring->Rect(), 512, 0, 1024, 716 ), ring, CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 614, 204, 1024, 716 ), CFit( 512 ) );
	generator->AcceptSingleIntersections( ring, Part( 204, height ), 2 );
}

static void NativePatternC2150( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Linear();
	const TDistance height = q.Height(), line = q.LineThickness();
	q.AtMost( stroke->Height(), 512, 921, height )
		&& ( stroke->IsBareEnd( 2 * line )
			|| q.Constant( stroke->IsBareEnd( max( 3 * line, Part( 204, height ) ) ) ? 819 : 0 ) )
		&& q.AtMost( stroke->LeftLinearity(), 102, 204, height )
		&& ( stroke->RightLinearity() <= Part( 102, height ) || stroke->RightDimentionlessLinearity() < Ratio( 512 )
			|| q.AtMost( stroke->RightLinearity(), 102, 204, height ) );
}

// Where the accent hangs on the ring, it and the stroke have to be straight and well apart. The arm is the part of the
// stroke off the ring.
static void RateStrokeBesideAttachedAccent( CQualityFrame& q, CCalligraphSegment* arm )
{
	const auto stroke = q.Segment(), accent = q.Segment( 2 );
	const auto ring = q.Arc( 1 );
	CImageTools* const tools = q.Tools();
	// If no way leads from the accent's end to the ring's top, the accent stands apart and these
	// demands are passed over.
	if( tools->GetShortestWay( accent->Last(), ring->Top() )->IsDefined()
		&& !( q.Test( LowerBy( SafeRectCenter( ring->Rect() ), stroke->SafeRect().bottom ) > Part( -102, q.Height() ) )
			&& q.Test( LinearitySum( arm ) < Ratio( 307 ) )
			&& q.Direction( arm->Angle(), -50, -50, 10, 10 )
			&& q.Test( LinearitySum( accent ) < Ratio( 307 ) ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const way = tools->GetShortestWay( accent->First(), ring->Top() );
	if( way->IsDefined() && stroke.IsPresent() ) {
		CCalligraphLinearObject* const onRing = commonPart( way, ring );
		// The joint is the point where the way from the accent first meets the ring, or the end of
		// the way if they share nothing.
		const CImagePoint joint = onRing->IsDefined() ? onRing->First() : way->Last();
		// Equal bounds leave no gradual loss. The joint must keep a tenth of the width from the
		// root of the stroke, which is read from variable 0, so the caller has to set that before.
		q.AtMost( way->GetStartPart( joint )->RightLinearity(), 102, 102, LargerSide( q ) )
			&& q.AtLeast( DistanceBetweenPoints( joint, q.At( q.Vars().Index( 0 ) ) ), 102, 102, q.Width() )
			&& q.AtLeast( DistanceBetweenPoints( accent->First(), stroke->Last() ), 102, 102, q.Width() );
	}
}

// Leaves variable 0.
static void NativePatternC2151( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), accent = q.Segment( 2 );
	const auto ring = q.Arc( 1 );
	const auto vars = q.Vars();
	const TDistance line = q.LineThickness();
	const CImagePoint end = stroke->Last();
	// These tests need no root. If one fails, the function returns with variable 0 untouched.
	if( !( q.Test( !hasCommonPoints( stroke, accent ) )
		&& q.AtMost( LowerBy( accent->SafeRect().bottom, stroke->SafeRect().top ), 307, 614, accent->Height(), 512 )
		&& q.Test( accent->DistanceTo( end ) > Part( 204, q.Width() ) )
		&& q.AtLeast( RighterBy( end, accent->Last() ), 0, 102, q.Width() ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( stroke, ring );
	// The root is where the stroke parts from the ring, or its own start if they share nothing. It
	// has to be stored before the lines below and the last function called read it.
	vars.SetIndex( 0, common->IsDefined() ? common->DestPointIndex() : stroke->SourcePointIndex() );
	const CImagePoint root = q.At( vars.Index( 0 ) );
	// The arm begins at the root, so that the stretch along the ring adds nothing to its width or
	// its bend.
	CCalligraphSegment* const arm = stroke->GetEndPart( root );
	const CImageRect rect = stroke->SafeRect(), ringRect = ring->SafeRect();
	CAny any;
	CAll all;
	// A stroke between -40 and 30 passes on its direction alone. A steeper one, up to -60 without
	// loss and to -90 at the limit, must also reach beyond the ring's right edge by a fifth of its
	// width. The stroke's end has to lie more than one thickness outside, and the sign again
	// depends on whether the ring is closed.
	if( q.InRange( common->IsDefined() ? arm->Width() : stroke->Width(), 204, 307, 716, 1024, q.Width() )
		&& q.Take( any, any.AtMost( RighterBy( ringRect.right, root ), 307, 512, ring->Width() )
			|| any.Test( DistanceBetweenPoints( root, ring->Extremum( -45 ) ) < line ) )
		&& q.AtMost( arm->LeftLinearity(), 1024, 2560, line )
		&& ( arm->LeftDimentionlessLinearity() <= arm->RightDimentionlessLinearity() + Ratio( 102 )
			|| q.Direction( stroke->Angle(), -10, 0, 180, 180 ) )
		&& q.AtMost( LowerBy( ringRect.top, rect.top ), 512, 819, ring->Height() )
		&& q.Test( ring->ContainsPoint( stroke->SourcePointIndex() ) )
		&& q.Take( any, any.Direction( stroke->Angle(), -40, -40, 30, 50 )
			|| any.Take( all, all.Direction( stroke->Angle(), -90, -60, 30, 50 )
				&& all.AtLeast( RighterBy( rect.right, ringRect.right ), 102, 204, ring->Width() ) ) )
		&& q.Test( stroke->Width() > Part( 204, q.Width() )
			|| LowerBy( rect.bottom, ringRect.top ) > Part( 102, q.Height() ) )
		&& q.Test( ring->IsCircle() ? ring->SignedDistanceToPoint( end ) > line
			: ring->SignedDistanceToPoint( end ) < -line )
		&& q.Test( rect.right > ring->Extremum( -30 ).x )
		&& q.AtLeast( stroke->Length(), 102, 102, q.Rect().DiagonalLength() )
		&& q.AtLeast( LowerBy( SafeRectCenter( ringRect ), rect.bottom ), -307, 102, q.Height() ) )
	{
		RateStrokeBesideAttachedAccent( q, arm );
	}
}

// What is left of the accent inside the ring.
static void NativePatternC2152( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The remainder starts at the top half of the ring and keeps the accent's direction of 100. It
	// may be absent.
	generator->LocalizeStartByChainEnd( s.Arc( 1 )->Rect().TopHalf() );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 100 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2153( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto rest = q.Linear();
	const auto ring = q.Arc( 1 );
	// None of these tests has a milder outcome. The remainder must begin on the ring near the
	// accent's end and cross the centre line: in a ring 60 high with its centre at y 70 it starts
	// above y 55 and ends below y 70.
	q.Test( ring->HasPoint( rest->First() ) )
		&& q.Test( rest->IsTouchedByStartFromRight( ring ) )
		&& q.Test( DistanceBetweenPoints( rest->First(), q.Segment( 2 )->Last() ) < Part( 1536, q.LineThickness() ) )
		&& q.Test( LowerBy( SafeRectCenter( ring->Rect() ), rest->First() ) > Part( 256, ring->Height() ) )
		&& q.Test( rest->Last().y > SafeRectCenter( ring->Rect() ).y );
}

// The whole. The upper base line lies on the ring.
static void NativePatternC2155( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc( 1 );
	const auto accent = q.Segment( 2 ), stroke = q.Segment( 3 );
	// The flag is true if the accent touches neither the ring nor the stroke. A missing stroke
	// counts as no contact, and its presence is asked before it is read.
	q.PlaceUpperBaseLine( ring->Top(),
		!hasCommonPoints( ring, accent ) && !( stroke.IsPresent() && hasCommonPoints( stroke, accent ) ) );
}

static void NativePatternC2157( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	SetUpRing( s );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMinWidth( Part( 1536, s.LineThickness() ) );
	generator->SetMinHeight( 2 * s.LineThickness() );
}

// Here the gaps count into the opening from the first, and curls excuse less of it.
static bool RateOpeningWithGaps( CQualityFrame& q, TDistance depth )
{
	const auto ring = q.Arc();
	const CImagePoint start = ring->First(), end = ring->Last();
	const CImageSegment tangent = ring->Tangent();
	const TDistance length = ring->TotalLength(), white = ring->WhiteSegmentsLength();
	const TDistance gap = DistanceBetweenPoints( start, end );
	const bool isCurled = ring->StartCurlLength() + ring->EndCurlLength() > Px( 5 );
	// When the tangent touches at the ends, the opening must also be smaller than 0.85 of the ring
	// both in height and in width, or a mere bow would pass for a ring.
	if( !( ( start == tangent.source && end == tangent.dest
			? q.AtMost( gap + white, 0, 512, length, 307 )
				&& q.Test( SafeSegmentHeight( tangent ) < Part( 870, ring->Height() ) )
				&& q.Test( SafeSegmentWidth( tangent ) < Part( 870, ring->Width() ) )
			: q.AtMost( white, 0, 512, length, 307 )
				&& ( isCurled || ( q.AtMost( DistanceBetweenPoints( tangent.source, tangent.dest ),
					0, 512, length, 204 )
					&& q.AtMost( gap, 0, 512, length, 204 ) ) ) )
		&& q.InRange( ring->Curvature(), 153, 307, 1536, 2560, TangentExtent( ring ) ) ) )
	{
		return false;
	}
	if( !isCurled ) {
		return q.AtMost( gap + white, 0, 512, length, 204 ) && q.Test( gap <= Part( 409, ExpectedSize( q ) ), 512 );
	}
	const TDistance opening = preciseDistance( tangent );
	// The gap is compared with the depth here, not with the opening. For a depth of 50 both ends
	// must lie within 16 of the tangent and at most 20 apart. Even then the opening is rated: for
	// a larger side of 60 it is free up to 24, and the loss is full at 48.
	return NonSignedDistanceFromPointToSegment( start, tangent ) <= Part( 337, depth )
			&& NonSignedDistanceFromPointToSegment( end, tangent ) <= Part( 337, depth ) && gap <= Part( 409, depth )
		? q.AtMost( opening, 409, 819, max( ring->Width(), ring->Height() ), 512 )
			: q.AtMost( opening, 0, 337, length );
}

static void NativePatternC2158( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	if( !RateSizeOfRing( q ) ) {
		return;
	}

	if( ring->IsCircle() ) {
		// A closed ring can still contain jumps. The largest is measured in height and in width
		// separately, each against the same side of the ring, and is read only when there are
		// gaps.
		if( q.AtMost( ring->WhiteSegmentsLength(), 0, 409, ring->TotalLength(), 307 )
			&& ( ring->WhiteSegmentsLength() <= 0
				|| ( q.Test( SafeSegmentHeight( ring->MaxJump() ) < Part( 665, ring->Height() ) )
					&& q.Test( SafeSegmentWidth( ring->MaxJump() ) < Part( 665, ring->Width() ) ) ) ) )
		{
			RateClosedRing( q );
		}
	} else if( q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) ) ) {
		const TDistance depth = min( ring->Curvature(), ring->Width() );
		if( RateOpeningWithGaps( q, depth ) ) {
			// In this pattern the place of the tip counts. A curl near the centre passes if its
			// tip is on the non-negative side of the chord, or near the tangent, or if the curl is
			// short: under about 55 for a ring 200 long.
			RateCurlsOfRing( q, depth, [&]( CCalligraphArc* curl, CImagePoint tip ) {
				return q.Test( DistanceFromPointToSegment( tip, ring->Chord() ) >= 0
					|| NonSignedDistanceFromPointToSegment( tip, ring->Tangent() ) <= Part( 256, TangentExtent( ring ) )
					|| curl->TotalLength() < Part( 281, ring->TotalLength() ) );
			} );
		}
	}
}

static void NativePatternC2159( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Start, middle and end share one window, the upper half of the frame, regardless of how high
	// the ring reaches.
	const CImageRect upperHalf = newRect( SafeRectLeftTop( s.Rect() ), s.GetMiddlePoint( 1024, 512 ) );
	generator->LocalizeStartByBareChainEnd( upperHalf );
	generator->LocalizeEndByBareChainEnd( upperHalf );
	generator->LocalizeMiddle( upperHalf, CFit( 512 ) );
	SetAccentSearch( s, Part( 1536, s.LineThickness() ) );
}

static void NativePatternC2160( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto ring = q.Arc( 1 );
	const CImagePoint start = accent->First(), end = accent->Last();
	const TDistance length = accent->Length(), line = q.LineThickness();
	// Both bows are added up: for an accent 50 long a sum of 2.5 is free of loss and 6 is the
	// limit. Beside a closed ring both ends are rated for lying outside, where the distance is
	// positive; beside an open one the start alone is. An accent that starts on the ring must
	// leave it on the left.
	q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), 51, 122, length )
		&& RateEndsOfAccent( q )
		&& ( ring->IsCircle()
			? q.AtLeast( ring->SignedDistanceToPoint( start ), 0, 512, ring->Height(), 768 )
				&& q.AtLeast( ring->SignedDistanceToPoint( end ), 0, 512, ring->Height(), 768 )
			: RateStartOfAccent( q ) )
		&& RatePlaceOfAccent( q )
		&& ( hasCommonPoints( ring, accent )
			? q.Test( length > line ) && q.Test( ring->HasPoint( end ) || ring->HasPoint( start ), 512 )
			: q.Test( length > Part( 512, line ), 512 ) )
		&& RateSingleJoint( q, ring, accent )
		&& ( !ring->HasPoint( start ) || q.Test( accent->IsTouchedByStartFromLeft( ring ) ) );
}

// Both patterns share this table: 2157 to 2160 serve the second, in which the ring and the accent
// have setups and ratings of their own. The entries 2154, 2156 and 2161 take over patterns known
// by other numbers.
extern const CNativePatterns Patterns = {
	{ 2145, NativePatternC2145 }, { 2146, NativePatternC2146 }, { 2147, NativePatternC2147 },
	{ 2148, NativePatternC2148 }, { 2149, NativePatternC2149 }, { 2150, NativePatternC2150 },
	{ 2151, NativePatternC2151 }, { 2152, NativePatternC2152 }, { 2153, NativePatternC2153 },
	{ 2154, SameAs( 167 ) }, { 2155, NativePatternC2155 }, { 2156, SameAs( 232 ) }, { 2157, NativePatternC2157 },
	{ 2158, NativePatternC2158 }, { 2159, NativePatternC2159 }, { 2160, NativePatternC2160 },
	{ 2161, SameAs( 1855 ) } };

} // namespace Native::C2145_RingUnderAccent
