#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/Balances.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestHelper.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes the points in the chest that battles fill, and the chest's cooldown.
class BattleChestMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        const Config::CurrencyCatalogEntry& points = Need(Catalogs().CurrenciesCatalog->dailyChestCurrency);
        Logic::Banker banker(Context().User);
        const Logic::DailyChestHelper chest(points, Player(), banker);
        return {
            Button("SetDuration5S", [this] { SetDuration(TimeSpan::FromSeconds(5)); }),
            Button("SetDuration30S", [this] { SetDuration(TimeSpan::FromSeconds(30)); }),
            Button("SetDuration6H", [this] { SetDuration(TimeSpan::FromHours(6)); }),
            Slider("DailyChestCurrency", chest.CollectedPoints(), 0, Logic::DailyChestHelper::RequiredPoints,
                [this, &points](int value) { SetBalance(Context().User, points, value); }),
        };
    }

private:
    void SetDuration(TimeSpan duration) const
    {
        auto& reset = Player().DailyChest->NextBattleChestResetTime;
        Require(reset, "The chest is still being filled.");
        reset = DateTime::UtcNow() + duration;
    }
};

DEVELOPER_MENU(BattleChestMenu)

}
