#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using enum Data::SpeedupButtonState;

struct SpeedUpPanelTest : ViewTest
{
    BattlePassSpeedUpPanelUiView& panel =
        Create<BattleStateUiView>(AssetReference("views/Battles/BattleState")).SpeedUpPanelUiView();
    const std::vector<SpeedupButtonUiView*> speeds = panel.FindAll<SpeedupButtonUiView>();
};

}

TEST_F(SpeedUpPanelTest, OnlyUnlockedSpeedsCanBeChosen)
{
    std::vector<Data::SpeedupOptionData> chosen;
    panel.OnSpeedUpButtonPressed.Add([&](Data::SpeedupOptionData speed) { chosen.push_back(speed); });
    panel.UpdateState(/*normal=*/Enabled, /*speed1=*/Available, /*speed2=*/Locked);
    test.LayOut();

    ASSERT_EQ(speeds.size(), 3);
    for (SpeedupButtonUiView* speed : speeds)
    {
        test.Tap(*speed->Find<ButtonComponent>());
        test.Step();
    }
    EXPECT_EQ(chosen, (std::vector{Data::SpeedupOptionData::None, Data::SpeedupOptionData::Speedup1}))
        << "The button of the current speed also works. The third speed is locked.";
}

TEST_F(SpeedUpPanelTest, TappedLockedSpeedShowsHowToUnlockIt)
{
    panel.UpdateState(/*normal=*/Enabled, /*speed1=*/Available, /*speed2=*/Locked);
    test.LayOut();
    const auto* condition = speeds.at(2)->property("lockedText").value<Host::TextComponent*>()->parentItem();
    EXPECT_EQ(condition->opacity(), 0);

    test.Tap(*speeds[2]->Find<ButtonComponent>());
    test.PassSeconds(0.4);
    EXPECT_GT(condition->opacity(), 0.9);
}

}
