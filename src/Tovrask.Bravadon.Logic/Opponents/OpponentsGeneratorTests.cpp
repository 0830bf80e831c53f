#include "Tovrask.Bravadon.Logic/Opponents/OpponentsGenerator.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(PotentialPlayerArmy, LeavesOutRemovedChampions)
{
    const Testing::TestCatalogs catalogs;
    Data::PlayerUserData player;
    for (const char* id : {"RemovedChampion", "Knight"})
    {
        const auto owned = New<Data::CharacterLevelData>();
        owned->Level = 2;
        player.UnlockedChampionLevels.Add(id, owned);
    }
    const Ref<Data::ArmyData> army = GetPotentialPlayerArmy(player, catalogs, /*armySizeLimit=*/5);
    ASSERT_EQ(army->Champions.size(), 1u);
    EXPECT_EQ(army->Champions[0]->Id, "Knight");
}

}
