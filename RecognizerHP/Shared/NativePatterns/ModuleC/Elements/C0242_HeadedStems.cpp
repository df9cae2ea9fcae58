// A stem (1) with an arc (2) that comes to its upper end from the left, and a stroke (3) that may hang from the arc's
// start. The arc leaves its two parts in the variables: the head (0) up to where it turns, and the tail (1) that leads
// to the stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0242_HeadedStems {

// Sets up the search for the stem, whose candidates NativePatternC243 then rates. If the ink
// offers one nearly straight way from top to bottom, the search keeps to that way; otherwise it
// looks for lower ends near the foot of the frame.
static void NativePatternC242( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect rect = s.Rect();
	const CImagePoint top = s.At( s.Tools()->VectorExtremumInRect( rect, -60 ) );
	const CImagePoint bottom = s.At( s.Tools()->VectorExtremumInRect( rect, 90 ) );
	const auto way = s.Tools()->GetShortestWay( top, bottom );
	// IsDefined has to come first, because the other conditions measure the way. The limit on
	// RighterBy is one-sided: it stops a way whose bottom lies far to the right of its top, but
	// not one that leans the other way.
	if( way->IsDefined() && way->Height() > Part( 768, s.Height() )
		&& RighterBy( bottom, top ) < Part( 256, s.FrameWidth() ) && LinearitySum( way ) < Ratio( 204 ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( rect, CFit() );
	} else {
		// Both localizers work on this rectangle and set the stem's end, which is its lower point:
		// NativePatternC243 measures Last from the bottom side and First from the top side.
		const CImageRect foot = newRect( GetMiddlePoint( rect.LeftSide(), 819 ),
			GetMiddlePoint( rect.RightSide(), 1024 ) );
		generator->LocalizeEndByExtremum( foot, 110, CFit().Place( 100 ).Course( -80 ) );
		generator->LocalizeEndByChainEnd( foot );
	}
	// These limits hold for both branches above. They are shares of the frame's height, so they
	// grow with the size of the writing.
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

// Rates the stem against its own frame. The function returns nothing, so the result is what the
// calls leave in q; the truth value of the chain at the end serves to stop it at the first
// failure.
static void NativePatternC243( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CAny any;
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stem->Length();
	const bool isLoose = q.Style( 4 );
	// The results of the ForGenerator calls are not read, so a poor value here does not keep the
	// later ratings from running.
	q.ForGenerator().AtMost( stem->WhiteSegmentsLength(), 0, 512, length );
	q.ForGenerator().AtLeast( length, 0, isLoose ? 563 : 1024, q.Height() );
	q.ForGenerator().AtLeast( RighterBy( stem->First(), rect.left ), 0, 337, q.Width() );
	const CImagePoint top = q.At( q.Tools()->VectorExtremumInRect( rect.TopHalf(), -80 ) );
	// The second alternative is reached when the first one fails, so a top point far to the right
	// of the stem's start leads to the Constant of 512.
	q.ForGenerator().Take( any, any.AtMost( RighterBy( top, stem->First() ), 0, 409, q.Width(), 512 )
		|| any.Constant( 512 ) );

	// Bends to both sides add up, and a larger local bend takes over: left 3, right 4 and local 5
	// give 7, while local 9 gives 9.
	const auto deviation = [&] {
		return max( stem->LeftLinearity() + stem->RightLinearity(), stem->RightLocalLinearity( length ) );
	};
	// The start may lie farther from the top side than the end from the bottom side, 512 against
	// 337 of the height. The deviation is worked out only if the tests before it have passed.
	q.Test( stem->Height() > Part( 512, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.BottomSide() ) < Part( 337, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), rect.TopSide() ) < Part( 512, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( deviation(), isLoose ? 512 : 102, isLoose ? 614 : 368, length )
		&& q.Direction( stem->Angle(), 45, 70, 145, 160 );
}

// Sets up the search for the arc. The localizers fix only its end, at the stem or in a part of the
// frame; where the arc starts is left to the ratings that follow.
static void NativePatternC244( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 204, 0 ), s.GetMiddlePoint( 1024, 512 ) ) );
	generator->LocalizeEndByHypothesisChainEnd( stem->Rect().TopHalf(), stem, CFit() );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// The larger side counts, so a narrow frame does not shrink the jump: with a width of 20 and a
	// height of 60, the 60 is used.
	generator->SetMaxJump( Part( 358, max( s.Width(), s.Height() ) ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// Rates the arc without looking at the stem; how the two fit together is left to
// NativePatternC246.
static void NativePatternC245( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.ForGenerator().AtLeast( arc->Width(), 0, 512, q.Width() );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, arc->Last() ), 0, 716, q.Height() );
	// With Style( 4 ) the figure falls from 1024 to 204, so the length asked for is about five
	// times smaller.
	q.ForGenerator().AtLeast( arc->TotalLength(), 0, q.Style( 4 ) ? 204 : 1024, q.Width() );
	q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 307 );
}

// Where the tail begins: at the arc's turn, when a rather straight head leads up to it, or else at the arc's start.
static CImagePoint FindTailStart( const CQualityFrame& q )
{
	// Besides returning a point, this function writes both variables once the arc bends back
	// enough. The caller cuts the arc again at the returned point, so what is stored here is
	// provisional.
	const auto arc = q.Arc();
	// An arc that hardly bends back has no turn to look for; the variables stay as they were.
	if( arc->AntiCurvature() <= Part( 51, q.Height() ) ) {
		return arc->First();
	}
	const CVariables vars = q.Vars();
	// Both are fetched before SetArc and read after it, so the code relies on them following the
	// variables.
	const auto head = vars.Arc( 0 ), tail = vars.Arc( 1 );
	// The turn is sought almost at right angles to the arc's tangent. The subtraction can leave
	// the usual range: a tangent of -170 gives -259, the same direction as 101, hence
	// NormalizeAngle.
	const CImagePoint turn = arc->Extremum( NormalizeAngle( TangentAngle( arc ) - 89 ) );
	vars.SetArc( 0, arc->GetStartPart( turn ) );
	vars.SetArc( 1, arc->GetEndPart( turn ) );
	// ContainsPoint rules out an arc whose tail comes back through the arc's start. The last
	// condition keeps the head from outweighing the tail: a head of 30 with a tail of 7 fails, as
	// 30 is not below 28.
	const bool hasHead = !head->IsCircle() && !tail->ContainsPoint( arc->SourcePointIndex() )
		&& head->LeftLinearity() + head->RightLinearity() < Part( 337, head->TotalLength() )
		&& IsAngleLess( TangentAngle( head ), -30 )
		&& ( IsAngleMore( AngleClockWise( TangentAngle( head ), TangentAngle( arc ) ), 20 )
			|| LowerBy( head->SafeRect().bottom, turn ) > Part( 102, q.Height() ) )
		&& head->TotalLength() < 4 * tail->TotalLength();
	return hasHead ? turn : arc->First();
}

// Rates the tail's shape as variable 1 holds it, so the caller has to store the tail first.
static bool RateTail( CQualityFrame& q )
{
	CAny any;
	const auto arc = q.Arc(), tail = q.Vars().Arc( 1 );
	const auto stem = q.Segment( 1 );
	const bool isLoose = q.Style( 4 );
	// A closed or one-point tail is refused before its extent becomes the scale of the ratings
	// below.
	if( !( q.Test( !tail->IsCircle() ) && q.Test( !tail->HasOnlyOnePoint() ) ) ) {
		return false;
	}
	q.ForGenerator().AtMost( stem->DistanceTo( arc->Last() ), isLoose ? 256 : 0, 512, q.Width() );
	const TDistance extent = TangentExtent( tail );
	// A tail with no curvature is judged by its bend the other way, where a bend that is small
	// beside the line thickness is accepted as an alternative. Other tails are judged by their
	// strictness. Style( 2 ) skips the length rating.
	return q.AtMost( tail->Curvature(), 1024, 2048, extent )
		&& ( tail->Curvature() == 0
			? q.Take( any, any.AtMost( tail->AntiCurvature(), isLoose ? 307 : 51, 512, extent, 512 )
				|| any.Test( tail->AntiCurvature() < Part( 768, q.LineThickness() ) ) )
			: q.AtMost( tail->MaxStrictness(), 153, 307, arc->Rect().DiagonalLength(), 307 ) )
		&& ( q.Style( 2 ) || q.AtLeast( arc->TotalLength() + Px( 1 ), 1024, 2048, q.LineThickness() ) );
}

static bool RatePlaceAtStem( CQualityFrame& q )
{
	const auto arc = q.Arc(), tail = q.Vars().Arc( 1 );
	const auto stem = q.Segment( 1 );
	const bool isLoose = q.Style( 4 );
	const CImageSegment axis = { stem->First(), stem->Last() };
	const CImageLine line = CreateImageLine( stem->First(), stem->Last() );
	// Style( 3 ) is asked before isLoose, so with both set the range that ends in 768 and 1024
	// applies.
	const auto rateTailStart = [&] {
		const CFixedNumber place = ProjectionPointToSegment( tail->First(), axis );
		return q.Style( 3 ) ? q.InRange( place, -819, -409, 768, 1024 )
			: isLoose ? q.InRange( place, -819, -512, 819, 921 ) : q.InRange( place, -819, -512, 563, 819 );
	};
	if( !( q.InRange( ProjectionPointToSegment( arc->Last(), axis ), -665, -204, 512, 819 ) && rateTailStart() ) ) {
		return false;
	}
	// The distance is signed. It has to prove positive before it can serve as the scale for the
	// arc's start. The tail's lowest point is rated further on only if the arc does not end there.
	const TDistance reach = DistanceFromPointToLine( tail->Left(), line );
	return q.Test( reach > 0 )
		&& ( isLoose || q.AtLeast( DistanceFromPointToLine( arc->First(), line ), 0, 256, reach ) )
		&& ( arc->DestPointIndex() == tail->BottomExtremum() || q.AtMost( LowerBy( tail->Bottom(), stem->First() ),
			isLoose ? 870 : 409, isLoose ? 972 : 614, stem->Height() ) )
		&& ( isLoose || q.Test( !stem->HasPoint( arc->First() ) ) );
}

static bool RateJointWithStem( CQualityFrame& q )
{
	CAny any;
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	// Where the two touch, the arc's end has to lie on the stem, or the arc has to pass through
	// the stem's start close to one of its own ends. The shared part must be a single piece, which
	// rules out an arc that meets the stem twice.
	if( hasCommonPoints( stem, arc ) ) {
		return q.Take( any, any.Test( stem->HasPoint( arc->Last() ) ) || ( arc->HasPoint( stem->First() )
				&& any.AtMost( DistanceBetweenPoints( q.Style( 4 ) ? arc->First() : arc->Last(), stem->First() ),
					204, 409, arc->TotalLength(), 307 ) ) )
			&& q.Test( commonPart( stem, arc )->NumberOfParts() == 1 );
	}
	// Without contact the distance is signed and its two sides use different scales: the arc's
	// width limits the negative side, the larger frame side the positive one.
	const TDistance width = arc->Width(), size = max( q.Width(), q.Height() );
	return q.InRange( DistanceFromPointToLine( arc->Last(), CreateImageLine( stem->First(), stem->Last() ) ),
			Part( -409, width ), Part( -256, width ), Part( 204, size ), Part( 358, size ) )
		&& q.AtMost( distanceBetweenHypotheses( stem, arc ), 0, 1024,
			max( arc->TotalLength(), Part( 512, stem->Length() ) ) );
}

static void NativePatternC246( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), head = q.Vars().Arc( 0 ), tail = q.Vars().Arc( 1 );
	const auto stem = q.Segment( 1 );
	const bool isLoose = q.Style( 4 );
	// This must run before the Rate functions, which read the tail from variable 1. The SetArc
	// after it is needed because FindTailStart may store nothing, or a cut at a turn it then
	// rejects.
	const CImagePoint tailStart = FindTailStart( q );
	q.Vars().SetArc( 1, arc->GetEndPart( tailStart ) );
	// A straight tail that ends on the stem well below its start could be a branch of the stem, so
	// for this case the angle between the two is rated as well.
	const auto leavesStem = [&] {
		return tail->RightDimentionlessLinearity() < Ratio( 51 ) && stem->HasPoint( arc->Last() )
			&& DistanceBetweenPoints( stem->First(), arc->Last() ) > Part( 204, stem->Length() );
	};
	if( !( RateTail( q ) && RatePlaceAtStem( q ) && RateJointWithStem( q )
		&& q.AtMost( tail->Height(), 2048, 4096, preciseDistance( arc->Tangent() ) )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& ( !leavesStem()
			|| q.Direction( AngleClockWise( TangentAngle( tail ), stem->Angle() ), 30, 45, 150, 150 ) ) ) )
	{
		return;
	}

	// The head is stored once the tail has passed. NativePatternC247 reads it to decide where to
	// look for the stroke.
	q.Vars().SetArc( 0, arc->GetStartPart( tailStart ) );
	// NativePatternC247 chooses its branch by the same three conditions, so the two places should
	// change together.
	const auto isLongHead = [&] {
		return !head->HasOnlyOnePoint() && !head->IsCircle() && head->TotalLength() > Part( 102, q.Height() );
	};
	( !head->IsCircle() || q.Test( preciseDistance( head->Diameter() ) < Part( 153, q.Height() ) ) )
		&& ( !isLongHead() || ( q.Test( head->RightLinearity() < Part( 512, head->TotalLength() ) )
			&& q.Test( head->LeftLinearity() < Part( 512, head->TotalLength() ) ) ) )
		&& q.AtMost( LowerBy( arc->Last(), stem->First() ), isLoose ? 163 : 512, isLoose ? 194 : 614, q.FrameHeight() )
		&& q.AtMost( LowerBy( arc->Last(), arc->First() ), isLoose ? 665 : 921, isLoose ? 716 : 1024,
			arc->TotalLength() );
}

static void NativePatternC247( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 2 ), head = s.Vars().Arc( 0 );
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 10 );
	// With a long head the stroke is sought at the head itself, whose image lock is lifted for
	// this. Otherwise it is sought around the arc's left side and start.
	if( !head->HasOnlyOnePoint() && !head->IsCircle() && head->TotalLength() > Part( 102, s.Height() ) ) {
		generator->RemoveImageLock( head );
		generator->LocalizeMiddle( head->Rect() );
	} else {
		const CImageRect rect = arc->SafeRect();
		const int margin = Round( Part( 102, s.Height() ) );
		// In a square frame the box reaches about three times as far out to the left of the arc as
		// into it, 307 against 102.
		generator->LocalizeStartByDirection( newRect(
			newPoint( rect.left - Round( Part( 307, s.Height() ) ), rect.top - margin ),
			newPoint( rect.left + Round( Part( 102, s.Width() ) ), rect.bottom + margin ) ), -90, CFit( 819 ) );
		generator->LocalizeStartByHypothesisChainEnd( arc->Rect().LeftHalf(), arc, CFit() );
		generator->LocalizeStartByHypothesisStart( arc );
	}
	// A closed head has taken the else branch above, so CleanUp comes after the starts set there.
	if( head->IsCircle() ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 100 );
	generator->SetNonPrologateAngle( 120 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxHeight( Part( 819, s.Segment( 1 )->Height() ) );
}

static void NativePatternC248( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	// A very short stroke skips both linearity ratings, but its direction is still rated.
	q.Test( stroke->IsBareEnd( Part( 256, length ) ) )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 409, length, 204 )
		&& ( length <= Part( 102, q.Height() ) || ( q.AtMost( stroke->RightLinearity(), 204, 512, length, 307 )
			&& q.AtMost( stroke->LeftLinearity(), 256, 512, length ) ) )
		&& q.Direction( stroke->Angle(), 0, 20, 160, 180 );
}

// How a stroke hangs from the tail: where it leaves it, and at which angle.
static bool RateHanging( CQualityFrame& q )
{
	const auto stroke = q.Segment();
	const auto arc = q.Arc( 2 ), tail = q.Vars().Arc( 1 );
	const bool isLoose = q.Style( 4 );
	const TDistance length = stroke->Length(), apart = DistanceBetweenPoints( stroke->First(), tail->First() );
	const auto turnFromTail = [&] { return AngleClockWise( TangentAngle( tail ), stroke->Angle() ); };
	// A stroke may start on the tail or elsewhere. On the tail, the distance from the tail's start
	// is scaled by the smaller length: a tail of 30 and a stroke of 10 give 20. If the stroke
	// starts at the arc's very end, the chord between these points would have no length, so the
	// tail's tangent gives the direction.
	if( tail->HasPoint( stroke->First() ) ) {
		return q.AtMost( apart, 512, 1024, min( tail->TotalLength(), 2 * length ), 512 )
			&& ( stroke->SourcePointIndex() == arc->DestPointIndex()
				? q.Direction( turnFromTail(), 10, 30, 140, 160 )
				: q.Direction( AngleClockWise( SafeSegmentAngle( { stroke->First(), arc->Last() } ), stroke->Angle() ),
					15, 50, isLoose ? 155 : 140, 160 ) );
	}
	return ( stroke->HasPoint( tail->First() ) ? q.AtMost( apart, 409, 1024, length )
			: q.Test( apart < max( Part( 358, q.Height() ), length ) ) )
		&& q.Direction( turnFromTail(), isLoose ? -70 : 10, isLoose ? -65 : 30, 150, 160 );
}

static void NativePatternC249( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const auto arc = q.Arc( 2 ), tail = q.Vars().Arc( 1 );
	const bool isLoose = q.Style( 4 );
	const TDistance length = stroke->Length();
	// The stroke must stay clear of the stem, and its end must either project within the given
	// range on the stem or lie well above the stem's foot. The angles are taken from the stem's
	// own, so a common slant does not count against the stroke.
	q.Test( !hasCommonPoints( stem, stroke ) )
		&& q.Take( any,
			any.InRange( ProjectionPointToSegment( stroke->Last(), { stem->First(), stem->Last() } ),
				-409, -256, 614, 1024 )
			|| any.AtLeast( LowerBy( stem->Last(), stroke->Last() ), 256, 512, stem->Height() ) )
		&& q.AtMost( length, isLoose ? 768 : 512, 819, stem->Length(), 204 )
		&& q.Test( stroke->Height() >= min( Part( 204, arc->Height() ), Px( 3 ) ) )
		&& q.Direction( AngleClockWise( stem->Angle(), SafeSegmentAngle( { stem->First(), stroke->Last() } ) ),
			0, 10, 115, 135 )
		&& q.Direction( AngleClockWise( stem->Angle(), stroke->Angle() ), -90, -60, 60, 90 )
		&& RateHanging( q )
		&& ( hasCommonPoints( stroke, tail )
			|| q.Test( LowerBy( stroke->First(), tail->First() ) < 2 * stroke->Height() ) )
		&& q.AtLeast( stem->SignedDistanceToPoint( stroke->First() ), 0, 512, tail->Width() )
		&& q.AtLeast( tail->SignedDistanceToPoint( stroke->Last() ), isLoose ? -1024 : 0, isLoose ? -921 : 512, length )
		&& ( isLoose || q.Test( DistanceFromPointToSegment( stroke->Last(), tail->Tangent() ) > Part( 102, length ) ) )
		&& q.AtMost( length, isLoose ? 5222 : 2560, isLoose ? 6041 : 5120, tail->Rect().DiagonalLength() );
}

static void NativePatternC250( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 );
	const auto arc = q.Arc( 2 );
	const bool isLoose = q.Style( 4 );
	if( !stroke.IsPresent() && !isLoose ) {
		q.ForGenerator().Constant( 921 );
	}
	// The gap between arc and stem is compared with the arc's own span, or with the distance from
	// the stroke's end to the arc's end if that is larger: 20 and 35 give 35. The result of the
	// Test is not read, so the ratings below run either way.
	TDistance reach = preciseDistance( arc->Tangent() );
	if( stroke.IsPresent() ) {
		reach = max( reach, DistanceBetweenPoints( stroke->Last(), arc->Last() ) );
	}
	q.Test( DistanceBetweenPoints( arc->Last(), stem->First() ) < reach, 675 );

	const TDistance left = LefterBy( arc->First(), stem->First() );
	// Three cases follow. With a stroke, the tail's direction counts and the arc's start has to be
	// bare or joined to the stroke. Without one, the whole arc's direction counts, and Style( 3 )
	// has its own limits.
	if( stroke.IsPresent() ) {
		const auto tail = q.Vars().Arc( 1 );
		q.Test( hasCommonPoints( arc, stroke ) || arc->IsBareStart( 0 ) )
			&& ( isLoose ? q.Test( left >= 0 ) : q.AtLeast( left, 0, 102, stem->Length() ) )
			&& ( stroke->HasPoint( arc->First() ) || isLoose
				|| q.Test( arc->IsBareStart( Part( 545, arc->TotalLength() ) ) ) )
			&& ( isLoose ? q.Direction( TangentAngle( tail ), -60, -45, 175, 180 )
				: q.Direction( TangentAngle( tail ), -60, -30, 80, 110 ) );
	} else if( q.Style( 3 ) ) {
		q.AtLeast( left, 0, 102, stem->Length() )
			&& q.AtLeast( DistanceFromPointToLine( arc->First(), CreateImageLine( stem->First(), stem->Last() ) ),
				512, 1024, q.LineThickness() )
			&& q.Direction( TangentAngle( arc ), -80, -80, 45, 80 );
	} else {
		// The offset to the left is rated twice, against the stem's length and against the line
		// thickness, so neither a long thin stem nor a thick pen can hide a lack of it.
		q.AtLeast( left, 0, 153, stem->Length() )
			&& q.AtLeast( left, 512, isLoose ? 1024 : 1536, q.LineThickness() )
			&& ( isLoose ? q.Direction( TangentAngle( arc ), -75, -72, 70, 90 )
				: q.Direction( TangentAngle( arc ), -60, -30, 76, 90 ) );
	}
}

// The functions are static, so this table is how they are reached from outside. They share one
// signature, so the compiler would not notice two swapped entries. The extern keyword gives the
// constant external linkage, and the namespace keeps it apart from other tables called Patterns.
extern const CNativePatterns Patterns = {
	{ 242, NativePatternC242 }, { 243, NativePatternC243 }, { 244, NativePatternC244 }, { 245, NativePatternC245 },
	{ 246, NativePatternC246 }, { 247, NativePatternC247 }, { 248, NativePatternC248 }, { 249, NativePatternC249 },
	{ 250, NativePatternC250 } };

} // namespace Native::C0242_HeadedStems
