// A line of free handwriting. Which of its gaps stand between words is told by their widths.
#pragma once
#include <Tavel/Line/Line.h>

class CHandprintedLine final : public CVectorLine {
public:
	using CVectorLine::CVectorLine;

	bool AnalyzeSpacing() override;
};
