// What a form has printed for a field. The host tells it twice: for the parameter set (IRecognizerParams::GetFieldKind),
// where it decides how the text is cut into characters, and for each line (ILineGeometry::GetKind), where it tells what the
// line's rectangles bound. No kind erases anything: see IRecognizerRequestItem for that.
//
// Only the three questions below tell the kinds apart, and they answer for the values without a name as well.
#pragma once

enum TFieldKind {
	FK_Free = 0,				// nothing is printed
	FK_OnRule = 1,				// free text on a rule
	FK_InBox = 2,				// free text in one box
	FK_Cells = 10,				// cells that leave no strokes in the image
	FK_Boxes = 11,				// a box for each character
	FK_Comb = 12,				// a rule with teeth between the cells
	FK_CombInBox = 13,			// the same in a box; read as FK_Boxes is
	FK_JoinedBoxes = 14			// boxes that share their walls; read as FK_Boxes is
};

// Each character stands in a cell of its own. Empty cells between two characters are one space, however many they are; which
// cell a character stands in, its rectangle tells. A line in which no grid of cells is found is read as free text.
constexpr bool IsCombKind( int kind ) { return kind >= FK_Cells; }
// The text doesn't leave its boxes: ink beyond them belongs to something else.
constexpr bool IsBoxedKind( int kind )
{
	return kind == FK_InBox || kind == FK_Boxes || kind == FK_CombInBox || kind == FK_JoinedBoxes;
}
// The text stands on a rule, which bounds it below only.
constexpr bool IsRuledKind( int kind ) { return kind == FK_OnRule || kind == FK_Comb; }
