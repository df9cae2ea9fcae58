// Characters that were written in two separate pieces, each of which looks like a character of its own.
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClasses.h>
#include <LineFrag/CharacterReader.h>
#include <LineFrag/PreBoundTable.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>

namespace {

constexpr int maxLoss = 15;				// a piece may stand so far behind the best variant of its image
constexpr int maxDepth = 2;

// What the mask of a pair must allow when it is so, and what it must not ask for when it is so.
enum TSituation { TopsDiffer = 2, BottomsDiffer = 4, HasWideGap = 512, IsSecondJoined = 1024 };
enum TExclusion { IsGap = 8, HasGap = 16, BeginsAtCut = 2048, EndsAtCut = 4096 };

bool MayBePiece( const CVectorImageRecognizer& arc )
{
	return !arc.IsRejected() && !arc.IsTrimmed() && !arc.Variants().empty();
}

// A bullet is no piece when it is as high as a letter.
bool IsPiece( const CVectorImageRecognizer& arc, const CRecVariant& variant )
{
	return variant.Grapheme != CommonGraphemeCodes::Bullet || !arc.HasImage()
		|| 2 * arc.Image().Image()->Height() <= arc.Line().Description().Height;
}

GraphemeCode StrokeClassOf( GraphemeCode grapheme )
{
	return DoubleStrokeGraphemes.Has( grapheme ) ? CommonGraphemeCodes::TwoBars :
		TripleStrokeGraphemes.Has( grapheme ) ? CommonGraphemeCodes::ThreeBars : grapheme;
}

} // namespace

void CVectorImageSplitter::JoinPieces()
{
	for( int i = 0; i < Arcs().Size(); i++ ) {
		CreateMergedArcs( Arc( i ) );
	}
	CGLDVertex::SortArcs();				// only the order: nothing could replace an arc that is rejected now
	CollectJoinableVariants();
}

void CVectorImageSplitter::CollectJoinableVariants()
{
	joinableVariants.clear();
	for( int i = 0; i < Arcs().Size(); i++ ) {
		CVectorImageRecognizer& arc = Arc( i );
		if( !MayBePiece( arc ) ) {
			continue;
		}
		const CRecVariantList& variants = arc.Variants();
		for( int k = 0; k < variants.Size() && variants[k].Quality >= arc.BestQuality() - maxLoss; k++ ) {
			if( IsPiece( arc, variants[k] ) && PreBoundTable.SecondGraphemes.Has( variants[k].Grapheme ) ) {
				joinableVariants.push_back( { &arc, k } );
			}
		}
	}
}

void CVectorImageSplitter::CreateMergedArcs( CVectorImageRecognizer& arc )
{
	if( !MayBePiece( arc ) || arc.Target()->joinableVariants.empty() ) {
		return;
	}
	const CRecVariantList variants = arc.Variants();
	for( const CRecVariant& variant : variants ) {
		if( variant.Quality < variants.front().Quality - maxLoss ) {
			break;
		}
		if( IsPiece( arc, variant ) && !variant.Has( CRecVariant::IsFrozen ) ) {
			Merge( arc, variant.Grapheme, variant.Quality, 1 );
		}
	}
}

// Joins the piece that the first arc shows with whatever may follow it.
void CVectorImageSplitter::Merge( CVectorImageRecognizer& first, GraphemeCode firstGrapheme, int firstQuality,
	int depth )
{
	const auto pairs = PreBoundTable.FindPairs( firstGrapheme );
	if( depth > maxDepth || pairs.empty() || graph.IsMemoryLarge() ) {
		return;
	}
	const CVectorImageSplitter& middle = *first.Target();
	const GraphemeSet& allowed = CCharacterReader::Current().GetGraphemes( Line().AlphabetIndex() );
	const int height = Line().Description().Height;
	for( const CJoinableVariant& joinable : middle.joinableVariants ) {
		CVectorImageRecognizer& second = *joinable.arc;
		const CRecVariant variant = second.Variants()[joinable.variant];
		CVectorImageSplitter& target = *second.Target();
		bool topsDiffer;
		bool bottomsDiffer;
		first.CompareHeights( second, topsDiffer, bottomsDiffer );
		const uint32_t situation = ( topsDiffer ? TopsDiffer : 0 ) | ( bottomsDiffer ? BottomsDiffer : 0 )
			| ( 3 * middle.GetCutSpread() > 2 * height ? HasWideGap : 0 )
			| ( variant.Has( CRecVariant::IsFrozen ) ? IsSecondJoined : 0 );
		const uint32_t exclusion = ( middle.IsSimpleCut() ? 0 : IsGap )
			| ( 4 * middle.GetCutSpread() > height ? HasGap : 0 )
			| ( IsSimpleCut() ? BeginsAtCut : 0 ) | ( target.IsSimpleCut() ? EndsAtCut : 0 );
		for( const CPreBoundPair& pair : pairs ) {
			if( pair.Second != variant.Grapheme || !allowed.Has( pair.Merged ) || ( situation & ~pair.Conditions ) != 0
				|| ( exclusion & pair.Conditions ) != 0 )
			{
				continue;
			}
			const int delta = middle.IsSimpleCut() ? pair.CutDelta : pair.GapDelta;
			const int quality = std::max( variant.Quality + delta + firstQuality - CRecVariant::PerfectQuality, 0 );
			CVectorImageRecognizer* const merged = MakeMergedArc( first, second, pair.Merged, quality );
			if( merged != nullptr ) {
				Merge( *merged, pair.Merged, quality, depth + 1 );
			}
		}
	}
}

CVectorImageRecognizer* CVectorImageSplitter::MakeMergedArc( CVectorImageRecognizer& first,
	CVectorImageRecognizer& second, GraphemeCode grapheme, int quality )
{
	CVectorImageSplitter& target = *second.Target();
	const auto findArc = [&]( int top, int bottom ) {
		for( int i = 0; i < Arcs().Size(); i++ ) {
			const VObj::CRect& rect = Arc( i ).Image().Rect();
			if( Arc( i ).Target() == &target && rect.top == top && rect.bottom == bottom ) {
				return &Arc( i );
			}
		}
		return static_cast<CVectorImageRecognizer*>( nullptr );
	};
	const VObj::CRect& firstRect = first.Image().Rect();
	const VObj::CRect& secondRect = second.Image().Rect();
	CVectorImageRecognizer* arc =
		findArc( std::min( firstRect.top, secondRect.top ), std::max( firstRect.bottom, secondRect.bottom ) );
	if( arc == nullptr ) {
		auto recognizer = CreateJoinedRecognizer( first, second );
		if( !recognizer ) {
			return nullptr;
		}
		arc = findArc( recognizer->Image().Rect().top, recognizer->Image().Rect().bottom );
		if( arc == nullptr ) {
			arc = recognizer.release();
			AddArc( arc, target );
			arc->RecognizeImage( true );
		}
	}
	arc->Reopen();
	InsertMergedVariant( *arc, grapheme, quality, *first.Target() );
	if( IsWeak( *arc ) ) {
		arc->Reject();
	}
	return arc;
}

std::unique_ptr<CVectorImageRecognizer> CVectorImageSplitter::CreateJoinedRecognizer(
	const CVectorImageRecognizer& first, const CVectorImageRecognizer& second ) const
{
	VObj::Verify( first.Target() == second.Source() );
	bool hasNothingBetween;
	return CreateRecognizer( *second.Target(), false, hasNothingBetween );
}

void CVectorImageSplitter::InsertMergedVariant( CVectorImageRecognizer& arc, GraphemeCode grapheme, int quality,
	const CVectorImageSplitter& middle )
{
	constexpr int letterScale = 256;
	constexpr int minQuality = 30;
	constexpr int maxRaisedQuality = 45;

	if( arc.WidthScale() > letterScale ) {
		const int loss = ( CRecVariant::PerfectQuality - quality ) * letterScale;
		const int rounding = loss > 0 ? arc.WidthScale() - 1 : 0;
		quality = CRecVariant::PerfectQuality - ( loss + rounding ) / arc.WidthScale();
	}
	const int lead = quality == arc.BestQuality() ? -1 : quality - arc.BestQuality();
	quality -= quality == arc.BestQuality() ? 1 : 0;
	const GraphemeCode best = arc.BestGrapheme();
	// Pieces that were cut out of ink, and those of a sign that looks like several, don't outdo what the image as a
	// whole was read as. It gains by them instead.
	const bool isWholeSure = arc.BestQuality() >= minQuality && grapheme != best && grapheme != StrokeClassOf( best )
		&& ( middle.GetCutStrength() == ThroughInk || SymbolGraphemes.Has( best ) );
	if( isWholeSure && lead >= 0 ) {
		const int raise = std::max( std::min( lead, maxRaisedQuality - arc.BestQuality() ), 0 );
		for( CRecVariant& variant : arc.Variants() ) {
			variant.Quality = static_cast<int16_t>( variant.Quality + raise );
		}
		if( raise > 0 ) {
			CreateMergedArcs( arc );
		}
		quality = arc.BestQuality() - 1;
	}
	CRecVariant variant;
	variant.Flags = CRecVariant::IsFrozen;
	variant.Grapheme = grapheme;
	variant.Quality = static_cast<int16_t>( quality );
	arc.Variants().Add( variant );
}
