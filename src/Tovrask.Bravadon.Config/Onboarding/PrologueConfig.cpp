#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"

namespace Tovrask::Bravadon::Config
{

using namespace BackendConfigs;

STRUCT(StageStatsAdjustments, SIGNED(healthBoost), SIGNED(attackSpeedBoost), SIGNED(attackBoost), SIGNED(defenseBoost),
    SIGNED(maxManaBoost), SIGNED(criticalHitChanceBoost))

STRUCT(BoardPlace, FIELD(x), FIELD(y))

STRUCT(StageHeroPlaced, FIELD(heroEntry), FIELD(level))

STRUCT(StageChampionPlaced, FIELD(champion), FIELD(position), FIELD(level), FIELD(statsAdjustment))

STRUCT(PlayerChampionsAdjustment, FIELD(champion), FIELD(statsAdjustment))

STRUCT(ChampionPlaced, FIELD(championEntry), FIELD(position))

STRUCT(StageReward, FIELD(reward), FIELD(amount))

RECORD(BattleStageConfig, Record,
    FIELD(id),
    FIELD(introDialogs),
    FIELD(victoryDialogs),
    FIELD(defeatedDialogs),
    FIELD(hero),
    FIELD(champions),
    FIELD(rewards),
    REQUIRED(arena),
    FIELD(playerStatsAdjustments),
    FIELD(opponentStatsAdjustments),
    FIELD(playerChampionsAdjustments),
    FIELD(shouldDisableHeroes),
    FIELD(shouldRain),
    FIELD(stageMusic),
    SIGNED(randomSeed),
    FIELD(hintFormation))

RECORD(PrologueConfig, Record,
    FIELD(tournamentTitleKey),
    FIELD(startingHero),
    FIELD(showHeroSelection),
    FIELD(prologStages),
    FIELD(firstTournamentPrestigeReward),
    FIELD(firstTournamentBattlesJson))

namespace
{

BoardPlace ToPlace(Vector2 position) { return {ToInt32(position.x), ToInt32(position.y)}; }

Vector2 ToVector(BoardPlace place) { return {static_cast<float>(place.x), static_cast<float>(place.y)}; }

Ref<ChampionPlacedBackendData> ToBackendData(const ChampionCatalogEntry* champion, BoardPlace position)
{
    const auto placed = New<ChampionPlacedBackendData>();
    placed->ChampionId = Need(champion).id;
    placed->Position = ToVector(position);
    return placed;
}

Ref<ChampionPlacedBackendData> ToBackendData(const ChampionPlaced& placed)
{
    return ToBackendData(placed.championEntry, placed.position);
}

Ref<ChampionStageBackendData> ToBackendData(const StageChampionPlaced& placed)
{
    const auto data = New<ChampionStageBackendData>();
    data->ChampionPlaced = ToBackendData(placed.champion, placed.position);
    data->Level = placed.level;
    data->StatsAdjustments = ToBackendData(placed.statsAdjustment);
    return data;
}

Ref<StageRewardBackendData> ToBackendData(const StageReward& reward)
{
    const auto data = New<StageRewardBackendData>();
    data->Reward = Clone(reward.reward);
    data->Amount = reward.amount;
    return data;
}

Ref<PlayerChampionStatsAdjustmentBackendData> ToBackendData(const PlayerChampionsAdjustment& adjustment)
{
    const auto data = New<PlayerChampionStatsAdjustmentBackendData>();
    data->ChampionId = Need(adjustment.champion).id;
    data->StatsAdjustment = ToBackendData(adjustment.statsAdjustment);
    return data;
}

// A list from the backend replaces the whole list. If it is null, nothing changes.
template<class To, class From, class Convert>
void Replace(std::vector<To>& list, const List<Ref<From>>& backendList, const Convert& convert)
{
    if (!backendList)
        return;
    list.clear();
    for (const Ref<From>& item : backendList)
        list.push_back(convert(*item));
}

template<class To, class From>
List<Ref<To>> ToBackendList(const std::vector<From>& list)
{
    auto converted = List<Ref<To>>::New();
    for (const From& item : list)
        converted.Add(ToBackendData(item));
    return converted;
}

}

StageStatsAdjustments operator+(const StageStatsAdjustments& a, const StageStatsAdjustments& b)
{
    return {
        .healthBoost = a.healthBoost + b.healthBoost,
        .attackSpeedBoost = a.attackSpeedBoost + b.attackSpeedBoost,
        .attackBoost = a.attackBoost + b.attackBoost,
        .defenseBoost = a.defenseBoost + b.defenseBoost,
        .maxManaBoost = a.maxManaBoost + b.maxManaBoost,
        .criticalHitChanceBoost = a.criticalHitChanceBoost + b.criticalHitChanceBoost,
    };
}

// The backend can set the last two boosts only to whole numbers.
StageStatsAdjustments ToStatsData(const Ref<ChampionStatsBackendAdjustment>& adjustment)
{
    if (!adjustment)
        return {};

    return {
        .healthBoost = adjustment->HealthBoost,
        .attackSpeedBoost = adjustment->AttackSpeedBoost,
        .attackBoost = adjustment->AttackBoost,
        .defenseBoost = adjustment->DefenseBoost,
        .maxManaBoost = ToInt32(adjustment->MaxManaBoost),
        .criticalHitChanceBoost = ToInt32(adjustment->CriticalHitChanceBoost),
    };
}

Ref<ChampionStatsBackendAdjustment> ToBackendData(const StageStatsAdjustments& adjustment)
{
    const auto backendData = New<ChampionStatsBackendAdjustment>();
    backendData->HealthBoost = adjustment.healthBoost;
    backendData->AttackSpeedBoost = adjustment.attackSpeedBoost;
    backendData->AttackBoost = adjustment.attackBoost;
    backendData->DefenseBoost = adjustment.defenseBoost;
    backendData->MaxManaBoost = adjustment.maxManaBoost.AsFloatUnsafe();
    backendData->CriticalHitChanceBoost = adjustment.criticalHitChanceBoost.AsFloatUnsafe();
    return backendData;
}

StageStatsAdjustments BattleStageConfig::GetPlayerChampionAdjustments(std::string_view championId) const
{
    const auto* specific = Lookup::FirstOrNull(playerChampionsAdjustments,
        [&](const auto& adjustment) { return adjustment.champion && adjustment.champion->id == championId; });
    return specific ? playerStatsAdjustments + specific->statsAdjustment : playerStatsAdjustments;
}

StageStatsAdjustments BattleStageConfig::GetEnemyChampionAdjustments(int index) const
{
    const StageChampionPlaced& placed = At(champions, index);
    return placed.champion ? opponentStatsAdjustments + placed.statsAdjustment : opponentStatsAdjustments;
}

Ref<BattleStageConfig> BattleStageConfig::WithBackendOverride(
    const BattleStageBackendConfig& backendConfig, const Catalogs& catalogs) const
{
    const auto championOf = [&](const std::string& id) { return catalogs.GetChampionOrMinionEntry(id); };
    const Ref<BattleStageConfig> stage = New<BattleStageConfig>(*this);
    Replace(stage->champions, backendConfig.ChampionsList,
        [&](const ChampionStageBackendData& data)
        {
            const ChampionPlacedBackendData& placed = *data.ChampionPlaced;
            return StageChampionPlaced{championOf(placed.ChampionId), ToPlace(placed.Position), data.Level,
                ToStatsData(data.StatsAdjustments)};
        });
    Replace(stage->hintFormation, backendConfig.HintFormation,
        [&](const ChampionPlacedBackendData& data) {
            return ChampionPlaced{championOf(data.ChampionId), ToPlace(data.Position)};
        });
    Replace(stage->rewards, backendConfig.RewardsList,
        [](const StageRewardBackendData& data) {
            return StageReward{data.Reward, data.Amount};
        });

    if (backendConfig.PlayerStatsAdjustments)
        stage->playerStatsAdjustments = ToStatsData(backendConfig.PlayerStatsAdjustments);
    if (backendConfig.OpponentsStatsAdjustments)
        stage->opponentStatsAdjustments = ToStatsData(backendConfig.OpponentsStatsAdjustments);

    // If a champion has several adjustments, only the first one counts. Therefore the backend's adjustments come first.
    // The authored ones remain for all other champions.
    std::vector<PlayerChampionsAdjustment> adjustments;
    Replace(adjustments, backendConfig.PlayerChampionsStatsAdjustments,
        [&](const PlayerChampionStatsAdjustmentBackendData& data) {
            return PlayerChampionsAdjustment{championOf(data.ChampionId), ToStatsData(data.StatsAdjustment)};
        });
    stage->playerChampionsAdjustments.insert(
        stage->playerChampionsAdjustments.begin(), adjustments.begin(), adjustments.end());
    return stage;
}

Ref<BattleStageBackendConfig> BattleStageConfig::ToBackendSchema() const
{
    const auto schema = New<BattleStageBackendConfig>();
    schema->StageId = id;
    schema->ChampionsList = ToBackendList<ChampionStageBackendData>(champions);
    schema->HintFormation = ToBackendList<ChampionPlacedBackendData>(hintFormation);
    schema->RewardsList = ToBackendList<StageRewardBackendData>(rewards);
    schema->PlayerStatsAdjustments = ToBackendData(playerStatsAdjustments);
    schema->OpponentsStatsAdjustments = ToBackendData(opponentStatsAdjustments);
    schema->PlayerChampionsStatsAdjustments =
        ToBackendList<PlayerChampionStatsAdjustmentBackendData>(playerChampionsAdjustments);
    return schema;
}

const BattleStageConfig* PrologueConfig::GetStage(std::string_view stageId) const
{
    return Lookup::FirstOrNull(prologStages, [&](const auto& stage) { return stage.id == stageId; });
}

int PrologueConfig::GetStageIndex(std::string_view stageId) const
{
    const auto found = std::find(prologStages.begin(), prologStages.end(), GetStage(stageId));
    return found == prologStages.end() ? -1 : static_cast<int>(found - prologStages.begin());
}

}
