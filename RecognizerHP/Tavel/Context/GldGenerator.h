// Draws paths through a word's character graph, best first. A path takes each image on its way for one of its variants
// and reads as any number of leading characters, at least one of the core, and any number of trailing characters.
//
// A path that is drawn leaves alternatives behind: places where it could have gone on otherwise, each with the best
// rating that is in reach there. The next path begins at the best of them. With a machine, only what it accepts comes
// out.
#pragma once
#include <Context/ContextVariant.h>
#include <Context/Models/NondeterministicMachineState.h>
#include <Graphemes/GraphemeSet.h>
#include <memory>
#include <span>

class CContextFragment;
struct TwinGraphemesTable;

using CGldPath = VObj::CFastArray<CGldStep, 40>;

class CGldGenerator {
public:
	// The graph is built of the graphemes before, in and after the core. A graph filter prunes it by the machine. All
	// that is given must outlive the generator; the twins and the state may be null.
	CGldGenerator( const CContextFragment&, std::span<const GraphemeSet, 3>, const LanguageGridMap&,
		const TwinGraphemesTable*, const CNondeterministicMachineState* initialState, bool isGraphFilter );

	// Begins anew, with all paths or with those that the machine accepts.
	void Reset( bool usesMachine );
	bool IsExhausted() const noexcept { return alternatives.empty() && drawCount > 0; }
	// Null when the path that was tried leads nowhere; the next one may. The steps are the generator's. An exhausted
	// generator must not be asked.
	const CGldStep* NextPath( int& length );

private:
	// A set of roles is a sum of them. From one character to the next the role stays or becomes the next one.
	enum TRole { Leading = 1, Core = 2, Trailing = 4, AllRoles = 7 };
	static constexpr int RoleCount = 3;
	static constexpr int Unreachable = -32768;
	static constexpr int MaxPathNodes = 1000;
	using CMachineState = CNondeterministicMachineState;

	// A way to go on from a vertex.
	struct CGldEdge {
		CGldStep Step;
		int Target;						// the vertex that it leads to
		int Weight;
		int BestWeight;					// of a path that goes on here, up to the end of the word
		int Roles;
	};
	struct CGldNode {
		VObj::CArray<CGldEdge> Edges;	// best first
		int Roles = 0;					// of the characters that end here
		int BestWeights[RoleCount] = { Unreachable, Unreachable, Unreachable };		// behind a character of the role
	};
	// A step of a path that was drawn. Paths share their beginnings.
	struct CGldPathStep {
		int Position;					// the vertex before it
		int Edge;
		int Parent;						// the step before it, or -1
		int Weight;						// of the path before it
	};
	struct CGldPathNode : CGldPathStep {
		int Role;
		std::unique_ptr<CMachineState> State;			// after it
	};
	struct CGldBranch {
		int Node;						// instead of this step...
		int Key;						// the best rating in reach
		int Edge;						// ...the path goes on here
	};

	const CContextFragment& fragment;
	const LanguageGridMap& gridMap;
	const CMachineState* const initialState;
	const int last;						// vertex; the first one is 0
	VObj::CArray<CGldNode> nodes;		// by vertex
	VObj::CArray<CGldPathNode> pathNodes;
	VObj::CArray<CGldBranch> alternatives;				// the best one last
	CGldPath currentPath;
	bool machineMode = false;
	int drawCount = 0;

	static int RolesAfter( int roles ) noexcept { return ( roles | roles << 1 ) & AllRoles; }
	int TargetOf( const CImageRecognizer& ) const;
	bool IsEnd( int vertex ) const;

	void BuildEdges( std::span<const GraphemeSet, 3>, const TwinGraphemesTable*, bool isGraphFilter );
	void PruneDeadEnds();
	void ComputeBestWeights();
	void UpdateBestWeights( CGldNode&, CGldEdge& );
	std::unique_ptr<CMachineState> StepOverGrapheme( const CMachineState&, GraphemeCode ) const;

	int FindEdge( int vertex, int from, int roles ) const;
	int PushNode( const CGldPathStep&, int role, int roles );
	int Descend( CGldPathStep );
	bool AttachMachineState( int node );
	int GetCutWeight( const CGldPathNode& ) const;
};
