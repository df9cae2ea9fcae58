// The graph of a line's division: vertices are positions in the line, from left to right, and arcs lead from a vertex
// to a later one and carry what lies between them. The vertices stand in the graph's list in the order of their
// positions.
//
// A graph grows from its first vertex: each vertex creates its arcs, and new vertices behind itself, puts the arcs in
// order and decides which of them are accepted. What lies behind an accepted arc is complete before the next arc is
// looked at. VectorImageSplitter.h tells why, and shows how a graph of characters grows.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/List.h>
#include <VellObjects/Memory.h>
#include <cstddef>
#include <memory>
#include <ranges>

class CGLDVertex;

class CGLDArc : public VObj::CCountedObject {
public:
	CGLDArc() = default;
	virtual ~CGLDArc() = default;
	CGLDArc& operator=( const CGLDArc& ) = delete;

	int Index() const noexcept { return index; }				// among the arcs of its source, when it was added
	CGLDVertex* Source() const noexcept { return source; }
	CGLDVertex* Target() const noexcept { return target; }

	// A rejected arc leads nowhere and waits for its removal.
	bool IsRejected() const noexcept { return isRejected; }
	void Reject() noexcept { isRejected = true; }
	void Reopen() noexcept { isRejected = false; }
	// Kept only because its source has accepted no arc.
	bool IsForced() const noexcept { return isForced; }

	// Whether the arc stands behind another one of its source.
	virtual bool IsWorseThan( const CGLDArc& ) const { return false; }
	// The same arc without a source. One that isn't made to be copied raises an internal error.
	virtual std::unique_ptr<CGLDArc> Clone() const { VObj::GenerateInternalError(); }

protected:
	CGLDArc( const CGLDArc& other ) noexcept :
		index( other.index ), isRejected( other.isRejected ), isForced( other.isForced ) {}

private:
	friend class CGLDVertex;
	int index = -1;
	CGLDVertex* source = nullptr;
	CGLDVertex* target = nullptr;
	bool isRejected = false;
	bool isForced = false;
};

// Owns its arcs.
class CGLDVertex : public VObj::CListNode<CGLDVertex>, public VObj::CCountedObject {
public:
	using CArcs = VObj::CFastArray<CGLDArc*, 8>;
	enum TState { New, ArcsCreated, ArcsSorted, Processed };

	CGLDVertex() = default;
	~CGLDVertex() override { DeleteArcs(); }
	CGLDVertex( const CGLDVertex& ) = delete;
	CGLDVertex& operator=( const CGLDVertex& ) = delete;

	const CArcs& Arcs() const noexcept { return arcs; }
	// A final vertex ends the graph and has no arcs.
	bool IsFinal() const noexcept { return isFinal; }
	void SetFinal( bool value = true );
	// A dead vertex leads nowhere useful.
	void SetDead() noexcept { isDead = true; }
	TState State() const noexcept { return state; }

	// Both vertices must stand in a graph. An arc of this vertex may be added again, with the same target: nothing
	// happens.
	void AddArc( CGLDArc*, CGLDVertex& target );
	void DeleteArc( int index );
	void DeleteArcs() noexcept;
	// Does what is still to be done for the state, once each.
	void Advance( TState );

	// Takes over an equivalent vertex: copies of its arcs, or its end. The copies are the last arcs.
	void MergeFrom( const CGLDVertex& );

protected:
	// What a class of vertices does in its own way, in the order in which a vertex comes to it.
	virtual void OnInsert() {}								// the vertex was put into its graph
	virtual void CreateArcs() {}
	virtual void SortArcs();								// the best one first
	virtual int CheckArcs();								// the result is how many were accepted
	virtual bool AcceptArc( CGLDArc& ) { return true; }
	virtual void OnArcAccepted( CGLDArc& ) {}				// the graph behind the arc is complete
	virtual CGLDArc* GetForcedArc() { return nullptr; }		// what to keep when no arc was accepted, or null
	// An arc of another vertex that MergeFrom isn't to copy.
	virtual bool RejectsArc( const CGLDArc& ) const { return false; }

private:
	friend class CGLD;
	CArcs arcs;
	bool isFinal = false;
	bool isDead = false;
	bool isReached = false;
	TState state = New;

	void AppendArc( CGLDArc*, CGLDVertex& target );
	void Process();
};

// In most graphs the vertices are all of one class, and so are the arcs. The templates below give what a vertex, an arc or
// the graph leads to the class that it has there. They add nothing else.
template<class TArc>
class CTypedArcs {
public:
	class CIterator {
	public:
		using difference_type = std::ptrdiff_t;
		using value_type = TArc*;

		CIterator() = default;
		explicit CIterator( CGLDArc* const* place ) noexcept : place( place ) {}
		TArc* operator*() const noexcept { return static_cast<TArc*>( *place ); }
		CIterator& operator++() noexcept { ++place; return *this; }
		CIterator operator++( int ) noexcept { return CIterator( place++ ); }
		friend bool operator==( CIterator, CIterator ) = default;
		friend difference_type operator-( CIterator a, CIterator b ) noexcept { return a.place - b.place; }

	private:
		CGLDArc* const* place = nullptr;
	};

	explicit CTypedArcs( const CGLDVertex::CArcs& arcs ) noexcept : arcs( arcs ) {}

	int Size() const noexcept { return arcs.Size(); }
	bool empty() const noexcept { return arcs.empty(); }
	TArc* operator[]( int index ) const { return static_cast<TArc*>( arcs.at( index ) ); }
	TArc* front() const { return static_cast<TArc*>( arcs.front() ); }
	CIterator begin() const noexcept { return CIterator( arcs.begin() ); }
	CIterator end() const noexcept { return CIterator( arcs.end() ); }

private:
	const CGLDVertex::CArcs& arcs;
};

template<class TArc>
inline constexpr bool std::ranges::enable_borrowed_range<CTypedArcs<TArc>> = true;

template<class TBase, class TVertex, class TArc>
class CTypedVertex : public TBase {
public:
	using TBase::TBase;

	TVertex* Next() const noexcept { return static_cast<TVertex*>( CGLDVertex::Next() ); }
	TVertex* Prev() const noexcept { return static_cast<TVertex*>( CGLDVertex::Prev() ); }
	CTypedArcs<TArc> Arcs() const noexcept { return CTypedArcs<TArc>( CGLDVertex::Arcs() ); }
};

template<class TBase, class TVertex>
class CTypedArc : public TBase {
public:
	using TBase::TBase;

	TVertex* Source() const noexcept { return static_cast<TVertex*>( CGLDArc::Source() ); }
	TVertex* Target() const noexcept { return static_cast<TVertex*>( CGLDArc::Target() ); }
};

class CGLD : public VObj::CList<CGLDVertex> {
public:
	// Some way leads to a final vertex.
	bool IsEndReached() const noexcept { return isEndReached; }
	// Grows the graph, which is empty, from its first vertex.
	void Start( CGLDVertex* root );
	// Leaves only what lies on a way from the first vertex to a final one.
	void RemoveDeadEnds();

private:
	friend class CGLDVertex;
	bool isEndReached = false;
};

template<class TVertex>
class CTypedGraph : public CGLD {
public:
	class CIterator : public CGLD::CIterator {
	public:
		using CGLD::CIterator::CIterator;
		TVertex& operator*() const noexcept { return static_cast<TVertex&>( CGLD::CIterator::operator*() ); }
	};

	TVertex* First() const noexcept { return static_cast<TVertex*>( CGLD::First() ); }
	TVertex* Last() const noexcept { return static_cast<TVertex*>( CGLD::Last() ); }
	CIterator begin() const noexcept { return CIterator( First() ); }
	CIterator end() const noexcept { return CIterator( nullptr ); }
};
