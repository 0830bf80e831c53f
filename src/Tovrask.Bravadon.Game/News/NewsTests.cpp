#include "Host.Qt/Testing/FakeWebView.h"
#include "Host/Testing/FakeDevice.h"
#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.Controllers/News/NewsBackgroundLoader.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"
#include "Tovrask.Bravadon.Views/News/NewsStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using Host::Testing::FakeWebView;

class NewsScreenTest : public testing::Test
{
protected:
    NewsScreenTest()
    {
        game.WaitUntil([this] { return game.IsReady() && game.Find<Views::NewsStateUiView>(); });
    }

    std::string Screen() { return game.Machine().CurrentState()->Id(); }
    int Gold() { return Logic::GetCurrencyBalance(game.Player(), "SoftCurrency"); }
    Logic::NewsContentProvider& Feed() { return game.Context().Application.NewsContentProvider; }

    FakeWebView& WaitForPage(const std::string& screen)
    {
        const auto page = [this]
        { return &game.FindAll<Views::NewsStateUiView>().back()->MessageProtocol().WebView(); };
        game.WaitUntil([&] { return game.IsReady() && Screen() == screen && page()->IsShown(); }, screen);
        return dynamic_cast<FakeWebView&>(*page());
    }

    // On the first visit, the welcome page lies above the home screen.
    void ChooseFromOptions(const std::string& entry)
    {
        if (Screen() != "HomeState")
            game.PressBack();
        game.WaitForScreen("HomeState");
        game.Push(Controllers::NewOptionsMenuState);
        game.Tap(entry);
    }

    void TapThroughRewards()
    {
        game.WaitUntil([this] { return Screen() == "RewardGridState"; });
        for (int tap = 0; tap < 100 && (Screen() == "RewardGridState" || Screen() == "ChestState"); tap++)
        {
            game.test.Tap(game.test.stage.Root());
            game.Step(0.5);
            game.WaitUntilReady();
        }
    }

    PlayedGame game{{}, {.hasPopups = true}};
};

TEST_F(NewsScreenTest, TheWelcomePopsUpAndGivesItsGiftOnce)
{
    FakeWebView& page = WaitForPage("ExpandedNewsState");
    const int gold = Gold();
    page.Send(R"(ClaimReward {"value":"welcome_gift"})");
    page.Send(R"(ClaimReward {%22value%22:%22welcome_gift%22})");
    game.WaitUntil([&] { return Gold() != gold; });
    const int given = Gold() - gold;
    EXPECT_GE(given, 250); // the gift's own gold; its chest may hold more
    EXPECT_LT(given, 2 * 250);
    EXPECT_NE(page.scripts.at(page.scripts.size() - 2).find(R"("claimed":true)"), std::string::npos);
    TapThroughRewards();
    game.WaitForScreen("HomeState");
    EXPECT_EQ(Gold(), gold + given);
    EXPECT_EQ(game.Player().News->CollectedRewards.size(), 1u);
}

TEST_F(NewsScreenTest, TheFeedLeadsToArticlesPagesAndTheBrowser)
{
    ChooseFromOptions("News");
    FakeWebView& feed = WaitForPage("NewsState");
    EXPECT_TRUE(feed.url.ends_with("/news/all-leagues/?leagues=all,EmpireLeague")) << feed.url;
    EXPECT_TRUE(game.Player().News->DisplayedNews.Contains("assassins"))
        << "This must be stored at once, because the game may be killed here.";
    feed.Send(R"(ClaimReward {"value":"nothing"})");
    game.Step(0.1);
    const std::string& marks = feed.scripts.at(feed.scripts.size() - 2);
    const std::string mark = marks.substr(marks.find("assassins"));
    EXPECT_LT(mark.find(R"("newPost":true)"), mark.find('}')) << "The news stays marked as new during this visit.";

    feed.historyLength = 1;
    feed.Send(R"(showPage "assassins")");
    game.Tap(*game.Find<Views::NewsStateUiView>(), "goBackButton");
    EXPECT_EQ(feed.historyLength, 0);

    feed.Send(R"(OpenUrl {"value":"/news/pages/nowhere"})");
    feed.Send(R"(OpenUrl {"value":"file:///etc/passwd"})");
    feed.Send(R"(OpenUrl {"value":"https://example.com/"})");
    feed.Send(R"(OpenUrl {"value":"/news/pages/daily-deals"})");
    WaitForPage("NestedNewsState");
    EXPECT_EQ(static_cast<Host::Testing::FakeDevice&>(*game.test.platform.device).openedLinks,
        std::vector<std::string>{"https://example.com/"});
    game.PressBack();
    WaitForPage("NewsState");
    EXPECT_TRUE(game.Player().News->DisplayedNews.Contains("assassins"));
}

TEST_F(NewsScreenTest, APageLeadsToTheRewardsOfTheSeason)
{
    WaitForPage("ExpandedNewsState").Send("ShowSeasonRewards {}");
    game.WaitForScreen("TooltipState");
    game.PressBack();
    game.WaitForScreen("PlayerProfileRanksState");
}

TEST_F(NewsScreenTest, APageLeadsToTheShop)
{
    WaitForPage("ExpandedNewsState").Send(R"(OpenStore {"value":"DailyDeals"})");
    game.WaitForScreen("ShopOffersState");
    game.PressBack();
    game.WaitForScreen("HomeState");
}

TEST_F(NewsScreenTest, ForeignCoveredAndConfusedPagesGetNothing)
{
    FakeWebView& page = WaitForPage("ExpandedNewsState");
    const std::string claim = R"(ClaimReward {"value":"read_all"})";
    page.Send("nonsense");
    page.Send("ClaimReward {");
    game.Step(0.1);
    EXPECT_EQ(game.TakeReports("Exception"), 2);

    const std::string url = std::exchange(page.url, "http://127.0.0.1.example.com/news/pages/welcome");
    page.Send(claim);
    game.Step(0.1);
    page.url = url;
    game.Push(Controllers::NewSettingsState);
    game.WaitForScreen("SettingsState");
    page.Send(claim);
    game.PressBack();
    WaitForPage("ExpandedNewsState");
    EXPECT_TRUE(game.Player().News->CollectedRewards.empty());
}

TEST_F(NewsScreenTest, WithoutTheServerThePlayerIsToldOnceAndCanTryAgain)
{
    WaitForPage("ExpandedNewsState");
    game.AllowReports("False no internet connection");
    game.PassTime(TimeSpan::FromMinutes(11)); // The feed is used for ten minutes. After that, it must be fetched again.
    game.Server().trouble.isAbsent = true;
    ChooseFromOptions("News");
    game.WaitForScreen("NoInternetConnectionState");
    game.Step(11);
    game.Server().trouble = {};
    game.Tap(game.WaitFor<Views::NoInternetConnectionStateUiView>(), "retryButton");
    WaitForPage("NewsState");
}

TEST_F(NewsScreenTest, TheGuideIsFetchedWhenItIsMissingAndShowsOnceWhereItIsKept)
{
    game.PressBack();
    game.WaitForScreen("HomeState");
    Feed().ClearCachedMetadata();
    ChooseFromOptions("Game guide");
    WaitForPage("GameGuideNewsState");
    game.PressBack();
    game.WaitFor<Views::TooltipStateUiView>();
    game.PressBack();
    game.WaitForScreen("HomeState");

    EventCollector events;
    ChooseFromOptions("Game guide");
    WaitForPage("GameGuideNewsState");
    game.PressBack();
    game.WaitUntilGone<Views::NewsStateUiView>();
    EXPECT_EQ(Screen(), "HomeState");
    EXPECT_EQ(events.Take({"screen-news"}).size(), 1) << "A page with its own class also sends this event.";

    game.Push(Controllers::NewGameGuideIntroState);
    game.WaitFor<Views::TooltipStateUiView>();
    game.test.Resize({960, 1280}); // Resizing closes the tooltip, as a tap does.
    game.WaitForScreen("HomeState");
}

TEST(NewsScreen, WhereNoPageCanBeShownNothingSpeaksOfNews)
{
    PlayedGame game({}, {.hasPopups = true});
    static_cast<Host::Testing::FakeDevice&>(*game.test.platform.device).canShowWebPages = false;
    game.WaitForScreen("HomeState");
    game.Step(5);
    EXPECT_EQ(game.Screen(), "HomeState") << "No page pops up.";
    EXPECT_FALSE(game.Context().Application.NewsContentProvider.HasUnseenNews());

    game.Push(Controllers::NewOptionsMenuState);
    game.WaitForScreen("OptionsMenuState");
    std::vector<std::string> entries;
    for (const auto* text : game.FindAll<Host::TextComponent>())
        entries.push_back(text->Text());
    EXPECT_EQ(std::ranges::count(entries, "News") + std::ranges::count(entries, "Game guide"), 0);
    EXPECT_EQ(std::ranges::count(entries, "Settings"), 1);
}

TEST_F(NewsScreenTest, APreloadedPageIsHandedOverOnceAndLowMemoryEndsPreloading)
{
    Controllers::Context& context = game.Context();
    Controllers::NewsBackgroundLoader& loader = *context.NewsBackgroundLoader;
    const auto guide = Feed().GetGameGuidePopupNews();
    context.Application.Configurations.SetNewsPreload(true);
    loader.LoadNext();
    game.WaitUntil([&] { return loader.IsNewsLoaded(*guide); });

    game.Server().trouble.isAbsent = true;
    game.Push(Controllers::NewGameGuideNewsState);
    WaitForPage("GameGuideNewsState");
    EXPECT_FALSE(loader.IsNewsLoaded(*guide));

    game.test.platform.events.WarnOfLowMemory();
    game.test.platform.events.WarnOfLowMemory();
    game.TakeReports("low memory");
    EXPECT_FALSE(loader.CanLoadOnBackground());
}

}

}
