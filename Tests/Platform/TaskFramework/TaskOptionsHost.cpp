#include <TaskFramework/TaskOptionsHost.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace Zq;

static VObj::CPtr<ITaskOptions> CurrentOptions()
{
	return VObj::CreateObject<ITaskOptionsHost>( TaskOptionsHostClass )->GetTaskOptions();
}

TEST( TaskOptionsHost, AnswersAsOfItsCreation )
{
	RegisterTaskOptionsHost();
	SetTaskOption( u"Depth", u"7" );
	const VObj::CPtr<ITaskOptions> before = CurrentOptions();
	SetTaskOption( u"Depth", u"" );
	const VObj::CPtr<ITaskOptions> after = CurrentOptions();
	EXPECT_EQ( before->GetOption( u"Depth" ), u"7" );
	EXPECT_TRUE( after->GetOption( u"Depth" ).IsEmpty() );
	UnregisterTaskOptionsHost();
	EXPECT_FALSE( VObj::IsClassRegistered( TaskOptionsHostClass ) );
}
