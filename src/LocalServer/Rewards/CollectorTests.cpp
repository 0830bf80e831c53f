#include "Base/Random.h"
#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopPopupStateConfigs.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealsGenerator.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestsGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Bravadon.Logic/TokenShop/MysteryItemGenerator.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"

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

// All champions and heroes have the highest level.
struct CollectorTest : Testing::LiveGameTest
{
    CollectorTest()
    {
        Random::SetSeed(1);
        ReachPrestige(100'000);
        for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
            SetChampionLevel(*player, champion->id,
                CharacterUpgradePriceList::OfChampions(application.Configurations).GetMaxLevel());
        for (const auto* hero : application.Catalogs.HeroesCatalog->entries)
            SetHeroLevel(
                *player, hero->id, CharacterUpgradePriceList::OfHeroes(application.Configurations).GetMaxLevel());
        application.Configurations.CdnItemConfigs->SpecialOffersConfig->ShowAll = true;
    }

    // Returns the characters whose cards are part of a special offer.
    std::set<const CatalogEntry*> GetCharactersOnSale()
    {
        std::set<const CatalogEntry*> characters;
        for (const auto& offer : SpecialOffersProvider(application, *player).GetAvailableOffers())
            if (const auto* bundle = dynamic_cast<const BundleSpecialOfferData*>(offer.get()))
                for (const SpecialOfferPackData& pack : bundle->Packs)
                    for (const SpecialOfferRewardData& reward : pack.Rewards)
                        if (dynamic_cast<const ICharacterCatalogEntry*>(reward.Reward))
                            characters.insert(reward.Reward);
        return characters;
    }

    const CurrencyCatalogEntry* const gold = application.Catalogs.CurrenciesCatalog->softCurrency;
};

}

TEST_F(CollectorTest, WhoeverStillNeedsCardsIsDrawn)
{
    const LootRewardGenerator loot(*player, application);
    LootRewardCatalogEntry vault;
    vault.backendId = "VaultLoot";
    const RarityRows rows = GetLootRarityRows(application, vault);
    const ChampionCatalogEntry* champion = application.Catalogs.ChampionsCatalog->entries[3];
    const HeroCatalogEntry* hero = application.Catalogs.HeroesCatalog->entries[2];
    SetChampionLevel(*player, champion->id, 40);
    SetHeroLevel(*player, hero->id, 5);
    for (int time = 0; time < 5; ++time)
    {
        EXPECT_EQ(GetCharactersOnSale(), (std::set<const CatalogEntry*>{champion, hero}));
        EXPECT_EQ(loot.GenerateRandomCharacter(CurrencyType::Champion, rows), champion);
        EXPECT_EQ(loot.GenerateRandomCharacter(CurrencyType::Hero, rows), hero);
    }

    const HeroCatalogEntry& nearlyDone = *application.Catalogs.HeroesCatalog->entries[1];
    SetHeroLevel(*player, nearlyDone.id, 5);
    application.Banker.GiveCurrency(
        {nearlyDone.upgradeCurrency, GetMissingDuplicates(*player, application, nearlyDone) - 1});
    for (int time = 0; time < 5; ++time)
        EXPECT_FALSE(GetCharactersOnSale().contains(&nearlyDone)) << "All cards but one would be lost.";

    player->BattlePass = nullptr;
    TryActivateNewBattlePass(*player, application, application.Banker);
    for (const auto& reward : player->BattlePass->FreeRewards)
        if (const auto* cards = dynamic_cast<const ChampionBattlePassRewardData*>(reward.Get()))
            EXPECT_EQ(cards->Champion, champion);
}

TEST_F(CollectorTest, APackThatMadeItselfUselessStaysInItsOfferAsSoldOut)
{
    const HeroCatalogEntry* hero = application.Catalogs.HeroesCatalog->entries[2];
    SetHeroLevel(*player, hero->id, 5);
    SpecialOffersProvider offers(application, *player);
    const auto getPacks = [&] { return As<BundleSpecialOfferData>(offers.TryGetAvailableOffer("hero_bundle"))->Packs; };
    const SpecialOfferPackData pack = getPacks()[0];
    for (int time = 0; time < pack.Limit; ++time)
        SetSpecialOfferPackPurchased(*player->SpecialOffers, *offers.TryGetAvailableOffer("hero_bundle"), pack.Iap->id);
    SetHeroLevel(*player, hero->id, CharacterUpgradePriceList::OfHeroes(application.Configurations).GetMaxLevel());
    ASSERT_EQ(getPacks().size(), 1u);
    EXPECT_TRUE(getPacks()[0].IsSoldOut());

    PassTime(TimeSpan::FromDays(4));
    EXPECT_FALSE(offers.TryGetAvailableOffer("hero_bundle")) << "The bundle must not be on sale again.";
}

TEST_F(CollectorTest, NobodySellsOrAsksForWhatCannotBeHadAnyMore)
{
    EXPECT_TRUE(GetCharactersOnSale().empty());
    EXPECT_FALSE(SpecialOffersProvider(application, *player)
                     .GetPackData("com.fennickworks.glimmerfall.special_offers.pack_020")
                     .Rewards.empty())
        << "The player may have paid for this pack already.";

    const MysteryItemBonusPackBackendConfig mysteryItem;
    for (const CurrencyType kind : {CurrencyType::Champion, CurrencyType::Hero})
        EXPECT_FALSE(IsMysteryItemOfUse(mysteryItem, kind, *player, application));

    std::map<const CatalogEntry*, int> deals;
    for (const auto& deal :
        GenerateDailyDeals(*player, application, server->Authored<LeaguesOrderConfig>("settings/LeaguesOrder")))
    {
        const auto* chest = dynamic_cast<const ChestDailyDealData*>(deal.Get());
        ++deals[chest ? static_cast<const CatalogEntry*>(chest->Chest)
                      : As<const CurrencyDailyDealData>(deal.Get())->Reward->Entry];
    }
    for (const auto& [goods, count] : deals)
        EXPECT_LE(count, 2) << goods->id;

    const QuestsGenerator quests(application, user);
    const auto config = application.Configurations.Get(&CdnItemConfigs::QuestsConfig);
    for (int week = 0; week < 20; ++week)
        for (const auto& groups : {config->DailyQuestGroups, config->WeeklyQuestsGroups, config->GuildQuestsGroups})
            for (const auto& quest : quests.GenerateRandomQuests(groups, static_cast<int>(groups.size())))
                EXPECT_FALSE(quest->Id.starts_with("Upgrade") || quest->Id == "SpendGold") << quest->Id;
}

TEST_F(CollectorTest, UselessCardsBecomeGoldAndTheVaultIsFullWithoutThem)
{
    const auto present = std::make_shared<GridRewardCurrencyPresent>();
    present->Rewards.Add(New<CurrencyData>(application.Catalogs.ChampionsCatalog->entries.front()->upgradeCurrency, 4));
    const int before = Balance(gold->id);
    GrantWhatIsOwed({present}, *player, application);
    EXPECT_EQ(present->Rewards[0]->Entry, gold);
    EXPECT_GT(Balance(gold->id), before);

    VaultInterestData stored = *GetVaultLimits(*application.Configurations.Get(&CdnItemConfigs::VaultConfig));
    stored.HeroDuplicates = stored.ChampionDuplicates = 0;
    EXPECT_FLOAT_EQ(GetVaultProgress(stored, *player, application), 1);

    SetHeroLevel(*player, application.Catalogs.HeroesCatalog->entries[2]->id, 5);
    EXPECT_NEAR(GetVaultProgress(stored, *player, application), 2 / 3., 0.01);
}

}
