// Bytes written as Base64 text: four characters of a 64-letter alphabet for three bytes, the last group filled up with the
// padding character.
#pragma once
#include <VellObjects/File.h>
#include <array>
#include <string_view>

class CBase64Coder {
public:
	static constexpr std::string_view StandardAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

	// 64 different characters without the padding one, else an internal error.
	explicit CBase64Coder( std::string_view alphabet = StandardAlphabet, char padding = '=' );

	// Writes the bytes to the file. False when the text is not valid or the file can't be written; the file may hold a part
	// of the bytes then.
	bool Decode( std::string_view text, VObj::CBaseFile& ) const;

private:
	std::string_view alphabet;
	char padding;
	std::array<int, 256> decodeTable;		// -1 for what isn't in the alphabet

	void InitDecodeTable();
	int ValueOf( char c ) const noexcept { return decodeTable[static_cast<unsigned char>( c )]; }
	bool DecodeGroup( std::string_view group, bool isLast, VObj::CArray<uint8_t>& bytes ) const;
};
