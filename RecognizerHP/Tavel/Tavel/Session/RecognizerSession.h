// The recognition session: the parameter sets of the host, the one that is selected, and what a request hands on from line
// to line. A process has one session at most. The host makes it by name and ends it with the last reference.
#pragma once
#include <Context/RecognitionContext.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <Tavel/Session/RecognizerParamsPool.h>
#include <VellObjects/Rational.h>
#include <optional>

class CHandPrintedRecognizerSession {
public:
	// The one of the process. Asking for it while there is none is an internal error.
	static CHandPrintedRecognizerSession& Current();

	CHandPrintedRecognizerSession();
	CHandPrintedRecognizerSession( const CHandPrintedRecognizerSession& ) = delete;
	CHandPrintedRecognizerSession& operator=( const CHandPrintedRecognizerSession& ) = delete;

	CRecognizerParamsPool ParamsPool;
	TSessionGuid Guid;
	// The width of the cells of a comb, once a line of the request has shown it; else 0.
	VObj::rational RequestCombPitch;

	// Makes a registered set current. Another id is an internal error, and changes nothing.
	void SelectParams( int id );
	// These are internal errors when no set is selected.
	const IRecognizerParams& Params() const { return ParamsPool.GetParams( CurrentParamsId ); }
	CContextEngine& Engine() const { return ParamsPool.GetEngine( CurrentParamsId ); }

	// Before each recognition: forgets what is no longer used, and changes the patterns when they don't suit any more.
	void Housekeep();
	// Behind it: the thread that has called is free again.
	void EndRequest() { context.reset(); }

private:
	int CurrentParamsId = -1;
	std::optional<CRecognitionContext> context;
};

extern CHandPrintedRecognizerSession* GlobalRecognizerSession;

// What the host holds. Every call goes to the session.
class CHPRecognizerSessionHolder : public IRecognizerSession {
public:
	CHPRecognizerSessionHolder();
	~CHPRecognizerSessionHolder() override;

	int RegisterParams( IRecognizerParams* ) override;
	bool ReleaseParams( int id ) override;
	int RecognizeText( const VObj::CArray<IRecognizerRequestItem*>&, IRecognizerCallback* ) override;
	void RecognizeCharacter( Image::IImage*, uint32_t baseLine, uint32_t smallLetterHeight, uint32_t paramsId,
		uint32_t flagsValue, VObj::CArray<CharacterVariantOut>& ) override;
	virtual void Unused7() {}
};
