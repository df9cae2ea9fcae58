// The thresholds of the quality clipper. A grapheme's own threshold is 0.5 at most, and a wrong pattern often does better than
// that on a similar shape. So every pair in which the second grapheme could well be the right one has a threshold of its
// own, and the grapheme's threshold only spares what is rare and looks different.
#include <StructCode/QualityClipper.h>
#include <Graphemes/GraphemeSet.h>
#include <Graphemes/GridAccentTable.h>

namespace {

constexpr int never = 1024;			// no quality is above it

// A threshold in each of the two rules.
struct CThresholds {
	int Simple;
	int Linear;
};

// The graphemes that take part. All others rule out nothing and are never ruled out.
constexpr struct {
	GraphemeCode First;
	GraphemeCode Last;
} codeRanges[] = {
	{ 3, 8 }, { 10, 12 }, { 14, 62 }, { 64, 64 }, { 66, 68 }, { 70, 72 }, { 74, 81 }, { 83, 86 }, { 89, 92 }, { 95, 95 },
	{ 97, 101 }, { 103, 121 }, { 123, 123 }, { 124, 124 }, { 126, 126 }, { 131, 131 }, { 133, 133 }, { 134, 134 },
	{ 177, 177 }, { 193, 196 }, { 198, 208 }, { 210, 210 }, { 212, 221 }, { 223, 223 }, { 262, 265 }, { 277, 286 },
	{ 303, 303 }, { 327, 327 }, { 328, 328 }, { 331, 331 }, { 332, 332 }, { 337, 342 }, { 348, 348 }, { 350, 356 },
	{ 359, 364 }, { 367, 367 }, { 369, 375 }, { 377, 377 }, { 383, 387 }, { 391, 394 }, { 397, 397 }, { 398, 398 },
	{ 400, 400 }, { 401, 401 }, { 404, 413 }, { 422, 422 }, { 423, 423 }, { 426, 426 }, { 435, 435 }, { 442, 450 },
	{ 452, 452 }, { 458, 461 }, { 463, 463 }, { 466, 472 }, { 474, 474 }, { 475, 475 }, { 477, 477 }, { 480, 482 },
	{ 484, 487 }, { 532, 532 }, { 569, 569 }, { 570, 570 }, { 573, 573 }, { 575, 577 }, { 686, 686 }, { 751, 754 },
	{ 760, 760 }, { 802, 824 }, { 829, 829 }, { 830, 830 }, { 834, 834 }, { 835, 835 }, { 837, 837 }, { 838, 838 },
};

// ---- Graphemes ----

constexpr CThresholds usualGrapheme{ 511, 511 };
constexpr struct {
	GraphemeCode Code;
	CThresholds Thresholds;
} specialGraphemes[] = {
	{ FindGraphemeCode( "!" ), { 334, 503 } },
	{ FindGraphemeCode( "\"" ), { 372, 328 } },
	{ FindGraphemeCode( "-" ), { 307, 307 } },
	{ FindGraphemeCode( "I" ), { 486, 509 } }
};

// ---- Pairs of a recognised grapheme and a candidate: the first kind that a pair is of holds ----

// 0 where the rule has nothing special for the pair.
constexpr struct {
	GraphemeCode Recognized;
	GraphemeCode Candidate;
	CThresholds Thresholds;
} specialPairs[] = {
	{ FindGraphemeCode( "!" ), FindGraphemeCode( "(" ), { 511, 0 } },
	{ FindGraphemeCode( "!" ), FindGraphemeCode( ")" ), { 819, 0 } },
	{ FindGraphemeCode( "!" ), FindGraphemeCode( "I" ), { 0, 793 } },
	{ FindGraphemeCode( "01" ), FindGraphemeCode( "O" ), { 752, 523 } },
	{ FindGraphemeCode( "1" ), FindGraphemeCode( "l" ), { never, never } },
	{ FindGraphemeCode( "5" ), FindGraphemeCode( "S" ), { never, 723 } },
	{ FindGraphemeCode( "8" ), FindGraphemeCode( "B" ), { never, 952 } },
	{ FindGraphemeCode( "l" ), FindGraphemeCode( "1" ), { never, 921 } },
};

// Candidates that are always tried.
constexpr GraphemeSet protectedCandidates( "blt y1:" );

// The graphemes of a group, and the accented forms of its letters, pass for one another. So do all forms of one letter.
constexpr CThresholds lookAlikePair{ never, 921 };
constexpr const char* lookAlikeGroups[] = {
	"1 1_ I l | / ! i j ( ) [ ] { } J 7 t f integral",
	"' , \" \"1 dg / | 1 l",
	". , ' : ; dg -",
	"! : ; ? i j",
	"- _ ~ =",
	"= == != +- <= >= : Xi",
	"+ +- t T f X 4 tau",
	"# != H +- Ж",
	"% & 8 Z X /",
	"01 O O2 Q D C U a a1 6 dg sigma theta alpha @",
	"01 Ф phi theta Psi",
	"C G L ( < [ { e sub sub= in E1 Epsilon",
	"5 S s1 $ 8 & integral",
	"8 B в1 SS 3 & R theta inf",
	"2 Z г1 7 ? zeta arabic_2 Sigma",
	"3 Э } ) ] has sup xi arabic_3",
	"4 9 q g1 Ч ч1 y1 У Y A H",
	"6 61 Ь Ъ Б б1 G d д2 delta sigma",
	"U V u1 Ц И Y mu Upsilon upsilon/ sqrt",
	"n h N П Л pi pi1 cap eta/ Omega Omega1 2rom",
	"A Д Д3 Л Delta lambda lambda1",
	"E F E1 Epsilon Sigma Xi xi Еу in",
	"H N M K k k1 И Й й1 2rom",
	"W m Ш Щ Ж omega Psi pi1 inf",
	"P D R rho",
	"r r1 Г Г' T V tau",
	"X Y У y1 Ж gamma Upsilon Psi",
	"> >> >= sup sup= has ) 7",
	"< << <= sub sub= in ( L",
	"!sub !sup !in !has != Q",
	"OE oe Ю Ы",
};

// The digits and plain letters, of which most text consists, yield only to a nearly perfect result.
constexpr CThresholds commonCandidatePair{ 972, 819 };
constexpr GraphemeSet commonCandidates(
	"01 1 2 3 4 5 6 7 8 9 A B C D E F G H I J K L M N O P Q R S T U V W X Y Z a a1 d e f g1 h i j k l m n q r У t "
	"Б Г Д Ж И Й Л П Ф Ц Ч Ш Щ Ъ Ы Ь Э Ю Я д2 й1 в1 k1 г1 E1 б1 u1 r1 Д3 61 1_ y1 ч1 s1 O2" );

constexpr GraphemeSet clippedGraphemes = [] {
	GraphemeSet graphemes;
	for( const auto& range : codeRanges ) {
		for( int code = range.First; code <= range.Last; code++ ) {
			graphemes.Add( code );
		}
	}
	return graphemes;
}();

class CLookAlikes {
public:
	CLookAlikes()
	{
		uint32_t bit = 1;
		for( const GraphemeSet& group : groups ) {
			for( const GraphemeCode code : group ) {
				groupsOf[WithoutAccent( code )] |= bit;
			}
			bit <<= 1;
		}
	}

	bool Has( int code, int other ) const
	{
		const GraphemeCode letter = WithoutAccent( code );
		const GraphemeCode otherLetter = WithoutAccent( other );
		return letter == otherLetter || ( groupsOf[letter] & groupsOf[otherLetter] ) != 0;
	}

private:
	static constexpr std::array groups = [] {
		std::array<GraphemeSet, std::size( lookAlikeGroups )> sets;
		std::ranges::transform( lookAlikeGroups, sets.begin(), []( const char* names ) { return GraphemeSet( names ); } );
		return sets;
	}();
	static_assert( groups.size() <= 32 );

	std::array<uint32_t, GraphemeCodeCount> groupsOf{};		// a bit for each group that the letter belongs to

	static GraphemeCode WithoutAccent( int code ) { return GetGridAccentTable()[code].Base; }
};

const CLookAlikes& LookAlikes()
{
	static const CLookAlikes lookAlikes;
	return lookAlikes;
}

using TRule = int CThresholds::*;

int GraphemeThreshold( TRule rule, int code )
{
	for( const auto& special : specialGraphemes ) {
		if( special.Code == code ) {
			return special.Thresholds.*rule;
		}
	}
	return usualGrapheme.*rule;
}

template<TRule rule>
std::optional<int> FindThreshold( int recognized, int candidate )
{
	if( !clippedGraphemes.Has( recognized ) || !clippedGraphemes.Has( candidate ) ) {
		return std::nullopt;
	}
	if( recognized == candidate ) {
		return GraphemeThreshold( rule, recognized );
	}
	for( const auto& special : specialPairs ) {
		if( special.Recognized == recognized && special.Candidate == candidate && special.Thresholds.*rule != 0 ) {
			return special.Thresholds.*rule;
		}
	}
	if( protectedCandidates.Has( candidate ) ) {
		return never;
	}
	if( LookAlikes().Has( recognized, candidate ) ) {
		return lookAlikePair.*rule;
	}
	return commonCandidates.Has( candidate ) ? commonCandidatePair.*rule : GraphemeThreshold( rule, recognized );
}

} // namespace

const CQualityClipperEntry& SimpleCutOffRule()
{
	static const CSimpleCutOffFunction function;
	static const CQualityClipperEntry rule( function, FindThreshold<&CThresholds::Simple> );
	return rule;
}

const CQualityClipperEntry& LinearCutOffRule()
{
	static const CLinearCutOffFunction function;
	static const CQualityClipperEntry rule( function, FindThreshold<&CThresholds::Linear> );
	return rule;
}
