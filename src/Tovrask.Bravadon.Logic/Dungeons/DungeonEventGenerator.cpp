#include "Tovrask.Bravadon.Logic/Dungeons/DungeonEventGenerator.h"

#include "Base/RecordMapper.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonMapConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonBattles.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventGenerator.h"
#include "Tovrask.Bravadon.Logic/Opponents/OpponentsGenerator.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/ArmyLevelAdjuster.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/DpsEnduranceAdjuster.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Data;
using Config::DungeonIslandCatalogEntry;

namespace
{

using Opponents = List<Ref<TournamentOpponentData>>;

// Makes the parts of one dungeon.
struct DungeonParts
{
    const DungeonEventConfig& dungeon;
    const PlayerUserData& player;
    const Config::Catalogs& catalogs;

    Ref<DungeonBlockData> MakeBlock(const DungeonBlockConfig& config) const
    {
        const auto block = New<DungeonBlockData>();
        block->BlockId = config.BlockId;
        block->StageId = config.StageId;
        block->RevivePriceAmount = config.RevivePriceAmount;
        block->Decorations = RecordMapper().MapList<DungeonDecorationData>(config.Decorations);
        for (const Ref<DungeonNodeConfig>& node : config.Nodes)
            block->Nodes.Add(MakeNode(*node));
        FindNodeWithoutEntry(*block)->IsFirst = true;
        return block;
    }

    Ref<DungeonNodeData> MakeNode(const DungeonNodeConfig& config) const
    {
        const DungeonIslandCatalogEntry& island = *catalogs.DungeonIslandsCatalog->GetEntryOrFirst(config.IslandId);
        const auto node = New<DungeonNodeData>();
        node->Id = config.NodeId;
        node->IslandId = island.id;
        node->NodeState = DungeonNodeState::Locked;
        node->Position = RecordMapper().Map<VectorIntData>(config.Position.Get());
        node->ArmySizeLimit = config.ArmySizeLimit;
        node->AreSpecialOpponents = config.AreSpecialOpponents;
        node->OpponentsArtifactsAmount = config.OpponentArtifactsAmount;
        node->NodeDamage = config.NodeDamage;
        node->DungeonNodeRewards = RecordMapper().Map<DungeonNodeRewardsData>(config.NodeRewards.Get());
        node->TournamentParameters = MakeParameters(config, island);
        node->Opponents =
            config.AreSpecialOpponents ? MakeSpecialOpponents(config, island) : MakeNormalOpponents(config, island);
        for (const Ref<DungeonTransitionBackendConfig>& transition : config.TransitionOuts)
            node->TransitionOuts.Add(MakeTransition(*transition));
        return node;
    }

    static Ref<DungeonTransitionOutData> MakeTransition(const DungeonTransitionBackendConfig& config)
    {
        const auto transition = New<DungeonTransitionOutData>();
        transition->IdTo = config.NodeIdTo;
        transition->PathPoints = RecordMapper().MapList<VectorIntData>(config.PathPoints);
        return transition;
    }

    Ref<TournamentParametersData> MakeParameters(
        const DungeonNodeConfig& node, const DungeonIslandCatalogEntry& island) const
    {
        const EventTournamentParametersConfig& rules = *node.EventTournamentParameters;
        const auto parameters = New<TournamentParametersData>(
            DrawRow(rules.WeightedTournamentTypeConfigs)->Value->TournamentTypeId, island.ArenaId());
        parameters->Modifiers = MakeModifiers(rules.ModifierTemplates);
        parameters->RewardParameters = GetRewardParameters(rules);
        if (const auto reward = RecordMapper().Map<BattleRewardData>(node.DefaultArtifactReward.Get()))
        {
            reward->Reward = ToStringValue(BattleRewardType::Artifact);
            parameters->OverridenBattleRewards.Add(reward);
        }
        return parameters;
    }

    List<Ref<TournamentModifierData>> MakeModifiers(const ModifierConfigs& configs) const
    {
        List<Ref<TournamentModifierData>> modifiers;
        for (const Ref<TournamentModifierConfig>& config : configs)
            modifiers.Add(GenerateTournamentModifier(*config, *catalogs.TournamentModifiersCatalog));
        return modifiers;
    }

    Opponents MakeNormalOpponents(const DungeonNodeConfig& node, const DungeonIslandCatalogEntry& island) const
    {
        const DungeonBattleSpecifications specifications{
            .ArmySize = node.ArmySizeLimit,
            .OpponentArtifacts = node.OpponentArtifactsAmount,
            .PriorityOriginId = island.OriginId(),
            .HeroId = island.HeroId(),
            .ArenaId = island.ArenaId(),
        };
        const auto [battle, formationId] =
            GenerateDungeonBattle(specifications, dungeon.WeightedOpponentArtifactRarityIds, catalogs);
        ArmyLevelAdjuster::AdjustArmyLevel(
            *battle->Army, player.UnlockedChampionLevels, player.UnlockedHeroLevels, node.PowerLevelAdjustment);

        const auto opponent = New<TournamentOpponentData>();
        opponent->Id = formationId;
        opponent->User = NewUserNamedAfterHero(Need(catalogs.HeroesCatalog->GetEntry(battle->Army->Hero->Id)));
        opponent->Battles.Add(battle);
        return {opponent};
    }

    static void CheckOpponentsConfigs(const DungeonNodeConfig& node)
    {
        if (!node.OpponentsGenerationConfigs)
            throw NullReferenceException(
                "In case of special opponents the generation configs should always be defined.");
        if (node.OpponentsGenerationConfigs.empty())
            throw NullReferenceException("Opponent generation config should not be null at this point.");
    }

    // Draws one group of opponents, and adjusts their power to the player's army.
    Opponents MakeSpecialOpponents(const DungeonNodeConfig& node, const DungeonIslandCatalogEntry& island) const
    {
        CheckOpponentsConfigs(node);
        FixedPoint::Random random = NewRandom();
        const Opponents opponents = GenerateOpponents(*DrawAny(node.OpponentsGenerationConfigs, random),
            Need(island.arenaEntry).BoardSpecification(), player, catalogs);

        const Ref<ArmyData> armyToMatch = GetPotentialPlayerArmy(player, catalogs, node.ArmySizeLimit);
        PowerAdjustmentConfig adjustment;
        adjustment.AdjustmentAmount = node.PowerLevelAdjustment;
        for (const Ref<TournamentOpponentData>& opponent : opponents)
        {
            opponent->User = NewUserNamedAfterHero(
                Need(catalogs.HeroesCatalog->GetEntry(opponent->Battles.front()->Army->Hero->Id)));
            for (const Ref<BattleData>& battle : opponent->Battles)
                DpsEnduranceAdjuster::AdjustPower(adjustment, *battle->Army, *armyToMatch, catalogs);
        }
        return opponents;
    }
};

}

Ref<DungeonEventData> GenerateDungeonEvent(const DungeonEventConfig& config, const DungeonCycleConfig& cycle,
    const PlayerUserData& player, const Config::Catalogs& catalogs)
{
    const DungeonParts parts{config, player, catalogs};
    const auto dungeon = New<DungeonEventData>(EventState::Active);
    dungeon->Guid = cycle.DungeonCycleUid;
    dungeon->StartDate = cycle.StartDate;
    dungeon->EndDate = cycle.EndDate;
    dungeon->EventCreativeId = config.EventCreativeId;
    dungeon->TournamentTitleOverrideKey = config.TournamentTitleOverrideKey;
    dungeon->AmountOfTokenReward = config.AmountOfTokenReward;
    dungeon->MaxAmountOfTokens = config.MaxAmountOfTokens;
    dungeon->IsNewDungeon = true;

    dungeon->EventMaximumEnergyValue = config.MaximumEnergy;
    dungeon->CurrentEnergyValue = config.MaximumEnergy;
    dungeon->EnergyResetTimeSpanInMinutes = config.EnergyResetTimeSpanInMinutes;
    if (const auto* currency = catalogs.CurrenciesCatalog->GetEntry(config.RestoreEnergyPriceId))
        dungeon->RestoreEnergyPrice = New<CurrencyData>(currency, config.RestoreEnergyPriceAmount);

    dungeon->HeroHealthRatio = 1;
    dungeon->MaxNumberOfRevives = config.MaxNumberOfRevives;
    dungeon->ReviveHealthRestoreRatio = config.ReviveHealthRestoreRatio;
    dungeon->Artifacts = List<Ref<ArtifactData>>::New();
    dungeon->GlobalModifiers = parts.MakeModifiers(config.GlobalModifiers);

    dungeon->Map = New<DungeonMapData>();
    for (const Ref<DungeonBlockConfig>& block : config.Map->Blocks)
        dungeon->Map->Blocks.Add(parts.MakeBlock(*block));
    // The first battle must not announce a new army size.
    dungeon->LastCachedArmySize = config.Map->Blocks.front()->Nodes.front()->ArmySizeLimit;
    return dungeon;
}

}
