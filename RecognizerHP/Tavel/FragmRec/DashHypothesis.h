// Readings of parts that hold no words: one dash, or nothing.
#pragma once
#include <FragmRec/FragmentHypothesis.h>

class CDashHypothesis final : public CFragmentHypothesis {
public:
	CDashHypothesis( const CLeftContext& context, std::span<const CFragmentPart> parts ) :
		CFragmentHypothesis( context, parts ), part( parts.front() ) {}

	void Recognize() override;
	static VObj::CUnicodeString GetName() { return u"Dash"; }

	const CVectorLine& Line() const { return *part.Line; }
	// Both in the line's image. The rectangle is empty when there is no ink.
	int BaseLine() const;
	const VObj::CRect& Rect() const noexcept { return rect; }

private:
	const CFragmentPart part;
	VObj::CRect rect;

	int ReadDash();
	int RecognizeDash( CImageWithMetrics&, const VObj::CPtr<CVectorImage>& ) const;
};

class CEmptyHypothesis final : public CFragmentHypothesis {
public:
	using CFragmentHypothesis::CFragmentHypothesis;

	void Recognize() override { coveredParts = 1; }
	static VObj::CUnicodeString GetName() { return u"Empty"; }
};
