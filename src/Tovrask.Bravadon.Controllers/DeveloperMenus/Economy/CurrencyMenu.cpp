#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/Balances.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

namespace Tovrask::Bravadon::Controllers
{

using BackendConfigs::CdnItemConfigs;
using Config::CurrencyCatalogEntry;
using Config::CurrencyType;

// Changes how much the player owns of each currency.
class CurrencyMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        const Config::CurrenciesCatalog& currencies = *Catalogs().CurrenciesCatalog;
        const DebugRows buttons{
            Button("Zero", [this] { EmptyAll(); }),
            Button("Some", [this] { Give(200, {CurrencyType::Basic}); }),
            Button("Plenty", [this] { Give(490'000, {CurrencyType::Basic}); }),
            Button("PlentyUpgradeCurrencies",
                [this] {
                    Give(40'000, {CurrencyType::Champion, CurrencyType::Hero});
                }),
            GiveOne("AddSingleCoin", currencies.softCurrency),
            GiveOne("AddSingleGem", currencies.premiumCurrency),
            GiveOne("AddPrestigePoint", currencies.prestigePointsEntry),
            GiveOne("AddSingleToken", currencies.tokensEntry),
        };
        return Join(buttons, BalanceSliders({CurrencyType::Basic}), BalanceSliders({CurrencyType::Progress}),
            BalanceSliders({CurrencyType::Champion, CurrencyType::Hero}));
    }

private:
    using Types = std::vector<CurrencyType>;

    // Leaves out the points of the daily chest, which BattleChestMenu changes.
    std::vector<const CurrencyCatalogEntry*> CurrenciesOf(const Types& types) const
    {
        const Config::CurrenciesCatalog& currencies = *Catalogs().CurrenciesCatalog;
        std::vector<const CurrencyCatalogEntry*> all = currencies.entries;
        std::erase_if(all, [&](const CurrencyCatalogEntry* currency)
            { return !std::ranges::count(types, currency->type) || currency == currencies.dailyChestCurrency; });
        return all;
    }

    DebugRows BalanceSliders(const Types& types)
    {
        DebugRows sliders;
        for (const CurrencyCatalogEntry* currency : CurrenciesOf(types))
        {
            const int balance = Logic::GetCurrencyBalance(Player(), currency->id);
            sliders.push_back(Slider(currency->id, balance, 0, GetMaximum(*currency),
                [this, currency](int newBalance) { SetTo(*currency, newBalance); }));
        }
        return sliders;
    }

    DebugRow GiveOne(const char* name, const CurrencyCatalogEntry* currency)
    {
        return Button(name, [this, currency] { Logic::Banker(Context().User).GiveCurrency({&Need(currency), 1}); });
    }

    void EmptyAll() const
    {
        for (const CurrencyCatalogEntry* currency : CurrenciesOf({CurrencyType::Basic}))
            SetTo(*currency, 0);
    }

    void Give(int amount, const Types& types) const
    {
        Logic::Banker banker(Context().User);
        for (const CurrencyCatalogEntry* currency : CurrenciesOf(types))
            banker.GiveCurrency({currency, amount});
    }

    // Gives or takes only the difference, because the player's data also contain the sums of all gains and payments.
    void SetTo(const CurrencyCatalogEntry& currency, int balance) const
    {
        Logic::Banker banker(Context().User);
        const int missing = balance - Logic::GetCurrencyBalance(Player(), currency.id);
        if (missing > 0)
            banker.GiveCurrency({&currency, missing});
        else
            banker.TryTakeCurrency({&currency, -missing});
    }

    // Returns the highest value of the slider. For the cards of a character, this is the number that is needed to reach
    // the highest level.
    int GetMaximum(const CurrencyCatalogEntry& currency) const
    {
        const auto toMaxLevel = [this](const auto& table, const Config::ICharacterCatalogEntry* character)
        {
            return Logic::CharacterUpgradePriceList(Application().Configurations.Get(table))
                .GetDuplicatesToMaxLevel(/*currentCharacterLevel=*/1, Need(Need(character).rarity));
        };
        switch (currency.type)
        {
        case CurrencyType::Champion:
            return toMaxLevel(&CdnItemConfigs::ChampionUpgradePriceList,
                As<const Config::ChampionCurrencyCatalogEntry>(&currency)->championCatalogEntry);
        case CurrencyType::Hero:
            return toMaxLevel(&CdnItemConfigs::HeroUpgradePriceList,
                As<const Config::HeroCurrencyCatalogEntry>(&currency)->heroCatalogEntry);
        case CurrencyType::Progress:
            return 20'000;
        default:
            return 5'000;
        }
    }
};

DEVELOPER_MENU(CurrencyMenu)

}
