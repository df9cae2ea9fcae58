#include <Tavel/GrayImageBinarizer.h>

// There is no binariser yet. Gray rows are read only if the setting RecognizeGrayImages is on, and then the page fails.
CRLEImage BinarizeGrayImage( const VObj::CPtr<CGrayImageBody>&, const CTextLineDescriptionExt& )
{
	VObj::GenerateInternalError();
}
