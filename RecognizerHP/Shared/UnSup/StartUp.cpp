#include <Core/InitializerList.h>
#include <UnSup/MorphologyHolder.h>

constinit Corvane::CInitializerListNode MorphologyStep(
	"morphology engine", nullptr, ForgetDictionarySupportedLanguages );
