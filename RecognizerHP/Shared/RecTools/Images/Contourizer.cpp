/*
 * Contourize takes each pair of neighbouring rows, with an empty row before the first and after
 * the last. ProcessRowPair cuts a pair into cracks, and AddCrack starts, lengthens, joins or
 * closes chains according to the ends that already lie at the crack's two columns.
 * AddVerticalSteps then carries the open ends down one row, so it must run after the pair has
 * moved them to the new row's columns. Meanwhile nesting tells what surrounds the walk, and so
 * which list a closed contour joins.
 */
#include <Images/Contourizer.h>
#include <algorithm>
#include <cstring>

using VObj::Verify;

// A run may end at the image's right edge, so 8 pixels need the 9 columns 0 to 8.
CContourizer::CContourizer( CContourImage& target, int imageWidth ) :
	target( target ),
	ends( imageWidth + 1 )
{
}

// One object serves one image, since y, closed and outermost are not set back.
void CContourizer::Contourize( const CRLEImage& image )
{
	const CRLERun* previous = RLEEmptyRow;
	const CRLERun* current = image->Rows();
	for( ; y < image->Height(); y++ ) {
		ProcessRowPair( previous, current );
		AddVerticalSteps( current );
		previous = current;
		current = RLENextRow( current );
	}
	ProcessRowPair( previous, RLEEmptyRow );

	for( int i = outermost.first; i != none; i = closed[i].next ) {
		target.AddChild( closed[i].contour.release() );
	}
}

// Walks through the starts and ends of both rows together. Taken two by two they are the intervals in which the rows
// differ.
void CContourizer::ProcessRowPair( const CRLERun* previous, const CRLERun* current )
{
	// Start and end of a run are read as neighbours, so a row is one rising list of columns up to
	// INT16_MAX.
	const int16_t* above = &previous->start;
	const int16_t* below = &current->start;
	bool isBlackAbove = false;
	bool startsAtCorner = false;
	for( ;; ) {
		const int x1 = std::min( *above, *below );
		if( x1 == INT16_MAX ) {
			return;
		}
		if( *below == x1 ) {
			below++;
		} else {
			above++;
			isBlackAbove = !isBlackAbove;
		}
		const int x2 = std::min( *above, *below );
		// Taken before x2 may change the colour again. Runs 3 to 7 above and 3 to 5 below share
		// the change at 3, then give a crack from 5 to 7 with black above.
		const bool isCrackBelowBlack = isBlackAbove;
		if( *below == x2 ) {
			below++;
		} else {
			above++;
			isBlackAbove = !isBlackAbove;
		}
		if( x1 == x2 ) {
			PassChain( x1 );
			startsAtCorner = false;
			continue;
		}
		const bool endsAtCorner = std::min( *above, *below ) == x2;
		AddCrack( x1, x2, isCrackBelowBlack, startsAtCorner, endsAtCorner );
		startsAtCorner = endsAtCorner;
	}
}

// Both rows change at the column and stay equal: the walk enters or leaves the chain that goes on there.
void CContourizer::PassChain( int column )
{
	const int chain = ( pending ? pending : ends[column] ).chain;
	Verify( chain != none );
	// The walk meets a chain first at its left end, which pushes it, then at its right end, which
	// pops it.
	if( IsOnTop( chain ) ) {
		nesting.pop_back();
	} else {
		nesting.push_back( chain );
	}
}

// Starts of runs lead upwards, ends of runs downwards.
void CContourizer::AddVerticalSteps( const CRLERun* row )
{
	for( const int16_t* x = &row->start; *x != INT16_MAX; x++ ) {
		const CEnd end = ends[*x];
		Verify( static_cast<bool>( end ) );
		if( end.isHead ) {
			GrowHead( chains[end.chain], 1, CC_Up );
		} else {
			GrowTail( chains[end.chain], 1, CC_Down );
		}
	}
}

// A crack with black above it leads left, one with black below it right.
void CContourizer::AddCrack( int x1, int x2, bool above, bool startsAtCorner, bool endsAtCorner )
{
	CEnd& left = pending ? pending : ends[x1];
	CEnd& right = ends[x2];
	if( left && right ) {
		if( above && endsAtCorner ) {
			// Copied because Extend writes into ends[x2], where right lies. With runs 2 to 5 above
			// and 5 to 8 below, the head moves from 2 to 5, and the tail at 5 waits for the next
			// crack, which leads it to 8.
			const CEnd kept = right;
			Extend( left, x2 - x1, above );
			pending = kept;
			return;
		}
		if( left.chain == right.chain ) {
			const int chain = left.chain;
			Verify( chains[chain].IsHoleLike() != above );
			Close( chain );
		} else {
			Merge( left, right, x1, x2 );
		}
		pending = CEnd();
	} else if( left ) {
		// At a corner the row above changes at x2 too, so an end would lie there.
		Verify( !endsAtCorner );
		if( above && startsAtCorner ) {
			Verify( !pending );
			NewChain( x1, x2, above );
		} else {
			Extend( left, x2 - x1, above );
		}
	} else if( right ) {
		if( above && endsAtCorner ) {
			// Saved first, as NewChain puts its own head into ends[x2].
			pending = right;
			NewChain( x1, x2, above );
		} else {
			Extend( right, x2 - x1, above );
		}
	} else {
		Verify( !endsAtCorner );
		NewChain( x1, x2, above );
	}
}

// A run 3 to 7 under white gives head 3, tail 7 and one node of 4 steps. With black above, head
// and tail change places, which makes the chain hole-like. The walk passes both ends at once, so
// nesting stays as it is.
void CContourizer::NewChain( int x1, int x2, bool above )
{
	const int node = NewNode( none, x2 - x1, above ? CC_Left : CC_Right );
	const CChain chain{ node, node, above ? x2 : x1, above ? x1 : x2, x2 - x1, {} };
	int index;
	if( freeChains.empty() ) {
		index = chains.Size();
		chains.push_back( chain );
	} else {
		index = freeChains.back();
		freeChains.pop_back();
		chains[index] = chain;
	}
	ends[x1] = { index, !above };
	ends[x2] = { index, above };
}

// Leads an end along a crack to the crack's other side.
void CContourizer::Extend( CEnd& end, int count, bool above )
{
	const CEnd moved = end;
	end = CEnd();
	CChain& chain = chains[moved.chain];
	const bool wasHoleLike = chain.IsHoleLike();
	const uint8_t code = above ? CC_Left : CC_Right;
	if( moved.isHead ) {
		GrowHead( chain, count, code );
		// A step put before the head leads to the old head, so the head moves against the step's
		// direction, the tail with it.
		chain.headColumn += above ? count : -count;
		ends[chain.headColumn] = moved;
	} else {
		GrowTail( chain, count, code );
		chain.tailColumn += above ? -count : count;
		ends[chain.tailColumn] = moved;
	}
	// The walk passes this end along with the crack. The left end, where it enters, is the head of
	// a chain around black but the tail of a hole-like one.
	if( wasHoleLike != moved.isHead ) {
		nesting.push_back( moved.chain );
	} else {
		Verify( !nesting.empty() );
		nesting.pop_back();
	}
}

// Joins two chains by the crack between their ends.
void CContourizer::Merge( CEnd& left, CEnd& right, int x1, int x2 )
{
	const int a = left.chain;
	const int b = right.chain;
	CChain& chainA = chains[a];
	CChain& chainB = chains[b];
	Verify( left.isHead != right.isHead );
	// The chain that leads into the other one, and that one.
	CChain& first = left.isHead ? chainB : chainA;
	CChain& second = left.isHead ? chainA : chainB;
	GrowHead( second, x2 - x1, left.isHead ? CC_Left : CC_Right );
	second.headColumn = left.isHead ? x2 : x1;
	nodes[first.tail].next = second.head;
	left = CEnd();
	right = CEnd();

	const CChain joined{ first.head, second.tail, first.headColumn, second.tailColumn, first.length + second.length, {} };
	int survivor = a;
	int absorbed = b;
	if( chainA.IsHoleLike() == chainB.IsHoleLike() ) {
		Append( chainA.inside, chainB.inside );
		if( IsOnTop( b ) ) {
			nesting.back() = a;
		}
	} else {
		// White that seemed to be a hole is open, or the reverse.
		if( chainA.Span() < chainB.Span() ) {
			// The wider chain survives. When the right leg of an arch with legs 2 to 4 and 6 to 8
			// ends, the outer chain spans 6 and the hole-like one, its head now at 8, spans 4. The
			// outer one stays, from head 2 to tail 4.
			std::swap( survivor, absorbed );
		}
		// Both must be off the stack before ListAtTop is asked, so that the absorbed chain's
		// contours go to what surrounds the two.
		PopIfOnTop( absorbed );
		PopIfOnTop( survivor );
		Verify( !IsOnTop( absorbed ) );
		Append( ListAtTop(), chains[absorbed].inside );
	}

	CChain& result = chains[survivor];
	const CContourList inside = result.inside;
	const bool takesTail = &result == &first;
	// The survivor owns one end of the joined chain already; the other still names the absorbed
	// chain, whose index is about to become free.
	CEnd& taken = ends[takesTail ? joined.tailColumn : joined.headColumn];
	Verify( taken.chain == absorbed && taken.isHead != takesTail );
	taken.chain = survivor;
	result = joined;
	result.inside = inside;
	FreeChain( absorbed );
}

// The ends of the chain meet: it becomes a contour, which starts at the tail.
void CContourizer::Close( int index )
{
	PopIfOnTop( index );
	CChain& chain = chains[index];
	for( const int column : { chain.headColumn, chain.tailColumn } ) {
		// After a corner the column of a waiting end holds another chain's end, which must stay.
		if( ends[column].chain == index ) {
			ends[column] = CEnd();
		}
	}
	GrowHead( chain, chain.Span(), chain.IsHoleLike() ? CC_Right : CC_Left );

	const VObj::CPoint start{ chain.tailColumn, y };
	// The length is the room for the codes, so it must equal the sum of the node counts copied
	// below.
	std::unique_ptr<CContour> contour( new( chain.length ) CContour( target, start, chain.length ) );
	VObj::CPoint place = start;
	VObj::CRect rect{ start.x, start.y, start.x, start.y };
	uint8_t* codes = contour->codes;
	for( int i = chain.head; i != none; i = nodes[i].next ) {
		const CNode& node = nodes[i];
		memset( codes, node.code, node.count );
		codes += node.count;
		const CContourStep& step = ContourSteps[node.code];
		// For a single pixel whose lower right corner is ( 1, 1 ), the step left at y = 1 adds 1
		// and the step right at y = 0 nothing. Holes run the other way and count negative.
		contour->area -= step.dx * node.count * place.y;
		place.x += step.dx * node.count;
		place.y += step.dy * node.count;
		rect = { std::min( rect.left, place.x ), std::min( rect.top, place.y ),
			std::max( rect.right, place.x ), std::max( rect.bottom, place.y ) };
	}
	Verify( place == start );
	contour->rect = rect;
	// The nodes go to the free list as a whole, which must wait until their codes are copied.
	nodes[chain.tail].next = freeNodes;
	freeNodes = chain.head;
	for( int i = chain.inside.first; i != none; i = closed[i].next ) {
		contour->AddChild( closed[i].contour.release() );
	}
	FreeChain( index );

	CContourList entry{ closed.Size(), closed.Size() };
	closed.push_back( { std::move( contour ), none } );
	Append( ListAtTop(), entry );
}

// Free nodes are linked through next. Adding one may move the array, so chains keep indices, not
// references.
int CContourizer::NewNode( int next, int count, uint8_t code )
{
	const CNode node{ next, static_cast<uint16_t>( count ), code };
	if( freeNodes == none ) {
		nodes.push_back( node );
		return nodes.Size() - 1;
	}
	const int index = freeNodes;
	freeNodes = nodes[index].next;
	nodes[index] = node;
	return index;
}

void CContourizer::GrowHead( CChain& chain, int count, uint8_t code )
{
	if( nodes[chain.head].code == code ) {
		nodes[chain.head].count += count;
	} else {
		chain.head = NewNode( chain.head, count, code );
	}
	chain.length += count;
}

void CContourizer::GrowTail( CChain& chain, int count, uint8_t code )
{
	if( nodes[chain.tail].code == code ) {
		nodes[chain.tail].count += count;
	} else {
		const int node = NewNode( none, count, code );
		nodes[chain.tail].next = node;
		chain.tail = node;
	}
	chain.length += count;
}

// Moves all contours of one list behind those of the other.
void CContourizer::Append( CContourList& list, CContourList& moved )
{
	// An empty list would otherwise set last to none and lose the end of the other.
	if( moved.first == none ) {
		return;
	}
	if( list.first == none ) {
		list.first = moved.first;
	} else {
		closed[list.last].next = moved.first;
	}
	list.last = moved.last;
	moved = CContourList();
}
