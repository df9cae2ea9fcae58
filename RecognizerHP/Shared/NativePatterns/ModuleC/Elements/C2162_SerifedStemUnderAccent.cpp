// A stem (1), straight or hooked to the left, perhaps with serifs at its foot (2) and at its head (3), an accent above
// (4), and perhaps a link from the accent to the stem (5). Variables: 1 the stem down to its lowest point; 2 the chord
// of that; 3 whether the stem is straight; 4 the rectangle of the stem and its serifs.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/AccentOverStem.h>

namespace Native::C2162_SerifedStemUnderAccent {

// The stem is the way down one of the two contours, or else something in the lower part of the character.
static void NativePatternC2162( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CImageTools* const tools = s.Tools();
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Height() < Px( 5 ) ) {
		generator->CleanUp();					// and on
	}

	const CImageLine across( GetMiddlePoint( s.Frame(), 0, 716 ), 0 );
	CContourPixel side = tools->FindContourPixelFromWhiteToBlack( across );
	// The level line may meet no ink at that height. Then the lowest point of the character stands
	// in for the body.
	if( !side.IsDefined() ) {
		side = tools->Extremum( 90 );
	}
	CConnectedContour* const body = tools->GetContour( side );
	CConnectedContour* other = tools->GetContour( tools->Extremum( -90 ) );
	// If the topmost contour overlaps the body, it is no separate accent. Two slanting directions
	// are tried then, first to the right and next to the left; if the overlap remains, the
	// condition for the search along the way fails below.
	for( const TDirection next : { -65, -115 } ) {
		if( interectsClosedClosed( other, body ) ) {
			other = tools->GetContour( tools->Extremum( next ) );
		}
	}

	const int count = tools->NumberOfContours( Px( 2 ) );
	const TDistance slack = min( Part( 153, preciseDistance( body->Diameter() ) ), s.LineThickness() );
	auto from = tools->VectorExtremumInRect( body->Rect(), -85 );
	auto to = tools->VectorExtremumInRect( body->Rect(), 95 );
	const bool hasEnds = from != NOT_FOUND && to != NOT_FOUND;
	// The null object lets IsDefined be asked below even if no ends were found.
	CCalligraphLinearObject* way = &tools->GetNullLinearObject();
	if( hasEnds ) {
		way = tools->GetShortestWay( s.At( from ), s.At( to ) );
		// The ends are changed one at a time: -85 with 95 first, then -95 with 95, and last -95
		// with 85. Both variables keep the values tried last, and the generator gets them as its
		// start and end.
		if( !way->IsDefined() ) {
			from = tools->VectorExtremumInRect( body->Rect(), -95 );
			way = tools->GetShortestWay( s.At( from ), s.At( to ) );
		}
		if( !way->IsDefined() ) {
			to = tools->VectorExtremumInRect( body->Rect(), 85 );
			way = tools->GetShortestWay( s.At( from ), s.At( to ) );
		}
	}
	// Tells whether the way stops at its foot without a real hook: it ends at the turn, or goes on
	// for less than 1.6 times the slack, or leaves the turn at less than 170 degrees, so not flat
	// to the left. It needs a defined way, hence its place after that check in the condition
	// below.
	const auto endsPlainly = [&] {
		const CImagePoint turn = way->Extremum( 79 );
		return s.At( to ) == turn || way->GetEndPart( turn )->TotalLength() < Part( 1638, slack )
			|| IsAngleLess( SafeSegmentAngle( { turn, s.At( to ) } ), 170 );
	};

	// The way is trusted only in the plain case: two contours, a body with hardly any dents, bare
	// ends and a second contour that is clear of the body and large enough for an accent. If one
	// condition fails, the search goes by regions instead.
	if( count == 2 && body->ConvexityCrash() < Part( 1536, slack ) && body->ConvexityCrash( 2 * slack ) == 0
		&& hasEnds && way->IsDefined() && way->IsBareStart( 0 ) && way->IsBareEnd( 0 ) && endsPlainly()
		&& way->Height() > Part( 204, s.Height() ) && !interectsClosedClosed( other, body )
		&& preciseDistance( other->Diameter() ) > 2 * s.LineThickness() )
	{
		s.SearchOnlyAlong( generator, way );
		generator->DefineLocalizationStartPoint( from );
		generator->DefineLocalizationEndPoint( to );
	} else {
		// Without a known way the search is held to the lower part of the character, with its
		// middle below 614/1024 of the height and its end lower still. Jumps may bridge up to a
		// quarter of the height.
		generator->LocalizeMiddle( s.RelativeRect( 0, 614, 1024, 1024 ), CFit().Place( 90 ).Course( -90 ) );
		generator->LocalizeEndByExtremum( s.RelativeRect( 0, 819, 1024, 1024 ), 100,
			CFit( 614 ).Place( 90 ).Course( -90 ) );
		generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 102 ).Place( 90 ).Course( -90 ) );
		generator->SetMaxJump( Part( 256, s.Height() ) );
		generator->BranchingStopAtStart();
		generator->DirectionStopAtStart( -80 );
	}
	// These settings hold for both kinds of search, so they stand after the branches.
	generator->SetClockwise();
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static TDistance AboveBottom( const CQualityFrame& q, CCalligraphImageObject* element )
{
	// Zero for an element that reaches the bottom of the character, and larger the higher it ends.
	// The ratings of the stem and of the foot serif share this measure.
	return LowerBy( q.Rect().bottom, element->SafeRect().bottom );
}

static void NativePatternC2163( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc();
	const TDistance white = stem->WhiteSegmentsLength(), line = q.LineThickness();
	q.ForGenerator().AtMost( AboveBottom( q, stem ), 0, 307, q.Height(), 716 );
	q.ForGenerator().AtMost( white, 0, 409, stem->TotalLength(), 614 );
	// The chain serves as a list of steps that ends at the first one to return false. The stem has
	// to begin at its own tangent point, thus without a curl at its head, and may start only a
	// little below its top. In a character 100 high its bottom has to lie less than about 30 above
	// that of the character.
	q.Test( stem->Height() > Part( 204, q.Height() ) )
		&& q.Test( !stem->SelfCrossAtStart() )
		&& q.Test( stem->Tangent().source == stem->First() )
		&& q.AtMost( white, 0, 512, stem->TotalLength(), 102 )
		&& q.AtMost( LowerBy( stem->First(), stem->Top() ), 0, 2048, line, 409 )
		&& q.AtMost( stem->GetStartPart( stem->Extremum( -89 ) )->TotalLength(), 512, 1536, line, 409 )
		&& q.Test( AboveBottom( q, stem ) < Part( 307, q.Height() ) );
}

// The stem goes on beyond its lowest point, or runs out flat to the left.
static bool IsHooked( const CQualityFrame& q )
{
	const auto stem = q.Arc();
	const TDistance line = q.LineThickness();
	const auto heel = stem->FindExtremum( 75 );
	// The last case compares with 170 by turning the scale. An angle of 175 gives 5 and passes,
	// 160 gives -10 and fails, and -175 gives -345, which is 15 after normalizing, and passes. So
	// directions just beyond 180 count as flat to the left too.
	return stem->SelfCrossAtEnd() || stem->GetEndPart( stem->Bottom() )->TotalLength() > 2 * line
		|| ( stem->DestPointIndex() != heel && stem->GetEndPart( q.At( heel ) )->TotalLength() > Part( 1638, line )
			&& IsAngleMoreOrEqual( NormalizeAngle( SafeSegmentAngle( { q.At( heel ), stem->Last() } ) - 170 ), 0 ) );
}

// Leaves variables 1 to 3.
static void NativePatternC2164( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	// The descent is taken here but read only after SetArc has filled variable 1, so the two lines
	// that set variables 1 and 2 must keep their order.
	const auto stem = q.Arc(), descent = vars.Arc( 1 );
	vars.SetArc( 1, stem->GetStartPart( stem->Bottom() ) );
	vars.Set( 2, preciseDistance( { descent->First(), descent->Last() } ) );
	// This has to be set before the early return below, because the patterns for the serifs and
	// the accent read it whichever way the stem is rated.
	vars.Set( 3, !IsHooked( q ) );
	if( vars.Flag( 3 ) ) {
		// A straight stem is rated by its direction and by its bend to either side. What follows
		// below concerns the hook alone.
		q.Direction( TangentAngle( stem ), 45, 80, 110, 135, 409, 512 )
			&& q.AtMost( stem->LeftDimentionlessLinearity(), 102, 307, 563 )
			&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 307, 512 );
		return;
	}

	const bool hasLoop = stem->SelfCrossAtEnd();
	// A hook that closes into a loop is measured by the chord of that loop, an open one by the
	// length of its curl. The bare end is asked only of the open one, since the end of a loop lies
	// on the stem itself.
	q.AtMost( hasLoop ? preciseDistance( stem->GetEndPart( stem->Last() )->Chord() ) : stem->EndCurlLength(), 102, 256,
			stem->Height(), 512 )
		&& q.Test( hasLoop || stem->IsBareEnd( q.LineThickness() ), 716 )
		&& q.Direction( TangentAngle( stem ), 60, 80, 100, 160, 614, 819 )
		&& q.AtMost( stem->Curvature(), 614, 1126, vars.Distance( 2 ), 307 )
		&& q.AtMost( stem->TotalStrictness(), 71, 153, vars.Distance( 2 ), 512 )
		&& q.AtMost( stem->GetEndPart( descent->Last() )->Height(), 358, 512, descent->Height(), 716 );
}

// Only a straight stem has a serif at its foot. A stem that is the whole image leaves nothing for the accent.
static void NativePatternC2165( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 1 ), descent = s.Vars().Arc( 1 );
	const TDistance line = s.LineThickness();
	// Equal lengths mean that the stem has used up all lines of the image. Otherwise the serif is
	// optional, and the search may go on without it.
	if( s.Tools()->GetVectorImage().TotalLength() != stem->TotalLength() ) {
		s.MakeOptional( generator );
	} else {
		generator->CleanUp();
	}
	if( !s.Vars().Flag( 3 ) ) {
		generator->CleanUp();
	}
	// The rectangle is laid around the foot of the stem. It reaches the width of the character to
	// the left but only a line's thickness to the right, since the serif is followed from left to
	// right and starts on the far side.
	generator->LocalizeStartByExtremum(
		newRect1( descent->Last(), line, -s.Width(), Part( 614, stem->Height() ), Part( -409, stem->Height() ) ), 180,
		CFit().Place( 180 ).Course( 0 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->AcceptSingleIntersections( stem, Part( 1536, line ), 1 );
	generator->AllowBlockedJump( descent, true );
	generator->SetMaxJump( 2 * line );
}

// Both sides get the same limits. Callers pass 204 and 409 for a serif at the foot and for one at
// the head that goes with it, and the looser 307 and 512 for a lone one at the head.
static bool RateBendsOfSerif( CQualityFrame& q, int good, int worst )
{
	const auto serif = q.Segment();
	return q.AtMost( serif->LeftDimentionlessLinearity(), good, worst, 716 )
		&& q.AtMost( serif->RightDimentionlessLinearity(), good, worst, 716 );
}

static void NativePatternC2166( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	// The length comes first, so that the share of white is taken of a serif longer than a line is
	// thick.
	q.Test( serif->Length() > q.LineThickness() )
		&& q.AtMost( serif->WhiteSegmentsLength(), 102, 512, serif->Length(), 204 )
		&& q.Direction( serif->Angle(), -45, -25, 25, 45, 512, 512 )
		&& RateBendsOfSerif( q, 204, 409 )
		&& q.Test( AboveBottom( q, serif ) < Part( 256, q.Height() ) );
}

// 0 at the start of the serif, 1 at its end.
static CFixedNumber AlongSerif( const CQualityFrame& q, CImagePoint point )
{
	return ProjectionPointToSegment( point, q.Segment()->GetSegment() );
}

// The stem meets the serif about in the middle.
static bool RateJointOfSerif( CQualityFrame& q, CCalligraphLinearObject* common, int atEnd )
{
	// One common point has to lie in the middle range. Along a longer contact the first point is
	// held to the lower limits and the last to the upper ones. A contact three quarters along is
	// 768 of 1024, past the inner limit of 716 but short of the outer one.
	return common->TotalLength() == 0 ? q.InRange( AlongSerif( q, common->First() ), 0, 307, 716, 1024, atEnd, atEnd )
		: q.AtLeast( AlongSerif( q, common->First() ), 0, 307, atEnd )
			&& q.AtMost( AlongSerif( q, common->Last() ), 716, 1024, atEnd );
}

// Its start within that tolerance, its end within the thickness of a line.
static bool RateFreeEndsOfSerif( CQualityFrame& q, TDistance atStart )
{
	const auto serif = q.Segment();
	return q.Test( serif->IsBareStart( atStart ), 716 ) && q.Test( serif->IsBareEnd( q.LineThickness() ), 716 );
}

// An arm of a serif that runs like the stem is rather a part of that. The direction may be mirrored first.
static bool RunsLikeStem( const CQualityFrame& q, CCalligraphSegment* arm, bool isMirrored )
{
	// An arm of a single point has no direction, so it is ruled out first. With a stem at 90
	// degrees, an arm at -100 becomes 100 when mirrored and is only 10 away, so it counts as
	// running like the stem.
	return !arm->HasOnlyOnePoint() && IsAngleLess( abs( AngleClockWise( TangentAngle( q.Arc( 1 ) ),
		isMirrored ? NormalizeAngle( -arm->Angle() ) : arm->Angle() ) ), 20 );
}

// The result goes to the memberships that are passed in. That lets a caller rate stem and serif as
// alternatives in a CAny, or pass the frame itself for a single rating.
static bool RateFooting( CMemberships& m, const CQualityFrame& q, CCalligraphImageObject* element )
{
	return m.AtMost( AboveBottom( q, element ), 102, 256, q.Height(), 307 );
}

static void NativePatternC2167( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment();
	const auto stem = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	q.ForGenerator().Test( hasCommonPoints( stem, serif ), 972 );
	const TDistance chord = q.Vars().Distance( 2 );
	// For a chord of 50 the serif has to be shorter than about 70.
	if( !q.Test( serif->Length() < Part( 1433, chord ) ) ) {
		return;
	}

	CCalligraphLinearObject* const common = commonPart( serif, stem );
	if( common->IsDefined() ) {
		CAny any;
		// The stem must have come most of its way before it meets the serif. A serif longer than
		// the stem's chord is held to its middle more strictly. It is enough that either of the
		// two reaches the bottom.
		q.AtLeast( stem->GetStartPart( common->First() )->TotalLength(), 614, 819, chord, 819 )
			&& RateJointOfSerif( q, common, serif->Length() > chord ? 409 : 614 )
			&& RateFreeEndsOfSerif( q, line )
			&& q.Take( any, RateFooting( any, q, stem ) || RateFooting( any, q, serif ) )
			&& q.Test( !RunsLikeStem( q, serif->GetStartPart( common->First() ), true ), 716 );
	} else {
		// Stem and serif do not touch here, so the end of the stem has to be bare and close to the
		// serif. The minus picks the side: both serifs run to the right, but this one has the stem
		// above it and the one at the head has it below.
		q.Test( stem->IsBareEnd( line ), 768 )
			&& RateFreeEndsOfSerif( q, line )
			&& q.InRange( -serif->SignedDistanceToPoint( stem->Last() ), 0, 0, 204, 409, chord, 512, 512 )
			&& q.InRange( AlongSerif( q, stem->Last() ), 0, 307, 716, 1024, 614, 614 )
			&& RateFooting( q, q, serif );
	}
}

// Without a serif the stem ends freely, at the bottom.
static void NativePatternC2168( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Arc( 1 );
	// With a serif present, its joint with the stem and its height are the business of
	// NativePatternC2167.
	if( q.Segment().IsPresent() ) {
		return;
	}
	// A stem that runs into something else here lowers both ratings, but it is not ruled out, and
	// its height above the bottom is still rated.
	if( !stem->IsBareEnd( q.LineThickness() ) ) {
		q.ForGenerator().Constant( 512 );
		q.Constant( 768 );
	}
	RateFooting( q, q, stem );
}

// A straight stem without a serif at its foot has none at its head.
static void NativePatternC2169( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Arc( 1 ), descent = s.Vars().Arc( 1 );
	// The null hypothesis keeps the search going without a serif at the head. Variable 3 and the
	// choice for element 2 must be known by now.
	if( !s.Segment( 2 ).IsPresent() && s.Vars().Flag( 3 ) ) {
		generator->CleanUp();
		generator->SetCanCreateNullHypothesis( true );
	}
	const TDistance line = s.LineThickness(), height = stem->Height();
	// The start is sought mainly to the left of the stem's head and the end mainly to the right.
	// Each rectangle reaches one line's thickness across to the other side, so a serif that begins
	// or ends on the stem is still found.
	generator->LocalizeStartByChainEnd(
		newRect1( stem->First(), line, -s.Width(), Part( 563, height ), Part( -716, height ) ),
		CFit( 819 ).Place( 180 ).Course( 0 ) );
	generator->LocalizeMiddleByHypothesisStart( stem, CFit() );
	generator->LocalizeEndByChainEnd(
		newRect1( stem->First(), height, -line, Part( 204, height ), Part( -358, height ) ),
		CFit( 819 ).Place( 0 ).Course( 180 ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 358, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->AcceptSingleIntersections( descent, line, 1 );
	generator->AllowBlockedJump( descent, true );
	generator->SetMaxJump( 2 * line );
	generator->DirectionStopAtEnd( 80 );
}

// The sector is wide because the presence of a foot serif is not considered here.
// NativePatternC2171 uses narrower limits of -45 to 45 if there is one.
static void NativePatternC2170( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.AtMost( serif->WhiteSegmentsLength(), 0, 512, serif->Length() )
		&& q.Test( IsInSector( serif->Angle(), -75, 45 ) );
}

// What follows the lowest point of the stem.
static CCalligraphArc* HookOfStem( const CQualityFrame& q )
{
	return q.Arc( 1 )->GetEndPart( q.Vars().Arc( 1 )->Last() );
}

// With a serif at the foot, the one at the head is about as long, and reaches out to both sides.
static void RateSecondSerif( CQualityFrame& q )
{
	const auto serif = q.Segment(), foot = q.Segment( 2 );
	const auto stem = q.Arc( 1 ), descent = q.Vars().Arc( 1 );
	const TDistance line = q.LineThickness(), apart = distanceBetweenHypotheses( foot, serif );
	const TDistance length = serif->Length(), footLength = foot->Length();
	if( !( q.Test( apart > Part( 204, q.Height() ) )
		&& q.AtMost( footLength, 1024, 1740, apart, 512 )
		&& q.AtMost( length, 1024, 1740, apart, 512 )
		&& ( min( length, footLength ) < 2 * line || q.InRange( footLength, 307, 716, 1382, 3072, length, 512, 512 ) )
		&& ( footLength >= 2 * line || q.AtMost( max( length, footLength ), 716, 1024,
			min( q.Width(), Part( 1536, stem->TotalLength() ) ), 512 ) ) ) )
	{
		return;
	}

	// The length of the foot's left arm, measured from its start to the line through the ends of
	// the stem.
	const TDistance footArm =
		DistanceFromPointToLine( foot->First(), SafeSegmentLine( { stem->First(), stem->Last() } ) );
	// The value is 614 for a normal serif and 409 for one longer than the stem. If the foot has
	// hardly any left arm, these shrink to 491 and 327, as in 819 * 614 / 1024.
	const int atEnd = ( footArm >= Part( 256, footLength ) ? 1024 : 819 ) * ( length > stem->TotalLength() ? 409 : 614 )
		/ 1024;
	// An undefined common part selects the second branch, where the serif only comes near the
	// stem. The direction and the bends are rated after either. The arm to be mirrored is the
	// right one here, while at the foot it is the left one.
	CCalligraphLinearObject* const common = commonPart( serif, stem );
	( common->IsDefined()
			? RateJointOfSerif( q, common, atEnd )
				&& q.AtMost( stem->GetStartPart( common->First() )->TotalLength(), 204, 409,
					descent->TotalLength(), 512 )
				&& RateFreeEndsOfSerif( q, 2 * line )
				&& q.Test( !RunsLikeStem( q, serif->GetStartPart( common->First() ), false )
					&& !RunsLikeStem( q, serif->GetEndPart( common->Last() ), true ), 716 )
			: q.InRange( AlongSerif( q, stem->First() ), 0, 307, 716, 1024, 614, 614 )
				&& RateFreeEndsOfSerif( q, Part( 1536, line ) )
				&& q.Test( stem->IsBareStart( line ), 819 )
				&& q.InRange( serif->SignedDistanceToPoint( stem->First() ), 0, 0, 204, 512, descent->TotalLength(),
					512, 512 ) )
		&& q.Direction( serif->Angle(), -45, -30, 30, 45, 512, 512 )
		&& RateBendsOfSerif( q, 204, 409 );
}

// The only serif touches the stem in one point: with its own end, or at the stem's start.
static bool RateTouchingLoneSerif( CQualityFrame& q, CCalligraphLinearObject* common, TDistance chord )
{
	const auto serif = q.Segment();
	const auto stem = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	const CImageSegment overhang{ stem->First(), serif->Last() };
	const bool endsOnStem = stem->HasPoint( serif->Last() ), holdsHead = serif->HasPoint( stem->First() );
	// The serif ends exactly where the stem starts. The overhang is then nothing, so the limits on
	// it are waived below, and the end of the serif need not be bare.
	const bool isCorner = stem->SourcePointIndex() == serif->DestPointIndex();
	// A serif that ends lower on the stem may do so only a little way down from the head. One that
	// passes over the head may go on beyond it only for a part of its length. The last step limits
	// what lies beyond the joint in either case.
	return q.Test( common->NumberOfParts() == 1 )
		&& q.Test( common->TotalLength() == 0 )
		&& q.Test( endsOnStem || holdsHead )
		&& ( !endsOnStem || isCorner || ( ( preciseDistance( overhang ) <= line
				|| q.Direction( SafeSegmentAngle( overhang ), 70, 80, 120, 140, 819, 512 ) )
			&& q.AtMost( preciseDistance( overhang ), 204, 409, chord, 614 ) ) )
		&& ( !holdsHead || isCorner || q.AtMost( preciseDistance( overhang ), 614, 819, serif->Length(), 716 ) )
		&& q.Test( serif->IsBareStart( line ), 716 )
		&& q.Test( serif->IsBareEnd( line ) || isCorner, 716 )
		&& q.AtMost( serif->GetEndPart( common->Last() )->Length(), 204, 307, chord, 716 );
}

// Or it nearly does.
static bool RateDetachedLoneSerif( CQualityFrame& q, TDistance chord )
{
	const auto serif = q.Segment();
	const auto stem = q.Arc( 1 ), descent = q.Vars().Arc( 1 );
	// For a serif 20 long and a chord of 50 the scale is 30, so a short serif has to come closer
	// to the stem than a long one.
	const TDistance line = q.LineThickness(), scale = min( Part( 1536, serif->Length() ), chord );
	const CImagePoint head = stem->First();
	CAny any;
	CAll all;
	// This writes into all, so it is of use only within a Take that passes all on to any.
	const auto isNear = [&]( TDistance gap ) { return all.InRange( gap, 0, 0, 102, 307, scale, 512, 307 ); };
	// There are two ways to be near. Either the head of the stem lies close to the serif, from its
	// middle to its end, or the serif ends close to the stem and not far below its head.
	return RateFreeEndsOfSerif( q, line )
		&& q.Test( stem->IsBareStart( line ), 819 )
		&& q.Take( any, any.Take( all, isNear( serif->SignedDistanceToPoint( head ) )
				&& all.InRange( AlongSerif( q, head ), 204, 409, 1024, 1024, 307, 614 ) )
			|| any.Take( all, isNear( descent->SignedDistanceToPoint( serif->Last() ) )
				&& all.InRange( preciseDistance( { head, descent->ProjectionOf( serif->Last() ) } ), 0, 0, 204, 409,
					chord, 307, 409 ) ) );
}

static void NativePatternC2171( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment();
	const auto stem = q.Arc( 1 ), descent = q.Vars().Arc( 1 );
	q.ForGenerator().Test( hasCommonPoints( stem, serif ), 1003 );
	// A serif on the hook would belong to the foot, so this is settled before the two cases part.
	if( !q.Test( !hasCommonPoints( serif, HookOfStem( q ) ) ) ) {
		return;
	}
	if( q.Segment( 2 ).IsPresent() ) {
		RateSecondSerif( q );
		return;
	}

	const TDistance chord = q.Vars().Distance( 2 );
	CCalligraphLinearObject* const common = commonPart( serif, stem );
	// The lone serif is measured against the stem alone. Besides its joint, it has to stay well
	// above the bottom of the stem and clear of the hook, and it has to start on the positive side
	// of the descent.
	q.InRange( serif->Length(), 102, 307, 819, 1536, chord, 614, 716 )
		&& q.AtLeast( stem->Curvature(), 102, 307, descent->TotalLength(), 716 )
		&& ( common->IsDefined() ? RateTouchingLoneSerif( q, common, chord ) : RateDetachedLoneSerif( q, chord ) )
		&& q.Direction( serif->Angle(), -75, -30, 20, 45, 819, 307 )
		&& RateBendsOfSerif( q, 307, 512 )
		&& q.AtLeast( LowerBy( stem->SafeRect().bottom, serif->SafeRect().bottom ), 512, 716, stem->Height(), 614 )
		&& q.AtLeast( distanceBetweenHypotheses( serif, HookOfStem( q ) ), 358, 460, stem->Height(), 819 )
		&& q.Test( descent->SignedDistanceToPoint( serif->First() ) > 0 );
}

static void NativePatternC2172( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpAccentOverStem( s, 89 );
}

static void NativePatternC2173( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance line = q.LineThickness();
	// The sector from 0 to 180 means that the accent is followed downwards, as the stem is at
	// about 90. Later ratings count on this when they take its last point for the lower end.
	q.Test( accent->Length() >= line )
		&& RateLevelAndGapsOfAccent( q )
		&& q.Test( accent->IsBareStart( line ), 716 )
		&& q.Test( accent->IsBareEnd( line ), 819 )
		&& RateShapeOfAccent( q, 276, 512 )
		&& q.Test( IsInSector( accent->Angle(), 0, 180 ) );
}

// The accent stays above the serif at the head, and meets it only with an end of one of them.
static bool RateAccentOverSerif( CQualityFrame& q )
{
	const auto accent = q.Segment(), foot = q.Segment( 2 ), serif = q.Segment( 3 );
	const auto stem = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	// The caller has checked that the serif at the head is present, but the one at the foot may be
	// missing and is asked for here. With such a serif a straight stem may not touch the accent at
	// all, while a hooked one may.
	return q.Test( !serif->HasPoint( accent->First() ) )
		&& q.Test( !( q.Vars().Flag( 3 ) && hasCommonPoints( accent, stem ) ) )
		&& ( !foot.IsPresent() || q.Test( !hasCommonPoints( foot, accent ) ) )
		&& q.AtLeast( LowerBy( serif->SafeRect().top, accent->SafeRect().top ), 0, 1024, line, 307 )
		&& q.AtLeast( DistanceBetweenPoints( accent->Last(), stem->First() ), 1024, 1024, line, 512 )
		&& q.Test( accent->HasPoint( serif->Last() ) || serif->HasPoint( accent->Last() )
			|| !hasCommonPoints( serif, accent ) );
}

// It touches the stem in one point, near its own end.
static bool RateAccentOnStem( CQualityFrame& q )
{
	const auto accent = q.Segment();
	const auto stem = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( stem, accent );
	// Any contact costs at once, and one at the very end of the accent costs again instead of
	// having its remainder tested. The direction of the stem down to the contact is asked only if
	// there is such a piece, thus not for a contact at the stem's start.
	return q.Constant( 819 )
		&& RateContactOfAccent( q, common, 716 )
		&& ( common->DestPointIndex() == accent->DestPointIndex() ? q.Constant( 716 )
			: q.Test( IsInSector( SafeSegmentAngle( { common->Last(), accent->Last() } ), 0, 180 ) ) )
		&& ( common->SourcePointIndex() == stem->SourcePointIndex()
			|| q.Test( IsInSector( TangentAngle( stem->GetStartPart( common->First() ) ), 40, 120 ), 512 ) );
}

// Every way of touching the serif costs, and so does resting on the middle of a lone one, away from the stem.
static bool RateAccentOnSerif( CQualityFrame& q )
{
	const auto accent = q.Segment(), serif = q.Segment( 3 );
	const bool touches = hasCommonPoints( accent, serif ), holdsStart = accent->HasPoint( serif->First() );
	const bool endsAtStart = accent->DestPointIndex() == serif->SourcePointIndex();
	// The joint is worked out only when the last test below gets as far as asking for it.
	const auto touchesJoint = [&] {
		CCalligraphLinearObject* const joint = commonPart( q.Arc( 1 ), serif );
		return joint->IsDefined() && hasCommonPoints( joint, accent );
	};
	// An accent that ends on the start of the serif fails the first three tests, while the fourth
	// does not concern it. The fourth is for a contact elsewhere, off the joint and not end to
	// end, and only without a serif at the foot.
	return q.Test( !touches, 921 )
		&& q.Test( !holdsStart, 716 )
		&& q.Test( !endsAtStart, 819 )
		&& q.Test( !( !q.Segment( 2 ).IsPresent() && !holdsStart && !endsAtStart && touches && !touchesJoint()
			&& accent->DestPointIndex() != serif->DestPointIndex() ), 614 );
}

// Leaves variable 4.
static void NativePatternC2174( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), foot = q.Segment( 2 ), serif = q.Segment( 3 );
	const auto stem = q.Arc( 1 );
	const auto vars = q.Vars();
	// The rectangle starts as that of the stem and is then widened by the serifs that are present.
	// It must be complete before it is read below.
	vars.Set( 4, stem->Rect() );
	for( const auto& element : { foot, serif } ) {
		if( element.IsPresent() ) {
			vars.Widen( 4, element );
		}
	}

	const CImageRect body = vars.Rect( 4 ), rect = accent->SafeRect();
	const TDistance line = q.LineThickness(), length = accent->Length();
	const TDistance aboveFoot = LowerBy( body.bottom, rect.bottom );
	CAny any;
	// An accent within 20 degrees of the stem's direction needs no rating of its own angle. For
	// the others the constant 512 is the alternative when the direction is refused, so a poor
	// angle lowers the rating without ending it. The height above the foot is rated twice, the
	// second time against one and a half accents if that is more than the body: 60 for an accent
	// of 40 over a body of 50.
	RateDepthOfAccent( q, line )
		&& ( !IsAngleMore( abs( AngleClockWise( TangentAngle( vars.Arc( 1 ) ), accent->Angle() ) ), 20 )
			|| q.Take( any, any.Direction( accent->Angle(), 30, 60, 140, 160, 512, 512 ) || any.Constant( 512 ) ) )
		&& q.Test( !hasCommonPoints( HookOfStem( q ), accent ) )
		&& ( !serif.IsPresent() || RateAccentOverSerif( q ) )
		&& ( !hasCommonPoints( stem, accent ) || RateAccentOnStem( q ) )
		&& q.Test( stem->SourcePointIndex() != accent->SourcePointIndex() )
		&& q.AtLeast( length, 1024, 2560, line, 512 )
		&& q.AtLeast( aboveFoot, 307, 512, SafeRectHeight( body ), 614 )
		&& q.AtMost( length, 819, 972, q.Height(), 819 )
		&& ( !serif.IsPresent() || RateAccentOnSerif( q ) )
		&& q.AtMost( LowerBy( rect.top, body.top ), 204, 409, SafeRectHeight( body ), 614 )
		&& q.AtLeast( aboveFoot, 307, 512, max( Part( 1536, length ), SafeRectHeight( body ) ), 512 )
		&& q.AtLeast( stem->TotalLength() + length, 512, 614, q.Height(), 716 );
}

static void NativePatternC2175( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto accent = s.Segment( 4 );
	const auto descent = s.Vars().Arc( 1 );
	// The link runs from the accent to the stem. Its end is sought in the upper half of the
	// descent, or at the start of the stem, and its start on the accent.
	generator->LocalizeEndByHypothesisChainEnd( descent->Rect().TopHalf(), descent, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( accent->Rect(), accent, CFit() );
	generator->LocalizeStartByHypothesisEnd( accent, CFit() );
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ), CFit() );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->SetMaxJump( s.LineThickness() );
	generator->SetPenalizing();
}

// A short link has to touch both.
static void NativePatternC2176( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto accent = q.Segment( 4 );
	const auto descent = q.Vars().Arc( 1 );
	const TDistance line = q.LineThickness();
	const CImagePoint start = link->First(), end = link->Last();
	q.Test( descent->HasPoint( end ) || accent->HasPoint( start ) )
		&& q.Test( descent->DistanceTo( end ) < line )
		&& q.Test( accent->DistanceTo( start ) < line )
		&& q.Test( link->TotalLength() >= Part( 1536, line )
			|| ( descent->HasPoint( end ) && accent->HasPoint( start ) ) );
}

// The whole pays for a link. The upper base line lies on the stem.
static void NativePatternC2177( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Arc( 1 ), link = q.Arc( 5 );
	const auto serif = q.Segment( 3 ), accent = q.Segment( 4 );
	if( link.IsPresent() ) {
		// The cost is smaller for a link of at most two lines that does not start on the positive
		// side of the stem, which is the side where a lone head serif starts.
		q.Constant( link->TotalLength() <= 2 * q.LineThickness()
			&& q.Vars().Arc( 1 )->SignedDistanceToPoint( link->First() ) <= 0 ? 819 : 307 );
	}
	// The flag is true only if nothing ties the accent to the stem: no contact with the serif or
	// the stem itself, and no link. The serif is asked for first because it may be absent.
	q.PlaceUpperBaseLine( stem->Top(), !( ( serif.IsPresent() && hasCommonPoints( serif, accent ) )
		|| hasCommonPoints( stem, accent ) || link.IsPresent() ) );
}

// A constant at namespace scope is private to its source file unless declared extern, so the table
// could not be linked to without that word. Numbers 2162 to 2164 serve the stem, 2165 to 2168 the
// foot serif, 2169 to 2171 the head serif, 2172 to 2174 the accent, 2175 and 2176 the link, and
// 2177 the whole.
extern const CNativePatterns Patterns = {
	{ 2162, NativePatternC2162 }, { 2163, NativePatternC2163 }, { 2164, NativePatternC2164 },
	{ 2165, NativePatternC2165 }, { 2166, NativePatternC2166 }, { 2167, NativePatternC2167 },
	{ 2168, NativePatternC2168 }, { 2169, NativePatternC2169 }, { 2170, NativePatternC2170 },
	{ 2171, NativePatternC2171 }, { 2172, NativePatternC2172 }, { 2173, NativePatternC2173 },
	{ 2174, NativePatternC2174 }, { 2175, NativePatternC2175 }, { 2176, NativePatternC2176 },
	{ 2177, NativePatternC2177 } };

} // namespace Native::C2162_SerifedStemUnderAccent
