// Texts. A string is one pointer to a body that copies share and nobody changes: copying is cheap, and the address of the
// characters stays the same as long as any copy lives. To build a text step by step, use std::u16string and convert it.
#pragma once
#include <atomic>
#include <compare>
#include <cstddef>
#include <functional>
#include <new>
#include <string>
#include <string_view>
#include <utility>

namespace VObj {

template<class TChar>
class CBasicString {
public:
	using TView = std::basic_string_view<TChar>;

	CBasicString() noexcept = default;
	CBasicString( const TChar* text ) : CBasicString( text == nullptr ? TView() : TView( text ) ) {}
	CBasicString( TView text ) : body( text.empty() ? nullptr : CBody::Create( text, TView() ) ) {}
	CBasicString( const std::basic_string<TChar>& text ) : CBasicString( TView( text ) ) {}
	CBasicString( const TChar* text, size_t length ) : CBasicString( TView( text, length ) ) {}
	explicit CBasicString( TChar character ) : CBasicString( TView( &character, 1 ) ) {}
	CBasicString( const CBasicString& other ) noexcept : body( other.body ) { if( body != nullptr ) { body->AddRef(); } }
	CBasicString( CBasicString&& other ) noexcept : body( std::exchange( other.body, nullptr ) ) {}
	~CBasicString() { if( body != nullptr ) { body->Release(); } }
	CBasicString& operator=( CBasicString other ) noexcept
	{
		std::swap( body, other.body );
		return *this;
	}

	bool IsEmpty() const noexcept { return body == nullptr; }
	int Length() const noexcept { return body == nullptr ? 0 : static_cast<int>( body->length ); }
	// Ends with a zero; never null.
	const TChar* Ptr() const noexcept { return body == nullptr ? &zero : body->Text(); }
	TView View() const noexcept { return body == nullptr ? TView() : TView( body->Text(), body->length ); }
	operator TView() const noexcept { return View(); }
	TChar operator[]( size_t index ) const noexcept { return Ptr()[index]; }
	const TChar* begin() const noexcept { return Ptr(); }
	const TChar* end() const noexcept { return Ptr() + Length(); }

	CBasicString& operator+=( TView text ) { return *this = *this + text; }

	friend CBasicString operator+( const CBasicString& a, TView b )
	{
		CBasicString result;
		if( a.Length() + b.length() > 0 ) {
			result.body = CBody::Create( a.View(), b );
		}
		return result;
	}
	friend CBasicString operator+( const CBasicString& a, const CBasicString& b ) { return a + b.View(); }
	friend CBasicString operator+( const CBasicString& a, const TChar* b ) { return a + TView( b ); }
	// By code units, letters of different case differ.
	friend bool operator==( const CBasicString& a, const CBasicString& b ) noexcept
		{ return a.body == b.body || a.View() == b.View(); }
	friend bool operator==( const CBasicString& a, const TChar* b ) noexcept { return a.View() == TView( b ); }
	friend std::strong_ordering operator<=>( const CBasicString& a, const CBasicString& b ) noexcept
	{
		const int order = a.View().compare( b.View() );
		return order <=> 0;
	}

private:
	struct CBody {
		std::atomic<int> count{ 1 };
		size_t length;

		explicit CBody( size_t newLength ) noexcept : length( newLength ) {}
		TChar* Text() noexcept { return reinterpret_cast<TChar*>( this + 1 ); }
		static CBody* Create( TView a, TView b )
		{
			const size_t length = a.length() + b.length();
			void* const place = ::operator new( sizeof( CBody ) + ( length + 1 ) * sizeof( TChar ) );
			CBody* const body = new( place ) CBody( length );
			a.copy( body->Text(), a.length() );
			b.copy( body->Text() + a.length(), b.length() );
			body->Text()[length] = 0;
			return body;
		}
		void AddRef() noexcept { count.fetch_add( 1, std::memory_order_relaxed ); }
		void Release() noexcept
		{
			if( count.fetch_sub( 1, std::memory_order_acq_rel ) == 1 ) {
				this->~CBody();
				::operator delete( this );
			}
		}
	};

	static constexpr TChar zero = 0;
	CBody* body = nullptr;
};

using CString = CBasicString<char>;				// UTF-8, where it holds names
using CUnicodeString = CBasicString<char16_t>;	// UTF-16
static_assert( sizeof( CString ) == 8 && sizeof( CUnicodeString ) == 8 );

// Between the two; what isn't valid becomes U+FFFD.
CUnicodeString ToUnicode( std::string_view utf8 );
CString ToUtf8( std::u16string_view );

CString Str( double );							// the shortest text that reads back as the same number
CUnicodeString Str( int );

// The whole text must be a finite number, or one of 0, 1, true, false in any case; false and no change otherwise.
bool ParseInt( std::u16string_view, int& result );
bool ParseDouble( std::u16string_view, double& result );
bool ParseBool( std::u16string_view, bool& result );

// By the letters' simple case folding.
int CompareIgnoringCase( std::u16string_view, std::u16string_view );
int CompareIgnoringCase( std::string_view, std::string_view );

// Blank, tab and the line ends; no byte of a longer UTF-8 sequence.
constexpr bool IsSpace( char c ) noexcept { return c == ' ' || ( '\t' <= c && c <= '\r' ); }
// Gives the operation each word of a text, that is what stands between spaces, until it answers false. The word that it
// refused is the result, a part of the text; an empty one when there is none.
template<class TOperation>
constexpr std::string_view ForEachWord( std::string_view text, TOperation&& operation )
{
	size_t position = 0;
	while( position < text.length() ) {
		const size_t first = position;
		while( position < text.length() && !IsSpace( text[position] ) ) {
			position++;
		}
		const std::string_view word = text.substr( first, position - first );
		if( !word.empty() && !operation( word ) ) {
			return word;
		}
		position++;
	}
	return {};
}

} // namespace VObj

template<class TChar>
struct std::hash<VObj::CBasicString<TChar>> {
	size_t operator()( const VObj::CBasicString<TChar>& text ) const noexcept
		{ return std::hash<std::basic_string_view<TChar>>()( text.View() ); }
};
