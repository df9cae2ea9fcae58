// The dictionaries of a word model. A processor sends a request to each dictionary, or to each pair of them, and
// collects what they find, in the order of the dictionaries.
#pragma once
#include <Context/Models/DictionaryRequest.h>
#include <Context/Models/MorphologyDictionaryDescription.h>

class CDictionaryRequestProcessor {
public:
	virtual ~CDictionaryRequestProcessor() = default;
	CDictionaryRequestProcessor( const CDictionaryRequestProcessor& ) = delete;
	CDictionaryRequestProcessor& operator=( const CDictionaryRequestProcessor& ) = delete;

	// Adds the found words to the results. With the use of spelling the engine may read what the recognition couldn't.
	virtual void Process( const CDictionaryRequest&, bool useSpelling, CDictionaryResults& ) const = 0;

	// One request to the engine, for a word in one language or with a part in each of two. The scale is a weight in
	// percent. Answers that make no sense are left out and traced.
	static void ProcessRequest( const CDictionaryRequest&,
		std::initializer_list<VObj::CPtr<CMorphologyDictionaryDescription>> languages, int flags, bool useSpelling,
		int scale, CDictionaryResults& );

protected:
	CDictionaryRequestProcessor() = default;
};

// Words of one language.
class CMonolingualDictionaryRequestProcessor : public CDictionaryRequestProcessor {
public:
	// False when the language has no dictionary.
	bool Initialize( const ILanguageDescription&, bool withDigits );

	void Process( const CDictionaryRequest&, bool useSpelling, CDictionaryResults& ) const override;
	// Reads the words of all dictionaries; null when the engine makes no machine.
	VObj::CPtr<IMachine> CreateMachine() const;

private:
	CDictionaryDescriptions descriptions;
	bool withDigits = false;
};

// Words with a part in each of two languages.
class CBilingualDictionaryRequestProcessor : public CDictionaryRequestProcessor {
public:
	// False when one of the languages has no standard dictionary.
	bool Initialize( const ILanguageDescription&, const ILanguageDescription&, bool withDigits );

	void Process( const CDictionaryRequest&, bool useSpelling, CDictionaryResults& ) const override;

private:
	CDictionaryDescriptions descriptions[2];
	bool withDigits = false;
};

// Words of any of the text's languages.
class CMixedDictionaryRequestProcessor : public CDictionaryRequestProcessor {
public:
	// False when there is no dictionary.
	bool Initialize( const ITextLanguage& );

	// Only with the use of spelling.
	void Process( const CDictionaryRequest&, bool useSpelling, CDictionaryResults& ) const override;

private:
	CDictionaryDescriptions descriptions;
};

// The standard dictionaries of a language that the engine has.
void CollectStandardDictionaries( const ILanguageDescription&, CDictionaryDescriptions& );
