#include <VellObjects/CriticalSection.h>
#include <VellObjects/TraceOnce.h>
#include <set>

namespace VObj {

namespace {

// Without a sink there are none.
struct CTracedTexts {
	CCriticalSection section;
	bool hasSink = false;
	std::set<CUnicodeString> texts;
};

CTracedTexts& TracedTexts()
{
	static CTracedTexts traced;
	return traced;
}

} // namespace

void TraceOnce( const CUnicodeString& text )
{
	CTracedTexts& traced = TracedTexts();
	{
		const CCriticalSectionLock lock( traced.section );
		if( !traced.hasSink || !traced.texts.insert( text ).second ) {
			return;
		}
	}
	Trace( text );
}

void TraceSearch( const CUnicodeString& name, const CArray<CUnicodeString>& places )
{
	CUnicodeString text = name + u" was looked for in";
	for( const CUnicodeString& place : places ) {
		text = text + ( &place == &places.front() ? u" " : u", " ) + place;
	}
	TraceOnce( text );
}

void ForgetTracedTexts( bool hasSink ) noexcept
{
	CTracedTexts& traced = TracedTexts();
	const CCriticalSectionLock lock( traced.section );
	traced.hasSink = hasSink;
	traced.texts.clear();
}

} // namespace VObj
