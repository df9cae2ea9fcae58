/*
 * Implements how hypotheses own, compare and rank by their image objects. An image object is set
 * once, and whether it is defined decides if the hypothesis is an absent one. FinalizeQuality then
 * combines the object's own factor into the generator quality, which affects only the order of
 * trying. The Compare methods settle ties between hypotheses of one class.
 */
#include <Calligraph/CalligraphHypothesis.h>

using VObj::Verify;

// ---- Extensions -----------------------------------------------------------------------------------------------------

CCalligraphHypothesisExtension::CCalligraphHypothesisExtension( CImageTools& tools ) :
	imageObject( std::make_unique<CCalligraphImageObject>( tools ) )
{
}

// The other must have an image object, or ImageObjectPtr fails. Cloning leaves each extension the
// sole owner of its object.
CCalligraphHypothesisExtension::CCalligraphHypothesisExtension( const CCalligraphHypothesisExtension& other ) :
	imageObject( other.ImageObjectPtr()->Clone() ), qualityForGenerator( other.qualityForGenerator )
{
}

bool CCalligraphHypothesisExtension::IsEqual( const CHypothesisExtension& other ) const
{
	// Two missing objects are equal, and so are two undefined ones; contents are compared only if
	// both are defined. The generator factor and the penalizing flag play no part.
	const auto* const a = imageObject.get();
	const auto* const b = static_cast<const CCalligraphHypothesisExtension&>( other ).imageObject.get();
	if( a == nullptr || b == nullptr ) {
		return a == b;
	}
	return a->IsDefined() == b->IsDefined() && ( !a->IsDefined() || a->IsEqual( *b ) );
}

void CCalligraphHypothesisExtension::SetImageObject( std::unique_ptr<CCalligraphImageObject> object )
{
	Verify( !HasImageObject() );
	imageObject = std::move( object );
}

CCalligraphHypothesisExtension& ExtensionOf( CHypothesis& hypothesis )
{
	// Goes through the virtual GetExtension, so a defined or-hypothesis doesn't answer with its
	// own extension.
	CHypothesisExtension* const extension = hypothesis.GetExtension();
	Verify( extension != nullptr );
	return static_cast<CCalligraphHypothesisExtension&>( *extension );
}

// ---- Hypotheses -----------------------------------------------------------------------------------------------------

void CCalligraphHypothesis::FinalizeQuality()
{
	// Without this a second call would apply the generator factor twice.
	if( IsQualityFinalized() ) {
		return;
	}
	CHypothesis::FinalizeQuality();
	if( Quality() > WORST_QUALITY && QualityForGenerator() > WORST_QUALITY ) {
		MultiplyQualityForGenerator( GetGeneratorQualityFactor() );
	}
}

void CCalligraphHypothesis::SetImageObject( std::unique_ptr<CCalligraphImageObject> object )
{
	CCalligraphHypothesisExtension::SetImageObject( std::move( object ) );
	// The argument has been moved from, so the stored object is asked.
	SetAbsent( !ImageObjectPtr()->IsDefined() );
}

CQuality CLinearHypothesis::GetGeneratorQualityFactor() const
{
	// Black 700 of total 900 gives 796.4 / 1024, cut to 796 / 1024. A total of 0 must return
	// early, as there is nothing to divide by.
	const int total = LinearPtr()->TotalLength().Raw();
	if( total == 0 ) {
		return BEST_QUALITY;
	}
	const double share = static_cast<double>( LinearPtr()->BlackSegmentsLength().Raw() ) / total;
	return CQuality( VObj::TruncToInt32( share * 1024.0 ) / 1024.0 );
}

namespace {

// The other one as the class that both must have.
template<class T>
const T& SameClass( const T&, const CCalligraphHypothesis& other )
{
	// Hypotheses of different classes have no common measure, so a mismatch is an internal error.
	const T* const result = dynamic_cast<const T*>( &other );
	Verify( result != nullptr );
	return *result;
}

TDistance Deviation( const CCalligraphSegment& segment )
{
	return segment.LeftLinearity() + segment.RightLinearity();
}

} // namespace

int CSegmentHypothesis::Compare( const CCalligraphHypothesis& other ) const
{
	const CCalligraphSegment& a = *SegmentPtr();
	const CCalligraphSegment& b = *SameClass( *this, other ).SegmentPtr();
	// Raw lengths 500 and 480 give 20, in favour of this one. With equal lengths and deviations of
	// 6 here and 10 there the result is 4, again for this one.
	const TDistance difference = a.Length() - b.Length();
	return ( difference != 0 ? difference : Deviation( b ) - Deviation( a ) ).Raw();
}

int CArcHypothesis::Compare( const CCalligraphHypothesis& other ) const
{
	const CCalligraphArc& a = *ArcPtr();
	const CCalligraphArc& b = *SameClass( *this, other ).ArcPtr();
	const TDistance difference = a.TotalLength() - b.TotalLength();
	// The operands are swapped because the smaller strictness wins.
	return ( difference != 0 ? difference : b.TotalStrictness() - a.TotalStrictness() ).Raw();
}

int CPointHypothesis::Compare( const CCalligraphHypothesis& other ) const
{
	return ( PointPtr()->BlackSegmentsLength() - SameClass( *this, other ).PointPtr()->BlackSegmentsLength() ).Raw();
}
