#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"

namespace Tovrask::Bravadon::Controllers
{

// Opens any chest. The player keeps what is inside.
class ChestsMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return EntryButtons(Catalogs().ChestsCatalog->entries,
            [this](const Config::ChestCatalogEntry& chest)
            {
                ChestStateArgs args{
                    .Chest = &chest,
                    .RewardAnalyticsData = {.Source = Data::RewardSource::Debug},
                    .OnContinueButtonClicked = PopsState(),
                };
                PushState(NewChestState(Context(), std::move(args)));
            });
    }
};

DEVELOPER_MENU(ChestsMenu)

}
