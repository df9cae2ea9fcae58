/*
 * Keeps the session's own copies of the host's parameter sets, and shares one context among sets
 * with the same text language and language value. Registering looks for an equal blob first and
 * builds objects only when there is none. A set holds one use of its context, so clean-up takes
 * the sets first and the contexts after them.
 */
#include <Context/ContextEngine.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Session/RecognizerParamsPool.h>

using namespace VObj;

CContextEntry::CContextEntry( const CObjectAsBlob& blob, uint16_t languageValue ) :
	Blob( blob ), LanguageValue( languageValue )
{
}

// Defined here, where CContextEngine is complete: the header only declares it, and unique_ptr
// needs the full type to delete one.
CContextEntry::~CContextEntry() = default;

int CRecognizerParamsPool::AddParams( IRecognizerParams* params )
{
	const CObjectAsBlob blob( Required( params ) );
	// Ids start at 1, so 0 means that no equal set is stored. A match adds a use to the set, not
	// to its context.
	if( const int id = Params.FindAndUse( [&]( const CParamsEntry& entry ) { return entry.Blob == blob; } ) ) {
		return id;
	}
	CPtr<IRecognizerParams> own = Cast<IRecognizerParams>( blob.CreateObject() );
	// Nothing may fail once the context counts its new user.
	auto entry = std::make_unique<CParamsEntry>( CParamsEntry{ blob, std::move( own ), 0 } );
	Params.ReserveSlot();
	entry->ContextId = AddContext( *entry->Params, params->GetLanguageValue() );
	return Params.Add( std::move( entry ) );
}

int CRecognizerParamsPool::AddContext( const IRecognizerParams& own, uint16_t languageValue )
{
	const CObjectAsBlob blob( Required( own.GetTextLanguage() ) );
	const int id = Contexts.FindAndUse( [&]( const CContextEntry& entry )
		{ return entry.LanguageValue == languageValue && entry.Blob == blob; } );
	if( id != 0 ) {
		return id;
	}
	auto entry = std::make_unique<CContextEntry>( blob, languageValue );
	// Built before the entry joins the pool, so a failure here leaves no context without an
	// engine.
	CreateContext( *entry );
	return Contexts.Add( std::move( entry ) );
}

void CRecognizerParamsPool::CreateContext( CContextEntry& entry )
{
	const auto language = Cast<ITextLanguage>( entry.Blob.CreateObject() );
	entry.Engine = std::make_unique<CContextEngine>( language, entry.LanguageValue );
	entry.Engine->CreateProcessors();
}

void CRecognizerParamsPool::DropUnused()
{
	for( auto& slot : Params.Slots ) {
		// Free slots have the count 0 as well, and ReleaseEntry needs an object.
		if( slot.Object != nullptr && slot.UseCount == 0 ) {
			ReleaseEntry( slot );
		}
	}
	for( auto& slot : Contexts.Slots ) {
		if( slot.UseCount == 0 ) {
			slot.Object.reset();
		}
	}
}

void CRecognizerParamsPool::DropAll()
{
	for( auto& slot : Params.Slots ) {
		if( slot.Object != nullptr ) {
			ReleaseEntry( slot );
		}
	}
	for( auto& slot : Contexts.Slots ) {
		slot = {};
	}
}

void CRecognizerParamsPool::ReleaseEntry( CSessionObjectsPool<CParamsEntry>::CSlot& slot )
{
	// Holds the entry until its ContextId has been used, while the slot is already free.
	const std::unique_ptr<CParamsEntry> entry = std::move( slot.Object );
	slot.UseCount = 0;
	Contexts.Release( entry->ContextId );
}

GraphemeSet CRecognizerParamsPool::GetRequiredGraphemes() const
{
	GraphemeSet result;
	for( const auto& slot : Contexts.Slots ) {
		for( int layer = 0; slot.Object != nullptr && layer < CContextEngine::LayerCount; layer++ ) {
			result |= slot.Object->Engine->Layer( layer ).ExtendedGraphemes;
		}
	}
	return result;
}

CContextEngine& CRecognizerParamsPool::GetEngine( int paramsId ) const
{
	return *Contexts.Get( Params.Get( paramsId ).ContextId ).Engine;
}
