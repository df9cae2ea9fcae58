/*
 * Defines the sets of graphemes by shape, as constants that the compiler works out from grids and
 * from the table of accents. Being constants, they are ready before any initialiser that runs at
 * start-up, and a misspelt name stops the build. A set that is made from others must stand below
 * them. The header has to be included here: its extern declarations give these constexpr objects
 * external linkage, which they would not have by themselves.
 */
#include <Graphemes/GraphemeClasses.h>
#include <Graphemes/GridAccentRecords.h>

namespace {

// The set and the accented forms of its members.
constexpr GraphemeSet WithAccentedForms( const GraphemeSet& set )
{
	GraphemeSet result = set;
	for( const GraphemeCode code : AllGraphemes ) {
		const CGridAccent& accent = GridAccentRecords[code];
		// The base is looked for in the given set and not in the growing result, so the order of
		// codes doesn't matter and only one step is taken: if B has the base A, and C the base B,
		// then a set of A alone gains B but not C. The comparisons rely on the order of the accent
		// kinds.
		if( AK_None < accent.Kind && accent.Kind <= AK_LastMark && set.Has( accent.Base ) ) {
			result.Add( code );
		}
	}
	return result;
}

// The set and all letters whose accent stands apart from them.
constexpr GraphemeSet WithDetachedAccents( const GraphemeSet& set )
{
	GraphemeSet result = set;
	for( const GraphemeCode code : AllGraphemes ) {
		const CGridAccent& accent = GridAccentRecords[code];
		// The set is not asked here, unlike in WithAccentedForms: a letter is added for its own
		// accent, whether or not its base is a member. Bit 0 of Flag must be clear.
		if( AK_None < accent.Kind && accent.Kind <= AK_Cedilla && ( accent.Flag & 1 ) == 0 ) {
			result.Add( code );
		}
	}
	return result;
}

} // namespace

constexpr GraphemeSet ComplexGraphemes = WithAccentedForms( GraphemeSet(
	"01 2 3 4 5 6 8 9 A B D E E1 F G M O P Q R S W X Y Z << >> a a1 d e g g1 q Б Ф Ч Я б б1 Л Ж (c) (R) TM # $ % & "
	"&1 + ? ?1 @ J нм д2 $1 pm в1 г1 Еу SS o_ Yen ii: i:i: Д1 ч1 D-1 d-1 d-2 Атат Отат gamma Delta delta zeta eta "
	"kappa Л1 lambda lambda1 mu Xi xi pi rho rho1 Sigma sigma1 upsilon chi Omega Euro c/o ar_Z ar_Ti ar_ti ar_k "
	"ar_di ar_Di ar_tch ar_n1 ar_sh ar_J ar_j ar_Ts ar_ts ar_q ar_F ar_f alef Sheqel tet ayin tsadif pe tsadi qof "
	"shin shin1 lamed memf mem samekh pef 01rev 2rev 3rev 4rev 5rev 6rev 9rev %rev ?rev Yat Yat1 Г) К-2 П) За Ха "
	"Тц К-1 Ч-1 Ут B2 b2 k-2 ar_v ar_V1 Ч,1 D2 d2" ) );
constexpr GraphemeSet StickGraphemes( "| I l 1 l1 |1 ar_l" );
constexpr GraphemeSet NarrowGraphemes( "| 1 l I l1 [ ] ! !1 l2 i, vav nunf ar_l" );
constexpr GraphemeSet DashLikeGraphemes( "- blt ч- ' ` \" / \\ ar_! ar_?" );
constexpr GraphemeSet LowPunctuationGraphemes( ". , : ; ;rev ,rev ar_: -" );
constexpr GraphemeSet RaisedQuoteGraphemes( "\"1" );
// The square brackets come in with NarrowGraphemes already; naming a grapheme twice does no harm,
// as it sets the same bit.
constexpr GraphemeSet NarrowOrPunctuationGraphemes =
	DashLikeGraphemes | LowPunctuationGraphemes | RaisedQuoteGraphemes | NarrowGraphemes | GraphemeSet( "( ) { } [ ]" );
// UNKNOWN is a member, so a test for small marks, or for MarkOrBracketGraphemes below, also holds
// for an unrecognised character.
constexpr GraphemeSet SmallMarkGraphemes( "\" ' * + , - . : ; ^ _ ~ blt ` \"1 -- UNKNOWN =" );
constexpr GraphemeSet SlashAndBracketGraphemes( "/ ( ) [ ] { }" );
constexpr GraphemeSet MarkOrBracketGraphemes = SmallMarkGraphemes | SlashAndBracketGraphemes;
constexpr GraphemeSet VerticalStrokeGraphemes( "l | I 1 l1 t" );
constexpr GraphemeSet SymbolGraphemes(
	"\" \"1 % TM нм Ы ii: i:i: i: prm c/o IJ ij << >> 1of2 1of4 3of4 1of8 3of8 5of8 7of8 l.l" );
// The grid gives only the signs and letters that the table of accents doesn't bring in; accented
// letters need not be listed.
constexpr GraphemeSet MultiPartGraphemes = WithDetachedAccents( GraphemeSet(
	"! % : ; = ? j +- ri ri^ ri: o_ ii: i:i: -% ri/ ri` !1 ?1 ij 'n |1 arr_UD_ div ~= == <= >=" ) );
constexpr GraphemeSet OwnMarkGraphemes( "i j e: E: Й й1 U: u1: I:" );
constexpr GraphemeSet BaselinePunctuationGraphemes( ". , --" );
constexpr GraphemeSet DoubleQuoteGraphemes( "\" \"1" );
constexpr GraphemeSet PunctuationGraphemes( "! % : ; - _ , . ~ ` ' ^ \" \"1 -- = ? %" );
constexpr GraphemeSet ApostropheGraphemes( "'" );
constexpr GraphemeSet DotLikeGraphemes( ". , ; : ' blt ar_: dg" );
// The sets are joined first, so that accented forms are looked for with the members of all three
// as bases.
constexpr GraphemeSet SmallDetachedGraphemes =
	WithAccentedForms( ApostropheGraphemes | DotLikeGraphemes | GraphemeSet( "arabic_0" ) );
constexpr GraphemeSet WideLetterGraphemes(
	"01 2 4 5 6 8 9 = ? @ A B D E F G H I K M N O P Q R S T W X Y Z а a1 d e f g1 h j m n q y << >> Б Д Ж И Ф Ц Ч "
	"Ш Ъ Ы Ь Э Ю Я д2 SS Еу Е1 б1 u1 Д3 Euro" );
constexpr GraphemeSet CrossedGraphemes( "i +" );
constexpr GraphemeSet CrossedOrOpenGraphemes = CrossedGraphemes | GraphemeSet( "3 7 9 Ч P C 61 Г V У" );
constexpr GraphemeSet AccentedVariantGraphemes( "a1 й1" );
constexpr GraphemeSet DoubleStrokeGraphemes( "n U Н И П Ц Н, u1" );
constexpr GraphemeSet TripleStrokeGraphemes( "m Ш Щ" );
