#include <ZephML/GradientBoostModel.h>
#include <ZephML/Probabilities.h>
#include <algorithm>
#include <cmath>

namespace ZephML {

namespace {

constexpr int maxClassCount = 0x10000;
constexpr int maxFeatureCount = 0x1000000;
constexpr int storedNodeSize = 12;

double Answer( const CGradientBoostModel::CTree& tree, const CFloatVector& vector )
{
	int index = 0;
	while( tree[index].Feature >= 0 ) {
		const CTreeNode& node = tree[index];
		index = vector[node.Feature] <= node.Value ? index + 1 : node.Above;
	}
	return tree[index].Value;
}

} // namespace

CGradientBoostModel::CGradientBoostModel( int classCount, int featureCount, VObj::CArray<CTree> trees ) :
	classCount( classCount ), featureCount( featureCount ), trees( std::move( trees ) )
{
	VObj::Verify( IsValid() );
}

CClassificationResult CGradientBoostModel::Classify( const CFloatVector& vector ) const
{
	VObj::Verify( vector.Size() == featureCount );
	CClassificationResult result;
	result.Probabilities.resize( classCount );
	for( size_t i = 0; i < trees.size(); i++ ) {
		result.Probabilities[classCount == 2 ? 1 : i % classCount] += Answer( trees[i], vector );
	}
	ScoresToProbabilities( result.Probabilities );
	const auto best = std::max_element( result.Probabilities.begin(), result.Probabilities.end() );
	result.PreferredClass = static_cast<int>( best - result.Probabilities.begin() );
	return result;
}

void CGradientBoostModel::Serialize( VObj::CArchive& archive )
{
	archive.SerializeVersion( 0 );
	if( archive.IsLoading() ) {
		Load( archive );
	} else {
		Store( archive );
	}
}

bool CGradientBoostModel::IsValid( const CTree& tree ) const
{
	const int count = static_cast<int>( tree.size() );
	for( int i = 0; i < count; i++ ) {
		const CTreeNode& node = tree[i];
		const bool isLeaf = node.Feature == -1;
		const bool isInner = 0 <= node.Feature && node.Feature < featureCount
			&& i + 1 < node.Above && node.Above < count;
		if( !std::isfinite( node.Value ) || !( isLeaf || isInner ) ) {
			return false;
		}
	}
	return count > 0;
}

bool CGradientBoostModel::IsValid() const
{
	return 2 <= classCount && classCount <= maxClassCount && 1 <= featureCount && featureCount <= maxFeatureCount
		&& std::all_of( trees.begin(), trees.end(), [this]( const CTree& tree ) { return IsValid( tree ); } );
}

void CGradientBoostModel::Load( VObj::CArchive& archive )
{
	classCount = archive.Read<int32_t>();
	featureCount = archive.Read<int32_t>();
	trees.clear();
	trees.resize( archive.ReadCount( sizeof( int32_t ) + storedNodeSize ) );
	for( CTree& tree : trees ) {
		tree.resize( archive.ReadCount( storedNodeSize ) );
		for( CTreeNode& node : tree ) {
			archive.Serialize( node.Feature );
			archive.Serialize( node.Value );
			archive.Serialize( node.Above );
		}
	}
	archive.Check( IsValid() );
}

void CGradientBoostModel::Store( VObj::CArchive& archive ) const
{
	archive.Write<int32_t>( classCount );
	archive.Write<int32_t>( featureCount );
	archive.Write<int32_t>( GetTreeCount() );
	for( const CTree& tree : trees ) {
		archive.Write( static_cast<int32_t>( tree.size() ) );
		for( const CTreeNode& node : tree ) {
			archive.Write( node.Feature );
			archive.Write( node.Value );
			archive.Write( node.Above );
		}
	}
}

void SerializeModel( VObj::CArchive& archive, VObj::CPtr<IModel>& model )
{
	static const VObj::CUnicodeString gradientBoost( u"GradientBoostModel" );
	VObj::CUnicodeString name;
	if( archive.IsStoring() && model ) {
		VObj::Verify( dynamic_cast<CGradientBoostModel*>( model.Ptr() ) != nullptr );
		name = gradientBoost;
	}
	archive.Serialize( name );
	if( archive.IsLoading() ) {
		archive.Check( name.IsEmpty() || name == gradientBoost );
		model = name.IsEmpty() ? nullptr : VObj::CPtr<IModel>( new CGradientBoostModel() );
	}
	if( model ) {
		model->Serialize( archive );
	}
}

} // namespace ZephML
