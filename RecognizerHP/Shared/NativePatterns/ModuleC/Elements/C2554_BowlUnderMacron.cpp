// A macron (1), below it a bowl (2) that is a ring or an open arc, a stem (3), and the macron's hook (4).
// Variables: 0 the bowl is open, 1 the place of the letter, 2 the way along the top of the character, 7 the bowl.
#include "BowlsAndHoods.h"
#include "Macrons.h"
#include "SmallLetterBodies.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2554_BowlUnderMacron {

// The 2 is the variable that holds the way along the top, so the number has to agree with the list
// of variables.
static void NativePatternC2554( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpMacronAlongTop( s, 2 );
}

// The ratings form one && chain: the first that returns false ends it, and the chain's own value
// is dropped, so the outcome lives in q alone. The angle limits lie around 0, which points right,
// so the macron runs from left to right and its First() is the left end. The hook's setup later
// measures from that end.
static void NativePatternC2555( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto macron = q.Segment();
	RateEndOfMacron( q )
		&& q.Direction( macron->Angle(), -80, -45, 45, 80, 307, 307 )
		&& q.AtLeast( macron->Width(), 102, 256, q.Width() )
		&& RateLevelOfMacron( q );
}

// The mark is no speck, and reaches hardly below the top of the tall body.
static bool IsMarkAboveBody( const CQualityFrame& q, CConnectedContour* mark, CConnectedContour* body )
{
	// The tests are strict, and all are scaled by the height of the frame. The last compares the
	// bottom of the mark with the top of the body: a mark that ends higher gives a negative value
	// and passes, and a small overlap in height passes too.
	const TDistance height = q.FrameHeight();
	return preciseDistance( mark->Diameter() ) > Part( 102, height ) && body->Height() > Part( 409, height )
		&& LowerBy( mark->Extremum( 90 ), body->Extremum( -90 ) ) < Part( 204, height );
}

// Below the macron when the two can be told apart, else the whole character.
static CImageRect FindPlaceOfLetter( const CQualityFrame& q )
{
	// Three ways of parting the letter from the macron are tried, the strictest first. When none
	// works the whole rectangle is returned, and that value is itself a signal: the setups of the
	// bowl compare variable 1 with the rectangle of the character to learn whether the letter was
	// told apart.
	CImageTools* const tools = q.Tools();
	const CImageRect whole = q.Rect(), macron = q.Segment()->Rect(), floor = whole.BottomSide().Rect();
	// This is the highest vector point in the area that starts one row under the macron. Joined
	// with the bottom side of the character it gives a rectangle of full width from that point
	// down.
	const CImagePoint top = q.At(
		tools->VectorExtremumInRect( newRect4( whole.left, macron.bottom + 1, whole.right, whole.bottom ), -90 ) );
	const CImageRect below = RectUnion( floor, newRect( top, top ) );
	// The gap has to be wider than three pixels, and the strip between has to be free of black
	// remainder. With the macron's bottom at row 10 and the letter's top at row 15, the strip is
	// rows 11 to 14. The test of the gap comes first, so the strip has at least one row when it is
	// examined.
	if( LowerBy( below.top, macron.bottom ) > Px( 3 ) && blackRemainderInRect( q.Hypothesis( 4 ),
		newRect4( whole.left, macron.bottom + 1, whole.right, below.top - 1 ) ) == 0 )
	{
		// Left and right shrink to the outermost points of the lower area, so a macron wider than
		// the letter does not widen it.
		return newRect4( q.At( tools->VectorExtremumInRect( below, 180 ) ).x, below.top,
			q.At( tools->VectorExtremumInRect( below, 0 ) ).x, whole.bottom );
	}

	// The strip was not clear, for instance under a slanting macron, so contours decide. Exactly
	// two of the counted size are needed, with the highest and the lowest point on different ones;
	// a single contour would mean that mark and letter are joined.
	const CContourPixel highest = tools->Extremum( -90 ), lowest = tools->Extremum( 90 );
	CConnectedContour* const lower = tools->GetContour( lowest );
	if( tools->NumberOfContours( Part( 102, q.FrameHeight() ) ) == 2 && !sameContours( highest, lowest )
		&& IsMarkAboveBody( q, tools->GetContour( highest ), lower ) )
	{
		return lower->Rect();
	}
	// Further contours no longer matter here: the biggest one in each area is compared. The union
	// with the bottom side makes the result as wide as the whole character, unlike the two results
	// above.
	CConnectedContour* const mark = tools->GetBiggestContour( macron );
	CConnectedContour* const body = tools->GetBiggestContour( below );
	return mark->IsDefined() && body->IsDefined() && IsMarkAboveBody( q, mark, body )
		? RectUnion( floor, lower->Rect() ) : whole;
}

static void NativePatternC2556( CProgramState& state, CTypifiedObjectBase* out )
{
	// The place is stored only if the character reaches far enough below the macron. The patterns
	// of the bowl and the stem read variable 1, so this has to run before them.
	CQualityFrame q( state, out, InCompound );
	if( q.Test( LowerBy( q.Rect().bottom, q.Segment()->Rect().bottom ) > Part( 409, q.Height() ) ) ) {
		q.Vars().Set( 1, FindPlaceOfLetter( q ) );
	}
}

// ---- The bowl ----

// A bowl that cannot be told from the macron may run along it.
static void LocalizeBowl( const CSetupFrame& s, CImageRect letter )
{
	// Both setups of the bowl share this step. An equal rectangle means that the letter was not
	// told apart, and then the lock on the macron is lifted. The middle of the arc is sought
	// around the lower left point of the letter, which a bowl has whether it is closed or open.
	CArcGenerator* const generator = s.ArcGenerator();
	if( letter == s.Rect() ) {
		generator->RemoveImageLock( s.Segment( 1 ) );
	}
	generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	generator->LocalizeMiddle(
		newRect3( s.At( s.Tools()->VectorExtremumInRect( letter, 135 ) ), Part( 153, s.Height() ) ) );
}

// From the lower left of the letter to the free point at its upper left.
static CImageSegment FindBackOfLetter( const CSetupFrame& s, CImageRect letter )
{
	// The order of the ends matters: the callers take the way from source to dest as the one that
	// climbs, and swap the ends for the one that descends.
	return { s.At( s.Tools()->VectorExtremumInRect( letter, 120 ) ),
		s.At( s.Hypothesis( 3 )->ExtremumInRectIgnoreLocked( letter, -120 ) ) };
}

static TDistance SizeOfCharacter( const CNativeFrame& f )
{
	// Width counts for less than height, so a wide macron does not loosen the limits too much. The
	// parameter is the common base of both frames, which lets a setup and a rating scale by the
	// same size.
	return max( Part( 768, f.Width() ), f.Height() );
}

// The ring runs around a large hole of the letter, or else through its back.
static void NativePatternC2557( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect letter = s.Vars().Rect( 1 );
	// Circles are kept here and other arcs dropped, while the setup of the open bowl does the
	// opposite, so the two divide the candidates between them.
	generator->IgnoreNonCircle();
	LocalizeBowl( s, letter );

	// The contour through the lower left point selects the longest jump allowed. A tall contour
	// with a fitting hole allows none, a tall one without such a hole allows the most, and a low
	// one, which suggests a broken outline, slightly less.
	const TDistance height = SafeRectHeight( letter ), line = s.LineThickness();
	bool hasRing = false;
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( 135 ) );
	if( outline->Height() > Part( 819, height ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
		if( hole->IsDefined() && hole->Height() > Part( 819, outline->Height() )
			&& RighterBy( hole->Extremum( 180 ), outline->Extremum( 180 ) ) < 3 * line )
		{
			// Jumps stay forbidden even if the cycle around the hole is then refused for a sharp
			// bend. In that case hasRing remains false, and the back of the letter may still
			// supply the middle element.
			generator->SetMaxJump( 0 );
			CCalligraphLinearObject* const cycle = tools->GetCircumscribingCycle( hole );
			hasRing = cycle->IsDefined() && ( !cycle->HasPointWithCurvature( line, false )
				|| IsAngleMore( cycle->MaxPointCurvature( line, false ), -30 ) );
			if( hasRing ) {
				generator->DefineLocalizationMiddleElement( cycle );
			}
		} else {
			generator->SetMaxJump( Part( 512, SizeOfCharacter( s ) ) );
		}
	} else {
		generator->SetMaxJump( Part( 460, SizeOfCharacter( s ) ) );
	}

	// The free point at the upper left can belong to the macron when the letter was not told
	// apart, so the back is used only for a separate letter.
	if( letter != s.Rect() ) {
		const CImageSegment back = FindBackOfLetter( s, letter );
		CCalligraphLinearObject* const up = tools->GetShortestWay( back.source, back.dest );
		CCalligraphLinearObject* const down = tools->GetShortestWay( back.dest, back.source );
		// A way that starts or ends in a bare stroke is no side of a ring, and a cycle found
		// around the hole takes precedence over the back.
		if( up->IsDefined() && !up->IsBareStart( line ) && !up->IsBareEnd( Part( 102, s.Width() ) ) && !hasRing ) {
			// If the climbing way strays little to its right it is the back itself. Otherwise the
			// descending way is tried, provided it is tall enough, and only its piece from the
			// lower right extreme to the end is used.
			if( up->RightLinearity() < Part( 102, s.Width() ) ) {
				generator->DefineLocalizationMiddleElement( up );
			} else if( down->IsDefined() && down->Height() > Part( 870, height ) ) {
				generator->DefineLocalizationMiddleElement( down->GetEndPart( down->Extremum( 45 ) ) );
			}
		}
	}
	generator->SetStrictness( Part( 153, s.Width() ) );
	generator->SetClockwise();
	generator->SetMinLength( Part( 1536, height ) );
	generator->SetMinHeight( Part( 307, height ) );
}

// Rings and open bowls share these ratings. The three that go to the generator do not affect the
// result; only the strictness and the proportions in the return decide whether the caller goes on.
static bool RateShapeOfBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	q.ForGenerator().AtMost( RighterBy( bowl->Left(), q.Rect().left ), 0, 307, q.Width() );
	q.ForGenerator().AtMost( bowl->MaxStrictness(), 0, 256, SizeOfCharacter( q ) );
	q.ForGenerator().AtLeast( bowl->Width(), 204, 1024, q.Width() );
	return q.AtMost( bowl->MaxStrictness(), 102, 179, SizeOfCharacter( q ), 307 )
		&& q.InRange( bowl->Width(), 204, 460, 1536, 3072, bowl->Height(), 409, 409 );
}

static void NativePatternC2558( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// A ring without an internal part passes at once. With one, the curl at one end has to run
	// over the end point of the other, so that the two ends really overlap.
	RateShapeOfBowl( q )
		&& q.Test( !ring->HasInternalPart()
			|| ring->GetStartPart( ring->First() )->ContainsPoint( ring->DestPointIndex() )
			|| ring->GetEndPart( ring->Last() )->ContainsPoint( ring->SourcePointIndex() ) );
}

// A bowl whose bottom is high in the letter has the given quality.
static bool RateBowlFillsLetter( CQualityFrame& q, int highQuality )
{
	// Both depths are counted downwards from the top of the letter. When variable 1 holds the
	// whole character they are counted from the top of that, macron included. The caller sets the
	// quality for a high bottom: 716 for a ring, 307 for an open bowl.
	const CImageRect letter = q.Vars().Rect( 1 );
	return q.AtMost( LowerBy( q.Arc()->Extremum( -90 ), letter.top ), 307, 614, SafeRectHeight( letter ), 204 )
		&& q.AtLeast( LowerBy( q.Arc()->Extremum( 90 ), letter.top ), 409, 768, SafeRectHeight( letter ), highQuality );
}

static void NativePatternC2559( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 4 );
	const auto ring = q.Arc();
	// White is measured against the larger of the character's width and the letter's height, so a
	// narrow letter is not punished for an ordinary break.
	RateBowlFillsLetter( q, 716 )
		&& q.AtMost( ring->InternalPartLength(), 215, 512, ring->Width() )
		&& q.AtMost( ring->WhiteSegmentsLength(), 102, 645, max( q.Width(), SafeRectHeight( q.Vars().Rect( 1 ) ) ),
			102 );
}

// An open bowl is not sought in a letter with a large hole.
static void NativePatternC2560( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect letter = s.Vars().Rect( 1 );
	const TDistance height = SafeRectHeight( letter );
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( 135 ) );
	// The hole counts as large from 512 of the contour's height, where the ring's setup asks for
	// 819. A hole between the two limits thus rules out an open bowl, although the ring is not led
	// around it.
	if( outline->Height() > Part( 819, height ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
		if( hole->IsDefined() && hole->Height() > Part( 512, outline->Height() ) ) {
			generator->CleanUp();
		}
	}
	generator->IgnoreCircle();
	LocalizeBowl( s, letter );
	// The back is used as for the ring, but without the tests for bare ends, since an open bowl
	// may well end in a free stroke.
	if( letter != s.Rect() ) {
		const CImageSegment back = FindBackOfLetter( s, letter );
		CCalligraphLinearObject* const up = tools->GetShortestWay( back.source, back.dest );
		if( up->IsDefined() && up->RightLinearity() < Part( 102, s.Width() ) ) {
			generator->DefineLocalizationMiddleElement( up );
		} else if( up->IsDefined() ) {
			CCalligraphLinearObject* const down = tools->GetShortestWay( back.dest, back.source );
			generator->DefineLocalizationMiddleElement( down->GetEndPart( down->Extremum( 45 ) ) );
		}
	}
	// The limits are looser than the ring's in strictness and shorter in length, because an open
	// bowl lacks part of the way round. It has to be taller in return, which keeps out small
	// hooks.
	generator->SetStrictness( Part( 256, s.Width() ) );
	generator->SetClockwise();
	generator->SetMinLength( height );
	generator->SetMinHeight( Part( 512, height ) );
	generator->DirectionStopAtStart( -90 );
	generator->DirectionStopAtEnd( -45 );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

static void NativePatternC2561( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The generator gets this constant for an open bowl, while a ring gets none.
	q.ForGenerator().Constant( 512 );
	RateShapeOfBowl( q )
		&& q.Test( !bowl->SelfCrossAtEnd()
			|| bowl->GetEndPart( bowl->Last() )->TotalLength() < Part( 512, bowl->TotalLength() ) )
		&& q.Test( !bowl->SelfCrossAtStart()
			|| bowl->GetStartPart( bowl->First() )->TotalLength() < Part( 716, bowl->TotalLength() ) );
}

// Nothing is returned; the ratings act through q. The first group checks how the ends lie to each
// other, and only then is the body of the bowl measured.
static void RateWideOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// The bowl runs clockwise and opens to the right, so it starts low and ends high. As y grows
	// downwards, a tangent from y 40 to y 12 passes. The direction of the tangent is rated only if
	// the bowl is wide open, since across a narrow mouth it says little.
	if( !( q.AtMost( RighterBy( bowl->First(), bowl->Last() ), 204, 870, LargerSide( q ), 307 )
		&& q.Test( bowl->Tangent().source.y > bowl->Tangent().dest.y )
		&& q.AtMost( LowerBy( bowl->First(), bowl->Last() ), 819, 1013, LargerSide( q ), 307 )
		&& q.Test( !bowl->HasEndCurl()
			|| bowl->GetEndPart( bowl->Last() )->TotalLength() < Part( 153, bowl->TotalLength() ) )
		&& RateCurlsOfOpenBowl( q )
		&& ( !IsBowlWideOpen( q ) || q.Direction( TangentAngle( bowl ), -175, -120, -70, -30, 307, 512 ) ) ) )
	{
		return;
	}
	// A floor of a single point has no linearity to measure, so it passes without that rating.
	CCalligraphArc* const floor = FloorOfBowl( bowl );
	( floor->SourcePointIndex() == floor->DestPointIndex()
		|| q.AtLeast( floor->LeftDimentionlessLinearity(), 102, 204, 307 ) )
		&& RateWrappedBowl( q )
		&& RateBowlBegunOnLeft( q )
		&& RateLeadInOfOpenBowl( q )
		&& RateBellyOfOpenBowl( q, Part( 665, SafeRectHeight( q.Vars().Rect( 1 ) ) ) );
}

static void NativePatternC2562( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 4 );
	const auto bowl = q.Arc();
	// A circle leaves here with only the rating for filling the letter, as everything below
	// assumes two separate ends.
	if( !RateBowlFillsLetter( q, 307 ) || bowl->IsCircle() ) {
		return;
	}

	// With a short curl, and each end near the opposite half, the bowl is all but a ring.
	bool isNearlyClosed = false;
	// Ends that coincide give a tangent without direction, from which no opposite side can be
	// found. The block is then skipped and the bowl is treated as not nearly closed.
	const CImageSegment tangent = bowl->Tangent();
	const TDistance length = bowl->TotalLength();
	if( tangent.source != tangent.dest ) {
		// The belly is the extreme at a right angle to the tangent. A tangent straight up has the
		// angle -90; less 90 that is -180, the left side. If the belly were one of the ends, one
		// of the two halves measured next would shrink to a point.
		const CImagePoint belly = bowl->Extremum( NormalizeAngle( TangentAngle( bowl ) - 90 ) );
		if( !q.Test( belly != tangent.source && belly != tangent.dest ) ) {
			return;
		}
		// Each half is measured to the end of the other, then the two are sorted: 9 and 4 give
		// nearGap 4 and farGap 9. The braces matter: this form of std::minmax returns values,
		// whereas the form with two arguments would return references to temporaries that are
		// already gone.
		const auto [nearGap, farGap] = std::minmax( { bowl->GetEndPart( belly )->DistanceTo( bowl->First() ),
			bowl->GetStartPart( belly )->DistanceTo( bowl->Last() ) } );
		const auto [shortCurl, longCurl] = std::minmax( { bowl->StartCurlLength(), bowl->EndCurlLength() } );
		const TDistance extent = TangentExtent( bowl );
		isNearlyClosed = ( bowl->HasStartCurl() || bowl->HasEndCurl() ) && bowl->AntiCurvature() == 0
			&& nearGap < Part( 409, extent ) && farGap < Part( 512, extent )
			&& shortCurl < Part( 102, length ) && longCurl < Part( 307, length );
		// The outer limits 409, 512 and 307 are those that made the bowl count as nearly closed,
		// so these ratings only grade it within that class.
		if( isNearlyClosed && !( q.Constant( 921 )
			&& q.AtMost( nearGap, 102, 409, extent, 716 )
			&& q.AtMost( farGap, 409, 512, extent, 512 )
			&& q.AtMost( longCurl, 204, 307, length ) ) )
		{
			return;
		}
	}
	// White, curvature and crossings are rated for both kinds. The flag stands last in the chain,
	// so a nearly closed bowl gets these ratings but skips those that need a real mouth.
	if( q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, length, 102 )
		&& q.InRange( bowl->Curvature(), 204, 409, 2048, 3072, TangentExtent( bowl ), 512, 204 )
		&& q.Test( !( bowl->SelfCrossAtStart() && bowl->SelfCrossAtEnd() ) )
		&& !isNearlyClosed )
	{
		RateWideOpenBowl( q );
	}
}

// The ring or the open bowl, whichever was found.
static void NativePatternC2563( CProgramState& state, CTypifiedObjectBase* out )
{
	// From here on the patterns see one bowl in variable 7 and need not know which alternative
	// gave it. Variable 0 is true for the second alternative. It does not say whether the arc is a
	// circle, so later code asks for both.
	CQualityFrame q( state, out, InCompound );
	const auto either = q.Compound();
	const auto vars = q.Vars();
	const bool isFirst = either.Arc( 1 ).IsPresent();
	vars.SetArc( 7, either.Arc( isFirst ? 1 : 2 ) );
	vars.Set( 0, !isFirst );

	const auto arc = vars.Arc( 7 );
	const auto shared = commonPart( q.Segment( 1 ), arc );
	// Only a bowl that shares a piece with the macron is rated for it; that can happen when the
	// lock on the macron was lifted.
	if( shared->IsDefined() ) {
		RateArcAlongMacron( q, arc, shared );
	}
}

// ---- The stem ----

// It may take in the right side of the bowl, and runs to the free point at the lower right.
static void NativePatternC2564( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect letter = s.Vars().Rect( 1 );
	const auto bowl = s.Vars().Arc( 7 );
	const TVectorImagePointIndex head = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( letter, -45 );
	// Bowls run clockwise, so the part from the upper right to the lower right extreme is the
	// right side. It is opened to the stem only if it really starts at that extreme, is more than
	// one point, bends back little, and leaves the letter's upper right point more than a line's
	// thickness away on the negative side.
	CCalligraphArc* const side = bowl->GetPartBetween( bowl->Extremum( -60 ), bowl->Extremum( 60 ) );
	if( side->IsDefined() && side->SourcePointIndex() == bowl->FindExtremum( -60 ) && !side->HasOnlyOnePoint()
		&& side->AntiCurvature() < Part( 256, bowl->Width() )
		&& side->SignedDistanceToPoint( s.At( tools->VectorExtremumInRect( letter, -45 ) ) ) < -s.LineThickness() )
	{
		// The side is then unlocked for the stem's course, but stays locked for localization, so
		// the search cannot settle on the bowl itself.
		generator->RemoveImageLock( side );
		generator->AddImageLockForLocalizationOnly( side );
	}
	if( head != NOT_FOUND ) {
		generator->LocalizeStartByBareChainEnd( newRect3( s.At( head ), Part( 102, s.Height() ) ) );
	} else {
		generator->CleanUp();
	}
	generator->AddImageLock( tools->GetSuspiciousSegmentsObject() );

	// The foot is sought in the whole character, the head only in the letter, as the macron could
	// otherwise supply the upper right point.
	const TVectorImagePointIndex foot = s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), 30 );
	if( foot == NOT_FOUND ) {
		generator->CleanUp();
	} else if( const auto way = tools->GetShortestWay( bowl->Extremum( -60 ), s.At( foot ) ); way->IsDefined() ) {
		// Only what follows the last point shared with the bowl is stem. If the way down to the
		// bottom of that rest has a bend of the wanted sign, the piece before its sharpest point
		// is cut off as well.
		CCalligraphLinearObject* rest = way->GetEndPart( commonPart( way, bowl )->Last() );
		CCalligraphLinearObject* const fall = rest->GetStartPart( rest->Bottom() );
		if( fall->HasPointWithCurvature( 0, true ) ) {
			rest = rest->GetEndPart( fall->PointOfMaxCurvature( 0, true ) );
		}
		generator->DefineLocalizationMiddleElement( rest );
	} else {
		// Without a way from the bowl to the foot the stem stands apart, so its middle is sought
		// around the foot alone.
		generator->LocalizeMiddle( newRect3( s.At( foot ), Part( 102, s.Height() ) ) );
	}
	// When an open bowl begins far from its left side, its start may be where the stem starts too.
	if( !bowl->IsCircle() && RighterBy( bowl->First(), bowl->SafeRect().left ) > Part( 614, bowl->Width() ) ) {
		generator->LocalizeStartByHypothesisStart( bowl );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 235, SafeRectHeight( letter ) ) );
	generator->SetMinLength( s.LineThickness() );
	generator->SetMaxJump( Part( 256, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC2565( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const TDistance length = stem->TotalLength();
	// If the stem crosses itself at the start, this part is the loop there, and its top is a
	// better head than the end point hidden in the loop.
	const CImagePoint head = stem->GetStartPart( stem->First() )->Top();
	CAny any;
	q.ForGenerator().AtMost( stem->MaxStrictness(), 0, 204, length, 102 );
	// Either alternative in a Take is enough, and the second is tried only when the first fails. A
	// short stem may thus wobble by less than a line's thickness, however large that is against
	// its length, and a stem that hardly descends may pass by running to the right. The bare start
	// at the end of the chain is rated for the generator alone.
	q.Test( !stem->SelfCrossAtEnd() )
		&& q.AtLeast( length, 1024, 2560, StrokeWidthFromLine( q ) )
		&& q.AtLeast( stem->Rect().DiagonalLength(), 716, 1740, StrokeWidthFromLine( q ), 307 )
		&& q.Take( any, any.AtMost( stem->MaxStrictness(), 102, 204, length, 102 )
			|| any.Test( stem->MaxStrictness() < q.LineThickness() ) )
		&& q.AtMost( stem->MaxJumpLength(), 102, 256, q.Width() )
		&& q.Take( any, any.AtLeast( LowerBy( stem->Last(), head ), 102, 358, stem->Height(), 665 )
			|| any.AtLeast( RighterBy( stem->Last(), stem->First() ), 102, 512, stem->Width(), 215 ) )
		&& q.AtLeast( DistanceBetweenPoints( head, stem->Last() ), 307, 512, stem->Height() )
		&& q.ForGenerator().Test( stem->IsBareStart( 0 ), 921 );
}

// In the next four, the body is the stem from the top of its loop on.
static bool RateCourseOfStem( CQualityFrame& q, CCalligraphArc* body )
{
	const auto stem = q.Arc(), bowl = q.Vars().Arc( 7 );
	const CImageRect letter = q.Vars().Rect( 1 );
	const TDistance height = SafeRectHeight( letter ), line = q.LineThickness();
	// A loose dash is nearly straight, short, and joined to the bowl neither by shared points nor
	// by a way through the image. It is a lambda so that the search for a way runs only if the
	// rating before it has passed.
	const auto isLooseDash = [&] {
		return body->Curvature() < Part( 102, height ) && !hasCommonPoints( stem, bowl )
			&& !q.Tools()->GetShortestWay( body->First(), bowl->Extremum( 10 ) )->IsDefined()
			&& body->Height() < Part( 409, height );
	};
	const auto isSteepAndFree = [&] {
		return body->LeftLinearity() + body->RightLinearity() < Part( 409, SafeRectWidth( letter ) )
			&& IsAngleMore( TangentAngle( body ), 60 ) && body->IsBareEnd( line );
	};
	// A loose dash is rated by direction alone, with narrower limits, while other stems must also
	// fall properly and end below their start. A straight, steep stem with a free end may go
	// deeper below the bowl: its limits are 716 and 1536 instead of 204 and 1228.
	const TDistance depth = LowerBy( body->Bottom(), bowl->Bottom() );
	return q.AtLeast( LowerBy( stem->Extremum( 87 ), letter.top ), 460, 583, height, 512 )
		&& ( isLooseDash() ? q.Direction( TangentAngle( body ), -40, -25, 90, 120, 358, 307 )
			: q.Direction( TangentAngle( body ), -45, -30, 110, 150, 358, 307 )
				&& ( body->SourcePointIndex() == body->FindExtremum( 87 )
					|| q.AngleAtLeast( FallOfStem( q, body ), -5, 15, 512 ) )
				&& q.AtLeast( LowerBy( body->Bottom(), body->First() ), 0, 358, body->Height(), 512 ) )
		&& ( isSteepAndFree() ? q.AtMost( depth, 716, 1536, bowl->Height(), 716 )
			: q.AtMost( depth, 204, 1228, bowl->Height(), 512 ) )
		&& q.AtLeast( LowerBy( bowl->Bottom(), body->First() ), -line, Part( 102, bowl->Height() ), 102 )
		&& q.AtLeast( RighterBy( body->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536, StrokeWidthFromLine( q ) );
}

static bool RateStemOutsideBowl( CQualityFrame& q, CCalligraphArc* body )
{
	const auto stem = q.Arc(), bowl = q.Vars().Arc( 7 );
	const CImageRect letter = q.Vars().Rect( 1 );
	const TDistance height = SafeRectHeight( letter );
	// A stem that shares a piece with the bowl is measured from the end of that piece, against the
	// height of the character. One that shares nothing is measured whole, against the diagonal of
	// the bowl.
	CCalligraphLinearObject* const common = commonPart( body, bowl );
	if( !( ( common->IsDefined()
			? q.InRange( body->GetEndPart( common->Last() )->TotalLength(), 51, 102, 1024, 1536, q.Height(), 512, 512 )
			: q.AtMost( body->Rect().DiagonalLength(), 1024, 2048, bowl->Rect().DiagonalLength(), 204 ) )
		&& q.Test( hasCommonPoints( bowl, body ) || body->IsBareStart( 0 ) || bowl->IsBareEnd( 0 ) || bowl->IsCircle()
			|| stem->Last().y > bowl->First().y )
		&& q.AtMost( LowerBy( bowl->Bottom(), body->Bottom() ), 307, 614, bowl->Height() ) ) )
	{
		return false;
	}

	const CImagePoint heel = body->Extremum( 157 );
	// Positive when the left side of the stem lies left of the bowl's right side: 40 and 34 give
	// an overlap of 6.
	const TDistance overlap = RighterBy( bowl->Extremum( 0 ), body->Extremum( 177 ) );
	// A closed bowl has no mouth, so signed distances to it are enough and the tangent is not
	// used. The start of the stem may lie less than two line thicknesses on the negative side:
	// with a line of 5, -9 passes and -10 fails.
	if( bowl->IsCircle() ) {
		return q.Test( bowl->SignedDistanceToPoint( body->First() ) > -2 * q.LineThickness() )
			&& q.AtLeast( bowl->SignedDistanceToPoint( heel ), -102, 0, height )
			&& q.AtLeast( bowl->SignedDistanceToPoint( stem->Last() ), 0, 512, ThicknessInFrame( q ) )
			&& q.AtMost( overlap, 307, 716, bowl->Width(), 512 )
			&& RateOneCommonPart( q, bowl );
	}
	CAny any;
	// The heel passes if it is near the bowl or on the right side of the tangent. An arc from the
	// first alternative that is no circle has variable 0 false and goes to the last branch, where
	// an end deep enough in the letter passes without a further rating.
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( heel ), 0, 102, height )
			|| any.AtLeast( DistanceFromPointToSegment( heel, bowl->Tangent() ), -204, 0, height, 512 ) )
		&& RateFootOutsideBowl( q, bowl )
		&& ( q.Vars().Flag( 0 ) ? q.AtMost( overlap, 307, 716, bowl->Width(), 102 ) && RateOneCommonPart( q, bowl )
			: LowerBy( bowl->Last(), letter.top ) >= Part( 215, height )
				|| q.AtMost( RighterBy( body->First(), bowl->Last() ), 512, 890, bowl->Width(), 102 ) );
}

static bool RateHeadOfStem( CQualityFrame& q, CCalligraphArc* body )
{
	const auto stem = q.Arc(), bowl = q.Vars().Arc( 7 );
	const CImageRect letter = q.Vars().Rect( 1 );
	const CImagePoint head = body->First();
	const TDistance height = SafeRectHeight( letter ), width = bowl->Width(), line = q.LineThickness();
	// These tests apply only to a stem that shares points with the bowl. The shared piece has to
	// be single and must not make up nearly all of the stem, or there would be no stroke of its
	// own left.
	if( hasCommonPoints( bowl, stem )
		&& !( q.AtMost( commonPartLength( bowl, stem ), 512, 972, body->TotalLength(), 512 )
			&& q.Test( commonPart( bowl, stem )->NumberOfParts() == 1 )
			&& q.Test( bowl->HasPoint( stem->First() ) || stem->SelfCrossAtStart() || stem->IsBareStart( line ), 512 )
			&& q.Test( bowl->IsCircle() || stem->SignedDistanceToPoint( bowl->Extremum( 135 ) ) >= 0 )
			&& ( bowl->IsCircle() || !stem->HasPoint( bowl->Last() )
				|| q.AtMost( stem->DistanceTo( bowl->First() ), 512, 819, stem->DistanceTo( bowl->Left() ), 512 ) ) ) )
	{
		return false;
	}

	const TDistance inward = RighterBy( bowl->Extremum( -30 ), head ), reach = max( width, 4 * line );
	if( bowl->IsCircle() ) {
		return q.InRange( inward, -1024, -512, 307, 716, reach, 512, 512 );
	}
	CAny any;
	// If the bowl ends high in the letter, the head must be high enough or the foot far enough
	// from the bowl. The head is then placed either against the end of the bowl or against its
	// right side; one of the two is enough.
	return ( LowerBy( bowl->Last(), letter.top ) >= Part( 204, height )
			|| q.Take( any, any.AtLeast( LowerBy( letter.bottom, head ), 409, 716, height, 204 )
				|| any.AtLeast( bowl->DistanceTo( stem->Last() ), 102, 307, width, 512 ) ) )
		&& q.Take( any, any.InRange( RighterBy( bowl->Last(), head ), -665, -307, 307, 512, width )
			|| any.InRange( inward, -1024, -512, 307, 716, reach, 307, 102 ) );
}

static bool RateStemAtMouthOfBowl( CQualityFrame& q, CCalligraphArc* body )
{
	const auto stem = q.Arc(), bowl = q.Vars().Arc( 7 );
	// The stem meets the bowl at its upper end only. It must then finish to the right of the lower
	// end, and one that does not curve at all must also not finish much above it.
	if( ( bowl->HasPoint( body->First() ) || stem->HasPoint( bowl->Last() ) ) && !stem->HasPoint( bowl->First() )
		&& !( q.Test( stem->Last().x > bowl->First().x )
			&& q.AtMost( body->AntiCurvature(), 102, 153, q.Width() )
			&& ( body->Curvature() != 0
				|| q.AtLeast( LowerBy( stem->Last(), bowl->First() ), -102, 0, q.Height() ) ) ) )
	{
		return false;
	}
	// Shared points, or a start that is neither bare nor looped, settle the matter at once. The
	// rest are free strokes beside the mouth: they must reach down to the bowl's start or past the
	// tangent, and curve the right way or bend back by hardly more than nothing.
	return hasCommonPoints( bowl, stem ) || !( stem->IsBareStart( 0 ) || stem->SelfCrossAtStart() )
		|| ( q.Test( bowl->First().y <= stem->Bottom().y || stem->Right().x > bowl->Tangent().source.x )
			&& q.Test( body->Curvature() != 0
				|| body->AntiCurvature() < max( Px( 2 ), Part( 512, q.LineThickness() ) ) ) );
}

static void NativePatternC2566( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), bowl = q.Vars().Arc( 7 );
	CCalligraphArc* body = stem;
	// The loop at the head would spoil angles and extremes, so the helpers get the stem from the
	// top of the loop on. The loop must be narrow, start at its own bottom, and leave more than a
	// line's thickness of stem after it.
	if( stem->SelfCrossAtStart() ) {
		CCalligraphArc* const loop = stem->GetStartPart( stem->First() );
		body = stem->GetEndPart( loop->Top() );
		if( !( q.AtMost( loop->Width(), 409, 512, bowl->Width() )
			&& q.Test( stem->SourcePointIndex() == loop->BottomExtremum() )
			&& q.Test( !body->IsCircle() )
			&& q.Test( stem->GetEndPart( stem->First() )->TotalLength() > q.LineThickness() ) ) )
		{
			return;
		}
	}
	// The tests for a circle and for variable 0 are guards, not ratings: they end the chain and
	// keep what was rated so far. A circle thus skips the start of the bowl on the stem, and an
	// open bowl skips the mouth.
	RateCourseOfStem( q, body )
		&& RateStemOutsideBowl( q, body )
		&& RateHeadOfStem( q, body )
		&& q.AtLeast( RighterBy( body->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, bowl->Width(), 512 )
		&& q.Test( !bowl->HasPoint( stem->Last() ) )
		&& RateCommonBase( q, bowl, 80, 307 )
		&& !bowl->IsCircle()
		&& RateStartOfBowlOnStem( q, bowl )
		&& !q.Vars().Flag( 0 )
		&& RateStemAtMouthOfBowl( q, body );
}

// ---- The hook of the macron ----

static void NativePatternC2567( CProgramState& state, CTypifiedObjectBase* )
{
	// The hook is optional, so a null hypothesis is allowed and later patterns ask IsPresent()
	// before they use it. Its length is bounded by the distance from the macron's left end to the
	// bowl, so variable 7 has to be set by now.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto macron = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 1536, s.Vars().Arc( 7 )->DistanceTo( macron->First() ) ) );
	generator->SetDirection( 45 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	LocalizeHookOfMacron( s, macron );
	generator->SetRelativeLinearity( Ratio( 512 ) );
}

static void NativePatternC2568( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 0, 0, 140, 140 );
}

static void NativePatternC2569( CProgramState& state, CTypifiedObjectBase* out )
{
	// The hook may touch the bowl only by ending on it; if it ran along the bowl, the same stroke
	// would be counted twice. It may not touch the stem at all.
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Segment();
	const auto bowl = q.Vars().Arc( 7 );
	RateHookUnderMacron( q, q.Segment( 1 ), 512 )
		&& q.Test( !hasCommonPoints( hook, bowl ) || bowl->ContainsPoint( hook->DestPointIndex() ) )
		&& q.Test( !hasCommonPoints( hook, q.Arc( 3 ) ) );
}

// The macron, with its hook if there is one, is not far to one side of the letter.
static void NativePatternC2570( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Segment(), macron = q.Segment( 1 );
	const auto bowl = q.Vars().Arc( 7 ), stem = q.Arc( 3 );
	// The result is not used, so the position of the macron is rated whatever comes of its start.
	RateStartOfMacron( q, macron, bowl );
	// The higher of the two upper ends on the right: with the stem starting at y 30 and the bowl
	// ending at y 22, the bowl's end is taken. On a tie it is the stem's start.
	const CImagePoint shoulder = stem->First().y > bowl->Last().y ? bowl->Last() : stem->First();
	const CImageRect mark = macron->SafeRect();
	// The hook hangs at the left end, so it can extend the mark only to the left: 20 for the
	// macron and 14 for the hook give 14. The negative limits below let the mark be somewhat
	// shorter than the letter on either side.
	const int left = hook.IsPresent() ? min( mark.left, hook->SafeRect().left ) : mark.left;
	q.AtLeast( RighterBy( bowl->Extremum( -120 ), left ), -768, -512, q.Width() )
		&& q.AtLeast( RighterBy( mark.right, shoulder ), -768, -512, q.Width() );
}

static void NativePatternC2571( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto macron = q.Segment( 1 ), hook = q.Segment( 4 );
	const auto bowl = q.Vars().Arc( 7 );
	const CImagePoint top = bowl->Top();
	// The top of the bowl is passed as a clean mark of the line only if neither the macron nor a
	// present hook runs into it. The stem is checked against the macron alone, since the hook's
	// own rating already tests that the two do not touch.
	q.PlaceUpperBaseLine( top, !hasCommonPoints( macron, bowl ) && !hasCommonPoints( macron, q.Arc( 3 ) )
		&& !( hook.IsPresent() && hasCommonPoints( hook, bowl ) ) );
}

// The functions are static, so this table is the way to reach them, and each number has to stay
// with its function. A const at namespace scope would be local to the file without extern.
extern const CNativePatterns Patterns = {
	{ 2554, NativePatternC2554 }, { 2555, NativePatternC2555 }, { 2556, NativePatternC2556 },
	{ 2557, NativePatternC2557 }, { 2558, NativePatternC2558 }, { 2559, NativePatternC2559 },
	{ 2560, NativePatternC2560 }, { 2561, NativePatternC2561 }, { 2562, NativePatternC2562 },
	{ 2563, NativePatternC2563 }, { 2564, NativePatternC2564 }, { 2565, NativePatternC2565 },
	{ 2566, NativePatternC2566 }, { 2567, NativePatternC2567 }, { 2568, NativePatternC2568 },
	{ 2569, NativePatternC2569 }, { 2570, NativePatternC2570 }, { 2571, NativePatternC2571 } };

} // namespace Native::C2554_BowlUnderMacron
