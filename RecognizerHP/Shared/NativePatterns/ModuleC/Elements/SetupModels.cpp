// Models of native pattern functions that set up generators.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// An arc: the way down one of the two contours, or else something in the lower part of the character.
static void NativePatternC2162( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CImageTools* const tools = s.Tools();
	CArcGenerator* const generator = s.ArcGenerator();
	if( s.Height() < Px( 5 ) ) {
		generator->CleanUp();					// and on
	}

	CContourPixel side = tools->FindContourPixelFromWhiteToBlack( CImageLine( GetMiddlePoint( s.Frame(), 0, 716 ), 0 ) );
	if( !side.IsDefined() ) {
		side = tools->Extremum( 90 );
	}
	CConnectedContour* const body = tools->GetContour( side );
	CConnectedContour* other = tools->GetContour( tools->Extremum( -90 ) );
	for( const TDirection next : { -65, -115 } ) {
		if( interectsClosedClosed( other, body ) ) {
			other = tools->GetContour( tools->Extremum( next ) );
		}
	}

	const int count = tools->NumberOfContours( Px( 2 ) );
	const TDistance slack = min( Part( 153, preciseDistance( body->Diameter() ) ), s.LineThickness() );
	auto from = tools->VectorExtremumInRect( body->Rect(), -85 );
	auto to = tools->VectorExtremumInRect( body->Rect(), 95 );
	const bool hasEnds = from != NOT_FOUND && to != NOT_FOUND;
	CCalligraphLinearObject* way = &tools->GetNullLinearObject();
	if( hasEnds ) {
		way = tools->GetShortestWay( s.At( from ), s.At( to ) );
		if( !way->IsDefined() ) {
			from = tools->VectorExtremumInRect( body->Rect(), -95 );
			way = tools->GetShortestWay( s.At( from ), s.At( to ) );
		}
		if( !way->IsDefined() ) {
			to = tools->VectorExtremumInRect( body->Rect(), 85 );
			way = tools->GetShortestWay( s.At( from ), s.At( to ) );
		}
	}
	const auto endsPlainly = [&] {
		const CImagePoint turn = way->Extremum( 79 );
		return s.At( to ) == turn || way->GetEndPart( turn )->TotalLength() < Part( 1638, slack )
			|| IsAngleLess( SafeSegmentAngle( { turn, s.At( to ) } ), 170 );
	};

	if( count == 2 && body->ConvexityCrash() < Part( 1536, slack ) && body->ConvexityCrash( 2 * slack ) == 0
		&& hasEnds && way->IsDefined() && way->IsBareStart( 0 ) && way->IsBareEnd( 0 ) && endsPlainly()
		&& way->Height() > Part( 204, s.Height() ) && !interectsClosedClosed( other, body )
		&& preciseDistance( other->Diameter() ) > 2 * s.LineThickness() )
	{
		s.SearchOnlyAlong( generator, way );
		generator->DefineLocalizationStartPoint( from );
		generator->DefineLocalizationEndPoint( to );
	} else {
		generator->LocalizeMiddle( s.RelativeRect( 0, 614, 1024, 1024 ), CFit().Place( 90 ).Course( -90 ) );
		generator->LocalizeEndByExtremum( s.RelativeRect( 0, 819, 1024, 1024 ), 100, CFit( 614 ).Place( 90 ).Course( -90 ) );
		generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1024 ), CFit( 102 ).Place( 90 ).Course( -90 ) );
		generator->SetMaxJump( Part( 256, s.Height() ) );
		generator->BranchingStopAtStart();
		generator->DirectionStopAtStart( -80 );
	}
	generator->SetClockwise();
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// An arc in the lower left: the ring around the hole there, when the outline has one of the right size.
static void NativePatternC3860( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CImageTools* const tools = s.Tools();
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 500 );
	generator->ProcessedSegmentsBound( 50 );
	generator->LocalizeMiddle( s.RelativeRect( 0, 512, 512, 1024 ), CFit().Place( 180 ).Course( 90 ).ShortChain( 0 ) );
	generator->SetStrictness( Part( 133, s.Height() ) );
	generator->SetClockwise();

	CConnectedContour* const outer = tools->GetContour( tools->Extremum( 135 ) );
	const auto vars = s.Vars();
	vars.Set( 0, s.LineThickness() );			// for the elements after this one
	if( outer->Height() > Part( 409, s.FrameHeight() ) ) {
		CConnectedContour* const hole = tools->GetInternalContour( outer, outer->Rect() );
		if( hole->IsDefined() && hole->Height() > Part( 512, outer->Height() )
			&& outer->NumberOfLargeInside( vars.Distance( 0 ) ) < 2 && outer->NumberOfLargeInside( Px( 1 ) ) < 3 )
		{
			const auto ring = tools->GetCircumscribingCycle( hole );
			if( ring->IsDefined() && RighterBy( hole->Rect().left, outer->Rect().left ) < 3 * vars.Distance( 0 )
				&& LowerBy( outer->Rect().bottom, hole->Rect().bottom ) < 4 * vars.Distance( 0 ) )
			{
				s.SearchOnlyAlong( generator, ring );
				generator->SetMaxJump( 0 );
				generator->IgnoreNonCircle();
				return;
			}
		}
		generator->BranchingStopAtStart();
	}
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
}

NATIVE_PATTERNS( SetupModels,
	{ 2162, NativePatternC2162 }, { 3860, NativePatternC3860 } )
