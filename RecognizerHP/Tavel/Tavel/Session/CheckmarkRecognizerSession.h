// The host's access to the recognition of checkmarks. It keeps nothing between two calls.
#pragma once
#include <RecognizerHP/inc/ICheckmarkRecognizerSession.h>

class CCheckmarkRecognizerSession : public ICheckmarkRecognizerSession {
public:
	// Runs the start-up steps of checkmark sessions, and undoes them at the end.
	CCheckmarkRecognizerSession();
	~CCheckmarkRecognizerSession() override;

	void Recognize( ICheckmarkField* ) override;
	VObj::CPtr<IAutoCheckmarkSerializableData> CreateAutoCheckmarkProperties( Image::IImage* emptyField ) override;
};
