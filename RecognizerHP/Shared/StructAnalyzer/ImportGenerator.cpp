/*
 * Hands the hypothesis that another pattern exported on to an import element. The generator looks
 * it up once, when it starts, wraps it in a hypothesis of its own instance and gives that out in
 * its single step. The wrapper starts with the imported quality and refers to the imported object
 * without owning it, so that object must outlive it. Programs reach it through field 0.
 */
#include <StructAnalyzer/AnalyzerContext.h>
#include <StructAnalyzer/ImportGenerator.h>
#include <VellObjects/Archive.h>

using namespace VObj;

namespace {

constexpr CError ERR_INTERPRETER_SETTING_STRUCT_ELEMENT( "ERR_INTERPRETER_SETTING_STRUCT_ELEMENT" );

} // namespace

// ---- Hypotheses -----------------------------------------------------------------------------------------------------

CImportHypothesis::CImportHypothesis( CElementInstance& instance, CHypothesis& imported ) :
	CHypothesis( instance, false, imported.Quality() ), imported( &imported )
{
}

CImportHypothesis::CImportHypothesis( CElementInstance& instance, std::unique_ptr<CHypothesisExtension> extension ) :
	CHypothesis( instance, true ), imported( nullptr ), extension( std::move( extension ) )
{
	// The parameter has the same name and is empty after the move, so the member must be named
	// through this.
	Verify( this->extension != nullptr );
}

CHypothesisExtension* CImportHypothesis::GetExtension()
{
	// A defined hypothesis lends out the extension of the imported one; its own is null then.
	return IsDefined() ? Imported().GetExtension() : extension.get();
}

bool CImportHypothesis::IsEqual( CHypothesis& other )
{
	const auto* const import = dynamic_cast<const CImportHypothesis*>( &other );
	// It must be the same imported object, not one with similar content. Two absence hypotheses
	// are equal too, as both pointers are null.
	return import != nullptr && imported == import->imported;
}

void CImportHypothesis::GetField( int field, CTypifiedObjectBase& out )
{
	if( !IsDefined() ) {
		ThrowInterpreterError( ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS, { Instance().GetFullName() } );
	}
	Verify( field == 0 );
	BoxHypothesis( Imported(), out );
}

void CImportHypothesis::SetField( int field, const CTypifiedObjectBase& )
{
	Verify( field == 0 );
	ThrowInterpreterError( ERR_INTERPRETER_SETTING_STRUCT_ELEMENT );
}

// ---- Generator ------------------------------------------------------------------------------------------------------

std::unique_ptr<CHypothesis> CImportGenerator::CreateEmptyHypothesis()
{
	return std::make_unique<CImportHypothesis>( Instance(), Instance().Context().CreateHypothesisExtension() );
}

void CImportGenerator::Start()
{
	const auto* const elementClass = dynamic_cast<const CImportElementClass*>( &Instance().ElementClass() );
	Verify( elementClass != nullptr );
	// An export made after this point is not noticed, so the exporting pattern has to be done
	// before the first hypothesis is asked for here.
	CHypothesis* const exported = Instance().Context().FindExportedHypothesis( elementClass->Imported() );
	if( exported != nullptr ) {
		hypothesis = &Instance().AddHypothesis( std::make_unique<CImportHypothesis>( Instance(), *exported ) );
		hypothesis->FinalizeQuality();
	}
}

CHypothesis* CImportGenerator::GenerateNext()
{
	// Finishes whether or not there is a hypothesis to return, so a second call to GetNext gives
	// null either way.
	CleanUp();
	return hypothesis;
}

// ---- Element class --------------------------------------------------------------------------------------------------

std::unique_ptr<CHypothesisGenerator> CImportElementClass::CreateGenerator( CElementInstance& instance ) const
{
	return std::make_unique<CImportGenerator>( instance );
}

void CImportElementClass::Serialize( CArchive& archive )
{
	if( archive.IsLoading() ) {
		// An object of another class gives null here and fails the check.
		imported = TryCast<CElementClass>( ReadPolymorphicObject( archive ) );
		archive.Check( imported != nullptr );
	} else {
		WritePolymorphicObject( archive, imported.Ptr() );
	}
}

const CSerializableClassInfo& CImportElementClass::GetClassInfo() const
{
	return CSerializableClassInfoInstance<CImportElementClass>;
}

void CImportElementClass::BoxHypothesis( CHypothesis& hypothesis, CTypifiedObjectBase& out ) const
{
	Box<PTD_P_CImportHypothesis>( hypothesis, out );
}

void CImportElementClass::BoxGenerator( CHypothesisGenerator& generator, CTypifiedObjectBase& out ) const
{
	Box<PTD_P_CImportGenerator>( generator, out );
}
