#include "Base/Testing.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"

namespace Tovrask::Native::AndroidInterface
{

namespace
{

class AndroidPluginManagerTest : public SteppedTest
{
protected:
    Testing::FakeActivity activity;
    AndroidPluginManager& manager = AndroidPluginManager::Instance();
};

TEST_F(AndroidPluginManagerTest, CallsAGetterUntilItReturnsAnObject)
{
    const NativeValue adManager = activity.Call("getAdManager", {});
    activity.answers["getAdManager"] = NativeValue(); // null
    EXPECT_THROW(manager.CallAnActivityRef("getAdManager", "load"), ArgumentNullException);
    activity.TakeCalls(); // removes the calls that returned null

    activity.answers["getAdManager"] = adManager;
    manager.CallAnActivityRef("getAdManager", "load");
    manager.CallAnActivityRef("getAdManager", "show");
    EXPECT_EQ(activity.TakeCalls(), "getAdManager() load() show()") << "The second call uses the same object.";
}

TEST_F(AndroidPluginManagerTest, PassesArgumentsToTheMethod)
{
    manager.CallAnActivityRef("getAdManager", "load", 5, "ad", std::vector<std::string>{"a", "b"});
    EXPECT_EQ(activity.TakeCalls(), "getAdManager() load(5, ad, a|b)") << "a|b is the list of two texts.";
}

TEST_F(AndroidPluginManagerTest, BlankAnswersAreNotCached)
{
    activity.answers["getAppVersion"] = " ";
    EXPECT_EQ(manager.CallCached("getAppVersion"), " ");
    activity.answers["getAppVersion"] = "1.2";
    EXPECT_EQ(manager.CallCached("getAppVersion"), "1.2");
    activity.answers["getAppVersion"] = "1.3";
    EXPECT_EQ(manager.CallCached("getAppVersion"), "1.2") << "The first answer that is not blank is kept.";
}

TEST_F(AndroidPluginManagerTest, MessagesArriveInTheNextFrame)
{
    std::string received;
    const Subscription subscription =
        manager.MessagesTo("Shop", "Open").Subscribe([&](const std::string& text) { received += text; });
    AndroidPluginManager::SendMessage("Shop", "Open", "now");
    EXPECT_EQ(received, "");
    Step();
    EXPECT_EQ(received, "now");
}

TEST_F(AndroidPluginManagerTest, MessageWithoutAReceiverIsReported)
{
    AndroidPluginManager::SendMessage("Shop", "Close");
    Step();
    EXPECT_EQ(TakeReport(), "InvalidOperationException: 'Shop' has no receiver for the message 'Close'.");
}

}

}
