#include "LocalDevice/Surroundings.h"

#include "Host/BuildSettings.h"
#include "Host/Platform.h"
#include "LocalDevice/PurchaseDialog.h"
#include "LocalServer/AuthoredConfiguration.h"
#include "LocalServer/GameServer.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"

namespace LocalDevice
{

using namespace Tovrask;
using namespace Tovrask::Bravadon;

namespace
{

const AssetReference ServerTables("server/Tables");
const AssetReference ServerConfiguration("server/Configuration");
const AssetReference StoreProducts("store/Products");

std::unique_ptr<LocalServer::GameServer> MakeServer(Host::Platform& platform)
{
    if (!Host::BuildSettings::Current().serverAddress.empty())
        return nullptr;

    auto& assets = AssetBundles::BundleResources::Current();
    auto server = std::make_unique<LocalServer::GameServer>(*platform.files);
    OfferAuthoredConfiguration(*server, *assets.LoadAsset<BackendConfigs::CdnItemConfigs>(ServerTables),
        *assets.LoadAsset<BackendConfigs::BackendInitializationConfig>(ServerConfiguration));
    return server;
}

LocalCompanionSettings CompanionSettings(const LocalServer::GameServer* server, std::string deepLink)
{
    const auto products = AssetBundles::BundleResources::Current().LoadAsset<Store::StoreProducts>(StoreProducts);
    return {
        .serverAddress = server ? server->Address() : Host::BuildSettings::Current().serverAddress,
        .deepLink = std::move(deepLink),
        .products = *products,
        .showPurchaseDialog = [](const Store::StoreProduct& product, PurchaseDialog::Answer answer)
        { return std::make_shared<PurchaseDialog>(product, std::move(answer)); },
    };
}

}

Surroundings::Surroundings(Host::Platform& platform, std::string deepLink)
    : server(MakeServer(platform)), companion(platform, CompanionSettings(server.get(), std::move(deepLink)))
{
}

Surroundings::~Surroundings() = default;

}
