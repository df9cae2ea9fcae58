// Letters under a tilde of two arcs, a crest and a trough:
// - two legs (1, 3) and a bar (2), where the crest is sub-element 8;
// - a bowl (1) with a hood (2) and a tail (3), under the crest (4);
// - a bowl (1) with a stem (2), under the crest (3).
// The crest leaves its falling slope in a variable, and the trough may begin along it.
#include "BowlsAndHoods.h"
#include "CharacterRegions.h"
#include "SmallLetterBodies.h"
#include "TildeArcs.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2391_TildesOverLetters {

// Gives the chord between the two ends and drops the course in between. An object whose ends
// coincide yields a chord without a direction, so the callers check for a single point, equal ends
// or a minimum length before they take its angle.
static CImageSegment EndToEnd( CCalligraphLinearObject* object )
{
	return { object->First(), object->Last() };
}

static void NativePatternC2391( CProgramState& state, CTypifiedObjectBase* )
{
	// Variable 2 must hold the crest's falling slope by now, and element 8 must be the crest: the
	// trough's search is set up from both.
	const CSetupFrame s( state );
	SetUpTroughFromSlope( s, s.Vars().Arc( 2 ), s.Arc( 8 ), 102 );
}

static void NativePatternC2392( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	RateEndsOfTrough( q )
		&& q.AtLeast( trough->Curvature(), 0, 30, preciseDistance( trough->Tangent() ), 921 )
		&& q.AtLeast( RighterBy( trough->Last(), trough->First() ), 307, 768, trough->Width(), 307 )
		&& q.AtMost( trough->TotalStrictness(), 51, 307, trough->TotalLength(), 409 )
		&& q.AtMost( trough->WhiteSegmentsLength(), 0, 512, trough->Width(), 204 )
		&& q.Test( trough->IsBareEnd( 0 ), 921 );
}

static void NativePatternC2393( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto trough = q.Arc(), crest = q.Arc( 8 );
	const auto first = q.Segment( 1 ), second = q.Segment( 2 ), third = q.Segment( 3 );
	q.ForGenerator().AtLeast( commonPartLength( crest, trough ), 0, 307, q.Width(), 1024 );
	const TDistance line = q.LineThickness();
	// The trough may end neither at the start of the first stroke nor at the start of the crest.
	// The line from the crest's start to the trough's end is rated best between -45 and 15
	// degrees, so the tilde as a whole may rise more than it falls.
	if( !( q.Test( trough->DestPointIndex() != first->SourcePointIndex() )
		&& q.Test( crest->SourcePointIndex() != trough->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( { crest->First(), trough->Last() } ), -70, -45, 15, 40, 819, 819 )
		&& q.InRange( trough->TotalLength(), 102, 256, 15360, 20480, crest->TotalLength(), 409, 409 )
		&& q.AtLeast( LowerBy( second->SafeRect().top, trough->SafeRect().bottom ), -81, 0, q.Height(), 307 ) ) )
	{
		return;
	}

	CAny any;
	CCalligraphLinearObject* const common = commonPart( crest, trough );
	if( common->IsDefined() ) {
		const auto rise = [&] { return crest->GetStartPart( common->First() ); };
		// A crest that ends where the trough begins may share no more than that point, so the
		// common length must then be zero. The whole length is measured against half the two
		// strokes' heights or 0.6 of the full height, whichever is smaller: strokes of 50 and 46
		// in a height of 100 give 48, and so inner limits of about 38 and 168.
		if( !( RateOverlapOfTilde( q, crest, common )
			&& q.AtLeast( common->TotalLength(), 0, 378, min( 2 * line, Part( 204, q.Width() ) ), 819 )
			&& q.Test( crest->DestPointIndex() != trough->SourcePointIndex() || common->TotalLength() == 0 )
			&& ( common->HasOnlyOnePoint()
				|| q.Direction( SafeSegmentAngle( EndToEnd( common ) ), -20, -11, 70, 100, 921, 921 ) )
			&& q.Take( any,
				any.AtLeast( rise()->TotalLength(), 0, 133, crest->TotalLength(), 921 ) || any.Constant( 819 ) )
			&& ( !( rise()->IsDefined() && trough->GetEndPart( common->Last() )->IsDefined()
					&& first.IsPresent() && third.IsPresent() )
				|| q.InRange( LengthOfTilde( crest, common, trough ), 307, 819, 3584, 4096,
					min( Part( 512, first->Height() + third->Height() ), Part( 614, q.Height() ) ), 409, 921 ) ) ) )
		{
			return;
		}
	} else {
		const CImageSegment gap{ crest->Last(), trough->First() };
		if( !( q.Direction( SafeSegmentAngle( gap ), -30, -20, 20, 30, 512, 512 )
			&& q.AtMost( preciseDistance( gap ), 0, 2048, line, 409 ) ) )
		{
			return;
		}
	}

	// A stroke that shares nothing with the trough passes. One that does may share a single
	// stretch, so a trough that meets it in two separate places ends the chain.
	const auto meetsOnce = [&]( const CSegmentRef& stroke ) {
		CCalligraphLinearObject* const shared = commonPart( trough, stroke );
		return !shared->IsDefined() || q.Test( shared->NumberOfParts() == 1 );
	};
	meetsOnce( third )
		&& meetsOnce( first )
		&& q.Test( trough->DestPointIndex() != third->SourcePointIndex(), 921 )
		&& q.Take( any, any.Test( min( trough->Rect().top, crest->Rect().top ) < third->SafeRect().top )
			|| any.AtMost( RighterBy( third->First(), trough->SafeRect().right ), 102, 307, q.Width(), 819 ) )
		&& q.Test( !( hasCommonPoints( crest, first ) && hasCommonPoints( trough, third )
			&& crest->HasPoint( trough->Last() ) ), 614 );
}

// ---- The bowl with a hood ----

static void NativePatternC2395( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// A closed bowl is rated for the generator here and later leaves the chain at the plain
	// !IsCircle() condition. As that isn't a q.Test it adds no rating of its own, and the ratings
	// of end levels, curvature and curls behind it apply to open bowls alone.
	q.ForGenerator().Test( bowl->IsCircle(), 716 );
	q.AtMost( bowl->MaxStrictness(), 51, 102, q.Width(), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 153, 215, q.Width(), 512 )
		&& q.AtLeast( LowerBy( bowl->Extremum( -87 ), q.GetMiddlePoint( 0, 307 ) ), 0, 143, q.Height(), 204 )
		&& q.InRange( bowl->Width(), 256, 471, 2048, 3584, bowl->Height(), 0, 512 )
		&& !bowl->IsCircle()
		&& RateEndLevelsOfBowl( q )
		&& q.AtLeast( bowl->Curvature(), 143, 358, q.Width(), 153 )
		&& q.Test( !( bowl->HasStartCurl() && bowl->HasEndCurl() ) );
}

// The hood.
static void NativePatternC2397( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc(), bowl = q.Arc( 1 );
	const TDistance width = q.Width(), height = q.Height(), line = q.LineThickness();
	CAny any;
	CAll all;
	// The hood has to finish at its lowest point without a curl: the index of its end must equal
	// that of its bottom extremum. The nested any and all admit two kinds of start: the hood's top
	// lies moderately above the bowl's, or the start is bare, far to the left and well away from
	// the bowl.
	if( !( q.AtMost( hood->MaxJumpLength(), 71, 143, width, 307 )
		&& q.Test( !hood->HasStartCurl() || hood->StartCurl()->TotalLength() < Part( 1536, line ) )
		&& q.Test( !hood->HasEndCurl() )
		&& q.Test( LowerBy( hood->Bottom(), hood->Last() ) < line )
		&& q.Test( hood->DestPointIndex() == hood->BottomExtremum() )
		&& q.Test( bowl->HasPoint( hood->Last() ) || hood->IsBareEnd( 0 ), 512 )
		&& q.InRange( LowerBy( hood->Last(), bowl->Extremum( -90 ) ), 0, 204, 1024, 1536, bowl->Height(), 102, 102 )
		&& q.AtLeast( RighterBy( hood->Last(), bowl->Extremum( 175 ) ), 0, 870, bowl->Width() )
		&& q.AtLeast( RighterBy( q.GetMiddlePoint( 716, 0 ), hood->First() ), 71, 174, width, 819 )
		&& RateStartOfHoodOverBowl( q )
		&& ( hood->LeftDimentionlessLinearity() >= Ratio( 153 ) || q.Direction( TangentAngle( hood ), 0, 0, 60, 90 ) )
		&& q.Take( any,
			any.InRange( LowerBy( bowl->Extremum( -87 ), hood->Extremum( -87 ) ), 0, 143, 378, 716, height, 204, 0 )
			|| any.Take( all, all.Test( hood->IsBareStart( 0 ) )
				&& all.AtMost( RighterBy( hood->First(), q.Rect().left ), 71, 215, width )
				&& all.AtLeast( bowl->DistanceTo( hood->First() ), 1024, 2560, line ) ) )
		&& q.AtLeast( LowerBy( hood->Last(), hood->First() ), 102, 512, bowl->Height(), 440 )
		&& q.AtLeast( RighterBy( bowl->SafeRect().right, hood->First() ), 204, 409, bowl->Width(), 307 )
		&& q.Test( !bowl->HasPoint( hood->First() ), 512 ) ) )
	{
		return;
	}

	// The part after q.Take belongs to the open case, since the conditional operator binds more
	// loosely than &&. A closed bowl has to contain the hood's start if the hood's rise is met. An
	// open bowl needs both its ends near the hood or near each other, and a met rise asks for
	// still more.
	const bool fitsBowl = bowl->IsCircle()
		? q.Test( !MeetsRiseOfHood( q, -80 ) || bowl->HasPoint( hood->First() ) )
		: q.Take( any, any.Take( all, all.AtMost( hood->DistanceTo( bowl->First() ), 0, 204, bowl->Width(), 716 )
					&& all.AtMost( hood->DistanceTo( bowl->Last() ), 0, 563, bowl->Width(), 716 ) )
				|| any.AtMost( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 102, 409, bowl->TotalLength(),
					512 ) )
			&& ( !MeetsRiseOfHood( q, -70 )
				|| ( RateEndOfBowlNearRightSide( q ) && q.Test( bowl->HasPoint( hood->First() ) ) ) );
	if( !fitsBowl ) {
		return;
	}

	// The diagonal joins the upper right of the bowl to its lower left. If both extrema are the
	// same point there is no line to measure from, so the first alternative below passes without a
	// rating.
	const CImageSegment diagonal{ bowl->Extremum( -50 ), bowl->Extremum( 145 ) };
	( bowl->FindExtremum( -50 ) == bowl->FindExtremum( 145 )
		|| q.Take( any, any.AtMost( DistanceFromPointToSegment( hood->Last(), diagonal ), -143, 0, width, 307 )
			|| any.Test( hood->DestPointIndex() == bowl->FindExtremum( -50 ) )
			|| any.Test( hood->DestPointIndex() == bowl->DestPointIndex() ) ) )
		&& q.Test( !bowl->HasPoint( hood->Extremum( -70 ) ), 819 )
		&& q.Take( any, any.Test( hood->IsBareStart( Part( 215, height ) ) )
			|| any.AtLeast( bowl->Height(), 358, 501, height, 307 )
			|| any.Test( LowerBy( bowl->Top(), hood->Top() ) < Part( 716, bowl->Height() ) ) )
		&& q.AtMost( commonPartLength( bowl, hood ), 409, 819, hood->TotalLength() )
		&& q.AtMost( LowerBy( bowl->Extremum( -90 ), hood->Extremum( -90 ) ), 1792, 5120, bowl->Height() )
		&& q.AtMost( RighterBy( bowl->Left(), hood->Left() ), 512, 2048, bowl->Width() );
}

// The tail at the foot of the hood.
static void NativePatternC2399( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	q.Test( !tail->HasStartCurl() )
		&& q.AtMost( tail->MaxStrictness(), 30, 102, q.Width(), 307 )
		&& q.AtLeast( tail->RightDimentionlessLinearity(), 0, 40, 512 );
}

static void NativePatternC2400( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), bowl = q.Arc( 1 ), hood = q.Arc( 2 );
	CAny any;
	// Even the tail's leftmost point, taken at 177 degrees, should lie to the right of the bowl's
	// centre. The hood's end may lie on the tail or a few pixels from it, but the tail's start has
	// to lie on the hood itself.
	q.AtLeast( RighterBy( tail->Extremum( 177 ), SafeRectCenter( bowl->Rect() ) ), 0, 204, bowl->Width(), 102 )
		&& q.AtLeast( LowerBy( tail->Last(), bowl->SafeRect().top ), 0, 512, bowl->Height() )
		&& q.AtLeast( bowl->DistanceTo( tail->Last() ), 512, 1536, q.LineThickness(), 921 )
		&& q.Take( any, any.Test( tail->HasPoint( hood->Last() ) )
			|| any.AtMost( tail->DistanceTo( hood->Last() ), Px( 5 ), Px( 6 ) ) )
		&& q.Test( hood->HasPoint( tail->First() ) )
		&& q.Test( !hood->HasPoint( tail->Last() ) )
		&& q.AtMost( tail->Width(), 1331, 2560, bowl->Width(), 716 )
		&& q.Test( numberOfIntersections( hood, tail ) < 2 );
}

// The crest. It may bend the wrong way when the top of the outline has a dent deeper than a line is thick.
static void NativePatternC2401( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Start and middle are confined to the same rectangle, the left 0.6 and the upper half. This
	// function also serves number 2413, so a change here affects the letter with a stem as well as
	// the one with a hood.
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 614, 512 ), CFit().Place( 180 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 614, 512 ), CFit().Place( 180 ) );
	SetCrestSearch( s );

	CImageTools* const tools = s.Tools();
	CConnectedContour* const outline = tools->GetContour( tools->ExtremumInRect( s.Frame(), -90 ) );
	// The outline examined is the one that reaches highest. If it is no taller than a tenth of the
	// frame, as a small speck would be, the dent isn't looked for.
	if( outline->Height() > Part( 102, s.FrameHeight() ) ) {
		const CImageRect band = RelativeRect( s.Frame(), 0, 0, 1024, 204 );
		// The stretch runs from the far left to the far right of the top fifth. With a line of 6 a
		// dent of 8 allows wrong arcs, and one of 5 doesn't. The stretch may be undefined, which
		// is tested before its depth is read.
		CSingleContourPart* const top =
			tools->GetContourPart( outline->ExtremumInRect( -170, band ), outline->ExtremumInRect( -10, band ) );
		if( top->IsDefined() && top->ConvexityUpCrash() > s.LineThickness() ) {
			generator->SetWrongArcsAbility();
		}
	}
}

static void NativePatternC2402( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	// The lower limit of the curvature is negative, so a crest bent slightly the wrong way still
	// gets a rating. That matches the wrong arcs which 2401 may allow.
	RateEndsOfCrest( q, CrestStartsFreely( q ), 307 )
		&& q.InRange( crest->Curvature(), -204, 0, 1024, 1740, preciseDistance( crest->Tangent() ), 972, 0 )
		&& RateBodyOfCrest( q, 409, 614, 307, 409 )
		&& q.Test( CrestStartsFreely( q ), 921 );
}

static void NativePatternC2403( CProgramState& state, CTypifiedObjectBase* out )
{
	// Adds no rating and just keeps the slope, in variable 1. The letter with a stem uses variable
	// 2 for this, because variable 1 holds the line thickness there.
	const CQualityFrame q( state, out, InCompound );
	KeepSlopeOfCrest( q, 1 );
}

static void NativePatternC2404( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpTrough( s, s.Arc( 4 ), 153 );
}

static void NativePatternC2405( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	RateEndsOfTrough( q )
		&& q.InRange( trough->Curvature(), 0, 102, 716, 1126, preciseDistance( trough->Tangent() ), 716, 0 )
		&& RateCourseOfTrough( q );
}

// What the length of a tilde is measured by.
static TDistance ScaleOfTilde( const CQualityFrame& q, CImageRect letter )
{
	// With a height of 100 the cap is about 60: a letter 50 high counts in full, one 80 high as
	// 60. A tall letter therefore doesn't demand an ever longer tilde.
	return min( SafeRectHeight( letter ), Part( 614, q.Height() ) );
}

// The common part is at best n/1024 of three lines long, and at most so steep.
static bool RateSlopeOfTilde( CQualityFrame& q, const CArcRef& crest, CCalligraphLinearObject* common, int length,
	TDirection steepest )
{
	// For a line of 5 and a width of 100 the scale is the smaller of 15 and 20. A length of 819
	// then asks for 12, one of 614 for 9. An overlap of a single point has no direction, so its
	// slope isn't rated.
	return RateOverlapOfTilde( q, crest, common )
		&& q.AtLeast( common->TotalLength(), 102, length, min( 3 * q.LineThickness(), Part( 204, q.Width() ) ), 819 )
		&& q.Test( crest->DestPointIndex() != q.Arc()->SourcePointIndex() || common->TotalLength() == 0 )
		&& ( common->HasOnlyOnePoint()
			|| q.Direction( SafeSegmentAngle( EndToEnd( common ) ), -20, 0, steepest, 130, 921, 614 ) );
}

// The two arcs have a short level gap between them.
static bool RateBrokenTilde( CQualityFrame& q, const CArcRef& crest, CImageRect letter )
{
	const auto trough = q.Arc();
	const TDistance line = q.LineThickness();
	const CImageSegment gap{ crest->Last(), trough->First() };
	// The gap is added to the two arcs, so that a broken tilde is measured over its full course,
	// as a joined one is; one to four times the scale lies within the inner limits. An arc whose
	// end isn't bare costs quality.
	return q.Direction( SafeSegmentAngle( gap ), -30, -20, 20, 30, 512, 512 )
		&& q.AtMost( preciseDistance( gap ), 0, 2048, line, 409 )
		&& q.Test( crest->IsBareEnd( line ), 819 )
		&& q.Test( trough->IsBareEnd( line ), 819 )
		&& q.InRange( preciseDistance( gap ) + crest->TotalLength() + trough->TotalLength(), 512, 1024, 4096, 5120,
			ScaleOfTilde( q, letter ), 204, 409 );
}

// On the right the letter may take in one more of its arcs.
static bool RateTildeOverLetter( CQualityFrame& q, const CArcRef& crest, CImageRect letter, const CArcRef& rightArc )
{
	const auto trough = q.Arc();
	const CImageRect tilde = RectUnion( crest->Rect(), trough->Rect() );
	// The tilde's top rates best when it is a full line above the letter's. Here the trough has to
	// reach past the letter's left edge, and below the crest has to begin before its right edge,
	// with a small tolerance; together they keep the tilde from standing beside the letter.
	if( !( q.AtLeast( HigherBy( tilde.top, letter.top ), 0, 1024, q.LineThickness(), 204 )
		&& q.AtLeast( RighterBy( trough->SafeRect().right, letter.left ), 0, 307, SafeRectWidth( tilde ), 102 ) ) )
	{
		return false;
	}
	const int right = rightArc.IsPresent() ? RectUnion( letter, rightArc->Rect() ).right : letter.right;
	return q.AtLeast( RighterBy( right, crest->SafeRect().left ), -102, 204, SafeRectWidth( tilde ), 614 );
}

static void NativePatternC2406( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto trough = q.Arc(), bowl = q.Arc( 1 ), tail = q.Arc( 3 ), crest = q.Arc( 4 );
	q.ForGenerator().AtLeast( commonPartLength( crest, trough ), 0, 204, q.Width(), 921 );
	const CImageRect letter = tail.IsPresent() ? RectUnion( bowl->Rect(), tail->Rect() ) : bowl->Rect();
	if( !( q.Test( crest->SourcePointIndex() != trough->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( { crest->First(), trough->Last() } ), -70, -45, 15, 40, 819, 819 )
		&& q.InRange( trough->TotalLength(), 102, 307, 7168, 10240, crest->TotalLength(), 409, 409 ) ) )
	{
		return;
	}

	CAny any;
	// The outer brackets below make the last rating apply to a joined tilde and a broken one
	// alike. In the joined case a crest or trough with too little outside the shared stretch gets
	// the constant 819 instead of ending the chain.
	CCalligraphLinearObject* const common = commonPart( crest, trough );
	( common->IsDefined()
		? RateSlopeOfTilde( q, crest, common, 819, 70 )
			&& q.Take( any, any.AtLeast( crest->GetStartPart( common->First() )->TotalLength(), 0, 174,
				crest->TotalLength(), 921 ) || any.Constant( 819 ) )
			&& q.Take( any, any.AtLeast( trough->GetEndPart( common->Last() )->TotalLength(), 102, 204,
				trough->TotalLength(), 819 ) || any.Constant( 819 ) )
			&& q.InRange( LengthOfTilde( crest, common, trough ), 512, 716, 4096, 5120, ScaleOfTilde( q, letter ),
				409, 819 )
		: RateBrokenTilde( q, crest, letter ) )
		&& RateTildeOverLetter( q, crest, letter, tail );
}

// ---- The bowl with a stem ----

static void RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const TDistance width = bowl->Width(), height = bowl->Height(), line = q.LineThickness();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	// Conditions on self-crossing, curls and opening are written as exceptions, so a bowl without
	// the feature isn't rated for it. With an end curl the end may lie further to the left: 307
	// instead of 614 of the width is then enough for a good rating.
	if( !( q.InRange( width, 204, 409, 1536, 3072, height, 614, 512 )
		&& q.AtLeast( LowerBy( bowl->SafeRect().bottom, start ), 0, 1536, line, 716 )
		&& q.InRange( LowerBy( start, end ), -512, -204, 614, 921, height, 716, 102 )
		&& q.Direction( TangentAngle( bowl ), -220, -135, -20, -10, 819, 819 )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& ( !bowl->SelfCrossAtStart()
			|| q.AtMost( bowl->GetStartPart( start )->Rect().DiagonalLength(), 2048, 4096, line ) )
		&& ( !bowl->HasStartCurl()
			|| q.AtMost( SafeSegmentWidth( { start, bowl->Tangent().source } ), 665, 819, width ) )
		&& ( bowl->SelfCrossAtEnd() || !bowl->HasEndCurl()
			|| ( q.Test( SafeSegmentWidth( { end, bowl->Tangent().dest } ) < Part( 665, width ) )
				&& q.Test( bowl->IsBareEnd( line ), 512 ) ) )
		&& ( !bowl->SelfCrossAtEnd()
			|| q.Direction( TangentAngle( bowl->GetStartPart( end ) ), 90, 90, 180, 200, 512, 614 ) )
		&& q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 153 )
		&& q.AtLeast( RighterBy( end, bowl->SafeRect().left ), 102, bowl->HasEndCurl() ? 307 : 614, width, 307 )
		&& ( !IsBowlWideOpen( q )
			|| q.Direction( SafeSegmentAngle( { start, end } ), -140, -110, -70, -30, 0, 512 ) ) ) )
	{
		return;
	}
	// A bowl whose end lies straight above its start has a tangent of -90, and 90 less gives -180,
	// the left side. The floor is then the part from the start round to the leftmost point. It
	// must not be closed, and it rates better the more it bends.
	CCalligraphArc* const floor = bowl->GetStartPart( bowl->Extremum( NormalizeAngle( TangentAngle( bowl ) - 90 ) ) );
	q.Test( !floor->IsCircle() )
		&& q.AtLeast( floor->LeftLinearity(), 0, 256, preciseDistance( EndToEnd( floor ) ), 614 );
}

static void NativePatternC2409( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.ForGenerator().AtMost( bowl->WhiteSegmentsLength(), 71, 307, bowl->TotalLength(), 819 );
	q.ForGenerator().Test( bowl->IsCircle(), 512 );
	if( !( q.AtMost( RighterBy( bowl->SafeRect().left, q.Rect().left ), 102, 512, q.Width(), 921 )
		&& q.InRange( LowerBy( bowl->SafeRect().top, q.Rect().top ), 204, 460, 716, 819, q.Height(), 819, 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, bowl->SafeRect().bottom ), 51, 307, q.Height(), 409 )
		&& q.AtMost( bowl->MaxStrictness(), 51, 179, Part( 768, LargerSide( q ) ), 307 )
		&& q.AtMost( bowl->MaxJumpLength(), 307, 1024, bowl->Width(), 716 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 512, bowl->TotalLength(), 51 ) ) )
	{
		return;
	}
	if( bowl->IsCircle() ) {
		// The chord of a closed bowl is compared with the bowl's extent across it: 30 along and 20
		// across give 1.5, the inner limit, and five times is the outer one. Very narrow loops are
		// held back by this.
		q.AtMost( bowl->InternalPartLength(), 102, 614, bowl->Height(), 614 )
			&& q.AtMost( preciseDistance( bowl->Chord() ), 1536, 5120,
				bowl->Extent( NormalizeAngle( SafeSegmentAngle( bowl->Chord() ) + 90 ) ), 614 );
	} else {
		RateOpenBowl( q );
	}
}

// The stem, an arc that may turn right at its foot.
static void NativePatternC2411( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	// The turn at the foot is measured with an arm of 1.5 lines. HasPointWithCurvature has to come
	// before MaxPointCurvature, with the same arm and flag; as a plain condition it ends the chain
	// without a rating of its own.
	const TDistance arm = Part( 1536, q.LineThickness() );
	q.Test( !stem->SelfCrossAtStart() )
		&& q.AtMost( stem->StartCurlLength(), 204, 4096, q.LineThickness() )
		&& q.AtMost( stem->EndCurlLength(), 102, 409, q.Width(), 512 )
		&& q.AtLeast( DistanceBetweenPoints( stem->First(), stem->Last() ), 102, 819, stem->Height() )
		&& q.Direction( TangentAngle( stem ), -15, 30, 110, 150, 716, 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->TotalLength(), 102 )
		&& q.AtMost( stem->TotalStrictness(), 102, 307, TangentExtent( stem ), 409 )
		&& q.InRange( LowerBy( stem->SafeRect().top, q.Rect().top ), 204, 307, 819, 921, q.Height(), 921, 512 )
		&& stem->HasPointWithCurvature( arm, false )
		&& q.AngleAtLeast( stem->MaxPointCurvature( arm, false ), -150, -131, 409 );
}

// The stem goes on below what it shares with the bowl, and has little above it.
static bool RateStemAroundCommonPart( CQualityFrame& q, CCalligraphLinearObject* common, TDistance line )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// The stem between the ends of the common part must be exactly as long as the common part
	// itself, which holds when the two strokes share one unbroken stretch.
	if( !( q.AtLeast( RighterBy( common->SafeRect().left, bowl->SafeRect().left ), 0, 102, bowl->Width() )
		&& q.Test( stem->GetPartBetween( common->First(), common->Last() )->TotalLength() == common->TotalLength() ) ) )
	{
		return false;
	}

	CCalligraphArc* const foot = stem->GetEndPart( common->Last() );
	// With a line of 6 and a bowl 60 high the scale is the larger of 6 and 9, so the foot has its
	// lower limit at 9 and rates best from 27 on.
	if( !q.AtLeast( foot->TotalLength(), 1024, 3072, max( line, Part( 153, bowl->Height() ) ), 563 ) ) {
		return false;
	}
	const TDistance elevation = LowerBy( bowl->SafeRect().bottom, common->Last() );
	// A foot that closes or ends where it begins has no usable direction, so it gets a constant.
	// For the others the common part has to end above the bowl's bottom: by 0.2 of the bowl's
	// height for a good rating if the foot's angle is more than 70 degrees, by 0.07 if it is
	// flatter.
	const bool hasFoot = foot->IsCircle() || foot->SourcePointIndex() == foot->DestPointIndex() ? q.Constant( 307 )
		: ( IsAngleMore( AngleClockWise( 0, SafeSegmentAngle( EndToEnd( foot ) ) ), 70 )
				? q.AtLeast( elevation, 0, 204, bowl->Height(), 409 )
				: q.AtLeast( elevation, 0, 71, bowl->Height(), 819 ) )
			&& q.AtMost( foot->LeftLinearity(), 409, 512, preciseDistance( EndToEnd( foot ) ) );
	if( !hasFoot ) {
		return false;
	}

	// What stands above the common part may take 0.4 of the stem, and 0.6 at the limit. Its
	// direction is rated just when it is longer than 2.5 lines, since a shorter piece hardly has a
	// reliable one.
	CCalligraphArc* const head = stem->GetStartPart( common->First() );
	return q.AtMost( head->TotalLength(), 399, 614, stem->TotalLength(), 409 )
		&& ( head->TotalLength() <= Part( 2560, line )
			|| q.Direction( SafeSegmentAngle( EndToEnd( head ) ), 70, 90, 135, 210, 512, 512 ) );
}

// Leaves the line thickness in variable 1.
static void NativePatternC2412( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	// Set before the first rating can return, so the variable holds the thickness even for a stem
	// that fails.
	q.Vars().Set( 1, line );
	const TDistance height = max( stem->Height(), bowl->Height() );
	if( !( q.InRange( LowerBy( stem->SafeRect().top, bowl->SafeRect().top ), -409, -204, 512, 1024, height, 409, 819 )
		&& q.InRange( LowerBy( stem->SafeRect().bottom, bowl->SafeRect().bottom ), -409, -276, 307, 716, height,
			409, 307 )
		&& q.AtMost( distanceBetweenHypotheses( bowl, stem ), 0, 204, bowl->Width() )
		&& q.AtLeast( RighterBy( stem->SafeRect().left, bowl->SafeRect().left ), 0, 1024, line )
		&& q.AtLeast( bowl->TotalLength(), 307, 716, stem->TotalLength(), 102 )
		&& ( bowl->IsCircle() ? q.AtLeast( bowl->SignedDistanceToPoint( stem->Last() ), 1024, 3072, line, 819 )
			: q.AtLeast( RighterBy( stem->Last(), bowl->Last() ), 0, 2048, line, 819 )
				&& q.Test( !bowl->HasStartCurl() || bowl->IsBareStart( line ) || stem->HasPoint( bowl->First() ) ) ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( stem, bowl );
	if( common->IsDefined() && !RateStemAroundCommonPart( q, common, line ) ) {
		return;
	}
	CCalligraphLinearObject* const ofBowl = commonPart( bowl, stem );
	// A stem and a bowl that share nothing, or no more than a point, leave here. The chord below
	// needs a length to have an angle.
	if( !ofBowl->IsDefined() || ofBowl->TotalLength() <= 0 ) {
		return;
	}
	const CImageSegment chord = EndToEnd( common );
	q.Test( common->SourcePointIndex() != common->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( chord ), 60, 80, 135, 150, 512, 512 )
		&& q.AtMost( common->RightLinearity(), 204, 307, preciseDistance( chord ), 716 )
		&& q.AtMost( common->LeftLinearity(), 102, 307, preciseDistance( chord ), 716 )
		&& q.AtMost( RighterBy( bowl->SafeRect().left,
			bowl->Extremum( NormalizeAngle( SafeSegmentAngle( chord ) + 90 ) ) ), 307, 512, bowl->Width(), 512 );
}

static void NativePatternC2414( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	RateEndsOfCrest( q, CrestStartsFreely( q ), 307 )
		&& q.InRange( crest->Curvature(), 0, 102, 1024, 1740, preciseDistance( crest->Tangent() ), 512, 0 )
		&& q.AtLeast( RighterBy( crest->Last(), crest->First() ), 307, 768, crest->Width(), 409 )
		&& q.AtMost( crest->Height(), 409, 614, q.Height(), 716 )
		&& q.AtMost( crest->WhiteSegmentsLength(), 203, 512, crest->TotalLength(), 819 )
		&& q.AtMost( crest->TotalStrictness(), 102, 307, crest->TotalLength(), 409 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, crest->SafeRect().bottom ), 307, 409, q.Height(), 716 )
		&& q.AtMost( LowerBy( crest->SafeRect().top, q.Rect().top ), 204, 409, q.Height(), 716 )
		&& q.Test( CrestStartsFreely( q ), 921 );
}

// Leaves the slope, the crest from its summit on, in variable 2.
static void NativePatternC2415( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, InCompound );
	KeepSlopeOfCrest( q, 2 );
}

static void NativePatternC2416( CProgramState& state, CTypifiedObjectBase* )
{
	// Reads the slope kept by 2415, so that step has to come first. The crest is element 3 in this
	// letter, not 4 as in the one with a hood.
	const CSetupFrame s( state );
	SetUpTroughFromSlope( s, s.Vars().Arc( 2 ), s.Arc( 3 ), 153 );
}

static void NativePatternC2417( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	RateEndsOfTrough( q )
		&& q.InRange( trough->Curvature(), 51, 81, 716, 1126, preciseDistance( trough->Tangent() ), 819, 0 )
		&& RateCourseOfTrough( q );
}

static void NativePatternC2418( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto trough = q.Arc(), crest = q.Arc( 3 );
	q.ForGenerator().AtLeast( commonPartLength( crest, trough ), 0, 122, q.Width(), 819 );
	// The bowl's rectangle stands for the letter in the ratings of length and height. The stem
	// comes in through the last argument of RateTildeOverLetter, where it may extend the letter to
	// the right.
	const CImageRect bowl = q.Arc( 1 )->Rect();
	if( !( q.Test( crest->SourcePointIndex() != trough->DestPointIndex() )
		&& q.Direction( SafeSegmentAngle( { crest->First(), trough->Last() } ), -70, -45, 25, 40, 819, 307 )
		&& q.InRange( trough->TotalLength(), 102, 307, 7168, 10240, crest->TotalLength(), 409, 409 ) ) )
	{
		return;
	}

	CAny any;
	// Compared with 2406 the shared stretch may be steeper, 78 degrees against 70, and rates best
	// from a shorter length, 614 against 819. A crest with too little in front of that stretch
	// gets the constant 512, where 2406 gives 819.
	CCalligraphLinearObject* const common = commonPart( crest, trough );
	( common->IsDefined()
		? RateSlopeOfTilde( q, crest, common, 614, 78 )
			&& q.Take( any, any.AtLeast( crest->GetStartPart( common->First() )->TotalLength(), 92, 184,
				crest->TotalLength(), 993 ) || any.Constant( 512 ) )
			&& q.Take( any, any.AtLeast( trough->GetEndPart( common->Last() )->TotalLength(), 102, 174,
				trough->TotalLength(), 819 ) || any.Constant( 819 ) )
			&& q.InRange( LengthOfTilde( crest, common, trough ), 512, 819, 4096, 5120, ScaleOfTilde( q, bowl ),
				409, 819 )
		: RateBrokenTilde( q, crest, bowl ) )
		&& RateTildeOverLetter( q, crest, bowl, q.Arc( 2 ) );
}

extern const CNativePatterns Patterns = {
	{ 2391, NativePatternC2391 }, { 2392, NativePatternC2392 }, { 2393, NativePatternC2393 },
	{ 2394, SameAs( 1547 ) }, { 2395, NativePatternC2395 }, { 2396, SameAs( 1549 ) },
	{ 2397, NativePatternC2397 }, { 2398, SameAs( 1551 ) }, { 2399, NativePatternC2399 },
	{ 2400, NativePatternC2400 }, { 2401, NativePatternC2401 }, { 2402, NativePatternC2402 },
	{ 2403, NativePatternC2403 }, { 2404, NativePatternC2404 }, { 2405, NativePatternC2405 },
	{ 2406, NativePatternC2406 }, { 2407, SameAs( 117 ) }, { 2408, SameAs( 1599 ) },
	{ 2409, NativePatternC2409 }, { 2410, SameAs( 1601 ) }, { 2411, NativePatternC2411 },
	{ 2412, NativePatternC2412 }, { 2413, NativePatternC2401 }, { 2414, NativePatternC2414 },
	{ 2415, NativePatternC2415 }, { 2416, NativePatternC2416 }, { 2417, NativePatternC2417 },
	{ 2418, NativePatternC2418 } };

} // namespace Native::C2391_TildesOverLetters
