// Which cuts on the best way through a fragment are gaps between words.
#include <Context/ContextVariant.h>
#include <Context/GraphemePairGap.h>
#include <FragmRec/LineFragment.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <Tavel/Line/SpaceMode.h>
#include <VellObjects/Numbers.h>
#include <algorithm>

using namespace VObj;

namespace {

// Whether the cut goes through white.
bool IsClean( const CVectorImageSplitter& cut )
{
	return !cut.IsSimpleCut() && !cut.Cut().IsCrossing();
}

int GetPairGap( const CVectorImageRecognizer& left, GraphemeCode leftGrapheme, const CVectorImageRecognizer& right,
	GraphemeCode rightGrapheme )
{
	return GetGraphemePairGap( leftGrapheme, rightGrapheme, left.Image().Rect().Width(), right.Image().Rect().Width() );
}

int GetPairGap( const CVectorImageRecognizer& left, const CVectorImageRecognizer& right )
{
	// Takes the best grapheme of each image; IsWideGap passes the graphemes of a certain reading
	// instead.
	return GetPairGap( left, left.BestGrapheme(), right, right.BestGrapheme() );
}

int GetDistance( const CVectorImageRecognizer& left, const CVectorImageRecognizer& right )
{
	// Negative when the rectangles overlap: a left image that ends at 52 and a right one that
	// begins at 50 give -2.
	return right.Image().Rect().left - left.Image().Rect().right;
}

int GetGap( const CVectorImageRecognizer& left, const CVectorImageRecognizer& right )
{
	return GetDistance( left, right ) + GetPairGap( left, right );
}

} // namespace

void CLineFragment::MarkSpaces( int newPossibleWidth, int newSureWidth )
{
	possibleSpaceWidth = newPossibleWidth;
	sureSpaceWidth = newSureWidth;
	// Marks set with the old widths must go first, since the marking below mostly adds to what is
	// there. All cuts of the fragment are cleared, not just those on the best path.
	for( CVectorImageSplitter& cut : *this ) {
		cut.ClearSpace();
	}
	MarkSpaces();
}

// The order of the passes matters: plain gaps come first, because punctuation looks at the marks
// on both of its sides, and runs are limited last, when all the marks are set.
void CLineFragment::MarkSpaces()
{
	if( Count() < 2 || GetLine().Description().ContextLineKind == NoSpaces ) {
		return;
	}
	const int pathLength = static_cast<int>( bestPath.size() );
	for( int i = 1; i < pathLength; i++ ) {
		MarkGap( *bestPath[i - 1], *bestPath[i] );
	}
	for( const CVectorImageRecognizer* const image : bestPath ) {
		MarkPunctuationGap( *image );
	}
	if( GetLine().GetSlant() == 0 ) {
		for( int i = pathLength - 1; i > 0; i-- ) {
			MarkWideGap( *bestPath[i - 1], *bestPath[i] );
		}
	}
	LimitSpaceRuns();
}

void CLineFragment::MarkGap( const CVectorImageRecognizer& left, const CVectorImageRecognizer& right )
{
	// The two images must be neighbours on the path, so that one cut is both the end of the left
	// and the beginning of the right.
	Verify( left.Target() == right.Source() );
	CVectorImageSplitter& cut = *left.Target();
	if( !IsClean( cut ) || cut.IsFinal() ) {
		return;
	}
	const int gap = GetGap( left, right );
	// Two things must agree: the gap corrected for its characters, and what the line itself has
	// noted for this gap. With widths of 8 and 15, a gap of 12 can become a possible space but not
	// a sure one.
	if( gap > possibleSpaceWidth && ( cut.Gap().GapFlags & CVectorLine::PossibleSpace ) != 0 ) {
		cut.SetPossibleSpace();
	}
	if( gap > sureSpaceWidth && ( cut.Gap().GapFlags & CVectorLine::SureSpace ) != 0 ) {
		cut.SetSureSpace();
	}
}

// A word ends at a punctuation mark, whether there is a space or not.
void CLineFragment::MarkPunctuationGap( const CVectorImageRecognizer& image )
{
	CVectorImageSplitter& before = *image.Source();
	CVectorImageSplitter& behind = *image.Target();
	if( behind.IsFinal() || image.Variants().empty() ) {
		return;
	}
	const GraphemeCode grapheme = image.BestGrapheme();
	const int height = image.Image().SmallLetterPixels();
	const bool isBetweenGaps = !before.IsSimpleCut() && !behind.IsSimpleCut();
	const bool beginsCell = before.GetCutStrength() == CImageSplitter::BetweenCells;
	const bool endsCell = behind.GetCutStrength() == CImageSplitter::BetweenCells;
	// A mark next to a cell boundary, with a gap behind it wider than a twentieth of the letter
	// height: more than 2 pixels at a height of 40.
	const bool isCombPair = isBetweenGaps && behind.Cut().Width() > height / 20 && ( beginsCell || endsCell );
	const bool isDash = grapheme == CommonGraphemeCodes::LongDash;
	// A long dash passes on its own, baseline punctuation needs a gap on both sides, and double
	// quotes need the cell boundary as well.
	if( !isDash && !( isBetweenGaps && BaselinePunctuationGraphemes.Has( grapheme ) )
		&& !( isCombPair && DoubleQuoteGraphemes.Has( grapheme ) ) )
	{
		return;
	}
	// The mark takes up a cell of its own and is at least a quarter of the letter height wide, 10
	// pixels at a height of 40.
	const bool fillsCell = beginsCell && endsCell
		&& 4 * ( behind.Cut().LeftExtent() - before.Cut().RightExtent() ) >= height;
	const bool isBetweenWideGaps = 5 * before.Cut().Width() >= height && 5 * behind.Cut().Width() >= height;
	// Except for the dash, the grapheme alone isn't enough: without a cell, wide gaps or a
	// possible space beside it, the mark may well be a piece of a character.
	if( !isDash && !fillsCell && !isCombPair && !isBetweenWideGaps && !before.HasPossibleSpace()
		&& !behind.HasPossibleSpace() )
	{
		return;
	}
	behind.SetSureSpace();
	behind.SetSpaceMark( behind.HasSpaceMark() || isCombPair || !behind.HasPossibleSpace() );
	// Only a merely possible space is taken back; a sure one, or one that a mark has set, stays.
	if( before.HasPossibleSpace() && !before.HasSureSpace() && !before.HasSpaceMark() ) {
		before.ClearSpace();			// the mark belongs to the word before it
	}
}

// Whether the gap at the cut, of that width for its characters, is much wider than those beside it.
bool CLineFragment::StandsOut( int gap, const CVectorImageSplitter& before, const CVectorImageSplitter& cut,
	const CVectorImageSplitter& behind ) const
{
	const int height = LineHeight();
	const int width = cut.Gap().width;
	// The 1 here and below keeps neighbours without any width from making every tiny gap stand
	// out.
	const int widestSpread = std::max( { before.GetCutSpread(), behind.GetCutSpread(), 1 } );
	if( width >= height || gap < 2 * widestSpread ) {
		return false;
	}
	const int widest = std::max( { before.GetGapWidth(), behind.GetGapWidth(), 1 } );
	const bool isLikeOthers = 2 * width >= GetLine().MeanWordGap();
	// The less a gap exceeds its neighbours, the wider it must be for the line. At a height of 60
	// with neighbours up to 8, a width of 24 needs a gap of 10, but a width of 16 needs 15. Both
	// must reach half the mean word gap, unless the width is above that of a possible space.
	return ( width >= 3 * widest && gap >= RoundedQuotient( height, 6 ) && isLikeOthers )
		|| ( width >= 2 * widest && gap >= RoundedQuotient( height, 4 ) && isLikeOthers )
		|| ( width > possibleSpaceWidth && gap >= RoundedQuotient( height, 6 ) );
}

void CLineFragment::MarkWideGap( const CVectorImageRecognizer& left, const CVectorImageRecognizer& right )
{
	CVectorImageSplitter& cut = *left.Target();
	// Measured by the spread of the cut, not by the distance of the image rectangles as in
	// MarkGap. It compares with the spreads of the cuts on either side.
	const int gap = GetPairGap( left, right ) + cut.GetCutSpread();
	if( cut.GetCutStrength() == CImageSplitter::AtGap && !cut.IsFinal() && ( cut.Gap().GapFlags & CVectorLine::PossibleSpace ) != 0
		&& StandsOut( gap, *left.Source(), cut, *right.Target() ) )
	{
		cut.SetPossibleSpace();
	}
}

// Where several characters in a row stand apart, not each of them is a word: the narrowest gaps are none.
void CLineFragment::LimitSpaceRuns()
{
	// The two extremes stand for cuts without a space, which separate the runs, and for sure
	// spaces, which lengthen a run but are never cleared.
	constexpr int noSpace = INT16_MIN;
	constexpr int sureSpace = INT16_MAX;
	constexpr int longRun = 4;

	CArray<int> gaps;
	for( size_t i = 1; i < bestPath.size(); i++ ) {
		// The entry for this cut gets the index i - 1, which is why clearGaps finds the same cut
		// as the target of the image at the entry's own index.
		const CVectorImageSplitter& cut = *bestPath[i]->Source();
		if( cut.HasSureSpace() ) {
			gaps.push_back( sureSpace );
		} else if( cut.HasPossibleSpace() ) {
			gaps.push_back( GetGap( *bestPath[i - 1], *bestPath[i] ) );
		} else {
			gaps.push_back( noSpace );
		}
	}
	const auto isTooLong = [&gaps]( ptrdiff_t begin, ptrdiff_t end ) {
		const ptrdiff_t length = end - begin;
		const ptrdiff_t count = static_cast<ptrdiff_t>( gaps.size() );
		// Four gaps are too many, three if the run touches an end of the path, and two if the path
		// has just three images.
		return length >= longRun || ( length == longRun - 1 && ( begin == 0 || end == count ) )
			|| ( length == 2 && count == 2 );
	};
	const auto clearGaps = [&]( int width ) {
		// Gaps of equal width are treated alike in the whole fragment, also outside the run that
		// was too long.
		for( size_t i = 0; i < gaps.size(); i++ ) {
			if( gaps[i] == width ) {
				gaps[i] = noSpace;
				bestPath[i]->Target()->ClearSpace();
			}
		}
	};
	bool hasChanged = true;
	// Widths of 5, 5, 7 and 9 make a run of four: both 5s are cleared, and the next pass leaves 7
	// and 9 alone. It ends because each change removes at least one gap, and runs of sure spaces
	// change nothing.
	while( hasChanged ) {
		hasChanged = false;
		auto begin = gaps.begin();
		while( begin != gaps.end() ) {
			const auto end = std::find( begin, gaps.end(), noSpace );
			if( isTooLong( begin - gaps.begin(), end - gaps.begin() ) ) {
				const int narrowest = *std::min_element( begin, end );
				if( narrowest < sureSpace ) {
					clearGaps( narrowest );
					hasChanged = true;
				}
			}
			begin = end == gaps.end() ? end : end + 1;
		}
	}
}

bool CLineFragment::IsWideGap( const ContextPosition& leftPosition, const ContextPosition& rightPosition ) const
{
	const CVectorImageRecognizer& left = ImageOf( leftPosition );
	const CVectorImageRecognizer& right = ImageOf( rightPosition );
	// Behind such punctuation, or where a position has no image to measure, the gap passes as wide
	// without a test.
	if( BaselinePunctuationGraphemes.Has( leftPosition.Grapheme ) || DoubleQuoteGraphemes.Has( leftPosition.Grapheme )
		|| !left.HasImage() || !right.HasImage() )
	{
		return true;
	}
	const int gap =
		GetDistance( left, right ) + GetPairGap( left, leftPosition.Grapheme, right, rightPosition.Grapheme );
	return gap > possibleSpaceWidth || StandsOut( gap, *left.Source(), *right.Source(), *right.Target() );
}
