#include "Tovrask.Bravadon.Logic/Rewards/HubRewardAnimationModel.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

Ref<Data::ArmyData> TryGetOpponentArmy(const Data::PlayerUserData& player)
{
    const Ref<Data::TournamentData> tournament = player.CurrentTournament();
    if (!tournament || !tournament->CurrentOpponent)
        return nullptr;

    const Ref<Data::BattleData> battle =
        GetBattleForRound(*tournament->CurrentOpponent, tournament->NumberOfCurrentRound);
    return battle ? battle->Army : nullptr;
}

}

HubRewardAnimationModel::Rewards HubRewardAnimationModel::GetRewards() const { return provider(*player); }

bool HubRewardAnimationModel::ShouldPlay() const
{
    const Ref<Data::TournamentData> tournament = player->CurrentTournament();
    return !GetRewards().empty() && !(tournament && tournament->Parameters->FocusMode);
}

void HubRewardAnimationModel::Dequeue(const Data::HubReward& reward) const { DequeueHubReward(*player, reward); }

int HubRewardAnimationModel::GetBalance(const std::string& currencyId) const
{
    const auto* currency = player->Currencies.TryGet(currencyId);
    return currency ? (*currency)->Balance : 0;
}

const List<Ref<Data::ArtifactData>>& HubRewardAnimationModel::PlayerArtifacts() const
{
    return player->Army->Artifacts;
}

const Config::ArtifactsCatalogEntry& HubRewardAnimationModel::GetArtifact(const std::string& artifactId) const
{
    return Need(catalogs.ArtifactsCatalog->GetEntry(artifactId));
}

bool HubRewardAnimationModel::IsHeroArtifact(const std::string& artifactId) const
{
    const Simulation::ArtifactType* type = GetArtifact(artifactId).Specification().ArtifactType;
    return type && type->Kind() == Simulation::ArtifactKind::Hero;
}

bool HubRewardAnimationModel::IsTransformAllArtifact(const std::string& artifactId) const
{
    return dynamic_cast<const Config::ArtifactsTransformArtifactConfig*>(GetArtifact(artifactId).effectConfig);
}

bool HubRewardAnimationModel::IsIncreaseArmyLimitArtifact(const std::string& artifactId) const
{
    return dynamic_cast<const Config::IncreaseArmyLimitArtifactConfig*>(GetArtifact(artifactId).effectConfig);
}

std::vector<Ref<Data::PlacedChampionData>> HubRewardAnimationModel::GetAffectedChampions(
    const std::string& artifactId, bool useEnemyArmy) const
{
    const Ref<Data::ArmyData> army = useEnemyArmy ? TryGetOpponentArmy(*player) : player->Army;
    if (!army)
        return {};

    const Simulation::ArtifactSpecification& artifact = GetArtifact(artifactId).Specification();
    std::vector<Ref<Data::PlacedChampionData>> affected;
    for (const Ref<Data::PlacedChampionData>& champion : army->Champions)
        if (artifact.IsAffected(Need(catalogs.GetChampionOrMinionEntry(champion->Id)).specificationConfig))
            affected.push_back(champion);
    return affected;
}

}
