/*
 * Turns the cuts and images of a fragment into a graph and draws readings from it, best first. The
 * constructor lays edges forward from vertex 0, then goes backward twice: to drop what can't reach
 * an end, and to give each edge the best weight in reach behind it, by which the edges are sorted.
 * NextPath takes up the best remembered alternative and goes down the first fitting edges, leaving
 * at most one new alternative for each step. Drawn steps stay in pathNodes as a tree linked by
 * indices, which Reset empties while it keeps the graph.
 */
#include <Context/ContextFragment.h>
#include <Context/CutHeuristics.h>
#include <Context/GldGenerator.h>
#include <Context/LanguageGridMap.h>
#include <Context/TwinGraphemesTable.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <VellObjects/Sort.h>

using namespace VObj;

namespace {

// Cells of a comb say for certain where a character ends.
int GetCombBonus( const CImageSplitter& cut )
{
	return cut.GetCutStrength() == CImageSplitter::BetweenCells && cut.GetCutKind() >= CDivisionBorder::CharacterGap;
}

// The bonus is 0 or 1 for each end, so an image between two such cuts gets 2 on top of its rating.
int GetEdgeWeight( const CImageRecognizer& arc, const CRecVariant& variant )
{
	return arc.RateVariant( variant ) + GetCombBonus( *arc.Source() ) + GetCombBonus( *arc.Target() );
}

// One bit for each variant of the image that needn't be tried: it is marked, or it reads like a better one.
uint32_t GetTwinExclusions( const CRecVariantList& variants, const TwinGraphemesTable* twins )
{
	// The mask has 32 bits, so the list mustn't hold more than 32 variants. A variant that is
	// already out when its turn comes can't put out others.
	uint32_t excluded = 0;
	for( int i = 0; i < variants.Size(); i++ ) {
		if( ( excluded >> i & 1 ) != 0 ) {
			continue;
		}
		if( variants[i].StrokeMark != 0 ) {
			excluded |= 1u << i;
			continue;
		}
		if( twins == nullptr ) {
			continue;
		}
		for( const uint32_t twin : twins->GetTwins( variants[i].Grapheme ) ) {
			// A twin packs a grapheme code into the low 16 bits and a signed margin into the high
			// ones; without the cast a margin of -5 would read as 65531. With margin 5, a variant
			// of quality 60 puts out its twin at 50, since 5 <= 10, but not one at 57.
			const int margin = static_cast<int16_t>( twin >> 16 );
			for( int j = 0; j < variants.Size(); j++ ) {
				if( variants[j].Grapheme == ( twin & 0xFFFF ) && margin <= variants[i].Quality - variants[j].Quality ) {
					excluded |= 1u << j;
				}
			}
		}
	}
	return excluded;
}

} // namespace

CGldGenerator::CGldGenerator( const CContextFragment& fragment, std::span<const GraphemeSet, 3> graphemeSets,
	const LanguageGridMap& gridMap, const TwinGraphemesTable* twins, const CMachineState* initialState,
	bool isGraphFilter ) :
	fragment( fragment ), gridMap( gridMap ), initialState( initialState ),
	last( static_cast<int>( fragment.Cuts.size() ) - 1 )
{
	// A single cut is allowed: last is then 0, the graph has no edges and the first draw returns
	// null.
	Verify( last >= 0 && ( !isGraphFilter || initialState != nullptr ) );
	nodes.resize( last + 1 );
	BuildEdges( graphemeSets, twins, isGraphFilter );
	PruneDeadEnds();
	ComputeBestWeights();
}

int CGldGenerator::TargetOf( const CImageRecognizer& arc ) const
{
	return arc.Target()->VertexIndex() - fragment.Cuts.front()->VertexIndex();
}

bool CGldGenerator::IsEnd( int vertex ) const
{
	return vertex >= last || fragment.Cuts[vertex]->IsFinal();
}

// The graph

void CGldGenerator::BuildEdges( std::span<const GraphemeSet, 3> graphemeSets, const TwinGraphemesTable* twins,
	bool isGraphFilter )
{
	CArray<std::unique_ptr<CMachineState>> states( nodes.size() );
	// The start counts as if a leading character ended there, so a path may begin with a leading
	// or a core character but not with a trailing one.
	nodes.front().Roles = Leading;
	for( int vertex = 0; vertex < last; vertex++ ) {
		CGldNode& node = nodes[vertex];
		if( node.Roles == 0 ) {
			continue;
		}
		const CMachineState* const state = !isGraphFilter ? nullptr : vertex == 0 ? initialState : states[vertex].get();
		for( const CImageRecognizer* const arc : fragment.Cuts[vertex]->Arcs() ) {
			const CImageRecognizer& image = *arc;
			const int target = TargetOf( image );
			// Edges lead forward only. So a vertex has all its roles and its state by the time
			// this loop reaches it, and the backward passes find their targets done.
			Verify( target > vertex );
			if( target > last ) {
				continue;
			}
			const CRecVariantList& variants = image.Variants();
			const uint32_t excluded = GetTwinExclusions( variants, twins );
			for( int k = 0; k < variants.Size(); k++ ) {
				const CRecVariant& variant = variants[k];
				int roles = 0;
				for( int i = 0; i < RoleCount; i++ ) {
					roles |= graphemeSets[i].Has( variant.Grapheme ) << i;
				}
				roles &= RolesAfter( node.Roles );
				// Outside the core, an unknown character is let through only as the first variant
				// and with a quality of at least 0.
				if( variant.Grapheme == CommonGraphemeCodes::Unknown && ( k > 0 || variant.Quality < 0 ) ) {
					roles &= Core;
				}
				if( roles == 0 || ( excluded >> k & 1 ) != 0 ) {
					continue;
				}
				if( state != nullptr ) {
					std::unique_ptr<CMachineState> next = StepOverGrapheme( *state, variant.Grapheme );
					if( next == nullptr ) {
						continue;
					}
					// The target gets its state in the same turn as its roles, so with a filter
					// each later vertex that has roles has a state too.
					if( states[target] == nullptr ) {
						states[target] = std::move( next );
					} else {
						states[target]->Assign( next.get() );
					}
				}
				const CGldStep step{ &image, nullptr, variant.Grapheme, static_cast<int8_t>( k ) };
				node.Edges.push_back( { step, target, GetEdgeWeight( image, variant ), Unreachable, roles } );
				nodes[target].Roles |= roles;
			}
		}
	}
}

// Leaves the ways that lead to the end, in the roles in which they do.
void CGldGenerator::PruneDeadEnds()
{
	// A word can't end on a leading character.
	nodes.back().Roles &= Core | Trailing;
	for( int vertex = last - 1; vertex >= 0; vertex-- ) {
		CGldNode& node = nodes[vertex];
		if( fragment.Cuts[vertex]->IsFinal() ) {
			Verify( fragment.Cuts[vertex]->Arcs().empty() );
			node.Roles &= Core | Trailing;
			continue;
		}
		int roles = 0;
		for( CGldEdge& edge : node.Edges ) {
			edge.Roles &= nodes[edge.Target].Roles;
			roles |= edge.Roles;
		}
		std::erase_if( node.Edges, []( const CGldEdge& edge ) { return edge.Roles == 0; } );
		// A role survives if some edge goes on in the same role or the next one. If only core
		// edges are left, 2 | 2 >> 1 = 3 keeps Leading and Core, and a trailing character can no
		// longer end here.
		node.Roles &= roles | roles >> 1;
		Verify( node.Edges.empty() == ( node.Roles == 0 ) );
	}
}

void CGldGenerator::ComputeBestWeights()
{
	for( int vertex = last; vertex >= 0; vertex-- ) {
		CGldNode& node = nodes[vertex];
		if( node.Edges.empty() ) {
			if( IsEnd( vertex ) ) {
				// Behind a core or trailing character nothing more is needed at an end. Index 0
				// stays Unreachable, so that leading characters alone make no path.
				node.BestWeights[1] = node.BestWeights[2] = 0;
			}
			continue;
		}
		for( CGldEdge& edge : node.Edges ) {
			UpdateBestWeights( node, edge );
		}
		// FindEdge takes the first fitting edge for the best one, so the order must be set before
		// paths are drawn.
		QuickSort( node.Edges.begin(), node.Edges.end(),
			[]( const CGldEdge& a, const CGldEdge& b ) { return b.BestWeight - a.BestWeight; } );
	}
}

void CGldGenerator::UpdateBestWeights( CGldNode& node, CGldEdge& edge )
{
	const int ( &next )[RoleCount] = nodes[edge.Target].BestWeights;
	const int leading = ( edge.Roles & Leading ) != 0 ? next[0] : Unreachable;
	const int core = ( edge.Roles & Core ) != 0 ? next[1] : Unreachable;
	const int trailing = ( edge.Roles & Trailing ) != 0 ? next[2] : Unreachable;
	// Entry i is the best way on if a character of role i came before. For a core edge of weight
	// 10 into the end, next is { Unreachable, 0, 0 }: the node gets 10 behind a leading or core
	// character, while behind a trailing one this edge is no way on.
	const int afterRole[RoleCount] = { std::max( leading, core ), std::max( core, trailing ), trailing };
	for( int i = 0; i < RoleCount; i++ ) {
		node.BestWeights[i] = std::max( node.BestWeights[i], afterRole[i] + edge.Weight );
		edge.BestWeight = std::max( edge.BestWeight, afterRole[i] + edge.Weight );
	}
}

// Each spelling of the grapheme is read character by character; the machine is then where any of them leads.
std::unique_ptr<CNondeterministicMachineState> CGldGenerator::StepOverGrapheme( const CMachineState& state,
	GraphemeCode grapheme ) const
{
	const int length = GetSpellingLength( gridMap, grapheme );
	// All spellings of a grapheme have one length. Those of one character go to the machine
	// together, as alternatives for a single step. Longer ones must go separately: mixing "ab" and
	// "cd" would let "ad" through as well.
	if( length <= 1 ) {
		std::u16string characters;
		for( int i = 0; i < gridMap.SpellingCount( grapheme ); i++ ) {
			characters += *gridMap.Spelling( grapheme, i );
		}
		return state.MakeNextState( characters.c_str() );
	}
	auto result = std::make_unique<CMachineState>();
	for( int i = 0; i < gridMap.SpellingCount( grapheme ); i++ ) {
		std::unique_ptr<CMachineState> next;
		for( int k = 0; k < length; k++ ) {
			const char16_t character[] = { gridMap.Spelling( grapheme, i )[k], 0 };
			next = ( k == 0 ? state : *next ).MakeNextState( character );
			if( next == nullptr ) {
				break;
			}
		}
		if( next != nullptr ) {
			result->Assign( next.get() );
		}
	}
	// A grapheme is refused both when no spelling leads on and when the states are more than
	// MaxStates.
	return 1 <= result->Count() && result->Count() <= CMachineState::MaxStates ? std::move( result ) : nullptr;
}

// Paths

void CGldGenerator::Reset( bool usesMachine )
{
	Verify( !usesMachine || initialState != nullptr );
	alternatives.clear();
	pathNodes.clear();
	drawCount = 0;
	machineMode = usesMachine;
}

const CGldStep* CGldGenerator::NextPath( int& length )
{
	length = 0;
	currentPath.clear();
	CGldPathStep step{ 0, 0, -1, 0 };
	if( drawCount++ == 0 ) {
		Verify( pathNodes.empty() );
		if( nodes.front().Edges.empty() ) {
			return nullptr;
		}
	} else {
		Verify( !alternatives.empty() );
		// Parent and weight before the step hold for the other edge too. The copy leaves out role
		// and state, which Descend works out anew.
		step = pathNodes[alternatives.back().Node];
		step.Edge = alternatives.back().Edge;
		alternatives.pop_back();
	}
	const int end = Descend( step );
	// A failed attempt still leaves its alternatives behind, unless the limit of nodes was hit, so
	// the caller can ask again.
	if( end < 0 ) {
		return nullptr;
	}
	for( int i = end; i >= 0; i = pathNodes[i].Parent ) {
		currentPath.push_back( nodes[pathNodes[i].Position].Edges[pathNodes[i].Edge].Step );
	}
	std::ranges::reverse( currentPath );
	length = currentPath.Size();
	return currentPath.data();
}

// The first way on in one of the roles, or -1.
int CGldGenerator::FindEdge( int vertex, int from, int roles ) const
{
	const CArray<CGldEdge>& edges = nodes[vertex].Edges;
	for( size_t i = from; i < edges.size(); i++ ) {
		if( ( edges[i].Roles & roles ) != 0 ) {
			return static_cast<int>( i );
		}
	}
	return -1;
}

// Adds a step and remembers the next way that could be taken instead. -1 when there are too many steps: then the
// generator is exhausted.
int CGldGenerator::PushNode( const CGldPathStep& step, int role, int roles )
{
	if( pathNodes.size() == MaxPathNodes ) {
		alternatives.clear();
		return -1;
	}
	const int node = static_cast<int>( pathNodes.size() );
	pathNodes.push_back( { step, role, nullptr } );
	// Only the next fitting edge is remembered. The one after it gets its turn when this one is
	// taken up and pushed itself.
	const int edge = FindEdge( step.Position, step.Edge + 1, roles );
	if( edge >= 0 ) {
		// The cut before this step and later cuts aren't in the key yet, as BestWeight is a sum
		// over edges alone.
		const int key = nodes[step.Position].Edges[edge].BestWeight + step.Weight;
		// Of equal ones the newest goes first.
		alternatives.insert( std::ranges::upper_bound( alternatives, key, {}, &CGldBranch::Key ), { node, key, edge } );
	}
	return node;
}

// Goes on from the step by the best ways. The last step of the path, or -1.
int CGldGenerator::Descend( CGldPathStep step )
{
	int roles = RolesAfter( step.Parent < 0 ? static_cast<int>( Leading ) : pathNodes[step.Parent].Role );
	for( ;; ) {
		const CGldEdge& edge = nodes[step.Position].Edges.at( step.Edge );
		// This can be a set: while a character fits several roles, the path keeps them all open
		// and later characters decide.
		const int role = edge.Roles & roles;
		Verify( role != 0 );
		const int node = PushNode( step, role, roles );
		// The alternative is stored before the machine is asked, so a step that the machine
		// refuses still leaves the next edge to be tried.
		if( node < 0 || ( machineMode && !AttachMachineState( node ) ) ) {
			return -1;
		}
		if( IsEnd( edge.Target ) ) {
			return !machineMode || pathNodes[node].State->IsFinal() ? node : -1;
		}
		roles = RolesAfter( role );
		// The cut before this node is charged only now, when the edges on both its sides are
		// fixed.
		step = { edge.Target, FindEdge( edge.Target, 0, roles ), node, step.Weight + edge.Weight
			+ GetCutWeight( pathNodes[node] ) };
		if( step.Edge < 0 ) {
			return -1;
		}
	}
}

bool CGldGenerator::AttachMachineState( int node )
{
	const CGldPathNode& step = pathNodes[node];
	// The parent has a state, since Descend goes on only from steps that got one.
	const CMachineState& previous = step.Parent < 0 ? *initialState : *pathNodes[step.Parent].State;
	pathNodes[node].State = StepOverGrapheme( previous, nodes[step.Position].Edges[step.Edge].Step.Grapheme );
	return pathNodes[node].State != nullptr;
}

// What the cut before the step takes off.
int CGldGenerator::GetCutWeight( const CGldPathNode& step ) const
{
	if( step.Parent < 0 ) {
		return 0;
	}
	const CGldPathNode& previous = pathNodes[step.Parent];
	const CGldStep& left = nodes[previous.Position].Edges[previous.Edge].Step;
	const CGldStep& right = nodes[step.Position].Edges[step.Edge].Step;
	return -GetCutHeuristicsWeight( left.Grapheme, left.Arc->Cell().RightCutClass, right.Grapheme,
		right.Arc->Cell().LeftCutClass );
}
