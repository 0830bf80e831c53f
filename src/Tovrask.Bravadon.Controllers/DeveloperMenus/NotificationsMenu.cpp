#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Logic/Notifications/NotificationManager.h"

namespace Tovrask::Bravadon::Controllers
{

// Settings for the reminders that appear while the game is in the background.
class NotificationsMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        using Times = Logic::NotificationFireTimeProviderType;

        Logic::NotificationManager& manager = Need(Context().NotificationManager);
        return {
            Toggle("AskForNotification", Player().Notifications->AskForAuthorization,
                [this](bool isOn) { Player().Notifications->AskForAuthorization = isOn; }),
            Toggle("ScheduleTestNotificationOnPause", manager.ScheduleTestNotificationOnPause),
            Toggle("ScheduleAllOnPause", manager.FireTimeProviderType == Times::Incremental,
                [&manager](bool isOn) { manager.FireTimeProviderType = isOn ? Times::Incremental : Times::Normal; }),
        };
    }
};

DEVELOPER_MENU(NotificationsMenu)

}
