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

TEST_F(AndroidPluginManagerTest, AsksAGetterUntilItHandsOutAnObject)
{
    const NativeValue object = activity.Call("getAdManager", {});
    activity.answers["getAdManager"] = NativeValue();
    EXPECT_THROW(manager.CallAnActivityRef("getAdManager", "load"), ArgumentNullException);

    activity.answers["getAdManager"] = object;
    activity.TakeCalls();
    manager.CallAnActivityRef("getAdManager", "load", 5, "ad", std::vector<std::string>{"a", "b"});
    manager.CallAnActivityRef("getAdManager", "show");
    EXPECT_EQ(activity.TakeCalls(), "getAdManager() load(5, ad, a|b) show()");
}

TEST_F(AndroidPluginManagerTest, KeepsAnAnswerThatIsNotBlank)
{
    activity.answers["getAppVersion"] = " ";
    EXPECT_EQ(manager.CallCached("getAppVersion"), " ");
    activity.answers["getAppVersion"] = "1.2";
    EXPECT_EQ(manager.CallCached("getAppVersion"), "1.2");
    activity.answers["getAppVersion"] = "1.3";
    EXPECT_EQ(manager.CallCached("getAppVersion"), "1.2");
}

TEST_F(AndroidPluginManagerTest, MessagesArriveInTheNextFrameAndAnUnknownOneIsReported)
{
    std::string received;
    const Subscription subscription =
        manager.MessagesTo("Shop", "Open").Subscribe([&](const std::string& text) { received += text; });

    AndroidPluginManager::SendMessage("Shop", "Open", "now");
    AndroidPluginManager::SendMessage("Shop", "Close");
    EXPECT_EQ(received, "");
    Step();
    EXPECT_EQ(received, "now");
    EXPECT_EQ(TakeReport(), "InvalidOperationException: 'Shop' has no receiver for the message 'Close'.");
}

}

}
