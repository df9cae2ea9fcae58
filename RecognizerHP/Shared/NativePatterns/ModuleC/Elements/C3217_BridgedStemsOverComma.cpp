// Two stems (1, 2) with a falling diagonal between them (3), optional flicks at the left foot and the right head, and a
// comma below. Variables: 0 the rectangle of the letter, 1 how far its lowest stroke reaches below a stem.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>

namespace Native::C3217_BridgedStemsOverComma {

// Builds a letter from straight strokes, each sought by a setup function and then rated alone and
// against its neighbours. Later strokes lean on earlier ones: the right stem is sought beside the
// left, the diagonal between both, the flicks at their ends and the comma last. Accepted strokes
// widen rectangle 0, which the comma's functions take as the body of the letter and the last
// function uses for the lower base line. The comma's setup also stores an overhang in variable 1,
// which the closing check reads when no comma was found, so these functions depend on the order of
// their ids.
static void NativePatternC3218( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 409, 921 ), 90 );
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 614, 512 ), -90, CFit( 768 ) );
	generator->LocalizeMiddle( AroundPlace( s, 0, 512, 614, 409 ), CFit( 512 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
}

// Used for both stems. With 1024 as the whole, the last point must be less than four fifths of the
// frame's height from the bottom side: in a frame 100 high, under about 80. That rejects only
// strokes that end close to the top.
static bool RateStemComesDown( CQualityFrame& q )
{
	return q.Test(
		NonSignedDistanceFromPointToSegment( q.Segment()->Last(), q.Rect().BottomSide() ) < Part( 819, q.Height() ) );
}

static void NativePatternC3219( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance height = stem->Height(), length = stem->Length();
	// The ratings through ForGenerator() measure the stem against the frame; most of the plain
	// ones after them measure it against its own length. White gaps are therefore rated twice, and
	// a short stem may pass the first limit and still fail the second.
	q.ForGenerator().AtLeast( height, 0, 819, q.Height() )
		&& q.ForGenerator().AtMost( stem->LeftLinearity() + stem->RightLinearity(), 102, 409, height )
		&& q.ForGenerator().AtMost( stem->WhiteSegmentsLength(), 0, 307, height )
		&& q.ForGenerator().AtMost( RighterBy( stem->Last(), q.Rect().left ), 0, 614, q.Width() )
		&& RateStemComesDown( q )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( stem->LeftLinearity(), 204, 409, length, 307 )
		&& q.AtMost( stem->RightLinearity(), 153, 204, length )
		&& q.Direction( stem->Angle(), 40, 55, 145, 160 )
		&& q.AtLeast( height, 204, 204, q.Height(), 307 )
		&& q.Test( RighterBy( stem->Left(), q.Rect().left ) < Part( 512, q.Width() ) );
}

// The setup of the right stem and its later rating both call this, so they look at the same
// corner. Only the top half is searched, which keeps a stroke reaching far to the right at the
// bottom from being picked.
static CImagePoint UpperRightExtreme( const CNativeFrame& frame )
{
	return frame.At( frame.Tools()->VectorExtremumInRect( frame.Rect().TopHalf(), -45 ) );
}

static void NativePatternC3221( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	const CImagePoint corner = UpperRightExtreme( s );
	generator->LocalizeStartByChainEnd( newRect3( corner, Part( 102, s.Height() ) ), CFit().Place( -90 ) );
	generator->LocalizeMiddle(
		newRect( s.GetMiddlePoint( 409, 0 ), CImagePoint( s.Rect().right, left->SafeRect().bottom ) ), CFit( 921 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 307, 0, 1024, 307 ), -90, CFit( 921 ) );
	generator->SetLinearity( Part( 460, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// Ends the right stem where it stops advancing in the left stem's direction. The rating in the
	// compound checks the same thing by comparing its last point with FindExtremum for that angle.
	generator->DirectionStopAtEnd( left->Angle() );
}

static void NativePatternC3222( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	RateStemComesDown( q )
		&& q.Test( LefterBy( stem->Right(), q.Rect().right ) < Part( 614, q.Width() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 51, 358, stem->Length(), 204 )
		&& q.AtMost( stem->LeftLinearity(), 204, 460, stem->Length() )
		&& q.AtMost( stem->RightLinearity(), 204, 307, stem->Length() )
		&& q.Direction( stem->Angle(), 30, 45, 145, 160 );
}

static void NativePatternC3223( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	const CImagePoint corner = UpperRightExtreme( q );
	// If the left stem itself passes close to the corner, the corner says nothing about the right
	// one, so the distance is rated only otherwise.
	if( left->DistanceTo( corner ) > Part( 102, q.Width() ) ) {
		q.ForGenerator().AtMost( right->DistanceTo( corner ), 0, 1024, q.Width() );
	}
	// The height of both stems together is the scale for their spacing, so one short stem does not
	// make the allowed gap too narrow.
	const TDistance height = SafeRectHeight( RectUnion( right->Rect(), left->Rect() ) );
	// The limits are far wider upwards than downwards for the heads. With a left stem 40 high, the
	// right head may be 120 higher at full quality but only about 14 lower; the right foot may be
	// 24 higher or 56 lower. The stems must not share points, and rectangle 0 is widened last, so
	// a rejected stem leaves it unchanged.
	q.InRange( LowerBy( right->First(), left->First() ), -5120, -3072, 358, 665, left->Height(), 512, 512 )
		&& q.InRange( right->Length(), 102, 614, 3072, 5120, left->Length(), 512, 512 )
		&& q.InRange( LowerBy( right->Last(), left->Last() ), -819, -614, 1433, 2048, left->Height(), 512, 512 )
		&& q.InRange( RighterBy( right->First(), left->First() ), 0, 153, 2048, 3072, height, 512, 512 )
		&& q.InRange( RighterBy( right->Last(), left->Last() ), 0, 204, 2048, 3072, height, 307, 512 )
		&& q.Test( !hasCommonPoints( left, right ) )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -50, -30, 30, 45, 307 )
		&& q.Test( right->DestPointIndex() == right->FindExtremum( left->Angle() ) )
		&& q.Vars().Widen( 0, right );
}

// Where a way leads from the left head to the right foot, the diagonal is its stretch between the stems.
static void NativePatternC3224( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	// The way starts on one stem and ends on the other, so it has a point in common with each
	// whenever it is defined.
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( left->First(), right->Last() );
	if( way->IsDefined() ) {
		// Everything is locked first and only the stretch between the stems is released, so the
		// order of the two lock calls matters.
		generator->AddImageLock( s.Tools()->UniverseObject() );
		// The last point shared with the left stem is where the way leaves it, and the first point
		// shared with the right stem is where it arrives.
		const CImagePoint arrival = commonPart( way, right )->First(), departure = commonPart( way, left )->Last();
		CCalligraphLinearObject* const between = way->GetPartBetween( departure, arrival );
		generator->RemoveImageLock( between );
		// Cutting from the highest to the lowest point drops any piece that climbs or dips beyond
		// the slope itself.
		generator->DefineLocalizationMiddleElement( between->GetPartBetween( between->Top(), between->Bottom() ) );
	}
	// These starts and ends are added whether or not a way exists, so a diagonal that is broken or
	// does not touch the stems can still be found.
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeEndByHypothesisEnd( right );
	generator->LocalizeStartByChainEnd(
		newRect2( left->GetSegment().source, Part( 512, left->Length() ), Part( 716, left->Length() ) ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 60 );
	// Locking both stems keeps the diagonal from being built out of their strokes.
	generator->AddImageLock( left );
	generator->AddImageLock( right );
}

static void NativePatternC3226( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance length = diagonal->Length();
	// Length is settled first because it is the scale for the middle's distance from both stems
	// below.
	if( !q.InRange( length, 102, 153, 2048, 3072, left->Length(), 102 ) ) {
		return;
	}

	// Taken halfway along each stem, so slanted or converging stems give an average gap rather
	// than the one at their heads or feet.
	const TDistance spacing = DistanceBetweenPoints( PointAlong( left, 512 ), PointAlong( right, 512 ) );
	const CImagePoint middle = PointAlong( diagonal, 512 );
	CAny any;
	// The middle of the diagonal must lie on the negative side of the left stem and on the
	// positive side of the right one, which puts it between them. The ends have more freedom: with
	// stems 40 apart, the start may be 10 inside the left stem or about 5 outside it at full
	// quality. The angle needs to fit just one of the stems, since they need not be parallel. A
	// diagonal that neither touches the right stem nor ends freely must be longer than two line
	// thicknesses.
	q.InRange( LowerBy( diagonal->First(), left->First() ), -870, -665, 614, 921, left->Height(), 0, 102 )
		&& q.InRange( left->SignedDistanceToPoint( diagonal->First() ), -1024, -256, 122, 256, spacing )
		&& q.AtMost( DistanceFromPointToLine( middle, left->GetLine() ), -102, -51, length, 614 )
		&& q.InRange( HigherBy( diagonal->Last(), right->Last() ), -512, -358, 921, 921, right->Height() )
		&& q.AtLeast( DistanceFromPointToLine( middle, right->GetLine() ), 51, 102, length, 614 )
		&& q.InRange( right->SignedDistanceToPoint( diagonal->Last() ), -819, -153, 256, 512, spacing )
		&& q.Take( any, any.Direction( AngleClockWise( diagonal->Angle(), left->Angle() ), 0, 10, 50, 100, 102, 307 )
			|| any.Direction( AngleClockWise( diagonal->Angle(), right->Angle() ), 0, 10, 50, 110, 102, 307 ) )
		&& q.Test( hasCommonPoints( diagonal, right ) || diagonal->IsBareEnd( q.LineThickness() )
			|| length > 2 * q.LineThickness() )
		&& q.Vars().Widen( 0, diagonal );
}

// The flick into the left foot.
static void NativePatternC3227( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	// The search leaves out the upper three tenths of the left stem, so a stroke joining near its
	// head is not taken for a foot flick.
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( left->Rect(), 0, 307, 1024, 1024 ), left, CFit() );
	generator->LocalizeEndByHypothesisEnd( left );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 60 );
	s.MakeOptional( generator );
}

static void NativePatternC3228( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Segment();
	q.AtMost( flick->WhiteSegmentsLength(), 0, 307, flick->Length(), 204 )
		&& q.AtMost( flick->LeftLinearity(), 204, 409, flick->Length() )
		&& q.AtMost( flick->RightLinearity(), 204, 512, flick->Length(), 307 );
}

static void NativePatternC3229( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), left = q.Segment( 1 );
	// The angle of a very short stroke is mostly noise, so such a flick is excused from both
	// direction ratings below. For a left stem 100 high that means a length under about 10.
	const auto isTiny = [&] { return flick->Length() < Part( 102, left->Height() ); };
	CAny any;
	// The flick has to end on the left stem, less than four fifths of the stem's height from its
	// foot. Its length may go down to zero without loss.
	q.Take( any, any.Direction( flick->Angle(), -20, 10, 120, 135, 307, 307 ) || any.Test( isTiny() ) )
		&& q.Test( left->HasPoint( flick->Last() ) )
		&& q.Test( DistanceBetweenPoints( flick->Last(), left->Last() ) < Part( 819, left->Height() ) )
		&& q.InRange( flick->Length(), 0, 0, 1024, 2048, left->Length(), 0, 409 )
		&& q.InRange( DistanceFromPointToLine( flick->First(), left->GetLine() ), -307, -102, 1024, 2560,
			left->Height(), 307, 307 )
		&& q.Take( any, any.Direction( AngleClockWise( flick->Angle(), left->Angle() ), -30, -20, 80, 110, 307, 307 )
			|| any.Test( isTiny() ) )
		&& q.Vars().Widen( 0, flick );
}

// The flick from the right head.
static void NativePatternC3230( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto right = s.Segment( 2 );
	generator->LocalizeStartByHypothesisChainEnd( newRect3( right->First(), Part( 102, s.Height() ) ), right,
		CFit( 512 ) );
	generator->LocalizeStartByHypothesisStart( right );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( s.LineThickness() );
	generator->SetDirection( 0 );
	// Together with the minimum below, this keeps the flick between one line thickness and six
	// tenths of the frame's width; a shorter bump is left as part of the stem.
	generator->SetMaxLength( Part( 614, s.Width() ) );
	generator->SetMinLength( s.LineThickness() );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3232( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), right = q.Segment( 2 );
	// The diagonal's middle lies on the positive side of the right stem, so the negative side
	// asked for here is the outer one. More than half of the flick's length has to count as
	// movement to the right, which rejects steep strokes.
	q.Test( right->SignedDistanceToPoint( flick->Last() ) < 0 )
		&& q.Test( RighterBy( flick->Last(), right->First() ) > Part( 512, flick->Length() ) )
		&& q.Test( flick->IsBareEnd( q.LineThickness() ) )
		&& q.Direction( AngleClockWise( flick->Angle(), right->Angle() ), 0, 0, 135, 135 )
		&& q.Vars().Widen( 0, flick );
}

// The comma may be missing when one stroke is overlong and nothing is left under the shorter one: it has merged.
static void NativePatternC3233( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 ), diagonal = s.Segment( 3 );
	// After the next two conditions, lowest holds the bottom of the deepest stroke and other the
	// bottom of a stem to compare it with. With bottoms at 90 for the left, 120 for the right and
	// 100 for the diagonal, the overhang is 30. A diagonal reaching 130 takes over as lowest, is
	// compared with the left stem, and gives 40.
	CImagePoint lowest = right->Bottom(), other = left->Bottom();
	if( left->SafeRect().bottom > right->SafeRect().bottom ) {
		std::swap( lowest, other );
	}
	if( diagonal->SafeRect().bottom > lowest.y ) {
		lowest = diagonal->Bottom();
		other = left->Bottom();
	}
	const TDistance overhang = abs( LowerBy( other, lowest ) );
	// Stored even when the comma is required, and read again by the closing check, which rates it
	// if there is no comma.
	s.Vars().Set( 1, overhang );
	const int reach = Round( Part( 204, s.Width() ) );
	// Counts what is still unclaimed in a strip under the shorter stroke, reaching a fifth of the
	// frame's width to each side and down to the frame's bottom.
	const TDistance rest = blackRemainderInRect( s.Hypothesis( 4 ),
		newRect( CImagePoint( other.x - reach, other.y ), CImagePoint( other.x + reach, s.Rect().bottom ) ) );
	// Both conditions are needed: an overhang alone could be just a long stem with a separate
	// comma next to it, and an empty strip alone would let a letter pass with its comma simply
	// absent.
	if( overhang > Part( 102, s.Height() ) && rest < s.LineThickness() ) {
		generator->SetCanCreateNullHypothesis( true );
	}

	LocalizeEndOfComma( s );
	// The union with the bottom side stretches the area down to the frame's edge, since a comma
	// usually starts near or below the letter's bottom.
	generator->LocalizeStartByDirection(
		RectUnion( RelativeRect( s.Vars().Rect( 0 ), 0, 409, 1024, 1024 ), s.Rect().BottomSide().Rect() ), -90 );
	generator->SetMaxLength( s.Height() );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->AcceptSingleIntersections( diagonal, Part( 512, s.Height() ), 1 );
}

static void NativePatternC3234( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto comma = q.Segment();
	const auto aboveBottom = [&] { return HigherBy( comma->SafeRect().bottom, q.Rect().bottom ); };
	// The distance to the frame's bottom is rated twice, with a stricter inner limit for the
	// generator. The length counts only if one of the ends is not free: a short mark with two bare
	// ends is accepted as it is.
	q.Direction( comma->Angle(), 15, 45, 160, 170 )
		&& q.AtMost( comma->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& q.AtMost( comma->LeftLinearity() + comma->RightLinearity(), 153, 204, q.Height(), 307 )
		&& q.AtLeast( LowerBy( comma->SafeRect().top, q.Rect().top ), 204, 307, q.Height() )
		&& q.AtMost( aboveBottom(), 102, 256, q.Height() )
		&& q.ForGenerator().AtMost( aboveBottom(), 51, 256, q.Height() )
		&& ( ( comma->IsBareEnd( Part( 102, q.Height() ) ) && comma->IsBareStart( Part( 102, q.Height() ) ) )
			|| q.AtLeast( comma->Length(), 102, 204, q.Height() ) );
}

static bool RateDetachedComma( CQualityFrame& q )
{
	const auto comma = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	const CImageRect letter = q.Vars().Rect( 0 );
	// Positive when the comma's top is lower than the stroke's bottom, and negative when they
	// overlap in height.
	const auto below = [&]( const CSegmentRef& stroke ) {
		return LowerBy( comma->SafeRect().top, stroke->SafeRect().bottom );
	};
	// The max means that the comma has to clear only the stroke that ends highest. With bottoms at
	// 80, 90 and 100 and a letter 100 high, a top at 62 gives -18 and still has full quality. The
	// last test rejects a comma to the right of the right stem unless it starts below that stem or
	// on the diagonal's negative side.
	return q.Test( LowerBy( letter.bottom, comma->SafeRect().top ) < Part( 358, q.Height() ) )
		&& q.AtLeast( max( below( left ), below( diagonal ), below( right ) ), -256, -204, SafeRectHeight( letter ) )
		&& q.Test( right->SignedDistanceToPoint( comma->First() ) > 0 || below( right ) > 0
			|| diagonal->SignedDistanceToPoint( comma->First() ) < 0 );
}

// The ways lead from the feet of the stems to the comma. One that hangs on a stem ends well below the other strokes.
static bool RateAttachedComma( CQualityFrame& q, CCalligraphLinearObject* leftWay, CCalligraphLinearObject* rightWay )
{
	const auto comma = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	const TDistance height = q.Height();
	const auto below = [&]( const CSegmentRef& stroke ) {
		return LowerBy( comma->SafeRect().bottom, stroke->SafeRect().bottom );
	};
	// A stem carries the comma if the way leaves exactly from its last point or runs almost
	// straight; a bent way means that the two are joined only through other strokes.
	const auto hangsOn = [&]( const CSegmentRef& stem, CCalligraphLinearObject* way ) {
		return way->IsDefined() && ( way->SourcePointIndex() == stem->DestPointIndex()
			|| way->RightLinearity() + way->LeftLinearity() < Part( 102, height ) );
	};
	// Without a gap to judge by, depth has to show that there is a comma. Hanging on the left
	// stem, it must reach below both the diagonal and the right stem, hence the min; hanging on
	// the right stem, only below the left. In a frame 200 high the least depth is about 30 and
	// full quality starts at 50.
	if( !( q.Test( comma->SafeRect().bottom >= q.Vars().Rect( 0 ).bottom )
		&& q.AtLeast( comma->Height(), 102, 204, height )
		&& q.Direction( comma->Angle(), 40, 45, 125, 130 )
		&& ( !hangsOn( left, leftWay ) || q.AtLeast( min( below( diagonal ), below( right ) ), 153, 256, height ) )
		&& ( !hangsOn( right, rightWay ) || q.AtLeast( below( left ), 153, 256, height ) ) ) )
	{
		return false;
	}
	// A comma may share points with the diagonal, but not half of the diagonal's length nor seven
	// tenths of its own, or it would be the diagonal counted again.
	CCalligraphLinearObject* const common = commonPart( diagonal, comma );
	return !common->IsDefined() || ( q.Test( common->TotalLength() < Part( 512, diagonal->TotalLength() ) )
		&& q.Test( common->TotalLength() < Part( 716, comma->TotalLength() ) ) );
}

static void NativePatternC3235( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto comma = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	// An undefined way is the normal result for a separate comma, so callers check IsDefined()
	// before they read it.
	const auto wayFrom = [&]( const CSegmentRef& stroke ) {
		return q.Tools()->GetShortestWay( stroke->Last(), comma->First() );
	};
	CCalligraphLinearObject* const leftWay = wayFrom( left );
	CCalligraphLinearObject* const rightWay = wayFrom( right );
	CCalligraphLinearObject* const diagonalWay = wayFrom( diagonal );
	// The diagonal is also checked for shared points, since the comma may cross it away from its
	// end. The choice matters because a detached comma is judged by its position and an attached
	// one by its depth. In both cases its summed distances from the feet are rated afterwards.
	const bool isAttached = leftWay->IsDefined() || diagonalWay->IsDefined() || rightWay->IsDefined()
		|| hasCommonPoints( comma, diagonal );
	( isAttached ? RateAttachedComma( q, leftWay, rightWay ) : RateDetachedComma( q ) )
		&& q.AtLeast( min( comma->DistanceTo( diagonal->Last() ), comma->DistanceTo( right->Last() ) )
			+ comma->DistanceTo( left->Last() ), 153, 204, q.Width() );
}

// The ways between the stems' heads, and between their feet, run along the diagonal.
static void NativePatternC3236( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	// Without a comma the overhang from variable 1 has to stand in for it, so it is then rated as
	// proof that the two have merged.
	const bool hasComma = q.Segment().IsPresent();
	// Heads that are joined should be joined down the diagonal and up the right stem, so that way
	// passes the diagonal's last point; feet likewise pass its first point. A way that stays clear
	// of it means another link, such as a crossbar. No way at all is accepted, since the strokes
	// may be apart. The feet are checked only without a comma, which could itself connect them.
	const auto rateWay = [&]( CImagePoint from, CImagePoint to, CImagePoint past, int within ) {
		CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( from, to );
		return !way->IsDefined() || q.Test( way->DistanceTo( past ) < Part( within, q.Height() ), 512 );
	};
	( hasComma || q.AtLeast( q.Vars().Distance( 1 ), 102, 256, q.Height(), 512 ) )
		&& rateWay( left->First(), right->First(), diagonal->Last(), 204 )
		&& ( hasComma || rateWay( left->Last(), right->Last(), diagonal->First(), 256 ) );
}

static void NativePatternC3237( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The comma does not widen rectangle 0, so the base line follows the letter's strokes and not
	// the mark hanging below them.
	q.PlaceLowerBaseLine( q.Vars().Rect( 0 ).bottom );
}

// The ids 3217, 3220, 3225 and 3231 have no function here and borrow other patterns through
// SameAs; the rest must keep their ids, which run without a gap up to 3237.
extern const CNativePatterns Patterns = {
	{ 3217, SameAs( 1428 ) }, { 3218, NativePatternC3218 }, { 3219, NativePatternC3219 },
	{ 3220, SameAs( 2196 ) }, { 3221, NativePatternC3221 }, { 3222, NativePatternC3222 },
	{ 3223, NativePatternC3223 }, { 3224, NativePatternC3224 }, { 3225, SameAs( 557 ) },
	{ 3226, NativePatternC3226 }, { 3227, NativePatternC3227 }, { 3228, NativePatternC3228 },
	{ 3229, NativePatternC3229 }, { 3230, NativePatternC3230 }, { 3231, SameAs( 563 ) },
	{ 3232, NativePatternC3232 }, { 3233, NativePatternC3233 }, { 3234, NativePatternC3234 },
	{ 3235, NativePatternC3235 }, { 3236, NativePatternC3236 }, { 3237, NativePatternC3237 } };

} // namespace Native::C3217_BridgedStemsOverComma
