#include "Tovrask.Bravadon.Analytics/Guilds/GuildEvents.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentTracker.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildArenaHubStateController.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildLeaderboardControllers.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildWeekControllers.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildRewards.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Networking::GuildInfoBase;

constexpr int NotListed = -1; // the place of a guild that is not on the leaderboard

// The common part of the trackers for the guild season's screens. They report how well the player's guild is doing.
template<class TController>
class GuildSeasonScreenTracker : public ScreenTracker<TController>
{
protected:
    using ScreenTracker<TController>::ScreenTracker;

    Logic::SocialContext& Social() const { return Need(this->Context().Application.Social); }
    const Logic::GuildsSeasonHandler& Season() const { return Social().GuildsSeason; }

    Ref<GuildInfoBase> Guild() const // null if the player has no guild
    {
        const Ref<Networking::GuildInfoFull> guild = GetPlayersGuild(this->Context());
        return guild ? guild->BaseInfo : nullptr;
    }

    // Returns null if there is no guild or no leaderboard. The place may be NotListed.
    std::optional<int> GetPlace(const GuildInfoBase* guild, bool isSeason) const
    {
        const auto leaderboard = guild ? Season().GetGuildsLeaderboard(isSeason) : nullptr;
        return leaderboard ? std::optional(leaderboard->ComputePlace(guild)) : std::nullopt;
    }
    std::optional<int> GetWeeklyPlace(const GuildInfoBase* guild) const { return GetPlace(guild, /*isSeason=*/false); }
    std::optional<int> GetSeasonPlace(const GuildInfoBase* guild) const { return GetPlace(guild, /*isSeason=*/true); }

    Ref<Data::GuildSeasonWeekIndexData> GetWeekIndex() const // null if the week is not known
    {
        const Ref<Data::GuildWeekInfoData> week = Season().GetCurrentWeekInfo();
        return week ? week->WeekIndex : nullptr;
    }
    std::optional<std::string> GetWeekText() const
    {
        const auto index = GetWeekIndex();
        return index ? std::optional(std::to_string(index->Week)) : std::nullopt;
    }
    std::optional<std::string> GetSeasonText() const
    {
        const auto index = GetWeekIndex();
        return index ? std::optional(std::to_string(index->Season)) : std::nullopt;
    }

    List<std::string> GetModifierIds() const
    {
        const auto modifiers = Season().GetCurrentWeekTournamentModifiers(this->Context().Application.Catalogs);
        if (!modifiers)
            return nullptr; // The event leaves out a null list, but not an empty list.

        auto ids = List<std::string>::New();
        for (const auto& modifier : modifiers)
            ids.Add(modifier->Id);
        return ids;
    }
};

class GuildArenaHubScreenTracker : public GuildSeasonScreenTracker<Controllers::GuildArenaHubStateController>
{
    using GuildSeasonScreenTracker::GuildSeasonScreenTracker;

    void AfterCreated() override
    {
        AddScreenEnterEvent();
        Observe(StateController().OnTournamentStarted,
            [this]
            {
                const auto parameters = StateController().Model.GetTournamentParametersData();
                AddEnterTournamentEvent(Context(), TournamentKind::Guild, parameters->TournamentTypeId);
            });
    }

    void AddScreenEnterEvent()
    {
        const Ref<GuildInfoBase> guild = Guild();
        const auto& config = Season().GetSeasonsBackendConfig();
        Post("screen-guilds", "screen-enter",
            {.p1 = StateController().StateArgs.PreviousStateId,
                .p3 = GetWeeklyPlace(guild.Get()),
                .p4 = guild ? std::optional(guild->WeeklySplitCrowns) : std::nullopt,
                .p5 = config ? std::optional(std::to_string(config->RemainingTournamentsPerDay)) : std::nullopt,
                .data = GetScreenData(guild.Get())});
    }

    Ref<Schema::GuildArenaHubScreenEnterData> GetScreenData(const GuildInfoBase* guild) const
    {
        const auto data = New<Schema::GuildArenaHubScreenEnterData>();
        data->GuildId = guild ? guild->GuildId : "";
        const auto weekIndex = GetWeekIndex();
        const List<std::string> modifierIds = GetModifierIds();
        if (weekIndex && modifierIds)
        {
            data->WeeklyInfo = New<Schema::GuildWeeklyInfo>();
            data->WeeklyInfo->Week = weekIndex->Week;
            data->WeeklyInfo->Conditions = modifierIds;
        }
        const Ref<Data::ArmyCollectionData> collection = StateController().Model.GetArmyCollection();
        data->HeroInfo = DescribeCharacters(collection->Heroes);
        data->ChampionInfo = DescribeCharacters(collection->Champions);
        return data;
    }

    static List<Ref<Schema::CharacterInfo>> DescribeCharacters(const List<Ref<Data::ArmyCharacterData>>& characters)
    {
        auto result = List<Ref<Schema::CharacterInfo>>::New();
        for (const Ref<Data::ArmyCharacterData>& character : characters)
        {
            const auto info = New<Schema::CharacterInfo>();
            info->Id = character->Id;
            info->Level = character->Level;
            result.Add(info);
        }
        return result;
    }
};

class GuildWeeklySplitScreenTracker : public GuildSeasonScreenTracker<Controllers::GuildWeeklySplitStateController>
{
    using GuildSeasonScreenTracker::GuildSeasonScreenTracker;

    void AfterCreated() override
    {
        const Ref<GuildInfoBase> guild = Guild();
        Schema::GuildWeeklySplitScreenEnterData data;
        if (guild)
        {
            data.GuildInfo = New<Schema::GuildInfoEventSchema>();
            data.GuildInfo->Id = guild->GuildId;
            data.GuildInfo->Members = guild->MemberCount;
            data.Conditions = GetModifierIds();
        }
        Post("screen-guild-weekly", "screen-enter",
            {.p1 = StateController().Args.PreviousStateId,
                .p3 = GetWeeklyPlace(guild.Get()),
                .p4 = guild ? std::optional(guild->WeeklySplitCrowns) : std::nullopt,
                .p5 = GetWeekText(),
                .data = data});
    }
};

class GuildSeasonLeaderboardsScreenTracker
    : public GuildSeasonScreenTracker<Controllers::GuildSeasonLeaderboardsStateController>
{
    using GuildSeasonScreenTracker::GuildSeasonScreenTracker;

    void AfterCreated() override
    {
        const Ref<Networking::GuildInfoFull> guild = GetPlayersGuild(Context());
        const GuildInfoBase* const baseInfo = guild ? guild->BaseInfo.Get() : nullptr;
        Schema::GuildInfoSchema data;
        if (guild)
        {
            data.GuildInfo = New<Schema::GuildInfoEventSchema>();
            data.GuildInfo->Id = baseInfo->GuildId;
            data.GuildInfo->Members = baseInfo->MemberCount;
            data.GuildInfo->DateCreated = DateTime::FromUnixMilliseconds(guild->GuildCreationTimestamp);
        }
        const std::optional<int> place = GetSeasonPlace(baseInfo);
        Post("screen-guild-leaderboard", "screen-enter",
            {.p1 = StateController().StateArgs.PreviousStateId,
                .p2 = GetSeasonRank(place),
                .p3 = place,
                .p4 = guild ? std::optional(baseInfo->SeasonCrowns) : std::nullopt,
                .p5 = GetSeasonText(),
                .data = data});
    }

    // Returns the id of the reward tier for this place, or null if no tier contains the place.
    std::optional<std::string> GetSeasonRank(std::optional<int> place) const
    {
        const auto weekIndex = GetWeekIndex();
        if (!place || *place == NotListed || !weekIndex)
            return std::nullopt;

        const auto& rewards =
            Logic::GetRewardsForSeasonWeekIndex(Season().RewardsConfig().SeasonPositionRewards, weekIndex->Season);
        for (const auto& tier : rewards.PositionRewards) // sorted, the best places first
        {
            if (*place <= tier->LastEligiblePosition)
                return NoneIfEmpty(tier->RewardTierGroupId);
        }
        return std::nullopt;
    }
};

class GuildRewardsScreenTracker : public GuildSeasonScreenTracker<Controllers::GuildRewardsStateController>
{
    using GuildSeasonScreenTracker::GuildSeasonScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnRewardsClaimed, &GuildRewardsScreenTracker::AddRewardsClaimedEvent);
    }

    void AddRewardsClaimedEvent()
    {
        const bool isSeason = StateController().IsSeason();
        const Ref<GuildInfoBase> guild = Guild();
        const Ref<Networking::GuildMemberData> member = Social().Guilds.GetPlayerGuildMemberData();
        const std::optional<int> place = GetPlace(guild.Get(), isSeason);
        PostIfActive(isSeason ? "guild-season-end" : "guild-weekly", "reward-info",
            {.p2 = place ? std::optional(std::to_string(*place)) : std::nullopt,
                .p3 = GetCrowns(guild.Get(), isSeason),
                .p4 = GetCrowns(member.Get(), isSeason),
                .p5 = isSeason ? GetSeasonText() : GetWeekText(),
                .data = GetClaimedData(guild.Get(), member.Get(), isSeason)});
    }

    // The owner is a guild or a member of a guild. Returns null if there is no owner.
    template<class Owner>
    static std::optional<int> GetCrowns(const Owner* owner, bool isSeason)
    {
        if (!owner)
            return std::nullopt;

        return isSeason ? owner->SeasonCrowns : owner->WeeklySplitCrowns;
    }

    Ref<Schema::GuildRewardsClaimedData> GetClaimedData(
        const GuildInfoBase* guild, const Networking::GuildMemberData* member, bool isSeason) const
    {
        const auto data = New<Schema::GuildRewardsClaimedData>();
        if (!guild || !member)
            return data;

        data->GuildInfo = New<Schema::GuildInfoEventSchema>();
        data->GuildInfo->Id = guild->GuildId;
        data->GuildInfo->Name = guild->Name;
        data->GuildInfo->DateJoined = DateTime::FromUnixMilliseconds(member->JoinedTimestamp);

        const Data::GuildsData& counters = *Player().Social->Guilds;
        data->GuildStats = New<Schema::GuildRewardsStatsSchema>();
        if (isSeason)
        {
            data->GuildStats->Tn = counters.TournamentsPlayedThisSeason;
            data->GuildStats->Wins = counters.TournamentsWonThisSeason;
        }
        else
        {
            data->GuildStats->Tn = counters.TournamentsPlayedThisWeeklySplit;
            data->GuildStats->Wins = counters.TournamentsWonThisWeeklySplit;
        }
        data->Rewards = GetRewards();
        return data;
    }

    List<Ref<Schema::GuildRewardsSchema>> GetRewards() const
    {
        auto rewards = List<Ref<Schema::GuildRewardsSchema>>::New();
        for (const auto& present : StateController().Model.GridRewards)
        {
            if (const auto* currencies = dynamic_cast<const Data::GridRewardCurrencyPresent*>(present.get()))
            {
                for (const Ref<Data::CurrencyData>& currency : currencies->Rewards)
                    AddCurrency(rewards, *currency);
            }
            else
                AddChest(rewards, Need(As<const Data::GridRewardChestPresent>(present)->Chest).id);
        }
        return rewards;
    }

    static void AddCurrency(List<Ref<Schema::GuildRewardsSchema>>& rewards, const Data::CurrencyData& currency)
    {
        const auto reward = New<Schema::GuildRewardsSchema>();
        reward->Type = "Currency";
        reward->ItemId = currency.Id();
        reward->Amount = currency.Amount;
        rewards.Add(reward);
    }

    // Chests of the same kind share an entry. Currencies always get their own entries.
    static void AddChest(List<Ref<Schema::GuildRewardsSchema>>& rewards, const std::string& chestId)
    {
        Schema::GuildRewardsSchema& reward = GetOrAdd(rewards, &Schema::GuildRewardsSchema::ItemId, chestId);
        reward.Type = "Chest";
        reward.Amount++;
    }
};

}

void AddGuildSeasonTrackers(ScreenTrackerTable& table)
{
    table.Add<GuildArenaHubScreenTracker>();
    table.Add<GuildWeeklySplitScreenTracker>();
    table.Add<GuildSeasonLeaderboardsScreenTracker>();
    table.Add<GuildRewardsScreenTracker>();
}

}
