#include <Tavel/Line/GridPeriodFinder.h>
#include <cmath>

using namespace VObj;

static int Share( double factor, int value )
{
	return static_cast<int>( std::lround( factor * value ) );
}

CGridPeriodFinder::CGridPeriodFinder( const CGridCells& source, rational step, int tolerance ) :
	source( source ), step( step ), tolerance( tolerance )
{
	Verify( step.Numerator() >= 1 && tolerance >= 0 );
}

void CGridPeriodFinder::SetPeriodRange( rational lowest, rational highest )
{
	minPeriod = std::max( lowest, rational( 1 ) );
	maxPeriod = std::max( highest, minPeriod );
}

int CGridPeriodFinder::GetMonospaceCellPosition( int index ) const
{
	if( 0 <= index && index < borders.Size() ) {
		return borders[index];
	}
	Verify( !segmentPhases.empty() );
	return ( bestPeriod * index + segmentPhases.back() ).RoundHalfUp();
}

bool CGridPeriodFinder::FindPeriod( int mode )
{
	constexpr int minCells = 3;

	Verify( minPeriod > 0 && 0 <= mode && mode <= 3 );
	const int count = source.Size();
	borders.clear();
	segmentPhases.clear();
	if( count < minCells ) {
		return false;
	}
	totalZone = 0;
	int segments = 1;
	for( int i = 1; i < count - 1; i++ ) {
		totalZone += ZoneWidth( i );
		segments += source[i].SplitMark;
	}
	segmentPhases.resize( segments );
	std::ranges::fill( segmentPhases, UnknownPhase );
	const bool isFound = Search() && FillUnknownPhases();
	borders.clear();
	if( isFound ) {
		int end = 0;
		for( int& phase : segmentPhases ) {
			end = FindSegmentEnd( end );
			AppendBorders( phase, end );
		}
	}
	return isFound;
}

// Where borders count for a gap: zones don't overlap.
int CGridPeriodFinder::ZoneStart( int cell ) const
{
	const int start = source[cell].x0 - tolerance;
	return cell == 0 ? start : std::max( start, ( source[cell - 1].x1 + source[cell].x0 ) / 2 + 1 );
}

int CGridPeriodFinder::ZoneEnd( int cell ) const
{
	const int end = source[cell].x1 + tolerance;
	return cell == source.Size() - 1 ? end : std::min( end, ( source[cell].x1 + source[cell + 1].x0 ) / 2 );
}

int CGridPeriodFinder::FindSegmentEnd( int start ) const
{
	int end = start + 1;
	while( end < source.Size() - 1 && !source[end].SplitMark ) {
		end++;
	}
	return std::min( end, source.Size() - 1 );
}

bool CGridPeriodFinder::Search()
{
	bestScore = 0;
	bestPeriod = -1;
	bestPhase = UnknownPhase;
	const int last = source.Size() - 1;
	for( rational period = minPeriod; period <= maxPeriod; period += step ) {
		LayTrialBorders( period );
		const int phase = PhaseScan( period.RoundHalfUp(), 0, last );
		const int score = phase == UnknownPhase ? 0 : Score( phase );
		if( score >= bestScore ) {
			bestScore = score;
			bestPeriod = period;
			bestPhase = phase;
		}
	}
	if( bestScore < 1 ) {
		return false;
	}
	LayTrialBorders( bestPeriod );
	int start = 0;
	for( int& phase : segmentPhases ) {
		const int end = FindSegmentEnd( start );
		phase = PhaseScan( bestPeriod.RoundHalfUp(), start, end );
		start = end;
	}
	return true;
}

// Without a phase: the second border is at 0.
void CGridPeriodFinder::LayTrialBorders( rational period )
{
	constexpr int minCount = 16;

	const int width = tolerance + 1 + source.back().x1;
	const int count = std::max( ( rational( width ) / period ).RoundHalfUp() + 2, minCount ) + 1;
	const int64_t length = ( period * count ).RoundHalfUp();
	borders.resize( count + 1 );
	for( int i = 0; i <= count; i++ ) {
		borders[i] = static_cast<int>( ( i * length + count / 2 ) / count );
	}
	const int origin = borders[1];
	for( int& border : borders ) {
		border -= origin;
	}
}

int CGridPeriodFinder::CountBordersUpTo( int x ) const
{
	return static_cast<int>( std::ranges::upper_bound( borders, x ) - borders.begin() );
}

// The shift of the borders by which most gaps between the two get one.
int CGridPeriodFinder::PhaseScan( int period, int first, int last ) const
{
	const bool isWholeLine = first == 0 && last == source.Size() - 1;
	if( last - first - 1 < ( isWholeLine ? 2 : 3 ) ) {
		return UnknownPhase;
	}
	// What changes from one phase to the next in the number of borders that fall into gaps.
	CFastArray<int, 128> coverage( period + 2 );
	const auto add = [&coverage, period]( int phase, int change ) {
		coverage[std::clamp( phase, 0, period + 1 )] += change;
	};
	const auto offsetOf = [this]( int x, int count ) { return x - borders[std::max( count - 1, 0 )]; };

	const int firstEnd = ZoneEnd( first );
	const int firstCount = CountBordersUpTo( firstEnd );
	add( 0, 2 );
	if( firstCount <= 1 ) {
		add( offsetOf( firstEnd, firstCount ) + 1, -1 );
	}
	for( int i = first + 1; i < last; i++ ) {
		const int startCount = CountBordersUpTo( ZoneStart( i ) );
		const int endCount = CountBordersUpTo( ZoneEnd( i ) );
		const int start = offsetOf( ZoneStart( i ), startCount );
		const int end = offsetOf( ZoneEnd( i ), endCount ) + 1;
		const int between = endCount - startCount;
		if( between > 2 || ( between == 2 && start < end ) ) {
			add( 0, 2 );
		} else {
			add( start, 1 );
			add( end, -1 );
			add( 0, between );
		}
	}
	for( int phase = 1; phase <= period; phase++ ) {
		coverage[phase] += coverage[phase - 1];
	}
	return ChooseMiddlePhase( { coverage.data(), coverage.size() - 1 }, first, last );
}

// Of the phases with the largest coverage those with the fewest borders; of these the middle of the first run.
int CGridPeriodFinder::ChooseMiddlePhase( std::span<const int> coverage, int first, int last ) const
{
	const int largest = *std::ranges::max_element( coverage );
	int fewest = INT_MAX;
	int start = 0;
	int end = 0;
	for( int phase = 0; phase < static_cast<int>( coverage.size() ); phase++ ) {
		if( coverage[phase] != largest ) {
			continue;
		}
		const int count = CountBordersUpTo( ZoneStart( last ) - phase ) - CountBordersUpTo( ZoneEnd( first ) - phase );
		if( count < fewest ) {
			fewest = count;
			start = end = phase;
		} else if( count == fewest && phase == end + 1 ) {
			end = phase;
		}
	}
	return ( start + end ) / 2;
}

int CGridPeriodFinder::FindWidestSingle( int phase ) const
{
	int widest = 0;
	for( int i = 1; i < source.Size() - 1; i++ ) {
		const int count = CountBordersUpTo( ZoneEnd( i ) - phase ) - CountBordersUpTo( ZoneStart( i ) - phase - 1 );
		if( count == 1 ) {
			widest = std::max( widest, ZoneWidth( i ) );
		}
	}
	return widest;
}

// How well the borders agree with the gaps: above 600, or 0.
int CGridPeriodFinder::Score( int phase ) const
{
	constexpr int minScore = 600;

	const int average = totalZone / ( source.Size() - 2 );
	const int widestSingle = FindWidestSingle( phase );
	int next = 0;			// the first border that wasn't looked at
	int total = 0;
	int credit = 0;
	int cost = 0;
	for( int i = 1; i < source.Size(); i++ ) {
		const int start = ZoneStart( i );
		const int end = ZoneEnd( i );
		const int width = end - start;
		for( ; next < borders.Size() && borders[next] + phase < start; next++ ) {
			if( borders[next] + phase > ZoneEnd( i - 1 ) ) {
				cost += Share( 0.6, average );			// goes through a character
			}
		}
		if( width < average / 2 ) {
			continue;
		}
		total += width;
		const int count = CountBordersUpTo( end - phase ) - next;
		if( count <= 0 ) {
			cost += Share( 0.9, width );
			continue;
		}
		credit += width;
		if( count >= 2 ) {
			if( width < 1.5 * widestSingle ) {
				cost += Share( 0.2, width );
			}
			next += 2;
			continue;
		}
		const int border = borders[next++] + phase;
		if( std::min( border - start, end - border ) < 0.15 * width ) {
			cost += Share( 0.3, width );
		}
	}
	const int score = static_cast<int>( std::lround( ( credit - cost ) * 1000.0 / std::max( total, 1 ) ) );
	return score > minScore ? score : 0;
}

// Stretches that are too short for a phase of their own take that of the line or of their neighbour.
bool CGridPeriodFinder::FillUnknownPhases()
{
	constexpr int manySegments = 6;
	constexpr int longRun = 3;

	const int count = segmentPhases.Size();
	int end = 0;
	for( int start = 0; start < count; start = end ) {
		end = start + 1;
		if( segmentPhases[start] != UnknownPhase ) {
			continue;
		}
		while( end < count && segmentPhases[end] == UnknownPhase ) {
			end++;
		}
		const int neighbour = start > 0 ? segmentPhases[start - 1] : end < count ? segmentPhases[end] : UnknownPhase;
		const bool takesLine = end - start >= longRun || count < manySegments;
		const int phase = takesLine && bestPhase != UnknownPhase ? bestPhase : neighbour;
		if( phase == UnknownPhase ) {
			return false;
		}
		std::fill( segmentPhases.begin() + start, segmentPhases.begin() + end, phase );
	}
	return true;
}

// Moves the phase by a cell where that keeps the distance between two stretches nearest to the period.
void CGridPeriodFinder::AppendBorders( int& phase, int endCell )
{
	const int period = bestPeriod.RoundHalfUp();
	const auto nextBorder = [this, &phase] { return ( bestPeriod * borders.Size() + phase ).RoundHalfUp(); };
	if( !borders.empty() ) {
		const int distance = nextBorder() - borders.back();
		phase += distance > 3 * period / 2 ? -period : distance < period / 2 ? period : 0;
	}
	do {
		borders.push_back( nextBorder() );
	} while( borders.back() < source[endCell].x0 );
}
