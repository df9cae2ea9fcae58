#include "Material.h"
#include <Context/ContextEngine.h>
#include <Tavel/Session/RecognizerSession.h>
#include <VellObjects/Factory.h>

CFieldSession::CFieldSession( const VObj::CPtr<CRecognizerParams>& params ) :
	session( VObj::CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" ) )
{
	const int paramsId = session->RegisterParams( params.Ptr() );
	CHandPrintedRecognizerSession::Current().Housekeep();
	CHandPrintedRecognizerSession::Current().SelectParams( paramsId );
}

const GraphemeSet& CFieldSession::Graphemes() const
{
	return CHandPrintedRecognizerSession::Current().Engine().Layer( 0 ).SubstitutionGraphemes;
}
