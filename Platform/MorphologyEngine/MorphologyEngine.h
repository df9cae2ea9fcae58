// The morphology engine of the small host. Its dictionaries are word lists (see WordList.h) among the shared files: the
// folder "Dictionaries" holds "English.txt" and its like, named after the languages, and "User/<name>.txt" for the
// user's own. A dialect without a list of its own has that of its language.
#pragma once

namespace Morphology {

// Enters "MorphologyEngine.5" and "MorphologyEngine.5.RecRequestProcessor" into the object factory.
void RegisterMorphologyEngine();
void UnregisterMorphologyEngine();

} // namespace Morphology
