// Text lines for tests: drawn, and filled as far as they can be without the page that they stand on.
#pragma once
#include <Tavel/Line/Line.h>
#include <string>

class CTestLine : public CVectorLine {
public:
	// The strokes of a pen, as polylines: "0,0 10,0 10,10 / 5,5 5,8". The letters are as high as the image up to the
	// base line.
	CTestLine( const std::string& polylines, int penWidth, int baseLine, bool hasNoPunctuation = false );

	// Makes it a line in one part. Its gaps are the white columns.
	bool Build() override;
	bool AnalyzeSpacing() override { return true; }

	void SetRowWeights( VObj::CArray<int> weights ) { rowWeights = std::move( weights ); }

private:
	const bool hasNoPunctuation;

	CTestLine( const CRLEImage&, int penWidth, int baseLine, bool hasNoPunctuation );
};

// The parts from left to right by the columns that their chains reach, and the kinds of the borders: "2 0..20 1 20..35
// 2".
std::string Describe( const CVectorImageDivision& );
// What contradicts the rules of a division in this one; empty if it is sound.
std::string FindFault( const CVectorImageDivision& );
