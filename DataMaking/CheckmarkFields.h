// Checkmark fields as people fill them in, scanned: no two are alike in size, slant, line width and in how the pen went.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <RecognizerHP/inc/ICheckmarkRecognizerSession.h>
#include <random>

// What stands in a field. Dirt is a mark that was scribbled over.
enum class TFieldContent { Nothing, Check, Cross, Fill, Dirt };

// Of one of the kinds with a fixed form. Equal numbers draw equal fields.
CRLEImage DrawCheckmarkField( uint32_t kind, TFieldContent, std::mt19937& );
