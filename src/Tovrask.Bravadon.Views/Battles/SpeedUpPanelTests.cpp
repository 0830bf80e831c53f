#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using SpeedUpPanelTest = ViewTest;
using enum Data::SpeedupButtonState;

TEST_F(SpeedUpPanelTest, OnlyUnlockedSpeedsCanBeChosen)
{
    auto& view = Create<BattleStateUiView>(AssetReference("views/Battles/BattleState"));
    BattlePassSpeedUpPanelUiView& panel = view.SpeedUpPanelUiView();
    const std::vector<SpeedupButtonUiView*> speeds = panel.FindAll<SpeedupButtonUiView>();
    ASSERT_EQ(speeds.size(), 3);
    std::vector<Data::SpeedupOptionData> chosen;
    panel.OnSpeedUpButtonPressed.Add([&](Data::SpeedupOptionData speed) { chosen.push_back(speed); });
    panel.UpdateState(Enabled, Available, Locked);
    test.stage.Picture(); // Draws the panel, because rows arrange themselves only when they are drawn.

    for (SpeedupButtonUiView* speed : speeds)
    {
        test.Tap(*speed->Find<ButtonComponent>());
        test.Step();
    }
    EXPECT_EQ(chosen, (std::vector{Data::SpeedupOptionData::None, Data::SpeedupOptionData::Speedup1}))
        << "The button of the current speed also works. The third speed is locked.";

    test.Step(20);
    const auto condition = speeds[2]->property("lockedText").value<Host::TextComponent*>();
    EXPECT_GT(condition->parentItem()->opacity(), 0.9) << "The locked button shows how to unlock its speed.";
}

}

}
