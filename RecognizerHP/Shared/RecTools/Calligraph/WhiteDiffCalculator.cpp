/*
 * Turns hypotheses into lengths inside a rectangle. For the white part, a tree of hypotheses is
 * flattened into a sorted list of segments, and a segment of the first list counts when a binary
 * search finds no counterpart in the second. For the black part there is no list: the edge locks
 * of the image objects are complemented or subtracted. The two features at the end divide such a
 * difference by a scale. Both differences are one-sided, so exchanging the hypotheses can change
 * the result.
 */
#include <Calligraph/CalligraphOrGenerator.h>
#include <Calligraph/WhiteDiffCalculator.h>
#include <StructAnalyzer/Element.h>
#include <StructAnalyzer/ImportGenerator.h>
#include <VellObjects/Sort.h>

using VObj::Verify;

namespace {

// Segments that begin at the same point count as the same one. That makes no order of all segments, but the trained
// features know it so.
int CompareSegments( const CImageSegment& a, const CImageSegment& b )
{
	// Equal starts outweigh unequal ends: (1,1)-(5,5) and (1,1)-(9,2) give 0, although a segment
	// from elsewhere to (7,0) sorts between them. Different starts with the same end give 0 as
	// well.
	return a.source == b.source ? 0 : a.dest.x != b.dest.x ? a.dest.x - b.dest.x : a.dest.y - b.dest.y;
}

int LengthInRect( const CImageSegment& segment, CImageRect rect )
{
	return SegmentLengthInRect( segment.source, segment.dest, rect );
}

} // namespace

// ---- White ----------------------------------------------------------------------------------------------------------

CWhiteDiffCalculator::CWhiteDiffCalculator( const CCompoundHypothesis& first, const CCompoundHypothesis& second ) :
	first( Collect( first ) ), second( Collect( second ) )
{
	// That of a pattern which did not match belongs to no analysis.
	Verify( !first.HasInstance() || !second.HasInstance() || &first.Instance().Context() == &second.Instance().Context() );
}

CWhiteDiffCalculator::CSegments CWhiteDiffCalculator::Collect( const CCompoundHypothesis& hypothesis )
{
	CSegments segments;
	AddHypothesis( hypothesis, segments );
	// Brings repeats together, as std::unique drops only neighbours, and those by operator==, not
	// by CompareSegments. Since the comparison is no consistent order, the sequence depends on the
	// algorithm; another sort could change the features.
	VObj::QuickSort( segments, CompareSegments );
	segments.erase( std::unique( segments.begin(), segments.end() ), segments.end() );
	return segments;
}

// Descends to the linear hypotheses, which alone supply segments. Undefined ones and points add
// nothing, and of an alternative only the chosen branch counts.
void CWhiteDiffCalculator::AddHypothesis( const CHypothesis& hypothesis, CSegments& output )
{
	if( !hypothesis.IsDefined() || dynamic_cast<const CPointHypothesis*>( &hypothesis ) != nullptr ) {
		return;
	}
	if( const auto* const linear = dynamic_cast<const CLinearHypothesis*>( &hypothesis ) ) {
		AddLinearObject( *linear->LinearPtr(), output );
	} else if( const auto* const compound = dynamic_cast<const CCompoundHypothesis*>( &hypothesis ) ) {
		for( const CSubHypothesisInfo& info : compound->SubHypotheses() ) {
			AddHypothesis( info.Hypothesis(), output );
		}
	} else if( const auto* const alternative = dynamic_cast<const COrHypothesis*>( &hypothesis ) ) {
		AddHypothesis( alternative->Chosen(), output );
	} else {
		const auto* const import = dynamic_cast<const CImportHypothesis*>( &hypothesis );
		// A kind that is not handled above fails here instead of being left out of the length
		// unnoticed.
		Verify( import != nullptr );
		AddHypothesis( import->Imported(), output );
	}
}

void CWhiteDiffCalculator::AddLinearObject( const CCalligraphLinearObject& object, CSegments& output )
{
	// There is one step fewer than Count(), so an object with a count of 0 or 1 adds nothing.
	for( int k = 0; k < object.Count() - 1; k++ ) {
		if( object.EdgeKind( k ) == CCalligraphLinearObject::WhiteStep ) {
			output.push_back( object.Tools().VirtualSegments().Segment( object.StepCode( k ) ) );
		}
	}
}

TDistance CWhiteDiffCalculator::Calculate( CImageRect rect ) const
{
	int length = 0;
	for( const CImageSegment& segment : first ) {
		// The search ends behind the segments that don't exceed this one. Because of the loose
		// order an equal one may stand on either side of that place, so both neighbours are
		// compared.
		const auto next = std::upper_bound( second.begin(), second.end(), segment,
			[]( const CImageSegment& a, const CImageSegment& b ) { return CompareSegments( a, b ) < 0; } );
		const bool isInSecond = ( next != second.end() && CompareSegments( *next, segment ) == 0 )
			|| ( next != second.begin() && CompareSegments( next[-1], segment ) == 0 );
		if( !isInSecond ) {
			length += LengthInRect( segment, rect );
		}
	}
	return Px( length );
}

TDistance whiteLengthInRect( CCalligraphCompoundHypothesis* hypothesis, CImageRect rect )
{
	int length = 0;
	for( const CImageSegment& segment : CWhiteDiffCalculator::Collect( *hypothesis ) ) {
		length += LengthInRect( segment, rect );
	}
	return Px( length );
}

// ---- Black ----------------------------------------------------------------------------------------------------------

TDistance blackRemainderInRect( CCalligraphCompoundHypothesis* hypothesis, CImageRect rect )
{
	CheckInterpreterCondition( hypothesis->IsDefined(), "The hypothesis is absence hypothesis" );
	return Px( hypothesis->ImageObjectPtr()->Edges().GetComplement().BlackSegmentsLengthInRect( rect ) );
}

namespace {

const CCalligraphCompoundHypothesis* AsCompound( const CHypothesis* hypothesis )
{
	// Null fails at once. Another kind of hypothesis comes back as null, which the callers turn
	// into an interpreter error.
	Verify( hypothesis != nullptr );
	return dynamic_cast<const CCalligraphCompoundHypothesis*>( hypothesis );
}

} // namespace

TDistance BlackDifferenceInRect( CHypothesis* first, CHypothesis* second, CImageRect rect )
{
	const CCalligraphCompoundHypothesis* const a = AsCompound( first );
	const CCalligraphCompoundHypothesis* const b = AsCompound( second );
	CheckInterpreterCondition( a != nullptr && b != nullptr, "This method is valid only for compound element" );
	CheckInterpreterCondition( a->IsDefined() && b->IsDefined(), "The hypothesis is undefined" );
	// Subtract changes the lock it is called on, hence the local variable for the first
	// hypothesis's edges.
	CVectorImageLock difference = a->ImageObjectPtr()->Edges();
	difference.Subtract( b->ImageObjectPtr()->Edges() );
	return Px( difference.BlackSegmentsLengthInRect( rect ) );
}

namespace {

void CheckScale( TDistance scale )
{
	CheckInterpreterCondition( scale != 0, "Divizion by zero" );
}

CFixedNumber InRelationTo( TDistance scale, TDistance length )
{
	// Both raw values have the same unit, which cancels out. The cast keeps the fraction: 512 in
	// relation to 2048 is 0.25, not 0.
	return CFixedNumber( static_cast<double>( length.Raw() ) / scale.Raw() );
}

} // namespace

CFixedNumber NotReducedBlackSegmentFeature( CHypothesis* first, CHypothesis* second, CImageRect rect, TDistance scale )
{
	CheckScale( scale );
	return InRelationTo( scale, BlackDifferenceInRect( first, second, rect ) );
}

CFixedNumber NotReducedWhiteSegmentFeature( CHypothesis* first, CHypothesis* second, CImageRect rect, TDistance scale )
{
	CheckScale( scale );
	// Unlike the black feature, this one accepts undefined hypotheses: an undefined first gives 0,
	// an undefined second the whole white length of the first.
	const CCalligraphCompoundHypothesis* const a = AsCompound( first );
	const CCalligraphCompoundHypothesis* const b = AsCompound( second );
	CheckInterpreterCondition( a != nullptr && b != nullptr, "This method is valid only for compound element" );
	return InRelationTo( scale, CWhiteDiffCalculator( *a, *b ).Calculate( rect ) );
}
