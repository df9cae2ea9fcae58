// A bowl (1) with a second arc (2) at its right side, against a bowl (1) with a stem (2) from which a foot (3) goes off
// to the right. The outline along the stem and around the foot tells whether they are strokes of their own.
//
// The functions that answer with a truth value may decide for a variant; they answer whether to go on.
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C7487_TailOrStemWithFoot {

// 1: how long a stretch the second arc shares with the bowl, or with the loop of the bowl, by the bowl's height.
static bool AddSharedStretch( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	const auto bowl = h1.Arc( 1 ), tail = h1.Arc( 2 );
	if( !h1.IsPresent() ) {
		d.AddUndefined( 1 );
		return true;
	}
	const bool isOpen = !bowl->SelfCrossAtEnd() && !bowl->SelfCrossAtStart() && !bowl->IsCircle();
	if( !d.Prefer( V1, isOpen && bowl->EndCurlLength() > 0 && tail->HasPoint( bowl->First() )
		&& !tail->HasPoint( bowl->Last() ) ) )
	{
		return false;
	}
	CCalligraphArc* loop = bowl;
	if( bowl->SelfCrossAtEnd() && bowl->SourcePointIndex() != bowl->DestPointIndex() ) {
		loop = bowl->GetEndPart( bowl->Last() );
	} else if( bowl->SelfCrossAtStart() && bowl->SourcePointIndex() != bowl->DestPointIndex() ) {
		loop = bowl->GetStartPart( bowl->First() );
	}
	const auto common = commonPart( tail, loop );
	d.Add( common->IsDefined() && bowl->Height() != 0
		? DistanceBetweenPoints( common->First(), common->Last() ) / bowl->Height() : Undefined );
	return true;
}

// 1: how thick the middle of the stem is, in lines. With a hole at its side it is no stem.
static bool AddStemThickness( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	if( h2.IsPresent() ) {
		const CImagePoint middle = h2.Segment( 2 )->ProjectionOf( h2.Segment( 2 )->GetMiddlePoint( Ratio( 512 ) ) );
		const CContourPixel left = tools->TakeNearestPoint( middle, 180 ), right = tools->TakeNearestPoint( middle, 0 );
		if( left.IsDefined() && right.IsDefined() && d.LineThickness() != 0 ) {
			d.Add( RighterBy( right, left ) / d.LineThickness() );
			return d.Prefer( V1, !sameContours( left, right ) );
		}
	}
	d.AddUndefined( 1 );
	return true;
}

// A straight foot that does not fall decides by the level of the bowl at which it starts.
static bool StraightFootRule( CDiffFrame& d )
{
	const auto h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 ), foot = h2.Arc( 3 );
	if( !( TotalDeviationOf( foot ) < Part( 512, d.LineThickness() ) && IsAngleLess( SafeSegmentAngle( { foot->First(),
		foot->Last() } ), 10 ) && foot->TotalLength() > Part( 1536, d.LineThickness() ) && bowl->Height() != 0 ) )
	{
		return true;
	}
	const CFixedNumber level = LowerBy( foot->First(), bowl->SafeRect().top ) / bowl->Height();
	return d.Prefer( V2, level < Ratio( 460 ) ) && d.Prefer( V1, level > Ratio( 819 ) );
}

// 12: the outline from the stem's top down its right side, round the corner and along the foot, and the stem's left
// side against it.
static bool AddOutlineAroundFoot( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 2 );
	const auto foot = h2.Arc( 3 );
	const TDistance line = d.LineThickness();
	const CImagePoint nearTop = stem->GetMiddlePoint( Ratio( 102 ) );
	const CContourPixel top = tools->TakeNearestPoint( stem->ProjectionOf( nearTop ), 0 );
	const CContourPixel joint = tools->TakeNearestPoint( stem->Last().y > foot->First().y
		? foot->First() : stem->Last(), 0 );
	const CContourPixel toe = tools->TakeNearestPoint( foot->Last(), -45 );
	const CContourPixel topLeft = tools->TakeNearestPoint( nearTop, 180 );
	const CContourPixel shoulder = tools->TakeNearestPoint( h2.Arc( 1 )->Extremum( -90 ), 180 );
	const CContourPixel underBowl = tools->TakeNearestPoint( h1.Arc( 1 )->Extremum( 120 ), 90 );
	const CContourPixel underTail = tools->TakeNearestPoint( h1.Arc( 2 )->Extremum( 90 ), 90 );
	const auto whole = tools->GetContourPart( top, toe ), side = tools->GetContourPart( top, joint );
	if( !whole->IsDefined() || !side->IsDefined() ) {
		d.AddUndefined( 12 );
		return true;
	}

	const CContourPixel dip = whole->Extremum( 100 );
	const auto toDip = tools->GetContourPart( top, dip );
	if( !d.Prefer( V1, dip.IsDefined() && LowerBy( d.Frame().bottom, dip ) < 2 * line && LowerBy( toe, dip ) < 0
		&& toDip->IsDefined() && toDip->RightDeviation() < Part( 512, line ) && DistanceOfPixels( toe, dip ) >= line
		&& LowerBy( h1.Arc( 1 )->SafeRect().top, h1.Arc( 2 )->SafeRect().top ) > Part( 512, d.Height() ) ) )
	{
		return false;
	}
	const TDirection course = side->Line().GetAngle();
	d.Add( course );

	// Where a line down along the stem meets the foot, and the corner between them.
	const CImagePoint outermost = side->Extremum( NormalizeAngle( course - 90 ) ).Point();
	const CContourPixel landing = tools->FindContourPixelFromWhiteToBlack( CImageLine( CImagePoint( outermost.x + 1,
		outermost.y ), course ) );
	const auto jointToDip = tools->GetContourPart( joint, dip );
	const CContourPixel deepest = jointToDip->IsDefined()
		? jointToDip->Extremum( NormalizeAngle( course + 80 ) ) : CContourPixel();
	const CContourPixel corner = deepest.IsDefined() ? deepest : joint;
	const CContourPixel behind = tools->TakeNearestPoint( ContourPixelToImagePoint( corner ), 180 );
	d.Add( !sameContours( corner, behind ) ? RighterBy( corner, behind ) / line : Undefined );
	const auto common = commonPart( foot, stem );
	const CFixedNumber sag = LowerBy( corner, common->IsDefined() ? common->Bottom() : foot->First() ) / line;
	d.Add( sag );
	if( !d.Prefer( V1, sag > Ratio( 716 ) ) ) {
		return false;
	}

	const auto toLanding = tools->GetContourPart( joint, landing );
	if( toLanding->IsDefined() ) {
		const TDistance drop = LowerBy( landing, foot->First() );
		if( !d.Prefer( V1, drop > Part( 1536, line )
			&& tools->GetContourPart( top, landing )->RightDeviation() < Part( 512, line ) ) )
		{
			return false;
		}
		d.Add( drop / d.Height() );
		d.Add( toLanding->RightDeviation() / line );
	} else {
		d.AddUndefined( 2 );
	}
	const auto instep = tools->GetContourPart( corner, dip );
	d.Add( LeftDeviationOf( instep, line ) );
	d.Add( RightDeviationOf( instep, line ) );
	if( !d.Prefer( V1, corner.Point() == dip.Point() && dip.Point() == toe.Point()
		&& LinearitySum( h1.Arc( 2 ) ) < Ratio( 153 ) ) )
	{
		return false;
	}

	const auto left = tools->GetContourPart( shoulder, topLeft );
	const CContourPixel notch = left->IsDefined() ? left->Extremum( NormalizeAngle( course - 45 ) ) : CContourPixel();
	d.Add( left->IsDefined() && dip.Point() != corner.Point()
		? DistanceFromPointToLine( notch.Point(), instep->Line() ) / line : Undefined );
	d.Add( landing.IsDefined() ? LowerBy( landing, joint ) / d.Height() : Undefined );
	if( toDip->IsDefined() && LowerBy( dip, stem->Last() ) > 0 ) {
		const CFixedNumber breadth = toDip->Extent( NormalizeAngle( course + 90 ) ) / line;
		d.Add( breadth );
		if( !d.Prefer( V1, breadth < Ratio( 1024 ) && underBowl.IsDefined()
			&& LowerBy( underBowl, dip ) < 2 * line ) )
		{
			return false;
		}
	} else {
		d.AddUndefined( 1 );
	}
	const auto lower = tools->GetContourPart( underTail, underBowl );
	if( lower->IsDefined() && left->IsDefined() ) {
		const CContourPixel arch = lower->Extremum( -90 );
		d.Add( notch.IsDefined() ? LowerBy( corner, notch ) / d.Height() : Undefined );
		d.Add( arch.IsDefined() ? LowerBy( arch, corner ) / d.Height() : Undefined );
	} else {
		d.AddUndefined( 2 );
	}
	return true;
}

// 2: where the foot's upper edge, prolonged backwards through the letter, comes out: how many lines from the stem's
// end, and how many above it. Both are 10 where it does not run up and to the left across the stem.
static void AddFootProlonged( CDiffFrame& d )
{
	CImageTools* const tools = d.Tools();
	const auto h2 = d.Hypothesis( 4 );
	const auto bowl = h2.Arc( 1 ), foot = h2.Arc( 3 );
	const auto stem = h2.Segment( 2 );
	const CImageSegment start{ foot->First(), foot->SourcePointIndex() != foot->BottomExtremum()
		? foot->Bottom() : foot->Last() };
	const CContourPixel inner = tools->TakeNearestPoint( GetMiddlePoint( CImageSegment{ foot->First(), stem->Last() },
		512 ), 0 );
	const CContourPixel outer = tools->TakeNearestPoint( foot->ProjectionOf( GetMiddlePoint( start, 409 ) ), -30 );
	if( !inner.IsDefined() || !outer.IsDefined() ) {
		d.AddUndefined( 2 );
		return;
	}
	const TDirection course = inner.Point() != outer.Point()
		? DirectionOfPixels( outer, inner ) : SafeSegmentAngle( { start.dest, start.source } );
	const CImageLine line( inner.Point(), course );
	CImageSegment crossing = intersection( stem, line );
	if( !crossing.IsDefined() ) {
		crossing = intersection( bowl, line );
	}
	const CImagePoint from = crossing.IsDefined() ? crossing.source : inner.Point();
	if( IsAngleMore( AngleClockWise( course, stem->Angle() ), 150 ) || IsAngleMore( course, -100 ) ) {
		d.Add( { CFixedNumber( 10 ), CFixedNumber( 10 ) } );
		return;
	}

	const CContourPixel found = tools->TakeNearestPoint( from, course );
	const CImagePoint exit = ( found.IsDefined() ? found : inner ).Point();
	const auto edge = tools->GetContourPart( inner, outer );
	const bool leavesByBowlTop = found.IsDefined() && bowl->DistanceTo( exit ) < stem->DistanceTo( exit )
		&& IsAngleMore( stem->Angle(), 110 ) && LowerBy( exit, bowl->SafeRect().top ) <= d.LineThickness()
		&& tools->TotalNumberOfIntersections( CImageLine( from, course ) ) < 3 && edge->IsDefined()
		&& edge->RightDeviation() < min( d.FrameHeight(), Part( 512, d.LineThickness() ) )
		&& foot->TotalLength() > Part( 307, d.Width() );
	d.Add( DistanceBetweenPoints( exit, stem->Last() ) / d.LineThickness() );
	d.Add( leavesByBowlTop ? Ratio( 0 ) : LowerBy( stem->Last(), exit ) / d.LineThickness() );
}

static void NativePatternC7487( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteWeightsRules( d, { .Gap = 512 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	if( !( AddSharedStretch( d ) && AddStemThickness( d ) ) ) {
		return;
	}
	if( !h1.IsPresent() || !h2.IsPresent() ) {
		d.AddUndefined( 14 );
		return;
	}
	if( !( StraightFootRule( d )
		&& AddOutlineAroundFoot( d )
		&& d.Prefer( V1, LowerBy( d.Rect().bottom, h2.Arc( 3 )->First() ) < Part( 102, h2.Arc( 1 )->Height() ) ) ) )
	{
		return;
	}
	AddFootProlonged( d );
}

// Against two strokes (1, 2) with an optional arc (4).
static void NativePatternC7491( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto tail = h1.Arc( 2 ), hook = h2.Arc( 4 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && d.Sole( Unanimous, 0 ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( RighterBy( d.Extremum( -45 ), d.Extremum( 45 ) ) / d.Width() );
	d.Add( h1.IsPresent() && tail.IsPresent()
		? RighterBy( tail->Extremum( -45 ), tail->Extremum( 45 ) ) / d.Width() : Undefined );
	d.Add( SegmentAngle( h2, 1 ) );
	d.Add( h2.IsPresent() && !hook.IsPresent() ? h2.Segment( 2 )->IsBareEnd( 0 ) : Undefined );
	d.Add( h2.IsPresent() && hook.IsPresent() ? hook->IsBareStart( 0 ) : Undefined );
}

extern const CNativePatterns Patterns = {
	{ 7487, NativePatternC7487 }, { 7488, SameAs( 7009 ) }, { 7489, SameAs( 5495 ) },
	{ 7490, SameAs( 5881 ) }, { 7491, NativePatternC7491 } };

} // namespace Native::C7487_TailOrStemWithFoot
