/*
 * Grows a graph of cuts from left to right by reading the images between them. Split sets the
 * windows and leaves the choice of borders to the derived class, which comes back through
 * ConnectToBorder. There VertexAtBorder finds or makes the right cut, CreateRecognizer builds
 * skeleton and image, and RecognizeChain reads them, or Absorb merges the two cuts. What is
 * learned stands in each cut's CCutSearch, which exists from OnInsert on, so a new cut must get
 * that call before anything else touches it. The graph's memory is asked about again and again on
 * the way, since each step may bring it to its limit.
 */
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/CharacterReader.h>
#include <LineFrag/Settings.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <LineFrag/VectorImageSplitter.h>
#include <Tavel/Line/SpaceMode.h>
#include <VellObjects/Memory.h>
#include <algorithm>

using VObj::Verify;

namespace {

// The skeletons of a screen of dots take of the graph's memory as the images do. They bring the graph to its limit long before
// everything that may stand between two cuts of such a line has been read. A long line of writing shall not come to it: what may
// be a character doesn't count.
void CountMemory( const CVectorImage& image )
{
	constexpr int maxVertices = 20;				// of a character, whatever dirt is around it

	if( image.Vertices().Size() <= maxVertices ) {
		return;
	}
	if( const VObj::IMemoryManager* const memory = VObj::CurrentMemoryManager() ) {
		const size_t size = sizeof( CVectorImage ) + image.Points().size_bytes() + image.Chains().size() * sizeof( CChain )
			+ image.Vertices().size() * sizeof( CVectorVertex );
		memory->Counter().Taken( size );
		memory->Counter().Released( size );			// a graph's memory goes on counting what was given back
	}
}

} // namespace

// The base line counts as known at first if a stroke start is given and the cut is at most five
// letter heights behind it. With a height of 40, an offset of 100 and a stroke start of 120, that
// holds up to column 220: 220 + 100 - 120 = 200.
CVectorImageSplitter::CVectorImageSplitter( CCharacterGraph& owner, int border, CRLEBound bound, int baseRow ) :
	graph( owner ), border( border )
{
	constexpr int maxStrokeDistance = 5;		// in heights of a letter

	cut = std::move( bound );
	baseLine = baseRow;
	strokeStart = owner.StrokeStart;
	const CLineDescription& description = Line().Description();
	hasSpaceMark = description.ContextLineKind == NoSpaces;
	knowsBaseLine = strokeStart >= 0
		&& cut.RightExtent() + description.Offset.x - strokeStart <= maxStrokeDistance * description.Height;
	const VObj::CRect rect = cut.GetCrossingRect();
	cutInkSegment = { { rect.left, rect.top }, { rect.right, rect.bottom } };
}

CVectorImageRecognizer& CVectorImageSplitter::Arc( int index ) const
{
	return *Arcs()[index];
}

std::unique_ptr<CVectorImageRecognizer> CVectorImageSplitter::CreateEmptyRecognizer() const
{
	return std::make_unique<CVectorImageRecognizer>( graph, CImageWithMetrics(), nullptr, border );
}

std::unique_ptr<CVectorImageRecognizer> CVectorImageSplitter::CreateJoinedRecognizer(
	const CVectorImageRecognizer& first, const CVectorImageRecognizer& second ) const
{
	// The two arcs must follow each other, and the first must begin here. The image is then built
	// anew from this cut to the end of the second arc, not put together from the two images. The
	// result may be null, when trimming leaves nothing of the skeleton.
	Verify( first.Source() == this && first.Target() == second.Source() );
	bool hasNothingBetween;
	return CreateRecognizer( *second.Target(), false, hasNothingBetween );
}

void CVectorImageSplitter::Split()
{
	if( IsFinal() ) {
		return;
	}
	const TBoundOrder order = CompareRLEBounds( cut, graph.EndCut() );
	if( order == BoundsAreEqual ) {
		SetFinal();
		return;
	}
	Verify( order == BoundIsLeft );
	// The windows come before the question of memory, so that storedSpread and rightCutX are set
	// even if the graph stops here.
	SetCutWindows();
	if( graph.IsMemoryLarge() ) {
		graph.Stop();
		return;
	}
	// Borders go first: what is read well there narrows the windows before the more numerous cuts
	// are tried.
	CreateArcsAtBorders();
	if( !Settings::ProhibitRecognizeByCuts.Get() ) {
		CreateArcsAtCuts();
	}
}

void CVectorImageSplitter::SetCutWindows()
{
	CCutSearch& search = Search();
	storedSpread = GetCutSpread();
	rightCutX = cut.RightExtent();
	// The character may then reach up to the last border of the line, though the limit below still
	// holds it inside the stretch.
	if( Settings::OneLineMeansOneSymbol.Get() ) {
		search.Raise( Line().Division().Borders().back().X0 );
	}
	const CRLEBound& end = graph.EndCut();
	search.Raise( GetRightX() );
	search.Limit( end.LeftExtent() );
	// With a right end of 250, a small gap limit of 20 and a stretch that ends at 300, this asks
	// for column 270; from 290 it would be 310, and 300 is taken.
	search.cutWindow.Raise( std::min( end.LeftExtent(), GetRightX() + Line().SmallGapLimit() ) );
	search.cutWindow.Raise( cut.LeftExtent() );
	search.cutWindow.Limit( end.RightExtent() );
}

// Cuts stand in the graph in rising order of their borders, so the search stops at the first one
// that isn't before the place. It begins behind this cut: the place must be greater than its own
// border. Null means that no bound could be found there to the left of the stretch's end.
CVectorImageSplitter* CVectorImageSplitter::VertexAtBorder( int place )
{
	CVectorImageSplitter* next = Next();
	while( next != nullptr && next->border < place ) {
		next = next->Next();
	}
	if( next != nullptr && next->border == place ) {
		return next;
	}

	const CRLEBound& end = graph.EndCut();
	CRLEBound bound = end;
	if( place < graph.LastBorder() ) {
		const CDivisionBorder& record = Line().Division().Borders()[place];
		// Rounds the pen width up to whole units of 1024: a raw value of 2560 gives 3583 >> 10 =
		// 3.
		const int strokeWidth = ( Line().PenWidth().Raw() + 1023 ) >> 10;
		// Two pen widths and one more column before the leftmost end of the border. With ends at
		// 120 and 117 and a width of 3, that is column 110.
		bound = graph.GetBoundBefore( std::min( record.X0, record.X1 ) - 2 * strokeWidth - 1 );
		if( !CalculateVectorBounds( { &Line(), place }, bound, end.LeftExtent() )
			|| CompareRLEBounds( bound, end ) != BoundIsLeft )
		{
			return nullptr;
		}
	}
	// The graph takes the vertex over. Inserting it before the next higher border keeps the order
	// that the search above relies on.
	CVectorImageSplitter* const vertex = Clone( place, std::move( bound ) ).release();
	if( next != nullptr ) {
		graph.InsertBefore( vertex, next );
	} else {
		graph.Append( vertex );
	}
	// Creates the search of the new cut; without it, Search() fails its check.
	vertex->OnInsert();
	return vertex;
}

// Whether what stands up to the target is no character but belongs to one: a stroke that leads on, or a speck so close
// behind a mark that it is a part of that.
bool CVectorImageSplitter::IsPieceBefore( const CVectorImageSplitter& target, bool isSmallMark ) const
{
	if( Line().IsSingleStrokeRange( border, target.border ) ) {
		return true;
	}
	const CVectorImageRecognizer* const previous = Search().bestIncomingArc;
	if( !isSmallMark || previous == nullptr || !SmallDetachedGraphemes.Has( previous->BestGrapheme() ) ) {
		return false;
	}
	// Without a skeleton the distance is measured from before the first column, which makes it
	// large rather than small.
	const int left = previous->VectorImage() ? previous->GetVectorRect().left : -1;
	// Near means less than half a letter height from the left of the mark to the right of the
	// speck. At a height of 40, a mark from 100 and an end at 118 give 36, a piece; an end at 120
	// gives 40, which is none. The target's rightCut may already be that of a cut it has absorbed.
	return 2 * ( target.Search().rightCut.RightExtent() - left ) < Line().Description().Height;
}

// With byCuts, a missing skeleton or image is an ordinary result and gives null. Without it, both
// must exist, or Verify fails. hasNothingBetween is true only beside an arc that is returned: the
// image is poor, but may still be read.
std::unique_ptr<CVectorImageRecognizer> CVectorImageSplitter::CreateRecognizer( const CVectorImageSplitter& target,
	bool byCuts, bool& hasNothingBetween ) const
{
	constexpr int wordLimit = 2300;				// no character has so many runs
	constexpr int maxBlankProfile = 2000;

	hasNothingBetween = false;
	if( CompareRLEBounds( cut, target.cut ) != BoundIsLeft ) {
		return nullptr;
	}
	const CVectorLine& line = Line();
	const bool isSmallMark = byCuts && line.IsSmallInkRange( border, target.border );
	if( byCuts && IsPieceBefore( target, isSmallMark ) ) {
		return nullptr;
	}

	// The skeleton comes before the image, because its top and bottom are handed on to the cutting
	// of the image.
	const auto vectorImage = BuildVectorImageBetweenBounds( Bound(), target.Bound() );
	Verify( byCuts || vectorImage );
	if( !vectorImage ) {
		return nullptr;
	}
	CountMemory( *vectorImage );
	const CImageRect inkRect = vectorImage->Rect();
	CRowPixelCounts rows;
	CImageWithMetrics image = GetImageBetweenBounds( cut, target.cut, baseLine, byCuts, wordLimit,
		{ inkRect.top, inkRect.bottom }, rows );
	Verify( byCuts || image.Image() );
	if( !image.Image() ) {
		return nullptr;
	}
	const std::span<const int> counts( rows.counts, image.Image()->Height() );
	// Little ink between two cuts that both stand between pieces, with rows that hardly agree with
	// the profile of the line.
	hasNothingBetween = byCuts && rows.total > 0 && !IsSimpleCut() && !target.IsSimpleCut() && !isSmallMark
		&& rows.total <= 2 * line.MaxRowWeightDivisor()
		&& line.GetProfileCorrelation( 0, counts, image.BaseLine() ) <= maxBlankProfile;
	// Skeleton and image must cover the same rows. If no chain reaches into them, there is nothing
	// to read and no arc.
	TrimVectorImage( *vectorImage, image.Rect() );
	if( vectorImage->Chains().empty() ) {
		hasNothingBetween = false;
		return nullptr;
	}
	auto arc = std::make_unique<CVectorImageRecognizer>( graph, std::move( image ), vectorImage, border );
	if( isSmallMark ) {
		arc->SetSmallMark();
	}
	return arc;
}

void CVectorImageSplitter::ConnectToBorder( int place )
{
	constexpr int maxArcs = 10;

	Verify( border < place && place <= graph.LastBorder() );
	// With ten arcs another border is still tried, with eleven no more. One try can add several
	// arcs, by trimming or by absorbing, so the count may end higher.
	if( Arcs().Size() > maxArcs || graph.IsMemoryLarge() ) {
		return;
	}
	if( CVectorImageSplitter* const target = VertexAtBorder( place ) ) {
		ConnectTo( *target );
	}
}

void CVectorImageSplitter::ConnectTo( CVectorImageSplitter& target )
{
	constexpr int minQuality = 10;

	// An earlier border may have made this cut final, by absorbing the end of the stretch.
	if( IsFinal() || graph.IsMemoryLarge() ) {
		return;
	}
	bool hasNothingBetween = false;
	auto recognizer = CreateRecognizer( target, true, hasNothingBetween );
	if( !recognizer ) {
		Absorb( target, false );
		return;
	}
	if( hasNothingBetween ) {
		Absorb( target, true );
	}
	const bool isSmallMark = recognizer->IsSmallMark();
	// Valid as long as the graph holds the arc. If the chain gives up before adding it, the
	// recognizer is gone, which is why isRead is tested first below.
	const CVectorImageRecognizer* const arc = recognizer.get();
	const bool isRead = RecognizeChain( std::move( recognizer ), target );
	if( isRead && hasNothingBetween && !IsSimpleCut() && !target.IsSimpleCut() && arc->BestQuality() < minQuality ) {
		Absorb( target, false );
	} else if( isSmallMark ) {
		// If the small mark was read, its arc stays beside copies of the target's arcs; if not,
		// this cut absorbs the target for good.
		Absorb( target, isRead );
	}
}

// Reads the image, then the same image over fewer rows, and so on. False when nothing came of it.
bool CVectorImageSplitter::RecognizeChain( std::unique_ptr<CVectorImageRecognizer> next, CVectorImageSplitter& target )
{
	constexpr int maxLength = 5;
	constexpr int minMarkQuality = 30;

	for( int i = 0; i < maxLength && next; i++ ) {
		const CImageWithMetrics& image = next->Image();
		// A flat stroke is measured by the height of small letters. If the limit were 4, a dash of
		// 60 by 5 pixels with small letters of 20 would pass, as 80 is not below 60; by its own
		// height it would fail.
		const int height = std::max( image.Image()->Height(), image.SmallLetterPixels() );
		if( graph.WidthRatioLimit * height < image.Image()->Width() ) {
			return i > 0;
		}
		CVectorImageRecognizer& arc = *next.release();
		AddArc( &arc, target );
		arc.RecognizeImage( target.GetCutStrength() >= AtGap );

		const bool isMark = SmallDetachedGraphemes.Has( arc.BestGrapheme() );
		const bool isSureMark = isMark && arc.BestQuality() >= minMarkQuality;
		const bool isCutOffMark = isMark && ( IsSimpleCut() || target.IsSimpleCut() );
		// Hardly any ink must be read as a mark with a quality of at least 30; a letter won't do,
		// however good. Larger ink is rejected here only if it reads as a doubtful mark and one of
		// its cuts goes through a piece.
		if( !isSureMark && ( arc.IsSmallMark() || isCutOffMark ) ) {
			arc.Reject();
			return i > 0;
		}
		RegisterArc( arc );
		next = arc.CreateTrimmedRecognizer();
	}
	return true;
}

// Makes this cut stand for the other one, too. As a copy, the other one still stands for itself.
void CVectorImageSplitter::Absorb( CVectorImageSplitter& other, bool asCopy )
{
	// The other cut must have its arcs before they can be merged. This may go on through further
	// cuts to the right and use up memory, so that is asked afterwards.
	other.Advance( ArcsCreated );
	if( graph.IsMemoryLarge() || ( asCopy && other.IsFinal() ) ) {
		return;
	}
	const int ownCount = Arcs().Size();
	MergeFrom( other );
	for( int i = ownCount; asCopy && i < Arcs().Size(); i++ ) {
		// An arc that was already taken over leaves out one image; copied again it would leave out
		// two.
		if( Arc( i ).IsTakenOver() ) {
			Arc( i ).Reject();
		} else {
			Arc( i ).SetTakenOver();
		}
	}
	if( !asCopy ) {
		// If this cut ends at column 100 and the other begins at 112 with a spread of 6, the
		// offset becomes at least 18.
		spreadOffset = std::max( spreadOffset, other.storedSpread + other.cut.LeftExtent() - cut.RightExtent() );
		storedSpread = std::max( storedSpread, other.storedSpread );
		rightCutX = std::max( rightCutX, other.rightCutX );
	}
	CCutSearch& search = Search();
	const CCutSearch& otherSearch = other.Search();
	if( CompareRLEBounds( search.rightCut, otherSearch.rightCut ) == BoundIsLeft ) {
		search.rightCut = otherSearch.rightCut;
		isRightCutTakenOver = true;
	}
	search.TakeOverReadings( otherSearch );
	if( IsFinal() ) {
		// The merge has made this cut final: the window closes on its own place.
		search.arcWindow = { GetRightX(), GetRightX() };
		return;
	}
	search.TakeOverWindows( otherSearch, asCopy );
	if( IsSimpleCut() ) {
		for( CVectorImageRecognizer* const arc : Arcs() ) {
			// Flat pieces that came from a later cut don't begin a character inside ink. At a
			// letter height of 40, nine rows are rejected and ten stay.
			if( arc->Creator() > border && 4 * arc->VectorHeight() < Line().Description().Height ) {
				arc->Reject();
			}
		}
	}
}

bool CVectorImageSplitter::RejectsArc( const CGLDArc& other ) const
{
	// Arcs to the same target may stand side by side if they first began at different borders, or
	// if one is trimmed and the other isn't.
	const auto& arc = static_cast<const CVectorImageRecognizer&>( other );
	return std::ranges::any_of( Arcs(), [&]( const CVectorImageRecognizer* own ) {
		return own->Target() == arc.Target() && own->Creator() == arc.Creator() && own->IsTrimmed() == arc.IsTrimmed()
			&& own->Image().Image().IsEqual( arc.Image().Image() );
	} );
}

void CVectorImageSplitter::SortArcs()
{
	const CCutSearch& search = Search();
	// Sorted twice: first so that the best readings narrow the window before the others are looked
	// at, then again because registering may have rejected some. The search is a reference, so
	// each round sees the window as the last one left it.
	CGLDVertex::SortArcs();
	for( CVectorImageRecognizer* const arc : Arcs() ) {
		const int x = arc->Target()->GetLeftX();
		if( x > search.arcWindow.upper ) {
			break;
		}
		if( !arc->IsRejected() && x >= search.arcWindow.lower ) {
			RegisterArc( *arc );
		}
	}
	CGLDVertex::SortArcs();
}

CGLDArc* CVectorImageSplitter::GetForcedArc()
{
	// Even with memory at its limit, forced arcs are still made until the end has been reached
	// once.
	if( graph.IsMemoryLarge() && graph.IsEndReached() ) {
		return nullptr;
	}
	CVectorImageSplitter* const target = VertexAtBorder( FindForcedBorder() );
	if( target == nullptr ) {
		return nullptr;
	}
	bool hasNothingBetween = false;
	auto recognizer = CreateRecognizer( *target, false, hasNothingBetween );
	if( !recognizer ) {
		return nullptr;
	}
	CVectorImageRecognizer* const arc = recognizer.release();
	AddArc( arc, *target );
	arc->RecognizeImage( true );
	return arc;
}

bool CVectorImageSplitter::AcceptArc( CGLDArc& accepted )
{
	auto& arc = static_cast<CVectorImageRecognizer&>( accepted );
	if( !Search().EndsInWindows( arc ) ) {
		return false;
	}
	// Registered before the test for weakness: a weak arc still counts for the best outgoing
	// quality, but it doesn't move the base line of its target.
	RegisterArc( arc );
	if( Search().IsWeak( arc ) ) {
		return false;
	}
	arc.Target()->TakeIncomingArc( arc );
	return true;
}

void CVectorImageSplitter::OnArcAccepted( CGLDArc& accepted )
{
	const auto& arc = static_cast<CVectorImageRecognizer&>( accepted );
	const CVectorImageSplitter& target = *arc.Target();
	const int nextQuality = target.IsFinal() ? arc.BestQuality() : target.Search().bestOutgoingQuality;
	int& best = Search().bestTwoStepQuality;
	// Two characters in a row are as good as the worse one: 80 and then 60 give 60, and 70 with 65
	// would replace that by 65.
	best = std::max( best, std::min( arc.BestQuality(), nextQuality ) );
}

void CVectorImageSplitter::RegisterArc( CVectorImageRecognizer& arc )
{
	constexpr int minMarkQuality = 30;

	CCutSearch& search = Search();
	search.bestOutgoingQuality = std::max( search.bestOutgoingQuality, arc.BestQuality() );
	// One unknown character costs less than two: with nothing read, only the cut itself can keep neighbours apart.
	if( !graph.Reader().RecognizesCharacters() && arc.Target()->SeparatesCharacters() ) {
		search.arcWindow.Limit( arc.Target()->GetLeftX() );
	}
	if( !IsSimpleCut() && !arc.Target()->IsSimpleCut() ) {
		return;
	}
	const bool isSureMark = arc.BestQuality() >= minMarkQuality && SmallDetachedGraphemes.Has( arc.BestGrapheme() );
	if( LowPunctuationGraphemes.Has( arc.BestGrapheme() ) && !isSureMark ) {
		arc.Reject();
	}
}

// Follows the base line along the best character that ends here.
void CVectorImageSplitter::TakeIncomingArc( const CVectorImageRecognizer& arc )
{
	constexpr int minStrokeQuality = 50;

	CCutSearch& search = Search();
	// Of equally good arcs, the first one keeps its place.
	if( arc.BestQuality() <= search.bestIncomingQuality ) {
		return;
	}
	search.bestIncomingArc = &arc;
	search.bestIncomingQuality = arc.BestQuality();
	const CVectorImageSplitter& source = *arc.Source();
	const int previousSlope = source.Search().slope;
	const CLineDescription& description = Line().Description();
	const int place = GetLeftX() + description.Offset.x;
	// Begins again from the source's base line, so a better arc replaces the change made by an
	// earlier one instead of adding to it.
	baseLine = source.baseLine;
	if( !arc.IsContextSetReading() ) {
		// This reading says nothing about the base line, so its row is carried on. A good reading
		// still moves the stroke start up to here.
		strokeStart = arc.BestQuality() < minStrokeQuality ? source.strokeStart : place;
		knowsBaseLine = source.knowsBaseLine;
		search.slope = previousSlope;
		return;
	}
	const int start = source.strokeStart >= 0 ? source.strokeStart : Line().Gaps().front().right + description.Offset.x;
	// The base line may move by a sixth of the distance covered, at most half a letter height. At
	// a height of 40, 60 columns allow 10 rows, so a descent of 14 counts as 10; from 120 columns
	// on it is 20.
	const int limit = std::min( description.Height / 2, std::abs( place - start ) / 6 );
	const int descent = arc.Image().Image()->Height() - arc.Image().BaseLine();
	const int change = std::clamp( descent, -limit, limit );
	const int slope = ( change > 0 ) - ( change < 0 );
	baseLine += change;
	strokeStart = place;
	// A single row is too little to set a new slope, but it does make the base line uncertain:
	// after a level stretch, a change of 1 clears knowsBaseLine and leaves the slope at 0.
	knowsBaseLine = slope == previousSlope;
	search.slope = std::abs( change ) > 1 ? slope : previousSlope;
}
