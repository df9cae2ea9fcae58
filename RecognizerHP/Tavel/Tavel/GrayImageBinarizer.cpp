#include <Tavel/GrayImageBinarizer.h>

CRLEImage BinarizeGrayImage( const VObj::CPtr<CGrayImageBody>&, const CTextLineDescriptionExt& )
{
	VObj::GenerateInternalError();
}
