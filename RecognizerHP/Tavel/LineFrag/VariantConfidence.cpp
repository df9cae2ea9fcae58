// How much the best variant of an image can be trusted.
#include <LineFrag/CharacterReader.h>
#include <LineFrag/ConfidenceDifferenceTable.h>
#include <LineFrag/HandprintedMonospaceSplitter.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Patterns/Confidence.h>
#include <algorithm>

namespace {

// The floor of each single penalty. Runner-up and neighbours are added up, so a score can lose 20
// at most.
constexpr int worstPenalty = -10;

// The scores from which each level begins, as qualities of patterns at these distances.
int GetConfidenceLevel( int score )
{
	// The level is the number of thresholds the score reaches, so it runs from 0 to 4.
	constexpr int distances[] = { 252, 249, 242, 165 };
	return static_cast<int>( std::ranges::count_if( distances,
		[score]( int distance ) { return score >= WeightQualityTable[distance]; } ) );
}

// For a rival that stands closer than usual.
int GetPairPenalty( int difference, int usualDifference )
{
	// A usual difference of 0 gives no penalty, and it must not reach the division below.
	if( usualDifference == 0 || difference >= usualDifference ) {
		return 0;
	}
	// With a usual difference of 20, a lead of 5 gives 50 / 20 - 10 = -8. A rival that is ahead
	// makes the term negative, and the floor then holds it at -10.
	return std::max( difference * 10 / usualDifference + worstPenalty, worstPenalty );
}

int GetRivalPenalty( const CRecVariant& best, const CRecVariant& rival )
{
	return GetPairPenalty( best.Quality - rival.Quality, GetConfidenceDifference( rival.Grapheme, best.Grapheme ) );
}

// The runner-up is the first variant that is another character altogether.
int GetRunnerUpPenalty( const CVectorImageRecognizer& recognizer )
{
	constexpr int minCount = 3;
	const CRecVariantList& variants = recognizer.Variants();
	if( variants.Size() < minCount ) {
		return 0;
	}
	const CCharacterReader& reader = recognizer.Graph().Reader();
	const VObj::CUnicodeString text = reader.GetGraphemeText( variants.front().Grapheme );
	// One character in common is enough for a variant not to count as a rival, whatever else its
	// text holds.
	const auto sharesCharacter = [&]( const CRecVariant& variant ) {
		const VObj::CUnicodeString other = reader.GetGraphemeText( variant.Grapheme );
		return std::u16string_view( text ).find_first_of( std::u16string_view( other ) ) != std::u16string_view::npos;
	};
	const auto runnerUp = std::find_if_not( variants.begin() + 1, variants.end(), sharesCharacter );
	return runnerUp == variants.end() ? 0 : GetRivalPenalty( variants.front(), *runnerUp );
}

bool IsCutDoubtful( const CVectorImageSplitter& vertex )
{
	const CVectorLine& line = vertex.Line();
	const CDivisionBorder& border = vertex.DivisionBorder();
	const CImageSegment& ink = vertex.CutInkSegment();
	// Any one of three signs is enough. The first is a cut through a stroke that runs through more
	// ink than two pen widths.
	if( vertex.IsSimpleCut() && ink.IsDefined() && ink.Length() > 2 * line.PenWidth() ) {
		return true;
	}
	if( Px( border.Overlap() ) > line.PenWidth() ) {
		const CVectorImageDivision::CCutPoints points = line.Division().GetCutPoints( vertex.Border() );
		if( points.left >= 0 && points.right >= 0 && std::abs( points.left - points.right ) < border.Overlap() ) {
			return true;
		}
	}
	// The cast gives null for other kinds of splitters, so the grid test concerns the cells of
	// monospaced handprint alone.
	const auto* const cell = dynamic_cast<const CHandprintedMonospaceSplitter*>( &vertex );
	return cell != nullptr && !cell->IsOnGrid() && !cell->IsFinal() && !cell->IsNearGrid();
}

// Others that begin before the source or end behind the target read the image together with its neighbour.
int GetNeighbourPenalty( const CVectorImageRecognizer& recognizer )
{
	const CRecVariant& best = recognizer.Variants().front();
	const CVectorImageSplitter& source = *recognizer.Source();
	const CVectorImageSplitter& target = *recognizer.Target();
	// A doubtful cut at either end already costs the full penalty; rivals can lower the value but
	// not raise it.
	int penalty = IsCutDoubtful( source ) || IsCutDoubtful( target ) ? worstPenalty : 0;
	const auto addRivals = [&]( const CVectorImageSplitter* from, const CVectorImageSplitter* to,
		const CVectorImageSplitter& between )
	{
		if( from == nullptr || to == nullptr ) {
			return;
		}
		for( const CVectorImageRecognizer* const rival : from->Arcs() ) {
			if( rival->Target() == to && !rival->IsRejected() && !rival->Variants().empty() ) {
				// Where the rival reads across a cut through ink, its mere existence costs the
				// full penalty, however badly it was read. Otherwise its lead or lag in quality
				// counts.
				penalty = std::min( penalty,
					between.IsSimpleCut() ? worstPenalty : GetRivalPenalty( best, rival->Variants().front() ) );
			}
		}
	};
	// For an image from B to C in a row of vertices A, B, C, D, the rivals are A to C, across B,
	// and B to D, across C. At the ends of the line Prev or Next may be null.
	addRivals( source.Prev(), &target, source );
	addRivals( &source, target.Next(), target );
	return penalty;
}

} // namespace

void SetBestVariantConfidence( CVectorImageRecognizer& recognizer )
{
	constexpr int levelOffset = 10;
	CRecVariantList& variants = recognizer.Variants();
	if( variants.empty() ) {
		return;
	}
	// Everything but the front variant ends with confidence 0, and values set earlier are
	// overwritten.
	for( CRecVariant& variant : variants ) {
		variant.Flags |= CRecVariant::HasConfidence;
		variant.UnknownWordConfidence = variant.KnownWordConfidence = 0;
	}
	CRecVariant& best = variants.front();
	// A quality of 60 with penalties of -8 and -10 gives a score of 42; inside a known word the
	// same variant is judged by 52.
	const int score = best.Quality + GetRunnerUpPenalty( recognizer ) + GetNeighbourPenalty( recognizer );
	best.UnknownWordConfidence = GetConfidenceLevel( score );
	best.KnownWordConfidence = GetConfidenceLevel( score + levelOffset );
}
