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

// The settings that decide how often each champion may fight.
struct StaminaTournamentArgs
{
    Ref<BackendConfigs::ChampionsStaminaConfig> ChampionsStaminaConfig;
    int MaxNumberOfBattles = 0;
    int ArmySize = 0;
};

// Randomly chooses the champions and heroes that the player may use in a tournament. Friends who use the same seed get
// the same champions and heroes.
Ref<Data::ArmyCollectionData> DealArmy(const Config::Catalogs& catalogs, const Config::ArmyDraftConfig& config,
    const std::optional<StaminaTournamentArgs>& stamina, FixedPoint::Random& random);

// The player's random army for a tournament. The player can pay to get other champions.
class ArmyDraftStateModel
{
public:
    ArmyDraftStateModel(const Config::Catalogs& catalogs, const Config::ArmyDraftConfig& config, RerollModel reroll,
        std::optional<StaminaTournamentArgs> stamina, std::optional<int> randomSeed, int earlierRerolls = 0);

    const Ref<Data::ArmyCollectionData>& ArmyCollectionData() const { return army; }
    std::vector<Data::ChampionPanelData> GetChampionsPanelData() const;

    bool TryRerollChampions(); // Keeps the heroes. Returns false if the player cannot pay.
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
