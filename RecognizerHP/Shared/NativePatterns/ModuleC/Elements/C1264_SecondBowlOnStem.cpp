// A stem (1) with a bowl on either side: the right one (2) has been found, the left one (3) is sought and rated here.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C1264_SecondBowlOnStem {

// Seeks the bowl on the left of the stem, rates it alone and then against the stem and the right
// bowl, and at last sets the base lines from both bowls. The stem and the right bowl must already
// be there, since they are locked during the search and fetched by number in the ratings. The
// compound rating runs in stages, each of which returns early on failure, so later stages can
// build on depths already found to be usable.
static void NativePatternC1264( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( Region( s, 0, 0, 614, 819 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->AddImageLock( s.Arc( 2 ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
}

static void NativePatternC1265( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	if( !( q.Test( !bowl->IsCircle() )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength(), 307 )
		&& q.AtMost( bowl->MaxStrictness(), 71, 337, bowl->TotalLength(), 307 )
		&& q.Direction( TangentAngle( bowl ), -20, -8, 142, 170, 409, 409 ) ) )
	{
		return;
	}
	const TDistance span = TangentExtent( bowl );
	q.InRange( bowl->Curvature(), Part( 102, span ), Part( 204, span ), Part( 1536, span ), Part( 2560, span ) );
}

// A coordinate is level with another one; the margins are parts of the height, in whole pixels.
static bool RateLevel( CQualityFrame& q, TCoordY y, TCoordY level, TDistance height, int above, int qualityAbove )
{
	const int near = Round( Part( 409, height ) );
	// The == rates y against a fuzzy range and is no plain comparison. For a level of 100, a
	// height of 40 and 921 above, the corners are 64, 84, 116 and 130. The quality given for the
	// upper margin may differ from the worst one used below.
	return q.Take( y == CFuzzyCoordYRange( level - Round( Part( above, height ) ), level - near, level + near,
		level + Round( Part( 768, height ) ), CQuality( qualityAbove / 1024.0 ), WORST_QUALITY ) );
}

// The bowls are alike in size and level, and the left one begins and ends at the stem.
static void NativePatternC1266( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Arc(), right = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const bool startTogether = right->SourcePointIndex() == left->SourcePointIndex();
	// Short-circuiting keeps the constant for bowls that start at one point while the stem's head
	// lies on the positive side of the right one.
	if( startTogether && right->SignedDistanceToPoint( stem->First() ) > 0 && !q.Constant( 675 ) ) {
		return;
	}
	const TDirection along = stem->Angle();
	const auto offset = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, stem->GetLine() ); };
	// Offsets are positive on the left of the stem. For a stem at 100 this looks towards 190,
	// left, and the next line towards 10, right, with the sign turned, so both depths are positive
	// for bowls on their proper sides.
	const TDistance leftDepth = offset( left->Extremum( NormalizeAngle( along + 90 ) ) );
	const TDistance rightDepth = -offset( right->Extremum( NormalizeAngle( along - 90 ) ) );
	if( !( q.Test( leftDepth > 0 )
		&& ( q.Style( 2 ) ? q.InRange( rightDepth, 256, 716, 3072, 6144, leftDepth, 307 )
			: q.InRange( rightDepth, 256, 716, 2048, 4096, leftDepth, 307 ) )
		&& q.InRange( left->Extent( along ), 337, 675, 1843, 3072, right->Extent( along ) ) ) )
	{
		return;
	}
	const TDistance reach = min( leftDepth, stem->Length() ), bowlHeight = max( left->Height(), right->Height() );
	// A right bowl that is a circle stops here with the ratings made so far, because the tests
	// below compare with its first and last points.
	if( !( RateLevel( q, left->Bottom().y, right->Bottom().y, bowlHeight, 921, 102 )
		&& RateLevel( q, left->Top().y, right->Top().y, bowlHeight, 768, 0 ) ) || right->IsCircle() )
	{
		return;
	}

	// The collector is a parameter, so the same test serves the alternatives in start and the
	// joint conditions in all. The end may lie on either side of the stem: a depth and a reach of
	// 20 give the corners -10, -5, 8 and 20, the last two on the left.
	const auto isAtStem = [&]( CMemberships& m, CImagePoint end, TDistance depth ) {
		return m.InRange( offset( end ), Part( -512, depth ), Part( -256, depth ), Part( 409, reach ), reach );
	};
	const TDistance height = stem->Height(), line = q.LineThickness();
	const CImageRect both = RectUnion( left->Rect(), right->Rect() );
	const TDistance width = SafeRectWidth( both );
	CAny any, start;
	CAll all;
	if( !( q.Take( any, any.Test( startTogether )
			|| any.Take( all, all.Take( start, isAtStem( start, left->First(), leftDepth )
					|| start.Test( right->DistanceTo( left->First() ) < Part( 204, height ) ) )
				&& isAtStem( all, left->Last(), rightDepth ) )
			|| any.Test( q.Style( 2 ) && stem->SourcePointIndex() == right->SourcePointIndex() ) )
		&& q.AtMost( LowerBy( stem->First(), left->First() ), 409, 1024, height )
		&& q.AtMost( LowerBy( left->First(), stem->First() ), 512, 819, height )
		&& q.InRange( ProjectionPointToSegment( left->Extremum( along ), stem->GetSegment() ), 102, 256, 1024, 1536 )
		&& q.AtMost( DistanceBetweenPoints( right->First(), left->First() ), 409, 1024, height )
		&& q.Direction( AngleClockWise( TangentAngle( left ), along ), -75, -30, 50, 80 )
		&& q.InRange( SafeRectHeight( both ), Part( 204, width ), Part( 409, width ), Part( 1536, width ),
			Part( 3072, width ) ) ) || q.Style( 2 ) )
	{
		// Style 2 leaves here even when the ratings passed, so the contact tests below apply to
		// other styles.
		return;
	}
	// The stem reaches below both bowls.
	q.Test( stem->DistanceTo( left->First() ) < Part( 1536, line ), 890 )
		&& q.Test( stem->DistanceTo( left->Last() ) < Part( 1536, line ), 890 )
		&& q.Test( left->DistanceTo( stem->Last() ) >= line, 409 )
		&& q.Test( right->DistanceTo( stem->Last() ) >= line
			&& LowerBy( stem->Last(), right->Last() ) >= Part( 512, line ) + Px( 1 ), 409 );
}

// The whole compound: the base lines enclose the bowls, within the raster frame.
static void NativePatternC1267( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect left = q.Arc( 3 )->SafeRect(), right = q.Arc( 2 )->SafeRect(), frame = q.Frame();
	const int halfLine = Round( Part( 512, q.LineThickness() ) );
	// The lower of the two bottoms counts, moved down by half a line: bottoms at 80 and 84 with a
	// line of 6 give 87, which a frame ending at 86 cuts to 86.
	q.Tools()->SetBaseLine( min<int>( max( left.bottom, right.bottom ) + halfLine, frame.bottom ) );
	q.Tools()->SetUpperBaseLine( max<int>( min( left.top, right.top ) - halfLine, frame.top ) );
}

extern const CNativePatterns Patterns = {
	{ 1264, NativePatternC1264 }, { 1265, NativePatternC1265 }, { 1266, NativePatternC1266 },
	{ 1267, NativePatternC1267 } };

} // namespace Native::C1264_SecondBowlOnStem
