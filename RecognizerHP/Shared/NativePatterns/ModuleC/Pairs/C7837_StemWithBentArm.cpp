// The first grapheme is a stem (1) with an arm (2) that may dip before it rises, an optional hook (3) at the stem's
// foot and an optional stroke (4). It is told from other shapes by the notch on top and by how low the arm ends.
#include "MarkedStrokes.h"
#include "RecurringRuns.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C7837_StemWithBentArm {

// 14: the vote, VoteRules, d.AddRecognisers.
static bool OpenWithoutCover( CDiffFrame& d )
{
	// The rules are tried from left to right, and && stops at the first one that returns false.
	// False passes up through OpenWithArmEnd to the pattern, which then adds no features of its
	// own.
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return false;
	}
	d.AddRecognisers();
	return true;
}

// 2: how high above the foot the arm ends, and its bend to the right.
static void AddArmEnd( CDiffFrame& d )
{
	// The references to the stem and the arm are taken before the presence test and dereferenced
	// only behind it. Without the first variant both places are still filled, with Undefined. With
	// the stem's foot at y = 90, the arm's end at y = 60 and a stem 60 high, the first value is 30
	// / 60, a half.
	const auto h1 = d.Hypothesis( 3 );
	const auto stem = h1.Segment( 1 );
	const auto arm = h1.Arc( 2 );
	d.Add( h1.IsPresent() ? LowerBy( stem->Last(), arm->Last() ) / stem->Height() : Undefined );
	d.Add( h1.IsPresent() ? arm->RightDimentionlessLinearity() : Undefined );
}

// 20: ends with AddArmEnd. The second variant's covered share comes first.
static bool OpenWithArmEnd( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenWithoutCover( d ) ) {
		return false;
	}
	// The two shares can be added only after OpenWithoutCover, since its 14 features come first.
	// With these two, two from AddBlackBothWays and two from AddArmEnd the total is 20, so a
	// change to any of these helpers shifts the places of all that the patterns add later.
	d.Add( { d.CoveredOr0( h2 ), d.CoveredOr0( h1 ) } );
	AddBlackBothWays( d, h1, h2 );
	AddArmEnd( d );
	return true;
}

// The hollow on top between the two halves of the frame, by its height.
static CFeature NotchBetweenHalves( const CDiffFrame& d )
{
	// Each end is sought in its own half, so a stem that stands much higher than the arm can't
	// supply both ends. The outline is taken clockwise, from the upper left to the upper right,
	// and the depth is measured downwards (90).
	const auto top = d.Tools()->GetContourPart( LeftHalfExtremum( d, -135 ), RightHalfExtremum( d, -45 ) );
	return WhiteHillOf( top, 90, d.FrameHeight() );
}

// How much lower the right foot is than the left one, by the frame's height.
static CFixedNumber RightFootDrop( const CDiffFrame& d )
{
	// The value is signed: feet at y = 95 on the right and y = 90 on the left in a frame 100 high
	// give 5 / 100, and swapped feet give the same with a minus.
	return LowerBy( RightHalfExtremum( d, 45 ), LeftHalfExtremum( d, 135 ) ) / d.FrameHeight();
}

static void NativePatternC7837( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenWithArmEnd( d ) ) {
		return;
	}
	const auto arm = h1.Arc( 2 );
	// The last value has three states. It tells whether the second variant has its arc 3, and it
	// is Undefined if there is no second variant to ask.
	d.Add( { SegmentBend( h1, 1 ), NotchBetweenHalves( d ), h2.IsPresent() ? h2.Arc( 3 ).IsPresent() : Undefined } );
	// The tangent's angle is given only for a flat arm, one whose curvature is small against the
	// length of its own tangent. For a strongly bent arm the place holds Undefined, as it does
	// without the first variant.
	d.Add( h1.IsPresent() && arm->Curvature() < Part( 102, preciseDistance( arm->Tangent() ) )
		? TangentAngle( arm ) : Undefined );
}

static void NativePatternC7838( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( OpenWithArmEnd( d ) ) {
		// The two hollows are taken from opposite sides: the notch downwards from the top, and the
		// gap between the feet upwards (-90) from below. Both are divided by the frame's height
		// and so can be compared.
		d.Add( { NotchBetweenHalves( d ), WhiteHillOf( OutlineBetweenFeet( d, 45, 135 ), -90, d.FrameHeight() ) } );
		d.Add( { RightFootDrop( d ), HasFoundArc( h1, 3 ) ? h1.Arc( 3 )->Width() / d.FrameWidth() : Undefined } );
	}
}

static void NativePatternC7839( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( OpenWithoutCover( d ) ) {
		AddArmEnd( d );
		// The part starts at the lower left extreme of the right half, not of the whole frame.
		// Going clockwise, it therefore takes in the underside up to the left foot as well as the
		// left side. The hollow is measured to the right (0) and so is divided by the width.
		const auto left = d.Tools()->GetContourPart( RightHalfExtremum( d, 135 ), LeftHalfExtremum( d, -135 ) );
		d.Add( { WhiteHillOf( left, 0, d.FrameWidth() ), HollowFromAbove( d ) } );
	}
}

static void NativePatternC7840( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The argument is worked out before the call, so all the rules have run by the time
	// ScoreAndCompareIfUndecided gets their joint result. Only the first variant can win by a lead
	// here; the second has just the last rule, Sole.
	if( !ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority )
		&& d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.Add( WhiteHillOf( d.GetContourPart( 120, -135 ), 0, d.FrameHeight() ) );
	// How wide the bottom of the notch is.
	const auto top = d.GetContourPart( -135, -45 );
	if( h1.IsPresent() && top->IsDefined() ) {
		// The notch is probed along the stem's own direction, tilted 10 degrees each way, so that
		// a slanted letter is measured like an upright one. A stem at 90 gives the extremes at 100
		// and 80, the lowest pixel with a leaning to the left and to the right. In a pointed notch
		// both are the same pixel and the distance is 0; in a flat one they are its two corners.
		const TDirection down = h1.Segment( 1 )->Angle();
		d.Add( DistanceOfPixels( top->Extremum( NormalizeAngle( down + 10 ) ),
			top->Extremum( NormalizeAngle( down - 10 ) ) ) / d.Height() );
	} else {
		d.Add( Undefined );
	}
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->RightDimentionlessLinearity() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->AntiCurvature() / d.LineThickness() : Undefined );
	d.Add( { SegmentAngle( h1, 1 ), h1.IsPresent() ? h1.Arc( 3 ).IsPresent() : Undefined } );
	d.Add( HasFoundArc( h1, 3 ) ? h1.Arc( 3 )->Curvature() / d.LineThickness() : Undefined );
	d.Add( SegmentPresence( h1, 4 ) );
}

static void NativePatternC7841( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	if( ScoreAndCompareIfUndecided( d, GuardAndVote( d ) && VoteRules( d ) ) ) {
		// Here the hollows of the top are counted, with a limit in pixels, and their depth isn't
		// added. The limit doesn't grow with the frame or the line.
		d.Add( WhiteHillCountOf( d.GetContourPart( -135, -45 ), 90, Px( 2 ) ) );
		d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	}
}

static void NativePatternC7842( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	// The limit given to the count follows the thickness of the line, so thick and thin writing
	// are treated alike.
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	// The height test comes first because the hollow is divided by the height of the contour
	// itself, not of the frame. A contour that is too low gives Undefined. The angles -170 and -10
	// take nearly the whole upper side, from left to right.
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillOf( SideOf( d, body, -170, -10 ), 90, body->Height() ) : Undefined );
}

static void NativePatternC7843( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	const auto body = OutermostContour( d, 0 );
	// Both sides are measured on the rightmost contour alone. Going clockwise, 120 to -60 is its
	// left side and -60 to 60 its right side, whose hollow is measured to the left (180). The
	// other branch must add as many values, two.
	if( IsTallerThan( d, body, 819 ) ) {
		d.Add( UpCrashOf( SideOf( d, body, 120, -60 ), body->Height() ) );
		d.Add( WhiteHillOf( SideOf( d, body, -60, 60 ), 180, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7844( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		// The two contours are the one that reaches lowest (90) and the one that reaches highest
		// (-90). They can be one and the same when the character is written in one piece.
		d.Add( interectsClosedClosed( OutermostContour( d, 90 ), OutermostContour( d, -90 ) ) );
	}
}

static void NativePatternC7845( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	// This is the distance from the arm's end to the stem as a whole, not to one of its ends, so
	// it is small wherever along the stem the arm comes back to it.
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->DistanceTo( h1.Arc( 2 )->Last() ) / d.Width() : Undefined );
	d.Add( d.Tools()->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The right end is sought in the right half only. Take a stem top at (10, 0) and an arm
		// tip at (50, 60): towards -45 the stem scores 10 - 0 = 10 and the tip 50 - 60 = -10, so
		// over the whole contour the stem would win and both ends of the part would fall on it.
		const CContourPixel right = body->ExtremumInRect( -45, body->Rect().RightHalf() );
		d.Add( WhiteHillOf( d.Tools()->GetContourPart( body->Extremum( -135 ), right ), 90, body->Height() ) );
	} else {
		d.Add( Undefined );
	}
}

static void NativePatternC7846( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && ConfidenceRules( d ) ) {
		AddRecognisersThenCover( d );
		d.Add( d.White( d.Hypothesis( 4 ), d.Hypothesis( 3 ) ) );
		d.Add( WhiteHillOf( d.GetContourPart( 180, 0 ), 90, d.FrameHeight() ) );
	}
}

// A flat arm, a hook or a bent stem: what no pair of arches has.
static bool IsUnlikeArches( const CCompoundRef& h )
{
	// Any one of the three signs is enough. The presence test must stay in front of them, because
	// the arm's curvature and the stem's bend are read through references that need the variant.
	const auto arm = h.Arc( 2 );
	return h.IsPresent() && ( arm->Curvature() < Part( 153, preciseDistance( arm->Tangent() ) )
		|| h.Arc( 3 ).IsPresent() || h.Segment( 1 )->LeftDimentionlessLinearity() > Ratio( 204 ) );
}

// The second grapheme: two arcs whose feet should be level.
static void NativePatternC7847( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	// The drop and the lesser height are lambdas so that the arcs are read only when a rule or a
	// feature gets to them, not here, where the second variant may be absent.
	const auto drop = [&] { return LowerBy( first->Bottom(), second->Bottom() ); };
	const auto lesserHeight = [&] { return min( first->Height(), second->Height() ); };
	// The order gives the first variant its chance before the second. Its lead, clear or
	// unanimous, counts only if its shape is unlike arches. The second wins by a clear lead with
	// no further condition, but by the smaller, unanimous one only if its first arc ends not much
	// lower than its second. The last rule can favour the first variant alone.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, ( d.Leads( V1, 819, 614 ) || d.Leads( V1, 307, 153, Unanimous ) ) && IsUnlikeArches( h1 ) )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && drop() < Part( 337, lesserHeight() ) )
		&& d.Sole( V1, Unanimous ) ) )
	{
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	d.Add( h2.IsPresent() ? LeftwardBend( first ) : Undefined );
	// The drop is positive if the first arc ends lower. Bottoms at y = 100 and y = 90 with heights
	// 60 and 50 give 10 / 50, a fifth. It is given only while the first arc hardly bends to the
	// right.
	d.Add( h2.IsPresent() && first->RightDimentionlessLinearity() < Ratio( 51 ) ? drop() / lesserHeight() : Undefined );
	if( h1.IsPresent() ) {
		const auto hook = h1.Arc( 3 );
		const int stemEnd = h1.Segment( 1 )->Last().y;
		// As y grows downwards, max picks the lower of the hook's bottom and the stem's end;
		// without a hook the stem's end stands alone. A stem that ends at 80 and a hook that
		// reaches 86 give 86, and with the arm's bottom at 70 and a height of 100 the feature is
		// 16 / 100.
		const int foot = hook.IsPresent() ? max<int>( hook->Bottom().y, stemEnd ) : stemEnd;
		d.Add( { hook.IsPresent(), LowerBy( foot, h1.Arc( 2 )->Bottom() ) / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( RightFootDrop( d ) );
	// The recognisers and the cover come last here, while other patterns open with them. Features
	// carry no names, only places, so this call can't be moved to match the others.
	AddRecognisersThenCover( d );
}

static void NativePatternC7848( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( OpenByWeights( d ) ) {
		AddCoveredOr0( d );
		AddBlackBothWays( d, h1, h2 );
		d.Add( SegmentAngle( h1, 1 ) );
		// Positive if the stem starts lower than the arm, and negative if the arm starts lower.
		// AddStemAndArmStart measures the same two points but drops the sign.
		d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 1 )->First(), h1.Arc( 2 )->First() ) / d.Height() : Undefined );
	}
}

static void NativePatternC7849( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( d.Guard() && WeightsRules( d ) ) {
		AddBlackOrOwnRest( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
		// Missing shares are entered as Undefined here, not as 0 as in the patterns that call
		// AddCoveredOr0.
		AddCoveredOrUndefined( d );
		d.Add( UpperByLowerThickness( d ) );
		d.AddRecognisers();
	}
}

// The second grapheme: a stem (1) on a foot (3).
static void NativePatternC7850( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByVote( d ) ) {
		return;
	}
	const auto stem = h2.Segment( 1 ), foot = h2.Segment( 3 );
	AddBlackBothWays( d, h1, h2 );
	d.Add( RightDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( { SegmentLeftBend( h2, 1 ), SegmentRightBend( h2, 3 ) } );
	// The place of the stem along its foot: with the foot from x = 10, 40 wide, and the stem's end
	// at x = 30, it is 20 / 40, the middle. A stem that stands to the left of the foot's start
	// gives a negative value.
	d.Add( h2.IsPresent() ? RighterBy( stem->Last(), foot->First() ) / foot->Width() : Undefined );
}

static void NativePatternC7851( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// The two variants are held to different limits. The second needs a greater gap in the
	// majority rule, and below that it can win by SecondByGapRule, while the first has a lead rule
	// with unanimity.
	DescribeSidesIfUndecided( d, d.Guard() && d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority )
		&& d.Lead( V1, 307, 512, Unanimous ) && SecondByGapRule( d, 921 ) && d.Sole( Weights, 0 ) );
}

// Needs no structural results, and has the differences of the confidences twice.
static void NativePatternC7852( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.RectGuard() ) {
		return;
	}
	d.AddConfidenceDifferences();
	// The lead is tested after the first differences have been added, so they are there even if it
	// decides. The gap is asked for only once HaveStruct has confirmed the structural results.
	if( d.Lead( V1, 716, 614 ) ) {
		d.Add( d.HaveStruct() ? d.Gap( V1 ) : Undefined );
		d.AddConfidenceDifferences();
		d.Add( BlackAboveSecondsArc( d ) );
	}
}

// 3: the dent of the right side, the bend of the stem, and how far from its top the arm starts.
static void AddStemAndArmStart( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	d.Add( { OutlineDentInLines( d, -45, 45 ), SegmentBend( h1, 1 ) } );
	// The sign is dropped, so an arm that starts above the stem's top counts like one that starts
	// below it. A stem top at y = 20 and an arm from y = 32 or from y = 8 both give 12, which in a
	// frame 60 wide is a fifth.
	d.Add( h1.IsPresent()
		? abs( LowerBy( h1.Arc( 2 )->First(), h1.Segment( 1 )->First() ) ) / d.FrameWidth() : Undefined );
}

// 4: direction, size and place of the second grapheme's accent.
static void AddAccent( CDiffFrame& d, const CSegmentRef& accent )
{
	// The accent is read without a test, so callers must first make sure of the second variant or
	// the accent, and add Undefined in place of these four values otherwise.
	d.Add( { accent->Angle(), accent->Rect().DiagonalLength() / d.LineThickness() } );
	AddMarkFootOffset( d, accent );
}

// A clear lead in a character of one contour, with no majority against it.
static bool LeadsAsOneContour( const CDiffFrame& d )
{
	return d.Leads( V1, 819, 614 ) && HasContourCount( d, 1 ) && d.Vote() >= 0;
}

static void NativePatternC7853( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	// Besides its lead in one contour, the first variant needs a straight stem: over its whole
	// length it may bend to the right by less than the line's thickness. The presence test stands
	// before the stem is read.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, LeadsAsOneContour( d ) && h1.IsPresent()
			&& stem->RightLocalLinearity( stem->Length() ) < d.LineThickness() )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d, { .SoleAbove = 0 } ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddDifferencesAndSeparateTop( d );
	AddStemAndArmStart( d );
	if( h2.IsPresent() ) {
		AddAccent( d, h2.Segment( 4 ) );
	} else {
		d.AddUndefined( 4 );
	}
}

// The second grapheme: a stem (1) with a shoulder (2) under an optional accent (6), which may touch either.
static void NativePatternC7854( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	// A lead of the first variant decides nothing, but its elements must be there.
	if( LeadsAsOneContour( d ) || ( d.Leads( V1, 307, 153, Unanimous ) && HasContourCount( d, 1 ) ) ) {
		// The points returned here go unused; the calls are made for the access itself and must
		// not be dropped as dead code.
		h1.Segment( 1 )->First();
		h1.Arc( 2 )->First();
	}
	if( !( d.Lead( V2, 819, 614 ) && d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous, 0 ) ) ) {
		return;
	}
	const auto stem = h2.Segment( 1 ), accent = h2.Segment( 6 );
	const auto shoulder = h2.Arc( 2 );
	const TDistance line = d.LineThickness();
	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, 60, -90 );
	AddStemAndArmStart( d );

	const bool hasAccent = HasSegment( h2, 6 );
	// This is worked out ahead of the branch because the angle at the shoulder below needs it too.
	// The test for an accent comes first, so a true value also vouches for the accent. Touching
	// means that the accent ends at the very point where the shoulder starts.
	const bool isOnShoulder = hasAccent && accent->DestPointIndex() == shoulder->SourcePointIndex();
	if( hasAccent ) {
		AddAccent( d, accent );
		const bool isOnStem = accent->DestPointIndex() == stem->SourcePointIndex();
		d.Add( isOnStem ? CFeature::Angle( abs( AngleClockWise( stem->Angle(), accent->Angle() ) ) ) : Undefined );
		d.Add( { isOnStem, isOnShoulder } );
	} else {
		// Seven places: four from AddAccent, the angle to the stem and the two flags of touching.
		d.AddUndefined( 7 );
	}
	d.Add( h2.IsPresent() && shoulder->RightDimentionlessLinearity() < Ratio( 102 ) && isOnShoulder
		? CFeature::Angle( AngleClockWise( TangentAngle( shoulder ), accent->Angle() ) ) : Undefined );
	// The last value is Undefined without a second variant, and true if the variant is there but
	// has no accent. The two cases must not be merged.
	d.Add( { ArcTotalStrictness( h1, 2, line ), h2.IsPresent() ? !hasAccent : Undefined } );
	// A free accent is bare at both ends. As the flag includes the presence of the accent, the two
	// lines that follow can read its length and its end by testing the flag alone.
	const bool isFree = hasAccent && accent->IsBareEnd( 0 ) && accent->IsBareStart( 0 );
	d.Add( hasAccent ? isFree : Undefined );
	d.Add( isFree ? accent->Length() / line : Undefined );
	d.Add( isFree ? DistanceBetweenPoints( accent->Last(), shoulder->First() ) / line : Undefined );
}

static void NativePatternC7855( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) {
		AddRecognisersThenCover( d );
		// The second variant is passed first, in the reverse of most calls in this namespace, and
		// the order of the features depends on it.
		AddBlacksThenWhites( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
		AddSeparateContours( d, 60, -90 );
		AddStemAndArmStart( d );
	}
}

// The second grapheme: a ring (1) with a tail (2) under an accent (4).
static void NativePatternC7856( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arm = h1.Arc( 2 ), ring = h2.Arc( 1 ), tail = h2.Arc( 2 );
	// A clear lead of the first variant is also tested against the second one: the ring must hold
	// the tail's end, and the second variant must leave over more black than a line's thickness.
	// The same limits then apply to both variants with a majority and no test of shape. The second
	// wins as the sole one only if it leaves no black at all in the top half.
	if( !ScoreAndCompareIfUndecided( d, GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && arm->RightDimentionlessLinearity() > Ratio( 512 ) && h2.IsPresent()
			&& ring->HasPoint( tail->Last() ) && blackRemainderInRect( h2, d.Rect() ) > d.LineThickness() )
		&& d.Lead( 819, 614, Majority ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous, 0 )
		&& d.Prefer( V2, d.IsSole( V2, Unanimous, 0 ) && blackRemainderInRect( h2, d.Rect().TopHalf() ) == 0 ) ) )
	{
		return;
	}
	const bool hasBoth = h1.IsPresent() && h2.IsPresent();
	d.Add( hasBoth ? d.White( h2, h1, d.Rect(), ring->Height() ) : Undefined );
	d.Add( h2.IsPresent() ? ring->HasPoint( tail->Last() ) : Undefined );
	d.Add( { SegmentAngle( h2, 4 ), h2.IsPresent() ? h2.Segment( 4 )->IsBareStart( 0 ) : Undefined } );
	d.Add( HasFoundArc( h1, 3 ) ? h1.Segment( 1 )->HasPoint( h1.Arc( 3 )->First() ) : Undefined );
	// The arm belongs to the first variant, yet this value and the next are Undefined unless the
	// second is present too.
	d.Add( hasBoth ? arm->RightDimentionlessLinearity() : Undefined );
	d.Add( hasBoth ? TangentAngle( arm ) : Undefined );
	d.Add( { OutlineDentInLines( d, -135, -45 ), OutlineDentInLines( d, 45, 135 ) } );
}

// The second grapheme: two strokes under a curved mark (6).
static void NativePatternC7857( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !( GuardVoteAndContours( d ) && d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddDifferencesAndSeparateTop( d );
	AddStemAndArmStart( d );
	if( !h2.IsPresent() ) {
		// Eight places: direction and size of the mark, two from AddMarkFootOffset and the four
		// values of the last line. A value added below must be counted here too.
		d.AddUndefined( 8 );
		return;
	}
	const auto mark = h2.Arc( 6 );
	d.Add( { TangentAngle( mark ), mark->Rect().DiagonalLength() / d.LineThickness() } );
	AddMarkFootOffset( d, mark );
	d.Add( { SegmentAngle( h2, 1 ), SegmentAngle( h2, 2 ), LeftwardBend( mark ), SegmentBend( h2, 2 ) } );
}

static void NativePatternC7858( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only a vote of -3 or less holds back a clear lead of the first variant, so a vote of -1
	// passes here though LeadsAsOneContour would refuse it. The second variant's unanimous lead
	// needs a first stroke that hardly bends to the right.
	if( !( GuardVoteAndContours( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && d.Vote() > -3 )
		&& d.Lead( V1, 307, 153, Unanimous )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous )
			&& h2.Segment( 1 )->RightDimentionlessLinearity() < Ratio( 102 ) )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( HollowFromAbove( d ) );
	AddMarkOverBar( d );
}

static void NativePatternC7859( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidencesCounting( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	// The notch is measured in line thicknesses here, not by the frame's height as in most
	// patterns above, so its values are on another scale.
	d.Add( { WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ), SegmentBend( h2, 1 ) } );
	d.Add( HasFoundArc( h2, 3 ) ? h2.Arc( 3 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( { SegmentAngle( h2, 1 ), TangentAngleOfArc( h1, 2 ) } );
}

// A tall loop without gaps at an end of the second grapheme's arc decides late.
static void NativePatternC7860( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	if( !DescribeSidesIfUndecided( d,
		d.Guard() && WideLeadRules( d ) && SecondByGapRule( d, 921 ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	if( !HasFoundArc( h2, 1 ) ) {
		// One Undefined stands for the longest jump. The late decision is skipped as well, since
		// it needs the arc.
		d.Add( Undefined );
		return;
	}
	const auto arc = h2.Arc( 1 );
	d.Add( arc->MaxJumpLength() / d.Width() );
	const auto isTallAndWhole = [&]( CCalligraphArc* loop ) {
		return loop->Height() > Part( 716, d.Height() ) && loop->MaxJumpLength() == 0;
	};
	// The features are already added when this rule runs, and its result is ignored because
	// nothing follows. Height and gaps are tested on the loop alone, so a jump elsewhere in the
	// arc doesn't matter; one loop, at either end, is enough.
	d.Prefer( V2, ( isTallAndWhole( arc->GetEndPart( arc->Last() ) )
		|| isTallAndWhole( arc->GetStartPart( arc->First() ) ) ) && d.Quality( V2 ) > Ratio( 307 ) );
}

static void NativePatternC7861( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The leads with a majority are tried for both variants before the smaller, unanimous ones. In
	// both rounds the first variant needs a single contour, and the second doesn't.
	if( !( GuardVoteAndContours( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && HasContourCount( d, 1 ) )
		&& d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && HasContourCount( d, 1 ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}
	const auto stroke = h2.Segment( 2 );
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( { SegmentRightBend( h1, 1 ), RightDeviationOf( d.GetContourPart( -45, 45 ), d.FrameHeight() ) } );
	if( h2.IsPresent() ) {
		// The link is a line that isn't drawn, from the end of the arc to the start of the stroke.
		// The feature is the turn between the stroke and this link.
		const TDirection link = SafeSegmentAngle( { h2.Arc( 1 )->Last(), stroke->First() } );
		d.Add( { CFeature::Angle( AngleClockWise( stroke->Angle(), link ) ), stroke->Angle() } );
	} else {
		d.AddUndefined( 2 );
	}
	// Strokes of two rival variants are compared, so both must be present. The value tells whether
	// the first one's stem and the second one's stroke 3 share points of the character.
	d.Add( h1.IsPresent() && h2.IsPresent() ? hasCommonPoints( h1.Segment( 1 ), h2.Segment( 3 ) ) : Undefined );
}

// The functions are static and are reached only through this table, so a new pattern does nothing
// until it is entered under its number. The word extern is needed because a const object at
// namespace scope is otherwise visible in its own source file only.
extern const CNativePatterns Patterns = {
	{ 7837, NativePatternC7837 }, { 7838, NativePatternC7838 }, { 7839, NativePatternC7839 },
	{ 7840, NativePatternC7840 }, { 7841, NativePatternC7841 }, { 7842, NativePatternC7842 },
	{ 7843, NativePatternC7843 }, { 7844, NativePatternC7844 }, { 7845, NativePatternC7845 },
	{ 7846, NativePatternC7846 }, { 7847, NativePatternC7847 }, { 7848, NativePatternC7848 },
	{ 7849, NativePatternC7849 }, { 7850, NativePatternC7850 }, { 7851, NativePatternC7851 },
	{ 7852, NativePatternC7852 }, { 7853, NativePatternC7853 }, { 7854, NativePatternC7854 },
	{ 7855, NativePatternC7855 }, { 7856, NativePatternC7856 }, { 7857, NativePatternC7857 },
	{ 7858, NativePatternC7858 }, { 7859, NativePatternC7859 }, { 7860, NativePatternC7860 },
	{ 7861, NativePatternC7861 } };

} // namespace Native::C7837_StemWithBentArm
