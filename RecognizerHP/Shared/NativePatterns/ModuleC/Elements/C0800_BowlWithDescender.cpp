// A bowl at the top (1), closed or open to the right, and a descender (2) that comes down from it and turns to the
// left. A stroke may lead out of the descender's end to the upper right.
#include "CharacterRegions.h"
#include "RingsAndLoops.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0800_BowlWithDescender {

// Recognizes a bowl, then a descender, then an optional stroke, by setting up a generator for one
// part and rating what it found before the next part is set up. The bowl is first rated by itself,
// the descender by itself and then against the bowl, and the stroke against both. Inside a rating,
// the argument-free accessor gives the part just found, while Arc( 1 ) and Arc( 2 ) give the bowl
// and the descender found earlier. The rating chains stop at the first failing test, and since the
// pattern functions return nothing, q alone carries the result. Sizes are parts of 1024, so Part(
// 512, x ) is half of x.
static void NativePatternC800( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 400 );
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 1024, 512 ) );
	generator->LocalizeMiddleByDirection( AroundLeftTop( s, 1024, 256 ), -120 );
	// Both limits grow with the character: at a height of 200, the strictness comes to about 30
	// and the longest jump to about 90.
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 460, s.Height() ) );
	// This sense of rotation makes First() the upper end of an open bowl and Last() the lower one.
	// The ratings of lips, roof and belly depend on that order.
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetReverseSearchDirection();
	generator->DirectionStopAtStart( -60 );
	generator->BranchingStopAtEnd();
	generator->SetMinLength( Part( 512, s.Width() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// Both ends lie on the right; a mouth that faces up or down has to be narrow.
static void RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last(), left = bowl->Left();
	const TDistance width = bowl->Width(), halfLength = Part( 512, bowl->TotalLength() );
	// A start that crosses the bowl's own line is judged by path length, since its place on the
	// right says little there. Otherwise the upper end may not reach too far to the right of the
	// lower half: with a width of 100, the limits are 50 and 75.
	if( !( ( bowl->SelfCrossAtStart() ? q.Test( bowl->GetStartPart( start )->TotalLength() > halfLength )
			: q.AtMost( RighterBy( start, bowl->GetEndPart( left )->Right() ), 512, 768, width ) )
		&& q.AtMost( LowerBy( end, bowl->Top() ), 614, 1024, bowl->Height(), 768 )
		&& ( !bowl->SelfCrossAtStart() || q.Test( DistanceBetweenPoints( start, end ) < halfLength ) )
		&& q.InRange( bowl->Curvature(), 102, 307, 1536, 2560, TangentExtent( bowl ) )
		&& q.Direction( TangentAngle( bowl ), -75, 0, 135, 180 )
		&& q.AtLeast( RighterBy( start, left ), 0, 512, width, 307 )
		&& q.AtLeast( RighterBy( end, left ), 0, 512, width, 204 ) ) )
	{
		return;
	}

	// The tangent spans the mouth. If it is at least three quarters as high as it is wide, the
	// mouth faces sideways and its width is not tested: a mouth 40 wide has to be 30 high for
	// that.
	const CImageSegment mouth = bowl->Tangent();
	// Alternatives are gathered here apart from q, so that the first may fail without failing the
	// bowl. Take then enters their joint outcome.
	CAny any;
	( left == mouth.dest || q.AtMost( bowl->GetPartBetween( left, mouth.dest )->LeftLinearity(), 0, 102,
			DistanceBetweenPoints( left, mouth.dest ) ) )
		&& ( SafeSegmentHeight( mouth ) >= Part( 768, SafeSegmentWidth( mouth ) )
			|| q.Take( any, any.AtMost( SafeSegmentWidth( mouth ), 512, 768, width )
				|| any.AtMost( DistanceBetweenPoints( start, end ), 512, 768, width ) ) );
}

// What lies inside a closed bowl is short, hangs on it and has a free end.
static bool RateInsideOfBowl( CQualityFrame& q, TDistance chord, TDistance breadth )
{
	const auto bowl = q.Arc();
	CCalligraphLinearObject* const inner = bowl->InternalPart();
	const TDistance length = bowl->InternalPartLength();
	const TDistance fromCentre = inner->DistanceTo( SafeRectCenter( bowl->Rect() ) );
	const TDistance startGap = bowl->DistanceTo( inner->First() ), endGap = bowl->DistanceTo( inner->Last() );
	// With a chord of 100 and a breadth of 60, the piece may be about 36 long, but about 24 if it
	// comes within 15 of the centre. Neither end may be more than 15 from the bowl, and at least
	// one has to touch it.
	if( !( q.Test( inner->IsBareStart( 0 ) || inner->IsBareEnd( 0 ) )
		&& q.Test( fromCentre > Part( 256, min( chord, breadth ) )
			|| ( length <= Part( 307, chord ) && length <= Part( 409, breadth ) ) )
		&& q.Test( length <= min( Part( 409, chord ), Part( 614, breadth ) ) )
		&& q.Test( startGap <= Part( 256, breadth ) )
		&& q.Test( endGap <= Part( 256, breadth ) )
		&& q.Test( startGap == 0 || endGap == 0 ) ) )
	{
		return false;
	}
	// One gap is known to be 0 here. If the other is not, the piece hangs by one end and needs no
	// further rating; the same holds if it is short. What remains touches the bowl with both ends
	// and is long for its breadth.
	if( startGap != 0 || endGap != 0 || length <= Part( 409, breadth ) ) {
		return true;
	}

	// Two different end points and a course closer to the centre than to the bowl's top or bottom
	// mean that the piece divides the bowl. It then gets a much lower mark than a piece that stays
	// near the rim.
	const bool isBar = inner->SourcePointIndex() != inner->DestPointIndex()
		&& ( fromCentre < inner->DistanceTo( bowl->Top() ) || fromCentre < inner->DistanceTo( bowl->Bottom() ) );
	return q.Constant( isBar ? 102 : 512 );
}

// A bowl that is closed by a tall jump on its left is worth less.
static void RateClosedBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const TDistance chord = preciseDistance( bowl->Chord() ), breadth = ExtentAcrossChord( bowl );
	// HasInternalPart has to come first, because RateInsideOfBowl uses the internal part without
	// asking. Gaps below two pixels end the chain here, so the jump is not looked at for a bowl
	// that is practically drawn through.
	if( q.AtMost( chord, 2048, 4608, breadth )
		&& ( !bowl->HasInternalPart() || RateInsideOfBowl( q, chord, breadth ) )
		&& bowl->WhiteSegmentsLength() >= Px( 2 ) )
	{
		const CImageSegment jump = bowl->MaxJump();
		// The jump forms the left edge if its smaller x equals that of the leftmost point. In a
		// bowl 80 high, such a jump may be up to 20 tall before it counts against the bowl.
		q.Test( min( jump.source.x, jump.dest.x ) != bowl->Left().x
			|| SafeSegmentHeight( jump ) <= Part( 256, bowl->Height() ), 675 );
	}
}

static void NativePatternC801( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const CImageRect rect = q.Rect();
	const TDistance fromTop = LowerBy( bowl->Top(), rect.top ), white = bowl->WhiteSegmentsLength();
	// The results of these three tests are not used by the condition below. A bowl that fails one
	// of them is still rated in full.
	q.ForGenerator().Test( bowl->IsCircle(), 768 );
	q.ForGenerator().AtMost( fromTop, 0, 204, q.Height() );
	q.ForGenerator().AtMost( RighterBy( bowl->Left(), rect.left ), 0, 768, q.Width() );
	// The bowl has to leave room for the descender: in a character 200 high, its top is tested
	// against about 40 and 80 from the upper edge, and its bottom has to stay above about 180. The
	// longest jump is measured only where the gaps add up to more than one pixel.
	if( q.AtMost( fromTop, 204, 409, q.Height() )
		&& q.Test( LowerBy( bowl->Bottom(), rect.top ) < Part( 921, q.Height() ) )
		&& q.InRange( bowl->Height(), 256, 512, 3072, 5120, bowl->Width() )
		&& q.Test( white < Part( 512, bowl->TotalLength() ) )
		&& ( white <= Px( 1 ) || q.AtMost( preciseDistance( bowl->MaxJump() ), 0, 870, bowl->Width(), 307 ) )
		&& q.AtMost( bowl->MaxStrictness(), 153, 256, bowl->Rect().DiagonalLength() ) )
	{
		bowl->IsCircle() ? RateClosedBowl( q ) : RateOpenBowl( q );
	}
}

static void NativePatternC802( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	generator->SetBound( 150 );
	generator->ProcessedSegmentsBound( 40 );
	// The search rectangle is one and a half times as wide as the bowl, 90 for a bowl of 60, so
	// that a descender that begins a little beside the bowl is found too.
	generator->LocalizeStartByChainEnd(
		newRect2( SafeRectCenter( bowl->Rect() ), Part( 1536, bowl->Width() ), bowl->Height() ) );
	// A closed bowl has no free ends to continue from, so its ends are offered as starting places
	// only if it is open.
	if( !bowl->IsCircle() ) {
		generator->LocalizeStartByHypothesisStart( bowl );
		generator->LocalizeStartByHypothesisEnd( bowl );
	}
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	// The descender turns the opposite way to the bowl. First() is therefore its upper end and
	// Last() the tip of the hook, as the later ratings assume.
	generator->SetClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->AddImageLock( bowl );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC803( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto descender = q.Arc();
	// A curvature of 0 lies within the range tested here and marks a descender that does not bend
	// to the proper side. Such a line is then judged by how far it bends the wrong way, and a bent
	// one by its strictness.
	q.AtMost( descender->WhiteSegmentsLength(), 0, 512, descender->TotalLength(), 204 )
		&& q.InRange( descender->Curvature(), 0, 153, 2560, 2560, TangentExtent( descender ), 512, 1024 )
		&& ( descender->Curvature() != 0
			? q.AtMost( descender->MaxStrictness(), 122, 179, descender->Rect().DiagonalLength() )
			: q.AtMost( descender->AntiCurvature(), 0, 153, TangentExtent( descender ), 512 ) )
		&& q.Direction( TangentAngle( descender ), 50, 65, 170, 200 );
}

// The descender begins at an end of the open bowl or outside its roof, and has the bowl on its right hand.
static bool RateContactWithOpenBowl( CQualityFrame& q )
{
	const auto descender = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = descender->First();
	const auto first = descender->SourcePointIndex();
	// On the bowl's lower half, from the leftmost point to the end, the descender may begin at the
	// very end point but nowhere else. Comparing indices tells that joint from other contact
	// points.
	if( !( q.AtMost( RighterBy( bowl->Right(), descender->Right() ), 256, 614, bowl->Width() )
		&& ( !bowl->GetPartBetween( bowl->Left(), bowl->Last() )->HasPoint( start )
			|| q.Test( first == bowl->DestPointIndex() ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const roof = bowl->GetStartPart( bowl->Left() );
	// In conditions of this form, q.Test runs only if the contact exists. Without contact the
	// condition holds and nothing is entered in q.
	return ( !roof->HasPoint( start )
			|| q.Test( first == bowl->SourcePointIndex() || descender->IsTouchedByStartFromLeft( roof ) ) )
		&& ( !descender->HasPoint( bowl->First() ) || q.Test( bowl->IsTouchedByStartFromRight( descender ) ) )
		&& ( !descender->HasPoint( bowl->Last() ) || q.Test( bowl->IsTouchedByEndFromRight( descender ) ) );
}

// The bowl's start lies near the line on which the descender comes down: from its top to its knee, or where those are
// close, to its bottom.
static bool RateLineOfDescender( CQualityFrame& q, CImagePoint knee )
{
	const auto descender = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint top = descender->Top();
	// Three quarters of the height keep a narrow, tall bowl from having too small a measure. A
	// bowl 60 wide and 100 high gives a size of 75.
	const TDistance width = bowl->Width(), size = max( Part( 768, bowl->Height() ), width );
	// The distance has a sign, and the two sides have different limits. For a bowl 60 wide and 100
	// high, the call with -768 and -358 gives about -45 and -21 on one side, and 30 and 75 on the
	// other.
	const auto isNear = [&]( CImageSegment line, int worst, int good ) {
		return q.InRange( DistanceFromPointToLine( bowl->First(), SafeSegmentLine( line ) ),
			Part( worst, width ), Part( good, width ), Part( 409, size ), size );
	};
	// Two points that lie close together give an unreliable direction. In a descender 200 high,
	// the knee has to be more than about 80 from the top for the line through it to be used.
	if( DistanceBetweenPoints( top, knee ) > Part( 409, descender->Height() ) ) {
		const TAngle angle = AngleClockWise( SafeSegmentAngle( { top, knee } ), TangentAngle( bowl ) );
		return q.Direction( angle, -120, -120, 45, 90 ) && isNear( { top, knee }, -768, -358 );
	}
	// If top and bottom are the same point, there is no line to measure against, and the descender
	// passes untested.
	return descender->TopExtremum() == descender->BottomExtremum()
		|| isNear( { top, descender->Bottom() }, -512, -256 );
}

// Contact with the bowl is checked first, then the heights of the start and of the two lips, and
// between these the line of the descender. The caller supplies the knee, which also ends the
// shaft.
static bool RateDescenderAtOpenBowl( CQualityFrame& q, CImagePoint knee )
{
	const auto descender = q.Arc(), bowl = q.Arc( 1 );
	if( !RateContactWithOpenBowl( q ) ) {
		return false;
	}

	CCalligraphArc* const shaft = descender->GetStartPart( knee );
	const CImagePoint start = descender->First(), upperLip = bowl->First(), lowerLip = bowl->Last();
	const TDistance height = bowl->Height(), size = max( bowl->Width(), height );
	// A bowl that ends at its lowest point is not compared with the middle of the descender's
	// tangent. If its upper lip also lies near its top, the descender has to begin above the lower
	// lip instead.
	const bool endsAtBottom = bowl->DestPointIndex() == bowl->BottomExtremum();
	CAny any;
	// Negative values mean a start above the bowl's top: for a bowl 100 high, the limits are -75,
	// -35, 110 and 140. If both parts begin at the same point, the descender must stay clear of
	// the lower lip, for otherwise the two would close the bowl between them.
	return q.InRange( LowerBy( start, bowl->Top() ), -768, -358, 1126, 1433, height )
		&& ( bowl->SourcePointIndex() == descender->SourcePointIndex() ? q.Test( descender->DistanceTo( lowerLip ) > 0 )
			: DistanceBetweenPoints( lowerLip, start ) >= Part( 337, height )
				|| q.Test( descender->DistanceTo( upperLip ) > 0 ) )
		&& q.AtMost( abs( LowerBy( start, upperLip ) ), 512, 1024, size, 307 )
		&& ( hasCommonPoints( bowl, descender ) || q.AtMost( shaft->DistanceTo( lowerLip ), 512, 1024, size ) )
		&& RateLineOfDescender( q, knee )
		&& ( endsAtBottom || q.InRange( HigherBy( lowerLip, GetMiddlePoint( descender->Tangent(), 512 ) ),
			-512, -256, 1024, 1536, descender->Height() ) )
		&& q.Take( any, any.AtMost( LowerBy( lowerLip, upperLip ), 768, 1024, height, 307 )
			|| any.AtMost( HigherBy( upperLip, start ), 768, 1024, height, 307 ) )
		&& ( !( HigherBy( bowl->Top(), upperLip ) <= Part( 153, height ) && endsAtBottom )
			|| q.AtLeast( HigherBy( start, lowerLip ), 102, 256, height ) );
}

// An open bowl bulges to the left. Where the descender begins on it below its right side, the two should form one
// straight back.
static bool RateBackOfOpenBowl( CQualityFrame& q )
{
	const auto descender = q.Arc(), bowl = q.Arc( 1 );
	// The belly runs from the upper lip to the lowest point. Its bulge is asked for only if these
	// are more than half the bowl's height apart, because a short stretch shows little of it.
	CCalligraphArc* const belly = bowl->GetPartBetween( bowl->First(), bowl->Bottom() );
	if( DistanceBetweenPoints( bowl->First(), bowl->Bottom() ) > Part( 512, bowl->Height() )
		&& !q.AtLeast( belly->RightLinearity(), 0, 102, belly->TotalLength() ) )
	{
		return false;
	}

	// The back is not measured if the parts do not touch, if the descender begins at the bowl's
	// rightmost point or above its level, or if either part's place leaves no proper line between
	// the two rightmost points.
	const auto first = descender->SourcePointIndex(), rightmost = descender->RightExtremum();
	if( !hasCommonPoints( bowl, descender ) || bowl->RightExtremum() == first
		|| LowerBy( bowl->Right(), descender->First() ) > 0
		|| first == rightmost || bowl->RightExtremum() == rightmost )
	{
		return true;
	}
	const CImageLine back = SafeSegmentLine( { bowl->Right(), descender->Right() } );
	CAny any;
	// In a bowl 100 wide, the start is tested against distances of about 5 and 20 from the back. A
	// start further off falls to the constant, which lowers the rating instead of rejecting the
	// descender.
	return q.Take( any, any.AtMost( DistanceFromPointToLine( descender->First(), back ), 51, 204, bowl->Width() )
		|| any.Constant( 512 ) );
}

// A closed bowl should bulge to the left, and the descender begin near the tangent on the right of both.
static bool RateDescenderAtClosedBowl( CQualityFrame& q )
{
	const auto descender = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = descender->First();
	// On a bowl drawn counterclockwise, the way from top to bottom is its left side. Without a
	// bulge there, a fixed mark is given, and it is higher if the descender's end rises more than
	// one pixel from its bottom.
	if( !( ( bowl->GetPartBetween( bowl->Top(), bowl->Bottom() )->RightLinearity() > 0
			|| q.Constant( LowerBy( descender->Bottom(), descender->Last() ) <= Px( 1 ) ? 307 : 675 ) )
		&& q.InRange( LowerBy( start, bowl->Top() ), 0, 358, 1126, 1433, bowl->Height() )
		&& q.AtMost( bowl->DistanceTo( start ), 102, 768, max( bowl->Height(), bowl->Width() ) ) ) )
	{
		return false;
	}
	if( !hasCommonPoints( bowl, descender ) ) {
		return true;
	}

	// Taking the direction across the line from the bowl's top to the descender's bottom lets the
	// back be found in slanted writing too. A line straight down has angle 90, which gives 0, to
	// the right.
	const TDirection toRight = NormalizeAngle( SafeSegmentAngle( { bowl->Top(), descender->Bottom() } ) - 90 );
	const CImageSegment back = commonTangent( bowl, descender, toRight );
	// The tangent has to be defined before its ends are used. If both ends coincide, it gives no
	// line, and the distance of the start is not tested.
	return q.Test( back.IsDefined() )
		&& q.Test( back.source == back.dest
			|| DistanceFromPointToLine( start, SafeSegmentLine( back ) ) <= Part( 256, bowl->Width() ), 675 );
}

// The hook is the descender from its bottom on. It lies well below the bowl, is wide, does not sink again, and may come
// back to the bowl only at its lower right.
static bool RateHook( CQualityFrame& q )
{
	const auto descender = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint bottom = descender->Bottom(), end = descender->Last();
	CCalligraphArc* const hook = descender->GetEndPart( bottom );
	CCalligraphArc* const downstroke = descender->GetStartPart( bottom );
	// As a lambda, the width is worked out only if the tests before it have passed.
	const auto widthOfHook = [&] {
		return SafeSegmentWidth( { hook->Left(), descender->GetEndPart( descender->Tangent().dest )->Right() } );
	};
	CAny any;
	return ( !hasCommonPoints( bowl, hook )
			|| q.Test( distanceBetweenHypotheses( downstroke, bowl ) < q.LineThickness() ) )
		&& ( hook->Height() <= 0 || q.AtMost( LowerBy( end, hook->Top() ), 0, 512, hook->Height() ) )
		&& ( !( descender->HasEndCurl() && descender->GetPartBetween( descender->Top(), bottom )->HasPoint( end ) )
			|| q.Test( LowerBy( end, SafeRectCenter( descender->Rect() ) ) < Part( 307, descender->Height() ) ) )
		&& q.AtLeast( widthOfHook(), 0, 1024, descender->Width(), 675 )
		&& q.Take( any, any.AtLeast( descender->Curvature(), 153, 204, TangentExtent( descender ), 204 )
			|| any.Direction( TangentAngle( descender ), 30, 60, 135, 160 ) )
		&& q.AtLeast( LowerBy( bottom, bowl->Bottom() ), 1024, 2048, q.LineThickness() )
		&& ( !bowl->HasPoint( end ) || ( q.Test( RighterBy( end, SafeRectCenter( bowl->Rect().LeftHalf() ) ) >= 0, 512 )
			&& q.Test( LowerBy( end, SafeRectCenter( bowl->Rect().BottomHalf() ) ) >= 0 )
			&& q.Test( RighterBy( end, hook->Left() ) > 0, 512 ) ) );
}

static void NativePatternC804( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto descender = q.Arc(), bowl = q.Arc( 1 );
	CCalligraphLinearObject* const shared = commonPart( descender, bowl );
	const TDistance size = descender->Rect().DiagonalLength();
	// A shared part is asked for its number of pieces only if it exists. For a descender with a
	// diagonal of 200, the bowl's diagonal is tested against about 30, 100, 700 and 1200.
	if( !( ( !shared->IsDefined() || q.Test( shared->NumberOfParts() <= 2 ) )
		&& q.InRange( bowl->Rect().DiagonalLength(), 153, 512, 3584, 6144, size )
		&& q.AtMost( LowerBy( descender->First(), descender->Top() ), 122, 337, size ) ) )
	{
		return;
	}

	// The knee is the point furthest out at right angles to the tangent. If the tangent runs down
	// to the left at 120, the search goes towards 30, to the lower right, where the downstroke
	// turns into the hook.
	const CImagePoint knee = descender->Extremum( NormalizeAngle( TangentAngle( descender ) - 90 ) );
	// The bowl's kind decides which contact rating runs, and the knee matters only for an open
	// one. The back is looked at once the contact has passed, and the hook after either branch.
	q.AtMost( RighterBy( descender->Right(), bowl->Right() ), 1536, 2560, bowl->Width() )
		&& ( bowl->IsCircle() ? RateDescenderAtClosedBowl( q )
			: RateDescenderAtOpenBowl( q, knee ) && RateBackOfOpenBowl( q ) )
		&& RateHook( q )
		&& q.InRange( preciseDistance( descender->Diameter() ), 204, 409, 2560, 5120,
			preciseDistance( bowl->Diameter() ) );
}

static void NativePatternC805( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto descender = s.Arc( 2 );
	generator->LocalizeStartByChainEnd( newRect2( descender->Last(), s.Width(), descender->Height() ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->AddImageLock( s.Arc( 1 ) );
	generator->AddImageLock( descender );
	// Angles grow downwards here, so -30 points to the upper right.
	generator->SetDirection( -30 );
	s.MakeOptional( generator );
}

static void NativePatternC806( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto bowl = q.Arc( 1 ), descender = q.Arc( 2 );
	const CImagePoint start = stroke->First(), end = stroke->Last();
	CAny any;
	// The stroke may start on the descender, or on the bowl if that is closed, but has to end
	// clear of both. Its start may lie below or above the descender's tip, with separate limits
	// for the two cases; beyond them, the constant lowers the rating.
	q.Direction( stroke->Angle(), -80, -80, 45, 45 )
		&& q.AtMost( stroke->Length(), 819, 1484, q.Height() )
		&& q.Test( ( bowl->IsCircle() && bowl->HasPoint( start ) ) || descender->HasPoint( start ) )
		&& q.Test( !descender->HasPoint( end ) )
		&& q.Test( !bowl->HasPoint( end ) )
		&& ( !descender->HasPoint( start ) || q.Test( stroke->IsTouchedByStartFromLeft( descender ) ) )
		&& q.Test( LowerBy( start, SafeRectCenter( bowl->Rect() ) ) >= 0 )
		&& q.Test( LowerBy( start, SafeRectCenter( descender->Rect() ) ) < Part( 307, descender->Height() ) )
		&& q.Take( any, any.AtMost( LowerBy( start, descender->Last() ), 102, 307, descender->Height() )
			|| any.Constant( 512 ) )
		&& q.Take( any, any.AtMost( LowerBy( descender->Last(), start ), 256, 614, descender->Height(), 512 )
			|| any.Constant( 512 ) );
}

// Without that stroke, a thin descender that ends at its bottom has to be bent.
static void NativePatternC807( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto descender = q.Arc( 2 );
	// The end counts as the bottom only if both are the same point, which means that no hook rises
	// after it.
	if( !q.Segment().IsPresent() && q.LineThickness() < Px( 5 )
		&& descender->DestPointIndex() == descender->BottomExtremum() )
	{
		q.AtLeast( descender->LeftDimentionlessLinearity(), 0, 153, 204 );
	}
}

// Without extern, a const object at namespace scope would be visible in this source file only. Id
// 808 has no function of its own and takes over pattern 440.
extern const CNativePatterns Patterns = {
	{ 800, NativePatternC800 }, { 801, NativePatternC801 }, { 802, NativePatternC802 }, { 803, NativePatternC803 },
	{ 804, NativePatternC804 }, { 805, NativePatternC805 }, { 806, NativePatternC806 }, { 807, NativePatternC807 },
	{ 808, SameAs( 440 ) } };

} // namespace Native::C0800_BowlWithDescender
