// A character with its marks against the same character without them: a wide image that was read as the one gains by a
// narrower image inside that was read as the other.
#include <Graphemes/CommonGraphemeCodes.h>
#include <Graphemes/GraphemeClassMap.h>
#include <Graphemes/GraphemeClasses.h>
#include <Graphemes/GridAccentTable.h>
#include <LineFrag/DiacriticPairs.h>
#include <LineFrag/VectorImageRecognizer.h>
#include <algorithm>

using VObj::CRect;

namespace {

// Strokes may be a letter that the next variant names.
GraphemeCode ReadPart( const CVectorImageRecognizer& arc )
{
	const GraphemeCode best = arc.BestGrapheme();
	// Only the second variant can replace a group of bars, and only if it belongs to the letters
	// that go with that group.
	if( !BarGroupGraphemes.Has( best ) || arc.Variants().Size() < 2 ) {
		return best;
	}
	const GraphemeSet& letters = best == CommonGraphemeCodes::TwoBars ? DoubleStrokeGraphemes : TripleStrokeGraphemes;
	const GraphemeCode second = arc.Variants()[1].Grapheme;
	return letters.Has( second ) ? second : best;
}

bool IsWideCut( const CVectorImageSplitter& cut )
{
	// At a line height of 80 a gap of 11 counts as wide, one of 10 doesn't.
	return !cut.Cut().IsCrossing() && 8 * cut.Cut().Width() > cut.Line().Description().Height;
}

// Whether a piece of ink between the two cuts may be a mark that belongs to the character beside it. The rectangle ends
// before its right and bottom.
bool IsMark( const CRect& rect, const CVectorImageSplitter& cut, uint32_t flags, bool isClean )
{
	const int height = cut.Line().Description().Height;
	const int base = cut.BaseLine();
	const VObj::rational minSize = cut.Line().StrokeWidth() / 2;
	// At a height of 60 a mark is at most 60 wide and 40 high. Ink smaller than half a stroke
	// width in both directions is no mark either.
	if( rect.Width() > height || 3 * rect.Height() > 2 * height
		|| ( rect.Width() < minSize && rect.Height() < minSize ) )
	{
		return false;
	}
	if( ( flags & MarkAbove ) != 0 && 2 * ( base - rect.bottom ) >= height ) {
		return true;
	}
	if( ( flags & MarkBelow ) == 0 || 2 * ( base - rect.top ) >= height ) {
		return false;
	}
	return ( flags & AnyDepthBelow ) != 0 || !isClean || 4 * ( rect.top - base ) < height;
}

// Whether nothing but such marks stands between two cuts.
bool HasOnlyMarksBetween( const CVectorImageSplitter& left, const CVectorImageSplitter& right, uint32_t flags )
{
	if( &left == &right ) {
		return true;
	}
	const TBoundOrder order = CompareRLEBounds( left.Cut(), right.Cut() );
	if( order == BoundIsRight || order == BoundsCross ) {
		return false;
	}
	bool hasArc = false;
	// Arcs between the two cuts give the exact ink, and one that is a mark is enough. If there are
	// arcs but none is a mark, the answer is no; the space between the cuts is measured only when
	// there is no arc at all.
	for( const CVectorImageRecognizer* const arc : left.Arcs() ) {
		if( arc->Target() != &right ) {
			continue;
		}
		hasArc = true;
		if( IsMark( arc->GetVectorRect(), left, flags, !left.Cut().IsCrossing() ) ) {
			return true;
		}
	}
	if( hasArc ) {
		return false;
	}
	int first;
	int last;
	FindDifferingRows( left.Cut(), right.Cut(), first, last );
	return IsMark( { left.Cut().RightExtent(), first, right.Cut().LeftExtent(), last }, left, flags, true );
}

const CVectorImageSplitter& FindCreator( const CVectorImageRecognizer& arc )
{
	// Vertices stand in the order of their positions, so the walk can stop at the first border
	// that isn't before the creator's. If no vertex stands at that border, the source takes its
	// place.
	const CVectorImageSplitter* vertex = arc.Source();
	while( vertex != nullptr && vertex->Border() < arc.Creator() ) {
		vertex = vertex->Next();
	}
	return vertex != nullptr && vertex->Border() == arc.Creator() ? *vertex : *arc.Source();
}

// Whether the part lies in the whole as the flags have it. May find that the whole is no better for it.
bool DoesPartFit( const CVectorImageRecognizer& whole, const CVectorImageRecognizer& part, uint32_t flags,
	bool& raises )
{
	const CRect& wholeRect = whole.Image().Rect();
	const CRect& partRect = part.Image().Rect();
	const bool isWhiteAbove = ( whole.Line().Description().DescFlags & CLineDescription::IsCutAbove ) != 0;
	// Here the whole has more than the part only at its top. That doesn't count when the whole
	// begins at row 0 or is trimmed; IsCutAbove lifts the rule for row 0, but not for a trimmed
	// image.
	if( ( ( wholeRect.top == 0 && !isWhiteAbove ) || whole.IsTrimmed() )
		&& partRect.top > wholeRect.top && partRect.bottom >= wholeRect.bottom )
	{
		return false;
	}
	const CVectorImageSplitter& wholeStart = FindCreator( whole );
	const CVectorImageSplitter& partStart = FindCreator( part );
	const bool hasSameEnd = whole.Target() == part.Target();
	if( hasSameEnd && wholeStart.IsSimpleCut() ) {
		const GraphemeClassMap& classes = GetCutClassMap();
		if( GetGridAccentTable()[classes.Representative( whole.BestGrapheme() )].Base
			== classes.Representative( part.BestGrapheme() ) )
		{
			// The part may still fit. SupportWhole then notes it, so that it loses quality, but
			// doesn't raise the whole by it.
			raises = false;
		}
	}
	// Between the same two cuts only the vertical extent can show the mark. With 40 small letter
	// pixels, the whole may reach 9 rows below the lower one of base line and part, but not 10,
	// unless AnyDepthBelow is set.
	if( hasSameEnd && &wholeStart == &partStart ) {
		if( ( flags & MarkAbove ) != 0 && wholeRect.top < partRect.top ) {
			return true;
		}
		if( ( flags & MarkBelow ) == 0 || wholeRect.bottom <= partRect.bottom ) {
			return false;
		}
		return ( flags & AnyDepthBelow ) != 0
			|| 4 * ( wholeRect.bottom - std::max( wholeStart.BaseLine(), partRect.bottom ) )
				< part.Image().SmallLetterPixels();
	}
	if( ( part.IsTrimmed() && !whole.IsTrimmed() ) || ( &wholeStart != &partStart && ( flags & MarkBefore ) == 0 )
		|| ( !hasSameEnd && ( flags & MarkBehind ) == 0 ) )
	{
		return false;
	}
	// What the whole has beyond the part must be marks on both sides; a side where the cuts are
	// the same passes at once.
	return HasOnlyMarksBetween( wholeStart, partStart, flags )
		&& HasOnlyMarksBetween( *part.Target(), *whole.Target(), flags );
}

using CParts = VObj::CFastArray<CVectorImageRecognizer*, 16>;

// Raises the whole to the best of its parts.
void SupportWhole( CVectorImageRecognizer& whole, CParts& parts )
{
	constexpr int minQuality = 20;
	constexpr int minContourQuality = 30;			// when only the contour speaks for the character

	CRecVariantList& variants = whole.Variants();
	if( variants.empty() || whole.BestQuality() < minQuality || !HasDiacriticPair( whole.BestGrapheme() )
		|| ( whole.BestQuality() < minContourQuality && variants.front().Flags == CRecVariant::HasContourWeight ) )
	{
		return;
	}
	const bool isJoined = variants.front().Has( CRecVariant::IsFrozen );
	int quality = whole.BestQuality();
	bool isRaised[CRecVariantList::MaxSize] = { true };
	CVectorImageSplitter& target = *whole.Target();
	for( const CVectorImageSplitter* cut = whole.Source(); cut != nullptr && cut != &target; cut = cut->Next() ) {
		for( CVectorImageRecognizer* const part : cut->Arcs() ) {
			if( part == &whole || part->Variants().empty() || part->Target()->ComparePosition( target ) > 0 ) {
				continue;
			}
			const GraphemeCode reading = ReadPart( *part );
			uint32_t flags = FindDiacriticPair( whole.BestGrapheme(), reading );
			if( flags == 0 ) {
				continue;
			}
			// With a frozen best variant the part must share both cuts of the whole, since
			// DoesPartFit refuses other cuts without these flags.
			flags &= isJoined ? ~uint32_t( MarkBefore | MarkBehind ) : ~0u;
			bool raises = true;
			if( !DoesPartFit( whole, *part, flags, raises ) || ( ( flags & BetweenWideCuts ) != 0
				&& !( IsWideCut( *whole.Source() ) && IsWideCut( target ) ) ) )
			{
				continue;
			}
			// The list is shared by all wholes of the cut, so a part that supports several of them
			// is noted once and loses quality once.
			if( std::ranges::find( parts, part ) == parts.end() ) {
				parts.push_back( part );
			}
			if( raises ) {
				quality = std::max( quality, part->BestQuality() );
				for( int k = 1; k < variants.Size(); k++ ) {
					isRaised[k] = isRaised[k] || FindDiacriticPair( variants[k].Grapheme, reading ) != 0;
				}
			}
		}
	}
	// With variants of 40, 38 and 35 and a part of 55, the raise is 15. If only the first and
	// third can have this part, they become 55, 38 and 50: the third passes the second, so the
	// list is sorted again.
	const int raise = quality - whole.BestQuality();
	if( raise > 0 ) {
		for( int k = 0; k < variants.Size(); k++ ) {
			variants[k].Quality = static_cast<int16_t>( variants[k].Quality + ( isRaised[k] ? raise : 0 ) );
		}
		variants.Sort();
	}
}

} // namespace

// Parts lose quality only after all wholes of the cut have been compared with them; otherwise a
// later whole would be measured against a part that an earlier one had already lowered.
void SupportDiacritics( const CVectorImageSplitter& cut )
{
	constexpr int partLoss = 3;
	CParts parts;
	for( CVectorImageRecognizer* const whole : cut.Arcs() ) {
		SupportWhole( *whole, parts );
	}
	for( CVectorImageRecognizer* const part : parts ) {
		for( CRecVariant& variant : part->Variants() ) {
			variant.Quality = static_cast<int16_t>( variant.Quality - partLoss );
		}
	}
}
