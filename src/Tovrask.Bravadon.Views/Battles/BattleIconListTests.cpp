#include "Tovrask.Bravadon.Views/Battles/BattleIconListUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct BattleIconListTest : ViewTest
{
    BattleIconListUiView& list = Create<BattleIconListUiView>(AssetReference("views/Battles/BattleIconList"));
    std::vector<BattleIcon*> icons;

    BattleIconListTest()
    {
        for (const char* artifact : {"Sword", "Shield"})
            list.Add(artifact, AssetReference("sprites/symbols/Lock"));
        icons = list.FindAll<BattleIcon>();
    }
};

TEST_F(BattleIconListTest, IconOfAnActiveArtifactGrows)
{
    ASSERT_EQ(icons.size(), 2);
    list.ShowActivation("Shield");
    list.ShowActivation("ArtifactWithoutIcon");
    test.Step(6);
    EXPECT_GT(icons[1]->scale(), 1.2);
    EXPECT_EQ(icons[0]->scale(), 1) << "The sword is not active.";
}

TEST_F(BattleIconListTest, IconOfAUsedArtifactFadesAfterASecond)
{
    ASSERT_EQ(icons.size(), 2);
    list.ShowDeactivation("Shield");
    test.Step(30);
    EXPECT_EQ(icons[1]->opacity(), 1) << "after half a second";
    test.Step(60);
    EXPECT_LT(icons[1]->opacity(), 0.5) << "after one and a half seconds";
}

}

}
