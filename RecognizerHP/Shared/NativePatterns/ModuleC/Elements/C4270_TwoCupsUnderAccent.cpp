// A left (1) and a right cup (2) under an accent (3). Variables: 0 the left side of the left cup, 1 the right side of
// the right one, 2 the thickness of a line, 5 the floor of the left cup.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4270_TwoCupsUnderAccent {

// The left cup.
static void NativePatternC4271( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 300 );
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( s.Frame(), 153, 768 ), Part( 256, s.Width() ),
		Part( 358, s.Height() ) ) );
	generator->LocalizeStartByChainEnd( newRect2( GetMiddlePoint( s.Rect().LeftSide(), 204 ), Part( 256, s.Width() ),
		Part( 614, s.Height() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -30 );
	generator->IgnoreCircle();
}

static void PreferLongSolidCup( CQualityFrame& q )
{
	// Both ratings go to q.ForGenerator() and their results are dropped, so a short or broken cup
	// does not stop the caller's own chain.
	const auto cup = q.Arc();
	q.ForGenerator().AtLeast( cup->TotalLength(), 337, 1536, q.Rect().DiagonalLength() );
	q.ForGenerator().AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength() );
}

static void NativePatternC4272( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	PreferLongSolidCup( q );
	const TDistance rightMargin = RighterBy( q.Rect().right, cup->Right() );
	q.ForGenerator().AtLeast( rightMargin, 0, 512, q.Width() );
	q.ForGenerator().AtMost( LowerBy( q.Rect().bottom, cup->Extremum( 90 ) ), 0, 512, q.Height() );
	q.ForGenerator().Test( cup->IsBareEnd( 0 ), 512 );
	q.Test( cup->Width() < Part( 819, q.Width() ) )
		&& q.Test( rightMargin > Part( 153, q.Width() ) )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength(), 204 )
		&& q.InRange( cup->Curvature(), 102, 204, 3072, 4096, TangentExtent( cup ) )
		&& q.Direction( TangentAngle( cup ), -80, -60, 100, 120 )
		&& q.AtMost( cup->MaxStrictness(), 76, 204, RectDiagonalOf( cup ) )
		&& q.Test( RighterBy( cup->Left(), q.Rect().left ) < Part( 512, q.Width() ) );
}

// Rates the shape of the left cup and leaves behind what later methods read: variable 0 for
// RateOuterSides(), 2 for the right cup's minimum width among others, 5 for RateWall(). Variables
// 0 and 5 are set inside the && chain, so they are filled only if the conditions before them held.
static void NativePatternC4273( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The left side is fetched before variable 0 is set in this method, so fall may be used only
	// in terms that follow the SetArc() of the chain.
	const auto cup = q.Arc(), fall = q.Vars().Arc( 0 );
	const TDistance line = q.LineThickness();
	q.Vars().Set( 2, line );
	// Ends that cross the cup have to lie well above its bottom: with a cup 100 high, a crossing
	// start must be more than 50 above it. The floor stored last follows the tilt of the cup: a
	// tangent at 0 gives direction 90, the lowest point, and one at 20 gives 110.
	const auto rise = cup->GetEndPart( cup->Bottom() );
	( !cup->SelfCrossAtStart() || q.Test( LowerBy( cup->Bottom(), cup->First() ) > Part( 512, cup->Height() ) ) )
		&& ( !cup->SelfCrossAtEnd() || q.Test( LowerBy( cup->Bottom(), cup->Last() ) > Part( 102, rise->Height() ) ) )
		&& q.Test( cup->SourcePointIndex() != cup->BottomExtremum() )
		&& q.AtLeast( DistanceBetweenPoints( cup->First(), cup->Last() ), 256, 358, cup->Width() )
		&& q.Vars().SetArc( 0, cup->GetStartPart( cup->Bottom() ) )
		&& q.AtLeast( -DistanceFromPointToSegment( cup->Last(), fall->Tangent() ), 51, 256, cup->Width(), 307 )
		&& q.Test( !fall->HasPoint( cup->Last() ) )
		&& q.AtLeast( LowerBy( fall->Bottom(), cup->Last() ), 0, line, 204 )
		&& q.Test( !rise->HasPoint( cup->First() ) )
		&& q.AtLeast( rise->DistanceTo( cup->First() ), 512, 2048, line, 512 )
		&& ( LowerBy( fall->Top(), rise->Top() ) <= line || q.Test( !cup->HasStartCurl(), 512 ) )
		&& ( cup->SelfCrossAtEnd() || q.Test( LowerBy( cup->Last(), rise->Top() ) < line ) )
		&& q.Vars().Set( 5, cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 90 ) ) );
}

// The right cup; it may share a stretch with the left one.
static void NativePatternC4274( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Arc( 1 );
	generator->SetBound( 150 );
	generator->LocalizeStartByHypothesisEnd( left, CFit() );
	generator->LocalizeStartByChainEnd( newRect2( left->Last(), Part( 409, s.Width() ), Part( 921, s.Height() ) ),
		CFit( 819 ) );
	generator->LocalizeEndByChainEnd( newRect2( GetMiddlePoint( s.Rect().RightSide(), 204 ), Part( 409, s.Width() ),
		Part( 409, s.Height() ) ), CFit( 716 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, max( s.Width(), s.Height() ) ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -10 );
	// Variable 2 is stored by NativePatternC4273, which therefore has to run before this.
	generator->SetMinWidth( s.Vars().Distance( 2 ) );
	generator->IgnoreCircle();
	generator->RemoveImageLock( left );
}

static void NativePatternC4275( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	PreferLongSolidCup( q );
	// For the width, 1024 parts are one line thickness: with lines of 8 the limits are 8 and 12.
	q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength(), 204 )
		&& q.InRange( cup->Curvature(), 102, 204, 2560, 3072, TangentExtent( cup ) )
		&& q.Direction( TangentAngle( cup ), -120, -80, 50, 80 )
		&& q.AtMost( cup->MaxStrictness(), 102, 153, RectDiagonalOf( cup ) )
		&& q.Test( RighterBy( q.Rect().right, cup->Right() ) < Part( 512, q.Width() ) )
		&& q.AtLeast( cup->Width(), 1024, 1536, q.LineThickness() );
}

// The cups meet once, in a point or along less than half of the left one.
static bool RateCommonWall( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	// The common part must be defined, which the caller checks. A length of 0 is a single point:
	// one cup's start has to touch the other from the right, and the right start must lie less
	// than half the left cup's height below the left end. For a longer stretch, the left end must
	// not lie to the right of the right cup's start.
	return q.Test( common->TotalLength() < Part( 512, left->TotalLength() ) )
		&& q.Test( numberOfIntersections( left, cup ) == 1 )
		&& ( common->TotalLength() == 0
			? q.Test( cup->IsTouchedByStartFromRight( left ) || left->IsTouchedByStartFromRight( cup ) )
				&& q.Test( LowerBy( cup->First(), left->Last() ) < Part( 512, left->Height() ) )
			: q.Test( left->IsBareEnd( 0 ) || cup->IsBareStart( 0 ) || cup->SelfCrossAtStart(), 768 )
				&& q.Test( left->Last().x <= cup->First().x ) );
}

static bool RatePlaceBesideLeftCup( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	CAny any;
	const CImagePoint centre = SafeRectCenter( cup->Rect() ), leftCentre = SafeRectCenter( left->Rect() );
	const TDistance width = max( left->Width(), cup->Width() );
	return q.Test( RighterBy( centre, leftCentre ) > Part( 204, width ) )
		&& q.InRange( LowerBy( leftCentre, centre ), -1536, -1228, 1228, 1536, left->Height() )
		&& q.Take( any, any.InRange( left->SignedDistanceToPoint( cup->First() ), -337, -153, 204, 409, left->Width() )
			|| any.InRange( cup->SignedDistanceToPoint( left->Last() ), -337, -153, 358, 512, width ) )
		&& q.AtLeast( DistanceBetweenPoints( cup->First(), cup->Last() ), 153, 307, cup->Width(), 307 )
		&& q.AtMost( DistanceBetweenPoints( cup->First(), left->Last() ), 768, 1024,
			max( cup->Height(), left->Height() ), 204 );
}

// Leaves the right side in its variable. The right cup may touch the left side only at the bottom of the left cup.
static bool RateOuterSides( CQualityFrame& q )
{
	const auto cup = q.Arc(), left = q.Arc( 1 ), fall = q.Vars().Arc( 0 ), rise = q.Vars().Arc( 1 );
	// RateWall() and the last term of NativePatternC4276 read variable 1, so this method has to
	// come before them. The handle rise is fetched above but used only after this line.
	q.Vars().SetArc( 1, cup->GetEndPart( cup->Bottom() ) );
	const auto touchesAtBottom = [&] {
		// Needs common points to exist, which the chain below tests first. For a left cup 100 high
		// the contact must measure under 5 across, with its centre exactly on the cup's bottom
		// point.
		const CImageRect contact = commonPart( fall, cup )->Rect();
		return contact.DiagonalLength() < Part( 51, left->Height() ) && SafeRectCenter( contact ) == left->Bottom();
	};
	// When the right cup starts at its own bottom, rise is the whole cup and has to contain the
	// start, hence that exception. Points shared by the two outer sides fall back to 204 instead
	// of 0 if the right cup starts at the bottom of the left one.
	return q.AtLeast( rise->TotalLength(), 1024, 2048, q.Vars().Distance( 2 ) )
		&& q.AtLeast( rise->Height(), 102, 204, left->Height() )
		&& q.Test( !rise->HasPoint( cup->First() ) || cup->SourcePointIndex() == cup->BottomExtremum() )
		&& q.Test( !hasCommonPoints( rise, fall ), cup->SourcePointIndex() == left->BottomExtremum() ? 204 : 0 )
		&& ( !hasCommonPoints( fall, cup ) || ( q.Test( touchesAtBottom() ) && q.Constant( 307 ) ) );
}

// The wall between the cups stands above their floors.
static bool RateWall( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto cup = q.Arc(), left = q.Arc( 1 );
	const TDistance height = left->Height();
	CAny any;
	CAll all;
	// Cups that stand apart have no common part, so IsDefined() is tested before it is measured. A
	// stretch of at most 102 parts of that height is let through. For a longer one, any.Constant(
	// 768 ) is the last alternative, so a wall too low above the floors is not rejected by this
	// term.
	if( !( ( !hasCommonPoints( left, cup ) || !common->IsDefined()
			|| RectDiagonalOf( common ) <= Part( 102,
				SafeRectHeight( q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis() ) )
			|| q.Take( any, any.Take( all,
				all.AtLeast( LowerBy( left->Bottom(), common->Bottom() ), 0, 153, height, 409 )
					&& all.AtLeast( LowerBy( cup->Bottom(), common->Bottom() ), 0, 153, height, 409 ) )
				|| any.Constant( 768 ) ) )
		&& q.Take( any, any.AtLeast( RighterBy( cup->First(), left->Bottom() ), 0, 204, left->Width(), 204 )
			|| any.AtLeast( LowerBy( left->Bottom(), cup->First() ), 0, 204, height, 204 ) )
		&& q.Take( any, any.AtLeast( cup->DistanceTo( q.Vars().Point( 5 ) ), 0, 204, height, 204 )
			|| any.AtLeast( cup->DistanceTo( left->Bottom() ), 0, 204, height, 204 ) )
		&& q.AtLeast( LowerBy( q.Vars().Arc( 1 )->Bottom(), cup->First() ), 0, q.Vars().Distance( 2 ), 204 ) ) )
	{
		return false;
	}
	// The tangent touches both cups from below: if the left start and the right end are level, the
	// angle is 0, and 0 + 90 points straight down.
	const CImageSegment floors = commonTangent( left, cup,
		NormalizeAngle( SafeSegmentAngle( { left->First(), cup->Last() } ) + 90 ) );
	if( !q.Test( floors.IsDefined() ) ) {
		return false;
	}
	// Floors that touch at one point give no line to measure the wall from, so a constant is taken
	// and the method ends before SafeSegmentLine() is needed.
	if( floors.source == floors.dest ) {
		return q.Constant( 512 );
	}
	const auto above = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, SafeSegmentLine( floors ) ); };
	return q.AtLeast( common->IsDefined() ? above( common->Extremum( 90 ) )
		: max( above( left->Last() ), above( cup->First() ) ), 0, 102, min( cup->Height(), height ), 512 );
}

static void NativePatternC4276( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), left = q.Arc( 1 );
	// True when the right cup begins at the very point where the left one ends; the distance from
	// the left cup's end to the right cup's end is then not rated.
	const bool goesOn = left->DestPointIndex() == cup->SourcePointIndex();
	if( !( ( !hasCommonPoints( left, cup ) || left->SelfCrossAtEnd()
			|| q.Test( goesOn || ( !left->HasPoint( cup->First() ) && !cup->SelfCrossAtStart() ) ) )
		&& ( goesOn || q.AtLeast( DistanceBetweenPoints( left->Last(), cup->Last() ), 256, 512, cup->Width() ) )
		&& q.AtLeast( DistanceBetweenPoints( left->First(), cup->Last() ), 256, 512,
			SafeRectWidth( RectUnion( left->Rect(), cup->Rect() ) ) )
		&& q.Test( left->First().x <= cup->Last().x )
		&& q.Test( !cup->HasPoint( left->First() ) ) ) )
	{
		return;
	}
	const auto common = commonPart( left, cup );
	( !common->IsDefined() || RateCommonWall( q, common ) )
		&& RatePlaceBesideLeftCup( q )
		&& RateOuterSides( q )
		&& q.AtMost( LowerBy( left->Top(), cup->Last() ), 1024, 1792, max( left->Width(), left->Height() ), 307 )
		&& q.AtMost( LowerBy( cup->Last(), left->Top() ), 665, 819, left->Height() )
		&& q.Test( RighterBy( left->Last(), cup->Last() ) < Part( 204, left->Width() ) )
		&& q.Test( left->DistanceTo( cup->Last() ) > Part( 102, cup->Width() ) )
		&& RateWall( q, common )
		&& q.AtMost( cup->GetEndPart( q.Vars().Arc( 1 )->Top() )->TotalLength(), 256, 512, cup->TotalLength() );
}

// The accent.
static void NativePatternC4278( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	const TDistance line = q.LineThickness(), length = accent->Length();
	// Accents longer than five line thicknesses are rated by linearity, with wider limits on the
	// right than on the left; shorter ones by total deviation. The base for linearity is at least
	// one line: with lines of 8 and a length of 100 it is about 20, as Part( 204, 100 ) is the
	// larger.
	q.AtMost( length, 819, 1228, q.Height(), 307 )
		&& ( length > 5 * line
			? q.AtMost( accent->RightLinearity(), 2048, 4096, max( Part( 204, length ), line ), 512 )
				&& q.AtMost( accent->LeftLinearity(), 1024, 2560, max( Part( 204, length ), line ), 204 )
			: q.AtMost( TotalDeviationOf( accent ), 1536, 4096, line, 409 ) )
		&& q.AtMost( LowerBy( accent->SafeRect().top, q.Rect().top ), 0, 204, q.Height(), 819 )
		&& q.Direction( accent->Angle(), 0, 20, 170, 210, 819, 307 )
		&& q.Test( accent->IsBareStart( Part( 2560, line ) ), 819 )
		&& q.AtMost( accent->WhiteSegmentsLength(), 512, 1536, max( Part( 307, length ), line ), 409 );
}

static void NativePatternC4279( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	const TDistance line = q.Vars().Distance( 2 ), length = accent->Length();
	const CImageRect letter = RectUnion( left->Rect(), right->Rect() ), rect = accent->SafeRect();
	// An accent that ends on a cup has limits of one and two line thicknesses for its length,
	// while a free one needs only more than 409 parts of one.
	const bool endsOnLetter = left->HasPoint( accent->Last() ) || right->HasPoint( accent->Last() );
	const auto meetsOnce = [&]( const CArcRef& cup ) {
		const auto common = commonPart( accent, cup );
		return common->IsDefined() && common->NumberOfParts() == 1;
	};
	// Contact with the right cup passes only where the accent also meets the stretch that the two
	// cups share.
	const auto meetsWall = [&] {
		const auto wall = commonPart( left, right );
		return wall->IsDefined() && hasCommonPoints( wall, accent );
	};
	// The term hasCommonPoints( accent, left ) stands in the chain without q: an accent clear of
	// the left cup leaves there with the ratings so far, and the contact rules after it are
	// skipped. The general limits on length and place have to stay ahead of it, as they apply to
	// free accents too.
	q.Test( endsOnLetter || accent->IsBareEnd( line ), 512 )
		&& ( endsOnLetter ? q.AtLeast( length, 1024, 2048, line, 307 ) : q.Test( length > Part( 409, line ) ) )
		&& q.Test( !left->HasPoint( accent->First() ) )
		&& q.AtMost( length, 819, 2048,
			max( preciseDistance( right->Chord() ), letter.DiagonalLength(), preciseDistance( left->Chord() ) ), 614 )
		&& q.AtLeast( length, 51, 102, max( right->Height(), left->Height() ) )
		&& q.AtLeast( LowerBy( letter.top, rect.top ), 0, 204, SafeRectHeight( letter ), 204 )
		&& q.AtLeast( LowerBy( letter.top, rect.bottom ), -921, -512, SafeRectHeight( letter ), 307 )
		&& q.AtMost( RighterBy( rect.right, letter.right ), 1024, 2048, letter.Width(), 204 )
		&& q.AtMost( RighterBy( letter.left, rect.left ), 1024, 2048, letter.Width(), 409 )
		&& ( !hasCommonPoints( accent, right ) || ( q.Test( meetsOnce( right ) ) && q.Constant( 768 ) ) )
		&& hasCommonPoints( accent, left )
		&& q.Test( !hasCommonPoints( accent, right ) || meetsWall() )
		&& q.Test( meetsOnce( left ) )
		&& ( left->HasPoint( accent->Last() )
			? q.Test( IsInSector( accent->Angle(), 45, 170 ) ) && q.Constant( 768 )
				&& q.Test( accent->DestPointIndex() != left->DestPointIndex()
					&& accent->DestPointIndex() != left->SourcePointIndex(), 768 )
			: q.Constant( 768 ) );
}

// The whole: each high short cut between rims that are not free costs. Sets the upper base line.
static void NativePatternC4280( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	const auto accent = q.Segment( 3 );
	// A free rim at either end exempts the pair. Otherwise the way's lowest point decides: for a
	// cup 100 high, a way whose lowest point is 60 above the floor is a high short cut, and at 40
	// it is not.
	const auto rateShortCut = [&]( const CArcRef& from, const CArcRef& to ) {
		if( !to->IsBareEnd( 0 ) && !from->IsBareStart( 0 ) ) {
			const auto way = q.Tools()->GetShortestWay( from->First(), to->Last() );
			q.Test( !way->IsDefined()
				|| LowerBy( from->Extremum( 90 ), way->Extremum( 90 ) ) <= Part( 512, from->Height() ), 512 );
		}
	};
	// Two calls rate the mouth of a single cup, the third the opening from the left cup's start to
	// the right one's end.
	rateShortCut( left, left );
	rateShortCut( right, right );
	rateShortCut( left, right );
	// The cup whose top is higher is chosen, the left one on a tie; the flag is true only if the
	// accent touches neither cup.
	q.PlaceUpperBaseLine( ( left->SafeRect().top > right->SafeRect().top ? right : left )->Top(),
		!hasCommonPoints( left, accent ) && !hasCommonPoints( right, accent ) );
}

extern const CNativePatterns Patterns = {
	{ 4270, SameAs( 232 ) }, { 4271, NativePatternC4271 }, { 4272, NativePatternC4272 },
	{ 4273, NativePatternC4273 }, { 4274, NativePatternC4274 }, { 4275, NativePatternC4275 },
	{ 4276, NativePatternC4276 }, { 4277, SameAs( 4188 ) }, { 4278, NativePatternC4278 },
	{ 4279, NativePatternC4279 }, { 4280, NativePatternC4280 } };

} // namespace Native::C4270_TwoCupsUnderAccent
