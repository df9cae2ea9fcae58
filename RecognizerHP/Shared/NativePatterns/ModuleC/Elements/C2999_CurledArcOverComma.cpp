// A letter: an arc that is open to the right and curls in at its end (1), perhaps with a bar across that end (2), a
// spur down from it (3), a stroke above the start of the arc (4) and a link (5). It stands alone, or over a comma.
// The letter's variables: 0 to 5 switches of the pattern that uses it; 6 the comma; 7 the whole; 8 whether 9 is the way
// that the arc takes; the arc 10 from its lowest part on, 11 up to its tangent, 12 from its top to its lowest part, 13
// from its top to its left side; 14 the thickness of a line.
// The whole is the comma (1) and the letter (2). Its variables: 0 the way that the arc takes, if 1 is set; 2 the
// comma's way, if 3 is set; 4 the thickness of a line.
#include "ArcAndStemMeasures.h"
#include "CurledArcs.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2999_CurledArcOverComma {

// Also reaches the letter's variable 7, which holds a hypothesis.
class CLetterSetupFrame : public CSetupFrame {
public:
	using CSetupFrame::CSetupFrame;

	// C3022 stores this hypothesis in the same setup that fills variables 8 and 9.
	// DefineMiddleOfArc reads it only when 8 is set, so a pattern that sets 8 has to call SetWhole
	// as well.
	CCompoundRef Whole() const { return CCompoundRef( WholeField() ); }
	void SetWhole( CCalligraphCompoundHypothesis* value ) const
		{ WholeField().Set<PTD_P_CCalligraphCompoundHypothesis>( value ); }

private:
	// Slot 3 serves both setups that use this frame, although C3000 opens it with 5 and C3022 with
	// 6. It has to agree with the Vars( 3 ) through which C3022 fills the rest of the letter's
	// variables.
	CPlace WholeField() const { return Slot( 3 ).Field( 7 ); }
};

// ---- The arc

static void NativePatternC2999( CProgramState& state, CTypifiedObjectBase* )
{
	// The bar, the spur and the bare curl are all measured against variable 14, so it has to be
	// set before any of them is rated. C3022 sets it itself for a letter over a comma.
	const CSetupFrame s( state, 4 );
	s.Vars().Set( 14, s.LineThickness() );
}

// The way between its straight ends is the middle of the arc, if it bends one way and leaves little black below it.
static void DefineMiddleOfArc( const CLetterSetupFrame& s, const CLinearRef& way )
{
	// The tolerance is the smaller of a share of the width and two line thicknesses, so in a wide
	// image with thin lines the ends cannot take in much of the bend.
	const TDistance linearity = min( Part( 153, s.Width() ), 2 * s.LineThickness() );
	CCalligraphLinearObject* const head = way->GetPartFromStartByLinearity( linearity, 0 );
	CCalligraphLinearObject* const tail = way->GetPartFromEndByLinearity( linearity, 0 );
	// Ends that are missing or that meet leave nothing between them. The search then goes without
	// a middle element, and C3000 still confines it to the way.
	if( !head->IsDefined() || !tail->IsDefined() || hasCommonPoints( head, tail ) ) {
		return;
	}
	CCalligraphLinearObject* const middle = way->GetPartBetween( head->Last(), tail->First() );
	const CImageRect rect = s.Rect();
	const int bottom = middle->SafeRect().bottom;
	// The strip under the middle starts one row below it, and the first condition keeps it from
	// being empty: with the image's bottom at 60 and the middle's at 50 the difference is 10, and
	// rows 51 to 60 are searched for black that belongs to the whole.
	if( LowerBy( rect.bottom, bottom ) > Px( 2 ) && middle->LeftLinearity() < s.Vars().Distance( 14 )
		&& blackRemainderInRect( s.Whole(), newRect4( rect.left, bottom + 1, rect.right, rect.bottom ) )
			< Part( 512, s.Width() ) )
	{
		const CImagePoint low = middle->Extremum( 100 );
		// The point low is the farthest in direction 100, which is nearly straight down. If the
		// part after it bends to the left by a line thickness or more, only the part up to low is
		// given to the generator.
		s.ArcGenerator()->DefineLocalizationMiddleElement(
			middle->GetEndPart( low )->LeftLinearity() < s.Vars().Distance( 14 ) ? middle
				: middle->GetStartPart( low ) );
	}
}

// Sets up the search for the arc. With variable 8 the middle is first tied to the known way; the
// general region on the left and the limits that follow hold in either case.
static void NativePatternC3000( CProgramState& state, CTypifiedObjectBase* )
{
	const CLetterSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto vars = s.Vars();
	const auto way = vars.Linear( 9 ), comma = vars.Linear( 6 );
	if( vars.Flag( 8 ) ) {
		DefineMiddleOfArc( s, way );
		// The order matters: everything is locked first and then the way is released. The other
		// way round, the way would be locked again with the rest.
		generator->AddImageLockForLocalizationOnly( s.Tools()->UniverseObject() );
		generator->RemoveImageLockForLocalizationOnly( way );
		generator->LocalizeMiddle( way->Rect() );
	}
	const TDistance width = s.Width(), height = s.Height();
	generator->LocalizeMiddleByDirection(
		newRect2( s.GetMiddlePoint( 0, 512 ), Part( 512, width ), Part( 512, height ) ), 180 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, height ) );
	// The jump is limited by both sides of the image, so neither a very wide nor a very tall one
	// allows a long leap.
	generator->SetMaxJump( min( Part( 460, width ), Part( 358, height ) ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	// These stops at the end of the arc are left out when variable 0 is set, as C3022 does for a
	// letter over a comma.
	if( !vars.Flag( 0 ) ) {
		generator->SetReverseSearchDirection();
		generator->DirectionStopAtEnd( -45 );
		generator->BranchingStopAtEnd();
	}
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	// Variable 2 asks for a taller arc: the least height goes up from 256 to 409 parts of the
	// image's height.
	generator->SetMinHeight( Part( vars.Flag( 2 ) ? 409 : 256, height ) );
	generator->IgnoreCircle();
	// The arc may cross the comma once, for a limited length, and may jump where the comma blocks
	// it. C3022 puts the comma into variable 6 before this setup reads it.
	if( comma->IsDefined() ) {
		generator->AcceptSingleIntersections( comma, Part( 204, height ), 1 );
		generator->AllowBlockedJump( comma, true );
	}
	// Both limits come from the diagonal of the image, so they grow with its size: for a diagonal
	// of 50 the longest arc allowed is 150.
	generator->SetMinLength( Part( 716, s.Rect().DiagonalLength() ) );
	generator->SetMaxLength( 3 * s.Rect().DiagonalLength() );
}

// The search prefers a long arc with a wide tail that rises.
static void NativePatternC3001( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	if( q.AtMost( arc->WhiteSegmentsLength(), 0, 409, arc->Height(), 204 )
		&& q.AtMost( arc->MaxStrictness(), 51, 153, arc->Rect().DiagonalLength() )
		&& q.InRange( arc->Curvature(), 102, 358, 1382, 2048, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 10, 10, 145, 160 ) )
	{
		// These preferences are reached only by an arc that has passed the four measures above.
		// Their results are not looked at here, so they do not stop the function.
		q.ForGenerator().AtLeast( arc->TotalLength(), 1024, 2048, q.Height() );
		q.ForGenerator().AtLeast( arc->GetEndPart( arc->Bottom() )->Width(), 0, 307, q.Width() );
		q.ForGenerator().AtLeast( LowerBy( arc->SafeRect().bottom, arc->Last() ), 0, 102, arc->Height(), 512 );
	}
}

// RateCurledArc has to come first, because the next condition already reads variable 12. The
// constant 204 is applied only if variable 2 is set and 12 runs as far as the end of the arc;
// otherwise the chain goes straight on to the start of the curl.
static void NativePatternC3002( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( RateCurledArc( q, 10, 11, 12 )
		&& ( !q.Vars().Linear( 12 )->HasPoint( q.Arc()->Last() ) || !q.Vars().Flag( 2 ) || q.Constant( 204 ) ) )
	{
		RateStartOfCurl( q, 13 );
	}
}

// ---- The bar

// It may share the tip of the arc's tail.
static void NativePatternC3003( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	// The part to be shared is narrowed in three steps: the arc from its lowest point on, of that
	// the part after its upper right extremum, and of that the part up to its upper left extremum.
	// Only this last piece is unlocked, so the bar cannot run along the rest of the arc.
	CCalligraphArc* const tail = arc->GetEndPart( arc->Bottom() );
	CCalligraphArc* const curl = tail->GetEndPart( tail->Extremum( -45 ) );
	CCalligraphArc* const tip = curl->GetStartPart( curl->Extremum( -135 ) );
	generator->RemoveImageLock( tip );
	generator->SetCanCreateNullHypothesis( true );
	const CImagePoint corner = tip->First();
	const TDistance height = s.Height(), thickness = s.Vars().Distance( 14 );
	// The corner is the upper right extremum of the tail, where the tip begins. The region for the
	// bar's end starts one line thickness to the left of it, runs to the right edge of the image,
	// and reaches about three and a half times as far above the corner as below it (358 against
	// 102).
	generator->LocalizeEndByDirection( newRect4( corner.x - Round( thickness ), corner.y - Round( Part( 358, height ) ),
		s.Rect().right, corner.y + Round( Part( 102, height ) ) ), 0 );
	generator->LocalizeMiddle( newRect3( corner, Part( 153, height ) ), CFit( 819 ) );
	generator->SetLinearity( Part( 337, height ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetEndIndent( Part( 51, s.Width() ) );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( arc, thickness, 1 );
}

// Judges the bar without its neighbours: it has to be fairly straight for its length and run
// roughly to the right. The angle is not rated if the bar is too bent.
static void NativePatternC3004( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.AtMost( bar->RightLinearity(), 204, 337, bar->Length() ) && q.Direction( bar->Angle(), -50, -40, 40, 60 );
}

// The bar starts inside the arc, leaves its back or its tail sideways, or turns off at its end.
static bool RateSideOfBar( CQualityFrame& q )
{
	const auto bar = q.Segment();
	const auto arc = q.Arc( 1 ), tail = q.Vars().Arc( 10 );
	// A bar that starts off the arc passes if its start has a signed distance of zero or less from
	// the arc, or touches the tangent. C3009 asks for the opposite sign at the end of the spur.
	if( !arc->HasPoint( bar->First() ) ) {
		return q.Test( arc->SignedDistanceToPoint( bar->First() ) <= 0
			|| DistanceFromPointToSegment( bar->First(), arc->Tangent() ) <= 0 );
	}
	// This bar starts on the arc but not at its end, so it is a branch. It has to leave the
	// descending part on the left or the tail on the right.
	if( bar->SourcePointIndex() != arc->DestPointIndex() ) {
		return q.Test( bar->IsTouchedByStartFromLeft( q.Vars().Linear( 12 ) )
			|| bar->IsTouchedByStartFromRight( tail ) );
	}
	// A tail whose two ends are the same point has no direction to compare with the bar, so this
	// is settled before TangentAngle is taken.
	if( tail->SourcePointIndex() == tail->DestPointIndex() ) {
		return true;
	}
	const TAngle turn = AngleClockWise( TangentAngle( tail ), bar->Angle() );
	// If the tail is nearly straight, the bar has to turn off more clearly, with limits of 15 and
	// 40 degrees instead of 0 and 30. Otherwise a bar that merely prolongs the tail would pass.
	return tail->RightDimentionlessLinearity() < Ratio( 102 ) ? q.AngleAtLeast( turn, 15, 40 )
		: q.AngleAtLeast( turn, 0, 30 );
}

static void NativePatternC3005( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment();
	const auto vars = q.Vars();
	const auto arc = q.Arc( 1 ), tail = vars.Arc( 10 );
	CCalligraphLinearObject* const common = commonPart( bar, arc );
	const CImagePoint start = bar->First(), end = bar->Last();
	const TDistance length = bar->Length(), width = arc->Width(), height = arc->Height();
	// Decides the last condition of the chain. A bar that ends at the arc's own end must start off
	// the arc, and its start is kept away from the arc's start. Any other bar that starts on the
	// arc has its end kept away from there instead, and one that starts off the arc needs neither.
	const bool startsOnArc = arc->HasPoint( start );
	// The chain stops at the first measure that fails. What the bar has beyond its common part
	// with the arc must be longer than a line thickness, so a piece of the arc itself is no bar.
	// In each Take the second measure is tried only if the first fails: the bend is set against
	// the bar's length or else the arc's height, and the start is placed by the end of the tangent
	// or else by the end of the arc.
	CAny any;
	( !common->IsDefined() || q.Test( vars.Distance( 14 ) < bar->GetEndPart( common->Last() )->Length() ) )
		&& q.Take( any, any.AtMost( bar->LeftLinearity(), 102, 256, length )
			|| any.AtMost( bar->LeftLinearity(), 102, 153, height ) )
		&& ( !hasCommonPoints( vars.Arc( 11 ), bar ) || q.Test( arc->IsTouchedByStartFromLeft( bar ) ) )
		&& RateSideOfBar( q )
		&& q.Take( any, any.AtMost( RighterBy( start, arc->Tangent().dest ), 204, 337, width )
			|| any.AtMost( RighterBy( start, arc->Last() ), 204, 337, width ) )
		&& q.Test( start.y >= SafeRectCenter( arc->Rect().TopHalf() ).y )
		&& q.AtLeast( LowerBy( arc->Bottom(), start ), 0, 204, height )
		&& q.AtLeast( LowerBy( arc->Bottom(), end ), -204, 102, height )
		&& ( bar->HasPoint( arc->Last() ) || !startsOnArc
			|| q.AtLeast( RighterBy( end, tail->Right() ), -102, 204, bar->Width() ) )
		&& q.InRange( DistanceFromPointToLine( tail->Top(), CreateImageLine( start, end ) ), -204, -102, 204, 614,
			height, 512, 512 )
		&& q.Test( bar->SourcePointIndex() != arc->SourcePointIndex() )
		&& q.Test( bar->DestPointIndex() != arc->SourcePointIndex() )
		&& q.InRange( LowerBy( arc->Bottom(), bar->Top() ), 153, 204, 716, 870, height )
		&& q.InRange( length, 122, 204, 1536, 3072, width )
		&& ( bar->DestPointIndex() == arc->DestPointIndex()
			? q.Test( !startsOnArc, 768 ) && q.AtLeast( DistanceBetweenPoints( arc->First(), start ), 102, 512, length )
			: !startsOnArc || q.AtLeast( DistanceBetweenPoints( arc->First(), end ), 102, 512, length ) );
}

// The shortest way between the ends of the arc goes round it, and lies mostly on the arc and the bar.
static void NativePatternC3006( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Linear();
	const auto arc = q.Arc( 1 );
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( arc->First(), arc->Last() );
	// Without a connection between the two ends there is nothing to compare, and the rating is
	// left as it is. A way that shares nothing with the arc, by contrast, goes through a failed
	// test below.
	if( !way->IsDefined() ) {
		return;
	}
	CCalligraphLinearObject* const onArc = commonPart( way, arc );
	if( !q.Test( onArc->IsDefined() ) ) {
		return;
	}
	CCalligraphLinearObject* const onBar = bar.IsPresent() ? commonPart( way, bar ) : nullptr;
	// The bar is optional, so it adds its share only if it is present and has a part in common
	// with the way. If 60 of a way of 100 lie on the arc and 25 on the bar, 85 is compared with
	// 100.
	const TDistance covered = onArc->TotalLength()
		+ ( onBar != nullptr && onBar->IsDefined() ? onBar->TotalLength() : Px( 0 ) );
	CAny any;
	// Too little cover falls back on a constant. The two tests after it compare the left side and
	// the top of the way with those of the arc: a way that cuts across the opening stays too far
	// to the right or too low.
	q.Take( any, any.AtLeast( covered, 614, 819, way->TotalLength(), 256 ) || any.Constant( 256 ) )
		&& q.Test( RighterBy( way->Left(), arc->Left() ) < Part( 307, arc->Width() ), 256 )
		&& q.Test( LowerBy( way->Top(), arc->Top() ) < Part( 153, arc->Height() ), 256 );
}

// ---- The spur

static void NativePatternC3007( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	const auto bar = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeEndByDirection(
		newRect2( GetMiddlePoint( arc->Rect().BottomSide(), 716 ), Part( 512, s.Width() ),
		Part( 409, s.Height() ) ), 70 );
	// With a bar the start is tied to the bar's end. Without one it is left open here, and
	// RateStartOfSpur looks for it at the tail.
	if( bar.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( bar );
	}
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	// The spur may share black with the arc, and C3009 rates the shared piece afterwards. The bar
	// stays locked.
	generator->RemoveImageLock( arc );
	generator->AddImageLock( bar );
	generator->SetStartIndent( Part( 51, s.Width() ) );
	generator->BranchingStopAtStart();
	s.Hypothesis( 4 )->SetMayGenerateNullChildAnyway();
}

// With a bar, the spur starts on the tail or near the end of the bar; without one, at the tip of the tail.
static bool RateStartOfSpur( CQualityFrame& q )
{
	const auto spur = q.Segment(), bar = q.Segment( 2 );
	const auto arc = q.Arc( 1 ), tail = q.Vars().Arc( 10 );
	const CImagePoint start = spur->First(), tip = tail->Right();
	const TDistance height = arc->Height(), near = Part( 204, arc->Width() );
	// Without a bar the start may lie away from the tip sideways if it is no lower than the tip.
	// The length is set against the smaller of the arc's height and a multiple of its width, so a
	// tall narrow arc does not demand a long spur.
	if( !bar.IsPresent() ) {
		return q.Test( tail->HasPoint( start ) || spur->HasPoint( arc->Last() ) )
			&& q.Test( RighterBy( start, tip ) < near || tip.y >= start.y )
			&& q.AtMost( LowerBy( tip, start ), 204, 512, height )
			&& q.AtLeast( spur->Length(), 153, 204, min( height, Part( 1536, arc->Width() ) ) );
	}
	// All three conditions have to hold: the start is near the tip, near the line of the tangent
	// or no lower than the tip; it is not far below the top of the tail; and the spur has some
	// height of its own.
	const bool startsAtTip = ( abs( RighterBy( start, tip ) ) < near
			|| abs( DistanceFromPointToLine( start, SafeSegmentLine( arc->Tangent() ) ) ) < near || tip.y >= start.y )
		&& LowerBy( tail->Top(), start ) < Part( 512, tail->Height() )
		&& spur->Height() > Part( 153, height );
	// The distance to the end of the bar is rated only if the first alternative fails, so a spur
	// that starts properly on the tail is not judged by it. The angle between bar and spur is
	// checked for both.
	return ( ( tail->HasPoint( start ) && ( startsAtTip || bar->HasPoint( start ) ) )
			|| ( q.AtMost( DistanceBetweenPoints( start, bar->Last() ), 512, 716, spur->Length() )
				&& q.Test( !hasCommonPoints( spur, tail ) ) ) )
		&& q.Direction( AngleClockWise( bar->Angle(), spur->Angle() ), 30, 50, 130, 150 );
}

// The spur hangs on the right. One that reaches well below the arc ends freely, and one that runs along it is straight.
static void NativePatternC3009( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto vars = q.Vars();
	const auto arc = q.Arc( 1 ), tail = vars.Arc( 10 );
	const CImagePoint end = spur->Last();
	const int middle = spur->GetMiddlePoint( Ratio( 512 ) ).x, bottom = spur->SafeRect().bottom;
	const TDistance width = arc->Width(), height = arc->Height();
	// The cheap tests of position come before RateStartOfSpur, and any failure ends the rating. A
	// spur that reaches clearly below the arc must also point down, have a bare end and come close
	// to the bottom of the image. Variable 0 waives this last demand, since over a comma the
	// lowest black need not belong to the letter.
	if( !( q.Test( middle > CentreOf( arc ).x || middle > arc->Bottom().x
			|| middle > arc->Extremum( TangentAngle( arc ) ).x )
		&& q.Test( arc->SignedDistanceToPoint( end ) > 0 )
		&& q.Test( RighterBy( tail->Right(), spur->First() ) < Part( 256, width ) )
		&& q.Test( hasCommonPoints( tail, spur ) || !hasCommonPoints( arc, spur ) )
		&& RateStartOfSpur( q )
		&& q.Direction( AngleClockWise( TangentAngle( arc ), spur->Angle() ), -70, -40, 50, 70 )
		&& q.Test( !hasCommonPoints( spur, vars.Arc( 11 ) ) )
		&& q.Test( !arc->HasPoint( end ) )
		&& q.InRange( spur->Length(), 102, 102, 1536, 1536, height )
		&& ( !hasCommonPoints( arc, spur ) || q.AtLeast( LowerBy( end, tail->Top() ), 0, 512, tail->Height() ) )
		&& q.AtMost( LowerBy( end, arc->Bottom() ), 512, 1024, height )
		&& ( LowerBy( bottom, arc->SafeRect().bottom ) <= Part( 204, height )
			|| ( q.Direction( spur->Angle(), -180, -180, 125, 135 )
				&& q.Test( spur->IsBareEnd( vars.Distance( 14 ) ), 409 )
				&& q.Test( vars.Flag( 0 ) || LowerBy( q.Rect().bottom, bottom ) < Part( 102, height ) ) ) )
		&& q.Test( spur->LeftLinearity() < Part( 204, height ) )
		&& q.Test( spur->RightLinearity() < Part( 204, height ) ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const common = commonPart( spur, arc );
	// The rule applies only if the shared piece makes up more than 512 parts of the spur. Such a
	// spur mostly retraces the arc, so that piece has to be straight and narrow against the arc's
	// width.
	if( common->IsDefined() && common->TotalLength() > Part( 512, spur->TotalLength() ) ) {
		q.AtMost( common->LeftLinearity(), 204, 307, width ) && q.AtMost( common->Width(), 307, 512, width );
	}
}

// With neither bar nor spur, the end of the arc curls well in, and stays clear of the rest.
static bool RateBareCurl( CQualityFrame& q )
{
	const auto arc = q.Arc( 1 );
	const auto vars = q.Vars();
	// The curl is what follows the end point of the arc's tangent. If it is too narrow, the
	// function returns before the gaps are measured.
	CCalligraphArc* const curl = arc->GetEndPart( arc->Tangent().dest );
	if( !q.AtLeast( curl->Width(), 153, 307, arc->Width() ) ) {
		return false;
	}
	const TDistance gap = arc->GetStartPart( arc->Bottom() )->DistanceTo( curl->Left() );
	const TDistance thickness = vars.Distance( 14 );
	// With variable 4 the gap is graded between one and two line thicknesses, so for a thickness
	// of 4 the limits are 4 and 8. Without it the gap only has to exceed one thickness.
	return ( vars.Flag( 4 ) ? q.AtLeast( gap, thickness, 2 * thickness ) : q.Test( gap > thickness, 512 ) )
		&& q.AtLeast( distanceBetweenHypotheses( arc->GetStartPart( arc->Top() ), curl ), 0, 153, arc->Height(), 204 );
}

static bool RateRiseOfTail( CQualityFrame& q )
{
	const auto arc = q.Arc( 1 ), tail = q.Vars().Arc( 10 );
	// An arc that ends at its lowest point has no rising tail, so a constant stands in for the
	// ratio of height to width.
	if( arc->DestPointIndex() == arc->BottomExtremum() ) {
		return q.Constant( 204 );
	}
	CAny any;
	// If the upright measure fails, the rise is measured again along the arc's tangent and across
	// it, which gives a slanted letter a second chance.
	return q.Take( any, any.AtLeast( tail->Height(), 102, 337, tail->Width() )
		|| any.AtLeast( tail->Extent( TangentAngle( arc ) ), 102, 337,
			tail->Extent( NormalizeAngle( TangentAngle( arc ) - 90 ) ) ) );
}

// What has to make up for a missing bar or spur.
static void NativePatternC3010( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto arc = q.Arc( 1 );
	const auto bar = q.Segment( 2 );
	const bool hasSpur = q.Segment().IsPresent(), hasBar = bar.IsPresent();
	// Variable 0 skips this whole condition. Otherwise variable 3 demands a bar or a spur, and a
	// letter that may lack both has to pass RateBareCurl.
	if( !vars.Flag( 0 ) && !( q.Test( !vars.Flag( 3 ) || hasBar || hasSpur )
		&& ( hasBar || hasSpur || RateBareCurl( q ) ) ) )
	{
		return;
	}
	// The order of these conditions matters. RateRiseOfTail also changes the rating, so it has to
	// run for a letter without a bar before that letter leaves here, while a letter with both
	// strokes leaves without it.
	if( ( hasBar && hasSpur ) || !RateRiseOfTail( q ) || !hasBar ) {
		return;
	}
	// Here the bar starts on the arc and closes on its end, so the last stretch of the arc is in
	// doubt. The part before the bar has to be curved enough by itself.
	if( arc->HasPoint( bar->First() ) && bar->DestPointIndex() == arc->DestPointIndex() ) {
		CCalligraphArc* const rest = arc->GetStartPart( bar->First() );
		if( !( q.AtLeast( rest->Curvature(), 0, 256, TangentExtent( rest ) ) && q.Constant( 768 ) ) ) {
			return;
		}
	}
	// Only a letter with a bar and no spur gets this far. Its bar must keep off the arc up to the
	// tangent and away from the arc's start.
	q.Test( !hasCommonPoints( vars.Arc( 11 ), bar ) )
		&& q.Test( bar->DistanceTo( arc->First() ) > Part( 51, arc->Height() ) );
}

// ---- The stroke above the arc, and the link. Variable 5 turns both off.

static void AllowAbsence( const CSetupFrame& s )
{
	s.SegmentGenerator()->SetCanCreateNullHypothesis( true );
	// With variable 5 the search is cleared after absence has been allowed, which leaves the
	// missing stroke as the outcome. C3022 sets 5 for a letter over a comma.
	if( s.Vars().Flag( 5 ) ) {
		s.SegmentGenerator()->CleanUp();
	}
}

static void NativePatternC3011( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	AllowAbsence( s );
	// The stroke is found from its lower end: it has to end where the arc starts, and to begin in
	// the upper band of the image. The arc, the bar and the spur are locked, so their black is not
	// taken for it.
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	generator->LocalizeStartByChainEnd(
		newRect( s.Rect().LeftSide().source, GetMiddlePoint( s.Rect().RightSide(), 256 ) ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 204 ) );
	generator->SetDirection( 90 );
	generator->AddImageLock( s.Arc( 1 ) );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AddImageLock( s.Segment( 3 ) );
}

static void NativePatternC3014( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto arc = s.Arc( 1 );
	AllowAbsence( s );
	// The link starts close to the arc's start, within a region as large as the arc is wide. It
	// comes last, so the stroke above the arc is locked too.
	generator->LocalizeStartByChainEnd( newRect3( arc->First(), arc->Width() ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	generator->AddImageLock( arc );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AddImageLock( s.Segment( 3 ) );
	generator->AddImageLock( s.Segment( 4 ) );
	generator->SetPenalizing();
}

// ---- The comma

// A straight way is the comma, less the short straight bits at its ends.
static void TrimWayOfComma( const CSetupFrame& s )
{
	const auto vars = s.Vars();
	const auto way = vars.Linear( 2 );
	// A way that is not straight enough stays whole in variable 2, and 3 stays false as C3018 left
	// it.
	if( TotalDeviationOf( way ) >= Part( 102, s.Width() ) ) {
		return;
	}
	CCalligraphLinearObject* head = way->GetPartFromStartByLinearity( 0, 0 );
	// An exactly straight bit longer than a line thickness belongs to the comma and must not be
	// cut off. It is replaced by the part that is just the end point: with a thickness of 4 a bit
	// of 3 is trimmed away and one of 9 is kept. The tail below is treated alike.
	if( head->TotalLength() > vars.Distance( 4 ) ) {
		head = way->GetStartPart( way->First() );
	}
	CCalligraphLinearObject* tail = way->GetPartFromEndByLinearity( 0, 0 );
	if( tail->TotalLength() > vars.Distance( 4 ) ) {
		tail = way->GetEndPart( way->Last() );
	}
	// Ends that overlap leave no middle. Variable 3 is set only together with the trimmed way, so
	// C3019 can rely on 2 once 3 is true.
	if( head->IsDefined() && tail->IsDefined() && !hasCommonPoints( head, tail ) ) {
		vars.Set( 3, true );
		vars.SetLinear( 2, way->GetPartBetween( head->Last(), tail->First() ) );
	}
}

// A comma that hangs on the letter begins where the way from the upper left to the bottom turns most to the right.
static void NativePatternC3018( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	const auto vars = s.Vars();
	CImageTools* const tools = s.Tools();
	const CImageRect rect = s.Rect();
	const TDistance thickness = s.LineThickness();
	// The flags are cleared before the first return, because the function can leave at several
	// points and C3019 reads them whatever happened.
	vars.Set( 4, thickness );
	vars.Set( 1, false );
	vars.Set( 3, false );
	const CImagePoint top = s.At( tools->VectorExtremumInRect( rect, -150 ) );
	CCalligraphLinearObject* const way = tools->GetShortestWay( top, s.At( tools->VectorExtremumInRect( rect, 90 ) ) );
	if( !way->IsDefined() || !way->HasPointWithCurvature( thickness, true ) ) {
		return;
	}
	const CImagePoint corner = way->PointOfMaxCurvature( thickness, true );
	vars.SetLinear( 2, way->GetEndPart( corner ) );
	// If the corner lies too high above the bottom, the part after it is too long for a comma.
	// Variable 2 is already filled by then, but with 3 still false it is not used as the comma's
	// way.
	if( LowerBy( rect.bottom, corner ) >= Part( 512, s.Height() ) ) {
		return;
	}
	TrimWayOfComma( s );
	const CImageRect letter = RectUnion( rect.TopSide().Rect(), Rect( corner ) );
	// The rectangle runs from the top side down to the corner, and the tip of the letter is sought
	// as the rightmost black in its lower half. For rows 0 to 60 that is about rows 30 to 60, so
	// the start of the arc at the top is not taken for its end.
	const TVectorImagePointIndex tip = tools->VectorExtremumInRect( RelativeRect( letter, 0, 512, 1024, 1024 ), 0 );
	if( tip != NOT_FOUND ) {
		vars.SetLinear( 0, tools->GetShortestWay( top, s.At( tip ) ) );
		// Variable 1 follows whether a way was found, so C3019 and C3022 can test it alone.
		vars.Set( 1, vars.Linear( 0 )->IsDefined() );
	}
}

static void NativePatternC3019( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto vars = s.Vars();
	const auto arcWay = vars.Linear( 0 ), commaWay = vars.Linear( 2 );
	const bool hasArcWay = vars.Flag( 1 );
	if( vars.Flag( 3 ) ) {
		if( arcWay->IsDefined() ) {
			CCalligraphLinearObject* const common = commonPart( commaWay, arcWay );
			// The comma's way is cut down to what follows its common part with the arc's way. If
			// the arc's way also contains the comma's end point, it is left uncut, since the cut
			// could take the comma's end with it.
			if( common->IsDefined() && !arcWay->ContainsPoint( commaWay->DestPointIndex() ) ) {
				vars.SetLinear( 2, commaWay->GetEndPart( common->Last() ) );
			}
		}
		generator->DefineLocalizationMiddleElement( commaWay );
	} else if( hasArcWay ) {
		// Without a way for the comma, the arc's way is locked instead, with one short crossing
		// and a blocked jump allowed, so that the comma can still pass through the arc.
		generator->AddImageLock( arcWay );
		generator->AcceptSingleIntersections( arcWay, Part( 153, s.Height() ), 1 );
		generator->AllowBlockedJump( arcWay, true );
		// The comma is expected to start near the foot of the arc, within one line thickness above
		// or below it: a bottom of 50 and a thickness of 4 give rows 46 to 54.
		const int bottom = arcWay->SafeRect().bottom, margin = Round( vars.Distance( 4 ) );
		generator->LocalizeStartByChainEnd(
			newRect4( s.Rect().left, bottom - margin, s.Rect().right, bottom + margin ) );
	}
	generator->SetDirection( 90 );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 819, 1024, 1126 ), 90, CFit().Place( 90 ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->BranchingStopAtStart();
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 20 );
	generator->SetMinTrustyLength( 0 );
}

static void NativePatternC3020( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto comma = q.Segment();
	// The first two lines only steer the search, and their results are not looked at. The chain
	// after them rates the comma itself by its direction, its gaps, how low it starts and its
	// length.
	q.ForGenerator().AtMost( TotalDeviationOf( comma ), 51, 256, q.Width(), 307 );
	q.ForGenerator().Test( comma->IsBareStart( 0 ), 716 );
	q.Direction( comma->Angle(), 0, 45, 160, 170, 307 )
		&& q.AtMost( comma->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& q.AtLeast( LowerBy( comma->SafeRect().top, q.Rect().top ), 256, 409, q.Height() )
		&& q.AtLeast( comma->Length(), 51, 102, q.Height() );
}

// With other black at its level the comma has to be straighter.
static void NativePatternC3021( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto comma = q.Linear();
	const CImageRect rect = q.Rect();
	// The strip starts one row below the comma's top and spans the full width. If enough black is
	// left in it, the lower limit for the comma's deviation drops from 204 to 102, while the upper
	// one stays at 256.
	const TDistance black = blackRemainderInRect( q.Hypothesis( 4 ),
		newRect4( rect.left, comma->SafeRect().top + 1, rect.right, rect.bottom ) );
	q.AtMost( TotalDeviationOf( comma ), black >= Part( 102, q.Width() ) ? 102 : 204, 256, q.Width(), 307 );
}

// ---- The letter over the comma

static void NativePatternC3022( CProgramState& state, CTypifiedObjectBase* )
{
	const CLetterSetupFrame s( state, 6 );
	// The letter's variables are filled here before its own patterns run, since its arc setup
	// reads the switches, the comma and the way. Slot 4 holds what C3018 found for the whole.
	const auto letter = s.Vars( 3 ), whole = s.Vars( 4 );
	letter.Set( 1, false );
	letter.Set( 0, true );
	letter.Set( 2, false );
	letter.Set( 3, false );
	letter.Set( 4, false );
	// This turns off the stroke above the arc and the link, so the letter over a comma is sought
	// as arc, bar and spur.
	letter.Set( 5, true );
	letter.SetLinear( 6, s.Segment( 1 ) );
	letter.Set( 8, whole.Flag( 1 ) );
	// Variable 9 is written only if 8 is set. C3000 follows the same rule and uses the way only
	// under 8.
	if( whole.Flag( 1 ) ) {
		letter.SetLinear( 9, whole.Linear( 0 ) );
	}
	s.SetWhole( s.Hypothesis( 5 ) );
	letter.Set( 14, s.LineThickness() );
}

// A comma that meets the arc passes through it from inside, and has a good part of its own. That part is left in own.
static bool RateCommaThroughArc( CQualityFrame& q, CCalligraphSegment*& own )
{
	const auto arc = q.Compound().Arc( 1 );
	const auto comma = q.Segment( 1 );
	// If the two do not touch, own keeps the value that the caller gave it, and the rating only
	// asks that no black way joins the foot of the arc to the start of the comma.
	if( !hasCommonPoints( comma, arc ) ) {
		return q.Test( !q.Tools()->GetShortestWay( arc->Bottom(), comma->First() )->IsDefined(), 153 );
	}
	if( !q.Test( arc->SafeRect().right > comma->First().x ) ) {
		return false;
	}
	CCalligraphLinearObject* common = commonPart( comma, arc );
	if( !common->IsDefined() ) {
		return true;
	}
	// When the comma already starts on the arc and meets it again, the first contact is dropped.
	// The parts before and after are then taken around the later meeting.
	if( common->NumberOfParts() == 2 && common->ContainsPoint( comma->SourcePointIndex() ) ) {
		CCalligraphLinearObject* const first = common->GetPartFromStartByLinearity( Px( 1 ), 0 );
		if( first->IsDefined() ) {
			common = common->GetEndPart( first->Last() );
		}
	}
	CCalligraphSegment* const before = comma->GetStartPart( common->First() );
	CCalligraphSegment* const after = comma->GetEndPart( common->Last() );
	if( common->NumberOfParts() == 1 ) {
		// If the comma ends on the arc, its own part is what comes before; if it starts there,
		// what comes after. A comma that crosses with both ends free keeps its full length in own.
		if( arc->ContainsPoint( comma->DestPointIndex() ) ) {
			own = before;
		} else if( arc->ContainsPoint( comma->SourcePointIndex() ) ) {
			own = after;
		}
	}
	// A side that is a single point has no direction, so it passes. The other sides have to enter
	// and leave the arc on the proper sides. With 5 before and 25 after the meeting, 30 of a comma
	// of 40 is its own.
	return q.Test( before->HasOnlyOnePoint() || before->IsTouchedByEndFromLeft( arc ) )
		&& q.Test( after->HasOnlyOnePoint() || after->IsTouchedByStartFromRight( arc ) )
		&& q.AtLeast( after->TotalLength() + before->TotalLength(), 307, 512, comma->TotalLength() );
}

// The comma hangs below the letter's middle, apart from the spur, and does not continue a straight left side.
static void NativePatternC3023( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 6 );
	const auto arc = q.Compound().Arc( 1 );
	const auto comma = q.Segment( 1 ), bar = q.Compound().Segment( 2 ), spur = q.Compound().Segment( 3 );
	// This has to start as the whole comma, because RateCommaThroughArc changes it only when one
	// end of the comma lies on the arc.
	CCalligraphSegment* own = comma;
	if( !RateCommaThroughArc( q, own ) ) {
		return;
	}
	CImageRect letter = arc->Rect();
	// Bar and spur widen the rectangle if they are present, so the comma is placed against the
	// middle of the complete letter and not just of its arc.
	for( const CSegmentRef& stroke : { bar, spur } ) {
		if( stroke.IsPresent() ) {
			letter = RectUnion( letter, stroke->Rect() );
		}
	}
	// Length and position are taken from own, so a stretch shared with the arc does not count for
	// the comma. A spur may touch the comma only if the comma starts within a line thickness of
	// the spur's end; otherwise the constant is 0. A comma that ends on the arc need not have a
	// bare end.
	if( !( q.Test( own->Length() > q.Vars().Distance( 14 ) )
		&& q.AtLeast( LowerBy( own->Last(), arc->SafeRect().bottom ), -102, 0, q.Height() )
		&& q.InRange( RighterBy( own->First(), SafeRectCenter( letter ) ), -512, -409, 409, 1024,
			SafeRectWidth( letter ) )
		&& ( !spur.IsPresent() || ( ( !hasCommonPoints( comma, spur )
				|| q.Constant( DistanceBetweenPoints( comma->First(), spur->Last() ) < q.LineThickness() ? 512 : 0 ) )
			&& q.AtLeast( RighterBy( spur->SafeRect().right, comma->SafeRect().left ), -153, 0, q.Width(), 204 ) ) )
		&& q.Test( arc->ContainsPoint( comma->DestPointIndex() )
			|| comma->IsBareEnd( Part( 204, q.Height() ) ), 409 ) ) )
	{
		return;
	}
	CImageTools* const tools = q.Tools();
	const auto isStem = [&]( CImagePoint from, CImagePoint to ) {
		CCalligraphLinearObject* const way = tools->GetShortestWay( from, to );
		return way->IsDefined() && TotalDeviationOf( way ) < Part( 204, q.Width() )
			&& way->Height() > Part( 716, q.Height() );
	};
	// Two lines are tried: from the upper left of the image to its bottom, and from the upper left
	// of the arc to the lower left of the comma. A way counts as a stem only if it is both nearly
	// straight and tall, so a short straight comma does no harm.
	q.Test( !isStem( q.At( tools->VectorExtremumInRect( q.Rect(), -135 ) ),
			q.At( tools->VectorExtremumInRect( q.Rect(), 100 ) ) )
		&& !isStem( arc->Extremum( -135 ), comma->Extremum( 135 ) ), 307 );
}

static void NativePatternC3024( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The base line follows the foot of the letter's arc and not the comma, which would pull it
	// down. Since y grows downwards, the smaller value keeps it within the frame: a foot at 80
	// with 2 added gives 82, but a frame that ends at 81 gives 81.
	const int bottom = q.Compound( 2 ).Arc( 1 )->SafeRect().bottom + Round( Part( 512, q.LineThickness() ) );
	q.Tools()->SetBaseLine( min<int>( bottom, q.Frame().bottom ) );
}

// A const object at namespace scope is local to its source file unless it is declared extern, so
// the keyword is needed for the table to be reached from elsewhere. The numbers run from 2999 to
// 3024 without a gap, and those entered with SameAs have no function of their own here.
extern const CNativePatterns Patterns = {
	{ 2999, NativePatternC2999 }, { 3000, NativePatternC3000 }, { 3001, NativePatternC3001 },
	{ 3002, NativePatternC3002 }, { 3003, NativePatternC3003 }, { 3004, NativePatternC3004 },
	{ 3005, NativePatternC3005 }, { 3006, NativePatternC3006 }, { 3007, NativePatternC3007 },
	{ 3008, SameAs( 430 ) }, { 3009, NativePatternC3009 }, { 3010, NativePatternC3010 },
	{ 3011, NativePatternC3011 }, { 3012, SameAs( 434 ) }, { 3013, SameAs( 435 ) },
	{ 3014, NativePatternC3014 }, { 3015, SameAs( 437 ) }, { 3016, SameAs( 438 ) },
	{ 3017, SameAs( 186 ) }, { 3018, NativePatternC3018 }, { 3019, NativePatternC3019 },
	{ 3020, NativePatternC3020 }, { 3021, NativePatternC3021 }, { 3022, NativePatternC3022 },
	{ 3023, NativePatternC3023 }, { 3024, NativePatternC3024 } };

} // namespace Native::C2999_CurledArcOverComma
