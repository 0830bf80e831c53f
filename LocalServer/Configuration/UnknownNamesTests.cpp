#include "LocalServer/Testing/LiveGameTest.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tools/Content/Testing/UnknownNames.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

#include <regex>

namespace LocalServer
{
namespace
{
using namespace Base;
using namespace Tovrask::Bravadon;
using Content::Testing::UnknownNames;

struct UnknownNamesTest : Testing::LiveGameTest
{
    // All for which the game would take money.
    std::set<std::string> ProductsOnSale() const
    {
        std::set<std::string> products;
        for (const auto* product : application.Catalogs.IapsCatalog->entries)
            if (product->id.find(".vault.") != std::string::npos)
                products.insert(product->id);
        for (const auto& pack : application.Configurations.InitializationConfig->StorePacks)
            products.insert(pack->IapId);
        for (const auto& offer :
            application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SpecialOffersConfig)->Offers)
            for (const auto& pack : offer->Packs)
                products.insert(pack->IapId);
        return products;
    }
};

TEST_F(UnknownNamesTest, WhateverIsSoldIsDelivered)
{
    Tovrask::Native::AndroidInterface::Testing::FakeActivity activity;
    Tovrask::Nimbrel::StorePlugin store;
    Logic::InAppPurchaseHandlerFactory purchases{application, user, store};
    purchases.ReadyToDeliverPurchases = true;
    ReachPrestige(1000);
    Testing::PublishAllTables(*server);

    std::map<std::string, std::string> places; // One for each member, wherever in its lists it stands.
    {
        const UnknownNames all;
        LoadConfiguration();
        for (const std::string& place : all.Places())
            places.emplace(std::regex_replace(place, std::regex(R"(\[\d+\])"), ""), place);
    }
    EXPECT_GT(places.size(), 100u);
    for (const auto& [member, place] : places)
    {
        const UnknownNames unknown(place);
        LoadConfiguration();
        for (const std::string& product : ProductsOnSale())
            activity.Tell("_OnBuyComplete", Format(R"({{"id": "{0}", "transactionId": ""}})", product));
        Advance(0.1);
        const std::string confirmed = activity.TakeCalls();
        for (const std::string& product : ProductsOnSale())
            EXPECT_NE(confirmed.find(product), std::string::npos) << product << " without " << place;
        for (const std::string& report : std::exchange(reports, {}))
            ADD_FAILURE() << report << " without " << place;
    }
}
}
}
