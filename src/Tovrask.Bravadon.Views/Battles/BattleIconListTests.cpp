#include "Tovrask.Bravadon.Views/Battles/BattleIconListUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct BattleIconListTest : ViewTest
{
    BattleIconListUiView& list = Create<BattleIconListUiView>(AssetReference("views/Battles/BattleIconList"));
    const BattleIcon& sword = AddIcon("Sword");
    const BattleIcon& shield = AddIcon("Shield");

    const BattleIcon& AddIcon(const char* artifact)
    {
        list.Add(artifact, AssetReference("sprites/symbols/Lock"));
        return *list.FindAll<BattleIcon>().back();
    }
};

}

TEST_F(BattleIconListTest, IconOfAnActiveArtifactGrows)
{
    list.ShowActivation("Shield");
    test.PassSeconds(0.1);
    EXPECT_GT(shield.scale(), 1.2);
    EXPECT_EQ(sword.scale(), 1) << "The sword is not active.";
}

TEST_F(BattleIconListTest, ActiveArtifactMayHaveNoIcon)
{
    list.ShowActivation("ArtifactWithoutIcon");
    test.PassSeconds(0.1);
    EXPECT_EQ(sword.scale(), 1);
    EXPECT_EQ(shield.scale(), 1);
}

TEST_F(BattleIconListTest, IconOfAUsedArtifactFadesAfterASecond)
{
    list.ShowDeactivation("Shield");
    test.PassSeconds(0.5);
    EXPECT_EQ(shield.opacity(), 1);
    test.PassSeconds(1);
    EXPECT_LT(shield.opacity(), 0.5);
}

}
