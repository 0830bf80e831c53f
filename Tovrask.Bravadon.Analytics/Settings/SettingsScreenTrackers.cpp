#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsStateController.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

const char* OnOrOff(bool isOn) { return isOn ? "on" : "off"; }

class SettingsScreenTracker : public ScreenTracker<Controllers::SettingsStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(UiView().OnMusicToggleClicked(),
            [](bool isOn) { PostIfActive("settings", "change", {.p1 = "music", .p2 = OnOrOff(isOn)}); });
        Observe(UiView().OnSfxToggleClicked(),
            [](bool isOn) { PostIfActive("settings", "change", {.p1 = "sound-fx", .p2 = OnOrOff(isOn)}); });
        Observe(UiView().OnAllowFriendRequestsClicked(),
            [](bool isOn) { Post("social-requests-settings", "change", {.p1 = OnOrOff(isOn)}); });
        Observe(UiView().OnRedeemCodeClicked(), [] { Post("redeem-code-button", "click"); });
        Observe(UiView().OnExternalLinkClicked, &SettingsScreenTracker::HandleExternalLink);
    }

    void HandleExternalLink(Data::SettingsExternalLink link)
    {
        if (link == Data::SettingsExternalLink::PrivacyPolicy)
            Post("app-features", "privacy-policy-click", {.p2 = "settings"});
    }
};

}

void AddSettingsTrackers(ScreenTrackerTable& table) { table.Add<SettingsScreenTracker>(); }

}
