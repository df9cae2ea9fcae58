/*
 * Builds the quality of a compound hypothesis step by step: each added sub-hypothesis multiplies
 * in its own quality and then the weight that its element's calculator gives it.
 */
#include <StructAnalyzer/CompoundHypothesis.h>
#include <StructAnalyzer/Element.h>

using VObj::Verify;

CCompoundHypothesis::CCompoundHypothesis( const CCompoundHypothesis& other ) :
	CHypothesis( other ), subHypotheses( other.subHypotheses ), subHypothesesCount( other.subHypothesesCount )
{
}

CHypothesis& CCompoundHypothesis::SubHypothesis( int index ) const
{
	Verify( index >= 0 && index < subHypothesesCount );
	// The list begins with the latest: of three sub-hypotheses, index 2 is the head and index 0 is
	// two steps on.
	auto info = subHypotheses.begin();
	for( int i = subHypothesesCount - 1; i > index; i-- ) {
		++info;
	}
	return info->Hypothesis();
}

void CCompoundHypothesis::AddSubHypothesis( CHypothesis& hypothesis )
{
	CSubHypothesisInfo& info = subHypotheses.AddHead( hypothesis );
	subHypothesesCount++;
	MultiplyQuality( hypothesis.Quality() );
	// The calculator runs when the sub-hypothesis is already in the list and its quality is
	// counted.
	CalculateSubHypothesisQuality( info );
	MultiplyQuality( info.Weight );
}

void CCompoundHypothesis::CalculateSubHypothesisQuality( CSubHypothesisInfo& info )
{
	Verify( IsDefined() );
	CHypothesis& hypothesis = info.Hypothesis();
	info.Weight = hypothesis.Instance().Element().RelationsCalculator().CalculateQuality( hypothesis );
}

void CCompoundHypothesis::Export()
{
	CHypothesis::Export();
	// An undefined hypothesis exports itself but not its parts.
	if( IsDefined() ) {
		for( const CSubHypothesisInfo& info : subHypotheses ) {
			info.Hypothesis().Export();
		}
	}
}
