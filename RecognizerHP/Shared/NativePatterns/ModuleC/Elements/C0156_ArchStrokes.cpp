// The small strokes at an arch (1) with a stroke (2) below its end and a foot (3): one that goes on from the foot (4),
// one that leads to the top of the arch, and two across its opening, which speak against the character. Each may be
// missing. Of the variables, 0 is the arch from its top to its bottom, 1 its start up to the rightmost point, 2 its end
// from there, 3 its extent across the tangent, 4 and 5 the line thickness in the lower and in the upper half of the
// character.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0156_ArchStrokes {

// What speaks against a missing foot.
static void NativePatternC156( CProgramState& state, CTypifiedObjectBase* out )
{
	// Ratings here are joined by &&, so the first call that returns false ends the chain and the
	// later ones are not evaluated.
	CQualityFrame q( state, out, InCompound );
	// With a hypothesis at position 2 nothing below is rated, so this pattern only weighs the case
	// where it is absent.
	if( q.Hypothesis( 2 ).IsPresent() ) {
		return;
	}
	const auto arch = q.Arc( 1 );
	const auto vars = q.Vars();
	// The curl counts as wide when it exceeds half the arch width, the arch does not cross itself
	// at its end, and the last point lies above the centre of the lower half. EndCurl is read only
	// after HasEndCurl has confirmed it. Only for such a curl is the distance from the arch's last
	// point to variable 0 limited, in terms of the lower line thickness: at a thickness of 10 the
	// limits 102 and 2048 are about 1 and 20.
	const auto endsInWideCurl = [&] {
		return !arch->SelfCrossAtEnd() && arch->HasEndCurl() && arch->EndCurl()->Width() > Part( 512, arch->Width() )
			&& LowerBy( SafeRectCenter( arch->Rect().BottomHalf() ), arch->Last() ) > 0;
	};
	( !endsInWideCurl() || q.AtMost( vars.Arc( 0 )->DistanceTo( arch->Last() ), 102, 2048, vars.Distance( 4 ) ) )
		&& q.Test( RighterBy( arch->Last(), arch->First() ) > 0
			|| vars.Distance( 4 ) > Part( 1792, vars.Distance( 5 ) ), 512 )
		&& q.Test( arch->FindExtremum( -80 ) != arch->SourcePointIndex(), 512 )
		&& q.Constant( 921 );
}

static void NativePatternC157( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto foot = s.Segment( 3 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 10 );
	s.MakeOptional( generator );
	// A tail is looked for only where a foot ends, either at the end point itself or at chain ends
	// in a small box there. Without a foot there is no start to search from, and the generator is
	// cleaned up. The settings further down are made in both cases.
	if( foot.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( foot );
		generator->LocalizeStartByHypothesisChainEnd( newRect3( foot->Last(), s.LineThickness() ), foot, CFit() );
	} else {
		generator->CleanUp();
	}
	// Straightness is bounded both absolutely, by a quarter of the character height, and relative
	// to the stroke. At a height of 80 the absolute bound and the largest jump are both 20.
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( -30 );
	generator->SetMaxJump( Part( 256, s.Height() ) );
}

// The stroke goes on from the foot and stays clear of the rest.
static void NativePatternC158( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Segment(), stroke = q.Segment( 2 ), foot = q.Segment( 3 );
	const auto arch = q.Arc( 1 );
	// The same turn picks the allowed gap and is then rated as a direction, so a change to its
	// sign or order of arguments affects both.
	const auto turn = [&] { return AngleClockWise( tail->Angle(), foot->Angle() ); };
	// A sharp turn back allows a wider gap, as the two ends then need not meet exactly. With a
	// foot of length 60 and a line thickness of 4, a turn above 120 allows about 20, and a smaller
	// one max( 8, 6 ) = 8.
	const auto allowedGap = [&] {
		return IsAngleMore( turn(), 120 ) ? Part( 337, foot->Length() )
			: max( 2 * q.LineThickness(), Part( 102, foot->Length() ) );
	};
	CAny any;
	// Shape comes first, then the joint with the foot, then the distance from the other elements.
	// The bare check for stroke 2 near the end is no rating: it ends the chain when the stroke is
	// missing, so that the last two tests, which read the stroke, are reached only when there is
	// one.
	q.AtMost( tail->LeftLinearity() + tail->RightLinearity(), 204, 358, tail->Length(), 307 )
		&& q.Take( any, any.AtMost( tail->LeftLinearity(), 102, 256, tail->Length() )
			|| any.Test( tail->LeftLinearity() < q.LineThickness() ) )
		&& q.Test( DistanceBetweenPoints( tail->First(), foot->Last() ) < allowedGap() )
		&& q.Test( hasCommonPoints( tail, foot ) )
		&& q.Direction( turn(), -120, -90, 120, 150 )
		&& q.AtMost( tail->Length(), 3072, 4608, foot->Length(), 307 )
		&& q.Test( !hasCommonPoints( tail, arch ) )
		&& q.Test( LowerBy( arch->Bottom(), tail->Last() ) < arch->Height() )
		&& q.Take( any, any.AtMost( RighterBy( foot->Last(), tail->Last() ), 204, 512, foot->Width() )
			|| any.Constant( 307 ) )
		&& stroke.IsPresent()
		&& q.Test( !hasCommonPoints( tail, stroke ) )
		&& q.Test( LowerBy( stroke->Last(), tail->Last() ) < arch->Height() + stroke->Height() );
}

// The foot, with the stroke that goes on from it if there is one, is as long as the arch demands and does not rise.
static bool RateFootLength( CQualityFrame& q )
{
	// The caller must have checked that the foot is present, since it is read here without a
	// check. A false result makes the caller stop rating.
	const auto tail = q.Segment(), stroke = q.Segment( 2 ), foot = q.Segment( 3 );
	const auto arch = q.Arc( 1 );
	// The foot is measured against this height when stroke 2 is present and against the arch
	// diagonal otherwise. It reads the stroke, so it may be called only in the first case.
	const auto drop = [&] { return LowerBy( stroke->Last(), arch->Top() ); };
	const auto diagonal = [&] { return arch->Rect().DiagonalLength(); };
	// Positive when the line rises to the right and negative when it falls, because angles grow
	// clockwise and the top side of the rectangle is the level direction.
	const auto rise = [&]( const CSegmentRef& line ) {
		return AngleClockWise( line->Angle(), SafeSegmentAngle( q.Rect().TopSide() ) );
	};
	// Joined means sharing the very same point, either with the lowest point of the arch or with
	// the end of stroke 2. Mere closeness does not count.
	const auto isJoined = [&] {
		return foot->SourcePointIndex() == arch->BottomExtremum()
			|| ( stroke.IsPresent() && stroke->DestPointIndex() == foot->SourcePointIndex() );
	};

	if( !tail.IsPresent() ) {
		const TDistance length = foot->Length();
		// The limits depend on what is there. For a diagonal of 50, a foot without stroke 2 is
		// held between about 10 and 100, with outer limits of 5 and 125. In style 3 the lower
		// limit is dropped if the arch has an end curl, which can stand in for part of the foot.
		// The second half concerns a joined, rising foot that bulges only to the right by more
		// than about a fifth; only that combination reaches the constant.
		return ( stroke.IsPresent() ? q.InRange( length, 102, 256, 2048, 2457, drop(), 204, 0 )
				: !q.Style( 3 ) ? q.InRange( length, 102, 204, 2048, 2560, diagonal(), 204, 0 )
				: ( arch->HasEndCurl() || q.AtLeast( length, 102, 204, diagonal(), 204 ) )
					&& q.AtMost( length, 2048, 2560, diagonal() ) )
			&& ( !isJoined() || !IsAngleMore( rise( foot ), 0 ) || foot->LeftDimentionlessLinearity() != 0
				|| foot->RightDimentionlessLinearity() <= Ratio( 204 ) || q.Constant( 204 ) );
	}

	// The length is the straight distance from the start of the foot to the end of the tail, not
	// the sum of both, so a tail that folds back makes it shorter.
	const TDistance length = DistanceBetweenPoints( foot->First(), tail->Last() );
	if( !( stroke.IsPresent() ? q.InRange( length, 102, 256, 2048, 2457, drop() )
		: q.InRange( length, 102, 102, 1024, 2048, diagonal() ) ) )
	{
		return false;
	}
	const TAngle footRise = rise( foot ), tailRise = rise( tail );
	// A tail that rises by more than 10 counts against the character only together with a foot
	// that bulges clearly to the right. That foot must itself rise by more than 10, or be nearly
	// level, joined and bulging. The result of the constant is not used, so rating goes on to the
	// last check.
	if( ( IsAngleMore( footRise, 10 ) || ( IsAngleMore( footRise, -10 ) && isJoined()
			&& foot->RightDimentionlessLinearity() > Ratio( 204 ) ) )
		&& foot->RightLinearity() - foot->LeftLinearity() > Part( 102, q.Height() ) && IsAngleMore( tailRise, 10 ) )
	{
		q.Constant( 204 );
	}
	// The constant is reached only when foot and tail both fall. One of them being level or rising
	// is enough to avoid it.
	return !IsAngleLess( footRise, 0 ) || !IsAngleLess( tailRise, 0 ) || q.Constant( 204 );
}

// The whole character so far, with or without the stroke that goes on from the foot.
static void NativePatternC159( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Segment(), stroke = q.Segment( 2 ), foot = q.Segment( 3 );
	const auto arch = q.Arc( 1 );
	const auto vars = q.Vars();
	CAny any;
	// In style 3 a stroke without a foot is accepted only if its end is not bare. If that test
	// fails, the rest is not rated.
	if( q.Style( 3 ) && !foot.IsPresent() && stroke.IsPresent() && !q.Test( !stroke->IsBareEnd( 0 ) ) ) {
		return;
	}
	// With neither stroke 2 nor an end curl, the arch itself has to come back towards variable 0.
	// Unlike the checks further down, the results of Take are ignored here, so a poor value lowers
	// the quality without ending the rating.
	if( !stroke.IsPresent() && !arch->HasEndCurl() ) {
		const TDistance apart = vars.Arc( 0 )->DistanceTo( arch->Last() );
		if( q.Style( 3 ) ) {
			q.Take( any, any.AtMost( apart, 409, 819, vars.Distance( 3 ) ) || any.Constant( 409 ) );
		} else {
			// A large distance is also excused by a lower half that is clearly thicker than the
			// upper one: 14 against 10 gives 1.4, above the limit of about 1.3. The constant is
			// the last resort when neither alternative holds.
			q.Take( any, any.AtMost( apart, 870, 972, vars.Distance( 3 ), 307 )
				|| any.Test( vars.Distance( 4 ) / vars.Distance( 5 ) > Ratio( 1331 ) ) || any.Constant( 307 ) );
		}
	}
	if( foot.IsPresent() && !RateFootLength( q ) ) {
		return;
	}

	// The upper part is the arch with stroke 2, the lower part the foot with its tail. Their
	// proportions are compared only when both rectangles are defined.
	const CImageRect upper = RectUnion( arch->Rect(), stroke->Rect() ), lower = RectUnion( foot->Rect(), tail->Rect() );
	if( upper.IsDefined() && lower.IsDefined() ) {
		// For an upper part 40 high, the limits for the lower part are 20 and 50.
		if( !q.AtMost( lower.Height(), 512, 1280, upper.Height() ) ) {
			return;
		}
		// The higher of the two ends is taken, y growing downwards.
		CImagePoint end = foot->Last();
		if( tail.IsPresent() && tail->Last().y < end.y ) {
			end = tail->Last();
		}
		// The end may not climb too far above the point three quarters down the upper part. If
		// that part runs from 0 to 40, the point is at 30, and an end at 5 lies 25 above it,
		// between the limits 20 and 40.
		if( !q.AtMost( LowerBy( GetMiddlePoint( upper, 0, 768 ), end ), 512, 1024, upper.Height() ) ) {
			return;
		}
	}

	// Nothing of the character is left below.
	const int bottom = RectUnion( upper, lower ).bottom;
	const TDistance quarter = Part( 256, q.Height() ), thickness = q.LineThickness();
	// What is left below may be small against either the rectangle or the frame, the latter with a
	// larger tolerance. The inner limit is capped at a quarter of the height so that it cannot
	// pass the outer one: at height 80 and thickness 12 the inner limits are 3 and 9, while a
	// thickness of 40 would give 30 for the frame and is cut to 20. The foot is checked last
	// because the code below reads it.
	if( !q.Take( any, any.AtMost( LowerBy( q.Rect().bottom, bottom ), min( quarter, Part( 256, thickness ) ), quarter )
			|| any.AtMost( LowerBy( q.Frame().bottom, bottom ), min( quarter, Part( 768, thickness ) ), quarter ) )
		|| !foot.IsPresent() )
	{
		return;
	}
	int right = foot->SafeRect().right;
	if( tail.IsPresent() ) {
		right = max<int>( right, tail->SafeRect().right );
	}
	// Foot or tail, whichever reaches further right, must extend past the left side of the arch's
	// end part. At a width of 60 the limits are about 12 and 24.
	q.AtLeast( RighterBy( right, vars.Arc( 2 )->SafeRect().left ), 204, 409, q.Width(), 512 );
}

// The search is tied to the end of the stroke, since that is where it meets the arch; its start is
// left free.
static void NativePatternC160( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 1 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	s.MakeOptional( generator );
	// The box at the top of the arch is scaled to the arch and not to the character. An arch 60
	// wide and 50 high gives about 39 by 20.
	generator->LocalizeEndByHypothesisChainEnd(
		newRect2( arch->Top(), Part( 665, arch->Width() ), Part( 409, arch->Height() ) ), arch, CFit() );
	if( arch->SourcePointIndex() == arch->TopExtremum() ) {
		generator->LocalizeEndByHypothesisStart( arch );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 120 );
	generator->SetMaxJump( 0 );
}

// A short stroke that comes down to the top of the arch.
static void NativePatternC161( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Segment(), stroke = q.Segment( 2 );
	const auto arch = q.Arc( 1 );
	// Used outside style 4, where the stroke must meet the arch between the start of its tangent
	// and its extremum at -40. Style 4 takes any point of the arch, but if the arch crosses itself
	// at its start, the stroke may not end below the arch's first point.
	const auto endsAtTop = [&] {
		return arch->GetPartBetween( arch->Tangent().source, arch->Extremum( -40 ) )->HasPoint( lead->Last() );
	};
	// Styles 3 and 4 allow a longer stroke, and a present stroke 2 adds its height to the measure.
	// An arch 50 wide and 40 high with a stroke 30 high gives a base of 70, so about 45 in those
	// styles and 28 in others. Without the stroke the limits are about 32, from the diagonal, and
	// 20.
	const auto maxLength = [&] {
		const bool isLong = q.Style( 3 ) || q.Style( 4 );
		if( stroke.IsPresent() ) {
			return Part( isLong ? 665 : 409, max( arch->Width(), arch->Height() + stroke->Height() ) );
		}
		return isLong ? Part( 512, arch->Rect().DiagonalLength() ) : Part( 409, max( arch->Width(), arch->Height() ) );
	};
	( arch->SourcePointIndex() != arch->TopExtremum() || q.Test( arch->SourcePointIndex() != lead->DestPointIndex() ) )
		&& ( !q.Style( 4 ) ? q.Test( endsAtTop() )
			: q.Test( arch->HasPoint( lead->Last() ) )
				&& ( !arch->SelfCrossAtStart() || q.Test( LowerBy( lead->Last(), arch->First() ) <= 0 ) ) )
		&& q.Test( !arch->HasPoint( lead->First() ) )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( q.Rect().LeftSide() ), lead->Angle() ), 0, 0, 90, 90 )
		&& q.Test( lead->Length() < maxLength() )
		&& ( q.Style( 4 ) || q.Test( LowerBy( arch->Top(), lead->First() ) > Part( -512, q.LineThickness() ) ) )
		&& q.AtMost( LinearitySum( lead ), 153, 512 );
}

// A stroke across the opening, from the arch to the foot.
static void NativePatternC162( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stroke = s.Segment( 2 ), foot = s.Segment( 3 ), tail = s.Segment( 4 );
	generator->SetBound( 10 );
	generator->ProcessedSegmentsBound( 5 );
	// Such a stroke needs a foot to end on. The null hypothesis is enabled after this cleanup, so
	// the case without the stroke can still be formed.
	if( !foot.IsPresent() ) {
		generator->CleanUp();
	}
	generator->SetCanCreateNullHypothesis( true );
	if( foot.IsPresent() ) {
		generator->LocalizeEndByChainEnd( foot->Rect() );
	}
	// A tail prolongs the foot, so the stroke may end at the tail's end or at a chain end anywhere
	// in the tail's rectangle.
	if( tail.IsPresent() ) {
		generator->LocalizeEndByHypothesisEnd( tail );
		generator->LocalizeEndByChainEnd( newRect( GetMiddlePoint( tail->Rect(), 0, 0 ),
			GetMiddlePoint( tail->Rect(), 1024, 1024 ) ) );
	}
	generator->LocalizeEndByHypothesisEnd( foot );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->AddImageLock( s.Arc( 1 ) );
	// Foot, stroke and tail may each be missing, and only those present are locked. The arch is
	// locked above without such a check.
	for( const auto& line : { foot, stroke, tail } ) {
		if( line.IsPresent() ) {
			generator->AddImageLock( line );
		}
	}
	generator->SetDirection( 60 );
	generator->SetMaxJump( 0 );
	generator->SetPenalizing();
}

// The better this rating, the more the found stroke speaks against the character, so the tests are
// strict about where it begins and ends.
static void NativePatternC163( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stroke = q.Segment( 2 ), foot = q.Segment( 3 ), tail = q.Segment( 4 );
	const auto arch = q.Arc( 1 );
	const auto endsWithFoot = [&] { return foot->DestPointIndex() == link->DestPointIndex(); };
	// True only for a stroke that touches stroke 2 but not the arch, and only when no tail
	// prolongs the foot.
	const auto isFromStroke = [&] {
		return stroke.IsPresent() && hasCommonPoints( stroke, link ) && !hasCommonPoints( arch, link )
			&& !tail.IsPresent();
	};
	// The foot is tested first because later tests read it. A foot far from the element above may
	// make the link an ordinary part of the character: for a link 40 long the foot has to be
	// within 20, unless both end in the same point. A link that meets the foot elsewhere must be
	// touched by it from the left or be long: for a foot of 50 and a lower thickness of 6, longer
	// than max( 25, 12 ) = 25.
	q.Test( foot.IsPresent() )
		&& q.Test( arch->HasPoint( link->First() ) || ( stroke.IsPresent() && stroke->HasPoint( link->First() ) ) )
		&& q.Test( foot->HasPoint( link->Last() ) || ( tail.IsPresent() && tail->HasPoint( link->Last() ) ) )
		&& ( stroke.IsPresent() || tail.IsPresent()
			|| q.Test( distanceBetweenHypotheses( foot, arch ) <= Part( 512, link->Length() ) || endsWithFoot() ) )
		&& ( !isFromStroke()
			|| q.Test( distanceBetweenHypotheses( foot, stroke ) < Part( 512, link->Length() ) || endsWithFoot() ) )
		&& ( !foot->HasPoint( link->Last() ) || q.Test( endsWithFoot() || link->IsTouchedByEndFromLeft( foot )
			|| link->Length() > max( Part( 512, foot->Length() ), 2 * q.Vars().Distance( 4 ) ) ) );
}

static void NativePatternC164( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stroke = q.Segment( 2 ), foot = q.Segment( 3 ), tail = q.Segment( 4 );
	const auto tolerance = [&] { return 2 * q.Vars().Distance( 4 ); };
	if( !foot.IsPresent() ) {
		return;
	}
	// These conditions do not exclude each other, so a link from the arch past a present stroke 2
	// that also touches the tail gets all three constants.
	if( link.IsPresent() ) {
		q.Constant( 409 );
		if( stroke.IsPresent() && q.Arc( 1 )->HasPoint( link->First() ) ) {
			q.Constant( 204 );
		}
		if( tail.IsPresent() && hasCommonPoints( tail, link ) ) {
			q.Constant( 204 );
		}
		const TDistance length = foot->Length();
		// A positive length is required because it is the divisor below.
		if( foot->HasPoint( link->Last() ) && length > 0 ) {
			const TDistance apart = DistanceBetweenPoints( link->Last(), foot->Last() );
			// The nearer the link comes to the end of the foot, the worse. For a foot of length
			// 40, a distance below 20 gets the constant, 30 gives 30 / 40 = 0.75, and from 40 on
			// nothing is taken off.
			if( apart < Part( 512, length ) ) {
				q.Constant( 204 );
			} else if( apart < length ) {
				q.Take( SafeQuality( apart / length ) );
			}
		}
	} else if( tail.IsPresent() ) {
		q.Test( tail->IsBareEnd( tolerance() ) || tail->IsBareStart( 0 ) );
	}
	// The end of the foot should be free unless a tail goes on from it or the link ends in that
	// very point.
	if( !tail.IsPresent() && !( link.IsPresent() && link->DestPointIndex() == foot->DestPointIndex() ) ) {
		q.Test( foot->IsBareEnd( tolerance() ), 512 );
	}
}

// A stroke down inside the arch, from its start to its end.
static void NativePatternC165( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arch = s.Arc( 1 ), end = s.Vars().Arc( 2 );
	generator->SetBound( 10 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	// The end is looked for on the part of the arch after its rightmost point. The arch's own last
	// point is added only if the arch does not cross itself there.
	generator->LocalizeEndByHypothesisChainEnd( end->Rect(), end, CFit() );
	if( !arch->SelfCrossAtEnd() ) {
		generator->LocalizeEndByHypothesisEnd( arch, CFit() );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	generator->SetMaxJump( 0 );
	generator->SetPenalizing();
}

static void NativePatternC166( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment();
	const auto arch = q.Arc( 1 ), start = q.Vars().Arc( 1 ), end = q.Vars().Arc( 2 );
	// An arch that begins at its top or at its rightmost point is ruled out first. In the latter
	// case variable 1 would leave no real start part for the stroke to come from. Both ends of the
	// stroke must then lie right of the centre of the part they touch.
	q.Test( arch->SourcePointIndex() != arch->TopExtremum() )
		&& q.Test( arch->SourcePointIndex() != arch->RightExtremum() )
		&& q.Test( start->HasPoint( link->First() ) )
		&& q.Test( end->HasPoint( link->Last() ) )
		&& q.Test( RighterBy( SafeRectCenter( start->Rect() ), link->First() ) > 0 )
		&& q.Test( RighterBy( SafeRectCenter( end->Rect() ), link->Last() ) > 0 );
}

// Any element that should be missing.
static void NativePatternC167( CProgramState& state, CTypifiedObjectBase* out )
{
	// It looks only at position 2, so the element that should be missing has to stand there.
	CQualityFrame q( state, out, InCompound );
	q.Test( !q.Hypothesis( 2 ).IsPresent(), 204 );
}

// The number is what ties a function to its place, so it must stay with its function. 167 and 495
// share one function, and a change to it affects both. Without extern a const object at namespace
// level would be visible only inside this source file.
extern const CNativePatterns Patterns = {
	{ 156, NativePatternC156 }, { 157, NativePatternC157 }, { 158, NativePatternC158 }, { 159, NativePatternC159 },
	{ 160, NativePatternC160 }, { 161, NativePatternC161 }, { 162, NativePatternC162 }, { 163, NativePatternC163 },
	{ 164, NativePatternC164 }, { 165, NativePatternC165 }, { 166, NativePatternC166 }, { 167, NativePatternC167 },
	{ 495, NativePatternC167 } };

} // namespace Native::C0156_ArchStrokes
