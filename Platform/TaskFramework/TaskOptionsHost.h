// A task framework for hosts that have none of their own: options set by name. The module sees them once the host has
// registered it.
#pragma once
#include <TaskFramework/TaskOptions.h>

namespace Zq {

constexpr const char16_t* TaskOptionsHostClass = u"Zq.TaskOptionsHost";
constexpr const char16_t* TaskProcessorHostClass = u"Zq.TaskProcessorHost";		// of older hosts

// Enters the options under one of the class names, and takes them away again.
void RegisterTaskOptionsHost( const VObj::CUnicodeString& className = TaskOptionsHostClass );
void UnregisterTaskOptionsHost( const VObj::CUnicodeString& className = TaskOptionsHostClass );

// An empty text unsets the option.
void SetTaskOption( const VObj::CUnicodeString& name, const VObj::CUnicodeString& text );

} // namespace Zq
