/*
 * Decides where a character of free handprint that begins at this cut may end, and connects the
 * cut with those borders. SetCutWindows bounds the search by the line's height and its gaps;
 * CreateArcsAtBorders then looks at gaps and CreateArcsAtCuts at borders within ink, both inside
 * these windows. RegisterArc and OnArcAccepted narrow the same windows by what the arcs were read
 * as, so the order in which borders are tried matters.
 */
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/HandprintedSplitter.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>

std::unique_ptr<CVectorImageSplitter> CHandprintedSplitter::Clone( int border, CRLEBound cut ) const
{
	return std::make_unique<CHandprintedSplitter>( Graph(), border, std::move( cut ), BaseLine() );
}

void CHandprintedSplitter::SetCutWindows()
{
	CVectorImageSplitter::SetCutWindows();
	CCutSearch& search = Search();
	const auto& borders = Line().Division().Borders();
	const int height = Line().Description().Height;
	// With a height of 30 the search ends 60 columns further on in a comb field, and 90 elsewhere.
	const int maxWidth = ( ( Line().Flags() & CVectorLine::CombField ) != 0 ? 2 : 3 ) * height;
	search.Limit( GetRightX() + maxWidth );
	if( Border() >= Graph().LastBorder() ) {
		return;
	}
	int i = FindBorder( []( const CDivisionBorder& next ) { return next.Kind >= CDivisionBorder::BetweenComponents; } );
	// White behind the piece of ink ends the search for cuts through it. If this cut itself goes
	// through ink, arcs end there too, so the rest of a cut piece isn't joined with the next one.
	if( borders[i].Gap() > 0 ) {
		search.cutWindow.Limit( borders[i].X0 );
		if( IsSimpleCut() ) {
			search.arcWindow.Limit( borders[i].X0 );
		}
	}
	for( ; i < Graph().LastBorder() && borders[i].X0 < search.arcWindow.upper; i++ ) {
		// With a height of 30, a gap of more than 10 columns that begins more than 15 columns on
		// is taken as the end of the character.
		if( borders[i].Kind >= CDivisionBorder::CharacterGap && 3 * borders[i].Gap() > height
			&& 2 * ( borders[i].X0 - GetRightX() ) > height )
		{
			search.Limit( borders[i].X0 );
		}
	}
}

void CHandprintedSplitter::CreateArcsAtBorders()
{
	const CCutSearch& search = Search();
	const auto& borders = Line().Division().Borders();
	const int last = Graph().LastBorder();
	// Gaps between characters and the line's last border come first, those between mere components
	// second. The windows are read anew for each border, so whatever has narrowed them by then
	// holds for the rest.
	for( const bool isStrongPass : { true, false } ) {
		for( int i = Border() + 1; i <= last; i++ ) {
			const CDivisionBorder& next = borders[i];
			const bool isStrong = next.Kind >= CDivisionBorder::CharacterGap || i == last;
			if( isStrong != isStrongPass || ( !isStrong && next.Kind < CDivisionBorder::BetweenComponents ) ) {
				continue;
			}
			if( next.X0 > search.arcWindow.upper ) {
				break;
			}
			const bool isOverlapped = !isStrong && next.Gap() < 0 && next.X1 < search.cutWindow.lower;
			if( next.X0 >= search.arcWindow.lower && !isOverlapped ) {
				ConnectToBorder( i );
			}
		}
	}
}

void CHandprintedSplitter::CreateArcsAtCuts()
{
	if( Search().cutWindow.IsEmpty() ) {
		return;
	}
	// What follows a cut through ink may be too little for a character.
	int first = Border() + 1;
	// Each border that leaves only a little ink or a single stroke before it is tried at once. The
	// likeliest cut is then sought behind them.
	while( IsSimpleCut() && first <= Graph().LastBorder()
		&& ( Line().IsSmallInkRange( Border(), first ) || Line().IsSingleStrokeRange( Border(), first ) ) )
	{
		TryCut( first );
		first++;
	}

	const int likeliest = FindLikeliestCut( first );
	bool goesOn = likeliest != NoBorder;
	// Goes outwards from the likeliest cut: with 7 as the likeliest and 5 as the first, the order
	// is 7, 6, 8, 5, 9. It ends when neither side has a border left in the window.
	for( int i = 0; goesOn; i++ ) {
		const bool isRightTried = TryCut( likeliest + i );
		const bool isLeftTried = likeliest - 1 - i >= first && TryCut( likeliest - 1 - i );
		goesOn = isRightTried || isLeftTried;
	}
}

// The cut through ink that is closest to where a letter of usual width would end, from a border on.
int CHandprintedSplitter::FindLikeliestCut( int first ) const
{
	const CCutSearch::CWindow& window = Search().cutWindow;
	const auto& borders = Line().Division().Borders();
	// With a right edge of 100 and a height of 30 this is column 120, or the window's start if
	// that is further right.
	const int expected = std::max( window.lower, GetRightX() + 2 * Line().Description().Height / 3 );
	int best = NoBorder;
	int bestDistance = INT32_MAX;
	for( int i = first; i < Graph().LastBorder() && borders[i].X0 <= window.upper; i++ ) {
		if( borders[i].Kind >= CDivisionBorder::BetweenComponents || borders[i].X0 < window.lower ) {
			continue;
		}
		const int distance = std::abs( borders[i].X0 - expected );
		// Borders run from left to right, so once the distance grows it won't shrink again. Of two
		// equally close borders the right one wins.
		if( distance > bestDistance ) {
			break;
		}
		best = i;
		bestDistance = distance;
	}
	return best;
}

// False when the border lies outside of what is searched for cuts.
bool CHandprintedSplitter::TryCut( int place )
{
	if( place >= Graph().LastBorder() ) {
		return false;
	}
	const CDivisionBorder& next = Line().Division().Borders()[place];
	if( !Search().cutWindow.Has( next.X0 ) ) {
		return false;
	}
	// A gap gets no arc here, as CreateArcsAtBorders deals with it, but it still counts as tried,
	// so that the walk goes on past it.
	if( next.Kind < CDivisionBorder::BetweenComponents ) {
		ConnectToBorder( place );
	}
	return true;
}

int CHandprintedSplitter::FindForcedBorder() const
{
	const int next = FindBorder(
		[]( const CDivisionBorder& border ) { return border.Kind >= CDivisionBorder::BetweenComponents; } );
	// Without a gap ahead the very next border is taken, even one within ink.
	return Line().Division().Borders()[next].Kind >= CDivisionBorder::BetweenComponents ? next : Border() + 1;
}

void CHandprintedSplitter::RegisterArc( CVectorImageRecognizer& arc )
{
	constexpr int minQuality = 40;

	CVectorImageSplitter::RegisterArc( arc );
	if( arc.IsRejected() ) {
		return;
	}
	CCutSearch& search = Search();
	const GraphemeCode grapheme = arc.BestGrapheme();
	const CVectorImageSplitter& target = *arc.Target();
	const int height = Line().Description().Height;
	const int x = target.GetLeftX();
	const int width = arc.VectorWidth();
	// A low image beside a cut through ink may be a mere scrap, so it never narrows the windows.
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
		// An end that is no clear gap counts only for complex graphemes, and leaves some play:
		// with x at 100, a width of 30 and a height of 30, the search goes on from 90 to 130.
		if( !AccentedVariantGraphemes.Has( grapheme ) ) {
			search.Raise( x - width / 3 );
		}
		if( !CrossedGraphemes.Has( grapheme ) ) {
			search.Limit( x + std::max( width, 2 * height / 3 ) );
		}
		return;
	}
	if( !AccentedVariantGraphemes.Has( grapheme ) ) {
		// Only the window for cuts through ink is raised, so nearer gaps can still end a
		// character.
		search.cutWindow.Raise( x );
	}
	if( !NarrowOrPunctuationGraphemes.Has( grapheme ) && !CrossedOrOpenGraphemes.Has( grapheme ) ) {
		search.Limit( x );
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
	// This looks at the target's own arcs, so they must have been created before; without them
	// nothing is settled.
	if( std::ranges::any_of( target.Arcs(), []( const CVectorImageRecognizer* next ) {
		return WideLetterGraphemes.Has( next->BestGrapheme() ) && next->HasStructuralSupport();
	} ) )
	{
		Search().Raise( target.GetLeftX() );
		Search().Limit( target.GetLeftX() );
	}
}
