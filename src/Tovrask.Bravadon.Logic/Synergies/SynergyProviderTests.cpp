#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"

#include "Tovrask.Bravadon.Logic/Armies/ChampionPositionerModel.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using Counts = std::vector<std::pair<std::string, int>>;

// Returns how many champions have the same class or origin as this champion, if it joins the army.
Counts CountSynergies(const char* championId, const Data::ArmyData& army)
{
    const Testing::BattleCatalogs catalogs;
    SynergyProvider provider(*catalogs.ChampionsCatalog, *catalogs.SynergiesCatalog);
    Counts counts;
    for (const auto& synergy :
        provider.GetChampionSynergies(*Simulation::TestArmies().AllChampions.At(championId), army))
        counts.emplace_back(synergy.CatalogEntry->id, synergy.Data.Count);
    return counts;
}

}

TEST(SynergyProvider, CountsAPotentialChampionOnce)
{
    // The duelist and the lancer are Blades.
    const Ref<Data::ArmyData> army = Testing::MakeArmy("captain", {"duelist", "lancer", "mender"}, /*isUpper=*/false);
    EXPECT_EQ(CountSynergies("shade", *army), Counts({{"Dusk", 1}, {"Blade", 3}})) << "The shade is the third Blade.";
    EXPECT_EQ(CountSynergies("lancer", *army), Counts({{"Tide", 1}, {"Blade", 2}}))
        << "The lancer is already in the army.";
}

TEST(SynergyLineModel, LinksChampionsOfTheSameClassOrOrigin)
{
    const Testing::BattleCatalogs catalogs;
    const Ref<Data::ArmyData> army =
        Testing::MakeArmy("captain", {"duelist", "lancer", "mender", "bomber"}, /*isUpper=*/false);
    const Data::ChampionPositionData* positionOfDuelist = army->Champions[0]->Position.Get();

    SynergyLineModel model(army, catalogs);
    std::vector<std::pair<std::string, std::string>> lines;
    for (const SynergyBetweenChampions& line : model.GetSynergies("duelist", positionOfDuelist))
        lines.emplace_back(line.Champion->Id, line.Synergy->id);
    const decltype(lines) expected = {{"lancer", "Blade"}, {"bomber", "Ember"}};
    EXPECT_EQ(lines, expected) << "The duelist is a Blade from Ember. The mender is neither.";
}

}
