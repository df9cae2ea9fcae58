// Models of native pattern functions that set up generators.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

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
	{ 3860, NativePatternC3860 } )
