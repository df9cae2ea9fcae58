#include <Patterns/CombinePatterns.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <Support/StructSets.h>

namespace {

class CTestHandle : public CPatternsHandle {
public:
	explicit CTestHandle( std::unique_ptr<CPatterns> patterns ) : patterns( std::move( patterns ) ) {}
	CPatterns& GetPatterns() const override { return *patterns; }

private:
	const std::unique_ptr<CPatterns> patterns;
};

VObj::CMemoryFile FileOf( const std::string& bytes, const char16_t* name )
{
	return VObj::CMemoryFile( bytes.data(), static_cast<int>( bytes.size() ), name );
}

} // namespace

VObj::CPtr<CPatternsHandle> CTestPatternSets::Load( const VObj::CString& kindName, const VObj::CString& setName,
	const CPatternList* filter )
{
	std::unique_ptr<CPatterns> patterns;
	if( kindName == PatternKindNames::StructCode ) {
		auto code = std::make_unique<CStructCode>( setName, filter );
		VObj::CMemoryFile file = FileOf( HasOwnFiles( setName ) ? ErasureCode : StructCode, u"structures" );
		code->Load( file, filter );
		patterns = std::move( code );
	} else if( kindName == PatternKindNames::Structural ) {
		patterns = LoadStructures( filter, setName.Ptr() );
	} else if( kindName == PatternKindNames::Raster ) {
		patterns = std::make_unique<CRasterPatterns>();
	} else if( kindName == PatternKindNames::Vector ) {
		patterns = std::make_unique<CVectorPatterns>();
	} else if( kindName == PatternKindNames::Contour ) {
		auto contours = std::make_unique<CContourPatterns>();
		if( !ContourPatterns.empty() ) {
			VObj::CMemoryFile file = FileOf( ContourPatterns, u"contours" );
			contours->Load( file, filter );
		}
		patterns = std::move( contours );
	} else if( kindName == PatternKindNames::SegmentedContourRough ) {
		patterns = std::make_unique<CSegmentedRoughPatterns>();
	} else {
		VObj::Verify( kindName == PatternKindNames::Combine );
		patterns = std::make_unique<CCombinePatterns>( setName, filter );
	}
	return VObj::MakeObject<CTestHandle>( std::move( patterns ) );
}

std::unique_ptr<CStructPatternsSelection> CTestPatternSets::LoadStructures( const CPatternList* filter,
	const char* setName ) const
{
	VObj::CMemoryFile file = FileOf( HasOwnFiles( setName ) ? ErasurePatternSet : StructPatternSet, u"planes" );
	return std::make_unique<CStructPatternsSelection>( setName, file, filter );
}
