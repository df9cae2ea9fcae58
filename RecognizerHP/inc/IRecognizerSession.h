// Recognises hand-printed text. Created by the name "HandprintedRecognizerSession"; a process holds one session at a
// time, and its calls must not overlap. Failures leave as VObj::CException*.
#pragma once
#include <Image/inc/IImage.h>
#include <RecognizerHP/inc/IRecognizerParams.h>
#include <RecognizerHP/inc/IRecognizerRequestItem.h>

// Hears how a request goes on.
class IRecognizerCallback : public virtual VObj::IObject {
public:
	// After each line. False stops the request.
	virtual bool OnProgress( int, int percent, uint32_t itemNumber, Image::IRegion* line ) = 0;
	// A condition that spoils recognition. The item number is 0xFFFFFFFF when the tip is about the whole request.
	virtual void OnTip( int code, const VObj::CUnicodeString& text, uint32_t itemNumber ) = 0;
};

// A reading of a single character image.
struct CharacterVariantOut {
	uint32_t grapheme = 0;
	uint16_t weight = 0;
	uint8_t flag = 0;
	uint8_t reserved = 0;
};

class IRecognizerSession : public virtual VObj::IObject {
public:
	// The id of the parameter set; equal sets share one.
	virtual int RegisterParams( IRecognizerParams* ) = 0;
	// True while others still use the set.
	virtual bool ReleaseParams( int id ) = 0;
	enum TResult { Completed = 0, Stopped = 1 };
	virtual int RecognizeText( const VObj::CArray<IRecognizerRequestItem*>&, IRecognizerCallback* ) = 0;
	virtual void RecognizeCharacter( Image::IImage*, uint32_t baseLine, uint32_t smallLetterHeight, uint32_t paramsId,
		uint32_t flagsValue, VObj::CArray<CharacterVariantOut>& ) = 0;
	virtual void Unused4() {}
	virtual void Unused5() {}
	virtual int Unused6() { return 0; }
};
