// A left stem (1), a right stem (2), a diagonal that falls from the one to the other (3), perhaps a hook at the foot of
// the left stem (4), and an accent that rises to the right (5), followed downwards.
#include "CharacterRegions.h"
#include "DotsAbove.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3149_DiagonalBetweenStemsUnderAccent {

// The limit scales with the frame's height and the distance carries no sign, so an end just above
// the bottom side and one just below it rate alike. Both stem ratings put this in their && chain,
// where a false result skips the ratings after it.
static bool RateEndNearBottom( CQualityFrame& q )
{
	return q.Test(
		NonSignedDistanceFromPointToSegment( q.Segment()->Last(), q.Rect().BottomSide() ) < Part( 409, q.Height() ) );
}

// A stroke that bulges to both sides, over chords a pixel longer than this, costs.
static bool RateWaviness( CQualityFrame& q, TDistance length )
{
	// Takes the smaller of the two side deviations, so a plain bow to one side passes and only a
	// stroke that exceeds the tolerance on both sides fails. With a tolerance of 3, deviations of
	// 9 and 2 pass, while 5 and 4 fail.
	const auto stroke = q.Segment();
	const TDistance span = length + Px( 1 ), tolerance = max( q.LineThickness(), Px( 3 ) );
	return q.Test( min( stroke->LeftLocalLinearity( span ), stroke->RightLocalLinearity( span ) ) <= tolerance, 512 );
}

// Sets up the search for the left stem. It only configures the generator and writes no result;
// NativePatternC3151 then rates what was found.
static void NativePatternC3150( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( Region( s, 0, 768, 256, 1024 ), CFit().Place( 120 ).Course( 90 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtEnd( 90 );
	// The height is the common scale for the straightness limit, the largest jump and the indent,
	// so these grow with the image.
	const TDistance height = s.Height();
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 0, 870 ), Part( 665, s.Width() ), Part( 409, height ) ),
		CFit( 512 ).Place( 120 ).Course( 90 ) );
	generator->SetLinearity( Part( 307, height ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 307, height ) );
	// The 100 lies between the inner bounds 55 and 145 of the direction rating in
	// NativePatternC3151. Change the two together, or the search will aim at strokes that the
	// rating marks down.
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 76, height ) );
}

// Rates the left stem by itself. The three generator ratings are separate statements and so run
// for any stem, while the && chain below them stops at the first false result.
static void NativePatternC3151( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	// Both ends are measured from the left edge, because one end alone would let a strongly
	// slanted stroke through.
	q.ForGenerator().AtMost( RighterBy( stem->First(), q.Rect().left ), 102, 768, q.Width() );
	q.ForGenerator().AtMost( RighterBy( stem->Last(), q.Rect().left ), 102, 768, q.Width() );
	q.ForGenerator().AtLeast( length, 307, 870, q.Height() );
	// The foot must be a bare end, a demand that the rating of the right stem does not make.
	q.Test( stem->IsBareEnd( Part( 102, q.Height() ) ), 768 )
		&& RateEndNearBottom( q )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( stem->LeftLinearity(), 204, 307, length )
		&& q.AtMost( stem->RightLinearity(), 204, 307, length )
		&& q.Direction( stem->Angle(), 40, 55, 145, 160 )
		&& q.AtLeast( stem->Height(), 256, 358, q.Height() );
}

// Sets up the search for the right stem. It relies on the left stem having been found, since it
// reads segment 1 for the lock.
static void NativePatternC3152( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance width = s.Width(), height = s.Height();
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 1024, 512 ), Part( 563, width ), Part( 512, height ) ) );
	generator->LocalizeEndByDirection( s.Rect().RightHalf(), 80 );
	generator->SetLinearity( Part( 409, height ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( Part( 307, height ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, width ) );
	generator->SetEndIndent( Part( 71, height ) );
	// The left stem's image is locked for this search. NativePatternC3154 still tests that the two
	// stems have no points in common.
	generator->AddImageLock( s.Segment( 1 ) );
}

// Rates the right stem by itself. Unlike the left stem it has no bare end or least height to meet,
// but its waviness counts.
static void NativePatternC3153( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, stem->Last() ), 102, 512, q.Height() );
	q.ForGenerator().AtMost( LinearitySum( stem ), 102, 409 );
	RateEndNearBottom( q )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( stem->LeftLinearity(), 307, 460, length )
		&& q.AtMost( stem->RightLinearity(), 204, 307, length )
		&& q.Direction( stem->Angle(), 30, 45, 145, 160 )
		&& RateWaviness( q, length );
}

// Rates the right stem against the left one. Lengths and vertical offsets are scaled by the left
// stem, so the rating follows the size of the letter.
static void NativePatternC3154( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// Measured between the feet and signed. The test for a positive value is needed beside the
	// upper limit, because a right foot 20 pixels to the left of the other would give -20 and pass
	// any upper limit.
	const TDistance apart = RighterBy( right->Last(), left->Last() );
	q.ForGenerator().AtLeast( RighterBy( right->First(), left->First() ), 0, 512, q.Width() );
	// The vertical limits are lopsided on purpose of shape: the right head may stand much further
	// above the left head than below it (-1638 against 409), and the right foot much further below
	// the left foot than above it (1433 against -614).
	q.InRange( right->Length(), 204, 614, 3072, 5120, left->Length() )
		&& q.InRange( LowerBy( right->First(), left->First() ), -2048, -1638, 409, 768, left->Height() )
		&& q.InRange( LowerBy( right->Last(), left->Last() ), -819, -614, 1433, 2048, left->Height() )
		&& q.Test( apart > 0 )
		&& q.AtMost( apart, 1280, 2560, max( right->Length(), left->Length() ) )
		&& q.Test( !hasCommonPoints( left, right ) )
		&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -60, -40, 30, 45 );
}

// Sets up the search for the diagonal from the two stems already found, so both must be present as
// segments 1 and 2.
static void NativePatternC3155( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	// A helper line from near the head of the left stem to near the foot of the right one. It is
	// not a result: its rectangle bounds the middle of the diagonal, and its two ends place the
	// boxes for the start and the end.
	const CImageSegment span{ left->GetMiddlePoint( Ratio( 204 ) ), right->GetMiddlePoint( Ratio( 819 ) ) };
	generator->LocalizeMiddle( span.Rect(), CFit( 819 ) );
	generator->LocalizeStartByHypothesisStart( left );
	// The box is sized by the length of the stem, not by the frame, so a small letter in a large
	// frame gets a small box. The end is treated the same way with the right stem.
	generator->LocalizeStartByChainEnd(
		newRect2( span.source, Part( 512, left->Length() ), Part( 768, left->Length() ) ) );
	generator->LocalizeEndByHypothesisEnd( right );
	generator->LocalizeEndByChainEnd(
		newRect2( span.dest, Part( 512, right->Length() ), Part( 768, right->Length() ) ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetDirection( 60 );
	// Both stems are locked, yet the diagonal may still share points with them, and
	// NativePatternC3157 handles that case.
	generator->AddImageLock( left );
	generator->AddImageLock( right );
}

static void NativePatternC3156( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto diagonal = q.Segment();
	// In the direction rating both upper bounds are 130, so there is no band between them, whereas
	// the lower bounds -10 and 10 leave one. The 60 set for the search lies well inside.
	q.AtMost( diagonal->WhiteSegmentsLength(), 0, 358, diagonal->Length(), 204 )
		&& q.AtMost( diagonal->LeftLinearity(), 204, 337, diagonal->Length() )
		&& q.AtMost( diagonal->RightLinearity(), 168, 337, diagonal->Length() )
		&& q.Direction( diagonal->Angle(), -10, 10, 130, 130, 307, 307 );
}

// The diagonal runs between the stems, from near the left one's head to near the right one's foot. Its waviness is
// taken over the length of the right stem.
static void NativePatternC3157( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const CImagePoint start = diagonal->First(), end = diagonal->Last(), middle = MiddleOfSegment( diagonal );
	const TDistance length = diagonal->Length(), height = max( left->Height(), right->Height() );
	// The distance between the middles of the stems is the scale for how far the diagonal's ends
	// may lie off the stem lines.
	const TDistance apart = DistanceBetweenPoints( MiddleOfSegment( left ), MiddleOfSegment( right ) );
	// Both values are signed and refer to the right stem. With its foot at y 100, an end at 90
	// gives an aboveFoot of 10 and an end at 110 gives -10, which is why the chain below limits
	// aboveFoot from both sides.
	const TDistance belowHead = LowerBy( end, right->First() ), aboveFoot = LowerBy( right->Last(), end );
	// A diagonal that ends low on the right stem may run closer to the stem's own direction. An
	// angle of 12 between them clears the inner bound of 10 in that case, but otherwise falls
	// short of even the outer bound of 15.
	const bool endsLow = belowHead > Part( 512, right->Height() );
	// No shared part at all also counts as joined once, and that is checked first, so the parts
	// are counted only when a common part exists. A diagonal that leaves the stem and meets it
	// again has two parts and fails.
	const auto isJoinedOnce = [&]( const CSegmentRef& stem ) {
		CCalligraphLinearObject* const common = commonPart( stem, diagonal );
		return !common->IsDefined() || common->NumberOfParts() == 1;
	};
	// The distances to the stem lines are signed. The middle is rated with a minus sign against
	// the left line and without one against the right line, which keeps it between the stems. A
	// start that lies on the left stem skips the offset rating after the ||. A diagonal that
	// shares points with the right stem must end further below that stem's head than one that
	// stays clear of it.
	q.InRange( length, 102, 153, 2048, 3072, max( left->Length(), right->Length() ), 102 )
		&& q.InRange( LowerBy( start, left->First() ), -921, -716, 665, 921, left->Height(), 307, 307 )
		&& q.AtMost( aboveFoot, 665, 921, height )
		&& q.Test( belowHead > ( hasCommonPoints( diagonal, right ) ? Part( 102, right->Height() ) : Px( 0 ) ) )
		&& ( left->HasPoint( start )
			|| q.InRange( DistanceFromPointToLine( start, left->GetLine() ), -512, -163, 122, 256, apart ) )
		&& q.AtLeast( -DistanceFromPointToLine( middle, left->GetLine() ), 102, 204, length, 307 )
		&& q.AtLeast( aboveFoot, -614, -460, height )
		&& q.AtLeast( DistanceFromPointToLine( middle, right->GetLine() ), 102, 256, length, 307 )
		&& q.InRange( DistanceFromPointToLine( end, right->GetLine() ), -256, -153, 256, 512, apart )
		&& q.Direction( AngleClockWise( diagonal->Angle(), left->Angle() ), 0, 10, 50, 100, 102, 307 )
		&& q.Direction( AngleClockWise( diagonal->Angle(), right->Angle() ), endsLow ? 0 : 15, endsLow ? 10 : 30,
			50, 110, 102, 307 )
		&& RateWaviness( q, right->Length() )
		&& q.Test( isJoinedOnce( left ) )
		&& q.Test( isJoinedOnce( right ) );
}

static void NativePatternC3158( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arc is followed towards the stem, so its last point is the foot of the left stem.
	// NativePatternC3160 relies on this order.
	generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// The hook is optional, so the search may also yield an empty hypothesis.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3159( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Linear();
	// The limit is negative: the hook's last point may lie slightly to the left of its first, but
	// not by more than a small part of the hook's width.
	q.Test( RighterBy( hook->Last(), hook->First() ) > Part( -102, hook->Width() ) );
}

static void NativePatternC3160( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto left = q.Segment( 1 );
	// The hook must begin below the head of the left stem or close to its level, and its last
	// point must coincide with the stem's foot exactly, with no gap allowed.
	q.AtLeast( LowerBy( hook->First(), left->First() ), -51, 153, q.Height() )
		&& q.Test( DistanceBetweenPoints( hook->Last(), left->Last() ) == 0 );
}

static void NativePatternC3161( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect rect = s.Rect();
	// The stems are followed downwards, so their first points are the heads.
	const int leftHead = s.Segment( 1 )->First().y, rightHead = s.Segment( 2 )->First().y;
	generator->LocalizeStartByBareChainEnd( newRect( SafeRectLeftTop( rect ), s.GetMiddlePoint( 1024, 409 ) ) );
	// The accent's end may reach down to the lower of the two heads, but its middle only to the
	// higher one. With heads at y 40 and 55, the end is sought down to 55 and the middle down to
	// 40.
	generator->LocalizeEndByBareChainEnd( newRect4( rect.left, rect.top, rect.right, max( leftHead, rightHead ) ) );
	generator->LocalizeMiddle( newRect4( rect.left, rect.top, rect.right, min( leftHead, rightHead ) ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetDirection( 120 );
}

// The accent stands over the letter. It touches at most one stem, with its end or at the stem's head.
static void NativePatternC3162( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 );
	const TDistance thickness = q.LineThickness(), length = accent->Length();
	// Without a bare start nothing else is rated, and the geometry below is not computed.
	if( !q.Test( accent->IsBareStart( Part( 1536, thickness ) ) ) ) {
		return;
	}
	const bool onLeft = hasCommonPoints( left, accent ), onRight = hasCommonPoints( right, accent );
	const bool onDiagonal = hasCommonPoints( diagonal, accent );
	// Hook and accent are left out, so they cannot shift the centre or the size by which the
	// accent is judged.
	const CImageRect letter = RectUnion( left->Rect(), right->Rect(), diagonal->Rect() );
	const CImagePoint start = accent->First(), end = accent->Last(), centre = SafeRectCenter( letter );
	// Signed, and rated once with each sign below. At -30 the first rating sees 30 and the second
	// -30, so only the side to which the accent actually strays can count against it.
	const TDistance height = SafeRectHeight( letter ), aside = RighterBy( MiddleOfSegment( accent ), centre );
	// Compares point indices, not coordinates: the accent must end in the very point where the
	// left stem or the diagonal starts. Only then may it touch both the diagonal and a stem.
	const bool endsAtCorner = left->SourcePointIndex() == accent->DestPointIndex()
		|| diagonal->SourcePointIndex() == accent->DestPointIndex();
	// Holds the two alternatives for the height of the accent's end, measured from the diagonal's
	// centre or from the letter's centre. The second is tried only if the first fails. The chain
	// also asks more length of an accent that touches the letter than of a free one.
	CAny any;
	( onLeft || onDiagonal || onRight ? q.AtLeast( length, 1024, 1536, thickness )
			: q.Test( length > Part( 512, thickness ) ) )
		&& q.Test( LowerBy( start, q.Rect().top ) < Part( 409, q.Height() ) )
		&& q.Take( any, any.AtLeast( LowerBy( CentreOf( diagonal ), end ), 0, 256, height, 256 )
			|| any.AtLeast( LowerBy( centre, end ), 0, 256, height, 256 ) )
		&& q.AtLeast( LowerBy( SafeRectCenter( letter.TopHalf() ), start ), 0, 256, height, 256 )
		&& q.AtMost( -aside, 512, 1024, SafeRectWidth( letter ) )
		&& q.AtMost( aside, 512, 1024, SafeRectWidth( letter ) )
		&& q.AtMost( length / max( left->Length(), diagonal->Length() ), 1331, 1536 )
		&& q.Test( !onLeft || left->HasPoint( end ) || accent->HasPoint( left->First() ) )
		&& q.Test( !onRight || right->HasPoint( end ) || accent->HasPoint( right->First() ) )
		&& q.Test( !onDiagonal, 512 )
		&& q.Test( !onLeft || !onRight )
		&& q.Test( !onDiagonal || endsAtCorner || ( !onLeft && !onRight ) )
		&& q.Test( left->HasPoint( end ) || diagonal->HasPoint( end ) || right->HasPoint( end )
			|| accent->IsBareEnd( Part( 1536, thickness ) ), 512 );
}

// Places the upper base line once all parts are known. The accent does not take part in choosing
// the height; it only decides the flag, which is true when it touches neither stem nor the
// diagonal.
static void NativePatternC3163( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), diagonal = q.Segment( 3 ), accent = q.Segment( 5 );
	// Picks the highest of three tops, where a smaller y is higher. Tops of 30 for the left stem,
	// 26 for the diagonal and 28 for the right stem give the diagonal's. On a tie the earlier
	// choice stays.
	CImagePoint top = left->SafeRect().top > diagonal->SafeRect().top ? diagonal->Top() : left->Top();
	if( top.y > right->SafeRect().top ) {
		top = right->Top();
	}
	q.PlaceUpperBaseLine( top,
		!hasCommonPoints( left, accent ) && !hasCommonPoints( diagonal, accent ) && !hasCommonPoints( right, accent ) );
}

// The functions above are static, so other sources reach them only through this table. The extern
// is needed because a const object at namespace scope would otherwise be local to its source file.
// The numbers must stay matched to the functions, and the first and last entries refer to 32
// instead of a function here.
extern const CNativePatterns Patterns = {
	{ 3149, SameAs( 32 ) }, { 3150, NativePatternC3150 }, { 3151, NativePatternC3151 },
	{ 3152, NativePatternC3152 }, { 3153, NativePatternC3153 }, { 3154, NativePatternC3154 },
	{ 3155, NativePatternC3155 }, { 3156, NativePatternC3156 }, { 3157, NativePatternC3157 },
	{ 3158, NativePatternC3158 }, { 3159, NativePatternC3159 }, { 3160, NativePatternC3160 },
	{ 3161, NativePatternC3161 }, { 3162, NativePatternC3162 }, { 3163, NativePatternC3163 },
	{ 3164, SameAs( 32 ) } };

} // namespace Native::C3149_DiagonalBetweenStemsUnderAccent
