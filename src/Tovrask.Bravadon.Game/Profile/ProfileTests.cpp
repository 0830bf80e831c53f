#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Content/AuthoredGame.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileStatsStateModel.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileStatsStateUiView.h"
#include "Tovrask.Bravadon.Views/Profile/SetPlayerNameStateUiView.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using Views::PlayerProfileStatsStateUiView;

class ProfileTest : public testing::Test
{
protected:
    ProfileTest() { game.WaitForHome(); }

    bool Shows(const std::string& part) const
    {
        return std::ranges::any_of(game.FindAll<Host::TextComponent>(),
            [&](const Host::TextComponent* text) { return text->Text().find(part) != std::string::npos; });
    }

    void OpenNameChange()
    {
        game.Tap(*game.Find<Views::PlayerProfileEntryPointUiView>());
        game.Tap(game.WaitFor<Views::PlayerProfileHeaderUiView>(), "nameChangeButton");
        game.WaitFor<Views::SetPlayerNameStateUiView>();
    }

    PlayedGame game;
};

struct Season
{
    std::string id;
    const char* highestRank;
    int place = 0; // in the leaderboard of the world; 0 or less without a place
};

std::vector<Ref<Data::ClassicRankedSeasonHistoryData>> MakeHistory(const std::vector<Season>& seasons)
{
    std::vector<Ref<Data::ClassicRankedSeasonHistoryData>> history;
    for (const Season& season : seasons)
    {
        const auto data = New<Data::ClassicRankedSeasonHistoryData>();
        data->SeasonId = season.id;
        data->HighestRank = New<Data::RankData>();
        data->HighestRank->RankId = season.highestRank;
        data->LastGlobalMythicLeaderboardsPosition = season.place;
        history.push_back(data);
    }
    return history;
}

TEST_F(ProfileTest, OwnProfileShowsTheNewName)
{
    OpenNameChange();
    game.Type("Brunhild");
    game.Tap("That's me!");
    game.WaitUntilGone<Views::SetPlayerNameStateUiView>();
    EXPECT_TRUE(Shows("Brunhild"));
}

TEST_F(ProfileTest, OwnProfileShowsCollectionAndResults)
{
    Data::PlayerUserData& player = game.Player();
    player.ChampionStatistics["ForestPriest"] = New<Data::ChampionStatisticsData>();
    player.ChampionStatistics["ForestPriest"]->NumberOfBattles = 1; // makes this champion the most used one
    player.Statistics->GlobalStatistics->ChampionsKilled = 345;
    player.Statistics->GlobalStatistics->HeroesKilled = 67;
    Data::GeneralStatisticsData& casual =
        *Logic::GetGameModeStatisticsData(player, player.TournamentTypeId()).GeneralStatistics;
    casual.TournamentsPlayed = 9;
    casual.BattlesPlayed = 80;
    casual.BattlesWon = 60;
    game.Tap(*game.Find<Views::PlayerProfileEntryPointUiView>());
    game.WaitFor<PlayerProfileStatsStateUiView>();
    game.WaitUntilAtRest();

    const auto textOf = [](const QObject& section, const char* part)
    { return section.property(part).value<Host::TextComponent*>()->Text(); };
    const auto& progress = *game.Find<Views::PlayerProfileGameProgressUiView>();
    const auto& results = *game.Find<Views::PlayerProfileStatisticsModeUiView>();
    const auto& favorite = *progress.property("mostUsedChampion").value<Views::PlayerProfileMostUsedUiView*>();
    const std::tuple<const QObject&, const char*, std::string> shownTexts[] = {
        {progress, "championsDefeated", "345"}, {progress, "heroesDefeated", "67"},
        {favorite, "nameText", "Grove Keeper"}, {results, "tournamentsPlayed", "9"}, {results, "totalBattles", "80"},
        {results, "winAmount", "60"}, {results, "winRate", "75%"}, // 60 of 80 battles
    };
    for (const auto& [section, part, text] : shownTexts)
        EXPECT_EQ(textOf(section, part), text) << part;
    EXPECT_TRUE(textOf(progress, "championsStatistics").starts_with("4/")) << "A new player has four champions.";
}

TEST_F(ProfileTest, AFriendsProfileShowsTheFriend)
{
    const Logic::SocialContext& social = Need(game.Context().Application.Social);
    game.WaitUntil([&] { return social.IsSocialAvailable(); }, "the social server");
    const std::string friendId =
        LocalServer::Testing::MakeFriends(game.Server(), Nimbrel::AppPlugin::Uid(), /*count=*/1).front();
    game.WaitUntil([&] { return social.Friends.GetFriendProfile(friendId) != nullptr; }, "the friendship");
    game.Machine().CurrentState()->PushState(
        Controllers::NewPlayerProfileStatsState(game.Context(), {.SocialId = friendId}));
    const auto& results = game.WaitFor<Views::PlayerProfileStatisticsModeUiView>();

    EXPECT_TRUE(Shows(social.Friends.GetFriendProfile(friendId)->ProfileData->UserName));
    const auto number = [&](const char* part)
    { return std::stoi(results.property(part).value<Host::TextComponent*>()->Text()); };
    EXPECT_GT(number("winAmount"), 0) << "The player is new, so only the friend has won battles.";
    EXPECT_GT(number("totalBattles"), number("winAmount")) << "The friend has also lost battles.";

    const auto& header = *game.Find<Views::PlayerProfileHeaderUiView>();
    const auto isShown = [&](const char* part)
    { return header.property(part).value<Host::SceneObject*>()->IsActiveInHierarchy(); };
    EXPECT_TRUE(isShown("opponentTrophyCount")) << "the friend's trophies";
    EXPECT_FALSE(isShown("softCurrencyHolder")) << "This is the player's own gold.";
    EXPECT_FALSE(isShown("nameChangeButton")) << "Players can only change their own names.";
}

TEST_F(ProfileTest, TapsCopyTheIdsOfPlayerAndGuild)
{
    const Logic::SocialContext& social = Need(game.Context().Application.Social);
    game.WaitUntil([&] { return social.IsSocialAvailable(); }, "the social server");
    LocalServer::Testing::PutIntoGuild(game.Server(), Nimbrel::AppPlugin::Uid());
    game.WaitUntil([&] { return social.Guilds.GetGuild() != nullptr; }, "the guild");

    game.Tap(*game.Find<Views::PlayerProfileEntryPointUiView>());
    const auto& header = game.WaitFor<Views::PlayerProfileHeaderUiView>();
    game.Tap(header, "playerSocialIdButton");
    EXPECT_EQ(game.test.platform.device->PasteText(), social.Identity.SocialId());
    game.Tap(header, "guildIdButton");
    EXPECT_EQ(game.test.platform.device->PasteText(), social.Guilds.GetGuild()->BaseInfo->GuildId);
}

TEST_F(ProfileTest, RankedModeIsOfferedAfterItIsUnlocked)
{
    const auto openProfile = [this]
    {
        game.Tap(*game.Find<Views::PlayerProfileEntryPointUiView>());
        game.WaitFor<Views::PlayerProfileRankedUiView>();
    };
    const char* const howToUnlock = "Climb through the leagues to unlock Ranked.";
    openProfile();
    EXPECT_TRUE(Shows(howToUnlock));
    EXPECT_FALSE(Shows("Play Ranked"));
    game.PressBack();
    game.WaitForHome();

    constexpr int PrestigeForRankedMode = 500;
    game.Player().Currencies.At("PrestigePointsCurrency")->SetBalance(PrestigeForRankedMode);
    Logic::UnlockPendingLeagues(game.Context().Application, game.Player());
    openProfile();
    EXPECT_FALSE(Shows(howToUnlock));

    // The button leads to the home screen, where the tab for ranked mode shines.
    game.Tap("Play Ranked");
    const auto doesTabShine = [this]
    {
        const auto* modes = game.Find<Views::GameModeSelectionUiView>();
        return modes && modes->property("shineDirector").value<Host::Director*>()->IsPlaying();
    };
    game.WaitUntil(doesTabShine, "the shining tab");
}

TEST_F(ProfileTest, TheBestRankedSeasonStandsBeforeAllSeasons)
{
    for (const auto& season : MakeHistory({{"Season1", "RankBronze1"}, {"Season2", "RankIron1"}}))
    {
        season->LastRank = New<Data::RankData>();
        season->LastRank->RankId = "RankIron2";
        game.Player().RankedMode->ClassicRankedSeasonsHistory.Add(season);
    }
    game.Tap(*game.Find<Views::PlayerProfileEntryPointUiView>());
    game.WaitFor<Views::PlayerProfileRankedUiView>();
    game.WaitUntilAtRest();

    // Ordered from left to right. If two seasons had the same place, one of them would be missing here.
    std::map<double, std::string> seasonsByPlace;
    for (const auto* season : game.FindAll<Views::PlayerProfilePastSeasonEntryUiView>())
    {
        const auto textOf = [&](const char* part)
        { return season->property(part).value<Host::TextComponent*>()->Text(); };
        seasonsByPlace[season->mapToScene({}).x()] = textOf("seasonText") + ": " + textOf("rankText");
    }
    std::vector<std::string> shown;
    for (const auto& [place, season] : seasonsByPlace)
        shown.push_back(season);
    EXPECT_EQ(shown, (std::vector<std::string>{"Season 1: Bronze I", "Season 1: Iron II", "Season 2: Iron II"}))
        << "The best season comes first, with its highest rank. Then come all seasons, with their last ranks.";
}

TEST_F(ProfileTest, ArrowsAndNumbersOnTheProfileChangeTheArmy)
{
    game.Tap(*game.Find<Views::PlayerProfileEntryPointUiView>());
    auto& formations = game.WaitFor<Views::PlayerProfileFormationsUiView>();
    auto& scroll = *formations.FindAbove<Host::ScrollArea>();
    scroll.SetPosition(scroll.LastPosition()); // The armies are at the end of the profile.
    EXPECT_TRUE(Shows("Army 1"));

    const auto& armies = *formations.Find<Views::PlayerProfileScrollableUiView>();
    game.Tap(armies, "leftArrowButton");
    EXPECT_FALSE(Shows("Army 1"));
    EXPECT_TRUE(Shows("Army 3")) << "The last of the three armies comes before the first one.";
    game.Tap(armies, "rightArrowButton");
    EXPECT_TRUE(Shows("Army 1"));
    game.Tap("2");
    EXPECT_TRUE(Shows("Army 2"));
}

TEST_F(ProfileTest, GuildCrestDisappearsWithTheMembership)
{
    const Logic::SocialContext& social = Need(game.Context().Application.Social);
    const std::string& uid = Nimbrel::AppPlugin::Uid();
    game.WaitUntil([&] { return social.IsSocialAvailable(); }, "the social server");
    LocalServer::Testing::PutIntoGuild(game.Server(), uid);
    game.WaitUntil([&] { return social.Guilds.GetGuild() != nullptr; }, "the guild");

    OpenNameChange(); // The profile below this popup is updated when the popup closes.
    EXPECT_TRUE(game.Find<Views::GuildCrestUiView>());
    LocalServer::Testing::SendOutOfGuild(game.Server(), uid);
    game.WaitUntil([&] { return social.Guilds.GetGuild() == nullptr; }, "the end of the membership");

    game.PressBack();
    game.WaitUntilGone<Views::SetPlayerNameStateUiView>();
    EXPECT_FALSE(game.Find<Views::GuildCrestUiView>());
}

TEST_F(ProfileTest, ProfileOfAnUnknownPlayerClosesItself)
{
    game.Push([](Controllers::Context& context)
        { return Controllers::NewPlayerProfileStatsState(context, {.SocialId = "unknown"}); });
    game.WaitFor<PlayerProfileStatsStateUiView>();
    game.WaitUntilGone<PlayerProfileStatsStateUiView>();
    EXPECT_EQ(game.Machine().CurrentState()->Id(), "HomeState") << "No other screen closes.";
    EXPECT_TRUE(Shows("Something went wrong. Please try again."));
}

TEST(Profile, BestSeasonHasHighestRankThenBestPlace)
{
    // Each season has an id, its highest rank, and maybe a place in the leaderboard.
    const std::pair<const char*, std::vector<Season>> cases[] = {
        {"the highest rank wins", {{"best", "RankBronze1"}, {"lower rank", "RankIron1", 1}}},
        {"at the same rank, the best place wins", {{"worse place", "RankBronze1", 12}, {"best", "RankBronze1", 4},
                                                      {"no place", "RankBronze1"}, {"lower rank", "RankIron1", 1}}},
        {"without a place, the last season wins", {{"earlier", "RankIron2", 0}, {"best", "RankIron2", -1}}},
        {"an unknown rank does not count", {{"best", "RankIron1"}, {"unknown rank", "RankOfTomorrow", 1}}},
    };
    const Config::RanksCatalog& ranks = *Content::AuthoredGame().catalogIndex->RanksCatalog;
    for (const auto& [rule, seasons] : cases)
        EXPECT_EQ(Logic::GetHighestClassicRankedSeasonHistoryData(MakeHistory(seasons), ranks)->SeasonId, "best")
            << rule;
}

}

}
