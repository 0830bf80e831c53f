#include "Host/BuildSettings.h"
#include "Host/Http.h"
#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/News/NewsRewardsModel.h"
#include "Tovrask.Bravadon.Logic/News/NewsWebViewModel.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Logic;

struct NewsTest : Testing::LiveGameTest
{
    NewsTest() { news.BaseUrl = server->address + "/news"; }

    // Publishes a feed at another address and downloads it.
    bool FetchOtherFeed(const std::string& json)
    {
        news.BaseUrl += "/other";
        server->routes.Get(
            news.BaseUrl.substr(server->address.size()) + "/news.json", [json](const Request&) { return Answer{json}; },
            NoSignature);
        PassTime(TimeSpan::FromMinutes(11)); // The game uses a downloaded feed for ten minutes.
        return Get(news.FetchAsync()).Success;
    }

    bool IsVisible(std::string_view id) { return news.GetNewsMetadataById(id)->IsVisible(); }

    NewsContentProvider& news = application.NewsContentProvider;
};

TEST_F(NewsTest, EveryPageExists)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    for (const auto& item : news.GetAllNewsMetadata()->All())
        EXPECT_EQ(server->AnswerTo({.url = item->Url}).status, 200) << item->Url;
    EXPECT_EQ(server->AnswerTo({.url = server->address + "/news/pages/privacy"}).status, 200);
}

TEST_F(NewsTest, ANewLeagueUnlocksItsNews)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    EXPECT_TRUE(news.HasUnseenNews());
    EXPECT_TRUE(IsVisible("starter-pack"));
    EXPECT_FALSE(news.GetLeagueUnlockPopupNews());

    PassTime(TimeSpan::FromHours(1));
    ReachPrestige(50); // unlocks the second league
    const Ref<NewsMetadata> league = news.GetLeagueUnlockPopupNews();
    EXPECT_EQ(league->Id, "league-undead");
    EXPECT_EQ(league->Editable->PublishDate, DateTime::UtcNow().AddSeconds(4))
        << "Each item is one second younger than the item before it, and four items come before this one.";
    EXPECT_EQ(news.GetAvailablePopupNews()->Id, "welcome") << "News of leagues do not count here.";
}

TEST_F(NewsTest, NewsWithAnUnclaimedRewardStayNew)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    player->News->DisplayedNews.Add("welcome");
    EXPECT_EQ(news.GetNewsMetadataById("welcome")->Editable->NewPost, true);
    player->News->CollectedRewards.Add("welcome_gift");
    EXPECT_FALSE(IsVisible("welcome"));
}

TEST_F(NewsTest, EveryPageIsTranslated)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    std::vector<std::pair<std::string, std::string>> pages; // language and address
    for (const std::string language : {"en", "ru", "es", "ja", "de", "ko", "zh", "pt", "fr"})
    {
        pages.emplace_back(language, "/eula?lc=" + language);
        pages.emplace_back(language, "/eea/" + language);
        pages.emplace_back(language, (language == "en" ? "/news" : "/news/" + language) + "/all-leagues/?leagues=all");
        for (const auto& item : news.GetAllNewsMetadata()->All())
            pages.emplace_back(language, item->GetLocalizedUrl(language).substr(server->address.size()));
    }
    for (const auto& [language, address] : pages)
    {
        const std::string page = server->AnswerTo({.url = server->address + address}).body;
        EXPECT_NE(page.find("<html lang=\"" + language + "\">"), std::string::npos) << address;
        EXPECT_EQ(page.find("news."), std::string::npos) << address << " shows the key of a text.";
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
    for (const char* nonsense : {"<html>Please log in", "null"})
    {
        SCOPED_TRACE(nonsense);
        EXPECT_FALSE(FetchOtherFeed(nonsense));
        EXPECT_NE(TakeReport(), "");
        EXPECT_TRUE(news.GetNewsByTag("game-guide"));
    }
    EXPECT_FALSE(FetchOtherFeed(""));
    EXPECT_TRUE(news.GetNewsByTag("game-guide"));
}

TEST_F(NewsTest, AFailedDownloadClearsTheFeed)
{
    Wait(news.FetchAsync());
    PassTime(TimeSpan::FromMinutes(11)); // After ten minutes, the feed is downloaded again.
    server->trouble.isAbsent = true;
    EXPECT_FALSE(Get(news.FetchAsync(/*timeoutSeconds=*/5)).Success);
    EXPECT_TRUE(news.GetAllNewsMetadata()->All().empty());
}

TEST_F(NewsTest, NewsForOtherVersionsAreHidden)
{
    const auto item = [](const std::string& id, const std::string& editable)
    {
        return R"({"id": ")" + id + R"(", "unlockLeague": {"name": "all"}, "action": {}, "editable": {)" + editable +
               "}},";
    };
    const std::string& version = Host::BuildSettings::Current().version;
    ASSERT_TRUE(FetchOtherFeed(
        R"({"news": [)" + item("for the next version", R"("minVersion": ")" + version + R"(.1")") +
        item("up to this version", R"("maxVersion": ")" + version + R"(")") +
        item("for old versions", R"("maxVersion": "2.0")") +
        item("with an unreadable version", R"("minVersion": "soon")") + R"({"id": "incomplete"}, null]})"));

    const NewsItems visible = news.GetAllAvailableRegularNewsMetadata()->News;
    ASSERT_EQ(visible.size(), 2u);
    EXPECT_EQ(visible[0]->Id, "up to this version");
    EXPECT_EQ(visible[1]->Id, "with an unreadable version");
    EXPECT_NE(TakeReport(), "") << "The unreadable version must be reported.";
}

TEST_F(NewsTest, ThePageReceivesTheDatesWithoutTheTitles)
{
    ASSERT_TRUE(FetchOtherFeed(R"({"news": [{"id": "a", "unlockLeague": {"name": "all"}, "action": {},
        "editable": {"title": "New!", "publishDate": "2030-01-15T00:00:00Z"}}]})"));
    const std::string sent = NewsWebViewModel(user, application, "en").GetNewsOverrideMetadata();
    EXPECT_NE(sent.find(R"("publishDate":"2030-01-15T00:00:00Z")"), std::string::npos) << sent;
    EXPECT_EQ(sent.find("title"), std::string::npos) << sent;
    EXPECT_EQ(news.GetNewsMetadataById("a")->Editable->Title, "New!") << "The analytics events need the title.";
}

TEST_F(NewsTest, ARewardIsGivenOnceWithItsChestLast)
{
    using namespace Tovrask::Bravadon::Data;
    NewsRewardsModel rewards(user, application);
    const auto presents = rewards.GetGridRewards("welcome_gift");
    ASSERT_EQ(presents.size(), 2u);
    EXPECT_EQ(As<GridRewardCurrencyPresent>(presents[0])->Rewards[0]->Amount, 250);
    EXPECT_FALSE(As<GridRewardChestPresent>(presents[1])->Rewards) << "The chest is still closed.";

    rewards.CollectReward("welcome_gift");
    EXPECT_TRUE(rewards.GetGridRewards("welcome_gift").empty());
}

TEST_F(NewsTest, AnUnknownRewardCanBeCollectedLater)
{
    NewsRewardsModel rewards(user, application);
    rewards.CollectReward("of_a_later_table");
    EXPECT_FALSE(rewards.WasRewardCollected("of_a_later_table"));
}

// Reads an action that a page has sent. By default, the page belongs to the news.
std::optional<NewsAction> ReadAction(
    const char* action, const char* payload, const char* pageUrl = "https://news.example/a/b")
{
    return TryReadNewsAction({pageUrl, action, payload}, /*newsAddress=*/"https://news.example/a");
}

TEST(NewsActions, OpenOnlyWebPages)
{
    EXPECT_EQ(std::get<OpenPageAction>(*ReadAction("showPage", R"("p1")")).PageId, "p1");
    EXPECT_FALSE(std::get<OpenUrlAction>(*ReadAction("OpenUrl", R"({"value": "/guide"})")).External);
    for (const char* link : {R"({"value": "https://else.example"})", R"({"value": "//else.example"})"})
        EXPECT_TRUE(std::get<OpenUrlAction>(*ReadAction("OpenUrl", link)).External) << link;

    EXPECT_FALSE(ReadAction("OpenUrl", R"({"value": "file:///etc/passwd"})"));
    EXPECT_FALSE(ReadAction("openurl", R"({"value": "/guide"})")) << "There is no action with this name.";
    EXPECT_THROW(ReadAction("OpenUrl", "null"), ArgumentException);
}

TEST(NewsActions, OpenASectionOfTheStore)
{
    using Section = Tovrask::Bravadon::Data::ShopSectionType;
    const std::pair<const char*, Section> cases[] = {
        {R"({"type": {}, "value": "Chests"})", Section::Chests},
        {R"({"value": 1})", Section::SpecialOffers},
        {R"({"value": 9})", Section::DailyDeals}, // There is no section 9.
        {"null", Section::DailyDeals},
    };
    for (const auto& [payload, section] : cases)
        EXPECT_EQ(std::get<OpenStoreAction>(*ReadAction("OpenStore", payload)).ShopSection, section) << payload;
}

TEST(NewsActions, AreIgnoredFromOtherPages)
{
    const char* const gift = R"({"value": "gift"})";
    EXPECT_TRUE(ReadAction("ClaimReward", gift));
    for (const char* pageUrl : {"https://news.example.evil/a", "https://news.example@evil/a", "http://news.example/a",
             "https://news.example/about", "https://news.example/"})
        EXPECT_FALSE(ReadAction("ClaimReward", gift, pageUrl)) << pageUrl;
}

}

}
