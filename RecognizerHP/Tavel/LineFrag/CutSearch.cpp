/*
 * Joins the search state of an absorbed cut to that of the cut that absorbs it, and judges arcs by
 * that state.
 */
#include <LineFrag/CutSearch.h>
#include <LineFrag/VectorImageRecognizer.h>

void CCutSearch::TakeOverReadings( const CCutSearch& other ) noexcept
{
	bestOutgoingQuality = std::max( bestOutgoingQuality, other.bestOutgoingQuality );
	bestTwoStepQuality = std::max( bestTwoStepQuality, other.bestTwoStepQuality );
	// Quality and arc change together; on a tie the own arc stays.
	if( other.bestIncomingQuality > bestIncomingQuality ) {
		bestIncomingQuality = other.bestIncomingQuality;
		bestIncomingArc = other.bestIncomingArc;
	}
}

void CCutSearch::TakeOverWindows( const CCutSearch& other, bool asCopy ) noexcept
{
	if( !asCopy ) {
		arcWindow.Raise( other.arcWindow.lower );
	}
	arcWindow.upper = std::max( arcWindow.upper, other.arcWindow.upper );
	cutWindow.Raise( other.cutWindow.lower );
	// Needs the new arcWindow.upper, so that the cut window doesn't reach past the arc window.
	cutWindow.upper = std::min( arcWindow.upper, std::max( cutWindow.upper, other.cutWindow.upper ) );
}

bool CCutSearch::EndsInWindows( const CVectorImageRecognizer& arc ) const
{
	constexpr int fairQuality = 30;
	const CVectorImageSplitter& target = *arc.Target();
	const int x = target.GetLeftX();
	return target.IsSimpleCut() ? arcWindow.Has( x ) && cutWindow.Has( x ) :
		arcWindow.Has( x ) || arc.BestQuality() >= fairQuality;
}

bool CCutSearch::IsWeak( const CVectorImageRecognizer& arc ) const
{
	// With 60 for the best two in a row, an arc that ends in ink is weak at 39 but not at 40.
	constexpr int maxLoss = 20;
	return arc.IsRejected() || ( arc.Target()->GetCutStrength() == CImageSplitter::ThroughInk
		&& arc.BestQuality() < bestTwoStepQuality - maxLoss );
}
