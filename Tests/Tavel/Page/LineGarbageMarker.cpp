#include <ImageStructs/RasterImage.h>
#include <Support/Errors.h>
#include <Tavel/Line/Line.h>
#include <Tavel/Page/LineGarbageMarker.h>
#include <gtest/gtest.h>

namespace {

using CRects = VObj::CArray<VObj::CRect>;

constexpr VObj::CRect everywhere{ INT_MIN, INT_MIN, INT_MAX, INT_MAX };

// Letters of 20 rows.
CTextLineDescriptionExt MakeLine( int upper )
{
	CTextLineDescriptionExt line;
	line.UpperLimit = upper - 30;
	line.Upper = upper;
	line.Lower = upper + 20;
	line.LowerLimit = upper + 60;
	return line;
}

// For each black rectangle, from left to right, whether it is garbage.
std::string Judge( const CLineGarbageMarker& marker, const CRects& rects )
{
	CRasterImage raster( 200, 90 );
	for( const VObj::CRect& rect : rects ) {
		for( int y = rect.top; y < rect.bottom; y++ ) {
			for( int x = rect.left; x < rect.right; x++ ) {
				raster.SetBlack( x, y );
			}
		}
	}
	VObj::CTreeBase areas;
	FindLineAreas( RasterToRLEImage( raster ), areas );
	std::string verdicts( rects.size(), '?' );
	for( size_t i = 0; i < rects.size(); i++ ) {
		for( VObj::CTreeBase* node = areas.FirstChildNode(); node != nullptr; node = node->NextNode() ) {
			const auto& area = static_cast<const CConnectedAreaExt&>( *node );
			if( static_cast<const VObj::CRect&>( area ) == rects[i] ) {
				verdicts[i] = marker.IsGarbage( area ) ? 'x' : '.';
			}
		}
	}
	return verdicts;
}

} // namespace

TEST( LineGarbageMarker, KeepsWhatBelongsToLetters )
{
	const CTextLineDescriptionExt line = MakeLine( 100 );
	const CLineGarbageMarker marker( line, nullptr, nullptr, 0, everywhere );
	const struct {
		CRects rects;
		const char* verdicts;
	} cases[] = {
		{ { { 10, 30, 20, 50 }, { 30, 20, 40, 60 } }, ".." },
		{ { { 10, 15, 20, 50 }, { 12, 4, 18, 9 }, { 50, 4, 56, 9 } }, "..x" },			// accents
		{ { { 10, 30, 16, 52 }, { 11, 60, 15, 66 }, { 50, 60, 54, 66 } }, "..x" },		// marks under letters
		{ { { 10, 60, 40, 62 } }, "." },												// a stroke
		{ { { 10, 52, 11, 53 }, { 20, 52, 22, 53 }, { 30, 40, 31, 41 } }, "x.." }		// specks
	};
	for( const auto& [rects, verdicts] : cases ) {
		EXPECT_EQ( Judge( marker, rects ), verdicts ) << rects[0].left << "," << rects[0].top;
	}
}

TEST( LineGarbageMarker, LeavesOthersTheirs )
{
	const CRects letters{ { 10, 30, 20, 50 }, { 30, 30, 40, 50 } };
	const CTextLineDescriptionExt line = MakeLine( 100 );
	const CTextLineDescriptionExt previous = MakeLine( 60 );
	const CTextLineDescriptionExt next = MakeLine( 140 );
	const CLineGarbageMarker inText( line, &previous, &next, 0, everywhere );
	EXPECT_EQ( inText.UpperLimit(), 10 );
	EXPECT_EQ( inText.LowerLimit(), 70 );
	EXPECT_EQ( Judge( inText, letters ), ".." );
	EXPECT_EQ( Judge( inText, { { 10, 0, 20, 12 }, { 30, 65, 40, 80 }, { 50, 0, 60, 40 } } ), "xx." );

	const CLineGarbageMarker inFrame( line, nullptr, nullptr, CVectorLine::TightFrame, everywhere );
	EXPECT_EQ( Judge( inFrame, { { 10, 60, 40, 62 }, { 50, 40, 60, 57 } } ), "x." );
	EXPECT_EQ( Judge( { line, nullptr, nullptr, 0, { 25, 0, 200, 45 } }, letters ), "x." );
	EXPECT_EQ( Judge( { line, nullptr, nullptr, 0, { 15, 0, 200, 45 } }, letters ), ".." );		// the first one reaches into it
	EXPECT_EQ( Judge( { line, nullptr, nullptr, 0, { 0, 0, 25, 45 } }, letters ), ".." );		// text may run on

	CTextLineDescriptionExt marked = line;
	marked.HostMarks = { { 5, 25, 0, IGeometryMark::AtLeftEdge, {} }, { 100, 110, 0, IGeometryMark::Inside, {} } };
	marked.LowerFrameRect = { 0, 122, 200, 132 };
	const CLineGarbageMarker besideMarks( marked, nullptr, nullptr, 0, everywhere );
	EXPECT_EQ( Judge( besideMarks, letters ), "x." );
	EXPECT_EQ( Judge( besideMarks, { { 101, 30, 109, 50 }, { 112, 30, 118, 50 }, { 130, 53, 180, 55 } } ), "x.x" );

	marked.Upper = marked.Lower;
	EXPECT_INTERNAL_ERROR( CLineGarbageMarker( marked, nullptr, nullptr, 0, everywhere ) );
}
