// Binary images of the host as images of our own.
#pragma once
#include <Image/inc/IImage.h>
#include <ImageStructs/RLEImage.h>

// An image without binary rows, without pixels, or with runs that don't lie in order inside of it is an internal error.
CRLEImage ReadHostRLEImage( Image::IImage& );
