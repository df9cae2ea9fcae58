/*
 * Supplies a line's fragments and the first cut from which their character graph grows, with a
 * splitter for combs or for free handprint.
 */
#include <FragmRec/VectorLineFragment.h>
#include <LineFrag/HandprintedMonospaceSplitter.h>
#include <LineFrag/HandprintedSplitter.h>
#include <LineFrag/VectorBound.h>

using VObj::Verify;

std::unique_ptr<CLineFragment> CVectorLine::CreateFragments( const CLeftContext& context, const CFragmentPart& part )
{
	Verify( part.Line.Ptr() == this );
	return std::make_unique<CVectorLineFragment>( context, part );
}

std::unique_ptr<CVectorImageSplitter> CVectorLineFragment::CreateRootSplitter()
{
	CRLEBound cut( GetLine() );
	// The call inside the check also moves the bound to the first border, so it must run.
	Verify( CalculateVectorBounds( { &GetLine(), FirstBorder() }, cut, GetLine().Image()->Width() ) );
	if( ( Place().LineFlags & CVectorLine::Monospace ) != 0 ) {
		return std::make_unique<CHandprintedMonospaceSplitter>( *this, FirstBorder(), cut, Place().BaseLine );
	}
	return std::make_unique<CHandprintedSplitter>( *this, FirstBorder(), cut, Place().BaseLine );
}
