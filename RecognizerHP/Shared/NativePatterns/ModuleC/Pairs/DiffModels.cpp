// Models of native pattern functions that decide on a pair of variants, or describe it.
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

static void NativePatternC7923( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 7 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );

	// A long bar that leaves the start of the stem at a right angle decides late.
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	if( !d.Prefer( V2, d.Quality( V2 ) > Ratio( 665 ) && d.Quality( V1 ) < d.Quality( V2 )
		&& bar.IsPresent() && bar->SourcePointIndex() == stem->SourcePointIndex()
		&& IsInSector( bar->Angle(), NormalizeAngle( stem->Angle() - 95 ), NormalizeAngle( stem->Angle() - 85 ) )
		&& bar->Length() > 2 * d.LineThickness() ) )
	{
		return;
	}
	const TDistance width = RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) );
	const CReciprocal perLine( d.LineThickness() );
	d.Add( width * perLine );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( top->IsDefined() ? top->ConvexityUpCrash() * perLine : Undefined );
	d.Add( h2.IsPresent() && bar.IsPresent() ? stem->DistanceTo( bar->Last() ) * perLine : Undefined );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->RightDimentionlessLinearity() : Undefined );
}

NATIVE_PATTERNS( DiffModels,
	{ 7923, NativePatternC7923 } )
