// Two strokes that lean against each other, 1 down to the left and 2 down to the right, with a bar (3) between them.
// Variable 0 is the number of the character's contours.
#include "SlantedLegs.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0339_LeaningStrokes {

static void NativePatternC339( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Straightness is limited twice, by a part of the character's height and by a ratio relative
	// to the stroke, so a short stroke can't use up the whole allowance meant for a tall one.
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 120 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	// The zones leave a gap between them: the start lies in the upper half, the end below 614 of
	// 1024, so a stroke can't both start and end in the middle.
	generator->LocalizeStartByDirection( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 512 ) ), -150 );
	generator->LocalizeEndByDirection( newRect( s.GetMiddlePoint( 0, 614 ), s.GetMiddlePoint( 1024, 1024 ) ), 120,
		CFit().Place( 150 ).Course( 120 ) );
}

static void NativePatternC340( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	// The highest point is searched for only when the chain below gets that far. The direction
	// -110 favours points a little to the left.
	const auto highest = [&] {
		const CImageRect upperPart = newRect( q.GetMiddlePoint( 0, 0 ), q.GetMiddlePoint( 1024, 409 ) );
		return q.At( q.Tools()->VectorExtremumInRect( upperPart, -110 ) );
	};
	CAny any;
	// The height is first a condition, then a rating: in a height of 50 the stroke must be taller
	// than 20, and the generator's limits are 20 and 30. A start far below the highest point
	// doesn't end the chain, since the constant 512 stands in.
	if( !( RateFootOfLeftLeg( q )
		&& q.Test( stroke->Height() > Part( 409, q.Height() ) )
		&& q.ForGenerator().AtLeast( stroke->Height(), 409, 614, q.Height() )
		&& q.ForGenerator().Take( any, any.AtMost( LowerBy( stroke->First(), highest() ), 0, 409, q.Height() )
			|| any.Constant( 512 ) ) ) )
	{
		return;
	}

	// The right side is measured in windows of about 0.6 of the length, the left side below over
	// the whole length. C343 does the reverse, as its stroke leans the other way.
	const TDistance toRight = stroke->RightLocalLinearity( Part( 614, length ) + Px( 1 ) );
	q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 153, 307, length, 204 )
		&& q.AtMost( stroke->LeftLocalLinearity( length + Px( 1 ) ) + toRight, 153, 307, length, 204 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( stroke->Angle(), 45, 70, 145, 170 );
}

// The stroke begins near the top of a character of one piece, and ends on its left.
static void NativePatternC341( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto outline = [&]( TDirection direction ) { return q.Tools()->ExtremumInRect( q.Frame(), direction ); };
	// The variable is set at the head of the chain, before it is read here and later in C345.
	// Ratio( 1024 ) is one, so with two contours the position of the start isn't tested; with one,
	// a start too far below the top brings in the constant 307.
	q.Vars().Set( 0, CFixedNumber( q.Tools()->NumberOfContours( Px( 1 ) ) ) )
		&& ( q.Vars().Number( 0 ) != Ratio( 1024 )
			|| LowerBy( stroke->First(), outline( -90 ) ) <= Part( 337, q.Height() )
			|| q.Constant( 307 ) )
		&& ( RighterBy( stroke->Last(), outline( 120 ) ) <= Part( 512, q.Width() ) || q.Constant( 307 ) );
}

static void NativePatternC342( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetBound( 200 );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 60 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	// Four sources are given for the start and none for the end. The last two depend on the left
	// stroke: the right one may begin at its start or at a chain end within its upper part.
	generator->LocalizeStartByDirection( s.Rect().TopHalf(), -30, CFit( 921 ).Place( 30 ).Course( -70 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 409 ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( left->Rect(), 0, 0, 1024, 614 ), left, CFit() );
}

static void NativePatternC343( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	// The length counts here, not the height as in C340. In a height of 50 it must exceed 20, and
	// the generator's limits are about 15 and 40.
	if( !( RateFootOfRightLeg( q )
		&& q.Test( length > Part( 409, q.Height() ) )
		&& q.ForGenerator().AtLeast( length, 307, 819, q.Height() ) ) )
	{
		return;
	}

	const TDistance toLeft = stroke->LeftLocalLinearity( Part( 614, length ) );
	q.AtMost( stroke->RightLinearity() + stroke->LeftLinearity(), 153, 307, length, 204 )
		&& q.AtMost( stroke->RightLocalLinearity( length + Px( 1 ) ) + toLeft, 153, 307, length, 204 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Direction( stroke->Angle(), 10, 35, 130, 160 );
}

// The strokes go apart from their upper ends, where they meet or come near each other.
static void NativePatternC344( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	const CImagePoint middle = right->GetMiddlePoint( Ratio( 512 ) ), leftMiddle = left->GetMiddlePoint( Ratio( 512 ) );
	const auto height = [&] { return max( left->Height(), right->Height() ); };
	const auto turn = [&] { return AngleClockWise( right->Angle(), left->Angle() ); };
	// Neither stroke may contain the other's lower end. The side test takes the lower of the two
	// middles, where the strokes are farther apart, and measures it from the other stroke. A point
	// to the right of the left stroke has a negative distance, one to the left of the right stroke
	// a positive one. Strokes with common points must meet at the start of one of them; others
	// need starts closer than the taller stroke's height.
	q.Test( !left->HasPoint( right->Last() ) )
		&& q.Test( !right->HasPoint( left->Last() ) )
		&& q.Test( middle.y > leftMiddle.y ? left->SignedDistanceToPoint( middle ) < 0
			: right->SignedDistanceToPoint( leftMiddle ) > 0 )
		&& ( hasCommonPoints( left, right )
			? q.Test( left->HasPoint( right->First() ) || right->HasPoint( left->First() ) )
				&& q.Direction( turn(), -5, 10, 150, 170 )
			: q.Test( DistanceBetweenPoints( left->First(), right->First() ) < height() )
				&& q.Test( IsAngleMore( turn(), -20 ) ) )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() )
		&& q.AtMost( abs( LowerBy( right->Last(), left->Last() ) ), 204, 614, height() )
		&& q.InRange( left->Length(), 307, 614, 2048, 3072, right->Length() );
}

// In a character of one piece the bar may reach out to its very end.
static void NativePatternC345( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->SetBound( 75 );
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 204, 204 ), s.GetMiddlePoint( 921, 921 ) ) );
	SetBarAcrossLegs( s, left, right, s.Height() );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	// The variable comes from C341, which has to run first. With several contours the end gets the
	// same indent as the start; with one it gets none.
	if( s.Vars().Number( 0 ) > Ratio( 1024 ) ) {
		generator->SetEndIndent( Part( 51, s.Height() ) );
	}
	generator->AllowBlockedJump( left, true );
	generator->AllowBlockedJump( right, true );
	// Only without styles 1 and 2 may the bar be missing. C348 then rates the strokes without it.
	if( !s.Style( 2 ) && !s.Style( 1 ) ) {
		generator->SetCanCreateNullHypothesis( true );
	}
}

static void NativePatternC346( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	// The sides are limited one by one: for a bar 20 long each linearity must stay below about 6.
	// C347 rates their sum, with the strokes known.
	q.ForGenerator().AtLeast( length, 51, 614, q.Width() )
		&& q.Test( bar->LeftLinearity() < Part( 307, length ) )
		&& q.Test( bar->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 204, 512, length, 204 )
		&& q.Direction( bar->Angle(), -60, -35, 50, 80 );
}

// The bar runs along a piece of the stroke at most, and not at the end of the bar or of the stroke.
static bool RateCommonPart( CQualityFrame& q, const CSegmentRef& stroke, const CSegmentRef& bar, bool isLeft )
{
	// An empty common part is no objection and gives true. The bar's first point belongs to the
	// left stroke and its last one to the right, which is what isLeft selects.
	CCalligraphLinearObject* const common = commonPart( stroke, bar );
	return !common->IsDefined() || common->TotalLength() <= 0
		|| ( q.Test( !stroke->HasPoint( isLeft ? bar->First() : bar->Last() ) )
			&& q.Test( !common->HasPoint( stroke->Last() ) )
			&& q.Test( common->TotalLength() < Part( 256, stroke->Length() ) ) );
}

// Style 2 has a bar that lies well between both strokes.
static void NativePatternC347( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const bool isBetween = q.Style( 2 );
	const TDistance length = bar->Length();
	// The signs tell the sides as in C344. A positive startToLeft means that the bar begins
	// outside the left stroke, a negative endToRight that it passes beyond the right one.
	const TDistance startToLeft = left->SignedDistanceToPoint( bar->First() );
	const TDistance startToRight = right->SignedDistanceToPoint( bar->First() );
	const TDistance endToLeft = left->SignedDistanceToPoint( bar->Last() );
	const TDistance endToRight = right->SignedDistanceToPoint( bar->Last() );
	if( !( q.AtMost( bar->RightLinearity() + bar->LeftLinearity(), 153, 337,
			max( length, abs( endToLeft ), abs( startToRight ) ), 204 )
		&& q.Test( !bar->HasPoint( left->First() ) )
		&& q.Test( !bar->HasPoint( right->First() ) ) ) )
	{
		return;
	}

	// How far the strokes are apart. The second distance counts on one side only.
	const CImageSegment outer = { left->Left(), right->Right() };
	// The first distance is absolute, so the maximum can't be negative. At zero it is no use as a
	// scale, and the distance between the outer points takes its place.
	const TDistance apart = max( abs( DistanceFromPointToLine( right->Last(), left->GetLine() ) ),
		RighterBy( outer.dest, outer.source ), DistanceFromPointToLine( left->Last(), right->GetLine() ) );
	const bool isApart = apart > 0;
	const auto scale = [&] { return isApart ? apart : preciseDistance( outer ); };
	// Style 2 needs a bar that truly enters the space between the strokes; otherwise a zero
	// distance is allowed at the price of a constant. For a scale of 40 the start may lie, by the
	// inner limits, from about 16 inside the left stroke to 30 outside it.
	if( !( ( isBetween ? q.Test( startToRight > 0 ) && q.Test( endToLeft < 0 )
			: q.Test( startToRight >= 0 ) && q.Test( endToLeft <= 0 ) )
		&& ( startToRight != 0 || q.Constant( 675 ) )
		&& ( endToLeft != 0 || q.Constant( 675 ) )
		&& ( startToLeft <= 0 || !isBetween || q.AtMost( startToLeft, 1024, 3072, abs( endToLeft ) ) )
		&& ( endToRight >= 0 || !isBetween || q.AtMost( -endToRight, 2048, 4096, abs( startToRight ) ) )
		&& q.InRange( startToLeft, -768, -409, 768, 1536, scale() )
		&& ( ( isApart && !isBetween ) || q.AtLeast( startToRight, 102, 204, scale() ) )
		&& q.AtMost( length, 1228, 3072, scale(), 307 )
		&& ( isApart ? q.InRange( endToRight, -2048, -1024, 358, 716, scale() )
			: q.InRange( endToRight, -1792, -819, 358, 716, scale() ) )
		&& ( isBetween ? q.AtLeast( length, 76, 307, q.Width() ) : q.Test( length > Part( 76, q.Width() ) ) ) ) )
	{
		return;
	}

	// The lower of the two starts is the reference: with starts at y 5 and 8 and the bar's middle
	// at 20 the distance is 12.
	const TDistance below = LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ),
		max<int>( left->First().y, right->First().y ) );
	const auto lowerHeight = [&] { return min( right->Height(), left->Height() ); };
	const auto strokesHeight = [&] {
		return SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() );
	};
	// When the strokes meet, the bar must lie clearly below their starts; when they don't, it may
	// be level with them. The heights it is compared with are worked out only in the branch that
	// needs them.
	if( !( ( hasCommonPoints( left, right )
			? q.AtLeast( below, 102, 256, isBetween ? q.Height() : lowerHeight(), 307 )
			: q.AtLeast( below, 0, 204, isBetween ? strokesHeight() : lowerHeight(), 307 ) )
		&& ( !isBetween || ( q.AtMost( abs( startToLeft ), 2560, 3584, abs( startToRight ) )
			&& q.AtMost( abs( endToRight ), 2560, 3584, abs( endToLeft ) ) ) )
		&& q.Direction( AngleClockWise( bar->Angle(), left->Angle() ), 30, 60, 160, 170 )
		&& q.Direction( AngleClockWise( bar->Angle(), right->Angle() ), 20, 40, 150, 170 )
		&& ( !hasCommonPoints( left, bar ) || RateCommonPart( q, left, bar, true ) ) ) )
	{
		return;
	}

	// The right side comes last, so nothing depends on the result. Where the bar doesn't touch the
	// right stroke, the constant is given only if IsBareEnd denies a bare end.
	if( hasCommonPoints( right, bar ) ) {
		RateCommonPart( q, right, bar, false );
	} else if( !bar->IsBareEnd( 2 * q.LineThickness() ) ) {
		q.Constant( 512 );
	}
}

// Without a bar the strokes must at least meet.
static void NativePatternC348( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// With a bar present nothing is rated here, as C347 has dealt with it.
	if( !q.Segment().IsPresent() ) {
		q.Constant( 512 ) && q.Test( hasCommonPoints( q.Segment( 1 ), q.Segment( 2 ) ) );
	}
}

// Numbers 348 and 3764 share one function, so a change to C348 affects both.
extern const CNativePatterns Patterns = {
	{ 339, NativePatternC339 }, { 340, NativePatternC340 }, { 341, NativePatternC341 }, { 342, NativePatternC342 },
	{ 343, NativePatternC343 }, { 344, NativePatternC344 }, { 345, NativePatternC345 }, { 346, NativePatternC346 },
	{ 347, NativePatternC347 }, { 348, NativePatternC348 }, { 3764, NativePatternC348 } };

} // namespace Native::C0339_LeaningStrokes
