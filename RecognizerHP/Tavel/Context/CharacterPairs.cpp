#include <Context/CharacterPairs.h>
#include <Tessel/Unicode.h>
#include <algorithm>

namespace {

constexpr const char* CharacterPairTable[][2] = {
	{ "(c)", "(c)" }, { "(R)", "(R)" }, { "TM", "TM" }, { "(c)", "(R)" }, { "(R)", "(c)" }, { "(c)", "TM" },
	{ "TM", "(c)" }, { "TM", "(R)" }, { "(R)", "TM" }, { "pm", "%" }, { "%", "pm" }, { "<", "'" }, { "'", ">" },
	{ "'", "'" }, { "<", "." }, { ".", ">" }, { "<", "," }, { ",", ">" }, { "нм", "(R)" }, { "нм", "(c)" },
	{ "(R)", "нм" }, { "(c)", "нм" }, { "blt", "," }, { "blt", "." }, { ",", "blt" }, { ".", "blt" },
	{ "pm", "$" }, { "$", "pm" },
};

} // namespace

bool IsCharacterPair( char16_t first, char16_t second )
{
	using CPair = std::pair<char16_t, char16_t>;
	static const auto pairs = [] {
		std::array<CPair, std::size( CharacterPairTable )> result;
		std::ranges::transform( CharacterPairTable, result.begin(), []( const auto& names ) {
			return CPair( Tessel::Unicode::GetSymbol( names[0] ), Tessel::Unicode::GetSymbol( names[1] ) );
		} );
		std::ranges::sort( result );
		return result;
	}();
	return std::ranges::binary_search( pairs, CPair( first, second ) );
}
