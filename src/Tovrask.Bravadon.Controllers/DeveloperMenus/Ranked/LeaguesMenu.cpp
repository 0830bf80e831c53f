#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/Balances.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Ranked/LeaguePrestige.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::LeagueCatalogEntry;

// Takes the player to the beginning of any league, as if the earlier leagues had been played.
class LeaguesMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return Join({Button("UnlockAmazon", [this] { UnlockAmazon(); })},
            EntryToggles(
                Catalogs().LeaguesCatalog->entries,
                [this](const LeagueCatalogEntry& league) { return Player().League->ActiveLeagueId == league.id; },
                [this](const LeagueCatalogEntry& league) { ChangeLeague(league); }));
    }

private:
    // Unlocks only the last league, the one of the Amazons.
    void UnlockAmazon() const
    {
        auto& leagues = Player().League->UnlockedLeagues;
        if (!leagues.Contains(Logic::MenuContent::LastLeague))
            leagues.Add(Logic::MenuContent::LastLeague);
    }

    void ChangeLeague(const LeagueCatalogEntry& chosen) const
    {
        constexpr int PointsInChosenLeague = 1;

        const Logic::ProgressionTables tables = Logic::GetProgressionTables(Application());
        const auto& leagues = Catalogs().LeaguesCatalog->entries;
        const auto chosenPosition = std::ranges::find(leagues, &chosen);
        for (const LeagueCatalogEntry* earlier : std::ranges::subrange(leagues.begin(), chosenPosition))
            CompleteLeague(*earlier, tables);
        for (const LeagueCatalogEntry* later : std::ranges::subrange(chosenPosition + 1, leagues.end()))
            LockLeague(*later);
        UnlockLeague(chosen, tables); // The league that is unlocked last becomes the active league.
        SetBalance(Context().User, Need(chosen.progressionCurrency),
            tables.milestones.GetPrestigePointsToUnlockLeague(chosen.id) + PointsInChosenLeague);
    }

    void CompleteLeague(const LeagueCatalogEntry& league, const Logic::ProgressionTables& tables) const
    {
        UnlockLeague(league, tables);
        Logic::ObtainUnlockablesFromLeague(Player(), league.id, tables.milestones);
        SetBalance(Context().User, Need(league.progressionCurrency),
            GetPrestigeRange(*Catalogs().LeaguesCatalog, tables.milestones, league).Last);
    }

    void UnlockLeague(const LeagueCatalogEntry& league, const Logic::ProgressionTables& tables) const
    {
        Logic::UnlockLeague(Player(), league, tables, /*setActive=*/true, /*showShopOfferNotification=*/true);
    }

    void LockLeague(const LeagueCatalogEntry& league) const
    {
        Player().League->UnlockedLeagues.Remove(league.id);
        Player().News->UnlockedTags.Remove(league.id);
        SetBalance(Context().User, Need(league.progressionCurrency), 0);
    }
};

DEVELOPER_MENU(LeaguesMenu)

}
