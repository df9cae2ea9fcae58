/*
 * Grows a division graph depth first and prunes it afterwards. Start puts in the root and advances
 * it; accepting an arc advances its target until that is processed, so the recursion follows one
 * way to its end before the next arc is judged. RemoveDeadEnds expects a grown graph and works on
 * the rejections and marks left by that growth.
 */
#include <LineFrag/GLD.h>

using VObj::Verify;

void CGLDVertex::SetFinal( bool value )
{
	Verify( !value || arcs.empty() );
	isFinal = value;
}

void CGLDVertex::AddArc( CGLDArc* arc, CGLDVertex& target )
{
	Verify( Owner() != nullptr && target.Owner() != nullptr );
	Verify( !isFinal );
	if( arc->source == this ) {
		Verify( arc->target == &target );
		return;
	}
	arc->index = arcs.Size();
	AppendArc( arc, target );
}

void CGLDVertex::AppendArc( CGLDArc* arc, CGLDVertex& target )
{
	std::unique_ptr<CGLDArc> owned( arc );			// until there is room for it
	arcs.push_back( arc );
	owned.release()->source = this;
	arc->target = &target;
}

void CGLDVertex::DeleteArc( int index )
{
	delete arcs.at( index );
	arcs.erase( arcs.begin() + index );
}

void CGLDVertex::DeleteArcs() noexcept
{
	for( CGLDArc* const arc : arcs ) {
		delete arc;
	}
	arcs.clear();
}

void CGLDVertex::Advance( TState target )
{
	// The state changes before the call, so that advancing this vertex again from inside
	// CreateArcs doesn't create its arcs twice.
	if( state < ArcsCreated ) {
		state = ArcsCreated;
		CreateArcs();
	}
	if( state < ArcsSorted && state < target ) {
		SortArcs();
		state = ArcsSorted;
	}
	if( state < target ) {
		Process();
		state = Processed;
	}
}

void CGLDVertex::Process()
{
	if( isFinal ) {
		Verify( arcs.empty() );
		static_cast<CGLD*>( Owner() )->isEndReached = true;
		return;
	}
	if( CheckArcs() > 0 ) {
		return;
	}
	if( CGLDArc* const arc = GetForcedArc() ) {
		Verify( !arc->isRejected );
		arc->isForced = true;
		arc->target->Advance( Processed );
	}
}

int CGLDVertex::CheckArcs()
{
	int acceptedCount = 0;
	// Goes by index and reads the size anew, so that arcs added meanwhile are visited too.
	for( int i = 0; i < arcs.Size(); i++ ) {
		CGLDArc& arc = *arcs[i];
		if( arc.isRejected ) {
			continue;
		}
		if( !AcceptArc( arc ) ) {
			arc.isRejected = true;
			continue;
		}
		arc.target->Advance( Processed );
		OnArcAccepted( arc );
		acceptedCount++;
	}
	return acceptedCount;
}

void CGLDVertex::SortArcs()
{
	std::stable_sort( arcs.begin(), arcs.end(),
		[]( const CGLDArc* a, const CGLDArc* b ) { return b->IsWorseThan( *a ); } );
}

void CGLDVertex::MergeFrom( const CGLDVertex& other )
{
	if( other.isFinal ) {
		DeleteArcs();
		isFinal = true;
	} else {
		Verify( !isFinal || arcs.empty() );
		for( const CGLDArc* const arc : other.arcs ) {
			if( !isFinal && !RejectsArc( *arc ) ) {
				AppendArc( arc->Clone().release(), *arc->target );
			}
		}
	}
	// Stays dead only if both were: one useful way is enough.
	isDead = isDead && other.isDead;
}

void CGLD::Start( CGLDVertex* root )
{
	Verify( IsEmpty() );
	Append( root );
	root->OnInsert();
	root->Advance( CGLDVertex::Processed );
}

void CGLD::RemoveDeadEnds()
{
	// Backwards, because an arc can be judged only when its target, which stands later, has
	// already lost its own dead arcs. Indices run down, since DeleteArc moves the later arcs.
	for( CGLDVertex* vertex = Last(); vertex != nullptr; vertex = vertex->Prev() ) {
		for( int i = vertex->arcs.Size() - 1; i >= 0; i-- ) {
			const CGLDArc& arc = *vertex->arcs[i];
			const CGLDVertex& target = *arc.Target();
			if( arc.IsRejected() || target.isDead || ( target.arcs.empty() && !target.isFinal ) ) {
				vertex->DeleteArc( i );
			}
		}
		vertex->isReached = vertex->Prev() == nullptr;
	}
	// Forwards, so that a vertex is marked by its surviving predecessors before its own turn
	// comes. A deleted one marks nothing, and what hung on it alone goes too.
	for( CGLDVertex& vertex : *this ) {
		if( !vertex.isReached || vertex.isDead || ( vertex.arcs.empty() && !vertex.isFinal ) ) {
			delete &vertex;
			continue;
		}
		for( const CGLDArc* const arc : vertex.arcs ) {
			arc->Target()->isReached = true;
		}
	}
}
