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

    // After this call, these two characters need cards. All others still have the highest level.
    void LowerLevels()
    {
        SetChampionLevel(*player, champion.id, 40);
        SetHeroLevel(*player, hero.id, 5);
    }

    const ChampionCatalogEntry& champion = *application.Catalogs.ChampionsCatalog->entries[3];
    const HeroCatalogEntry& hero = *application.Catalogs.HeroesCatalog->entries[2];
};

}

TEST_F(CollectorTest, OffersContainOnlyCardsThatThePlayerNeeds)
{
    EXPECT_TRUE(GetCharactersOnSale().empty());
    const SpecialOfferPackData packWithCards =
        SpecialOffersProvider(application, *player).GetPackData("com.fennickworks.glimmerfall.special_offers.pack_020");
    EXPECT_FALSE(packWithCards.Rewards.empty()) << "The player may have paid for this pack already.";

    LowerLevels();
    for (int time = 0; time < 5; ++time) // The cards are drawn at random.
        EXPECT_EQ(GetCharactersOnSale(), (std::set<const CatalogEntry*>{&champion, &hero}));
}

TEST_F(CollectorTest, OffersSkipAHeroThatNeedsOneCard)
{
    const HeroCatalogEntry& nearlyDone = *application.Catalogs.HeroesCatalog->entries[1];
    LowerLevels();
    SetHeroLevel(*player, nearlyDone.id, 5);
    application.Banker.GiveCurrency(
        {nearlyDone.upgradeCurrency, GetMissingDuplicates(*player, application, nearlyDone) - 1});
    for (int time = 0; time < 5; ++time) // The cards are drawn at random.
        EXPECT_FALSE(GetCharactersOnSale().contains(&nearlyDone)) << "All cards but one would be lost.";
}

TEST_F(CollectorTest, TheVaultGivesOnlyCardsThatThePlayerNeeds)
{
    LowerLevels();
    LootRewardCatalogEntry vault;
    vault.backendId = "VaultLoot";
    const RarityRows rarities = GetLootRarityRows(application, vault);
    const LootRewardGenerator loot(*player, application);
    for (int time = 0; time < 5; ++time) // The cards are drawn at random.
    {
        EXPECT_EQ(loot.GenerateRandomCharacter(CurrencyType::Champion, rarities), &champion);
        EXPECT_EQ(loot.GenerateRandomCharacter(CurrencyType::Hero, rarities), &hero);
    }
}

TEST_F(CollectorTest, TheBattlePassGivesOnlyCardsThatThePlayerNeeds)
{
    LowerLevels();
    player->BattlePass = nullptr;
    TryActivateNewBattlePass(*player, application, application.Banker);
    for (const auto& reward : player->BattlePass->FreeRewards)
        if (const auto* cards = dynamic_cast<const ChampionBattlePassRewardData*>(reward.Get()))
            EXPECT_EQ(cards->Champion, &champion);
}

TEST_F(CollectorTest, ASoldOutPackStaysVisibleUntilItsOfferEnds)
{
    LowerLevels();
    SpecialOffersProvider offers(application, *player);
    const auto getPacks = [&] { return As<BundleSpecialOfferData>(offers.TryGetAvailableOffer("hero_bundle"))->Packs; };
    const SpecialOfferPackData pack = getPacks()[0];
    for (int time = 0; time < pack.Limit; ++time)
        SetSpecialOfferPackPurchased(*player->SpecialOffers, *offers.TryGetAvailableOffer("hero_bundle"), pack.Iap->id);
    // With the cards of the pack, the hero reaches the highest level. So the player needs no more cards.
    SetHeroLevel(*player, hero.id, CharacterUpgradePriceList::OfHeroes(application.Configurations).GetMaxLevel());
    ASSERT_EQ(getPacks().size(), 1u) << "The shop also shows packs that the player has bought.";
    EXPECT_TRUE(getPacks()[0].IsSoldOut());

    PassTime(TimeSpan::FromDays(4)); // The offer ends after three days.
    EXPECT_FALSE(offers.TryGetAvailableOffer("hero_bundle")) << "The player needs no more hero cards.";
}

TEST_F(CollectorTest, MysteryItemsAreUselessIfNoCharacterNeedsCards)
{
    const MysteryItemBonusPackBackendConfig mysteryItem;
    EXPECT_FALSE(IsMysteryItemOfUse(mysteryItem, CurrencyType::Champion, *player, application));
    EXPECT_FALSE(IsMysteryItemOfUse(mysteryItem, CurrencyType::Hero, *player, application));
}

TEST_F(CollectorTest, DailyDealsOfferTheSameGoodsAtMostTwice)
{
    std::map<const CatalogEntry*, int> deals;
    for (const auto& deal :
        GenerateDailyDeals(*player, application, server->Authored<LeaguesOrderConfig>("settings/LeaguesOrder")))
    {
        if (const auto* chest = dynamic_cast<const ChestDailyDealData*>(deal.Get()))
            ++deals[chest->Chest];
        else
            ++deals[As<const CurrencyDailyDealData>(deal.Get())->Reward->Entry];
    }
    for (const auto& [goods, count] : deals)
        EXPECT_LE(count, 2) << goods->id;
}

TEST_F(CollectorTest, NoQuestRequiresMoreLevels)
{
    const QuestsGenerator quests(application, user);
    const auto config = application.Configurations.Get(&CdnItemConfigs::QuestsConfig);
    for (int week = 0; week < 20; ++week) // The quests are drawn at random.
        for (const auto& groups : {config->DailyQuestGroups, config->WeeklyQuestsGroups, config->GuildQuestsGroups})
            for (const auto& quest : quests.GenerateRandomQuests(groups, static_cast<int>(groups.size())))
            {
                EXPECT_FALSE(quest->Id.starts_with("Upgrade")) << quest->Id;
                EXPECT_NE(quest->Id, "SpendGold") << "Gold is mostly spent on levels.";
            }
}

TEST_F(CollectorTest, UselessCardsBecomeGold)
{
    const CurrencyCatalogEntry* gold = application.Catalogs.CurrenciesCatalog->softCurrency;
    const auto present = std::make_shared<GridRewardCurrencyPresent>();
    present->Rewards.Add(New<CurrencyData>(champion.upgradeCurrency, 4));
    const int goldBefore = Balance(gold->id);
    GrantWhatIsOwed({present}, *player, application);
    EXPECT_EQ(present->Rewards[0]->Entry, gold);
    EXPECT_GT(Balance(gold->id), goldBefore);
}

TEST_F(CollectorTest, AVaultIsFullWithoutUselessCards)
{
    VaultInterestData stored = *GetVaultLimits(*application.Configurations.Get(&CdnItemConfigs::VaultConfig));
    stored.HeroDuplicates = stored.ChampionDuplicates = 0; // Only gold and gems are full.
    EXPECT_FLOAT_EQ(GetVaultProgress(stored, *player, application), 1);

    SetHeroLevel(*player, hero.id, 5);
    EXPECT_NEAR(GetVaultProgress(stored, *player, application), 2 / 3., 0.01)
        << "The vault can now also contain hero cards.";
}

}
