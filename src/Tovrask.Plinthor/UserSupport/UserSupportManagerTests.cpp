#include "Tovrask.Plinthor/UserSupport/UserSupportManager.h"

#include "Tovrask.Nimbrel/UserSupportPlugin.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class UserSupportManagerTest : public Testing::PlinthorTest
{
protected:
    Nimbrel::UserSupportPlugin plugin;
    UserSupportManager manager{plugin};
};

// The home screen shows a pending answer of the support team.
TEST_F(UserSupportManagerTest, AnAnswerIsPendingUntilThePlayerReadsIt)
{
    activity.answers["isMessagePending"] = true;
    EXPECT_TRUE(manager.IsMessagePending()) << "This answer arrived while the game was closed.";
    activity.TakeCalls(); // Only the next call matters.
    manager.ShowPendingMessage();
    EXPECT_EQ(activity.TakeCalls(), "showPendingMessage()");
    activity.answers["isMessagePending"] = false;
    EXPECT_FALSE(manager.IsMessagePending());

    activity.Tell("_OnUserSupportMessagePendingChange", "true");
    EXPECT_TRUE(manager.IsMessagePending()) << "This answer arrived during the game.";
    activity.TakeCalls();
    manager.ShowCenter(); // Here, the player can read all messages.
    EXPECT_EQ(activity.TakeCalls(), "showCenter()");
    EXPECT_FALSE(manager.IsMessagePending());
}

}

}
