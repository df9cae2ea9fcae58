// Characters of one stroke: a dash, a dot, a slash. And a stroke with a ring (2) around it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0110_SingleStrokes {

// When everything is connected, the dash is the way from side to side.
static void NativePatternC110( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CImageTools* const tools = s.Tools();
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Numbers such as 307 and 512 are parts of 1024, here of the frame: the start is sought in the
	// left 30 percent, the end in the right half. Directions are degrees with y growing downwards,
	// so 0 points right, 90 down, and -177 left and a hair upwards.
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 307, 1024 ), -177, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 512, 0, 1024, 1024 ), 0, CFit( 512 ) );
	const bool isConnected = tools->NumberOfContours( Px( 1 ) ) == 1;
	// In connected ink a way can run from the leftmost point (direction 180) to the rightmost (0),
	// and the search is then held to it. With several contours there may be no such way, so the
	// generator keeps its freedom, as it does when the way comes back undefined.
	if( isConnected ) {
		const auto way = tools->GetShortestWay( s.At( tools->VectorExtremumInRect( s.Rect(), 180 ) ),
			s.At( tools->VectorExtremumInRect( s.Rect(), 0 ) ) );
		if( way->IsDefined() ) {
			s.SearchOnlyAlong( generator, way );
		}
	}
	generator->SetLinearity( Part( 512, s.Width() ) );
	generator->SetStartIndent( Part( 153, s.Height() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	generator->SetMaxJump( isConnected ? 0 : 2 * tools->LineThicknessInRect( s.Frame() ) );
	generator->SetMinWidth( Part( 512, s.Height() ) );
	generator->SetDirection( 0 );
}

// The chain of && ends at the first call that gives false, so later checks count for a candidate
// that has passed the earlier ones. The unit of a length follows its limits: in a frame 100 high,
// the width of the dash is held against about 50 and 90. The last check wants a frame that is
// clearly wider than high, with limits of 1.5 and 3 times the height.
static void NativePatternC111( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto dash = q.Segment();
	q.Direction( dash->Angle(), -43, -25, 25, 43, 307, 307 )
		&& q.AtMost( dash->MaxJumpLength(), 1126, 2048, q.Tools()->LineThicknessInRect( q.Frame() ), 307 )
		&& q.AtLeast( dash->Width(), 512, 921, q.Height(), 512 )
		&& q.AtMost( LinearitySum( dash ), 102, 358, 307 )
		&& q.AtLeast( q.FrameWidth(), 1536, 3072, q.FrameHeight(), 307 );
}

// Low and above the base line.
static void NativePatternC112( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const CImageWithMetrics& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	// Positive when the bottom of the frame stands higher in the image than the base line: with
	// the base line at 100 and the bottom at 92 it is 8, with the bottom at 105 it is -5. For a
	// small letter 50 high the limits below are about -5 and 10.
	const TDistance above = LowerBy( metrics.AbsoluteBaseLine(), q.Frame().bottom );
	q.AtMost( q.FrameHeight(), 307, 665, metrics.SmallLetterHeight() )
		&& q.AtLeast( above, -102, 204, metrics.SmallLetterHeight() )
		&& q.Test( above >= 0, 512 );
}

// The dot is sought in the whole frame. The frame's diagonal is the longest distance inside it, so
// the size limit leaves room even for a dot that fills the frame; NativePatternC114 judges its
// proportions.
static void NativePatternC113( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->LocalizeInRect( s.Frame() );
	generator->SetMaxSize( s.Frame().DiagonalLength() );
}

static void NativePatternC114( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect rect = q.Point()->RasterRect();
	const CImageWithMetrics& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	const TDistance letter = metrics.SmallLetterHeight();
	const TDistance above = LowerBy( metrics.AbsoluteBaseLine(), q.Frame().bottom );
	// Height is compared with width: for a dot 10 wide the inner limits are about 6.5 and 17, the
	// outer ones 3.3 and 30. The last two checks bound one distance from both sides: above the
	// base line it is measured in small letters, below it, where above is negative, by the height
	// of the frame.
	q.InRange( SafeRectHeight( rect ), 337, 665, 1740, 3072, SafeRectWidth( rect ), 307, 307 )
		&& q.AtMost( q.FrameHeight(), 276, 665, letter, 102 )
		&& q.AtMost( above, 153, 358, letter, 102 )
		&& q.AtMost( -above, 819, 1536, q.FrameHeight(), 102 );
}

// The slash runs from upper right to lower left, so its direction is 120, that is, downwards and
// 30 degrees to the left of upright. The two ends must not be swapped: the same ink read upwards
// would have the angle -60, far from the 80 to 150 that NativePatternC116 looks for.
static void NativePatternC115( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByExtremum( s.RelativeRect( 102, 0, 1024, 512 ), -70, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 512, 307, 1024 ), 130, CFit( 512 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetStartIndent( Part( 153, s.Height() ) );
	generator->SetEndIndent( Part( 153, s.Height() ) );
	// The jump limit 153 and the least height 716 come back in NativePatternC116 as its outermost
	// limits for the same measures, so change them together.
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->SetMinHeight( Part( 716, s.Height() ) );
	generator->SetDirection( 120 );
}

// The outline along the left of the slash is straight, too.
static void NativePatternC116( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	const auto slash = q.Segment();
	if( !( q.Direction( slash->Angle(), 80, 100, 130, 150, 512, 512 )
		&& q.AtMost( slash->MaxJumpLength(), 102, 153, q.Height(), 307 )
		&& q.AtLeast( slash->Height(), 716, 921, q.Height(), 512 )
		&& q.AtMost( LinearitySum( slash ), 102, 204, 307 ) ) )
	{
		return;
	}

	// The points furthest towards 175 (left and a little down) and -95 (up and a little left) lie
	// near the two ends of a slash, so the contour between them is its left edge. When no such
	// contour is found, the edge adds no grade.
	CSingleContourPart* const side
		= tools->GetContourPart( tools->ExtremumInRect( q.Frame(), 175 ), tools->ExtremumInRect( q.Frame(), -95 ) );
	if( side->IsDefined() ) {
		CAny any;
		q.Take( any, any.AtMost( side->LeftDeviation() + side->RightDeviation(), 512, 1331,
				tools->LineThicknessInRect( q.Frame() ) )
			|| any.Constant( 307 ) );
	}
}

// A whole character that takes a long search.
static void NativePatternC117( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	// This bound is well above the 500 and 600 that NativePatternC118 and NativePatternC120 set
	// for their own generators.
	s.CompoundGenerator()->SetBound( 1500 );
}

// The way from top to bottom, when it is straight, ends barely and has nothing far beside it.
static void NativePatternC118( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Callers pass sums such as course + 90, which for a course of 120 gives 210. NormalizeAngle
	// brings that back to -150.
	const auto extremum = [&]( TDirection direction ) {
		return s.At( s.Hypothesis( 4 )->ExtremumInRectIgnoreLocked( s.Rect(), NormalizeAngle( direction ) ) );
	};
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 500 );

	const auto way = s.Tools()->GetShortestWay( extremum( -70 ), extremum( 120 ) );
	// True when the outermost ink on both sides of the course lies off the way, so the way runs
	// between other ink, as a stroke through a ring does. A way that holds one of these points is
	// itself the edge on that side and is not taken. For a course of 120 the two directions are
	// -150 and 30.
	const auto isWidest = [&] {
		const TDirection course = SafeSegmentAngle( { way->First(), way->Last() } );
		return !way->HasPoint( extremum( course + 90 ) ) && !way->HasPoint( extremum( course - 90 ) );
	};
	// IsDefined must stand first because the other conditions ask the way for its points. The way
	// has to cover more than 75 percent of the height and bend by at most 16 percent; isWidest,
	// with its two further searches, comes last.
	if( way->IsDefined() && way->Height() > Part( 768, s.Height() ) && LinearitySum( way ) <= Ratio( 163 )
		&& way->IsBareStart( 0 ) && way->IsBareEnd( 0 ) && isWidest() )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		// Without such a way the search works from the ends of chains: the stroke ends in the
		// lowest 40 percent of the frame and starts in the top quarter.
		generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 0, 614 ), s.GetMiddlePoint( 1024, 1024 ) ),
			CFit( 819 ) );
		generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 256 ) ), CFit() );
	}
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetDirection( 120 );
}

// Two sets of grades are filled here, that of q and the one from ForGenerator. Calls on
// forGenerator that stand alone have their result ignored and cannot stop the function; those
// inside the last chain can.
static void NativePatternC119( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	CMemberships& forGenerator = q.ForGenerator();
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	const auto bend = [&] { return stroke->LeftLinearity() + stroke->RightLinearity(); };
	forGenerator.AtMost( bend(), 0, 337, length );
	forGenerator.AtLeast( length, 256, 819, q.Height() );
	const auto outermost = [&]( int bottom, TDirection direction ) {
		return tools->VectorExtremumInRect( newRect( q.GetMiddlePoint( 0, 0 ), q.GetMiddlePoint( 1024, bottom ) ),
			direction );
	};
	// The start must be the very point that lies furthest to the upper right within the top 30
	// percent of the frame, for the indices are compared, not the distance.
	forGenerator.Test( stroke->IsBareStart( 0 ) && stroke->SourcePointIndex() == outermost( 307, -60 ), 614 );
	forGenerator.AtLeast( RighterBy( stroke->First(), q.At( outermost( 614, -170 ) ) ), 0, 307, q.Width() );

	// Each distance has a plain test and a grade. In a frame 200 high the grades have their far
	// limit at about 80; the test at the top uses that same limit, while the test at the bottom
	// allows anything under 200.
	const TDistance fromBottom = NonSignedDistanceFromPointToSegment( stroke->Last(), q.Rect().BottomSide() );
	const TDistance fromTop = NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().TopSide() );
	const TDistance span = Part( 512, length );
	q.Test( fromBottom < q.Height() )
		&& forGenerator.AtMost( fromBottom, 0, 409, q.Height() )
		&& q.Test( fromTop < Part( 409, q.Height() ) )
		&& forGenerator.AtMost( fromTop, 0, 409, q.Height() )
		&& q.AtMost( stroke->RightLocalLinearity( span ) + stroke->LeftLocalLinearity( span ), 153, 337, length )
		&& q.Test( stroke->LeftLinearity() < Part( 256, length ) )
		&& q.Test( stroke->RightLinearity() < Part( 307, length ) )
		&& q.AtMost( bend(), 204, 307, length )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stroke->Angle(), 50, 80, 150, 160 );
}

static void NativePatternC120( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stroke = s.Segment( 1 );
	generator->ProcessedSegmentsBound( 150 );
	generator->SetBound( 600 );
	// An open ring may begin on the stroke or away from it, so both ends of the stroke and the
	// chain ends of the whole frame are offered as starts. RateRingEnds later tells these cases
	// apart.
	generator->LocalizeStartByHypothesisStart( stroke );
	generator->LocalizeStartByHypothesisEnd( stroke );
	generator->LocalizeStartByChainEnd( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 1024 ) ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 307, 614 ) ), CFit( 819 ) );
	generator->SetMaxJump( Part( 563, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->SetClockwise();
	// The stroke is locked, yet a ring around it has to cross it, once on the way out and once on
	// the way back. The next two calls make room for that. The length is taken from the larger of
	// frame and stroke, so a short stroke does not shrink it.
	generator->AddImageLock( stroke );
	generator->AcceptSingleIntersections( stroke, Part( 337, max( s.Height(), stroke->Length() ) ), 2 );
	generator->AllowBlockedJump( stroke, true );
	generator->SetMinHeight( Part( 204, s.Height() ) );
}

// Judges the arc by itself; how it lies to the stroke is left to NativePatternC122. Height is set
// against width: for an arc 100 wide the inner limits are about 80 and 300, the outer ones 40 and
// 500.
static void NativePatternC121( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.ForGenerator().Test( !arc->HasCommonSegmentsWith( q.Tools()->GetSuspiciousSegmentsObject() ), 512 );
	q.ForGenerator().AtLeast( arc->TotalLength(), 512, 1536, q.Height() );
	q.Test( arc->Width() > Part( 337, q.Width() ) )
		&& q.InRange( arc->Height(), 409, 819, 3072, 5120, arc->Width() )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 337, arc->TotalLength(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 81, 204, arc->Rect().DiagonalLength() );
}

// The ends of an open ring meet near the stroke, or its end curls.
static bool RateRingEnds( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const auto stroke = q.Segment( 1 );
	// With both ends on the stroke, their heights may differ by less than a fifth of the arc's
	// height, 20 pixels for an arc 100 high. With neither on it, there must be a curl. With one on
	// it, both of these checks fall away. A start off the stroke must be bare in any case.
	const bool startsOnStroke = stroke->HasPoint( arc->First() ), endsOnStroke = stroke->HasPoint( arc->Last() );
	return q.Test( !arc->SelfCrossAtStart() )
		&& q.Test( !arc->SelfCrossAtEnd() )
		&& q.Test( startsOnStroke || arc->IsBareStart( 0 ) )
		&& ( !startsOnStroke || !endsOnStroke
			|| q.Test( abs( LowerBy( arc->Last(), arc->First() ) ) < Part( 204, arc->Height() ) ) )
		&& ( startsOnStroke || endsOnStroke || q.Test( arc->HasStartCurl() || arc->HasEndCurl() ) );
}

// The ring lies on both sides of the stroke, and about as high.
static bool RateRingPlace( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const auto stroke = q.Segment( 1 );
	const TDistance length = stroke->Length(), diagonal = arc->Rect().DiagonalLength();
	// Signed distance from the stroke to the arc's furthest point on one side. It is positive to
	// the right of the stroke's course, so the left reach is negated below to make both lengths
	// positive.
	const auto reach = [&]( TAngle turn ) {
		return stroke->SignedDistanceToPoint( arc->Extremum( NormalizeAngle( stroke->Angle() + turn ) ) );
	};
	if( !( q.AtMost( arc->Extent( stroke->Angle() ), 1024, 1536, length )
		&& q.AtLeast( diagonal, 256, 486, length )
		&& q.AtMost( diagonal, 1894, 3072, length ) ) )
	{
		return false;
	}

	// Both reaches are tested for being above 0 before the smaller is compared with the larger.
	// With 60 on one side and 20 on the other the share is a third, between the limits of 0.15 and
	// 0.6.
	const TDistance right = reach( 90 ), left = -reach( -90 ), height = arc->Height();
	// For an arc from y 100 to 300, the inner range for the start of the stroke is -200 to 155 and
	// the outer one -250 to 200. The end has the inner range 245 to 596 and the outer one 200 to
	// 650.
	const int top = arc->Top().y, bottom = arc->Bottom().y;
	const auto part = [&]( int n ) { return Round( Part( n, height ) ); };
	// Holds for an end of the stroke that lies exactly on the arc, or that stops short within the
	// ring at more than a tenth of the stroke's height from the arc. Both uses below negate it.
	const auto passes = [&]( CImagePoint end, bool isInside ) {
		return ( arc->DistanceTo( end ) > Part( 102, stroke->Height() ) && isInside ) || arc->HasPoint( end );
	};
	return q.Test( right > 0 )
		&& q.Test( left > 0 )
		&& q.AtLeast( min( right, left ), 153, 614, max( right, left ) )
		&& q.Take( stroke->First().y
			== CFuzzyCoordYRange( top - part( 1792 ), top - part( 1536 ), top + part( 281 ), top + part( 512 ) ) )
		&& q.Take( stroke->Last().y
			== CFuzzyCoordYRange( bottom - part( 512 ), bottom - part( 281 ), bottom + part( 1515 ), bottom + part( 1792 ) ) )
		&& q.Test( !passes( stroke->First(), stroke->First().y > top ), 675 )
		&& q.Test( !passes( stroke->Last(), stroke->Last().y < bottom ), 675 );
}

static void NativePatternC122( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stroke = q.Segment( 1 );
	const bool isClosed = arc->IsCircle();
	// RateRingEnds is skipped for a closed ring, which has no open ends to judge. Stroke and ring
	// must share a point before their common part is examined.
	if( !( ( arc->HasPoint( stroke->First() ) || q.Test( stroke->IsBareStart( Part( 204, stroke->Length() ) ), 512 ) )
		&& ( isClosed || RateRingEnds( q ) )
		&& q.Test( hasCommonPoints( stroke, arc ) ) ) )
	{
		return;
	}
	const auto shared = commonPart( stroke, arc );
	if( ( shared->IsDefined() && !q.Test( shared->NumberOfParts() <= ( isClosed ? 2 : 3 ) ) ) || !RateRingPlace( q ) ) {
		return;
	}

	const CImagePoint centre = SafeRectCenter( arc->Rect() );
	const TDistance width = arc->Width(), height = arc->Height(), smaller = min( width, height );
	if( isClosed ) {
		// A closed ring may have a tail inside. In a ring 80 wide and 100 high the tail must stay
		// more than 20 from the centre and be shorter than about 40, and one end of the arc must
		// be bare.
		q.Test( !arc->HasInternalPart()
			|| ( arc->InternalPart()->DistanceTo( centre ) > Part( 256, smaller )
				&& arc->InternalPartLength() < Part( 409, height )
				&& ( arc->IsBareStart( 0 ) || arc->IsBareEnd( 0 ) ) ) );
		return;
	}

	const TDistance total = arc->TotalLength();
	const bool hasStartCurl = arc->HasStartCurl(), hasEndCurl = arc->HasEndCurl();
	// With a curl the gap is judged by the arc's tangent, since the curled end itself may lie well
	// inside; without one, by the distance between the ends, at limits of 0 and a quarter of the
	// total length.
	if( !( q.Test( arc->Curvature() > Part( 204, q.Width() ) )
		&& q.Test( arc->Curvature() < 3 * q.Width() )
		&& q.Constant( 819 )
		&& ( hasStartCurl || hasEndCurl
			? q.Test( preciseDistance( arc->Tangent() ) < Part( 665, max( width, height ) ) )
			: q.AtMost( DistanceBetweenPoints( arc->First(), arc->Last() ), 0, 256, total, 102 ) ) ) )
	{
		return;
	}
	if( hasStartCurl ) {
		const auto curl = arc->StartCurl();
		if( !( q.AtMost( curl->TotalLength(), 256, 512, total )
			&& q.Test( curl->DistanceTo( centre ) > Part( 256, smaller ) )
			&& q.AtMost( curl->DistanceTo( arc->Last() ), 0, 256, total, 102 ) ) )
		{
			return;
		}
	}
	if( hasEndCurl ) {
		const auto curl = arc->EndCurl();
		// The extra pixel on both sides keeps the comparison true for a ring with no extent: 0 > 0
		// would fail, 1 > 0.2 does not. Two curls must also pass together, at 30 to 60 percent of
		// the total length.
		q.AtMost( curl->TotalLength(), 256, 512, total )
			&& q.Test( curl->DistanceTo( centre ) + Px( 1 ) > Part( 204, smaller + Px( 1 ) ) )
			&& q.AtMost( curl->DistanceTo( arc->First() ), 0, 256, total, 102 )
			&& ( !hasStartCurl || q.AtMost( curl->TotalLength() + arc->StartCurl()->TotalLength(), 307, 614, total ) );
	}
}

// The ring gives both base lines, half a line outside it, but inside the frame.
static void NativePatternC123( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const CImageRect ring = q.Arc( 2 )->SafeRect();
	const int half = Round( Part( 512, q.LineThickness() ) );
	q.Tools()->SetBaseLine( min<int>( ring.bottom + half, q.Frame().bottom ) );
	q.Tools()->SetUpperBaseLine( max<int>( ring.top - half, q.Frame().top ) );
}

// The patterns are static, so this table is how code elsewhere reaches them. A const object would
// be private to its source file without the extern. Two functions serve two numbers each: 110 with
// 3723, and 117 with 3737.
extern const CNativePatterns Patterns = {
	{ 110, NativePatternC110 }, { 3723, NativePatternC110 }, { 111, NativePatternC111 }, { 112, NativePatternC112 },
	{ 113, NativePatternC113 }, { 114, NativePatternC114 }, { 115, NativePatternC115 }, { 116, NativePatternC116 },
	{ 117, NativePatternC117 }, { 3737, NativePatternC117 }, { 118, NativePatternC118 }, { 119, NativePatternC119 },
	{ 120, NativePatternC120 }, { 121, NativePatternC121 }, { 122, NativePatternC122 }, { 123, NativePatternC123 } };

} // namespace Native::C0110_SingleStrokes
