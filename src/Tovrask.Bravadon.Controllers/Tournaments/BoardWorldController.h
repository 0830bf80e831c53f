#pragma once

#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// The arena of the board, with both armies and their heroes. The battle starts in a new world. Therefore get the views
// from Battle() each time and do not store them.
class BoardWorldController
{
public:
    // MakeBattle ends any earlier battle. MakeBattle and SpawnArmies are slow. Therefore the screen calls them before
    // it creates its views, and calls each of them in a frame that has enough time left.
    static std::shared_ptr<SimulationController> MakeBattle(
        Context& context, Logic::TournamentStateModel& model, const Config::TournamentStateConfig& config);
    static void SpawnArmies(SimulationController& battle, Logic::TournamentStateModel& model);

    BoardWorldController(const TournamentBoard& board, std::shared_ptr<SimulationController> battle);

    Event<> OnWorldRecreated; // The battle has a new world now.
    Event<> OnPlayerHeroSet;  // The player's hero has a new view.
    Event<> OnArenaOpened;

    const std::shared_ptr<SimulationController>& Battle() const { return battle; }

    // Returns whether the army's hero or hero level differs from the one on the board. The level decides which
    // artifacts the hero carries.
    bool HasAnotherHero() const;
    void RespawnArmies();
    void SpawnBattleArmies(const Data::ArmyData& teamA, const Data::ArmyData& teamB);

    void UpdateStamina();
    void UpdateHeroViewVisibility();
    void ShowHeroOfTutorial(); // plays an animation if the player's hero has just appeared
    void UpdateHeroGlow();

private:
    void ShowSpawnedArmies();
    void InitializeWorld();
    void ShowStaminaOfNewChampions();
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
