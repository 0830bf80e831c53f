#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Ranked/LeaguePrestige.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes the player's prestige points in each league. The home screen then unlocks the characters that these points
// reach.
class LeaguesPrestigeMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        const Logic::LeagueIntermediateMilestonesList milestones(Application().Configurations);
        DebugRows rows;
        for (const Config::LeagueCatalogEntry* league : Catalogs().LeaguesCatalog->entries)
        {
            const std::string& currency = Need(league->progressionCurrency).id;
            const auto [first, last] = GetPrestigeRange(*Catalogs().LeaguesCatalog, milestones, *league);
            // Changes the balance directly. With a banker, each step of the slider would add to the lifetime totals.
            rows.push_back(Slider(league->id, Logic::GetCurrencyBalance(Player(), currency), first, last,
                [this, &currency](int points)
                {
                    Player().Currencies[currency] = New<Data::CurrencyValueData>(
                        /*balance=*/points, /*cumulativeCredit=*/points, /*cumulativeDebit=*/0);
                }));
        }
        return rows;
    }
};

DEVELOPER_MENU(LeaguesPrestigeMenu)

}
