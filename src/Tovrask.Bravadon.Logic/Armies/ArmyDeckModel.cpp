#include "Tovrask.Bravadon.Logic/Armies/ArmyDeckModel.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeAndPositionAdjuster.h"

namespace Tovrask::Bravadon::Logic
{

const Ref<Data::ArmyData>& ArmyDeckModel::Army() const { return currentPlayer->Army; }

bool ArmyDeckModel::IsDeckLocked(int deckIndex) const
{
    return deckIndex >= Data::ArmyDeckData::NumberOfSlots && currentPlayer->BattlePass &&
           !currentPlayer->BattlePass->HasPremium;
}

Ref<Data::ArmyData> ArmyDeckModel::GetArmyDeck(int deckIndex) const
{
    return Logic::GetArmyDeck(*currentPlayer, deckIndex);
}

void ArmyDeckModel::SaveDeck() { SaveArmyToCurrentDeck(*currentPlayer); }

void ArmyDeckModel::SaveSelectedDeckIndex(int index) { currentPlayer->ArmyDecks()->SelectedDeckIndex = index; }

int ArmyDeckModel::GetCurrentlyActiveDeckIndex() const { return currentPlayer->ArmyDecks()->SelectedDeckIndex; }

void ArmyDeckModel::AdjustDeckToArena(int deckIndex)
{
    Data::ArmyData& army = *GetArmyDeck(deckIndex);
    ArmySizeAndPositionAdjuster::AdjustArmy(
        GetCurrentArenaSpecs(), army, /*newSize=*/army.Champions.size(), Need(catalogs.ChampionsCatalog));
}

const Simulation::BoardSpecification& ArmyDeckModel::GetCurrentArenaSpecs() const
{
    return Need(Need(catalogs.ArenasCatalog).GetEntry(arenaId)).BoardSpecification();
}

}
