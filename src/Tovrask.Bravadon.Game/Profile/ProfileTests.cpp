#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileStatsStateModel.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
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

    PlayedGame game;
};

TEST_F(ProfileTest, HomeLeadsToTheOwnProfileWhichFollowsANewName)
{
    game.Tap(*game.Find<Views::PlayerProfileEntryPointUiView>());
    game.Tap(game.WaitFor<Views::PlayerProfileHeaderUiView>(), "nameChangeButton");
    game.WaitFor<Views::SetPlayerNameStateUiView>();
    game.Type("Brunhild");
    game.Tap("That's me!");
    game.WaitUntilGone<Views::SetPlayerNameStateUiView>();
    EXPECT_TRUE(Shows("Brunhild"));

    auto& formations = *game.Find<Views::PlayerProfileFormationsUiView>();
    auto& scroll = *formations.FindAbove<Host::ScrollArea>();
    scroll.SetPosition(scroll.LastPosition());
    game.Tap(*formations.Find<Views::PlayerProfileScrollableUiView>(), "leftArrowButton");
    EXPECT_FALSE(Shows("Army 1"));
    game.Tap(*formations.Find<Views::PlayerProfileScrollableUiView>(), "rightArrowButton");
    EXPECT_TRUE(Shows("Army 1"));
}

TEST_F(ProfileTest, TheOwnProfileForgetsAGuildThatSendsThePlayerAway)
{
    const Logic::SocialContext& social = Need(game.Context().Application.Social);
    const std::string& uid = Nimbrel::AppPlugin::Uid();
    game.WaitUntil([&] { return social.IsSocialAvailable(); }, "the social server");
    LocalServer::Testing::PutIntoGuild(game.Server(), uid);
    game.WaitUntil([&] { return social.Guilds.GetGuild() != nullptr; }, "the guild");
    game.Tap(*game.Find<Views::PlayerProfileEntryPointUiView>());
    game.Tap(game.WaitFor<Views::PlayerProfileHeaderUiView>(), "nameChangeButton");
    game.WaitFor<Views::SetPlayerNameStateUiView>();
    EXPECT_TRUE(game.Find<Views::GuildCrestUiView>());

    LocalServer::Testing::SendOutOfGuild(game.Server(), uid);
    game.WaitUntil([&] { return social.Guilds.GetGuild() == nullptr; }, "the end of the membership");
    game.PressBack();
    game.WaitUntilGone<Views::SetPlayerNameStateUiView>();
    EXPECT_FALSE(game.Find<Views::GuildCrestUiView>());
}

TEST_F(ProfileTest, AProfileThatCannotBeFetchedClosesItselfAndNoOtherScreen)
{
    game.Push([](Controllers::Context& context)
        { return Controllers::NewPlayerProfileStatsState(context, {.SocialId = "nobody"}); });
    game.WaitUntil([&] { return game.Find<PlayerProfileStatsStateUiView>() != nullptr; });
    game.WaitUntilGone<PlayerProfileStatsStateUiView>();
    EXPECT_EQ(game.Machine().CurrentState()->Id(), "HomeState");
}

TEST_F(ProfileTest, TheBestSeasonHasTheHighestRankThenTheBestPlaceThenTheLatestDate)
{
    using Seasons = std::vector<std::pair<const char*, int>>; // highest rank, position on the global leaderboard
    const std::tuple<const char*, Seasons, const char*> cases[] = {
        {"rank before place", {{"RankBronze1", 0}, {"RankIron1", 1}}, "0"},
        {"the better place", {{"RankBronze1", 12}, {"RankBronze1", 4}, {"RankBronze1", 0}, {"RankIron1", 1}}, "1"},
        {"the later of two equal seasons", {{"RankIron2", 0}, {"RankIron2", -1}}, "1"},
        {"an unknown rank is the lowest", {{"RankIron1", 0}, {"RankOfTomorrow", 1}}, "0"},
    };
    for (const auto& [name, seasons, expected] : cases)
    {
        std::vector<Ref<Data::ClassicRankedSeasonHistoryData>> history;
        for (const auto& [rank, position] : seasons)
        {
            const auto season = New<Data::ClassicRankedSeasonHistoryData>();
            season->SeasonId = std::to_string(history.size());
            season->HighestRank = New<Data::RankData>();
            season->HighestRank->RankId = rank;
            season->LastGlobalMythicLeaderboardsPosition = position;
            history.push_back(season);
        }
        const Config::Catalogs& catalogs = game.Context().Application.Catalogs;
        EXPECT_EQ(Logic::GetHighestClassicRankedSeasonHistoryData(history, *catalogs.RanksCatalog)->SeasonId, expected)
            << name;
    }
}

}

}
