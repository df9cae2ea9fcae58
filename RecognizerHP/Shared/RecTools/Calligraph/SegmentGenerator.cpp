/*
 * Sets up the search for straight strokes: it holds the finder's parameters, creates the matching
 * hypothesis and object, and turns known points into places where the walk can start.
 */
#include <Calligraph/Localizer.h>
#include <Calligraph/SegmentGenerator.h>

using VObj::Verify;

// The base class gets params before that member is constructed, so it may bind the reference but
// not read it yet.
CSegmentGenerator::CSegmentGenerator( CElementInstance& instance ) :
	CLinearGenerator( instance, params ), params( Tools() )
{
	LockContextImage( params );
}

void CSegmentGenerator::SetRelativeLinearity( CFixedNumber linearity )
{
	// The ratio passes as a distance with the same raw value, so that it can be squared like the
	// lengths.
	params.RelativeLinearitySquared = SquaredLength( TDistance::FromRaw( linearity.Raw() ) );
}

void CSegmentGenerator::LocalizeMiddle( CImageRect rect, CFitting fitting )
{
	AddConstraint( TKind::SegmentMiddle, rect, fitting );
}

std::unique_ptr<CCalligraphHypothesis> CSegmentGenerator::CreateHypothesis() const
{
	return std::make_unique<CSegmentHypothesis>( Instance() );
}

std::unique_ptr<CCalligraphImageObject> CSegmentGenerator::CreateEmptyObject() const
{
	return std::make_unique<CCalligraphSegment>( Tools() );
}

// The segment begins at the known point and runs to the one beside it in the list.
void CSegmentGenerator::LocalizeFromKnownPoints( CLocalizations& output )
{
	const auto& known = params.KnownLocalizations;
	const int last = known.Size() - 1;
	Verify( last >= 1 );
	const CLocalizerParams::TMode mode = KnownMode();
	const bool isAtEnd = mode == CLocalizerParams::ElementEnd;
	const TVectorImagePointIndex anchor = known[isAtEnd ? last : 0].Point;
	const CImagePoint from = Image().Points()[anchor];
	const CImagePoint to = Image().Points()[known[isAtEnd ? last - 1 : 1].Point];
	// Coinciding points give no direction, so no start is added.
	if( from == to ) {
		return;
	}
	const TDirection direction = TableAngle( from, to );
	const CChain& chain = Image().ChainOf( anchor );
	// Several chains can meet at a chain's end, so the start isn't tied to the anchor's own chain
	// here.
	if( from == chain.EndPoint( 0 ) || from == chain.EndPoint( 1 ) ) {
		const CVectorVertex& vertex = *chain.Vertex( from == chain.EndPoint( 0 ) ? 0 : 1 );
		Verify( vertex.Point() == from );
		for( const CWalkStart& start : WaysThroughVertex( vertex, direction ) ) {
			AddKnownStart( output, *start.Chain, start.Segment, start.IsBackward, mode );
		}
		return;
	}
	const int place = anchor - chain.FirstPointIndex();
	const auto deviation = [&]( int neighbour )
		{ return abs( VecTools::NormalizeAngle( TableAngle( from, chain.Point( neighbour ) ) - direction ) ); };
	// Segment i joins points i and i + 1: from place 5, the way back to 4 uses segment 4 and the
	// way on to 6 uses segment 5. Both neighbours exist, as chain ends were handled above.
	const bool isBackward = deviation( place - 1 ) < deviation( place + 1 );
	AddKnownStart( output, chain, isBackward ? place - 1 : place, isBackward, mode );
}
