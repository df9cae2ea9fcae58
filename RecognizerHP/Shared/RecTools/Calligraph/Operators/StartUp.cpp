#include <Calligraph/Operators/Operators.h>
#include <Core/InitializerList.h>
#include <Interpreter/TypeDescription.h>
#include <array>

namespace {

// The operators that turn a value into one of another type without being asked follow each other, those from one type
// together. The dearer such a conversion, the less likely it is chosen.
constexpr int firstConversion = 1542;
constexpr int costUnit = 512;
constexpr int conversionCosts[] = {
	1, 3, 2, 1, 1, 1, 1, 2, 2, 1, 2, 1, 2, 1, 2,
	1, 3, 1, 2, 1, 2, 2, 1, 1, 4, 2, 1, 1, 3, 1,
	2, 4, 1, 2, 1, 1, 3, 2, 1, 2, 2, 1, 3, 1, 1,
	1, 2, 2, 4, 42, 2, 2, 40, 2, 1, 2, 1, 2, 3, 5,
	3, 3, 1, 2, 3, 2, 1, 5, 1, 2, 4, 1, 2, 2, 2
};
constexpr int conversionsCount = std::size( conversionCosts );
static_assert( conversionsCount == 75 );
std::array<CTypeConversion, conversionsCount> conversions;

void RegisterConversions()
{
	const auto& records = GlobalOperationTable.Records;
	const auto record = std::find_if( records.begin(), records.end(),
		[]( const OperatorRecord& r ) { return r.Id == firstConversion; } );
	VObj::Verify( records.end() - record >= conversionsCount );
	const auto sourceOf = [&]( int i ) { return record[i].Types[1]; };
	for( int i = 0; i < conversionsCount; i++ ) {
		conversions[i] = { &PredefinedTypeTable[record[i].ResultType()], &PredefinedTypeTable[sourceOf( i )], &record[i],
			conversionCosts[i] * costUnit };
	}
	for( int first = 0; first < conversionsCount; ) {
		int end = first + 1;
		while( end < conversionsCount && sourceOf( end ) == sourceOf( first ) ) {
			end++;
		}
		PredefinedTypeTable[sourceOf( first )].SetConversions( &conversions[first], end - first );
		first = end;
	}
}

void Initialize()
{
	RegisterOperators( OperatorRows, OperatorRowsCount );
	RegisterConversions();
}

} // namespace

constinit Corvane::CInitializerListNode OperatorsStep( "operators", Initialize, UnregisterOperators );
