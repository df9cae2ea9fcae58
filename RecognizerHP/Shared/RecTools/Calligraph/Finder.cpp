/*
 * Defines the step counter that all finders of the process share.
 */
#include <Calligraph/Finder.h>

int GeneratorStepBudget = 0;
