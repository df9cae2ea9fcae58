#include <Context/ContextEngine.h>
#include <Context/ContextFragment.h>
#include <Context/LanguageGridMap.h>
#include <Context/Models/Model.h>
#include <Context/RecognitionContext.h>
#include <Context/SpacesGrid.h>
#include <Graphemes/GraphemeClasses.h>
#include <Tavel/Line/Line.h>
#include <cmath>

using namespace VObj;

namespace {

// A shape that stands for several characters says nothing about the pitch.
bool IsSeveralCharacters( const CContextFragment& word, const ContextPosition& position )
{
	const LanguageGridMap& map = GetExtendedLanguageGridMap( CRecognitionContext::Current().Engine,
		word.Variants.First()->Model->GridMapIndex() );
	return GetSpellingLength( map, position.Grapheme ) > 1;
}

bool IsNarrow( const ContextPosition& position )
{
	return NarrowOrPunctuationGraphemes.Has( position.Grapheme );
}

int Half( int value )
{
	return value / 2;
}

} // namespace

SpacesGridContext::SpacesGridContext( std::span<SpaceGap> gaps, int height, int widthLimit ) :
	gaps( gaps ), height( height ), widthLimit( widthLimit )
{
}

bool SpacesGridContext::FindSpacesGrid( rational previousPitch )
{
	constexpr int mode = 1;

	rational mean;
	rational deviation;
	if( !MeasurePitch( mean, deviation ) ) {
		return false;
	}
	BuildCells();
	finder.emplace( cells, rational( height, 200 ), rational( height, 30 ).RoundHalfUp() );
	const rational lowest = mean - deviation;
	const rational highest = mean + deviation;
	if( lowest <= previousPitch && previousPitch <= highest ) {
		finder->SetPeriodRange( previousPitch - previousPitch / 100, previousPitch + previousPitch / 100 );
		if( finder->FindPeriod( mode ) ) {
			return true;
		}
	}
	finder->SetPeriodRange( lowest, highest );
	return finder->FindPeriod( mode );
}

// By the gaps inside words. False when there are none, or when the characters take too different room.
bool SpacesGridContext::MeasurePitch( rational& mean, rational& deviation ) const
{
	double sum = 0;
	double squares = 0;
	int count = 0;
	for( size_t i = 1; i + 1 < gaps.size(); i++ ) {
		const SpaceGap& gap = gaps[i];
		if( !gap.IsInsideWord() || gap.Width() > height || IsSeveralCharacters( *gap.LeftArc, gap.Left() )
			|| IsSeveralCharacters( *gap.RightArc, gap.Right() ) )
		{
			continue;
		}
		const double pitch = ( double( gaps[i + 1].Start ) - gaps[i - 1].End + gap.End - gap.Start ) / 2;
		sum += pitch;
		squares += pitch * pitch;
		count++;
	}
	if( count == 0 ) {
		return false;
	}
	const double variance = count < 2 ? 0 : std::max( ( squares - sum * sum / count ) / ( count - 1 ), 0. );
	mean = rational( std::llround( sum ), count );
	deviation = std::max( mean / 100, rational( static_cast<int>( std::lround( std::sqrt( variance ) ) ) ) );
	return mean > deviation * 10;
}

void SpacesGridContext::BuildCells()
{
	cells.clear();
	for( size_t i = 1; i + 1 < gaps.size(); i++ ) {
		const SpaceGap& gap = gaps[i];
		CGridCell cell{ std::min( gap.Start, gap.End ), std::max( gap.Start, gap.End ),
			!gap.IsInsideWord() && gap.Width() > height };
		if( !cells.empty() && cell.x0 < cells.back().x1 ) {
			std::swap( cell.x0, cells.back().x1 );
		}
		cells.push_back( cell );
	}
	const auto isEmpty = []( const CGridCell& cell ) { return cell.x0 > cell.x1; };
	cells.erase( std::remove_if( cells.begin(), cells.end(), isEmpty ), cells.end() );
}

// The width of the character behind a gap.
int SpacesGridContext::InkAfter( int gap ) const
{
	return gaps[gap + 1].Start - gaps[gap].End;
}

// Words of a dictionary that stand well by themselves aren't joined.
bool SpacesGridContext::IsBetweenSureWords( const SpaceGap& gap ) const
{
	const CContextVariant& left = *gap.LeftArc->Variants.First();
	const CContextVariant& right = *gap.RightArc->Variants.First();
	const auto isInCore = []( const CContextVariant& variant, int position ) {
		return variant.CoreBegin <= position && position < variant.CoreEnd;
	};
	const auto isSure = []( const CContextVariant& variant ) {
		return variant.IsPlainWord();
	};
	if( !isInCore( left, gap.LeftPos ) || !isInCore( right, gap.RightPos ) ) {
		return false;
	}
	return isSure( left ) ? isSure( right ) || right.Model->AcceptsLanguage()
		: isSure( right ) && left.Model->AcceptsLanguage();
}

bool SpacesGridContext::CheckGapOnSpacesGrid( int index )
{
	Verify( finder.has_value() && 0 < index && index + 1 < static_cast<int>( gaps.size() ) );
	SpaceGap& gap = gaps[index];
	const bool isLeftNarrow = IsNarrow( gap.Left() );
	const bool isRightNarrow = IsNarrow( gap.Right() );
	// The rectangles of slanted characters reach into the gaps between them.
	const rational slant = gap.LeftArc->LineSlant;
	const int width = gap.Width() + ( ( slant < 0 ? -slant : slant ) * height ).RoundHalfUp();
	const int limit = isLeftNarrow && isRightNarrow ? widthLimit : rational( 2 * widthLimit, 5 ).RoundHalfUp();
	if( width < 0 || width > limit ) {
		return true;
	}
	const int neighbours = std::min( widthLimit, InkAfter( index ) ) + std::min( widthLimit, InkAfter( index - 1 ) );
	if( Half( neighbours ) + gap.Width() > rational( 3 * widthLimit, 2 ).RoundHalfUp() ) {
		return true;
	}

	if( width >= Half( limit ) && IsBetweenSureWords( gap ) ) {
		return false;
	}
	constexpr uint32_t hasCells = CVectorLine::Monospace | CVectorLine::CombField;
	if( ( gap.LeftArc->LineFlags & hasCells ) == 0
		&& ( ( isLeftNarrow && IsOffGrid( index - 1 ) ) || ( isRightNarrow && IsOffGrid( index ) ) ) )
	{
		return false;
	}
	if( gap.LeftArc->Variants.First()->DictionaryMarkClear && !isLeftNarrow && !isRightNarrow
		&& ( width > widthLimit / 5 || width > maxBoundSpace ) )
	{
		return false;
	}
	if( !GapHasBorder( gap ) || ( index > 1 && !GapHasBorder( gaps[index - 1] ) )
		|| ( index + 2 < static_cast<int>( gaps.size() ) && !GapHasBorder( gaps[index + 1] ) ) )
	{
		return false;
	}
	SetSpace( gap, false );
	maxBoundSpace = std::max( maxBoundSpace, width );
	return true;
}

// The number of the first border at or behind the place.
int SpacesGridContext::FindBorder( int x ) const
{
	int index = 0;
	while( finder->GetMonospaceCellPosition( index ) < x ) {
		index++;
	}
	return index;
}

// Whether a character stands to one side of its cell, and not because it is a parenthesis. It is the one behind the
// gap.
bool SpacesGridContext::IsOffGrid( int index ) const
{
	static const CUnicodeSet closing = Tessel::Unicode::CreateSetFromNames( ") ] br" );
	static const CUnicodeSet opening = Tessel::Unicode::CreateSetFromNames( "( [ bl" );

	const int centre = ( gaps[index].End + gaps[index + 1].Start ) / 2;
	const int border = std::max( FindBorder( centre + 1 ), 1 );
	const int left = finder->GetMonospaceCellPosition( border - 1 );
	const int right = finder->GetMonospaceCellPosition( border );
	const int width = right - left;
	if( InkAfter( index ) <= Half( width ) ) {
		const char16_t character = gaps[index].RightCharacter();
		if( ( !closing.Has( character ) && 2 * ( centre - left ) < right - centre )
			|| ( !opening.Has( character ) && 2 * ( right - centre ) < centre - left ) )
		{
			return true;
		}
	}
	return 5 * ( std::abs( centre - Half( left + right ) ) - 1 ) > width;
}

bool SpacesGridContext::GapHasBorder( const SpaceGap& gap ) const
{
	const int tolerance = std::max( ( finder->BestPeriod() / 8 ).RoundHalfUp(), 1 );
	return finder->GetMonospaceCellPosition( FindBorder( gap.Start - tolerance ) ) <= gap.End + tolerance;
}
