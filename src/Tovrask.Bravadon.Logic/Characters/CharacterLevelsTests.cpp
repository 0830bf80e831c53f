#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

Ref<Data::ArmyData> AddSavedArmy(Data::PlayerUserData& player, const std::string& deckId)
{
    auto army = New<Data::ArmyData>();
    army->Hero = New<Data::HeroData>("captain", /*level=*/1);
    army->Champions.Add(New<Data::PlacedChampionData>("archer", /*level=*/1));
    auto deck = New<Data::ArmyDeckData>();
    deck->Decks.Add(army);
    player.ArmyDecksRepository->ArmyDecks[deckId] = deck;
    return army;
}

}

TEST(CharacterLevels, UpgradesChangeOwnArmiesButNotLentArmies)
{
    Data::PlayerUserData player;
    player.ArmyDecksRepository = New<Data::ArmyDecksData>();
    const Ref<Data::ArmyData> own = AddSavedArmy(player, "own");
    const Ref<Data::ArmyData> lent = AddSavedArmy(player, "lent");
    player.ArmyDecksRepository->ArmyDecks["lent"]->IsCustomCollection = true; // A tournament lends these armies.

    SetHeroLevel(player, "captain", 5);
    SetHeroLevel(player, "another hero", 9);
    SetChampionLevel(player, "archer", 6);
    SetChampionLevel(player, "another champion", 9);

    EXPECT_EQ(own->Hero->Level, 5);
    EXPECT_EQ(own->Champions[0]->Level, 6);
    EXPECT_EQ(lent->Hero->Level, 1);
    EXPECT_EQ(lent->Champions[0]->Level, 1);
}

}
