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

// The hero's artifacts are added and removed together with the hero. Artifacts that were won stay.
TEST(ArmyData, KeepsWonArtifactsApartFromThoseOfTheHero)
{
    Config::ArtifactsCatalogEntry sword, shield;
    sword.id = "Sword";
    shield.id = "Shield";
    Config::HeroCatalogEntry hero;
    hero.id = "Hero";
    hero.equippedArtifacts = {{&sword, 1, 1}, {&shield, 1, 2}, {&sword, 1, 2}, {&shield, 9, 3}};
    Config::HeroesCatalog heroes;
    heroes.entries = {&hero};
    Config::Catalogs catalogs;
    catalogs.HeroesCatalog = &heroes;

    ArmyData army;
    army.Hero = New<HeroData>("Hero", 2);
    army.Artifacts = {New<ArtifactData>("Sword", 2)};

    for (int time = 0; time < 2; time++) // The second call must change nothing.
    {
        army.AddHeroArtifacts(catalogs);
        EXPECT_EQ(Text(army.Artifacts), "Sword4 Shield1 ");
        EXPECT_EQ(Text(army.HeroArtifacts), "Sword1 Shield1 Sword1 ");
        EXPECT_EQ(Text(army.GetRewardedArtifacts()), "Sword2 ");
        EXPECT_EQ(army.GetNumberOfArtifacts(), 2);
    }

    army.ClearHeroArtifacts();
    EXPECT_EQ(Text(army.Artifacts), "Sword2 ");
}

TEST(ArmyData, FindsTheChampionOnATile)
{
    ArmyData army({ChampionAt(3, 2), ChampionAt(0, 3)});
    EXPECT_EQ(army.GetChampionAtTile(0, 3), army.Champions[1]);
    EXPECT_EQ(army.GetChampionAtTile(3, 3), nullptr);
    EXPECT_LT(army.Champions[0]->Position->CompareTo(*army.Champions[1]->Position), 0);

    army.AddChampion(ChampionAt(0, 3));
    EXPECT_THROW(army.GetChampionAtTile(0, 3), InvalidOperationException);

    army.SwapChampions(army.Champions);
    EXPECT_EQ(army.Champions.size(), 3u);
}

}
