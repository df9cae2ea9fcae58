// The graphemes that code all over the system compares with.
#pragma once
#include <Graphemes/GraphemeSet.h>

namespace CommonGraphemeCodes {

// This is a defined code and not 0, since the lookup refuses 0. A test for 0 doesn't catch it, and
// it is a member of AllGraphemes and HandprintGraphemes.
inline constexpr GraphemeCode Unknown = FindGraphemeCode( "UNKNOWN" );		// no grapheme at all
inline constexpr GraphemeCode NewLine = FindGraphemeCode( "NewLine" );
inline constexpr GraphemeCode Hyphen = FindGraphemeCode( "-" );
inline constexpr GraphemeCode Bar = FindGraphemeCode( "|" );
// Two bars are one grapheme with a name of its own, not a sequence of two Bar codes; the same goes
// for three.
inline constexpr GraphemeCode TwoBars = FindGraphemeCode( "||" );
inline constexpr GraphemeCode ThreeBars = FindGraphemeCode( "|||" );
inline constexpr GraphemeCode LongDash = FindGraphemeCode( "--" );
inline constexpr GraphemeCode Period = FindGraphemeCode( "." );
inline constexpr GraphemeCode Comma = FindGraphemeCode( "," );
// One, CapitalI and Bar are different codes although their shapes are close. To take them for the
// same, compare their representatives in GetCutClassMap.
inline constexpr GraphemeCode One = FindGraphemeCode( "1" );
inline constexpr GraphemeCode CapitalI = FindGraphemeCode( "I" );
inline constexpr GraphemeCode ClosingParenthesis = FindGraphemeCode( ")" );
// The digit 0 shares this code, so a comparison with it can't tell the digit from the letter.
inline constexpr GraphemeCode CapitalO = FindGraphemeCode( "O" );
inline constexpr GraphemeCode SmallI = FindGraphemeCode( "i" );
inline constexpr GraphemeCode Bullet = FindGraphemeCode( "blt" );
// Belongs to CheckmarkGraphemes like the codes below, as the plain counterpart of DirtFramed and
// DirtCircle; "@Hp" leaves it out.
inline constexpr GraphemeCode Dirt = FindGraphemeCode( "Dirt" );

// Checkmarks: in a frame, without one, in a circle.
inline constexpr GraphemeCode Check = FindGraphemeCode( "Check" );
inline constexpr GraphemeCode Cross = FindGraphemeCode( "Cross" );
inline constexpr GraphemeCode CheckFramed = FindGraphemeCode( "CheckFramed" );
inline constexpr GraphemeCode CrossFramed = FindGraphemeCode( "CrossFramed" );
inline constexpr GraphemeCode Frame = FindGraphemeCode( "Frame" );
inline constexpr GraphemeCode DirtFramed = FindGraphemeCode( "DirtFramed" );
inline constexpr GraphemeCode CheckCircle = FindGraphemeCode( "CheckCircle" );
inline constexpr GraphemeCode CrossCircle = FindGraphemeCode( "CrossCircle" );
// Only the circle has a code of this kind; there is none among the framed ones.
inline constexpr GraphemeCode FillCircle = FindGraphemeCode( "FillCircle" );
inline constexpr GraphemeCode Circle = FindGraphemeCode( "Circle" );
inline constexpr GraphemeCode DirtCircle = FindGraphemeCode( "DirtCircle" );

} // namespace CommonGraphemeCodes

// The single bar is not a member, so code that wants bars of any number has to test Bar too.
inline constexpr GraphemeSet BarGroupGraphemes( "|| |||" );
