// How a line gets its gaps, its measures and its parts.
#include <Context/ContextEngine.h>
#include <Context/RecognitionContext.h>
#include <Graphemes/GraphemeClasses.h>
#include <Tavel/Division/VectorLineDivisionBuilder.h>
#include <Tavel/Line/BaseLineAdjustment.h>
#include <Tavel/Line/Line.h>
#include <Tavel/Line/LineGaps.h>
#include <Tavel/Line/NoisePartsTrimmer.h>
#include <numeric>

using namespace VObj;

bool CVectorLine::Build()
{
	Verify( parts.empty() && division.PartsCount() == 0 );
	Divide();
	FindGaps();
	if( gaps.size() < 2 || division.PartsCount() == 0 ) {
		return ( flags & Monospace ) == 0;				// nothing is written there
	}
	MeasureStrokeWidth();
	WeighRows();
	if( !AnalyzeSpacing() ) {
		return false;
	}
	if( !IsDivided() ) {
		AddPart( 0, division.PartsCount() );
		parts.back().WidestPiece = 0;
		parts.back().BuildFlags = LinePart::Undivided;
		return true;
	}
	GradeBorders();
	AdjustBaseRow();
	int first = 0;
	for( int i = 1; i <= division.PartsCount(); i++ ) {
		if( division.Borders()[i].Kind == CDivisionBorder::WordGap ) {
			AddPart( first, i );
			first = i;
		}
	}
	CNoisePartsTrimmer( *this ).Trim();
	return true;
}

void CVectorLine::Divide()
{
	const CContextEngine::CLayer& layer = CRecognitionContext::Current().Engine.Layer( alphabetIndex );
	const bool hasNoPunctuation = ( layer.SubstitutionGraphemes & PunctuationGraphemes ).IsEmpty();
	CVectorLineDivisionBuilder( vectorImage, image.Transpose(), division, description.Height, penWidth, hasNoPunctuation )
		.Build();
}

void CVectorLine::FindGaps()
{
	constexpr int minTolerance = 3;

	const int part = ( flags & ( Monospace | CombField ) ) != 0 ? 8 : 3;
	const CGapFinder finder = FindLineGaps( image, description.Height, std::max( description.Height / part, minTolerance ) );
	gaps = finder.Gaps();
	inkWidth = finder.GetInkWidth();
	Verify( gaps.front().left == 0 && gaps.back().right == image->Width() );
	SetGapClass( gaps.front(), CGap::WordGap );
	SetGapClass( gaps.back(), CGap::WordGap );
}

namespace {

// The number of black runs by their length.
class CRunLengths {
public:
	CRunLengths( const CRLEImage& image, int endLength ) : counts( endLength )
	{
		const CRLERun* run = image->Rows();
		for( int y = 0; y < image->Height(); y++, run++ ) {
			for( ; !run->IsRowEnd(); run++ ) {
				if( run->Length() < endLength ) {
					counts[run->Length()]++;
				}
			}
		}
	}

	int64_t CountAll() const { return std::accumulate( counts.begin(), counts.end(), int64_t( 0 ) ); }
	// The mean of those from one length up to another; 0 when there are none.
	rational Mean( int begin, int end ) const
	{
		int64_t count = 0;
		int64_t sum = 0;
		for( int i = begin; i < end; i++ ) {
			count += counts[i];
			sum += int64_t( i ) * counts[i];
		}
		return count == 0 ? rational() : rational( sum, count );
	}
	// Around the most frequent length that isn't far from the mean.
	rational FindTypical() const
	{
		const int mean = Mean( 0, Size() ).RoundHalfAway();
		int peak = mean / 2;
		for( int i = peak + 1; i < std::min( 3 * mean / 2, Size() ); i++ ) {
			if( Smoothed( i ) > Smoothed( peak ) ) {
				peak = i;
			}
		}
		const int centre = std::min( peak, 4 * Size() / 5 );
		const int distance = std::max( centre / 4, 2 );
		return Mean( std::max( centre - distance, 0 ), std::min( Size(), centre + distance ) );
	}

private:
	CArray<int> counts;

	int Size() const { return static_cast<int>( counts.size() ); }
	int64_t Smoothed( int length ) const
	{
		static constexpr int weights[] = { 1, 2, 4, 2, 1 };
		int64_t result = 0;
		for( int i = 0; i < 5; i++ ) {
			const int place = length + i - 2;
			result += 0 <= place && place < Size() ? int64_t( weights[i] ) * counts[place] : 0;
		}
		return result;
	}
};

} // namespace

void CVectorLine::MeasureStrokeWidth()
{
	const CRunLengths runs( image, rational( 2 * int64_t( description.Height ), 3 ).RoundHalfUp() );
	strokeWidth = runs.CountAll() < description.Height ? std::max( description.Height / 10, 2 ) : runs.FindTypical();
}

// Ink counts by how much of it a dot of the pen has, most between the base line and the top of high letters. Where
// full stops may stand a smaller dot is enough.
void CVectorLine::WeighRows()
{
	constexpr int weight = 1000;
	const auto divided = []( int divisor ) { return ( weight + divisor - 1 ) / divisor; };

	const int64_t pen = penWidth.Raw();
	const int dot = std::max( static_cast<int>( ( pen * pen + ( 1 << 19 ) ) >> 20 ), 1 );
	const GraphemeSet& graphemes = CRecognitionContext::Current().Engine.Layer( alphabetIndex ).Graphemes;
	constexpr GraphemeSet stops( ". ," );
	const int lowDot = ( graphemes & stops ).IsEmpty() ? dot : std::max( ( dot + 1 ) / 2, 1 );
	maxRowWeightDivisor = 3 * dot;

	const int height = description.Height;
	const auto fillUpTo = [this]( int end, int value ) {
		const int count = std::clamp( end, static_cast<int>( rowWeights.size() ), image->Height() );
		rowWeights.resize( count, value );
	};
	rowWeights.clear();
	fillUpTo( description.BaseLine - 3 * height / 2, divided( maxRowWeightDivisor ) );
	fillUpTo( description.BaseLine - height / 4, divided( dot ) );
	fillUpTo( description.BaseLine + height / 4, divided( lowDot ) );
	fillUpTo( image->Height(), divided( maxRowWeightDivisor ) );
}

// A line stays in one piece when it is too small for text, or nothing but small pieces that are scattered over its height.
bool CVectorLine::IsDivided() const
{
	constexpr int minSkeletonRows = 5;
	constexpr int minRows = 10;

	const int rows = vectorImage.Rect().bottom - vectorImage.Rect().top;
	if( rows < minSkeletonRows || image->Height() < minRows
		|| description.Height < description.Resolution.RoundHalfUp() / 20 )
	{
		return false;
	}
	const int smallSize = std::max( description.Height / 5, Round( 3 * penWidth ) );
	return rows < 2 * smallSize || std::ranges::any_of( division.Parts(),
		[smallSize]( const CDivisionPart& part ) { return part.MaxSide > smallSize; } );
}

// A border between components is as strong as the strongest gap that it lies in.
void CVectorLine::GradeBorders()
{
	static constexpr CDivisionBorder::TKind kinds[] = { CDivisionBorder::WordGap, CDivisionBorder::CharacterGap,
		CDivisionBorder::BetweenComponents };

	const auto& borders = division.Borders();
	const int last = division.PartsCount();
	int first = 1;
	for( size_t i = 1; i + 1 < gaps.size(); i++ ) {
		const CGap& gap = gaps[i];
		Verify( CGap::WordGap <= gap.GapClass && gap.GapClass <= CGap::NarrowGap );
		while( first <= last && ( borders[first].X1 < gap.right || borders[first].Kind < CDivisionBorder::BetweenComponents ) ) {
			first++;
		}
		for( int border = first; border <= last && borders[border].X0 < gap.left; border++ ) {
			if( borders[border].Kind >= CDivisionBorder::BetweenComponents ) {
				division.SetBorderKind( border, std::max( borders[border].Kind, kinds[gap.GapClass] ) );
			}
		}
	}
	division.SetBorderKind( 0, CDivisionBorder::WordGap );
	division.SetBorderKind( last, CDivisionBorder::WordGap );
}

void CVectorLine::AdjustBaseRow()
{
	if( const std::optional<int> row = AdjustBaseLineByText( *this ) ) {
		baseRow = *row;
	} else if( ( description.DescFlags & CLineDescription::SearchesBaseRow ) != 0 ) {
		baseRow = AdjustBaseLine( image, description.Height, description.BaseLine, false );
	} else {
		baseRow = description.BaseLine;
	}
	baseRowAdjusted = true;
}

void CVectorLine::AddPart( int firstBorder, int lastBorder )
{
	const auto& borders = division.Borders();
	LinePart part{ .Left = borders[firstBorder].X1, .Right = borders[lastBorder].X0, .FirstBorder = firstBorder,
		.LastBorder = lastBorder };
	int pieceLeft = part.Left;
	for( int i = firstBorder + 1; i <= lastBorder; i++ ) {
		if( borders[i].Kind >= CDivisionBorder::BetweenComponents ) {
			part.WidestPiece = std::max( part.WidestPiece, borders[i].X0 - pieceLeft );
			pieceLeft = borders[i].X1;
		}
	}
	parts.push_back( part );
}
