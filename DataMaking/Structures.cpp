#include <Calligraph/CalligraphRelationsCalculator.h>
#include <DataMaking/Structures.h>

using namespace Code;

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
static VObj::CPtr<TClass> ListOf( std::initializer_list<CStructureElement> elements )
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
	return MakeElement( ListOf<CCalligraphCompoundElementClass>( parts ), {} );
}

CStructureElement MakeChoice( std::initializer_list<CStructureElement> alternatives )
{
	return MakeElement( ListOf<CCalligraphOrElementClass>( alternatives ), {} );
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
