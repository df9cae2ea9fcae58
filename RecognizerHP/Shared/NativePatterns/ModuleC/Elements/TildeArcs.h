// A tilde as two arcs: a clockwise crest on the left, and a counter-clockwise trough that goes on from it and may share
// the slope between them. Where they are read, variable 0 is the line thickness and variable 1 that slope.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The middle of the crest lies above the left stem (1).
inline void LocalizeCrestOverStem( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 614, 512 ), CFit().Place( 180 ) );
	const CImagePoint corner = s.GetMiddlePoint( 0, 0 );
	const TDistance room = SafeSegmentHeight( { corner, s.Segment( 1 )->Top() } );
	generator->LocalizeMiddle( newRect1( corner, Part( 512, s.Width() ), 0, room, 0 ), CFit().Place( 180 ) );
}

inline void SetCrestSearch( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
}

// The crest may bend the wrong way when the top of the outline has a dent deeper than a line is thick.
inline void AllowDentedCrest( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	CConnectedContour* const outline = tools->GetContour( tools->Extremum( -90 ) );
	if( outline->Height() <= Part( 102, s.FrameHeight() ) ) {
		return;
	}
	const CImageRect band = RelativeRect( s.Frame(), 0, 0, 1024, 204 );
	CSingleContourPart* const top =
		tools->GetContourPart( outline->ExtremumInRect( -170, band ), outline->ExtremumInRect( -10, band ) );
	if( top->IsDefined() && top->ConvexityUpCrash() > s.Vars().Distance( 0 ) ) {
		s.ArcGenerator()->SetWrongArcsAbility();
	}
}

inline bool CrestStartsFreely( const CQualityFrame& q )
{
	return q.Arc()->IsBareStart( 0 ) || q.Arc()->SelfCrossAtStart();
}

// A crest that winds much is worth no more than wound/1024 to the generator.
inline bool RateEndsOfCrest( CQualityFrame& q, bool isFree, int wound )
{
	const auto crest = q.Arc();
	q.ForGenerator().Test( isFree, 512 );
	q.ForGenerator().AtMost( crest->TotalStrictness(), 102, 307, crest->TotalLength(), wound );
	return q.AtMost( crest->StartCurlLength(), 1024, 4096, q.LineThickness(), 665 ) && q.Test( !crest->HasEndCurl() );
}

// It runs to the right, at the top of the character; the heights are n/1024 of that.
inline bool RateBodyOfCrest( CQualityFrame& q, int height, int maxHeight, int minElevation, int elevation )
{
	const auto crest = q.Arc();
	return q.AtLeast( RighterBy( crest->Last(), crest->First() ), 307, 768, crest->Width(), 409 )
		&& q.AtMost( crest->Height(), height, maxHeight, q.Height(), 716 )
		&& q.AtMost( crest->WhiteSegmentsLength(), 51, 512, crest->TotalLength(), 51 )
		&& q.AtMost( crest->TotalStrictness(), 51, 307, crest->TotalLength(), 409 )
		&& q.AtLeast( LowerBy( q.Rect().bottom, crest->SafeRect().bottom ), minElevation, elevation, q.Height(), 716 )
		&& q.AtMost( LowerBy( crest->SafeRect().top, q.Rect().top ), 204, 409, q.Height(), 716 );
}

// The slope is the crest from its summit on.
inline void KeepSlopeOfCrest( const CQualityFrame& q, int variable )
{
	const auto crest = q.Arc();
	q.Vars().SetArc( variable, crest->GetEndPart( crest->Extremum( NormalizeAngle( TangentAngle( crest ) - 90 ) ) ) );
}

// The trough may take in the slope, or the whole of a straight crest.
inline void SetUpTroughFromSlope( const CSetupFrame& s, const CArcRef& slope, const CArcRef& crest, int strictness )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto startAlong = [generator]( CCalligraphArc* arc ) {
		generator->RemoveImageLock( arc );
		generator->LocalizeStartByHypothesisStart( arc );
	};
	if( slope->IsDefined() ) {
		startAlong( slope );
	}
	if( LinearitySum( crest ) < Ratio( 51 ) ) {
		startAlong( crest );
	}
	generator->LocalizeMiddle( newRect3( crest->Last(), Part( 307, s.Width() ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( strictness, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

inline void SetUpTrough( const CSetupFrame& s, const CArcRef& crest, int strictness )
{
	SetUpTroughFromSlope( s, s.Vars().Arc( 1 ), crest, strictness );
}

inline bool RateEndsOfTrough( CQualityFrame& q )
{
	const auto trough = q.Arc();
	q.ForGenerator().Test( trough->IsBareEnd( 0 ), 614 );
	return q.Test( !trough->HasStartCurl() )
		&& q.Test( !trough->SelfCrossAtStart() )
		&& q.Test( trough->EndCurlLength() <= q.LineThickness() );
}

// It runs to the right without wavering, unless it bends back, and ends freely.
inline bool RateCourseOfTrough( CQualityFrame& q )
{
	const auto trough = q.Arc();
	return q.AtLeast( RighterBy( trough->Last(), trough->First() ), 0, 512, trough->Width(), 307 )
		&& ( trough->AntiCurvature() != 0
			|| q.AtMost( trough->TotalStrictness(), 51, 307, trough->TotalLength(), 409 ) )
		&& q.AtMost( trough->WhiteSegmentsLength(), 0, 512, trough->Width(), 204 )
		&& q.Test( trough->IsBareEnd( 0 ), 921 );
}

// The two arcs overlap once, each with an end.
inline bool RateOverlapOfTilde( CQualityFrame& q, const CArcRef& crest, CCalligraphLinearObject* common )
{
	const auto trough = q.Arc();
	return q.Test( trough->HasPoint( crest->Last() ) )
		&& q.Test( crest->HasPoint( trough->First() ) )
		&& q.Test( common->NumberOfParts() == 1 );
}

// Each of them should have a good part of its own; in style 1 that does not matter.
inline bool RateOwnPartsOfTilde( CQualityFrame& q, const CArcRef& crest, CCalligraphLinearObject* common )
{
	const auto trough = q.Arc();
	CAny any;
	const auto rateShare = [&]( CCalligraphArc* part, CCalligraphArc* whole ) {
		return q.Take( any,
			any.AtLeast( part->TotalLength(), 102, 409, whole->TotalLength(), 819 ) || any.Constant( 819 ) );
	};
	return q.Style( 1 ) || ( rateShare( crest->GetStartPart( common->First() ), crest )
		&& rateShare( trough->GetEndPart( common->Last() ), trough ) );
}

// With the common part counted once.
inline TDistance LengthOfTilde( CCalligraphArc* crest, CCalligraphLinearObject* common, CCalligraphArc* trough )
{
	return crest->GetStartPart( common->First() )->TotalLength() + common->TotalLength()
		+ trough->GetEndPart( common->Last() )->TotalLength();
}

} // namespace Native
