/*
 * Learns by gradient boosting how likely a character is to be wrong, with a logistic loss in which
 * wrong characters weigh more. CBooster sorts the values of each feature into bins once, and then
 * each tree is grown on the slopes of the loss that the earlier trees have left. The leaves add
 * their answers to the log odds of their characters, which is how one tree passes its result on to
 * the next.
 */
#include "HighlightTrainer.h"
#include <ZephML/GradientBoostModel.h>
#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

using CTree = ZephML::CGradientBoostModel::CTree;

// Whoever digitises forms would rather look at a few right characters than miss a wrong one.
constexpr double costOfMissedMistake = 6;

constexpr int treeCount = 120;
constexpr int treeDepth = 5;
constexpr int leastMembers = 50;					// characters of a leaf
constexpr double learningRate = 0.15;

// Between neighbouring values of a feature, at most so many and equally many characters apart.
std::vector<float> FindBounds( std::span<const CJudgedCharacter> characters, int feature )
{
	// So there are at most 64 bins, which fit into a byte. At least one character is needed.
	constexpr size_t maxBounds = 63;
	std::vector<float> values;
	for( const CJudgedCharacter& character : characters ) {
		values.push_back( character.Features[feature] );
	}
	std::ranges::sort( values );
	std::vector<float> bounds;
	for( size_t i = 1; i <= maxBounds; i++ ) {
		const float value = values[( values.size() - 1 ) * i / ( maxBounds + 1 )];
		// A bound at the largest value would have nothing above it, and equal ones would make
		// empty bins. A feature with a single value gets no bounds and is never split.
		if( value < values.back() && ( bounds.empty() || bounds.back() < value ) ) {
			bounds.push_back( value );
		}
	}
	return bounds;
}

// The slope and the curvature of the loss over some characters.
struct CSlope {
	double Gradient = 0;
	double Curvature = 0;

	CSlope& operator+=( const CSlope& other )
	{
		Gradient += other.Gradient;
		Curvature += other.Curvature;
		return *this;
	}
	CSlope operator-( const CSlope& other ) const { return { Gradient - other.Gradient, Curvature - other.Curvature }; }
	// The 1 keeps leaves with little curvature from large steps, and from a division by zero. A
	// gradient of 3 with a curvature of 2 gives a step of 1 and a gain of 3.
	double Step() const { return Gradient / ( Curvature + 1 ); }
	double Gain() const { return Gradient * Step(); }
};

// Adds tree after tree, each of which learns what those before it have left.
class CBooster {
public:
	explicit CBooster( std::span<const CJudgedCharacter> );

	CTree AddTree();

private:
	struct CSplit {
		// A split has to gain more than this; if none does, Feature stays -1 and the node becomes
		// a leaf.
		double Gain = 1e-3;
		int Feature = -1;
		uint8_t Place = 0;						// of its bound: of what is in this bin or a lower one
	};

	const std::span<const CJudgedCharacter> characters;
	std::vector<float> bounds[HighlightFeatureCount];
	std::vector<std::array<uint8_t, HighlightFeatureCount>> bins;		// of each character, the bounds below each feature
	std::vector<double> logOdds;
	std::vector<CSlope> slopes;

	void Grow( CTree&, std::span<int> members, int depth );
	CSplit FindSplit( std::span<const int> members, const CSlope& all ) const;
};

CBooster::CBooster( std::span<const CJudgedCharacter> characters ) :
	characters( characters ), bins( characters.size() ), logOdds( characters.size() ), slopes( characters.size() )
{
	for( int feature = 0; feature < HighlightFeatureCount; feature++ ) {
		bounds[feature] = FindBounds( characters, feature );
		for( size_t i = 0; i < characters.size(); i++ ) {
			// A value equal to a bound belongs below it: with the bounds 2 and 5, the values 2, 3
			// and 9 get the bins 0, 1 and 2.
			bins[i][feature] = static_cast<uint8_t>(
				std::ranges::lower_bound( bounds[feature], characters[i].Features[feature] ) - bounds[feature].begin() );
		}
	}
}

CTree CBooster::AddTree()
{
	for( size_t i = 0; i < characters.size(); i++ ) {
		const double weight = characters[i].IsWrong ? costOfMissedMistake : 1;
		const double probability = 1 / ( 1 + std::exp( -logOdds[i] ) );
		// At log odds of 0 a wrong character has the gradient 3 and the curvature 1.5, a right one
		// -0.5 and 0.25. One wrong character thus balances six right ones.
		slopes[i] = { weight * ( characters[i].IsWrong - probability ), weight * probability * ( 1 - probability ) };
	}
	std::vector<int> members( characters.size() );
	std::iota( members.begin(), members.end(), 0 );
	CTree tree;
	Grow( tree, members, treeDepth );
	return tree;
}

void CBooster::Grow( CTree& tree, std::span<int> members, int depth )
{
	CSlope all;
	for( const int i : members ) {
		all += slopes[i];
	}
	const CSplit split = depth > 0 ? FindSplit( members, all ) : CSplit();
	// An index, as a reference would not survive the growth of the tree.
	const size_t node = tree.size();
	if( split.Feature < 0 ) {
		const double answer = learningRate * all.Step();
		tree.push_back( { -1, static_cast<float>( answer ) } );
		for( const int i : members ) {
			// Each character reaches one leaf of a tree, so it gets one answer from each tree.
			logOdds[i] += answer;
		}
		return;
	}
	tree.push_back( { split.Feature, bounds[split.Feature][split.Place] } );
	// Reorders the members in place, so that both children work on parts of the same array.
	const auto above = std::partition( members.begin(), members.end(),
		[&]( int i ) { return bins[i][split.Feature] <= split.Place; } );
	Grow( tree, { members.begin(), above }, depth - 1 );
	// The lower child follows its parent directly, and only when it is complete is the place of
	// the upper one known. If it fills the nodes 1 to 3, Above is 4.
	tree[node].Above = static_cast<int32_t>( tree.size() );
	Grow( tree, { above, members.end() }, depth - 1 );
}

CBooster::CSplit CBooster::FindSplit( std::span<const int> members, const CSlope& all ) const
{
	CSplit best;
	for( int feature = 0; feature < HighlightFeatureCount; feature++ ) {
		// One pass over the members fills the bins; after that each bound costs only one addition,
		// and the upper side is what remains of all.
		std::array<CSlope, UINT8_MAX + 1> sums{};
		std::array<int, UINT8_MAX + 1> counts{};
		for( const int i : members ) {
			sums[bins[i][feature]] += slopes[i];
			counts[bins[i][feature]]++;
		}
		CSlope below;
		int belowCount = 0;
		for( size_t place = 0; place < bounds[feature].size(); place++ ) {
			below += sums[place];
			belowCount += counts[place];
			const double gain = below.Gain() + ( all - below ).Gain() - all.Gain();
			// Both sides need 50 characters, so a node with fewer than 100 isn't split.
			if( gain > best.Gain && std::min<int>( belowCount, members.size() - belowCount ) >= leastMembers ) {
				best = { gain, feature, static_cast<uint8_t>( place ) };
			}
		}
	}
	return best;
}

} // namespace

VObj::CPtr<ZephML::IModel> TrainHighlightModel( std::span<const CJudgedCharacter> characters )
{
	CBooster booster( characters );
	VObj::CArray<CTree> trees;
	for( int i = 0; i < treeCount; i++ ) {
		// Each call changes the log odds that the next one starts from.
		trees.push_back( booster.AddTree() );
	}
	return new ZephML::CGradientBoostModel( 2, HighlightFeatureCount, std::move( trees ) );
}
