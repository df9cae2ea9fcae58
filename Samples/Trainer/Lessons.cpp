#include "Lessons.h"
#include "DrawnSigns.h"
#include <ImageStructs/ConnectedArea.h>
#include <ImageStructs/RasterImage.h>
#include <Support/CharacterGraphs.h>
#include <Tavel/Line/LineCreation.h>
#include <algorithm>

namespace {

constexpr size_t charactersOfLine = 8;			// besides its signs

template<class TOperation>
void ForEachBlackPixel( const CRLEImage& image, TOperation operation )
{
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			for( int x = run->start; x < run->end; x++ ) {
				operation( x, y );
			}
		}
	}
}

// How many strokes the image consists of. They may lean, but each is a piece of its own. None if there is anything else.
int CountStrokes( const CRLEImage& image )
{
	VObj::CTreeBase root;
	CConnectedAreasFinder finder( root, image->Width() );
	finder.Find( image );
	for( const VObj::CTreeBase* node = root.FirstChildNode(); node != nullptr; node = node->NextNode() ) {
		const auto& area = static_cast<const CConnectedArea&>( *node );
		if( area.RunCount() > area.Height() ) {
			return 0;
		}
	}
	const int greatestWidth = image->Height() / 3;
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			if( run->end - run->start > greatestWidth ) {
				return 0;
			}
		}
	}
	return finder.AreasCount();
}

// A bare stroke, to which others are added with the same pen.
class CStem {
public:
	explicit CStem( const CRLEImage& );

	// From the lower left to its top.
	CRLEImage AddUpstroke( std::mt19937& );
	// Across both of its ends.
	CRLEImage AddBars( std::mt19937& );

private:
	const int height;
	const int pen;
	CRasterImage canvas;					// with a margin of the stem's height
	VObj::CPoint top;
	VObj::CPoint bottom;

	int PercentOfHeight( int from, int to, std::mt19937& random ) const
		{ return height * std::uniform_int_distribution( from, to )( random ) / 100; }
	void Draw( VObj::CPoint from, VObj::CPoint to );
	CRLEImage Finish() const;
};

CStem::CStem( const CRLEImage& stem ) :
	height( stem->Height() ), pen( std::clamp( stem.GetBlackPixelCount() / height * 9 / 10, 1, height / 6 + 1 ) ),
	canvas( stem->Width() + 2 * height, 3 * height )
{
	ForEachBlackPixel( stem, [&]( int x, int y ) { canvas.SetBlack( height + x, height + y ); } );
	const auto middleOf = [&]( const CRLERun* row ) { return height + ( row->start + row->end ) / 2; };
	top = { middleOf( stem->Rows() ), height + pen / 2 };
	bottom = { middleOf( RLENextRow( stem->Rows(), height - 1 ) ), 2 * height - 1 - pen / 2 };
}

void CStem::Draw( VObj::CPoint from, VObj::CPoint to )
{
	const int length = std::max( { std::abs( to.x - from.x ), std::abs( to.y - from.y ), 1 } );
	for( int step = 0; step <= length; step++ ) {
		for( int i = 0; i < pen * pen; i++ ) {
			const int dx = i % pen - pen / 2;
			const int dy = i / pen - pen / 2;
			if( 4 * ( dx * dx + dy * dy ) <= pen * pen ) {
				canvas.SetBlack( from.x + ( to.x - from.x ) * step / length + dx, from.y + ( to.y - from.y ) * step / length + dy );
			}
		}
	}
}

CRLEImage CStem::Finish() const
{
	CRLEImage image = RasterToRLEImage( canvas );
	int above;
	int left;
	image.TrimToBlack( above, left );
	return image;
}

CRLEImage CStem::AddUpstroke( std::mt19937& random )
{
	const int drop = PercentOfHeight( 17, 50, random );
	Draw( top, { top.x - drop * std::uniform_int_distribution( 60, 130 )( random ) / 100, top.y + drop } );
	return Finish();
}

CRLEImage CStem::AddBars( std::mt19937& random )
{
	const int half = PercentOfHeight( 18, 42, random );
	for( const VObj::CPoint end : { top, bottom } ) {
		const int shift = PercentOfHeight( -7, 7, random );
		const int rise = PercentOfHeight( -3, 7, random );
		Draw( { end.x + shift - half, end.y + rise }, { end.x + shift + half, end.y - rise } );
	}
	return Finish();
}

// Copies and signs side by side: apart, touching or overlapping. It knows whose each pixel is, and so can read the images
// that the module cuts from it without fail.
class CWrittenLine : public CScriptedCharacterReader {
public:
	static constexpr size_t MaxLength = 10;

	CWrittenLine( std::vector<CLesson> copies, std::mt19937& random );

	// With what the line's description tells of their places.
	const std::vector<CLesson>& Copies() const { return copies; }

	// The images between cuts that clearly are one of the copies, or clearly none.
	std::vector<CLesson> Cut();

	void Read( const CVectorImageRecognizer&, bool, CRecResult& ) override;

private:
	std::vector<CLesson> copies;
	const int bestQuality;						// where it doubts, the module tries more cuts
	int width = 0;
	int height = 0;
	std::vector<uint16_t> owners;				// of each pixel: a bit for each copy
	CLineDescription description;
	std::vector<CLesson> cutImages;

	void Describe( int baseLine, int capitalHeight, std::mt19937& );
};

CWrittenLine::CWrittenLine( std::vector<CLesson> writing, std::mt19937& random ) :
	copies( std::move( writing ) ), bestQuality( std::min<int>( 30 + random() % 50, CRecVariant::PerfectQuality ) )
{
	const int size = copies.front().SmallLetters * 3 / 2;
	const int baseLine = std::ranges::max( copies, {}, &CLesson::BaseLine ).BaseLine;
	std::uniform_int_distribution gap( -size / 8, copies.front().Alphabet == Digits ? size / 10 : size / 4 );
	// In a comb, narrow letters are far apart.
	constexpr int linesOfComb = 3;
	const int pitch = copies.front().Alphabet == Capitals && random() % linesOfComb == 0
		? size * std::uniform_int_distribution( 70, 110 )( random ) / 100 : 0;
	int centre = 0;
	std::vector<VObj::CPoint> places;
	for( const CLesson& copy : copies ) {
		const int half = copy.Image->Width() / 2;
		const int left = places.empty() ? 0 : std::max( { width + gap( random ), places.back().x, centre + pitch - half } );
		centre = left + half;
		places.push_back( { left, baseLine - copy.BaseLine } );
		width = std::max( width, left + copy.Image->Width() );
		height = std::max( height, places.back().y + copy.Image->Height() );
	}
	owners.resize( width * height );
	for( size_t i = 0; i < copies.size(); i++ ) {
		ForEachBlackPixel( copies[i].Image,
			[&]( int x, int y ) { owners[( places[i].y + y ) * width + places[i].x + x] |= 1 << i; } );
	}
	Describe( baseLine, size, random );
	for( size_t i = 0; i < copies.size(); i++ ) {
		copies[i].BaseLine = description.BaseLine - places[i].y;
		copies[i].SmallLetters = description.Height;
	}
}

// Some hosts know where a field has its line, others take all ink for capitals.
void CWrittenLine::Describe( int baseLine, int capitalHeight, std::mt19937& random )
{
	const bool isByInk = random() % 2 == 0;
	const int error = std::uniform_int_distribution( -capitalHeight / 12, capitalHeight / 12 )( random );
	description.BaseLine = isByInk ? height - 1 : std::clamp( baseLine + error, 1, height - 1 );
	description.Height = ( isByInk ? height : capitalHeight + error ) * 2 / 3;
	description.ImageWidth = width;
	description.ImageHeight = height;
}

std::vector<CLesson> CWrittenLine::Cut()
{
	CRasterImage image( width, height );
	for( int i = 0; i < width * height; i++ ) {
		if( owners[i] != 0 ) {
			image.SetBlack( i % width, i / width );
		}
	}
	const VObj::CPtr<CVectorLine> line = CreateLine( RasterToRLEImage( image ), description, 0, 0 );
	if( !line->Parts().empty() ) {
		CTestCharacterGraph( *line ).Grow();
	}
	return std::move( cutImages );
}

// An image is a character if it has most of one copy and little of any other.
void CWrittenLine::Read( const CVectorImageRecognizer& arc, bool, CRecResult& result )
{
	// It takes less to make another letter of a letter: an R has little more than a P.
	const TAlphabet alphabet = copies.front().Alphabet;
	const float leastRight = alphabet == Digits ? 0.6f : 0.82f;
	const float greatestWrong = alphabet == Digits ? 0.5f : 0.72f;

	const CRLEImage& image = arc.Image().Image();
	const VObj::CRect& rect = arc.Image().Rect();
	const double slant = arc.Line().GetSlant().Double();
	std::array<int, 1 << MaxLength> countsByOwners{};
	ForEachBlackPixel( image, [&]( int x, int y ) {
		// Where it was before the line was set upright.
		const int row = rect.top + y;
		const int column = rect.left + x + arc.Line().Description().Offset.x - static_cast<int>( slant * row );
		countsByOwners[owners[row * width + std::clamp( column, 0, width - 1 )]]++;
	} );
	std::array<float, MaxLength> shares{};
	for( size_t i = 0; i < copies.size(); i++ ) {
		for( size_t bits = 0; bits < countsByOwners.size(); bits++ ) {
			shares[i] += ( bits >> i & 1 ) != 0 ? static_cast<float>( countsByOwners[bits] ) : 0;
		}
		shares[i] /= static_cast<float>( copies[i].Image.GetBlackPixelCount() );
	}
	const auto greatest = std::ranges::max_element( shares );
	const float ownShare = std::min( std::exchange( *greatest, 0.f ), 1.f );
	const float fit = std::max( ownShare - std::ranges::max( shares ), 0.f );
	// A narrow bit may well look like a 1, and so may a leaning one of a digit. A low one looks like a hyphen or a comma.
	const int strokeCount = CountStrokes( image );
	const bool isNarrow = 5 * image->Width() < 2 * image->Height();
	const bool isStroke = ( alphabet == Digits && strokeCount == 1 ) || ( isNarrow && strokeCount < 2 );
	const int size = std::max( image->Width(), image->Height() );
	const int smallLetters = arc.Image().SmallLetterPixels();
	const bool isSign = alphabet == Digits && 4 * image->Height() < 3 * smallLetters && 4 * size > smallLetters;
	if( fit >= leastRight || ( fit <= greatestWrong && !isStroke && !isSign ) ) {
		cutImages.push_back( { image, alphabet, copies[greatest - shares.begin()].Code, fit >= leastRight,
			arc.Image().BaseLine(), arc.Image().SmallLetterPixels() } );
	}
	// Any grapheme will do for which the module has no rules of its own.
	CRecVariant& variant = result.emplace_back();
	variant.Grapheme = FindGraphemeCode( "3" );
	variant.Quality = static_cast<int16_t>( fit * static_cast<float>( bestQuality ) );
}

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

// A character that is much smaller than the others hardly reaches the frame: it stays whole. So does one of which nobody
// could tell the rest, as a U that would become two strokes, or an L that would become one.
void CFrame::CutOff( CRLEImage& image ) const
{
	const int rows = RowsAbove + RowsBelow;
	if( rows > 0 && image && image->Height() > 2 * rows ) {
		CRLEImage rest = image.Crop( { 0, RowsAbove, image->Width(), image->Height() - RowsBelow } );
		int above;
		int left;
		rest.TrimToBlack( above, left );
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
	size_t signRoom = CWrittenLine::MaxLength - copies.size();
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

} // namespace

// Many people begin a 1 with an upstroke and give an I two bars, even if few of the sheets' writers do.
CLesson MakeCopy( const CSample& sample, const CDistortion& distortion, std::mt19937& random )
{
	constexpr int leastStemHeight = 20;
	const CRLEImage image = sample.GetCopy( distortion );
	if( !image || sample.Code != BareStroke || image->Height() < leastStemHeight || random() % 4 != 0 ) {
		return StandOnLine( image, sample.Alphabet, sample.Code );
	}
	return sample.Alphabet == Digits ? StandOnLine( CStem( image ).AddUpstroke( random ), Digits, FindGraphemeCode( "1" ) )
		: StandOnLine( CStem( image ).AddBars( random ), Capitals, FindGraphemeCode( "I" ) );
}

// An I or a 1 in any form.
static bool IsUpright( const CSample* sample )
{
	constexpr GraphemeCode uprights[] = { BareStroke, FindGraphemeCode( "1" ), FindGraphemeCode( "I" ) };
	return std::ranges::find( uprights, sample->Code ) != std::end( uprights );
}

// Side by side, two of them look like a U, an N or an I with bars. Among 26 letters they would hardly ever meet.
static void PairUprights( std::vector<const CSample*>& samples )
{
	auto single = samples.end();
	for( auto place = samples.begin(); place != samples.end(); place++ ) {
		if( IsUpright( *place ) ) {
			if( single == samples.end() ) {
				single = place;
			} else {
				std::iter_swap( single + 1, place );
				single = samples.end();
			}
		}
	}
}

CCourse::CCourse( std::span<const CSample> samples, int roundCount, int cutsOfCopy ) : cutsOfCopy( cutsOfCopy )
{
	constexpr ptrdiff_t chapterLength = 50 * charactersOfLine;
	constexpr int digitRepeats = 3;					// there are fewer of them
	constexpr int uprightLetterRepeats = 2;			// for more pairs
	CChapter ofAlphabet[2];
	for( const CSample& sample : samples ) {
		CChapter& list = ofAlphabet[sample.Alphabet];
		list.insert( list.end(),
			sample.Alphabet == Digits ? digitRepeats : IsUpright( &sample ) ? uprightLetterRepeats : 1, &sample );
	}
	std::mt19937 random;
	for( int round = 0; round < roundCount; round++ ) {
		for( CChapter& list : ofAlphabet ) {
			std::ranges::shuffle( list, random );
			PairUprights( list );
			for( auto first = list.begin(); first != list.end(); first += chapters.back().size() ) {
				chapters.emplace_back( first, first + std::min( chapterLength, list.end() - first ) );
			}
		}
	}
}

std::vector<CLesson> CCourse::MakeLessons( const CChapter& chapter, std::mt19937& random ) const
{
	std::vector<CLesson> lessons;
	for( size_t first = 0; first < chapter.size(); first += charactersOfLine ) {
		const size_t length = std::min( charactersOfLine, chapter.size() - first );
		const std::vector<CLesson> copies = MakeCopies( std::span( chapter ).subspan( first, length ), random );
		if( !copies.empty() ) {
			CWrittenLine line( Write( copies, random ), random );
			std::ranges::copy( line.Copies(), std::back_inserter( lessons ) );
			std::ranges::sample( line.Cut(), std::back_inserter( lessons ), cutsOfCopy * line.Copies().size(), random );
		}
	}
	return lessons;
}
