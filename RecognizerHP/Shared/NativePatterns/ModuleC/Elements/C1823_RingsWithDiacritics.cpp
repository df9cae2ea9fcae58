// A ring, closed or not (1), under a roof or two dots. Variable 0 is the thickness of a line.
// - The left and the right slope of the roof (2 and 3), whose rectangle is variable 1, and perhaps a curl that runs
//   into the ring from its upper right (4).
// - The left and the right dot (2 and 3), and perhaps a stroke that runs into the ring from above (4).
#include "Diacritics.h"
#include "PlainRings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1823_RingsWithDiacritics {

// ---- Under a roof

// Where the lowest contour has just one hole, and that fills it, only the cycle around the hole is tried.
static void NativePatternC1823( CProgramState& state, CTypifiedObjectBase* )
{
	// The contours decide between a search tied to one cycle and a free search that allows for
	// gaps. Strictness and direction are set last, for both.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	generator->LocalizeMiddle( s.RelativeRect( 0, 768, 1024, 1024 ), CFit().Place( 90 ).Course( 180 ).ShortChain( 0 ) );
	// Direction 90 points down the image, hence the lowest point of the frame.
	CConnectedContour* const outline = tools->GetContour( tools->ExtremumInRect( s.Frame(), 90 ) );
	CConnectedContour* const hole = tools->GetInternalContour( outline, outline->Rect() );
	// A missing hole gives the null object, not a null pointer, so IsDefined() can be asked of the
	// cycle below.
	CCalligraphLinearObject* const cycle
		= hole->IsDefined() ? tools->GetCircumscribingCycle( hole ) : &tools->GetNullLinearObject();
	const TDistance thickness = s.LineThickness();
	// The order matters: hole and cycle are asked whether they are defined before their heights
	// are used. With a thickness of 4 and an outline 70 high, the hole must be higher than 70 - 16
	// = 54, and the cycle must end less than 12 above the bottom of the rectangle.
	if( outline->Height() > Part( 409, s.FrameHeight() )
		&& outline->Width() > Part( 204, s.FrameHeight() )
		&& outline->NumberOfLargeInside( thickness ) == 1
		&& hole->IsDefined()
		&& hole->Height() > outline->Height() - 4 * thickness
		&& cycle->IsDefined()
		&& cycle->Height() > Part( 307, s.Height() )
		&& cycle->Height() < Part( 921, s.FrameHeight() )
		&& LowerBy( s.Rect().bottom, cycle->SafeRect().bottom ) < 3 * thickness )
	{
		s.SearchOnlyAlong( generator, cycle );
		generator->IgnoreNonCircle();
	} else {
		// The ring may be open or broken here, so jumps are allowed and each end has a direction
		// at which it stops.
		generator->SetMaxJump( Part( 409, s.Height() ) );
		generator->SetReverseSearchDirection();
		generator->DirectionStopAtEnd( -135 );
		generator->DirectionStopAtStart( 180 );
	}
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetClockwise();
}

// For a chord that is not steep, height is held against width. For a steep one, the extent across
// the chord is held against its length, so an axis of 90 is measured at 180. RateInsideOfRing
// needs an internal part, and a ring without one ends the rating at no cost.
static void RateClosedRingUnderRoof( CQualityFrame& q )
{
	const auto ring = q.Arc();
	const TDirection axis = SafeSegmentAngle( ring->Chord() );
	if( ( IsInSector( axis, -60, 60 ) || IsInSector( axis, 120, -120 )
			? q.AtLeast( ring->Height(), 307, 716, ring->Width() )
			: q.AtLeast( ring->Extent( NormalizeAngle( axis + 90 ) ), 153, 307,
				preciseDistance( ring->Chord() ), 512 ) )
		&& ring->HasInternalPart() )
	{
		RateInsideOfRing( q, 256, 102, 512 );
	}
}

// The mouth comes first, then the bare ends, then the closing, and the curls are reached only if
// all these pass. Two bare ends need curls at least as long as the tangent or, failing that, tips
// that lie close to the tangent.
static void RateOpenRingUnderRoof( CQualityFrame& q )
{
	const auto ring = q.Arc();
	CAny any;
	if( q.Test( !( ring->SelfCrossAtStart() && ring->SelfCrossAtEnd() ) )
		&& RateMouthWithoutCurls( q, 512 )
		&& ( !( ring->IsBareStart( 0 ) && ring->IsBareEnd( 0 ) )
			|| q.Take( any, any.Test( preciseDistance( ring->Tangent() ) <= CurlsOf( ring ) )
				|| any.AtMost( OffTangent( ring, ring->Last() ) + OffTangent( ring, ring->First() ), 1536, 3584,
					q.LineThickness(), 716 ) ) )
		&& RateClosingOfRing( q ) )
	{
		// The shared rating of curls is given the rule for a tip under a roof. The distance to the
		// chord is signed, and the limit is negative: if the share of the extent comes to 5, a tip
		// at -8 meets the condition and one at -3 does not.
		RateCurlsOfRing( q, [&]( CImagePoint tip ) {
			return DistanceFromPointToSegment( tip, ring->Chord() ) < Part( -102, TangentExtent( ring ) );
		} );
	}
}

static void NativePatternC1824( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	const CImageRect rect = ring->SafeRect();
	const TDistance width = ring->Width(), height = ring->Height(), white = ring->WhiteSegmentsLength();
	// Given to the generator before the chain, so a ring that fails the first criterion below
	// still gets it.
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, rect.top ), 204, 512, q.Height(), 716 );
	// Each criterion is tried only if those before it passed. A ring without white skips the
	// rating of its longest jump.
	if( q.AtLeast( height, 204, 409, q.Height(), 409 )
		&& q.AtMost( LowerBy( q.Rect().bottom, rect.bottom ), 1024, 4096, q.LineThickness(), 307 )
		&& q.AtLeast( LowerBy( rect.top, q.Rect().top ), 1024, 2560, q.LineThickness(), 409 )
		&& q.AtMost( white, 0, 512, ring->TotalLength(), 102 )
		&& ( white <= 0
			|| q.AtMost( preciseDistance( ring->MaxJump() ), 256, 614, max( height, Part( 1228, width ) ), 409 ) )
		&& q.AtMost( ring->MaxStrictness(), 51, 512, min( height, Part( 1536, width ) ), 204 ) )
	{
		ring->IsCircle() ? RateClosedRingUnderRoof( q ) : RateOpenRingUnderRoof( q );
	}
}

static void NativePatternC1826( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 0, 819, 716 ), 90, CFit().Place( 120 ).Course( -60 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 716, 512 ), CFit( 819 ).Place( -90 ).Course( 135 ) );
	generator->SetDirection( 135 );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
	generator->SetStartIndent( Part( 20, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	// A missing left slope is allowed because the right one is then obligatory.
	s.MakeOptional( generator );
	generator->AcceptSingleIntersections( s.Arc( 1 ), Part( 1536, s.Vars().Distance( 0 ) ), 1 );
}

static void NativePatternC1827( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	const TDistance length = slope->Length();
	PreferFreeEndOfSlope( q );
	// The limits for a bend to the left are tighter than for one to the right, and the right slope
	// has it the other way round. The base differs too: the left bend is set against the smaller
	// of image share and length, the right bend against the larger.
	q.Test( length > min( Part( 716, q.LineThickness() ), Part( 102, q.Height() ) ) )
		&& q.Test( slope->Height() < Part( 768, q.Height() ) )
		&& RateLevelOfSlope( q, 204, 409 )
		&& q.AtMost( slope->WhiteSegmentsLength(), 0, 512, length )
		&& q.Direction( slope->Angle(), 75, 100, 160, 190, 512, 512 )
		&& q.Test( slope->IsBareEnd( Part( 1536, q.LineThickness() ) ), 819 )
		&& q.AtMost( slope->LeftLinearity(), 51, 102, min( Part( 563, q.Height() ), length ), 614 )
		&& q.AtMost( slope->RightLinearity(), 153, 409, max( Part( 256, q.Height() ), length ), 512 )
		&& RateStartOfLeftSlope( q )
		&& RateSlopeNotTooLong( q, 1536, 512 );
}

// Touching the ring lowers the rating by 921 but does not make this return false. Both callers
// therefore check for common points themselves.
static bool RateSlopeOverRing( CQualityFrame& q )
{
	const auto slope = q.Segment();
	const auto ring = q.Arc( 1 );
	return q.AtLeast( LowerBy( ring->SafeRect().top, slope->SafeRect().top ), 512, 1536, q.Vars().Distance( 0 ), 409 )
		&& q.Test( slope->CountCommonVerticesWith( ring ) <= 2 )
		&& q.Test( !hasCommonPoints( slope, ring ), 921 );
}

// A slope that goes on beyond a closed ring stays outside it.
static void NativePatternC1828( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment();
	const auto ring = q.Arc( 1 );
	if( !RateSlopeOverRing( q ) || !hasCommonPoints( slope, ring ) ) {
		return;
	}
	CCalligraphLinearObject* const common = commonPart( slope, ring );
	// An undefined overlap fails the slope whatever the ring is like; the look at what lies beyond
	// the ring is for closed rings.
	if( q.Test( common->IsDefined() ) && ring->IsCircle() ) {
		CCalligraphSegment* const rest = slope->GetEndPart( common->Last() );
		// A slope that ends at its last common point leaves a rest of length 0 and passes
		// untested.
		rest->Length() <= 0 || q.Test( rest->IsTouchedByStartFromLeft( ring ) );
	}
}

static void NativePatternC1830( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 2 );
	LocalizeRightSlope( s, left );
	generator->SetEndIndent( Part( 30, s.Height() ) );
	// Without a left slope the right one stays obligatory, so the later patterns can count on one
	// of the two.
	if( left.IsPresent() ) {
		s.MakeOptional( generator );
	}
	generator->AcceptSingleIntersections( s.Arc( 1 ), Part( 1536, s.Vars().Distance( 0 ) ), 1 );
}

static void NativePatternC1831( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto slope = q.Segment();
	// The cap keeps a long slope from being allowed a bend in proportion to its whole length.
	const TDistance span = min( Part( 563, q.Height() ), slope->Length() );
	RateLevelOfSlope( q, 307, 409 )
		&& q.AtMost( slope->WhiteSegmentsLength(), 0, 409, slope->Length(), 102 )
		&& q.AtMost( slope->LeftLinearity(), 204, 512, span, 409 )
		&& q.AtMost( slope->RightLinearity(), 102, 204, span, 409 )
		&& q.Test( slope->IsBareEnd( Part( 512, q.LineThickness() ) ), 819 )
		&& RateSlopeNotTooLong( q, 819, 563 );
}

static void NativePatternC1832( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto slope = q.Segment(), left = q.Segment( 2 );
	const auto ring = q.Arc( 1 );
	if( !RateSlopeOverRing( q ) ) {
		return;
	}
	// A pair is rated by angle, opening and ridge, and touching the ring costs the factor 819
	// unless the ring is closed and without white. A lone right slope has no partner to compare
	// with, so its own angle and bend are rated.
	if( left.IsPresent() ) {
		const TDistance thickness = q.Vars().Distance( 0 );
		RateRightSlopeBesideLeft( q, left )
			&& RateOpeningOfRoof( q, left, thickness )
			&& RateRidge( q, left, thickness )
			&& ( !hasCommonPoints( ring, slope )
				|| q.Test( ring->IsCircle() && ring->WhiteSegmentsLength() <= 0, 819 ) );
	} else {
		q.Direction( slope->Angle(), 0, 30, 70, 85, 409, 921 )
			&& q.AtMost( slope->RightLinearity(), 204, 409, min( Part( 512, q.Height() ), slope->Length() ), 204 );
	}
}

static void NativePatternC1833( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 2 );
	const auto vars = q.Vars();
	const bool isWhole = left.IsPresent() && right.IsPresent();
	const CImageRect roof = RectOfRoof( left, right );
	const auto servesAlone = [&]( const CSegmentRef& slope ) {
		return RateLengthOfLoneSlope( q, slope, vars.Distance( 0 ) )
			&& RateWidthOfLoneSlope( q, slope, vars.Distance( 0 ), 102, 307 );
	};
	// The first test lets a lone slope through at the factor 716; otherwise the branches for one
	// slope could not be reached. Variable 1 is set right after it, for a whole roof and a lone
	// slope alike, and NativePatternC1837 reads it later.
	q.Test( isWhole, 716 )
		&& vars.Set( 1, roof )
		&& q.AtMost( LowerBy( roof.top, q.Rect().top ), 102, 307, q.Height(), 102 )
		&& ( left.IsPresent() || servesAlone( right ) )
		&& ( right.IsPresent() || servesAlone( left ) )
		&& ( !isWhole || q.AtLeast( q.Arc( 1 )->Width(), 102, 204, SafeRectWidth( roof ) ) );
}

static void NativePatternC1834( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto ring = s.Arc( 1 );
	// The same reach, taken from the thickness in variable 0, limits both the distance for
	// intersections with the ring and the jumps inside the curl.
	const TDistance height = ring->Height(), reach = Part( 1536, s.Vars().Distance( 0 ) );
	// The search starts from the ring's upper right corner. Its extent upwards is the larger of
	// the ring's height and a share of the image height, so a low ring does not shrink it: with 20
	// and 35 it is 35.
	generator->LocalizeStartByChainEnd( newRect1( SafeRectRightTop( ring->Rect() ), s.Width(),
		-Part( 204, ring->Width() ), Part( 768, height ), -max( height, Part( 358, s.Height() ) ) ) );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetClockwise();
	generator->AcceptSingleIntersections( ring, reach, 2 );
	generator->SetMaxJump( reach );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The curl may be missing, so the patterns for the whole letter ask IsPresent() before they
	// use it.
	s.MakeOptional( generator );
	generator->BranchingStopAtEnd();
}

static void NativePatternC1835( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto curl = q.Arc();
	// A short curl is measured by the thickness instead of its length, which keeps the scale from
	// becoming tiny: a share of 3 with a thickness of 5 gives 5.
	const TDistance thickness = q.LineThickness(), scale = max( Part( 204, curl->TotalLength() ), thickness );
	// Any curl takes the factor 819 first. Its tangent must end at its last point, so a hook is
	// tolerated at the start but not at the end. A curl of positive curvature is held to tighter
	// limits of strictness than one that is straight or bends the other way.
	q.Constant( 819 )
		&& q.Direction( TangentAngle( curl ), 100, 125, 200, 220, 921, 409 )
		&& q.Test( curl->Tangent().dest == curl->Last() )
		&& q.AtMost( curl->StartCurlLength(), 2048, 4096, thickness )
		&& q.Test( curl->TotalLength() > Part( 1536, thickness ) )
		&& q.AtMost( curl->WhiteSegmentsLength(), 512, 1536, thickness, 716 )
		&& ( curl->Curvature() > 0 ? q.AtMost( curl->TotalStrictness(), 512, 3072, scale, 102 )
			: q.AtMost( curl->TotalStrictness(), 1024, 4096, scale, 716 ) )
		&& q.Test( curl->IsBareStart( thickness ), 819 );
}

// The curl meets the ring twice at most, not counting what lies inside the ring.
static bool RateJointsOfCurl( CQualityFrame& q )
{
	// Called once the curl and the ring are known to have common points. It returns false on the
	// first failure, which stops the chain of NativePatternC1836.
	const auto curl = q.Arc(), ring = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( curl, ring );
	if( !q.Test( common->IsDefined() ) ) {
		return false;
	}
	const bool hasInside = ring->IsCircle() && ring->HasInternalPart();
	// Crossing what lies inside a closed ring adds to the allowance. If the curl shares one part
	// with it, 2 + 1 = 3 joints are allowed.
	int mostJoints = 2;
	if( hasInside ) {
		CCalligraphLinearObject* const inside = commonPart( curl, ring->InternalPart() );
		mostJoints += inside->IsDefined() ? inside->NumberOfParts() : 0;
	}
	const CImagePoint end = curl->Last();
	const bool endsOnRing = ring->HasPoint( end );
	// When the allowance is used up and the curl ends on the ring, the end must come from the
	// right side or lie on the internal part. A curl that runs through a closed ring and ends off
	// it must also meet it from the right.
	if( !( q.Test( common->NumberOfParts() <= mostJoints )
		&& ( !( common->NumberOfParts() == mostJoints && endsOnRing )
			|| q.Test( curl->IsTouchedByEndFromRight( ring )
				|| ( hasInside && ring->InternalPart()->HasPoint( end ) ) ) )
		&& ( !ring->IsCircle() || endsOnRing || q.Test( curl->IsTouchedByEndFromRight( ring ) ) ) ) )
	{
		return false;
	}
	// What counts is the piece before the first joint. It must not be too long for the image, nor
	// so short beside the line thickness that hardly any curl is left outside the ring.
	const TDistance outside = curl->GetStartPart( common->First() )->TotalLength();
	// The last test is for a curl that just ends on the ring at its single joint. The segment runs
	// from top to bottom, the reverse of the axis in RateEntryOfCurl, so a distance of 0 or less
	// here is the side that counts as positive there.
	return q.AtMost( outside, 819, 1331, q.Width(), 614 )
		&& q.Test( outside > Part( 512, q.Vars().Distance( 0 ) ) )
		&& ( !( common->NumberOfParts() == 1 && endsOnRing )
			|| q.Test( DistanceFromPointToSegment( end, { ring->Top(), ring->Bottom() } ) <= 0 ) );
}

static void NativePatternC1836( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), ring = q.Arc( 1 );
	// A slope that is missing or clear of the curl costs nothing. One that touches the curl must
	// not touch the ring as well, and it loses the factor 819, and 307 more if it ends at the very
	// vertex where the curl starts.
	const auto staysOff = [&]( const CSegmentRef& slope ) {
		return !( slope.IsPresent() && hasCommonPoints( slope, curl ) )
			|| ( q.Test( !hasCommonPoints( slope, ring ) )
				&& q.Constant( 819 )
				&& q.Test( slope->DestPointIndex() != curl->SourcePointIndex(), 307 ) );
	};
	// The curl has to end well above the bottom of the ring and close to the ring. For a closed
	// ring the distance is signed, so an end inside it is not charged for its depth; an open ring
	// has no inside, and plain distance is used. Joints are rated only where there are common
	// points.
	q.AtLeast( LowerBy( ring->SafeRect().bottom, curl->SafeRect().bottom ), 204, 512, ring->Height(), 768 )
		&& q.AtMost( ring->IsCircle() ? ring->SignedDistanceToPoint( curl->Last() ) : ring->DistanceTo( curl->Last() ),
			512, 1536, q.Vars().Distance( 0 ), 716 )
		&& ( !hasCommonPoints( curl, ring ) || RateJointsOfCurl( q ) )
		&& staysOff( q.Segment( 2 ) )
		&& staysOff( q.Segment( 3 ) );
}

// The curl enters the ring on its right side.
static bool RateEntryOfCurl( CQualityFrame& q )
{
	const auto curl = q.Arc(), ring = q.Arc( 1 );
	CCalligraphLinearObject* const common = commonPart( curl, ring );
	// A curl that stops short of the ring has no joint, so the point of the ring nearest to its
	// end is used as the entry.
	const CImagePoint entry = common->IsDefined() ? common->First() : ring->ProjectionOf( curl->Last() );
	const CImageSegment axis{ ring->Bottom(), ring->Top() };
	// The axis runs upwards, at about -90 for an upright ring, so adding 90 gives about 0, the
	// right side. A leaning ring turns this direction with it.
	const CImagePoint side = ring->Extremum( NormalizeAngle( SafeSegmentAngle( axis ) + 90 ) );
	return q.AtLeast( DistanceFromPointToSegment( entry, axis ), 0, 716,
		NonSignedDistanceFromPointToSegment( side, axis ), 819 );
}

// The roof against the whole letter, with its curl or without.
static void NativePatternC1837( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), ring = q.Arc( 1 );
	const auto left = q.Segment( 2 ), right = q.Segment( 3 );
	const bool isWhole = left.IsPresent() && right.IsPresent();
	// The slope is not checked for presence here, so it must be passed only when it is there. The
	// calls below do so: each lone slope is tested when the other is missing, and both when the
	// roof is whole.
	const auto touches = [&]( const CSegmentRef& slope ) {
		return hasCommonPoints( slope, ring ) || ( curl.IsPresent() && hasCommonPoints( slope, curl ) );
	};
	// A lone slope that touches ring or curl is likely to be part of them and loses the factor
	// 512. For a whole roof without a curl, touching the ring costs just 921.
	if( !( ( !curl.IsPresent() || RateEntryOfCurl( q ) )
		&& ( left.IsPresent() || q.Test( !touches( right ), 512 ) )
		&& ( right.IsPresent() || q.Test( !touches( left ), 512 ) )
		&& ( curl.IsPresent() || !isWhole || q.Test( !touches( left ) && !touches( right ), 921 ) ) ) )
	{
		return;
	}

	// Variable 1 must have been set by NativePatternC1833 before this.
	const CImageRect roof = q.Vars().Rect( 1 );
	const CImageRect letter = curl.IsPresent() ? RectUnion( ring->Rect(), curl->Rect() ) : ring->Rect();
	const TDistance thickness = q.Vars().Distance( 0 );
	const CImagePoint top = ring->Top();
	// Vertical coordinates grow downwards, so a roof bottom of 40 and a ring top of 36 mean that
	// the two overlap in height.
	const bool reachesRoof = roof.bottom >= ring->SafeRect().top;
	// A roof that comes down to the ring must be centred more closely, and it loses more when it
	// is not.
	const int margin = reachesRoof ? 307 : 358, least = reachesRoof ? 614 : 716;
	CAny any;
	// An offset outside the range falls back to the constant, so a roof off centre lowers the
	// rating without failing the letter. The base has a floor for narrow roofs: with a thickness
	// of 4 and a width of 5 it is max( 9, 12 ) = 12. Further on, a whole roof that is narrow
	// beside the letter's height skips the check of its own height, and a lone slope must begin
	// above both the letter and the ring.
	q.Take( any, any.InRange( RighterBy( top, SafeRectCenter( roof ) ), -512, -margin, margin, 512,
				max( SafeRectWidth( roof ) + thickness, 3 * thickness ), least, 716 )
			|| any.Constant( least ) )
		&& q.AtMost( LefterBy( top, roof.left ), 307, 716, q.Width(), 819 )
		&& q.AtMost( RighterBy( top, roof.right ), 307, 665, q.Width(), 512 )
		&& ( isWhole
			? q.Test( letter.top >= roof.top ) && ( SafeRectWidth( roof ) <= Part( 512, SafeRectHeight( letter ) )
				|| q.AtLeast( SafeRectHeight( roof ), 102, 409, SafeRectWidth( roof ), 307 ) )
			: q.AtLeast( LowerBy( letter.top, roof.top ), 0, 204, q.Height(), 307 )
				&& q.Test( ring->SafeRect().top > roof.top ) );
}

static void NativePatternC1838( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc( 1 ), curl = q.Arc( 4 );
	const auto left = q.Segment( 2 ), right = q.Segment( 3 );
	// Presence of the slopes is checked inside, that of the arc is left to the caller.
	const auto touchesRoof = [&]( const CArcRef& arc ) {
		return ( left.IsPresent() && hasCommonPoints( arc, left ) )
			|| ( right.IsPresent() && hasCommonPoints( arc, right ) );
	};
	const CImagePoint top = ring->Top();
	// The base line is put at the top of the ring, not of the roof or curl. The flag is true only
	// if neither the ring nor a curl that is there touches a slope.
	q.PlaceUpperBaseLine( top, !touchesRoof( ring ) && !( curl.IsPresent() && touchesRoof( curl ) ) );
}

// ---- Under two dots

static void NativePatternC1839( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpPlainRing( s, newRect( s.GetMiddlePoint( 0, 512 ), SafeRectRightBottom( s.Rect() ) ) );
}

static void NativePatternC1840( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto ring = q.Arc();
	// Set before the first criterion that can end the function, because the patterns for the dots
	// read variable 0.
	q.Vars().Set( 0, q.LineThickness() );
	if( !RateBodyOfPlainRing( q, 3072, 5120, 51 ) ) {
		return;
	}
	// A closed ring has to pass for roundness before its inside is looked at, and an empty one is
	// done after that.
	if( !ring->IsCircle() ) {
		RateOpenPlainRing( q, 512 );
	} else if( RateRoundness( q, ring ) && ring->HasInternalPart() ) {
		RateInsideOfRing( q, 51, 512, 819 );
	}
}

// How far the dot lies past the middle of the ring, towards the other dot.
static TDistance PastMiddle( const CQualityFrame& q, bool isLeft )
{
	// The sign is turned for the right dot so that one set of limits serves both. A dot whose
	// centre is 7 to the right of the ring's centre gives 7 as the left dot, which is past the
	// middle, and -7 as the right one.
	const TDistance aside = RighterBy( CentreOf( q.Point() ), CentreOf( q.Arc( 1 ) ) );
	return isLeft ? aside : -aside;
}

static bool RateDotOverRing( CQualityFrame& q, bool isLeft )
{
	const auto dot = q.Point();
	const auto ring = q.Arc( 1 );
	const CImagePoint centre = CentreOf( dot );
	const TDistance size = SizeOfDot( dot );
	// A dot without a contour of its own is judged more narrowly. It must be larger than two line
	// thicknesses, so more than 8 for a thickness of 4, its bottom may reach only a little below
	// the top of the ring, and its centre must keep clear of the ring.
	if( !dot->HasContour() ) {
		return q.Test( size > 2 * q.Vars().Distance( 0 ) )
			&& q.AtMost( LowerBy( dot->SafeRect().bottom, ring->Top() ), 102, 256, ring->Height() )
			&& q.AtMost( PastMiddle( q, isLeft ), 0, 337, ring->Width() )
			&& q.Test( ring->SignedDistanceToPoint( centre ) > Part( 51, size ) );
	}
	// A dot with its own contour may lie higher or further out. The left one is measured from the
	// left edge of the ring and the right one from the right edge, so the limits nearly mirror
	// each other. An open ring has no inside to keep out of, and there the dot must simply lie
	// higher than the middle of the ring.
	return q.Test( IsLargerThanPixel( dot ) )
		&& q.InRange( LowerBy( ring->Top(), dot->SafeRect().bottom ), -256, 0, 1536, 1894, ring->Height() )
		&& ( isLeft ? q.InRange( RighterBy( centre, ring->Left() ), -1024, -819, 1228, 1536, ring->Width() )
			: q.InRange( RighterBy( ring->Right(), centre ), -1280, -1024, 1024, 1228, ring->Width() ) )
		&& q.Test( ( ring->IsCircle() ? ring->SignedDistanceToPoint( centre ) : LowerBy( CentreOf( ring ), centre ) )
			> Part( 51, size ) );
}

static void NativePatternC1842( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The generator's rating is separate from the chain in the next line and is given whether or
	// not that passes.
	q.ForGenerator().AtMost( PastMiddle( q, true ), 0, 1536, q.Arc( 1 )->Width() );
	RateDotOverRing( q, true ) && q.Test( SizeOfDot( q.Point() ) < Part( 768, q.Frame().DiagonalLength() ) );
}

static void NativePatternC1844( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The left dot was searched first and may be missing, so it is asked for before it is used.
	const auto dot = q.Point(), leftDot = q.Point( 2 );
	const CImageRect rect = dot->Rect();
	const TDistance diagonal = q.Frame().DiagonalLength();
	// With a left dot, the right one is compared with it: own contour if the left has one, further
	// right, similar size and roughly level. Both vertical gaps are checked, so neither dot may
	// lie far below the other. For heights 10 to 16 and 12 to 18 the gaps are 10 - 18 = -8 and 12
	// - 16 = -4, well within the limits. Without a left dot, only the size against the frame is
	// rated before the place over the ring.
	q.ForGenerator().AtMost( PastMiddle( q, false ), -51, 1536, q.Arc( 1 )->Width() );
	( leftDot.IsPresent()
			? ( !leftDot->HasContour() || q.Test( dot->HasContour() ) )
				&& q.Test( CentreOf( dot ).x > CentreOf( leftDot ).x )
				&& q.AtMost( LowerBy( rect.top, leftDot->Rect().bottom ), 1024, 2560, q.Vars().Distance( 0 ) )
				&& q.AtMost( LowerBy( leftDot->Rect().top, rect.bottom ), 1536, 2048, q.Vars().Distance( 0 ) )
				&& q.AtMost( rect.DiagonalLength(), 358, 512, diagonal, 307 )
				&& q.InRange( rect.DiagonalLength(), 102, 204, 6144, 7168, leftDot->Rect().DiagonalLength(), 307, 307 )
			: q.AtMost( SizeOfDot( dot ), 307, dot->HasContour() ? 768 : 512, diagonal, 307 ) )
		&& RateDotOverRing( q, false );
}

static void NativePatternC1845( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dot = q.Point(), leftDot = q.Point( 2 );
	// One dot is enough, at the factor 768, and a dot attached to something costs 614 each time. A
	// right dot standing alone leaves here, since NativePatternC1844 has already rated its size.
	if( !( q.Test( leftDot.IsPresent() || dot.IsPresent() )
		&& q.Test( leftDot.IsPresent() && dot.IsPresent(), 768 )
		&& q.Test( !IsAttachedDot( leftDot ), 614 )
		&& q.Test( !IsAttachedDot( dot ), 614 ) ) || !leftDot.IsPresent() )
	{
		return;
	}
	// The size of the left dot can be settled only now, when it is known whether there is a right
	// one. A lone dot without a contour gets wider limits than one of a pair.
	if( dot.IsPresent() ) {
		q.AtMost( leftDot->Rect().DiagonalLength(), 358, 512, q.Frame().DiagonalLength(), 307 );
	} else if( leftDot->HasContour() ) {
		RateSizeOfLoneDot( q, leftDot, [&] { return q.Vars().Distance( 0 ); } );
	} else {
		q.AtMost( leftDot->Rect().DiagonalLength(), 409, 768, q.Frame().DiagonalLength(), 307 );
	}
}

static void NativePatternC1846( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	if( !ring->IsCircle() && !ring->SelfCrossAtEnd() ) {
		generator->CleanUp();
	}
	// The stroke is allowed to be missing, whatever the ring is like.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByChainEnd( newRect2( ring->Top(), s.Width(), Part( 409, s.Height() ) ) );
	// No jump is allowed, so the stroke must be unbroken.
	generator->SetMaxJump( 0 );
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetDirection( 120 );
}

static void NativePatternC1847( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto ring = q.Arc( 1 );
	const auto leftDot = q.Point( 2 );
	// Either end of the stroke may be the one on the ring. Its first point must not lie inside the
	// ring, and its last must be higher than the middle: with the centre at 50, an end at 42
	// passes and one at 55 does not. The left dot is compared only when there is one.
	q.Test( stroke->Height() < Part( 870, ring->Height() ) )
		&& ( !leftDot.IsPresent() || q.Test( stroke->First().x > CentreOf( leftDot ).x ) )
		&& q.Test( stroke->Length() < Part( 870, ring->Rect().DiagonalLength() ) )
		&& q.Test( ring->HasPoint( stroke->Last() ) || ring->HasPoint( stroke->First() ) )
		&& q.Test( IsInSector( stroke->Angle(), 60, -170 ) )
		&& q.AtMost( DistanceBetweenPoints( ring->Top(), stroke->Last() ), 665, 1024,
			max( ring->Height(), ring->Width() ), 512 )
		&& q.Test( ring->SignedDistanceToPoint( stroke->First() ) >= 0 )
		&& q.Test( CentreOf( ring ).y > stroke->Last().y );
}

static void NativePatternC1848( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto left = q.Point( 2 ), right = q.Point( 3 );
	// Roundness is asked of the dots only in this style and only when they stand upright.
	if( q.Style( 2 ) && AreDotsUpright( q, left, right ) ) {
		for( CConnectedContour* const dot : ContoursOfDots( q, left, right ) ) {
			// A contour whose diameter is 0 has no shape to rate and is passed over.
			if( preciseDistance( dot->Diameter() ) > 0 ) {
				RateRoundnessOfDot( q, dot );
			}
		}
	}
	// Outside the condition, so the base line is placed for every style. The stroke is handed over
	// with the ring, so that the top can take account of both.
	PlaceBaseLineUnderDots( q, TopOfStemWithHead( q.Linear( 1 ), q.Linear( 4 ) ), left, right );
}

// A const at namespace scope is local to its file unless declared extern, so without that word
// other files could not link to the table. Numbers 1823 to 1838 serve the letter under a roof and
// 1839 to 1848 the one under dots; those with SameAs share a pattern kept under another number.
extern const CNativePatterns Patterns = {
	{ 1823, NativePatternC1823 }, { 1824, NativePatternC1824 }, { 1825, SameAs( 756 ) }, { 1826, NativePatternC1826 },
	{ 1827, NativePatternC1827 }, { 1828, NativePatternC1828 }, { 1829, SameAs( 1773 ) },
	{ 1830, NativePatternC1830 }, { 1831, NativePatternC1831 }, { 1832, NativePatternC1832 },
	{ 1833, NativePatternC1833 }, { 1834, NativePatternC1834 }, { 1835, NativePatternC1835 },
	{ 1836, NativePatternC1836 }, { 1837, NativePatternC1837 }, { 1838, NativePatternC1838 },
	{ 1839, NativePatternC1839 }, { 1840, NativePatternC1840 }, { 1841, SameAs( 1066 ) },
	{ 1842, NativePatternC1842 }, { 1843, SameAs( 1814 ) }, { 1844, NativePatternC1844 },
	{ 1845, NativePatternC1845 }, { 1846, NativePatternC1846 }, { 1847, NativePatternC1847 },
	{ 1848, NativePatternC1848 } };

} // namespace Native::C1823_RingsWithDiacritics
