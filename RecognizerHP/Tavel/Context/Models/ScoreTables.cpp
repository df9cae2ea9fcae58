#include <Context/Models/ScoreTables.h>
#include <VellObjects/Errors.h>
#include <algorithm>
#include <cstdint>

namespace {

// The last value stands for all longer ones.
template<int Count>
int LookUp( const int ( &table )[Count], int length )
{
	VObj::Verify( length >= 0 );
	return table[std::min( length, Count - 1 )];
}

} // namespace

int BonusAllowance( int length )
{
	static constexpr int table[] = { 0, 20, 40, 48 };
	return length < 4 ? LookUp( table, length ) : 8 * length + 24;
}

int LanguageAllowance( int coreLength )
{
	static constexpr int table[] = { 0, 9, 17, 31, 51, 69, 71, 89, 109, 128, 133 };
	return coreLength < 11 ? LookUp( table, coreLength ) : 5 * coreLength + 83;
}

int InterpolateScore( int lowest, int highest, int percent )
{
	const int64_t product = int64_t( highest - lowest ) * percent;
	return lowest + static_cast<int>( ( product > 0 ? product + 50 : product - 50 ) / 100 );
}

int BaseErrorPenalty( int coreLength )
{
	static constexpr int table[] = { 0, 0, 7, 14, 15, 32, 35 };
	return LookUp( table, coreLength );
}

int NumberErrorPenalty( int coreLength )
{
	static constexpr int table[] = { 0, 4, 10, 14, 18, 26, 32, 38 };
	return LookUp( table, coreLength );
}

int RegExpErrorPenalty( int coreLength )
{
	static constexpr int table[] = { 0, 0, 18, 28, 48, 52, 60, 60, 80 };
	return LookUp( table, coreLength );
}

int MixedDigitsErrorPenalty( int coreLength )
{
	static constexpr int table[] = { 0, 0, 0, 0, 0, 12, 18, 24, 30, 34 };
	return LookUp( table, coreLength );
}

int PunctStringWeight( int coreLength )
{
	static constexpr int table[] = { 0, 30, 50, 100 };
	return LookUp( table, coreLength );
}
