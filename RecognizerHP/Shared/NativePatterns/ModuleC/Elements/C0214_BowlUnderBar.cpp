// A bowl (1) open to the left, a bar above it (2), and a stem (3) that runs down from the bar to the start of the bowl.
// The stem may be missing where the bowl begins at the bar.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0214_BowlUnderBar {

// Leaves in variable 0 how many outlines the character has: strokes may jump only between several.
static void NativePatternC214( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The search begins from the middle of the arc, which is looked for in the lowest part of the
	// character, from 716/1024 of its height down.
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 716, 1024, 1024 ), 85 );
	generator->SetClockwise();
	generator->SetReverseSearchDirection();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->SetMinLength( Part( 512, s.Width() ) );
	generator->SetMinHeight( Part( 204, s.Height() ) );
	// The value is used on the next line and again for the bar in pattern 216, so this pattern has
	// to run before that one.
	s.Vars().Set( 0, CFixedNumber( s.Tools()->NumberOfContours( Px( 1 ) ) ) );
	// A single outline makes the number equal to Ratio( 1024 ), which is one, and no jump is
	// allowed. With two outlines in a character 100 by 80 the limit is about 44, taken from the
	// smaller side.
	generator->SetMaxJump( s.Vars().Number( 0 ) == Ratio( 1024 ) ? 0 : Part( 563, min( s.Height(), s.Width() ) ) );
	generator->AddImageLock( s.Tools()->GetSuspiciousSegmentsObject() );
	generator->SetAngleJumpCoefficient( Ratio( 128 ) );
}

// Rates a bowl that IsCircle() reports as closed. Both measures are lambdas because the chain may
// stop before it needs them.
static void RateClosedBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// The depth is measured at a right angle to the chord that joins the ends of the arc.
	const auto depth = [&] { return bowl->Extent( NormalizeAngle( SafeSegmentAngle( bowl->Chord() ) - 90 ) ); };
	// True when the arc has a gap and the top of its largest jump lies above the centre of the
	// bowl. Such a jump must then stay to the right of the bowl's leftmost point.
	const auto isBrokenAbove = [&] {
		return bowl->WhiteSegmentsLength() > 0
			&& LowerBy( SafeRectCenter( bowl->Rect() ), SafeSegmentTopExtremum( bowl->MaxJump() ) ) > 0;
	};
	// The constant comes first, so it applies to each closed bowl whatever the later tests say.
	// The opening is compared with the depth: a chord of 60 over a depth of 30 gives 2048, exactly
	// the first limit.
	q.Constant( 512 )
		&& ( !isBrokenAbove() || q.Test( RighterBy( SafeSegmentLeftExtremum( bowl->MaxJump() ), bowl->Left() ) > 0 ) )
		&& q.AtMost( preciseDistance( bowl->Chord() ), 2048, 4608, depth() )
		&& q.Test( !bowl->HasInternalPart() )
		&& q.Test( depth() > q.LineThickness() );
}

// Where the end of an open bowl lies between the parts of its way. The hill is its point farthest from the tangent.
static void RateTailOfBowl( CQualityFrame& q, TVectorImagePointIndex hill )
{
	// Called last for an open bowl, after its tangent has been accepted. The tests ask whether the
	// end keeps away from the head and the right side, and whether the way down to the tangent
	// bulges as it should.
	const auto bowl = q.Arc();
	const bool isThirdStyle = q.Style( 3 );
	const TDistance width = bowl->Width(), height = bowl->Height();
	const CImageSegment tangent = bowl->Tangent();
	const bool endsAtTop = bowl->DestPointIndex() == bowl->TopExtremum();
	// A bowl that ends at its own top cannot use the top as the upper end of its right side, so
	// the start of the tangent stands in for it.
	const CImagePoint upper = endsAtTop ? tangent.source : bowl->Top();
	const auto isOnRightSide = [&] { return bowl->GetPartBetween( upper, bowl->Bottom() )->HasPoint( bowl->Last() ); };
	// Each check is skipped where the bowl's own end or start is the extreme point it would be
	// measured from. For instance, a bowl that starts at its top is not asked how far its end is
	// from the part between the top and the right.
	if( !( ( bowl->SourcePointIndex() == bowl->TopExtremum()
			|| q.AtLeast( bowl->GetPartBetween( upper, bowl->Right() )->DistanceTo( bowl->Last() ),
				0, isThirdStyle ? 204 : 409, width ) )
		&& ( bowl->DestPointIndex() == bowl->BottomExtremum() || !isOnRightSide()
			|| q.AtMost( HigherBy( bowl->Last(), bowl->Bottom() ), 256, 512, height ) )
		&& ( bowl->Last() == tangent.dest
			|| q.AtLeast( bowl->GetEndPart( tangent.dest )->DistanceTo( bowl->First() ), 102, 307, height ) ) ) )
	{
		return;
	}

	CCalligraphArc* const head = bowl->GetStartPart( upper );
	// Rates the left bulge of the way from a given point to the end of the tangent, as a share of
	// the straight distance between them. The outermost limit is common to all callers.
	const auto rateWayToTangent = [&]( CImagePoint from, int a, int b, int c ) {
		CCalligraphArc* const way = bowl->GetPartBetween( from, tangent.dest );
		return q.InRange( way->LeftLinearity(), a, b, c, 6144, DistanceBetweenPoints( way->Last(), way->First() ) );
	};
	// A head of a single point is not rated for straightness, as it has no length to scale by.
	// When the hill is the top itself, the last call is skipped, since it would follow the same
	// way from the same point.
	q.Test( !head->HasPoint( bowl->Last() ) )
		&& ( head->SourcePointIndex() == head->DestPointIndex()
			|| q.AtMost( head->RightLinearity(), isThirdStyle ? 174 : 102, 204, head->TotalLength() ) )
		&& ( endsAtTop || ( isThirdStyle
			? rateWayToTangent( bowl->Top(), -51, 0, 1382 )
			: rateWayToTangent( bowl->Top(), -51, 122, 4096 ) ) )
		&& ( hill == bowl->TopExtremum() || rateWayToTangent( q.At( hill ), -153, 0, 1024 ) );
}

static void RateOpenBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const bool isThirdStyle = q.Style( 3 );
	const TDistance width = bowl->Width(), height = bowl->Height();
	CAny any;
	// Looks for the leftmost point in the lower left quarter of the character. The search may find
	// nothing, so the index is compared with NOT_FOUND before it is turned into a point.
	const TVectorImagePointIndex corner = q.Tools()->VectorExtremumInRect(
		newRect( q.GetMiddlePoint( 0, 512 ), q.GetMiddlePoint( 512, 1024 ) ), 180 );
	if( corner != NOT_FOUND ) {
		const TDistance distance = DistanceBetweenPoints( bowl->Last(), q.At( corner ) );
		// The end of the bowl is expected near that leftmost point. Style 3 rates this in q
		// itself, the other styles through ForGenerator(). The constant is the way out for a
		// distance that is too great, and the result is not used to stop the rating.
		if( isThirdStyle ) {
			q.Take( any, any.AtMost( distance, 1177, 1228, q.Width() ) || any.Constant( 307 ) );
		} else {
			q.ForGenerator().Take( any, any.AtMost( distance, 1024, 1228, q.Width() ) || any.Constant( 307 ) );
		}
	}
	q.ForGenerator().Take( any,
		any.AtLeast( bowl->TotalLength(), 0, isThirdStyle ? 563 : 512, q.Rect().DiagonalLength() )
		|| any.Constant( 307 ) );
	// The curvature has to pass twice, as a share of the tangent's extent and as more than the
	// thickness of the line, so that a shallow bend in a thick stroke does not count as a bowl.
	if( !( q.Test( !bowl->SelfCrossAtStart() )
		&& q.InRange( bowl->Curvature(), 102, 153, 3072, 5120, TangentExtent( bowl ), 204, 204 )
		&& q.Test( bowl->Curvature() > q.LineThickness(), 512 ) ) )
	{
		return;
	}

	const CImageSegment tangent = bowl->Tangent();
	const TDirection direction = TangentAngle( bowl );
	// Compares the ends of the bowl with its tangent, bottom and right side. If the tangent
	// touches the bowl at both its ends, the distance between the ends is the tangent's length,
	// which the line before has just rated, so it is not rated again. Style 3 has its own range of
	// tangent directions and allows the end to lie higher above the bottom.
	if( !( ( isThirdStyle
			? q.Direction( direction, -169, -168, 140, 150, 102, 307 )
			: q.Direction( direction, 25, 65, 170, 190, 102, 307 ) )
		&& q.AtLeast( preciseDistance( tangent ), 0, 256, height, 512 )
		&& ( ( bowl->First() == tangent.source && bowl->Last() == tangent.dest )
			|| q.AtLeast( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 102, 256, height ) )
		&& q.AtMost( LowerBy( bowl->Bottom(), bowl->Last() ), isThirdStyle ? 1126 : 819, isThirdStyle ? 1228 : 1024,
			height, 512 )
		&& q.AtLeast( RighterBy( bowl->Right(), bowl->First() ), 0, 153, width, 512 )
		&& q.AtLeast( RighterBy( bowl->Right(), bowl->Last() ), 0, isThirdStyle ? 256 : 337,
			max( width, Part( 512, height ) ), 307 )
		&& q.AtMost( bowl->GetStartPart( tangent.source )->Width(), 409, 665, width ) ) )
	{
		return;
	}

	// The hill is searched for at a right angle to the tangent. If that gives the top, a second
	// search is made 10 degrees further round: for a tangent at 120 the directions are 30 and then
	// 40. The second result is used even if it is the top again.
	TVectorImagePointIndex hill = bowl->FindExtremum( NormalizeAngle( direction - 90 ) );
	if( hill == bowl->TopExtremum() ) {
		hill = bowl->FindExtremum( NormalizeAngle( direction - 80 ) );
	}
	// The tangent may end less than a quarter of the width to the right of the hill; a bowl that
	// fails this is not rated further.
	if( q.Test( RighterBy( tangent.dest, q.At( hill ) ) < Part( 256, width ) ) ) {
		RateTailOfBowl( q, hill );
	}
}

// Rates the bowl by itself: first the gaps and the smoothness, which matter for any bowl, then one
// of two helpers, depending on whether the arc is closed.
static void NativePatternC215( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, bowl->Bottom() ), 0, 256, q.Height() );
	const TDistance white = bowl->WhiteSegmentsLength();
	// All the white lies in one gap when its total equals the largest jump to within half a pixel.
	// A total of 12 with a jump of 11.6 is one gap; with a jump of 8 there must be others. The two
	// cases have different limits.
	const auto isOneGap = [&] { return abs( white - preciseDistance( bowl->MaxJump() ) ) <= Part( 512, Px( 1 ) ); };
	const bool isThirdStyle = q.Style( 3 );
	if( !( ( white <= 0 || ( isOneGap()
			? q.AtMost( white, 0, 307, bowl->TotalLength() )
			: q.AtMost( white, 0, 409, bowl->TotalLength(), 204 ) ) )
		&& q.AtMost( bowl->MaxStrictness(), isThirdStyle ? 204 : 92, isThirdStyle ? 307 : 204,
			max( bowl->Width(), bowl->Height() ) ) ) )
	{
		return;
	}
	if( bowl->IsCircle() ) {
		RateClosedBowl( q );
	} else {
		RateOpenBowl( q );
	}
}

// Sets up the search for the bar. Its end may be found by direction, by an extremum or at a chain
// end, in windows that leave out the left part of the character, and its start at a chain end in
// the upper left corner. In style 2 the window for the direction reaches lower.
static void NativePatternC216( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( s.RelativeRect( 409, 0, 1024, s.Style( 2 ) ? 768 : 665 ), 10, CFit( 819 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 307, 0, 1024, 409 ), -30, CFit() );
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 204, 409 ) ) );
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 409, 0 ), s.GetMiddlePoint( 1024, 409 ) ) );
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// The bowl (1) must already be found here, because its image is locked while the bar is looked
	// for. The search for the stem takes this lock off again.
	generator->AddImageLock( s.Arc( 1 ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetDirection( -10 );
	generator->BranchingStopAtStart();
	// Variable 0 was set while the search for the bowl was prepared. With one outline the bar may
	// not jump at all; with several it may jump by up to 460/1024 of the height.
	generator->SetMaxJump( s.Vars().Number( 0 ) == Ratio( 1024 ) ? 0 : Part( 460, s.Height() ) );
}

static void NativePatternC217( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// The bar may bend further to the right than to the left: with a length of 100, the first
	// limits are about 20 on the left and 30 on the right.
	q.Direction( bar->Angle(), -70, -40, 30, 60 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity(), 204, 337, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 307, 512, bar->Length() );
}

static void NativePatternC218( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto bowl = q.Arc( 1 );
	const bool isThirdStyle = q.Style( 3 );
	// The start of the bar is compared with the leftmost point of a closed bowl but with the start
	// of an open one. For an open bowl the limits are much wider, above all in style 3. The bar
	// also has to end to the right of the bowl's start or, for a closed bowl, of the centre of its
	// left half.
	if( !( q.AtMost( bar->Height(), 1024, 1945, bowl->Height() )
		&& q.AtLeast( bowl->DistanceTo( bar->Last() ), 51, 256, bar->Length() )
		&& ( bowl->IsCircle()
			? q.AtMost( RighterBy( bowl->Left(), bar->First() ), 0, 512, bowl->Width() )
			: q.AtMost( RighterBy( bowl->First(), bar->First() ), isThirdStyle ? 1536 : 1126,
				isThirdStyle ? 1945 : 1433, bowl->Width() ) )
		&& q.AtMost( RighterBy( bar->First(), bowl->Right() ), 716, 1024,
			max( Part( 614, bowl->Height() ), bowl->Width() ) )
		&& q.Test( RighterBy( bar->Last(),
			bowl->IsCircle() ? SafeRectCenter( bowl->Rect().LeftHalf() ) : bowl->First() ) > 0 ) ) )
	{
		return;
	}

	CCalligraphLinearObject* const common = commonPart( bowl, bar );
	// The two strokes may overlap over a small piece, and then the bar has to start on the bowl.
	// IsDefined() is asked first, as without an overlap there is no box to measure.
	if( !( ( !common->IsDefined() || ( q.AtMost( common->Rect().DiagonalLength(), 256, 512, bowl->Width() )
			&& q.Test( bowl->HasPoint( bar->First() ) ) ) )
		&& q.Test( LowerBy( bowl->Top(), bar->Top() ) >= 0 ) ) )
	{
		return;
	}
	// The box is stretched over both starts and the upper left corner of the character, and the
	// leftmost point of the image inside it is taken as the left edge.
	const CImageRect corner =
		RectUnion( Rect( bowl->First() ), Rect( bar->First() ), Rect( SafeRectLeftTop( q.Rect() ) ) );
	const CImagePoint left = q.At( q.Tools()->VectorExtremumInRect( corner, 180 ) );
	// One start near the left edge is enough, hence the smaller distance. With a width of 100, an
	// edge at 5, a bowl that starts at 70 and a bar at 20, the value is 15, well under the first
	// limit of about 40.
	q.AtMost( min( RighterBy( bowl->First(), left ), RighterBy( bar->First(), left ) ), isThirdStyle ? 563 : 409, 716,
		q.Width(), 512 );
}

static void NativePatternC219( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 1 );
	const auto bar = s.Segment( 2 );
	// The stem joins both earlier strokes and may have to run over their image, so the locks on
	// them are removed.
	generator->RemoveImageLock( bar );
	generator->SetBound( 50 );
	generator->SetCanCreateNullHypothesis( true );
	// Outside style 2 a bowl that touches the bar leads to CleanUp(). Pattern 221 holds the same
	// rule: there, too, a stem needs a bowl and a bar without common points unless the style is 2.
	if( !s.Style( 2 ) && hasCommonPoints( bowl, bar ) ) {
		generator->CleanUp();
	}
	generator->RemoveImageLock( bowl );
	// An open bowl fixes the end of the stem at its start. For a closed one no such end is set,
	// and RateStemAtClosedBowl() judges where the stem has arrived.
	if( !bowl->IsCircle() ) {
		generator->LocalizeEndByHypothesisStart( bowl );
	}
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 409 ) ) );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetDirection( 90 );
	generator->SetMaxJump( Part( 256, s.Height() ) );
}

static void NativePatternC220( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const bool isThirdStyle = q.Style( 3 );
	// The limits for the right side depend on the style and on how the stem begins: a bare start
	// is allowed a larger bend than one that is joined to something.
	const auto rateRightSide = [&]( int lower, int upper ) {
		return q.AtMost( stem->RightLinearity(), lower, upper, stem->Length(), 204 );
	};
	q.Direction( stem->Angle(), 20, isThirdStyle ? 57 : 60, 145, 160 )
		&& q.AtMost( stem->LeftLinearity(), isThirdStyle ? 307 : 204, 409, stem->Length(), 204 )
		&& ( stem->IsBareStart( 0 )
			? ( isThirdStyle ? rateRightSide( 512, 665 ) : rateRightSide( 204, 460 ) )
			: ( isThirdStyle ? rateRightSide( 184, 307 ) : rateRightSide( 153, 307 ) ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, stem->Length(), 204 );
}

// The stem runs down to the start of the bowl, and not farther along it.
static bool RateStemAtOpenBowl( CQualityFrame& q )
{
	// There are two ways in, for a stem that touches the bowl and for one that stops short of it.
	// Both then go through the common checks of position and, at the end, of direction.
	const auto stem = q.Segment();
	const auto bowl = q.Arc( 1 );
	const TDistance height = bowl->Height(), width = bowl->Width();
	// The head runs from the start of the bowl to its rightmost point, and is the part on which
	// the stem may end.
	CCalligraphArc* const head = bowl->GetPartBetween( bowl->First(), bowl->Right() );
	// Positive when the stem ends below the start of the bowl, negative when it stops above it.
	const auto drop = [&] { return LowerBy( stem->Last(), bowl->First() ); };
	CAny any;
	// It is enough that the stem ends near the head or that the bowl starts near the stem.
	// Touching strokes may run together for less than a quarter of the bowl, so under 50 for a
	// length of 200. Strokes that do not touch need a free end of the stem and a limited drop
	// instead.
	if( hasCommonPoints( bowl, stem ) ) {
		if( !( q.Take( any, any.AtMost( head->DistanceTo( stem->Last() ), 204, 716, height )
				|| any.AtMost( stem->DistanceTo( bowl->First() ), 409, 716, height ) )
			&& q.Test( commonPartLength( bowl, stem ) < Part( 256, bowl->TotalLength() ) )
			&& q.Test( head->HasPoint( stem->Last() ) || stem->HasPoint( bowl->First() ) ) ) )
		{
			return false;
		}
	} else if( !( q.Take( any, any.AtMost( head->DistanceTo( stem->Last() ), 0, 512, height, 307 )
			|| any.AtMost( stem->DistanceTo( bowl->First() ), 0, 512, height, 307 ) )
		&& q.AtMost( drop(), 409, 614, stem->Height() )
		&& q.Test( stem->IsBareEnd( Part( 102, stem->Length() ) ) ) ) )
	{
		return false;
	}

	const TDirection tangent = TangentAngle( bowl );
	// The tail runs from the point farthest from the tangent to the end of the bowl. A stem that
	// touches it has gone past the place where it should stop.
	CCalligraphArc* const tail = bowl->GetEndPart( bowl->Extremum( NormalizeAngle( tangent - 90 ) ) );
	// A stem that ends below the bowl's start also has to keep away from the tail. The last two
	// lines limit the same drop in both directions; as one value is the negative of the other, at
	// most one of them is above zero.
	if( !( q.Test( !hasCommonPoints( stem, tail ) )
		&& ( drop() <= 0 || ( q.AtLeast( tail->DistanceTo( stem->Last() ), 102, 256, height )
			&& q.AtMost( drop(), 614, 819, height ) ) )
		&& ( bowl->SourcePointIndex() != bowl->RightExtremum() || bowl->SourcePointIndex() == stem->DestPointIndex()
			|| q.AtLeast( stem->DistanceTo( bowl->Last() ), 102, 307, height ) )
		&& q.AtMost( RighterBy( bowl->First(), stem->Last() ), 409, 1024, max( stem->Height(), width ) )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( stem->Last(), { bowl->First(), stem->First() } ),
			307, 614, width )
		&& q.AtMost( drop(), 409, 819, stem->Height() )
		&& q.AtMost( -drop(), 2969, 4608, stem->Height() ) ) )
	{
		return false;
	}

	const TAngle turn = AngleClockWise( stem->Angle(), tangent );
	if( !q.Style( 3 ) ) {
		return q.Direction( turn, -90, -53, 45, 90 );
	}
	const CImagePoint centre = SafeRectCenter( bowl->Rect() );
	// Style 3 has two more ways to pass: the stem ends at the centre of the bowl or points towards
	// it. The comparison with the centre must come before the last angle, because a segment from a
	// point to itself has no direction.
	return q.Take( any, any.Direction( turn, -90, -62, 45, 90 )
		|| any.Test( stem->Last() == centre )
		|| any.Direction( AngleClockWise( stem->Angle(), SafeSegmentAngle( { stem->Last(), centre } ) ),
			-90, -60, 45, 90 ) );
}

// The stem ends at the upper left side of a closed bowl.
static bool RateStemAtClosedBowl( CQualityFrame& q )
{
	const auto stem = q.Segment();
	const auto bowl = q.Arc( 1 );
	const CImagePoint end = stem->Last(), centre = SafeRectCenter( bowl->Rect() );
	// The end must lie between the heights of the bowl's leftmost point and its top, and not to
	// the left of the former. It may pass the centre sideways only as far as the top, and then
	// only if the centre is not on the positive side of the stem's line.
	if( !( q.Test( LowerBy( bowl->Left(), end ) > 0 )
		&& q.Test( LowerBy( end, bowl->Top() ) >= 0 )
		&& q.Test( RighterBy( bowl->Left(), end ) <= 0 )
		&& q.Test( end.x <= centre.x
			|| ( end.x <= bowl->Top().x && DistanceFromPointToLine( centre, stem->GetLine() ) <= 0 ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const upperSide = bowl->GetPartBetween( bowl->Left(), bowl->Right() );
	if( !q.AtMost( upperSide->DistanceTo( end ), 204, 716, bowl->Height() ) ) {
		return false;
	}
	// A stem that does not touch the bowl needs a free end that is not far below the bowl's top.
	if( !hasCommonPoints( bowl, stem ) ) {
		return q.AtMost( LowerBy( end, bowl->Top() ), 337, 512, stem->Height() )
			&& q.Test( stem->IsBareEnd( Part( 102, stem->Length() ) ) );
	}
	// A touching stem may share a point with a closed bowl but no length, so one that runs along
	// the outline fails.
	return q.Test( commonPartLength( bowl, stem ) == 0 )
		&& q.Test( upperSide->HasPoint( end ) || bowl->SignedDistanceToPoint( end ) < Part( 204, stem->Length() ) );
}

// Where the bar, made longer to its outline, begins beside the line of the stem.
static bool RateStartOfBar( CQualityFrame& q )
{
	const auto stem = q.Segment(), bar = q.Segment( 2 );
	// A bar that starts on the stem has nothing to measure beside it.
	if( stem->HasPoint( bar->First() ) ) {
		return true;
	}
	// Goes back from the start of the bar, against its direction, to the place where black turns
	// to white. If no such pixel is found, the start of the bar itself is used.
	const CContourPixel pixel = q.Tools()->FindContourPixelFromBlackToWhite(
		CImageLine( bar->First(), NormalizeAngle( bar->Angle() - 180 ) ) );
	const CImagePoint start = pixel.IsDefined() ? pixel.Point() : bar->First();
	const TDistance aside = DistanceFromPointToLine( start, stem->GetLine() );
	const bool isThirdStyle = q.Style( 3 );
	// Style 3 skips the first test. For the others the start passes if it is 30 from the line of
	// the stem and the bar's end is 50, as the limit is 37.5. It also passes if it lies 10 to the
	// left of the stem's start and the bar ends 40 to the right, since three times 10 is less than
	// 40.
	return ( isThirdStyle
			|| q.Test( abs( aside ) <= Part( 768, abs( DistanceFromPointToLine( bar->Last(), stem->GetLine() ) ) )
				|| 3 * RighterBy( stem->First(), start ) < RighterBy( bar->Last(), stem->First() ) ) )
		&& q.InRange( aside, -1024, -512, isThirdStyle ? 1126 : 512, isThirdStyle ? 1228 : 614,
			DistanceBetweenPoints( stem->First(), bar->Last() ), 0, 307 );
}

// The stem begins at the start of the bar and leaves it downwards.
static void RateStemAtBar( CQualityFrame& q )
{
	// The last step for the stem, reached when the bowl has accepted it.
	const auto stem = q.Segment(), bar = q.Segment( 2 );
	const auto bowl = q.Arc( 1 );
	const bool isSecondStyle = q.Style( 2 ), isThirdStyle = q.Style( 3 );
	// The scale is the smaller of two sizes, so that a short bar tightens the limit. For a bowl
	// 100 by 80 and a bar of 20 the choice is between about 80 and 60, and 60 is taken.
	const TDistance size = min( Part( 819, max( bowl->Height(), bowl->Width() ) ), 3 * bar->Length() );
	// In style 3 strokes that meet without sharing any length still count as apart; in the other
	// styles any common part joins them.
	const auto isApart = [&] {
		return isThirdStyle ? commonPartLength( stem, bar ) <= 0 : !commonPart( stem, bar )->IsDefined();
	};
	if( !( ( !bar->HasPoint( stem->First() ) || q.Test( stem->IsTouchedByStartFromRight( bar ) ) )
		&& q.AtMost( LowerBy( stem->First(), bar->First() ), isThirdStyle ? 614 : 512, 1024, size )
		&& ( RighterBy( stem->First(), bar->First() ) <= Px( 1 ) || !isApart()
			|| q.AtLeast( LowerBy( bar->First(), stem->First() ), 102, 409, stem->Length() ) ) ) )
	{
		return;
	}

	// These distances are positive below the line of the bar. The stem may start above it if it
	// ends farther below: -10 and 60 pass. Styles 2 and 3 are excused from this comparison.
	const TDistance startAside = DistanceFromPointToLine( stem->First(), bar->GetLine() );
	const TDistance endAside = DistanceFromPointToLine( stem->Last(), bar->GetLine() );
	( hasCommonPoints( stem, bar ) || q.Test( endAside >= 0 ) )
		&& ( startAside >= 0 || isSecondStyle || isThirdStyle || q.Test( abs( startAside ) < endAside ) )
		&& ( isSecondStyle || q.Test( DistanceBetweenPoints( bar->First(), stem->First() )
			< Part( 1945, DistanceBetweenPoints( bar->Last(), stem->First() ) ) ) )
		&& RateStartOfBar( q )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, isThirdStyle ? 55 : 65, 135, 170 )
		&& ( hasCommonPoints( stem, bar ) || q.Test( stem->IsBareStart( Part( 768, q.LineThickness() ) ) ) );
}

// Checks the stem with the bar and the bowl together. The general proportions come first, then the
// helper for a closed or an open bowl, and RateStemAtBar() runs only if all of that has passed.
static void NativePatternC221( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), bar = q.Segment( 2 );
	const auto bowl = q.Arc( 1 );
	const bool isSecondStyle = q.Style( 2 ), isThirdStyle = q.Style( 3 );
	const CImageRect both = RectUnion( stem->Rect(), bowl->Rect() );
	// Compares how far the bar is from the top of the bowl with how far the start of the stem is
	// from the bowl, so a bar that lies close to the bowl under a high stem is marked down.
	const auto rateBarAboveBowl = [&]( int lower, int upper, int quality ) {
		return q.AtLeast( bar->DistanceTo( bowl->Top() ), lower, upper, bowl->DistanceTo( stem->First() ), quality );
	};
	// Stem and bowl together must not be too narrow: 120 high and 40 wide gives 3072, under the
	// first limit of 3584, which style 3 raises to 5120.
	if( ( isSecondStyle || q.Test( !hasCommonPoints( bowl, bar ) ) )
		&& q.AtMost( SafeRectHeight( both ), isThirdStyle ? 5120 : 3584, 5632, SafeRectWidth( both ) )
		&& ( isSecondStyle ? rateBarAboveBowl( 0, 204, 307 )
			: isThirdStyle ? rateBarAboveBowl( 153, 204, 0 ) : rateBarAboveBowl( 256, 512, 0 ) )
		&& ( bowl->IsCircle() ? RateStemAtClosedBowl( q ) : RateStemAtOpenBowl( q ) ) )
	{
		RateStemAtBar( q );
	}
}

// The key and the number in the function's name have to agree, since the entries are matched by
// hand.
extern const CNativePatterns Patterns = {
	{ 214, NativePatternC214 }, { 215, NativePatternC215 }, { 216, NativePatternC216 }, { 217, NativePatternC217 },
	{ 218, NativePatternC218 }, { 219, NativePatternC219 }, { 220, NativePatternC220 }, { 221, NativePatternC221 } };

} // namespace Native::C0214_BowlUnderBar
