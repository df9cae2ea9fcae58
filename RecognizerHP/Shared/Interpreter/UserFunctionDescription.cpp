#include <Interpreter/Interpreter.h>
#include <Interpreter/TypeDescription.h>
#include <Interpreter/UserFunctionDescription.h>
#include <algorithm>
#include <unordered_map>

using VObj::CArchive;
using VObj::Verify;

namespace {

std::unordered_map<uint32_t, const CUserFunctionDescription*> UserFunctionMap;

void SerializeType( CArchive& archive, TTypeId& type )
{
	VObj::CUnicodeString name;
	if( archive.IsStoring() ) {
		name = PredefinedTypeTable[type].GetName();
	}
	archive.Serialize( name );
	if( archive.IsLoading() ) {
		archive.Check( std::ranges::any_of( PredefinedTypeTable,
			[&name]( const auto& known ) { return NamesEqual( known.LanguageName(), name ); } ) );
		type = FindTypeByLanguageName( name );
	}
}

} // namespace

CUserFunctionDescription::~CUserFunctionDescription()
{
	const auto found = UserFunctionMap.find( id );
	if( found != UserFunctionMap.end() && found->second == this ) {
		UserFunctionMap.erase( found );
	}
}

const CUserFunctionDescription& CUserFunctionDescription::Find( uint32_t id )
{
	const auto found = UserFunctionMap.find( id );
	Verify( found != UserFunctionMap.end() );
	return *found->second;
}

void CUserFunctionDescription::Serialize( CArchive& archive )
{
	SerializeParameters( archive );
	body.Serialize( archive );
	archive.Serialize( name );
	archive.Serialize( id );
	SerializeType( archive, resultType );
	if( archive.IsLoading() ) {
		Verify( UserFunctionMap.emplace( id, this ).second );
	}
}

void CUserFunctionDescription::SerializeParameters( CArchive& archive )
{
	constexpr int minParameterSize = 5;		// the length of a name and the flag
	if( archive.IsLoading() ) {
		parameters.resize( archive.ReadCount( minParameterSize ) );
	} else {
		archive.Write( static_cast<int>( parameters.size() ) );
	}
	for( CUserFunctionParameter& parameter : parameters ) {
		SerializeType( archive, parameter.Type );
		archive.Serialize( parameter.TakeFromCaller );
	}
}

void CProgramWithUserFunctions::SerializeUserFunctions( CArchive& archive )
{
	constexpr int minFunctionSize = 20;		// two counts, the length of two names, and the id
	Expression.Serialize( archive );
	if( archive.IsLoading() ) {
		Functions.clear();
		for( int count = archive.ReadCount( minFunctionSize ); count > 0; count-- ) {
			auto function = std::make_unique<CUserFunctionDescription>( ModuleName );
			function->Serialize( archive );
			Functions.push_back( std::move( function ) );
		}
	} else {
		archive.Write( static_cast<int>( Functions.size() ) );
		for( const auto& function : Functions ) {
			function->Serialize( archive );
		}
	}
}

void CProgramWithUserFunctions::BindNativeCode( const NativePatternModule* module )
{
	Expression.BindNativeCode( module );
	for( const auto& function : Functions ) {
		function->Body().BindNativeCode( module );
	}
}

void CallUserFunction( CProgramState& state, CTypifiedObjectBase* out )
{
	Verify( out != nullptr );
	const CUserFunctionDescription& function = CUserFunctionDescription::Find( state.ReadWord() );
	state.CountRepetition();
	CProgramState body( &state );
	body.Init( function.Body(), &function.Body().SourceLines, reinterpret_cast<uintptr_t>( &function ) );
	int index = 0;
	for( const CUserFunctionParameter& parameter : function.Parameters() ) {
		if( parameter.TakeFromCaller ) {
			body.Variables.PushVariable( state.Variables.GetVariable( index ) );
		} else {
			const auto argument = TypeInterpreters[parameter.Type].CreateTypifiedObject();
			EvaluateExpression( TypeInterpreters[parameter.Type], state, argument.get() );
			body.Variables.PushVariable( *argument );
		}
		index++;
	}
	EvaluateExpression( *out->GetTypeInterpreter(), body, out );
}
