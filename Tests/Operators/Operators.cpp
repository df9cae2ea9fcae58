// Operators run from compiled code: their operands' order, their results, units and errors.
#include <Calligraph/Operators/Operators.h>
#include <Interpreter/TypeDescription.h>
#include <Support/Errors.h>
#include <Support/Programs.h>
#include <gtest/gtest.h>
#include <cmath>
#include <cstring>

namespace {

// ---- Values as text, where the types can't be compared
std::string Describe( int v ) { return std::to_string( v ); }
// to_string gives six decimals, so qualities are compared to about a millionth and smaller
// differences pass.
std::string Describe( double v ) { return std::to_string( v ); }
std::string Describe( CFixedNumber v ) { return Describe( v.Raw() ); }
std::string Describe( TDistance v ) { return Describe( v.Raw() ); }
std::string Describe( CQuality v ) { return Describe( v.Double() ); }
std::string Describe( const void* v ) { return v == nullptr ? "null" : "an object"; }
std::string Describe( CImagePoint v ) { return std::to_string( v.x ) + ' ' + std::to_string( v.y ); }
std::string Describe( const CContourPixel& v ) { return v.IsDefined() ? "a pixel" : "no pixel"; }
// Writes the parts one after another with a space after each: Describe( 5, 9 ) gives "5 9 ". The
// bound on the count keeps it from taking a single value and calling itself for ever. The
// overloads for int and double have to stand before it, as a template finds those for built-in
// types just by their earlier declaration.
template<class... T>
std::string Describe( const T&... v ) requires( sizeof...( T ) > 1 ) { return ( ( Describe( v ) + ' ' ) + ... ); }
std::string Describe( const CImageVector& v ) { return Describe( v.GetX(), v.GetY() ); }
std::string Describe( const CImageLine& v ) { return Describe( v.GetPoint(), v.GetAngle() ); }
std::string Describe( const CImageSegment& v ) { return Describe( v.source, v.dest ); }
std::string Describe( const CImageRect& v ) { return Describe( int( v.left ), int( v.top ), int( v.right ), int( v.bottom ) ); }
std::string Describe( const CLocalizerQualityCalculator& v )
	{ return Describe( v.Quality(), v.Place(), v.SegmentDirection(), v.ShortChainPenalty() ); }
template<class T>
std::string Describe( const CFuzzyBoundary<T>& v ) { return Describe( v.Lower(), v.Upper(), v.Quality() ); }
template<class T>
std::string Describe( const CFuzzyRange<T>& v )
	{ return Describe( v.Point( 0 ), v.Point( 1 ), v.Point( 2 ), v.Point( 3 ), v.LeftQuality(), v.RightQuality() ); }

// ---- Programs of one expression

// A number in 1/1024 as a length or a ratio.
struct CRaw {
	// 1024 stands for 1, so 512 is a half and 1536 is 1.5. The two conversions let the same number
	// be expected as a length or as a ratio.
	int Value;

	operator CFixedNumber() const { return CFixedNumber::FromRaw( Value ); }
	operator TDistance() const { return TDistance::FromRaw( Value ); }
};
CRaw Raw( int v ) { return { v }; }
CImagePoint P( int x, int y ) { return { x, y }; }
CImageSegment Sg( int a, int b, int c, int d ) { return { P( a, b ), P( c, d ) }; }
CImageRect Rc( int a, int b, int c, int d ) { return { a, b, c, d }; }
CQuality Q( double q ) { return CQuality( q ); }

// An operand that can't be evaluated.
const CCode Bad( PTD_Void, { 0 } );
const char* const undefinedInstruction = ERR_INTERPRETER_UNDEFINED_INSTRUCTION.Id();
const char* const unsetVariable = ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED.Id();

// Makes an operand of the type that the operator asks for. Code, such as a nested call or Bad, is
// copied and relabelled; a plain value is packed into words.
template<class T>
CCode OperandOf( TTypeId type, const T& value )
{
	if constexpr( std::is_same_v<T, CCode> ) {
		CCode result = value;
		result.Type = type;
		return result;
	} else {
		CCode result( type, { 2 } );
		// One word in front, then the value rounded up to whole words of 4 bytes: a value of 1
		// byte takes 1 + 1 words, one of 6 bytes takes 1 + 2.
		result.Words.resize( 1 + ( sizeof( T ) + 3 ) / 4 );
		// The bytes go over as they lie, without conversion, so a test has to pass a type whose
		// layout is the one the operator reads, such as CRaw for a length.
		std::memcpy( &result.Words[1], static_cast<const void*>( &value ), sizeof( T ) );
		return result;
	}
}

// The operands stand in numbered order and take the types that the operator wants.
template<class... T>
CCode Call( int id, const T&... operands )
{
	const OperatorRecord& record = Code::FindOperator( id );
	// Types[0] is passed over, so the first operand takes Types[1]. The braces of the list fix the
	// evaluation from left to right, which the increment relies on and ordinary call arguments
	// wouldn't promise. With no operands i stays unused.
	[[maybe_unused]] int i = 0;
	return Code::Operator( record, { OperandOf( record.Types[++i], operands )... } );
}

// Runs the code once and compares either the error or the value. N is the result type; a string as
// the expected value means that the run must fail with that message.
template<int N, class T>
void ExpectValue( const CCode& code, const T& expected )
{
	std::string result;
	std::string error = ErrorOf( [&] { result = Describe( CTestProgram( code ).Run<N>() ); } );
	if constexpr( std::is_convertible_v<T, const char*> ) {
		const VObj::CMessage message( expected );
		EXPECT_EQ( error, VObj::ToUtf8( message.Text() ).Ptr() );
	} else {
		EXPECT_EQ( error, "" );
		// The expected value is converted to the operator's result type first, so that both sides
		// are described by the same overload: Raw( 512 ) becomes a TDistance or a CFixedNumber as
		// the case needs.
		EXPECT_EQ( result, Describe( static_cast<typename CValueOf<N>::TValue>( expected ) ) );
	}
}
// Passes the code and the expected value on together, and their text becomes the trace, so that a
// failure shows the expression. The loop makes it a single statement that takes a semicolon.
#define EXPECT_IS( type, ... ) \
	do { \
		SCOPED_TRACE( #__VA_ARGS__ ); \
		ExpectValue<PTD_##type>( __VA_ARGS__ ); \
	} while( false )

} // namespace

TEST( Operators, ReadingOrder )
{
	EXPECT_IS( CImagePoint, Call( 167, Rc( 0, 0, 100, 10 ), Raw( 512 ), Raw( 1024 ) ), P( 50, 10 ) );
	// 10 + 1.5 = 11.5 rounds up to 12, while 1535 / 1024 in the next line stays just under the
	// half and gives 11.
	EXPECT_IS( TCoordX, Call( 1835, Raw( 1536 ), 10 ), 12 );
	EXPECT_IS( TCoordX, Call( 1836, 10, Raw( 1535 ) ), 11 );
	EXPECT_IS( TDistance, Call( 569 ), Raw( 0 ) );
}

TEST( Operators, Geometry )
{
	EXPECT_IS( TDistance, Call( 129, Sg( 4, 4, 4, 4 ) ), Raw( 0 ) );
	EXPECT_IS( TDirection, Call( 132, Sg( 4, 4, 4, 4 ) ), "The segment start and end points must differ" );
	// Both ends are undefined and equal, and the message is the one for equal ends, so that comes
	// first. In the next line the ends differ and the undefined one is reported.
	EXPECT_IS( CImageLine, Call( 133, Sg( -32768, -32768, -32768, -32768 ) ), "The segment start and end points must differ" );
	EXPECT_IS( TDirection, Call( 132, Sg( -32768, -32768, 0, 0 ) ), "The segment is undefined" );
	EXPECT_IS( TDistance, Call( 134, Sg( 4, 4, 4, 4 ) ), Raw( 0 ) );
	EXPECT_IS( TDistance, Call( 134, Sg( 0, 0, 3, 4 ) ), Raw( 5120 ) );
	EXPECT_IS( CImagePoint, Call( 125, Sg( 5, 1, 5, 9 ) ), P( 5, 9 ) );
	EXPECT_IS( CImagePoint, Call( 126, Sg( 5, 1, 5, 9 ) ), P( 5, 1 ) );
	EXPECT_IS( CImagePoint, Call( 125, Sg( -32768, 1, 5, 9 ) ), P( -32768, -32768 ) );
	EXPECT_IS( CImagePoint, Call( 120, Sg( 0, 0, 3, 3 ) ), P( 2, 2 ) );
	// A half is rounded towards the larger number and not away from zero: the middle at 1.5 gives
	// 2 above, and -1.5 gives -1 here.
	EXPECT_IS( CImagePoint, Call( 120, Sg( 0, 0, -3, -3 ) ), P( -1, -1 ) );
	EXPECT_IS( CImagePoint, Call( 131, Sg( 0, 0, 3, 1 ), Raw( 512 ) ), P( 2, 1 ) );
	EXPECT_IS( CImagePoint, Call( 166, Rc( -3, -3, 0, 0 ) ), P( -1, -1 ) );
	// The distance between the sides, 9 * 1024 = 9216, and not the count of pixels, which is 10.
	EXPECT_IS( TDistance, Call( 160, Rc( 0, 0, 9, 9 ) ), Raw( 9216 ) );
	EXPECT_IS( TDistance, Call( 160, Rc( 32767, 0, 9, 9 ) ), "The rectangle is undefined" );
	EXPECT_IS( CImageRect, Call( 173, Rc( 1, 2, 9, 7 ), Raw( 0 ), Raw( 0 ), Raw( 1024 ), Raw( 1024 ) ), Rc( 1, 2, 9, 7 ) );
	EXPECT_IS( CImageRect, Call( 173, Rc( 0, 0, 10, 10 ), Raw( 512 ), Raw( 512 ), Raw( 1024 ), Raw( 1024 ) ), Rc( 5, 5, 10, 10 ) );
	EXPECT_IS( Logic, Call( 179, Rc( 0, 0, 9, 9 ), P( 9, 0 ) ), true );
	EXPECT_IS( Logic, Call( 188, -1 ), false );
	EXPECT_IS( TCoordX, Call( 189, 3 ), unsetVariable );
	EXPECT_IS( TDistance, Call( 147, CImageVector( 3, 4 ) ), Raw( 5120 ) );
	EXPECT_IS( CImageRect, Call( 99, P( -32768, 5 ) ), Rc( -32768, -32768, -32768, -32768 ) );
	EXPECT_IS( TDistance, Call( 172, Rc( 0, 0, 3, 4 ) ), Raw( 5120 ) );
}

TEST( Operators, NullObjects )
{
	EXPECT_IS( Logic, Call( 365, P_CCalligraphImageObject() ), "Accessing null element" );
	const CCode ofNoGenerator = Call( 1322, P_CLinearGenerator(), Rc( 0, 0, 9, 9 ), P_CCalligraphLinearObject(),
		Code::Literal<PTD_CLocalizerQualityCalculator>( {} ) );
	// The call gives no value, so it runs as a statement in a block whose own value is an int. The
	// 0 is never compared, as the error comes first.
	EXPECT_IS( int, Code::Block( Code::Literal<PTD_int>( 0 ), { Code::Do( ofNoGenerator ) } ), "Accessing null element" );
	EXPECT_IS( P_CHypothesis, Call( 1585, P_CCalligraphCompoundHypothesis() ), P_CHypothesis() );
	EXPECT_IS( P_CExtendableBase, Call( 1562, P_CCalligraphOrHypothesis() ), P_CExtendableBase() );
	EXPECT_IS( CImageRect, Call( 1584, P_CCalligraphCompoundHypothesis() ), "Accessing null element" );
}

TEST( Operators, Conversions )
{
	// Directions are brought into the range above -180 up to 180: 181 - 360 = -179, -540 + 720 =
	// 180, and -180 itself becomes 180.
	EXPECT_IS( TDirection, Call( 1590, 181 ), -179 );
	EXPECT_IS( TAngle, Call( 1593, -540 ), 180 );
	EXPECT_IS( TDirection, Call( 1590, -539 ), -179 );
	EXPECT_IS( TAngle, Call( 1593, 541 ), -179 );
	EXPECT_IS( TDirection, Call( 1590, -180 ), 180 );
	EXPECT_IS( TDirection, Call( 1589, 270 ), 270 );
	EXPECT_IS( CQuality, Call( 1591, 1 ), Q( 1 ) );
	EXPECT_IS( CQuality, Call( 1591, 0 ), Q( 0 ) );
	EXPECT_IS( CQuality, Call( 1591, 2 ), "The number must be in range from 0 to 1" );
	EXPECT_IS( CQuality, Call( 1591, -1 ), "The number must be in range from 0 to 1" );
	// 4194304 is 2 to the 22nd, and times 1024 it is 2 to the 32nd, which is 0 in 32 bits. The
	// range has to be checked before scaling, or this would pass as 0.
	EXPECT_IS( CQuality, Call( 1591, 4194304 ), "The number must be in range from 0 to 1" );
	EXPECT_IS( CQuality, Call( 1594, Raw( 512 ) ), Q( 0.5 ) );
	EXPECT_IS( CQuality, Call( 1594, Raw( 1025 ) ), "The number must be in range from 0 to 1" );
	EXPECT_IS( CQuality, Call( 1594, Raw( -1 ) ), "The number must be in range from 0 to 1" );
	EXPECT_IS( CFixedNumber, Call( 1592, 3 ), Raw( 3072 ) );
	EXPECT_IS( CQuality, Call( 1579, true ), Q( 1 ) );
	EXPECT_IS( TDirection, Call( 1595, CImageVector( 0, 0 ) ), 0 );
	EXPECT_IS( TDirection, Call( 1595, CImageVector( -1, -1 ) ), -135 );
	EXPECT_IS( TDirection, Call( 1595, CImageVector( 0, -1 ) ), -90 );
	EXPECT_IS( TDirection, Call( 1595, CImageVector( -1, 0 ) ), 180 );
	EXPECT_IS( TDirection, Call( 1616, CImageLine( P( -32768, 0 ), 45 ) ), "The line is undefined" );
}

TEST( Operators, Constructors )
{
	// The result has coordinates of 16 bits, so 70000 wraps to 70000 - 65536 = 4464 without an
	// error.
	EXPECT_IS( CImagePoint, Call( 1617, 70000, 5 ), P( 4464, 5 ) );
	EXPECT_IS( CImageLine, Call( 1619, P( 1, 1 ), P( 1, 1 ) ), "The line start and end points must differ" );
	EXPECT_IS( CImageRect, Call( 1622, P( 5, 5 ), P( 4, 9 ) ), "The rectangle is invalid" );
	EXPECT_IS( CImageRect, Call( 1622, P( 5, 5 ), P( 5, 5 ) ), Rc( 5, 5, 5, 5 ) );
	EXPECT_IS( CImageRect, Call( 1622, P( 5, 5 ), P( -32768, 5 ) ), "The point is undefined" );
	EXPECT_IS( CImageRect, Call( 1623, P( 10, 10 ), Raw( 1024 ), Raw( 1024 ), Raw( 0 ), Raw( 0 ) ), "The rectangle is invalid" );
	// The 0 leaves the right side at 10 and 2 takes the bottom to 12. The other two give 10 - 1.5
	// = 8.5, rounded up to 9, and 10 - 1 = 9.
	EXPECT_IS( CImageRect, Call( 1623, P( 10, 10 ), Raw( 0 ), Raw( -1536 ), Raw( 2048 ), Raw( -1024 ) ), Rc( 9, 9, 10, 12 ) );
	EXPECT_IS( CImageRect, Call( 1624, P( 10, 10 ), Raw( 1536 ), Raw( 0 ) ), Rc( 9, 10, 12, 10 ) );
	EXPECT_IS( CImageRect, Call( 1625, P( 10, 10 ), Raw( 1536 ) ), Rc( 9, 9, 12, 12 ) );
	EXPECT_IS( CImageRect, Call( 1626, 1, 2, 3, 4 ), Rc( 1, 2, 3, 4 ) );
	EXPECT_IS( CQuality, Call( 1629, Raw( 1024 ) ), Q( 1 ) );
	const CCode half = Call( 1633, 0, 10, Q( 0.5 ) );		// ( 0, 10 ) with quality 0.5
	EXPECT_IS( CFuzzyIntBoundary, half, CFuzzyIntBoundary( 0, 10, Q( 0.5 ) ) );
	EXPECT_IS( CFuzzyIntBoundary, Call( 1632, 3, 2 ), "The fuzzy boundary is invalid" );
	// 0.0 / 0.0 is a NaN. Ordered comparisons with it are false, so a mere test for a quality
	// below 0 or above 1 would let it through.
	EXPECT_IS( CFuzzyIntBoundary, Call( 1633, 0, 1, Q( 0.0 / 0.0 ) ), "The fuzzy boundary is invalid" );
	EXPECT_IS( CFuzzyIntRange, Call( 1647, 5, 5 ), CFuzzyIntRange( 5, 5, 5, 5 ) );
	EXPECT_IS( CFuzzyIntRange, Call( 1647, 6, 5 ), "The fuzzy range is invalid" );
	EXPECT_IS( CFuzzyIntRange, Call( 1646, half, Call( 1632, 20, 30 ) ), CFuzzyIntRange( 0, 10, 20, 30, Q( 0.5 ), Q( 0 ) ) );
	// The points follow the circle through 180, but as plain numbers 175 is above -175, and they
	// have to ascend.
	EXPECT_IS( CFuzzyDirectionRange, Call( 1655, 170, 175, -175, -170 ), "The fuzzy range is invalid" );
}

TEST( Operators, Functions )
{
	// Here pixels are counted, with both sides included: 10 * 5 = 50. A rectangle with equal sides
	// has one pixel.
	EXPECT_IS( int, Call( 1627, Rc( 0, 0, 9, 4 ) ), 50 );
	EXPECT_IS( int, Call( 1627, Rc( 3, 3, 3, 3 ) ), 1 );
	EXPECT_IS( Logic, Call( 1628, CContourPixel(), CContourPixel() ), "The contour pixel is undefined" );
	EXPECT_IS( TDistance, Call( 1673, CImageVector( 0, -7 ) ), Raw( 7168 ) );
	EXPECT_IS( TDistance, Call( 1673, CImageVector( 100, 0 ) ), Raw( 102400 ) );
	EXPECT_IS( TDistance, Call( 1674, Sg( 0, 0, 3, 4 ) ), Raw( 5120 ) );
	EXPECT_IS( int, Call( 1670, -5 ), 5 );
	EXPECT_IS( TDistance, Call( 1672, Raw( -5 ) ), Raw( 5 ) );
	EXPECT_IS( TAngle, Call( 1671, -180 ), 180 );
	EXPECT_IS( Logic, Call( 1675, 10, 350, 20 ), true );
	EXPECT_IS( Logic, Call( 1675, 30, 350, 20 ), false );
	EXPECT_IS( Logic, Call( 1675, -32768, 0, 359 ), false );
	EXPECT_IS( CQuality, Call( 1700, Q( 0.2 ), Q( 0.7 ), Q( 0.5 ) ), Q( 0.2 ) );
	EXPECT_IS( CQuality, Call( 1678, Q( 0.2 ), Q( 0.7 ) ), Q( 0.7 ) );
	EXPECT_IS( TDistance, Call( 1709, Raw( 1 ), Raw( 9 ), Raw( 3 ), Raw( -1 ) ), Raw( 9 ) );
	EXPECT_IS( int, Call( 1690, 3, 1, 2 ), 1 );
	// The reversed rectangle can start a union: its extreme sides give way to those of the other
	// operand, which comes out unchanged.
	EXPECT_IS( CImageRect, Call( 1714, Rc( 32767, 32767, -32768, -32768 ), Rc( 1, 2, 3, 4 ) ), Rc( 1, 2, 3, 4 ) );
	EXPECT_IS( CImageRect, Call( 1717, P( 10, 10 ), 3, 2 ), Rc( 7, 8, 13, 12 ) );
	EXPECT_IS( TDistance, Call( 1718, 10, 25 ), Raw( 15360 ) );
	EXPECT_IS( TDistance, Call( 1722, 10, 25 ), Raw( -15360 ) );
	EXPECT_IS( TDistance, Call( 1728, P( 3, 9 ), 5 ), Raw( 2048 ) );
	// The short way from 170 to -170 leads over 180 and has 20 degrees; 1735 takes the operands
	// the other way and gives -20.
	EXPECT_IS( TAngle, Call( 1734, 170, -170 ), 20 );
	EXPECT_IS( TAngle, Call( 1735, 170, -170 ), -20 );
	EXPECT_IS( TAngle, Call( 1734, -32768, 0 ), "The direction is undefined" );
	EXPECT_IS( TDistance, Call( 1736, P( 0, 0 ), P( 3, 4 ) ), Raw( 5120 ) );
	EXPECT_IS( CFixedNumber, Call( 1741, P( 10, 0 ), Sg( 0, 0, 10, 0 ) ), Raw( 1024 ) );
	EXPECT_IS( CFixedNumber, Call( 1741, P( 0, 0 ), Sg( 0, 0, 10, 0 ) ), Raw( 0 ) );
	EXPECT_IS( CFixedNumber, Call( 1742, 90 ), Raw( 1024 ) );
	EXPECT_IS( CFixedNumber, Call( 1742, -30 ), Raw( -512 ) );
	EXPECT_IS( CFixedNumber, Call( 1743, 0 ), Raw( 1024 ) );
	EXPECT_IS( CFixedNumber, Call( 1743, 180 ), Raw( -1024 ) );
}

TEST( Operators, FittingParameters )
{
	EXPECT_IS( CLocalizerQualityCalculator, Call( 1790, Q( 0.7 ), 70000 ), NewLocalizerQualityCalculator( Q( 0.7 ), 4464 ) );
	EXPECT_IS( CFixedNumber, Call( 1794, P_CHypothesis(), P_CHypothesis(), Rc( 0, 0, 1, 1 ), Raw( 0 ) ), "Divizion by zero" );
}

TEST( Operators, ConstantsAndLogic )
{
	EXPECT_IS( TDistance, Call( 1800 ), Raw( 1024 ) );
	EXPECT_IS( TAngle, Call( 1801 ), 1 );
	EXPECT_IS( TDirection, Call( 1802 ), -32768 );
	EXPECT_IS( CContourPixel, Call( 1803 ), CContourPixel() );
	EXPECT_IS( Logic, Call( 1797 ), true );
	// Bad fails as soon as it is evaluated, so a value here proves that the second operand was
	// left alone. The errors two lines below show the counterpart: where the first operand doesn't
	// settle the result, Bad is reached.
	EXPECT_IS( Logic, Call( 1807, false, Bad ), false );
	EXPECT_IS( Logic, Call( 1808, true, Bad ), true );
	EXPECT_IS( Logic, Call( 1807, true, Bad ), undefinedInstruction );
	EXPECT_IS( Logic, Call( 1808, false, Bad ), undefinedInstruction );
	EXPECT_IS( Logic, Call( 1807, true, Call( 1805, false ) ), true );
	EXPECT_IS( Logic, Call( 1808, false, Call( 1805, true ) ), false );
	EXPECT_IS( CQuality, Call( 1809, Q( 1 ), Bad ), Q( 1 ) );
	EXPECT_IS( CQuality, Call( 1809, Q( 0.3 ), Q( 0.7 ) ), Q( 0.7 ) );
	EXPECT_IS( CQuality, Call( 1809, Q( 0.7 ), Q( 0.3 ) ), Q( 0.7 ) );
	EXPECT_IS( CQuality, Call( 1810, Q( 0 ), Bad ), Q( 0 ) );
	// A product and not the smaller of the two: 0.5 * 0.5 = 0.25. A first operand of 0 settles it,
	// as 1 settles 1809.
	EXPECT_IS( CQuality, Call( 1810, Q( 0.5 ), Q( 0.5 ) ), Q( 0.25 ) );
	EXPECT_IS( CQuality, Call( 1810, Q( 1 ), Bad ), undefinedInstruction );
	EXPECT_IS( CQuality, Call( 1806, Q( 0.25 ) ), Q( 0.75 ) );
}

TEST( Operators, Arithmetic )
{
	EXPECT_IS( TAngle, Call( 1825, 170, 20 ), -170 );
	EXPECT_IS( TAngle, Call( 1833, -170, 20 ), 170 );
	EXPECT_IS( TAngle, Call( 1825, -180, 0 ), 180 );
	// Negation doesn't bring the angle back into range, so -180 stays, although the sum above
	// turns it into 180.
	EXPECT_IS( TAngle, Call( 1859, 180 ), -180 );
	EXPECT_IS( TCoordX, Call( 1839, 10, Raw( 513 ) ), 9 );
	EXPECT_IS( TDistance, Call( 1850, 7, 3 ), Raw( 4096 ) );
	EXPECT_IS( CImageSegment, Call( 1861, Sg( 1, 2, 5, 6 ) ), Sg( 5, 6, 1, 2 ) );
	EXPECT_IS( CImagePoint, Call( 1842, P( 32767, 0 ), CImageVector( 1, 0 ) ), P( -32768, 0 ) );
	EXPECT_IS( CImageVector, Call( 1868, CImageVector( 3, -5 ), Raw( 512 ) ), CImageVector( 2, -2 ) );
	EXPECT_IS( CImageVector, Call( 1870, CImageVector( 3, 4 ), Raw( 2048 ) ), CImageVector( 2, 2 ) );
	EXPECT_IS( CImageVector, Call( 1870, CImageVector( -3, 0 ), Raw( 2048 ) ), CImageVector( -1, 0 ) );
	EXPECT_IS( CFixedNumber, Call( 1875, Raw( 1024 ), Raw( 3072 ) ), Raw( 341 ) );
	EXPECT_IS( CFixedNumber, Call( 1878, 1, 3 ), Raw( 341 ) );
	EXPECT_IS( CFixedNumber, Call( 1878, 7, 0 ), "Division by zero" );
	// 4194304 * 1024 is 0 in 32 bits, so this divisor ends in the error for zero although it isn't
	// zero itself.
	EXPECT_IS( CFixedNumber, Call( 1879, Raw( 5 ), 4194304 ), "Division by zero" );
	EXPECT_IS( CFixedNumber, Call( 1877, 1, Raw( 2048 ) ), Raw( 512 ) );
	EXPECT_IS( CFixedNumber, Call( 1879, Raw( 1024 ), 2 ), Raw( 512 ) );
	EXPECT_IS( CFixedNumber, Call( 1876, Q( 0.5 ), Q( 0.25 ) ), Raw( 2048 ) );
	EXPECT_IS( CFixedNumber, Call( 1876, Q( 0.5 ), Q( 0 ) ), "Division by zero" );
	EXPECT_IS( CFixedNumber, Call( 1804, Q( 0.75 ), Q( 0.5 ) ), Raw( 256 ) );
	EXPECT_IS( TDistance, Call( 1871, Raw( 1024 ), Raw( 1536 ) ), Raw( 1536 ) );
	EXPECT_IS( TAngle, Call( 1873, 100, Raw( 2560 ) ), -110 );
	EXPECT_IS( TDistance, Call( 1862, Raw( 1024 ), 3 ), Raw( 3072 ) );
	EXPECT_IS( CFixedNumber, Call( 1864, 3, Raw( 5 ) ), Raw( 15 ) );
	// The exact product is a fraction of -1 / 1024 and goes down to -1, not to 0, whereas the
	// division of -7 by 2 at the end drops the fraction and gives -3.
	EXPECT_IS( CFixedNumber, Call( 1866, Raw( -1 ), Raw( 1 ) ), Raw( -1 ) );
	EXPECT_IS( CFixedNumber, Call( 1866, Raw( 1536 ), Raw( 1536 ) ), Raw( 2304 ) );
	EXPECT_IS( TAngle, Call( 1884, 90, Raw( 512 ) ), 180 );
	EXPECT_IS( TAngle, Call( 1884, 100, Raw( 512 ) ), -160 );
	EXPECT_IS( TAngle, Call( 1884, -90, Raw( 512 ) ), 180 );
	EXPECT_IS( TAngle, Call( 1880, -7, 2 ), -3 );
}

TEST( Operators, Comparisons )
{
	// 360 and 0 are the same direction, so values are normalised before they are compared; 190
	// further down counts as -170 and is therefore below 0.
	EXPECT_IS( Logic, Call( 1923, 360, 0 ), true );
	EXPECT_IS( Logic, Call( 1933, 360, 0 ), false );
	EXPECT_IS( Logic, Call( 1925, 170, -170 ), false );
	EXPECT_IS( Logic, Call( 1925, 190, 0 ), true );
	EXPECT_IS( Logic, Call( 1934, 180, -180 ), false );
	EXPECT_IS( Logic, Call( 1953, Sg( 1, 2, 5, 6 ), Sg( 5, 6, 1, 2 ) ), false );
	EXPECT_IS( Logic, Call( 1891, Raw( 1024 ), Raw( 1023 ) ), true );
	EXPECT_IS( Logic, Call( 1951, CContourPixel(), CContourPixel() ), true );
	EXPECT_IS( Logic, Call( 1947, P( -32768, 1 ), P( -32768, 2 ) ), false );
	// With a NaN this comparison holds and the one below doesn't. Rewriting an ordered comparison
	// as the negation of its opposite changes the answer for a NaN, so the two lines pin it.
	EXPECT_IS( Logic, Call( 1931, Q( 0.0 / 0.0 ), Q( 0.5 ) ), true );
	EXPECT_IS( Logic, Call( 1898, Q( 0.0 / 0.0 ), Q( 0.5 ) ), false );
}

TEST( Operators, FuzzyValues )
{
	EXPECT_IS( CFuzzyCoordXRange, Call( 1818, CFuzzyIntRange( 0, 10, 20, 30 ), 2 ), CFuzzyIntRange( 0, 20, 40, 60 ) );
	// A negative factor would put the four points in descending order, so it is refused.
	EXPECT_IS( CFuzzyCoordXRange, Call( 1818, CFuzzyIntRange( 0, 10, 20, 30 ), -2 ), "Multiplying fuzzy range by negative number" );
	EXPECT_IS( CFuzzyDistanceBoundary, Call( 1812, CFuzzyFixedNumberBoundary( Raw( 2560 ), Raw( 3072 ) ), Raw( 1024 ) ),
		CFuzzyDistanceBoundary( Raw( 2560 ), Raw( 3072 ) ) );
	EXPECT_IS( CFuzzyDistanceRange, Call( 1815, CFuzzyFixedNumberRange( Raw( 2560 ), Raw( 3072 ), Raw( 4096 ), Raw( 5120 ) ), Raw( 1024 ) ),
		CFuzzyDistanceRange( Raw( 3072 ), Raw( 3072 ), Raw( 4096 ), Raw( 5120 ) ) );
	const CFuzzyIntBoundary intBoundary( 0, 10, Q( 0.5 ) );
	// Between the ends the quality goes in a straight line: at 5 of 0 to 10 it is 0.5 + 0.5 * 0.5
	// = 0.75. Just outside the boundary it jumps to 0 on one side and is 1 on the other. 1919 is
	// the mirror image of 1913.
	for( auto [x, above, below] : { std::tuple<int, double, double>( 10, 1.0, 0.5 ), { 5, 0.75, 0.75 }, { 0, 0.5, 1.0 },
		{ -1, 0.0, 1.0 }, { 11, 1.0, 0.0 } } )
	{
		EXPECT_IS( CQuality, Call( 1913, x, intBoundary ), Q( above ) );
		EXPECT_IS( CQuality, Call( 1919, x, intBoundary ), Q( below ) );
	}
	EXPECT_IS( CQuality, Call( 1909, Raw( 2 ), CFuzzyFixedNumberBoundary( Raw( 0 ), Raw( 3 ), Q( 0.3 ) ) ), Q( 1.0 ) );
	// 0.3 + 0.7 * 2 / 3 is about 0.76667, or 785.07 in steps of 1/1024; the expected value is
	// exactly 785 / 1024.
	EXPECT_IS( CQuality, Call( 1910, 2, CFuzzyIntBoundary( 0, 3, Q( 0.3 ) ) ), Q( 0.7666015625 ) );
	const CFuzzyIntRange range( 0, 10, 20, 30, Q( 0.5 ), Q( 0.25 ) );
	// The left slope rises from 0.5 and the right one falls to 0.25, so 25 gives ( 1 + 0.25 ) / 2
	// = 0.625. One step outside the range it is 0.
	for( auto [x, q] : { std::pair<int, double>( -1, 0.0 ), { 0, 0.5 }, { 5, 0.75 }, { 10, 1.0 }, { 20, 1.0 }, { 25, 0.625 },
		{ 30, 0.25 }, { 31, 0.0 } } )
	{
		EXPECT_IS( CQuality, Call( 1961, x, range ), Q( q ) );
	}
	const CFuzzyDirectionRange circle = CFuzzyDirectionRange::FromRaw( 350, 10, 20, 40 );
	// 0 is halfway from 350 to 10 across the zero of the circle, and the slope starts from quality
	// 0, hence 0.5.
	EXPECT_IS( CQuality, Call( 1963, 0, circle ), Q( 0.5 ) );
	EXPECT_IS( CQuality, Call( 1963, 15, circle ), Q( 1 ) );
	EXPECT_IS( CQuality, Call( 1965, 180, circle ), Q( 0 ) );
	EXPECT_IS( CQuality, Call( 1966, 5, CFuzzyIntRange( 0, 120, 240, 360 ) ), "The range is invalid" );
	EXPECT_IS( CQuality, Call( 1966, 180, CFuzzyIntRange( 0, 120, 240, 359 ) ), Q( 1 ) );
}

TEST( Operators, Adapters )
{
	// The value, what was gathered before, what is then, and whether the rest can be left out.
	const std::tuple<bool, bool, bool, bool> conditions[] = { { false, true, false, true }, { true, true, true, false } };
	for( const auto& [value, before, after, isOver] : conditions ) {
		CTestProgram program( Code::Adapter( Code::FindOperator( 1536 ), Code::Literal<PTD_Logic>( value ),
			Code::Literal<PTD_Logic>( before ), 0 ) );
		// The adapter writes its result to variable 0, so that has to exist before the run.
		program.State.Variables.PushEmptyVariable();
		EXPECT_EQ( program.Run<PTD_Logic>(), isOver );
		EXPECT_EQ( program.State.Variables.Get<PTD_Logic>( 0 ), after );
	}
	const std::tuple<double, double, double, bool> qualities[] = { { 0.5, 0.5, 0.25, false }, { 0.0, 1.0, 0.0, true } };
	for( const auto& [value, before, after, isOver] : qualities ) {
		CTestProgram program( Code::Adapter( Code::FindOperator( 1538 ), Code::Literal<PTD_CQuality>( Q( value ) ),
			Code::Literal<PTD_CQuality>( Q( before ) ), 0 ) );
		// The 0.9 must not enter the result: 0.5 * 0.5 = 0.25 comes from the value and the
		// literal, and overwrites it. A value of 0 makes the rest unnecessary.
		program.State.Variables.Push<PTD_CQuality>( Q( 0.9 ) );
		EXPECT_EQ( program.Run<PTD_Logic>(), isOver );
		EXPECT_EQ( program.State.Variables.Get<PTD_CQuality>( 0 ).Double(), after );
	}
}

// Stored programs name an operator by its place among the handlers of its type: the places are those of all programs made so
// far.
TEST( Operators, PlacesOfHandlers )
{
	BindOperatorHandlers();
	int records = static_cast<int>( GlobalOperationTable.Records.size() );
	for( CPredefinedTypeDescription& type : PredefinedTypeTable ) {
		records += static_cast<int>( type.TypeMethodTable.Records.size() );
	}
	EXPECT_EQ( records, 1967 );
	const int handlerCounts[PTD_Count] = {
		663, 11, 11, 64, 15, 10, 254, 50, 232, 41, 28, 46, 47, 52, 18, 56, 17, 61, 84, 31, 59, 12, 13, 13, 13, 13,
		12, 14, 15, 15, 15, 15, 15, 14, 10, 18, 12, 10, 13, 15, 21, 11, 14, 14, 10, 10, 14, 12, 10, 10, 10, 11, 31,
		29, 25, 10, 10, 25, 11, 10, 10, 10, 10, 18, 10, 10, 10, 14, 12, 10, 10, 10, 10, 10
	};
	for( int type = 0; type < PTD_Count; type++ ) {
		EXPECT_EQ( PredefinedTypeTable[type].TypeInterpreter()->Handlers.Count(), handlerCounts[type] ) << type;
	}
}

TEST( Operators, ConversionsOfTypes )
{
	// Gives the cost of a conversion in steps of 512, or -1 where there is none. The division
	// drops a remainder.
	const auto costOf = []( TTypeId from, TTypeId to ) {
		const CTypeConversion* const conversion = PredefinedTypeTable[from].FindConversion( PredefinedTypeTable[to] );
		return conversion == nullptr ? -1 : conversion->Cost / 512;
	};
	EXPECT_EQ( costOf( PTD_int, PTD_CQuality ), 42 );
	EXPECT_EQ( costOf( PTD_int, PTD_TCoordX ), -1 );
	EXPECT_EQ( costOf( PTD_TDistance, PTD_CFixedNumber ), -1 );
	EXPECT_EQ( costOf( PTD_P_CArcGenerator, PTD_P_CHypothesisGenerator ), 3 );
	EXPECT_EQ( costOf( PTD_CImageLine, PTD_TDirection ), 2 );
	// The conversion to this nearer type costs 1, and the one to P_CHypothesis below costs 2.
	EXPECT_EQ( costOf( PTD_P_CPointHypothesis, PTD_P_CCalligraphHypothesis ), 1 );
	EXPECT_EQ( costOf( PTD_P_CPointHypothesis, PTD_P_CHypothesis ), 2 );
}
