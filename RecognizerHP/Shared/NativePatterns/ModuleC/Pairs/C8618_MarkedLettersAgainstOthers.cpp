// Pairs whose first grapheme is, for the most part, a stem or an arc under dots or a mark. They are told apart by the
// contours of body and mark, by the dents of the body's sides, and by how the strokes of either grapheme end.
#include "AttachedStrokes.h"
#include "TwoArcRuns.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C8618_MarkedLettersAgainstOthers {

// Decides between two variants for one character image, with one function for each pair number. A
// function wraps the state and the output in a CDiffFrame, takes the hypotheses, and runs a chain
// of opening rules over their scores; when the chain returns false, the function stops. Otherwise
// it appends measures of strokes and contours to the frame, where the order of the calls fixes the
// place of each value. Undefined fills the places of a stroke or contour that cannot be measured.
// Some functions end with a late Prefer that can still choose a variant from the geometry. The
// table at the end ties pair numbers to functions.
static void NativePatternC8618( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	// Part( 102, x ) is 102/1024 of x, about a tenth, so a character 200 high passes a limit of
	// about 20.
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	AddDotsOverStemAndArc( d, h1 );
}

static void NativePatternC8619( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 5 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( { d.CoveredOrUndefined( h1 ), d.CoveredOrUndefined( h2 ) } );
	AddBlackOrOtherRest( d, h1, h2 );
	d.Add( HollowBetweenHalves( d, -135, -45 ) );
}

// 6: how the arc begins, up to its lower left extreme and up to its top, and how it goes on from its top to its bottom.
static void AddArcBeginning( CDiffFrame& d, CCalligraphArc* arc )
{
	// Angles grow clockwise on the screen from 0 at the right: 90 is the lowest point, -90 the
	// highest, and 135 the lower left.
	const auto toCorner = arc->GetStartPart( arc->Extremum( 135 ) );
	// An arc that begins at its own lower left extreme leaves a start part of one point, which has
	// no curvature to measure; a closed part is left undefined too.
	d.Add( toCorner->HasOnlyOnePoint() || toCorner->IsCircle() ? Undefined : toCorner->Curvature() / d.Width() );
	d.Add( LowerBy( arc->First(), arc->SafeRect().top ) / arc->Height() );
	const auto toTop = arc->GetStartPart( arc->Top() );
	d.Add( { toTop->Width() / d.Width(), toTop->TotalLength() / d.Width() } );
	const auto flank = arc->GetPartBetween( arc->Top(), arc->Bottom() );
	d.Add( flank->RightDimentionlessLinearity() );
	// Compares the right edge of the beginning with the left edge of the flank. With edges at 30
	// and 10 in an arc 40 wide, the two overlap by 20 and the value is 0.5. The test keeps an arc
	// without width from dividing by zero.
	d.Add( arc->Width() != 0
		? RighterBy( toTop->SafeRect().right, flank->SafeRect().left ) / arc->Width() : Undefined );
}

static void NativePatternC8620( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->RightLinearity() / d.Height() : Undefined );
	// AddArcBeginning divides by the arc's height without a check of its own, so a flat arc must
	// take the other branch, which fills the same six places.
	if( h2.IsPresent() && h2.Arc( 1 )->Height() > 0 ) {
		AddArcBeginning( d, h2.Arc( 1 ) );
	} else {
		d.AddUndefined( 6 );
	}
}

// The first variant's clear lead needs a straight segment 2, and its sole result a top quarter that it explains.
static void NativePatternC8621( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// The rules run from left to right and stop at the first that returns false. The geometry of
	// h1 is read only after the score test beside it holds, so keep the score test first in each
	// Prefer.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority )
			&& TotalDeviationOf( h1.Segment( 2 ) ) < Part( 153, d.Width() ) )
		&& d.Lead( V2, 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Prefer( V1, d.IsSole( V1, Weights, 0 )
			&& blackRemainderInRect( h1, d.RelativeRect( 0, 0, 1024, 256 ) ) < d.LineThickness() )
		&& d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}
	AddStandardWithoutLevels( d );
	// A contour part runs from the first extreme to the second through growing angles, so -150 to
	// -30 passes -90 and covers the top.
	d.Add( UpCrashOf( d.GetContourPart( -150, -30 ), d.FrameHeight() ) );
}

static void NativePatternC8624( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// From 135 the part passes 180 to reach -135, which makes it the left side; swapping the two
	// angles would take the rest of the outline instead.
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
}

// 8: the bend and the width of the mark if it is an arc, and where the body (arc 1) starts and ends.
static void AddMarkAndBodyEnds( CDiffFrame& d, const CCompoundRef& h )
{
	// Compound 3 need not hold an arc, so the mark is tested below. The body is used untested, and
	// the caller must therefore pass only a hypothesis that is present.
	const auto body = h.Arc( 1 ), mark = h.Compound( 3 ).Arc( 1 );
	if( mark.IsPresent() ) {
		d.Add( { LinearitySum( mark ), mark->Width() / d.Width() } );
	} else {
		d.AddUndefined( 2 );
	}
	const CImagePoint start = body->First(), end = body->Last(), top = body->Top(), bottom = body->Bottom();
	const TDistance height = body->Height();
	d.Add( RighterBy( start, body->Left() ) / d.Width() );
	// The sideways distances are divided by the height as well, so these five values share one
	// scale.
	d.Add( { LowerBy( end, top ) / height, LowerBy( start, top ) / height, RighterBy( start, top ) / height,
		LowerBy( end, bottom ) / height, RighterBy( end, bottom ) / height } );
}

static void NativePatternC8627( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These handles are taken before it is known whether h2 exists; they may be dereferenced only
	// inside the h2.IsPresent() branch.
	const auto body = h2.Arc( 1 ), mark = h2.Arc( 3 );
	if( !ScoreIfUndecided( d, d.Guard() && d.Lead( V1, 819, 614 ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	AddBlackAndWhite( d, h2, h1 );
	AddHolesAndUndersideUnderMark( d );
	d.Add( d.Width() / d.Height() );
	if( h1.IsPresent() ) {
		AddMarkAndBodyEnds( d, h1 );
	} else {
		d.AddUndefined( 8 );
	}
	if( h2.IsPresent() ) {
		d.Add( LowerBy( body->First(), body->Top() ) / body->Height() );
		// The extra pixel keeps the divisor above zero for an arc without width.
		d.Add( RighterBy( body->First(), body->Left() ) / ( body->Width() + Px( 1 ) ) );
		d.Add( TangentAngle( mark ) );
		d.Add( LowerBy( body->Top(), mark->Bottom() ) / body->Height() );
		d.Add( { LinearitySum( body ), mark->RightDimentionlessLinearity(), h2.Segment( 2 ).IsPresent() } );
	} else {
		d.AddUndefined( 7 );
	}
}

// The left side is measured on the body where a mark stands apart, and from foot to top where the character is one
// contour. A smooth first arc that leaves nothing over in the lower half wins late when it has no rival.
static void NativePatternC8628( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), height ) );
	const CContourPixel top = d.Extremum( -90 ), foot = d.Extremum( 90 );
	const auto body = d.Tools()->GetContour( foot );
	// Two contours alone do not prove a separate mark: the top and the foot must also lie on
	// different ones. The body must then be taller than about 0.3 of the frame, and its diameter
	// must exceed a tenth of the frame's height.
	if( d.Tools()->NumberOfContours( Part( 102, height ) ) == 2 && top.IsDefined() && foot.IsDefined()
		&& !sameContours( top, foot ) && IsTallerThan( d, body, 307 )
		&& preciseDistance( body->Diameter() ) > Part( 102, height ) ) {
		d.Add( body->NumberOfLargeInside( Part( 307, height ) ) );
		const auto left = SideOf( d, body, 135, -135 );
		d.Add( { UpCrashOf( left, width ), WhiteHillOf( left, 0, width ) } );
	} else {
		d.AddUndefined( 3 );
	}
	// This group has three places of its own after the three for a separate mark, so measures
	// taken in the two ways never share a place.
	const auto wholeLeft = d.Tools()->GetContourPart( foot, top );
	if( wholeLeft->IsDefined() ) {
		d.Add( body->NumberOfLargeInside( Part( 307, height ) ) );
		d.Add( wholeLeft->NumberOfWhiteHills( 0, d.LineThickness() ) );
		// Stops at the lower half's upper left extreme, so a dent higher up on the left side does
		// not count here.
		d.Add( UpCrashOf( d.Tools()->GetContourPart( foot, BottomHalfExtremum( d, -135 ) ), width ) );
	} else {
		d.AddUndefined( 3 );
	}
	const TDistance tolerance = Part( 102, d.Width() );
	// The tolerance is a tenth of the width: for a width of 80 it is just under 8, so a deviation
	// and a remainder of 7 pass and 9 fails. The presence of h1 is tested before its arc is read.
	d.Prefer( V1, h1.IsPresent() && h1.Arc( 1 )->MaxStrictness() < tolerance
		&& blackRemainderInRect( h1, d.Rect().BottomHalf() ) < tolerance && !h2.IsPresent() );
}

// The table of C8641 maps 8651 to 8630, so a change here changes that pair too.
static void NativePatternC8630( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenWithFirstGaps( d ) ) {
		return;
	}
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

// The right side of the biggest contour, if that is tall and a low one lies at the upper right corner; else null.
static CSingleContourPart* RightSideBesideMark( const CDiffFrame& d )
{
	const TDistance height = d.FrameHeight();
	const CContourPixel corner = d.Extremum( -45 );
	if( d.Tools()->NumberOfContours( Part( 102, height ) ) < 2 || !corner.IsDefined() ) {
		return nullptr;
	}
	const auto body = d.Tools()->GetBiggestContour( d.Frame() ), mark = d.Tools()->GetContour( corner );
	// Body and mark are not compared directly, but the height limits keep them apart: in a frame
	// 100 high the mark must be lower than 50 and the body taller than about 70, which one contour
	// cannot be. The diameter limit drops specks at the corner.
	return preciseDistance( mark->Diameter() ) > Part( 102, height ) && mark->Height() < Part( 512, height )
		&& IsTallerThan( d, body, 716 ) ? SideOf( d, body, -60, 45 ) : nullptr;
}

// A deep dent in that side decides late for the first variant.
static void NativePatternC8632( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 512 ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance height = d.FrameHeight(), width = d.FrameWidth();
	d.Add( d.Tools()->NumberOfContours( Part( 102, height ) ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( DownCrashOf( top, height ) );
	d.Add( top->IsDefined() ? top->Extent( 0 ) / width : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), width ) );
	const auto right = RightSideBesideMark( d );
	// Two failures end in the same Undefined: no suitable body and mark, which gives null, and a
	// side whose contour part is not defined.
	if( right != nullptr && right->IsDefined() ) {
		const CFixedNumber dent = right->ConvexityUpCrash() / width;
		d.Add( dent );
		// The limit is about 0.4 of the frame's width: at a width of 50, a dent of 21 gives 0.42
		// and decides, while 19 gives 0.38 and is only recorded.
		d.Prefer( V1, dent > Ratio( 409 ) );
	} else {
		d.Add( Undefined );
	}
}

// 2, of the right side of a tall body down to its foot, unless that side fills the frame: its hollow from below and its
// dent.
static void AddRightSideToFoot( CDiffFrame& d, CConnectedContour* body )
{
	if( IsTallerThan( d, body, 409 ) ) {
		const TDistance height = d.FrameHeight();
		// The foot is the rightmost point in the lowest fifth of the frame, since 819/1024 is
		// about 0.8.
		const auto right = d.Tools()->GetContourPart( body->Extremum( -85 ),
			body->ExtremumInRect( 0, RelativeRect( d.Frame(), 0, 819, 1024, 1024 ) ) );
		// A side of 0.9 of the frame's height or more counts as filling it. In a frame 100 high, a
		// side 85 high is measured and one 92 high is not.
		if( right->IsDefined() && SafeRectHeight( right->Rect() ) < Part( 921, height ) ) {
			d.Add( { right->WhiteHillHeight( -90 ) / height, right->ConvexityUpCrash() / height } );
			return;
		}
	}
	d.AddUndefined( 2 );
}

// Cuts the arc at its highest point and measures what follows in stroke order, so the result
// depends on the direction of the arc. Both callers express it in line thicknesses.
static TDistance LengthAfterTop( CCalligraphArc* arc )
{
	return arc->GetEndPart( arc->Top() )->TotalLength();
}

static void NativePatternC8634( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto arc = h1.Arc( 2 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights )
			&& !OutermostContour( d, 90 )->HasLargeInside( d.LineThickness() ) ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	if( h1.IsPresent() ) {
		d.Add( hasCommonPoints( stem, arc->GetEndPart( arc->Right() ) ) );
		// Since y grows downwards, max picks the lower of the two strokes. With the character's
		// bottom at 100, strokes ending at 80 and 95, and a height of 100, the value is 0.05.
		d.Add( LowerBy( d.Rect().bottom, max( stem->Rect().bottom, arc->Rect().bottom ) ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentPresence( h2, 5 ) );
	d.Add( h2.IsPresent() ? LengthAfterTop( h2.Arc( 2 ) ) / d.LineThickness() : Undefined );
	// The limit is a fixed two pixels here, so unlike a share of the height it does not grow with
	// the character.
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	const auto body = OutermostContour( d, 90 );
	d.Add( IsTallerThan( d, body, 358 ) ? body->NumberOfLargeInside( 3 * d.LineThickness() ) : Undefined );
	AddRightSideToFoot( d, body );
}

static void NativePatternC8635( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto third = h1.Arc( 3 ), ring = h2.Arc( 1 );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	d.Add( DownCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( DownCrashOf( d.GetContourPart( -135, -45 ), d.FrameWidth() ) );
	// An arc whose ends share one point has no direction from start to end, so it is treated like
	// a missing arc and fills six undefined places.
	if( HasFoundArc( h1, 3 ) && third->SourcePointIndex() != third->DestPointIndex() ) {
		d.Add( { third->Curvature() / d.FrameHeight(), TangentAngle( third ) } );
		d.Add( h1.Arc( 2 )->DistanceTo( third->First() ) / d.Height() );
		d.Add( { third->LeftDimentionlessLinearity(), third->RightDimentionlessLinearity() } );
		d.Add( LinearitySum( h1.Segment( 1 ) ) );
	} else {
		d.AddUndefined( 6 );
	}
	if( h2.IsPresent() ) {
		d.Add( { ring->MaxStrictness() / d.Width(), ring->MaxJumpLength() / d.Width() } );
		d.Add( blackRemainderInRect( h2, d.RelativeRect( 0, 0, 1024, 409 ) ) / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

// 8: the confidences, and their differences without the raster one.
static void AddConfidencesButRasterDifference( CDiffFrame& d )
{
	d.AddConfidences();
	// The first variant's value comes first, so a positive difference means that it has the higher
	// confidence: 0.7 against 0.5 gives 0.2.
	d.Add( { d.Vector( V1 ) - d.Vector( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
}

static void NativePatternC8636( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	AddConfidencesButRasterDifference( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const TDistance line = d.LineThickness();
	if( h2.IsPresent() ) {
		// Multiplying by this reciprocal divides by the line thickness, which makes the lengths
		// below independent of how bold the writing is.
		const CReciprocal perLine( line );
		d.Add( LengthAfterTop( second ) * perLine );
		d.Add( second->IsCircle() ? Undefined : second->AntiCurvature() * perLine );
		d.Add( second->IsCircle() ? Undefined : second->Curvature() * perLine );
		d.Add( h2.Arc( 3 )->AntiCurvature() * perLine );
		d.Add( HasSegment( h2, 4 ) ? h2.Segment( 4 )->Length() / d.Height() : Undefined );
		// A closed first arc gives false here, not Undefined as for the second arc above.
		d.Add( !first->IsCircle() && first->SelfCrossAtStart() );
	} else {
		d.AddUndefined( 6 );
	}
	const CImageRect low = d.Frame().BottomHalf();
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 358 ) ) {
		const auto hole = d.Tools()->GetInternalContour( body, low );
		// A hole whose diagonal is no longer than one line thickness is reported as false, like no
		// hole; Undefined is kept for a body that is too low.
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > line );
	} else {
		d.Add( Undefined );
	}
	AddRightSideToFoot( d, body );
	// The limit is 0.4 of the frame here but 0.35 for the hole above, so a body of 0.37 gets an
	// answer about its hole and Undefined for its underside.
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( d.Tools()->GetContourPart( body->ExtremumInRect( 10, low ),
		body->ExtremumInRect( 170, low ) ), -90, line ) : Undefined );
}

// 1: how far the black above and to the right of the stroke's lower part lies off its course, in lines. Where that
// black is a contour of its own, well apart from the stroke, the first variant wins.
static void AddBlackBesideStroke( CDiffFrame& d, CCalligraphSegment* stroke )
{
	CImageTools* const tools = d.Tools();
	const TDistance line = d.LineThickness();
	// The waist lies at about 0.7 of the stroke, and the line from there to the end gives the
	// course of the lower part.
	const CImagePoint waist = stroke->ProjectionOf( stroke->GetMiddlePoint( Ratio( 716 ) ) ), end = stroke->Last();
	const CContourPixel rightmost = tools->ExtremumInRect(
		newRect( CImagePoint( waist.x, d.Frame().top ), CImagePoint( d.Frame().right, waist.y ) ), 0 );
	// Equal points give no line to measure from, and the thickness is a divisor below, so these
	// cases must leave before the offset is computed.
	if( waist == end || !rightmost.IsDefined() || line <= 0 ) {
		d.Add( Undefined );
		return;
	}
	const CFixedNumber offset
		= DistanceFromPointToLine( ContourPixelToImagePoint( rightmost ), CImageLine( end, waist ) ) / line;
	d.Add( offset );
	// The black nearest the waist stands for the stroke's own contour; if the rightmost point
	// shares it, the black is joined to the stroke and cannot decide.
	const CContourPixel edge = tools->TakeNearestPoint( waist, 0 );
	if( edge.IsDefined() && offset > Ratio( 1024 ) && !sameContours( rightmost, edge ) ) {
		const CContourPixel nearest = tools->GetContour( rightmost )->Extremum( 180 );
		d.Prefer( V1,
			nearest.IsDefined() && stroke->DistanceTo( ContourPixelToImagePoint( nearest ) ) > Part( 1536, line ) );
	}
}

// A lead counts for the second variant only in a character of one contour, or where it is the sole result.
static void NativePatternC8637( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = d.Tools()->NumberOfContours( d.LineThickness() );
	// When this is false, a lead of the second variant decides nothing, and the later rules and
	// measures still get their turn.
	const bool maySecondLead = contours == 1 || d.Quality( V1 ) == WORST_QUALITY;
	if( !( d.Lead( V1, 819, 614, Majority ) && d.Prefer( V2, d.Leads( V2, 819, 614, Majority ) && maySecondLead )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && maySecondLead ) ) ) {
		return;
	}
	d.Add( d.Black( h1, h2 ) );
	AddCoveredOrUndefined( d );
	d.AddQualities();
	d.Add( d.Gap( V2 ) );
	AddConfidencesButRasterDifference( d );
	d.AddDiffLevels();
	d.Add( contours );
	const CImageRect upper = d.Frame().TopHalf();
	// Positive when the second hypothesis leaves more black unexplained in the upper half: 30
	// against 10 at a height of 100 gives 0.2.
	d.Add( h1.IsPresent() && h2.IsPresent()
		? ( blackRemainderInRect( h2, upper ) - blackRemainderInRect( h1, upper ) ) / d.Height() : Undefined );
	if( !h2.IsPresent() ) {
		// A bare start of segment 2 decides for the first variant, and no value is added.
		// Otherwise AddBlackBesideStroke adds one value on each of its paths and may still decide.
		d.Add( Undefined );
	} else if( d.Prefer( V1, h2.Segment( 2 )->IsBareEnd( 0 ) ) ) {
		AddBlackBesideStroke( d, h2.Segment( 2 ) );
	}
}

static void NativePatternC8638( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		// No measures are added here after the opening; a first variant that is present with a
		// quality above about 0.3 is simply preferred, so 0.35 wins and 0.25 does not.
		d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 307 ) );
	}
}

// The functions above are static, so other files reach them only through this table, and extern is
// needed because a const at namespace scope is otherwise local to its file. SameAs gives a pair
// the pattern of another number, which may lie outside this table, as 5495 and 6631 do.
extern const CNativePatterns Patterns = {
	{ 8618, NativePatternC8618 }, { 8619, NativePatternC8619 }, { 8620, NativePatternC8620 },
	{ 8621, NativePatternC8621 }, { 8622, SameAs( 6631 ) }, { 8623, SameAs( 7654 ) }, { 8624, NativePatternC8624 },
	{ 8625, SameAs( 5495 ) }, { 8626, SameAs( 5495 ) }, { 8627, NativePatternC8627 }, { 8628, NativePatternC8628 },
	{ 8629, SameAs( 8572 ) }, { 8630, NativePatternC8630 }, { 8631, SameAs( 6631 ) },
	{ 8632, NativePatternC8632 }, { 8633, SameAs( 6599 ) }, { 8634, NativePatternC8634 },
	{ 8635, NativePatternC8635 }, { 8636, NativePatternC8636 }, { 8637, NativePatternC8637 },
	{ 8638, NativePatternC8638 }, { 8639, SameAs( 5495 ) }, { 8640, SameAs( 5495 ) } };

} // namespace Native::C8618_MarkedLettersAgainstOthers
