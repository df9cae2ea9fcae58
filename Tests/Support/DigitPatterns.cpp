#include <Calligraph/CalligraphRelationsCalculator.h>
#include <Support/DigitPatterns.h>

using namespace Code;
using namespace Structure;

namespace {

constexpr CImageRect everywhere{ -1000, -1000, 10000, 10000 };

CCode number( double value ) { return Literal<PTD_CFixedNumber>( CFixedNumber( value ) ); }
CCode imageHeight() { return Operator( 1153, { Variable<PTD_P_CImageTools>( Tools ) } ); }
CCode heights( double value ) { return Operator( 1872, { number( value ), imageHeight() } ); }
CCode ratio( const CCode& a, const CCode& b ) { return Operator( 1883, { a, b } ); }
// Fuzzy: from the first limit on it begins to be true, from the second on it is.
CCode isAbove( const CCode& value, double from, double to )
	{ return Operator( 1909, { value, Operator( 1630, { number( from ), number( to ) } ) } ); }

// ---- Segments ----
CCode segment() { return Variable<PTD_P_CSegmentGenerator>( Self ); }
CCode runs( TDirection direction, TAngle deflection )
{
	return Do( Operator( 1345, { segment(), Literal<PTD_TDirection>( direction ) } ) )
		+= Do( Operator( 1346, { segment(), Literal<PTD_TAngle>( deflection ) } ) );
}
CCode isStraight( double deviation ) { return Do( Operator( 1347, { segment(), heights( deviation ) } ) ); }
CCode isAtLeast( double length ) { return Do( Operator( 1371, { segment(), heights( length ) } ) ); }
CCode isAtMost( double length ) { return Do( Operator( 1377, { segment(), heights( length ) } ) ); }
CCode startsAtChainEnd() { return Do( Operator( 1378, { segment(), Literal<PTD_CImageRect>( everywhere ) } ) ); }
CCode startsAtEndOf( int part )
{
	return Do( Operator( 1385,
		{ segment(), Operator( 1607, { Part( PTD_P_CSegmentHypothesis, Whole, part ) } ) } ) );
}
CCode isOptional() { return Do( Operator( 1417, { segment() } ) ); }
CStructureElement stroke( std::initializer_list<CCode> setUp, const CCode& quality = {} )
	{ return MakeElement( CSegmentElementClass::Instance(), setUp, quality ); }
CCode lengthOf( const CCode& hypothesis ) { return Operator( 561, { hypothesis } ); }

// ---- Digits ----

CStructureElement ring( bool isClosed )
{
	const CCode arc = Variable<PTD_P_CArcGenerator>( Self );
	const CCode found = Variable<PTD_P_CArcHypothesis>( Self );
	// An open one goes nearly all the way round.
	const CCode roundness = isAbove( ratio( Operator( 675, { found } ), imageHeight() ), 1.8, 2.3 );
	return MakeElement( CArcElementClass::Instance(), {
		Do( Operator( 1428, { arc } ) ),
		Do( Operator( 1429, { arc, heights( 0.08 ) } ) ),
		Do( Operator( isClosed ? 1435 : 1434, { arc } ) ),
		Do( Operator( 1458, { arc, heights( 0.6 ) } ) ),
		Do( Operator( 1436, { arc, Literal<PTD_CImageRect>( everywhere ) } ) ) }, roundness );
}

CStructureElement zero() { return MakeGroup( { MakeChoice( { ring( true ), ring( false ) } ) } ); }

CStructureElement one()
{
	const CCode found = Variable<PTD_P_CSegmentHypothesis>( Self );
	return MakeGroup( { stroke( { runs( 95, 45 ), isStraight( 0.12 ), isAtLeast( 0.7 ), startsAtChainEnd() },
		isAbove( ratio( lengthOf( found ), imageHeight() ), 0.6, 0.9 ) ) } );
}

// Down, to the right, and the long stroke down.
CStructureElement four()
{
	return MakeGroup( {
		stroke( { runs( 110, 55 ), isStraight( 0.12 ), isAtLeast( 0.2 ), startsAtChainEnd() } ),
		stroke( { runs( 0, 45 ), isStraight( 0.12 ), isAtLeast( 0.2 ), startsAtEndOf( 0 ) } ),
		stroke( { runs( 105, 40 ), isStraight( 0.12 ), isAtLeast( 0.45 ), startsAtChainEnd() } ) } );
}

// Some people cross the stem.
CStructureElement seven()
{
	return MakeGroup( {
		stroke( { runs( 0, 55 ), isStraight( 0.18 ), isAtLeast( 0.2 ), startsAtChainEnd() } ),
		stroke( { runs( 110, 50 ), isStraight( 0.2 ), isAtLeast( 0.5 ), startsAtEndOf( 0 ) } ),
		stroke( { runs( 0, 45 ), isStraight( 0.1 ), isAtLeast( 0.15 ), isAtMost( 0.7 ), startsAtChainEnd(),
			isOptional() } ) } );
}

CPatternId idOf( const char* digit ) { return { static_cast<int16_t>( FindGraphemeCode( digit ) ), 0 }; }

// A 7 has a top stroke. A short one may be the beginning of a 1: then its length is weighed.
CCode oneOrSeven()
{
	const CCode decision = Variable<PTD_P_CDiffDecision>( 1 );
	const CCode features = Variable<PTD_P_CDiffFeatures>( 2 );
	constexpr int sevenVariable = 4;
	const CCode top = ratio( lengthOf( Part( PTD_P_CSegmentHypothesis, sevenVariable, 0 ) ), imageHeight() );
	return If( Operator( 491, { Variable<PTD_P_CCalligraphCompoundHypothesis>( sevenVariable ) } ),
		If( Operator( 1892, { isAbove( top, 0.3, 0.5 ), Literal<PTD_CQuality>( CQuality( 0.5 ) ) } ),
			Operator( 1040, { decision } ), Operator( 1055, { features, top } ) ),
		Operator( 1041, { decision } ) );
}

} // namespace

namespace Structure {

CCode Part( TTypeId type, int variable, int number )
{
	constexpr int toObject = 1582;
	return Field( type, number + 1,
		Operator( toObject, { Variable<PTD_P_CCalligraphCompoundHypothesis>( variable ) } ) );
}

CStructureElement MakeElement( VObj::CPtr<CElementClass> elementClass, std::initializer_list<CCode> setUp,
	const CCode& quality )
{
	const auto relations = VObj::MakeObject<CCalligraphRelationsCalculator>();
	CCode code;
	if( setUp.size() != 0 ) {
		relations->GeneratorEntry = 0;
		code += Block( Literal<PTD_Void>( {} ), setUp );
	}
	if( !quality.Words.empty() ) {
		relations->FinalQualityEntry = code.Size();
		code += quality;
	}
	relations->Code = code.Compile();
	const auto element =
		VObj::MakeObject<CCalligraphElement>( VObj::CUnicodeString( u"part" ), std::move( elementClass ), relations );
	element->CalculateQualityBounds();
	return element;
}

template<class TClass>
static VObj::CPtr<TClass> listOf( std::initializer_list<CStructureElement> elements )
{
	const auto result = VObj::MakeObject<TClass>();
	int number = 0;
	for( const CStructureElement& element : elements ) {
		result->AddSubElement( element, VObj::ToUnicode( "part" + std::to_string( number++ ) ) );
	}
	result->SetVisibleHypotheses( 1 );
	return result;
}

CStructureElement MakeGroup( std::initializer_list<CStructureElement> parts )
{
	return MakeElement( listOf<CCalligraphCompoundElementClass>( parts ), {} );
}

CStructureElement MakeChoice( std::initializer_list<CStructureElement> alternatives )
{
	return MakeElement( listOf<CCalligraphOrElementClass>( alternatives ), {} );
}

std::unique_ptr<CStructPattern> MakePattern( CPatternId id, const CStructureElement& element, const CCode& quality )
{
	auto pattern = std::make_unique<CStructPattern>();
	pattern->Id = id;
	pattern->Element = element;
	element->SetEnableBlackRemainigPenalty( true );
	pattern->QualityProgram = quality.Compile();
	return pattern;
}

} // namespace Structure

CStructCodeFile MakeDigitStructures()
{
	CStructCodeFile file;
	for( const auto& [digit, element] :
		{ std::pair( "0", zero() ), { "1", one() }, { "4", four() }, { "7", seven() } } )
	{
		file.Patterns.push_back( MakePattern( idOf( digit ), element ) );
	}
	std::sort( file.Patterns.begin(), file.Patterns.end(),
		[]( const auto& a, const auto& b ) { return a->Id.Code < b->Id.Code; } );
	file.AddDiffProgram( idOf( "1" ), idOf( "7" ), oneOrSeven().Compile() );
	return file;
}

CStructPatternSetFile MakeDigitPatternSet()
{
	CStructPatternSetFile file;
	// Only what the program adds to the common features counts: the longer the top, the more it is a 7.
	CStructPatternSetFile::CPlane plane;
	plane.Weights.resize( 19 );
	plane.Weights.back() = -4;
	plane.FreeTerm = 256;
	plane.VerdictDivisor = 1024;
	file.DiffPatterns.push_back( { idOf( "1" ), idOf( "7" ), { plane } } );
	return file;
}
