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

// The player has all champions and heroes.
struct CollectorTest : Testing::LiveGameTest
{
    CollectorTest()
    {
        Random::SetSeed(1);
        ReachPrestige(100'000);
        application.Configurations.CdnItemConfigs->SpecialOffersConfig->ShowAll = true;
    }

    // After this call, only the exceptions need cards. All other characters have the highest level.
    void ReachHighestLevels(const std::set<const CatalogEntry*>& exceptions = {})
    {
        const int highestChampionLevel =
            CharacterUpgradePriceList::OfChampions(application.Configurations).GetMaxLevel();
        for (const auto* entry : application.Catalogs.ChampionsCatalog->entries)
            SetChampionLevel(*player, entry->id, exceptions.contains(entry) ? 40 : highestChampionLevel);
        const int highestHeroLevel = CharacterUpgradePriceList::OfHeroes(application.Configurations).GetMaxLevel();
        for (const auto* entry : application.Catalogs.HeroesCatalog->entries)
            SetHeroLevel(*player, entry->id, exceptions.contains(entry) ? 5 : highestHeroLevel);
    }

    void GiveAllMissingCardsButOne(const ICharacterCatalogEntry& character)
    {
        const int missing = GetMissingDuplicates(*player, application, character);
        application.Banker.GiveCurrency({character.upgradeCurrency, missing - 1});
    }

    // Draws the special offers anew. Returns the characters whose cards are part of an offer.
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

    // Draws the offers so often that each character that can be on sale appears.
    std::set<const CatalogEntry*> GetCharactersOnSaleInTwentyDraws()
    {
        std::set<const CatalogEntry*> characters;
        for (int draw = 0; draw < 20; ++draw)
            characters.merge(GetCharactersOnSale());
        return characters;
    }

    // The only pack of this offer contains the cards of a hero.
    std::shared_ptr<const BundleSpecialOfferData> TryGetHeroOffer()
    {
        return std::dynamic_pointer_cast<const BundleSpecialOfferData>(
            SpecialOffersProvider(application, *player).TryGetAvailableOffer("hero_bundle"));
    }

    // Returns the ids of all quests that are drawn in twenty weeks.
    std::set<std::string> DrawQuests()
    {
        std::set<std::string> ids;
        const QuestsGenerator quests(application, user);
        const auto config = application.Configurations.Get(&CdnItemConfigs::QuestsConfig);
        for (int week = 0; week < 20; ++week)
            for (const auto& groups : {config->DailyQuestGroups, config->WeeklyQuestsGroups, config->GuildQuestsGroups})
                for (const auto& quest : quests.GenerateRandomQuests(groups, static_cast<int>(groups.size())))
                    ids.insert(quest->Id);
        return ids;
    }

    const ChampionCatalogEntry& champion = *application.Catalogs.ChampionsCatalog->entries[3];
    const HeroCatalogEntry& hero = *application.Catalogs.HeroesCatalog->entries[2];
    const HeroCatalogEntry& otherHero = *application.Catalogs.HeroesCatalog->entries[1];
};

}

TEST_F(CollectorTest, OffersContainOnlyCardsThatThePlayerNeeds)
{
    ReachHighestLevels();
    EXPECT_TRUE(GetCharactersOnSale().empty());

    ReachHighestLevels(/*exceptions=*/{&champion, &hero});
    for (int draw = 0; draw < 5; ++draw) // The cards are drawn at random.
        EXPECT_EQ(GetCharactersOnSale(), (std::set<const CatalogEntry*>{&champion, &hero}));
}

TEST_F(CollectorTest, APaidPackHasItsGoodsEvenIfNoCardsAreNeeded)
{
    ReachHighestLevels();
    EXPECT_FALSE(TryGetHeroOffer()) << "The pack is no longer for sale, but the player may have paid for it already.";
    const SpecialOfferPackData paidPack =
        SpecialOffersProvider(application, *player).GetPackData("com.fennickworks.glimmerfall.special_offers.pack_020");
    EXPECT_FALSE(paidPack.Rewards.empty());
}

TEST_F(CollectorTest, OffersSkipAHeroThatNeedsOneCard)
{
    ReachHighestLevels(/*exceptions=*/{&hero, &otherHero});
    EXPECT_TRUE(GetCharactersOnSaleInTwentyDraws().contains(&otherHero)) << "This hero needs many cards.";

    GiveAllMissingCardsButOne(otherHero);
    EXPECT_FALSE(GetCharactersOnSaleInTwentyDraws().contains(&otherHero)) << "All cards but one would be lost.";
}

TEST_F(CollectorTest, TheVaultGivesOnlyCardsThatThePlayerNeeds)
{
    ReachHighestLevels(/*exceptions=*/{&champion, &hero});
    GiveAllMissingCardsButOne(champion);
    GiveAllMissingCardsButOne(hero);

    LootRewardCatalogEntry vault;
    vault.backendId = "VaultLoot";
    const RarityRows rarities = GetLootRarityRows(application, vault);
    const LootRewardGenerator loot(*player, application);
    for (int draw = 0; draw < 5; ++draw) // The cards are drawn at random.
    {
        EXPECT_EQ(loot.GenerateRandomCharacter(CurrencyType::Champion, rarities), &champion);
        EXPECT_EQ(loot.GenerateRandomCharacter(CurrencyType::Hero, rarities), &hero);
    }
}

TEST_F(CollectorTest, TheBattlePassGivesOnlyCardsThatThePlayerNeeds)
{
    ReachHighestLevels(/*exceptions=*/{&champion, &hero});
    player->BattlePass = nullptr;
    TryActivateNewBattlePass(*player, application, application.Banker);
    std::set<const CatalogEntry*> characters;
    for (const auto& rewards : {player->BattlePass->FreeRewards, player->BattlePass->PremiumRewards})
        for (const auto& reward : rewards)
        {
            if (const auto* championCards = dynamic_cast<const ChampionBattlePassRewardData*>(reward.Get()))
                characters.insert(championCards->Champion);
            if (const auto* heroCards = dynamic_cast<const HeroBattlePassRewardData*>(reward.Get()))
                characters.insert(heroCards->Hero);
        }
    EXPECT_EQ(characters, (std::set<const CatalogEntry*>{&champion, &hero}));
}

TEST_F(CollectorTest, ASoldOutPackStaysVisibleUntilItsOfferEnds)
{
    ReachHighestLevels(/*exceptions=*/{&hero});
    const auto offer = TryGetHeroOffer();
    ASSERT_TRUE(offer);
    const SpecialOfferPackData& pack = offer->Packs[0];
    for (int purchase = 0; purchase < pack.Limit; ++purchase)
        SetSpecialOfferPackPurchased(*player->SpecialOffers, *offer, pack.Iap->id);
    ReachHighestLevels(); // The player has used the cards of the pack.
    const auto soldOutOffer = TryGetHeroOffer();
    ASSERT_TRUE(soldOutOffer);
    ASSERT_EQ(soldOutOffer->Packs.size(), 1u);
    EXPECT_TRUE(soldOutOffer->Packs[0].IsSoldOut());

    PassTime(TimeSpan::FromDays(4)); // The offer ends after three days.
    EXPECT_FALSE(TryGetHeroOffer()) << "The offer does not start again, because no hero needs cards.";
}

TEST_F(CollectorTest, MysteryItemsAreUselessIfNoCharacterNeedsCards)
{
    const MysteryItemBonusPackBackendConfig mysteryItem;
    ReachHighestLevels(/*exceptions=*/{&hero});
    EXPECT_FALSE(IsMysteryItemOfUse(mysteryItem, CurrencyType::Champion, *player, application));
    EXPECT_TRUE(IsMysteryItemOfUse(mysteryItem, CurrencyType::Hero, *player, application));

    ReachHighestLevels();
    EXPECT_FALSE(IsMysteryItemOfUse(mysteryItem, CurrencyType::Hero, *player, application));
}

TEST_F(CollectorTest, DailyDealsOfferTheSameGoodsAtMostTwice)
{
    ReachHighestLevels(); // Without deals for cards, there are only a few different goods.
    std::map<const CatalogEntry*, int> deals;
    for (const auto& deal :
        GenerateDailyDeals(*player, application, server->Authored<LeaguesOrderConfig>("settings/LeaguesOrder")))
    {
        if (const auto* chest = dynamic_cast<const ChestDailyDealData*>(deal.Get()))
            ++deals[chest->Chest];
        else
            ++deals[As<const CurrencyDailyDealData>(deal.Get())->Reward->Entry];
    }
    EXPECT_FALSE(deals.empty());
    for (const auto& [goods, count] : deals)
        EXPECT_LE(count, 2) << goods->id;
}

TEST_F(CollectorTest, QuestsForLevelsAreDrawnOnlyIfLevelsAreLeft)
{
    ReachHighestLevels(/*exceptions=*/{&champion, &hero});
    EXPECT_TRUE(DrawQuests().contains("UpgradeAny"));

    ReachHighestLevels();
    for (const std::string& quest : DrawQuests())
    {
        EXPECT_FALSE(quest.starts_with("Upgrade")) << quest;
        EXPECT_NE(quest, "SpendGold") << "Gold is mostly spent on levels.";
    }
}

TEST_F(CollectorTest, UselessCardsBecomeGold)
{
    ReachHighestLevels();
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
    stored.HeroDuplicates = stored.ChampionDuplicates = 0; // The vault is full of gold and gems, but has no cards.
    ReachHighestLevels();
    EXPECT_FLOAT_EQ(GetVaultProgress(stored, *player, application), 1);

    ReachHighestLevels(/*exceptions=*/{&hero});
    EXPECT_NEAR(GetVaultProgress(stored, *player, application), 2 / 3., 0.01)
        << "Gold, gems and hero cards are a third of the vault each.";
}

}
