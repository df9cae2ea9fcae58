/*
 * Passes checkmark fields from the host to the recognizer and writes the answers back into them.
 * The constructor and the destructor run the start-up steps of checkmarks, so a session has to
 * exist around the calls. The second method prepares a template from an empty field, which the
 * host keeps for later comparison.
 */
#include <Tavel/Session/CheckmarkRecognizerSession.h>
#include <Checkmarks/CheckmarkRecognizer.h>
#include <Core/InitializerList.h>
#include <ImageStructs/HostImage.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <Tavel/HostAccess.h>
#include <Tavel/Session/AutoCheckmarksImpl.h>
#include <VectorGeometry/InterpreterError.h>

// Damage within a program shows only when it runs. The file may have been mended by the next time.
static void RecognizeWithLoadedPrograms( ICheckmarkField& field, CCheckmarkResult& result )
{
	try {
		RecognizeCheckmark( field, result );
	} catch( VObj::CException* e ) {
		VObj::CCaughtException caught( e );
		if( dynamic_cast<const CInterpreterError*>( e ) != nullptr ) {
			VObj::Trace( u"A program has failed. Its file may be damaged: "
				+ GetPatternFileName( PatternKindNames::StructCode, PatternsSetNames::Checkmark ) );
			// Drops the loaded patterns, so that a later call doesn't go on with the damaged ones.
			// The error still reaches the caller through PassOn.
			CRecognizerPatternsManager::Current().FreeAll();
		}
		caught.PassOn();
	}
}

CCheckmarkRecognizerSession::CCheckmarkRecognizerSession()
{
	Corvane::CheckmarkInitializers.DoInitialization();
}

CCheckmarkRecognizerSession::~CCheckmarkRecognizerSession()
{
	Corvane::CheckmarkInitializers.DoDeinitialization();
}

void CCheckmarkRecognizerSession::Recognize( ICheckmarkField* field )
{
	constexpr int minSureScore = 341;

	Required( field );
	VObj::Translate( [=] {
		CCheckmarkResult result;
		RecognizeWithLoadedPrograms( *field, result );
		// The field is changed only after the recognition has succeeded. A score of 340 is
		// uncertain, 341 is not.
		field->SetState( result.State );
		field->SetUncertain( result.Score < minSureScore );
		field->SetBlackPercentage( result.BlackPercentage );
	} );
}

VObj::CPtr<IAutoCheckmarkSerializableData> CCheckmarkRecognizerSession::CreateAutoCheckmarkProperties(
	Image::IImage* emptyField )
{
	Required( emptyField );
	return VObj::Translate( [=] {
		const CRLEImage image = ReadHostRLEImage( *emptyField );
		CAutoCheckmarkTemplate pattern;
		// The geometry has to be there before SetTemplate, which compares the size of the image
		// with it.
		pattern.Geometry = CalculateAutoCheckmarkGeometry( image );
		CAdvancedAutoCheckmarkRecognizer::CreateTemplate( image, pattern );
		const auto properties = VObj::MakeObject<CAutoCheckmarkSerializableDataImpl>();
		properties->SetTemplate( pattern );
		return properties;
	} );
}
