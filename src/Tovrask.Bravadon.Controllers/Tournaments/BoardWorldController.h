#pragma once

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// The arena of the board with both armies and their heroes. The battle begins in a new world, so ask Battle() for its
// views each time and keep none.
class BoardWorldController
{
public:
    // Ends any earlier battle. Both take long, so the screen has frames for them before it makes its views.
    static std::shared_ptr<SimulationController> MakeBattle(
        Context& context, Logic::TournamentStateModel& model, const Config::TournamentStateConfig& config);
    static void SpawnArmies(SimulationController& battle, Logic::TournamentStateModel& model);

    BoardWorldController(const TournamentBoard& board, std::shared_ptr<SimulationController> battle);

    Event<> OnWorldRecreated; // for the battle
    Event<> OnPlayerHeroSet;  // Another one stands there.
    Event<> OnArenaOpened;

    const std::shared_ptr<SimulationController>& Battle() const { return battle; }

    bool HasAnotherHero() const; // The army has; or one of another level, who carries other artifacts.
    void RespawnArmies();
    void SpawnBattleArmies(const Data::ArmyData& teamA, const Data::ArmyData& teamB);

    void UpdateStamina();
    void UpdateHeroViewVisibility();
    void WelcomeHero(); // The player's may just have joined.
    void UpdateHeroGlow();

private:
    void ShowSpawnedArmies();
    void InitializeWorld();
    void ShowArmies();
    void ShowPlayerHero();
    void UpdateHeroWorldButtons();

    const TournamentBoard& board;
    std::shared_ptr<SimulationController> battle;
    std::pair<std::string, int> heroOnBoard; // id and level
    bool showsPlayerHero = false;
    Subscriptions worldEvents;
    Subscription frames;
};

}
