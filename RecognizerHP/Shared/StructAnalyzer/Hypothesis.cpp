/*
 * Counts hypotheses at their instance, takes in the final quality from the element's program once,
 * and holds the default comparison and export that derived hypotheses inherit or replace.
 */
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/Element.h>

using VObj::Verify;

CHypothesis::CHypothesis( CElementInstance& instance, bool isAbsent, CQuality quality ) :
	instance( &instance ), quality( quality ), isAbsent( isAbsent )
{
	instance.hypothesesCounter++;
}

CHypothesis::CHypothesis( const CHypothesis& other ) :
	instance( other.instance ), quality( other.quality ), isAbsent( other.isAbsent ),
	isQualityFinalized( other.isQualityFinalized )
{
	// Null when the source is an absence hypothesis of nothing.
	if( instance != nullptr ) {
		instance->hypothesesCounter++;
	}
}

void CHypothesis::FinalizeQuality()
{
	// The worst quality can't sink further, so the calculation is skipped, yet the flag below is
	// still set.
	if( !isQualityFinalized && quality != WORST_QUALITY ) {
		MultiplyQuality( Instance().Element().RelationsCalculator().CalculateFinalQuality( *this ) );
	}
	isQualityFinalized = true;
}

bool CHypothesis::IsEqual( CHypothesis& other )
{
	// Unequal keys settle it before the extensions are looked at, which both sides must then have.
	if( isAbsent != other.isAbsent || GetKey() != other.GetKey() ) {
		return false;
	}
	const CHypothesisExtension* const extension = GetExtension();
	const CHypothesisExtension* const otherExtension = other.GetExtension();
	Verify( extension != nullptr && otherExtension != nullptr );
	return extension->IsEqual( *otherExtension );
}

void CHypothesis::Export()
{
	if( Instance().Element().NeedsToExportHypothesis() ) {
		Instance().Context().AddExportedHypothesis( *this );
	}
}
