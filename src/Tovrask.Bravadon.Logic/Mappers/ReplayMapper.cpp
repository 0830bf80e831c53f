#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
namespace Replays = Simulation::ReplayStorage;

namespace
{

constexpr float FullHealth = 200;

Ref<Replays::Champion> ToReplayChampion(const PlacedChampionData& placed)
{
    auto champion = New<Replays::Champion>();
    champion->ChampionId = placed.Id;
    champion->Level = placed.Level;
    champion->BoardPosition = {placed.Position->X, placed.Position->Y};
    champion->StatsAdjustments = ToReplayStats(placed.StatisticAdjustments.Get());
    return champion;
}

Ref<Replays::Artifact> ToReplayArtifact(const ArtifactData& owned)
{
    auto artifact = New<Replays::Artifact>();
    artifact->ArtifactId = owned.Id;
    artifact->Count = owned.Count;
    return artifact;
}

Ref<Replays::BattleModifier> ToReplayModifier(const BattleModifierData& data)
{
    auto modifier = New<Replays::BattleModifier>();
    modifier->BattleModifierId = data.Id;
    modifier->TargetClassOrigin = data.TargetClassOrigin;
    modifier->Amount = data.Amount;
    return modifier;
}

}

Ref<Replays::Army> ToReplayArmy(const ArmyData& army)
{
    auto stored = New<Replays::Army>();
    for (const Ref<PlacedChampionData>& champion : army.Champions)
        stored->Champions.Add(ToReplayChampion(*champion));
    for (const Ref<ArtifactData>& artifact : army.Artifacts)
        stored->Artifacts.Add(ToReplayArtifact(*artifact));
    for (const Ref<BattleModifierData>& modifier : army.BattleModifiers)
        stored->BattleModifiers.Add(ToReplayModifier(*modifier));
    if (army.Hero)
    {
        stored->Hero = New<Replays::Hero>(); // Health stays 0, because battles do not use it.
        stored->Hero->HeroId = army.Hero->Id;
        stored->Hero->Level = army.Hero->Level;
    }
    return stored;
}

Ref<ArmyData> ToArmyData(const Replays::Army& army)
{
    auto data = New<ArmyData>();
    for (const Ref<Replays::Champion>& stored : army.Champions)
    {
        auto champion = New<PlacedChampionData>(stored->ChampionId, stored->Level,
            New<ChampionPositionData>(stored->BoardPosition.X, stored->BoardPosition.Y));
        champion->StatisticAdjustments = ToAdjustmentsData(stored->StatsAdjustments.Get());
        data->AddChampion(champion);
    }
    for (const Ref<Replays::Artifact>& stored : army.Artifacts)
        data->Artifacts.Add(New<ArtifactData>(stored->ArtifactId, stored->Count));
    for (const Ref<Replays::BattleModifier>& stored : army.BattleModifiers)
        data->BattleModifiers.Add(
            New<BattleModifierData>(stored->BattleModifierId, stored->TargetClassOrigin, stored->Amount));
    if (army.Hero)
    {
        data->Hero = New<HeroData>(army.Hero->HeroId, army.Hero->Level);
        // Replays that this game has saved contain no health, so the ratio is 0. The hero is healed when the tournament
        // of the replay starts.
        data->Hero->HealthRatio = army.Hero->Health / FullHealth;
    }
    return data;
}

Ref<Replays::Replay> CreateReplay(const ReplayParameters& parameters)
{
    auto replay = New<Replays::Replay>();
    replay->AuthorUid = parameters.AuthorUid;
    replay->Created = DateTime::UtcNow();
    replay->TeamA = ToReplayArmy(parameters.TeamA);
    replay->TeamB = ToReplayArmy(parameters.TeamB);
    replay->BoardId = parameters.ArenaId;
    replay->SimulationInfo = New<Replays::SimulationInfo>();
    replay->SimulationInfo->RandomSeed = parameters.RandomSeed;
    replay->SimulationInfo->TicksPerSeconds = parameters.TicksPerSeconds;
    return replay;
}

}
