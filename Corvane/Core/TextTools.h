// Whole files as text. A byte-order mark at the beginning tells UTF-16 of either order from UTF-8, which is also the form of
// a text without mark. A zero character reads as a blank, so that no text ends early.
#pragma once
#include <VellObjects/File.h>

namespace Corvane::TextTools {

// Bytes that are no characters read as U+FFFD; an odd last byte of UTF-16 text is dropped.
VObj::CUnicodeString DecodeText( const void* bytes, int length );
VObj::CUnicodeString ReadFileText( VObj::CBaseFile& );
// For a file that doesn't know its length: reads until there is no more.
VObj::CUnicodeString ReadStreamText( VObj::CBaseFile& );

} // namespace Corvane::TextTools
