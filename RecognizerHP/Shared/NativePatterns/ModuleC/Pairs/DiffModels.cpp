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

// A hole speaks against the second variant.
static void NativePatternC8394( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 7 );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) ) ) {
		return;
	}
	const CContourPixel right = BottomHalfExtremum( d, -80 );
	const auto dent = tools->GetContourPart( right, BottomHalfExtremum( d, -100 ) );
	d.Add( UpCrashOf( dent, d.LineThickness() ) );
	const int holes = tools->GetContour( right )->NumberOfLargeInside( Px( 2 ) );
	d.Add( holes );
	if( !( d.Sole( V1, Weights ) && d.Prefer( V2, d.IsSole( V2, Weights ) && holes == 0 ) ) ) {
		return;
	}
	d.AddQualities();
	d.AddConfidences();
	if( h1.IsPresent() && h2.IsPresent() ) {
		d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	} else {
		d.Add( GapsOf( d, h2, d.Height() ) );
		d.Add( RestOf( d, h1, d.Height() ) );
	}
}

NATIVE_PATTERNS( DiffModels,
	{ 7923, NativePatternC7923 },
	{ 8394, NativePatternC8394 } )
