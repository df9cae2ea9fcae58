// What the programs of elements see of the search.
#include "ScriptedElements.h"
#include <DataMaking/Programs.h>
#include <Interpreter/NativePatternModule.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

std::string frames;					// of all programs that have run

// Whose variables these are.
std::string DescribeOwner( const CExtendableBase* variables, const CElementInstance& instance, CHypothesis& subject )
{
	std::vector<CHypothesis*> owners{ &subject };
	const auto compounds = instance.Context().CompoundHypotheses();
	owners.insert( owners.end(), compounds.begin(), compounds.end() );
	for( CHypothesis* const owner : owners ) {
		auto* const compound = dynamic_cast<CInterpreterCompoundHypothesis*>( owner );
		if( compound != nullptr && &compound->Variables == variables ) {
			return "{" + Describe( *owner ) + "}";
		}
	}
	return "{?}";
}

// A function that notes its variables. As a quality it is 0.5.
void DescribeFrame( CProgramState& state, CTypifiedObjectBase* out )
{
	const CVariablesStack& variables = state.Variables;
	const bool isSetUp = variables.GetVariable( 0 ).TypeId() == PTD_P_CHypothesisGenerator;
	CHypothesisGenerator* const generator = isSetUp ? variables.Get<PTD_P_CHypothesisGenerator>( 0 ) : nullptr;
	auto* const compoundGenerator = dynamic_cast<CCompoundGenerator*>( generator );
	CHypothesis* const subject = !isSetUp ? variables.Get<PTD_P_CHypothesis>( 0 )
		: compoundGenerator != nullptr ? &compoundGenerator->RootHypothesis() : nullptr;
	const CElementInstance& instance = isSetUp ? generator->Instance() : subject->Instance();
	std::string frame = isSetUp ? "search" : Describe( *subject );
	for( int i = 1; i < variables.Count(); i++ ) {
		frame += variables.GetVariable( i ).TypeId() == PTD_P_CHypothesis
			? " " + Describe( *variables.Get<PTD_P_CHypothesis>( i ) )
			: " " + DescribeOwner( variables.Get<PTD_P_CExtendableBase>( i ), instance,
				subject != nullptr ? *subject : *instance.Context().CompoundHypotheses().back() );
	}
	frames += frame + "; ";
	if( out != nullptr ) {
		ValueOf<PTD_CQuality>( *out ) = CQuality( 0.5 );
	}
}

constexpr NativePatternFunction functions[] = { DescribeFrame };
constexpr NativePatternModule module{ functions, std::size( functions ), 1, nullptr };

constexpr auto generatorEntry = &CInterpreterRelationsCalculator::GeneratorEntry;
constexpr auto finalEntry = &CInterpreterRelationsCalculator::FinalQualityEntry;
constexpr auto firstEntry = &CInterpreterRelationsCalculator::FirstFactorEntry;
constexpr auto secondEntry = &CInterpreterRelationsCalculator::SecondFactorEntry;

struct CEntry {
	uint32_t CInterpreterRelationsCalculator::*Entry;
	CCode Code;
};
// And no others.
void SetPrograms( const CElementPtr& element, std::initializer_list<CEntry> entries )
{
	CScriptedCalculator& calculator = CalculatorOf( *element );
	for( const auto entry : { generatorEntry, finalEntry, firstEntry, secondEntry } ) {
		calculator.*entry = CInterpreterRelationsCalculator::NoEntry;
	}
	CCode code;
	for( const CEntry& entry : entries ) {
		calculator.*entry.Entry = code.Size();
		code += entry.Code;
	}
	calculator.Code = code.Compile();
	calculator.Code.BindNativeCode( &module );
}

} // namespace

TEST( Programs, SeeWhatIsBeingBuilt )
{
	const CCode setUp = Code::Native<PTD_Void>( 0 );
	const CCode quality = Code::Native<PTD_CQuality>( 0 );
	const CElementPtr part = Part( "c", { 1 } );
	const CElementPtr inner = And( "B", { Part( "b", { 1 } ), part } );
	const CElementPtr root = And( "A", { Part( "a", { 1 } ), inner } );
	const auto search = [&] {
		frames.clear();
		return CTestAnalysis( root ).Search();
	};

	SetPrograms( part,
		{ { generatorEntry, setUp }, { finalEntry, quality }, { firstEntry, quality }, { secondEntry, quality } } );
	EXPECT_EQ( search(), "[a0 [b0 c0]] 0.125" );
	EXPECT_EQ( frames, "search {[b0]}; c0; c0 {[b0 c0]}; c0 {[b0 c0]}; " );
	ListClassOf( *inner ).SetVisibleHypotheses( 2 );
	search();
	EXPECT_EQ( frames, "search {[b0]} [b0] [a0]; c0; c0 {[b0 c0]} [b0 c0] [a0]; c0 {[b0 c0]} [b0 c0] [a0]; " );
	// There aren't as many.
	ListClassOf( *inner ).SetVisibleHypotheses( 9 );
	search();
	EXPECT_EQ( frames, "search {[b0]} [b0] [a0]; c0; c0 {[b0 c0]} [b0 c0] [a0]; c0 {[b0 c0]} [b0 c0] [a0]; " );

	SetPrograms( part, {} );
	SetPrograms( inner, { { generatorEntry, setUp }, { firstEntry, quality } } );
	EXPECT_EQ( search(), "[a0 [b0 c0]] 0.5" );
	EXPECT_EQ( frames, "search {[]} {[a0]}; [b0 c0] {[b0 c0]} {[a0 [b0 c0]]}; " );

	SetPrograms( inner, {} );
	SetPrograms( root, { { generatorEntry, setUp } } );
	search();
	EXPECT_EQ( frames, "search {[]}; " );
}

TEST( Programs, OfAlternativesSeeNoVariablesOfTheOrHypothesis )
{
	const CElementPtr part = Part( "b", { 1 } );
	const CElementPtr alternatives = Or( "B", { part } );
	ListClassOf( *alternatives ).SetVisibleHypotheses( 1 );
	SetPrograms( part,
		{ { generatorEntry, Code::Native<PTD_Void>( 0 ) }, { firstEntry, Code::Native<PTD_CQuality>( 0 ) } } );
	frames.clear();
	EXPECT_EQ( CTestAnalysis( And( "A", { Part( "a", { 1 } ), alternatives } ) ).Search(), "[a0 (b0)] 0.5" );
	EXPECT_EQ( frames, "search [a0]; b0 [a0]; " );
}

TEST( Programs, RunOnlyWhenTheyMatter )
{
	class CListeningContext : public CTestContext {
	public:
		std::string Log;

		void BeforeQualityProgram( TQualityProgram program, CProgramState& state, CHypothesis& ) override
		{
			EXPECT_EQ( state.Variables.Count(), 1 );
			Log += std::to_string( program );
		}
		void AfterQualityProgram( TQualityProgram, CHypothesis& ) override { Log += "."; }
		void BeforeGeneratorProcedure( CProgramState&, CHypothesisGenerator& ) override { Log += "g"; }
		void AfterGeneratorProcedure( CHypothesisGenerator& ) override { Log += "."; }
	};
	CListeningContext context;
	const CElementPtr part = Part( "a", {} );
	const auto instance = part->CreateInstance( context, false );
	CPartHypothesis hypothesis( *instance, 0, BEST_QUALITY );
	CPartHypothesis absence( *instance, -1, BEST_QUALITY );
	CScriptedCalculator& calculator = CalculatorOf( *part );
	const auto qualityOf = [&]( CHypothesis& h ) { return calculator.CalculateQuality( h ).Double(); };
	const auto finalQualityOf = [&]( CHypothesis& h ) { return calculator.CalculateFinalQuality( h ).Double(); };

	EXPECT_EQ( qualityOf( hypothesis ), 1 );
	EXPECT_EQ( finalQualityOf( hypothesis ), 1 );
	instance->CreateGenerator();
	EXPECT_EQ( context.Log, "" );

	const auto literal = []( double value ) { return Code::Literal<PTD_CQuality>( CQuality( value ) ); };
	SetPrograms( part, { { generatorEntry, Code::Native<PTD_Void>( 0 ) }, { finalEntry, literal( 0.25 ) },
		{ firstEntry, literal( 0.5 ) }, { secondEntry, literal( 0.75 ) } } );
	EXPECT_EQ( qualityOf( hypothesis ), 0.375 );
	EXPECT_EQ( finalQualityOf( hypothesis ), 0.25 );
	EXPECT_EQ( qualityOf( absence ), 0.75 );
	EXPECT_EQ( finalQualityOf( absence ), 1 );
	instance->CreateGenerator();
	EXPECT_EQ( std::exchange( context.Log, "" ), "1.2.0.2.g." );

	SetPrograms( part, { { firstEntry, literal( 0 ) }, { secondEntry, literal( 0.75 ) } } );
	EXPECT_EQ( qualityOf( hypothesis ), 0 );
	EXPECT_EQ( std::exchange( context.Log, "" ), "1." );

	// An entry inside of a word begins at the next one.
	SetPrograms( part, { { firstEntry, literal( 0.5 ) }, { secondEntry, literal( 0.75 ) } } );
	calculator.SecondFactorEntry -= 3;
	EXPECT_EQ( qualityOf( hypothesis ), 0.375 );
	calculator.SecondFactorEntry = 1000;
	EXPECT_EQ( ErrorOf( [&] { qualityOf( hypothesis ); } ), "Undefined instruction." );
}

// ---- Hypotheses as objects with fields ------------------------------------------------------------------------------

namespace {

std::string FieldOf( CHypothesis& hypothesis, int field )
{
	std::string text;
	const std::string error = ErrorOf( [&] {
		CTypifiedObject<PTD_P_CHypothesis> box;
		dynamic_cast<CExtendableBase&>( hypothesis ).GetField( field, box );
		text = Describe( *box.Value );
	} );
	return text + error;
}

std::string SubHypothesisOf( CHypothesis& hypothesis, int index )
{
	std::string text;
	const std::string error = ErrorOf( [&] {
		CArray<CHypothesis*> found;
		dynamic_cast<ISubHypothesesGetter&>( hypothesis ).GetSubHypothesis( index, found );
		text = Describe( *found.at( 0 ) );
	} );
	return text + error;
}

const char* const notGenerated = "A sub-element is used before it has been generated.";

} // namespace

TEST( HypothesisFields, OfCompoundHypotheses )
{
	const CElementPtr inner = And( "C", { Part( "c", { 1 } ) } );
	const CElementPtr root = And( "A", { Part( "a", { 1 } ), Part( "b", { 1 } ), inner, Part( "d", { 1 } ) } );
	ListClassOf( *root ).AddVariable( PTD_int, u"n" );
	bool isSeen = false;
	CalculatorOf( *inner ).SetUp = [&isSeen]( CHypothesisGenerator& generator ) {
		isSeen = true;
		CCompoundHypothesis& outer = *generator.Instance().Context().CompoundHypotheses().back();
		EXPECT_EQ( FieldOf( outer, 2 ), "b0" );
		EXPECT_EQ( FieldOf( outer, 3 ), notGenerated );
		// Now the third one is being built.
		const CGenerationScope scope( generator, &dynamic_cast<CCompoundGenerator&>( generator ).RootHypothesis() );
		EXPECT_EQ( FieldOf( outer, 3 ), "[]" );
		EXPECT_EQ( FieldOf( outer, 4 ), notGenerated );
		EXPECT_EQ( SubHypothesisOf( outer, 2 ), notGenerated );
	};
	CTestAnalysis analysis( root );
	CHypothesis& hypothesis = *analysis.Next();
	EXPECT_TRUE( isSeen );
	EXPECT_EQ( FieldOf( hypothesis, 1 ), "a0" );
	EXPECT_EQ( FieldOf( hypothesis, 3 ), "[c0]" );
	EXPECT_EQ( SubHypothesisOf( hypothesis, 0 ), "a0" );
	EXPECT_EQ( FieldOf( hypothesis, 5 ), "internal error" );
	EXPECT_EQ( SubHypothesisOf( hypothesis, -1 ), "internal error" );
	EXPECT_EQ( FieldOf( hypothesis, 0 ), "The value has another type" );

	// A clone has variables of its own.
	auto& compound = dynamic_cast<CInterpreterCompoundHypothesis&>( hypothesis );
	CExtendableBase* const variables = CTypeInterpreter<PTD_P_CExtendableBase>::GetTypifiedField(
		dynamic_cast<CExtendableBase&>( hypothesis ), 0 );
	variables->SetField( 0, CTypifiedObject<PTD_int>( 5 ) );
	const auto clone = compound.Clone();
	variables->SetField( 0, CTypifiedObject<PTD_int>( 6 ) );
	EXPECT_EQ( dynamic_cast<CInterpreterCompoundHypothesis&>( *clone ).Variables.Get<PTD_int>( 0 ), 5 );

	CHypothesis& absence = analysis.Instance->GetEmptyHypothesis();
	EXPECT_EQ( FieldOf( absence, 1 ), "The element is used, but the character has none." );
	EXPECT_EQ( SubHypothesisOf( absence, 1 ), "The element is used, but the character has none." );
	EXPECT_INTERNAL_ERROR( dynamic_cast<CExtendableBase&>( hypothesis ).SetField( 0, CTypifiedObject<PTD_int>( 5 ) ) );
}

TEST( HypothesisFields, OfOrHypotheses )
{
	CTestAnalysis analysis( Or( "A", { Part( "a", {} ), Part( "b", { 1 } ) } ) );
	CHypothesis& hypothesis = *analysis.Next();
	EXPECT_EQ( FieldOf( hypothesis, 2 ), "b0" );
	const std::string isAbsent = "The element A is used, but the character has none.";
	EXPECT_EQ( FieldOf( hypothesis, 1 ), isAbsent );
	EXPECT_EQ( FieldOf( hypothesis, 3 ), "internal error" );
	EXPECT_EQ( SubHypothesisOf( hypothesis, 1 ), "b0" );
	EXPECT_EQ( FieldOf( analysis.Instance->GetEmptyHypothesis(), 2 ), isAbsent );
}
