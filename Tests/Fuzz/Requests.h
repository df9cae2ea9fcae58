// The calls of a host, made up by choices. Those of an honest host keep the rules of the interfaces, however odd they
// are, and must be served. All host objects in them are those of the faulty host.
#pragma once
#include <Fuzz/Choices.h>
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <Support/Host.h>

struct CSessions {
	const VObj::CPtr<IRecognizerSession> Text;
	const VObj::CPtr<ICheckmarkRecognizerSession> Checkmarks;

	CSessions();
};

class CRequest {
public:
	virtual ~CRequest() = default;

	// Registers its parameters, has itself recognised and releases them. False when the host has stopped it. Takes no
	// memory of its own, so that all lack of memory is the system's to handle.
	virtual bool Send( const CSessions& ) = 0;
	// All that the last sending has given, as text.
	virtual std::string Answer() const = 0;
};

VObj::CPtr<CRecognizerParams> ChooseParams( CChoices& );
// A page that delivers its rows in pieces of some size; a liar's are damaged, or too few or too many.
VObj::CPtr<CPageImage> ChoosePage( int width, int height, CChoices& );

// Items of lines on a page. Without parameters given it chooses some.
std::unique_ptr<CRequest> ChooseTextRequest( CChoices&, const VObj::CPtr<IRecognizerParams>& = nullptr );
std::unique_ptr<CRequest> ChooseCharacterRequest( CChoices& );
// With properties given, the field is an automatic one.
std::unique_ptr<CRequest> ChooseCheckmarkRequest( CChoices&,
	const VObj::CPtr<IAutoCheckmarkSerializableData>& = nullptr );
