#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct ArmyDeckData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

// Functions for armies, and for the decks of armies between which the player can switch.
namespace Tovrask::Bravadon::Logic
{

void KeepOneChampionOnEachTile(Data::ArmyData& army);

// Returns the hero's level, plus the extra places of the first artifact that increases the army's size. This limit is
// for generated opponents and analytics. ArmySizeLimitModel returns the player's limit.
int GetArmyLimit(const Data::ArmyData& army, const Config::ArtifactsCatalog& artifacts);

bool DoArmyContainSameChampionsAs(const Data::ArmyData& a, const Data::ArmyData& b); // also compares levels
// Returns a copy that stands on the opposite side of the board.
Ref<Data::ArmyData> MirrorFormation(const Data::ArmyData& army, const Simulation::BoardSpecification& board);

// Creates a deck for each slot. The decks have a hero, but no champions.
Ref<Data::ArmyDeckData> MakeDecksWithHeroOnly(const std::string& heroId, int heroLevel);

// Saves a copy of the player's army in the current deck. Then replaces the army by a copy of the new deck's army.
void SwitchToArmyDeck(Data::PlayerUserData& player, const std::string& deckId);
void SaveArmyToCurrentDeck(Data::PlayerUserData& player);                           // saves only the champions
Ref<Data::ArmyData> GetArmyDeck(const Data::PlayerUserData& player, int deckIndex); // creates a missing deck

// Saves the army that defends the guild's fortress. Its characters get the player's current levels.
void SaveFortressDefenseCache(Data::PlayerUserData& player, Ref<Data::ArmyData> defense);
// Returns a copy. If no defence is saved, this is a copy of the player's army.
Ref<Data::ArmyData> GetFortressDefense(const Data::PlayerUserData& player);
bool IsFortressFormationOutdated(const Data::PlayerUserData& player);

}
