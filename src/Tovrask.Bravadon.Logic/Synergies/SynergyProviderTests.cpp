#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"

#include "Tovrask.Bravadon.Logic/Armies/ChampionPositionerModel.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(SynergyProvider, CountsAChampionThatMayJoinOnce)
{
    const Testing::BattleCatalogs catalogs;
    SynergyProvider provider(*catalogs.ChampionsCatalog, *catalogs.SynergiesCatalog);
    const Ref<Data::ArmyData> army = Testing::MakeArmy("captain", {"duelist", "lancer", "mender"}, false);
    const auto synergiesOf = [&](const char* id)
    {
        std::string text;
        for (const auto& synergy : provider.GetChampionSynergies(*Simulation::TestArmies().AllChampions.At(id), *army))
            text += synergy.CatalogEntry->id + std::to_string(synergy.Data.Count) + " ";
        return text;
    };
    EXPECT_EQ(synergiesOf("shade"), "Dusk1 Blade3 ");
    EXPECT_EQ(synergiesOf("lancer"), "Tide1 Blade2 ") << "This champion is already in the army.";
}

TEST(SynergyLineModel, LinksAChampionWithAllOthersThatShareSomething)
{
    const Testing::BattleCatalogs catalogs;
    const Ref<Data::ArmyData> army = Testing::MakeArmy("captain", {"duelist", "lancer", "mender", "bomber"}, false);
    SynergyLineModel lines(army, catalogs);
    std::string text;
    for (const SynergyBetweenChampions& line : lines.GetSynergies("duelist", army->Champions[0]->Position.Get()))
        text += line.Champion->Id + line.Synergy->id + " ";
    EXPECT_EQ(text, "lancerBlade bomberEmber ");
}

}
