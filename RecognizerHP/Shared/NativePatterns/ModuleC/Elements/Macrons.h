// A macron is a level bar at the top of the character. It may begin with a short hook that hangs from its left end.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// The element is the macron: high in the character, straight and whole.
inline bool RateLevelOfMacron( CQualityFrame& q )
{
	const auto macron = q.Segment();
	const TDistance height = q.Height();
	return q.AtMost( LowerBy( macron->SafeRect().top, q.Rect().top ), 102, 307, height )
		&& q.AtLeast( LowerBy( q.Rect().bottom, macron->SafeRect().bottom ), 409, 716, height )
		&& q.AtMost( macron->LeftLinearity() + macron->RightLinearity(), 204, 307, height )
		&& q.AtMost( macron->MaxJumpLength(), 102, 307, q.Width() );
}

inline bool RateEndOfMacron( CQualityFrame& q )
{
	return q.Test( q.Segment()->IsBareEnd( Part( 256, q.Width() ) ), 716 );
}

inline bool IsFlatAtTop( const CNativeFrame& f, CCalligraphLinearObject* way )
{
	return LowerBy( way->SafeRect().top, f.Rect().top ) < Part( 102, f.Height() )
		&& way->Height() < Part( 307, f.Height() );
}

// The element is the way, from end to end.
inline void FollowWholeWay( const CSetupFrame& s, CLinearGenerator* generator, CCalligraphLinearObject* way )
{
	s.SearchOnlyAlong( generator, way );
	generator->DefineLocalizationStartPoint( way->SourcePointIndex() );
	generator->DefineLocalizationEndPoint( way->DestPointIndex() );
}

inline void LocalizeHookOfMacron( const CSetupFrame& s, CCalligraphSegment* macron )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( macron->Rect(), 0, 0, 307, 1024 ), macron, CFit() );
	generator->LocalizeStartByHypothesisStart( macron );
}

// The element is the hook. It is lower than n/1024 of the character.
inline bool RateHookUnderMacron( CQualityFrame& q, CCalligraphSegment* macron, int maxHeight )
{
	const auto hook = q.Segment();
	return q.Test( hook->Width() < Part( 512, macron->Width() ) )
		&& q.Test( hook->Height() < Part( maxHeight, q.Height() ) )
		&& q.Test( macron->SignedDistanceToPoint( hook->Last() ) > 0 );
}

// The element is the hook, found or not. The macron starts freely, on the hook, or on this stroke of the letter.
inline bool RateStartOfMacron( CQualityFrame& q, CCalligraphSegment* macron, const auto& stroke )
{
	const auto hook = q.Segment();
	const TVectorImagePointIndex start = macron->SourcePointIndex();
	return q.Test( macron->IsBareStart( Part( 256, q.Width() ) ) || ( hook.IsPresent() && hook->ContainsPoint( start ) )
		|| stroke->ContainsPoint( start ), 716 );
}

// ---- A macron that is sought after the letter ----

inline void LocalizeMacronAtTop( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 307, 307 ), 180 );
	generator->LocalizeEndByDirection( s.RelativeRect( 716, 0, 1024, 307 ), 0 );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 716, 307 ), CFit( 512 ) );
}

inline void SetLateMacronSearch( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 256, s.Width() ) );
	generator->SetEndIndent( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
}

// ---- A macron that is sought first ----

// It is bound to the way between two corners of the upper half, if that is flat and wider than n/1024 of the character.
// The way is left in a variable.
inline void SetUpEarlyMacron( const CSetupFrame& s, TDirection leftCorner, int minWidth, int variable )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	const CImagePoint from = s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), leftCorner ) );
	const CImagePoint to = s.At( s.Tools()->VectorExtremumInRect( s.Rect().TopHalf(), -45 ) );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( from, to );
	s.Vars().SetLinear( variable, way );
	const TDistance width = Part( minWidth, s.Width() );
	if( way->IsDefined() && way->Width() > width && RighterBy( to, from ) > width && IsFlatAtTop( s, way ) ) {
		FollowWholeWay( s, generator, way );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetDirection( 0 );
}

// ---- A macron over a letter that is one arc ----

// The way between the corners of the upper half, if it is wide and high in the character.
inline CCalligraphLinearObject* FindWideWayAtTop( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	CCalligraphLinearObject* const way = tools->GetShortestWay(
		s.At( tools->VectorExtremumInRect( s.Rect().TopHalf(), -150 ) ),
		s.At( tools->VectorExtremumInRect( s.Rect().TopHalf(), -45 ) ) );
	return way->IsDefined() && way->Width() > Part( 716, s.Width() )
		&& LowerBy( way->SafeRect().top, s.Rect().top ) < Part( 102, s.Height() ) ? way : nullptr;
}

inline void SetUpHookOfMacron( const CSetupFrame& s, CCalligraphSegment* macron, TDirection direction, int linearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetMaxLength( Part( 358, s.Height() ) );
	generator->SetDirection( direction );
	generator->SetLinearity( Part( linearity, s.Width() ) );
	LocalizeHookOfMacron( s, macron );
	generator->SetRelativeLinearity( Ratio( 512 ) );
}

// The hook meets the letter with its end, or not at all.
inline bool RateHookOverArc( CQualityFrame& q, const CArcRef& letter )
{
	const auto hook = q.Segment();
	return q.Test( !hasCommonPoints( hook, letter ) || letter->ContainsPoint( hook->DestPointIndex() ) );
}

// ---- A macron that is sub-element 1 and must be there ----

// It is bound to the way along the top of the character, if that is flat. The way is left in a variable.
inline void SetUpMacronAlongTop( const CSetupFrame& s, int variable )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const CImageRect band = s.RelativeRect( 0, 0, 1024, 307 );
	const CImagePoint from = s.At( s.Tools()->VectorExtremumInRect( band, -130 ) );
	const CImagePoint to = s.At( s.Tools()->VectorExtremumInRect( band, -45 ) );
	CCalligraphLinearObject* way = s.Tools()->GetShortestWay( from, to );
	if( way->IsDefined() ) {
		way = way->GetEndPart( way->Extremum( 160 ) );
	}
	s.Vars().SetLinear( variable, way );
	if( way->IsDefined() && RighterBy( to, from ) > Part( 153, s.Width() ) && IsFlatAtTop( s, way )
		&& ( !way->HasPointWithCurvature( 0, false ) || IsAngleLess( way->MaxPointCurvature( 0, false ), -100 ) ) )
	{
		FollowWholeWay( s, generator, way );
	} else {
		generator->LocalizeStartByChainEnd( newRect3( from, Part( 102, s.Height() ) ) );
		generator->LocalizeEndByChainEnd( newRect3( to, Part( 102, s.Height() ) ) );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 0 );
	generator->SetMaxJump( Part( 153, s.Width() ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
}

// Where an arc of the letter runs along the macron, enough of that stays free, and above it.
inline void RateArcAlongMacron( CQualityFrame& q, const CArcRef& arc, CCalligraphLinearObject* shared )
{
	const auto macron = q.Segment( 1 );
	const auto before = macron->GetStartPart( shared->First() ), after = macron->GetEndPart( shared->Last() );
	const TDistance loose = after->Length() + before->Length();
	q.AtLeast( loose, 307, 614, macron->Length() )
		&& q.AtLeast( loose, 102, 256, q.Width() )
		&& q.AtLeast( LowerBy( arc->SafeRect().top, macron->SafeRect().top ), -1024, 1024, q.LineThickness() )
		&& ( !arc->ContainsPoint( macron->SourcePointIndex() )
			|| q.AtLeast( RighterBy( arc->Extremum( -20 ), shared->Last() ), 0, 307, arc->Width(), 102 ) )
		&& ( !arc->ContainsPoint( macron->DestPointIndex() )
			|| q.AtLeast( RighterBy( shared->First(), arc->Extremum( -160 ) ), 0, 307, arc->Width(), 102 ) )
		&& q.Test( before->HasOnlyOnePoint() || before->IsTouchedByEndFromLeft( arc ) )
		&& q.Test( after->HasOnlyOnePoint() || after->IsTouchedByStartFromLeft( arc ) );
}

} // namespace Native
