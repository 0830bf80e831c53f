#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Guilds/GuildRequests.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/MockTournaments.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/WeekNumber.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentSocial.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

namespace
{

using BackendConfigs::BackendRewardType;
using Rewards = std::vector<Ref<BackendConfigs::RewardAmountConfig>>;

Ref<BackendConfigs::RewardAmountConfig> NewReward(BackendRewardType type, const char* id, int amount)
{
    const auto reward = New<BackendConfigs::RewardAmountConfig>();
    reward->Type = type;
    reward->Filter = BackendConfigs::BackendRewardFilter::Exact;
    reward->Id = id;
    reward->MinAmount = amount;
    return reward;
}

std::string Write(const std::optional<DateTime>& date) { return date ? date->ToText("dd/MM/yyyy HH:mm:ss") : ""; }

std::string DescribeWeek(const Data::GuildWeekInfoData& week)
{
    return Format("Season {0} Start: {1} End: {2}\n", week.WeekIndex->Season, Write(week.SeasonStartDate),
               Write(week.SeasonEndDate)) +
           Format("Week {0}/{1} Start: {2} End: {3}", Logic::WeekNumber(week.WeekIndex->Week), week.WeeksInSeason,
               Write(week.WeekStartDate), Write(week.WeekEndDate));
}

}

// Shows the data of the game and of the server about the guild's season. Opens the season's screens with sample data.
class GuildsSeasonMenu : public GuildRequests
{
public:
    using GuildRequests::GuildRequests;

    DebugRows Rows() override
    {
        return Join(SeasonRows(), WeekScreens(), RewardScreens(), SeasonScreens(), MockRows(), CrownSliders());
    }

private:
    DebugRows SeasonRows()
    {
        return {
            Text("ClientSeasonInfo", DescribeClientSeason()),
            Text("BackendSeasonInfo", DescribeBackendSeason()),
            Text("GuildTournamentInfo", DescribeTournaments()),
            Button("StartWeekOrSeason",
                [this]
                {
                    Require(Season().ShouldStartWeekOrSeason(), "No week or season can start now.");
                    Season().StartWeekOrSeason();
                }),
            Button("ForceFinishWeek", [this] { ForceFinishWeek(); }),
            Button("SimulateGuildTournament", [this] { SimulateGuildTournament(); }),
        };
    }

    DebugRows WeekScreens()
    {
        using ViewState = GuildWeeklySplitUiViewState;
        return {
            OpensWeek("OpenWeeklySplit", {.UiViewState = ViewState::Navigation}),
            OpensWeek("OpenWeeklySplitNoNavigation", {.UiViewState = ViewState::NoNavigation}),
            OpensWeek("OpenWeeklySplitQualificationWeek",
                {.UiViewState = ViewState::Navigation, .ShowQualificationWeekInfo = true}),
            OpensWeek("OpenWeeklySplitForRewards", {.UiViewState = ViewState::Rewards}),
        };
    }

    DebugRows RewardScreens()
    {
        // The second argument is the number of rewards.
        return {
            OpensWeekRewards("WeeklySplitRewards_1", 1),
            OpensWeekRewards("WeeklySplitRewards_2", 2),
            OpensWeekRewards("WeeklySplitRewards_3", 3),
            OpensSeasonRewards("SeasonBronzeReward", 1, "Bronze"),
            OpensSeasonRewards("SeasonSilverReward", 2, "Silver"),
            OpensSeasonRewards("SeasonGoldReward", 3, "Gold"),
            OpensSeasonRewards("SeasonMythicReward", 3, "Mythic"),
            Opens("SeasonRandomRewards",
                [this] { return NewRewardsScreen(DrawRandomRewards(3), GuildRewardsScreenType::Season, "Mythic"); }),
        };
    }

    DebugRows SeasonScreens()
    {
        return {
            Opens("OpenSeasonLeaderboards",
                [this] { return NewGuildSeasonLeaderboardsState(Context(), {.ShowTabsNavigationBar = true}); }),
            Opens("OpenSeasonLeaderboardsNoNavigation",
                [this] { return NewGuildSeasonLeaderboardsState(Context(), {}); }),
            OpensStartScreen("OpenGuildSeasonStarted", /*isSeason=*/true),
            OpensStartScreen("OpenGuildWeekStarted", /*isSeason=*/false),
        };
    }

    DebugRows MockRows()
    {
        using Logic::GuildSeasonSimulator;
        return {
            SetsTime("Set2MinutesTillEndOfSeason", &GuildSeasonSimulator::SetTimeTillEndOfSeasonInSeconds, 120),
            SetsTime("Set2MinutesTillEndOfWeek", &GuildSeasonSimulator::SetTimeTillEndOfWeekInSeconds, 120),
            SetsTime("Set1SecondTillEndOfSeason", &GuildSeasonSimulator::SetTimeTillEndOfSeasonInSeconds, 1),
            SetsTime("Set1SecondTillEndOfWeek", &GuildSeasonSimulator::SetTimeTillEndOfWeekInSeconds, 1),
            Button("CorruptSeasonData", [this] { Player().Social->Guilds = New<Data::GuildsData>(); }),
            Button("ForceNotEligibleToWeeklyRewards", [this] { ForceNotEligible(/*seasonsBack=*/0); }),
            Button("ForceNotEligibleToSeasonRewards",
                [this]
                {
                    // The game only shows the end of a season that is not finished yet.
                    Player().Social->Guilds->CurrentSeasonState = Data::GuildPersistentState::Fresh;
                    ForceNotEligible(/*seasonsBack=*/1);
                }),
            Button("StartMockTournament", [this] { StartMockTournament(); }),
        };
    }

    // The sliders set the crowns that SimulateGuildTournament gives.
    DebugRows CrownSliders()
    {
        constexpr int MostCrowns = 1000;

        return {
            Slider("PlacementCrowns", placementCrowns, 0, MostCrowns, [this](int crowns) { placementCrowns = crowns; }),
            Slider("VictoryBonusCrowns", victoryBonusCrowns, 0, MostCrowns,
                [this](int crowns) { victoryBonusCrowns = crowns; }),
        };
    }

    Logic::GuildsSeasonHandler& Season() const { return Social().GuildsSeason; }

    Ref<Data::GuildWeekInfoData> RequireWeek() const
    {
        return Require(Season().GetCurrentWeekInfo(), "No season is running.");
    }

    // Returns a button that opens a screen for guild members.
    DebugRow Opens(std::string name, std::function<State()> createScreen)
    {
        return Button(std::move(name),
            [this, createScreen]
            {
                Require(Social().Guilds.GetGuild(), "The player is in no guild.");
                PushStateAbove(createScreen());
            });
    }

    DebugRow OpensWeek(std::string name, GuildWeeklySplitStateArgs args)
    {
        return Opens(std::move(name),
            [this, args]
            {
                GuildWeeklySplitStateArgs currentArgs = args;
                currentArgs.WeekInfo = RequireWeek();
                currentArgs.GuildsLeaderboard = Season().GetGuildsLeaderboard(/*isSeason=*/false);
                return NewGuildWeeklySplitState(Context(), currentArgs);
            });
    }

    DebugRow OpensStartScreen(std::string name, bool isSeason)
    {
        return Opens(std::move(name),
            [this, isSeason]
            {
                RequireWeek(); // Without a week, the guild's tab would open instead.
                return NewGuildSeasonWeekStartState(Context(), {.IsSeasonScreen = isSeason});
            });
    }

    DebugRow OpensWeekRewards(std::string name, size_t count)
    {
        return Opens(std::move(name), [this, count]
            { return NewRewardsScreen(DrawRandomRewards(count), GuildRewardsScreenType::Week, /*tierGroup=*/""); });
    }

    DebugRow OpensSeasonRewards(std::string name, size_t count, std::string tierGroup)
    {
        return Opens(std::move(name),
            [this, count, tierGroup]
            {
                const Rewards rewards(seasonalRewardConfigs.begin(), seasonalRewardConfigs.begin() + count);
                return NewRewardsScreen(rewards, GuildRewardsScreenType::Season, tierGroup);
            });
    }

    // Starts the week if necessary, because the game only requests leaderboards during a week that has been started.
    void RequestLeaderboard(bool isSeason) const
    {
        if (Season().ShouldStartWeekOrSeason())
            Season().StartWeekOrSeason();
        using enum Logic::GuildSeasonState;
        const auto state = Season().ComputeSeasonState();
        Require(state == Fresh || state == Active, "The week is over, but the guild's screen has not finished it yet.");
        if (isSeason)
            Season().UpdateSeasonsLeaderboard();
        else
            Season().UpdateWeeklySplitLeaderboard();
    }

    // Without the leaderboard, the screen with the rewards would close at once.
    void RequireLeaderboard(bool isSeason) const
    {
        if (Season().GetGuildsLeaderboard(isSeason))
            return;

        RequestLeaderboard(isSeason);
        throw InvalidOperationException("The leaderboard is still loading. Try again in a moment.");
    }

    State NewRewardsScreen(const Rewards& rewards, GuildRewardsScreenType screenType, std::string tierGroup) const
    {
        RequireLeaderboard(/*isSeason=*/screenType == GuildRewardsScreenType::Season);
        GuildRewardsStateArgs args{
            .RewardConfigs = {rewards.begin(), rewards.end()},
            .ScreenType = screenType,
            .RewardTierGroupId = std::move(tierGroup),
        };
        return NewGuildRewardsState(Context(), std::move(args));
    }

    Rewards DrawRandomRewards(size_t count) const
    {
        FixedPoint::Random random = Logic::NewRandom();
        return Logic::TakeRandomElements(rewardConfigs, count, random);
    }

    // Null with the real server.
    Logic::GuildSeasonSimulator* Simulator() const
    {
        Logic::LocalMockApiHandler* const mock = Social().LocalMockApi();
        return mock ? &mock->GuildsSeasonSimulator : nullptr;
    }

    DebugRow SetsTime(std::string name, void (Logic::GuildSeasonSimulator::*setTime)(int), int seconds)
    {
        return Button(std::move(name),
            [this, setTime, seconds]
            {
                RequireMock();
                Require(Simulator()->GuildsSeasonBackendConfig(), "The mock has no season yet.");
                (Simulator()->*setTime)(seconds);
            });
    }

    void ForceFinishWeek() const
    {
        Logic::GuildSeasonSimulator* const simulator = Simulator();
        if (!simulator) // The real server cannot finish a week early.
            return PushStateAbove(MessageBoxFactory::CreateCriticalErrorMessage(Context(), /*onClick=*/nullptr));

        const auto& season = simulator->GuildsSeasonBackendConfig();
        Require(season && season->SeasonStartDate, "The mock has no season yet.");
        simulator->SetMockedSeason(season->SeasonIndex, season->WeekIndex + 1, *season->SeasonStartDate);
        Season().Refresh();
    }

    void SimulateGuildTournament() const
    {
        Require(Season().CanStartTournament(), "No guild tournament can be played now.");
        Season().StartTournament();
        Data::GuildTournamentCrownsData crowns;
        crowns.PlacementCrowns = placementCrowns;
        crowns.VictoryBonusCrowns = victoryBonusCrowns;
        Application().Tournament.Social->HandleTournamentCrowns(crowns, /*previousWeeklySplitCrowns=*/{});
        Season().FinishTournament();
        Social().Guilds.Refresh();
    }

    // The saved week becomes an earlier week, as if the player had not opened the game since then. If the player has
    // not played in that week, the server gives no rewards for it.
    void ForceNotEligible(int seasonsBack) const
    {
        Data::GuildsData& guilds = *Player().Social->Guilds;
        if (guilds.CurrentWeekInfo)
        {
            const Data::GuildSeasonWeekIndexData& now = *guilds.CurrentWeekInfo->WeekIndex;
            guilds.CurrentWeekInfo->WeekIndex = New<Data::GuildSeasonWeekIndexData>(now.Season - seasonsBack,
                now.Week - 1); // For the server, week -1 is the last week of the season before.
        }
        // The game only asks for the rewards of a week that is not finished yet.
        guilds.CurrentWeekState = Data::GuildPersistentState::Fresh;
        Season().Refresh();
    }

    void StartMockTournament() const
    {
        // Three kinds of opponents: in a guild with a crest, without a guild, and in a guild without a crest.
        List<Ref<Data::TournamentOpponentData>> opponents{
            NewMockOpponent("MockGuildMember", /*round=*/1,
                {.Name = "MockedGuildName",
                    .CrestPatternId = MenuContent::CrestPattern,
                    .CrestIconId = MenuContent::CrestIcon,
                    .CrestFrameId = MenuContent::CrestFrame}),
            NewMockOpponent("Mock Guildles Guy", /*round=*/1),
        };
        for (int number = 1; number <= 5; ++number)
            opponents.Add(
                NewMockOpponent("Mock Normal Guy " + std::to_string(number), /*round=*/1, {.Name = "Mock Guild"}));
        TournamentStarter(ScreenMachine(), Context())
            .StartTournament(
                Logic::CreateTournamentParameters({.TournamentTypeId = MenuContent::Tournament}, Player(), Catalogs()),
                opponents);
    }

    std::string DescribeClientSeason() const
    {
        if (!Social().Guilds.GetGuild())
            return "Not in guild";
        const auto week = Season().GetCurrentWeekInfo();
        return week ? DescribeWeek(*week) + "\nState: " + std::string(NameOfValue(Season().ComputeSeasonState()))
                    : "No season";
    }

    std::string DescribeBackendSeason() const
    {
        const auto week = Season().GetSeasonInfoFromBackend();
        return week ? DescribeWeek(*week) : "No season";
    }

    std::string DescribeTournaments() const
    {
        const auto& config = Season().GetSeasonsBackendConfig();
        return config ? Format("\nRemaining tournaments: {0}\nMax tournaments per day: {1}\n",
                            config->RemainingTournamentsPerDay, config->AmountOfTournamentsPerDay)
                      : "";
    }

    int placementCrowns = 10;
    int victoryBonusCrowns = 20;
    const Rewards rewardConfigs{
        NewReward(BackendRewardType::Chest, MenuContent::GoldChest, 2),
        NewReward(BackendRewardType::Chest, MenuContent::BronzeChest, 2),
        NewReward(BackendRewardType::Currency, MenuContent::SoftCurrency, 200),
        NewReward(BackendRewardType::Currency, MenuContent::PremiumCurrency, 10),
        NewReward(BackendRewardType::Chest, MenuContent::SilverChest, 2),
        NewReward(BackendRewardType::Chest, MenuContent::MythicChest, 4),
    };
    const Rewards seasonalRewardConfigs{
        NewReward(BackendRewardType::Chest, MenuContent::BronzeChest, 1),
        NewReward(BackendRewardType::Chest, MenuContent::SilverChest, 1),
        NewReward(BackendRewardType::Chest, MenuContent::GoldChest, 2),
        NewReward(BackendRewardType::Chest, MenuContent::MythicChest, 1),
    };
};

DEVELOPER_MENU(GuildsSeasonMenu)

}
