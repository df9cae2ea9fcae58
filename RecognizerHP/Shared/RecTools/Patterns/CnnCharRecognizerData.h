// The trained networks of the character recogniser and the graphemes that each of them knows. They are items of the
// model data, which are loaded once and shared. One that is missing is a CFileException with its name.
#pragma once
#include <CnnGrapheme/CnnGrapheme.h>
#include <Graphemes/GraphemeSet.h>

enum TCnnModelKind {
	CMK_Numbers = 0,
	CMK_Latin = 1,
	CMK_LatinFull = 2,
	CMK_CyrillicLight = 3,
	CMK_Cyrillic = 4,
	CMK_Greek = 5
};

VObj::CPtr<const ICnnGraphemeClassifier> GetCnnGraphemeClassifier( TCnnModelKind );
GraphemeSet GetCnnGridSet( TCnnModelKind );
VObj::CPtr<const ICnnGraphemeSetsChooser> GetCnnGraphemeSetsChooser( const VObj::CUnicodeString& itemName );
