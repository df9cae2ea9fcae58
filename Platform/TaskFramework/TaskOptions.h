// Options that a host sets for a whole task. A host that has any registers the class "Zq.TaskOptionsHost", an older one
// "Zq.TaskProcessorHost".
#pragma once
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>

namespace Zq {

class ITaskOptions : public virtual VObj::IObject {
public:
	// The text of an option; empty when it isn't set.
	virtual VObj::CUnicodeString GetOption( const VObj::CUnicodeString& name ) const = 0;
};

class ITaskOptionsHost : public virtual VObj::IObject {
public:
	// Belongs to the host; whoever keeps it takes a reference.
	virtual ITaskOptions* GetTaskOptions() = 0;
};

} // namespace Zq
