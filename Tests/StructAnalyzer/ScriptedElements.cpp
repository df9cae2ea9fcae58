#include "ScriptedElements.h"
#include <VellObjects/Archive.h>
#include <VellObjects/Factory.h>
#include <algorithm>
#include <sstream>

using namespace VObj;

namespace {

class CPartGenerator : public CHypothesisGenerator {
public:
	CPartGenerator( CElementInstance& instance, const CPartClass& elementClass ) :
		CHypothesisGenerator( instance ), elementClass( elementClass ) {}

	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override
		{ return std::make_unique<CPartHypothesis>( Instance(), -1, BEST_QUALITY ); }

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
			std::make_unique<CPartHypothesis>( Instance(), number++, quality ) );
		hypothesis.FinalizeQuality();
		return &hypothesis;
	}
	void Start() override { elementClass.Log += "start "; }
	void Finish() override { elementClass.Log += "finish "; }
};

class CTestCompoundHypothesis : public CInterpreterAndHypothesis {
public:
	CTestCompoundHypothesis( CElementInstance& instance, bool isAbsent ) :
		CInterpreterAndHypothesis( instance, isAbsent ) {}
	std::unique_ptr<CCompoundHypothesis> Clone() const override
		{ return std::make_unique<CTestCompoundHypothesis>( *this ); }
};

class CTestCompoundGenerator : public CCompoundGenerator {
public:
	explicit CTestCompoundGenerator( CElementInstance& instance ) : CCompoundGenerator( instance ) {}
	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override
		{ return std::make_unique<CTestCompoundHypothesis>( Instance(), true ); }
	std::unique_ptr<CCompoundHypothesis> CreateRootHypothesis() override
		{ return std::make_unique<CTestCompoundHypothesis>( Instance(), false ); }
};

class CTestOrHypothesis : public CInterpreterOrHypothesis {
public:
	CTestOrHypothesis( CElementInstance& instance, CHypothesis* chosen ) :
		CInterpreterOrHypothesis( instance, chosen ) {}
};

class CTestOrGenerator : public COrGenerator {
public:
	explicit CTestOrGenerator( CElementInstance& instance ) : COrGenerator( instance ) {}
	std::unique_ptr<CHypothesis> CreateEmptyHypothesis() override
		{ return std::make_unique<CTestOrHypothesis>( Instance(), nullptr ); }
	COrHypothesis& CreateOrHypothesis( CHypothesis& chosen ) override
		{ return Instance().AddHypothesis( std::make_unique<CTestOrHypothesis>( Instance(), &chosen ) ); }
};

// Hypotheses and generators are seen as those of any element.
template<class TBase, class TGenerator>
class CTestListClass : public TBase {
public:
	static const char16_t* const SerializableName;

	CTestListClass() : TBase( PTD_P_CHypothesis ) {}
	std::unique_ptr<CHypothesisGenerator> CreateGenerator( CElementInstance& instance ) const override
		{ return std::make_unique<TGenerator>( instance ); }
	const CSerializableClassInfo& GetClassInfo() const override
		{ return CSerializableClassInfoInstance<CTestListClass>; }
	CTypeDescription& GeneratorType() const override { return PredefinedTypeTable[PTD_P_CHypothesisGenerator]; }
	void BoxHypothesis( CHypothesis& h, CTypifiedObjectBase& out ) const override
		{ this->template Box<PTD_P_CHypothesis>( h, out ); }
	void BoxGenerator( CHypothesisGenerator& g, CTypifiedObjectBase& out ) const override
		{ this->template Box<PTD_P_CHypothesisGenerator>( g, out ); }
};
using CTestAndClass = CTestListClass<CInterpreterAndElementClass, CTestCompoundGenerator>;
using CTestOrClass = CTestListClass<CInterpreterOrElementClass, CTestOrGenerator>;
template<> constexpr const char16_t* const CTestAndClass::SerializableName = u"TestAnd";
template<> constexpr const char16_t* const CTestOrClass::SerializableName = u"TestOr";

class CTestExtension : public CHypothesisExtension {
public:
	bool IsEqual( const CHypothesisExtension& ) const override { return true; }
};

template<class TClass>
CElementPtr ListElement( const char* name, std::initializer_list<CElementPtr> elements )
{
	const CPtr<TClass> elementClass = MakeObject<TClass>();
	for( const CElementPtr& element : elements ) {
		elementClass->AddSubElement( element, element->GetReferenceName() );
	}
	return Element( name, elementClass );
}

} // namespace

CScriptedCalculator& CalculatorOf( CElement& element )
{
	return dynamic_cast<CScriptedCalculator&>( element.RelationsCalculator() );
}

std::unique_ptr<CHypothesisGenerator> CPartClass::CreateGenerator( CElementInstance& instance ) const
{
	return std::make_unique<CPartGenerator>( instance, *this );
}

void CPartClass::Serialize( CArchive& archive )
{
	if( archive.IsLoading() ) {
		Qualities.resize( archive.ReadCount( sizeof( double ) ) );
	} else {
		archive.Write( static_cast<int>( Qualities.size() ) );
	}
	for( double& quality : Qualities ) {
		archive.Serialize( quality );
	}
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
	const CPtr<CPartClass> elementClass = MakeObject<CPartClass>();
	elementClass->Qualities = std::move( qualities );
	return Element( name, elementClass );
}

CElementPtr And( const char* name, std::initializer_list<CElementPtr> elements )
{
	return ListElement<CTestAndClass>( name, elements );
}

CElementPtr Or( const char* name, std::initializer_list<CElementPtr> elements )
{
	return ListElement<CTestOrClass>( name, elements );
}

CElementPtr Optional( CElementPtr element )
{
	CalculatorOf( *element ).SetUp =
		[]( CHypothesisGenerator& generator ) { generator.SetCanCreateNullHypothesis( true ); };
	return element;
}

void RegisterScriptedClasses()
{
	if( !IsClassRegistered( u"TestRelations" ) ) {
		RegisterClass<CScriptedCalculator>( u"TestRelations" );
	}
	RegisterSerializableClass( CSerializableClassInfoInstance<CPartClass> );
	RegisterSerializableClass( CSerializableClassInfoInstance<CTestAndClass> );
	RegisterSerializableClass( CSerializableClassInfoInstance<CTestOrClass> );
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
	const auto* const part = dynamic_cast<const CPartHypothesis*>( &hypothesis );
	return std::string( ToUtf8( hypothesis.Instance().Element().GetReferenceName() ) )
		+ ( part == nullptr ? "" : std::to_string( part->Number ) );
}

std::unique_ptr<CHypothesisExtension> CTestContext::CreateHypothesisExtension()
{
	return std::make_unique<CTestExtension>();
}

CTestAnalysis::CTestAnalysis( CElementPtr root ) :
	Root( std::move( root ) ),
	Instance( Root->CreateInstance( Context, false ) ),
	Generator( Instance->CreateGenerator() )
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
		text << ( text.tellp() == 0 ? "" : ", " ) << Describe( *hypothesis ) << " " << hypothesis->Quality().Double();
	}
	return text.str();
}
