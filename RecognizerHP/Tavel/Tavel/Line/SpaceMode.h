// What the gaps of a line are read as. All but the first are for a line that the host says is one word.
#pragma once

enum TSpaceMode {
	SpacesAreGaps,				// wide gaps part the words, and the context corrects that
	NoSpaces,
	SpacesAreCharacters			// a language has the space among its letters
};
