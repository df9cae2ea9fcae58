// A tall clockwise bow (2) whose ends roll in so far that they may meet, with an optional ring at its top (1) and short
// strokes to the right (3) and to the left (4).
// Variables: 0 where the bow ends; 1 its back, from the top to the foot; 2 its head, up to the top; 3 its hook, from
// the foot on.
#include <NativePatterns/ModuleC/Elements/DotsAbove.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4761_BowWithRolledEnds {

// Sets up and rates, child by child, a bow that is drawn clockwise. For the ring and the bow, a
// setup function limits where the arc is sought and how it may run, then one function rates the
// arc alone and another rates it within the compound; a stroke has a setup and a compound rating.
// The compound rating of the bow fills the shared variables for head, back and hook in that order,
// and its helpers read them. Ratings are joined with &&, so the first one that returns false skips
// the rest. Most limits are in 1024ths of a given length.
static bool RateProportions( CQualityFrame& q )
{
	// With a width of 100, a height from 75 to 400 suits best, and 25 and 800 are the outer
	// limits. The compound rating of the ring and the single rating of the bow both ask this, so a
	// change of numbers moves both.
	return q.InRange( q.Height(), 256, 768, 4096, 8192, q.Width() );
}

// ---- The ring ----

static void NativePatternC4761( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetPenalizing();
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ), CFit().Place( -135 ) );
	generator->SetClockwise();
	generator->IgnoreNonCircle();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	// The bow can do without this child, so an empty one is let through. That is why later code
	// asks IsPresent before it uses arc 1.
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

static void NativePatternC4762( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// In a frame 100 wide and 100 high, a ring 40 wide is wide enough and 20 is the limit, while
	// its height should lie between 20 and 70, with 10 and 90 as the limits.
	q.AtMost( ring->MaxStrictness(), 51, 153, q.Height() )
		&& q.AtMost( ring->MaxJumpLength(), 102, 307, q.Height() )
		&& q.AtMost( ring->WhiteSegmentsLength(), 204, 409, ring->TotalLength() )
		&& q.AtLeast( ring->Width(), 204, 409, q.Width(), 819 )
		&& q.InRange( ring->Height(), 102, 204, 716, 921, q.Height(), 204, 716 )
		&& q.Test( !ring->HasInternalPart() );
}

static void NativePatternC4763( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.AtLeast( q.Width(), 2048, 3072, q.LineThickness() ) && RateProportions( q );
}

// ---- The bow ----

static void NativePatternC4764( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const auto ring = s.Arc( 1 );
	generator->SetClockwise();
	// The way leads from the topmost point to the extreme at 60 degrees, which is at the lower
	// right, as angles grow from the right downwards.
	const auto back = tools->GetShortestWay( s.At( tools->VectorExtremumInRect( s.Rect(), -90 ) ),
		s.At( tools->VectorExtremumInRect( s.Rect(), 60 ) ) );
	if( ring.IsPresent() ) {
		// The upper part of the ring, from its left to its right, fixes the middle of the bow, but
		// not if it has a jump.
		const auto roof = ring->GetPartBetween( ring->Left(), ring->Right() );
		if( roof->MaxJumpLength() == 0 ) {
			generator->DefineLocalizationMiddleElement( roof );
		}
	}
	generator->SetStrictness( s.Width() );
	// The way runs downwards, so its left is the right side of the image. It counts as the back if
	// it bulges there by more than a tenth of the width and less than that the other way: with a
	// width of 100, 12 to the right and 5 to the left will do.
	if( back->IsDefined() && back->LeftLinearity() > Part( 102, s.Width() )
		&& back->RightLinearity() < Part( 102, s.Width() ) )
	{
		// The order matters: everything is locked first and then the back is freed. The other way
		// round the back would be locked too.
		generator->AddImageLockForLocalizationOnly( tools->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( back );
		generator->LocalizeMiddle( back->Rect() );
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ), CFit( 512 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 204, 921, 819 ), 0, CFit() );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	// The arc must be about 1.2 times as long as the frame is high, which a straight upright
	// stroke cannot reach.
	generator->SetMinLength( Part( 1228, s.Height() ) );
}

static void NativePatternC4765( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bow = q.Arc();
	// A side no wider than half the bow passes unrated, as little can be missing there. A wider
	// one must not be mostly gaps: with a length of 100, fewer than 80 may be white.
	const auto isDrawn = [&]( TDirection from, TDirection to ) {
		const auto side = bow->GetPartBetween( bow->Extremum( from ), bow->Extremum( to ) );
		return side->Width() <= Part( 512, bow->Width() )
			|| q.Test( side->WhiteSegmentsLength() < Part( 819, side->TotalLength() ) );
	};
	// This rating stands outside the chain below, so its result does not stop the others.
	q.ForGenerator().AtLeast( bow->Height(), 512, 921, q.Height() );
	// The bow must nearly fill the height of the frame, and more strictly at the foot: of 100, at
	// most 30 may be left over above it and 20 below.
	q.AtMost( bow->MaxJumpLength(), 102, 409, q.Height() )
		&& q.AtMost( LowerBy( bow->SafeRect().top, q.Rect().top ), 102, 307, q.Height() )
		&& q.AtMost( LowerBy( q.Rect().bottom, bow->SafeRect().bottom ), 102, 204, q.Height() )
		&& RateProportions( q )
		&& q.AtLeast( LowerBy( bow->First(), bow->SafeRect().top ), 0, 102, bow->Height(), 307 )
		&& isDrawn( -135, -45 )
		&& isDrawn( 45, 135 );
}

// The head begins where the ring leaves the back; in a plain closed bow, at the sharpest turn of its left side.
// Leaves variable 2.
static bool FindHead( CQualityFrame& q, CImagePoint top, CImagePoint foot )
{
	const auto bow = q.Arc(), ring = q.Arc( 1 );
	const auto vars = q.Vars();
	const auto back = bow->GetPartBetween( top, foot );
	if( !bow->IsCircle() ) {
		// The ring is asked for its presence first, and its common part with the back is taken
		// only then.
		const bool meetsRing = ring.IsPresent() && commonPart( back, ring )->IsDefined();
		return vars.SetArc( 2,
			bow->GetPartBetween( meetsRing ? commonPart( back, ring )->Last() : bow->First(), top ) );
	}
	if( bow->HasInternalPart() ) {
		// If the top of the closed bow lies on the ring, the head is cut from the ring, so
		// variable 2 may hold a part of another arc than the bow.
		if( ring.IsPresent() && ring->ContainsPoint( bow->TopExtremum() ) ) {
			return vars.SetArc( 2, ring->GetPartBetween( commonPart( ring, back )->Last(), top ) );
		}
		return vars.SetArc( 2, bow->GetPartBetween( bow->First(), top ) );
	}
	const auto side = bow->GetPartBetween( foot, top );
	// Without a sharp turn the whole left side becomes the head. FindHook then finds the head
	// beginning at the foot and leaves almost nothing for the hook.
	if( !side->IsDefined() || !side->HasPointWithCurvature( q.LineThickness(), false ) ) {
		return vars.SetArc( 2, side );
	}
	// The sharpest point is turned into an index by a search in the rectangle made from it. At is
	// reached only if that search found something.
	const auto notch = q.Tools()->VectorExtremumInRect( Rect( side->PointOfMaxCurvature( q.LineThickness(), false ) ),
		90 );
	return q.Test( notch != NOT_FOUND ) && vars.SetArc( 2, bow->GetPartBetween( q.At( notch ), top ) );
}

// The bow takes in nearly all of the ring.
static bool RateRingInBow( CQualityFrame& q )
{
	const auto ring = q.Arc( 1 );
	const auto shared = commonPart( ring, q.Arc() );
	// Gaps of the ring do not count against the bow. If the ring is 120 long with 20 of it white,
	// the shared part must be longer than 85.
	return q.Test( shared->IsDefined() )
		&& q.Test( shared->TotalLength() > Part( 870, ring->TotalLength() - ring->WhiteSegmentsLength() ) );
}

// A bow without a head has a high hook.
static bool RateHead( CQualityFrame& q, TVectorImagePointIndex foot )
{
	const auto bow = q.Arc(), head = q.Vars().Arc( 2 );
	const CImageRect rect = bow->SafeRect();
	// Here the bow starts at its very top, so the hook must make up for the head. In a bow 100
	// high its end should lie 30 to 60 above the foot, and 80 is the limit.
	if( bow->TopExtremum() == bow->SourcePointIndex() ) {
		return q.Test( foot != bow->DestPointIndex() )
			&& q.InRange( LowerBy( q.At( foot ), bow->Last() ), 0, 307, 614, 819, bow->Height() )
			&& q.AtLeast( RighterBy( rect.right, bow->First() ), 102, 307, bow->Width() );
	}
	// A head must reach left of the top and stay clear of the foot. It may dip below the start of
	// the bow by a tenth of the frame's height, and by four tenths at the limit.
	return q.AtMost( head->MaxStrictness(), 51, 153, q.Height() )
		&& q.AtLeast( LowerBy( rect.bottom, head->SafeRect().bottom ), 51, 307, q.Height(), 716 )
		&& q.AtLeast( RighterBy( bow->Top(), head->SafeRect().left ), 0, 102, q.Width(), 921 )
		&& q.AtLeast( head->Height(), 0, 102, q.Height(), 819 )
		&& q.AtLeast( RighterBy( bow->Extremum( -20 ), head->SafeRect().left ), 102, 716, bow->Width(), 512 )
		&& q.AtMost( LowerBy( head->Bottom(), bow->First() ), 102, 409, q.Height(), 307 );
}

// The hook ends where the head begins, or before a short turn the other way. Leaves variable 3.
static bool FindHook( const CQualityFrame& q, CImagePoint top, CImagePoint foot )
{
	const auto bow = q.Arc();
	const auto vars = q.Vars();
	if( bow->IsCircle() ) {
		const auto side = bow->GetPartBetween( foot, top );
		// Variable 2 is read here, so FindHead must have run before. If head and left side share
		// nothing, the hook runs from the foot to the end of the bow.
		const auto shared = commonPart( side, vars.Arc( 2 ) );
		return vars.SetArc( 3, shared->IsDefined() ? side->GetStartPart( shared->First() ) : bow->GetEndPart( foot ) );
	}
	const auto hook = bow->GetEndPart( foot );
	vars.SetArc( 3, hook );
	// A hook of a single point has no direction, so that is ruled out first. The others qualify if
	// they head left or up to the left and are bent by more than a tenth of the height.
	if( hook->SourcePointIndex() != hook->DestPointIndex()
		&& ( IsAngleLess( TangentAngle( hook ), -90 ) || IsAngleMore( TangentAngle( hook ), 150 ) )
		&& hook->MaxStrictness() > Part( 102, q.Height() ) )
	{
		const CImagePoint turn = hook->Extremum( -60 );
		const auto after = hook->GetEndPart( turn ), before = hook->GetStartPart( turn );
		// The stretch after the turn is dropped if it is less than one and a half times as long as
		// the one before: with 40 before the turn, up to 60 after it.
		if( after->TotalLength() < Part( 1536, before->TotalLength() ) && after->IsTouchedByStartFromLeft( before ) ) {
			vars.SetArc( 3, before );
		}
	}
	// For an open bow this succeeds whatever the hook is like; judging it is left to
	// RateHookAndBack.
	return true;
}

static bool RateHookAndBack( CQualityFrame& q, CImagePoint foot )
{
	const auto bow = q.Arc(), back = q.Vars().Arc( 1 ), hook = q.Vars().Arc( 3 );
	// A hook without height passes, since the lower limits are 0. The back runs downwards, so a
	// distance of 0 or more puts the end of the bow on its inner side, and its bulge must be to
	// the left of its course, which is the right of the image.
	return q.AtMost( hook->MaxStrictness(), 51, 307, q.Height() )
		&& q.AtLeast( RighterBy( foot, hook->SafeRect().left ), 0, 102, q.Height(), 921 )
		&& q.Test( back->SignedDistanceToPoint( bow->Last() ) >= 0 )
		&& q.InRange( hook->Height(), 0, 0, 614, 921, bow->Height(), 307, 0 )
		&& q.AtMost( LowerBy( bow->Last(), hook->SafeRect().top ), 102, 512, q.Height(), 512 )
		&& q.AtLeast( RighterBy( bow->Extremum( 20 ), hook->SafeRect().left ), 0, 512, bow->Width(), 307 )
		&& q.Test( back->RightDimentionlessLinearity() < Ratio( 102 ) )
		&& q.AtLeast( back->LeftLinearity(), 0, 102, q.Width() )
		&& q.Test( back->ContainsPoint( bow->RightExtremum() ) );
}

// A loop as high as the whole bow does not hold its other end, and free ends stay apart unless one curls widely.
static bool RateOpenBowEnds( CQualityFrame& q )
{
	const auto bow = q.Arc(), head = q.Vars().Arc( 2 ), hook = q.Vars().Arc( 3 );
	// A loop lower than the bow passes at once; the side of the other end matters only when top
	// and bottom both coincide.
	const auto keepsOut = [&]( CCalligraphArc* loop, CImagePoint end ) {
		const CImageRect rect = loop->SafeRect();
		return rect.top != bow->SafeRect().top || rect.bottom != bow->SafeRect().bottom
			|| q.Test( loop->SignedDistanceToPoint( end ) < 0 );
	};
	if( !( ( !bow->SelfCrossAtStart() || keepsOut( bow->GetStartPart( bow->First() ), bow->Last() ) )
		&& ( !bow->SelfCrossAtEnd() || keepsOut( bow->GetEndPart( bow->Last() ), bow->First() ) ) ) )
	{
		return false;
	}
	// The gap between the ends is rated only if both are free and head and hook have some length.
	// Otherwise the bow has passed by now.
	if( !( ( !bow->SelfCrossAtStart() || bow->IsBareStart( Part( 204, q.Height() ) ) )
		&& ( !bow->SelfCrossAtEnd() || bow->IsBareEnd( Part( 204, q.Height() ) ) )
		&& head->IsDefined() && head->SourcePointIndex() != head->DestPointIndex() && hook->IsDefined()
			&& hook->SourcePointIndex() != hook->DestPointIndex() ) )
	{
		return true;
	}
	// The depth of a curl is measured across the course of the bow, hence the quarter turn.
	const auto depthOf = [&]( CCalligraphArc* curl ) { return curl->Extent( NormalizeAngle( TangentAngle( bow )
		+ 90 ) ); };
	// A missing curl counts as 0, so the deeper of the two decides.
	const TDistance startCurl = bow->HasStartCurl() ? depthOf( bow->StartCurl() ) : 0;
	const TDistance endCurl = bow->HasEndCurl() ? depthOf( bow->EndCurl() ) : 0;
	// Either one is enough: a deep curl, or ends that lie apart.
	CAny any;
	return q.Take( any, any.AtLeast( max( startCurl, endCurl ), 102, 307, q.Width() )
		|| any.AtLeast( DistanceBetweenPoints( bow->First(), bow->Last() ), 102, 153, q.Height() ) );
}

// The stroke inside a closed bow is straight and level. Its right end becomes variable 0.
static bool RateInnerStroke( CQualityFrame& q )
{
	const auto bow = q.Arc();
	const auto inner = bow->InternalPart();
	// The stroke may have been drawn either way, so its ends are sorted by x before right and left
	// are compared.
	const bool runsRight = inner->Last().x > inner->First().x;
	const CImagePoint left = runsRight ? inner->First() : inner->Last(), right = runsRight ? inner->Last()
		: inner->First();
	// This replaces the end of the bow that the caller has just put into variable 0, so the call
	// must come after that.
	return q.Vars().Set( 0, right )
		&& q.AtMost( inner->RightLinearity() + inner->LeftLinearity(), 204, 307, q.Height() )
		&& q.InRange( LowerBy( bow->SafeRect().bottom, inner->SafeRect().top ), 102, 102, 921, 972, bow->Height() )
		&& q.AtLeast( RighterBy( inner->SafeRect().right, CentreOf( bow ) ), 0, 204, bow->Height(), 512 )
		&& q.AtLeast( RighterBy( right, left ), 0, 102, bow->Width() )
		&& q.Direction( SafeSegmentAngle( { left, right } ), -60, -40, 40, 80 );
}

// A closed bow has a notch in its left side, or a long stroke inside.
static bool RateNotchOfClosedBow( CQualityFrame& q )
{
	const auto bow = q.Arc();
	// The notch is how far the left side, from its lower left extreme to its upper left one,
	// strays from a straight course.
	const TDistance notch = bow->GetPartBetween( bow->Extremum( 135 ), bow->Extremum( -135 ) )->MaxStrictness();
	CAny any;
	return q.Take( any, ( bow->HasInternalPart() && any.AtLeast( bow->InternalPart()->TotalLength(), 204, 307,
		q.Width() ) ) || any.AtLeast( notch, 102, 307, q.Width() ) );
}

static void NativePatternC4766( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	const auto vars = q.Vars();
	// Both are fetched before they are filled. The head may be read only after FindHead, and the
	// back only after SetArc below.
	const auto back = vars.Arc( 1 ), head = vars.Arc( 2 );
	const auto whole = q.Hypothesis( 4 );
	q.ForGenerator().AtMost( blackRemainderInRect( whole, whole->ImageObjectPtr()->Rect() ), 102, 512, q.Height() );
	// Leaning ten degrees to the right of straight down, this takes the right end of a level
	// bottom as the foot. The index is kept because RateHead compares it with the end of the bow.
	const auto footIndex = bow->FindExtremum( 80 );
	const CImagePoint top = bow->Top(), foot = q.At( footIndex );
	// The order is fixed by the variables: RateHead and FindHook need the head, and
	// RateHookAndBack needs back and hook.
	FindHead( q, top, foot )
		&& q.AtMost( head->Height(), 614, 921, bow->Height(), 512 )
		&& ( bow->IsCircle()
			|| q.AtLeast( bow->GetEndPart( head->Last() )->TotalLength(), 307, 512, bow->TotalLength() ) )
		&& ( !q.Arc( 1 ).IsPresent() || RateRingInBow( q ) )
		&& q.AtLeast( LowerBy( bow->Last(), bow->First() ), -614, -204, bow->Height() )
		&& vars.SetArc( 1, bow->GetPartBetween( top, foot ) )
		&& q.AtMost( back->MaxStrictness(), 1024, 3072, min( Part( 51, q.Height() ), q.LineThickness() ) )
		&& RateHead( q, footIndex )
		&& FindHook( q, top, foot )
		&& RateHookAndBack( q, foot )
		&& ( bow->IsCircle() ? RateNotchOfClosedBow( q ) : RateOpenBowEnds( q ) )
		&& vars.Set( 0, bow->Last() )
		&& ( !( bow->IsCircle() && bow->HasInternalPart() && bow->SelfCrossAtStart() && bow->SelfCrossAtEnd() )
			|| RateInnerStroke( q ) )
		&& q.Test( head->IsTouchedByEndFromRight( back ) );
}

// ---- The strokes ----

static void LimitStroke( const CSetupFrame& s, TDirection direction, int linearity, int maxLength )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( direction );
	generator->SetLinearity( Part( linearity, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// Both lengths are parts of the width, so the shortest stroke is a tenth of it on either side,
	// and only the longest is up to the caller.
	generator->SetMaxLength( Part( maxLength, s.Width() ) );
	generator->SetMinLength( Part( 102, s.Width() ) );
}

static void NativePatternC4767( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// The stroke may start at the end of a chain that belongs to the bow, or, at a lower fit, at
	// another chain end from the middle of the bow to half its width beyond it.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( bow->Rect(), 512, 0, 1024, 921 ), bow, CFit() );
	generator->LocalizeStartByChainEnd( RelativeRect( bow->Rect(), 512, 102, 1536, 921 ), CFit( 512 ) );
	LimitStroke( s, 0, 153, 1024 );
}

static void NativePatternC4768( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto bow = q.Arc( 2 );
	const CImagePoint start = stroke->First();
	const CImageRect rect = stroke->SafeRect(), bowRect = bow->SafeRect();
	// The start must lie on the bow or outside it, near whichever of its ends is closer. The last
	// rating concerns only an open bow whose start does not cross itself: there the stroke must
	// keep well below the top.
	q.Test( bow->SignedDistanceToPoint( start ) <= 0 )
		&& q.AtLeast( RighterBy( rect.right, bowRect.right ), 0, 102, q.Width(), 819 )
		&& q.AtMost( min( DistanceBetweenPoints( start, bow->First() ), DistanceBetweenPoints( start, bow->Last() ) ),
			204, 512, q.Height(), 819 )
		&& q.Test( stroke->IsBareEnd( Part( 204, q.Height() ) ), 614 )
		&& q.Test( LowerBy( bowRect.bottom, rect.bottom ) > Part( 102, q.Height() )
			|| stroke->Length() < Part( 102, q.Height() ), 409 )
		&& ( bow->IsCircle() || bow->SelfCrossAtStart()
			|| q.Test( LowerBy( rect.top, bowRect.top ) > Part( 102, q.Height() ), 307 ) );
}

static void NativePatternC4769( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bow = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// The stroke may start at the very ends of the bow, so the bow's own ink must be open to the
	// search.
	generator->RemoveImageLockForLocalizationOnly( bow );
	generator->LocalizeStartByHypothesisEnd( bow );
	generator->LocalizeStartByHypothesisStart( bow );
	generator->LocalizeStartByChainEnd( RelativeRect( bow->Rect(), 0, 204, 614, 819 ) );
	LimitStroke( s, 180, 204, 512 );
}

static void NativePatternC4770( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto bow = q.Arc( 2 );
	const CImagePoint start = stroke->First();
	// A stroke that shares points with the bow must start on it. In a frame 100 wide, the start
	// may lie 10 to the right of the bow's left edge at no cost, and 20 at the limit.
	q.Test( numberOfIntersections( stroke, bow ) <= 1 )
		&& q.Test( bow->ContainsPoint( stroke->SourcePointIndex() ) || !hasCommonPoints( bow, stroke ) )
		&& q.AtLeast( RighterBy( bow->SafeRect().left, start ), -204, -102, q.Width(), 819 )
		&& q.Test( bow->SafeRect().right > stroke->SafeRect().left )
		&& q.Test( stroke->IsBareEnd( Part( 204, q.Height() ) ), 614 )
		&& q.Test( bow->IsCircle() ? bow->SignedDistanceToPoint( start ) > 0 || stroke->IsTouchedByEndFromRight( bow )
			: bow->SignedDistanceToPoint( start ) < 0 || stroke->IsTouchedByEndFromLeft( bow ) );
}

// The numbers run child by child: three functions for the ring, three for the bow and two for each
// stroke. A function moved to another number would be applied to another step.
extern const CNativePatterns Patterns = {
	{ 4761, NativePatternC4761 }, { 4762, NativePatternC4762 }, { 4763, NativePatternC4763 },
	{ 4764, NativePatternC4764 }, { 4765, NativePatternC4765 }, { 4766, NativePatternC4766 },
	{ 4767, NativePatternC4767 }, { 4768, NativePatternC4768 }, { 4769, NativePatternC4769 },
	{ 4770, NativePatternC4770 } };

} // namespace Native::C4761_BowWithRolledEnds
