#include "Tools.Content/Promises.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/DailyDeals/DailyDealRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonMapConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsConfigs.h"
#include "Tovrask.Bravadon.Logic/Rewards/CoinReplacementAmountList.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Store/StoreProducts.h"

#include <algorithm>
#include <numeric>
#include <set>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Config;
using namespace Tovrask::Bravadon::Logic;
using Tovrask::Store::StoreProducts;

class Promises
{
public:
    Promises(const StartupStateConfig& startup, const CdnItemConfigs& serverTables,
        const BackendInitializationConfig& shop, const StoreProducts& store, const Blame& blame)
        : startup(startup),
          catalogs(*startup.catalogIndex),
          tables(startup.GetDefaultConfigs()),
          serverTables(serverTables),
          shop(shop),
          store(store),
          blame(blame)
    {
    }

    void Check() const
    {
        CheckOffers();
        CheckBattlePass();
        CheckDearerChests();
        CheckBestChest();
        CheckArtifacts();
        CheckDungeon();
        CheckPortraits();
    }

private:
    void Expect(bool isRight, const Record& object, const std::string& text) const
    {
        if (!isRight)
            blame(object, text);
    }

    // Checks that each offer is worth as much as its sticker promises, such as 3 times its price.
    void CheckOffers() const
    {
        for (const auto& offer : serverTables.SpecialOffersConfig->Offers)
            for (const auto& pack : offer->Packs)
            {
                float worth = 0;
                for (const auto& reward : pack->Rewards)
                    worth += static_cast<float>(reward->Amount) * PriceInGems(*reward);
                CheckValue(serverTables, offer->Id, pack->IapId, pack->Value, worth);
            }
    }

    void CheckBattlePass() const
    {
        for (const auto& pass : tables->BattlePassConfigs)
        {
            CheckPremiumRewards(*pass);
            CheckLastTier(*pass);
        }
    }

    // Checks that the premium pass is worth as much as its sticker promises.
    void CheckPremiumRewards(const BattlePassValues& pass) const
    {
        const int promised = pass.ValueBattlePassText == 0 ? 10 : pass.ValueBattlePassText; // 0 means 10 in the game
        float worth = 0;
        for (const auto& tier : pass.TierRewards)
            worth += WorthInGems(tier->PremiumReward);
        for (const auto& pack : shop.StorePacks)
            if (catalogs.IapsCatalog->GetEntry(pack->IapId)->handlerType == InAppPurchaseHandlerType::BattlePass)
                CheckValue(startup, "The battle pass", pack->IapId, static_cast<float>(promised), worth);
    }

    // Checks that the last tier is worth its price, because players can buy this tier again and again.
    void CheckLastTier(const BattlePassValues& pass) const
    {
        // Players without the premium pass get only the free reward.
        const float worth = WorthInGems(pass.TierRewards.back()->FreeReward);
        Expect(worth >= static_cast<float>(pass.PremiumUnlockTierPrice), startup,
            Format("The last tier of the pass costs {0} gems, but its free reward is worth only {1}.",
                pass.PremiumUnlockTierPrice, worth));
    }

    // Does a more expensive chest hold at least as many rare cards as a cheaper one?
    void CheckDearerChests() const
    {
        std::multimap<float, const ChestCatalogEntry*> chests; // by price
        for (const ChestCatalogEntry* chest : catalogs.ChestsCatalog->entries)
        {
            const float price = PriceInGems(MakeReward(BackendRewardType::Chest, chest->backendId));
            const bool isSold = price > 0;
            if (isSold)
                chests.emplace(price, chest);
        }

        const ChestCatalogEntry* cheaper = nullptr;
        for (const auto& [price, chest] : chests)
        {
            if (cheaper)
                CompareRareCards(*cheaper, *chest);
            cheaper = chest;
        }
    }

    void CompareRareCards(const ChestCatalogEntry& cheaper, const ChestCatalogEntry& dearer) const
    {
        const std::vector<float> cheaperCards = CountCards(cheaper);
        const std::vector<float> dearerCards = CountCards(dearer);
        // The rarities are in ascending order. Common cards do not count, so the loop begins with the second rarity.
        for (size_t i = 1; i < dearerCards.size(); i++)
        {
            const float expected = std::accumulate(cheaperCards.begin() + i, cheaperCards.end(), 0.0f);
            const float count = std::accumulate(dearerCards.begin() + i, dearerCards.end(), 0.0f);
            Expect(count >= expected, dearer,
                Format("This chest costs more than {0}, but has fewer cards that are {1} or better: {2} instead of "
                       "{3}.",
                    cheaper.id, catalogs.RaritiesCatalog->entries[i]->backendId, count, expected));
        }
    }

    // Does the chest with "Best value" give the most for its price?
    void CheckBestChest() const
    {
        const ChestCatalogEntry* best = nullptr;
        float mostGoldPerGem = 0;
        for (const auto& pack : shop.BonusPacks)
        {
            const auto* chest = catalogs.ChestsCatalog->GetByBackendId(pack->Rewards[0]->Id);
            if (!chest)
                continue; // This pack contains a currency.
            const float goldPerGem = WorthInGold(*chest) / static_cast<float>(pack->Price);
            if (goldPerGem > mostGoldPerGem)
            {
                best = chest;
                mostGoldPerGem = goldPerGem;
            }
        }
        for (const ChestCatalogEntry* chest : catalogs.ChestsCatalog->entries)
            Expect(!chest->showBestValueLabel || chest == best, *chest,
                "The label \"Best value\" belongs to " + (best ? best->id : "a chest on sale") +
                    ", which gives more for its price.");
    }

    // Does a second copy of an artifact have any effect?
    void CheckArtifacts() const
    {
        for (const ArtifactsCatalogEntry* artifact : catalogs.ArtifactsCatalog->entries)
        {
            const auto& specification = artifact->Specification();
            const auto hasModifier = [](const auto* tier) { return !tier->LogicalModifier.empty(); };
            const bool changesBattles =
                !specification.LogicalModifiers.empty() || std::ranges::any_of(specification.Tiers, hasModifier);
            // This effect changes the damage after a battle, and its numbers depend on the tier.
            const bool boostsFinalDamage =
                dynamic_cast<const BattleEndDamageBoostArtifactConfig*>(artifact->effectConfig);
            Expect(changesBattles || boostsFinalDamage || specification.Tiers.size() == 1, *artifact,
                "A second copy of this artifact has no effect, so it may have only one tier.");
        }
    }

    // Can players win all the tokens that the dungeon promises?
    void CheckDungeon() const
    {
        const DungeonEventConfig& dungeon = *tables->DungeonEventConfig;
        int tokens = 0;
        for (const auto& block : dungeon.Map->Blocks)
        {
            int mostOfBlock = 0;
            for (const auto& node : block->Nodes)
                mostOfBlock = std::max(mostOfBlock, GetMostTokensFrom(*node, *block));
            tokens += mostOfBlock;
        }
        Expect(dungeon.MaxAmountOfTokens == tokens, startup,
            Format("The dungeon promises {0} tokens, but the best path gives {1}.", dungeon.MaxAmountOfTokens, tokens));
    }

    // Can players get every portrait and every frame?
    void CheckPortraits() const
    {
        std::set<const CatalogEntry*> obtainable;
        for (const LeagueCatalogEntry* league : catalogs.LeaguesCatalog->entries)
        {
            obtainable.insert(league->avatarsUnlock.begin(), league->avatarsUnlock.end());
            obtainable.insert(league->avatarFramesUnlock.begin(), league->avatarFramesUnlock.end());
        }
        for (const SeasonCatalogEntry* season : catalogs.SeasonsCatalog->entries)
            obtainable.insert({season->avatarReward, season->avatarFrameReward});

        for (const AvatarCatalogEntry* portrait : catalogs.AvatarsCatalog->entries)
            Expect(obtainable.contains(portrait), *portrait, "Expected a league or a season that gives this portrait.");
        for (const AvatarFrameCatalogEntry* frame : catalogs.AvatarFramesCatalog->entries)
            Expect(obtainable.contains(frame), *frame, "Expected a league or a season that gives this frame.");
    }

    void CheckValue(
        const Record& author, const std::string& name, const std::string& product, float promised, float worth) const
    {
        const int gems = GetMostGems(Need(store.TryFind(product)).price);
        Expect(worth >= promised * static_cast<float>(gems), author,
            Format("{0} promises a value of {1} times {2} gems, but its goods cost only {3} gems in the shop.", name,
                promised, gems, worth));
    }

    // Returns the most gems that this money can buy, in one pack or in several. Leaves out the packs before
    // `firstPack`, so that each combination of packs is tried only once.
    int GetMostGems(float money, size_t firstPack = 0) const
    {
        int most = 0;
        for (size_t i = firstPack; i < shop.StorePacks.size(); ++i)
        {
            const auto& pack = *shop.StorePacks[i];
            const float price = Need(store.TryFind(pack.IapId)).price;
            if (pack.Rewards.empty() || price <= 0 || price > money)
                continue;
            const int gemsForRest = GetMostGems(money - price, i); // The same pack can be bought again.
            most = std::max(most, pack.Rewards[0]->Amount + gemsForRest);
        }
        return most;
    }

    float WorthInGems(const Ref<BattlePassTierReward>& reward) const
    {
        return reward ? static_cast<float>(reward->Amount) * PriceInGems(*reward->Reward) : 0;
    }

    // Returns the lowest price of one piece, or 0 for goods that are never sold. Daily deals count only for goods that
    // the shop does not always sell.
    float PriceInGems(const BackendReward& goods, int maxExchanges = 3) const
    {
        if (goods.Id == catalogs.CurrenciesCatalog->premiumCurrency->backendId)
            return 1;

        std::vector<float> prices;
        for (const auto& pack : shop.BonusPacks)
            if (pack->Rewards[0]->Id == goods.Id)
                prices.push_back(static_cast<float>(pack->Price) / static_cast<float>(pack->Rewards[0]->Amount));
        // The price of a deal can be in a currency that players get only in other deals. Two deals may sell their
        // currencies for each other, so the search needs a limit.
        if (prices.empty() && maxExchanges > 0)
            prices = PricesInDeals(goods, maxExchanges - 1);
        std::erase(prices, 0); // Leaves out deals that ask for a currency that is never sold.
        return prices.empty() ? 0 : *std::ranges::min_element(prices);
    }

    // Returns the price of one piece, in gems, in each daily deal that sells these goods.
    std::vector<float> PricesInDeals(const BackendReward& goods, int maxExchanges) const
    {
        std::vector<float> prices;
        for (const auto& deal : serverTables.DailyDealsLoot)
        {
            if (!IsSame(*deal->Reward, goods))
                continue;
            const BackendReward currency = MakeReward(BackendRewardType::Currency, deal->PriceCurrencyBackendId);
            prices.push_back(deal->PricePerAmount * PriceInGems(currency, maxExchanges));
        }
        return prices;
    }

    static bool IsSame(const BackendReward& a, const BackendReward& b)
    {
        return a.Type == b.Type && a.Filter == b.Filter && a.Id == b.Id;
    }

    static BackendReward MakeReward(BackendRewardType type, const std::string& id)
    {
        BackendReward reward;
        reward.Type = type;
        reward.Id = id;
        return reward;
    }

    // Returns the average worth of a chest. Each card counts as much as the game pays for a surplus card.
    float WorthInGold(const ChestCatalogEntry& chest) const
    {
        const CoinReplacementAmountList coins(tables->CoinReplacementAmountList);
        float gold = 0;
        for (const ChestRewardConfig& slot : chest.modelConfig->rewards)
            if (slot.chestRewardQuery.currency) // Gold is the only currency in chests.
                gold += static_cast<float>(slot.minAmount + slot.maxAmount) / 2;
        const std::vector<float> cards = CountCards(chest);
        for (size_t i = 0; i < cards.size(); i++)
            gold += cards[i] *
                    static_cast<float>(coins.GetAmountByRarityId(catalogs.RaritiesCatalog->entries[i]->backendId));
        return gold;
    }

    // Returns how many cards of each rarity a chest holds on average. Guaranteed cards, which take the place of others,
    // are not considered.
    std::vector<float> CountCards(const ChestCatalogEntry& chest) const
    {
        const std::vector<float> weights = GetRarityWeights(chest);
        const float allWeights = std::accumulate(weights.begin(), weights.end(), 0.0f);

        std::vector<float> cards(weights.size());
        for (const ChestRewardConfig& slot : chest.modelConfig->rewards)
        {
            if (slot.chestRewardQuery.currency)
                continue; // This slot holds gold, for example, and no cards.
            for (size_t i = 0; i < cards.size(); i++)
            {
                if (weights[i] > 0)
                    cards[i] +=
                        weights[i] / allWeights * AverageAmount(chest, slot, *catalogs.RaritiesCatalog->entries[i]);
            }
        }
        return cards;
    }

    // Returns how many cards this slot of a chest holds if the cards have this rarity.
    float AverageAmount(
        const ChestCatalogEntry& chest, const ChestRewardConfig& slot, const RaritiesCatalogEntry& rarity) const
    {
        const auto* amounts =
            ChestRewardsAmountConfigs(tables->ChestRewardsAmountConfigs).GetConfigForChest(chest.backendId);
        if (!amounts)
            return static_cast<float>(slot.minAmount + slot.maxAmount) / 2;

        const auto& row =
            ChestRewardsAmountConfigHelper::GetConfigForReward(*amounts, slot.chestRewardQuery.currencyType, &rarity);
        return static_cast<float>(row.MinAmount + row.MaxAmount) / 2;
    }

    // Returns how likely the cards of each rarity are, in the order of the catalog.
    std::vector<float> GetRarityWeights(const ChestCatalogEntry& chest) const
    {
        const RaritiesCatalog& rarities = *catalogs.RaritiesCatalog;
        const auto* chances =
            ChestRewardsRarityConfigs(tables->ChestRewardsRarityConfigs).GetConfigForChest(chest.backendId);
        if (!chances)
            return std::vector<float>(rarities.entries.size(), 1.0f); // All rarities are equally likely.

        std::vector<float> weights(rarities.entries.size());
        for (const auto& row : chances->RarityConfigs)
            weights[static_cast<size_t>(rarities.GetIndexOf(rarities.GetByBackendId(row->RarityId)))] = row->Weight;
        return weights;
    }

    // Returns the most tokens that a path can give from this node to the end of the block.
    int GetMostTokensFrom(const DungeonNodeConfig& node, const DungeonBlockConfig& block) const
    {
        int mostAfterNode = 0;
        for (const auto& transition : node.TransitionOuts)
            for (const auto& next : block.Nodes)
                if (next->NodeId == transition->NodeIdTo)
                    mostAfterNode = std::max(mostAfterNode, GetMostTokensFrom(*next, block));

        const DungeonNodeRewardsConfig& rewards = Need(node.NodeRewards);
        const bool givesTokens = rewards.CurrencyId == catalogs.CurrenciesCatalog->tokensEntry->backendId;
        return givesTokens ? mostAfterNode + rewards.CurrencyAmount : mostAfterNode;
    }

    const StartupStateConfig& startup;
    const Catalogs& catalogs;
    const Ref<CdnItemConfigs> tables;   // the tables that are part of the game
    const CdnItemConfigs& serverTables; // the server's offers and deals
    const BackendInitializationConfig& shop;
    const StoreProducts& store;
    const Blame& blame;
};

}

void CheckPromises(const StartupStateConfig& startup, const CdnItemConfigs& serverTables,
    const BackendInitializationConfig& shop, const StoreProducts& store, const Blame& blame)
{
    Promises(startup, serverTables, shop, store, blame).Check();
}

}
