#include <Context/GraphemePairGap.h>
#include <Context/Models/Model.h>
#include <Context/Models/Settings.h>
#include <Context/SpacesGrid.h>
#include <Context/SpacesPostCorrector.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <cmath>
#include <optional>

using namespace VObj;

namespace {

constexpr int beforeLine = -65536;
constexpr int behindLine = 65534;
constexpr char16_t bullet = 0x2022;

bool IsSign( char16_t character )
{
	static const CUnicodeSet signs = Tessel::Unicode::CreateSetFromNames( "-- + =" );
	return signs.Has( character );
}

bool IsPunctuator( char16_t character )
{
	return character == u'.' || character == u',';
}

int WidthOf( const ContextPosition& position )
{
	return position.Cell->Rect.Width();
}

bool IsInCore( const CContextVariant& variant, int position )
{
	return variant.CoreBegin <= position && position < variant.CoreEnd;
}

} // namespace

CSpacesPostCorrector::CSpacesPostCorrector( CWordLine words, int referenceHeight, int textLayer ) :
	words( words ), referenceHeight( referenceHeight ), textLayer( textLayer )
{
}

void CSpacesPostCorrector::CorrectSpaces( rational& pitchMemory )
{
	constexpr size_t minGaps = 3;

	if( words.empty() || words.front()->HasFixedSpaces ) {
		return;
	}
	MeasureWidths();
	BuildGaps();
	if( gaps.size() < minGaps ) {
		return;
	}
	if( !AgreesWithGrid( pitchMemory ) ) {
		SeparateBullet();
		CorrectSigns();
		ResolveDoubtfulGaps();
		CorrectWordPairs();
	}
	if( Settings::AddSpacesAfterPunctuators.Get() ) {
		AddSpacesAfterPunctuators();
	}
}

void CSpacesPostCorrector::MeasureWidths()
{
	constexpr int minCharacters = 10;

	int64_t heights = 0;
	int64_t widths = 0;
	int64_t count = 0;
	for( const CContextFragment* const word : words ) {
		heights += word->LineHeight;
		for( const ContextPosition& position : word->RequiredReading().Positions ) {
			if( position.Cell->HasImage ) {
				widths += WidthOf( position );
				count++;
			}
		}
	}
	typicalWidth = static_cast<int>( count < minCharacters ? heights / static_cast<int64_t>( words.size() )
		: rational( widths, count ).RoundHalfAway() );
}

// Gaps

void CSpacesPostCorrector::BuildGaps()
{
	gaps.clear();
	CContextFragment* previous = nullptr;
	int previousEnd = 0;
	for( CContextFragment* const word : words ) {
		const CContextVariant& variant = word->RequiredReading();
		const bool isUpward = variant.Model == nullptr || variant.Model->GridMapIndex() == textLayer;
		const int last = variant.Length - 1;
		AddGap( previous, previousEnd, word, isUpward ? 0 : last );
		if( !AddWordGaps( *word, isUpward ) ) {
			return;
		}
		previous = word;
		previousEnd = isUpward ? last : 0;
	}
	AddGap( previous, previousEnd, nullptr, 0 );
}

// False when the text goes on in the next line: then the gap behind this line is there, too.
bool CSpacesPostCorrector::AddWordGaps( CContextFragment& word, bool isUpward )
{
	const auto& positions = word.RequiredReading().Positions;
	const int step = isUpward ? 1 : -1;
	const int count = static_cast<int>( positions.size() );
	for( int i = isUpward ? 0 : count - 1; 0 <= i + step && i + step < count; i += step ) {
		const int next = i + step;
		if( positions[next].Cell == positions[i].Cell ) {
			continue;
		}
		if( positions[next].Grapheme == CommonGraphemeCodes::NewLine ) {
			AddGap( &word, i, nullptr, 0 );
			return false;
		}
		AddGap( &word, i, &word, next );
	}
	return true;
}

void CSpacesPostCorrector::AddGap( CContextFragment* left, int leftPos, CContextFragment* right, int rightPos )
{
	SpaceGap gap;
	gap.LeftArc = left;
	gap.RightArc = right;
	gap.LeftPos = leftPos;
	gap.RightPos = rightPos;
	gap.Start = left == nullptr ? beforeLine : gap.Left().Cell->Rect.right;
	gap.End = right == nullptr ? behindLine : gap.Right().Cell->Rect.left;
	if( left != nullptr && right != nullptr ) {
		gap.Expected = GetGraphemePairGap( gap.Left().Grapheme, gap.Right().Grapheme, WidthOf( gap.Left() ),
			WidthOf( gap.Right() ) );
		gap.Kind = ClassifyGap( gap );
		MarkDoubtfulSpace( gap );
	}
	gaps.push_back( gap );
}

// Words that hardly have a gap between them may be one, unless one of them is a long word of a dictionary.
void CSpacesPostCorrector::MarkDoubtfulSpace( const SpaceGap& gap ) const
{
	constexpr int longWord = 5;
	const auto isSure = []( const CContextFragment& word ) {
		return word.RequiredReading().InDictionary && word.RequiredReading().Length >= longWord;
	};
	if( !gap.IsInsideWord() && typicalWidth != 0 && !isSure( *gap.LeftArc ) && !isSure( *gap.RightArc )
		&& gap.Expected + gap.Width() <= 2 * typicalWidth / 5 )
	{
		gap.LeftArc->DoubtfulSpace = true;
	}
}

SpaceGap::TKind CSpacesPostCorrector::ClassifyGap( const SpaceGap& gap ) const
{
	const char16_t left = gap.LeftCharacter();
	const char16_t right = gap.RightCharacter();
	if( left == u'1' || right == u'1' ) {
		return SpaceGap::Settled;
	}
	if( gap.IsInsideWord() ) {
		return ClassifyInnerGap( gap );
	}
	if( gap.Width() >= 2 * referenceHeight || IsSign( left ) || IsSign( right ) || left == bullet ) {
		return SpaceGap::Settled;
	}
	if( gap.LeftArc->IsBound() ) {
		return SpaceGap::Doubtful;
	}
	const CContextVariant& leftWord = gap.LeftArc->RequiredReading();
	const CContextVariant& rightWord = gap.RightArc->RequiredReading();
	const bool isBetweenWords = IsInCore( leftWord, gap.LeftPos ) && IsInCore( rightWord, gap.RightPos )
		&& leftWord.InDictionary && rightWord.InDictionary;
	return gap.Width() > 3 * referenceHeight / 5 || isBetweenWords ? SpaceGap::Space : SpaceGap::Doubtful;
}

SpaceGap::TKind CSpacesPostCorrector::ClassifyInnerGap( const SpaceGap& gap ) const
{
	const CContextVariant& variant = gap.LeftArc->RequiredReading();
	const auto hasGapBefore = []( const ContextPosition& position ) {
		return ( position.PositionFlags & ContextPosition::GapBefore ) != 0;
	};
	if( std::count_if( variant.Positions.begin() + 1, variant.Positions.end(), hasGapBefore ) > variant.Length / 2 ) {
		return SpaceGap::Settled;		// a spaced-out word
	}
	const ContextPosition& later = variant.Positions[std::max( gap.LeftPos, gap.RightPos )];
	if( ( later.PositionFlags & ContextPosition::PartBoundary ) != 0 ) {
		return SpaceGap::Doubtful;
	}
	return variant.InDictionary || !hasGapBefore( later ) ? SpaceGap::Joined : SpaceGap::Settled;
}

// Corrections

bool CSpacesPostCorrector::AgreesWithGrid( rational& pitchMemory )
{
	SpacesGridContext grid( { gaps.data(), gaps.size() }, referenceHeight, typicalWidth );
	if( !grid.FindSpacesGrid( pitchMemory ) ) {
		pitchMemory = -1;
		return false;
	}
	pitchMemory = grid.Pitch();
	bool agrees = true;
	for( int i = 1; i + 1 < gaps.Size(); i++ ) {
		if( !gaps[i].IsInsideWord() && !grid.CheckGapOnSpacesGrid( i ) ) {
			agrees = false;
		}
	}
	return agrees;
}

// Behind the bullet that begins an item of a list.
void CSpacesPostCorrector::SeparateBullet()
{
	SpaceGap& gap = gaps[1];
	if( gap.LeftCharacter() == bullet && gap.Width() >= referenceHeight / 3
		&& gap.Left().Cell->Descent >= -( referenceHeight / 3 ) )
	{
		SetSpace( gap, true );
	}
}

void CSpacesPostCorrector::CorrectSigns()
{
	for( size_t i = 0; i + 1 < gaps.size(); i++ ) {
		if( IsSign( gaps[i].RightCharacter() ) ) {
			CorrectSign( i );
		}
	}
}

// A sign has a space on both sides or on none.
void CSpacesPostCorrector::CorrectSign( size_t gapBefore )
{
	const int minSpace = referenceHeight / 3;
	SpaceGap& before = gaps[gapBefore];
	SpaceGap& behind = gaps[gapBefore + 1];
	if( before.LeftArc == nullptr ) {
		SetSpace( behind, behind.Width() > minSpace );
		return;
	}
	const bool followsPunctuator = IsPunctuator( before.LeftCharacter() );
	if( behind.RightArc == nullptr ) {
		if( !followsPunctuator ) {
			SetSpace( before, before.Width() > minSpace );
		}
		return;
	}
	const int smaller = std::min( before.Width(), behind.Width() );
	if( std::abs( before.Width() - behind.Width() ) <= std::max( referenceHeight / 7, smaller / 10 ) ) {
		SetSpace( before, smaller > minSpace );
		SetSpace( behind, smaller > minSpace );
	} else if( before.Width() < behind.Width() && followsPunctuator ) {
		SetSpace( behind, behind.Width() > minSpace );
	}
}

// Compares them with the widest gap that surely is none, and with the narrowest space.
void CSpacesPostCorrector::ResolveDoubtfulGaps()
{
	std::optional<int> widestJoined;
	std::optional<int> widestExpected;
	std::optional<int> narrowestSpace;
	for( const SpaceGap& gap : gaps ) {
		if( gap.Kind == SpaceGap::Joined ) {
			widestJoined = std::max( widestJoined.value_or( INT_MIN ), gap.Width() );
			widestExpected = std::max( widestExpected.value_or( INT_MIN ), gap.Width() + gap.Expected );
		} else if( gap.Kind == SpaceGap::Space ) {
			narrowestSpace = std::min( narrowestSpace.value_or( INT_MAX ), gap.Width() );
		}
	}
	double highest = 2 * referenceHeight;
	double lowest = 1;
	if( widestJoined && narrowestSpace && *narrowestSpace > *widestExpected ) {
		const auto between = []( double a, double b ) { return std::sqrt( std::max( a * b, 0. ) ); };
		highest = between( *widestExpected, *narrowestSpace );
		lowest = std::min( between( *widestJoined, *narrowestSpace ), 1.5 * *widestJoined );
	}
	for( SpaceGap& gap : gaps ) {
		if( gap.Kind != SpaceGap::Doubtful ) {
			continue;
		}
		if( gap.Width() + gap.Expected > highest ) {
			if( !gap.IsInsideWord() && gap.LeftArc->IsBound() ) {
				gap.LeftArc->DoubtfulSpace = true;
			}
			SetSpace( gap, true );
		} else if( gap.Width() < lowest ) {
			SetSpace( gap, false );
		}
	}
}

// Forward and backward: what a word was settled to be may decide on the pair before it.
void CSpacesPostCorrector::CorrectWordPairs()
{
	const int pairCount = static_cast<int>( words.size() ) - 1;
	if( pairCount < 1 ) {
		return;
	}
	BindAtSeparators( words );
	double deviation = 0;
	int mean = GetMeanWordGap( words, INT_MIN, INT_MAX, deviation );
	if( deviation > 0 ) {
		const int narrowest = static_cast<int>( std::floor( mean - deviation ) ) - 1;
		const int widest = static_cast<int>( std::ceil( mean + deviation ) ) + 1;
		mean = GetMeanWordGap( words, narrowest, widest, deviation );
	}
	mean = std::max( mean, 1 );
	for( int i = 0; i < pairCount; i++ ) {
		CorrectWordPairSpace( words, i, mean, deviation );
	}
	for( int i = pairCount - 1; i >= 0; i-- ) {
		CorrectWordPairSpace( words, i, mean, deviation );
	}
}

void CSpacesPostCorrector::AddSpacesAfterPunctuators()
{
	static const CUnicodeSet punctuators = Tessel::Unicode::CreateSetFromNames( ". , ; : blt" );
	for( size_t i = 1; i + 1 < gaps.size(); i++ ) {
		if( punctuators.Has( gaps[i].LeftCharacter() ) ) {
			SetSpace( gaps[i], gaps[i].Width() > referenceHeight / 2 );
		}
	}
}
