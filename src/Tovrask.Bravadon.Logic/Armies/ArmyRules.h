#pragma once

#include "Base/Record.h"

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

// Armies, and the decks of them that the player switches between.
namespace Tovrask::Bravadon::Logic
{

// As it would come back from a save: levels from 1 to 50, and the first champion of each tile. Null for null.
Ref<Data::ArmyData> CopyArmy(const Data::ArmyData* army);
void KeepOneChampionOnEachTile(Data::ArmyData& army);

bool DoArmyContainSameChampionsAs(const Data::ArmyData& a, const Data::ArmyData& b); // At the same levels.
Ref<Data::ArmyData> MirrorFormation(const Data::ArmyData& army, const Simulation::BoardSpecification& board); // A copy.

// A deck for each slot, without champions.
Ref<Data::ArmyDeckData> MakeDecksWithHeroOnly(const std::string& heroId, int heroLevel);

// Puts a copy of the deck on the board. The former deck keeps a copy of the army.
void SwitchToArmyDeck(Data::PlayerUserData& player, const std::string& deckId);
void SaveArmyToCurrentDeck(Data::PlayerUserData& player);                           // Its champions only.
Ref<Data::ArmyData> GetArmyDeck(const Data::PlayerUserData& player, int deckIndex); // Made when it is missing.

// The defence of the guild's fortress follows the player's levels.
void SaveFortressDefenseCache(Data::PlayerUserData& player, Ref<Data::ArmyData> defense);
Ref<Data::ArmyData> GetFortressDefense(const Data::PlayerUserData& player); // A copy, of the army if nothing is saved.
bool IsFortressFormationOutdated(const Data::PlayerUserData& player);

}
