/*
 * Reads parts of lines after their images were changed, and judges whether the strokes removed
 * from them were an underline. Recognize turns one part after the other into a line and hands it
 * to the reader, up to the first part that fails. The readings then give the context, the covered
 * parts and the totals. For underlines, CreatePartLine also gathers over the parts whether a
 * stroke was found and whether it was beyond doubt.
 */
#include <FragmRec/ComplexHypothesis.h>
#include <Tavel/Line/LineCreation.h>
#include <Tavel/Line/UnderlineFinder.h>
#include <Vector/Vectorizer.h>
#include <algorithm>
#include <climits>

using namespace VObj;

void CComplexHypothesis::Recognize()
{
	for( const CFragmentPart& part : parts ) {
		CPtr<CVectorLine> line;
		{
			// The guard covers only the making of the line and is gone before the reader starts.
			const CVectorizerMemoryGuard guard;
			line = CreatePartLine( part );
		}
		if( line == nullptr || !reader.RecognizeFragment( line, part.Flow ) ) {
			break;
		}
	}
	reader.Flush();
	leftContextAfter = reader.LeftContext();
	coveredParts = CountCoveredParts();
	CReadingSum sum;
	for( const auto& reading : Hypotheses() ) {
		sum.Add( reading->Totals() );
	}
	totals = sum.Totals();
}

int CComplexHypothesis::CountCoveredParts()
{
	if( Hypotheses().empty() ) {
		return 0;
	}
	// The reader may stop early, so the line where the last reading ended tells how far it came.
	// If that is the third part's line, three parts are covered.
	const int lastLine = Hypotheses().back()->LeftContextAfter().Place.LineNumber;
	const auto part = std::ranges::find( parts, lastLine,
		[]( const CFragmentPart& candidate ) { return candidate.Line->Description().LineNumber; } );
	Verify( part != parts.end() );
	return static_cast<int>( part - parts.begin() ) + 1;
}

CPtr<CVectorLine> CUnderlineHypothesis::CreatePartLine( const CFragmentPart& part )
{
	// What moves into the part's coordinates is balanced by the offset: with an origin of 20, a
	// base line at 50 becomes 30 and Offset.y grows by 20.
	CLineDescription description = part.Line->Description();
	description.Offset.x += part.Origin.x;
	description.Offset.y += part.Origin.y;
	description.ImageWidth -= part.Origin.x;
	description.ImageHeight = part.Image->Height();
	description.BaseLine = std::clamp( description.BaseLine - part.Origin.y, 0, part.Image->Height() );
	description.UpperLimit -= part.Origin.y;
	description.LowerLimit -= part.Origin.y;
	for( CRect& rect : description.Rects ) {
		rect.Offset( -part.Origin.x, -part.Origin.y );
	}
	description.DescFlags &= ~CLineDescription::SearchesBaseRow;

	CUnderlineFinder finder( part.Image, description.Height, description.BaseLine );
	finder.AddCandidate( { 0, 0, part.Image->Width(), part.Image->Height() } );
	if( !finder.ProcessCandidates() ) {
		return {};
	}
	const LinePart& record = part.Record();
	isUnderlineFound = true;
	// One doubtful part makes the whole hypothesis doubtful. The leading colons are needed because
	// the member of the same name hides the function.
	isUnderlineConfident = isUnderlineConfident
		&& ::IsUnderlineConfident( finder, description.Height, description.BaseLine, record.Right - record.Left );
	const CVectorLine& line = *part.Line;
	return CreateLine( finder.Image(), description, line.Flags(), line.AlphabetIndex(), line.GetSlant() );
}

bool IsUnderlineConfident( const CUnderlineFinder& finder, int lineHeight, int baseRow, int partWidth )
{
	int covered = 0;
	bool isLow = false;
	for( const CUnderlineFinder::CCandidate& candidate : finder.Candidates() ) {
		CUnderlineFinder::CPieces pieces = candidate.pieces;
		std::ranges::stable_sort( pieces, {}, []( const CUnderlineFinder::CPiece& piece ) { return piece.rect.left; } );
		int previousRight = INT_MIN;
		for( const CUnderlineFinder::CPiece& piece : pieces ) {
			// Overlap with the piece before isn't counted again: 0 to 50 and 40 to 90 give 50 + 40
			// = 90.
			covered += std::max( 0, piece.rect.right - std::max( piece.rect.left, previousRight ) );
			previousRight = piece.rect.right;
			isLow = isLow || piece.rect.bottom >= baseRow - lineHeight / 5;
		}
	}
	// At a line height of 30, up to 90 covered columns are too few, and up to 150 need a piece
	// that comes near the base row. Beyond that, nine tenths of the part's width or 360 columns
	// are enough.
	if( covered <= 3 * lineHeight || ( covered <= 5 * lineHeight && !isLow ) ) {
		return false;
	}
	return covered >= partWidth * 9 / 10 || covered >= 12 * lineHeight;
}
