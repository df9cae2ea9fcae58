// Strokes at a stem (1) that an arc (2) meets from the left, with a stroke (3) that may hang from the arc: a bar across
// the stem (4), a stroke from the bar to the stem's foot (5), and one from the arc's start to the stem (6). Each may be
// absent.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0251_StemCrossbars {

// Sets up the search for the bar around the middle of the stem. The bar may be absent, so the
// functions after this one ask IsPresent where they can meet that case.
static void NativePatternC251( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 10 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeMiddle( newRect2( stem->GetMiddlePoint( Ratio( 512 ) ),
		Part( 768, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 256, stem->Length() ) );
	// A bar has to cross ink that already belongs to the stem, so the stem is named here as
	// something it may intersect and jump over. RateCrossing later insists on exactly one
	// intersection.
	generator->AcceptSingleIntersections( stem, Part( 337, stem->Length() ), 1 );
	generator->AllowBlockedJump( stem, true );
	generator->SetDirection( 0 );
	// With no hanging stroke (3), the variant without a bar is asked for in any case.
	if( !s.Segment( 3 ).IsPresent() ) {
		s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	}
	// NativePatternC253 tests the same lower limit again, and there the length must exceed the
	// line thickness.
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC252( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// Part has already turned the upper limit into a length, so no scale follows it, unlike in
	// calls that pass a bare 409 and then the length.
	q.AtMost( bar->WhiteSegmentsLength(), 0, Part( 409, bar->Length() ), 512 )
		&& q.Direction( bar->Angle(), -60, -50, 60, 80 );
}

// The bar's ends lie on both sides of the stem, or near it.
static bool RateCrossing( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const bool isCrossed = hasCommonPoints( stem, bar );
	const CImageSegment axis = stem->GetSegment();
	// If the ends project to 1000 and 600 in the units of these limits, the 1000 is rated against
	// 921 and 1126 and the 600 against 716 and 921. When both are equal the first rating is
	// skipped, as the second is stricter.
	const auto rateHeight = [&] {
		const CFixedNumber bottom = ProjectionPointToSegment( bar->Bottom(), axis );
		const CFixedNumber top = ProjectionPointToSegment( bar->Top(), axis );
		return ( bottom == top || q.AtMost( max( bottom, top ), 921, 1126 ) )
			&& q.AtMost( min( bottom, top ), 716, 921 );
	};
	// Signed distances from the stem are positive on its left. A crossing bar must end on the stem
	// or to its right; another may stop a little short. A bar that only starts on the stem has the
	// distance of its far end rated, one that only ends on it that of its start, and one without
	// contact both.
	return ( isCrossed
			? q.Test( numberOfIntersections( stem, bar ) == 1 )
				&& q.Test( stem->SignedDistanceToPoint( bar->Last() ) <= 0 )
			: q.AtMost( stem->SignedDistanceToPoint( bar->Last() ), 0, 337, bar->Length(), 307 ) )
		&& ( ( isCrossed && !stem->HasPoint( bar->First() ) )
			|| q.AtMost( stem->DistanceTo( bar->Last() ), 512, 1024, stem->Length() ) )
		&& ( ( isCrossed && !stem->HasPoint( bar->Last() ) )
			|| q.AtMost( stem->DistanceTo( bar->First() ), 512, 1024, stem->Length() ) )
		&& rateHeight()
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 65, 150, 170 );
}

static void NativePatternC253( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), hanging = q.Segment( 3 );
	const auto arc = q.Arc( 2 );
	const TDistance length = bar->Length(), stemLength = stem->Length(), height = stem->Height();
	const TDistance left = stem->SignedDistanceToPoint( bar->First() );
	const TDistance deviation = bar->LeftLinearity() + bar->RightLinearity();
	// Where bar and stem share points, the height is taken at the lowest of them, since that is
	// where they meet. The limit on the shared length refuses a bar that mostly runs along the
	// stem.
	const auto rateBelowArc = [&] {
		const auto shared = commonPart( stem, bar );
		return shared->IsDefined()
			? q.AtLeast( LowerBy( shared->SafeRect().bottom, arc->Last() ), 51, 204, height )
				&& q.Test( shared->TotalLength() < Part( 460, length ) )
			: q.AtLeast( LowerBy( bar->First(), arc->Last() ), 51, 204, height );
	};
	// A bar that starts to the left of the stem is allowed more deviation than one that does not.
	// The hanging stroke is optional, so it is asked for before it is compared with the bar.
	if( !( ( left > 0 ? q.AtMost( deviation, 179, 337, length, 512 ) : q.AtMost( deviation, 102, 307, length, 102 ) )
		&& q.Test( length > q.LineThickness() )
		&& q.Test( !hasCommonPoints( arc, bar ) )
		&& ( !hanging.IsPresent() || q.Test( !hasCommonPoints( hanging, bar ) ) )
		&& q.AtLeast( LowerBy( bar->First(), arc->First() ), 0, 256, height )
		&& rateBelowArc()
		&& q.AtMost( LowerBy( stem->First(), bar->Last() ), 0, 204, height )
		&& q.AtLeast( arc->DistanceTo( bar->First() ), 0, 256, DistanceBetweenPoints( arc->Last(), stem->Last() ) )
		&& q.AtLeast( bar->DistanceTo( arc->First() ), 0, 102, stemLength )
		&& q.InRange( length, 51, 51, 1024, 2048, stemLength, 1024, 307 )
		&& q.InRange( left, -102, 0, 1024, 1331, length, 307, 1024 )
		&& q.AtMost( left, 870, 1024, stemLength )
		&& q.Test( DistanceBetweenPoints( stem->Last(), bar->Last() ) > Part( 153, height ) )
		&& q.Test( DistanceBetweenPoints( stem->Last(), bar->First() ) > Part( 102, height ) )
		&& RateCrossing( q ) ) )
	{
		return;
	}

	// The drop from the arc's bottom to the stem's foot has to be positive before it can scale the
	// next rating. A bar with nothing on the left gets a Constant of 768 beside a hanging stroke
	// and 512 without one.
	const TDistance foot = LowerBy( stem->Last(), arc->Bottom() );
	q.Test( foot > 0 )
		&& q.AtLeast( DistanceFromPointToLine( stem->Last(), bar->GetLine() ), 76, 153, foot )
		&& ( left > 0 || q.Constant( hanging.IsPresent() ? 768 : 512 ) )
		&& ( stem->SignedDistanceToPoint( bar->Last() ) >= 0 ? q.Constant( 768 )
			: q.Test( bar->IsBareEnd( Part( 204, length ) ) ) )
		&& q.Test( !bar->HasPoint( stem->Last() ) );
}

// The slope from the arc to the stem; without a bar it is that of the outline above them, where there is one.
static bool RateSlope( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const auto arc = q.Arc( 2 );
	// If arc and stem start at the same point, there is no slope to take an angle from, so nothing
	// is rated.
	if( DistanceBetweenPoints( arc->First(), stem->First() ) <= 0 ) {
		return true;
	}
	const CImageSegment slope = { arc->First(), stem->First() };
	if( bar.IsPresent() || q.Style( 3 ) ) {
		return q.Direction( AngleClockWise( SafeSegmentAngle( slope ), stem->Angle() ), 15, 35, 150, 170, 0, 307 );
	}
	// Variable 1 is the tail that NativePatternC246 stored, so this function depends on the arc
	// having been rated there first. If either contour pixel is undefined, the slope goes unrated.
	const CContourPixel from = q.Tools()->TakeNearestPoint( q.Vars().Arc( 1 )->First(), -170, -15 );
	const CContourPixel to = q.Tools()->TakeNearestPoint( arc->Last(), -170, -15 );
	if( !from.IsDefined() || !to.IsDefined() ) {
		return true;
	}

	const auto outline = q.Tools()->GetContourPart( from, to );
	// If the two pixels are not joined by a contour part, the straight line from the arc's start
	// to the stem's start stands in for the outline.
	const bool hasOutline = outline->IsDefined();
	const TDirection direction = hasOutline ? outline->ContourDirection() : SafeSegmentAngle( slope );
	const TAngle rise = AngleClockWise( direction, SafeSegmentAngle( q.Rect().TopSide() ) );
	const auto turn = [&] { return AngleClockWise( direction, stem->Angle() ); };
	// The rise is measured from the frame's top side. A rise of exactly 20 fits both ranges and is
	// handled here, as this one is tested first. A rise of 60 fits neither and passes unrated.
	if( IsAngleMoreOrEqual( rise, 20 ) && IsAngleLessOrEqual( rise, 50 ) ) {
		return !hasOutline ? q.Direction( turn(), 45, 55, 100, 135 )
			: q.Style( 4 ) ? q.Direction( turn(), 45, 55, 146, 147 ) : q.Direction( turn(), 45, 55, 143, 145 );
	}
	if( IsAngleMoreOrEqual( rise, -90 ) && IsAngleLessOrEqual( rise, 20 ) ) {
		return q.Segment( 3 ).IsPresent() ? q.Direction( turn(), 10, 25, 135, 160 )
			: q.Direction( turn(), 20, 65, 135, 160 );
	}
	return true;
}

// Where the arc lies beside the stem. One that stands alone has to be higher up and further out.
static bool RateArcAtStem( CQualityFrame& q, bool isAlone )
{
	const auto stem = q.Segment( 1 );
	const auto arc = q.Arc( 2 );
	const bool isLoose = q.Style( 4 );
	const TDistance height = stem->Height();
	// The length is rated only with Style( 2 ), the style for which RateTail leaves its own length
	// rating out.
	const auto rateLength = [&]( int from, int to ) {
		return !q.Style( 2 ) || q.AtLeast( arc->TotalLength(), from, to, q.LineThickness() );
	};
	const auto rateStart = [&]( int from, int to ) {
		return q.InRange( DistanceFromPointToLine( arc->First(), stem->GetLine() ), from, to, 1126, 1792,
			stem->Length() );
	};
	// The lowest point is rated only where it is one of the arc's ends; an arc that sags in
	// between passes here.
	const auto rateLowestEnd = [&]( int from, int to ) {
		return ( arc->DestPointIndex() != arc->BottomExtremum() && arc->SourcePointIndex() != arc->BottomExtremum() )
			|| q.AtMost( LowerBy( arc->Bottom(), stem->First() ), from, to, height );
	};
	// An arc with company needs less distance from the stem at its start: 51 and 153 against 122
	// and 256, or -51 and 0 against 122 and 204 when loose.
	if( !isAlone ) {
		return ( isLoose ? rateStart( -51, 0 ) : rateStart( 51, 153 ) )
			&& q.Test( LowerBy( arc->Last(), stem->First() ) < Part( 512, height ) )
			&& rateLowestEnd( 460, 614 )
			&& rateLength( 768, 1536 );
	}
	return rateLength( 1024, 2048 )
		&& rateStart( 122, isLoose ? 204 : 256 )
		&& q.AtMost( LowerBy( arc->Last(), stem->First() ), 204, 409, height )
		&& ( isLoose ? rateLowestEnd( 870, 972 ) : rateLowestEnd( 409, 512 ) )
		&& q.Test( arc->Curvature() <= Part( 337, TangentExtent( arc ) ), 512 );
}

static void NativePatternC254( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), hanging = q.Segment( 3 );
	const auto arc = q.Arc( 2 );
	q.FrameWidth();								// an undefined frame is an error
	// An arc counts as alone if there is neither a hanging stroke nor a bar and Style( 3 ) is not
	// set.
	if( !( RateSlope( q ) && RateArcAtStem( q, !hanging.IsPresent() && !bar.IsPresent() && !q.Style( 3 ) ) ) ) {
		return;
	}

	// Without a bar the arc's curvature is rated, unless a hanging stroke at least as long as the
	// line is thick is there too.
	if( !bar.IsPresent() ) {
		if( !hanging.IsPresent() || hanging->Length() < q.LineThickness() ) {
			q.AtMost( arc->Curvature(), 204, 614, TangentExtent( arc ) );
		}
	} else if( hanging.IsPresent() && stem->SignedDistanceToPoint( bar->First() ) <= 0 && hanging->RightLinearity() > 0
		&& arc->LeftLinearity() >= 0 )
	{
		// The bends of the hanging stroke and of the arc are added and set against their joint
		// extent, so two slight bends can together cost as much as one strong bend.
		q.AtMost( hanging->RightLinearity() + arc->LeftLinearity(), 102, 409,
			TangentExtent( arc ) + hanging->Length(), 204 );
	}
}

// Sets up the stroke from the bar to the stem's foot. Only its start is localized, at the bar;
// whether it ends at the foot is for NativePatternC257 to rate.
static void NativePatternC255( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 4 );
	generator->SetBound( 30 );
	generator->ProcessedSegmentsBound( 5 );
	if( s.Style( 1 ) ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	// The return has to come before the bar's rectangle and start are used. The null hypothesis
	// has been allowed by then, so the stroke can be absent.
	if( !bar.IsPresent() ) {
		generator->CleanUp();
		return;
	}
	generator->LocalizeStartByHypothesisChainEnd( bar->Rect().LeftHalf(), bar, CFit() );
	generator->LocalizeStartByHypothesisStart( bar );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetDirection( 45 );
}

static void NativePatternC256( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	q.AtMost( stroke->WhiteSegmentsLength(), 0, Part( 256, length ), 204 )
		&& q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 307, 409, length )
		&& q.Direction( stroke->Angle(), 0, 20, 130, 150 );
}

static void NativePatternC257( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 ), bar = q.Segment( 4 );
	const TDistance length = stroke->Length();
	// The closeness of each end is tested twice, to the matching point and to the whole segment,
	// with different scales. The last rating wants the stroke's middle on the left of the stem, so
	// a stroke that merely follows the stem does poorly.
	q.InRange( length, 51, 51, 768, 1024, stem->Length() )
		&& q.Direction( AngleClockWise( stroke->Angle(), stem->Angle() ), -5, -5, 90, 90 )
		&& q.Test( DistanceBetweenPoints( stroke->First(), bar->First() ) < Part( 256, length ) )
		&& q.Test( bar->DistanceTo( stroke->First() ) < Part( 768, bar->Length() ) )
		&& q.Test( DistanceBetweenPoints( stroke->Last(), stem->Last() ) < Part( 409, stem->Length() ) )
		&& q.Test( stem->DistanceTo( stroke->Last() ) < Part( 256, stem->Height() ) )
		&& q.AtLeast( stem->SignedDistanceToPoint( stroke->GetMiddlePoint( Ratio( 512 ) ) ), 0, 102, length );
}

static void NativePatternC258( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 ), bar = q.Segment( 4 );
	// If the lower stroke is there, the bar should touch the stem without ending on it. If it is
	// absent, a bar with neither end on the stem needs at least one bare end.
	if( q.Segment().IsPresent() ) {
		q.Test( hasCommonPoints( stem, bar ), 337 ) && q.Test( !stem->HasPoint( bar->Last() ), 675 );
	} else if( bar.IsPresent() && !stem->HasPoint( bar->First() ) && !stem->HasPoint( bar->Last() ) ) {
		q.Test( bar->IsBareEnd( Part( 204, bar->Length() ) ) || bar->IsBareStart( Part( 204, bar->Length() ) ), 675 );
	}
}

static void NativePatternC259( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 ), bar = s.Segment( 4 );
	const auto arc = s.Arc( 2 );
	generator->SetBound( 10 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	// The stroke from the arc's start ends at the bar if there is one, at its start or at a chain
	// end close by. Otherwise it may end at a chain end within the stem's rectangle.
	if( bar.IsPresent() ) {
		const TDistance reach = Part( 256, stem->Length() );
		generator->LocalizeEndByHypothesisStart( bar );
		generator->LocalizeEndByChainEnd( newRect2( bar->First(), reach, reach ) );
	} else {
		generator->LocalizeEndByChainEnd( stem->Rect() );
	}
	generator->LocalizeStartByHypothesisStart( arc );
	generator->AddImageLock( stem );
	generator->AddImageLock( arc );
	// Strokes 3 and 5 may be absent, so they are locked only if present. The bar gets no lock
	// here.
	for( const int i : { 3, 5 } ) {
		if( s.Segment( i ).IsPresent() ) {
			generator->AddImageLock( s.Segment( i ) );
		}
	}
	// No jump is allowed, so the stroke has to follow connected ink from end to end.
	generator->SetMaxJump( 0 );
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 768 ) );
	generator->SetDirection( 60 );
	generator->SetPenalizing();
}

static void NativePatternC260( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), stem = q.Segment( 1 ), hanging = q.Segment( 3 ), bar = q.Segment( 4 );
	const auto arc = q.Arc( 2 );
	// The stroke should end on the bar if the bar starts away from the stem. If the bar starts on
	// the stem, or there is none, the stem is the target.
	const auto target = bar.IsPresent() && !stem->HasPoint( bar->First() ) ? bar : stem;
	// A hanging stroke, if present, is what this stroke must touch. Otherwise it has to start
	// where the arc starts, or at a point of the arc to the left of the centre of the arc's
	// rectangle.
	q.Test( target->HasPoint( stroke->Last() ) )
		&& q.Test( hanging.IsPresent() ? hasCommonPoints( stroke, hanging )
			: stroke->SourcePointIndex() == arc->SourcePointIndex() || ( arc->HasPoint( stroke->First() )
				&& LefterBy( stroke->First(), SafeRectCenter( arc->Rect() ) ) > 0 ) );
}

static void NativePatternC261( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment( 4 );
	// A present stroke gets a Constant of 204 whatever its shape. Without it and without stroke 5,
	// a bar that starts off the stem needs a bare start; for a short bar the line thickness sets
	// how much.
	if( q.Segment().IsPresent() ) {
		q.Constant( 204 );
	} else if( !q.Segment( 5 ).IsPresent() && bar.IsPresent() && !q.Segment( 1 )->HasPoint( bar->First() ) ) {
		q.Test( bar->IsBareStart( max( q.LineThickness(), Part( 204, bar->Length() ) ) ), 307 );
	}
}

// The whole character. With nothing else on the left, the arc has to be the way to the stem.
static void NativePatternC262( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc( 2 );
	const TDistance upper = q.Tools()->ThicknessInRect( q.Frame().TopHalf() );
	// The limit works one way: an upper half much thicker than the lower one fails, while a
	// thicker lower half passes. The result is not read, so the check of the arc below still runs.
	q.Test( upper / q.Tools()->ThicknessInRect( q.Frame().BottomHalf() ) <= Ratio( 1740 ), 675 );
	if( q.Segment( 3 ).IsPresent() || q.Segment( 6 ).IsPresent() ) {
		return;
	}
	const auto way = q.Tools()->GetShortestWay( arc->First(), q.Segment( 1 )->First() );
	if( way->IsDefined() ) {
		// If the shortest way through the ink shares too little with the arc, there is a shorter
		// link to the stem that the arc does not account for. An undefined way is not rated.
		q.Test( commonPart( way, arc )->TotalLength() >= Part( 337, arc->TotalLength() ), 204 );
	}
}

// The numbers go on from those of the stem, arc and hanging stroke: 251 to 254 deal with the bar,
// 255 to 258 with the stroke to the foot, 259 to 261 with the one from the arc's start, and 262
// with the whole. Each number has to stay paired with its own function.
extern const CNativePatterns Patterns = {
	{ 251, NativePatternC251 }, { 252, NativePatternC252 }, { 253, NativePatternC253 }, { 254, NativePatternC254 },
	{ 255, NativePatternC255 }, { 256, NativePatternC256 }, { 257, NativePatternC257 }, { 258, NativePatternC258 },
	{ 259, NativePatternC259 }, { 260, NativePatternC260 }, { 261, NativePatternC261 }, { 262, NativePatternC262 } };

} // namespace Native::C0251_StemCrossbars
