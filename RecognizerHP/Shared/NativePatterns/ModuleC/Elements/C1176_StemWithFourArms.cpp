// A stem (1) with four straight arms: to the upper right (2), to the lower right (3), from the upper left (4), and to
// the lower left.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1176_StemWithFourArms {

// Describes to the recognizer how to find a stem with four arms in the image of a character, and
// rates what is found. For each arm one function sets up the generator, a second rates the arm
// alone, and a third rates it against the strokes it must fit. The stem is segment 1 and has to
// exist before any arm is compared with it; the lower arms also read the upper arm on their side,
// 2 or 4. Three arms run outwards from the stem, but the upper left one runs towards it, so First
// and Last swap roles there. Angles are in degrees, with 90 pointing down and -90 up.
static void NativePatternC1176( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 1800 );
}

static void NativePatternC1177( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle(
		newRect2( s.GetMiddlePoint( 512, 512 ), Part( 409, s.Width() ), Part( 512, s.Height() ) ),
		CFit().Place( 100 ).Course( 100 ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 100 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC1178( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// Both ends are held to the same horizontal limits, so a stem with only its middle in place
	// does not fit. In a character 100 wide the inner limits lie about 35 and 65 from the left
	// edge.
	for( const CImagePoint end : { stem->First(), stem->Last() } ) {
		q.ForGenerator().InRange( RighterBy( end, q.Rect().left ), 0, 358, 665, 1024, q.Width(), 512, 512 );
	}
	q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 179, 337, stem->Length() )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 45, 70, 130, 150 );
}

// ---- What the arms have in common ----

static void SetUpArm( const CSetupFrame& s, int relativeLinearity, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( direction );
}

static bool RateShapeOfArm( CQualityFrame& q )
{
	// The bends to both sides are added, so an S-shaped arm counts with both. The limits are wider
	// than for the stem: at a length of 40 they are 10 and 30 here, against about 7 and 13 in
	// NativePatternC1178.
	const auto arm = q.Segment();
	return q.AtMost( arm->LeftLinearity() + arm->RightLinearity(), 256, 768, arm->Length() )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 512, arm->Length(), 204 );
}

// The outer end of an arm lies on its own side of the stem's line.
static bool RateReach( CQualityFrame& q, CImagePoint tip, bool onLeft )
{
	const auto stem = q.Segment( 1 );
	// The distance has a sign, positive on the left of a stem that runs downwards. It is negated
	// for the right side, so that one range serves both. With a stem 100 long and a tip at -30 on
	// the right, 30 is compared with limits of about 5 and 250; a tip on the wrong side comes out
	// negative.
	const TDistance aside = DistanceFromPointToLine( tip, stem->GetLine() );
	return q.InRange( onLeft ? aside : -aside, 51, 51, 2560, 2560, stem->Length(), 1024, 1024 );
}

// A lower arm begins below the top of the stem, and ends about level with its foot or up to n/1024 of it lower.
static bool RateLevelOfLowerArm( CQualityFrame& q, int lowest )
{
	// Both levels are measured in heights of the stem. At a height of 200 the inner limits for the
	// arm's start are about 20 and 140 below the stem's head, and its end may lie about 40 above
	// the foot without leaving the inner range.
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	return q.InRange( LowerBy( arm->First(), stem->First() ), 102, 102, 716, 1126, stem->Height(), 1024, 0 )
		&& q.InRange( LowerBy( arm->Last(), stem->Last() ), -614, -204, lowest, lowest, stem->Height(), 0, 1024 );
}

// ---- The arms on the right ----

static void NativePatternC1180( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect quarter = s.RelativeRect( 512, 0, 1024, 512 );
	// This arm runs outwards, so it is its end that is sought in the quarter, both by direction
	// and at the ends of chains. Its start has no place of its own here and is checked against the
	// stem in NativePatternC1182.
	generator->LocalizeEndByDirection( quarter, -60 );
	generator->LocalizeEndByChainEnd( quarter, CFit( 716 ) );
	SetUpArm( s, 409, -60 );
	generator->BranchingStopAtStart();
}

static void NativePatternC1181( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfArm( q ) && q.Direction( q.Segment()->Angle(), -90, -90, 10, 10, 1024, 1024 );
}

static void NativePatternC1182( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	const TDistance length = stem->Length();
	// The tip must be off the stem and more than about 1.4 line thicknesses from its head. Contact
	// with the stem is optional, but where there is some, the stem has to touch the arm's start
	// from the left. For the angle, an arm at -60 and a stem at 100 give 160, which lies between
	// 70 and 175.
	q.Test( !stem->HasPoint( arm->Last() ) )
		&& q.Test( DistanceBetweenPoints( stem->First(), arm->Last() ) > Part( 1433, q.LineThickness() ) )
		&& ( !hasCommonPoints( stem, arm ) || q.Test( arm->IsTouchedByStartFromLeft( stem ) ) )
		&& q.InRange( LowerBy( arm->First(), stem->First() ), 0, 0, 1075, 1126, length, 1024, 0 )
		&& q.InRange( arm->Length(), 102, 256, 1228, 2560, length )
		&& q.Direction( AngleClockWise( arm->Angle(), stem->Angle() ), 70, 70, 175, 175, 1024, 1024 )
		&& q.InRange( stem->SignedDistanceToPoint( arm->First() ), -768, -512, 204, 204, length, 0, 1024 )
		&& RateReach( q, arm->Last(), false );
}

static void NativePatternC1183( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect quarter = s.RelativeRect( 512, 512, 1024, 1024 );
	generator->LocalizeEndByDirection( quarter, 50 );
	generator->LocalizeEndByChainEnd( quarter );
	SetUpArm( s, 512, 50 );
	generator->BranchingStopAtStart();
}

static void NativePatternC1184( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfArm( q ) && q.Direction( q.Segment()->Angle(), 0, 15, 110, 110, 307, 0 );
}

static void NativePatternC1185( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 2 );
	const TDistance length = stem->Length();
	// The upper right arm (2) has to be known by now. Since it runs outwards, this arm must start
	// beside its early part, hence an upper limit on the projection. The bare hasCommonPoints(
	// upper, arm ) is not wrapped in q.Test: when the arms do not meet, it merely ends the chain,
	// and the two tests on how they touch are not run.
	q.Test( !stem->HasPoint( arm->Last() ) )
		&& ( !hasCommonPoints( stem, arm ) || q.Test( arm->IsTouchedByStartFromLeft( stem ) ) )
		&& RateLevelOfLowerArm( q, 819 )
		&& q.Direction( AngleClockWise( arm->Angle(), stem->Angle() ), 0, 5, 125, 125, 0, 1024 )
		&& q.InRange( stem->SignedDistanceToPoint( arm->First() ), -1024, -1024, 204, 204, length, 1024, 1024 )
		&& RateReach( q, arm->Last(), false )
		&& q.InRange( arm->Length(), 153, 153, 1945, 2560, length, 1024, 0 )
		&& q.Test( !arm->HasPoint( upper->Last() ) )
		&& q.AtMost( ProjectionPointToSegment( arm->First(), upper->GetSegment() ), 512, 716, 512 )
		&& hasCommonPoints( upper, arm )
		&& q.Test( upper->HasPoint( arm->First() ) || arm->HasPoint( upper->First() ) )
		&& q.Test( upper->IsTouchedByEndFromLeft( arm ) || arm->IsTouchedByStartFromRight( upper ) );
}

// ---- The arms on the left ----

static void NativePatternC1186( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// This arm runs from its outer end down to the stem, so the start is localized and the course
	// is 60, not -135. Whatever is asked of Last in the other arms is therefore asked of First in
	// NativePatternC1188.
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 614, 512 ), -135 );
	SetUpArm( s, 512, 60 );
	generator->SetEndIndent( Part( 102, s.Height() ) );
}

static void NativePatternC1187( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfArm( q ) && q.Direction( q.Segment()->Angle(), 0, 0, 97, 110, 1024, 0 );
}

// On an upright stem the arm may be flatter.
static void NativePatternC1188( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	const TDistance length = stem->Length();
	const auto isUpright = [&] {
		// The angle is taken from the top side of the rectangle to the stem, so 90 means upright.
		// Stems from 80 to 100 count as such. An arm at 5 on a stem at 90 makes 85, which is
		// inside the inner limit of 90 for upright stems but beyond the 78 for others.
		const TAngle slant = AngleClockWise( SafeSegmentAngle( q.Rect().TopSide() ), stem->Angle() );
		return IsAngleLess( abs( NormalizeAngle( slant - 90 ) ), 10 );
	};
	q.Test( !stem->HasPoint( arm->First() ) )
		&& ( !hasCommonPoints( stem, arm ) || q.Test( arm->IsTouchedByEndFromRight( stem ) ) )
		&& q.InRange( LowerBy( arm->Last(), stem->First() ), 0, 0, 1075, 1126, length, 1024, 0 )
		&& q.InRange( LowerBy( arm->First(), stem->First() ), -1536, -1536, 512, 716, length, 1024, 0 )
		&& q.InRange( arm->Length(), 153, 256, 1228, 2560, length )
		&& q.Direction( AngleClockWise( arm->Angle(), stem->Angle() ), 0, 11, isUpright() ? 90 : 78, 95 )
		&& q.InRange( stem->SignedDistanceToPoint( arm->Last() ), 0, 0, 768, 768, length, 1024, 1024 )
		&& RateReach( q, arm->First(), true )
		&& q.Test( stem->SourcePointIndex() != arm->DestPointIndex(), 512 );
}

static void NativePatternC1189( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect quarter = s.RelativeRect( 0, 512, 512, 1024 );
	generator->LocalizeEndByDirection( quarter, 136 );
	generator->LocalizeEndByChainEnd( quarter );
	SetUpArm( s, 512, 135 );
	generator->BranchingStopAtStart();
}

static void NativePatternC1190( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfArm( q ) && q.Direction( q.Segment()->Angle(), 80, 95, 170, 180 );
}

static void NativePatternC1191( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 ), upper = q.Segment( 4 );
	const TDistance length = stem->Length();
	// The upper left arm (4) ends at the stem, so this arm must start beside its late part: the
	// projection has a lower limit here, where NativePatternC1185 has an upper one. Unlike there,
	// arms that do not meet skip only the tests on contact, and the last projection is still
	// rated.
	q.Test( !stem->HasPoint( arm->Last() ) )
		&& ( !hasCommonPoints( stem, arm ) || q.Test( arm->IsTouchedByStartFromRight( stem ) ) )
		&& RateLevelOfLowerArm( q, 1024 )
		&& q.Direction( AngleClockWise( stem->Angle(), arm->Angle() ), -10, -5, 100, 100, 0, 1024 )
		&& q.InRange( stem->SignedDistanceToPoint( arm->First() ), 0, 0, 768, 768, length, 1024, 1024 )
		&& RateReach( q, arm->Last(), true )
		&& q.InRange( arm->Length(), 153, 153, 1945, 2560, length, 1024, 0 )
		&& q.AtLeast( ProjectionPointToSegment( arm->First(), upper->GetSegment() ), 307, 512, 512 )
		&& ( !hasCommonPoints( upper, arm )
			|| ( q.Test( upper->HasPoint( arm->First() ) || arm->HasPoint( upper->Last() ) )
				&& q.Test( upper->IsTouchedByEndFromRight( arm ) || arm->IsTouchedByStartFromRight( upper ) ) ) )
		&& q.AtMost( ProjectionPointToSegment( upper->Last(), arm->GetSegment() ), 307, 512, 512 );
}

// Numbers are bound to functions here, so a renumbered entry changes which element a function
// serves. After the compound come three entries for each stroke: set-up, rating alone, rating in
// the compound. A const at namespace scope is local to its source file unless it is declared
// extern.
extern const CNativePatterns Patterns = {
	{ 1176, NativePatternC1176 }, { 1177, NativePatternC1177 }, { 1178, NativePatternC1178 }, { 1179, SameAs( 1160 ) },
	{ 1180, NativePatternC1180 }, { 1181, NativePatternC1181 }, { 1182, NativePatternC1182 },
	{ 1183, NativePatternC1183 }, { 1184, NativePatternC1184 }, { 1185, NativePatternC1185 },
	{ 1186, NativePatternC1186 }, { 1187, NativePatternC1187 }, { 1188, NativePatternC1188 },
	{ 1189, NativePatternC1189 }, { 1190, NativePatternC1190 }, { 1191, NativePatternC1191 } };

} // namespace Native::C1176_StemWithFourArms
