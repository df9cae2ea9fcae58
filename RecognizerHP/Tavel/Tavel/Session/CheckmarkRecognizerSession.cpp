#include <Tavel/Session/CheckmarkRecognizerSession.h>
#include <Checkmarks/CheckmarkRecognizer.h>
#include <Core/InitializerList.h>
#include <ImageStructs/HostImage.h>
#include <Tavel/Session/AutoCheckmarksImpl.h>

using VObj::Verify;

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

	Verify( field != nullptr );
	VObj::Translate( [=] {
		CCheckmarkResult result;
		RecognizeCheckmark( *field, result );
		field->SetState( result.State );
		field->SetUncertain( result.Score < minSureScore );
		field->SetBlackPercentage( result.BlackPercentage );
	} );
}

VObj::CPtr<IAutoCheckmarkSerializableData> CCheckmarkRecognizerSession::CreateAutoCheckmarkProperties(
	Image::IImage* emptyField )
{
	Verify( emptyField != nullptr );
	return VObj::Translate( [=] {
		const CRLEImage image = ReadHostRLEImage( *emptyField );
		CAutoCheckmarkTemplate pattern;
		pattern.Geometry = CalculateAutoCheckmarkGeometry( image );
		CAdvancedAutoCheckmarkRecognizer::CreateTemplate( image, pattern );
		const auto properties = VObj::MakeObject<CAutoCheckmarkSerializableDataImpl>();
		properties->SetTemplate( pattern );
		return properties;
	} );
}
