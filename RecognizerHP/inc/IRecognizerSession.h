// Recognises hand-printed text. Created by the name "HandprintedRecognizerSession"; a process holds one session at a
// time, and its calls must not overlap. Failures leave as VObj::CException*, which the catcher deletes; the session stays
// usable.
#pragma once
#include <Image/inc/IImage.h>
#include <RecognizerHP/inc/IRecognizerParams.h>
#include <RecognizerHP/inc/IRecognizerRequestItem.h>

// Hears how a request goes on. It must not start another recognition. An item's number is its index in the request.
class IRecognizerCallback : public virtual VObj::IObject {
public:
	// Conditions that spoil recognition. Those that are judged from the text need some twenty lines or words.
	enum TTip {
		LowResolution = 1,			// below the dots per inch named in the tip's text; an unknown resolution, too
		HighResolution = 2,			// above the dots per inch named in the tip's text
		SmallText = 3,				// the small letters of many lines are less than 15 pixels high
		TouchingCharacters = 4,		// many characters had to be cut apart: the image may be too dark
		BrokenCharacters = 5,		// many characters are in pieces: the image may be too light
		SolidArea = 6,				// a black patch, an inch wide or more, covers a line
		BadWriting = 8,				// the characters are read badly, or the cells of combs aren't found
		UnknownWords = 9,			// most words are in no dictionary: the language may be wrong
		ManyLanguages = 10			// more languages with FreeWords than the number in the tip's text
	};
	// In place of an item's number.
	static constexpr uint32_t WholeRequest = 0xFFFFFFFF;

	// After each line, with the place of that line; false stops the request. The first argument is 0. The percentage counts
	// the lines whose text is finished, which lag behind: it may stand still, and it needn't reach 100.
	virtual bool OnProgress( int, int percent, uint32_t itemNumber, Image::IRegion* line ) = 0;
	// Each TTip comes once a request at most. The text is no message: it is the limit that was passed, in digits, or empty.
	virtual void OnTip( int code, const VObj::CUnicodeString& text, uint32_t itemNumber ) = 0;
};

// A reading of a single character image.
struct CharacterVariantOut {
	uint32_t grapheme = 0;			// a shape, not a character: see IRecognizerInfo::GetGraphemeTexts
	// A quality: BestCharacterWeight is the best. It may be negative, so cast it to int16_t.
	uint16_t weight = 0;
	uint8_t flag = 0;				// stays 0
	uint8_t reserved = 0;
};

class IRecognizerSession : public virtual VObj::IObject {
public:
	enum TResult {
		Completed = 0,
		Stopped = 1					// by the callback; the status of each result tells how far it has come
	};
	// For RecognizeCharacter; the other bits are ignored.
	enum TCharacterFlags : uint32_t {
		SecondLayerCharacter = 1 << 24		// see ITextLanguage::SecondLayer
	};
	static constexpr int MaxCharacterVariants = 13;		// that RecognizeCharacter gives

	// The id of the parameter set; equal sets share one. The set is copied, so later changes to it have no effect. Dictionaries
	// are opened and expressions compiled here.
	virtual int RegisterParams( IRecognizerParams* ) = 0;
	// Once for each registration. True while others still use the set.
	virtual bool ReleaseParams( int id ) = 0;
	// Fills the result of each item and answers a TResult. The items needn't be read in their order. The callback may be null.
	// The patterns that the registered sets need are loaded here, not before.
	virtual int RecognizeText( const VObj::CArray<IRecognizerRequestItem*>&, IRecognizerCallback* ) = 0;
	// The readings of one binary image, the best first, by patterns and structure alone: neither networks nor dictionaries
	// take part. The base line is a row of the image.
	virtual void RecognizeCharacter( Image::IImage*, uint32_t baseLine, uint32_t smallLetterHeight, uint32_t paramsId,
		uint32_t flagsValue, VObj::CArray<CharacterVariantOut>& ) = 0;
	virtual void Unused4() {}
	virtual void Unused5() {}
	virtual int Unused6() { return 0; }
};
