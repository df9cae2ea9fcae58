#include <Core/GeometrySourceDnnBlobFiller.h>
#include <Support/Errors.h>
#include <VellObjects/Factory.h>
#include <gmock/gmock.h>

using namespace VObj;
using namespace ZephML;

TEST( GeometrySourceDnnBlobFiller, WritesTheProportionsOfOneObject )
{
	const CPtr<IDnnSourceBlobFiller> filler = CreateObject<IDnnSourceBlobFiller>( u"ZephGeometrySourceBlobFiller" );
	const CPtr<CDnnBlob> blob = MakeObject<CDnnBlob>( CDnnBlobDesc{ .BatchWidth = 2, .Channels = 3 } );
	const CDnnGeometry geometry{ 4, { 1, 2, -3 } };
	filler->Prepare();
	filler->Fill( &geometry, *blob, 1 );
	EXPECT_THAT( std::vector<float>( blob->GetData(), blob->GetData() + 6 ),
		testing::ElementsAre( 0, 0, 0, 0.5f, 0.25f, -0.75f ) );

	EXPECT_INTERNAL_ERROR( filler->Fill( &geometry, *blob, 2 ) );
	EXPECT_INTERNAL_ERROR( filler->Fill( &geometry, *blob, -1 ) );
	const CDnnGeometry withoutScale{ 0, { 1, 2, 3 } };
	EXPECT_INTERNAL_ERROR( filler->Fill( &withoutScale, *blob, 0 ) );
	const CPtr<CDnnBlob> square = MakeObject<CDnnBlob>( CDnnBlobDesc{ .Width = 2, .Channels = 3 } );
	EXPECT_INTERNAL_ERROR( filler->Fill( &geometry, *square, 0 ) );
	const CPtr<CDnnBlob> ints = MakeObject<CDnnBlob>( CDnnBlobDesc{ .Channels = 3, .DataType = DBT_Int } );
	EXPECT_INTERNAL_ERROR( filler->Fill( &geometry, *ints, 0 ) );
}
