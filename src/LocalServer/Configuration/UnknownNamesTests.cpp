#include "Tools.Content/Testing/UnknownNames.h"

#include "LocalServer/Testing/LiveGameTest.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOffers.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUpdater.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewards.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

#include <regex>

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon;
using BackendConfigs::CdnItemConfigs;
using Content::Testing::UnknownNames;

struct UnknownNamesTest : Testing::LiveGameTest
{
    UnknownNamesTest()
    {
        ReachPrestige(1000);
        Testing::PublishAllTables(*server);
        purchases.ReadyToDeliverPurchases = true;
    }

    // Returns the places of names in the server's data, such as "VaultConfig.Milestones[2].Reward.Type". Of each list,
    // only one element is returned.
    std::vector<std::string> FindPlacesOfNames()
    {
        const UnknownNames all;
        LoadConfiguration();
        std::map<std::string, std::string> placeByMember;
        for (const std::string& place : all.Places())
            placeByMember.emplace(std::regex_replace(place, std::regex(R"(\[\w+\])"), ""), place);

        std::vector<std::string> places;
        for (const auto& [member, place] : placeByMember)
            places.push_back(place);
        return places;
    }

    // Returns all products that the game sells for money.
    std::set<std::string> ProductsOnSale() const
    {
        std::set<std::string> products;
        for (const auto* product : application.Catalogs.IapsCatalog->entries)
            if (product->id.find(".vault.") != std::string::npos)
                products.insert(product->id);
        for (const auto& pack : application.Configurations.InitializationConfig->StorePacks)
            products.insert(pack->IapId);
        for (const auto& offer : application.Configurations.Get(&CdnItemConfigs::SpecialOffersConfig)->Offers)
            for (const auto& pack : offer->Packs)
                products.insert(pack->IapId);
        return products;
    }

    void BuyEverything()
    {
        for (const std::string& product : ProductsOnSale())
        {
            player->Vault->StoredVaultInterest->ChampionDuplicates = 7; // Otherwise, the vault would be empty.
            activity.Tell("_OnBuyComplete", Format(R"({{"id": "{0}", "transactionId": ""}})", product));
        }
        Advance(0.1);
        const std::string confirmed = activity.TakeCalls();
        for (const std::string& product : ProductsOnSale())
            EXPECT_NE(confirmed.find(product), std::string::npos) << product << " was paid, but not delivered.";
    }

    void EndEveryRound()
    {
        const auto tournament = New<Data::TournamentData>("1", New<Data::TournamentParametersData>());
        player->Tournaments = {tournament};
        for (int round = 1; round <= 10; round++)
        {
            tournament->NumberOfCurrentRound = round + 1;
            Tovrask::FixedPoint::Random random(round);
            const Logic::BattleRewardList rounds(application.Configurations.Get(&CdnItemConfigs::BattleRewardList));
            EXPECT_EQ(Logic::GenerateBattleRewards(*player, application, rounds, random).size(), 3u)
                << "After round " << round << ", the player chooses from three rewards.";
        }
        player->Tournaments.Clear();
    }

    void OpenEveryChest()
    {
        for (const auto* chest : application.Catalogs.ChestsCatalog->entries)
        {
            Logic::GetChestOfferData(*player, *chest, application);
            Logic::GenerateChestRewards(*player, application, *chest);
        }
    }

    void GetUpgradePrices()
    {
        for (const auto* hero : application.Catalogs.HeroesCatalog->entries)
            Logic::HeroUpgrader(player, application).GetCharacterUpgradePrice(*hero);
    }

    void StartDungeon()
    {
        player->Events->DungeonEvent = nullptr;
        Logic::EventsUpdater(application, user).Reset();
        EXPECT_TRUE(player->Events->DungeonEvent);
    }

    Tovrask::Native::AndroidInterface::Testing::FakeActivity activity;
    Tovrask::Nimbrel::StorePlugin store;
    Logic::InAppPurchaseHandlerFactory purchases{application, user, store};
};

// The server may be newer than the game. Its tables may then contain names that the game does not know.
TEST_F(UnknownNamesTest, AnUnknownNameStopsNeitherRulesNorPurchases)
{
    const std::vector<std::string> places = FindPlacesOfNames();
    EXPECT_GT(places.size(), 100u) << "Most names in the server's tables were not found.";
    for (const std::string& place : places)
    {
        SCOPED_TRACE(place);
        const UnknownNames unknown(place); // replaces the name at this place
        LoadConfiguration();
        EXPECT_NO_THROW(BuyEverything());
        EXPECT_NO_THROW(EndEveryRound());
        EXPECT_NO_THROW(OpenEveryChest());
        EXPECT_NO_THROW(GetUpgradePrices());
        EXPECT_NO_THROW(StartDungeon());
        EXPECT_EQ(reports, std::vector<std::string>());
        reports.clear();
    }
}

}

}
