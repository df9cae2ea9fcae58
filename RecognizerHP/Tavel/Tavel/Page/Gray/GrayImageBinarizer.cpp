/*
 * The gray strip of a text line is turned into a black and white image of the same size. The strip
 * is blurred if its pixels are doubled, then measured; without ink the answer is a white image.
 * Otherwise the filters replace the strip that the object holds, a binariser gets it with the
 * region of ink and the rectangles to leave out, and textures are removed from the result.
 */
#include <Tavel/Page/Gray/GrayImageBinarizer.h>
#include <Image/inc/IBinarization.h>
#include <ImageStructs/HostImage.h>
#include <ImageStructs/RLERowWriter.h>
#include <Tavel/Page/Gray/FalseGrayTextureExtractor.h>
#include <Tavel/Page/Gray/GrayColumnStatistics.h>
#include <Tavel/Page/Gray/GrayFilters.h>
#include <Tavel/Page/Textures/TextureExtractor.h>
#include <VellObjects/Factory.h>

using namespace VObj;

namespace {

// Null when the services have no answer or fail.
CPtr<Image::IImage> AskTransformationServices( Image::IImage& gray, Image::IBinarizationParams& params )
{
	const auto services = CreateObject<Image::IImageTransformationServices>( u"Image.ImageTransformationServices" );
	try {
		const CPtr<Image::IBinarizationResult> result = services->Binarize( &gray, &params, {} );
		return result ? result->GetBinaryImage() : nullptr;
	} catch( CException* e ) {
		const CCaughtException discarded( e );
		return nullptr;
	}
}

CPtr<Image::IImage> RunNamedBinarizer( Image::IImage& gray, Image::IBinarizationParams& params )
{
	const auto algorithm = CreateObject<Image::IAlgorithm>( u"Image.AlgorithmClass" );
	algorithm->SetName( u"Image.MainBinarizer" );
	algorithm->SetParams( &params );
	const auto transformer = CreateObject<Image::IImageTransformer>( algorithm->GetClassName() );
	transformer->Run( &gray, algorithm->GetParams(), 0 );
	return transformer->GetOutput();
}

} // namespace

// The separators, in the rows of the strip.
CArray<CRect> CGrayImageBinarizer::FindExcludedRects() const
{
	CArray<CRect> result;
	for( const CRect& rect : { record.UpperFrameRect, record.LowerFrameRect } ) {
		if( !rect.IsEmpty() ) {
			result.push_back( rect );
		}
	}
	for( const CEdgeMark& mark : record.EdgeMarks ) {
		if( mark.rect.left < strip->Width() ) {
			result.push_back( mark.rect );
		}
	}
	for( CRect& rect : result ) {
		// With a lower limit of 500 and a strip of 80 rows the offset is 420, so a mark at row 430
		// comes to row 10.
		rect.Offset( 0, -CStripRows::OffsetOf( *strip, record ) );
	}
	return result;
}

CRLEImage CGrayImageBinarizer::Binarize( const CRect& inkRect ) const
{
	const CPtr<Image::IImage> gray = CreateServicesGrayImage( strip );
	const auto params = CreateObject<Image::IBinarizationParams>( u"Image.BinarizationParams" );
	params->SetRegion( inkRect );
	params->SetExcludedRects( FindExcludedRects() );
	params->SetOption1( 0 );
	params->SetOption2( 0 );
	params->SetOption3( 0 );
	params->SetOption4( 0 );

	CPtr<Image::IImage> binary = AskTransformationServices( *gray, *params );
	// The second binariser gets the same image and parameters. It is the last resort, so a null
	// from it fails the check below.
	if( !binary ) {
		binary = RunNamedBinarizer( *gray, *params );
	}
	Verify( static_cast<bool>( binary ) );
	const CRLEImage result = ReadHostRLEImage( *binary );
	Verify( result->Width() == strip->Width() && result->Height() == strip->Height() );
	return result;
}

CRLEImage CGrayImageBinarizer::WithoutTextures( const CRLEImage& binary ) const
{
	const CRLEImage result = RemoveTextures( binary, strip->Resolution(), { 0, rows.LineTop, strip->Width(), rows.LineBottom } );
	CFalseGrayTextureExtractor extractor( result, strip->Resolution(), rows.LineHeight() );
	// The order matters: the extractor has no output before Extract has succeeded. If its output
	// has no black left, the image before it is kept.
	return result.HasBlack() && extractor.Extract() && extractor.Output().HasBlack() ? extractor.Output() : result;
}

CRLEImage CGrayImageBinarizer::BinarizeGrayImage()
{
	strip = BlurDoubledPixels( strip, rows.LineTop, rows.LineBottom );
	// The statistics refer to these pixels, which must outlive the copies that the filters put in their place.
	const CGrayStrip measured = strip;
	const CGrayColumnStatistics statistics( *measured, rows );
	const CArray<CColumnRange> ranges = statistics.FindInkRanges( record.Left, record.Right );
	if( ranges.empty() ) {
		return MakeWhiteImage( strip->Width(), strip->Height() );
	}
	// Smoothing comes first, as stretching adds noise of its own. Both keep the size, so the
	// contrasts still fit the columns.
	strip = SmoothBackground( strip, statistics.Contrasts() );
	strip = StretchContrast( strip, statistics.Contrasts() );
	// Gaps between the ranges are included: 40 to 200 and 300 to 520 give one region from 40 to
	// 520.
	return WithoutTextures( Binarize( { ranges.front().Start, rows.LineTop, ranges.back().End, rows.LineBottom } ) );
}
