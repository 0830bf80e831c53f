#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"

namespace Tovrask::Bravadon::Controllers
{

// Collects champions and then presents them together. A hero is presented at once.
class NewCardPresentationMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        const auto isQueued = [this](const Config::ChampionCatalogEntry& champion)
        { return std::ranges::find(newCardQueue, &champion) != newCardQueue.end(); };
        return Join({Button("OpenState", [this] { OpenState(); })},
            EntryToggles(Catalogs().ChampionsCatalog->entries, isQueued,
                [this](const Config::ChampionCatalogEntry& champion) { OnChampionClicked(champion); }),
            EntryButtons(Catalogs().HeroesCatalog->entries, // Heroes need no queue.
                [this](const Config::HeroCatalogEntry& hero) { OnHeroClicked(hero); }));
    }

private:
    void OnChampionClicked(const Config::ChampionCatalogEntry& champion)
    {
        constexpr size_t MaxChampions = 9;

        // When nine champions are chosen, the choice is final: none of them can be removed.
        Require(newCardQueue.size() < MaxChampions, "Nine champions are already chosen. Open the screen.");
        if (std::erase(newCardQueue, &champion) == 0)
            newCardQueue.push_back(&champion);
    }

    void OnHeroClicked(const Config::HeroCatalogEntry& hero) const
    {
        PushState(NewHeroDetailsState(Context(),
            {.HeroId = hero.id, .HideLevelBadge = true, .PresentInOpponentMode = true, .ShowIntroDialog = true}));
    }

    void OpenState()
    {
        Require(!newCardQueue.empty(), "Choose some champions first.");
        PushStateAbove(NewNewCardPresentationState(Context(), {.NewCards = std::exchange(newCardQueue, {})}));
    }

    std::vector<const Config::ChampionCatalogEntry*> newCardQueue;
};

DEVELOPER_MENU(NewCardPresentationMenu)

}
