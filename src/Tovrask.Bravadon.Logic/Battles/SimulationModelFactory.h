#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BattleSpecification;
struct GameModeSpecification;
struct TeamComponent;
}

namespace Tovrask::Bravadon::Logic
{

class SimulationModel;

// What decides a battle.
struct SimulationModelCreationParameters
{
    const Config::Catalogs* Catalogs = nullptr;
    const Simulation::BattleSpecification* BattleSpecification = nullptr;
    const Simulation::GameModeSpecification* GameModeSpecification = nullptr;
    int Seed = 0;
    Ref<Data::ArmyData> TeamA;
    Ref<Data::ArmyData> TeamB;
    int TicksPerSeconds = 60;
    std::string ArenaId;
    std::vector<const Config::ArtifactsCatalogEntry*> UnlockedArtifacts;
    bool VerifyFrames = false;
};

// A battle that nobody sees, with both armies on the board.
std::unique_ptr<SimulationModel> CreateSimulationModel(const SimulationModelCreationParameters& parameters);

// Fights it as the game does, and tells who has won: nobody when it takes longer than so many seconds.
const Simulation::TeamComponent* PlayToEnd(SimulationModel& model, int longestBattleInSeconds);

// When devices at normal speed call it a draw. Its end is faster.
int LongestBattleInSeconds(const Simulation::BattleSpecification& rules);

}
