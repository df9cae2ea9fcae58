// A stem (1), perhaps with a flag at its head (2), on a base (3). An arc may leave the head (4), and a stroke may lead
// from the start of the base to the foot of the stem (5); a further one (6) costs.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C2327_FlaggedStemOnBase {

// Along the way between the top and the bottom of what is still free; else at the right side.
static void NativePatternC2327( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const auto whole = s.Hypothesis( 4 );
	// The way runs from the extremum of hypothesis 4 in direction -110 to its extremum in
	// direction 75, that is from top to bottom. Both the search and the middle of the stem depend
	// on it, so it is asked first whether it is defined.
	CCalligraphLinearObject* const way = tools->GetShortestWay(
		s.At( whole->ExtremumInRectIgnoreLocked( s.Rect(), -110 ) ),
		s.At( whole->ExtremumInRectIgnoreLocked( s.Rect(), 75 ) ) );
	if( way->IsDefined() ) {
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		// The number counts 1024ths down the right side. On a frame 100 high, onSide( 614 ) lies
		// about 60 below the top, and the window built below spans heights 50 to 70.
		const auto onSide = [&]( int n ) { return GetMiddlePoint( s.Frame().RightSide(), n ); };
		const CContourPixel edge = tools->FindContourPixelFromWhiteToBlack( CImageLine( onSide( 614 ), 180 ) );
		if( edge.IsDefined() ) {
			// The ray comes from the right, so x is the right border of the ink. The window
			// therefore reaches two line thicknesses to the left and one to the right: with x = 80
			// and a thickness of 5 it covers 70 to 85. If no edge is met, the middle stays free
			// and just the direction of the start binds the search.
			const int x = edge.Point().x;
			generator->LocalizeMiddle( newRect( newPoint( x - Round( 2 * s.LineThickness() ), onSide( 512 ).y ),
				newPoint( x + Round( s.LineThickness() ), onSide( 716 ).y ) ) );
		}
		generator->LocalizeStartByDirection( Region( s, 0, 0, 1024, 512 ), -80 );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	// A gap may be bridged when there are at least two contours, and then up to about 40% of the
	// height. With a single contour the allowed jump is 0.
	generator->SetMaxJump( tools->NumberOfContours( Px( 1 ) ) >= 2 ? Part( 409, s.Height() ) : 0 );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetMinLength( Part( 337, s.Height() ) );
}

static void NativePatternC2328( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.ForGenerator().AtLeast( stem->Height(), 256, 921, q.Height() );
	q.ForGenerator().Direction( stem->Angle(), 30, 85, 125, 160 );
	const auto peak = q.Tools()->VectorExtremumInRect( Region( q, 0, 0, 1024, 307 ), -60 );
	// The start must be bare and also be the very point that is the extremum towards -60 in the
	// upper 30% of the character. Point indices are compared, not positions, so a neighbouring
	// point does not do.
	q.ForGenerator().Test( stem->IsBareStart( 0 ) && stem->SourcePointIndex() == peak, 614 );
	// The tests are joined by &&, so the first that yields false ends the rating. The foot is held
	// closer to its side than the head: in a character 100 high it must be within about 33 of the
	// bottom, while the head may be up to about 55 from the top.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() ) < Part( 337, q.Height() ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() ) < Part( 563, q.Height() ) )
		&& q.AtMost( stem->LeftDimentionlessLinearity(), 102, 256, 307 )
		&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 256, 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 30, 65, 136, 160 );
}

// Each side lies so many 1024ths of the character's width or height from the head of the stem.
static CImageRect AroundHead( const CSetupFrame& s, int left, int top, int right, int bottom )
{
	return RectAround( s.Segment( 1 )->First(), Part( left, s.Width() ), Part( top, s.Height() ),
		Part( right, s.Width() ), Part( bottom, s.Height() ) );
}

static void NativePatternC2329( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The flag may be missing, which is why the rating of the base asks flag.IsPresent() before it
	// measures anything on it.
	generator->SetCanCreateNullHypothesis( true );
	// The window is lopsided about the head of the stem. In a character of 100 by 100 it reaches
	// about 85 to the left, 50 up, 33 to the right and 85 down. The flag may also end at the start
	// of the stem itself. Either way it runs towards the stem, so its first point is the free tip
	// and its last one the root.
	generator->LocalizeEndByChainEnd( AroundHead( s, 870, 512, 337, 870 ) );
	generator->LocalizeEndByHypothesisStart( s.Segment( 1 ) );
	generator->LocalizeStartByChainEnd(
		newRect2( s.GetMiddlePoint( 0, 512 ), Part( 337, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetDirection( -50 );
	generator->BranchingStopAtEnd();
}

static void NativePatternC2330( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flag = q.Segment();
	// Bends to both sides are added up, so a flag that swings 5 to the left and 5 to the right
	// counts as one that swings 10 to one side.
	q.AtMost( flag->LeftLinearity() + flag->RightLinearity(), 153, 409, flag->Length(), 307 )
		&& q.AtMost( flag->WhiteSegmentsLength(), 102, 665, flag->Length(), 307 );
}

// Where the flag ends in the middle part of the stem, the character is not much thicker below it than above.
static void RateThicknessAroundFlag( CQualityFrame& q )
{
	const auto flag = q.Segment(), stem = q.Segment( 1 );
	const int level = flag->Bottom().y;
	// For a stem from height 0 to 100 the level has to lie between about 20 and 67. Outside that
	// span one of the two parts would be too short to compare, and nothing is rated.
	if( LowerBy( stem->Last(), level ) > Part( 337, stem->Height() )
		&& LowerBy( level, stem->First() ) > Part( 204, stem->Height() ) )
	{
		const CImageRect rect = q.Rect();
		const auto thickness = [&]( int top, int bottom ) {
			return q.Tools()->ThicknessInRect( newRect( newPoint( rect.left, top ), newPoint( rect.right, bottom ) ) );
		};
		const TDistance above = thickness( rect.top, level ), below = thickness( level, rect.bottom );
		// The ratio is bounded by 1.5 and 2: a thickness of 4 above and 6 below gives 1.5. The
		// flag must then also be longer than three quarters of the smaller thickness.
		q.AtMost( below / above, 1536, 2048 ) && q.Test( flag->Length() > Part( 768, min( above, below ) ) );
	}
}

static void NativePatternC2331( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint tip = flag->First(), root = flag->Last();
	const TDistance length = flag->Length(), size = max( length, stem->Length() );
	// A start that is not bare costs but does not end the rating, because Constant stands in for
	// the failed condition: 512 if the start is bare for three quarters of its distance to the
	// stem, else 307. A flag that touches the stem must do so with its root and in one connected
	// part. One that does not touch must have its root near the line of the stem and closer to it
	// than twice its own length.
	if( !( ( flag->IsBareStart( max( Part( 204, length ), q.LineThickness() ) )
			|| q.Constant( flag->IsBareStart( Part( 768, stem->DistanceTo( tip ) ) ) ? 512 : 307 ) )
		&& q.Direction( AngleClockWise( flag->Angle(), stem->Angle() ), 80, 110, 180, 180 )
		&& ( hasCommonPoints( stem, flag )
			? q.Test( stem->HasPoint( root ) ) && q.Test( commonPart( stem, flag )->NumberOfParts() == 1 )
			: q.InRange( DistanceFromPointToLine( root, stem->GetLine() ), -337, -51, 76, 337, size )
				&& q.Test( stem->DistanceTo( root ) < 2 * length ) ) ) )
	{
		return;
	}

	// The signed distance is positive on the left of the stem, so the test against one pixel
	// refuses a tip that lies on the stem or to its right. It comes first because reach then
	// serves as a measure for the bare start.
	const TDistance reach = stem->SignedDistanceToPoint( tip );
	// The projection gives the place along the side as a fraction. A tip in the first half of the
	// side allows a longer flag: for a side of 100 the upper bound is about 140, otherwise about
	// 120.
	const CImageSegment side = q.Rect().LeftSide();
	if( q.Test( reach > Px( 1 ) )
		&& q.AtMost( reach, 768, 1024, stem->Length() )
		&& q.Test( flag->IsBareStart( Part( 768, reach ) ), 512 )
		&& q.InRange( DistanceFromPointToLine( stem->First(), flag->GetLine() ), -768, -409, 307, 409, size )
		&& q.InRange( ProjectionPointToSegment( root, stem->GetSegment() ), -1228, -1228, 819, 819 )
		&& q.InRange( ProjectionPointToSegment( tip, side ), -102, 0, 716, 1024 )
		&& ( ProjectionPointToSegment( tip, side ) < Ratio( 512 )
			? q.InRange( length, 51, 51, 768, 1433, preciseDistance( side ) )
			: q.InRange( length, 51, 51, 665, 1228, preciseDistance( side ) ) ) )
	{
		RateThicknessAroundFlag( q );
	}
}

static void NativePatternC2332( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The start is sought in the lower 40% of the character, either by direction or at a chain
	// end, and the chain end has to lie further left, within 65% of the width instead of 85%.
	generator->LocalizeStartByDirection( Region( s, 0, 614, 870, 1024 ), 160 );
	generator->LocalizeStartByChainEnd( Region( s, 0, 614, 665, 1024 ) );
	generator->LocalizeEndByChainEnd( Region( s, 0, 614, 1024, 1024 ) );
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->AcceptSingleIntersections( stem, Part( 256, stem->Length() ), 1 );
	generator->AllowBlockedJump( stem, true );
	generator->SetMaxJump( Part( 337, s.Width() ) );
	generator->SetDirection( 0 );
}

// The local linearities are taken over chords one pixel longer than the base's own.
static void NativePatternC2333( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment(), stem = q.Segment( 1 ), flag = q.Segment( 2 );
	const CImagePoint start = base->First(), end = base->Last(), foot = stem->Last();
	// Here height is the length of the stem along its slope, not its vertical extent. One test
	// below takes stem->Height() instead, so the two must not be exchanged.
	const TDistance length = base->Length(), height = stem->Length(), line = q.LineThickness();
	// Positive when the foot hangs below the middle of the base. It is bounded by about 15% of the
	// stem and must also be less than the base is long.
	const TDistance overhang = LowerBy( foot, base->GetMiddlePoint( Ratio( 512 ) ) );
	const bool startsOnStem = stem->HasPoint( start ), endsOnStem = stem->HasPoint( end );
	// This asks for the same end point, which is stricter than endsOnStem. A base that ends on the
	// stem above the foot passes only if the foot is bare.
	const bool endsAtFoot = stem->DestPointIndex() == base->DestPointIndex();
	// The length of the base is bounded from both sides. With a stem of 100 and a line thickness
	// of 4 the unit is max( 5, 4 ), so the lower bounds are 5 and 7.5. The upper ones are 75 and
	// 160, with a hard limit of 175. One end may lie on the stem but not both, and an end off the
	// stem must be bare. If the foot lies on the base, the two may share a point but no stretch.
	q.Direction( base->Angle(), -60, -30, 30, 60 )
		&& q.AtMost( base->WhiteSegmentsLength(), 102, 512, length, 307 )
		&& q.Test( endsOnStem || base->IsBareEnd( min( 2 * line, Part( 256, length ) ) ) )
		&& q.Test( startsOnStem || base->IsBareStart( Part( 204, length ) ) )
		&& q.AtMost( max( base->LeftLocalLinearity( length + Px( 1 ) ), base->LeftLinearity() )
			+ max( base->RightLocalLinearity( length + Px( 1 ) ), base->RightLinearity() ), 153, 409, length, 307 )
		&& ( !flag.IsPresent() || q.Test( !hasCommonPoints( base, flag ) ) )
		&& ( !( base->HasPoint( foot ) && commonPart( stem, base )->IsDefined() )
			|| q.Test( commonPartLength( stem, base ) == 0 ) )
		&& q.InRange( base->SignedDistanceToPoint( foot ), -307, 0, 256, 256, height, 307, 307 )
		&& q.AtMost( overhang, 153, 153, height )
		&& q.Test( overhang < length )
		&& q.AtLeast( length, 1024, 1536, max( Part( 51, height ), line ), 512 )
		&& q.Test( length < Part( 1792, height ) )
		&& q.AtMost( length, 768, 1638, height, 307 )
		&& q.Test( !( startsOnStem && endsOnStem ) )
		&& q.Test( !startsOnStem || stem->DestPointIndex() == base->SourcePointIndex() || stem->IsBareEnd( 0 ) )
		&& q.Test( !endsOnStem || endsAtFoot || stem->IsBareEnd( 0 ) )
		&& ( endsAtFoot ? q.Constant( 512 ) : q.AtLeast( -stem->SignedDistanceToPoint( end ), 0, 204, length, 512 ) )
		&& q.Test( LowerBy( foot, base->Top() ) < Part( 614, stem->Height() ) )
		&& q.AtLeast( stem->SignedDistanceToPoint( start ), 0, 307, length, flag.IsPresent() ? 512 : 307 )
		&& q.Direction( AngleClockWise( base->Angle(), stem->Angle() ), 30, 60, 140, 160 )
		&& ( !flag.IsPresent() || ( q.Test( DistanceBetweenPoints( flag->First(), start ) > Part( 102, height ) )
			&& q.AtLeast( abs( distanceBetweenHypotheses( flag, base ) ), 102, 204, height ) ) )
		&& q.Test( stem->IsBareEnd( 0 ) || ( base->IsBareStart( 0 ) && base->IsBareEnd( 0 ) ), 512 );
}

static void NativePatternC2334( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	// The arc starts at a chain end within a quarter of the width and height around the head, or
	// at the start of the stem itself. It is optional like the flag.
	generator->LocalizeStartByChainEnd( AroundHead( s, 256, 256, 256, 256 ) );
	generator->LocalizeStartByHypothesisStart( s.Segment( 1 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC2335( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The curvature has a lower bound as well as an upper one, so an almost straight arc fails
	// just like a deeply bent one. For a tangent extent of 40 the bounds are about 2, 3, 16 and
	// 34.
	q.Test( !arc->IsCircle() )
		&& q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 337, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 81, 153, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), 51, 76, 409, 870, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 45, 45, 170, 170 );
}

static void NativePatternC2337( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 3 );
	generator->SetCanCreateNullHypothesis( true );
	// The search fixes just the start. That the stroke ends at the foot of the stem is left to its
	// rating, which compares the point indices.
	generator->LocalizeStartByHypothesisStart( base );
	generator->SetLinearity( Part( 337, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->AddImageLock( base );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->SetDirection( 30 );
}

static void NativePatternC2338( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), base = q.Segment( 3 );
	// Stroke, base and stem have to close at shared points: the stroke starts where the base
	// starts and ends where the stem ends. It must also be clearly shorter than the base, under 60
	// for a base of 80.
	q.Test( base->SourcePointIndex() == stroke->SourcePointIndex() )
		&& q.Test( q.Segment( 1 )->DestPointIndex() == stroke->DestPointIndex() )
		&& q.Test( stroke->Length() < Part( 768, base->Length() ) );
}

// With that stroke the stem may reach further below the base.
static void NativePatternC2339( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 1 ), base = q.Segment( 3 );
	const bool isTied = q.Segment().IsPresent();
	const CImagePoint foot = stem->Last();
	const TDistance height = stem->Length();
	CCalligraphLinearObject* const common = commonPart( stem, base );
	// Without a common part there is no joint to measure angles at, so the gap and the overhang
	// decide and the method returns. For a stem of 100 the outer bounds of the gap are -30 and 25,
	// and with the tying stroke -33 and 33.
	if( !common->IsDefined() ) {
		const TDistance gap = base->SignedDistanceToPoint( foot );
		const TDistance overhang = LowerBy( foot, base->GetMiddlePoint( Ratio( 512 ) ) );
		isTied ? q.InRange( gap, -337, -153, 153, 337, height, 512, 512 ) && q.AtMost( overhang, 102, 256, height, 512 )
			: q.InRange( gap, -307, -51, 102, 256, height ) && q.AtMost( overhang, 0, 153, height, 512 );
		return;
	}

	const CImagePoint joint = SafeRectCenter( common->Rect() );
	const auto angleOfArm = [&]( CImagePoint tip ) {
		return AngleClockWise( SafeSegmentAngle( { joint, tip } ), stem->Angle() );
	};
	// The two arms of the base must leave the joint on opposite sides of the stem, hence the
	// positive angles for its last point and the negative ones for its first. An arm is skipped
	// when the joint is that very end, as a segment of no length has no angle.
	q.Test( commonPartLength( stem, base ) < Part( 256, base->Length() ) )
		&& q.AtMost( LowerBy( foot, joint ), 0, isTied ? 256 : 153, height, 512 )
		&& ( joint == base->Last() || q.Direction( angleOfArm( base->Last() ), 30, 60, 120, 150 ) )
		&& ( joint == base->First() || q.Direction( angleOfArm( base->First() ), -150, -120, -45, -30 ) );
}

static void NativePatternC2342( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( !q.Segment( 6 ).IsPresent(), 512 );
}

// The methods are static and reached through this table by number, so a new one needs an entry.
// The extern is needed because a const at namespace scope would otherwise not be visible to other
// units. SameAs entries share the pattern of another number, so a change there acts here too.
extern const CNativePatterns Patterns = {
	{ 2327, NativePatternC2327 }, { 2328, NativePatternC2328 }, { 2329, NativePatternC2329 },
	{ 2330, NativePatternC2330 }, { 2331, NativePatternC2331 }, { 2332, NativePatternC2332 },
	{ 2333, NativePatternC2333 }, { 2334, NativePatternC2334 }, { 2335, NativePatternC2335 },
	{ 2336, SameAs( 141 ) }, { 2337, NativePatternC2337 }, { 2338, NativePatternC2338 },
	{ 2339, NativePatternC2339 }, { 2340, SameAs( 143 ) }, { 2341, SameAs( 144 ) }, { 2342, NativePatternC2342 } };

} // namespace Native::C2327_FlaggedStemOnBase
