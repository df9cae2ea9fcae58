/*
 * Turns what is asked of an arc into constraints and starting places for a search. Constraints on
 * the arc's middle are added without a turning; PrepareConstraint sets it, as it depends on the
 * search's direction. With known points, the search starts from the anchor along the chains there.
 */
#include <Calligraph/ArcGenerator.h>

using VObj::Verify;

CArcGenerator::CArcGenerator( CElementInstance& instance ) : CLinearGenerator( instance, params ), params( Tools() )
{
	LockContextImage( params );
}

void CArcGenerator::LocalizeMiddle( CImageRect rect, CFitting fitting )
{
	AddConstraint( TKind::ArcMiddle, rect, fitting );
}

void CArcGenerator::LocalizeMiddleByDirection( CImageRect rect, TDirection direction, CFitting fitting )
{
	AddConstraint( TKind::ArcMiddleByDirection, rect, fitting ).Direction = direction;
}

std::unique_ptr<CCalligraphHypothesis> CArcGenerator::CreateHypothesis() const
{
	return std::make_unique<CArcHypothesis>( Instance() );
}

std::unique_ptr<CCalligraphImageObject> CArcGenerator::CreateEmptyObject() const
{
	return std::make_unique<CCalligraphArc>( Tools(), params.Turning == CArcFinderParams::Clockwise );
}

// Seen from the end where the search begins.
void CArcGenerator::PrepareConstraint( CLocalizationConstraint& constraint ) const
{
	if( constraint.Kind == TKind::ArcMiddle || constraint.Kind == TKind::ArcMiddleByDirection ) {
		// Undefined turning would otherwise pass for counterclockwise in the comparison below.
		CheckInterpreterCondition( params.Turning != CArcFinderParams::UndefinedTurning,
			"The 'Clockwise' attribute is undefined" );
		// Walked from its other end, an arc turns the other way: a clockwise one gives false in a
		// reversed search.
		constraint.IsClockwise = ( params.Turning == CArcFinderParams::Clockwise ) != params.IsSearchReversed;
	}
}

// The arc may leave the known point every way that is free.
void CArcGenerator::LocalizeFromKnownPoints( CLocalizations& output )
{
	const TVectorImagePointIndex anchor = params.KnownLocalizations.at( params.Anchor ).Point;
	const CLocalizerParams::TMode mode = KnownMode();
	const CImagePoint point = Image().Points()[anchor];
	const CChain& chain = Image().ChainOf( anchor );
	if( point == chain.EndPoint( 0 ) || point == chain.EndPoint( 1 ) ) {
		const CVectorVertex& vertex = *chain.Vertex( point == chain.EndPoint( 0 ) ? 0 : 1 );
		Verify( vertex.Point() == point );
		// A chain of 5 points is entered by step 0 from its end 0, by step 3 backwards from its
		// end 1.
		for( const CVectorLink& link : vertex.Links() ) {
			AddKnownStart( output, *link.chain, link.end == 0 ? 0 : link.chain->Count() - 2, link.end == 1, mode );
		}
		return;
	}
	// Not an end, so steps exist on both sides: from place 3, step 3 onwards and step 2 backwards.
	const int place = anchor - chain.FirstPointIndex();
	AddKnownStart( output, chain, place, false, mode );
	AddKnownStart( output, chain, place - 1, true, mode );
}
