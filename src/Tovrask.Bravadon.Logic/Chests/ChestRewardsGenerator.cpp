#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsGenerator.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsConfigs.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Rewards/CoinReplacementAmountList.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

class ChestRewardsGenerator
{
public:
    ChestRewardsGenerator(
        const PlayerUserData& player, const ApplicationContext& application, const ChestCatalogEntry& chest)
        : player(player),
          application(application),
          rarities(*application.Catalogs.RaritiesCatalog),
          loot(player, application),
          model(Need(chest.modelConfig)),
          amounts(ChestRewardsAmountConfigs(application.Configurations.Get(&CdnItemConfigs::ChestRewardsAmountConfigs))
                      .GetConfigForChest(chest.backendId)),
          chances(ChestRewardsRarityConfigs(application.Configurations.Get(&CdnItemConfigs::ChestRewardsRarityConfigs))
                      .GetConfigForChest(chest.backendId))
    {
    }

    List<Ref<CurrencyData>> Generate()
    {
        for (const ChestRewardConfig& slot : model.rewards)
            rolls.push_back({.slot = &slot, .reward = RollSlot(slot)});
        if (chances)
        {
            // If several rewards are equally suitable, EnsureGuaranteedDrop replaces the first one. So the order must
            // be random.
            Shuffle(rolls, random);
            EnsureGuaranteedDrop();
        }

        auto rewards = List<Ref<CurrencyData>>::New();
        for (const Roll& roll : rolls)
            rewards.Add(roll.reward);
        return rewards;
    }

private:
    struct Roll
    {
        const ChestRewardConfig* slot;
        Ref<CurrencyData> reward;
    };

    Ref<CurrencyData> RollSlot(const ChestRewardConfig& slot)
    {
        if (const CurrencyCatalogEntry* fixed = slot.chestRewardQuery.currency)
            return MakeReward(*fixed, DrawAmount(slot, slot.chestRewardQuery.currencyType, /*rarity=*/nullptr));

        // If there is no character whose cards can be given, the chest gives its replacement currency. Opening the
        // chest must not fail, because the player may have paid already.
        const CurrencyType type = slot.chestRewardQuery.currencyType;
        const Rarities available = GetRarities(loot.GetRewardable(type));
        if (available.empty())
            return MakeReward(Need(model.replacementCurrencyEntry), Random::Range(slot.minAmount, slot.maxAmount + 1));
        return RollCards(slot, type, DrawRarity(available));
    }

    const RaritiesCatalogEntry& DrawRarity(const Rarities& available)
    {
        RarityWeights weights;
        if (chances)
            weights = GenerateAvailableWeightedRarities(
                available, {chances->RarityConfigs.begin(), chances->RarityConfigs.end()});
        if (weights.empty()) // Without weights, all rarities are equally likely.
            return *DrawAny(available, random);
        return *DrawByWeight(weights, random);
    }

    Ref<CurrencyData> RollCards(
        const ChestRewardConfig& slot, CurrencyType type, const RaritiesCatalogEntry& rarity) const
    {
        Characters given;
        for (const Roll& roll : rolls)
            given.push_back(TryGetCharacterOfCards(*roll.reward->Entry));
        const int amount = DrawAmount(slot, type, &rarity);
        const ICharacterCatalogEntry& character = Need(loot.GenerateRandomCharacterOfRarity(type, rarity, given));
        return MakeReward(Need(character.upgradeCurrency), amount);
    }

    int DrawAmount(const ChestRewardConfig& slot, CurrencyType type, const RaritiesCatalogEntry* rarity) const
    {
        if (!amounts)
            return Random::Range(slot.minAmount, slot.maxAmount + 1);

        const auto& row = ChestRewardsAmountConfigHelper::GetConfigForReward(*amounts, type, rarity);
        return Random::Range(row.MinAmount, row.MaxAmount + 1);
    }

    Ref<CurrencyData> MakeReward(const CurrencyCatalogEntry& currency, int amount) const
    {
        auto reward = New<CurrencyData>(&currency, amount);
        reward->AmountToShow = GetCurrencyBalance(player, currency.id) + amount; // the new balance
        return reward;
    }

    // Fulfills the highest rarity guarantee that is possible for this player. This also fulfills the lower guarantees.
    void EnsureGuaranteedDrop()
    {
        Rarities guaranteed;
        for (const auto& row : chances->RarityConfigs)
            if (row->Guaranteed)
                guaranteed.push_back(&rarities.GetByBackendId(row->RarityId));
        std::ranges::sort(
            guaranteed, std::greater(), [this](const auto* rarity) { return rarities.GetIndexOf(*rarity); });

        for (const RaritiesCatalogEntry* rarity : guaranteed)
            if (HoldsAtLeast(*rarity) || TryReplaceOneWith(*rarity))
                return;
    }

    // Returns whether the chest contains cards of this rarity or a higher one.
    bool HoldsAtLeast(const RaritiesCatalogEntry& rarity) const
    {
        // If a character of this rarity needs cards, only needed cards count, because the others become gold later.
        const bool countsOnlyNeededCards = CouldGiveNeededCards(rarity);
        const auto counts = [&](const Roll& roll)
        {
            const ICharacterCatalogEntry* character = TryGetCharacterOfCards(*roll.reward->Entry);
            return character && rarities.IsSameOrHigherRarity(*character->rarity, rarity) &&
                   (!countsOnlyNeededCards || NeedsCards(player, application, *character));
        };
        return std::ranges::any_of(rolls, counts);
    }

    // Returns whether a character of this rarity needs cards, and the chest gives cards for this type of character.
    bool CouldGiveNeededCards(const RaritiesCatalogEntry& rarity) const
    {
        const auto couldGive = [&](const Roll& roll)
        {
            const CurrencyCatalogEntry& currency = *roll.reward->Entry;
            return TryGetCharacterOfCards(currency) && loot.IsAnybodyInNeed(currency.type, &rarity);
        };
        return std::ranges::any_of(rolls, couldGive);
    }

    // Replaces one reward with cards of this rarity. A slot is preferred if some character needs the new cards. If
    // there are several such slots, the reward that the chest contains most often is replaced.
    bool TryReplaceOneWith(const RaritiesCatalogEntry& rarity)
    {
        Roll* replaced = nullptr;
        std::pair<bool, ptrdiff_t> highestRank;
        for (Roll& roll : rolls)
        {
            if (!CanReplaceWith(rarity, roll))
                continue;

            const CurrencyCatalogEntry* cards = roll.reward->Entry;
            const auto repeats =
                std::ranges::count(rolls, cards, [](const Roll& other) { return other.reward->Entry; });
            const std::pair rank(loot.IsAnybodyInNeed(cards->type, &rarity), repeats);
            if (!replaced || rank > highestRank)
            {
                highestRank = rank;
                replaced = &roll;
            }
        }
        if (!replaced)
            return false;

        replaced->reward = RollCards(*replaced->slot, replaced->reward->Entry->type, rarity);
        return true;
    }

    // Returns whether the slot has random cards, and could also give cards of this rarity.
    bool CanReplaceWith(const RaritiesCatalogEntry& rarity, const Roll& roll) const
    {
        const CurrencyCatalogEntry& currency = *roll.reward->Entry;
        const bool hasRandomCards = !roll.slot->chestRewardQuery.currency && TryGetCharacterOfCards(currency);
        return hasRandomCards && !loot.GetRewardable(currency.type, &rarity).empty();
    }

    const PlayerUserData& player;
    const ApplicationContext& application;
    const RaritiesCatalog& rarities;
    const LootRewardGenerator loot;
    const ChestModelConfig& model;
    const ChestRewardsAmountConfig* const amounts; // Null: the slots' own amounts are used.
    const ChestRewardsRarityConfig* const chances; // Null: all rarities are equally likely.
    FixedPoint::Random random = NewRandom();
    std::vector<Roll> rolls;
};

}

List<Ref<CurrencyData>> GenerateChestRewards(
    const PlayerUserData& player, const ApplicationContext& application, const ChestCatalogEntry& chest)
{
    return ChestRewardsGenerator(player, application, chest).Generate();
}

// A reward becomes the replacement currency only if its character needs no cards at all. If the character still needs
// some of the cards, the reward is reduced to these cards, and the player gets nothing for the rest. Two rewards for
// the same character are not added up.
void ConvertExtraDuplicatesToReplacementCurrency(const PlayerUserData& player, const ApplicationContext& application,
    const List<Ref<CurrencyData>>& rewards, const CurrencyCatalogEntry& replacement)
{
    const CoinReplacementAmountList coins(application.Configurations.Get(&CdnItemConfigs::CoinReplacementAmountList));
    for (const Ref<CurrencyData>& reward : rewards)
    {
        const ICharacterCatalogEntry* character = TryGetCharacterOfCards(Need(reward->Entry));
        if (!character)
            continue;

        const int missing = GetMissingDuplicates(player, application, *character);
        if (missing <= 0)
        {
            // AmountToShow does not change, because screens use it only for cards.
            reward->Amount *= coins.GetAmountByRarityId(character->rarity->backendId);
            reward->Entry = &replacement;
        }
        else if (reward->Amount > missing)
        {
            const int surplus = reward->Amount - missing;
            reward->AmountToShow = std::max(0, reward->AmountToShow - surplus);
            reward->Amount = missing;
        }
    }
}

}
