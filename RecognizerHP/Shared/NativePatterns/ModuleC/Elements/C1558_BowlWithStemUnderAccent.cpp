// A bowl (1), closed or almost, with a stem on its right and an accent above.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// ---- The bowl ----

// The cycle around the one big hole of the lower left contour, if its walls are single strokes; else null.
static CCalligraphLinearObject* FindBowlCycle( const CSetupFrame& s )
{
	// The search goes from the outline to its hole and from the hole to the cycle around it, and
	// gives up with null at the first step that does not fit. A null sends NativePatternC1558 to
	// its freer search.
	CImageTools* const tools = s.Tools();
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( 135 ) );
	const TDistance stroke = tools->GetImagesHolder().GetStrokeWidthFromLine();
	if( outline->Height() <= Part( 409, s.FrameHeight() ) ) {
		return nullptr;
	}
	CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
	// IsDefined comes first, as the height is read only from a hole that exists. Inside counts of
	// 1 at stroke size and 2 at one pixel pass, so one small extra hole is tolerated; a count of 3
	// at one pixel is not.
	if( !( hole->IsDefined() && hole->Height() > Part( 512, outline->Height() )
		&& outline->NumberOfLargeInside( stroke ) < 2 && outline->NumberOfLargeInside( Px( 1 ) ) < 3 ) )
	{
		return nullptr;
	}
	CCalligraphLinearObject* const cycle = tools->GetCircumscribingCycle( hole );
	// With a stroke of 5, the hole must begin less than 15 columns from the outline's left side
	// and end less than 20 rows above its bottom. Thicker walls suggest more than one stroke
	// there.
	return cycle->IsDefined() && RighterBy( hole->Rect().left, outline->Rect().left ) < 3 * stroke
		&& LowerBy( outline->Rect().bottom, hole->Rect().bottom ) < 4 * stroke ? cycle : nullptr;
}

static void NativePatternC1558( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit().Place( 90 ).Course( 180 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetClockwise();
	// With a cycle the arc must follow it, without jumps and as a circle. Otherwise jumps are
	// allowed and bad curvature stops either end, so the bowl may come out open.
	if( CCalligraphLinearObject* const cycle = FindBowlCycle( s ) ) {
		s.SearchOnlyAlong( generator, cycle );
		generator->SetMaxJump( 0 );
		generator->IgnoreNonCircle();
	} else {
		generator->SetMaxJump( Part( 307, s.Height() ) );
		generator->StopAtBadCurvatureAtStart();
		generator->StopAtBadCurvatureAtEnd();
	}
}

// How far aside from the point the nearest one of the curl is.
static TDistance GetGapWidth( CCalligraphArc* curl, CImagePoint point )
{
	// Only the sideways part counts: from column 50 to a projection at column 58 the gap is 8,
	// however many rows lie between.
	return SafeSegmentWidth( { point, curl->ProjectionOf( point ) } );
}

// The gap of an open bowl is narrow, its top is bent, and its curls are small.
static bool RateOpenBowlCurls( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance width = bowl->Width();
	// Each curl is measured to the opposite end, and a missing curl stands in with the full width
	// so that it cannot win the minimum. With width 100, a start curl 12 away, no end curl and
	// ends 30 apart, the gap is 12.
	const TDistance gap = min( bowl->HasStartCurl() ? GetGapWidth( bowl->StartCurl(), end ) : width,
		bowl->HasEndCurl() ? GetGapWidth( bowl->EndCurl(), start ) : width, SafeSegmentWidth( { start, end } ) );
	// Kept as a lambda so that the part up to the top is built only when the tangent's angle calls
	// for it. An empty part or one without positive curvature fails before it is graded.
	const auto rateRiseToTop = [&] {
		CCalligraphArc* const rise = bowl->GetStartPart( bowl->Top() );
		return q.Test( rise->TotalLength() > 0 && rise->Curvature() > 0 )
			&& q.AtLeast( rise->Curvature(), 0, 204, rise->TotalLength(), 307 );
	};
	return q.AtMost( gap, 307, 665, width, 819 )
		&& ( bowl->SelfCrossAtStart() ? q.Test( !bowl->SelfCrossAtEnd() )
			: !IsInSector( TangentAngle( bowl ), -130, 40 ) || rateRiseToTop() )
		&& q.InRange( bowl->Curvature(), 307, 614, 2048, 3072, TangentExtent( bowl ), 204, 204 )
		&& q.AtMost( bowl->EndCurlLength(), 716, 1536, width, 460 )
		&& ( !bowl->HasEndCurl() || q.Test( SafeSegmentWidth( { end, bowl->Tangent().dest } ) < Part( 665, width ) ) )
		&& ( !bowl->HasStartCurl()
			|| q.Test( SafeSegmentWidth( { start, bowl->Tangent().source } ) < Part( 665, width ) ) );
}

// A wide mouth opens to the right, where the stem will close it; one that opens elsewhere is almost shut.
static void RateOpenBowlMouth( CQualityFrame& q, TDistance size, TDistance stroke )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const bool startCurls = bowl->HasStartCurl(), endCurls = bowl->HasEndCurl();
	const TDistance width = bowl->Width(), mouth = preciseDistance( bowl->Tangent() );
	const TDistance endsGap = DistanceBetweenPoints( start, end );
	// Unlike the sideways gaps in RateOpenBowlCurls, these are full distances, again with the
	// width in place of a missing curl.
	const TDistance startCurlGap = startCurls ? bowl->StartCurl()->DistanceTo( end ) : width;
	const TDistance endCurlGap = endCurls ? bowl->EndCurl()->DistanceTo( start ) : width;
	CAny any;
	CAll all;
	// The arc runs clockwise, so an end straight above the start means a mouth on the right, and
	// this direction excuses ends that are far apart. A mouth too wide against the stroke falls
	// back on the constant 716 instead of ending the rating.
	if( !( ( min( endsGap, endCurlGap, startCurlGap ) <= Part( 716, size )
			|| q.Direction( SafeSegmentAngle( { start, end } ), -140, -110, -70, -30, 0, 512 ) )
		&& ( !( RighterBy( bowl->Extremum( 10 ), bowl->Tangent().source ) > Part( 204, width )
				&& LowerBy( end, start ) > Part( 204, bowl->Height() ) )
			|| q.Take( any, any.AtMost( mouth, 512, 1536, stroke ) || any.Constant( 716 ) ) )
		&& q.Test( !( startCurls && IsInSector( TangentAngle( bowl->StartCurl() ), -45, 45 )
			&& bowl->StartCurlLength() > Part( 716, stroke ) ), 512 ) ) )
	{
		return;
	}
	// This is the stretch from the start to the upper left. It is graded for straightness only
	// when it exists, is long and has a tangent; otherwise that test is skipped.
	CCalligraphArc* const side = bowl->GetStartPart( bowl->Extremum( -130 ) );
	// A curl shuts the mouth only if it exists, is long enough and comes near the other end, both
	// measured in strokes. It fills the shared any, so call it inside q.Take on that any.
	const auto isShutBy = [&]( bool curls, TDistance length, TDistance gap ) {
		return any.Take( all, all.Test( curls ) && all.AtLeast( length, 1024, 2048, stroke )
			&& all.AtMost( gap, 2048, 4096, stroke ) );
	};
	( !( side->IsDefined() && side->TotalLength() > Part( 665, q.Height() ) && !side->IsCircle()
				&& side->Tangent().source.IsDefined() )
			|| q.AtLeast( side->LeftLinearity(), 102, 307, preciseDistance( side->Tangent() ), 102 ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -160 ) || q.AtMost( mouth, 614, 819, TangentExtent( bowl ), 614 ) )
		&& ( !IsInSector( TangentAngle( bowl ), 0, -140 )
			|| q.Take( any, isShutBy( startCurls, bowl->StartCurlLength(), startCurlGap )
				|| isShutBy( endCurls, bowl->EndCurlLength(), endCurlGap )
				|| any.AtMost( endsGap, 2048, 4096, stroke ) ) )
		&& q.Test( start.y != bowl->Rect().bottom, 307 );
}

static void NativePatternC1559( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto bowl = q.Arc();
	const TDistance width = bowl->Width(), height = bowl->Height(), size = max( width, height );
	// All grades for the search are set before the first return, so a bowl rejected below still
	// has them. The reference matters: the grades must land in q's own object.
	CMemberships& search = q.ForGenerator();
	search.AtMost( bowl->MaxStrictness(), 0, 409, size, 614 );
	if( bowl->IsCircle() ) {
		search.AtLeast( bowl->InternalPartLength(), 0, 1024, bowl->Rect().DiagonalLength(), 1013 );
	} else {
		search.Constant( 512 );
		if( bowl->HasStartCurl() ) {
			search.AtMost( GetGapWidth( bowl->StartCurl(), bowl->Last() ), 0, 409, width, 819 );
		}
	}
	search.AtMost( LowerBy( q.Rect().bottom, bowl->Rect().bottom ), 102, 409, q.Height(), 716 );

	const TDistance stroke = q.Tools()->GetImagesHolder().GetStrokeWidthFromLine();
	// Flaws are measured against the larger side, so a low bowl is not judged by its height: 80
	// wide and 50 high gives size 80.
	if( !( q.AtMost( bowl->MaxStrictness(), 51, 307, size, 307 )
		&& q.Test( bowl->MaxJumpLength() < Part( 460, size ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 665, size, 153 )
		&& q.InRange( width, 256, 512, 1536, 3072, height, 614, 409 )
		&& q.AtLeast( height, 307, 409, q.Height(), 819 ) ) )
	{
		return;
	}
	// A closed bowl needs only the length of its inner part. An open one must pass the curls
	// before its mouth is rated.
	if( bowl->IsCircle() ) {
		q.AtMost( bowl->InternalPartLength(), 614, 921, size, 819 );
	} else if( RateOpenBowlCurls( q ) ) {
		RateOpenBowlMouth( q, size, stroke );
	}
}

NATIVE_PATTERNS( C1558_BowlWithStemUnderAccent,
	{ 1558, NativePatternC1558 }, { 1559, NativePatternC1559 } )
