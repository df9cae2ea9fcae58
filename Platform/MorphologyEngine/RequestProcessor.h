// Looks the variants of a request up in word lists.
//
// A word of one language is found when it stands in the dictionary, or when it is made of up to three such words that
// are joined by hyphens or slashes. With two languages it has one word of each. A request for words with digits wants a
// number beside the word, or between the two. The separators are reported as parts of the word.
#pragma once
#include <Morphology/inc/IRecognitionRequestProcessor.h>

namespace Morphology {

class CRequestProcessor : public IRecognitionRequestProcessor {
public:
	void Process( const RecognitionRequest&, IRecognitionRequestCallback& ) override;
	// The same, and UnreadCharacter stands for any letter.
	void ProcessSpelling( const RecognitionRequest&, IRecognitionRequestCallback& ) override;
	VObj::CPtr<LineSpeller> CreateLineSpeller() override;
};

} // namespace Morphology
