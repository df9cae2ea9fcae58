// Pairs whose first grapheme is a bowl (1) with a second arc (2) at its right side, mostly against letters that carry a
// mark above the body.
#include "ArcEnds.h"
#include "JointsAndDents.h"
#include "TwoArcRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7462_BowlWithTailAgainstMarks {

// 2: whether two pixels lie on different contours, and the bulge of the outline between them.
static void AddBreakOrBulge( CDiffFrame& d, CContourPixel from, CContourPixel to )
{
	CImageTools* const tools = d.Tools();
	// True means that the outline can't be followed from one pixel to the other. Both values are
	// added in either case, so a caller can count on two.
	d.Add( !sameContours( from, to ) );
	d.Add( DownCrashOf( tools->GetContourPart( from, to ), d.LineThickness() ) );
}

// 4: the break or bulge of the right side, the bulge of a lower side without a deep hollow, the second arc's fault.
static void AddRightAndLowerSide( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	// The foot is shared: the right side ends in it and the lower side begins in it, so the two
	// measured parts meet without a gap.
	const CContourPixel foot = BottomHalfExtremum( d, 30 );
	AddBreakOrBulge( d, TopHalfExtremum( d, -30 ), foot );
	const auto lower = tools->GetContourPart( foot, d.Extremum( 135 ) );
	// The limit is 409 / 1024, about 0.4 of the frame height. In a frame of 30 a hollow of 10 is
	// shallow enough for the bulge to be taken, while one of 13 leaves the value Undefined.
	d.Add( lower->IsDefined() && lower->WhiteHillHeight( -90 ) < Part( 409, d.FrameHeight() )
		? lower->ConvexityDownCrash() / d.LineThickness() : Undefined );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
}

// The guard, the vote and the number of contours, then the rules backed by the vote; a lead of the first variant counts
// only for an image of one contour.
static bool OnePieceVoteRules( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	if( !d.Guard() ) {
		return false;
	}
	// The vote has to be added before the rules, because the Majority and Unanimous tests below
	// rely on it.
	AddVoteAndContours( d, Px( 1 ) );
	const bool isOnePiece = tools->NumberOfContours( Px( 1 ) ) == 1;
	// For the first variant, Leads only answers the question and Prefer acts on it together with
	// the contour test. The second variant uses Lead directly, with no condition on contours. The
	// 819 limits are tried before the 307 ones.
	return d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && isOnePiece ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isOnePiece ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous, 0 );
}

static void NativePatternC7462( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	// True here means that the two extremes are joined by one contour, the opposite sense of the
	// first value of AddBreakOrBulge.
	d.Add( sameContours( d.Extremum( -45 ), d.Extremum( 60 ) ) );
	d.Add( DownCrashOf( d.GetContourPart( -45, 60 ), d.LineThickness() ) );
	const auto body = OutermostContour( d, 90 ), top = OutermostContour( d, -70 );
	// The hole is measured only in a body that is tall enough, has a hole passing 153 / 1024 of
	// the frame height, about 0.15, and has exactly one hole at the scale of the line thickness.
	// With several, the one returned could be a different hole.
	if( IsTallerThan( d, body, 409 ) && body->HasLargeInside( Part( 153, d.FrameHeight() ) )
		&& body->NumberOfLargeInside( d.LineThickness() ) == 1 )
	{
		const auto hole = tools->GetInternalContour( body, body->Rect() );
		d.Add( hole->IsDefined() ? SafeRectHeight( hole->Rect() ) / d.FrameHeight() : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
	// The contours are compared only when the smaller diagonal exceeds 3584 / 1024 = 3.5 line
	// thicknesses, 14 pixels for a line of 4. A speck at either end therefore gives Undefined and
	// not a false break.
	d.Add( min( body->Rect().DiagonalLength(), top->Rect().DiagonalLength() ) > Part( 3584, d.LineThickness() )
		? top->Contour() == body->Contour() : Undefined );
}

static void NativePatternC7463( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OnePieceVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	AddBreakOrBulge( d, d.Extremum( -45 ), d.Extremum( 60 ) );
}

// The vector recogniser is left out.
static void NativePatternC7464( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	d.AddQualities();
	d.Add( { d.Raster( V1 ), d.Raster( V2 ), d.Contour( V1 ), d.Contour( V2 ) } );
	d.Add( { d.Raster( V1 ) - d.Raster( V2 ), d.Contour( V1 ) - d.Contour( V2 ) } );
	AddCoveredOr0( d );
	// The size limit is 1536 / 1024 = 1.5 line thicknesses, so with a line of 4 pixels it is 6.
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The waist is the pixel of the body nearest to the middle of the frame's right side, 512
		// being half of 1024. The part from there to the bottom is the lower right side of the
		// body.
		const CContourPixel waist = body->NearestPixel( GetMiddlePoint( d.Frame().RightSide(), 512 ) );
		d.Add( WhiteHillOf( tools->GetContourPart( waist, body->Extremum( 90 ) ), 180, body->Height() ) );
		// Takes the left side of the body alone, so that a separate mark above it does not enter
		// the measurement.
		d.Add( WhiteHillOf( SideOf( d, body, 100, -100 ), 0, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7466( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndInk( d );
	AddBreakOrBulge( d, d.Extremum( -45 ), d.Extremum( 60 ) );
}

// Against an arc (1) with a mark of one or two strokes (2, 3).
static void NativePatternC7467( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h2.Segment( 2 ), right = h2.Segment( 3 );
	// The second variant counts as sole only if the bottom and the top of the image lie on
	// different contours, that is, if something really stands apart above the body.
	if( !( GuardVoteAndContours( d )
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights ) && !sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	AddSeparateContours( d, 60, -90 );
	// The strokes of the mark are measured only in an image of one contour. In other images both
	// values stay Undefined.
	if( h2.IsPresent() && tools->NumberOfContours( Px( 2 ) ) == 1 ) {
		// The mark is whichever stroke exists, or the rectangle around both. If the left one is
		// missing the right one is read without a test, so at least one of them has to be present.
		const CImageRect mark = !left.IsPresent() ? right->Rect() : !right.IsPresent()
			? left->Rect() : RectUnion( left->Rect(), right->Rect() );
		d.Add( SafeRectHeight( mark ) / h2.Arc( 1 )->Height() );
		// The angle of the line that joins the ends of the two strokes, which needs both of them.
		d.Add( left.IsPresent() && right.IsPresent()
			? SafeSegmentAngle( { left->Last(), right->Last() } ) : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 307 ) ) {
		const auto hole = tools->GetInternalContour( body, body->Rect() );
		// The hole must be longer across than two line thicknesses and sit low: its bottom less
		// than a quarter of the frame height above the foot of the body, under 10 pixels in a
		// frame of 40.
		d.Add( hole->IsDefined() && hole->Rect().DiagonalLength() > 2 * d.LineThickness()
			&& LowerBy( hole->Rect().bottom, body->Rect().bottom ) < Part( 256, d.FrameHeight() )
			? SafeRectHeight( hole->Rect() ) / d.FrameHeight() : Undefined );
	} else {
		d.AddUndefined( 1 );
	}
}

static void NativePatternC7468( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OnePieceVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	// The upper side is compared as a whole, which makes sense only if it belongs to one contour;
	// otherwise three Undefined values take the place of these.
	if( tools->NumberOfContours( Px( 1 ) ) == 1 ) {
		d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) ) / d.LineThickness() );
		d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
		// How far the top of the arc lies below the upper right extreme, in heights of the arc. It
		// is 0 when the arc itself reaches that level.
		d.Add( h2.IsPresent() ? LowerBy( h2.Arc( 1 )->Top(), d.Extremum( -45 ) ) / h2.Arc( 1 )->Height() : Undefined );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	// Relates the letter to the height of the whole image, whereas the other measurements here are
	// relative to the letter's own size or line.
	d.Add( d.FrameHeight() / tools->GetImagesHolder().GetMetrImage().ImageHeight() );
}

static void NativePatternC7469( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Counts contours against a limit of about a tenth of the height, 5 pixels for 50. As a lambda
	// it runs only when needed: the rule below skips it if the quality already passes, and the
	// last feature calls it again.
	const auto largeContours = [&] { return tools->NumberOfContours( Part( 102, d.Height() ) ); };
	// The first variant needs more than being the sole one: either a quality above about 0.3 or
	// fewer than two large contours. The second variant has no such condition.
	if( !( GuardVoteAndContours( d )
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, ( d.Quality( V1 ) > Ratio( 307 ) || largeContours() < 2 ) && d.IsSole( V1, Weights ) )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	AddSeparateContours( d, 60, -90 );
	d.Add( LowerBy( d.Frame().bottom, d.Extremum( 135 ) ) / d.FrameHeight() );
	const auto lower = d.GetContourPart( 45, 135 );
	// The neck serves as a divisor inside the first value, so a hollow deeper than the line is
	// required before either is computed.
	if( HasWhiteHill( lower, -90, d.LineThickness() ) ) {
		d.Add( WhiteHillWidthByNeck( lower, -90 ) );
		d.Add( preciseDistance( lower->WhiteHillNeck( -90 ) ) / d.FrameWidth() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( FirstArcTurn( d, h1, true ) );
	// The bends of the strokes are taken only from an image of one contour, and both are replaced
	// together by two Undefined values.
	if( tools->NumberOfContours( Px( 2 ) ) == 1 ) {
		d.Add( { SegmentBend( h2, 1 ), SegmentBend( h2, 2 ) } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( largeContours() );
}

static void NativePatternC7470( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h1.Arc( 1 ), tail = h1.Arc( 2 );
	const auto mark = h2.Segment( 3 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	AddSeparateContours( d, 60, -90 );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	// Describes a tail that comes back to the bowl. A tail that ends elsewhere gives Undefined.
	d.Add( h1.IsPresent() && bowl->HasPoint( tail->Last() ) ? tail->RightDimentionlessLinearity() : Undefined );
	if( h1.IsPresent() && h2.IsPresent() && tools->NumberOfContours( Px( 2 ) ) == 1 ) {
		d.Add( mark->Angle() );
		// Compares point indices across the two hypotheses, which relies on both numbering the
		// points of the same graph.
		d.Add( tail->SourcePointIndex() == mark->SourcePointIndex() );
		d.Add( LowerBy( mark->Last(), bowl->Top() ) / bowl->Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7471( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 );
	const auto bowl = h1.Arc( 1 ), tail = h1.Arc( 2 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d, { .Gap = 409, .FirstGap = 153 } ) ) ) {
		return;
	}
	AddScoresCoverAndInk( d );
	AddRightAndLowerSide( d );
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	// The early return stands for the five values below. Anyone who adds or removes one of them
	// must change this count as well.
	if( !h1.IsPresent() ) {
		d.AddUndefined( 5 );
		return;
	}
	d.Add( tail->WhiteSegmentsLength() / d.Height() );
	const auto common = commonPart( tail, bowl );
	const CImageRect rect = bowl->SafeRect();
	// The tail must leave the bowl more than a tenth of its height above the centre, over 5 pixels
	// for a bowl of 50. The value is then how far inside the right edge it leaves, in widths of
	// the bowl.
	d.Add( common->IsDefined() && LowerBy( SafeRectCenter( rect ), common->First() ) > Part( 102, bowl->Height() )
		&& bowl->Width() > 0 ? RighterBy( rect.right, common->First() ) / bowl->Width() : Undefined );
	d.Add( RighterBy( rect.right, tail->SafeRect().left ) / d.Width() );
	// Only an open bowl with some height has ends to compare. The sign is the reverse of what
	// DescentOfEnds returns.
	d.Add( !bowl->IsCircle() && bowl->Height() > 0 ? -DescentOfEnds( bowl ) : Undefined );
	// Taken for a tail that is detached, has a bare end, and stops more than a tenth of the height
	// above the foot of the bowl. The value is the gap from its lowest point to the bowl.
	d.Add( !hasCommonPoints( bowl, tail ) && tail->IsBareEnd( 2 * d.LineThickness() )
		&& LowerBy( rect.bottom, tail->SafeRect().bottom ) > Part( 102, d.Height() )
		? bowl->DistanceTo( tail->Bottom() ) / d.Width() : Undefined );
}

static void NativePatternC7472( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndInk( d );
	AddRightAndLowerSide( d );
}

static void NativePatternC7473( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	const auto lower = tools->GetContourPart( d.Extremum( 45 ), BottomHalfExtremum( d, 150 ) );
	// Adds the deviations to both sides, so a side that bends one way and then the other is not
	// mistaken for a straight one.
	d.Add( lower->IsDefined() ? ( lower->RightDeviation() + lower->LeftDeviation() ) / d.LineThickness() : Undefined );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentRightBend( h2, 3 ) );
}

static void NativePatternC7474( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LeftExcessOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	d.Add( h2.IsPresent() ? mark->Width() / d.Width() : Undefined );
	d.Add( h2.IsPresent() ? LeftwardBend( mark ) : Undefined );
	d.Add( TangentAngleOfArc( h2, 3 ) );
}

static void NativePatternC7475( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && InclusiveLead( d, 307, 204, Weights ) ) ) {
		return;
	}
	// The comparison of black and white needs both hypotheses. If either is missing, the gaps and
	// rests are added in its place.
	if( h1.IsPresent() && h2.IsPresent() ) {
		AddBlackAndWhite( d, h1, h2 );
	} else {
		AddGapsAndRests( d );
	}
	const CContourPixel left = LeftHalfExtremum( d, -135 ), right = RightHalfExtremum( d, -80 );
	d.Add( UpCrashOf( tools->GetContourPart( left, right ), d.Width() ) );
	// Positive when the left extreme lies lower than the right one.
	d.Add( LowerBy( left, right ) / d.FrameHeight() );
	d.Add( d.StructDifferenceOfTwo() );
	// Here the scores close the row: differences, then qualities, then confidences. Elsewhere they
	// are added straight after the rules, so the positions can't be carried over from another
	// pattern.
	AddWeightDifferencesVectorFirst( d );
	d.AddQualities();
	d.AddConfidences();
}

static void NativePatternC7476( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h2 = d.Hypothesis( 4 );
	// A lead of the second variant counts only if its hypothesis exists, while a lead of the first
	// has no such condition.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.IsPresent() )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresCoverAndInk( d );
	d.Add( !sameContours( d.Extremum( -60 ), d.Extremum( 90 ) ) );
	d.Add( LowerBy( d.Extremum( -140 ), d.Extremum( -60 ) ) / d.FrameHeight() );
	d.Add( DownCrashOf( d.GetContourPart( 135, -140 ), d.LineThickness() ) );
}

static void NativePatternC7477( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScoresCoverAndInk( d );
	// The distance between where the first arc starts and where the second ends: small for a shape
	// that closes on itself. The second arc may be absent, so it is tested as well.
	d.Add( h1.IsPresent() && h1.Arc( 2 ).IsPresent()
		? DistanceBetweenPoints( h1.Arc( 1 )->First(), h1.Arc( 2 )->Last() ) / d.Width() : Undefined );
}

static void NativePatternC7478( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	AddSeparateContours( d, 60, -90 );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
}

// Against a bowl (1) with a stroke (4) above it, which must have a free end.
static void NativePatternC7479( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 );
	const auto mark = h2.Segment( 4 );
	// The second variant wins as the sole one only if its hypothesis explains all the black in the
	// top half, where the mark stands.
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && blackRemainderInRect( h2, d.Rect().TopHalf() ) == 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// Eight Undefined values match the eight added below, where the angle is counted twice. The
	// return also keeps the last rule from reading a mark that doesn't exist.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 8 );
		return;
	}
	d.Add( mark->Angle() );
	d.Add( mark->Length() / d.LineThickness() );
	// Linearity is judged only for a mark wider than three line thicknesses, 12 pixels for a line
	// of 4.
	d.Add( mark->Width() > 3 * d.LineThickness() ? LinearitySum( mark ) : Undefined );
	d.Add( LowerBy( bowl->SafeRect().top, mark->SafeRect().bottom ) / d.Height() );
	const auto common = commonPart( bowl, mark );
	// Takes off what the mark shares with the bowl: a mark 20 long with 5 in common has 15 of its
	// own. If nothing is shared, the whole length counts.
	const TDistance ownLength = common->IsDefined() ? mark->Length() - common->TotalLength() : mark->Length();
	d.Add( ownLength / d.Width() );
	d.Add( ownLength / d.Height() );
	d.Add( mark->Angle() );
	d.Add( mark->Height() / d.Height() );
	// Rejects a mark with neither end bare, but only if the first hypothesis exists, its quality
	// is above about 0.2, and that of the second is below about 0.1.
	d.Prefer( V1, h1.IsPresent() && d.Quality( V1 ) > Ratio( 204 ) && d.Quality( V2 ) < Ratio( 102 )
		&& !mark->IsBareEnd( 0 ) && !mark->IsBareStart( 0 ) );
}

static void NativePatternC7480( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d )
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	const CContourPixel top = d.Extremum( -90 ), foot = d.Extremum( 60 );
	// The result is both a feature and a condition: the heights of the two contours are compared
	// only if they are different ones and the top one has a height other than zero.
	const bool areApart = !sameContours( top, foot );
	d.Add( areApart );
	d.Add( areApart && tools->GetContour( top )->Height() != 0 ? ContourHeightsRatio( d, foot, top ) : Undefined );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 5 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() && h2.Arc( 1 )->Height() != 0 ? h2.Arc( 5 )->Height() / h2.Arc( 1 )->Height() : Undefined );
}

static void NativePatternC7481( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndInk( d );
	AddBreakOrBulge( d, d.Extremum( -60 ), d.Extremum( 60 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
}

static void NativePatternC7482( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OnePieceVoteRules( d ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	AddDotsAboveArcs( d, h2 );
	d.Add( ArcTotalStrictness( h1, 1, d.Width() ) );
	d.Add( ArcTotalStrictness( h1, 2, d.Width() ) );
	// The two extremes lie close to each other on a pointed top and far apart on a flat one. The
	// value is taken only for an image of one contour.
	d.Add( tools->NumberOfContours( Px( 1 ) ) == 1
		? RighterBy( d.Extremum( -80 ), d.Extremum( -100 ) ) / d.LineThickness() : Undefined );
}

// The left end of the arc: of a ring or a long loop at its end their extreme, else its start.
static CImagePoint LeftAnchor( CCalligraphArc* arc )
{
	// On a closed ring the first point says nothing about the shape, so the extreme on the left,
	// slightly above the middle, is used.
	if( arc->IsCircle() ) {
		return arc->Extremum( -160 );
	}
	if( arc->SelfCrossAtEnd() ) {
		// The arc crosses itself at its end, so it has passed its last point once before. The part
		// from that point to the end is the loop.
		const auto loop = arc->GetEndPart( arc->Last() );
		// A loop of no more than 409 / 1024 of the arc, about 40 in a length of 100, is too small
		// to stand for the left end, and the start of the arc is used.
		if( loop->TotalLength() > Part( 409, arc->TotalLength() ) ) {
			return loop->Extremum( -160 );
		}
	}
	return arc->First();
}

static void NativePatternC7484( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( V2, 819, 614, Majority ) && WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	const auto body = tools->GetBiggestContour( d.Frame() );
	const TDistance holeSize = Part( 204, d.FrameHeight() );
	d.Add( body->IsDefined() ? body->NumberOfLargeInside( holeSize ) : Undefined );
	// The height of the top of the hole above the foot of the frame. The same limit, about a fifth
	// of the frame height, is used for counting the holes above.
	d.Add( body->IsDefined() && body->HasLargeInside( holeSize ) ? LowerBy( d.Frame().bottom,
		tools->GetInternalContour( body, d.Frame() )->Extremum( -90 ) ) / d.FrameHeight() : Undefined );
	const auto right = d.GetContourPart( -60, 45 );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
	d.Add( right->IsDefined() ? right->Extent( 0 ) / d.Width() : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->RightLinearity() / d.Width() : Undefined );
	d.Add( TangentAngleOfArc( h1, 2 ) );
	d.Add( WhiteHillOf( d.GetContourPart( -170, -100 ), 45, d.Height() ) );
	d.Add( WhiteHillCountOf( d.GetContourPart( 45, 135 ), -90, Part( 102, d.Height() ) ) );
	// The shoulder runs from the left end of the second hypothesis's first arc to the upper left
	// extreme of the image. It stays null without that hypothesis, since there is no arc to start
	// from.
	const auto shoulder = h2.IsPresent() ? tools->GetContourPart( tools->TakeNearestPoint( LeftAnchor( h2.Arc( 1 ) ),
		180 ), d.Extremum( -100 ) ) : nullptr;
	// The null test must come first. Once it holds the second hypothesis is known to exist, so its
	// segment can be asked for. A shoulder is measured only when that segment is absent.
	if( shoulder != nullptr && shoulder->IsDefined() && !h2.Segment( 4 ).IsPresent() ) {
		d.Add( UpCrashOf( shoulder, d.FrameWidth() ) );
		d.Add( DownCrashOf( shoulder, d.FrameWidth() ) );
		d.Add( WhiteHillOf( shoulder, 0, d.FrameWidth() ) );
		d.Add( WhiteHillOf( shoulder, 45, d.FrameWidth() ) );
	} else {
		d.AddUndefined( 4 );
	}
}

// Against a body (2) with a mark, which is an arc (3) or a stroke (4).
static void NativePatternC7485( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 60, -90 );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined );
	// The outer test makes sure that there is a mark. If both kinds are present the stroke is the
	// one measured, and the arc serves only when there is no stroke.
	d.Add( h2.IsPresent() && ( h2.Arc( 3 ).IsPresent() || h2.Segment( 4 ).IsPresent() ) ? ( h2.Segment( 4 ).IsPresent()
		? h2.Segment( 4 )->Height() : h2.Arc( 3 )->Height() ) / h2.Arc( 2 )->Height() : Undefined );
}

static void NativePatternC7486( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 4 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	const bool isOnePiece = tools->NumberOfContours( Px( 2 ) ) == 1;
	// A lead of the first variant counts only for an image of one contour. The lead of the second
	// is accepted for any number of contours.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && isOnePiece )
		&& d.Lead( V2, 819, 614 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
	AddSeparateContours( d, 60, -90 );
	const auto upper = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( upper, 90, d.FrameHeight() ) );
	d.Add( upper->IsDefined() ? upper->WhiteHillWidth( 90 ) / d.FrameWidth() : Undefined );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? mark->Height() / d.LineThickness() : Undefined );
	d.Add( SegmentAngle( h2, 4 ) );
	// This and the next value ask which arc begins where the mark ends, the second or the first.
	// Both are left Undefined when the image falls into several contours.
	d.Add( h2.IsPresent() && isOnePiece ? h2.Arc( 2 )->SourcePointIndex() == mark->DestPointIndex() : Undefined );
	d.Add( h2.IsPresent() && isOnePiece ? h2.Arc( 1 )->SourcePointIndex() == mark->DestPointIndex() : Undefined );
}

// Pattern 7483 shares the function of 7472, so a change to that function alters both. SameAs again
// stands for a pattern given by number.
extern const CNativePatterns Patterns = {
	{ 7462, NativePatternC7462 }, { 7463, NativePatternC7463 }, { 7464, NativePatternC7464 },
	{ 7465, SameAs( 5784 ) }, { 7466, NativePatternC7466 }, { 7467, NativePatternC7467 },
	{ 7468, NativePatternC7468 }, { 7469, NativePatternC7469 }, { 7470, NativePatternC7470 },
	{ 7471, NativePatternC7471 }, { 7472, NativePatternC7472 }, { 7473, NativePatternC7473 },
	{ 7474, NativePatternC7474 }, { 7475, NativePatternC7475 }, { 7476, NativePatternC7476 },
	{ 7477, NativePatternC7477 }, { 7478, NativePatternC7478 }, { 7479, NativePatternC7479 },
	{ 7480, NativePatternC7480 }, { 7481, NativePatternC7481 }, { 7482, NativePatternC7482 },
	{ 7483, NativePatternC7472 }, { 7484, NativePatternC7484 }, { 7485, NativePatternC7485 },
	{ 7486, NativePatternC7486 } };

} // namespace Native::C7462_BowlWithTailAgainstMarks
