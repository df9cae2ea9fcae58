// The graph of a line's division: vertices are positions in the line, from left to right, and arcs lead from a vertex to a
// later one and carry what lies between them.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/List.h>

class CGLDVertex;

class CGLDArc {
public:
	CGLDArc() = default;
	virtual ~CGLDArc() = default;
	CGLDArc( const CGLDArc& ) = delete;
	CGLDArc& operator=( const CGLDArc& ) = delete;

	int Index() const noexcept { return index; }				// among the arcs of its source
	CGLDVertex* Source() const noexcept { return source; }
	CGLDVertex* Target() const noexcept { return target; }

private:
	friend class CGLDVertex;
	int index = -1;
	CGLDVertex* source = nullptr;
	CGLDVertex* target = nullptr;
};

// Owns its arcs.
class CGLDVertex : public VObj::CListNode<CGLDVertex> {
public:
	CGLDVertex() = default;
	~CGLDVertex() override
	{
		for( CGLDArc* const arc : arcs ) {
			delete arc;
		}
	}
	CGLDVertex( const CGLDVertex& ) = delete;
	CGLDVertex& operator=( const CGLDVertex& ) = delete;

	const VObj::CFastArray<CGLDArc*, 8>& Arcs() const noexcept { return arcs; }
	// A final vertex ends the graph and has no arcs.
	bool IsFinal() const noexcept { return isFinal; }
	void SetFinal() noexcept { isFinal = true; }

	void AddArc( CGLDArc* arc, CGLDVertex& target )
	{
		arcs.push_back( arc );
		arc->index = arcs.Size() - 1;
		arc->source = this;
		arc->target = &target;
	}

private:
	VObj::CFastArray<CGLDArc*, 8> arcs;
	bool isFinal = false;
};
