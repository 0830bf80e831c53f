#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::ChestCatalogEntry;
using namespace Data;

// Adds goods to the daily deals, for one coin each. Each addition removes the first deal.
class DailyDealsMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return Join(
            {Button("RefreshDailyDeals", [this] { Player().DailyDeals = nullptr; })}, // The shop then draws new deals.
            GoldToggles(), TogglesOf<ChestDailyDealData>(GetChestsForDeals(), &ChestDailyDealData::Chest),
            TogglesOf<HeroDailyDealData>(Catalogs().HeroesCatalog->entries, &HeroDailyDealData::Hero),
            TogglesOf<ChampionDailyDealData>(Catalogs().ChampionsCatalog->entries, &ChampionDailyDealData::Champion));
    }

private:
    struct GoldBag
    {
        const char* Name;
        int Amount;
    };
    static constexpr GoldBag GoldBags[] = {
        {"Small gold Bag", 2'500}, {"Medium gold Bag", 25'000}, {"Large gold Bag", 250'000}};

    static int Amount(const std::string& name)
    {
        return std::ranges::find(GoldBags, name, [](const GoldBag& bag) { return std::string(bag.Name); })->Amount;
    }

    DebugRows GoldToggles()
    {
        std::vector<std::string> names;
        for (const GoldBag& bag : GoldBags)
            names.emplace_back(bag.Name);
        return EntryToggles(
            names, [this](const std::string& name) { return HasGoldDeal(Amount(name)); },
            [this](const std::string& name) { AddGoldDeal(Amount(name)); });
    }

    std::vector<const ChestCatalogEntry*> GetChestsForDeals() const
    {
        auto chests = Catalogs().ChestsCatalog->entries;
        std::erase_if(chests, [](const ChestCatalogEntry* chest) { return !CanBeDailyDeal(*chest); });
        return chests;
    }

    // A chest with the cards of one certain champion cannot be a daily deal.
    static bool CanBeDailyDeal(const ChestCatalogEntry& chest)
    {
        return std::ranges::none_of(Need(chest.modelConfig).rewards,
            [](const Config::ChestRewardConfig& reward) {
                return reward.chestRewardQuery.currencyType == Config::CurrencyType::Champion &&
                       reward.chestRewardQuery.currency;
            });
    }

    // `goods` is the member of the deal that refers to the sold entry.
    template<class Deal, class Entry>
    DebugRows TogglesOf(const std::vector<const Entry*>& entries, const Entry* Deal::*goods)
    {
        const auto isDeal = [this, goods](const Entry& entry)
        {
            return std::ranges::any_of(Player().DailyDeals,
                [&](const auto& deal)
                {
                    const auto* same = dynamic_cast<const Deal*>(deal.Get());
                    return same && same->*goods == &entry;
                });
        };
        return EntryToggles(entries, isDeal,
            [this, isDeal, goods](const Entry& entry)
            {
                if (isDeal(entry))
                    return; // The developer has switched the toggle off, but this menu cannot remove a deal.

                const auto deal = New<Deal>();
                deal.Get()->*goods = &entry;
                if constexpr (std::is_base_of_v<CurrencyDailyDealData, Deal>)
                    deal->Reward = New<CurrencyData>(entry.upgradeCurrency, /*amount=*/1);
                OfferForOneCoin(deal);
            });
    }

    const Config::CurrencyCatalogEntry* Coins() const { return Catalogs().CurrenciesCatalog->softCurrency; }

    bool HasGoldDeal(int amount) const
    {
        return std::ranges::any_of(Player().DailyDeals,
            [&](const auto& any)
            {
                const auto* deal = dynamic_cast<const CurrencyDailyDealData*>(any.Get());
                return deal && deal->Reward && deal->Reward->Entry == Coins() && deal->Reward->Amount == amount;
            });
    }

    void AddGoldDeal(int amount) const
    {
        if (HasGoldDeal(amount))
            return; // The developer has switched the toggle off, but this menu cannot remove a deal.

        const auto deal = New<CurrencyDailyDealData>();
        deal->Reward = New<CurrencyData>(Coins(), amount);
        OfferForOneCoin(deal);
    }

    // Removes the first deal, so that the number of deals stays the same.
    void OfferForOneCoin(const Ref<DailyDealData>& deal) const
    {
        Require(!Player().DailyDeals.empty(), "There are no daily deals yet. Open the shop to create them.");

        deal->Price = New<CurrencyData>(Coins(), /*amount=*/1);
        Player().DailyDeals.RemoveAt(0);
        Player().DailyDeals.Add(deal);
    }
};

DEVELOPER_MENU(DailyDealsMenu)

}
