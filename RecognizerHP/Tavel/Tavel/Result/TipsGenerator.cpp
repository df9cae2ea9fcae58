/*
 * Gathers running counts over a whole request and turns them into tips for the host's callback.
 * CheckRequest looks at the layout alone: languages, heights of lines and resolution of the
 * images. AnalyzeTextLine then adds each line's fragments, words and characters to counters that
 * aren't reset between lines or items, and compares them with thresholds. Tips go through Report,
 * whose mask of given tips also tells later checks that the writing was complained about already.
 * SetCurrentItem has to come before the lines of an item, so that their tips carry its number.
 */
#include <Context/ContextFragment.h>
#include <Context/LanguageGridMap.h>
#include <Context/Models/WordModels.h>
#include <Graphemes/GraphemeClasses.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Line/Line.h>
#include <Tavel/Page/BlockLayoutOptimizer.h>
#include <Tavel/Result/TipsGenerator.h>

using namespace VObj;
using enum IRecognizerCallback::TTip;

CRecognizerTipsGenerator::CRecognizerTipsGenerator( IRecognizerCallback* callback, const CBlockLayoutOptimizer& layout ) :
	Callback( callback ), Layout( layout )
{
}

void CRecognizerTipsGenerator::Report( TTip tip, const char16_t* text, uint32_t itemNumber )
{
	// Each tip has one bit, so a tip of value 3 is kept as 8, and its value must stay below 32.
	// Without a callback no bit is set either, and HasTextTip stays false.
	const uint32_t bit = 1u << tip;
	if( Callback != nullptr && ( Reported & bit ) == 0 ) {
		Reported |= bit;
		Callback->OnTip( tip, text, itemNumber );
	}
}

void CRecognizerTipsGenerator::SetCurrentItem( int index )
{
	ItemNumber = Layout.ItemNumbers.at( index );
}

//----------------------------------------------------------------------------------------------------------------------
// The request

void CRecognizerTipsGenerator::CheckRequest( bool areItemsMixed )
{
	hasMixedItems = areItemsMixed;
	CheckLanguages();
	CheckTextSize();
	CheckResolution();
}

void CRecognizerTipsGenerator::CheckLanguages()
{
	constexpr int maxLanguages = 5;

	for( int i = 0; i < Layout.ItemCount(); i++ ) {
		const auto* const languages = Required( Layout.ParamsOf( i ).GetTextLanguage() ).GetLanguages();
		int count = 0;
		for( int k = 0; k < CountOf( languages ); k++ ) {
			count += ( Required( languages->Item( k ) ).GetFlags() & ILanguageDescription::FreeWords ) != 0;
		}
		// Only languages with free words were counted: five of them pass, the sixth brings the
		// tip. Report drops it for later items.
		if( count > maxLanguages ) {
			Report( ManyLanguages, u"5", Layout.ItemNumbers[i] );
		}
	}
}

void CRecognizerTipsGenerator::CheckTextSize()
{
	constexpr int smallHeight = 15;
	constexpr int maxResolution = 600;

	int resolution = 0;
	for( const IRecognizerRequestItem* const item : Layout.Items ) {
		resolution = std::max( resolution, item->GetImage()->GetVerticalResolution() );
	}
	const int lines = Layout.ExpectedLineCount();
	// Half of the lines have to be small, held between 3 and 8: 5 lines need 3, 12 need 6 and 40
	// need 8.
	const int smallLines = static_cast<int>( std::count_if( Layout.LineRecords.begin(), Layout.LineRecords.end(),
		[]( const LineLayoutRecord& line ) { return line.Height < smallHeight; } ) );
	if( lines >= 5 && smallLines >= std::clamp( lines / 2, 3, 8 ) && resolution <= maxResolution ) {
		Report( SmallText, u"", IRecognizerCallback::WholeRequest );
	}
}

void CRecognizerTipsGenerator::CheckResolution()
{
	for( int i = 0; i < Layout.ItemCount(); i++ ) {
		const IRecognizerImage& image = *Layout.Items[i]->GetImage();
		const auto [least, greatest] = std::minmax( { image.GetHorizontalResolution(), image.GetVerticalResolution() } );
		if( greatest > 600 ) {
			Report( HighResolution, u"600", Layout.ItemNumbers[i] );
		}
		if( least < 200 ) {
			Report( LowResolution, u"200", Layout.ItemNumbers[i] );
		}
	}
}

//----------------------------------------------------------------------------------------------------------------------
// The text

bool CRecognizerTipsGenerator::HasTextTip() const noexcept
{
	return ( Reported & ( 1u << TouchingCharacters | 1u << BrokenCharacters | 1u << BadWriting | 1u << UnknownWords ) )
		!= 0;
}

// The character check runs for each line, even after a tip, so both of its tips can be given. What
// follows it runs only while there is no text tip. The last step repeats the character check with
// smaller shares, for text that the first pass let through.
void CRecognizerTipsGenerator::AnalyzeTextLine( const CRecognizedText& text )
{
	UpdateLineStatistics( text );
	if( !hasMixedItems && HeightClass < 52 && MarkedFragments >= 20 && SecondKindFragments < MarkedFragments / 2 ) {
		Report( BadWriting );
	}
	CheckCharacterQuality( 2, 4 );
	if( !HasTextTip() ) {
		CheckWords();
	}
	if( !HasTextTip() && QualifyingWords >= 31 && WarnedWords < QualifyingWords / 2 ) {
		Report( UnknownWords );
	}
	if( !HasTextTip() ) {
		CheckCharacterQuality( 3, 6 );
	}
}

void CRecognizerTipsGenerator::UpdateLineStatistics( const CRecognizedText& text )
{
	LinesSeen++;
	HeightClass = text.MeanConfidence;
	for( const CRecognizedText::CPart& part : text.Parts ) {
		const CVectorLine& line = Required( part.Line );
		FragmentsSeen++;
		// In parts of the line's height, so that text of different sizes can be averaged. A height
		// below 1 is taken as 1 to keep the division defined.
		WidthSum += part.StrokeWidth.Double() / std::max( line.Description().Height, 1 );
		const bool isComb = ( line.Flags() & CVectorLine::Monospace ) != 0;
		SecondKindFragments += isComb;
		// A monospace line counts in both, so SecondKindFragments never exceeds MarkedFragments.
		MarkedFragments += isComb || ( line.Flags() & CVectorLine::CombField ) != 0;
	}
	for( const CContextFragment* const word : text.Words ) {
		if( word->Variants.IsEmpty() ) {
			continue;
		}
		const CContextVariant& reading = *word->Variants.First();
		const CModel& model = Required( reading.Model );
		if( model.HasKind<CWordModel>() && model.DictionaryProcessor() != nullptr && reading.Length > 2 ) {
			QualifyingWords++;
			WarnedWords += reading.InDictionary;
		}
		UpdateWordStatistics( *word );
	}
}

void CRecognizerTipsGenerator::UpdateWordStatistics( const CContextFragment& word )
{
	const CContextVariant& reading = *word.Variants.First();
	const LanguageGridMap& map = GetLanguageGridMap( reading.Model->GridMapIndex(), reading.Model->LanguageId() );
	const CCharacterCell* previous = nullptr;
	for( const ContextPosition& position : reading.Positions ) {
		const CCharacterCell& cell = *position.Cell;
		// Neighbouring positions can share a cell, which is counted once. The exchange comes first
		// in the condition, so that a cell with an empty rectangle is remembered as well.
		if( std::exchange( previous, &cell ) == &cell || cell.Rect.IsEmpty() ) {
			continue;
		}
		CharactersSeen++;
		CharactersOutsideGrid += position.Variant().Has( CRecVariant::IsAddedUnknown )
			|| !map.HasCharacter( position.Grapheme, position.Candidates[0] );
		LowQualityCharacters += cell.IsSimpleCutBefore || cell.IsSimpleCutAfter;
		if( !reading.InDictionary || SymbolGraphemes.Has( position.Grapheme ) ) {
			continue;
		}
		WarnedWordCharacters++;
		// The last cut counts only if it is a simple one: cuts 4 to 7 add 2, or 3 with
		// IsSimpleCutAfter.
		if( cell.LastCut > cell.FirstCut ) {
			ExtentSum += cell.LastCut - cell.FirstCut - !cell.IsSimpleCutAfter;
		} else {
			ExtentSum += cell.HasGapInside;
		}
	}
}

// A larger divisor asks for a smaller share: of 300 characters more than 150 must be cut out with
// a divisor of 2, more than 100 with 3.
void CRecognizerTipsGenerator::CheckCharacterQuality( int characterDivisor, int extentDivisor )
{
	// Nothing is judged before 20 lines have been seen. The test of FragmentsSeen also guards the
	// division below.
	if( HeightClass >= 52 || LinesSeen < 20 || FragmentsSeen == 0 ) {
		return;
	}
	// The words are known all the same.
	if( QualifyingWords > 10 && WarnedWords > 2 * QualifyingWords / 3 && CharactersOutsideGrid < CharactersSeen / 50 ) {
		return;
	}
	const double meanWidth = WidthSum / FragmentsSeen;
	if( LowQualityCharacters > CharactersSeen / characterDivisor && meanWidth > 0.1
		&& CharactersOutsideGrid >= CharactersSeen / 30 )
	{
		Report( TouchingCharacters );
	}
	if( WarnedWordCharacters > 100 && ExtentSum > WarnedWordCharacters / extentDivisor && meanWidth < 0.25 ) {
		Report( BrokenCharacters );
	}
}

void CRecognizerTipsGenerator::CheckWords()
{
	if( hasMixedItems || HeightClass >= 52 ) {
		return;
	}
	const bool areWordsUnknown = QualifyingWords > 20 && WarnedWords < 2 * QualifyingWords / 3;
	const bool areCharactersCut = HeightClass < 50 && LinesSeen >= 20 && WarnedWordCharacters > 100
		&& ExtentSum > WarnedWordCharacters / 3;
	const bool areCombsMissed = MarkedFragments >= 20 && SecondKindFragments < MarkedFragments / 2;
	if( areWordsUnknown || areCharactersCut || areCombsMissed ) {
		Report( BadWriting );
	}
}
