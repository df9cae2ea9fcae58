// Traces of what may be met again and again, such as a missing word list: each sink gets a text but once.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Errors.h>

namespace VObj {

void TraceOnce( const CUnicodeString& text );
// Tells where a file was looked for in vain.
void TraceSearch( const CUnicodeString& name, const CArray<CUnicodeString>& places );

// For SetTraceSink: the new sink has got nothing yet.
void ForgetTracedTexts( bool hasSink ) noexcept;

} // namespace VObj
