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

// Everything that decides how a battle goes.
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

// Creates a battle without views, with both armies on the board.
std::unique_ptr<SimulationModel> CreateSimulationModel(const SimulationModelCreationParameters& parameters);

// Plays the battle to its end, as the game does, and returns the winner. Returns null if the battle takes longer than
// `longestBattleInSeconds`.
const Simulation::TeamComponent* PlayToEnd(SimulationModel& model, int longestBattleInSeconds);

// Returns after how many seconds of battle time the timer ends a battle without a winner, if the player does not speed
// the battle up. The timer counts real time, but the last seconds are played faster, so they contain more battle time.
int LongestBattleInSeconds(const Simulation::BattleSpecification& rules);

}
