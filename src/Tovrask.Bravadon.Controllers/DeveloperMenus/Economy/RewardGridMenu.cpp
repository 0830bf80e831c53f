#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows one card, or one unit of a currency, as if the player had won it.
class RewardGridMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        auto currencies = Catalogs().CurrenciesCatalog->entries;
        std::erase_if(currencies, [](const auto* currency) { return currency->type != Config::CurrencyType::Basic; });
        return Join(CharacterButtons(Catalogs().ChampionsCatalog->entries),
            CharacterButtons(Catalogs().HeroesCatalog->entries),
            EntryButtons(currencies, [this](const auto& currency) { Show(currency); }));
    }

private:
    template<class Entry>
    DebugRows CharacterButtons(const std::vector<const Entry*>& characters)
    {
        return EntryButtons(characters, [this](const Entry& character) { Show(Need(character.upgradeCurrency)); });
    }

    void Show(const Config::CurrencyCatalogEntry& currency) const
    {
        PushState(NewRewardGridState(
            Context(), {.Rewards = {New<Data::CurrencyData>(&currency, 1)}, .OnContinueButtonClicked = PopsState()}));
    }
};

DEVELOPER_MENU(RewardGridMenu)

}
