#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Data
{

namespace
{

using Texts = std::vector<std::string>;

// Returns texts such as "2 x Sword".
Texts TextsOf(const List<Ref<ArtifactData>>& artifacts)
{
    Texts texts;
    for (const auto& artifact : artifacts)
        texts.push_back(std::to_string(artifact->Count) + " x " + artifact->Id);
    return texts;
}

Ref<PlacedChampionData> ChampionAt(int x, int y)
{
    auto champion = New<PlacedChampionData>();
    champion->Position = New<ChampionPositionData>(x, y);
    return champion;
}

}

TEST(ArmyData, HeroArtifactsDoNotChangeTheWonArtifacts)
{
    Config::ArtifactsCatalogEntry sword, shield;
    sword.id = "Sword";
    shield.id = "Shield";
    Config::HeroCatalogEntry hero;
    hero.id = "Hero";
    hero.equippedArtifacts = {
        {.artifact = &sword, .amount = 1, .unlockAtLevel = 1},  // a lower level
        {.artifact = &shield, .amount = 1, .unlockAtLevel = 2}, // the hero's level
        {.artifact = &sword, .amount = 1, .unlockAtLevel = 2},  // the same artifact again
        {.artifact = &shield, .amount = 9, .unlockAtLevel = 3}, // a level that the hero has not reached
    };
    Config::HeroesCatalog heroes;
    heroes.entries = {&hero};
    Config::Catalogs catalogs;
    catalogs.HeroesCatalog = &heroes;

    ArmyData army;
    army.Hero = New<HeroData>("Hero", /*level=*/2);
    army.Artifacts = {New<ArtifactData>("Sword", /*count=*/2)}; // won in a tournament

    for (int time = 0; time < 2; time++) // The second call must change nothing.
    {
        army.AddHeroArtifacts(catalogs);
        EXPECT_EQ(TextsOf(army.HeroArtifacts), (Texts{"1 x Sword", "1 x Shield", "1 x Sword"}));
        EXPECT_EQ(TextsOf(army.Artifacts), (Texts{"4 x Sword", "1 x Shield"})) << "The army uses all artifacts.";
        EXPECT_EQ(TextsOf(army.GetRewardedArtifacts()), Texts{"2 x Sword"});
        EXPECT_EQ(army.GetNumberOfArtifacts(), 2) << "Only the won artifacts are counted.";
    }

    army.ClearHeroArtifacts();
    EXPECT_EQ(TextsOf(army.Artifacts), Texts{"2 x Sword"});
}

TEST(ArmyData, FindsTheChampionOnATile)
{
    ArmyData army({ChampionAt(3, 2), ChampionAt(0, 3)});
    EXPECT_EQ(army.GetChampionAtTile(0, 3), army.Champions[1]);
    EXPECT_EQ(army.GetChampionAtTile(3, 3), nullptr);

    army.AddChampion(ChampionAt(0, 3));
    EXPECT_THROW(army.GetChampionAtTile(0, 3), InvalidOperationException) << "Two champions are on this tile.";
}

TEST(ArmyData, SwapChampionsAcceptsItsOwnList)
{
    const auto first = ChampionAt(0, 0);
    const auto second = ChampionAt(1, 0);
    ArmyData army({first, second});
    army.SwapChampions(army.Champions);
    ASSERT_EQ(army.Champions.size(), 2u);
    EXPECT_EQ(army.Champions[0], first);
    EXPECT_EQ(army.Champions[1], second);
}

TEST(ChampionPositionData, TilesAreComparedRowByRow)
{
    const ChampionPositionData endOfFirstRow(/*x=*/6, /*y=*/0);
    const ChampionPositionData startOfSecondRow(/*x=*/0, /*y=*/1);
    EXPECT_LT(endOfFirstRow.CompareTo(startOfSecondRow), 0);
}

}
