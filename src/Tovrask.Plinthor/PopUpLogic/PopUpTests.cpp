#include "Host/BuildSettings.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpManager.h"
#include "Tovrask.Plinthor/Testing/FakeAppSession.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Plinthor
{

namespace
{

using namespace std::string_literals;

class PopUpTest : public Testing::PlinthorTest
{
protected:
    Testing::FakeAppSession session;
    PopUpBEConfig offer;
    PopUpBEConfig reward;
    std::optional<PopUpManager> popUps;

    PopUpTest()
    {
        offer.Id = "offer";
        reward.Id = "reward";
        SetVersion("1.4.2");
    }

    void Start()
    {
        popUps.emplace(
            backendConfiguration, session, preferences, PopUpManager::Configs{{"Offer", &offer}, {"Reward", &reward}});
    }

    void SetVersion(const char* version)
    {
        const auto settings = New<Host::BuildSettings>();
        settings->version = version;
        Host::BuildSettings::SetCurrent(settings);
    }

    std::string Reason(double seconds, std::string_view from = "Home", std::string_view to = "Shop")
    {
        session.duration = TimeSpan::FromSeconds(seconds);
        return std::string(popUps->GetFailReason("Offer", from, to).value_or("may open"));
    }

    void Show(double from, double to, std::string_view stateId = "Offer")
    {
        session.duration = TimeSpan::FromSeconds(from);
        popUps->OnPopUpOpend(stateId);
        session.duration = TimeSpan::FromSeconds(to);
        popUps->OnPopUpClosed(stateId);
    }
};

TEST_F(PopUpTest, AllTogetherOpenSeldom)
{
    Start();
    for (int i = 0; i < 3; ++i)
    {
        EXPECT_EQ(Reason(2), "may open");
        Show(2, 3, "Reward");
    }
    EXPECT_EQ(Reason(9.9), "popup-start-limit-reached");
    Start(); // The app starts again in the same session.
    EXPECT_EQ(Reason(9.9), "popup-start-limit-reached");
    EXPECT_TRUE(popUps->CanShow("Settings", {}, {})) << "Only pop-ups with a configuration are limited.";

    Show(20, 21, "Reward");
    EXPECT_EQ(Reason(36), "popup-mid-time-window-active");
    EXPECT_EQ(Reason(36.1), "may open");
    popUps->OnPopUpOpend("Reward");
    EXPECT_EQ(Reason(1000), "popup-mid-time-window-active") << "Another pop-up is still open.";

    Download(R"({"ext":{"pUC":{"mSWD":0}}})");
    EXPECT_EQ(Reason(1000), "may open");
    EXPECT_EQ(Reason(5), "popup-start-limit-reached") << "The backend did not change the other limits.";
    session.Begin(1);
    EXPECT_EQ(Reason(5), "may open");
}

TEST_F(PopUpTest, EachKeepsItsOwnLimits)
{
    struct Case
    {
        const char* why;
        const char* config;
        int session;
        double seconds;
        const char* expected;
    };
    // In each case, the pop-up was shown once, from second 20 to 30 of session 5.
    const Case cases[] = {
        {"has no limits", "{}", 5, 100, "may open"},
        {"silent at the start of every session", R"({"fSSD":100})", 5, 100, "first-start-silence"},
        {"after the silence", R"({"fSSD":100})", 5, 100.1, "may open"},
        {"silent in the first sessions", R"({"fSSSC":7})", 6, 5000, "first-start-silence"},
        {"after them", R"({"fSSSC":7})", 7, 5000, "may open"},
        {"once a session", R"({"lSSSC":1})", 5, 100, "session-silence"},
        {"in the next one", R"({"lSSSC":1})", 6, 100, "may open"},
        {"not early in a session", R"({"sSSD":101})", 5, 100, "session-time-silence"},
        {"not soon again", R"({"sLSSD":100})", 5, 129, "last-show-time"},
        {"later again", R"({"sLSSD":100})", 5, 130, "may open"},
        {"soon in the next session", R"({"sLSSD":100})", 6, 100, "may open"},
        {"once a day", R"({"dC":1})", 6, 100, "daily-cap"},
        {"once at all", R"({"fSC":1})", 6, 100, "first-start-cap"},
        {"once a version", R"({"aUC":1})", 6, 100, "app-update-cap"},
        {"on the right way", R"({"sTSIds":[{"f":"Home","t":"*"}]})", 5, 100, "may open"},
        {"on another way", R"({"sTSIds":[{"f":"*","t":"Home"},{"f":"Shop","t":"*"}]})", 5, 100, "transition-disabled"},
    };
    for (const Case& test : cases)
    {
        SCOPED_TRACE(test.why);
        offer = PopUpBEConfig();
        ReadJsonInto(offer, test.config);
        offer.Id = test.why;
        session.Begin(5);
        Start();
        Show(20, 30);
        if (test.session != 5)
            session.Begin(test.session);
        EXPECT_EQ(Reason(test.seconds), test.expected);
        Start();
        EXPECT_EQ(Reason(test.seconds), test.expected) << "after a start of the app";
    }
}

TEST_F(PopUpTest, CapsEndWithTheirDayAndVersion)
{
    offer.DailyCap = 2;
    offer.AppUpdateCap = 3;
    Start();
    Show(20, 30);
    Show(50, 60);
    EXPECT_EQ(Reason(100), "daily-cap");

    DateTime::SetClock([] { return DateTime(2031, 1, 1, 12, 0, 0, DateTimeKind::Utc); });
    EXPECT_EQ(Reason(100), "may open");
    Show(100, 110);
    EXPECT_EQ(Reason(200), "app-update-cap");
    SetVersion("1.4.3");
    EXPECT_EQ(Reason(200), "app-update-cap") << "A change of the last number is not a new version.";
    SetVersion("1.5.0");
    EXPECT_EQ(Reason(200), "may open");

    store.Set("InternalPopUp.offer", R"({"tSC":2,"lSD":)" + std::to_string(DateTime::Now().ToBinary()) + "}");
    Start();
    EXPECT_EQ(Reason(200), "daily-cap") << "the day began at another hour in another time zone";
}

TEST_F(PopUpTest, WhatWasOpenWhenTheAppEndedCountsAsClosed)
{
    offer.ShowLastShowSilenceDuration = 100;
    Start();
    session.duration = TimeSpan::FromSeconds(20);
    popUps->OnPopUpOpend("Offer");

    session.duration = TimeSpan::FromSeconds(50);
    Start();
    EXPECT_EQ(Reason(149), "last-show-time");
    EXPECT_EQ(Reason(150), "may open");

    store.Set("InternalPopUp.offer", "no JSON");
    Start();
    EXPECT_EQ(Reason(51), "may open");
}

TEST_F(PopUpTest, TheBackendReplacesRulesForAsLongAsItSendsThem)
{
    Start();
    Download(R"({"ext":{"ps":[{"id":"other"},{"id":"offer","sSSD":200}]}})");
    EXPECT_EQ(Reason(100), "session-time-silence");
    Download("{}");
    EXPECT_EQ(Reason(100), "may open");
}

}

}
