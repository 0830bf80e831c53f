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

int GetMaxHeroLevel(const ApplicationContext& application)
{
    const auto& prices = application.Configurations.Get(&BackendConfigs::CdnItemConfigs::HeroUpgradePriceList);
    return CharacterUpgradePriceList(prices).GetMaxLevel();
}

// Returns the size of the largest army that any league or the tournament allows.
int GetMaxArmySize(const ApplicationContext& application, std::optional<int> customSizeLimit)
{
    const int inFirstLeague = LeagueIntermediateMilestonesList::GetStartingArmySize();
    const int inLastLeague = LeagueIntermediateMilestonesList(application.Configurations).GetArmySize();
    return std::max({inFirstLeague, inLastLeague, customSizeLimit.value_or(0)});
}

// Removes all champions that are not in the same half of the board as the first champion.
void KeepChampionsInOneHalf(ArmyData& army, int boardHeight)
{
    const auto isInFront = [=](const Ref<PlacedChampionData>& champion)
    { return champion->Position->Y >= boardHeight / 2; };
    const bool isArmyInFront = isInFront(army.Champions.front());
    army.Champions.RemoveIf([&](const auto& champion) { return isInFront(champion) != isArmyInFront; });
}

}

// The opponents may be further than the player, so the limits are the highest values that any player can reach.
ArmyLimits::ArmyLimits(const ApplicationContext& application, std::optional<int> customSizeLimit)
    : artifacts(*application.Catalogs.ArtifactsCatalog),
      maxHeroLevel(GetMaxHeroLevel(application)),
      maxArmySize(GetMaxArmySize(application, customSizeLimit))
{
}

// Removes what is beyond the limits, because a manipulated game may have stored an impossible army. Armies without
// champions have already been refused.
void ArmyLimits::MakePossible(const BattleData& battle, int boardHeight) const
{
    ArmyData& army = *battle.Army;
    KeepOneChampionOnEachTile(army);
    KeepChampionsInOneHalf(army, boardHeight);
    const int armySize = LimitArtifacts(army, GetMostArtifacts(battle));
    army.Champions.Resize(std::clamp<ptrdiff_t>(armySize, 0, std::ssize(army.Champions)));
    army.Hero->Level = std::clamp(army.Hero->Level, 1, maxHeroLevel);
}

// Removes surplus artifacts. Returns the limit of the army's size, because some artifacts increase this limit.
int ArmyLimits::LimitArtifacts(ArmyData& army, int mostArtifacts) const
{
    int armySize = maxArmySize;
    int artifactsLeft = mostArtifacts;
    const List<Ref<ArtifactData>> stored = std::exchange(army.Artifacts, nullptr);
    for (const Ref<ArtifactData>& artifact : stored)
    {
        const int count = std::clamp(artifact->Count, 0, artifactsLeft);
        if (count == 0)
            continue;

        AddArtifact(army.Artifacts, artifact->Id, count);
        artifactsLeft -= count;
        // Several copies do not increase the size further.
        armySize += Need(artifacts.GetEntry(artifact->Id)).GetArmySizeIncrease();
    }
    return armySize;
}

}
