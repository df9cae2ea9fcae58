/*
 * Passes the parameters to a search for points, and makes the kinds of hypothesis and empty object
 * that go with it.
 */
#include <Calligraph/PointGenerator.h>

CPointGenerator::CPointGenerator( CElementInstance& instance ) : CCalligraphGenerator( instance ), params( Tools() )
{
	LockContextImage( params );
}

std::unique_ptr<CCalligraphHypothesis> CPointGenerator::CreateHypothesis() const
{
	return std::make_unique<CPointHypothesis>( Instance() );
}

std::unique_ptr<CCalligraphImageObject> CPointGenerator::CreateEmptyObject() const
{
	return std::make_unique<CCalligraphPoint>( Tools() );
}
