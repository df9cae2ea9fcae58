// The recognised text as the small host keeps it. What the system has set can be read from the members.
#pragma once
#include <HostObjects/HostCollection.h>
#include <RecognizerHP/inc/IRecognizerText.h>

class CCharacterRecognitionVariants : public ICharacterRecognitionVariants {
public:
	int Count() const override { return static_cast<int>( records.size() ); }
	const CharacterVariantRecord* Item( int index ) const override;
	void Insert( int index, const CharacterVariantRecord& ) override;

private:
	VObj::CArray<CharacterVariantRecord> records;
};

class CCharacterContainer : public ICharacterContainer {
public:
	int Count() const override { return static_cast<int>( records.size() ); }
	const CharacterResultRecord* Item( int index ) const override;
	void Insert( int index, const CharacterResultRecord& ) override;

private:
	VObj::CArray<CharacterResultRecord> records;
};

class CRecognizerTextWordVariant : public IRecognizerTextWordVariant {
public:
	uint32_t flags = 0;
	const VObj::CPtr<CCharacterContainer> characters = VObj::MakeObject<CCharacterContainer>();
	VObj::rational strokeWidth;
	int baseLine = 0;
	std::array<int, 3> scores = {};
	VObj::CUnicodeString modelName;
	int extent = 0;
	int modelCode = MC_Word;

	VObj::CUnicodeString Text() const;

	uint32_t GetFlags() const override { return flags; }
	void ChangeFlags( uint32_t clear, uint32_t set ) override { flags = ( flags & ~clear ) | set; }
	ICharacterContainer* GetCharacters() override { return characters.Ptr(); }
	void SetStrokeWidth( const VObj::rational& width, const VObj::rational& ) override { strokeWidth = width; }
	void SetBaseLine( int value ) override { baseLine = value; }
	void SetScores( int first, int second, int third ) override { scores = { first, second, third }; }
	void SetModelName( const VObj::CUnicodeString& name ) override { modelName = name; }
	void SetExtent( int value ) override { extent = value; }
	void SetModelCode( int code ) override { modelCode = code; }
};

class CRecognizerTextWord : public IRecognizerTextWord {
public:
	const VObj::CPtr<CHostCollection<IRecognizerTextWordVariant>> variants =
		VObj::MakeObject<CHostCollection<IRecognizerTextWordVariant>>();

	IHostContainer<IRecognizerTextWordVariant>* GetVariants() override { return variants.Ptr(); }
};

class CRecognizerTextLine : public IRecognizerTextLine {
public:
	const VObj::CPtr<CHostCollection<IRecognizerTextWord>> words =
		VObj::MakeObject<CHostCollection<IRecognizerTextWord>>();

	// The best readings of the words, with a space between those that are not joined.
	VObj::CUnicodeString Text() const;

	IHostContainer<IRecognizerTextWord>* GetWords() override { return words.Ptr(); }
};

class CRecognizerResult : public IRecognizerResult {
public:
	int textType = 0;
	uint32_t status = NotProcessed;
	TSessionGuid sessionGuid = {};
	const VObj::CPtr<CHostCollection<IRecognizerTextLine>> lines =
		VObj::MakeObject<CHostCollection<IRecognizerTextLine>>();

	// One line of text for each line, without a line end after the last one.
	VObj::CUnicodeString Text() const;

	void SetTextType( int type ) override { textType = type; }
	IHostContainer<IRecognizerTextLine>* GetLines() override { return lines.Ptr(); }
	void SetStatus( uint32_t newStatus ) override { status = newStatus; }
	void SetSessionGuid( const TSessionGuid& guid ) override { sessionGuid = guid; }
};
