// A horseshoe (1), open at the bottom, on a left (2) and a right foot (3).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/RingsOnFeet.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4254_HorseshoeOnFeet {

// The horseshoe.
static void NativePatternC4254( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The ring is set up from the top half, but the minimum length below is taken from the full
	// height: at a height of 200, Part( 819, ... ) is about 160.
	SetUpRing( s, s.Rect().TopHalf() );
	generator->SetMinLength( Part( 819, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4255( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	const CImageRect rect = arch->SafeRect();
	// Limits come in pairs, in 1024ths of the length given after them: at a height of 200, the 204
	// and 409 for white segments are about 40 and 80. The first condition that fails ends the
	// method; the verdict stays in q.
	if( !( q.AtMost( arch->WhiteSegmentsLength(), 204, 409, q.Height(), 307 )
		&& q.AtMost( arch->MaxStrictness(), 102, 153, q.Width(), 512 )
		&& q.AtLeast( DiameterLengthOf( arch ), 716, 819, q.Height() )
		&& q.AtMost( LowerBy( rect.top, q.Rect().top ), 0, 204, q.Height(), 512 )
		&& q.AtMost( RighterBy( q.Rect().right, rect.right ), 307, 512, q.Width(), 512 )
		&& q.AtMost( RighterBy( rect.left, q.Rect().left ), 307, 512, q.Width(), 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, rect.bottom ), 102, 204, q.Height() )
		&& q.AtLeast( RighterBy( arch->Last(), arch->First() ), -102, 0, q.Width() )
		&& q.Test( rect.Width() > Part( 204, q.Width() ) )
		&& q.AtMost( LowerBy( arch->Last(), arch->First() ), 102, 307, q.Width(), 512 ) ) )
	{
		return;
	}
	// A way from end to end must be longer than 819 parts of the arch to be no short cut: for an
	// arch of 300, 250 passes and 200 does not. Ends with no way between them pass as well, and
	// IsDefined() comes first so that no length is asked of a missing way.
	const auto way = q.Tools()->GetShortestWay( arch->First(), arch->Last() );
	q.Test( !way->IsDefined() || way->TotalLength() > Part( 819, arch->TotalLength() ), 307 );
}

// A short, low stroke; the margin is that between it and its side of the character.
static bool RateFoot( CQualityFrame& q, TDirection steepest, TDirection steep, TDistance margin )
{
	const auto foot = q.Segment();
	return q.AtMost( foot->LeftLinearity(), 51, 102, q.Width() )
		&& q.AtMost( foot->MaxJumpLength(), 51, 102, q.Width() )
		&& q.AtMost( foot->Width(), 512, 614, q.Width() )
		&& q.Direction( foot->Angle(), steepest, steep, 30, 50, 512, 512 )
		&& q.AtMost( margin, 102, 204, q.Width(), 819 )
		&& RateLevelOfFoot( q );
}

// The left foot.
static void NativePatternC4258( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Segment();
	RateFoot( q, -50, -30, RighterBy( foot->SafeRect().left, q.Rect().left ) )
		&& q.Test( foot->IsBareStart( Part( 102, q.Height() ) ), 512 );
}

// Ties the left foot to the start of the horseshoe. The direction from the foot's bottom to that
// start is rated only if the foot neither contains the start nor has its lowest point at its own
// end, so the two plain tests have to come first.
static void NativePatternC4259( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment();
	const auto arch = q.Arc( 1 );
	( foot->ContainsPoint( arch->SourcePointIndex() ) || foot->BottomExtremum() == foot->DestPointIndex()
			|| q.Direction( SafeSegmentAngle( { foot->Bottom(), arch->First() } ), -30, -20, 10, 20 ) )
		&& RateHeelOnRing( q, foot->DestPointIndex() )
		&& q.InRange( RighterBy( arch->First(), foot->First() ), 51, 102, 614, 614, q.Width() )
		&& q.AtLeast( RighterBy( arch->First(), foot->Last() ), -51, 0, q.Width() )
		&& q.AtMost( DistanceBetweenPoints( foot->Last(), arch->First() ), 409, 512, q.Width() )
		&& q.AtLeast( LowerBy( arch->First(), foot->Last() ), -102, 0, q.Height(), 512 )
		&& q.Test( arch->SourcePointIndex() == foot->DestPointIndex()
			|| arch->IsBareStart( Part( 102, q.Height() ) ), 512 )
		&& RateEvenFoot( q, RoundedQuotients );
}

// The right foot.
static void NativePatternC4261( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto foot = q.Segment();
	RateFoot( q, -60, -50, RighterBy( q.Rect().right, foot->SafeRect().right ) )
		&& q.Test( foot->IsBareEnd( Part( 102, q.Height() ) ), 512 );
}

// The horseshoe is wide at the top, and bulges above the middle on one side at least.
static bool RateShouldersOfHorseshoe( CQualityFrame& q )
{
	const auto arch = q.Arc( 1 );
	CAny any;
	// Height above the bottom of the character. Angles are in image coordinates, with y growing
	// downwards: -90 points up, -170 nearly left and -10 nearly right.
	const auto elevation = [&]( TDirection direction ) {
		return LowerBy( q.Rect().bottom, arch->Extremum( direction ) );
	};
	// Both sides are rated into any, and q takes the outcome once, so a low left side is no
	// failure while the right one is high enough.
	if( !( q.AtLeast( RighterBy( arch->Extremum( -20 ), arch->Extremum( -160 ) ), 102, 204, q.Width(), 512 )
		&& q.Take( any, any.AtLeast( elevation( -170 ), 409, 512, q.Height() )
			|| any.AtLeast( elevation( -10 ), 409, 512, q.Height() ) ) ) )
	{
		return false;
	}
	// An extremum at the arch's own start leaves no stretch to take a tangent of, so such a side
	// is passed over.
	if( elevation( -170 ) > Part( 512, q.Height() ) && arch->FindExtremum( -170 ) != arch->SourcePointIndex() ) {
		const TDirection side = TangentAngle( arch->GetStartPart( arch->Extremum( -170 ) ) );
		// The tangent runs from the start up to the left bulge. Below -100 it leans outwards and
		// passes; otherwise a second height is asked for at side + 65: for -90 that is -25, on the
		// right.
		return IsAngleLess( side, -100 ) || q.AtLeast( elevation( NormalizeAngle( side + 65 ) ), 512, 614, q.Height() );
	}
	if( elevation( -10 ) > Part( 512, q.Height() ) && arch->FindExtremum( -10 ) != arch->DestPointIndex() ) {
		const TDirection side = TangentAngle( arch->GetEndPart( arch->Extremum( -10 ) ) );
		// Mirror image of the left side: for a side of 90, 90 + 115 is 205, normalized to -155, on
		// the left.
		return IsAngleMore( side, 100 ) || q.AtLeast( elevation( NormalizeAngle( side + 115 ) ), 512, 614, q.Height() );
	}
	return q.Constant( 0 );
}

// Rates the right foot against the end of the horseshoe, and then the whole, since both feet are
// at hand here: their joint length, and how high their outer ends lie above the bottom.
static void NativePatternC4262( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto foot = q.Segment(), left = q.Segment( 2 );
	const auto arch = q.Arc( 1 );
	( foot->ContainsPoint( arch->DestPointIndex() ) || foot->BottomExtremum() == foot->SourcePointIndex()
			|| q.Direction( SafeSegmentAngle( { arch->Last(), foot->Bottom() } ), -20, -10, 20, 30 ) )
		&& RateShouldersOfHorseshoe( q )
		&& RateHeelOnRing( q, foot->SourcePointIndex() )
		&& q.InRange( RighterBy( foot->Last(), arch->Last() ), 0, 102, 716, 716, q.Width(), 512, 512 )
		&& q.AtLeast( RighterBy( foot->First(), arch->Last() ), -102, 0, q.Width(), 512 )
		&& q.AtMost( DistanceBetweenPoints( foot->First(), arch->Last() ), 409, 512, q.Width() )
		&& q.AtLeast( LowerBy( arch->Last(), foot->First() ), -102, 0, q.Height(), 512 )
		&& q.Test( arch->DestPointIndex() == foot->SourcePointIndex()
			|| arch->IsBareEnd( Part( 102, q.Height() ) ), 512 )
		&& RateEvenFoot( q, RoundedQuotients )
		&& q.AtLeast( RighterBy( arch->First(), min( arch->SafeRect().left, left->SafeRect().left ) ), 0, 204,
			q.Width(), 512 )
		&& q.AtLeast( RighterBy( max( arch->SafeRect().right, foot->SafeRect().right ), arch->Last() ), 0, 204,
			q.Width(), 512 )
		&& q.AtLeast( foot->Length() + left->Length(), 307, 409, q.Width(), 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, foot->First() ), 204, 307, q.Height(), 512 )
		&& q.AtMost( LowerBy( q.Rect().bottom, left->Last() ), 307, 409, q.Height(), 512 );
}

// The functions are static and reached through this table; extern gives the const table external
// linkage. SameAs() entries fill a number without a function here.
extern const CNativePatterns Patterns = {
	{ 4254, NativePatternC4254 }, { 4255, NativePatternC4255 }, { 4256, SameAs( 756 ) },
	{ 4257, SameAs( 3810 ) }, { 4258, NativePatternC4258 }, { 4259, NativePatternC4259 },
	{ 4260, SameAs( 3813 ) }, { 4261, NativePatternC4261 }, { 4262, NativePatternC4262 } };

} // namespace Native::C4254_HorseshoeOnFeet
