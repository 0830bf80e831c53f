#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"

#include "Tovrask.Bravadon.Logic/Armies/ChampionPositionerModel.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(SynergyProvider, CountsAPotentialChampionOnce)
{
    const Testing::BattleCatalogs catalogs;
    SynergyProvider provider(*catalogs.ChampionsCatalog, *catalogs.SynergiesCatalog);
    const Ref<Data::ArmyData> army = Testing::MakeArmy("captain", {"duelist", "lancer", "mender"}, /*isUpper=*/false);
    const auto synergiesOf = [&](const char* id)
    {
        std::string text;
        for (const auto& synergy : provider.GetChampionSynergies(*Simulation::TestArmies().AllChampions.At(id), *army))
            text += synergy.CatalogEntry->id + " " + std::to_string(synergy.Data.Count) + ", ";
        return text;
    };
    EXPECT_EQ(synergiesOf("shade"), "Dusk 1, Blade 3, ") << "The duelist and the lancer are Blades, too.";
    EXPECT_EQ(synergiesOf("lancer"), "Tide 1, Blade 2, ") << "The lancer is already in the army.";
}

TEST(SynergyLineModel, LinksChampionsOfTheSameClassOrOrigin)
{
    const Testing::BattleCatalogs catalogs;
    const Ref<Data::ArmyData> army =
        Testing::MakeArmy("captain", {"duelist", "lancer", "mender", "bomber"}, /*isUpper=*/false);
    SynergyLineModel lines(army, catalogs);
    std::string text;
    for (const SynergyBetweenChampions& line : lines.GetSynergies("duelist", army->Champions[0]->Position.Get()))
        text += line.Champion->Id + " " + line.Synergy->id + ", ";
    EXPECT_EQ(text, "lancer Blade, bomber Ember, ") << "The mender is neither a Blade nor from Ember.";
}

}
