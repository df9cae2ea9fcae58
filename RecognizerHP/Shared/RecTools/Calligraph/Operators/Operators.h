// All that the operators of the structure language call: the values, functions and classes that programs know.
#pragma once
#include <Calligraph/ArcGenerator.h>
#include <Calligraph/CalligraphCompoundGenerator.h>
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Calligraph/CalligraphElement.h>
#include <Calligraph/CalligraphOrGenerator.h>
#include <Calligraph/LinearObject.h>
#include <Calligraph/PointGenerator.h>
#include <Calligraph/SegmentGenerator.h>
#include <Calligraph/WhiteDiffCalculator.h>
#include <Character/ImageTools.h>
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <Graphemes/GraphemeStyles.h>
#include <Interpreter/OperatorHandlers.h>
#include <Patterns/DiffFeatures.h>
#include <StructAnalyzer/ImportGenerator.h>
#include <StructCode/StructFirstLevelDecision.h>

// Programs can convert such a value, but nothing makes one.
class CHypothesesCollection : public CExtendableBase {
};

extern const COperatorRow OperatorRows[];
extern const int OperatorRowsCount;
