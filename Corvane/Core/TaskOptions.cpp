#include <Core/TaskOptions.h>
#include <VellObjects/Factory.h>
#include <VellObjects/Memory.h>
#include <VellObjects/Settings.h>

using namespace VObj;

constinit const CError ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR( "ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR" );

namespace {

bool Parse( const CUnicodeString& text, bool& value ) { return ParseBool( text, value ); }
bool Parse( const CUnicodeString& text, int& value ) { return ParseInt( text, value ); }
bool Parse( const CUnicodeString& text, float& value )
{
	double number = 0;
	if( !ParseDouble( text, number ) ) {
		return false;
	}
	value = static_cast<float>( number );
	return true;
}
bool Parse( const CUnicodeString& text, CUnicodeString& value )
{
	value = text;
	return true;
}

CUnicodeString ReadText( const char* section, const char* name )
{
	const CPtr<Zq::ITaskOptions> options = QueryTaskOptions();
	return options ? options->GetOption( ToUnicode( name ) ) : CSetup<CUnicodeString>( section, name, {} ).Get();
}

template<class T>
const T& Get( TaskOption<T>& option )
{
	if( option.Generation.load( std::memory_order_acquire ) == SettingsGeneration() ) [[likely]] {
		return option.Value;
	}
	const CMemoryManagerSwitcher processMemory( nullptr );
	const CCriticalSectionLock lock( GetTaskOptionsCriticalSection() );
	const int generation = SettingsGeneration();
	if( option.Generation.load( std::memory_order_relaxed ) != generation ) {
		const CUnicodeString text = ReadText( option.Section, option.Name );
		T value = option.Default;
		if( !text.IsEmpty() && !Parse( text, value ) ) {
			GenerateCheck( ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR, { ToUnicode( option.Name ), text } );
		}
		option.Value = std::move( value );
		option.Generation.store( generation, std::memory_order_release );
	}
	return option.Value;
}

} // namespace

bool GetBoolTaskOption( TaskOption<bool>& option ) { return Get( option ); }
int GetIntTaskOption( TaskOption<int>& option ) { return Get( option ); }
CUnicodeString GetStringTaskOption( TaskOption<CUnicodeString>& option ) { return Get( option ); }
float GetErrorProbabilityThreshold() { return Get( TaskOptions::HPErrorProbabilityThreshold ); }

// The host object is made anew each time; what counts is the options object that it gives.
CPtr<Zq::ITaskOptions> QueryTaskOptions()
{
	const char16_t* const className = u"Zq.TaskOptionsHost";
	const char16_t* const oldClassName = u"Zq.TaskProcessorHost";
	if( IsClassRegistered( className ) ) {
		return CreateObject<Zq::ITaskOptionsHost>( className )->GetTaskOptions();
	}
	if( !IsClassRegistered( oldClassName ) ) {
		return nullptr;
	}
	Trace( u"WARNING: Accessing TaskOptions through the custom TaskProcessorHost.\r\n"
		"         This behavior will be removed in the future.\r\n"
		"         Please use TaskOptionsHost.\r\n" );
	return CreateObject<Zq::ITaskOptionsHost>( oldClassName )->GetTaskOptions();
}

CCriticalSection& GetTaskOptionsCriticalSection()
{
	static CCriticalSection section;
	return section;
}
