/*
 * Judges a checkmark field by laying a thickened image of the empty field over it and counting the
 * black left uncovered. CreateTemplate stores that image with its thresholds; Recognize scales it
 * to the field, crops both, looks for the shift with the largest overlap and compares the
 * remaining share of black with the threshold. The images stay run-length coded throughout, so
 * height is changed by transposing and scaling the width.
 */
#include <Checkmarks/AutoCheckmarkRecognizer.h>
#include <Checkmarks/Settings.h>
#include <ImageStructs/RLERowWriter.h>
#include <VectorGeometry/SplitRangeEvenly.h>
#include <cmath>

namespace {

// Writes the row with its end and returns the place behind it. The output may be the row itself, or lie before it.
CRLERun* ResampleRow( const CRLERun* run, const int* columns, int newWidth, CRLERun* const row )
{
	CRLERun* output = row;
	for( ; !run->IsRowEnd(); run++ ) {
		int start = columns[run->start];
		int end = columns[run->end];
		// Runs that meet after shrinking are joined with the one before, to keep the runs of a row
		// apart.
		if( output != row && start <= output[-1].end ) {
			start = ( --output )->start;
		}
		// A run that shrinks to nothing keeps one pixel, so thin strokes survive: if both its
		// bounds map to 3, it becomes 3-4. At the right edge the pixel has to be taken from the
		// left instead.
		if( start == end && end < newWidth ) {
			end++;
		} else if( start == end ) {
			start--;
			if( output != row && output[-1].end == start ) {
				continue;			// runs must not touch
			}
		}
		*output++ = { static_cast<int16_t>( start ), static_cast<int16_t>( end ) };
	}
	*output++ = RLERowEnd;
	return output;
}

// Scales both sides.
CRLEImage Resample( CRLEImage image, int width, int height )
{
	ResampleImageWidth( image, width );
	image = image.Transpose();
	ResampleImageWidth( image, height );
	return image.Transpose();
}

CRLEImage Thicken( CRLEImage image, int pixels )
{
	image.WidenRuns( pixels );
	image = image.Transpose();
	image.WidenRuns( pixels );
	return image.Transpose();
}

// The columns that both rows have black, with the first one moved to the right.
int CommonBlack( const CRLERun* a, int shift, const CRLERun* b )
{
	int common = 0;
	while( !a->IsRowEnd() && !b->IsRowEnd() ) {
		// The run that ends first is left behind, as nothing later can overlap it. A run 0-5
		// shifted by 2 is 2-7 and shares 3 columns with 4-10.
		const int end = std::min( a->end + shift, int( b->end ) );
		common += std::max( end - std::max( a->start + shift, int( b->start ) ), 0 );
		if( a->end + shift <= b->end ) {
			a++;
		} else {
			b++;
		}
	}
	return common;
}

// The most black that the template can cover, at any shift that keeps it about on the field.
int FindBestOverlapShift( const CRLEImageData& field, const CRLEImageData& pattern )
{
	const int reach = Settings::GetMatchOverBoundShift();
	const CRLERowTable fieldRows( field );
	const CRLERowTable patternRows( pattern );
	// The size difference lets the smaller image slide along the larger one, and the reach lets it
	// stick out. A template 22 wide on a field 20 wide with a reach of 3 is tried from -5 to 2.
	const int minX = -std::max( 0, pattern.Width() - field.Width() ) - reach;
	const int endX = std::max( 0, field.Width() - pattern.Width() ) + reach;
	const int minY = -std::max( 0, pattern.Height() - field.Height() ) - reach + 1;
	const int endY = std::max( 0, field.Height() - pattern.Height() ) + reach;
	int best = 0;
	VObj::CArray<int> overlaps;
	for( int dy = minY; dy < endY; dy++ ) {
		// One sum for each horizontal shift, collected over the rows of this vertical shift.
		overlaps.assign( std::max( endX - minX, 0 ), 0 );
		// Just the template rows that fall on the field: with dy = -2 the first is row 2.
		const int firstRow = std::max( 0, -dy );
		const int endRow = std::min( pattern.Height(), field.Height() - dy );
		for( int y = firstRow; y < endRow; y++ ) {
			if( patternRows[y]->IsRowEnd() || fieldRows[y + dy]->IsRowEnd() ) {
				continue;
			}
			for( int dx = minX; dx < endX; dx++ ) {
				overlaps[dx - minX] += CommonBlack( patternRows[y], dx, fieldRows[y + dy] );
			}
		}
		for( const int overlap : overlaps ) {
			best = std::max( best, overlap );
		}
	}
	return best;
}

void CropToBlack( CRLEImage& image )
{
	// The offsets are dropped, since the search over shifts finds the position again.
	int top = 0;
	int left = 0;
	image.TrimToBlack( top, left );
}

} // namespace

CRLEImage GetTemplateImage( const CAutoCheckmarkTemplate& pattern )
{
	return pattern.Image ? VObj::Cast<CRLEImageData>( pattern.Image ) : nullptr;
}

void ResampleImageWidth( CRLEImage& image, int newWidth )
{
	VObj::Verify( IsRLESize( newWidth, image->Height() ) );
	if( newWidth == image->Width() ) {
		return;
	}
	// One entry more than there are columns, because a run's end may equal the width.
	VObj::CArray<int> columns( image->Width() + 1 );
	SplitRangeEvenly( newWidth, image->Width(), columns.data() );
	CRLEImageData& body = *image.CopyOnWrite();
	const CRLERun* row = body.Rows();
	CRLERun* output = body.Rows();
	for( int y = 0; y < body.Height(); y++ ) {
		// The next row must be found before this one is overwritten. Writing in place works
		// because a run yields at most one run, so the output can't overtake the input.
		const CRLERun* const next = RLENextRow( row );
		output = ResampleRow( row, columns.data(), newWidth, output );
		row = next;
	}
	body.SetSize( newWidth, body.Height() );
}

void CAdvancedAutoCheckmarkRecognizer::CreateTemplate( const CRLEImage& emptyField, CAutoCheckmarkTemplate& result )
{
	VObj::Verify( static_cast<bool>( emptyField ) );
	// A tenth of the shorter side, rounded, up to the setting: 34 pixels give 3, 35 give 4.
	const int size = std::min( emptyField->Width(), emptyField->Height() );
	result.Image = Thicken( emptyField, std::min( ( size + 5 ) / 10, Settings::GetPatternExpandWidth() ) ).CopyOnWrite();
	result.BlackThreshold = Settings::GetBlackThreshold();
	result.SuspiciousDistance = Settings::GetSuspiciousDistance();
}

void CAdvancedAutoCheckmarkRecognizer::Recognize( const CRLEImage& image, const CAutoCheckmarkTemplate& emptyField,
	CCheckmarkResult& result )
{
	constexpr int minSize = 3;			// of a template that tells how large the field is

	CRLEImage field = image;
	CRLEImage pattern = GetTemplateImage( emptyField );
	if( pattern ) {
		// The template is larger than the empty field was by what its strokes have grown.
		const int extraWidth = std::max( pattern->Width() - emptyField.Geometry.width, 0 );
		// The growth of the strokes is added after scaling, not scaled with the field. An empty
		// field 100 wide with a template of 106 and a field of 120 gives 126.
		const int extraHeight = std::max( pattern->Height() - emptyField.Geometry.height, 0 );
		pattern = Resample( pattern, std::min( field->Width() + extraWidth, RLEMaxSize ),
			std::min( field->Height() + extraHeight, RLEMaxSize ) );
		CropToBlack( pattern );
	}
	// Cropping has to wait until here, as the template is scaled to the full size of the field.
	CropToBlack( field );
	if( !field ) {
		result = { ICheckmarkField::Empty, CCheckmarkResult::FullScore, 0 };
		return;
	}
	const bool isSizeKnown = pattern && pattern->Width() >= minSize && pattern->Height() >= minSize;
	const CRLEImageData& sized = isSizeKnown ? *pattern : *field;
	const double area = static_cast<double>( sized.Width() ) * sized.Height();
	const int covered = pattern ? FindBestOverlapShift( *field, *pattern ) : 0;
	// With 500 black pixels, 380 of them covered, and an area of 40 by 50, this is 6 percent.
	// Without a template all the black counts.
	const double percentage = ( field.GetBlackPixelCount() - covered ) * 100.0 / area;

	const double threshold = emptyField.BlackThreshold;
	result.State = percentage >= threshold ? ICheckmarkField::Marked : ICheckmarkField::Empty;
	// Close to the threshold the state is still given, but with score 0. At threshold 5 and
	// distance 1.5, 6 percent is marked with score 0.
	result.Score = std::abs( percentage - threshold ) <= emptyField.SuspiciousDistance ? 0 : CCheckmarkResult::FullScore;
	result.BlackPercentage = static_cast<int>( std::clamp( percentage, 0.0, 100.0 ) + 0.5 );
}
