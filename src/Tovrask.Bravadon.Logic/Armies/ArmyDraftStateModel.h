#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Logic/Currencies/RerollModel.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct ChampionsStaminaConfig;
}

namespace Tovrask::Bravadon::Config
{
struct ArmyDraftConfig;
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

// Decides how often each champion may fight.
struct StaminaTournamentArgs
{
    Ref<BackendConfigs::ChampionsStaminaConfig> ChampionsStaminaConfig;
    int MaxNumberOfBattles = 0;
    int ArmySize = 0;
};

// The champions and heroes that a tournament lends the player. Friends who share a seed get the same.
Ref<Data::ArmyCollectionData> DealArmy(const Config::Catalogs& catalogs, const Config::ArmyDraftConfig& config,
    const std::optional<StaminaTournamentArgs>& stamina, FixedPoint::Random& random);

// Deals them, and other champions when the player pays for it.
class ArmyDraftStateModel
{
public:
    ArmyDraftStateModel(const Config::Catalogs& catalogs, const Config::ArmyDraftConfig& config, RerollModel reroll,
        std::optional<StaminaTournamentArgs> stamina, std::optional<int> randomSeed, int rerolls = 0);

    const Ref<Data::ArmyCollectionData>& ArmyCollectionData() const { return army; }
    std::vector<Data::ChampionPanelData> GetChampionsPanelData() const;

    bool TryRerollChampions(); // The heroes stay. False when the player cannot pay.
    bool CanReroll() const { return reroll.CanReroll(); }
    int GetRerollPrice() const { return reroll.GetReRollPrice(); }

private:
    const Config::Catalogs& catalogs;
    const Config::ArmyDraftConfig& config;
    RerollModel reroll;
    const std::optional<StaminaTournamentArgs> stamina;
    FixedPoint::Random random;
    const Ref<Data::ArmyCollectionData> army;
};

}
