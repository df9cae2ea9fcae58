// A mark (1) over a clockwise descender (2) with a bowl (3) at its upper left, and an optional ear (4).
// Variables: 0 the region of the mark and 1 that of the letter; 2 whether a white band parts them; 5 whether the mark
// is a straight upright stroke.
#include <NativePatterns/ModuleC/Elements/BrevesOverLetters.h>
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/ModuleC/Elements/RingsAndLoops.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5023_BowlWithTailUnderMark {

// ---- The regions ----

// The outline at the top is a mark by itself if it is small, and a line's thickness under it is white.
static bool PartRegionsAtWhiteBand( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	const CImageRect frame = s.Frame();
	// A mark that has run together with a letter stroke shows up as one tall outline, so the
	// biggest outline of the top quarter is tried first. The outline at the topmost point is the
	// fallback when that quarter yields none.
	CConnectedContour* mark = tools->GetBiggestContour( RelativeRect( frame, 0, 0, 1024, 256 ) );
	if( !mark->IsDefined() ) {
		mark = tools->GetContour( tools->Extremum( -90 ) );
	}
	// Part counts in 1024ths, so the limit is two fifths of the frame: in a frame 100 high, an
	// outline of about 40 or more holds more than the mark.
	if( !mark->IsDefined() || mark->Height() >= Part( 409, s.FrameHeight() ) ) {
		return false;
	}
	const int bottom = ContourPixelToImagePoint( mark->Extremum( 90 ) ).y, bandBottom = bottom
		+ Round( s.LineThickness() ) + 1;
	// The room under the outline is checked first, so that the band is measured only where it fits
	// into the frame. The band spans the full width, so black beside the mark refuses the split as
	// well.
	if( LowerBy( frame.bottom, bottom ) <= s.LineThickness() + Px( 1 )
		|| tools->AreaInRect( newRect4( frame.left, bottom + 1, frame.right, bandBottom ) ) != 0 )
	{
		return false;
	}
	// Nothing is set before this point. A false return therefore leaves the variables to the
	// caller, and a true one has set 0, 1 and 2 together.
	s.Vars().Set( 2, true );
	// The regions are cut at vector points, not at the outline, since the later searches start
	// from vector points. The union with the top side makes the region full width and lets it
	// begin at the letter's top. An index of -1 means no such point, and then the top fifth
	// serves.
	const auto lowest = tools->VectorExtremumInRect( mark->Rect(), 90 );
	s.Vars().Set( 0, lowest != -1 ? RectUnion( s.Rect().TopSide().Rect(), Rect( s.At( lowest ) ) )
		: s.RelativeRect( 0, 0, 1024, 204 ) );
	// This mirrors the mark's region: from the highest vector point below the band down to the
	// letter's bottom side.
	const auto highest = tools->VectorExtremumInRect( newRect4( frame.left, bandBottom, frame.right, frame.bottom ),
		-90 );
	s.Vars().Set( 1, highest != -1 ? RectUnion( s.Rect().BottomSide().Rect(), Rect( s.At( highest ) ) )
		: s.RelativeRect( 0, 102, 1024, 1024 ) );
	return true;
}

// Leaves variables 0 to 2.
static void NativePatternC5023( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	// The flag is cleared first because the failing path of the split does not write it, while
	// later patterns read it either way.
	s.Vars().Set( 2, false );
	if( !PartRegionsAtWhiteBand( s ) ) {
		// Without a band nothing tells where the mark ends, so the two regions overlap: in a
		// letter 500 high the mark gets rows 0 to about 100 and the letter about 50 to 500.
		s.Vars().Set( 0, s.RelativeRect( 0, 0, 1024, 204 ) );
		s.Vars().Set( 1, s.RelativeRect( 0, 102, 1024, 1024 ) );
	}
}

// ---- The mark ----

// It runs along the way between its upper corners or, if it is broken, through them.
static void BindMarkToCorners( const CSetupFrame& s, TVectorImagePointIndex left, TVectorImagePointIndex right )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// A connected way fixes the whole course of the mark, so the corners need no binding of their
	// own then.
	const auto way = s.Tools()->GetShortestWay( s.At( left ), s.At( right ) );
	if( way->IsDefined() ) {
		generator->DefineLocalizationMiddleElement( way );
		return;
	}
	// A single outgoing edge means that the line ends at this corner, so the mark must start
	// there. With more edges the line runs on, and the mark is only made to pass through the
	// point.
	if( s.Tools()->OutgoingEdgesCount( left, s.LineThickness() ) == 1 ) {
		generator->DefineLocalizationStartPoint( left );
	} else {
		generator->DefineLocalizationMiddlePoint( left );
	}
	if( s.Tools()->OutgoingEdgesCount( right, s.LineThickness() ) == 1 ) {
		generator->DefineLocalizationEndPoint( right );
	} else {
		generator->DefineLocalizationMiddlePoint( right );
	}
}

// A region without vector points ends the search, and then the program with "The point index is invalid".
static void NativePatternC5024( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto right = s.Tools()->VectorExtremumInRect( s.Vars().Rect( 0 ), -45 );
	// The direction lies 30 degrees left of straight up, so height counts for more here than being
	// far to the left.
	const auto left = s.Tools()->VectorExtremumInRect( s.Vars().Rect( 0 ), -120 );
	if( right == -1 || left == -1 ) {
		generator->CleanUp();
	} else if( RighterBy( s.At( right ), s.At( left ) ) > Part( 204, s.Width() ) ) {
		// The corners must lie more than a fifth of the width apart. For a narrow mark such as an
		// upright stroke both fall close together, and a way between them would say nothing about
		// its course.
		BindMarkToCorners( s, left, right );
	}
	generator->LocalizeStartByChainEnd( newRect3( s.At( left ), Part( 102, s.Height() ) ) );
	generator->LocalizeEndByChainEnd( newRect3( s.At( right ), Part( 102, s.Height() ) ) );
	// Running from the left corner to the right, a counterclockwise arc sags in the middle, as a
	// breve does.
	generator->SetCounterClockwise();
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetMaxHeight( Part( 460, s.Height() ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->BranchingStopAtEnd();
	// A parted mark has to be twice as long as one that may run into the letter: at a height of
	// 200 about 20 against 10.
	generator->SetMinLength( Part( s.Vars().Flag( 2 ) ? 102 : 51, s.Height() ) );
}

// Fits the regions to the mark, and leaves variable 5.
static void NativePatternC5025( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Arc();
	const auto vars = q.Vars();
	// Shared by the three measurements below, so that they all count the black left over against
	// the same hypothesis.
	const auto restIn = [&]( CImageRect rect ) { return blackRemainderInRect( q.Hypothesis( 4 ), rect ); };
	const CImageRect rect = q.Rect(), region = RectUnion( mark->Rect(), rect.TopSide().Rect() );
	// The mark found replaces the guess made by the region setup; the union keeps the region at
	// full width and up to the letter's top.
	vars.Set( 0, region );
	q.ForGenerator().AtMost( restIn( region ), 0, 1024, region.DiagonalLength() );
	// The rect reaches a fifth beyond the region's bottom: for a region 50 high it covers about 60
	// rows. If less than a line's thickness is left over there, the letter's region can begin
	// right under the mark. The second condition keeps that new region from being empty.
	if( restIn( RelativeRect( region, 0, 0, 1024, 1228 ) ) < q.LineThickness() && rect.bottom - region.bottom > 1 ) {
		vars.Set( 1, newRect4( rect.left, region.bottom + 1, rect.right, rect.bottom ) );
	}
	// Cleared before the test, since the checks of the bowl against the mark read this flag
	// whatever the outcome here.
	vars.Set( 5, false );
	// An upright stroke is taller than about 15% of the letter, nearly straight on both sides,
	// almost alone in the top 15%, and within 30 degrees of the vertical. The tangent is first
	// turned downwards, so the drawing direction does not matter: 110 degrees is off by 20 and
	// passes, 50 is off by 40 and fails.
	if( mark->Height() > Part( 153, q.Height() )
		&& mark->LeftLinearity() + mark->RightLinearity() < Part( 102, q.Height() )
		&& restIn( q.RelativeRect( 0, 0, 1024, 153 ) ) < 2 * q.LineThickness()
		&& IsAngleLess( abs( NormalizeAngle( 90 - SafeSegmentAngle( safeOrient( mark->Tangent(), 90 ) ) ) ), 30 ) )
	{
		vars.Set( 5, true );
		q.Constant( 716 );
	}
	CAny any;
	// A parted mark only has to run from left to right, because the white band has already set it
	// off from the letter. Otherwise it must be open and roughly level. An upright stroke points
	// at about 90 degrees and would fail that range, so variable 5 is offered as the alternative.
	vars.Flag( 2 ) ? q.Test( safeOrient( mark->Tangent(), 0 ) == mark->Tangent() )
		: q.Test( !mark->IsCircle() )
			&& q.Take( any, any.Direction( TangentAngle( mark ), -66, -66, 60, 60 ) || any.Test( vars.Flag( 5 ) ) );
}

// ---- The descender ----

// It starts on the way from the letter's head down to a stroke that was met near the bottom, if that way is upright and
// at the right. Otherwise it passes through that stroke.
static void BindDescender( const CSetupFrame& s, CImagePoint head, CImageSegment met )
{
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	// Turned downwards, the stroke has its upper end as source and its lower end as dest, and the
	// steps below depend on that.
	const CImageSegment stroke = safeOrient( met, 90 );
	const auto upperEnd = tools->TakeNearestVectorPoint( stroke.source );
	// The way is taken to the lower end and then cut back to the upper one, so that it stops where
	// the stroke begins. The cut is skipped if the upper end is the way's own first point, as
	// nothing but that point would remain.
	CCalligraphLinearObject* way = tools->GetShortestWay( head, stroke.dest );
	if( way->IsDefined() && way->IsBareEnd( 0 ) && way->ContainsPoint( upperEnd )
		&& upperEnd != way->SourcePointIndex() )
	{
		way = way->GetStartPart( s.At( upperEnd ) );
	}
	if( way->IsDefined() ) {
		// What the way shares with the mark belongs to the mark, so the descender begins where the
		// two part.
		const auto withMark = commonPart( way, s.Arc( 1 ) );
		if( withMark->IsDefined() ) {
			way = way->GetEndPart( withMark->Last() );
		}
	}
	// In a letter 100 wide, the way may lead at most about 20 to the left on its course down, and
	// its leftmost point must lie more than about 30 from the letter's left side. This keeps out
	// ways that go round through the bowl.
	if( way->IsDefined() && way->RightLinearity() < Part( 153, s.Width() )
		&& RighterBy( way->First(), way->Last() ) < Part( 204, s.Width() )
		&& RighterBy( way->SafeRect().left, s.Rect().left ) > Part( 307, s.Width() ) )
	{
		generator->DefineLocalizationStartElement( way );
		return;
	}
	const auto piece = tools->GetShortestWay( stroke.source, stroke.dest );
	// A short piece with a loose end may be no more than a spur, so it binds nothing, and the
	// search is then guided by the localizations of the caller alone.
	if( preciseDistance( met ) > Part( 102, s.Height() ) || !( piece->IsBareStart( 0 ) || piece->IsBareEnd( 0 ) ) ) {
		generator->DefineLocalizationMiddleElement( piece );
	}
}

// Sets up the search for a clockwise arc from the letter's upper right, the head, down through the
// lowest fifth. The head and the stroke met near the bottom are found separately, and only when
// both exist is the course bound.
static void NativePatternC5026( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The line starts a tenth of the width outside the right side and heads left at nine tenths of
	// the height, so it comes upon the descender before anything further left.
	const CImageSegment met = s.Tools()->FindImageSegment( CImageLine( s.GetMiddlePoint( 1126, 921 ), 180 ) );
	const CImageRect letter = s.Vars().Rect( 1 );
	const auto head = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( letter, -60 );
	if( head != -1 && met.IsDefined() ) {
		BindDescender( s, s.At( head ), met );
	}
	// The arc has to pass the bottom fifth at its lowest and at its lower right point, which a
	// stroke ending higher up, such as the bowl's side, does not.
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 819, 1024, 1024 ), 90, CFit( 512 ) );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 819, 1024, 1024 ), 45, CFit( 512 ) );
	if( head != -1 ) {
		generator->LocalizeStartByDirection( newRect3( s.At( head ), Part( 102, s.Height() ) ), -60 );
	} else {
		// Without a head there is no place to start from, and its index of -1 must not be turned
		// into a point.
		generator->CleanUp();
	}
	// The limits follow variable 1, which the rating of the mark may have narrowed: for a region
	// 300 high the arc may be about 60 to 300 high.
	generator->SetMinHeight( Part( 204, SafeRectHeight( letter ) ) );
	generator->SetMaxHeight( SafeRectHeight( letter ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->DirectionStopAtStart( -60 );
	generator->DirectionStopAtEnd( -135 );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetReverseSearchDirection();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// It has little before its head, and takes the shortest way from there down.
static void NativePatternC5027( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto descender = q.Arc();
	const CImagePoint head = q.At( descender->FindExtremum( -60 ) );
	const TDistance lead = descender->GetStartPart( head )->TotalLength();
	// In a letter 100 high, a lead of less than about 10 passes. Up to about 20 is allowed only if
	// the arc's first point is also its highest. The direction of -91 leans slightly to the left,
	// so on a level top the left end wins.
	if( !q.Test( lead < Part( 102, q.Height() ) || ( lead < Part( 204, q.Height() )
		&& descender->GetStartPart( q.At( descender->FindExtremum( -91 ) ) )->HasOnlyOnePoint() ) ) )
	{
		return;
	}
	const auto body = descender->GetEndPart( head );
	q.ForGenerator().Test( descender->IsBareStart( 0 ), 921 );
	// The heel, the lower right point, divides the body into the shaft above and the tail after
	// it. The shape of the shaft is judged without the tail's bend.
	const CImagePoint heel = q.At( body->FindExtremum( 45 ) );
	const auto shaft = body->GetStartPart( heel );
	// A shaft of one point has no course, and a closed one has no ends to compare with a way, so
	// both are refused before the way is looked up.
	if( !( q.Test( !shaft->HasOnlyOnePoint() ) && q.Test( !shaft->IsCircle() ) ) ) {
		return;
	}
	// A shaft longer than the shortest way has made a detour, for instance round the bowl. If the
	// line is broken there is no way, and this test is waived. In the chain below, an arc with no
	// curvature is judged by how far it bends the wrong way instead, so a nearly straight
	// descender can still pass.
	const auto way = q.Tools()->GetShortestWay( body->First(), heel );
	( !way->IsDefined() || q.Test( shaft->TotalLength() <= way->TotalLength() ) )
		&& q.Test( shaft->RightLinearity() < Part( 102, q.Height() ) )
		&& q.AtMost( descender->WhiteSegmentsLength(), 0, 512, descender->TotalLength(), 204 )
		&& q.InRange( descender->Curvature(), 0, 153, 2560, 2560, TangentExtent( descender ), 716, 1024 )
		&& ( descender->Curvature() == 0
			? q.AtMost( descender->AntiCurvature(), 0, 153, TangentExtent( descender ), 512 )
			: q.AtMost( descender->MaxStrictness(), 122, 179, descender->Rect().DiagonalLength(), 512 ) )
		&& q.Direction( TangentAngle( descender ), 50, 65, 170, 200 )
		&& q.Test( LowerBy( q.Rect().bottom, descender->SafeRect().top ) > Part( 204, q.Height() ) );
}

// It meets the mark only with its start.
static void NativePatternC5028( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto descender = q.Linear();
	// If the two share no point, the chain below stops at once without a refusal. If they do, the
	// descender's first point must lie on the mark, and a second crossing refuses it.
	const auto mark = q.Arc( 1 );
	// Much black left in the lowest 30% suggests a tail that the arc has missed: at a height of
	// 100, the amount is held against about 5 and 40.
	q.ForGenerator().AtMost( blackRemainderInRect( q.Hypothesis( 4 ), q.RelativeRect( 0, 716, 1024, 1024 ) ), 51, 409,
		q.Height() );
	hasCommonPoints( mark, descender )
		&& q.Test( mark->ContainsPoint( descender->SourcePointIndex() ) )
			&& q.Test( numberOfIntersections( mark, descender ) == 1 );
}

// ---- The bowl ----

static void NativePatternC5029( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto mark = s.Arc( 1 ), descender = s.Arc( 2 );
	generator->SetCounterClockwise();
	// Both ends may lie on the descender's head, which allows a bowl closed there as well as one
	// that only begins or ends there.
	generator->LocalizeStartByHypothesisStart( descender );
	generator->LocalizeEndByHypothesisStart( descender );
	generator->LocalizeStartByHypothesisChainEnd( descender->Rect().TopHalf(), descender, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( descender->Rect().TopHalf(), descender, CFit() );
	generator->LocalizeStartByChainEnd( newRect3( descender->First(), Part( 153, s.Height() ) ), CFit( 512 ) );
	// The middle of the bowl must lie in the letter's left half, from a tenth of the height above
	// the descender's top down to its centre. For a descender from row 100 to 300 in a letter 300
	// high, that is about 70 to 200.
	const int bottom = CentreOf( descender ).y, right = SafeRectCenter( s.Rect() ).x;
	const int top = descender->SafeRect().top - Round( Part( 102, s.Height() ) );
	generator->LocalizeMiddle( newRect4( s.Rect().left, top, right, bottom ), CFit( 409 ) );
	// The bowl may take up to four fifths of the letter's region, which leaves the rest for the
	// descender to pass below it.
	generator->SetMaxHeight( Part( 819, SafeRectHeight( s.Vars().Rect( 1 ) ) ) );
	generator->SetMinLength( Part( 204, s.Height() ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	// Only the descender down to its lowest point is named here, so the tail gets no such
	// allowance.
	generator->AcceptSingleIntersections( descender->GetStartPart( descender->Bottom() ), Part( 204, s.Height() ), 2 );
	// With a white band the mark cannot meet the bowl, so contact with it is provided for only
	// when the regions were not parted.
	if( !s.Vars().Flag( 2 ) ) {
		generator->AcceptSingleIntersections( mark, Part( 102, s.Height() ), 1 );
		if( s.Style( 1 ) && mark->Height() > Part( 204, s.Height() ) ) {
			generator->RemoveImageLock( mark );
		}
	}
}

// Closed, or with an end that curls so far back that it might as well be.
static bool IsRoundBowl( CCalligraphArc* bowl )
{
	// The curl must cover over 80% of the tangent's length, and the bowl must bulge past the
	// tangent's right end by over 30% of its width. This choice selects the rating in both
	// patterns of the bowl, so a change here shifts bowls between the two sets of rules in both.
	return bowl->IsCircle() || ( bowl->HasEndCurl()
		&& bowl->EndCurl()->Extent( TangentAngle( bowl ) ) > Part( 819, preciseDistance( bowl->Tangent() ) )
		&& RighterBy( bowl->SafeRect().right, SafeSegmentRight( bowl->Tangent() ) ) > Part( 307, bowl->Width() ) );
}

// A stroke inside a closed bowl is a short spur that keeps to the rim.
static bool RateSpurInBowl( CQualityFrame& q, TDistance chord, TDistance across )
{
	const auto bowl = q.Arc();
	const auto spur = bowl->InternalPart();
	const TDistance length = bowl->InternalPartLength(), offCentre = spur->DistanceTo( CentreOf( bowl ) );
	const TDistance offStart = bowl->DistanceTo( spur->First() ), offEnd = bowl->DistanceTo( spur->Last() );
	// With a chord of 100 and 80 across, a spur may be about 40 long. It must keep more than 20
	// from the centre unless it is no longer than about 30, and both its ends must lie within 20
	// of the rim, one of them on it. A longer spur with both ends on the rim is rated low, and
	// lowest if it cuts through the middle between two different points.
	return q.Test( spur->IsBareStart( 0 ) || spur->IsBareEnd( 0 ) )
		&& q.Test( offCentre > Part( 256, min( chord, across ) )
			|| ( length <= Part( 307, chord ) && length <= Part( 409, across ) ) )
		&& q.Test( length <= min( Part( 614, across ), Part( 409, chord ) ) )
		&& q.Test( offStart <= Part( 256, across ) ) && q.Test( offEnd <= Part( 256, across ) )
		&& q.Test( offStart == 0 || offEnd == 0 )
		&& ( offStart != 0 || offEnd != 0 || length <= Part( 409, across )
			|| q.Constant( spur->SourcePointIndex() != spur->DestPointIndex()
				&& ( offCentre < spur->DistanceTo( bowl->Top() ) || offCentre < spur->DistanceTo( bowl->Bottom() ) )
					? 102 : 512 ) );
}

// A tall gap at the very left speaks against it.
static bool RateRoundBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// The chord is compared with the extent across it, so the ratio does not depend on how the
	// bowl leans: the bounds are 2 and 4.5 times.
	const TDistance chord = preciseDistance( bowl->Chord() ), across = ExtentAcrossChord( bowl );
	return q.AtMost( chord, 2048, 4608, across )
		&& ( !bowl->IsCircle() || !bowl->HasInternalPart() || RateSpurInBowl( q, chord, across ) )
		&& q.Test( !( bowl->WhiteSegmentsLength() > Px( 1 ) && SafeSegmentLeft( bowl->MaxJump() ) == bowl->Left().x
			&& SafeSegmentHeight( bowl->MaxJump() ) > Part( 256, bowl->Height() ) ), 675 );
}

// After its lower right the bowl hardly bends back.
static bool RateRiseOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// A bowl that ends at its leftmost point has no lower part, hence no rise to judge.
	if( bowl->LeftExtremum() == bowl->DestPointIndex() ) {
		return true;
	}
	const auto lower = bowl->GetEndPart( bowl->Left() );
	const CImagePoint heel = q.At( lower->FindExtremum( 45 ) );
	const auto rise = lower->GetEndPart( heel );
	return q.Test( !rise->IsCircle() )
		&& q.AtMost( rise->LeftLinearity(), 204, 307, DistanceBetweenPoints( bowl->Left(), heel ) );
}

// Rates the shape of a bowl with a real opening: its ends must both lie to the right of its left
// side, and its tangent must run roughly downwards. A bowl that crosses itself at the start is
// judged by the length after the crossing and the distance of its ends, because its first point
// says little about the opening.
static bool RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint first = bowl->First(), last = bowl->Last();
	const CImageSegment tangent = bowl->Tangent();
	const TDistance width = bowl->Width(), half = Part( 512, bowl->TotalLength() );
	CAny any;
	// The last condition concerns flat tangents only. One 40 across and 20 down falls short of the
	// 30 that would exempt it, so in a bowl 100 wide its 40 is held against 50 and 75, or else the
	// distance between the ends is.
	return ( bowl->SelfCrossAtStart() ? q.Test( bowl->GetStartPart( first )->TotalLength() > half )
			: q.AtMost( RighterBy( first, bowl->GetEndPart( bowl->Left() )->Right() ), 512, 870, width, 716 ) )
		&& q.AtMost( LowerBy( last, bowl->Top() ), 921, 1024, bowl->Height(), 768 )
		&& ( !bowl->SelfCrossAtStart() || q.Test( DistanceBetweenPoints( first, last ) < half ) )
		&& q.InRange( bowl->Curvature(), 102, 307, 2048, 3072, TangentExtent( bowl ), 512, 512 )
		&& q.Direction( TangentAngle( bowl ), -75, 0, 135, 180, 512, 512 )
		&& q.AtLeast( RighterBy( first, bowl->Left() ), 0, 512, width, 307 )
		&& q.AtLeast( RighterBy( last, bowl->Left() ), 0, 512, width, 204 )
		&& RateRiseOfOpenBowl( q )
		&& ( SafeSegmentHeight( tangent ) >= Part( 768, SafeSegmentWidth( tangent ) )
			|| q.Take( any, any.AtMost( SafeSegmentWidth( tangent ), 512, 768, width, 512 )
				|| any.AtMost( DistanceBetweenPoints( first, last ), 512, 768, width, 512 ) ) );
}

// Rates the bowl by itself: proportions and gaps first, then the rules for a round or an open one.
// Its height should be between half and three times its width, with outer bounds of a quarter and
// five times. The longest gap is measured only if there is more than a pixel of white.
static void NativePatternC5030( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.InRange( bowl->Height(), 256, 512, 3072, 5120, bowl->Width() )
		&& q.Test( bowl->WhiteSegmentsLength() < Part( 512, bowl->TotalLength() ) )
		&& ( bowl->WhiteSegmentsLength() <= Px( 1 )
			|| q.AtMost( preciseDistance( bowl->MaxJump() ), 0, 870, preciseDistance( bowl->Diameter() ), 307 ) )
		&& q.AtMost( bowl->MaxStrictness(), 153, 256, bowl->Rect().DiagonalLength() )
		&& ( IsRoundBowl( bowl ) ? RateRoundBowl( q ) : RateOpenBowl( q ) );
}

// Where an open bowl and the descender meet, each comes from the other's outside.
static bool RateContactsOfOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc(), descender = q.Arc( 2 );
	const CImagePoint head = descender->First();
	// A head on the bowl's lower part is allowed only as a plain continuation, where the bowl's
	// last point is the descender's first.
	if( bowl->GetPartBetween( bowl->Left(), bowl->Last() )->HasPoint( head )
		&& !q.Test( bowl->DestPointIndex() == descender->SourcePointIndex() ) )
	{
		return false;
	}
	// On the upper part, the two must begin in the same point, or the descender must branch off
	// there as the touch test demands.
	const auto upper = bowl->GetStartPart( bowl->Left() );
	if( upper->HasPoint( head ) && !q.Test( bowl->SourcePointIndex() == descender->SourcePointIndex()
		|| descender->IsTouchedByStartFromLeft( upper ) ) )
	{
		return false;
	}
	// The bowl may also start on the short piece before the head, as long as it stays clear of the
	// descender from its upper right point on.
	const auto lead = descender->GetStartPart( q.At( descender->FindExtremum( -60 ) ) );
	const auto startsOnLead = [&] {
		return lead->IsDefined() && lead->ContainsPoint( bowl->SourcePointIndex() )
			&& descender->GetEndPart( q.At( descender->FindExtremum( -45 ) ) )->DistanceTo( bowl->First() ) > 0;
	};
	// If the descender ends by crossing itself, the bowl may end on that loop, but only in its
	// last 40%.
	const auto endsOnLoop = [&] {
		const auto loop = descender->GetEndPart( descender->Last() );
		return loop->ContainsPoint( bowl->DestPointIndex() )
			&& descender->GetEndPart( bowl->Last() )->TotalLength() < Part( 409, loop->TotalLength() );
	};
	return ( !descender->HasPoint( bowl->First() )
		|| q.Test( bowl->IsTouchedByStartFromRight( descender ) || startsOnLead() ) )
		&& ( !descender->HasPoint( bowl->Last() )
			|| q.Test( bowl->IsTouchedByEndFromRight( descender )
				|| ( descender->SelfCrossAtEnd() && endsOnLoop() ) ) );
}

// The bowl opens towards the descender's shaft, and starts near it.
static bool RateOpeningOnShaft( CQualityFrame& q, CImagePoint knee )
{
	const auto bowl = q.Arc(), descender = q.Arc( 2 );
	// For a bowl 40 wide and 80 high the reach is 60. The bowl's start may then lie about 24 to 60
	// from the shaft on one side, and 14 to 30 on the other.
	const TDistance width = bowl->Width(), reach = max( Part( 768, bowl->Height() ), width );
	// The line from top to knee stands for the shaft only if it covers over 40% of the descender's
	// height; a shorter one would give an unreliable angle. Otherwise the distance is taken from
	// the descender itself, down to its bottom.
	if( DistanceBetweenPoints( descender->Top(), knee ) > Part( 409, descender->Height() ) ) {
		const CImageSegment shaft{ descender->Top(), knee };
		return q.Direction( AngleClockWise( SafeSegmentAngle( shaft ), TangentAngle( bowl ) ), -120, -120, 70, 90, 0,
			614 )
			&& q.InRange( DistanceFromPointToLine( bowl->First(), SafeSegmentLine( shaft ) ),
				Part( -768, width ), Part( -358, width ), Part( 409, reach ), reach, 716, 716 );
	}
	// If top and bottom are the same point there is no shaft to measure from, so the test is
	// waived.
	return descender->TopExtremum() == descender->BottomExtremum()
		|| q.InRange( descender->GetStartPart( descender->Bottom() )->SignedDistanceToPoint( bowl->First() ),
			Part( -512, width ), Part( -256, width ), Part( 409, reach ), reach );
}

// Rates how an open bowl sits beside the descender. The contacts are checked before the distances,
// and the knee passed in marks the shaft's lower end.
static bool RateOpenBowlAtDescender( CQualityFrame& q, CImagePoint knee )
{
	const auto bowl = q.Arc(), descender = q.Arc( 2 );
	const CImagePoint head = descender->First(), first = bowl->First(), last = bowl->Last();
	const TDistance height = bowl->Height(), size = max( bowl->Width(), height );
	// A bowl that ends at its lowest point has no rise, so the height of its end against the
	// descender's tangent is not judged. If it also starts near its top, its end must lie clearly
	// below the head instead.
	const bool endsAtBottom = bowl->DestPointIndex() == bowl->BottomExtremum();
	if( !( q.AtMost( RighterBy( bowl->Right(), descender->Right() ), 256, 614, bowl->Width() )
		&& RateContactsOfOpenBowl( q ) ) )
	{
		return false;
	}
	const auto shaft = descender->GetStartPart( knee );
	CAny any;
	// For a bowl 100 high, the head may lie from 50 above the bowl's top to 110 below it, with
	// outer bounds of 200 and 140.
	return q.InRange( LowerBy( head, bowl->Top() ), -2048, -512, 1126, 1433, height )
		&& q.AtMost( abs( LowerBy( head, first ) ), 512, 1024, size, 307 )
		&& ( hasCommonPoints( bowl, descender ) || q.AtMost( shaft->DistanceTo( last ), 512, 1024, size ) )
		&& RateOpeningOnShaft( q, knee )
		&& ( endsAtBottom || q.InRange( HigherBy( last, GetMiddlePoint( descender->Tangent(), 512 ) ),
			-512, -256, 1024, 1536, descender->Height() ) )
		&& q.Take( any, any.AtMost( LowerBy( last, first ), 768, 1024, height, 307 )
			|| any.AtMost( LowerBy( head, first ), 768, 1024, height, 307 ) )
		&& ( LowerBy( first, bowl->Top() ) > Part( 153, height ) || !endsAtBottom
			|| q.AtLeast( LowerBy( last, head ), 102, 256, height ) );
}

// Rates a round bowl beside the descender. It has no opening to compare with the shaft, so its
// back, the height of the head and the distance to the head decide.
static bool RateRoundBowlAtDescender( CQualityFrame& q )
{
	const auto bowl = q.Arc(), descender = q.Arc( 2 );
	// A line along both shapes on their right side. If the bowl's top is straight above the
	// descender's bottom, the angle is 90, and less 90 it gives 0, to the right. It is computed
	// only if the shapes touch.
	const auto front = [&] {
		return commonTangent( bowl, descender,
			NormalizeAngle( SafeSegmentAngle( { bowl->Top(), descender->Bottom() } ) - 90 ) );
	};
	// A back without any bulge is not refused but rated low, and lower still if the descender ends
	// at its lowest point and so has no rising tail.
	return ( bowl->GetPartBetween( bowl->Top(), bowl->Bottom() )->RightLinearity() > 0
			|| q.Constant( LowerBy( descender->Bottom(), descender->Last() ) <= Px( 1 ) ? 307 : 675 ) )
		&& q.InRange( LowerBy( descender->First(), bowl->Top() ), -204, 0, 1126, 1433, bowl->Height() )
		&& q.AtMost( bowl->DistanceTo( descender->First() ), 102, 768, max( bowl->Height(), bowl->Width() ) )
		&& ( !hasCommonPoints( bowl, descender ) || q.Test( front().IsDefined() ) );
}

// The back of a bowl that is not closed bulges, and the letter's right side has no deep notch at the descender's head.
static bool RateSidesOfUnclosedBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc(), descender = q.Arc( 2 );
	// If the start is within half the height of the bottom, too little of the back is left to
	// judge.
	if( DistanceBetweenPoints( bowl->First(), bowl->Bottom() ) > Part( 512, bowl->Height() ) ) {
		const auto back = bowl->GetPartBetween( bowl->First(), bowl->Bottom() );
		if( !q.AtLeast( back->RightLinearity(), 0, 102, back->TotalLength(), 512 ) ) {
			return false;
		}
	}
	CAny any;
	// The notch is measured from the head to the line joining the two rightmost points, and only
	// if the shapes touch and the head lies clear of those points. The constant at the end is the
	// alternative for a deep notch, which thus costs rating without refusing the letter.
	return !hasCommonPoints( bowl, descender ) || descender->SourcePointIndex() == bowl->RightExtremum()
		|| bowl->Right().y > descender->First().y
		|| descender->SourcePointIndex() == descender->RightExtremum()
			|| descender->RightExtremum() == bowl->RightExtremum()
		|| q.Take( any, any.AtMost( DistanceFromPointToLine( descender->First(),
				SafeSegmentLine( { bowl->Right(), descender->Right() } ) ), 51, 512, bowl->Width(), 512 )
			|| any.Constant( 512 ) );
}

// The descender goes well below the bowl; its tail may come back up to the bowl's lower right.
static bool RateTailUnderBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc(), descender = q.Arc( 2 );
	const auto tail = descender->GetEndPart( descender->Bottom() ),
		shaft = descender->GetStartPart( descender->Bottom() );
	const CImagePoint end = descender->Last();
	// A tail that closes on the shaft must do so high enough: for a descender 200 high, less than
	// about 60 below its centre, thus at least 40 above its bottom.
	const auto endsOnShaft = [&] { return descender->GetPartBetween( descender->Top(),
		descender->Bottom() )->HasPoint( end ); };
	CAny any;
	return ( !hasCommonPoints( bowl, tail )
		|| q.Test( distanceBetweenHypotheses( shaft, bowl ) < Part( 204, q.Width() ) ) )
		&& ( tail->Height() <= 0 || q.AtMost( LowerBy( end, tail->Top() ), 0, 512, tail->Height() ) )
		&& ( !( descender->HasEndCurl() && endsOnShaft() )
			|| q.Test( LowerBy( end, CentreOf( descender ) ) < Part( 307, descender->Height() ) ) )
		&& q.Take( any, any.AtLeast( descender->Curvature(), 153, 204, TangentExtent( descender ), 204 )
			|| any.Direction( TangentAngle( descender ), 30, 60, 135, 160 ) )
		&& q.AtLeast( LowerBy( descender->Bottom(), bowl->Bottom() ), 1024, 2048, q.LineThickness() )
		&& ( !bowl->HasPoint( end )
			|| ( q.Test( end.x >= SafeRectCenter( bowl->Rect().LeftHalf() ).x, 512 )
				&& q.Test( end.y >= SafeRectCenter( bowl->Rect().BottomHalf() ).y )
				&& q.Test( end.x > tail->Left().x, 512 ) ) );
}

// The mark touches the letter once, with its bottom, and shares little with it.
static bool RateMarkOnLetter( CQualityFrame& q )
{
	const auto bowl = q.Arc(), mark = q.Arc( 1 ), descender = q.Arc( 2 );
	// A mark clear of the bowl may still touch the descender, provided that it hangs less than a
	// line's thickness below the head.
	if( !hasCommonPoints( mark, bowl ) ) {
		return !hasCommonPoints( mark, descender )
			|| q.Test( LowerBy( mark->Bottom(), descender->First() ) < q.LineThickness() );
	}
	const auto common = commonPart( mark, bowl );
	// Contact with the bowl takes a rating of 716 even when it is well formed, so a mark that
	// stands free is preferred.
	if( !( q.Constant( 716 ) && q.Test( numberOfIntersections( mark, bowl ) == 1 )
		&& q.Test( common->IsDefined() ) ) )
	{
		return false;
	}
	TDistance shared = common->TotalLength();
	// Where all three meet, the mark and the bowl may share one point only. The length that counts
	// is then the stretch of the mark between the bowl's start and the descender's.
	if( hasCommonPoints( mark, descender ) ) {
		if( !( q.Test( mark->ContainsPoint( bowl->SourcePointIndex() ) ) && q.Test( common->HasOnlyOnePoint() ) ) ) {
			return false;
		}
		shared = mark->GetPartBetween( bowl->First(), descender->First() )->TotalLength();
	}
	// For a mark 60 long the shared part must stay below about 18, or 30 in style 1. An upright
	// stroke is exempt from this, and may also stand on the letter with a bare end instead of its
	// lowest point.
	return q.Test( bowl->ContainsPoint( mark->BottomExtremum() ) || descender->ContainsPoint( mark->BottomExtremum() )
			|| ( q.Vars().Flag( 5 ) && mark->IsBareEnd( 0 ) ) )
		&& ( q.Vars().Flag( 5 ) || q.Test( shared < Part( q.Style( 1 ) ? 512 : 307, mark->TotalLength() ) ) );
}

// A bowl that runs on into the descender in one stroke has a wide, level floor.
static bool RateBowlIntoDescender( CQualityFrame& q )
{
	const auto bowl = q.Arc(), descender = q.Arc( 2 );
	// The check concerns only an open bowl whose end lies within a line's thickness of the
	// descender's head; otherwise there is no single stroke to judge.
	if( DistanceBetweenPoints( descender->First(), bowl->Last() ) >= q.LineThickness() || bowl->IsCircle()
		|| q.Style( 1 ) )
	{
		return true;
	}
	// The floor runs from the lower left point to the end. It should span 40 to 50% of the
	// letter's width and fall by no more than 15 to 20 degrees, so a bowl that simply slants down
	// into the descender is rejected.
	const auto floor = bowl->GetEndPart( q.At( bowl->FindExtremum( 135 ) ) );
	return q.AtLeast( floor->Width(), 409, 512, q.Width() )
		&& ( floor->IsCircle() || q.Direction( TangentAngle( floor ), -180, -180, 15, 20 ) )
		&& q.AtMost( LowerBy( bowl->Last(), bowl->First() ), 358, 409,
			LowerBy( descender->SafeRect().bottom, bowl->SafeRect().top ) );
}

// Rates the bowl against the mark and the descender, which must have been found before. Contacts
// and sizes come first, then the rules for the kind of bowl, and last the tail, the mark and the
// join. The first refusal ends the chain.
static void NativePatternC5031( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc(), mark = q.Arc( 1 ), descender = q.Arc( 2 );
	if( !( ( !q.Style( 1 ) || !commonPart( mark, bowl )->IsDefined()
			|| q.Test( LowerBy( commonPart( mark, bowl )->SafeRect().top, mark->SafeRect().top )
				> Part( 204, mark->Height() ) ) )
		&& ( !commonPart( descender, bowl )->IsDefined()
			|| q.Test( commonPart( descender, bowl )->NumberOfParts() <= 2 ) )
		&& q.InRange( bowl->Rect().DiagonalLength(), 102, 307, 3584, 6144, descender->Rect().DiagonalLength() )
		&& q.AtMost( LowerBy( descender->First(), descender->Top() ), 122, 337, descender->Rect().DiagonalLength() ) ) )
	{
		return;
	}
	// The knee is the point farthest to the side of the tangent. A tangent straight down, at 90,
	// gives 0, the rightmost point; one to the lower left, at 135, gives 45, the lower right
	// point.
	const CImagePoint knee = q.At( descender->FindExtremum( NormalizeAngle( TangentAngle( descender ) - 90 ) ) );
	// A bowl that counts as round by its curl is still not closed, so it passes the round rules
	// and the check of its sides too.
	q.AtMost( RighterBy( descender->Right(), bowl->Right() ), 1536, 2560, bowl->Width() )
		&& ( IsRoundBowl( bowl ) ? RateRoundBowlAtDescender( q ) : RateOpenBowlAtDescender( q, knee ) )
		&& ( bowl->IsCircle() || RateSidesOfUnclosedBowl( q ) )
		&& RateTailUnderBowl( q )
		&& RateMarkOnLetter( q )
		&& RateBowlIntoDescender( q );
}

// ---- The ear ----

static void NativePatternC5032( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto descender = s.Arc( 2 );
	// The ear is optional, so the search may also yield an empty hypothesis.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( descender->Rect(), 0, 153, 1024, 921 ), descender,
		CFit() );
	// The end is sought to the upper right, in the rect between the middle of the descender's top
	// and a point on the letter's right side at four fifths of its height.
	generator->LocalizeEndByDirection( newRect( GetMiddlePoint( descender->Rect(), 512, 0 ),
		s.GetMiddlePoint( 1024, 819 ) ), -30 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetDirection( -30 );
}

static void NativePatternC5033( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ear = q.Segment();
	// Both bounds of each pair are equal, so the range has no soft margin: the ear may rise by up
	// to 80 degrees or fall by up to 45.
	q.Direction( ear->Angle(), -80, -80, 45, 45 ) && q.Test( ear->Length() < Part( 819, q.Height() ) );
}

// Rates the ear against the letter: it leaves the descender or a closed bowl with its start, and
// its far end touches neither. One that starts on the bowl alone must not touch the descender and
// must begin close to it. Its start lies no higher than the bowl's centre and, for a descender 200
// high, less than about 60 below the descender's centre.
static void NativePatternC5034( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ear = q.Linear();
	const auto descender = q.Arc( 2 ), bowl = q.Arc( 3 );
	const CImagePoint start = ear->First();
	q.Test( ( bowl->IsCircle() && bowl->HasPoint( start ) ) || descender->HasPoint( start ) )
		&& q.Test( !descender->HasPoint( ear->Last() ) )
		&& q.Test( !bowl->HasPoint( ear->Last() ) )
		&& ( descender->HasPoint( start ) ? q.Test( ear->IsTouchedByStartFromLeft( descender ) )
			: q.InRange( descender->SignedDistanceToPoint( start ), -204, -204, 0, 0, q.Width() )
				&& q.Test( !hasCommonPoints( descender, ear ) ) )
		&& q.Test( start.y >= CentreOf( bowl ).y )
		&& q.Test( LowerBy( start, CentreOf( descender ) ) < Part( 307, descender->Height() ) )
		&& q.Test( LowerBy( start, descender->Last() ) < Part( 204, descender->Height() ) )
		&& q.Test( LowerBy( descender->Last(), start ) < Part( 716, descender->Height() ) );
}

// Both base lines. The outline counts unless the mark touches the letter.
static void NativePatternC5035( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto mark = q.Arc( 1 ), descender = q.Arc( 2 ), bowl = q.Arc( 3 );
	// The bowl may rise above the descender, so the higher of the two tops gives the line.
	const CImagePoint top = HigherTop( descender->Top(), bowl );
	q.PlaceUpperBaseLine( top, !hasCommonPoints( mark, descender ) && !hasCommonPoints( bowl, mark ) );
	// The descender goes below the line by design, so the bowl's bottom is used and not the
	// letter's.
	PlaceLowerBaseLineInFrame( q, bowl->SafeRect().bottom );
}

// The table ties each number to its function, so the two must be changed together. A const at
// namespace scope is local to its source file by default, and extern makes it visible to others.
extern const CNativePatterns Patterns = {
	{ 5023, NativePatternC5023 }, { 5024, NativePatternC5024 }, { 5025, NativePatternC5025 },
	{ 5026, NativePatternC5026 }, { 5027, NativePatternC5027 }, { 5028, NativePatternC5028 },
	{ 5029, NativePatternC5029 }, { 5030, NativePatternC5030 }, { 5031, NativePatternC5031 },
	{ 5032, NativePatternC5032 }, { 5033, NativePatternC5033 }, { 5034, NativePatternC5034 },
	{ 5035, NativePatternC5035 } };

} // namespace Native::C5023_BowlWithTailUnderMark
