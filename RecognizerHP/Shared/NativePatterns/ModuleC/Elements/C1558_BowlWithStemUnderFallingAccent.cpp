// A bowl (1), closed or almost, with a stem (2, an arc) down its right side, and an accent (3) above that falls to the
// right.
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// ---- The bowl ----

// The cycle around the one big hole of the lower left contour, if its walls are single strokes; else null.
static CCalligraphLinearObject* FindBowlCycle( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( 135 ) );
	const TDistance stroke = tools->GetImagesHolder().GetStrokeWidthFromLine();
	if( outline->Height() <= Part( 409, s.FrameHeight() ) ) {
		return nullptr;
	}
	CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
	if( !( hole->IsDefined() && hole->Height() > Part( 512, outline->Height() )
		&& outline->NumberOfLargeInside( stroke ) < 2 && outline->NumberOfLargeInside( Px( 1 ) ) < 3 ) )
	{
		return nullptr;
	}
	CCalligraphLinearObject* const cycle = tools->GetCircumscribingCycle( hole );
	return cycle->IsDefined() && RighterBy( hole->Rect().left, outline->Rect().left ) < 3 * stroke
		&& LowerBy( outline->Rect().bottom, hole->Rect().bottom ) < 4 * stroke ? cycle : nullptr;
}

static void NativePatternC1558( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit().Place( 90 ).Course( 180 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetClockwise();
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

// The gap of an open bowl is narrow, its top is bent, and its curls are small.
static bool RateOpenBowlCurls( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const CImagePoint start = bowl->First(), end = bowl->Last();
	const TDistance width = bowl->Width();
	const TDistance gap = min( bowl->HasStartCurl() ? AsideOfCurl( bowl->StartCurl(), end ) : width,
		bowl->HasEndCurl() ? AsideOfCurl( bowl->EndCurl(), start ) : width, SafeSegmentWidth( { start, end } ) );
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
	const TDistance startCurlGap = startCurls ? bowl->StartCurl()->DistanceTo( end ) : width;
	const TDistance endCurlGap = endCurls ? bowl->EndCurl()->DistanceTo( start ) : width;
	CAny any;
	CAll all;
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
	CCalligraphArc* const side = bowl->GetStartPart( bowl->Extremum( -130 ) );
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
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance width = bowl->Width(), height = bowl->Height(), size = max( width, height );
	CMemberships& search = q.ForGenerator();
	search.AtMost( bowl->MaxStrictness(), 0, 409, size, 614 );
	if( bowl->IsCircle() ) {
		search.AtLeast( bowl->InternalPartLength(), 0, 1024, bowl->Rect().DiagonalLength(), 1013 );
	} else {
		search.Constant( 512 );
		if( bowl->HasStartCurl() ) {
			search.AtMost( AsideOfCurl( bowl->StartCurl(), bowl->Last() ), 0, 409, width, 819 );
		}
	}
	search.AtMost( LowerBy( q.Rect().bottom, bowl->Rect().bottom ), 102, 409, q.Height(), 716 );

	const TDistance stroke = q.Tools()->GetImagesHolder().GetStrokeWidthFromLine();
	if( !( q.AtMost( bowl->MaxStrictness(), 51, 307, size, 307 )
		&& q.Test( bowl->MaxJumpLength() < Part( 460, size ) )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 102, 665, size, 153 )
		&& q.InRange( width, 256, 512, 1536, 3072, height, 614, 409 )
		&& q.AtLeast( height, 307, 409, q.Height(), 819 ) ) )
	{
		return;
	}
	if( bowl->IsCircle() ) {
		q.AtMost( bowl->InternalPartLength(), 614, 921, size, 819 );
	} else if( RateOpenBowlCurls( q ) ) {
		RateOpenBowlMouth( q, size, stroke );
	}
}

// ---- The stem ----

// The stem may share the right side of the bowl, but not its left side, its curls or what lies inside it.
static void UnlockRightSideOfBowl( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	const CImagePoint top = bowl->Top(), bottom = bowl->Bottom();
	if( bowl->IsCircle() ) {
		generator->RemoveImageLock( bowl );
		generator->AddImageLock( bowl->GetPartBetween( bottom, top ) );
		if( bowl->HasInternalPart() ) {
			generator->AddImageLock( bowl->InternalPart() );
		}
		return;
	}
	const bool startsOnRight = bowl->GetStartPart( top )->HasPoint( bottom );
	if( startsOnRight ) {
		generator->RemoveImageLock( bowl->GetStartPart( bottom ) );
	}
	if( bowl->GetEndPart( bottom )->HasPoint( top ) ) {
		generator->RemoveImageLock( bowl->GetEndPart( top ) );
	} else if( !startsOnRight ) {
		generator->RemoveImageLock( bowl->GetPartBetween( top, bottom ) );
	}
	if( bowl->HasStartCurl() ) {
		generator->AddImageLock( bowl->StartCurl() );
	}
	if( bowl->HasEndCurl() ) {
		generator->AddImageLock( bowl->EndCurl() );
	}
}

static void NativePatternC1560( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bowl = s.Arc( 1 );
	UnlockRightSideOfBowl( s );
	generator->AddImageLockForLocalizationOnly( bowl );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 204, 1024, 1024 ), CFit() );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 512, 1024, 1024 ), 45, CFit( 512 ) );
	if( bowl->IsCircle() ) {
		generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 0, 1024, 716 ), CFit() );
	}
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 256, bowl->Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->DirectionStopAtStart( -45 );
	generator->SetMaxJump( Part( 2560, s.Tools()->GetImagesHolder().GetStrokeWidthFromLine() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1561( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	q.ForGenerator().AtMost( stem->MaxStrictness(), 102, 204, stem->TotalLength(), 102 );
	q.ForGenerator().Test( stem->IsBareEnd( 0 ), 716 );
	const CImagePoint start = stem->First(), end = stem->Last();
	const TDistance height = stem->Height(), line = q.LineThickness();
	const TVectorImagePointIndex foot = stem->FindExtremum( 87 );
	CAny any;
	q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( !stem->SelfCrossAtEnd() )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 307, 512, height )
		&& q.Direction( TangentAngle( stem ), -90, -60, 110, 150, 409, 307 )
		&& q.AtLeast( LowerBy( q.At( foot ), q.Rect().top ), 512, 716, q.Height(), 512 )
		&& q.AtLeast( stem->TotalLength(), 1024, 2560, line )
		&& q.AtLeast( stem->Rect().DiagonalLength(), 716, 1740, line, 307 )
		&& q.AtMost( stem->MaxStrictness(), 102, 204, stem->TotalLength(), 102 )
		&& q.AtMost( stem->MaxJumpLength(), 0, 2560, line, 460 )
		&& q.Take( any, any.AtLeast( LowerBy( end, start ), 102, 358, height, 665 )
			|| any.AtLeast( RighterBy( end, start ), 102, 512, stem->Width(), 215 ) )
		&& ( stem->SourcePointIndex() == foot
			|| q.AngleAtLeast( AngleClockWise( 0, SafeSegmentAngle( { start, q.At( foot ) } ) ), 5, 35 ) )
		&& q.AtLeast( LowerBy( stem->Bottom(), start ), 102, 358, height, 665 )
		&& q.Test( stem->AntiCurvature() < line )
		&& q.ForGenerator().Test( stem->IsBareStart( 0 ), 921 );
}

// The stem is on the outside of a closed bowl, and meets it in one stretch.
static bool RateStemBesideRing( CQualityFrame& q )
{
	const auto stem = q.Arc(), ring = q.Arc( 1 );
	return q.Test( ring->SignedDistanceToPoint( stem->First() ) >= 0 )
		&& q.AtLeast( ring->SignedDistanceToPoint( stem->Extremum( 157 ) ), -102, 0, q.Height() )
		&& q.AtLeast( ring->SignedDistanceToPoint( stem->Last() ), 0, 512, q.Tools()->LineThicknessInRect( q.Frame() ) )
		&& q.AtMost( RighterBy( ring->Extremum( 0 ), stem->Extremum( 177 ) ), 409, 819, ring->Width(), 819 )
		&& ( !commonPart( ring, stem )->IsDefined() || q.Test( commonPart( ring, stem )->NumberOfParts() == 1 ) );
}

static bool EndsAtTop( const CQualityFrame& q, const CArcRef& bowl, TDistance fullHeight )
{
	return LowerBy( bowl->Last(), q.Rect().top ) < Part( 204, fullHeight );
}

// The stem runs along the mouth of an open bowl.
static bool RateStemAtMouth( CQualityFrame& q, TDistance fullHeight )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint heel = stem->Extremum( 157 ), end = stem->Last();
	CAny any;
	return q.Take( any, any.AtMost( bowl->SignedDistanceToPoint( heel ), 0, 102, fullHeight )
			|| any.AtLeast( DistanceFromPointToSegment( heel, bowl->Tangent() ), -204, 0, fullHeight ) )
		&& q.AtLeast( stem->GetStartPart( stem->Extremum( 91 ) )->DistanceTo( bowl->Extremum( 45 ) ), -512, 0,
			q.Tools()->LineThicknessInRect( q.Frame() ) )		// always 1: the distance has no sign
		&& q.Test( bowl->SignedDistanceToPoint( end ) <= 0 || DistanceFromPointToSegment( end, bowl->Tangent() ) >= 0 )
		&& q.Test( !( bowl->IsBareStart( Part( 921, q.LineThickness() ) )
			&& LowerBy( bowl->First(), end ) > Part( 153, fullHeight ) ), 256 )
		&& ( !EndsAtTop( q, bowl, fullHeight )
			|| q.AtMost( RighterBy( stem->First(), bowl->Last() ), 512, 890, bowl->Width(), 102 ) );
}

// Where they touch, they share one stretch that runs down, and the stem goes on beyond it.
static bool RateSharedSide( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( stem, bowl );
	const TDistance line = q.LineThickness();
	CAny any;
	return q.Test( common->IsDefined() )
		&& q.Test( stem->GetEndPart( common->Last() )->TotalLength() + Px( 1 ) >= max( Px( 2 ), line ) )
		&& q.Test( common->NumberOfParts() == 1 )
		&& q.Test( bowl->HasPoint( stem->First() ) || stem->IsBareStart( 2 * line ), 716 )
		&& ( bowl->IsCircle()
			|| ( q.Test( stem->SignedDistanceToPoint( bowl->First() ) >= 0 )
				&& q.Test( stem->SignedDistanceToPoint( bowl->Left() ) >= 0 )
				&& ( !stem->HasPoint( bowl->Last() )
					|| q.AtMost( stem->DistanceTo( bowl->First() ), 512, 819, stem->DistanceTo( bowl->Left() ) ) ) ) )
		&& ( common->TotalLength() <= 0
			|| q.Take( any,
				any.Direction( SafeSegmentAngle( { common->First(), common->Last() } ), 30, 60, 120, 140, 1024 )
				|| any.AtLeast( RighterBy( stem->SafeRect().right, bowl->SafeRect().right ), 102, 204,
					bowl->Width() ) ) );
}

// The stem starts at the upper right of the bowl, and its foot is about level with the bowl's bottom.
static bool RateStemEnds( CQualityFrame& q, TDistance fullHeight )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImagePoint start = stem->First();
	const TDistance width = bowl->Width(), reach = max( 4 * q.LineThickness(), width );
	const TDistance fromShoulder = RighterBy( bowl->Extremum( -35 ), start );
	CAny any;
	if( !( ( bowl->IsCircle()
			? q.InRange( fromShoulder, -819, -512, 307, 716, reach, 716, 102 )
			: ( !EndsAtTop( q, bowl, fullHeight )
					|| q.Take( any, any.AtLeast( LowerBy( q.Rect().bottom, start ), 409, 716, fullHeight, 204 )
						|| any.AtLeast( RighterBy( stem->Last(), bowl->SafeRect().right ), 102, 307, width ) ) )
				&& q.Take( any, any.InRange( RighterBy( bowl->Last(), start ), -665, -307, 307, 512, width )
					|| any.InRange( fromShoulder, -819, -307, 307, 716, reach, 307, 102 ) ) )
		&& q.AtLeast( RighterBy( stem->Extremum( 175 ), bowl->Extremum( 175 ) ), 256, 512, width, 716 )
		&& q.Test( !bowl->HasPoint( stem->Last() ) ) ) )
	{
		return false;
	}
	const CImageSegment ground = safeOrient( commonTangent( bowl, stem, 100 ), 0 );
	return !( ground.IsDefined() && preciseDistance( ground ) > Px( 1 ) )
		|| q.Direction( SafeSegmentAngle( ground ), -45, -15, 50, 70, 358, 102 );
}

// An open bowl starts on the stem from the proper side; a stem that misses its start passes it on the right.
static bool RateStartOfOpenBowl( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	if( stem->HasPoint( bowl->First() ) ) {
		return bowl->SourcePointIndex() == stem->SourcePointIndex()
			|| q.Test( bowl->IsTouchedByStartFromRight( stem ) );
	}
	return !( bowl->HasPoint( stem->First() ) || stem->HasPoint( bowl->Last() ) )
		|| ( q.Test( RighterBy( stem->Last(), bowl->First() ) > 0 )
			&& q.Test( stem->AntiCurvature() == 0 )
			&& ( stem->Curvature() != 0 || q.Test( LowerBy( stem->Last(), bowl->First() ) > 0 ) ) );
}

// An open bowl turns up at its start, and comes near the stem at its end.
static bool RateLipsOfOpenBowl( CQualityFrame& q )
{
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const auto touchesBowl = [&]( CImageSegment tangent ) { return tangent.IsDefined()
		&& bowl->HasPoint( tangent.dest ); };
	if( bowl->GetStartPart( bowl->Bottom() )->TotalLength() < q.LineThickness()
		&& IsInSector( TangentAngle( bowl ), 180, 0 ) )
	{
		const CImageSegment tangent = commonTangent( bowl, stem, 5 );
		if( touchesBowl( tangent ) ) {
			CCalligraphArc* const lower = bowl->GetStartPart( tangent.dest );
			if( lower->IsDefined() && !q.AtLeast( lower->TotalLength(), 51, 204, bowl->Height(), 614 ) ) {
				return false;
			}
		}
	}
	if( !IsInSector( TangentAngle( bowl ), -150, -30 ) ) {
		return true;
	}
	const CImageSegment tangent = commonTangent( bowl, stem, 180 );
	CCalligraphArc* const upper =
		bowl->GetEndPart( !bowl->SelfCrossAtEnd() && touchesBowl( tangent ) ? tangent.dest : bowl->Last() );
	return q.AtMost( distanceBetweenHypotheses( upper, stem->GetStartPart( stem->Bottom() ) ), 102, 512, bowl->Height(),
		307 );
}

static void NativePatternC1562( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc(), bowl = q.Arc( 1 );
	const CImageRect both = RectUnion( stem->Rect(), bowl->Rect() );
	const TDistance height = bowl->Height(), fullHeight = SafeRectHeight( both ), line = q.LineThickness();
	const TDistance lift = LowerBy( q.Rect().bottom, both.bottom ), sag = LowerBy( stem->Bottom(), bowl->Bottom() );
	const bool isRing = bowl->IsCircle();
	q.AtMost( lift, 1024, 3072, line, 614 )
		&& q.Test( stem->TotalLength() >= Part( 256, height ) )
		&& q.AtMost( sag, 204, 1024, height, 307 )
		&& q.AtLeast( LowerBy( bowl->Bottom(), stem->First() ), 0, 102, height, 102 )
		&& q.AtLeast( RighterBy( stem->Extremum( 177 ), bowl->Extremum( 177 ) ), 512, 1536,
			q.Tools()->GetImagesHolder().GetStrokeWidthFromLine(), 409 )
		&& q.InRange( stem->TotalLength(), 51, 153, 819, 1228, bowl->TotalLength(), 102, 215 )
		&& q.AtMost( -sag, 307, 614, height )
		&& q.AtMost( LowerBy( bowl->SafeRect().top, stem->SafeRect().top ), 204, 512, height, 409 )
		&& ( isRing ? RateStemBesideRing( q ) : RateStemAtMouth( q, fullHeight ) )
		&& ( !hasCommonPoints( bowl, stem ) || RateSharedSide( q ) )
		&& RateStemEnds( q, fullHeight )
		&& ( isRing || RateStartOfOpenBowl( q ) )
		&& q.AtMost( lift, 2048, 5120, line, 307 )
		&& ( isRing || RateLipsOfOpenBowl( q ) )
		&& q.AtMost( distanceBetweenHypotheses( bowl, stem ), 102, 409, max( stem->Height(), height ), 614 )
		&& q.Test( bowl->HasPoint( stem->Last() ) || stem->IsBareEnd( line ) );
}

// ---- The accent ----

static void NativePatternC1563( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ), CFit().Place( -90 ).Course( 60 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 50 );
	generator->SetMaxJump( 2 * s.LineThickness() );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC1564( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance stroke = q.Tools()->GetImagesHolder().GetStrokeWidthFromLine(), length = accent->Length();
	const TDistance unit = max( stroke, Part( 204, length ) );
	q.AtMost( length, 819, 1024, q.Height(), 307 )
		&& ( length > 5 * stroke
			? q.AtMost( accent->RightLinearity(), 2048, 4096, unit, 512 )
				&& q.AtMost( accent->LeftLinearity(), 1024, 2560, unit, 204 )
			: q.AtMost( accent->LeftLinearity() + accent->RightLinearity(), 1536, 4096, stroke, 409 ) )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 819 )
		&& q.Direction( accent->Angle(), -40, 20, 90, 150, 819, 307 )
		&& q.AtMost( accent->WhiteSegmentsLength(), 512, 1536, max( stroke, Part( 307, length ) ), 409 );
}

// It meets the bowl and the stem in one stretch each, and both only where they meet each other.
static bool RateAccentJoints( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), stem = q.Arc( 2 );
	const bool onBowl = hasCommonPoints( accent, bowl ), onStem = hasCommonPoints( accent, stem );
	const auto isOneStretch = []( CCalligraphLinearObject* common ) { return common->IsDefined()
		&& common->NumberOfParts() == 1; };
	return ( !onBowl || q.Test( isOneStretch( commonPart( accent, bowl ) ) ) )
		&& ( !onStem || q.Test( isOneStretch( commonPart( accent, stem ) ) ) )
		&& ( !( onBowl && onStem )
			|| q.Test( commonPart( bowl, stem )->IsDefined() && hasCommonPoints( commonPart( bowl, stem ), accent ) ) );
}

// It stands over the letter; every contact costs.
static void NativePatternC1565( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto bowl = q.Arc( 1 ), stem = q.Arc( 2 );
	const CImagePoint start = accent->First(), end = accent->Last();
	const CImageRect rect = accent->SafeRect(), body = RectUnion( bowl->Rect(), stem->Rect() );
	const TDistance length = accent->Length(), line = q.LineThickness();
	const TVectorImagePointIndex last = accent->DestPointIndex();
	const bool endsOnLetter = bowl->HasPoint( end ) || stem->HasPoint( end );
	if( !( ( endsOnLetter ? q.AtLeast( length, 1024, 2048, line, 307 ) : q.Test( length > Part( 768, line ) ) )
		&& q.Test( bowl->IsCircle() || bowl->DestPointIndex() != last )
		&& q.Test( !bowl->HasPoint( start ) )
		&& q.AtMost( length, 819, 2048, max( stem->Height(), preciseDistance( bowl->Chord() ) ), 614 )
		&& q.AtLeast( length, 51, 102, max( stem->Height(), bowl->Height() ) )
		&& q.AtLeast( LowerBy( body.top, rect.top ), 0, 204, SafeRectHeight( body ), 204 )
		&& q.AtLeast( LowerBy( body.top, rect.bottom ), -921, -512, SafeRectHeight( body ), 307 )
		&& q.AtLeast( RighterBy( rect.right, body.left ), -102, 307, bowl->Width(), 204 )
		&& q.AtLeast( RighterBy( body.right, rect.left ), -819, -409, SafeRectWidth( body ), 409 )
		&& RateAccentJoints( q )
		&& ( !bowl->HasPoint( end )
			|| ( q.Test( IsInSector( accent->Angle(), 10, 150 ) )
				&& q.Constant( 716 )
				&& q.Test( bowl->IsCircle()
					|| ( last != bowl->DestPointIndex() && last != bowl->SourcePointIndex() ), 512 ) ) ) ) )
	{
		return;
	}
	CCalligraphArc* const tail = stem->GetEndPart( stem->Bottom() );
	( !tail->HasPoint( end )
			|| ( q.Test( last == stem->DestPointIndex() || accent->IsTouchedByEndFromLeft( tail ) )
				&& q.Constant( 409 ) ) )
		&& ( endsOnLetter ? q.Constant( 768 ) : q.Test( accent->IsBareEnd( line ) ) )
		&& ( bowl->HasPoint( start ) || stem->HasPoint( start ) ? q.Constant( 512 )
			: q.Test( accent->IsBareStart( line ), 307 ) );
}

// The whole compound. Sets the upper base line over the bowl.
static void NativePatternC1566( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc( 1 );
	const auto accent = q.Segment( 3 );
	q.PlaceUpperBaseLine( bowl->Top(), !hasCommonPoints( accent, bowl ) && !hasCommonPoints( accent, q.Arc( 2 ) ) );
}

NATIVE_PATTERNS( C1558_BowlWithStemUnderFallingAccent,
	{ 1558, NativePatternC1558 }, { 1559, NativePatternC1559 }, { 1560, NativePatternC1560 },
	{ 1561, NativePatternC1561 }, { 1562, NativePatternC1562 }, { 1563, NativePatternC1563 },
	{ 1564, NativePatternC1564 }, { 1565, NativePatternC1565 }, { 1566, NativePatternC1566 } )
