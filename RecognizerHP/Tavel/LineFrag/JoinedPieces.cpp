// Characters that were written in two separate pieces, each of which looks like a character of its own.
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/CharacterReader.h>
#include <LineFrag/PreBoundTable.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>
#include <ranges>

namespace {

using enum CPreBoundPair::TConditions;

// The variants of an arc that may be pieces: those that don't stand far behind the best one. A bullet is no piece when it
// is as high as a letter.
auto FindPieces( const CVectorImageRecognizer& arc )
{
	constexpr int maxLoss = 15;
	const CRecVariantList& variants = arc.Variants();
	// The best variant comes first, so the range ends at the first one too far behind: with a best
	// quality of 60, those down to 45 stay. A rejected or trimmed arc has no pieces.
	const auto end = arc.IsRejected() || arc.IsTrimmed() ? variants.begin() : std::ranges::find_if( variants,
		[&]( const CRecVariant& variant ) { return variant.Quality < arc.BestQuality() - maxLoss; } );
	const bool isHigh = arc.HasImage() && 2 * arc.Image().Image()->Height() > arc.Line().Description().Height;
	// The view looks into the arc's own list, which must not change while the pieces are walked.
	return std::ranges::subrange( variants.begin(), end ) | std::views::filter( [isHigh]( const CRecVariant& variant ) {
		return !isHigh || variant.Grapheme != CommonGraphemeCodes::Bullet;
	} );
}

GraphemeCode StrokeClassOf( GraphemeCode grapheme )
{
	// Gives graphemes made of two or three strokes one code per number of strokes, so that joined
	// bars can be recognized as the same picture as the best reading of the whole image.
	return DoubleStrokeGraphemes.Has( grapheme ) ? CommonGraphemeCodes::TwoBars :
		TripleStrokeGraphemes.Has( grapheme ) ? CommonGraphemeCodes::ThreeBars : grapheme;
}

// Joins the characters that begin at a cut. What begins behind it is joined already.
class CPieceJoiner {
public:
	CPieceJoiner( CVectorImageSplitter& start, const CCutSearch& search ) : start( start ), search( search ) {}

	// The arc with what follows it.
	void CreateMergedArcs( const CVectorImageRecognizer& );

private:
	CVectorImageSplitter& start;
	const CCutSearch& search;

	void Merge( const CVectorImageRecognizer& first, GraphemeCode, int quality, int depth );
	bool CanJoin( const CVectorImageRecognizer& first, const CVectorImageRecognizer& second, bool isSecondJoined,
		uint32_t conditions ) const;
	CVectorImageRecognizer* FindArc( const CVectorImageSplitter& target, int top, int bottom ) const;
	CVectorImageRecognizer* MakeMergedArc( const CVectorImageRecognizer& first, const CVectorImageRecognizer& second,
		GraphemeCode, int quality );
	void InsertMergedVariant( CVectorImageRecognizer&, GraphemeCode, int quality, const CVectorImageSplitter& middle );
};

void CPieceJoiner::CreateMergedArcs( const CVectorImageRecognizer& arc )
{
	for( const CRecVariant& piece : FindPieces( arc ) ) {
		// Frozen variants came from joining, and Merge has already carried them on to what
		// follows.
		if( !piece.Has( CRecVariant::IsFrozen ) ) {
			Merge( arc, piece.Grapheme, piece.Quality, 1 );
		}
	}
}

// Joins the piece that the first arc shows with whatever may follow it.
void CPieceJoiner::Merge( const CVectorImageRecognizer& first, GraphemeCode firstGrapheme, int firstQuality, int depth )
{
	// A joined character may be joined once more, which makes three arcs in a row at most. The
	// second arc may itself be a joined one.
	constexpr int maxDepth = 2;

	const auto pairs = PreBoundTable.FindPairs( firstGrapheme );
	if( depth > maxDepth || pairs.empty() || start.Graph().IsMemoryLarge() ) {
		return;
	}
	const CVectorImageSplitter& middle = *first.Target();
	const GraphemeSet& allowed = start.Graph().Reader().GetGraphemes( start.Line().AlphabetIndex() );
	for( const CVectorImageRecognizer* const second : middle.Arcs() ) {
		for( const CRecVariant& piece : FindPieces( *second ) ) {
			for( const CPreBoundPair& pair : pairs ) {
				if( pair.Second != piece.Grapheme || !allowed.Has( pair.Merged )
					|| !CanJoin( first, *second, piece.Has( CRecVariant::IsFrozen ), pair.Conditions ) )
				{
					continue;
				}
				const int delta = middle.IsSimpleCut() ? pair.CutDelta : pair.GapDelta;
				// What the first piece lacks to be perfect is taken from the second: at 70, with a
				// delta of -5 and a first piece 10 below perfect, the result is 55.
				const int quality = std::max( piece.Quality + delta + firstQuality - CRecVariant::PerfectQuality, 0 );
				if( const CVectorImageRecognizer* const merged = MakeMergedArc( first, *second, pair.Merged, quality ) ) {
					// Goes on with the quality computed here, not with the one that
					// InsertMergedVariant settled on for the arc.
					Merge( *merged, pair.Merged, quality, depth + 1 );
				}
			}
		}
	}
}

bool CPieceJoiner::CanJoin( const CVectorImageRecognizer& first, const CVectorImageRecognizer& second,
	bool isSecondJoined, uint32_t conditions ) const
{
	const CVectorImageSplitter& middle = *first.Target();
	const int height = start.Line().Description().Height;
	bool topsDiffer;
	bool bottomsDiffer;
	first.CompareHeights( second, topsDiffer, bottomsDiffer );
	// The pair must permit each of these, whereas those in the exclusion rule the pair out when
	// its conditions name them. With a height of 30, a spread of 8 already sets HasGap, and one of
	// 21 sets HasWideGap as well.
	const uint32_t situation = ( topsDiffer ? TopsDiffer : 0 ) | ( bottomsDiffer ? BottomsDiffer : 0 )
		| ( 3 * middle.GetCutSpread() > 2 * height ? HasWideGap : 0 ) | ( isSecondJoined ? IsSecondJoined : 0 );
	const uint32_t exclusion = ( middle.IsSimpleCut() ? 0 : IsGap )
		| ( 4 * middle.GetCutSpread() > height ? HasGap : 0 )
		| ( start.IsSimpleCut() ? BeginsAtCut : 0 ) | ( second.Target()->IsSimpleCut() ? EndsAtCut : 0 );
	return ( situation & ~conditions ) == 0 && ( exclusion & conditions ) == 0;
}

CVectorImageRecognizer* CPieceJoiner::FindArc( const CVectorImageSplitter& target, int top, int bottom ) const
{
	// Arcs to the same target may differ in their rows, so the target alone doesn't identify one.
	const auto arc = std::ranges::find_if( start.Arcs(), [&]( const CVectorImageRecognizer* candidate ) {
		const VObj::CRect& rect = candidate->Image().Rect();
		return candidate->Target() == &target && rect.top == top && rect.bottom == bottom;
	} );
	return arc == start.Arcs().end() ? nullptr : *arc;
}

CVectorImageRecognizer* CPieceJoiner::MakeMergedArc( const CVectorImageRecognizer& first,
	const CVectorImageRecognizer& second, GraphemeCode grapheme, int quality )
{
	CVectorImageSplitter& target = *second.Target();
	const VObj::CRect& firstRect = first.Image().Rect();
	const VObj::CRect& secondRect = second.Image().Rect();
	// The rows of both pieces together are tried first, which may spare making the joined image.
	CVectorImageRecognizer* arc = FindArc( target, std::min( firstRect.top, secondRect.top ),
		std::max( firstRect.bottom, secondRect.bottom ) );
	if( arc == nullptr ) {
		auto recognizer = start.CreateJoinedRecognizer( first, second );
		if( !recognizer ) {
			return nullptr;
		}
		// The joined image may turn out to have other rows than expected, so it is looked up
		// again. If an arc with these rows exists, the new recognizer is dropped.
		arc = FindArc( target, recognizer->Image().Rect().top, recognizer->Image().Rect().bottom );
		if( arc == nullptr ) {
			arc = recognizer.release();
			start.AddArc( arc, target );
			// The image is read as a whole first, because InsertMergedVariant weighs the joined
			// reading against that result.
			arc->RecognizeImage( true );
		}
	}
	arc->Reopen();
	InsertMergedVariant( *arc, grapheme, quality, *first.Target() );
	// Judged only now, with the joined variant in the list, which may be what keeps the arc.
	if( search.IsWeak( *arc ) ) {
		arc->Reject();
	}
	return arc;
}

void CPieceJoiner::InsertMergedVariant( CVectorImageRecognizer& arc, GraphemeCode grapheme, int quality,
	const CVectorImageSplitter& middle )
{
	constexpr int letterScale = 256;
	constexpr int minQuality = 30;
	constexpr int maxRaisedQuality = 45;

	// RateVariant multiplies the loss by the width, so a wide image has its loss reduced
	// beforehand: 20 below perfect at a scale of 512 becomes 10 below. An uneven loss is rounded
	// up.
	if( arc.WidthScale() > letterScale ) {
		const int loss = ( CRecVariant::PerfectQuality - quality ) * letterScale;
		const int rounding = loss > 0 ? arc.WidthScale() - 1 : 0;
		quality = CRecVariant::PerfectQuality - ( loss + rounding ) / arc.WidthScale();
	}
	// On a tie the joined reading goes one below the best and counts as behind it, so nothing is
	// raised.
	const int lead = quality == arc.BestQuality() ? -1 : quality - arc.BestQuality();
	quality -= quality == arc.BestQuality() ? 1 : 0;
	const GraphemeCode best = arc.BestGrapheme();
	// Pieces that were cut out of ink, and those of a sign that looks like several, don't outdo what the image as a
	// whole was read as. It gains by them instead.
	const bool isWholeSure = arc.BestQuality() >= minQuality && grapheme != best && grapheme != StrokeClassOf( best )
		&& ( middle.GetCutStrength() == CImageSplitter::ThroughInk || SymbolGraphemes.Has( best ) );
	if( isWholeSure && lead >= 0 ) {
		// With a best of 35 and a joined quality of 50, all variants gain 10 and the joined one
		// enters at 44, just behind the best. A best of 45 or more gains nothing.
		const int raise = std::max( std::min( lead, maxRaisedQuality - arc.BestQuality() ), 0 );
		for( CRecVariant& variant : arc.Variants() ) {
			variant.Quality = static_cast<int16_t>( variant.Quality + raise );
		}
		if( raise > 0 ) {
			// The arc's own readings are better now, so the joins that start with them are made
			// again with the new qualities.
			CreateMergedArcs( arc );
		}
		quality = arc.BestQuality() - 1;
	}
	CRecVariant variant;
	// The mark keeps CreateMergedArcs from starting with this variant again, and lets CanJoin know
	// that a second piece is a joined one.
	variant.Flags = CRecVariant::IsFrozen;
	variant.Grapheme = grapheme;
	variant.Quality = static_cast<int16_t>( quality );
	arc.Variants().Add( variant );
}

} // namespace

void CVectorImageSplitter::JoinPieces()
{
	CPieceJoiner joiner( *this, Search() );
	// Joining adds arcs to this very list, so its size is read anew each time. What a joined image
	// was read as by itself is thus joined further too.
	for( int i = 0; i < Arcs().Size(); i++ ) {			// with the joined ones
		joiner.CreateMergedArcs( *Arcs()[i] );
	}
	CGLDVertex::SortArcs();				// only the order: nothing could replace an arc that is rejected now
	currentSearch.reset();
}
