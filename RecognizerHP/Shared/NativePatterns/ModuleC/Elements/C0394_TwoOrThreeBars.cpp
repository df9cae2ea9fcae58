// A stem (1) with bars that lead from it to the right: three (2, 3, 4), or only the upper two. From the ends of the
// bars short strokes may hang down: a tail of the upper bar, and links from the end of a bar to the end of the next one.
#include "StrokesAtStem.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0394_TwoOrThreeBars {

// ---- Three bars ----

static void NativePatternC394( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByChainEnd( newRect2( stem->Last(), Part( 512, s.Width() ), Part( 409, s.Height() ) ) );
	// The search area is the lower right quarter, carried on below the character: 1228 is about
	// 1.2 times the height, so at a height of 100 it reaches down to 120. A bar that slopes
	// downwards can still end inside it.
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 512, 512 ), s.GetMiddlePoint( 1024, 1228 ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	// All the elements before this one are locked, so the stem and the two upper bars must be
	// placed before the lowest bar is sought.
	generator->AddImageLock( stem );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AddImageLock( s.Segment( 3 ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

// A straight stroke, up to the given deviations, without much white in it.
static bool RateStraightBar( CQualityFrame& q, int left, int right )
{
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	// Only the upper limits of the deviation come from the caller; the lower ones stay at 204. For
	// a bar of 100 and a right limit of 337, the two limits are about 20 and 33. The result lets
	// the caller go on to the direction only when the bar is straight enough.
	return q.AtMost( bar->LeftLinearity(), 204, left, length )
		&& q.AtMost( bar->RightLinearity(), 204, right, length )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 358, length, 204 );
}

static void NativePatternC395( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightBar( q, 256, 337 ) && q.Direction( q.Segment()->Angle(), -60, -45, 45, 60 );
}

// Where a bar begins, and its length from there. A short one with a free start begins at the outline behind it.
struct CBarReach {
	// Either the first point of the bar or, for a short bar, the edge of the black behind it.
	CImagePoint Start;
	// Measured in a straight line when the start has moved to the outline, otherwise the bar's own
	// length.
	TDistance Length;
};

static CBarReach GetReach( const CQualityFrame& q, const CSegmentRef& bar )
{
	const CImagePoint start = bar->First();
	const TDistance length = bar->Length();
	// Short means less than 1.25 line thicknesses. With a line of 8 the limit is 10: a straight
	// bar of 7 with a bare start and the outline 4 behind it gets the length 11. Without this, a
	// bar hardly longer than the line is thick would seem too short beside the others.
	if( length < Part( 1280, q.LineThickness() ) && bar->IsBareStart( 0 ) ) {
		// The search runs backwards from the start, against the direction of the bar. The sum can
		// pass the normal range of angles, as 30 + 180 = 210 does, so it is normalized.
		const CContourPixel edge = q.Tools()->FindContourPixelFromBlackToWhite(
			CImageLine( start, NormalizeAngle( bar->Angle() + 180 ) ) );
		// If no edge is found, the plain start and length below are used.
		if( edge.IsDefined() ) {
			return { edge.Point(), DistanceBetweenPoints( edge.Point(), bar->Last() ) };
		}
	}
	return { start, length };
}

static void NativePatternC396( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), top = q.Segment( 2 ), middle = q.Segment( 3 );
	const CBarReach reach = GetReach( q, bar );
	// The bars compared with this one are measured in the same way, so a correction for thick
	// lines does not distort the proportions.
	const TDistance middleLength = GetReach( q, middle ).Length, topLength = GetReach( q, top ).Length;
	// How far the bar starts to the right of the stem is measured from the corrected start, but
	// how far to the left from the bar's own. For a stem of 100, the outer limits of the length
	// are about 7 and 300. The middle bar is used for comparison too, so it must come before this
	// one.
	if( !( q.Test( StartsOnStemOrHasFreeEnd( bar, stem ) )
		&& q.Test( !hasCommonPoints( bar, middle ) )
		&& q.InRange( reach.Length, 71, 204, 1843, 3072, stem->Length(), 307 )
		&& q.InRange( LowerBy( stem->Last(), bar->First() ), -768, -256, 204, 512, stem->Height() )
		&& q.AtMost( RighterBy( stem->Last(), bar->First() ), 204, 409, bar->Width() )
		&& q.AtMost( RighterBy( reach.Start, stem->Last() ), 307, 1024,
			max( Part( 1331, bar->Length() ), Part( 409, stem->Length() ) ) )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 )
		&& q.Direction( AngleClockWise( middle->Angle(), bar->Angle() ), -60, -50, 55, 80 )
		&& q.AtLeast( LowerBy( bar->First(), middle->First() ), 102, 204, stem->Height() ) ) )
	{
		return;
	}

	CAny any;
	// It is enough that one of the two bars ends clear of the line through the other. The signs
	// differ because the end of the lower bar lies on one side of the middle bar's line, and the
	// end of the middle bar on the other side of the lower bar's line. Afterwards the distances
	// between the starts of the three bars are compared.
	if( !( q.Take( any,
			any.AtLeast( DistanceFromPointToLine( bar->Last(), middle->GetLine() ), 51, 102, stem->Height() )
			|| any.AtLeast( -DistanceFromPointToLine( middle->Last(), bar->GetLine() ), 51, 102, stem->Height() ) )
		&& q.InRange( DistanceBetweenPoints( top->First(), middle->First() ), 204, 256, 4096, 5120,
			DistanceBetweenPoints( middle->First(), bar->First() ) ) ) )
	{
		return;
	}
	const TDistance upper = LowerBy( middle->Last(), top->Last() ), lower = LowerBy( bar->Last(), middle->Last() );
	// Both distances must be positive, so the ends of the bars go down in order. This has to be
	// tested before the next step, where the lower distance is the base. With 30 above and 20
	// below, the ratio is 1536 / 1024, well between 256 and 4096.
	q.Test( upper > 0 )
		&& q.Test( lower > 0 )
		&& q.InRange( upper, 153, 256, 4096, 6144, lower )
		&& q.InRange( reach.Length, 204, 409, 3072, 5120, topLength )
		&& q.InRange( reach.Length, 204, 768, 3072, 5120, middleLength );
}

static void NativePatternC397( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto top = s.Segment( 2 );
	// The tail starts exactly at the end of the upper bar, or at a chain end within an area sized
	// as a tenth of that bar. A longer bar thus allows a wider gap.
	generator->LocalizeStartByHypothesisEnd( top );
	generator->LocalizeStartByChainEnd( newRect3( top->Last(), Part( 102, top->Length() ) ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// The tail is sought after the stem and all three bars, since each of them is locked here.
	for( const int i : { 1, 2, 3, 4 } ) {
		generator->AddImageLock( s.Segment( i ) );
	}
	generator->SetDirection( 100 );
	s.MakeOptional( generator );
}

static void NativePatternC398( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 40, 40, 160, 160 );
}

// The tail ends freely, above the end of the middle bar.
static bool RateTail( CQualityFrame& q )
{
	const auto tail = q.Segment(), stem = q.Segment( 1 ), middle = q.Segment( 3 );
	// Both kinds of character use this, and both must keep the stem as 1. Element 3 is the middle
	// bar of three, but the lower bar of two. A tail 20 high must end more than about 4 above the
	// end of that bar, so that it is not taken for a link to it.
	return q.Test( tail->Length() < Part( 512, stem->Length() ) )
		&& q.Test( !hasCommonPoints( middle, tail ) )
		&& q.Test( LowerBy( middle->Last(), tail->Last() ) > Part( 204, tail->Height() ) )
		&& q.Test( tail->IsBareEnd( 0 ) );
}

static void NativePatternC399( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTail( q );
}

static void NativePatternC400( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto middle = s.Segment( 3 ), bottom = s.Segment( 4 );
	generator->CleanUp();
	// The link is to run from the end of the middle bar to the end of the lowest. A chain end near
	// the first of these is allowed as a start too, so the link need not begin exactly on the bar.
	generator->LocalizeStartByHypothesisEnd( middle );
	generator->LocalizeEndByHypothesisEnd( bottom );
	generator->LocalizeStartByChainEnd( newRect3( middle->Last(), Part( 409, s.Height() ) ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	for( const int i : { 1, 2, 3, 4 } ) {
		generator->AddImageLock( s.Segment( i ) );
	}
	generator->SetDirection( 90 );
	generator->SetPenalizing();
}

static void NativePatternC401( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 20, 20, 160, 160 );
}

static void NativePatternC402( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), top = q.Segment( 2 ), middle = q.Segment( 3 ), bottom = q.Segment( 4 );
	// The link must touch the lowest bar and one of the two above it. It may not end further left
	// of the lowest bar's end than half the width of that bar. Touching the upper bar brings in
	// one constant, and being present at all another, so a link from the upper bar gets both.
	q.Test( hasCommonPoints( link, middle ) || hasCommonPoints( link, top ) )
		&& q.Test( hasCommonPoints( link, bottom ) )
		&& q.Test( RighterBy( bottom->Last(), link->Last() ) <= Part( 512, bottom->Width() ) )
		&& ( !hasCommonPoints( link, top ) || q.Constant( 512 ) )
		&& ( !link.IsPresent() || q.Constant( 716 ) );
}

static void NativePatternC403( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lowerLink = s.Segment( 6 );
	generator->CleanUp();
	generator->LocalizeStartByHypothesisEnd( s.Segment( 2 ) );
	generator->LocalizeEndByHypothesisEnd( s.Segment( 3 ) );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	// The lower link may be missing, and is locked only when it is there. This is why it has to be
	// settled before the upper link is sought.
	if( lowerLink.IsPresent() ) {
		generator->AddImageLock( lowerLink );
	}
	generator->SetDirection( 100 );
	generator->SetPenalizing();
}

static void NativePatternC404( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 30, 30, 160, 160 );
}

static void NativePatternC405( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment();
	// Stricter than for the lower link: here the link must begin and end at the very end points of
	// the two bars, and merely touching them is not enough. The constant again applies only to a
	// link that is present.
	q.Test( link->SourcePointIndex() == q.Segment( 2 )->DestPointIndex() )
		&& q.Test( link->DestPointIndex() == q.Segment( 3 )->DestPointIndex() )
		&& ( !link.IsPresent() || q.Constant( 716 ) );
}

// The whole character: the ends of two bars should not be joined but over the stem.
static void NativePatternC406( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Nothing is wrong with a pair whose ends are both bare. Otherwise the shortest way between
	// the ends is followed: if it exists and keeps clear of the stem, the bars are joined on their
	// right side, and the constant is applied. A way over the stem is the normal connection.
	const auto rateEnds = [&]( const CSegmentRef& upper, const CSegmentRef& lower ) {
		if( lower->IsBareEnd( 0 ) && upper->IsBareEnd( 0 ) ) {
			return;
		}
		const auto way = q.Tools()->GetShortestWay( upper->Last(), lower->Last() );
		if( way->IsDefined() && !hasCommonPoints( way, q.Segment( 1 ) ) ) {
			q.Constant( 512 );
		}
	};
	// The lambda returns nothing, so one joined pair does not stop the others from being rated.
	// With all three pairs joined, the constant is applied three times.
	rateEnds( q.Segment( 3 ), q.Segment( 4 ) );
	rateEnds( q.Segment( 2 ), q.Segment( 4 ) );
	rateEnds( q.Segment( 2 ), q.Segment( 3 ) );
}

// ---- Two bars ----

static void NativePatternC407( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The middle of the stem is sought in the left three fifths of the character, between a
	// quarter and three quarters of its height. There is no search for the ends as such, so
	// NativePatternC408 checks where the stem ends.
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 256 ), s.GetMiddlePoint( 614, 768 ) ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

static void NativePatternC408( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// In a character 100 high, the stem must end within about 33 of the bottom side and be more
	// than about 40 high. The first is tested before anything else, the second last, after shape
	// and direction.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() ) < Part( 337, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( stem->LeftLinearity(), 102, 256, length )
		&& q.AtMost( stem->RightLinearity(), 153, 256, length )
		&& q.Direction( stem->Angle(), 40, 55, 130, 160, 204, 204 )
		&& q.Test( stem->Height() > Part( 409, q.Height() ) );
}

static void NativePatternC409( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByChainEnd( newRect2( stem->First(), Part( 512, s.Width() ), Part( 409, s.Height() ) ) );
	// The end lies in the upper right quarter, while the start is the start of the stem or a chain
	// end around it.
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 512, 0 ), s.GetMiddlePoint( 1024, 512 ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AddImageLock( stem );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 40, s.Width() ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
}

static void NativePatternC410( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightBar( q, 307, 256 ) && q.Direction( q.Segment()->Angle(), -60, -60, 60, 60 );
}

static void NativePatternC411( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const auto turn = [&] { return AngleClockWise( bar->Angle(), stem->Angle() ); };
	// The angle between bar and stem is rated twice, at the beginning and at the end, with
	// different limits. An angle of 130 is beyond 125 in the first rating, but still below 140 in
	// the second. A change to one pair of limits does not replace the other.
	q.Direction( turn(), 30, 50, 125, 150, 204, 204 )
		&& q.Test( StartsOnStemOrHasFreeEnd( bar, stem ) )
		&& q.AtMost( RighterBy( stem->First(), bar->First() ), 337, 614, bar->Width() )
		&& q.AtMost( RighterBy( bar->First(), stem->First() ), 0, 1024,
			max( Part( 1536, bar->Length() ), Part( 665, stem->Length() ) ) )
		&& q.InRange( bar->Length(), 102, 163, 2560, 3072, stem->Length() )
		&& q.AtMost( LowerBy( stem->First(), bar->First() ), 102, 716, stem->Height() )
		&& q.AtMost( LowerBy( bar->First(), stem->First() ), 153, 409, stem->Height() )
		&& q.Direction( turn(), 30, 60, 140, 160 );
}

static void NativePatternC412( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// The areas for the start are large, about 0.7 and 0.8 of the character's height, so the bar
	// can be found well above or below the middle. How far from it the bar may really start is
	// decided in RateHeightOnStem.
	generator->LocalizeStartByChainEnd( newRect3( middle, Part( 716, s.Height() ) ) );
	generator->LocalizeStartByDirection( newRect3( middle, Part( 819, s.Height() ) ), -170 );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetMaxJump( Part( 665, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
}

static void NativePatternC413( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.Direction( bar->Angle(), -60, -45, 45, 60 )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 512, bar->Length(), 204 )
		&& q.AtMost( bar->LeftLinearity(), 204, 307, bar->Length() )
		&& q.AtMost( bar->RightLinearity(), 204, 281, bar->Length(), 204 );
}

// The bar starts near the middle of the stem, or crosses it there.
static bool RateHeightOnStem( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const auto shared = commonPart( stem, bar );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// Without a common part, the start of the bar shows its height. The value is positive above
	// the middle: on a stem 100 high, a start 30 above it gives 307, below the limit of 358. Both
	// upper limits are equal, so there is no span between them, while downwards there is one from
	// 256 to 409.
	if( !shared->IsDefined() ) {
		return q.InRange( LowerBy( middle, bar->First() ), -409, -256, 358, 358, stem->Height() );
	}
	// A bar that crosses the stem starts beyond it, so its height is taken from the lower edge of
	// the common part instead. That part must be shorter than a quarter of the stem, else the two
	// run along each other rather than cross.
	return q.Test( shared->TotalLength() < Part( 256, stem->Length() ) )
		&& q.InRange( LowerBy( middle, shared->Rect().bottom ), -409, -204, 358, 358, stem->Height() );
}

static void NativePatternC414( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), top = q.Segment( 2 );
	// The signed distance is negative on the side to which the bars lead, so the sign is turned
	// for the end of the bar, which must lie clearly on that side. The start may lie on either
	// side. The bar must also start and end lower than the upper bar does.
	if( !( q.Test( StartsOnStemOrHasFreeEnd( bar, stem ) )
		&& q.Test( !hasCommonPoints( top, bar ) )
		&& q.InRange( stem->SignedDistanceToPoint( bar->First() ), -1536, -409, 307, 614,
			max( Part( 337, stem->Length() ), bar->Length() ) )
		&& q.AtLeast( -stem->SignedDistanceToPoint( bar->Last() ), 204, 512, bar->Length() )
		&& RateHeightOnStem( q )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 60, 140, 160 )
		&& q.Direction( AngleClockWise( bar->Angle(), top->Angle() ), -70, -35, 35, 70 )
		&& q.AtLeast( LowerBy( bar->First(), top->First() ), 102, 204, stem->Height() )
		&& q.AtLeast( LowerBy( bar->Last(), top->Last() ), 102, 204, stem->Height() ) ) )
	{
		return;
	}

	// A very short bar ends at the outline, and is unlikely when it is short even then.
	const TDistance line = q.LineThickness();
	TDistance length = bar->Length();
	bool isTooShort = false;
	// Here the end is moved forwards along the bar, where GetReach moves the start backwards. With
	// a line of 8, a bar of 5 with the outline 2 further on becomes 7 and still counts as too
	// short, but with the outline 4 further on it becomes 9 and does not.
	if( length < line ) {
		const CContourPixel edge
			= q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( bar->Last(), bar->Angle() ) );
		// If no edge is found, the length stays as it was and the bar is not marked as too short.
		if( edge.IsDefined() ) {
			length = DistanceBetweenPoints( edge.Point(), bar->First() );
			isTooShort = length < line;
		}
	}
	// Both ratios use the corrected length. The constant comes last and so applies only to a bar
	// whose proportions have passed.
	q.InRange( length, 51, 153, 1024, 2048, stem->Length() )
		&& q.InRange( length, 102, 256, 2048, 4096, top->Length() )
		&& ( !isTooShort || q.Constant( 512 ) );
}

// A stroke down from the end of the upper bar, beside the other elements so far.
static void SeekHangingStroke( const CSetupFrame& s, int reach, int linearity, int relativeLinearity, int elements )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto top = s.Segment( 2 );
	generator->LocalizeStartByHypothesisEnd( top );
	// The size of this area is the main difference between the two callers. A tail has to start
	// close to the end of the upper bar, within a tenth of its length, while a link gets half the
	// length, as it may begin at the tail instead.
	generator->LocalizeStartByChainEnd( newRect3( top->Last(), Part( reach, top->Length() ) ) );
	generator->SetLinearity( Part( linearity, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	// Elements 1 up to this number are locked, so it must not exceed those already placed: 3 for
	// the tail, and 4 for the link, which must also keep off the tail.
	for( int i = 1; i <= elements; i++ ) {
		generator->AddImageLock( s.Segment( i ) );
	}
	generator->SetDirection( 100 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC415( CProgramState& state, CTypifiedObjectBase* )
{
	// The frame is a temporary that lives until the call returns, so SeekHangingStroke must not
	// keep a reference to it.
	SeekHangingStroke( CSetupFrame( state, 5 ), 102, 204, 336, 3 );
}

static void NativePatternC417( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Segment();
	// Beyond the common conditions, the tail must keep away from the lower bar by more than a
	// fifth of its own height, about 4 for a tail 20 high. The distance is computed only when
	// RateTail has accepted the tail.
	RateTail( q ) && q.Test( distanceBetweenHypotheses( tail, q.Segment( 3 ) ) > Part( 204, tail->Height() ) );
}

static void NativePatternC418( CProgramState& state, CTypifiedObjectBase* )
{
	SeekHangingStroke( CSetupFrame( state, 5 ), 512, 307, 512, 4 );
}

// The link leads from the upper bar, or its tail (4), to the lower bar.
static void NativePatternC420( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), tail = q.Segment( 4 );
	// The tail may be missing, so its presence is tested before it is compared with the link.
	// Unlike the links between three bars, this one brings in no constant when it is present.
	q.Test( hasCommonPoints( q.Segment( 2 ), link ) || ( tail.IsPresent() && hasCommonPoints( tail, link ) ) )
		&& q.Test( hasCommonPoints( q.Segment( 3 ), link ) );
}

// Three functions stand under two numbers each: NativePatternC395 under 395 and 3791,
// NativePatternC398 under 398 and 416, and NativePatternC401 under 401 and 419. Changing their
// limits changes both uses, so a different limit for one of them needs a function of its own.
extern const CNativePatterns Patterns = {
	{ 394, NativePatternC394 }, { 395, NativePatternC395 }, { 3791, NativePatternC395 }, { 396, NativePatternC396 },
	{ 397, NativePatternC397 }, { 398, NativePatternC398 }, { 416, NativePatternC398 }, { 399, NativePatternC399 },
	{ 400, NativePatternC400 }, { 401, NativePatternC401 }, { 419, NativePatternC401 }, { 402, NativePatternC402 },
	{ 403, NativePatternC403 }, { 404, NativePatternC404 }, { 405, NativePatternC405 }, { 406, NativePatternC406 },
	{ 407, NativePatternC407 }, { 408, NativePatternC408 }, { 409, NativePatternC409 }, { 410, NativePatternC410 },
	{ 411, NativePatternC411 }, { 412, NativePatternC412 }, { 413, NativePatternC413 }, { 414, NativePatternC414 },
	{ 415, NativePatternC415 }, { 417, NativePatternC417 }, { 418, NativePatternC418 }, { 420, NativePatternC420 } };

} // namespace Native::C0394_TwoOrThreeBars
