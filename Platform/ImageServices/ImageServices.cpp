#include <Image/inc/IImageServices.h>
#include <ImageServices/Binarizer.h>
#include <ImageServices/ImageServices.h>
#include <ImageServices/Images.h>
#include <ImageServices/Region.h>
#include <VellObjects/Factory.h>
#include <atomic>
#include <cerrno>

using namespace VObj;

namespace Image {

namespace {

std::atomic<TBinarizationAnswer> binarizationAnswer{ TBinarizationAnswer::Image };

class CImageServices : public IImageServices {
public:
	CPtr<IImage> CreateGrayImage( int width, int height, int, int, IObject*, IObject* ) override
	{
		return MakeObject<CGrayImage>( width, height );
	}
	CPtr<IImage> CreateDerivedImage( IImage* image, int derivation ) override
	{
		Verify( derivation == WritableImage );
		const CGrayImage* const gray = dynamic_cast<const CGrayImage*>( image );
		Verify( gray != nullptr );
		return MakeObject<CGrayImage>( *gray );
	}
};

class CBinarizationResult : public IBinarizationResult {
public:
	explicit CBinarizationResult( CPtr<IImage> image ) : image( std::move( image ) ) {}

	CPtr<IImage> GetBinaryImage() override { return image; }

private:
	CPtr<IImage> image;
};

class CImageTransformationServices : public IImageTransformationServices {
public:
	CPtr<IBinarizationResult> Binarize( IImage* gray, IBinarizationParams* params, const CUnicodeString& ) override
	{
		switch( binarizationAnswer ) {
			case TBinarizationAnswer::Nothing:
				return nullptr;
			case TBinarizationAnswer::Exception:
				ThrowSystemError( EIO );
			case TBinarizationAnswer::Image:
				break;
		}
		return MakeObject<CBinarizationResult>( BinarizeByThreshold( gray, params ) );
	}
};

constexpr char16_t mainBinarizerName[] = u"Image.MainBinarizer";

class CAlgorithm : public IAlgorithm {
public:
	void SetName( const CUnicodeString& newName ) override { name = newName; }
	void SetParams( IObject* newParams ) override { params = newParams; }
	CUnicodeString GetClassName() const override
	{
		Verify( name == mainBinarizerName );
		return name;
	}
	IObject* GetParams() const override { return params.Ptr(); }

private:
	CUnicodeString name;
	CPtr<IObject> params;
};

class CMainBinarizer : public IImageTransformer {
public:
	void Run( IImage* gray, IObject* params, int ) override { output = BinarizeByThreshold( gray, params ); }
	CPtr<IImage> GetOutput() override { return output; }

private:
	CPtr<IImage> output;
};

constexpr const char16_t* classNames[] = { u"Image.Region", u"Image.ImageServices",
	u"Image.ImageTransformationServices", u"Image.BinarizationParams", u"Image.AlgorithmClass", mainBinarizerName };

} // namespace

void RegisterImageServices()
{
	RegisterClass<CRegion>( classNames[0] );
	RegisterClass<CImageServices>( classNames[1] );
	RegisterClass<CImageTransformationServices>( classNames[2] );
	RegisterClass<CBinarizationParams>( classNames[3] );
	RegisterClass<CAlgorithm>( classNames[4] );
	RegisterClass<CMainBinarizer>( classNames[5] );
}

void UnregisterImageServices()
{
	for( const char16_t* const name : classNames ) {
		UnregisterCreateObjectFunction( name );
	}
}

void SetBinarizationAnswer( TBinarizationAnswer answer )
{
	binarizationAnswer = answer;
}

} // namespace Image
