// A bowl as tall as the character (1) with a short stem on its right, which may run out in a tail. Variable 0 tells
// that an open bowl is all but closed by a curl.
#include "BowlsAndHoods.h"
#include "SmallLetterBodies.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0763_BowlWithShortStem {

// The common measure for strictness and jumps. A width of 80 and a height of 40 give 60, so a flat
// character does not shrink the limits as far as its height alone would.
static TDistance SizeOfBody( const CNativeFrame& frame )
{
	return max( Part( 768, frame.Width() ), frame.Height() );
}

// A bowl whose outline is tall and has a large hole needs no jump; a tall one without may jump far.
static TDistance JumpOfBowl( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	// The outline is the one that holds the character's outermost point at the lower left, where
	// the bowl is expected.
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( 135 ) );
	// In a frame 100 high, an outline of 75 stays under the limit of about 80 and gets the middle
	// jump. One of 95 gets no jump if its hole is 50 high, as that exceeds 47.5, and the far jump
	// if the hole is 40.
	if( outline->Height() <= Part( 819, s.FrameHeight() ) ) {
		return Part( 460, SizeOfBody( s ) );
	}
	CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
	return hole->IsDefined() && hole->Height() > Part( 512, outline->Height() ) ? 0 : Part( 768, SizeOfBody( s ) );
}

static void NativePatternC763( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 500 );
	generator->ProcessedSegmentsBound( 50 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 307, 256, 1024 ), CFit() );
	// The region for the end goes to 1331, beyond the right side at 1024, and -45 is up and to the
	// right, where a clockwise bowl finishes.
	generator->LocalizeEndByDirection( s.RelativeRect( 665, 0, 1331, 512 ), -45, CFit( 512 ) );
	generator->SetStrictness( Part( 256, s.Width() ) );
	generator->SetClockwise();
	generator->SetMinLength( Part( 512, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -75 );
	generator->DirectionStopAtStart( -65 );
	generator->SetMaxJump( JumpOfBowl( s ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// In the styles 2 and 3 something may stand above the bowl.
static void NativePatternC764( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.ForGenerator().AtMost( RighterBy( bowl->Left(), q.Rect().left ), 0, 307, q.Width() );
	q.ForGenerator().AtMost( bowl->MaxStrictness(), 0, 256, SizeOfBody( q ) );
	q.ForGenerator().AtLeast( bowl->Width(), 204, 1024, q.Width() );
	// The styles decide both which extremum is measured and how deep it may lie. At a height of
	// 100 the bowl's top may be down to about 60 below the frame's top with room above, and about
	// 45 without.
	const bool hasRoomAbove = q.Style( 2 ) || q.Style( 3 );
	const auto depthOf = [&]( TDirection extreme ) { return LowerBy( bowl->Extremum( extreme ), q.Rect().top ); };
	q.AtMost( bowl->MaxStrictness(), 102, 179, SizeOfBody( q ), 307 )
		&& ( hasRoomAbove ? q.AtMost( depthOf( -90 ), 307, 614, q.Height(), 204 )
			: q.AtMost( depthOf( -87 ), 102, 460, q.Height(), 215 ) )
		&& q.AtLeast( depthOf( hasRoomAbove ? 90 : 87 ), 409, 768, q.Height(), 307 )
		&& q.InRange( bowl->Width(), 204, 460, 1536, 3072, bowl->Height(), 409, 409 );
}

// Sets variable 0 where short curls bring both ends near the opposite half of the bowl.
static bool RateClosingCurls( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImageSegment tangent = bowl->Tangent();
	// Without two distinct points the tangent has no direction from which to find the belly. The
	// function passes and variable 0 stays false.
	if( tangent.source == tangent.dest ) {
		return true;
	}
	// The belly is the point opposite the mouth. A tangent that runs straight up, at -90, gives
	// -180, the left side.
	const CImagePoint belly = bowl->Extremum( NormalizeAngle( TangentAngle( bowl ) - 90 ) );
	if( !( q.Test( belly != tangent.source ) && q.Test( belly != tangent.dest ) ) ) {
		return false;
	}

	// Each end is measured against the half of the bowl it does not belong to; against its own
	// half the distance would be zero.
	const TDistance endGap = bowl->GetStartPart( belly )->DistanceTo( bowl->Last() );
	const TDistance startGap = bowl->GetEndPart( belly )->DistanceTo( bowl->First() );
	// With no curl, or with some bend the other way, the ends are not taken as closing the bowl,
	// and it is left to be rated as an open one.
	if( !( bowl->HasStartCurl() || bowl->HasEndCurl() ) || bowl->AntiCurvature() != 0 ) {
		return true;
	}
	const TDistance extent = TangentExtent( bowl ), length = bowl->TotalLength();
	const TDistance narrowGap = min( startGap, endGap ), wideGap = max( startGap, endGap );
	const TDistance shortCurl = min( bowl->StartCurlLength(), bowl->EndCurlLength() );
	const TDistance longCurl = max( bowl->StartCurlLength(), bowl->EndCurlLength() );
	// Missing one of these limits is no failure either, as it merely makes the bowl an ordinary
	// open one. For an extent of 100 and a length of 300 they are about 40 and 50 for the gaps and
	// about 30 and 90 for the curls.
	if( !( narrowGap < Part( 409, extent ) && wideGap < Part( 512, extent ) && shortCurl < Part( 102, length )
		&& longCurl < Part( 307, length ) ) )
	{
		return true;
	}
	// Variable 0 is set before the gaps are rated. Should one of them fail, the false result stops
	// NativePatternC765 before it looks at the flag.
	return q.Constant( 921 )
		&& q.Vars().Set( 0, true )
		&& q.AtMost( narrowGap, 102, 409, extent, 716 )
		&& q.AtMost( wideGap, 409, 512, extent, 512 )
		&& q.AtMost( longCurl, 204, 307, length, 0 );
}

// A bowl that stays open does so to the right, and its curls are short and end freely.
static bool RateMouth( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const CImageSegment tangent = bowl->Tangent();
	const TDistance size = max( q.Width(), q.Height() ), width = bowl->Width();
	// The bowl runs clockwise from its lower lip to its upper one, so a mouth on the right has the
	// tangent's source below its dest, with the larger y. Conditions on a curl are skipped at an
	// end that has none.
	return q.AtMost( RighterBy( start, end ), 204, 870, size, 307 )
		&& q.Test( tangent.source.y > tangent.dest.y )
		&& q.AtMost( LowerBy( start, end ), 102, 921, size, 307 )
		&& ( !bowl->HasStartCurl() || q.Test( bowl->IsBareStart( 0 ) ) )
		&& ( !bowl->HasEndCurl() || q.Test( bowl->IsBareEnd( 0 ) ) )
		&& q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 153 )
		&& ( !bowl->HasEndCurl() || q.Test( abs( RighterBy( end, tangent.dest ) ) < Part( 665, width ) ) )
		&& ( !bowl->HasStartCurl() || q.Test( abs( RighterBy( start, tangent.source ) ) < Part( 665, width ) ) )
		&& ( !IsBowlWideOpen( q ) || q.Direction( TangentAngle( bowl ), -175, -120, -70, -30, 307, 512 ) );
}

// Its floor is bent, and so is a long way up to its upper left; it does not begin with a level stroke.
static bool RateRoundOfOpenBowl( CQualityFrame& q )
{
	CCalligraphArc* const floor = FloorOfBowl( q.Arc() );
	// A floor that starts and ends at one point has no straightness to measure and goes on to the
	// other ratings.
	return ( floor->First() == floor->Last() || q.AtLeast( floor->LeftDimentionlessLinearity(), 102, 204, 307 ) )
		&& RateWrappedBowl( q )
		&& RateBowlBegunOnLeft( q )
		&& RateLeadInOfOpenBowl( q )
		&& RateBellyOfOpenBowl( q, Part( 665, q.Height() ) );
}

// Leaves variable 0.
static void NativePatternC765( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	// RateClosingCurls sets this to true or leaves it alone, so the false has to be in place
	// before it runs.
	q.Vars().Set( 0, false );
	// A closed bowl has no mouth to rate; how far its ends run past each other inside and how much
	// white it crosses are enough.
	if( bowl->IsCircle() ) {
		q.AtMost( bowl->InternalPartLength(), 215, 512, bowl->Width() )
			&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 645, max( q.Width(), q.Height() ), 102 );
		return;
	}
	// The curls come first because they decide the last step: with variable 0 set, the ratings of
	// the mouth and of the open bowl's round are skipped.
	RateClosingCurls( q )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->TotalLength(), 102 )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& ( !bowl->SelfCrossAtStart() || q.Test( !bowl->SelfCrossAtEnd() ) )
		&& q.ForGenerator().Constant( 512 )
		&& ( q.Vars().Flag( 0 ) || ( RateMouth( q ) && RateRoundOfOpenBowl( q ) ) );
}

static void NativePatternC766( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	// The stem may run along the bowl's black, so the full lock is replaced by one that concerns
	// localization alone.
	generator->RemoveImageLock( bowl );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 0, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 512, 1024, 1024 ), 45, CFit( 512 ) );
	generator->LocalizeMiddle( RelativeRect( bowl->Rect(), 716, 0, 1228, 1024 ), CFit( 409 ) );
	// This is the case of a bowl whose first point lies high, at a height of 100 more than about
	// 60 above the bottom. The stem may then begin at that very point, for which the remaining
	// lock has to go as well.
	if( LowerBy( s.Rect().bottom, bowl->First() ) > Part( 614, s.Height() ) ) {
		generator->RemoveImageLock( bowl );
		generator->LocalizeStartByHypothesisStart( bowl );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 235, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( -45 );
	generator->SetMinLength( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 2560, StrokeWidthFromLine( s ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC767( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const CImagePoint start = stem->First(), end = stem->Last();
	const TDistance length = stem->TotalLength();
	CAny any;
	q.ForGenerator().AtMost( stem->MaxStrictness(), 0, 204, length, 102 );
	// Strictness passes by the stem's length or by the line thickness. At a length of 30 the first
	// way ends at about 6, so a value of 7 is still accepted if the lines are 8 thick. Likewise,
	// the end need be clearly below the start or clearly to the right of it, not both.
	q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.AtLeast( LowerBy( stem->Extremum( 87 ), q.Rect().top ), 460, 583, q.Height(), 512 )
		&& q.AtLeast( length, 1024, 2560, StrokeWidthFromLine( q ) )
		&& q.AtLeast( stem->Rect().DiagonalLength(), 716, 1740, StrokeWidthFromLine( q ), 307 )
		&& q.Take( any, any.AtMost( stem->MaxStrictness(), 102, 204, length, 102 )
			|| any.Test( stem->MaxStrictness() < q.LineThickness() ) )
		&& q.AtMost( stem->MaxJumpLength(), 0, 2560, ThicknessInFrame( q ), 440 )
		&& q.Take( any, any.AtLeast( LowerBy( end, start ), 102, 358, stem->Height(), 665 )
			|| any.AtLeast( RighterBy( end, start ), 102, 512, stem->Width(), 215 ) )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 307, 512, stem->Height() )
		&& q.ForGenerator().Test( stem->IsBareStart( 0 ), 921 );
}

// The stem runs downwards; a small straight stroke that is not joined to the bowl may also lie flat.
static bool RateCourseOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = stem->First();
	// All four conditions must hold for a flat stroke to be accepted: hardly any curvature, no
	// point shared with the bowl, no way found from the stem's start to the bowl's right side, and
	// little height. Otherwise the inner bounds for the direction are 15 and 110.
	if( stem->Curvature() < Part( 102, q.Height() ) && !hasCommonPoints( stem, bowl )
		&& !q.Tools()->GetShortestWay( start, bowl->Extremum( 10 ) )->IsDefined()
		&& stem->Height() < Part( 409, q.Height() ) )
	{
		return q.Direction( TangentAngle( stem ), -40, -25, 90, 120, 358, 307 );
	}
	// Style 4 moves the outer limit from -15 to -45, so there the stem may even rise somewhat to
	// the right.
	return q.Direction( TangentAngle( stem ), q.Style( 4 ) ? -45 : -15, 15, 110, 150, 358, 307 )
		&& ( stem->SourcePointIndex() == stem->FindExtremum( 87 )
			|| q.AngleAtLeast( FallOfStem( q, stem ), 5, 35 ) )
		&& q.AtLeast( LowerBy( stem->Bottom(), start ), 102, 358, stem->Height(), 665 );
}

// It ends about as low as the bowl, a straight and steep one also lower, and is not larger than the bowl.
static bool RateSizeOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const TDistance thickness = q.LineThickness(), height = bowl->Height();
	// Positive where the stem goes lower than the bowl. With a bowl 60 high whose bottom is at y
	// 80, a stem down to 92 gives 12. That is about the inner limit for an ordinary stem, while a
	// plain one has about 42. The negated value is rated at the end, for a stem that stops too
	// high.
	const TDistance deeper = LowerBy( stem->Bottom(), bowl->Bottom() );
	const bool isPlain = stem->LeftLinearity() + stem->RightLinearity() < Part( 409, q.Width() )
		&& IsAngleMore( TangentAngle( stem ), 60 ) && stem->IsBareEnd( thickness );
	return ( isPlain ? q.AtMost( deeper, 716, 1536, height, 716 ) : q.AtMost( deeper, 204, 1024, height, 307 ) )
		&& q.AtLeast( LowerBy( bowl->Bottom(), stem->First() ), -thickness, Part( 102, height ), 102 )
		&& q.AtLeast( RighterBy( stem->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, StrokeWidthFromLine( q ) )
		&& ( hasCommonPoints( bowl, stem )
			? q.InRange( stem->TotalLength(), 51, 153, 1024, 1536, bowl->TotalLength(), 102, 204 )
			: q.AtMost( stem->Rect().DiagonalLength(), 1024, 2048, bowl->Rect().DiagonalLength(), 204 )
				&& ( stem->IsBareStart( 0 ) || bowl->IsBareEnd( 0 ) || q.Test( stem->Last().y > bowl->First().y ) ) )
		&& q.AtMost( -deeper, 307, 614, height );
}

// It does not reach far into a bowl that is closed, or all but closed, and meets it once.
static bool RateStemAtClosedSide( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// Measures how far the stem's left side reaches past the bowl's right side. For a bowl from x
	// 10 to 60 and a stem whose leftmost point is at 48 this is 12, within the inner limit of
	// about 15.
	if( !q.AtMost( RighterBy( bowl->Extremum( 0 ), stem->Extremum( 177 ) ), 307, 716, bowl->Width(), 102 ) ) {
		return false;
	}
	return RateOneCommonPart( q, bowl );
}

// It stays outside a closed bowl, and in the mouth of an open one.
static bool RateSideOfStem( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = stem->First(), end = stem->Last(), knee = stem->Extremum( 157 );
	// Signed distances are positive outside the bowl. Start and end must not be inside a closed
	// one, while the knee, the stem's extremum to the left and slightly down, may dip in a little.
	if( bowl->IsCircle() ) {
		return q.Test( bowl->SignedDistanceToPoint( start ) >= 0 )
			&& q.AtLeast( bowl->SignedDistanceToPoint( knee ), -102, 0, q.Height() )
			&& q.AtLeast( bowl->SignedDistanceToPoint( end ), 0, 512, ThicknessInFrame( q ) )
			&& RateStemAtClosedSide( q );
	}

	CAny any;
	// For an open bowl the knee may lie inside or close to the outline, or else on the proper side
	// of the line across the mouth.
	if( !( q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( knee ), 0, 102, q.Height() )
			|| any.AtLeast( DistanceFromPointToSegment( knee, bowl->Tangent() ), -204, 0, q.Height() ) )
		&& RateFootOutsideBowl( q, bowl ) ) )
	{
		return false;
	}
	// A bowl all but closed by its curls is treated like a closed one from here on, so the
	// conditions on its lips are skipped.
	if( q.Vars().Flag( 0 ) ) {
		return RateStemAtClosedSide( q );
	}
	return q.Test( !( bowl->IsBareStart( Part( 921, q.LineThickness() ) )
			&& LowerBy( bowl->First(), end ) > Part( 153, q.Height() ) ), 256 )
		&& ( LowerBy( bowl->Last(), q.Rect().top ) >= Part( 215, q.Height() )
			|| q.AtMost( RighterBy( start, bowl->Last() ), 512, 890, bowl->Width(), 102 ) );
}

static bool RateOverlap( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	// Strokes that do not meet have no overlap to measure, and the rating passes.
	if( !hasCommonPoints( bowl, stem ) ) {
		return true;
	}
	// The shared stretch must be in one piece and may not be nearly the whole stem. If the stem
	// runs through the bowl's last point, it also has to stay nearer to the bowl's first point
	// than to its left side.
	return q.AtMost( commonPartLength( bowl, stem ), 512, 972, stem->TotalLength(), 512 )
		&& q.Test( commonPart( bowl, stem )->NumberOfParts() == 1 )
		&& ( bowl->HasPoint( stem->First() ) || q.Test( stem->IsBareStart( q.LineThickness() ), 512 ) )
		&& ( bowl->IsCircle() || ( q.Test( stem->SignedDistanceToPoint( bowl->First() ) >= 0 )
			&& q.Test( stem->SignedDistanceToPoint( bowl->Extremum( 135 ) ) >= 0 )
			&& ( !stem->HasPoint( bowl->Last() )
				|| q.AtMost( stem->DistanceTo( bowl->First() ), 512, 819, stem->DistanceTo( bowl->Left() ) ) ) ) );
}

// The stem begins at the bowl's upper right, and both stand on a level line.
static bool RateStemBesideBowl( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = stem->First(), end = stem->Last();
	const TDistance width = bowl->Width();
	const bool isOpen = !bowl->IsCircle();
	CAny any;
	// The start is compared with the upper lip, if the bowl has one, or with the bowl's extremum
	// at the upper right. The second way measures by at least four thicknesses: a bowl 20 wide
	// with lines of 8 counts as 32, so a narrow one keeps some tolerance.
	if( !( ( !isOpen || LowerBy( bowl->Last(), q.Rect().top ) >= Part( 204, q.Height() )
			|| q.Take( any, any.AtLeast( LowerBy( q.Rect().bottom, start ), 409, 716, q.Height(), 204 )
				|| any.AtLeast( RighterBy( end, bowl->SafeRect().right ), 102, 307, width ) ) )
		&& q.Take( any, ( isOpen && any.InRange( RighterBy( bowl->Last(), start ), -665, -307, 307, 512, width ) )
			|| any.InRange( RighterBy( bowl->Extremum( -30 ), start ), -819, -307, 307, 716,
				max( width, 4 * q.LineThickness() ), 307, 102 ) )
		&& q.AtLeast( RighterBy( stem->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, width, 307 )
		&& q.Test( !bowl->HasPoint( end ) ) ) )
	{
		return false;
	}

	return RateCommonBase( q, bowl, 80, 307 );
}

// A stem that does not run through the start of an open bowl passes it on the right, and is hardly bent the wrong way.
static void RateStemAtOpenBowl( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint lip = bowl->First(), end = stem->Last();
	const bool holdsLip = stem->HasPoint( lip );
	// A stem that holds the lip must touch the bowl from the right, unless both begin at the same
	// point. With variable 0 set the curls cover the lips, and nothing more is asked.
	if( !( bowl->SourcePointIndex() == stem->SourcePointIndex() || !holdsLip
			|| q.Test( bowl->IsTouchedByStartFromRight( stem ) ) )
		|| q.Vars().Flag( 0 ) )
	{
		return;
	}
	if( ( bowl->HasPoint( stem->First() ) || stem->HasPoint( bowl->Last() ) ) && !holdsLip
		&& !( q.Test( end.x > lip.x )
			&& q.Test( stem->AntiCurvature() == 0 )
			&& ( stem->Curvature() != 0 || q.Test( end.y > lip.y ) ) ) )
	{
		return;
	}
	// Applies to a stem that stands free of the bowl. If it has no curvature, its bend the other
	// way must stay under half a thickness but never under two pixels: 5 for lines of 10, 2 for
	// lines of 3. The value of the expression is dropped, as the outcome is kept in q.
	if( !hasCommonPoints( bowl, stem ) && stem->IsBareStart( 0 ) ) {
		( lip.y <= stem->Bottom().y || q.Test( stem->Right().x > bowl->Tangent().source.x ) )
			&& ( stem->Curvature() != 0
				|| q.Test( stem->AntiCurvature() < max( Px( 2 ), Part( 512, q.LineThickness() ) ) ) );
	}
}

static void NativePatternC768( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// RateSideOfStem reads the variable 0 left by NativePatternC765, so that one has to run
	// earlier. A closed bowl is finished after these five ratings, as the last one deals with its
	// lips.
	if( RateCourseOfStem( q ) && RateSizeOfStem( q ) && RateSideOfStem( q ) && RateOverlap( q )
		&& RateStemBesideBowl( q ) && !q.Arc( 1 )->IsCircle() )
	{
		RateStemAtOpenBowl( q );
	}
}

// Numbers 763 to 765 find and rate the bowl, and 766 to 768 the stem, which refers to the bowl as
// hypothesis 1.
extern const CNativePatterns Patterns = {
	{ 763, NativePatternC763 }, { 764, NativePatternC764 }, { 765, NativePatternC765 }, { 766, NativePatternC766 },
	{ 767, NativePatternC767 }, { 768, NativePatternC768 } };

} // namespace Native::C0763_BowlWithShortStem
