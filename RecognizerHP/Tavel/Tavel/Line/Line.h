// A text line on its way from the page to its words: the image without its slant, the skeleton, what divides it, and
// the measures that everything behind it is judged by. A line is built once and then only read, but for the marks that
// its recognition leaves at the parts and gaps.
//
// All coordinates are pixels of the line's image unless stated otherwise.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Images/GapFinder.h>
#include <RecognizerHP/inc/IRecognizerRequestItem.h>
#include <Tavel/Division/VectorImageDivision.h>
#include <Tavel/Line/SpaceMode.h>
#include <Vector/VectorImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rational.h>
#include <VellObjects/Rect.h>
#include <cstdint>
#include <memory>
#include <span>

class CLeftContext;
class CLineFragment;
class CRLEBound;
struct CFragmentPart;

struct CLineDescription {
	enum TFlags : uint32_t {
		SearchesBaseRow = 0x1,
		HasSolidArea = 0x8,				// a black patch, an inch wide or more, covers the line
		IsCutBelow = 0x20,				// white rows were left out
		IsCutAbove = 0x40
	};

	int LineNumber = 0;					// in the request, from 1
	int CarriedValue = 0;				// the number of the last line before that had any text
	int ItemIndex = 0;					// of the request item
	VObj::CPoint Offset;				// of the image on the page
	int BaseLine = 0;
	int Height = 0;						// of the letters
	int UpperLimit = 0;					// where the lines above and below leave off
	int LowerLimit = 0;
	VObj::rational Resolution = 1;
	int AreaCellWidth = ILineGeometry::UnknownCellWidth;		// of a comb field; below 5 it isn't known either
	int ImageHeight = 0;
	int ImageWidth = 0;					// up to the end of the field: the image itself may end before
	int MirrorSum = 0;					// of a column on the page and its mirror image, if the line is read mirrored
	int ScaleExponent = 0;				// the image was scaled by this power of two
	int ContextLineKind = SpacesAreGaps;		// a TSpaceMode; the other two leave the line in one piece
	VObj::CArray<VObj::CRect> Rects;	// where the strokes of the form have stood
	uint32_t DescFlags = SearchesBaseRow;
};

// A stretch of the line between two word gaps.
struct LinePart {
	enum TBuildFlags : uint8_t { Undivided = 1 };
	enum TPartFlags : uint8_t {
		FixedSpaces = 0x02,				// the spaces stay as they were found
		MayBeDense = 0x30,				// and is no text then
		Marked = 0xC0					// its base line isn't followed, nor is an underline looked for
	};

	int Left = 0;
	int Right = 0;
	int WidestPiece = 0;				// between borders that no ink crosses
	uint8_t PartFlags = 0;
	uint8_t BuildFlags = 0;
	int FirstBorder = 0;				// of the line's division
	int LastBorder = 0;
};

class CLine : public VObj::IObject {
public:
	// False when the line can't be of this class.
	virtual bool Build() = 0;
	// The image of a part, its place in the line, and the bound at its end.
	virtual CRLEImage CalculateBounds( int part, VObj::CPoint& position, CRLEBound& ) = 0;
	virtual std::unique_ptr<CLineFragment> CreateFragments( const CLeftContext&, const CFragmentPart& ) = 0;
	virtual VObj::rational GetSlant() const = 0;
	// The width of the cells that the characters stand in, or -1.
	virtual int GetPitch() const { return -1; }
	// Tells word gaps from other ones. False when the line can't be of this class.
	virtual bool AnalyzeSpacing() = 0;
};

class CVectorLine : public CLine {
public:
	enum TFlags : uint32_t {
		Monospace = 0x10,				// it has a grid of cells: a CHandprintedMonospaceLine
		// Text between the strokes of a form, which it may touch more often in a tight frame.
		LooseFrame = 0x100,
		TightFrame = 0x200,
		CombField = 0x1000
	};
	// What may stand in a gap.
	enum TGapFlags : uint32_t { PossibleSpace = 0x1, SureSpace = 0x4 };

	// The image is without its slant, which is only remembered. The line has its skeleton, and is to be built.
	CVectorLine( const CRLEImage&, const CLineDescription&, uint32_t flags, int alphabetIndex, VObj::rational slant );

	const CLineDescription& Description() const noexcept { return description; }
	const CRLEImage& Image() const noexcept { return image; }
	uint32_t Flags() const noexcept { return flags; }
	// Which of the two grapheme sets of the language context the line is written in.
	int AlphabetIndex() const noexcept { return alphabetIndex; }

	VObj::CArray<LinePart>& Parts() noexcept { return parts; }
	const VObj::CArray<LinePart>& Parts() const noexcept { return parts; }
	VObj::CArray<CGap>& Gaps() noexcept { return gaps; }
	const VObj::CArray<CGap>& Gaps() const noexcept { return gaps; }
	const CVectorImage& VectorImage() const noexcept { return vectorImage; }
	const CVectorImageDivision& Division() const noexcept { return division; }

	// The base line as the text itself shows it, if the line was built in pieces.
	int BaseRow() const noexcept { return baseRow; }
	bool BaseRowAdjusted() const noexcept { return baseRowAdjusted; }
	VObj::rational StrokeWidth() const noexcept { return strokeWidth; }		// typical, along the rows
	TDistance PenWidth() const noexcept { return penWidth; }
	int SmallGapLimit() const noexcept { return smallGapLimit; }
	int WordGapLimit() const noexcept { return wordGapLimit; }				// wider gaps stand between words
	int LowerGapLimit() const noexcept { return lowerGapLimit; }			// wider gaps may
	int MeanWordGap() const noexcept { return meanWordGap; }				// -1 when there is none
	int MaxRowWeightDivisor() const noexcept { return maxRowWeightDivisor; }

	bool Build() override;
	CRLEImage CalculateBounds( int part, VObj::CPoint& position, CRLEBound& ) override;
	std::unique_ptr<CLineFragment> CreateFragments( const CLeftContext&, const CFragmentPart& ) override;
	VObj::rational GetSlant() const override { return slant; }
	// Of the widest plausible character.
	virtual int GetMaxCharWidth() const { return 2 * description.Height; }

	// The black pixels of some rows, weighed by where in the line these rows lie. The first one is the row firstRow of
	// an image with its own base row.
	int GetProfileCorrelation( int firstRow, std::span<const int> rowCounts, int imageBaseRow ) const;
	// Whether hardly anything stands between two borders.
	bool IsSmallInkRange( int firstBorder, int lastBorder ) const;
	// Whether there is but a stroke between them that rises to the right, or is level, and joins what lies on either
	// side.
	bool IsSingleStrokeRange( int firstBorder, int lastBorder ) const;

protected:
	VObj::CArray<LinePart> parts;
	CLineDescription description;
	CRLEImage image;
	uint32_t flags;
	int smallGapLimit;
	int baseRow;
	VObj::rational strokeWidth;
	VObj::CArray<CGap> gaps;
	int inkWidth = 0;					// the columns outside the gaps
	int wordGapLimit;
	int lowerGapLimit;
	int meanWordGap = -1;
	bool baseRowAdjusted = false;
	int alphabetIndex;
	CVectorImage vectorImage;
	CVectorImageDivision division;
	VObj::rational slant;
	TDistance penWidth = 0;
	VObj::CArray<int> rowWeights;
	int maxRowWeightDivisor = 0;

	static void SetGapClass( CGap&, CGap::TGapClass );
	void SetGapLimits( int word, int lower );
	// By its width, or by the shortest way over it if that isn't less than the cut limit.
	void ClassifyGaps( int wordLimit, int narrowLimit, int cutLimit );
	void ComputeMeanWordGap();
	// By the ink between wide gaps.
	int TypicalCharWidth() const;
	// The border between components whose white reaches from one column to the other; -1 when there is none.
	int FindBorderAround( int left, int right ) const;

private:
	void RemoveSpecks();
	void Divide();
	void FindGaps();
	void MeasureStrokeWidth();
	void WeighRows();
	bool IsDivided() const;
	void GradeBorders();
	void AdjustBaseRow();
	void AddPart( int firstBorder, int lastBorder );
};
