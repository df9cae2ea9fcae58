// Two strokes that cross, 1 down to the right and 2 down to the left. An arc (3) may join their upper ends, another one
// the lower end of the second stroke and the first stroke.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0061_CrossingStrokes {

// Prepares the search for stroke 1; C62 holds the matching checks. Each size given to the
// generator is a part of the character's rectangle in 1024ths, so the search scales with the
// character: 409 of a height of 100 is about 40. The second parameter has no name because a setup
// writes no result there, but it has to stay, since every function in the table shares one
// signature.
static void NativePatternC61( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( newRect2( SafeRectCenter( s.Rect() ), Part( 409, s.Width() ), Part( 409, s.Height() ) ) );
	generator->SetLinearity( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	// Angles count from 0 for right through 90 for down to 180 for left, so 60 is steeply down to
	// the right. It lies inside the 30 to 80 that C62 likes best; move one and the other has to
	// follow.
	generator->SetDirection( 60 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->DirectionStopAtStart( -135 );
}

// Rates stroke 1 by itself, before its relation to other strokes matters. The ForGenerator calls
// are separate statements and all of them run, while the chain below them stops at its first
// failing check.
static void NativePatternC62( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stroke->Length();
	q.ForGenerator().AtLeast( length, 204, 768, q.Height() );
	q.ForGenerator().AtMost( RighterBy( rect.right, stroke->Last() ), 256, 1024, q.Width() );
	// The lower right quarter, from the centre to the corner, is where stroke 1 should end.
	// VectorExtremumInRect gives a point index, which is why it is compared with DestPointIndex
	// and not with a point.
	const CImageRect quarter = newRect( SafeRectCenter( rect ), newPoint( rect.right, rect.bottom ) );
	q.ForGenerator().Test( stroke->IsBareEnd( 0 )
		&& stroke->DestPointIndex() == q.Tools()->VectorExtremumInRect( quarter, 60 ), 716 );

	// The result of the chain is dropped, so only what each call leaves in q counts. The stroke
	// has to end near the bottom side, within 32 of it for a height of 100. The outer limit for
	// straying to the right (337) is wider than that for the left (256); C64 swaps the two for the
	// stroke that leans the other way.
	q.Test( NonSignedDistanceFromPointToSegment( stroke->Last(), rect.BottomSide() ) < Part( 337, q.Height() ) )
		&& q.AtMost( stroke->LeftLinearity(), 153, 256, length, 307 )
		&& q.AtMost( stroke->RightLinearity(), 153, 337, length, 307 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stroke->Angle(), 0, 30, 80, 90 );
}

// Prepares the search for stroke 2. Stroke 1 must have been found already, as its length and
// course are used here.
static void NativePatternC63( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Segment( 1 );
	generator->LocalizeMiddle( newRect2( SafeRectCenter( s.Rect() ), Part( 512, s.Width() ), Part( 409, s.Height() ) ) );
	generator->SetLinearity( Part( 256, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	// Down to the left, inside the 80 to 170 that C64 prefers.
	generator->SetDirection( 135 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 20, s.Height() ) );
	// The strokes are meant to cross, so stroke 1 is named as one that the search may meet. The
	// limit follows its length: 665 parts of 200 are about 130.
	generator->AcceptSingleIntersections( first, Part( 665, first->Length() ), 1 );
	generator->AllowBlockedJump( first, true );
}

// The counterpart of C62 for stroke 2: it has to end less than half the width away from the left
// side, where C62 asks for the bottom side.
static void NativePatternC64( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	q.ForGenerator().AtLeast( length, 204, 1024, q.Height(), 512 );
	q.Test( NonSignedDistanceFromPointToSegment( stroke->Last(), q.Rect().LeftSide() ) < Part( 512, q.Width() ) )
		&& q.AtMost( stroke->LeftLinearity(), 153, 337, length, 307 )
		&& q.AtMost( stroke->RightLinearity(), 153, 256, length, 307 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stroke->Angle(), 70, 80, 170, 180 );
}

static void NativePatternC65( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), first = q.Segment( 1 );
	// Strokes with a common start or a common end fail at once. For a stroke 2 of length 100,
	// stroke 1 may measure 50 to 400, best 70 to 250. The crossing holds if the ends of either
	// stroke lie on opposite sides of the other one. One of the two is enough, so a stroke that
	// stops short of the other can still pass. An end exactly on the line gives 0 and fails, as
	// the comparisons are strict.
	q.Test( first->SourcePointIndex() != stroke->SourcePointIndex() )
		&& q.Test( first->DestPointIndex() != stroke->DestPointIndex() )
		&& q.InRange( first->Length(), 512, 716, 2560, 4096, stroke->Length() )
		&& q.Test( ( DistanceFromPointToLine( first->First(), stroke->GetLine() ) > 0
				&& DistanceFromPointToLine( first->Last(), stroke->GetLine() ) < 0 )
			|| ( first->SignedDistanceToPoint( stroke->First() ) < 0
				&& DistanceFromPointToLine( stroke->Last(), first->GetLine() ) > 0 ) );
}

// The corners of a box around a point, given in parts of a length.
static CImageSegment GetBoxCorners( CImagePoint p, TDistance length, int left, int up, int right, int down )
{
	// Image y grows downwards, so up is subtracted and down is added. The segment is only a
	// carrier for two points, source being the upper left corner and dest the lower right. With
	// the numbers of C66, a length of 100 and p at (200, 100), the corners are (185, 67) and (240,
	// 135).
	return { newPoint( p.x - Round( Part( left, length ) ), p.y - Round( Part( up, length ) ) ),
		newPoint( p.x + Round( Part( right, length ) ), p.y + Round( Part( down, length ) ) ) };
}

// Limits common to the upper arc (C66) and the lower one (C70); a change here moves both searches.
// The jump follows the longer side of the character, so a narrow character does not shorten it.
static void AllowJoiningArc( const CSetupFrame& s, CArcGenerator* generator )
{
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, max( s.Height(), s.Width() ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// Prepares the arc over the upper ends, from the start of stroke 1 to the start of stroke 2, and
// so needs both strokes.
static void NativePatternC66( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto first = s.Segment( 1 ), second = s.Segment( 2 );
	const CImageSegment corners = GetBoxCorners( first->First(), first->Length(), 153, 337, 409, 358 );
	generator->LocalizeStartByHypothesisStart( first );
	generator->LocalizeStartByChainEnd( newRect( corners.source, corners.dest ) );
	generator->LocalizeEndByHypothesisStart( second );
	generator->SetClockwise();
	AllowJoiningArc( s, generator );
	// If stroke 1 already runs through the start of stroke 2, the upper ends are joined without an
	// arc, and the search may come back empty. C73 then looks at such touching strokes again.
	if( first->HasPoint( second->First() ) ) {
		generator->SetCanCreateNullHypothesis( true );
	}
}

// A flat arc that runs to the right, give or take an angle.
static bool RateJoiningArc( CQualityFrame& q, int white, TAngle slant )
{
	// Shared by C67 and C71, which differ in the gaps and the slant they allow. The curvature
	// range is lopsided: an arc may be flat or bend far one way, but hardly the other. Inner and
	// outer slant limits are equal, so the angle has no zone between good and bad.
	const auto arc = q.Arc();
	return q.AtMost( arc->WhiteSegmentsLength(), 0, white, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 102, 204, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), -102, 0, 614, 1024, preciseDistance( arc->Chord() ) )
		&& q.Direction( TangentAngle( arc ), -slant, -slant, slant, slant );
}

// The upper arc has to lie near the top, less than 20 below it for a height of 100, before its
// shape is rated at all. C71 asks nothing about position.
static void NativePatternC67( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( LowerBy( q.Arc()->Top(), q.Rect().top ) < Part( 204, q.Height() ) ) && RateJoiningArc( q, 307, 80 );
}

// From the start of the first stroke to that of the second one.
static void NativePatternC68( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto first = q.Segment( 1 ), second = q.Segment( 2 );
	const TDistance fromFirst = DistanceBetweenPoints( arc->First(), first->First() );
	const TDistance fromSecond = DistanceBetweenPoints( arc->Last(), second->First() );
	// A point may be up to 1894/1024, about 1.85 times, as far from its own stroke's line as from
	// the other one's. At 10 from the far line, 18 from the near one passes and 19 fails. A point
	// on both lines compares 0 with 0 and fails.
	const auto isNear = []( CImagePoint p, const CSegmentRef& near, const CSegmentRef& far ) {
		return abs( DistanceFromPointToLine( p, near->GetLine() ) )
			< Part( 1894, abs( DistanceFromPointToLine( p, far->GetLine() ) ) );
	};
	// When one end of the arc sits exactly on its stroke's start, the gaps are not compared with
	// the distance between the two starts. By the signs C65 uses, the last two tests put the arc's
	// start in the wedge above the crossing, between the upper ends; a start on either line still
	// passes.
	q.AtMost( fromFirst, 256, 409, first->Length() )
		&& q.AtMost( fromSecond, 256, 409, second->Length() )
		&& ( fromFirst <= 0 || fromSecond <= 0 || q.AtMost( max( fromFirst, fromSecond ), 512, 768,
			DistanceBetweenPoints( first->First(), second->First() ) ) )
		&& q.Test( hasCommonPoints( first, arc ) || hasCommonPoints( second, arc ), 675 )
		&& q.Direction( AngleClockWise( TangentAngle( arc ), SafeSegmentAngle( { first->First(), second->First() } ) ),
			-60, -60, 60, 60 )
		&& q.Test( isNear( arc->First(), first, second ) )
		&& q.Test( isNear( arc->Last(), second, first ) )
		&& q.Test( DistanceFromPointToLine( arc->First(), first->GetLine() ) <= 0 )
		&& q.Test( DistanceFromPointToLine( arc->First(), second->GetLine() ) >= 0 );
}

// Any element that may be missing.
static void NativePatternC69( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Hypothesis( 2 ).IsPresent(), 512 );
}

// Prepares the lower arc, from the end of stroke 2 towards stroke 1.
static void NativePatternC70( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto first = s.Segment( 1 ), second = s.Segment( 2 );
	const CImageSegment corners = GetBoxCorners( second->Last(), second->Length(), 153, 204, 409, 512 );
	// Exactly one way to place the start is chosen: a chain end in a box round the end of stroke
	// 2, or that stroke's own end. The box reaches farther right and down than left and up, for a
	// length of 100 by 40 and 50 against 15 and 20.
	if( second->IsBareEnd( 0 ) ) {
		generator->LocalizeStartByChainEnd( newRect( corners.source, corners.dest ) );
	} else {
		generator->LocalizeStartByHypothesisEnd( second );
	}
	// Both arcs run to the right, but this one turns the other way from the arc of C66, so it sags
	// where that one rises.
	generator->SetCounterClockwise();
	AllowJoiningArc( s, generator );
	// The arc has to reach stroke 1 or cross it, so meeting it must be allowed, here with a limit
	// of a quarter of that stroke's length.
	generator->AcceptSingleIntersections( first, Part( 256, first->Length() ), 1 );
	generator->AllowBlockedJump( first, true );
}

// Allows wider gaps than C67 (409 parts against 307) but less slant (70 degrees against 80).
static void NativePatternC71( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateJoiningArc( q, 409, 70 );
}

// From the end of the second stroke across the lower half of the first one.
static void NativePatternC72( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto first = q.Segment( 1 ), second = q.Segment( 2 );
	// The arc starts strictly on one side of stroke 1 and ends on that stroke or beyond it. If it
	// ends on the stroke, that point must not be the stroke's own end; if not, the stroke has to
	// reach lower than the arc's end. Where the arc begins on stroke 2, it must do so at that
	// stroke's end or touch it from the left.
	if( !( q.Test( hasCommonPoints( first, arc ) )
		&& q.AtMost( DistanceBetweenPoints( arc->First(), second->Last() ), 102, 256, second->Length() )
		&& q.AtMost( first->DistanceTo( arc->Last() ), 1024, 1843, first->Length() )
		&& q.Test( DistanceFromPointToLine( arc->First(), second->GetLine() ) <= 0 )
		&& q.Test( first->SignedDistanceToPoint( arc->First() ) > 0 )
		&& q.Test( first->SignedDistanceToPoint( arc->Last() ) <= 0 )
		&& q.Test( second->SignedDistanceToPoint( arc->Last() ) < 0 )
		&& q.Test( first->HasPoint( arc->Last() ) ? arc->DestPointIndex() != first->DestPointIndex()
			: LowerBy( first->Last(), arc->Last() ) > 0 )
		&& q.Test( !arc->HasPoint( first->First() ) )
		&& q.Test( !first->HasPoint( arc->Last() ), 512 )
		&& ( !second->HasPoint( arc->First() )
			|| q.Test( arc->SourcePointIndex() == second->DestPointIndex() || arc->IsTouchedByStartFromLeft( second ) ) ) ) )
	{
		return;
	}

	// Touching strokes need not have a defined common part, so this is asked before its rectangle
	// is used. Without one, the height of the meeting place goes unchecked.
	const auto shared = commonPart( first, arc );
	if( shared->IsDefined() ) {
		q.Test( LowerBy( SafeRectCenter( shared->Rect() ), first->GetMiddlePoint( Ratio( 256 ) ) ) > 0 );
	}
}

// Without the arc 3, strokes that begin in one point need this one to hold them together.
static void NativePatternC73( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto first = q.Segment( 1 ), second = q.Segment( 2 );
	// With arc 3 present nothing else is looked at. Without it, the touch that matters is the
	// start of either stroke lying anywhere on the other one, not just two equal starts.
	q.Test( q.Arc( 3 ).IsPresent() || ( !first->HasPoint( second->First() ) && !second->HasPoint( first->First() ) )
		|| ( hasCommonPoints( first, arc ) && !arc->HasPoint( first->Last() ) ) );
}

// Patterns are reached by these numbers, so a number and its function have to change together. A
// const at namespace scope is local to its source file unless declared extern, hence the keyword;
// the namespace keeps this table apart from others of the same name.
extern const CNativePatterns Patterns = {
	{ 61, NativePatternC61 }, { 62, NativePatternC62 }, { 63, NativePatternC63 }, { 64, NativePatternC64 },
	{ 65, NativePatternC65 }, { 66, NativePatternC66 }, { 67, NativePatternC67 }, { 68, NativePatternC68 },
	{ 69, NativePatternC69 }, { 70, NativePatternC70 }, { 71, NativePatternC71 }, { 72, NativePatternC72 },
	{ 73, NativePatternC73 } };

} // namespace Native::C0061_CrossingStrokes
