// A tick: a long stem (1), a short arm (2) that comes down from the left to its foot, an optional serif (3) that leads
// into the arm, and an optional bar (4) from the stem's head to the right.
// Variables: 0 the thickness of a line; 1 the number of contours; 2 the way from the bottom to the upper right.
#include <NativePatterns/ModuleC/Elements/MarkedLetters.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4665_TickWithBar {

// Only a character of several contours may have gaps.
static void AllowJump( const CSetupFrame& s, TDistance length )
{
	// Reads variable 1, so 4666 has to store the number of contours before its own call, and 4668,
	// 4671 and 4674 build on that value. A single contour gives 0 whatever length is passed; two
	// contours give the full length.
	s.SegmentGenerator()->SetMaxJump( s.Vars().Number( 1 ) > Ratio( 1024 ) ? length : 0 );
}

// Tells whether the way in variable 2 is long enough to keep the search to it.
static bool FollowLongWay( const CSetupFrame& s )
{
	const auto way = s.Vars().Linear( 2 );
	// The way may be undefined, so that is tested before its length is read. The bound is strict:
	// in a character 200 high, a way of 100 is turned down and one of 101 is followed.
	if( !way->IsDefined() || way->TotalLength() <= Part( 512, s.Height() ) ) {
		return false;
	}
	// The narrowing stays on the generator. The result tells 4674 that it is in force; 4666 has no
	// further use for it.
	s.SearchOnlyAlong( s.SegmentGenerator(), way );
	return true;
}

// Measured from the element being rated to the other one. The ranges in 4670, 4673 and 4676 depend
// on this order; swapping the two angles would turn their sign.
static TAngle TurnTo( const CQualityFrame& q, const CSegmentRef& other )
{
	return AngleClockWise( q.Segment()->Angle(), other->Angle() );
}

// The element comes from the left of the other one, and approaches it.
static bool RateApproach( CQualityFrame& q, const CSegmentRef& other )
{
	// A positive signed distance is the left side here, and 4676 asks for the opposite sign to put
	// the bar on the right. Both comparisons are strict, so a stroke that runs parallel to the
	// other one, with its ends equally far away, fails.
	const auto stroke = q.Segment();
	return q.Test( other->SignedDistanceToPoint( stroke->First() ) > 0 )
		&& q.Test( other->DistanceTo( stroke->First() ) > other->DistanceTo( stroke->Last() ) );
}

// Sets up the search for the stem and fills the three variables that later patterns read. Two
// steps depend on their order: variable 1 must be set before AllowJump, and variable 2 before
// FollowLongWay.
static void NativePatternC4666( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const auto vars = s.Vars();
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );
	generator->LocalizeStartByDirection( Band( s, 0, 204 ), -120 );
	generator->LocalizeEndByExtremum( Band( s, 819, 1024 ), 110, CFit().Place( 100 ).Course( -80 ) );
	generator->LocalizeEndByChainEnd( Band( s, 819, 1024 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	vars.Set( 1, CFixedNumber( tools->NumberOfContours( Px( 1 ) ) ) );
	AllowJump( s, Part( 307, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetMinHeight( Part( 614, s.Height() ) );
	vars.Set( 0, s.LineThickness() );
	// The right-hand end is sought in the top half alone, so that a wide lower part of the
	// character cannot supply it.
	vars.SetLinear( 2, tools->GetShortestWay( s.At( tools->VectorExtremumInRect( s.Rect(), 90 ) ),
		s.At( tools->VectorExtremumInRect( s.Rect().TopHalf(), -30 ) ) ) );
	// A short or undefined way leaves the search as it was set up above, so the result needs no
	// handling.
	FollowLongWay( s );
}

static void NativePatternC4667( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The two ratings through ForGenerator are statements of their own, so they are made even if
	// the chain below stops at its first test.
	q.ForGenerator().AtLeast( RighterBy( stem->First(), q.Rect().left ), 0, 307, q.Width() );
	q.ForGenerator().AtLeast( stem->Length(), 307, 1024, q.Height() );
	// Each link is reached only if the one before it held. With a height of 1024, the stem must be
	// taller than 512, end less than 256 from the bottom side and start less than 409 from the top
	// side, so the head has more room than the foot.
	q.Test( stem->Height() > Part( 512, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() )
			< Part( 256, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() ) < Part( 409, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.AtMost( LinearitySum( stem ), 102, 307, 307 )
		&& q.Direction( stem->Angle(), 45, 70, 145, 160 );
}

static void NativePatternC4668( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The box grows with the stem and not with the character: a stem 1024 long gives 409. The arm
	// may end freely inside it or on the stem's own end; where the arm starts is left to the
	// ratings in 4669 and 4670.
	const CImageRect foot = newRect3( stem->Last(), Part( 409, stem->Length() ) );
	generator->LocalizeEndByChainEnd( foot, CFit( 614 ) );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeEndByHypothesisChainEnd( foot, stem, CFit().Place( 80 ).Course( -120 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 358 ) );
	AllowJump( s, Part( 358, s.Width() ) );
	generator->SetDirection( 80 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC4669( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	// Left and right deviation are added up here, while 4672 limits each side of the serif by
	// itself. At a length of 1024, 300 on either side makes 600 and is beyond the 409 for an arm,
	// but a serif passes with it.
	q.AtMost( arm->WhiteSegmentsLength(), 0, 409, arm->Length(), 204 )
		&& q.AtMost( arm->LeftLinearity() + arm->RightLinearity(), 102, 409, arm->Length(), 307 )
		&& q.Direction( arm->Angle(), 20, 30, 120, 140 );
}

static void NativePatternC4670( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	// The distance between the two feet, rated against the stem's length. Strokes with common
	// points get the wider limit of 409, but must then also be joined at the end; strokes that do
	// not meet have to come within 307.
	const TDistance apart = DistanceBetweenPoints( stem->Last(), arm->Last() ), length = stem->Length();
	RateApproach( q, stem )
		&& ( hasCommonPoints( stem, arm )
			? q.AtMost( apart, 102, 409, length, 512 )
				&& q.Test( stem->DestPointIndex() == arm->DestPointIndex() || arm->IsTouchedByEndFromRight( stem )
					|| stem->IsTouchedByEndFromLeft( arm ) )
			: q.AtMost( apart, 102, 307, length, 204 ) )
		&& q.AtMost( arm->Length(), 768, 1024, length, 307 )
		&& q.AtLeast( arm->Length(), 102, 204, length, 307 )
		&& q.AtLeast( LowerBy( stem->Last(), arm->First() ), 102, 256, stem->Height(), 307 )
		&& q.Direction( TurnTo( q, stem ), 0, 20, 60, 80, 307, 204 );
}

static void NativePatternC4671( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arm = s.Segment( 2 );
	// The serif may be missing. 4677 looks at which elements are present and demands more of the
	// arm in return.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( newRect3( arm->First(), Part( 409, arm->Length() ) ) );
	generator->LocalizeEndByHypothesisStart( arm );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	AllowJump( s, Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC4672( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.AtMost( serif->WhiteSegmentsLength(), 0, 409, serif->Length(), 204 )
		&& q.AtMost( serif->RightLinearity(), 102, 409, serif->Length(), 307 )
		&& q.AtMost( serif->LeftLinearity(), 102, 409, serif->Length(), 307 )
		&& q.Direction( serif->Angle(), -60, -45, 45, 60 );
}

static void NativePatternC4673( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 ), arm = q.Segment( 2 );
	const TDistance thickness = q.Vars().Distance( 0 );
	// The free stretch asked for is no longer than the serif itself: with a thickness of 20 it is
	// 30, but for a serif of 12 it is 12. In the last link the thickness stands in as the scale
	// where the arm is so flat that its height says little.
	q.Test( serif->IsBareStart( min( serif->Length(), Part( 1536, thickness ) ) ) )
		&& q.Test( !hasCommonPoints( stem, serif ) )
		&& q.AtMost( serif->Length(), 512, 768, stem->Length(), 307 )
		&& q.Direction( TurnTo( q, stem ), 10, 30, 160, 170 )
		&& q.Direction( TurnTo( q, arm ), 20, 40, 140, 160 )
		&& q.AtMost( DistanceBetweenPoints( serif->Last(), arm->First() ), 102, 409, arm->Length() )
		&& RateApproach( q, arm )
		&& ( !hasCommonPoints( serif, arm ) || q.Test( serif->DestPointIndex() == arm->SourcePointIndex()
			|| serif->IsTouchedByEndFromRight( arm ) || arm->IsTouchedByStartFromLeft( serif ) ) )
		&& q.AtLeast( LowerBy( stem->Last(), serif->First() ), 204, 512, max( arm->Height(), thickness ) );
}

static void NativePatternC4674( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisStart( stem );
	generator->LocalizeStartByChainEnd( newRect3( stem->First(), 3 * s.Vars().Distance( 0 ) ) );
	generator->LocalizeMiddle( AroundPlace( s, 512, 0, 512, 256 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	AllowJump( s, Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	// The way in variable 2 can run along the stem, so once the search is held to that way, the
	// stem is locked in the image.
	if( FollowLongWay( s ) ) {
		generator->AddImageLock( stem );
	}
}

static void NativePatternC4675( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->WhiteSegmentsLength(), 0, 409, bar->Length(), 512 )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 102, 337, bar->Length(), 307 )
		&& q.Direction( bar->Angle(), -60, -45, 40, 60 );
}

static void NativePatternC4676( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	// The gap at the stem's head is measured against the distance of the bar's far end. With the
	// far end 200 away, a start within about 20 is good and one beyond about 55 is out, which also
	// rules out a bar that runs towards the stem.
	q.Test( !hasCommonPoints( q.Segment( 2 ), bar ) )
		&& q.Test( bar->Length() > q.Vars().Distance( 0 ) )
		&& q.AtMost( bar->Length(), 768, 1536, stem->Length(), 204 )
		&& q.Direction( TurnTo( q, stem ), 40, 60, 130, 150, 307, 307 )
		&& q.AtMost( DistanceBetweenPoints( stem->First(), bar->First() ), 102, 281,
			DistanceBetweenPoints( stem->First(), bar->Last() ) )
		&& q.Test( stem->SignedDistanceToPoint( bar->Last() ) < 0 )
		&& q.Test( stem->DistanceTo( bar->First() ) < stem->DistanceTo( bar->Last() ) )
		&& ( !hasCommonPoints( bar, stem ) || q.Test( bar->SourcePointIndex() == stem->SourcePointIndex()
			|| bar->IsTouchedByStartFromLeft( stem ) || stem->IsTouchedByStartFromRight( bar ) ) );
}

// The fewer of bar and serif there are, the lower the arm has to start.
static void NativePatternC4677( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 ), arm = q.Segment( 2 );
	// This has to work with the bar absent, so the element is fetched through Linear() and asked
	// whether it is present before anything else is read from it.
	const bool hasBar = q.Linear().IsPresent(), hasSerif = q.Segment( 3 ).IsPresent();
	// Positive where the arm starts below the stem's head. For a stem 1024 high, the full mark
	// comes at 204 with a bar, at 307 with a serif alone and at 409 with neither.
	const TDistance drop = LowerBy( arm->First(), stem->First() ), height = stem->Height();
	if( hasBar ) {
		q.AtLeast( drop, -102, 204, height, 307 );
	} else if( hasSerif ) {
		q.Constant( 675 ) && q.AtLeast( drop, 102, 307, height, 307 );
	} else {
		// With neither bar nor serif, the strokes must also share a point and end at nearly the
		// same height, and both constants apply where a serif alone costs one.
		q.Test( drop > Part( 256, height ) && hasCommonPoints( stem, arm )
			&& LowerBy( stem->Last(), arm->Last() ) < Part( 204, height ) )
			&& q.Constant( 512 ) && q.Constant( 675 ) && q.AtLeast( drop, 204, 409, height, 204 );
	}
}

// The functions are static, so this table is the way to reach them; a new one needs its entry
// here. Number 4665 has no function of its own and refers to 232.
extern const CNativePatterns Patterns = {
	{ 4665, SameAs( 232 ) }, { 4666, NativePatternC4666 }, { 4667, NativePatternC4667 },
	{ 4668, NativePatternC4668 }, { 4669, NativePatternC4669 }, { 4670, NativePatternC4670 },
	{ 4671, NativePatternC4671 }, { 4672, NativePatternC4672 }, { 4673, NativePatternC4673 },
	{ 4674, NativePatternC4674 }, { 4675, NativePatternC4675 }, { 4676, NativePatternC4676 },
	{ 4677, NativePatternC4677 } };

} // namespace Native::C4665_TickWithBar
