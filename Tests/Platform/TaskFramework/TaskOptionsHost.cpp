#include <TaskFramework/TaskOptionsHost.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace Zq;

static VObj::CPtr<ITaskOptions> currentOptions()
{
	return VObj::CreateObject<ITaskOptionsHost>( TaskOptionsHostClass )->GetTaskOptions();
}

TEST( TaskOptionsHost, AnswersAsOfItsCreation )
{
	RegisterTaskOptionsHost();
	SetTaskOption( u"Depth", u"7" );
	const VObj::CPtr<ITaskOptions> before = currentOptions();
	SetTaskOption( u"Depth", u"" );
	const VObj::CPtr<ITaskOptions> after = currentOptions();
	EXPECT_EQ( before->GetOption( u"Depth" ), u"7" );
	EXPECT_TRUE( after->GetOption( u"Depth" ).IsEmpty() );
	UnregisterTaskOptionsHost();
	EXPECT_FALSE( VObj::IsClassRegistered( TaskOptionsHostClass ) );
}
