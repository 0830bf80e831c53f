#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealsGenerator.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/DailyDeals/DailyDealRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

constexpr std::string_view FlexSlot = "Flex";
constexpr std::string_view Slots[] = {"ChestCurrency", "Hero", "Champion", FlexSlot, FlexSlot, FlexSlot};
constexpr int MaxDraws = 1000;
constexpr int HighestChampionLevel = 49;
constexpr int HighestHeroLevel = 14;

int RoundUpToTen(int amount) { return (amount + 9) / 10 * 10; }

class DailyDealsGenerator
{
public:
    DailyDealsGenerator(
        const PlayerUserData& player, const ApplicationContext& application, const LeaguesOrderConfig& leaguesOrder)
        : player(player), application(application), leaguesOrder(leaguesOrder), rewards(player, application.Catalogs)
    {
        rewards.ChampionsPredicate = [this](const ChampionCatalogEntry& champion)
        {
            return GetChampionLevel(this->player, champion.id) <= HighestChampionLevel &&
                   rewards.IsRewardableChampion(champion);
        };
        rewards.HeroesPredicate = [this](const HeroCatalogEntry& hero)
        { return GetHeroLevel(this->player, hero.id) <= HighestHeroLevel && rewards.IsRewardableHero(hero); };
    }

    List<Ref<DailyDealData>> Generate()
    {
        for (const std::string_view slot : Slots)
        {
            Ref<DailyDealData> deal = TryDraw(slot);
            if (!deal) // For example, no character needs cards from this slot.
                deal = TryDraw(FlexSlot);
            // If there is no fallback either, the error is reported, and the player gets fewer deals.
            GuardOnce([&] { deals.Add(deal ? deal : GetFallback()); });
        }
        return deals;
    }

private:
    using Rows = std::vector<std::pair<const DailyDealRow*, float>>;

    Ref<DailyDealData> TryDraw(std::string_view slot)
    {
        // Many draws may fail, because the deal is already offered, or because the drawn character needs no cards.
        Rows rows = GetRows(slot);
        for (int draw = 0; draw < MaxDraws && !rows.empty(); draw++)
        {
            const DailyDealRow* row = DrawByWeight(rows, random);
            Ref<DailyDealData> deal;
            const bool isRowValid = GuardOnce([&] { deal = TryBuild(*row, /*mustBeUnique=*/true); });
            if (deal)
                return deal;
            if (!isRowValid) // A row that causes an error is not drawn again.
                std::erase_if(rows, [=](const auto& other) { return other.first == row; });
        }
        return nullptr;
    }

    // Returns the first possible deal. The player may get the same currency or chest twice.
    Ref<DailyDealData> GetFallback()
    {
        for (const auto& [row, weight] : GetRows(FlexSlot))
        {
            Ref<DailyDealData> deal;
            GuardOnce([&] { deal = TryBuild(*row, /*mustBeUnique=*/false); });
            if (deal)
                return deal;
        }
        throw InvalidOperationException(
            "Unable to generate daily deal for fallback. Probably the configuration sheet is invalid?");
    }

    Rows GetRows(std::string_view slot) const
    {
        Rows rows;
        for (const Ref<DailyDealRow>& row : application.Configurations.Get(&CdnItemConfigs::DailyDealsLoot))
        {
            bool isSuitable = false; // stays false for an invalid row
            GuardOnce([&] { isSuitable = row->Slot == slot && IsUserInRequiredLeague(*row); });
            if (isSuitable)
                rows.emplace_back(row.Get(), row->Weight);
        }
        return rows;
    }

    bool IsUserInRequiredLeague(const DailyDealRow& row) const
    {
        const int league = leaguesOrder.GetLeagueIndex(player.League->ActiveLeagueId);
        // A missing bound counts as the player's own league, so this bound always fits.
        const auto getBound = [&](const std::string& backendId)
        {
            const LeaguesCatalog& leagues = *application.Catalogs.LeaguesCatalog;
            return backendId.empty() ? league : leaguesOrder.GetLeagueIndex(leagues.GetByBackendId(backendId).id);
        };
        return getBound(row.MinimumLeagueBackendId) <= league && league <= getBound(row.MaximumLeagueBackendId);
    }

    // No two deals are for the same character, even if `mustBeUnique` is false.
    Ref<DailyDealData> TryBuild(const DailyDealRow& row, bool mustBeUnique)
    {
        switch (row.Reward->Type)
        {
        case BackendRewardType::Currency:
            return TryBuildCurrencyDeal(row, mustBeUnique);
        case BackendRewardType::Chest:
            return TryBuildChestDeal(row, mustBeUnique);
        case BackendRewardType::Hero:
            return TryBuildCharacterDeal(row, &HeroDailyDealData::Hero);
        case BackendRewardType::Champion:
            return TryBuildCharacterDeal(row, &ChampionDailyDealData::Champion);
        default:
            throw NotImplementedException("A daily deal cannot be of this type.");
        }
    }

    Ref<DailyDealData> TryBuildCurrencyDeal(const DailyDealRow& row, bool mustBeUnique) const
    {
        const auto* currency = As<const CurrencyCatalogEntry>(&rewards.GetReward(*row.Reward));
        if (mustBeUnique && IsOffered(currency))
            return nullptr;

        const int amount = RoundUpToTen(GetRandomAmount(row));
        const auto deal = New<CurrencyDailyDealData>();
        deal->Reward = New<CurrencyData>(currency, amount);
        deal->Price = GetPrice(amount, row);
        return deal;
    }

    Ref<DailyDealData> TryBuildChestDeal(const DailyDealRow& row, bool mustBeUnique) const
    {
        const auto* chest = As<const ChestCatalogEntry>(&rewards.GetReward(*row.Reward));
        if (mustBeUnique && IsOffered(chest))
            return nullptr;

        const auto deal = New<ChestDailyDealData>();
        deal->Chest = chest;
        deal->Price = GetPrice(/*amount=*/1, row);
        return deal;
    }

    // `characterMember` is the member of the deal that contains the character.
    template<class Deal, class Entry>
    Ref<DailyDealData> TryBuildCharacterDeal(const DailyDealRow& row, const Entry* Deal::*characterMember)
    {
        const Entry* character = As<const Entry>(rewards.TryGetReward(*row.Reward));
        if (!character || IsOffered(character->upgradeCurrency) || !NeedsCards(*character))
            return nullptr;

        const auto deal = New<Deal>();
        (*deal).*characterMember = character;
        deal->Reward = New<CurrencyData>(character->upgradeCurrency, GetRandomAmount(row));
        deal->Price = GetPrice(deal->Reward->Amount, row);
        return deal;
    }

    bool IsOffered(const CatalogEntry* goods) const
    {
        const auto hasGoods = [=](const Ref<DailyDealData>& deal)
        {
            if (const auto* chestDeal = dynamic_cast<const ChestDailyDealData*>(deal.Get()))
                return chestDeal->Chest == goods;
            return As<const CurrencyDailyDealData>(deal.Get())->Reward->Entry == goods;
        };
        return std::ranges::any_of(deals, hasGoods);
    }

    // The result is cached, because a player who has everything causes thousands of calls.
    bool NeedsCards(const ICharacterCatalogEntry& character)
    {
        const auto [cached, isNew] = needsCards.try_emplace(&character, false);
        if (isNew)
            cached->second = Logic::NeedsCards(player, application, character);
        return cached->second;
    }

    static int GetRandomAmount(const DailyDealRow& row)
    {
        return Random::Range(row.MinimumAmount, row.MaximumAmount + 1);
    }

    Ref<CurrencyData> GetPrice(int amount, const DailyDealRow& row) const
    {
        return New<CurrencyData>(&application.Catalogs.CurrenciesCatalog->GetByBackendId(row.PriceCurrencyBackendId),
            ToInt32(row.PricePerAmount * static_cast<float>(amount)));
    }

    const PlayerUserData& player;
    const ApplicationContext& application;
    const LeaguesOrderConfig& leaguesOrder;
    BackendRewardProvider rewards;
    FixedPoint::Random random = NewRandom();
    std::map<const ICharacterCatalogEntry*, bool> needsCards;
    List<Ref<DailyDealData>> deals = List<Ref<DailyDealData>>::New();
};

}

List<Ref<DailyDealData>> GenerateDailyDeals(
    const PlayerUserData& player, const ApplicationContext& application, const LeaguesOrderConfig& leaguesOrder)
{
    return DailyDealsGenerator(player, application, leaguesOrder).Generate();
}

}
