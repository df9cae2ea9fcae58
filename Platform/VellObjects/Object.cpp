/*
 * Gives IObject its failing default Serialize and hands out serial numbers from an atomic counter.
 */
#include <VellObjects/Object.h>

namespace VObj {

void IObject::Serialize( CArchive& )
{
	GenerateInternalError();
}

uint64_t NewSerialNumber() noexcept
{
	static std::atomic<uint64_t> next{ 0 };
	return next.fetch_add( 1, std::memory_order_relaxed );
}

} // namespace VObj
