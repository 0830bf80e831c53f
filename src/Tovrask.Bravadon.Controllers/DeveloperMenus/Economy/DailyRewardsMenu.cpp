#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

namespace Tovrask::Bravadon::Controllers
{

// Sets when the next day begins for quests and deals.
class DailyRewardsMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return {
            Slider("Minutes", sliderTime, 0, 10, [this](int minutes) { sliderTime = minutes; }),
            Button("SetTimeToPlusTwoDays", [this] { SetTimeLeft(TimeSpan::FromDays(2)); }),
            Button("SetTimeTo1MinuteLeft", [this] { SetTimeLeft(TimeSpan::FromMinutes(1)); }),
            Button("SetTimeTo15SecondsLeft", [this] { SetTimeLeft(TimeSpan::FromSeconds(15)); }),
            Button("SetTimeToPassed", [this] { SetTimeLeft(TimeSpan::Zero()); }),
            Button("SetTimeToSliderValue", [this] { SetTimeLeft(TimeSpan::FromMinutes(sliderTime)); }),
        };
    }

private:
    void SetTimeLeft(TimeSpan left) const { Player().NextDailyRewardResetTime = DateTime::UtcNow() + left; }

    int sliderTime = 0;
};

DEVELOPER_MENU(DailyRewardsMenu)

}
