/*
 * Loads and stores the tree of elements and turns it into instances for an analysis.
 * CElement::CreateInstance() and CListElementClass::InitInstance() call each other down the tree,
 * so an element that is shared by several parents gets an instance in each place. The order of the
 * children, linked by next pointers, is the order in which compound hypotheses grow. An instance
 * then collects the hypotheses of its element and hands out an existing one where an equal one
 * would be added.
 */
#include <StructAnalyzer/CompoundHypothesis.h>
#include <StructAnalyzer/Element.h>
#include <VellObjects/Archive.h>
#include <algorithm>

using namespace VObj;

// ---- Elements -------------------------------------------------------------------------------------------------------

CElement::CElement( CUnicodeString referenceName, CPtr<CElementClass> elementClass,
		CPtr<CRelationsCalculator> relationsCalculator ) :
	CCodeReferenceObject( std::move( referenceName ) ),
	relationsCalculator( std::move( relationsCalculator ) ),
	elementClass( std::move( elementClass ) )
{
}

CElement::~CElement() = default;

const CSerializableClassInfo& CElement::GetClassInfo() const
{
	return CSerializableClassInfoInstance<CElement>;
}

void CElement::CalculateQualityBounds()
{
	// The best values restrict nothing, so a search that relies on them can't miss a hypothesis.
	SetQualityBounds( BEST_QUALITY, BEST_QUALITY );
}

void CElement::SetQualityBounds( CQuality newMaxQuality, CQuality newRelationBound )
{
	maxQuality = newMaxQuality;
	relationBound = newRelationBound;
}

std::unique_ptr<CElementInstance> CElement::CreateInstance( CAnalyzerContext& context, bool withoutLimits )
{
	auto instance = std::make_unique<CElementInstance>( *this, context );
	ElementClass().InitInstance( *instance, withoutLimits );
	return instance;
}

std::unique_ptr<CHypothesisGenerator> CElement::CreateGenerator( CElementInstance& instance )
{
	std::unique_ptr<CHypothesisGenerator> generator = ElementClass().CreateGenerator( instance );
	Verify( generator != nullptr );
	// The generator is set up here and not by the element class; GetEmptyHypothesis() goes to the
	// class directly and so gets one that hasn't been set up.
	generator->SetUp();
	return generator;
}

namespace {

void SerializeBound( CArchive& archive, CQuality& bound )
{
	if( archive.IsStoring() ) {
		archive.Write( bound.Double() );
		return;
	}
	bound = CQuality( archive.Read<double>() );
	const double notCalculated = -1.0;
	// The mark for a bound that wasn't calculated passes too; Serialize() replaces it once the
	// element class is there.
	archive.Check( bound.IsValid() || bound.Double() == notCalculated );
}

template<class T>
CPtr<T> ReadPolymorphic( CArchive& archive )
{
	const CPtr<T> object = TryCast<T>( ReadPolymorphicObject( archive ) );
	archive.Check( object != nullptr );
	return object;
}

} // namespace

void CElement::Serialize( CArchive& archive )
{
	constexpr int version = 3;
	archive.SerializeVersion( version, version );
	CCodeReferenceObject::Serialize( archive );
	if( archive.IsLoading() ) {
		const CPtr<IObject> calculator = archive.ReadObject();
		relationsCalculator = TryCast<CRelationsCalculator>( calculator );
		// An object of another type becomes null in the cast and so differs from what was read. A
		// missing calculator is null on both sides and passes.
		archive.Check( relationsCalculator == calculator );
	} else {
		archive.WriteObject( relationsCalculator.Ptr() );
	}
	SerializeBound( archive, maxQuality );
	SerializeBound( archive, relationBound );
	archive.Serialize( maxHypothesesCount );
	archive.Serialize( needsToExport );
	if( archive.IsLoading() ) {
		elementClass = ReadPolymorphic<CElementClass>( archive );
		// This has to wait until the class is read, since an override may work the bounds out from
		// the sub-elements. One missing bound is enough to calculate both anew.
		if( !maxQuality.IsValid() || !relationBound.IsValid() ) {
			CalculateQualityBounds();
		}
	} else {
		WritePolymorphicObject( archive, elementClass.Ptr() );
	}
}

// ---- Classes with sub-elements --------------------------------------------------------------------------------------

int CListElementClass::FindSubElement( const CElement& element ) const
{
	const auto found = std::ranges::find( elements, &element, []( const CPtr<CElement>& e ) { return e.Ptr(); } );
	return found == elements.end() ? -1 : static_cast<int>( found - elements.begin() );
}

CElementInstance* CListElementClass::GetNextSubElementInstance( const CCompoundHypothesis& hypothesis ) const
{
	Verify( kind != OrList );
	const CSubHypothesisInfo* const last = hypothesis.LastSubHypothesis();
	// For sub-elements A, B and C, a hypothesis that ends with one of B goes on with C, and one
	// that ends with C gets null. An absence hypothesis belongs to an instance as well, so it
	// moves the search on in the same way.
	return last == nullptr ? hypothesis.Instance().FirstChild() : last->Hypothesis().Instance().Next();
}

void CListElementClass::InitInstance( CElementInstance& instance, bool withoutLimits ) const
{
	// Once a list lifts the limits, this is passed down to everything below it, whatever kind the
	// inner lists have.
	withoutLimits = withoutLimits || kind == AndListWithoutLimits;
	for( const CPtr<CElement>& element : elements ) {
		std::unique_ptr<CElementInstance> child = element->CreateInstance( instance.Context(), withoutLimits );
		if( !withoutLimits ) {
			child->SetHypothesesLimit( element->MaxHypothesesCount() );
		}
		instance.AddChild( std::move( child ) );
	}
}

void CListElementClass::CollectElements( CArray<CElement*>& result ) const
{
	// A shared element appears once for each place where it is used.
	for( const CPtr<CElement>& element : elements ) {
		result.push_back( element.Ptr() );
		element->ElementClass().CollectElements( result );
	}
}

bool CListElementClass::AppendSubElement( CPtr<CElement> element )
{
	const CListElementClass* const list = element->ElementClass().AsListElementClass();
	// A list with 4 instances below it adds 5. Its count is taken as it is now, so a sub-element
	// has to be filled before it is appended. Shared elements count each time.
	instancesCount += 1 + ( list == nullptr ? 0 : list->instancesCount );
	elements.push_back( std::move( element ) );
	// The element has been added even when the answer is false, so the caller has to give up the
	// whole list then.
	return instancesCount <= maxInstances;
}

void CListElementClass::Serialize( CArchive& archive )
{
	archive.SerializeVersion( 0 );
	if( archive.IsStoring() ) {
		archive.WriteSmallValue( kind );
		archive.Write( SubElementsCount() );
		for( const CPtr<CElement>& element : elements ) {
			WritePolymorphicObject( archive, element.Ptr() );
		}
		return;
	}
	const uint32_t newKind = archive.ReadSmallValue();
	// Loading may switch between the two kinds of and-lists, but alternatives can't become a
	// sequence or the other way round.
	archive.Check( newKind <= AndListWithoutLimits && ( newKind == OrList ) == ( kind == OrList ) );
	kind = static_cast<TKind>( newKind );
	constexpr int minElementSize = 8;			// of a reference to a shared one
	elements.clear();
	instancesCount = 0;
	for( int count = archive.ReadCount( minElementSize ); count > 0; count-- ) {
		// The check after each element stops the reading at the first one that goes over the
		// limit.
		archive.Check( AppendSubElement( ReadPolymorphic<CElement>( archive ) ) );
	}
}

// ---- Instances ------------------------------------------------------------------------------------------------------

CElementInstance::~CElementInstance() = default;

CUnicodeString CElementInstance::GetFullName() const
{
	CUnicodeString name;
	for( const CElementInstance* instance = this; instance != nullptr; instance = instance->parent ) {
		// A parent decides whether its children's names show. If b lies in a and c in b, and b
		// hides its sub-elements, the full name of c is a.b; the outermost name is there in any
		// case.
		if( instance->parent == nullptr || instance->parent->element.HasNamedSubInstances() ) {
			const CUnicodeString own = instance->element.GetReferenceName();
			name = name.IsEmpty() ? own : own + u"." + name;
		}
	}
	return name;
}

void CElementInstance::AddChild( std::unique_ptr<CElementInstance> child )
{
	child->parent = this;
	if( !children.empty() ) {
		// The plain pointer stays valid when the array grows, because only the owning pointers
		// move and not the instances.
		children.back()->next = child.get();
	}
	children.push_back( std::move( child ) );
}

CHypothesis& CElementInstance::Keep( std::unique_ptr<CHypothesis> hypothesis )
{
	const uint32_t key = hypothesis->GetKey();
	auto place = hypotheses.end();
	if( hypothesis->NeedsDeduplication() ) {
		// With kept keys 3, 5, 5, 8 and a new key 5, the place is before 8. The loop compares with
		// both fives, going backwards, and stops at 3; if neither is equal, inserting at that
		// place keeps the keys ascending.
		place = std::ranges::upper_bound( hypotheses, key, {}, &CKeptHypothesis::Key );
		for( auto kept = place; kept != hypotheses.begin() && std::prev( kept )->Key == key; --kept ) {
			if( hypothesis->IsEqual( *std::prev( kept )->Hypothesis ) ) {
				// The new hypothesis is destroyed on return, so callers have to go on with the
				// reference they get.
				return *std::prev( kept )->Hypothesis;
			}
		}
	}
	return *hypotheses.insert( place, { key, std::move( hypothesis ) } )->Hypothesis;
}

CHypothesis& CElementInstance::GetEmptyHypothesis()
{
	if( emptyHypothesis == nullptr ) {
		// This generator serves just to make the hypothesis and ends with the block; the instance
		// keeps the result, and later calls return the same one.
		const std::unique_ptr<CHypothesisGenerator> generator = element.ElementClass().CreateGenerator( *this );
		Verify( generator != nullptr );
		std::unique_ptr<CHypothesis> hypothesis = generator->CreateEmptyHypothesis();
		Verify( hypothesis != nullptr );
		emptyHypothesis = &AddHypothesis( std::move( hypothesis ) );
	}
	return *emptyHypothesis;
}
