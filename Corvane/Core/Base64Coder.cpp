#include <Core/Base64Coder.h>
#include <climits>

using namespace VObj;

CBase64Coder::CBase64Coder( std::string_view alphabet, char padding ) : alphabet( alphabet ), padding( padding )
{
	InitDecodeTable();
}

void CBase64Coder::InitDecodeTable()
{
	Verify( alphabet.length() == 64 );
	decodeTable.fill( -1 );
	for( size_t i = 0; i < alphabet.length(); i++ ) {
		Verify( ValueOf( alphabet[i] ) < 0 );
		decodeTable[static_cast<unsigned char>( alphabet[i] )] = static_cast<int>( i );
	}
	Verify( ValueOf( padding ) < 0 );
}

// The last group may end with one or two padding characters.
bool CBase64Coder::DecodeGroup( std::string_view group, bool isLast, CArray<uint8_t>& bytes ) const
{
	size_t count = group.length();
	while( isLast && count > 2 && group[count - 1] == padding ) {
		count--;
	}
	uint32_t bits = 0;
	for( size_t i = 0; i < group.length(); i++ ) {
		const int value = i < count ? ValueOf( group[i] ) : 0;
		if( value < 0 ) {
			return false;
		}
		bits = bits << 6 | static_cast<uint32_t>( value );
	}
	for( size_t i = 1; i < count; i++ ) {
		bytes.push_back( static_cast<uint8_t>( bits >> ( 24 - 8 * i ) ) );
	}
	return true;
}

bool CBase64Coder::Decode( std::string_view text, CBaseFile& file ) const
{
	constexpr size_t groupLength = 4;
	if( text.length() % groupLength != 0 || text.length() > INT_MAX ) {
		return false;
	}
	CArray<uint8_t> bytes;
	bytes.reserve( text.length() / groupLength * 3 );
	bool isValid = true;
	for( size_t i = 0; i < text.length() && isValid; i += groupLength ) {
		isValid = DecodeGroup( text.substr( i, groupLength ), i + groupLength == text.length(), bytes );
	}
	try {
		file.Write( bytes.data(), static_cast<int>( bytes.size() ) );
	} catch( CException* e ) {
		CCaughtException caught( e );
		if( dynamic_cast<const CFileException*>( e ) == nullptr ) {
			caught.PassOn();
		}
		return false;
	}
	return isValid;
}
