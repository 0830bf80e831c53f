#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildWeekControllers.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonLeaderboardsStateModel.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildArenaHubViews.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildLeaderboardViews.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildLegalComplianceStateUiView.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildInfoViews.h"
#include "Tovrask.Bravadon.Views/HallOfFame/HallOfFameStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Views;
using BackendConfigs::CdnItemConfigs;

class GuildSeasonScreensTest : public GuildScreensTest
{
protected:
    Logic::GuildsSeasonHandler& Season() const { return Social().GuildsSeason; }

    GuildHubStateUiView& EnterSeason()
    {
        EnterGuild();
        game.WaitUntil([this] { return Season().GetSeasonsBackendConfig() != nullptr; }, "the season");
        ReturnToHub();
        game.WaitUntil([this]
            { return Season().IsSeasonActive() && Season().GetGuildsLeaderboard(/*isSeason=*/false); },
            "the week");
        return game.WaitFor<GuildHubStateUiView>();
    }

    // Changes each later answer of the server about the week and the season.
    void ChangeSeasonAnswers(const std::function<void(BackendConfigs::GuildsSeasonBackendConfig&)>& change)
    {
        game.Http().onSent = [change](const std::string& path, LocalServer::Trouble& trouble)
        {
            if (path.ends_with("/weeklySplitConfiguration"))
                trouble.changesBody = [change](std::string& body)
                {
                    const auto season = ReadJson<BackendConfigs::GuildsSeasonBackendConfig>(body);
                    change(*season);
                    body = WriteJson(season);
                };
        };
    }

    // Lets the time pass, and waits until the week's results have arrived. Then opens the guild hub again.
    void Outlast(TimeSpan time)
    {
        game.PassTime(time);
        Season().Refresh();
        game.WaitUntil([this] { return Season().CanFinishWeek(); }, "the week's results");
        ReturnToHub();
    }

    void ClaimRewards()
    {
        game.Tap("Claim");
        Pass(1);
        TapThroughRewards();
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

    // waits until the game sends another request whose path ends with `pathEnd`
    void WaitForRequest(std::string_view pathEnd)
    {
        const int before = game->Http().CountRequests(pathEnd);
        game->WaitUntil([&] { return game->Http().CountRequests(pathEnd) > before; }, pathEnd);
    }

    int TournamentsLeftToday() const
    {
        return Context().Application.Social->GuildsSeason.GetSeasonsBackendConfig()->RemainingTournamentsPerDay;
    }
};

TEST_F(GuildArenaTest, AnAbandonedTournamentCountsButGivesNoCrowns)
{
    const auto start = [this]
    {
        game->Tap(game->WaitFor<GuildArenaHubStateUiView>(), "battleButtonEnabled");
        GoOnUntil("TournamentState");
    };
    const auto abandon = [this]
    {
        Controllers::TournamentFinisher(game->Machine(), Context()).ForfeitCurrentTournament();
        game->WaitFor<GuildArenaHubStateUiView>();
        game->WaitUntilAtRest();
    };
    EnterArena();
    const int before = TournamentsLeftToday();
    start();
    ArrangeArmyByHand(); // Arranging the army does not make the tournament count.
    abandon();
    EXPECT_EQ(TournamentsLeftToday(), before) << "A tournament counts only after its first battle.";

    start();
    GoOnUntil("TournamentLeaderboardState"); // after the first battle
    abandon();
    EXPECT_EQ(TournamentsLeftToday(), before - 1);
    EXPECT_EQ(Context().Application.Social->Guilds.GetPlayerGuildMemberData()->WeeklySplitCrowns, 0)
        << "Only finished tournaments give crowns.";
}

TEST_F(GuildArenaTest, AnAbandonedTournamentCountsWithoutAConnection)
{
    game->Tap(EnterArena(), "battleButtonEnabled");
    const int before = TournamentsLeftToday();
    GoOnUntil("TournamentLeaderboardState"); // After the first battle, the tournament counts.

    game->Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    { trouble.isAbsent = path.ends_with("/snapshot/guild"); }; // The report about the end does not arrive.
    Controllers::TournamentFinisher(game->Machine(), Context()).ForfeitCurrentTournament();
    game->WaitFor<GuildArenaHubStateUiView>();
    game->Pass(3);
    EXPECT_EQ(TournamentsLeftToday(), before - 1);

    game->Http().onSent = nullptr;
    WaitForRequest("/snapshot/guild");           // Now the report arrives.
    WaitForRequest("/weeklySplitConfiguration"); // The answer contains the number of tournaments that are left.
    game->Pass(1);
    EXPECT_EQ(TournamentsLeftToday(), before - 1) << "The tournament must not count twice.";
}

TEST_F(GuildArenaTest, AFinishedTournamentGivesCrownsAndIsReported)
{
    auto& arena = EnterArena();
    Logic::SocialContext& social = *Context().Application.Social;
    const int crownsBefore = social.Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns;
    const int tournamentsBefore = TournamentsLeftToday();
    EventCollector events; // collects the analytics events
    game->Tap(arena, "battleButtonEnabled");
    GoOnUntil("TournamentState");
    MakeNextBattleTheLast();
    GoOnUntil("TournamentRewardState"); // Stops here, because new players are led to the map after the first rewards.
    EXPECT_EQ(events.TakeOutline({"guild-tournament", "guild-round", "gc"}),
        (std::vector<std::string>{
            "guild-tournament/enter p2=classicGuild",
            "guild-round/start p2=classicGuild",
            "gc/round-stars p1=stars",
            "guild-round/finish p2=win",
            "guild-tournament/finish p2=win",
            "gc/guild-tournament p1=guild-points",
        }));

    Controllers::TournamentFinisher(game->Machine(), Context()).FinishCurrentTournament();
    const auto isCounting = [this]
    {
        const auto* shown = game->Find<GuildArenaHubStateUiView>();
        return shown && shown->property("trophiesChangedDirector").value<Host::Director*>()->IsPlaying();
    };
    game->WaitUntil(isCounting, "the animation that counts the new crowns");
    game->WaitUntilAtRest();
    const int crowns = social.Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns;
    EXPECT_GT(crowns, crownsBefore);
    EXPECT_TRUE(game->Shows(std::to_string(crowns))) << "The arena shows the crowns that the guild has now.";
    EXPECT_EQ(TournamentsLeftToday(), tournamentsBefore - 1);

    game->Tap(game->WaitFor<GuildArenaHubStateUiView>(), "bigHeroButton");
    EXPECT_EQ(Screen(), "HeroDetailsState") << "The arena can be used again.";
}

TEST_F(GuildSeasonScreensTest, TheFooterOfTheLeaderboardLeadsToTheOwnGuild)
{
    game.Tap(EnterSeason(), "eventButton");
    auto& season = game.WaitFor<GuildSeasonLeaderboardsStateUiView>();
    RowList& list = season.RecyclingScroller();
    game.WaitUntil([&] { return list.GetNumberOfCells() > 0; }, "the board");

    // The footer is visible while the row of the own guild is not visible.
    if (!season.IsFooterSeen())
        list.SetPosition(list.LastPosition());
    ASSERT_TRUE(season.IsFooterSeen());
    game.WaitUntilAtRest();
    game.Tap(season, "footerGuildInfoPanel");
    game.WaitUntil([&] { return !season.IsFooterSeen(); }, "the row of the own guild");
}

TEST_F(GuildSeasonScreensTest, LeaderboardsShowTheCrownsOfSeasonOrWeek)
{
    const auto crownsOfOwnGuild = [this]
    {
        for (const GuildInfoPanelCellUiView* row : game.FindAll<GuildInfoPanelCellUiView>())
        {
            if (row->GuildId() == Guilds().GetGuild()->BaseInfo->GuildId)
                return TextOf(*row, "scoreText");
        }
        return std::string("no row");
    };
    game.Tap(EnterSeason(), "eventButton");
    const Networking::GuildInfoBase& guild = *Guilds().GetGuild()->BaseInfo;
    const std::string crownsOfSeason = std::to_string(guild.SeasonCrowns);
    const std::string crownsOfWeek = std::to_string(guild.WeeklySplitCrowns);
    ASSERT_NE(crownsOfSeason, crownsOfWeek) << "With equal numbers, the test would not notice a wrong one.";
    game.WaitFor<GuildSeasonLeaderboardsStateUiView>();
    game.WaitUntilAtRest();
    EXPECT_EQ(crownsOfOwnGuild(), crownsOfSeason);

    game.Tap("Rivals");
    game.WaitForScreen("TooltipState"); // explains the week's rewards
    EXPECT_EQ(crownsOfOwnGuild(), crownsOfWeek);
}

TEST_F(GuildSeasonScreensTest, TheSeasonLeaderboardGroupsThePlaces)
{
    game.Tap(EnterSeason(), "eventButton");
    game.WaitFor<GuildRewardTierCellUiView>();
    game.WaitUntilAtRest();
    std::vector<std::string> groups;
    for (const auto* heading : game.FindAll<GuildRewardTierCellUiView>())
        groups.push_back(TextOf(*heading, "rewardText"));
    EXPECT_EQ(groups, (std::vector<std::string>{"First place", "Places 2 to 3", "Places 4 to 8"}))
        << "All guilds of a group win the same rewards.";
}

TEST_F(GuildSeasonScreensTest, TheHallOfFameOpensTheBestGuilds)
{
    game.Tap(EnterGuild(), "hallOfFameButton");
    const auto& winner = game.WaitFor<HallOfFameSeasonEntryUiView>();
    game.Tap(winner, "entryButton");
    const auto* name = game.WaitFor<GuildInfoStateUiView>().property("guildNameText").value<Host::TextComponent*>();
    game.WaitUntil([&] { return !name->Text().empty(); }, "the guild");
    EXPECT_TRUE(winner.Data().Name.ends_with(name->Text())) << "In the hall of fame, a flag stands before the name.";
}

TEST_F(GuildSeasonScreensTest, NewArenaBattlesArriveTheNextDay)
{
    ChangeSeasonAnswers([](auto& season) { season.RemainingTournamentsPerDay = 0; });
    game.Tap(EnterSeason(), "arenaButton");
    const auto& arena = game.WaitFor<GuildArenaHubStateUiView>();
    const auto canBattle = [&] { return arena.property("battleButtonEnabled").value<ButtonComponent*>()->IsActive(); };
    EXPECT_EQ(TextOf(arena, "dailyBattlesText"), "Guild battles left today: 0/3");
    EXPECT_FALSE(canBattle());

    game.Http().onSent = nullptr; // From now on, the server gives its own answer: no battle has been played.
    game.PassTime(LocalServer::Testing::UntilNextDay());
    game.WaitUntil(canBattle, "the new battles");
    EXPECT_EQ(TextOf(arena, "dailyBattlesText"), "Guild battles left today: 3/3");
}

TEST_F(GuildSeasonScreensTest, ArenaAndRewardsShowTheWeekAndThePlace)
{
    constexpr int Crowns = 9000; // more than any other guild has

    // The player wins these crowns in the first week of a season.
    game.PassTime(LocalServer::Testing::UntilNextGuildSeason());
    EnterSeason();
    const std::string& player = Social().Identity.SocialId();
    LocalServer::StoredGuild& guild = *game.Server().Feature<LocalServer::GuildRegister>().GuildOf(player);
    guild.DeedsOf(player).CrownsByWeek[LocalServer::GuildWeek::Current().number] = Crowns;

    // The arena during the week
    game.Tap(game.WaitFor<GuildHubStateUiView>(), "arenaButton");
    const auto& arena = game.WaitFor<GuildArenaHubStateUiView>();
    EXPECT_EQ(TextOf(arena, "weeksNumberText"), "Week 1 of 12");
    game.WaitUntil([&] { return TextOf(arena, "guildPositionText") == "#1"; }, "the first place");

    // The rewards after the week
    Outlast(LocalServer::Testing::UntilNextGuildWeek());
    const auto& rewards = game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_EQ(TextOf(rewards, "titleText"), "Week 1 of 12 has ended");
    EXPECT_EQ(TextOf(rewards, "standingText"), "#1");
    EXPECT_GE(std::stoi(TextOf(rewards, "scoreText")), Crowns)
        << "The score also contains the crowns of other members.";
    EXPECT_TRUE(Player().NumberOfChestsOpened.Contains("DragonChest")) << "The first place wins this chest.";

    // The final standings
    game.Tap(rewards, "finalStandingsButton");
    const auto& standings = game.WaitFor<GuildWeeklySplitStateUiView>();
    EXPECT_EQ(TextOf(standings, "titleText"), "Week 1 of 12");
    const auto rows = standings.RecyclingScroller().VisibleCells<GuildInfoPanelCellUiView>();
    EXPECT_EQ(rows.front()->GuildId(), guild.Id()) << "The guild in the first place is at the top.";
    game.PressBack();
    game.WaitUntilGone<GuildWeeklySplitStateUiView>();

    // The announcement of the next week
    ClaimRewards();
    game.WaitUntil([this] { return game.Shows("Week 2 is here!"); }, "the next week");
}

TEST_F(GuildSeasonScreensTest, TheArenaKeepsTheHeroChosenThere)
{
    Logic::SetHeroLevel(Player(), "ForestHero", 1); // The player owns this hero, but another one leads the main army.
    game.Tap(EnterSeason(), "arenaButton");
    game.Tap(game.WaitFor<GuildArenaHubStateUiView>(), "bigHeroButton");
    const auto& details = game.WaitFor<HeroDetailsStateUiView>();
    game.Tap(*game.FindAll<ClickableHeroUiView>().back());
    game.Tap(details.SelectButton());
    game.WaitUntilGone<HeroDetailsStateUiView>();

    ReturnToHub();
    game.Tap(game.WaitFor<GuildHubStateUiView>(), "arenaButton");
    game.WaitFor<GuildArenaHubStateUiView>();
    auto& podium = game.Find<ArenaWorldView>()->PlayerHeroTransform();
    EXPECT_EQ(podium.Find<Figure>()->Character().toStdString(), "ForestHero");
    EXPECT_NE(Player().Army->Hero->Id, "ForestHero") << "The main army keeps its own hero.";
}

TEST_F(GuildSeasonScreensTest, TheArenaClosesWithItsWeek)
{
    game.Tap(EnterSeason(), "arenaButton");
    game.WaitFor<GuildArenaHubStateUiView>();
    game.PassTime(LocalServer::Testing::UntilNextGuildWeek());
    game.WaitUntilGone<GuildArenaHubStateUiView>();
}

TEST_F(GuildSeasonScreensTest, TheArenaClosesWhenItsWeekIsShortened)
{
    constexpr int SecondsLeft = 20;

    game.Tap(EnterSeason(), "arenaButton");
    game.WaitFor<GuildArenaHubStateUiView>();
    const DateTime newEnd = DateTime::UtcNow() + TimeSpan::FromSeconds(SecondsLeft);
    ChangeSeasonAnswers([=](auto& season) { season.WeeklySplitEndDate = newEnd; });
    Season().Refresh();
    game.WaitUntil([this] { return game.Shows("Ends in 15s"); }, "the countdown to the new end");
    Pass(SecondsLeft + 10);
    game.WaitUntilGone<GuildArenaHubStateUiView>();
}

TEST_F(GuildSeasonScreensTest, ANewWeekStartsWithoutCrowns)
{
    EnterSeason();
    EXPECT_GT(Guilds().GetGuild()->BaseInfo->WeeklySplitCrowns, 0);
    Outlast(LocalServer::Testing::UntilNextGuildWeek());
    ClaimRewards(); // A new week starts after the rewards of the old one.
    game.Tap(game.WaitFor<GuildHubStateUiView>(), "arenaButton");
    const auto& arena = game.WaitFor<GuildArenaHubStateUiView>();
    game.WaitUntilAtRest();
    EXPECT_EQ(Guilds().GetGuild()->BaseInfo->WeeklySplitCrowns, 0);
    EXPECT_EQ(TextOf(arena, "guildPointsText"), "0");
}

TEST_F(GuildSeasonScreensTest, TheGuildHubOpensTheRewardsOfAnEndedWeek)
{
    EnterSeason();
    game.PassTime(LocalServer::Testing::UntilNextGuildWeek());
    game.WaitFor<GuildRewardsStateUiView>();
}

TEST_F(GuildSeasonScreensTest, RewardsOpenAfterATapOnTheClosedArena)
{
    auto& hub = EnterSeason();
    game.PassTime(LocalServer::Testing::UntilNextGuildWeek());
    game.Tap(hub, "arenaButton");
    game.WaitForScreen("TooltipState"); // "A new week starts soon."
    game.PressBack();
    game.WaitFor<GuildRewardsStateUiView>();
}

TEST_F(GuildSeasonScreensTest, TheSeasonLeaderboardClosesWithItsSeason)
{
    game.Tap(EnterSeason(), "eventButton");
    game.WaitFor<GuildSeasonLeaderboardsStateUiView>();
    game.PassTime(LocalServer::Testing::UntilNextGuildSeason());
    game.WaitFor<GuildRewardsStateUiView>();
}

TEST_F(GuildSeasonScreensTest, TheWeekLeaderboardClosesBelowItsTooltip)
{
    game.Tap(EnterSeason(), "eventButton");
    game.Tap("Rivals");
    game.WaitForScreen("TooltipState"); // explains the week's rewards
    EXPECT_EQ(Machine().Stack().GetDescription(), "GuildHubState -> GuildWeeklySplitStateController -> TooltipState")
        << "The leaderboard of the week replaces the leaderboard of the season.";
    EXPECT_FALSE(Season().ShouldShowWeekRewardsTooltip()) << "This tooltip opens by itself only once in four weeks.";

    // The week ends while the tooltip is open.
    game.PassTime(LocalServer::Testing::UntilNextGuildWeek());
    Pass(2);
    game.PressBack(); // closes the tooltip
    game.WaitFor<GuildRewardsStateUiView>();
}

TEST(GuildRewardBands, EndWithTheLastGuild)
{
    List<Ref<BackendConfigs::TierPositionRewardConfig>> tiers;
    for (const int lastPlace : {1, 3, 10, 50})
    {
        tiers.Add(New<BackendConfigs::TierPositionRewardConfig>());
        tiers.back()->LastEligiblePosition = lastPlace;
    }
    const std::tuple<const char*, int, std::vector<int>> cases[] = {
        {"the second tier is not full", 2, {1, 2}},
        {"the third tier is just full", 10, {1, 3, 10}},
        {"the last tier is not full", 20, {1, 3, 10, 20}},
        {"the last tier also has the guilds after its last place", 60, {1, 3, 10, 60}},
    };
    for (const auto& [reason, numberOfGuilds, expected] : cases)
    {
        std::vector<int> lastPlaces;
        for (const Logic::GuildRewardBand& band : Logic::GetRewardBands(tiers, numberOfGuilds))
            lastPlaces.push_back(band.EndIndex);
        EXPECT_EQ(lastPlaces, expected) << reason;
    }
}

TEST_F(GuildSeasonScreensTest, AWeekIsRewardedOnlyOnce)
{
    EnterSeason();
    const int goldBefore = Gold();
    Outlast(LocalServer::Testing::UntilNextGuildWeek());
    game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_GT(NumberOfPresents(), 0u);
    EXPECT_GT(Gold(), goldBefore) << "Each chest of a guild contains gold.";

    // The screen opens again, because the player has not tapped "Claim".
    ReturnToHub();
    Pass(2);
    game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_EQ(NumberOfPresents(), 0u) << "The rewards were granted when the screen opened first.";

    game.Tap("Claim");
    game.WaitUntil([this] { return !Season().CanFinishWeek(); }, "the end of the week");
    EXPECT_TRUE(Season().ShouldStartWeekOrSeason()) << "After the rewards, the next week can start.";
}

TEST_F(GuildSeasonScreensTest, TheSeasonIsRewardedAfterItsLastWeek)
{
    EnterSeason();
    Outlast(LocalServer::Testing::UntilNextGuildSeason());
    ClaimRewards(); // the rewards of the last week

    game.WaitFor<GuildSeasonLeaderboardsStateUiView>(); // shows the final standings
    game.PressBack();
    game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_GT(NumberOfPresents(), 0u);
    ClaimRewards(); // the rewards of the season

    game.WaitFor<GuildSeasonWeekStartStateUiView>();
    EXPECT_EQ(Season().GetCurrentWeekInfo()->WeekIndex->Week, 0)
        << "The first week of the next season has the index 0.";
    EXPECT_TRUE(game.Shows("Week 1 has started!"));
    game.WaitFor<GuildHubStateUiView>(); // opens without a tap
}

// The server reports the end of the season by mistake, and corrects this while the player sees the final standings.
TEST_F(GuildSeasonScreensTest, ASeasonThatStillRunsIsNotRewarded)
{
    EnterSeason();
    const std::string runningSeason = WriteJson(Season().GetSeasonsBackendConfig());
    Outlast(LocalServer::Testing::UntilNextGuildSeason());
    ClaimRewards();                                     // the rewards of the last week
    game.WaitFor<GuildSeasonLeaderboardsStateUiView>(); // shows the final standings

    // Now the server reports the running season again.
    game.Http().onSent = [=](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.ends_with("/weeklySplitConfiguration"))
            trouble.changesBody = [=](std::string& body) { body = runningSeason; };
    };
    Season().Refresh();
    game.WaitUntil([this] { return !Season().CanFinishSeason(); }, "the correction");
    game.PressBack();
    game.WaitFor<GuildHubStateUiView>(); // not the screen with the rewards of the season
}

TEST_F(GuildSeasonScreensTest, WithoutSeasonResultsThePlayerCanGoHome)
{
    EnterSeason();
    game.Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    {
        if (path.ends_with("/rankings/guild/season"))
            trouble.isAbsent = true;
        // The last week brings no rewards, so the player only waits for the results of the season.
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

TEST_F(GuildSeasonScreensTest, AStoredSeasonOfTheFutureIsReplaced)
{
    constexpr int SeasonsAhead = 3;
    constexpr int DaysOfSeason = 12 * 7;

    EnterSeason();
    const int season = Season().GetCurrentWeekInfo()->WeekIndex->Season;
    // As if the season had been started while the date was wrong.
    Data::GuildWeekInfoData& stored = *Player().Social->Guilds->CurrentWeekInfo;
    stored.WeekIndex->Season += SeasonsAhead;
    *stored.WeekStartDate += TimeSpan::FromDays(SeasonsAhead * DaysOfSeason);
    Season().Refresh();
    game.WaitUntil([this] { return Season().ShouldStartWeekOrSeason(); }, "the season");
    ReturnToHub();
    game.WaitUntil([this] { return Season().IsSeasonActive(); }, "the week");
    EXPECT_EQ(Season().GetCurrentWeekInfo()->WeekIndex->Season, season);
}

// The rank is the group of places to which a reward belongs.
TEST_F(GuildSeasonScreensTest, RewardsWithoutARankShowNoRank)
{
    auto& hub = EnterSeason();
    const auto& rewards = Context().Application.Configurations.Get(&CdnItemConfigs::GuildsSeasonRewardsConfig);
    for (const auto& season : rewards->SeasonPositionRewards)
        for (const auto& tier : season->PositionRewards)
            tier->RewardTierGroupId.clear(); // the rank

    // The leaderboard has no picture of a rank above the guilds.
    game.Tap(hub, "eventButton");
    auto& board = game.WaitFor<GuildSeasonLeaderboardsStateUiView>();
    game.WaitUntil([&] { return board.RecyclingScroller().GetNumberOfCells() > 0; }, "the board");
    const auto& heading = game.WaitFor<GuildRewardTierCellUiView>();
    EXPECT_EQ(heading.property("rewardTierImage").value<Host::ImageComponent*>()->Source().toStdString(), "");

    // At the end of the season, the presents appear without the panel that shows the rank.
    const auto& winner = *rewards->SeasonPositionRewards[0]->PositionRewards[0];
    Machine().PresentState(Controllers::NewGuildRewardsState(Context(),
        {
            .RewardConfigs = winner.Rewards,
            .ScreenType = Controllers::GuildRewardsScreenType::Season,
            .RewardTierGroupId = winner.RewardTierGroupId,
        }));
    const auto& presents = game.WaitFor<GuildRewardsStateUiView>();
    EXPECT_FALSE(IsShown(presents, "seasonalPanel"));
    EXPECT_GT(NumberOfPresents(), 0u);
}

TEST_F(GuildSeasonScreensTest, NewMembersSeeTheGuildRulesFirst)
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

TEST_F(GuildSeasonScreensTest, ThePagesOfTheGuildRulesTurnBothWays)
{
    EnterGuild();
    game.Present(Controllers::NewGuildLegalComplianceState);
    const auto& rules = game.WaitFor<GuildLegalComplianceStateUiView>();

    game.Tap(rules, "rightArrowButton");
    EXPECT_TRUE(game.Shows("Fight for crowns")) << "the title of the second page";
    game.Tap(rules, "leftArrowButton");
    EXPECT_TRUE(game.Shows("Welcome!")) << "the title of the first page";

    game.test.Drag({500, 350}, {200, 360}); // a swipe to the left
    EXPECT_TRUE(game.Shows("Fight for crowns"));
    game.test.Drag({200, 350}, {500, 360}); // a swipe to the right
    EXPECT_TRUE(game.Shows("Welcome!"));
}

}

}
