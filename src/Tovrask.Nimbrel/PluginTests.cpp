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
}

TEST_F(PluginTest, ReadsWhatAMessageCarries)
{
    std::string heard;
    Subscriptions subscriptions;
    const auto hear = [&](auto& event)
    {
        subscriptions.push_back(event.Subscribe(
            [&heard](const auto& value) { heard += (std::ostringstream() << std::boolalpha << value << " ").str(); }));
    };
    hear(plugins.GridPlugin.OnFreshDataDownload);
    hear(plugins.AdPlugin.OnBannerAdHeightChanged);
    hear(plugins.PushPlugin.OnPushNotificationSubscriptionChanged);
    hear(plugins.GameCenterPlugin.OnSigninStatusChanged);

    activity.Tell("_OnFreshGridDataDownload", "{}");
    activity.Tell("_SetBannerAdHeight", "50");
    activity.Tell("_SetSubscribedToPushNotifications", "true");
    activity.Tell("_SetSubscribedToPushNotifications", "True");
    activity.Tell("_OnSignIn", "false");
    EXPECT_EQ(heard, "{} 50 true false true ");
    EXPECT_THROW(activity.Tell("_SetBannerAdHeight", "50 px"), FormatException);
}

TEST_F(PluginTest, AMessageReplacesWhatWasAsked)
{
    activity.answers["isPaidUser"] = true;
    EXPECT_TRUE(plugins.StorePlugin.IsPaidUser());
    activity.Tell("_OnPaidUserStatusChanged", "false");
    EXPECT_FALSE(plugins.StorePlugin.IsPaidUser());
    EXPECT_EQ(activity.TakeCalls(), "getPurchaseManagerWrapper() isPaidUser()");
}

TEST_F(PluginTest, PurchasesWaitForTheirFirstListener)
{
    activity.Tell("_OnBuyComplete", "gems");
    activity.Tell("_OnBuyComplete", "pass");

    std::string bought;
    const auto buy = [&](const std::string& purchase) { bought += purchase + " "; };
    const Subscription first = plugins.StorePlugin.OnBuyComplete.Subscribe(buy);
    const Subscription second = plugins.StorePlugin.OnBuyComplete.Subscribe([] {});
    EXPECT_EQ(bought, "") << "Purchases must not arrive while the game still subscribes.";
    Step();
    activity.Tell("_OnBuyComplete", "vault");
    Step();
    EXPECT_EQ(bought, "gems pass vault ");
}

TEST_F(PluginTest, AStoreGroupThatNobodyKnowsIsAnError)
{
    activity.answers["getStoreGroup"] = "GooglePlay";
    EXPECT_THROW(Publishing::Group(), InvalidOperationException);
}

TEST_F(PluginTest, TakesStackTracesApart)
{
    const std::tuple<const char*, const char*> cases[] = {
        // stack trace, calls
        {"", ""},
        {"A.B (int s) (at File:12)", "A.B ;(int s)"},
        {"A.B (int)\nC.D ()\n", "A.B ;(int)|\nC.D ;()"},
        {"A.B (std::function<void (int)>)", "std::function<void ;(int)"},
        {"no call", ""},
        {"(", ""},
        {"A (at", ""},
        {"A () (at x", "A ;()"},
    };
    for (const auto& [stackTrace, calls] : cases)
    {
        ExceptionHandlingPlugin::DispatchException("bad", stackTrace);
        EXPECT_EQ(activity.TakeCalls(), std::string("reportNonFatalError(bad, ") + calls + ")") << stackTrace;
    }
}

}

}
