#include "Host.Qt/Testing/FakeWebView.h"
#include "Host/Testing/FakeDevice.h"
#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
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
#include "Tovrask.Bravadon.Views/Navigation/CurrencyStatusUiView.h"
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
    Host::Testing::FakeDevice& Device() { return static_cast<Host::Testing::FakeDevice&>(*game.test.platform.device); }

    FakeWebView& WaitForPage(const std::string& screen)
    {
        const auto page = [this]
        { return &game.FindAll<Views::NewsStateUiView>().back()->MessageProtocol().WebView(); };
        game.WaitUntil([&] { return game.IsReady() && Screen() == screen && page()->IsShown(); }, screen);
        return dynamic_cast<FakeWebView&>(*page());
    }

    // Returns the data about the news that the page has received last. Data about the promotions always follows.
    static const std::string& LastNewsOf(const FakeWebView& page) { return page.scripts.at(page.scripts.size() - 2); }

    // Returns whether the data that the page has received last marks this article as new.
    static bool IsMarkedAsNew(const FakeWebView& page, const std::string& article)
    {
        const std::string& news = LastNewsOf(page);
        const size_t start = news.find(article);
        return news.find(R"("newPost":true)", start) < news.find('}', start);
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

TEST_F(NewsScreenTest, WelcomePageGivesItsGiftOnce)
{
    constexpr int GiftedGold = 250; // The gift also has a chest, which may contain a little more gold.
    FakeWebView& page = WaitForPage("ExpandedNewsState");
    const int gold = Gold();
    page.Send(R"(ClaimReward {"value":"welcome_gift"})");
    page.Send(R"(ClaimReward {%22value%22:%22welcome_gift%22})"); // the same claim, sent as a link

    game.WaitUntil([&] { return Gold() != gold; }, "the gift");
    const int given = Gold() - gold;
    EXPECT_GE(given, GiftedGold);
    EXPECT_LT(given, 2 * GiftedGold);
    EXPECT_NE(LastNewsOf(page).find(R"("claimed":true)"), std::string::npos)
        << "The page must show that the gift was claimed.";

    TapThroughRewards(); // After these screens, the game handles the second claim.
    game.WaitForScreen("HomeState");
    EXPECT_EQ(Gold(), gold + given) << "The second claim gives nothing.";
    EXPECT_EQ(game.Player().News->CollectedRewards.size(), 1u);
}

TEST_F(NewsScreenTest, SeenArticlesStayMarkedAsNewDuringTheVisit)
{
    ChooseFromOptions("News");
    FakeWebView& feed = WaitForPage("NewsState");
    EXPECT_TRUE(game.Player().News->DisplayedNews.Contains("assassins"))
        << "The seen article must be stored at once, because the game may be killed here.";

    feed.scripts.clear();
    feed.Send(R"(ClaimReward {"value":"unknown"})"); // After each claim, the page receives the news again.
    game.Step(0.1);
    ASSERT_EQ(feed.scripts.size(), 2u) << "The page must receive data about the news and about the promotions.";
    EXPECT_TRUE(IsMarkedAsNew(feed, "assassins"));
}

TEST_F(NewsScreenTest, TheGearHasABadgeUntilTheNewsIsRead)
{
    const auto hasBadge = [this]
    {
        const auto& gear = game.Find<Views::CurrencyStatusUiView>()->OptionsButton();
        return gear.property("notificationBadge").value<Host::SceneObject*>()->IsActiveInHierarchy();
    };
    // An article with a gift counts as unread until the gift is claimed.
    game.Player().News->CollectedRewards = {"welcome_gift", "read_all"};
    game.PressBack(); // closes the welcome page
    game.WaitForScreen("HomeState");
    game.WaitUntilAtRest();
    EXPECT_TRUE(hasBadge());

    ChooseFromOptions("News");
    WaitForPage("NewsState");
    game.PressBack();
    game.WaitForScreen("HomeState");
    game.WaitUntilAtRest();
    EXPECT_FALSE(hasBadge());
}

TEST_F(NewsScreenTest, NewsOpensArticlesPagesAndLinks)
{
    ChooseFromOptions("News");
    FakeWebView& feed = WaitForPage("NewsState");
    EXPECT_TRUE(feed.url.ends_with("/news/all-leagues/?leagues=all,EmpireLeague"))
        << "The feed must show the news for all players and for the player's league, but its address is " << feed.url;

    // The page opens an article itself. The game only shows a button that leads back.
    feed.historyLength = 1;
    feed.Send(R"(showPage "assassins")");
    const auto& screen = *game.Find<Views::NewsStateUiView>();
    game.Tap(screen, "goBackButton");
    EXPECT_EQ(feed.historyLength, 0);
    EXPECT_FALSE(screen.property("canGoBack").toBool()) << "The button must disappear when it has no more effect.";

    feed.Send(R"(OpenUrl {"value":"/news/pages/nowhere"})"); // has no effect, because there is no such page
    feed.Send(R"(OpenUrl {"value":"file:///etc/passwd"})");  // has no effect, because this is no web address
    feed.Send(R"(OpenUrl {"value":"https://example.com/"})");
    feed.Send(R"(OpenUrl {"value":"/news/pages/daily-deals"})");
    WaitForPage("NestedNewsState");
    EXPECT_EQ(Device().openedLinks, std::vector<std::string>{"https://example.com/"})
        << "Only links to other sites open in the device's browser.";

    game.PressBack();
    WaitForPage("NewsState");
    EXPECT_TRUE(game.Player().News->DisplayedNews.Contains("assassins")) << "The article stays stored as seen.";
}

TEST_F(NewsScreenTest, APageLeadsToTheRewardsOfTheSeason)
{
    WaitForPage("ExpandedNewsState").Send("ShowSeasonRewards {}");
    game.WaitForScreen("TooltipState"); // lists the rewards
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

TEST_F(NewsScreenTest, APageLeadsToSpecialOffers)
{
    // Without ShowAll, only some random offers are on sale.
    game.Context().Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SpecialOffersConfig)->ShowAll = true;
    WaitForPage("ExpandedNewsState").Send(R"(OpenSpecialOffer {"value":"chest_stack"})");
    game.WaitForScreen("OfferTierState"); // shows all packs of this offer
    game.PressBack();
    WaitForPage("ExpandedNewsState").Send(R"(OpenSpecialOffer {"value":"starter_pack"})");
    game.WaitForScreen("ShopOffersState"); // sells the starter pack
}

TEST_F(NewsScreenTest, OnlyValidClaimsOfTheOpenPageGiveRewards)
{
    const std::string claim = R"(ClaimReward {"value":"read_all"})";
    const auto hasReward = [this] { return !game.Player().News->CollectedRewards.empty(); };
    FakeWebView& page = WaitForPage("ExpandedNewsState");
    page.Send("ClaimReward");
    page.Send("ClaimReward {");
    game.Step(0.1);
    EXPECT_EQ(game.TakeReports("Exception"), 2) << "Both claims are damaged.";

    const std::string newsUrl = page.url;
    page.url = "http://127.0.0.1.example.com/news/pages/welcome";
    page.Send(claim);
    game.Step(0.1);
    EXPECT_FALSE(hasReward()) << "This page belongs to another site.";
    page.url = newsUrl;

    game.Push(Controllers::NewSettingsState);
    game.WaitForScreen("SettingsState");
    page.Send(claim);
    game.Step(0.1);
    EXPECT_FALSE(hasReward()) << "The settings cover the page.";
    game.PressBack();
    WaitForPage("ExpandedNewsState");
    EXPECT_FALSE(hasReward()) << "The game does not keep the ignored claim.";

    page.Send(claim);
    game.WaitUntil(hasReward, "the reward for the open page");
}

TEST_F(NewsScreenTest, NewsCanOpenAfterAConnectionError)
{
    WaitForPage("ExpandedNewsState");
    game.PassTime(TimeSpan::FromMinutes(11)); // The feed is used for ten minutes. After that, it must be fetched again.
    game.Server().trouble.isAbsent = true;
    ChooseFromOptions("News");
    game.WaitForScreen("NoInternetConnectionState");
    game.Pass(11); // After ten seconds, the page times out. This must not open a second message.
    game.Server().trouble = {};
    game.Tap(game.WaitFor<Views::NoInternetConnectionStateUiView>(), "retryButton");
    WaitForPage("NewsState");
}

TEST_F(NewsScreenTest, APageMustLoadWithinTenSeconds)
{
    WaitForPage("ExpandedNewsState");
    game.Pass(11);
    EXPECT_EQ(game.Screen(), "ExpandedNewsState") << "This page has loaded in time.";

    game.Server().trouble.delay = TimeSpan::FromMinutes(1);
    ChooseFromOptions("News");
    game.WaitForScreen("NewsState");
    game.Pass(11);
    EXPECT_EQ(game.Screen(), "NoInternetConnectionState") << "The player must be able to try again.";
}

TEST_F(NewsScreenTest, OnlyTheFirstVisitOfTheGuideEndsWithAHint)
{
    game.PressBack(); // closes the welcome page
    game.WaitForScreen("HomeState");
    Feed().ClearCachedMetadata(); // The guide must be downloaded again.
    ChooseFromOptions("Game guide");
    WaitForPage("GameGuideNewsState");
    game.PressBack();
    game.WaitFor<Views::TooltipStateUiView>(); // shows where the guide can be found
    game.PressBack();
    game.WaitForScreen("HomeState");

    ChooseFromOptions("Game guide");
    WaitForPage("GameGuideNewsState");
    game.PressBack();
    game.WaitUntilGone<Views::NewsStateUiView>();
    EXPECT_EQ(Screen(), "HomeState");
}

// The guide's screen has a class of its own, but it must be tracked like the other news screens.
TEST_F(NewsScreenTest, AVisitOfTheGuideIsReportedOnce)
{
    EventCollector events;
    ChooseFromOptions("Game guide");
    WaitForPage("GameGuideNewsState");
    game.PressBack();
    game.WaitUntilGone<Views::NewsStateUiView>();
    EXPECT_EQ(events.Take({"screen-news"}).size(), 1);
}

TEST_F(NewsScreenTest, APageFillsItsAreaInALargeWindow)
{
    const FakeWebView& page = WaitForPage("ExpandedNewsState");
    game.test.Resize({1440, 2560}); // twice the usual size
    const QQuickItem& area = *page.parentItem();
    const QRectF filled = page.mapRectToItem(&area, page.boundingRect());
    EXPECT_EQ(filled.width(), area.width());
    EXPECT_EQ(filled.height(), area.height());
}

TEST_F(NewsScreenTest, ResizingClosesTheHintAboutTheGuide)
{
    game.PressBack(); // closes the welcome page
    game.WaitForScreen("HomeState");
    game.Push(Controllers::NewGameGuideIntroState);
    game.WaitFor<Views::TooltipStateUiView>();
    game.test.Resize({960, 1280});
    game.WaitForScreen("HomeState");
}

TEST(NewsScreen, DevicesWithoutWebPagesShowNoNews)
{
    PlayedGame game({}, {.hasPopups = true});
    static_cast<Host::Testing::FakeDevice&>(*game.test.platform.device).canShowWebPages = false;
    game.WaitForScreen("HomeState");
    game.Pass(5);
    EXPECT_EQ(game.Screen(), "HomeState") << "No page pops up.";
    EXPECT_FALSE(game.Context().Application.NewsContentProvider.HasUnseenNews());

    game.Push(Controllers::NewOptionsMenuState);
    game.WaitForScreen("OptionsMenuState");
    std::vector<std::string> entries;
    for (const auto* text : game.FindAll<Host::TextComponent>())
        entries.push_back(text->Text());
    EXPECT_EQ(std::ranges::count(entries, "Settings"), 1);
    EXPECT_EQ(std::ranges::count(entries, "News"), 0);
    EXPECT_EQ(std::ranges::count(entries, "Game guide"), 0);
}

TEST_F(NewsScreenTest, PagesArePreloadedUntilMemoryIsLow)
{
    Controllers::Context& context = game.Context();
    Controllers::NewsBackgroundLoader& loader = *context.NewsBackgroundLoader;
    const auto guide = Feed().GetGameGuidePopupNews();
    context.Application.Configurations.SetNewsPreload(true);
    loader.LoadNext();
    game.WaitUntil([&] { return loader.IsNewsLoaded(*guide); });

    game.Server().trouble.isAbsent = true; // The preloaded page needs no server.
    game.Push(Controllers::NewGameGuideNewsState);
    WaitForPage("GameGuideNewsState");
    EXPECT_FALSE(loader.IsNewsLoaded(*guide)) << "The screen has taken the page.";

    ASSERT_TRUE(loader.CanLoadOnBackground());
    game.test.platform.events.WarnOfLowMemory();
    game.test.platform.events.WarnOfLowMemory(); // has no effect, because preloading is off already
    EXPECT_FALSE(loader.CanLoadOnBackground());
}

}

}
