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

std::string Text(const List<Ref<ArtifactData>>& artifacts)
{
    std::string text;
    for (const auto& artifact : artifacts)
        text += artifact->Id + std::to_string(artifact->Count) + " ";
    return text;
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
        EXPECT_EQ(Text(army.HeroArtifacts), "Sword1 Shield1 Sword1 ");
        EXPECT_EQ(Text(army.Artifacts), "Sword4 Shield1 ");
        EXPECT_EQ(Text(army.GetRewardedArtifacts()), "Sword2 ");
        EXPECT_EQ(army.GetNumberOfArtifacts(), 2) << "Only the won artifacts are counted.";
    }

    army.ClearHeroArtifacts();
    EXPECT_EQ(Text(army.Artifacts), "Sword2 ");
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
    ArmyData army({ChampionAt(0, 0), ChampionAt(1, 0)});
    army.SwapChampions(army.Champions);
    EXPECT_EQ(army.Champions.size(), 2u);
}

TEST(ChampionPositionData, TilesAreComparedRowByRow)
{
    const ChampionPositionData endOfFirstRow(/*x=*/6, /*y=*/0);
    const ChampionPositionData startOfSecondRow(/*x=*/0, /*y=*/1);
    EXPECT_LT(endOfFirstRow.CompareTo(startOfSecondRow), 0);
}

}
