// Characters with a meaning of their own in the recognised text, and in what dictionaries and expressions are asked.
#pragma once

// Something is written here, but it wasn't read, or it is nothing that the language allows. To a dictionary that is asked
// for a spelling it stands for any letter.
inline constexpr char16_t UnreadCharacter = u'\uFFFD';
// The hyphen of a word that is broken at the end of a line: no part of the word's spelling.
inline constexpr char16_t CarryCharacter = u'\u00AC';
// The end of a line inside a broken word. Dictionaries may meet it; the result has two words instead.
inline constexpr char16_t LineEndCharacter = u'\u2028';
// A blot, or a character that was crossed out. The result has UnreadCharacter and a flag instead; only the variants of a
// character may show it.
inline constexpr char16_t FullBlockCharacter = u'\u2588';
