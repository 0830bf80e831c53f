#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildWeekControllers.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonLeaderboardsStateModel.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildArenaHubViews.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildLeaderboardViews.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildLegalComplianceStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Views;

class GuildSeasonScreensTest : public GuildScreensTest
{
protected:
    Logic::GuildsSeasonHandler& Season() const { return Social().GuildsSeason; }

    GuildHubStateUiView& EnterSeason()
    {
        EnterGuild();
        game.WaitUntil([this] { return Season().GetSeasonsBackendConfig() != nullptr; }, "the season");
        ReturnToHub();
        game.WaitUntil(
            [this] { return Season().IsSeasonActive() && Season().GetGuildsLeaderboard(false); }, "the week");
        return game.WaitFor<GuildHubStateUiView>();
    }

    // Lets the time pass, and waits until the week's results have arrived. Then opens the guild hub again.
    void Outlast(TimeSpan time)
    {
        game.PassTime(time);
        Season().Refresh();
        game.WaitUntil([this] { return Season().CanFinishWeek(); }, "the week's results");
        ReturnToHub();
    }

    void ReturnToHub() { Machine().PresentState(Controllers::NewGuildHubState(Context(), {})); }
    size_t NumberOfPresents() const
    {
        return dynamic_cast<Controllers::GuildRewardsStateController&>(*Machine().CurrentState())
            .Model.GridRewards.size();
    }
};

class GuildArenaTest : public PlayedTournamentTest
{
protected:
    GuildArenaHubStateUiView& EnterArena()
    {
        game->WaitForHome();
        Logic::SocialContext& social = *Context().Application.Social;
        game->WaitUntil([&] { return social.IsSocialAvailable(); }, "the social server");
        LocalServer::Testing::PutIntoGuild(game->Server(), Nimbrel::AppPlugin::Uid());
        game->WaitUntil(
            [&] { return social.Guilds.GetGuild() && social.GuildsSeason.CanStartTournament(); }, "the season");
        social.Guilds.ResetNeedToShowGuildCompliance();
        game->Machine().PresentState(Controllers::NewGuildHubState(Context(), {}));
        game->Tap(game->WaitFor<GuildHubStateUiView>(), "arenaButton");
        return game->WaitFor<GuildArenaHubStateUiView>();
    }

    int LeftToday() const
    {
        return Context().Application.Social->GuildsSeason.GetSeasonsBackendConfig()->RemainingTournamentsPerDay;
    }
};

TEST_F(GuildArenaTest, WhoLeavesATournamentAfterItsFirstBattleHasUsedItUp)
{
    EnterArena();
    const int before = LeftToday();
    for (const bool hasFought : {false, true})
    {
        game->Tap(game->WaitFor<GuildArenaHubStateUiView>(), "battleButtonEnabled");
        GoOnUntil("TournamentState");
        hasFought ? GoOnUntil("TournamentLeaderboardState") : ArrangeArmyByHand();
        Controllers::TournamentFinisher(game->Machine(), Context()).ForfeitCurrentTournament();
        game->WaitFor<GuildArenaHubStateUiView>();
        game->WaitUntilAtRest();
        EXPECT_EQ(LeftToday(), before - hasFought);
    }
    EXPECT_EQ(Context().Application.Social->Guilds.GetPlayerGuildMemberData()->WeeklySplitCrowns, 0);
}

TEST_F(GuildArenaTest, ATournamentThatWasLeftCountsAlsoBeforeTheServerHearsOfIt)
{
    game->Tap(EnterArena(), "battleButtonEnabled");
    const int before = LeftToday();
    GoOnUntil("TournamentLeaderboardState");
    game->Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    { trouble.isAbsent = path.ends_with("/snapshot/guild"); };
    Controllers::TournamentFinisher(game->Machine(), Context()).ForfeitCurrentTournament();
    game->WaitFor<GuildArenaHubStateUiView>();
    game->Pass(3);
    EXPECT_EQ(LeftToday(), before - 1);

    game->Http().onSent = nullptr;
    game->Pass(15);
    EXPECT_EQ(LeftToday(), before - 1);
}

TEST_F(GuildArenaTest, ATournamentLeadsBackToTheArenaWithItsCrowns)
{
    auto& arena = EnterArena();
    Logic::SocialContext& social = *Context().Application.Social;
    const int crowns = social.Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns;
    const int battles = LeftToday();
    EventCollector events;
    game->Tap(arena, "battleButtonEnabled");
    GoOnUntil("TournamentState");
    MakeNextBattleTheLast();
    GoOnUntil("TournamentRewardState"); // Stops here, because new players are led to the map after the first rewards.
    EXPECT_EQ(
        events.TakeOutline({"guild-tournament", "guild-round", "gc"}), (std::vector<std::string>{
                                                                           "guild-tournament/enter p2=classicGuild",
                                                                           "guild-round/start p2=classicGuild",
                                                                           "gc/round-stars p1=stars",
                                                                           "guild-round/finish p2=win",
                                                                           "guild-tournament/finish p2=win",
                                                                           "gc/guild-tournament p1=guild-points",
                                                                       }));
    Controllers::TournamentFinisher(game->Machine(), Context()).FinishCurrentTournament();
    game->WaitFor<GuildArenaHubStateUiView>();

    EXPECT_GT(social.Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns, crowns);
    EXPECT_EQ(LeftToday(), battles - 1);
    game->Tap(game->WaitFor<GuildArenaHubStateUiView>(), "bigHeroButton");
    EXPECT_EQ(Screen(), "HeroDetailsState");
}

TEST_F(GuildSeasonScreensTest, TheBoardsTakeEachOthersPlaceAndTheFooterStandsInForTheOwnRow)
{
    game.Tap(EnterSeason(), "eventButton");
    auto& season = game.WaitFor<GuildSeasonLeaderboardsStateUiView>();
    RowList& list = season.RecyclingScroller();
    game.WaitUntil([&] { return list.GetNumberOfCells() > 0; }, "the board");
    if (!season.IsFooterSeen())
        list.SetPosition(list.LastPosition());
    ASSERT_TRUE(season.IsFooterSeen());
    game.WaitUntilAtRest();
    game.Tap(season, "footerGuildInfoPanel");
    game.WaitUntil([&] { return !season.IsFooterSeen(); }, "the guild's own row");

    game.Tap("Rivals");
    game.WaitUntil([this] { return Machine().CurrentState()->Id() == "TooltipState"; }, "the week's rewards");
    EXPECT_FALSE(Season().ShouldShowWeekRewardsTooltip());
    EXPECT_EQ(Machine().Stack().States()[1]->Id(), "GuildWeeklySplitStateController");
}

TEST_F(GuildSeasonScreensTest, TheArenaClosesWithItsWeek)
{
    game.Tap(EnterSeason(), "arenaButton");
    game.WaitFor<GuildArenaHubStateUiView>();
    game.PassTime(LocalServer::Testing::UntilNextGuildWeek());
    game.WaitUntilGone<GuildArenaHubStateUiView>();
}

TEST_F(GuildSeasonScreensTest, TheArenaClosesEarlierWhenItsWeekDoes)
{
    game.Tap(EnterSeason(), "arenaButton");
    game.WaitFor<GuildArenaHubStateUiView>();
    const DateTime end = DateTime::UtcNow() + TimeSpan::FromMinutes(1);
    game.Http().onSent = [=](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.ends_with("/weeklySplitConfiguration"))
            trouble.changesBody = [=](std::string& body)
            {
                const auto config = ReadJson<BackendConfigs::GuildsSeasonBackendConfig>(body);
                config->WeeklySplitEndDate = end;
                body = WriteJson(config);
            };
    };
    Season().Refresh();
    Pass(70);
    game.WaitUntilGone<GuildArenaHubStateUiView>();
}

TEST_F(GuildSeasonScreensTest, TheArenaOfANewWeekShowsItsOwnCrowns)
{
    EnterSeason();
    EXPECT_GT(Guilds().GetGuild()->BaseInfo->WeeklySplitCrowns, 0);
    Outlast(LocalServer::Testing::UntilNextGuildWeek());
    game.Tap("Claim");
    Pass(1);
    TapThroughRewards();
    game.Tap(game.WaitFor<GuildHubStateUiView>(), "arenaButton");
    game.WaitFor<GuildArenaHubStateUiView>();
    game.WaitUntilAtRest();
    EXPECT_EQ(Guilds().GetGuild()->BaseInfo->WeeklySplitCrowns, 0);
}

TEST_F(GuildSeasonScreensTest, WhoeverIsInTheVillageAtTheEndOfTheWeekIsPaidAtOnce)
{
    EnterSeason();
    game.PassTime(LocalServer::Testing::UntilNextGuildWeek());
    game.WaitFor<GuildRewardsStateUiView>();
}

TEST_F(GuildSeasonScreensTest, WhoeverTapsOnTheArenaAfterItsWeekIsPaidForIt)
{
    auto& hub = EnterSeason();
    game.PassTime(LocalServer::Testing::UntilNextGuildWeek());
    game.Tap(hub, "arenaButton");
    game.WaitForScreen("TooltipState");
    game.PressBack();
    game.WaitFor<GuildRewardsStateUiView>();
}

TEST_F(GuildSeasonScreensTest, ASeasonsBoardClosesWithItsSeason)
{
    game.Tap(EnterSeason(), "eventButton");
    game.WaitFor<GuildSeasonLeaderboardsStateUiView>();
    game.PassTime(LocalServer::Testing::UntilNextGuildSeason());
    game.WaitFor<GuildRewardsStateUiView>();
}

TEST_F(GuildSeasonScreensTest, AWeeksBoardClosesWithItsWeekAlsoWhenItIsCovered)
{
    game.Tap(EnterSeason(), "eventButton");
    game.Tap("Rivals");
    game.WaitForScreen("TooltipState");
    game.PassTime(LocalServer::Testing::UntilNextGuildWeek());
    Pass(2);
    game.PressBack();
    game.WaitFor<GuildRewardsStateUiView>();
}

TEST(GuildRewardBands, EndWithTheTierOfTheLastGuild)
{
    List<Ref<BackendConfigs::TierPositionRewardConfig>> tiers;
    for (const int last : {1, 3, 10, 50})
    {
        tiers.Add(New<BackendConfigs::TierPositionRewardConfig>());
        tiers.back()->LastEligiblePosition = last;
    }
    const std::map<int, std::vector<int>> endsByNumberOfGuilds{
        {2, {1, 2}}, {10, {1, 3, 10}}, {20, {1, 3, 10, 20}}, {60, {1, 3, 10, 60}}};
    for (const auto& [guilds, expected] : endsByNumberOfGuilds)
    {
        std::vector<int> ends;
        for (const Logic::GuildRewardBand& band : Logic::GetRewardBands(tiers, guilds))
            ends.push_back(band.EndIndex);
        EXPECT_EQ(ends, expected);
    }
}

TEST_F(GuildSeasonScreensTest, AWeekIsPaidOnceHoweverOftenItsScreenComes)
{
    EnterSeason();
    Outlast(LocalServer::Testing::UntilNextGuildWeek());
    game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_GT(NumberOfPresents(), 0u);

    ReturnToHub();
    Pass(2);
    game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_EQ(NumberOfPresents(), 0u);
    game.Tap("Claim");
    game.WaitUntil([this] { return !Season().CanFinishWeek(); }, "the end of the week");
    EXPECT_TRUE(Season().ShouldStartWeekOrSeason());
}

TEST_F(GuildSeasonScreensTest, TheLastWeekIsPaidBeforeItsSeasonAndTheNextOneBegins)
{
    EnterSeason();
    Outlast(LocalServer::Testing::UntilNextGuildSeason());
    game.Tap("Claim");
    Pass(1);
    TapThroughRewards();

    game.WaitFor<GuildSeasonLeaderboardsStateUiView>();
    game.PressBack();
    game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_GT(NumberOfPresents(), 0u);
    game.Tap("Claim");
    Pass(1);
    TapThroughRewards();

    game.WaitFor<GuildSeasonWeekStartStateUiView>();
    EXPECT_EQ(Season().GetCurrentWeekInfo()->WeekIndex->Week, 0);
    game.WaitFor<GuildHubStateUiView>(); // opens without a tap
}

TEST_F(GuildSeasonScreensTest, ASeasonThatHasNotEndedAfterAllIsNotPaid)
{
    EnterSeason();
    const std::string running = WriteJson(Season().GetSeasonsBackendConfig());
    Outlast(LocalServer::Testing::UntilNextGuildSeason());
    game.Tap("Claim");
    Pass(1);
    TapThroughRewards();
    game.WaitFor<GuildSeasonLeaderboardsStateUiView>();

    game.Http().onSent = [=](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.ends_with("/weeklySplitConfiguration"))
            trouble.changesBody = [=](std::string& body) { body = running; };
    };
    Season().Refresh();
    game.WaitUntil([this] { return !Season().CanFinishSeason(); }, "the correction");
    game.PressBack();
    game.WaitFor<GuildHubStateUiView>();
}

TEST_F(GuildSeasonScreensTest, WhoeverWaitsInVainForASeasonsResultsCanGoHome)
{
    EnterSeason();
    game.Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.ends_with("/rankings/guild/season"))
            trouble.isAbsent = true;
        if (path.ends_with("/rankings/guild/weeklySplit"))
            trouble = {.status = 400, .changesBody = [](std::string& body) { body = "User not eligible for rewards"; }};
    };
    game.PassTime(LocalServer::Testing::UntilNextGuildSeason());
    Season().Refresh();
    game.WaitForScreen("LoadingState");
    game.WaitForScreen("NoInternetConnectionState");
    game.PressBack();
    game.WaitForHome();
}

TEST_F(GuildSeasonScreensTest, ASeasonThatBeganAtAWrongDateGivesWayToTheRightOne)
{
    EnterSeason();
    const int season = Season().GetCurrentWeekInfo()->WeekIndex->Season;
    Player().Social->Guilds->CurrentWeekInfo->WeekIndex->Season += 3;
    *Player().Social->Guilds->CurrentWeekInfo->WeekStartDate += TimeSpan::FromDays(250);
    Season().Refresh();
    game.WaitUntil([this] { return Season().ShouldStartWeekOrSeason(); }, "the season");
    ReturnToHub();
    game.WaitUntil([this] { return Season().IsSeasonActive(); }, "the week");
    EXPECT_EQ(Season().GetCurrentWeekInfo()->WeekIndex->Season, season);
}

TEST_F(GuildSeasonScreensTest, ATierWhoseRankTheGameDoesNotKnowHasNoPicture)
{
    auto& hub = EnterSeason();
    using BackendConfigs::CdnItemConfigs;
    const auto& rewards = Context().Application.Configurations.Get(&CdnItemConfigs::GuildsSeasonRewardsConfig);
    for (const auto& season : rewards->SeasonPositionRewards)
        for (const auto& tier : season->PositionRewards)
            tier->RewardTierGroupId.clear();
    game.Tap(hub, "eventButton");
    auto& board = game.WaitFor<GuildSeasonLeaderboardsStateUiView>();
    game.WaitUntil([&] { return board.RecyclingScroller().GetNumberOfCells() > 0; }, "the board");

    const auto& tier = rewards->SeasonPositionRewards[0]->PositionRewards[0];
    Machine().PresentState(Controllers::NewGuildRewardsState(
        Context(), {.RewardConfigs = tier->Rewards, .ScreenType = Controllers::GuildRewardsScreenType::Season}));
    game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_GT(NumberOfPresents(), 0u);
}

TEST_F(GuildSeasonScreensTest, ANewMemberPagesThroughTheRules)
{
    LocalServer::Testing::PutIntoGuild(game.Server(), Nimbrel::AppPlugin::Uid());
    game.WaitUntil([this] { return Guilds().GetGuild() != nullptr; }, "the guild");
    OpenTab();
    auto& rules = game.WaitFor<GuildLegalComplianceStateUiView>();
    for (int page = 1; page < rules.property("pageCount").toInt(); ++page)
        game.Tap(rules, "rightArrowButton");
    game.Tap(rules, "continueButton");
    game.WaitFor<GuildHubStateUiView>();
}

}

}
