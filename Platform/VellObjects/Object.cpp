#include <VellObjects/Object.h>

namespace VObj {

void IObject::Serialize( CArchive& )
{
	GenerateInternalError();
}

} // namespace VObj
