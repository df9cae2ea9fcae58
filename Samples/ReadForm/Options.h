// What the user wants.
#pragma once
#include <Tessel/Languages.h>
#include <string>

struct COptions {
	std::string ImageFile;
	std::string Characters;
	Tessel::TLanguageId DictionaryLanguage = 0;
	int CellWidth = 0;
	int CellHeight = 0;
	bool PrintsVariants = false;
};

// A mistake leaves as a runtime_error whose text tells it. --help prints what there is, and ends the program.
COptions ReadOptions( int argc, char** argv );
