#include <Calligraph/ArcGenerator.h>
#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/CalligraphCompoundGenerator.h>
#include <Calligraph/CalligraphElement.h>
#include <Calligraph/CalligraphOrGenerator.h>
#include <Calligraph/PointGenerator.h>
#include <Calligraph/SegmentGenerator.h>
#include <VellObjects/Archive.h>

using namespace VObj;

// ---- Elements -------------------------------------------------------------------------------------------------------

const CSerializableClassInfo& CCalligraphElement::GetClassInfo() const
{
	return CSerializableClassInfoInstance<CCalligraphElement>;
}

// Of alternatives the worst one counts.
void CCalligraphElement::CalculateQualityBounds()
{
	const CListElementClass* const list = ElementClass().AsListElementClass();
	if( list == nullptr ) {
		constexpr CQuality ofPredefined( 0.9 );
		SetQualityBounds( ofPredefined, ofPredefined );
		return;
	}
	CQuality maxQuality = BEST_QUALITY;
	for( int i = list->SubElementsCount() - 1; i >= 0; i-- ) {
		const auto* const element = dynamic_cast<const CCalligraphElement*>( &list->SubElement( i ) );
		Verify( element != nullptr );
		const CQuality quality = element->MaxQuality() & element->RelationBound();
		maxQuality = list->Kind() == CListElementClass::OrList ? min( maxQuality, quality ) : maxQuality & quality;
	}
	SetQualityBounds( maxQuality, BEST_QUALITY );
}

std::unique_ptr<CElementInstance> CCalligraphElement::CreateInstance( CAnalyzerContext& context, bool withoutLimits )
{
	auto instance = std::make_unique<CCalligraphElementInstance>( *this, context );
	ElementClass().InitInstance( *instance, withoutLimits );
	return instance;
}

void CCalligraphElement::Serialize( CArchive& archive )
{
	constexpr int version = 1;
	archive.SerializeVersion( version, version );
	CElement::Serialize( archive );
	if( archive.IsStoring() ) {
		archive.Write( static_cast<int>( trainedRanges.size() ) );
	} else {
		constexpr int rangeSize = sizeof( CTrainedRange );
		trainedRanges.assign( archive.ReadCount( rangeSize ), CTrainedRange() );
	}
	for( CTrainedRange& range : trainedRanges ) {
		for( int32_t& point : range.Points ) {
			archive.Serialize( point );
		}
		for( double& fuzziness : range.Fuzziness ) {
			archive.Serialize( fuzziness );
		}
	}
	archive.Serialize( isBlackRemainingPenaltyEnabled );
}

// ---- Instances ------------------------------------------------------------------------------------------------------

CCalligraphElementInstance::CCalligraphElementInstance( CElement& element, CAnalyzerContext& context ) :
	CElementInstance( element, context ),
	startPoints( CCalligraphAnalyzerContextWithVector::Of( *this ).ImageTools().GetVectorImage() ),
	endPoints( startPoints )
{
}

// All keys that compare equal stand side by side; which of them has the same results says the key itself.
auto CCalligraphElementInstance::FindCacheEntry( const CFinderParams& key ) const -> const CCacheEntry*
{
	const auto compare = [&key]( const std::unique_ptr<CCacheEntry>& entry ) { return entry->Key->Compare( key ); };
	const auto equal = std::ranges::equal_range( cache, 0, {}, compare );
	const auto found = std::ranges::find_if( equal,
		[&key]( const std::unique_ptr<CCacheEntry>& entry ) { return entry->Key->IsSubsetOf( key ); } );
	return found == equal.end() ? nullptr : found->get();
}

void CCalligraphElementInstance::AddCacheEntry( std::unique_ptr<CCacheEntry> entry )
{
	for( const CCalligraphHypothesis* const hypothesis : entry->Hypotheses ) {
		const auto* const stroke = dynamic_cast<const CCalligraphLinearObject*>( hypothesis->ImageObjectPtr() );
		if( stroke != nullptr && stroke->IsDefined() ) {
			startPoints.Set( stroke->SourcePointIndex() );
			endPoints.Set( stroke->DestPointIndex() );
		}
	}
	const auto place = std::ranges::upper_bound( cache, 0, {},
		[&entry]( const std::unique_ptr<CCacheEntry>& other ) { return other->Key->Compare( *entry->Key ); } );
	cache.insert( place, std::move( entry ) );
}

// ---- Classes with sub-elements --------------------------------------------------------------------------------------

std::unique_ptr<CHypothesisGenerator> CCalligraphCompoundElementClass::CreateGenerator( CElementInstance& i ) const
{
	return std::make_unique<CCalligraphCompoundGenerator>( i );
}

const CSerializableClassInfo& CCalligraphCompoundElementClass::GetClassInfo() const
{
	return CSerializableClassInfoInstance<CCalligraphCompoundElementClass>;
}

void CCalligraphCompoundElementClass::BoxHypothesis( CHypothesis& hypothesis, CTypifiedObjectBase& out ) const
{
	Box<PTD_P_CCalligraphCompoundHypothesis>( hypothesis, out );
}

void CCalligraphCompoundElementClass::BoxGenerator( CHypothesisGenerator& generator, CTypifiedObjectBase& out ) const
{
	Box<PTD_P_CCalligraphCompoundGenerator>( generator, out );
}

std::unique_ptr<CHypothesisGenerator> CCalligraphOrElementClass::CreateGenerator( CElementInstance& i ) const
{
	return std::make_unique<CCalligraphOrGenerator>( i );
}

const CSerializableClassInfo& CCalligraphOrElementClass::GetClassInfo() const
{
	return CSerializableClassInfoInstance<CCalligraphOrElementClass>;
}

void CCalligraphOrElementClass::BoxHypothesis( CHypothesis& hypothesis, CTypifiedObjectBase& out ) const
{
	Box<PTD_P_CCalligraphOrHypothesis>( hypothesis, out );
}

void CCalligraphOrElementClass::BoxGenerator( CHypothesisGenerator& generator, CTypifiedObjectBase& out ) const
{
	Box<PTD_P_CCalligraphOrGenerator>( generator, out );
}

// ---- Predefined classes ---------------------------------------------------------------------------------------------

namespace {

constexpr std::u16string_view recordPrefix = u"Predefined_";

// By the type of the generator: the name of the class behind the prefix.
template<int G>
constexpr std::u16string_view recordName;
template<>
constexpr std::u16string_view recordName<PTD_P_CSegmentGenerator> = u"Predefined_Отрезок";
template<>
constexpr std::u16string_view recordName<PTD_P_CArcGenerator> = u"Predefined_Дуга";
template<>
constexpr std::u16string_view recordName<PTD_P_CPointGenerator> = u"Predefined_Точка_по_связности";

// Whoever reads one of these classes from an archive gets its only object.
template<int G, int H, int C>
constexpr CSerializableClassInfo CPredefinedElementClassInfo( recordName<G>,
	[] { return CPtr<CPolymorphicSerializableObject>( CPredefinedElementClass<G, H, C>::Instance() ); } );

} // namespace

template<int G, int H, int C>
CPredefinedElementClass<G, H, C>::CPredefinedElementClass() :
	CElementClass( std::make_unique<CElementClassDebugInfo>( recordName<G>.substr( recordPrefix.size() ) ) )
{
}

template<int G, int H, int C>
const CPtr<CPredefinedElementClass<G, H, C>>& CPredefinedElementClass<G, H, C>::Instance()
{
	static const CPtr<CPredefinedElementClass> instance( new CPredefinedElementClass );
	return instance;
}

template<int G, int H, int C>
const CSerializableClassInfo& CPredefinedElementClass<G, H, C>::GetClassInfo() const
{
	return CPredefinedElementClassInfo<G, H, C>;
}

template<int G, int H, int C>
std::unique_ptr<CHypothesisGenerator> CPredefinedElementClass<G, H, C>::CreateGenerator( CElementInstance& i ) const
{
	return std::make_unique<std::remove_pointer_t<typename CValueOf<G>::TValue>>( i );
}

template<int G, int H, int C>
void CPredefinedElementClass<G, H, C>::BoxHypothesis( CHypothesis& hypothesis, CTypifiedObjectBase& out ) const
{
	Box<H>( hypothesis, out );
}

template<int G, int H, int C>
void CPredefinedElementClass<G, H, C>::BoxHypothesesCollection( CHypothesesCollection& collection,
	CTypifiedObjectBase& out ) const
{
	ValueOf<C>( out ) = &collection;
}

template<int G, int H, int C>
void CPredefinedElementClass<G, H, C>::BoxGenerator( CHypothesisGenerator& generator, CTypifiedObjectBase& out ) const
{
	Box<G>( generator, out );
}

template class CPredefinedElementClass<PTD_P_CSegmentGenerator, PTD_P_CSegmentHypothesis, PTD_P_CHypothesesCollection>;
template class CPredefinedElementClass<PTD_P_CArcGenerator, PTD_P_CArcHypothesis, PTD_P_CHypothesesCollection>;
template class CPredefinedElementClass<PTD_P_CPointGenerator, PTD_P_CPointHypothesis, PTD_P_CHypothesesCollection>;
