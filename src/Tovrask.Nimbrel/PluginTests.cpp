#include "Base/Testing.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Nimbrel
{

namespace
{

struct PluginTest : SteppedTest
{
    Native::AndroidInterface::Testing::FakeActivity activity;
    NimbrelContext plugins;
};

TEST_F(PluginTest, EveryMessageOfTheDeviceHasAReceiver)
{
    const std::pair<const char*, std::vector<const char*>> messages[] = {
        {"NativeInterface",
            {"_OnFreshGridDataDownload", "_OnStoreDataLoad", "_OnBuyPending", "_OnBuyComplete", "_OnBuyFail",
                "_OnPaidUserStatusChanged", "_OnSignIn", "_OnSignOut", "_ObservedICloudValueChanged", "_OnAdsEnabled",
                "_SetBannerAdHeight", "_SetBannerAdWidth", "_OnOfflineBannerAdClicked", "_OnInterstitialAdLoaded",
                "_OnInterstitialAdClosed", "_OnRewardedAdLoaded", "_OnRewardedAdClosed", "_SetVideoGalleryReady",
                "_OnPostLoadingDialogClosed", "_OnCompliancePreferenceCollectionReady",
                "_OnUserCompliancePreferencesCollected", "_AASEnabled", "_OnRequestedPermissionResult",
                "_OnPushNotification", "_SetSubscribedToPushNotifications", "_SetPushNotificationStart",
                "_OnUserSupportMessagePendingChange", "_NativeDialogCancelled", "_OnDisplayObstructionsInfoChange",
                "_RequestToShowExceptionEmail"}},
        {"ShowboardPlugin", {"ShowboardAvailable", "OpenMinigame", "CloseShowboard", "ShowboardRewardAvailable",
                                "OnInstantRewardClaim"}},
        {"PromoNewsPlugin", {"SetNewsReady", "UpdateManualNewsButton", "SetNewsClosed", "SetManualNewsReady"}},
    };
    for (const auto& [object, names] : messages)
    {
        for (const char* name : names)
            EXPECT_NO_THROW(activity.Tell(name, "", object)) << name;
    }
    EXPECT_THROW(activity.Tell("_Unknown"), InvalidOperationException) << "This message has no receiver.";
}

TEST_F(PluginTest, TextOfAMessageBecomesAValue)
{
    std::vector<std::string> documents;
    const Subscription download =
        plugins.GridPlugin.OnFreshDataDownload.Subscribe([&](const std::string& text) { documents.push_back(text); });
    activity.Tell("_OnFreshGridDataDownload", "{}");
    EXPECT_EQ(documents, std::vector<std::string>{"{}"});

    std::vector<int> heights;
    const Subscription banner =
        plugins.AdPlugin.OnBannerAdHeightChanged.Subscribe([&](int height) { heights.push_back(height); });
    activity.Tell("_SetBannerAdHeight", "50");
    EXPECT_EQ(heights, std::vector{50});
    EXPECT_THROW(activity.Tell("_SetBannerAdHeight", "50 px"), FormatException);

    std::vector<bool> states;
    const Subscription push = plugins.PushPlugin.OnPushNotificationSubscriptionChanged.Subscribe(
        [&](bool isSubscribed) { states.push_back(isSubscribed); });
    activity.Tell("_SetSubscribedToPushNotifications", "true");
    activity.Tell("_SetSubscribedToPushNotifications", "True");
    EXPECT_EQ(states, (std::vector{true, false})) << "Only \"true\" in small letters is true.";
}

TEST_F(PluginTest, SignInMessageIgnoresItsText)
{
    std::vector<bool> states;
    const Subscription subscription = plugins.GameCenterPlugin.OnSigninStatusChanged.Subscribe(
        [&](bool isSignedIn) { states.push_back(isSignedIn); });
    activity.Tell("_OnSignIn", "false");
    EXPECT_EQ(states, std::vector{true}) << "The text of this message has no meaning.";
}

TEST_F(PluginTest, MessageReplacesTheCachedAnswer)
{
    activity.answers["isPaidUser"] = true;
    EXPECT_TRUE(plugins.StorePlugin.IsPaidUser());
    activity.Tell("_OnPaidUserStatusChanged", "false");
    EXPECT_FALSE(plugins.StorePlugin.IsPaidUser());
    EXPECT_EQ(activity.TakeCalls(), "getPurchaseManagerWrapper() isPaidUser()") << "The device is asked only once.";
}

TEST_F(PluginTest, PurchasesWaitForTheFirstSubscriber)
{
    activity.Tell("_OnBuyComplete", "gems");
    activity.Tell("_OnBuyComplete", "pass");

    std::string bought;
    const auto buy = [&](const std::string& purchase) { bought += purchase + " "; };
    const Subscription first = plugins.StorePlugin.OnBuyComplete.Subscribe(buy);
    // A second subscriber must not cause a second delivery.
    const Subscription second = plugins.StorePlugin.OnBuyComplete.Subscribe([] {});
    EXPECT_EQ(bought, "") << "Purchases must not arrive while the game still subscribes.";
    Step();
    EXPECT_EQ(bought, "gems pass ");

    activity.Tell("_OnBuyComplete", "vault");
    Step();
    EXPECT_EQ(bought, "gems pass vault ") << "A later purchase arrives, too.";
}

TEST_F(PluginTest, UnknownStoreGroupIsAnError)
{
    activity.answers["getStoreGroup"] = "GooglePlay"; // The known name is "googleplay".
    EXPECT_THROW(Publishing::Group(), InvalidOperationException);
}

TEST_F(PluginTest, StackTraceIsSplitIntoCalls)
{
    // The device gets a list of calls, in which a semicolon separates the name from the arguments.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        // reason, stack trace, calls with | between them
        {"no stack trace", "", ""},
        {"a call with its source file", "A.B (int s) (at File:12)", "A.B ;(int s)"},
        {"two calls", "A.B (int)\nC.D ()\n", "A.B ;(int)|\nC.D ;()"},
        {"only the inner brackets are found", "A.B (std::function<void (int)>)", "std::function<void ;(int)"},
        {"no brackets", "no call", ""},
        {"no name", "(", ""},
        {"a missing bracket after the arguments", "A (at", ""},
        {"a missing bracket after the source file", "A () (at x", "A ;()"},
    };
    for (const auto& [reason, stackTrace, calls] : cases)
    {
        ExceptionHandlingPlugin::DispatchException("bad", stackTrace);
        EXPECT_EQ(activity.TakeCalls(), std::string("reportNonFatalError(bad, ") + calls + ")") << reason;
    }
}

}

}
