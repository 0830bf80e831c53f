/*
 * Tests the common and the individual pop-up limits through the public methods of the manager. The
 * fixture sets the session time, the date and the app version by hand, and a test then asks for
 * the reason why the offer may not open. Two pop-ups are configured: the reward mostly uses up the
 * common limits, while the offer is the one being asked about. Starting the app again builds a new
 * manager on the same preferences, which shows what is kept across a restart.
 */
#include "Base/Format.h"
#include "Host/BuildSettings.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpManager.h"
#include "Tovrask.Plinthor/Testing/FakeAppSession.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class PopUpTest : public Testing::PlinthorTest
{
protected:
    Testing::FakeAppSession session;
    PopUpBEConfig offer;
    PopUpBEConfig reward;
    // Optional, so that a test can set up limits and stored values before the manager is built,
    // and can replace the manager later.
    std::optional<PopUpManager> popUps;

    PopUpTest()
    {
        offer.Id = "offer";
        reward.Id = "reward";
        SetVersion("1.4.2");
    }

    // Can be called again for a restart in the same session.
    void StartApp()
    {
        // The old manager is destroyed before the new one is built, so only the preferences, the
        // session and the two configurations carry over. The map keys are state ids such as
        // "Offer", which differ from the configuration ids such as "offer".
        popUps.emplace(
            backendConfiguration, session, preferences, PopUpManager::Configs{{"Offer", &offer}, {"Reward", &reward}});
    }

    void SetVersion(const char* version)
    {
        const auto settings = New<Host::BuildSettings>();
        settings->version = version;
        Host::BuildSettings::SetCurrent(settings);
    }

    void BeginNextDay()
    {
        // The capture is evaluated once, so the clock then stands still exactly one day later.
        // Calling UtcNow inside the lambda would ask the very clock that is being defined.
        DateTime::SetClock([tomorrow = DateTime::UtcNow() + TimeSpan::FromDays(1)] { return tomorrow; });
    }

    // Returns why the offer may not open in this second of the session, or "may open". The screen changes from Home to
    // Shop.
    std::string OfferAtSecond(double second)
    {
        // Asking does not open anything. The time may also go backwards between two questions,
        // which lets a test look at the start window again.
        session.duration = TimeSpan::FromSeconds(second);
        return std::string(popUps->GetFailReason("Offer", "Home", "Shop").value_or("may open"));
    }

    // Leaves the pop-up open, so the common cooldown does not run out until a closing is reported.
    void OpenAt(std::string_view popUp, double second)
    {
        session.duration = TimeSpan::FromSeconds(second);
        popUps->OnPopUpOpend(popUp);
    }

    void ShowFromTo(std::string_view popUp, double openingSecond, double closingSecond)
    {
        OpenAt(popUp, openingSecond);
        session.duration = TimeSpan::FromSeconds(closingSecond);
        popUps->OnPopUpClosed(popUp);
    }

    // In the first 10 seconds of a session, only three pop-ups may open.
    void ReachTheStartLimit()
    {
        // The reward is used so that the offer's own counters stay untouched and only the common
        // limits can block it.
        for (int i = 0; i < 3; ++i)
            ShowFromTo("Reward", 2, 3);
    }
};

TEST_F(PopUpTest, OnlyThreePopUpsOpenAtTheStart)
{
    StartApp();
    for (int i = 0; i < 3; ++i)
    {
        // Asked with 0, 1 and 2 openings so far. The third question still passes, because the
        // limit of 3 is reached only by the opening after it.
        EXPECT_EQ(OfferAtSecond(2), "may open");
        ShowFromTo("Reward", 2, 3);
    }
    EXPECT_EQ(OfferAtSecond(9.9), "popup-start-limit-reached") << "The limit applies to the first 10 seconds.";
    // The last closing was at second 3, so only 7 of the 15 seconds of the cooldown have passed.
    EXPECT_EQ(OfferAtSecond(10), "popup-mid-time-window-active")
        << "The start limit no longer applies, but the pause after the last pop-up has not ended yet.";
}

TEST_F(PopUpTest, APopUpWithoutAConfigurationIsNotLimited)
{
    StartApp();
    ReachTheStartLimit();
    EXPECT_EQ(OfferAtSecond(5), "popup-start-limit-reached");
    // The same moment would block the offer. Empty screen names are allowed here, too.
    EXPECT_TRUE(popUps->CanShow("Settings", {}, {}));
}

TEST_F(PopUpTest, TheStartLimitEndsWithTheSession)
{
    StartApp();
    ReachTheStartLimit();
    StartApp();
    // The new manager has seen no opening itself, so the count of 3 must come from the
    // preferences.
    EXPECT_EQ(OfferAtSecond(9.9), "popup-start-limit-reached") << "A restart does not begin a new session.";
    session.Begin(/*newId=*/1);
    EXPECT_EQ(OfferAtSecond(9.9), "may open");
}

TEST_F(PopUpTest, LaterPopUpsOpenFifteenSecondsApart)
{
    StartApp();
    // The pause is measured from the closing at 30 and not from the opening at 20, which would
    // allow the offer from second 35 on.
    ShowFromTo("Reward", 20, 30);
    EXPECT_EQ(OfferAtSecond(45), "popup-mid-time-window-active");
    EXPECT_EQ(OfferAtSecond(45.1), "may open");
}

TEST_F(PopUpTest, OnlyOnePopUpIsOpenAtATime)
{
    StartApp();
    // Nothing has closed in this session yet, so there is no cooldown to wait for, although the
    // start window is long over.
    EXPECT_EQ(OfferAtSecond(50), "may open");
    OpenAt("Reward", 50);
    EXPECT_EQ(OfferAtSecond(1000), "popup-mid-time-window-active");
}

TEST_F(PopUpTest, TheBackendCanChangeOneCommonLimit)
{
    StartApp();
    ReachTheStartLimit();
    OpenAt("Reward", 50);
    EXPECT_EQ(OfferAtSecond(1000), "popup-mid-time-window-active") << "The reward is still open.";

    // The value 0 switches off the cooldown even while the reward is open. The fields that are
    // missing in this document keep their defaults, so a fourth opening does not lift the start
    // limit of 3.
    Download(R"({"ext":{"pUC":{"mSWD":0}}})"); // Later pop-ups may open without a pause between them.
    EXPECT_EQ(OfferAtSecond(1000), "may open");
    EXPECT_EQ(OfferAtSecond(5), "popup-start-limit-reached") << "The other limit is still the same.";
}

// Shows the offer once under a single rule and asks again later, before and after a restart. The
// questions are timed so that the common limits never give the reason: they lie after the first 10
// seconds, and at least 70 seconds after the closing or in another session.
TEST_F(PopUpTest, APopUpObeysItsOwnLimits)
{
    struct Case
    {
        const char* rule;
        const char* config;
        int session;
        double second;
        const char* expected;
    };
    // The pop-up was shown from second 20 to 30 of session 5. Each case asks if it may open again later.
    constexpr int sessionOfShow = 5;
    // Neighbouring rows mark the edges of a rule. The first-start silence still includes its last
    // second, so 100 fails and 100.1 passes, while the session silence ends exactly at 101. The
    // pause after closing is counted from second 30: 129 is 99 seconds later and fails, 130 is 100
    // seconds later and passes.
    const Case cases[] = {
        {"no limits", "{}", 5, 100, "may open"},
        {"opens after the first 100 seconds", R"({"fSSD":100})", 5, 100, "first-start-silence"},
        {"opens after the first 100 seconds", R"({"fSSD":100})", 5, 100.1, "may open"},
        {"opens from session 7", R"({"fSSSC":7})", 6, 5000, "first-start-silence"},
        {"opens from session 7", R"({"fSSSC":7})", 7, 5000, "may open"},
        {"opens once a session", R"({"lSSSC":1})", 5, 100, "session-silence"},
        {"opens once a session", R"({"lSSSC":1})", 6, 100, "may open"},
        {"opens from second 101", R"({"sSSD":101})", 5, 100, "session-time-silence"},
        {"opens from second 101", R"({"sSSD":101})", 5, 101, "may open"},
        {"opens 100 seconds after closing", R"({"sLSSD":100})", 5, 129, "last-show-time"},
        {"opens 100 seconds after closing", R"({"sLSSD":100})", 5, 130, "may open"},
        {"the pause ends with the session", R"({"sLSSD":100})", 6, 50, "may open"},
        {"opens once a day", R"({"dC":1})", 6, 100, "daily-cap"},
        {"opens only once", R"({"fSC":1})", 6, 100, "first-start-cap"},
        {"opens once in each version", R"({"aUC":1})", 6, 100, "app-update-cap"},
        // The screen changes from Home to Shop.
        {"opens after Home", R"({"sTSIds":[{"f":"Home","t":"*"}]})", 5, 100, "may open"},
        {"opens before Home or after Shop", R"({"sTSIds":[{"f":"*","t":"Home"},{"f":"Shop","t":"*"}]})", 5, 100,
            "transition-disabled"},
    };
    for (const Case& test : cases)
    {
        const std::string name = Format("{0}: second {1} of session {2}", test.rule, test.second, test.session);
        // Starts from the defaults each time, because reading the JSON sets only the named fields
        // and the rule of the previous case would remain.
        offer = PopUpBEConfig();
        ReadJsonInto(offer, test.config);
        offer.Id = name; // Otherwise, the pop-up would also count as shown in the previous cases.
        session.Begin(sessionOfShow);
        StartApp();
        ShowFromTo("Offer", 20, 30);
        if (test.session != sessionOfShow)
            session.Begin(test.session);

        EXPECT_EQ(OfferAtSecond(test.second), test.expected) << name;

        // The same answer from a new manager shows that the counters were saved and not just held
        // in memory.
        StartApp();
        EXPECT_EQ(OfferAtSecond(test.second), test.expected) << name << ", after a restart";
    }
}

TEST_F(PopUpTest, TheDailyCapEndsWithTheDay)
{
    offer.DailyCap = 2;
    StartApp();
    ShowFromTo("Offer", 20, 30);
    // One of two shows is used up. The cooldown from second 30 ended after second 45, so it does
    // not disturb the answer.
    EXPECT_EQ(OfferAtSecond(50), "may open");
    ShowFromTo("Offer", 50, 60);
    EXPECT_EQ(OfferAtSecond(100), "daily-cap");

    // Neither the session nor the manager changes here, so the new date alone must reset the
    // count.
    BeginNextDay();
    EXPECT_EQ(OfferAtSecond(100), "may open");
    ShowFromTo("Offer", 100, 110);
    EXPECT_EQ(OfferAtSecond(200), "may open") << "Two shows are possible on the new day, too.";
}

TEST_F(PopUpTest, TheDailyCapSurvivesANewTimeZone)
{
    offer.DailyCap = 2;
    // The offer was shown twice today (tSC). The stored day (lSD) began at midnight in the old time zone, which is now
    // in the middle of the day.
    const std::string storedDay = std::to_string(DateTime::Now().ToBinary());
    // Written straight to the store before the start, because a show in this test would not store
    // a time in the middle of the day.
    store.Set("InternalPopUp.offer", R"({"tSC":2,"lSD":)" + storedDay + "}");
    StartApp();
    EXPECT_EQ(OfferAtSecond(100), "daily-cap");
}

TEST_F(PopUpTest, TheVersionCapEndsWithTheNextVersion)
{
    offer.AppUpdateCap = 2;
    SetVersion("1.4.2");
    StartApp();
    ShowFromTo("Offer", 20, 30);
    EXPECT_EQ(OfferAtSecond(50), "may open");
    // The change of day between the two shows would reset a daily count, but must leave the
    // version count at 2.
    BeginNextDay();
    ShowFromTo("Offer", 50, 60);
    EXPECT_EQ(OfferAtSecond(100), "app-update-cap") << "The shows of all days count.";

    SetVersion("1.4.3");
    EXPECT_EQ(OfferAtSecond(100), "app-update-cap") << "A change of the last number is not a new version.";
    // There is no restart after this change, so the current version must be looked up when the
    // question is asked.
    SetVersion("1.5.0");
    EXPECT_EQ(OfferAtSecond(100), "may open");
}

TEST_F(PopUpTest, ARestartClosesAnOpenPopUp)
{
    offer.ShowLastShowSilenceDuration = 100; // seconds after closing
    StartApp();
    OpenAt("Offer", 20);

    session.duration = TimeSpan::FromSeconds(50);
    StartApp();
    // Second 149 is 99 seconds after the restart. Counted from the opening at 20, the silence
    // would have ended at 120, and this question would pass.
    EXPECT_EQ(OfferAtSecond(149), "last-show-time") << "The offer counts as closed at the restart, in second 50.";
    EXPECT_EQ(OfferAtSecond(150), "may open");
}

TEST_F(PopUpTest, DamagedCountersStartAgain)
{
    offer.FirstStartCap = 1;
    StartApp();
    ShowFromTo("Offer", 20, 30);
    EXPECT_EQ(OfferAtSecond(100), "first-start-cap");
    // This restart comes first to show that the later reset is caused by the damaged text and not
    // by starting again.
    StartApp();
    EXPECT_EQ(OfferAtSecond(100), "first-start-cap") << "A restart alone does not reset the counters.";

    store.Set("InternalPopUp.offer", "no JSON");
    StartApp();
    EXPECT_EQ(OfferAtSecond(100), "may open");
}

TEST_F(PopUpTest, TheBackendCanReplaceAPopUpsLimits)
{
    StartApp();
    // The offer may open after 200 seconds of a session.
    Download(R"({"ext":{"ps":[{"id":"other"},{"id":"offer","sSSD":200}]}})");
    EXPECT_EQ(OfferAtSecond(100), "session-time-silence");
    Download("{}");
    EXPECT_EQ(OfferAtSecond(100), "may open")
        << "Without a configuration from the backend, the usual limits apply again.";
}

}

}
