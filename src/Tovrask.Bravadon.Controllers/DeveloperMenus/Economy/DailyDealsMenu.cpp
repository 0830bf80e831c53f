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
        std::vector<std::string> bags;
        std::ranges::transform(GoldBags, std::back_inserter(bags), &GoldBag::Name);
        auto chests = Catalogs().ChestsCatalog->entries;
        std::erase_if(chests, [](const ChestCatalogEntry* chest) { return !CanBeDailyDeal(*chest); });

        DebugRows rows{
            Button("RefreshDailyDeals", [this] { Player().DailyDeals = nullptr; })}; // The shop then draws new deals.
        const auto append = [&rows](const DebugRows& more) { rows = Join(std::move(rows), more); };
        append(EntryToggles(
            bags, [this](const std::string& name) { return HasGold(Amount(name)); },
            [this](const std::string& name) { AddGold(Amount(name)); }));
        append(TogglesOf<ChestDailyDealData>(chests, &ChestDailyDealData::Chest));
        append(TogglesOf<HeroDailyDealData>(Catalogs().HeroesCatalog->entries, &HeroDailyDealData::Hero));
        append(
            TogglesOf<ChampionDailyDealData>(Catalogs().ChampionsCatalog->entries, &ChampionDailyDealData::Champion));
        return rows;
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

    // Returns false for chests that contain the cards of one certain champion. The contents of such chests are no
    // surprise.
    static bool CanBeDailyDeal(const ChestCatalogEntry& chest)
    {
        return std::ranges::none_of(Need(chest.modelConfig).rewards,
            [](const Config::ChestRewardConfig& reward) {
                return reward.chestRewardQuery.currencyType == Config::CurrencyType::Champion &&
                       reward.chestRewardQuery.currency;
            });
    }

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
                    return; // A second tap does not remove the deal.

                const auto deal = New<Deal>();
                deal.Get()->*goods = &entry;
                if constexpr (std::is_base_of_v<CurrencyDailyDealData, Deal>)
                    deal->Reward = New<CurrencyData>(entry.upgradeCurrency, /*amount=*/1);
                ReplaceFirstDeal(deal);
            });
    }

    const Config::CurrencyCatalogEntry* Coins() const { return Catalogs().CurrenciesCatalog->softCurrency; }

    bool HasGold(int amount) const
    {
        return std::ranges::any_of(Player().DailyDeals,
            [&](const auto& any)
            {
                const auto* deal = dynamic_cast<const CurrencyDailyDealData*>(any.Get());
                return deal && deal->Reward && deal->Reward->Entry == Coins() && deal->Reward->Amount == amount;
            });
    }

    void AddGold(int amount) const
    {
        if (HasGold(amount))
            return;
        const auto deal = New<CurrencyDailyDealData>();
        deal->Reward = New<CurrencyData>(Coins(), amount);
        ReplaceFirstDeal(deal);
    }

    // Removes the first deal, so that the number of deals stays the same.
    void ReplaceFirstDeal(const Ref<DailyDealData>& deal) const
    {
        Require(!Player().DailyDeals.empty(), "There are no daily deals yet. Open the shop to create them.");

        deal->Price = New<CurrencyData>(Coins(), /*amount=*/1);
        Player().DailyDeals.RemoveAt(0);
        Player().DailyDeals.Add(deal);
    }
};

DEVELOPER_MENU(DailyDealsMenu)

}
