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

    void SetMissingCards(const ICharacterCatalogEntry& character, int missing) const
    {
        player->Currencies.At(character.upgradeCurrency->id)->Balance +=
            GetMissingDuplicates(*player, application, character) - missing;
    }

    const Catalogs& catalogs = application.Catalogs;
    const ChestOpener opener{*player, application, application.Banker};
    const LootRewardGenerator loot{*player, application};
    const LeaguesOrderConfig& leagues = server->Authored<LeaguesOrderConfig>("settings/LeaguesOrder");
};

}

TEST_F(RewardsTest, EveryChestKeepsWhatItsOfferPromisesToBeginnersAndVeterans)
{
    for (const int prestige : {0, 100'000})
    {
        if (prestige > 0)
            ReachPrestige(prestige);
        for (const ChestCatalogEntry* chest : catalogs.ChestsCatalog->entries)
        {
            const ChestOfferData offer = GetChestOfferData(*player, *chest, application);
            const RaritiesCatalogEntry* promised = catalogs.RaritiesCatalog->GetEntry(offer.GuarrentiedCardRarityId);
            for (int roll = 0; roll < 20; roll++)
            {
                int cards = 0;
                int best = -1;
                for (const auto& reward : GenerateChestRewards(*player, application, *chest))
                {
                    if (const ICharacterCatalogEntry* character = TryGetCharacterOfCards(*reward->Entry))
                    {
                        cards += reward->Amount;
                        best = std::max(best, catalogs.RaritiesCatalog->GetIndexOf(*character->rarity));
                    }
                }
                EXPECT_GE(cards, offer.CardsInChest) << chest->id;
                if (promised)
                    EXPECT_GE(best, catalogs.RaritiesCatalog->GetIndexOf(*promised)) << chest->id;
            }
        }
    }
}

TEST_F(RewardsTest, AChestKeepsItsPromiseWhileOneChampionOfTheRarityNeedsCards)
{
    ReachPrestige(100'000);
    const ChestCatalogEntry& chest = Chest("DragonChest");
    const RaritiesCatalogEntry& promised = Need(
        catalogs.RaritiesCatalog->GetEntry(GetChestOfferData(*player, chest, application).GuarrentiedCardRarityId));
    const ICharacterCatalogEntry* inNeed = loot.GetRewardable(CurrencyType::Champion, &promised).front();
    for (const CurrencyType type : {CurrencyType::Champion, CurrencyType::Hero})
        for (const ICharacterCatalogEntry* character : loot.GetRewardable(type))
            if (character != inNeed)
                SetMissingCards(*character, 0);

    int kept = 0;
    for (int i = 0; i < 200; i++)
        kept += std::ranges::any_of(opener.GetCurrencyRewards(chest),
            [&](const auto& reward) { return reward->Entry == inNeed->upgradeCurrency; });
    EXPECT_EQ(kept, 200);
}

TEST_F(RewardsTest, AnOfferCountsTheSameCardsForWhoeverNeedsNone)
{
    const auto countCards = [this] { return GetChestOfferData(*player, Chest("GoldChest"), application).CardsInChest; };
    const int cards = countCards();
    EXPECT_GT(cards, 0);
    for (const CurrencyType type : {CurrencyType::Champion, CurrencyType::Hero})
        for (const ICharacterCatalogEntry* character : loot.GetRewardable(type))
            SetMissingCards(*character, 0);
    EXPECT_EQ(countCards(), cards);
}

TEST_F(RewardsTest, AnOpenedChestGrantsCountsAndQueuesItsCards)
{
    player->HubRewardQueue.clear();
    const std::vector<GridReward> cards = opener.OpenChest(Chest("SilverChest"));

    ASSERT_EQ(cards.size(), 4u);
    for (const GridReward& card : cards)
        EXPECT_EQ(Balance(card.CurrencyData->Id()),
            card.CharacterRewardData ? card.CharacterRewardData->ViewCardBalance : card.CurrencyData->AmountToShow);
    EXPECT_EQ(player->NumberOfChestsOpened.At("SilverChest"), 1);

    const auto flying = GetHubRewards(*player);
    EXPECT_EQ(As<HubCurrencyReward>(flying.front().get())->CurrencyType, CurrencyType::Basic);
    EXPECT_EQ(As<HubCurrencyReward>(flying.back().get())->CurrencyType, CurrencyType::Hero);
    EXPECT_EQ(GetDungeonHubRewards(*player).size(), 1u);
}

TEST_F(RewardsTest, ChestsThatWereRolledTogetherCountTheCardsOfThoseOpenedBefore)
{
    const ChestCatalogEntry& chest = Chest("GoldChest");
    std::vector<List<Ref<CurrencyData>>> rolled;
    for (int i = 0; i < 6; i++)
        rolled.push_back(GenerateChestRewards(*player, application, chest));
    for (const auto& rewards : rolled)
        for (const GridReward& card : opener.OpenChest(chest, rewards))
            if (card.CharacterRewardData)
                EXPECT_EQ(card.CharacterRewardData->ViewCardBalance, Balance(card.CurrencyData->Id()));
}

TEST_F(RewardsTest, CardsStopAtTheHighestLevelAndThenBecomeCoins)
{
    const ICharacterCatalogEntry& champion = *loot.GetRewardable(CurrencyType::Champion).front();
    const CurrencyCatalogEntry* coins = catalogs.CurrenciesCatalog->softCurrency;
    const int coinsForACard =
        CoinReplacementAmountList(application.Configurations.Get(&CdnItemConfigs::CoinReplacementAmountList))
            .GetAmountByRarityId(champion.rarity->backendId);
    const std::tuple<int, const CurrencyCatalogEntry*, int> cases[] = {
        {10, champion.upgradeCurrency, 8},
        {5, champion.upgradeCurrency, 5},
        {0, coins, 8 * coinsForACard},
    };
    for (const auto& [missing, currency, amount] : cases)
    {
        SetMissingCards(champion, missing);
        const auto reward = New<CurrencyData>(champion.upgradeCurrency, 8);
        ConvertExtraDuplicatesToReplacementCurrency(*player, application, {reward}, *coins);
        EXPECT_EQ(reward->Entry, currency) << missing;
        EXPECT_EQ(reward->Amount, amount) << missing;
    }
}

TEST_F(RewardsTest, AFaultyPackOfAGiftCostsNoOther)
{
    const int coins = Balance("SoftCurrency");
    AdjusterRewardClaimer(*player, application, application.Banker)
        .Claim({{"CURRENCY", "unknown", 1}, {"SPECIAL", "WoodenChest", 1}, {"CURRENCY", "SoftCurrency", 1000}});

    EXPECT_GT(Balance("SoftCurrency"), coins + 1000);
    EXPECT_FALSE(player->NumberOfChestsOpened.Contains("WoodenChest"));
    EXPECT_EQ(std::exchange(reports, {}).size(), 1u);
}

TEST_F(RewardsTest, AGiftOfSeveralChestsGivesThemAll)
{
    const int coins = Balance("SoftCurrency");
    AdjusterRewardClaimer(*player, application, application.Banker).Claim({{"SPECIAL", "WoodenChest", 3}});
    EXPECT_GE(Balance("SoftCurrency"), coins + 3 * 30); // A wooden chest contains 30 to 60 coins.
}

TEST_F(RewardsTest, DailyDealsFillTheirSlotsEvenWhenNoCardIsNeeded)
{
    ReachPrestige(100'000);
    const auto deals = GenerateDailyDeals(*player, application, leagues);
    ASSERT_EQ(deals.size(), 6u);
    EXPECT_TRUE(dynamic_cast<HeroDailyDealData*>(deals[1].Get()));
    EXPECT_TRUE(dynamic_cast<ChampionDailyDealData*>(deals[2].Get()));

    for (const CurrencyType type : {CurrencyType::Champion, CurrencyType::Hero})
        for (const ICharacterCatalogEntry* character : loot.GetRewardable(type))
            SetMissingCards(*character, 0);
    const auto withoutCards = GenerateDailyDeals(*player, application, leagues);
    EXPECT_EQ(withoutCards.size(), 6u);
    for (const auto& deal : withoutCards)
        if (const auto* currency = dynamic_cast<CurrencyDailyDealData*>(deal.Get()))
            EXPECT_EQ(currency->Reward->Entry->type, CurrencyType::Basic);
}

TEST_F(RewardsTest, ADealRoundsItsAmountUpAndItsPriceDownInSinglePrecision)
{
    const auto row = ReadJson<DailyDealRow>(R"({"Slot": "Flex", "Weight": 1, "MinimumAmount": 11, "MaximumAmount": 11,
        "Reward": {"Id": "SoftCurrency"}, "PriceCurrencyBackendId": "PremiumCurrency", "PricePerAmount": 0.35})",
        {.memberNames = true});
    application.Configurations.CdnItemConfigs->DailyDealsLoot = {row};

    const Ref<DailyDealData> deal = GenerateDailyDeals(*player, application, leagues).front();
    EXPECT_EQ(As<CurrencyDailyDealData>(deal.Get())->Reward->Amount, 20);
    EXPECT_EQ(deal->Price->Amount, 7);
}

TEST_F(RewardsTest, TheShopAndTheTrackCanMakeAllThatIsAuthored)
{
    const BackendInitializationConfig& backend = *application.Configurations.InitializationConfig;
    EXPECT_EQ(GetAvailableBonusPacks(application).size(), backend.BonusPacks.size());
    EXPECT_EQ(GetAvailablePurchasePacks(application).size(), backend.StorePacks.size());
    EXPECT_FALSE(GenerateRewardTrack(*player, application, 0).empty());

    ReachPrestige(100'000);
    EXPECT_FALSE(GenerateRewardTrack(*player, application, 100'000).empty());

    application.StoreInfo.StoreIapPacks.clear();
    EXPECT_TRUE(GetAvailablePurchasePacks(application).empty());
}

TEST_F(RewardsTest, OnlyAFeaturedMysteryItemGivesALockedCharacter)
{
    LootRewardCatalogEntry heroes;
    heroes.id = heroes.backendId = "MysteryHero";
    ShopMysteryItemPopupStateConfig config;
    config.mysteryHeroLootRewardCatalogEntry = &heroes;
    const HeroCatalogEntry* locked = catalogs.HeroesCatalog->entries.back();
    MysteryItemBonusPackBackendConfig pack;
    pack.Rewards.Add(New<SpecialOfferRewardConfig>());
    pack.Rewards[0]->Id = locked->id;

    pack.FeaturedItemRollChance = 1;
    EXPECT_EQ(RollForCharacter(pack, config, *player, application), locked);
    pack.FeaturedItemRollChance = 0;
    EXPECT_NE(&Need(RollForCharacter(pack, config, *player, application)), locked);
}

TEST_F(RewardsTest, TheDailyChestStartsEmptyAndFillsAtTwentyPoints)
{
    const CurrencyCatalogEntry& points = *catalogs.CurrenciesCatalog->dailyChestCurrency;
    application.Banker.GiveCurrency({&points, 7});
    player->DailyChest = nullptr;
    const DailyChestHelper chest(points, *player, application.Banker);

    application.Banker.GiveCurrency({&points, 19});
    EXPECT_EQ(chest.GetShopChestMode(), ShopBattleChestMode::InProgress);
    application.Banker.GiveCurrency({&points, 1});
    EXPECT_EQ(chest.GetShopChestMode(), ShopBattleChestMode::Claimable);
    player->DailyChest->CanCollect = false;
    EXPECT_EQ(chest.GetShopChestMode(), ShopBattleChestMode::Cooldown);
}

TEST_F(RewardsTest, TheVaultEarnsInterestOnceIntroducedAndNotThroughTheNoVaultBanker)
{
    const CurrencyData coins(catalogs.CurrenciesCatalog->softCurrency, 100);
    const VaultConfig& config = SetTable(&CdnItemConfigs::VaultConfig, R"({"Enabled": true, "Gems": {}, "Vizodiz": {},
        "Champions": {}, "Coins": {"GainRatio": 7, "SpendRatio": 10, "MaxAmount": 10}})");
    application.Banker.GiveCurrency(coins);
    application.OnboardingContext.UnlockVaultEntryPoint();
    NoVaultBanker(application.Banker).GiveCurrency(coins);
    application.Banker.GiveCurrency(coins);
    EXPECT_EQ(ComputeUnpaidInterest(*player->Vault, config)->SoftCurrency, 7);

    application.Banker.TryTakeCurrency({coins.Entry, 150});
    EXPECT_EQ(ComputeUnpaidInterest(*player->Vault, config)->SoftCurrency, 15);
    EXPECT_EQ(player->Vault->StoredVaultInterest->SoftCurrency, 10);
}

TEST_F(RewardsTest, AFailingListenerCostsTheBuyerNothing)
{
    const CurrenciesCatalog& currencies = *catalogs.CurrenciesCatalog;
    application.Banker.GiveCurrency({currencies.premiumCurrency, 5});
    const int coins = Balance("SoftCurrency");
    const Subscription failing =
        application.Banker.OnCurrencyChange.Subscribe([](const CurrencyChange&) { throw IoException("no tracker"); });

    EXPECT_TRUE(SoftCurrencyOfferBuyHandler(application.Banker, New<CurrencyData>(currencies.premiumCurrency, 5),
        New<CurrencyData>(currencies.softCurrency, 100))
                    .BuyPack());
    EXPECT_EQ(Balance("SoftCurrency"), coins + 100);
    EXPECT_EQ(std::exchange(reports, {}).size(), 2u);
}

// A table of the server may lack the amount.
TEST_F(RewardsTest, AnOfferThatGivesNothingCostsNothing)
{
    const CurrenciesCatalog& currencies = *catalogs.CurrenciesCatalog;
    application.Banker.GiveCurrency({currencies.premiumCurrency, 5});
    const int gems = Balance(currencies.premiumCurrency->id);
    const auto price = New<CurrencyData>(currencies.premiumCurrency, 5);
    const auto noGold = New<CurrencyData>(currencies.softCurrency, 0);
    const CurrencyData noCards(Need(catalogs.ChampionsCatalog->GetEntry("ForestAssassin")).upgradeCurrency, 0);

    EXPECT_THROW(SoftCurrencyOfferBuyHandler(application.Banker, price, noGold).BuyPack(), ArgumentException);
    EXPECT_THROW(TryBuyCards(*player, application, noCards, *price), ArgumentException);
    EXPECT_EQ(Balance(currencies.premiumCurrency->id), gems);
}

TEST_F(RewardsTest, ALevelWithoutASecondPriceCostsOnlyCards)
{
    const auto prices = ReadJson<List<Ref<CharacterUpgradePriceListRow>>>(
        R"([{"Level": 2, "Currency": "tokens", "Common": 4, "Rare": 4, "Legendary": 4}])", {.memberNames = true});
    ChampionUpgrader upgrader(
        player, CharacterUpgradePriceList(prices), *catalogs.CurrenciesCatalog, application.Banker);
    const ChampionCatalogEntry& champion = Need(catalogs.ChampionsCatalog->GetEntry("ForestAssassin"));
    ClaimReward(*player, application.Banker, {champion.upgradeCurrency, 9});
    application.Banker.TakeAllCurrency(catalogs.CurrenciesCatalog->softCurrency->id);
    const auto quest = New<UpgradeCharacterGameTaskData>();
    quest->Amount = 9;
    player->Quests->DailyQuests = {quest};

    EXPECT_TRUE(upgrader.CanUpgradeCharacter(champion));
    EXPECT_TRUE(upgrader.TryUpgradeCharacter(champion));
    EXPECT_FALSE(upgrader.TryUpgradeCharacter(champion)) << "The champion has the highest level.";
    EXPECT_EQ(quest->Count, 1);
    EXPECT_EQ(upgrader.GetCharacterLevel(champion.id), 2);
    EXPECT_EQ(Balance(champion.upgradeCurrency->id), 5);

    prices[0]->Level = 3;
    prices[0]->Common = prices[0]->Rare = prices[0]->Legendary = -4;
    EXPECT_FALSE(upgrader.CanUpgradeCharacter(champion)) << "A negative price is not valid.";
    EXPECT_FALSE(upgrader.GetCharacterUpgradePrice(champion));
}

TEST_F(RewardsTest, AnAmountOutsideAllRangesGetsTheNearestPicture)
{
    application.Configurations.InitializationConfig = nullptr;
    ShopCurrencyConfig looks;
    looks.currencyAssetRangeJson = ReadJson<List<Ref<ShopCurrencyAssetRangeRow>>>(R"([
        {"currency": "SoftCurrency", "minA": 1, "maxA": 99, "assetId": "handful"},
        {"currency": "SoftCurrency", "minA": 100, "maxA": 499, "assetId": "sack"}])");
    const ShopCurrencyAssetProvider pictures(looks, application);
    for (const auto& [amount, picture] : {std::pair{99, "handful"}, {100, "sack"}, {500, "sack"}})
        EXPECT_EQ(pictures.GetAssetId(*catalogs.CurrenciesCatalog->softCurrency, amount), picture);
    EXPECT_EQ(std::exchange(reports, {}).size(), 1u);
}

TEST_F(RewardsTest, TheBackendChoosesThePicturesOfPacksUnlessThisVersionLacksOne)
{
    const auto forAll = [](const std::string& picture)
    {
        const auto row = New<ShopCurrencyAssetRangeRow>();
        row->CurrencyBackendId = "SoftCurrency";
        row->MaximumAmount = 1000;
        row->AssetId = picture;
        return List<Ref<ShopCurrencyAssetRangeRow>>{row};
    };
    ShopCurrencyConfig looks;
    looks.currencyAssets = {{.assetId = "handful"}, {.assetId = "sack"}};
    looks.currencyAssetRangeJson = forAll("handful");
    for (const auto& [offered, shown] : {std::pair{"sack", "sack"}, {"of_a_newer_version", "handful"}})
    {
        application.Configurations.InitializationConfig->ApplicationConfiguration->ShopCurrencyAssetRanges =
            forAll(offered);
        const ShopCurrencyAssetProvider pictures(looks, application);
        EXPECT_EQ(pictures.GetAssetId(*catalogs.CurrenciesCatalog->softCurrency, 7), shown);
    }
}

TEST_F(RewardsTest, PresentsAreGivenTogetherOrNotAtAll)
{
    const auto gold = std::make_shared<GridRewardCurrencyPresent>();
    gold->Rewards.Add(New<CurrencyData>(catalogs.CurrenciesCatalog->softCurrency, 7));
    const auto chest = std::make_shared<GridRewardChestPresent>();
    const ChestCatalogEntry empty;
    chest->Chest = &empty;
    const int before = Balance("SoftCurrency");
    EXPECT_THROW(GrantWhatIsOwed({gold, chest}, *player, application), Exception);
    EXPECT_THROW(GrantWhatIsOwed({gold, std::make_shared<GridRewardPresent>()}, *player, application), Exception);
    EXPECT_EQ(Balance("SoftCurrency"), before);

    chest->Chest = catalogs.ChestsCatalog->dailyChest;
    for (int time = 0; time < 2; ++time)
        GrantWhatIsOwed({gold, chest}, *player, application);
    EXPECT_GE(Balance("SoftCurrency"), before + 7);
    EXPECT_EQ(player->NumberOfChestsOpened[catalogs.ChestsCatalog->dailyChest->id], 1);
}

TEST_F(RewardsTest, ACouponPresentsChestsAndCurrenciesButNoPrestige)
{
    const auto present = [&](const char* type, const std::string& value)
    {
        Tovrask::Plinthor::BackendRewardPack pack;
        pack.Type = type;
        pack.Value = value;
        pack.Amount = 7;
        return GenerateGridRewardPresent(pack, catalogs);
    };
    const ChestCatalogEntry* chest = catalogs.ChestsCatalog->entries.front();
    EXPECT_EQ(dynamic_cast<GridRewardChestPresent&>(*present("SPECIAL", chest->id)).Chest, chest);
    EXPECT_EQ(dynamic_cast<GridRewardCurrencyPresent&>(*present("CURRENCY", "SoftCurrency")).Rewards[0]->Amount, 7);
    EXPECT_THROW(present("CURRENCY", "PrestigePointsCurrency"), NotSupportedException);
    EXPECT_THROW(present("AVATAR", "SoftCurrency"), NotSupportedException);
}

}
