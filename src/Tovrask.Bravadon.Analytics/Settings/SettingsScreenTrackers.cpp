#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Controllers/Permissions/ComplianceStateController.h"
#include "Tovrask.Bravadon.Controllers/Settings/RateThisAppStateController.h"
#include "Tovrask.Bravadon.Controllers/Settings/RedeemCodeStateController.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsLegalStateController.h"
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

class SettingsLegalScreenTracker : public ScreenTracker<Controllers::SettingsLegalStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().CountryScrollerModel().OnCountryChanged,
            [](const std::string& previous, const std::string& country)
            { Post("country", "change", {.p1 = previous, .p2 = country}); });
    }
};

class ComplianceScreenTracker : public ScreenTracker<Controllers::ComplianceStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterDestroy() override
    {
        Post("app-features", "privacy-policy-click",
            {.p2 = StateController().IsPreferenceMode ? "consent-settings" : "consent-tool"});
    }
};

class RedeemCodeScreenTracker : public ScreenTracker<Controllers::RedeemCodeStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const auto addClaimEvent = [](const std::string& code) { PostIfActive("redeem-code", "claim", {.p5 = code}); };
        Observe(UiView().OnClaimButtonClicked, addClaimEvent);
        // Before the player enters a code, the button does nothing. The backend expects these clicks, too.
        Observe(UiView().OnInactiveClaimButtonClicked, addClaimEvent);
        Observe(StateController().Model.OnResponse(),
            [](const std::string& response) { Post("redeem-code", "response", {.p5 = GetResponseText(response)}); });
    }

    static const char* GetResponseText(std::string_view response)
    {
        if (response == "404")
            return "invalid-code";
        return response == "400" ? "code-already-used" : "success";
    }
};

class RateThisAppScreenTracker : public ScreenTracker<Controllers::RateThisAppStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnAnswered,
            [](Data::RateState answer) { Post("rate-this-app", "click", {.p1 = GetAnswerText(answer)}); });
        // The popup opens on the home screen.
        Post("popup", "show", {.p1 = "rate-this-app", .p5 = "HomeStateController"});
    }

    static const char* GetAnswerText(Data::RateState answer)
    {
        switch (answer)
        {
        case Data::RateState::Rated:
            return "rate-it-now";
        case Data::RateState::Later:
            return "later";
        case Data::RateState::DidntLike:
            return "i-dont-like-it";
        }
        return "";
    }
};

}

void AddSettingsTrackers(ScreenTrackerTable& table)
{
    table.Add<SettingsScreenTracker>();
    table.Add<SettingsLegalScreenTracker>();
    table.Add<ComplianceScreenTracker>();
    table.Add<RedeemCodeScreenTracker>();
    table.Add<RateThisAppScreenTracker>();
}

}
