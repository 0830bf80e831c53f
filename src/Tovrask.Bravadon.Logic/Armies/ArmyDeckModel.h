#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic
{

// The armies that the player can switch between on the board.
class ArmyDeckModel
{
public:
    static constexpr int NumberOfDecks = 5;

    ArmyDeckModel(Ref<Data::PlayerUserData> player, const Config::Catalogs& catalogs, std::string arenaId)
        : currentPlayer(std::move(player)), catalogs(catalogs), arenaId(std::move(arenaId))
    {
    }

    const Ref<Data::ArmyData>& Army() const;
    // During a battle pass, the last decks are locked for players without its premium version.
    bool IsDeckLocked(int deckIndex) const;
    Ref<Data::ArmyData> GetArmyDeck(int deckIndex) const;

    void SaveDeck(); // Saves the champions on the board in the selected deck.
    void SaveSelectedDeckIndex(int index);
    int GetCurrentlyActiveDeckIndex() const;

    // Fits the champions onto the current board, because the deck may come from a larger one.
    void AdjustDeckToArena(int deckIndex);
    void AdjustArmyToArena() { AdjustDeckToArena(GetCurrentlyActiveDeckIndex()); }
    const Simulation::BoardSpecification& GetCurrentArenaSpecs() const;

private:
    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::Catalogs& catalogs;
    const std::string arenaId;
};

}
