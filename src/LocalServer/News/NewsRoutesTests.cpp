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

    bool FetchOwnFeed(const std::string& json)
    {
        news.BaseUrl += "/other";
        server->routes.Get(
            news.BaseUrl.substr(server->address.size()) + "/news.json", [json](const Request&) { return Answer{json}; },
            NoSignature);
        PassTime(TimeSpan::FromMinutes(11));
        return Get(news.FetchAsync()).Success;
    }

    bool IsVisible(std::string_view id) { return news.GetNewsMetadataById(id)->IsVisible(); }

    NewsContentProvider& news = application.NewsContentProvider;
};

TEST_F(NewsTest, APlayerSeesWhatTheyHaveReachedAndEveryPageExists)
{
    ASSERT_TRUE(Get(news.FetchAsync()).Success);
    for (const auto& item : news.GetAllNewsMetadata()->All())
        EXPECT_EQ(server->AnswerTo({.url = item->Url}).status, 200) << item->Url;
    EXPECT_EQ(server->AnswerTo({.url = server->address + "/news/pages/privacy"}).status, 200);
    EXPECT_TRUE(news.HasUnseenNews());
    EXPECT_TRUE(IsVisible("starter-pack"));
    EXPECT_FALSE(news.GetLeagueUnlockPopupNews());

    PassTime(TimeSpan::FromHours(1));
    ReachPrestige(50);
    const Ref<NewsMetadata> league = news.GetLeagueUnlockPopupNews();
    EXPECT_EQ(league->Id, "league-undead");
    EXPECT_EQ(league->Editable->PublishDate, DateTime::UtcNow().AddSeconds(4))
        << "The date gives the news its place in the feed.";
    EXPECT_EQ(news.GetAvailablePopupNews()->Id, "welcome")
        << "the first of the news with the same date, without the news of leagues";

    player->News->DisplayedNews.Add("welcome");
    EXPECT_EQ(news.GetNewsMetadataById("welcome")->Editable->NewPost, true)
        << "The reward of this news can still be claimed.";
    player->News->CollectedRewards.Add("welcome_gift");
    EXPECT_FALSE(IsVisible("welcome"));
}

TEST_F(NewsTest, EveryPageSpeaksEveryLanguage)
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

TEST_F(NewsTest, AsksEveryTenMinutesAndKeepsTheFeedOnlyAfterAnUnreadableAnswer)
{
    Wait(news.FetchAsync());
    server->trouble.isAbsent = true;
    EXPECT_TRUE(Get(news.FetchAsync()).Success);

    server->trouble = {};
    for (const char* nonsense : {"<html>Please log in", "null"})
    {
        EXPECT_FALSE(FetchOwnFeed(nonsense));
        EXPECT_NE(TakeReport(), "");
        EXPECT_TRUE(news.GetNewsByTag("game-guide"));
    }
    EXPECT_FALSE(FetchOwnFeed(""));
    EXPECT_TRUE(news.GetNewsByTag("game-guide"));

    server->trouble.isAbsent = true;
    EXPECT_FALSE(Get(news.FetchAsync(5)).Success);
    EXPECT_TRUE(news.GetAllNewsMetadata()->All().empty());
}

TEST_F(NewsTest, VersionBoundsHideItemsAndFaultyOnesBreakNothing)
{
    const auto item = [](const std::string& id, const std::string& editable)
    {
        return R"({"id": ")" + id + R"(", "unlockLeague": {"name": "all"}, "action": {}, "editable": {)" + editable +
               "}},";
    };
    const std::string& version = Host::BuildSettings::Current().version;
    ASSERT_TRUE(FetchOwnFeed(R"({"news": [)" + item("a", R"("minVersion": ")" + version + R"(.1")") +
                             item("b", R"("maxVersion": ")" + version + R"(", "publishDate": "2030-01-15T00:00:00Z")") +
                             item("c", R"("maxVersion": "2.0")") + item("d", R"("minVersion": "soon", "title": "D")") +
                             R"({"id": "e"}, null]})"));

    const NewsItems visible = news.GetAllAvailableRegularNewsMetadata()->News;
    const std::string told = NewsWebViewModel(user, application, "en").GetNewsOverrideMetadata();
    EXPECT_EQ(told.find("title"), std::string::npos);
    EXPECT_EQ(news.GetNewsMetadataById("d")->Editable->Title, "D") << "The analytics events need the title.";
    EXPECT_NE(told.find(R"("publishDate":"2030-01-15T00:00:00Z")"), std::string::npos) << told;
    ASSERT_EQ(visible.size(), 2u);
    EXPECT_EQ(visible[0]->Id + visible[1]->Id, "bd");
    EXPECT_NE(TakeReport(), "");
}

TEST_F(NewsTest, ARewardIsGivenOnceWithItsChestLastAndStillClosed)
{
    using namespace Tovrask::Bravadon::Data;
    NewsRewardsModel rewards(user, application);
    const auto presents = rewards.GetGridRewards("welcome_gift");
    ASSERT_EQ(presents.size(), 2u);
    EXPECT_EQ(As<GridRewardCurrencyPresent>(presents[0])->Rewards[0]->Amount, 250);
    EXPECT_FALSE(As<GridRewardChestPresent>(presents[1])->Rewards);

    rewards.CollectReward("welcome_gift");
    rewards.CollectReward("of_a_later_table");
    EXPECT_TRUE(rewards.GetGridRewards("welcome_gift").empty());
    EXPECT_FALSE(rewards.WasRewardCollected("of_a_later_table"));
}

TEST(NewsActions, AreTakenOnlyFromUnderTheNewsAddressAndLeadOnlyToTheWeb)
{
    const auto read = [](const char* action, const char* payload, const char* from = "https://news.example/a/b") {
        return TryReadNewsAction({from, action, payload}, "https://news.example/a");
    };
    using Section = Tovrask::Bravadon::Data::ShopSectionType;

    EXPECT_FALSE(std::get<OpenUrlAction>(*read("OpenUrl", R"({"value": "/guide"})")).External);
    for (const char* link : {R"({"value": "https://else.example"})", R"({"value": "//else.example"})"})
        EXPECT_TRUE(std::get<OpenUrlAction>(*read("OpenUrl", link)).External) << link;
    EXPECT_EQ(std::get<OpenPageAction>(*read("showPage", R"("p1")")).PageId, "p1");
    for (const auto& [payload, section] :
        {std::pair{R"({"type": {}, "value": "Chests"})", Section::Chests}, {R"({"value": 1})", Section::SpecialOffers},
            {R"({"value": 9})", Section::DailyDeals}, {"null", Section::DailyDeals}})
        EXPECT_EQ(std::get<OpenStoreAction>(*read("OpenStore", payload)).ShopSection, section) << payload;

    EXPECT_THROW(read("OpenUrl", "null"), ArgumentException);
    EXPECT_FALSE(read("openurl", R"({"value": "/guide"})"));
    EXPECT_FALSE(read("OpenUrl", R"({"value": "file:///etc/passwd"})"));
    for (const char* stranger : {"https://news.example.evil/a", "https://news.example@evil/a", "http://news.example/a",
             "https://news.example/about", "https://news.example/"})
        EXPECT_FALSE(read("ClaimReward", R"({"value": "gift"})", stranger)) << stranger;
}

}

}
