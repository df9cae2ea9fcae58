/*
 * Checks how names are compared and how they lead to types, fields and operators, and then how
 * operators get their handler indices. Name lookups share one rule: the comparison stops at the
 * first blank. The last test walks the global tables that programs depend on, which have to be
 * bound before it reads them.
 */
#include <DataMaking/Programs.h>
#include <Interpreter/TypeDescription.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <set>

// Case is ignored in the Russian names but not in the Latin one. An empty name equals one that
// starts with a blank, since both have nothing before it. Each pair is tried in both orders.
TEST( Names, AreEqualToTheFirstBlank )
{
	const struct { const char16_t *a, *b; bool equal; } cases[] = {
		{ u"Целое", u"ЦЕЛОЕ", true }, { u"Ёлка_1", u"ёЛКА_1", true }, { u"точка х", u"Точка", true },
		{ u"точка", u"точк", false }, { u"Logic", u"logic", false }, { u"", u" а", true }, { u"+", u"-", false } };
	for( const auto& [a, b, equal] : cases ) {
		EXPECT_EQ( NamesEqual( a, b ), equal ) << VObj::ToUtf8( a ).Ptr();
		EXPECT_EQ( NamesEqual( b, a ), equal ) << VObj::ToUtf8( a ).Ptr();
	}
}

TEST( Names, GiveTypes )
{
	EXPECT_EQ( FindTypeByLanguageName( u"целое" ), PTD_int );
	EXPECT_EQ( FindTypeByLanguageName( u"@HypothesesCollection" ), PTD_P_CHypothesesCollection );
	EXPECT_INTERNAL_ERROR( FindTypeByLanguageName( u"Целое_" ) );
	EXPECT_INTERNAL_ERROR( FindTypeByLanguageName( u"" ) );
}

TEST( DynamicType, HasFieldsOverItsBase )
{
	CPredefinedTypeDescription& base = PredefinedTypeTable[PTD_P_CCalligraphCompoundHypothesis];
	const auto type = VObj::MakeObject<CDynamicTypeDescription>( u"Буква", base );
	const auto inner = VObj::MakeObject<CDynamicTypeDescription>( u"Часть", base );
	EXPECT_EQ( type->AddField( PredefinedTypeTable[PTD_TDistance], u"ширина", nullptr ), 0 );
	EXPECT_EQ( type->AddField( *inner, u"левая  вертикаль", nullptr ), 1 );
	// One reference is held by the local pointer and one by the field that was just added.
	EXPECT_EQ( inner->ReferenceCount(), 2 );

	// A field answers to each word of its name, here to both words around the double blank. The
	// third name matches because only its part before the blank, the first word, counts. A new
	// field under such a name is refused, and the count stays at 2.
	for( const char16_t* const name : { u"Левая", u"ВЕРТИКАЛЬ", u"левая часть" } ) {
		ASSERT_NE( type->FindField( name ), nullptr ) << VObj::ToUtf8( name ).Ptr();
		EXPECT_EQ( type->FindField( name )->Index, 1 );
		EXPECT_INTERNAL_ERROR( type->AddField( base, name, nullptr ) );
	}
	EXPECT_EQ( type->GetFieldCount(), 2 );
	EXPECT_TRUE( type->HasMember( u"ширина" ) );
	EXPECT_FALSE( type->HasMember( u"шир" ) );
	EXPECT_EQ( type->GetFieldDescription( 0 )->AccessTemplate,
		"( static_cast<TDistance>( CTypeInterpreter<PTD_TDistance>::GetTypifiedField( *%0, 0 ) ) )" );
	type->SetFieldFlag( 1, true );
	EXPECT_TRUE( type->GetFieldDescription( 1 )->Flag );
	// Index 2 equals the number of fields and is the first one out of range.
	EXPECT_INTERNAL_ERROR( type->SetFieldFlag( 2, true ) );

	// The name is its own, while the display name, the interpreter and the operator table are
	// those of the base, the table by address and not as a copy.
	EXPECT_EQ( type->GetName(), u"Буква" );
	EXPECT_EQ( type->GetDisplayName(), u"Составная_гипотеза" );
	EXPECT_EQ( type->TypeInterpreter(), base.TypeInterpreter() );
	EXPECT_EQ( &type->GetOperators(), &base.TypeMethodTable );
	EXPECT_EQ( type->FindConversion( base )->Cost, 0 );
	const CTypeDescription& other = PredefinedTypeTable[PTD_P_CHypothesis];
	EXPECT_EQ( type->FindConversion( other ), base.FindConversion( other ) );
}

TEST( PredefinedType, ResolvesOnlyANameOfOneOperator )
{
	CPredefinedTypeDescription type( PTD_int, u"Целое", "int", "" );
	const OperatorRecord records[3] = {};
	// The index goes by the first word, unlike that of the fields: two records share one here, so
	// the member exists but can't be resolved, and the second word alone finds nothing.
	type.TypeMethodTable.NameIndex.AddToNameIndex( u"длина", &records[0] );
	type.TypeMethodTable.NameIndex.AddToNameIndex( u"Часть", &records[1] );
	type.TypeMethodTable.NameIndex.AddToNameIndex( u"часть дуги", &records[2] );
	EXPECT_EQ( type.ResolveMember( u"ДЛИНА" ), &records[0].HandlerIndex );
	EXPECT_TRUE( type.HasMember( u"часть" ) );
	EXPECT_INTERNAL_ERROR( type.ResolveMember( u"часть" ) );
	EXPECT_FALSE( type.HasMember( u"дуги" ) );
	EXPECT_INTERNAL_ERROR( type.ResolveMember( u"дуги" ) );
}

// Programs in files carry the indices that follow from this order.
TEST( Operators, AreBoundInTheOrderOfTheTables )
{
	// The result is dropped. The lookup is made so that the language's operators are bound before
	// the tables are read.
	Code::FindOperator( "@if", PTD_int );
	// Indices are counted separately for each result type and start behind the predefined
	// handlers.
	std::vector<int> next( PTD_Count, HandlerArray::PredefinedCount );
	std::set<int> ids;
	auto check = [&]( const COperationTable& table ) {
		int last = -1;
		for( const OperatorRecord& record : table.Records ) {
			// The exchange returns the previous number and stores the current one, so the numbers
			// must rise within a table; starting from -1 lets 0 be the first.
			EXPECT_LT( std::exchange( last, record.Id ), record.Id );
			EXPECT_TRUE( ids.insert( record.Id ).second );
			EXPECT_EQ( record.HandlerIndex, next[record.ResultType()]++ ) << record.Id;
			EXPECT_EQ( TypeInterpreters[record.ResultType()].Handlers[record.HandlerIndex], record.Handler );
		}
	};
	check( GlobalOperationTable );
	for( const CPredefinedTypeDescription& type : PredefinedTypeTable ) {
		check( type.TypeMethodTable );
	}
	// With no number twice and none below 0, a greatest number of size - 1 means that there are no
	// holes.
	EXPECT_EQ( *ids.rbegin(), static_cast<int>( ids.size() ) - 1 );
	EXPECT_EQ( Code::FindOperator( "@if", PTD_int ).HandlerIndex, 8 );
	EXPECT_EQ( Code::FindOperator( "@createVariable", PTD_Void ).Id, 0 );
	BindOperatorHandlers();
	// Not an exact count, as tables bound elsewhere, such as that of TestOperators, add handlers
	// behind these.
	EXPECT_GE( TypeInterpreters[PTD_int].Handlers.Count(), next[PTD_int] );
}
