/*
 * Describes the digits 0, 1, 4 and 7 by their strokes and rings, with a program and weights to
 * tell 1 from 7. Small helpers wrap the numbered operators; their results become the set-up and
 * quality of elements, which are grouped into patterns. The code file and the pattern set are made
 * separately, but both must name the pair as 1 before 7.
 */
#include <Support/DigitPatterns.h>

using namespace Code;
using namespace Structure;

namespace {

// Reaches far beyond the small test images, so a condition on the place of an end leaves its
// position free.
constexpr CImageRect everywhere{ -1000, -1000, 10000, 10000 };

CCode Number( double value ) { return Literal<PTD_CFixedNumber>( CFixedNumber( value ) ); }
CCode ImageHeight() { return Operator( 1153, { Variable<PTD_P_CImageTools>( Tools ) } ); }
// Limits pass through here together with the image height, so a 0.7 below is no number of pixels.
CCode Heights( double value ) { return Operator( 1872, { Number( value ), ImageHeight() } ); }
CCode Ratio( const CCode& a, const CCode& b ) { return Operator( 1883, { a, b } ); }
// Fuzzy: from the first limit on it begins to be true, from the second on it is.
CCode IsAbove( const CCode& value, double from, double to )
	{ return Operator( 1909, { value, Operator( 1630, { Number( from ), Number( to ) } ) } ); }

// ---- Segments ----
CCode Segment() { return Variable<PTD_P_CSegmentGenerator>( Self ); }
// Two statements in one code, the direction and how far a stroke may turn from it. In the digits
// below 0 runs to the right and values around 100 run down.
CCode Runs( TDirection direction, TAngle deflection )
{
	return Do( Operator( 1345, { Segment(), Literal<PTD_TDirection>( direction ) } ) )
		+= Do( Operator( 1346, { Segment(), Literal<PTD_TAngle>( deflection ) } ) );
}
CCode IsStraight( double deviation ) { return Do( Operator( 1347, { Segment(), Heights( deviation ) } ) ); }
CCode IsAtLeast( double length ) { return Do( Operator( 1371, { Segment(), Heights( length ) } ) ); }
CCode IsAtMost( double length ) { return Do( Operator( 1377, { Segment(), Heights( length ) } ) ); }
CCode StartsAtChainEnd() { return Do( Operator( 1378, { Segment(), Literal<PTD_CImageRect>( everywhere ) } ) ); }
// The part is the number of an element in the same group, counted from 0.
CCode StartsAtEndOf( int part )
{
	return Do( Operator( 1385,
		{ Segment(), Operator( 1607, { Part( PTD_P_CSegmentHypothesis, Whole, part ) } ) } ) );
}
CCode IsOptional() { return Do( Operator( 1417, { Segment() } ) ); }
CStructureElement Stroke( std::initializer_list<CCode> setUp, const CCode& quality = {} )
	{ return MakeElement( CSegmentElementClass::Instance(), setUp, quality ); }
CCode LengthOf( const CCode& hypothesis ) { return Operator( 561, { hypothesis } ); }

// ---- Digits ----

CStructureElement Ring( bool isClosed )
{
	// Self has two meanings: in the set-up it is the generator that searches, in the quality it is
	// the hypothesis that was found.
	const CCode arc = Variable<PTD_P_CArcGenerator>( Self );
	const CCode found = Variable<PTD_P_CArcHypothesis>( Self );
	// An open one goes nearly all the way round.
	const CCode roundness = IsAbove( Ratio( Operator( 675, { found } ), ImageHeight() ), 1.8, 2.3 );
	return MakeElement( CArcElementClass::Instance(), {
		Do( Operator( 1428, { arc } ) ),
		Do( Operator( 1429, { arc, Heights( 0.08 ) } ) ),
		Do( Operator( isClosed ? 1435 : 1434, { arc } ) ),
		Do( Operator( 1458, { arc, Heights( 0.6 ) } ) ),
		Do( Operator( 1436, { arc, Literal<PTD_CImageRect>( everywhere ) } ) ) }, roundness );
}

// The choice stands inside a group even though it is the only element, since the loader refuses a
// pattern that isn't a group.
CStructureElement Zero() { return MakeGroup( { MakeChoice( { Ring( true ), Ring( false ) } ) } ); }

CStructureElement One()
{
	const CCode found = Variable<PTD_P_CSegmentHypothesis>( Self );
	// A length of 0.7 is enough to be found, but the quality is full only from 0.9 on.
	return MakeGroup( { Stroke( { Runs( 95, 45 ), IsStraight( 0.12 ), IsAtLeast( 0.7 ), StartsAtChainEnd() },
		IsAbove( Ratio( LengthOf( found ), ImageHeight() ), 0.6, 0.9 ) ) } );
}

// Down, to the right, and the long stroke down.
CStructureElement Four()
{
	// The second stroke hangs on the end of the first; the long one starts at a chain end of its
	// own.
	return MakeGroup( {
		Stroke( { Runs( 110, 55 ), IsStraight( 0.12 ), IsAtLeast( 0.2 ), StartsAtChainEnd() } ),
		Stroke( { Runs( 0, 45 ), IsStraight( 0.12 ), IsAtLeast( 0.2 ), StartsAtEndOf( 0 ) } ),
		Stroke( { Runs( 105, 40 ), IsStraight( 0.12 ), IsAtLeast( 0.45 ), StartsAtChainEnd() } ) } );
}

// Some people cross the stem.
CStructureElement Seven()
{
	// The top must stay element 0: the second stroke starts at its end, and OneOrSeven measures it
	// by that number. The last stroke is the bar across the stem, and a 7 without it still fits.
	return MakeGroup( {
		Stroke( { Runs( 0, 55 ), IsStraight( 0.18 ), IsAtLeast( 0.2 ), StartsAtChainEnd() } ),
		Stroke( { Runs( 110, 50 ), IsStraight( 0.2 ), IsAtLeast( 0.5 ), StartsAtEndOf( 0 ) } ),
		Stroke( { Runs( 0, 45 ), IsStraight( 0.1 ), IsAtLeast( 0.15 ), IsAtMost( 0.7 ), StartsAtChainEnd(),
			IsOptional() } ) } );
}

CPatternId IdOf( const char* digit ) { return { static_cast<int16_t>( FindGraphemeCode( digit ) ), 0 }; }

// A 7 has a top stroke. A short one may be the beginning of a 1: then its length is weighed.
CCode OneOrSeven()
{
	const CCode decision = Variable<PTD_P_CDiffDecision>( 1 );
	const CCode features = Variable<PTD_P_CDiffFeatures>( 2 );
	constexpr int sevenVariable = 4;
	const CCode top = Ratio( LengthOf( Part( PTD_P_CSegmentHypothesis, sevenVariable, 0 ) ), ImageHeight() );
	// Two of the three ways out settle the matter through the decision alone. Only a 7 whose top
	// doesn't pass the fuzzy limits of 0.3 and 0.5 well enough hands the ratio to the features,
	// where the weights of the plane judge it.
	return If( Operator( 491, { Variable<PTD_P_CCalligraphCompoundHypothesis>( sevenVariable ) } ),
		If( Operator( 1892, { IsAbove( top, 0.3, 0.5 ), Literal<PTD_CQuality>( CQuality( 0.5 ) ) } ),
			Operator( 1040, { decision } ), Operator( 1055, { features, top } ) ),
		Operator( 1041, { decision } ) );
}

} // namespace

CStructCodeFile MakeDigitStructures()
{
	CStructCodeFile file;
	for( const auto& [digit, element] :
		{ std::pair( "0", Zero() ), { "1", One() }, { "4", Four() }, { "7", Seven() } } )
	{
		file.Patterns.push_back( MakePattern( IdOf( digit ), element ) );
	}
	// The digits are listed by their value, but the file holds them by grapheme code.
	std::sort( file.Patterns.begin(), file.Patterns.end(),
		[]( const auto& a, const auto& b ) { return a->Id.Code < b->Id.Code; } );
	file.AddDiffProgram( IdOf( "1" ), IdOf( "7" ), OneOrSeven().Compile() );
	return file;
}

CStructPatternSetFile MakeDigitPatternSet()
{
	CStructPatternSetFile file;
	// Only what the program adds to the common features counts: the longer the top, the more it is a 7.
	CStructPatternSetFile::CPlane plane;
	plane.Weights.resize( 19 );
	// The last weight belongs to the ratio that the program adds. Being negative, it works against
	// the free term: the longer the top, the less is left for the 1.
	plane.Weights.back() = -4;
	plane.FreeTerm = 256;
	plane.VerdictDivisor = 1024;
	file.DiffPatterns.push_back( { IdOf( "1" ), IdOf( "7" ), { plane } } );
	return file;
}
