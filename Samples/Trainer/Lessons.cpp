#include "Lessons.h"
#include "DrawnSigns.h"
#include "Ink.h"
#include "LineOfCopies.h"
#include "Stems.h"
#include <algorithm>

namespace {

constexpr size_t charactersOfLine = 8;			// besides its signs

// Where a line was written over the frame of its field, all characters lack the ends that lay on the frame and beyond it.
// Letters can often be told without. Digits can't: a 7 becomes a 1, and a 9 a 4.
struct CFrame {
	int RowsAbove = 0;
	int RowsBelow = 0;

	static CFrame MakeRandom( float characterSize, std::mt19937& );

	void CutOff( CRLEImage& ) const;
};

CFrame CFrame::MakeRandom( float characterSize, std::mt19937& random )
{
	constexpr int linesOfFrame = 5;
	if( random() % linesOfFrame != 0 ) {
		return {};
	}
	const auto rows = static_cast<int>( characterSize * std::uniform_real_distribution( 0.03f, 0.3f )( random ) );
	return random() % 2 == 0 ? CFrame{ rows, 0 } : CFrame{ 0, rows };
}

// A character that is much smaller than the others hardly reaches the frame: it stays whole. So does one of which only bare
// strokes would remain, such as a U or an L: nobody could tell these.
void CFrame::CutOff( CRLEImage& image ) const
{
	const int rows = RowsAbove + RowsBelow;
	if( rows > 0 && image && image->Height() > 2 * rows ) {
		CRLEImage rest = TrimToInk( image.Crop( { 0, RowsAbove, image->Width(), image->Height() - RowsBelow } ) );
		if( rest && CountStrokes( rest ) == 0 ) {
			image = std::move( rest );
		}
	}
}

// Neighbours in a line are about equally large.
std::vector<CLesson> MakeCopies( std::span<const CSample* const> samples, std::mt19937& random )
{
	const float size = CDistortion::MakeRandom( random ).Size;
	const CFrame frame = samples.front()->Alphabet == Digits ? CFrame() : CFrame::MakeRandom( size, random );
	std::vector<CLesson> copies;
	for( const CSample* const sample : samples ) {
		CDistortion distortion = CDistortion::MakeRandom( random );
		distortion.Size = size;
		CLesson copy = MakeCopy( *sample, distortion, random );
		frame.CutOff( copy.Image );
		if( copy.Image ) {
			copies.push_back( std::move( copy ) );
		}
	}
	return copies;
}

// They stand on the line more or less, with a sign here and there.
std::vector<CLesson> Write( const std::vector<CLesson>& copies, std::mt19937& random )
{
	constexpr int charactersOfSign = 5;
	const auto heightOf = []( const CLesson& copy ) { return copy.Image->Height(); };
	const int size = heightOf( std::ranges::max( copies, {}, heightOf ) );
	std::uniform_int_distribution drop( 0, size / 8 );
	size_t signRoom = CLineOfCopies::MaxLength - copies.size();
	std::vector<CLesson> writing;
	for( const CLesson& copy : copies ) {
		CLesson& character = writing.emplace_back( copy );
		character.BaseLine = size - ( size - heightOf( copy ) ) / 2 - drop( random );
		character.SmallLetters = size * 2 / 3;
		if( signRoom > 0 && random() % charactersOfSign == 0 ) {
			const CDrawnSign sign = DrawSign( size, random );
			writing.push_back( { sign.Image, copy.Alphabet, sign.Code, true, sign.BaseLine, character.SmallLetters } );
			signRoom--;
		}
	}
	return writing;
}

CLesson StandOnLine( const CRLEImage& image, TAlphabet alphabet, GraphemeCode code )
{
	const int height = image ? image->Height() : 0;
	return { image, alphabet, code, true, height, height * 2 / 3 };
}

// An I or a 1 in any form.
bool IsUpright( const CSample& sample )
{
	constexpr GraphemeCode uprights[] = { BareStroke, FindGraphemeCode( "1" ), FindGraphemeCode( "I" ) };
	return std::ranges::find( uprights, sample.Code ) != std::end( uprights );
}

// Side by side, two of them look like a U, an N or an I with bars. Among 26 letters they would hardly ever meet.
void PairUprights( std::span<const CSample*> samples )
{
	auto single = samples.end();
	for( auto place = samples.begin(); place != samples.end(); place++ ) {
		if( IsUpright( **place ) ) {
			if( single == samples.end() ) {
				single = place;
			} else {
				std::iter_swap( single + 1, place );
				single = samples.end();
			}
		}
	}
}

} // namespace

CLesson MakeCopy( const CSample& sample, const CDistortion& distortion, std::mt19937& random )
{
	constexpr int leastStemHeight = 20;
	const CRLEImage image = sample.GetCopy( distortion );
	if( !image || sample.Code != BareStroke || image->Height() < leastStemHeight || random() % 4 != 0 ) {
		return StandOnLine( image, sample.Alphabet, sample.Code );
	}
	return sample.Alphabet == Digits ? StandOnLine( AddUpstroke( image, random ), Digits, FindGraphemeCode( "1" ) )
		: StandOnLine( AddBars( image, random ), Capitals, FindGraphemeCode( "I" ) );
}

CSampleList TakeRound( std::span<const CSample> samples, std::mt19937& random )
{
	constexpr size_t digitsOfTenLetters = 3;
	CSampleList round;
	CSampleList digits;
	for( const CSample& sample : samples ) {
		( sample.Alphabet == Digits ? digits : round ).push_back( &sample );
	}
	size_t digitCount = round.size() * digitsOfTenLetters / 10;
	for( ; digitCount > digits.size(); digitCount -= digits.size() ) {
		std::ranges::copy( digits, std::back_inserter( round ) );
	}
	std::ranges::sample( digits, std::back_inserter( round ), digitCount, random );
	return round;
}

CCourse::CCourse( std::span<const CSample> samples, int roundCount, int cutsOfCopy ) : cutsOfCopy( cutsOfCopy )
{
	std::mt19937 random;
	for( int i = 0; i < roundCount; i++ ) {
		CSampleList round = TakeRound( samples, random );
		// Upright letters come twice, so that more pairs meet.
		std::ranges::copy_if( CSampleList( round ), std::back_inserter( round ),
			[]( const CSample* sample ) { return sample->Alphabet != Digits && IsUpright( *sample ); } );
		std::ranges::shuffle( round, random );
		const auto digits =
			std::ranges::partition( round, []( const CSample* sample ) { return sample->Alphabet != Digits; } );
		AddChapters( { round.begin(), digits.begin() } );
		AddChapters( digits );
	}
}

void CCourse::AddChapters( std::span<const CSample*> samples )
{
	constexpr size_t chapterLength = 50 * charactersOfLine;
	PairUprights( samples );
	for( ; !samples.empty(); samples = samples.subspan( chapters.back().size() ) ) {
		const auto chapter = samples.first( std::min( chapterLength, samples.size() ) );
		chapters.emplace_back( chapter.begin(), chapter.end() );
	}
}

std::vector<CLesson> CCourse::MakeLessons( const CSampleList& chapter, std::mt19937& random ) const
{
	std::vector<CLesson> lessons;
	for( size_t first = 0; first < chapter.size(); first += charactersOfLine ) {
		const size_t length = std::min( charactersOfLine, chapter.size() - first );
		const std::vector<CLesson> copies = MakeCopies( std::span( chapter ).subspan( first, length ), random );
		if( !copies.empty() ) {
			CLineOfCopies line( Write( copies, random ), random );
			std::ranges::copy( line.Copies(), std::back_inserter( lessons ) );
			std::ranges::sample( line.Cut(), std::back_inserter( lessons ), cutsOfCopy * line.Copies().size(), random );
		}
	}
	return lessons;
}
