// A bow that is open to the left, with a tongue that ends on its back. Up to 4654 they are elements 1 and 2; from 4655
// on they are 2 and 3, after a stroke (1) through both.
#include <NativePatterns/ModuleC/Elements/TonguedBows.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4650_LeftOpenBowsWithTongue {

// The tongue ends on the bow's back, or less than maxInside/1024 of its width before it.
static bool RateRootOfTongue( CQualityFrame& q, const CArcRef& bow, int maxInside )
{
	const auto tongue = q.Segment();
	const auto back = bow->GetPartBetween( bow->Top(), bow->Bottom() );
	const auto shared = commonPart( bow, tongue );
	const CImagePoint root = tongue->Last();
	const TDistance width = bow->Width();
	return ( shared->IsDefined()
			? q.Test( hasCommonPoints( tongue, back ) ) && q.AtMost( DistanceBetweenPoints( root,
				GetMiddlePoint( shared->Rect(), 512, 512 ) ), 460, 614, tongue->Length() )
			: q.AtMost( back->SignedDistanceToPoint( root ), 542, 768, width )
				&& q.Test( RighterBy( bow->Right(), root ) < Part( maxInside, width ) ) )
		&& q.InRange( tongue->Width(), 102, 256, 1638, 2560, width );
}

// The tongue does not stick far out past both ends of the bow.
static bool RateTipOfTongue( CQualityFrame& q, const CArcRef& bow )
{
	const auto tongue = q.Segment();
	CAny any;
	return q.Take( any, any.AtLeast( RighterBy( tongue->First(), bow->First() ), -716, -409, tongue->Length() )
			|| any.AtLeast( RighterBy( tongue->First(), bow->Last() ), -716, -409, tongue->Length() ) )
		&& RateTongueBetweenEnds( q, bow );
}

static void NativePatternC4650( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightTongue( q ) && q.Direction( q.Segment()->Angle(), -60, -45, 60, 60, 0, 1024 );
}

static void NativePatternC4651( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc( 1 );
	RateRootOfTongue( q, bow, 512 ) && RateLevelOfTongue( q, bow ) && RateTongueAcrossBow( q, bow )
		&& RateTipOfTongue( q, bow );
}

static void NativePatternC4658( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->ProcessedSegmentsBound( 200 );
	generator->SetBound( 800 );
	generator->LocalizeMiddle( Region( s, 665, 0, 1024, 1024 ), CFit( 819 ) );
	generator->LocalizeStartByBareChainEnd( Band( s, 0, 512 ), CFit().Place( -160 ).Course( 20 ) );
	generator->LocalizeEndByBareChainEnd( Band( s, 512, 1024 ), CFit().Place( 160 ).Course( -20 ) );
	generator->SetClockwise();
	LimitOpenBow( s, 460 );
	generator->DirectionStopAtStart( 180 );
	LetBowCrossStroke( s );
}

static void NativePatternC4659( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	PreferLongBow( q, q.Width() );
	RateOpenBow( q, 337, 768, 204 ) && RateMouthOfBow( q, 460, 716, 307 );
}

static void NativePatternC4660( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bow = q.Arc();
	RateBowFillsHeight( q, 512 )
		&& q.Test( bow->First().x <= SafeRectCenter( bow->Rect().RightHalf() ).x )
		&& q.Test( bow->Last().x <= CentreOf( bow ).x )
		&& RateEndsOfTonguedBow( q )
		&& RatePlainEndsOfBow( q, 2 * q.LineThickness() )
		&& RateCrossingsOfBow( q, false )
		&& RateOverhangsOfBow( q, false, bow->Height() );
}

static void NativePatternC4663( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tongue = q.Segment(), stroke = q.Segment( 1 );
	const auto bow = q.Arc( 2 );
	RateRootOfTongue( q, bow, hasCommonPoints( tongue, stroke ) ? 665 : 512 )
		&& q.AtLeast( tongue->Length(), 819, 1536, q.LineThickness() )
		&& RateLevelOfTongue( q, bow )
		&& q.Test( !stroke->HasPoint( tongue->Last() ), 675 )
		&& RateTongueAcrossBow( q, bow )
		&& RateTongueAcrossStroke( q )
		&& RateTipOfTongue( q, bow );
}

extern const CNativePatterns Patterns = {
	{ 4649, SameAs( 1422 ) },
	{ 4650, NativePatternC4650 }, { 4651, NativePatternC4651 }, { 4652, SameAs( 1425 ) },
	{ 4653, SameAs( 1426 ) }, { 4654, SameAs( 212 ) }, { 4655, SameAs( 232 ) },
	{ 4656, SameAs( 4616 ) }, { 4657, SameAs( 4637 ) }, { 4658, NativePatternC4658 },
	{ 4659, NativePatternC4659 }, { 4660, NativePatternC4660 }, { 4661, SameAs( 4641 ) },
	{ 4662, NativePatternC4650 }, { 4663, NativePatternC4663 }, { 4664, SameAs( 4644 ) } };

} // namespace Native::C4650_LeftOpenBowsWithTongue
