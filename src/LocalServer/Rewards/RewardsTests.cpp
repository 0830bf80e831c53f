#include "Base/Random.h"
#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/DailyDeals/DailyDealRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/ShopCurrencyAssetRangeRow.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Config/Shop/ShopPopupStateConfigs.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/Adjustments/AdjusterRewardClaimer.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOffers.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsGenerator.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestHelper.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealsGenerator.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/CoinReplacementAmountList.h"
#include "Tovrask.Bravadon.Logic/Rewards/GridRewardPresentGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopCurrencyAssetProvider.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"
#include "Tovrask.Bravadon.Logic/Shop/SoftCurrencyOfferBuyHandler.h"
#include "Tovrask.Bravadon.Logic/TokenShop/MysteryItemGenerator.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultInterest.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Config;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

namespace
{

struct RewardsTest : Testing::LiveGameTest
{
    RewardsTest() { Random::SetSeed(1); }

    const ChestCatalogEntry& Chest(const char* id) const { return Need(catalogs.ChestsCatalog->GetEntry(id)); }

    // After this call, the player needs this number of cards for the character's highest level.
    void SetMissingCards(const ICharacterCatalogEntry& character, int missing) const
    {
        player->Currencies.At(character.upgradeCurrency->id)->Balance +=
            GetMissingDuplicates(*player, application, character) - missing;
    }

    // After this call, the player needs no more cards, except those of `exception`.
    void CollectAllCards(const ICharacterCatalogEntry* exception = nullptr) const
    {
        for (const CurrencyType type : {CurrencyType::Champion, CurrencyType::Hero})
            for (const ICharacterCatalogEntry* character : loot.GetRewardable(type))
                if (character != exception)
                    SetMissingCards(*character, 0);
    }

    // Returns the balance that the screen of the chest shows for this reward.
    static int GetShownBalance(const GridReward& reward)
    {
        return reward.CharacterRewardData ? reward.CharacterRewardData->ViewCardBalance
                                          : reward.CurrencyData->AmountToShow;
    }

    struct RolledCards
    {
        int amount = 0;
        int highestRarity = -1; // -1 without cards
    };

    RolledCards RollCards(const ChestCatalogEntry& chest)
    {
        RolledCards cards;
        for (const auto& reward : GenerateChestRewards(*player, application, chest))
        {
            if (const ICharacterCatalogEntry* character = TryGetCharacterOfCards(*reward->Entry))
            {
                cards.amount += reward->Amount;
                const int rarity = catalogs.RaritiesCatalog->GetIndexOf(*character->rarity);
                cards.highestRarity = std::max(cards.highestRarity, rarity);
            }
        }
        return cards;
    }

    // Returns -1 if the chest promises no rarity.
    int IndexOfPromisedRarity(const ChestOfferData& offer) const
    {
        const auto* rarity = catalogs.RaritiesCatalog->GetEntry(offer.GuarrentiedCardRarityId);
        return rarity ? catalogs.RaritiesCatalog->GetIndexOf(*rarity) : -1;
    }

    struct InterestOnGold
    {
        int percentOfNewGold = 0;
        int percentOfSpentGold = 0;
        int mostGoldInVault = 0;
    };

    // Returns the new table of the vault.
    const VaultConfig& SetInterest(const InterestOnGold& interest)
    {
        VaultConfig& config = SetTable(&CdnItemConfigs::VaultConfig,
            R"({"Enabled": true, "Coins": {}, "Gems": {}, "Vizodiz": {}, "Champions": {}})");
        config.Coins->GainRatio = interest.percentOfNewGold;
        config.Coins->SpendRatio = interest.percentOfSpentGold;
        config.Coins->MaxAmount = interest.mostGoldInVault;
        return config;
    }

    // With these prices, level 2 is the highest level. It costs only cards.
    ChampionUpgrader MakeUpgrader(int cardsForLevel2)
    {
        const auto row = New<CharacterUpgradePriceListRow>();
        row->Level = 2;
        row->Currency = "tokens"; // stands for the character's cards
        row->Common = row->Rare = row->Legendary = cardsForLevel2;
        const List<Ref<CharacterUpgradePriceListRow>> rows = {row};
        return {player, CharacterUpgradePriceList(rows), *catalogs.CurrenciesCatalog, application.Banker};
    }

    const Catalogs& catalogs = application.Catalogs;
    const CurrencyCatalogEntry* const gold = catalogs.CurrenciesCatalog->softCurrency;
    const CurrencyCatalogEntry* const gems = catalogs.CurrenciesCatalog->premiumCurrency;
    const ChestOpener opener{*player, application, application.Banker};
    const LootRewardGenerator loot{*player, application};
    const LeaguesOrderConfig& leagues = server->Authored<LeaguesOrderConfig>("settings/LeaguesOrder");
    const ChampionCatalogEntry& assassin = Need(catalogs.ChampionsCatalog->GetEntry("ForestAssassin"));
};

}

TEST_F(RewardsTest, EachChestContainsWhatItsOfferPromises)
{
    for (const bool isBeginner : {true, false})
    {
        if (!isBeginner)
            ReachPrestige(100'000);
        for (const ChestCatalogEntry* chest : catalogs.ChestsCatalog->entries)
        {
            const ChestOfferData offer = GetChestOfferData(*player, *chest, application);
            for (int roll = 0; roll < 20; roll++) // The content is random.
            {
                const RolledCards cards = RollCards(*chest);
                EXPECT_GE(cards.amount, offer.CardsInChest) << chest->id;
                EXPECT_GE(cards.highestRarity, IndexOfPromisedRarity(offer)) << chest->id;
            }
        }
    }
}

TEST_F(RewardsTest, AChestAlwaysContainsTheLastChampionThatNeedsCards)
{
    ReachPrestige(100'000);
    const ChestCatalogEntry& chest = Chest("DragonChest");
    const ChestOfferData offer = GetChestOfferData(*player, chest, application);
    const auto* promisedRarity = catalogs.RaritiesCatalog->GetEntry(offer.GuarrentiedCardRarityId);
    ASSERT_TRUE(promisedRarity);
    const ICharacterCatalogEntry* champion = loot.GetRewardable(CurrencyType::Champion, promisedRarity).front();
    CollectAllCards(/*exception=*/champion);

    for (int roll = 0; roll < 200; roll++) // The content is random.
        ASSERT_TRUE(std::ranges::any_of(opener.GetCurrencyRewards(chest),
            [&](const auto& reward) { return reward->Entry == champion->upgradeCurrency; }));
}

TEST_F(RewardsTest, AnOfferCountsItsCardsEvenIfThePlayerNeedsNone)
{
    const auto countCards = [this] { return GetChestOfferData(*player, Chest("GoldChest"), application).CardsInChest; };
    const int cards = countCards();
    EXPECT_GT(cards, 0);
    CollectAllCards();
    EXPECT_EQ(countCards(), cards);
}

TEST_F(RewardsTest, AnOpenedChestGivesItsRewardsAndIsCounted)
{
    const Ref<PlayerUserData> before = Clone(player);
    const std::vector<GridReward> rewards = opener.OpenChest(Chest("SilverChest"));
    ASSERT_EQ(rewards.size(), 4u) << "gold, two champions and a hero";
    for (const GridReward& reward : rewards)
    {
        const CurrencyData& currency = *reward.CurrencyData;
        EXPECT_EQ(Balance(currency.Id()), GetCurrencyBalance(*before, currency.Id()) + currency.Amount);
    }
    EXPECT_EQ(player->NumberOfChestsOpened.At("SilverChest"), 1);
}

TEST_F(RewardsTest, TheHubShowsFirstTheGoldAndLastTheHeroOfAChest)
{
    opener.OpenChest(Chest("SilverChest"));
    const auto rewards = GetHubRewards(*player);
    EXPECT_EQ(As<HubCurrencyReward>(rewards.front().get())->CurrencyType, CurrencyType::Basic);
    EXPECT_EQ(As<HubCurrencyReward>(rewards.back().get())->CurrencyType, CurrencyType::Hero);
}

TEST(HubRewards, TheDungeonShowsGoldButNoCards)
{
    CurrencyCatalogEntry gold, championCards, heroCards;
    gold.id = "gold";
    championCards.id = "championCards";
    championCards.type = CurrencyType::Champion;
    heroCards.id = "heroCards";
    heroCards.type = CurrencyType::Hero;
    const auto player = New<PlayerUserData>();
    EnqueueRewards(*player,
        {New<CurrencyData>(&championCards, 5), New<CurrencyData>(&gold, 30), New<CurrencyData>(&heroCards, 2)});

    const auto rewards = GetDungeonHubRewards(*player);
    ASSERT_EQ(rewards.size(), 1u);
    EXPECT_EQ(As<HubCurrencyReward>(rewards.front().get())->CurrencyId, "gold");
}

TEST_F(RewardsTest, ChestsShowTheNewBalances)
{
    for (const GridReward& reward : opener.OpenChest(Chest("SilverChest")))
        EXPECT_EQ(GetShownBalance(reward), Balance(reward.CurrencyData->Id()));

    // The next chests are rolled together. Several of them contain cards of the same character.
    const ChestCatalogEntry& chest = Chest("GoldChest");
    std::vector<List<Ref<CurrencyData>>> contents;
    for (int roll = 0; roll < 6; roll++)
        contents.push_back(GenerateChestRewards(*player, application, chest));
    for (const auto& content : contents)
        for (const GridReward& card : opener.OpenChest(chest, content))
            if (card.CharacterRewardData)
                EXPECT_EQ(GetShownBalance(card), Balance(card.CurrencyData->Id()))
                    << "The balance includes the cards of the chests that were opened before.";
}

TEST_F(RewardsTest, CardsBecomeGoldIfTheChampionNeedsNone)
{
    const ICharacterCatalogEntry& champion = *loot.GetRewardable(CurrencyType::Champion).front();
    const int goldForACard =
        CoinReplacementAmountList(application.Configurations.Get(&CdnItemConfigs::CoinReplacementAmountList))
            .GetAmountByRarityId(champion.rarity->backendId);
    const int cards = 8;
    struct Case
    {
        const char* name;
        int missingCards;
        const CurrencyCatalogEntry* currency;
        int amount;
    };
    const Case cases[] = {
        {"the champion needs all cards", 10, champion.upgradeCurrency, cards},
        {"the champion needs some cards, and the others are lost", 5, champion.upgradeCurrency, 5},
        {"the champion needs no cards", 0, gold, cards * goldForACard},
    };
    for (const auto& [name, missingCards, currency, amount] : cases)
    {
        SetMissingCards(champion, missingCards);
        const auto reward = New<CurrencyData>(champion.upgradeCurrency, cards);
        ConvertExtraDuplicatesToReplacementCurrency(*player, application, {reward}, *gold);
        EXPECT_EQ(reward->Entry, currency) << name;
        EXPECT_EQ(reward->Amount, amount) << name;
    }
}

TEST_F(RewardsTest, AnUnknownPackDoesNotStopTheOthersOfAGift)
{
    const int goldBefore = Balance("SoftCurrency");
    AdjusterRewardClaimer(*player, application, application.Banker)
        .Claim({
            {.Type = "CURRENCY", .Id = "unknown", .Amount = 1},
            {.Type = "SPECIAL", .Id = "WoodenChest", .Amount = 1},
            {.Type = "CURRENCY", .Id = "SoftCurrency", .Amount = 1000},
        });
    EXPECT_GT(Balance("SoftCurrency"), goldBefore + 1000) << "The chest also contains gold.";
    EXPECT_NE(TakeReport(), "") << "The unknown pack must be reported.";
}

TEST_F(RewardsTest, ChestsInAGiftAreOpenedButNotCounted)
{
    const int goldBefore = Balance("SoftCurrency");
    AdjusterRewardClaimer(*player, application, application.Banker)
        .Claim({{.Type = "SPECIAL", .Id = "WoodenChest", .Amount = 3}});
    EXPECT_GE(Balance("SoftCurrency"), goldBefore + 3 * 30) << "A wooden chest contains 30 to 60 gold.";
    EXPECT_FALSE(player->NumberOfChestsOpened.Contains("WoodenChest"));
}

TEST_F(RewardsTest, AnOfferInAGiftIncludesItsChests)
{
    const int goldBefore = Balance("SoftCurrency");
    AdjusterRewardClaimer(*player, application, application.Banker)
        .Claim({{.Type = "SPECIAL", .Id = "com.fennickworks.glimmerfall.special_offers.chests_003"}});
    EXPECT_GT(Balance("SoftCurrency"), goldBefore) << "This offer consists of chests, which contain gold.";
}

TEST_F(RewardsTest, ThereAreSixDailyDealsEvenIfNoCardsAreNeeded)
{
    ReachPrestige(100'000);
    const auto deals = GenerateDailyDeals(*player, application, leagues);
    ASSERT_EQ(deals.size(), 6u);
    EXPECT_TRUE(dynamic_cast<HeroDailyDealData*>(deals[1].Get())) << "The second deal is for cards of a hero.";
    EXPECT_TRUE(dynamic_cast<ChampionDailyDealData*>(deals[2].Get())) << "The third deal is for cards of a champion.";

    CollectAllCards();
    const auto dealsWithoutCards = GenerateDailyDeals(*player, application, leagues);
    EXPECT_EQ(dealsWithoutCards.size(), 6u);
    for (const auto& deal : dealsWithoutCards)
    {
        // Cards are also a currency, so this class includes the deals for cards. All other deals are chests.
        if (const auto* currency = dynamic_cast<CurrencyDailyDealData*>(deal.Get()))
            EXPECT_EQ(currency->Reward->Entry->type, CurrencyType::Basic) << "No deal is for cards.";
    }
}

TEST_F(RewardsTest, ADealRoundsItsAmountUpAndItsPriceDown)
{
    const auto row = ReadJson<DailyDealRow>(R"({"Slot": "Flex", "Weight": 1, "MinimumAmount": 11, "MaximumAmount": 11,
        "Reward": {"Id": "SoftCurrency"}, "PriceCurrencyBackendId": "PremiumCurrency"})",
        {.memberNames = true});
    application.Configurations.CdnItemConfigs->DailyDealsLoot = {row};
    const std::tuple<const char*, float, int> cases[] = {
        {"The exact price is 7.8.", 0.39f, 7},
        {"The exact price is 7. In double precision, it would be 6.9999998 and rounded down to 6.", 0.35f, 7},
    };
    for (const auto& [name, pricePerAmount, price] : cases)
    {
        row->PricePerAmount = pricePerAmount;
        const Ref<DailyDealData> deal = GenerateDailyDeals(*player, application, leagues).front();
        EXPECT_EQ(As<CurrencyDailyDealData>(deal.Get())->Reward->Amount, 20) << "11 is rounded up to tens.";
        EXPECT_EQ(deal->Price->Amount, price) << name;
    }
}

TEST_F(RewardsTest, TheShopSellsAllPacksWithKnownPrices)
{
    const BackendInitializationConfig& backend = *application.Configurations.InitializationConfig;
    ASSERT_FALSE(backend.BonusPacks.empty() || backend.StorePacks.empty());
    EXPECT_EQ(GetAvailableBonusPacks(application).size(), backend.BonusPacks.size());
    EXPECT_EQ(GetAvailablePurchasePacks(application).size(), backend.StorePacks.size());

    application.StoreInfo.StoreIapPacks.clear();
    EXPECT_TRUE(GetAvailablePurchasePacks(application).empty()) << "Without the store, the prices are unknown.";
}

TEST_F(RewardsTest, BeginnersAndVeteransHaveARewardTrack)
{
    EXPECT_FALSE(GenerateRewardTrack(*player, application, /*leaguePoints=*/0).empty());
    ReachPrestige(100'000);
    EXPECT_FALSE(GenerateRewardTrack(*player, application, /*leaguePoints=*/100'000).empty());
}

TEST_F(RewardsTest, AMysteryItemGivesALockedHeroOnlyIfFeatured)
{
    LootRewardCatalogEntry heroes;
    heroes.id = heroes.backendId = "MysteryHero"; // the server's table with the chance of each rarity
    ShopMysteryItemPopupStateConfig config;
    config.mysteryHeroLootRewardCatalogEntry = &heroes;
    const HeroCatalogEntry* lockedHero = catalogs.HeroesCatalog->entries.back();
    MysteryItemBonusPackBackendConfig pack;
    pack.Rewards.Add(New<SpecialOfferRewardConfig>());
    pack.Rewards[0]->Id = lockedHero->id; // the featured hero

    pack.FeaturedItemRollChance = 1;
    EXPECT_EQ(RollForCharacter(pack, config, *player, application), lockedHero);
    pack.FeaturedItemRollChance = 0;
    for (int roll = 0; roll < 50; roll++) // The other heroes are drawn at random.
        EXPECT_NE(&Need(RollForCharacter(pack, config, *player, application)), lockedHero);
}

TEST_F(RewardsTest, TheDailyChestNeedsTwentyPointsAndACooldown)
{
    const CurrencyCatalogEntry& points = *catalogs.CurrenciesCatalog->dailyChestCurrency;
    application.Banker.GiveCurrency({&points, 7}); // These old points do not count.
    player->DailyChest = nullptr;
    const DailyChestHelper chest(points, *player, application.Banker);

    application.Banker.GiveCurrency({&points, 19});
    EXPECT_EQ(chest.GetShopChestMode(), ShopBattleChestMode::InProgress);
    application.Banker.GiveCurrency({&points, 1});
    EXPECT_EQ(chest.GetShopChestMode(), ShopBattleChestMode::Claimable);
    player->DailyChest->CanCollect = false; // The player has opened the chest.
    EXPECT_EQ(chest.GetShopChestMode(), ShopBattleChestMode::Cooldown);
}

TEST_F(RewardsTest, TheVaultEarnsInterestAfterItsIntroduction)
{
    const VaultConfig& config = SetInterest({.percentOfNewGold = 7, .mostGoldInVault = 10});
    application.Banker.GiveCurrency({gold, 100});
    EXPECT_EQ(ComputeUnpaidInterest(*player->Vault, config)->SoftCurrency, 0);

    application.OnboardingContext.UnlockVaultEntryPoint();
    application.Banker.GiveCurrency({gold, 100});
    EXPECT_EQ(ComputeUnpaidInterest(*player->Vault, config)->SoftCurrency, 7)
        << "In double precision, the interest would be rounded up to 8.";
}

TEST_F(RewardsTest, TheNoVaultBankerEarnsNoInterest)
{
    const VaultConfig& config = SetInterest({.percentOfNewGold = 7, .mostGoldInVault = 10});
    application.OnboardingContext.UnlockVaultEntryPoint();
    NoVaultBanker(application.Banker).GiveCurrency({gold, 100});
    EXPECT_EQ(ComputeUnpaidInterest(*player->Vault, config)->SoftCurrency, 0);

    application.Banker.GiveCurrency({gold, 100});
    EXPECT_EQ(ComputeUnpaidInterest(*player->Vault, config)->SoftCurrency, 7) << "The usual banker earns interest.";
}

TEST_F(RewardsTest, InterestBeyondTheLimitOfTheVaultIsLost)
{
    const VaultConfig& config = SetInterest({.percentOfSpentGold = 10, .mostGoldInVault = 10});
    application.OnboardingContext.UnlockVaultEntryPoint();
    application.Banker.GiveCurrency({gold, 150});
    application.Banker.TryTakeCurrency({gold, 150});
    EXPECT_EQ(ComputeUnpaidInterest(*player->Vault, config)->SoftCurrency, 15);
    EXPECT_EQ(player->Vault->StoredVaultInterest->SoftCurrency, 10) << "The vault has no room for the whole interest.";
}

TEST_F(RewardsTest, AFailingListenerDoesNotStopAPurchase)
{
    application.Banker.GiveCurrency({gems, 5});
    const int goldBefore = Balance("SoftCurrency");
    const Subscription failing =
        application.Banker.OnCurrencyChange.Subscribe([](const CurrencyChange&) { throw IoException("no tracker"); });

    SoftCurrencyOfferBuyHandler offer(application.Banker, New<CurrencyData>(gems, 5), New<CurrencyData>(gold, 100));
    EXPECT_TRUE(offer.BuyPack());
    EXPECT_EQ(Balance("SoftCurrency"), goldBefore + 100);
    for (const char* currency : {"gems", "gold"})
        EXPECT_EQ(TakeReport(), "IoException: no tracker") << "The listener fails for the " << currency << ".";
}

// A table of the server may lack the amount.
TEST_F(RewardsTest, AnOfferThatGivesNothingCostsNothing)
{
    application.Banker.GiveCurrency({gems, 5});
    const int gemsBefore = Balance(gems->id);
    const auto price = New<CurrencyData>(gems, 5);
    const auto noGold = New<CurrencyData>(gold, 0);
    const CurrencyData noCards(assassin.upgradeCurrency, 0);

    EXPECT_THROW(SoftCurrencyOfferBuyHandler(application.Banker, price, noGold).BuyPack(), ArgumentException);
    EXPECT_THROW(TryBuyCards(*player, application, noCards, *price), ArgumentException);
    EXPECT_EQ(Balance(gems->id), gemsBefore);
}

TEST_F(RewardsTest, ALevelMayCostOnlyCards)
{
    ChampionUpgrader upgrader = MakeUpgrader(/*cardsForLevel2=*/4);
    ClaimReward(*player, application.Banker, {assassin.upgradeCurrency, 9});
    application.Banker.TakeAllCurrency(gold->id);
    EXPECT_TRUE(upgrader.CanUpgradeCharacter(assassin));
    EXPECT_TRUE(upgrader.TryUpgradeCharacter(assassin));
    EXPECT_EQ(upgrader.GetCharacterLevel(assassin.id), 2);
    EXPECT_EQ(Balance(assassin.upgradeCurrency->id), 9 - 4);
}

TEST_F(RewardsTest, AQuestCountsOnlySuccessfulUpgrades)
{
    const auto quest = New<UpgradeCharacterGameTaskData>();
    quest->Amount = 2; // upgrades
    player->Quests->DailyQuests = {quest};

    ChampionUpgrader upgrader = MakeUpgrader(/*cardsForLevel2=*/4);
    ClaimReward(*player, application.Banker, {assassin.upgradeCurrency, 2 * 4}); // enough cards for two upgrades
    EXPECT_TRUE(upgrader.TryUpgradeCharacter(assassin));
    EXPECT_FALSE(upgrader.TryUpgradeCharacter(assassin)) << "Level 2 is the highest level.";
    EXPECT_EQ(quest->Count, 1);
}

TEST_F(RewardsTest, ALevelWithANegativePriceIsNotSold)
{
    const ChampionUpgrader upgrader = MakeUpgrader(/*cardsForLevel2=*/-4);
    ClaimReward(*player, application.Banker, {assassin.upgradeCurrency, 9});
    EXPECT_FALSE(upgrader.CanUpgradeCharacter(assassin));
    EXPECT_FALSE(upgrader.GetCharacterUpgradePrice(assassin));
}

TEST_F(RewardsTest, AnAmountGetsThePictureOfTheNearestRange)
{
    application.Configurations.InitializationConfig = nullptr; // Otherwise, the server's pictures could be used.
    ShopCurrencyConfig looks;
    looks.currencyAssetRangeJson = ReadJson<List<Ref<ShopCurrencyAssetRangeRow>>>(R"([
        {"currency": "SoftCurrency", "minA": 1, "maxA": 99, "assetId": "handful"},
        {"currency": "SoftCurrency", "minA": 100, "maxA": 499, "assetId": "sack"}])");
    const ShopCurrencyAssetProvider pictures(looks, application);
    const std::tuple<const char*, int, const char*, bool> cases[] = {
        {"below all ranges", 0, "handful", /*isReported=*/true},
        {"at the end of a range", 99, "handful", false},
        {"at the start of a range", 100, "sack", false},
        {"above all ranges", 500, "sack", true},
    };
    for (const auto& [name, amount, picture, isReported] : cases)
    {
        EXPECT_EQ(pictures.GetAssetId(*gold, amount), picture) << name;
        EXPECT_EQ(TakeReport() != "", isReported) << name;
    }
}

TEST_F(RewardsTest, TheBackendChoosesAmongKnownPictures)
{
    const auto forAllAmounts = [](const std::string& picture)
    {
        const auto row = New<ShopCurrencyAssetRangeRow>();
        row->CurrencyBackendId = "SoftCurrency";
        row->MaximumAmount = 1000;
        row->AssetId = picture;
        return List<Ref<ShopCurrencyAssetRangeRow>>{row};
    };
    ShopCurrencyConfig looks;
    looks.currencyAssets = {{.assetId = "handful"}, {.assetId = "sack"}};
    looks.currencyAssetRangeJson = forAllAmounts("handful"); // used if the backend's choice is unknown
    for (const auto& [wanted, shown] : {std::pair{"sack", "sack"}, {"of_a_newer_version", "handful"}})
    {
        application.Configurations.InitializationConfig->ApplicationConfiguration->ShopCurrencyAssetRanges =
            forAllAmounts(wanted);
        const ShopCurrencyAssetProvider pictures(looks, application);
        EXPECT_EQ(pictures.GetAssetId(*gold, /*amount=*/7), shown);
    }
}

TEST_F(RewardsTest, AnInvalidPresentStopsTheOthers)
{
    const auto goldPresent = std::make_shared<GridRewardCurrencyPresent>();
    goldPresent->Rewards.Add(New<CurrencyData>(gold, 7));
    const auto invalidChest = std::make_shared<GridRewardChestPresent>();
    const ChestCatalogEntry chestWithoutContent;
    invalidChest->Chest = &chestWithoutContent;
    const auto invalidPresent = std::make_shared<GridRewardPresent>(); // contains neither currencies nor a chest

    const int goldBefore = Balance(gold->id);
    EXPECT_THROW(GrantWhatIsOwed({goldPresent, invalidChest}, *player, application), Exception);
    EXPECT_THROW(GrantWhatIsOwed({goldPresent, invalidPresent}, *player, application), Exception);
    EXPECT_EQ(Balance(gold->id), goldBefore) << "The valid present comes first, but is not given either.";
}

TEST_F(RewardsTest, EachPresentIsGivenOnce)
{
    const auto goldPresent = std::make_shared<GridRewardCurrencyPresent>();
    goldPresent->Rewards.Add(New<CurrencyData>(gold, 7));
    const auto chestPresent = std::make_shared<GridRewardChestPresent>();
    chestPresent->Chest = catalogs.ChestsCatalog->dailyChest;

    const int goldBefore = Balance("SoftCurrency");
    GrantWhatIsOwed({goldPresent, chestPresent}, *player, application);
    const int goldAfter = Balance("SoftCurrency");
    EXPECT_GE(goldAfter, goldBefore + 7) << "The chest may also contain gold.";

    GrantWhatIsOwed({goldPresent, chestPresent}, *player, application);
    EXPECT_EQ(Balance("SoftCurrency"), goldAfter);
    EXPECT_EQ(player->NumberOfChestsOpened[catalogs.ChestsCatalog->dailyChest->id], 1);
}

TEST_F(RewardsTest, ACouponMayContainChestsAndCurrencies)
{
    const auto makePresent = [&](const char* type, const std::string& value)
    {
        Tovrask::Plinthor::BackendRewardPack pack;
        pack.Type = type;
        pack.Value = value;
        pack.Amount = 7;
        return GenerateGridRewardPresent(pack, catalogs);
    };
    const ChestCatalogEntry* chest = catalogs.ChestsCatalog->entries.front();
    EXPECT_EQ(dynamic_cast<GridRewardChestPresent&>(*makePresent("SPECIAL", chest->id)).Chest, chest);
    EXPECT_EQ(dynamic_cast<GridRewardCurrencyPresent&>(*makePresent("CURRENCY", "SoftCurrency")).Rewards[0]->Amount, 7);
    EXPECT_THROW(makePresent("CURRENCY", "PrestigePointsCurrency"), NotSupportedException)
        << "A coupon cannot give progress.";
    EXPECT_THROW(makePresent("AVATAR", "SoftCurrency"), NotSupportedException);
}

}
