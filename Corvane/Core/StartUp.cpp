#include <Core/GeometrySourceDnnBlobFiller.h>
#include <Core/IcrModelDataCache.h>
#include <Core/InitializerList.h>
#include <VellObjects/Factory.h>

namespace {

const char16_t* const fillerClass = u"ZephGeometrySourceBlobFiller";

void Init()
{
	VObj::RegisterClass<CGeometrySourceDnnBlobFiller>( fillerClass );
	CreateIcrModelDataCache();
}

void Term()
{
	FreeIcrModelDataCache();
	VObj::UnregisterCreateObjectFunction( fillerClass );
}

} // namespace

constinit Corvane::CInitializerListNode ModelDataStep( "model data", Init, Term );
