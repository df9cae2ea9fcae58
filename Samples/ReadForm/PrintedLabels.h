// A form tells what to write where. Who wants the writing doesn't want these words. They are known by how evenly their letters
// stand, whatever their size and font.
#pragma once
#include "BoxedFields.h"

// Erases them from a normalized image. Where most is writing, they must also be lower, for some of it happens to be even.
void ErasePrint( CInkImage&, const std::vector<CBoxedField>& );
// Erases whatever is lower, but for the marks beside higher letters.
void EraseLowWords( CInkImage&, int leastHeight );
