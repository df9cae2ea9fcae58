// Task options: values that the host sets for a whole task. They come from the host's task framework, or, when the host
// has none, from the settings. An option is read at its first use, and anew after VObj::DropSettingsCache.
//
// A text that can't be read is ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR at every use until it is mended.
#pragma once
#include <TaskFramework/TaskOptions.h>
#include <VellObjects/CriticalSection.h>
#include <VellObjects/Errors.h>
#include <atomic>

extern const VObj::CError ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR;		// the option's name, its text

// Belongs to the functions below, which any thread may call.
template<class T>
struct TaskOption {
	const char* const Name;
	const T Default;
	const char* const Section = "Zq\\TaskOptions";		// of the settings
	T Value{};
	std::atomic<int> Generation{ -1 };					// of the settings that it was read with; -1: not read yet
};

bool GetBoolTaskOption( TaskOption<bool>& );
int GetIntTaskOption( TaskOption<int>& );
VObj::CUnicodeString GetStringTaskOption( TaskOption<VObj::CUnicodeString>& );
// How probable an error must be for a character to be highlighted.
float GetErrorProbabilityThreshold();

namespace TaskOptions {

inline constinit TaskOption<bool> HandprintedUseCnnRecognizer{ "HandprintedUseCnnRecognizer", true };
inline constinit TaskOption<bool> CnnCharRecognizerForceUseFullLatinModel{
	"CnnCharRecognizerForceUseFullLatinModel", false };
inline constinit TaskOption<bool> CnnCharRecognizerForceUseFullCyrillicModel{
	"CnnCharRecognizerForceUseFullCyrillicModel", true };
inline constinit TaskOption<int> CnnCharRecognizerMaxNumVariants{ "CnnCharRecognizerMaxNumVariants", 5 };
inline constinit TaskOption<int> CnnCharRecognizerSurelyNumberThreshold{ "CnnCharRecognizerSurelyNumberThreshold", 51 };
inline constinit TaskOption<int> HPStructConfidencePart{ "HPStructConfidencePart", 15 };
inline constinit TaskOption<float> HPErrorProbabilityThreshold{
	"HPErrorProbabilityThreshold", 0.3895f, "TavelHP\\Highlight" };

} // namespace TaskOptions

// The options object of the host's task framework; null when the host has none.
VObj::CPtr<Zq::ITaskOptions> QueryTaskOptions();
// Whoever reads task options does it inside this section.
VObj::CCriticalSection& GetTaskOptionsCriticalSection();
