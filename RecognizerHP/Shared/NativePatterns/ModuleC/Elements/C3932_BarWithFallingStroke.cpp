// An optional loop at the upper right (1), an optional loop at the bottom (2), an optional bar on top (3), a stroke
// that falls from there, and an optional exit stroke. The falling stroke is a segment to the lower loop (4), one arc
// (5), or a lower arc (6) with an upper one (7) that bends the other way.
// Variables: 0 which of the three it is, from 1; 1 the falling stroke; 3 the way that it is expected to take, which is
// there if 4 is set; 5 and 6 the upper and the lower end of that way; 7 the region of the top.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3932_BarWithFallingStroke {

// Seeks a small counterclockwise loop in the top 30 percent. Gaps and length are bound by the
// line: with a thickness of 4, a jump may be 8, and the loop must be at least 12 long.
static void NativePatternC3932( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	s.MakeOptional( generator );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 102, 0, 1024, 307 ), -45 );
	generator->SetCounterClockwise();
	generator->IgnoreNonCircle();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->SetMaxJump( 2 * s.LineThickness() );
	generator->SetMinLength( 3 * s.LineThickness() );
}

static void NativePatternC3933( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Linear();
	const TDistance jump = loop->MaxJumpLength(), diameter = preciseDistance( loop->Diameter() );
	CAny any;
	// The largest gap is judged by itself, then the remaining ones. With a total length of 100, 25
	// of white and a jump of 20, the jump lies between 10 and 40, and the remaining 5 is below 10.
	// A loop that is too large still gets through with the constant 102 if it has no gap.
	q.AtMost( jump, 102, 409, loop->TotalLength() )
		&& q.Test( jump < Part( 614, diameter ) )
		&& q.AtMost( loop->WhiteSegmentsLength() - jump, 102, 409, loop->TotalLength() )
		&& q.Take( any, any.AtMost( diameter, 614, 716, q.Height(), 307 )
			|| ( loop->WhiteSegmentsLength() == 0 && any.Constant( 102 ) ) )
		&& q.AtLeast( RighterBy( loop->SafeRect().left, q.Rect().left ), 0, 204, q.Width(), 819 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, loop->SafeRect().bottom ), 460, 512, q.Height() );
}

// The loop is in the upper right corner, and little else is.
static void NativePatternC3934( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Arc();
	const CImageRect rect = loop->SafeRect();
	const CImagePoint corner = SafeRectRightTop( q.Rect() );
	const CImageRect band = newRect( SafeRectLeftTop( q.Rect() ), newPoint( corner.x, rect.bottom ) );
	const TDistance diameter = preciseDistance( loop->Diameter() ), line = q.LineThickness();
	const bool isSolid = loop->WhiteSegmentsLength() == 0, isLarge = diameter > Part( 204, q.Height() );
	// How far the character reaches to the right of the loop, within the band from its top down to
	// the loop's bottom. A negative value means that the loop itself reaches further.
	const auto rateBeyond = [&]( CMemberships& m, TDirection direction ) {
		return m.AtMost( RighterBy( q.At( q.Tools()->VectorExtremumInRect( band, direction ) ), rect.right ), 102, 204,
			q.Width() );
	};
	CAny any;
	CAll all;
	// The alternatives are tried in order: the point towards the upper right, the topmost point,
	// and last a large loop without gaps. A loop that is not large must have no jump and exceed
	// 1.5 times the line, so 6 for a line of 4. It must also be wider than the line across its
	// diameter, or be solid and near the corner.
	q.Take( any, rateBeyond( any, -60 ) || any.Take( all, rateBeyond( all, -90 ) && all.Constant( 921 ) )
			|| ( isSolid && isLarge && any.Constant( 102 ) ) )
		&& q.Test( isLarge || ( diameter > Part( 1536, line ) && loop->MaxJumpLength() == 0 ) )
		&& q.Test( loop->Extent( NormalizeAngle( SafeSegmentAngle( loop->Diameter() ) + 90 ) ) > line
			|| ( isSolid && loop->DistanceTo( corner ) < Part( 102, q.Height() ) ) )
		&& q.Test( !loop->HasInternalPart() )
		&& q.Test( blackRemainderInRect( q.Hypothesis( 4 ),
			CImageSegment{ GetMiddlePoint( rect, 512, 819 ), corner }.Rect() )
			< Part( 1536, loop->Height() ), isSolid ? 102 : 0 );
}

// The lower loop turns clockwise, opposite to the upper one, and its middle lies in the bottom
// fifth. Its jump may be half the height, far more than the two line widths that the upper loop
// gets.
static void NativePatternC3935( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	s.MakeOptional( generator );
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 819, 1024, 1024 ), 91 );
	generator->SetClockwise();
	generator->IgnoreNonCircle();
	generator->SetStrictness( Part( 204, s.Width() ) );
	generator->SetMaxJump( Part( 512, s.Height() ) );
	generator->SetMinLength( Part( 512, s.Width() ) );
}

// The lower loop may have a long gap at the very bottom.
static void NativePatternC3936( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	const TDistance white = loop->WhiteSegmentsLength(), jump = loop->MaxJumpLength();
	const TDistance diameter = preciseDistance( loop->Diameter() );
	const auto isAtBottom = [&]( CImagePoint point ) { return LowerBy( q.Rect().bottom, point )
		< Part( 102, q.Height() ); };
	// These two steer the search. They stand as statements of their own, so their results cannot
	// end the chain below.
	q.ForGenerator().AtMost( white, 0, 409, loop->TotalLength() );
	q.ForGenerator().AtMost( loop->MaxStrictness(), 0, 102, q.Width() );
	// For a diameter of 50, a jump below 30 passes anywhere; a longer one needs both of its ends
	// within a tenth of the height from the bottom. The other gaps together must stay below 10. A
	// small loop is accepted only without a jump, and only if it exceeds the smaller of two line
	// widths and 153 / 1024 of the width.
	q.AtMost( loop->MaxStrictness(), 0, 204, q.Width(), 512 )
		&& q.AtMost( white, 102, 409, loop->TotalLength() )
		&& q.Test( jump < Part( 614, diameter )
			|| ( isAtBottom( loop->MaxJump().source ) && isAtBottom( loop->MaxJump().dest ) ) )
		&& q.Test( white - jump < Part( 204, diameter ) )
		&& q.AtLeast( diameter, 1024, 3072, q.LineThickness(), 921 )
		&& q.Test( diameter > Part( 204, q.Height() ) || loop->Width() > Part( 204, q.Width() )
			|| ( diameter > min( Part( 153, q.Width() ), 2 * q.LineThickness() ) && jump == 0 ) )
		&& q.AtMost( diameter, 614, 819, q.Height() )
		&& q.Test( !loop->HasInternalPart() )
		&& q.AtLeast( LowerBy( loop->SafeRect().top, q.Rect().top ), 307, 358, q.Height() );
}

// Little lies beside the loop's lower half, or below it.
static void NativePatternC3937( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Linear();
	const auto upper = q.Arc( 1 );
	const auto suspicious = q.Tools()->GetSuspiciousSegmentsObject();
	// A gap longer than a fifth of the loop is refused if the loop also shares segments with the
	// suspicious object. An upper loop, if there is one, must end clearly above this one.
	if( !( q.Test( !( loop->MaxJump().IsDefined() && suspicious->IsDefined()
		&& loop->HasCommonSegmentsWith( suspicious )
			&& loop->MaxJumpLength() > Part( 204, loop->TotalLength() ) ) )
		&& ( !upper.IsPresent()
			|| q.AtLeast( LowerBy( loop->SafeRect().top, upper->SafeRect().bottom ), 102, 204, q.Height() ) ) ) )
	{
		return;
	}

	const CImageRect rect = q.Rect();
	const auto rows = [&]( TCoordY top, TCoordY bottom ) {
		return newRect( newPoint( rect.left, top ), newPoint( rect.right, bottom ) );
	};
	// Both strips span the whole width of the character. The first covers the lower half of the
	// loop's height, the second goes from the loop's bottom to the character's.
	const CImageRect beside = rows( GetMiddlePoint( loop->Rect(), 0, 512 ).y, loop->Rect().bottom );
	const CImageRect below = rows( loop->Rect().bottom, rect.bottom );
	// What is left over is measured against the height of the loop or of the strip: beside a loop
	// 30 high, the limits are 30 and 60. A strip below that is no higher than the line is not
	// asked.
	q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), beside ), 1024, 2048, loop->Height() )
		&& ( SafeRectHeight( below ) <= q.LineThickness()
			|| q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), below ), 1536, 2560, SafeRectHeight( below ) ) );
}

// Without the upper loop, the bar is sought on the way between the upper corners, if that is wide enough.
static void LocalizeBarWithoutLoop( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect half = s.Rect().TopHalf();
	// The furthest points of the upper half to the upper right, to the upper left and straight up.
	// If the first or the second is missing, there is no way to look for.
	const TVectorImagePointIndex right = tools->VectorExtremumInRect( half, -60 );
	const TVectorImagePointIndex left = tools->VectorExtremumInRect( half, -135 );
	const TVectorImagePointIndex top = tools->VectorExtremumInRect( half, -90 );
	if( right != NOT_FOUND && left != NOT_FOUND ) {
		const auto way = tools->GetShortestWay( s.At( left ), s.At( right ) );
		// At a width of 100 and a line of 3, the way must be wider than max( 10, 6 ) = 10.
		if( way->IsDefined() && way->Width() > max( Part( 102, s.Width() ), 2 * s.LineThickness() ) ) {
			// If the way starts bare and one of its corners is also the topmost point, the search
			// is confined to it. Otherwise it only guides where the bar is looked for.
			if( way->IsBareStart( Part( 307, s.Height() ) ) && ( right == top || left == top ) ) {
				s.SearchOnlyAlong( generator, way );
			} else {
				// Everything is locked first, and then the way is released. In the opposite order
				// the way would be locked again with the rest.
				generator->AddImageLockForLocalizationOnly( tools->UniverseObject() );
				generator->RemoveImageLockForLocalizationOnly( way );
			}
			generator->LocalizeMiddle( way->Rect() );
			return;
		}
	}
	// Reached if a corner or the way is missing, or the way is too narrow. Bare ends are then
	// tried in the upper left quarter, and in a larger region as a second choice.
	generator->LocalizeStartByBareChainEnd( s.Rect().LeftHalf().TopHalf(), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 102, 819, 819 ), CFit( 512 ) );
}

static void NativePatternC3938( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto loop = s.Arc( 1 );
	generator->SetCanCreateNullHypothesis( true );
	// With an upper loop the bar is sought by its end, at the loop; without one, mostly by its
	// start. The loop must therefore be settled before the bar.
	if( loop.IsPresent() ) {
		generator->LocalizeEndByHypothesisChainEnd( s.RelativeRect( 0, 0, 921, 512 ), loop, CFit() );
	} else {
		LocalizeBarWithoutLoop( s );
	}
	generator->SetDirection( -20 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 819 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetMaxLength( Part( 1536, s.Height() ) );
}

static void NativePatternC3939( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	CAny any;
	// The bar may bow far to one side, but not to both: at a height of 100, strays of 40 and 5
	// pass, since 40 is below 50 and 5 is below 10. The angle may run from about straight up to 40
	// downwards before the outer limits come in.
	q.Test( max( bar->LeftLinearity(), bar->RightLinearity() ) < Part( 512, q.Height() ) )
		&& q.AtMost( min( bar->LeftLinearity(), bar->RightLinearity() ), 102, 204, q.Height(), 512 )
		&& q.ForGenerator().AtMost( RighterBy( bar->Left(), q.Rect().left ), 0, 512, q.Width() )
		&& q.AtMost( bar->WhiteSegmentsLength(), 102, 409, q.Height() )
		&& q.AtLeast( bar->Width(), 51, 102, bar->Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bar->SafeRect().bottom ), 204, 307, q.Height(), 512 )
		&& q.InRange( q.Width(), 102, 153, 2048, 3072, q.Height() )
		&& q.Direction( bar->Angle(), -110, -90, 40, 60, 0, 614 )
		&& q.Take( any, any.AtMost( bar->LeftDimentionlessLinearity(), 102, 307, 512 )
			|| any.AtMost( bar->LeftLinearity(), 153, 256, q.Height() ) );
}

// The bar ends at the lower part of the loop. Its last stretch has a direction, which is not rated.
static bool RateBarIntoLoop( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto loop = q.Arc( 1 );
	// The lowest point of a bar that runs to the right, as the direction is turned by 90
	// clockwise. If it lies within three line widths of the end, 9 for a line of 3, the start
	// takes its place.
	TVectorImagePointIndex sag = bar->FindExtremum( NormalizeAngle( bar->Angle() + 90 ) );
	if( DistanceBetweenPoints( q.At( sag ), bar->Last() ) < 3 * q.LineThickness() ) {
		sag = bar->SourcePointIndex();
	}
	// After the step above, this refuses a bar that starts and ends at the same point.
	if( !q.Test( sag != bar->DestPointIndex() ) ) {
		return false;
	}
	SafeSegmentAngle( { q.At( sag ), bar->Last() } );

	const CImageRect rect = loop->SafeRect();
	// A loop lower than a fifth of the character is not asked where the bar meets it. For a loop
	// 30 high, the bar may end about 6 above its bottom, at the outside 18.
	return ( loop->Height() < Part( 204, q.Height() )
		|| q.AtMost( LowerBy( rect.bottom, bar->Last() ), 204, 614, loop->Height() ) )
		&& q.AtMost( LowerBy( rect.top, q.Rect().top ), 102, 307, q.Height(), 512 )
		&& q.AtLeast( RighterBy( rect.left, bar->SafeRect().left ), -307, 102, q.Width(), 307 );
}

static void NativePatternC3940( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	const auto extreme = [&]( TDirection direction ) {
		return q.At( q.Tools()->VectorExtremumInRect( q.Rect().TopHalf(), direction ) );
	};
	CAny any;
	CAll all;
	// Adds one alternative to the group: the bar ends near the furthest point of the upper half in
	// this direction.
	const auto rateEndAt = [&]( TDirection direction ) {
		return any.AtMost( DistanceBetweenPoints( bar->Last(), extreme( direction ) ), 0, 358, q.Height() );
	};
	// The bar may drop a little more when there is an upper loop to run into: 358 instead of 307.
	// The plain lower.IsPresent() is a condition and not a rating: without a lower loop the chain
	// ends there, and the three terms that need the loop are not reached.
	q.AtMost( LowerBy( bar->SafeRect().bottom, bar->First() ), upper.IsPresent() ? 358 : 307, 512, q.Height() )
		&& q.Take( any, any.AtLeast( bar->Width(), 102, 204, bar->Height() )
			|| any.Take( all, all.AtLeast( bar->Width(), 153, 204, q.Width() ) && all.Constant( 819 ) ) )
		&& q.Test( bar->IsBareStart( Part( 204, q.Height() ) ), 819 )
		&& q.Test( !lower.IsPresent() || !hasCommonPoints( bar, lower ) )
		&& q.AtLeast( bar->Length(), 51, 2560, q.LineThickness(), 512 )
		&& ( !( bar->WhiteSegmentsLength() == 0 && RighterBy( bar->Left(), extreme( 180 ) ) < Part( 102, q.Width() ) )
			|| q.ForGenerator().AtLeast( bar->Length(), 0, 1536, q.Width() ) )
		&& ( upper.IsPresent() ? RateBarIntoLoop( q )
			: q.ForGenerator().Take( any, rateEndAt( -45 ) || rateEndAt( -80 ) ) )
		&& q.AtLeast( q.Width(), 2048, 3072, q.LineThickness() )
		&& lower.IsPresent()
		&& q.AtLeast( LowerBy( lower->SafeRect().top, bar->Last() ), 102, 204, q.Height() )
		&& q.Test( distanceBetweenHypotheses( bar, lower ) > Part( 102, q.Height() ) )
		&& q.AtLeast( RighterBy( lower->SafeRect().right, bar->SafeRect().left ), 102, 512, lower->Width() );
}

// The element is the bar, found or not. Finds the way from what is left of the top down to the bottom.
static void NativePatternC3941( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	// Fetched before variable 3 is set, and read after it, so the code relies on this handle
	// following the variable.
	const auto way = vars.Linear( 3 );
	const CLinearRef found[] = { q.Linear(), q.Linear( 1 ) };
	// Reset before the first return, so that a character without a way leaves 0 for the kind of
	// stroke and a cleared flag, and not what was there before.
	vars.Set( 0, Ratio( 0 ) );
	vars.Set( 4, false );
	// Starts as a strip without height along the top edge, and grows by the bar and the upper loop
	// if they were found.
	CImageRect top = newRect( SafeRectLeftTop( q.Rect() ), SafeRectRightTop( q.Rect() ) );
	for( const CLinearRef& element : found ) {
		if( element.IsPresent() ) {
			top = RectUnion( top, element->Rect() );
		}
	}
	// A tenth of the height is added below: with a height of 100 and a bottom at y 20, the region
	// reaches to 30. The point for variable 5 is still sought in the smaller rectangle.
	vars.Set( 7, newRect( SafeRectLeftTop( top ),
		newPoint( top.right, top.bottom + Round( Part( 102, q.Height() ) ) ) ) );
	vars.SetIndex( 5, q.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( top, -80 ) );
	vars.SetIndex( 6, q.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( q.Rect(), 80 ) );
	if( vars.Index( 5 ) == NOT_FOUND || vars.Index( 6 ) == NOT_FOUND ) {
		return;
	}
	vars.SetLinear( 3, q.Tools()->GetShortestWay( q.At( vars.Index( 5 ) ), q.At( vars.Index( 6 ) ) ) );
	if( !way->IsDefined() ) {
		return;
	}

	// Set only once the way exists. The arc searches test this flag before they use variable 3.
	vars.Set( 4, true );
	for( const CLinearRef& element : found ) {
		if( !element.IsPresent() ) {
			continue;
		}
		// Cuts off what the way shares with the bar or the loop, so that it starts where it leaves
		// them. A single shared point is a mere touch and cuts nothing. The second round works on
		// the way that the first one has shortened.
		CCalligraphLinearObject* const common = commonPart( way, element );
		if( common->IsDefined() && !common->HasOnlyOnePoint() ) {
			vars.SetLinear( 3, way->GetEndPart( common->Last() ) );
		}
	}
}

// The falling stroke as a segment that ends at the top of the lower loop.
static void NativePatternC3942( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto loop = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	// Without a lower loop there is nothing to fall to, so the search is emptied and the element
	// is left out. The return also matters because the rest uses the loop's rectangle.
	if( !loop.IsPresent() ) {
		generator->CleanUp();
		return;
	}
	const CImageRect rect = loop->SafeRect();
	const int across = Round( Part( 102, s.Width() ) ), along = Round( Part( 204, s.Height() ) );
	// A strip around the top of the loop, a fifth of the height above and below it. At a height of
	// 100 and a loop top at y 70 it goes from 50 to 90. Ends on the loop may lie at any x in the
	// character; other chain ends must be within a tenth of the width from the loop.
	const auto atTopOfLoop = [&]( TCoordX left, TCoordX right ) {
		return newRect( newPoint( left, rect.top - along ), newPoint( right, rect.top + along ) );
	};
	generator->LocalizeEndByHypothesisChainEnd( atTopOfLoop( s.Rect().left, s.Rect().right ), loop, CFit() );
	generator->LocalizeEndByChainEnd( atTopOfLoop( rect.left - across, rect.right + across ), CFit( 512 ) );
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 90 );
	generator->SetMaxJump( Part( 409, s.Height() ) );
}

static void NativePatternC3943( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// Angles from 30 to 120 are inside both pairs of limits, so the stroke may lean either way.
	// One that leans left beyond 100 must not bulge much to its left as well.
	q.AtMost( stroke->WhiteSegmentsLength(), 102, 409, q.Height() )
		&& q.Direction( stroke->Angle(), 20, 30, 120, 135 )
		&& ( !IsAngleMore( stroke->Angle(), 100 ) || q.AtMost( stroke->LeftLinearity(), 102, 204, q.Width() ) )
		&& q.AtLeast( stroke->Length(), 102, 204, q.Height(), 819 );
}

// The bar up to where it meets the falling stroke.
static CCalligraphLinearObject* BarBeforeStroke( const CQualityFrame& q )
{
	const auto bar = q.Linear( 3 );
	// Variable 1 has to hold the falling stroke by now. If the two share a part, the bar is cut at
	// the first shared point; otherwise it is taken whole.
	CCalligraphLinearObject* const common = commonPart( bar, q.Vars().Linear( 1 ) );
	if( common->IsDefined() ) {
		return bar->GetStartPart( common->First() );
	}
	return bar;
}

// No way from the start of the bar to the target is much shorter than that along the bar and the falling stroke.
static bool RateLackOfShortcut( CQualityFrame& q, CImagePoint target )
{
	const auto bar = q.Linear( 3 );
	CCalligraphLinearObject* stroke = q.Vars().Linear( 1 );
	if( CCalligraphLinearObject* const common = commonPart( stroke, bar ); common->IsDefined() ) {
		// The stroke is counted from the last shared point and the bar up to the first, so the
		// shared part is left out. With 30 of bar and 70 of stroke, a direct way must be longer
		// than 50. If no way exists, there is no shortcut and the test passes.
		stroke = stroke->GetEndPart( common->Last() );
	}
	const auto way = q.Tools()->GetShortestWay( bar->First(), target );
	return !way->IsDefined()
		|| q.Test( way->TotalLength() > Part( 512, stroke->TotalLength() + BarBeforeStroke( q )->TotalLength() ), 307 );
}

// The falling stroke does not start in the left third of the bar.
static bool RateStartAlongBar( CQualityFrame& q )
{
	const CImageRect bar = q.Segment( 3 )->SafeRect();
	const CImagePoint start = q.Vars().Linear( 1 )->First();
	// On a bar from x 0 to 90, a start at 30 gives 60 against 30, exactly the inner limit of 2. A
	// start at 20 gives 70 against 20, or 3.5, beyond the outer limit of 2.5.
	return q.AtMost( RighterBy( bar.right, start ), 2048, 2560, abs( RighterBy( start, bar.left ) ) );
}

// The falling stroke does not rise far above a bar that falls.
static bool RateRiseAboveBar( CQualityFrame& q )
{
	// A bar that rises, or falls by 10 or less, is not asked. For the others, the stroke may rise
	// about 15 above the bar at a height of 100, at the outside 25.
	const auto bar = q.Segment( 3 );
	return !IsAngleMore( bar->Angle(), 10 )
		|| q.AtMost( LowerBy( bar->SafeRect().top, q.Vars().Linear( 1 )->SafeRect().top ), 153, 256, q.Height() );
}

// The segment leaves the end of the bar, or the upper loop, at an angle, and crosses nothing twice.
static bool RateSegmentFromBar( CQualityFrame& q )
{
	const auto stroke = q.Segment(), bar = q.Segment( 3 );
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	// Without a loop between them, the way from the stroke to the end of the bar has to be nearly
	// straight, within one to three line widths.
	if( !upper.IsPresent() ) {
		const auto way = q.Tools()->GetShortestWay( stroke->First(), bar->Last() );
		if( way->IsDefined() && !q.AtMost( way->LeftLinearity() + way->RightLinearity(), 1024, 3072, line ) ) {
			return false;
		}
	}
	// A crossing where the bar runs along the loop is counted once for each of them, so the
	// crossings on their shared part are taken off again: 1 + 1 - 1 = 1.
	int crossings = numberOfIntersections( bar, stroke );
	if( upper.IsPresent() ) {
		crossings += numberOfIntersections( upper, stroke );
		if( CCalligraphLinearObject* const common = commonPart( upper, bar ); common->IsDefined() ) {
			crossings -= numberOfIntersections( upper, common );
		}
	}
	CAny any;
	// For a bar at -20 and a stroke at 90 the angle is 110, inside 45 to 170. The stroke may start
	// near the bar, pass near the bar's end, or leave from the loop. The last term asks that the
	// bar starts on the positive side, which is the left of a falling stroke, by one to two line
	// widths.
	return q.Test( max( DistanceBetweenPoints( bar->First(), stroke->First() ), bar->Length() ) >= line )
		&& q.Direction( AngleClockWise( bar->Angle(), stroke->Angle() ), 30, 45, 170, 180 )
		&& q.Take( any, any.AtMost( bar->DistanceTo( stroke->First() ), 102, 153, q.Height() )
			|| any.AtMost( stroke->DistanceTo( bar->Last() ), 102, 153, q.Width() )
			|| ( upper.IsPresent() && any.AtMost( distanceBetweenHypotheses( upper, stroke ), 0, 102, q.Width() ) ) )
		&& q.Test( crossings <= 1 )
		&& q.Test( numberOfIntersections( lower, stroke ) <= 1 )
		&& ( !upper.IsPresent() || q.AtMost( DistanceBetweenPoints( stroke->First(), bar->Last() ), 256, 358,
			q.Height() ) )
		&& q.AtLeast( stroke->SignedDistanceToPoint( bar->First() ), 1024, 2048, line, 614 );
}

// The segment comes from the top of the character down to the lower loop.
static bool RateSegmentToLoop( CQualityFrame& q )
{
	const auto stroke = q.Segment(), bar = q.Segment( 3 );
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	// Spans the start of the stroke and the top of the bar. Without a bar, the start of the stroke
	// stands in for both corners, and an upper loop widens the result.
	CImageRect top = CImageSegment{ stroke->First(), bar.IsPresent() ? bar->Top() : stroke->First() }.Rect();
	if( upper.IsPresent() ) {
		top = RectUnion( top, upper->Rect() );
	}
	// In a loop wider than a fifth of the character, the stroke should not end far left of the
	// centre. For a loop 40 wide with its centre at x 50, an end at 40 gives -10, between the
	// limits -20 and 0.
	return ( lower->Width() <= Part( 204, q.Width() )
			|| q.AtLeast( RighterBy( stroke->Last(), SafeRectCenter( lower->Rect() ) ), -512, 0, lower->Width(), 512 ) )
		&& q.AtMost( LowerBy( top.top, q.Rect().top ), 102, 307, q.Height(), 512 )
		&& q.AtMost( LowerBy( top.bottom, q.Rect().top ), 614, 716, q.Height(), 512 )
		&& q.AtMost( lower->DistanceTo( stroke->Last() ), 51, 153, q.Height() );
}

static void NativePatternC3944( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), bar = q.Segment( 3 );
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	const TDistance line = q.LineThickness();
	// Matters when the bar's end and the stroke's start both lie within a line's thickness of the
	// other stroke. Then the stroke must not lean left by 100 or more, unless the bar is nearly
	// straight, falls by less than 10, and the turn between them exceeds 90.
	const auto hasSoundCorner = [&] {
		return stroke->DistanceTo( bar->Last() ) > line || bar->DistanceTo( stroke->First() ) > line
			|| IsAngleLess( stroke->Angle(), 100 )
			|| ( LinearitySum( bar ) < Ratio( 204 ) && IsAngleLess( bar->Angle(), 10 )
				&& IsAngleMore( AngleClockWise( bar->Angle(), stroke->Angle() ), 90 ) );
	};
	// Ratio( 1024 ) is 1, the first of the three kinds. Variable 1 must be set before the
	// shortcut, the start and the rise are rated, since those read the stroke from it; the two
	// functions before it take the segment directly. The plain bar.IsPresent() shields the last
	// terms, which use the bar without asking.
	q.Test( bar.IsPresent(), 614 )
		&& q.Vars().Set( 0, Ratio( 1024 ) )
		&& ( !lower.IsPresent() || ( ( !bar.IsPresent() || RateSegmentFromBar( q ) ) && RateSegmentToLoop( q ) ) )
		&& q.Vars().SetLinear( 1, stroke )
		&& ( !( lower.IsPresent() && bar.IsPresent() ) || q.Test( hasSoundCorner() ) )
		&& ( !bar.IsPresent() || RateLackOfShortcut( q, lower->Extremum( -135 ) ) )
		&& q.Test( stroke->SourcePointIndex() != stroke->DestPointIndex() )
		&& bar.IsPresent()
		&& RateStartAlongBar( q )
		&& q.Test( upper.IsPresent() || DistanceBetweenPoints( bar->First(), stroke->First() )
			> Part( 102, bar->Length() ), 614 )
		&& q.Test( DistanceBetweenPoints( bar->First(), stroke->First() ) > 0 )
		&& RateRiseAboveBar( q );
}

static void LocalizeOnExpectedWay( const CSetupFrame& s )
{
	// The callers ask for flag 4 first, as variable 3 holds a usable way only then.
	s.ArcGenerator()->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
	s.ArcGenerator()->RemoveImageLockForLocalizationOnly( s.Vars().Linear( 3 ) );
}

static void LocalizeBottomOfStroke( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// The lowest point may be missing. If it is there, a small square around it is tried in
	// addition to the bottom fifth, which serves in both cases.
	if( const TVectorImagePointIndex bottom = s.Vars().Index( 6 ); bottom != NOT_FOUND ) {
		generator->LocalizeMiddle( newRect3( s.At( bottom ), s.LineThickness() ), CFit() );
	}
	generator->LocalizeMiddle( s.RelativeRect( 0, 819, 1024, 1024 ), CFit( 512 ) );
}

// The falling stroke as one arc. It needs something at the top, and no lower loop.
static void NativePatternC3945( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bar = s.Segment( 3 );
	generator->SetCanCreateNullHypothesis( true );
	if( s.Segment( 4 ).IsPresent() || s.Arc( 2 ).IsPresent() ) {
		generator->CleanUp();
	}
	if( s.Vars().Flag( 4 ) ) {
		LocalizeOnExpectedWay( s );
		generator->LocalizeMiddle( s.Rect(), CFit().Place( 90 ) );
	}
	if( const TVectorImagePointIndex top = s.Vars().Index( 5 ); top != NOT_FOUND ) {
		generator->LocalizeStartByDirection( newRect3( s.At( top ), s.LineThickness() ), -80, CFit() );
	}
	LocalizeBottomOfStroke( s );
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// A jump limit is set here only for a character in more than one piece, where the arc may have
	// to bridge a gap.
	if( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ) {
		generator->SetMaxJump( Part( 307, s.Height() ) );
	}
	generator->IgnoreCircle();
	// A bar limits how the arc may cross it. With neither a bar nor an upper loop the search is
	// emptied.
	if( bar.IsPresent() ) {
		generator->AcceptSingleIntersections( bar, Part( 102, s.Height() ), 1 );
	} else if( !s.Arc( 1 ).IsPresent() ) {
		generator->CleanUp();
	}
}

static void NativePatternC3946( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Arc();
	q.AtMost( stroke->MaxStrictness(), 102, 153, q.Height() )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 102, 307, q.Height() )
		&& q.AtMost( LowerBy( q.Rect().bottom, stroke->SafeRect().bottom ), 102, 204, q.Height() );
}

// The search prefers a curved stroke that takes the expected way. Its top is at the bar or at the upper loop.
static bool RateTopOfCurvedStroke( CQualityFrame& q )
{
	const auto vars = q.Vars();
	const auto stroke = vars.Linear( 1 ), way = vars.Linear( 3 );
	const auto upper = q.Arc( 1 );
	const auto bar = q.Segment( 3 );
	// Rewards the search for the share of the expected way that is covered: with a way of 80, the
	// limits for the shared part are 40 and 80. The result is dropped, so it does not refuse the
	// stroke.
	if( vars.Index( 5 ) != NOT_FOUND && vars.Index( 6 ) != NOT_FOUND && way->IsDefined() ) {
		if( CCalligraphLinearObject* const common = commonPart( stroke, way ); common->IsDefined() ) {
			q.ForGenerator().AtLeast( common->TotalLength(), 512, 1024, way->TotalLength() );
		}
	}
	// Without a bar the gap starts as the whole height, which is beyond the limit of a tenth, so
	// the stroke then has to touch or nearly touch the upper loop. With neither, the rating fails.
	TDistance gap = bar.IsPresent() ? min( stroke->DistanceTo( bar->Last() ), bar->DistanceTo( stroke->Top() ) )
		: q.Height();
	if( upper.IsPresent() ) {
		gap = min( gap, upper->DistanceTo( stroke->Top() ) );
	}
	return q.AtMost( gap, 0, 102, q.Height() );
}

// A loop at the start of the stroke is small and solid.
static bool RateKnot( CQualityFrame& q, CCalligraphLinearObject* knot )
{
	return q.Test( knot->TotalLength() < Part( 204, q.Height() ) ) && q.Test( knot->WhiteSegmentsLength() == 0 );
}

// The curved stroke falls from its start through most of the height, and reaches the lower left.
static bool RateFallOfCurvedStroke( CQualityFrame& q, bool endsInLoop )
{
	const auto stroke = q.Vars().Linear( 1 );
	const auto bar = q.Segment( 3 );
	const CImageRect rect = q.Rect();
	if( !( q.Test( LowerBy( stroke->Last(), stroke->First() ) > Part( 102, q.Height() ) )
		&& q.Test( !endsInLoop )
		&& q.Test( stroke->IsBareEnd( Part( 204, q.Height() ) ), 614 ) ) )
	{
		return false;
	}

	// For the search alone, the stroke should pass near the point of the character furthest to the
	// lower left.
	q.ForGenerator().AtMost( stroke->DistanceTo( q.At( q.Tools()->VectorExtremumInRect( rect, 150 ) ) ), 0, 102,
		q.Width() );
	CImageRect lower = rect.BottomHalf();
	if( bar.IsPresent() ) {
		// With the bar's bottom at y 25 and a line of 3, the region begins at 28 instead of at
		// half height. The min keeps it from starting below the character when the bar lies very
		// low.
		const int underBar = min<int>( bar->SafeRect().bottom + Round( q.LineThickness() ), rect.bottom );
		lower = newRect( newPoint( rect.left, underBar ), SafeRectRightBottom( rect ) );
	}
	const TVectorImagePointIndex corner = q.Tools()->VectorExtremumInRect( lower, 150 );
	const CImagePoint bottom = stroke->Extremum( 80 ), top = stroke->Extremum( -80 );
	// With nothing in the region, the corner is not asked. At a height of 100, the stroke must
	// drop by about 20, better 50, and what it runs before its highest point may be about 5, at
	// the outside 15, so it really starts at the top.
	return ( corner == NOT_FOUND || q.AtMost( stroke->DistanceTo( q.At( corner ) ), 102, 716, q.Width() ) )
		&& q.AtLeast( LowerBy( bottom, top ), 204, 512, q.Height() )
		&& q.AtMost( stroke->GetStartPart( top )->TotalLength(), 51, 153, q.Height() )
		&& q.Direction( SafeSegmentAngle( { top, bottom } ), 10, 50, 130, 170 );
}

// A stroke that meets neither the bar nor the loop is not linked with the bar in another way either.
static bool RateDetachedStroke( CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	// The bar must be present here, which the caller has checked. The foot of the stroke's start
	// on the bar is moved one pixel to the left, the nearest vector point to the ink found there
	// is taken, and no way may lead from it to the stroke.
	const CImagePoint start = q.Vars().Linear( 1 )->First(), foot = q.Segment( 3 )->ProjectionOf( start );
	const CImageSegment onBar = tools->FindImageSegment( CImageLine( newPoint( foot.x - 1, foot.y ), 0 ) );
	return q.Test( !tools->GetShortestWay( q.At( tools->TakeNearestVectorPoint( onBar.source ) ),
		start )->IsDefined() );
}

// The curved stroke meets the bar and the upper loop once at most, at its start.
static bool RateContactsOfCurvedStroke( CQualityFrame& q )
{
	const auto stroke = q.Vars().Linear( 1 );
	const auto upper = q.Arc( 1 );
	const auto bar = q.Segment( 3 );
	const TDistance line = q.LineThickness();
	const bool meetsBar = bar.IsPresent() && hasCommonPoints( bar, stroke );
	const bool meetsLoop = upper.IsPresent() && hasCommonPoints( upper, stroke );
	// Measures how far the bar climbs from its start to where the stroke meets it. It is asked
	// when the stroke hardly bulges to its left.
	const auto rateRiseOfBar = [&] {
		CCalligraphLinearObject* const rise = BarBeforeStroke( q );
		return q.AtMost( LowerBy( rise->First(), rise->Last() ), 256, 358, q.Height() );
	};
	// One crossing is not enough: the two must also have a defined common part, which the next
	// check needs.
	const auto rateSingleJoint = [&]( CCalligraphLinearObject* part ) {
		return q.Test( numberOfIntersections( part, stroke ) == 1 )
			&& q.Test( commonPart( part, stroke )->IsDefined() );
	};
	// The joint counts as being at the start when it is less than a line's thickness away, so a
	// stroke that crosses the bar halfway down is refused.
	const auto startsAt = [&]( CCalligraphLinearObject* part ) {
		return commonPart( part, stroke )->DistanceTo( stroke->First() ) < line;
	};
	// The first term concerns a wide loop whose bottom is above the start of the bar: at a width
	// of 100 and a line of 4, wider than max( 6, 30 ) = 30. The stroke must then be near the bar
	// as well. A joint with the bar away from the stroke's start is still accepted if the bar ends
	// on the stroke and the stroke starts at the top edge.
	return ( !( upper.IsPresent() && bar.IsPresent()
		&& upper->Width() > max( Part( 1536, line ), Part( 307, q.Width() ) )
				&& bar->First().y > upper->SafeRect().bottom )
			|| q.AtMost( min( bar->DistanceTo( stroke->First() ), stroke->DistanceTo( bar->Last() ) ), 204, 256,
				upper->Width() ) )
		&& ( !bar.IsPresent() || meetsBar || meetsLoop || RateDetachedStroke( q ) )
		&& ( !( stroke->LeftDimentionlessLinearity() < Ratio( 102 ) && bar.IsPresent() ) || rateRiseOfBar() )
		&& ( !meetsBar || ( rateSingleJoint( bar ) && q.Test( startsAt( bar )
			|| ( stroke->ContainsPoint( bar->DestPointIndex() )
				&& NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().TopSide() ) < line ) ) ) )
		&& ( !meetsLoop || ( rateSingleJoint( upper ) && q.Test( startsAt( upper ) ) ) );
}

static bool IsNearlyStraight( const CQualityFrame& q, CCalligraphLinearObject* stroke )
{
	// At a height of 100, strays of 4 and 5 to the two sides still count as straight.
	return stroke->LeftLinearity() + stroke->RightLinearity() < Part( 102, q.Height() );
}

// The curved stroke runs in this direction to below the upper loop, and does not rise far again.
static bool RateCourseOfCurvedStroke( CQualityFrame& q, const auto& direction )
{
	const auto stroke = q.Vars().Linear( 1 );
	const auto upper = q.Arc( 1 );
	const auto bar = q.Segment( 3 );
	// Used when there is no bar, since the shortcut test needs one. For a stroke 100 long, a way
	// of 45 between its ends fails, because it is shorter than half; that happens when the stroke
	// nearly closes on itself.
	const auto rateLackOfChord = [&] {
		const auto way = q.Tools()->GetShortestWay( stroke->First(), stroke->Last() );
		return q.Test( !( way->IsDefined() && way->TotalLength() < Part( 512, stroke->TotalLength() ) ), 307 );
	};
	// The direction is passed as a function, so it is worked out only if the chain gets here: one
	// arc gives its tangent angle, two arcs the angle from end to end. A nearly straight stroke
	// has to fall more steeply to the right, with limits of 70 and 80 instead of 60 and 70.
	return ( !upper.IsPresent() || q.AtLeast( LowerBy( stroke->Last(), upper->SafeRect().bottom ), 102, 153,
		q.Height() ) )
		&& ( IsNearlyStraight( q, stroke ) ? q.Direction( direction(), 70, 80, 160, 170 )
			: q.Direction( direction(), 60, 70, 160, 170 ) )
		&& ( !( upper.IsPresent() && ( upper->SafeRect().left < SafeRectCenter( q.Rect() ).x || !bar.IsPresent() ) )
			|| q.AtLeast( RighterBy( stroke->SafeRect().right, upper->SafeRect().left ), 102, 307, upper->Width() ) )
		&& q.AtMost( LowerBy( q.Rect().bottom, stroke->GetEndPart( stroke->Extremum( 90 ) )->SafeRect().top ), 563, 665,
			q.Height() )
		&& ( bar.IsPresent() ? RateLackOfShortcut( q, stroke->Last() ) : rateLackOfChord() )
		&& q.Test( stroke->SourcePointIndex() != stroke->DestPointIndex() );
}

// The curved stroke starts away from the start of the bar, if there is one. Going on from its end, it reaches far down.
static bool RateCurvedStrokeAtBar( CQualityFrame& q )
{
	const auto stroke = q.Vars().Linear( 1 );
	const auto bar = q.Segment( 3 );
	if( !bar.IsPresent() ) {
		return true;
	}
	const TDistance betweenStarts = DistanceBetweenPoints( bar->First(), stroke->First() );
	CAny any;
	// If the stroke starts exactly where the bar ends, the two could be one bent line. One of
	// three things must then hold: the stroke ends more than half the height below the bar's
	// start, the bar ends near its own top and the stroke goes little to the right, or the stroke
	// ends near the bottom.
	return RateStartAlongBar( q )
		&& ( q.Arc( 1 ).IsPresent()
			|| q.Take( any, any.AtLeast( betweenStarts, 102, 307, bar->Length(), 307 ) || any.Constant( 307 ) ) )
		&& q.Test( betweenStarts > 0 )
		&& ( bar->DestPointIndex() != stroke->SourcePointIndex() || q.Take( any,
			any.Test( LowerBy( stroke->Last(), bar->First() ) > Part( 512, q.Height() ) )
			|| ( LowerBy( bar->Last(), bar->SafeRect().top ) < Part( 102, q.Height() )
				&& any.AtMost( RighterBy( stroke->SafeRect().right, stroke->First() ), 102, 256, q.Width(), 307 ) )
			|| any.AtMost( LowerBy( q.Rect().bottom, stroke->Last() ), 204, 307, q.Height() ) ) )
		&& RateRiseAboveBar( q );
}

// A straight arc under a loop needs a long bar.
static void NativePatternC3947( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Arc();
	const auto bar = q.Segment( 3 );
	// Ratio( 2048 ) is 2, the second kind. Both variables are set before the rating, as the
	// functions below read the stroke from variable 1 and not from the current element.
	q.Vars().Set( 0, Ratio( 2048 ) );
	q.Vars().SetLinear( 1, stroke );
	RateTopOfCurvedStroke( q )
		&& ( !stroke->SelfCrossAtStart() || RateKnot( q, stroke->GetStartPart( stroke->First() ) ) )
		&& RateFallOfCurvedStroke( q, stroke->SelfCrossAtEnd() )
		&& RateContactsOfCurvedStroke( q )
		&& ( !bar.IsPresent()
			|| ( q.AtLeast( bar->DistanceTo( stroke->Last() ), 102, 153, q.Height() )
				&& q.Test( LowerBy( stroke->Last(), bar->SafeRect().bottom ) > Part( 102, q.Height() ) ) ) )
		&& RateCourseOfCurvedStroke( q, [&] { return TangentAngle( stroke ); } )
		&& RateCurvedStrokeAtBar( q )
		&& ( !( q.Arc( 1 ).IsPresent() && stroke.IsPresent() && IsNearlyStraight( q, stroke ) )
			|| ( q.Test( bar.IsPresent() ) && q.AtLeast( bar->Length(), 512, 614, q.Width() ) ) );
}

// The lower of two arcs, when the falling stroke has not been found yet.
static void NativePatternC3948( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// When the segment or the single arc was found, this element is allowed to stay empty. The
	// lower loop below empties the search without that permission, unless this branch has already
	// given it.
	if( s.Segment( 4 ).IsPresent() || s.Arc( 5 ).IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	if( s.Arc( 2 ).IsPresent() ) {
		generator->CleanUp();
	}
	if( s.Vars().Flag( 4 ) ) {
		LocalizeOnExpectedWay( s );
		generator->LocalizeMiddle( s.Vars().Linear( 3 )->Rect().BottomHalf() );
	}
	LocalizeBottomOfStroke( s );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC3949( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Both limits for the bottom are 102, so there is no span between them: at a height of 100,
	// the arc must come within about 10 of the bottom.
	q.AtMost( arc->MaxStrictness(), 51, 102, q.Height() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 102, 409, q.Height() )
		&& q.AtMost( LowerBy( q.Rect().bottom, arc->SafeRect().bottom ), 102, 102, q.Height() )
		&& q.AtLeast( RighterBy( arc->SafeRect().right, arc->First() ), 102, 204, q.Width() );
}

static void NativePatternC3950( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const TVectorImagePointIndex top = q.Vars().Index( 5 );
	( top == NOT_FOUND || q.Test( LowerBy( arc->SafeRect().top, q.At( top ) ) > Part( 102, q.Height() ) ) )
		&& q.AtLeast( arc->LeftDimentionlessLinearity(), 102, 204 );
}

// The upper of the two arcs.
static void NativePatternC3951( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto lower = s.Arc( 6 );
	if( !lower.IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
		generator->CleanUp();
	}
	if( s.Arc( 2 ).IsPresent() ) {
		generator->CleanUp();
	}
	// The region goes a fifth beyond the lower arc to the left, to the right and above, and covers
	// its top 30 percent. For an arc 50 wide and 40 high, that is 10 to each side, 8 above and 12
	// down. The lower arc must therefore be found first.
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( lower->Rect(), -204, -204, 1228, 307 ), lower, CFit() );
	generator->LocalizeEndByHypothesisStart( lower, CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC3952( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( q.Arc()->MaxStrictness(), 102, 153, q.Height() )
		&& q.AtMost( q.Arc()->WhiteSegmentsLength(), 102, 307, q.Height() );
}

// Joins the two arcs into the falling stroke, and rates that.
static void NativePatternC3953( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upper = q.Arc(), lower = q.Arc( 6 );
	const auto bar = q.Segment( 3 );
	const auto vars = q.Vars();
	const TVectorImagePointIndex top = vars.Index( 5 );
	// Ratio( 3072 ) is 3, the third kind, and is stored only if the top of the upper arc is
	// acceptable. The common part must exist, because the joint is taken from it below.
	if( !( ( top == NOT_FOUND || q.AtMost( LowerBy( upper->SafeRect().top, q.At( top ) ), 102, 409, q.Height() ) )
		&& vars.Set( 0, Ratio( 3072 ) )
		&& q.Test( commonPart( upper, lower )->IsDefined() ) ) )
	{
		return;
	}

	const CImagePoint joint = commonPart( upper, lower )->First();
	// The upper arc up to the first shared point is joined to the lower arc from that point on, so
	// the stretch that they share is not doubled.
	vars.SetLinear( 1, upper->GetStartPart( joint )->UniteWith( lower->GetEndPart( joint ) ) );
	const auto stroke = vars.Linear( 1 );
	// A loop at the start of the joined stroke, or a single point if the stroke does not come back
	// to its start.
	CCalligraphLinearObject* const knot = stroke->GetStartPart( stroke->First() );
	// The piece of the lower arc before the joint is lost in the joined stroke, so it may be no
	// longer than a tenth of the width.
	q.AtMost( lower->GetStartPart( joint )->TotalLength(), 0, 102, q.Width() )
		&& RateTopOfCurvedStroke( q )
		&& ( knot->HasOnlyOnePoint() || RateKnot( q, knot ) )
		&& RateFallOfCurvedStroke( q, !stroke->GetEndPart( stroke->Last() )->HasOnlyOnePoint() )
		&& RateContactsOfCurvedStroke( q )
		&& ( !bar.IsPresent() || q.AtLeast( LowerBy( stroke->Last(), bar->SafeRect().bottom ), 102, 153, q.Height() ) )
		&& RateCourseOfCurvedStroke( q, [&] { return SafeSegmentAngle( { stroke->First(), stroke->Last() } ); } )
		&& RateCurvedStrokeAtBar( q );
}

// The exit stroke is sought only after a lower loop.
static void NativePatternC3954( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto loop = s.Arc( 2 );
	generator->SetCanCreateNullHypothesis( true );
	if( loop.IsPresent() ) {
		const CImageRect rect = loop->SafeRect();
		// The start may lie above the loop by 307 / 1024 of the height and to its right by a fifth
		// of the width. At 100 by 100, a loop from ( 20, 70 ) to ( 50, 95 ) gives a region from (
		// 20, 40 ) to ( 70, 95 ).
		generator->LocalizeStartByChainEnd( newRect( newPoint( rect.left, rect.top - Round( Part( 307, s.Height() ) ) ),
			newPoint( rect.right + Round( Part( 204, s.Width() ) ), rect.bottom ) ) );
	} else {
		generator->CleanUp();
	}
	generator->SetMaxLength( s.Height() );
	generator->SetMinLength( s.LineThickness() );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	// Reads the falling stroke, so variable 1 must be filled before this search.
	generator->AcceptSingleIntersections( s.Vars().Linear( 1 ), Part( 204, s.Height() ), 1 );
}

static void NativePatternC3955( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( q.Linear()->WhiteSegmentsLength(), 102, 409, q.Height() );
}

static bool RateStartOfExit( CQualityFrame& q )
{
	const auto stroke = q.Vars().Linear( 1 );
	const auto loop = q.Arc( 2 );
	const auto bar = q.Segment( 3 );
	const CImagePoint start = q.Segment()->First();
	const TDistance elevation = LowerBy( q.Rect().bottom, start );
	// How far the exit stroke starts below the top of the falling stroke or of the bar, whichever
	// gives less, so that it must lie below both.
	TDistance depth = LowerBy( start, stroke->SafeRect().top );
	if( bar.IsPresent() ) {
		depth = min( depth, LowerBy( start, bar->SafeRect().top ) );
	}
	// Without a loop, the falling stroke must be fairly straight, and the start best lies from 20
	// to 50 above the bottom at a height of 100, with 10 and 60 as the outer limits. With a loop,
	// the start must also be near both the loop and the stroke.
	if( !loop.IsPresent() ) {
		return q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 153, 256, q.Width() )
			&& q.InRange( elevation, 102, 204, 512, 614, q.Height() )
			&& q.AtLeast( depth, 102, 204, q.Height() );
	}
	return q.InRange( elevation, 102, 204, 614, 716, q.Height(), 512, 512 )
		&& q.AtMost( loop->DistanceTo( start ), 256, 358, q.Height(), 512 )
		&& q.Test( stroke->DistanceTo( start ) < Part( 358, q.Width() ) )
		&& q.AtLeast( LowerBy( loop->SafeRect().bottom, start ), 204, 614, loop->Height() )
		&& q.AtLeast( depth, 0, 102, q.Height(), 819 );
}

static void NativePatternC3956( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), bar = q.Segment( 3 );
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	CAny any;
	// A stroke longer than two line widths still gets the constant 102 when its direction is
	// wrong; a shorter one must have the right direction. The same constant keeps a stroke that
	// hangs low near the bottom or beside the loop from being refused outright.
	q.AtMost( RighterBy( q.Rect().right, flick->Last() ), 102, 409, q.Width(), 819 )
		&& ( flick->Length() > 2 * q.LineThickness()
			? q.Take( any, any.Direction( flick->Angle(), -90, -70, 10, 20, 512, 512 ) || any.Constant( 102 ) )
			: q.Direction( flick->Angle(), -90, -70, 30, 40 ) )
		&& RateStartOfExit( q )
		&& q.Test( flick->IsBareEnd( 3 * q.LineThickness() ), 614 )
		&& q.Test( !bar.IsPresent() || !hasCommonPoints( flick, bar ) )
		&& q.Test( !upper.IsPresent() || !hasCommonPoints( flick, upper ) )
		&& q.Take( any, any.AtLeast( LowerBy( q.Rect().bottom, flick->SafeRect().bottom ), 102, 153, q.Height() )
			|| any.Constant( 102 ) )
		&& ( !lower.IsPresent() || q.Take( any,
			any.AtLeast( LowerBy( SafeRectCenter( lower->Rect() ), flick->SafeRect().bottom ), -204, 0,
				lower->Height() )
			|| any.Constant( 102 ) ) );
}

// The element is the exit stroke, found or not. The falling stroke ends on the right of a wide loop; without a loop and
// an exit stroke, little is left over at the bottom.
static void NativePatternC3957( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Linear(), stroke = q.Vars().Linear( 1 );
	const auto loop = q.Arc( 2 );
	if( !q.Test( stroke->SourcePointIndex() != stroke->DestPointIndex() ) ) {
		return;
	}
	if( !loop.IsPresent() ) {
		// With no loop and no exit stroke, what remains in the lowest 40 percent should be small:
		// at a height of 100, the limits are about 15 and 40. If an exit stroke was found, nothing
		// more is asked.
		if( stroke->IsDefined() && !flick.IsPresent() ) {
			q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), q.RelativeRect( 0, 614, 1024, 1024 ) ), 153, 409,
				q.Height() );
		}
	} else if( loop->Width() > max( Part( 307, q.Width() ), Part( 153, q.Height() ) ) ) {
		// Positive when the stroke ends to the right of the loop's centre.
		const TDistance offCentre = RighterBy( stroke->Last(), SafeRectCenter( loop->Rect() ) );
		CAny any;
		CAll all;
		// For a loop 50 wide, the limits for the end are about -5 and 10. If the exit stroke
		// starts within two line widths of the falling stroke, the end may lie further left, with
		// limits of about -20 and 5. A narrower loop is not asked.
		q.Take( any, any.AtLeast( offCentre, -102, 204, loop->Width(), 307 )
			|| any.Take( all, all.Test( flick.IsPresent() ) && all.AtLeast( offCentre, -409, 102, loop->Width(), 512 )
				&& all.Test( stroke->DistanceTo( flick->First() ) < 2 * q.LineThickness() ) ) );
	}
}

// The numbers follow the order of the elements. For most of them a search setup comes first, then
// a rating of the element alone, then one together with the elements before it; a new function
// must be added here under its own number.
extern const CNativePatterns Patterns = {
	{ 3932, NativePatternC3932 }, { 3933, NativePatternC3933 }, { 3934, NativePatternC3934 },
	{ 3935, NativePatternC3935 }, { 3936, NativePatternC3936 }, { 3937, NativePatternC3937 },
	{ 3938, NativePatternC3938 }, { 3939, NativePatternC3939 }, { 3940, NativePatternC3940 },
	{ 3941, NativePatternC3941 }, { 3942, NativePatternC3942 }, { 3943, NativePatternC3943 },
	{ 3944, NativePatternC3944 }, { 3945, NativePatternC3945 }, { 3946, NativePatternC3946 },
	{ 3947, NativePatternC3947 }, { 3948, NativePatternC3948 }, { 3949, NativePatternC3949 },
	{ 3950, NativePatternC3950 }, { 3951, NativePatternC3951 }, { 3952, NativePatternC3952 },
	{ 3953, NativePatternC3953 }, { 3954, NativePatternC3954 }, { 3955, NativePatternC3955 },
	{ 3956, NativePatternC3956 }, { 3957, NativePatternC3957 } };

} // namespace Native::C3932_BarWithFallingStroke
