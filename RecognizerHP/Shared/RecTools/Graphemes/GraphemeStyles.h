// Writing styles. People write a grapheme in several ways, each of them in some languages; structural patterns are made for
// one style. A grapheme without a list of styles has a single one, "Common", which is used in all languages.
#pragma once
#include <Graphemes/PatternId.h>
#include <Interpreter/ProgramState.h>
#include <UnSup/LanguageIdSet.h>
#include <VellObjects/Array.h>
#include <memory>
#include <vector>

// A style as programs see it: a field is true when it has the number of the style.
class CGraphemeStyleInfo final : public CExtendableBase {
public:
	explicit CGraphemeStyleInfo( int id = -1 ) : id( id ) {}

	int Id() const { return id; }

	void GetField( int field, CTypifiedObjectBase& out ) override { ValueOf<PTD_Logic>( out ) = field == id; }
	// There is nothing else: internal errors.
	void CreateField( const CTypeDescription& ) override { VObj::GenerateInternalError(); }
	void SetField( int, const CTypifiedObjectBase& ) override { VObj::GenerateInternalError(); }
	void GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& ) override { VObj::GenerateInternalError(); }
	void CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& ) override
		{ VObj::GenerateInternalError(); }

private:
	int id;
};

struct CGraphemeStyle {
	CLanguageIdSet Languages;		// in which it is used
	CGraphemeStyleInfo Info;
};

// The styles of all graphemes. A pattern id stands for a style here: its variant is the place in the grapheme's list. Codes that
// are not defined and places that the list doesn't have are internal errors.
class CGraphemeStylesHolder {
public:
	// Two styles that can meet in one text.
	struct CStylePair {
		CPatternId First, Second;
	};

	int GetStyleCount( GraphemeCode ) const;
	const CGraphemeStyle& GetStyleInfo( CPatternId ) const;
	// The first one that is used in the language; the language 0 gives the first one of all. There must be one.
	int FindStyleForLanguage( GraphemeCode, int languageId ) const;
	// Of each grapheme one style, and a language that has both.
	void GetCompatibleStylePairs( GraphemeCode, GraphemeCode, VObj::CArray<CStylePair>& result ) const;
	void SetStyles( GraphemeCode, std::vector<CGraphemeStyle> );

	// The number of codes; each code that has a list, ascending, with its list; the number again.
	void Serialize( VObj::CArchive& );

private:
	VObj::CArray<std::unique_ptr<std::vector<CGraphemeStyle>>> lists{ GraphemeCodeCount };		// by the code

	const std::vector<CGraphemeStyle>* ListOf( int code ) const;
};
