/*
 * Turns a fixed list of names into a sorted table of the texts, one to three characters long, that
 * a grapheme may be written as. GetTranslationTable builds both layers on its first call. For each
 * layer the constructor resolves the named rows to codes and characters, and the collector stores
 * them and derives further translations from the plain ones, using the two accent tables and the
 * accent pairs. The constructor then sorts the result, refuses duplicates and lays out offsets, so
 * that a lookup by code is a slice of one array. After that the tables are only read.
 */
#include <Graphemes/LetterAccentTable.h>
#include <Graphemes/TranslationTable.h>
#include <Tessel/Unicode.h>
#include <algorithm>

namespace {

using enum TLinePlace;

// How the text is written: like the grapheme, or otherwise, and then how usual it is that it is meant.
enum TWriting : uint16_t {
	// No flag at all. Of the values here only this one and Unread lack TF_StandsIn, so only rows
	// with one of these two can pass IsPlain and have further translations derived from them.
	Own = 0,
	Usual = TF_StandsIn | TF_Usual,
	Often = TF_StandsIn | TF_Often,
	Seldom = TF_StandsIn | TF_Seldom,
	Hardly = TF_StandsIn,
	Accepted = Seldom | TF_ReadAnyway,
	Unread = TF_Unread
};

// Sets of languages for the last column of a row. The values index languageTexts and the array in
// GetLanguages, so a new set must take the same place in both lists and stand before
// LanguagesCount. A text row that was forgotten would still compile, because the array has its
// size from LanguagesCount, and would leave null pointers at its end.
enum TLanguages {
	// Excludes nothing: GetLanguages gives a null pointer for it instead of a set.
	None,
	Cyrillic,
	American,
	AmericanOrKorean,
	German,
	// Works with AllButGreek to divide a text between two graphemes. By the rows for Omiton, O`
	// has it everywhere but in Greek and 'O has it in Greek only, so in a given language just one
	// of the two has it. Change such rows together.
	Greek,
	Azeri,
	Kazakh,
	// The column names the languages that are excluded, so a set of this sort keeps a text for the
	// few languages in its name: the grapheme 61 has the text 6 only in the English of the United
	// States and Canada.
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

// One line of the list below, in names and digits only, so that the list can be a constant.
// BuildTextTable turns it into a CNamedTranslation, and Resolve turns that into codes and
// characters. The last two fields have defaults but are filled by position: a row that excludes
// languages must write its Writing too, even when it is Own.
struct CRow {
	const char* Grapheme;
	const char* Text;
	uint16_t Zone;			// a digit for each class: top, previous top, bottom, previous bottom
	TLinePlace UpperLine;
	TLinePlace LowerLine;
	TWriting Writing = Own;
	TLanguages Excluded = None;
};

// The order of the rows doesn't matter, as the constructor sorts, but a grapheme may have a text
// only once, derived ones included. An accented grapheme therefore needs a row only for what
// doesn't follow from its base. The writing decides what else a row brings: C with the text c is
// Own, so an accented C gets the accented c as well if there is one; A with the text a is Often,
// and an accented A gets no small letter from it.
constexpr CRow rows[] = {
	{ "UNKNOWN", "UNKNOWN", 0x0000, Nowhere, Nowhere },
	{ "Dirt", "full_block", 0x0000, Nowhere, Nowhere },
	{ ".", ".", 0x0000, Nowhere, Edge }, { ".", ",", 0x0000, Nowhere, Edge, Unread },
	{ ",", ",", 0x0000, Nowhere, Inside }, { ",", ".", 0x0000, Nowhere, Edge, Unread },
	{ "-", "-", 0x0000, Nowhere, Nowhere }, { "-", "CARRY", 0x0000, Nowhere, Nowhere },
	{ "_", "_", 0x0000, Nowhere, Nowhere },
	{ "!", "!", 0x0000, Edge, Edge },
	{ "?", "?", 0x0000, Edge, Nowhere },
	{ "\"", "\"", 0x0000, Nowhere, Nowhere }, { "\"", "\"2", 0x0000, Nowhere, Nowhere },
	{ "\"", "\"3", 0x0000, Nowhere, Nowhere },
	{ "(", "(", 0x5010, Nowhere, Nowhere },
	{ ")", ")", 0x5010, Nowhere, Nowhere }, { ")", ",", 0x0000, Nowhere, Nowhere, Hardly },
	{ "[", "[", 0x5010, Nowhere, Nowhere },
	{ "]", "]", 0x5010, Nowhere, Nowhere },
	{ "{", "bl", 0x5010, Nowhere, Nowhere },
	{ "}", "br", 0x5010, Nowhere, Nowhere },
	{ ":", ":", 0x4020, Nowhere, Edge },
	{ ";", ";", 0x4010, Nowhere, Inside },
	{ "\"1", "\"1", 0x0000, Nowhere, Nowhere },
	{ "NewLine", "NewLine", 0x0000, Nowhere, Nowhere },
	{ "+", "+", 0x0000, Nowhere, Nowhere }, { "+", "t", 0x5020, Nowhere, Edge, Seldom },
	{ "/", "/", 0x7010, Nowhere, Nowhere }, { "/", "1", 0x3020, Edge, Edge, Hardly },
	{ "=", "=", 0x0000, Nowhere, Nowhere },
	{ "~", "~", 0x0000, Nowhere, Nowhere },
	{ ">>", ">>", 0x0000, Nowhere, Nowhere },
	{ "<<", "<<", 0x0000, Nowhere, Nowhere },
	{ ">", ">", 0x0000, Nowhere, Nowhere },
	{ "<", "<", 0x0000, Nowhere, Nowhere },
	{ "$", "$", 0x7612, Inside, Inside },
	{ "&", "&", 0x6020, Edge, Edge },
	{ "%", "%", 0x3020, Nowhere, Nowhere },
	{ "'", "'", 0x0000, Nowhere, Nowhere }, { "'", "'1", 0x0000, Nowhere, Nowhere },
	{ "'", "'2", 0x0000, Nowhere, Nowhere },
	{ "#", "#", 0x0000, Nowhere, Nowhere },
	{ "dg", "dg", 0x0000, Nowhere, Nowhere },
	{ "DASH", "-", 0x0000, Nowhere, Nowhere },
	{ "01", "0", 0x0000, Inside, Inside }, { "01", "O1", 0x7612, Inside, Inside },
	{ "01", "o1", 0x5412, Inside, Inside }, { "01", "O/", 0x7020, Inside, Edge, Hardly },
	{ "01", "o/", 0x5020, Inside, Edge, Hardly }, { "01", "Omiton", 0x7020, Inside, Edge, Hardly },
	{ "01", "omiton", 0x7020, Inside, Edge, Hardly }, { "01", "math_empty_set", 0x7612, Nowhere, Inside },
	{ "1", "1", 0x3020, Edge, Edge, Own, AmericanOrKorean },
	{ "1_", "1", 0x3020, Edge, Edge, Own, AllButAmerican },
	{ "2", "2", 0x3020, Edge, Edge },
	{ "3", "3", 0x3020, Edge, Edge }, { "3", "_З", 0x6020, Edge, Edge }, { "3", "_з", 0x4020, Edge, Edge },
	{ "3", "zeta", 0x4010, Nowhere, Edge },
	{ "4", "4", 0x3020, Edge, Edge }, { "4", "_Ч", 0x6020, Edge, Edge, Usual },
	{ "4", "_ч", 0x4020, Edge, Edge, Usual },
	{ "5", "5", 0x3020, Edge, Edge }, { "5", "S", 0x6020, Edge, Edge, Seldom },
	{ "5", "s", 0x4020, Edge, Edge, Seldom },
	{ "6", "6", 0x3020, Edge, Edge }, { "6", "sigma", 0x4020, Inside, Edge, Often },
	{ "7", "7", 0x3020, Edge, Edge },
	{ "8", "8", 0x3020, Edge, Edge },
	{ "9", "9", 0x3020, Edge, Edge }, { "9", "g", 0x4010, Edge, Inside },
	{ "A", "A", 0x6020, Edge, Edge }, { "A", "_А", 0x6020, Edge, Edge }, { "A", "a", 0x4020, Edge, Edge, Often },
	{ "A", "_а", 0x4020, Edge, Edge, Often }, { "A", "Alpha", 0x6020, Edge, Edge, Own, Cyrillic },
	{ "B", "B", 0x6020, Edge, Edge }, { "B", "_В", 0x6020, Edge, Edge }, { "B", "b", 0x4020, Inside, Edge, Often },
	{ "B", "_в", 0x4020, Edge, Edge, Often }, { "B", "Beta", 0x6020, Edge, Edge, Own, Cyrillic },
	{ "C", "C", 0x6020, Edge, Edge }, { "C", "_С", 0x6020, Edge, Edge }, { "C", "c", 0x4020, Edge, Edge },
	{ "C", "_с", 0x4020, Edge, Edge }, { "C", "0", 0x3020, Edge, Edge, Hardly, American },
	{ "D", "D", 0x6020, Edge, Edge }, { "D", "d", 0x5020, Inside, Edge, Often },
	{ "E", "E", 0x6020, Edge, Edge }, { "E", "_Е", 0x6020, Edge, Edge }, { "E", "e", 0x4020, Edge, Edge, Often },
	{ "E", "_е", 0x4020, Edge, Edge, Often }, { "E", "Epsilon", 0x6020, Edge, Edge },
	{ "E", "epsilon", 0x4020, Edge, Edge, Hardly },
	{ "F", "F", 0x6020, Edge, Edge }, { "F", "A/", 0x6020, Nowhere, Edge, Often, AllButCzechSlovakRomanian },
	{ "F", "f", 0x4020, Nowhere, Edge, Often }, { "F", "_Г-", 0x6020, Edge, Edge },
	{ "G", "G", 0x6020, Edge, Inside }, { "G", "g", 0x4020, Edge, Inside, Often },
	{ "H", "H", 0x6020, Edge, Edge }, { "H", "_Н", 0x6020, Edge, Edge }, { "H", "h", 0x4020, Edge, Edge, Often },
	{ "H", "_н", 0x4020, Edge, Edge }, { "H", "_Хт", 0x6020, Edge, Edge }, { "H", "Eta", 0x6020, Edge, Edge },
	{ "I", "I", 0x6020, Edge, Edge }, { "I", "_I", 0x6020, Edge, Edge }, { "I", "i", 0x4020, Edge, Edge, Often },
	{ "I", "_i", 0x4020, Edge, Edge, Often }, { "I", "Iota", 0x6020, Edge, Edge },
	{ "I", "iota", 0x4020, Edge, Edge, Usual },
	{ "J", "J", 0x6010, Edge, Edge }, { "J", "j", 0x4010, Edge, Nowhere, Often }, { "J", "_J", 0x6010, Edge, Edge },
	{ "J", "_j", 0x4010, Edge, Nowhere, Often }, { "J", "I", 0x6010, Edge, Edge, Hardly },
	{ "J", "i", 0x4010, Nowhere, Edge, Hardly }, { "J", "zeta", 0x4010, Nowhere, Edge },
	{ "J1", "J", 0x6010, Edge, Edge, Own, AllButLatvian },
	{ "K", "K", 0x6020, Edge, Edge }, { "K", "_К", 0x6020, Edge, Edge }, { "K", "k", 0x4020, Edge, Edge, Often },
	{ "K", "_к", 0x4020, Edge, Edge }, { "K", "Kappa", 0x6020, Edge, Edge }, { "K", "kappa", 0x4020, Edge, Edge },
	{ "L", "L", 0x6020, Edge, Edge }, { "L", "l", 0x4020, Nowhere, Edge, Often },
	{ "L1", "L", 0x6020, Edge, Edge, Own, AllButLatvian },
	{ "M", "M", 0x6020, Edge, Edge }, { "M", "_М", 0x6020, Edge, Edge }, { "M", "m", 0x4020, Edge, Edge, Often },
	{ "M", "_м", 0x4020, Edge, Edge }, { "M", "Mu", 0x6020, Edge, Edge },
	{ "N", "N", 0x6020, Edge, Edge }, { "N", "n", 0x4020, Edge, Edge, Often }, { "N", "Nu", 0x6020, Edge, Edge },
	{ "O", "O", 0x6020, Edge, Edge }, { "O", "_О", 0x6020, Edge, Edge }, { "O", "o", 0x4020, Edge, Edge },
	{ "O", "_о", 0x4020, Edge, Edge }, { "O", "0", 0x3020, Edge, Edge }, { "O", "Omicron", 0x6020, Edge, Edge },
	{ "O", "omicron", 0x4020, Edge, Edge },
	{ "O2", "O", 0x6020, Inside, Edge }, { "O2", "o", 0x4020, Inside, Edge },
	{ "P", "P", 0x6020, Edge, Edge }, { "P", "_Р", 0x6020, Edge, Edge }, { "P", "p", 0x4010, Edge, Inside },
	{ "P", "_р", 0x4010, Edge, Inside }, { "P", "rho", 0x4010, Edge, Inside }, { "P", "Rho", 0x4010, Edge, Edge },
	{ "Q", "Q", 0x6012, Edge, Inside }, { "Q", "q", 0x4012, Edge, Inside, Often },
	{ "R", "R", 0x6020, Edge, Edge }, { "R", "r", 0x4010, Edge, Edge, Often },
	{ "S", "S", 0x6020, Edge, Edge }, { "S", "s", 0x4010, Edge, Edge }, { "S", "5", 0x3020, Edge, Edge, Seldom },
	{ "S", "sigma1", 0x4010, Edge, Nowhere },
	{ "T", "T", 0x6020, Edge, Edge }, { "T", "_Т", 0x6020, Edge, Edge }, { "T", "t", 0x4020, Nowhere, Edge, Often },
	{ "T", "_т", 0x4020, Edge, Edge, Often }, { "T", "Tau", 0x6020, Edge, Edge },
	{ "T", "tau", 0x4020, Edge, Edge, Often },
	{ "U", "U", 0x6020, Edge, Edge }, { "U", "u", 0x4020, Edge, Edge, Often },
	{ "U", "math_union", 0x5020, Nowhere, Edge },
	{ "V", "V", 0x6020, Edge, Edge }, { "V", "v", 0x4020, Edge, Edge }, { "V", "nu", 0x4020, Edge, Edge },
	{ "W", "W", 0x6020, Edge, Edge }, { "W", "w", 0x4020, Edge, Edge },
	{ "X", "X", 0x6020, Edge, Edge }, { "X", "_Х", 0x6020, Edge, Edge }, { "X", "x", 0x4020, Edge, Edge },
	{ "X", "_х", 0x4020, Edge, Edge }, { "X", "Chi", 0x6020, Edge, Edge },
	{ "Y", "Y", 0x6020, Edge, Edge }, { "Y", "y", 0x4020, Edge, Inside, Often }, { "Y", "_Ут", 0x6020, Edge, Inside },
	{ "Y", "_ут", 0x4010, Edge, Edge }, { "Y", "Upsilon", 0x6020, Edge, Edge },
	{ "Z", "Z", 0x6020, Edge, Edge }, { "Z", "z", 0x4020, Edge, Edge }, { "Z", "Zeta", 0x6020, Edge, Edge },
	{ "Z", "zeta", 0x4020, Edge, Edge },
	{ "a", "a", 0x4020, Edge, Edge }, { "a", "_а", 0x4020, Edge, Edge }, { "a", "A", 0x6020, Edge, Edge, Often },
	{ "a", "_А", 0x6020, Edge, Edge, Often }, { "a", "alpha", 0x4020, Edge, Edge, Own, Cyrillic },
	{ "a1", "a", 0x4020, Edge, Edge }, { "a1", "_а", 0x4020, Edge, Edge }, { "a1", "A", 0x6020, Edge, Edge, Often },
	{ "a1", "_А", 0x6020, Edge, Edge, Often }, { "a1", "alpha", 0x4020, Edge, Edge, Own, Cyrillic },
	{ "d", "d", 0x5020, Inside, Edge }, { "d", "D", 0x6020, Edge, Edge, Hardly },
	{ "e", "e", 0x4020, Edge, Edge }, { "e", "_е", 0x4020, Edge, Edge }, { "e", "E", 0x6020, Edge, Edge, Hardly },
	{ "e", "_Е", 0x6020, Edge, Edge, Hardly },
	{ "f", "f", 0x5010, Nowhere, Inside }, { "f", "F", 0x6020, Edge, Edge, Hardly },
	{ "g", "g", 0x5412, Edge, Inside }, { "g", "G", 0x6010, Edge, Inside, Hardly },
	{ "g1", "g", 0x4010, Edge, Inside }, { "g1", "_д", 0x4010, Edge, Inside },
	{ "g1", "G", 0x6010, Edge, Inside, Hardly }, { "g1", "_Д", 0x6010, Edge, Inside, Hardly },
	{ "h", "h", 0x5020, Inside, Edge }, { "h", "H", 0x6020, Edge, Edge, Hardly }, { "h", "_Хт", 0x6020, Nowhere, Edge },
	{ "h", "_хт", 0x5020, Nowhere, Edge },
	{ "i", "i", 0x5020, Inside, Edge }, { "i", "I", 0x7020, Inside, Edge, Hardly },
	{ "i", "_I", 0x7020, Inside, Edge, Hardly }, { "i", "_i", 0x4020, Inside, Edge },
	{ "i", "I/", 0x5020, Inside, Edge, Hardly }, { "i", "_I:", 0x7020, Inside, Edge, Hardly },
	{ "i", "_i:", 0x4020, Inside, Edge, Hardly }, { "i", "iotaton", 0x5020, Inside, Edge },
	{ "j", "j", 0x5410, Inside, Nowhere }, { "j", "_j", 0x5410, Inside, Nowhere },
	{ "j", "J", 0x7610, Inside, Edge, Hardly }, { "j", "_J", 0x7610, Inside, Edge, Hardly },
	{ "k", "k", 0x5020, Inside, Edge }, { "k", "K", 0x6020, Edge, Edge, Hardly },
	{ "k", "_К", 0x6020, Edge, Edge, Hardly }, { "k", "Kappa", 0x6020, Edge, Edge, Usual },
	{ "k", "kappa", 0x4020, Edge, Edge, Often },
	{ "l", "l", 0x5020, Nowhere, Edge }, { "l", "L", 0x6020, Edge, Edge, Hardly }, { "l", "iota", 0x4020, Edge, Edge },
	{ "m", "m", 0x4020, Edge, Edge }, { "m", "M", 0x6020, Edge, Edge, Hardly }, { "m", "_т", 0x4020, Edge, Edge },
	{ "m", "_Т", 0x6020, Edge, Edge, Hardly },
	{ "n", "n", 0x4020, Edge, Edge }, { "n", "N", 0x6020, Edge, Edge, Hardly }, { "n", "_П", 0x6020, Edge, Edge },
	{ "n", "_Л", 0x6020, Edge, Edge, Hardly }, { "n", "_п", 0x4020, Edge, Edge },
	{ "n", "_л", 0x4020, Edge, Edge, Hardly }, { "n", "_И", 0x6020, Edge, Edge, Hardly },
	{ "n", "_и", 0x4020, Edge, Edge, Hardly }, { "n", "eta", 0x4010, Edge, Inside },
	{ "q", "q", 0x4010, Nowhere, Inside }, { "q", "Q", 0x6010, Edge, Inside, Hardly },
	{ "q", "9", 0x3020, Edge, Edge, Usual },
	{ "r", "r", 0x4020, Edge, Edge }, { "r", "R", 0x6020, Edge, Edge, Hardly },
	{ "s1", "s", 0x4020, Edge, Edge, Own, German },
	{ "t", "t", 0x5020, Nowhere, Edge }, { "t", "T", 0x5020, Edge, Edge, Hardly },
	{ "У", "_У", 0x6010, Edge, Edge }, { "У", "_у", 0x4010, Edge, Inside }, { "У", "Y", 0x6010, Edge, Edge },
	{ "У", "y", 0x4010, Edge, Inside }, { "У", "psi", 0x4010, Edge, Inside },
	{ "y1", "Y", 0x6020, Edge, Edge, Own, AllButCzechSlovakRomanian },
	{ "|", "1", 0x3020, Edge, Edge }, { "|", "I", 0x6020, Edge, Edge }, { "|", "i", 0x4020, Edge, Edge },
	{ "|", "l", 0x6020, Nowhere, Edge }, { "|", "_I", 0x6020, Edge, Edge }, { "|", "_i", 0x4020, Edge, Edge },
	{ "|", "i.", 0x4020, Edge, Edge }, { "|", "/", 0x7010, Nowhere, Nowhere, Seldom },
	{ "|", "_I:", 0x6020, Inside, Edge, Hardly }, { "|", "_i:", 0x4020, Inside, Edge, Hardly },
	{ "|", ",", 0x0000, Nowhere, Nowhere, Hardly }, { "|", "Iota", 0x6020, Edge, Edge },
	{ "|", "iota", 0x4020, Edge, Edge, Usual },
	{ "Б", "_Б", 0x6020, Edge, Edge }, { "Б", "_б", 0x4020, Inside, Edge, Often },
	{ "Г", "_Г", 0x6020, Edge, Edge }, { "Г", "_г", 0x4020, Edge, Edge, Often }, { "Г", "Gamma", 0x6020, Edge, Edge },
	{ "Д", "_Д", 0x6012, Edge, Inside }, { "Д", "_д", 0x4012, Edge, Inside, Often },
	{ "Delta", "_Д", 0x6012, Edge, Edge }, { "Delta", "A", 0x6012, Edge, Edge, Own, AllButItalianSpanish },
	{ "Delta", "Delta", 0x6020, Edge, Edge },
	{ "Ж", "_Ж", 0x6020, Edge, Edge }, { "Ж", "_ж", 0x4020, Edge, Edge },
	{ "И", "_И", 0x6020, Edge, Edge }, { "И", "_и", 0x4020, Edge, Edge, Often },
	{ "И", "_Й", 0x6020, Edge, Edge, Often }, { "И", "_й", 0x4020, Edge, Edge, Often },
	{ "Л", "_Л", 0x6020, Edge, Edge }, { "Л", "_л", 0x4020, Edge, Edge },
	{ "П", "_П", 0x6020, Edge, Edge }, { "П", "_п", 0x4020, Edge, Edge, Often }, { "П", "pi", 0x6020, Edge, Edge },
	{ "П", "Pi", 0x6020, Edge, Edge },
	{ "Ф", "_Ф", 0x6010, Edge, Edge }, { "Ф", "_ф", 0x5410, Inside, Inside }, { "Ф", "Phi", 0x6020, Edge, Edge },
	{ "Ф", "phi", 0x5010, Inside, Inside },
	{ "Ц", "_Ц", 0x6012, Edge, Inside }, { "Ц", "_ц", 0x4012, Edge, Inside },
	{ "Ц", "u,", 0x4010, Edge, Inside, Often }, { "Ц", "U,", 0x6012, Edge, Inside, Often },
	{ "Ч", "_Ч", 0x6020, Edge, Edge }, { "Ч", "_ч", 0x4020, Edge, Edge, Often },
	{ "Ч", "4", 0x3020, Edge, Edge, Usual },
	{ "Ш", "_Ш", 0x6020, Edge, Edge }, { "Ш", "_ш", 0x4020, Edge, Edge },
	{ "Ъ", "_Ъ", 0x6020, Edge, Edge }, { "Ъ", "_ъ", 0x4020, Edge, Edge },
	{ "Ы", "_Ы", 0x6020, Edge, Edge }, { "Ы", "_ы", 0x4020, Edge, Edge },
	{ "Ь", "_Ь", 0x6020, Edge, Edge }, { "Ь", "_ь", 0x4020, Edge, Edge }, { "Ь", "b", 0x5020, Inside, Edge },
	{ "Э", "_Э", 0x6020, Edge, Edge }, { "Э", "_э", 0x4020, Edge, Edge },
	{ "Ю", "_Ю", 0x6020, Edge, Edge }, { "Ю", "_ю", 0x4020, Edge, Edge },
	{ "Я", "_Я", 0x6020, Edge, Edge }, { "Я", "_я", 0x4020, Edge, Edge },
	{ "б", "_б", 0x5020, Inside, Edge }, { "б", "_Б", 0x6020, Edge, Edge, Hardly },
	{ "д2", "_д", 0x5020, Inside, Edge }, { "д2", "_Д", 0x6020, Edge, Edge, Hardly, Kazakh },
	{ "д2", "schwa", 0x4020, Inside, Edge }, { "д2", "Schwa", 0x6020, Edge, Edge }, { "д2", "_Ат", 0x6020, Edge, Edge },
	{ "д2", "_ат", 0x4020, Inside, Edge }, { "д2", "Theta", 0x6020, Edge, Edge, Hardly },
	{ "д2", "theta", 0x5020, Inside, Edge },
	{ "в1", "_в", 0x5020, Inside, Edge }, { "в1", "_В", 0x6020, Edge, Edge, Hardly },
	{ "в1", "beta", 0x5020, Edge, Inside, Own, Cyrillic },
	{ "Г-1", "_Г-", 0x6020, Edge, Edge },
	{ "z", "_г-", 0x4020, Nowhere, Edge },
	{ "I1", "_I", 0x6020, Nowhere, Edge },
	{ "Ут", "_Ут", 0x6020, Nowhere, Edge }, { "Ут", "_ут", 0x4010, Nowhere, Nowhere },
	{ "Ут_", "_Ут_", 0x6020, Nowhere, Edge }, { "Ут_", "_ут_", 0x4010, Nowhere, Nowhere },
	{ "k1", "k", 0x5020, Inside, Edge }, { "k1", "K", 0x6020, Edge, Edge, Hardly },
	{ "г1", "_г", 0x4020, Edge, Edge }, { "г1", "_Г", 0x6020, Edge, Edge, Hardly },
	{ "г1", "2", 0x3020, Edge, Edge, Usual },
	{ "Г'", "_Гу", 0x6020, Inside, Edge }, { "Г'", "_гу", 0x4020, Inside, Edge },
	{ "Г1'", "_Гу", 0x6020, Inside, Edge }, { "Г1'", "_гу", 0x4020, Inside, Edge },
	{ "Еу", "_Еу", 0x6020, Edge, Edge }, { "Еу", "_еу", 0x4020, Edge, Edge },
	{ "Еу", "E", 0x6020, Edge, Edge, Own, AllButLatvianGerman }, { "Еу", "Epsilon", 0x6020, Edge, Edge },
	{ "Еу", "epsilon", 0x4020, Edge, Edge },
	{ "I:", "_i:", 0x5020, Inside, Edge }, { "I:", "iodie", 0x5020, Edge, Edge },
	{ "SS", "ss", 0x5412, Nowhere, Inside }, { "SS", "beta", 0x5412, Edge, Inside },
	{ "u,", "u,", 0x4010, Edge, Inside }, { "u,", "U,", 0x6012, Edge, Inside },
	{ "i,", "i,", 0x5410, Edge, Inside },
	{ "I,", "i,", 0x5412, Edge, Inside },
	{ "L2", "L1", 0x6020, Edge, Edge }, { "L2", "l1", 0x4020, Nowhere, Edge },
	{ "l2", "l1", 0x5020, Nowhere, Edge },
	{ "i^", "i^", 0x5020, Inside, Edge },
	{ "i:", "i:", 0x5020, Inside, Edge },
	{ "i1:", "i:", 0x5020, Inside, Edge },
	{ "i|", "i-", 0x5020, Inside, Edge },
	{ "I`", "i`", 0x5020, Inside, Edge },
	{ "I/", "i/", 0x5020, Inside, Edge }, { "I/", "l/", 0x5020, Nowhere, Edge },
	{ "r/", "r/", 0x5020, Inside, Edge },
	{ "L'", "L'", 0x7020, Inside, Edge }, { "L'", "L/", 0x7020, Inside, Edge, Seldom },
	{ "l'", "l'", 0x5020, Nowhere, Edge }, { "l'", "l/", 0x5020, Nowhere, Edge, Seldom },
	{ "L/", "L'", 0x7020, Inside, Edge, Seldom },
	{ "l/", "l'", 0x5020, Nowhere, Edge, Seldom },
	{ "d'", "d'", 0x5020, Inside, Edge },
	{ "t'", "t'", 0x5020, Nowhere, Edge },
	{ "E1", "E", 0x6020, Edge, Edge }, { "E1", "_Е", 0x6020, Edge, Edge }, { "E1", "E,", 0x6012, Edge, Nowhere, Often },
	{ "E1", "Epsilon", 0x6020, Edge, Edge }, { "E1", "epsilon", 0x4020, Edge, Edge },
	{ "u1", "U", 0x6020, Edge, Edge, Usual }, { "u1", "_И", 0x6020, Edge, Edge }, { "u1", "u", 0x4020, Edge, Edge },
	{ "u1", "_и", 0x4020, Edge, Edge }, { "u1", "_Й", 0x6020, Edge, Edge, Often },
	{ "u1", "_й", 0x4020, Edge, Edge, Often }, { "u1", "kappa", 0x4020, Edge, Edge, Often },
	{ "U1\"", "U\"", 0x7020, Inside, Edge, Hardly },
	{ "u\"", "u\"", 0x5020, Inside, Edge, Hardly },
	{ "U/", "u/", 0x5020, Inside, Edge, Often },
	{ "u1/", "U/", 0x7020, Inside, Edge, Hardly }, { "u1/", "u`", 0x5020, Inside, Edge },
	{ "u1:", "U:", 0x7020, Inside, Edge, Hardly },
	{ "U:", "u:", 0x5020, Inside, Edge, Hardly },
	{ "r1", "r", 0x4020, Edge, Edge }, { "r1", "R", 0x6020, Edge, Edge, Hardly },
	{ "r1", "_ч", 0x4020, Edge, Edge, Usual },
	{ "б1", "_б", 0x5020, Inside, Edge }, { "б1", "_Б", 0x6020, Edge, Edge, Hardly },
	{ "б1", "delta", 0x5020, Inside, Edge },
	{ "Д3", "_Д", 0x6020, Edge, Edge }, { "Д3", "D", 0x6020, Edge, Edge }, { "Д3", "Delta", 0x6020, Edge, Edge },
	{ "ч1", "_ч", 0x4020, Edge, Edge }, { "ч1", "_Ч", 0x6020, Edge, Edge, Hardly },
	{ "ч1", "r", 0x4020, Edge, Edge, Usual }, { "ч1", "tau", 0x4020, Edge, Edge },
	{ "@", "@", 0x5010, Nowhere, Nowhere },
	{ "61", "6", 0x3020, Edge, Edge, Own, AllButAmerican },
	{ "2rom", "I I", 0x6020, Edge, Edge },
	{ "OE", "OE", 0x6020, Edge, Edge }, { "OE", "oe", 0x4020, Edge, Edge, Often },
	{ "oe", "oe", 0x4020, Edge, Edge },
	{ "Й", "_И", 0x7020, Inside, Edge, Hardly }, { "Й", "_и", 0x5020, Inside, Edge, Hardly },
	{ "Й", "U:", 0x7020, Inside, Edge }, { "Й", "u:", 0x5020, Inside, Edge },
	{ "v", "r", 0x4020, Edge, Edge, Hardly },
	{ "й1", "U:", 0x7020, Inside, Edge }, { "й1", "u:", 0x5020, Inside, Edge },
	{ "Z.", "Z/", 0x7020, Inside, Edge, Seldom }, { "Z.", "z/", 0x5020, Inside, Edge, Seldom },
	{ "Z/", "Z.", 0x7020, Inside, Edge, Seldom }, { "Z/", "z.", 0x5020, Inside, Edge, Seldom },
	{ "O`", "O/", 0x7020, Inside, Edge, Hardly }, { "O`", "o/", 0x7020, Inside, Edge, Hardly },
	{ "O`", "Omiton", 0x7020, Inside, Edge, Own, Greek }, { "O`", "omiton", 0x5020, Inside, Edge, Own, Greek },
	{ "'O", "O/", 0x7020, Inside, Edge, Hardly }, { "'O", "o/", 0x7020, Inside, Edge, Hardly },
	{ "'O", "Omiton", 0x7020, Inside, Edge, Own, AllButGreek },
	{ "'O", "omiton", 0x5020, Inside, Edge, Own, AllButGreek },
	{ "O/", "O`", 0x7020, Inside, Edge, Seldom, AllButItalian },
	{ "O/", "o`", 0x5020, Inside, Edge, Seldom, AllButItalian },
	{ "E/", "E`", 0x7020, Inside, Edge, Seldom, AllButItalian },
	{ "e/", "e`", 0x5020, Inside, Edge, Seldom, AllButItalian },
	{ "E`", "E/", 0x7020, Inside, Edge, Seldom, AllButItalian },
	{ "e`", "e/", 0x5020, Inside, Edge, Seldom, AllButItalian },
	{ "U|", "u-", 0x7020, Inside, Edge }, { "U|", "U:", 0x7020, Inside, Edge, Accepted },
	{ "U|", "u:", 0x5020, Inside, Edge, Accepted },
	{ "d-1", "d-1", 0x5020, Inside, Edge },
	{ "D-1", "D-1", 0x6020, Edge, Edge },
	{ "J|", "I-", 0x7020, Inside, Edge },
	{ "Gv", "G,", 0x7020, Inside, Edge }, { "Gv", "G(", 0x7020, Inside, Edge, Own, AllButAzeri },
	{ "g1v", "G,", 0x7020, Nowhere, Edge, Hardly }, { "g1v", "g'", 0x5410, Inside, Edge },
	{ "g1v", "g(", 0x5410, Inside, Edge, Own, AllButAzeri },
	{ "G(", "G(", 0x7020, Inside, Edge, Own, Azeri },
	{ "g1(", "g(", 0x5410, Inside, Edge, Own, Azeri },
	{ "K,", "k,", 0x4010, Nowhere, Inside },
	{ "L,", "l,", 0x5010, Nowhere, Inside },
	{ "alpha", "alpha", 0x4020, Edge, Edge },
	{ "gamma", "gamma", 0x4010, Edge, Inside },
	{ "delta", "delta", 0x5020, Inside, Edge },
	{ "Epsilon", "Epsilon", 0x6020, Edge, Edge },
	{ "zeta", "zeta", 0x4010, Nowhere, Edge },
	{ "Отат", "Theta", 0x6020, Edge, Edge, Hardly }, { "Отат", "theta", 0x5020, Inside, Edge },
	{ "Отат", "_От", 0x6020, Edge, Edge }, { "Отат", "_от", 0x5020, Inside, Edge },
	{ "theta", "Theta", 0x6020, Edge, Edge }, { "theta", "theta", 0x5020, Inside, Edge },
	{ "i!:", "idieton", 0x5020, Inside, Edge },
	{ "Lambda", "Lambda", 0x6020, Edge, Edge },
	{ "lambda", "lambda", 0x5020, Inside, Edge },
	{ "lambda1", "lambda", 0x5020, Nowhere, Nowhere },
	{ "mu", "mu", 0x4010, Edge, Inside },
	{ "Xi", "Xi", 0x6020, Edge, Edge },
	{ "xi", "xi", 0x5412, Edge, Edge },
	{ "pi", "pi", 0x4020, Edge, Edge }, { "pi", "Pi", 0x6020, Edge, Edge },
	{ "pi1", "pi", 0x4020, Inside, Edge },
	{ "rho", "rho", 0x4010, Edge, Inside },
	{ "Sigma", "Sigma", 0x6020, Edge, Edge },
	{ "sigma", "sigma", 0x4020, Inside, Edge },
	{ "tau", "Tau", 0x6020, Edge, Edge }, { "tau", "tau", 0x4020, Edge, Edge },
	{ "u", "upsilon", 0x4020, Edge, Edge }, { "u", "Upsilon", 0x6020, Edge, Edge, Hardly },
	{ "Upsilon", "Upsilon", 0x6020, Edge, Edge },
	{ "у1", "Upsilon", 0x4020, Edge, Edge },
	{ "phi", "phi", 0x4010, Edge, Inside },
	{ "x", "chi", 0x4010, Edge, Edge },
	{ "Psi", "Psi", 0x6020, Edge, Edge }, { "Psi", "psi", 0x4010, Edge, Inside },
	{ "Omega", "Omega", 0x6020, Edge, Edge },
	{ "Omega1", "Omega", 0x6020, Edge, Edge },
	{ "omega", "omega", 0x4020, Edge, Edge },
	{ "'A", "Aton", 0x7020, Inside, Edge, Own, AllButGreek },
	{ "A/", "Aton", 0x7020, Inside, Edge, Own, Greek },
	{ "a/", "aton", 0x5020, Inside, Edge },
	{ "'E", "Epsiton", 0x7020, Inside, Edge },
	{ "'H", "Etaton", 0x7020, Inside, Edge },
	{ "eta/", "etaton", 0x5412, Inside, Inside },
	{ "'I", "Iotaton", 0x7020, Inside, Edge },
	{ "'Y", "Upsiton", 0x7020, Inside, Edge },
	{ "y/", "Upsiton", 0x7020, Inside, Edge },
	{ "y1/", "Upsiton", 0x7020, Inside, Edge },
	{ "upsilon/", "upsiton", 0x5020, Inside, Edge },
	{ "Upsilon:", "Upsidie", 0x7020, Inside, Edge },
	{ "upsilon/:", "udieton", 0x5020, Inside, Edge },
	{ "'Omega", "Ometon", 0x7020, Inside, Edge },
	{ "Pnd", "Pnd", 0x6020, Edge, Edge },
	{ "Yen", "Yen", 0x6020, Edge, Edge },
	{ "cent", "cent", 0x5412, Inside, Inside },
	{ "Euro", "Euro", 0x6020, Edge, Edge },
	{ "inf", "inf", 0x0000, Nowhere, Nowhere },
	{ "cap", "cap", 0x5020, Nowhere, Nowhere },
	{ "==", "==", 0x0000, Nowhere, Nowhere },
	{ "!=", "!=", 0x0000, Nowhere, Nowhere },
	{ "<=", "<=", 0x0000, Nowhere, Nowhere },
	{ ">=", ">=", 0x0000, Nowhere, Nowhere },
	{ "~=", "~=", 0x0000, Nowhere, Nowhere },
	{ "+-", "+-", 0x0000, Nowhere, Nowhere },
	{ "sub", "math_subset", 0x0000, Nowhere, Nowhere },
	{ "sup", "math_superset", 0x0000, Nowhere, Nowhere },
	{ "sub=", "math_subset_=", 0x0000, Nowhere, Nowhere },
	{ "sup=", "math_superset_=", 0x0000, Nowhere, Nowhere },
	{ "!sub", "math_not_subset", 0x0000, Nowhere, Nowhere },
	{ "!sup", "math_not_superset", 0x0000, Nowhere, Nowhere },
	{ "in", "math_element", 0x0000, Nowhere, Nowhere },
	{ "!in", "math_not_element", 0x0000, Nowhere, Nowhere },
	{ "has", "math_contains", 0x0000, Nowhere, Nowhere },
	{ "!has", "math_not_contain", 0x0000, Nowhere, Nowhere },
	{ "sqrt", "math_square_root", 0x5020, Nowhere, Edge },
	{ "integral", "math_integral", 0x5010, Nowhere, Nowhere },
	{ "arabic_0", "arabic_0", 0x0000, Nowhere, Nowhere },
	{ "arabic_1", "arabic_1", 0x3020, Edge, Edge }, { "arabic_1", "arabic_ext_1", 0x3020, Edge, Edge },
	{ "arabic_2", "arabic_2", 0x3020, Edge, Edge }, { "arabic_2", "arabic_ext_2", 0x3020, Edge, Edge },
	{ "arabic_3", "arabic_3", 0x3020, Edge, Edge }, { "arabic_3", "arabic_ext_3", 0x3020, Edge, Edge },
	{ "arabic_4", "arabic_4", 0x3020, Edge, Edge },
	{ "arabic_5", "arabic_5", 0x3020, Edge, Edge },
	{ "arabic_6", "arabic_6", 0x3020, Edge, Edge },
	{ "arabic_7", "arabic_7", 0x3020, Edge, Edge }, { "arabic_7", "arabic_ext_7", 0x3020, Edge, Edge },
	{ "arabic_8", "arabic_8", 0x3020, Edge, Edge }, { "arabic_8", "arabic_ext_8", 0x3020, Edge, Edge },
	{ "arabic_9", "arabic_9", 0x3020, Edge, Edge }, { "arabic_9", "arabic_ext_9", 0x3020, Edge, Edge },
	{ "ЛЬ", "_ЛЬ", 0x6020, Edge, Edge }, { "ЛЬ", "_ль", 0x4020, Edge, Edge },
	{ "НЬ", "_НЬ", 0x6020, Edge, Edge }, { "НЬ", "_нь", 0x4020, Edge, Edge },
	{ "Ц1", "_Ц1", 0x6012, Edge, Inside }, { "Ц1", "_ц1", 0x4010, Edge, Inside },
	{ "Tn", "_Tn", 0x6020, Edge, Edge },
	{ "tn", "_tn", 0x5020, Inside, Edge },
	{ "Tn1", "_Tn1", 0x6020, Edge, Edge },
	{ "tn1", "_tn1", 0x5010, Nowhere, Inside },
	{ "SPACE", "SPACE", 0x0000, Nowhere, Nowhere },
	{ "Ч,", "_ч,", 0x4010, Edge, Edge },
	{ "з1", "_з", 0x4010, Nowhere, Inside }, { "з1", "z", 0x4010, Nowhere, Inside },
	{ "AE", "AE", 0x6020, Edge, Edge }, { "AE", "ae", 0x4020, Edge, Edge, Often },
	{ "ae", "ae", 0x4020, Edge, Edge },
};

// Takes the four hexadecimal digits apart from the left. The fields are filled by position, so the
// digits must keep the order in which CTextZone declares them. 0x6012 gives top 6, previous top 0,
// bottom 1 and previous bottom 2.
constexpr CTextZone ZoneOf( const CRow& row )
{
	return { static_cast<uint8_t>( row.Zone >> 12 ), static_cast<uint8_t>( row.Zone >> 8 & 0xF ),
		static_cast<uint8_t>( row.Zone >> 4 & 0xF ), static_cast<uint8_t>( row.Zone & 0xF ) };
}

// Gives a pointer that a translation keeps without owning the set. The sets are built once, on the
// first call, and are static, so the pointers stay good in the finished tables, and rows with the
// same value share one set.
const CLanguageIdSet* GetLanguages( TLanguages languages )
{
	static const std::array<CLanguageIdSet, LanguagesCount> sets = [] {
		std::array<CLanguageIdSet, LanguagesCount> result;
		for( int i = 0; i < LanguagesCount; i++ ) {
			result[i] = ParseLanguageIdSet( languageTexts[i][0] );
			// Taking names out after the first text has been read is how a set of all languages
			// but a few is made: for AllButAmerican all of them, less the English of the United
			// States and Canada.
			result[i].Remove( ParseLanguageIdSet( languageTexts[i][1] ) );
		}
		return result;
	}();
	// The set of None is built with the others so that the values can serve as indices, but it is
	// never given out.
	return languages == None ? nullptr : &sets[languages];
}

// Brings the rows into the form that the constructor takes. The names stay pointers to literals,
// so copying them is enough. The accent pairs go along, which gives ApplyPairs its work here.
CTranslationTable BuildTextTable()
{
	VObj::CArray<CNamedTranslation> translations;
	for( const CRow& row : rows ) {
		translations.push_back( { row.Grapheme, row.Text, ZoneOf( row ), row.Writing, GetLanguages( row.Excluded ),
			row.UpperLine, row.LowerLine } );
	}
	return CTranslationTable( translations, GetAccentPairs() );
}

// Makes a table from the single name UNKNOWN. No pairs are passed, so ApplyPairs adds nothing, and
// a lookup beyond the last code in the table gives an empty span.
CTranslationTable BuildUnknownTable()
{
	const CNamedTranslation unknown{ "UNKNOWN", "UNKNOWN", {}, Own };
	// The span refers to a local variable. That is enough, because the constructor resolves the
	// names before it returns and keeps no reference to the list.
	return CTranslationTable( std::span( &unknown, 1 ), {} );
}

// The zone of a letter after it has got an accent of the kind.
CTextZone AccentedZone( CTextZone zone, uint32_t kind )
{
	// Without an accent there is nothing to change in the zone, so AK_None is refused rather than
	// passed through.
	VObj::Verify( AK_None < kind && kind <= AK_LastMark );
	// Relies on the order of the kinds: those up to AK_LastAbove change the top, and the rest up
	// to AK_LastMark change the bottom. A new kind has to be put on the right side of that border,
	// or the wrong end of the zone changes.
	if( kind <= AK_LastAbove ) {
		// The old class must be saved before it is overwritten. A top of 6 becomes 7 and a top of
		// 4 becomes 5, so 0x6020 turns into 0x7620 and 0x4020 into 0x5420. A top of 5 or 7 keeps
		// its class, and anything below 4 becomes 0.
		zone.PreviousTop = zone.Top;
		zone.Top = zone.Top >= 6 ? 7 : zone.Top >= 4 ? 5 : 0;
	} else {
		// A mark below brings any bottom class to 1 and remembers the old one, so 0x6020 turns
		// into 0x6012. A bottom of 0 stays 0.
		zone.PreviousBottom = zone.Bottom;
		zone.Bottom = zone.Bottom != 0 ? 1 : 0;
	}
	return zone;
}

// Does the work with names once, while the table is built, so that lookups deal with codes and
// characters only. Accents are not looked at here; the collector does that with the result.
CTranslation Resolve( const CNamedTranslation& named )
{
	CTranslation result;
	const VObj::CUnicodeString text = Tessel::Unicode::CreateStringFromNames( named.Text );
	// Comes before the copy, which has no limit of its own. It also rules out the empty text, for
	// which taking the last character in IsPlain and Compose would be undefined.
	VObj::Verify( 1 <= text.Length() && text.Length() <= 3 );
	std::copy( text.begin(), text.end(), result.Text );
	result.Code = FindGraphemeCode( named.Grapheme );
	// Copies the pointer, not the set; it is null when the row excludes no language.
	result.ExcludedLanguages = named.ExcludedLanguages;
	result.Zone = named.Zone;
	result.Flags = named.Flags;
	result.UpperLine = named.UpperLine;
	result.LowerLine = named.LowerLine;
	return result;
}

// Collects the translations of a list and those that follow from them.
class CTranslationCollector {
public:
	// Keeps only a view of the pairs, so they must outlive the collector. The table's constructor
	// meets this by using the collector within its own body.
	explicit CTranslationCollector( std::span<const CAccentPair> pairs ) : pairs( pairs ) {}

	// Stores a translation and, if it is plain, what follows from it: first the pairs are applied
	// to the grapheme itself, then its accented graphemes are visited. The argument must not be a
	// reference into entries, since it is still used after push_back, which may move them.
	void Add( const CTranslation& translation )
	{
		entries.push_back( translation );
		if( IsPlain( translation ) ) {
			ApplyPairs( translation );
			AddAccentedGraphemes( translation );
		}
	}
	// Moves the array out instead of copying it, so this has to be the last call on a collector.
	VObj::CArray<CTranslation> Detach() { return std::move( entries ); }

private:
	const std::span<const CAccentPair> pairs;
	// This reference and the next fetch their tables when a collector is made, so both accent
	// tables are complete before the first Add, no matter which table the program asks for first.
	const CGridAccentTable& graphemes = GetGridAccentTable();
	const CLetterAccentTable& letters = GetLetterAccentTable();
	VObj::CArray<CTranslation> entries;

	bool IsPlain( const CTranslation& translation ) const
	{
		const char16_t last = translation.GetText().back();
		// Has must be asked first, as Get takes a letter that isn't in the table for an internal
		// error. A character that the table doesn't know counts as plain.
		return !translation.Has( TF_StandsIn ) && graphemes[translation.Code].Kind == AK_None
			&& !( letters.Has( last ) && letters.Get( last ).Kind != AK_None );
	}
	void AddAccentedGraphemes( const CTranslation& );
	void ApplyPairs( const CTranslation& );
	void Compose( const CTranslation&, uint32_t kind, bool isLast );
};

// Goes once round the ring of the base grapheme and stops when it is back there, so a grapheme
// whose Next is itself adds nothing. Each accented grapheme gets a copy of the base translation in
// which only the code and the zone are changed; languages, flags and places on the line are taken
// over.
void CTranslationCollector::AddAccentedGraphemes( const CTranslation& translation )
{
	for( GraphemeCode code = graphemes[translation.Code].Next; code != translation.Code; code = graphemes[code].Next ) {
		const uint32_t kind = graphemes[code].Kind;
		// Another form of a grapheme has no accent that could be put on a letter, and
		// FindAccentVariant takes this kind for an internal error. Such a grapheme gets nothing
		// from its base here.
		if( kind != AK_OtherForm ) {
			CTranslation accented = translation;
			accented.Code = code;
			accented.Zone = AccentedZone( translation.Zone, kind );
			// Adds the text with the grapheme's own accent. The variable itself keeps the plain
			// text, and the next call needs it that way to put other accents on the same letter.
			Compose( accented, kind, false );
			ApplyPairs( accented );
		}
	}
}

// Adds the texts that have the paired accents in place of the grapheme's own.
void CTranslationCollector::ApplyPairs( const CTranslation& translation )
{
	// The accent is taken from the grapheme and not from the text, which is still the plain letter
	// even when the grapheme is accented. For a plain grapheme this is AK_None, and the pairs that
	// start from AK_None apply.
	const uint32_t kind = graphemes[translation.Code].Kind;
	// Pairs are for single characters; a longer text gets no more than the grapheme's own accent
	// from AddAccentedGraphemes. TF_OnlyAccented keeps the pairs away from the plain grapheme,
	// while its accented ones still get them.
	if( translation.GetText().length() != 1 || ( translation.Has( TF_OnlyAccented ) && kind == AK_None ) ) {
		return;
	}
	for( const CAccentPair& pair : pairs ) {
		// A pair that leads to AK_None gives the letter without its accent, and TF_NoPlainPairs
		// turns off just these. A pair from a kind to itself would repeat a text that is there
		// already and fail the constructor's check for duplicates.
		if( pair.From == kind && !( translation.Has( TF_NoPlainPairs ) && pair.To == AK_None ) ) {
			Compose( translation, pair.To, ( pair.Flags & 1 ) != 0 );
		}
	}
}

// Adds the translation with the accent on its last character, if there is such a character.
void CTranslationCollector::Compose( const CTranslation& translation, uint32_t kind, bool isLast )
{
	// Works on a copy, and the reference to the last character leads into that copy, so the caller
	// can go on to compose other accents from the same plain letter.
	CTranslation accented = translation;
	char16_t& last = accented.Text[translation.GetText().length() - 1];
	last = letters.FindAccentVariant( last, kind );
	// There is no such character. This is an ordinary case, as many accents don't go with many
	// letters, and the combination is passed over without an entry.
	if( last == 0 ) {
		return;
	}
	if( isLast ) {
		// Clears all three bits before it sets TF_StandsIn, so the result is like Hardly, however
		// usual the translation was before. The other flags are kept. Without isLast nothing
		// changes, and a text derived from an Own row counts as the grapheme's own.
		accented.Flags = ( accented.Flags & ~( TF_Seldom | TF_Often | TF_Usual ) ) | TF_StandsIn;
	}
	entries.push_back( accented );
}

} // namespace

// Collects first, then sorts, then indexes. The offsets are positions in the sorted array, so
// entries must not be added or moved once they are set.
CTranslationTable::CTranslationTable( std::span<const CNamedTranslation> translations,
	std::span<const CAccentPair> pairs )
{
	CTranslationCollector collector( pairs );
	for( const CNamedTranslation& translation : translations ) {
		collector.Add( Resolve( translation ) );
	}
	entries = collector.Detach();

	const auto isBefore = []( const CTranslation& a, const CTranslation& b ) {
		// The code comes first because the offsets need the entries of a grapheme side by side.
		// The text settles the order within a grapheme, so the finished table doesn't depend on
		// the order of the rows.
		return a.Code != b.Code ? a.Code < b.Code : a.GetText() < b.GetText();
	};
	std::sort( entries.begin(), entries.end(), isBefore );
	// Each entry must come strictly before the next one. After the sort this fails only when two
	// entries have the same code and the same text, so a row that repeats a derived text is caught
	// here.
	for( size_t i = 1; i < entries.size(); i++ ) {
		VObj::Verify( isBefore( entries[i - 1], entries[i] ) );
	}
	// One offset for each code up to the largest in use, and one more for its end. With entries of
	// the codes 3, 3 and 5 there are 7 offsets: 0 to 3 are 0, 4 and 5 are 2, and 6 is 3. The code
	// 4 then begins and ends at 2 and has no translations. An empty table has a single offset, so
	// GetTranslations finds nothing for any code.
	offsets.resize( entries.empty() ? 1 : entries.back().Code + 2 );
	size_t position = 0;
	for( size_t code = 0; code < offsets.size(); code++ ) {
		// Stops at the first entry whose code isn't smaller, which is where this code begins or
		// would begin. The position only moves forward, so the entries are walked once for all
		// codes.
		while( position < entries.size() && entries[position].Code < code ) {
			position++;
		}
		offsets[code] = static_cast<int>( position );
	}
}

// The span leads into the table itself and is good only as long as the table is. Its translations
// are in the order of their texts, not of the rows, so the first one isn't necessarily the
// grapheme's own.
std::span<const CTranslation> CTranslationTable::GetTranslations( int code ) const noexcept
{
	// The slice needs the offset of the next code as well, so both must exist. The offsets end
	// just after the largest code that has translations; asking for a code beyond it, or for a
	// negative one, is allowed and gives an empty span.
	if( code < 0 || code + 1 >= static_cast<int>( offsets.size() ) ) {
		return {};
	}
	return std::span( entries ).subspan( offsets[code], offsets[code + 1] - offsets[code] );
}

// Looks for the character anywhere in the texts of the grapheme, so a text of two or three
// characters matches by any of them. The first match in the order of texts is taken, and -1, which
// can't be a position, means there is none.
int CTranslationTable::FindCharacter( int code, char16_t character ) const noexcept
{
	for( const CTranslation& translation : GetTranslations( code ) ) {
		if( translation.GetText().find( character ) != std::u16string_view::npos ) {
			// The result counts from the start of the whole table, not of the grapheme: if its
			// entries begin at 40 and the third one matches, it is 42. The subtraction works
			// because the loop refers to the entries themselves and not to copies.
			return static_cast<int>( &translation - entries.data() );
		}
	}
	return -1;
}

// The first call builds both layers, whichever one it asks for, and other threads that call
// meanwhile wait until they are ready. Later calls only pick one.
const CTranslationTable& GetTranslationTable( int layer )
{
	// The place in this list is the number of the layer: 0 is the full list and 1 the table made
	// from UNKNOWN.
	static const CTranslationTable tables[] = { BuildTextTable(), BuildUnknownTable() };
	VObj::Verify( layer == 0 || layer == 1 );
	return tables[layer];
}
