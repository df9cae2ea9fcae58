// From 6819 on the first grapheme is a ring (arc 1). It is told from shapes with a stem, a tail, a gap or corners by
// the dents of its outline. The two functions before them tell joined stems from letters with a mark.
#include "JointsAndDents.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6816_RingAgainstDentedShapes {

// A mark is a contour of its own: the weaker rules ask for the fitting number of contours.
static void NativePatternC6816( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 2 ) );
	// A rule returns true while it leaves the case open and false once it has decided, so the
	// first rule that fires ends the method. Otherwise the chain could never pass both contours ==
	// 1 and contours > 1. The order matters: the clear lead comes first and needs no contour
	// count, while the weaker rules after it do. A weak lead of the second grapheme therefore
	// settles nothing on a single contour.
	if( !( d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && contours == 1 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && contours > 1 )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && contours == 1 )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && contours > 1 )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked, 512 ) && contours == 1 ) ) )
	{
		return;
	}
	// From here on the calls fill the input of the trained plane, where the place of a value is
	// its meaning. A call that is added, dropped or moved shifts all later values. For the same
	// reason both arms of a branch must add equally many values, as the two below do against
	// AddUndefined( 2 ).
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateMark( d );
	d.Add( HollowFromBelow( d ) );
	d.Add( contours );
	// Presence is tested before the segments and the arc are read. With more than one contour the
	// mark stands apart, so the values for the joined case stay undefined.
	if( h1.IsPresent() && h2.IsPresent() && contours == 1 ) {
		d.Add( ClockwiseTurn( h1.Segment( 1 ), h2.Segment( 4 ) ) );
		d.Add( h2.Arc( 1 )->Rect().DiagonalLength() / d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6817( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The handle may stand for a segment that was not found, so each use of it below is behind
	// HasSegment( h2, 3 ).
	const auto stroke = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( HollowFromBelow( d ) );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( HasSegment( h2, 3 ) ? stroke->Angle() : Undefined );
	// Always 1: the plane was trained so.
	d.Add( HasSegment( h2, 3 ) ? stroke->Length() / stroke->Length() : Undefined );
	d.Add( SegmentPresence( h2, 4 ) );
}

// The part is defined and nowhere rises above the pixel at which it starts.
static bool StaysBelow( CSingleContourPart* part, CContourPixel start )
{
	// In image angles -90 is up, 90 down, 0 right and 180 left. LowerBy gives the rows by which
	// start lies under the highest pixel of the part: 0 if start is itself the highest, more if
	// the trace climbed above it. That rejects a trace that ran over the top of the character and
	// not round below it.
	return part->IsDefined() && LowerBy( start, part->Extremum( -90 ) ) <= 0;
}

// Its deepest dent by the number of rows that it spans.
static CFixedNumber DentByOwnHeight( CSingleContourPart* part )
{
	// The added Px( 1 ) turns the height into a count of rows and keeps the divisor above zero for
	// a part that lies in a single row. The part must be defined; both callers make sure of it
	// through StaysBelow.
	return part->ConvexityUpCrash() * CReciprocal( SafeRectHeight( part->Rect() ) + Px( 1 ) );
}

// The second grapheme has a stem (1) and a bowl (2).
static void NativePatternC6819( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), bowl = h2.Arc( 2 );
	const auto stem = h2.Segment( 1 );
	// The plain case is settled before any contour is traced: a good ring, a second grapheme of
	// almost no quality and a vote above 1.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Quality( V1 ) > Ratio( 460 ) && d.Quality( V2 ) < Ratio( 5 ) && d.Vote() > 1 ) ) )
	{
		return;
	}
	const TDistance thickness = d.LineThickness();
	// Each end is sought in its own half. 30 leans right and a little down, -100 up and a little
	// left, so start lies on the right side and end on the left. Contour parts run clockwise from
	// the first pixel to the second: side goes round the bottom, and foot to end is the lower
	// left. Swapped ends would give the rest of the outline.
	const CContourPixel end = BottomHalfExtremum( d, -100 ), start = TopHalfExtremum( d, 30 ), foot = d.Extremum( 120 );
	const auto side = tools->GetContourPart( start, end );
	d.Add( LeftDeviationOf( tools->GetContourPart( foot, end ), thickness ) );
	d.Add( LowerBy( foot, d.Extremum( 45 ) ) / d.FrameHeight() );
	// IsDefined comes before the dent. An undefined side counts as not smooth, so it can't help
	// the ring.
	const auto isSmooth = [&]( TDistance limit ) { return side->IsDefined() && side->ConvexityUpCrash() < limit; };
	const bool areBothLost = d.Quality( V1 ) == WORST_QUALITY && d.Quality( V2 ) == WORST_QUALITY;
	// The ring needs a dent under half the thickness when it leads by quality, but under the whole
	// thickness when all the weights agree. With a thickness of 6, a dent of 4 stops the first of
	// these rules and passes the other. The second grapheme needs a perfectly straight stem both
	// times. The last step tries the sole rule only when both qualities are the worst; in all
	// other cases it is skipped.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isSmooth( Part( 512, thickness ) ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && LinearitySum( stem ) == Ratio( 0 ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isSmooth( thickness ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && LinearitySum( stem ) == Ratio( 0 ) )
		&& ( !areBothLost || d.Sole( Unanimous ) ) ) )
	{
		return;
	}

	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( { SegmentRightBend( h2, 1 ), SegmentLeftBend( h2, 1 ) } );
	d.Add( h1.IsPresent() ? ring->IsCircle() : Undefined );
	// The strictness is used only where the ring is closed and the stem ends on one of its points.
	// The tests run from left to right, so neither shape is read before it is known to be present.
	d.Add( h1.IsPresent() && ring->IsCircle() && h2.IsPresent() && ring->HasPoint( stem->Last() )
		? ring->TotalStrictness() / thickness : Undefined );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( stem->Last(), bowl->Bottom() ) / d.Height() );
		// The point of the bowl that lies farthest along the stem's direction is projected onto
		// the stem. A stem of length 20 with the projection 5 away from its last end gives a
		// quarter. This distance has no sign, unlike the LowerBy value before it.
		const CImagePoint level = stem->ProjectionOf( bowl->Extremum( stem->Angle() ) );
		d.Add( level.IsDefined() ? DistanceBetweenPoints( level, stem->Last() ) / stem->Length() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	if( StaysBelow( side, start ) ) {
		const TDistance dent = side->ConvexityUpCrash();
		const CFixedNumber share = DentByOwnHeight( side );
		d.Add( share );
		// Each rule needs an absolute and a relative limit, and a band between the two rules is
		// left to the plane. A dent of Px( 4 ) is too deep for the ring, whose limit is two and a
		// half Px( 1 ), and too shallow for the second grapheme, which needs more than Px( 7 ). A
		// vote of 0 hinders neither rule.
		if( !( d.Prefer( V1, dent < Part( 2560, Px( 1 ) ) && share < Ratio( 102 ) && h1.IsPresent() && d.Vote() >= 0 )
			&& d.Prefer( V2, dent > Px( 7 ) && share > Ratio( 307 ) && h2.IsPresent()
				&& d.Quality( V2 ) > d.Quality( V1 ) && d.Vote() <= 0 ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 1 );
	}
	AddScoresThenVectorLevel( d );
}

// Whether the lower half is smooth, outside and inside, or has a tail.
static void NativePatternC6820( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 ), tail = h2.Arc( 3 );
	// This reads h1, so every call stands behind a test that h1 is present.
	const auto coversAll = [&] { return blackRemainderInRect( h1, d.Rect() ) == 0; };
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Both angles seek the top of the lower half, -80 leaning right and -100 leaning left. The
	// part between them therefore runs from the right side round below to the left side.
	const CContourPixel start = BottomHalfExtremum( d, -80 );
	const auto bottom = tools->GetContourPart( start, BottomHalfExtremum( d, -100 ) );
	if( StaysBelow( bottom, start ) ) {
		const CFixedNumber share = DentByOwnHeight( bottom );
		d.Add( share );
		const bool isSmooth = bottom->ConvexityUpCrash() < Part( 2252, Px( 1 ) ) && share < Ratio( 102 );
		// The first rule has no threshold for the quality: it is enough that the ring's is better.
		// In return the ring must cover all the black and run into itself. The second rule drops
		// these demands but needs a clear lead. Smoothness is required in both.
		if( !( d.Prefer( V1, isSmooth && h1.IsPresent() && coversAll() && d.Quality( V2 ) < d.Quality( V1 )
				&& RunsInto( ring, ring ) )
			&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isSmooth ) ) )
		{
			return;
		}
	} else {
		d.AddUndefined( 1 );
	}
	if( !( d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Unanimous ) && WeightsAloneRule( d ) ) ) {
		return;
	}

	const TDistance thickness = d.LineThickness();
	d.Add( d.Black( h1, h2, d.Rect().BottomHalf(), d.Height() ) );
	d.Add( d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ) );
	d.Add( h1.IsPresent() && ring->IsCircle() && coversAll() ? ring->MaxStrictness() / d.Width() : Undefined );
	// The two rays start at the middle of the frame's sides and run towards each other. On each,
	// the change from white to black is the outer edge of the stroke and the change from black to
	// white is its inner edge.
	const CImageLine fromLeft( GetMiddlePoint( d.Frame().LeftSide(), 512 ), 0 );
	const CImageLine fromRight( GetMiddlePoint( d.Frame().RightSide(), 512 ), 180 );
	// A part is used only if the given pixel is level with its highest point. A trace that took
	// the other way round, over the top, fails this test and leaves its value undefined.
	const auto peaksAt = []( CSingleContourPart* part, CContourPixel pixel ) {
		return part->IsDefined() && LowerBy( pixel, part->Extremum( -90 ) ) == 0;
	};
	const CContourPixel innerLeft = tools->FindContourPixelFromBlackToWhite( fromLeft );
	// The edge of a hole runs in the opposite sense to the outline. So the inner part is asked for
	// from left to right and the outer one from right to left, and both pass along the bottom.
	const auto inner = tools->GetContourPart( innerLeft, tools->FindContourPixelFromBlackToWhite( fromRight ) );
	const bool hasInner = peaksAt( inner, innerLeft );
	d.Add( hasInner ? inner->BlackHillHeight( -120 ) / d.Height() : Undefined );
	const CContourPixel outerLeft = tools->FindContourPixelFromWhiteToBlack( fromLeft );
	const auto outer = tools->GetContourPart( tools->FindContourPixelFromWhiteToBlack( fromRight ), outerLeft );
	const bool hasOuter = peaksAt( outer, outerLeft );
	d.Add( hasOuter ? outer->ConvexityUpCrash() / thickness : Undefined );
	// hasInner and hasOuter come first, so no undefined part is measured. A deep dent in either
	// edge is enough to stop the rule; the inner edge may dent by up to a thickness, the outer one
	// by only half of that.
	if( !d.Prefer( V1, d.IsSole( V1, Unbacked ) && hasInner && hasOuter && inner->ConvexityDownCrash() < thickness
		&& outer->ConvexityUpCrash() < Part( 512, thickness ) ) )
	{
		return;
	}

	d.Add( h2.IsPresent() && h2.Arc( 2 ).IsPresent() ? h2.Arc( 2 )->TotalLength() / thickness : Undefined );
	const bool hasTail = h2.IsPresent() && tail.IsPresent();
	d.Add( hasTail ? tail->TotalLength() / d.Width() : Undefined );
	d.Add( hasTail ? h2.Arc( 1 )->HasPoint( tail->First() ) : Undefined );
	AddScoresThenVectorLevel( d );
}

// The dents of the right and of the left side.
static void NativePatternC6821( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, TwoWeights ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	// The two parts share their end pixels and together go once round the outline, first down the
	// right side, then up the left. The third number turns by 180 degrees with the ends, so both
	// sides are measured alike.
	d.Add( DentOfShallowPart( d.GetContourPart( -90, 90 ), 90, d.LineThickness(), d.FrameWidth() ) );
	d.Add( DentOfShallowPart( d.GetContourPart( 90, -90 ), -90, d.LineThickness(), d.FrameWidth() ) );
	AddScoresWithStructDifference( d );
}

// The second grapheme is a cup (1), open at the top.
static void NativePatternC6822( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d ) ) ) {
		return;
	}
	const CImageRect upper = d.Rect().TopHalf();
	d.Add( d.Black( h1, h2, upper, d.Height() ) );
	// The white is taken only against a closed ring, and the presence tests must come before
	// IsCircle.
	d.Add( h1.IsPresent() && h2.IsPresent() && h1.Arc( 1 )->IsCircle()
		? d.White( h1, h2, upper, d.Height() ) : Undefined );
	d.Add( d.Black( h2, h1, upper, d.Height() ) );
	d.Add( h2.IsPresent() ? preciseDistance( cup->Tangent() ) / cup->Width() : Undefined );
	// The gap between the ends is divided by the cup's own width, so the size of the writing drops
	// out: a gap of 9 in a cup 12 wide gives 0.75, and ends that meet give 0.
	d.Add( h2.IsPresent() ? DistanceBetweenPoints( cup->First(), cup->Last() ) / cup->Width() : Undefined );
	d.Add( { SegmentPresence( h2, 3 ), SegmentPresence( h2, 4 ) } );
	d.Add( HollowFromAbove( d ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

static void NativePatternC6823( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, TwoWeights ) && d.Sole( Weights ) ) ) {
		return;
	}
	const CImageRect upper = d.Rect().TopHalf();
	// Without h2 the black that h1 alone leaves uncovered takes the place of the comparison, and
	// the white below is handled likewise. Both forms are divided by the same height, so the value
	// keeps its scale.
	d.Add( h1.IsPresent() && !h2.IsPresent()
		? blackRemainderInRect( h1, upper ) / d.Height() : d.Black( h1, h2, upper, d.Height() ) );
	if( h1.IsPresent() && h1.Arc( 1 )->IsCircle() ) {
		d.Add( h2.IsPresent() ? d.White( h1, h2, upper, d.Height() ) : whiteLengthInRect( h1, upper ) / d.Height() );
	} else {
		d.AddUndefined( 1 );
	}
	d.Add( h2.IsPresent() ? preciseDistance( h2.Arc( 1 )->Tangent() ) / d.Width() : Undefined );
	d.Add( HollowFromAbove( d ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
	d.Add( FirstArcTurn( d, h2, false ) );
}

// The second grapheme leads only with its arc 3, or with a real opening on the left.
static void NativePatternC6824( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	const auto left = d.GetContourPart( 135, -135 );
	const bool hasHollow = HasWhiteHill( left, 0, thickness );
	d.Add( hasHollow ? WhiteHillWidthByNeck( left, 0 ) : Undefined );
	d.Add( WhiteHillOf( left, -90, thickness ) );
	d.Add( DentOfShallowPart( d.GetContourPart( -45, 135 ), -90, Part( 409, d.FrameHeight() ), thickness ) );
	// Arc 3 is enough by itself. Otherwise the neck of the left hollow must be wider than a
	// stroke: with a thickness of 5, a neck of 4 is a mere notch and a neck of 7 is an opening.
	// hasHollow guards the reading of the neck.
	const auto isOpen = [&] {
		return h2.Arc( 3 ).IsPresent() || ( hasHollow && preciseDistance( left->WhiteHillNeck( 0 ) ) > thickness );
	};
	if( !( d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isOpen() )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isOpen() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	// Undefined means that h2 is absent, false that it is present without arc 3. The two must stay
	// apart.
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->IsTouchedByStartFromLeft( h2.Arc( 1 ) ) && h2.Arc( 1 )->IsBareEnd( 0 )
		: Undefined );
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

// The second grapheme has a bowl (1) and a curved stem (2) on its right; the ring leads only with a smooth right side.
static void NativePatternC6825( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 ), stem = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance thickness = d.LineThickness();
	const auto right = tools->GetContourPart( RightHalfExtremum( d, -135 ), RightHalfExtremum( d, 135 ) );
	d.Add( DentOfShallowPart( right, 180, Part( 409, d.FrameWidth() ), thickness ) );
	// n moves only the limit of the dent; the hollow must stay below half the frame width whatever
	// n is. The rule by weights passes 307 where those by quality pass 512, so weaker evidence
	// needs a smoother side.
	const auto isSmooth = [&]( int n ) {
		return right->IsDefined() && right->WhiteHillHeight( 180 ) < Part( 512, d.FrameWidth() )
			&& right->ConvexityUpCrash() < Part( n, thickness );
	};
	const CQuality first = d.Quality( V1 ), second = d.Quality( V2 );
	// The first two rules let the ring win on little quality if the second grapheme has still
	// less. In units of Ratio, 400 against the worst quality with a vote of 1 fires the first; 500
	// against 100 with a vote of 2 fires the second; 400 against 100 fires neither. The rules for
	// the second grapheme don't look at the outline.
	if( !( d.Prefer( V1, first >= Ratio( 337 ) && second == WORST_QUALITY && isSmooth( 512 ) && d.Vote() > 0 )
		&& d.Prefer( V1, first >= Ratio( 460 ) && second < Ratio( 153 ) && isSmooth( 512 ) && d.Vote() > 1 )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isSmooth( 512 ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isSmooth( 307 ) )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.Add( h1.IsPresent() && h2.IsPresent() ? d.Black( h2, h1, stem->Rect(), d.Height() ) : Undefined );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( h2.IsPresent() ? bowl->HasPoint( stem->Last() ) : Undefined );
	d.Add( { ArcMaxStrictness( h1, 1, thickness ), ArcMaxStrictness( h2, 2, thickness ) } );
	// The gap at the stem's last end is measured only when its first end already sits on the bowl.
	d.Add( h2.IsPresent() && bowl->HasPoint( stem->First() )
		? bowl->DistanceTo( stem->Last() ) / thickness : Undefined );
	d.Add( h2.IsPresent() ? LowerBy( stem->Last(), bowl->Bottom() ) / bowl->Height() : Undefined );
	d.Add( ArcTurn( d, h2, 2, thickness, false ) );
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

// The second grapheme leads only while its arc 2 is strictly convex.
static void NativePatternC6826( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 2 );
	const auto isConvex = [&]( int n ) { return arc->MaxStrictness() < Part( n, d.LineThickness() ); };
	// The limit for arc 2 is a quarter of the thickness in both leads and is loosened to 337 in
	// the last rule. There h2 may be absent; that test must come first, because isConvex reads the
	// arc.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && isConvex( 256 ) )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && isConvex( 256 ) )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && ( !h2.IsPresent() || isConvex( 337 ) ) ) ) )
	{
		return;
	}
	d.Add( h1.IsPresent() && h2.IsPresent()
		? d.Black( h2, h1, arc->Rect(), d.Height() ) : RestOf( d, h1, d.Height() ) );
	d.Add( LowerBy( d.Extremum( -135 ), d.Extremum( -45 ) ) / d.FrameHeight() );
	d.Add( DentOfShallowPart( d.GetContourPart( -135, -45 ), 90, Part( 768, d.FrameHeight() ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->HasPoint( arc->Last() ) : Undefined );
	AddScoresThenVectorLevel( d );
}

// The size of the hole, and an opening on the right.
static void NativePatternC6827( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	const auto outline = OutermostContour( d, -60 );
	// A shape that is open on the right has no hole of its own, since its inside joins the
	// background. The hollow measured further down then describes the opening.
	const auto hole = tools->GetInternalContour( outline, outline->Rect() );
	d.Add( hole->IsDefined() ? hole->Height() / d.FrameHeight() : Undefined );
	const auto right = d.GetContourPart( -60, 60 );
	d.Add( UpCrashOf( right, d.LineThickness() ) );
	if( HasWhiteHill( right, 180, d.LineThickness() ) ) {
		d.Add( right->WhiteHillHeight( -90 ) / d.FrameHeight() );
		// The neck is turned to point downwards, so its source is the upper end whichever way the
		// neck was given.
		const CImagePoint upperLip = safeOrient( right->WhiteHillNeck( 180 ), 90 ).source;
		d.Add( HigherBy( upperLip, SafeRectCenter( d.Frame() ) ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

static void NativePatternC6828( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

static void NativePatternC6829( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	// This is the one input that 6828 lacks. The two inputs differ in length, so neither function
	// can serve the other's number.
	d.Add( d.White( h1, h2 ) );
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

// One contour with a smooth left side is the ring.
static void NativePatternC6830( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && WeakMixedRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
	// Up to here the inputs are those of 6829 in the same order; the new values are appended after
	// them.
	d.Add( BelowBaseLine( d, d.Frame().bottom ) / MetricHeight( d ) );
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	const auto left = d.GetContourPart( 120, -120 );
	d.Add( WhiteHillOf( left, 0, d.Width() ) );
	// The rule comes last, when all inputs have been added, so its result is not needed. The
	// hollow must be exactly 0. The limit of the dent lies between Px( 1 ), which passes, and Px(
	// 2 ), which doesn't.
	d.Prefer( V1, left->IsDefined() && contours == 1 && left->WhiteHillHeight( 0 ) == 0
		&& left->ConvexityUpCrash() < Part( 1843, Px( 1 ) ) );
}

// The second grapheme is an arch (1), open at the bottom.
static void NativePatternC6831( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arch = h2.Arc( 1 );
	// By weights the arch leads only if its last end lies near its right edge. With the edge at 30
	// and a thickness of 5, an end at 28 passes, while one at 20 curls too far inwards, as a ring
	// would, and leaves the case to the next rule.
	if( !( GuardAndVote( d ) && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights )
			&& RighterBy( arch->Right(), arch->Last() ) < d.LineThickness() )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	const auto bottom = d.GetContourPart( 60, 120 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() ) ? NeckByHillWidth( bottom, -90 ) : Undefined );
	if( h2.IsPresent() ) {
		// If the arch starts at its own upper left extreme, there is no start part to measure, and
		// the value stays undefined.
		const TVectorImagePointIndex corner = arch->FindExtremum( -135 );
		d.Add( corner != arch->SourcePointIndex()
			? arch->GetStartPart( d.At( corner ) )->LeftDimentionlessLinearity() : Undefined );
		d.Add( RighterBy( arch->Extremum( 0 ), arch->Last() ) / arch->Width() );
		d.Add( RighterBy( arch->Last(), arch->First() ) / arch->Width() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6832( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	// The value is positive where the stem ends below the bowl and negative where it stops above
	// the bowl's bottom.
	d.Add( h2.IsPresent() ? LowerBy( h2.Segment( 2 )->Last(), h2.Arc( 1 )->Bottom() ) / d.FrameHeight() : Undefined );
}

static void NativePatternC6833( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Neither hypothesis is looked at: the scores and the coverage have to do.
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

// A small ring high above the base line is the second grapheme.
static void NativePatternC6834( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	// Both tests are against half the metric height. For a height of 40, a frame 10 tall whose
	// bottom lies 25 above the base line gives the second grapheme at once. With a bottom only 15
	// above it the plane decides, with 15/40 and 10/40 as its last inputs.
	const TDistance lift = AboveBaseLine( d, d.Frame().bottom ), half = Part( 512, MetricHeight( d ) );
	if( !d.Prefer( V2, lift > half && d.FrameHeight() < half ) ) {
		return;
	}
	d.Add( lift / MetricHeight( d ) );
	d.Add( d.FrameHeight() / MetricHeight( d ) );
}

static void NativePatternC6835( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( V1, 307, 153, Weights ) && d.Lead( V2, 307, 153, TwoWeights )
		&& d.Sole( Weights ) ) )
	{
		return;
	}
	AddBlackOrOtherRest( d, h2, h1 );
	AddScoresWithStructDifference( d );
	const auto right = d.GetContourPart( -60, 60 );
	// The width is tested first, so no ratio is formed for a hollow of zero width.
	d.Add( right->IsDefined() && right->WhiteHillWidth( 180 ) > 0 ? NeckByHillWidth( right, 180 ) : Undefined );
	d.Add( SegmentRightBend( h2, 1 ) );
}

static void NativePatternC6836( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( FirstArcTurn( d, h1, true ) );
	d.Add( DentOfShallowPart( d.GetContourPart( 45, 135 ), -90, Part( 614, d.FrameHeight() ), d.LineThickness() ) );
}

// The second grapheme has three straight sides (1 to 3); it doesn't lead where all of them bulge outwards.
static void NativePatternC6837( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h2.Segment( 1 ), right = h2.Segment( 2 ), top = h2.Segment( 3 );
	// For each side this takes the linearity opposite to the one used in bulge. If the direction
	// of a segment changes, both lambdas and relativeBulge must change with it. All three read h2.
	const auto isNowhereHollow = [&] {
		return left->LeftLinearity() + right->RightLinearity() + top->RightLinearity() <= Px( 1 );
	};
	const auto bulge = [&] { return left->RightLinearity() + right->LeftLinearity() + top->LeftLinearity(); };
	const auto relativeBulge = [&] {
		return right->LeftDimentionlessLinearity() + left->RightDimentionlessLinearity()
			+ top->LeftDimentionlessLinearity();
	};
	// The second grapheme is held back if the bulges reach three thicknesses and no side is
	// hollow. With a thickness of 4, bulges of 5, 4 and 3 add up to 12, and 12 / 4 is exactly the
	// limit, which counts as reached. A hollow side lifts the ban. The quality is tested before
	// the segments are read.
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 819 )
			&& !( isNowhereHollow() && bulge() / d.LineThickness() >= Ratio( 3072 ) )
			&& d.Gap( V2 ) > Ratio( 614 ) ) ) )
	{
		return;
	}
	if( !( d.Lead( V1, 307, 102, Weights )
		&& d.Prefer( V2, d.Quality( V2 ) > Ratio( 307 ) && !( isNowhereHollow() && relativeBulge() >= Ratio( 307 ) )
			&& d.Leads( V2, 307, 102, Weights ) ) ) )
	{
		return;
	}
	// The ring needs one of the two comparisons, and a tie is enough. The second grapheme has no
	// such condition.
	if( !( d.Prefer( V1, d.IsSole( V1, Weights )
			&& ( d.Vector( V1 ) <= d.Vector( V2 ) || d.Raster( V1 ) <= d.Raster( V2 ) ) )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	AddScoresThenVectorLevel( d );
	d.Add( CoveredLead( d, h2, h1 ) );
	AddBlackBothWays( d, h2, h1 );
	d.Add( h1.IsPresent() && h2.IsPresent() && h1.Arc( 1 )->IsCircle() ? d.White( h1, h2 ) : Undefined );
	d.Add( h2.IsPresent() ? relativeBulge() : Undefined );
	d.Add( { SegmentRightBend( h2, 1 ), SegmentLeftBend( h2, 2 ) } );
	d.Add( FirstArcTurn( d, h1, true ) );
	const auto bottom = d.GetContourPart( 45, 135 );
	d.Add( HasWhiteHill( bottom, -90, d.LineThickness() ) ? NeckByHillWidth( bottom, -90 ) : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	// The widths between the upper and between the lower corners show whether the shape narrows.
	// In a frame 24 wide, upper corners at 14 and 26 give a half, and lower ones at 8 and 32 give
	// 1.
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.FrameWidth() );
	d.Add( RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameWidth() );
}

// The number in an entry must match its function; 6818 has none here and takes over the pattern of
// 5410. A namespace constant is local to its source unless declared extern, and the enclosing
// namespace keeps this table apart from others of the same name.
extern const CNativePatterns Patterns = {
	{ 6816, NativePatternC6816 }, { 6817, NativePatternC6817 }, { 6818, SameAs( 5410 ) },
	{ 6819, NativePatternC6819 }, { 6820, NativePatternC6820 }, { 6821, NativePatternC6821 },
	{ 6822, NativePatternC6822 }, { 6823, NativePatternC6823 }, { 6824, NativePatternC6824 },
	{ 6825, NativePatternC6825 }, { 6826, NativePatternC6826 }, { 6827, NativePatternC6827 },
	{ 6828, NativePatternC6828 }, { 6829, NativePatternC6829 }, { 6830, NativePatternC6830 },
	{ 6831, NativePatternC6831 }, { 6832, NativePatternC6832 }, { 6833, NativePatternC6833 },
	{ 6834, NativePatternC6834 }, { 6835, NativePatternC6835 }, { 6836, NativePatternC6836 },
	{ 6837, NativePatternC6837 } };

} // namespace Native::C6816_RingAgainstDentedShapes
