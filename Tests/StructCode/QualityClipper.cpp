// Which graphemes a good result spares, and which it never does.
#include <Graphemes/GraphemeSet.h>
#include <StructCode/QualityClipper.h>
#include <gtest/gtest.h>

namespace {

int ClipValue( int recognized, double quality, int candidate )
{
	CStructRelativeQualityClipper clipper;
	clipper.AddRecord( recognized, CQuality( quality ) );
	return static_cast<int>( clipper.GetClipValue( candidate ).Double() * 1024 );
}

} // namespace

TEST( QualityClipper, KnowsItsThresholds )
{
	const struct {
		const char* Recognized;
		const char* Candidate;
		int Simple;
		int Linear;
	} cases[] = {
		{ "-", "@", 307, 307 }, { "1", "@", 511, 511 }, { "I", "@", 486, 509 }, { "!", "@", 334, 503 }, { "\"", "@", 372, 328 },
		{ "1", "l", 1024, 1024 }, { "l", "1", 1024, 921 }, { "5", "S", 1024, 723 }, { "8", "B", 1024, 952 },
		{ "01", "O", 752, 523 }, { "O2", "y1:", 1024, 1024 }, { "!", "blt", 1024, 1024 },
		{ "e", "E1/", 1024, 921 }, { "A:", "A", 1024, 921 }		// accents change nothing of who looks alike
	};
	for( const auto& c : cases ) {
		SCOPED_TRACE( &c - cases );
		const int recognized = FindGraphemeCode( c.Recognized );
		const int candidate = FindGraphemeCode( c.Candidate );
		EXPECT_EQ( SimpleCutOffRule().Cut( recognized, c.Simple, candidate ), 0 );
		EXPECT_EQ( SimpleCutOffRule().Cut( recognized, c.Simple + 1, candidate ), 1024 );
		EXPECT_EQ( LinearCutOffRule().Cut( recognized, c.Linear - 1, candidate ), 0 );
		EXPECT_EQ( LinearCutOffRule().Cut( recognized, 1024, candidate ), 1024 - c.Linear );
	}
	EXPECT_EQ( CLinearCutOffFunction().Cut( 819, 511 ), 410 );
}

TEST( QualityClipper, SeldomRulesOutADigitOrACapital )
{
	const GraphemeSet common( "1 2 3 4 5 6 7 8 9 A B C D E F G H I J K L M N O P Q R S T U V W X Y Z" );
	for( const GraphemeCode recognized : common ) {
		for( const GraphemeCode candidate : common ) {
			if( candidate != recognized ) {
				EXPECT_LE( ClipValue( recognized, 0.9, candidate ), 256 ) << recognized << ' ' << candidate;
			}
		}
	}
	const int seven = FindGraphemeCode( "7" );
	EXPECT_EQ( ClipValue( seven, 1, FindGraphemeCode( "W" ) ), 1024 );
	EXPECT_EQ( ClipValue( seven, 0.5, FindGraphemeCode( "@" ) ), 1024 );
	EXPECT_EQ( ClipValue( seven, 0.25, FindGraphemeCode( "@" ) ), 0 );

	int count = 0;
	for( const GraphemeCode code : AllGraphemes ) {
		count += SimpleCutOffRule().Cut( seven, 1025, code ) != 0;			// above every threshold
	}
	EXPECT_EQ( count, 289 );
}
