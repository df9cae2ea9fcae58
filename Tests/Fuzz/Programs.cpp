/*
 * Builds random programs whose types fit, out of the operators in the tables. A CVocabulary takes
 * the variables a program starts with, works out which operators they bring within reach and how
 * deep the shortest expression of each type is, and then writes code by mutual recursion of
 * ChooseExpression and ChooseOperands. ChooseElement, ChooseStroke and ChooseStructure wrap such
 * code into structures, and ChooseStructCode puts two of them and a program for the pair into one
 * file. The vocabularies are static and only read once built, so what differs between calls comes
 * from the choices.
 */
#include <Fuzz/Programs.h>
#include <Interpreter/TypeDescription.h>
#include <Support/DigitPatterns.h>

using namespace Code;
using namespace Structure;

namespace {

// What can be written in a program that begins with variables of certain types.
class CVocabulary {
public:
	explicit CVocabulary( std::initializer_list<std::pair<int, TTypeId>> variables );

	// Each runs an operator and leaves its value in a new variable.
	CCode ChooseStatements( CChoices& ) const;
	CCode ChooseExpression( TTypeId, int depth, CChoices& ) const;

private:
	// Half of INT_MAX, so that DepthOf can add 1 without overflow and the sum still counts as
	// unreachable.
	static constexpr int unreachable = INT_MAX / 2;

	std::vector<CCode> variablesOf[PTD_Count];						// the variables of each type
	std::vector<const OperatorRecord*> operators[PTD_Count];	// by their results
	std::vector<const OperatorRecord*> all;
	// 0 where a variable or a literal will do. Given a variable of one pointer type, an operator
	// that turns it into a second pointer type gives that one depth 1, and an operator from the
	// second to a third gives depth 2.
	int minDepth[PTD_Count];									// of an expression that is no null pointer

	static bool IsPointer( int type )
		{ return std::string_view( PredefinedTypeTable[type].GetNativeCodeName() ).starts_with( "P_" ); }
	int DepthOf( const OperatorRecord& ) const;
	CCode ChooseLiteral( TTypeId, CChoices& ) const;
	CCode ChooseOperands( const OperatorRecord&, int depth, CChoices& ) const;
};

std::vector<const OperatorRecord*> AllOperators()
{
	// HandlerIndex is tested below, so the handlers are bound before the tables are read.
	BindOperatorHandlers();
	std::vector<const OperatorRecord*> result;
	const auto add = [&result]( const COperationTable& table ) {
		for( const OperatorRecord& record : table.Records ) {
			if( record.Expression != nullptr && record.HandlerIndex != 0 ) {
				// Points into the table itself, which has to stay in place as long as the result
				// is used.
				result.push_back( &record );
			}
		}
	};
	add( GlobalOperationTable );
	for( const auto& type : PredefinedTypeTable ) {
		add( type.TypeMethodTable );
	}
	return result;
}

CVocabulary::CVocabulary( std::initializer_list<std::pair<int, TTypeId>> variables )
{
	for( int type = 0; type < PTD_Count; type++ ) {
		// The literal of a pointer is null, which doesn't count here, so pointers start out of
		// reach. Other types can be written as literals.
		minDepth[type] = IsPointer( type ) ? unreachable : 0;
	}
	for( const auto& [index, type] : variables ) {
		variablesOf[type].push_back( CCode( type, { 1, index } ) );
		minDepth[type] = 0;
	}
	all = AllOperators();
	// Repeats until a pass shortens no depth, since a type reached late in one pass can bring
	// operators from earlier in the list within reach. Depths only fall and are never negative, so
	// it ends.
	for( bool hasChanged = true; std::exchange( hasChanged, false ); ) {
		for( const OperatorRecord* const record : all ) {
			int& depth = minDepth[record->ResultType()];
			// Has to come before the next line, which lowers depth and would hide the change.
			hasChanged |= DepthOf( *record ) < depth;
			depth = std::min( depth, DepthOf( *record ) );
		}
	}
	// Drops operators with a pointer operand that could only be null. The lists by result are
	// filled from what remains.
	std::erase_if( all, [this]( const OperatorRecord* record ) { return DepthOf( *record ) >= unreachable; } );
	for( const OperatorRecord* const record : all ) {
		operators[record->ResultType()].push_back( record );
	}
}

int CVocabulary::DepthOf( const OperatorRecord& record ) const
{
	int depth = 0;
	for( int i = 1; record.Types[i] != PTD_Void; i++ ) {
		depth = std::max( depth, minDepth[record.Types[i]] );
	}
	return depth + 1;
}

// The new variables aren't added to variablesOf, so later statements don't refer to them.
CCode CVocabulary::ChooseStatements( CChoices& choices ) const
{
	CCode statements;
	for( int left = choices.Below( 3 ); left > 0; left-- ) {
		const CCode value = ChooseOperands( *all[choices.Below( static_cast<int>( all.size() ) )], 2, choices );
		statements += value.Type == PTD_Void ? Do( value ) : CreateVariable( value );
	}
	return statements;
}

// The larger of depth and minDepth[type] falls with each level, so the recursion ends. When no
// depth is left, a variable is taken if there is one, otherwise a literal; only a pointer without
// a variable goes on through operators, or becomes null one time in 32.
CCode CVocabulary::ChooseExpression( TTypeId type, int depth, CChoices& choices ) const
{
	if( !variablesOf[type].empty() && ( depth <= 0 || !choices.OneIn( 4 ) ) ) {
		return variablesOf[type][choices.Below( static_cast<int>( variablesOf[type].size() ) )];
	}
	if( type != PTD_Void && ( IsPointer( type ) ? choices.OneIn( 32 ) : depth <= 0 || choices.OneIn( 3 ) ) ) {
		return ChooseLiteral( type, choices );
	}
	std::vector<const OperatorRecord*> fitting;
	// A pointer may need more levels than are left, and minDepth then lets its shortest way
	// through: with depth 0 and minDepth 2, operators of depth up to 2 fit.
	std::ranges::copy_if( operators[type], std::back_inserter( fitting ),
		[&]( const OperatorRecord* record ) { return DepthOf( *record ) <= std::max( depth, minDepth[type] ); } );
	return fitting.empty() ? ChooseLiteral( type, choices )
		: ChooseOperands( *fitting[choices.Below( static_cast<int>( fitting.size() ) )], depth, choices );
}

CCode CVocabulary::ChooseLiteral( TTypeId type, CChoices& choices ) const
{
	CCode literal = LiteralOf( *TypeInterpreters[type].CreateTypifiedObject() );
	if( IsPointer( type ) || type == PTD_CString || type == PTD_CUnicodeString || type == PTD_CContourPixel ) {
		return literal;
	}
	if( type == PTD_CQuality && !choices.OneIn( 8 ) ) {
		return Literal<PTD_CQuality>( CQuality( choices.Below( 9 ) / 8.0 ) );
	}
	// Numbers, lengths or pairs of coordinates. Rectangles and ranges want them ascending.
	const bool isPlace = type == PTD_CImagePoint || type == PTD_CImageRect || type == PTD_CImageSegment;
	// 0x10001 puts the same number into both 16-bit halves: 3 becomes 0x00030003.
	const int unit = isPlace ? 0x10001 : choices.OneOf( { 1, 1024, 64 } );
	int value = 0;
	for( int32_t& word : std::span( literal.Words ).subspan( 1 ) ) {
		// The sum keeps the words from descending unless one is a lie: steps of 5 and 7 with unit
		// 64 give 320 and 768.
		value += choices.Below( 32 );
		word = choices.OneIn( 6 ) ? choices.Lie( value * unit ) : value * unit;
	}
	return literal;
}

CCode CVocabulary::ChooseOperands( const OperatorRecord& record, int depth, CChoices& choices ) const
{
	std::vector<CCode> operands;
	// Operand types begin at index 1 and end at the first PTD_Void.
	for( int i = 1; record.Types[i] != PTD_Void; i++ ) {
		operands.push_back( ChooseExpression( record.Types[i], depth - 1, choices ) );
	}
	return Operator( record, operands );
}

CCode ChooseQuality( const CVocabulary& words, CChoices& choices )
{
	const CCode initial = choices.OneIn( 4 ) ? words.ChooseExpression( PTD_CQuality, 3, choices )
		: Literal<PTD_CQuality>( CQuality( 1.0 ) );
	return Block( initial, { words.ChooseStatements( choices ) } );
}

template<class TClass, TTypeId generator, TTypeId hypothesis>
CStructureElement ChooseElement( CCode setUp, CChoices& choices )
{
	// Built once for each set of template arguments. Self is the generator during the set-up but
	// the hypothesis in the quality program, which has no Whole.
	static const CVocabulary setUpWords{ { Tools, PTD_P_CImageTools }, { Style, PTD_P_CGraphemeStyleInfo },
		{ Self, generator }, { Whole, PTD_P_CCalligraphCompoundHypothesis } };
	static const CVocabulary qualityWords{ { Tools, PTD_P_CImageTools }, { Style, PTD_P_CGraphemeStyleInfo },
		{ Self, hypothesis } };

	// Up to three statements go after the given ones, which therefore run first.
	for( int left = choices.Below( 4 ); left > 0; left-- ) {
		setUp += Do( setUpWords.ChooseExpression( PTD_Void, 3, choices ) );
	}
	const CCode quality = ChooseQuality( qualityWords, choices );
	return MakeElement( TClass::Instance(), { setUp }, quality );
}

// Each begins with a set-up that finds something.
CStructureElement ChooseStroke( CChoices& choices )
{
	const CCode everywhere = Literal<PTD_CImageRect>( { -1000, -1000, 10000, 10000 } );
	const CCode segment = Variable<PTD_P_CSegmentGenerator>( Self );
	const CCode arc = Variable<PTD_P_CArcGenerator>( Self );
	// Segments and arcs each come up two times in five, points once.
	switch( choices.Below( 5 ) ) {
		case 2:
		case 3:
			return ChooseElement<CArcElementClass, PTD_P_CArcGenerator, PTD_P_CArcHypothesis>(
				( Do( Operator( 1428, { arc } ) ) += Do( Operator( 1434, { arc } ) ) )
					+= Do( Operator( 1436, { arc, everywhere } ) ), choices );
		case 4:
			return ChooseElement<CPointElementClass, PTD_P_CPointGenerator, PTD_P_CPointHypothesis>( {}, choices );
		default:
			return ChooseElement<CSegmentElementClass, PTD_P_CSegmentGenerator, PTD_P_CSegmentHypothesis>(
				( Do( Operator( 1345, { segment, Literal<PTD_TDirection>( 100 ) } ) )
					+= Do( Operator( 1346, { segment, Literal<PTD_TAngle>( 60 ) } ) ) )
					+= Do( Operator( 1378, { segment, everywhere } ) ), choices );
	}
}

CStructureElement ChooseStructure( CChoices& choices )
{
	const CStructureElement first = ChooseStroke( choices );
	switch( choices.Below( 4 ) ) {
		case 2:
			return MakeGroup( { first, ChooseStroke( choices ) } );
		case 3:
			return MakeGroup( { MakeChoice( { first, ChooseStroke( choices ) } ) } );
		default:
			return MakeGroup( { first } );
	}
}

} // namespace

CStructCodeFile ChooseStructCode( CChoices& choices )
{
	// Variables 3 and 4 have the same type, so an operand of that type can be either.
	static const CVocabulary pairWords{ { 0, PTD_P_CImageTools }, { 1, PTD_P_CDiffDecision },
		{ 2, PTD_P_CDiffFeatures }, { 3, PTD_P_CCalligraphCompoundHypothesis },
		{ 4, PTD_P_CCalligraphCompoundHypothesis }, { 5, PTD_P_CGraphemeStyleInfo } };

	const CPatternId one{ static_cast<int16_t>( FindGraphemeCode( "1" ) ), 0 };
	const CPatternId seven{ static_cast<int16_t>( FindGraphemeCode( "7" ) ), 0 };
	CStructCodeFile file;
	file.Patterns.push_back( MakePattern( one, ChooseStructure( choices ) ) );
	file.Patterns.push_back( MakePattern( seven, ChooseStructure( choices ) ) );
	file.AddDiffProgram( one, seven,
		Block( Literal<PTD_Void>( {} ), { pairWords.ChooseStatements( choices ) } ).Compile() );
	return file;
}
