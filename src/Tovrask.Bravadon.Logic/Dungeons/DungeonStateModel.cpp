#include "Tovrask.Bravadon.Logic/Dungeons/DungeonStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

// Smaller ratios count as 0. With floats, a little is left if 0.2 is subtracted from 1 five times.
constexpr float LeastHealthRatio = 1e-6f;

}

float GetChangedHealthRatio(float ratio, float change)
{
    const float changed = std::min(ratio + change, 1.f);
    return changed < LeastHealthRatio ? 0 : changed;
}

DungeonStateModel::DungeonStateModel(const ApplicationContext& application, Ref<PlayerUserData> player)
    : Dungeon(player->Events->DungeonEvent), application(application), player(std::move(player))
{
    if (!Dungeon)
        throw NotSupportedException("Dungeon event shouldn't be null when in dungeon state");
}

HeroData& DungeonStateModel::Hero() const { return *player->Army->Hero; }

List<Ref<ArtifactData>> DungeonStateModel::GetArtifacts() const
{
    ArmyData army; // AddHeroArtifacts needs an army.
    army.Hero = player->Army->Hero;
    for (const Ref<ArtifactData>& artifact : Dungeon->Artifacts)
        AddArtifact(army.Artifacts, artifact->Id, artifact->Count);
    army.AddHeroArtifacts(application.Catalogs);
    return army.Artifacts;
}

DungeonEnterBehaviour DungeonStateModel::GetOnDungeonEnterBehaviour() const
{
    if (Dungeon->LastDungeonMoveData) // The result of a battle has not been shown yet.
        return DungeonEnterBehaviour::DungeonMovement;

    return Dungeon->IsNewDungeon ? DungeonEnterBehaviour::NewDungeon : DungeonEnterBehaviour::HardRefreshMap;
}

bool DungeonStateModel::ShouldForceExitDungeon() const
{
    return ShouldEnd(Dungeon.Get(), GetDungeonCycleConfig(application.Configurations.InitializationConfig.Get()).Get());
}

void DungeonStateModel::ExitDungeonEvent() { ExitEventInProgress(*player, application.Tournament.Handler); }

void DungeonStateModel::OpenNewDungeon()
{
    DungeonBlockData& first = *Dungeon->Map->Blocks.front();
    Dungeon->IsNewDungeon = false;
    MarkAsUnlocked(first);
    GetCurrentNodeData(first)->NodeState = DungeonNodeState::Potential;
    ClearHealthChangesInLastBattle();
}

Ref<TournamentParametersData> DungeonStateModel::GetModifiedTournamentParameters(const DungeonNodeData& node) const
{
    const Ref<TournamentParametersData> parameters = Clone(node.TournamentParameters);
    for (const Ref<TournamentModifierData>& modifier : Dungeon->GlobalModifiers)
        parameters->Modifiers.Add(modifier);
    parameters->Modifiers.Add(New<ArmySizeLimitOverrideData>(node.ArmySizeLimit));
    parameters->TournamentTitleKey = Dungeon->TournamentTitleOverrideKey;
    parameters->EventId = Dungeon->Guid;
    return parameters;
}

std::vector<DungeonNodeVisualOverrideData> DungeonStateModel::RecalculateNewMap()
{
    // A battle on the last island does not change the map, because this island can be fought again until it is won.
    if (!Dungeon->LastDungeonMoveData || IsLastNodeBattle())
        return {};

    return RecalculateDungeonGraph(*Dungeon->Map, *Dungeon->LastDungeonMoveData);
}

bool DungeonStateModel::AreRewardsPending() const
{
    const Ref<DungeonMoveData>& move = Dungeon->LastDungeonMoveData;
    return move && move->State == DungeonNodeState::Won && move->AreRewardsPending && !IsLastNodeBattle();
}

// Grants all rewards of the island. Returns the currency among them, or null.
Ref<CurrencyData> DungeonStateModel::AwardRewards()
{
    Dungeon->LastDungeonMoveData->AreRewardsPending = false;
    const Ref<DungeonNodeData> node = GetTargetNode();
    const Ref<DungeonNodeRewardsData> rewards = node->DungeonNodeRewards;
    if (!rewards)
        return nullptr;

    if (rewards->HasArtifactReward)
        OfferArtifactOnNextNodes(*node);
    if (rewards->HealthRewardAmount > 0)
        HealHero(rewards->HealthRewardAmount);
    if (rewards->CurrencyAmount < 1 || rewards->CurrencyId.empty())
        return nullptr;

    const auto currency = New<CurrencyData>(
        &Need(application.Catalogs.CurrenciesCatalog->GetEntry(rewards->CurrencyId)), rewards->CurrencyAmount);
    // The vault pays no interest on these rewards.
    application.Banker.GiveCurrencyWithoutVaultEnqueue(*currency);
    OnCurrencyRewardClaimed.Raise(*currency);
    return currency;
}

bool DungeonStateModel::IsVictory() const { return IsDungeonWon(*Dungeon); }

void DungeonStateModel::SetEventToWon()
{
    if (!Dungeon->Completed())
        CompleteEventWithVictory(*player, *Dungeon);
}

void DungeonStateModel::EndMove()
{
    const Ref<DungeonNodeData> node = GetTargetNode();
    if (Dungeon->LastDungeonMoveData->State == DungeonNodeState::Lost)
        DamagePlayer(node->NodeDamage);

    TryUnlockNewStage();
    Dungeon->LastCachedArmySize = node->ArmySizeLimit;
    Dungeon->LastDungeonMoveData = nullptr;
}

void DungeonStateModel::SetDungeonHeroHealth() { Hero().HealthRatio = Dungeon->HeroHealthRatio; }

float DungeonStateModel::GetHealthChange() const
{
    return Hero().HealthWonInLastBattle - Hero().HealthLostInLastBattle;
}

void DungeonStateModel::ClearHealthChangesInLastBattle()
{
    Hero().HealthLostInLastBattle = 0;
    Hero().HealthWonInLastBattle = 0;
}

int DungeonStateModel::GetReviveHealPercentage() const { return ToInt32(Dungeon->ReviveHealthRestoreRatio * 100); }

int DungeonStateModel::GetRevivePriceAmount() const { return GetCurrentBlockData(*Dungeon->Map)->RevivePriceAmount; }

void DungeonStateModel::ReviveHero()
{
    ++Dungeon->RevivesCount;
    HealHero(Dungeon->ReviveHealthRestoreRatio);
}

bool DungeonStateModel::IsLastNodeBattle() const
{
    return IsLastDungeonStage(Dungeon.Get(), Dungeon->LastDungeonMoveData.Get());
}

Ref<DungeonNodeData> DungeonStateModel::GetTargetNode() const
{
    const DungeonMoveData& move = *Dungeon->LastDungeonMoveData;
    return GetNodeDataByNodeId(*GetBlockDataById(*Dungeon->Map, move.BlockIdTo), move.NodeIdTo);
}

void DungeonStateModel::OfferArtifactOnNextNodes(const DungeonNodeData& node)
{
    const DungeonMapData& map = *Dungeon->Map;
    const Ref<DungeonBlockData> block = GetBlockDataById(map, Dungeon->LastDungeonMoveData->BlockIdTo);
    for (const Ref<DungeonNodeData>& nextNode : FindNextNodesAtMapLevel(map, *block, node))
    {
        const Ref<BattleRewardData> artifact = Clone(node.DungeonNodeRewards->ArtifactReward);
        artifact->Reward = ToStringValue(BattleRewardType::Artifact);
        nextNode->TournamentParameters->OverridenBattleRewards = {artifact};
    }
}

void DungeonStateModel::TryUnlockNewStage()
{
    const Ref<DungeonBlockData> block = GetCurrentBlockData(*Dungeon->Map);
    const Ref<DungeonBlockData> next = GetNextBlock(*Dungeon->Map, block->BlockId);
    if (!next || !HasToUnlockNextBlock(*block))
        return;

    MarkAsCleared(*block);
    MarkAsUnlocked(*next);
    player->ScheduleSendingUserData(); // saves this progress on the backend, too
}

void DungeonStateModel::DamagePlayer(float ratio) { Hero().HealthLostInLastBattle = -ChangeHealth(-ratio); }

void DungeonStateModel::HealHero(float ratio) { Hero().HealthWonInLastBattle = ChangeHealth(ratio); }

// Changes the hero's health by a share of the maximum. Returns the change in health points.
float DungeonStateModel::ChangeHealth(float ratioChange)
{
    const float previousRatio = Dungeon->HeroHealthRatio;
    Dungeon->HeroHealthRatio = GetChangedHealthRatio(previousRatio, ratioChange);
    SetDungeonHeroHealth();
    return Hero().MaxHealth * (Dungeon->HeroHealthRatio - previousRatio);
}

}
