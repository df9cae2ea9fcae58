// The finder of cut points cuts too much: here neighbouring parts of a component are merged again wherever the border
// between them would not divide two characters.
#include <Tavel/Division/VectorLineDivisionBuilder.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <cstdlib>

void CVectorLineDivisionBuilder::IndexChains( int first, int end )
{
	for( int i = first; i < end; i++ ) {
		chainPlaces[cutParts.Chains()[i]->FirstPointIndex()] = i;
	}
}

int CVectorLineDivisionBuilder::PartOf( const CChain* chain ) const
{
	const auto& parts = cutParts.Parts();
	const int place = chainPlaces[chain->FirstPointIndex()];
	const auto next = std::upper_bound( parts.begin(), parts.end(), place,
		[]( int wanted, const CDivisionPart& part ) { return wanted < part.firstChain; } );
	return static_cast<int>( next - parts.begin() ) - 1;
}

// False also for a part that doesn't exist.
bool CVectorLineDivisionBuilder::AreOfOneComponent( int part, int other ) const
{
	const auto& parts = cutParts.Parts();
	return std::min( part, other ) >= 0 && std::max( part, other ) < cutParts.PartsCount()
		&& parts[part].component == parts[other].component;
}

//----------------------------------------------------------------------------------------------------------------------

void CVectorLineDivisionBuilder::MarkOverlappingCutParts()
{
	for( int i = 1; i < cutParts.PartsCount(); i++ ) {
		if( AreOfOneComponent( i - 1, i ) && OverlapsFar( cutParts, i ) ) {
			MarkForMerging( i - 1, i );
		}
	}
	MergeMarkedCutParts();
}

// Parts that are too small to stand alone.
void CVectorLineDivisionBuilder::MergeSmallCutParts()
{
	do {
		for( int i = 0; i + 1 < cutParts.PartsCount(); i++ ) {
			if( AreOfOneComponent( i, i + 1 ) ) {
				MarkSmallCutPart( i );
			}
		}
	} while( MergeMarkedCutParts() );
}

void CVectorLineDivisionBuilder::MarkSmallCutPart( int part )
{
	const auto& parts = cutParts.Parts();
	const auto isSmall = [&]( int i ) { return parts[i].Size() <= doubleThickness; };
	const bool isFirst = !AreOfOneComponent( part - 1, part );
	const bool isNextLast = !AreOfOneComponent( part + 1, part + 2 );
	if( ( isFirst && isSmall( part ) ) || ( isNextLast && isSmall( part + 1 ) ) ) {
		MarkForMerging( part, part + 1 );
		return;
	}
	if( 1024 * parts[part].Size() > 2 * lineThickness / 3 ) {
		return;
	}
	// A tiny part goes to the neighbour that it hangs on, unless several strokes meet there.
	if( cutParts.CountTouchingPartsOfComponent( part ) >= 3 ) {
		return;
	}
	const bool touchesLeft = part > 0 && cutParts.HaveCommonVertex( part, part - 1 );
	const bool touchesRight = cutParts.HaveCommonVertex( part, part + 1 );
	const auto distanceTo = [&]( int other ) { return std::abs( parts[part].CenterX() - parts[other].CenterX() ); };
	if( touchesRight && ( !touchesLeft || distanceTo( part - 1 ) > distanceTo( part + 1 ) ) ) {
		MarkForMerging( part, part + 1 );
	} else if( touchesLeft ) {
		MarkForMerging( part - 1, part );
	}
}

// Parts that hang on others on one side by more than one vertex.
void CVectorLineDivisionBuilder::MergeMultiplyAttachedParts()
{
	do {
		for( int i = 0; i + 1 < cutParts.PartsCount(); i++ ) {
			MarkMultiplyAttachedPart( i );
		}
	} while( MergeMarkedCutParts() );
}

void CVectorLineDivisionBuilder::MarkMultiplyAttachedPart( int part )
{
	struct CSide {
		int nearest = -1;
		const CVectorVertex* vertex = nullptr;
		bool hasSeveral = false;
	};
	CSide sides[2];			// left and right
	for( const CChain* chain : cutParts.ChainsOf( part ) ) {
		for( const int end : { 0, 1 } ) {
			const CVectorVertex* const vertex = chain->Vertex( end );
			for( const CVectorLink& link : vertex->Links() ) {
				const int other = PartOf( link.chain );
				if( other == part || !AreOfOneComponent( part, other ) ) {
					continue;
				}
				CSide& side = sides[other > part];
				if( side.vertex == nullptr || std::abs( other - part ) < std::abs( side.nearest - part ) ) {
					side.nearest = other;
				}
				side.hasSeveral = side.hasSeveral || ( side.vertex != nullptr && side.vertex != vertex );
				side.vertex = vertex;
			}
		}
	}
	for( const CSide& side : sides ) {
		if( side.hasSeveral ) {
			MarkForMerging( std::min( part, side.nearest ), std::max( part, side.nearest ) );
		}
	}
}

//----------------------------------------------------------------------------------------------------------------------

void CVectorLineDivisionBuilder::MergeImplausibleCuts()
{
	int first = 0;
	while( first < cutParts.PartsCount() ) {
		// A component is looked through until nothing in it is merged any more.
		bool hasMerged = false;
		int i = first;
		while( AreOfOneComponent( i, i + 1 ) ) {
			if( IsCutImplausible( i ) ) {
				cutParts.MergeParts( i, 1 );
				hasMerged = true;
			} else {
				i++;
			}
		}
		if( !hasMerged ) {
			first = i + 1;
		}
	}
}

// Judges the border between a part and the next one.
bool CVectorLineDivisionBuilder::IsCutImplausible( int left ) const
{
	const CDivisionPart& a = cutParts.Parts()[left];
	const CDivisionPart& b = cutParts.Parts()[left + 1];
	const CDivisionBorder& border = cutParts.Borders()[left + 1];
	if( IsNestedAlone( left ) ) {
		return true;
	}
	const CVectorVertex* const vertex = cutParts.FindCommonVertex( left, left + 1 );
	if( vertex != nullptr && vertex->Links().size() == 2
		&& !IsCutAngleAcceptable( *vertex, PartOf( vertex->Links()[0].chain ) == left ) )
	{
		return true;
	}
	const int overlap = border.Overlap();
	const int largerWidth = std::max( a.Width(), b.Width() );
	if( overlap == std::min( a.Width(), b.Width() ) && std::max( overlap, lineHeight / 15 ) > largerWidth / 2 ) {
		return true;
	}
	if( b.rect.right < border.X0 ) {
		return true;
	}
	// Two upright strokes, one above the other.
	const int verticalOverlap = std::min( a.rect.bottom, b.rect.bottom ) - std::max( a.rect.top, b.rect.top );
	if( verticalOverlap >= 0 && 1024 * verticalOverlap < 3 * lineThickness / 2 && 1024 * largerWidth < 2 * lineThickness
		&& a.Height() > a.Width() && b.Height() > b.Width() )
	{
		return true;
	}
	// Without punctuation marks, what is short and stands apart belongs to a letter.
	const auto isShortAndApart = [&]( const CDivisionPart& part, int outerBorder ) {
		return 1024 * cutParts.Borders()[outerBorder].Gap() > lineThickness && part.Height() < lineHeight / 3;
	};
	return hasNoPunctuation && ( isShortAndApart( a, left ) || isShortAndApart( b, left + 2 ) );
}

// Whether one of the two parts begins and ends above or below the other, and no third part holds it.
bool CVectorLineDivisionBuilder::IsNestedAlone( int left ) const
{
	const CImageRect& a = cutParts.Parts()[left].rect;
	const CImageRect& b = cutParts.Parts()[left + 1].rect;
	const bool isRightNested = a.left <= b.left && b.right <= a.right;
	const bool isLeftNested = b.left <= a.left && a.right <= b.right;
	if( !isRightNested && !isLeftNested ) {
		return false;
	}
	const int touchingCount = cutParts.CountTouchingPartsOfComponent( isRightNested ? left + 1 : left );
	return touchingCount == ( cutParts.HaveCommonVertex( left, left + 1 ) ? 1 : 0 );
}

// Whether two chains that meet at a vertex may belong to two characters: the left one must come to it from the left,
// and the right one leave it to the right, or at least the steeper way.
bool CVectorLineDivisionBuilder::IsCutAngleAcceptable( const CVectorVertex& vertex, bool isFirstLinkLeft ) const
{
	const auto nextPoint = [&]( int i ) {
		const CVectorLink& link = vertex.Links()[i];
		return link.chain->PointNextToEnd( link.end );
	};
	const CImagePoint point = vertex.Point();
	const CImagePoint left = nextPoint( isFirstLinkLeft ? 0 : 1 );
	const CImagePoint right = nextPoint( isFirstLinkLeft ? 1 : 0 );
	if( left.x > point.x && right.x < point.x ) {
		return false;
	}
	if( left.x >= point.x && right.x >= point.x ) {
		return std::abs( TableAngle( point, left ) ) > std::max( std::abs( TableAngle( point, right ) ), 45 );
	}
	if( right.x > point.x ) {
		return true;
	}
	return std::abs( TableAngle( right, point ) ) > std::max( std::abs( TableAngle( left, point ) ), 45 );
}
