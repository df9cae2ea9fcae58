// A wavy bar of a trough (1) and, left of it, a crest (2), of which one may be missing; under it a stem (3) that may
// end in a hook (4), and a crossbar. Variables: 0 the lowest and 1 the leftmost point of the wave, 2 where it starts, 3
// the bottom of stem and hook, 4 the wave as one stroke, 5 the loop or stroke that leads into it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4450_CrossedStemUnderWave {

// The trough. Where a wide way joins the upper corners, it is localized on that.
static void NativePatternC4450( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The trough may be missing. The crest then has to make up the wave, which is why
	// NativePatternC4452 permits a missing crest just where a trough is present.
	generator->SetCanCreateNullHypothesis( true );
	// With y growing downwards, -30 looks for the upper right corner and -135 for the upper left
	// one.
	const auto right = s.Tools()->VectorExtremumInRect( s.Rect(), -30 );
	const auto left = s.Tools()->VectorExtremumInRect( s.Rect(), -135 );
	const auto way = s.Tools()->GetShortestWay( s.At( left ), s.At( right ) );
	// Everything is locked before the way is released, since the reverse order would lock the way
	// again. Both calls concern localization and leave the locks for the stroke itself as they
	// are.
	if( way->IsDefined() && way->Width() > Part( 307, s.Width() ) ) {
		generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( way );
	}
	generator->LocalizeMiddle( s.RelativeRect( 204, 0, 1024, 512 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 307, 0, 1024, 307 ), -45 );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 0, 1024, 307 ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetCounterClockwise();
	generator->SetMaxHeight( Part( 512, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	// Element 4 is the hook, which may be absent. The crest's setup makes the same call.
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	generator->SetWrongArcsAbility();
}

static void NativePatternC4451( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto trough = q.Arc();
	// This goes to the generator's rating and is kept apart from the chain below, which judges the
	// trough itself.
	if( !trough->IsBareEnd( 0 ) ) {
		q.ForGenerator().Constant( 819 );
	}
	// Loops are tolerated unevenly. One at the start must be smaller than two line thicknesses
	// across, while one at the end may take up nearly the whole length of the trough. A trough
	// with a bare end must bend in its own sense or, failing that, hardly bend the other way.
	q.AtMost( trough->MaxJumpLength(), 102, 307, q.Height(), 512 )
		&& q.AtMost( trough->Height(), 512, 716, q.Height(), 512 )
		&& q.AtLeast( SafeSegmentWidth( trough->Tangent() ), 102, 512, trough->Width(), 512 )
		&& q.AtMost( RighterBy( trough->Last(), trough->Tangent().GetDest() ), 0, 153, q.Width() )
		&& ( !trough->SelfCrossAtStart()
			|| q.Test( DiameterLengthOf( StartLoopOf( trough ) ) < 2 * q.LineThickness() ) )
		&& ( !trough->SelfCrossAtEnd()
			|| q.Test( EndLoopOf( trough )->TotalLength() < Part( 921, trough->TotalLength() ) ) )
		&& q.AtMost( RighterBy( trough->Tangent().GetSource(), trough->SafeRect().left ), 204, 409, q.Width() )
		&& q.Direction( TangentAngle( trough ), -80, -60, 45, 60 )
		&& q.AtMost( RighterBy( q.Rect().right, trough->SafeRect().right ), 409, 1024, q.Width() )
		&& q.AtMost( LowerBy( trough->SafeRect().top, q.Rect().top ), 102, 256, q.Height() )
		&& q.AtMost( trough->DistanceTo( q.At( q.Tools()->VectorExtremumInRect( q.RelativeRect( 0, 0, 1024, 307 ),
			-45 ) ) ), 102, 307, q.Height(), 307 )
		&& ( !trough->IsBareEnd( q.LineThickness() )
			|| q.Test( trough->Curvature() > 0 || trough->AntiCurvature() < q.LineThickness() ) );
}

// The crest.
static void NativePatternC4452( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto trough = s.Arc( 1 );
	// With a trough, the crest is optional and is sought so that it ends where the trough starts.
	// Without one, no null hypothesis is permitted, and the crest is sought freely in the upper
	// left of the character.
	if( trough.IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->LocalizeEndByHypothesisStart( trough );
		generator->LocalizeEndByChainEnd( newRect3( trough->First(), Part( 204, s.Height() ) ), CFit( 512 ) );
		generator->LocalizeEndByHypothesisChainEnd( newRect3( trough->First(), Part( 153, s.Height() ) ), trough,
			CFit( 512 ) );
	} else {
		generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 0, 614, 512 ), -120 );
		generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 512 ), 180 );
	}
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	generator->SetClockwise();
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

// The strictness counts twice.
static void NativePatternC4453( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto crest = q.Arc();
	// Width is rewarded for the generator, while the chain below does not reject a crest for being
	// narrow: a very narrow one is even excused from the demand on the width of its tangent.
	q.ForGenerator().AtLeast( crest->Width(), 0, 512, q.Width(), 512 );
	q.AtMost( crest->MaxJumpLength(), 102, 307, q.Height(), 512 )
		&& q.AtMost( crest->MaxStrictness(), 102, 153, q.Height(), 512 )
		&& q.AtMost( crest->Height(), 512, 921, q.Height() )
		&& q.Test( SafeSegmentWidth( crest->Tangent() ) > Part( 102, crest->Width() )
			|| crest->Width() < Part( 102, q.Width() ) )
		&& q.AtMost( RighterBy( crest->Last(), crest->Tangent().GetDest() ), 0, 153, q.Width() )
		&& ( !crest->SelfCrossAtStart() || q.Test( DiameterLengthOf( StartLoopOf( crest ) ) < Part( 512, q.Width() ) ) )
		&& ( !crest->SelfCrossAtEnd()
			|| q.Test( EndLoopOf( crest )->TotalLength() < Part( 716, crest->TotalLength() ) ) )
		&& q.AtMost( crest->MaxStrictness(), 102, 153, q.Height(), 409 )
		&& q.Direction( TangentAngle( crest ), -180, -180, 60, 60 )
		&& q.AtMost( RighterBy( crest->SafeRect().left, q.Rect().left ), 460, 563, q.Width(), 819 );
}

static void NativePatternC4454( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto crest = q.Linear();
	const auto trough = q.Arc( 1 );
	// Without a trough there is nothing to compare, and the crest gets no rating here. The
	// distance from the crest's start to the trough is scaled by the smaller of two lengths, so a
	// short crest is not asked for more than its size allows. If the width gives 20 and the crest
	// is 12 long, 12 is the measure.
	trough.IsPresent()
		&& q.AtMost( DistanceBetweenPoints( crest->Last(), trough->First() ), 102, 307, q.Width(), 512 )
		&& q.AtLeast( trough->DistanceTo( crest->First() ), 102, 204,
			min( Part( 204, q.Width() ), crest->TotalLength() ) );
}

// The wave is the one stroke in variable 4. Sets the variables 0 to 2.
static bool RateUnbrokenWave( CQualityFrame& q, CImagePoint& end )
{
	const auto vars = q.Vars();
	const auto wave = vars.Linear( 4 );
	// The variables and the end point are written before the first test, so they are filled even
	// if the wave is then refused. NativePatternC4455 stops in that case and does not use them.
	vars.SetIndex( 2, wave->SourcePointIndex() );
	end = wave->Last();
	vars.Set( 1, wave->Left() );
	vars.Set( 0, wave->Bottom() );
	const auto course = [&] { return SafeSegmentAngle( { wave->First(), wave->Last() } ); };
	// The first test refuses a closed wave, so the course is afterwards taken between two
	// different points. A wave with little deviation must keep to a range of directions, and one
	// that hardly bulges to its left is rated by direction once more.
	return q.Test( wave->SourcePointIndex() != wave->DestPointIndex() )
		&& ( TotalDeviationOf( wave ) >= Part( 153, q.Height() ) || q.Direction( course(), -60, -60, 45, 45 ) )
		&& ( wave->LeftLinearity() >= q.LineThickness() || q.Direction( course(), -60, -20, 45, 45, 512, 0 ) )
		&& q.Test( wave->IsBareStart( Part( 204, q.Height() ) ), 819 );
}

// Crest and trough lie apart. Sets the variables 0 to 2.
static bool RateBrokenWave( CQualityFrame& q, CImagePoint& end )
{
	const auto vars = q.Vars();
	const auto crest = q.Arc(), trough = q.Arc( 1 );
	// The gap between the strokes is rated first. If that already ends the matter, variables 0 to
	// 2 stay unset.
	if( !q.Constant( 819 ) ) {
		return false;
	}
	vars.SetIndex( 2, crest->SourcePointIndex() );
	end = trough->Last();
	vars.Set( 1, crest->Left() );
	// Since y grows downwards, the larger bottom is the lower one: a trough down to 60 and a crest
	// down to 50 give the trough's lowest point.
	vars.Set( 0, trough->SafeRect().bottom > crest->SafeRect().bottom ? trough->Bottom() : crest->Bottom() );
	if( !q.Test( crest->IsBareStart( Part( 204, q.Height() ) ), 716 )
		|| !q.Test( trough->IsBareEnd( Part( 204, q.Height() ) ), 716 ) ) {
		return false;
	}
	// A chord from the crest's start to the trough's end stands in for the missing joint. The
	// direction square to it on the upper side is found by subtracting 90, so a course of -30
	// gives -120. The stroke that rises further from the chord decides the bulge.
	const CImageSegment chord{ crest->First(), end };
	const TDirection course = SafeSegmentAngle( chord ), up = NormalizeAngle( course - 90 );
	const TDistance bulge = max( NonSignedDistanceFromPointToSegment( trough->Extremum( up ), chord ),
		NonSignedDistanceFromPointToSegment( crest->Extremum( up ), chord ) );
	// A pair that bulges by a line thickness or more passes without a look at its course. A
	// flatter one could be any broken line and must run in a fitting direction.
	return bulge >= q.LineThickness() || q.Direction( course, -45, -20, 45, 45 );
}

// Sets variable 5. A long level stroke leftwards into the crest is no part of the wave.
static void SeparateLeadIn( const CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto wave = vars.Linear( 4 );
	const auto crest = q.Arc();
	// By default variable 5 is the wave cut from its first point to that same point, which stands
	// for no lead-in. The crossbar's setup recognizes this by equal source and destination.
	vars.SetLinear( 5, wave->GetStartPart( wave->First() ) );
	if( !crest.IsPresent() ) {
		return;
	}
	// Direction 120 points down and to the left, so the piece runs from the crest's start to its
	// lower left turn.
	const auto leadIn = crest->GetStartPart( crest->Extremum( 120 ) );
	if( !leadIn->IsCircle() && leadIn->Width() > Part( 307, q.Width() )
		&& TotalDeviationOf( leadIn ) < Part( 102, q.Height() ) ) {
		// A turn within 30 of 180 means that the piece runs leftwards. One at 170 is 10 off and is
		// split from the wave; one at 140 is 40 off and stays part of it.
		const auto turn = AngleClockWise( TangentAngle( leadIn ), 180 );
		if( IsAngleMore( turn, -30 ) && IsAngleLess( turn, 30 ) ) {
			vars.SetIndex( 2, leadIn->DestPointIndex() );
			// For a broken wave, variable 4 holds the trough alone and need not contain this
			// point. It is then left uncut, and just the start in variable 2 moves.
			if( wave->ContainsPoint( vars.Index( 2 ) ) ) {
				vars.SetLinear( 4, wave->GetEndPart( q.At( vars.Index( 2 ) ) ) );
			}
		}
	}
	// This is set whether or not the piece passed as a level stroke. The test above decides about
	// variables 2 and 4 alone.
	vars.SetLinear( 5, leadIn );
}

// A deep trough needs a crest before it, a loop, or ends at different heights; failing that, it lies level.
static bool RateDeepTrough( CQualityFrame& q )
{
	const auto crest = q.Arc(), trough = q.Arc( 1 );
	CAny any;
	CAll all;
	// One of the four reasons in the first test is enough. Only if all of them fail does the
	// second branch ask for a trough that does not bulge to its left and runs within 45 of level.
	return q.Take( any, any.Test( ( crest.IsPresent() && crest->TotalLength() > Part( 102, q.Height() ) )
			|| EndLoopOf( trough )->TotalLength() > Part( 512, trough->TotalLength() )
			|| TotalDeviationOf( trough ) < Part( 102, q.Height() )
			|| abs( LowerBy( trough->Last(), trough->First() ) ) > Part( 716, trough->Height() ) )
		|| any.Take( all, all.Test( trough->LeftLinearity() == 0 )
			&& all.Direction( TangentAngle( trough ), -45, -45, 45, 45 ) ) );
}

// The wave as a whole.
static void NativePatternC4455( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto crest = q.Arc(), trough = q.Arc( 1 );
	if( !q.Test( trough.IsPresent() || crest.IsPresent() ) ) {
		return;
	}
	// This is the value for a wave of one stroke, and it also stays in place when crest and trough
	// lie apart.
	vars.SetLinear( 4, trough.IsPresent() ? trough : crest );
	bool isBroken = false;
	if( trough.IsPresent() && crest.IsPresent() ) {
		// There are three outcomes. No common part means a broken wave, a single common point is
		// the joint, and a longer overlap is refused, because the same ink would then count for
		// both strokes.
		const auto common = commonPart( crest, trough );
		isBroken = !common->IsDefined();
		if( !isBroken ) {
			if( !q.Test( common->HasOnlyOnePoint() ) ) {
				return;
			}
			const CImagePoint joint = common->First();
			// Cutting at the joint drops what the crest has after it and what the trough has
			// before it, so the wave is one stroke from the crest's start to the trough's end.
			vars.SetLinear( 4, crest->GetStartPart( joint )->UniteWith( trough->GetEndPart( joint ) ) );
		}
	}
	CImagePoint end;
	if( !( isBroken ? RateBrokenWave( q, end ) : RateUnbrokenWave( q, end ) ) ) {
		return;
	}
	// This has to come after the helpers above, which set variable 2, and before the start is read
	// below, because the lead-in may move that point.
	SeparateLeadIn( q );
	const CImagePoint start = q.At( vars.Index( 2 ) );
	// The end must lie to the right of the start and some way off. RateDeepTrough is asked just
	// for a trough that is tall for its width. The last test demands room for the stem below the
	// lowest point of the wave.
	q.AtLeast( RighterBy( end, start ), 0, 102, q.Width(), 819 )
		&& q.AtLeast( DistanceBetweenPoints( end, start ), 204, 409, q.Width() )
		&& q.Direction( SafeSegmentAngle( { start, end } ), -95, -90, 45, 60 )
		&& ( !trough.IsPresent() || trough->Height() <= Part( 512, trough->Width() ) || RateDeepTrough( q ) )
		&& q.Test( LowerBy( q.Rect().bottom, vars.Point( 0 ) ) > Part( 102, q.Height() ) );
}

// The stem. It may run along the crest for any length.
static void NativePatternC4456( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto trough = s.Arc( 1 ), crest = s.Arc( 2 );
	generator->SetBound( 150 );
	generator->SetDirection( 90 );
	generator->SetMinHeight( Part( 204, s.Height() ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	// The stem's head is offered several places: upper left corners, chain ends, both ends of the
	// trough and the end of the crest. They differ in fit, and NativePatternC4458 later judges how
	// well the head suits the wave.
	generator->LocalizeStartByDirection( s.RelativeRect( 102, 0, 1024, 512 ), -120, CFit( 819 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 102, 0, 1024, 409 ), CFit() );
	if( trough.IsPresent() ) {
		generator->LocalizeStartByHypothesisStart( trough, CFit() );
		generator->LocalizeStartByHypothesisEnd( trough, CFit( 716 ) );
		// The trough is opened just for finding the head, whereas a wide lead-in of the crest
		// further down is released for the stem itself.
		generator->RemoveImageLockForLocalizationOnly( trough );
	}
	if( crest.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( crest, CFit() );
		generator->RemoveImageLockForLocalizationOnly( crest );
		const auto leadIn = crest->GetStartPart( crest->Left() );
		if( leadIn->Width() > Part( 307, s.Width() ) ) {
			generator->RemoveImageLock( leadIn );
		}
	}
	generator->LocalizeStartByChainEnd( s.RelativeRect( 102, 0, 819, 409 ), CFit() );
	// The limit of 10547 is more than ten times the 1024 that marks the full extent in
	// RelativeRect, so in practice it does not bind. Along the trough the stem may share just a
	// short piece.
	generator->AcceptSingleIntersections( crest, Part( 10547, s.Height() ), 1 );
	generator->AcceptSingleIntersections( trough, Part( 102, s.Height() ), 1 );
	generator->SetStartIndent( 0 );
	generator->SetEndIndent( 0 );
}

static void NativePatternC4457( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance height = q.Height();
	const CImageRect rect = q.Rect(), box = stem->SafeRect();
	// These two go to the generator's rating. The chain below looks at the same distances again
	// with limits of its own.
	q.ForGenerator().AtMost( LowerBy( box.top, rect.top ), 102, 512, height );
	q.ForGenerator().AtMost( LowerBy( rect.bottom, box.bottom ), 102, 716, height );
	CAny any;
	// The sum of the two side margins shows how much of the width the stem leaves free. In a
	// character from 0 to 100, a stem from 30 to 60 leaves 30 + 40 = 70. A stem that spreads over
	// too much of the width may still pass if it is steep enough.
	q.AtMost( stem->MaxJumpLength(), 102, 409, height, 512 )
		&& q.AtMost( TotalDeviationOf( stem ), 102, 204, height, 512 )
		&& q.AtLeast( stem->Height(), 204, 307, height, 512 )
		&& q.AtLeast( LowerBy( rect.bottom, box.top ), 409, 512, height, 716 )
		&& q.Direction( stem->Angle(), 60, 60, 150, 150 )
		&& q.AtMost( LowerBy( rect.bottom, box.bottom ), 512, 614, height, 512 )
		&& q.AtMost( LowerBy( box.top, rect.top ), 307, 512, height, 512 )
		&& q.Take( any, any.AtLeast( RighterBy( box.left, rect.left ) + RighterBy( rect.right, box.right ), 256, 358,
			q.Width() )
			|| any.Direction( stem->Angle(), 60, 70, 120, 130 ) );
}

static bool RateStemUnderCrest( CQualityFrame& q, CImagePoint head )
{
	const auto crest = q.Arc( 2 );
	// The caller has checked that there is a crest. Contact before the crest's leftmost point is
	// not restricted. Contact after it requires the head to lie close to the crest on either side
	// and not far above its top.
	return q.AtMost( LowerBy( head, crest->SafeRect().top ), 409, 614, q.Height(), 512 )
		&& ( !hasCommonPoints( crest->GetEndPart( crest->Left() ), q.Linear() )
			|| ( q.InRange( crest->SignedDistanceToPoint( head ), -204, -204, 307, 307, q.Height() )
				&& q.Test( LowerBy( crest->SafeRect().top, head ) < Part( 204, q.Height() ) ) ) );
}

// A stem that does not touch the wave is not joined to it by anything else.
static void NativePatternC4458( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto stem = q.Linear(), wave = vars.Linear( 4 );
	const auto trough = q.Arc( 1 ), crest = q.Arc( 2 );
	// The head is measured against each part of the wave that exists. A wave whose end is not bare
	// costs less when it runs straight into the stem's start than when it runs elsewhere. Touching
	// and separate stems have different height rules: the first must begin near the top of the
	// wave, the second must not begin noticeably above it. Without contact, neither end of the
	// wave may have a way to the head. Variable 3 is written last, so a refused stem does not
	// change it.
	const CImagePoint head = stem->First();
	( !trough.IsPresent() || q.AtMost( LowerBy( trough->SafeRect().bottom, head ), 204, 512, q.Height(), 307 ) )
		&& ( !crest.IsPresent() || RateStemUnderCrest( q, head ) )
		&& q.Test( RighterBy( q.At( vars.Index( 2 ) ), head ) < Part( 102, q.Width() ) )
		&& ( wave->IsBareEnd( 0 ) || q.Constant( wave->DestPointIndex() == stem->SourcePointIndex() ? 921 : 819 ) )
		&& q.AtMost( LowerBy( stem->SafeRect().top, vars.Point( 0 ) ), 102, 512, q.Height() )
		&& ( hasCommonPoints( wave, stem )
			? q.AtMost( LowerBy( wave->SafeRect().top, head ), 102, 204, q.Height(), 512 )
			: q.AtLeast( LowerBy( stem->SafeRect().top, wave->SafeRect().top ), -51, 0, q.Height() ) )
		&& q.AtLeast( RighterBy( wave->SafeRect().right, head ), -204, -102, q.Width(), 512 )
		&& ( stem->DistanceTo( wave->First() ) >= Part( 102, q.Width() )
			|| q.AtMost( DistanceBetweenPoints( wave->First(), head ), 204, 307, q.Height(), 819 ) )
		&& ( ( trough.IsPresent() && hasCommonPoints( trough, stem ) )
			|| ( crest.IsPresent() && hasCommonPoints( crest, stem ) )
			|| ( q.Test( !q.Tools()->GetShortestWay( wave->First(), head )->IsDefined() )
				&& q.Test( !q.Tools()->GetShortestWay( wave->Last(), head )->IsDefined() ) ) )
		&& vars.SetY( 3, stem->SafeRect().bottom );
}

// The hook.
static void NativePatternC4459( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 3 );
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 10 );
	// A stem without a hook is a full reading, so the hook may be left out.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxHeight( Part( 512, s.Height() ) );
	generator->SetMinLength( s.LineThickness() );
	generator->LocalizeStartByHypothesisEnd( stem );
	const CImagePoint foot = stem->Last();
	const auto by = [&]( int n ) { return Round( Part( n, s.Height() ) ); };
	generator->LocalizeStartByHypothesisChainEnd( newRect3( foot, Part( 102, s.Height() ) ), stem, CFit( 921 ) );
	// The box reaches further left and down than right and up, where a detached hook would begin.
	// If by( 102 ) is 10, by( 204 ) is 20 and by( 307 ) is 30, a foot at (50, 80) gives a box from
	// (30, 70) to (60, 110).
	generator->LocalizeStartByChainEnd( newRect4( foot.x - by( 204 ), foot.y - by( 102 ), foot.x + by( 102 ),
		foot.y + by( 307 ) ), CFit() );
	generator->LocalizeStartByDirection( newRect4( foot.x - by( 102 ), foot.y + by( 51 ), foot.x + by( 102 ),
		foot.y + by( 307 ) ), -45, CFit( 512 ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4460( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	// Start and end must lie apart, which refuses a hook that closes on itself. Loops are allowed
	// just up to a few line thicknesses, and a curl at the start is not allowed at all.
	q.AtMost( hook->MaxJumpLength(), 204, 409, hook->TotalLength(), 512 )
		&& q.AtMost( hook->MaxStrictness(), 51, 102, q.Height(), 307 )
		&& q.AtMost( hook->Height(), 409, 512, q.Height(), 512 )
		&& q.AtMost( LowerBy( hook->Tangent().GetSource(), hook->First() ), 0, 153, q.Height() )
		&& q.Test( DistanceBetweenPoints( hook->First(), hook->Last() ) > Part( 102, q.Height() ) )
		&& q.Test( !hook->HasStartCurl() )
		&& ( !hook->SelfCrossAtStart() || q.Test( DiameterLengthOf( StartLoopOf( hook ) ) < 2 * q.LineThickness() ) )
		&& ( !hook->SelfCrossAtEnd() || q.Test( EndLoopOf( hook )->TotalLength() < 3 * q.LineThickness() ) );
}

static void NativePatternC4461( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto hook = q.Arc();
	const auto stem = q.Segment( 3 );
	const auto wave = vars.Linear( 4 );
	// A hook that touches the stem must begin its range of directions at -240. A detached one gets
	// 40 more.
	const int from = hasCommonPoints( stem, hook ) ? -240 : -280;
	// Variable 3 is raised to the lower of the two bottoms in the middle of the chain on purpose,
	// because the next test already reads it. Moving that step further down would measure against
	// the bottom of the stem alone.
	if( !( q.Direction( TangentAngle( hook ), from, from, -90, -90 )
		&& vars.SetY( 3, max( hook->SafeRect().bottom, stem->SafeRect().bottom ) )
		&& q.AtLeast( LowerBy( hook->SafeRect().top, stem->First() ), 102, 409,
			LowerBy( vars.Y( 3 ), stem->SafeRect().top ) )
		&& q.AtLeast( stem->SignedDistanceToPoint( hook->Last() ), 0, 102, q.Width(), 512 ) ) )
	{
		return;
	}
	// The foot is the extreme point in direction 110, downwards and slightly left. It is taken
	// from the hook if there is one and from the stem otherwise.
	auto foot = stem->FindExtremum( 110 );
	if( hook.IsPresent() ) {
		foot = hook->FindExtremum( 110 );
	}
	// A foot that coincides with the stem's start is refused first, since the line from the start
	// to the foot is used next and needs two different points. The leftmost point of the wave is
	// then measured from that line, which follows stem and hook together.
	q.Test( stem->SourcePointIndex() != foot )
		&& q.AtLeast( DistanceFromPointToSegment( wave->Left(), { stem->First(), q.At( foot ) } ), 0, 204, q.Width(),
			716 )
		&& q.AtLeast( LowerBy( vars.Y( 3 ), wave->SafeRect().bottom ), 204, 409, q.Height() )
		&& q.Test( LowerBy( vars.Y( 3 ), q.Rect().top ) > Part( 512, wave->Width() ) );
}

// The crossbar. It may be the stroke that leads into the wave.
static void NativePatternC4462( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto leadIn = s.Vars().Linear( 5 );
	const auto stem = s.Segment( 3 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 204, s.Height() ) );
	// Equal ends mean that SeparateLeadIn found no lead-in. Otherwise the stroke is released, so
	// that the crossbar can be made from ink the wave has already taken.
	if( leadIn->SourcePointIndex() != leadIn->DestPointIndex() ) {
		generator->RemoveImageLock( leadIn );
	}
	// The start is sought from the left edge and from the lowest level of the wave downwards,
	// which keeps the crossbar from starting inside the wave.
	generator->LocalizeStartByDirection( newRect( { s.Rect().left, s.Vars().Point( 0 ).y },
		s.GetMiddlePoint( 716, 972 ) ), -170 );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 307, 409, 972 ), 160, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 0, 307, 1024, 972 ), stem, CFit( 819 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 614, 307, 1024, 716 ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->AcceptSingleIntersections( stem, Part( 204, s.Height() ), 1 );
	// The crossbar may jump across the stem unless the lead-in already meets the stem.
	if( !hasCommonPoints( leadIn, stem ) ) {
		generator->AllowBlockedJump( stem, true );
	}
	generator->SetMaxHeight( Part( 614, s.Height() ) );
}

static void NativePatternC4463( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	// By itself the crossbar has to be low, to have some width and to run within 60 of level. Its
	// place relative to stem and wave is judged in NativePatternC4464.
	q.AtMost( bar->Height(), 512, 614, q.Height() )
		&& q.AtLeast( bar->Width(), 0, 204, q.Width(), 307 )
		&& q.Direction( bar->Angle(), -60, -60, 60, 60 );
}

// The crossbar lies well under the wave and above the foot.
static bool RateLevelOfCrossbar( CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto bar = q.Segment();
	const auto trough = q.Arc( 1 ), crest = q.Arc( 2 ), hook = q.Arc( 4 );
	// The bar must start below the bottom of a trough, but against a crest it may start slightly
	// above the bottom, because the crest's left side can hang down beside it. Variable 3 holds
	// the bottom of stem and hook. If it is 90 and the bar spans 75 to 85, the bar's bottom clears
	// it by 5 and its top by 15, and each distance has its own limits.
	return ( !trough.IsPresent() || ( q.Test( LowerBy( bar->First(), trough->SafeRect().bottom ) > 0 )
			&& q.Test( LowerBy( bar->First(), trough->SafeRect().top ) > Part( 204, q.Height() ) )
			&& q.Test( trough->DistanceTo( bar->Last() ) > Part( 102, q.Height() ) ) ) )
		&& ( !crest.IsPresent()
			|| ( q.Test( LowerBy( bar->First(), crest->SafeRect().bottom ) > Part( -204, q.Height() ) )
			&& q.Test( LowerBy( bar->First(), crest->SafeRect().top ) > Part( 204, q.Height() ) ) ) )
		&& q.Test( vars.Linear( 4 )->DistanceTo( bar->Last() ) > Part( 102, q.Height() ) )
		&& ( !hook.IsPresent()
			|| q.Test( LowerBy( hook->SafeRect().top, bar->SafeRect().bottom ) > Part( -153, q.Height() ) ) )
		&& q.AtLeast( LowerBy( vars.Y( 3 ), bar->SafeRect().bottom ), 0, 102, q.Height() )
		&& q.AtLeast( LowerBy( vars.Y( 3 ), bar->SafeRect().top ), 102, 204, q.Height() );
}

// Beyond the stem it does not sag, and stays off the bottom of the character.
static bool RateCrossbarBeyondStem( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto common = commonPart( bar, q.Segment( 3 ) );
	// If the bar does not meet the stem, the whole of it is rated. Otherwise just the piece after
	// the last common point counts, and the contact itself must also stay clear of the bottom.
	CCalligraphLinearObject* rest = bar;
	if( common->IsDefined() ) {
		rest = bar->GetEndPart( common->Last() );
		if( !q.AtLeast( LowerBy( q.Rect().bottom, common->SafeRect().bottom ), 102, 153, q.Height() ) ) {
			return false;
		}
	}
	// The right side of a stroke running rightwards is its lower side, so RightLinearity measures
	// the sag.
	return q.AtMost( rest->RightLinearity(), 102, 153, q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, rest->SafeRect().bottom ), 102, 102, q.Height() );
}

// A way from the crossbar to the wave leads over the stem, or else is well rounded.
static bool RateWayFromCrossbarToWave( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto crest = q.Arc( 2 );
	const auto way = q.Tools()->GetShortestWay( bar->First(), q.Vars().Point( 1 ) );
	// No way at all, a way over the stem, or a crest that touches the bar each settle the matter
	// without a rating. What remains is a direct link from the bar to the wave's leftmost point,
	// and it gets a value above 0 just if it bulges far enough to its right.
	return !way->IsDefined() || hasCommonPoints( way, q.Segment( 3 ) )
		|| ( crest.IsPresent() && hasCommonPoints( crest, bar ) )
		|| q.Constant( way->RightLinearity() > Part( 153, q.Width() ) ? 716 : 0 );
}

static void NativePatternC4464( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto bar = q.Segment(), stem = q.Segment( 3 );
	const auto trough = q.Arc( 1 ), crest = q.Arc( 2 ), hook = q.Arc( 4 );
	// The bar has to cross the stem, with its first point on the non-negative side and its last on
	// the non-positive side. An end that is not bare costs less if it lies on the stem. The
	// leftmost point of the wave should not lie right of the stem's head, though a wide hook
	// excuses that. The way to the wave is checked last, so the search for it is made just for a
	// crossbar that passed all the rest.
	CAny any;
	( bar->IsBareEnd( Part( 102, q.Height() ) )
		|| q.Constant( stem->ContainsPoint( bar->DestPointIndex() ) ? 921 : 819 ) )
		&& q.Test( bar->IsBareStart( Part( 102, q.Height() ) ), 819 )
		&& q.Test( stem->SignedDistanceToPoint( bar->First() ) >= 0, 819 )
		&& q.Test( stem->SignedDistanceToPoint( bar->Last() ) <= 0, 819 )
		&& RateLevelOfCrossbar( q )
		&& RateCrossbarBeyondStem( q )
		&& ( !crest.IsPresent() || q.Test( !hasCommonPoints( bar, crest ), 716 ) )
		&& ( !trough.IsPresent() || q.Test( !hasCommonPoints( bar, trough ) ) )
		&& q.AtLeast( stem->SignedDistanceToPoint( bar->First() ), -102, 0, q.Width(), 204 )
		&& q.AtMost( stem->SignedDistanceToPoint( bar->Last() ), 0, 409, q.Width(), 102 )
		&& ( !hook.IsPresent()
			|| q.Test( DistanceBetweenPoints( bar->Last(), hook->First() )
				+ DistanceBetweenPoints( bar->First(), hook->First() ) > Part( 204, q.Width() ) ) )
		&& q.Take( any, any.AtMost( RighterBy( vars.Point( 1 ), stem->First() ), -102, 0, q.Width() )
			|| any.Test( hook.IsPresent() && hook->Width() > Part( 204, q.Width() ) ) )
		&& q.AtMost( RighterBy( vars.Point( 1 ), bar->SafeRect().left ), 409, 512, q.Width() )
		&& RateWayFromCrossbarToWave( q );
}

// The patterns depend on each other through the variables. 4455 fills 0 to 2, 4 and 5; 4458 reads
// the wave and sets 3; 4461 updates 3 for the hook; 4462 and 4464 use the results. A change to
// what one of them stores has to be followed through the later ones.
extern const CNativePatterns Patterns = {
	{ 4450, NativePatternC4450 }, { 4451, NativePatternC4451 }, { 4452, NativePatternC4452 },
	{ 4453, NativePatternC4453 }, { 4454, NativePatternC4454 }, { 4455, NativePatternC4455 },
	{ 4456, NativePatternC4456 }, { 4457, NativePatternC4457 }, { 4458, NativePatternC4458 },
	{ 4459, NativePatternC4459 }, { 4460, NativePatternC4460 }, { 4461, NativePatternC4461 },
	{ 4462, NativePatternC4462 }, { 4463, NativePatternC4463 }, { 4464, NativePatternC4464 } };

} // namespace Native::C4450_CrossedStemUnderWave
