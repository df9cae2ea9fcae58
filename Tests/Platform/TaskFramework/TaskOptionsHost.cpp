#include <TaskFramework/TaskOptionsHost.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace Zq;

TEST( TaskOptionsHost, AnswersAsOfItsCreation )
{
	RegisterTaskOptionsHost();
	SetTaskOption( u"Depth", u"7" );
	const VObj::CPtr<ITaskOptions> before = VObj::CreateObject<ITaskOptionsHost>( TaskOptionsHostClass )->GetTaskOptions();
	SetTaskOption( u"Depth", u"" );
	const VObj::CPtr<ITaskOptions> after = VObj::CreateObject<ITaskOptionsHost>( TaskOptionsHostClass )->GetTaskOptions();
	EXPECT_EQ( before->GetOption( u"Depth" ), u"7" );
	EXPECT_TRUE( after->GetOption( u"Depth" ).IsEmpty() );
	UnregisterTaskOptionsHost();
	EXPECT_FALSE( VObj::IsClassRegistered( TaskOptionsHostClass ) );
}
