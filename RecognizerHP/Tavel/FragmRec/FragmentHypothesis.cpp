/*
 * Builds competing readings of the parts that wait and leaves the best one in the context's Best.
 * A reading with underlines is tried first, the normal one follows unless the first was decisive,
 * and a dash may still challenge the winner. If no reading has covered a part, an empty one takes
 * the place. Readings are recognized before KeepBestHypothesis sees them, since it compares the
 * totals that Recognize fills in. CReadingSum makes such totals out of words or whole readings.
 */
#include <FragmRec/ComplexHypothesis.h>
#include <FragmRec/DashHypothesis.h>
#include <FragmRec/FragmentHypothesis.h>
#include <FragmRec/NormalHypothesis.h>
#include <FragmRec/Settings.h>
#include <VellObjects/Numbers.h>
#include <algorithm>

using namespace VObj;

namespace {

constexpr int minDashQuality = 35;

int MeanOf( int sum, int count, int meanOfNone )
{
	return count == 0 ? meanOfNone : RoundedQuotient( sum, count );
}

// An underline leaves the text in one piece: no cut in a long stretch of the part goes through white.
bool MayBeUnderlined( const CFragmentPart& part )
{
	const LinePart& record = part.Record();
	const int halfWidth = RoundedQuotient( record.Right - record.Left, 2 );
	// The limit is the smaller of half the part's width and three line heights: with a width of
	// 400 and a height of 40, a piece must be wider than 120, not 200.
	return record.WidestPiece > std::min( halfWidth, 3 * part.Line->Description().Height );
}

// Whether one of the parts may be underlined; one that bears a mark ends the search.
bool FindsUnderlineCandidate( std::span<const CFragmentPart> parts )
{
	for( const CFragmentPart& part : parts ) {
		// Only a candidate in front of the marked part counts; those behind it are not looked at.
		if( ( part.Record().PartFlags & LinePart::Marked ) != 0 ) {
			return false;
		}
		if( MayBeUnderlined( part ) ) {
			return true;
		}
	}
	return false;
}

// Whether the parts are read so well without their underlines that they needn't be read with them.
bool TryUnderline( CHypothesisBuildContext& context )
{
	constexpr int minCharacters = 3;
	constexpr int minQuality = 50;

	if( !context.FindsUnderlines || !FindsUnderlineCandidate( context.Parts ) ) {
		return false;
	}
	auto hypothesis = std::make_unique<CUnderlineHypothesis>( context.LeftContext, context.Parts );
	hypothesis->Recognize();
	if( !hypothesis->IsUnderlineFound() || hypothesis->CoveredParts() == 0 ) {
		return false;
	}
	const CReadingTotals& totals = hypothesis->Totals();
	// Worked out before the move below, which may destroy the reading that totals refers to. A
	// reading that isn't decisive still stays in Best and has to beat the normal one.
	const bool isDecisive = hypothesis->IsUnderlineConfident() || ( totals.CharacterCount >= minCharacters
		&& totals.Quality >= minQuality && ( totals.IsInDictionary || totals.HasOnlyPatterns ) );
	KeepBestHypothesis( context, std::move( hypothesis ) );
	return isDecisive;
}

void TryDash( CHypothesisBuildContext& context, bool isUndivided )
{
	if( !Settings::UseDashHypothesis.Get() || !context.FindsUnderlines
		|| context.Parts.front().Line->Parts().size() != 1 )
	{
		return;
	}
	if( !isUndivided ) {
		Verify( context.Best != nullptr );
		// A divided line has been read as text by now, and a dash is tried only where that reading
		// stayed below the limit.
		if( context.Best->Totals().Quality >= minDashQuality ) {
			return;
		}
	}
	auto dash = std::make_unique<CDashHypothesis>( context.LeftContext, context.Parts );
	dash->Recognize();
	if( dash->Totals().Quality >= minDashQuality ) {
		KeepBestHypothesis( context, std::move( dash ) );
	}
}

// Above 0 when the first reading is the better one.
int CompareHypotheses( const CFragmentHypothesis& first, const CFragmentHypothesis& second )
{
	const CReadingTotals& a = first.Totals();
	const CReadingTotals& b = second.Totals();
	// Scores are losses: a reading that has found nothing would have the best one.
	if( ( a.CharacterCount == 0 ) != ( b.CharacterCount == 0 ) ) {
		return b.CharacterCount == 0 ? 1 : -1;
	}
	if( a.IsCutShort != b.IsCutShort ) {
		return b.IsCutShort ? 1 : -1;
	}
	if( a.HasUnreadWord != b.HasUnreadWord ) {
		return b.HasUnreadWord ? 1 : -1;
	}
	// Both bonuses are taken for the same length, so a reading gains nothing by splitting the
	// image into more characters. With 4 and 7 characters both are looked up for 5.
	const int characterCount = ( a.CharacterCount + b.CharacterCount ) / 2;
	return a.Score + GetHypothesisBonus( first, characterCount ) - b.Score - GetHypothesisBonus( second, characterCount );
}

} // namespace

CReadingSum::CReadingSum()
{
	// Neutral starting values: the smallest quality and the two "every word" flags can only go
	// down from here, while the other flags start false and are raised by any part that has them.
	totals.MinQuality = CRecVariant::PerfectQuality;
	totals.IsInDictionary = totals.HasOnlyPatterns = true;
}

void CReadingSum::Add( const CReadingTotals& part, int partLevelSum, int partQualitySum )
{
	// The sums are weighted by characters, so long words count for more: quality 80 over 5 counted
	// characters and 50 over 1 give 450 / 6 = 75.
	levelSum += partLevelSum;
	qualitySum += partQualitySum;
	totals.MinQuality = std::min( totals.MinQuality, part.MinQuality );
	totals.Score += part.Score;
	totals.CharacterCount += part.CharacterCount;
	totals.CountedCharacters += part.CountedCharacters;
	totals.IsInDictionary = totals.IsInDictionary && part.IsInDictionary;
	totals.HasOnlyPatterns = totals.HasOnlyPatterns && part.HasOnlyPatterns;
	totals.IsCutShort = totals.IsCutShort || part.IsCutShort;
	totals.HasUnreadWord = totals.HasUnreadWord || part.HasUnreadWord;
	totals.HasUnknownWord = totals.HasUnknownWord || part.HasUnknownWord;
	totals.HasDoubtfulBoundary = totals.HasDoubtfulBoundary || part.HasDoubtfulBoundary;
}

CReadingTotals CReadingSum::Totals() const
{
	CReadingTotals result = totals;
	// Without characters the level is 2 and without counted ones the quality is 0, which also
	// avoids a division by zero.
	result.Level = MeanOf( levelSum, totals.CharacterCount, 2 );
	result.Quality = MeanOf( qualitySum, totals.CountedCharacters, 0 );
	return result;
}

// The check sits in the initializer of lineNumber because members are set in the order of their
// declaration: it runs before either call of front().
CFragmentHypothesis::CFragmentHypothesis( const CLeftContext& context, std::span<const CFragmentPart> parts ) :
	parts( parts ), leftContextBefore( context ), leftContextAfter( context ),
	lineNumber( ( Verify( !parts.empty() ), parts.front().Line->Description().LineNumber ) ),
	alphabetIndex( parts.front().Line->AlphabetIndex() )
{
}

void BuildFragmentHypotheses( CHypothesisBuildContext& context )
{
	Verify( !context.Parts.empty() );
	// The flag is read from the first part of the line, even when the first waiting part is a
	// later one.
	const bool isUndivided = ( context.Parts.front().Line->Parts().at( 0 ).BuildFlags & LinePart::Undivided ) != 0;
	if( !isUndivided && !TryUnderline( context ) ) {
		auto hypothesis = std::make_unique<CNormalHypothesis>( context.LeftContext, context.Parts );
		hypothesis->Recognize();
		KeepBestHypothesis( context, std::move( hypothesis ) );
	}
	TryDash( context, isUndivided );
	if( context.Best == nullptr ) {
		auto hypothesis = std::make_unique<CEmptyHypothesis>( context.LeftContext, context.Parts );
		hypothesis->Recognize();
		KeepBestHypothesis( context, std::move( hypothesis ) );
	}
}

void KeepBestHypothesis( CHypothesisBuildContext& context, std::unique_ptr<CFragmentHypothesis> hypothesis )
{
	// A tie keeps the earlier reading, so the order in which readings are tried matters.
	if( hypothesis->CoveredParts() > 0
		&& ( context.Best == nullptr || CompareHypotheses( *hypothesis, *context.Best ) > 0 ) )
	{
		context.Best = std::move( hypothesis );
	}
}

int GetHypothesisBonus( const CFragmentHypothesis& hypothesis, int characterCount )
{
	constexpr int minQuality = 40;
	constexpr int maxLoss = 10;				// against what was read before
	constexpr int longWordBonus[] = { 0, 0, 5, 10, 15, 30, 30 };
	constexpr int knownWordBonus[] = { 0, 0, 0, 5, 7, 10, 10 };

	Verify( characterCount >= 0 );
	const CReadingTotals& totals = hypothesis.Totals();
	// With a mean confidence of 70 before it, a reading of quality 60 gets no bonus, one of 61
	// may.
	if( totals.Quality < minQuality || hypothesis.LeftContextBefore().MeanConfidence() - totals.Quality >= maxLoss ) {
		return 0;
	}
	// Longer readings share the last entry: 9 characters are looked up at 6, which gives 30 at
	// level 2, or 10 at level 1 if all words are in the dictionary.
	const size_t index = std::min<size_t>( characterCount, std::size( longWordBonus ) - 1 );
	if( totals.Level >= 2 ) {
		return longWordBonus[index];
	}
	return totals.Level >= 1 && totals.IsInDictionary ? knownWordBonus[index] : 0;
}
