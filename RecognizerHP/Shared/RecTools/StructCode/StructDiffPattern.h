// Decides between two graphemes by a program of the structure language and trained planes. The program either decides at once,
// or describes the pair by numbers. These are weighed by the plane for the writing styles in which the two were recognised.
#pragma once
#include <StructCode/StructCode.h>
#include <optional>

class CStructDiffPattern;

class CSeparatingPlane {
public:
	static constexpr int ClearLevel = 80;				// of a program that has decided
	static constexpr int FullConfidence = 10240;

	// The variants of the ids are writing styles.
	CSeparatingPlane( const CStructDiffPatternCode& code, CPatternId first, CPatternId second ) :
		code( code ), first( first ), second( second ) {}

	CPatternId First() const { return first; }
	CPatternId Second() const { return second; }
	bool HasWeights() const { return !weights.empty(); }

	// Above 0 for the first grapheme, below 0 for the second one, NoDiffLevel when it can't tell.
	int Compare( CDiffFeatures&, CImageTools&, int& confidence ) const;
	void Serialize( VObj::CArchive& );

private:
	const CStructDiffPatternCode& code;
	const CPatternId first, second;
	VObj::CArray<int32_t> weights;
	std::optional<VObj::CArray<double>> neutralValues;	// of features that are undefined; none when there are no such ones
	int32_t freeTerm = 0;
	int32_t verdictDivisor = 0;
	int32_t negativeScale = 0;							// what the confidence is measured by, for each sign of the sum
	int32_t positiveScale = 0;

	double Weigh( const VObj::CFastArray<int32_t, 10>& features ) const;
};

class CStructDiffPattern {
public:
	// With new planes.
	CStructDiffPattern( const CStructDiffPatternCode&, int planesPerStylePair );

	// Replaces the planes by ones without weights, for each pair of styles that can meet in one text.
	void CreateSeparatingPlanes();

	const CStructDiffPatternCode& Code() const { return code; }
	std::span<CSeparatingPlane> Planes() { return planes; }
	std::span<const CSeparatingPlane> Planes() const { return planes; }
	// The plane with this number for a pair of styles, or null. Undefined graphemes and styles are an internal error.
	const CSeparatingPlane* FindSeparatingPlane( CPatternId first, CPatternId second, int number = 0 ) const;

private:
	const CStructDiffPatternCode& code;
	const int planesPerStylePair;
	std::vector<CSeparatingPlane> planes;
};
