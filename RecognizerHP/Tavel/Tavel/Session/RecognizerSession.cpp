/*
 * Owns the one recognition session of the process and runs the host's calls on it. The holder's
 * constructor creates the session and runs its initializers, and the destructor undoes both. A
 * recognition opens a request scope, does the housekeeping, which may drop parameter sets and
 * change patterns, and only then reads. What must outlive a request is made with SessionHeap
 * switched on, while the layout and the page of a text request are made under RequestHeap.
 */
#include <Context/ContextEngine.h>
#include <Core/InitializerList.h>
#include <Core/SehException.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Page/BlockLayoutOptimizer.h>
#include <Tavel/Page/PageRecognition.h>
#include <Tavel/Session/CharRecognizer.h>
#include <Tavel/Session/Heaps.h>
#include <Tavel/Session/RecognizerSession.h>
#include <Tavel/Settings.h>
#include <Vector/Vectorizer.h>
#include <cerrno>
#include <unistd.h>

using namespace VObj;

constinit CHandPrintedRecognizerSession* GlobalRecognizerSession = nullptr;

CHandPrintedRecognizerSession& CHandPrintedRecognizerSession::Current()
{
	Verify( GlobalRecognizerSession != nullptr );
	return *GlobalRecognizerSession;
}

CHandPrintedRecognizerSession::CHandPrintedRecognizerSession()
{
	if( getentropy( Guid.data(), Guid.size() ) != 0 ) {
		ThrowSystemError( errno );
	}
	// The masks replace the top four bits of byte 6 and the top two of byte 8: 0xAB becomes 0x4B,
	// and 0xFF becomes 0xBF.
	Guid[6] = ( Guid[6] & 0x0F ) | 0x40;		// a random one, of the common variant
	Guid[8] = ( Guid[8] & 0x3F ) | 0x80;
}

void CHandPrintedRecognizerSession::SelectParams( int id )
{
	// Both lookups throw on an unknown id, so they come before the first change to the session.
	const IRecognizerParams& params = ParamsPool.GetParams( id );
	CContextEngine& engine = ParamsPool.GetEngine( id );
	CurrentParamsId = id;
	engine.SetRecognitionParams( &params );
	context.reset();
	context.emplace( engine, params, CRecognizerPatternsManager::Current(), RequestCombPitch );
}

void CHandPrintedRecognizerSession::Housekeep()
{
	// Comes first, or languages that nobody uses any more would still count as needed below.
	ParamsPool.DropUnused();

	CRecognizerPatternsManager& manager = CRecognizerPatternsManager::Current();
	const GraphemeSet needed = ParamsPool.GetRequiredGraphemes();
	const GraphemeSet loaded = manager.List().GetGraphemes();
	// A missing grapheme forces a reload, a surplus only when it is larger than the need. With 100
	// needed and all of them loaded, a list of 200 is kept and one of 201 is replaced.
	if( !loaded.Contains( needed ) || ( loaded - needed ).Count() > needed.Count()
		|| Settings::ForcePatternsReload.Get() )
	{
		manager.ChangePatternList( CPatternList( needed ) );
	}
}

//----------------------------------------------------------------------------------------------------------------------

namespace {

// Something has failed in the session: at its end it is traced what was left behind.
bool SessionErrorFlag = false;

// One step of the end, which goes on whatever happens.
template<class TOperation>
void Attempt( TOperation operation ) noexcept
{
	// A CException* ends here, so the next step still runs. Any other exception that left this
	// noexcept function would terminate the process.
	try {
		Translate( operation );
	} catch( CException* e ) {
		const CCaughtException caught( e );
		SessionErrorFlag = true;
		caught->Warning();
	}
}

void DestroyRecognizerSession() noexcept
{
	if( GlobalRecognizerSession != nullptr ) {
		const CMemoryManagerSwitcher switcher( &SessionHeap() );
		// The context was built on an engine and a set of the pool, so it has to go before
		// DropAll. The global pointer stays set until the deinitialization has run, so Current()
		// still works during it.
		GlobalRecognizerSession->EndRequest();
		Attempt( [] { GlobalRecognizerSession->ParamsPool.DropAll(); } );
		Attempt( [] { Corvane::SessionInitializers.DoDeinitialization(); } );
		delete GlobalRecognizerSession;
		GlobalRecognizerSession = nullptr;
	}
	if( SessionErrorFlag ) {
		SessionHeap().DumpLeaks();
	}
}

void CreateRecognizerSession()
{
	const CMemoryManagerSwitcher switcher( &SessionHeap() );
	// Set in advance, so that a failed start makes DestroyRecognizerSession dump the leaks. If the
	// constructor itself throws, the pointer is still null and the dump is all that happens there.
	SessionErrorFlag = true;
	try {
		Translate( [] {
			GlobalRecognizerSession = new CHandPrintedRecognizerSession;
			Corvane::SessionInitializers.DoInitialization();
		} );
	} catch( CException* e ) {
		CCaughtException caught( e );
		DestroyRecognizerSession();
		caught.PassOn();
	}
	SessionErrorFlag = false;
}

// Runs a call of the host.
template<class TOperation>
auto RunSessionCall( TOperation operation )
{
	try {
		return Corvane::CallGuarded( [&] { return Translate( operation ); } );
	} catch( CException* e ) {
		CCaughtException caught( e );
		// Stays set after the call: one failure is enough for a leak dump when the session ends.
		SessionErrorFlag = true;
		caught.PassOn();
	}
}

// A recognition under way. The host must not start another one from its callbacks, however it leaves them.
class CRequestScope {
public:
	CRequestScope() : session( CHandPrintedRecognizerSession::Current() )
	{
		// A refusal throws out of the constructor, so no destructor runs, and the outer request
		// keeps its context and its flag.
		if( isRunning ) {
			ThrowHostMistake( u"A recognition was started while another one runs" );
		}
		isRunning = true;
	}
	~CRequestScope()
	{
		session.EndRequest();
		isRunning = false;
	}
	CRequestScope( const CRequestScope& ) = delete;
	CRequestScope& operator=( const CRequestScope& ) = delete;

	CHandPrintedRecognizerSession& session;

private:
	static bool isRunning;
};

bool CRequestScope::isRunning = false;

// An internal error tells a line of this program, but most often it is the host that has made a mistake in one of its items.
void TraceFailedItem( const CArray<IRecognizerRequestItem*>& items, const CException& e )
{
	// If LastItem is the third pointer of the request, the trace says item 2. Without a match
	// nothing is traced.
	const auto item = std::ranges::find( items, LastItem );
	if( item != items.end() && dynamic_cast<const CInternalError*>( &e ) != nullptr ) {
		const int number = static_cast<int>( item - items.begin() );
		Trace( u"Item " + Str( number ) + u" of the request, counted from 0: " + e.GetMessageText() );
	}
}

} // namespace

CHPRecognizerSessionHolder::CHPRecognizerSessionHolder()
{
	// The holder that is refused has no destructor run: the session goes on.
	if( GlobalRecognizerSession != nullptr ) {
		ThrowHostMistake( u"There is a recognition session already, and a process has one at a time" );
	}
	Corvane::CallGuarded( CreateRecognizerSession );
}

CHPRecognizerSessionHolder::~CHPRecognizerSessionHolder()
{
	if( GlobalRecognizerSession == nullptr ) {
		ReportInternalError();
	}
	Corvane::CallGuarded( DestroyRecognizerSession );
}

int CHPRecognizerSessionHolder::RegisterParams( IRecognizerParams* params )
{
	return RunSessionCall( [=] {
		// The stored copy outlives this call, so it must not come from whichever heap the caller
		// has current.
		const CMemoryManagerSwitcher switcher( &SessionHeap() );
		return CHandPrintedRecognizerSession::Current().ParamsPool.AddParams( params );
	} );
}

bool CHPRecognizerSessionHolder::ReleaseParams( int id )
{
	// Only lowers the count. The entry itself is freed by the Housekeep of a later recognition,
	// and until then an equal set gets the same id back.
	return RunSessionCall( [=] { return CHandPrintedRecognizerSession::Current().ParamsPool.ReleaseParams( id ); } );
}

int CHPRecognizerSessionHolder::RecognizeText( const CArray<IRecognizerRequestItem*>& items,
	IRecognizerCallback* callback )
{
	return RunSessionCall( [&] {
		const CRequestScope request;
		// Read before the switches below, after which the current manager would no longer be the
		// host's.
		IMemoryManager* const hostMemoryManager = CurrentMemoryManager();
		request.session.RequestCombPitch = 0;
		LastItem = nullptr;
		{
			// The pool and the patterns live on after the request. The inner block ends this
			// switch before RequestHeap is chosen.
			const CMemoryManagerSwitcher switcher( &SessionHeap() );
			request.session.Housekeep();
		}
		try {
			const CMemoryManagerSwitcher switcher( &RequestHeap() );
			const CBlockLayoutOptimizer layout( items, request.session.ParamsPool );
			CPageContext page( request.session, layout, callback, hostMemoryManager );
			return page.RunPageRecognition() ? Completed : Stopped;
		} catch( CException* e ) {
			CCaughtException caught( e );
			TraceFailedItem( items, *e );
			// The page, the layout and the switcher are already destroyed when the handler runs,
			// so they don't appear among the leaks.
			RequestHeap().DumpLeaks();
			// Text that has waited for the end of its block is read when no line can be given up any more.
			if( dynamic_cast<CNotEnoughMemoryWhileVectorizingException*>( e ) != nullptr ) {
				ThrowMemoryException();
			}
			caught.PassOn();
		}
	} );
}

void CHPRecognizerSessionHolder::RecognizeCharacter( Image::IImage* image, uint32_t baseLine, uint32_t smallLetterHeight,
	uint32_t paramsId, uint32_t flagsValue, CArray<CharacterVariantOut>& variants )
{
	Translate( [&] {
		const CRequestScope request;
		IMemoryManager* const hostMemoryManager = CurrentMemoryManager();
		const CMemoryManagerSwitcher switcher( &SessionHeap() );
		// Has to precede SelectParams, which builds the context from an engine and the patterns,
		// and this call may change either. A set whose last use was released is dropped here, so
		// selecting its id afterwards is an internal error.
		request.session.Housekeep();
		request.session.SelectParams( static_cast<int>( paramsId ) );
		CImageWithMetrics character = ReadCharacterImage( image, baseLine, smallLetterHeight, flagsValue );
		RecognizeCharacterImage( request.session, character, variants, hostMemoryManager );
	} );
}
