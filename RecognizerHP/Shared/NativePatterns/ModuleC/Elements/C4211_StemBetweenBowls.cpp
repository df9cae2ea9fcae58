// A stem (2) with a bowl on its right (3), which may be a closed ring (1), and one on its left (4). The foot of the
// stem may curve to the right (5) or to the left (6); any other tail (7) costs. Variables: 0 and 1 the ways from the
// left and from the right side to where they join, 2 their common way down, 3 its first point, 4 whether these are
// known, 5 whether the right bowl is missing.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4211_StemBetweenBowls {

// The ring.
static void NativePatternC4211( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// A letter without a ring is an ordinary case, so nothing need be found here. The stem and the
	// right bowl ask whether element 1 is present and otherwise find their place by other means.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeMiddle( s.Rect().RightHalf().TopHalf() );
	generator->IgnoreNonCircle();
	generator->SetCounterClockwise();
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->SetMinLength( Part( 102, s.Height() ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetPenalizing();
}

static void NativePatternC4212( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	if( !( q.Test( !ring->HasInternalPart() )
		&& q.InRange( DiameterLengthOf( ring ), 102, 102, 819, 819, q.Height() ) ) ) {
		return;
	}
	const TDirection axis = SafeSegmentAngle( ring->Diameter() );
	const bool isLying = abs( axis ) < 45 || ( abs( axis ) > 135 && abs( axis ) < 180 );
	// The upper half is widened to hold the whole ring, so the letter's outermost points are
	// sought beside all of it.
	const CImageRect top = RectUnion( q.Rect().TopHalf(), ring->Rect() );
	const auto outermost = [&]( TDirection side ) { return q.At( q.Tools()->VectorExtremumInRect( top, side ) ); };
	const auto rightMargin = [&] { return RighterBy( outermost( 0 ), ring->SafeRect().right ); };
	// Only a lying ring has its thickness checked. With its axis at 20 the extent is taken at 110
	// and must exceed a tenth of the height, which keeps out a flat loop.
	if( ( !isLying || q.Test( ring->Extent( NormalizeAngle( axis + 90 ) ) > Part( 102, q.Height() ) ) )
		&& q.Test( RighterBy( ring->SafeRect().left, outermost( 180 ) ) > Part( 102, q.Width() ) )
		&& q.Test( rightMargin() < Part( 204, q.Width() ) ) )
	{
		q.ForGenerator().AtLeast( ring->Height(), 51, 819, q.Height(), 819 );
		q.ForGenerator().AtMost( ring->MaxJumpLength(), 0, 102, q.Height(), 819 );
		q.ForGenerator().AtMost( rightMargin(), 51, 204, q.Width(), 819 );
	}
}

// The stem takes in the left side of the ring.
static void LocalizeStemAtRing( CSegmentGenerator* generator, const CArcRef& ring )
{
	// The piece from the upper left to the lower left of the ring serves as the stem's middle if
	// it is unbroken and longer than a point. Otherwise only the rectangle of a somewhat longer
	// piece is used as a place to search.
	const auto side = ring->GetPartBetween( ring->Extremum( -110 ), ring->Extremum( 150 ) );
	if( side->IsDefined() && !side->HasOnlyOnePoint() && side->MaxJumpLength() == 0 ) {
		generator->DefineLocalizationMiddleElement( side );
	} else {
		generator->LocalizeMiddle( ring->GetPartBetween( ring->Extremum( -90 ), ring->Extremum( 110 ) )->Rect() );
	}
}

// The stem lies where the ways from both sides to the bottom run together.
static void LocalizeStemOnCommonWay( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	// The right side is sought in the upper four fifths and the left side in the upper three
	// fifths, so that a tail at the foot is less likely to be taken for a side of the letter.
	const CImagePoint right = s.At( s.Tools()->VectorExtremumInRect( s.RelativeRect( 0, 0, 1024, 819 ), 0 ) );
	const CImagePoint left = s.At( s.Tools()->VectorExtremumInRect( s.RelativeRect( 0, 0, 1024, 614 ), 180 ) );
	const CImagePoint foot = s.At( s.Tools()->VectorExtremumInRect( s.Rect(), 90 ) );
	const auto fromLeft = s.Tools()->GetShortestWay( left, foot ), fromRight = s.Tools()->GetShortestWay( right, foot );
	// Leaving here keeps variable 4 false and the ways unset. Later functions ask that flag before
	// they rely on the ways.
	if( !fromRight->IsDefined() || !fromLeft->IsDefined() ) {
		return;
	}
	// Both ways end at the foot, so what they share is the run down to it. Variables 0 and 1 keep
	// only the pieces before the junction, which belong to the bowls.
	const auto common = commonPart( fromRight, fromLeft );
	vars.SetLinear( 2, common );
	vars.SetIndex( 3, common->SourcePointIndex() );
	vars.SetLinear( 0, fromLeft->GetStartPart( common->First() ) );
	vars.SetLinear( 1, fromRight->GetStartPart( common->First() ) );
	vars.Set( 4, true );
	// If the ways join too near the foot, the shared piece is too short to place a stem. The
	// variables stay set all the same, since the bowls can still use their ways.
	if( common->TotalLength() > Part( 102, s.Height() ) ) {
		// Everything is locked first and the common way is then released, so that it alone is left
		// for localization. In the other order it would be locked again.
		generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( common );
		generator->LocalizeMiddle( common->Rect() );
	}
}

// The stem.
static void NativePatternC4213( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The flag is cleared before the branch because only LocalizeStemOnCommonWay raises it. With a
	// ring, or without ways, it has to stay false.
	s.Vars().Set( 4, false );
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 300 );
	if( s.Arc( 1 ).IsPresent() ) {
		LocalizeStemAtRing( generator, s.Arc( 1 ) );
	} else {
		LocalizeStemOnCommonWay( s );
	}
	// These two regions are added whichever branch was taken, so there is a place to search even
	// when the common way gave none.
	generator->LocalizeEndByChainEnd( s.Rect().BottomHalf(), CFit().Place( 90 ) );
	generator->LocalizeMiddle( Band( s, 614, 1024 ), CFit( 512 ) );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

static void NativePatternC4214( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The distance is used twice with different bounds. In a letter 100 wide the generator's
	// rating is already full at 10, while the rating below begins at 10 and is full at 30.
	const TDistance fromLeft = RighterBy( stem->First(), q.Rect().left );
	q.ForGenerator().AtLeast( stem->Height(), 204, 614, q.Height() );
	q.ForGenerator().AtLeast( fromLeft, 0, 102, q.Width() );
	q.ForGenerator().AtLeast( RighterBy( q.Rect().right, stem->First() ), 0, 102, q.Width(), 716 );
	q.ForGenerator().AtMost( LinearitySum( stem ), 0, 512 );
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() ) < Part( 512, q.Height() ) )
		&& q.AtMost( NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() ), 716, 819, q.Height() )
		&& q.AtLeast( fromLeft, 102, 307, q.Width() )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.Direction( stem->Angle(), 30, 50, 125, 160 );
}

// It should not run up the left bowl.
static void NativePatternC4215( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !q.Vars().Flag( 4 ) ) {
		return;
	}
	// Variable 0 ends where the two ways join, so whatever the stem shares with it is a piece of
	// the left bowl. In a letter 100 high a shared piece of 30 or more costs.
	const auto common = commonPart( q.Vars().Linear( 0 ), q.Linear() );
	if( common->IsDefined() ) {
		q.Test( common->TotalLength() < Part( 307, q.Height() ), 819 );
		q.ForGenerator().AtMost( common->TotalLength(), 102, 819, q.Height(), 512 );
	}
}

// The right bowl.
static void NativePatternC4216( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	const auto stem = s.Segment( 2 );
	const auto way = s.Vars().Linear( 1 );
	// The null hypothesis is asked for only without a ring, because a ring is itself the sign of a
	// right bowl.
	if( !ring.IsPresent() ) {
		generator->SetCanCreateNullHypothesis( true );
	}
	generator->LocalizeStartByHypothesisChainEnd( newRect3( stem->First(), Part( 102, s.Width() ) ), stem, CFit() );
	// The bowl's place comes from the ring, else from the way of the right side, else from a plain
	// region on the right. The way is used only if it is known, longer than a tenth of the height,
	// starts to the right of the stem, where signed distances are negative, and keeps right of the
	// stem's left edge.
	if( ring.IsPresent() ) {
		generator->LocalizeMiddle( ring->Rect() );
	} else if( s.Vars().Flag( 4 ) && way->TotalLength() > Part( 102, s.Height() )
		&& stem->SignedDistanceToPoint( way->First() ) < 0 && way->SafeRect().left > stem->SafeRect().left )
	{
		generator->LocalizeMiddle( way->Rect() );
	} else {
		generator->LocalizeMiddleByDirection( Region( s, 614, 0, 1024, 1024 ), 10 );
	}
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->AddImageLock( stem );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	// A stem at 100 gives -90 here, which is straight up, while the end is given the stem's own
	// direction downwards.
	generator->DirectionStopAtStart( NormalizeAngle( stem->Angle() - 190 ) );
	generator->DirectionStopAtEnd( stem->Angle() );
	generator->SetMaxJump( Part( 460, s.Height() ) );
}

static void NativePatternC4217( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.Test( !bowl->IsCircle() && !bowl->SelfCrossAtStart() && !bowl->SelfCrossAtEnd() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->TotalLength(), 307 )
		&& q.AtMost( bowl->MaxStrictness(), 81, 153, max( Part( 614, q.Height() ), RectDiagonalOf( bowl ) ) )
		&& q.Direction( TangentAngle( bowl ), 10, 45, 151, 170, 409, 409 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bowl->SafeRect().bottom ), 102, 204, q.Height(), 409 );
}

static void NativePatternC4218( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Linear();
	const auto stem = q.Segment( 2 );
	// Without a ring the bowl has to prove itself by being longer than two lines. If it touches
	// the stem from the right with its start, that start must lie near the stem's head, within one
	// line for full quality and two at most.
	if( !( ( q.Arc( 1 ).IsPresent() || q.Test( bowl->TotalLength() > 2 * q.LineThickness() ) )
		&& ( !bowl->IsTouchedByStartFromRight( stem )
			|| q.AtMost( DistanceBetweenPoints( stem->First(), bowl->First() ), 1024, 2048, q.LineThickness() ) )
		&& q.Test( !bowl->IsTouchedByEndFromRight( stem ) )
		&& q.InRange( bowl->Height(), Part( 51, q.Height() ), Part( 204, q.Height() ), Part( 819, q.Height() ),
			q.Height(), 409, 0 )
		&& q.Test( stem->SignedDistanceToPoint( bowl->Extremum( NormalizeAngle( stem->Angle() - 90 ) ) ) <= 0 )
		&& q.AtMost( stem->DistanceTo( bowl->First() ), 51, 204, q.Width(), 512 )
		&& q.AtMost( stem->DistanceTo( bowl->Last() ), 0, 409, q.Width() )
		&& q.AtMost( LowerBy( stem->First(), bowl->First() ), 409, 1024, stem->Height() )
		&& q.AtMost( LowerBy( bowl->First(), stem->First() ), 512, 819, stem->Height() )
		&& q.Test( LowerBy( bowl->Last(), stem->Last() ) < Part( 512, stem->Height() ) )
		&& q.InRange( ProjectionPointToSegment( bowl->Extremum( stem->Angle() ), stem->GetSegment() ), 0, 0, 1024,
			1536 )
		&& q.InRange( ProjectionPointToSegment( bowl->Last(), stem->GetSegment() ), 0, 102, 819, 921, 512, 0 ) ) )
	{
		return;
	}
	SafeSegmentAngle( { bowl->Top(), bowl->Last() } );		// a bowl that ends at its top is an error
	// An end of the bowl that lies a line and a half or more off the stem costs a little; both
	// ends are tested, so two loose ends cost twice.
	q.Test( stem->DistanceTo( bowl->First() ) < Part( 1536, q.LineThickness() ), 890 )
		&& q.Test( stem->DistanceTo( bowl->Last() ) < Part( 1536, q.LineThickness() ), 890 );
}

// The right bowl may be missing only if nothing stands out on that side of the stem.
static void NativePatternC4219( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment( 2 );
	// Both outcomes that are accepted write variable 5. The left bowl and the tails read it before
	// they use element 3, so this has to run ahead of them.
	if( q.Linear().IsPresent() ) {
		q.Vars().Set( 5, false );
		return;
	}
	// The band is stretched to take in the stem's top. In a frame from 0 to 100 it runs from 20 to
	// 70, and with a stem that starts at 10 it runs from 10 to 70.
	const CImageRect band = RectUnion( RelativeRect( q.Frame(), 0, 204, 1024, 716 ), Rect( stem->Top() ) );
	const CContourPixel outermost = q.Tools()->ExtremumInRect( band, NormalizeAngle( stem->Angle() - 90 ) );
	// Two lines from the stem are free and three are the limit. The flag is raised only after that
	// has passed, and the missing bowl then costs heavily.
	q.AtMost( stem->DistanceTo( ContourPixelToImagePoint( outermost ) ), 2048, 3072, q.LineThickness() )
		&& q.Vars().Set( 5, true ) && q.Constant( 307 );
}

// The left bowl.
static void NativePatternC4220( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	const auto right = s.Arc( 3 );
	const auto way = s.Vars().Linear( 0 );
	// The way from the left side marks the bowl if it is known and longer than a tenth of the
	// height. Otherwise the search covers the upper left part, 614/1024 wide and 819/1024 high.
	generator->LocalizeMiddle( s.Vars().Flag( 4 ) && way->TotalLength() > Part( 102, s.Height() )
		? way->Rect() : Region( s, 0, 0, 614, 819 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->AddImageLock( stem );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	if( right.IsPresent() ) {
		generator->AcceptSingleIntersections( stem, Part( 102, s.Height() ), 2 );
	}
	// Element 3 may be locked, and its last point used, only while variable 5 is false; a missing
	// bowl has no end to search around.
	if( !s.Vars().Flag( 5 ) ) {
		generator->AddImageLock( right );
		generator->LocalizeEndByHypothesisChainEnd( newRect3( right->Last(), Part( 204, s.Height() ) ), stem, CFit() );
	}
}

static void NativePatternC4221( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	q.Test( !bowl->IsCircle() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength(), 307 )
		&& q.AtMost( bowl->MaxStrictness(), 71, 337, bowl->TotalLength(), 307 )
		&& q.Direction( TangentAngle( bowl ), -20, -8, 142, 200, 409, 409 )
		&& q.InRange( bowl->Curvature(), 0, 0, Part( 1536, TangentExtent( bowl ) ),
			Part( 2560, TangentExtent( bowl ) ) )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bowl->SafeRect().bottom ), 0, 204, q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bowl->SafeRect().top ), 409, 512, q.Height() );
}

static bool RateStraightness( CQualityFrame& q, CCalligraphSegment* part, int worst, TDistance scale )
{
	// A piece of a single point has nothing to bend and passes. It arises when the stem is cut at
	// its very first or last point.
	return part->HasOnlyOnePoint() || q.AtMost( TotalDeviationOf( part ), 102, worst, scale );
}

// The left bowl starts near the head of the stem and makes a fair oval with an open right bowl.
static bool RateOvalOfBowls( CQualityFrame& q )
{
	const auto bowl = q.Arc(), right = q.Arc( 3 );
	const auto stem = q.Segment( 2 );
	// If the right bowl starts close to the stem's head, its top stands for the head, because the
	// two strokes then form one upper edge. Otherwise the stem's own first point is used.
	const CImagePoint head = DistanceBetweenPoints( right->First(), stem->First() ) < Part( 102, q.Height() )
		? right->Top() : stem->First();
	const CImageRect oval = RectUnion( bowl->Rect(), right->Rect() );
	const TDistance width = SafeRectWidth( oval );
	return q.AtMost( LowerBy( head, bowl->First() ), 409, 1024, stem->Height(), 512 )
		&& q.AtMost( LowerBy( bowl->First(), head ), 512, 819, stem->Height() )
		&& q.AtMost( RighterBy( bowl->First(), right->First() ), 512, 819, q.Width() )
		&& q.Direction( AngleClockWise( TangentAngle( bowl ), stem->Angle() ), -120, -100, 70, 80 )
		&& q.InRange( oval.Height(), Part( 204, width ), Part( 409, width ), Part( 2560, width ), 3 * width, 716, 716 )
		&& q.Test( stem->DistanceTo( bowl->Last() ) < Part( 1536, q.LineThickness() ), 890 );
}

static bool RateLeftBowlBesideRight( CQualityFrame& q )
{
	const auto bowl = q.Arc(), right = q.Arc( 3 );
	const auto stem = q.Segment( 2 );
	// In whole pixels around a level of the right bowl, by parts of the greater height.
	const auto isLevel = [&]( int y, int level, int highest, int high, int low, int lowest, int quality ) {
		// With a greater height of 100, a level of 200 and parts 921, 409, 819 and 819, the range
		// becomes 110, 160, 280, 280: full from 160 to 280, falling off upwards to 110 and cut off
		// at once below.
		const auto by = [&]( int n ) { return Round( Part( n, max( bowl->Height(), right->Height() ) ) ); };
		return q.Take( y == CFuzzyCoordYRange( level - by( highest ), level - by( high ), level + by( low ),
			level + by( lowest ), CQuality( quality / 1024.0 ), WORST_QUALITY ) );
	};
	// Only both conditions together cost: the bowls share their starting point, and the stem's
	// head lies on the positive side of the right bowl.
	return q.Test( !( right->SourcePointIndex() == bowl->SourcePointIndex()
		&& right->SignedDistanceToPoint( stem->First() ) > 0 ), 675 )
		&& q.AtLeast( stem->SignedDistanceToPoint( bowl->Extremum( NormalizeAngle( stem->Angle() + 90 ) ) ), -1024, 0,
			q.LineThickness() )
		&& q.InRange( bowl->Extent( stem->Angle() ), 0, 204, 5120, 8192, right->Extent( stem->Angle() ) )
		&& isLevel( bowl->Bottom().y, right->Bottom().y, 921, 409, 819, 819, 102 )
		&& isLevel( bowl->Top().y, right->Top().y, 1024, 614, 716, 1536, 512 )
		&& ( right->IsCircle() || RateOvalOfBowls( q ) )
		&& ( right->IsTouchedByEnd( stem )
			? RateStraightness( q, stem->GetStartPart( right->Last() ), 307, q.Height() )
				&& RateStraightness( q, stem->GetEndPart( right->Last() ), 307, q.Height() )
			: q.AtMost( TotalDeviationOf( stem ), 204, 512, stem->Length(), 614 ) );
}

// Without a right bowl the left one is an arm that comes down to the stem from its left.
static bool RateLoneLeftBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 2 );
	CAll all;
	// These three are functions, so they are worked out only if the chain gets as far as using
	// them.
	const auto mouth = [&] { return preciseDistance( bowl->Tangent() ); };
	const auto knee = [&] { return stem->Extremum( NormalizeAngle( stem->Angle() + 90 ) ); };
	const auto along = [&]( CImagePoint point ) { return ProjectionPointToSegment( point, stem->GetSegment() ); };
	// The arm either touches the stem with its end from the proper side, or stops free to the left
	// of it, within 153/1024 of the width and without any common point.
	if( !( ( ( bowl->IsTouchedByEnd( stem ) && bowl->IsTouchedByEndFromRight( stem ) )
			|| q.Take( all, all.Test( stem->SignedDistanceToPoint( bowl->Last() ) > 0 )
				&& all.AtMost( stem->DistanceTo( bowl->Last() ), 0, 153, q.Width() )
				&& all.Test( !hasCommonPoints( stem, bowl ) ) ) )
		&& q.AtLeast( mouth(), 512, 819, TangentExtent( bowl ) )
		&& ( !bowl->HasStartCurl() || q.AtMost( bowl->StartCurl()->Extent( TangentAngle( bowl ) ), 307, 512, mouth() ) )
		&& ( !bowl->HasEndCurl() || q.AtMost( bowl->EndCurl()->TotalLength(), 51, 153, q.Width() ) )
		&& RateStraightness( q, stem->GetStartPart( knee() ), 307, q.Width() )
		&& RateStraightness( q, stem->GetEndPart( knee() ), 204, q.Width() )
		&& q.InRange( along( bowl->Last() ), 0, 102, 512, 870, 512, 0 )
		&& ( along( bowl->Bottom() ) - along( bowl->Last() ) < Ratio( 102 )
			|| q.AtMost( along( bowl->Bottom() ), 819, 1024 ) )
		&& q.InRange( mouth(), 102, 204, 716, 1024, q.Height() )
		&& q.Direction( TangentAngle( bowl ), 10, 30, 90, 135 )
		&& q.Test( bowl->IsTouchedByEnd( stem ) ? numberOfIntersections( stem, bowl ) == 1
			: !hasCommonPoints( stem, bowl ) )
		&& q.AtLeast( stem->DistanceTo( bowl->First() ), 51, 256, q.Height() ) ) )
	{
		return false;
	}
	const auto way = q.Tools()->GetShortestWay( bowl->First(), stem->First() );
	// The way from the arm's tip to the stem's head should pass close to the arm's end. If it
	// keeps more than half the bowl's height away, the two are joined by some other stroke. No way
	// at all is accepted.
	return !way->IsDefined() || q.AtMost( way->DistanceTo( bowl->Last() ), 0, 512, bowl->Height() );
}

static void NativePatternC4222( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc(), right = q.Arc( 3 );
	// Variable 5 picks the rating. If the left bowl then ends more than a fifth of the height
	// below the right one, its start must not lie much lower than the right bowl's start either.
	if( ( q.Vars().Flag( 5 ) ? RateLoneLeftBowl( q ) : RateLeftBowlBesideRight( q ) )
		&& right.IsPresent() && LowerBy( bowl->Last(), right->SafeRect().bottom ) > Part( 204, q.Height() ) )
	{
		q.AtMost( LowerBy( bowl->First(), right->First() ), 51, 153, q.Height() );
	}
}

// Reaches n/1024 of the character's height to the sides and m/1024 upwards.
static CImageRect AroundFoot( const CSetupFrame& s, int aside, int up )
{
	// The reach below the stem's end is fixed at 204/1024 of the height; callers choose only the
	// reach to the sides and upwards.
	const TDistance height = s.Height();
	return newRect1( s.Segment( 2 )->Last(), Part( aside, height ), Part( -aside, height ), Part( 204, height ),
		Part( -up, height ) );
}

// The tail to the right. With much black left in the lower left corner, the search also goes on without it.
static void NativePatternC4223( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetCounterClockwise();
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 512 ) );
	generator->LocalizeStartByChainEnd( AroundFoot( s, 102, 102 ), CFit( 512 ) );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	// The corner spans the stem's last point, the lower left corner and a point four fifths along
	// the left side. What counts is the black there that is left over from the left bowl, element
	// 4.
	const CImageRect corner = RectUnion( Rect( stem->Last() ), Rect( SafeRectLeftBottom( s.Rect() ) ),
		Rect( GetMiddlePoint( s.Rect().LeftSide(), 819 ) ) );
	if( blackRemainderInRect( s.Hypothesis( 4 ), corner ) > Part( 307, s.Width() ) ) {
		s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
	}
}

// The worst that is allowed of its winding and loops has that quality. A crossing at the end, too, is rated by the
// loop at the start.
static void RateShapeOfTail( CQualityFrame& q, int strictness, int quality )
{
	const auto tail = q.Arc();
	// The checks run in a chain, so a tail with too long a jump or too much winding is dropped
	// before its loops are looked at.
	q.AtMost( tail->MaxJumpLength(), 51, 204, q.Height() )
		&& q.AtMost( tail->MaxStrictness(), strictness, 153, q.Height(), quality )
		&& q.AtMost( LowerBy( q.Rect().bottom, tail->SafeRect().bottom ), 102, 204, q.Height() )
		&& ( !tail->SelfCrossAtStart()
			|| q.AtMost( DiameterLengthOf( StartLoopOf( tail ) ), 1024, 3072, q.LineThickness(), quality ) )
		&& ( tail->SelfCrossAtEnd() ? q.AtMost( DiameterLengthOf( StartLoopOf( tail ) ), 102, 204, q.Height(), quality )
			: q.Test( tail->IsBareEnd( 2 * q.LineThickness() ), 716 ) );
}

static void NativePatternC4224( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The shape is rated only for a tail whose direction has passed. Up to 90 is full and 110 is
	// the limit.
	if( q.Direction( TangentAngle( q.Arc() ), -90, -90, 90, 110 ) ) {
		RateShapeOfTail( q, 51, 0 );
	}
}

// The tail leaves the stem soon after its start.
static bool RateTailAlongStem( CQualityFrame& q )
{
	const auto common = commonPart( q.Arc(), q.Segment( 2 ) );
	// A tail that shares nothing with the stem passes. Otherwise its piece up to the last shared
	// point must be shorter than 153/1024 of the height, or it would retrace the stem.
	return !common->IsDefined()
		|| q.Test( q.Arc()->GetStartPart( common->Last() )->TotalLength() < Part( 153, q.Height() ) );
}

// It ends below both bowls, and starts on the letter or freely.
static bool RateTailUnderBowls( CQualityFrame& q )
{
	const auto tail = q.Arc(), right = q.Arc( 3 ), left = q.Arc( 4 );
	// The lower of the two bowls counts. In a letter 100 high with bowls ending at 65 and 70, a
	// tail that ends at 70 or lower is full, and 60 is the limit. Callers use this only when the
	// right bowl is there.
	return q.AtLeast( LowerBy( tail->Last(), max( right->Rect().bottom, left->Rect().bottom ) ), -102, 0, q.Height() )
		&& q.Test( tail->IsTouchedByStart( q.Segment( 2 ) ) || tail->IsTouchedByStart( right )
			|| tail->IsTouchedByStart( left ) || tail->IsBareStart( 2 * q.LineThickness() ), 716 );
}

// The way from its tip to the head of the stem passes its start.
static bool RateWayFromTail( CQualityFrame& q )
{
	const auto way = q.Tools()->GetShortestWay( q.Arc()->Last(), q.Segment( 2 )->First() );
	// Since y and place are not compared here, a tail joined to the letter elsewhere is found by
	// its way, which then misses the tail's start by more than 153/1024 of the height.
	return !way->IsDefined() || q.AtMost( way->DistanceTo( q.Arc()->First() ), 51, 153, q.Height() );
}

static void NativePatternC4225( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), right = q.Arc( 3 ), left = q.Arc( 4 );
	const auto stem = q.Segment( 2 );
	const auto outermost = [&] { return tail->Extremum( NormalizeAngle( stem->Angle() - 90 ) ); };
	RateTailAlongStem( q )
		&& ( tail->TotalLength() <= Part( 102, q.Height() )
			|| ( q.AtMost( DistanceFromPointToLine( tail->Last(), stem->GetLine() ), -102, 0, q.Width() )
				&& ( left->DistanceTo( tail->Last() ) > Part( 102, q.Height() )
					|| q.AtLeast( left->SignedDistanceToPoint( tail->Last() ), 0, 2048, q.LineThickness() ) ) ) )
		&& q.AtMost( DistanceBetweenPoints( tail->First(), stem->Last() ), 51, 153, q.Height() )
		&& q.AtMost( DistanceFromPointToLine( outermost(), stem->GetLine() ), 102, 204, q.Width() )
		&& q.Test( stem->SignedDistanceToPoint( outermost() ) < 0 )
		&& q.Test( !hasCommonPoints( tail, left ) || tail->IsTouchedByStart( left ) )
		&& ( q.Vars().Flag( 5 )
			|| ( q.Test( !hasCommonPoints( tail, right )
				|| ( tail->IsTouchedByStart( right ) && numberOfIntersections( tail, right ) == 1 ) )
				&& RateTailUnderBowls( q ) ) )
		&& RateWayFromTail( q );
}

// The tail to the left.
static void NativePatternC4226( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	if( s.Arc( 5 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->SetClockwise();
	generator->LocalizeStartByHypothesisEnd( s.Segment( 2 ), CFit( 512 ) );
	generator->LocalizeStartByDirection( AroundFoot( s, 102, 102 ), -90, CFit( 512 ) );
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC4227( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The left tail has the opposite range: 90 to 270 is full and 290 is the limit. It is also
	// allowed more winding than the right one.
	if( q.Direction( TangentAngle( q.Arc() ), 90, 90, 270, 290 ) ) {
		RateShapeOfTail( q, 102, 819 );
	}
}

static void NativePatternC4228( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), right = q.Arc( 3 ), left = q.Arc( 4 );
	const auto stem = q.Segment( 2 );
	const auto outermost = [&] { return tail->Extremum( NormalizeAngle( stem->Angle() + 90 ) ); };
	RateTailAlongStem( q )
		&& q.AtMost( DistanceBetweenPoints( tail->First(), stem->Last() ), 51, 153, q.Height() )
		&& q.AtLeast( DistanceFromPointToLine( outermost(), stem->GetLine() ), -204, -102, q.Width() )
		&& q.Test( stem->SignedDistanceToPoint( outermost() ) > 0 )
		&& q.Test( !hasCommonPoints( tail, left )
			|| ( left->ContainsPoint( tail->SourcePointIndex() ) && numberOfIntersections( tail, left ) == 1 ) )
		&& q.AtLeast( DistanceFromPointToLine( tail->Last(), stem->GetLine() ), 0, 102, q.Width() )
		&& ( q.Vars().Flag( 5 ) ? q.Constant( 409 )
			: q.Test( !hasCommonPoints( tail, right ) || right->ContainsPoint( tail->SourcePointIndex() ) )
				&& ( right->DistanceTo( tail->Last() ) > Part( 102, q.Height() )
					|| q.AtMost( right->SignedDistanceToPoint( tail->Last() ), -2048, 0, q.LineThickness() ) )
				&& RateTailUnderBowls( q ) )
		&& RateWayFromTail( q );
}

// Without a tail the stem itself reaches the bottom.
static void NativePatternC4229( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The rated element is the left tail and element 5 the right one. Only when both are missing
	// does the stem have to end near the bottom: for a height of 100, 10 short of it is free and
	// 20 is the limit.
	if( !q.Arc().IsPresent() && !q.Arc( 5 ).IsPresent() ) {
		q.AtMost( LowerBy( q.Rect().bottom, q.Segment( 2 )->SafeRect().bottom ), 102, 204, q.Height() );
	}
}

// Any other tail.
static void NativePatternC4230( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	generator->SetPenalizing();
	if( s.Arc( 5 ).IsPresent() || s.Arc( 6 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->SetCounterClockwise();
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 512 ) );
	generator->LocalizeStartByHypothesisChainEnd( s.RelativeRect( 0, 614, 1024, 1024 ), stem, CFit() );
	generator->LocalizeStartByDirection( AroundFoot( s, 153, 204 ), -90, CFit( 512 ) );
	generator->SetStrictness( Part( 512, s.Height() ) );
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	// A tail must be at least a fifth of the height long, so that a short spur at the foot does
	// not count as one.
	generator->SetMinLength( Part( 204, s.Height() ) );
	generator->SetWrongArcsAbility();
}

// The base line runs half a line under the bowls, but not below the frame.
static void NativePatternC4232( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The left bowl is read without a check and so has to be present; the ring and the right bowl
	// are optional and can only move the line down.
	int bottom = q.Arc( 4 )->SafeRect().bottom;
	for( const auto& arc : { q.Arc( 1 ), q.Arc( 3 ) } ) {
		if( arc.IsPresent() ) {
			bottom = max<int>( bottom, arc->SafeRect().bottom );
		}
	}
	// With the lowest bowl ending at 84 and a line of 6 the result is 87, or 85 if the frame ends
	// there.
	q.Tools()->SetBaseLine( min<int>( bottom + Round( Part( 512, q.LineThickness() ) ), q.Frame().bottom ) );
}

// The order follows the elements: ring, stem, right bowl, left bowl, tails, whole. Later entries
// rely on the variables that the stem's set-up and the rating of the right bowl have written.
extern const CNativePatterns Patterns = {
	{ 4211, NativePatternC4211 }, { 4212, NativePatternC4212 }, { 4213, NativePatternC4213 },
	{ 4214, NativePatternC4214 }, { 4215, NativePatternC4215 }, { 4216, NativePatternC4216 },
	{ 4217, NativePatternC4217 }, { 4218, NativePatternC4218 }, { 4219, NativePatternC4219 },
	{ 4220, NativePatternC4220 }, { 4221, NativePatternC4221 }, { 4222, NativePatternC4222 },
	{ 4223, NativePatternC4223 }, { 4224, NativePatternC4224 }, { 4225, NativePatternC4225 },
	{ 4226, NativePatternC4226 }, { 4227, NativePatternC4227 }, { 4228, NativePatternC4228 },
	{ 4229, NativePatternC4229 }, { 4230, NativePatternC4230 }, { 4231, SameAs( 4180 ) },
	{ 4232, NativePatternC4232 } };

} // namespace Native::C4211_StemBetweenBowls
