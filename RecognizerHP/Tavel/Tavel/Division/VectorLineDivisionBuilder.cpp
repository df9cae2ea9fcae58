/*
 * Divides a line in two levels, first into connected components and then into the parts cut from
 * them, and hands over the parts. Build merges components that are close or overlap, then merges
 * and splits the cut parts. The component number ties the two divisions together, so the cut parts
 * are renumbered after components merge. Merges are first collected as ranges and then made in one
 * pass, which keeps indices and borders valid while the tests run.
 */
#include <Tavel/Division/VectorConnectedComponentsFinder.h>
#include <Tavel/Division/VectorCutPointsFinder.h>
#include <Tavel/Division/VectorLineDivisionBuilder.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <cstdlib>

using VObj::CArray;
using VObj::Verify;

// The raw thickness is in 1024ths of a pixel. Its double is rounded to whole pixels: 3400 gives (
// 6800 + 512 ) >> 10 = 7.
CVectorLineDivisionBuilder::CVectorLineDivisionBuilder( CVectorImage& image, const CRLEImage& columns,
		CVectorImageDivision& result, int lineHeight, TDistance lineThickness, bool hasNoPunctuation ) :
	image( image ),
	columns( columns ),
	result( result ),
	lineHeight( lineHeight ),
	lineThickness( lineThickness.Raw() ),
	doubleThickness( ( 2 * lineThickness.Raw() + 512 ) >> 10 ),
	hasNoPunctuation( hasNoPunctuation )
{
	Verify( result.PartsCount() == 0 );
}

void CVectorLineDivisionBuilder::Build()
{
	if( image.Chains().empty() ) {
		return;
	}
	FindConnectedComponents( image, components );
	components.SortParts( CVectorImageDivision::CompareByCentre );
	for( int i = 0; i < components.PartsCount(); i++ ) {
		// Numbers follow the sorted order, which RenumberCutPartComponents relies on. The size is
		// taken now, while each component is still a single connected piece.
		components.SetComponent( i, i, components.Parts()[i].Size() );
	}
	const TDistance thickness = TDistance::FromRaw( lineThickness );
	CVectorCutPointsFinder( image, columns, lineHeight, thickness, components, cutParts ).Find();
	FinishImage();

	MergeSmallCloseComponents();
	MergeOverlappingComponents();
	// Merged components may have parts whose centres interleave, so the parts are sorted again
	// under their new numbers. This has to happen before any chain is shared.
	cutParts.SortParts( CVectorImageDivision::CompareByComponentAndCentre );
	VerifyOrder();
	chainPlaces.assign( image.Points().size(), -1 );
	IndexChains( 0, static_cast<int>( cutParts.Chains().size() ) );

	MarkOverlappingCutParts();
	MergeSmallCutParts();
	MergeMultiplyAttachedParts();
	MergeImplausibleCuts();
	// The merges just made change which parts there are, so the test is repeated.
	MergeMultiplyAttachedParts();
	for( int i = 0; i < cutParts.PartsCount(); ) {
		// Both halves may have further shared strokes.
		if( !SplitAtSharedStroke( i ) ) {
			i++;
		}
	}
	CopyToResult();
}

void CVectorLineDivisionBuilder::FinishImage()
{
	// The divisions ask their chains whether they are deleted, so they must be cleaned before the
	// image removes those chains.
	components.RemoveDeletedChains();
	cutParts.RemoveDeletedChains();
	image.RemoveDeleted();
	image.CalculateBoundingRect();
	image.Sort();
	image.EndBuild();
}

//----------------------------------------------------------------------------------------------------------------------

void CVectorLineDivisionBuilder::MarkForMerging( int first, int last )
{
	mergeList.resize( std::max<size_t>( mergeList.size(), last + 1 ) );
	// Only the ends of the range are noted, and MergeMarked adds them up. Ranges 1 to 3 and 2 to 4
	// give sums of 1, 2, 1 and 0 from part 1 on, so parts 1 to 4 become one. The last part gets no
	// mark, since a mark means merging with the next.
	mergeList[first]++;
	mergeList[last]--;
}

// Tells whether anything was marked.
bool CVectorLineDivisionBuilder::MergeMarked( CVectorImageDivision& division )
{
	if( mergeList.empty() ) {
		return false;
	}
	CArray<bool> marks( division.PartsCount() );
	int rangesCount = 0;
	for( size_t i = 0; i < mergeList.size(); i++ ) {
		rangesCount += mergeList[i];
		marks.at( i ) = rangesCount > 0;
	}
	// Cleared so that the next round, perhaps for the other division, starts without marks.
	mergeList.clear();
	division.MergeWithNext( marks );
	return true;
}

// Dots that lie close together.
void CVectorLineDivisionBuilder::MergeSmallCloseComponents()
{
	// Shorter than twice the stroke thickness: for a raw value of 3072, which is 3 pixels, 5
	// passes and 6 doesn't.
	const auto isShort = [&]( int length ) { return 1024 * length < 2 * lineThickness; };
	const auto distance = []( const CDivisionPart& a, const CDivisionPart& b ) {
		const int dy = ( a.rect.top + a.rect.bottom ) / 2 - ( b.rect.top + b.rect.bottom ) / 2;
		return TableVectorLength( a.CenterX() - b.CenterX(), dy );
	};
	const auto& parts = components.Parts();
	for( int i = components.PartsCount() - 2; i > 0; i-- ) {
		const CDivisionPart& next = parts[i + 1];
		if( isShort( parts[i].Size() ) && isShort( next.Size() ) && isShort( distance( parts[i], next ) ) ) {
			MarkForMerging( i, i + 1 );
		}
	}
	MergeMarked( components );
	RenumberCutPartComponents();
}

// Whether one side of the border reaches far over the other, and close above or below it.
bool CVectorLineDivisionBuilder::OverlapsFar( const CVectorImageDivision& division, int border ) const
{
	const int overlap = division.Borders()[border].Overlap();
	if( overlap <= lineHeight / 3 ) {
		return false;
	}
	const CVectorImageDivision::CCutPoints points = division.GetCutPoints( border );
	// The border must have ink on both sides, or a row would be -1. With a line height of 60, an
	// overlap of 25 exceeds 20, and rows 10 and 30 are only 20 apart, so the answer is true.
	return std::abs( points.right - points.left ) < overlap;
}

void CVectorLineDivisionBuilder::MergeOverlappingComponents()
{
	for( int i = 1; i < components.PartsCount(); i++ ) {
		if( OverlapsFar( components, i ) ) {
			MarkForMerging( i - 1, i );
		}
	}
	MergeMarked( components );
	// Runs on the merged rectangles, which may enclose components that no single one did before.
	MergeNestedComponents();
	RenumberCutPartComponents();
}

// Whatever begins and ends above or below a component belongs to it, with all that stands between them.
void CVectorLineDivisionBuilder::MergeNestedComponents()
{
	const auto& parts = components.Parts();
	for( int first = 0, last = 0; first < components.PartsCount(); first = ++last ) {
		int right = parts[first].rect.right;
		for( int i = first + 1; i < components.PartsCount() && parts[i].rect.left < right; i++ ) {
			// Take components 0 to 100, 30 to 110 and 60 to 90. The second ends too late to be
			// nested, but the third is, so all three merge. The right edge grows to 110, and the
			// search goes on with that.
			if( parts[i].rect.right < right ) {
				for( ; last < i; last++ ) {
					right = std::max<int>( right, parts[last + 1].rect.right );
				}
			}
		}
		if( first < last ) {
			MarkForMerging( first, last );
		}
	}
	MergeMarked( components );
}

// The cut parts of merged components take the number of the first one.
void CVectorLineDivisionBuilder::RenumberCutPartComponents()
{
	int part = cutParts.PartsCount() - 1;
	for( int i = components.PartsCount() - 1; i >= 0; i-- ) {
		const int component = components.Parts()[i].component;
		// A merged component keeps its first number. If 1 and 2 merged, 0, 1 and 3 remain, and
		// going from the right, a part numbered 2 is passed over by 3 and taken by 1. This needs
		// cut parts in rising order of their numbers.
		for( ; part >= 0 && cutParts.Parts()[part].component >= component; part-- ) {
			cutParts.SetComponent( part, component, cutParts.Parts()[part].MaxSide );
		}
	}
	Verify( part == -1 );
}

// The cut parts stand in the order of the components, and none is without parts.
void CVectorLineDivisionBuilder::VerifyOrder() const
{
	int part = 0;
	for( const CDivisionPart& component : components.Parts() ) {
		const int first = part;
		while( part < cutParts.PartsCount() && cutParts.Parts()[part].component == component.component ) {
			part++;
		}
		// Fails for a component without cut parts, and also when parts are out of order, as the
		// walk never goes back.
		Verify( first < part );
	}
	Verify( part == cutParts.PartsCount() );
}

void CVectorLineDivisionBuilder::CopyToResult()
{
	result = cutParts;
	result.SetBorderKind( 0, CDivisionBorder::BetweenComponents );
	result.SetBorderKind( result.PartsCount(), CDivisionBorder::BetweenComponents );
	for( int i = 1; i < result.PartsCount(); i++ ) {
		const CDivisionPart& left = result.Parts()[i - 1];
		const CDivisionPart& right = result.Parts()[i];
		// A shared chain is tested first, because its two parts may have the same component number
		// and would otherwise count as merely cut.
		const bool isChainShared = left.EndChain() > right.firstChain;
		result.SetBorderKind( i, isChainShared ? CDivisionBorder::SharedChain :
			left.component == right.component ? CDivisionBorder::WithinComponent : CDivisionBorder::BetweenComponents );
	}
}
