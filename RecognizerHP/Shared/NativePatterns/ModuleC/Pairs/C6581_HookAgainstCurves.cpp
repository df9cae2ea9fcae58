// The first grapheme is a hook (1), an arc that runs down and turns to the left, with an optional head bar (2) and an
// optional segment (3) at its foot. It is told from digits and curved letters by how far its end rises again, and by
// how the bar sits on it.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C6581_HookAgainstCurves {

// Judges one pair of variants, the hook and its rival, and either decides early or fills a row of
// features. The patterns below share this course: a CDiffFrame wraps the state and the output, a
// guard may end the work, and rules joined by && stop at the first one that decides, since false
// leads to the return. What remains is measured with d.Add in a fixed order, and Undefined holds
// the place of a part that is missing. Angles are in degrees with y growing downwards, so 90
// points to the bottom, -90 to the top and -45 to the upper right.
static void NativePatternC6581( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The part from the lowest point of the hook to its end. It is null without the first variant,
	// so the rule below has to test presence before it touches end.
	const auto end = h1.IsPresent() ? hook->GetEndPart( hook->Bottom() ) : nullptr;
	// V1 wins early only if its end stays low. In a box from y 0 to 100 the centre is at 50, so an
	// end whose top is at 60 passes and one that climbs to 40 does not. The vote must also be
	// above 1.
	if( !( d.Prefer( V1, h1.IsPresent() && d.Leads( V1, 819, 614 )
			&& end->Top().y >= SafeRectCenter( hook->Rect() ).y && d.Vote() > 1 )
		&& d.Lead( V2, 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) )
	{
		return;
	}

	if( h1.IsPresent() ) {
		d.Add( DistanceBetweenPoints( hook->First(), hook->Last() ) / d.Height() );
		d.Add( HasSegment( h1, 2 ) ? SegmentLeftBend( h1, 2 ) : Undefined );
		// The right side of the hook, between its upper right and lower right extremes. Both must
		// be found and must differ, as a part between equal indices would be a single point.
		const TVectorImagePointIndex upper = hook->FindExtremum( -45 ), lower = hook->FindExtremum( 45 );
		d.Add( upper != NOT_FOUND && lower != NOT_FOUND && upper != lower
			? hook->GetPartBetween( d.At( upper ), d.At( lower ) )->LeftDimentionlessLinearity() : Undefined );
	} else {
		// As many places as the branch above fills, so the features after it keep their positions.
		d.AddUndefined( 3 );
	}
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( h2.IsPresent() && h2.Arc( 1 )->IsCircle() ? d.White( h2, h1, d.Rect().LeftHalf(), d.Height() ) : Undefined );
	// The contour is walked clockwise: from -135 to -45 is the top side, from -45 to 45 the right
	// side.
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( LeftDeviationOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( -45 ) ) / d.FrameHeight() );
	AddScores( d );
	AddDiffLevelsVectorFirst( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.FrameWidth() / d.FrameHeight() );
}

// Takes no vote and leaves the decision to shared rules. Its last feature follows the left side,
// from the lower left up to the upper left, and is measured in line thicknesses.
static void NativePatternC6583( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && CleanTopRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
}

// Asks for real contact: the first point of the bar has to be a point of the arc. A missing bar
// gives false before its first point is read, but the arc is not tested, so h must have one.
static bool BarStartsOnHook( const CCompoundRef& h )
{
	return h.Segment( 2 ).IsPresent() && h.Arc( 1 )->HasPoint( h.Segment( 2 )->First() );
}

// From the start of the hook to that of the bar.
static TDistance HookBeforeBar( const CCompoundRef& h )
{
	// The straight distance, not the path along the arc. Both parts must exist, which is why the
	// callers ask BarStartsOnHook first.
	return DistanceBetweenPoints( h.Arc( 1 )->First(), h.Segment( 2 )->First() );
}

// The bar starts on the hook, and the hook before it is longer than n/1024 of the bar.
static bool HasLongHead( const CCompoundRef& h, int n )
{
	// For a bar of length 100, n = 1024 asks for a distance above 100, and n = 1228 for one above
	// about 120.
	return BarStartsOnHook( h ) && HookBeforeBar( h ) > Part( n, h.Segment( 2 )->Length() );
}

// 3, of the way between the upper corners if it stays at the top: its width, its sway and where the stem leaves it. A
// long straight bar from which the stem hangs decides for V1.
static bool AddHeadWay( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const CImageRect rect = d.Rect();
	const CImagePoint topLeft = d.At( tools->VectorExtremumInRect( rect, -135 ) );
	const auto head = tools->GetShortestWay( topLeft, d.At( tools->VectorExtremumInRect( rect, -45 ) ) );
	// The way counts as a bar only while its lowest point is less than 307/1024 of the height
	// below the top: for a height of 100, less than about 30. A way that dips further goes through
	// the body of the sign.
	if( !( head->IsDefined() && LowerBy( head->SafeRect().bottom, rect.top ) < Part( 307, d.Height() ) ) ) {
		d.AddUndefined( 3 );
		return true;
	}
	d.Add( { head->Width() / d.Width(), TotalDeviationOf( head ) / d.Height() } );
	const auto down = tools->GetShortestWay( topLeft, d.At( tools->VectorExtremumInRect( rect, 90 ) ) );
	// The projection below needs a head that runs to the right; one whose ends share an x, or run
	// backwards, has no useful position along it.
	if( !( down->IsDefined() && head->Last().x > head->First().x ) ) {
		d.Add( Undefined );
		return true;
	}
	// Both ways start at topLeft, so the end of their common part is where the stem leaves the
	// bar. On a level head from x 0 to 100, a fork at x 40 gives 0.4.
	const CImagePoint fork = commonPart( head, down )->Last();
	const CFixedNumber along = ProjectionPointToSegment( fork, { head->First(), head->Last() } );
	d.Add( along );
	// The three features are already added here, so a decision does not cut the group short. For a
	// width of 200 and a height of 100 the head must be wider than about 140 and sway by less than
	// about 15. The fork must lie more than two line thicknesses from the corner, so that a stem
	// falling straight from the corner does not count.
	return d.Prefer( V1, head->Width() > Part( 716, d.Width() ) && TotalDeviationOf( head ) < Part( 153, d.Height() )
		&& along > Ratio( 204 )
		&& DistanceBetweenPoints( topLeft, fork ) > 2 * tools->LineThicknessInRect( rect.TopHalf() )
		&& d.Quality( V1 ) > Ratio( 307 ) );
}

// The second grapheme: an upper (1) and a lower bowl (2).
static void NativePatternC6584( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto hook = h1.Arc( 1 ), bowl = h2.Arc( 1 );
	const auto bar = h1.Segment( 2 );
	if( !d.Guard() ) {
		return;
	}
	// The raster recogniser gives the first variant a start of 10.
	const auto sign = []( int a, int b ) { return ( a > b ) - ( a < b ); };
	// Each recogniser gives 1, 0 or -1, so the sum runs from -3 to 3. Raster 50 against 55 becomes
	// 60 against 55 and gives 1; vector 40 against 70 gives -1; equal contours give 0. The sum is
	// 0, which is not enough for the first rule below.
	const int vote = sign( d.Raster( V1 ) + 10, d.Raster( V2 ) ) + sign( d.Vector( V1 ), d.Vector( V2 ) )
		+ sign( d.Contour( V1 ), d.Contour( V2 ) );
	d.Add( CFixedNumber( vote ) );
	// The strong leads are tried before the weak ones. In both, V1 needs a long head as well,
	// while V2 needs only its lead.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && HasLongHead( h1, 1024 ) && vote > 0 ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && HasLongHead( h1, 1024 ) )
		&& d.Lead( V2, 307, 153, TwoWeights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	const TDistance line = d.LineThickness();
	if( h1.IsPresent() ) {
		d.Add( { hook->Width() / hook->Height(), hook->Height() / d.Height(), hook->MaxStrictness() / line } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h2.IsPresent() ? bowl->Height() / bowl->Width() : Undefined );
	d.Add( h2.IsPresent() ? RighterBy( h2.Arc( 2 )->Right(), bowl->Left() ) / d.Width() : Undefined );
	const bool isOpen = h2.IsPresent() && !bowl->IsCircle();
	// The point of the open bowl that stands out furthest at right angles to the direction
	// TangentAngle gives. A closed bowl has no such direction and gets NOT_FOUND.
	const TVectorImagePointIndex apex =
		isOpen ? bowl->FindExtremum( NormalizeAngle( TangentAngle( bowl ) + 90 ) ) : NOT_FOUND;
	// If the apex is already the last point of the bowl, the segment from it to the end would have
	// no length and no angle.
	if( isOpen && apex != bowl->DestPointIndex() ) {
		d.Add( SafeSegmentAngle( { d.At( apex ), bowl->Last() } ) );
		d.Add( LowerBy( d.At( apex ), bowl->Top() ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	// The same quantity that HasLongHead compares, here as a ratio: a value above 1 is what n =
	// 1024 asks for.
	d.Add( h1.IsPresent() && BarStartsOnHook( h1 ) ? HookBeforeBar( h1 ) / bar->Length() : Undefined );
	// The line runs left from halfway along the right side, so it enters black at the right edge
	// of a stroke and leaves it at the left edge. The contour part below starts at such a left
	// edge and goes up and round to the upper right.
	const CImageLine middle( GetMiddlePoint( d.Frame().RightSide(), 512 ), 180 );
	const auto upper = tools->GetContourPart( tools->FindContourPixelFromBlackToWhite( middle ), d.Extremum( -45 ) );
	d.Add( UpCrashOf( upper, d.FrameHeight() ) );
	const bool hasBar = HasSegment( h1, 2 );
	d.Add( hasBar ? bar->Angle() : Undefined );
	d.Add( hasBar ? bar->LeftLinearity() / bar->Length() : Undefined );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2, d.Rect().TopHalf(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), line ) );
	d.Add( HollowFromRight( d ) );
	d.AddRecognisers();
	// When the head bar has decided, the features after this point are left out.
	if( !AddHeadWay( d ) ) {
		return;
	}

	// The case that BarStartsOnHook leaves out: bar and hook do not touch, and the hook starts
	// freely. What counts then is where the top of the hook falls along the bar and how far it is
	// from it.
	if( hasBar && !hasCommonPoints( hook, bar ) && hook->IsBareStart( 0 ) ) {
		const CFixedNumber along = ProjectionPointToSegment( hook->Top(), bar->GetSegment() );
		const TDistance below = bar->SignedDistanceToPoint( hook->Top() );
		d.Add( { along, below / d.Height() } );
		if( !d.Prefer( V1, below > 0 && along > Ratio( 256 ) && d.Quality( V1 ) > Ratio( 307 ) ) ) {
			return;
		}
	} else {
		d.AddUndefined( 2 );
	}
	const auto top = d.GetContourPart( -120, -60 );
	// The top part is measured only if it does not sink too deep. With a frame 100 high and its
	// bottom at y 100, a lowest point at 60 leaves 40 and passes, since the limit is just under
	// 40; one at 61 fails.
	if( top->IsDefined() && LowerBy( d.Frame().bottom, top->Extremum( 90 ) ) > Part( 409, d.FrameHeight() ) ) {
		d.Add( { top->ConvexityUpCrash() / d.FrameHeight(), top->WhiteHillHeight( 120 ) / d.FrameHeight() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// Follows the rules of pattern 6584 but asks for a longer head, 1228/1024 of the bar instead of
// its full length, and takes the vote from the shared guard.
static void NativePatternC6585( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	const auto hook = h1.Arc( 1 );
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && HasLongHead( h1, 1228 ) ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, TwoWeights ) && HasLongHead( h1, 1228 ) )
		&& d.Lead( V2, 307, 153, TwoWeights ) && WeightsAloneRule( d ) ) )
	{
		return;
	}

	d.Add( h1.IsPresent() ? preciseDistance( { hook->Last(), hook->Bottom() } ) / d.Width() : Undefined );
	const CImageLine middle( GetMiddlePoint( d.Frame().RightSide(), 512 ), 180 );
	// From the right edge of the stroke clockwise to its left edge, so the part goes round below
	// the line.
	const auto lower = tools->GetContourPart( tools->FindContourPixelFromWhiteToBlack( middle ),
		tools->FindContourPixelFromBlackToWhite( middle ) );
	d.Add( BlackHillOf( lower, 180, d.LineThickness() ) );
	// One place with two meanings: the black of the hook against its rival if there is a hook,
	// otherwise a remainder taken for the second variant alone and divided by the height.
	d.Add( h1.IsPresent() ? d.Black( h1, h2, d.Rect(), d.Width() ) : RestOf( d, h2, d.Height() ) );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->LeftLinearity() / h2.Segment( 2 )->Length() : Undefined );
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2, d.Rect().TopHalf(), d.Width() ), d.Black( h2, h1, d.Rect(), d.Width() ) } );
	d.AddRecognisers();
	if( !h1.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	const CImagePoint heel = hook->Extremum( 45 );
	const auto end = hook->GetEndPart( heel );
	d.Add( { end->TotalLength() / d.Height(), LowerBy( d.Rect().bottom, heel ) / d.Height(), end->Width() / d.Width(),
		RighterBy( end->SafeRect().left, d.Rect().left ) / d.Width() } );
	// How far the end climbs again after the lowest point. With the bottom of the hook at 100, the
	// top of the end at 80 and a height of 100 this is 0.2.
	d.Add( LowerBy( hook->SafeRect().bottom, hook->GetEndPart( hook->Bottom() )->SafeRect().top ) / d.Height() );
}

// The second grapheme: a cup (1).
static void NativePatternC6586( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 ), cup = h2.Arc( 1 );
	// The drop from the highest point of the hook to its end. For a height of 100, endsLow( 512 )
	// asks for more than 50 and endsLow( 337 ) for about 33.
	const auto endsLow = [&]( int n ) {
		return LowerBy( hook->Last(), hook->Extremum( -90 ) ) > Part( n, d.Height() );
	};
	// The test is one-sided: a cup whose start is higher than its end gives a negative difference
	// and passes too.
	const auto isLevel = [&]( int n ) { return LowerBy( cup->First(), cup->Last() ) < Part( n, d.Height() ); };
	// This rule comes before AddVote, so a decision here leaves no vote among the features.
	if( !( d.Guard() && d.Prefer( V1, d.IsSole( V1, Unbacked, 921 ) && endsLow( 337 ) ) ) ) {
		return;
	}
	d.AddVote();
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && endsLow( 512 ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && isLevel( 512 ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && endsLow( 512 ) )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isLevel( 307 ) )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	if( h1.IsPresent() ) {
		d.Add( DistanceBetweenPoints( hook->Last(), hook->Bottom() ) / d.Height() );
		d.Add( LowerBy( hook->Last(), hook->First() ) / d.Height() );
		d.Add( RighterBy( hook->Extremum( -60 ), hook->First() ) / hook->Width() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentPresence( h1, 2 ) );
	d.Add( h2.IsPresent() ? cup->IsBareEnd( 0 ) : Undefined );
	d.Add( LowerBy( RightHalfExtremum( d, -45 ), LeftHalfExtremum( d, -135 ) ) / d.FrameHeight() );
	d.AddRecognisers();
}

// Works like pattern 6586 on the hook, but divides by the width instead of the height and asks for
// no shape in its rules.
static void NativePatternC6587( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Weights ) ) )
	{
		return;
	}

	if( h1.IsPresent() ) {
		d.Add( DistanceBetweenPoints( hook->Last(), hook->Bottom() ) / d.Width() );
		d.Add( LowerBy( hook->Last(), hook->First() ) / d.Width() );
		d.Add( { h1.Segment( 2 ).IsPresent(), hook->Last().x > hook->Left().x } );
	} else {
		d.AddUndefined( 4 );
	}
	d.AddRecognisers();
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( UpCrashOf( d.Tools()->GetContourPart( d.Extremum( -135 ), TopHalfExtremum( d, -45 ) ), d.FrameHeight() ) );
}

// Looks mainly at the foot of the sign: how high the segment ends above the bottom, how far the
// hook is from the lower right corner, and how much black it leaves uncovered there.
static void NativePatternC6589( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 );
	const auto foot = h1.Segment( 3 ), leg = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	// Equal confidences count against the first variant.
	const int wins = ( d.Raster( V1 ) > d.Raster( V2 ) ) + ( d.Vector( V1 ) > d.Vector( V2 ) )
		+ ( d.Contour( V1 ) > d.Contour( V2 ) );
	// Two wins of three are needed with a strong lead for V1, fewer than two for V2, and the
	// weaker V2 rule wants none. Style 4 of the first variant blocks both of these V2 rules.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && wins >= 2 )
		&& d.Prefer( V2, !d.Style( V1, 4 ) && d.Leads( V2, 819, 614 ) && wins < 2 )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Prefer( V2, !d.Style( V1, 4 ) && d.Leads( V2, 307, 307 ) && wins == 0 )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Unbacked ) && d.Pair()->DiffRasterWeights() >= 0
			&& d.Pair()->DiffVectorWeights() >= 0 && d.Pair()->DiffContourWeights() >= 0 ) ) )
	{
		return;
	}

	const CImageRect rect = d.Rect();
	const bool hasFoot = HasSegment( h1, 3 );
	d.AddQualities();
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOrUndefined( d );
	AddRecognisersWithoutQualities( d );
	d.Add( hasFoot ? LowerBy( rect.bottom, foot->Last() ) / d.Height() : Undefined );
	d.Add( hasFoot ? foot->Angle() : Undefined );
	d.Add( HollowFromBelow( d ) );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
	d.Add( HollowFromRight( d ) );
	if( h1.IsPresent() ) {
		// The extreme is sought in the lowest 308/1024 of the box only. The distance is 0 when the
		// hook itself reaches that corner.
		const CImagePoint corner = d.At( d.Tools()->VectorExtremumInRect( d.RelativeRect( 0, 716, 1024, 1024 ), 60 ) );
		d.Add( DistanceBetweenPoints( hook->Extremum( 60 ), corner ) / d.Width() );
		// The lower part of the box of the hook, from 614/1024 down, stretched to the lower right
		// corner of the image box so that black outside the hook is included.
		const CImageRect lower =
			RectUnion( RelativeRect( hook->Rect(), 0, 614, 1024, 1024 ), Rect( SafeRectRightBottom( rect ) ) );
		d.Add( blackRemainderInRect( h1, lower ) / d.Width() );
		d.Add( hasFoot ? LowerBy( rect.bottom, foot->SafeRect().bottom ) / d.Height() : Undefined );
		// A foot that ends well above the bottom speaks for V1. The two features after it are
		// added only if this does not decide.
		if( !d.Prefer( V1, hasFoot && LowerBy( rect.bottom, foot->SafeRect().bottom ) > Part( 307, d.Height() )
			&& d.Leads( V1, 512, 102 ) ) )
		{
			return;
		}
		d.Add( RighterBy( hook->Extremum( -45 ), hook->Extremum( -135 ) ) / d.Width() );
		d.Add( RighterBy( hook->Extremum( 45 ), hook->Extremum( 135 ) ) / d.Width() );
	} else {
		d.AddUndefined( 5 );
	}
	if( h2.IsPresent() ) {
		// The whole leg, unless its beginning is shared with the first segment; then only what
		// follows the shared part is measured.
		CCalligraphSegment* free = leg;
		if( h2.Segment( 1 ).IsPresent() ) {
			if( const auto shared = commonPart( leg, h2.Segment( 1 ) ); shared->IsDefined() ) {
				free = leg->GetEndPart( shared->Last() );
			}
		}
		d.Add( LowerBy( rect.bottom, free->SafeRect().bottom ) / d.Height() );
	} else {
		d.Add( Undefined );
	}
	d.Add( d.Height() / d.Width() );
}

static void NativePatternC6590( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614, Majority ) && WeakConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance line = d.LineThickness();
	const CContourPixel heel = BottomHalfExtremum( d, 30 );
	d.Add( LeftDeviationOf( d.Tools()->GetContourPart( heel, BottomHalfExtremum( d, 150 ) ), line ) );
	const TDistance lift = LowerBy( d.Frame().bottom, heel );
	// Turned round once, because two features below are lengths in line thicknesses. Segments of
	// 60 and 45 with a line of 5 give 3.
	const CReciprocal perLine( line );
	d.Add( lift * perLine );
	// Null without the hook, so the feature below tests the pointer before it asks IsDefined.
	const auto back = h1.IsPresent() ? hook->GetEndPart( hook->Extremum( -60 ) ) : nullptr;
	d.Add( back != nullptr && back->IsDefined() ? d.Turn( back, line, true ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( h2.Segment( 3 )->RightDimentionlessLinearity() + h2.Segment( 1 )->LeftDimentionlessLinearity() );
		d.Add( abs( h2.Segment( 2 )->Length() - h2.Segment( 3 )->Length() ) * perLine );
		d.Add( ClockwiseTurn( h2, 2, 3 ) );
	} else {
		d.AddUndefined( 3 );
	}
	// If the lower right extreme is the last point, nothing follows it and there is no part whose
	// linearity could be taken.
	d.Add( h1.IsPresent() && hook->FindExtremum( 45 ) != hook->DestPointIndex()
		? hook->GetEndPart( hook->Extremum( 45 ) )->LeftDimentionlessLinearity() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( hook->Extremum( 90 ), hook->Last() ) / hook->Height() : Undefined );
}

// The breadth of the vector image across the line from its lowest to its highest point, by the length of that line.
static CFeature BreadthAcrossAxis( const CDiffFrame& d )
{
	// The side directions up - 90 and up + 90 can leave the normal range of angles, hence the
	// normalising here.
	const auto extreme = [&]( int direction ) {
		return d.At( d.Tools()->VectorExtremumInRect( d.Rect(), NormalizeAngle( direction ) ) );
	};
	const CImageSegment axis{ extreme( 90 ), extreme( -90 ) };
	const TDistance length = DistanceBetweenPoints( axis.source, axis.dest );
	// An image without height gives a line of no length, by which nothing can be divided.
	if( length <= 0 ) {
		return Undefined;
	}
	const TDirection up = SafeSegmentAngle( axis );
	return ( NonSignedDistanceFromPointToSegment( extreme( up - 90 ), axis )
		+ NonSignedDistanceFromPointToSegment( extreme( up + 90 ), axis ) ) / length;
}

// Seven features more when the first variant has style 4, in which the hook may end in a loop.
static void NativePatternC6591( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto hook = h1.Arc( 1 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	AddConfidencesContourLast( d );
	d.AddConfidenceDifferences();
	d.AddDiffLevels();
	d.AddQualities();
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	AddCoveredOr0( d );
	const CImageRect frame = d.Frame();
	d.Add( h1.IsPresent() ? LowerBy( frame.bottom, hook->Last() ) / d.FrameHeight() : Undefined );
	d.Add( HasSegment( h1, 2 ) ? h1.Segment( 2 )->Length() / d.LineThickness() : Undefined );
	// The row of features ends here for other styles, so its length depends on the style of the
	// first variant.
	if( !d.Style( V1, 4 ) ) {
		return;
	}

	const auto loop = h1.IsPresent() && hook->SelfCrossAtEnd() ? hook->GetEndPart( hook->Last() ) : nullptr;
	// A tiny crossing does not count as a loop: for a hook 500 long the loop must be longer than
	// about 50.
	if( loop != nullptr && loop->TotalLength() > Part( 102, hook->TotalLength() ) ) {
		d.Add( loop->Width() / d.Width() );
		// The frame cut off at the height where the hook ends, so that the extreme on the right is
		// not taken from below the loop.
		const CImageRect above =
			newRect2( SafeRectLeftTop( frame ), d.FrameWidth(), LowerBy( hook->Last(), frame.top ) );
		const auto side = d.Tools()->GetContourPart( d.Extremum( -80 ), d.Tools()->ExtremumInRect( above, -10 ) );
		d.Add( WhiteHillOf( side, 135, d.FrameWidth() ) );
		d.Add( side->IsDefined() ? LowerBy( side->Extremum( 90 ), hook->Last() ) / d.FrameHeight() : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( h1.IsPresent() ? RighterBy( d.Rect().right, hook->SafeRect().right ) / d.Width() : Undefined );
	d.Add( BreadthAcrossAxis( d ) );
	d.Add( RighterBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.FrameWidth() );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.FrameHeight() ) );
}

// Adds the standard features and then three views of the outline: the left side, the hollow from
// below and the top.
static void NativePatternC6592( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( HollowFromBelow( d ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
}

// A const at namespace scope is local to its file unless declared extern. Each number must stand
// beside its own pattern; 6582 and 6588 have none here and reuse those of 5495 and 5494.
extern const CNativePatterns Patterns = {
	{ 6581, NativePatternC6581 }, { 6582, SameAs( 5495 ) }, { 6583, NativePatternC6583 },
	{ 6584, NativePatternC6584 }, { 6585, NativePatternC6585 }, { 6586, NativePatternC6586 },
	{ 6587, NativePatternC6587 }, { 6588, SameAs( 5494 ) }, { 6589, NativePatternC6589 },
	{ 6590, NativePatternC6590 }, { 6591, NativePatternC6591 }, { 6592, NativePatternC6592 } };

} // namespace Native::C6581_HookAgainstCurves
