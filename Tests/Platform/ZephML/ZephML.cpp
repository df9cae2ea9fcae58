/*
 * Builds small models, vectors and blobs by hand and checks their results against values worked
 * out beforehand. Store and Load send a model through an archive in memory, and Store also
 * supplies the bytes that are then cut or overwritten. Wrong arguments must end in an internal
 * error, a cut archive in ERR_BAD_ARCHIVE.
 */
#include <Support/Errors.h>
#include <ZephML/DnnBlob.h>
#include <ZephML/GradientBoostModel.h>
#include <cmath>
#include <gtest/gtest.h>

using namespace ZephML;
using VObj::CArchive;
using VObj::CMemoryFile;
using VObj::CPtr;

namespace {

CFloatVector VectorOf( std::initializer_list<double> values )
{
	CFloatVector result( static_cast<int>( values.size() ) );
	int index = 0;
	for( const double value : values ) {
		result.SetAt( index++, value );
	}
	return result;
}

// Feature 1 up to 0.5: -1; above it 2 or 3 by feature 0.
const CGradientBoostModel::CTree sampleTree =
	{ { 1, 0.5f, 2 }, { -1, -1, 0 }, { 0, 10, 4 }, { -1, 2, 0 }, { -1, 3, 0 } };

// In a tree node the first number is the feature, or -1 for a leaf; the second is the limit or the
// leaf's value; the third is the index of the node for values above the limit, while other values
// go on with the next node.
CPtr<IModel> SampleModel( int treeCount )
{
	return VObj::MakeObject<CGradientBoostModel>(
		2, 2, VObj::CArray<CGradientBoostModel::CTree>( treeCount, sampleTree ) );
}

void Store( CMemoryFile& file, CPtr<IModel> model )
{
	CArchive archive( file, CArchive::store );
	SerializeModel( archive, model );
}

CPtr<IModel> Load( CMemoryFile& file )
{
	// Store leaves the position at the end of the data.
	file.Seek( 0 );
	CArchive archive( file, CArchive::load );
	CPtr<IModel> model;
	SerializeModel( archive, model );
	return model;
}

} // namespace

TEST( FloatVector, CopiesShareUntilOneChanges )
{
	CFloatVector a = VectorOf( { 1, 2 } );
	const double* const elements = a.Elements();
	// With one owner the write happens in place; once b shares the elements, its write gives it a
	// copy and a keeps its 2.
	a.SetAt( 0, 5 );
	EXPECT_EQ( a.Elements(), elements );
	CFloatVector b = a;
	EXPECT_EQ( b.Elements(), elements );
	b.SetAt( 1, 7 );
	EXPECT_EQ( a[1], 2 );
	EXPECT_EQ( b[0], 5 );
	EXPECT_EQ( b[1], 7 );
	EXPECT_INTERNAL_ERROR( a.SetAt( 2, 0 ) );
	EXPECT_INTERNAL_ERROR( CFloatVector( -1 ) );
	EXPECT_INTERNAL_ERROR( CFloatVector().CopyOnWrite() );
}

TEST( GradientBoostModel, ClassifiesTheSameAfterLoading )
{
	CMemoryFile file;
	Store( file, SampleModel( 2 ) );
	const CPtr<IModel> model = Load( file );
	ASSERT_TRUE( VObj::TryCast<IGradientBoostModel>( model ) );
	// Both trees are the same, so each leaf counts twice: 0.5 is not above the limit and gives -1
	// - 1 = -2; above it, 10 gives 2 + 2 and 11 gives 3 + 3.
	const struct {
		double first, second, logOdds;
	} cases[] = { { 99, 0.5, -2 }, { 10, 0.6, 4 }, { 11, 0.6, 6 } };
	for( const auto& c : cases ) {
		const CClassificationResult result = model->Classify( VectorOf( { c.first, c.second } ) );
		ASSERT_EQ( result.Probabilities.size(), 2u );
		EXPECT_NEAR( result.Probabilities[1], 1 / ( 1 + std::exp( -c.logOdds ) ), 1e-12 );
		EXPECT_EQ( result.PreferredClass, c.logOdds > 0 ? 1 : 0 );
	}
	EXPECT_INTERNAL_ERROR( model->Classify( VectorOf( { 1 } ) ) );
}

TEST( GradientBoostModel, ScoresOfSeveralClasses )
{
	const auto leaf = []( float value ) { return CGradientBoostModel::CTree{ { -1, value, 0 } }; };
	// The trees go to the classes by turns, which sums up to 2, 800 and 802. e^802 doesn't fit
	// into a double, so the scores must be set off against each other first; class 2 is then 2
	// ahead of class 1, and class 0 no longer counts.
	const CGradientBoostModel model( 3, 1, { leaf( 1 ), leaf( 800 ), leaf( 0 ), leaf( 1 ), leaf( 0 ), leaf( 802 ) } );
	const CClassificationResult result = model.Classify( VectorOf( { 0 } ) );
	EXPECT_EQ( result.PreferredClass, 2 );
	EXPECT_NEAR( result.Probabilities[2], 1 / ( 1 + std::exp( -2. ) ), 1e-12 );
}

TEST( GradientBoostModel, RefusesDamagedModels )
{
	const auto model = []( int classes, int features, CGradientBoostModel::CTree tree ) {
		return CGradientBoostModel( classes, features, { std::move( tree ) } );
	};
	EXPECT_INTERNAL_ERROR( model( 1, 2, sampleTree ) );
	EXPECT_INTERNAL_ERROR( model( 2, 1, sampleTree ) );						// tests a feature that there isn't
	EXPECT_INTERNAL_ERROR( model( 2, 2, {} ) );
	EXPECT_INTERNAL_ERROR( model( 2, 2, { { 0, 0, 0 }, { -1, 0, 0 } } ) );	// would run in a circle
	EXPECT_INTERNAL_ERROR( model( 2, 2, { { 0, 0, 2 }, { -1, 0, 0 } } ) );	// would leave the tree

	CMemoryFile file;
	Store( file, SampleModel( 1 ) );
	for( int length = 0; length < file.Length(); length++ ) {
		CMemoryFile part( file.Data(), length );
		EXPECT_EQ( ErrorOf( [&part] { Load( part ); } ), "ERR_BAD_ARCHIVE" ) << length;
	}
	for( int position = 0; position < file.Length(); position++ ) {
		std::string bytes( reinterpret_cast<const char*>( file.Data() ), file.Length() );
		// FF may hit a place where it does no harm, so the outcome isn't compared: loading and
		// classifying just have to come to an end without a crash.
		bytes[position] = '\xFF';
		CMemoryFile damaged( bytes.data(), file.Length() );
		ErrorOf( [&damaged] { Load( damaged )->Classify( VectorOf( { 1, 1 } ) ); } );
	}
}

TEST( GradientBoostModel, AnEmptyNameIsNoModel )
{
	CMemoryFile file;
	Store( file, nullptr );
	EXPECT_FALSE( Load( file ) );
}

TEST( DnnBlob, ObjectsStandOneBehindTheOther )
{
	CDnnBlobDesc desc;
	desc.BatchWidth = 2;
	desc.Channels = 3;
	CDnnBlob blob( desc );
	const float values[] = { 1, 2, 3, 4 };
	// An object has 3 floats, so object 1 starts at index 3 and the fourth value is left out.
	blob.SetObjectData( 1, values, 3 );
	EXPECT_EQ( std::vector<float>( blob.GetData(), blob.GetData() + 6 ), ( std::vector<float>{ 0, 0, 0, 1, 2, 3 } ) );
	EXPECT_INTERNAL_ERROR( blob.SetObjectData( 2, values, 3 ) );
	EXPECT_INTERNAL_ERROR( blob.SetObjectData( 1, values, 4 ) );
	desc.DataType = DBT_Int;
	EXPECT_INTERNAL_ERROR( CDnnBlob( desc ).SetObjectData( 0, values, 3 ) );
	// 2^16 * 2^16 is 2^32, more elements than a 32-bit int can count.
	desc.Height = desc.Width = 1 << 16;
	EXPECT_INTERNAL_ERROR( CDnnBlob{ desc } );
}
