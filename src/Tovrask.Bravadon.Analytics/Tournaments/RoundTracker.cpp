#include "Tovrask.Bravadon.Analytics/Tournaments/RoundTracker.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Armies/PlayerInfoMapper.h"
#include "Tovrask.Bravadon.Analytics/Battles/BattleStatistics.h"
#include "Tovrask.Bravadon.Analytics/Events/EventAnalyticHelper.h"
#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentFacts.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonStateModel.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

constexpr std::pair<TournamentKind, const char*> RoundGroups[] = {
    {TournamentKind::Classic, "round"},
    {TournamentKind::Event, "event-round"},
    {TournamentKind::Guild, "guild-round"},
    {TournamentKind::Social, "friendly-round"},
};

const char* GetGroup(TournamentKind kind)
{
    return std::ranges::find(RoundGroups, kind, &std::pair<TournamentKind, const char*>::first)->second;
}

int GetPlayed(const Controllers::Context& context, TournamentKind kind)
{
    return GetTournamentsPlayed(context, kind, context.User.CurrentPlayer()->TournamentTypeId());
}

// After a battle, NumberOfCurrentBattle is already the number of the next battle. Only after a battle against a horde,
// this number is still 1. The function then returns "0".
std::string GetFinishedBattleText(const Controllers::Context& context)
{
    return std::to_string(GetCurrentTournament(context).NumberOfCurrentBattle - 1);
}

const Data::EventBaseData& GetEvent(const Controllers::Context& context) // throws if there is none
{
    return Need(Logic::GetEventInProgress(context.User.CurrentPlayer()->Events)); // kept alive by the player's data
}

// ---- Start ----

Ref<Schema::OpponentInfo> GetGuildOpponent(const Controllers::Context& context, const StartRoundEventArgs& args)
{
    const auto opponent = Logic::GetOpponentById(GetCurrentTournament(context), args.Enemy.Id);
    return GetGuildOpponentInfo(args.EnemyPowerLevel, args.Enemy, opponent ? opponent->GuildId : "",
        *context.Application.Catalogs.ArtifactsCatalog);
}

Ref<Schema::BattleConfigurationData> NewStartData(
    const Controllers::Context& context, TournamentKind kind, const StartRoundEventArgs& args)
{
    if (kind == TournamentKind::Classic)
    {
        const auto data = New<Schema::BattleConfigurationData>();
        data->RankStats = GetRankStatsWithDates(context);
        data->ModeTournamentNumber = GetCurrentModeTournamentsPlayed(context);
        return data;
    }
    if (kind == TournamentKind::Event)
    {
        const Data::EventBaseData& event = GetEvent(context);
        const auto data = New<Schema::EventBattleConfigurationData>();
        data->ModeTournamentNumber = GetCurrentModeTournamentsPlayed(context);
        data->EventCondition = GetEventConditions(event);
        if (const auto* dungeon = dynamic_cast<const Data::DungeonEventData*>(&event))
            data->AdventureInfo = GetLastMoveInfo(*dungeon);
        return data;
    }
    if (kind == TournamentKind::Guild)
    {
        const auto data = New<Schema::GuildBattleConfigurationData>();
        data->GuildId = GetGuildId(context);
        data->Conditions = GetGuildConditions(GetCurrentTournament(context));
        data->Opponent = GetGuildOpponent(context, args);
        return data;
    }
    const auto data = New<Schema::SocialBattleConfigurationData>();
    data->ModeDesc = GetChallengeSettings(context);
    return data;
}

// ---- Finish ----

Ref<Schema::EndBattleData> NewFinishData(
    const Controllers::Context& context, TournamentKind kind, Ref<Schema::EventEndBattleData> eventData)
{
    if (kind == TournamentKind::Classic)
    {
        const auto data = New<Schema::EndBattleData>();
        data->RankStats = GetRankStats(context);
        data->ModeTournamentNumber = GetCurrentModeTournamentsPlayed(context);
        return data;
    }
    if (kind == TournamentKind::Event)
    {
        const Data::EventBaseData& event = GetEvent(context);
        const auto data = eventData ? eventData : New<Schema::EventEndBattleData>();
        data->EventCondition = GetEventConditions(event);
        data->ModeTournamentNumber = GetCurrentModeTournamentsPlayed(context);
        if (const auto* dungeon = dynamic_cast<const Data::DungeonEventData*>(&event))
            data->AdventureInfo = GetLastMoveInfo(*dungeon);
        return data;
    }
    if (kind == TournamentKind::Guild)
    {
        const auto data = New<Schema::GuildEndBattleData>();
        data->GuildId = GetGuildId(context);
        data->Conditions = GetGuildConditions(GetCurrentTournament(context));
        return data;
    }
    const auto data = New<Schema::SocialEndBattleData>();
    data->ModeDesc = GetChallengeSettings(context);
    return data;
}

void SetArmyStatistics(const AnalyticsContext& analytics, Schema::EndBattleData& data)
{
    const Data::PlayerUserData& player = *analytics.Game.User.CurrentPlayer();
    data.LeagueId = player.League->ActiveLeagueId;
    data.PlayerArmySize = Logic::GetUnlockedArmySize(player, analytics.Game.Application);
    if (!analytics.BattleStatistics) // null if no battle was tracked yet
        return;

    data.ArmyRoundStats = analytics.BattleStatistics->Player.Record;
    data.OpponentRoundStats = analytics.BattleStatistics->Opponent.Record;
    data.OpponentArmySize = static_cast<int>(data.OpponentRoundStats->ChampionRoundStats.size());
}

void SetTournamentStatistics(
    const Controllers::Context& context, const Data::TournamentFinishData& finish, Schema::EndBattleData& data)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    data.Wins = Logic::GetBattleResults(GetCurrentTournament(context)).NumberOfWins;
    data.HeroHealthPercentageLeft = finish.HeroHealthPercentage;
    data.TournamentMode = player.TournamentTypeId();
    data.SpeedUp = New<Schema::SpeedUpStatistics>();
    data.SpeedUp->Availability =
        Logic::IsBattleSpeedupAvailable(player, context.Application.Configurations.BattleConfig);
    data.SpeedUp->Activated = finish.WasBattleSpeedUpActivated;
}

// In a dungeon, each battle begins with the health that the hero has left. Each node of the map defines how much health
// a lost battle costs.
void SetDungeonHealth(const Data::DungeonEventData& dungeon, int maxHealth, Data::TournamentFinishData& finish)
{
    float ratio = dungeon.HeroHealthRatio;
    if (finish.BattleResult == Data::BattleResult::Lost)
    {
        const Data::DungeonMoveData& move = Need(dungeon.LastDungeonMoveData);
        const Ref<Data::DungeonBlockData> block = Logic::GetBlockDataById(*dungeon.Map, move.BlockIdTo);
        const float damage = Logic::GetNodeDataByNodeId(*block, move.NodeIdTo)->NodeDamage;
        ratio = Logic::GetChangedHealthRatio(ratio, -damage);
        finish.DamageDoneToHero = static_cast<int>(damage * static_cast<float>(maxHealth));
    }
    finish.HeroHealthPercentage = static_cast<float>(Data::HeroHealthConverter::GetPercentage(ratio));
}

// After a round against a friend, the backend expects the number of wins instead of the damage.
int GetDamageOrWins(const Controllers::Context& context, TournamentKind kind, const Data::TournamentFinishData& finish)
{
    if (kind == TournamentKind::Social)
        return Logic::GetBattleResults(GetCurrentTournament(context)).NumberOfWins;

    return finish.DamageDoneToHero;
}

// ---- Rewards ----

struct RewardIds
{
    const char* Kind;
    std::string Id;
};

RewardIds GetIds(const Data::ChampionBattleReward& reward) { return {"champion", reward.RewardData.CharacterId}; }
RewardIds GetIds(const Data::ArtifactBattleReward& reward)
{
    return {"artifact", Need(reward.ArtifactCatalogEntry).id};
}
RewardIds GetIds(const Data::StaminaBattleReward& reward) { return {"stamina", Need(reward.Champion).id}; }

// After a round against a friend, the chosen reward is reported only if it gives stamina.
void AddSocialRewardsEvent(
    const Controllers::Context& context, const Data::Reward& chosen, const Schema::BattleRewardsData& offered)
{
    const auto* stamina = dynamic_cast<const Data::StaminaBattleReward*>(&chosen);
    if (!stamina)
        return;

    Schema::SocialBattleRewardsData data;
    data.TournamentNumber = GetCurrentModeTournamentsPlayed(context);
    data.Rerolls = offered.Rerolls;
    data.RoundRewards = offered.RoundRewards;
    const int before = Need(stamina->ChampionStamina).Current;
    Post("friendly-round-info", "round-rewards",
        {.p1 = GetSubjectId(context, TournamentKind::Social),
            .p2 = GetIds(*stamina).Id,
            .p3 = before,
            .p4 = before + stamina->StaminaAmount,
            .p5 = GetFinishedBattleText(context),
            .data = data});
}

}

void SetBattleConfiguration(
    const AnalyticsContext& analytics, const StartRoundEventArgs& args, Schema::BattleConfigurationData& data)
{
    const Data::PlayerUserData& player = *analytics.Game.User.CurrentPlayer();
    const Config::ArtifactsCatalog& artifacts = *analytics.Game.Application.Catalogs.ArtifactsCatalog;
    data.Player =
        GetPlayerInfo(args.PlayerPowerLevel, args.PlayerArmy, artifacts, player.ArmyDecks()->SelectedDeckIndex);
    if (!data.Opponent)
        data.Opponent = GetOpponentInfo(args.EnemyPowerLevel, args.Enemy, artifacts);
    data.LeagueId = player.League->ActiveLeagueId;
    data.Slot = New<Schema::ChampionSlot>();
    data.Slot->Counter = static_cast<int>(args.PlayerArmy.Champions.size());
    data.Slot->Limit = args.ArmySizeLimit;
}

void AddStartRoundEvent(const AnalyticsContext& analytics, const StartRoundEventArgs& args)
{
    const Controllers::Context& context = analytics.Game;
    const TournamentKind kind = GetTournamentKind(context);
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const Ref<Schema::BattleConfigurationData> data = NewStartData(context, kind, args);
    SetBattleConfiguration(analytics, args, *data);
    // SetBattleConfiguration is also used for an event without these sizes.
    data->Player->ArmySize = Logic::GetUnlockedArmySize(player, context.Application);
    data->Opponent->ArmySize = static_cast<int>(data->Opponent->Champions.size());
    std::optional<int64_t> elapsed;
    if (const std::optional<DateTime> began = analytics.LastBattleButtonClickedTime)
        elapsed = static_cast<int64_t>((DateTime::UtcNow() - *began).TotalMilliseconds());
    Post(GetGroup(kind), "start",
        {.elapsedMilliseconds = elapsed,
            .p1 = GetSubjectId(context, kind),
            .p2 = player.TournamentTypeId(),
            .p3 = GetCurrentTournament(context).NumberOfCurrentRound,
            .p4 = GetPlayed(context, kind),
            .p5 = GetCurrentBattleText(context),
            .data = data});
}

void AddFinishRoundEvent(const AnalyticsContext& analytics, const Data::TournamentFinishData& battleResult,
    Ref<Schema::EventEndBattleData> eventData)
{
    const Controllers::Context& context = analytics.Game;
    const TournamentKind kind = GetTournamentKind(context);
    Data::TournamentFinishData finish = battleResult;
    if (kind == TournamentKind::Event)
    {
        // In a dungeon, the map decides how much health the hero loses. The battle's own result does not count.
        if (const auto* dungeon = dynamic_cast<const Data::DungeonEventData*>(&GetEvent(context)))
            SetDungeonHealth(*dungeon, Need(context.User.CurrentPlayer()->Army->Hero).MaxHealth, finish);
    }

    const Ref<Schema::EndBattleData> data = NewFinishData(context, kind, std::move(eventData));
    SetArmyStatistics(analytics, *data);
    if (kind != TournamentKind::Social) // After a round against a friend, the backend does not expect these statistics.
        SetTournamentStatistics(context, finish, *data);
    Post(GetGroup(kind), "finish",
        {.elapsedMilliseconds = finish.RoundDuration,
            .p1 = GetSubjectId(context, kind),
            .p2 = GetResultText(finish.BattleResult),
            .p3 = GetDamageOrWins(context, kind, finish),
            .p4 = GetPlayed(context, kind),
            .p5 = GetFinishedBattleText(context),
            .data = data});
}

const char* GetResultText(Data::BattleResult result)
{
    switch (result)
    {
    case Data::BattleResult::Lost:
        return "defeat";
    case Data::BattleResult::Draw:
        return "draw";
    case Data::BattleResult::Won:
        return "win";
    }
    throw ArgumentException("Invalid battle result!", "result");
}

void AddRoundRewardsEvent(
    const AnalyticsContext& analytics, const Data::Reward& chosen, const Ref<Schema::BattleRewardsData>& offered)
{
    const Controllers::Context& context = analytics.Game;
    if (GetTournamentKind(context) == TournamentKind::Social)
        return AddSocialRewardsEvent(context, chosen, *offered);

    const RewardIds reward = std::visit([](const auto* kind) { return GetIds(*kind); }, chosen.Kind());
    Post("round-info", "round-rewards",
        {.p1 = reward.Kind,
            .p2 = reward.Id,
            .p4 = context.User.CurrentPlayer()->NumberOfTournamentsPlayed(),
            .p5 = GetFinishedBattleText(context),
            .data = offered});
}

}
