#include "Tovrask.Bravadon.Logic/Matchmaking/ArmyLimits.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

// Each earlier round gives at most one artifact. The battle pass may give another one, and an artifact that changes all
// others may add one more.
int GetMostArtifacts(const BattleData& battle) { return std::max(battle.NumberOfCurrentRound, 1) + 1; }

}

// The opponents may be further than the player, so the limits are the highest values that any player can reach.
ArmyLimits::ArmyLimits(const ApplicationContext& application, std::optional<int> customSize)
    : artifacts(*application.Catalogs.ArtifactsCatalog),
      heroLevel(CharacterUpgradePriceList(
          application.Configurations.Get(&BackendConfigs::CdnItemConfigs::HeroUpgradePriceList))
                    .GetMaxLevel()),
      size(std::max({customSize.value_or(0), LeagueIntermediateMilestonesList::GetStartingArmySize(),
          LeagueIntermediateMilestonesList(application.Configurations).GetArmySize()}))
{
}

// Removes what is beyond the limits, because a manipulated game may have stored an impossible army.
void ArmyLimits::MakePossible(const BattleData& battle, int boardHeight) const
{
    ArmyData& army = *battle.Army;
    const auto isInFront = [=](const Ref<PlacedChampionData>& champion)
    { return champion->Position->Y >= boardHeight / 2; };
    // The first champion shows which half is the army's own. Armies without champions have already been refused.
    const bool standsInFront = isInFront(army.Champions.front());
    KeepOneChampionOnEachTile(army);
    army.Champions.RemoveIf([&](const auto& champion) { return isInFront(champion) != standsInFront; });
    const auto armySize = static_cast<size_t>(std::max(LimitArtifactsAndGetArmySize(battle), 0));
    army.Champions.Resize(std::min(army.Champions.size(), armySize));
    army.Hero->Level = std::clamp(army.Hero->Level, 1, heroLevel);
}

int ArmyLimits::LimitArtifactsAndGetArmySize(const BattleData& battle) const
{
    ArmyData& army = *battle.Army;
    int armySize = size;
    int artifactsLeft = GetMostArtifacts(battle);
    const List<Ref<ArtifactData>> stored = std::exchange(army.Artifacts, nullptr);
    for (const Ref<ArtifactData>& artifact : stored)
    {
        const int count = std::clamp(artifact->Count, 0, artifactsLeft);
        if (count == 0)
            continue;
        artifactsLeft -= count;
        AddArtifact(army.Artifacts, artifact->Id, count);
        const auto* effect = Need(artifacts.GetEntry(artifact->Id)).effectConfig;
        if (const auto* increase = dynamic_cast<const Config::IncreaseArmyLimitArtifactConfig*>(effect))
            armySize += increase->armyLimitModifier; // Further copies of the artifact do not increase the limit.
    }
    return armySize;
}

}
