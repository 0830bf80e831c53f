#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardsModel.h"

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardDataProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr int NoPosition = -1;

RankedLeaderboardEntry ToEntry(const Networking::LeaderboardBackendUserEntry& player)
{
    return {
        .PlayerName = player.Name,
        .CountryFlag = player.UserSelectedCountryCode,
        .AvatarId = player.AvatarId,
        .FrameId = player.FrameId,
        .SocialId = player.SocialId,
        .GuildName = player.GuildName,
        .Trophies = player.Trophies,
        .WinRate = ToInt32(player.WinRate),
    };
}

// Returns the stored position, or NoPosition if the player is not in the leaderboard.
int StorePosition(ClassicRankedLeaderboardPositionData& stored, const RankedLeaderboardEntry& user)
{
    if (user.HasRankedPosition)
        SetLeaderboardPosition(stored, user.Position);
    else
        stored.LastPosition = NoPosition;
    return stored.LastPosition;
}

}

RankedLeaderboardsModel::RankedLeaderboardsModel(
    const ApplicationContext& application, const UserContext& user, std::string userId)
    : application(application), user(user), backend(application), userId(std::move(userId))
{
    UpdateLocalLeaderboardsState();
}

Task<bool> RankedLeaderboardsModel::FetchAndUpdateLeaderboardDataAsync()
{
    Ref<Networking::LeaderboardBackendData> boards; // stays null if the backend does not answer
    try
    {
        boards = co_await application.RankedLeaderboardDataProvider.GetAsync();
    }
    catch (const Networking::ApiRequestException&)
    {
    }
    catch (const Networking::ApiTimeoutException&)
    {
    }
    if (!boards || !boards->Seasonal)
        co_return false;

    UpdateTabs(*boards->Seasonal);
    co_return true;
}

void RankedLeaderboardsModel::UpdateTabs(const Networking::SeasonLeaderboardBackendData& boards)
{
    RankedLeaderboardData global = UpdateEntriesWithCurrentUserData(boards.GlobalLeaderboard, *Stored().Global);
    if (backend.AreSeasonRewardsOffered()) // Positions in the local leaderboard give no rewards.
        global.RewardEntries = GetRewardEntries(backend.SeasonRewards());

    // The tabs have the order of RankedLeaderboardTab.
    tabs.clear();
    tabs.emplace_back(UpdateEntriesWithCurrentUserData(boards.LocalLeaderboard, *Stored().Local));
    tabs.emplace_back(std::move(global));
    // Only the local tab shows how the player's position has changed.
    GetTab(RankedLeaderboardTab::Global).FinishPositionTransition();
}

void RankedLeaderboardsModel::UpdateLeaderboardPositionsOnUserState()
{
    const int global = StorePosition(*Stored().Global, GetTab(RankedLeaderboardTab::Global).GetUserData());
    const int local = StorePosition(*Stored().Local, GetTab(RankedLeaderboardTab::Local).GetUserData());
    if (const auto history = GetClassicRankedSeasonHistory(Player(), Stored().CurrentSeasonId))
    {
        // Despite its name, HighestLocalMythicLeaderboardsPosition contains the last position.
        history->LastGlobalMythicLeaderboardsPosition = global;
        history->HighestLocalMythicLeaderboardsPosition = local;
    }
}

bool RankedLeaderboardsModel::ShouldShowTutorial() const
{
    return backend.IsMythicRank(Player().ClassicRank()->RankId) && !Stored().WasLeaderboardDisplayed;
}

void RankedLeaderboardsModel::CompleteTutorial() { Stored().WasLeaderboardDisplayed = true; }

PlayerUserData& RankedLeaderboardsModel::Player() const { return *user.CurrentPlayer(); }

ClassicRankedLeaderboardData& RankedLeaderboardsModel::Stored() const
{
    ClassicRankedLeaderboardData& stored = GetOrCreate(Player().RankedMode->ClassicRankedLeaderboard);
    if (!stored.Local || !stored.Global) // The player opens the leaderboards for the first time.
        ResetLeaderboard(stored, /*seasonId=*/"");
    return stored;
}

void RankedLeaderboardsModel::UpdateLocalLeaderboardsState()
{
    if (!backend.IsSeasonActive())
        return;

    const BackendConfigs::RankedSeasonBackendConfig& season = *backend.Season();
    if (Stored().CurrentSeasonId != season.SeasonId)
    {
        ResetLeaderboard(Stored(), season.SeasonId);
        application.RankedLeaderboardDataProvider.ClearCache(); // The cache may contain the last season's leaderboards.
    }
    Stored().SeasonStart = GetStartDate(season);
    Stored().SeasonEnd = GetEndDate(season);
}

RankedLeaderboardData RankedLeaderboardsModel::UpdateEntriesWithCurrentUserData(
    const List<Ref<Networking::LeaderboardBackendUserEntry>>& board,
    const ClassicRankedLeaderboardPositionData& previous) const
{
    RankedLeaderboardData data{.UserEntry = CreateUserEntry()};
    RankedLeaderboardEntry& own = data.UserEntry;
    own.PreviousPosition = previous.LastPosition;

    bool isListed = false;
    for (const auto& player : board)
    {
        const bool isOwn = !isListed && !userId.empty() && player->Id == userId;
        if (isOwn)
            own.SocialId = player->SocialId;
        data.Entries.push_back(isOwn ? own : ToEntry(*player));
        isListed |= isOwn;
    }
    std::ranges::stable_sort(data.Entries, std::greater(), &RankedLeaderboardEntry::Trophies);

    // The backend's list may be some minutes old and not contain the player yet.
    const auto beaten =
        std::ranges::find_if(data.Entries, [&](const auto& entry) { return entry.Trophies < own.Trophies; });
    if (!isListed && beaten != data.Entries.end() && backend.IsMythicRank(Player().ClassicRank()->RankId))
        data.Entries.insert(beaten, own);

    for (int position = 1; RankedLeaderboardEntry & entry : data.Entries)
    {
        entry.HasRankedPosition = true;
        entry.Position = position++;
        if (entry.IsLocalUser)
            own = entry;
    }
    return data;
}

// The avatar and frame are missing, because the screen takes them from the player. The social id is set later, from the
// backend's list.
RankedLeaderboardEntry RankedLeaderboardsModel::CreateUserEntry() const
{
    const PlayerUserData& player = Player();
    const auto* guild = application.Tournament.Social->GetGuild();
    return {
        .PlayerName = player.User->Name,
        .CountryFlag = player.User->FlagShortCode,
        .GuildName = guild ? guild->Name : "",
        .Trophies = player.ClassicRank()->Trophies,
        .IsLocalUser = true,
        .WinRate = static_cast<int>(player.RankedMode->WinRate),
    };
}

std::vector<RankedLeaderboardRewardEntry> GetRewardEntries(const BackendConfigs::RankedSeasonRewardsConfig& rewards)
{
    std::vector tiers(rewards.PositionRewards.begin(), rewards.PositionRewards.end());
    std::ranges::stable_sort(tiers, {}, [](const auto& tier) { return tier->LastEligiblePosition; });

    std::vector<RankedLeaderboardRewardEntry> bands;
    int start = 1;
    for (const auto& tier : tiers)
    {
        const int last = tier->LastEligiblePosition;
        bands.push_back({
            .StartPosition = start,
            .LastEligiblePosition = last,
            .RewardText = GetTopPlayersText(last),
            .RewardUnits = DrawRewardUnits(tier->Rewards),
        });
        start = last + 1;
    }
    // Only players of the highest rank are in the leaderboards. The first rank rewards are for this rank.
    if (!bands.empty() && !rewards.RankRewards.empty())
        bands.push_back({
            .StartPosition = start,
            .LastEligiblePosition = INT32_MAX,
            .RewardText = Localizer::Instance().GetText("season_rewards.position_reward_normal"),
            .RewardUnits = DrawRewardUnits(rewards.RankRewards.front()->Rewards),
        });
    return bands;
}

}
