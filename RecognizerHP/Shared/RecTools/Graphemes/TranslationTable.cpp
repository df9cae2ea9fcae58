#include <Graphemes/LetterAccentTable.h>
#include <Graphemes/TranslationTable.h>
#include <Tessel/Unicode.h>
#include <algorithm>

namespace {

enum TLanguages {
	None,
	Cyrillic,
	American,
	AmericanOrKorean,
	German,
	Greek,
	Azeri,
	Kazakh,
	AllButAmerican,
	AllButCzechSlovakRomanian,
	AllButGreek,
	AllButLatvian,
	AllButLatvianGerman,
	AllButItalian,
	AllButItalianSpanish,
	AllButAzeri,
	LanguagesCount
};

// The languages of each set, and those taken away from them.
constexpr const char* languageTexts[LanguagesCount][2] = {
	{ "", "" },
	{ "@Russian Ukrainian Belarusian Tatar", "" },
	{ "EnglishUnitedStates EnglishCanadian", "" },
	{ "EnglishUnitedStates EnglishCanadian Korean", "" },
	{ "@German", "" },
	{ "Greek", "" },
	{ "AzeriLatin", "" },
	{ "Kazakh", "" },
	{ "@ALL", "EnglishUnitedStates EnglishCanadian" },
	{ "@ALL", "Czech Slovak Romanian" },
	{ "@ALL", "Greek" },
	{ "@ALL", "Latvian" },
	{ "@ALL", "Latvian @German" },
	{ "@ALL", "@Italian" },
	{ "@ALL", "@Italian @Spanish" },
	{ "@ALL", "AzeriLatin" },
};

struct CRow {
	const char* Grapheme;
	const char* Text;
	uint16_t Zone;			// a digit for each class: top, previous top, bottom, previous bottom
	uint16_t Flags;
	TLanguages Excluded = None;
};

constexpr CRow rows[] = {
	{ "UNKNOWN", "UNKNOWN", 0x0000, 0x1200 },
	{ "Dirt", "full_block", 0x0000, 0x1200 },
	{ ".", ".", 0x0000, 0x1400 }, { ".", ",", 0x0000, 0x1401 },
	{ ",", ",", 0x0000, 0x1800 }, { ",", ".", 0x0000, 0x1401 },
	{ "-", "-", 0x0000, 0x1200 }, { "-", "CARRY", 0x0000, 0x1200 },
	{ "_", "_", 0x0000, 0x1200 },
	{ "!", "!", 0x0000, 0x2400 },
	{ "?", "?", 0x0000, 0x2200 },
	{ "\"", "\"", 0x0000, 0x1200 }, { "\"", "\"2", 0x0000, 0x1200 }, { "\"", "\"3", 0x0000, 0x1200 },
	{ "(", "(", 0x5010, 0x1200 },
	{ ")", ")", 0x5010, 0x1200 }, { ")", ",", 0x0000, 0x1202 },
	{ "[", "[", 0x5010, 0x1200 },
	{ "]", "]", 0x5010, 0x1200 },
	{ "{", "bl", 0x5010, 0x1200 },
	{ "}", "br", 0x5010, 0x1200 },
	{ ":", ":", 0x4020, 0x1400 },
	{ ";", ";", 0x4010, 0x1800 },
	{ "\"1", "\"1", 0x0000, 0x1200 },
	{ "NewLine", "NewLine", 0x0000, 0x1200 },
	{ "+", "+", 0x0000, 0x1200 }, { "+", "t", 0x5020, 0x140a },
	{ "/", "/", 0x7010, 0x1200 }, { "/", "1", 0x3020, 0x2402 },
	{ "=", "=", 0x0000, 0x1200 },
	{ "~", "~", 0x0000, 0x1200 },
	{ ">>", ">>", 0x0000, 0x1200 },
	{ "<<", "<<", 0x0000, 0x1200 },
	{ ">", ">", 0x0000, 0x1200 },
	{ "<", "<", 0x0000, 0x1200 },
	{ "$", "$", 0x7612, 0x4800 },
	{ "&", "&", 0x6020, 0x2400 },
	{ "%", "%", 0x3020, 0x1200 },
	{ "'", "'", 0x0000, 0x1200 }, { "'", "'1", 0x0000, 0x1200 }, { "'", "'2", 0x0000, 0x1200 },
	{ "#", "#", 0x0000, 0x1200 },
	{ "dg", "dg", 0x0000, 0x1200 },
	{ "DASH", "-", 0x0000, 0x1200 },
	{ "01", "0", 0x0000, 0x4800 }, { "01", "O1", 0x7612, 0x4800 }, { "01", "o1", 0x5412, 0x4800 },
	{ "01", "O/", 0x7020, 0x4402 }, { "01", "o/", 0x5020, 0x4402 }, { "01", "Omiton", 0x7020, 0x4402 },
	{ "01", "omiton", 0x7020, 0x4402 }, { "01", "math_empty_set", 0x7612, 0x1800 },
	{ "1", "1", 0x3020, 0x2400, AmericanOrKorean },
	{ "1_", "1", 0x3020, 0x2400, AllButAmerican },
	{ "2", "2", 0x3020, 0x2400 },
	{ "3", "3", 0x3020, 0x2400 }, { "3", "_З", 0x6020, 0x2400 }, { "3", "_з", 0x4020, 0x2400 },
	{ "3", "zeta", 0x4010, 0x1400 },
	{ "4", "4", 0x3020, 0x2400 }, { "4", "_Ч", 0x6020, 0x2422 }, { "4", "_ч", 0x4020, 0x2422 },
	{ "5", "5", 0x3020, 0x2400 }, { "5", "S", 0x6020, 0x240a }, { "5", "s", 0x4020, 0x240a },
	{ "6", "6", 0x3020, 0x2400 }, { "6", "sigma", 0x4020, 0x4412 },
	{ "7", "7", 0x3020, 0x2400 },
	{ "8", "8", 0x3020, 0x2400 },
	{ "9", "9", 0x3020, 0x2400 }, { "9", "g", 0x4010, 0x2800 },
	{ "A", "A", 0x6020, 0x2400 }, { "A", "_А", 0x6020, 0x2400 }, { "A", "a", 0x4020, 0x2412 },
	{ "A", "_а", 0x4020, 0x2412 }, { "A", "Alpha", 0x6020, 0x2400, Cyrillic },
	{ "B", "B", 0x6020, 0x2400 }, { "B", "_В", 0x6020, 0x2400 }, { "B", "b", 0x4020, 0x4412 },
	{ "B", "_в", 0x4020, 0x2412 }, { "B", "Beta", 0x6020, 0x2400, Cyrillic },
	{ "C", "C", 0x6020, 0x2400 }, { "C", "_С", 0x6020, 0x2400 }, { "C", "c", 0x4020, 0x2400 },
	{ "C", "_с", 0x4020, 0x2400 }, { "C", "0", 0x3020, 0x2402, American },
	{ "D", "D", 0x6020, 0x2400 }, { "D", "d", 0x5020, 0x4412 },
	{ "E", "E", 0x6020, 0x2400 }, { "E", "_Е", 0x6020, 0x2400 }, { "E", "e", 0x4020, 0x2412 },
	{ "E", "_е", 0x4020, 0x2412 }, { "E", "Epsilon", 0x6020, 0x2400 }, { "E", "epsilon", 0x4020, 0x2402 },
	{ "F", "F", 0x6020, 0x2400 }, { "F", "A/", 0x6020, 0x1412, AllButCzechSlovakRomanian },
	{ "F", "f", 0x4020, 0x1412 }, { "F", "_Г-", 0x6020, 0x2400 },
	{ "G", "G", 0x6020, 0x2800 }, { "G", "g", 0x4020, 0x2812 },
	{ "H", "H", 0x6020, 0x2400 }, { "H", "_Н", 0x6020, 0x2400 }, { "H", "h", 0x4020, 0x2412 },
	{ "H", "_н", 0x4020, 0x2400 }, { "H", "_Хт", 0x6020, 0x2400 }, { "H", "Eta", 0x6020, 0x2400 },
	{ "I", "I", 0x6020, 0x2400 }, { "I", "_I", 0x6020, 0x2400 }, { "I", "i", 0x4020, 0x2412 },
	{ "I", "_i", 0x4020, 0x2412 }, { "I", "Iota", 0x6020, 0x2400 }, { "I", "iota", 0x4020, 0x2422 },
	{ "J", "J", 0x6010, 0x2400 }, { "J", "j", 0x4010, 0x2212 }, { "J", "_J", 0x6010, 0x2400 },
	{ "J", "_j", 0x4010, 0x2212 }, { "J", "I", 0x6010, 0x2402 }, { "J", "i", 0x4010, 0x1402 },
	{ "J", "zeta", 0x4010, 0x1400 },
	{ "J1", "J", 0x6010, 0x2400, AllButLatvian },
	{ "K", "K", 0x6020, 0x2400 }, { "K", "_К", 0x6020, 0x2400 }, { "K", "k", 0x4020, 0x2412 },
	{ "K", "_к", 0x4020, 0x2400 }, { "K", "Kappa", 0x6020, 0x2400 }, { "K", "kappa", 0x4020, 0x2400 },
	{ "L", "L", 0x6020, 0x2400 }, { "L", "l", 0x4020, 0x1412 },
	{ "L1", "L", 0x6020, 0x2400, AllButLatvian },
	{ "M", "M", 0x6020, 0x2400 }, { "M", "_М", 0x6020, 0x2400 }, { "M", "m", 0x4020, 0x2412 },
	{ "M", "_м", 0x4020, 0x2400 }, { "M", "Mu", 0x6020, 0x2400 },
	{ "N", "N", 0x6020, 0x2400 }, { "N", "n", 0x4020, 0x2412 }, { "N", "Nu", 0x6020, 0x2400 },
	{ "O", "O", 0x6020, 0x2400 }, { "O", "_О", 0x6020, 0x2400 }, { "O", "o", 0x4020, 0x2400 },
	{ "O", "_о", 0x4020, 0x2400 }, { "O", "0", 0x3020, 0x2400 }, { "O", "Omicron", 0x6020, 0x2400 },
	{ "O", "omicron", 0x4020, 0x2400 },
	{ "O2", "O", 0x6020, 0x4400 }, { "O2", "o", 0x4020, 0x4400 },
	{ "P", "P", 0x6020, 0x2400 }, { "P", "_Р", 0x6020, 0x2400 }, { "P", "p", 0x4010, 0x2800 },
	{ "P", "_р", 0x4010, 0x2800 }, { "P", "rho", 0x4010, 0x2800 }, { "P", "Rho", 0x4010, 0x2400 },
	{ "Q", "Q", 0x6012, 0x2800 }, { "Q", "q", 0x4012, 0x2812 },
	{ "R", "R", 0x6020, 0x2400 }, { "R", "r", 0x4010, 0x2412 },
	{ "S", "S", 0x6020, 0x2400 }, { "S", "s", 0x4010, 0x2400 }, { "S", "5", 0x3020, 0x240a },
	{ "S", "sigma1", 0x4010, 0x2200 },
	{ "T", "T", 0x6020, 0x2400 }, { "T", "_Т", 0x6020, 0x2400 }, { "T", "t", 0x4020, 0x1412 },
	{ "T", "_т", 0x4020, 0x2412 }, { "T", "Tau", 0x6020, 0x2400 }, { "T", "tau", 0x4020, 0x2412 },
	{ "U", "U", 0x6020, 0x2400 }, { "U", "u", 0x4020, 0x2412 }, { "U", "math_union", 0x5020, 0x1400 },
	{ "V", "V", 0x6020, 0x2400 }, { "V", "v", 0x4020, 0x2400 }, { "V", "nu", 0x4020, 0x2400 },
	{ "W", "W", 0x6020, 0x2400 }, { "W", "w", 0x4020, 0x2400 },
	{ "X", "X", 0x6020, 0x2400 }, { "X", "_Х", 0x6020, 0x2400 }, { "X", "x", 0x4020, 0x2400 },
	{ "X", "_х", 0x4020, 0x2400 }, { "X", "Chi", 0x6020, 0x2400 },
	{ "Y", "Y", 0x6020, 0x2400 }, { "Y", "y", 0x4020, 0x2812 }, { "Y", "_Ут", 0x6020, 0x2800 },
	{ "Y", "_ут", 0x4010, 0x2400 }, { "Y", "Upsilon", 0x6020, 0x2400 },
	{ "Z", "Z", 0x6020, 0x2400 }, { "Z", "z", 0x4020, 0x2400 }, { "Z", "Zeta", 0x6020, 0x2400 },
	{ "Z", "zeta", 0x4020, 0x2400 },
	{ "a", "a", 0x4020, 0x2400 }, { "a", "_а", 0x4020, 0x2400 }, { "a", "A", 0x6020, 0x2412 },
	{ "a", "_А", 0x6020, 0x2412 }, { "a", "alpha", 0x4020, 0x2400, Cyrillic },
	{ "a1", "a", 0x4020, 0x2400 }, { "a1", "_а", 0x4020, 0x2400 }, { "a1", "A", 0x6020, 0x2412 },
	{ "a1", "_А", 0x6020, 0x2412 }, { "a1", "alpha", 0x4020, 0x2400, Cyrillic },
	{ "d", "d", 0x5020, 0x4400 }, { "d", "D", 0x6020, 0x2402 },
	{ "e", "e", 0x4020, 0x2400 }, { "e", "_е", 0x4020, 0x2400 }, { "e", "E", 0x6020, 0x2402 },
	{ "e", "_Е", 0x6020, 0x2402 },
	{ "f", "f", 0x5010, 0x1800 }, { "f", "F", 0x6020, 0x2402 },
	{ "g", "g", 0x5412, 0x2800 }, { "g", "G", 0x6010, 0x2802 },
	{ "g1", "g", 0x4010, 0x2800 }, { "g1", "_д", 0x4010, 0x2800 }, { "g1", "G", 0x6010, 0x2802 },
	{ "g1", "_Д", 0x6010, 0x2802 },
	{ "h", "h", 0x5020, 0x4400 }, { "h", "H", 0x6020, 0x2402 }, { "h", "_Хт", 0x6020, 0x1400 },
	{ "h", "_хт", 0x5020, 0x1400 },
	{ "i", "i", 0x5020, 0x4400 }, { "i", "I", 0x7020, 0x4402 }, { "i", "_I", 0x7020, 0x4402 },
	{ "i", "_i", 0x4020, 0x4400 }, { "i", "I/", 0x5020, 0x4402 }, { "i", "_I:", 0x7020, 0x4402 },
	{ "i", "_i:", 0x4020, 0x4402 }, { "i", "iotaton", 0x5020, 0x4400 },
	{ "j", "j", 0x5410, 0x4200 }, { "j", "_j", 0x5410, 0x4200 }, { "j", "J", 0x7610, 0x4402 },
	{ "j", "_J", 0x7610, 0x4402 },
	{ "k", "k", 0x5020, 0x4400 }, { "k", "K", 0x6020, 0x2402 }, { "k", "_К", 0x6020, 0x2402 },
	{ "k", "Kappa", 0x6020, 0x2422 }, { "k", "kappa", 0x4020, 0x2412 },
	{ "l", "l", 0x5020, 0x1400 }, { "l", "L", 0x6020, 0x2402 }, { "l", "iota", 0x4020, 0x2400 },
	{ "m", "m", 0x4020, 0x2400 }, { "m", "M", 0x6020, 0x2402 }, { "m", "_т", 0x4020, 0x2400 },
	{ "m", "_Т", 0x6020, 0x2402 },
	{ "n", "n", 0x4020, 0x2400 }, { "n", "N", 0x6020, 0x2402 }, { "n", "_П", 0x6020, 0x2400 },
	{ "n", "_Л", 0x6020, 0x2402 }, { "n", "_п", 0x4020, 0x2400 }, { "n", "_л", 0x4020, 0x2402 },
	{ "n", "_И", 0x6020, 0x2402 }, { "n", "_и", 0x4020, 0x2402 }, { "n", "eta", 0x4010, 0x2800 },
	{ "q", "q", 0x4010, 0x1800 }, { "q", "Q", 0x6010, 0x2802 }, { "q", "9", 0x3020, 0x2422 },
	{ "r", "r", 0x4020, 0x2400 }, { "r", "R", 0x6020, 0x2402 },
	{ "s1", "s", 0x4020, 0x2400, German },
	{ "t", "t", 0x5020, 0x1400 }, { "t", "T", 0x5020, 0x2402 },
	{ "У", "_У", 0x6010, 0x2400 }, { "У", "_у", 0x4010, 0x2800 }, { "У", "Y", 0x6010, 0x2400 },
	{ "У", "y", 0x4010, 0x2800 }, { "У", "psi", 0x4010, 0x2800 },
	{ "y1", "Y", 0x6020, 0x2400, AllButCzechSlovakRomanian },
	{ "|", "1", 0x3020, 0x2400 }, { "|", "I", 0x6020, 0x2400 }, { "|", "i", 0x4020, 0x2400 },
	{ "|", "l", 0x6020, 0x1400 }, { "|", "_I", 0x6020, 0x2400 }, { "|", "_i", 0x4020, 0x2400 },
	{ "|", "i.", 0x4020, 0x2400 }, { "|", "/", 0x7010, 0x120a }, { "|", "_I:", 0x6020, 0x4402 },
	{ "|", "_i:", 0x4020, 0x4402 }, { "|", ",", 0x0000, 0x1202 }, { "|", "Iota", 0x6020, 0x2400 },
	{ "|", "iota", 0x4020, 0x2422 },
	{ "Б", "_Б", 0x6020, 0x2400 }, { "Б", "_б", 0x4020, 0x4412 },
	{ "Г", "_Г", 0x6020, 0x2400 }, { "Г", "_г", 0x4020, 0x2412 }, { "Г", "Gamma", 0x6020, 0x2400 },
	{ "Д", "_Д", 0x6012, 0x2800 }, { "Д", "_д", 0x4012, 0x2812 },
	{ "Delta", "_Д", 0x6012, 0x2400 }, { "Delta", "A", 0x6012, 0x2400, AllButItalianSpanish },
	{ "Delta", "Delta", 0x6020, 0x2400 },
	{ "Ж", "_Ж", 0x6020, 0x2400 }, { "Ж", "_ж", 0x4020, 0x2400 },
	{ "И", "_И", 0x6020, 0x2400 }, { "И", "_и", 0x4020, 0x2412 }, { "И", "_Й", 0x6020, 0x2412 },
	{ "И", "_й", 0x4020, 0x2412 },
	{ "Л", "_Л", 0x6020, 0x2400 }, { "Л", "_л", 0x4020, 0x2400 },
	{ "П", "_П", 0x6020, 0x2400 }, { "П", "_п", 0x4020, 0x2412 }, { "П", "pi", 0x6020, 0x2400 },
	{ "П", "Pi", 0x6020, 0x2400 },
	{ "Ф", "_Ф", 0x6010, 0x2400 }, { "Ф", "_ф", 0x5410, 0x4800 }, { "Ф", "Phi", 0x6020, 0x2400 },
	{ "Ф", "phi", 0x5010, 0x4800 },
	{ "Ц", "_Ц", 0x6012, 0x2800 }, { "Ц", "_ц", 0x4012, 0x2800 }, { "Ц", "u,", 0x4010, 0x2812 },
	{ "Ц", "U,", 0x6012, 0x2812 },
	{ "Ч", "_Ч", 0x6020, 0x2400 }, { "Ч", "_ч", 0x4020, 0x2412 }, { "Ч", "4", 0x3020, 0x2422 },
	{ "Ш", "_Ш", 0x6020, 0x2400 }, { "Ш", "_ш", 0x4020, 0x2400 },
	{ "Ъ", "_Ъ", 0x6020, 0x2400 }, { "Ъ", "_ъ", 0x4020, 0x2400 },
	{ "Ы", "_Ы", 0x6020, 0x2400 }, { "Ы", "_ы", 0x4020, 0x2400 },
	{ "Ь", "_Ь", 0x6020, 0x2400 }, { "Ь", "_ь", 0x4020, 0x2400 }, { "Ь", "b", 0x5020, 0x4400 },
	{ "Э", "_Э", 0x6020, 0x2400 }, { "Э", "_э", 0x4020, 0x2400 },
	{ "Ю", "_Ю", 0x6020, 0x2400 }, { "Ю", "_ю", 0x4020, 0x2400 },
	{ "Я", "_Я", 0x6020, 0x2400 }, { "Я", "_я", 0x4020, 0x2400 },
	{ "б", "_б", 0x5020, 0x4400 }, { "б", "_Б", 0x6020, 0x2402 },
	{ "д2", "_д", 0x5020, 0x4400 }, { "д2", "_Д", 0x6020, 0x2402, Kazakh }, { "д2", "schwa", 0x4020, 0x4400 },
	{ "д2", "Schwa", 0x6020, 0x2400 }, { "д2", "_Ат", 0x6020, 0x2400 }, { "д2", "_ат", 0x4020, 0x4400 },
	{ "д2", "Theta", 0x6020, 0x2402 }, { "д2", "theta", 0x5020, 0x4400 },
	{ "в1", "_в", 0x5020, 0x4400 }, { "в1", "_В", 0x6020, 0x2402 }, { "в1", "beta", 0x5020, 0x2800, Cyrillic },
	{ "Г-1", "_Г-", 0x6020, 0x2400 },
	{ "z", "_г-", 0x4020, 0x1400 },
	{ "I1", "_I", 0x6020, 0x1400 },
	{ "Ут", "_Ут", 0x6020, 0x1400 }, { "Ут", "_ут", 0x4010, 0x1200 },
	{ "Ут_", "_Ут_", 0x6020, 0x1400 }, { "Ут_", "_ут_", 0x4010, 0x1200 },
	{ "k1", "k", 0x5020, 0x4400 }, { "k1", "K", 0x6020, 0x2402 },
	{ "г1", "_г", 0x4020, 0x2400 }, { "г1", "_Г", 0x6020, 0x2402 }, { "г1", "2", 0x3020, 0x2422 },
	{ "Г'", "_Гу", 0x6020, 0x4400 }, { "Г'", "_гу", 0x4020, 0x4400 },
	{ "Г1'", "_Гу", 0x6020, 0x4400 }, { "Г1'", "_гу", 0x4020, 0x4400 },
	{ "Еу", "_Еу", 0x6020, 0x2400 }, { "Еу", "_еу", 0x4020, 0x2400 },
	{ "Еу", "E", 0x6020, 0x2400, AllButLatvianGerman }, { "Еу", "Epsilon", 0x6020, 0x2400 },
	{ "Еу", "epsilon", 0x4020, 0x2400 },
	{ "I:", "_i:", 0x5020, 0x4400 }, { "I:", "iodie", 0x5020, 0x2400 },
	{ "SS", "ss", 0x5412, 0x1800 }, { "SS", "beta", 0x5412, 0x2800 },
	{ "u,", "u,", 0x4010, 0x2800 }, { "u,", "U,", 0x6012, 0x2800 },
	{ "i,", "i,", 0x5410, 0x2800 },
	{ "I,", "i,", 0x5412, 0x2800 },
	{ "L2", "L1", 0x6020, 0x2400 }, { "L2", "l1", 0x4020, 0x1400 },
	{ "l2", "l1", 0x5020, 0x1400 },
	{ "i^", "i^", 0x5020, 0x4400 },
	{ "i:", "i:", 0x5020, 0x4400 },
	{ "i1:", "i:", 0x5020, 0x4400 },
	{ "i|", "i-", 0x5020, 0x4400 },
	{ "I`", "i`", 0x5020, 0x4400 },
	{ "I/", "i/", 0x5020, 0x4400 }, { "I/", "l/", 0x5020, 0x1400 },
	{ "r/", "r/", 0x5020, 0x4400 },
	{ "L'", "L'", 0x7020, 0x4400 }, { "L'", "L/", 0x7020, 0x440a },
	{ "l'", "l'", 0x5020, 0x1400 }, { "l'", "l/", 0x5020, 0x140a },
	{ "L/", "L'", 0x7020, 0x440a },
	{ "l/", "l'", 0x5020, 0x140a },
	{ "d'", "d'", 0x5020, 0x4400 },
	{ "t'", "t'", 0x5020, 0x1400 },
	{ "E1", "E", 0x6020, 0x2400 }, { "E1", "_Е", 0x6020, 0x2400 }, { "E1", "E,", 0x6012, 0x2212 },
	{ "E1", "Epsilon", 0x6020, 0x2400 }, { "E1", "epsilon", 0x4020, 0x2400 },
	{ "u1", "U", 0x6020, 0x2422 }, { "u1", "_И", 0x6020, 0x2400 }, { "u1", "u", 0x4020, 0x2400 },
	{ "u1", "_и", 0x4020, 0x2400 }, { "u1", "_Й", 0x6020, 0x2412 }, { "u1", "_й", 0x4020, 0x2412 },
	{ "u1", "kappa", 0x4020, 0x2412 },
	{ "U1\"", "U\"", 0x7020, 0x4402 },
	{ "u\"", "u\"", 0x5020, 0x4402 },
	{ "U/", "u/", 0x5020, 0x4412 },
	{ "u1/", "U/", 0x7020, 0x4402 }, { "u1/", "u`", 0x5020, 0x4400 },
	{ "u1:", "U:", 0x7020, 0x4402 },
	{ "U:", "u:", 0x5020, 0x4402 },
	{ "r1", "r", 0x4020, 0x2400 }, { "r1", "R", 0x6020, 0x2402 }, { "r1", "_ч", 0x4020, 0x2422 },
	{ "б1", "_б", 0x5020, 0x4400 }, { "б1", "_Б", 0x6020, 0x2402 }, { "б1", "delta", 0x5020, 0x4400 },
	{ "Д3", "_Д", 0x6020, 0x2400 }, { "Д3", "D", 0x6020, 0x2400 }, { "Д3", "Delta", 0x6020, 0x2400 },
	{ "ч1", "_ч", 0x4020, 0x2400 }, { "ч1", "_Ч", 0x6020, 0x2402 }, { "ч1", "r", 0x4020, 0x2422 },
	{ "ч1", "tau", 0x4020, 0x2400 },
	{ "@", "@", 0x5010, 0x1200 },
	{ "61", "6", 0x3020, 0x2400, AllButAmerican },
	{ "2rom", "I I", 0x6020, 0x2400 },
	{ "OE", "OE", 0x6020, 0x2400 }, { "OE", "oe", 0x4020, 0x2412 },
	{ "oe", "oe", 0x4020, 0x2400 },
	{ "Й", "_И", 0x7020, 0x4402 }, { "Й", "_и", 0x5020, 0x4402 }, { "Й", "U:", 0x7020, 0x4400 },
	{ "Й", "u:", 0x5020, 0x4400 },
	{ "v", "r", 0x4020, 0x2402 },
	{ "й1", "U:", 0x7020, 0x4400 }, { "й1", "u:", 0x5020, 0x4400 },
	{ "Z.", "Z/", 0x7020, 0x440a }, { "Z.", "z/", 0x5020, 0x440a },
	{ "Z/", "Z.", 0x7020, 0x440a }, { "Z/", "z.", 0x5020, 0x440a },
	{ "O`", "O/", 0x7020, 0x4402 }, { "O`", "o/", 0x7020, 0x4402 }, { "O`", "Omiton", 0x7020, 0x4400, Greek },
	{ "O`", "omiton", 0x5020, 0x4400, Greek },
	{ "'O", "O/", 0x7020, 0x4402 }, { "'O", "o/", 0x7020, 0x4402 }, { "'O", "Omiton", 0x7020, 0x4400, AllButGreek },
	{ "'O", "omiton", 0x5020, 0x4400, AllButGreek },
	{ "O/", "O`", 0x7020, 0x440a, AllButItalian }, { "O/", "o`", 0x5020, 0x440a, AllButItalian },
	{ "E/", "E`", 0x7020, 0x440a, AllButItalian },
	{ "e/", "e`", 0x5020, 0x440a, AllButItalian },
	{ "E`", "E/", 0x7020, 0x440a, AllButItalian },
	{ "e`", "e/", 0x5020, 0x440a, AllButItalian },
	{ "U|", "u-", 0x7020, 0x4400 }, { "U|", "U:", 0x7020, 0x450a }, { "U|", "u:", 0x5020, 0x450a },
	{ "d-1", "d-1", 0x5020, 0x4400 },
	{ "D-1", "D-1", 0x6020, 0x2400 },
	{ "J|", "I-", 0x7020, 0x4400 },
	{ "Gv", "G,", 0x7020, 0x4400 }, { "Gv", "G(", 0x7020, 0x4400, AllButAzeri },
	{ "g1v", "G,", 0x7020, 0x1402 }, { "g1v", "g'", 0x5410, 0x4400 }, { "g1v", "g(", 0x5410, 0x4400, AllButAzeri },
	{ "G(", "G(", 0x7020, 0x4400, Azeri },
	{ "g1(", "g(", 0x5410, 0x4400, Azeri },
	{ "K,", "k,", 0x4010, 0x1800 },
	{ "L,", "l,", 0x5010, 0x1800 },
	{ "alpha", "alpha", 0x4020, 0x2400 },
	{ "gamma", "gamma", 0x4010, 0x2800 },
	{ "delta", "delta", 0x5020, 0x4400 },
	{ "Epsilon", "Epsilon", 0x6020, 0x2400 },
	{ "zeta", "zeta", 0x4010, 0x1400 },
	{ "Отат", "Theta", 0x6020, 0x2402 }, { "Отат", "theta", 0x5020, 0x4400 }, { "Отат", "_От", 0x6020, 0x2400 },
	{ "Отат", "_от", 0x5020, 0x4400 },
	{ "theta", "Theta", 0x6020, 0x2400 }, { "theta", "theta", 0x5020, 0x4400 },
	{ "i!:", "idieton", 0x5020, 0x4400 },
	{ "Lambda", "Lambda", 0x6020, 0x2400 },
	{ "lambda", "lambda", 0x5020, 0x4400 },
	{ "lambda1", "lambda", 0x5020, 0x1200 },
	{ "mu", "mu", 0x4010, 0x2800 },
	{ "Xi", "Xi", 0x6020, 0x2400 },
	{ "xi", "xi", 0x5412, 0x2400 },
	{ "pi", "pi", 0x4020, 0x2400 }, { "pi", "Pi", 0x6020, 0x2400 },
	{ "pi1", "pi", 0x4020, 0x4400 },
	{ "rho", "rho", 0x4010, 0x2800 },
	{ "Sigma", "Sigma", 0x6020, 0x2400 },
	{ "sigma", "sigma", 0x4020, 0x4400 },
	{ "tau", "Tau", 0x6020, 0x2400 }, { "tau", "tau", 0x4020, 0x2400 },
	{ "u", "upsilon", 0x4020, 0x2400 }, { "u", "Upsilon", 0x6020, 0x2402 },
	{ "Upsilon", "Upsilon", 0x6020, 0x2400 },
	{ "у1", "Upsilon", 0x4020, 0x2400 },
	{ "phi", "phi", 0x4010, 0x2800 },
	{ "x", "chi", 0x4010, 0x2400 },
	{ "Psi", "Psi", 0x6020, 0x2400 }, { "Psi", "psi", 0x4010, 0x2800 },
	{ "Omega", "Omega", 0x6020, 0x2400 },
	{ "Omega1", "Omega", 0x6020, 0x2400 },
	{ "omega", "omega", 0x4020, 0x2400 },
	{ "'A", "Aton", 0x7020, 0x4400, AllButGreek },
	{ "A/", "Aton", 0x7020, 0x4400, Greek },
	{ "a/", "aton", 0x5020, 0x4400 },
	{ "'E", "Epsiton", 0x7020, 0x4400 },
	{ "'H", "Etaton", 0x7020, 0x4400 },
	{ "eta/", "etaton", 0x5412, 0x4800 },
	{ "'I", "Iotaton", 0x7020, 0x4400 },
	{ "'Y", "Upsiton", 0x7020, 0x4400 },
	{ "y/", "Upsiton", 0x7020, 0x4400 },
	{ "y1/", "Upsiton", 0x7020, 0x4400 },
	{ "upsilon/", "upsiton", 0x5020, 0x4400 },
	{ "Upsilon:", "Upsidie", 0x7020, 0x4400 },
	{ "upsilon/:", "udieton", 0x5020, 0x4400 },
	{ "'Omega", "Ometon", 0x7020, 0x4400 },
	{ "Pnd", "Pnd", 0x6020, 0x2400 },
	{ "Yen", "Yen", 0x6020, 0x2400 },
	{ "cent", "cent", 0x5412, 0x4800 },
	{ "Euro", "Euro", 0x6020, 0x2400 },
	{ "inf", "inf", 0x0000, 0x1200 },
	{ "cap", "cap", 0x5020, 0x1200 },
	{ "==", "==", 0x0000, 0x1200 },
	{ "!=", "!=", 0x0000, 0x1200 },
	{ "<=", "<=", 0x0000, 0x1200 },
	{ ">=", ">=", 0x0000, 0x1200 },
	{ "~=", "~=", 0x0000, 0x1200 },
	{ "+-", "+-", 0x0000, 0x1200 },
	{ "sub", "math_subset", 0x0000, 0x1200 },
	{ "sup", "math_superset", 0x0000, 0x1200 },
	{ "sub=", "math_subset_=", 0x0000, 0x1200 },
	{ "sup=", "math_superset_=", 0x0000, 0x1200 },
	{ "!sub", "math_not_subset", 0x0000, 0x1200 },
	{ "!sup", "math_not_superset", 0x0000, 0x1200 },
	{ "in", "math_element", 0x0000, 0x1200 },
	{ "!in", "math_not_element", 0x0000, 0x1200 },
	{ "has", "math_contains", 0x0000, 0x1200 },
	{ "!has", "math_not_contain", 0x0000, 0x1200 },
	{ "sqrt", "math_square_root", 0x5020, 0x1400 },
	{ "integral", "math_integral", 0x5010, 0x1200 },
	{ "arabic_0", "arabic_0", 0x0000, 0x1200 },
	{ "arabic_1", "arabic_1", 0x3020, 0x2400 }, { "arabic_1", "arabic_ext_1", 0x3020, 0x2400 },
	{ "arabic_2", "arabic_2", 0x3020, 0x2400 }, { "arabic_2", "arabic_ext_2", 0x3020, 0x2400 },
	{ "arabic_3", "arabic_3", 0x3020, 0x2400 }, { "arabic_3", "arabic_ext_3", 0x3020, 0x2400 },
	{ "arabic_4", "arabic_4", 0x3020, 0x2400 },
	{ "arabic_5", "arabic_5", 0x3020, 0x2400 },
	{ "arabic_6", "arabic_6", 0x3020, 0x2400 },
	{ "arabic_7", "arabic_7", 0x3020, 0x2400 }, { "arabic_7", "arabic_ext_7", 0x3020, 0x2400 },
	{ "arabic_8", "arabic_8", 0x3020, 0x2400 }, { "arabic_8", "arabic_ext_8", 0x3020, 0x2400 },
	{ "arabic_9", "arabic_9", 0x3020, 0x2400 }, { "arabic_9", "arabic_ext_9", 0x3020, 0x2400 },
	{ "ЛЬ", "_ЛЬ", 0x6020, 0x2400 }, { "ЛЬ", "_ль", 0x4020, 0x2400 },
	{ "НЬ", "_НЬ", 0x6020, 0x2400 }, { "НЬ", "_нь", 0x4020, 0x2400 },
	{ "Ц1", "_Ц1", 0x6012, 0x2800 }, { "Ц1", "_ц1", 0x4010, 0x2800 },
	{ "Tn", "_Tn", 0x6020, 0x2400 },
	{ "tn", "_tn", 0x5020, 0x4400 },
	{ "Tn1", "_Tn1", 0x6020, 0x2400 },
	{ "tn1", "_tn1", 0x5010, 0x1800 },
	{ "SPACE", "SPACE", 0x0000, 0x1200 },
	{ "Ч,", "_ч,", 0x4010, 0x2400 },
	{ "з1", "_з", 0x4010, 0x1800 }, { "з1", "z", 0x4010, 0x1800 },
	{ "AE", "AE", 0x6020, 0x2400 }, { "AE", "ae", 0x4020, 0x2412 },
	{ "ae", "ae", 0x4020, 0x2400 },
};

constexpr CTextZone ZoneOf( const CRow& row )
{
	return { static_cast<uint8_t>( row.Zone >> 12 ), static_cast<uint8_t>( row.Zone >> 8 & 0xF ),
		static_cast<uint8_t>( row.Zone >> 4 & 0xF ), static_cast<uint8_t>( row.Zone & 0xF ) };
}

const CLanguageIdSet* GetLanguages( TLanguages languages )
{
	static const std::array<CLanguageIdSet, LanguagesCount> sets = [] {
		std::array<CLanguageIdSet, LanguagesCount> result;
		for( int i = 0; i < LanguagesCount; i++ ) {
			result[i] = ParseLanguageIdSet( languageTexts[i][0] );
			result[i].Remove( ParseLanguageIdSet( languageTexts[i][1] ) );
		}
		return result;
	}();
	return languages == None ? nullptr : &sets[languages];
}

CTranslationTable BuildTextTable()
{
	VObj::CArray<CNamedTranslation> translations;
	for( const CRow& row : rows ) {
		translations.push_back( { row.Grapheme, row.Text, ZoneOf( row ), row.Flags, GetLanguages( row.Excluded ) } );
	}
	return CTranslationTable( translations, GetAccentPairs() );
}

CTranslationTable BuildUnknownTable()
{
	const CNamedTranslation unknown{ "UNKNOWN", "UNKNOWN", {}, 0x1200 };
	return CTranslationTable( std::span( &unknown, 1 ), {} );
}

// The zone of a letter after it has got an accent of the kind.
CTextZone AccentedZone( CTextZone zone, uint32_t kind )
{
	VObj::Verify( AK_None < kind && kind <= AK_LastMark );
	if( kind <= AK_LastAbove ) {
		zone.PreviousTop = zone.Top;
		zone.Top = zone.Top >= 6 ? 7 : zone.Top >= 4 ? 5 : 0;
	} else {
		zone.PreviousBottom = zone.Bottom;
		zone.Bottom = zone.Bottom != 0 ? 1 : 0;
	}
	return zone;
}

CTranslation Resolve( const CNamedTranslation& named )
{
	CTranslation result;
	const VObj::CUnicodeString text = Tessel::Unicode::CreateStringFromNames( named.Text );
	VObj::Verify( 1 <= text.Length() && text.Length() <= 3 );
	std::copy( text.begin(), text.end(), result.Text );
	result.Code = FindGraphemeCode( named.Grapheme );
	result.ExcludedLanguages = named.ExcludedLanguages;
	result.Zone = named.Zone;
	result.Flags = named.Flags;
	return result;
}

// Collects the translations of a list and those that follow from them.
class CTranslationCollector {
public:
	explicit CTranslationCollector( std::span<const CAccentPair> pairs ) : pairs( pairs ) {}

	void Add( const CTranslation& translation )
	{
		entries.push_back( translation );
		if( IsPlain( translation ) ) {
			ApplyPairs( translation );
			AddAccentedGraphemes( translation );
		}
	}
	VObj::CArray<CTranslation> Detach() { return std::move( entries ); }

private:
	const std::span<const CAccentPair> pairs;
	const CGridAccentTable& graphemes = GetGridAccentTable();
	const CLetterAccentTable& letters = GetLetterAccentTable();
	VObj::CArray<CTranslation> entries;

	bool IsPlain( const CTranslation& translation ) const
	{
		const char16_t last = translation.GetText().back();
		return ( translation.Flags & TF_NoAccents ) == 0 && graphemes[translation.Code].Kind == AK_None
			&& !( letters.Has( last ) && letters.Get( last ).Kind != AK_None );
	}
	void AddAccentedGraphemes( const CTranslation& );
	void ApplyPairs( const CTranslation& );
	void Compose( const CTranslation&, uint32_t kind, bool isLast );
};

void CTranslationCollector::AddAccentedGraphemes( const CTranslation& translation )
{
	for( GraphemeCode code = graphemes[translation.Code].Next; code != translation.Code; code = graphemes[code].Next ) {
		const uint32_t kind = graphemes[code].Kind;
		if( kind != AK_OtherForm ) {
			CTranslation accented = translation;
			accented.Code = code;
			accented.Zone = AccentedZone( translation.Zone, kind );
			Compose( accented, kind, false );
			ApplyPairs( accented );
		}
	}
}

// Adds the texts that have the paired accents in place of the grapheme's own.
void CTranslationCollector::ApplyPairs( const CTranslation& translation )
{
	const uint32_t kind = graphemes[translation.Code].Kind;
	if( translation.GetText().length() != 1 || ( ( translation.Flags & TF_OnlyAccented ) != 0 && kind == AK_None ) ) {
		return;
	}
	for( const CAccentPair& pair : pairs ) {
		if( pair.From == kind && !( ( translation.Flags & TF_NoPlainPairs ) != 0 && pair.To == AK_None ) ) {
			Compose( translation, pair.To, ( pair.Flags & 1 ) != 0 );
		}
	}
}

// Adds the translation with the accent on its last character, if there is such a character.
void CTranslationCollector::Compose( const CTranslation& translation, uint32_t kind, bool isLast )
{
	CTranslation accented = translation;
	char16_t& last = accented.Text[translation.GetText().length() - 1];
	last = letters.FindAccentVariant( last, kind );
	if( last == 0 ) {
		return;
	}
	if( isLast ) {
		accented.Flags = ( accented.Flags & ~0x38u ) | TF_NoAccents;
	}
	entries.push_back( accented );
}

} // namespace

CTranslationTable::CTranslationTable( std::span<const CNamedTranslation> translations,
	std::span<const CAccentPair> pairs )
{
	CTranslationCollector collector( pairs );
	for( const CNamedTranslation& translation : translations ) {
		collector.Add( Resolve( translation ) );
	}
	entries = collector.Detach();

	const auto isBefore = []( const CTranslation& a, const CTranslation& b ) {
		return a.Code != b.Code ? a.Code < b.Code : a.GetText() < b.GetText();
	};
	std::sort( entries.begin(), entries.end(), isBefore );
	for( size_t i = 1; i < entries.size(); i++ ) {
		VObj::Verify( isBefore( entries[i - 1], entries[i] ) );
	}
	offsets.resize( entries.empty() ? 1 : entries.back().Code + 2 );
	size_t position = 0;
	for( size_t code = 0; code < offsets.size(); code++ ) {
		while( position < entries.size() && entries[position].Code < code ) {
			position++;
		}
		offsets[code] = static_cast<int>( position );
	}
}

std::span<const CTranslation> CTranslationTable::GetTranslations( int code ) const noexcept
{
	if( code < 0 || code + 1 >= static_cast<int>( offsets.size() ) ) {
		return {};
	}
	return std::span( entries ).subspan( offsets[code], offsets[code + 1] - offsets[code] );
}

int CTranslationTable::FindCharacter( int code, char16_t character ) const noexcept
{
	for( const CTranslation& translation : GetTranslations( code ) ) {
		if( translation.GetText().find( character ) != std::u16string_view::npos ) {
			return static_cast<int>( &translation - entries.data() );
		}
	}
	return -1;
}

const CTranslationTable& GetTranslationTable( int layer )
{
	static const CTranslationTable tables[] = { BuildTextTable(), BuildUnknownTable() };
	VObj::Verify( layer == 0 || layer == 1 );
	return tables[layer];
}
