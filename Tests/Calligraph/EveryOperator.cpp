// Every operator of the language runs from compiled code, with ordinary operands and with all that a program may come
// by: empty elements, undefined points, directions out of range. Whatever it is given, it has a value or an error of
// the language, which loses one pattern. An internal error would end the whole recognition.
#include "SearchedElements.h"
#include <Calligraph/Operators/Operators.h>
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <Graphemes/GraphemeStyles.h>
#include <Patterns/AdditionalPatternsContainer.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/DiffFeatures.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <StructAnalyzer/ImportGenerator.h>
#include <StructCode/StructFirstLevelDecision.h>
#include <Support/Errors.h>
#include <Support/Programs.h>
#include <Support/ReportedErrors.h>
#include <gtest/gtest.h>
#include <optional>
#include <random>

namespace {

// A bowl, a stroke apart, a ring, a dot and a snail.
const char* const skeleton = "20,0 10,5 5,15 10,25 20,30 30,25 / 40,0 40,15 40,30 / 50,10 60,10 60,20 50,20 50,10 / "
	"50,0 52,0 / 30,70 40,70 50,80 40,95 20,90 10,70 20,50 40,45 60,50 65,80 50,80";

// Some values of every type; the first one is an ordinary one. Operators may change the objects.
class COperands {
public:
	COperands();
	~COperands();

	CImageTools& Tools() const { return character.Tools(); }
	// A type that was given no values has an empty list. Call then throws std::out_of_range at its
	// first operand, so an operator with a new operand type needs values here first.
	const std::vector<std::unique_ptr<CTypifiedObjectBase>>& Of( TTypeId type ) const { return values[type]; }

private:
	// Members are built in the order of declaration: the analysis needs the character, and the
	// values at the end point into nearly everything above them.
	const CTestCharacter character{ skeleton };
	CAnalysis analysis{ character, And( { Segment( {} ), Arc( {} ), Point( {} ), Or( { Segment( {} ) } ) } ) };
	std::vector<std::unique_ptr<CHypothesis>> hypotheses;
	std::vector<std::unique_ptr<CHypothesisGenerator>> generators;
	// Optional, because it can begin only when AddElements has made the compound hypothesis.
	std::optional<CGenerationScope> scope;
	CRasterPatterns raster;
	CVectorPatterns vector;
	CContourPatterns contour;
	CAdditionalPatternsContainer patterns;
	CRecVariant variants[2];
	// Optional for a similar reason: the features take the variants and the patterns, which
	// AddDecisions fills in first.
	std::optional<CDiffFeatures> pair;
	std::optional<CCheckmarkRecognitionTools> checkmarks[2];
	CStructFirstLevelDecision decision;
	CGraphemeStyleInfo style{ 0 };
	std::vector<std::unique_ptr<CTypifiedObjectBase>> values[PTD_Count];

	// Stores every value of the list once under each type N. A type may be named in several calls
	// and its values pile up, so the first call that names it supplies the ordinary value at index
	// 0.
	template<int... N, class T>
	void Add( const std::vector<T>& list )
	{
		for( const T& value : list ) {
			( values[N].emplace_back( new CTypifiedObject<N>( value ) ), ... );
		}
	}
	// A braced list can't be deduced as a vector, so this overload takes it and passes it on.
	template<int... N, class T>
	void Add( std::initializer_list<T> list ) { Add<N...>( std::vector<T>( list ) ); }
	template<class T, class... Args>
	T* Make( Args&&... args );
	template<class THypothesis, class TObject>
	std::vector<THypothesis*> HypothesesOf( CElementInstance&, const std::vector<TObject*>& );

	void AddValues();
	void AddContours();
	void AddElements();
	void AddDecisions();
};

COperands::COperands()
{
	AddValues();
	AddContours();
	AddElements();
	AddDecisions();
}

// A hypothesis ends before those that it is made of.
COperands::~COperands()
{
	// The scope refers to the compound hypothesis and has to end before it.
	scope.reset();
	generators.clear();
	// Clearing a vector promises no order of destruction, so the hypotheses are taken from the end
	// one by one. The compound is made after the segments and goes before them.
	while( !hypotheses.empty() ) {
		hypotheses.pop_back();
	}
}

template<class T, class... Args>
T* COperands::Make( Args&&... args )
{
	T* const result = new T( std::forward<Args>( args )... );
	// Decides by type who keeps the object; with a plain if, the branch for the wrong vector would
	// not compile. The caller gets a pointer that stays valid until the destructor.
	if constexpr( std::is_base_of_v<CHypothesis, T> ) {
		hypotheses.emplace_back( result );
	} else {
		generators.emplace_back( result );
	}
	return result;
}

template<class THypothesis, class TObject>
std::vector<THypothesis*> COperands::HypothesesOf( CElementInstance& instance, const std::vector<TObject*>& objects )
{
	std::vector<THypothesis*> result;
	for( const TObject* const object : objects ) {
		result.push_back( Make<THypothesis>( instance ) );
		// Each hypothesis owns a copy of its object. An operator that changes the object of a
		// hypothesis therefore leaves the separate operand as it was.
		result.back()->SetImageObject( std::make_unique<TObject>( *object ) );
	}
	return result;
}

void COperands::AddValues()
{
	Add<PTD_CString>( { VObj::CString( "a" ) } );
	Add<PTD_CUnicodeString>( { VObj::CUnicodeString( u"a" ) } );
	Add<PTD_double>( { 0.5 } );
	Add<PTD_Logic, PTD_FakeLogic>( { true, false } );
	// Three types share these numbers, and 40000 is more than a signed 16-bit number can hold.
	Add<PTD_int, PTD_TCoordX, PTD_TCoordY>( { 1, 0, -1, 15, 40000 } );
	// Besides the ordinary 90 there are an angle off the axes, -210 and 450, which lie outside one
	// turn, and the invalid value.
	Add<PTD_TAngle, PTD_TDirection>( { 90, 0, 37, -210, 450, int( INVALID_ANGLE_VALUE ) } );
	Add<PTD_CFixedNumber>( { CFixedNumber( 0.5 ), CFixedNumber( 0 ), CFixedNumber( -1 ), CFixedNumber( 3 ) } );
	Add<PTD_TDistance>( { Px( 3 ), Px( 0 ), Px( -2 ), Px( 500 ) } );
	Add<PTD_CQuality>( { CQuality( 0.5 ), WORST_QUALITY, BEST_QUALITY } );
	// Two real points, the mark for none, and an index far beyond the fewer than thirty points
	// that the skeleton names.
	Add<PTD_TVectorImagePointIndex>( { character.IndexOf( { 10, 5 } ), character.IndexOf( { 40, 0 } ),
		int( NOT_FOUND ), 999 } );
	Add<PTD_CImagePoint>( { CImagePoint( 10, 5 ), { 20, 0 }, { 40, 15 }, { 60, 20 }, { 55, 15 }, { -90, 300 },
		UNDEFINED_POINT } );
	Add<PTD_CImageVector>( { CImageVector( 3, -4 ), CImageVector() } );
	// An ordinary segment, one without length, which has no direction of its own, and one without
	// defined ends.
	Add<PTD_CImageSegment>( { CImageSegment{ { 0, 10 }, { 70, 14 } }, { { 10, 5 }, { 10, 5 } },
		{ UNDEFINED_POINT, UNDEFINED_POINT } } );
	Add<PTD_CImageLine>( { CImageLine( CImagePoint( 0, 15 ), 0 ), CImageLine( CImagePoint( 10, 5 ), -210 ),
		CImageLine( CImagePoint( 10, 5 ), INVALID_ANGLE_VALUE ), CImageLine( UNDEFINED_POINT, 90 ) } );
	// The whole upper part, a single point, a rectangle that lies outside the skeleton and an
	// undefined one.
	Add<PTD_CImageRect>( { CImageRect( 0, 0, 70, 30 ), { 10, 5, 10, 5 }, { 200, 200, 300, 300 }, UNDEFINED_RECT } );
	Add<PTD_CLocalizerQualityCalculator>( { CLocalizerQualityCalculator( CQuality( 0.5 ), 90, 0, CQuality( 0.5 ) ), {} } );

	// The second value has equal ends, so the slope between bad and good has no width to divide
	// by. The ranges below have such a case too.
	Add<PTD_CFuzzyIntBoundary, PTD_CFuzzyAngleBoundary, PTD_CFuzzyCoordXBoundary, PTD_CFuzzyCoordYBoundary>(
		{ CFuzzyIntBoundary( 0, 20 ), { 1, 1 } } );
	Add<PTD_CFuzzyDistanceBoundary>( { CFuzzyDistanceBoundary( Px( 1 ), Px( 5 ) ), { Px( 3 ), Px( 3 ) } } );
	Add<PTD_CFuzzyFixedNumberBoundary>( { CFuzzyFixedNumberBoundary( CFixedNumber( 0 ), CFixedNumber( 1 ) ),
		{ CFixedNumber( 2 ), CFixedNumber( 2 ) } } );
	Add<PTD_CFuzzyIntRange, PTD_CFuzzyAngleRange, PTD_CFuzzyDirectionRange, PTD_CFuzzyCoordXRange, PTD_CFuzzyCoordYRange>(
		{ CFuzzyIntRange( 0, 10, 20, 100 ), { 1, 1 } } );
	Add<PTD_CFuzzyDistanceRange>( { CFuzzyDistanceRange( Px( 0 ), Px( 4 ), Px( 5 ), Px( 9 ) ), { Px( 3 ), Px( 3 ) } } );
	Add<PTD_CFuzzyFixedNumberRange>( { CFuzzyFixedNumberRange( CFixedNumber( 0 ), CFixedNumber( 1 ) ) } );
}

void COperands::AddContours()
{
	CImageTools& tools = Tools();
	// The points lie slightly beside the strokes, and the nearest contour pixel is taken: the two
	// ends of the bowl, and then a place inside the ring, which leads to its inner contour.
	const CContourPixel top = tools.TakeNearestPoint( { 21, -1 } ), end = tools.TakeNearestPoint( { 31, 25 } );
	const CContourPixel hole = tools.TakeNearestPoint( { 52, 15 } );
	Add<PTD_P_CImageTools>( { &tools } );
	Add<PTD_CContourPixel>( { top, end, hole, CContourPixel() } );
	// A long part, 25 pixels of the hole, a part of one step and a stretch of the ring. The
	// undefined part is a real object and not null.
	Add<PTD_P_CSingleContourPart, PTD_P_CImageContourPart>( { tools.GetContourPart( top, end ),
		tools.GetContourPart( hole, hole.ForwardNPixels( 25 ) ), tools.GetContourPart( top, top.ForwardNPixels( 1 ) ),
		tools.GetContourPart( tools.TakeNearestPoint( { 62, 11 } ), tools.TakeNearestPoint( { 48, 11 } ) ),
		&UndefinedSingleContourPart } );
	// PTD_P_CImageContourPart is named in all three calls and ends up with 5 + 3 + 2 = 10 values.
	Add<PTD_P_CConnectedContour, PTD_P_CImageContourPart>(
		{ tools.GetContour( top ), tools.GetContour( hole ), &UndefinedConnectedContour } );
	Add<PTD_P_CMultipleContourParts, PTD_P_CImageContourPart>(
		{ tools.GetComplement( tools.GetContour( hole ) ), &UndefinedMultipleContours } );
}

void COperands::AddElements()
{
	CImageTools& tools = Tools();
	std::vector<CCalligraphSegment*> segments;
	std::vector<CCalligraphArc*> arcs;
	// The last three ways shrink from two points to one and to none, so operators also meet
	// elements without a direction, without a length and without a start.
	const struct { const char* Way; bool IsClockwise; } strokes[] = {
		{ "20,0 10,5 5,15 10,25 20,30 30,25", false },
		{ "20,30 30,25 40,15 40,0", false },									// with a jump
		{ "50,10 50,20 60,20 60,10 50,10", false },
		{ "30,70 40,70 50,80 40,95 20,90 10,70 20,50 40,45 60,50 65,80 50,80", true },
		{ "30,70 40,70 50,80 40,95 20,90 10,70 20,50 40,45 60,50", true },		// with curls
		{ "60,50 40,45 20,50 10,70 20,90 40,95 50,80 40,70 30,70", false },
		{ "20,0 10,5", false }, { "10,5", false }, { "", false } };
	for( const auto& [way, isClockwise] : strokes ) {
		// Each way is made twice, as a segment and as an arc, so both kinds of operators see the
		// same shapes.
		segments.push_back( &character.Stroke<CCalligraphSegment>( way ) );
		arcs.push_back( &character.Stroke<CCalligraphArc>( way, isClockwise ) );
		VObj::CFastArray<int16_t, 10> chordEnds;
		// Every point after the first ends a chord: six points give the ends 1 to 5, and one point
		// or none gives no chord.
		for( int k = 1; k < arcs.back()->Count(); k++ ) {
			chordEnds.push_back( static_cast<int16_t>( k ) );
		}
		arcs.back()->SetChordEnds( chordEnds );
	}
	const std::vector<CCalligraphPoint*> points = {
		tools.Own( std::make_unique<CCalligraphPoint>( tools, tools.TakeNearestPoint( { 51, 0 } ).Contour() ) ),
		tools.Own( std::make_unique<CCalligraphPoint>( tools ) ) };
	// Only the first point gets the dot; the second stays empty and serves as the unusual value.
	points[0]->Include( character.Stroke( "50,0 52,0" ) );
	Add<PTD_P_CCalligraphSegment, PTD_P_CCalligraphLinearObject, PTD_P_CCalligraphImageObject>( segments );
	Add<PTD_P_CCalligraphArc, PTD_P_CCalligraphLinearObject>( arcs );
	Add<PTD_P_CCalligraphLinearObject>( { &character.Stroke( "20,0 10,5 / 40,0 40,15" ) } );
	Add<PTD_P_CCalligraphPoint, PTD_P_CCalligraphImageObject>( points );

	// Walks the children in the order in which the analysis lists its parts: segment, arc, point,
	// alternatives. Changing that list without this walk would give the hypotheses instances of
	// the wrong kind.
	CElementInstance& whole = analysis.Instance;
	CElementInstance& segment = *whole.FirstChild();
	CElementInstance& arc = *segment.Next();
	CElementInstance& point = *arc.Next();
	CElementInstance& alternatives = *point.Next();
	// These must be made before the compound that takes one of them, because the destructor goes
	// backwards through the hypotheses.
	const auto foundSegments = HypothesesOf<CSegmentHypothesis>( segment, segments );
	auto* const compound = Make<CCalligraphCompoundHypothesis>( whole, false );
	// Stays open for the life of the operands, so operators that ask for the current whole find
	// this compound.
	scope.emplace( *analysis.Generator, compound );
	compound->AddSubHypothesis( *foundSegments[0] );
	// The undefined hypothesis of the tools stands beside two real compounds, one of which has no
	// parts.
	Add<PTD_P_CCalligraphCompoundHypothesis, PTD_P_CHypothesis, PTD_P_CExtendableBase>(
		{ compound, Make<CCalligraphCompoundHypothesis>( whole, true ), &tools.GetUndefinedHypothesis() } );
	Add<PTD_P_CSegmentHypothesis, PTD_P_CLinearHypothesis, PTD_P_CCalligraphHypothesis, PTD_P_CHypothesis>( foundSegments );
	Add<PTD_P_CArcHypothesis, PTD_P_CLinearHypothesis>( HypothesesOf<CArcHypothesis>( arc, arcs ) );
	Add<PTD_P_CPointHypothesis, PTD_P_CCalligraphHypothesis>( HypothesesOf<CPointHypothesis>( point, points ) );
	// One has the first segment as its alternative and the other has none.
	Add<PTD_P_CCalligraphOrHypothesis>( { Make<CCalligraphOrHypothesis>( alternatives, foundSegments[0] ),
		Make<CCalligraphOrHypothesis>( alternatives, nullptr ) } );
	Add<PTD_P_CImportHypothesis>( { Make<CImportHypothesis>( whole, *compound ) } );

	Add<PTD_P_CSegmentGenerator, PTD_P_CLinearGenerator, PTD_P_CCalligraphGenerator, PTD_P_CHypothesisGenerator>(
		{ Make<CSegmentGenerator>( segment ) } );
	Add<PTD_P_CArcGenerator, PTD_P_CLinearGenerator>( { Make<CArcGenerator>( arc ) } );
	Add<PTD_P_CPointGenerator, PTD_P_CCalligraphGenerator>( { Make<CPointGenerator>( point ) } );
	Add<PTD_P_CCalligraphOrGenerator>( { Make<CCalligraphOrGenerator>( alternatives ) } );
	Add<PTD_P_CCalligraphCompoundGenerator>( { Make<CCalligraphCompoundGenerator>( whole ) } );
	Add<PTD_P_CImportGenerator>( { Make<CImportGenerator>( whole ) } );
	Add<PTD_P_CCalligraphElement, PTD_P_CElement>( { analysis.Root.Ptr() } );
	Add<PTD_P_CCalligraphAnalyzerContextWithVector>( { &analysis.Context } );
	Add<PTD_P_CGraphemeStyleInfo>( { &style } );
	Add<PTD_P_CHypothesesCollection>( { P_CHypothesesCollection() } );			// nothing makes one
}

// With patterns that know no grapheme.
void COperands::AddDecisions()
{
	// Set before anything takes the patterns, since the checkmark tools and the pair are built
	// with them below.
	patterns.Raster = &raster;
	patterns.Vector = &vector;
	patterns.Contour = &contour;
	// The two variants get different graphemes, so there is a pair to decide on.
	for( int i = 0; i < 2; i++ ) {
		variants[i].Grapheme = static_cast<GraphemeCode>( 10 + i );
		checkmarks[i].emplace( Tools(), patterns, MarkInBox );
	}
	checkmarks[1]->SetDirtMode();
	// Only the first variant claims weights and a structural result, and that result names no
	// pattern. The second claims nothing, so operators meet both cases.
	variants[0].Flags = CRecVariant::HasRasterWeight | CRecVariant::HasVectorWeight | CRecVariant::HasContourWeight
		| CRecVariant::HasStructResult;
	variants[0].StructPattern = CRecVariant::NoPattern;
	pair.emplace( variants[0], variants[1], Tools().GetImagesHolder(), patterns, nullptr, false );
	Add<PTD_P_CRecVariant>( { &variants[0], &variants[1] } );
	Add<PTD_P_CDiffDecision, PTD_P_CDiffFeatures>( { &*pair } );
	Add<PTD_P_CCheckmarkRecognitionTools>( { &*checkmarks[0], &*checkmarks[1] } );
	Add<PTD_P_CStructFirstLevelDecision>( { &decision } );
}

// The error, or nothing. The choice tells which value each operand takes.
std::string Call( const OperatorRecord& record, const COperands& operands, const std::vector<size_t>& choice )
{
	constexpr int readVariable = 1;
	std::vector<CCode> variables;
	// Operand i is compiled as the reading of variable i. The loop below pushes the values in the
	// same order, and the two must agree.
	for( size_t i = 0; i < choice.size(); i++ ) {
		variables.push_back( CCode( record.Types[1 + i], { readVariable, static_cast<int>( i ) } ) );
	}
	CTestProgram program( Code::Operator( record, variables ) );
	for( size_t i = 0; i < choice.size(); i++ ) {
		program.State.Variables.PushVariable( *operands.Of( record.Types[1 + i] ).at( choice[i] ) );
	}
	// Some operators look for the image tools among the variables. They go last, so the indices of
	// the operands don't move, and are not added if an operand brings them already.
	if( FindImageToolsVariable( program.State.Variables ) < 0 ) {
		program.State.Variables.Push<PTD_P_CImageTools>( &operands.Tools() );
	}
	const TTypeId type = record.ResultType();
	// An operator without a result gets a null pointer; the others get an empty box of exactly
	// their type.
	const auto result = type == PTD_Void ? nullptr : TypeInterpreters[type].CreateTypifiedObject();
	std::string error;
	const auto evaluate = [&] { error = ErrorOf( [&] { EvaluateOperand( program.State, type, result.get() ); } ); };
	// The condition runs the program, so the error is filled in before it is read. A reported
	// error outranks the text, because an internal fault must not pass for an error of the
	// language.
	return CountReportedErrors( evaluate ) > 0 ? "internal error" : error;
}

// The ordinary values, each other value beside ordinary ones, and some mixtures.
std::vector<std::vector<size_t>> ChoicesFor( const OperatorRecord& record, const COperands& operands )
{
	std::vector<size_t> counts;
	// The operand types begin at index 1 and end with PTD_Void.
	while( record.Types[1 + counts.size()] != PTD_Void ) {
		counts.push_back( operands.Of( record.Types[1 + counts.size()] ).size() );
	}
	// Starts with all zeros, the ordinary values. An operator without operands gets one empty
	// choice and is still called once.
	std::vector<std::vector<size_t>> result( 1, std::vector<size_t>( counts.size() ) );
	for( size_t i = 0; i < counts.size(); i++ ) {
		for( size_t k = 1; k < counts[i]; k++ ) {
			// Adds a row of zeros and changes one place in it. For two operands with 2 and 3
			// values the rows are 0 0, 1 0, 0 1 and 0 2, before the mixtures.
			result.emplace_back( counts.size() )[i] = k;
		}
	}
	// Seeded with the operator's number, so each run tries the same mixtures and a failure can be
	// repeated.
	std::mt19937 random( record.Id );
	// With one operand the rows above have used every value already, so there is nothing to mix.
	for( int round = 0; round < 40 && counts.size() > 1; round++ ) {
		// The first part of the loop runs once a round and adds the empty row that the body fills.
		for( result.emplace_back(); const size_t count : counts ) {
			result.back().push_back( random() % count );
		}
	}
	return result;
}

} // namespace

TEST( EveryOperator, HasAValueOrAnErrorOfTheLanguage )
{
	// Faults of the caller: the cut-off quality of a variant that was not cut off, the levels of a pair that may compute
	// nothing, and the margins of a character without a field around it.
	const auto mayFailInternally = []( int id ) { return id == 328 || id == 1061 || id == 1062 || ( id >= 1191 && id <= 1194 ); };
	// An or-hypothesis covers nothing by itself, and only the outermost element sets a bound.
	const auto mayAlwaysFail = []( int id ) { return ( id >= 518 && id <= 533 ) || id == 1229; };

	for( const COperatorRow& row : std::span( OperatorRows, OperatorRowsCount ) ) {
		// Comparing with a string_view compares the text; two plain pointers would be compared by
		// address.
		if( row.Name == std::string_view( "@adapter" ) ) {
			continue;			// these take a variable beside their operands
		}
		const OperatorRecord& record = Code::FindOperator( row.Id );
		// Made anew for each operator, so what one operator changes can't reach the next. The
		// choices for a single operator do share them.
		const COperands operands;
		bool hasValue = false;
		for( const std::vector<size_t>& choice : ChoicesFor( record, operands ) ) {
			const std::string error = Call( record, operands, choice );
			// One value among all the choices is enough. Without this check an operator that fails
			// for every operand would pass, since an error of the language is allowed.
			hasValue |= error.empty();
			// The first internal error is reported with its choice of values, and the rest of that
			// operator is skipped.
			if( error == "internal error" && !mayFailInternally( row.Id ) ) {
				ADD_FAILURE() << row.Id << ' ' << row.Expression << " with the values " << testing::PrintToString( choice );
				break;
			}
		}
		EXPECT_TRUE( hasValue || mayAlwaysFail( row.Id ) || mayFailInternally( row.Id ) ) << row.Id << ' ' << row.Name;
	}
}

// What a program that decides on a pair gets for a pattern that did not match.
TEST( EveryOperator, SeesTheUndefinedHypothesisAsAnAbsentOne )
{
	const CTestCharacter character( skeleton );
	// The second parameter carries no value; it only lets the compiler deduce N, the type in which
	// the result is read.
	const auto run = [&]<int N>( int id, CTypifiedObject<N> ) {
		CTestProgram program( Code::Operator( id, { Code::Variable<PTD_P_CCalligraphCompoundHypothesis>( 0 ) } ) );
		program.State.Variables.Push<PTD_P_CCalligraphCompoundHypothesis>( &character.Tools().GetUndefinedHypothesis() );
		return program.Run<N>();
	};
	// The same hypothesis answers in three ways: a plain false, an undefined rectangle, and an
	// error of the language where a coordinate has no value to stand for nothing.
	EXPECT_FALSE( run( 491, CTypifiedObject<PTD_Logic>() ) );
	EXPECT_EQ( run( 492, CTypifiedObject<PTD_CImageRect>() ), UNDEFINED_RECT );
	EXPECT_EQ( ErrorOf( [&] { run( 493, CTypifiedObject<PTD_TCoordX>() ); } ), "Accessing null element" );
}
