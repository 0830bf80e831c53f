#include "Host/BuildSettings.h"
#include "Host/Http.h"
#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/News/NewsRewardsModel.h"
#include "Tovrask.Bravadon.Logic/News/NewsWebViewModel.h"
#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Logic;

struct NewsTest : Testing::LiveGameTest
{
    NewsTest() { news.BaseUrl = server->address + "/news"; }

    // Publishes a feed at another address and downloads it. Returns whether this succeeds.
    bool FetchOtherFeed(const std::string& json)
    {
        news.BaseUrl += "/other";
        server->routes.Get(
            news.BaseUrl.substr(server->address.size()) + "/news.json", [json](const Request&) { return Answer{json}; },
            NoSignature);
        PassTime(TimeSpan::FromMinutes(11)); // The game uses a downloaded feed for ten minutes.
        return Get(news.FetchAsync()).Success;
    }

    // Publishes a feed with these items, each as JSON, and downloads it.
    void FetchItems(const std::vector<std::string>& items)
    {
        std::string list;
        for (const std::string& item : items)
            list += (list.empty() ? "" : ", ") + item;
        ASSERT_TRUE(FetchOtherFeed(R"({"news": [)" + list + "]}"));
    }

    // Returns an item as JSON. `editable` contains JSON members such as "title". Only players who have unlocked the tag
    // see the item.
    static std::string NewsItem(const std::string& id, const std::string& editable, const std::string& tag = "all")
    {
        return R"({"id": ")" + id + R"(", "unlockLeague": {"name": ")" + tag + R"("}, "action": {}, "editable": {)" +
               editable + "}}";
    }

    void ExpectPageIn(const std::string& language, const std::string& url)
    {
        const std::string page = server->AnswerTo({.url = url}).body;
        EXPECT_NE(page.find("<html lang=\"" + language + "\">"), std::string::npos) << url;
        EXPECT_EQ(page.find("news."), std::string::npos) << url << " shows the key of a text.";
    }

    bool IsVisible(std::string_view id) { return news.GetNewsMetadataById(id)->IsVisible(); }

    NewsContentProvider& news = application.NewsContentProvider;
};

TEST_F(NewsTest, EveryPageExists)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    ASSERT_FALSE(news.GetAllNewsMetadata()->All().empty());
    for (const auto& item : news.GetAllNewsMetadata()->All())
        EXPECT_EQ(server->AnswerTo({.url = item->Url}).status, 200) << item->Url;
    EXPECT_EQ(server->AnswerTo({.url = server->address + "/news/pages/privacy"}).status, 200);
}

TEST_F(NewsTest, ANewPlayerHasUnseenNews)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    EXPECT_TRUE(news.HasUnseenNews());
    EXPECT_TRUE(IsVisible("starter-pack"));
}

TEST_F(NewsTest, ANewLeagueUnlocksItsNews)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    EXPECT_FALSE(news.GetLeagueUnlockPopupNews());
    ReachPrestige(50); // unlocks the second league
    EXPECT_EQ(news.GetLeagueUnlockPopupNews()->Id, "league-undead");
    EXPECT_EQ(news.GetAvailablePopupNews()->Id, "welcome") << "News of leagues have their own popup.";
}

TEST_F(NewsTest, NewsOfALeagueAreAsOldAsItsUnlock)
{
    FetchItems({NewsItem("first", "", "UndeadLeague"), NewsItem("second", "", "UndeadLeague")});
    const auto dateOf = [&](const char* id) { return news.GetNewsMetadataById(id)->Editable->PublishDate; };
    PassTime(TimeSpan::FromHours(1));
    ReachPrestige(50); // unlocks this league
    const DateTime unlock = DateTime::UtcNow();
    EXPECT_EQ(dateOf("first"), unlock);
    EXPECT_EQ(dateOf("second"), unlock.AddSeconds(1)) << "Different dates keep the items in order.";

    PassTime(TimeSpan::FromHours(1));
    EXPECT_EQ(dateOf("first"), unlock);
}

TEST_F(NewsTest, NewsWithARewardStayNewUntilItIsClaimed)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    player->News->DisplayedNews.Add("welcome"); // The player has seen this item, but has not claimed its reward.
    EXPECT_EQ(news.GetNewsMetadataById("welcome")->Editable->NewPost, true);
    player->News->CollectedRewards.Add("welcome_gift");
    EXPECT_FALSE(IsVisible("welcome")) << "After that, the item disappears.";
}

TEST_F(NewsTest, EveryPageIsTranslated)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    ASSERT_FALSE(news.GetAllNewsMetadata()->All().empty());
    for (const std::string language : {"en", "ru", "es", "ja", "de", "ko", "zh", "pt", "fr"})
    {
        const std::string newsFolder = language == "en" ? "/news" : "/news/" + language;
        ExpectPageIn(language, server->address + newsFolder + "/all-leagues/?leagues=all");
        ExpectPageIn(language, server->address + "/eula?lc=" + language); // the terms of use
        ExpectPageIn(language, server->address + "/eea/" + language);     // the privacy policy
        for (const auto& item : news.GetAllNewsMetadata()->All())
            ExpectPageIn(language, item->GetLocalizedUrl(language));
    }
}

TEST_F(NewsTest, AFreshFeedIsNotDownloadedAgain)
{
    Wait(news.FetchAsync());
    server->trouble.isAbsent = true;
    EXPECT_TRUE(Get(news.FetchAsync()).Success);
}

TEST_F(NewsTest, AnUnreadableFeedReplacesNothing)
{
    Wait(news.FetchAsync());
    ASSERT_TRUE(news.GetNewsByTag("game-guide"));
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"the login page of a network", "<html>Please log in", true},
        {"JSON without content", "null", true},
        {"an empty answer, which is not reported", "", false},
    };
    for (const auto& [name, feed, isReported] : cases)
    {
        EXPECT_FALSE(FetchOtherFeed(feed)) << name;
        EXPECT_EQ(TakeReport() != "", isReported) << name;
        EXPECT_TRUE(news.GetNewsByTag("game-guide")) << name;
    }
}

TEST_F(NewsTest, AFailedDownloadClearsTheFeed)
{
    Wait(news.FetchAsync());
    ASSERT_FALSE(news.GetAllNewsMetadata()->All().empty());
    PassTime(TimeSpan::FromMinutes(11)); // After ten minutes, the feed is downloaded again.
    server->trouble.isAbsent = true;
    EXPECT_FALSE(Get(news.FetchAsync(/*timeoutSeconds=*/5)).Success);
    EXPECT_TRUE(news.GetAllNewsMetadata()->All().empty());
}

TEST_F(NewsTest, NewsForOtherVersionsAreHidden)
{
    const std::string version = Host::BuildSettings::Current().version;
    FetchItems({
        NewsItem("for the next version", R"("minVersion": ")" + version + R"(.1")"),
        NewsItem("up to this version", R"("maxVersion": ")" + version + R"(")"),
        NewsItem("for old versions", R"("maxVersion": "2.0")"),
        NewsItem("with an unreadable version", R"("minVersion": "soon")"),
    });
    const NewsItems visible = news.GetAllAvailableRegularNewsMetadata()->News;
    ASSERT_EQ(visible.size(), 2u);
    EXPECT_EQ(visible[0]->Id, "up to this version");
    EXPECT_EQ(visible[1]->Id, "with an unreadable version");
    EXPECT_NE(TakeReport(), "") << "The unreadable version must be reported.";
}

TEST_F(NewsTest, IncompleteNewsAreLeftOut)
{
    FetchItems({R"({"id": "incomplete"})", "null", NewsItem("complete", "")});
    const NewsItems visible = news.GetAllAvailableRegularNewsMetadata()->News;
    ASSERT_EQ(visible.size(), 1u);
    EXPECT_EQ(visible[0]->Id, "complete");
}

TEST_F(NewsTest, ThePageReceivesTheDatesWithoutTheTitles)
{
    FetchItems({NewsItem("a", R"("title": "New!", "publishDate": "2030-01-15T00:00:00Z")")});
    const std::string sent = NewsWebViewModel(user, application, "en").GetNewsOverrideMetadata();
    EXPECT_NE(sent.find(R"("publishDate":"2030-01-15T00:00:00Z")"), std::string::npos) << sent;
    EXPECT_EQ(sent.find("title"), std::string::npos) << "The page has its own titles: " << sent;
    EXPECT_EQ(news.GetNewsMetadataById("a")->Editable->Title, "New!") << "The analytics events need the title.";
}

TEST_F(NewsTest, ARewardIsGivenOnceWithItsChestLast)
{
    using namespace Tovrask::Bravadon::Data;
    NewsRewardsModel rewards(user, application);
    const auto presents = rewards.GetGridRewards("welcome_gift"); // The table lists a chest first, and then 250 gold.
    ASSERT_EQ(presents.size(), 2u);
    EXPECT_EQ(As<GridRewardCurrencyPresent>(presents[0])->Rewards[0]->Amount, 250);
    EXPECT_FALSE(As<GridRewardChestPresent>(presents[1])->Rewards) << "The chest is still closed.";

    const auto claim = [&]
    {
        GrantWhatIsOwed(rewards.GetGridRewards("welcome_gift"), *player, application);
        rewards.CollectReward("welcome_gift");
    };
    const int goldBefore = Balance("SoftCurrency");
    claim();
    const int goldAfter = Balance("SoftCurrency");
    EXPECT_GE(goldAfter, goldBefore + 250) << "The chest may also contain gold.";
    claim();
    EXPECT_EQ(Balance("SoftCurrency"), goldAfter);
    EXPECT_TRUE(rewards.GetGridRewards("welcome_gift").empty());
}

TEST_F(NewsTest, AnUnknownRewardCanBeCollectedLater)
{
    NewsRewardsModel rewards(user, application);
    rewards.CollectReward("of_a_later_table");
    EXPECT_FALSE(rewards.WasRewardCollected("of_a_later_table"));
}

// Reads an action that a page of the news has sent.
std::optional<NewsAction> ReadAction(const char* action, const char* payload)
{
    return TryReadNewsAction({"https://news.example/a", action, payload}, /*newsAddress=*/"https://news.example");
}

TEST(NewsActions, OpenAnotherPageOfTheNews)
{
    EXPECT_EQ(std::get<OpenPageAction>(*ReadAction("showPage", R"("p1")")).PageId, "p1");
}

TEST(NewsActions, OpenOnlyWebPages)
{
    const auto openLink = [](const char* payload) { return std::get<OpenUrlAction>(*ReadAction("OpenUrl", payload)); };
    EXPECT_FALSE(openLink(R"({"value": "/guide"})").External);
    EXPECT_TRUE(openLink(R"({"value": "https://else.example"})").External);
    EXPECT_TRUE(openLink(R"({"value": "//else.example"})").External);
    EXPECT_FALSE(ReadAction("OpenUrl", R"({"value": "file:///etc/passwd"})")) << "This is a file of the device.";
}

TEST(NewsActions, NeedAKnownNameAndAPayload)
{
    EXPECT_FALSE(ReadAction("openurl", R"({"value": "/guide"})")) << "The name is written \"OpenUrl\".";
    EXPECT_THROW(ReadAction("OpenUrl", "null"), ArgumentException);
}

TEST(NewsActions, OpenASectionOfTheStore)
{
    using Section = Tovrask::Bravadon::Data::ShopSectionType;
    const std::tuple<const char*, const char*, Section> cases[] = {
        {"by its name, after another member", R"({"type": {}, "value": "Chests"})", Section::Chests},
        {"by its number", R"({"value": 1})", Section::SpecialOffers},
        {"There is no section 9.", R"({"value": 9})", Section::DailyDeals},
        {"The page names no section.", "null", Section::DailyDeals},
    };
    for (const auto& [name, payload, section] : cases)
        EXPECT_EQ(std::get<OpenStoreAction>(*ReadAction("OpenStore", payload)).ShopSection, section) << name;
}

TEST(NewsActions, AreIgnoredFromOtherPages)
{
    const auto isAccepted = [](const char* pageUrl)
    {
        const NewsPageMessage message{.pageUrl = pageUrl, .action = "ClaimReward", .payload = R"({"value": "gift"})"};
        return TryReadNewsAction(message, /*newsAddress=*/"https://news.example/a").has_value();
    };
    EXPECT_TRUE(isAccepted("https://news.example/a/b"));
    for (const char* otherPage : {"https://news.example.evil/a", "https://news.example@evil/a", "http://news.example/a",
             "https://news.example/about", "https://news.example/"})
        EXPECT_FALSE(isAccepted(otherPage)) << otherPage;
}

}

}
