#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/HandprintedSplitter.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>

CHandprintedSplitter::CHandprintedSplitter( CCharacterGraph& graph, int border, CRLEBound cut, int baseLine ) :
	CVectorImageSplitter( graph, border, std::move( cut ), baseLine ), nextCut( border + 1 )
{
}

std::unique_ptr<CVectorImageSplitter> CHandprintedSplitter::Clone( int border, CRLEBound cut ) const
{
	return std::make_unique<CHandprintedSplitter>( Graph(), border, std::move( cut ), BaseLine() );
}

void CHandprintedSplitter::SetCutWindows()
{
	CVectorImageSplitter::SetCutWindows();
	const auto& borders = Line().Division().Borders();
	const int height = Line().Description().Height;
	const int maxWidth = ( ( Line().Flags() & CVectorLine::CombField ) != 0 ? 2 : 3 ) * height;
	arcWindow.Limit( GetRightX() + maxWidth );
	cutWindow.Limit( GetRightX() + maxWidth );
	if( Border() >= Graph().LastBorder() ) {
		return;
	}
	int i = FindBorder( []( const CDivisionBorder& next ) { return next.Kind >= CDivisionBorder::BetweenComponents; } );
	if( borders[i].Gap() > 0 ) {
		cutWindow.Limit( borders[i].X0 );
		if( IsSimpleCut() ) {
			arcWindow.Limit( borders[i].X0 );
		}
	}
	for( ; i < Graph().LastBorder() && borders[i].X0 < arcWindow.upper; i++ ) {
		if( borders[i].Kind >= CDivisionBorder::CharacterGap && 3 * borders[i].Gap() > height
			&& 2 * ( borders[i].X0 - GetRightX() ) > height )
		{
			arcWindow.Limit( borders[i].X0 );
			cutWindow.Limit( borders[i].X0 );
		}
	}
}

void CHandprintedSplitter::CreateArcsAtBorders()
{
	const auto& borders = Line().Division().Borders();
	const int last = Graph().LastBorder();
	for( const bool isStrongPass : { true, false } ) {
		for( int i = Border() + 1; i <= last; i++ ) {
			const CDivisionBorder& next = borders[i];
			const bool isStrong = next.Kind >= CDivisionBorder::CharacterGap || i == last;
			if( isStrong != isStrongPass || ( !isStrong && next.Kind < CDivisionBorder::BetweenComponents ) ) {
				continue;
			}
			if( next.X0 > arcWindow.upper ) {
				break;
			}
			const bool isOverlapped = !isStrong && next.Gap() < 0 && next.X1 < cutWindow.lower;
			if( next.X0 >= arcWindow.lower && !isOverlapped ) {
				ConnectToBorder( i );
			}
		}
	}
}

void CHandprintedSplitter::CreateArcsAtCuts()
{
	if( cutWindow.IsEmpty() ) {
		return;
	}
	const CVectorLine& line = Line();
	const auto& borders = line.Division().Borders();
	const int last = Graph().LastBorder();
	if( IsSimpleCut() ) {
		while( nextCut <= last
			&& ( line.IsSmallInkRange( Border(), nextCut ) || line.IsSingleStrokeRange( Border(), nextCut ) ) )
		{
			TryCut( nextCut );
			nextCut++;
		}
	}

	// From the likeliest place outwards.
	const int target = std::max( cutWindow.lower, GetRightX() + 2 * line.Description().Height / 3 );
	int best = -1;
	int bestDistance = INT32_MAX;
	for( int i = nextCut; i < last && borders[i].X0 <= cutWindow.upper; i++ ) {
		if( borders[i].Kind >= CDivisionBorder::BetweenComponents || borders[i].X0 < cutWindow.lower ) {
			continue;
		}
		const int distance = std::abs( borders[i].X0 - target );
		if( distance > bestDistance ) {
			break;
		}
		best = i;
		bestDistance = distance;
	}
	if( best < 0 ) {
		return;
	}
	bool goesOn = true;
	for( int i = 0; goesOn; i++ ) {
		const bool isRightTried = TryCut( best + i );
		const bool isLeftTried = TryCut( best - 1 - i );
		goesOn = isRightTried || isLeftTried;
	}
}

// False when the border lies outside of what is searched for cuts.
bool CHandprintedSplitter::TryCut( int place )
{
	if( place < nextCut || place >= Graph().LastBorder() ) {
		return false;
	}
	const CDivisionBorder& next = Line().Division().Borders()[place];
	if( !cutWindow.Has( next.X0 ) ) {
		return false;
	}
	if( next.Kind < CDivisionBorder::BetweenComponents ) {
		ConnectToBorder( place );
	}
	return true;
}

int CHandprintedSplitter::FindForcedBorder() const
{
	const int next = FindBorder(
		[]( const CDivisionBorder& border ) { return border.Kind >= CDivisionBorder::BetweenComponents; } );
	return Line().Division().Borders()[next].Kind >= CDivisionBorder::BetweenComponents ? next : Border() + 1;
}

void CHandprintedSplitter::RegisterArc( CVectorImageRecognizer& arc )
{
	constexpr int minQuality = 40;

	CVectorImageSplitter::RegisterArc( arc );
	if( arc.IsRejected() ) {
		return;
	}
	const GraphemeCode grapheme = arc.BestGrapheme();
	const CVectorImageSplitter& target = *arc.Target();
	const int height = Line().Description().Height;
	const int x = target.GetLeftX();
	const int width = arc.VectorWidth();
	if( ( IsSimpleCut() || target.IsSimpleCut() ) && 3 * arc.VectorHeight() <= 2 * height ) {
		if( NarrowGraphemes.Has( grapheme ) ) {
			arc.Reject();
		}
		return;
	}
	if( arc.BestQuality() < minQuality ) {
		return;
	}
	if( target.GetCutKind() < CDivisionBorder::CharacterGap ) {
		if( !ComplexGraphemes.Has( grapheme ) ) {
			return;
		}
		if( !AccentedVariantGraphemes.Has( grapheme ) ) {
			arcWindow.Raise( x - width / 3 );
			cutWindow.Raise( x - width / 3 );
		}
		if( !CrossedGraphemes.Has( grapheme ) ) {
			arcWindow.Limit( x + std::max( width, 2 * height / 3 ) );
			cutWindow.Limit( x + std::max( width, 2 * height / 3 ) );
		}
		return;
	}
	if( !AccentedVariantGraphemes.Has( grapheme ) ) {
		cutWindow.Raise( x );
	}
	if( !NarrowOrPunctuationGraphemes.Has( grapheme ) && !CrossedOrOpenGraphemes.Has( grapheme ) ) {
		arcWindow.Limit( x );
		cutWindow.Limit( x );
	}
}

// Two wide letters in a row that are confirmed by their structure: the cut between them is certain.
void CHandprintedSplitter::OnArcAccepted( CGLDArc& accepted )
{
	CVectorImageSplitter::OnArcAccepted( accepted );
	const auto& arc = static_cast<const CVectorImageRecognizer&>( accepted );
	const CVectorImageSplitter& target = *arc.Target();
	if( 3 * arc.VectorHeight() <= 2 * Line().Description().Height || target.IsRightCutTakenOver()
		|| !arc.HasStructuralSupport()
		|| ( CrossedOrOpenGraphemes.Has( arc.BestGrapheme() ) && target.IsSimpleCut() ) )
	{
		return;
	}
	for( int i = 0; i < target.Arcs().Size(); i++ ) {
		const CVectorImageRecognizer& next = target.Arc( i );
		if( WideLetterGraphemes.Has( next.BestGrapheme() ) && next.HasStructuralSupport() ) {
			const int x = target.GetLeftX();
			for( CWindow* const window : { &arcWindow, &cutWindow } ) {
				window->Raise( x );
				window->Limit( x );
			}
			return;
		}
	}
}
