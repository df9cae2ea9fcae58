// A mark above an arc (2) and the segment (3) that may lead into it. The mark is a dot (1) or a small arc of its own
// (5).
// Variable 1 is the rectangle of what lies below the mark.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5052_MarkAboveArc {

static void NativePatternC5052( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto mark = q.Arc();
	const auto isShort = [&]( CCalligraphArc* loop ) { return loop->TotalLength() < Part( 512, mark->TotalLength() ); };
	q.AtMost( mark->Height(), 512, 716, q.Height() )
		&& q.AtMost( mark->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& ( !mark->SelfCrossAtEnd() || q.Test( isShort( mark->GetEndPart( mark->Last() ) ) ) )
		&& ( !mark->SelfCrossAtStart() || q.Test( isShort( mark->GetStartPart( mark->First() ) ) ) );
}

// Where the character's body begins.
static CImagePoint BodyStart( const CQualityFrame& q )
{
	return q.Segment( 3 ).IsPresent() ? q.Segment( 3 )->First() : q.Arc( 2 )->First();
}

// A mark that touches the lead lies across its start.
static bool RateMarkOnLead( CQualityFrame& q )
{
	const auto mark = q.Arc();
	const auto lead = q.Segment( 3 );
	return q.Test( mark->ContainsPoint( lead->SourcePointIndex() ) )
		&& q.Test( numberOfIntersections( mark, lead ) == 1 )
		&& q.Test( !lead->ContainsPoint( mark->SourcePointIndex() ) && !lead->ContainsPoint( mark->DestPointIndex() ),
			307 )
		&& q.Direction( AngleClockWise( TangentAngle( mark ), lead->Angle() ), 60, 70, 140, 155 )
		&& q.AtLeast( mark->RightLinearity(), 0, 102, q.Height(), 409 );
}

// A mark that touches the body lies across its top.
static bool RateMarkOnBody( CQualityFrame& q )
{
	const auto mark = q.Arc(), body = q.Arc( 2 );
	return q.Test( numberOfIntersections( mark, body ) == 1 )
		&& q.Test( mark->ContainsPoint( body->TopExtremum() ) )
		&& q.Test( q.LineThickness() < body->DistanceTo( mark->First() ) )
		&& q.Test( q.LineThickness() < body->DistanceTo( mark->Last() ) );
}

static void NativePatternC5053( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Arc(), body = q.Arc( 2 );
	const auto dot = q.Point( 1 );
	const auto lead = q.Segment( 3 );
	const auto below = [&] { return q.Vars().Rect( 1 ); };
	CAny any;
	if( mark->DistanceTo( BodyStart( q ) ) < Part( 102, q.Height() ) && mark->TotalLength() > Part( 512, q.Width() ) ) {
		q.Take( any, any.Direction( TangentAngle( mark ), -60, -45, 45, 60, 512, 512 ) || any.Constant( 512 ) );
	}
	if( !( ( dot.IsPresent() && dot->ContainsObject( mark ) )
		|| ( q.AtMost( LowerBy( mark->SafeRect().bottom, below().top ), 0, 409, SafeRectHeight( below() ) )
			&& q.AtLeast( LowerBy( below().top, mark->SafeRect().top ), 0, 102, q.Height() )
			&& q.AtLeast( mark->TotalLength(), 51, 102, q.Height() ) ) ) )
	{
		return;
	}
	if( lead.IsPresent() && !dot.IsPresent() && !mark->ContainsPoint( lead->SourcePointIndex() ) ) {
		if( lead->IsBareStart( lead->Height() ) ) {
			q.Test( lead->IsBareStart( q.LineThickness() ), 614 );
		} else {
			q.Constant( 307 );
		}
	}
	if( !( ( !lead.IsPresent()
			|| ( q.Test( !hasCommonPoints( body, mark ) )
				&& ( !hasCommonPoints( lead, mark ) || RateMarkOnLead( q ) ) ) )
		&& ( !hasCommonPoints( body, mark ) || RateMarkOnBody( q ) ) ) )
	{
		return;
	}

	// A mark that does not touch has no way to the body either.
	const auto rateApart = [&]( CImagePoint p ) {
		q.Test( !q.Tools()->GetShortestWay( mark->Bottom(), p )->IsDefined(), 102 );
	};
	if( lead.IsPresent() ) {
		if( !hasCommonPoints( lead, mark ) ) {
			rateApart( lead->First() );
		}
	} else if( !hasCommonPoints( body, mark ) ) {
		rateApart( body->Top() );
	}
}

// A body that starts high up keeps away from the mark.
static void NativePatternC5054( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto mark = q.Arc(), body = q.Arc( 2 );
	const auto dot = q.Point( 1 );
	const auto lead = q.Segment( 3 );
	q.Test( mark.IsPresent(), 512 );
	const TDistance drop = LowerBy( body->First(), body->SafeRect().top );
	if( drop >= Part( 512, body->Height() )
		|| LowerBy( body->Last(), body->First() ) <= Part( 102, body->Height() )
		|| ( lead.IsPresent() ? RighterBy( lead->Last(), body->First() ) >= Part( 153, body->Width() )
			: drop >= Part( 102, body->Height() ) ) )
	{
		return;
	}

	const CImagePoint start = BodyStart( q );
	const CImagePoint left = dot.IsPresent() ? dot->Left() : mark->Left();
	const TDistance apart = DistanceBetweenPoints( start, left );
	q.Test( apart > Part( 204, q.Height() )
		|| ( apart > Part( 153, q.Height() ) && RighterBy( start, left ) > Part( 102, q.Width() ) ) );
}

// ---- A stroke across the body: it speaks against the pattern ----

static void NativePatternC5055( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto body = s.Arc( 2 );
	generator->SetPenalizing();
	generator->LocalizeStartByHypothesisChainEnd( s.Rect(), body, CFit() );
	generator->LocalizeEndByHypothesisChainEnd( s.Rect(), body, CFit() );
	generator->SetDirection( 1 );
	generator->SetLinearity( max( s.Height(), s.Width() ) );
	generator->SetRelativeLinearity( CFixedNumber( 20 ) );
}

// A long stroke counts, and any that cuts the body into two long parts.
static void NativePatternC5056( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto body = q.Arc( 2 );
	TDistance least = max( Part( 307, q.Height() ), Part( 307, q.Width() ) );
	const CImagePoint turn = body->Extremum( 0 );
	const auto before = commonPart( body->GetStartPart( turn ), stroke );
	if( before->IsDefined() ) {
		const auto after = commonPart( body->GetEndPart( turn ), stroke );
		const auto isLong = [&]( CImagePoint from, CImagePoint to ) {
			return body->GetPartBetween( from, to )->TotalLength() > Part( 307, body->TotalLength() );
		};
		if( after->IsDefined() && before->DestPointIndex() != after->SourcePointIndex()
			&& isLong( before->Last(), after->First() ) && isLong( after->First(), before->Last() ) )
		{
			least = 0;
		}
	}
	q.Constant( stroke->Length() > least ? 102 : 0 );
}

// The whole: the upper base line lies on the body. Its outline counts only when the mark is not part of that.
static void NativePatternC5057( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto body = q.Arc( 2 ), mark = q.Arc( 5 );
	const auto lead = q.Segment( 3 );
	const CImagePoint top = lead.IsPresent() && lead->SafeRect().top < body->SafeRect().top ? lead->Top() : body->Top();
	q.PlaceUpperBaseLine( top, q.Point( 1 ).IsPresent()
		|| ( mark.IsPresent() && !hasCommonPoints( mark, body )
			&& !( lead.IsPresent() && hasCommonPoints( lead, mark ) ) ) );
}

extern const CNativePatterns Patterns = {
	{ 5052, NativePatternC5052 }, { 5053, NativePatternC5053 }, { 5054, NativePatternC5054 },
	{ 5055, NativePatternC5055 }, { 5056, NativePatternC5056 }, { 5057, NativePatternC5057 } };

} // namespace Native::C5052_MarkAboveArc
