#include "Tovrask.Bravadon.Views/Battles/BattleIconListUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using BattleIconListTest = ViewTest;

TEST_F(BattleIconListTest, AnArtifactJumpsWhenItActsAndFadesWhenItIsSpent)
{
    auto& list = Create<BattleIconListUiView>(AssetReference("views/Battles/BattleIconList"));
    for (const char* id : {"Sword", "Shield"})
        list.Add(id, AssetReference("sprites/symbols/Lock"));
    const std::vector<BattleIcon*> icons = list.FindAll<BattleIcon>();
    ASSERT_EQ(icons.size(), 2);

    list.ShowActivation("Shield");
    list.ShowActivation("Unknown");
    test.Step(6);
    EXPECT_GT(icons[1]->scale(), 1.2);
    EXPECT_EQ(icons[0]->scale(), 1);

    list.ShowDeactivation("Shield");
    test.Step(30);
    EXPECT_EQ(icons[1]->opacity(), 1) << "The icon is not hidden yet.";
    test.Step(60);
    EXPECT_LT(icons[1]->opacity(), 0.5);
}

}

}
