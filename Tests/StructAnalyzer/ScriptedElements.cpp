#include "ScriptedElements.h"
#include <algorithm>
#include <sstream>

using namespace VObj;

namespace {

class CPartGenerator : public CHypothesisGenerator {
public:
	CPartGenerator( CElementInstance& instance, const CPartClass& elementClass ) :
		CHypothesisGenerator( instance ), elementClass( elementClass ) {}

	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override
		{ return std::make_unique<CPartHypothesis>( Instance(), BEST_QUALITY, -1, 0 ); }

private:
	const CPartClass& elementClass;
	size_t place = 0;
	int number = 0;

	CQuality GetQualityBound() override
	{
		const auto& qualities = elementClass.Qualities;
		return place == qualities.size() ? WORST_QUALITY
			: CQuality( *std::max_element( qualities.begin() + place, qualities.end() ) );
	}
	CQuality GetNextQuality() override { return BEST_QUALITY; }
	CHypothesis* GenerateNext() override
	{
		elementClass.Log += "next ";
		if( place == elementClass.Qualities.size() ) {
			CleanUp();
			return nullptr;
		}
		const CQuality quality( elementClass.Qualities[place++] );
		if( quality == WORST_QUALITY ) {
			return nullptr;
		}
		CHypothesis& hypothesis = Instance().AddHypothesis(
			std::make_unique<CPartHypothesis>( Instance(), quality, number++, 0 ) );
		hypothesis.FinalizeQuality();
		return &hypothesis;
	}
	void Start() override { elementClass.Log += "start "; }
	void Finish() override { elementClass.Log += "finish "; }
};

class CTestCompoundHypothesis : public CCompoundHypothesis {
public:
	CTestCompoundHypothesis( CElementInstance& instance, bool isAbsent ) : CCompoundHypothesis( instance, isAbsent ) {}
	std::unique_ptr<CCompoundHypothesis> Clone() const override { return std::make_unique<CTestCompoundHypothesis>( *this ); }
};

class CTestCompoundGenerator : public CCompoundGenerator {
public:
	explicit CTestCompoundGenerator( CElementInstance& instance ) : CCompoundGenerator( instance ) {}
	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override
		{ return std::make_unique<CTestCompoundHypothesis>( Instance(), true ); }
	std::unique_ptr<CCompoundHypothesis> CreateRootHypothesis() override
		{ return std::make_unique<CTestCompoundHypothesis>( Instance(), false ); }
};

class CTestOrHypothesis : public COrHypothesis {
public:
	CTestOrHypothesis( CElementInstance& instance, CHypothesis* chosen ) : COrHypothesis( instance, chosen ) {}
};

class CTestOrGenerator : public COrGenerator {
public:
	explicit CTestOrGenerator( CElementInstance& instance ) : COrGenerator( instance ) {}
	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override
		{ return std::make_unique<CTestOrHypothesis>( Instance(), nullptr ); }
	COrHypothesis& CreateOrHypothesis( CHypothesis& chosen ) override
		{ return Instance().AddHypothesis( std::make_unique<CTestOrHypothesis>( Instance(), &chosen ) ); }
};

class CTestListClass : public CListElementClass {
public:
	CTestListClass( TKind kind, std::initializer_list<CElementPtr> elements ) : CListElementClass( kind )
	{
		for( const CElementPtr& element : elements ) {
			Verify( AppendSubElement( element ) );
		}
	}
	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& instance ) const override
	{
		if( Kind() == OrList ) {
			return std::make_unique<CTestOrGenerator>( instance );
		}
		return std::make_unique<CTestCompoundGenerator>( instance );
	}
	const CSerializableClassInfo& GetClassInfo() const override { GenerateInternalError(); }
};

class CTestExtension : public CHypothesisExtension {
public:
	bool IsEqual( const CHypothesisExtension& ) const override { return true; }
};

} // namespace

CScriptedCalculator& CalculatorOf( CElement& element )
{
	return dynamic_cast<CScriptedCalculator&>( element.RelationsCalculator() );
}

std::unique_ptr<CHypothesisGenerator> CPartClass::CreateGenerator( CElementInstance& instance ) const
{
	return std::make_unique<CPartGenerator>( instance, *this );
}

CElementPtr Element( const char* name, CPtr<CElementClass> elementClass )
{
	const CElementPtr element =
		MakeObject<CElement>( ToUnicode( name ), elementClass, MakeObject<CScriptedCalculator>() );
	element->CalculateQualityBounds();
	return element;
}

CElementPtr Part( const char* name, std::vector<double> qualities )
{
	return Element( name, MakeObject<CPartClass>( std::move( qualities ) ) );
}

CElementPtr And( const char* name, std::initializer_list<CElementPtr> elements )
{
	return Element( name, MakeObject<CTestListClass>( CListElementClass::AndList, elements ) );
}

CElementPtr Or( const char* name, std::initializer_list<CElementPtr> elements )
{
	return Element( name, MakeObject<CTestListClass>( CListElementClass::OrList, elements ) );
}

CElementPtr Optional( CElementPtr element )
{
	CalculatorOf( *element ).SetUp = []( CHypothesisGenerator& generator ) { generator.SetCanCreateNullHypothesis( true ); };
	return element;
}

std::string Describe( CHypothesis& hypothesis )
{
	if( !hypothesis.IsDefined() ) {
		return "-";
	}
	if( auto* const compound = dynamic_cast<CCompoundHypothesis*>( &hypothesis ) ) {
		std::string text = "[";
		for( int i = 0; i < compound->SubHypothesesCount(); i++ ) {
			text += ( i == 0 ? "" : " " ) + Describe( compound->SubHypothesis( i ) );
		}
		return text + "]";
	}
	if( auto* const chosen = dynamic_cast<COrHypothesis*>( &hypothesis ) ) {
		return "(" + Describe( chosen->Chosen() ) + ")";
	}
	return std::string( ToUtf8( hypothesis.Instance().Element().GetReferenceName() ) )
		+ std::to_string( dynamic_cast<CPartHypothesis&>( hypothesis ).Number );
}

std::unique_ptr<CHypothesisExtension> CTestContext::CreateHypothesisExtension()
{
	return std::make_unique<CTestExtension>();
}

CTestAnalysis::CTestAnalysis( CElementPtr root ) :
	Root( std::move( root ) ), Instance( Root->CreateInstance( Context, false ) ), Generator( Instance->CreateGenerator() )
{
}

CHypothesis* CTestAnalysis::Next()
{
	while( !Generator->IsFinished() ) {
		if( CHypothesis* const hypothesis = Generator->GetNext() ) {
			return hypothesis;
		}
	}
	return nullptr;
}

std::string CTestAnalysis::Search()
{
	std::ostringstream text;
	while( CHypothesis* const hypothesis = Next() ) {
		text << ( text.str().empty() ? "" : ", " ) << Describe( *hypothesis ) << " " << hypothesis->Quality().Double();
	}
	return text.str();
}
