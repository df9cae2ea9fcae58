#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Calligraph/CalligraphHypothesis.h>
#include <Calligraph/Localizer.h>
#include <typeinfo>

using VObj::Verify;

CCalligraphAnalyzerContextWithVector& CCalligraphAnalyzerContextWithVector::Of( const CElementInstance& instance )
{
	CAnalyzerContext& context = instance.Context();
	Verify( typeid( context ) == typeid( CCalligraphAnalyzerContextWithVector ) );
	return static_cast<CCalligraphAnalyzerContextWithVector&>( context );
}

CElementInstance& CCalligraphAnalyzerContextWithVector::AddInstance( std::unique_ptr<CElementInstance> instance )
{
	return *instances.emplace_back( std::move( instance ) );
}

static bool HasAnchorElement( LocalizationKind kind )
{
	return kind == LocalizationKind::StartAtElementPoint || kind == LocalizationKind::EndAtElementPoint
		|| kind == LocalizationKind::MiddleAtElementPoint;
}

void CCalligraphAnalyzerContextWithVector::Localize( const CLocalizationConstraint& constraint, CLocalizations& output )
{
	Verify( constraint.Kind >= LocalizationKind::EndByChainEnd && constraint.Kind <= LocalizationKind::SegmentMiddle );
	if( HasAnchorElement( constraint.Kind ) ) {
		::Localize( tools.GetVectorImage(), constraint, output );
		return;
	}
	const auto compare = [&constraint]( const std::unique_ptr<CLocalized>& earlier )
		{ return CompareLocalizationKeys( earlier->Constraint, constraint ); };
	const auto place = std::ranges::lower_bound( localized, 0, {}, compare );
	const CLocalized* known = place == localized.end() ? nullptr : place->get();
	if( known == nullptr || compare( *place ) != 0 ) {
		auto added = std::make_unique<CLocalized>( constraint );
		::Localize( tools.GetVectorImage(), added->Constraint, added->Places );
		known = localized.insert( place, std::move( added ) )->get();
	}
	for( const CLocalizerParams& start : known->Places ) {
		output.push_back( start );
		output.back().SetFitting( constraint.Fitting );
	}
}

std::unique_ptr<CHypothesisExtension> CCalligraphAnalyzerContextWithVector::CreateHypothesisExtension()
{
	return std::make_unique<CCalligraphHypothesisExtension>( tools );
}
