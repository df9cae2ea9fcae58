#include <Context/RecognitionContext.h>
#include <Tavel/Line/HandprintedLine.h>
#include <Tavel/Line/LineSpacesStatistics.h>

bool CHandprintedLine::AnalyzeSpacing()
{
	constexpr int minWidth = 2;

	const VObj::rational pitch = ( flags & CombField ) == 0 ? 0 : CRecognitionContext::Current().RequestCombPitch;
	if( pitch != 0 ) {
		const int cellWidth = ( description.Resolution * pitch ).RoundHalfUp();
		SetGapLimits( 11 * cellWidth / 10, 9 * cellWidth / 10 );
	} else if( CLineSpacesStatistics statistics( *this ); statistics.Analyze() ) {
		SetGapLimits( statistics.WordThreshold(), statistics.CharThreshold() );
	} else {
		const int height = description.Height;
		const int limit = std::max( inkWidth > 2 * height ? 4 * height / 3 : 3 * height, TypicalCharWidth() );
		SetGapLimits( limit, limit );
	}
	ClassifyGaps( wordGapLimit, std::max( Round( penWidth ), minWidth ), std::max( Round( 2 * penWidth ), minWidth ) );
	ComputeMeanWordGap();
	return true;
}
